/**
 * Repairs of damaged statements, as rows of a table:
 *
 *     repair("nửa đường tròn đường tâm O → nửa đường tròn tâm O", phrase`…`, ({ words }) => `${words} tâm`)
 *
 * The first text is an example, before and after; the tests walk them all. A row that puts nothing leaves out what it
 * finds. Each repair is one pass over the whole text: it never looks at what it has put itself. The order of the rows is
 * part of what they do.
 */
import { type Found, type Phrase, rewrite } from "./phrase";

export interface Repair {
  readonly example: string;
  apply(text: string): string;
}

export function repair<Names extends string>(
  example: string,
  find: Phrase<Names>,
  put: string | ((found: Found<Names>, text: string) => string) = "",
): Repair {
  return {
    example,
    apply: (text) => rewrite(text, find, typeof put === "string" ? () => put : (found) => put(found, text)),
  };
}

export const applyRepairs = (text: string, repairs: readonly Repair[]): string =>
  repairs.reduce((repaired, { apply }) => apply(repaired), text);

/** The two sides of a repair's example, for the tests. */
export function exampleOf({ example }: Repair): { before: string; after: string } {
  const [before = "", after = ""] = example.split(" → ");
  return { before, after };
}
