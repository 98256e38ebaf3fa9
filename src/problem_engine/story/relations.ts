/** How things of space lie to each other, as numbers that are 0 when a relation holds. */
import { cross, distance, dot, length, scale, sub, type Vec3 } from "../../common/vec3";
import { along, faceCircumcenter, normalOf, perpendicularBasis, unit } from "../space_model/geometry";
import { roomOnArc, upFrom } from "./arcs";
import type { Circle, Conic, Kind, Line, Lookup, Plane, Point, Round, Sphere, Values } from "./things";
import { AXES, isKind, sourceOf, Thing } from "./things";

/** What must hold of its things. */
export interface Condition {
  readonly things: readonly Thing[];
  /** All 0 when it holds. */
  misses(at: Lookup): readonly number[];
  /** What no equation says: a ray has a side, a segment two ends. */
  holds?(at: Lookup): boolean;
  clearly?: Choice["clearly"];
  /** Of its misses: 0 for sines and cosines, 1 for lengths, which is usual, 2 for areas, 3 for volumes. */
  readonly dimension?: 0 | 1 | 2 | 3;
  /** Of a point that it puts on a line or plane. */
  readonly holder?: Thing<"line" | "plane">;
  /** It puts a line into a plane. */
  readonly isLaid?: boolean;
  /** Of three points on a line */
  readonly isRow?: boolean;
  /** Of the corners of a parallelogram, a flat face … */
  readonly isShape?: boolean;
  /** Of a line that stands square to another, or to a plane. */
  readonly isSquare?: boolean;
  /** The circle of a round solid on which it puts a point. */
  readonly rim?: Thing<"circle">;
  /** What a line or plane touches. */
  readonly touched?: Thing<"sphere" | "circle" | "conic">;
  /** Of two circles of which one lies in the other. */
  readonly isWithin?: boolean;
}

/** What only tells solutions apart: "M khác A", "có hoành độ dương". */
export interface Choice {
  readonly things: readonly Thing[];
  holds(at: Lookup): boolean;
  /** "Đường tròn (I) nằm trong đường tròn (O)" */
  readonly isWithin?: boolean;
  /** How clearly, as a share of `size` or in radians; below 0 where it doesn't hold. It leads a search to the right side. */
  clearly?(at: Lookup, size: number): number;
}

/** It holds where there is more room than `least`, a length, and the more clearly the more there is. */
export const withRoom = (things: readonly Thing[], room: (at: Lookup) => number, least = 0): Choice => ({
  things,
  holds: (at) => room(at) > least,
  clearly: (at, size) => room(at) / size,
});

/** The same for a share or a cosine, which needs no size to compare with. */
export const withShare = (things: readonly Thing[], clearly: (at: Lookup) => number): Choice => ({
  things,
  holds: (at) => clearly(at) > 0,
  clearly,
});

/** Three lines that run beside one another, or through one point */
export function inNoPlane(...lines: readonly [Thing<"line">, Thing<"line">, Thing<"line">]): Choice {
  const spreadAt = (at: Lookup, size: number): number => {
    const [one, other, third] = lines.map(at) as [Line, Line, Line];
    const across = dot(cross(one.along, other.along), third.along);
    const [u, v] = [other, third].map(({ at: place }) => scale(sub(place, one.at), 1 / size)) as [Vec3, Vec3];
    const room = Math.abs(dot(cross(u, v), one.along)) / Math.max(length(u), length(v), length(sub(u, v)));
    return Math.max(Math.abs(across), length(cross(one.along, other.along)) < NEARLY_PARALLEL ? room : 0);
  };
  return {
    things: lines,
    holds: (at) => spreadAt(at, 1) > CLOSE,
    clearly: spreadAt,
  };
}

