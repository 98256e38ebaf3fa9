/*
 * Blanks capitals that stand for measures, planes, units or item numbers, so that a later search
 * for point labels doesn't pick them up. The work is a list of repairs, handed over as a whole by
 * stripNonPointLetters. The greater part of them judge a letter by its neighbours, through the
 * shared fragments for what may stand before and after it. blankMeasures instead reads the whole
 * text first and then blanks by letter.
 */
import { all, anyCase, named, type Phrase, phrase, rewrite, WORD_END } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/**
 * One space replaces the whole match, so the words around it stay apart. "(P)" shrinks from three
 * characters to one, so positions in the result don't line up with the original text.
 */
const blank = (example: string, find: Phrase): Repair => repair(example, find, " ");
/**
 * Lets "R√3" through but not "R1" or "SA", where the letter is only part of a name.
 */
const NAME_OVER = "(?![\\p{L}\\d'])";
/**
 * A letter directly after "điểm " is called a point, so it is never taken for a quantity.
 */
const NOT_IN_LIST = "(?<![\\p{L}(,;]|điểm )";
/**
 * The closing check keeps "là" from matching at the start of "làm".
 */
const LATER_WORD = "(?:là|bằng|của|để|đạt|tính|lớn|nhỏ|thỏa mãn|tương ứng|không đổi|tăng|giảm|gấp)(?!\\p{L})";
/**
 * Only looks ahead, so the sign or word that gives the quantity away stays in the text.
 */
const FOLLOWS = `(?=~(?:[/=,;?).:+\\-*·×<>≤≥≈∈]|và${WORD_END}|$)| ${LATER_WORD})`;

/**
 * Collects a single letter or a short list: "S và V lần lượt là diện tích" yields both S and V.
 */
const MEASURE_NAMED = phrase`
  (?<![\p{L}'])${named("letters", "[A-Z](?:,? [A-Z]){0,3}(?: và [A-Z] lần lượt)?")}
    (?= là (?:thể tích|diện tích|chu vi|khoảng cách|độ dài|góc|bán kính))
`;
const LONE_LETTER = phrase`(?<![\p{L}'])[A-Z](?![\p{L}\d'])`;

/** A letter that is called a measure once is one wherever it stands alone. */
function blankMeasures(text: string): string {
  // The match can't be null, because the captured text begins with a capital.
  const measures = new Set(all(MEASURE_NAMED, text).flatMap(({ letters }) => letters.match(/[A-Z]/g)!));
  // The set is complete before anything is blanked, so a letter also goes where it stands ahead of
  // the clause that names it. In "V là thể tích khối chóp. Tính V" both are blanked.
  return rewrite(text, LONE_LETTER, ({ text: letter }) => (measures.has(letter) ? " " : letter));
}

export const NON_POINT_LETTERS: readonly Repair[] = [
  blank("(P) ⊥ (Q1) →   ⊥  ", phrase`\((?:[A-Z]\d?'?|[αβγδφπ])\)`),
  blank(
    "khẳng định II đúng → khẳng định   đúng",
    phrase`(?<!\p{L})(?:IV|I{1,3})(?=~[).:]| (?:đúng|sai|là (?:khẳng định|mệnh đề)))`,
  ),
  blank(
    "HCN và 3 L →   và 3  ",
    phrase`(?<!\p{L})(?:VNĐ|VND|USD|ML|CMR|THPT|SGK|SBT|HCN|HBH|ĐPCM|DPCM|NXB|ƯCLN|BCNN|N\*|Z\+|R\+|L)${NAME_OVER}`,
  ),
  blank("V_S.ABCD = 3 →   = 3", phrase`(?<!\p{L})[VSBRPdH]_(?:\{[\p{L}\d'′.\s]+\}|[\p{L}\d'′._]+)?`),
  blank(
    "GTLN của Vmax →   của  ",
    phrase`(?<![A-Za-z\d_])(?:GTLN|GTNN|[VS]m(?:ax|in)|P_[A-Z'′]+)(?![A-Za-z\d_])`,
  ),
  blank("M + 2m = 10 →   = 10", phrase`(?<!\p{L})\d{0,6}M[²³]?~[-+·*/]~\d{0,6}m[²³]?(?!\p{L})`),
  blank(
    "giá trị lớn nhất của P →  ",
    anyCase`(?:biểu thức|giá trị(?: (?:lớn|nhỏ) nhất)?|tổng|hiệu|tích|số tiền|chi phí) (?:của )?[a-z]${NAME_OVER}`,
  ),
  blank(
    "T là tổng →   là tổng",
    phrase`(?<![\p{L}'′])[A-Z](?= là (?:tổng|hiệu|tích|thương|phân số|số|giá trị|biểu thức)${WORD_END})`,
  ),
  {
    example: "V là thể tích khối chóp. Tính V biết a = 2 →   là thể tích khối chóp. Tính   biết a = 2",
    apply: blankMeasures,
  },
  {
    example: "S và V lần lượt là diện tích và thể tích →   và   lần lượt là diện tích và thể tích",
    apply: blankMeasures,
  },
  blank(
    "Sxq và V1 →   và  ",
    phrase`(?<!\p{L})(?:V[0-3']|S(?:[0-3]|xq|tp|mb|td|đáy|đ)|R[0-3']|B(?:[12]|đáy)|H[12])${NAME_OVER}`,
  ),
  blank(
    "I và R lần lượt là tâm và bán kính → I và   lần lượt là tâm và bán kính",
    phrase`R(?= (?:lần lượt )?là (?:tâm và )?bán kính)`,
  ),
  blank("V(S.ABC) →  (S.ABC)", phrase`(?<!\p{L})[VS](?=~\()`),
  blank("tính M, N → tính  , N", phrase`${NOT_IN_LIST}[VBHTPM]${FOLLOWS}`),
  blank(
    "R của mặt cầu, 2πR →   của mặt cầu, 2π ",
    phrase`(?:${NOT_IN_LIST}|(?<=[π\d]\s?))R(?=~(?:[/=^√∛²³?,;).:+*\-·×<>≤≥≈∈]|$)| ${LATER_WORD})`,
  ),
  blank("cao 2R và rộng 3 → cao 2  và rộng 3", phrase`(?<=[\dπ√])R${NAME_OVER}`),
  repair(
    "bán kính đáy 2R √3 → bán kính đáy 2  √3",
    anyCase`
      ${named("of", "(?:(?:bán|đường) kính(?: (?:đáy|mặt cầu|đường tròn(?: đáy)?))?|bằng|là|khoảng|=)~\\d{0,6}~")}R
        ${NAME_OVER}
    `,
    ({ of }) => `${of} `,
  ),
  blank(
    "S = 3 →   = 3",
    anyCase`(?<!\p{L})S(?:tp|xq|td|mb|mc|max|min|đáy|đ)?(?=~(?:[=:?,;)./+*\-·×<>≤≥≈∈]|$)| ${LATER_WORD})`,
  ),
];

/** The text with every capital blanked that names a quantity, a unit or an item. */
export const stripNonPointLetters = (text: string): string => applyRepairs(text, NON_POINT_LETTERS);
