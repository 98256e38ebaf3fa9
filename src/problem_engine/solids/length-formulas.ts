/**
 * Lengths written as formulas: "a√3", "(a√3)/2", "2,5 cm". One letter may stand in them; it is the unit, so it counts
 * as 1, and a unit of measure counts for nothing.
 *
 * A formula that does not read as a whole, or is not above 0, gives null: "2a - 1", "AB", "60°".
 */
import { phrase, rewrite } from "../text/phrase";

/** In place of a letter: the formula must be a plain number. */
export const NO_LETTER = "__coef__";

/** "2CM" is twice an edge. */
const UNIT = phrase`(?<![\p{L}√])[cdmk]m[²³]?(?!\p{L})|(?<=[\d)]\s{0,3})[mM][²³]?(?!\p{L})`;

/** "2,5 cm" gives "2.5". */
const stripLengthUnits = (text: string): string => rewrite(text.replace(/,/g, "."), UNIT, () => "").trim();

/** A length in the unit a; areas are none. */
export const evalLengthExpr = (text: string): number | null =>
  /[²³∛]/u.test(text) ? null : evaluate(stripLengthUnits(text), "a");

const LONE_UNIT_BEFORE_NUMBER = /(?<![A-Za-z])[abxRmclrd]\s+\d/u;

/** The same for any letter, with powers and cube roots. The letter a is always known, unless there may be none. */
export function evalLengthExprInVar(text: string, letter = "a"): number | null {
  const plain = stripLengthUnits(text);
  if (LONE_UNIT_BEFORE_NUMBER.test(plain)) return null;
  const written = /[a-zR]/.exec(plain)?.[0];
  if (written && (letter === NO_LETTER || (written !== letter && written !== "a"))) return null;
  return evaluate(plain, written ?? "");
}

const ITEMS = /(?<=^|[\s.;])[a-d]\s*\)/gu;
const UNIT_A = /(?<!\p{L})a(?![\p{L}'])/u;
const OTHER_UNIT = /(?<!\p{L})[bxR](?![\p{L}'\d])/u;
const IS_ASKED = /(?:[Tt]ìm|[Tt]ính)\s+[bxR](?!\p{L})|(?<!\p{L})[bxR]\s*[<>≥≤]|<\s*[bxR](?!\p{L})/u;

/** "cạnh bằng 4, đặt BM = x": among numbers a bare letter is a length that stays open. */
const NUMBER_TOLD =
  /(?<=(?:[A-Z]'?\s{0,3}(?:=|bằng|là)|(?:cạnh|đáy|bên|cao)\s{0,3}(?:=|bằng|là)?)\s{0,3})\d{1,9}(?:[.,]\d{1,9})?(?=\s{0,3}(?:[,;)]|\.(?!\d)|$|và(?!\p{L})))/u;
const COUNTED_LETTER = /[\d√)/]\s?[bxR](?!\p{L})/u;
const isOpenLetter = (plain: string): boolean => NUMBER_TOLD.test(plain) && !COUNTED_LETTER.test(plain);

/** The letter in which a statement tells its lengths: "a" where it stands, else one that is not asked for. */
export function unitLetterOf(text: string): string {
  const plain = stripLengthUnits(text).replace(ITEMS, " ");
  const other =
    UNIT_A.test(plain) || IS_ASKED.test(text) || isOpenLetter(plain)
      ? undefined
      : OTHER_UNIT.exec(plain)?.[0];
  return other ?? "a";
}

export const hasUnitLetter = (text: string, letter: string): boolean =>
  (letter === "a" ? UNIT_A : OTHER_UNIT).test(text.replace(ITEMS, " "));

// ---------------------------------------------------------------------------------------------------------------

/** No length is longer; the reader goes one level down for each bracket. */
const LONGEST = 200;
const TOKEN = /\d+\.?\d*|\.\d+|\p{L}|[-+*/()√∛²³]/gu;

function evaluate(text: string, unit: string): number | null {
  const plain = text.replace(/[·×]/gu, "*").replace(/\s+/gu, "");
  const tokens = plain.length <= LONGEST ? (plain.match(TOKEN) ?? []) : [];
  if (tokens.join("") !== plain) return null;
  const value = new Formula(tokens, unit).read();
  return Number.isFinite(value) && value > 0 ? value : null;
}

const isNumber = (token: string | undefined): boolean => token !== undefined && /^[\d.]/.test(token);

/** Reads sums of products from left to right. What does not fit makes the value NaN, and that of all around it. */
class Formula {
  private at = 0;

  constructor(
    private readonly tokens: readonly string[],
    private readonly unit: string,
  ) {}

  read(): number {
    const value = this.sum();
    return this.at === this.tokens.length ? value : Number.NaN;
  }

  private take(token: string): boolean {
    if (this.tokens[this.at] !== token) return false;
    this.at += 1;
    return true;
  }

  /** A difference is a length only in brackets: "a(√3 - 1)". */
  private sum(isInBrackets = false): number {
    let value = this.product();
    for (;;) {
      if (this.take("+")) value += this.product();
      else if (isInBrackets && this.take("-")) value -= this.product();
      else return value;
    }
  }

  private product(): number {
    let value = this.take("+") ? this.primary() : this.power();
    for (;;) {
      if (this.take("*")) value *= this.power();
      else if (this.take("/")) value /= this.power();
      else if (this.goesOn()) value *= this.power();
      else return value;
    }
  }

  /** "2a", "a√3", "(a + 1)2": a product without its sign. */
  private goesOn(): boolean {
    const [last, next] = [this.tokens[this.at - 1], this.tokens[this.at]];
    if (next === undefined) return false;
    if (isNumber(next)) return last === ")" || last === this.unit;
    return (
      next === "√" ||
      next === "∛" ||
      next === "π" ||
      next === "(" ||
      (next === this.unit && last !== this.unit)
    );
  }

  private power(): number {
    const value = this.primary();
    if (this.take("²")) return value ** 2;
    return this.take("³") ? value ** 3 : value;
  }

  private primary(): number {
    if (this.take("√")) return Math.sqrt(this.atom());
    if (this.take("∛")) return Math.cbrt(this.atom());
    return this.atom();
  }

  private atom(): number {
    if (this.take("(")) {
      const value = this.sum(true);
      return this.take(")") ? value : Number.NaN;
    }
    if (this.unit && this.take(this.unit)) return 1;
    if (this.take("π")) return Math.PI;
    const token = this.tokens[this.at];
    // A number with a needless 0 before it is a misread one.
    if (token === undefined || !isNumber(token) || /^0\d/.test(token)) return Number.NaN;
    this.at += 1;
    return Number(token);
  }
}
