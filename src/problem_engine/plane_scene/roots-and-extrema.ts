/**
 * The roots and extrema of a function on an interval, found among evenly spaced samples. What happens within one
 * step goes unnoticed. The function may have gaps, jumps and poles.
 */
import type { RealFunction } from "../../calc/function";

interface Extremum {
  x: number;
  y: number;
  type: "max" | "min";
}

const SAMPLES = 1000;
/** A value that counts as 0. */
const ZERO = 1e-10;

const isInterval = (a: number, b: number): boolean => Number.isFinite(a) && Number.isFinite(b) && a < b;

/** In increasing order. */
export function findRoots(f: RealFunction, a: number, b: number, samples = SAMPLES): number[] {
  if (!isInterval(a, b)) return [];
  const h = (b - a) / samples;
  let [earlier, before] = [Number.NaN, f(a)];
  const roots = before === 0 ? [a] : [];
  for (let i = 1; i <= samples; i++) {
    const x = a + i * h;
    const y = f(x);
    const signs =
      Number.isFinite(before) && Number.isFinite(y) ? Math.sign(before) * Math.sign(y) : Number.NaN;
    if (signs < 0) {
      const root = bisectRoot(f, x - h, x);
      // The sign also changes across a pole.
      if (Math.abs(f(root)) < 0.001) roots.push(root);
    } else if (before !== 0 && signs === 0) {
      roots.push(x);
    } else if (signs > 0 && Math.abs(before) < Math.abs(earlier) && Math.abs(before) <= Math.abs(y)) {
      // Here the curve may touch the axis from one side.
      const nearest = climb(f, x - h, h, -Math.sign(before));
      if (Math.abs(nearest.y) < ZERO) roots.push(nearest.x);
    }
    [earlier, before] = [before, y];
  }
  return roots;
}

function bisectRoot(f: RealFunction, lo: number, hi: number): number {
  for (let round = 0; round < 50; round++) {
    const middle = (lo + hi) / 2;
    const y = f(middle);
    if (Math.abs(y) < ZERO) return middle;
    const low = f(lo);
    if (!Number.isFinite(y) || !Number.isFinite(low)) break;
    if (low * y <= 0) hi = middle;
    else lo = middle;
  }
  return (lo + hi) / 2;
}

/** In increasing order, each at the nearest sample; a flat top or bottom in its middle. */
export function findExtrema(f: RealFunction, a: number, b: number, samples = SAMPLES): Extremum[] {
  if (!isInterval(a, b)) return [];
  const h = (b - a) / samples;
  // One sample lies before the interval, so that a and b have neighbours.
  const xs = Array.from({ length: samples + 2 }, (_, k) => a + (k - 1) * h);
  const ys = xs.map((x) => f(x));
  const found: Extremum[] = [];
  let [slopeBefore, since] = [0, 1];
  for (let k = 1; k <= samples; k++) {
    const rise = ys[k + 1]! - ys[k - 1]!;
    if (!Number.isFinite(rise) || !Number.isFinite(ys[k])) {
      slopeBefore = 0;
      continue;
    }
    const slope = Math.sign(rise);
    if (slope === 0) continue;
    if (slope === -slopeBefore) {
      const turn = Math.round((since + k) / 2);
      const [x, y] = [xs[turn]!, ys[turn]!];
      if (Number.isFinite(y) && !isPole(f, x, h, slopeBefore))
        found.push({ x, y, type: slopeBefore > 0 ? "max" : "min" });
    }
    [slopeBefore, since] = [slope, k];
  }
  return found;
}

/** Towards a pole the values grow beyond all that is around. */
function isPole(f: RealFunction, x: number, h: number, direction: number): boolean {
  const around = [x - 3 * h, x + 3 * h].map((place) => Math.abs(f(place)) || 0);
  return Math.abs(climb(f, x, h, direction).y) > 1e6 * (1 + Math.max(...around));
}

/** The highest place of the curve within two steps of x, or with direction -1 the lowest. */
function climb(f: RealFunction, x: number, step: number, direction: number): { x: number; y: number } {
  let best = { x, y: f(x) };
  for (let round = 0; round < 40; round++) {
    const reach = step / 2 ** round;
    for (const next of [best.x - reach, best.x + reach]) {
      const y = f(next);
      if ((y - best.y) * direction > 0) best = { x: next, y };
    }
  }
  return best;
}
