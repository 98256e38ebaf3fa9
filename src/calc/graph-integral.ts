/**
 * The definite integral on a graph: the region under the first function, filled
 * and hatched, or the solid that it sweeps when turned about Ox, with the bounds
 * and, on request, the value.
 *
 * Drawing uses 161 samples held near the visible range; the value is computed
 * from the functions themselves.
 */
import { LruMap } from "../common/lru-map";
import { clamp } from "../common/number";
import type { CompiledFunction, RealFunction } from "./function";
import { type GraphFrame, SERIF, strokeLine, writeText } from "./graph-frame";
import type { DrawableGraph, GraphFunction, GraphIntegral } from "./graph-types";
import { integrate } from "./integral";

const SAMPLES = 160;

interface IntegralSamples {
  xs: number[];
  ysF: number[];
  /** 0 everywhere when Ox bounds the region. */
  ysG: number[];
  midF: number;
  midG: number;
  /** Area or volume; absent until it is first shown. */
  value?: number;
}

const integralCache = new LruMap<string, IntegralSamples>(64);

const DEFAULT_COLOR = "#0284c7";

/** An integral that can be drawn, with its bounds in order. */
interface ReadyIntegral {
  settings: GraphIntegral;
  f: CompiledFunction;
  /** None when Ox bounds the region. */
  g: CompiledFunction | null;
  a: number;
  b: number;
  color: string;
}

export function readIntegral(
  obj: DrawableGraph,
  functions: readonly GraphFunction[],
  compile: (expr: string) => CompiledFunction,
): ReadyIntegral | null {
  const settings = obj.integral;
  const [first, second] = functions;
  if (!settings || !first) return null;
  const f = compile(first.expr);
  const g = settings.with === "g" && second ? compile(second.expr) : null;
  const a = Math.min(settings.a, settings.b);
  const b = Math.max(settings.a, settings.b);
  if (!f.fn || (g && !g.fn) || !(b > a)) return null;
  return { settings, f, g, a, b, color: first.color || DEFAULT_COLOR };
}

function regionOf({ settings, f, g, a, b, color }: ReadyIntegral, frame: GraphFrame): Region {
  const { mode, with: boundary, showValue } = settings;
  return {
    samples: getIntegralDataCached(f, g, a, b, frame.yMin, frame.yMax, mode, boundary, showValue === true),
    frame,
    color: frame.resolveColorFn(color) || DEFAULT_COLOR,
    oy: frame.toCanvasY(0),
    isSolid: mode !== "area",
  };
}

export function drawIntegral(
  ctx: CanvasRenderingContext2D,
  integral: ReadyIntegral,
  frame: GraphFrame,
): void {
  const region = regionOf(integral, frame);
  ctx.save();
  if (region.isSolid) drawSolid(ctx, region, integral.g !== null);
  else drawArea(ctx, region);
  drawBounds(ctx, region, integral.settings);
  ctx.restore();
}

/** The value comes after the curves, which would run through its digits. */
export function drawIntegralValue(
  ctx: CanvasRenderingContext2D,
  integral: ReadyIntegral,
  frame: GraphFrame,
): void {
  if (integral.settings.showValue === true) drawValue(ctx, regionOf(integral, frame));
}

export function getIntegralDataCached(
  f: CompiledFunction,
  g: CompiledFunction | null,
  a: number,
  b: number,
  yMin: number,
  yMax: number,
  mode: GraphIntegral["mode"] | undefined,
  boundary: GraphIntegral["with"] | undefined,
  needValue: boolean,
): IntegralSamples {
  const fnF = f.fn ?? zero;
  const fnG = g?.fn ?? zero;
  const parts = [f.normalized, g?.normalized ?? "", a, b, yMin, yMax, mode || "area", boundary || "ox"];
  const key = parts.join("|");
  let samples = integralCache.get(key);
  if (!samples) {
    const held = (fn: RealFunction, x: number): number => clamp(fn(x) || 0, yMin - 50, yMax + 50);
    const xs = Array.from({ length: SAMPLES + 1 }, (_, i) => a + ((b - a) * i) / SAMPLES);
    samples = {
      xs,
      ysF: xs.map((x) => held(fnF, x)),
      ysG: g ? xs.map((x) => held(fnG, x)) : xs.map(zero),
      midF: held(fnF, (a + b) / 2),
      midG: g ? held(fnG, (a + b) / 2) : 0,
    };
    integralCache.set(key, samples);
  }
  if (needValue) samples.value ??= integralValue(fnF, fnG, a, b, (mode || "area") !== "area");
  return samples;
}

const zero = (): number => 0;

