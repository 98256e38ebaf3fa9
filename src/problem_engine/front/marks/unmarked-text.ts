/**
 * Statements typed without any Vietnamese marks: "cho hinh chop S.ABCD day la hinh vuong" → "cho hình chóp S.ABCD đáy là
 * hình vuông".
 *
 * One word without its marks stands for several ("tam": tam, tâm), so phrases are read before words and the longest first. A
 * statement that holds more than a few marked words has been typed with marks and is left alone.
 */
import { capitalized } from "../../text/first-letter";
import { stripAccents } from "./accents";
import { STATEMENT_PHRASES, STATEMENT_WORDS } from "./statement-words";

export const GEOMETRY_PHRASES =
  "chứng minh, chứng tỏ, tính, tìm, xác định, so sánh, suy ra, biết rằng, tam giác, tứ giác, tứ diện, ngũ giác, lục giác, đa giác, " +
  "hình chóp, khối chóp, chóp cụt, lăng trụ, hình hộp, hình lập phương, lập phương, hình nón, hình trụ, hình cầu, mặt cầu, hình tròn, " +
  "hình vuông, hình chữ nhật, chữ nhật, hình thang, hình thoi, hình bình hành, bình hành, hình chiếu, đường tròn, đường thẳng, " +
  "đường kính, đường cao, đường chéo, đường sinh, đường trung tuyến, đường trung trực, đường trung bình, đường phân giác, phân giác, " +
  "trung điểm, trung tuyến, trung trực, trọng tâm, trực tâm, tâm, giao điểm, giao tuyến, thiết diện, mặt phẳng, mặt đáy, mặt bên, " +
  "cạnh bên, cạnh đáy, cạnh huyền, đáy lớn, đáy nhỏ, vuông góc, vuông cân, song song, đối xứng, tia đối, cạnh đối, nội tiếp, ngoại tiếp, bàng tiếp, " +
  "kề bù, đối đỉnh, cùng một, cùng phía, cùng thuộc, cùng nằm, cùng vuông góc, cùng song song, nửa mặt phẳng bờ, của chúng, đồng tâm, " +
  "đồng dạng, đồng thời, đối diện, chiều kim đồng hồ, ngược chiều, phép quay, biến thành, phối cảnh, tỉ số, về hai phía, các cặp, " +
  "tiếp tuyến, cát tuyến, tiếp điểm, tiếp xúc, bán kính, nửa đường tròn, nửa mặt phẳng, cung nhỏ, cung lớn, chính giữa, dây cung, " +
  "khoảng cách, thể tích, diện tích, chu vi, độ dài, chiều cao, chiều dài, chiều rộng, số đo, lần lượt, theo thứ tự, thứ tự, bất kì, bất kỳ, " +
  "tùy ý, cố định, thay đổi, di động, di chuyển, sao cho, nằm giữa, nằm trên, nằm trong, nằm ngoài, nằm khác phía, khác phía, cùng phía, " +
  "cắt nhau, thẳng hàng, đồng quy, kéo dài, đi qua, góc tù, về phía, cung, đỉnh, nhọn, đều, cân, vuông, cho, gọi, vẽ, kẻ, lấy, dựng, hạ, nối, có, là, và, " +
  "với, của, tại, từ, đến, tới, trên, dưới, trong, ngoài, qua, thuộc, cạnh, đoạn, điểm, góc, đường, hình, nửa, thẳng, cắt, biết, bằng, " +
  "giữa, hợp, tạo, một, hai, ba, bốn, nằm, các, mỗi, khác, không, khi, rằng, để, nhau, lên, xuống, phía, mặt, phẳng, tròn, " +
  "chân, bờ, này, ấy, thành, vừa, thỏa mãn, thứ, cắt lại, còn lại, thì, bên, miền, ở, huyền, chúng cắt, gặp, gặp nhau, kim đồng hồ, bài, câu, không gian, phương trình, bốn điểm, đoạn thẳng, hình thang cân, cân tại";

/** What statements are made of: phrases and single words. */
export const USUAL_PHRASES: readonly string[] = [
  ...STATEMENT_PHRASES.split(", "),
  ...GEOMETRY_PHRASES.split(", "),
  ...STATEMENT_WORDS.split(" "),
];

