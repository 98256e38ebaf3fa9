/** Whether a line that a clause names cuts something, or is itself what is cut. The rules for circles ask this. */
import { before, cap, opt, phrase, WORD_START } from "../text/phrase";

const ANOTHER_LINE = phrase`cát~tuyến|${WORD_START}và ${opt("một")}(?:đường~thẳng|tia|cát~tuyến)`;

/**
 * Whether the first cut of a clause belongs to another line than the one that is named before it: AB in
 * "Đường tròn (O; AB) cắt CD", and in "AB và một đường thẳng qua C cắt (O)".
 */
export function isSecantSubjectPhrase(text: string, line: string): boolean {
  const cut = text.indexOf("cắt");
  const end = text.indexOf(line) + line.length;
  if (cut < 0 || end < line.length || end > cut) return false;
  let depth = 0;
  for (const sign of text.slice(end, cut)) {
    if (sign === "(") depth += 1;
    if (sign === ")") depth -= 1;
    if (depth < 0) return true;
  }
  return ANOTHER_LINE.test(text.slice(end, cut));
}

const LINE_WORD = "tiếp~tuyến|đường~thẳng|cạnh|đoạn(?: thẳng)?|tia";
const LEADS_TO_OBJECT = phrase`(?:cắt ${opt("các|hai|2")}${opt(LINE_WORD)}|${cap("trung")}~trực ${opt("của|đoạn(?: thẳng)?|cạnh")}|tiếp~tuyến |giữa ${opt("hai|2|các")}${opt("tia|đường~thẳng|cạnh")})$`;

/** Whether the line named at `position` is cut, halved, touched or lies at the side of what stands between. */
export const followsCutPhrase = (text: string, position: number): boolean =>
  LEADS_TO_OBJECT.test(before(text, position));