/** S = ∫|f - g| or V = π∫|f² - g²|; not a number where the integral has no finite value. */
function integralValue(f: RealFunction, g: RealFunction, a: number, b: number, isSolid: boolean): number {
  const height: RealFunction = isSolid
    ? (t) => Math.PI * Math.abs(f(t) ** 2 - g(t) ** 2)
    : (t) => Math.abs(f(t) - g(t));
  try {
    return integrate(height, a, b, 1e-4);
  } catch {
    return Number.NaN;
  }
}

/** Three decimals with a decimal comma: 2,667. */
export function fmtVal(v: number): string {
  if (!Number.isFinite(v)) return "?";
  const rounded = Math.abs(v) < 1e12 ? Math.round(v * 1000) / 1000 : v;
  return String(rounded + 0).replace(".", ",");
}

interface Region {
  samples: IntegralSamples;
  frame: GraphFrame;
  color: string;
  /** Board position of y = 0. */
  oy: number;
  isSolid: boolean;
}

/** A closed outline: forth along one list of heights, back along the other. */
function traceBetween(
  ctx: CanvasRenderingContext2D,
  xs: readonly number[],
  forth: readonly number[],
  back: readonly number[],
): void {
  ctx.beginPath();
  xs.forEach((x, i) => {
    ctx.lineTo(x, forth[i] ?? 0);
  });
  for (let i = xs.length - 1; i >= 0; i--) ctx.lineTo(xs[i] ?? 0, back[i] ?? 0);
  ctx.closePath();
}

function drawArea(ctx: CanvasRenderingContext2D, { samples, frame, color }: Region): void {
  const { x, y, w, h, toCanvasX, toCanvasY } = frame;
  ctx.save();
  traceBetween(ctx, samples.xs.map(toCanvasX), samples.ysF.map(toCanvasY), samples.ysG.map(toCanvasY));
  ctx.fillStyle = color;
  ctx.globalAlpha = 0.28;
  ctx.fill();

  ctx.clip();
  ctx.globalAlpha = 0.35;
  ctx.strokeStyle = color;
  ctx.lineWidth = 1;
  ctx.setLineDash([]);
  ctx.beginPath();
  for (let k = -h; k < w + h; k += 9) {
    ctx.moveTo(x + k, y + h);
    ctx.lineTo(x + k + h, y);
  }
  ctx.stroke();
  ctx.restore();
}

/** Of two curves the one farther from Ox shapes the body at each place, the nearer one its hole. */
function radiiOf({ samples, frame, oy }: Region): { outer: number[]; inner: number[] } {
  const radiusAt = (y: number): number => Math.abs(frame.toCanvasY(y) - oy);
  const pairs = samples.ysF.map((y, i) => [radiusAt(y), radiusAt(samples.ysG[i] ?? 0)] as const);
  return { outer: pairs.map((pair) => Math.max(...pair)), inner: pairs.map((pair) => Math.min(...pair)) };
}

function drawSolid(ctx: CanvasRenderingContext2D, region: Region, hasInner: boolean): void {
  const { samples, frame, color, oy } = region;
  const xs = samples.xs.map(frame.toCanvasX);
  const { outer: radii, inner } = radiiOf(region);
  const middle = radii[SAMPLES / 2] ?? 0;

  const shade = ctx.createLinearGradient(0, oy - middle, 0, oy + middle);
  // A gradient throws at a stored text that is no colour; the fill style only ignores it.
  ctx.fillStyle = color;
  shade.addColorStop(0, ctx.fillStyle);
  shade.addColorStop(0.5, "#ffffff");
  shade.addColorStop(1, ctx.fillStyle);
  const lower = radii.map((r) => oy + r);
  const upper = radii.map((r) => oy - r);
  traceBetween(ctx, xs, upper, lower);
  ctx.fillStyle = shade;
  ctx.globalAlpha = 0.32;
  ctx.fill();
  ctx.globalAlpha = 1;

  ctx.strokeStyle = color;
  ctx.lineWidth = 2;
  strokeHeights(ctx, xs, upper, []);
  strokeHeights(ctx, xs, lower, []);
  if (hasInner)
    strokeHeights(
      ctx,
      xs,
      inner.map((r) => oy + r),
      [5, 4],
    );

  for (const { at, width, alpha } of RINGS) {
    ctx.lineWidth = width;
    ctx.globalAlpha = alpha;
    drawRing(ctx, xs[at] ?? 0, oy, radii[at] ?? 0);
  }
  ctx.globalAlpha = 1;
  drawTurnMark(ctx, xs.at(-1) ?? 0, region);
}

const RINGS = [
  { at: 0, width: 1.8, alpha: 1 },
  { at: 40, width: 1, alpha: 0.45 },
  { at: 80, width: 1, alpha: 0.45 },
  { at: 120, width: 1, alpha: 0.45 },
  { at: SAMPLES, width: 1.8, alpha: 1 },
];

