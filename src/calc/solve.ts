/**
 * Equations, inequalities, value tables and statistics: typed data in, lists of
 * answers out. The screens write the numbers; only inequalities come as texts,
 * because their bounds do not follow the exact/decimal key.
 */
import { rankOf, solveLinear } from "./array";
import { addReal, C, type Complex, fail } from "./number";
import { polyAt, polyRoots, quadExact } from "./polynomial";
import { type CalcText, decimalOut, exactReal, type NumberSetup, neg, plain, surdOut } from "./write";

interface EqnRoot {
  z: Complex;
  /** The exact form, where the coefficients allow one. */
  ex?: CalcText;
}
/**
 * Which fields are set depends on the solver: solveSystem gives sys or msg, solvePoly gives roots
 * with extra, and solveIneq gives just one of msg, allExcept and ineq.
 */
export interface EqnAnswer {
  msg?: string;
  /** A strict inequality holds everywhere but here. */
  allExcept?: CalcText[];
  sys?: number[];
  roots?: EqnRoot[];
  extra?: { label: string; z: number }[];
  ineq?: CalcText[];
}

/** n rows of n coefficients and the right-hand side. */
export function solveSystem(rows: number[][]): EqnAnswer {
  const M = rows.map((row) => row.slice(0, -1));
  const solution = solveLinear(
    M,
    rows.map((row) => row.at(-1)!),
  );
  if ("x" in solution) return { sys: solution.x };
  // Without a unique solution the ranks decide. If the right-hand side raises the rank, the rows
  // contradict each other: x + y = 1 with x + y = 2 has rank 1 without it and 2 with it.
  return { msg: rankOf(M) < rankOf(rows) ? "No Solution" : "Infinite Solution" };
}

/** Coefficients from the highest power down, degree 2 to 4. */
export function solvePoly(coefs: readonly number[]): EqnAnswer {
  const [a = 0, b = 0, c = 0] = coefs;
  // A leading 0 would lower the degree, and the formulas below divide by a.
  if (a === 0) return fail("Math");
  if (coefs.length === 3) return solveQuadratic(a, b, c);
  return {
    roots: polyRoots(coefs).map((z) => ({ z })),
    extra: coefs.length === 4 ? cubicExtrema(coefs) : [],
  };
}

/** b² − 4ac, 0 where it only differs from it by rounding. */
function discriminant(a: number, b: number, c: number): number {
  const [square, product] = [b * b, 4 * a * c];
  const d = square - product;
  // The tolerance is relative to the larger term, so scaling all coefficients changes nothing.
  return Math.abs(d) < 1e-14 * Math.max(square, Math.abs(product)) ? 0 : d;
}

/** Real roots of ax² + bx + c, the larger one first. The second is c/(a·x1): subtracting would lose digits. */
function realRoots(a: number, b: number, c: number, disc: number): [number, number] {
  // The root of disc takes the sign of b, so the two terms add up and no digits cancel. For 1,
  // -100000, 1 this gives q ≈ 99999.99999, and the small root is 1/q.
  const q = -(b + (b < 0 ? -1 : 1) * Math.sqrt(disc)) / 2;
  // q is 0 only when b and disc are both 0, and then both roots are 0.
  const [x, y] = [q / a, q === 0 ? 0 : c / q];
  return x > y ? [x, y] : [y, x];
}

function solveQuadratic(a: number, b: number, c: number): EqnAnswer {
  // Adding 0 turns the -0 that b = 0 can give into 0.
  const vertex = -b / (2 * a) + 0;
  const kind = a > 0 ? "Minimum" : "Maximum";
  const extra = [
    { label: `x-Value ${kind}`, z: vertex },
    { label: `y-Value ${kind}`, z: addReal(c, (-b * b) / (4 * a)) },
  ];
  const exact = quadExact(a, b, c);
  const isDouble = exact !== undefined && "roots" in exact;
  // The exact discriminant is already divided by the square of the common denominator, so it has
  // the same scale as the rounded one and can replace it in the formulas below.
  const disc = exact && "disc" in exact ? exact.disc.n / exact.disc.d : discriminant(a, b, c);
  if (isDouble || disc === 0) {
    // A discriminant that is 0 only by rounding has no exact root to show, so ex stays undefined.
    const ex = isDouble ? exactReal(exact.roots[0].p.n / exact.roots[0].p.d) : undefined;
    return { roots: [{ z: C(vertex), ex }], extra };
  }
  const forms = exact && "disc" in exact ? exact : undefined;
  if (disc > 0) {
    // x1 is the larger root and pairs with the plus sign, because quadExact keeps q positive even
    // for negative a.
    const [x1, x2] = realRoots(a, b, c, disc);
    const written = (sign: number) => forms && surdOut(forms.p, forms.q, forms.m, sign);
    return {
      roots: [
        { z: C(x1), ex: written(1) },
        { z: C(x2), ex: written(-1) },
      ],
      extra,
    };
  }
  // Dividing by 2a with its sign decides the order: x² + 1 lists i first, -x² - 1 lists -i first.
  const im = Math.sqrt(-disc) / (2 * a);
  const root = (z: Complex): EqnRoot => {
    const real = forms && (forms.p.n === 0 ? plain("0") : exactReal(forms.p.n / forms.p.d));
    // With p = 0 this is the imaginary size alone; its sign comes from z.im.
    const size = forms && surdOut({ n: 0, d: 1 }, forms.q, forms.m, 1);
    return { z, ex: real && size && complexText(real, size, z.im < 0) };
  };
  return { roots: [root(C(vertex, im)), root(C(vertex, -im))], extra };
}

/**
 * A factor of 1 is dropped, giving i and not 1i, and so is a real part of 0.
 */
