/**
 * Regular expressions that are built when a text first asks for them. The engine holds thousands of phrases, and a
 * statement speaks in the words of a few dozen: building the others would take most of the time of a first reading.
 */
import { isMet, type Need, readNeed } from "./required-words";

interface Plan {
  readonly notation: () => string;
  readonly expand: (notation: string) => string;
  source?: string;
}
const plans = new WeakMap<RegExp, Plan>();
/** In the order of their files, until they are built ahead. */
let unbuilt: RegExp[] = [];

/** A regular expression whose source is written when it is first needed: `expand` makes it from the notation. */
export function lazyPattern(
  notation: () => string,
  expand: (notation: string) => string,
  flags: keyof typeof LAZY,
): RegExp {
  const pattern: RegExp = Object.create(LAZY[flags]);
  plans.set(pattern, { notation, expand });
  unbuilt.push(pattern);
  return pattern;
}

/** Without the inner state of a regular expression, all that takes one goes by these fields. */
const lazyPrototype = (flags: string): RegExp =>
  Object.create(RegExp.prototype, {
    source: {
      get(this: RegExp): string {
        const plan = plans.get(this);
        if (!plan) return "(?:)";
        plan.source ??= plan.expand(plan.notation());
        return plan.source;
      },
    },
    flags: { value: flags },
    global: { value: false },
    ignoreCase: { value: flags.includes("i") },
    unicode: { value: true },
    exec: {
      value(this: RegExp, text: string): RegExpExecArray | null {
        return execAt(this, "g", text, 0);
      },
    },
  });
const LAZY = { u: lazyPrototype("u"), iu: lazyPrototype("iu") };

/** Each pattern's copy with a position. It never leaves this file: every use sets the position first. */
const walkers = { g: new WeakMap<RegExp, RegExp>(), y: new WeakMap<RegExp, RegExp>() };

/** The first match at or after a position ("g"), or the one that begins there ("y"). */
export function execAt(pattern: RegExp, flag: "g" | "y", text: string, from: number): RegExpExecArray | null {
  if (!mayMatch(pattern, text)) return null;
  let walker = walkers[flag].get(pattern);
  if (!walker) {
    // A phrase that goes on where another ended may begin inside a run of blanks.
    const source = flag === "y" ? pattern.source.replace(AT_RUN_START, "") : pattern.source;
    walker = new RegExp(source, pattern.flags.replace(/[gy]/g, "") + flag);
    walkers[flag].set(pattern, walker);
  }
  walker.lastIndex = from;
  return walker.exec(text);
}

/** A pattern can take longer, but most take far less. */
const SLICE_MS = 6;

/**
 * Builds what texts in the words of these samples ask for, a little at a time. The browser prepares a pattern at its
 * first searches, and that makes most of the time of a first reading.
 */
export async function buildPatternsAhead(samples: readonly string[]): Promise<void> {
  const patterns = unbuilt;
  unbuilt = [];
  let end = performance.now() + SLICE_MS;
  for (const pattern of patterns) {
    for (const text of samples) {
      // The first search is made by a slower road, whose end is where the second one begins.
      for (let search = 0; search < 2; search++) execAt(pattern, "g", text, text.length);
    }
    if (performance.now() < end) continue;
    await new Promise((resolve) => setTimeout(resolve));
    end = performance.now() + SLICE_MS;
  }
}

interface Check {
  readonly need: Need;
  /** What it was last asked about: a reader often goes through one text step by step. */
  text?: string;
  passed: boolean;
}
const checks = new WeakMap<RegExp, Check>();

/** False when the text lacks what every match needs. */
function mayMatch(pattern: RegExp, text: string): boolean {
  const { ignoreCase } = pattern;
  let check = checks.get(pattern);
  if (!check) {
    check = { need: readNeed(plans.get(pattern)?.notation() ?? pattern.source, ignoreCase), passed: false };
    checks.set(pattern, check);
  }
  if (check.text !== text) {
    check.text = text;
    check.passed = isMet(check.need, ignoreCase ? text.toLowerCase() : text);
  }
  return check.passed;
}

/** Before a phrase that opens with blanks: without it, every blank of a long run would start a search of its own. */
export const AT_RUN_START = "(?<!\\s)";
