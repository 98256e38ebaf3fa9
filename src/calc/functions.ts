/** The functions of the scientific calculator, in one table: what each makes of its arguments. */
import { dotProduct, identity, matDet, rowEchelon, vcross, vlen } from "./array";
import { derivative } from "./derivative";
import { integrate } from "./integral";
import {
  addReal,
  asWhole,
  C,
  type CalcArray,
  type CalcValue,
  type Complex,
  cabs,
  carg,
  cexp,
  clog,
  cmul,
  cpow,
  csqrt,
  fail,
  gcd,
  isArr,
  isReal,
  nearOne,
  realOf,
  wholeOf,
} from "./number";
import { divided, matrix, scalar, sumOf, vector } from "./operations";
import type { CalcNode, CalcToken, CellRef } from "./parse";

/**
 * Read-only, so bodyOf has to copy the record before it can set X.
 */
export type Variables = Readonly<Record<string, Complex>>;

/**
 * Stays the same for the life of an evaluator. The optional members may be missing: a matrix name
 * then gives a variable error, a cell or a range a syntax error.
 */
export interface CalcEnv {
  /** "deg"; anything else counts as radians. */
  angle: string;
  /**
   * Decides whether √(-4) or ln(-1) fails or gives a complex number.
   */
  complex: boolean;
  /** Matrices and vectors by name. */
  store?: Readonly<Record<string, CalcArray>>;
  /**
   * Decimal places for Rnd(; null or absent means ten significant digits.
   */
  fix?: number | null;
  /** Spreadsheet formulas only: a cell's value, and the filled cells of a rectangle. */
  cell?(c: number, r: number): Complex;
  /**
   * Blank cells must be left out, not given as 0, because Mean( divides by the number of values.
   */
  range?(a: CellRef, b: CellRef): number[];
}

/** What a function needs of the evaluation that it is called in. */
export interface Evaluation {
  readonly env: CalcEnv;
  value(node: CalcNode, vars: Variables): CalcValue;
  /** The expression's value as a function of X; every other variable keeps its value. */
  bodyOf(node: CalcNode, vars: Variables): (x: number) => Complex;
  /** In the angle unit. */
  sin(x: number): number;
  /**
   * Has to be exactly 0 at a right angle, since the tangent compares it with 0 to find its poles.
   */
  cos(x: number): number;
  /** An angle that comes out of a function, in the angle unit. */
  angleOut(x: number): Complex;
}

/** A call with its arguments, which it evaluates as the kind of value that is wanted; it fails otherwise. */
export class Call {
  /**
   * The arguments are kept as nodes, and nothing is evaluated until a handler asks for it.
   */
  constructor(
    readonly evaluation: Evaluation,
    readonly args: readonly CalcNode[],
    private readonly vars: Variables,
  ) {}

  get complex(): boolean {
    return this.evaluation.env.complex;
  }

  /**
   * Nothing is cached: asking twice evaluates twice, and a random number in the argument would
   * then differ. The index must belong to an existing argument.
   */
  value(i = 0): CalcValue {
    return this.evaluation.value(this.args[i]!, this.vars);
  }
  /**
   * These are arrow functions in fields so that they keep their object when taken out of the call,
   * as tangent does with real.
   */
  scalar = (i = 0): Complex => scalar(this.value(i));
  real = (i = 0): number => realOf(this.value(i));
  whole = (i = 0): number => wholeOf(this.real(i));
  matrix = (): number[][] => matrix(this.value());
  vector = (i = 0): number[] => vector(this.value(i));

  /** The first argument as an expression in X. */
  body(): (x: number) => Complex {
    return this.evaluation.bodyOf(this.args[0]!, this.vars);
  }
  /**
   * For d/dx and ∫, which work on real numbers. Σ and Π take body instead, so their terms may be
   * complex.
   */
  realBody(): (x: number) => number {
    const body = this.body();
    return (x) => realOf(body(x));
  }

  /** The filled cells of a spreadsheet range. */
  range(): number[] {
    const [node] = this.args;
    const { range } = this.evaluation.env;
    // The argument must be a range as written; a number is refused, so Sum(1) is a syntax error.
    if (node?.k !== "range" || !range) return fail("Syntax");
    const values = range(node.a, node.b);
    // An empty range fails here, which spares Mean( a division by 0 and Min( and Max( an infinite
    // result.
    return values.length > 0 ? values : fail("Math");
  }
}

const ofReal =
  (f: (x: number) => number) =>
  (call: Call): Complex =>
    C(f(call.real()));
/**
 * The limit is tested after nearOne, because rounding can push a ratio just past 1: √(2)×√(2)÷2 is
 * 1.0000000000000002 in plain floating point, yet its arccosine has to be 0.
 */
