/**
 * Places told by directions: "trục Ox hướng về phía nam, Oy về phía đông. Chiếc thứ nhất ở điểm M cách O 2 km về phía nam và 1 km
 * về phía đông, đồng thời cách mặt đất 0,5 km."
 */
import { vec3 } from "../../../../common/vec3";
import { all, named, phrase } from "../../../text/phrase";
import { END, said, say } from "../../../text/say";
import type { Story } from "../story";
import { Thing } from "../things";
import { inAxisUnits } from "./units";
import { NUMBER, numberOf, pointsOf, SENTENCE } from "./words";

/**
 * Gives points coordinates from compass directions. Axis phrases over the whole text first fill
 * `ways`, then each sentence adds up its steps, signed directions and heights into one place,
 * which is equated with the sentence's single sought point. A text that names no axis is left
 * alone.
 */
type Axis = "x" | "y" | "z";
interface Way {
  readonly axis: Axis;
  readonly sign: number;
}

const OPPOSITE = new Map([
  ["nam", "bắc"],
  ["bắc", "nam"],
  ["đông", "tây"],
  ["tây", "đông"],
]);
const DIRECTION = said("way", "nam|bắc|đông|tây");
/**
 * The gap crosses no comma, stop or digit, so an axis cannot take the direction told for the next
 * one.
 */
const AXIS = say`O${named("axis", "[xyz]")}${END}[^.;,\d]{0,40}?(?:hướng|phía|theo)(?: (?:về|phía|chính|hướng)){0,3} ${DIRECTION}${END}`;
const STEP = say`${named("size", NUMBER)}(?: (?:km|m|mét|kilômét|đơn vị))?(?: về| theo| ở)?(?: (?:phía|hướng|chính)){1,3} ${DIRECTION}${END}`;
/** "về phía dương của trục Ox 200 m" */
const ALONG_AXIS = say`phía ${said("side", "dương|âm")} (?:của )?(?:trục )?O${named("axis", "[xyz]")}(?: (?:một|khoảng|đoạn)){0,3} ${named("size", NUMBER)}`;
const HEIGHT = say`(?:cách (?:mặt )?đất|độ cao|cao|lên cao)(?: (?:một|khoảng|là|bằng)){0,3} ${named("size", NUMBER)}`;
const LETTERS = phrase`O[xyz]`;

export function readCompass(told: string, story: Story): void {
  if (!LETTERS.test(told)) return;
  const text = inAxisUnits(told);
  const ways = new Map<string, Way>();
  for (const { axis, way } of all(AXIS, text)) {
    ways.set(way.toLowerCase(), { axis: axis as Axis, sign: 1 });
    // One phrase settles two directions: with Ox towards "nam", "nam" is +x and "bắc" is −x.
    ways.set(OPPOSITE.get(way.toLowerCase())!, { axis: axis as Axis, sign: -1 });
  }
  for (const { text: sentence } of all(SENTENCE, text)) {
    const { sought } = pointsOf(sentence, story);
    // An axis that gets no step stays at 0.
    const place = { x: 0, y: 0, z: 0 };
    let steps = 0;
    const go = (way: Way | undefined, size: string) => {
      if (!way) return;
      // A later step on the same axis replaces the earlier one. With Ox south and Oy east, 2 south
      // and 1 east give x = 2, y = 1.
      place[way.axis] = way.sign * numberOf(size);
      steps += 1;
    };
    for (const { way, size } of all(STEP, sentence)) go(ways.get(way.toLowerCase()), size);
    for (const { side, axis, size } of all(ALONG_AXIS, sentence))
      go({ axis: axis as Axis, sign: /âm/i.test(side) ? -1 : 1 }, size);
    // Tested before heights are read, so a height alone places nothing.
    if (steps === 0 || sought.length !== 1) continue;
    for (const { size } of all(HEIGHT, sentence)) go({ axis: "z", sign: 1 }, size);
    // One direction with a height is enough, one direction alone is not.
    if (steps > 1) story.equate(sought[0]!, Thing.at("point", vec3(place.x, place.y, place.z)));
  }
}
