/**
 * Planes, lines and points that a statement names without a solid, each with a place: "Cho hai mặt phẳng (P) và (Q) cắt nhau theo
 * giao tuyến c. Lấy điểm E thuộc (P)".
 *
 * They are placed in the order of their mention. Each tries its usual places in turn and takes the first in which all holds that
 * the statement tells of it and of those before it. What nobody tells should not seem to hold either: a point that is only named
 * lies on no line. When no place is left, the statement contradicts itself or asks for more than is known here.
 */
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { stripQuestionClauses } from "../front/questions";
import { splitClauses3d } from "../front/space-clauses";
import { perProblem } from "../rules/rule";
import { parseSolidHeader } from "../solids/header";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import { parseTwoPolygons } from "../solids/two-polygons";
import { along, nearestParameters, unit } from "../space_scene/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeLineIntent,
  makePlaneIntent,
} from "../space_scene/intents3d";
import { anyCase, phrase, WORD_END } from "../text/phrase";
import { type Relation, type RelationKind, readSaying, type Thing } from "./space-relations";

// ---------------------------------------------------------------------------------------------------------------
// Places

/** Through a point: a plane by its unit normal, a line by its unit direction. A point has no axis. */
interface Place {
  readonly at: Vec3;
  readonly axis: Vec3;
}
interface Placed {
  readonly thing: Thing;
  readonly place: Place;
}

const CLOSE = 1e-6;
/** Less is not seen as an angle or a distance. */
const CLEAR = 0.12;
/** Lines that have nothing to do with each other keep away. */
const APART = 0.6;
const RANK = { point: 0, line: 1, plane: 2 };

const isSame = (a: Thing, b: Thing): boolean => a.kind === b.kind && a.name === b.name;
const isAlong = (u: Vec3, v: Vec3): boolean => length(cross(u, v)) < CLOSE;
const isAcross = (u: Vec3, v: Vec3): boolean => Math.abs(dot(u, v)) < CLOSE;
const gapFromLine = ({ at, axis }: Place, p: Vec3): number => length(cross(sub(p, at), axis));

const gapBetweenLines = (one: Place, other: Place): number =>
  isAlong(one.axis, other.axis)
    ? gapFromLine(one, other.at)
    : Math.abs(dot(sub(other.at, one.at), unit(cross(one.axis, other.axis))));

/** How far the smaller of two things is from lying in the other. */
function gapBetween(a: Placed, b: Placed): number {
  const [inner, outer] = RANK[a.thing.kind] <= RANK[b.thing.kind] ? [a, b] : [b, a];
  const { at, axis } = outer.place;
  if (outer.thing.kind === "point") return distance(inner.place.at, at);
  const isPlane = outer.thing.kind === "plane";
  const gap = isPlane
    ? Math.abs(dot(sub(inner.place.at, at), axis))
    : gapFromLine(outer.place, inner.place.at);
  if (inner.thing.kind === "point") return gap;
  const isLine = inner.thing.kind === "line";
  const lean =
    isPlane && isLine ? Math.abs(dot(inner.place.axis, axis)) : length(cross(inner.place.axis, axis));
  return Math.max(gap, lean);
}

/** A plane's direction is its normal. */
const areParallel = ({ thing: a, place: p }: Placed, { thing: b, place: q }: Placed): boolean =>
  (a.kind === b.kind ? isAlong : isAcross)(p.axis, q.axis);
const arePerpendicular = ({ thing: a, place: p }: Placed, { thing: b, place: q }: Placed): boolean =>
  (a.kind === b.kind ? isAcross : isAlong)(p.axis, q.axis);

/** Where a line meets another or a plane, and some points of the line in which two planes meet. */
function meetingsOf(a: Placed, b: Placed): Vec3[] {
  const [{ place: p }, { place: q }] = [a, b];
  if (a.thing.kind === "line" && b.thing.kind === "line") {
    const nearest = nearestParameters(p.at, along(p.at, p.axis, 1), q.at, along(q.at, q.axis, 1));
    const meets = nearest && gapBetweenLines(p, q) < CLOSE;
    return meets ? [along(p.at, p.axis, nearest.s)] : [];
  }
  if (a.thing.kind === "plane" && b.thing.kind === "plane")
    return edgeOf(a, b).flatMap((edge) => ON_LINE.map((share) => pointOnLine(edge, share)));
  const [line, plane] = a.thing.kind === "line" ? [p, q] : [q, p];
  const slope = dot(line.axis, plane.axis);
  return Math.abs(slope) < CLOSE
    ? []
    : [along(line.at, line.axis, dot(sub(plane.at, line.at), plane.axis) / slope)];
}

