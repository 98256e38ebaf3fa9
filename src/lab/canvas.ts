/** Strokes, arrows and lettering that all lab drawings are made of, in scene units. */
import { add, distance, scale, sub } from "../common/vec2";
import { along, atAngle, direction, norm, normal } from "./geometry";
import type { Point } from "./model";

export type Surface = CanvasRenderingContext2D;

/** Ordinary strokes, fills and lettering. */
export const INK = "#111827";
/** Light. */
export const RAY = "#d02a2a";
/** Construction lines. */
export const MUTED = "#64748b";

const FACE = `"Times New Roman", Times, "STIX Two Text", serif`;

/** A colour (#rrggbb) lighter for a factor above 1, darker below. */
export function shade(color: string, factor: number): string {
  const channels = [1, 3, 5].map((at) => {
    const value = Number.parseInt(color.slice(at, at + 2), 16);
    return Math.round(factor > 1 ? value + (255 - value) * Math.min(1, factor - 1) : value * factor);
  });
  return `rgb(${channels.join(", ")})`;
}

// Lines and areas, in the colours that the surface has

function trace(surface: Surface, points: readonly Point[]): void {
  surface.beginPath();
  for (const { x, y } of points) surface.lineTo(x, y);
}

export function line(surface: Surface, ...points: readonly Point[]): void {
  trace(surface, points);
  surface.stroke();
}

/** Closed and outlined; filled before that when a colour is given. */
export function polygon(surface: Surface, points: readonly Point[], fill?: string): void {
  trace(surface, points);
  surface.closePath();
  fillAndStroke(surface, fill);
}

/** Paints the current path. */
export function fillAndStroke(surface: Surface, fill?: string): void {
  if (fill) {
    const { fillStyle } = surface;
    surface.fillStyle = fill;
    surface.fill();
    surface.fillStyle = fillStyle;
  }
  surface.stroke();
}

/** Takes away what is drawn inside the current path, so that the paper shows there, whatever its colour. */
export function cutOut(surface: Surface): void {
  surface.save();
  surface.globalCompositeOperation = "destination-out";
  surface.fillStyle = INK;
  surface.fill();
  surface.restore();
}

export function circle(surface: Surface, { x, y }: Point, radius: number, fill?: string): void {
  surface.beginPath();
  surface.arc(x, y, radius, 0, 2 * Math.PI);
  fillAndStroke(surface, fill);
}

/** A filled spot. */
export function spot(surface: Surface, { x, y }: Point, radius: number): void {
  surface.beginPath();
  surface.arc(x, y, radius, 0, 2 * Math.PI);
  surface.fill();
}

interface Hatching {
  /** 1 hatches below a line that runs to the right. */
  side?: 1 | -1;
  /** Of the line. */
  width?: number;
  /** From a to the first stroke, and from stroke to stroke. */
  first?: number;
  step?: number;
}

/** A line as the surface of something solid. */
export function hatchLine(
  surface: Surface,
  a: Point,
  b: Point,
  { side = 1, width = 2, first = 4, step = 10 }: Hatching = {},
): void {
  const way = norm(sub(b, a));
  const back = along(scale(normal(way), side * 9), way, -7);
  surface.save();
  surface.lineWidth = width;
  line(surface, a, b);
  surface.lineWidth = 1.1;
  for (let k = first; k < distance(a, b); k += step) {
    const foot = along(a, way, k);
    line(surface, foot, add(foot, back));
  }
  surface.restore();
}

// Arrows

/** Half the angle of a head, and where its notch lies on the way back from the tip. */
const HEAD_ANGLE = 0.38;
const HEAD_NOTCH = 0.6;

/** A filled head at `tip` that points away from `from`. */
export function arrowHead(surface: Surface, tip: Point, from: Point, size = 9): void {
  const back = direction(tip, from);
  trace(surface, [
    tip,
    atAngle(tip, back - HEAD_ANGLE, size),
    atAngle(tip, back, HEAD_NOTCH * size),
    atAngle(tip, back + HEAD_ANGLE, size),
  ]);
  surface.closePath();
  surface.fill();
}

/** A line with a head at b. */
export function arrow(surface: Surface, a: Point, b: Point, size = 9): void {
  // A thick line would blunt the tip.
  if (distance(a, b) > size) line(surface, a, atAngle(b, direction(b, a), HEAD_NOTCH * size));
  arrowHead(surface, b, a, size);
}

/** Shows which way the line from a to b runs. Lines beyond the window still show it near their start. */
export function midArrow(surface: Surface, a: Point, b: Point, size = 9): void {
  const length = distance(a, b);
  if (length < 30) return;
  const way = norm(sub(b, a));
  arrowHead(surface, along(a, way, Math.min(0.5 * length, 160) + 0.5 * size), a, size);
}

// Lettering

export interface LabelOptions {
  size?: number;
  /** Upright when false. */
  italic?: boolean;
  color?: string;
  /** Where the text stands from x: about it, from there on, or up to there. */
  align?: "center" | "left" | "right";
}

const letterFont = (size = 19, italic = true): string => `${italic ? "italic " : ""}${size}px ${FACE}`;

/** Letters on the line, raised above it or lowered below it. */
export interface Run {
  text: string;
  off?: "up" | "down";
}

/** How large letters off the line are, and how far off, of the size of the others. */
const OFF = { size: 0.7, up: -0.26, down: 0.25 };

const SMALL_UP = "⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻";
const SMALL_DOWN = "₀₁₂₃₄₅₆₇₈₉";

/** Small digits and signs become ordinary ones off the line: many fonts have none, or only some. */
export const runsOf = (text: string): Run[] =>
  text
    .split(/([⁰¹²³⁴-⁹⁺⁻]+|[₀-₉]+)/)
    .filter(Boolean)
    .map((run) => {
      const small = [SMALL_UP, SMALL_DOWN].find((signs) => signs.includes(run[0]!));
      if (!small) return { text: run };
      const ordinary = Array.from(run, (sign) => "0123456789+−"[small.indexOf(sign)]).join("");
      return { text: ordinary, off: small === SMALL_UP ? "up" : "down" };
    });

interface Piece {
  text: string;
  font: string;
  /** From the left and from the middle of the text. */
  x: number;
  y: number;
}

/** The pieces of a text with their places, and how wide they are together. */
export function typeset(
  surface: Surface,
  runs: readonly Run[],
  { size = 19, italic }: LabelOptions = {},
): { pieces: Piece[]; width: number } {
  const before = surface.font;
  let width = 0;
  const pieces = runs.map(({ text, off }) => {
    const font = letterFont(off ? OFF.size * size : size, italic);
    surface.font = font;
    const piece = { text, font, x: width, y: off ? OFF[off] * size : 0 };
    width += surface.measureText(text).width;
    return piece;
  });
  surface.font = before;
  return { pieces, width };
}

/** Writes at (x, y), vertically centred. No text writes nothing. */
export function label(
  surface: Surface,
  text: string | readonly Run[] | undefined,
  x: number,
  y: number,
  options: LabelOptions = {},
): void {
  if (!text) return;
  const { color = INK, align = "center" } = options;
  const { pieces, width } = typeset(surface, typeof text === "string" ? runsOf(text) : text, options);
  const left = align === "left" ? x : align === "right" ? x - width : x - width / 2;
  surface.save();
  surface.fillStyle = color;
  surface.textAlign = "left";
  surface.textBaseline = "middle";
  for (const piece of pieces) {
    surface.font = piece.font;
    surface.fillText(piece.text, left + piece.x, y + piece.y);
  }
  surface.restore();
}
