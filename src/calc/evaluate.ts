/**
 * The value of an expression tree. `makeEval` binds the environment once; the
 * numeric methods then call the evaluator thousands of times with another X.
 *
 * Functions stand in one table. Each reads its arguments through a `Call`,
 * which evaluates them as the kind of value that is wanted and fails otherwise.
 */
import { toDegrees, toRadians } from "../common/number";
import {
  arrMap,
  arrZip,
  copyArr,
  dotProduct,
  identity,
  matDet,
  matInv,
  matMul,
  rowEchelon,
  vcross,
  vlen,
} from "./array";
import {
  addReal,
  asWhole,
  C,
  type CalcArray,
  type CalcValue,
  type Complex,
  cabs,
  cadd,
  carg,
  cdiv,
  cexp,
  clog,
  cmul,
  cosDeg,
  cosRad,
  cpow,
  csqrt,
  csub,
  fail,
  gcd,
  isArr,
  isMat,
  isReal,
  isVec,
  nearOne,
  realOf,
  sinDeg,
  sinRad,
  toFrac,
  wholeOf,
  withoutResidue,
} from "./number";
import { derivative, integrate } from "./numeric";
import type { CalcNode, CalcToken, CellRef } from "./parse";

export type Variables = Readonly<Record<string, Complex>>;

export interface CalcEnv {
  /** "deg"; anything else counts as radians. */
  angle: string;
  complex: boolean;
  /** Matrices and vectors by name. */
  store?: Readonly<Record<string, CalcArray>>;
  fix?: number | null;
  /** Spreadsheet formulas only: a cell's value, and the filled cells of a rectangle. */
  cell?(c: number, r: number): Complex;
  range?(a: CellRef, b: CellRef): number[];
}

export type Evaluator = (node: CalcNode, variables: Variables) => CalcValue;

/** For all calls of one evaluator: nested sums, integrals and SOLVE multiply, and would freeze the page. */
const MAX_STEPS = 1e7;

export function makeEval(env: CalcEnv): Evaluator {
  const evaluation = new Evaluation(env);
  return (node, variables) => {
    const value = evaluation.value(node, variables);
    return isArr(value) ? value : C(value.re, value.im);
  };
}

/**
 * A number on its way through an expression remembers the largest term that went
 * into it, since its rounding error is that term's: 100÷3 − 33 − 1÷3 is 0.
 */
interface Term extends Complex {
  size?: number;
}

const sizeOf = (z: Term): number => Math.max(z.size ?? 0, Math.abs(z.re), Math.abs(z.im));

function sumOf(a: Term, b: Term, join = cadd): Term {
  const { re, im } = join(a, b);
  const size = Math.max(sizeOf(a), sizeOf(b));
  const total: Term = C(withoutResidue(re, size), withoutResidue(im, size));
  // A whole number, 0 above all, has left the errors behind: a tiny term may follow it.
  if (!Number.isSafeInteger(total.re) || !Number.isSafeInteger(total.im)) total.size = size;
  return total;
}

/** A product or quotient is as uncertain, for its size, as the worse of its two operands. */
function scaledOf(a: Term, b: Term, join: (a: Complex, b: Complex) => Complex): Term {
  const z = join(a, b);
  if (!a.size && !b.size) return z;
  const loss = Math.max(sizeOf(a) / cabs(a), sizeOf(b) / cabs(b));
  return { re: z.re, im: z.im, size: cabs(z) * loss || 0 };
}

function factorial(x: number): number {
  const n = wholeOf(x);
  if (n < 0 || n > 170) return fail("Math");
  let product = 1;
  for (let i = 2; i <= n; i++) product *= i;
  return product;
}

class Evaluation {
  private steps = 0;

  constructor(readonly env: CalcEnv) {}

  value(node: CalcNode, vars: Variables): CalcValue {
    switch (node.k) {
      case "num":
        return C(node.v);
      case "i":
        return C(0, 1);
      case "ran":
        return C(Math.round(Math.random() * 1000) / 1000);
      case "var":
        return vars[node.n] ?? C(0);
      case "mv":
        return copyArr(this.env.store?.[node.n] ?? fail("Variable ERROR"));
      case "cell":
        return this.env.cell ? this.env.cell(node.c, node.r) : fail("Syntax");
      case "f": {
        const f = FUNCTIONS.get(node.f);
        return f ? f(new Call(this, node.a, vars)) : fail("Syntax");
      }
      case "range":
      case "divr":
        return fail("Syntax");
      case "neg":
      case "inv":
      case "fact":
      case "pct":
      case "deg":
      case "rad":
        return this.unary(node.k, this.value(node.a, vars));
      default:
        return this.binary(node.k, this.value(node.a, vars), this.value(node.b, vars));
    }
  }

