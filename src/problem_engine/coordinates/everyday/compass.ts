/**
 * Places told by directions: "trục Ox hướng về phía nam, Oy về phía đông. Khinh khí cầu ở vị trí A cách O 2 km về phía nam và 1 km
 * về phía đông, cách mặt đất 0,5 km."
 */
import { all, first, named } from "../../text/phrase";
import { END, said, say } from "../../text/say";
import type { Story } from "../things/story";
import { Thing } from "../things/things";
import { namesOf, pointsOf, SENTENCE, SIZE } from "./words";

type Axis = "x" | "y" | "z";

/** Half a turn on lies the opposite way. */
const AROUND = ["nam", "đông", "bắc", "tây"];
const WAY = `(?:(?:về|theo|hướng|phía|bên|chính) ){1,4}${said("way", "nam|bắc|đông|tây|phải|trái")}` as const;
const AXIS = say`O${named("axis", "[xyz]")}${END}[^.;,\d]{0,40}? ${WAY}${END}`;
const STEP = say`${SIZE} ${WAY}${END}`;
const HEIGHT = say`(?:cách (?:mặt )?đất|độ cao|cao)(?: (?:một|khoảng|là|bằng)){0,3} ${SIZE}${END}`;
/** After the statement has been read. */
export function readCompass(text: string, story: Story): void {
  const ways = new Map<string, readonly [axis: Axis, sign: number]>(
    story.isFlat
      ? [
          ["phải", ["x", 1]],
          ["trái", ["x", -1]],
        ]
      : [],
  );
  for (const found of all(AXIS, text)) {
    const [axis, way] = [found.axis as Axis, found.way.toLowerCase()];
    ways.set(way, [axis, 1]);
    ways.set(AROUND[(AROUND.indexOf(way) + 2) % 4]!, [axis, -1]);
  }
  for (const { text: part, at } of ways.size > 0 ? all(SENTENCE, text) : []) {
    const steps = all(STEP, part).map((step) => ({ ...step, way: step.way.toLowerCase() }));
    // "Tại H cách O 3 m về bên phải dựng cột HK"
    const before = pointsOf(part.slice(0, steps[0]?.at ?? 0), story).sought;
    const [own, more] = before.length === 1 ? before : pointsOf(part, story).sought;
    if (steps.length === 0 || !steps.every(({ way }) => ways.has(way))) continue;
    // "Chiếc thứ nhất cách điểm xuất phát 2 km về phía nam" has no name.
    if (more || (!own && namesOf(part).some((name) => name !== "O"))) continue;
    const height = first(HEIGHT, part);
    const place = { x: 0, y: 0, z: height ? story.lengthOf(height) : 0 };
    for (const step of steps) {
      const [axis, sign] = ways.get(step.way)!;
      place[axis] = sign * story.lengthOf(step);
    }
    for (const told of height ? [...steps, height] : steps) story.heed(at + told.at, at + told.end);
    const point = own ?? story.new("point");
    story.equate(point, Thing.at("point", place));
    if (own) continue;
    story.ask(point);
    story.tell(point);
  }
}
