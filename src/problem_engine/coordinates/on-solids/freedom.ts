/** Counts in how many ways the shape of a figure could still change while all that is told of it stays true. */
import { dot, slopesAt } from "../../../calc/least-squares";
import { distance, type Vec3 } from "../../../common/vec3";

type Numbers = readonly number[];

const FIXED = 1e-4;
const CHANGES = 1e-2;

/** `slopes` tells for each open number how all conditions change with it; `placesAt` where the points then stand. */
export function countFreedoms(
  x: Numbers,
  slopes: readonly Numbers[],
  placesAt: (x: Numbers) => readonly Vec3[],
): number {
  const shapeAt = (near: Numbers) => shapeOf(placesAt(near));
  const fixed = directions(slopes, FIXED);
  const all = directions(slopesAt(x, shapeAt(x).length, shapeAt), CHANGES, fixed);
  return all.length - fixed.length;
}

/** The distances between points, compared with each other: they stay the same in a larger figure and in one that is turned. */
function shapeOf(places: readonly Vec3[]): number[] {
  const gaps = places.flatMap((one, i) => places.slice(i + 1).map((other) => Math.log(distance(one, other))));
  const mean = gaps.reduce((sum, gap) => sum + gap, 0) / gaps.length;
  return gaps.map((gap) => gap - mean);
}

/** Unit vectors at right angles, as many as it takes to tell each column of `rows`, but for what is shorter than `least`. */
function directions(rows: readonly Numbers[], least: number, known: readonly Numbers[] = []): Numbers[] {
  const without = (vector: Numbers, unit: Numbers): Numbers => {
    const share = dot(vector, unit);
    return vector.map((value, i) => value - share * unit[i]!);
  };
  const columns = (rows[0] ?? []).map((_, column) => rows.map((row) => row[column]!));
  let left = columns.map((vector) => known.reduce<Numbers>(without, vector));
  const found = [...known];
  for (;;) {
    const longest = left.reduce<Numbers>(
      (most, each) => (dot(each, each) > dot(most, most) ? each : most),
      [],
    );
    const size = Math.sqrt(dot(longest, longest));
    if (size < least) return found;
    const unit = longest.map((value) => value / size);
    found.push(unit);
    left = left.map((vector) => without(vector, unit));
  }
}
