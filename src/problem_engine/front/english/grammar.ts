/**
 * The notation of the tables that read English, and the reader that walks them.
 *
 *     ["midpoint NAMES? of LINES", "trung điểm của LINES"]
 *
 * A row is one way to say a thing. Words in small letters stand for themselves: `a|b` one of them, `(a b | c)` one of several runs,
 * `?` what may be missing, `{to LINE | from POINT}` any of these in any order. A word in capitals is a thing that has a table, or a
 * pattern, of its own: LINE one line, LINES one or more with commas and "and" between them; a digit tells two of a kind apart.
 *
 * The Vietnamese beside it takes over what was read under the same word. Of lists it makes a sentence for each thing; `NAMES&` are told
 * together, "A và B", `POINT_POINT1` stand without a blank, and `CIRCLE!` is the one that was spoken of last where none is told. Parts are said in their order, before the whole:
 * "the altitude AD" can tell that AD is drawn, and be "AD" from there on.
 *
 * Facts stand one behind another, with "and" or a comma between them. What no row covers ends where the next of these stands.
 */
import type { Talk } from "./talk";

/** What stands in capitals in the rows. */
type Thing =
  WordOf<`AMOUNT ANGLE ARC CENTRE CEVIAN CHORD CIRCLE DISC EQUATION FACT FIGURE HOST HUB KIND LINE MEETING NAME NOUN NUMBER OPENING PAIR PLACE POINT RADIUS ROUND RUN SIDE SIGN SIZE SMALL TIMES TRIPLE WAY`>;
type WordOf<
  Words extends string,
  Found extends string = never,
> = Words extends `${infer First} ${infer Others}` ? WordOf<Others, Found | First> : Found | Words;
/** One entry for each thing of a list: "D, E and F" has three. */
export type Said = readonly string[];
/** Under each word in capitals what was read there; nothing for what is missing. */
export type Parts = Readonly<Record<`${Thing}${"" | "S"}${"" | 1}`, Said>>;
/** `undefined`: this can't be said here, and the sentence isn't read. */
export type Say = string | ((is: Parts, talk: Talk) => string | readonly (string | undefined)[] | undefined);
export type Row = readonly [english: string, say: Say];
/** The same as a row, for what doesn't fit on one line. */
export const row = (english: string, say: Say): Row => [english, say];
/** What has a noun and a name: "altitude AD of triangle ABC", which is AD from then on, and "AD is altitude of triangle ABC". */
export type Named = readonly [noun: string, more: string, say: Say];
export interface Pattern {
  readonly pattern: RegExp;
  readonly say: (text: string) => string;
}
type Table = readonly Row[] | Pattern;
export type Grammar = Readonly<Partial<Record<Thing, Table>>>;

const NO_PARTS = new Proxy({} as Parts, { get: () => [] });

/** "LINES", "CIRCLE!", "NAMES&" */
const SLOT = /([A-Z]{3,}\d?)([!&]?)/g;
/** "POINT_POINT1", and "tại NAMES" where none are told */
const UNSAID = /_| tại$/g;

/** A row's Vietnamese with its parts. */
export function sayRow(say: Say, is: Parts, talk: Talk): Said | undefined {
  const said = typeof say === "string" ? fill(say, is, talk) : say(is, talk);
  if (typeof said === "string") return [said];
  return said?.every((one) => one !== undefined) ? said : undefined;
}

function fill(say: string, is: Parts, talk: Talk): Said | undefined {
  const partsOf = (name: string, sign = ""): Said => {
    const parts = is[name as keyof Parts];
    return sign === "!" && parts.length === 0 ? talk.spokenOf(name) : parts;
  };
  const lists = [...say.matchAll(SLOT)].map(([, name = "", sign]) =>
    sign === "&" ? [] : partsOf(name, sign),
  );
  const length = Math.max(1, ...lists.map((parts) => parts.length));
  // "the midpoint", of which nobody knows the line
  const isLost = [...say.matchAll(SLOT)].some(
    ([, name = "", sign]) => sign === "!" && !partsOf(name, sign)[0],
  );
  if (isLost || lists.some((parts) => parts.length > 1 && parts.length < length)) return undefined;
  return Array.from({ length }, (_, i) =>
    say.replace(SLOT, (_, name: string, sign: string) => {
      const parts = partsOf(name, sign);
      return sign === "&" ? parts.join(" và ") : (parts[i] ?? parts[0] ?? "");
    }),
  ).flatMap((told) => told.replace(UNSAID, "").replace(/\s+/g, " ").trim().split(". "));
}

