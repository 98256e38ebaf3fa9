/**
 * Functions of x as a teacher writes them: "y = x^3 - 3x + 1", "(2x - 1)/(x + 1)",
 * "2sin(x)", "|x^2 - 4|".
 *
 * `normalizeExpression` turns the text into plain arithmetic with every product
 * written out; that text is the function's identity in the caches of the renderer.
 * `compileFunction` reads it once into closures. The resulting `fn` never fails:
 * it answers NaN wherever the function has no finite value. Angles are in radians.
 */
export type RealFunction = (x: number) => number;

export type CompiledFunction =
  { fn: RealFunction; normalized: string; error: null } | { fn: null; normalized: string; error: string };

export const SAFE_SCOPE = new Map<string, RealFunction>([
  ["sin", Math.sin],
  ["cos", Math.cos],
  ["tan", Math.tan],
  ["cot", (t) => (Math.abs(Math.tan(t)) < 1e-12 ? Number.NaN : 1 / Math.tan(t))],
  ["asin", Math.asin],
  ["acos", Math.acos],
  ["atan", Math.atan],
  ["sinh", Math.sinh],
  ["cosh", Math.cosh],
  ["tanh", Math.tanh],
  ["sqrt", Math.sqrt],
  ["cbrt", Math.cbrt],
  ["abs", Math.abs],
  ["sign", Math.sign],
  ["floor", Math.floor],
  ["ceil", Math.ceil],
  ["round", Math.round],
  ["log", Math.log10],
  ["ln", Math.log],
  ["exp", Math.exp],
]);

const CONSTANTS = new Map([
  ["PI", Math.PI],
  ["E", Math.E],
]);

const NAMES = [...SAFE_SCOPE.keys()].join("|");

/** Function names before which a bare x means a product: "xsin(x)". */
const NAMES_AFTER_X = "sin|cos|tan|cot|asin|acos|atan|sinh|cosh|tanh|sqrt|cbrt|abs|ln|log|exp";

/** What to find and what to put; each row works on what the rows above it left. */
type Rewrites = readonly (readonly [find: RegExp, put: string])[];

const SIGNS: Rewrites = [
  // "y =", "f(x) =", "g (x) ="
  [/^[a-z]\s*(?:\(\s*x\s*\)\s*)?=\s*/i, ""],
  [/[−–—]/g, "-"],
  [/×/g, "*"],
  [/÷/g, "/"],
  [/π/g, "pi"],
  // 0,5
  [/(?<=\d),(?=\d)/g, "."],
];

