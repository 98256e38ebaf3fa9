/**
 * Tables of patterns that are asked about the same texts: one look at the words of a text rules out nearly all of them, without
 * a touch of the patterns.
 */
import { AS_WRITTEN, SMALL, searchOf } from "./lazy-pattern";
import { placeNeed } from "./required-words";

const NO_NEED = placeNeed({ all: [] });

export class Sieve {
  private readonly needs: Int32Array;
  private readonly areLoose: Uint8Array;

  /** Where there is no pattern, nothing is ruled out. */
  constructor(patterns: readonly (RegExp | undefined)[]) {
    const sought = patterns.map((pattern) => pattern && searchOf(pattern));
    this.needs = Int32Array.from(sought, (search) => search?.need ?? NO_NEED);
    this.areLoose = Uint8Array.from(sought, (search) => Number(search?.isLoose));
  }

  /** The first pattern at or after `from` that may match somewhere in the text; their number if there is none. */
  next(text: string, from: number): number {
    const [written, small] = [AS_WRITTEN.of(text), SMALL.of(text)];
    const { needs, areLoose } = this;
    let at = from;
    while (at < needs.length && !(areLoose[at] ? small : written).meet(needs[at]!)) at += 1;
    return at;
  }
}

/** The rows of a table whose patterns may match in a text, in their order: for readers that ask at many places of one text. */
export function sifted<Row>(
  rows: readonly Row[],
  patternOf: (row: Row) => RegExp,
): (text: string) => readonly Row[] {
  let sieve: Sieve | undefined;
  let last: { readonly text: string; readonly left: readonly Row[] } | undefined;
  return (text) => {
    if (last?.text === text) return last.left;
    sieve ??= new Sieve(rows.map(patternOf));
    const left: Row[] = [];
    for (let at = sieve.next(text, 0); at < rows.length; at = sieve.next(text, at + 1)) left.push(rows[at]!);
    last = { text, left };
    return left;
  };
}
