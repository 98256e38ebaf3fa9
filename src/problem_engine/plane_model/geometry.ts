/**
 * Plane geometry in numbers: lines, circles, centres and arcs from points.
 *
 * x runs to the right and y up, so counter-clockwise is a growing angle and a
 * quarter turn of (x, y) is (-y, x). What does not exist is null. Where there
 * are two results, their order is fixed: drawn figures depend on it.
 */
import { add, cross, distance, dot, length, lerp, scale, sub, type Vec2, vec2 } from "../../common/vec2";

export { distance as distance2D } from "../../common/vec2";

/** The common zero length. */
export const EPSILON_2D = 1e-9;

/** x and y, y upwards. */
export type Coord = readonly [number, number];
export type ArcMode = "minor" | "major" | "notContaining" | "containing";
export type Pair = readonly [Vec2, Vec2];
export type Triple = readonly [Vec2, Vec2, Vec2];

export const isFinitePoint2D = (p: Vec2 | null | undefined): p is Vec2 =>
  p != null && Number.isFinite(p.x) && Number.isFinite(p.y);

const finite = (p: Vec2): Vec2 | null => (isFinitePoint2D(p) ? p : null);
export const polarAngle = (v: Vec2): number => Math.atan2(v.y, v.x);
const atAngle = (center: Vec2, radius: number, angle: number): Vec2 =>
  vec2(center.x + radius * Math.cos(angle), center.y + radius * Math.sin(angle));

export const quarterTurn = (v: Vec2): Vec2 => vec2(-v.y, v.x);
export const midpoint = (a: Vec2, b: Vec2): Vec2 => lerp(a, b, 0.5);
/** Length 1 in the direction of v; a zero vector stays as it is. */
export const unit = (v: Vec2): Vec2 => scale(v, 1 / (length(v) || 1));

/** Twice the signed area of ABC: above 0 when C lies on the left of A→B. */
const orientation2d = (a: Vec2, b: Vec2, c: Vec2): number => cross(sub(b, a), sub(c, a));

/** Also true when two of the three points coincide. */
export function isCollinear2d(a: Vec2, b: Vec2, c: Vec2, tolerance = 1e-6): boolean {
  const [ab, ac, bc] = [distance(a, b), distance(a, c), distance(b, c)];
  if (Math.min(ab, ac, bc) <= tolerance) return true;
  return Math.abs(orientation2d(a, b, c)) <= tolerance * Math.max(1, ab * ac);
}

export function projectPointOnLine2D(p: Vec2, a: Vec2, b: Vec2): Vec2 | null {
  const d = sub(b, a);
  const size = dot(d, d);
  return size > 1e-12 ? finite(lerp(a, b, dot(sub(p, a), d) / size)) : null;
}

export function intersectLines2D(a: Vec2, b: Vec2, c: Vec2, d: Vec2): Vec2 | null {
  const [e, f] = [sub(b, a), sub(d, c)];
  const k = cross(e, f);
  return Math.abs(k) > EPSILON_2D ? finite(lerp(a, b, cross(sub(c, a), f) / k)) : null;
}

export function circumcenterPoint2d(a: Vec2, b: Vec2, c: Vec2, flat = EPSILON_2D): Vec2 | null {
  const [u, v] = [sub(b, a), sub(c, a)];
  const size = 2 * cross(u, v);
  if (Math.abs(size) <= flat) return null;
  const [uu, vv] = [dot(u, u), dot(v, v)];
  return finite(vec2(a.x + (v.y * uu - u.y * vv) / size, a.y + (u.x * vv - v.x * uu) / size));
}

/** The lengths of the sides opposite A, B and C. */
const sideLengths = ([a, b, c]: Triple): [number, number, number] => [
  distance(b, c),
  distance(c, a),
  distance(a, b),
];

function weightedMean([a, b, c]: Triple, [wa, wb, wc]: [number, number, number]): Vec2 {
  return scale(add(add(scale(a, wa), scale(b, wb)), scale(c, wc)), 1 / (wa + wb + wc));
}

export function incenterPoint2d(a: Vec2, b: Vec2, c: Vec2): Vec2 | null {
  return isCollinear2d(a, b, c) ? null : weightedMean([a, b, c], sideLengths([a, b, c]));
}

/** Centre of the circle that touches the side opposite vertex `index` from outside. */
export function excenterOf(triangle: Triple, index: number): Vec2 {
  const weights = sideLengths(triangle);
  weights[index] = -(weights[index] ?? 0);
  const sum = weights[0] + weights[1] + weights[2];
  return Math.abs(sum) < EPSILON_2D ? triangle[0] : weightedMean(triangle, weights);
}

const weightedSum = (points: readonly Vec2[], weights: readonly number[]): Vec2 =>
  points.reduce((sum, point, i) => add(sum, scale(point, weights[i] ?? 0)), vec2(0, 0));

/**
 * The weighted sum of the points, and with `turns` also their sum by these weights, turned by a quarter. The turned part
 * points away from `away`, as seen from the line through the first two points.
 */
