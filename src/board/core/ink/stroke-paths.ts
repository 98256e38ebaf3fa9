/**
 * The geometry of ink: smooth centre lines, the outline that a broad nib leaves, and
 * lines whose width follows the pressure. Built once for a finished stroke and kept
 * while its points stay; the stroke being written grows all the time and is never kept.
 */
import { toRadians } from "../../../common/number";
import { objectCache } from "../changes";
import type { StrokeObject, StrokePoint } from "../model";
import { session } from "../state";

/** A canvas, a `Path2D` and a test's recorder are all path sinks. */
export type PathSink = Pick<CanvasPath, "moveTo" | "lineTo" | "quadraticCurveTo">;

/** All segments of a stroke that have the same width. */
export interface WidthPath {
  w: number;
  path: Path2D;
}

/** Recognises a list of points by three samples, without walking it. */
export interface StrokeFingerprint {
  ptsRef: readonly StrokePoint[];
  len: number;
  x0: number;
  y0: number;
  xm: number;
  ym: number;
  x1: number;
  y1: number;
}

/** Stands for the missing points of an empty list. */
const NOWHERE: StrokePoint = { x: 0, y: 0, p: 0 };

export function strokeFingerprint(points: readonly StrokePoint[]): StrokeFingerprint {
  const first = points[0] ?? NOWHERE;
  const middle = points[points.length >> 1] ?? NOWHERE;
  const last = points[points.length - 1] ?? NOWHERE;
  return {
    ptsRef: points,
    len: points.length,
    x0: first.x,
    y0: first.y,
    xm: middle.x,
    ym: middle.y,
    x1: last.x,
    y1: last.y,
  };
}

export function strokeGeomMatch(entry: StrokeFingerprint, points: readonly StrokePoint[]): boolean {
  if (entry.ptsRef !== points || entry.len !== points.length) return false;
  const first = points[0] ?? NOWHERE;
  const middle = points[points.length >> 1] ?? NOWHERE;
  const last = points[points.length - 1] ?? NOWHERE;
  return (
    entry.x0 === first.x &&
    entry.y0 === first.y &&
    entry.xm === middle.x &&
    entry.ym === middle.y &&
    entry.x1 === last.x &&
    entry.y1 === last.y
  );
}

interface PathEntry<T> extends StrokeFingerprint {
  lw: number;
  nib: string;
  product: T;
}

type PathCache<T> = WeakMap<object, PathEntry<T>>;

const strokeSmoothPathCache: PathCache<Path2D> = objectCache();
const strokeFountainPathCache: PathCache<Path2D> = objectCache();
const strokeBrushPathCache: PathCache<WidthPath[]> = objectCache();
const strokeSmoothPressureCache: PathCache<WidthPath[] | null> = objectCache();

/** What was built for the stroke, as long as its points, width and nib are the same. */
function cached<T>(cache: PathCache<T>, stroke: StrokeObject, lw: number, nib: string, build: () => T): T {
  const entry = cache.get(stroke);
  if (entry && entry.lw === lw && entry.nib === nib && strokeGeomMatch(entry, stroke.points)) {
    return entry.product;
  }
  const product = build();
  cache.set(stroke, { ...strokeFingerprint(stroke.points), lw, nib, product });
  return product;
}

/** The stroke being written, and a surface without reusable paths, are traced at each draw. */
const canKeepPaths = (stroke: StrokeObject, minPoints: number): boolean =>
  stroke !== session.draft && stroke.points?.length >= minPoints && typeof Path2D !== "undefined";

/** Pressure of a point for line widths; mice and old strokes have none. */
const pressure = (point: StrokePoint): number => point.p ?? 0.55;

export const isSolid = (stroke: StrokeObject): boolean => !stroke.dashStyle || stroke.dashStyle === "solid";

/** Curves through the middles between the points, which are their control points. */
function addSmoothPath(sink: PathSink, points: readonly StrokePoint[]): void {
  const first = points[0];
  const last = points[points.length - 1];
  if (!first || !last) return;
  sink.moveTo(first.x, first.y);
  if (points.length === 1) {
    // Short enough to be a dot, long enough for round caps to show.
    sink.lineTo(first.x + 0.1, first.y + 0.1);
    return;
  }
  for (let i = 1; i < points.length - 1; i++) {
    const point = points[i] as StrokePoint;
    const next = points[i + 1] as StrokePoint;
    sink.quadraticCurveTo(point.x, point.y, (point.x + next.x) / 2, (point.y + next.y) / 2);
  }
  sink.lineTo(last.x, last.y);
}

/** Makes the smooth centre line the surface's current path. */
export function traceSmoothPath(
  ctx: PathSink & Pick<CanvasRenderingContext2D, "beginPath">,
  points: readonly StrokePoint[],
): void {
  if (points.length === 0) return;
  ctx.beginPath();
  addSmoothPath(ctx, points);
}

function buildSmoothPath2D(points: readonly StrokePoint[]): Path2D {
  const path = new Path2D();
  addSmoothPath(path, points);
  return path;
}

