/** Light LaTeX and index signs to plain text: "$\widehat{ABC} = 60^\circ$" → "góc ABC = 60°". */
import { named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/**
 * "^{\circ}" in braces is not covered here; COMMANDS has its own repair for it.
 */
const DEGREE = "\\^(?:\\{[0o]\\}|[0o]|\\\\circ)";
/** "ABC", "xOy", "x'Oy" */
const ANGLE_NAME = "[A-Z]{1,3}|[A-Za-z]['′]?[A-Z][A-Za-z]['′]?";
/**
 * The lookahead keeps "in" from matching the start of \infty. The command is read as a pattern, so
 * "neq?" covers both \ne and \neq.
 */
const sign = (command: string) => phrase`~\\(?:${command})(?![A-Za-z])~`;

/** A fraction under a root keeps its brackets, so that the root is not read as its numerator's alone. */
const NESTED: readonly Repair[] = [
  repair("\\sqrt{3} → √3", phrase`\\sqrt~\{~${named("x", "[^{}]*")}\}`, ({ x }) =>
    x.includes("/") ? `√(${x.trim()})` : `√${x.trim()}`,
  ),
  repair(
    "\\dfrac{a}{2} → a/2",
    phrase`\\[dt]?frac~\{${named("a", "[^{}]*")}\}~\{${named("b", "[^{}]*")}\}`,
    ({ a, b }) => `${a.trim()}/${b.trim()}`,
  ),
];

/** What only tells how a formula is set. */
const TYPESETTING: readonly Repair[] = [
  repair("\\(\\left( O\\right)\\) → ( O)", phrase`\\(?:[()[\]]|(?:left|right)(?![A-Za-z])\.?)`, ""),
  repair("3\\,\\text{cm} → 3 \\text{cm}", phrase`\\[,;:! ]`, " "),
  repair(
    "\\mathrm{ABC} → ABC",
    phrase`\\(?:text|mathrm|mathbf|rm)~\{${named("x", "[^{}]*")}\}`,
    ({ x }) => x,
  ),
  repair(
    "{120^{0}} → 120°",
    phrase`\{${named("size", "\\d{1,3}")}${DEGREE}\}|(?<=\d)${DEGREE}`,
    ({ size }) => `${size}°`,
  ),
];

/**
 * The repairs of doubled words come last because the ones above them cause the doubling: "góc
 * \widehat{ABC}" first turns into "góc góc ABC".
 */
const COMMANDS: readonly Repair[] = [
  repair("\\Delta ABC → tam giác ABC", phrase`\\(?:triangle|Delta)~(?=[A-Z])`, "tam giác "),
  repair(
    "\\widehat{ABC}, \\widehat{xOy} → góc ABC, góc xOy",
    phrase`\\(?:wide)?hat(?:~\{~${named("name", ANGLE_NAME)}~\}| ${named("name", "[A-Z]")})`,
    ({ name }) => `góc ${name}`,
  ),
  repair("\\angle ABC → góc ABC", phrase`\\angle~(?=(?:${ANGLE_NAME})(?![A-Za-z]))`, "góc "),
  repair(
    "\\vec{AB} → vectơ AB",
    phrase`\\(?:overrightarrow|vec)~(?:\{~${named("name", "[A-Z]{2}|0")}~\}|${named("name", "0")})`,
    ({ name }) => `vectơ ${name}`,
  ),
  repair("60^{\\circ} → 60°", phrase`~(?:\^~\{~\\circ~\}|\^~\\circ(?![A-Za-z])|\\circ(?![A-Za-z]))`, "°"),
  repair("AB \\perp CD → AB ⊥ CD", sign("perp"), " ⊥ "),
  repair("AB \\parallel CD → AB // CD", sign("parallel"), " // "),
  repair("AB \\cap CD → AB ∩ CD", sign("cap"), " ∩ "),
  repair("M \\in d → M ∈ d", sign("in"), " ∈ "),
  repair("AB \\lt AC → AB < AC", sign("lt"), " < "),
  repair("AB \\gt AC → AB > AC", sign("gt"), " > "),
  repair("A \\neq B → A ≠ B", sign("neq?"), " ≠ "),
  repair("2 \\cdot AB → 2·AB", sign("cdot"), "·"),
  repair("góc góc ABC → góc ABC", phrase`góc góc (?=(?:${ANGLE_NAME})(?![A-Za-z]))`, "góc "),
  repair("vectơ vectơ AB → vectơ AB", phrase`vectơ vectơ (?=[A-Z]{2})`, "vectơ "),
];

/**
 * Double dollars go first. The single form would take each "$$" for an empty formula and leave the
 * blanks inside "$$ x $$" untrimmed.
 */
const DOLLARS: readonly Repair[] = [
  repair("cho $$x$$ → cho x", phrase`(?<!\\)\$\$${named("x", "[^$]*")}\$\$`, ({ x }) => x.trim()),
  repair("cho $x$ → cho x", phrase`(?<!\\)\$${named("x", "[^$\\n]*")}\$`, ({ x }) => x.trim()),
];

/**
 * An index counts only behind a letter and only in digits, so "x_{n}" stays. Each small digit is
 * shifted by the code of "₀": "A₁₂" becomes A12.
 */
const INDICES: readonly Repair[] = [
  repair("x_{1} → x1", phrase`(?<=[A-Za-z])_\{?${named("index", "\\d+")}\}?`, ({ index }) => index),
  repair("A₁ → A1", phrase`(?<=[A-Za-z])[₀-₉]+`, ({ text }) =>
    text.replace(/./gu, (digit) => String(digit.charCodeAt(0) - "₀".charCodeAt(0))),
  ),
];

/**
 * Runs shrink to one blank before the blank in front of a comma is dropped. The other way round
 * "AB   ," would still end up with one blank. Line breaks are kept.
 */
const SPACING: readonly Repair[] = [
  repair("a   b → a b", phrase`(?<![ \t])[ \t]{2,}`, " "),
  repair("AB , CD → AB, CD", phrase` (?=[.,;:])`, ""),
];

/**
 * convertLatexLite does not run this list but its own passes, with DOLLARS first and NESTED twice.
 * A repair added to one of the groups reaches both.
 */
export const LATEX_REPAIRS = [...TYPESETTING, ...NESTED, ...COMMANDS, ...DOLLARS, ...INDICES, ...SPACING];

/**
 * The arguments in NESTED may hold no braces, so nested commands open from the inside. In
 * "\sqrt{\frac{a}{2}}" the first pass makes \sqrt{a/2}, the second √(a/2). Anything nested deeper
 * would need another pass.
 */
const IN_MARKUP: readonly Repair[] = [...TYPESETTING, ...NESTED, ...NESTED, ...COMMANDS];
const AFTERWARDS: readonly Repair[] = [...INDICES, ...SPACING];

export function convertLatexLite(text: string): string {
  const isLatex = /[$\\]/.test(text);
  // Text without a dollar or backslash gets its indices flattened, but its blanks stay and it is
  // not trimmed.
  if (!isLatex) return applyRepairs(text, INDICES);
  const opened = applyRepairs(text, DOLLARS);
  // Once the dollars are gone, the backslash alone tells whether commands remain: "$x_1$" skips
  // them and goes straight to the indices, which make it x1.
  const plain = opened.includes("\\") ? applyRepairs(opened, IN_MARKUP) : opened;
  // Signs such as " ⊥ " bring their own blanks, so doubled ones are cleared here and those at the
  // ends trimmed.
  return applyRepairs(plain, AFTERWARDS).trim();
}
