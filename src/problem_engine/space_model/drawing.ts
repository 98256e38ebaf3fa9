/**
 * A finished scene in space as things to draw: every point with its place, every line, face and solid with the
 * places it is drawn from. Whatever can't be placed is left out.
 */
import { cross, distance, dot, isFinitePoint3D, length, sub, type Vec3, vec3 } from "../../common/vec3";
import { edgesOf } from "../../figure/hull";
import type { SceneState } from "../plane_model/scene";
import {
  constraintToWorld,
  type LineWorldPoints,
  lineConstructionWorld,
  type PlaneWorldPoints,
  planeConstructionWorld,
} from "./constraints";
import {
  type DrawCircle,
  type DrawCone,
  type DrawCylinder,
  type DrawEdge,
  type DrawFace,
  type DrawingModel,
  type DrawLine,
  type Drawn,
  type DrawPlane,
  type DrawPoint,
  type DrawPolygon,
  type DrawPolyhedron,
  type DrawSphere,
  type Stroked,
  shown,
} from "./drawing-model";
import { along, centroid3D, newellNormal, towards, unit } from "./geometry";
import {
  findSpaceObject,
  type SpaceAttrs,
  type SpaceKindName,
  type SpaceObject,
  spaceObjectsOf,
} from "./objects";

/** The objects that have a place, each with what was found of it. */
const placed = <T>(items: readonly (T | null)[]): T[] => items.filter((item) => item !== null);

/**
 * An error thrown in the evaluation becomes null, so a construction that fails costs only its own
 * object and the rest of the figure is still built.
 */
const attempt = <T>(evaluate: () => T): T | null => {
  try {
    return evaluate();
  } catch {
    return null;
  }
};

/**
 * Points must be placed first: `at` reads them from `pointById`, and everything after finds its
 * places through `at`. Hidden points are kept in the map, so a visible line may still hang on
 * them. Each draw function answers null for what it can't place, and `placed` drops it.
 */
export function buildDrawingModel(scene: SceneState<"3d">): DrawingModel {
  const of = <K extends SpaceKindName>(...kinds: K[]) => spaceObjectsOf(scene, ...kinds);
  const points = placed(of("point3d").map((point) => drawPoint(point, scene)));
  const pointById = new Map(points.map((point) => [point.id, point]));
  const at: PlaceOf = (id) => pointById.get(id ?? "")?.world ?? null;

  const lines = placed(
    of("segment3d", "line3d", "ray3d", "vector3d").map((line) => drawLine(line, at, scene)),
  );
  const polyhedra = placed(of("polyhedron3d").map((solid) => drawPolyhedron(solid, at)));
  const cones = placed(of("cone3d").map((cone) => drawCone(cone, at)));
  const cylinders = placed(of("cylinder3d").map((cylinder) => drawCylinder(cylinder, at)));
  const spheres = placed(of("sphere3d").map((sphere) => drawSphere(sphere, at)));
  const circles = placed(of("circle3d").map((circle) => drawCircle(circle, at)));
  const planes = placed(of("plane3d").map((plane) => drawPlane(plane, at, scene)));
  const shapes = { points, cones, cylinders, spheres };
  // With 1 on all three axes a disc counts like a ball, so the box holds it however the cone or
  // cylinder is tilted. Lines, planes, polygons and circles do not widen the box. When nothing
  // visible gives it an extent, it runs from -2 to 2 on each axis.
  const [boundsMin, boundsMax] = boxAround(extremes(shapes, vec3(1, 1, 1))) ?? [
    vec3(-2, -2, -2),
    vec3(2, 2, 2),
  ];
  return {
    ...shapes,
    circles,
    pointById,
    lines,
    planes,
    polygons: placed(of("polygon3d").map((polygon) => drawPolygon(polygon, at))),
    polyhedra,
    boundsMin,
    boundsMax,
  };
}

type PlaceOf = (id: string | undefined) => Vec3 | null;

const inkOf = ({ id, label, visible, attrs }: SpaceObject): Drawn => ({
  id,
  label,
  visible,
  color: attrs.color,
});
const strokeOf = (object: SpaceObject & { attrs: Pick<SpaceAttrs["segment3d"], "strokeStyle"> }): Stroked => {
  // The `Partial` type lets `showLabel` be read from kinds whose attributes don't declare it;
  // there it is undefined.
  const { strokeStyle, showLabel }: Partial<SpaceAttrs["segment3d"]> = object.attrs;
  return { ...inkOf(object), strokeStyle, showLabel };
};

function drawPoint(point: SpaceObject<"point3d">, scene: SceneState): DrawPoint | null {
  const world = attempt(() => constraintToWorld(point.attrs.constraint, scene));
  // The check turns away both the null of a failed constraint and a place that isn't finite, so
  // neither gets into `pointById`.
  return isFinitePoint3D(world) ? { ...inkOf(point), world } : null;
}

