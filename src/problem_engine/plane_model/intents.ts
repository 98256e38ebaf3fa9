/**
 * The steps of a plane construction as the rules read them from a statement:
 * names and relations, no coordinates.
 *
 * Two steps are one when their JSON texts are equal, so the order of the
 * fields is part of a step: the constructors keep it.
 *
 * Which field of a step names a point, a line or a circle stands once, in the
 * tables at the end; mentions, renames and the order of steps are read there.
 */
import { listRefFields, mapRefFields, type Ref, type RefTable } from "./refs";

export type Shape =
  "triangle" | "square" | "rectangle" | "rhombus" | "trapezoid" | "parallelogram" | "quadrilateral";

/** x and y, y upwards. */
export type Coord = readonly [number, number];
export type Coords = Readonly<Record<string, Coord>>;

/** `scale` × the base length + `offset`. */
export type DistanceSpec = (
  | { kind: "circleRadius"; circle: string }
  | { kind: "segmentLength"; p1: string; p2: string }
  | { kind: "literal"; value: number }
) & { scale?: number; offset?: number };

type Names = readonly string[];
type Which = 0 | 1;

/**
 * What fixes a point, by kind. A line is named by a drawn line ("d", "prpA"),
 * or by two points ("AB", "A1B1", "A-B"); `of` of a midpoint and `onLine` of a
 * bisector foot take two points only.
 */
interface PointFields {
  midpoint: { of: string };
  onPerpBisector: { p1: string; p2: string };
  perpFoot: { from: string; onLine: string };
  centroid: { of: Names };
  circumcenter: { of: Names };
  incenter: { of: Names };
  orthocenter: { of: Names };
  excenter: { of: Names; opposite: string };
  /** Two lines or circles; `branch` picks one of two meeting points. */
  intersection: { of: readonly [string, string]; branch?: Which };
  /** The meeting point that is not `other`. */
  secondIntersection: { circle: string; line: string; other: string };
  /** `which` 0 lies on the left of the way from the first centre to the second. */
  circleIntersection: { c1: string; c2: string; which: Which };
  circleSecondIntersection: { c1: string; c2: string; exclude: string };
  /** Where a line that is known to be a tangent touches the circle. */
  tangencyPoint: { circle: string; onLine: string };
  /** Touch point of a tangent from the outside point `from`. */
  tangentPoint: { from: string; circle: string; which: Which };
  /** On a segment, or on a line when `of` names one. */
  onSegment: { of: string; t?: number; outsideCircle?: string };
  free: { at?: Coord };
  angleBisectorFoot: { from: string; onLine: string };
  externalAngleBisectorFoot: { from: string; onLine: string };
  /** The point of the line from which a b is seen at a right angle. */
  rightAngleViewing: { a: string; b: string; onLine: string; which?: Which };
  arcMidpoint: { circle: string; a: string; b: string; containing?: string; notContaining?: string };
  /** `t` runs from 0 at `a` to 1 at `b`. */
  onArc: { circle: string; a: string; b: string; mode: ArcMode; ref?: string; t?: number };
  reflectPoint: { of: string; through: string };
  reflectLine: { of: string; through: string };
  /** Beyond `through`, or from `from` when `origin` says so. */
  pointAtDistance: { from: string; through: string; distance: DistanceSpec; origin?: "from" };
  commonTangentPoint: {
    circles: readonly [string, string];
    on: Which;
    variant: "external" | "internal";
    side: Which;
  };
  /** A free point far enough out to draw tangents from. */
  externalToCircle: { circle: string };
  /** `theta` runs counter-clockwise from the x axis, or from the direction of the point `from`. */
  onCircle: { circle: string; theta?: number; from?: string };
  mixtilinearPoint: { of: Names; which: "center" | "touch"; center?: string };
  /**
   * Σ weight·point, plus a quarter turn of Σ rot·point, which is turned to the
   * side of the first two points' line away from `awayFrom`. `isLoose`: any other place between the points, or another
   * length of that turn, would do as well.
   */
  affine: {
    points: Names;
    weights: readonly number[];
    rot?: readonly number[];
    awayFrom?: string;
    isLoose?: true;
  };
}

export type ArcMode = "minor" | "major" | "notContaining" | "containing";
type PointKind = keyof PointFields;
export type PointConstraint = { [K in PointKind]: { kind: K } & PointFields[K] }[PointKind];
/** The constraint of one kind: `ConstraintOf<"midpoint">`. */
export type ConstraintOf<K extends PointKind> = { kind: K } & PointFields[K];

