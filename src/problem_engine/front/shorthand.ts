/** What teachers write short: "Cho hbh ABCD. CM: AB // CD" → "Cho hình bình hành ABCD. Chứng minh AB // CD". */
import { CAPITALS_END, NAME_END } from "../text/labels";
import { named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { sayAlike } from "./alike";
import { translateEnglish } from "./english";
import { withoutHeading } from "./headings";
import { restoreLetterCase } from "./letter-case";
import { endSentences } from "./sentence-ends";
import { restoreUnmarkedText } from "./unmarked-text";

/** The short form alone, with or without a capital. */
const short = (form: string, full: string, before = "", after = ""): Repair =>
  repair(
    `${form} → ${full}`,
    phrase`${WORD_START}${before}${named("first", `[${form.charAt(0).toUpperCase()}${form.charAt(0)}]`)}${form.slice(1)}${WORD_END}${after}`,
    ({ first }) => (first === first.toUpperCase() ? full.charAt(0).toUpperCase() + full.slice(1) : full),
  );

/**
 * The start of the text, or the place after a stop, a colon or a new line, with room for a part
 * label such as "a)" or "1.". It is a lookbehind, so the label stays. It also keeps "cm" as a unit
 * apart: in "AB = 3 cm" no stop or bracket follows the 3, so it is not read as a label.
 */
const CLAUSE_START = "(?<=(?:^|[.;:\\n])\\s{0,3}(?:[a-h\\d]\\s?[.)]\\s{0,3})?)";
/**
 * The second guard for "cm": a colon must follow, or a word that begins a claim, or up to three
 * capitals with a relation behind them, as in "CM AB = AC".
 */
const GOAL = `(?=~:|${WORD_END} (?:rằng|tam|tứ|tg|góc|các|ba|bốn|hai|[Δ∆△(]|[A-Z]{1,3}['′]?~(?:[=⊥/∥+.,]|là|vuông|song)))`;

/**
 * The place in the list is the number itself, so "3" gives "ba". The first two places are never
 * asked for, as the row that uses the list takes only 2 to 6; "1" has a row of its own that needs
 * a word such as "là" or "lấy" before it.
 */
const NUMBERS = ["", "", "hai", "ba", "bốn", "năm", "sáu"];
/** Scores are in brackets: "(2 điểm)" */
const COUNTED =
  "đường|đoạn|tia|cạnh|tiếp tuyến|cát tuyến|góc|tam giác|tứ giác|hình|dây|bán kính|mặt phẳng|nửa|điểm (?=[A-Z]|phân biệt|cố định)";

/**
 * Narrow rows stand above wide ones with the same letters. "vg" before "tại", "ở" or "cân" must
 * become "vuông" first; the next row turns any "vg" that is left into "vuông góc với", which would
 * spoil "vg tại A". The two rows for "đt" are told apart by what follows: "đt AB" and "đt d" are
 * straight lines, "đt (O)" is a circle. "tg" goes by the length of the name, three letters for a
 * triangle and four for a quadrilateral.
 */
export const SHORTHAND: readonly Repair[] = [
  repair(
    "Kí hiệu I, K lần lượt là trung điểm → Gọi I, K lần lượt là trung điểm",
    phrase`${WORD_START}${named("first", "[Kk]")}[íý] hiệu(?= (?:điểm |mặt phẳng |\()?[A-Z])`,
    ({ first }) => (first === "K" ? "Gọi" : "gọi"),
  ),
  repair(
    "Cho 2 đoạn thẳng, 3 điểm A, B, C → Cho hai đoạn thẳng, ba điểm A, B, C",
    phrase`(?<![\p{L}\d.,/])(?<![(=·*+:]\s?)${named("count", "[2-6]")}(?= (?:${COUNTED}))`,
    ({ count }) => NUMBERS[Number(count)] ?? count,
  ),
  repair(
    "C là 1 điểm trên (O) → C là một điểm trên (O)",
    phrase`(?<=(?<!\p{L})(?:là|có|lấy|gọi|vẽ|kẻ|dựng|cho|từ|qua|Lấy|Vẽ|Kẻ|Dựng|Cho|Từ|Qua) )1(?= (?:điểm|đường|đoạn|tia|dây|góc|tiếp|cát|nửa)${WORD_END})`,
    "một",
  ),
  short("hcn", "hình chữ nhật"),
  short("hbh", "hình bình hành"),
  short("hthang", "hình thang"),
  short("hthoi", "hình thoi"),
  short("hvuông", "hình vuông"),
  repair("hv ABCD → hình vuông ABCD", phrase`${WORD_START}hv(?= [A-Z]{4}${CAPITALS_END})`, "hình vuông"),
  repair(
    "tg ABC, tg ABCD → tam giác ABC, tứ giác ABCD",
    phrase`${WORD_START}[Tt](?:g|[Gg]iác|\.giác)(?= ${named("kind", "(?:(?:vuông|cân|đều|nhọn|nội tiếp) )?")}${named("name", "[A-Z]{3,4}")}${NAME_END})`,
    ({ name }) => (name.length === 3 ? "tam giác" : "tứ giác"),
  ),
  repair(
    "là tđ của AB → là trung điểm của AB",
    phrase`${WORD_START}(?:tđ|trđ|t/đ|TĐ)${WORD_END}`,
    "trung điểm",
  ),
  short("đx", "đối xứng"),
  repair("vg tại A → vuông tại A", phrase`${WORD_START}vg(?= (?:cân|tại|ở) )`, "vuông"),
  repair(
    "SA vg (ABC) → SA vuông góc với (ABC)",
    phrase`${WORD_START}vg${WORD_END}(?: với)?`,
    "vuông góc với",
  ),
  repair(
    "MN ss BC → MN song song với BC",
    phrase`${WORD_START}ss(?: với)?(?= (?:mp|đáy|\(|[A-Z]{2}${NAME_END}))`,
    "song song với",
  ),
  repair("Vẽ đk BD → Vẽ đường kính BD", phrase`${WORD_START}đk(?= [A-Z]{2}${NAME_END})`, "đường kính"),
  repair("tia pg góc A → tia phân giác góc A", phrase`(?<=(?:tia|đường)\s)pg${WORD_END}`, "phân giác"),
  repair(
    "đt AB, đt d → đường thẳng AB, đường thẳng d",
    phrase`${WORD_START}đt(?= (?:[A-Z]{2}|[a-z])${NAME_END})`,
    "đường thẳng",
  ),
  repair("Cho đt (O) → Cho đường tròn (O)", phrase`${WORD_START}(?:đt|đtr)(?= ?\(~[A-Z])`, "đường tròn"),
  repair(
    "a) CM: AB = AC → a) Chứng minh: AB = AC",
    phrase`${CLAUSE_START}(?:CM|Cm|cm|c/m)${GOAL}`,
    "Chứng minh",
  ),
];

/** A statement as typed, in whole words with their marks: what every reader of statements starts from. */
export function readTyped(text: string): string {
  // Composing the letters comes first, because the patterns are written with letters and marks in
  // one character, and a class such as "[íý]" would miss a letter whose mark stands apart.
  const marked = restoreUnmarkedText(restoreLetterCase(text.normalize("NFC")));
  // Read from the inside out: the heading goes, sentences are ended, English is translated, and
  // the short forms come last. Their patterns rest on marks, as in "tđ" or "hvuông", and on where
  // a clause starts, so they need the text that the earlier steps hand on.
  return expandShorthand(translateEnglish(endSentences(withoutHeading(marked))));
}

/**
 * sayAlike gets the text after the table has run, with the short forms it knows already written
 * out.
 */
export const expandShorthand = (text: string): string => sayAlike(applyRepairs(text, SHORTHAND));
