/**
 * Where the points, planes and lines of a scene in space are.
 *
 * Nothing is stored: every question is answered from the constraints as they stand now, through all objects that
 * they refer to. What is missing or of a wrong kind throws; what is merely degenerate has a fallback, so that a
 * point always has some place.
 */
import { add, cross, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { type SceneState, sceneLineEndpoints } from "../plane_model/scene";
import {
  along,
  centroid3D,
  circumsphereCenter,
  closestPointsMidpoint,
  faceCircumcenter,
  footOnLine,
  incenter3d,
  nearestParameters,
  normalOf,
  ORIGIN,
  orthocenter3d,
  perpendicularBasis,
  pyramidInsphereCenter,
  towards,
  unit,
} from "./geometry";
import type { PointConstraint3d, SpacePointKind } from "./intents3d";
import {
  findSpaceObject,
  type LineConstruction3d,
  type PlaneConstruction3d,
  type SpaceAttrs,
  type SpaceObject,
} from "./objects";

export interface PlaneFrame {
  /**
   * The first of the plane's three points.
   */
  readonly origin: Vec3;
  /** Along the first side, as long as it. */
  readonly basis1: Vec3;
  /** In the plane, perpendicular to `basis1` and as long. */
  readonly basis2: Vec3;
  /** Of length 1, or zero when the points of the plane are on one line. */
  readonly normal: Vec3;
}
/** How far a point lies from a plane, below 0 on the side that its normal leaves. */
export const heightOver = ({ origin, normal }: Pick<PlaneFrame, "origin" | "normal">, p: Vec3): number =>
  dot(sub(p, origin), normal);

/**
 * Three points that the plane passes through. Their order matters: the first becomes the origin,
 * the second sets the first side, and the third decides which way the normal points.
 */
export interface PlaneWorldPoints {
  readonly p1: Vec3;
  readonly p2: Vec3;
  readonly p3: Vec3;
}
/**
 * Two points on the line; their distance carries no meaning for a constructed line.
 */
export interface LineWorldPoints {
  readonly a: Vec3;
  readonly b: Vec3;
}

// ---------------------------------------------------------------------------------------------------------------
// Points

/** Objects that refer to each other in a circle would be followed for ever. */
const CONSTRUCTION_DEPTH_LIMIT = 512;
/**
 * Shared by points and planes, since a circle may run through both. One counter is enough because
 * an evaluation runs synchronously from start to end.
 */
let depth = 0;

function guarded<Result>(complaint: string, evaluate: () => Result): Result {
  if (depth >= CONSTRUCTION_DEPTH_LIMIT) throw new Error(complaint);
  depth += 1;
  // The count must go down on errors as well. Otherwise a circle of references would leave it at
  // the limit, and later questions would fail for sound constraints.
  try {
    return evaluate();
  } finally {
    depth -= 1;
  }
}

/**
 * Points found by id come through here again, so a chain of references adds one level for a point
 * that rests on another.
 */
export const constraintToWorld = (constraint: PointConstraint3d, scene: SceneState): Vec3 =>
  guarded("constraintToWorld: đệ quy quá sâu — chu trình tham chiếu?", () => placeOf(constraint, scene));

export function scenePointWorld(id: string, scene: SceneState): Vec3 {
  const point = findSpaceObject(scene, id, "point3d");
  if (!point) throw new Error(`constraintMath: point ${id} not found`);
  return constraintToWorld(point.attrs.constraint, scene);
}

/**
 * How one kind finds its place: from what the constraint says, with `at` to resolve the id of
 * another point and the scene for lines, planes and solids.
 */
type Place<Told> = (told: Told, at: (id: string) => Vec3, scene: SceneState) => Vec3;

/** The kinds that a scene knows. */
const PLACES: { readonly [K in SpacePointKind]?: Place<Extract<PointConstraint3d, { kind: K }>> } = {
  free: ({ x, y, z }) => vec3(x, y, z),
  onGround: ({ x, y }) => vec3(x, y, 0),
  // Whatever is neither "x" nor "y" counts as the z axis.
  onAxis: ({ axis, t }) =>
    vec3(axis === "x" ? t : 0, axis === "y" ? t : 0, axis === "x" || axis === "y" ? 0 : t),
  // Both `u` and `v` are measured in lengths of the first side. For a plane through (0,0,0),
  // (2,0,0) and (0,5,0), u = v = 1 gives (2, 2, 0): the third point sets the side and not the
  // scale.
  onPlane({ planeId, u, v }, _, scene) {
    const { origin, basis1, basis2 } = frameOf(planeId, scene, "onPlane: plane missing");
    return along(along(origin, basis1, u), basis2, v);
  },
  // `t` is a share of the way between the two ends: 0 is the first, 1 the second.
  onLine({ lineId, t }, _, scene) {
    const { a, b } = lineEndsWorld(lineId, scene, "onLine");
    return lerp(a, b, t);
  },
  onPolygon({ polygonId, u, v }, at, scene) {
    const polygon = findSpaceObject(scene, polygonId, "polygon3d");
    if (!polygon) throw new Error("onPolygon: parent missing");
    // Only the first three corners set the frame, but all of them are resolved, so a missing later
    // corner throws as well.
    const [a, b, c] = polygon.attrs.vertices.map(at);
    if (!a || !b || !c) throw new Error("onPolygon: < 3 vertices");
    const side = sub(b, a);
    // The same frame as for a plane: `u` along the first side, `v` across it, both in lengths of
    // that side.
    return along(along(a, side, u), cross(unit(normalOf(a, b, c)), side), v);
  },
  onSphere({ sphereId, theta, phi }, at, scene) {
    const sphere = findSpaceObject(scene, sphereId, "sphere3d");
    if (!sphere) throw new Error("onSphere: parent missing");
    const center = at(sphere.attrs.center);
    const radius = length(sub(at(sphere.attrs.surfacePoint), center));
    // `phi` is the angle from the z axis and `theta` the turn around it, counted from x. So phi =
    // π/2 with theta = 0 points along x, and phi = 0 straight up.
    const direction = vec3(Math.sin(phi) * Math.cos(theta), Math.sin(phi) * Math.sin(theta), Math.cos(phi));
    return along(center, direction, radius);
  },

  midpoint: ({ p1, p2 }, at) => lerp(at(p1), at(p2), 0.5),
  centroid: ({ vertices }, at) => centroid3D(vertices.map(at)),
  circumsphereCenter: ({ vertices }, at) => circumsphereCenter(vertices.map(at)),
  pyramidInsphereCenter: ({ apex, vertices }, at) => pyramidInsphereCenter(at(apex), vertices.map(at)),
  faceCircumcenter: ({ vertices }, at) => faceCircumcenter(vertices.map(at)),
  orthocenter: ({ vertices }, at) => ofTriangle(orthocenter3d, vertices.map(at)),
  incenter: ({ vertices }, at) => ofTriangle(incenter3d, vertices.map(at)),
  // The step from `dirA` to `dirB`, with its length, is added to the base: (1,0,0) with a step
  // from (0,0,0) to (0,2,0) gives (1,2,0).
  translated: ({ base, dirA, dirB }, at) => add(at(base), sub(at(dirB), at(dirA))),
  pointAboveFace: ({ base, apex, vertices }, at) => pointAboveFace(at(base), at(apex), vertices.map(at)),
  // Lines that do not quite meet, or are skew, get the place halfway between their nearest points
  // instead of an error.
  intersectionLines: ({ a1, b1, a2, b2 }, at) => closestPointsMidpoint(at(a1), at(b1), at(a2), at(b2)),
  // The foot on the first line only; for the other end the two lines have to be swapped in the
  // constraint. Without nearest parameters the foot stays at `a1`.
  commonPerpFoot({ a1, b1, a2, b2 }, at) {
    const [a, b] = [at(a1), at(b1)];
    return lerp(a, b, nearestParameters(a, b, at(a2), at(b2))?.s ?? 0);
  },
  intersectionLinePlane: ({ a, b, plane }, at, scene) =>
    linePlaneMeeting(at(a), at(b), frameOf(plane, scene, "intersectionLinePlane: mặt phẳng thiếu")),
  perpFootLine: ({ from, a, b }, at) => footOnLine(at(from), at(a), at(b)),
  perpFootPlane({ from, plane }, at, scene) {
    const [p, frame] = [at(from), frameOf(plane, scene, "perpFootPlane: mặt phẳng thiếu")];
    // Going back by the signed height works from either side of the plane. A zero normal makes the
    // height 0, and the point stays where it is.
    return along(p, frame.normal, -heightOver(frame, p));
  },
};

/**
 * With fewer than three corners the first one stands in for the centre, or the origin if there is
 * none; corners after the third are ignored. The kinds above call it only when they are evaluated,
 * so it may be defined after the table.
 */
const ofTriangle = (centre: (a: Vec3, b: Vec3, c: Vec3) => Vec3, [a, b, c]: readonly Vec3[]): Vec3 =>
  a && b && c ? centre(a, b, c) : (a ?? ORIGIN);

function placeOf(constraint: PointConstraint3d, scene: SceneState): Vec3 {
  // The cast is needed because the type checker cannot tie the looked-up entry to the kind of this
  // very constraint. The table may lack a kind, hence the test that follows.
  const place = PLACES[constraint.kind] as Place<PointConstraint3d> | undefined;
  if (!place) throw new Error(`constraintToWorld: kind ${constraint.kind} không hỗ trợ`);
  return place(constraint, (id) => scenePointWorld(id, scene), scene);
}

/** Straight over `base`, as high above the face as the apex. */
function pointAboveFace(base: Vec3, apex: Vec3, [a, b, c]: readonly Vec3[]): Vec3 {
  if (!a || !b || !c) return base;
  // The normal is turned to the side of the apex, so that the new point rises on that side
  // whichever way round the corners are listed.
  const normal = towards(unit(normalOf(a, b, c)), sub(apex, a));
  const height = dot(sub(apex, a), normal);
  // An apex in the plane of the face gives no height to copy, and the point then coincides with
  // `base`.
  return Number.isFinite(height) && height > 1e-9 ? along(base, normal, height) : base;
}

function linePlaneMeeting(a: Vec3, b: Vec3, { origin, normal }: PlaneFrame): Vec3 {
  // How much the line rises along the normal from `a` to `b`. From (0,0,0) to (0,0,4) against the
  // plane z = 1 it is 4, the origin of the plane is 1 up, and the share 1/4 gives (0,0,1). The
  // sign of the normal cancels out. A line parallel to the plane would divide by zero, so `a` is
  // returned.
  const slope = dot(sub(b, a), normal);
  return Math.abs(slope) < 1e-12 ? a : lerp(a, b, dot(sub(origin, a), normal) / slope);
}

// ---------------------------------------------------------------------------------------------------------------
// Planes

export function planeWorldPoints(attrs: SpaceAttrs["plane3d"], scene: SceneState): PlaneWorldPoints {
  // A construction takes precedence: points stored beside it are not looked at.
  if (attrs.construction) return planeConstructionWorld(attrs.construction, scene);
  const { p1 = "", p2 = "", p3 = "" } = attrs;
  return {
    p1: scenePointWorld(p1, scene),
    p2: scenePointWorld(p2, scene),
    p3: scenePointWorld(p3, scene),
  };
}

function planeOriginAndBasis(plane: SpaceObject<"plane3d">, scene: SceneState): PlaneFrame {
  const { p1, p2, p3 } = planeWorldPoints(plane.attrs, scene);
  const basis1 = sub(p2, p1);
  const normal = unit(normalOf(p1, p2, p3));
  // The normal has length 1 and is perpendicular to `basis1`, so the cross product keeps that
  // length. When the three points are on one line, `normal` and `basis2` are both zero, and
  // callers have to cope with that.
  return { origin: p1, basis1, basis2: cross(normal, basis1), normal };
}

/**
 * The common way from a plane's id to its frame. The caller supplies the message, so that an error
 * names the constraint that asked.
 */
function frameOf(planeId: string, scene: SceneState, complaint: string): PlaneFrame {
  const plane = findSpaceObject(scene, planeId, "plane3d");
  if (!plane) throw new Error(complaint);
  return planeOriginAndBasis(plane, scene);
}

export const planeOriginNormal = (id: string, scene: SceneState, context: string): PlaneFrame =>
  frameOf(id, scene, `${context}: mặt phẳng ${id} thiếu`);

/**
 * Planes need a guard of their own: two planes that are each parallel to the other refer to one
 * another without passing through `constraintToWorld` on the way round. Constructed lines need
 * none, as no point or plane here is derived from them.
 */
export const planeConstructionWorld = (
  construction: PlaneConstruction3d,
  scene: SceneState,
): PlaneWorldPoints =>
  guarded("planeConstructionWorld: đệ quy quá sâu — chu trình tham chiếu mặt?", () =>
    planeOf(construction, scene),
  );

/**
 * Below this a direction counts as zero. It is compared with lengths, but in `planesMeeting` with
 * a squared length.
 */
const DEGENERATE = 1e-12;
const planeFrom = (p: Vec3, u: Vec3, v: Vec3): PlaneWorldPoints => ({ p1: p, p2: add(p, u), p3: add(p, v) });
const horizontalThrough = (p: Vec3): PlaneWorldPoints => planeFrom(p, vec3(1, 0, 0), vec3(0, 1, 0));

function planeOf(construction: PlaneConstruction3d, scene: SceneState): PlaneWorldPoints {
  const at = (id: string) => scenePointWorld(id, scene);
  switch (construction.kind) {
    case "planeParallelThrough": {
      const point = at(construction.point);
      const complaint = "planeParallelThrough: mặt tham chiếu thiếu";
      const { basis1, basis2 } = frameOf(construction.refPlane, scene, complaint);
      // `basis1` vanishes when the first two points of the reference plane coincide, `basis2` also
      // when all three are on one line. Neither leaves a direction to copy.
      const isFlat = Math.min(length(basis1), length(basis2)) < DEGENERATE;
      return isFlat ? horizontalThrough(point) : planeFrom(point, basis1, basis2);
    }
    case "planeParallelTwoLines": {
      const point = at(construction.point);
      const u = sub(at(construction.dir1B), at(construction.dir1A));
      const v = sub(at(construction.dir2B), at(construction.dir2A));
      // Parallel directions, or one of length zero, span no plane; their cross product vanishes,
      // and the horizontal plane is used.
      return length(cross(u, v)) < DEGENERATE ? horizontalThrough(point) : planeFrom(point, u, v);
    }
    case "planePerpToLine": {
      const point = at(construction.point);
      const normal = sub(at(construction.lineB), at(construction.lineA));
      if (length(normal) < DEGENERATE) return horizontalThrough(point);
      // Any two directions across the line will do, since only the plane that they span matters.
      const { basis1, basis2 } = perpendicularBasis(unit(normal));
      return planeFrom(point, basis1, basis2);
    }
    case "planeFromPolygon": {
      const polygon = findSpaceObject(scene, construction.polygonId, "polygon3d");
      // A missing polygon is treated like one whose corners are all on one line and ends in the
      // fallback, but a missing corner still throws.
      return spanningTriple((polygon?.attrs.vertices ?? []).map(at)) ?? horizontalThrough(ORIGIN);
    }
    default:
      throw new Error("planeConstructionWorld: kind không hỗ trợ");
  }
}

/** The first corner and the first two others that are not on one line with it. */
function spanningTriple([p1, ...others]: readonly Vec3[]): PlaneWorldPoints | null {
  if (!p1) return null;
  for (const [i, p2] of others.entries()) {
    // For (0,0,0), (1,0,0), (2,0,0), (0,1,0) the second corner is kept, the third skipped for
    // lying on the same line, and the fourth taken. A `p2` that repeats `p1` finds no partner, and
    // the loop moves on.
    const p3 = others.slice(i + 1).find((p) => length(normalOf(p1, p2, p)) > 1e-8);
    if (p3) return { p1, p2, p3 };
  }
  return null;
}

// ---------------------------------------------------------------------------------------------------------------
// Lines

/** The two points that fix a line, ray, segment or vector; a constructed line has none. */
function lineEndsWorld(id: string, scene: SceneState, context: string): LineWorldPoints {
  // Checked before the endpoints, so that an unknown id and an object that is no line get
  // different messages.
  const line = scene.objects.get(id);
  if (!line) throw new Error(`${context}: đường ${id} không tồn tại`);
  const ends = sceneLineEndpoints(scene, id);
  if (!ends) throw new Error(`${context}: kind ${line.kind} không phải đường`);
  return { a: scenePointWorld(ends[0], scene), b: scenePointWorld(ends[1], scene) };
}

export function lineConstructionWorld(construction: LineConstruction3d, scene: SceneState): LineWorldPoints {
  const at = (id: string) => scenePointWorld(id, scene);
  switch (construction.kind) {
    case "planePlaneIntersection": {
      const { plane1, plane2, kind } = construction;
      return planesMeeting(planeOriginNormal(plane1, scene, kind), planeOriginNormal(plane2, scene, kind));
    }
    case "lineParallelThrough": {
      const a = at(construction.point);
      const direction = sub(at(construction.dirB), at(construction.dirA));
      // If both direction points coincide, the line runs along the x axis, so the two results
      // never fall together.
      return { a, b: add(a, length(direction) < DEGENERATE ? vec3(1, 0, 0) : direction) };
    }
    case "linePerpToPlane": {
      const a = at(construction.point);
      return { a, b: add(a, planeOriginNormal(construction.plane, scene, construction.kind).normal) };
    }
    default:
      throw new Error("lineConstructionWorld: kind không hỗ trợ");
  }
}

/** The first point is the one nearest to the origin. */
function planesMeeting(first: PlaneFrame, second: PlaneFrame): LineWorldPoints {
  // Perpendicular to both normals and so parallel to both planes. Its squared length is near zero
  // when the planes are parallel, and dividing by it would then blow up.
  const direction = cross(first.normal, second.normal);
  const size = dot(direction, direction);
  if (size < DEGENERATE) return { a: first.origin, b: add(first.origin, second.normal) };
  // Each term meets one plane's equation and adds nothing to the other's. For x = 2 and y = 3 the
  // normals are (1,0,0) and (0,1,0), the direction is (0,0,1), and the terms (2,0,0) and (0,3,0)
  // add up to (2,3,0).
  const a = add(
    scale(cross(second.normal, direction), dot(first.normal, first.origin) / size),
    scale(cross(direction, first.normal), dot(second.normal, second.origin) / size),
  );
  return { a, b: add(a, direction) };
}
