/**
 * The few strokes and texts that all layers of a drawing are made of, on anything that
 * draws like a canvas. Each one sets all that it needs, so no layer disturbs the next.
 * The pen notes where ink lies, so that texts can keep clear of it.
 */
import { clamp } from "../common/number";
import type { ScreenPoint } from "./types";

export type Surface = Pick<
  CanvasRenderingContext2D,
  | "arc"
  | "beginPath"
  | "clip"
  | "closePath"
  | "fill"
  | "fillRect"
  | "fillStyle"
  | "fillText"
  | "font"
  | "globalAlpha"
  | "lineCap"
  | "lineJoin"
  | "lineTo"
  | "lineWidth"
  | "measureText"
  | "moveTo"
  | "quadraticCurveTo"
  | "rect"
  | "restore"
  | "save"
  | "setLineDash"
  | "stroke"
  | "strokeStyle"
  | "strokeText"
  | "textAlign"
  | "textBaseline"
>;

/** A straight piece of a line: x and y of both ends. */
export type Piece = readonly [x1: number, y1: number, x2: number, y2: number];

/** Where ink lies that texts keep clear of. */
export interface Notes {
  readonly pieces: Piece[];
  /** Of dashed lines: rather than on others a text lies on these. */
  readonly dashes: Piece[];
  readonly dots: { readonly at: ScreenPoint; readonly radius: number }[];
}

export interface Pen {
  readonly surface: Surface;
  /** None while nobody asks for them. */
  notes: Notes | null;
}

/** Curves are noted in pieces of this length, in px. */
const SHORTEST_PIECE = 8;
/** What is fainter may lie under a text. */
const FAINT = 0.5;

type Look = Pick<Stroke, "dash" | "opacity">;
function noteLine({ notes }: Pen, points: readonly ScreenPoint[], { dash, opacity = 1 }: Look = {}): void {
  if (!notes || opacity < FAINT) return;
  const pieces = dash ? notes.dashes : notes.pieces;
  let [x, y] = points[0] ?? [0, 0];
  points.forEach(([toX, toY], i) => {
    const isEnd = i === points.length - 1;
    if (i === 0 || (!isEnd && Math.hypot(toX - x, toY - y) < SHORTEST_PIECE)) return;
    pieces.push([x, y, toX, toY]);
    [x, y] = [toX, toY];
  });
}

export interface Stroke {
  color: string;
  width: number;
  dash?: readonly number[] | false;
  opacity?: number;
}

const SERIF = `"STIX Two Text", "Times New Roman", Georgia, serif`;
const SANS = `Inter, system-ui, sans-serif`;
/** Names of points and other letters of the figure. */
export const letterFont = (size: number): string => `italic 600 ${size}px ${SERIF}`;
export const numeralFont = (size: number): string => `600 ${size}px ${SERIF}`;
export const sansFont = (size: number, weight = 600): string => `${weight} ${size}px ${SANS}`;

export interface TextStyle {
  font: string;
  color: string;
  /** A band of background around the letters keeps them readable over lines. */
  halo?: { color: string; width: number };
  align?: CanvasTextAlign;
}

function trace(surface: Surface, points: readonly ScreenPoint[]): void {
  points.forEach(([x, y], i) => {
    if (i === 0) surface.moveTo(x, y);
    else surface.lineTo(x, y);
  });
}

function ink(surface: Surface, { color, width, dash, opacity = 1 }: Stroke): void {
  surface.strokeStyle = color;
  surface.lineWidth = width;
  surface.setLineDash(dash ? [...dash] : []);
  atOpacity(surface, opacity, () => surface.stroke());
  surface.setLineDash([]);
}

/** Fills what the current path encloses. */
function flood(surface: Surface, color: string, opacity: number): void {
  surface.fillStyle = color;
  atOpacity(surface, opacity, () => surface.fill());
}

/** On a page that is itself half faded, the two opacities multiply. */
function atOpacity(surface: Surface, opacity: number, paint: () => void): void {
  const whole = surface.globalAlpha;
  surface.globalAlpha = whole * opacity;
  paint();
  surface.globalAlpha = whole;
}

