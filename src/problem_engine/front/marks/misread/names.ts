/** Names of points and figures as they were meant: "5.ABCD" is S.ABCD, "tam giác AB C" is ABC, "AABC đều" is a triangle. */
import { cap, named, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { repairLabelCharacters } from "./label-characters";

const START = "(?<![\\p{L}\\d])";
const POINT = "[A-Z]'?";
const END = "(?![\\p{L}\\d'])";
const CENTRES = "(?:trung điểm|trọng tâm|trực tâm|giao điểm|hình chiếu|tâm|tiếp điểm)";

export const LETTERS: readonly Repair[] = [
  { example: "tam giác 4BC → tam giác ABC", apply: repairLabelCharacters },
  repair("5.ABCD → S.ABCD", phrase`(?<![A-Za-zÀ-ỹ\d])(?=5)(?<!(?:Câu|Bài) )5\.(?=[A-Z]{3})`, "S."),
  repair(
    "chóp S,ABCD, chóp S:ABC → chóp S.ABCD, chóp S.ABC",
    phrase`(?<=${cap("chóp")} [A-Z])[,:;/](?=[A-Z]{3,5}${WORD_END})`,
    ".",
  ),
  // "vuông tại 4,", but "đi qua 4 điểm", "từ 4 đến 8"
  repair(
    "vuông tại 4, → vuông tại A,",
    phrase`
      (?<=(?:tại|(?<!cách )(?:đỉnh|điểm)|góc|từ|qua) )[48](?=[ ,.;:)]|$)
        (?! (?:điểm|đỉnh|cạnh|góc|đường|đoạn|mặt|phía|tam|tiếp|trung|lần|hình|phần|mảnh|tấm|giờ|độ|[cdm]?m|đến \d)${WORD_END})
    `,
    ({ text }) => (text === "4" ? "A" : "B"),
  ),
  repair("M 1a trung điểm → M là trung điểm", phrase`(?<=${POINT} )1a(?= ${CENTRES})`, "là"),
  repair(
    "qua À kẻ → qua A kẻ",
    phrase`(?<=${START}(?:qua|tại|đỉnh|điểm|từ) )[ÀÁẢÃẠ](?= (?:kẻ|vẽ|dựng|lấy|nằm|thuộc|là|tới|đến|và)${WORD_END}|~,|~$)`,
    "A",
  ),
  repair("A'B! C'D' → A'B', C'D'", phrase`(?<=[A-Z]'?[A-Z])!,?(?= ${POINT}${POINT})`, "',"),
  // An edge between two bases
  repair(
    "A'B'C' có AA = 2a → A'B'C' có AA' = 2a",
    phrase`(?<=${START}${named("top", "[A-Z]")})\k<top>(?!')${END}`,
    ({ top }, whole) => (whole.includes(`${top}'`) ? `${top}'` : top),
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Names torn apart, and signs of triangles read as letters. These look at whole words.

/** How many corners a thing has behind whose noun a name is torn: "tam giác AB C". */
const CORNERS: readonly (readonly [example: string, noun: string, count: RegExp])[] = [
  ["đường thẳng A M → đường thẳng AM", "(?:thẳng|đoạn|cạnh|tia|chéo|cắt|của)", /^2$/],
  ["tam giác AB C → tam giác ABC", "(?:[Tt]am~giác|(?<!vuông )[Gg]óc(?= [A-Z]{2}))", /^3$/],
  ["tứ giác A BCD → tứ giác ABCD", "(?:[Tt]ứ giác|thang|thoi|hành|nhật|ngoại~tiếp)", /^4$/],
];
const TORN = named("torn", `[A-Z]{1,3}(?: [A-Z]{1,3}){1,3}${END}`);
/** "Các cạnh của ABCD đều bằng a", "(SAB) và ABCD vuông góc" speak of no triangle. */
const TRIANGLE_KIND = `(?:đều(?! (?:bằng|là|có|nằm|song|tiếp|thuộc))|cân|nhọn|vuông(?! góc))${WORD_END}`;
/** "S AB = S AC = 60°" */
const OTHER_ANGLES = `(?:${POINT} ${POINT}${POINT}~=~){0,3}`;

/** What stands before the name of a solid with two bases. */
const PRISM = `(?:[Ll]ăng~trụ|[Hh]ộp|[Ll]ập phương|[Cc]hóp cụt)(?: (?:chữ nhật|đứng|đều|xiên|thoi|(?:tam|tứ|ngũ|lục) giác)){0,4}`;

/** "ABCD EFGH" and "ABC.A'B'C" have lost a dot and a prime. */
function nameBases(base: string, top: string): string | undefined {
  const letters = top.replace(/['\d]/g, "");
  const [mark] = /['\d]/.exec(top) ?? [];
  const isWhole = letters.length === base.length;
  if (
    mark &&
    base.startsWith(letters) &&
    (isWhole || (letters.length > 2 && top.length === 2 * letters.length))
  )
    return `${base}.${base.replace(/[A-Z]/g, `$&${mark}`)}`;
  return isWhole && ![...letters].some((letter) => base.includes(letter)) ? `${base}.${top}` : undefined;
}

export const NAMES: readonly Repair[] = [
  repair(
    "lăng trụ ABC,A'B'C', hình hộp ABCD – EFGH, lăng trụ đứng ABC.A'B'C, hộp ABCD MNPQ " +
      "→ lăng trụ ABC.A'B'C', hình hộp ABCD.EFGH, lăng trụ đứng ABC.A'B'C', hộp ABCD.MNPQ",
    phrase`(?<=${PRISM} )${named("base", "[A-Z]{3,6}")}(?:~[.,:;/–—-]~| )${named("top", "(?:[A-Z]['\\d]?){3,6}")}${END}`,
    ({ base, top, text }) => nameBases(base, top) ?? text,
  ),
  ...CORNERS.map(([example, noun, count]) =>
    repair(example, phrase`(?<=${noun} )${TORN}`, ({ torn }) => {
      const name = torn.replace(/\s+/g, "");
      return count.test(String(name.length)) ? name : torn;
    }),
  ),
  repair(
    "S AB = 60°; đường thẳng d 1; A 'B, A ' → SAB = 60°; đường thẳng d1; A'B, A'",
    phrase`
      (?<=${START}${POINT}) (?=${POINT}${POINT}~=~${OTHER_ANGLES}\d{1,3}°)
      |(?<=(?:(?:đường\s?thẳng|tiếp\s?tuyến|(?:song|góc)\svới)\s|[a-z]\s?\d?\s?(?:,|và)\s?)[a-z]) (?=[12](?![\p{L}\d]))
      |(?<=${START}(?:${POINT}){0,3}[A-Z]) (?='(?:[A-Z]${END}|(?![\p{L}\d'])))
    `,
  ),
  // In the Symbol font "D" is a triangle.
  repair(
    "Cho ABC vuông tại A, DSBC đều, trọng tâm DSAB → Cho tam giác ABC vuông tại A, tam giác SBC đều, trọng tâm tam giác SAB",
    phrase`
      (?=[A-Z]{3})(?<=^|(?:[.,;]|[Cc]ho|[Xx]ét|[Cc]ó|[Bb]iết|và)\s)
        (?<!(?:giác|mặt|góc|bên|[Cc]ác|[Hh]ai|[Bb]a) [^.;]{0,40}[A-Z]{3}~(?:,|và)~)
        (?:
          D?(?=[A-Z]{3} ${TRIANGLE_KIND})
          |D(?=[A-Z]{3}~(?:nội|=|có (?:ba )?góc))
        )
      |(?<=(?:trọng|trực) tâm (?:[A-Z] )?(?:của )?)D(?=[A-Z]{3}(?![\p{L}\d'.]))
    `,
    "tam giác ",
  ),
  // "(AABB)" is a face whose primes were lost
  repair("AABC → tam giác ABC", phrase`${START}AA(?=[A-Z]{2}(?![A-Z]))(?!([A-Z])\1)`, "tam giác A"),
  repair(
    "ngoại tiếp AMNP → ngoại tiếp tam giác MNP",
    phrase`(?<!tứ\s?giác\s)(?<=ngoại~tiếp )A(?=${named("name", "[A-Z]{3}")}${END})`,
    ({ name }, whole) => (phrase`tứ~giác (?:\p{L}+ )?A${name}${END}`.test(whole) ? "A" : "tam giác "),
  ),
  repair(
    "lần lượt là A, B C.; qua A.B cắt, tại A.B, C, tiếp tuyến AB.AC → lần lượt là A, B, C.; qua A, B cắt, tại A, B, C, tiếp tuyến AB, AC",
    phrase`
      (?<=(?:lần~lượt|thứ tự|là) [A-Z]~,~[A-Z]) (?=[A-Z](?:[.,;\s]|$))
      |(?<=(?:qua|tại|ở|điểm) [A-Z])\.(?=[A-Z](?: (?:cắt|và|tiếp|thuộc|nằm)|~,|~(?:[.;]|$)))
      |(?<=tiếp~tuyến [A-Z]{2})\.(?=[A-Z]{2}${END})
    `,
    ", ",
  ),
  repair(
    "S.ABC.Gọi M, cạnh 2.Gọi, góc BAC.AD cắt → S.ABC. Gọi M, cạnh 2. Gọi, góc BAC. AD cắt",
    phrase`(?<=[A-Z]'?)\.(?=[A-Z]\p{Ll})|(?<=góc [A-Z]{3})\.(?=[A-Z]{2} cắt)|(?<=\d)\.(?=\p{Lu}\p{Ll})`,
    ". ",
  ),
];
