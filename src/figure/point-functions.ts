/**
 * The constructions that a point expression may call: midpoints, centres, feet,
 * intersections, tangent points. A call gets its values in order and gives a point or
 * a number; an impossible construction throws the message that the user reads.
 *
 * "In the plane" means that only x and y take part and z comes from the centre point.
 */
import { toRadians } from "../common/number";
import {
  add,
  along,
  cross,
  distance,
  dot,
  footOnLine,
  footOnPlane,
  length,
  lineMeeting,
  linePlaneMeeting,
  midpoint,
  type NoMeeting,
  type Point3,
  scale,
  sub,
} from "./vector";

export type Value = number | Point3;
type PointFunction = (args: readonly Value[]) => Value;

/** A finite number, a point, or (checked later, by `resolveRadius`) either as a circle's radius. */
type Kind = "number" | "point" | "radius";
type ValueOf<K extends Kind> = K extends "number" ? number : K extends "point" ? Point3 : Value;
type ValuesOf<K extends readonly Kind[]> = { [I in keyof K]: ValueOf<K[I]> };

const N = "number";
const P = "point";
const R = "radius";

const COINCIDENT = "Hai điểm trùng nhau";
const COLLINEAR = "Ba điểm thẳng hàng";
const DEGENERATE = "Tam giác suy biến";
const WRONG_KIND = "Sai loại đối số";
const NO_RADIUS = "Bán kính phải dương";

const NO_MEETING: Record<NoMeeting, string> = {
  coincident: COINCIDENT,
  parallel: "Hai đường song song",
  skew: "Hai đường chéo nhau trong không gian",
};

function refuse(message: string): never {
  throw new Error(message);
}

function matches<K extends readonly Kind[]>(args: readonly Value[], kinds: K): args is ValuesOf<K> {
  return kinds.every((kind, i) => {
    const isNumber = typeof args[i] === "number";
    return kind === "radius" || (kind === "number" ? isNumber && Number.isFinite(args[i]) : !isNumber);
  });
}

/** A function with this fixed list of arguments. */
function fixed<const K extends readonly Kind[]>(
  kinds: K,
  compute: (...values: ValuesOf<K>) => Value,
): PointFunction {
  return (args) => {
    if (args.length !== kinds.length) refuse(`Hàm cần ${kinds.length} đối số`);
    return matches(args, kinds) ? compute(...args) : refuse(WRONG_KIND);
  };
}

export const FN: ReadonlyMap<string, PointFunction> = new Map<string, PointFunction>([
  ["trungdiem", fixed([P, P], midpoint)],
  ["mid", fixed([P, P], midpoint)],
  ["chia", fixed([P, P, N], (a, b, k) => along(a, sub(b, a), k))],
  ["trongtam", fixed([P, P, P], (a, b, c) => scale(add(add(a, b), c), 1 / 3))],
  ["tamngoai", fixed([P, P, P], circumcentre)],
  ["tamnoi", fixed([P, P, P], incentre)],
  ["hinhchieu", fixed([P, P, P], foot)],
  ["giaodiem", fixed([P, P, P, P], intersection)],
  ["giao", fixed([P, P, P, P], intersection)],
  [
    "giaomp",
    fixed(
      [P, P, P, P, P],
      (a, b, p, q, r) => linePlaneMeeting(a, b, p, q, r) ?? refuse("Đường song song mặt phẳng"),
    ),
  ],
  ["chieump", fixed([P, P, P, P], (a, p, q, r) => footOnPlane(a, p, q, r) ?? refuse(COLLINEAR))],
  ["khoangcach", fixed([P, P], distance)],
  ["tructam", fixed([P, P, P], (a, b, c) => along(add(add(a, b), c), circumcentre(a, b, c), -2))],
  ["tambangtiep", fixed([P, P, P], excentre)],
  ["doixung", fixed([P, P], (a, centre) => sub(scale(centre, 2), a))],
  ["doixung_duong", fixed([P, P, P], (a, b, c) => sub(scale(foot(a, b, c), 2), a))],
  [
    "songsong",
    fixed([P, P, P], (p, a, b) => (distance(a, b) < 1e-12 ? refuse(COINCIDENT) : add(p, sub(b, a)))),
  ],
  ["vuonggoc", fixed([P, P, P], perpendicularPoint)],
  ["cach", fixed([P, P, N], (a, b, d) => along(b, direction(a, b), d))],
  ["cach_tu", fixed([P, P, N], (a, b, d) => along(a, direction(a, b), d))],
  [
    "tren_tron",
    fixed([P, R, N], (o, r, angle) => {
      const radius = resolveRadius(o, r);
      return add(o, [radius * Math.cos(angle), radius * Math.sin(angle), 0]);
    }),
  ],
  ["giao_dt_tron", fixed([P, P, P, R, N], (a, b, o, r, k) => pick(lineCircleIntersections2D(a, b, o, r), k))],
  [
    "giao_dt_tron2",
    fixed([P, P, P, R, P], (a, b, o, r, x) => fartherPoint2D(lineCircleIntersections2D(a, b, o, r), x)),
  ],
  [
    "giao_2_tron",
    fixed([P, R, P, R, N], (o1, r1, o2, r2, k) => pick(circleCircleIntersections2D(o1, r1, o2, r2), k)),
  ],
  [
    "giao_2_tron2",
    fixed([P, R, P, R, P], (o1, r1, o2, r2, x) =>
      fartherPoint2D(circleCircleIntersections2D(o1, r1, o2, r2), x),
    ),
  ],
  ["tieptuyen", fixed([P, P, R, N], tangentPoint)],
  ["trungdiem_cung", arcMidpoint],
  ["chan_phangiac", fixed([P, P, P], bisectorFoot)],
  ["chan_phangiac_ngoai", fixed([P, P, P], outerBisectorFoot)],
  ["diemtron", circlePointInDegrees],
]);