  /** The expression's value as a function of X; every other variable keeps its value. */
  bodyOf(node: CalcNode, vars: Variables): (x: number) => Complex {
    const inner: Record<string, Complex> = { ...vars };
    return (x) => {
      if (++this.steps > MAX_STEPS) fail("Math");
      inner.X = C(x);
      return scalar(this.value(node, inner));
    };
  }

  private unary(k: "neg" | "inv" | "fact" | "pct" | "deg" | "rad", a: CalcValue): CalcValue {
    const inDegrees = this.env.angle === "deg";
    switch (k) {
      case "neg":
        return isArr(a) ? arrMap(a, (x) => -x) : { ...a, re: -a.re, im: -a.im };
      case "inv":
        return isMat(a) ? { mat: matInv(a.mat) } : cdiv(C(1), scalar(a));
      case "fact":
        return C(factorial(realOf(a)));
      case "pct":
        return isArr(a) ? fail("Math") : C(a.re / 100, a.im / 100);
      case "deg":
        return C(inDegrees ? realOf(a) : toRadians(realOf(a)));
      case "rad":
        return C(inDegrees ? toDegrees(realOf(a)) : realOf(a));
    }
  }

  private binary(k: (CalcNode & { b: CalcNode })["k"], a: CalcValue, b: CalcValue): CalcValue {
    switch (k) {
      case "add":
        return isArr(a) || isArr(b) ? arrZip(array(a), array(b), addReal) : sumOf(a, b);
      case "sub":
        return isArr(a) || isArr(b)
          ? arrZip(array(a), array(b), (x, y) => addReal(x, -y))
          : sumOf(a, b, csub);
      case "mul":
        return product(a, b);
      case "div":
        if (!isArr(a)) return scaledOf(a, scalar(b), cdiv);
        return divided(a, realOf(b));
      case "polar":
        return this.fromPolar(realOf(a), realOf(b));
      case "dot":
        return isArr(a) && isVec(a) && isArr(b) && isVec(b) ? C(dotProduct(a.vec, b.vec)) : fail("Dim");
      case "nPr":
        return C(permutations(realOf(a), realOf(b)));
      case "nCr":
        return C(combinations(realOf(a), realOf(b)));
      case "pow":
        return isArr(a) && isMat(a) ? matrixPower(a.mat, realOf(b)) : this.power(scalar(a), scalar(b));
      case "eq":
        return sumOf(scalar(a), scalar(b), csub);
      default:
        return fail("Syntax");
    }
  }

  /** Outside the complex mode a negative base takes only exponents like 1/3. */
  private power(a: Complex, b: Complex): Complex {
    if (!this.env.complex && isReal(a) && isReal(b) && a.re < 0 && asWhole(b.re) === undefined) {
      if ((toFrac(b.re, 50)?.d ?? 0) % 2 === 0) return fail("Math");
    }
    return cpow(a, b);
  }

  sin = (x: number): number => (this.env.angle === "deg" ? sinDeg(x) : sinRad(x));
  cos = (x: number): number => (this.env.angle === "deg" ? cosDeg(x) : cosRad(x));
  fromPolar = (r: number, angle: number): Complex => C(r * this.cos(angle), r * this.sin(angle));
  /** An angle that comes out of a function, in the angle unit. */
  angleOut = (x: number): Complex => C(this.env.angle === "deg" ? toDegrees(x) : x);
}

const scalar = (v: CalcValue): Complex => (isArr(v) ? fail("Dim") : v);
const array = (v: CalcValue): CalcArray => (isArr(v) ? v : fail("Dim"));
const matrix = (v: CalcValue): number[][] => (isMat(v) ? v.mat : fail("Dim"));
const vector = (v: CalcValue): number[] => (isVec(v) ? v.vec : fail("Dim"));

function divided(a: CalcArray, divisor: number): CalcArray {
  return divisor === 0 ? fail("Math") : arrMap(a, (x) => x / divisor);
}

