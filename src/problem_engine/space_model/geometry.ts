/**
 * Space geometry in numbers: directions, planes, and the centres that statements name.
 *
 * z points up. What is degenerate has a result all the same (the mean of the points, the first of them), since a
 * figure is drawn in any case; only where a caller must know is the result null.
 */
import { add, cross, distance, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../common/vec3";

export const ORIGIN = vec3(0, 0, 0);

/** The vector of length 1; a zero vector stays zero. */
export const unit = (v: Vec3): Vec3 => (length(v) === 0 ? v : scale(v, 1 / length(v)));
/** p + k · v */
export const along = (p: Vec3, v: Vec3, k: number): Vec3 => add(p, scale(v, k));
/** Of any length; zero when the three points are on one line. */
export const normalOf = (a: Vec3, b: Vec3, c: Vec3): Vec3 => cross(sub(b, a), sub(c, a));
/** The vector or its opposite, whichever goes the way of `guide`. */
export const towards = (v: Vec3, guide: Vec3): Vec3 => (dot(v, guide) < 0 ? scale(v, -1) : v);

/** Where p falls on the line ab, from 0 at a to 1 at b. */
export function shareAlong(p: Vec3, a: Vec3, b: Vec3): number {
  const side = sub(b, a);
  return dot(sub(p, a), side) / dot(side, side);
}
export const footOnLine = (p: Vec3, a: Vec3, b: Vec3): Vec3 =>
  distance(a, b) === 0 ? a : lerp(a, b, shareAlong(p, a, b));

export const centroid3D = (points: readonly Vec3[]): Vec3 =>
  points.length === 0 ? ORIGIN : scale(points.reduce(add), 1 / points.length);

const weightedMean = (points: readonly Vec3[], weights: readonly number[]): Vec3 =>
  scale(
    points.reduce((sum, p, i) => along(sum, p, weights[i] ?? 0), ORIGIN),
    1 / weights.reduce((sum, weight) => sum + weight, 0),
  );

/** The unit normal of a polygon that need not be quite flat; straight up when it has no area. */
export function newellNormal(points: readonly Vec3[]): Vec3 {
  const normal = points.reduce((sum, p, i) => {
    const q = points[(i + 1) % points.length] ?? p;
    return add(sum, vec3((p.y - q.y) * (p.z + q.z), (p.z - q.z) * (p.x + q.x), (p.x - q.x) * (p.y + q.y)));
  }, ORIGIN);
  return length(normal) < 1e-10 ? vec3(0, 0, 1) : unit(normal);
}

/** Two unit vectors that are perpendicular to the unit vector n and to each other. */
export function perpendicularBasis(n: Vec3): { basis1: Vec3; basis2: Vec3 } {
  const basis1 = unit(cross(n, Math.abs(n.x) < 0.9 ? vec3(1, 0, 0) : vec3(0, 1, 0)));
  return { basis1, basis2: cross(n, basis1) };
}

type Rows = readonly [Vec3, Vec3, Vec3];

/** The x with row · x = value for each of the rows. */
function solveLinear3([a, b, c]: Rows, [p, q, r]: readonly [number, number, number]): Vec3 | null {
  const size = dot(a, cross(b, c));
  if (Math.abs(size) < 1e-9) return null;
  const sum = add(add(scale(cross(b, c), p), scale(cross(c, a), q)), scale(cross(a, b), r));
  return scale(sum, 1 / size);
}

/** Where the lines a + s·(b − a) and c + t·(d − c) come nearest to each other; null when they are parallel. */
export function nearestParameters(a: Vec3, b: Vec3, c: Vec3, d: Vec3): { s: number; t: number } | null {
  const [u, v, w] = [sub(b, a), sub(d, c), sub(a, c)];
  const [uu, uv, vv] = [dot(u, u), dot(u, v), dot(v, v)];
  const size = uu * vv - uv * uv;
  if (Math.abs(size) < 1e-12) return null;
  return {
    s: (uv * dot(v, w) - vv * dot(u, w)) / size,
    t: (uu * dot(v, w) - uv * dot(u, w)) / size,
  };
}

/** Where two lines meet. Of skew lines it is the middle of their common perpendicular. */
export function closestPointsMidpoint(a: Vec3, b: Vec3, c: Vec3, d: Vec3): Vec3 {
  const nearest = nearestParameters(a, b, c, d);
  return nearest ? lerp(lerp(a, b, nearest.s), lerp(c, d, nearest.t), 0.5) : lerp(a, c, 0.5);
}

// ---------------------------------------------------------------------------------------------------------------
// Centres

/** Of the triangle of the first three points, in its plane. */
export function faceCircumcenter(vertices: readonly Vec3[]): Vec3 {
  const [a, b, c] = vertices;
  if (!a || !b || !c) return a ?? ORIGIN;
  const [u, v] = [sub(b, a), sub(c, a)];
  const offset = solveLinear3([scale(u, 2), scale(v, 2), cross(u, v)], [dot(u, u), dot(v, v), 0]);
  return offset ? add(a, offset) : centroid3D([a, b, c]);
}

export function orthocenter3d(a: Vec3, b: Vec3, c: Vec3): Vec3 {
  const side = distance(a, b);
  const normal = normalOf(a, b, c);
  if (side < 1e-8 || length(normal) < 1e-8) return centroid3D([a, b, c]);
  const x = scale(sub(b, a), 1 / side);
  const y = cross(unit(normal), x);
  const [foot, height] = [dot(sub(c, a), x), dot(sub(c, a), y)];
  if (Math.abs(height) < 1e-8) return centroid3D([a, b, c]);
  return along(along(a, x, foot), y, (foot * (side - foot)) / height);
}

export function incenter3d(a: Vec3, b: Vec3, c: Vec3): Vec3 {
  const sides = [distance(b, c), distance(a, c), distance(a, b)];
  return Math.max(...sides) < 1e-8 ? centroid3D([a, b, c]) : weightedMean([a, b, c], sides);
}

/** The one for which `size` is largest and above zero, the first among equals. */
function largest(vectors: readonly Vec3[], size: (v: Vec3) => number): Vec3 | null {
  let best: Vec3 | null = null;
  for (const v of vectors) if (size(v) > (best ? size(best) : 0)) best = v;
  return best;
}

/** Centre of the sphere through four of the points that stand well apart. */
export function circumsphereCenter(vertices: readonly Vec3[]): Vec3 {
  const [from, ...others] = vertices;
  if (!from || others.length < 3) return from ?? ORIGIN;
  const rays = others.map((v) => sub(v, from));
  const far = largest(rays, (v) => dot(v, v)) ?? ORIGIN;
  const area = (v: Vec3) => length(cross(far, v)) ** 2;
  const wide = largest(rays, area) ?? ORIGIN;
  const volume = (v: Vec3) => Math.abs(dot(cross(far, wide), v));
  const high = largest(rays, volume) ?? ORIGIN;
  const isFlat = volume(high) <= 1e-6 * Math.sqrt(Math.max(dot(far, far) * area(wide), 1e-12));
  const offset = isFlat
    ? null
    : solveLinear3(
        [scale(far, 2), scale(wide, 2), scale(high, 2)],
        [dot(far, far), dot(wide, wide), dot(high, high)],
      );
  return offset ? add(from, offset) : centroid3D(vertices);
}

/** Centre of the sphere that touches the base and the side faces of a pyramid. */
export function pyramidInsphereCenter(apex: Vec3, base: readonly Vec3[]): Vec3 {
  const [a, b, c, d] = base;
  if (!a || !b || !c) return apex;
  if (base.length === 3) {
    const faces = [normalOf(a, b, c), normalOf(apex, b, c), normalOf(apex, a, c), normalOf(apex, a, b)];
    const areas = faces.map(length);
    if (areas.reduce((sum, area) => sum + area) > 1e-9) return weightedMean([apex, a, b, c], areas);
  }
  const middle = centroid3D(base);
  const normal = towards(unit(normalOf(a, b, c)), sub(apex, middle));
  const even = base.length === 4 && d ? touchingFiveFaces(apex, [a, b, c, d], normal, middle) : null;
  if (even) return even;
  // As far from the first side face as from the base, straight over the middle of the base.
  const side = towards(unit(normalOf(apex, a, b)), sub(middle, a));
  const opening = 1 - dot(side, normal);
  const height = Math.abs(opening) < 1e-9 ? Number.NaN : dot(side, sub(middle, a)) / opening;
  return height > 0 && Number.isFinite(height)
    ? along(middle, normal, height)
    : scale(along(apex, middle, base.length), 1 / (base.length + 1));
}

/** The point with one distance from all faces of a four-sided pyramid, when there is one. */
function touchingFiveFaces(apex: Vec3, base: readonly Vec3[], normal: Vec3, middle: Vec3): Vec3 | null {
  const [a = ORIGIN] = base;
  const sides = base.map((v, i) =>
    towards(unit(normalOf(apex, v, base[(i + 1) % base.length] ?? v)), sub(middle, apex)),
  );
  // Four equations for three unknowns: least squares.
  let rows: Rows = [ORIGIN, ORIGIN, ORIGIN];
  let values = ORIGIN;
  for (const side of sides) {
    const row = sub(side, normal);
    const value = dot(side, apex) - dot(normal, a);
    rows = [along(rows[0], row, row.x), along(rows[1], row, row.y), along(rows[2], row, row.z)];
    values = along(values, row, value);
  }
  const center = solveLinear3(rows, [values.x, values.y, values.z]);
  if (!center) return null;
  const radius = dot(normal, sub(center, a));
  const touches = (side: Vec3) =>
    Math.abs(dot(side, sub(center, apex)) - radius) < 1e-5 * Math.max(1, radius);
  return radius > 1e-6 && sides.every(touches) ? center : null;
}
