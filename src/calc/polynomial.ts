/** Polynomials, as lists of their coefficients with the highest power first: values and roots. */
import {
  addReal,
  C,
  type CalcFraction,
  type Complex,
  cabs,
  cadd,
  cdiv,
  cmul,
  csub,
  splitSquare,
  toFrac,
} from "./number";

/** Value of the polynomial (highest power first) at z, and the sum of its terms' sizes. */
function horner(coefs: readonly number[], z: Complex): { value: Complex; size: number } {
  const radius = cabs(z);
  let value = C(0);
  let size = 0;
  for (const a of coefs) {
    const next = cmul(value, z);
    value = C(next.re + a, next.im);
    size = size * radius + Math.abs(a);
  }
  return { value, size };
}

const derived = (coefs: readonly number[]): number[] =>
  coefs.slice(0, -1).map((a, k) => a * (coefs.length - 1 - k));

/**
 * All complex roots of a polynomial, highest power first, the leading
 * coefficient not 0: real roots ascending, then the others.
 */
export function polyRoots(coefs: readonly number[]): Complex[] {
  const last = coefs.findLastIndex((a) => a !== 0);
  const atZero = coefs.slice(last + 1).map(() => C(0));
  const monic = coefs.slice(0, last + 1).map((a) => a / coefs[0]!);
  // In units of the largest root's size every tolerance below is relative.
  const unit = Math.max(...monic.map((a, k) => (k === 0 ? 0 : Math.abs(a) ** (1 / k)))) || 1;
  const scaled = monic.map((a, k) => a / unit ** k);
  const roots = mergeRepeated(
    scaled,
    durandKerner(scaled).map((z) => polish(scaled, z)),
  );
  return [...atZero, ...roots.map((z) => clean(z, unit))].sort(byRealFirst);
}

function durandKerner(monic: readonly number[]): Complex[] {
  const seed = C(0.4, 0.9);
  let roots: Complex[] = [];
  for (let z = C(1), k = 1; k < monic.length; k++, z = cmul(z, seed)) roots.push(z);
  for (let sweep = 0; sweep < 800; sweep++) {
    let largest = 0;
    roots = roots.map((z, i) => {
      const others = roots.reduce((product, w, j) => (j === i ? product : cmul(product, csub(z, w))), C(1));
      // Two approximations of a double root may meet: neither has anywhere to go.
      const step = cabs(others) === 0 ? others : cdiv(horner(monic, z).value, others);
      largest = Math.max(largest, cabs(step));
      return csub(z, step);
    });
    if (largest < 1e-15) break;
  }
  return roots;
}

function polish(coefs: readonly number[], start: Complex): Complex {
  const slopes = derived(coefs);
  let z = start;
  for (let i = 0; i < 6; i++) {
    const slope = horner(slopes, z).value;
    if (cabs(slope) < 1e-14) break;
    z = csub(z, cdiv(horner(coefs, z).value, slope));
  }
  return z;
}

/**
 * Iteration leaves an m-fold root as m roots around the true one. Their mean,
 * polished as a simple root of the (m−1)-th derivative, replaces them when the
 * polynomial and the derivatives before it really vanish there.
 */
function mergeRepeated(coefs: readonly number[], roots: readonly Complex[]): Complex[] {
  let single = [...roots];
  const repeated: Complex[] = [];
  const distance = (a: Complex, b: Complex) => cabs(csub(a, b));
  for (let m = roots.length; m >= 2; m--) {
    const nearest = (centre: Complex) =>
      [...single].sort((a, b) => distance(a, centre) - distance(b, centre)).slice(0, m);
    const spread = (centre: Complex) => distance(nearest(centre).at(-1)!, centre);
    // The closest first: a single root may stand near a repeated one.
    for (const centre of [...single].sort((a, b) => spread(a) - spread(b))) {
      if (!single.includes(centre)) continue;
      const group = nearest(centre);
      if (group.length < m || spread(centre) > 1e-2 * Math.max(1, cabs(centre))) continue;
      const mean = cdiv(group.reduce(cadd), C(m));
      const root = commonRoot(coefs, mean, m);
      if (!root) continue;
      single = single.filter((z) => !group.includes(z));
      repeated.push(...group.map(() => root));
    }
  }
  return [...single, ...repeated];
}

function commonRoot(coefs: readonly number[], near: Complex, m: number): Complex | undefined {
  const chain = [[...coefs]];
  while (chain.length < m) chain.push(derived(chain.at(-1)!));
  const root = polish(chain[m - 1]!, near);
  const vanishes = chain.slice(0, -1).every((p) => {
    const { value, size } = horner(p, root);
    return cabs(value) <= 1e-12 * size;
  });
  return vanishes ? root : undefined;
}

function clean(z: Complex, unit: number): Complex {
  const size = cabs(z);
  if (Math.abs(z.im) < 1e-9 * size) return C(z.re * unit);
  return C(Math.abs(z.re) < 1e-12 * size ? 0 : z.re * unit, z.im * unit);
}

function byRealFirst(a: Complex, b: Complex): number {
  // The real parts of two conjugates differ by rounding only.
  const realPartOrder = a.im !== 0 && Math.abs(a.re - b.re) < 1e-9 * cabs(a) ? 0 : a.re - b.re;
  return Number(b.im === 0) - Number(a.im === 0) || realPartOrder || a.im - b.im;
}

type ExactQuadratic =
  | { roots: [{ kind: "r"; p: CalcFraction }] }
  | { disc: CalcFraction; p: CalcFraction; q: CalcFraction; m: number; complex: boolean };

/** Above this radicand the search for square factors would stall the calculator. */
const MAX_RADICAND = 10n ** 12n;

/**
 * Roots p ± q√m (times i when complex) of ax² + bx + c, in whole-number
 * arithmetic of any length; none when a coefficient is no simple fraction.
 */
export function quadExact(a: number, b: number, c: number): ExactQuadratic | undefined {
  const [A, B, K] = [toFrac(a, 1000), toFrac(b, 1000), toFrac(c, 1000)];
  if (!A || !B || !K) return undefined;
  // Times the common denominator the coefficients are whole; the roots stay.
  const denominator = BigInt(A.d) * BigInt(B.d) * BigInt(K.d);
  const [a1, b1, c1] = [A, B, K].map((f) => (BigInt(f.n) * denominator) / BigInt(f.d)) as [
    bigint,
    bigint,
    bigint,
  ];
  const p = bigFraction(-b1, 2n * a1);
  const wholeDisc = b1 * b1 - 4n * a1 * c1;
  if (wholeDisc === 0n) return { roots: [{ kind: "r", p }] };

  const disc = bigFraction(wholeDisc, denominator * denominator);
  const radicand = BigInt(Math.abs(disc.n)) * BigInt(disc.d);
  if (radicand > MAX_RADICAND) return undefined;
  // √(n/d) = √(n·d)/d
  const { k, m } = splitSquare(Number(radicand));
  const q = bigFraction(BigInt(k) * BigInt(A.d), BigInt(disc.d) * 2n * BigInt(Math.abs(A.n)));
  return { disc, p, q, m, complex: disc.n < 0 };
}

function bigFraction(n: bigint, d: bigint): CalcFraction {
  let [x, y] = [n < 0n ? -n : n, d < 0n ? -d : d];
  while (y !== 0n) [x, y] = [y, x % y];
  const common = d < 0n ? -x : x;
  return { n: Number(n / common), d: Number(d / common) };
}

/** Polynomial value in real numbers. */
export const polyAt = (coefs: readonly number[], x: number): number =>
  coefs.reduce((value, a) => addReal(value * x, a), 0);
