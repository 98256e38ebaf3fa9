/**
 * The steps of a construction in space as the rules read them from a statement: names and relations, no coordinates.
 *
 * Rules write steps with the constructors, which check nothing; the scene builder checks every step against
 * `INTENT3D_SCHEMA` before it builds the first. Whether the names that a step refers to exist is the builder's
 * question too: it also puts the steps in order.
 */
import * as z from "zod";
import {
  APEX_VARIANTS,
  BASE_VARIANTS,
  SOLID_FLAVORS,
  type SolidLayoutHints,
  type SolidSpec,
} from "./solid-types";

type Names = readonly string[];

/** What fixes a point, by kind. The fields are names of points, where no other type or comment says more. */
interface SpacePointFields {
  free: { x: number; y: number; z: number };
  onGround: { x: number; y: number };
  onAxis: { axis: "x" | "y" | "z"; t: number };
  /** u and v count in lengths of the first side of the plane. */
  onPlane: { planeId: string; u: number; v: number };
  onLine: { lineId: string; t: number };
  onPolygon: { polygonId: string; u: number; v: number };
  onSphere: { sphereId: string; theta: number; phi: number };
  /** At `t` from a to b, in the middle when it is not given. `isFree`: the statement leaves the place open. */
  onSegmentEdge: { a: string; b: string; t?: number; isFree?: boolean };
  midpoint: { p1: string; p2: string };
  centroid: { vertices: Names };
  orthocenter: { vertices: Names };
  incenter: { vertices: Names };
  faceCircumcenter: { vertices: Names };
  circumsphereCenter: { vertices: Names };
  /** `vertices` are those of the base. */
  pyramidInsphereCenter: { apex: string; vertices: Names };
  /** Straight over `base`, as high above the face as the apex. */
  pointAboveFace: { base: string; apex: string; vertices: Names };
  intersectionLines: { a1: string; b1: string; a2: string; b2: string };
  /** The foot on the first line. */
  commonPerpFoot: { a1: string; b1: string; a2: string; b2: string };
  /** `plane` is the name of a plane. `isInside`: the point is told to lie between a and b. */
  intersectionLinePlane: { a: string; b: string; plane: string; isInside?: boolean };
  perpFootLine: { from: string; a: string; b: string };
  /** `plane` is the name of a plane. */
  perpFootPlane: { from: string; plane: string };
  /** `base` + `scale` × (dirB − dirA); the scale is 1 when it is not given. */
  translated: { base: string; dirA: string; dirB: string; scale?: number };
  /** A point such that the plane through the edge and it makes the angle of `tanTheta` with the base. */
  dihedralLift: { edgeA: string; edgeB: string; upPt: string; base: Names; tanTheta?: number };
}
export type SpacePointKind = keyof SpacePointFields;
export type PointConstraint3d = { [K in SpacePointKind]: { kind: K } & SpacePointFields[K] }[SpacePointKind];

export type PlaneSpec3d =
  | { kind: "threePoints"; p1: string; p2: string; p3: string }
  /** `refPlane` is the name of a plane. */
  | { kind: "parallelThrough"; point: string; refPlane: string }
  | { kind: "parallelToTwoLines"; point: string; dir1A: string; dir1B: string; dir2A: string; dir2B: string }
  | { kind: "perpToLine"; point: string; lineA: string; lineB: string };

/** The names that each kind of line needs. `plane`, `plane1` and `plane2` are planes, all others points. */
interface SpaceLineRefs {
  segment: { p1: string; p2: string };
  line: { p1: string; p2: string };
  /** From p1 through p2. */
  ray: { p1: string; p2: string };
  planePlaneIntersection: { plane1: string; plane2: string };
  parallelThrough: { point: string; dirA: string; dirB: string };
  perpToPlane: { point: string; plane: string };
}
type SpaceLineKind = keyof SpaceLineRefs;

// ---------------------------------------------------------------------------------------------------------------
// The steps

