/**
 * What the objects of a scene in space hold. They refer to each other by id; a point has no coordinates but a
 * constraint, from which its place is computed whenever it is asked for (`constraints.ts`).
 */
import type { SceneObject, SceneState } from "../plane_model/scene";
import type { PointConstraint3d } from "./intents3d";

/** How a plane is placed that has no three points of its own. */
export type PlaneConstruction3d =
  | { kind: "planeParallelThrough"; point: string; refPlane: string }
  | {
      kind: "planeParallelTwoLines";
      point: string;
      dir1A: string;
      dir1B: string;
      dir2A: string;
      dir2B: string;
    }
  | { kind: "planePerpToLine"; point: string; lineA: string; lineB: string }
  /** `paddingRatio`: how far the drawn plane reaches beyond the polygon. */
  | { kind: "planeFromPolygon"; polygonId: string; paddingRatio?: number };

export type LineConstruction3d =
  | { kind: "planePlaneIntersection"; plane1: string; plane2: string }
  | { kind: "lineParallelThrough"; point: string; dirA: string; dirB: string }
  | { kind: "linePerpToPlane"; point: string; plane: string };

type Ink = { color?: string; showLabel?: boolean };
type Stroke = Ink & { strokeStyle?: string; strokeWidth?: number };

export type SpaceAttrs = {
  point3d: Ink & { constraint: PointConstraint3d };
  segment3d: Stroke & { p1: string; p2: string };
  /** Two points, or a construction. */
  line3d: Stroke & { p1?: string; p2?: string; construction?: LineConstruction3d };
  ray3d: Stroke & { origin: string; through: string };
  vector3d: Stroke & { from: string; to: string };
  /** Three points, or a construction. */
  plane3d: Stroke & {
    p1?: string;
    p2?: string;
    p3?: string;
    construction?: PlaneConstruction3d;
    /** The letter by which the statement calls it. */
    symbol?: string;
  };
  polygon3d: Stroke & { vertices: readonly string[] };
  sphere3d: Ink & { center: string; surfacePoint: string; half?: "upper" | "lower" };
  /** Level. */
  circle3d: Stroke & { center: string; radius: number };
  /** The base is the first face. Faces count the vertices from 0. */
  polyhedron3d: Ink & {
    flavor: string;
    vertices: readonly string[];
    faces: readonly (readonly number[])[];
  };
  /** With a top of another size it is a truncated cone. */
  cylinder3d: Ink & {
    baseCenter: string;
    topCenter: string;
    radius: number;
    topRadius?: number;
    isHole?: boolean;
  };
  cone3d: Ink & { baseCenter: string; apex: string; radius: number };
};

/** Of a polyhedron without base and apex. */
export const HULL_FLAVOR = "hull";

export type SpaceKindName = keyof SpaceAttrs;
export type SpaceObject<Kind extends SpaceKindName = SpaceKindName> = {
  [K in Kind]: SceneObject & { kind: K; attrs: SpaceAttrs[K] };
}[Kind];

/** The object behind an id when it is of that kind. Its attributes were checked when it entered the scene. */
export function findSpaceObject<Kind extends SpaceKindName>(
  scene: SceneState,
  id: string,
  kind: Kind,
): SpaceObject<Kind> | undefined {
  const object = scene.objects.get(id);
  return object?.kind === kind ? (object as SpaceObject<Kind>) : undefined;
}

/** The objects of the given kinds, in the order in which they were added. */
export const spaceObjectsOf = <Kind extends SpaceKindName>(
  scene: SceneState,
  ...kinds: readonly Kind[]
): SpaceObject<Kind>[] =>
  scene.order.flatMap((id) => kinds.flatMap((kind) => findSpaceObject(scene, id, kind) ?? []));
