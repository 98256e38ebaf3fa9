/**
 * The steps of a construction in space as they are read from a statement: names and relations, no coordinates.
 *
 * Readers write steps with the constructors, which check nothing; the scene builder checks every step against
 * `INTENT3D_SCHEMA` before it builds the first. Whether the names that a step refers to exist is the builder's
 * question too: it also puts the steps in order.
 */
import * as z from "zod";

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
  /** At `t` from a to b. */
  onSegmentEdge: { a: string; b: string; t: number };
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
  /** `plane` is the name of a plane. */
  intersectionLinePlane: { a: string; b: string; plane: string };
  perpFootLine: { from: string; a: string; b: string };
  /** `plane` is the name of a plane. */
  perpFootPlane: { from: string; plane: string };
  /** `base` + (dirB − dirA) */
  translated: { base: string; dirA: string; dirB: string };
}
export type SpacePointKind = keyof SpacePointFields;
export type PointConstraint3d = { [K in SpacePointKind]: { kind: K } & SpacePointFields[K] }[SpacePointKind];

interface PlaneSpec3d {
  readonly kind: "threePoints";
  readonly p1: string;
  readonly p2: string;
  readonly p3: string;
}

// ---------------------------------------------------------------------------------------------------------------
// The steps

const label = z.string().regex(/^[A-Za-z][A-Za-z\d_'′’´]{0,27}$/);

/** A record that is taken as its writer made it: what is inside is the reader's affair. */
const recordOf = <T extends object>() =>
  z.custom<T>((value) => typeof value === "object" && value !== null && !Array.isArray(value));

export const INTENT3D_SCHEMA = z.discriminatedUnion("op", [
  z.object({
    op: z.literal("add-point-3d"),
    name: label,
    constraint: recordOf<PointConstraint3d>(),
    visible: z.boolean().optional(),
  }),
  z.object({
    op: z.literal("plane"),
    name: label,
    spec: recordOf<PlaneSpec3d>(),
    visible: z.boolean().optional(),
    /** Shown in the plane where it stands alone. */
    symbol: z.string().max(3).optional(),
  }),
  z.object({
    op: z.literal("line"),
    name: label.optional(),
    p1: label,
    p2: label,
  }),
  z.object({
    op: z.literal("connect"),
    from: label,
    to: label,
    /** Otherwise dashed only where a solid hides it. */
    isDashed: z.boolean().optional(),
  }),
  /** The polygon in which a plane cuts the largest solid. */
  z.object({
    op: z.literal("cross-section"),
    name: label.optional(),
    plane: label,
  }),
  z.object({
    op: z.literal("sphere"),
    name: label.optional(),
    center: label,
    surfacePoint: label,
    /** Only this half of it. */
    half: z.enum(["upper", "lower"]).optional(),
  }),
  z.object({
    op: z.literal("cone"),
    name: label.optional(),
    baseCenter: label,
    apex: label,
    radius: z.number(),
  }),
  z.object({
    op: z.literal("cylinder"),
    name: label.optional(),
    baseCenter: label,
    topCenter: label,
    radius: z.number(),
    /** Of a truncated cone. */
    topRadius: z.number().optional(),
    /** In another solid, which hides its side. */
    isHole: z.boolean().optional(),
  }),
  /** A level circle. */
  z.object({
    op: z.literal("circle"),
    name: label.optional(),
    center: label,
    radius: z.number(),
  }),
  z.object({
    op: z.literal("polygon"),
    name: label.optional(),
    vertices: z.array(label).min(3),
  }),
  /** The convex solid on points that other steps define. So many of them, the first ones, are its base. */
  z.object({
    op: z.literal("hull"),
    name: label.optional(),
    vertices: z.array(label).min(4),
    base: z.number().optional(),
  }),
]);

type Parsed = z.infer<typeof INTENT3D_SCHEMA>;
type WithLists<T> = { readonly [K in keyof T]: T[K] extends string[] ? Names : T[K] };
/** The steps by their sort. */
export type Steps3d = { [Step in Parsed as Step["op"]]: WithLists<Step> };
export type Intent3d = Steps3d[keyof Steps3d];
type AddPoint3dIntent = Steps3d["add-point-3d"];
type PlaneIntent = Steps3d["plane"];

/** The step as the builder takes it, with defaults filled in. Throws when the step is malformed. */
export const parseIntent3d = (intent: unknown): Intent3d => INTENT3D_SCHEMA.parse(intent);

// ---------------------------------------------------------------------------------------------------------------
// Writing them

const making =
  <Op extends keyof Steps3d>(op: Op) =>
  (fields: Omit<Steps3d[Op], "op">) =>
    ({ op, ...fields }) as unknown as Steps3d[Op];

export const makeCrossSectionIntent = making("cross-section");
export const makeSphereIntent = making("sphere");
export const makeConeIntent = making("cone");
export const makeCylinderIntent = making("cylinder");
export const makeCircleIntent = making("circle");
export const makePolygonIntent = making("polygon");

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

/** `makeLineIntent({ name: "d", p1: "A", p2: "B" })`; the name may be empty. */
export const makeLineIntent = ({ name, ...ends }: Omit<Steps3d["line"], "op">): Steps3d["line"] => ({
  op: "line",
  ...(name ? { name } : {}),
  ...ends,
});

export const makeConnect3dIntent = (from: string, to: string, isDashed = false): Steps3d["connect"] => ({
  op: "connect",
  from,
  to,
  ...(isDashed ? { isDashed } : {}),
});

export const makeHullIntent = (vertices: Names, base?: number): Steps3d["hull"] => ({
  op: "hull",
  vertices,
  ...(base ? { base } : {}),
});
