/**
 * The same statement in other words, as teachers would put it. Whatever figure one wording gives, the others should give it too:
 * where they don't, some reader has a hole.
 *
 * A row names a place in a sentence, by what stands around it, and the words that may stand there alike. What is exchanged for every
 * reader has its rows in front/wordings/usual.ts.
 */

import { USAGES } from "../problem_engine/front/wordings/usual";
import { CAPITALS_END, NAME_END } from "../problem_engine/text/labels";
import {
  type Found,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../problem_engine/text/phrase";

interface Row {
  readonly where: Phrase;
  readonly forms: readonly string[];
  /** Whether the words may change at this place. */
  readonly holds?: (found: Found, text: string) => boolean;
}

const POINT = `[A-Z]['′]?${NAME_END}`;
const TWO = `${POINT}~(?:,|và)~${POINT}`;
const SIDE = `[A-Z]{2}${CAPITALS_END}`;
const SIDES = `${SIDE}~(?:,|và)~${SIDE}`;

/** Only a point that nobody has spoken of is "một điểm". */
const isNew = ({ at, end }: Found, text: string): boolean =>
  !text.slice(0, at).includes(text.slice(end).trimStart().charAt(0));

const ROWS: readonly Row[] = [
  {
    where: phrase`(?<=(?:[Ll]ấy|[Qq]ua|[Tt]ừ) )(?:(?:một )?điểm )?(?=${POINT}(?!~(?:,|và)))`,
    forms: ["", "điểm ", "một điểm "],
    holds: isNew,
  },
  { where: phrase`(?<=[Ll]ấy )(?:(?:các|hai) điểm )?(?=${TWO})`, forms: ["", "các điểm ", "hai điểm "] },
  {
    where: phrase`(?<=(?:[Tt]rên|thuộc) )(?:cạnh|đoạn(?: thẳng)?) (?=${SIDE}(?!~(?:,|và)))`,
    forms: ["cạnh ", "đoạn ", "đoạn thẳng "],
  },
  {
    where: phrase`(?<=[Tt]rên )(?:(?:các|hai) cạnh )?(?=${SIDES})|(?<=cắt )(?:các|hai) cạnh (?=${SIDES})`,
    forms: ["", "các cạnh ", "hai cạnh "],
  },
  {
    where: phrase`(?<=trung điểm |giao điểm )(?:của )?(?=[A-Z]{2}|cạnh |đoạn )|(?<=phân giác )(?:của )?(?=góc )`,
    forms: ["", "của "],
  },
  {
    where: phrase`(?<=(?:cắt|vuông|cân|xúc|⊥)[^.;]{0,40} )(?:tại|ở)(?= (?:điểm )?${POINT})`,
    forms: ["tại", "ở"],
  },
  {
    where: phrase`${WORD_START}(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng)(?= (?:đường|tia|tiếp|${SIDE}))`,
    forms: ["kẻ", "vẽ", "dựng"],
  },
  {
    where: phrase`${WORD_START}(?:[Ll]ấy|[Cc]họn|[Xx]ác định)(?= (?:(?:một|các|hai) )?điểm [A-Z])`,
    forms: ["lấy", "chọn", "xác định"],
  },
  {
    where: phrase`(?<= )(?:sao cho|tho[ảả] mãn|th[oỏ]a mãn|để|mà)(?= (?:${SIDE}~=|góc |[A-Z] là ))`,
    forms: ["sao cho", "thoả mãn", "để", "mà"],
  },
  {
    where: phrase`${WORD_START}(?<!xứng [^.;]{0,20})(?:đi )?qua(?= (?:điểm )?${POINT})`,
    forms: ["qua", "đi qua"],
  },
  {
    where: phrase`${WORD_START}(?:lần lượt|theo thứ tự|tương ứng)${WORD_END}(?! (?:đó|ấy|này|nằm|trên))`,
    forms: ["lần lượt", "theo thứ tự", "tương ứng"],
  },
  { where: phrase`(?<=${SIDE}~)(?:⊥|vuông góc với)(?=~${SIDE})`, forms: ["⊥", "vuông góc với"] },
  { where: phrase`(?<=${SIDE}~)(?://|song song với)(?=~${SIDE})`, forms: ["//", "song song với"] },
  {
    where: phrase`(?<=(?:[Cc]ho|tiếp|cắt|với|thuộc|trên|của) )(?:đường tròn )?(?=\([A-Z]['′]?\))`,
    forms: ["", "đường tròn "],
  },
  {
    where: phrase`(?<=${POINT} )(?<!chiếu [^.;]{0,20})(?:thuộc|nằm trên|trên)(?= (?:cạnh|đoạn|cung|tia|đường|\(|${SIDE}))`,
    forms: ["thuộc", "trên", "nằm trên"],
  },
];

const HEADINGS = ["Bài 5: ", "(2,0 điểm) "];
const isCapital = (text: string): boolean => text !== text.toLowerCase();
const capitalized = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** How a whole statement may be set: under a heading, one sentence a line, its sentences joined by commas. */
const SETTINGS: readonly ((text: string) => string)[] = [
  ...HEADINGS.map((heading) => (text: string) => heading + text),
  (text) => text.replace(/\.\s+(?=\p{Lu})/gu, "\n"),
  (text) =>
    text.replace(
      /\.\s+(?=(?:Gọi|Lấy|Kẻ|Vẽ|Trên|Qua|Từ) )(\p{L})/gu,
      (_, letter: string) => `, ${letter.toLowerCase()}`,
    ),
];

/** Each of the wordings changes one row throughout. */
export function otherWordings(text: string): string[] {
  const reworded = ROWS.flatMap(({ where, forms, holds }) =>
    forms.map((form) =>
      rewrite(text, where, (found) => {
        if (holds && !holds(found, text)) return found.text;
        return isCapital(found.text.charAt(0)) ? capitalized(form) : form;
      }),
    ),
  );
  const exchanged = USAGES.flatMap((usage) => usage.sayOtherwise(text));
  const set = SETTINGS.map((setting) => setting(text));
  return [...new Set([...reworded, ...exchanged, ...set])].filter((other) => other !== text);
}
