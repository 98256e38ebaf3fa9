/** Words that several of these files look for. */

import { NAME_END, POINT } from "../../text/labels";
import { MILLIMETRES, parseDecimal } from "../../text/lengths";
import { cap, named, phrase, WORD_END } from "../../text/phrase";

/**
 * Runs of capitals such as A or SAB do not match, because the second letter must be lower-case; ở
 * and ô are the one-letter exceptions.
 */
export const WORD = "(?:\\p{L}\\p{Ll}[\\p{Ll}-]*|ở|ô)";

/**
 * The split also cuts at a | inside a nested group, as in "(?:ta|thợ)"; the join puts the same |
 * back, so the group is whole again.
 */
export const either = (words: string): string => `(?:${words.split("|").map(cap).join("|")})`;

export const SOMEBODY = `(?<!\\p{L})${either("người(?: (?:ta|thợ))?|ta|bạn|ông|bà|cô|chú|bác|anh|chị|em")}(?: thợ)?(?: [A-ZÀ-ỸĐ]\\p{Ll}+)?`;

export const PAIR = `${POINT()}${POINT()}${NAME_END}`;

/**
 * Flat shapes count only with three or four corner labels behind them: "hình vuông ABCD" matches,
 * "hình vuông cạnh 2 m" does not.
 */
export const SOLID =
  "(?:" +
  "(?:[Nn]ửa )?(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương|nón(?: cụt)?|trụ|cầu|tứ diện|bát diện)" +
  "|(?:lăng trụ|tứ diện|bát diện)" +
  "|hình (?:tam giác|vuông|chữ nhật|thoi)(?: đều)?(?= (?:[A-Z]['\\d]?){3,4}(?!\\p{L}))" +
  ")";

/** What is done with a solid */
export const DONE =
  /^(?:đỡ|bỏ|khỏi|gấp|gập|cưa|xếp|treo|căng|cắm|dán|lợp|đổ|thả|gắn|xẻ|khoét|nung|chảy|sơn|bọc|đội|chụp|cuốn|cuộn|quấn|uốn|gò)$/iu;

/**
 * The last lookahead keeps out areas, volumes and speeds such as "5 m/s".
 */
export const LENGTH = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm|mét)(?![\\p{L}²³/])";

/** "1,2 m" */
export function inMetres(size: string): number {
  const [, value = "", unit = ""] = /([\d.,]+)\s*(\p{L}+)/u.exec(size) ?? [];
  // A unit missing from MILLIMETRES counts as metres.
  return (parseDecimal(value) * (MILLIMETRES.get(unit) ?? 1000)) / 1000;
}

export const NAMED_THING = phrase`(?<![\p{L}\d])[A-Z]['\d]?(?!\p{Ll})`;

export const FILLED_SOLID = phrase`(?:[Hh]ình|[Kk]hối) (?:trụ|nón(?: cụt)?|hộp|lập phương)${WORD_END}`;

/**
 * The back-reference demands the letter caught as apex, so "SA, SB" passes and "SA, OB" does not.
 */
const nextLeg = <Name extends string>(name: Name) => `(?:,| và) \\k<apex>${named(name, "[A-Z]")}` as const;
/** "Giá đỡ có ba chân SA, SB, SC" */
export const LEGS =
  `(?<!(?:hình|đường) tròn[^]{0,80})(?:chân|sào|gậy|cáp|thanh|sợi dây|cọc)(?: \\p{Ll}+){0,4} ${named("apex", "[A-Z]")}
    ${named("a", "[A-Z]")}${nextLeg("b")}${nextLeg("c")}(?:${nextLeg("d")})?(?![A-Z])` as const;
