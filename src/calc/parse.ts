/**
 * The language of the input line: one token for each key or menu pick, read by
 * recursive descent into a tree. Function tokens carry their opening bracket;
 * closing brackets may be missing at the end of the line.
 *
 * Numbers are tried first, so the token "E" is always the ×10 mark. The
 * variable E has a token of its own (`VAR_E`), shown as "E".
 */
import { fail } from "./number";

export type CalcToken = string;

/**
 * These are names, not tokens: "E" stands here for the variable, which is typed as `VAR_E`.
 */
export const VARS = ["A", "B", "C", "D", "E", "F", "M", "X", "Y", "Z"] as const;
export const VAR_E = "varE";
/**
 * Anchored at both ends, so it accepts whole tokens such as "MatA" or "VctAns" and nothing longer.
 */
const MV_RE = /^(?:Mat|Vct)(?:[A-D]|Ans)$/;

/** Functions of one argument. */
const FUNC1: ReadonlySet<CalcToken> = new Set([
  ..."sin( cos( tan( sin⁻¹( cos⁻¹( tan⁻¹( log( ln( √( ∛( e^( 10^( Abs( Int( Intg( Arg( Conjg( ReP( ImP(".split(
    " ",
  ),
  ..."Rnd( det( Trn( Rref( Ref( UnitV( Identity( Sum( Mean( Min( Max(".split(" "),
]);

/** Functions of several arguments, and how many. */
const FUNCN: ReadonlyMap<CalcToken, number> = new Map([
  ["logab(", 2],
  ["ⁿ√(", 2],
  ["GCD(", 2],
  ["LCM(", 2],
  ["RanInt(", 2],
  ["d/dx(", 2],
  ["∫(", 3],
  ["Σ(", 3],
  ["Π(", 3],
  ["Angle(", 2],
  ["Pol(", 2],
  ["Rec(", 2],
]);

/** Functions whose first argument is an expression in X. */
const BINDS_X: ReadonlySet<CalcToken> = new Set(["d/dx(", "∫(", "Σ(", "Π("]);

/** Display texts that differ from the token. */
const DISPLAY: ReadonlyMap<CalcToken, string> = new Map([
  ["F(", "("],
  ["MF(", "("],
  ["X", "x"],
  ["Y", "y"],
  ["Z", "z"],
  ["Π(", "∏("],
  ["logab(", "log("],
  ["E", "ᴇ"],
  [VAR_E, "E"],
  ["nPr", "P"],
  ["nCr", "C"],
]);

export const tokText = (t: CalcToken): string => DISPLAY.get(t) ?? t;
/**
 * "E" has to be excluded by hand because it is in `VARS` as a name, while as a token it begins or
 * continues a number.
 */
export const isVarToken = (t: CalcToken | undefined): boolean =>
  t === VAR_E || (VARS.some((name) => name === t) && t !== "E");
const variableName = (t: CalcToken): string => (t === VAR_E ? "E" : t);

/**
 * Both numbers count from 0, so the cell B3 is column 1, row 2.
 */
export interface CellRef {
  c: number;
  r: number;
}

type Binary = "add" | "sub" | "mul" | "div" | "divr" | "polar" | "dot" | "nPr" | "nCr" | "pow" | "eq";
type Unary = "neg" | "inv" | "fact" | "pct" | "deg" | "rad";

/**
 * `k` tells the variants apart. The field `a` differs between them: a node for operators, a list
 * for functions and a cell for ranges, so code that walks the tree must check `k` first.
 */
export type CalcNode =
  | { k: "num"; v: number }
  | { k: "i" }
  | { k: "ran" }
  | { k: "var"; n: string }
  | { k: "mv"; n: string }
  | ({ k: "cell" } & CellRef)
  | { k: "range"; a: CellRef; b: CellRef }
  | { k: Unary; a: CalcNode }
  | { k: Binary; a: CalcNode; b: CalcNode }
  | { k: "f"; f: CalcToken; a: CalcNode[] };

export interface ParseOptions {
  /** Accept the cells and ranges of spreadsheet formulas. */
  sheet?: boolean;
}

/**
 * Each of these maps is one level of precedence; the operators within a map bind equally and group
 * from the left.
 */
