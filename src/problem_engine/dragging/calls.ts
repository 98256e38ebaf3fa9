/** Constructions that tell a point by a few others in one call of the figure language, and the shortest of what tells it. */
import { footParameter } from "../../figure/vector";
import { call, type Expression, placeOf } from "./expressions";

/** With so many points that have an order of their own, and so many behind them that have none */
type Word = readonly [word: string, ordered: number, others: number];

export const WORDS: readonly Word[] = [
  ["trungdiem", 0, 2],
  ["doixung", 2, 0],
  ["songsong", 3, 0],
  ["hinhchieu", 1, 2],
  ["trongtam", 0, 3],
  ["tructam", 0, 3],
  ["tamnoi", 0, 3],
  ["tamngoai", 0, 3],
  ["doixung_duong", 1, 2],
];

export function* choose<T>(items: readonly T[], ordered: number, others: number): Generator<T[]> {
  if (ordered + others === 0) yield [];
  else
    for (const [i, item] of items.entries()) {
      const rest = ordered > 0 ? items.toSpliced(i, 1) : items.slice(i + 1);
      for (const more of choose(rest, Math.max(0, ordered - 1), ordered > 0 ? others : others - 1))
        yield [item, ...more];
    }
}

export function* callsOf(
  words: readonly Word[],
  wanted: Expression,
  points: readonly Expression[],
): Generator<Expression | undefined> {
  for (const [word, ordered, others] of words)
    for (const args of choose(points, ordered, others)) yield call(word, args, wanted);
}

/** At a part of the way from one point to another, or beyond them */
export function shareOfWay(
  point: Expression,
  [from, to]: readonly Expression[],
  wanted?: Expression,
): Expression | undefined {
  const share = footParameter(placeOf(point), placeOf(from!), placeOf(to!));
  return share === null ? undefined : call("chia", [from!, to!, share], wanted);
}

export function shareIn(wanted: Expression, points: readonly Expression[]): Expression | undefined {
  for (const ends of choose(points, 0, 2)) {
    const place = shareOfWay(wanted, ends, wanted);
    if (place) return place;
  }
  return undefined;
}

/** Numbers tell a reader little. */
const NUMBERS = /\d\.\d/gu;
/** Roots have a branch: what they give of an acute triangle may be something else of an obtuse one. */
const BRANCHES = /tamnoi|tambangtiep|chan_phangiac|tieptuyen|cung|_tron/gu;
const WORD = /[\p{L}_][\p{L}\d_']*/gu;
const countIn = (text: string, pattern: RegExp): number => text.match(pattern)?.length ?? 0;
const costOf = (text: string): number =>
  countIn(text, WORD) + 5 * countIn(text, NUMBERS) + 1.5 * countIn(text, BRANCHES);

/** What a reader understands best comes first. */
export const byLength = <Told>(found: Iterable<Told | undefined>, textOf: (one: Told) => string): Told[] =>
  [...found]
    .filter((one) => one !== undefined)
    .toSorted((one, other) => costOf(textOf(one)) - costOf(textOf(other)));
