/**
 * Tells apart what a statement tells, what it asks and what it only claims, for all readers: they meet the figure first, then what is known of
 * it, then the questions, and no claim.
 */
import type { Repair } from "../../text/repair";
import { withoutHeading } from "../marks/headings";
import { spreadTasks, withoutClaims } from "./claims";
import { sentencesOf, written } from "./sentences";

function tellApart(text: string): string {
  const sentences = sentencesOf(text);
  const told = withoutClaims(spreadTasks(sentences));
  // "Phần II. Thí sinh chọn đúng hoặc sai. Câu 3. Cho …"
  return told[0] === sentences[0] ? written(told) : withoutHeading(written(told));
}

export const PARTS: Repair = {
  example:
    "Cho tam giác ABC. Các mệnh đề sau đúng hay sai? a) AB = AC. b) Trung điểm M của BC cách đều A và B. → Cho tam giác ABC. Gọi M là trung điểm của BC. ",
  apply: tellApart,
};
