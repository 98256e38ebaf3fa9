/** "đường trung trực của SB trong (SBC)": in space a segment has one in each plane through it. */
import { cross, lerp, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { planeThrough } from "../story/formulas";
import { GROUND, isKind, type Point, Thing } from "../story/things";
import { END, say } from "../text/say";
import { segmentsHere } from "./circles";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { EQUALS, THIS } from "./words";

const WITHIN = say`(?:(?:vẽ |nằm )?trong|của)${END}`;
const IS_MET = say`giao điểm (?:[A-Z] )?của (?:đường )?trung trực (?:của )?$`;

const MEET = say`(?:cắt|giao|gặp)${END}`;
const isHalving = (thing: Thing): thing is Thing<"line"> =>
  isKind(thing, "line") && thing.formula?.how === "halving";

export function middleLines(nouns: NounReader): Things | null {
  const { story } = nouns;
  const { cursor } = nouns;
  // "…, hai đường trung trực đó cắt nhau tại O"
  const known = story.isPlane && nouns.areTwo ? story.things.filter(isHalving) : [];
  if (known.length > 1 && (nouns.take(THIS) || cursor.see(MEET))) return known.slice(-2);
  const start = cursor.at;
  const told = [...segmentsHere(nouns)];
  // "giao điểm của đường trung trực của BC và AC"
  if (told.length === 2 && !nouns.areSeveral && IS_MET.test(cursor.text.slice(0, start))) {
    cursor.move(cursor.text.indexOf(" và", start));
    told.pop();
  }
  // "đường trung trực d của đoạn thẳng PQ = 6 cm"
  const [[from, to] = [], more] = told;
  if (story.isPlane && from && to && !more && cursor.see(EQUALS))
    nouns.tellMore([story.line(from, to)], true);
  const [a, b, c] = (story.isPlane && nouns.areSeveral && told.length === 0 && nouns.figures()[0]) || [];
  const drawn =
    a && b && c
      ? [
          [a, b],
          [b, c],
          [c, a],
        ]
      : told;
  const plane = story.isFlat ? GROUND : drawn[0] && planeHere(nouns, drawn[0]);
  if (!plane) return null;
  return drawn.map(([a, b]) => {
    if (story.isFlat) story.join(a!, b!);
    const parts = [a!, b!, plane];
    const isSame = ({ formula }: Thing) => parts.every((part) => formula!.parts.includes(part));
    return story.things.filter(isHalving).find(isSame) ?? halving(a!, b!, plane);
  });
}

export const halving = (a: Point, b: Point, plane: Thing<"plane">): Thing<"line"> =>
  Thing.from(
    "line",
    [a, b, plane],
    (at) => ({ at: lerp(at(a), at(b), 0.5), along: unit(cross(at(plane).normal, sub(at(b), at(a)))) }),
    "halving",
  );

/** The one told behind, or that of the last triangle with this side. */
function planeHere(nouns: NounReader, side: readonly Point[]): Thing<"plane"> | null {
  const told = nouns.attempt(() => {
    if (!nouns.take(WITHIN)) return null;
    const plane = nouns.attempt(() => nouns.one());
    return isKind(plane, "plane") ? plane : throughCorners(nouns.figures()[0]);
  });
  const face = nouns.story.shapes.findLast(
    ({ corners }) => corners.length === 3 && side.every((end) => corners.includes(end)),
  );
  return told ?? throughCorners(face?.corners);
}
const throughCorners = ([a, b, c]: readonly Point[] = []) => (a && b && c ? planeThrough(a, b, c) : null);
