/** Cones, cylinders, spheres and polyhedra of a finished figure by their places, and whether one lies in or touches another. */
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import { planeOriginNormal, scenePointWorld } from "../space_model/constraints";
import { along, centroid3D, normalOf, perpendicularBasis, towards, unit } from "../space_model/geometry";
import { normalizeLabel } from "../space_model/intent-names";
import { spaceObjectsOf } from "../space_model/objects";

/** Far more than rounding takes away, and too little to be seen. */
const NEAR = 2e-3;
export const isNear = (a: number, b: number): boolean => Math.abs(a - b) <= NEAR * Math.max(1, Math.abs(b));

interface Ball {
  readonly kind: "ball";
  readonly centre: Vec3;
  readonly radius: number;
  /** Only one half of it is there. */
  readonly isHalf?: boolean;
}
/** Two circles on one axis; that at the apex of a cone has no radius. */
interface Turned {
  readonly kind: "cone" | "cylinder" | "frustum";
  readonly ends: readonly [Vec3, Vec3];
  readonly radii: readonly [number, number];
}
interface Polyhedron {
  readonly kind: "polyhedron";
  readonly corners: readonly Vec3[];
  readonly faces: readonly (readonly Vec3[])[];
}
export type Body = Ball | Turned | Polyhedron;

export class RoundScene {
  private readonly points: ReadonlyMap<string, Vec3>;
  readonly balls: readonly Ball[];
  readonly turned: readonly Turned[];
  readonly polyhedra: readonly Polyhedron[];
  /** Their radii. */
  readonly circles: readonly number[];

  constructor(
    private readonly scene: SceneState<"3d">,
    /** A plane figure has swept the solids, and may have circles and a radius of its own. */
    readonly isPlaneTurned: boolean,
  ) {
    const at = (id: string) => scenePointWorld(id, scene);
    this.points = new Map(
      spaceObjectsOf(scene, "point3d").map(({ id, label }) => [normalizeLabel(label), at(id)]),
    );
    this.balls = spaceObjectsOf(scene, "sphere3d").map(({ attrs }) => {
      const centre = at(attrs.center);
      const radius = distance(centre, at(attrs.surfacePoint));
      return { kind: "ball", centre, radius, isHalf: attrs.half !== undefined };
    });
    this.turned = [
      ...spaceObjectsOf(scene, "cone3d").map(({ attrs }): Turned => {
        const { baseCenter, apex, radius } = attrs;
        return { kind: "cone", ends: [at(baseCenter), at(apex)], radii: [radius, 0] };
      }),
      ...spaceObjectsOf(scene, "cylinder3d").map(({ attrs }): Turned => {
        const { baseCenter, topCenter, radius, topRadius = radius } = attrs;
        const kind = topRadius === radius ? "cylinder" : "frustum";
        return { kind, ends: [at(baseCenter), at(topCenter)], radii: [radius, topRadius] };
      }),
    ];
    this.polyhedra = spaceObjectsOf(scene, "polyhedron3d").map(({ attrs }) => {
      const corners = attrs.vertices.map(at);
      return { kind: "polyhedron", corners, faces: attrs.faces.map((face) => face.map((i) => corners[i]!)) };
    });
    this.circles = spaceObjectsOf(scene, "circle3d").map(({ attrs }) => attrs.radius);
  }

  at = (label: string): Vec3 | undefined => this.points.get(normalizeLabel(label));

  /** The point that stands there. */
  nameAt = (place: Vec3): string | undefined =>
    [...this.points].find(([label, p]) => /^[A-Z]/.test(label) && isNear(distance(p, place), 0))?.[0];

  /** Undefined when one of them is not there. */
  places = (labels: readonly string[]): Vec3[] | undefined => {
    const places = labels.flatMap((label) => this.at(label) ?? []);
    return places.length === labels.length ? places : undefined;
  };