function complexText(real: CalcText, size: CalcText, isNegative: boolean): CalcText {
  const im = size.text === "1" ? plain("") : size;
  const unit = { html: `${im.html}<i>i</i>`, text: `${im.text}i` };
  if (real.text === "0") return isNegative ? neg(unit) : unit;
  const sign = isNegative ? " - " : " + ";
  return { html: real.html + sign + unit.html, text: real.text + sign + unit.text };
}

function cubicExtrema(coefs: readonly number[]): { label: string; z: number }[] {
  const [a = 0, b = 0, c = 0] = coefs;
  const disc = discriminant(3 * a, 2 * b, c);
  // At 0 the derivative touches zero without changing sign, so the cubic has no extremum.
  if (disc <= 0) return [];
  const [high, low] = realRoots(3 * a, 2 * b, c, disc);
  // With a > 0 the curve rises from the left, so the lower x is the maximum.
  const names = a > 0 ? ["Local Max", "Local Min"] : ["Local Min", "Local Max"];
  return [low, high].flatMap((x, i) => [
    { label: `x ${names[i]}`, z: x },
    { label: `y ${names[i]}`, z: polyAt(coefs, x) },
  ]);
}

export type Sign = ">" | "<" | "≥" | "≤";

/**
 * The sign of a polynomial is constant between neighbouring real roots, so one sample in each gap
 * decides whether that whole interval belongs to the answer.
 */
export function solveIneq(coefs: readonly number[], sign: Sign, setup: NumberSetup): EqnAnswer {
  if (!coefs[0]) return fail("Math");
  // The real roots arrive in ascending order, and a repeated root must count once, or it would
  // open an empty gap between its copies.
  const roots = polyRoots(coefs)
    .filter((z) => z.im === 0)
    .map((z) => z.re)
    .filter((x, i, all) => i === 0 || x - all[i - 1]! > 1e-7 * Math.abs(x));
  const isStrict = sign === ">" || sign === "<";
  const wanted = sign === ">" || sign === "≥" ? 1 : -1;
  const ends = [Number.NEGATIVE_INFINITY, ...roots, Number.POSITIVE_INFINITY];
  const taken: [number, number][] = [];
  for (let i = 0; i + 1 < ends.length; i++) {
    const [low, high] = [ends[i]!, ends[i + 1]!];
    if (Math.sign(polyAt(coefs, sampleBetween(low, high))) !== wanted) continue;
    const before = taken.at(-1);
    // Where the curve only touches zero, a non-strict answer runs on through the root: for x² - 6x
    // + 9 ≥ 0 the parts up to 3 and from 3 become one. A strict one keeps them apart, as the root
    // itself fails.
    if (!isStrict && before?.[1] === low) before[1] = high;
    else taken.push([low, high]);
  }
  const bound = (x: number): CalcText => exactReal(x, { surd: true }) ?? decimalOut(x, setup);
  // A root outside the taken intervals still satisfies ≤ or ≥ because the value there is 0. For x³
  // - 3x - 2 ≥ 0 this is -1, beside the interval from 2.
  const isolated = isStrict ? [] : roots.filter((x) => !taken.some(([low, high]) => low <= x && x <= high));
  if (taken.length === 0 && isolated.length === 0) return { msg: "No Solution" };
  if (taken[0]?.[0] === Number.NEGATIVE_INFINITY && taken[0][1] === Number.POSITIVE_INFINITY) {
    return { msg: "All Real Numbers" };
  }
  // All gaps hold but the roots do not. There is at least one root here, since without roots the
  // previous check has already answered.
  if (isStrict && taken.length === roots.length + 1) return { allExcept: roots.map(bound) };
  const less = isStrict ? { html: " &lt; ", text: " < " } : plain(" ≤ ");
  const x = plain("x");
  const intervals = taken.map(([low, high]) =>
    joined([
      ...(Number.isFinite(low) ? [bound(low), less] : []),
      x,
      ...(Number.isFinite(high) ? [less, bound(high)] : []),
    ]),
  );
  return { ineq: [...intervals, ...isolated.map((r) => joined([plain("x = "), bound(r)]))] };
}

function sampleBetween(low: number, high: number): number {
  // Stepping out by the size of the bound keeps the sample distinct from it; adding 1 to a huge
  // bound would be lost in rounding.
  if (Number.isFinite(low))
    return Number.isFinite(high) ? (low + high) / 2 : low + Math.max(1, Math.abs(low));
  return Number.isFinite(high) ? high - Math.max(1, Math.abs(high)) : 0;
}

export const joined = (parts: readonly CalcText[], separator = ""): CalcText => ({
  html: parts.map((part) => part.html).join(separator),
  text: parts.map((part) => part.text).join(separator),
});

/** The x values of a table from a to b in steps of h. */
export function tableSteps(a: number, b: number, h: number, most: number): number[] {
  const steps = (b - a) / h;
  // A zero step needs its own check, as the quotient may be Infinity and pass. The negated
  // comparison also refuses NaN.
  if (h === 0 || !(steps >= 0)) return fail("Math");
  // The small allowance saves the last value: 0.3 / 0.1 gives 2.9999999999999996, which must count
  // as 3 steps and 4 values.
  const count = Math.floor(steps + 1e-9) + 1;
  if (count > most) return fail("Range ERROR");
  return Array.from({ length: count }, (_, k) => {
    // Three steps of 0.1 are 0.3, but four steps of π/4 must stay π: its sine is 0.
    const x = addReal(a, k * h);
    // Three steps of 0.1 give 0.30000000000000004, whose twelve-digit form is 0.3. It is taken
    // only if addReal finds no difference between the two.
    const decimal = Number(x.toPrecision(12));
    return addReal(x, -decimal) === 0 ? decimal : x;
  });
}
