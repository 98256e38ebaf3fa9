/**
 * What somebody who asks for help tells of himself: "Em nghĩ là lấy hình trụ trừ đi hai hình nón, đúng không mọi người?" speaks of solids, but
 * no figure has them. Such talk begins where a clause begins, with one who thinks, tries or asks, and goes on to the end of the sentence. Only
 * what he remembers or was advised to do tells of the figure, and a point that nobody else names is spoken of like any other.
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels } from "../../text/labels";
import { all, anyCase, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, say, words } from "../../text/say";

const SELF = "(?:(?:bọn|tụi|chúng|nhóm|lớp) )?(?:em|mình|mik|tớ|tui|tôi|con|cháu|e)(?: lớp \\d{1,2})?";
const OTHERS = `(?:(?:mấy )?(?:bạn|thầy|cô|anh|chị)(?: giáo)?(?: (?:cùng )?(?:lớp|bàn))?(?: (?:của )?${SELF})?|thầy cô|mọi người|mn|(?:đáp án|đáp số|sách|máy(?: tính)?)(?: (?:của )?(?:em|mình|thầy|cô|trường))?|có (?:bạn|người)|ai)`;
const LINKS = `(?:(?:mà|nhưng(?: mà)?|còn|với lại|tại|vì|do|hiện|hình như|(?:bài|câu|phần|ý|đề|chỗ|dạng|loại)(?: (?:này|đó|kia|trên|cuối|[a-e1-9]|toán|đúng|sai|trắc|nghiệm)){1,3}),? )*`;
const ADVERBS =
  "(?:(?:đang|cũng|mới|đã|chỉ|có|không|chưa|vẫn|thì|lại|hay|bị|đều|cứ|còn|thử|tự|vừa|định|sẽ|phải|đc|được|toàn|hơi|rất) )*";
/** Who does one of these draws nothing. */
const THINKS = `(?:nghĩ|nhớ|tưởng|đoán|phân vân|chép lại|chụp lại|hiểu|thấy|bí|chịu|bảo|nói|gợi ý|nhắc|khuyên|điền|khoanh|bấm|nhờ|mong|sợ|lo|quên|kẹt|thắc mắc|lúng túng|băn khoăn|loay hoay|giải|trừ|đang học|học|nộp|sai|mất điểm|nhầm|yếu|kém|hướng dẫn|làm|ghi|chọn(?= (?:đáp án|câu|ý|phương án|[A-DĐS]${END}))|tính(?= (?:ra|mãi|hoài|chưa|không|thử|được rồi|ngược))|ra(?= (?:[\\dA-Z(√−-]|số|kết|đáp|khác|không|nghiệm|là))|tìm(?= (?:được|ra|mãi|không|chưa))|biết(?= (?:là|rằng|phải|cách|làm|công thức|tính|dùng|nối|vẽ)))`;
/** "Câu a em chứng minh được rồi, còn câu b thì em chịu" */
const GAVE_UP =
  "(?:không|chưa|ko|k) (?:biết|hiểu|ra)|làm được|được rồi|ra rồi|mà bí|bó tay|(?:em|mình) chịu|chưa ra";

const TALK = say`(?<!${"[\\p{L}\\d]"})(?:${words(LINKS)}(?:${words(SELF)}|${words(OTHERS)}) (?:${words(ADVERBS)}${words(THINKS)}(?!\p{L})|(?=[^.?!:;()]{0,160} (?:${words(GAVE_UP)})(?!\p{L})))|theo (?:${words(SELF)}|${words(OTHERS)})(?!\p{L})(?=[^.?!]*(?:đúng|sai|nào|không)))`;
/** It tells what must be known of the figure after all. */
const TELLS = say`[,;] (?:biết|cho|gọi|với|trong đó|có)(?!\p{L})[^.?!]*(?:${"[=\\d]"}|là)|${"(?<!ra )[A-Z]['\\d]?\\(|[xyz]²"}`;
const ANSWER = phrase`(?<![\p{L}\d'])[RVSh]~=~[\d√]|(?<=(?:[Cc]họn|giữa|hoặc|hay|và|án|[Kk]hoanh|[Đđ]iền|câu) )[A-DĐS](?![\p{L}\d'])`;

/** "Em nhớ là d cắt (S) tại A", "Thầy gợi ý lấy E là trung điểm của AB" */
const RECALLS = say`^.[^.,;:A-Z]{0,40}?(?:nhớ(?: mang máng)?(?: (?:là|rằng))?${END}(?! (?:đáp|kết|công|cách))|(?:gợi ý|khuyên|hướng dẫn|bảo|dạy|nhắc)(?: (?:em|mình|là|phải|nên))* (?=(?:kẻ|vẽ|lấy|gọi|gắn|chọn|đặt|dựng|hạ|kéo|tìm|xét|nối)${END})) ?(?=\S)`;
/** "(Em mới tìm được) tâm I, trung điểm M của AB" */
const ROLE = say`(?:tâm|trung điểm|trọng tâm|trực tâm|hình chiếu|giao điểm|tiếp điểm|chân đường cao) ${named("name", LABEL)}${END}(?! ?\()(?: (?:của|trên|từ) (?:\p{Ll}+ ){0,3}\(?${LABEL}(?:${LABEL})?\)?(?: (?:và|với) ${LABEL}${LABEL})?${END})?`;

const FOUND = say`(?:tìm|tính|xác định|vẽ) (?:được|ra)${END}`;

