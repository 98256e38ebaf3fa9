/**
 * Point expressions: `A + 2 * (B - A)`, `trungdiem(A, B) + (0, 0, 1)`.
 * A value is a number or a point. Whatever breaks a rule throws the user's message.
 */
import { FN, type Value } from "./point-functions";
import { add, type Point3, scale, sub } from "./vector";
import { POINT_NAME } from "./words";

/**
 * Signs, commas and parentheses share one kind; the reader tells them apart by `text`.
 */
type Token =
  { kind: "number"; value: number } | { kind: "name"; text: string } | { kind: "sign"; text: string };

/**
 * The sticky flag makes each match start exactly where the last one ended, so nothing is skipped
 * silently. `stray` must stay last: it takes any character the other groups refuse. A comma always
 * separates here, so `1,5` is two numbers, not 1.5.
 */
const TOKEN = new RegExp(
  `\\s*(?:(?<number>(?:\\d+(?:\\.\\d+)?|\\.\\d+)(?:[eE][+-]?\\d+)?)|(?<name>${POINT_NAME})|(?<sign>[()+\\-*/,])|(?<stray>\\S))`,
  "uy",
);

export function tokenize(text: string): Token[] {
  const tokens: Token[] = [];
  // Blanks at the end would keep the loop going with no token left to match, and the text would be
  // refused.
  const source = text.trimEnd();
  // The pattern is shared between calls and remembers its place. A call that threw halfway leaves
  // that place inside its own text, so each call has to start again from 0.
  TOKEN.lastIndex = 0;
  while (TOKEN.lastIndex < source.length) {
    const { number, name, sign, stray } = TOKEN.exec(source)?.groups ?? {};
    if (number !== undefined) tokens.push({ kind: "number", value: Number(number) });
    else if (name !== undefined) tokens.push({ kind: "name", text: name });
    else if (sign !== undefined) tokens.push({ kind: "sign", text: sign });
    else throw new Error(`Kí tự lạ "${stray}"`);
  }
  return tokens;
}

/** The value of an expression, with the points defined so far. */
export function evalPointExpr(text: string, points: ReadonlyMap<string, Point3>): Value {
  return evaluateTokens(tokenize(text), points);
}

/**
 * For callers that already hold tokens. The points are only looked up, not changed.
 */
export function evaluateTokens(tokens: readonly Token[], points: ReadonlyMap<string, Point3>): Value {
  return new Reader(tokens, points).whole();
}

/** Reads the tokens from left to right; each method leaves the place after what it read. */
class Reader {
  private at = 0;

  constructor(
    private readonly tokens: readonly Token[],
    private readonly points: ReadonlyMap<string, Point3>,
  ) {}

  whole(): Value {
    // `sum` stops without complaint at the first token it cannot use, so leftovers are checked
    // here. In `2 A` it returns 2 and leaves A, which is refused: multiplication needs its `*`.
    const value = this.sum();
    if (this.at < this.tokens.length) throw new Error("Thừa kí tự cuối dòng");
    return value;
  }

  /**
   * Works from left to right, so 5 - 2 - 1 is (5 - 2) - 1 = 2. Operands come from `product`, which
   * makes `*` and `/` bind tighter.
   */
  private sum(): Value {
    let value = this.product();
    for (;;) {
      if (this.take("+")) value = plus(value, this.product());
      else if (this.take("-")) value = minus(value, this.product());
      else return value;
    }
  }

  private product(): Value {
    let value = this.factor();
    for (;;) {
      if (this.take("*")) value = times(value, this.factor());
      else if (this.take("/")) value = over(value, this.factor());
      else return value;
    }
  }

  private factor(): Value {
    // Moves on before looking at the token, so each branch below continues with the token after
    // it.
    const token = this.tokens[this.at++];
    if (!token) throw new Error("Biểu thức chưa xong");
    if (token.kind === "number") return token.value;
    // A name directly before `(` is a function, even if a point has the same name.
    if (token.kind === "name") return this.take("(") ? this.call(token.text) : this.point(token.text);
    // The sign applies to one factor, so `2 * -3` works and `-A * 2` negates A first.
    if (token.text === "-") return times(-1, this.factor());
    if (token.text === "+") return this.factor();
    // Plain grouping and coordinates start alike; `grouped` decides by the number of values once
    // the list is read.
    if (token.text === "(") return grouped([this.sum(), ...this.restOfList()]);
    throw new Error(`Không hiểu "${token.text}"`);
  }

  private call(name: string): Value {
    // Case does not matter for function names, but it does for points. An unknown name is reported
    // before its arguments are read.
    const compute = FN.get(name.toLowerCase());
    if (!compute) throw new Error(`Không có hàm "${name}"`);
    return compute(this.take(")") ? [] : [this.sum(), ...this.restOfList()]);
  }

  private point(name: string): Point3 {
    const point = this.points.get(name);
    if (!point) throw new Error(`Chưa có điểm ${name}`);
    return point;
  }

  /** What follows the first item of a list, up to its closing parenthesis. */
  private restOfList(): Value[] {
    const values: Value[] = [];
    // Each comma requires another value, so `(1, 2,)` fails at the closing parenthesis.
    while (this.take(",")) values.push(this.sum());
    if (!this.take(")")) throw new Error('Thiếu ")"');
    return values;
  }

  /**
   * Moves on only when the sign matches, so callers can try one sign after another. Past the last
   * token it answers false.
   */
  private take(sign: string): boolean {
    const token = this.tokens[this.at];
    const isNext = token?.kind === "sign" && token.text === sign;
    if (isNext) this.at++;
    return isNext;
  }
}

/** One value in parentheses is itself, two or three numbers are a point. */
function grouped(values: Value[]): Value {
  // `(A)` gives A and `(1, 2)` gives the point (1, 2, 0). `(A, B)` and four numbers are refused.
  const [x, y, z = 0] = values;
  if (x !== undefined && y === undefined) return x;
  if (values.length > 3 || typeof x !== "number" || typeof y !== "number" || typeof z !== "number") {
    throw new Error("Toạ độ gồm 2 hoặc 3 số");
  }
  return [x, y, z];
}

const MIXED_SUM = "Không cộng/trừ số với điểm";

function plus(a: Value, b: Value): Value {
  if (typeof a === "number" && typeof b === "number") return a + b;
  if (typeof a === "number" || typeof b === "number") throw new Error(MIXED_SUM);
  return add(a, b);
}

function minus(a: Value, b: Value): Value {
  if (typeof a === "number" && typeof b === "number") return a - b;
  if (typeof a === "number" || typeof b === "number") throw new Error(MIXED_SUM);
  return sub(a, b);
}

function times(a: Value, b: Value): Value {
  // The number may stand on either side, but `scale` takes the point first.
  if (typeof a === "number") return typeof b === "number" ? a * b : scale(b, a);
  if (typeof b === "number") return scale(a, b);
  throw new Error("Không nhân hai điểm");
}

function over(a: Value, b: Value): Value {
  if (typeof b !== "number") throw new Error("Chỉ chia cho một số");
  // A point is divided through the inverse: (2, 4, 0) / 2 is scaled by 0.5 to (1, 2, 0).
  return typeof a === "number" ? a / b : scale(a, 1 / b);
}
