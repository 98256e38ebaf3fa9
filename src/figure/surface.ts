/**
 * The few strokes and texts that all layers of a drawing are made of, on anything that
 * draws like a canvas. Each one sets all that it needs, so no layer disturbs the next.
 */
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

export function strokeLine(surface: Surface, points: readonly ScreenPoint[], stroke: Stroke): void {
  strokeLines(surface, [points], stroke);
}

/** Many lines in one stroke, so that crossings are not darker. */
export function strokeLines(
  surface: Surface,
  lines: readonly (readonly ScreenPoint[])[],
  stroke: Stroke,
): void {
  surface.beginPath();
  for (const points of lines) trace(surface, points);
  ink(surface, stroke);
}

export function strokePolygon(surface: Surface, points: readonly ScreenPoint[], stroke: Stroke): void {
  surface.beginPath();
  trace(surface, points);
  surface.closePath();
  ink(surface, stroke);
}

export function fillPolygon(
  surface: Surface,
  points: readonly ScreenPoint[],
  color: string,
  opacity = 1,
): void {
  surface.beginPath();
  trace(surface, points);
  surface.closePath();
  flood(surface, color, opacity);
}

/** A round spot, filled, outlined or both. */
export function drawDisc(
  surface: Surface,
  [x, y]: ScreenPoint,
  radius: number,
  look: { fill?: string; stroke?: Stroke },
): void {
  surface.beginPath();
  surface.arc(x, y, radius, 0, 2 * Math.PI);
  if (look.fill) flood(surface, look.fill, 1);
  if (look.stroke) ink(surface, look.stroke);
}

/** How far a head reaches beyond the end of its line and back, and its half angle. */
export interface ArrowShape {
  tip: number;
  back: number;
  spread: number;
}

export function drawArrowHead(
  surface: Surface,
  [x, y]: ScreenPoint,
  angle: number,
  { tip, back, spread }: ArrowShape,
  color: string,
): void {
  const at = (turn: number, reach: number): ScreenPoint => [
    x + reach * Math.cos(angle + turn),
    y + reach * Math.sin(angle + turn),
  ];
  fillPolygon(surface, [at(0, tip), at(-spread, -back), at(spread, -back)], color);
}

export function fillRoundedBox(
  surface: Surface,
  x: number,
  y: number,
  w: number,
  h: number,
  color: string,
): void {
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

export function textWidth(surface: Surface, text: string, font: string): number {
  surface.font = font;
  return surface.measureText(text).width;
}

/** Vertically centred on the place. */
export function writeText(
  surface: Surface,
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
