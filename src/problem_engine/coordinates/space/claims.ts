/**
 * True-or-false items make claims, and some are false: "a) Trung điểm của AB là I(1; 2; 3)." Only what they define is told by
 * them. An item that asks or gives is read like the rest of the statement.
 */
import { all, phrase } from "../../text/phrase";
import { END, say } from "../../text/say";

/** Around claims in the text. */
export const [CLAIM_OPENS, CLAIM_ENDS] = ["⟪", "⟫"];

const ITEM = phrase`(?<=^|[.;:?!]~|\s)(?:[a-dA-D]|[ivIV]{1,3})~\)`;
const GIVES = say`^(?:(?:em )?hãy )?(?:gọi|cho|lấy|xét|biết|giả sử|tìm|viết|lập|tính|xác định|chứng minh|chứng tỏ|vẽ|dựng|kẻ|từ|qua|trên|khi|với|điểm nào)${END}`;
const SENTENCES = phrase`[^.;!?]{1,600}[.;!?]?`;

export function markClaims(text: string): string {
  const items = all(ITEM, text);
  const [first] = items;
  if (!first || items.length < 2) return text;
  const marked = items.map(({ end }, i) => {
    const item = text.slice(end, items[i + 1]?.at ?? text.length);
    return all(SENTENCES, item)
      .map(({ text: sentence }) =>
        GIVES.test(sentence.trim()) ? sentence : `${CLAIM_OPENS} ${sentence} ${CLAIM_ENDS}`,
      )
      .join("");
  });
  return text.slice(0, first.at) + marked.join(" . ");
}
