/**
 * Statements in English, said in the words that the rules know: "Let ABC be an acute triangle. The altitudes BE and CF meet at H" →
 * "Cho tam giác nhọn ABC. Các đường cao BE và CF cắt nhau tại H".
 *
 * The grammar in `english/` reads whole sentences, and a new wording is a row there. What it leaves is said word by word: the wording
 * is made plain, sentences whose order differs are turned, then phrases and words are replaced. All of these find the spelling of
 * `english/spelling.ts`. A word that has no row stays English, in ‹ ›: a clause with such a word is never taken as understood.
 */
import { all, first, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, repair } from "../text/repair";
import { giveCoordinates, readPositionVectors, takeCoordinates } from "./english/places";
import { readSentences } from "./english/sentences";
import { sayRooms } from "./english/solid-spelling";
import { isInCoordinatePlane, sayWhatItIs, translateCoordinates } from "./english-coordinates";
import { toPlainEnglish } from "./english-plain";
import { translateRoundSolids } from "./english-round";
import { LINE } from "./english-rows";
import { ENGLISH_SENTENCES } from "./english-sentences";
import { saySolids } from "./english-solids";
import { isInCoordinateSpace, translateSpace } from "./english-space";
import { translateWords } from "./english-words";

const ROUND = /\b(?:cone|cylinder|(?:circum|in|hemi)?sphere|ball|frustum)s?\b/i;
const SOLID =
  /\b(?:pyramid|cube|tetrahedron|prism|wedge|box|cuboid|parallelepiped|cone|cylinder|(?:hemi)?sphere|ball|frustum|cylindrical|conical|(?:hemi)?spherical)s?\b/i;
const PLANE =
  /\b(?:triangle|(?:semi)?circle|square|rectangle|rhombus|parallelogram|trapez(?:oid|ium)|quadrilateral|kite|(?:penta|hexa)gon|segment|midpoint|line|perpendicular|reflection|parabola|ellipse|parallel|angle|chord|tangent|diameter)s?\b|\b(?:In|Let|Given) [Δ∆△]/i;
const NAME = /[A-Z]{2}|\b[A-Z]\d?\b/;
/** "×" and "÷" stand between them. */
const VIETNAMESE = /[\u00c0-\u00d6\u00d8-\u00f6\u00f8-\u024f\u1ea0-\u1ef9]/gu;
const ENGLISH =
  /(?<![\p{L}\d])(?:the|is|are|of|and|with|meets?|at|on|to|that|find|prove|show)(?![\p{L}\d])/giu;
const countOf = (sign: RegExp, text: string): number => text.match(sign)?.length ?? 0;
/** "Câu 5. In triangle ABC, the …" is English. */
const isVietnamese = (text: string): boolean => countOf(VIETNAMESE, text) > countOf(ENGLISH, text);

export const isEnglishSolid = (text: string): boolean =>
  SOLID.test(text) && NAME.test(text) && countOf(VIETNAMESE, text) === 0 && !isInCoordinateSpace(text);

export function translateEnglish(statement: string): string {
  const typed = sayRooms(statement);
  const text = /position vector| [ijk](?!\p{L})/u.test(typed) ? readPositionVectors(typed) : typed;
  const isInSpace = isInCoordinateSpace(text);
  const hasAxes = !isInSpace && !SOLID.test(text) && isInCoordinatePlane(text);
  const isKnown = isInSpace || hasAxes || PLANE.test(text) || SOLID.test(text);
  if (!isKnown || !NAME.test(text) || isVietnamese(text)) return text;
  const told = applyRepairs(text, SPELLING);
  const { bare: unread, places } = takeCoordinates(told);
  const read = readSentences(sayWhatItIs(unread), places.size > 0, isInSpace);
  const bare = hasAxes ? translateCoordinates(read) : read;
  if (isInSpace)
    return `Trong không gian Oxyz. ${capitalize(giveCoordinates(applyRepairs(translateSpace(bare), TIDYING), places))}`;
  const spelled = nameCircles(ROUND.test(text) ? translateRoundSolids(bare) : bare);
  const plain = toPlainEnglish(SOLID.test(text) ? saySolids(spelled) : openWithFigure(spelled));
  const translated = applyRepairs(
    translateWords(applyRepairs(referToTriangle(plain), ENGLISH_SENTENCES)),
    TIDYING,
  );
  const marked = markUnknownWords(translated, unread);
  return capitalize(giveCoordinates(marked, places));
}

