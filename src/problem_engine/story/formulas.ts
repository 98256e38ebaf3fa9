/** Things that follow from others: midpoints, feet, images, centres, the line or plane through points. */
import { add, cross, dot, length, lerp, scale, sub, type Vec3 } from "../../common/vec3";
import {
  centroid3D,
  circumsphereCenter,
  closestPointsMidpoint,
  faceCircumcenter,
  incenter3d,
  along as move,
  normalOf,
  orthocenter3d,
  perpendicularBasis,
  pyramidInsphereCenter,
  unit,
} from "../space_model/geometry";
import { NOWHERE } from "./places";
import { footOnLine, footOnPlane, heightOver, meetingsOf, onRim, placeOf } from "./relations";
import type { Line, Lookup, Plane, Point, Round, Values } from "./things";
import { isKind, sourceOf, Thing } from "./things";

/** What a point can be dropped on or mirrored in. */
export type Mirror = Thing<"point" | "line" | "plane">;

/** No direction has another length. */
const sure = (v: Vec3, isSure: boolean): Vec3 => (isSure ? v : NOWHERE);
const FLAT = 1e-9;

const ofPoints =
  (how: string, build: (points: Vec3[]) => Vec3) =>
  (...points: readonly Point[]): Point =>
    Thing.from("point", points, (at) => build(points.map(at)), how);

export const midpoint = ofPoints("midpoint", ([a, b]) => lerp(a!, b!, 0.5));
export const centroid = ofPoints("centroid", centroid3D);
export const orthocentre = ofPoints("orthocentre", ([a, b, c]) => orthocenter3d(a!, b!, c!));
export const incentre = ofPoints("incentre", ([a, b, c, d]) =>
  d ? pyramidInsphereCenter(d, [a!, b!, c!]) : incenter3d(a!, b!, c!),
);
/** Of three points the middle of their circle, of four that of their sphere. */
export const circumcentre = ofPoints("circumcentre", (points) =>
  points.length > 3 ? circumsphereCenter(points) : faceCircumcenter(points),
);
/** Of the smallest ball that holds them: in the middle of two, three or four of them. */
export const tightestMiddle = ofPoints("tightest", (points) => {
  const groups: Vec3[][] = [[]];
  for (const one of points) groups.push(...groups.map((some) => [...some, one]));
  const middles = groups.flatMap((some) => {
    const [a, b, c, d] = some;
    if (some.length === 2) return [lerp(a!, b!, 0.5)];
    if (some.length === 3) return [faceCircumcenter([a!, b!, c!])];
    return some.length === 4 ? [circumsphereCenter([a!, b!, c!, d!])] : [];
  });
  const reachOf = (middle: Vec3) => Math.max(...points.map((point) => length(sub(point, middle))));
  const known = middles.filter((middle) => Number.isFinite(reachOf(middle)));
  return known.reduce((best, one) => (reachOf(one) < reachOf(best) - FLAT ? one : best), known[0] ?? NOWHERE);
});
/** The foot on BC of the bisector at A. */
export const bisectorFoot = (isOuter: boolean) =>
  ofPoints(isOuter ? "outer bisector" : "bisector", ([a, b, c]) => {
    const [toB, toC] = [length(sub(b!, a!)), (isOuter ? -1 : 1) * length(sub(c!, a!))];
    return scale(add(scale(b!, toC), scale(c!, toB)), 1 / (toB + toC));
  });

/** `share` of the way from a to b, which may be negative or more than 1. */
export const between = (a: Point, b: Point, share: number): Point =>
  Thing.from("point", [a, b], (at) => lerp(at(a), at(b), share), "between");

/** The place itself, or the foot on a line or plane. */
export function nearestOn(point: Vec3, value: Values["point" | "line" | "plane"]): Vec3 {
  if ("along" in value) return footOnLine(point, value);
  return "normal" in value ? footOnPlane(point, value) : value;
}

export const footOf = (point: Point, target: Mirror): Point =>
  Thing.from("point", [point, target], (at) => nearestOn(at(point), at(target)), "foot");

export const imageOf = (point: Point, mirror: Mirror): Point =>
  Thing.from(
    "point",
    [point, mirror],
    (at) => sub(scale(nearestOn(at(point), at(mirror)), 2), at(point)),
    "mirror",
  );

/** Some point of a line or plane, told by one or two numbers. */
export const somewhereOn = (holder: Thing<"line" | "plane">, ways: readonly Thing<"number">[]): Point =>
  Thing.from("point", [holder, ...ways], (at) => {
    const [s = 0, t = 0] = ways.map(at);
    if (isKind(holder, "line")) return move(at(holder).at, at(holder).along, s);
    const { normal, offset } = at(holder as Thing<"plane">);
    const { basis1, basis2 } = perpendicularBasis(normal);
    return move(move(scale(normal, offset), basis1, s), basis2, t);
  });

