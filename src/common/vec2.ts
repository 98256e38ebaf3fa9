import { clamp } from "./number";
/** Points and vectors of the plane, as plain records. */
export interface Vec2 {
  x: number;
  y: number;
}

export const vec2 = (x: number, y: number): Vec2 => ({ x, y });
export const add = (a: Vec2, b: Vec2): Vec2 => ({ x: a.x + b.x, y: a.y + b.y });
export const sub = (a: Vec2, b: Vec2): Vec2 => ({ x: a.x - b.x, y: a.y - b.y });
export const scale = (a: Vec2, k: number): Vec2 => ({ x: a.x * k, y: a.y * k });
export const dot = (a: Vec2, b: Vec2): number => a.x * b.x + a.y * b.y;
export const cross = (a: Vec2, b: Vec2): number => a.x * b.y - a.y * b.x;
/** `Math.hypot` takes ten times as long, and searches for places measure all the time. */
export const length = (a: Vec2): number => Math.sqrt(a.x * a.x + a.y * a.y);
export const distance = (a: Vec2, b: Vec2): number => length(sub(a, b));
/** So far away, in this direction */
export const polar = (radius: number, turn: number): Vec2 => ({
  x: radius * Math.cos(turn),
  y: radius * Math.sin(turn),
});
export const lerp = (a: Vec2, b: Vec2, t: number): Vec2 => ({
  x: a.x + (b.x - a.x) * t,
  y: a.y + (b.y - a.y) * t,
});

/** The point of segment ab nearest to p, as its parameter from 0 (a) to 1 (b). */
export function nearestParameter(p: Vec2, a: Vec2, b: Vec2): number {
  const ab = sub(b, a);
  const size = dot(ab, ab);
  if (size === 0) return 0;
  return clamp(dot(sub(p, a), ab) / size, 0, 1);
}

export function distanceToSegment(p: Vec2, a: Vec2, b: Vec2): number {
  return distance(p, lerp(a, b, nearestParameter(p, a, b)));
}