/** "O nằm trong tam giác ABC" */
export const within = (point: Point, corners: readonly Point[], isInside = true): Choice => {
  /** From the nearest side, below 0 beyond it. */
  const room = (at: Lookup): number => {
    const places = corners.map(at);
    const normal = unit(normalOf(places[0]!, places[1]!, places[2]!));
    const gaps = places.map((place, i) => {
      const side = unit(sub(places[(i + 1) % places.length]!, place));
      return dot(cross(side, sub(at(point), place)), normal);
    });
    return isInside ? Math.min(...gaps) : -Math.min(...gaps);
  };
  return withRoom([point, ...corners], room);
};

export const parts = ({ x, y, z }: Vec3): number[] => [x, y, z];
export const heightOver = ({ normal, offset }: Plane, point: Vec3): number => dot(normal, point) - offset;
export const onSameSide = (face: Thing<"plane">, one: Point, other: Point): Choice =>
  withRoom(
    [face, one, other],
    (at) => heightOver(at(face), at(one)) * Math.sign(heightOver(at(face), at(other))),
  );
/** On the other side of a face than the rest of its solid */
export const beyondFace = (point: Point, face: readonly Point[], inner: Point): Choice =>
  withRoom([point, inner, ...face], (at) => {
    const [a, b, c] = face.map(at);
    const normal = unit(normalOf(a!, b!, c!));
    return -dot(normal, sub(at(point), a!)) * Math.sign(dot(normal, sub(at(inner), a!)));
  });
export const footOnPlane = (point: Vec3, plane: Plane): Vec3 =>
  along(point, plane.normal, -heightOver(plane, point));
export const footOnLine = (point: Vec3, line: Line): Vec3 =>
  along(line.at, line.along, dot(sub(point, line.at), line.along));

/** The point of a circle at a turn, in radians. */
export function onRim({ centre, normal, radius }: Circle, turn: number): Vec3 {
  const { basis1, basis2 } = perpendicularBasis(normal);
  return along(along(centre, basis1, radius * Math.cos(turn)), basis2, radius * Math.sin(turn));
}
/** So many points around it. */
export const rimOf = (circle: Circle, count: number): Vec3[] =>
  Array.from({ length: count }, (_, i) => onRim(circle, (2 * Math.PI * i) / count));

// ---------------------------------------------------------------------------------------------------------------
// Directions

export type Directed = "line" | "plane" | "vector";
export const isDirected = (thing: Thing | null | undefined): thing is Thing<Directed> =>
  isKind(thing, "line", "plane", "vector");

/** Along a line, off a plane. Of length 1. */
export function directionOf(thing: Thing<Directed>, at: Lookup): Vec3 {
  if (isKind(thing, "line")) return at(thing).along;
  if (isKind(thing, "plane")) return at(thing).normal;
  return unit(at(thing as Thing<"vector">));
}

/** `isSquare`: perpendicular instead of parallel. */
function turned(one: Thing<Directed>, other: Thing<Directed>, isSquare: boolean): Condition {
  const isMixed = isKind(one, "plane") !== isKind(other, "plane");
  return {
    things: [one, other],
    dimension: 0,
    isSquare,
    misses(at) {
      const [u, v] = [directionOf(one, at), directionOf(other, at)];
      return isMixed === isSquare ? parts(cross(u, v)) : [dot(u, v)];
    },
  };
}
export const parallel = (one: Thing<Directed>, other: Thing<Directed>): Condition =>
  turned(one, other, false);
export const perpendicular = (one: Thing<Directed>, other: Thing<Directed>): Condition =>
  turned(one, other, true);

/** A line that is as far from one parallel line as from another runs like them, and so does a plane. */
export function parallelToBoth(thing: Thing, one: Thing, other: Thing): Condition | null {
  const areFit = (kind: Kind) => [thing, one, other].every((each) => each.kind === kind);
  if (!(areFit("line") || areFit("plane")) || !isDirected(thing) || !isDirected(one) || !isDirected(other))
    return null;
  const isAlike = (at: Lookup) => length(cross(directionOf(one, at), directionOf(other, at))) < CLOSE;
  const { misses } = parallel(thing, one);
  return {
    things: [thing, one, other],
    dimension: 0,
    misses: (at) => (isAlike(at) ? misses(at) : [0, 0, 0]),
  };
}