function strokeHeights(
  ctx: CanvasRenderingContext2D,
  xs: readonly number[],
  ys: readonly number[],
  dash: number[],
): void {
  ctx.setLineDash(dash);
  ctx.beginPath();
  xs.forEach((x, i) => {
    ctx.lineTo(x, ys[i] ?? 0);
  });
  ctx.stroke();
}

/** A circle about the axis seen from the side: the near half solid, the far half dashed. */
function drawRing(ctx: CanvasRenderingContext2D, x: number, oy: number, r: number): void {
  if (r < 1) return;
  const half = (from: number, to: number, dash: number[]): void => {
    ctx.setLineDash(dash);
    ctx.beginPath();
    ctx.ellipse(x, oy, 0.26 * r, r, 0, from, to);
    ctx.stroke();
  };
  half(-Math.PI / 2, Math.PI / 2, []);
  half(Math.PI / 2, 1.5 * Math.PI, [4, 4]);
}

/** The small open arc beside the solid that says "turned about this axis". */
function drawTurnMark(ctx: CanvasRenderingContext2D, right: number, { frame, oy }: Region): void {
  const x = right + 22;
  if (x >= frame.x + frame.w - 10) return;
  ctx.strokeStyle = "#dc2626";
  ctx.lineWidth = 1.6;
  ctx.setLineDash([]);
  ctx.beginPath();
  ctx.ellipse(x, oy, 4.5, 9, 0, -0.75 * Math.PI, 0.75 * Math.PI);
  ctx.stroke();
}

function drawBounds(ctx: CanvasRenderingContext2D, region: Region, integral: GraphIntegral): void {
  const { samples, frame, oy, isSolid } = region;
  const outer = isSolid ? radiiOf(region).outer : [];
  const isSwapped = integral.a > integral.b;
  const { aLabel, bLabel } = integral;
  const labels = isSwapped ? [bLabel, aLabel] : [aLabel, bLabel];
  [0, SAMPLES].forEach((at, side) => {
    const bound = samples.xs[at] ?? 0;
    const x = frame.toCanvasX(bound);
    const top = frame.toCanvasY(samples.ysF[at] ?? 0);
    ctx.strokeStyle = frame.isDarkBoard ? "rgba(226, 232, 240, .7)" : "rgba(30, 41, 59, .65)";
    ctx.lineWidth = 1.2;
    ctx.setLineDash([5, 4]);
    strokeLine(ctx, x, oy, x, isSolid ? oy - (outer[at] ?? 0) : top);
    // At x = 0 the axis would run through the label, and the letter O touch it.
    const isOnOy = Math.abs(x - frame.toCanvasX(0)) < 6;
    writeText(ctx, labels[side] || fmtVal(bound), isOnOy ? x + 8 : x, oy + 4, {
      font: `italic 600 15px ${SERIF}`,
      color: frame.isDarkBoard ? "#e2e8f0" : "#0f172a",
      align: "center",
      baseline: "top",
    });
  });
}

function drawValue(ctx: CanvasRenderingContext2D, region: Region): void {
  const { samples, frame, isSolid } = region;
  const text = `${isSolid ? "V" : "S"} ≈ ${fmtVal(samples.value ?? Number.NaN)}`;
  const a = frame.toCanvasX(samples.xs[0] ?? 0);
  const b = frame.toCanvasX(samples.xs[SAMPLES] ?? 0);
  ctx.font = `italic bold 17px ${SERIF}`;
  const width = ctx.measureText(text).width + 12;
  const x = (a + b) / 2;
  const y = valueHeight(region, width > b - a - 16);
  ctx.beginPath();
  ctx.roundRect(x - width / 2, y - 12, width, 24, 6);
  ctx.fillStyle = frame.isDarkBoard ? "rgba(15, 23, 42, 0.8)" : "rgba(255, 255, 255, 0.88)";
  ctx.fill();
  writeText(ctx, text, x, y, {
    font: ctx.font,
    color: frame.isDarkBoard ? "#f8fafc" : "#0f172a",
    align: "center",
    baseline: "middle",
  });
}

/** In the middle of the region, or beyond its curve where the box would cover the bounds below Ox. */
function valueHeight(region: Region, isWide: boolean): number {
  const { samples, frame, oy, isSolid } = region;
  const [f, g] = [frame.toCanvasY(samples.midF), frame.toCanvasY(samples.midG)];
  if (isSolid) return oy - Math.max(Math.abs(f - oy), Math.abs(g - oy)) - 14;
  const middle = (f + g) / 2;
  if (!isWide || middle < oy - 13 || middle > oy + 33) return middle;
  const edge = Math.abs(f - oy) > Math.abs(g - oy) ? f : g;
  return edge < oy ? edge - 18 : Math.max(edge + 18, oy + 33);
}
