/** Where a corner of a polygon stands in free space when others of its corners have their places already. */
import { cross as cross2D, dot, length, sub as sub2D, type Vec2 } from "../../common/vec2";
import { cross, sub, type Vec3 } from "../../common/vec3";
import { along, unit } from "../space_model/geometry";
import { inPlane, type Place } from "./free-places";

interface PlacedCorner {
  readonly at: Vec3;
  /** From the middle of the polygon. */
  readonly corner: Vec2;
}

/** `edge` is a line that holds the corner and, it seems, the one that stands already. */
export function besideCorners(
  own: Vec2,
  [first, second]: readonly [PlacedCorner, ...PlacedCorner[]],
  plane: Place,
  edge: Place | null,
): Vec3[] {
  const { at, corner } = first;
  const from = sub2D(own, corner);
  if (second) {
    const [way, turn] = [unit(sub(second.at, at)), sub2D(second.corner, corner)];
    const ahead = along(at, way, dot(from, turn) / length(turn));
    const aside = cross2D(turn, from) / length(turn);
    return [aside, -aside].map((reach) => along(ahead, cross(plane.axis, way), reach));
  }
  return edge
    ? [1, -1].map((side) => along(at, edge.axis, side * length(from)))
    : [inPlane({ ...plane, at }, from.x, from.y)];
}
