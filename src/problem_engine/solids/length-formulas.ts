/**
 * Lengths written as formulas: "a√3", "(a√3)/2", "2,5 cm". One letter may stand in them; it is the unit, so it counts
 * as 1, and a unit of measure counts for nothing.
 *
 * A formula that does not read as a whole, or is not above 0, gives null: "2a - 1", "AB", "60°".
 */
import { compileFunction } from "../../calc/function";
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

const LONGEST = 200;
/** Two letters, a typed power, a number with a needless 0 before it, a difference outside brackets: no length. */
const NO_LENGTH = /[a-z]{2}|[\^=|]|(?<![\d.])0\d|^[^(]*[-−]|\)[^(]*[-−][^)]*$/iu;
const ROOT = /([√∛])([\d.]+|[xπ])?/gu;

/** The reader of functions of x does the sum. */
function evaluate(text: string, unit: string): number | null {
  const plain = text.replace(/\s+/gu, "");
  if (plain.length > LONGEST || NO_LENGTH.test(plain)) return null;
  const written = plain
    .replace(/[a-z]/giu, (letter) => (letter === unit ? "x" : "?"))
    .replace(ROOT, (_, sign, of) => (sign === "√" ? "sqrt" : "cbrt") + (of ? `(${of})` : ""))
    .replace(/²/gu, "^2")
    .replace(/³/gu, "^3")
    .replace(/·/gu, "*");
  const value = compileFunction(written).fn?.(1) ?? 0;
  return value > 0 ? value : null;
}
