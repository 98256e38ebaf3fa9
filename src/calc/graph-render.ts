/**
 * Draws a graph object as a school book does: framed axes, the curves with their
 * asymptotes and extrema, marked points, a legend and the integral.
 *
 * The board draws all its objects on every frame of a pan or zoom, so everything
 * that costs is kept by its text and ranges: compiled functions, features, samples
 * and the finished paths. Paths are local to the frame, so moving a graph reuses them.
 */
import { LruMap } from "../common/lru-map";
import {
  analyzeFunctionFeatures,
  type CurveSegment,
  decimalsFor,
  type FunctionFeatures,
  sampleFunctionSegments,
} from "./curve";
import { type CompiledFunction, compileFunction } from "./function";
import { axisLines, drawAxes, drawAxisLetters, drawBacking, drawGrid, drawTicks } from "./graph-axes";
import {
  type ColorResolver,
  frameOf,
  type GraphFrame,
  isOnAxis,
  paletteOf,
  SERIF,
  strokeLine,
  writeText,
} from "./graph-frame";
import { drawIntegral, drawIntegralValue, readIntegral } from "./graph-integral";
import type { DrawableGraph, GraphFunction, GraphPoint } from "./graph-types";
import { shortDecimal } from "./short-decimal";

/**
 * Each of the four caches below takes this limit for itself, so they fill up independently of one
 * another.
 */
const MAX_GRAPH_CACHE = 128;

/**
 * This one is keyed by the expression as typed, the other three by its normalized text. Two
 * spellings that normalize alike are compiled twice but share their features, samples and paths.
 */
const compileCache = new LruMap<string, CompiledFunction>(MAX_GRAPH_CACHE);
const analysisCache = new LruMap<string, FunctionFeatures>(MAX_GRAPH_CACHE);
const segmentsCache = new LruMap<string, CurveSegment[]>(MAX_GRAPH_CACHE);
const curvePathsCache = new LruMap<string, Path2D[]>(MAX_GRAPH_CACHE);

/**
 * An undefined value counts as not yet known, so a `compute` that returned it would run again on
 * each call. When `compute` throws, nothing is stored.
 */
function cached<V>(cache: LruMap<string, V>, key: string, compute: () => V): V {
  const known = cache.get(key);
  if (known !== undefined) return known;
  const value = compute();
  cache.set(key, value);
  return value;
}

/**
 * A result without `fn` is kept as well, so a half-typed expression is not compiled again on every
 * frame.
 */
const getCompiledCached = (expr: string): CompiledFunction =>
  cached(compileCache, expr, () => compileFunction(expr));

const rangesKey = ({ normalized }: CompiledFunction, { xMin, xMax, yMin, yMax }: GraphFrame): string =>
  [normalized, xMin, xMax, yMin, yMax].join("|");

/**
 * The features depend on the ranges but not on the size in pixels, so resizing a graph reuses
 * them. Callers check `compiled.fn` first.
 */
const getAnalysisCached = (compiled: CompiledFunction, frame: GraphFrame): FunctionFeatures =>
  cached(analysisCache, rangesKey(compiled, frame), () =>
    analyzeFunctionFeatures(compiled.fn, frame.xMin, frame.xMax, frame.yMin, frame.yMax),
  );

/**
 * The width is rounded, so 400.2 and 400.4 share the samples taken for whichever came first. The
 * height is left out here and joins only the key of the paths: a graph that only grows taller
 * keeps its samples and rebuilds its paths.
 */
const getSegmentsKey = (compiled: CompiledFunction, frame: GraphFrame): string =>
  `${rangesKey(compiled, frame)}|${Math.round(frame.w)}`;

const getSegmentsCached = (compiled: CompiledFunction, frame: GraphFrame): CurveSegment[] =>
  cached(segmentsCache, getSegmentsKey(compiled, frame), () => {
    const { xMin, xMax, yMin, yMax, w } = frame;
    return sampleFunctionSegments(compiled.fn, xMin, xMax, yMin, yMax, w);
  });

/** The pieces of the curve as paths from the top left corner of the frame. */
const getCurvePathsCached = (compiled: CompiledFunction, frame: GraphFrame): Path2D[] =>
  cached(curvePathsCache, `${getSegmentsKey(compiled, frame)}|${Math.round(frame.h)}`, () =>
    getSegmentsCached(compiled, frame).map((segment) => {
      const path = new Path2D();
      // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
      // Taking off the frame's corner makes the path local: with the frame at 100, a point at 130
      // on the canvas is stored as 30, and drawFunction shifts it back.
      for (const [x, y] of segment) path.lineTo(frame.toCanvasX(x) - frame.x, frame.toCanvasY(y) - frame.y);
      return path;
    }),
  );

