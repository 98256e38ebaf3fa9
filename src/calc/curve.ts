/**
 * From a function to what a school graph shows: the continuous pieces of its
 * curve over a window, and its extrema and asymptotes, found approximately and fast.
 *
 * Functions answer NaN where they have no finite value; such samples are skipped.
 */
import { clamp } from "../common/number";
import type { RealFunction } from "./function";
import { roundTo } from "./short-decimal";

type CurvePoint = [x: number, y: number];

/** Raw samples in increasing x, at least two; they may lie far outside the y range. */
export type CurveSegment = CurvePoint[];

interface Extremum {
  x: number;
  y: number;
  type: "max" | "min";
}

interface Line {
  a: number;
  b: number;
}

export interface FunctionFeatures {
  extrema: Extremum[];
  verticalAsymptotes: number[];
  /** y = value, approached as x grows. */
  horizontalAsymptote: number | null;
  /** y = ax + b with a other than 0, approached as x grows. */
  obliqueAsymptote: Line | null;
  /** The line approached as x falls, where it is another one: y = -1 of 2^x - 1. */
  leftAsymptote: Line | null;
}

/** Of extrema, and of vertical asymptotes. */
const MAX_FEATURES = 8;

export function sampleFunctionSegments(
  fn: RealFunction | null | undefined,
  xMin: number,
  xMax: number,
  yMin: number,
  yMax: number,
  pixelWidth?: number,
): CurveSegment[] {
  if (!fn || !(xMax > xMin)) return [];
  const intervals = clamp(Math.round((pixelWidth || 800) * 2.2), 600, 2400);
  const dx = (xMax - xMin) / intervals;
  const ySpan = Math.max(1e-6, yMax - yMin);
  const middle = (yMin + yMax) / 2;
  const isNear = (y: number): boolean => Math.abs(y - middle) <= 6 * ySpan;

  const segments: CurveSegment[] = [];
  let piece: CurveSegment = [];
  const endPiece = (): void => {
    if (piece.length >= 2) segments.push(piece);
    piece = [];
  };

  for (let i = 0; i <= intervals; i++) {
    const x = xMin + i * dx;
    const y = fn(x);
    const last = piece.at(-1);
    if (!isNear(y)) {
      if (last) piece.push(...edgeOfCurve(fn, isNear, last, x));
      endPiece();
      continue;
    }
    if (last && breaksBetween(fn, last, [x, y], ySpan)) endPiece();
    else if (!last && i > 0) piece.push(...edgeOfCurve(fn, isNear, [x, y], x - dx));
    piece.push([x, y]);
  }
  endPiece();
  return segments;
}

/** A steep step is a jump or a pole when the curve does not pass near the middle of the chord. */
function breaksBetween(fn: RealFunction, [px, py]: CurvePoint, [x, y]: CurvePoint, ySpan: number): boolean {
  const dy = Math.abs(y - py);
  if (dy <= 0.45 * ySpan) return false;
  return !(Math.abs(fn((px + x) / 2) - (py + y) / 2) <= 0.45 * dy);
}

/**
 * The end of the curve between a sample on it and a place off it, if it lies
 * beyond the sample: half circles reach the axis, and ln x reaches the frame.
 */
function edgeOfCurve(
  fn: RealFunction,
  isNear: (y: number) => boolean,
  on: CurvePoint,
  offX: number,
): CurvePoint[] {
  let edge = on;
  let outside = offX;
  for (let step = 0; step < 40; step++) {
    const x = (edge[0] + outside) / 2;
    const y = fn(x);
    if (isNear(y)) edge = [x, y];
    else outside = x;
  }
  return edge === on ? [] : [edge];
}

/**
 * A prime number of intervals: their ends then miss the whole numbers, where
 * poles usually sit and would go unnoticed.
 */
const INTERVALS = 503;

interface Window {
  xMin: number;
  xMax: number;
  yMin: number;
  yMax: number;
  dx: number;
  ySpan: number;
}

