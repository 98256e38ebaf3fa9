/**
 * The notation in which the problem engine reads Vietnamese text.
 *
 *     // "Gọi M là trung điểm của cạnh BC"
 *     const MIDPOINT = phrase`${POINT("M")} là trung~điểm (?:của )?${opt("cạnh|đoạn")}${PAIR("side")}`;
 *
 *     for (const { M, side } of all(MIDPOINT, clause.text)) …
 *
 * A blank in a phrase stands for one or more blanks of the text, `~` or a blank with "?" for blanks that may be missing.
 * Everything else is an ordinary regular expression with the u flag, in Unicode NFC.
 *
 * - Name what you want to read with a fragment: `POINT("M")`, `named("kind", "đều|cân")`. The match then has a
 *   field of that name ("" when that part is absent), and a misspelt name is a type error. One name may stand in
 *   several alternatives.
 * - A phrase is never global, so it carries no position from one use to the next: `PHRASE.test(text)` is safe,
 *   `all` walks every match.
 * - An optional word carries its own blank (`opt`), a gap has a bound (`gap`), and neither starts with the blank
 *   that the part before it ends with. That keeps every pattern linear on long texts.
 * - A long pattern stands on several lines, one alternative each: a break with the indent behind it stands for nothing.
 * - `\b` and `\w` know ASCII only: a word ends at `WORD_END`. Write either case of a first letter with `cap`,
 *   not with the i flag, which lets a small letter pass for the name of a point.
 */
import { LruMap } from "../../common/lru-map";
import { isMet, type Need, needOf } from "./needs";
import { Origin } from "./trace";

/** The names of the groups in a piece of pattern: `"(?<M>[A-Z]) là"` gives "M". */
type NamesIn<Source> = Source extends `${string}(?<${infer Rest}`
  ? Rest extends `=${infer After}` | `!${infer After}`
    ? NamesIn<After>
    : Rest extends `${infer Name}>${infer After}`
      ? Name | NamesIn<After>
      : never
  : never;

type NamesInAny<Parts extends readonly string[]> = { [I in keyof Parts]: NamesIn<Parts[I]> }[number];

/** A regular expression that knows the names of its groups, and what a text must hold for it to match. */
export class Phrase<Names extends string = never> extends RegExp {
  declare readonly names?: Names;
  readonly origin = new Origin();
  /** `expand` numbers the repeats of a name: "M", "M$2", "M$3". The one that took part is the value of "M". */
  private groups?: readonly (readonly [group: string, name: string])[];
  private need?: Need;
  private asked?: string;
  private mayMatch = false;
  /** Copies that search from a place on ("g"), or right there ("y"). They never leave this class. */
  private readonly searching: { g?: RegExp; y?: RegExp } = {};
  /** Rules read all of a problem for each of its clauses. */
  private found?: { readonly text: string; readonly from: number; readonly matches: readonly object[] };

  /** What splits a text goes from place to place. */
  static override get [Symbol.species]() {
    return RegExp;
  }

  override exec(text: string): RegExpExecArray | null {
    return this.mayStandIn(text) ? this.search("g", text, 0) : null;
  }

  override test(text: string): boolean {
    return this.exec(text) !== null;
  }

  /** The first match at or after a place ("g"), or the one right there ("y"). */
  find(flag: "g" | "y", text: string, from: number): object | undefined {
    const match = this.mayStandIn(text) ? this.search(flag, text, from) : null;
    return match ? this.read(match) : undefined;
  }

  /** Every match from left to right, without overlap. */
  list(text: string, from: number): readonly object[] {
    if (!this.mayStandIn(text)) return NOTHING;
    if (this.found?.text === text && this.found.from === from) return this.found.matches;
    const matches: object[] = [];
    for (let match = this.search("g", text, from); match; ) {
      matches.push(this.read(match));
      const end = match.index + match[0].length;
      match = this.search("g", text, match[0] === "" ? end + 1 : end);
    }
    this.found = { text, from, matches };
    return matches;
  }

  private read({ index: at, 0: text, groups }: RegExpExecArray): object {
    const found: Record<string, string | number> = { at, end: at + text.length, text };
    if (!groups) return found;
    this.groups ??= Object.keys(groups).map((group) => [group, group.replace(/\$.*/, "")]);
    for (const [group, name] of this.groups) found[name] ||= groups[group] ?? "";
    return found;
  }