/** One thing for each of the longer list; of the other one it may be the same each time. */
export const pairUp = <What>(
  one: Said,
  other: Said,
  say: (one: string, other: string) => What,
): What[] | undefined =>
  one.length > 0 &&
  other.length > 0 &&
  (one.length === other.length || one.length === 1 || other.length === 1)
    ? (one.length > other.length ? one : other).map((_, i) => say(one[i] ?? one[0]!, other[i] ?? other[0]!))
    : undefined;

// ---------------------------------------------------------------------------------------------------------------
// Rows

type Node =
  | { readonly word: string }
  | { readonly thing: string; readonly as: string }
  | { readonly runs: readonly Run[]; readonly canMiss?: boolean; readonly inAnyOrder?: boolean };
type Run = readonly Node[];

interface Way {
  readonly node: Node;
  readonly say: Say;
}
type Tables = ReadonlyMap<string, readonly Way[] | Pattern>;

const PIECE = /[(){}?]|[^\s(){}?]+/g;
const THING = /^([A-Z]{3,})\d?$/;
const LETTER = /[\p{L}\d]/u;

const compile = (table: Table): readonly Way[] | Pattern =>
  "pattern" in table
    ? table
    : table.map(([english, say]) => ({ node: readRuns(english.match(PIECE) ?? [], { at: 0 }), say }));