function drawLine(line: SpaceObject<DrawLine["kind"]>, at: PlaceOf, scene: SceneState): DrawLine | null {
  const { kind } = line;
  const construction = line.kind === "line3d" ? line.attrs.construction : undefined;
  // A line made by a construction takes its ends from there and carries no point ids. Other lines
  // need both end points placed, or they are left out.
  if (construction) {
    const ends: LineWorldPoints | null = attempt(() => lineConstructionWorld(construction, scene));
    return ends && { ...strokeOf(line), kind, ...ends };
  }
  const [p1Id, p2Id] = endIdsOf(line);
  const [a, b] = [at(p1Id), at(p2Id)];
  return a && b && { ...strokeOf(line), kind, p1Id, p2Id, a, b };
}

/**
 * The order matters: the start comes first, so for a ray `a` is the origin and for a vector `a` is
 * the tail.
 */
function endIdsOf(line: SpaceObject<DrawLine["kind"]>): [string | undefined, string | undefined] {
  if (line.kind === "ray3d") return [line.attrs.origin, line.attrs.through];
  if (line.kind === "vector3d") return [line.attrs.from, line.attrs.to];
  return [line.attrs.p1, line.attrs.p2];
}

function drawPolygon(polygon: SpaceObject<"polygon3d">, at: PlaceOf): DrawPolygon | null {
  const { vertices } = polygon.attrs;
  const points = placed(vertices.map(at));
  // Vertices without a place have already been dropped. A pentagon that lacks two is still drawn
  // as a triangle, while a triangle that lacks one is left out.
  if (points.length < 3) return null;
  // The builder names sections and polygon steps so. A ring of many points is a circle, not a section.
  const isCrossSection = /^(?:poly|sec)/.test(polygon.id) && points.length < 12;
  return { ...strokeOf(polygon), vertexIds: vertices, points, isCrossSection };
}

function drawCone(cone: SpaceObject<"cone3d">, at: PlaceOf): DrawCone | null {
  const { baseCenter: baseCenterId, apex: apexId, radius } = cone.attrs;
  const [baseCenter, apex] = [at(baseCenterId), at(apexId)];
  // Written as `!(radius > 0)` so that NaN is turned away as well as zero and negative radii;
  // `radius <= 0` would let NaN through.
  if (!baseCenter || !apex || !(radius > 0)) return null;
  return { ...inkOf(cone), baseCenterId, apexId, baseCenter, apex, radius };
}

function drawCylinder(cylinder: SpaceObject<"cylinder3d">, at: PlaceOf): DrawCylinder | null {
  // Without a `topRadius` the solid is a straight cylinder. The default stands in only for
  // undefined, so a `topRadius` of 0 stays 0.
  const {
    baseCenter: baseCenterId,
    topCenter: topCenterId,
    radius,
    topRadius = radius,
    isHole,
  } = cylinder.attrs;
  const [baseCenter, topCenter] = [at(baseCenterId), at(topCenterId)];
  if (!baseCenter || !topCenter || !(radius > 0)) return null;
  return { ...inkOf(cylinder), baseCenterId, topCenterId, baseCenter, topCenter, radius, topRadius, isHole };
}

function drawSphere(sphere: SpaceObject<"sphere3d">, at: PlaceOf): DrawSphere | null {
  const { center: centerId, surfacePoint, half } = sphere.attrs;
  const [center, surface] = [at(centerId), at(surfacePoint)];
  // The radius isn't stored but measured from the centre to the surface point. If either has no
  // place it counts as 0, which the next line turns away together with balls too small to draw.
  const radius = center && surface ? distance(center, surface) : 0;
  return center && radius > 1e-6 ? { ...inkOf(sphere), centerId, center, radius, half } : null;
}

function drawCircle(circle: SpaceObject<"circle3d">, at: PlaceOf): DrawCircle | null {
  const center = at(circle.attrs.center);
  return center && { ...inkOf(circle), center, radius: circle.attrs.radius };
}

// ---------------------------------------------------------------------------------------------------------------
// Solids