const label = z.string().regex(/^[A-Za-z][A-Za-z\d_'′’´]{0,27}$/);
const radius = { radius: z.number().optional(), radiusTo: label.optional() };

/** A record that is taken as its writer made it: what is inside is the reader's affair. */
const recordOf = <T extends object>() =>
  z.custom<T>((value) => typeof value === "object" && value !== null && !Array.isArray(value));

const SOLID = z.object({
  op: z.literal("solid"),
  flavor: z.enum(SOLID_FLAVORS),
  baseLabels: z.array(label).min(3),
  baseVariant: z.enum(BASE_VARIANTS),
  apex: label.optional(),
  apexVariant: z.enum(APEX_VARIANTS),
  apexAnchor: z.string().optional(),
  topLabels: z.array(label).optional(),
  refine: recordOf<SolidLayoutHints>().optional(),
  baseAnchor: z.string().optional(),
  frustumRatio: z.number().optional(),
  slantOffset: z.tuple([z.number(), z.number()]).optional(),
});

const ADD_POINT = z.object({
  op: z.literal("add-point-3d"),
  name: label,
  constraint: recordOf<PointConstraint3d>(),
  visible: z.boolean().optional(),
});

const PLANE = z.object({
  op: z.literal("plane"),
  name: label,
  spec: recordOf<PlaneSpec3d>(),
  visible: z.boolean().optional(),
  /** Shown in the plane where it stands alone. */
  symbol: z.string().max(3).optional(),
});

const LINE = z.object({
  op: z.literal("line"),
  name: label.optional(),
  kind: z.enum(["segment", "line", "ray", "planePlaneIntersection", "parallelThrough", "perpToPlane"]),
  refs: recordOf<Readonly<Record<string, unknown>>>().optional(),
});

const CONNECT = z.object({
  op: z.literal("connect"),
  from: label,
  to: label,
  style: z.enum(["segment", "line", "ray"]).default("segment"),
});

/** The polygon in which a plane cuts the named solid, or the largest one. */
const CROSS_SECTION = z.object({
  op: z.literal("cross-section"),
  name: label.optional(),
  plane: label,
  solid: label.optional(),
});

const SPHERE = z.object({
  op: z.literal("sphere"),
  name: label.optional(),
  center: label,
  surfacePoint: label,
  /** Only this half of it. */
  half: z.enum(["upper", "lower"]).optional(),
});

/** A level circle. */
const CIRCLE = z.object({
  op: z.literal("circle"),
  name: label.optional(),
  center: label,
  radius: z.number(),
});

/** Cones and cylinders reach as far from their axis as the point `radiusTo`, or else by `radius`. */
const CONE = z.object({
  op: z.literal("cone"),
  name: label.optional(),
  baseCenter: label,
  apex: label,
  ...radius,
});

const CYLINDER = z.object({
  op: z.literal("cylinder"),
  name: label.optional(),
  baseCenter: label,
  topCenter: label,
  ...radius,
  /** Of a truncated cone. */
  topRadius: z.number().optional(),
});

const POLYGON = z.object({
  op: z.literal("polygon"),
  name: label.optional(),
  vertices: z.array(label).min(3),
});

/** The convex solid on points that other steps define. */
const HULL = z.object({ op: z.literal("hull"), name: label.optional(), vertices: z.array(label).min(4) });

export const INTENT3D_SCHEMA = z.discriminatedUnion("op", [
  SOLID,
  ADD_POINT,
  PLANE,
  LINE,
  CONNECT,
  CROSS_SECTION,
  SPHERE,
  CONE,
  CYLINDER,
  CIRCLE,
  POLYGON,
  HULL,
]);

export type SolidIntent = { readonly op: "solid" } & SolidSpec;
export type AddPoint3dIntent = Readonly<z.infer<typeof ADD_POINT>>;
export type PlaneIntent = Readonly<z.infer<typeof PLANE>>;
type LineIntent = Readonly<z.infer<typeof LINE>>;
type Connect3dIntent = Readonly<z.infer<typeof CONNECT>>;
type CrossSectionIntent = Readonly<z.infer<typeof CROSS_SECTION>>;
type SphereIntent = Readonly<z.infer<typeof SPHERE>>;
type ConeIntent = Readonly<z.infer<typeof CONE>>;
type CylinderIntent = Readonly<z.infer<typeof CYLINDER>>;
type CircleIntent = Readonly<z.infer<typeof CIRCLE>>;
type PolygonIntent = Readonly<Omit<z.infer<typeof POLYGON>, "vertices">> & {
  readonly vertices: Names;
};
type HullIntent = Readonly<Omit<z.infer<typeof HULL>, "vertices">> & { readonly vertices: Names };

export type Intent3d =
  | SolidIntent
  | AddPoint3dIntent
  | PlaneIntent
  | LineIntent
  | Connect3dIntent
  | CrossSectionIntent
  | SphereIntent
  | ConeIntent
  | CylinderIntent
  | CircleIntent
  | PolygonIntent
  | HullIntent;

/** The step as the builder takes it, with defaults filled in. Throws when the step is malformed. */
export const parseIntent3d = (intent: unknown): Intent3d => INTENT3D_SCHEMA.parse(intent);

// ---------------------------------------------------------------------------------------------------------------
// Writing them

export const makeSolidIntent = (spec: SolidSpec): SolidIntent => ({ op: "solid", ...spec });

/** `makeAddPoint3dIntent("M", { kind: "midpoint", p1: "S", p2: "C" })`; `visible` false makes a helper. */
export const makeAddPoint3dIntent = (
  name: string,
  constraint: PointConstraint3d,
  visible?: boolean,
): AddPoint3dIntent => ({
  op: "add-point-3d",
  name,
  constraint,
  ...(visible === undefined ? {} : { visible }),
});

/** `makePlaneIntent("mp_ABC", { kind: "threePoints", p1: "A", p2: "B", p3: "C" }, false)` */
export const makePlaneIntent = (name: string, spec: PlaneSpec3d, visible?: boolean): PlaneIntent => ({
  op: "plane",
  name,
  spec,
  ...(visible === undefined ? {} : { visible }),
});

/** `makeLineIntent({ name: "d", kind: "perpToPlane", point: "S", plane: "mp_ABC" })` */
export function makeLineIntent<K extends SpaceLineKind>(
  line: { name?: string; kind: K } & SpaceLineRefs[K],
): LineIntent {
  const { name, kind, ...refs } = line;
  return { op: "line", ...(name ? { name } : {}), kind, refs };
}

export const makeConnect3dIntent = (
  from: string,
  to: string,
  style: Connect3dIntent["style"] = "segment",
): Connect3dIntent => ({ op: "connect", from, to, style });

export const makeCrossSectionIntent = (fields: Omit<CrossSectionIntent, "op">): CrossSectionIntent => ({
  op: "cross-section",
  ...fields,
});
export const makeSphereIntent = (fields: Omit<SphereIntent, "op">): SphereIntent => ({
  op: "sphere",
  ...fields,
});
export const makeConeIntent = (fields: Omit<ConeIntent, "op">): ConeIntent => ({ op: "cone", ...fields });
export const makeCylinderIntent = (fields: Omit<CylinderIntent, "op">): CylinderIntent => ({
  op: "cylinder",
  ...fields,
});
export const makeCircleIntent = (fields: Omit<CircleIntent, "op">): CircleIntent => ({
  op: "circle",
  ...fields,
});
export const makePolygonIntent = (fields: Omit<PolygonIntent, "op">): PolygonIntent => ({
  op: "polygon",
  ...fields,
});
export const makeHullIntent = (vertices: Names): HullIntent => ({ op: "hull", vertices });