// ---------------------------------------------------------------------------------------------------------------
// Places

const offLine = (point: Vec3, line: Line): number[] => parts(cross(sub(point, line.at), line.along));
const offPlane = (point: Vec3, plane: Plane): number[] => [heightOver(plane, point)];
const offSphere = (point: Vec3, { centre, radius }: Sphere): number[] => [distance(point, centre) - radius];
/** The distance, near the curve. */
const offConic = ({ x, y }: Vec3, conic: Conic): number[] => {
  const sum = conic.xx * x * x + conic.yy * y * y + conic.x * x + conic.y * y + conic.one;
  const slope = Math.hypot(2 * conic.xx * x + conic.x, 2 * conic.yy * y + conic.y);
  return [sum / (slope + SPECK)];
};
const SPECK = 1e-9;
const offCircle = (point: Vec3, circle: Circle): number[] => [
  ...offSphere(point, circle),
  dot(sub(point, circle.centre), circle.normal),
];

/** How far it lies from the nearest end, below 0 beyond it. */
function wayWithin(point: Point, line: Thing<"line">, at: Lookup): number {
  const { at: start, along } = at(line);
  const [from, to] = line.formula?.parts ?? [];
  const isBounded = line.reach === "segment" && isKind(from, "point") && isKind(to, "point");
  const end = isBounded ? distance(at(from), at(to)) : Number.POSITIVE_INFINITY;
  const way = dot(sub(at(point), start), along);
  return Math.min(way, end - way);
}
const CLOSE = 1e-6;

/** What one misses of the other, told by their values. */
const between = <A extends Kind, B extends Kind>(
  one: Thing<A>,
  other: Thing<B>,
  miss: (p: Values[A], q: Values[B]) => readonly number[],
): Condition => ({ things: [one, other], misses: (at) => miss(at(one), at(other)) });

/** On the side of a cone or cylinder, between its bases */
function onSide(point: Thing<"point">, body: Thing<"body">): Condition {
  const placeIn = (at: Lookup) => {
    const { low, high, radius, top } = at(body);
    const [axis, way] = [sub(high, low), sub(at(point), low)];
    const share = dot(way, axis) / dot(axis, axis);
    const isDome = body.formula?.how === "dome";
    return {
      share,
      off: isDome
        ? length(way) - radius
        : distance(way, scale(axis, share)) - radius - share * (top - radius),
    };
  };
  const holds = (at: Lookup) => placeIn(at).share > -CLOSE && placeIn(at).share < 1 + CLOSE;
  return { things: [point, body], misses: (at) => [placeIn(at).off], holds };
}