function product(a: CalcValue, b: CalcValue): CalcValue {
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

function matrixPower(base: number[][], exponent: number): CalcValue {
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

function permutations(n: number, r: number): number {
  const [all, taken] = choice(n, r);
  let count = 1;
  for (let i = 0; i < taken; i++) {
    count *= all - i;
    if (!Number.isFinite(count)) return fail("Math");
  }
  return count;
}

function combinations(n: number, r: number): number {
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

class Call {
  constructor(
    readonly evaluation: Evaluation,
    readonly args: readonly CalcNode[],
    private readonly vars: Variables,
  ) {}

  get complex(): boolean {
    return this.evaluation.env.complex;
  }

  value(i = 0): CalcValue {
    return this.evaluation.value(this.args[i]!, this.vars);
  }
  scalar = (i = 0): Complex => scalar(this.value(i));
  real = (i = 0): number => realOf(this.value(i));
  whole = (i = 0): number => wholeOf(this.real(i));
  matrix = (): number[][] => matrix(this.value());
  vector = (i = 0): number[] => vector(this.value(i));

  /** The first argument as an expression in X. */
  body(): (x: number) => Complex {
    return this.evaluation.bodyOf(this.args[0]!, this.vars);
  }
  realBody(): (x: number) => number {
    const body = this.body();
    return (x) => realOf(body(x));
  }

  /** The filled cells of a spreadsheet range. */
  range(): number[] {
    const [node] = this.args;
    const { range } = this.evaluation.env;
    if (node?.k !== "range" || !range) return fail("Syntax");
    const values = range(node.a, node.b);
    return values.length > 0 ? values : fail("Math");
  }
}

const ofReal =
  (f: (x: number) => number) =>
  (call: Call): Complex =>
    C(f(call.real()));
const inUnit = (x: number): number => (Math.abs(nearOne(x)) <= 1 ? nearOne(x) : fail("Math"));
const aboveZero = (x: number): number => (x > 0 ? nearOne(x) : fail("Math"));
const sum = (values: readonly number[]): number => values.reduce((a, b) => addReal(a, b), 0);

function tangent({ evaluation, real }: Call): Complex {
  const x = real();
  const [sin, cos] = [evaluation.sin(x), evaluation.cos(x)];
  return cos === 0 ? fail("Math") : C(sin / cos);
}

function logarithm(call: Call, realLog: (x: number) => number, base: number): Complex {
  if (!call.complex) return C(realLog(aboveZero(call.real())));
  const z = call.scalar();
  if (isReal(z) && z.re > 0) return C(realLog(nearOne(z.re)));
  const log = clog(z);
  return C(log.re / base, log.im / base);
}

function nthRoot(index: number, v: number): number {
  if (index === 0) return fail("Math");
  if (v >= 0) return nearestRoot(index, v);
  const n = asWhole(index);
  return n !== undefined && n % 2 !== 0 ? -nearestRoot(index, -v) : fail("Math");
}

/** v^(1/k) as a whole number where that is the exact root: 1000^(1/3) is 9.999999999999998. */
function nearestRoot(k: number, v: number): number {
  const root = v ** (1 / k);
  return Math.round(root) ** k === v ? Math.round(root) : root;
}

/** Sum or product of the expression for X = a … b, at most `most` steps apart. */
function fold(call: Call, start: Complex, most: number, join: (a: Complex, b: Complex) => Complex): Complex {
  const [a, b] = [call.whole(1), call.whole(2)];
  if (b < a || b - a > most) return fail("Math");
  const body = call.body();
  let total = start;
  for (let x = a; x <= b; x++) total = join(total, body(x));
  return total;
}

function angleBetween(call: Call): Complex {
  const [a, b] = [call.vector(0), call.vector(1)];
  const dot = dotProduct(a, b);
  if (vlen(a) === 0 || vlen(b) === 0) return fail("Math");
  // The arccosine alone has no digits left for nearly parallel vectors.
  return call.evaluation.angleOut(Math.atan2(vlen(vcross(a, b)), dot));
}

function rounded(call: Call): Complex {
  const x = call.real();
  const { fix } = call.evaluation.env;
  if (fix == null) return C(Number(x.toPrecision(10)));
  const scaled = x * 10 ** fix;
  return C(Number.isFinite(scaled) ? Math.round(scaled) / 10 ** fix : x);
}

function randomWhole(call: Call): Complex {
  const [a, b] = [call.whole(0), call.whole(1)];
  return a <= b ? C(a + Math.floor(Math.random() * (b - a + 1))) : fail("Math");
}

function mixedNumber(call: Call): Complex {
  const [whole, top, bottom] = [call.real(0), call.real(1), call.real(2)];
  if (bottom === 0) return fail("Math");
  const size = Math.abs(whole) + top / bottom;
  return C(whole < 0 ? -size : size);
}

const FUNCTIONS: ReadonlyMap<CalcToken, (call: Call) => CalcValue> = new Map<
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
      const base = aboveZero(call.real(0));
      return base === 1 ? fail("Math") : C(Math.log(aboveZero(call.real(1))) / Math.log(base));
    },
  ],
  [
    "√(",
    (call) => {
      const z = call.scalar();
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
      return { mat: (rows[0] ?? []).map((_, j) => rows.map((row) => row[j]!)) };
    },
  ],
  ["Rref(", (call) => ({ mat: rowEchelon(call.matrix(), true) })],
  ["Ref(", (call) => ({ mat: rowEchelon(call.matrix(), false) })],
  [
    "Identity(",
    (call) => {
      const n = call.whole();
      return n >= 1 && n <= 4 ? { mat: identity(n) } : fail("Math");
    },
  ],
  [
    "UnitV(",
    (call) => {
      const vec = call.vector();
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
