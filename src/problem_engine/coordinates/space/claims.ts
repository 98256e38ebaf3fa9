/**
 * True-or-false items make claims, and some are false: "a) Trung điểm của AB là I(1; 2; 3)." Only what they define is told by
 * them. An item that asks or gives is read like the rest of the statement.
 */
import { all, phrase } from "../../text/phrase";
import { END, say } from "../../text/say";
import { itemsOf, ORDERS } from "../claim-items";

/** Around claims in the text. */
export const [CLAIM_OPENS, CLAIM_ENDS] = ["⟪", "⟫"];

const GIVES = say`^(?:${ORDERS}|nếu|khi|với|điểm nào)${END}`;
const SENTENCES = phrase`[^.;!?]{1,600}[.;!?]?`;

export function markClaims(text: string): string {
  const items = itemsOf(text);
  const [first] = items;
  if (!first || items.length < 2) return text;
  const marked = items.map((item) =>
    all(SENTENCES, item.text)
      .map(({ text: sentence }) =>
        GIVES.test(sentence.trim()) ? sentence : `${CLAIM_OPENS} ${sentence} ${CLAIM_ENDS}`,
      )
      .join(""),
  );
  return text.slice(0, first.at) + marked.join(" . ");
}