/** The point of a circle to which so long an arc leads. */
export const alongRim = (circle: Thing<"circle">, arc: Thing<"number">): Point =>
  Thing.from("point", [circle, arc], (at) => onRim(at(circle), at(arc) / at(circle).radius), "on rim");

const exactly = (value: number): Thing<"number"> => Thing.at("number", value);
/** Directions of which no four lie in one plane. */
const AROUND: readonly Vec3[] = [
  { x: 1, y: 0, z: 0 },
  { x: -0.6, y: 0.8, z: 0 },
  { x: 0, y: -0.6, z: 0.8 },
  { x: 0, y: -0.28, z: -0.96 },
  { x: -0.48, y: -0.64, z: 0.6 },
];

/** So many points that what holds of them all holds everywhere on the thing. */
export function somePointsOn(thing: Thing<"line" | "plane" | "sphere" | "circle">): Point[] {
  if (isKind(thing, "line")) return [0, 1, -2].map((way) => somewhereOn(thing, [exactly(way)]));
  if (isKind(thing, "plane"))
    return [
      [0, 0],
      [1, 0],
      [0, 1],
      [-2, 3],
    ].map((ways) => somewhereOn(thing, ways.map(exactly)));
  if (isKind(thing, "sphere"))
    return AROUND.map((way) =>
      Thing.from("point", [thing], (at) => move(at(thing).centre, way, at(thing).radius)),
    );
  const circle = thing as Thing<"circle">;
  return [0, 1, 2, 3.5, 5].map((turn) => Thing.from("point", [circle], (at) => onRim(at(circle), turn)));
}

export const moved = (point: Point, way: Thing<"vector">): Point =>
  Thing.from("point", [point, way], (at) => add(at(point), at(way)), "moved");

// ---------------------------------------------------------------------------------------------------------------
// Lines and planes

/** As far as the point lies from the origin: "u = (1; 2; 3)" */
export const vectorTo = (point: Point): Thing<"vector"> => Thing.from("vector", [point], (at) => at(point));

export const vectorBetween = (a: Point, b: Point): Thing<"vector"> =>
  Thing.from("vector", [a, b], (at) => sub(at(b), at(a)));

const lineAlong = (at: Vec3, way: Vec3): Line => ({ at, along: sure(unit(way), length(way) > FLAT) });
const planeAcross = (at: Vec3, way: Vec3): Plane => {
  const normal = sure(unit(way), length(way) > FLAT);
  return { normal, offset: dot(normal, at) };
};

export const lineThrough = (a: Point, b: Point, how = "through"): Thing<"line"> =>
  Thing.from("line", [a, b], (at) => lineAlong(at(a), sub(at(b), at(a))), how);

export const lineAlongVector = (from: Point, way: Thing<"vector">): Thing<"line"> =>
  Thing.from("line", [from, way], (at) => lineAlong(at(from), at(way)), "along");

/** No more of the line than lies between them. */
export const segmentBetween = (a: Point, b: Point): Thing<"line"> =>
  Object.assign(lineThrough(a, b), { reach: "segment" });

/** "tia đối của tia Oz" */
export const turnedRound = (ray: Thing<"line">): Thing<"line"> =>
  Object.assign(
    Thing.from("line", [ray], (at) => ({ at: at(ray).at, along: scale(at(ray).along, -1) })),
    { reach: "ray" },
  );

/** The same line, told by where it ends: "AD là đường phân giác" tells where D is. */
export const drawnTo = (from: Point, end: Point): Thing<"line"> => lineThrough(from, end, "drawn");

export const planeThrough = (a: Point, b: Point, c: Point): Thing<"plane"> =>
  Thing.from("plane", [a, b, c], (at) => planeAcross(at(a), normalOf(at(a), at(b), at(c))), "through");

/** The plane at a point that stands square to the way from there to another. */
export const planeAt = (point: Point, other: Point): Thing<"plane"> =>
  Thing.from("plane", [point, other], (at) => planeAcross(at(point), sub(at(other), at(point))), "across");

/** "mặt phẳng trung trực của AB" */
export const middlePlane = (a: Point, b: Point): Thing<"plane"> =>
  Thing.from("plane", [a, b], (at) => planeAcross(lerp(at(a), at(b), 0.5), sub(at(b), at(a))), "middle");