/** The first phrase of a key holds it. */
const MARKED_BY_KEY = new Map([...USUAL_PHRASES].reverse().map((phrase) => [stripAccents(phrase), phrase]));
const LONGEST = 4;
/** "Ay" is a ray, "Tu" more often a word. */
const WORD = /^(?!(?!Tu$)[A-Z][t-z]$)[A-Z]?[a-z]+$/;

const MARKED = /\p{L}*[\u00c0-\u024f\u1ea0-\u1ef9]\p{L}*/gu;
/** Words of Vietnamese statements that are none of English ones. */
const VIETNAMESE =
  /\b(?:tam giac|duong|hinh|trung diem|goi|diem|vuong|canh|goc|mot|cua|chung minh|khoang cach|toa do|phuong trinh|day la|co day|giao diem|tiep tuyen|thuoc|lan luot|hthang|tdiem|tu dien|chop|tru|tam tg|trong tam|truc tam|dtron)\b/gi;
/** "VA" and "KE" are sides. */
const SMALL_WORDS = /\b(?:la|va|ke|ve|tai|tinh|lay)\b/g;
/** Their "day" is a base, that of a circle a chord. */
const HAS_BASE =
  /\b(?:hinh thang|chop|lang tru|tu dien|hinh (?:hop|non|tru)|lap phuong|hthang|h?hchop|hlp|h[./]?c [A-Z]\.?[A-Z]{3}|lt dung|[A-Z]\.[A-Z]{3,4})\b/i;

/** "KE" and "LA" are segments. */
const count = (text: string, words: RegExp): number =>
  text.match(words)?.filter((word) => !/^[A-Z]{2}$/.test(word)).length ?? 0;

export function restoreUnmarkedText(text: string): string {
  const unmarked = count(text, VIETNAMESE) + count(text, SMALL_WORDS);
  if (unmarked === 0 || count(text, MARKED) >= unmarked) return text;
  const hasBase = HAS_BASE.test(text);
  // Words at odd places, what stands between them at even ones.
  const pieces = text
    .replace(/\bcung 1 (?=[a-z])/g, "cung mot ")
    .split(/(?<![\p{L}\d])([A-Za-z]+)(?![\p{L}\d'])/u);
  let restored = pieces[0] ?? "";
  for (let i = 1; i < pieces.length; ) {
    const word = pieces[i] ?? "";
    const phrase = longestPhrase(pieces, i);
    const length = phrase?.length ?? 1;
    const marked = phrase?.marked ?? byNeighbours(word, pieces[i - 1] ?? "", pieces[i + 2] ?? "", hasBase);
    restored += asTyped(marked, word) + (pieces[i + 2 * length - 1] ?? "");
    i += 2 * length;
  }
  return restored;
}

interface MarkedPhrase {
  readonly marked: string;
  /** In words. */
  readonly length: number;
}

/** Its words, marks aside, begin at a piece. `word` tells what may be one. */
export function longestPhrase(pieces: readonly string[], at: number, word = WORD): MarkedPhrase | undefined {
  for (let length = LONGEST; length > 0; length -= 1) {
    const run = pieces.slice(at, at + 2 * length - 1);
    const isPhrase =
      run.length === 2 * length - 1 && run.every((piece, i) => (i % 2 === 0 ? word : /^\s+$/).test(piece));
    const marked = isPhrase && MARKED_BY_KEY.get(stripAccents(run.join("")).replace(/\s+/g, " "));
    if (marked) return { marked, length };
  }
  return undefined;
}

/** Short forms with a "d" for "đ"; "dt" may also be an area, and "dt tam giác" always is. */
const SHORT_WITHOUT_BARS = /^(?:[dD]t|td|gd|dk|dtr|dtron|dth|dthang|dcao|dcheo|dpg|dtb|dx)$/;

/** Words that no phrase settles. */
function byNeighbours(word: string, before: string, next: string, hasBase: boolean): string {
  if (SHORT_WITHOUT_BARS.test(word) && !(word === "dt" && /^(?:tam|tu|hinh|tg|toan|xung)$/.test(next)))
    return word.replace(/^d/, "đ").replace(/^([tg])d$/, "$1đ");
  if (/^day$/i.test(word)) return hasBase ? "đáy" : "dây";
  if (word === "do") return /\d\s*$/.test(before) ? "độ" : "đó";
  return word === "o" && /^[A-Z]$/.test(next) ? "ở" : word;
}

const asTyped = (marked: string, word: string): string =>
  /^[A-Z]/.test(word) ? capitalized(marked) : marked;
