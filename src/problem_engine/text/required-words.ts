/**
 * What a text must hold for a regular expression to match it, read off the expression's source. This is the cheap test
 * in front of patterns: for most texts a few substring searches tell that a pattern need not even be built.
 */

/** A piece of text that must be there, or all or any of several things. */
type Need = string | { readonly all: readonly Need[] } | { readonly any: readonly Need[] };

const words: string[] = [];
/** The places of each word's first and last two letters among the pairs of a text, in one number. */
const edges: number[] = [];
const numbers = new Map<string, number>();

function numberOf(word: string): number {
  const known = numbers.get(word);
  if (known !== undefined) return known;
  numbers.set(word, words.length);
  edges.push(
    word.length > 1 ? pairAt(word, 0) * EDGE + pairAt(word, word.length - 2) : ANY_PAIR * EDGE + ANY_PAIR,
  );
  return words.push(word) - 1;
}

const PAIRS = 4096;
/** For single letters: every text has it. */
const ANY_PAIR = PAIRS;
const EDGE = 2 * PAIRS;
/** Several pairs may share a place. */
const pairAt = (text: string, at: number): number =>
  (text.charCodeAt(at) * 61 + text.charCodeAt(at + 1)) % PAIRS;

/**
 * All needs, one after the other in one row of numbers: they are asked for thousands of times in each statement, and trees of
 * objects would lie all over the memory. A word is its number; a group is `ANY` or `ALL`, the place behind it, and its parts.
 */
let needs = new Int32Array(1 << 16);
let needsEnd = 0;
const [ANY, ALL] = [-1, -2];

function write(value: number): void {
  if (needsEnd === needs.length) {
    const larger = new Int32Array(2 * needs.length);
    larger.set(needs);
    needs = larger;
  }
  needs[needsEnd] = value;
  needsEnd += 1;
}

/** The place of the need, by which texts are asked for it. */
export function placeNeed(need: Need): number {
  const place = needsEnd;
  if (typeof need === "string") write(numberOf(need));
  else {
    const isAny = "any" in need;
    write(isAny ? ANY : ALL);
    write(0);
    for (const part of isAny ? need.any : need.all) placeNeed(part);
    needs[place + 1] = needsEnd;
  }
  return place;
}

const [UNKNOWN, THERE, MISSING] = [0, 1, 2];

/** Some room for the patterns that are built while a text is read; words beyond it are sought each time. */
const ROOM = 500;

/** Which words a text holds, as far as somebody has asked: thousands of patterns ask for the same few hundred. */
export class WordsOf {
  private text = "";
  private known = new Uint8Array(0);
  /** Most words are ruled out by two letters that the text never has side by side. */
  private readonly pairs = new Uint8Array(PAIRS + 1);

  /** Takes the place of the text before: a statement has hundreds of forms on its way through the repairs. */
  read(text: string): this {
    this.text = text;
    if (this.known.length < words.length) this.known = new Uint8Array(words.length + ROOM);
    else this.known.fill(UNKNOWN);
    this.pairs.fill(0);
    this.pairs[ANY_PAIR] = 1;
    for (let at = 0; at + 1 < text.length; at++) this.pairs[pairAt(text, at)] = 1;
    return this;
  }

  /** Takes the place of a need. */
  meet(place: number): boolean {
    const kind = needs[place]!;
    if (kind >= 0) return this.has(kind);
    const isAny = kind === ANY;
    const end = needs[place + 1]!;
    // A plain loop: this runs before every search in the engine.
    for (let part = place + 2; part < end; part = needs[part]! >= 0 ? part + 1 : needs[part + 1]!)
      if (this.meet(part) === isAny) return isAny;
    return !isAny;
  }

  private has(word: number): boolean {
    const known = this.known[word] ?? UNKNOWN;
    if (known !== UNKNOWN) return known === THERE;
    const edge = edges[word]!;
    const isThere =
      this.pairs[edge % EDGE] === 1 &&
      this.pairs[Math.floor(edge / EDGE)] === 1 &&
      this.text.includes(words[word]!);
    this.known[word] = isThere ? THERE : MISSING;
    return isThere;
  }
}

/**
 * With the i flag the pieces are in small letters, and so must be the text. The source may also be in the notation of
 * phrases: nothing is read from blanks and "~".
 */
export const readNeed = (source: string, ignoreCase: boolean): Need =>
  new SourceReader(source.replaceAll("\\/", "/"), ignoreCase).alternation();

const EITHER_CASE = /(?<!\\)\[(\p{L})(\p{L})\]/gu;