/** The first lies in the second, whichever way round the two are given; null when neither can. */
export function on(one: Thing, other: Thing): Condition | null {
  if (isKind(one, "point")) {
    if (isKind(other, "line"))
      return {
        ...between(one, other, offLine),
        holder: other,
        ...(other.reach && {
          holds: (at) => wayWithin(one, other, at) > -CLOSE,
          clearly: (at, size) => wayWithin(one, other, at) / size,
        }),
      };
    if (isKind(other, "plane")) return { ...between(one, other, offPlane), holder: other };
    if (isKind(other, "sphere")) return between(one, other, offSphere);
    if (isKind(other, "circle")) {
      const { arc } = other;
      const room = (at: Lookup) => (arc ? roomOnArc(arc, at(one), at, upFrom(other, at)) : 0);
      return {
        ...between(one, other, offCircle),
        ...(arc && { holds: (at) => room(at) > -CLOSE, clearly: (at, size) => room(at) / size }),
        ...(sourceOf(other).formula?.how === "rim" && { rim: other }),
      };
    }
    if (isKind(other, "conic")) return between(one, other, offConic);
    if (isKind(other, "body")) return onSide(one, other);
  }
  if (isKind(one, "line") && isKind(other, "plane"))
    return {
      ...between(one, other, (p, q) => [dot(p.along, q.normal), ...offPlane(p.at, q)]),
      isLaid: true,
    };
  if (isKind(one, "circle") && isKind(other, "plane"))
    return between(one, other, (p, q) => [...parts(cross(p.normal, q.normal)), ...offPlane(p.centre, q)]);
  if (isKind(one, "circle") && isKind(other, "sphere"))
    return between(one, other, (circle, sphere) => offBall(circle, sphere.centre, sphere.radius));
  // Of half a ball, above its flat side
  if (isKind(one, "circle") && isKind(other, "body") && other.formula?.how === "dome") {
    const riseOf = (at: Lookup) => {
      const { low, high, radius } = at(other);
      return dot(sub(at(one).centre, low), sub(high, low)) / radius;
    };
    return {
      // Round solids stand on one axis.
      ...between(one, other, (circle, dome) => [
        ...offBall(circle, dome.low, dome.radius),
        ...parts(cross(unit(sub(dome.high, dome.low)), circle.normal)),
      ]),
      holds: (at) => riseOf(at) > 0,
      clearly: (at, size) => riseOf(at) / size,
    };
  }
  const isTurned =
    isKind(other, "point") || (isKind(other, "line", "circle") && isKind(one, "plane", "sphere"));
  return isTurned && !isKind(one, "point") ? on(other, one) : null;
}

const offBall = ({ centre, radius, normal }: Circle, middle: Vec3, reach: number): number[] => {
  const way = sub(centre, middle);
  return [...parts(cross(way, normal)), dot(way, way) + radius ** 2 - reach ** 2];
};

/** What may be meant in several ways is meant in the one that is nearest: its misses count. */
export const nearestOf =
  (ways: readonly (readonly Condition[])[]): Condition["misses"] =>
  (at) =>
    ways
      .map((way) => way.flatMap(({ misses }) => [...misses(at)]))
      .toSorted((one, other) => Math.hypot(...one) - Math.hypot(...other))[0]!;

const dotOf = (one: readonly number[], other: readonly number[]): number =>
  one.reduce((sum, value, i) => sum + value * other[i]!, 0);

export function same<K extends keyof Values>(one: Thing<K>, other: Thing<K>): Condition {
  if (isKind(one, "number") && isKind(other, "number")) return between(one, other, (p, q) => [p - q]);
  if (isKind(one, "point", "vector") && isKind(other, "point", "vector"))
    return between(one, other, (p, q) => parts(sub(p, q)));
  if (isKind(one, "line") && isKind(other, "line"))
    return between(one, other, (p, q) => [...parts(cross(p.along, q.along)), ...offLine(p.at, q)]);
  if (isKind(one, "plane") && isKind(other, "plane"))
    return between(one, other, (p, q) => [
      ...parts(cross(p.normal, q.normal)),
      p.offset * dot(p.normal, q.normal) - q.offset,
    ]);
  if (isKind(one, "conic") && isKind(other, "conic"))
    return {
      things: [one, other],
      dimension: 0,
      misses(at) {
        const [p, q] = [one, other].map((curve) => Object.values(at(curve)) as number[]);
        // The same equation may be written larger.
        const size = dotOf(p!, q!) / dotOf(q!, q!);
        return p!.map((factor, i) => (factor - size * q![i]!) / Math.hypot(...p!));
      },
    };
  if (isKind(one, "body") && isKind(other, "body"))
    return between(one, other, (p, q) => [
      ...parts(sub(p.low, q.low)),
      ...parts(sub(p.high, q.high)),
      p.radius - q.radius,
      p.top - q.top,
    ]);
  return between(one as Round, other as Round, (p, q) => [
    ...parts(sub(p.centre, q.centre)),
    p.radius - q.radius,
    ...("normal" in p && "normal" in q ? parts(cross(p.normal, q.normal)) : []),
  ]);
}

