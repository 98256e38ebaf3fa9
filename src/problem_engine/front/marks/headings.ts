/** What stands before a statement and is none of it: "Bài 3 (2 điểm):", "(Đề thi THPT QG 2019)", "[VD]". */
import { anyCase, named, phrase, WORD_END } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

const HEADING =
  "(?:câu(?: hỏi)?|btvn|bài(?: (?:tập|toán)(?: về nhà)?)?|luyện tập|vận dụng|hoạt động|hđ|thực hành|khám phá|phần|(?:ví|thí) dụ|vd|đề bài|problem|exercise|question)";
const TAG = "\\[[^\\]\\n]{1,25}\\]";
const SOURCE =
  "đề|hsg|trích|sgd|thpt|chuyên|sở|mh|kscl|lần|mức|vdc?|nb|th|tln|đs|bgd|bộ gd|qg|mã đề|hk|gk|ck|20\\d\\d";
const FIRST_WORDS =
  "Cho|Một|Hình|Khối|Tứ|Mặt|Tính|Tìm|Xét|Trong|Quay|Người ta|Từ|Để|Cắt|Gọi|Giả sử|Biết|Hai|Ba|Bốn|Lăng|Chóp|Lập|Xác|" +
  "Chứng|Hãy|Bác|Anh|Chị|Ông|Bà|Bạn|Công ty|Xưởng|Nhà máy|Cần|Hỏi|" +
  "Qua|Trên|Vẽ|Kẻ|Đường|Nửa|Dây|Điểm";
const HEADING_END = `(?:~[:.\\-–—)]~| (?=\\[)|~(?=(?:${FIRST_WORDS})${WORD_END}))`;

export const HEADINGS: readonly Repair[] = [
  // "Thí sinh chọn đúng hoặc sai" is needed: it tells that claims follow.
  repair(
    "PHẦN III. Thí sinh trả lời từ câu 1 đến câu 6.\nCâu 5. Cho hình → Câu 5. Cho hình",
    phrase`^~(?!Câu|CÂU|Bài|[^]{0,330}đúng (?:hoặc |hay )?sai)(?=[^]{0,160}[Tt]hí sinh (?:trả lời|chọn|chỉ))[^]{20,330}?[.:\n]~(?=(?:Câu|CÂU) \d{1,2}~[.:])`,
  ),
  repair(
    "ĐỀ HSG TOÁN 8 – Bài 5. Cho tam giác → Bài 5. Cho tam giác",
    phrase`^~(?:ĐỀ|Đề|KỲ THI|KÌ THI|ĐỢT|HSG|TRƯỜNG|Trường|SỞ|Sở|PHÒNG|Phòng|Trích|Ôn|ÔN|Thi|THI|Phiếu|PHIẾU|Chuyên đề|CHUYÊN ĐỀ)(?!\p{L})[^\n;]{0,100}?~[-–—:.,]~(?=(?:[Bb]ài|BÀI|[Cc]âu|CÂU) (?:\d|[IVX]))`,
  ),
  repair("b) (1,5 điểm) Kẻ HK → b) Kẻ HK", phrase`~\(~\d{1,2}(?:[.,]\d{1,2})?~(?:điểm|diem|đ)~\)`),
  repair(
    "Cho hình chóp (xem hình vẽ bên). → Cho hình chóp.",
    anyCase`~\(~(?:(?:xem|như|tham khảo) )?(?:hình(?: vẽ)?(?: (?:bên|minh họa|\d+(?:\.\d+)?))?|h\.~\d+(?:\.\d+)?)~\)`,
  ),
  repair(
    "Câu 5 (0,5 điểm): Cho hình → Cho hình",
    anyCase`^~\*{0,2}(?:${HEADING}~(?:\d+(?:\.\d+)?|[IVX]+)~/?(?: trang \d+)?(?:~\([^()]{1,120}\))?(?:~${TAG})?${HEADING_END}){1,4}\*{0,2}~(?=(?:${TAG})?~(?:\p{L}|\(|\d+(?:[.,]\d+)? điểm))`,
  ),
  repair(
    "(Đề thi THPT QG 2019) Cho hình → Cho hình",
    anyCase`^~\((?:${SOURCE}|[^()=\n]{0,60}\p{L}{4})[^()=\n]{0,110}\)~(?=[\p{L}(])`,
  ),
  repair(
    "3.14. Cho hình → Cho hình",
    anyCase`^~(?:\d{1,3}(?:\.\d{1,3})?~[.)/:-]~|\d{1,2}\.\d{1,3} )(?=(?:${FIRST_WORDS})${WORD_END})`,
  ),
  repair("GT: Cho tam giác ABC → Cho tam giác ABC", phrase`^~(?:GT|Gt|Giả thiết)~[:|-]~`),
  repair(
    "KL: AB // CD → Chứng minh: AB // CD",
    phrase`(?<=(?:^|[.;\n])~)(?:KL|Kl|Kết luận)~[:|-]`,
    "Chứng minh:",
  ),
  repair(
    "Cho chóp S.ABC, nón đỉnh S → Cho hình chóp S.ABC, nón đỉnh S",
    phrase`(?<=^~(?:[Cc]ho (?:một )?)?)${named("letter", "[CcNnTtHhLl]")}(?=(?:hóp|ón|rụ|ộp|ập phương)${WORD_END}(?! (?:trình|luận)))`,
    ({ letter, at }) => `${at === 0 ? "Hình" : "hình"} ${letter.toLowerCase()}`,
  ),
  repair("[VD] Cho hình → Cho hình", phrase`^~${TAG}~(?=[\p{L}(])`),
  repair(
    "Trong mặt phẳng cho hai điểm → Cho hai điểm",
    phrase`^~[Tt]r(?:ong|ên) (?:một )?mặt phẳng~,?~[Cc]ho(?= \p{L})`,
    "Cho",
  ),
  repair(
    "Cho hình vẽ: đường thẳng c cắt a → Cho đường thẳng c cắt a",
    phrase`^~(?:[Cc]ho|[Tt]rong|[Xx]em) hình vẽ(?: (?:bên|sau|dưới đây)){0,2}(?:~[.,:]~| (?=có |biết ))(?:[Cc]ho |(?:có|[Bb]iết)(?: rằng)? )?(?=(?:hai |ba |2 |3 )?(?:đường|đ[./]?t|đth|đ[./]thẳng|tg|đoạn|tia|góc|tam giác|tứ giác|hình) |[A-Z][A-Za-z]['′]?~(?:[=⊥∥]|//|song song|vuông góc))`,
    "Cho ",
  ),
  repair(
    "Trong hình vẽ bên, cho biết ABCD là hình thang → Cho ABCD là hình thang",
    phrase`^~(?:(?:[Tt]rong|[Ởở]|[Tt]rên|[Cc]ho|[Xx]em|[Qq]uan sát) hình(?: vẽ)?(?: \d{1,3}(?:\.\d{1,3})?)?(?: (?:bên|sau|dưới đây)){0,2}~[.,:]?~)?(?:[Cc]ho )?(?:[Bb]iết )?(?:rằng )?(?=[A-Z]{3,4} là (?:hình|tam giác|tứ giác))`,
    "Cho ",
  ),
];

