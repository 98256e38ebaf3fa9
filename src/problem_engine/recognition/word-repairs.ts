/**
 * Vietnamese words that text recognition gives without their accents, or with wrong ones: "hình chiêu", "lân lượt".
 *
 * What was read is compared, accents aside, with the phrases that statements are made of. Two words and more that make such
 * a phrase are that phrase; typed statements pass through this too. A single word is only taken for another on photos, and
 * when statements hardly ever have it.
 */
import { GEOMETRY_PHRASES, longestPhrase, USUAL_PHRASES } from "../front/marks/unmarked-text";
import { capitalized } from "../text/first-letter";
import { phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/** Right as they stand, though a more frequent phrase or word differs in accents alone. */
const RARER =
  "có đỉnh, thứ tư, kể từ, cạnh đôi, mọi cạnh, chung cắt, mặt sân, sân, tư, đó, toạ, thoả, tuỳ, nó, năm, cũng, từng, sáu, tám, " +
  "cosin, cần, bạn, đang, thước, tương, giả, bỏ, thi, bồn, lá, khí, đông, nam, kí, dùng, quát, đẳng, tối, giản, tơ, vĩ, " +
  "đây, điện, vòi, gắn, kinh, bi, những, được, cưa, chưa, nói, quá, mấy, đâu, diễn, tịnh, tiến, thử, đài, bắt, cánh, cá, " +
  "cốc, sáng, phản, dõi, quỹ, rời, cất, xa, điền, tố, bộ, gợi, tả, cot, mươi, thí, bảo, tàng, ti, dụng, lái, đấu, tòa, ten, mất, màn, diều, khai";

const RIGHT = new Set([
  ...USUAL_PHRASES.flatMap((usual) => [usual, ...usual.split(" ")]),
  ...RARER.split(", "),
]);
// Only in "vệ tinh"
RIGHT.delete("tinh");

/** Read for one of these, two right words are wrong together: "hình chiều", "từ giác". */
const GEOMETRY = new Set(GEOMETRY_PHRASES.split(", "));
const isRight = (read: string, usual: string): boolean =>
  RIGHT.has(read) || (!GEOMETRY.has(usual) && read.split(" ").every((word) => RIGHT.has(word)));

/** Words at odd places, what stands between them at even ones. */
const WORDS = /(?<![\p{L}\d])(\p{L}+)(?![\p{L}\d'′])/u;
const IN_CAPITALS = /^\p{Lu}{2,}$/u;
const IN_SMALL_LETTERS = /^(?!\p{Lu}$)\p{L}\p{Ll}*$/u;
/** A ray, or a word of one letter. */
const TOO_SHORT = /^(?:\p{Lu}[t-z]|\p{L})$/u;
/** English texts may have a "Câu 5" before them. */
const MARKED = /(?:[ăâđêôơư\u1ea0-\u1ef9].{0,40}){4}/isu;

export const repairReadWords = (text: string): string =>
  MARKED.test(text) ? restoreAccents(takeApart(text), true) : text;

/** "ADcắt", "Fla điểm"; "M vàN" */
const NAME_AND_WORD = /(?<![\p{L}\d'])([A-Z]{1,3})(\p{Ll}{2,})(?!\p{L})/gu;
const WORD_AND_NAME = /(?<!\p{L})(\p{L}\p{Ll}+|ở)([A-Z]{1,4})(?!\p{Ll})/gu;

function takeApart(text: string): string {
  const isWord = (word: string): boolean => /^(?:la|va|tai|cat)$/.test(word) || RIGHT.has(word.toLowerCase());
  return text
    .replace(NAME_AND_WORD, (read, name, word) => (isWord(word) && !isWord(read) ? `${name} ${word}` : read))
    .replace(WORD_AND_NAME, (read, word, name) => (isWord(word) ? `${word} ${name}` : read));
}

/** For typed statements too. Other letters than those of the word were read, or it stands alone. */
export const OCR_WORD_REPAIRS: readonly Repair[] = [
  repair(
    "trung i diém → trung điểm",
    phrase`${WORD_START}t?rung (?:i )?[dđ]i[eéểê]m${WORD_END}`,
    "trung điểm",
  ),
  repair("nội tip → nội tiếp", phrase`(?<=${WORD_START}[nN][oôộ]i )ti?[iếe]p?${WORD_END}`, "tiếp"),
  repair("điềm M → điểm M", phrase`${WORD_START}điềm${WORD_END}`, "điểm"),
  repair("canh a → cạnh a", phrase`${WORD_START}canh(?= (?:[A-Za-z\d]|bằng))`, "cạnh"),
  repair("băng 5 → bằng 5", phrase`${WORD_START}b[aă]ng(?= \d)`, "bằng"),
  repair("tir A → từ A", phrase`${WORD_START}tir(?= [A-Z(])`, "từ"),
  { example: "hinh chop → hình chóp", apply: (text) => restoreAccents(text, false) },
];

function restoreAccents(text: string, isPhoto: boolean): string {
  const pieces = text.split(WORDS);
  let repaired = pieces[0] ?? "";
  for (let i = 1; i < pieces.length; ) {
    const word = pieces[i] ?? "";
    const form = IN_CAPITALS.test(word) ? IN_CAPITALS : IN_SMALL_LETTERS;
    const { marked, length } = longestPhrase(pieces, i, form) ?? { marked: word, length: 1 };
    const run = pieces.slice(i, i + 2 * length - 1).join("");
    const read = run.replace(/\s+/g, " ").toLowerCase();
    const isWord = length === 1 && (!isPhoto || form === IN_CAPITALS || TOO_SHORT.test(word));
    let usual = run;
    if (!isWord) usual = isRight(read, marked) ? read : marked;
    repaired += (/^\p{Lu}/u.test(word) ? capitalized(usual) : usual) + (pieces[i + 2 * length - 1] ?? "");
    i += 2 * length;
  }
  return repaired;
}