/** The line in which two planes meet. */
function edgeOf({ thing: a, place: p }: Placed, { thing: b, place: q }: Placed): Place[] {
  const direction = cross(p.axis, q.axis);
  if (a.kind !== "plane" || b.kind !== "plane" || length(direction) < CLOSE) return [];
  const axis = unit(direction);
  const way = cross(p.axis, axis);
  return [{ at: along(p.at, way, dot(sub(q.at, p.at), q.axis) / dot(way, q.axis)), axis }];
}

function holds({ kind, degrees }: Relation, a: Placed, b: Placed, between: Placed | undefined): boolean {
  const gap = gapBetween(a, b);
  if (kind === "on") return gap < CLOSE;
  if (kind === "off") return gap > 3 * CLEAR;
  if (between && kind === "spread")
    return Math.abs(dot(cross(a.place.axis, b.place.axis), between.place.axis)) > CLEAR;
  if (between && (kind === "concurrent" || kind === "scattered")) {
    const [at] = meetingsOf(a, b);
    return at !== undefined && gapFromLine(between.place, at) < CLOSE === (kind === "concurrent");
  }
  if (between) {
    const { at, axis } = between.place;
    const [high = 0, low = 0] = [a, b].map(({ place }) => dot(sub(place.at, at), axis));
    return Math.min(Math.abs(high), Math.abs(low)) > CLEAR && high * low > 0 === (kind === "sameSide");
  }
  const areLines = a.thing.kind === "line" && b.thing.kind === "line";
  switch (kind) {
    case "parallel":
      return areParallel(a, b) && gap > CLEAR;
    case "perpendicular":
      return arePerpendicular(a, b);
    case "skew":
      return areLines && !areParallel(a, b) && meetingsOf(a, b).length === 0;
    case "meeting":
      return !areParallel(a, b) && (!areLines || meetingsOf(a, b).length > 0);
    case "angle": {
      if (degrees === undefined) return true;
      const [told, cosine] = [(degrees * Math.PI) / 180, Math.abs(dot(a.place.axis, b.place.axis))];
      const wanted = a.thing.kind === b.thing.kind ? Math.cos(told) : Math.sin(told);
      return Math.abs(cosine - Math.abs(wanted)) < 1e-6;
    }
    default:
      return false;
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Usual places

const ORIGIN = vec3(0, 0, 0);
const [X, Y, Z] = [vec3(1, 0, 0), vec3(0, 1, 0), vec3(0, 0, 1)];
/** Level, and across the usual view. */
const ACROSS = unit(vec3(-0.83, 0.56, 0));
/** Lines that go through a level plane. */
const SLANTED = [vec3(-0.5, 0.3, 1), vec3(0.35, -0.25, 1), vec3(0.5, 0.3, 1)].map(unit);
/** Between planes of which no angle is told. */
const USUAL_ANGLE = 60;

/** Half the length of a line. */
const HALF = 1.8;
/** Where points go on a line: parts of its length. */
const ON_LINE = [0.78, 0.24, 0.92, 0.1, 0.62, 0.38];
const pointOnLine = ({ at, axis }: Place, share: number): Vec3 => along(at, axis, (2 * share - 1) * HALF);
/** Across and up a plane, from its middle. */
const ON_PLANE = [
  [-0.9, 0.6],
  [0.9, -0.6],
  [0.6, 1.1],
  [-0.6, -1],
  [1.4, 0.3],
] as const;
const FREE_POINTS = [
  [0, 0, 1.6],
  [0.7, 0.2, 1.8],
  [-0.6, 0.1, 1.1],
  [-0.5, -0.2, -1.9],
  [0.9, -0.6, -1.4],
].map(([x = 0, y = 0, z = 0]) => vec3(x, y, z));
/** Where lines and planes go through, from the middle of the figure or of the plane that holds them. */
const SPOTS = [
  [0, 0],
  [0, 1.2],
  [0, -0.8],
  [1, 0],
  [-1, 0],
  [1, 1.2],
  [-1, 1.2],
  [0.5, 0],
  [-0.5, 0],
].map(([aside = 0, up = 0]) => along(scale(ACROSS, aside), Z, up));

/** Across and up a plane; the first is as level as it can be. */
function frameOf(normal: Vec3): { readonly u: Vec3; readonly v: Vec3 } {
  const level = cross(Z, normal);
  const u = length(level) < CLOSE ? X : unit(level);
  return { u, v: cross(normal, u) };
}

const turned = (u: Vec3, v: Vec3, degrees: number): Vec3 => {
  const angle = (degrees * Math.PI) / 180;
  return along(scale(u, Math.cos(angle)), v, Math.sin(angle));
};

/** How far from its middle a plane is drawn, and how far its edge with another is from there. */
const TO_EDGE = 1.5;

/** Farther from its middle nothing should happen in a plane. */
const DRAWN = 1.9;

/** Planes that rise from the far edge of another. */
const hinged = ({ at, axis }: Place, degrees: readonly number[]): Place[] => {
  const { u, v } = frameOf(axis);
  return degrees.map((angle) => {
    const way = turned(v, axis, angle);
    return { at: along(along(at, v, -TO_EDGE), way, TO_EDGE), axis: unit(cross(u, way)) };
  });
};

class FreeSpace {
  readonly placed: Placed[] = [];

  constructor(private readonly relations: readonly Relation[]) {}

  find = (thing: Thing): Placed | undefined => this.placed.find((known) => isSame(known.thing, thing));

  /** Null when nothing is left that agrees with all that is told. */
  place(thing: Thing, height: number): boolean {
    const told = this.relations.filter(({ one, other, of }) =>
      [one, other, of].some((each) => each && isSame(each, thing)),
    );
    const fitting = this.candidates(thing, told, height)
      .map((place): Placed => ({ thing, place }))
      .filter((candidate) => this.fits(candidate, told));
    let best: { readonly candidate: Placed; readonly faults: number } | undefined;
    for (const candidate of fitting) {
      const faults = this.faultsOf(candidate, told);
      if (!best || faults < best.faults) best = { candidate, faults };
      if (faults === 0) break;
    }
    if (best) this.placed.push(best.candidate);
    return best !== undefined;
  }

  private candidates({ kind }: Thing, told: readonly Relation[], height: number): Place[] {
    const holders = told
      .filter((relation) => relation.kind === "on")
      .flatMap(({ one, other }) => [this.find(one), this.find(other)].filter((each) => each !== undefined));
    const [first, second] = holders;
    if (kind === "point") return this.pointPlaces(first, second).map((at) => ({ at, axis: ORIGIN }));

    const degrees = told.flatMap((relation) => relation.degrees ?? []);
    const planes = this.placed.filter(({ thing }) => thing.kind === "plane").map(({ place }) => place);
    const known = this.placed.filter(({ thing }) => thing.kind !== "point").map(({ place }) => place.axis);
    const crossed = known.flatMap((u, i) => known.slice(i + 1).map((v) => cross(u, v)));
    const leaning = known.flatMap((axis) => {
      const across = unit(along(ACROSS, axis, -dot(ACROSS, axis)));
      return degrees.flatMap((angle) => [turned(across, axis, angle), turned(axis, across, angle)]);
    });
    const axes = [...known, ...crossed.filter((axis) => length(axis) > CLEAR).map(unit), ...leaning];
    const middle = first?.place.at ?? vec3(0, 0, height);
    const lines = this.placed.filter(({ thing }) => thing.kind === "line");
    const meetings = lines.flatMap((one, i) => lines.slice(i + 1).flatMap((other) => meetingsOf(one, other)));
    const spots = [...meetings, ...SPOTS.map((spot) => add(middle, spot))];
    const through = (axis: Vec3): Place[] => spots.map((at) => ({ at, axis }));
    return kind === "plane"
      ? [
          { at: middle, axis: Z },
          ...planes.flatMap((plane) => hinged(plane, [...degrees, USUAL_ANGLE, 90])),
          ...[Z, ...axes, X, Y].flatMap(through),
        ]
      : [
          ...(first && second ? edgeOf(first, second) : []),
          ...[X, Y, Z, ...SLANTED, ...axes].flatMap(through),
        ];
  }

  private pointPlaces(first: Placed | undefined, second: Placed | undefined): Vec3[] {
    if (!first) return FREE_POINTS;
    if (second) return meetingsOf(first, second);
    const { at, axis } = first.place;
    if (first.thing.kind === "line") {
      // Points of two lines must not lie as if they were told to.
      const shift = 0.07 * this.placed.filter(({ thing }) => thing.kind === "line").indexOf(first);
      return ON_LINE.map((share) => pointOnLine(first.place, share - shift));
    }
    const { u, v } = frameOf(axis);
    return ON_PLANE.map(([x, y]) => along(along(at, u, x), v, y));
  }

  /** Whether all that is told of the thing and those before it holds. */
  private fits(candidate: Placed, told: readonly Relation[]): boolean {
    const { kind } = candidate.thing;
    const isTaken = ({ thing, place }: Placed) =>
      thing.kind === kind && gapBetween({ thing, place }, candidate) < 2 * CLEAR;
    if (this.placed.some(isTaken)) return false;
    const at = (thing: Thing) => (isSame(thing, candidate.thing) ? candidate : this.find(thing));
    return told.every((relation) => {
      const [one, other, between] = [at(relation.one), at(relation.other), relation.of && at(relation.of)];
      return !one || !other || (relation.of && !between) || holds(relation, one, other, between);
    });
  }

  agreesWith(placeOf: (label: string) => Vec3 | undefined): boolean {
    const at = (thing: Thing): Placed | undefined => {
      const place = thing.kind === "point" ? placeOf(thing.name) : undefined;
      return place ? { thing, place: { at: place, axis: ORIGIN } } : this.find(thing);
    };
    return this.relations.every((relation) => {
      const [one, other, between] = [at(relation.one), at(relation.other), relation.of && at(relation.of)];
      return one !== undefined && other !== undefined && holds(relation, one, other, between);
    });
  }

  /** How much seems to hold that is not told, or happens where nothing is drawn. */
  private faultsOf(candidate: Placed, told: readonly Relation[]): number {
    const isPoint = ({ thing }: Placed) => thing.kind === "point";
    const isLine = ({ thing }: Placed) => thing.kind === "line";
    return this.placed
      .flatMap((other) => {
        const kinds = told
          .filter(({ one, other: second }) => isSame(one, other.thing) || isSame(second, other.thing))
          .map(({ kind }) => kind);
        const isTold = (kind: RelationKind) => kinds.includes(kind);
        const pair = [candidate, other];
        const faults = [!isTold("on") && gapBetween(candidate, other) < 2 * CLEAR];
        if (pair.some(isPoint)) return faults;
        faults.push(!isTold("on") && !isTold("parallel") && areParallel(candidate, other));
        if (pair.every(isLine))
          return [...faults, kinds.length === 0 && gapBetweenLines(candidate.place, other.place) < APART];
        faults.push(!isTold("perpendicular") && arePerpendicular(candidate, other));
        const plane = pair.find((each) => !isLine(each))!;
        const isFar = (at: Vec3) => distance(at, plane.place.at) > DRAWN;
        return [...faults, pair.some(isLine) && meetingsOf(candidate, other).some(isFar)];
      })
      .filter(Boolean).length;
  }
}

// ---------------------------------------------------------------------------------------------------------------
// As others see it

export interface FreeObjects {
  /** By their letters. */
  readonly planes: ReadonlyMap<
    string,
    { readonly name: string; readonly points: readonly [string, string, string] }
  >;
  readonly lines: ReadonlyMap<string, Pair>;
  /** Of all points, those that hold planes and lines among them. */
  readonly places: ReadonlyMap<string, Vec3>;
  readonly steps: readonly Intent3d[];
  /** The words that are read. */
  readonly spans: readonly string[];
  /** Whether all that they tell of the points holds where these stand in the end. */
  agreesWith(placeOf: (label: string) => Vec3 | undefined): boolean;
}

const OTHER_FIGURES = anyCase(
  phrase`(?:hình|khối|mặt)~(?:chóp|lăng trụ|hộp|lập phương|bát diện|nón|trụ|cầu)|tứ diện${WORD_END}|Oxy`,
);
const RELATES = anyCase(phrase`thuộc|nằm|∈|∉|⊂|cắt|song~song|//|∥|vuông~góc|⊥|lấy|chọn`);
/** How high planes lie that are parallel: no two of them as far apart as others. */
const STOREYS = [0, 1.6, 3.6, 5.3];

export const freeObjects = perProblem((problem: string): FreeObjects | null => {
  if (OTHER_FIGURES.test(problem) || parseSolidHeader(problem) || parseTwoPolygons(problem)) return null;
  const relations: Relation[] = [];
  const things: Thing[] = [];
  const spans: string[] = [];
  const take = (text: string): boolean => {
    const planes = things.filter(({ kind }) => kind === "plane");
    const saying = readSaying(text, planes);
    if (!saying) return false;
    spans.push(text);
    relations.push(...saying.relations);
    things.push(...saying.things.filter((thing) => !things.some((known) => isSame(known, thing))));
    return true;
  };
  // "Lấy A thuộc (P), kẻ AH ⊥ d": a part of a clause may be another rule's.
  for (const { text } of splitClauses3d(stripQuestionClauses(problem)))
    if (!take(text)) for (const part of text.split(/[,;]/)) if (RELATES.test(part)) take(part.trim());
  if (!things.some(({ kind }) => kind !== "point")) return null;

  const areStacked = ({ kind, one, other }: Relation) =>
    kind === "parallel" && one.kind === "plane" && other.kind === "plane";
  const storeys = things.filter((thing) =>
    relations.some((told) => areStacked(told) && [told.one, told.other].some((each) => isSame(each, thing))),
  );
  const top = STOREYS[storeys.length - 1] ?? 0;
  const heightOf = (thing: Thing) =>
    storeys.includes(thing) ? (STOREYS[storeys.indexOf(thing)] ?? 0) - top / 2 : 0;
  const space = new FreeSpace(relations);
  // Planes lie level as far as they can, lines go by them, points by both.
  const order = things.toSorted((a, b) => RANK[b.kind] - RANK[a.kind]);
  if (!order.every((thing) => space.place(thing, heightOf(thing)))) return null;
  return { ...objectsOf(space.placed), spans, agreesWith: (placeOf) => space.agreesWith(placeOf) };
});

function objectsOf(placed: readonly Placed[]): Omit<FreeObjects, "spans" | "agreesWith"> {
  const planes = new Map<string, { name: string; points: [string, string, string] }>();
  const lines = new Map<string, Pair>();
  const places = new Map<string, Vec3>();
  const steps: Intent3d[] = [];
  const put = (name: string, at: Vec3, visible?: boolean): string => {
    places.set(name, at);
    steps.push(makeAddPoint3dIntent(name, { kind: "free", ...at }, visible));
    return name;
  };
  const points = placed.filter(({ thing }) => thing.kind === "point");
  for (const { thing, place } of placed) {
    const { kind, name } = thing;
    const { at, axis } = place;
    const id = toIdentifierPart(name);
    if (kind === "point") put(name, at);
    else if (kind === "line") {
      const held = points.filter((point) => gapFromLine(place, point.place.at) < CLOSE);
      const ways = held.map((point) => dot(sub(point.place.at, at), axis));
      const reach = [Math.min(0, ...ways), Math.max(0, ...ways)].map((way, i) =>
        i === 0 ? Math.min(-HALF, way - MARGIN) : Math.max(HALF, way + MARGIN),
      );
      const [p1 = "", p2 = ""] = reach.map((way, i) => put(`auxLn_${id}${i}`, along(at, axis, way), false));
      lines.set(name, [p1, p2]);
      steps.push(makeLineIntent({ name: id, kind: "line", p1, p2 }));
    } else {
      const { u, v } = frameOf(axis);
      const corners = CORNERS.map(([x, y], i) => put(`auxBs_${id}${i}`, along(along(at, u, x), v, y), false));
      const [p1 = "", p2 = "", p3 = ""] = corners;
      planes.set(name, { name: `mp_${id}`, points: [p1, p2, p3] });
      steps.push({ ...makePlaneIntent(`mp_${id}`, { kind: "threePoints", p1, p2, p3 }), symbol: name });
    }
  }
  return { planes, lines, places, steps };
}

/** How far a line goes on beyond its points. */
const MARGIN = 0.5;
/** Around the middle of the plane, so that it is drawn about it. */
const CORNERS = [
  [-1, -0.8],
  [1, -0.8],
  [0, 1.6],
] as const;