const SUMS = new Map<CalcToken, Binary>([
  ["+", "add"],
  ["-", "sub"],
]);
const PRODUCTS = new Map<CalcToken, Binary>([
  ["×", "mul"],
  ["÷", "div"],
  ["÷R", "divr"],
  ["∠", "polar"],
  ["•", "dot"],
]);
const CHOICES = new Map<CalcToken, Binary>([
  ["nPr", "nPr"],
  ["nCr", "nCr"],
]);
const POSTFIX = new Map<CalcToken, Unary>([
  ["⁻¹", "inv"],
  ["!", "fact"],
  ["%", "pct"],
  ["°", "deg"],
  ["ʳ", "rad"],
]);
/**
 * `primary` returns these very objects, so the same node can appear in many trees. Code that
 * receives a tree must not change its nodes.
 */
const CONSTANTS = new Map<CalcToken, CalcNode>([
  ["π", { k: "num", v: Math.PI }],
  ["e", { k: "num", v: Math.E }],
  ["i", { k: "i" }],
  ["Ran#", { k: "ran" }],
  ["Ans", { k: "var", n: "Ans" }],
  ["PreAns", { k: "var", n: "PreAns" }],
]);

const COLUMNS = "ABCDE";
const ROWS = 45;
const isDigit = (t: CalcToken | undefined): boolean => t !== undefined && /^\d$/.test(t);
const isDigitOrPoint = (t: CalcToken | undefined): boolean => t === "." || isDigit(t);

export function parse(tokens: readonly CalcToken[], options: ParseOptions = {}): CalcNode {
  // Splits at the first "=" without regard to brackets. "(A=B)" fails, because the right side "B)"
  // has a bracket too many; "A=B=C" becomes A = (B = C). An empty side is a syntax error.
  const equals = tokens.indexOf("=");
  if (equals >= 0) {
    return {
      k: "eq",
      a: parse(tokens.slice(0, equals), options),
      b: parse(tokens.slice(equals + 1), options),
    };
  }
  return new Parser(tokens, options.sheet ?? false).line();
}

/**
 * One instance reads one line, with `at` as the only position. The methods go from loose to tight
 * binding: expression, product, choice, linearFraction, signed, powers, primary. Each calls the
 * next, and brackets start again at expression.
 */
class Parser {
  private at = 0;
  /** Inside a fraction's numerator the bar "⌟" ends it and is no operator. */
  private barIsOperator = true;

  constructor(
    private readonly tokens: readonly CalcToken[],
    private readonly sheet: boolean,
  ) {}

  line(): CalcNode {
    const node = this.expression();
    // Tokens left over, such as a second ")", mean that the line is not one whole expression.
    return this.at === this.tokens.length ? node : fail("Syntax");
  }

  private get next(): CalcToken | undefined {
    return this.tokens[this.at];
  }

  private take(t: CalcToken): boolean {
    if (this.next !== t) return false;
    this.at++;
    return true;
  }

  private expect(t: CalcToken): void {
    if (!this.take(t)) fail("Syntax");
  }

  /** A closing bracket may be missing only where the line ends. */
  private close(): void {
    if (this.at < this.tokens.length) this.expect(")");
  }

  /**
   * Reads one level of operators and groups from the left: 8-3-2 gives (8-3)-2 = 3. At the end of
   * the line the lookup uses "", which is no operator, so the loop stops.
   */
  private binary(operators: ReadonlyMap<CalcToken, Binary>, operand: () => CalcNode): CalcNode {
    let node = operand();
    for (;;) {
      const k = operators.get(this.next ?? "");
      if (!k) return node;
      this.at++;
      node = { k, a: node, b: operand() };
    }
  }

  /**
   * An arrow function, like the levels below that are handed to `binary` as values: a plain method
   * would lose its `this` there.
   */
  private expression = (): CalcNode => this.binary(SUMS, this.product);

  private product = (): CalcNode => {
    let node = this.choice();
    for (;;) {
      const k = PRODUCTS.get(this.next ?? "");
      // With no operator, a token that can begin an operand means multiplication at the same level
      // as × and ÷. So 1÷2π is (1÷2)×π. A minus sign does not count as such a beginning, which
      // leaves 2-3 a subtraction.
      if (k) this.at++;
      else if (!this.startsPrimary()) return node;
      node = { k: k ?? "mul", a: node, b: this.choice() };
    }
  };

  private choice = (): CalcNode => this.binary(CHOICES, this.linearFraction);

  private linearFraction = (): CalcNode => {
    let node = this.signed();
    // Binds tighter than × and groups from the left: 6⌟2⌟3 is (6÷2)÷3 = 1. Inside a numerator the
    // loop must leave the bar for `fraction` or `mixedFraction` to take.
    while (this.barIsOperator && this.take("⌟")) node = { k: "div", a: node, b: this.signed() };
    return node;
  };