export const aligned = (a: Point, b: Point, c: Point): Condition => ({
  things: [a, b, c],
  isRow: true,
  misses(at) {
    const [u, v] = [sub(at(b), at(a)), sub(at(c), at(a))];
    return parts(scale(cross(u, v), 1 / (length(u) + length(v))));
  },
});

/** Two places on one side of a line or plane, or on both sides of it where `sign` is -1. */
export function sideways(
  things: readonly Thing[],
  placesOf: (at: Lookup) => readonly Vec3[],
  border: Thing<"line" | "plane">,
  sign: number,
): Choice {
  const footOn = (place: Vec3, value: Line | Plane) =>
    "along" in value ? footOnLine(place, value) : footOnPlane(place, value);
  /** The nearer one counts. */
  const room = (at: Lookup): number => {
    const [u, v] = placesOf(at).map((place) => sub(place, footOn(place, at(border))));
    return (sign * dot(u!, v!)) / (Math.max(length(u!), length(v!)) || 1);
  };
  return withRoom(things, room);
}

/** One after the other, on a line or around a circle. */
export const inOrder = (points: readonly Point[]): Choice => ({
  things: points,
  holds(at) {
    const ways = points.slice(1).map((point, i) => sub(at(point), at(points[i]!)));
    const isStraight = ways.slice(1).every((way, i) => Math.abs(turnFrom(ways[i]!, way)) < CLOSE);
    return isStraight ? ways.slice(1).every((way, i) => dot(ways[i]!, way) > 0) : turnAt(points, at) > 0;
  },
});
const turnFrom = (one: Vec3, other: Vec3): number => cross(one, other).z / (length(one) * length(other) || 1);
/** As seen from the first, the least turn from one to the next; below 0 where they don't all go on to one side */
function turnAt([first, ...others]: readonly Point[], at: Lookup): number {
  const ways = others.map((point) => sub(at(point), at(first!)));
  const turns = ways.slice(1).map((way, i) => turnFrom(ways[i]!, way));
  return Math.max(Math.min(...turns), -Math.max(...turns));
}
export const aroundInOrder = (points: readonly Point[]): Choice => ({
  ...inOrder(points),
  clearly: (at) => turnAt(points, at),
});

/** "mặt mái ABFE": by its corners, one after the other around it */
export const aroundEdge = (points: readonly Point[]): Choice => ({
  things: points,
  holds(at) {
    const places = points.map((point) => at(point));
    const sides = places.map((place, i) => sub(place, places.at(i - 1)!));
    const turns = sides.map((side, i) => cross(side, sides[(i + 1) % sides.length]!));
    return turns.every((turn) => dot(turn, turns[0]!) > 0);
  },
});

/** As far apart as this length, or as two others. */
export const asLong = (
  a: Point,
  b: Point,
  size: { readonly things: readonly Thing[]; at(at: Lookup): unknown },
): Condition => ({
  things: [a, b, ...size.things],
  misses: (at) => [distance(at(a), at(b)) - Number(size.at(at))],
});

/** All on one circle */
export const concyclic = (a: Point, b: Point, c: Point, d: Point): Condition => ({
  things: [a, b, c, d],
  misses(at) {
    const [p, q, r, s] = [at(a), at(b), at(c), at(d)];
    const centre = faceCircumcenter([p, q, r]);
    return [distance(s, centre) - distance(p, centre)];
  },
});

/** One right above the other */
export const above = (one: Point, other: Point): Condition =>
  between(one, other, (p, q) => [p.x - q.x, p.y - q.y]);

