/** Measures a solved construction: nothing is degenerate, and every seen point has its place. */
import { distance } from "../../../common/vec2";
import {
  type ConstructionSpec,
  isCircle,
  type PointEntity,
  type ShapeEntity,
} from "../../plane_model/entities";
import { baseCircleName, isHelperPointName } from "../../plane_model/figure-names";
import { Resolver2d, resolveAllPoints2d } from "../../plane_model/resolver";

const GEOMETRY_TOLERANCE_2D = 0.001;

/** What is degenerate in a figure, with a text for the log. */
export function verifyGeometry(spec: ConstructionSpec): string[] {
  const resolver = new Resolver2d(spec);
  return [
    ...spec.points.flatMap((point) => checkPoint(resolver, point) ?? []),
    ...spec.shapes.flatMap((shape) => checkShape(resolver, shape) ?? []),
  ];
}

function checkPoint(resolver: Resolver2d, point: PointEntity): string | null {
  const { name, kind } = point;
  switch (kind) {
    case "free":
      return Number.isFinite(point.x + point.y) ? null : `non-finite-point: ${name} có toạ độ không hữu hạn`;
    case "onCircle": {
      const [place, circle] = [resolver.point(name), resolver.circle(point.circleId)];
      if (!place || !circle) return null;
      const away = distance(place, circle.center);
      const isOn =
        circle.radius > GEOMETRY_TOLERANCE_2D && Math.abs(away - circle.radius) <= GEOMETRY_TOLERANCE_2D;
      return isOn ? null : `on-circle: |${name}-${point.circleId}|=${away.toFixed(3)} ≠ R=${circle.radius}`;
    }
    default:
      return null;
  }
}

function checkShape(resolver: Resolver2d, shape: ShapeEntity): string | null {
  const { name } = shape;
  const coincide = (a: string, b: string): boolean => {
    const [p, q] = [resolver.point(a), resolver.point(b)];
    return p !== null && q !== null && distance(p, q) <= GEOMETRY_TOLERANCE_2D;
  };
  const circle = (problem: string): string => `degenerate-circle: ${name} ${problem}`;
  const line = (a: string, b: string): string | null =>
    coincide(a, b) ? `degenerate-line: ${name} (hai đầu mút ${a}, ${b} trùng nhau)` : null;

  switch (shape.kind) {
    case "circleCR":
      return shape.radius > GEOMETRY_TOLERANCE_2D
        ? null
        : circle(`có bán kính không hợp lệ (${shape.radius})`);
    case "circleCP": {
      const { center, surfacePoint } = shape;
      return coincide(center, surfacePoint) ? circle(`(tâm ${center} trùng điểm ${surfacePoint})`) : null;
    }
    case "circleDiameter":
      return coincide(shape.p1, shape.p2) ? circle(`(đường kính ${shape.p1}${shape.p2} bằng 0)`) : null;
    case "ray":
      return line(shape.origin, shape.through);
    case "segment":
    case "line":
    case "perpBisector":
      return line(shape.p1, shape.p2);
    default:
      return null;
  }
}

const isShown = (point: PointEntity): boolean => !("visible" in point && point.visible === false);

/** Two of these may be one point by mathematics: a foot and a midpoint, the circumcentre and the middle of the hypotenuse. */
const NOTABLE: ReadonlySet<string> = new Set<PointEntity["kind"]>([
  "midpoint",
  "perpFoot",
  "centroid",
  "circumcenter",
  "incenter",
  "orthocenter",
  "intersection",
]);

function mayCoincide(one: PointEntity, two: PointEntity): boolean {
  const kinds = [one.kind, two.kind];
  // B turned about A in the square ABCD does fall on D, and IA + IB + IC + ID = 0 in the centre of a parallelogram.
  if (kinds.includes("affine") && kinds.some((kind) => kind === "free" || NOTABLE.has(kind))) return true;
  // In a rectangle ABCD the foot from A on BC is B.
  if (kinds.includes("perpFoot") && kinds.includes("free")) return true;
  return one.kind !== two.kind && kinds.every((kind) => NOTABLE.has(kind));
}

const isSameStep = (one: PointEntity, two: PointEntity): boolean =>
  one.kind !== "free" && JSON.stringify({ ...one, name: two.name }) === JSON.stringify(two);

interface Overlap {
  readonly one: string;
  /** The one that comes later. */
  readonly two: string;
  /** One phrase was read for both: nothing tells which of them it belongs to. */
  readonly isSameStep: boolean;
}

/** Points that only slide are never told to be as near as this: a search has pushed them together. */
const NEAR = 0.05;
const SLIDING: ReadonlySet<PointEntity["kind"]> = new Set(["onCircle", "onLine"]);
const leastApart = (one: PointEntity, two: PointEntity): number =>
  SLIDING.has(one.kind) && SLIDING.has(two.kind) ? NEAR : GEOMETRY_TOLERANCE_2D;

export function findOverlaps(spec: ConstructionSpec): Overlap[] {
  const resolver = new Resolver2d(spec);
  const spots = spec.points.flatMap((point) => {
    const place = isShown(point) && !isHelperPointName(point.name) && resolver.point(point.name);
    return place ? [{ point, place }] : [];
  });
  return spots.flatMap((one, i) =>
    spots
      .slice(i + 1)
      .flatMap((two): Overlap[] =>
        distance(one.place, two.place) <= leastApart(one.point, two.point) &&
        !mayCoincide(one.point, two.point)
          ? [{ one: one.point.name, two: two.point.name, isSameStep: isSameStep(one.point, two.point) }]
          : [],
      ),
  );
}

/** Circles whose name is a point that isn't their centre: one letter was told for two points. */
export function findEccentric(spec: ConstructionSpec): string[] {
  const resolver = new Resolver2d(spec);
  return spec.shapes.filter(isCircle).flatMap(({ name }) => {
    const [centre, circle] = [resolver.point(baseCircleName(name)), resolver.circle(name)];
    return centre && circle && distance(centre, circle.center) > GEOMETRY_TOLERANCE_2D ? name : [];
  });
}

export function unresolvedVisiblePoints(spec: ConstructionSpec): string[] {
  const unresolved = new Set(resolveAllPoints2d(spec).unresolved);
  return spec.points.filter((point) => unresolved.has(point.name) && isShown(point)).map(({ name }) => name);
}
