/** Names and figures without the things that they stand for: "hai thanh tre AC và BD buộc với nhau tại O" → "AC và BD cắt nhau tại O". */
import { all, listOf, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { usageWith } from "../../text/usage";

const NAME = "[A-Z](?!\\p{L})";
const NOUN = "(?!(?:là|của|cách|và|đến|với|từ|tại|cho|thì|sao|có)(?!\\p{L}))\\p{Ll}+";
const SOME_PAIR = phrase`(?<![\p{L}\d])[A-Z]{2}(?![\p{L}\d])`;
const WAY =
  "(?:(?:con )?đường(?: (?:đi|nhỏ|mòn))?(?! (?:thẳng|tròn|chéo|kính|cao|trung|phân))|lối đi|(?:sợi )?dây(?! cung| [A-Z]{2} của)(?: (?:cáp|thừng|đèn|kéo))?|thanh(?: (?:tre|gỗ|ngang|thép))?|kim(?: (?:phút|giờ))?|hàng rào)";
const ROUND = `(?:bánh xe(?: đạp)?|ròng rọc|đu quay|bồn hoa|hồ bơi|đĩa|mặt đồng hồ|bàn|quạt(?: giấy)?|${NOUN})`;

const usage = usageWith(
  new Map([
    ["lối đi", WAY],
    ["bánh xe", ROUND],
    ["từ ", "(?:đi )?(?:thẳng )?từ (?:(?:góc|đỉnh|điểm|vị trí) )?"],
    ["đến ", "(?:thẳng )?đến (?:(?:góc|đỉnh|điểm|vị trí) )?"],
    ["cạnh ", "(?:cạnh )?"],
  ]),
);
const USAGES = [
  usage(
    "tia phân giác của góc {BAC} cắt {BC} tại {D}",
    "(?:một )?{lối đi} {từ }{A}, chia đôi góc {BAC} và cắt {cạnh }{BC} tại {D}",
  ),
  usage(
    "{B}{H} vuông góc với {AC} tại {H}",
    "(?:một )?{lối đi} {từ }{B} vuông góc với (?:lối đi )?{AC} tại {H}",
  ),
  usage("{A}{C}", "(?:một )?{lối đi} (?:thẳng )?{từ }{A} {đến }{C}"),
  usage("cắt nhau tại", "(?:buộc|gặp|nối)(?: vào| với)? nhau tại"),
  usage("{AC}", "(?:(?:hai|ba|bốn|các) )?{lối đi} {AC}"),
  usage(
    "đường tròn tâm {O}",
    "(?:một )?(?:chiếc )?{bánh xe}(?: hình)? tròn(?: có)? tâm {O}",
    "(?:một )?chiếc {bánh xe} có tâm {O}",
  ),
];

/** "hai lối đi này": the last ones that were named */
const COUNTS = new Map([
  ["hai", 2],
  ["ba", 3],
]);

const SIZE = "\\d+(?:[.,]\\d+)? (?:km|cm|m)";
const SOME_SIZE = phrase`${SIZE}`;
/** Before anybody looks for things */
export const LISTS: readonly Repair[] = [
  repair(
    "nhìn thấy chân và đỉnh một cột cờ → nhìn thấy chân một cột và đỉnh một cột cờ",
    phrase`${named("one", "đỉnh|ngọn|nóc|chân|gốc")} và ${named("other", "đỉnh|ngọn|nóc|chân|gốc")} ${named("thing", "(?:của )?(?:một )?(?:ngọn )?\\p{Ll}+")}`,
    ({ one, other, thing }) => `${one} ${thing} và ${other} ${thing}`,
  ),
  repair(
    "AB, BC, CA dài lần lượt 60 m, 80 m và 100 m → AB = 60 m, BC = 80 m, CA = 100 m",
    phrase`${named("pairs", listOf("[A-Z]{2}(?!\\p{L})"))} (?:dài|có độ dài)? ?lần lượt (?:là |bằng |dài )?${named("sizes", listOf(SIZE))}`,
    ({ pairs, sizes }) => {
      const each = all(SOME_SIZE, sizes);
      return all(SOME_PAIR, pairs)
        .map(({ text }, i) => `${text} = ${each[i]?.text}`)
        .join(", ");
    },
  ),
  repair(
    "bay với vận tốc 320 km/h. Sau 1,5 phút đến B → bay. Sau 1,5 phút đến B",
    phrase` với (?:vận )?tốc (?:độ )?(?:là )?[\d,]+ (?:km/h|m/s)`,
    ({ text }, whole) => (whole.split(/km\/h|m\/s/u).length > 2 ? text : ""),
  ),
];

export const DRESSES: readonly Repair[] = [
  repair(
    "Để đo khoảng cách AB, lấy điểm C → lấy điểm C",
    phrase`(?<=(?:^|[.;]~))(?:[Đđ]ể|[Mm]uốn) (?:đo|tính|xác định|biết|tìm|kiểm tra)${WORD_END}[^.;,]{0,120}, (?=\p{L})`,
  ),
  repair(
    "C, đầu cọc D và ngọn cây A thẳng hàng → C, D và A thẳng hàng",
    phrase`(?<=(?:^|[(,;.]|và|giữa|hàng với) )(?:(?:hai|ba|các) )?(?:điểm|vị trí|đầu|đỉnh|ngọn|chân|gốc|nóc)(?: ${NOUN}){0,2} (?=${NAME})`,
  ),
  ...USAGES.flatMap(({ repairs }) => repairs),
  repair(
    "OA và OB của một chiếc đồng hồ vuông góc với nhau → OA và OB vuông góc với nhau",
    phrase`(?<=[A-Z]{2}) của(?: ${NOUN}){1,6} (?=vuông góc|song song|cắt)`,
    " ",
  ),
  repair(
    "AC và BD, hai lối đi này cắt nhau → AC và BD, AC và BD cắt nhau",
    phrase`${WORD_START}${named("count", "hai|ba")} ${WAY}(?: (?:này|đó|ấy))? (?=(?:vuông góc|cắt nhau|song song|bằng nhau|đồng quy))`,
    ({ text, at, count }, whole) => {
      const pairs = [...new Set(all(SOME_PAIR, whole.slice(0, at)).map((pair) => pair.text))].slice(
        -COUNTS.get(count)!,
      );
      return pairs.length === COUNTS.get(count)
        ? `${pairs.join(", ")} `.replace(/, (?=\S+ $)/u, " và ")
        : text;
    },
  ),
  repair(
    "AB và CD vuông góc với nhau → AB ⊥ CD",
    phrase`(?<![\p{L}\d])${named("one", "[A-Z]{2}")} và ${named("two", "[A-Z]{2}")} vuông góc(?: với nhau)?(?! với)`,
    ({ one, two }) => `${one} ⊥ ${two}`,
  ),
];
