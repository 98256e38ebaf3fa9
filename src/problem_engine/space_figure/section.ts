/** How a plane cuts a solid: the polygon of the vertices on the plane and of the edges that cross it. */
import { cross, dot, length, sub, type Vec3 } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import type { PlaneFrame } from "../space_model/constraints";
import { centroid3D } from "../space_model/geometry";
import { type SpaceObject, spaceObjectsOf } from "../space_model/objects";

/** Points of a plane in the order of their angle about their middle; equal angles keep their order. */
export function orderByAngleInPlane<T extends { readonly world: Vec3 }>(
  points: readonly T[],
  { basis1, basis2 }: PlaneFrame,
): T[] {
  const middle = centroid3D(points.map(({ world }) => world));
  const angle = ({ world }: T) => {
    const d = sub(world, middle);
    return Math.atan2(dot(d, basis2), dot(d, basis1));
  };
  return [...points].sort((a, b) => angle(a) - angle(b));
}

/** The corners of a polygon without the points in the middle of its sides. */
export function dropCollinearVertices<T extends { readonly world: Vec3 }>(order: readonly T[]): readonly T[] {
  if (order.length <= 3) return order;
  const corners = order.filter(({ world }, i) => {
    const before = order[(i + order.length - 1) % order.length]?.world ?? world;
    const after = order[(i + 1) % order.length]?.world ?? world;
    const [into, out] = [sub(world, before), sub(after, world)];
    const size = length(into) * length(out);
    return Math.min(length(into), length(out)) >= 1e-7 && length(cross(into, out)) / size > 1e-5;
  });
  return corners.length >= 3 ? corners : order;
}

/** The solid with the most vertices, the first among equals. */
export const largestPolyhedron = (scene: SceneState): SpaceObject<"polyhedron3d"> | undefined =>
  spaceObjectsOf(scene, "polyhedron3d").reduce<SpaceObject<"polyhedron3d"> | undefined>(
    (best, solid) => (best && best.attrs.vertices.length >= solid.attrs.vertices.length ? best : solid),
    undefined,
  );
