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

// What "heights" and "widths" count here and below are those of the window.

/** Heights from its middle to the farthest sample. Keeps out the endless way into a pole. */
const FARTHEST = 6;
/** Heights between the two sides of a jump. Keeps out smaller steps, which are joined by a steep line. */
const LEAST_JUMP = 0.45;
/** Heights between the two sides of a pole, which is narrow in a wide window. */
const LEAST_POLE = 0.02;
/** Part of a jump by which the curve misses the middle of its chord. Keeps out curves that are only steep. */
const LEAST_MISS = 0.45;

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
  const isNear = (y: number): boolean => Math.abs(y - middle) <= FARTHEST * ySpan;
  /** Whether a height belongs to one side of a jump or pole, and not to the other. */
  const isOnSide = (own: number, other: number) => (y: number) =>
    isNear(y) && Math.abs(y - own) < Math.abs(y - other);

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
    if (last && breaksBetween(fn, last, [x, y], ySpan)) {
      piece.push(...edgeOfCurve(fn, isOnSide(last[1], y), last, x));
      endPiece();
      piece.push(...edgeOfCurve(fn, isOnSide(y, last[1]), [x, y], last[0]));
    } else if (!last && i > 0) piece.push(...edgeOfCurve(fn, isNear, [x, y], x - dx));
    piece.push([x, y]);
  }
  endPiece();
  return segments;
}

/** A steep step is a jump or a pole when the curve does not pass near the middle of the chord. */
function breaksBetween(fn: RealFunction, [px, py]: CurvePoint, [x, y]: CurvePoint, ySpan: number): boolean {
  const dy = Math.abs(y - py);
  const middle = (py + y) / 2;
  if (dy <= LEAST_POLE * ySpan || Math.abs(fn((px + x) / 2) - middle) <= LEAST_MISS * dy) return false;
  if (dy > LEAST_JUMP * ySpan) return true;
  const place = signChange((t) => fn(t) - middle, px, x);
  return isPole(fn, place, x - px, ySpan);
}

/**
 * The end of the curve between a sample on it and a place off it, if it lies
 * beyond the sample: half circles reach the axis, and ln x reaches the frame.
 */
function edgeOfCurve(
  fn: RealFunction,
  isOnCurve: (y: number) => boolean,
  on: CurvePoint,
  offX: number,
): CurvePoint[] {
  let edge = on;
  let outside = offX;
  for (let step = 0; step < 40; step++) {
    const x = (edge[0] + outside) / 2;
    const y = fn(x);
    if (isOnCurve(y)) edge = [x, y];
    else outside = x;
  }
  return edge === on ? [] : [edge];
}

/**
 * A prime number of intervals: their ends then miss the whole numbers, where
 * poles usually sit and would go unnoticed.
 */
const INTERVALS = 503;

/** Of extrema, and of vertical asymptotes. */
const MAX_FEATURES = 8;
/** Widths between two of them. Keeps out those that were found already, from the interval before. */
const APART = 0.02;
/** What is off by less is off by rounding only. */
const ROUNDING = 1e-9;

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

  const right = farLine(fn, view);
  if (right?.a) found.obliqueAsymptote = right;
  else if (right) found.horizontalAsymptote = right.b;
  const left = farLine((x) => fn(-x), { ...view, xMin: -xMax, xMax: -xMin });
  const isOther = left && !(right && left.a + right.a === 0 && left.b === right.b);
  if (isOther) found.leftAsymptote = { a: 0 - left.a, b: left.b };
  return found;
}

/** The line that the curve approaches as x grows, but not where it runs on it; a level one only within the window. */
function farLine(fn: RealFunction, view: Window): Line | null {
  const line = approachedLine(fn, view.yMax - view.yMin);
  if (!line) return null;
  const [a, b] = [roundTo(line.a, 3), roundTo(line.b, 3)];
  if (joinsLine(fn, line, view)) return null;
  return a !== 0 || (b >= view.yMin && b <= view.yMax) ? { a, b } : null;
}

/** Two decimals over a span of ten; more in smaller windows, where two would miss the curve. */
export const decimalsFor = (span: number): number => Math.max(2, 2 - Math.floor(Math.log10(span / 10)));

/** The part of a span of ten that a smaller window is. */
export const zoomOf = (span: number): number => Math.min(1, span / 10);

const reported = (value: number, span: number): number => roundTo(value, decimalsFor(span));

/** Part of the last climb that the next one is, five times nearer to a pole. Keeps out zeros, summits, and ends such as that of √x. */
const POLE_GROWTH = 0.85;
/** Heights of such a climb. Keeps out what only rounding lifts. */
const LEAST_CLIMB = 1e-3;
/** Intervals between a pole and either side of the window. Keeps out asymptotes that lie on the frame. */
const FROM_FRAME = 0.4;

