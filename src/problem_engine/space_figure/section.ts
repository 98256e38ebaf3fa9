/** How a plane cuts a solid: the polygon of the vertices on the plane and of the edges that cross it. */
import { cross, dot, length, sub, type Vec3 } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import type { PlaneWorldPoints } from "../space_model/constraints";
import { centroid3D, normalOf, unit } from "../space_model/geometry";
import { type SpaceObject, spaceObjectsOf } from "../space_model/objects";

/** Vertices this near to the plane are corners of the section themselves. */
export const SECTION_ON_PLANE_TOLERANCE = 1e-6;

interface PlaneFrame3d {
  readonly origin: Vec3;
  readonly normal: Vec3;
  /** Unit vectors in the plane. */
  readonly u: Vec3;
  readonly v: Vec3;
}

/** Null when the three points are on one line. */
export function planeFrame3d({ p1, p2, p3 }: PlaneWorldPoints): PlaneFrame3d | null {
  const normal = normalOf(p1, p2, p3);
  if (length(normal) <= 1e-9) return null;
  const u = unit(sub(p2, p1));
  return { origin: p1, normal: unit(normal), u, v: cross(unit(normal), u) };
}

export const signedPlaneDistance = ({ origin, normal }: PlaneFrame3d, p: Vec3): number =>
  dot(sub(p, origin), normal);

/** Whether the segment between points at these distances from a plane crosses it. */
export const crossesPlane = (da: number, db: number): boolean =>
  Math.abs(da) >= 1e-9 && Math.abs(db) >= 1e-9 && da < 0 !== db < 0;

/** Points of a plane in the order of their angle about their middle; equal angles keep their order. */
export function orderByAngleInPlane<T extends { readonly world: Vec3 }>(
  points: readonly T[],
  { u, v }: PlaneFrame3d,
): T[] {
  const middle = centroid3D(points.map(({ world }) => world));
  const angle = ({ world }: T) => {
    const d = sub(world, middle);
    return Math.atan2(dot(d, v), dot(d, u));
  };
  return [...points].sort((a, b) => angle(a) - angle(b));
}

/** The corners of a polygon without the points in the middle of its sides. */
export function dropCollinearVertices<T extends { readonly world: Vec3 }>(
  order: readonly T[],
  tolerance = 1e-5,
): readonly T[] {
  if (order.length <= 3) return order;
  const corners = order.filter(({ world }, i) => {
    const before = order[(i + order.length - 1) % order.length]?.world ?? world;
    const after = order[(i + 1) % order.length]?.world ?? world;
    const [into, out] = [sub(world, before), sub(after, world)];
    const size = length(into) * length(out);
    return Math.min(length(into), length(out)) >= 1e-7 && length(cross(into, out)) / size > tolerance;
  });
  return corners.length >= 3 ? corners : order;
}

/** The solid with the most vertices, the first among equals. */
export const largestPolyhedron = (scene: SceneState): SpaceObject<"polyhedron3d"> | undefined =>
  spaceObjectsOf(scene, "polyhedron3d").reduce<SpaceObject<"polyhedron3d"> | undefined>(
    (best, solid) => (best && best.attrs.vertices.length >= solid.attrs.vertices.length ? best : solid),
    undefined,
  );
