/** Points, lines and circles that were found, as figure code. */
import { cross, distance, dot, sub, type Vec3 } from "../../../common/vec3";
import { isKnown } from "../space/places";
import type { Story } from "../space/story";
import { isKind, type Lookup, type Thing } from "../space/things";

type Point = Thing<"point">;

const ON = 1e-6;

const round = (value: number): number => Number(value.toFixed(4));
const spot = (place: Vec3, size: number): string => `(${round(place.x / size)}, ${round(place.y / size)})`;

/** `size` is how long the statement calls what is drawn as 1. */
export const drawFound = (
  story: Story,
  wanted: readonly Point[],
  at: Lookup,
  size: number,
): readonly string[] => [
  ...wanted.map((point) => `${point.name} = ${spot(at(point), size)}`),
  ...drawLines(story, wanted, at),
  ...drawCircles(story, wanted, at, size),
];

/** Each line as far as the named points on it reach, where one of them is new. */
function drawLines({ things }: Story, wanted: readonly Point[], at: Lookup): string[] {
  const points = things.filter(
    (thing): thing is Point => isKind(thing, "point") && thing.name !== "" && isKnown(thing, at),
  );
  const drawn = things.flatMap((line) => {
    if (!isKind(line, "line") || !isKnown(line, at)) return [];
    const { at: from, along: way } = at(line);
    const placeOn = (point: Point) => dot(sub(at(point), from), way);
    const on = points
      .filter((point) => isNone(cross(sub(at(point), from), way)))
      .toSorted((one, other) => placeOn(one) - placeOn(other));
    const isNew = on.length > 1 && on.some((point) => wanted.includes(point));
    return isNew ? [`doan ${on[0]!.name} ${on.at(-1)!.name}`] : [];
  });
  return [...new Set(drawn)];
}
const isNone = (gap: Vec3): boolean => Math.abs(gap.z) < ON;

/** Circles on which a new point lies and that nobody has drawn. */
function drawCircles(story: Story, wanted: readonly Point[], at: Lookup, size: number): string[] {
  const circles = story.things.flatMap((thing) =>
    isKind(thing, "circle") && isKnown(thing, at) ? [{ isDrawn: thing.data !== null, ...at(thing) }] : [],
  );
  const isSame = (one: (typeof circles)[0], other: (typeof circles)[0]) =>
    distance(one.centre, other.centre) < ON && Math.abs(one.radius - other.radius) < ON;
  const fresh = circles.filter(
    (circle, i) =>
      !circle.isDrawn &&
      wanted.some((point) => Math.abs(distance(at(point), circle.centre) - circle.radius) < ON) &&
      !circles.some((other, k) => (other.isDrawn || k < i) && isSame(circle, other)),
  );
  return fresh.flatMap(({ centre, radius }, i) => {
    const name = `_w${i + 1}`;
    return [`${name} = ${spot(centre, size)}`, `tron ${name} ${round(radius / size)}`, `an ${name}`];
  });
}
