import { expect, it } from "vitest";
import type { Repair } from "../text/repair";
import { convertLatexToText, LATEX_REPAIRS } from "./latex";
import { MARKUP_REPAIRS } from "./markup";

const TABLES: Record<string, readonly Repair[]> = { MARKUP_REPAIRS, LATEX_REPAIRS };
const REPAIRS = [...new Set(Object.values(TABLES).flat())];

/** The first arrow parts the sides; the text after it may hold more of them. */
function sidesOf(example: string): [before: string, after: string] {
  const at = example.indexOf(" → ");
  return [example.slice(0, at), example.slice(at + 3)];
}

it.each(REPAIRS.map((repair) => [repair.example, repair] as const))("%s", (example, repair) => {
  const [before, after] = sidesOf(example);
  expect(repair.apply(before)).toBe(after);
});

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
  expect(convertLatexToText(latex).replace(/ +/g, " ").trim()).toBe(plain);
});