/** After these, capitals are points and nothing else. */
const SPELLING = [
  repair("$AB$ → AB", phrase`\$|\\[()]`, ""),
  repair("A(−3, 2) → A(-3, 2)", phrase`[−–](?=~[\d(√xyz])`, "-"),
  repair("△ABC → triangle ABC", phrase`(?:[Δ∆△]|\\triangle|\\Delta)~(?=[A-Z])`, "triangle "),
  repair("m∠A → angle A", phrase`(?:(?<!\p{L})m)?(?:∠|\\angle)~(?=[A-Z])`, "angle "),
  repair("\\omega_1 → ω1", phrase`(?:\\omega|\\gamma|γ|ω)_?`, "ω"),
  repair("Γ → Ω", phrase`\\Omega|\\Gamma|Γ`, "Ω"),
  repair("60^\\circ → 60°", phrase`\^(?:\{\\circ\}|\\circ)`, "°"),
  repair("isoceles → isosceles", phrase`isos?celes|isosceless?`, "isosceles"),
  repair(
    "Let Ax → let Ax",
    phrase`(?<!\p{L})(?!O[xyz]{2,3}(?!\p{L}))[A-Z](?:[a-z]{2,20}|[fnst]|y(?= the))(?!\p{L})`,
    ({ text }) => text.toLowerCase(),
  ),
  repair(
    "A line → a line",
    phrase`(?<=(?:^|[.;:])\s{0,3})A(?= (?!(?:is|and|be|lies|to|meets?)\b)[a-z])`,
    "a",
  ),
  repair(
    "meets CD at H, and angle EGB = 65° → meets CD at H. angle EGB = 65°",
    phrase`(?<=at [A-Z]),?~and (?=angle [A-Z]{3}~(?:=|is \d))`,
    ". ",
  ),
  repair(
    "if AB = 1, find AC and let → if AB = 1. find AC. let",
    phrase`(?:,\s?(?:and )?|\sand )(?=let )|,\s?(?=(?:then )?(?:find|prove|show|calculate|compute|determine|what)\b)`,
    ". ",
  ),
];

const GREEK = "[ωΩ]\\d?";
const WITH_CENTRE = phrase`${named("circle", GREEK)},? (?:be a circle )?(?:with |has )?center(?:ed at)? ${named("O", "[A-Z]")}|circumcircle ${named("circle", GREEK)}[^.]{0,40}?circumcenter ${named("O", "[A-Z]")}|circumcenter ${named("O", "[A-Z]")}[^.]{0,40}?circumcircle ${named("circle", GREEK)}`;

/** The rules call a circle by its centre: "ω with center O" is "(O)" from there on. */
const nameCircles = (text: string): string =>
  all(WITH_CENTRE, text).reduce(
    (told, { circle, O }) =>
      told.replace(new RegExp(`${circle}(?!\\d)(?:,? (?:with|has) center ${O})?`, "g"), `(${O})`),
    text,
  );

const FIGURE = phrase`(?<!\p{L})${named("lead", "(?:(?:of|inside|outside) (?:the |an? )?)?")}${named("figure", "(?:(?:acute|obtuse|right|isosceles|equilateral|convex)(?:-angled)? ){0,2}(?:triangle|square|rectangle|rhombus|parallelogram|trapezoid|quadrilateral) [A-Z]{3,4}")}(?![A-Z])|[A-Z]{3,4} (?:be|is) an? `;
const OF_FIGURE = phrase`(?<=${LINE}|altitudes|medians|bisectors|diagonals) of (?:the |an? )?(?:[a-z-]{1,12} ){1,3}${named("name", "[A-Z]{3,4}")}(?![A-Z])`;

const PROOF = phrase`[A-Z][^]{0,2000}(?:prove|show|find|calculate|determine)(?!\p{L})`;

/** "The medians AD and BE of triangle ABC meet" → "given triangle ABC. The medians AD and BE meet" */
function openWithFigure(text: string): string {
  const figure = first(FIGURE, text);
  // "… touch at B and C. Show that M is the incenter of triangle ABC": its corners are there already.
  if (!figure || (figure.lead && PROOF.test(text.slice(0, figure.at)))) return text;
  const rest = rewrite(text, OF_FIGURE, ({ name, text: told }) => (figure.text.includes(name) ? "" : told));
  return figure.lead ? `given ${figure.figure}. ${rest}` : rest;
}

const TRIANGLE = phrase`triangle ${named("name", "[A-Z]{3}")}(?![A-Z])`;
const ITS_CIRCLE = phrase`(?:the|its) circumcircle(?! of| \(| [ωΩ])`;

/** "the circumcircle" is that of the first triangle. */
function referToTriangle(text: string): string {
  const name = first(TRIANGLE, text)?.name;
  return name ? rewrite(text, ITS_CIRCLE, () => `the circumcircle of triangle ${name}`) : text;
}

const TIDYING = [
  repair("vuông cân vuông tại A → vuông cân tại A", phrase`(?<=vuông cân) vuông(?= tại)`, ""),
  repair("the điểm → điểm", phrase`(?<![\p{L}\d]|=\s?|cạnh\s)(?:the|an?) (?=[\p{L}(])`, ""),
  repair(". Vẽ AB → Vẽ AB", phrase`^~[.,]~`, ""),
  repair("AB  , CD → AB, CD", phrase`(?<!\s)\s+(?=[.,])|^\s+|(?<=\s)[ \t]+`, ""),
];
const SENTENCE_START = phrase`(?<=^|[.?]\s)\p{Ll}(?=\p{L})`;
const capitalize = (text: string): string =>
  rewrite(text, SENTENCE_START, ({ text: letter }) => letter.toUpperCase());

/** Units, functions and the names of lines and angles are no English. */
const WORD = phrase`(?<![\p{L}\d\\{])(?!(?:cho|sin|cos|tan|cot|sqrt)(?!\p{L}))(?:[a-z]{3,20}|in|by|as|it|or|no)(?![\p{L}\d])`;

function markUnknownWords(translated: string, english: string): string {
  const words = new Set(all(WORD, english).map(({ text }) => text));
  return rewrite(translated, WORD, ({ text }) => (words.has(text) ? `‹${text}›` : text));
}

/** The clause speaks of points or sizes, with a word that could not be translated. */
export const holdsUnknownWord = (clause: string): boolean =>
  clause.includes("‹") && /[A-Z](?!\p{Ll})|\d ?(?:[cmk]?m(?!\p{L})|°)/u.test(clause);
