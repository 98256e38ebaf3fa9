/**
 * The seven probability distributions of the Distribution mode, as the table
 * that its list and its form are built from, and the functions behind them.
 */
import { fail, wholeOf } from "./number";

interface Distribution {
  name: string;
  /** Label and default text of each input. */
  fields: readonly (readonly [label: string, value: string])[];
  out: string;
  /**
   * The inputs come in the order of fields; reordering one without the other swaps parameters
   * silently.
   */
  value(...inputs: number[]): number;
}

/**
 * σ stands before μ, so Normal CD receives lower, upper, σ, μ.
 */
const SPREAD = [
  ["σ", "1"],
  ["μ", "0"],
] as const;
const TRIALS = [
  ["x", "0"],
  ["N", "10"],
  ["p", "0.5"],
] as const;
const EVENTS = [
  ["x", "0"],
  ["λ", "1"],
] as const;

/**
 * The value functions use constants declared further down, which works because none of them runs
 * before the module has loaded.
 */
export const DISTS: readonly Distribution[] = [
  {
    name: "Normal PD",
    fields: [["x", "0"], ...SPREAD],
    out: "p",
    // The check by positive runs first, so the second division by sigma is reached only when it is
    // above 0.
    value: (x, sigma, mu) => phi((x! - mu!) / positive(sigma!)) / sigma!,
  },
  {
    name: "Normal CD",
    fields: [["Lower", "-1"], ["Upper", "1"], ...SPREAD],
    out: "P",
    value: (lower, upper, sigma, mu) => between((lower! - mu!) / positive(sigma!), (upper! - mu!) / sigma!),
  },
  {
    name: "Inverse Normal",
    fields: [["Area", "0.5"], ...SPREAD],
    out: "xInv",
    value: (area, sigma, mu) => mu! + positive(sigma!) * invPhi(area!),
  },
  { name: "Binomial PD", fields: TRIALS, out: "P", value: (x, n, p) => binomPD(x!, n!, p!) },
  { name: "Binomial CD", fields: TRIALS, out: "P", value: (x, n, p) => binomCD(x!, n!, p!) },
  { name: "Poisson PD", fields: EVENTS, out: "P", value: (x, mean) => poisPD(x!, mean!) },
  { name: "Poisson CD", fields: EVENTS, out: "P", value: (x, mean) => poisCD(x!, mean!) },
];

const positive = (x: number): number => (x > 0 ? x : fail("Math"));

/**
 * Complementary error function: the power series of erf below 2.5 and a continued fraction from
 * there on, where 1 − erf would lose its digits to cancellation. Negative x is mirrored through
 * erfc(x) = 2 − erfc(−x).
 */
function erfc(x: number): number {
  if (x < 0) return 2 - erfc(-x);
  if (x < 2.5) {
    let term = x;
    let sum = x;
    for (let n = 1; n <= 200 && (n < 3 || Math.abs(term) > 1e-17 * Math.abs(sum)); n++) {
      // The divisor 2n + 1 goes into the sum only, because the next term builds on the undivided
      // one. For x = 1 the sum runs 1 − 1/3 + 1/10 − 1/42 and so on.
      term *= -(x * x) / n;
      sum += term / (2 * n + 1);
    }
    return 1 - (2 / Math.sqrt(Math.PI)) * sum;
  }
  // Worked from the innermost level outwards, so the depth is fixed at 60 and needs no convergence
  // test.
  let fraction = x;
  for (let k = 60; k >= 1; k--) fraction = x + k / 2 / fraction;
  return Math.exp(-x * x) / (Math.sqrt(Math.PI) * fraction);
}

/**
 * For negative z the argument of erfc is positive, so small lower tails keep their relative
 * precision.
 */
const Phi = (z: number): number => 0.5 * erfc(-z / Math.SQRT2);
const phi = (z: number): number => Math.exp((-z * z) / 2) / Math.sqrt(2 * Math.PI);

/** Above the mean the upper tails are subtracted: Φ itself is too close to 1 there. */
const between = (a: number, b: number): number => (a > 0 && b > 0 ? Phi(-a) - Phi(-b) : Phi(b) - Phi(a));