export function affinePoint(
  points: readonly Vec2[],
  weights: readonly number[],
  turns: readonly number[] = [],
  away?: Vec2 | null,
): Vec2 {
  const sum = weightedSum(points, weights);
  const turned = quarterTurn(weightedSum(points, turns));
  const [a, b] = points;
  const side = (p: Vec2) => (a && b ? Math.sign(orientation2d(a, b, p)) : Number.NaN);
  return away && side(add(sum, turned)) === side(away) ? sub(sum, turned) : add(sum, turned);
}

/** The two points that lie farthest apart; the first of equal pairs. */
export function farthestPair(points: readonly Vec2[]): Pair | null {
  let best: Pair | null = null;
  for (const [i, a] of points.entries())
    for (const b of points.slice(i + 1)) if (!best || distance(a, b) > distance(...best)) best = [a, b];
  return best;
}

const isRadius = (radius: number): boolean => Number.isFinite(radius) && radius > 0;

/** Both meeting points in their order from p to q; a tangent gives its one point twice. */
export function lineCircleIntersections(p: Vec2, q: Vec2, center: Vec2, radius: number): Pair | null {
  const d = sub(q, p);
  const a = dot(d, d);
  if (!isRadius(radius) || a <= 1e-12) return null;
  const roots = quadraticRoots(a, 2 * dot(sub(p, center), d), powerOf(p, center, radius), 1e-5);
  return roots && [lerp(p, q, roots[0]), lerp(p, q, roots[1])];
}

const powerOf = (p: Vec2, center: Vec2, radius: number): number => {
  const o = sub(p, center);
  return dot(o, o) - radius * radius;
};

/** The smaller root first; a discriminant down to -tolerance counts as 0. */
function quadraticRoots(a: number, b: number, c: number, tolerance: number): [number, number] | null {
  const discriminant = b * b - 4 * a * c;
  if (!(discriminant >= -tolerance)) return null;
  const root = Math.sqrt(Math.max(0, discriminant));
  return [(-b - root) / (2 * a), (-b + root) / (2 * a)];
}

/** First the point on the left of c1→c2, then the one on its right. */
export function circleCircleIntersections(c1: Vec2, r1: number, c2: Vec2, r2: number): Pair | null {
  const d = distance(c1, c2);
  if (!isRadius(r1) || !isRadius(r2) || d <= EPSILON_2D) return null;
  if (d > r1 + r2 + 1e-5 || d < Math.abs(r1 - r2) - 1e-5) return null;
  const u = scale(sub(c2, c1), 1 / d);
  const along = (r1 * r1 - r2 * r2 + d * d) / (2 * d);
  const foot = add(c1, scale(u, along));
  const half = scale(quarterTurn(u), Math.sqrt(Math.max(0, r1 * r1 - along * along)));
  return [add(foot, half), sub(foot, half)];
}

/** Where the ray first meets the circle ahead of `from`. */
export function rayCircleHit(center: Vec2, radius: number, from: Vec2, through: Vec2): Vec2 | null {
  const d = sub(through, from);
  const a = dot(d, d);
  if (a < 1e-18) return null;
  const roots = quadraticRoots(a, 2 * dot(sub(from, center), d), powerOf(from, center, radius), 0);
  if (!roots) return null;
  const ahead = roots.find((root) => root > 1e-9);
  const nearest = Math.abs(roots[1]) < Math.abs(roots[0]) ? roots[1] : roots[0];
  return lerp(from, through, ahead ?? nearest);
}

/** A point of the line uv that comes too near to the circle leaves it upwards along the line. */
export function clearOfCircle(p: Vec2, [u, v]: Pair, center: Vec2, radius: number): Vec2 {
  if (!(distance(p, center) < radius + 0.5) || distance(u, v) <= 1e-6) return p;
  const along = unit(sub(v, u));
  const foot = add(u, scale(along, dot(sub(center, u), along)));
  const upwards = Math.abs(along.y) > 1e-6 ? Math.sign(along.y) : along.x >= 0 ? 1 : -1;
  return add(foot, scale(along, upwards * Math.max(1.35 * radius, radius + 1.2)));
}

/** Touch point of a tangent from p: `which` 0 lies counter-clockwise from p. */
export function tangentPointFromExternal2D(
  p: Vec2,
  center: Vec2,
  radius: number,
  which: number,
): Vec2 | null {
  const away = distance(p, center);
  if (!isRadius(radius) || away < radius - 1e-5) return null;
  if (away <= radius + 1e-5) return add(center, scale(unit(sub(p, center)), radius));
  const opening = Math.acos(radius / away);
  return atAngle(center, radius, polarAngle(sub(p, center)) + (which === 0 ? opening : -opening));
}

interface CommonTangent {
  /** The circle on which the touch point lies. */
  on: 0 | 1;
  variant: "external" | "internal";
  side: 0 | 1;
}

