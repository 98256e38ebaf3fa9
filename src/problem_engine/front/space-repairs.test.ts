/*
 * Runs repairs one at a time, each against the example sentence that it carries itself. The lists
 * are joined into one, doubles are taken out, and each repair left gives one test: the text before
 * the arrow goes in, the text after it must come out. Two more tests stand beside this, one for
 * the conversion of LaTeX to plain text and one that feeds the same repairs long nonsense and asks
 * only that they finish. How repairs act on each other in a chain is not tested here.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../testing/nonsense";
import { NAMED_BODIES } from "../everyday/named-bodies";
import type { Repair } from "../text/repair";
import { NON_POINT_LETTERS } from "./clauses/data-facts";
import { NOT_GEOMETRY } from "./clauses/geometry-words";
import { NAME_BRACKETS } from "./marks/bracketed-names";
import { JOINED_LINES } from "./marks/item-marks";
import { convertLatexToText, LATEX_REPAIRS } from "./marks/latex";
import { MARKUP_REPAIRS } from "./marks/markup";
import { DOUBLED_LABELS, LABEL_REPAIRS, RATIO_REPAIRS } from "./marks/point-labels";
import { LOST_BASES, LOST_PRIMES } from "./marks/solid-names";
import { WORD_ORDER_REPAIRS } from "./marks/word-order";
import { SPACE_REPAIRS } from "./space";
import { TAIL_REPAIRS } from "./talk/answer-tails";
import { FACE_LINES, FACE_WORDS } from "./wordings/faces";
import { FOLDED_FIGURES } from "./wordings/folded-figures";
import { ALTITUDE_WORDS } from "./wordings/heights";
import { SITE_WORDS } from "./wordings/sites";
import { MEETING_WORDS } from "./wordings/solid-meetings";
import { SPELLED_OUT } from "./wordings/solid-sizes";
import { SYNONYMS } from "./wordings/solid-synonyms";

/**
 * The order has no effect, since no repair sees the result of another. A new list has to be added
 * here by hand, or the examples in it are not run.
 */
const REPAIRS: readonly Repair[] = [
  NAMED_BODIES,
  MARKUP_REPAIRS,
  LATEX_REPAIRS,
  SPACE_REPAIRS,
  LOST_PRIMES,
  LOST_BASES,
  DOUBLED_LABELS,
  LABEL_REPAIRS,
  RATIO_REPAIRS,
  WORD_ORDER_REPAIRS,
  FOLDED_FIGURES,
  SITE_WORDS,
  MEETING_WORDS,
  SYNONYMS,
  SPELLED_OUT,
  FACE_LINES,
  ALTITUDE_WORDS,
  FACE_WORDS,
  TAIL_REPAIRS,
  JOINED_LINES,
  NAME_BRACKETS,
  NOT_GEOMETRY,
  NON_POINT_LETTERS,
].flat();
/**
 * The set compares by identity: a repair object that stands in two lists is tested once, while two
 * repairs with equal examples both stay.
 */
const EVERY_REPAIR = [...new Set(REPAIRS)];

/** The first arrow parts the sides; the text after it may hold more of them. */
function sidesOf(example: string): [before: string, after: string] {
  // An example needs an arrow with a blank on both sides. In "a → b" the arrow is found at 1, so
  // the sides are "a" and "b"; the 3 skips blank, arrow and blank.
  const at = example.indexOf(" → ");
  return [example.slice(0, at), example.slice(at + 3)];
}

// The example is also the title of the test. Its left side must need this one repair alone, and
// its right side must show just what this repair leaves.
it.each(EVERY_REPAIR.map((repair) => [repair.example, repair] as const))("%s", (example, repair) => {
  const [before, after] = sidesOf(example);
  expect(repair.apply(before)).toBe(after);
});

// The fifth row comes back unchanged: its two dollar signs stand on different lines with the end
// of a sentence between them.
it.each([
  ["$\\frac{a\\sqrt{3}}{2}$", "a√3/2"],
  ["\\frac{(a+b)}{2}", "((a+b))/2"],
  ["\\sqrt{a^2+b^2}", "√(a²+b²)"],
  ["$SA \\perp (ABCD)$", "SA ⊥ (ABCD)"],
  ["a $x. \n b$ c", "a $x. \n b$ c"],
  ["$S.ABCD$ có $\\widehat{SBA}=60^\\circ$", "S.ABCD có góc SBA=60°"],
  ["\\widehat{(\\overrightarrow{AB},\\overrightarrow{CD})}", "góc (vectơ AB, vectơ CD)"],
  ["$$\\left\\{\\begin{array}{l} x = 1 \\\\ y = 2 \\end{array}\\right.$$", "{ x = 1, y = 2"],
  ["$1 &lt; 2$", "1 < 2"],
])("writes %s as text", (latex, plain) => {
  // Runs of blanks are made one and the ends trimmed before comparing, so the rows say nothing
  // about spacing. Line breaks inside the text still count.
  expect(convertLatexToText(latex).replace(/ +/g, " ").trim()).toBe(plain);
});

// Hundreds of repairs take a busy machine longer than other tests.
it("comes to an end on long nonsense", { timeout: 240_000 }, () => {
  // Mostly openings without their close, put together with the left side of an example. The result
  // of a repair is thrown away, and one limit of time covers the whole loop.
  const pieces = ["A'B'", "S.ABC ", "<p ", "\\frac{", "$"];
  for (const repair of EVERY_REPAIR) repair.apply(behindNonsense(sidesOf(repair.example)[0], ...pieces));
});
