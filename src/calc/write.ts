/**
 * How numbers are written: exact forms (whole numbers, fractions, roots,
 * multiples of π) and decimals under the Norm and Fix settings.
 *
 * Each number exists twice: `html` for the display, with stacked fractions and
 * raised exponents, and `text` for the page. Both are made of digits and signs
 * only, so the markup is safe by construction.
 */
import { clamp } from "../common/number";
import {
  type CalcArray,
  type CalcFraction,
  type Complex,
  cabs,
  fail,
  frac,
  gcd,
  isMat,
  splitSquare,
  toFrac,
} from "./number";

export interface CalcText {
  html: string;
  text: string;
}
export interface NumberSetup {
  /** Write an exact form when there is one. */
  exact: boolean;
  /** Decimals of the Fix setting; null for Norm. */
  fix: number | null;
  norm: number;
}
export interface ExactOptions {
  /** Also look for sums with a root, (1 + √5)/2. */
  surd?: boolean;
  /** Write fractions above 1 as mixed numbers. */
  mixed?: boolean;
}

/** Ten digits, never Fix: how grids and tables show their cells. */
export const CELL_SETUP: NumberSetup = { exact: false, fix: null, norm: 2 };

const SQFREE = [
  2, 3, 5, 6, 7, 10, 11, 13, 14, 15, 17, 19, 21, 22, 23, 26, 29, 30, 31, 33, 34, 35, 37, 38, 39, 41, 42, 43,
  46, 47,
];

export const plain = (text: string): CalcText => ({ html: text, text });
export const neg = (s: CalcText): CalcText => ({ html: `-${s.html}`, text: `-${s.text}` });
export const fracHtml = (top: string, bottom: string): string =>
  `<span class="lcd-frac"><span>${top}</span><span>${bottom}</span></span>`;
const sqrtHtml = (radicand: string | number): string =>
  `<span class="lcd-root"><span class="lcd-root-sign">√</span><span class="lcd-radicand">${radicand}</span></span>`;

/** `top` over d; nothing is drawn under it when d is 1. `group` puts the text's top in brackets. */
function over(top: CalcText, d: number, group = false): CalcText {
  if (d === 1) return top;
  return { html: fracHtml(top.html, String(d)), text: `${group ? `(${top.text})` : top.text}/${d}` };
}

const root = (m: number): CalcText => ({ html: sqrtHtml(m), text: `√${m}` });

/** k·s, with a factor of 1 left out. */
const times = (k: number, s: CalcText): CalcText =>
  k === 1 ? s : { html: `${k}${s.html}`, text: `${k}${s.text}` };

/** a + b√c with whole a and b; a is left out when it is 0. */
function rootSum(a: number, b: number, c: number): CalcText {
  const term = times(Math.abs(b), root(c));
  if (a === 0) return b < 0 ? neg(term) : term;
  const head = `${a} ${b < 0 ? "-" : "+"} `;
  return { html: head + term.html, text: head + term.text };
}

/** From here on the digits of a whole number are not all known: 2⁵³. */
const EXPONENT_FROM = Number.MAX_SAFE_INTEGER + 1;

export function exactReal(x: number, options: ExactOptions = {}): CalcText | undefined {
  if (!Number.isFinite(x)) return undefined;
  return (
    wholeOrFraction(x, options.mixed ?? false) ??
    singleRoot(x) ??
    multipleOfPi(x) ??
    (options.surd ? sumWithRoot(x) : undefined)
  );
}

function wholeOrFraction(x: number, mixed: boolean): CalcText | undefined {
  const f = toFrac(x);
  if (!f) return undefined;
  const size = Math.abs(f.n);
  if (f.d === 1) return size < EXPONENT_FROM ? plain(String(f.n)) : decimalOut(f.n, CELL_SETUP);
  if (mixed && size > f.d) {
    const whole = Math.trunc(f.n / f.d);
    return {
      html: `${whole}${fracHtml(String(size % f.d), String(f.d))}`,
      text: `${whole} ${size % f.d}/${f.d}`,
    };
  }
  const written = over(plain(String(size)), f.d);
  return f.n < 0 ? neg(written) : written;
}

/** x² = n/d gives |x| = √(n·d)/d. */
function singleRoot(x: number): CalcText | undefined {
  const square = toFrac(x * x, 1000);
  if (!square || square.n > 1e6) return undefined;
  const { k, m } = splitSquare(square.n * square.d);
  if (m <= 1 || m > 10000) return undefined;
  const f = frac(k, square.d);
  const value = (f.n * Math.sqrt(m)) / f.d;
  if (Math.abs(value - Math.abs(x)) >= 1e-12 * Math.max(1, value)) return undefined;
  const written = over(times(f.n, root(m)), f.d);
  return x < 0 ? neg(written) : written;
}

function multipleOfPi(x: number): CalcText | undefined {
  const f = toFrac(x / Math.PI, 100);
  if (!f || f.n === 0 || Math.abs(f.n) > 1000) return undefined;
  const written = over(times(Math.abs(f.n), plain("π")), f.d);
  return f.n < 0 ? neg(written) : written;
}

