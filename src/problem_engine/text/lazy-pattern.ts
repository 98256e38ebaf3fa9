/**
 * Regular expressions that are built when a text first asks for them. The engine holds thousands of phrases, and a
 * statement speaks in the words of a few dozen: building the others would take most of the time of a first reading.
 */
import { joinCases, placeNeed, readNeed, WordsOf } from "./required-words";

interface Plan {
  readonly notation: () => string;
  readonly expand: (notation: string) => string;
  source?: string;
}
const plans = new WeakMap<RegExp, Plan>();
/** In the order of their files, until they are built ahead; those about names come and go after that. */
let unbuilt: RegExp[] | undefined = [];

/** A regular expression whose source is written when it is first needed: `expand` makes it from the notation. */
export function lazyPattern(
  notation: () => string,
  expand: (notation: string) => string,
  flags: keyof typeof LAZY,
): RegExp {
  const pattern: RegExp = Object.create(LAZY[flags]);
  plans.set(pattern, { notation, expand });
  unbuilt?.push(pattern);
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

/**
 * A pattern at work: its copies with a position, which never leave this file (every use sets the position first), and what
 * it found last. Rules ask whether a phrase is there before they read it, and several ask the same.
 */
class Search {
  /** What going through a text has given last: rules read all of a problem for each of its clauses. */
  walk?: { readonly text: string; readonly from: number; readonly found: readonly object[] };
  /** Where its need stands. */
  readonly need: number;
  /** Its words are small letters, and so must be the text. */
  readonly isLoose: boolean;
  private readonly walkers: { g?: RegExp; y?: RegExp } = {};
  private text?: string;
  private mayMatch = false;
  private flag?: "g" | "y";
  private from = 0;
  private match: RegExpExecArray | null = null;

  constructor(private readonly pattern: RegExp) {
    const written = plans.get(pattern)?.notation() ?? pattern.source;
    const plain = joinCases(written);
    this.isLoose = pattern.ignoreCase || plain !== written;
    this.need = placeNeed(readNeed(plain, this.isLoose));
  }

  at(flag: "g" | "y", text: string, from: number): RegExpExecArray | null {
    if (this.text !== text) {
      this.text = text;
      this.flag = undefined;
      this.mayMatch = (this.isLoose ? SMALL : AS_WRITTEN).of(text).meet(this.need);
    }
    if (!this.mayMatch) return null;
    if (this.flag !== flag || this.from !== from) {
      const walker = (this.walkers[flag] ??= this.build(flag));
      walker.lastIndex = from;
      this.match = walker.exec(text);
      this.flag = flag;
      this.from = from;
    }
    return this.match;
  }

  private build(flag: "g" | "y"): RegExp {
    const { source, flags } = this.pattern;
    // A phrase that goes on where another ended may begin inside a run of blanks.
    return new RegExp(
      flag === "y" ? source.replace(AT_RUN_START, "") : source,
      flags.replace(/[gy]/g, "") + flag,
    );
  }
}

/** What is looked up before every search stands in the pattern itself; for others than lazy ones a map has it. */
interface Searched extends RegExp {
  search?: Search;
}
const searches = new WeakMap<RegExp, Search>();

export function searchOf(pattern: Searched): Search {
  const known = pattern.search ?? searches.get(pattern);
  if (known) return known;
  const search = new Search(pattern);
  if (plans.has(pattern)) pattern.search = search;
  else searches.set(pattern, search);
  return search;
}

/** The statement in its forms, and its clauses. */
const TEXTS_KEPT = 100;

/** The words of the texts that were read last. False answers come from here: most patterns have no word in common with a text. */
class KnownTexts {
  private readonly known = new Map<string, WordsOf>();
  private lastText?: string;
  private lastWords = new WordsOf();

  constructor(private readonly fold: (text: string) => string) {}

  of(text: string): WordsOf {
    if (this.lastText !== text) {
      this.lastWords = this.known.get(text) ?? this.read(text);
      this.lastText = text;
    }
    return this.lastWords;
  }

  private read(text: string): WordsOf {
    const [oldest] = this.known.size < TEXTS_KEPT ? [] : this.known;
    if (oldest) this.known.delete(oldest[0]);
    const words = (oldest?.[1] ?? new WordsOf()).read(this.fold(text));
    this.known.set(text, words);
    return words;
  }
}
export const AS_WRITTEN = new KnownTexts((text) => text);
/** For patterns that are loose about capitals. */
export const SMALL = new KnownTexts((text) => text.toLowerCase());

/** The first match at or after a position ("g"), or the one that begins there ("y"). */
export const execAt = (
  pattern: RegExp,
  flag: "g" | "y",
  text: string,
  from: number,
): RegExpExecArray | null => searchOf(pattern).at(flag, text, from);

/** A pattern can take longer, but most take far less. */
const SLICE_MS = 6;

/**
 * Builds what texts in the words of these samples ask for, a little at a time. The browser prepares a pattern at its
 * first searches, and that makes most of the time of a first reading.
 */
export async function buildPatternsAhead(samples: readonly string[]): Promise<void> {
  const patterns = unbuilt ?? [];
  unbuilt = undefined;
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

/** Before a phrase that opens with blanks: without it, every blank of a long run would start a search of its own. */
export const AT_RUN_START = "(?<!\\s)";
