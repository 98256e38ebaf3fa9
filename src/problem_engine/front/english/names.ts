/** Names and sizes in English statements: what every table ends in. */
import type { Grammar, Pattern } from "./grammar";

const LABEL = "[A-Z](?:['′’]{1,2}|_?\\d|[₀-₉])?";
const END = "(?![\\p{L}\\d'′’])";
const NUMBER = "\\d{1,5}(?:[.,]\\d{1,4})?(?!\\d)";
const ROOT = "√~(?:\\d{1,4}|\\(\\d{1,4}\\))";
const UNIT = "(?:~(?:cm|mm|km|m|units?|inches|feet|ft)(?!\\p{L})|~°|~degrees?)?";
const LETTER = "[a-z](?!\\p{L})";
/** "6 cm", "2√3", "a√2/2", "60°" */
const AMOUNT = `(?:${NUMBER}(?:~${ROOT}|${LETTER})?|${ROOT}|${LETTER}(?:~${ROOT})?)(?:~/~\\d{1,3})?${UNIT}`;
const FACTOR = `(?:(?:[Aa]ngle |∠~)?(?:${LABEL}){1,4}${END}²?|${AMOUNT}|\\((?:${LABEL}){2}~[+−-]~(?:${LABEL}){2}\\))`;
const TERM = `${FACTOR}(?:~(?:[·×*:/.+−-]~)?${FACTOR}){0,5}`;

const pattern = (source: string, say: Pattern["say"] = (text) => text): Pattern => ({
  pattern: new RegExp(source.replaceAll("~", "\\s*"), "uy"),
  say,
});
const labels = (least: number, most = least): Pattern => pattern(`(?:${LABEL}){${least},${most}}${END}`);

const saySizes = (text: string): string =>
  text
    .replace(/\s*degrees?/g, "°")
    .replace(/(?:[Aa]ngle |∠)\s*/g, "góc ")
    .replace(/\s(?:units?|inches|feet|ft)(?!\p{L})/gu, "")
    .replaceAll("∥", "//")
    // "AP : PB = 2 : 1" is easier to read as an equation.
    .replace(
      /^(\S+) ?: ?(\S+) = (\d+) ?: ?(\d+)$/,
      (_, one, other, m, n) => `${n === "1" ? "" : n}${one} = ${m === "1" ? "" : m}${other}`,
    )
    .replace(/(^góc [A-Z]{1,3} = \d{1,3}(?:\.\d+)?)$/, "$1°");

export const NAMES = {
  NAME: labels(1),
  PAIR: labels(2),
  TRIPLE: labels(3),
  /** "ABCD" */
  RUN: labels(3, 8),
  /** A line's own name. */
  SMALL: pattern("[b-zΔℓ]\\d?(?![\\p{L}\\d'])"),
  /** A circle's own name. */
  SIGN: pattern("[ωΩΓγ]_?\\d?(?![\\p{L}\\d])"),
  /** An angle between rays: "xOy". */
  OPENING: pattern("[t-z][A-Z][t-z](?![\\p{L}\\d])"),
  /** A circle by its centre, with its radius or without: "(O)", "(O; 9 cm)". */
  ROUND: pattern(`\\(${LABEL}(?:~[;,]~(?:${AMOUNT}|[Rr]))?\\)`),
  AMOUNT: pattern(AMOUNT, saySizes),
  NUMBER: pattern(NUMBER),
  EQUATION: pattern(`${TERM}(?:~(?:[=<>≤≥≠∥⊥]|//)~${TERM}){1,7}`, saySizes),
} satisfies Grammar;