/** By the compass, from north to the east; north is up on paper. */
export function headingFor(one: Point, from: Point, degrees: number): Condition & Choice {
  const turn = (degrees * Math.PI) / 180;
  const way = { x: Math.sin(turn), y: Math.cos(turn), z: 0 };
  const ahead = (at: Lookup) => dot(way, sub(at(one), at(from)));
  return {
    ...between(one, from, (p, q) => [cross(way, sub(p, q)).z]),
    holds: (at) => ahead(at) > 0,
    clearly: (at, size) => ahead(at) / size,
  };
}

/** Straight up, which is where y grows in the plane, or else level. */
export function standing(line: Thing<"line">, isUpright: boolean, isFlat: boolean): Condition {
  const up = Thing.at("vector", isFlat ? AXES.y : AXES.z);
  return (isUpright ? parallel : perpendicular)(line, up);
}

/** Lines in no common plane. */
export const skew = (one: Thing<"line">, other: Thing<"line">): Condition => ({
  things: [one, other],
  dimension: 0,
  misses: () => [],
  holds: (at) => angleBetween(one, other, at) > SKEW && gapBetween(one, other, at) > SPECK,
});
/** In radians: at less they look parallel. */
const SKEW = 0.3;

/** Two lines that meet lie in one plane; a line and a plane need nothing for it. */
export function meeting(one: Thing, other: Thing): Condition | null {
  if (!isKind(one, "line") || !isKind(other, "line")) return null;
  return between(one, other, (p, q) => [dot(sub(q.at, p.at), cross(p.along, q.along))]);
}

// ---------------------------------------------------------------------------------------------------------------
// Measures

/** Some point of it, the middle if there is one. */
export function placeOf(thing: Thing, at: Lookup): Vec3 {
  if (isKind(thing, "point", "vector")) return at(thing);
  if (isKind(thing, "line")) return at(thing).at;
  if (isKind(thing, "plane")) return scale(at(thing).normal, at(thing).offset);
  if (isKind(thing, "conic")) return { x: 0, y: 0, z: 0 };
  if (isKind(thing, "body")) return at(thing).low;
  return at(thing as Round).centre;
}

function gapFrom(point: Vec3, thing: Thing, at: Lookup): number {
  if (isKind(thing, "line")) return length(cross(sub(point, at(thing).at), at(thing).along));
  if (isKind(thing, "plane")) return Math.abs(heightOver(at(thing), point));
  return distance(point, placeOf(thing, at));
}

/** Lines at a smaller angle count as parallel, so that a search for parallel ones finds its way. */
const NEARLY_PARALLEL = 1e-2;

/** Between any two things; a sphere counts as its centre. */
export function gapBetween(one: Thing, other: Thing, at: Lookup): number {
  if (isKind(one, "line") && isKind(other, "line")) {
    const across = cross(at(one).along, at(other).along);
    if (length(across) > NEARLY_PARALLEL) return Math.abs(dot(sub(at(other).at, at(one).at), unit(across)));
  }
  const isWide = isKind(one, "plane") || (isKind(one, "line") && !isKind(other, "plane"));
  return isWide ? gapFrom(placeOf(other, at), one, at) : gapFrom(placeOf(one, at), other, at);
}

/** In radians: the acute angle of lines and planes, while vectors and rays may stand at an obtuse one. */
export function angleBetween(one: Thing<Directed>, other: Thing<Directed>, at: Lookup): number {
  const cosine = Math.max(-1, Math.min(1, dot(directionOf(one, at), directionOf(other, at))));
  if ([one, other].every((thing) => isKind(thing, "vector") || thing.reach === "ray"))
    return Math.acos(cosine);
  const acute = Math.acos(Math.abs(cosine));
  return isKind(one, "plane") === isKind(other, "plane") ? acute : Math.PI / 2 - acute;
}

