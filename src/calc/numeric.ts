/**
 * SOLVE: a zero of any function, found by Newton's method or, where that fails, by a search
 * on both sides. The function may throw an error code, which ends the method.
 */
import type { RealFunction } from "./function";
import { fail, valueOrNaN } from "./number";

/** A zero of f near x0; `Can't Solve` when there is none. */
export function solveNumeric(f: RealFunction, x0: number): number {
  const root = newton(f, x0) ?? scan(f, x0);
  return root === undefined ? fail("Can't Solve") : simplest(f, root);
}

function newton(f: RealFunction, x0: number): number | undefined {
  let x = x0;
  let fx = f(x);
  let slope = 0;
  let step = Number.POSITIVE_INFINITY;
  for (let round = 0; round < 120; round++) {
    if (!Number.isFinite(fx)) return undefined;
    if (fx === 0) {
      // Far along an asymptote, as of x÷(x+1) = 1, the rest is lost in rounding for good.
      const beyond = x - Math.sign(step) * Math.E * Math.max(1, Math.abs(x));
      return round > 0 && valueOrNaN(f, beyond) === 0 ? undefined : x;
    }
    slope = slopeAt(f, x);
    if (!Number.isFinite(slope) || slope === 0) return undefined;
    step = fx / slope;
    let next = f(x - step);
    for (let halving = 0; halving < 20 && !(Math.abs(next) < Math.abs(fx)); halving++) {
      step /= 2;
      next = f(x - step);
    }
    x -= step;
    fx = next;
    if (Math.abs(step) <= 1e-15 * Math.abs(x)) break;
  }
  const settled = Math.abs(step) < 1e-14 * Math.max(1, Math.abs(x));
  return settled && Math.abs(fx) <= 1e-8 * Math.abs(slope) * Math.max(1, Math.abs(x)) ? x : undefined;
}

function slopeAt(f: RealFunction, x: number): number {
  const central = (h: number) => (f(x + h) - f(x - h)) / (2 * h);
  const h = 1e-6 * Math.max(1, Math.abs(x));
  return central(h) || central(1000 * h);
}

/** The leftmost zero between x0 − w and x0 + w where f changes its sign. */
function scan(f: RealFunction, x0: number): number | undefined {
  const value = (x: number): number => valueOrNaN(f, x);
  const half = Math.max(10, 4 * Math.abs(x0));
  let low = x0 - half;
  let fLow = value(low);
  for (let i = 1; i <= 4000; i++) {
    const high = x0 - half + (i * half) / 2000;
    const fHigh = value(high);
    if (Number.isFinite(fLow) && Number.isFinite(fHigh) && Math.sign(fLow) * Math.sign(fHigh) <= 0) {
      const root = bisect(value, low, high, fLow);
      // At a pole or a jump the value stays large; at a zero it is only rounding.
      if (Math.abs(value(root)) <= 1e-6 * Math.max(Math.abs(fLow), Math.abs(fHigh))) return root;
    }
    [low, fLow] = [high, fHigh];
  }
  return undefined;
}

function bisect(f: RealFunction, a: number, b: number, fa: number): number {
  let [low, high, fLow] = [a, b, fa];
  for (let i = 0; i < 200; i++) {
    const middle = (low + high) / 2;
    const fMiddle = f(middle);
    if (Math.sign(fLow) * Math.sign(fMiddle) <= 0) high = middle;
    else [low, fLow] = [middle, fMiddle];
  }
  return (low + high) / 2;
}

const DENOMINATORS = Array.from({ length: 60 }, (_, i) => i + 1);

/**
 * Around a repeated root f is 0 within rounding over a whole stretch, and the
 * search stops anywhere in it. The root that is meant is the simplest number of
 * the stretch (a small fraction, one with few digits), else where the curve turns.
 */
function simplest(f: RealFunction, root: number): number {
  const size = Math.abs(f(root));
  const reach = 2e-3 * Math.max(1, Math.abs(root));
  const isAsGood = (x: number): boolean =>
    Math.abs(x - root) <= reach && [x, (x + root) / 2].every((t) => Math.abs(valueOrNaN(f, t)) <= size);
  const fractions = DENOMINATORS.map((d) => Math.round(root * d) / d + 0);
  const rounded = [1, 2, 3, 4, 5].map((digits) => Number(root.toPrecision(digits)));
  return [...fractions, ...rounded, turningPoint(f, root, reach / 2)].find(isAsGood) ?? root;
}

/** Where the slope is 0, by one step of Newton from an x close to it. */
function turningPoint(f: RealFunction, x: number, h: number): number {
  const [farLeft, left, right, farRight] = [-2, -1, 1, 2].map((k) => valueOrNaN(f, x + k * h));
  const slope = (8 * (right! - left!) - (farRight! - farLeft!)) / (12 * h);
  const bend = (16 * (right! + left!) - (farRight! + farLeft!)) / (12 * h * h);
  return x - slope / bend;
}
