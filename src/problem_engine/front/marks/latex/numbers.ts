/** Roots and fractions. */
import { named, phrase } from "../../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../../text/repair";
import { FRAC, inBrackets, isOneBracket, times, X } from "./pieces";

const isCompound = (text: string): boolean => /[-+/·×]/.test(text);

const ROOTS: readonly Repair[] = [
  repair(
    "\\sqrt[3]{a+b} \\sqrt[4]{x} → ∛(a+b) (x)^(1/4)",
    phrase`\\sqrt~\[~${named("index", "\\d+")}~\]~\{${X}\}`,
    ({ index, x }) => {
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

const SIMPLE_DENOMINATOR = /^(?:[A-Za-z\d'′]+|[√∛](?:\d+|[A-Za-z]))$/;

const fraction = ({ a, b }: { a: string; b: string }): string => {
  const [above, below] = [a.trim(), b.trim()];
  return `${inBrackets(above, /[-+]/.test(above))}/${inBrackets(below, !SIMPLE_DENOMINATOR.test(below) && !isOneBracket(below))}`;
};

const ONE_SIGN = "[A-Za-z\\d]";
export const FRACTIONS: readonly Repair[] = [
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
