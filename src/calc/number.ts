/**
 * The numbers of the calculators. Every scalar is complex, also in the modes
 * that only show real results.
 *
 * Rounding residue is removed where it arises, in sums and in sines and
 * cosines, so that a small number that reaches the display is a true one:
 * 0.1 + 0.2 − 0.3 is 0, and the charge of an electron is not.
 *
 * Failures are thrown as short code texts (`fail`), which the screens turn into
 * the error texts of the display.
 */
import { toRadians } from "../common/number";

export interface Complex {
  re: number;
  im: number;
}
interface Matrix {
  mat: number[][];
}
interface Vector {
  vec: number[];
}
export type CalcArray = Matrix | Vector;
export type CalcValue = Complex | CalcArray;

/** A fraction in lowest terms; the numerator carries the sign. */
export interface CalcFraction {
  n: number;
  d: number;
}

export function fail(code: string): never {
  throw code;
}

/** Not a number where f fails. */
export function valueOrNaN(f: (x: number) => number, x: number): number {
  try {
    return f(x);
  } catch {
    return Number.NaN;
  }
}

export const C = (re: number, im = 0): Complex => ({ re, im });
export const isMat = (v: CalcValue): v is Matrix => "mat" in v;
export const isVec = (v: CalcValue): v is Vector => "vec" in v;
export const isArr = (v: CalcValue): v is CalcArray => isMat(v) || isVec(v);
export const isReal = (z: Complex): boolean => Math.abs(z.im) <= 1e-12 * Math.max(1, Math.abs(z.re));

/** The value where a real number is wanted. */
export function realOf(v: CalcValue): number {
  if (isArr(v)) return fail("Dim");
  return isReal(v) ? v.re : fail("Math");
}

/** One unit in the last place of 1. */
const ULP = 2 ** -52;
/** What a few roundings in a row leave, as a part of the numbers that were rounded. */
const RESIDUE = 16 * ULP;

/** 0 for a sum that is only the rounding errors of terms of this size. Whole numbers add up exactly. */
export function withoutResidue(sum: number, size: number): number {
  const isExact = Number.isInteger(sum) && size <= Number.MAX_SAFE_INTEGER;
  return !isExact && Math.abs(sum) < RESIDUE * size ? 0 : sum;
}

/**
 * A sum as on paper. Where the terms nearly cancel, their binary rounding errors
 * come forward: 10.1 − 10 is 0.09999999999999964. A decimal that lies within
 * those errors and ends within the terms' first 14 digits is the one that is meant.
 */
export function addReal(a: number, b: number): number {
  const size = Math.max(Math.abs(a), Math.abs(b));
  const sum = withoutResidue(a + b, size);
  if (sum === 0 || !(Math.abs(sum) < size / 8)) return sum;
  const decimals = 13 - Math.floor(Math.log10(size));
  // Only these powers of ten are exact.
  if (decimals < 1 || decimals > 22) return sum;
  const decimal = Math.round(sum * 10 ** decimals) / 10 ** decimals;
  return Math.abs(decimal - sum) <= ULP * size ? decimal : sum;
}

/** 1 or −1 for what misses them by rounding only, as 2·sin 30° does: arcsine and logarithm would show it. */
export const nearOne = (x: number): number => (Math.abs(Math.abs(x) - 1) < RESIDUE ? Math.sign(x) : x);

/** A sine or cosine no larger than the rounding error of its angle, in radians, is 0. */
const withoutNoise = (value: number, angle: number): number =>
  Math.abs(value) < Math.min(RESIDUE * Math.abs(angle), 1e-9) ? 0 : value;

export const sinRad = (x: number): number => withoutNoise(Math.sin(x), x);
export const cosRad = (x: number): number => withoutNoise(Math.cos(x), x);
/** In degrees whole turns can be taken off exactly. */
export const sinDeg = (x: number): number => withoutNoise(Math.sin(toRadians(x % 360)), toRadians(x));
export const cosDeg = (x: number): number => withoutNoise(Math.cos(toRadians(x % 360)), toRadians(x));

/**
 * The whole number that x stands for, or none. Computed values miss it by a few
 * units in the last place: 0.03 ÷ 0.01 is 2.9999999999999996.
 */
export function asWhole(x: number): number | undefined {
  const whole = Math.round(x);
  return Math.abs(x - whole) <= Math.max(1e-12, 1e-14 * Math.abs(x)) ? whole : undefined;
}

/** The whole number where one is wanted. */
export const wholeOf = (x: number): number => asWhole(x) ?? fail("Math");

export function cadd(a: Complex, b: Complex): Complex {
  if (a.im === 0 && b.im === 0) return C(addReal(a.re, b.re));
  // Rounding errors of a complex number are spread over both of its parts.
  const size = Math.max(cabs(a), cabs(b));
  return C(withoutResidue(addReal(a.re, b.re), size), withoutResidue(addReal(a.im, b.im), size));
}
export const csub = (a: Complex, b: Complex): Complex => cadd(a, C(-b.re, -b.im));

export function cmul(a: Complex, b: Complex): Complex {
  if (a.im === 0 && b.im === 0) return C(a.re * b.re);
  return C(addReal(a.re * b.re, -a.im * b.im), addReal(a.re * b.im, a.im * b.re));
}

