/** Lines that elements settle on: wires, floors, inclines. */
import { toDegrees } from "../common/number";
import { distance, lerp, nearestParameter } from "../common/vec2";
import { direction } from "./geometry";
import type { Point } from "./model";

export interface Segment {
  a: Point;
  b: Point;
}

/** The nearest point on any of some lines that is closer than `reach`; the first of equals. */
export function nearestSeg<S extends Segment>(
  at: Point,
  lines: readonly S[],
  reach: number,
): { p: Point; line: S } | null {
  let found: { p: Point; line: S } | null = null;
  let closest = reach;
  for (const line of lines) {
    const { a, b } = line;
    if (distance(a, b) < 1) continue;
    const p = lerp(a, b, nearestParameter(at, a, b));
    const apart = distance(at, p);
    if (apart >= closest) continue;
    closest = apart;
    found = { p, line };
  }
  return found;
}

/** The direction of a line in degrees, without its sense: above -90, up to 90. */
export function slope({ a, b }: Segment): number {
  const angle = toDegrees(direction(a, b));
  if (angle > 90) return angle - 180;
  return angle <= -90 ? angle + 180 : angle;
}
