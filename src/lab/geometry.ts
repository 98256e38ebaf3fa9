/** What the lab needs of plane geometry beyond `common/vec2`. */
import { toRadians } from "../common/number";
import { cross, length, scale, sub } from "../common/vec2";
import type { Point } from "./model";

/** The vector of length 1; a zero vector stays zero. */
export function norm(v: Point): Point {
  const size = length(v);
  return size === 0 ? { x: 0, y: 0 } : scale(v, 1 / size);
}

/** A quarter turn clockwise on the screen. */
export const normal = (v: Point): Point => ({ x: -v.y, y: v.x });

/** a + k·u */
export const along = (a: Point, u: Point, k: number): Point => ({ x: a.x + k * u.x, y: a.y + k * u.y });

export const middle = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });

export const direction = (from: Point, to: Point): number => Math.atan2(to.y - from.y, to.x - from.x);

export const atAngle = (p: Point, angle: number, reach: number): Point => ({
  x: p.x + reach * Math.cos(angle),
  y: p.y + reach * Math.sin(angle),
});

/** The point (dx, dy) of a frame that has its origin at p and is turned by so many degrees. */
export function rotPt(p: Point, deg: number, dx: number, dy: number): Point {
  const [cos, sin] = [Math.cos(toRadians(deg)), Math.sin(toRadians(deg))];
  return { x: p.x + dx * cos - dy * sin, y: p.y + dx * sin + dy * cos };
}

/** The turn from one direction to another on the shorter way, from -π to π. */
export function turnBetween(from: number, to: number): number {
  const turn = (to - from) % (2 * Math.PI);
  if (turn > Math.PI) return turn - 2 * Math.PI;
  return turn < -Math.PI ? turn + 2 * Math.PI : turn;
}

/** Whether p lies inside a polygon. */
export function inPoly(p: Point, corners: readonly Point[]): boolean {
  let inside = false;
  corners.forEach((a, i) => {
    const b = corners.at(i - 1)!;
    if (a.y > p.y !== b.y > p.y && p.x < ((b.x - a.x) * (p.y - a.y)) / (b.y - a.y) + a.x) inside = !inside;
  });
  return inside;
}

/** Where the half-line from p along d meets the segment ab: t·d from p, and at u from a (0) to b (1). */
export function segHit(p: Point, d: Point, a: Point, b: Point): { t: number; u: number } | null {
  const ab = sub(b, a);
  const den = cross(d, ab);
  if (Math.abs(den) < 1e-9) return null;
  const w = sub(a, p);
  const [t, u] = [cross(w, ab) / den, cross(w, d) / den];
  // A ray that leaves a face doesn't meet it again at once.
  return t > 1e-6 && u >= -1e-9 && u <= 1 + 1e-9 ? { t, u } : null;
}

/** Two opposite corners of the box about some points, grown by a margin. */
export function cornersAround(points: readonly Point[], margin: number): Point[] {
  if (points.length === 0) return [];
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  return [
    { x: Math.min(...xs) - margin, y: Math.min(...ys) - margin },
    { x: Math.max(...xs) + margin, y: Math.max(...ys) + margin },
  ];
}