const inUnit = (x: number): number => (Math.abs(nearOne(x)) <= 1 ? nearOne(x) : fail("Math"));
/**
 * NaN fails as well, since it is not greater than 0.
 */
const aboveZero = (x: number): number => (x > 0 ? nearOne(x) : fail("Math"));
const sum = (values: readonly number[]): number => values.reduce((a, b) => addReal(a, b), 0);

function tangent({ evaluation, real }: Call): Complex {
  const x = real();
  const [sin, cos] = [evaluation.sin(x), evaluation.cos(x)];
  return cos === 0 ? fail("Math") : C(sin / cos);
}

/**
 * The last parameter is the natural logarithm of the base, LN10 for log and 1 for ln, by which the
 * complex logarithm is divided.
 */
function logarithm(call: Call, realLog: (x: number) => number, base: number): Complex {
  if (!call.complex) return C(realLog(aboveZero(call.real())));
  const z = call.scalar();
  // Positive numbers keep to the real function in complex mode too, because dividing natural
  // logarithms loses digits: ln(1000)/ln(10) comes out as 2.9999999999999996.
  if (isReal(z) && z.re > 0) return C(realLog(nearOne(z.re)));
  const log = clog(z);
  return C(log.re / base, log.im / base);
}

/**
 * A negative radicand needs an odd whole index: ⁿ√(3,-8) takes the root of 8 and negates it,
 * giving -2. The test is "not 0" because -3 % 2 is -1 in JavaScript.
 */
function nthRoot(index: number, v: number): number {
  if (index === 0) return fail("Math");
  if (v >= 0) return nearestRoot(index, v);
  const n = asWhole(index);
  return n !== undefined && n % 2 !== 0 ? -nearestRoot(index, -v) : fail("Math");
}

/** v^(1/k) as a whole number where that is the exact root: 1000^(1/3) is 9.999999999999998. */
function nearestRoot(k: number, v: number): number {
  const root = v ** (1 / k);
  // The rounded root counts only if its power gives v back: for the square root of 2, 1 ** 2 is
  // not 2, so 1.414… stays.
  return Math.round(root) ** k === v ? Math.round(root) : root;
}

/** Sum or product of the expression for X = a … b, at most `most` steps apart. */
function fold(call: Call, start: Complex, most: number, join: (a: Complex, b: Complex) => Complex): Complex {
  const [a, b] = [call.whole(1), call.whole(2)];
  // Tested before any term is evaluated. With a limit of 1e6, Σ from 1 to 1000001 still runs and
  // 1000002 fails; an upper limit below the lower one fails too and does not give the start value.
  if (b < a || b - a > most) return fail("Math");
  const body = call.body();
  let total = start;
  for (let x = a; x <= b; x++) total = join(total, body(x));
  return total;
}

function angleBetween(call: Call): Complex {
  const [a, b] = [call.vector(0), call.vector(1)];
  // Comes first, so vectors of different length fail with a dimension error before the lengths are
  // looked at.
  const dot = dotProduct(a, b);
  // A zero vector has no direction, and atan2(0, 0) would quietly answer 0.
  if (vlen(a) === 0 || vlen(b) === 0) return fail("Math");
  // The arccosine alone has no digits left for nearly parallel vectors.
  return call.evaluation.angleOut(Math.atan2(vlen(vcross(a, b)), dot));
}

function rounded(call: Call): Complex {
  const x = call.real();
  const { fix } = call.evaluation.env;
  // Covers null and undefined alike.
  if (fix == null) return C(Number(x.toPrecision(10)));
  const scaled = x * 10 ** fix;
  // With two places 1/3 becomes 33.33…, then 33, then 0.33. If the scaling overflows, the number
  // has no decimals left to round and is returned as it is.
  return C(Number.isFinite(scaled) ? Math.round(scaled) / 10 ** fix : x);
}

function randomWhole(call: Call): Complex {
  const [a, b] = [call.whole(0), call.whole(1)];
  // Both ends can come up: for 1 and 6 the product is below 6, so 0 to 5 is added to 1.
  return a <= b ? C(a + Math.floor(Math.random() * (b - a + 1))) : fail("Math");
}

function mixedNumber(call: Call): Complex {
  const [whole, top, bottom] = [call.real(0), call.real(1), call.real(2)];
  if (bottom === 0) return fail("Math");
  // The sign of the whole part goes for the entire number: MF(-2,1⌟3) is -(2 + 1/3) = -7/3, not -2
  // + 1/3.
  const size = Math.abs(whole) + top / bottom;
  return C(whole < 0 ? -size : size);
}

/**
 * Keys are tokens with their opening bracket, just as the parser stores them in the node. Each
 * handler picks and evaluates its own arguments, and a token without an entry becomes a syntax
 * error in the evaluator.
 */
