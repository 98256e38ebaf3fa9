/**
 * The notation of the tables that read English, and the reader that walks them.
 *
 *     ["the? midpoint|middle NAME? of LINE", "trung điểm của LINE"]
 *
 * A row is one way to say a thing. Words in small letters stand for themselves: `a|b` one of them, `(a b | c)` one of several runs,
 * `?` what may be missing. A word in capitals is a thing that has a table, or a pattern, of its own; a digit tells two of a kind
 * apart: LINE1, LINE2. The Vietnamese beside it takes over what was read under the same word. Parts are said in their order,
 * before the whole: "the altitude AD" can tell that AD is drawn, and be "AD" from there on.
 *
 * A sentence counts as read only when rows cover all of it, to its last word.
 */
import type { Talk } from "./talk";

/** The things that rows are made of. */
const THINGS =
  "NAME NAMES PAIR TRIPLE CORNERS SMALL SIGN AMOUNT NUMBER VOLUME EQUATION POINT POINTS PLACE PLACES HOST HOSTS LINE LINES ANGLE ANGLES SIZE CIRCLE CIRCLES CENTRE RADIUS NOUN KIND KINDS FIGURE AIMS AGAIN MEET BODY BODYNAME SOLID BASE FLAT FLATKIND ROUND FORMULA BRACKETS ASKED ASKEDS AXES AXIS VECTOR ROUNDBODY BAREBODY ROUNDFACT ROUNDTRAIT ROUNDTRAITS BASECIRCLE HALFLINE OPENING MEASURED COMMON NOUNS FIGURES PART AMOUNTS GENERATOR BOTHBASES TOPBASE RIM LONG LABEL LABELS COUNT THING THINGS MORE AFTER SIZENAME TRAIT TRAITS QUALITY PREDICATE PREDICATES CLAUSE CLAUSES STORY STACKED RELATION NAMINGS TASK SIZINGS PLACED";
type WordOf<Words extends string, Found = never> = Words extends `${infer First} ${infer Others}`
  ? WordOf<Others, Found | First>
  : Found | Words;
type Thing = WordOf<typeof THINGS>;
/** One entry for each thing of a list: "D, E and F" has three. */
export type Said = readonly string[];
/** Under each word in capitals what was read there; nothing for what is missing. */
export type Parts = Readonly<Record<Thing | `${Thing}${1 | 2}`, Said>>;
/** `undefined`: this can't be said here, and the sentence isn't read. */
export type Say = string | ((is: Parts, talk: Talk) => string | Said | undefined);
export type Row = readonly [english: string, say: Say];
export interface Pattern {
  readonly pattern: RegExp;
  readonly say: (text: string, talk: Talk) => string;
}
export type Grammar = Readonly<Record<string, readonly Row[] | Pattern>>;

const NO_PARTS = Object.fromEntries(
  THINGS.split(" ").flatMap((thing) => [thing, `${thing}1`, `${thing}2`].map((name) => [name, []])),
) as unknown as Parts;

/** A row's Vietnamese with its parts. */
export function sayRow(say: Say, is: Parts, talk: Talk): Said | undefined {
  if (typeof say === "string")
    return [say.replace(SLOT, (name) => is[name as keyof Parts]?.join(", ") ?? name).trim()];
  const said = say(is, talk);
  return typeof said === "string" ? [said] : said;
}

const SLOT = /[A-Z]{3,}\d?/g;

// ---------------------------------------------------------------------------------------------------------------
// Rows

type Node =
  | { readonly word: string }
  | { readonly thing: string; readonly as: string }
  | { readonly runs: readonly (readonly Node[])[]; readonly canMiss: boolean };

interface Way {
  readonly node: Node;
  readonly say: Say;
}

const PIECE = /[()?]|[^\s()?]+/g;
const THING = /^([A-Z]{3,})\d?$/;
const LETTER = /[\p{L}\d]/u;

const compileRow = ([english, say]: Row): Way => {
  const pieces = english.match(PIECE) ?? [];
  return { node: readRuns(pieces, { at: 0 }), say };
};

/** Up to the closing bracket, or to the end. */
function readRuns(pieces: readonly string[], cursor: { at: number }): Node {
  const runs: Node[][] = [[]];
  for (; cursor.at < pieces.length && pieces[cursor.at] !== ")"; cursor.at++) {
    const piece = pieces[cursor.at]!;
    const run = runs.at(-1)!;
    if (piece === "|") runs.push([]);
    else if (piece === "?") run.push({ runs: [[run.pop()!]], canMiss: true });
    else if (piece === "(") {
      cursor.at++;
      run.push(readRuns(pieces, cursor));
    } else run.push(readPiece(piece));
  }
  return { runs, canMiss: false };
}