export function cdiv(a: Complex, b: Complex): Complex {
  if (b.re === 0 && b.im === 0) return fail("Math");
  if (b.im === 0) return C(a.re / b.re, a.im / b.re);
  // Dividing by the larger part first keeps the squares from overflowing.
  if (Math.abs(b.re) >= Math.abs(b.im)) {
    const ratio = b.im / b.re;
    const size = b.re + b.im * ratio;
    return C(addReal(a.re, a.im * ratio) / size, addReal(a.im, -a.re * ratio) / size);
  }
  const ratio = b.re / b.im;
  const size = b.re * ratio + b.im;
  return C(addReal(a.re * ratio, a.im) / size, addReal(a.im * ratio, -a.re) / size);
}

export const cabs = (a: Complex): number => Math.hypot(a.re, a.im);
/** Argument from −π to π; adding 0 turns a negative zero, which would flip the side, into 0. */
export const carg = (a: Complex): number => Math.atan2(a.im + 0, a.re + 0);

/** The number with this modulus and this argument in radians. */
const polar = (r: number, angle: number): Complex => C(r * cosRad(angle), r * sinRad(angle));
export const cexp = (a: Complex): Complex => (a.im === 0 ? C(Math.exp(a.re)) : polar(Math.exp(a.re), a.im));
export const clog = (a: Complex): Complex =>
  a.re === 0 && a.im === 0 ? fail("Math") : C(Math.log(cabs(a)), carg(a));

export function csqrt(a: Complex): Complex {
  if (isReal(a)) return a.re >= 0 ? C(Math.sqrt(a.re)) : C(0, Math.sqrt(-a.re));
  return polar(Math.sqrt(cabs(a)), carg(a) / 2);
}

export function cpow(a: Complex, b: Complex): Complex {
  if (isReal(b) && Number.isInteger(b.re) && Math.abs(b.re) <= 64) return wholePower(a, b.re);
  if (isReal(a) && isReal(b)) {
    if (a.re >= 0 || Number.isInteger(b.re)) {
      return a.re === 0 && b.re < 0 ? fail("Math") : C(a.re ** b.re);
    }
    const exponent = toFrac(b.re, 50);
    if (exponent && exponent.d % 2 === 1) {
      return C((exponent.n % 2 === 0 ? 1 : -1) * (-a.re) ** b.re);
    }
  }
  if (a.re === 0 && a.im === 0) return C(0);
  return cexp(cmul(b, clog(a)));
}

function wholePower(base: Complex, exponent: number): Complex {
  // The built-in power rounds once where repeated multiplication rounds at each step.
  if (base.im === 0) {
    const real = base.re ** Math.abs(exponent);
    return exponent >= 0 ? C(real) : cdiv(C(1), C(real));
  }
  let power = C(1);
  let square = base;
  for (let left = Math.abs(exponent); left > 0; left = Math.floor(left / 2)) {
    if (left % 2 === 1) power = cmul(power, square);
    if (left > 1) square = cmul(square, square);
  }
  return exponent < 0 ? cdiv(C(1), power) : power;
}

/** Greatest common divisor; 1 for two zeros, so that it can always divide. */
export function gcd(a: number, b: number): number {
  let [x, y] = [Math.abs(a), Math.abs(b)];
  while (y !== 0) [x, y] = [y, x % y];
  return x || 1;
}

export function frac(n: number, d = 1): CalcFraction {
  const common = gcd(n, d) * (d < 0 ? -1 : 1);
  return { n: n / common + 0, d: d / common };
}

/** n = k²·m with m free of square factors. */
export function splitSquare(n: number): { k: number; m: number } {
  let k = 1;
  let m = n;
  for (let p = 2; p * p <= m; p++) {
    while (m % (p * p) === 0) {
      m /= p * p;
      k *= p;
    }
  }
  return { k, m };
}

/**
 * The fraction that x stands for, with a denominator up to `maxDen`, or none:
 * the first convergent h/k within `tol` (relative, absolute below 1).
 *
 * Among all fractions with a denominator up to k one lies within about 1/k² of
 * any number, so a near miss proves nothing unless it is much closer than that.
 * `chance` bounds (distance + precision of x)·k²; infinity accepts every miss.
 */
export function nearFraction(
  x: number,
  maxDen: number,
  tol: number,
  chance = 1e-3,
): CalcFraction | undefined {
  if (!Number.isFinite(x)) return undefined;
  const v = Math.abs(x);
  const signed = (n: number, d: number): CalcFraction => ({ n: x < 0 ? -n : n, d });
  if (v === 0) return { n: 0, d: 1 };
  if (v > 1e12) return Number.isInteger(v) ? signed(v, 1) : undefined;
  // The second limit keeps ten true digits in small numbers.
  const limit = Math.min(tol * Math.max(1, v), 5e-11 * v);
  let [h, hBefore, k, kBefore] = [1, 0, 0, 1];
  let rest = v;
  for (let term = 0; term < 40; term++) {
    const whole = Math.floor(rest);
    [h, hBefore] = [whole * h + hBefore, h];
    [k, kBefore] = [whole * k + kBefore, k];
    if (k > maxDen) return undefined;
    const miss = Math.abs(v - h / k);
    if (miss <= limit && (miss + ULP * v) * k * k <= chance) return signed(h, k);
    const part = rest - whole;
    if (part < 1e-15) return undefined;
    rest = 1 / part;
  }
  return undefined;
}

export const toFrac = (x: number, maxDen = 10000): CalcFraction | undefined => nearFraction(x, maxDen, 1e-12);
