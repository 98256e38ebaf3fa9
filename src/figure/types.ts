/**
 * The records of a figure: what the compiler writes and everything else reads, how a
 * figure is looked at, and what the pointer finds in it.
 * A compiled figure is shared by all drawings of the same code: readers never change it.
 */
import type { PointSources } from "./sources";
import type { Point3 } from "./vector";

/** The style of one command line, shared by all items of that line. */
export interface FigureStyle {
  /** A CSS colour, or null for the ink of the drawing. */
  color: string | null;
  /** True: dashed. False: solid. Null: dashed where the segment is hidden. */
  dash: boolean | null;
  thick: boolean;
  /** On angle marks: write the measure in degrees instead of a Greek letter. */
  measure?: true;
}

/** What every drawn item carries: its style and its line of the code, from 0. */
interface Item {
  st: FigureStyle;
  line: number;
}

/** Two named ends: a segment, a line, a ray or a vector. */
export interface FigureLine extends Item {
  a: string;
  b: string;
}

export interface FigureSegment extends FigureLine {
  /** An edge that a solid brought with it. */
  fromSolid?: true;
}

interface FigureFill {
  names: string[];
  /** The centre, when a disc is filled and not a polygon. */
  circle?: string;
  color: string;
  line: number;
}

interface FigureCircle extends Item {
  c: string;
  r: number;
  /** The point that gave the radius. */
  rp: string | null;
}

interface FigureEllipse extends Item {
  c: string;
  a: number;
  b: number;
}

type ParabolaOrientation = "doc" | "ngang";

/** Its vertices stand a from the centre c, along x ("ngang") or along y ("doc"); b is the other half axis. */
export interface FigureHyperbola extends Item {
  c: string;
  a: number;
  b: number;
  orient: ParabolaOrientation;
}

export interface FigureParabola extends Item {
  v: string;
  a: number;
  orient: ParabolaOrientation;
}

export interface FigureCone extends Item {
  s: string;
  o: string;
  r: number;
}

export interface FigureCylinder extends Item {
  o1: string;
  o2: string;
  r: number;
  /** The radius at `o2`, when it differs: a truncated cone. */
  r2?: number;
}

export interface FigureSphere extends Item {
  o: string;
  r: number;
  half?: true;
}

/** A mark in the angle of three points, the vertex in the middle. */
export interface FigureAngle extends Item {
  names: [string, string, string];
}

/** From `a` towards `b`, around `o`. */
interface FigureArc extends Item {
  o: string;
  a: string;
  b: string;
  sector: boolean;
}

interface FigureMeasure extends Item {
  kind: "len" | "area";
  names: string[];
}

/** A free text written on a point, which need not exist. */
interface FigureTag {
  n: string;
  text: string;
  line: number;
}

export interface FigureGuide {
  n: string;
  st: FigureStyle;
}

type FigureAxes = { len: number; dim: 3 } | { len: number; dim: 2; grid: boolean };

/** A face: its points p hold n · p = d, all others of the solid n · p < d. */
export interface HullFace {
  n: Point3;
  d: number;
  /** The input points on the face, in order around it. */
  on: number[];
}

export interface ConvexHull {
  planes: HullFace[];
  /** Index pairs into the input points. */
  edges: [number, number][];
  eps: number;
}

/** Where a point that can be dragged is written, and with how many coordinates. */
interface FreePoint {
  line: number;
  dims: 2 | 3;
}

/** Where a point that goes up and down over another is written. */
interface RaisedPoint {
  line: number;
  foot: string;
}

export interface CompiledFigure {
  pts: Map<string, Point3>;
  deps: Map<string, PointSources>;
  /** The names in the order of their first definition. */
  order: string[];
  free: Map<string, FreePoint>;
  raised: Map<string, RaisedPoint>;
  ptLine: Map<string, number>;
  segs: FigureSegment[];
  lines: FigureLine[];
  rays: FigureLine[];
  fills: FigureFill[];
  solids: ConvexHull[];
  circles: FigureCircle[];
  ellipses: FigureEllipse[];
  parabolas: FigureParabola[];
  hyperbolas: FigureHyperbola[];
  cones: FigureCone[];
  cylinders: FigureCylinder[];
  spheres: FigureSphere[];
  rights: FigureAngle[];
  angles: FigureAngle[];
  hidden: Set<string>;
  /** One message for each faulty line: "Dòng 3: Chưa có điểm X". */
  errs: string[];
  is3d: boolean;
  axes: FigureAxes | null;
  guides: FigureGuide[];
  coordLabels: Set<string>;
  tags: FigureTag[];
  vecs: FigureLine[];
  arcs: FigureArc[];
  measures: FigureMeasure[];
  nolabel: Set<string>;
}

