/**
 * The expressions of the basic calculator, in the texts of its keys: "2,5×(3+√4)²".
 *
 *   expression = term {(+ | −) term}         term = factor {(× | ÷) factor}
 *   factor     = postfix [^ factor]          postfix = primary {² | % | primary without a sign}
 *
 * A product without a sign binds tighter than × and ÷: 6÷2(1+2) is 1. This
 * differs from the scientific calculator on purpose.
 */
import { addReal, nearFraction } from "./number";

/** Nothing for an empty text. */
type Outcome = { value: number; error?: undefined } | { error: string; value?: undefined } | null;

class Failure extends Error {}

const SYNTAX = "Lỗi cú pháp";
const MATH = "Lỗi toán";

const REWRITES: readonly [string, string][] = [
  ["×", "*"],
  ["÷", "/"],
  ["−", "-"],
  [",", "."],
];

export function evaluate(text: string, lastAns: number | null): Outcome {
  const plain = REWRITES.reduce((rest, [key, sign]) => rest.replaceAll(key, sign), text).replace(/\s/g, "");
  if (plain === "") return null;
  try {
    return { value: new Reader(plain, lastAns ?? 0).read() };
  } catch (failure) {
    if (failure instanceof Failure) return { error: failure.message };
    throw failure;
  }
}

const NUMBER = /(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?/y;
/** What multiplies without a sign: 2π, 3(4+1), 2Ans. */
const PRODUCT = /[(π√]|Ans/y;

/** Brackets, roots, signs and powers inside one another, at most. */
const MAX_DEPTH = 500;

class Reader {
  private at = 0;
  private depth = 0;

  constructor(
    private readonly text: string,
    private readonly ans: number,
  ) {}

  read(): number {
    const value = this.expression();
    if (this.at < this.text.length) throw new Failure(SYNTAX);
    if (!Number.isFinite(value)) throw new Failure(MATH);
    return value;
  }

  private take(sign: string): boolean {
    if (!this.text.startsWith(sign, this.at)) return false;
    this.at += sign.length;
    return true;
  }

  /** What the sticky pattern matches here, without taking it. */
  private find(pattern: RegExp): string | undefined {
    pattern.lastIndex = this.at;
    return pattern.exec(this.text)?.[0];
  }

  private expression(): number {
    let value = this.term();
    for (;;) {
      if (this.take("+")) value = addReal(value, this.term());
      else if (this.take("-")) value = addReal(value, -this.term());
      else return value;
    }
  }

  private term(): number {
    let value = this.factor();
    for (;;) {
      if (this.take("*")) value *= this.factor();
      else if (this.take("/")) value = divide(value, this.factor());
      else return value;
    }
  }

  private factor(): number {
    if (++this.depth > MAX_DEPTH) throw new Failure(SYNTAX);
    const base = this.postfix();
    const value = this.take("^") ? base ** this.factor() : base;
    this.depth--;
    return value;
  }

  private postfix(): number {
    let value = this.primary();
    for (;;) {
      if (this.take("²")) value *= value;
      else if (this.take("%")) value /= 100;
      else if (this.find(PRODUCT)) value *= this.primary();
      else return value;
    }
  }

  private primary(): number {
    if (this.take("(")) {
      const value = this.expression();
      this.take(")"); // a missing one is forgiven
      return value;
    }
    if (this.take("π")) return Math.PI;
    if (this.take("Ans")) return this.ans;
    if (this.take("√")) return root(this.factor());
    if (this.take("-")) return -this.factor();
    if (this.take("+")) return this.factor();
    const number = this.find(NUMBER);
    if (!number) throw new Failure(SYNTAX);
    this.at += number.length;
    return Number(number);
  }
}

function divide(a: number, b: number): number {
  if (b === 0) throw new Failure("Không chia được cho 0");
  return a / b;
}

function root(value: number): number {
  if (value < 0) throw new Failure(MATH);
  return Math.sqrt(value);
}

/** π and 2π are shown as the fractions that come near them, as on a simple pocket calculator. */
const APPROXIMATED: readonly number[] = [Math.PI, 2 * Math.PI];
export const isApproximated = (v: number): boolean => APPROXIMATED.includes(Math.abs(v));

/** The fraction to show for a value, if it has one with a denominator of up to five digits. */
export function toFrac(v: number): { n: number; d: number } | null {
  if (!Number.isFinite(v) || Number.isInteger(v) || Math.abs(v) > 1e9) return null;
  const fraction = nearFraction(v, 99_999, 1e-11, isApproximated(v) ? Number.POSITIVE_INFINITY : undefined);
  return fraction && fraction.d > 1 ? fraction : null;
}

/** Decimal text with a comma, at twelve digits; exponent form for the very large and small. */
export function fmt(v: number): string {
  const size = Math.abs(v);
  if (size >= 1e12 || (size > 0 && size < 1e-9)) {
    const [mantissa = "", exponent = ""] = v.toExponential(8).split("e");
    return `${Number(mantissa)}e${exponent}`;
  }
  return String(Number(v.toPrecision(12)) + 0).replace(".", ",");
}

/** The expression with a number in place of "Ans", in brackets where it would read wrongly. */
export function withAnswer(text: string, ans: number | null): string {
  if (ans === null) return text;
  const value = fmt(ans);
  const isPlain = /^[\d,]+$/.test(value);
  return text.replace(/Ans/g, (_, at: number) =>
    isPlain && !/[\d,)π²%s]/.test(text.charAt(at - 1)) ? value : `(${value})`,
  );
}
