/** The space vectors of the figure writers: those of the common helpers, and two that may have no result. */
import { length, scale, type Vec3 } from "../../common/vec3";

export {
  cross as cross3D,
  distance as distance3D,
  dot as dot3D,
  length as length3D,
  sub as subtract3D,
} from "../../common/vec3";

export const isFinitePoint3D = (p: Vec3 | null | undefined): p is Vec3 =>
  p != null && [p.x, p.y, p.z].every(Number.isFinite);

/** Length 1 in the direction of v; a vector without a direction has none. */
export const normalize3D = (v: Vec3): Vec3 | null => (length(v) < 1e-8 ? null : scale(v, 1 / length(v)));
