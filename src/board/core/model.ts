/**
 * The records of a board: the eleven kinds of objects that lie on the pages, and
 * what points at them. All are plain JSON data, saved as they stand. Lengths are
 * page units (a page is 900 wide), angles radians unless a field says degrees.
 */
import type { GraphSpec } from "../../calc/graph-types";
import type { Vec2 } from "../../common/vec2";

export type DashStyle = "solid" | "dashed" | "dotted" | "dashdot";

/** A rectangle of the world; never negative in size. */
export interface ObjectBounds {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** Two opposite corners, in either order. */
export interface Box {
  x1: number;
  y1: number;
  x2: number;
  y2: number;
}

interface ObjectBase {
  id: string;
  /** Keeps the object from being selected, moved and erased. */
  locked?: boolean;
}

/** One sampled point of a stroke. Points of the line tool and the ruler carry no time. */
export interface StrokePoint {
  x: number;
  y: number;
  /** Pressure, 0 to 1. */
  p: number;
  /** Milliseconds. */
  t?: number;
  /** Tilt of the stylus, 0 (upright) to 1, and its direction in radians. */
  tl?: number;
  ta?: number;
}

export type LineArrow = "none" | "end" | "both";

export interface StrokeObject extends ObjectBase {
  type: "stroke";
  /** The pen that drew it; a missing one is "pen_smooth". */
  nib?: string;
  color: string;
  lineWidth?: number;
  dashStyle?: DashStyle;
  /** Drawn with a stylus whose pressure counts. */
  penInput?: boolean;
  /** Opacity of a highlighter stroke. */
  alpha?: number;
  arrow?: Exclude<LineArrow, "none">;
  /** Degrees by which it is turned since it was written; broad nibs are held aslant. See `upright.ts`. */
  trot?: number;
  /** Copies share them: see `ownPoints`. */
  points: StrokePoint[];
}

/** Ties a position to a point object, a vertex of a shape or a place on its edge. */
export type ShapeAnchor =
  | { kind: "point_obj"; objId: string }
  | { kind: "shape_vertex"; objId: string; key: string }
  | { kind: "shape_edge"; objId: string; k1: string; k2: string; t?: number };

export interface MagneticSnap extends Vec2 {
  hint: string;
  anchor: ShapeAnchor;
}

export interface PointObject extends ObjectBase, Vec2 {
  type: "point";
  label?: string;
  color: string;
  fontSize?: number;
  /** Offset of the label's centre from the point. */
  ldx?: number;
  ldy?: number;
  anchor?: ShapeAnchor | null;
}

export interface DynSegmentObject extends ObjectBase, Box {
  type: "dyn_segment";
  color: string;
  lineWidth?: number;
  dashStyle?: DashStyle;
  anchor1?: ShapeAnchor | null;
  anchor2?: ShapeAnchor | null;
}

export interface AnglePoint extends Vec2 {
  anchor?: ShapeAnchor | null;
}

export type AngleMode = "auto_deg" | "arc_only" | "right_square";

export interface AngleMarkObject extends ObjectBase {
  type: "angle_mark";
  p1: AnglePoint;
  /** The vertex. */
  v: AnglePoint;
  p2: AnglePoint;
  color: string;
  mode?: AngleMode;
}

/** A vertex of a plane shape, before the shape's rotation. */
export interface ShapeVertex extends Vec2 {
  key: string;
  label: string;
  ldx: number;
  ldy: number;
}

/** A vertex of a solid's model: x to the right, y up, z towards the viewer. */
export interface SolidVertex extends Vec2 {
  key: string;
  label: string;
  z: number;
  /** An auxiliary point, such as the foot of a height. */
  isAux?: boolean;
}

interface ShapeBase extends ObjectBase {
  type: "shape";
  subtype: string;
  color: string;
  lineWidth?: number;
  dashStyle?: DashStyle;
  showLabels?: boolean;
  showAngles?: boolean;
  showAllDegrees?: boolean;
  rotation?: number;
}

/** A polygon, a segment or an arrow; a circle or an ellipse also has its centre and radii. */
export interface PlaneShapeObject extends ShapeBase {
  category: "2d";
  vertices: ShapeVertex[];
  cx?: number;
  cy?: number;
  rx?: number;
  ry?: number;
}

export interface SolidShapeObject extends ShapeBase {
  category: "3d";
  cx: number;
  cy: number;
  /** Page units per unit of the model. */
  scaleX: number;
  scaleY: number;
  yaw: number;
  pitch: number;
  verts3D: SolidVertex[];
  faces: number[][];
  auxDashed: [number, number][];
  rightMarks: [number, number, number][];
  /** Vertices moved by hand on the page, by key. */
  vertexOffsets2D: Record<string, { dx: number; dy: number }>;
}

export type ShapeObject = PlaneShapeObject | SolidShapeObject;

export interface SimpleShapeObject extends ObjectBase, Box {
  type: "sshape";
  /** Degrees; see `upright.ts`. */
  trot?: number;
  kind: string;
  color: string;
  lineWidth?: number;
  fill?: boolean;
  /** Opacity of the fill. */
  alpha?: number;
  dashStyle?: DashStyle;
}

export interface TextObject extends ObjectBase, Vec2 {
  type: "text";
  text: string;
  color: string;
  fontSize?: number;
  font?: string;
  bold?: boolean;
  italic?: boolean;
  /** Degrees clockwise about the top left corner. */
  trot?: number;
}

/** How a page of a document shares the notebook's page with the writing: all of it, its left or its upper part. */
export type DocLayout = "full" | "margin_right" | "margin_bottom";

export interface ImageObject extends ObjectBase, Box {
  type: "image";
  /** A data URL. */
  src: string;
  /** Set on pages that were imported from a document. */
  doc?: boolean;
  docLayout?: DocLayout;
  sticker?: boolean;
  /** The scene of the science lab that the picture shows. */
  optics?: unknown;
}

export interface FigureObject extends ObjectBase, Box {
  type: "figure";
  /** Degrees; see `upright.ts`. */
  trot?: number;
  code: string;
  /** The plane view when false. */
  mode3?: boolean;
  th?: number;
  ph?: number;
  figZoom?: number;
}

export interface TableObject extends ObjectBase, Box {
  type: "table";
  /** Degrees; see `upright.ts`. */
  trot?: number;
  style: "grid" | "bbt";
  rows: number;
  cols: number;
  /** Widths and heights as fractions of the box; each list adds up to 1. */
  colF: number[];
  rowF: number[];
  cells: string[][];
  color: string;
  lineWidth?: number;
}

export interface GraphObject extends ObjectBase, Box, GraphSpec {
  type: "graph";
  /** Degrees; see `upright.ts`. */
  trot?: number;
}

export type BoardObject =
  | StrokeObject
  | PointObject
  | DynSegmentObject
  | AngleMarkObject
  | ShapeObject
  | SimpleShapeObject
  | TextObject
  | ImageObject
  | FigureObject
  | GraphObject
  | TableObject;

export type ObjectType = BoardObject["type"];

/** Whether it is a page of a document, under the writing. */
export const isDocPage = (object: BoardObject): object is ImageObject =>
  object.type === "image" && object.doc === true;

/** Quarter turns of pages by page index; a page that stands upright has no entry. */
export type PageRotations = Record<number, 90 | 180 | 270>;
