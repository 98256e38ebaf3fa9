/**
 * The coordinate system of a graph: backing card, grid, axes with arrow heads,
 * numbered ticks and the letters x, y and O.
 */
import { clamp } from "../common/number";
import { AXIS_MARGIN, type GraphFrame, paletteOf, SERIF, strokeLine, writeText } from "./graph-frame";
import { shortDecimal } from "./short-decimal";

/** 1, 2 or 5 times a power of ten: about eight steps in the span. */
function niceTickStep(span: number): number {
  const rough = span / 8;
  const power = 10 ** Math.floor(Math.log10(Math.max(1e-6, rough)));
  const n = rough / power;
  if (n < 1.5) return power;
  if (n < 3.5) return 2 * power;
  return n < 7.5 ? 5 * power : 10 * power;
}

/** In ranges far from 0 a step can vanish in the rounding: the count bounds the lines, not the value. */
const MAX_TICKS = 200;

/** The multiples of the step from `min` to `max`. */
function multiples(step: number, min: number, max: number): number[] {
  const first = Math.ceil(min / step - 1e-7);
  const values: number[] = [];
  for (let k = 0; k < MAX_TICKS; k++) {
    const value = (first + k) * step;
    if (!(value <= max + 1e-7 * step)) break;
    values.push(value + 0);
  }
  return values;
}

/** The position of both axes; one whose zero is out of range runs along the frame's edge. */
export const axisLines = (frame: GraphFrame): { oxY: number; oyX: number } => ({
  oxY: clamp(frame.toCanvasY(0), frame.y + AXIS_MARGIN.top, frame.y + frame.h - AXIS_MARGIN.bottom),
  oyX: clamp(frame.toCanvasX(0), frame.x + AXIS_MARGIN.left, frame.x + frame.w - AXIS_MARGIN.right),
});

/** Fills the backing and leaves the surface clipped to it. */
export function drawBacking(ctx: CanvasRenderingContext2D, frame: GraphFrame): void {
  const colors = paletteOf(frame);
  ctx.beginPath();
  ctx.roundRect(frame.x, frame.y, frame.w, frame.h, 8);
  ctx.fillStyle = colors.backing;
  ctx.fill();
  ctx.strokeStyle = colors.outline;
  ctx.lineWidth = 1.2;
  ctx.setLineDash([]);
  ctx.stroke();
  ctx.clip();
}

export function drawGrid(ctx: CanvasRenderingContext2D, frame: GraphFrame): void {
  const { x, y, w, h, xMin, xMax, yMin, yMax } = frame;
  ctx.strokeStyle = paletteOf(frame).grid;
  ctx.lineWidth = 0.85;
  ctx.setLineDash([]);
  ctx.beginPath();
  for (const value of multiples(niceTickStep(xMax - xMin), xMin, xMax)) {
    ctx.moveTo(frame.toCanvasX(value), y);
    ctx.lineTo(frame.toCanvasX(value), y + h);
  }
  for (const value of multiples(niceTickStep(yMax - yMin), yMin, yMax)) {
    ctx.moveTo(x, frame.toCanvasY(value));
    ctx.lineTo(x + w, frame.toCanvasY(value));
  }
  ctx.stroke();
}

export function drawAxes(ctx: CanvasRenderingContext2D, frame: GraphFrame): void {
  const { x, y, w, h } = frame;
  const { oxY, oyX } = axisLines(frame);
  const { axis } = paletteOf(frame);
  ctx.strokeStyle = axis;
  ctx.fillStyle = axis;
  ctx.lineWidth = 1.8;
  ctx.setLineDash([]);

  strokeLine(ctx, x + 6, oxY, x + w - 8, oxY);
  fillTriangle(ctx, [x + w - 6, oxY], [x + w - 15, oxY - 4.5], [x + w - 15, oxY + 4.5]);
  strokeLine(ctx, oyX, y + h - 6, oyX, y + 8);
  fillTriangle(ctx, [oyX, y + 6], [oyX - 4.5, y + 15], [oyX + 4.5, y + 15]);
}

function fillTriangle(ctx: CanvasRenderingContext2D, ...corners: [number, number][]): void {
  ctx.beginPath();
  for (const [x, y] of corners) ctx.lineTo(x, y);
  ctx.closePath();
  ctx.fill();
}

/** The bounds of an integral have their own labels below Ox: the numbers there are left out. */
export function drawTicks(ctx: CanvasRenderingContext2D, frame: GraphFrame, bounds: readonly number[]): void {
  const { x, y, w, h, xMin, xMax, yMin, yMax } = frame;
  const { oxY, oyX } = axisLines(frame);
  const { tickNumber } = paletteOf(frame);
  const style = { font: "500 11.5px Arial, Helvetica, sans-serif", color: tickNumber };

  const isOxInPlace = Math.abs(frame.toCanvasY(0) - oxY) < 14;
  const labels = isOxInPlace ? bounds.map(frame.toCanvasX) : [];
  const xStep = niceTickStep(xMax - xMin);
  ctx.font = style.font;
  const widths = [xMin, xMax].map((end) => ctx.measureText(tickText(end - (end % xStep), xStep)).width);
  /** Only every so many ticks have a number where all of them would run into each other. */
  const every = Math.ceil((Math.max(...widths) + 6) / (frame.toCanvasX(xStep) - frame.toCanvasX(0)));
  for (const value of multiples(xStep, xMin, xMax - 0.25 * xStep)) {
    const at = frame.toCanvasX(value);
    if (value === 0 || at < x + 16 || at > x + w - 24) continue;
    strokeLine(ctx, at, oxY - 3.5, at, oxY + 3.5);
    const isPassed = Math.round(value / xStep) % every !== 0;
    if (isPassed || labels.some((label) => Math.abs(label - at) < 14)) continue;
    writeText(ctx, tickText(value, xStep), at, oxY + 6, { ...style, align: "center", baseline: "top" });
  }

  const yStep = niceTickStep(yMax - yMin);
  for (const value of multiples(yStep, yMin, yMax - 0.25 * yStep)) {
    const at = frame.toCanvasY(value);
    if (value === 0 || at < y + 22 || at > y + h - 14) continue;
    strokeLine(ctx, oyX - 3.5, at, oyX + 3.5, at);
    const text = tickText(value, yStep);
    ctx.font = style.font;
    // A long number beside an axis at the left edge would be cut off: it goes to the other side.
    const isCut = oyX - 7 - ctx.measureText(text).width < x;
    writeText(ctx, text, isCut ? oyX + 7 : oyX - 7, at, {
      ...style,
      align: isCut ? "left" : "right",
      baseline: "middle",
    });
  }
}

/** Two decimals, or as many as the step has. */
const tickText = (value: number, step: number): string =>
  shortDecimal(value, Math.max(2, -Math.floor(Math.log10(step))));

export function drawAxisLetters(ctx: CanvasRenderingContext2D, frame: GraphFrame): void {
  const { x, y, w, xMin, xMax, yMin, yMax } = frame;
  const { oxY, oyX } = axisLines(frame);
  const style = { font: `italic bold 17px ${SERIF}`, color: paletteOf(frame).axis };
  writeText(ctx, "x", x + w - 8, oxY - 7, { ...style, align: "right", baseline: "bottom" });
  writeText(ctx, "y", oyX + 9, y + 6, { ...style, align: "left", baseline: "top" });
  const hasOrigin = xMin <= 0 && xMax >= 0 && yMin <= 0 && yMax >= 0;
  if (hasOrigin) writeText(ctx, "O", oyX - 6, oxY + 4, { ...style, align: "right", baseline: "top" });
}
