/**
 * The four angles where two lines cross, by their numbers: "góc A①", typed as "góc A1". They are counted around the point, from the same
 * place at each line that one line crosses: so angles with one number correspond.
 */

import { cross, scale, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import type { Story } from "../story/story";
import type { Angle } from "../story/telling";
import { isKind, isPoint, type Point, pointsIn, sourceOf, Thing } from "../story/things";
import { ANGLE_NUMBERS } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import { LABEL } from "../text/say";
import type { NounReader } from "./nouns";

const NUMBERED = phrase`(?:(?:[Cc]ác|[Hh]ai) )?(?:[Gg]óc~)?${named("vertex", LABEL)}${named("number", `[${ANGLE_NUMBERS}]`)}`;

export function readNumbered(nouns: NounReader): Angle | null {
  const found = nouns.story.isPlane ? nouns.cursor.take(NUMBERED) : undefined;
  const angle = found && angleAt(nouns.story, nouns.story.get("point", found.vertex), found.number);
  return angle ?? null;
}

/** "Tính góc B①": its number is seen, too. */
export function numberAsked(story: Story): void {
  for (const { vertex, number } of all(NUMBERED, story.given)) {
    const point = story.find(vertex, "point");
    if (isPoint(point)) angleAt(story, point, number);
  }
}

function angleAt(story: Story, vertex: Point, number: string): Angle | null {
  const ways = waysFrom(story, vertex);
  if (!ways) return null;
  const first = ANGLE_NUMBERS.indexOf(number);
  const next = ways.length > 3 ? (first + 1) % ways.length : first + 1;
  if (next >= ways.length) return null;
  const angle = { vertex, arms: [ways[first]!, ways[next]!] as const };
  story.number({ ...angle, number: first + 1 });
  const sides = [first, next].map((i) => `${vertex.name}${ANGLE_NUMBERS[i]}`);
  return { ...angle, sides: [sides[0]!, sides[1]!], isKnown: true };
}

/** Along both lines and back, one after the other around the point */
function waysFrom(story: Story, vertex: Point): readonly Thing<"vector">[] | null {
  const { how, parts = [] } = sourceOf(vertex).formula ?? {};
  const held = [...(how === "crossing" ? parts : []), ...story.holdersOf(vertex)];
  const lines = [...new Set(held.filter((one) => isKind(one, "line")))];
  const crossings = (line: Thing) =>
    story.things.filter((one) => isPoint(one) && story.holdersOf(one).some((holder) => holder === line));
  // The line that crosses others leads the count at each of them.
  const [one, other, more] = lines.toSorted((a, b) => crossings(a).length - crossings(b).length);
  if (!isKind(one, "line") || !isKind(other, "line") || more) return partsOf(story, vertex);
  return [0, 1, 2, 3].map((i) =>
    Thing.from("vector", [one, other], (at) => {
      const [u, v] = [unit(at(one).along), unit(at(other).along)];
      const sign = i > 1 ? -1 : 1;
      return scale(i % 2 ? v : u, i % 2 ? sign : sign * Math.sign(cross(u, v).z || 1));
    }),
  );
}

/** "AD là phân giác, góc A① = góc A②": of a triangle whose corner is parted by one line */
function partsOf(story: Story, vertex: Point): readonly Thing<"vector">[] | null {
  const corners = story.shapes.find((shape) => shape.corners.includes(vertex))?.corners ?? [];
  const drawn = [...story.segments, ...story.things.filter((one) => isKind(one, "line")).map(pointsIn)];
  const ends = drawn.flatMap((line) => (line.includes(vertex) ? line.filter((end) => end !== vertex) : []));
  const [within, more] = new Set(ends.filter((end) => !corners.includes(end)));
  const [one, other] = corners.filter((corner) => corner !== vertex);
  if (corners.length !== 3 || !within || more) return null;
  return [one!, within, other!].map((end) =>
    Thing.from("vector", [vertex, end], (at) => unit(sub(at(end), at(vertex)))),
  );
}
