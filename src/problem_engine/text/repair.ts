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
import { note } from "./trace";

function tellChange(
  find: Phrase<string>,
  { at, end, text: found }: Found,
  text: string,
  said: string,
): string {
  const [before, after] = [text.slice(Math.max(0, at - 12), at), text.slice(end, end + 12)];
  return `row ${find.origin}: «${before}${found}${after}» → «${before}${said}${after}»`;
}

export interface Repair {
  readonly example: string;
  apply(text: string): string;
}

export function repair<Names extends string>(
  example: string,
  find: Phrase<Names>,
  put: string | ((found: Found<Names>, text: string) => string) = "",
): Repair {
  const instead = (found: Found<Names>, text: string): string => {
    const said = typeof put === "string" ? put : put(found, text);
    if (said !== found.text) note(() => tellChange(find, found, text, said));
    return said;
  };
  return { example, apply: (text) => rewrite(text, find, (found) => instead(found, text)) };
}

export const applyRepairs = (text: string, repairs: readonly Repair[]): string =>
  repairs.reduce((repaired, { apply }) => apply(repaired), text);

/** The two sides of a repair's example, for the tests. */
export function exampleOf({ example }: Repair): { before: string; after: string } {
  const [before = "", after = ""] = example.split(" → ");
  return { before, after };
}