interface CircleFields {
  centerThrough: { center: string; through: string };
  through3: { points: Names };
  /** The centre may be new: it becomes a free point. */
  centerRadius: { center: string; radius: number };
  diameter: { endpoints: readonly [string, string] };
  inscribedIn: { triangle: Names };
  excircle: { triangle: Names; opposite: string };
}
type CircleSpec = keyof CircleFields;

interface LineFields {
  /** `visible` false makes a helper that is not drawn. */
  perpThrough: { through: string; to: string; visible?: boolean };
  parallelThrough: { through: string; to: string; visible?: boolean };
  tangentAt: { through: string; circle: string };
  /** Two lines: the name + "_0" and + "_1". */
  tangentFromExt: { from: string; circle: string };
  angleBisector: { p1: string; vertex: string; p2: string; visible?: boolean };
  lineThrough: { points: Names; visible?: boolean };
  radicalAxis: { circle1: string; circle2: string };
  perpBisector: { p1: string; p2: string; visible?: boolean };
}
type LineKind = keyof LineFields;

export interface DrawShapeIntent {
  op: "draw-shape";
  shape: Shape;
  labels: Names;
  variant: string;
  explicitCoords?: Coords;
}
export interface AddPointIntent {
  op: "add-point";
  name: string;
  constraint: PointConstraint;
}
export type ConnectStyle = "segment" | "line" | "ray" | "perpBisector";
export interface ConnectIntent {
  op: "connect";
  from: string;
  to: string;
  style: ConnectStyle;
}
type KeyOfAny<T> = T extends unknown ? keyof T : never;
type ValueOfAny<T, K> = T extends unknown ? (K extends keyof T ? T[K] : never) : never;
/** The fields of all rows; the builder refuses a step that lacks one of its own. */
type FieldsOfAll<T> = { [K in KeyOfAny<T[keyof T]>]?: ValueOfAny<T[keyof T], K> };
export interface DrawCircleIntent extends FieldsOfAll<CircleFields> {
  op: "draw-circle";
  name: string;
  spec: CircleSpec;
  /** The statement speaks of the half circle on this diameter. */
  isHalf?: boolean;
  /** The statement only names the circle: it gives way to any other step that draws it. */
  isUsual?: boolean;
}
export interface DrawLineIntent extends FieldsOfAll<LineFields> {
  op: "draw-line";
  name: string;
  kind: LineKind;
}
interface MarkShapeIntent {
  op: "mark-shape";
  shape: "triangle" | "quadrilateral" | "polygon";
  labels: Names;
}
export type Intent2d =
  DrawShapeIntent | AddPointIntent | ConnectIntent | DrawCircleIntent | DrawLineIntent | MarkShapeIntent;

/** A polygon with new corners: `makeDrawShapeIntent("triangle", ["A", "B", "C"], "right-at-A")`. */
export function makeDrawShapeIntent(
  shape: Shape,
  labels: Names,
  variant = "any",
  explicitCoords?: Coords,
): DrawShapeIntent {
  const intent: DrawShapeIntent = { op: "draw-shape", shape, labels, variant };
  return explicitCoords ? { ...intent, explicitCoords } : intent;
}

/** `makeAddPointIntent("M", { kind: "midpoint", of: "BC" })` */
export const makeAddPointIntent = (name: string, constraint: PointConstraint): AddPointIntent => ({
  op: "add-point",
  name,
  constraint,
});

export const makeConnectIntent = (
  from: string,
  to: string,
  style: ConnectStyle = "segment",
): ConnectIntent => ({ op: "connect", from, to, style });

/** `makeDrawCircleIntent("O_c", "centerThrough", { center: "O", through: "A" })` */
export const makeDrawCircleIntent = <S extends CircleSpec>(
  name: string,
  spec: S,
  fields: CircleFields[S],
): DrawCircleIntent => ({ op: "draw-circle", name, spec, ...fields });

/** Far enough out to draw tangents from. */
export const makePointOutside = (name: string, circle: string): AddPointIntent =>
  makeAddPointIntent(name, { kind: "externalToCircle", circle });

/** The circle about a point, under its name. */
export const makeCircleAbout = (center: string, through: string): DrawCircleIntent =>
  makeDrawCircleIntent(center, "centerThrough", { center, through });

