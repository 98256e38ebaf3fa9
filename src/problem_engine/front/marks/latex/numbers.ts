/** Roots and fractions. */
import { named, phrase } from "../../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../../text/repair";
import { FRAC, inBrackets, isOneBracket, times, X } from "./pieces";

/**
 * The first row needs contents without braces; the other two read a root typed without them,
 * before a digit or a single letter.
 */
const ROOTS: readonly Repair[] = [
  repair(
    "\\sqrt{a+b} \\sqrt[3]{2} \\sqrt[4]{x} → √(a+b) ∛2 (x)^(1/4)",
    phrase`\\sqrt~(?:\[~${named("index", "\\d+")}~\]~)?\{${X}\}`,
    ({ index, x }) => {
      // The empty key stands for a root without an index. Indexes other than 2 and 3 find no sign
      // and become a power.
      const sign = { "": "√", 2: "√", 3: "∛" }[index];
      return sign ? sign + inBrackets(x.trim(), /[-+/·×]/.test(x)) : `(${x.trim()})^(1/${index})`;
    },
  ),
  repair("\\sqrt 3 → √3", phrase`\\sqrt~(?=\d)`, "√"),
  repair("\\sqrt a → √a", phrase`\\sqrt (?=[A-Za-z](?![A-Za-z]))`, "√"),
];

/** Only roots over text without braces: repeat it, so that inner roots go first. */
export const convertLatexRoots = (text: string): string =>
  text.includes("\\sqrt") ? applyRepairs(text, ROOTS) : text;

/**
 * What may follow a slash without brackets: "2a" or "√3". "2√3" does not fit, since "1/2√3" could
 * be read as half of √3.
 */
const SIMPLE_DENOMINATOR = /^(?:[A-Za-z\d'′]+|[√∛](?:\d+|[A-Za-z]))$/;

/**
 * A part in braces, or a single sign as in "\frac12". The sign may not be followed by two more
 * digits, so "\frac123" is left alone.
 */
const partOf = <Name extends string>(name: Name) =>
  `~(?:\\{${named(name, "[^{}]*")}\\}|${named(name, "[A-Za-z\\d]")}(?!\\d{2}))` as const;

/** The innermost first. */
export const FRACTIONS: readonly Repair[] = times(3, [
  repair(
    "\\frac12 \\frac{a+b}2 \\dfrac{1}{2√3} \\frac{a}{(b+c)} → 1/2 (a+b)/2 1/(2√3) a/(b+c)",
    phrase`${FRAC}${partOf("a")}${partOf("b")}`,
    ({ a, b }) => {
      const [above, below] = [a.trim(), b.trim()];
      // A denominator already in one pair of brackets, like "(b+c)", gets no second pair.
      const isPlain = SIMPLE_DENOMINATOR.test(below) || isOneBracket(below);
      return `${inBrackets(above, /[-+]/.test(above))}/${inBrackets(below, !isPlain)}`;
    },
  ),
]);
