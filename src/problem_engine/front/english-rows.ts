/** The notation of the tables that translate English. */
import { phrase } from "../text/phrase";

/** Whole words to find, in the notation of phrases, and what to put: "$1" is the first group. */
export type Row = readonly [find: string, put: string];

export const POINT = "[A-Z]['′]?\\d?(?!\\p{L})";
export const LINE = "[A-Z]['′]?\\d?[A-Z]['′]?\\d?(?![\\p{L}\\d'′])";
/** One or more, with "," or "and" between them. */
export const list = (item: string): string => `${item}(?:~(?:,~and|,|and)~${item}){0,15}`;
/** At least two. */
export const several = (item: string): string => `${item}~(?:,~and|,|and)~${list(item)}`;
/** An article that may be missing. */
export const THE = "(?:(?:an?|the|some) )?";

/** Each row is one pass over the text. A LaTeX command is no word. */
export function compileRows(rows: readonly Row[]): (text: string) => string {
  const forms = rows.map(([find]) => phrase`(?<![\p{L}\d\\])(?:${find})(?![\p{L}\d])`);
  return (text) =>
    forms.reduce(
      (done, form, i) => (form.test(done) ? done.replace(new RegExp(form.source, "gu"), rows[i]![1]) : done),
      text,
    );
}
