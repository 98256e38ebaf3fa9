/**
 * Numeric methods: integral, derivative, SOLVE and the roots of polynomials.
 * The functions handed in may throw error codes; those end the method.
 */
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
  fail,
  splitSquare,
  toFrac,
} from "./number";

type RealFunction = (x: number) => number;

/** Positive nodes and weights of the 10-point Gauss–Legendre rule on [−1, 1]. */
const GL_X = [
  0.1488743389816312, 0.4333953941292472, 0.6794095682990244, 0.8650633666889845, 0.9739065285171717,
];
const GL_W = [
  0.2955242247147529, 0.2692667193099963, 0.219086362515982, 0.1494513491505806, 0.0666713443086881,
];

/** All ten nodes, with their weights. */
const NODES = GL_X.flatMap((x, i) => [-x, x].map((at) => ({ at, weight: GL_W[i]! })));

/** Weights that continue the polynomial through the ten values to an end of [−1, 1]. */
const weightsAt = (end: number): number[] =>
  NODES.map(({ at }) =>
    NODES.reduce((w, other) => (other.at === at ? w : (w * (end - other.at)) / (at - other.at)), 1),
  );
const END_WEIGHTS = [weightsAt(-1), weightsAt(1)];
/** Between the outermost node and the end. */
const END_GAP = 1 - GL_X[4]!;

/** Not a number where f fails. */
function valueOrNaN(f: RealFunction, x: number): number {
  try {
    return f(x);
  } catch {
    return Number.NaN;
  }
}

/**
 * The rule's value over [a, b]. No node sees the two ends, where the corner of an
 * |x| or a steep rise can hide: `hidden` is the area by which f surprises there.
 */
function gl(f: RealFunction, a: number, b: number): { value: number; hidden: number } {
  const [middle, half] = [(a + b) / 2, (b - a) / 2];
  const ys = NODES.map(({ at }) => f(middle + half * at));
  const surprises = [a, b].map((end, side) =>
    Math.abs(ys.reduce((rest, y, i) => rest - END_WEIGHTS[side]![i]! * y, valueOrNaN(f, end))),
  );
  return {
    value: half * ys.reduce((sum, y, i) => sum + NODES[i]!.weight * y, 0),
    hidden: Math.abs(half) * END_GAP * sumOf(surprises.filter(Number.isFinite), (y) => y),
  };
}

interface Piece {
  a: number;
  b: number;
  left: number;
  right: number;
  /** How much halving changed the value, and what may hide from it: an estimate of its error. */
  change: number;
  depth: number;
}

const MAX_PIECES = 3000;
const MAX_HALVINGS = 60;

/**
 * Adaptive integral: always halves the piece whose value changed most. It fails
 * unless it reaches eight digits, or an error that the caller calls `negligible`.
 */
export function integrate(f: RealFunction, from: number, to: number, negligible = 0): number {
  if (from === to) return 0;
  const halve = (a: number, b: number, value: number, depth: number): Piece => {
    const middle = (a + b) / 2;
    const [first, second] = [gl(f, a, middle), gl(f, middle, b)];
    const [left, right] = [first.value, second.value];
    if (!Number.isFinite(left + right)) fail("Math");
    // The two sides of a pole cancel each other: each has to stand on its own.
    const change = Number.isFinite(valueOrNaN(f, middle))
      ? Math.abs(left + right - value) + first.hidden + second.hidden
      : Math.abs(left) + Math.abs(right);
    return { a, b, left, right, change, depth };
  };
  const quarter = (to - from) / 4;
  const pieces = [0, 1, 2, 3].map((i) => {
    const [a, b] = [from + i * quarter, i === 3 ? to : from + (i + 1) * quarter];
    return halve(a, b, gl(f, a, b).value, 0);
  });
  for (;;) {
    const error = sumOf(pieces, (p) => p.change);
    const size = sumOf(pieces, (p) => Math.abs(p.left) + Math.abs(p.right));
    const worst = pieces.reduce((max, p) => (p.change > max.change ? p : max));
    if (error <= 1e-12 * size || pieces.length >= MAX_PIECES || worst.depth >= MAX_HALVINGS) {
      // What still moves this much after so many halvings has no finite value.
      if (error > Math.max(1e-8 * size, negligible)) return fail("Math");
      const sum = sumOf(pieces, (p) => p.left + p.right);
      return Math.abs(sum) < 1e-14 * size ? 0 : sum;
    }
    const middle = (worst.a + worst.b) / 2;
    pieces.push(halve(middle, worst.b, worst.right, worst.depth + 1));
    Object.assign(worst, halve(worst.a, middle, worst.left, worst.depth + 1));
  }
}

const sumOf = <T>(items: readonly T[], value: (item: T) => number): number =>
  items.reduce((sum, item) => sum + value(item), 0);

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
