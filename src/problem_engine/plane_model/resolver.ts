/**
 * Coordinates of a construction, worked out on demand and remembered.
 *
 * What can't be worked out is null, and so is all that depends on it: a missing
 * name, parallel lines that should meet, a point defined by itself. A resolver
 * serves one construction as it stands; after a change, take a new one.
 */
import { add, distance, length, lerp, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import type {
  CircleEntity,
  ConstructionSpec,
  EntityOf,
  LineEntity,
  PointEntity,
  ShapeEntity,
} from "./entities";
import { isCircle, isLineLike } from "./entities";
import type { Coord } from "./geometry";
import * as geo from "./geometry";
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

  constructor(spec: ConstructionSpec) {
    this.points = firstByName(spec.points);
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
  onLine: ({ lineId, t }, of) => all([of.line(lineId)], ([u, v]) => lerp(u, v, t)),
  onCircle: ({ circleId, theta }, of) =>
    all([of.circle(circleId)], ({ center, radius }) => geo.pointOnCircle(center, radius, theta)),
  perpFoot: ({ from, onLine }, of) =>
    all([of.point(from), of.line(onLine)], (p, line) => geo.projectPointOnLine2D(p, ...line)),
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
  affine({ points, weights }, of) {
    const places = points.flatMap((name) => of.point(name) ?? []);
    return places.length === weights.length && places.length > 1 ? geo.affinePoint(places, weights) : null;
  },
};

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
  perpBisector: ({ p1, p2 }, of) =>
    all([of.point(p1), of.point(p2)], (a, b) => alongFrom(geo.midpoint(a, b), geo.quarterTurn(sub(b, a)))),
  perpendicular: directed,
  parallel: directed,
  angleBisector: ({ p1, vertex, p2 }, of) => all([of.point(p1), of.point(vertex), of.point(p2)], bisector),
};

const CIRCLES: Values<CircleEntity, CircleValue> = {
  circleCR: ({ center, radius }, of) => all([of.point(center)], (center) => ({ center, radius })),
  circleCP: ({ center, surfacePoint }, of) => all([of.point(center), of.point(surfacePoint)], circleThrough),
  circleDiameter: ({ p1, p2 }, of) =>
    all([of.point(p1), of.point(p2)], (a, b) => circleThrough(geo.midpoint(a, b), a)),
};

const alongFrom = (p: Vec2, way: Vec2): LineValue => [p, add(p, way)];
const circleThrough = (center: Vec2, p: Vec2): CircleValue => ({ center, radius: distance(center, p) });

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
