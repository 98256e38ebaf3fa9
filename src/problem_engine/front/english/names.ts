/** Names and sizes in English statements: what every table ends in. */
import type { Grammar, Pattern } from "./grammar";

const LABEL = "[A-Z](?:['′’]{1,2}|_?\\d|[₀-₉])?";
const END = "(?![\\p{L}\\d'′’])";
const NUMBER = "\\d{1,5}(?:[.,]\\d{1,4})?";
const ROOT = "√~(?:\\d{1,4}|\\(\\d{1,4}\\))";
const UNIT = "(?:~(?:cm|mm|km|m|units?|inches|feet|ft)(?!\\p{L})|~°|~degrees?)?";
const LETTER = "[a-z](?!\\p{L})";
/** "6 cm", "2√3", "a√2/2", "60°" */
const AMOUNT = `(?:${NUMBER}(?:~${ROOT}|${LETTER})?|${ROOT}|${LETTER}(?:~${ROOT})?)(?:~/~\\d{1,3})?${UNIT}`;
const FACTOR = `(?:(?:[Aa]ngle |∠~)?(?:${LABEL}){1,4}${END}²?|${AMOUNT}|\\((?:${LABEL}){2}~[+−-]~(?:${LABEL}){2}\\))`;
const TERM = `${FACTOR}(?:~(?:[·×*:/.+−-]~)?${FACTOR}){0,5}`;
const RELATION = "(?:[=<>≤≥≠∥⊥]|//)";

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

const SIDE = "(?:[-−–+*/·^()√²³\\d.\\s]|[xyzt]+(?!\\p{L}))+";

export const NAMES = {
  /** "x² + y² = 25", "x = 1 + t, y = 2t, z = 3" */
  FORMULA: pattern(`(?=[^=,;]{0,60}[xyz])${SIDE}=${SIDE}(?:,?~(?:and~)?[xyz]~=${SIDE})*(?:=${SIDE})*`),
  /** "Ox" */
  AXIS: pattern("O[xyz](?!\\p{L})"),
  VECTOR: pattern("\\((?:[^(),;]{1,9}[,;]){1,2}[^(),;]{1,9}\\)"),
  /** "(Oxy)" */
  AXES: pattern("\\(O[xyz]{2}\\)"),
  /** A circle or a plane: "(C)", "(α)" */
  BRACKETS: pattern("\\([A-Zα-ω][\\d₀-₉'′’]?\\)"),
  NAME: labels(1),
  PAIR: labels(2),
  TRIPLE: labels(3),
  CORNERS: labels(3, 6),
  BODYNAME: pattern(`(?:${LABEL}){1,6}(?:\\.(?:${LABEL}){3,6})?${END}|(?:${LABEL}){7,12}${END}`),
  /** "(ABC)" */
  FLAT: pattern(`\\((?:${LABEL}){3,4}\\)`),
  /** A line's own name. */
  SMALL: pattern("[a-wΔ]\\d?(?![\\p{L}\\d'])"),
  /** A circle's own name. */
  SIGN: pattern("[ωΩΓγ]_?\\d?(?![\\p{L}\\d])"),
  /** A ray: "Ax". */
  HALFLINE: pattern("[A-Z][mntuvxyz](?![\\p{L}\\d])"),
  /** An angle between rays: "xOy". */
  OPENING: pattern("[t-z][A-Z][t-z](?![\\p{L}\\d])"),
  /** A circle with its radius: "(O; 9 cm)". */
  MEASURED: pattern(`\\(${LABEL}~[;,]~(?:${AMOUNT}|[Rr])\\)`),
  /** "(O)" of a circle is O. */
  ROUND: pattern(`\\(${LABEL}\\)`, (text) => text.slice(1, -1)),
  AMOUNT: pattern(AMOUNT, saySizes),
  EQUATION: pattern(`${TERM}(?:~${RELATION}~${TERM}){1,4}`, saySizes),
  NUMBER: pattern(NUMBER),
  /** "48 cm³", "12π cm3" */
  VOLUME: pattern(`${NUMBER}~π?~(?:cm|mm|m)~(?:³|\\^?3(?!\\d))`, (text) => text.replace(/\^?3$/, "³")),
} satisfies Grammar;