export function analyzeFunctionFeatures(
  fn: RealFunction | null | undefined,
  xMin: number,
  xMax: number,
  yMin: number,
  yMax: number,
): FunctionFeatures {
  const found: FunctionFeatures = {
    extrema: [],
    verticalAsymptotes: [],
    horizontalAsymptote: null,
    obliqueAsymptote: null,
    leftAsymptote: null,
  };
  if (!fn || !(xMax > xMin)) return found;

  const dx = (xMax - xMin) / INTERVALS;
  const view: Window = { xMin, xMax, yMin, yMax, dx, ySpan: Math.max(1, yMax - yMin) };
  const h = Math.max(1e-6, 0.04 * dx);
  const slope: RealFunction = (t) => (fn(t + h) - fn(t - h)) / (2 * h);

  let slopeBefore = slope(xMin);
  for (let i = 1; i <= INTERVALS; i++) {
    const x = xMin + i * dx;
    const yMid = fn(x - dx / 2);
    const slopeHere = slope(x);
    addPole(found.verticalAsymptotes, fn, x, yMid, view);
    const turns = (slopeBefore > 0 && slopeHere <= 0) || (slopeBefore < 0 && slopeHere >= 0);
    if (turns && Number.isFinite(yMid)) addExtremum(found.extrema, fn, slope, x, view);
    slopeBefore = slopeHere;
  }

  const hasPoles = found.verticalAsymptotes.length > 0;
  const right = farLine(fn, view, hasPoles);
  if (right?.a) found.obliqueAsymptote = right;
  else if (right) found.horizontalAsymptote = right.b;
  const left = farLine((x) => fn(-x), { ...view, xMin: -xMax, xMax: -xMin }, hasPoles);
  const isOther = left && !(right && Math.abs(left.a + right.a) < 2e-3 && Math.abs(left.b - right.b) < 0.02);
  if (isOther) found.leftAsymptote = { a: 0 - left.a, b: left.b };
  return found;
}

/** The line that the curve approaches as x grows, but not where it runs on it; a level one only within the window. */
function farLine(fn: RealFunction, view: Window, hasPoles: boolean): Line | null {
  const line = approachedLine(fn, view.yMax - view.yMin);
  if (!line) return null;
  const a = Math.abs(line.a) < 1e-3 ? 0 : roundTo(line.a, 3);
  const b = Math.abs(line.b) < 1e-3 ? 0 : roundTo(line.b, 3);
  const isLineItself = !hasPoles && Math.abs(fn(0.37) - (a * 0.37 + b)) < 1e-4;
  if (isLineItself || joinsLine(fn, line, view)) return null;
  return a !== 0 || (b >= view.yMin && b <= view.yMax) ? { a, b } : null;
}

/** Two decimals over a span of ten; more in smaller windows, where two would miss the curve. */
export const decimalsFor = (span: number): number => Math.max(2, 2 - Math.floor(Math.log10(span / 10)));

/** The part of a span of ten that a smaller window is. */
export const zoomOf = (span: number): number => Math.min(1, span / 10);

function reported(value: number, span: number): number {
  return Math.abs(value) < 1e-4 * zoomOf(span) ? 0 : roundTo(value, decimalsFor(span));
}

/** Looks for a vertical asymptote in the interval that ends at `right`. */
function addPole(found: number[], fn: RealFunction, right: number, yMid: number, view: Window): void {
  const { xMin, xMax, dx, ySpan } = view;
  const left = right - dx;
  const yl = fn(left);
  const yr = fn(right);
  const size = (x: number): number => Math.abs(fn(x));
  let p: number;
  let sizeAround = 0;
  if (yl * yr < 0 && Math.abs(yl - yr) > 1.2 * ySpan) {
    p = signChange(fn, left, right);
  } else {
    // Both branches go the same way: a peak, either in the middle or at the left end.
    const top = isPeak(yMid, yl, yr, ySpan) ? right - dx / 2 : left;
    if (top === left && !isPeak(yl, fn(left - dx / 2), yMid, ySpan)) return;
    p = largestValue(fn, top - dx / 2, top + dx / 2);
    sizeAround = Math.max(size(top - dx / 2) || 0, size(top + dx / 2) || 0);
  }

  // Where a function merely stops being defined, as √x at 0, it stays small; a
  // smooth summit, as of 1000 - x², grows no further.
  const probe = Math.min(1e-5, dx / 1000);
  const isHigh = (y: number): boolean => Number.isFinite(y) && y > 15 * ySpan && y > 1.6 * sizeAround;
  const isPole = size(p) === Number.POSITIVE_INFINITY || isHigh(size(p - probe)) || isHigh(size(p + probe));

  const isInside = p > xMin + 0.4 * dx && p < xMax - 0.4 * dx;
  const isNew = found.every((other) => Math.abs(other - p) >= 0.025 * (xMax - xMin));
  if (isPole && isInside && isNew && found.length < MAX_FEATURES) found.push(reported(p, xMax - xMin));
}

function isPeak(y: number, before: number, after: number, ySpan: number): boolean {
  if (!Number.isFinite(y)) return true;
  return Math.abs(y) > 2.5 * ySpan && !(Math.abs(y) < Math.abs(before) || Math.abs(y) < Math.abs(after));
}

