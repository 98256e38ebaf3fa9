/** How what is told joins the statement: as a sentence of its own, or as a part of the one before. */
import { type Parts, type Row, sayRow } from "./grammar";
import type { Talk } from "./talk";

/** "Lấy điểm D thuộc cạnh BC" */
export const tells = ([english, say]: Row): Row => [
  english,
  (is, talk) => {
    const told = sayRow(say, is, talk);
    for (const sentence of told ?? []) if (sentence) talk.tell(sentence);
    if (is.NAMES.length > 1) talk.lastNames = is.NAMES;
    if (is.LINES.length > 0) talk.subjects = is.LINES;
    return told;
  },
];

/** "AB = AC": it may belong to the figure or the point before it. */
export const relates = ([english, say]: Row): Row => [
  english,
  (is, talk) => {
    const told = sayRow(say, is, talk);
    for (const relation of told ?? []) if (relation) talk.relate(relation);
    if (is.LINES.length > 1) talk.subjects = is.LINES;
    return told;
  },
];

/** What a figure has: "cạnh bằng 6 cm" */
export const related =
  (relation: string) =>
  (is: Parts, talk: Talk): string => {
    for (const said of sayRow(relation, is, talk) ?? []) talk.relate(said);
    return "";
  };
