/**
 * Places of planes, lines, circles and points in free space, and what holds between them.
 *
 * Relations are exact; what is not told should keep clear of looking like one.
 */
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { along, nearestParameters, unit } from "../../space_model/geometry";
import { isRay, type Relation, type Thing } from "./things";

/** Through a point: a plane or circle by its unit normal, a line by its unit direction. A point has no axis. */
export interface Place {
  readonly at: Vec3;
  readonly axis: Vec3;
  /** How far a segment goes. */
  readonly reach?: number;
}
export interface Placed {
  readonly thing: Thing;
  readonly place: Place;
}

/** For a line that nobody speaks of. */
export const NO_LINE: Thing = { kind: "line", name: "" };
export const ORIGIN = vec3(0, 0, 0);
export const CLOSE = 1e-6;
/** Less is not seen as an angle or a distance. */
export const CLEAR = 0.12;
export const CIRCLE_RADIUS = 1.4;

const RANK = { point: 0, line: 1, circle: 2, plane: 3 };
export const bySize = (a: Thing, b: Thing): number => RANK[a.kind] - RANK[b.kind];

export const isAlong = (u: Vec3, v: Vec3): boolean => length(cross(u, v)) < CLOSE;
const isAcross = (u: Vec3, v: Vec3): boolean => Math.abs(dot(u, v)) < CLOSE;
export const gapFromLine = ({ at, axis }: Place, p: Vec3): number => length(cross(sub(p, at), axis));

export const gapBetweenLines = (one: Place, other: Place): number =>
  isAlong(one.axis, other.axis)
    ? gapFromLine(one, other.at)
    : Math.abs(dot(sub(other.at, one.at), unit(cross(one.axis, other.axis))));

function gapOfPoint(p: Vec3, { thing, place }: Placed): number {
  const { at, axis } = place;
  const way = sub(p, at);
  const height = Math.abs(dot(way, axis));
  switch (thing.kind) {
    case "point":
      return length(way);
    case "line": {
      const least = isRay(thing) || thing.isBounded ? 0 : Number.NEGATIVE_INFINITY;
      const most = (thing.isBounded && place.reach) || Number.POSITIVE_INFINITY;
      return distance(p, along(at, axis, Math.min(most, Math.max(least, dot(way, axis)))));
    }
    case "circle":
      return Math.hypot(height, gapFromLine(place, p) - CIRCLE_RADIUS);
    case "plane":
      return height;
  }
}

/** How far the smaller of two things is from lying in the other. */
export function gapBetween(a: Placed, b: Placed): number {
  const [inner, outer] = bySize(a.thing, b.thing) <= 0 ? [a, b] : [b, a];
  const gap = gapOfPoint(inner.place.at, outer);
  if (inner.thing.kind === "point") return gap;
  if (outer.thing.kind === "circle") return Number.POSITIVE_INFINITY;
  const [u, v] = [inner.place.axis, outer.place.axis];
  const isLineInPlane = inner.thing.kind === "line" && outer.thing.kind === "plane";
  return Math.max(gap, isLineInPlane ? Math.abs(dot(u, v)) : length(cross(u, v)));
}

/** A plane's direction is its normal. */
const isFlat = ({ kind }: Thing): boolean => kind === "plane" || kind === "circle";
export const areParallel = ({ thing: a, place: p }: Placed, { thing: b, place: q }: Placed): boolean =>
  (isFlat(a) === isFlat(b) ? isAlong : isAcross)(p.axis, q.axis);
export const arePerpendicular = ({ thing: a, place: p }: Placed, { thing: b, place: q }: Placed): boolean =>
  (isFlat(a) === isFlat(b) ? isAcross : isAlong)(p.axis, q.axis);

/** The line in which two planes meet. */
export function edgeOf({ thing: a, place: p }: Placed, { thing: b, place: q }: Placed): Place | null {
  const direction = cross(p.axis, q.axis);
  if (a.kind !== "plane" || b.kind !== "plane" || length(direction) < CLOSE) return null;
  const axis = unit(direction);
  const way = cross(p.axis, axis);
  return { at: along(p.at, way, dot(sub(q.at, p.at), q.axis) / dot(way, q.axis)), axis };
}

/** A line as it falls on a plane. */
export function shadowOf({ at, axis }: Place, plane: Place): Place | null {
  const way = along(axis, plane.axis, -dot(axis, plane.axis));
  const on = along(at, plane.axis, dot(sub(plane.at, at), plane.axis));
  return length(way) < CLOSE ? null : { at: on, axis: unit(way) };
}

/** The point of a line or plane below another. */
export function footOn({ thing, place: { at, axis } }: Placed, p: Vec3): Vec3 {
  const way = dot(sub(p, at), axis);
  return isFlat(thing) ? along(p, axis, -way) : along(at, axis, way);
}

