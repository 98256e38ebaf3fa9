/** Letters for tips, centres and corners of sections that the statement leaves without one, as books write them: S over O, the other base of O' is O. */
import { distance } from "../../common/vec3";
import { hasTip, rimsOf, sortOf } from "../story/bodies";
import type { Story } from "../story/story";
import { isKind, type Lookup, type Point, Thing } from "../story/things";
import { untoldCorners } from "./round-cuts";
import { wallCorners } from "./tube-cuts";

const TIPS = ["S", "S'", "T", "V"];
const CENTRES = ["O", "I", "J", "K", "H"];
const CORNERS = ["A", "B", "C", "D", "E", "F", "M", "N", "P", "Q"];
const NEAR = 1e-6;

/** `taken` are the letters of which the statement speaks. */
export function usualNames(
  story: Story,
  points: readonly Point[],
  at: Lookup,
  taken: readonly string[],
): Point[] {
  const called = [...points];
  const nameAt = (place: Point) => called.find((one) => distance(at(one), at(place)) < NEAR)?.name;
  const isFree = (name: string) => !taken.includes(name) && called.every((one) => one.name !== name);
  const call = (place: Point, names: readonly string[]) => {
    const name = nameAt(place) ? undefined : names.find(isFree);
    if (!name) return;
    const point = Thing.from("point", [place], (here) => here(place), "same");
    point.name = name;
    called.push(point);
  };
  const bodies = story.things.filter((thing) => isKind(thing, "body"));
  // A tower is lettered from the ground.
  for (const body of bodies.toSorted((one, other) => Number(hasTip(one)) - Number(hasTip(other)))) {
    const [low, high] = rimsOf(body).map(story.centre) as [Point, Point];
    const told = [low, high].map((end) => points.find((one) => distance(at(one), at(end)) < NEAR)?.name);
    const isCut = sortOf(body) === "frustum";
    const across = (name?: string) => (name && /^[A-Z]/.test(name) ? [`${name[0]}'`, name[0]!] : []);
    // "Chiếc đồng hồ cát gồm hai hình nón chung đỉnh S": O and O'
    const isTwin = bodies.some(
      (other) => other !== body && hasTip(other) && distance(at(other).high, at(high)) < NEAR,
    );
    call(low, [...(hasTip(body) ? (isTwin ? ["O", "O'"] : []) : across(told[1])), ...CENTRES]);
    if (sortOf(body) === "cone") call(high, TIPS);
    else if (!hasTip(body)) call(high, [...across(told[0] ?? (isCut ? nameAt(low) : "")), ...CENTRES]);
  }
  const isInTube = bodies.length > 0 && !story.shapes.some(({ isSolid }) => isSolid);
  const [ball, more] = isInTube ? [] : story.things.filter((thing) => isKind(thing, "sphere"));
  const isAlone = ball && (!more || distance(at(ball).centre, at(more).centre) < NEAR * at(ball).radius);
  if (isAlone) call(story.centre(ball), CENTRES);
  for (const corner of untoldCorners(story, points)) call(corner, CORNERS);
  // Over A stands A', where somebody has told of A.
  for (const [corner, beside] of wallCorners(story, points, at)) {
    const below = points.find((one) => distance(at(one), at(beside)) < NEAR)?.name ?? "";
    call(corner, [...(/^[A-Z]$/.test(below) ? [`${below}'`] : []), ...CORNERS]);
  }
  return called.slice(points.length);
}
