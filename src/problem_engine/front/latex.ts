/**
 * Writes LaTeX as the plain text that the space rules read: "\frac{a\sqrt{3}}{2}" → "a√3/2", "\widehat{SBA}" →
 * "góc SBA", "\overrightarrow{AB}" → "vectơ AB", "SA \perp (ABC)" → "SA ⊥ (ABC)".
 *
 * The order of the rows counts: roots before fractions, since a fraction is read only once its parts hold no braces;
 * names of points before angles and vectors; single signs last.
 */
import { HATTED, INDEXED, letterUnderHat, POINT, PRIMED } from "../text/labels";
import { anyCase, before, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { replaceSpans, stripMarkup } from "./markup";

/** A command's name ends where no letter follows: "\in" is not read out of "\infty". */
const END = "(?![A-Za-z])";
/**
 * Guards the "d" of a distance: "d (A, BC)" is closed up to "d(A, BC)", but a "d" behind another
 * letter, a digit or an underscore is part of something longer.
 */
const ASCII_START = "(?<![A-Za-z\\d_])";
/**
 * No braces inside, so a row built on this meets only the innermost group. Nested groups are
 * opened from the inside by repeating the row.
 */
const X = named("x", "[^{}]*");

const squeeze = (text: string): string => text.replace(/\s+/g, "");
/**
 * The block is repeated as a whole, not row by row, so each round can use what all the rows did in
 * the round before. The count is the depth of nesting that gets resolved.
 */
const times = (count: number, rows: readonly Repair[]): Repair[] =>
  Array.from({ length: count }, () => rows).flat();

// ---------------------------------------------------------------------------------------------------------------
// Roots and fractions

const isCompound = (text: string): boolean => /[-+/·×]/.test(text);
/**
 * Brackets keep the reach of a sign that has lost its braces: "√(a+b)" must not turn into "√a+b".
 */
const inBrackets = (text: string, isNeeded: boolean): string => (isNeeded ? `(${text})` : text);

const ROOTS: readonly Repair[] = [
  repair(
    "\\sqrt[3]{a+b} \\sqrt[4]{x} → ∛(a+b) (x)^(1/4)",
    phrase`\\sqrt~\[~${named("index", "\\d+")}~\]~\{${X}\}`,
    ({ index, x }) => {
      // Only the indexes 2 and 3 have a sign of their own. Any other falls through to a power:
      // index 4 over "x" gives "(x)^(1/4)".
      const sign = { 2: "√", 3: "∛" }[index];
      return sign ? sign + inBrackets(x.trim(), isCompound(x)) : `(${x.trim()})^(1/${index})`;
    },
  ),
  repair(
    "\\sqrt{3} \\sqrt{a+b} → √3 √(a+b)",
    phrase`\\sqrt~\{${X}\}`,
    ({ x }) => `√${inBrackets(x.trim(), isCompound(x))}`,
  ),
  repair("\\sqrt 3 → √3", phrase`\\sqrt~(?=\d)`, "√"),
  repair("\\sqrt a → √a", phrase`\\sqrt (?=[A-Za-z](?![A-Za-z]))`, "√"),
];

/** Only roots over text without braces: repeat it, so that inner roots go first. */
export const convertLatexRoots = (text: string): string =>
  text.includes("\\sqrt") ? applyRepairs(text, ROOTS) : text;

/**
 * A number before a root is left out on purpose: "1/2√3" could be read as half of √3, so "2√3"
 * fails this test and is written "1/(2√3)".
 */
const SIMPLE_DENOMINATOR = /^(?:[A-Za-z\d'′]+|[√∛](?:\d+|[A-Za-z]))$/;

/**
 * A denominator that is one bracket already, such as "(b+c)", gets no second pair.
 */
function denominatorNeedsParens(text: string): boolean {
  if (SIMPLE_DENOMINATOR.test(text)) return false;
  return !isOneBracket(text);
}

/** "(a+b)", but not "(a)(b)". */
function isOneBracket(text: string): boolean {
  // Checking the two ends is not enough: "(a)(b)" passes this line as well. The depth decides. It
  // first falls back to 0 at index 2, while the last index is 5, so the answer is no.
  if (!text.startsWith("(") || !text.endsWith(")")) return false;
  let depth = 0;
  for (const [at, char] of [...text].entries()) {
    if (char === "(") depth += 1;
    if (char === ")") depth -= 1;
    if (depth === 0) return at === [...text].length - 1;
  }
  // Reached when the brackets never balance, as in "((a)".
  return false;
}

/**
 * A sum or a sign above the line gets brackets, "-1" over 2 being "(-1)/2". A product needs none:
 * "a√3/2" still reads as the whole of a√3 halved.
 */
const fraction = ({ a, b }: { a: string; b: string }): string => {
  const [above, below] = [a.trim(), b.trim()];
  return `${inBrackets(above, /[-+]/.test(above))}/${inBrackets(below, denominatorNeedsParens(below))}`;
};

const FRAC = "\\\\[dtc]?frac";
/**
 * Without braces LaTeX takes just one sign as an argument, so "\frac12" is 1/2 and not a fraction
 * over nothing.
 */
const ONE_SIGN = "[A-Za-z\\d]";
/**
 * The forms lacking one or both pairs of braces go first. The full form runs three times, since an
 * outer fraction matches only after the inner one has become plain text: a fraction a/2 over 3
 * first leaves "a/2" above, then gives "a/2/3".
 */
const FRACTIONS: readonly Repair[] = [
  repair(
    "\\frac12 → 1/2",
    phrase`${FRAC}~${named("a", ONE_SIGN)}~${named("b", ONE_SIGN)}(?![\p{L}\d])`,
    fraction,
  ),
  repair(
    "\\frac{a+b}2 → (a+b)/2",
    phrase`${FRAC}~\{${named("a", "[^{}]*")}\}~${named("b", ONE_SIGN)}`,
    fraction,
  ),
  repair(
    "\\frac1{a+b} → 1/(a+b)",
    phrase`${FRAC}~${named("a", ONE_SIGN)}~\{${named("b", "[^{}]*")}\}`,
    fraction,
  ),
  ...times(3, [
    repair(
      "\\dfrac{1}{2√3} \\frac{a}{(b+c)} → 1/(2√3) a/(b+c)",
      phrase`${FRAC}~\{${named("a", "[^{}]*")}\}~\{${named("b", "[^{}]*")}\}`,
      fraction,
    ),
  ]),
];

// ---------------------------------------------------------------------------------------------------------------
// Layout

const ENVIRONMENT = "cases|dcases|rcases|aligned|align\\*?|array|gather\\*?|split";
/**
 * More than the environments above: for the additional ones the markers are simply dropped, while
 * the bodies of the others are first rewritten with commas between their lines.
 */
const BLOCK = `${ENVIRONMENT}|[pb]?matrix|equation\\*?|eqnarray\\*?|tabular|center|enumerate|itemize`;
/**
 * The column letters behind "\begin{array}" are layout and would otherwise be left in the text as
 * "{cc}".
 */
const COLUMNS = "(?:\\{[^{}]*\\})?";
const OPEN_ENVIRONMENT = phrase`\\begin~\{~(?:${ENVIRONMENT})~\}${COLUMNS}`;
const CLOSE_ENVIRONMENT = phrase`\\end~\{~(?:${ENVIRONMENT})~\}`;

/**
 * The end of name is needed here: "\left" must not be cut out of "\leftrightarrow".
 */
const SPACING = `\\\\(?:left|right|displaystyle|textstyle|q?quad|limits|[bB]igg?[lr]?)${END}|\\\\hspace~\\{[^{}]*\\}|\\\\[,;!:\\s]`;
/** Two sentences between two dollars are no formula. */
const HOLDS_SENTENCE = /\.\s*\n|\n\s*\n/;

/** Blanks mean nothing in a formula, and programs that read pictures put one after every letter: "A B C". */
const BETWEEN_LABELS = /(?<=[A-Z](?:'|_\{?\d\}?)?) (?=[A-Z](?!\p{Ll}))/gu;

/**
 * These change only the look of their argument, so the argument is kept and the command goes.
 * "mathbb" is among them, hence the rows for number sets must run earlier.
 */
const FONTS =
  "overline|bar|widetilde|text|textbf|textit|textrm|textnormal|textup|mathrm|mathbf|mathit|mathsf|mathscr|emph|boxed|" +
  "operatorname|mathcal|mathbb|boldsymbol|bm|underline|mbox|hbox|rm|bf";
/**
 * Tested on the text that ends right before an opening brace; the "$" ties the command to that
 * brace.
 */
const TAKES_ONE = phrase`(?:[_^]|\\(?:${FONTS}|sqrt(?:~\[\d\])?|(?:wide)?hat|vec|(?:over)?rightarrow|arrow|end|color|hspace))~$`;
const TAKES_TWO = phrase`(?:${FRAC}|\\textcolor|\\begin)~$`;
/**
 * The first branch takes a backslash together with the sign behind it, so "\{" is passed over
 * whole and never counts as an opening brace.
 */
const BRACE = /\\.|[{}]/g;

/** Equation editors put braces around nearly everything. Only those of an argument mean something. */
function withoutIdleBraces(formula: string): string {
  // A stack of the braces still open: whether a closing brace stays is settled by its opening one.
  const open: { readonly isKept: boolean; readonly isFirstOfTwo: boolean }[] = [];
  // The place right behind the first argument of a command that takes two; -1 until there is one.
  let secondAt = -1;
  // BRACE has no groups, so the second value handed to the callback is the position of the match.
  // It counts in the formula as it was, not in the shortened result.
  return formula.replace(BRACE, (sign, at: number) => {
    if (sign === "{") {
      const words = before(formula, at, 24);
      const isFirstOfTwo = TAKES_TWO.test(words);
      // Only blanks may stand between the two arguments. In "\frac{a}{{b}}" the brace at 8 is the
      // second argument; at 9 the slice already holds "{", so the inner pair is idle and goes,
      // leaving "\frac{a}{b}".
      const isSecond = secondAt >= 0 && formula.slice(secondAt, at).trim() === "";
      // A group that begins with "\rm" or "\bf" also keeps its braces, for they show how far the
      // font reaches and a later row looks for them.
      const isKept =
        isFirstOfTwo || isSecond || TAKES_ONE.test(words) || /^\\(?:rm|bf)/.test(formula.slice(at + 1));
      open.push({ isKept, isFirstOfTwo });
      // The name of a command must not run into what follows.
      return isKept ? sign : /\\[A-Za-z]+$/.test(words) ? " " : "";
    }
    // An escaped brace arrives here too and must not touch the stack.
    const group = sign === "}" ? open.pop() : undefined;
    if (group?.isFirstOfTwo) secondAt = at + 1;
    // Compared with false on purpose: a closing brace without a partner has no group and is left
    // as typed.
    return group?.isKept === false ? "" : sign;
  });
}

/**
 * Idle braces go while the dollars still show where a formula begins and ends; the rows behind
 * that one take the dollars away. Double dollars are cleared before single ones, or the pairs
 * would be matched wrongly. "\left." has to go before the general spacing row, which would leave
 * its dot behind.
 */
const LAYOUT: readonly Repair[] = [
  repair("3{,}14 → 3,14", phrase`(?<=\d)\{,\}(?=\d)`, ","),
  repair(
    "$\\frac{{a\\sqrt 3}}{2} = A{{A}_{1}}$, {3;5} → $\\frac{a\\sqrt 3}{2} = AA_{1}$, {3;5}",
    phrase`\$[^$]{1,600}\$|\\[(\[][^]{1,600}?\\[)\]]`,
    ({ text }) => withoutIdleBraces(text),
  ),
  repair("A^{\\prime\\prime} → A''", phrase`\^~(?:\{~\\prime~\\prime~\}|\\prime~\\prime${END})`, "''"),
  repair("A^\\prime B^{\\prime} → A' B'", phrase`\^~(?:\{~\\prime~\}|\\prime${END})`, "'"),
  repair("$$a$$ →  a ", phrase`\$\$`, " "),
  repair("cạnh $A B$ là → cạnh  AB  là", phrase`\$${named("run", "[^$]{1,600}")}\$`, ({ run, text }) =>
    HOLDS_SENTENCE.test(run) ? text : ` ${run.replace(/(?<!\s)\s*\n\s*/g, " ").replace(BETWEEN_LABELS, "")} `,
  ),
  repair("\\(a\\) →  a ", phrase`\\[\[\]()]`, " "),
  {
    example: "\\begin{cases}x=1\\\\y=2\\end{cases} →  x=1, y=2 ",
    // Runs before the row that turns "\\" into a line break, so that the equations of a system
    // stay together in one sentence.
    apply: (text) =>
      replaceSpans(text, OPEN_ENVIRONMENT, CLOSE_ENVIRONMENT, (body) => ` ${body.replaceAll("\\\\", ", ")} `),
  },
  repair("a\\\\b → a\nb", phrase`\\\\`, "\n"),
  repair("d \\left( M → d( M", phrase`${ASCII_START}d~\\left~\(`, "d("),
  repair("\\left. a →   a", phrase`\\(?:left|right)~\.`, " "),
  repair("\\begin{center}a →  a", phrase`\\(?:begin|end)~\{~(?:${BLOCK})~\}${COLUMNS}`, " "),
  repair("x &= 1 → x  = 1", phrase`(?<!\\)&`, " "),
  repair("\\ell → l", phrase`\\ell${END}`, "l"),
  repair("\\left(a\\right)\\,b →  (a ) b", phrase`${SPACING}`, " "),
  repair("\\{ a \\} → { a }", phrase`\\${named("brace", "[{}]")}`, ({ brace }) => brace),
  repair("AB , C ) → AB, C)", phrase`(?<=[^\s(]) (?=[,;.:?)\]])`, ""),
  repair("( AB → (AB", phrase`(?<=\() (?=[^\s)])`, ""),
  repair("d (A, BC) → d(A, BC)", phrase`${ASCII_START}d \((?=[A-Z(])`, "d("),
];

const NUMBER_SETS = new Map(Object.entries({ N: "ℕ", Z: "ℤ", Q: "ℚ", R: "ℝ" }));

/**
 * The number sets stand before the font rows: those would read "\mathbb{N}" as a plain "N". The
 * font rows run three times for fonts within fonts.
 */
const WORDS: readonly Repair[] = [
  repair(
    "\\cos x → cos x",
    phrase`\\${named("name", "arccos|arcsin|arctan|cos|sin|tan|cot|max|min")}${END}`,
    ({ name }) => name,
  ),
  repair(
    "\\mathbb{N}^* \\mathbb{R}_{+} → ℕ* ℝ+",
    phrase`\\mathbb~\{~${named("set", "[NZQR]")}~\}(?:\^~(?:\{~${named("above", "[*+]")}~\}|${named("above", "[*+]")})|_~(?:\{~${named("below", "[0+]")}~\}|${named("below", "[0+]")}))?`,
    ({ set, above, below }) => `${NUMBER_SETS.get(set)}${above}${below}`,
  ),
  ...times(3, [
    repair("{\\rm AB} → AB", phrase`\{~\\(?:rm|bf) ${X}\}`, ({ x }) => x),
    repair("\\textcolor{red}{AB} → AB", phrase`\\textcolor~\{[^{}]*\}~\{${X}\}`, ({ x }) => x),
    repair("\\color{red}AB → AB", phrase`\\color~\{[^{}]*\}`, ""),
    repair("\\overline{AB} → AB", phrase`\\(?:${FONTS})~\{${X}\}`, ({ x }) => x),
  ]),
  repair("\\tg x → tan x", phrase`\\tg${END}`, "tan"),
  repair("\\cotg x → cot x", phrase`\\cotg${END}`, "cot"),
  repair("a \\equiv b → a ≡ b", phrase`\\equiv${END}`, "≡"),
];

// ---------------------------------------------------------------------------------------------------------------
// Names of points

const NAME = named("x", "[A-Za-z\\d'′]+");
/**
 * A brace right behind a letter may hold the argument of a command, so "{S}" is opened only where
 * no letter or backslash precedes it. The roots come last, when simple labels inside them have
 * lost their braces.
 */
const BRACES: readonly Repair[] = [
  repair(
    "{S}.{ABCD} → S.{ABCD}",
    phrase`(?<![\\A-Za-z])\{${NAME}\}(?=~[_^]|\.(?:[A-Z]|\{[A-Z]))`,
    ({ x }) => x,
  ),
  repair("S.{ABCD} → S.ABCD", phrase`(?<=\.)\{${NAME}\}`, ({ x }) => x),
  repair("A{A} ' → AA'", phrase`(?<!\\[A-Za-z]{0,20})\{${named("x", "[A-Z]")}\}~(?=['′])`, ({ x }) => x),
  repair("A^{''} → A''", phrase`(?<=[A-Za-z\d])~\^~(?:\{~''~\}|'')`, "''"),
  repair("A^{'} B^' → A' B'", phrase`(?<=[A-Za-z\d])~\^~(?:\{~'~\}|'${END})`, "'"),
  { example: "\\sqrt{3} → √3", apply: convertLatexRoots },
];

/** The top face of a prism whose labels were typed as separate symbols: "A' B' C'". */
const SPACED_PRIMED_RUN_PATTERN = named("run", "[A-Z]['′]{1,2}(?: [A-Z]['′]{1,2}){1,5}");
/**
 * A word that announces one figure. Without it "A' B' C'" may be three separate points, and
 * joining them would make up a triangle.
 */
const NAMED_BY_RUN = `(?:${[
  "[Ll]ăng trụ(?: (?:đứng|đều|xiên|tam|tứ|ngũ|lục|giác)){0,6}",
  "[Hh]ộp(?: (?:chữ nhật|đứng|xiên|thoi))?",
  "[Ll]ập phương",
  "[Cc]hóp(?: cụt)?",
  "[Tt](?:ứ diện|am giác|ứ giác)",
  "[Mm]ặt(?:~(?:phẳng|bên|đáy))?",
  "[Mm]p",
  "[Đđ](?:áy|oạn(?: thẳng)?|ường thẳng)",
  "[Δ∆]",
  "[Cc]ạnh(?: bên)?",
  "trung điểm(?: của)?",
].join("|")})`;
/**
 * Only the run loses its blanks. "before" keeps its own, so the word and the name stay apart.
 */
const joinRun = ({ before, run }: { before: string; run: string }) => before + squeeze(run);

/**
 * Three signs that a run is one name: a dot or a bracket before it, a word for a figure before it,
 * or a relation behind it.
 */
const SPACED_RUNS: readonly Repair[] = [
  repair(
    "ABC.A' B' C' → ABC.A'B'C'",
    phrase`${named("before", "[.(]~")}${SPACED_PRIMED_RUN_PATTERN}(?!\p{Ll})`,
    joinRun,
  ),
  repair(
    "mặt phẳng A' B' C' → mặt phẳng A'B'C'",
    phrase`${named("before", `${NAMED_BY_RUN} `)}${SPACED_PRIMED_RUN_PATTERN}(?!\p{Ll})`,
    joinRun,
  ),
  repair(
    "A' B' = a → A'B' = a",
    phrase`${SPACED_PRIMED_RUN_PATTERN}(?=~(?:=|⊥|∥|//|tạo|hợp|cắt|vuông góc|song song|\\perp|\\parallel))`,
    ({ run }) => squeeze(run),
  ),
];

/**
 * A solid's name maps to an empty code, so "S_{chóp}" is written as a bare "S".
 */
const SUBSCRIPT_CODES = new Map([
  ["xung quanh", "xq"],
  ["toàn phần", "tp"],
  ["đáy lớn", "đ"],
  ["đáy nhỏ", "đ"],
  ["đáy", "đ"],
  ...["chóp", "nón", "trụ", "cầu", "mặt cầu", "thiết diện"].map((solid) => [solid, ""] as const),
]);
/**
 * Case and blanks are evened out before the lookup. An empty code is a real answer, which is why
 * "??" is used: "||" would put "chóp" back. What is not in the map stays as it is, "XQ" giving
 * "Sxq".
 */
const areaSubscript = ({ x, code }: { x: string; code: string }): string => {
  const key = code.replace(/\s+/g, " ").toLowerCase();
  return x + (SUBSCRIPT_CODES.get(key) ?? key);
};
const AREA =
  "[Xx][Qq]|xung quanh|[Tt][Pp]|toàn phần|[Mm][Bb]|[Mm][Cc]|[Tt][Dd]|[Mm]ax|[Mm]in|[Đđ]áy(?: (?:lớn|nhỏ))?|đ|chóp|nón|trụ|(?:mặt )?cầu|thiết diện";
/**
 * The range from "à" to "ỹ" takes in the accented Vietnamese letters. Capitals A to Z are left
 * out, so "V_{S.ABCD}" is not mistaken for words and keeps its name.
 */
const SMALL_WORD = "[a-zà-ỹ]{1,12}";
/**
 * U+2080 is the subscript zero and the others follow in order: "₂" is U+2082, and the difference
 * is 2.
 */
const digitOf = (subscript: string): string => String((subscript.codePointAt(0) ?? 0) - 0x2080);

/**
 * Degrees are read before powers. The known codes of areas come before the general row for a
 * letter with a name below it, which would write "S_{xq}" as "S_xq". Plain indexes follow last,
 * when the special meanings are used up.
 */
const SCRIPTS: readonly Repair[] = [
  repair("60^\\circ 60^{\\circ} → 60° 60°", phrase`\^~(?:\{~\\circ~\}|\\circ)`, "°"),
  repair("60\\circ → 60°", phrase`(?<=\d)~\\circ${END}`, "°"),
  repair("60\\degree → 60°", phrase`\\degree${END}`, "°"),
  repair("60^o 60^{0} 60∘ → 60° 60° 60°", phrase`(?<=\d)~(?:\^~(?:\{~[oO0]~\}|[oO]|0(?!\d))|[∘˚])`, "°"),
  repair("60⁰ → 60°", phrase`⁰`, "°"),
  repair("a^2 (x)^{2} → a² (x)²", phrase`(?<=[A-Za-z\d)])~\^~(?:\{~2~\}|2(?!\d))`, "²"),
  repair("a^3 → a³", phrase`(?<=[A-Za-z\d)])~\^~(?:\{~3~\}|3(?!\d))`, "³"),
  repair(
    "S_{xq} S_{toàn phần} → Sxq Stp",
    phrase`${named("x", "[Ss]")}~_~\{~${named("code", AREA)}~\}`,
    areaSubscript,
  ),
  repair(
    "S_xq → Sxq",
    phrase`${named("x", "[Ss]")}~_~${named("code", "xq|tp|mb|mc|td|đáy|đ")}${WORD_END}`,
    areaSubscript,
  ),
  repair(
    "V_{khối chóp} → V",
    phrase`${named("x", "[hHrBVR]")}~_~\{~(?:\([A-Z]\)|${SMALL_WORD}(?: ${SMALL_WORD}){0,2})~\}`,
    ({ x }) => x,
  ),
  repair(
    "V_{S.ABCD} S_{\\triangle ABC} → V_S.ABCD S_ABC",
    phrase`${named("x", "[VSRPB]")}~_~\{${named("of", "[^{}]*")}\}`,
    ({ x, of }) => {
      // The sign for a triangle adds nothing to the name: "S_{\triangle ABC}" is "S_ABC". If
      // nothing else stood in the braces, the letter is left without an underscore.
      const name = of.replace(/\\(?:triangleup|triangle|bigtriangle|Delta)|[Δ△∆]|\s+/g, "");
      return name ? `${x}_${name}` : x;
    },
  ),
  repair(
    "A_1 A'_{12} → A1 A'12",
    phrase`${named("x", "[A-Za-z]['′]?")}~_~(?:\{~${named("n", "\\d+")}~\}|${named("n", "\\d")})`,
    ({ x, n }) => x + n,
  ),
  repair("A₁₂ → A12", phrase`(?<=[\p{L}'′₀-₉])[₀-₉]`, ({ text }) => digitOf(text)),
];

// ---------------------------------------------------------------------------------------------------------------
// Vectors and angles

const ARROW = "\u20d7";
/**
 * "\rightarrow" counts as a vector only before braces or two capitals. Elsewhere it is left for
 * the table of signs, where it becomes " → ".
 */
const VECTOR_COMMAND = "\\\\(?:overrightarrow|rightarrow|arrow|vec)";
/**
 * Tells whether "vectơ" has been said already, for this pair or for the one joined to it by "và"
 * or a comma, so that it is not said twice.
 */
const AFTER_VECTOR = phrase`vectơ(?: ${POINT()}${POINT()}~(?:và|,))?~$`;
const asVector = ({ a, b }: { a: string; b: string }) => `vectơ ${a}${b}`;

/**
 * The spellings of "vectơ" are made one first, as later rows look for that word. In "cặp vectơ AB→
 * và CD→" the first arrow goes alone; the text before "CD→" then ends in "vectơ AB và", so it
 * becomes plain "CD".
 */
const VECTORS: readonly Repair[] = [
  repair("\\triangle ABC → Δ ABC", phrase`\\(?:big)?triangle(?:up)?${END}|[△∆]`, "Δ"),
  repair("AB ‖ CD → AB ∥ CD", phrase`‖`, "∥"),
  repair("AB ┴ CD → AB ⊥ CD", phrase`┴`, "⊥"),
  repair("−1 → -1", phrase`−`, "-"),
  repair(
    "véc tơ AB, vecto u, vt MA → vectơ AB, vectơ u, vectơ MA",
    anyCase(
      phrase`${WORD_START}(?:v[eé]c~-?~tơ|vector?|vt(?= (?:[A-Z]['′\d]?[A-Z]['′\d]?|0)${WORD_END}))${WORD_END}`,
    ),
    "vectơ",
  ),
  repair("vectơ(AB) → vectơ AB", phrase`vectơ~\(~${POINT("a")}${POINT("b")}~\)`, asVector),
  repair(
    "\\overrightarrow{A B} → vectơ AB",
    phrase`${VECTOR_COMMAND}~\{${X}\}`,
    ({ x }) => `vectơ ${squeeze(x)}`,
  ),
  repair("\\vec AB → vectơ AB", phrase`${VECTOR_COMMAND} ${named("x", "[A-Z]{2}")}`, ({ x }) => `vectơ ${x}`),
  repair(`A${ARROW}B${ARROW} → vectơ AB`, phrase`${POINT("a")}${ARROW}~${POINT("b")}${ARROW}?`, asVector),
  repair(`AB${ARROW} → vectơ AB`, phrase`${POINT("a")}~${POINT("b")}${ARROW}`, asVector),
  repair(
    "cặp vectơ AB→ và CD→ → cặp vectơ AB và CD→",
    phrase`${named("first", `cặp vectơ ${POINT()}${POINT()}`)}~→(?=~(?:và|,)~${POINT()}${POINT()}~→)`,
    ({ first }) => first,
  ),
  repair(
    "AB→ = vectơ CD→ → vectơ AB = vectơ CD",
    phrase`(?<![\p{L}'′])${POINT("a")}${POINT("b")}~→`,
    ({ a, b, at }, text) =>
      AFTER_VECTOR.test(text.slice(Math.max(0, at - 30), at)) ? a + b : asVector({ a, b }),
  ),
];

/**
 * A single letter is taken for an angle only if a value, a comma, a stop or the end follows: "∠A =
 * 60°" is one.
 */
const VALUE_FOLLOWS = "(?=~(?:=|bằng|là|[,.]|$))";
const HAT = "\\\\(?:wide)?hat";

/** "(\vec{a},\vec{b})" keeps its brackets: the angle of two vectors is written "góc (vectơ a, vectơ b)". */
function angleOf(inside: string): string {
  // Squeezing also joins "vectơ" to its letter, so that blank is put back, and then the one behind
  // the comma: "(vectơa,vectơb)" ends as "(vectơ a, vectơ b)".
  const name = squeeze(inside)
    .replace(/vectơ(?=[A-Za-z])/g, "vectơ ")
    .replaceAll(",vectơ", ", vectơ");
  // Two sides need brackets: "SB, CD" gives "góc (SB,CD)", while "SBA" stays bare and a name in
  // one bracket is not wrapped again.
  return `góc ${inBrackets(name, /[,;()]/.test(name) && !isOneBracket(name))}`;
}

/** Words in capitals that hold a circumflex and are no angle. */
const UPPERCASE_WORDS_KEPT = new Set(
  "CÂU TÂM BÊN LÊN NÊN MÔN CÔN HỘP NÓN TÔN BỘN BÔN VÂN CÂN SÂN LÂN DÂN TÂN BÂN".split(" "),
);

/**
 * The hat over the middle letter alone goes first, since the general row would turn
 * "A\widehat{B}C" into an angle B between two stray letters. A "góc" typed before the command now
 * stands twice and is reduced to one. The roots run again because braces that held them back may
 * be gone by now.
 */
const ANGLES: readonly Repair[] = [
  repair(
    "A\\widehat{B}C → góc ABC",
    phrase`${POINT("a")}~${HAT}~\{~${POINT("b")}~\}~${POINT("c")}`,
    ({ a, b, c }) => `góc ${a}${b}${c}`,
  ),
  repair("\\widehat{SB A} → góc SBA", phrase`${HAT}~\{${X}\}`, ({ x }) => angleOf(x)),
  repair(
    "\\hat ABC, \\hat A = 60° → góc ABC, góc A = 60°",
    phrase`${HAT} (?=${POINT()}${POINT()}${POINT()}|${POINT()}${VALUE_FOLLOWS})`,
    "góc ",
  ),
  repair("\\measuredangle ABC → ∠ ABC", phrase`\\measuredangle${END}`, "∠"),
  repair("\\angle (SB, CD) → góc (SB, CD)", phrase`(?:\\angle|∠)~\(`, "góc ("),
  repair(
    "\\angle ABC, ∠{A}{B}{C} → góc ABC, góc ABC",
    phrase`(?:\\angle|∠)~${named("x", `(?:\\{~${POINT()}~\\}){1,3}|(?:\\{?${POINT()}\\}?){3}`)}`,
    ({ x }) => `góc ${x.replace(/[{}\s]/g, "")}`,
  ),
  repair("∠A = 60° → góc A = 60°", phrase`(?:\\angle|∠)~(?=${POINT()}${VALUE_FOLLOWS})`, "góc "),
  repair(
    "SÂB = 60°, CÂU 1 → góc SAB = 60°, CÂU 1",
    phrase`(?<![\p{L}])${PRIMED("a")}${HATTED("b")}${PRIMED("c")}(?![\p{L}\d'])`,
    ({ a, b, c, text }) => (UPPERCASE_WORDS_KEPT.has(text) ? text : `góc ${a}${letterUnderHat(b)}${c}`),
  ),
  repair("góc góc ABC → góc ABC", anyCase(phrase`góc (?=góc)`), ""),
  repair("vectơ vectơ AB → vectơ AB", anyCase(phrase`${WORD_START}vectơ (?=vectơ${WORD_END})`), ""),
  ...times(3, [{ example: "\\sqrt{3} → √3", apply: convertLatexRoots }]),
];

// ---------------------------------------------------------------------------------------------------------------
// Signs and abbreviations

/** Relations stand between blanks. */
const COMMAND_SIGNS = new Map(
  [
    ["perp bot", " ⊥ "],
    ["parallel", " ∥ "],
    ["nparallel", " không song song "],
    ["cap", " ∩ "],
    ["notin", " ∉ "],
    ["subset subseteq", " ⊂ "],
    ["in", " ∈ "],
    ["ne neq", " ≠ "],
    ["le leq leqslant", " ≤ "],
    ["ge geq geqslant", " ≥ "],
    ["approx sim simeq cong", " ≈ "],
    ["pm mp", " ± "],
    ["infty", "∞"],
    ["forall", "∀"],
    ["exists", "∃"],
    ["ldots cdots dots", "..."],
    ["div", "/"],
    ["sphericalangle", "∠"],
    ["to rightarrow", " → "],
    ["Rightarrow implies", " ⇒ "],
    ["Leftrightarrow iff", " ⇔ "],
    ["cdot", "·"],
    ["times", "×"],
    ["alpha", "α"],
    ["beta", "β"],
    ["gamma", "γ"],
    ["delta", "δ"],
    ["epsilon varepsilon", "ε"],
    ["phi varphi", "φ"],
    ["theta vartheta", "θ"],
    ["lambda", "λ"],
    ["omega", "ω"],
    ["Delta", "Δ"],
    ["pi", "π"],
  ].flatMap(([names = "", sign = ""]) => names.split(" ").map((name) => [name, sign] as const)),
);
/**
 * Signs with the same meaning in another shape, brought to the one that later rows and readers
 * look for.
 */
const PLAIN_SIGNS = new Map([
  ["⟂", " ⊥ "],
  ["||", " ∥ "],
  ["⫽", " ∥ "],
  ["⋂", " ∩ "],
  ["∊", " ∈ "],
]);

/**
 * "mp" is spelled out only before the name of a plane or a word that speaks of one, and is left
 * alone otherwise.
 */
const PLANE_FOLLOWS = `(?:\\(|(?:${INDEXED()}){3,4}${WORD_END}|[PQRαβγδφ]${WORD_END}|[Đđ]áy|chiếu|đi qua|qua|chứa|song song|vuông góc|cắt|là|tạo|hợp|tiếp xúc)`;
/**
 * "short" takes part in the replacement but "follows" should be a lookahead, since whatever it
 * consumed would be lost. A blank that "short" includes must be part of "long" too.
 */
const abbreviation = (example: string, short: string, long: string, follows = ""): Repair => {
  const [first = "", ...rest] = long;
  const capital = first.toLocaleUpperCase("vi") + rest.join("");
  // The case of the abbreviation decides: "Đt AB" gives "Đường thẳng AB", "đt d" gives "đường
  // thẳng d".
  return repair(example, phrase`${WORD_START}${named("short", short)}${follows}`, ({ short }) =>
    /^\p{Lu}/u.test(short) ? capital : long,
  );
};

/**
 * The negated relations go first: the general row would turn only "\parallel" into its sign and
 * leave "\not" standing before it. That row reads the longest run of letters as the name, so
 * "\infty" is never taken for "\in", and a command it doesn't know stays as typed. The blanks
 * doubled by the table are evened out further down.
 */
const SIGNS: readonly Repair[] = [
  repair("a \\not\\parallel b → a  không song song  b", phrase`\\not~\\parallel${END}`, " không song song "),
  repair("A \\not\\in d → A  ∉  d", phrase`\\not~\\in${END}`, " ∉ "),
  repair(
    "SA\\perp BC, x\\to y → SA ⊥  BC, x →  y",
    phrase`\\${named("name", "[A-Za-z]+")}`,
    ({ name, text }) => COMMAND_SIGNS.get(name) ?? text,
  ),
  repair("a||b → a ∥ b", phrase`⟂|\|\||⫽|⋂|∊`, ({ text }) => PLAIN_SIGNS.get(text) ?? text),
  repair(
    "SA⊥(ABC), M  ∈ d → SA ⊥ (ABC), M ∈ d",
    phrase`(?<=[\p{L}\d'′)])~${named("sign", "[⊥∥∈∉]")}~(?=[\p{L}\d'′(])`,
    ({ sign }) => ` ${sign} `,
  ),
  repair("( P ) → (P)", phrase`\(~${named("x", "[A-Zαβγδφπ\u03a9][\\d'′]?")}~\)`, ({ x }) => `(${x})`),
  repair(
    "mp(ABC), mp P → mặt phẳng (ABC), mặt phẳng P",
    phrase`${WORD_START}[Mm]p\.?~(?=${PLANE_FOLLOWS})`,
    "mặt phẳng ",
  ),
  abbreviation(
    "Đt AB, đt d → Đường thẳng AB, đường thẳng d",
    "[Đđ]t\\.? ",
    "đường thẳng ",
    `(?=${PRIMED()}${PRIMED()}|[a-zΔ]${WORD_END}|\\()`,
  ),
  abbreviation("đtr (C) → đường tròn (C)", "[Đđ]tr\\.?", "đường tròn", "(?= )"),
  repair("hbh ABCD → hình bình hành ABCD", phrase`${WORD_START}[Hh]bh${WORD_END}`, "hình bình hành"),
  repair("hcn ABCD → hình chữ nhật ABCD", phrase`${WORD_START}[Hh]cn${WORD_END}`, "hình chữ nhật"),
  repair("hv ABCD → hình vuông ABCD", phrase`${WORD_START}[Hh]v${WORD_END}`, "hình vuông"),
  abbreviation(
    "Lt đứng ABC.A'B'C' → Lăng trụ đứng ABC.A'B'C'",
    "[Ll]t\\.? ",
    "lăng trụ ",
    `(?=đứng|đều|xiên|tam giác|tứ giác|(?:${PRIMED()}){3,4}\\.)`,
  ),
  abbreviation(
    "tđ của AB → trung điểm của AB",
    "[Tt]đ\\.?",
    "trung điểm",
    "(?= (?:(?:của|cạnh|đoạn) |[A-Z]))",
  ),
];

/**
 * How the groups lean on each other: LAYOUT frees the text of dollars, BRACES ends with the roots,
 * and only then can FRACTIONS match. "\frac{a\sqrt{3}}{2}" becomes "\frac{a√3}{2}" and then
 * "a√3/2". Leftover braces around names are dropped after the fractions, which need theirs.
 * VECTORS precede ANGLES, because an angle between vectors is built from the word "vectơ".
 */
export const LATEX_REPAIRS: readonly Repair[] = [
  ...LAYOUT,
  ...WORDS,
  ...times(2, BRACES),
  ...SPACED_RUNS,
  ...SCRIPTS,
  ...FRACTIONS,
  ...times(3, [repair("{AB} → AB", phrase`(?<![\\_^A-Za-z])\{${NAME}\}`, ({ x }) => x)]),
  ...VECTORS,
  ...ANGLES,
  ...SIGNS,
];

/**
 * Markup is stripped before any row runs, so the rows see only text and LaTeX.
 */
export const convertLatexToText = (text: string): string => applyRepairs(stripMarkup(text), LATEX_REPAIRS);