function drawPolyhedron(solid: SpaceObject<"polyhedron3d">, at: PlaceOf): DrawPolyhedron | null {
  const { attrs } = solid;
  const vertices = placed(attrs.vertices.map(at));
  // Faces and edges name vertices by index, so one vertex without a place would shift all that
  // follow it. The solid is therefore drawn whole or not at all: a cube with 7 of its 8 vertices
  // placed gives null.
  if (vertices.length < 4 || vertices.length < attrs.vertices.length) return null;
  const middle = centroid3D(vertices);
  const faces = attrs.faces.map((vertexIndices): DrawFace => {
    const points = vertexIndices.flatMap((v) => vertices[v] ?? []);
    const center = centroid3D(points);
    // The order of a face's vertices may give a normal that points inwards, so it is turned to go
    // from the middle of the solid to the middle of the face. In a cube from 0 to 1 the guide for
    // the bottom is (0, 0, -0.5), so (0, 0, 1) becomes (0, 0, -1). This counts on the middle lying
    // on the inner side of each face, as it does in a convex solid.
    const normal = towards(newellNormal(points), sub(center, middle));
    return { vertexIndices, points, center, normal };
  });
  const edges = edgesOf(attrs.faces).flatMap(([v1, v2]): DrawEdge[] => {
    const [a, b, p1Id, p2Id] = [vertices[v1], vertices[v2], attrs.vertices[v1], attrs.vertices[v2]];
    return a && b && p1Id && p2Id ? [{ v1, v2, p1Id, p2Id, a, b }] : [];
  });
  const { flavor, vertices: vertexIds } = attrs;
  return { ...inkOf(solid), flavor, vertexIds, vertices, faces, edges };
}

// ---------------------------------------------------------------------------------------------------------------
// Planes, as rectangles

const PLANE_HALF_WIDTH = 2.1;
/**
 * The share of the polygon's extent that is added on each side. An extent of 4 gets 1.4 on both
 * sides; an extent of 1 would get 0.35 and is raised to `MIN_PADDING`.
 */
const PLANE_PADDING_RATIO = 0.35;
const MIN_PADDING = 0.45;

/**
 * Places in the plane's own frame: x along `right` and y along `up`, both from its centre.
 */
type Corners = readonly (readonly [x: number, y: number])[];
const rectangle = (left: number, bottom: number, right: number, top: number): Corners => [
  [left, bottom],
  [right, bottom],
  [right, top],
  [left, top],
];

function drawPlane(plane: SpaceObject<"plane3d">, at: PlaceOf, scene: SceneState): DrawPlane | null {
  const { construction } = plane.attrs;
  const points = construction
    ? attempt(() => planeConstructionWorld(construction, scene))
    : threePoints(at(plane.attrs.p1), at(plane.attrs.p2), at(plane.attrs.p3));
  if (!points) return null;
  const { p1, p2, p3 } = points;
  const [side1, side2] = [length(sub(p2, p1)), length(sub(p3, p1))];
  // When `p1` and `p2` coincide there is no direction for `right`, and so no frame to lay the
  // rectangle in.
  if (side1 <= 1e-8) return null;
  const normal = newellNormal([p1, p2, p3]);
  const right = unit(sub(p2, p1));
  const up = cross(normal, right);

  const polygon = construction?.kind === "planeFromPolygon" ? construction : undefined;
  const inside = polygon ? cornersOf(scene, polygon.polygonId, at) : [];
  // A plane through a polygon is centred on that polygon. If fewer than three of its corners have
  // places, the three defining points serve instead, and the shape below falls back to the usual
  // size in the same way.
  const center = centroid3D(inside.length >= 3 ? inside : [p1, p2, p3]);
  // Points that stand far apart make the plane larger: a side of 4 gives a half width of 3, while
  // a side of 2 would give 1.5 and so leaves it at 2.1.
  const half = polygon ? PLANE_HALF_WIDTH : Math.max(PLANE_HALF_WIDTH, 0.75 * side1, 0.75 * side2);
  const frame = { center, right, up };
  // A polygon has its frame around it; else it is the usual size, and more where a point would lie at the edge.
  const shape =
    inside.length >= 3
      ? rectangleHolding(
          inside,
          frame,
          Number.NEGATIVE_INFINITY,
          polygon?.paddingRatio ?? PLANE_PADDING_RATIO,
        )
      : rectangleHolding(
          [...pointsOn(p1, normal, at, scene), ...ballsOn({ ...frame, normal }, at, scene)],
          frame,
          half,
          0,
        );
  const corners = shape.map(([x, y]) => along(along(center, right, x), up, y));
  return { ...strokeOf(plane), corners, center, normal, symbol: plane.attrs.symbol };
}

const threePoints = (p1: Vec3 | null, p2: Vec3 | null, p3: Vec3 | null): PlaneWorldPoints | null =>
  p1 && p2 && p3 && { p1, p2, p3 };

/**
 * An unknown polygon gives an empty list, not an error, and `drawPlane` then does without it.
 */
const cornersOf = (scene: SceneState, polygonId: string, at: PlaceOf): Vec3[] =>
  placed((findSpaceObject(scene, polygonId, "polygon3d")?.attrs.vertices ?? []).map(at));

/**
 * The largest distance at which a point still counts as lying on the plane, and a ball as touching
 * it.
 */