  private signed(): CalcNode {
    // The sign covers the powers after it, so -3² is -(3²) = -9. Calling itself allows repeated
    // signs, and since operands of × are read through here, 2×-3 needs no brackets.
    if (this.take("-")) return { k: "neg", a: this.signed() };
    if (this.take("+")) return this.signed();
    return this.powers();
  }

  /**
   * Applies each sign or power to everything read so far, so 2^(3)^(2) is (2³)² = 64.
   */
  private powers(): CalcNode {
    let node = this.primary();
    for (;;) {
      const postfix = POSTFIX.get(this.next ?? "");
      if (postfix) {
        this.at++;
        node = postfix === "deg" ? this.degrees(node) : { k: postfix, a: node };
      } else if (this.take("²")) node = { k: "pow", a: node, b: { k: "num", v: 2 } };
      else if (this.take("³")) node = { k: "pow", a: node, b: { k: "num", v: 3 } };
      else if (this.take("^(")) {
        node = { k: "pow", a: node, b: this.expression() };
        this.close();
      } else return node;
    }
  }

  /** "30°15°20°" is 30°15′20″: the key writes one sign for degrees, minutes and seconds. */
  private degrees(whole: CalcNode): CalcNode {
    // Called once the first "°" has been taken. The loop adds up to two more parts: 30°15°20°
    // becomes 30 + 15÷60 + 20÷3600, about 30.2556, and the whole sum gets a single degree sign.
    let sum = whole;
    for (const part of [60, 3600]) {
      const start = this.at;
      const number = isDigitOrPoint(this.next) ? this.number() : undefined;
      if (!number || !this.take("°")) {
        // A number without its own "°" is not a part of the angle. Going back leaves it for
        // `product`, which reads 30°15 as 30° times 15.
        this.at = start;
        break;
      }
      sum = { k: "add", a: sum, b: { k: "div", a: number, b: { k: "num", v: part } } };
    }
    return { k: "deg", a: sum };
  }

  /**
   * Must accept every token that `primary` can begin with; one missing here could not follow
   * another factor without ×. Spreadsheet cells need no entry, as their column letters are
   * variable tokens.
   */
  private startsPrimary(): boolean {
    const t = this.next;
    if (t === undefined) return false;
    return (
      isDigitOrPoint(t) ||
      ["E", "(", "F(", "MF("].includes(t) ||
      FUNC1.has(t) ||
      FUNCN.has(t) ||
      CONSTANTS.has(t) ||
      isVarToken(t) ||
      MV_RE.test(t)
    );
  }

  private primary(): CalcNode {
    const t = this.next;
    if (t === undefined) return fail("Syntax");
    // Comes first so that the token "E" is read as ×10. Column E of a sheet is therefore typed
    // with `VAR_E`.
    if (isDigitOrPoint(t) || t === "E") return this.number();
    // Before the variables, because in a sheet formula A1 is a cell, while elsewhere the same
    // tokens mean A times 1.
    if (this.sheet && this.startsCell()) return this.cellOrRange();
    // The token is used up here for all the cases below, which look only at `t`.
    this.at++;
    if (t === "(") {
      const node = this.expression();
      this.close();
      return node;
    }
    if (FUNC1.has(t)) return { k: "f", f: t, a: this.arguments(1, 1) };
    if (t === "logab(") {
      const a = this.arguments(1, 2);
      // With one argument this is the plain logarithm, so the tree names "log(" and no function
      // with an optional base is needed.
      return { k: "f", f: a.length === 1 ? "log(" : t, a };
    }
    const arity = FUNCN.get(t);
    if (arity) return { k: "f", f: t, a: this.arguments(arity, arity) };
    if (t === "MF(") return this.mixedFraction();
    if (t === "F(") return this.fraction();
    const constant = CONSTANTS.get(t);
    if (constant) return constant;
    if (MV_RE.test(t)) return { k: "mv", n: t };
    return isVarToken(t) ? { k: "var", n: variableName(t) } : fail("Syntax");
  }

  private number(): CalcNode {
    let mantissa = "";
    while (isDigitOrPoint(this.next)) mantissa += this.tokens[this.at++];
    // A lone point or a second one is refused, while "5." and ".5" are accepted.
    if (mantissa === "." || mantissa.indexOf(".") !== mantissa.lastIndexOf(".")) return fail("Syntax");
    if (!this.take("E")) return { k: "num", v: Number(mantissa) };
    const sign = this.take("-") ? "-" : "";
    let exponent = "";
    while (isDigit(this.next)) exponent += this.tokens[this.at++];
    if (!exponent) return fail("Syntax");
    // An empty mantissa counts as 1: E3 is 1e3 = 1000, and 2E-3 is 0.002. A mark without digits
    // after it has already failed above.
    return { k: "num", v: Number(`${mantissa || "1"}e${sign}${exponent}`) };
  }