/** "[gG][óÓ][cC]" → "góc": what then has to be sought in small letters. */
export const joinCases = (source: string): string =>
  source.replace(EITHER_CASE, (both, one: string, other: string) =>
    one !== other && one.toLowerCase() === other.toLowerCase() ? one.toLowerCase() : both,
  );

/** They stand for other characters than themselves, or for a place. */
const WILD = " ~.^$";
/** Without the i flag only small letters make words: the first letter of many is written both ways. */
const IN_WORD = { small: /[\p{Ll}/]/u, any: /[\p{Script=Latin}/]/u };
/** By character code: the reader asks for every character of every source. */
const isInWord = { small: new Map<number, boolean>(), any: new Map<number, boolean>() };

const sizeOf = (need: Need): number => (typeof need === "string" ? need.length : 0);

class SourceReader {
  private at = 0;

  constructor(
    private readonly source: string,
    private readonly ignoreCase: boolean,
  ) {}

  /** Up to the end, or to the ")" that closes the group. */
  alternation(): Need {
    const any = [this.sequence()];
    while (this.take("|")) any.push(this.sequence());
    return any.length === 1 && any[0] ? any[0] : { any };
  }

  private sequence(): Need {
    const { source } = this;
    const all: Need[] = [];
    while (this.at < source.length && source[this.at] !== "|" && source[this.at] !== ")") {
      const need = this.take("(") ? this.group() : this.isAtWord() ? this.word() : this.character();
      if (typeof need === "object" && "all" in need) all.push(...need.all);
      else if (need) all.push(need);
    }
    if (all.length === 1 && all[0]) return all[0];
    // Long words are rare, so they settle it soonest.
    return { all: all.sort((a, b) => sizeOf(b) - sizeOf(a)) };
  }

  /** After "(": nothing is needed of a group that may be missing or must not be there. */
  private group(): Need | undefined {
    const isBanned = ["?!", "?<!"].some((opening) => this.take(opening));
    const looksAround = isBanned || ["?=", "?<="].some((opening) => this.take(opening));
    if (!looksAround && this.take("?") && !this.take(":")) this.skipPast(">");
    const inner = this.alternation();
    this.take(")");
    return this.takeQuantifier() === "optional" || isBanned ? undefined : inner;
  }

  private word(): Need {
    const start = this.at;
    while (this.isAtWord()) this.at += 1;
    const end = this.at;
    // A quantifier belongs to the last letter alone.
    return this.fold(this.source.slice(start, this.takeQuantifier() ? end - 1 : end));
  }

  private character(): Need | undefined {
    const { source } = this;
    let literal = source[this.at] ?? "";
    this.at += 1;
    if (literal === "[") {
      do this.skipPast("]");
      while (source[this.at - 2] === "\\" && source[this.at - 3] !== "\\");
      literal = "";
    } else if (literal === "\\") literal = this.escape();
    else if (WILD.includes(literal)) literal = "";
    return this.takeQuantifier() === "optional" ? undefined : this.fold(literal);
  }

  /** After a backslash: the sign that it makes literal, "" for whatever else it means. */
  private escape(): string {
    const escaped = this.source[this.at] ?? "";
    this.at += 1;
    if (!/[\da-z]/i.test(escaped)) return escaped;
    if (this.source[this.at] === "{") this.skipPast("}");
    else if (escaped === "k") this.skipPast(">");
    else if (escaped === "u") this.at += 4;
    else if (escaped === "x") this.at += 2;
    return "";
  }

  private takeQuantifier(): "optional" | "required" | undefined {
    const sign = this.source[this.at];
    if (sign !== "?" && sign !== "*" && sign !== "+" && sign !== "{") return undefined;
    const isRequired = sign === "+" || (sign === "{" && this.source[this.at + 1] !== "0");
    if (sign === "{") this.skipPast("}");
    else this.at += 1;
    this.take("?");
    return isRequired ? "required" : "optional";
  }

  private fold = (text: string): string => (this.ignoreCase ? text.toLowerCase() : text);

  private take(text: string): boolean {
    if (!this.source.startsWith(text, this.at)) return false;
    this.at += text.length;
    return true;
  }

  private skipPast(sign: string): void {
    const found = this.source.indexOf(sign, this.at);
    this.at = found < 0 ? this.source.length : found + 1;
  }

  private isAtWord(): boolean {
    const kind = this.ignoreCase ? "any" : "small";
    const code = this.source.charCodeAt(this.at);
    let known = isInWord[kind].get(code);
    if (known === undefined) {
      known = IN_WORD[kind].test(String.fromCharCode(code));
      isInWord[kind].set(code, known);
    }
    return known;
  }
}