function signChange(fn: RealFunction, left: number, right: number): number {
  let [a, b] = [left, right];
  for (let step = 0; step < 26; step++) {
    const m = (a + b) / 2;
    const y = fn(m);
    if (!Number.isFinite(y)) return m;
    if (fn(a) * y <= 0) b = m;
    else a = m;
  }
  return (a + b) / 2;
}

function largestValue(fn: RealFunction, left: number, right: number): number {
  let [a, b] = [left, right];
  for (let step = 0; step < 24; step++) {
    const m1 = a + (b - a) / 3;
    const m2 = b - (b - a) / 3;
    const y1 = Math.abs(fn(m1));
    const y2 = Math.abs(fn(m2));
    if (!Number.isFinite(y1)) return m1;
    if (!Number.isFinite(y2)) return m2;
    if (y1 < y2) a = m1;
    else b = m2;
  }
  return (a + b) / 2;
}

/** The slope changes its sign in the interval that ends at `right`: finds the place and judges it. */
function addExtremum(
  found: Extremum[],
  fn: RealFunction,
  slope: RealFunction,
  right: number,
  view: Window,
): void {
  const { xMin, xMax, yMin, yMax, dx, ySpan } = view;
  const x = flatPlace(slope, right - dx, right);
  const y = fn(x);
  const yLeft = fn(x - dx / 2);
  const yRight = fn(x + dx / 2);
  const isVisible = y >= yMin - 1e-9 * ySpan && y <= yMax + 1e-9 * ySpan;
  const isSmooth = Math.abs(y - yLeft) < 0.25 * ySpan && Number.isFinite(yRight);
  const isFlat = Math.abs(y - yLeft) <= 1e-6 && Math.abs(y - yRight) <= 1e-6;
  if (!isVisible || !isSmooth || isFlat) return;

  const isMax = y > yLeft && y >= yRight;
  const isMin = y < yLeft && y <= yRight;
  const isNew = found.every((other) => Math.abs(other.x - x) >= 0.02 * (xMax - xMin));
  if ((!isMax && !isMin) || !isNew || found.length >= MAX_FEATURES) return;
  found.push({
    x: reported(x, xMax - xMin),
    y: reported(y, yMax - yMin),
    type: isMax ? "max" : "min",
  });
}

function flatPlace(slope: RealFunction, left: number, right: number): number {
  let [a, b] = [left, right];
  let slopeA = slope(a);
  for (let step = 0; step < 22; step++) {
    const m = (a + b) / 2;
    const slopeM = slope(m);
    if (!Number.isFinite(slopeM)) break;
    if (slopeA * slopeM <= 0) b = m;
    else [a, slopeA] = [m, slopeM];
  }
  return (a + b) / 2;
}

/** The line through the curve at x1 and at twice x1. */
function chord(fn: RealFunction, x1: number): Line {
  const y1 = fn(x1);
  const y2 = fn(2 * x1);
  const a = (y2 - y1) / x1;
  return { a, b: y2 - 2 * x1 * a };
}

/**
 * The line that the curve approaches as x grows. The intercept of a logarithm or a
 * wave never settles; that of x + 16/x does, but long after x = 2000. The far
 * places are no whole numbers, at which sin(πx) would look level.
 */
function approachedLine(fn: RealFunction, ySpan: number): Line | null {
  const agree = (p: Line, q: Line, gap: number): boolean =>
    Math.abs(p.a - q.a) < 1e-3 && Math.abs(p.b - q.b) <= gap;
  const near = chord(fn, 1000);
  const far = chord(fn, Math.PI * 1e7);
  if (!(Math.abs(near.a) < 20)) return null;
  // Powers of e overflow out there.
  if (Number.isNaN(far.b)) return agree(chord(fn, 500), near, 0.02) ? near : null;
  const isOnFar = (x: number): boolean => Math.abs(fn(x) - far.a * x - far.b) <= 1e-3 * zoomOf(ySpan);
  if (![Math.SQRT2 * 1e7, Math.E * 1e7, Math.LN10 * 1e7].every(isOnFar)) return null;
  return agree(near, far, 0.005) ? near : far;
}

/**
 * Whether the curve runs on the line itself from some corner on, as |x - 1| does
 * on x - 1: that line is no asymptote. A curve that only comes near its line
 * leaves it far more slowly than at a corner.
 */
function joinsLine(fn: RealFunction, { a, b }: Line, { xMin, dx }: Window): boolean {
  const gap = (i: number): number => Math.abs(fn(xMin + i * dx) - a * (xMin + i * dx) - b);
  let i = INTERVALS;
  while (i >= 0 && gap(i) <= 1e-9) i--;
  if (i === INTERVALS) return false;
  return i < 1 || gap(i - 1) > 1e-3 * dx;
}