// How a figure is looked at

/** A place on the canvas, in px, y down. */
export type ScreenPoint = readonly [x: number, y: number];

/** The canvas rectangle that a figure occupies. */
export interface Box {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface Rect {
  xmin: number;
  xmax: number;
  ymin: number;
  ymax: number;
}

/** Everything is optional; a view without centre and scale is fitted into its box. */
export interface FigureViewState {
  /** Only an explicit false shows the figure in the plane, from straight above. */
  mode3?: boolean;
  /** Turn about the z axis, and how far the camera looks down, in radians. */
  th?: number | null;
  ph?: number | null;
  zoom?: number;
  /** In canvas px. */
  pan?: ScreenPoint;
  /** The world point in the middle of the box. */
  center?: Point3;
  /** Px for each world unit, before zoom. */
  baseScale?: number;
}

export interface FigureFit {
  center: Point3;
  baseScale: number;
}

/** A view with all its defaults filled in. */
export interface Projector {
  scr(p: Point3): ScreenPoint;
  center: Point3;
  /** Px for each world unit, zoom included. */
  scale: number;
  mode3: boolean;
  th: number;
  ph: number;
  figPan: ScreenPoint;
}

// What the pointer finds

interface SnapPlace {
  scrX: number;
  scrY: number;
  badge: string;
}

/** A place on the edge ab; `ratioExpr` is "mid", "1/3", "2/3" or the decimal text of `t`. */
interface EdgePlace extends SnapPlace {
  kind: "edge_point";
  a: string;
  b: string;
  t: number;
  ratioExpr: string;
}

export type EdgeSnap = EdgePlace & { world: Point3 | null };

/** What lies under the pointer, as something that can be written into the code. */
export type StudioSnap =
  | EdgeSnap
  | (SnapPlace & { world: Point3 } & (
        | { kind: "existing_point"; name: string }
        | { kind: "intersection"; seg1: [string, string]; seg2: [string, string] }
        | { kind: "circle_point"; o: string; rp: string | null; r: number; deg: number }
        | { kind: "free_space" }
      ));

/** The source line that drew what was hit; the name when it is a point. */
export interface DeletableHit {
  line: number;
  pointName?: string;
}

/** The corners of a polygon of segments, or the centre of a circle; the area in px². */
export type FillRegion = { names: string[]; area: number } | { circle: string; area: number };

export interface FreeDragResult {
  coord: Point3;
  /** The points that the dragged one was aligned to. */
  guides: string[];
}

// What a drawing needs besides the figure

export interface FigurePalette {
  ink: string;
  /** Hidden lines, guides and grids. */
  mut: string;
  /** The background: around texts and in the studio. */
  halo: string;
  acc: string;
  /** How a colour of the code shows on this background; without it as it is. */
  tone?: (color: string) => string;
}

export interface DraftLine {
  x1: number;
  y1: number;
  x2: number;
  y2: number;
  color?: string;
}

/** What the studio shows over the figure; the board passes an empty record. */
export interface FigureOverlayOptions {
  /** Background with a grid, and axes that reach the edges of the box. */
  drawStudioGrid?: boolean;
  showDraggableRings?: boolean;
  draggingPoint?: string | null;
  /** The alignment partners of the dragged point. */
  guides?: readonly string[];
  hoverSnap?: StudioSnap | null;
  draftLine?: DraftLine | null;
  fillPreviewNames?: readonly string[];
  fillPreviewColor?: string;
  /** Where texts stood in the last drawing, from what they belong to: they stay there while they can. */
  names?: Map<string, ScreenPoint>;
}
