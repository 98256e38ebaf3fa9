/**
 * Gives statements typed without Vietnamese marks their marks back: "Cho duong tron tam O" → "Cho đường tròn tâm O".
 *
 * Only the words of a small vocabulary of geometry are restored, and only where they stand alone: a word with a mark,
 * a sign or a digit in it is left as it is, and so are the names of points.
 */
import { endSentences } from "./sentence-ends";

const ACCENT_WORDS =
  "đường tròn bán kính vòng tam tâm thang thẳng giác tứ góc cạnh đoạn hình chữ nhật vuông cân nhọn đều thoi bình " +
  "hành dây cung điểm tia nửa tiếp tuyến nội ngoại xúc trung trực cao phân chiếu đối xứng cho gọi vẽ kẻ lấy qua " +
  "cắt trên dưới đến song với của và là có nằm thuộc tại một hai ba các lần lượt thứ bất kì kỳ trong ngoài lên xuống";

/** Words whose marks depend on a neighbour, given without marks. */
const BY_NEIGHBOUR = new Map<string, (previous: string, next: string) => string>([
  ["tam", (_, next) => (next === "giac" ? "tam" : "tâm")],
  ["thang", (previous) => (/^(?:hinh|chiec|cai|chan|dau|dinh|bac|cau)$/.test(previous) ? "thang" : "thẳng")],
  ["ngoai", (_, next) => (next === "tiep" ? "ngoại" : "ngoài")],
  ["tu", (_, next) => (next === "giac" || next === "dien" ? "tứ" : "từ")],
  ["chu", (previous, next) => (previous === "hinh" || next === "nhat" ? "chữ" : "chu")],
]);

interface AccentRepairOptions {
  /** Bring line breaks, blanks and degrees into shape first. */
  readonly structure?: boolean;
  readonly accents?: boolean;
  /** Also replace a misspelt word by the only word of the vocabulary that is as near. */
  readonly typo?: boolean;
  readonly maxTypoDistance?: number;
  readonly minTypoLen?: number;
}

/** What stands before the name of a person. */
const CALLED = /^(?:bạn|anh|chị|bác|chú|cô|ông|bà|em|thầy)$/iu;

/** Not "một": the angle between the rays Om and Ot. */
const ANGLE = /^[a-z][A-Z][a-z](?!\p{L})/u;

const ACCENT_REPAIR_DEFAULTS: AccentRepairOptions = { structure: true, accents: true };

export function restoreVietnameseAccents(text: string, options = ACCENT_REPAIR_DEFAULTS): string {
  const tidy = options.structure ? tidyProblemStructure(text) : text;
  if (!options.accents && !options.typo) return tidy;
  // Words at even places, the blanks between them at odd ones.
  const runs = tidy.split(/(\s+)/u);
  // "Bạn Nam đứng tại C. Nam nhìn thấy …": among marked words these are the names of people.
  const people = new Set(
    runs.filter((word, i) => /^[A-Z][a-z]+$/.test(word) && CALLED.test(runs[i - 2] ?? "")),
  );
  return runs
    .map((word, i) =>
      people.has(word) || ANGLE.test(word)
        ? word
        : restoreWordAccent(word, options, () => [
            accentKey(runs[i - 2] ?? ""),
            accentKey(runs[i + 2] ?? ""),
          ]),
    )
    .join("");
}

/** Ends sentences, writes "60 độ" as "60°" and leaves single blanks. */
const tidyProblemStructure = (text: string): string =>
  endSentences(text)
    .replace(/(?<!\d)(\d+)\s*độ(?!\p{L})/giu, "$1°")
    .replace(/(?<!\d)(\d+)\s*do(?!\s*\p{L})/giu, "$1°")
    .replace(/\s+/gu, " ")
    .trim();

function restoreWordAccent(
  word: string,
  options: AccentRepairOptions,
  neighbours: () => readonly [previous: string, next: string],
): string {
  if (!/^[a-z]+$/i.test(word) || /^[A-Z]{1,4}$/.test(word)) return word;
  const plain = word.toLowerCase();
  if (options.accents) {
    const restored = BY_NEIGHBOUR.get(plain)?.(...neighbours()) ?? WORD_BY_KEY.get(plain);
    if (restored) return /^[A-Z]/.test(word) ? restored[0]?.toUpperCase() + restored.slice(1) : restored;
  }
  return (options.typo && plain === word && nearestWord(plain, options)) || word;
}

export const stripAccents = (text: string): string =>
  text
    .toLowerCase()
    .replaceAll("đ", "d")
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "");

const accentKey = (word: string): string => stripAccents(word).replace(/[^a-z]/g, "");

/** The first word of a key holds it: "ngoại" before "ngoài". */
const WORD_BY_KEY = new Map(
  ACCENT_WORDS.split(" ")
    .reverse()
    .map((word) => [stripAccents(word), word]),
);

function nearestWord(word: string, { maxTypoDistance = 1, minTypoLen = 4 }: AccentRepairOptions) {
  if (word.length < minTypoLen) return undefined;
  const near = [...WORD_BY_KEY]
    .filter(([key, accented]) => key !== accented && Math.abs(key.length - word.length) <= maxTypoDistance)
    .map(([key, accented]) => ({ accented, distance: editDistance(word, key) }))
    .sort((a, b) => a.distance - b.distance);
  const [best, second] = near;
  return best && best.distance <= maxTypoDistance && best.distance !== second?.distance
    ? best.accented
    : undefined;
}

/** How many single letters to add, drop or change. */
function editDistance(a: string, b: string): number {
  let row = Array.from({ length: b.length + 1 }, (_, i) => i);
  for (const [i, letter] of [...a].entries()) {
    const next = [i + 1];
    for (let j = 0; j < b.length; j += 1) {
      next.push(Math.min(row[j + 1]! + 1, next[j]! + 1, row[j]! + (letter === b[j] ? 0 : 1)));
    }
    row = next;
  }
  return row[b.length]!;
}