function readPiece(piece: string): Node {
  const words = piece.split("|");
  if (words.length > 1) return { runs: words.map((word) => [readPiece(word)]), canMiss: false };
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
/** What can be read from one place, by where it ends. The first way to an end counts. */
type Ends<What> = ReadonlyMap<number, What>;

const NOTHING: Found = new Map();
const NO_END: Ends<Found> = new Map();
const join = (found: Found, more: Found): Found =>
  more.size === 0 ? found : found.size === 0 ? more : new Map([...found, ...more]);

export class Reader {
  private readonly tables = new Map<string, readonly Way[]>();

  constructor(private readonly grammar: Grammar) {}

  /** Reads the sentence as a `thing` from end to end. The result tells it. */
  read(thing: string, sentence: string): Tree | undefined {
    return this.readStart(thing, sentence).get(sentence.length);
  }

  /** What its beginning can be read as, by where that ends. */
  readStart(thing: string, sentence: string): ReadonlyMap<number, Tree> {
    return new Walk(sentence, (name) => this.tableOf(name)).read(thing, 0);
  }

  private tableOf(thing: string): readonly Way[] | Pattern {
    const rows = this.grammar[thing];
    if (!rows) throw new Error(`no table for ${thing}`);
    if ("pattern" in rows) return rows;
    const table = this.tables.get(thing) ?? rows.map(compileRow);
    this.tables.set(thing, table);
    return table;
  }
}

/** Rows can read the same words. The first counts that has something to say. */
const firstOf = (trees: readonly Tree[]): Tree =>
  trees.length === 1
    ? trees[0]!
    : {
        say: (talk) => {
          let said: Said | undefined;
          trees.some((tree) =>
            talk.tryOut(() => {
              said = tree.say(talk);
              return said;
            }),
          );
          return said;
        },
      };

/** One sentence. Each thing is read once at each place, so the work stays within the square of the length. */
class Walk {
  private readonly known = new Map<string, Ends<Tree>>();

  constructor(
    private readonly text: string,
    private readonly tableOf: (thing: string) => readonly Way[] | Pattern,
  ) {}

  read(thing: string, at: number): Ends<Tree> {
    const place = `${thing} ${at}`;
    const known = this.known.get(place);
    if (known) return known;
    // No row may begin with its own thing: it would find nothing here.
    this.known.set(place, new Map());
    const table = this.tableOf(thing);
    const ends = "pattern" in table ? this.readPattern(table, at) : this.readTable(table, at);
    this.known.set(place, ends);
    return ends;
  }

  private readPattern({ pattern, say }: Pattern, at: number): Ends<Tree> {
    const text = this.match(pattern, at);
    if (!text) return new Map();
    return new Map([[this.skipBlanks(at + text.length), { say: (talk) => [say(text.trim(), talk)] }]]);
  }

  private readTable(table: readonly Way[], at: number): Ends<Tree> {
    const ends = new Map<number, Tree[]>();
    for (const way of table)
      for (const [end, found] of this.step(way.node, at)) {
        const tree: Tree = { say: (talk) => sayWay(way, found, talk) };
        const others = ends.get(end);
        if (others) others.push(tree);
        else ends.set(end, [tree]);
      }
    return new Map([...ends].map(([end, trees]) => [end, firstOf(trees)]));
  }

  private step(node: Node, at: number): Ends<Found> {
    if ("word" in node) {
      const end = at + node.word.length;
      return this.hasWord(node.word, at, end) ? new Map([[this.skipBlanks(end), NOTHING]]) : NO_END;
    }
    if ("thing" in node) {
      const ends = this.read(node.thing, at);
      return ends.size === 0
        ? NO_END
        : new Map([...ends].map(([end, tree]) => [end, new Map([[node.as, tree]])]));
    }
    if (node.runs.length === 1 && !node.canMiss) return this.walk(node.runs[0]!, at);
    const ends = new Map<number, Found>();
    for (const run of node.runs)
      for (const [end, found] of this.walk(run, at)) if (!ends.has(end)) ends.set(end, found);
    if (node.canMiss && !ends.has(at)) ends.set(at, NOTHING);
    return ends;
  }

  private walk(run: readonly Node[], at: number): Ends<Found> {
    let ends: Ends<Found> = new Map([[at, NOTHING]]);
    for (const [i, node] of run.entries()) {
      if (i === 0) {
        ends = this.step(node, at);
        continue;
      }
      if (ends.size === 0) return ends;
      const further = new Map<number, Found>();
      // The longest first: "at A and B" is one list.
      const froms = ends.size > 1 ? [...ends].sort(([one], [other]) => other - one) : ends;
      for (const [from, found] of froms)
        for (const [end, more] of this.step(node, from))
          if (!further.has(end)) further.set(end, join(found, more));
      ends = further;
    }
    return ends;
  }

  /** Capitals name points: only the first letter of a word may be one. */
  private hasWord(word: string, at: number, end: number): boolean {
    const { text } = this;
    const letter = text.charAt(at);
    if (letter !== word.charAt(0) && letter.toLowerCase() !== word.charAt(0)) return false;
    return text.startsWith(word.slice(1), at + 1) && !(LETTER.test(letter) && LETTER.test(text.charAt(end)));
  }

  private match(pattern: RegExp, at: number): string | undefined {
    pattern.lastIndex = at;
    return pattern.exec(this.text)?.[0];
  }

  private skipBlanks(at: number): number {
    let end = at;
    while (this.text[end] === " ") end++;
    return end;
  }
}

function sayWay({ say }: Way, found: Found, talk: Talk): Said | undefined {
  const is: Record<string, Said> = { ...NO_PARTS };
  for (const [name, tree] of found) {
    const said = tree.say(talk);
    if (!said) return undefined;
    is[name] = said;
  }
  return sayRow(say, is as unknown as Parts, talk);
}