  /** From a point to the plane or line with that letter. */
  gapTo = (letter: string, p: Vec3): number | undefined => {
    const { scene } = this;
    const plane = spaceObjectsOf(scene, "plane3d").find(({ attrs }) => attrs.symbol === letter);
    if (plane) {
      const { origin, normal } = planeOriginNormal(plane.id, scene, "gapTo");
      return Math.abs(dot(sub(p, origin), normal));
    }
    const line = spaceObjectsOf(scene, "line3d").find(({ label }) => label === letter);
    const { p1, p2 } = line?.attrs ?? {};
    if (!p1 || !p2) return undefined;
    const [a, b] = [scenePointWorld(p1, scene), scenePointWorld(p2, scene)];
    return length(normalOf(a, b, p)) / distance(a, b);
  };
}

// ---------------------------------------------------------------------------------------------------------------
// One in another

const isAtLeast = (a: number, b: number): boolean => a >= b || isNear(a, b);

/** Of a ball in it the centre is as far from the side and from the bases as the ball is wide. */
function roomIn({ ends: [from, to], radii: [low, high] }: Turned, p: Vec3): readonly number[] {
  const axis = sub(to, from);
  const height = length(axis);
  const along = dot(sub(p, from), axis) / height;
  const away = Math.sqrt(Math.max(0, distance(p, from) ** 2 - along ** 2));
  const radius = low + ((high - low) * along) / height;
  const toSide = ((radius - away) * height) / Math.hypot(height, high - low);
  return [toSide, along, ...(high > 0 ? [height - along] : [])];
}

/** How far a body keeps from the plane of a face, on the side of the middle of its solid. */
function roomBefore(body: Ball | Turned, [a, b, c]: readonly Vec3[], middle: Vec3): number {
  if (!a || !b || !c) return Number.NaN;
  const normal = towards(unit(normalOf(a, b, c)), sub(middle, a));
  if (body.kind === "ball") return dot(sub(body.centre, a), normal) - body.radius;
  const slope = length(cross(unit(sub(body.ends[1], body.ends[0])), normal));
  return Math.min(...body.ends.map((end, i) => dot(sub(end, a), normal) - slope * body.radii[i]!));
}

/** The corners, or points of both rims. */
function outermost(body: Turned | Polyhedron): readonly Vec3[] {
  if (body.kind === "polyhedron") return body.corners;
  const { basis1 } = perpendicularBasis(unit(sub(body.ends[1], body.ends[0])));
  return body.ends.map((end, i) => along(end, basis1, body.radii[i]!));
}

/** "mặt cầu tiếp xúc với các cạnh" */
function touchesEdges({ centre, radius }: Ball, { faces }: Polyhedron): boolean {
  const edges = faces.flatMap((face) => face.map((a, i) => [a, face[(i + 1) % face.length]!] as const));
  return edges.every(([a, b]) => isNear(length(normalOf(a, b, centre)) / distance(a, b), radius));
}

/** "nội tiếp": a ball touches all around, whatever lies in a ball reaches it with all corners and rims. */
export function isInscribed(inner: Body, outer: Body): boolean {
  if (outer.kind === "ball") {
    if (inner.kind === "ball") return false;
    const { centre, radius, isHalf } = outer;
    const away = outermost(inner).map((p) => distance(p, centre));
    // What stands on the flat side of half a ball need not fill it.
    if (isHalf) return isNear(Math.max(...away), radius);
    return away.every((gap) => isNear(gap, radius));
  }
  if (outer.kind === "polyhedron") {
    if (inner.kind === "polyhedron") return true;
    const middle = centroid3D(outer.corners);
    if (inner.kind === "ball" && touchesEdges(inner, outer)) return true;
    const rooms = outer.faces.map((face) => roomBefore(inner, face, middle));
    return rooms.every((room) => (inner.kind === "ball" ? isNear(room, 0) : isAtLeast(room, 0)));
  }
  if (inner.kind === "ball") return roomIn(outer, inner.centre).every((room) => isNear(room, inner.radius));
  return outermost(inner).every((p) => roomIn(outer, p).every((room) => isAtLeast(room, 0)));
}