/** `makeDrawLineIntent("d", "perpThrough", { through: "A", to: "BC" })` */
export const makeDrawLineIntent = <K extends LineKind>(
  name: string,
  kind: K,
  fields: LineFields[K],
): DrawLineIntent => ({ op: "draw-line", name, kind, ...fields });

/** A line through a point, parallel or perpendicular to another. */
export const makeDirectedLineIntent = (
  name: string,
  isParallel: boolean,
  fields: LineFields["perpThrough"],
): DrawLineIntent => makeDrawLineIntent(name, isParallel ? "parallelThrough" : "perpThrough", fields);

/** A polygon over points that other steps define. */
export const makeMarkShapeIntent = (shape: MarkShapeIntent["shape"], labels: Names): MarkShapeIntent => ({
  op: "mark-shape",
  shape,
  labels,
});

/** What a field names. A two-letter line name also stands for its two points. */
type RefRole = "point" | "line" | "circle" | "line-or-circle";
type Refs = RefTable<RefRole>;

const TRIANGLE: Refs = { of: "point" };
const FOOT: Refs = { from: "point", onLine: "line" };

const POINT_REFS: Record<PointKind, Refs> = {
  midpoint: { of: "line" },
  onPerpBisector: { p1: "point", p2: "point" },
  perpFoot: FOOT,
  centroid: TRIANGLE,
  circumcenter: TRIANGLE,
  incenter: TRIANGLE,
  orthocenter: TRIANGLE,
  excenter: { of: "point", opposite: "point" },
  intersection: { of: "line-or-circle" },
  secondIntersection: { circle: "circle", line: "line", other: "point" },
  circleIntersection: { c1: "circle", c2: "circle" },
  circleSecondIntersection: { c1: "circle", c2: "circle", exclude: "point" },
  tangencyPoint: { circle: "circle", onLine: "line" },
  tangentPoint: { from: "point", circle: "circle" },
  onSegment: { of: "line", outsideCircle: "circle" },
  free: {},
  angleBisectorFoot: FOOT,
  externalAngleBisectorFoot: FOOT,
  rightAngleViewing: { a: "point", b: "point", onLine: "line" },
  arcMidpoint: { circle: "circle", a: "point", b: "point", containing: "point", notContaining: "point" },
  onArc: { circle: "circle", a: "point", b: "point", ref: "point" },
  reflectPoint: { of: "point", through: "point" },
  reflectLine: { of: "point", through: "line" },
  pointAtDistance: {
    from: "point",
    through: "point",
    distance: { circle: "circle", p1: "point", p2: "point" },
  },
  commonTangentPoint: { circles: "circle" },
  externalToCircle: { circle: "circle" },
  onCircle: { circle: "circle", from: "point" },
  mixtilinearPoint: { of: "point", center: "point" },
  affine: { points: "point", awayFrom: "point" },
};

const STEP_REFS: Record<Exclude<Intent2d["op"], "add-point">, Refs> = {
  "draw-shape": {},
  connect: { from: "point", to: "point" },
  "draw-circle": {
    center: "point",
    through: "point",
    points: "point",
    endpoints: "point",
    triangle: "point",
    opposite: "point",
  },
  "draw-line": {
    through: "point",
    from: "point",
    to: "line",
    p1: "point",
    vertex: "point",
    p2: "point",
    points: "point",
    circle: "circle",
    circle1: "circle",
    circle2: "circle",
  },
  "mark-shape": { labels: "point" },
};

const refsOf = (intent: Intent2d): Refs =>
  intent.op === "add-point" ? { constraint: POINT_REFS[intent.constraint.kind] } : STEP_REFS[intent.op];

/** The step with every name it refers to put through `rename`; its own name stays. */
export function mapRefs<T extends Intent2d>(intent: T, rename: (name: string, role: RefRole) => string): T {
  // The names change, the fields and their kinds don't.
  return mapRefFields(intent, refsOf(intent), rename) as unknown as T;
}

/** The names a step refers to, with what each one names. */
export const listRefs = (intent: Intent2d): Ref<RefRole>[] => listRefFields(intent, refsOf(intent));

/** The names that later steps can refer to once this one is built. */
export function definedNames(intent: Intent2d): readonly string[] {
  switch (intent.op) {
    case "draw-shape":
      return intent.labels;
    case "draw-line":
      return intent.kind === "tangentFromExt" ? [`${intent.name}_0`, `${intent.name}_1`] : [intent.name];
    case "add-point":
    case "draw-circle":
      return [intent.name];
    default:
      return [];
  }
}