  private mayStandIn(text: string): boolean {
    if (this.asked !== text) {
      this.need ??= needOf(this.source);
      this.mayMatch = isMet(this.need, text);
      this.asked = text;
    }
    return this.mayMatch;
  }

  private search(flag: "g" | "y", text: string, from: number): RegExpExecArray | null {
    const search = this.ready(flag);
    search.lastIndex = from;
    return search.exec(text);
  }

  ready(flag: "g" | "y" = "g"): RegExp {
    const known = this.searching[flag];
    if (known) return known;
    // A phrase that goes on where another ended may begin inside a run of blanks.
    const source = flag === "y" ? this.source.replace(AT_RUN_START, "") : this.source;
    const search = new RegExp(source, this.flags + flag);
    search.lastIndex = LONG_TEXT.length;
    search.exec(LONG_TEXT);
    this.searching[flag] = search;
    return search;
  }
}

/**
 * Browsers prepare a pattern at its first search, and once more, for many searches, at the second. Where the first text is long they do
 * the latter at once, which takes half of the time. Texts with letters beyond Latin-1 are a case of their own.
 */
const LONG_TEXT = "ế".repeat(1000);

const NOTHING: readonly never[] = [];

/** One match: the text of each named group, and where the whole stands. */
export type Found<Names extends string = never> = { readonly [Name in Names]: string } & {
  readonly at: number;
  readonly end: number;
  readonly text: string;
};

// ---------------------------------------------------------------------------------------------------------------
// Writing phrases

/** A pattern that was written on several lines, on one. */
export const onOneLine = (pattern: string): string => pattern.replace(/\n */g, "");

const writing =
  (flags: string) =>
  <Parts extends readonly string[]>(
    strings: TemplateStringsArray,
    ...parts: Parts
  ): Phrase<NamesInAny<Parts>> => {
    // A part may begin with a blank, which is no indent: so the breaks around the parts go before those in them.
    const written = String.raw({ raw: strings.raw.map(onOneLine) }, ...parts);
    const pattern = new Phrase<NamesInAny<Parts>>(expand(onOneLine(written).normalize("NFC")), flags);
    unused?.push(pattern);
    return pattern;
  };

export const phrase = writing("u");

/** A phrase with capitals and small letters alike. Not for phrases that read names of points. */
export const anyCase = writing("iu");

/** A part that the match gives back under `name`. */
export const named = <Name extends string, Body extends string>(name: Name, body: Body) =>
  `(?<${name}>${body})` as const;

/** A word that may be missing, with the blank after it: `${opt("điểm")}` reads "điểm " or nothing. */
export const opt = <Body extends string>(body: Body) => `(?:(?:${body}) )?` as const;

/** One of the given forms. Its type is that of any of them: what counts there is only the names they hold. */
export const either = <Forms extends readonly string[]>(...forms: Forms) =>
  `(?:${forms.join("|") as Forms[number]})` as const;

/** The word with a capital or a small first letter: `cap("gọi")` reads "Gọi" and "gọi". */
export function cap(word: string): string {
  const first = String.fromCodePoint(word.codePointAt(0) ?? 0);
  return `[${first.toLocaleUpperCase("vi")}${first.toLocaleLowerCase("vi")}]${word.slice(first.length)}`;
}

/** At most `limit` characters, as few as possible, none of them in `stops`. */
export const gap = (limit: number, stops = ".") => `[^${stops}]{0,${limit}}?`;

/** Two to sixteen of `item`, joined by ",", "và" or "and"; `least` 1 also takes a single one. */
export const listOf = (item: string, least = 2) =>
  `(?<!\\p{Lu}['′\\d]?)${item}(?:~(?:,~(?:và|and)|,|và|and)~${item}){${least - 1},15}`;

/** No letter follows, or none stands before: the edges of a whole word. */
export const WORD_END = "(?!\\p{L})";
export const WORD_START = "(?<!\\p{L})";

/** Text from outside as a piece of pattern that matches only itself. */
const escapeRegExp = (text: string): string => text.replace(/[.*+?^${}()|[\]\\]/g, "\\$&");

const PATTERNS_KEPT = 128;

/**
 * A phrase about names that only the statement knows: `$1` stands for the first of them. The names come escaped, and the
 * phrase is built once for each set of names:
 *
 *     const STANDS_ALONE = about`(?<![A-Z])$1(?![A-Z])`;
 *     if (STANDS_ALONE("M").test(text)) …
 */
