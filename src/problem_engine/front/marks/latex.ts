/**
 * Writes LaTeX as the plain text that the space rules read: "\frac{a\sqrt{3}}{2}" → "a√3/2", "\widehat{SBA}" →
 * "góc SBA", "\overrightarrow{AB}" → "vectơ AB", "SA \perp (ABC)" → "SA ⊥ (ABC)".
 *
 * Each subject is a table in `latex/`. The order of the rows counts: roots before fractions, since a fraction is read
 * only once its parts hold no braces; names of points before angles and vectors; single signs last.
 */
import { named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { BRACES, SCRIPTS, SPACED_RUNS } from "./latex/labels";
import { LAYOUT, WORDS } from "./latex/layout";
import { FRACTIONS } from "./latex/numbers";
import { NAME, times } from "./latex/pieces";
import { SIGNS } from "./latex/signs";
import { ANGLES, VECTORS } from "./latex/vectors";
import { stripMarkup } from "./markup";

export const LATEX_REPAIRS: readonly Repair[] = [
  ...LAYOUT,
  repair("3\\cdot\\widehat{BOC} → 3· \\widehat{BOC}", phrase`\\cdot(?=\\)`, "· "),
  repair(
    "\\tan\\widehat{SBA} → tan \\widehat{SBA}",
    phrase`\\${named("ratio", "sin|cos|tan|cot")}~(?=\\)`,
    ({ ratio }) => `${ratio} `,
  ),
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

/** Dollars and commands leave blanks behind, also at the ends. */
const TIDYING: Repair = repair("a   b , c → a b, c", phrase`[^\S\n]+(?=[^\S\n]|[.,;:])`);

export function convertLatexToText(text: string): string {
  const plain = applyRepairs(stripMarkup(text), LATEX_REPAIRS);
  return plain === text ? text : TIDYING.apply(plain).trim();
}
