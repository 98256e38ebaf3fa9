/** Vectors and angles. */
import { HATTED, letterUnderHat, POINT, PRIMED } from "../../../text/labels";
import { anyCase, named, phrase, WORD_END, WORD_START } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { isKnown } from "../../spelling/vocabulary";
import { convertLatexRoots } from "./numbers";
import { END, inBrackets, isOneBracket, squeeze, times, X } from "./pieces";

/**
 * A combining arrow. It is stored behind the letter it stands above, so the patterns look for it
 * after the name.
 */
const ARROW = "\u20d7";
const VECTOR_COMMAND = "\\\\(?:overrightarrow|rightarrow|arrow|vec)";
/**
 * Tells that the word "vectơ" already stands before a name, either directly or before the first of
 * a pair, as in "vectơ AB và". The word is then not written again.
 */
const AFTER_VECTOR = phrase`vectơ(?: ${POINT()}${POINT()}~(?:và|,))?~$`;
/**
 * Up to three small words may part "vectơ" from its letter, as in "vectơ chỉ phương v".
 */
const NAMED_VECTOR = /vectơ(?: \p{Ll}+){0,3}\s+$/u;
const asVector = ({ a, b }: { a: string; b: string }) => `vectơ ${a}${b}`;

/**
 * The spellings of the word become "vectơ" early, because later rows look for exactly that form.
 * In "cặp vectơ AB→ và CD→" one row drops the first arrow; the next finds "vectơ AB và" before CD
 * and drops the second without adding the word. The letters i, j and k stay bare, so that "2i + j"
 * reads as a sum.
 */
export const VECTORS: readonly Repair[] = [
  repair("\\triangle ABC → Δ ABC", phrase`\\(?:big|var)?triangle(?:up)?${END}|[△∆]`, "Δ"),
  repair("AB ‖ CD → AB ∥ CD", phrase`‖`, "∥"),
  repair("AB ┴ CD → AB ⊥ CD", phrase`┴`, "⊥"),
  repair("−1, góc B – góc C = 20° → -1, góc B - góc C = 20°", phrase`−|–(?=~(?:góc )?[A-Z]{1,3}~=)`, "-"),
  repair(
    "véc tơ AB, vecto u, vt MA, vec MB → vectơ AB, vectơ u, vectơ MA, vectơ MB",
    anyCase`${WORD_START}(?<!\\)(?:v[eé]c~-?~tơ|vector?|(?:vt|v[eé]c)(?= (?:[A-Z]['′\d]?[A-Z]['′\d]?|0)${WORD_END}))${WORD_END}`,
    "vectơ",
  ),
  repair("vectơ(AB) → vectơ AB", phrase`vectơ~\(~${POINT("a")}${POINT("b")}~\)`, asVector),
  repair(
    "\\overrightarrow{A B}, \\vec AB → vectơ AB, vectơ AB",
    phrase`${VECTOR_COMMAND}(?:~\{${X}\}| ${named("x", "(?:[A-Z]{2}|[a-z0](?![\\p{L}\\d]))")})`,
    ({ x }) => `vectơ ${squeeze(x)}`,
  ),
  repair(`A${ARROW}B${ARROW} → vectơ AB`, phrase`${POINT("a")}${ARROW}~${POINT("b")}${ARROW}?`, asVector),
  repair(
    `u${ARROW} = 2i${ARROW} + j${ARROW}, vectơ chỉ phương v${ARROW}, IA = 0${ARROW} → vectơ u = 2i + j, vectơ chỉ phương v, IA = vectơ 0`,
    phrase`(?<!\p{L})${named("letter", "(?:[a-z]['′\\d]?|(?<!\\d)0)")}${ARROW}`,
    ({ letter, at }, text) =>
      /^[ijk]/u.test(letter) || NAMED_VECTOR.test(text.slice(0, at)) ? letter : `vectơ ${letter}`,
  ),
  repair(`AB${ARROW} → vectơ AB`, phrase`${POINT("a")}~${POINT("b")}${ARROW}`, asVector),
  repair(
    "cặp vectơ AB→ và CD→ → cặp vectơ AB và CD→",
    phrase`(?<=cặp vectơ ${POINT()}${POINT()})~→(?=~(?:và|,)~${POINT()}${POINT()}~→)`,
  ),
  repair(
    "AB→ = vectơ CD→ → vectơ AB = vectơ CD",
    phrase`(?<![\p{L}'′])${POINT("a")}${POINT("b")}~→(?! [A-Z∠])`,
    ({ a, b, at }, text) =>
      AFTER_VECTOR.test(text.slice(Math.max(0, at - 30), at)) ? a + b : asVector({ a, b }),
  ),
];

