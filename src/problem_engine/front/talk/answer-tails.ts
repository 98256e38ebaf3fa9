/** What stands behind the statement of a pasted exam: solutions, hints and rounding notes. Only what a hint names tells of the figure. */
import { capitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels } from "../../text/labels";
import { anyCase, first, named, phrase, WORD_END } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/** A heading or note begins after a sign, which may stay, after a line break, or with the text. */
const afterSign = <Signs extends string>(signs: Signs) =>
  `(?:${named("stays", signs)}~|(?<!\\s)[^\\S\\n]*\\n\\s*|(?<![^])~)` as const;
const HEADING_WORDS =
  "lời giải|hướng dẫn(?: giải)?|bài giải|bài làm|cách giải|đáp án(?! nào)(?: tham khảo)?|đáp số";
const LABELLED_HEADING =
  "giải|trả lời|đa|đ/?s|kq|tl|hd|gợi ý|phương pháp(?: giải)?|giải thích|đáp án đúng|kết quả|key";
/** "Chọn D." ends a solution, "Chọn D là trung điểm" places a point. */
const CHOSEN = "chọn [a-d](?![\\p{L}\\d'′])(?! (?:là|thuộc|nằm|trên|sao cho|đối xứng|trung điểm))";

const ROUNDING =
  "(?:(?:kết quả|đáp án) )?làm tròn (?:kết quả )?(?:đến|tới)[^.;\\n]{0,95}|lấy (?:số )?(?:π|pi)~[≈=]~3~[.,]~14\\d{0,10}";

const ARGUES =
  "(?:ta có|suy ra|khi đó|do đó|vì|nên|chứng minh|tính|áp dụng|sử dụng)(?!\\p{L})|(?<!sao cho [A-Z]{2}~)[=⇒]";

/** In the order in which they are tried; each cuts once. */
export const TAIL_REPAIRS: readonly Repair[] = [
  repair(
    "Tính SH. Gợi ý: kẻ AH ⊥ BC tại H, rồi tính AH. → Tính SH. Kẻ AH ⊥ BC tại H",
    phrase`
      (?:[Hh]ướng dẫn|[Gg]ợi ý|(?<=(?:^|[.;:?!(\n])~)HD)~[:.]~${named("told", `(?:(?!${ARGUES})[^]){3,170}?`)}
        (?:
          $
          |~[,;.]?~(?:(?:rồi|sau đó|và|hãy|em|ta)${WORD_END}~,?~){0,3}(?:${ARGUES})[^]*$
        )
    `,
    // What names a point tells of the figure.
    ({ told, text, at }, whole) =>
      listPointLabels(told).some((name) => !isMentioned(whole.slice(0, at), name)) ? capitalized(told) : text,
  ),
  repair(
    "Tính SH. Lời giải: Ta có → Tính SH.",
    anyCase`${afterSign("[.?):]")}\(?(?:(?:${HEADING_WORDS}|${CHOSEN})${WORD_END}|(?:${LABELLED_HEADING})~:)[^]*$`,
    ({ stays }) => stays,
  ),
  repair(
    "Tính thể tích (làm tròn đến hàng phần trăm). → Tính thể tích",
    anyCase`
      (?:
          (?:${afterSign("[.?,]")}|(?<!\s) )\(~(?:kết quả )?làm tròn(?:[^().]|\.(?=\d|\))){2,80}\)
          |${afterSign("[.?,]")}(?:${ROUNDING})
        )~\.?~$
    `,
    ({ stays }) => stays.replace(",", ""),
  ),
];

const HINT = phrase`[Gg]ợi ý~:[^]*$`;
/** What a hint tells of the figure should be seen there, also where nobody could read it. */
export const hintIn = (text: string): string => first(HINT, text)?.text.replace(/^[^:]*:/u, "") ?? "";

/** The statement without solution, answer choices and rounding notes. */
export const cutAnswerTail = (text: string): string => applyRepairs(text, TAIL_REPAIRS);