export function renderGraph(
  ctx: CanvasRenderingContext2D,
  obj: DrawableGraph,
  isDarkBoard: boolean,
  resolveColorFn?: ColorResolver,
): void {
  const frame = frameOf(obj, isDarkBoard, resolveColorFn);
  // A stored graph may lack any field but its corners, hence the check here and the `!== false`
  // tests below, which count a missing flag as switched on.
  const functions = Array.isArray(obj.functions) ? obj.functions : [];
  const integral = readIntegral(obj, functions, getCompiledCached);
  ctx.save();
  drawBacking(ctx, frame);
  if (obj.showGrid !== false) drawGrid(ctx, frame);
  drawAxes(ctx, frame);
  drawTicks(ctx, frame, integral ? [integral.a, integral.b] : []);
  drawAxisLetters(ctx, frame);
  // The order of the calls is the order of the layers: the region goes over the grid and axes but
  // under the curves, while its value, the points and the legend come after the curves and stay
  // readable.
  if (integral) drawIntegral(ctx, integral, frame);

  // Only curves that were really drawn get an entry, so a faulty expression leaves no gap between
  // the rows.
  const legend: LegendEntry[] = [];
  for (const entry of functions) {
    const color = drawFunction(ctx, obj, entry, frame);
    if (color) legend.push({ text: legendText(entry.expr), color });
  }
  if (integral) drawIntegralValue(ctx, integral, frame);
  for (const point of Array.isArray(obj.customPoints) ? obj.customPoints : []) drawPoint(ctx, point, frame);
  if (obj.showLegend !== false) drawLegend(ctx, legend, frame);
  ctx.restore();
}

/** Gives the colour of the drawn curve, and nothing when there is none to draw. */
function drawFunction(
  ctx: CanvasRenderingContext2D,
  obj: DrawableGraph,
  entry: GraphFunction | null | undefined,
  frame: GraphFrame,
): string | null {
  if (!entry?.expr) return null;
  const compiled = getCompiledCached(entry.expr);
  if (!compiled.fn) return null;
  const color = frame.resolveColorFn(entry.color || "#38bdf8");
  // Both go under the curve. The second lookup finds the features of the first, so showing both
  // costs one analysis.
  if (obj.showAsymptotes !== false) drawAsymptotes(ctx, getAnalysisCached(compiled, frame), frame);
  if (obj.showExtrema !== false) drawExtrema(ctx, getAnalysisCached(compiled, frame), color, frame);

  const width = entry.lineWidth || 2.6;
  // The shift has to end with this curve, because everything else is drawn in canvas coordinates.
  ctx.save();
  ctx.translate(frame.x, frame.y);
  ctx.strokeStyle = color;
  ctx.lineWidth = width;
  ctx.lineCap = "round";
  ctx.lineJoin = "round";
  // The empty list matters for solid curves too: drawAsymptotes leaves its own dashes set.
  ctx.setLineDash(entry.dashStyle === "dashed" ? dashes(width) : []);
  for (const path of getCurvePathsCached(compiled, frame)) ctx.stroke(path);
  ctx.restore();
  return color;
}

/** The dashes of every other line on the board: they grow with the width. */
function dashes(width: number): number[] {
  // A width of 2.6 gives dashes of 8.32 with gaps of 5.72. Widths under 1.5 count as 1.5, which
  // gives 4.8 and 3.3.
  const unit = Math.max(1.5, width);
  return [3.2 * unit, 2.2 * unit];
}

/** Asymptotes that lie on an axis would only hide it. */
function drawAsymptotes(ctx: CanvasRenderingContext2D, features: FunctionFeatures, frame: GraphFrame): void {
  const { x, y, w, h, xMin, xMax, yMin, yMax, toCanvasX, toCanvasY } = frame;
  const { verticalAsymptotes, horizontalAsymptote, obliqueAsymptote, leftAsymptote } = features;
  ctx.strokeStyle = paletteOf(frame).asymptote;
  ctx.lineWidth = 1.4;
  ctx.setLineDash([6, 5]);
  for (const at of verticalAsymptotes) {
    if (!isOnAxis(at, 1e-4, xMax - xMin)) strokeLine(ctx, toCanvasX(at), y, toCanvasX(at), y + h);
  }
  // Written as a line of slope 0, the horizontal asymptote can share the loop with the slanted
  // ones.
  const level = horizontalAsymptote === null ? null : { a: 0, b: horizontalAsymptote };
  for (const line of [level, obliqueAsymptote, leftAsymptote]) {
    // Only a level line can coincide with Ox. The line y = x also has b = 0, yet it must be drawn,
    // so the slope is tested first.
    if (!line || (line.a === 0 && isOnAxis(line.b, 1e-4, yMax - yMin))) continue;
    // Two ends are enough for a straight line: a = 2 and b = 1 over [-3, 3] give the heights -5
    // and 7.
    const [from, to] = [xMin, xMax].map((at) => toCanvasY(line.a * at + line.b)) as [number, number];
    strokeLine(ctx, x, from, x + w, to);
  }
}