/**
 * One letter alone is a weak sign of an angle, so a value, a comma, a full stop or the end has to
 * follow it.
 */
const VALUE_FOLLOWS = "(?=~(?:=|bằng|là|[,.]|$))";
/**
 * Three points, one vertex with an optional digit, or two rays around a vertex as in "xOy".
 */
const ANGLE_NAME = named("name", "(?:[A-Z]'?){3}|[A-Z]\\d?|[a-z]'?[A-Z][a-z]'?");
const HAT = "\\\\(?:wide)?hat";

/** "(\vec{a},\vec{b})" keeps its brackets: the angle of two vectors is written "góc (vectơ a, vectơ b)". */
function angleOf(inside: string): string {
  // All blanks go first, and the needed ones are put back. VECTORS has already run, so
  // "\vec{a},\vec{b}" arrives as "vectơ a,vectơ b", shrinks to "vectơa,vectơb" and ends as "vectơ
  // a, vectơ b".
  const name = squeeze(inside)
    .replace(/vectơ(?=[A-Za-z])/g, "vectơ ")
    .replaceAll(",vectơ", ", vectơ");
  // A pair needs brackets, as in "góc (SB,CD)", while "SBA" does not. A name that already has one
  // pair around it is not wrapped again.
  return `góc ${inBrackets(name, /[,;()]/.test(name) && !isOneBracket(name))}`;
}

/** Words in capitals that hold a circumflex and are no angle, beside those of every statement. */
const OTHER_WORDS = /^(?:[MCTB]ÔN|BỘN|[VLDTB]ÂN)$/;

/**
 * "A\widehat{B}C" must be read before the row for a hat alone, which would make "Agóc BC" of it.
 * Capitals with a circumflex are angles only if they spell no word: "SÂB" is one, "CÂU" is not. A
 * hat behind a typed "góc" doubles the word, and a row near the end takes one away. Roots are
 * tried again last, since contents that held braces earlier may have lost them by now.
 */
export const ANGLES: readonly Repair[] = [
  repair(
    "(BAC) \u0302 = 60°, góc ABC^ = 50°, xOy^ → góc BAC = 60°, góc ABC = 50°, góc xOy",
    phrase`
      (?:(?:[Gg]óc |∠~))?(?<![\p{L}\d'])(?:\(~${ANGLE_NAME}~\)|${ANGLE_NAME})~(?:\u0302|\^(?=~(?:[=,.;)<>+-]|$)| \p{Ll}{2}))
    `,
    ({ name }) => `góc ${name}`,
  ),
  repair(
    "A\\widehat{B}C → góc ABC",
    phrase`${POINT("a")}~${HAT}~\{~${POINT("b")}~\}~${POINT("c")}`,
    ({ a, b, c }) => `góc ${a}${b}${c}`,
  ),
  repair("\\widehat{SB A} → góc SBA", phrase`${HAT}~\{${X}\}`, ({ x }) => angleOf(x)),
  repair(
    "\\hat ABC, \\hat xOy, \\hat A = 60° → góc ABC, góc xOy, góc A = 60°",
    phrase`${HAT} (?=${POINT()}${POINT()}${POINT()}|[a-z]'?${POINT()}[a-z]|${POINT()}${VALUE_FOLLOWS})`,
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
    ({ a, b, c, text }) =>
      OTHER_WORDS.test(text) || isKnown(text.toLowerCase()) ? text : `góc ${a}${letterUnderHat(b)}${c}`,
  ),
  repair("góc góc ABC → góc ABC", anyCase`góc (?=góc)`),
  repair("vectơ vectơ AB → vectơ AB", anyCase`${WORD_START}vectơ (?=vectơ${WORD_END})`),
  ...times(3, [{ example: "\\sqrt{3} → √3", apply: convertLatexRoots }]),
];
