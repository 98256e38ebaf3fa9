/**
 * Points and vectors of a figure: triples of world units, y up in the plane, z up in space.
 * Operations that can be impossible (a foot on no line) return null or say why;
 * nothing here throws, since the pointer asks for hundreds of intersections at every move.
 */
export type Point3 = readonly [x: number, y: number, z: number];

export const add = (a: Point3, b: Point3): Point3 => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const sub = (a: Point3, b: Point3): Point3 => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const scale = (a: Point3, k: number): Point3 => [a[0] * k, a[1] * k, a[2] * k];
/** a + k·u */
export const along = (a: Point3, u: Point3, k: number): Point3 => add(a, scale(u, k));
export const dot = (a: Point3, b: Point3): number => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const cross = (a: Point3, b: Point3): Point3 => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
export const length = (a: Point3): number => Math.sqrt(dot(a, a));
export const distance = (a: Point3, b: Point3): number => length(sub(a, b));
export const lerp = (a: Point3, b: Point3, t: number): Point3 => along(a, sub(b, a), t);
export const midpoint = (a: Point3, b: Point3): Point3 => scale(add(a, b), 0.5);
export const mean = (points: readonly Point3[]): Point3 => scale(points.reduce(add), 1 / points.length);
export const isFinitePoint = (a: Point3): boolean => a.every(Number.isFinite);

/** The vector of length 1; a zero vector stays zero. */
export function unit(a: Point3): Point3 {
  const size = length(a);
  return size === 0 ? a : scale(a, 1 / size);
}

/** A normal of the plane through three points, of any length; zero when they are on one line. */
export const normalOf = (p: Point3, q: Point3, r: Point3): Point3 => cross(sub(q, p), sub(r, p));

/** The parameter t of the foot of p on the line a + t (b - a); null when a and b coincide. */
export function footParameter(p: Point3, a: Point3, b: Point3): number | null {
  const u = sub(b, a);
  const uu = dot(u, u);
  return uu < 1e-12 ? null : dot(sub(p, a), u) / uu;
}

export function footOnLine(p: Point3, a: Point3, b: Point3): Point3 | null {
  const t = footParameter(p, a, b);
  return t === null ? null : along(a, sub(b, a), t);
}

/** Null when the three points of the plane are on one line. */
export function footOnPlane(a: Point3, p: Point3, q: Point3, r: Point3): Point3 | null {
  const n = normalOf(p, q, r);
  const nn = dot(n, n);
  return nn < 1e-12 ? null : along(a, n, -dot(n, sub(a, p)) / nn);
}

/** Null when the line ab runs beside the plane pqr. */
export function linePlaneMeeting(a: Point3, b: Point3, p: Point3, q: Point3, r: Point3): Point3 | null {
  const n = normalOf(p, q, r);
  const slope = dot(n, sub(b, a));
  return Math.abs(slope) < 1e-10 ? null : along(a, sub(b, a), dot(n, sub(p, a)) / slope);
}

/** Where a + t (b - a) and c + s (d - c) come nearest to each other; null when they are parallel. */
function closestParameters(a: Point3, b: Point3, c: Point3, d: Point3): { t: number; s: number } | null {
  const u = sub(b, a);
  const v = sub(d, c);
  const w = sub(c, a);
  const uu = dot(u, u);
  const uv = dot(u, v);
  const vv = dot(v, v);
  const den = uu * vv - uv * uv;
  if (Math.abs(den) < 1e-10 * uu * vv || den === 0) return null;
  return {
    t: (dot(w, u) * vv - dot(w, v) * uv) / den,
    s: (dot(w, u) * uv - dot(w, v) * uu) / den,
  };
}

export type NoMeeting = "coincident" | "parallel" | "skew";

/** The point that the unbounded lines ab and cd share, or why there is none. */
export function lineMeeting(a: Point3, b: Point3, c: Point3, d: Point3): Point3 | NoMeeting {
  const u = sub(b, a);
  const v = sub(d, c);
  if (length(u) < 1e-12 || length(v) < 1e-12) return "coincident";
  const nearest = closestParameters(a, b, c, d);
  if (!nearest) return "parallel";
  const onFirst = along(a, u, nearest.t);
  const gap = distance(onFirst, along(c, v, nearest.s));
  return gap > 1e-4 * (1 + length(u) + length(v)) ? "skew" : onFirst;
}
