/** Measures a solved construction: nothing is degenerate, and every seen point has its place. */
import { distance } from "../../common/vec2";
import type { ConstructionSpec, PointEntity, ShapeEntity } from "../plane_model/entities";
import { isHelperPointName } from "../plane_model/figure-names";
import { isCollinear2d } from "../plane_model/geometry";
import { Resolver2d, resolveAllPoints2d } from "../plane_model/resolver";

/**
 * An absolute distance in the units of the figure, used for gaps between points as well as for
 * radii. The limit itself counts as degenerate: points exactly 0.001 apart coincide.
 */
export const GEOMETRY_TOLERANCE_2D = 0.001;

/** What is degenerate in a figure, as texts for the log. */
export function verifyGeometry(spec: ConstructionSpec): string[] {
  // One resolver serves all checks. A check returns null when it finds nothing, and flatMap drops
  // that, so an empty list means no problem was found.
  const resolver = new Resolver2d(spec);
  return [
    ...spec.points.flatMap((point) => checkPoint(resolver, point) ?? []),
    ...spec.shapes.flatMap((shape) => checkShape(resolver, shape) ?? []),
  ];
}

/**
 * False also when a corner has no place, so a triangle that can't be solved isn't reported as
 * flat.
 */
const isFlat = (resolver: Resolver2d, vertices: readonly string[]): boolean => {
  const triangle = resolver.triangle(vertices);
  return triangle !== null && isCollinear2d(...triangle);
};

/**
 * Covers the kinds that have a test of their own; all others pass. A point on a circle passes too
 * if it or the circle can't be resolved.
 */
function checkPoint(resolver: Resolver2d, point: PointEntity): string | null {
  const { name, kind } = point;
  switch (kind) {
    case "free":
      // The sum is finite only if both coordinates are: NaN spreads through it, and opposite
      // infinities add up to NaN.
      return Number.isFinite(point.x + point.y) ? null : `non-finite-point: ${name} có toạ độ không hữu hạn`;
    case "onCircle": {
      const [place, circle] = [resolver.point(name), resolver.circle(point.circleId)];
      if (!place || !circle) return null;
      const away = distance(place, circle.center);
      // The radius is tested as well, because a point sitting on the centre of a circle of radius
      // 0 would otherwise count as lying on it. With R = 2.5, a distance of 2.502 is off by 0.002
      // and gets reported.
      const isOn =
        circle.radius > GEOMETRY_TOLERANCE_2D && Math.abs(away - circle.radius) <= GEOMETRY_TOLERANCE_2D;
      return isOn ? null : `on-circle: |${name}-${point.circleId}|=${away.toFixed(3)} ≠ R=${circle.radius}`;
    }
    // All four centres need a real triangle: with the corners in one line there is no
    // circumcircle, and the altitudes run parallel.
    case "circumcenter":
    case "incenter":
    case "orthocenter":
    case "excenter":
      return isFlat(resolver, point.vertices)
        ? `collinear-triangle: ${name} (${kind}) có 3 đỉnh ${point.vertices.join(",")} thẳng hàng`
        : null;
    default:
      return null;
  }
}

function checkShape(resolver: Resolver2d, shape: ShapeEntity): string | null {
  const { name } = shape;
  // Points without a place never coincide, so the checks built on this stay silent about them.
  const coincide = (a: string, b: string): boolean => {
    const [p, q] = [resolver.point(a), resolver.point(b)];
    return p !== null && q !== null && distance(p, q) <= GEOMETRY_TOLERANCE_2D;
  };
  const circle = (problem: string): string => `degenerate-circle: ${name} ${problem}`;
  // Two ends on one spot give a line no direction. The same test serves rays, segments, lines and
  // perpendicular bisectors.
  const line = (a: string, b: string): string | null =>
    coincide(a, b) ? `degenerate-line: ${name} (hai đầu mút ${a}, ${b} trùng nhau)` : null;
  const flat = (vertices: readonly string[]): string | null =>
    isFlat(resolver, vertices) ? circle(`(3 đỉnh ${vertices.join(",")} thẳng hàng)`) : null;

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
    case "circle3":
      return flat([shape.p1, shape.p2, shape.p3]);
    case "incircle":
    case "excircle":
      return flat(shape.vertices);
    case "ray":
      return line(shape.origin, shape.through);
    case "segment":
    case "line":
    case "perpBisector":
      return line(shape.p1, shape.p2);
    // Kinds such as polygons, tangents and parallels have no test here and pass.
    default:
      return null;
  }
}

/** Points that could stand elsewhere: on another point they are misplaced, while a foot may well be a midpoint too. */
const OPEN_KINDS: ReadonlySet<string> = new Set(["free", "onSegment", "onLine", "onCircle", "onArc"]);
const isShown = (point: PointEntity): boolean => !("visible" in point && point.visible === false);

/** Pairs of points that lie on each other by chance. */
export function findOverlaps(spec: ConstructionSpec): string[] {
  const resolver = new Resolver2d(spec);
  // Hidden points, helper points and those without a place drop out before any comparison. The
  // kind is kept because it decides below whether a coincidence matters.
  const spots = spec.points.flatMap((point) => {
    const place = isShown(point) && !isHelperPointName(point.name) && resolver.point(point.name);
    return place ? [{ name: point.name, place, kind: point.kind, isOpen: OPEN_KINDS.has(point.kind) }] : [];
  });
  /** B turned about A in the square ABCD does fall on D. */
  const isImage = (kinds: readonly string[]): boolean => kinds.includes("affine") && kinds.includes("free");
  // Comparing each point only with those after it gives every pair once, named in the order of the
  // construction. At least one of the two must be open, so two fixed constructions may share a
  // spot.
  return spots.flatMap((one, i) =>
    spots
      .slice(i + 1)
      .flatMap((two) =>
        (one.isOpen || two.isOpen) &&
        !isImage([one.kind, two.kind]) &&
        distance(one.place, two.place) <= GEOMETRY_TOLERANCE_2D
          ? `${one.name}=${two.name}`
          : [],
      ),
  );
}

/**
 * Keeps the order of the construction and leaves out hidden points. Unlike the search for
 * overlaps, it doesn't pass over helper points that are visible.
 */
export function unresolvedVisiblePoints(spec: ConstructionSpec): string[] {
  const unresolved = new Set(resolveAllPoints2d(spec).unresolved);
  return spec.points.filter((point) => unresolved.has(point.name) && isShown(point)).map(({ name }) => name);
}
