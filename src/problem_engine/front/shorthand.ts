/** What teachers write short: "Cho hbh ABCD. CM: AB // CD" → "Cho hình bình hành ABCD. Chứng minh AB // CD". */
import { CAPITALS_END, NAME_END } from "../text/labels";
import { named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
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

const CLAUSE_START = "(?<=(?:^|[.;:\\n])\\s{0,3}(?:[a-h\\d]\\s?[.)]\\s{0,3})?)";
const GOAL = `(?=~:|${WORD_END} (?:rằng|tam|tứ|tg|góc|các|ba|bốn|hai|[Δ∆△(]|[A-Z]{1,3}['′]?~(?:[=⊥/∥+.,]|là|vuông|song)))`;

const NUMBERS = ["", "", "hai", "ba", "bốn", "năm", "sáu"];
/** Scores are in brackets: "(2 điểm)" */
const COUNTED =
  "đường|đoạn|tia|cạnh|tiếp tuyến|cát tuyến|góc|tam giác|tứ giác|hình|dây|bán kính|mặt phẳng|nửa|điểm (?=[A-Z]|phân biệt|cố định)";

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
  repair(
    "Lấy K trên AB mà AK = 2KB → Lấy K trên AB sao cho AK = 2KB",
    phrase`~,?~(?:(?:mà|để) (?<=(?:[Ll]ấy|[Cc]họn|[Dd]ựng|[Vv]ẽ|[Kk]ẻ|điểm [A-Z])(?!\p{L})[^.;?]{0,70})|th[oỏ][aảả] mãn )(?=\d*~[A-Z]{2}~(?:=|//|⊥|<|>)|góc (?:[A-Z]|tạo|giữa)|[A-Z] là )`,
    " sao cho ",
  ),
  repair(
    "Qua một điểm M thuộc AB → Qua điểm M thuộc AB",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ|[Ll]ấy|[Cc]họn) )một (?=điểm [A-Z]${NAME_END})`,
    "",
  ),
  repair(
    "Chọn điểm M trên AB → Lấy điểm M trên AB",
    phrase`(?<!\p{L})${named("first", "[Cc]họn|[Xx]ác định")} (?=(?:(?:một|các|hai) )?điểm [A-Z]${NAME_END}(?![^.;?]{0,120} (?:để|nhất)(?!\p{L})))`,
    ({ first }) => (/^\p{Lu}/u.test(first) ? "Lấy " : "lấy "),
  ),
  repair(
    "Cho tam giác ABC, vẽ đường tròn (O). Qua A, kẻ → Cho tam giác ABC. Vẽ đường tròn (O). Qua A, kẻ",
    phrase`,~(?:(?<=(?:^|[.\n])~Cho (?:tam|tứ|hình|đường|nửa|đoạn|\()[^.;]{3,100},~)${named("verb", "gọi|vẽ|kẻ|lấy|dựng|trên|qua|từ")}|(?<=(?:[Cc]ho|[Gg]ọi|[Vv]ẽ|[Kk]ẻ|[Ll]ấy|[Dd]ựng|cắt) [^.;,]{3,90},~)(?:${named("verb", "gọi|lấy")}|(?<!(?:[Qq]ua|[Tt]ừ|Tại) [^.;]{0,120},~)${named("verb", "vẽ|kẻ|dựng")}))(?= )`,
    ({ verb }) => `. ${verb.charAt(0).toUpperCase()}${verb.slice(1)}`,
  ),
];

/** A statement as typed, in whole words with their marks: what every reader of statements starts from. */
export function readTyped(text: string): string {
  const marked = restoreUnmarkedText(restoreLetterCase(text.normalize("NFC")));
  return expandShorthand(translateEnglish(endSentences(withoutHeading(marked))));
}

export const expandShorthand = (text: string): string => applyRepairs(text, SHORTHAND);
