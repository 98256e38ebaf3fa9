/**
 * What people say beside their problem: "(chỗ này hay nhầm lắm)", "mà thầy em vẽ trên bảng". Nobody can list it, but it is told by what its words
 * are: none speaks of a figure, and either they stand alone between two signs or somebody or something from school is among them.
 */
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
  `(?:lớp|câu|bài|đề|trang|hình|ý|bước|chương|tiết|tuần|ví dụ) (?:\\d{1,3}(?![\\d°√]|[.,]\\d|~(?:[cdk]?m|độ)${END})|[a-h](?= ))`,
);
/** "lớp 8" counts nothing. */
export const NUMBERED_TALK = say`${NUMBERED}${END}`;
/** Together these tell nothing. */
const IDIOM = say`
  (?:
      hình (?:như|vẽ|học|dung)
      |(?:vẽ|đề|câu|môn) hình(?= ?[.,;:)])
      |trung (?:bình|thu)
      |(?:quan|yên|an) tâm
      |tập trung
      |trực (?:quan|tuyến)
      |mặt khác
      |yêu cầu
      |(?:câu|bài|đề)(?: hỏi| toán)? về
      |trước(?= (?:${LABEL}){2} ?=)
      |(?:trên|trong) (?:hình|khối) (?:trụ|nón|cầu|chóp|hộp|lăng trụ|lập phương)(?=,)
      |góc(?= hình (?:tứ diện|chóp))
      |(?:khó|dễ|hay|cần) nhất
      |phần (?:điền|trắc|tự|này|thi|khó|dễ|cuối|đầu|sau|còn lại|[a-h](?= ))
      |(?:đáp|điền|điểm|ẩn) số
      |điểm (?:cộng|thưởng|cao|kém)
      |phân tích
      |phương (?:án|pháp)
      |bài (?:tập|toán)
      |${KINDS} (?:này|kia)(?! ${THING})
      |(?:góc|cạnh|đoạn) \d[\d.,]*(?: ?(?:°|độ|[cdk]?m))? (?:đó|ấy|này)(?! (?:là|giữa|của|thuộc))
      |${NUMBERED}
    )${END}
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
