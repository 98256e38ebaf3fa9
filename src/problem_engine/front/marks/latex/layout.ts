/** Formulas within the text, their environments, fonts and colours. */
import { before, named, phrase } from "../../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../../text/repair";
import { replaceSpans } from "../markup";
import { ASCII_START, END, FRAC, times, X } from "./pieces";

/**
 * In these environments a double backslash parts equations, and the row in LAYOUT turns it into a
 * comma. Those that only BLOCK names lose their begin and end marks, and their contents stay.
 */
const ENVIRONMENT = "cases|dcases|rcases|aligned|align\\*?|array|gather\\*?|split";
const BLOCK = `${ENVIRONMENT}|[pb]?matrix|equation\\*?|eqnarray\\*?|tabular|center|enumerate|itemize`;
/**
 * The column list of "\begin{array}{ll}". It has to go with the opening mark, or "{ll}" would be
 * left in the text.
 */
const COLUMNS = "(?:\\{[^{}]*\\})?";
const OPEN_ENVIRONMENT = phrase`\\begin~\{~(?:${ENVIRONMENT})~\}${COLUMNS}`;
const CLOSE_ENVIRONMENT = phrase`\\end~\{~(?:${ENVIRONMENT})~\}`;

/**
 * A plain string that is put into a pattern, hence the doubled backslashes. END keeps "\left" from
 * being read out of "\leftarrow".
 */
const SPACING = `\\\\(?:left|right|displaystyle|textstyle|q?quad|limits|[bB]igg?[lr]?)${END}|\\\\hspace~\\{[^{}]*\\}|\\\\[,;!:\\s]`;
/** Two sentences between two dollars are no formula. */
const HOLDS_SENTENCE = /\.\s*\n|\n\s*\n/;

/**
 * A point with an optional prime or index. Each brace is optional by itself, so "A'", "A^{'}" and
 * "A_{1}" all fit.
 */
const LABEL = "[A-Z](?:\\^?\\{?'{1,2}\\}?|_\\{?\\d\\}?)?";
/**
 * At least three labels in a row, counted from the start of a name. That tells the base of a prism
 * in "ABC \cdot A'B'C'" from a side, which has only two.
 */
const CORNERS = `(?<![A-Z'}\\d])(?:${LABEL}){3,6}`;
/** Blanks mean nothing in a formula, and programs that read pictures put one after every letter. */
const IDLE_BLANKS: readonly Repair[] = [
  repair("A B^{'} C → AB^{'}C", phrase`(?<=${LABEL}) (?=[A-Z](?!\p{Ll}))`),
  // "OA \cdot OB" is a product.
  repair(
    "S . ABC, ABC \\cdot A^{'}B^{'}C^{'} → S.ABC, ABC.A^{'}B^{'}C^{'}",
    phrase`(?<=(?<![A-Z'}\d])[A-Z]|${CORNERS})~(?:\.|\\cdot${END})~(?=(?:${LABEL}){3,6}(?![A-Z]))`,
    ".",
  ),
  repair("2 a \\sqrt{3} → 2a\\sqrt{3}", phrase`(?<=\d|(?<![\\A-Za-z])[a-zR]) (?=[a-zR](?![A-Za-z])|\\sqrt)`),
  repair("AB / / CD → AB // CD", phrase`/ /`, "//"),
];

/**
 * Shared by two steps: TAKES_ONE keeps the braces behind these commands, and WORDS later removes
 * command and braces together. A font missing here would lose its braces first and then stay in
 * the text as a command.
 */
const FONTS =
  "overline|bar|widetilde|text|textbf|textit|textrm|textnormal|textup|mathrm|mathbf|mathit|mathsf|mathscr|emph|boxed|" +
  "operatorname|mathcal|mathbb|boldsymbol|bm|underline|mbox|hbox|rm|bf";
/**
 * Tested on the text that ends right before an opening brace, hence the "$".
 */
const TAKES_ONE = phrase`(?:[_^]|\\(?:${FONTS}|sqrt(?:~\[\d\])?|(?:wide)?hat|vec|(?:over)?rightarrow|arrow|end|color|hspace))~$`;
const TAKES_TWO = phrase`(?:${FRAC}|\\textcolor|\\begin)~$`;
/**
 * An escaped sign is matched first and as a pair, so the brace of "\{" is never taken for a group.
 */
const BRACE = /\\.|[{}]/g;

/** Equation editors put braces around nearly everything. Only those of an argument mean something. */
function withoutIdleBraces(formula: string): string {
  // The groups still open, innermost last. A closing brace must share the fate of its opening one,
  // whatever was nested between them.
  const open: { readonly isKept: boolean; readonly isFirstOfTwo: boolean }[] = [];
  // The place right behind a closed first argument, or -1 before there is one. Positions refer to
  // the formula as it came in, so braces already dropped do not shift them.
  let secondAt = -1;
  return formula.replace(BRACE, (sign, at: number) => {
    if (sign === "{") {
      const words = before(formula, at, 24);
      const isFirstOfTwo = TAKES_TWO.test(words);
      // Only blanks may part the two arguments. The mark needs no reset: for any later brace, the
      // second argument itself stands in between.
      const isSecond = secondAt >= 0 && formula.slice(secondAt, at).trim() === "";
      // "{\rm AB}" keeps its braces because WORDS needs them to see where the font ends.
      const isKept =
        isFirstOfTwo || isSecond || TAKES_ONE.test(words) || /^\\(?:rm|bf)/.test(formula.slice(at + 1));
      open.push({ isKept, isFirstOfTwo });
      // The name of a command must not run into what follows.
      return isKept ? sign : /\\[A-Za-z]+$/.test(words) ? " " : "";
    }
    const group = sign === "}" ? open.pop() : undefined;
    // In "\frac{{a\sqrt 3}}{2}" the inner pair is dropped. The outer one closes as first of two
    // and sets the mark, and "{2}" begins exactly there, so it is kept.
    if (group?.isFirstOfTwo) secondAt = at + 1;
    // Without a group the sign is an escaped pair or a closing brace that nothing opened; both
    // stay as typed.
    return group?.isKept === false ? "" : sign;
  });
}

