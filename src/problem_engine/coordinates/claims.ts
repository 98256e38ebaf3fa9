/**
 * True-or-false items make claims, and some are false: "a) Trung điểm của AB là I(1; 2; 3)." Only what they define is told by
 * them. An item that asks or gives is read like the rest of the statement.
 */
import { all, named, phrase } from "../text/phrase";
import { END, say } from "../text/say";

/** Around claims in the text. */
export const [CLAIM_OPENS, CLAIM_ENDS] = ["⟪", "⟫"];

const ITEM = phrase`(?<=^|[.;:?!,]~|\s)${named("letter", "[a-f]")}~${named("sign", "[).]")}(?=\s)`;
const GIVES = say`^(?:(?:em )?hãy )?(?:gọi|cho|lấy|nếu|xét|biết|giả sử|tìm|viết|lập|tính|xác định|chứng minh|chứng tỏ|vẽ|khi|với|điểm nào|(?:từ|qua|trên)${END}[^.;]{0,60} (?:lấy|cho|xét|vẽ|có))${END}`;
const SENTENCES = phrase`[^.;!?]{1,600}[.;!?]?`;

/** "a) … b) …", in their order: the end of "(A, d)" is no item, nor is that of "hình chiếu của A trên d." */
function itemsOf(text: string): { readonly at: number; readonly end: number }[] {
  const found: { at: number; end: number; sign: string }[] = [];
  for (const { at, end, letter, sign } of all(ITEM, text)) {
    const isNext = letter === "abcdef"[found.length] && sign === (found[0]?.sign ?? sign);
    if (isNext && !/\([^()]*$/.test(text.slice(0, at))) found.push({ at, end, sign });
  }
  return found;
}

const ITEM_HEAD = phrase`^~[a-f]~[).]~`;
/** "thì AM ⊥ (SBC)" */
const THEN = say`,? thì${END}[^.;]{0,200}`;
/** "a) Đường thẳng MN cắt BC tại E" tells where E is, "b) Mặt phẳng (α) chứa MN" which plane it is. */
const MEETS = say`^~mặt phẳng \([A-Zα-ω]\) (?:đi )?(?:qua|chứa)${END}|cắt${END}[^.;]{0,60} (?:tại|ở) (?:\p{L}{1,5} ){0,3}[A-Z]`;
/** What an item tells for sure, and whether all of it may be false. */
export function itemTold(clause: string): { readonly text: string; readonly isClaim: boolean } {
  const item = clause.replace(ITEM_HEAD, "");
  if (item === clause) return { text: clause, isClaim: false };
  return { text: item.replace(THEN, ""), isClaim: !GIVES.test(item) && !MEETS.test(item) };
}

export function markClaims(text: string): string {
  const items = itemsOf(text);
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
