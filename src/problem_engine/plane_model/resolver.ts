/**
 * Coordinates of a construction, worked out on demand and remembered.
 *
 * What can't be worked out is null, and so is all that depends on it: a missing
 * name, parallel lines that should meet, a point defined by itself. A resolver
 * serves one construction as it stands; after a change, take a new one.
 */
import { add, cross, distance, length, lerp, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import type {
  CircleEntity,
  ConstructionSpec,
  EntityOf,
  LineEntity,
  PointEntity,
  ShapeEntity,
} from "./entities";
import { isCircle, isLineLike } from "./entities";
import * as geo from "./geometry";
import type { Coord, DistanceSpec } from "./intents";
import { readSpot } from "./spots";

/** Two different points; the way from the first to the second orders what lies on the line. */
type LineValue = geo.Pair;
interface CircleValue {
  center: Vec2;
  radius: number;
}

/** Perpendiculars and parallels to one another, at most this many deep. */
const DEEPEST = 12;

type Known<T> = { [I in keyof T]: NonNullable<T[I]> };
/** What `make` makes of the values, when none is missing. */
function all<T extends readonly unknown[], R>(
  values: readonly [...T],
  make: (...known: Known<T>) => R | null,
) {
  return values.every((value) => value != null) ? make(...(values as Known<T>)) : null;
}

class Memo<T> {
  private readonly values = new Map<string, T | null>();
  private readonly underWay = new Set<string>();

  /** A name met again while it is being worked out has no value. */
  get(name: string, compute: () => T | null): T | null {
    const known = this.values.get(name);
    if (known !== undefined) return known;
    if (this.underWay.has(name)) return null;
    this.underWay.add(name);
    try {
      const value = compute();
      this.values.set(name, value);
      return value;
    } finally {
      this.underWay.delete(name);
    }
  }
}

const firstByName = <T extends { name: string }>(entities: readonly T[]): Map<string, T> =>
  new Map([...entities].reverse().map((entity) => [entity.name, entity]));

export class Resolver2d {
  private readonly points: Map<string, PointEntity>;
  private readonly shapes: Map<string, ShapeEntity>;
  private readonly pointMemo = new Memo<Vec2>();
  private readonly spotMemo = new Memo<Vec2>();
  private readonly lineMemo = new Memo<LineValue>();
  private readonly circleMemo = new Memo<CircleValue>();

  constructor(spec: Omit<ConstructionSpec, "version">) {
    this.points = firstByName([...spec.points, ...(spec.retold ?? [])]);
    this.shapes = firstByName(spec.shapes);
  }

  point(name: string): Vec2 | null {
    return this.pointMemo.get(name, () => {
      const entity = this.points.get(name);
      const value = entity ? this.evalPoint(entity) : null;
      return geo.isFinitePoint2D(value) ? value : null;
    });
  }

  /** The same as a pair of numbers, which are none for a point without a place. Facts also speak of rims and lines. */
  readonly coord = (name: string): Coord => {
    const place = this.point(name) ?? this.spotMemo.get(name, () => this.findSpot(name));
    return place ? [place.x, place.y] : [Number.NaN, Number.NaN];
  };

  private findSpot(name: string): Vec2 | null {
    const { circle, line, end } = readSpot(name);
    if (line) return this.line(line)?.[end] ?? null;
    const round = this.circle(`${circle}_c`) ?? this.circle(circle);
    return round && (circle === name ? round.center : add(round.center, vec2(round.radius, 0)));
  }

  line(name: string, depth = 0): LineValue | null {
    if (depth > DEEPEST) return null;
    return this.lineMemo.get(name, () => {
      const entity = this.shapes.get(name);
      const value = entity && isLineLike(entity) ? this.evalLine(entity, depth) : null;
      return value?.every(geo.isFinitePoint2D) && distance(...value) > 1e-12 ? value : null;
    });
  }

  /** Always of a radius above 0. */
  circle(name: string): CircleValue | null {
    return this.circleMemo.get(name, () => {
      const entity = this.shapes.get(name);
      const value = entity && isCircle(entity) ? this.evalCircle(entity) : null;
      return value && geo.isFinitePoint2D(value.center) && value.radius > 0 && value.radius < Infinity
        ? value
        : null;
    });
  }

  triangle(names: readonly string[]): geo.Triple | null {
    const [a, b, c] = names.map((name) => this.point(name));
    return all([a, b, c], (a, b, c) => [a, b, c]);
  }

  distance(spec: DistanceSpec): number | null {
    const base = this.baseDistance(spec);
    const value = base === null ? Number.NaN : (spec.scale ?? 1) * base + (spec.offset ?? 0);
    return Number.isFinite(value) && value >= 0 ? value : null;
  }

  private baseDistance(spec: DistanceSpec): number | null {
    if (spec.kind === "literal") return spec.value;
    if (spec.kind === "circleRadius") return this.circle(spec.circle)?.radius ?? null;
    return all([this.point(spec.p1), this.point(spec.p2)], distance);
  }

  /** `make` gets the point, or nothing when none is named; a named one must exist. */
  private withOptional<R>(name: string | undefined, make: (point: Vec2 | null) => R | null): R | null {
    return name === undefined ? make(null) : all([this.point(name)], make);
  }

  private evalPoint(entity: PointEntity): Vec2 | null {
    switch (entity.kind) {
      case "free":
        return vec2(entity.x, entity.y);
      case "midpoint":
        return all([this.point(entity.p1), this.point(entity.p2)], geo.midpoint);
      case "onPerpBisector":
        return all([this.point(entity.p1), this.point(entity.p2)], (a, b) =>
          distance(a, b) > geo.EPSILON_2D
            ? add(geo.midpoint(a, b), scale(geo.quarterTurn(geo.unit(sub(b, a))), entity.t ?? 3))
            : null,
        );
      case "onSegment":
        return all([this.line(entity.segmentId)], ([u, v]) => lerp(u, v, entity.t));
      case "onLine":
        return all([this.line(entity.lineId)], ([u, v]) =>
          this.keepOutside(entity, [u, v], lerp(u, v, entity.t)),
        );
      case "onCircle":
        return all([this.circle(entity.circleId)], ({ center, radius }) =>
          this.withOptional(entity.from, (from) =>
            geo.pointOnCircle(center, radius, entity.theta + (from ? geo.polarAngle(sub(from, center)) : 0)),
          ),
        );
      case "perpFoot":
        return all([this.point(entity.from), this.line(entity.onLine)], (p, [u, v]) =>
          geo.projectPointOnLine2D(p, u, v),
        );
      case "tangencyPoint":
        return all([this.circle(entity.circle), this.line(entity.onLine)], ({ center }, [u, v]) =>
          geo.projectPointOnLine2D(center, u, v),
        );
      case "reflectLine":
        return all([this.point(entity.of), this.line(entity.through)], (p, [u, v]) =>
          all([geo.projectPointOnLine2D(p, u, v)], (foot) => lerp(p, foot, 2)),
        );
      case "reflectPoint":
        return all([this.point(entity.of), this.point(entity.through)], (p, center) => lerp(p, center, 2));
      case "centroid":
        return all([this.triangle(entity.vertices)], ([a, b, c]) => scale(add(add(a, b), c), 1 / 3));
      case "circumcenter":
        return all([this.triangle(entity.vertices)], (triangle) => geo.circumcenterPoint2d(...triangle));
      case "incenter":
        return all([this.triangle(entity.vertices)], (triangle) => geo.incenterPoint2d(...triangle));
      case "orthocenter":
        return all([this.triangle(entity.vertices)], ([a, b, c]) =>
          all([geo.circumcenterPoint2d(a, b, c)], (o) => sub(add(add(a, b), c), scale(o, 2))),
        );
      case "excenter":
        return this.excenter(entity);
      case "mixtilinearPoint":
        return all([this.triangle(entity.vertices)], (triangle) =>
          geo.isCollinear2d(...triangle)
            ? null
            : this.withOptional(entity.center, (center) =>
                geo.mixtilinearPoint2d(...triangle, entity.which, center),
              ),
        );
      case "intersection":
        return this.intersection(entity);
      case "secondIntersection":
        return this.secondIntersection(entity);
      case "circleIntersection":
        return this.circlePair(entity.c1, entity.c2)?.[entity.which] ?? null;
      case "circleSecondIntersection":
        return all([this.circlePair(entity.c1, entity.c2), this.point(entity.exclude)], fartherFrom);
      case "tangentPointExt":
        return all([this.point(entity.from), this.circle(entity.circle)], (p, { center, radius }) =>
          geo.tangentPointFromExternal2D(p, center, radius, entity.which),
        );
      case "commonTangentPoint":
        return all([this.circle(entity.circles[0] ?? ""), this.circle(entity.circles[1] ?? "")], (c1, c2) =>
          geo.commonTangentPoint2d(c1.center, c1.radius, c2.center, c2.radius, entity),
        );
      case "arcMidpoint":
        return all(
          [this.circle(entity.circle), this.point(entity.a), this.point(entity.b)],
          ({ center, radius }, a, b) =>
            this.withOptional(entity.containing ?? entity.notContaining, (ref) =>
              geo.arcMidpointPoint(center, radius, a, b, ref, entity.containing !== undefined),
            ),
        );
      case "onArc":
        return this.onArc(entity);
      case "pointAtDistance":
        return all(
          [this.point(entity.from), this.point(entity.through), this.distance(entity.distance)],
          (from, through, far) =>
            distance(from, through) > 1e-12
              ? geo.pointAtDistanceAlong(from, through, far, entity.origin)
              : null,
        );
      case "affine":
        return this.affine(entity);
    }
  }

  private keepOutside({ outsideCircle }: EntityOf<"onLine">, line: LineValue, point: Vec2): Vec2 | null {
    if (outsideCircle === undefined) return point;
    return all([this.circle(outsideCircle)], ({ center, radius }) =>
      geo.clearOfCircle(point, line, center, radius),
    );
  }

  private excenter({ vertices, opposite }: EntityOf<"excenter"> | EntityOf<"excircle">): Vec2 | null {
    return all([this.triangle(vertices)], (triangle) =>
      geo.isCollinear2d(...triangle)
        ? null
        : geo.excenterOf(triangle, Math.max(0, vertices.indexOf(opposite))),
    );
  }

  private intersection({ ref1, ref2, branch = 0 }: EntityOf<"intersection">): Vec2 | null {
    const lines = [this.line(ref1), this.line(ref2)];
    const circles = [this.circle(ref1), this.circle(ref2)];
    const line = lines[0] ?? lines[1];
    const circle = circles[0] ?? circles[1];
    if (lines[0] && lines[1]) return geo.intersectLines2D(...lines[0], ...lines[1]);
    if (line && circle) return this.lineCircle(line, circle)?.[branch] ?? null;
    return this.circlePair(ref1, ref2)?.[branch] ?? null;
  }

  private lineCircle = ([u, v]: LineValue, { center, radius }: CircleValue): geo.Pair | null =>
    geo.lineCircleIntersections(u, v, center, radius);

  private circlePair(name1: string, name2: string): geo.Pair | null {
    return all([this.circle(name1), this.circle(name2)], (c1, c2) =>
      geo.circleCircleIntersections(c1.center, c1.radius, c2.center, c2.radius),
    );
  }

  /** When `other` is off the circle, the line is drawn from it and meets the circle first ahead. */
  private secondIntersection(entity: EntityOf<"secondIntersection">): Vec2 | null {
    return all(
      [this.line(entity.line), this.circle(entity.circle), this.point(entity.other)],
      (line, circle, other) => {
        const { center, radius } = circle;
        if (this.isOnCircle(other, circle)) return all([this.lineCircle(line, circle), other], fartherFrom);
        return geo.rayCircleHit(center, radius, other, fartherFrom(line, other));
      },
    );
  }

  isOnCircle = (p: Vec2, { center, radius }: CircleValue): boolean =>
    Math.abs(distance(p, center) - radius) <= 1e-5 * Math.max(1, radius);

  /** `t` is the part of the chosen arc from a on, whichever end the arc begins at. */
  private onArc({ circle, a, b, mode, ref, t }: EntityOf<"onArc">): Vec2 | null {
    return all([this.circle(circle), this.point(a), this.point(b)], ({ center, radius }, a, b) =>
      this.withOptional(ref, (ref) => {
        const [start, end] = geo.orderArcEnds(center, a, b, mode, ref);
        return geo.pointOnArc(center, radius, start, end, start === a ? t : 1 - t);
      }),
    );
  }

  private affine({ points, weights, rot, awayFrom }: EntityOf<"affine">): Vec2 | null {
    const places = points.map((name) => this.point(name));
    const known = places.filter((place) => place !== null);
    if (known.length !== places.length || weights.length !== places.length || known.length < 2) return null;
    if (!rot?.some((weight) => weight !== 0)) return geo.affinePoint(known, weights);
    const away = awayFrom === undefined ? null : this.point(awayFrom);
    return rot.length === places.length ? geo.affinePoint(known, weights, rot, away) : null;
  }

  private evalLine(entity: LineEntity, depth: number): LineValue | null {
    switch (entity.kind) {
      case "segment":
      case "line":
        return all([this.point(entity.p1), this.point(entity.p2)], (a, b) => [a, b]);
      case "ray":
        return all([this.point(entity.origin), this.point(entity.through)], (a, b) => [a, b]);
      case "lineThrough":
        return geo.farthestPair(entity.points.flatMap((name) => this.point(name) ?? []));
      case "perpBisector":
        return all([this.point(entity.p1), this.point(entity.p2)], (a, b) =>
          alongFrom(geo.midpoint(a, b), geo.quarterTurn(sub(b, a))),
        );
      case "perpendicular":
      case "parallel":
        return all([this.point(entity.throughPoint), this.line(entity.toLine, depth + 1)], (p, [u, v]) => {
          const way = sub(v, u);
          return alongFrom(p, entity.kind === "parallel" ? way : geo.quarterTurn(way));
        });
      case "angleBisector":
        return all([this.point(entity.p1), this.point(entity.vertex), this.point(entity.p2)], bisector);
      case "tangent":
        return all([this.point(entity.throughPoint), this.circle(entity.toCircle)], (p, circle) =>
          this.tangent(entity.branch, p, circle),
        );
      case "radicalAxis":
        return all([this.circle(entity.circle1), this.circle(entity.circle2)], (c1, c2) =>
          distance(c1.center, c2.center) > 1e-6
            ? alongFrom(
                geo.radicalAxisFoot(c1.center, c1.radius, c2.center, c2.radius),
                geo.quarterTurn(sub(c2.center, c1.center)),
              )
            : null,
        );
    }
  }

  private tangent(
    branch: 0 | 1 | "on" | undefined,
    p: Vec2,
    { center, radius }: CircleValue,
  ): LineValue | null {
    const outwards = sub(p, center);
    const isNear = Math.abs(length(outwards) - radius) <= 0.001 * Math.max(1, radius);
    if (branch === "on" || (branch === undefined && isNear)) {
      if (length(outwards) <= geo.EPSILON_2D) return null;
      return alongFrom(add(center, scale(geo.unit(outwards), radius)), geo.quarterTurn(outwards));
    }
    const touch = geo.tangentPointFromExternal2D(p, center, radius, branch === 1 ? 1 : 0);
    return touch && distance(touch, p) > geo.EPSILON_2D ? [p, touch] : null;
  }

  private evalCircle(entity: CircleEntity): CircleValue | null {
    switch (entity.kind) {
      case "circleCR":
        return all([this.point(entity.center)], (center) => ({ center, radius: entity.radius }));
      case "circleCP":
        return all([this.point(entity.center), this.point(entity.surfacePoint)], circleThrough);
      case "circleDiameter":
        return all([this.point(entity.p1), this.point(entity.p2)], (a, b) =>
          circleThrough(geo.midpoint(a, b), a),
        );
      case "circle3":
        return all([this.triangle([entity.p1, entity.p2, entity.p3])], ([a, b, c]) =>
          all([geo.circumcenterPoint2d(a, b, c)], (center) => circleThrough(center, a)),
        );
      case "incircle":
        return all([this.triangle(entity.vertices)], ([a, b, c]) =>
          all([geo.incenterPoint2d(a, b, c)], (center) => circleTouching(center, b, c)),
        );
      case "excircle": {
        const others = entity.vertices.filter(
          (_, i) => i !== Math.max(0, entity.vertices.indexOf(entity.opposite)),
        );
        const side = others.map((name) => this.point(name));
        return all([this.excenter(entity), side[0], side[1]], circleTouching);
      }
    }
  }
}

const alongFrom = (p: Vec2, way: Vec2): LineValue => [p, add(p, way)];
const circleThrough = (center: Vec2, p: Vec2): CircleValue => ({ center, radius: distance(center, p) });
const circleTouching = (center: Vec2, a: Vec2, b: Vec2): CircleValue => ({
  center,
  radius: Math.abs(cross(sub(center, a), geo.unit(sub(b, a)))),
});

/** The first of the two on a tie. */
const fartherFrom = ([p, q]: geo.Pair, from: Vec2): Vec2 => (distance(q, from) > distance(p, from) ? q : p);

/** Of a straight angle it is the perpendicular at the vertex. */
function bisector(a: Vec2, vertex: Vec2, b: Vec2): LineValue | null {
  const [toA, toB] = [sub(a, vertex), sub(b, vertex)];
  if (Math.min(length(toA), length(toB)) <= geo.EPSILON_2D) return null;
  const way = add(geo.unit(toA), geo.unit(toB));
  return alongFrom(vertex, length(way) > geo.EPSILON_2D ? way : geo.quarterTurn(toA));
}

/** Every point that has a place, in the order of the construction, and the names of the others. */
export function resolveAllPoints2d(spec: ConstructionSpec): {
  coords: Map<string, Vec2>;
  unresolved: string[];
} {
  const resolver = new Resolver2d(spec);
  const coords = new Map<string, Vec2>();
  const unresolved: string[] = [];
  for (const { name } of spec.points) {
    const place = resolver.point(name);
    if (place) coords.set(name, place);
    else unresolved.push(name);
  }
  return { coords, unresolved };
}

/** The place of a free point, or of the middle of two such; constructed points have none yet. */
export function resolveFreeOrMidpoint(
  points: readonly PointEntity[],
  name: string,
  chain: readonly string[] = [],
): Vec2 | null {
  const point = points.find((candidate) => candidate.name === name);
  if (point?.kind === "free") return vec2(point.x, point.y);
  if (point?.kind !== "midpoint" || chain.includes(name)) return null;
  const end = (end: string) => resolveFreeOrMidpoint(points, end, [...chain, name]);
  return all([end(point.p1), end(point.p2)], geo.midpoint);
}