const PRODUCTS: Rewrites = [
  // 2x, 2.5 sin(x); but 2e5 is no product
  [/(\d)(?![eE][+-]?\d)\s*(?=[a-zA-Z])/g, "$1*"],
  [new RegExp(`\\bx(?=(?:${NAMES_AFTER_X})\\b)`, "gi"), "x*"],
  [/\bpi\b/gi, "PI"],
  ...[...SAFE_SCOPE.keys()].map((name) => [new RegExp(`\\b${name}\\b`, "gi"), name] as const),
  [/\be\b/g, "E"],
  [/\bX\b/g, "x"],
  [/(\d)\s*(?=\()/g, "$1*"],
  // (x+1)(x-1), x(x+1), x2, PI x, (x+1)sin(x)
  [new RegExp(`(x|PI|E|\\))\\s*(?=x|PI|E|\\(|\\d|\\b(?:${NAMES})\\b)`, "g"), "$1*"],
  [/\^/g, "**"],
];

const rewrite = (text: string, rows: Rewrites): string =>
  rows.reduce((rest, [find, put]) => rest.replace(find, put), text);

export function normalizeExpression(raw: unknown): string {
  if (typeof raw !== "string") return "";
  return rewrite(replacePipeAbs(rewrite(raw.trim(), SIGNS)), PRODUCTS);
}

/** |x| becomes abs(x). Inner bars pair up first, one level of nesting in each pass. */
function replacePipeAbs(text: string): string {
  let result = text;
  for (let pass = 0; pass < 12; pass++) {
    const next = result.replace(/\|([^|]+)\|/g, "abs($1)");
    if (next === result) break;
    result = next;
  }
  return result;
}

const KNOWN_WORDS = new RegExp(`\\b(?:${NAMES}|PI|E)\\b`, "g");

export function compileFunction(rawExpr: unknown): CompiledFunction {
  const normalized = normalizeExpression(rawExpr);
  const refuse = (error: string): CompiledFunction => ({ fn: null, normalized, error });
  if (normalized === "") return refuse("Biểu thức trống");
  if (!/^[\dx+\-*/().,\s]*$/.test(normalized.replace(KNOWN_WORDS, ""))) {
    return refuse("Biểu thức chứa ký hiệu không hợp lệ");
  }
  const value = new Parser(normalized).parse();
  if (!value) return refuse("Cú pháp hàm số chưa đúng");
  const fn = (x: number): number => {
    const y = value(x);
    return Number.isFinite(y) ? y : Number.NaN;
  };
  return { fn, normalized, error: null };
}

const TOKEN = /\s*(\d+\.?\d*|\.\d+|[a-zA-Z]+|\*\*|\S)/gy;

/** Parentheses, signs and powers inside one another, at most. */
const MAX_DEPTH = 200;

type Operation = (a: number, b: number) => number;

const SUMS = new Map<string, Operation>([
  ["+", (a, b) => a + b],
  ["-", (a, b) => a - b],
]);
const QUOTIENTS = new Map<string, Operation>([
  ["*", (a, b) => a * b],
  ["/", (a, b) => a / b],
]);

class BadSyntax extends Error {}

/**
 * expression = term {(+ | -) term}        term  = factor {(* | /) factor}
 * factor     = (+ | -) factor | power     power = primary [** factor]
 *
 * So -x**2 is -(x**2), 2**-1 works, and powers group to the right.
 */
class Parser {
  private readonly tokens: string[];
  private at = 0;
  private depth = 0;

  constructor(text: string) {
    this.tokens = Array.from(text.matchAll(TOKEN), (match) => match[1] ?? "");
  }

  /** Nothing when the text is not one complete expression. */
  parse(): RealFunction | null {
    try {
      const value = this.expression();
      return this.at === this.tokens.length ? value : null;
    } catch (error) {
      if (error instanceof BadSyntax) return null;
      throw error;
    }
  }

  private take(token: string): boolean {
    if (this.tokens[this.at] !== token) return false;
    this.at++;
    return true;
  }

  private expression(): RealFunction {
    return this.chain(SUMS, () => this.chain(QUOTIENTS, () => this.factor()));
  }

  /** Operands joined from left to right, held in a list: a long sum must not nest a closure per term. */
  private chain(operations: Map<string, Operation>, operand: () => RealFunction): RealFunction {
    const first = operand();
    const rest: { apply: Operation; value: RealFunction }[] = [];
    for (;;) {
      const apply = operations.get(this.tokens[this.at] ?? "");
      if (!apply) break;
      this.at++;
      rest.push({ apply, value: operand() });
    }
    if (rest.length === 0) return first;
    return (x) => rest.reduce((left, { apply, value }) => apply(left, value(x)), first(x));
  }

  private factor(): RealFunction {
    if (this.depth > MAX_DEPTH) throw new BadSyntax();
    this.depth++;
    const value = this.signed();
    this.depth--;
    return value;
  }

  private signed(): RealFunction {
    if (this.take("+")) return this.factor();
    if (!this.take("-")) return this.power();
    const value = this.factor();
    return (x) => -value(x);
  }

  private power(): RealFunction {
    const base = this.primary();
    if (!this.take("**")) return base;
    const exponent = this.factor();
    return (x) => base(x) ** exponent(x);
  }

  private primary(): RealFunction {
    const token = this.tokens[this.at] ?? "";
    this.at++;
    if (token === "x") return (x) => x;
    if (token === "(") return this.closed();
    const apply = SAFE_SCOPE.get(token);
    if (apply) {
      if (!this.take("(")) throw new BadSyntax();
      const argument = this.closed();
      return (x) => apply(argument(x));
    }
    const constant = CONSTANTS.get(token) ?? (/\d/.test(token) ? Number(token) : undefined);
    if (constant === undefined) throw new BadSyntax();
    return () => constant;
  }

  /** The expression up to the closing parenthesis. */
  private closed(): RealFunction {
    const inner = this.expression();
    if (!this.take(")")) throw new BadSyntax();
    return inner;
  }
}