const ON_PLANE = 1e-3;
/** The points that are seen on a plane. */
const pointsOn = (from: Vec3, normal: Vec3, at: PlaceOf, scene: SceneState): Vec3[] =>
  spaceObjectsOf(scene, "point3d").flatMap(({ id, visible }) => {
    const place = visible ? at(id) : null;
    return place && Math.abs(dot(unit(normal), sub(place, from))) < ON_PLANE ? place : [];
  });

/** Where balls lie on a plane, with as much room around as shows that they do */
const ballsOn = (
  { center, normal, right, up }: { readonly [of in "center" | "normal" | "right" | "up"]: Vec3 },
  at: PlaceOf,
  scene: SceneState,
): Vec3[] =>
  spaceObjectsOf(scene, "sphere3d").flatMap((ball) => {
    const [middle, rim] = [at(ball.attrs.center), at(ball.attrs.surfacePoint)];
    if (!middle || !rim) return [];
    const [radius, height] = [length(sub(rim, middle)), dot(unit(normal), sub(middle, center))];
    // A ball touches the plane when its centre is one radius away, on either side. One that cuts
    // through the plane is passed over: with radius 2 and height 1 the difference is 1.
    if (Math.abs(Math.abs(height) - radius) > ON_PLANE) return [];
    const foot = along(middle, unit(normal), -height);
    // Four places around the touching point, each 0.6 of the radius away. For a radius of 5 they
    // lie 3 from it, so with the padding of 0.45 the plane reaches at least 3.45 beyond it each
    // way.
    return [right, up].flatMap((way) => [-1, 1].map((side) => along(foot, way, 0.6 * side * radius)));
  });

/** Around all points, at least `half` to each side of the middle, with so much more than the points for each unit of their width. */
function rectangleHolding(
  points: readonly Vec3[],
  { center, right, up }: { readonly center: Vec3; readonly right: Vec3; readonly up: Vec3 },
  half: number,
  padding: number,
): Corners {
  const range = (way: Vec3): [number, number] => {
    const places = points.map((point) => dot(sub(point, center), way));
    const [low, high] = [Math.min(...places), Math.max(...places)];
    // The `padding &&` matters when there are no points: `high - low` is then negative infinity,
    // and multiplied by 0 it would give NaN, which would spoil both bounds.
    const pad = Math.max(MIN_PADDING, padding && (high - low) * padding);
    // With `half` 2.1 and points from -1 to 3 the range is -2.1 to 3.45. Without points it is just
    // `half` on each side. A `half` of negative infinity never wins, so the points and their
    // padding alone set the size.
    return [Math.min(-half, low - pad), Math.max(half, high + pad)];
  };
  const [[left, rightmost], [bottom, top]] = [range(right), range(up)];
  return rectangle(left, bottom, rightmost, top);
}

// ---------------------------------------------------------------------------------------------------------------
// Extent

type Solids = Pick<DrawingModel, "points" | "cones" | "cylinders" | "spheres">;

/**
 * Corners of boxes that hold each visible thing. A disc reaches out by its radius along the axes that `discs` names
 * with a 1.
 */
export function extremes({ points, cones, cylinders, spheres }: Solids, discs: Vec3): Vec3[] {
  // Two opposite corners of a box. With radius 2 and axes (1, 1, 0) a centre at the origin gives
  // (-2, -2, 0) and (2, 2, 0).
  const around = (center: Vec3, radius: number, { x, y, z }: Vec3) => [
    sub(center, vec3(radius * x, radius * y, radius * z)),
    along(center, vec3(x, y, z), radius),
  ];
  return [
    ...shown(points).map(({ world }) => world),
    ...shown(cones).flatMap(({ apex, baseCenter, radius }) => [apex, ...around(baseCenter, radius, discs)]),
    ...shown(cylinders).flatMap(({ baseCenter, topCenter, radius, topRadius }) => [
      ...around(baseCenter, radius, discs),
      ...around(topCenter, topRadius, discs),
    ]),
    ...shown(spheres).flatMap(({ center, radius }) => around(center, radius, vec3(1, 1, 1))),
  ];
}

export function boxAround(points: readonly Vec3[]): [min: Vec3, max: Vec3] | null {
  // Without this, `Math.min` of nothing would give infinity and the box would be inside out; the
  // null lets the caller choose a default.
  if (points.length === 0) return null;
  // Each axis is bounded by itself, so a corner need not be one of the points: (0, 5, 1) and (3,
  // 2, 4) give (0, 2, 1) and (3, 5, 4).
  const bound = (pick: (...values: number[]) => number): Vec3 => ({
    x: pick(...points.map(({ x }) => x)),
    y: pick(...points.map(({ y }) => y)),
    z: pick(...points.map(({ z }) => z)),
  });
  return [bound(Math.min), bound(Math.max)];
}
