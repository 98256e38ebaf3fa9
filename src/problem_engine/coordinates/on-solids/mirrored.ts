/**
 * What is told by lengths alone has mirror images: E lies on a line and a sphere on either side of the centre. A figure that meets all
 * lengths, but has a point on the wrong side, is near to the one that is sought.
 */
import { isKind, type Thing } from "../things/things";

interface Slot {
  readonly thing: Thing;
  readonly from: number;
}

const AXES = [0, 1, 2];

/** All that comes of the numbers `x` when one of these things goes to the other side of a point, or two points change places. */
export function* mirrored(x: readonly number[], slots: readonly Slot[]): Generator<number[]> {
  const change = (values: readonly (readonly [number, number])[]): number[] => {
    const changed = [...x];
    for (const [at, value] of values) changed[at] = value;
    return changed;
  };
  const points = slots.filter(({ thing }) => isKind(thing, "point"));
  // Which way a line is gone through, how far up a height leads
  for (const { thing, from } of slots) if (isKind(thing, "number")) yield change([[from, -x[from]!]]);
  for (const { thing, from } of slots)
    for (const { from: other } of points) {
      if (from === other) continue;
      if (isKind(thing, "plane")) {
        const reach = AXES.reduce((sum, i) => sum + x[from + i]! * x[other + i]!, 0);
        yield change([[from + 3, 2 * reach - x[from + 3]!]]);
      }
      if (!isKind(thing, "point")) continue;
      yield change(AXES.map((i) => [from + i, 2 * x[other + i]! - x[from + i]!]));
      if (from < other)
        yield change(
          AXES.flatMap((i) => [[from + i, x[other + i]!] as const, [other + i, x[from + i]!] as const]),
        );
    }
}