/** What whole lines above a statement speak of: the school, the chapter, the lesson. */
const TITLE_WORD =
  /^(?:(?:bài tập|btvn|phiếu|đề|ôn|chương|chuyên đề|chủ đề|dạng|tuần|tiết|buổi|trường|phòng|sở|kiểm tra|luyện (?:tập|thi)|hình học|toán|lớp|thi|homework|chapter|unit|worksheet|geometry|grade|year)(?!\p{L})|[^.]{0,60}(?:lớp \d|HK ?\d|học k[ìỳ]|grade \d|year \d))/iu;
const TELLS =
  /(?<!\p{L})(?:cho|gọi|vẽ|kẻ|lấy|dựng|cắt|tại|có|let|given|is|are|in)(?!\p{L})|(?:giác|hình|chóp|triangle|diện) [A-Z]\.?[A-Z]{2,3}(?![\p{L}\d])|[=⊥∥]/u;
/** A statement may be in capitals itself. */
const SHOUTS = /(?<!\p{L})(?:CHO|GỌI|VẼ|KẺ|LẤY|LET|GIVEN|Cho|Gọi|Vẽ|Kẻ|Lấy|Let|Given|In)(?!\p{L})/u;
const LONGEST_TITLE = 90;
const isTitle = (line: string): boolean =>
  line.length <= LONGEST_TITLE &&
  !TELLS.test(line) &&
  !SHOUTS.test(line) &&
  (TITLE_WORD.test(line.trim()) || /^(?!.*\p{Ll}).*\p{Lu}{2}.* .*\p{Lu}{2}/u.test(line));

/** "ÔN TẬP CHƯƠNG III\nCho tam giác ABC" → "Cho tam giác ABC" */
export function withoutTitle(text: string): string {
  const lines = text.split("\n");
  const first = lines.findIndex((line) => line.trim() && !isTitle(line));
  return first > 0 ? lines.slice(first).join("\n") : text;
}

/** One heading may stand behind another: "Bài 3. (2 điểm) [TH]" */
export const withoutHeading = (text: string): string =>
  [1, 2].reduce((rest) => applyRepairs(rest, HEADINGS), text);
