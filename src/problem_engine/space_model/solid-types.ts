/**
 * How the engine writes down a solid: which polyhedron it is, what its base looks like and where its apex or top
 * face stands, and beside that what else the statement says about its shape.
 *
 * `SolidSpec` is filled in by whoever recognises the solid and laid out by `coords.ts`. `SolidLayoutHints` are found
 * later, by reading the rest of the statement, and hold over the default layout. Both are plain JSON.
 */
import type { Vec2 } from "../../common/vec2";
import type { Vec3 } from "../../common/vec3";

export const SOLID_FLAVORS = ["pyramid", "prism", "tetrahedron", "box"] as const;
/** A frustum is a prism with a `frustumRatio`. */
type SolidFlavor = (typeof SOLID_FLAVORS)[number];

export interface SolidSpec {
  readonly flavor: SolidFlavor;
  /** In order around the base, at least three. */
  readonly baseLabels: readonly string[];
  /** Pyramids and tetrahedra; "S" when absent. */
  readonly apex?: string;
  /** Prisms and boxes, each above the base label of its place; by default the base labels with a 1. */
  readonly topLabels?: readonly string[];
  /** The shape of the base and the foot of the apex, where anything tells them. */
  readonly refine?: SolidLayoutHints;
  /** Between 0 and 1: the top face is the base shrunk towards its centre. */
  readonly frustumRatio?: number;
  /** How far the top face is shifted against the base. */
  readonly slantOffset?: readonly [number, number];
}

export const DEFAULT_SOLID_HEIGHT = 2.4;
/** Of the circle on which regular bases lie. */
export const DEFAULT_BASE_RADIUS = 1.4;
/** How much smaller the top of a frustum is drawn. */
export const FRUSTUM_RATIO = 0.56;

/** How far the top of a prism or box is shifted that is not upright, when the statement doesn't say. */
export const SLANT_OFFSETS: Readonly<Record<"prism" | "box", readonly [number, number]>> = {
  prism: [0.5, 0.18],
  box: [0.55, 0.2],
};

// ---------------------------------------------------------------------------------------------------------------
// What the rest of the statement says

/** A point by its label, or built from other points. */
export type PointExpr =
  | string
  | { readonly mid: readonly [PointExpr, PointExpr] }
  /** The mean of all. */
  | { readonly cen: readonly PointExpr[] }
  /** From the first point the given part of the way to the second. */
  | { readonly at: readonly [PointExpr, PointExpr, number] }
  /** Where the line of the first two meets that of the last two. */
  | { readonly meet: readonly [PointExpr, PointExpr, PointExpr, PointExpr] }
  /** The circumcentre of the first three. */
  | { readonly circ: readonly PointExpr[] }
  /** The first point mirrored in the second. */
  | { readonly sym: readonly [PointExpr, PointExpr] }
  /** The foot of the perpendicular from the first point on the line of the others. */
  | { readonly proj: readonly [PointExpr, PointExpr, PointExpr] }
  | { readonly ortho: readonly [PointExpr, PointExpr, PointExpr] }
  /** Of a triangle; of four points, the centre of a square or rhombus. */
  | { readonly incenter: readonly PointExpr[] }
  /** A named point on an edge whose place the layout solver chooses. */
  | { readonly freeEdge: readonly [name: string, a: string, b: string] };

type Edge = readonly [string, string];

export type BaseShape =
  | { readonly kind: "right-tri"; readonly at: string; readonly iso?: true }
  | { readonly kind: "iso-tri"; readonly at: string }
  | { readonly kind: "equi-tri" | "square" | "rectangle" | "parallelogram" | "general-quad" }
  /** `at` is the side perpendicular to the parallel ones, in the order of the base; `long` is the longer of these. */
  | { readonly kind: "right-trap"; readonly at: Edge; readonly long?: Edge }
  /** `long` is the longer parallel side, of "half-hex" the diameter. */
  | { readonly kind: "trap" | "half-hex"; readonly long: Edge }
  /** Degrees, at the first vertex, where they are told. */
  | { readonly kind: "rhombus"; readonly angleAt0?: number };

/** The base as the solver varies it. */
export interface BaseModel {
  readonly kind: Exclude<BaseShape["kind"], "iso-tri"> | "tri" | "regular";
  /** The place of the side that `BaseShape` names, or of the right angle. */
  readonly start: number;
  /** The place of the longer parallel side of a trapezoid. */
  readonly long?: number;
  readonly iso?: boolean | undefined;
  /** Of a rhombus, at the first vertex, in degrees, where it is told. */
  readonly angle?: number | undefined;
}

/** The name that fixes how high the apex or the top face stands. */
export type HeightHint = "reg-tetra" | "cube";

export interface SolidLayoutHints {
  readonly baseShape?: BaseShape;
  /** Straight below the apex. */
  readonly apexFoot?: PointExpr;
  readonly height?: HeightHint;
  /** The point of the base straight below a top vertex. */
  readonly topFoot?: { readonly vertex: string; readonly foot: PointExpr };
  /** Between the side edges of a prism or box and its base. */
  readonly slantAngleDeg?: number;
  /** Places found by solving the metric facts; they replace every other hint. */
  readonly solvedCoords?: Readonly<Record<string, Vec3>>;
  /** Points on edges whose place was solved with them, from 0 at the edge's first end to 1. */
  readonly solvedEdgeParams?: Readonly<Record<string, number>>;
  /** A tetrahedron stands better on another of its faces. */
  readonly reorder?: { readonly apex: string; readonly base: readonly string[] };
}

/** The solid as its header names it. */
export interface SolidSkeleton {
  readonly flavor: SolidFlavor;
  readonly base: readonly string[];
  readonly apex?: string;
  readonly top?: readonly string[];
}

// ---------------------------------------------------------------------------------------------------------------
// Layouts

/** Base vertices in the plane; their order is part of it. */
export type BaseLayout = ReadonlyMap<string, Vec2>;

export interface SolidGeometry {
  readonly coords: ReadonlyMap<string, Vec3>;
  /** The base labels, then the apex or the top labels. */
  readonly vertexOrder: readonly string[];
  /** Places in `vertexOrder`, around each face. The base comes first, a top face second. */
  readonly faces: readonly (readonly number[])[];
}
