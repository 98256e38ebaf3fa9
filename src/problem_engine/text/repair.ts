/**
 * Repairs of damaged statements, as rows of a table:
 *
 *     repair("nửa đường tròn đường tâm O → nửa đường tròn tâm O", phrase`…`, ({ words }) => `${words} tâm`)
 *
 * The first text is an example, before and after; the tests walk them all. Each repair is one pass over the whole
 * text: it never looks at what it has put itself. The order of the rows is part of what they do.
 */
import { type Found, type Phrase, rewrite } from "./phrase";
import { Sieve } from "./sieve";

export interface Repair {
  readonly example: string;
  /** Without it the repair has nothing to do. */
  readonly find?: RegExp;
  apply(text: string): string;
}

export function repair<Names extends string>(
  example: string,
  find: Phrase<Names>,
  put: string | ((found: Found<Names>, text: string) => string),
): Repair {
  return {
    example,
    find,
    apply: (text) => rewrite(text, find, typeof put === "string" ? () => put : (found) => put(found, text)),
  };
}

const sieves = new WeakMap<readonly Repair[], Sieve>();

/** The table should be the same one each time: what it looks for is listed once. */
export function applyRepairs(text: string, repairs: readonly Repair[]): string {
  let sieve = sieves.get(repairs);
  if (!sieve) {
    sieve = new Sieve(repairs.map(({ find }) => find));
    sieves.set(repairs, sieve);
  }
  let repaired = text;
  for (let row = sieve.next(repaired, 0); row < repairs.length; row = sieve.next(repaired, row + 1))
    repaired = repairs[row]!.apply(repaired);
  return repaired;
}

/** The two sides of a repair's example. */
export function exampleOf({ example }: Repair): { before: string; after: string } {
  const [before = "", after = ""] = example.split(" → ");
  return { before, after };
}