/** Up to the closing bracket, or to the end. */
function readRuns(pieces: readonly string[], cursor: { at: number }): { readonly runs: readonly Run[] } {
  const runs: Node[][] = [[]];
  for (; cursor.at < pieces.length && !/[)}]/.test(pieces[cursor.at]!); cursor.at++) {
    const piece = pieces[cursor.at]!;
    const run = runs.at(-1)!;
    if (piece === "|") runs.push([]);
    else if (piece === "?") run.push({ runs: [[run.pop()!]], canMiss: true });
    else if (/[({]/.test(piece)) {
      cursor.at++;
      run.push({ ...readRuns(pieces, cursor), inAnyOrder: piece === "{" });
    } else run.push(readPiece(piece));
  }
  return { runs };
}

function readPiece(piece: string): Node {
  const words = piece.split("|");
  if (words.length > 1) return { runs: words.map((word) => [readPiece(word)]) };
  const thing = THING.exec(piece)?.[1];
  return thing ? { thing, as: piece } : { word: piece };
}

// ---------------------------------------------------------------------------------------------------------------
// Reading

interface Tree {
  readonly say: (talk: Talk) => Said | undefined;
}
/** What stands in a row, by its names. */
type Found = ReadonlyMap<string, Tree>;
/** What can be read from one place, by where it ends: each way to get there. */
type Ends<What> = Map<number, What[]>;

/** More ways to read the same words are left out. */
const MOST_WAYS = 4;

function add<What>(ends: Ends<What>, end: number, ways: readonly What[]): void {
  const known = ends.get(end);
  if (!known) ends.set(end, ways.slice(0, MOST_WAYS));
  else known.push(...ways.slice(0, MOST_WAYS - known.length));
}
/** The longest first: "at A and B" is one list. */
const fromLongest = <What>(ends: Ends<What>) => [...ends].sort(([one], [other]) => other - one);

/** Tables are compiled when the first sentence needs them. */
export function readerOf(grammar: Grammar): (sentence: string) => Walk {
  let tables: Tables | undefined;
  return (sentence) => {
    tables ??= new Map(Object.entries(grammar).map(([thing, table]) => [thing, compile(table)]));
    return new Walk(sentence, tables);
  };
}

/** Rows can read the same words. The first counts that has something to say. */
function firstOf(trees: readonly Tree[]): Tree {
  if (trees.length === 1) return trees[0]!;
  const say = (talk: Talk): Said | undefined => {
    let said: Said | undefined;
    trees.some((tree) => talk.attempt(() => (said = tree.say(talk))));
    return said;
  };
  return { say };
}

/** A run of words, and what it says; nothing where no row covers them. */
export interface Piece {
  readonly at: number;
  readonly end: number;
  readonly text: string;
  readonly say?: Tree["say"];
}

/** One sentence. Each thing is read once at each place, so the work stays within the square of the length. */
class Walk {
  private readonly known = new Map<string, Ends<Tree>>();

  constructor(
    private readonly text: string,
    private readonly tables: Tables,
  ) {}

  /** The fewest facts that leave the least of the sentence unread. */
  cover(isOut: (piece: Piece) => boolean): readonly Piece[] {
    const { text } = this;
    const ways = new Map<number, { readonly cost: number; readonly pieces: readonly Piece[] }>([
      [0, { cost: 0, pieces: [] }],
    ]);
    const begins = new Set([0]);
    for (let at = 0; at < text.length; at++) {
      const way = ways.get(at);
      if (!way) continue;
      const go = (end: number, cost: number, piece?: Piece): void => {
        // Of two ways that are alike the one with the longer facts first: "to AB and AC, and BH is …"
        if (way.cost + cost <= (ways.get(end)?.cost ?? Number.POSITIVE_INFINITY))
          ways.set(end, { cost: way.cost + cost, pieces: piece ? [...way.pieces, piece] : way.pieces });
      };
      const cost = begins.has(at) ? FACT : FACT + UNLINKED;
      for (const piece of this.piecesAt("FACT", at)) if (!isOut(piece)) go(piece.end, cost, piece);
      const next = this.skip(BETWEEN_FACTS, at);
      if (next > at) {
        begins.add(next);
        go(next, 0);
      } else if (begins.has(at)) {
        const unread = (end: number) =>
          go(end, UNREAD + end - at, { at, end, text: text.slice(at, end).trim() });
        for (const { index } of text.slice(at).matchAll(FACT_ENDS)) unread(this.skip(BLANKS, at + index));
        unread(text.length);
      }
    }
    return ways.get(text.length)?.pieces ?? [];
  }

  /** All that can be read at one place, the longest first. */
  piecesAt(thing: string, at: number): readonly Piece[] {
    return fromLongest(this.read(thing, at)).map(([end, trees]) => ({
      at,
      end,
      text: this.text.slice(at, end).trim(),
      say: firstOf(trees).say,
    }));
  }

  private read(thing: string, at: number): Ends<Tree> {
    const place = `${thing} ${at}`;
    const known = this.known.get(place);
    if (known) return known;
    // No row may begin with its own thing: it would find nothing here.
    this.known.set(place, new Map());
    const table = this.tables.get(thing);
    const ends = table ? this.readTable(table, at) : this.readList(thing.slice(0, -1), at);
    this.known.set(place, ends);
    return ends;
  }

  private readTable(table: readonly Way[] | Pattern, at: number): Ends<Tree> {
    const ends: Ends<Tree> = new Map();
    if ("pattern" in table) {
      const end = this.skip(table.pattern, at);
      const text = this.text.slice(at, end).trim();
      return text ? ends.set(this.skip(BLANKS, end), [{ say: () => [table.say(text)] }]) : ends;
    }
    for (const way of table)
      for (const [end, founds] of this.step(way.node, at))
        if (end > at)
          add(
            ends,
            end,
            founds.map((found) => ({ say: (talk) => sayWay(way, found, talk) })),
          );
    return ends;
  }

  /** A row can tell several things at once: "the tangents at A and B". */
  private readList(thing: string, at: number): Ends<Tree> {
    const ends: Ends<Tree> = new Map();
    for (const [end, trees] of fromLongest(this.read(thing, at))) {
      const next = this.skip(BETWEEN, end);
      if (next > end)
        for (const [last, others] of this.read(`${thing}S`, next))
          if (last - at < LONGEST_LIST)
            add(ends, last, [{ say: (talk) => sayBoth(firstOf(trees), firstOf(others), talk) }]);
      add(ends, end, trees);
    }
    return ends;
  }

  private step(node: Node, at: number): Ends<Found> {
    if ("word" in node) {
      const end = at + node.word.length;
      return new Map(this.hasWord(node.word, at, end) ? [[this.skip(BLANKS, end), [NOTHING]]] : []);
    }
    if ("thing" in node)
      return new Map(
        [...this.read(node.thing, at)].map(([end, trees]) => [end, [new Map([[node.as, firstOf(trees)]])]]),
      );
    if (node.inAnyOrder) return this.walkAny(node.runs, at);
    const ends: Ends<Found> = new Map();
    for (const run of node.runs) for (const [end, founds] of this.walk(run, at)) add(ends, end, founds);
    if (node.canMiss && !ends.has(at)) ends.set(at, [NOTHING]);
    return ends;
  }

  private walk(run: Run, at: number): Ends<Found> {
    let ends: Ends<Found> = new Map([[at, [NOTHING]]]);
    for (const node of run) {
      const further: Ends<Found> = new Map();
      for (const [from, founds] of fromLongest(ends))
        for (const [end, more] of this.step(node, from)) add(further, end, join(founds, more));
      ends = further;
    }
    return ends;
  }

  private walkAny(runs: readonly Run[], at: number): Ends<Found> {
    const ends: Ends<Found> = new Map([[at, [NOTHING]]]);
    for (const run of runs)
      for (const [next, founds] of this.walk(run, at))
        for (const [end, more] of this.walkAny(
          runs.filter((other) => other !== run),
          next,
        ))
          add(ends, end, join(founds, more));
    return ends;
  }

  /** Capitals name points: only the first letter of a word may be one. */
  private hasWord(word: string, at: number, end: number): boolean {
    const { text } = this;
    const letter = text.charAt(at);
    if (letter !== word.charAt(0) && letter.toLowerCase() !== word.charAt(0)) return false;
    return text.startsWith(word.slice(1), at + 1) && !(LETTER.test(letter) && LETTER.test(text.charAt(end)));
  }

  private skip(pattern: RegExp, at: number): number {
    pattern.lastIndex = at;
    return at + (pattern.exec(this.text)?.[0].length ?? 0);
  }
}
const BLANKS = / */y;
const BETWEEN_FACTS = /(?:(?:,|(?:and|with|but|while|it)(?: |$)) *)+/y;
const FACT_ENDS = /(?<=.)(?:,| (?:and|with|but|while) )/g;
/** What it costs to read a fact, one more where nothing stands before it, or to leave words unread. */
const FACT = 2;
const UNLINKED = 1;
const UNREAD = 200;
/** In characters. */
const LONGEST_LIST = 160;
const BETWEEN = /(?:, ?and|,|and) +/y;
const NOTHING: Found = new Map();
const join = (founds: readonly Found[], more: readonly Found[]): Found[] =>
  founds.flatMap((found) => more.map((one) => new Map([...found, ...one])));

/** "the incenter and the centroid of triangle ABC": the last may tell what the first needs. */
function sayBoth(one: Tree, others: Tree, talk: Talk): Said | undefined {
  const first = one.say(talk);
  const more = others.say(talk);
  const all = more && (first ?? one.say(talk));
  return all && [...all, ...more];
}

function sayWay({ say }: Way, found: Found, talk: Talk): Said | undefined {
  const is = Object.create(NO_PARTS) as Record<string, Said>;
  for (const [name, tree] of found) {
    const said = tree.say(talk);
    // LINE is one, LINES may be more.
    if (!said?.length || (said.length > 1 && !/S\d?$/.test(name))) return undefined;
    is[name] = said;
  }
  return sayRow(say, is as Parts, talk);
}
