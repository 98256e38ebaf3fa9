/** What belongs together in the order told: "thứ tự", "tương ứng" and "lần lượt" say the same. */
import { NAME_END, PAIR, POINT } from "../text/labels";
import { named, opt, phrase, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const TWO_NAMES = "[A-Z]~(?:,|và)~[A-Z](?!~(?:,|và)~[A-Z])";
const LINE = `(?:${PAIR()}|[A-Z][a-z]|[a-z])${NAME_END}`;

export const IN_ORDER: readonly Repair[] = [
  repair(
    "các đường kính AC và AD lần lượt của (O) và (O') → các đường kính AC và AD của (O) và (O')",
    phrase`(?<=đường kính [A-Z]{2}~(?:,|và)~[A-Z]{2}) (?:lần lượt|theo thứ tự|tương ứng)(?= của )`,
    "",
  ),
  repair(
    "Trên AB, AC lấy thứ tự D, E → Trên AB, AC lấy lần lượt D, E",
    phrase`${WORD_START}(?:(?:theo )?thứ tự|tương ứng) (?=(?:tại|thuộc|nằm|trên|cắt|lấy|tiếp xúc|vuông góc|đối xứng|song song|đi qua|thành)(?!\p{L})|bằng (?!nhau)|là (?=\p{Ll}|${TWO_NAMES}${NAME_END})|${TWO_NAMES}${NAME_END})`,
    "lần lượt ",
  ),
  repair(
    "tiếp tuyến tại A và tại B → tiếp tuyến tại A và B",
    phrase`(?<=${named("word", "tại|từ|qua")} [A-Z]['′]?)${named("joint", "~,~| và ")}\k<word> (?=[A-Z]['′]?${NAME_END}(?! (?:kẻ|vẽ|dựng|hạ)))`,
    ({ joint }) => (joint.includes(",") ? ", " : joint),
  ),
  repair(
    "tiếp tuyến tại A và B, lần lượt tại C và D → tiếp tuyến tại A và B lần lượt tại C và D",
    phrase`,(?= lần lượt tại [A-Z])`,
    "",
  ),
  repair(
    "Ox, Oy lần lượt là đường trung trực của MA, MB → Ox là đường trung trực của MA, Oy là đường trung trực của MB",
    phrase`(?<!\p{L})${named("one", LINE)}~(?:,|và)~${named("two", LINE)} lần lượt là ${named("what", "(?:đường )?trung trực của")} ${opt("các đoạn(?: thẳng)?|đoạn(?: thẳng)?|các cạnh")}${PAIR("first")}~(?:,|và)~${PAIR("second")}${NAME_END}`,
    ({ one, two, what, first, second }) => `${one} là ${what} ${first}, ${two} là ${what} ${second}`,
  ),
  repair(
    "các hình vuông ABDE, ACFG có tâm lần lượt là I và K → các hình vuông ABDE, ACFG. Gọi I, K lần lượt là tâm của hai hình vuông ABDE và ACFG",
    phrase`(?<=${named("noun", "hình (?:vuông|chữ nhật|bình hành|thoi)")} ${named("first", "[A-Z]{4}")}~(?:,|và)~(?:\k<noun> )?${named("second", "[A-Z]{4}")})~,?~(?:có )?tâm (?:lần lượt )?là ${POINT("I")}~(?:,|và)~${POINT("K")}${NAME_END}`,
    ({ noun, first, second, I, K }) =>
      `. Gọi ${I}, ${K} lần lượt là tâm của hai ${noun} ${first} và ${second}`,
  ),
  repair(
    "hai đường tròn có tâm lần lượt là O và O' → hai đường tròn (O) và (O')",
    phrase`(?<=[Hh]ai đường tròn) (?:(?:có )?tâm (?:lần lượt )?(?:là )?|có tâm )${POINT("O")}~(?:,|và)~${POINT("I")}${NAME_END}`,
    ({ O, I }) => ` (${O}) và (${I})`,
  ),
  repair(
    "AD và BE cắt nhau tại H và kéo dài cắt (O) tại I và K → AD và BE cắt nhau tại H. AD, BE lần lượt cắt (O) tại I và K",
    phrase`${named("lines", `(?<!\\p{L})${PAIR("one")}~(?:,|và)~${PAIR("two")}${NAME_END}[^.;,]{0,40}(?:cắt|gặp) nhau (?:tại|ở) [A-Z]`)}~(?:,|và)~(?:kéo dài |lần lượt ){1,2}(?:cắt|gặp) ${named("round", "[^.;,]{3,40}?")} (?:lần lượt )?(?:tại|ở) (?=[A-Z]~(?:,|và)~[A-Z]${NAME_END})`,
    ({ lines, one, two, round }) => `${lines}. ${one}, ${two} lần lượt cắt ${round} tại `,
  ),
];