function drawExtrema(
  ctx: CanvasRenderingContext2D,
  { extrema }: FunctionFeatures,
  color: string,
  frame: GraphFrame,
): void {
  const { projection, dotOutline } = paletteOf(frame);
  for (const { x, y } of extrema) {
    // For an extremum on an axis, such as (0; 1), one projection would have no length and the
    // other would run along the axis.
    const isOff = !isOnAxis(x, 1e-3, frame.xMax - frame.xMin) && !isOnAxis(y, 1e-3, frame.yMax - frame.yMin);
    if (isOff) {
      ctx.lineWidth = 1.2;
      drawProjections(ctx, x, y, projection, frame);
    }
    drawDot(ctx, x, y, 4.2, color, frame);
    ctx.strokeStyle = dotOutline;
    ctx.lineWidth = 1.4;
    ctx.setLineDash([]);
    // This outlines the circle that drawDot left as the current path, so no new path may begin in
    // between.
    ctx.stroke();
  }
}

/** From the point to both axes. */
function drawProjections(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  color: string,
  frame: GraphFrame,
): void {
  // `oxY` is the height of Ox on the canvas and `oyX` the horizontal place of Oy. The line width
  // is left to the caller.
  const { oxY, oyX } = axisLines(frame);
  const px = frame.toCanvasX(x);
  const py = frame.toCanvasY(y);
  ctx.strokeStyle = color;
  ctx.setLineDash([4, 4]);
  strokeLine(ctx, px, py, px, oxY);
  strokeLine(ctx, px, py, oyX, py);
}

function drawDot(
  ctx: CanvasRenderingContext2D,
  x: number,
  y: number,
  radius: number,
  color: string,
  frame: GraphFrame,
): void {
  ctx.beginPath();
  ctx.arc(frame.toCanvasX(x), frame.toCanvasY(y), radius, 0, 2 * Math.PI);
  ctx.fillStyle = color;
  ctx.fill();
}

function drawPoint(ctx: CanvasRenderingContext2D, point: GraphPoint | null, frame: GraphFrame): void {
  // Number.isFinite also turns away missing values and numbers stored as text, so such points are
  // skipped.
  if (!point || !Number.isFinite(point.x) || !Number.isFinite(point.y)) return;
  const { x, y, label } = point;
  const { pointProjection, pointDot, axis } = paletteOf(frame);
  ctx.lineWidth = 1.3;
  drawProjections(ctx, x, y, pointProjection, frame);
  drawDot(ctx, x, y, 4.3, pointDot, frame);
  // Each coordinate is rounded to suit the span of its own axis, so the two may show different
  // numbers of decimals.
  const xText = shortDecimal(x, decimalsFor(frame.xMax - frame.xMin));
  const yText = shortDecimal(y, decimalsFor(frame.yMax - frame.yMin));
  writeText(ctx, `${label || ""}(${xText}; ${yText})`, frame.toCanvasX(x) + 7, frame.toCanvasY(y) - 5, {
    font: `italic bold 15px ${SERIF}`,
    color: axis,
    align: "left",
    baseline: "bottom",
  });
}

/**
 * The colour is the resolved one that drawFunction returned, so the sample line matches its curve.
 */
interface LegendEntry {
  text: string;
  color: string;
}

/** "f(x) = x^2" stays as typed; "x^2" gets its "y = ". */
function legendText(expr: string): string {
  const text = expr.trim();
  // Case and spaces before the sign don't matter: "Y=2x" and "g (x) = 1" both stay as they are.
  return /^[yfg]\s*(?:\(x\))?\s*=/i.test(text) ? text : `y = ${text}`;
}

function drawLegend(ctx: CanvasRenderingContext2D, entries: LegendEntry[], frame: GraphFrame): void {
  const { legendBox, legendText: textColor } = paletteOf(frame);
  // An axis near the left edge keeps its arrow, its letter and its numbers.
  const { oyX } = axisLines(frame);
  // With the frame at 100, an Oy at 130 moves the legend to 170, while one at 300 leaves it at
  // 114.
  const x = oyX < frame.x + 60 ? oyX + 40 : frame.x + 14;
  const font = `italic 600 14px ${SERIF}`;
  // The projections of the marked points leave dashes behind, and the sample lines have to be
  // solid.
  ctx.setLineDash([]);
  entries.forEach(({ text, color }, row) => {
    const y = frame.y + 14 + 24 * row;
    // measureText uses the current font, so it must be set before the box is sized, and be the
    // same one that writeText gets.
    ctx.font = font;
    ctx.beginPath();
    // The box runs from x - 4 to one pixel past the text, which starts at x + 21. It is 22 high in
    // rows of 24, which leaves a gap of 2, and the sample line at y + 8 is its middle.
    ctx.roundRect(x - 4, y - 3, ctx.measureText(text).width + 26, 22, 5);
    ctx.fillStyle = legendBox;
    ctx.fill();
    ctx.strokeStyle = color;
    ctx.lineWidth = 2.6;
    strokeLine(ctx, x + 2, y + 8, x + 16, y + 8);
    writeText(ctx, text, x + 21, y + 1, { font, color: textColor, align: "left", baseline: "top" });
  });
}

export const TavGraphRenderer = { renderGraph };

declare global {
  interface Window {
    /**
     * Being optional, it has to be checked before use by whoever reads it from the window.
     */
    TavGraphRenderer?: typeof TavGraphRenderer;
  }
}