// Triangles

function circumcentre(a: Point3, b: Point3, c: Point3): Point3 {
  const p = sub(a, c);
  const q = sub(b, c);
  const n = cross(p, q);
  const size = 2 * dot(n, n);
  if (size < 1e-12) refuse(COLLINEAR);
  const offset = cross(sub(scale(q, dot(p, p)), scale(p, dot(q, q))), n);
  return along(c, offset, 1 / size);
}

/** The mean of the corners with these weights. */
function weighted(a: Point3, b: Point3, c: Point3, wa: number, wb: number, wc: number): Point3 {
  return scale(add(add(scale(a, wa), scale(b, wb)), scale(c, wc)), 1 / (wa + wb + wc));
}

function incentre(a: Point3, b: Point3, c: Point3): Point3 {
  const [sideA, sideB, sideC] = [distance(b, c), distance(c, a), distance(a, b)];
  if (sideA + sideB + sideC < 1e-12) refuse(DEGENERATE);
  return weighted(a, b, c, sideA, sideB, sideC);
}

function excentre(a: Point3, b: Point3, c: Point3): Point3 {
  const [sideA, sideB, sideC] = [distance(b, c), distance(c, a), distance(a, b)];
  if (Math.abs(-sideA + sideB + sideC) < 1e-9) refuse(DEGENERATE);
  return weighted(a, b, c, -sideA, sideB, sideC);
}

function bisectorFoot(a: Point3, b: Point3, c: Point3): Point3 {
  const [toB, toC] = [distance(a, b), distance(a, c)];
  if (toB + toC < 1e-12) refuse(DEGENERATE);
  return weighted(a, b, c, 0, toC, toB);
}

function outerBisectorFoot(a: Point3, b: Point3, c: Point3): Point3 {
  const [toB, toC] = [distance(a, b), distance(a, c)];
  if (Math.abs(toB - toC) < 1e-6) refuse("Phân giác ngoài song song với cạnh đối");
  return weighted(a, b, c, 0, -toC, toB);
}

// Lines

function foot(a: Point3, b: Point3, c: Point3): Point3 {
  return footOnLine(a, b, c) ?? refuse(COINCIDENT);
}

function intersection(a: Point3, b: Point3, c: Point3, d: Point3): Point3 {
  const meeting = lineMeeting(a, b, c, d);
  return typeof meeting === "string" ? refuse(NO_MEETING[meeting]) : meeting;
}

function direction(a: Point3, b: Point3): Point3 {
  const size = distance(a, b);
  if (size < 1e-12) refuse(COINCIDENT);
  return scale(sub(b, a), 1 / size);
}

/** p moved by ab turned a quarter turn to the left, in the plane. */
function perpendicularPoint(p: Point3, a: Point3, b: Point3): Point3 {
  const u = flat(sub(b, a));
  if (length(u) < 1e-12) refuse(COINCIDENT);
  return add(p, quarterTurn(u));
}

// Circles, in the plane

type Pair = [first: Point3, second: Point3];

const flat = (a: Point3): Point3 => [a[0], a[1], 0];
const flatDistance = (a: Point3, b: Point3): number => length(flat(sub(a, b)));
const quarterTurn = (a: Point3): Point3 => [-a[1], a[0], 0];
const atHeightOf = (a: Point3, o: Point3): Point3 => [a[0], a[1], o[2]];

/** A radius is a number or a point of the circle. */
function resolveRadius(centre: Point3, r: Value): number {
  const radius = typeof r === "number" ? r : distance(centre, r);
  if (!Number.isFinite(radius) || radius <= 1e-9) refuse(NO_RADIUS);
  return radius;
}

/** The intersection that a root index names: 0 the first, anything else the second. */
const pick = ([first, second]: Pair, k: number): Point3 => (k >= -0.5 && k < 0.5 ? first : second);

