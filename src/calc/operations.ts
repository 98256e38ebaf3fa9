/** What the signs between and after values do to numbers, matrices and vectors. */
import { arrMap, identity, matInv, matMul, vcross } from "./array";
import {
  C,
  type CalcArray,
  type CalcValue,
  type Complex,
  cabs,
  cadd,
  cmul,
  fail,
  gcd,
  isArr,
  isMat,
  isVec,
  realOf,
  wholeOf,
  withoutResidue,
} from "./number";

/**
 * A number on its way through an expression remembers the largest term that went
 * into it, since its rounding error is that term's: 100÷3 − 33 − 1÷3 is 0.
 */
interface Term extends Complex {
  size?: number;
}

const sizeOf = (z: Term): number => Math.max(z.size ?? 0, Math.abs(z.re), Math.abs(z.im));

export function sumOf(a: Term, b: Term, join = cadd): Term {
  const { re, im } = join(a, b);
  const size = Math.max(sizeOf(a), sizeOf(b));
  const total: Term = C(withoutResidue(re, size), withoutResidue(im, size));
  // A whole number, 0 above all, has left the errors behind: a tiny term may follow it.
  if (!Number.isSafeInteger(total.re) || !Number.isSafeInteger(total.im)) total.size = size;
  return total;
}

/** A product or quotient is as uncertain, for its size, as the worse of its two operands. */
export function scaledOf(a: Term, b: Term, join: (a: Complex, b: Complex) => Complex): Term {
  const z = join(a, b);
  if (!a.size && !b.size) return z;
  const loss = Math.max(sizeOf(a) / cabs(a), sizeOf(b) / cabs(b));
  return { re: z.re, im: z.im, size: cabs(z) * loss || 0 };
}

export function factorial(x: number): number {
  const n = wholeOf(x);
  if (n < 0 || n > 170) return fail("Math");
  let product = 1;
  for (let i = 2; i <= n; i++) product *= i;
  return product;
}

export const scalar = (v: CalcValue): Complex => (isArr(v) ? fail("Dim") : v);
export const array = (v: CalcValue): CalcArray => (isArr(v) ? v : fail("Dim"));
export const matrix = (v: CalcValue): number[][] => (isMat(v) ? v.mat : fail("Dim"));
export const vector = (v: CalcValue): number[] => (isVec(v) ? v.vec : fail("Dim"));

export function divided(a: CalcArray, divisor: number): CalcArray {
  return divisor === 0 ? fail("Math") : arrMap(a, (x) => x / divisor);
}

export function product(a: CalcValue, b: CalcValue): CalcValue {
  if (!isArr(a)) return isArr(b) ? product(b, a) : scaledOf(a, b, cmul);
  if (!isArr(b)) {
    const factor = realOf(b);
    return arrMap(a, (x) => x * factor);
  }
  if (isMat(a)) {
    if (isMat(b)) return { mat: matMul(a.mat, b.mat) };
    const column = b.vec.map((x) => [x]);
    return { vec: matMul(a.mat, column).map((row) => row[0]!) };
  }
  return isMat(b) ? { vec: matMul([a.vec], b.mat)[0]! } : { vec: vcross(a.vec, b.vec) };
}

export function matrixPower(base: number[][], exponent: number): CalcValue {
  const n = wholeOf(exponent);
  if (Math.abs(n) > 50) return fail("Math");
  if (base[0]?.length !== base.length) return fail("Dim");
  const factor = n < 0 ? matInv(base) : base;
  let power = identity(base.length);
  for (let i = 0; i < Math.abs(n); i++) power = matMul(power, factor);
  return { mat: power };
}

function choice(n: number, r: number): [number, number] {
  const [all, taken] = [wholeOf(n), wholeOf(r)];
  return taken >= 0 && all >= taken ? [all, taken] : fail("Math");
}

export function permutations(n: number, r: number): number {
  const [all, taken] = choice(n, r);
  let count = 1;
  for (let i = 0; i < taken; i++) {
    count *= all - i;
    if (!Number.isFinite(count)) return fail("Math");
  }
  return count;
}

export function combinations(n: number, r: number): number {
  const [all, taken] = choice(n, r);
  const least = Math.min(taken, all - taken);
  let count = 1;
  for (let k = 1; k <= least; k++) {
    // Dividing by the common factor first keeps every step whole.
    const common = gcd(count, k);
    count = (count / common) * ((all - least + k) / (k / common));
    if (!Number.isFinite(count)) return fail("Math");
  }
  return count;
}
