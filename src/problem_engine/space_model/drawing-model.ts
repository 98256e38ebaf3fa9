/** A figure in space as things to draw, each with its places. `buildDrawingModel` makes it of a scene. */
import type { Vec3 } from "../../common/vec3";

export interface Drawn {
  readonly id: string;
  readonly label: string;
  readonly visible: boolean;
  readonly color?: string;
}
export const shown = <T extends Drawn>(items: readonly T[]): T[] => items.filter(({ visible }) => visible);

export interface Stroked extends Drawn {
  readonly strokeStyle?: string;
  readonly showLabel?: boolean;
}

export interface DrawPoint extends Drawn {
  readonly world: Vec3;
}
export interface DrawLine extends Stroked {
  readonly kind: "segment3d" | "line3d" | "ray3d" | "vector3d";
  /** The points it goes through; a constructed line has none. */
  readonly p1Id?: string;
  readonly p2Id?: string;
  readonly a: Vec3;
  readonly b: Vec3;
}
export interface DrawPlane extends Stroked {
  /** A rectangle. */
  readonly corners: readonly Vec3[];
  readonly center: Vec3;
  readonly normal: Vec3;
  /** "P" */
  readonly symbol?: string;
}
export interface DrawPolygon extends Stroked {
  readonly vertexIds: readonly string[];
  readonly points: readonly Vec3[];
  readonly isCrossSection: boolean;
}
export interface DrawPolyhedron extends Drawn {
  readonly flavor: string;
  readonly vertexIds: readonly string[];
  readonly vertices: readonly Vec3[];
  /** The base first. */
  readonly faces: readonly DrawFace[];
  readonly edges: readonly DrawEdge[];
}
export interface DrawFace {
  readonly vertexIndices: readonly number[];
  readonly points: readonly Vec3[];
  readonly center: Vec3;
  /** Points out of the solid. */
  readonly normal: Vec3;
}
export interface DrawEdge {
  /** Places among the vertices, the smaller first. */
  readonly v1: number;
  readonly v2: number;
  readonly p1Id: string;
  readonly p2Id: string;
  readonly a: Vec3;
  readonly b: Vec3;
}
export interface DrawCone extends Drawn {
  readonly baseCenterId: string;
  readonly apexId: string;
  readonly baseCenter: Vec3;
  readonly apex: Vec3;
  readonly radius: number;
}
export interface DrawCylinder extends Drawn {
  readonly baseCenterId: string;
  readonly topCenterId: string;
  readonly baseCenter: Vec3;
  readonly topCenter: Vec3;
  readonly radius: number;
  readonly topRadius: number;
  readonly isHole?: boolean | undefined;
}
/** Level. */
export interface DrawCircle extends Drawn {
  readonly center: Vec3;
  readonly radius: number;
}
export interface DrawSphere extends Drawn {
  readonly centerId: string;
  readonly center: Vec3;
  readonly radius: number;
  readonly half?: "upper" | "lower";
}

export interface RightAngleMark {
  /** No points stand in its ways: they are those of a plane or of a line without points. */
  readonly isBare?: boolean;
  readonly vertex: Vec3;
  /** The unit directions of the arms. */
  readonly dirA: Vec3;
  readonly dirB: Vec3;
  readonly priority: number;
}

export interface DrawingModel {
  readonly points: readonly DrawPoint[];
  readonly pointById: ReadonlyMap<string, DrawPoint>;
  readonly lines: readonly DrawLine[];
  readonly planes: readonly DrawPlane[];
  readonly polygons: readonly DrawPolygon[];
  readonly polyhedra: readonly DrawPolyhedron[];
  readonly cones: readonly DrawCone[];
  readonly cylinders: readonly DrawCylinder[];
  readonly spheres: readonly DrawSphere[];
  readonly circles: readonly DrawCircle[];
  /** The corners of the box around all that is visible. */
  readonly boundsMin: Vec3;
  readonly boundsMax: Vec3;
}