// Acklam's rational approximation of the inverse normal distribution function.
const CENTRE_TOP = [
  -3.969683028665376e1, 2.209460984245205e2, -2.759285104469687e2, 1.38357751867269e2, -3.066479806614716e1,
  2.506628277459239,
];
const CENTRE_BOTTOM = [
  -5.447609879822406e1, 1.615858368580409e2, -1.556989798598866e2, 6.680131188771972e1, -1.328068155288572e1,
  1,
];
const TAIL_TOP = [
  -7.784894002430293e-3, -3.223964580411365e-1, -2.400758277161838, -2.549732539343734, 4.374664141464968,
  2.938163982698783,
];
const TAIL_BOTTOM = [7.784695709041462e-3, 3.224671290700398e-1, 2.445134137142996, 3.754408661907416, 1];
const TAIL = 0.02425;

/**
 * Horner's scheme, with the highest power first: [2, 3, 4] at 10 gives 234.
 */
const polynomial = (coefs: readonly number[], x: number): number =>
  coefs.reduce((sum, coef) => sum * x + coef, 0);

/** For p up to one half. */
function roughInverse(p: number): number {
  if (p < TAIL) {
    const t = Math.sqrt(-2 * Math.log(p));
    return polynomial(TAIL_TOP, t) / polynomial(TAIL_BOTTOM, t);
  }
  // Odd in q, the distance from the middle, so an area of one half gives exactly 0.
  const q = p - 0.5;
  return (q * polynomial(CENTRE_TOP, q * q)) / polynomial(CENTRE_BOTTOM, q * q);
}

function invPhi(p: number): number {
  if (!(p > 0 && p < 1)) return fail("Math");
  // Close to 1 the area has no digits left for the tail; that of 1 − p has them all.
  if (p > 0.5) return -invPhi(1 - p);
  let x = roughInverse(p);
  // Newton steps, since phi is the slope of Phi. They turn the rough start into nearly full
  // precision, and x stays on the lower side, where Phi is accurate.
  for (let i = 0; i < 3; i++) x -= (Phi(x) - p) / phi(x);
  return x;
}

/** Lanczos coefficients for g = 7. */
const LANCZOS = [
  0.99999999999980993, 676.5203681218851, -1259.1392167224028, 771.32342877765313, -176.61502916214059,
  12.507343278686905, -0.13857109526572012, 9.9843695780195716e-6, 1.5056327351493116e-7,
];

/** ln |Γ(z)| */
function lgamma(z: number): number {
  if (z < 0.5) return Math.log(Math.PI / Math.abs(Math.sin(Math.PI * z))) - lgamma(1 - z);
  const x = LANCZOS.reduce((sum, coef, i) => sum + (i === 0 ? coef : coef / (z - 1 + i)), 0);
  // This is z − 1 + g + 0.5, so it must change together with the coefficients.
  const t = z + 6.5;
  return 0.5 * Math.log(2 * Math.PI) + (z - 0.5) * Math.log(t) - t + Math.log(x);
}

function binomPD(successes: number, trials: number, p: number): number {
  const [x, n] = [wholeOf(successes), wholeOf(trials)];
  if (n < 0 || !(p >= 0 && p <= 1)) return fail("Math");
  if (x < 0 || x > n) return 0;
  // The logarithms below would give 0 · −∞, which is NaN, at these two ends; here one outcome is
  // certain.
  if (p === 0 || p === 1) return x === n * p ? 1 : 0;
  const ways = lgamma(n + 1) - lgamma(x + 1) - lgamma(n - x + 1);
  return Math.exp(ways + x * Math.log(p) + (n - x) * Math.log1p(-p));
}

function binomCD(successes: number, trials: number, p: number): number {
  const x = wholeOf(successes);
  if (x < 0) return 0;
  binomPD(0, trials, p); // refuses impossible trials
  // Comes before the size limit, so 1e12 successes in 10 trials still give 1.
  if (x >= trials) return 1;
  return x > 1e6 ? fail("Math") : cumulative(x, (k) => binomPD(k, trials, p));
}

function poisPD(events: number, mean: number): number {
  const x = wholeOf(events);
  if (!(mean > 0)) return fail("Math");
  return x < 0 ? 0 : Math.exp(-mean + x * Math.log(mean) - lgamma(x + 1));
}

function poisCD(events: number, mean: number): number {
  const x = wholeOf(events);
  return x > 100000 ? fail("Math") : cumulative(x, (k) => poisPD(k, mean));
}

/**
 * Sums from 0 to last inclusive; a negative last adds nothing and gives 0. For 3 of 10 at one half
 * that is (1 + 10 + 45 + 120)/1024 = 176/1024. The cap at 1 absorbs rounding. Time grows with
 * last, hence the limits in the callers.
 */
function cumulative(last: number, probability: (k: number) => number): number {
  let sum = 0;
  for (let k = 0; k <= last; k++) sum += probability(k);
  return Math.min(1, sum);
}
