/**
 * Tells apart what a statement tells, what it asks and what it only claims, for all readers: they meet the figure first, then what is known of
 * it, then the questions, and no claim.
 */
import type { Repair } from "../../text/repair";
import { withoutHeading } from "../marks/headings";
import { spreadTasks, withoutClaims } from "./claims";
import { LENGTH_ASKED, OPENINGS } from "./figures";
import { findCases, tellInOrder } from "./order";
import { type Sentence, sentencesOf, written } from "./sentences";

function tellApart(text: string): string {
  const sentences = sentencesOf(text);
  const meant = withoutClaims(spreadTasks(sentences));
  const cases = findCases(meant);
  const told: Sentence[] = [];
  for (const one of meant) told.push(...tellInOrder(one, written(told), cases.has(one)));
  // "Phần II. Thí sinh chọn đúng hoặc sai. Câu 3. Cho …"
  return meant[0] === sentences[0] ? written(told) : withoutHeading(written(told));
}

export const PARTS: readonly Repair[] = [
  ...OPENINGS,
  {
    example: "Tính BC, biết tam giác ABC có AB = 3 → Cho tam giác ABC có AB = 3. Tính BC",
    apply: tellApart,
  },
  LENGTH_ASKED,
];
