/**
 * The value of an expression tree. `makeEval` binds the environment once; the
 * numeric methods then call the evaluator thousands of times with another X.
 */
import { toDegrees, toRadians } from "../common/number";
import { arrMap, arrZip, copyArr, dotProduct, matInv } from "./array";
import { type CalcEnv, Call, type Evaluation, FUNCTIONS, type Variables } from "./functions";
import {
  addReal,
  asWhole,
  C,
  type CalcValue,
  type Complex,
  cdiv,
  cosDeg,
  cosRad,
  cpow,
  csub,
  fail,
  isArr,
  isMat,
  isReal,
  isVec,
  realOf,
  sinDeg,
  sinRad,
  toFrac,
} from "./number";
import {
  array,
  combinations,
  divided,
  factorial,
  matrixPower,
  permutations,
  product,
  scalar,
  scaledOf,
  sumOf,
} from "./operations";
import type { CalcNode } from "./parse";

/**
 * Failures are thrown, not returned, so a caller that wants to show an error has to catch it.
 */
export type Evaluator = (node: CalcNode, variables: Variables) => CalcValue;

/**
 * For all calls of one evaluator: nested sums, integrals and SOLVE multiply, and would freeze the
 * page. Three integrals in one another still have room.
 */
const MAX_STEPS = 4e6;

/**
 * The returned function keeps one TreeEvaluation for its whole life. A caller that wants the full
 * step allowance again has to make a new evaluator.
 */
export function makeEval(env: CalcEnv): Evaluator {
  const evaluation = new TreeEvaluation(env);
  return (node, variables) => {
    const value = evaluation.value(node, variables);
    // A number is rebuilt from its two parts, so any other field that an intermediate value
    // carries stays inside.
    return isArr(value) ? value : C(value.re, value.im);
  };
}

/**
 * Walks the tree recursively. Functions from the table receive this object through Call and come
 * back into value or bodyOf for their arguments, so control passes back and forth between the two.
 */
class TreeEvaluation implements Evaluation {
  /**
   * Raised only in bodyOf and never set back.
   */
  private steps = 0;

  constructor(readonly env: CalcEnv) {}

  /**
   * Operators get their operands already evaluated, but a function gets its argument nodes as they
   * are, because Σ or ∫ must evaluate the same node for many X.
   */
  value(node: CalcNode, vars: Variables): CalcValue {
    switch (node.k) {
      case "num":
        return C(node.v);
      case "i":
        return C(0, 1);
      case "ran":
        return C(Math.round(Math.random() * 1000) / 1000);
      case "var":
        // A variable without a value counts as 0.
        return vars[node.n] ?? C(0);
      case "mv":
        return copyArr(this.env.store?.[node.n] ?? fail("Variable ERROR"));
      case "cell":
        return this.env.cell ? this.env.cell(node.c, node.r) : fail("Syntax");
      case "f": {
        const f = FUNCTIONS.get(node.f);
        return f ? f(new Call(this, node.a, vars)) : fail("Syntax");
      }
      // A range has no value of its own; Call.range reads its two corners straight from the node.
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

  /**
   * The variables are copied once per body, and then only X in that copy changes. Nested integrals
   * therefore each have their own X, and the caller's X survives for the limits.
   */
  bodyOf(node: CalcNode, vars: Variables): (x: number) => Complex {
    const inner: Record<string, Complex> = { ...vars };
    return (x) => {
      // Counted before the evaluation, so bodies nested in one another all draw on the same
      // allowance.
      if (++this.steps > MAX_STEPS) fail("Math");
      inner.X = C(x);
      return scalar(this.value(node, inner));
    };
  }

  private unary(k: "neg" | "inv" | "fact" | "pct" | "deg" | "rad", a: CalcValue): CalcValue {
    const inDegrees = this.env.angle === "deg";
    switch (k) {
      case "neg":
        // The spread keeps the other fields of the number; only the signs of its parts change.
        return isArr(a) ? arrMap(a, (x) => -x) : { ...a, re: -a.re, im: -a.im };
      case "inv":
        return isMat(a) ? { mat: matInv(a.mat) } : cdiv(C(1), scalar(a));
      case "fact":
        return C(factorial(realOf(a)));
      case "pct":
        return isArr(a) ? fail("Math") : C(a.re / 100, a.im / 100);
      case "deg":
        // The mark says that the operand is in degrees: 180° stays 180 in degree mode and becomes
        // π in radians. The case below does the reverse for radians.
        return C(inDegrees ? realOf(a) : toRadians(realOf(a)));
      case "rad":
        return C(inDegrees ? toDegrees(realOf(a)) : realOf(a));
    }
  }

  private binary(k: (CalcNode & { b: CalcNode })["k"], a: CalcValue, b: CalcValue): CalcValue {
    switch (k) {
      case "add":
        // One array is enough to send both operands through array, which is how MatA+2 ends in a
        // dimension error.
        return isArr(a) || isArr(b) ? arrZip(array(a), array(b), addReal) : sumOf(a, b);
      case "sub":
        return isArr(a) || isArr(b)
          ? arrZip(array(a), array(b), (x, y) => addReal(x, -y))
          : sumOf(a, b, csub);
      case "mul":
        return product(a, b);
      case "div":
        // A number can be divided by a complex number, an array only by a real one.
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
        // An equation is worth its left side minus its right side, so a value of 0 means that both
        // sides agree.
        return sumOf(scalar(a), scalar(b), csub);
      default:
        return fail("Syntax");
    }
  }

  /** Outside the complex mode a negative base takes only exponents like 1/3. */
  private power(a: Complex, b: Complex): Complex {
    if (!this.env.complex && isReal(a) && isReal(b) && a.re < 0 && asWhole(b.re) === undefined) {
      // The exponent's denominator decides: 1÷3 has 3 and passes, 0.5 has 2 and fails. Where no
      // fraction is found, the 0 put in its place is even, so that fails too.
      if ((toFrac(b.re, 50)?.d ?? 0) % 2 === 0) return fail("Math");
    }
    return cpow(a, b);
  }

  /**
   * Degrees go to sinDeg and cosDeg without a detour through radians. The tangent depends on this:
   * it refuses 90 only because the cosine there is exactly 0.
   */
  sin = (x: number): number => (this.env.angle === "deg" ? sinDeg(x) : sinRad(x));
  cos = (x: number): number => (this.env.angle === "deg" ? cosDeg(x) : cosRad(x));
  /**
   * 2∠90 in degrees becomes C(2·0, 2·1), which is 2i.
   */
  fromPolar = (r: number, angle: number): Complex => C(r * this.cos(angle), r * this.sin(angle));
  /**
   * Takes radians, as Math.asin and Math.atan2 return them.
   */
  angleOut = (x: number): Complex => C(this.env.angle === "deg" ? toDegrees(x) : x);
}