/** From the corner the two points are seen at an angle in radians; at a right one where none is told. */
export const seen = (
  corner: Point,
  [one, other]: readonly [Point, Point],
  angle: { readonly things: readonly Thing[]; at(at: Lookup): unknown } | null,
): Condition => ({
  things: [corner, one, other, ...(angle?.things ?? [])],
  dimension: 0,
  misses(at) {
    const [u, v] = [one, other].map((end) => unit(sub(at(end), at(corner))));
    return [dot(u!, v!) - (angle ? Math.cos(Number(angle.at(at))) : 0)];
  },
});

/** Of a line, plane or sphere and a sphere; `isInside` when one sphere holds the other, null when that is open. */
export function touching(one: Thing, sphere: Round, isInside: boolean | null = null): Condition {
  return {
    things: [one, sphere],
    touched: sphere,
    ...(isInside && { isWithin: true }),
    misses(at) {
      const { centre, radius } = at(sphere);
      const gap = gapFrom(centre, one, at);
      if (!isKind(one, "sphere", "circle")) return [gap - radius];
      const outside = gap - radius - at(one).radius;
      // Nobody means a circle that touches itself.
      const inside = gap < radius * 1e-3 ? radius : gap - Math.abs(radius - at(one).radius);
      return [(isInside ?? Math.abs(inside) < Math.abs(outside)) ? inside : outside];
    },
  };
}

/** The factors of at² + bt + c, which is 0 where the line meets the curve at t. */
export function meetingsOf({ at: p, along: v }: Line, { xx, yy, x, y, one }: Conic) {
  return {
    a: xx * v.x ** 2 + yy * v.y ** 2,
    b: 2 * (xx * p.x * v.x + yy * p.y * v.y) + x * v.x + y * v.y,
    c: xx * p.x ** 2 + yy * p.y ** 2 + x * p.x + y * p.y + one,
  };
}

/** Its two common points are one. */
export const touchingConic = (line: Thing<"line">, curve: Thing<"conic">): Condition => ({
  ...between(line, curve, (way, conic) => {
    const { a, b, c } = meetingsOf(way, conic);
    return [(b * b - 4 * a * c) / (conic.xx ** 2 + conic.yy ** 2)];
  }),
  touched: curve,
});

/** "d không cắt (O)", "(P) và (S) không có điểm chung" */
export const apart = (flat: Thing<"line" | "plane">, round: Round): Condition => ({
  things: [flat, round],
  misses: () => [],
  holds: (at) => gapFrom(at(round).centre, flat, at) > at(round).radius,
});

/** "(O) và (O') nằm ngoài nhau" */
export function outside(one: Round, other: Round): Condition {
  const room = (at: Lookup) =>
    distance(at(one).centre, at(other).centre) - 1.1 * (at(one).radius + at(other).radius);
  return { ...withRoom([one, other], room), misses: () => [] };
}

/** Through a point of the sphere it touches it there. Without this, a search only creeps towards the solution. */
export function touchingThrough(point: Point, one: Thing<"line" | "plane">, sphere: Round): Condition {
  const { things, misses } = touchingAt(point, one, sphere);
  // The places of a finished figure are rounded.
  const isThere = (at: Lookup) =>
    offSphere(at(point), at(sphere)).every((miss) => Math.abs(miss) < 1e-4 * at(sphere).radius);
  return { things, dimension: 0, misses: (at) => misses(at).map((miss) => (isThere(at) ? miss : 0)) };
}

/** The radius to the place where they touch stands on a line or plane, and goes on to the centre of another sphere. */
export function touchingAt(point: Point, one: Thing, sphere: Round): Condition {
  return {
    things: [point, one, sphere],
    misses(at) {
      const radius = unit(sub(at(point), at(sphere).centre));
      if (isKind(one, "line")) return [dot(radius, at(one).along)];
      if (isKind(one, "plane")) return parts(cross(radius, at(one).normal));
      return parts(cross(radius, unit(sub(at(point), placeOf(one, at)))));
    },
  };
}
