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
export function all<T extends readonly unknown[], R>(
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
      const value = entity ? evaluate(POINTS, entity, this) : null;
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
      const value = entity && isLineLike(entity) ? evaluate(LINES, entity, this, depth) : null;
      return value?.every(geo.isFinitePoint2D) && distance(...value) > 1e-12 ? value : null;
    });
  }

  /** Always of a radius above 0. */
  circle(name: string): CircleValue | null {
    return this.circleMemo.get(name, () => {
      const entity = this.shapes.get(name);
      const value = entity && isCircle(entity) ? evaluate(CIRCLES, entity, this) : null;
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
  withOptional<R>(name: string | undefined, make: (point: Vec2 | null) => R | null): R | null {
    return name === undefined ? make(null) : all([this.point(name)], make);
  }

  circlePair(name1: string, name2: string): geo.Pair | null {
    return all([this.circle(name1), this.circle(name2)], (c1, c2) =>
      geo.circleCircleIntersections(c1.center, c1.radius, c2.center, c2.radius),
    );
  }

  isOnCircle = (p: Vec2, { center, radius }: CircleValue): boolean =>
    Math.abs(distance(p, center) - radius) <= 1e-5 * Math.max(1, radius);
}

/** What an entity of each kind is worth: the resolver knows all that it refers to. */
type Values<Entity extends { kind: string }, Value> = {
  readonly [K in Entity["kind"]]: Evaluate<Extract<Entity, { kind: K }>, Value>;
};
type Evaluate<Entity, Value> = (entity: Entity, of: Resolver2d, depth: number) => Value | null;

const evaluate = <Entity extends { kind: string }, Value>(
  values: Values<Entity, Value>,
  entity: Entity,
  of: Resolver2d,
  depth = 0,
): Value | null => (values[entity.kind as Entity["kind"]] as Evaluate<Entity, Value>)(entity, of, depth);

const POINTS: Values<PointEntity, Vec2> = {
  free: ({ x, y }) => vec2(x, y),
  midpoint: ({ p1, p2 }, of) => all([of.point(p1), of.point(p2)], geo.midpoint),
  onPerpBisector: ({ p1, p2, t = 3 }, of) =>
    all([of.point(p1), of.point(p2)], (a, b) =>
      distance(a, b) > geo.EPSILON_2D
        ? add(geo.midpoint(a, b), scale(geo.quarterTurn(geo.unit(sub(b, a))), t))
        : null,
    ),
  onSegment: ({ segmentId, t }, of) => all([of.line(segmentId)], ([u, v]) => lerp(u, v, t)),
  onLine: ({ lineId, t, outsideCircle }, of) =>
    all([of.line(lineId)], ([u, v]) => {
      if (outsideCircle === undefined) return lerp(u, v, t);
      return all([of.circle(outsideCircle)], ({ center, radius }) =>
        geo.clearOfCircle(lerp(u, v, t), [u, v], center, radius),
      );
    }),
  onCircle: ({ circleId, theta, from }, of) =>
    all([of.circle(circleId)], ({ center, radius }) =>
      of.withOptional(from, (from) =>
        geo.pointOnCircle(center, radius, theta + (from ? geo.polarAngle(sub(from, center)) : 0)),
      ),
    ),
  perpFoot: ({ from, onLine }, of) =>
    all([of.point(from), of.line(onLine)], (p, line) => geo.projectPointOnLine2D(p, ...line)),
  tangencyPoint: ({ circle, onLine }, of) =>
    all([of.circle(circle), of.line(onLine)], ({ center }, line) =>
      geo.projectPointOnLine2D(center, ...line),
    ),
  reflectLine: ({ of: source, through }, of) =>
    all([of.point(source), of.line(through)], (p, line) =>
      all([geo.projectPointOnLine2D(p, ...line)], (foot) => lerp(p, foot, 2)),
    ),
  reflectPoint: ({ of: source, through }, of) =>
    all([of.point(source), of.point(through)], (p, center) => lerp(p, center, 2)),
  centroid: ({ vertices }, of) =>
    all([of.triangle(vertices)], ([a, b, c]) => scale(add(add(a, b), c), 1 / 3)),
  circumcenter: ({ vertices }, of) =>
    all([of.triangle(vertices)], (triangle) => geo.circumcenterPoint2d(...triangle)),
  incenter: ({ vertices }, of) =>
    all([of.triangle(vertices)], (triangle) => geo.incenterPoint2d(...triangle)),
  orthocenter: ({ vertices }, of) =>
    all([of.triangle(vertices)], ([a, b, c]) =>
      all([geo.circumcenterPoint2d(a, b, c)], (o) => sub(add(add(a, b), c), scale(o, 2))),
    ),
  excenter,
  mixtilinearPoint: ({ vertices, which, center }, of) =>
    all([of.triangle(vertices)], (triangle) =>
      geo.isCollinear2d(...triangle)
        ? null
        : of.withOptional(center, (center) => geo.mixtilinearPoint2d(...triangle, which, center)),
    ),
  intersection({ ref1, ref2, branch = 0 }, of) {
    const lines = [of.line(ref1), of.line(ref2)];
    const line = lines[0] ?? lines[1];
    const circle = of.circle(ref1) ?? of.circle(ref2);
    if (lines[0] && lines[1]) return geo.intersectLines2D(...lines[0], ...lines[1]);
    if (line && circle) return lineCircle(line, circle)?.[branch] ?? null;
    return of.circlePair(ref1, ref2)?.[branch] ?? null;
  },
  /** When `other` is off the circle, the line is drawn from it and meets the circle first ahead. */
  secondIntersection: (entity, of) =>
    all([of.line(entity.line), of.circle(entity.circle), of.point(entity.other)], (line, circle, other) => {
      if (of.isOnCircle(other, circle)) return all([lineCircle(line, circle), other], fartherFrom);
      return geo.rayCircleHit(circle.center, circle.radius, other, fartherFrom(line, other));
    }),
  circleIntersection: ({ c1, c2, which }, of) => of.circlePair(c1, c2)?.[which] ?? null,
  circleSecondIntersection: ({ c1, c2, exclude }, of) =>
    all([of.circlePair(c1, c2), of.point(exclude)], fartherFrom),
  tangentPointExt: ({ from, circle, which }, of) =>
    all([of.point(from), of.circle(circle)], (p, { center, radius }) =>
      geo.tangentPointFromExternal2D(p, center, radius, which),
    ),
  commonTangentPoint: ({ circles: [one = "", two = ""], ...tangent }, of) =>
    all([of.circle(one), of.circle(two)], (c1, c2) =>
      geo.commonTangentPoint2d(c1.center, c1.radius, c2.center, c2.radius, tangent),
    ),
  arcMidpoint: ({ circle, a, b, containing, notContaining }, of) =>
    all([of.circle(circle), of.point(a), of.point(b)], ({ center, radius }, a, b) =>
      of.withOptional(containing ?? notContaining, (ref) =>
        geo.arcMidpointPoint(center, radius, a, b, ref, containing !== undefined),
      ),
    ),
  /** `t` is the part of the chosen arc from a on, whichever end the arc begins at. */
  onArc: ({ circle, a, b, mode, ref, t }, of) =>
    all([of.circle(circle), of.point(a), of.point(b)], ({ center, radius }, a, b) =>
      of.withOptional(ref, (ref) => {
        const [start, end] = geo.orderArcEnds(center, a, b, mode, ref);
        return geo.pointOnArc(center, radius, start, end, start === a ? t : 1 - t);
      }),
    ),
  pointAtDistance: ({ from, through, distance: far, origin }, of) =>
    all([of.point(from), of.point(through), of.distance(far)], (from, through, far) =>
      distance(from, through) > 1e-12 ? geo.pointAtDistanceAlong(from, through, far, origin) : null,
    ),
  affine({ points, weights, rot, awayFrom }, of) {
    const places = points.map((name) => of.point(name));
    const known = places.filter((place) => place !== null);
    if (known.length !== places.length || weights.length !== places.length || known.length < 2) return null;
    if (!rot?.some((weight) => weight !== 0)) return geo.affinePoint(known, weights);
    const away = awayFrom === undefined ? null : of.point(awayFrom);
    return rot.length === places.length ? geo.affinePoint(known, weights, rot, away) : null;
  },
};

function excenter(
  { vertices, opposite }: EntityOf<"excenter"> | EntityOf<"excircle">,
  of: Resolver2d,
): Vec2 | null {
  return all([of.triangle(vertices)], (triangle) =>
    geo.isCollinear2d(...triangle) ? null : geo.excenterOf(triangle, Math.max(0, vertices.indexOf(opposite))),
  );
}

const lineCircle = ([u, v]: LineValue, { center, radius }: CircleValue): geo.Pair | null =>
  geo.lineCircleIntersections(u, v, center, radius);

const throughEnds = ({ p1, p2 }: { p1: string; p2: string }, of: Resolver2d): LineValue | null =>
  all([of.point(p1), of.point(p2)], (a, b) => [a, b]);

function directed(
  { kind, throughPoint, toLine }: EntityOf<"perpendicular"> | EntityOf<"parallel">,
  of: Resolver2d,
  depth: number,
): LineValue | null {
  return all([of.point(throughPoint), of.line(toLine, depth + 1)], (p, [u, v]) => {
    const way = sub(v, u);
    return alongFrom(p, kind === "parallel" ? way : geo.quarterTurn(way));
  });
}

const LINES: Values<LineEntity, LineValue> = {
  segment: throughEnds,
  line: throughEnds,
  ray: ({ origin, through }, of) => throughEnds({ p1: origin, p2: through }, of),
  lineThrough: ({ points }, of) => geo.farthestPair(points.flatMap((name) => of.point(name) ?? [])),
  perpBisector: ({ p1, p2 }, of) =>
    all([of.point(p1), of.point(p2)], (a, b) => alongFrom(geo.midpoint(a, b), geo.quarterTurn(sub(b, a)))),
  perpendicular: directed,
  parallel: directed,
  angleBisector: ({ p1, vertex, p2 }, of) => all([of.point(p1), of.point(vertex), of.point(p2)], bisector),
  tangent: ({ throughPoint, toCircle, branch }, of) =>
    all([of.point(throughPoint), of.circle(toCircle)], (p, circle) => tangent(branch, p, circle)),
  radicalAxis: ({ circle1, circle2 }, of) =>
    all([of.circle(circle1), of.circle(circle2)], (c1, c2) =>
      distance(c1.center, c2.center) > 1e-6
        ? alongFrom(
            geo.radicalAxisFoot(c1.center, c1.radius, c2.center, c2.radius),
            geo.quarterTurn(sub(c2.center, c1.center)),
          )
        : null,
    ),
};

function tangent(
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

const CIRCLES: Values<CircleEntity, CircleValue> = {
  circleCR: ({ center, radius }, of) => all([of.point(center)], (center) => ({ center, radius })),
  circleCP: ({ center, surfacePoint }, of) => all([of.point(center), of.point(surfacePoint)], circleThrough),
  circleDiameter: ({ p1, p2 }, of) =>
    all([of.point(p1), of.point(p2)], (a, b) => circleThrough(geo.midpoint(a, b), a)),
  circle3: ({ p1, p2, p3 }, of) =>
    all([of.triangle([p1, p2, p3])], ([a, b, c]) =>
      all([geo.circumcenterPoint2d(a, b, c)], (center) => circleThrough(center, a)),
    ),
  incircle: ({ vertices }, of) =>
    all([of.triangle(vertices)], ([a, b, c]) =>
      all([geo.incenterPoint2d(a, b, c)], (center) => circleTouching(center, b, c)),
    ),
  excircle(entity, of) {
    const { vertices, opposite } = entity;
    const others = vertices.filter((_, i) => i !== Math.max(0, vertices.indexOf(opposite)));
    const [a, b] = others.map((name) => of.point(name));
    return all([excenter(entity, of), a, b], circleTouching);
  },
};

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
