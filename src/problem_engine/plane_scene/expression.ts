/**
 * Functions of x as the objects of a scene hold them: an expression with named parameters, as "a*sin(x) + b".
 * The functions are those of the graph calculator. That one guesses what a typed text means; here nothing is left
 * out, so every other name can be a parameter.
 *
 * A text becomes tokens, these become a tree, and the tree a function that never fails: where it has no value, it
 * gives NaN or an infinity.
 */
import { type RealFunction, SAFE_SCOPE } from "../../calc/function";

const OPERATIONS = {
  "+": (a: number, b: number) => a + b,
  "-": (a: number, b: number) => a - b,
  "*": (a: number, b: number) => a * b,
  "/": (a: number, b: number) => a / b,
  "^": (a: number, b: number) => a ** b,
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

type ExpressionToken =
  | { kind: "num"; value: number; raw: string }
  | { kind: "id"; name: string }
  | { kind: "op"; op: Operator }
  | { kind: "lparen" | "rparen" | "comma" | "eof" };

interface Binary {
  kind: "binary";
  op: Operator;
  left: ExpressionNode;
  right: ExpressionNode;
}
type ExpressionNode =
  | Binary
  | { kind: "num" | "const"; value: number }
  | { kind: "var" }
  | { kind: "param"; name: string }
  | { kind: "unary"; op: Operator; arg: ExpressionNode }
  | { kind: "call"; fnName: string; fn: ExpressionFunction["apply"]; args: ExpressionNode[] };

type Failure = { ok: false; error: string };
type ParameterValues = ReadonlyMap<string, number>;

class ExpressionSyntaxError extends Error {}

function fail(message: string): never {
  throw new ExpressionSyntaxError(message);
}

// ---------------------------------------------------------------------------------------------------------------

const TOKEN =
  /(?<number>(?:\d+(?:\.\d+)?|\.\d+)(?:[eE][+-]?\d+)?)|(?<name>[A-Za-z_]\w*)|(?<op>[-+*/^])|(?<mark>[(),])|\S/gu;

const MARKS = { "(": "lparen", ")": "rparen", ",": "comma" } as const;

function tokenizeExpression(text: string): { ok: true; tokens: ExpressionToken[] } | Failure {
  const tokens: ExpressionToken[] = [];
  for (const { 0: raw, index, groups = {} } of text.matchAll(TOKEN)) {
    if (groups.number) tokens.push({ kind: "num", value: Number(raw), raw });
    else if (groups.name) tokens.push({ kind: "id", name: raw });
    else if (groups.op) tokens.push({ kind: "op", op: raw as Operator });
    else if (groups.mark) tokens.push({ kind: MARKS[raw as keyof typeof MARKS] });
    else return { ok: false, error: `Ký tự không hợp lệ tại vị trí ${index}: '${raw}'` };
  }
  return { ok: true, tokens: [...tokens, { kind: "eof" }] };
}

/** The token as messages show it. */
function tokenDisplayText(token: ExpressionToken): string {
  if (token.kind === "num") return token.raw;
  if (token.kind === "id") return token.name;
  if (token.kind === "op") return token.op;
  return { lparen: "(", rparen: ")", comma: ",", eof: "cuối biểu thức" }[token.kind];
}

/**
 * expression = term {(+ | -) term}        term  = factor {(* | /) factor}
 * factor     = (+ | -) factor | power     power = primary [^ factor]
 *
 * So -x^2 is -(x^2), 2^-1 works, and powers group to the right.
 */
class Parser {
  private readonly tokens: readonly ExpressionToken[];
  private at = 0;
  private readonly depths = { groups: 0, exponents: 0 };

  constructor(tokens: readonly ExpressionToken[]) {
    this.tokens = tokens;
  }

  parse(): ExpressionNode {
    const tree = this.expression();
    if (this.next.kind !== "eof") fail(`Token thừa không hợp lệ: '${tokenDisplayText(this.next)}'`);
    return tree;
  }

  private get next(): ExpressionToken {
    return this.tokens[this.at] ?? { kind: "eof" };
  }

  private take(kind: ExpressionToken["kind"]): boolean {
    if (this.next.kind !== kind) return false;
    this.at++;
    return true;
  }

  private takeOperator(...wanted: Operator[]): Operator | null {
    const { next } = this;
    if (next.kind !== "op" || !wanted.includes(next.op)) return null;
    this.at++;
    return next.op;
  }

  private deeper(into: keyof Parser["depths"], read: () => ExpressionNode): ExpressionNode {
    this.depths[into]++;
    if (this.depths[into] > EXPRESSION_NESTING_LIMIT) fail("Biểu thức lồng nhau quá sâu");
    const tree = read();
    this.depths[into]--;
    return tree;
  }

  private expression(): ExpressionNode {
    const term = () => this.chain(["*", "/"], () => this.factor());
    return this.deeper("groups", () => this.chain(["+", "-"], term));
  }

  private chain(operators: Operator[], operand: () => ExpressionNode): ExpressionNode {
    let left = operand();
    for (let op: Operator | null; (op = this.takeOperator(...operators)); )
      left = { kind: "binary", op, left, right: operand() };
    return left;
  }

  private factor(): ExpressionNode {
    const op = this.takeOperator("+", "-");
    return op ? { kind: "unary", op, arg: this.deeper("groups", () => this.factor()) } : this.power();
  }

  private power(): ExpressionNode {
    const left = this.primary();
    const op = this.takeOperator("^");
    return op ? { kind: "binary", op, left, right: this.deeper("exponents", () => this.factor()) } : left;
  }

  private primary(): ExpressionNode {
    const token = this.next;
    this.at++;
    if (token.kind === "num") return { kind: "num", value: token.value };
    if (token.kind === "id") return this.take("lparen") ? this.call(token.name) : named(token.name);
    if (token.kind !== "lparen") fail(`Cú pháp lỗi tại '${tokenDisplayText(token)}'`);
    const inner = this.expression();
    if (!this.take("rparen")) fail("Thiếu dấu ')'");
    return inner;
  }

  private call(fnName: string): ExpressionNode {
    const { apply, least, most } = EXPRESSION_FUNCTIONS.get(fnName) ?? fail(`Hàm không hợp lệ: ${fnName}`);
    const args: ExpressionNode[] = [];
    if (!this.take("rparen")) {
      do args.push(this.expression());
      while (this.take("comma"));
      if (!this.take("rparen")) fail(`Thiếu ')' sau lời gọi hàm ${fnName}`);
    }
    if (args.length < least || args.length > most) {
      const count = `${least === most ? "đúng" : "ít nhất"} ${least}`;
      fail(`Hàm ${fnName} cần ${count} tham số, nhận ${args.length}`);
    }
    return { kind: "call", fnName, fn: apply, args };
  }
}

function named(name: string): ExpressionNode {
  if (EXPRESSION_FUNCTIONS.has(name)) fail(`Hàm ${name} cần dấu ngoặc '()'`);
  if (name === "x") return { kind: "var" };
  const value = EXPRESSION_CONSTANTS.get(name);
  return value === undefined ? { kind: "param", name } : { kind: "const", value };
}

const parseExpression = (tokens: readonly ExpressionToken[]): ExpressionNode => new Parser(tokens).parse();

function parseExpressionText(text: string): { ok: true; ast: ExpressionNode } | Failure {
  const trimmed = text.trim();
  if (trimmed === "") return { ok: false, error: "Biểu thức rỗng" };
  const read = tokenizeExpression(trimmed);
  if (!read.ok) return read;
  try {
    return { ok: true, ast: parseExpression(read.tokens) };
  } catch (error) {
    const { message } = error as Error;
    return { ok: false, error: error instanceof ExpressionSyntaxError ? message : `Cú pháp lỗi: ${message}` };
  }
}

export function checkExpression(text: string): { ok: true } | Failure {
  const parsed = parseExpressionText(text);
  return parsed.ok ? { ok: true } : parsed;
}

// ---------------------------------------------------------------------------------------------------------------

function evalExpression(tree: ExpressionNode, x: number, parameters: ParameterValues): number {
  switch (tree.kind) {
    case "num":
    case "const":
      return tree.value;
    case "var":
      return x;
    case "param":
      return parameters.get(tree.name) ?? Number.NaN;
    case "unary": {
      const value = evalExpression(tree.arg, x, parameters);
      return tree.op === "-" ? -value : value;
    }
    case "binary":
      return evalChain(tree, x, parameters);
    case "call":
      return tree.fn(...tree.args.map((argument) => evalExpression(argument, x, parameters)));
  }
}

/** A sum is as deep to the left as it is long: calls would overflow the stack there, so a loop goes down. */
function evalChain(tree: Binary, x: number, parameters: ParameterValues): number {
  const chain: Binary[] = [];
  let first: ExpressionNode = tree;
  for (; first.kind === "binary"; first = first.left) chain.push(first);
  return chain.reduceRight(
    (value, { op, right }) => OPERATIONS[op](value, evalExpression(right, x, parameters)),
    evalExpression(first, x, parameters),
  );
}

/** The function that the text tells, or what is wrong with the text. Later changes of the parameters count. */
export function compileExpression(text: string, parameters: ParameterValues): RealFunction | string {
  const parsed = parseExpressionText(text);
  return parsed.ok ? (x) => evalExpression(parsed.ast, x, parameters) : parsed.error;
}
