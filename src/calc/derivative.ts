/** The derivative of a function of the calculators, which may throw an error code. */
import type { RealFunction } from "./function";
import { fail } from "./number";

/**
 * Derivative at a: central differences with three steps, extrapolated twice.
 * Where the two extrapolations disagree, or a sample falls outside the domain,
 * the steps were too wide; the closest agreement wins. At a pole, a jump or a
 * vertical tangent none agree, and there is no derivative.
 */
export function derivative(f: RealFunction, a: number): number {
  const here = Math.abs(f(a));
  if (!Number.isFinite(here)) return fail("Math");
  let best = { value: Number.NaN, spread: Number.POSITIVE_INFINITY, noise: 0 };
  let failure: unknown = "Math";
  // About a thousandth, but no round decimal: that would be whole periods of sin(100πx).
  let step = Math.max(1, Math.abs(a)) / 1024;
  for (let attempt = 0; attempt <= 5; attempt++, step /= 8) {
    const slope = (h: number) => (f(a + h) - f(a - h)) / (2 * h);
    try {
      const [d1, d2, d3] = [slope(step), slope(step / 2), slope(step / 4)];
      const [r1, r2] = [(4 * d2 - d1) / 3, (4 * d3 - d2) / 3];
      const value = (16 * r2 - r1) / 15;
      const spread = Math.abs(r2 - r1);
      // Rounding errors of f, as large as they show in a difference over this step.
      const noise = (1e-14 * here) / step;
      if (Number.isFinite(value) && spread < best.spread) best = { value, spread, noise };
    } catch (error) {
      failure = error;
    }
    if (best.spread <= 1e-10 * Math.abs(best.value)) break;
  }
  if (Number.isNaN(best.value)) throw failure;
  const size = Math.abs(best.value);
  if (size < 1e-10 && best.spread > 1e-6 * size) return 0;
  if (best.spread <= 0.1 * size) return best.value;
  return size < best.noise ? 0 : fail("Math");
}