const fartherPoint2D = ([first, second]: Pair, x: Point3): Point3 =>
  flatDistance(second, x) > flatDistance(first, x) ? second : first;

/** In the order in which the line meets them from a towards b. */
function lineCircleIntersections2D(a: Point3, b: Point3, o: Point3, r: Value): Pair {
  const radius = resolveRadius(o, r);
  const u = flat(sub(b, a));
  const uu = dot(u, u);
  if (uu < 1e-12) refuse(COINCIDENT);
  const w = flat(sub(a, o));
  const half = 2 * dot(w, u);
  const disc = half * half - 4 * uu * (dot(w, w) - radius * radius);
  if (disc < -1e-5) refuse("Đường thẳng không cắt đường tròn");
  const root = Math.sqrt(Math.max(0, disc));
  const at = (t: number) => atHeightOf(along(a, u, t), o);
  return [at((-half - root) / (2 * uu)), at((-half + root) / (2 * uu))];
}

/** The first lies to the left of the way from o1 to o2. */
function circleCircleIntersections2D(o1: Point3, r1: Value, o2: Point3, r2: Value): Pair {
  const radius1 = resolveRadius(o1, r1);
  const radius2 = resolveRadius(o2, r2);
  const between = flat(sub(o2, o1));
  const d = length(between);
  if (d < 1e-9) refuse("Hai đường tròn đồng tâm");
  if (d > radius1 + radius2 + 1e-4) refuse("Hai đường tròn không cắt nhau (nằm ngoài nhau)");
  if (d < Math.abs(radius1 - radius2) - 1e-4) refuse("Hai đường tròn không cắt nhau (chứa nhau)");
  const towards = scale(between, 1 / d);
  const reach = (radius1 * radius1 - radius2 * radius2 + d * d) / (2 * d);
  const height = Math.sqrt(Math.max(0, radius1 * radius1 - reach * reach));
  const middle = along(o1, towards, reach);
  return [along(middle, quarterTurn(towards), height), along(middle, quarterTurn(towards), -height)];
}

/** Where a tangent from p touches the circle: on the circle over the diameter from p to o. */
function tangentPoint(p: Point3, o: Point3, r: Value, k: number): Point3 {
  const radius = resolveRadius(o, r);
  const d = flatDistance(p, o);
  if (d < radius - 1e-5 || d <= 1e-9) refuse("Điểm nằm trong đường tròn");
  return pick(circleCircleIntersections2D(atHeightOf(midpoint(p, o), o), d / 2, o, radius), k);
}

/** The two middles of the arcs ab around o. */
function arcMiddles(o: Point3, a: Point3, b: Point3): Pair {
  const radius = flatDistance(o, a);
  if (radius < 1e-9) refuse(NO_RADIUS);
  const toMiddle = flat(sub(midpoint(a, b), o));
  const isDiameter = length(toMiddle) < 1e-9;
  const axis = isDiameter ? quarterTurn(sub(b, a)) : toMiddle;
  const reach = radius / (length(axis) || 1);
  return [along(o, axis, reach), along(o, axis, -reach)];
}

/** The upper of the two. */
const upperArcMiddle = fixed([P, P, P], (o, a, b) => {
  const [first, second] = arcMiddles(o, a, b);
  return first[1] >= second[1] ? first : second;
});

/** The one on the same side of ab as x, or (same = 0) on the other. */
const arcMiddleBeside = fixed([P, P, P, P, N], (o, a, b, x, same) => {
  const middles = arcMiddles(o, a, b);
  const [first, second] = middles;
  const side = sideOf2D(a, b, x);
  const isApart =
    Math.abs(side) < 1e-9 ? fartherPoint2D(middles, x) === first : sideOf2D(a, b, first) * side < 0;
  return isApart === (same === 0) ? first : second;
});

function arcMidpoint(args: readonly Value[]): Value {
  if (args.length === 3) return upperArcMiddle(args);
  return args.length === 5 ? arcMiddleBeside(args) : refuse("Hàm cần 3 hoặc 5 đối số");
}

/** Positive to the left of the way from a to b. */
const sideOf2D = (a: Point3, b: Point3, p: Point3): number => cross(flat(sub(b, a)), flat(sub(p, a)))[2];

/** Unlike the other circle functions it takes any radius, 0 and negative ones too. */
function circlePointInDegrees(args: readonly Value[]): Point3 {
  const [o, r, degrees] = args;
  if (args.length !== 3 || typeof o !== "object" || r === undefined || typeof degrees !== "number") {
    return refuse("diemtron(O, A hoặc r, góc°)");
  }
  const radius = typeof r === "number" ? r : distance(o, r);
  const angle = toRadians(degrees);
  return add(o, [radius * Math.cos(angle), radius * Math.sin(angle), 0]);
}