/** Looks for a vertical asymptote in the interval that ends at `right`. */
function addPole(found: number[], fn: RealFunction, right: number, yMid: number, view: Window): void {
  const { xMin, xMax, dx, ySpan } = view;
  const left = right - dx;
  const yl = fn(left);
  const yr = fn(right);
  let p: number;
  if (Number.isFinite(yl) !== Number.isFinite(yr)) {
    // Where a curve ends, as that of ln x.
    const [on, off] = Number.isFinite(yl) ? [left, right] : [right, left];
    p = edgeOfCurve(fn, Number.isFinite, [on, 0], off)[0]?.[0] ?? on;
  } else if (yl * yr < 0) {
    p = signChange(fn, left, right);
  } else {
    // Both branches go the same way: a peak, either in the middle or at the left end.
    const top = isPeak(yMid, yl, yr) ? right - dx / 2 : left;
    if (top === left && !isPeak(yl, fn(left - dx / 2), yMid)) return;
    p = largestValue(fn, top - dx / 2, top + dx / 2);
  }
  const isInside = p > xMin + FROM_FRAME * dx && p < xMax - FROM_FRAME * dx;
  const isNew = found.every((other) => Math.abs(other - p) >= APART * (xMax - xMin));
  if (isInside && isNew && found.length < MAX_FEATURES && isPole(fn, p, dx, ySpan))
    found.push(reported(p, xMax - xMin));
}

/** Whether the curve leaves every height on one side of p, be it as slowly as ln x. */
function isPole(fn: RealFunction, p: number, dx: number, ySpan: number): boolean {
  return [-dx / 2, dx / 2].some((reach) => {
    const heights = [1, 5, 25, 125].map((part) => fn(p + reach / part));
    const climbs = heights.slice(1).map((y, i) => y - heights[i]!);
    const goesOn = climbs.every((climb, i) => climb / (climbs[i - 1] ?? climb) > POLE_GROWTH);
    return goesOn && Math.abs(climbs[0]!) > LEAST_CLIMB * ySpan;
  });
}

const isPeak = (y: number, before: number, after: number): boolean =>
  !Number.isFinite(y) || !(Math.abs(y) <= Math.abs(before) || Math.abs(y) < Math.abs(after));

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

/** Heights between an extremum and the curve half an interval before it. Keeps out poles. */
const STEEPEST = 0.25;
/** By how much the curve leaves its height within eight intervals. Keeps out what only rounding bends, as sin²x + cos²x. */
const LEAST_BEND = 1e-6;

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
  const isVisible = y >= yMin - ROUNDING * ySpan && y <= yMax + ROUNDING * ySpan;
  const isSmooth = Math.abs(y - yLeft) < STEEPEST * ySpan && Number.isFinite(yRight);
  // A jump is as high however near one looks.
  const isJoined = [-dx, dx].every(
    (reach) => Math.abs(fn(x + reach / 12) - y) <= Math.abs(fn(x + reach / 2) - y) / 2,
  );
  const around = [yLeft, yRight, fn(x - 8 * dx), fn(x + 8 * dx)];
  const isBent = around.some((other) => Math.abs(other - y) > LEAST_BEND);
  if (!isVisible || !isSmooth || !isJoined || !isBent) return;

  const isMax = y > yLeft && y >= yRight;
  const isMin = y < yLeft && y <= yRight;
  const isNew = found.every((other) => Math.abs(other.x - x) >= APART * (xMax - xMin));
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

/** Out here 1/x is nothing. It is no whole number, at which sin(πx) would look level. */
const FAR = Math.PI * 1e7;
/** How far off the line the curve may be there, in a window ten high. Keeps out logarithms, roots and waves. */
const LOOSEST = 1e-3;
/** How far apart two lines may be that count as one. Keeps out what 1/x still is near 1000. */
const SAME_LINE = 1e-6;

/** The line that the curve approaches as x grows. Near places give it exactly, where they give the same one. */
function approachedLine(fn: RealFunction, ySpan: number): Line | null {
  const near = chord(fn, 1000);
  const far = chord(fn, FAR);
  const isNear = ({ b }: Line): boolean => Math.abs(b - near.b) <= SAME_LINE;
  // Powers of e overflow out there.
  if (Number.isNaN(far.b)) return isNear(chord(fn, 500)) ? near : null;
  const isOff = (x: number): boolean => !(Math.abs(fn(x) - far.a * x - far.b) <= LOOSEST * zoomOf(ySpan));
  if ([Math.SQRT2, Math.E, Math.LN10].some((part) => isOff(FAR / part))) return null;
  return isNear(far) ? near : far;
}

/** Intervals by which the curve leaves its line at a corner. Keeps out lines that it only comes near: those it leaves slowly. */
const LEAST_CORNER = 1e-3;

/** Whether the curve runs on the line itself from some corner on, as |x - 1| does on x - 1: that is no asymptote. */
function joinsLine(fn: RealFunction, { a, b }: Line, { xMin, dx }: Window): boolean {
  const gap = (x: number): number => Math.abs(fn(x) - a * x - b);
  // The window may show only a part of the line, or none. No formula singles out this place.
  if (gap(0.37) <= SAME_LINE) return true;
  let i = INTERVALS;
  while (i >= 0 && gap(xMin + i * dx) <= ROUNDING) i--;
  if (i === INTERVALS) return false;
  return i < 1 || gap(xMin + (i - 1) * dx) > LEAST_CORNER * dx;
}