export const FUNCTIONS: ReadonlyMap<CalcToken, (call: Call) => CalcValue> = new Map<
  CalcToken,
  (call: Call) => CalcValue
>([
  ["sin(", (call) => C(call.evaluation.sin(call.real()))],
  ["cos(", (call) => C(call.evaluation.cos(call.real()))],
  ["tan(", tangent],
  ["sin⁻¹(", (call) => call.evaluation.angleOut(Math.asin(inUnit(call.real())))],
  ["cos⁻¹(", (call) => call.evaluation.angleOut(Math.acos(inUnit(call.real())))],
  ["tan⁻¹(", (call) => call.evaluation.angleOut(Math.atan(call.real()))],
  ["log(", (call) => logarithm(call, Math.log10, Math.LN10)],
  ["ln(", (call) => logarithm(call, Math.log, 1)],
  [
    "logab(",
    (call) => {
      // Base 1 is refused because its logarithm, the divisor, is 0.
      const base = aboveZero(call.real(0));
      return base === 1 ? fail("Math") : C(Math.log(aboveZero(call.real(1))) / Math.log(base));
    },
  ],
  [
    "√(",
    (call) => {
      const z = call.scalar();
      // Only a negative real number is refused, and only outside complex mode.
      return !call.complex && isReal(z) && z.re < 0 ? fail("Math") : csqrt(z);
    },
  ],
  ["∛(", ofReal(Math.cbrt)],
  ["ⁿ√(", (call) => C(nthRoot(call.real(0), call.real(1)))],
  ["e^(", (call) => (call.complex ? cexp(call.scalar()) : C(Math.exp(call.real())))],
  ["10^(", (call) => cpow(C(10), call.scalar())],
  [
    "Abs(",
    (call) => {
      const v = call.value();
      return C(isArr(v) ? vlen(vector(v)) : cabs(v));
    },
  ],
  ["Int(", ofReal((x) => Math.trunc(asWhole(x) ?? x))],
  ["Intg(", ofReal((x) => Math.floor(asWhole(x) ?? x))],
  ["Arg(", (call) => call.evaluation.angleOut(carg(call.scalar()))],
  [
    "Conjg(",
    (call) => {
      const z = call.scalar();
      return C(z.re, -z.im);
    },
  ],
  ["ReP(", (call) => C(call.scalar().re)],
  ["ImP(", (call) => C(call.scalar().im)],
  ["Rnd(", rounded],
  ["det(", (call) => C(matDet(call.matrix()))],
  [
    "Trn(",
    (call) => {
      const rows = call.matrix();
      // Column j of the rows becomes row j, so [[1,2],[3,4]] turns into [[1,3],[2,4]].
      return { mat: (rows[0] ?? []).map((_, j) => rows.map((row) => row[j]!)) };
    },
  ],
  ["Rref(", (call) => ({ mat: rowEchelon(call.matrix(), true) })],
  ["Ref(", (call) => ({ mat: rowEchelon(call.matrix(), false) })],
  [
    "Identity(",
    (call) => {
      const n = call.whole();
      // Sizes from 1 to 4 are accepted.
      return n >= 1 && n <= 4 ? { mat: identity(n) } : fail("Math");
    },
  ],
  [
    "UnitV(",
    (call) => {
      const vec = call.vector();
      // A zero vector fails in divided, as MatA÷0 does.
      return divided({ vec }, vlen(vec));
    },
  ],
  ["Angle(", angleBetween],
  ["Sum(", (call) => C(sum(call.range()))],
  [
    "Mean(",
    (call) => {
      const values = call.range();
      return C(sum(values) / values.length);
    },
  ],
  ["Min(", (call) => C(Math.min(...call.range()))],
  ["Max(", (call) => C(Math.max(...call.range()))],
  ["GCD(", (call) => C(gcd(call.whole(0), call.whole(1)))],
  [
    "LCM(",
    (call) => {
      const [a, b] = [call.whole(0), call.whole(1)];
      // Dividing before multiplying keeps the intermediate number small: 4/2·6 = 12. As gcd(0,0)
      // is 1, two zeros give 0 and not NaN.
      return C(Math.abs((a / gcd(a, b)) * b));
    },
  ],
  ["RanInt(", randomWhole],
  ["d/dx(", (call) => C(derivative(call.realBody(), call.real(1)))],
  ["∫(", (call) => C(integrate(call.realBody(), call.real(1), call.real(2)))],
  ["Σ(", (call) => fold(call, C(0), 1e6, sumOf)],
  ["Π(", (call) => fold(call, C(1), 1e5, cmul)],
  ["MF(", mixedNumber],
]);
