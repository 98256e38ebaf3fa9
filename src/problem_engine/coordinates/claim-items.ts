/** The items "a) … b) …" of a statement, which may make claims: some of those are false. */
import { all, named, phrase } from "../text/phrase";

const ITEM = phrase`(?<=^|[.:;?!,]~|\s)\(?${named("letter", "[a-f]")}~[).](?=\s)`;

/** How an item begins that asks or draws, and so claims nothing. */
export const ORDERS =
  "(?:em )?hãy|chứng minh|chứng tỏ|tính|tìm|xác định|viết|lập|gọi|lấy|dựng|kẻ|vẽ|cho|biết|giả sử|xét|trên|từ|qua|hạ|nêu|so sánh|có bao nhiêu";

interface Item {
  readonly at: number;
  readonly text: string;
}

/** In their order, from this place on: the end of "(A, d)" is no item. */
export function itemsOf(text: string, from = 0): Item[] {
  const found: { at: number; end: number }[] = [];
  for (const { at, end, letter } of all(ITEM, text, from))
    if (letter === "abcdef"[found.length] && !/\([^()]*$/.test(text.slice(0, at))) found.push({ at, end });
  return found.map(({ at, end }, i) => ({ at, text: text.slice(end, found[i + 1]?.at) }));
}
