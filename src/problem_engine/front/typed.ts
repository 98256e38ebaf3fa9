/** What teachers write short: "Cho hbh ABCD. CM: AB // CD" → "Cho hình bình hành ABCD. Chứng minh AB // CD". */
import { named, phrase, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { sayAlike } from "./alike";
import { BARE_LINES } from "./bare-lines";
import { translateEnglish } from "./english/translate";
import { LEFT_OUT_WORDS } from "./left-out-words";
import { withoutHeading, withoutTitle } from "./marks/headings";
import { endBeforeItems } from "./marks/item-marks";
import { restoreLetterCase } from "./marks/letter-case";
import { readPastedSigns } from "./marks/pasted-signs";
import { endSentences, SENTENCE_STARTS } from "./marks/sentence-ends";
import { restoreUnmarkedText } from "./marks/unmarked-text";
import { REFERENCES } from "./references";
import { ROLE_ANGLES, ROLE_LENGTHS } from "./role-lengths";
import { SHORT_WORDS } from "./short-words";
import { TERSE } from "./terse";
import { TRANSFORMATIONS } from "./transformations";
import { TYPED_OPENINGS } from "./typed-openings";
import { UNNAMED_FIGURES } from "./unnamed-figures";

const NUMBERS = ["", "một", "hai", "ba", "bốn", "năm", "sáu"];
/** Scores are in brackets: "(2 điểm)" */
const COUNTED =
  "vị trí|cột|cây|người|tàu|thuyền|đường|đoạn|tia|cạnh|đáy|đỉnh|cung|trung tuyến|phân giác|tiếp tuyến|cát tuyến|góc|tam giác|tứ giác|hình|dây|bán kính|mặt phẳng|nửa|khoảng|cặp|tiếp điểm|" +
  "điểm (?=[A-Z](?!\\p{L})|\\p{Ll}|∈)";

export const SHORTHAND: readonly Repair[] = [
  ...SHORT_WORDS,
  repair(
    "Kí hiệu I, K lần lượt là trung điểm → Gọi I, K lần lượt là trung điểm",
    phrase`${WORD_START}${named("first", "[Kk]")}[íý] hiệu(?= (?:điểm |mặt phẳng |\()?[A-Z])`,
    ({ first }) => (first === "K" ? "Gọi" : "gọi"),
  ),
  repair(
    "Cho 2 đoạn thẳng, 3 điểm A, B, C trên 1 đường tròn → Cho hai đoạn thẳng, ba điểm A, B, C trên một đường tròn",
    phrase`(?<![\p{L}\d.,/])(?<!(?:[(=·*+:]|đáy|kính|cạnh|sinh|cao|dài|bằng|[Cc]âu|[Bb]ài|[Hh]ình)\s?)${named("count", "[1-6]")}(?= (?:${COUNTED}))`,
    ({ count }) => NUMBERS[Number(count)] ?? count,
  ),
  repair(
    "đôi 1 vuông góc, điểm thứ 2 → đôi một vuông góc, điểm thứ hai",
    phrase`(?<=đôi |thứ )${named("count", "[1-6]")}(?![\d.,/])`,
    ({ count }) => NUMBERS[Number(count)] ?? count,
  ),
  ...TERSE,
  ...LEFT_OUT_WORDS,
  ...BARE_LINES,
];

const LAST_REPAIRS: readonly Repair[] = [
  SENTENCE_STARTS,
  ...TYPED_OPENINGS,
  UNNAMED_FIGURES,
  ...REFERENCES,
  ROLE_LENGTHS,
  ROLE_ANGLES,
  TRANSFORMATIONS,
];

/** A statement as typed, in whole words with their marks: what every reader of statements starts from. */
export const readTyped = (text: string): string => finish(translateEnglish(clean(text)));

function clean(text: string): string {
  const marked = restoreUnmarkedText(restoreLetterCase(readPastedSigns(withoutTitle(text.normalize("NFC")))));
  return endSentences(endBeforeItems(withoutHeading(marked)));
}

const finish = (text: string): string => applyRepairs(expandShorthand(text), LAST_REPAIRS).trim();

export const expandShorthand = (text: string): string => sayAlike(applyRepairs(text, SHORTHAND));
