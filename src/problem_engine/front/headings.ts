/** What stands before a statement and is none of it: "Bài 3 (2 điểm):", "(Đề thi THPT QG 2019)", "[VD]". */
import { anyCase, phrase, WORD_END } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";

/**
 * Lower case is enough here, since the one row that uses this list is wrapped in anyCase: "BÀI 3:"
 * and "Câu 5:" are both met by it.
 */
const HEADING =
  "(?:câu(?: hỏi)?|bài(?: (?:tập|toán))?|luyện tập|vận dụng|hoạt động|hđ|thực hành|khám phá|phần|(?:ví|thí) dụ|vd|đề bài|problem|exercise|question)";
/**
 * At most 25 characters and no line break, so a bracket that is never closed can't take the
 * statement with it.
 */
const TAG = "\\[[^\\]\\n]{1,25}\\]";
/**
 * No end of word is asked for after these, so they work as beginnings: "đề" also opens "(Đề thi
 * THPT QG 2019)". The row then takes 2 to 110 more characters up to the closing bracket.
 */
const SOURCE =
  "đề|trích|sgd|thpt|chuyên|sở|mh|kscl|lần|mức|vdc?|nb|th|tln|đs|bgd|bộ gd|qg|mã đề|hk|gk|ck|20\\d\\d";
/**
 * These tell a heading's number from a number that belongs to the statement. "12. Cho hình" loses
 * its "12.", while "12. AB" keeps it, because "AB" is not in the list.
 */
const FIRST_WORDS =
  "Cho|Một|Hình|Khối|Tứ|Mặt|Tính|Tìm|Xét|Trong|Quay|Người ta|Từ|Để|Cắt|Gọi|Giả sử|Biết|Hai|Ba|Bốn|Lăng|Chóp|Lập|Xác|" +
  "Chứng|Hãy|Bác|Anh|Chị|Ông|Bà|Bạn|Công ty|Xưởng|Nhà máy|Cần|Hỏi|" +
  "Qua|Trên|Vẽ|Kẻ|Đường|Nửa|Dây|Điểm";
/**
 * Without a colon or a stop a heading still ends before a tag or before a first word: "Câu 5 Cho
 * hình" is cut before "Cho", which the lookahead leaves in place.
 */
const HEADING_END = `(?:~[:.\\-–—)]~| (?=\\[)|~(?=(?:${FIRST_WORDS})${WORD_END}))`;

/**
 * The marks in brackets go first and may stand anywhere; the other rows hold only at the start.
 * "Câu 5 (0,5 điểm): Cho hình" thus becomes "Câu 5: Cho hình" and then "Cho hình".
 */
export const HEADINGS: readonly Repair[] = [
  repair("b) (1,5 điểm) Kẻ HK → b) Kẻ HK", phrase`~\(~\d{1,2}(?:[.,]\d{1,2})?~(?:điểm|diem|đ)~\)`, ""),
  repair(
    "Câu 5 (0,5 điểm): Cho hình → Cho hình",
    anyCase(
      phrase`^~\*{0,2}(?:${HEADING} (?:\d+(?:\.\d+)?|[IVX]+)(?: trang \d+)?(?:~\([^()]{1,120}\))?(?:~${TAG})?${HEADING_END}){1,4}\*{0,2}~(?=(?:${TAG})?~(?:\p{L}|\(|\d+(?:[.,]\d+)? điểm))`,
    ),
    "",
  ),
  repair(
    "(Đề thi THPT QG 2019) Cho hình → Cho hình",
    anyCase(phrase`^~\((?:${SOURCE})[^)]{2,110}\)~(?=[\p{L}(])`),
    "",
  ),
  repair("12. Cho hình → Cho hình", phrase`^~\d{1,3}[.)]~(?=(?:${FIRST_WORDS})${WORD_END})`, ""),
  repair("[VD] Cho hình → Cho hình", phrase`^~${TAG}~(?=[\p{L}(])`, ""),
  repair(
    "Trong mặt phẳng cho hai điểm → Cho hai điểm",
    phrase`^~[Tt]r(?:ong|ên) (?:một )?mặt phẳng~,?~[Cc]ho(?= \p{L})`,
    "Cho",
  ),
  repair(
    "Trong hình vẽ bên, cho biết ABCD là hình thang → Cho ABCD là hình thang",
    phrase`^~(?:(?:[Tt]rong|[Ởở]|[Tt]rên|[Cc]ho|[Xx]em|[Qq]uan sát) hình(?: vẽ)?(?: \d{1,3}(?:\.\d{1,3})?)?(?: (?:bên|sau|dưới đây)){0,2}~[.,:]?~)?(?:[Cc]ho )?(?:[Bb]iết )?(?:rằng )?(?=[A-Z]{3,4} là (?:hình|tam giác|tứ giác))`,
    "Cho ",
  ),
];

/** One heading may stand behind another: "Bài 3. (2 điểm) [TH]" */
export const withoutHeading = (text: string): string =>
  [1, 2].reduce((rest) => applyRepairs(rest, HEADINGS), text);