export const mirrored = (p: Vec3, mirror: Placed): Vec3 => sub(scale(footOn(mirror, p), 2), p);

/** Where a line meets another line, a plane or a circle. */
export function meetingsOf(line: Place, { thing, place }: Placed): Vec3[] {
  const { at, axis } = line;
  switch (thing.kind) {
    case "line": {
      const nearest = nearestParameters(at, along(at, axis, 1), place.at, along(place.at, place.axis, 1));
      return nearest && gapBetweenLines(line, place) < CLOSE ? [along(at, axis, nearest.s)] : [];
    }
    case "plane": {
      const slope = dot(axis, place.axis);
      return Math.abs(slope) < CLOSE ? [] : [along(at, axis, dot(sub(place.at, at), place.axis) / slope)];
    }
    case "circle": {
      const middle = along(at, axis, dot(sub(place.at, at), axis));
      const half = Math.sqrt(CIRCLE_RADIUS ** 2 - distance(middle, place.at) ** 2);
      return half > 0 ? [-half, half].map((way) => along(middle, axis, way)) : [];
    }
    case "point":
      return [];
  }
}

/** Whether three lines lie in no plane. */
function isSpread(a: Place, b: Place, c: Place): boolean {
  const across = isAlong(a.axis, b.axis) ? sub(b.at, a.at) : b.axis;
  const normal = unit(cross(a.axis, across));
  return [sub(b.at, a.at), sub(c.at, a.at), c.axis].some((way) => Math.abs(dot(way, normal)) > CLEAR);
}

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Whether what is told of two things, and of a third with them, is so. */
export function holds({ kind, degrees }: Relation, a: Placed, b: Placed, third: Placed | undefined): boolean {
  const gap = gapBetween(a, b);
  const areLines = a.thing.kind === "line" && b.thing.kind === "line";
  const doMeet = () => !areParallel(a, b) && (!areLines || meetingsOf(a.place, b).length > 0);
  switch (kind) {
    case "on":
      return gap < CLOSE;
    case "off":
      return gap > 3 * CLEAR;
    case "origin":
      return distance(a.place.at, b.place.at) < CLOSE;
    case "axis":
      return gapFromLine(a.place, b.place.at) < CLOSE && isAlong(a.place.axis, b.place.axis);
    case "parallel":
      return areParallel(a, b) && gap > CLEAR;
    case "perpendicular":
      return arePerpendicular(a, b);
    case "skew":
      return areLines && !areParallel(a, b) && !doMeet();
    case "meeting":
      return doMeet();
    case "unparallel":
      return !areParallel(a, b);
    case "oblique":
      return !arePerpendicular(a, b);
    case "apart":
      return !doMeet() && gap > CLEAR;
    // How far is asked with all lengths, where such a point is when it gets its place.
    case "distance":
    case "defined":
      return true;
    case "corner":
      return Math.abs(dot(a.place.axis, b.place.axis) - Math.cos(radians(degrees ?? 0))) < CLOSE;
    case "angle": {
      if (degrees === undefined) return true;
      const wanted =
        isFlat(a.thing) === isFlat(b.thing) ? Math.cos(radians(degrees)) : Math.sin(radians(degrees));
      return Math.abs(Math.abs(dot(a.place.axis, b.place.axis)) - Math.abs(wanted)) < CLOSE;
    }
  }
  if (!third) return false;
  switch (kind) {
    case "shadow": {
      const across = cross(a.place.axis, third.place.axis);
      return [b.place.axis, sub(b.place.at, a.place.at)].every((way) => Math.abs(dot(way, across)) < CLOSE);
    }
    case "mirror":
      return distance(mirrored(a.place.at, third), b.place.at) < CLOSE;
    case "spread":
      return isSpread(a.place, b.place, third.place);
    case "concurrent":
    case "scattered": {
      const [at] = areLines ? meetingsOf(a.place, b) : [];
      return at !== undefined && gapFromLine(third.place, at) < CLOSE === (kind === "concurrent");
    }
    case "between": {
      const [p, q] = [b, third].map((plane) => sub(footOn(plane, a.place.at), a.place.at));
      return Math.min(length(p!), length(q!)) > CLEAR && dot(p!, q!) < 0;
    }
    case "sameSide":
    case "otherSide": {
      const { at, axis } = third.place;
      const [high = 0, low = 0] = [a, b].map(({ place }) => dot(sub(add(place.at, place.axis), at), axis));
      return Math.min(Math.abs(high), Math.abs(low)) > CLEAR && high * low > 0 === (kind === "sameSide");
    }
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Usual places

export const [X, Y, Z] = [vec3(1, 0, 0), vec3(0, 1, 0), vec3(0, 0, 1)];
/** Level, and across the usual view. */
export const ACROSS = unit(vec3(-0.83, 0.56, 0));
/** Lines that go through a level plane. */
export const SLANTED = [
  vec3(-0.8, 0.5, 1),
  vec3(-0.5, 0.3, 1),
  vec3(-0.35, 0.35, 1),
  vec3(0.35, -0.25, 1),
  vec3(0.5, 0.3, 1),
].map(unit);

/** Half the length of a line. */
export const HALF = 1.8;
/** Where points go on a line; its letter stands at the far end. */
const ON_LINE = [-0.95, 1, -1.45, 1.5, 0.4, -0.4];
/** On one that rises, the first point high above what it goes through. */
const ON_RISING_LINE = [1.6, -1.2, 1, 0.6, -1.6];
const ON_RAY = [1.8, 2.6, 1.1];
/** Points of two lines must not lie as if they were told to: `scale` sets those of one apart. */
export function pointsOnLine({ thing, place: { at, axis } }: Placed, scale = 1): Vec3[] {
  const isRising = Math.abs(axis.z) > 0.5;
  const [ways, up] = isRay(thing)
    ? [ON_RAY, 1]
    : isRising
      ? [ON_RISING_LINE, Math.sign(axis.z)]
      : [ON_LINE, 1];
  return ways.map((way) => along(at, axis, way * up * scale));
}

/** Across and up a plane, from its middle. */
const ON_PLANE = [
  [-0.9, 0.6],
  [0.9, -0.6],
  [0.6, 1.1],
  [-0.6, -1],
  [1.4, 0.3],
] as const;
export const FREE_POINTS = [
  [0, 0, 1.6],
  [0.7, 0.2, 1.8],
  [-0.6, 0.1, 1.1],
  [-0.5, -0.2, -1.9],
  [0.9, 1, 1.5],
  [0.9, -0.6, -1.4],
  [-1.1, 0.8, 1.4],
  [1.1, -0.8, 1.2],
  [0.2, -0.1, 0.1],
].map(([x = 0, y = 0, z = 0]) => vec3(x, y, z));

/** Where lines and planes go through, from the middle of the figure or of the plane that holds them. */
export const SPOTS = [
  ORIGIN,
  ...[1, -1].map((aside) => scale(ACROSS, aside)),
  vec3(0, 0, 1.2),
  ...[1.3, -1.3].map((aside) => vec3(0, aside, 1.2)),
  ...[1.3, -1.3].map((aside) => vec3(aside, 0, 1.2)),
  ...[0.5, -0.5].map((aside) => scale(ACROSS, aside)),
  vec3(0, 0, 2),
];

/** Across and up a plane; the first is as level as it can be. */
export function frameOf(normal: Vec3): { readonly u: Vec3; readonly v: Vec3 } {
  const level = cross(Z, normal);
  const u = length(level) < CLOSE ? X : unit(level);
  return { u, v: cross(normal, u) };
}

/** The point of a plane so far across and up from its middle. */
export function inPlane({ at, axis }: Place, x: number, y: number): Vec3 {
  const { u, v } = frameOf(axis);
  return along(along(at, u, x), v, y);
}
export const pointsOnPlane = (plane: Place): Vec3[] => ON_PLANE.map(([x, y]) => inPlane(plane, x, y));

/** All around, in a plane or across a line. */
export const waysIn = (normal: Vec3): Vec3[] => {
  const { u, v } = frameOf(normal);
  return [20, 160, 250, 70, 200, 320].map((angle) => turned(u, v, angle));
};

/** Points of a circle in turn, the first two at the ends of a diameter across the view. */
const ON_CIRCLE = [180, 0, 62, -116, 131, -50, 30];
export const pointsOnCircle = ({ at, axis }: Place): Vec3[] =>
  ON_CIRCLE.map((angle) => along(at, turned(ACROSS, cross(axis, ACROSS), angle), CIRCLE_RADIUS));

export const turned = (u: Vec3, v: Vec3, degrees: number): Vec3 =>
  along(scale(u, Math.cos(radians(degrees))), v, Math.sin(radians(degrees)));

/** How far from its middle a plane is drawn, and how far its edge with another is from there. */
const TO_EDGE = 1.5;

/** Planes that rise from the far edge of another. */
export const hinged = ({ at, axis }: Place, degrees: readonly number[]): Place[] => {
  const { u, v } = frameOf(axis);
  return degrees.map((angle) => {
    const way = turned(v, axis, angle);
    return { at: along(along(at, v, -TO_EDGE), way, TO_EDGE), axis: unit(cross(u, way)) };
  });
};