/** (A + B√c)/D with small whole numbers; beyond 1000 doubles are too coarse to tell one. */
function sumWithRoot(x: number): CalcText | undefined {
  if (Math.abs(x) > 1000) return undefined;
  for (let d = 1; d <= 12; d++) {
    const limit = 1e-12 * Math.max(1, Math.abs(x) * d);
    for (const c of SQFREE) {
      const step = Math.sqrt(c);
      for (let b = -24; b <= 24; b++) {
        const a = x * d - b * step;
        const whole = Math.round(a);
        if (b === 0 || Math.abs(a - whole) >= limit) continue;
        const common = gcd(gcd(whole, b), d);
        return over(rootSum(whole / common, b / common, c), d / common, true);
      }
    }
  }
  return undefined;
}

/** p + sign·q√m, the root of a quadratic equation; m is 1 when the root is rational. */
export function surdOut(p: CalcFraction, q: CalcFraction, m: number, sign: number): CalcText {
  if (m === 1) {
    const sum = frac(p.n * q.d + sign * q.n * p.d, p.d * q.d);
    const value = sum.n / sum.d;
    return exactReal(value) ?? decimalOut(value, CELL_SETUP);
  }
  const common = (p.d * q.d) / gcd(p.d, q.d);
  const top = rootSum((p.n * common) / p.d, (sign * q.n * common) / q.d, m);
  return over(top, common, true);
}

/** `digits` without the zeros, and then the point, that say nothing. */
const trimZeros = (digits: string): string =>
  digits.includes(".") ? digits.replace(/0+$/, "").replace(/\.$/, "") : digits;

const power = (mantissa: string, exponent: number): CalcText => ({
  html: `${mantissa}×10<sup>${exponent}</sup>`,
  text: `${mantissa}×10^${exponent}`,
});

/** x rounded to ten significant digits, in plain notation. */
function tenDigits(x: number): string {
  const exponent = Number(x.toExponential(9).split("e")[1]);
  return trimZeros(x.toFixed(clamp(9 - exponent, 0, 100)));
}

export function decimalOut(x: number, setup: NumberSetup): CalcText {
  if (!Number.isFinite(x)) return fail("Math");
  const size = Math.abs(x);
  if (size < 1e-99) return plain("0");
  if (setup.fix !== null && size < EXPONENT_FROM) return plain(x.toFixed(setup.fix));
  if (size >= 1e10 || size < 1e-9 || (setup.norm === 1 && size < 0.01)) {
    const [mantissa = "", exponent] = x.toExponential(9).split("e");
    return power(trimZeros(mantissa), Number(exponent));
  }
  return plain(tenDigits(x));
}

/** Engineering notation: x as a mantissa times 10^e, with e a multiple of 3. */
export const engOut = (x: number, e: number): CalcText => power(x === 0 ? "0" : tenDigits(x / 10 ** e), e);

/**
 * A matrix as a grid, a vector as one row, each between brackets. Entries far
 * below the largest one are rounding residue.
 */
export function arrOut(v: CalcArray, setup: NumberSetup): CalcText {
  const rows = isMat(v) ? v.mat : [v.vec];
  const noise = 1e-13 * Math.max(...rows.flat().map(Math.abs));
  const write = (entry: number): CalcText => {
    const x = Math.abs(entry) < noise ? 0 : entry;
    return (setup.exact && exactReal(x)) || decimalOut(x, setup);
  };
  const cells = rows.map((row) => row.map(write));
  const lines = cells.map((row) => `[${row.map((cell) => cell.text).join(", ")}]`);
  const columns = rows[0]?.length ?? 0;
  return {
    html: `<span class="lcd-array" style="--columns:${columns}">${cells.flatMap((row) => row.map((cell) => `<span>${cell.html}</span>`)).join("")}</span>`,
    text: isMat(v) ? `[${lines.join(", ")}]` : lines[0]!,
  };
}

export function formatValue(
  z: Complex,
  setup: NumberSetup,
  wantDecimal = false,
  options: ExactOptions = {},
): CalcText {
  if (!Number.isFinite(z.re) || !Number.isFinite(z.im)) return fail("Math");
  const exact = !wantDecimal && (setup.exact || options.mixed);
  const isReal = Math.abs(z.im) <= 1e-12 * Math.abs(z.re) || z.im === 0;
  // Two parts are written alike: both exactly, or both as decimals.
  const inForms = exact && (isReal || [z.re, z.im].every((x) => exactReal(Math.abs(x), options)));
  const write = (x: number): CalcText => (inForms && exactReal(x, options)) || decimalOut(x, setup);
  // In a tiny number even a tiny imaginary part counts.
  if (isReal) return write(z.re);

  const size = write(Math.abs(z.im));
  const shown = size.text === "1" ? plain("") : size;
  const unit = { html: `${shown.html}<i>i</i>`, text: `${shown.text}i` };
  if (Math.abs(z.re) < 1e-12 * cabs(z)) return z.im < 0 ? neg(unit) : unit;
  const real = write(z.re);
  const sign = z.im < 0 ? " - " : " + ";
  return { html: real.html + sign + unit.html, text: real.text + sign + unit.text };
}