  private arguments(least: number, most: number): CalcNode[] {
    const list = [this.expression()];
    while (this.take(",")) list.push(this.expression());
    this.close();
    // The number of arguments is checked only after all have been read. An empty one has failed
    // before that, in `primary`.
    return list.length >= least && list.length <= most ? list : fail("Syntax");
  }

  private upToBar(): CalcNode {
    // The old setting is restored rather than set to true, because a fraction may stand inside the
    // numerator of another one.
    const outer = this.barIsOperator;
    this.barIsOperator = false;
    const node = this.expression();
    this.barIsOperator = outer;
    return node;
  }

  private fraction(): CalcNode {
    const a = this.upToBar();
    this.expect("⌟");
    // The flag is back to its outer value here, so in a fraction that is not nested the
    // denominator may itself contain a bar.
    const b = this.expression();
    this.close();
    return { k: "div", a, b };
  }

  private mixedFraction(): CalcNode {
    const whole = this.upToBar();
    // The three parts are typed as MF(1,2⌟3) for one and two thirds; the comma ends the whole
    // part.
    this.expect(",");
    const top = this.upToBar();
    this.expect("⌟");
    const bottom = this.expression();
    this.close();
    return { k: "f", f: "MF(", a: [whole, top, bottom] };
  }

  private startsCell(): boolean {
    // Looks one token ahead: a column letter counts as a cell only when a digit follows, so a
    // letter alone is still a variable.
    return this.column(this.next) >= 0 && isDigit(this.tokens[this.at + 1]);
  }

  private column(t: CalcToken | undefined): number {
    return t === undefined ? -1 : COLUMNS.indexOf(variableName(t));
  }

  private cellOrRange(): CalcNode {
    const a = this.cell();
    // Both corners are kept in the order typed: A1:B3 gives column 0, row 0 and column 1, row 2.
    return this.take(":") ? { k: "range", a, b: this.cell() } : { k: "cell", ...a };
  }

  private cell(): CellRef {
    const c = this.column(this.next);
    this.at++;
    let row = "";
    while (isDigit(this.next)) row += this.tokens[this.at++];
    const r = Number(row);
    // One check covers several errors: after ":" there may be no column, which gives -1, or no
    // digits, which gives row 0. Rows run from 1 to 45 as typed and are stored one lower.
    return c >= 0 && r >= 1 && r <= ROWS ? { c, r: r - 1 } : fail("Syntax");
  }
}

/**
 * The variables that CALC and SOLVE ask for, in that order: of an integral,
 * derivative, sum or product first the limits, then the expression without X.
 */
export function usedVars(node: CalcNode): string[] {
  // A set keeps the order of insertion and drops repeats, so each variable is asked for once, at
  // its first place.
  const found = new Set<string>();
  const walk = (n: CalcNode): void => {
    if (n.k === "var") {
      if (n.n !== "Ans") found.add(n.n);
    } else if (n.k === "f") {
      const [body, ...limits] = n.a;
      const binds = BINDS_X.has(n.f) && body;
      (binds ? limits : n.a).forEach(walk);
      // The body gets a call of its own so that X is dropped from it alone; an X in a limit is
      // still asked for. ∫(AX,0,B) yields B, then A.
      if (binds) for (const name of usedVars(body)) if (name !== "X") found.add(name);
    } else if (n.k !== "range") {
      // Ranges were ruled out above because their `a` and `b` are cells, not nodes to walk.
      if ("a" in n) walk(n.a);
      if ("b" in n) walk(n.b);
    }
  };
  walk(node);
  return [...found];
}

/**
 * The first alternative that matches wins, so "10^(" stands before "^(" and single digits, and the
 * one-character fallback comes last. Digits come out singly, as `number` expects: "12" gives "1"
 * and "2".
 */
const TOKEN_RE =
  /sin⁻¹\(|cos⁻¹\(|tan⁻¹\(|logab\(|d\/dx\(|∫\(|Σ\(|Π\(|ⁿ√\(|√\(|∛\(|e\^\(|10\^\(|\^\(|[A-Za-z]+\(|Ans|Ran#|nPr|nCr|⁻¹|[\d.]|./gsu;

/** Cuts a typed text into tokens, as browser tests write expressions. */
export const tokenize = (text: string): CalcToken[] =>
  (text.match(TOKEN_RE) ?? []).filter((token) => token.trim() !== "");