/** "mặt phẳng (A, d)", "mặt phẳng (a, b)" */
export const planeWith = (line: Thing<"line">, other: Thing<"point" | "line">): Thing<"plane"> =>
  Thing.from("plane", [line, other], (at) => {
    const { at: from, along } = at(line);
    const isSame = isKind(other, "line") && length(cross(along, at(other).along)) > FLAT;
    const way = isSame ? at(other as Thing<"line">).along : sub(placeOf(other, at), from);
    return planeAcross(from, cross(along, way));
  });

/** The line in which two planes meet. */
export const edgeOf = (one: Thing<"plane">, other: Thing<"plane">): Thing<"line"> =>
  Thing.from("line", [one, other], (at) => {
    const [p, q] = [at(one), at(other)];
    const way = cross(p.normal, q.normal);
    const foot = cross(sub(scale(q.normal, p.offset), scale(p.normal, q.offset)), way);
    return lineAlong(scale(foot, 1 / dot(way, way)), way);
  });

/** Where a line meets a plane or another line. */
export function crossing(line: Thing<"line">, other: Thing<"line" | "plane">): Point {
  const build = (at: Lookup): Vec3 => {
    const [p, q] = [at(line), at(other)];
    if ("along" in q) return closestPointsMidpoint(p.at, add(p.at, p.along), q.at, add(q.at, q.along));
    const slope = dot(q.normal, p.along);
    return sure(move(p.at, p.along, -heightOver(q, p.at) / slope), Math.abs(slope) > FLAT);
  };
  const point = Thing.from("point", [line, other], build, "crossing");
  if (point.formula && isKind(other, "line"))
    point.formula.exists = (at) => {
      const [p, q] = [at(line), at(other)];
      const across = cross(p.along, q.along);
      return length(across) > 1e-3 && Math.abs(dot(sub(q.at, p.at), unit(across))) < 1e-3;
    };
  return point;
}

/** The shadow of a line on a plane. */
export const shadowOf = (line: Thing<"line">, plane: Thing<"plane">): Thing<"line"> =>
  Thing.from("line", [line, plane], (at) => {
    const [{ at: from, along }, onto] = [at(line), at(plane)];
    const foot = footOnPlane(from, onto);
    return lineAlong(foot, sub(footOnPlane(add(from, along), onto), foot));
  });

/** The shortest way between two skew lines. */
export const commonPerpendicular = (one: Thing<"line">, other: Thing<"line">): Thing<"line"> =>
  lineThrough(...nearestPoints(one, other), "common");

/** The ends of that way, in their order. */
export const nearestPoints = (one: Thing<"line">, other: Thing<"line">): readonly [Point, Point] => {
  const on = (from: Thing<"line">, to: Thing<"line">) =>
    Thing.from(
      "point",
      [one, other],
      (at) => {
        const [p, q] = [at(from), at(to)];
        const across = cross(p.along, q.along);
        const share = dot(cross(sub(q.at, p.at), q.along), across) / dot(across, across);
        return move(p.at, p.along, share);
      },
      "nearest",
    );
  return [on(one, other), on(other, one)];
};

// ---------------------------------------------------------------------------------------------------------------
// Spheres and circles

export const sphereAbout = (centre: Point, radius: Thing<"number">): Thing<"sphere"> =>
  Thing.from("sphere", [centre, radius], (at) => ({ centre: at(centre), radius: at(radius) }));

export const circleAbout = (centre: Point, radius: Thing<"number">, plane: Thing<"plane">): Thing<"circle"> =>
  Thing.from("circle", [centre, radius, plane], (at) => ({
    centre: at(centre),
    radius: at(radius),
    normal: at(plane).normal,
  }));

/** A base is made of them. */
const partsOfRim = (round: Round): readonly Thing[] => {
  const { how, parts = [] } = sourceOf(round).formula ?? {};
  return how === "rim" ? parts : [];
};
export const centreOf = (round: Round): Point =>
  (partsOfRim(round)[0] as Point | undefined) ??
  Thing.from("point", [round], (at) => at(round).centre, "middle");

export const radiusOf = (round: Round): Thing<"number"> =>
  (partsOfRim(round)[1] as Thing<"number"> | undefined) ??
  Thing.from("number", [round], (at) => at(round).radius);

/** "trục của đường tròn": across its plane */
export const axisOf = (circle: Thing<"circle">): Thing<"line"> =>
  Thing.from("line", [circle], (at) => lineAlong(at(circle).centre, at(circle).normal));

export const planeOf = (circle: Thing<"circle">): Thing<"plane"> =>
  Thing.from("plane", [circle], (at) => planeAcross(at(circle).centre, at(circle).normal));

