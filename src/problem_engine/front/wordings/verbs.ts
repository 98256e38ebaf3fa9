/** One word for whatever is drawn, "vẽ", and one for points that are taken, "lấy". Readers meet no other. */
import { capitalized } from "../../text/first-letter";
import { NAME_END, POINT } from "../../text/labels";
import { cap, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const like = (typed: string, word: string): string => (/^\p{Lu}/u.test(typed) ? capitalized(word) : word);

const A_POINT = `(?:(?:một |các |hai |ba )?điểm|${POINT()}${NAME_END})${WORD_END}`;

export const VERBS: readonly Repair[] = [
  repair(
    "Nối A với B, đoạn thẳng nối hai điểm A và C → Nối AB, đoạn thẳng AC",
    // "một con đường nối A với B", "cáp nối T với A(30; 40; 0)"
    phrase`(?:(?<=thẳng |đoạn )nối |(?<=(?:^|[.,;:)\n]~|(?:và|rồi|[Tt]a|[a-h]\)) )${cap("nối")} ))(?:(?:hai )?điểm )?${POINT("from")} (?:với|và) (?:điểm )?(?=${POINT()}${NAME_END}(?!~\())`,
    ({ from }) => from,
  ),
  repair(
    "Từ A hạ AH vuông góc với BC, kẻ tia Ax, dựng hình vuông ABDE, nối CD → Từ A vẽ AH vuông góc với BC, vẽ tia Ax, vẽ hình vuông ABDE, vẽ CD",
    // "dựng đứng", "hạ cánh"
    phrase`${WORD_START}(?:${named("typed", `${cap("kẻ")}|(?<!xây )${cap("dựng")}(?! (?:đứng|cột|thẳng đứng))|${cap("hạ")}(?= (?:[A-Z]|đường|hai|các|từ|vuông|đoạn))|(?<!(?:thẳng|đoạn|đường) )${cap("nối")}(?= ${POINT()}${POINT()}${NAME_END})`)})${WORD_END}`,
    ({ typed }) => like(typed, "vẽ"),
  ),
  repair(
    "chọn điểm M, xét các điểm A, B, vẽ điểm D → lấy điểm M, lấy các điểm A, B, lấy điểm D",
    phrase`${WORD_START}${named("typed", `${cap("chọn")}|${cap("xét")}|${cap("vẽ")}|${cap("đánh")} dấu`)}(?= ${A_POINT})`,
    ({ typed }) => like(typed, "lấy"),
  ),
];