function getSmoothPath2D(stroke: StrokeObject): Path2D | null {
  if (!canKeepPaths(stroke, 1)) return null;
  return cached(strokeSmoothPathCache, stroke, 0, "", () => buildSmoothPath2D(stroke.points));
}

/** Strokes the smooth centre line with the surface's current settings. */
export function strokeSmooth(
  ctx: CanvasRenderingContext2D,
  stroke: StrokeObject,
  points: readonly StrokePoint[],
): void {
  const path = getSmoothPath2D(stroke);
  if (path) {
    ctx.stroke(path);
  } else if (points.length > 0) {
    traceSmoothPath(ctx, points);
    ctx.stroke();
  }
}

/** A polygon this near to the curve passes for it on a dense screen and at a close zoom. */
const FLATNESS = 0.03;
const MAX_CURVE_STEPS = 8;

/**
 * Points along the smooth centre line, close enough together that the straight pieces
 * between them look round. Nibs whose width changes on the way are drawn along these.
 */
export function followCurve(points: readonly StrokePoint[]): readonly StrokePoint[] {
  const last = points[points.length - 1];
  let from = points[0];
  if (!from || !last || points.length < 3) return points;
  const curve = [from];
  for (let i = 1; i < points.length - 1; i++) {
    const bend = points[i] as StrokePoint;
    const next = points[i + 1] as StrokePoint;
    const to: StrokePoint = {
      x: (bend.x + next.x) / 2,
      y: (bend.y + next.y) / 2,
      p: (pressure(bend) + pressure(next)) / 2,
      tl: bend.tl,
      ta: bend.ta,
    };
    const sag = Math.hypot(from.x - 2 * bend.x + to.x, from.y - 2 * bend.y + to.y) / 4;
    const steps = Math.min(MAX_CURVE_STEPS, Math.ceil(Math.sqrt(sag / FLATNESS)));
    for (let step = 1; step < steps; step++) {
      const t = step / steps;
      const a = (1 - t) * (1 - t);
      const b = 2 * t * (1 - t);
      const c = t * t;
      curve.push({
        x: a * from.x + b * bend.x + c * to.x,
        y: a * from.y + b * bend.y + c * to.y,
        p: a * pressure(from) + b * pressure(bend) + c * to.p,
        tl: bend.tl,
        ta: bend.ta,
      });
    }
    curve.push(to);
    from = to;
  }
  curve.push(last);
  return curve;
}

/** A step longer than this is cut, so that the nib's pressure and turn change gently. */
const NIB_STEP = 3.2;
const MAX_NIB_STEPS = 8;
/** A stylus held more upright than this counts as upright. */
const MIN_TILT = 0.15;

interface Nib {
  /** As the writer sees it. */
  angle: number;
  /** Of the writer's view against the page. */
  turn: number;
  /** Half the length of its edge. */
  half: number;
  /** Turns and grows with the tilt of the stylus. */
  tilts: boolean;
}

const broadNib = (calli: boolean, lw: number, turn: number): Nib =>
  calli
    ? { angle: -Math.PI / 4, turn, half: Math.max(2.6, 1.9 * lw), tilts: false }
    : { angle: toRadians(-38), turn, half: Math.max(1.7, 0.92 * lw), tilts: true };

/** The nib's edge at a point, from its middle to its end: direction, length, pressure. */
function nibEdge(nib: Nib, point: StrokePoint): { x: number; y: number; press: number } {
  let { angle, half } = nib;
  if (nib.tilts && point.tl && point.tl > MIN_TILT) {
    angle = 0.65 * angle + 0.35 * (point.ta ?? 0);
    half *= 1 + 0.45 * point.tl;
  }
  return {
    x: Math.cos(angle + nib.turn) * half,
    y: Math.sin(angle + nib.turn) * half,
    press: 0.62 + 0.72 * (point.p || 0.5),
  };
}

/**
 * Adds the area that the nib's edge sweeps from point to point, one quad for each small
 * step. All quads wind the same way, so a non-zero fill makes one shape of them.
 */
export function traceFountainNibQuads(
  sink: PathSink,
  points: readonly StrokePoint[],
  calli: boolean,
  lw: number,
  trot = 0,
): void {
  const nib = broadNib(calli, lw, toRadians(trot));
  let from = points[0];
  if (!from) return;
  let edge0 = nibEdge(nib, from);
  for (let i = 1; i < points.length; i++) {
    const a = points[i - 1] as StrokePoint;
    const b = points[i] as StrokePoint;
    const steps = Math.min(
      MAX_NIB_STEPS,
      Math.max(1, Math.ceil(Math.hypot(b.x - a.x, b.y - a.y) / NIB_STEP)),
    );
    const pa = a.p || 0.5;
    const pb = b.p || 0.5;
    for (let step = 1; step <= steps; step++) {
      const f = step / steps;
      // Between two recorded points the stylus is held as at the later one.
      const to: StrokePoint = {
        x: a.x + (b.x - a.x) * f,
        y: a.y + (b.y - a.y) * f,
        p: pa + (pb - pa) * f,
        tl: b.tl,
        ta: b.ta,
      };
      const edge1 = nibEdge(nib, to);
      addNibQuad(sink, from, edge0, to, edge1);
      from = to;
      edge0 = edge1;
    }
  }
}