export function about<Parts extends readonly string[]>(strings: TemplateStringsArray, ...parts: Parts) {
  const notation = String.raw({ raw: strings.raw.map(onOneLine) }, ...parts);
  const built = new LruMap<string, Phrase<NamesInAny<Parts>>>(PATTERNS_KEPT);
  return (...given: readonly string[]): Phrase<NamesInAny<Parts>> => {
    const told = (_: string, place: string) => escapeRegExp(given[Number(place) - 1]!);
    return built.getOr(given.join("\n"), () => phrase`${notation.replace(/\$(\d)/g, told)}`);
  };
}

// ---------------------------------------------------------------------------------------------------------------
// Reading them

/** Every match from left to right, without overlap. */
export const all = <Names extends string>(
  pattern: Phrase<Names>,
  text: string,
  from = 0,
): readonly Found<Names>[] => pattern.list(text, from) as readonly Found<Names>[];

/** The first match, at or after `from`. */
export function first<Names extends string>(
  pattern: Phrase<Names>,
  text: string,
  from = 0,
): Found<Names> | undefined {
  return pattern.find("g", text, from) as Found<Names> | undefined;
}

/** The match that begins exactly at `position`: how a phrase goes on after another one. */
export function next<Names extends string>(
  pattern: Phrase<Names>,
  text: string,
  position: number,
): Found<Names> | undefined {
  return pattern.find("y", text, position) as Found<Names> | undefined;
}

/** What stands right before a place, for phrases that end with `$`. */
export const before = (text: string, position: number, limit = 60): string =>
  text.slice(Math.max(0, position - limit), position);

/** The text with every match replaced. What `put` returns stands as it is: "$" has no meaning in it. */
export function rewrite<Names extends string>(
  text: string,
  pattern: Phrase<Names>,
  put: (found: Found<Names>) => string,
): string {
  let done = 0;
  let result = "";
  for (const found of all(pattern, text)) {
    result += text.slice(done, found.at) + put(found);
    done = found.end;
  }
  return result + text.slice(done);
}

// ---------------------------------------------------------------------------------------------------------------

/** Before a phrase that opens with blanks: without it, every blank of a long run would start a search of its own. */
const AT_RUN_START = "(?<!\\s)";

/** In the order of their files, until they are readied; those about names come and go after that. */
let unused: Phrase<string>[] | undefined = [];

/** A pattern can take longer, but most take far less. */
const SLICE_MS = 6;

/** That makes most of the time of a first reading. This does it for all of them, a little at a time. */
export async function readyPhrases(): Promise<void> {
  const phrases = unused ?? [];
  unused = undefined;
  let end = performance.now() + SLICE_MS;
  for (const pattern of phrases) {
    pattern.ready();
    if (performance.now() < end) continue;
    await new Promise((resolve) => setTimeout(resolve));
    end = performance.now() + SLICE_MS;
  }
}

const NOTATION = /\\p\{L\}|\\.| \?|[[\] ~]|\(\?<([\p{L}_][\p{L}\d_]*)>/gu;

/**
 * What `\p{L}` stands for in a phrase: the letters of Latin and Greek. Those of all scripts are hundreds of ranges, and a
 * pattern with them takes ten times as long to build.
 */
const LETTERS = String.raw`A-Za-z\xaa\xb5\xba\xc0-\xd6\xd8-\xf6\xf8-\u02c1\u0370-\u0373\u0376-\u037d\u0386\u0388-\u03f5\u03f7-\u03ff\u1e00-\u1eff`;

/** From the notation to the source of a regular expression. */
function expand(notation: string): string {
  const uses = new Map<string, number>();
  let inClass = false;
  return notation.replace(NOTATION, (token, name: string | undefined, at: number) => {
    if (token === "\\p{L}") return inClass ? LETTERS : `[${LETTERS}]`;
    if (token === "[" || token === "]") {
      inClass = token === "[";
      return token;
    }
    if (inClass) return token.replace(" ", "\\s");
    if (name) {
      const use = (uses.get(name) ?? 0) + 1;
      uses.set(name, use);
      return use === 1 ? token : `(?<${name}$${use}>`;
    }
    const opening = at === 0 ? AT_RUN_START : "";
    if (token === " ") return `${opening}\\s+`;
    if (token === "~" || token === " ?") return `${opening}\\s*`;
    return token;
  });
}
