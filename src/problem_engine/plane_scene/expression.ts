/**
 * Functions of x as the objects of a scene hold them: an expression with named parameters, as "a*sin(x) + b".
 * The functions are those of the graph calculator. That one guesses what a typed text means; here nothing is left
 * out, so every other name can be a parameter.
 *
 * Each part of a text becomes a function, and these the function of the whole, which never fails: where it has no
 * value, it gives NaN or an infinity.
 */
import { type RealFunction, SAFE_SCOPE } from "../../calc/function";

const OPERATIONS = {
  "+": (a: number, b: number) => a + b,
  "-": (a: number, b: number) => a - b,
  "*": (a: number, b: number) => a * b,
  "/": (a: number, b: number) => a / b,
};
type Operator = keyof typeof OPERATIONS;

interface ExpressionFunction {
  apply(...values: number[]): number;
  /** The numbers of arguments that it takes. */
  least: number;
  most: number;
}
const taking = (least: number, most: number, apply: ExpressionFunction["apply"]) => ({ apply, least, most });

const OF_ONE_NUMBER =
  "sin cos tan asin acos atan sinh cosh tanh exp log ln sqrt cbrt abs floor ceil round".split(" ");

const EXPRESSION_FUNCTIONS: ReadonlyMap<string, ExpressionFunction> = new Map([
  ...OF_ONE_NUMBER.map((name) => [name, taking(1, 1, SAFE_SCOPE.get(name)!)] as const),
  ["log10", taking(1, 1, Math.log10)],
  ["atan2", taking(2, 2, Math.atan2)],
  ["pow", taking(2, 2, Math.pow)],
  ["min", taking(1, Number.POSITIVE_INFINITY, Math.min)],
  ["max", taking(1, Number.POSITIVE_INFINITY, Math.max)],
]);

const EXPRESSION_CONSTANTS: ReadonlyMap<string, number> = new Map([
  ["pi", Math.PI],
  ["e", Math.E],
]);

/** Of parentheses, arguments and signs inside one another, and for itself of exponents. */
const EXPRESSION_NESTING_LIMIT = 256;

type Failure = { ok: false; error: string };
type ParameterValues = ReadonlyMap<string, number>;
type Part = (x: number, parameters: ParameterValues) => number;

class ExpressionSyntaxError extends Error {}

function fail(message: string): never {
  throw new ExpressionSyntaxError(message);
}

// ---------------------------------------------------------------------------------------------------------------

const TOKEN = /(?<known>(?:\d+(?:\.\d+)?|\.\d+)(?:[eE][+-]?\d+)?|[A-Za-z_]\w*|[-+*/^(),])|\S/gu;
const NUMBER = /^[\d.]/;
const NAME = /^[A-Za-z_]/;
/** Behind the last token. */
const END = "";
const display = (token: string): string => token || "cuối biểu thức";

function tokenize(text: string): string[] {
  return [...text.matchAll(TOKEN)].map(({ 0: token, index, groups }) =>
    groups?.known ? token : fail(`Ký tự không hợp lệ tại vị trí ${index}: '${token}'`),
  );
}

/**
 * expression = term {(+ | -) term}        term  = factor {(* | /) factor}
 * factor     = (+ | -) factor | power     power = primary [^ factor]
 *
 * So -x^2 is -(x^2), 2^-1 works, and powers group to the right.
 */
class Parser {
  private at = 0;
  private readonly depths = { groups: 0, exponents: 0 };

  constructor(private readonly tokens: readonly string[]) {}

  parse(): Part {
    const whole = this.expression();
    if (this.next !== END) fail(`Token thừa không hợp lệ: '${this.next}'`);
    return whole;
  }

  private get next(): string {
    return this.tokens[this.at] ?? END;
  }

  private take<Token extends string>(...wanted: readonly Token[]): Token | undefined {
    const taken = wanted.find((token) => token === this.next);
    if (taken) this.at++;
    return taken;
  }

  private deeper(into: keyof Parser["depths"], read: () => Part): Part {
    this.depths[into]++;
    if (this.depths[into] > EXPRESSION_NESTING_LIMIT) fail("Biểu thức lồng nhau quá sâu");
    const part = read();
    this.depths[into]--;
    return part;
  }

  private expression(): Part {
    const term = () => this.chain(["*", "/"], () => this.factor());
    return this.deeper("groups", () => this.chain(["+", "-"], term));
  }

  private chain(operators: readonly Operator[], operand: () => Part): Part {
    const first = operand();
    const rest: [Operator, Part][] = [];
    for (let op = this.take(...operators); op; op = this.take(...operators)) rest.push([op, operand()]);
    return (...at) => rest.reduce((value, [op, part]) => OPERATIONS[op](value, part(...at)), first(...at));
  }

  private factor(): Part {
    const sign = this.take("+", "-");
    if (!sign) return this.power();
    const part = this.deeper("groups", () => this.factor());
    return sign === "-" ? (...at) => -part(...at) : part;
  }

  private power(): Part {
    const base = this.primary();
    if (!this.take("^")) return base;
    const exponent = this.deeper("exponents", () => this.factor());
    return (...at) => base(...at) ** exponent(...at);
  }

  private primary(): Part {
    const token = this.next;
    this.at++;
    if (NUMBER.test(token)) return () => Number(token);
    if (NAME.test(token)) return this.take("(") ? this.call(token) : named(token);
    if (token !== "(") fail(`Cú pháp lỗi tại '${display(token)}'`);
    const inner = this.expression();
    if (!this.take(")")) fail("Thiếu dấu ')'");
    return inner;
  }

  private call(name: string): Part {
    const { apply, least, most } = EXPRESSION_FUNCTIONS.get(name) ?? fail(`Hàm không hợp lệ: ${name}`);
    const parts: Part[] = [];
    if (!this.take(")")) {
      do parts.push(this.expression());
      while (this.take(","));
      if (!this.take(")")) fail(`Thiếu ')' sau lời gọi hàm ${name}`);
    }
    if (parts.length < least || parts.length > most) {
      const count = `${least === most ? "đúng" : "ít nhất"} ${least}`;
      fail(`Hàm ${name} cần ${count} tham số, nhận ${parts.length}`);
    }
    return (...at) => apply(...parts.map((part) => part(...at)));
  }
}

function named(name: string): Part {
  if (EXPRESSION_FUNCTIONS.has(name)) fail(`Hàm ${name} cần dấu ngoặc '()'`);
  if (name === "x") return (x) => x;
  const value = EXPRESSION_CONSTANTS.get(name);
  return (_, parameters) => value ?? parameters.get(name) ?? Number.NaN;
}

function parse(text: string): { ok: true; whole: Part } | Failure {
  if (text.trim() === "") return { ok: false, error: "Biểu thức rỗng" };
  try {
    return { ok: true, whole: new Parser(tokenize(text.trim())).parse() };
  } catch (error) {
    const { message } = error as Error;
    return { ok: false, error: error instanceof ExpressionSyntaxError ? message : `Cú pháp lỗi: ${message}` };
  }
}

export function checkExpression(text: string): { ok: true } | Failure {
  const parsed = parse(text);
  return parsed.ok ? { ok: true } : parsed;
}

/** The function that the text tells, or what is wrong with the text. Later changes of the parameters count. */
export function compileExpression(text: string, parameters: ParameterValues): RealFunction | string {
  const parsed = parse(text);
  return parsed.ok ? (x) => parsed.whole(x, parameters) : parsed.error;
}