type NibEdge = ReturnType<typeof nibEdge>;

function addNibQuad(sink: PathSink, p0: StrokePoint, e0: NibEdge, p1: StrokePoint, e1: NibEdge): void {
  const turn = e0.x * (p1.y - p0.y) - e0.y * (p1.x - p0.x);
  if (turn === 0) return;
  const x0 = e0.x * e0.press;
  const y0 = e0.y * e0.press;
  const x1 = e1.x * e1.press;
  const y1 = e1.y * e1.press;
  sink.moveTo(p0.x - x0, p0.y - y0);
  if (turn > 0) {
    sink.lineTo(p0.x + x0, p0.y + y0);
    sink.lineTo(p1.x + x1, p1.y + y1);
    sink.lineTo(p1.x - x1, p1.y - y1);
  } else {
    sink.lineTo(p1.x - x1, p1.y - y1);
    sink.lineTo(p1.x + x1, p1.y + y1);
    sink.lineTo(p0.x + x0, p0.y + y0);
  }
  // The fill closes it. `closePath` measures the whole path each time: half a second for a long stroke.
}

export function getFountainNibPath2D(stroke: StrokeObject, calli: boolean, lw: number): Path2D | null {
  if (!canKeepPaths(stroke, 2)) return null;
  return cached(strokeFountainPathCache, stroke, lw, stroke.nib ?? "pen_fountain", () => {
    const path = new Path2D();
    traceFountainNibQuads(path, followCurve(stroke.points), calli, lw, stroke.trot);
    return path;
  });
}

/** Width of the segment between two points. */
export type SegmentWidth = (a: StrokePoint, b: StrokePoint, lw: number) => number;

export const brushWidth: SegmentWidth = (a, b, lw) => lw * (0.35 + 0.95 * (pressure(a) + pressure(b)));
export const ballPenWidth: SegmentWidth = (a, b, lw) => lw * (0.78 + 0.24 * (pressure(a) + pressure(b)));

/**
 * Gathers segments of equal width, rounded to a quarter unit, into one path each: a
 * stroke then takes a handful of draws and not one for each segment.
 */
function buildWidthPaths(
  points: readonly StrokePoint[],
  lw: number,
  width: SegmentWidth,
  least: number,
): WidthPath[] {
  const byWidth = new Map<number, Path2D>();
  for (let i = 1; i < points.length; i++) {
    const a = points[i - 1] as StrokePoint;
    const b = points[i] as StrokePoint;
    const w = Math.max(least, Math.round(width(a, b, lw) * 4) / 4);
    let path = byWidth.get(w);
    if (!path) {
      path = new Path2D();
      byWidth.set(w, path);
    }
    path.moveTo(a.x, a.y);
    path.lineTo(b.x, b.y);
  }
  return Array.from(byWidth, ([w, path]) => ({ w, path }));
}

export function getBrushPathBuckets(stroke: StrokeObject, lw: number): WidthPath[] | null {
  if (!isSolid(stroke) || !canKeepPaths(stroke, 2)) return null;
  return cached(strokeBrushPathCache, stroke, lw, "", () =>
    buildWidthPaths(followCurve(stroke.points), lw, brushWidth, 0.25),
  );
}

/** Below this spread of pressures a ball pen's line is even. */
const EVEN_PRESSURE = 0.08;

function pressureSpread(points: readonly StrokePoint[]): number {
  let low = Number.POSITIVE_INFINITY;
  let high = Number.NEGATIVE_INFINITY;
  for (const point of points) {
    const p = pressure(point);
    if (p < low) low = p;
    if (p > high) high = p;
  }
  return high - low;
}

/** Null when the line is even; the smooth centre line is then the better drawing. */
export function getSmoothPressureBuckets(stroke: StrokeObject, lw: number): WidthPath[] | null {
  if (!stroke.penInput || !isSolid(stroke) || !canKeepPaths(stroke, 2)) return null;
  return cached(strokeSmoothPressureCache, stroke, lw, "", () =>
    pressureSpread(stroke.points) > EVEN_PRESSURE
      ? buildWidthPaths(followCurve(stroke.points), lw, ballPenWidth, 0.35)
      : null,
  );
}

/** How far the stylus was tilted over the whole stroke, from 0 to 1; long strokes are sampled. */
export function getStrokeAvgTilt(stroke: StrokeObject): number {
  const { points } = stroke;
  if (!stroke.penInput || !points?.length) return 0;
  const step = points.length <= 40 ? 1 : Math.ceil(points.length / 20);
  let sum = 0;
  let count = 0;
  for (let i = 0; i < points.length; i += step) {
    const tilt = points[i]?.tl ?? 0;
    if (tilt <= MIN_TILT) continue;
    sum += tilt;
    count++;
  }
  return count ? sum / count : 0;
}