/**
 * The order matters. Idle braces go while dollars still show where a formula is, so "{3;5}" in the
 * text keeps its own. "\left." is read before SPACING, which would leave the dot behind.
 */
export const LAYOUT: readonly Repair[] = [
  repair("3{,}14 → 3,14", phrase`(?<=\d)\{,\}(?=\d)`, ","),
  repair("20\\mathrm{~cm} → 20\\mathrm{ cm}", phrase`(?<=[\d{]\s?)\x7e(?=~(?:\\|[cdmk]?m))`, " "),
  repair(
    "$\\frac{{a\\sqrt 3}}{2} = A{{A}_{1}}$, {3;5} → $\\frac{a\\sqrt 3}{2} = AA_{1}$, {3;5}",
    phrase`\$[^$]{1,600}\$|\\[(\[][^]{1,600}?\\[)\]]`,
    ({ text }) => withoutIdleBraces(text),
  ),
  repair("A^{\\prime\\prime} → A^{''}", phrase`~\\prime${END}`, "'"),
  repair("$$a$$ →  a ", phrase`\$\$`, " "),
  repair("cạnh $A B$ là → cạnh  AB  là", phrase`\$${named("run", "[^$]{1,600}")}\$`, ({ run, text }) =>
    HOLDS_SENTENCE.test(run) ? text : ` ${applyRepairs(run.replace(/(?<!\s)\s*\n\s*/g, " "), IDLE_BLANKS)} `,
  ),
  repair("\\(a\\) →  a ", phrase`\\[\[\]()]`, " "),
  {
    example: "\\begin{cases}x=1\\\\y=2\\end{cases} →  x=1, y=2 ",
    // Must run before the next row, which turns each remaining double backslash into a line break
    // and would tear a system of equations apart.
    apply: (text) =>
      replaceSpans(text, OPEN_ENVIRONMENT, CLOSE_ENVIRONMENT, (body) => ` ${body.replaceAll("\\\\", ", ")} `),
  },
  repair("a\\\\b → a\nb", phrase`\\\\`, "\n"),
  repair("d \\left( M → d( M", phrase`${ASCII_START}d~\\left~\(`, "d("),
  repair("\\left. a →   a", phrase`\\(?:left|right)~\.`, " "),
  repair("\\begin{center}a →  a", phrase`\\(?:begin|end)~\{~(?:${BLOCK})~\}${COLUMNS}`, " "),
  // "đường cao AH & trung tuyến AM" is no formula.
  repair("x &= 1 \\, → x  = 1 \\,", phrase`(?<!\\)&`, (_, whole) => (whole.includes("\\") ? " " : "&")),
  repair("\\left(a\\right)\\,b →  (a ) b", phrase`${SPACING}`, " "),
  repair("\\{ a \\} → { a }", phrase`\\${named("brace", "[{}]")}`, ({ brace }) => brace),
  repair("AB , C ) → AB, C)", phrase`(?<=[^\s(]) (?=[,;.:?)\]])(?! : [A-Z]'?[A-Z])`),
  repair("( AB → (AB", phrase`(?<=\() (?=[^\s)])`),
  repair("d (A, BC) → d(A, BC)", phrase`${ASCII_START}d \((?=[A-Z(])`, "d("),
];

/**
 * Has exactly the letters that the row below admits, so the lookup does not miss.
 */
const NUMBER_SETS = new Map(Object.entries({ N: "ℕ", Z: "ℤ", Q: "ℚ", R: "ℝ" }));

/**
 * Number sets come first, since "mathbb" is also among FONTS and "\mathbb{N}" would end as a plain
 * "N". The other rows match only contents without braces and so work from the inside out:
 * "\textbf{\text{AB}}" → "\textbf{AB}" → "AB". Three rounds bound the depth.
 */
export const WORDS: readonly Repair[] = [
  repair(
    "\\mathbb{N}^* \\mathbb{R}_{+} → ℕ* ℝ+",
    phrase`
      \\mathbb~\{~${named("set", "[NZQR]")}~\}(?:
          \^~(?:\{~${named("above", "[*+]")}~\}|${named("above", "[*+]")})
          |_~(?:\{~${named("below", "[0+]")}~\}|${named("below", "[0+]")})
        )?
    `,
    ({ set, above, below }) => `${NUMBER_SETS.get(set)}${above}${below}`,
  ),
  ...times(3, [
    repair("{\\rm AB} → AB", phrase`\{~\\(?:rm|bf) ${X}\}`, ({ x }) => x),
    repair("\\textcolor{red}{AB} → AB", phrase`\\textcolor~\{[^{}]*\}~\{${X}\}`, ({ x }) => x),
    repair("\\color{red}AB → AB", phrase`\\color~\{[^{}]*\}`),
    repair("\\overline{AB} → AB", phrase`\\(?:${FONTS})~\{${X}\}`, ({ x }) => x),
  ]),
];