/** The circle in which a plane cuts a sphere. */
const sectionOf = (sphere: Thing<"sphere">, plane: Thing<"plane">): Thing<"circle"> =>
  Thing.from(
    "circle",
    [sphere, plane],
    (at) => {
      const [{ centre, radius }, cut] = [at(sphere), at(plane)];
      const square = radius ** 2 - heightOver(cut, centre) ** 2;
      return {
        centre: footOnPlane(centre, cut),
        normal: cut.normal,
        // Below 0 where the plane misses the sphere, so that a search finds its way back.
        radius: Math.sign(square) * Math.sqrt(Math.abs(square)),
      };
    },
    "section",
  );

/** The plane of the circle that two spheres share. */
const planeOfBoth = (one: Thing<"sphere">, other: Thing<"sphere">): Thing<"plane"> =>
  Thing.from("plane", [one, other], (at) => {
    const [p, q] = [at(one), at(other)];
    const way = sub(q.centre, p.centre);
    const share = (1 + (p.radius ** 2 - q.radius ** 2) / dot(way, way)) / 2;
    return planeAcross(lerp(p.centre, q.centre, share), way);
  });

/** The line of two planes, the circle of a sphere and a plane or of two spheres. */
export function commonOf(one?: Thing, other?: Thing): Thing<"line" | "circle"> | null {
  if (isKind(one, "plane")) {
    if (isKind(other, "plane")) return edgeOf(one, other);
    return isKind(other, "sphere") ? sectionOf(other, one) : null;
  }
  if (!isKind(one, "sphere") || !isKind(other, "plane", "sphere")) return null;
  return sectionOf(one, isKind(other, "plane") ? other : planeOfBoth(one, other as Thing<"sphere">));
}

/** Where two spheres touch; the smaller may lie inside. */
export const touchOf = (one: Round, other: Round): Point =>
  Thing.from("point", [one, other], (at) => {
    const [large, small] = [at(one), at(other)].toSorted((p, q) => q.radius - p.radius);
    return move(large!.centre, unit(sub(small!.centre, large!.centre)), large!.radius);
  });

/** Where a line touches a curve. */
export const contactOf = (line: Thing<"line">, curve: Thing<"conic">): Point =>
  Thing.from("point", [line, curve], (at) => {
    const { a, b } = meetingsOf(at(line), at(curve));
    return move(at(line).at, at(line).along, -b / (2 * a));
  });

/** The ends of the chord that a line has in a sphere. */
export const chordOf = (line: Thing<"line">, sphere: Round, isSought = false): readonly [Point, Point] => {
  const end = (side: number) =>
    Thing.from("point", [line, sphere], (at) => {
      const { centre, radius } = at(sphere);
      const foot = footOnLine(centre, at(line));
      const square = radius ** 2 - dot(sub(foot, centre), sub(foot, centre));
      const place = move(foot, at(line).along, side * Math.sqrt(Math.abs(square)));
      // A search needs some place to start from.
      return isSought ? place : sure(place, square > 0);
    });
  return [end(-1), end(1)];
};

/** The smallest circle or ball that holds all corners */
export function tightest(kind: "circle" | "sphere", corners: readonly Point[]): Thing<"circle" | "sphere"> {
  const centre = tightestMiddle(...corners);
  const radius = Thing.from("number", [centre, ...corners], (at) =>
    Math.max(...corners.map((corner) => length(sub(at(corner), at(centre))))),
  );
  if (kind === "sphere") return sphereAbout(centre, radius);
  const [a, b, c] = corners;
  const plane = planeThrough(a!, b!, c!);
  return Thing.from("circle", [centre, radius, plane], (at) => ({
    centre: at(centre),
    radius: at(radius),
    normal: at(plane).normal,
  }));
}

/** The circle or sphere about a figure, or the one inside it. */
export function roundOf(
  kind: "circle" | "sphere",
  centre: Point,
  corners: readonly Point[],
  isInside: boolean,
): Thing<"circle" | "sphere"> {
  const [a, b, c] = corners;
  const radius = Thing.from("number", [centre, ...corners], (at) => {
    if (!isInside) return length(sub(at(a!), at(centre)));
    const side = kind === "circle" ? lineThrough(a!, b!) : planeThrough(a!, b!, c!);
    return length(sub(nearestOn(at(centre), at(side as Mirror)), at(centre)));
  });
  if (kind === "sphere") return sphereAbout(centre, radius);
  return Thing.from(
    "circle",
    [centre, radius, ...corners],
    (at) => ({
      centre: at(centre),
      radius: at(radius),
      normal: unit(normalOf(at(a!), at(b!), at(c!))),
    }),
    isInside ? "inscribed" : undefined,
  );
}