export function strokeLine(pen: Pen, points: readonly ScreenPoint[], stroke: Stroke): void {
  strokeLines(pen, [points], stroke);
}

/** Many lines in one stroke, so that crossings are not darker. */
export function strokeLines(pen: Pen, lines: readonly (readonly ScreenPoint[])[], stroke: Stroke): void {
  pen.surface.beginPath();
  for (const points of lines) {
    trace(pen.surface, points);
    noteLine(pen, points, stroke);
  }
  ink(pen.surface, stroke);
}

export function strokePolygon(pen: Pen, points: readonly ScreenPoint[], stroke: Stroke): void {
  const { surface } = pen;
  surface.beginPath();
  trace(surface, points);
  surface.closePath();
  ink(surface, stroke);
  noteLine(pen, points[0] ? [...points, points[0]] : [], stroke);
}

export function fillPolygon(pen: Pen, points: readonly ScreenPoint[], color: string, opacity = 1): void {
  const { surface } = pen;
  surface.beginPath();
  trace(surface, points);
  surface.closePath();
  flood(surface, color, opacity);
}

/** A round spot, filled, outlined or both. */
export function drawDisc(
  pen: Pen,
  [x, y]: ScreenPoint,
  radius: number,
  look: { fill?: string; stroke?: Stroke },
): void {
  const { surface, notes } = pen;
  surface.beginPath();
  surface.arc(x, y, radius, 0, 2 * Math.PI);
  if (look.fill) flood(surface, look.fill, 1);
  if (look.stroke) ink(surface, look.stroke);
  if (notes && look.stroke) noteLine(pen, circlePoints([x, y], radius));
  else notes?.dots.push({ at: [x, y], radius });
}

function circlePoints([x, y]: ScreenPoint, radius: number): ScreenPoint[] {
  const count = clamp(Math.ceil((2 * Math.PI * radius) / SHORTEST_PIECE), 12, 200);
  return Array.from({ length: count + 1 }, (_, i) => {
    const angle = (2 * Math.PI * i) / count;
    return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)];
  });
}

/** How far a head reaches beyond the end of its line and back, and its half angle. */
export interface ArrowShape {
  tip: number;
  back: number;
  spread: number;
}

export function drawArrowHead(
  pen: Pen,
  [x, y]: ScreenPoint,
  angle: number,
  { tip, back, spread }: ArrowShape,
  color: string,
): void {
  const at = (turn: number, reach: number): ScreenPoint => [
    x + reach * Math.cos(angle + turn),
    y + reach * Math.sin(angle + turn),
  ];
  const head = [at(0, tip), at(-spread, -back), at(spread, -back), at(0, tip)];
  fillPolygon(pen, head, color);
  noteLine(pen, head);
}

export function fillRoundedBox(pen: Pen, x: number, y: number, w: number, h: number, color: string): void {
  const { surface } = pen;
  const r = 6;
  surface.beginPath();
  surface.moveTo(x + r, y);
  surface.lineTo(x + w - r, y);
  surface.quadraticCurveTo(x + w, y, x + w, y + r);
  surface.lineTo(x + w, y + h - r);
  surface.quadraticCurveTo(x + w, y + h, x + w - r, y + h);
  surface.lineTo(x + r, y + h);
  surface.quadraticCurveTo(x, y + h, x, y + h - r);
  surface.lineTo(x, y + r);
  surface.quadraticCurveTo(x, y, x + r, y);
  surface.closePath();
  flood(surface, color, 1);
}

export function textWidth({ surface }: Pen, text: string, font: string): number {
  surface.font = font;
  return surface.measureText(text).width;
}

/** Vertically centred on the place. */
export function writeText(
  { surface }: Pen,
  text: string,
  [x, y]: ScreenPoint,
  { font, color, halo, align = "center" }: TextStyle,
): void {
  surface.font = font;
  surface.textAlign = align;
  surface.textBaseline = "middle";
  if (halo) {
    surface.strokeStyle = halo.color;
    surface.lineWidth = halo.width;
    surface.strokeText(text, x, y);
  }
  surface.fillStyle = color;
  surface.fillText(text, x, y);
}
