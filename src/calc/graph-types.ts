/**
 * The records of a function graph, as they are stored with a page: plain data,
 * written by the graph drawer and read by the renderer. Positions are in the
 * graph's own coordinates; the frame on the page belongs to the board object.
 */
export interface GraphFunction {
  /** As typed, trimmed: "x^3 - 3x + 1". */
  expr: string;
  /** #rrggbb */
  color: string;
  dashStyle: "solid" | "dashed";
  lineWidth: number;
}

export interface GraphPoint {
  /** Latin letters, digits and apostrophes; may be empty. */
  label: string;
  x: number;
  y: number;
}

export interface GraphIntegral {
  /** The region itself, or the solid it sweeps when turned about Ox. */
  mode: "area" | "solid";
  /** The bounds as typed, in either order. */
  a: number;
  b: number;
  /** What closes the region of the first function: the axis Ox or the second function. */
  with: "ox" | "g";
  showValue: boolean;
  /** Texts under the bounds in place of their numbers. */
  aLabel?: string;
  bLabel?: string;
}

export interface GraphSpec {
  xMin: number;
  xMax: number;
  yMin: number;
  yMax: number;
  showGrid: boolean;
  showExtrema: boolean;
  showAsymptotes: boolean;
  showLegend: boolean;
  functions: GraphFunction[];
  customPoints: GraphPoint[];
  integral: GraphIntegral | null;
}

/** The frame on the page: two opposite corners in board units. */
interface GraphFrameCorners {
  x1: number;
  y1: number;
  x2: number;
  y2: number;
}

/** What can be drawn: a frame, and whatever an older or foreign notebook stored of the rest. */
export type DrawableGraph = GraphFrameCorners & Partial<GraphSpec>;

/** Colours of new functions, by row, over and over. */
export const DEFAULT_FN_COLORS = ["#0284c7", "#dc2626", "#15803d", "#7e22ce", "#ea580c"] as const;
