/**
 * Base-N arithmetic: 32-bit whole numbers in four bases, with the logical
 * operators. In DEC a result outside the 32-bit range is an error; in the other
 * bases it wraps around, as two's complement does.
 */
import { fail } from "./number";
import { type CalcToken, VAR_E } from "./parse";

const BASES = { DEC: 10, HEX: 16, BIN: 2, OCT: 8 } as const;
export type BaseName = keyof typeof BASES;

const PREFIXES = new Map<CalcToken, number>([
  ["d", 10],
  ["h", 16],
  ["b", 2],
  ["o", 8],
]);

const OR_LIKE = new Map<CalcToken, (a: number, b: number) => number>([
  ["or", (a, b) => a | b],
  ["xor", (a, b) => a ^ b],
  ["xnor", (a, b) => ~(a ^ b)],
]);

export function baseEval(tokens: readonly CalcToken[], base: BaseName, ans: number): number {
  return new BaseParser(tokens, base, ans).line();
}

/**
 * Operators bind tighter from method to method: orLevel, andLevel, sum, product, signed, primary;
 * a bracket starts again at orLevel. They share `at`, which each leaves on the first token it
 * cannot use. So 1 or 2 and 4 + 2 is 1 or (2 and 6), which is 3. An instance reads its tokens
 * once.
 */
class BaseParser {
  private at = 0;

  constructor(
    private readonly tokens: readonly CalcToken[],
    private readonly base: BaseName,
    private readonly ans: number,
  ) {}

  line(): number {
    // Catches what no operator has checked, such as a lone 2147483648 in DEC. A token left over,
    // such as a stray closing bracket, is a syntax error.
    const value = this.inRange(this.orLevel());
    return this.at === this.tokens.length ? value : fail("Syntax");
  }

  private take(t: CalcToken): boolean {
    if (this.tokens[this.at] !== t) return false;
    this.at++;
    return true;
  }

  private inRange(v: number): number {
    if (!Number.isFinite(v)) return fail("Math");
    if (this.base !== "DEC") return v | 0;
    // Adding 0 turns -0, the product of 0 and -5, into 0.
    return v >= -(2 ** 31) && v <= 2 ** 31 - 1 ? Math.trunc(v) + 0 : fail("Math");
  }

  private orLevel(): number {
    let value = this.andLevel();
    for (;;) {
      const join = OR_LIKE.get(this.tokens[this.at] ?? "");
      if (!join) return value;
      this.at++;
      value = join(value, this.andLevel());
    }
  }

  private andLevel(): number {
    let value = this.sum();
    while (this.take("and")) value &= this.sum();
    return value;
  }

  private sum(): number {
    let value = this.product();
    for (;;) {
      if (this.take("+")) value = this.inRange(value + this.product());
      else if (this.take("-")) value = this.inRange(value - this.product());
      else return value;
    }
  }

  private product(): number {
    let value = this.signed();
    for (;;) {
      // Division drops the fraction towards zero, so -7 ÷ 2 is -3; a divisor of 0 fails before
      // dividing.
      if (this.take("×")) value = this.times(value, this.signed());
      else if (this.take("÷")) value = this.inRange(Math.trunc(value / (this.signed() || fail("Math"))));
      else return value;
    }
  }

  /** A wrapped product must be exact, which a double above 2^53 is not. */
  private times(a: number, b: number): number {
    return this.base === "DEC" ? this.inRange(a * b) : Math.imul(a, b);
  }

  private signed(): number {
    // The literal is not range-checked before its sign is applied, so -2147483648 can be typed in
    // DEC.
    return this.take("-") ? this.inRange(-this.signed()) : this.primary();
  }

  private primary(): number {
    if (this.take("(")) return this.bracket();
    if (this.take("Not(")) return this.inRange(~this.bracket());
    if (this.take("Neg(")) return this.inRange(-this.bracket());
    return this.take("Ans") ? this.ans : this.literal();
  }

  private bracket(): number {
    const value = this.orLevel();
    // The closing bracket may be missing only at the end of the tokens: Neg( 1 is -1.
    if (this.at < this.tokens.length && !this.take(")")) fail("Syntax");
    return value;
  }

  private literal(): number {
    const prefix = PREFIXES.get(this.tokens[this.at] ?? "");
    if (prefix) this.at++;
    const radix = prefix ?? BASES[this.base];
    // Only a decimal literal in DEC may grow past 32 bits, so that inRange can report it; h F F F
    // F F F F F is -1 there.
    const wraps = radix !== 10 || this.base !== "DEC";
    let value = 0;
    let digits = 0;
    for (; ; this.at++, digits++) {
      const digit = digitOf(this.tokens[this.at]);
      if (digit < 0) break;
      if (digit >= radix) return fail("Syntax");
      // Wrapping at every digit keeps the last 32 bits: the hex digits 123456789 leave 23456789.
      value = wraps ? (Math.imul(value, radix) + digit) | 0 : value * radix + digit;
    }
    return digits > 0 ? value : fail("Syntax");
  }
}

/** 0 to 15, or -1; the digit E is the variable's token, since "E" is the ×10 mark. */
function digitOf(token: CalcToken | undefined): number {
  if (token === VAR_E) return 14;
  return token && /^[\dA-F]$/.test(token) ? Number.parseInt(token, 16) : -1;
}

export function baseShow(v: number, base: BaseName): string {
  if (base === "DEC") return String(v);
  // Reads the 32 bits as unsigned, so -1 in HEX is FFFFFFFF.
  const digits = (v >>> 0).toString(BASES[base]).toUpperCase();
  if (base === "HEX") return digits.padStart(8, "0");
  if (base === "OCT") return digits.padStart(11, "0");
  // The lookahead keeps a blank from following the last group of eight.
  return digits.padStart(32, "0").replace(/(.{8})(?=.)/g, "$1 ");
}