const STARTS = /(?:^|[.?!…:;,(\n])\s*$/u;

/** Where the sentence or the bracket in which `from` stands comes to its end. */
function endOf(text: string, from: number): number {
  let depth = 0;
  for (let at = from; at < text.length; at += 1) {
    const [sign, next = " "] = [text[at]!, text[at + 1]];
    if (sign === "(") depth += 1;
    else if (sign === ")" && --depth < 0) return at;
    else if (depth === 0 && (sign === "\n" || (/[.?!…:]/.test(sign) && /[\s)]/.test(next)))) return at;
  }
  return text.length;
}

/** Without what stands there, and the comma or the bracket that led to it */
function cut(text: string, from: number, to: number): string {
  const [before, behind] = [text.slice(0, from).trimEnd(), text.slice(to)];
  if (before.endsWith("(")) return before.slice(0, -1).trimEnd() + behind.replace(/^[.?!…]*\)/u, "");
  if (/[,;]$/.test(before)) return before.slice(0, -1) + behind;
  const rest = behind.replace(/^[.?!…:]+\s*/u, "");
  return rest ? text.slice(0, from) + rest : before;
}

/** "Thầy em bảo vẽ thêm đường sinh SB, SA = 5" tells of the figure as long as nobody doubts it. */
const TOLD_SIZE = phrase`(?:[A-Z]['\d]?){2}~=~[\da√]`;
const DOUBTS = say`(?<!${"\\p{L}"})(?:đúng|sai|không|ko|mà|nhưng|chưa|hay|nhỉ|vậy|ai|ra|khác|ghi)(?!\p{L})`;

export function withoutTalk(text: string): string {
  for (const { at } of all(TALK, text)) {
    if (!STARTS.test(text.slice(0, at))) continue;
    const end = endOf(text, at);
    const spoken = text.slice(at, end);
    const said = rewrite(spoken, ANSWER, () => "");
    const rest = cut(text, at, end);
    const isNew = (name: string) => !isMentioned(rest, name);
    const names = listPointLabels(said);
    const recalls = first(RECALLS, spoken);
    // "Em nhớ là có cái phễu đỉnh S, đáy tâm O"
    const brings = names.some(isNew) || (names.length > 1 && /nhớ/iu.test(recalls?.text ?? ""));
    if (TOLD_SIZE.test(said) && !DOUBTS.test(text.slice(at, end + 1))) continue;
    if (!brings && !TELLS.test(said)) return withoutTalk(rest);
    const roles = (FOUND.test(said) ? all(ROLE, spoken) : []).filter(({ name }) => isNew(name));
    const told = recalls
      ? spoken.slice(recalls.end)
      : roles.length > 0 && !TELLS.test(said)
        ? `tìm ${roles.map((role) => role.text.trim()).join(", ")}`
        : "";
    const before = text.slice(0, at);
    if (told)
      return withoutTalk(before + (/,\s*$/u.test(before) ? told : capitalized(told)) + text.slice(end));
  }
  return text;
}

export const REQUESTS: readonly Repair[] = [
  repair(
    "AB = 5. Câu sau nữa là AC cắt BD, với lại BC = 3 → AB = 5. AC cắt BD, và BC = 3",
    anyCase`(?<=^~|[.?!;]~)(?:còn )?(?:câu|ý|phần|bài) (?:sau|tiếp|tiếp theo|kế tiếp|cuối|nữa|dưới)(?: (?:nữa|là|thì|cho|có|nói|hỏi|:))+ (?=[A-Z]|\p{Ll})|(?<!\p{L})với lại(?= )`,
    ({ text }) => (/lại$/iu.test(text) ? "và" : ""),
  ),
  repair(
    "Câu b hỏi tọa độ tâm E, câu c hỏi góc MNP nhọn hay tù. → Tìm tọa độ tâm E, tìm góc MNP.",
    say`(?<!${"[\\p{L}\\d]"})${named("first", "[Cc]|[ÝýPp]")}(?:âu|hần)? [a-e1-5]\)? (?:thì )?(?:hỏi|yêu cầu|bắt)(?: (?:về|tìm|tính))?(?= )|(?<=góc (?:${LABEL}){1,3}) (?:là )?(?:góc )?(?:nhọn|vuông)(?:,| hay| hoặc)(?: là)? (?:góc )?(?:vuông|tù)(?: hay tù)?${END}`,
    ({ first }) => (first ? (/\p{Lu}/u.test(first) ? "Tìm" : "tìm") : ""),
  ),
  repair(
    "Tìm C, hình như có 2 đáp án thì lấy điểm nào cũng được. → Tìm C.",
    say`~(?:[,;(]|(?<=[.?!\n]))~(?:(?:hình như|chắc|có thể|nghe nói|nếu) )?(?:là )?(?:(?:sẽ|thấy|phải) )*có (?:\d|hai|ba|nhiều|mấy) (?:đáp án|đáp số|nghiệm|kết quả|trường hợp)(?![^.?!\n]*(?:dương|âm|độ|hơn)(?!\p{L}))[^.?!\n]*`,
  ),
  repair(
    "SO bằng bao nhiêu vậy mn? → SO bằng bao nhiêu?",
    say`(?<=${"[\\p{L}\\d]"})(?:${" (?:vậy|thế|hả|ạ|nhỉ|với)"})+(?: (?:mn|mng|ad|${words(OTHERS)}))?(?: ơi)?(?=~(?:[?!]|$))|(?<=${"[\\p{L}\\d]"})${" (?:ạ|nhé|nha)"}(?=~[.,])`,
  ),
];
