/**
 * Full stops where a statement leaves them out. Most are typed one sentence a line, or with all their questions behind one
 * another: "… AH a) Chứng minh AB = AC b) Kẻ HK ⊥ AC". Lines that only the width of a page has broken stay joined.
 */
import { capitalized } from "../../text/first-letter";
import { named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/** The last sign of a sentence, as it should be: its comma becomes the full stop. */
const ended = (sign: string): string => (sign === "," ? "." : ".;:!?".includes(sign) ? sign : `${sign}.`);

/** The sentence behind an item's marker: a word with a capital, a name or a figure. */
const OPENS = "(?=[\\p{Lu}∠△∆$\\\\])";
/** "(O; a)" and "câu a)" are no items. */
const ITEM =
  `(?:(?:Câu|Ý) )?(?:\\(${named("bracketed", "[a-h]|\\d")}|(?<!câu\\s)${named("item", "[a-hA-H]|\\d{1,2}")}(?<!\\([^()\\n]{0,40}))[ \\t]?\\)` as const;

/** Inside a sentence only names begin with a capital, such as those of the rays Ax and Oy. */
const WORD = "(?=\\p{Lu}\\p{Ll})(?![A-Z][mntuvxyz]['′\\d]?(?!\\p{L}))";
/** Names never follow one another in a sentence, nor one of these words: "… đường cao AH⏎M là trung điểm của BC". */
const END_OF_NAME = "(?:[A-Z\\d)°'′]|\\p{L}(?<=tròn|nhau|hàng|k[ìỳ]| ý))";
const NAME = "(?=[A-Z]{1,4}(?!\\p{Ll}))";

/** Of a list that goes on with the sentence. */
const BULLET = "(?:[-+*•–]|[a-h][.)/])";

export const SENTENCE_ENDS: readonly Repair[] = [
  repair(
    "giao tuyến của:\n- (SAB) và (SCD) → giao tuyến của (SAB) và (SCD)",
    phrase`(?<=của|giữa|tuyến|phẳng)~:?~\n~${BULLET}~(?=\()`,
    " ",
  ),
  repair(
    "đường cao AH, a)Chứng minh AB = AC (b) Kẻ HK → đường cao AH. a) Chứng minh AB = AC. b) Kẻ HK",
    phrase`(?:${named("sign", "\\S")} |${named("sign", "[.,;:)]")})${ITEM}~${OPENS}`,
    ({ sign, item, bracketed }) => `${ended(sign)} ${(item || bracketed).toLowerCase()}) `,
  ),
  repair(
    "kẻ tia\nAx vuông góc với tia\nBC tại H\nM là trung điểm\ncủa BC\nTrên → kẻ tia\nAx vuông góc với tia\nBC tại H.\nM là trung điểm\ncủa BC.\nTrên",
    phrase`(?:${named("sign", "\\S")}[ \t]*\n~${WORD}|${named("sign", END_OF_NAME)}[ \t]*\n~${NAME})`,
    ({ sign }) => `${ended(sign)}\n`,
  ),
];

/** Not "d là đường thẳng", "xy" or "sin". */
export const SENTENCE_STARTS: Repair = repair(
  "cho tam giác ABC. gọi M, kẻ AH. d cắt AB → Cho tam giác ABC. Gọi M, kẻ AH. d cắt AB",
  phrase`(?<=^~|[.;?!]\s)(?!sin|cos|tan|cot|min|max)${named("word", "\\p{Ll}(?:\\p{Ll}{2}|[\\u00e0-\\u01b0\\u1ea0-\\u1ef9])")}`,
  ({ word }) => capitalized(word),
);

export const endSentences = (text: string): string => applyRepairs(text, SENTENCE_ENDS);