export function commonTangentPoint2d(
  c1: Vec2,
  r1: number,
  c2: Vec2,
  r2: number,
  { on, variant, side }: CommonTangent,
): Vec2 | null {
  const d = distance(c1, c2);
  if (d < EPSILON_2D) return null;
  const cosine = (variant === "external" ? r1 - r2 : r1 + r2) / d;
  if (Math.abs(cosine) > 1) return null;
  const angle = polarAngle(sub(c2, c1)) + (side === 0 ? 1 : -1) * Math.acos(cosine);
  if (on === 0) return atAngle(c1, r1, angle);
  return atAngle(c2, variant === "external" ? r2 : -r2, angle);
}

/** Where the radical axis crosses the line of centres. */
export function radicalAxisFoot(c1: Vec2, r1: number, c2: Vec2, r2: number): Vec2 {
  const d = sub(c2, c1);
  const size = dot(d, d);
  return size < 1e-12 ? c1 : lerp(c1, c2, (size + r1 * r1 - r2 * r2) / (2 * size));
}

/** `distance` beyond `through`, or from `from` on when `origin` is "from". */
export const pointAtDistanceAlong = (from: Vec2, through: Vec2, distance: number, origin?: "from"): Vec2 =>
  add(origin === "from" ? from : through, scale(unit(sub(through, from)), distance));

/**
 * Midpoint of the arc ab that does not contain `ref`, or with `flip` of the one
 * that does. Without `ref` it is the upper one.
 */
export function arcMidpointPoint(
  center: Vec2,
  radius: number,
  a: Vec2,
  b: Vec2,
  ref?: Vec2 | null,
  flip = false,
): Vec2 {
  const towardsChord = sub(midpoint(a, b), center);
  const isDiameter = length(towardsChord) < EPSILON_2D;
  const half = scale(unit(isDiameter ? quarterTurn(sub(b, a)) : towardsChord), radius);
  const near = add(center, half);
  const far = sub(center, half);
  if (!ref) return near.y >= far.y ? near : far;
  const side = orientation2d(a, b, ref);
  const takesNear =
    Math.abs(side) < EPSILON_2D
      ? distance(near, ref) >= distance(far, ref)
      : orientation2d(a, b, near) * side < 0;
  return takesNear !== flip ? near : far;
}

const TURN = 2 * Math.PI;
/** The counter-clockwise angle from a to b as seen from the centre, from 0 to a full turn. */
const sweep = (center: Vec2, a: Vec2, b: Vec2): number =>
  (((polarAngle(sub(b, center)) - polarAngle(sub(a, center))) % TURN) + TURN) % TURN;

/** a and b in the order in which the chosen arc runs counter-clockwise. Of two half circles the upper one is the minor. */
export function orderArcEnds(center: Vec2, a: Vec2, b: Vec2, mode: ArcMode, ref?: Vec2 | null): Pair {
  const holdsRef = ref != null && sweep(center, a, ref) < sweep(center, a, b);
  const angle = sweep(center, a, b);
  const isMinor = Math.abs(angle - Math.PI) < 1e-6 ? a.x >= center.x : angle < Math.PI;
  const keeps = { minor: isMinor, major: !isMinor, containing: holdsRef, notContaining: !holdsRef }[mode];
  return keeps ? [a, b] : [b, a];
}

/** The point at fraction t of the counter-clockwise arc from start to end. */
export const pointOnArc = (center: Vec2, radius: number, start: Vec2, end: Vec2, t: number): Vec2 =>
  atAngle(center, radius, polarAngle(sub(start, center)) + t * sweep(center, start, end));

export const pointOnCircle = atAngle;

/**
 * The circle at vertex A that touches AB, AC and, from inside, the big circle:
 * its centre, or the point where it touches the big circle. The big circle is
 * the circumcircle, or the one through B about `circumcenter`.
 */
export function mixtilinearPoint2d(
  a: Vec2,
  b: Vec2,
  c: Vec2,
  which: "center" | "touch",
  circumcenter?: Vec2 | null,
): Vec2 {
  const o = circumcenter ?? circumcenterPoint2d(a, b, c, 1e-12) ?? weightedMean([a, b, c], [1, 1, 1]);
  const bigRadius = distance(o, circumcenter ? b : a);
  const [toB, toC] = [unit(sub(b, a)), unit(sub(c, a))];
  const bisector = unit(add(toB, toC));
  const cosine = dot(toB, toC);
  const sinHalf = Math.sqrt(Math.max(0, (1 - cosine) / 2));
  const cosHalfSquared = Math.max(EPSILON_2D, (1 + cosine) / 2);
  const reach = dot(bisector, sub(o, a)) - bigRadius * sinHalf;
  // A lies on the circumcircle.
  const power = circumcenter ? powerOf(a, o, bigRadius) : 0;
  const along = (reach + Math.sqrt(Math.max(0, reach * reach - cosHalfSquared * power))) / cosHalfSquared;
  const center = add(a, scale(bisector, along));
  return which === "center" ? center : add(o, scale(unit(sub(center, o)), bigRadius));
}
