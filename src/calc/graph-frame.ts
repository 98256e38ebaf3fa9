/**
 * The frame of a drawn graph: where it lies on the page, which ranges it shows
 * and in which colours. Old or foreign records may lack values; they are completed here.
 */
import { zoomOf } from "./curve";
import type { DrawableGraph } from "./graph-types";

/** Gives the colour to draw for a stored colour. */
export type ColorResolver = (color: string) => string;

export interface GraphFrame {
  x: number;
  y: number;
  w: number;
  h: number;
  xMin: number;
  xMax: number;
  yMin: number;
  yMax: number;
  toCanvasX: (v: number) => number;
  toCanvasY: (v: number) => number;
  isDarkBoard: boolean;
  resolveColorFn: ColorResolver;
}

const MIN_SIZE = 140;

/** How far the axes keep from the edges of the frame, to leave room for their numbers and letters. */
export const AXIS_MARGIN = { left: 22, right: 18, top: 18, bottom: 18 };

export function frameOf(
  obj: DrawableGraph,
  isDarkBoard: boolean,
  resolveColorFn: ColorResolver = (color) => color,
): GraphFrame {
  const x = Math.min(obj.x1, obj.x2);
  const y = Math.min(obj.y1, obj.y2);
  const w = Math.max(MIN_SIZE, Math.abs(obj.x2 - obj.x1));
  const h = Math.max(MIN_SIZE, Math.abs(obj.y2 - obj.y1));
  const { left, right, top, bottom } = AXIS_MARGIN;
  const [xMin, xMax] = withRoomForAxis(completeRange(obj.xMin, obj.xMax), left / w, right / w);
  const [yMin, yMax] = withRoomForAxis(completeRange(obj.yMin, obj.yMax), bottom / h, top / h);
  return {
    ...{ x, y, w, h, xMin, xMax, yMin, yMax, isDarkBoard, resolveColorFn },
    toCanvasX: (v) => x + ((v - xMin) / (xMax - xMin)) * w,
    toCanvasY: (v) => y + h - ((v - yMin) / (yMax - yMin)) * h,
  };
}

function completeRange(low: number | undefined, high: number | undefined): [number, number] {
  const min = Number.isFinite(low) ? Number(low) : -5;
  if (Number.isFinite(high) && Number(high) > min) return [min, Number(high)];
  return [min, min < 5 ? 5 : min + 10];
}

/**
 * A range that begins or ends at about 0 grows by the margin, given as a part of
 * the frame. Otherwise the axis would stand beside its 0, and sin x miss the origin.
 */
function withRoomForAxis([min, max]: [number, number], before: number, after: number): [number, number] {
  if (min > 0 || max < 0) return [min, max];
  return [Math.min(min, (-max * before) / (1 - before)), Math.max(max, (-min * after) / (1 - after))];
}

/** Whether a reported position lies on the axis, seen at this span. */
export const isOnAxis = (value: number, tolerance: number, span: number): boolean =>
  Math.abs(value) <= tolerance * zoomOf(span);

export const SERIF = '"Times New Roman", Georgia, serif';

interface GraphPalette {
  backing: string;
  outline: string;
  grid: string;
  axis: string;
  tickNumber: string;
  asymptote: string;
  projection: string;
  dotOutline: string;
  pointProjection: string;
  pointDot: string;
  legendBox: string;
  legendText: string;
}

const LIGHT: GraphPalette = {
  backing: "rgba(255, 255, 255, 0.86)",
  outline: "rgba(100, 116, 139, 0.35)",
  grid: "rgba(148, 163, 184, 0.28)",
  axis: "#0f172a",
  tickNumber: "#334155",
  asymptote: "rgba(234, 88, 12, 0.72)",
  projection: "rgba(71, 85, 105, 0.55)",
  dotOutline: "#ffffff",
  pointProjection: "rgba(202, 138, 4, 0.75)",
  pointDot: "#dc2626",
  legendBox: "rgba(255, 255, 255, 0.88)",
  legendText: "#0f172a",
};

const DARK: GraphPalette = {
  backing: "rgba(15, 23, 42, 0.52)",
  outline: "rgba(148, 163, 184, 0.35)",
  grid: "rgba(148, 163, 184, 0.14)",
  axis: "#f1f5f9",
  tickNumber: "rgba(226, 232, 240, 0.88)",
  asymptote: "rgba(251, 146, 60, 0.72)",
  projection: "rgba(226, 232, 240, 0.55)",
  dotOutline: "#0f172a",
  pointProjection: "rgba(250, 204, 21, 0.7)",
  pointDot: "#facc15",
  legendBox: "rgba(15, 23, 42, 0.78)",
  legendText: "#f8fafc",
};

export const paletteOf = (frame: GraphFrame): GraphPalette => (frame.isDarkBoard ? DARK : LIGHT);

interface TextStyle {
  font: string;
  color: string;
  align: CanvasTextAlign;
  baseline: CanvasTextBaseline;
}

export function writeText(
  ctx: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  { font, color, align, baseline }: TextStyle,
): void {
  ctx.font = font;
  ctx.fillStyle = color;
  ctx.textAlign = align;
  ctx.textBaseline = baseline;
  ctx.fillText(text, x, y);
}

export function strokeLine(
  ctx: CanvasRenderingContext2D,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
): void {
  ctx.beginPath();
  ctx.moveTo(x1, y1);
  ctx.lineTo(x2, y2);
  ctx.stroke();
}
