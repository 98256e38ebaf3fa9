/**
 * What people say beside their problem: "(chỗ này hay nhầm lắm)", "mà thầy em vẽ trên bảng". Nobody can list it, but it is told by what its words
 * are: none speaks of a figure, and either they stand alone between two signs or somebody or something from school is among them.
 */
import { anyOf } from "../../text/any-of";
import { next, phrase } from "../../text/phrase";
import { END, LABEL, say, words } from "../../text/say";
import { isSyllable } from "../spelling/readings";
import { isKnown } from "../spelling/vocabulary";
import { KINDS, SCHOOL, TELLING } from "./lexicon";

/** What comes next may begin with these. */
const LINKS = new Set(
  "là có được cho gọi lấy vẽ kẻ tính tìm chứng minh so xác định và với của thì một".split(" "),
);

const COUNTS = /^(?:một|hai|ba|bốn|các|những|mỗi|cả|nó|này|đó|ấy|và|từ|đến)$/;
/** Words that are more than the name of a thing: "khớp đế" is none. */
export const tellsFigure = (words: string): boolean =>
  words
    .trim()
    .split(/\s+/u)
    .some((word) => TELLING.has(word) || COUNTS.test(word));

const THING = `(?:\\(?(?:${LABEL})+|\\d|${KINDS}${END})`;
const NUMBERED = words(
  `(?:lớp|câu|bài|đề|trang|hình|ý|bước|chương|tiết|tuần|ví dụ) (?:\\d{1,2}[A-K]\\d?|\\d{1,3}(?![\\d°√]|[.,]\\d|~(?:[cdk]?m|độ)${END})|[a-h](?= ))`,
);
/** "lớp 8" counts nothing. */
export const NUMBERED_TALK = say`${NUMBERED}${END}`;
/** Single words of these would tell something; together they don't. */
const IDIOM = say`
  ${anyOf([
    ["AB dài hơn, «hình như» thế", "hình (?:như|vẽ|học|dung)"],
    ["em không giỏi «môn hình», thầy ạ", "(?:vẽ|đề|câu|môn) hình(?= ?[.,;:)])"],
    ["đề thi «trung bình»", "trung (?:bình|thu)|tập trung"],
    ["mọi người «yên tâm»", "(?:quan|yên|an) tâm"],
    ["học «trực tuyến»", "trực (?:quan|tuyến)"],
    ["«mặt khác», bài này dài", "mặt khác|yêu cầu"],
    ["một «câu hỏi về» hình chóp", "(?:câu|bài|đề)(?: hỏi| toán)? về"],
    ["«trước» AB = 3, giờ là 4", `trước(?= (?:${LABEL}){2} ?=)`],
    [
      "em hay sai «trong hình chóp», thầy ạ",
      "(?:trên|trong) (?:hình|khối) (?:trụ|nón|cầu|chóp|hộp|lăng trụ|lập phương)(?=,)",
    ],
    ["bài về «góc» hình chóp", "góc(?= hình (?:tứ diện|chóp))"],
    ["câu «khó nhất»", "(?:khó|dễ|hay|cần) nhất"],
    ["«phần trắc» nghiệm", "phần (?:điền|trắc|tự|này|thi|khó|dễ|cuối|đầu|sau|còn lại|[a-h](?= ))"],
    ["được «điểm cộng»", "(?:đáp|điền|điểm|ẩn) số|điểm (?:cộng|thưởng|cao|kém)"],
    ["«phương pháp» này hay", "phân tích|phương (?:án|pháp)|bài (?:tập|toán)"],
    ["«hình này» em vẽ rồi", `${KINDS} (?:này|kia)(?! ${THING})`],
    [
      "em đo «góc 60° đó» rồi",
      "(?:góc|cạnh|đoạn) \\d[\\d.,]*(?: ?(?:°|độ|[cdk]?m))? (?:đó|ấy|này)(?! (?:là|giữa|của|thuộc))",
    ],
    ["em học «lớp 8» ạ", NUMBERED],
  ])}${END}
`;
const WORD = phrase`\p{L}{1,12}(?![\p{L}\d'])`;
/** "trên đáy" tells where something is, "trên bảng" doesn't; "nhiều bạn tưởng SB là đường cao" isn't true. */
const TELLS = say`
  (?:
      (?:trên|trong|từ|đến|tới|qua|ở|tại|với|vào|lên|xuống|về|sang|của|theo)${END} (?:(?:một|hai|ba|các|cả|mọi|mỗi) )?
        ${THING}
      |(?:không|chưa|chẳng|đừng|tưởng|nhầm|sai|thay|trừ|hoặc|hay|chứ|suýt|đoán|nghĩ|ngờ|nói|chắc|ra|được)${END}[^.,;:()]{0,60}?
        (?<!\p{L})${THING}
    )
`;
const IS_OPEN = /(?:^|[.,;:?!(“"–-]|(?<!\p{L})(?:và|rồi|mà|nhưng|nên|thì|còn|vì))\s*$/iu;
const IS_OVER = /^\s*(?:$|[.,;:?!)”"–-])/u;

/** Where such words end that begin here; `from` itself where they tell something. */
export function endOfTalk(text: string, from: number): number {
  let [at, end, isOfSchool] = [from, from, false];
  for (;;) {
    const idiom = next(IDIOM, text, at);
    const found = idiom ?? next(WORD, text, at);
    const word = found?.text.toLowerCase() ?? "";
    const isName = /^[A-ZĐ]$|^\p{Lu}.*\p{Lu}/u.test(found?.text ?? "");
    const isQuiet = !TELLING.has(word) && (isKnown(word) || isSyllable(word)) && !next(TELLS, text, at);
    if (!found || isName || !(idiom ?? isQuiet)) break;
    isOfSchool ||= idiom !== undefined || SCHOOL.has(word);
    at = found.end;
    // "Thầy bắt (tính SO)"
    if (!LINKS.has(word)) end = at;
    while (/\s/.test(text.charAt(at))) at += 1;
  }
  const isAlone = IS_OPEN.test(text.slice(Math.max(0, from - 12), from)) && IS_OVER.test(text.slice(at));
  return isAlone ? at : isOfSchool ? end : from;
}

/** Nothing but talk */
export const isIdleTalk = (text: string): boolean =>
  text.split(/[,;]\s+/u).every((piece) => endOfTalk(piece, 0) === piece.length);
