/**
 * Takes a clause of data apart into its facts: "SA = a, AB = 2a và BC = a√3" are three, "góc giữa SC và (ABCD) bằng
 * 60°" is one. Also blanks the capitals that name a quantity or a unit, so that those left are points.
 */
import { DOUBLE_PRIMED } from "../../text/labels";
import {
  all,
  anyCase,
  gap,
  named,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

// ---------------------------------------------------------------------------------------------------------------
// Letters that name no point

const blank = (example: string, find: Phrase): Repair => repair(example, find, " ");
const NAME_OVER = "(?![\\p{L}\\d'])";
const NOT_IN_LIST = "(?<![\\p{L}(,;]|điểm )";
const LATER_WORD = "(?:là|bằng|của|để|đạt|tính|lớn|nhỏ|thỏa mãn|tương ứng|không đổi|tăng|giảm|gấp)(?!\\p{L})";
const FOLLOWS = `(?=~(?:[/=,;?).:+\\-*·×<>≤≥≈∈]|và${WORD_END}|$)| ${LATER_WORD})`;
const VALUE_STARTS = "(?:[-+\\dπ√∛(]|[a-z]~[-+*/·×²³]|max|min)";

const MEASURE_NAMED = phrase`(?<![\p{L}'])${named("letter", "[A-Z]")} là (?:thể tích|diện tích|chu vi|khoảng cách|độ dài|góc|bán kính)`;
const LONE_LETTER = phrase`(?<![\p{L}'])[A-Z](?![\p{L}\d'])`;

/** A letter that is called a measure once is one wherever it stands alone. */
function blankMeasures(text: string): string {
  const measures = new Set(all(MEASURE_NAMED, text).map(({ letter }) => letter));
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
  repair(
    "x, y ∈ N* → x, y ∈  ",
    phrase`${named("of", "(?<!\\p{L})[a-z](?:~,~[a-z]){0,5}~∈~")}[NZRQ]\^?[*+0]?`,
    ({ of }) => `${of} `,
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
  repair(
    "chiều cao H → chiều cao ",
    anyCase`${named("of", "(?:đường (?:kính|sinh)|chiều (?:cao|dài|rộng|sâu)|độ dài)~")}[DHL]${NAME_OVER}`,
    ({ of }) => `${of.trimEnd()} `,
  ),
  {
    example: "V là thể tích khối chóp. Tính V biết a = 2 →   là thể tích khối chóp. Tính   biết a = 2",
    apply: blankMeasures,
  },
  blank("V' = 3a →   = 3a", phrase`(?<!\p{L})[A-Z](?:['′]|_?\d)?(?=~=~${VALUE_STARTS})`),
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
  repair(
    "bán kính đáy 2R √3 → bán kính đáy 2  √3",
    anyCase`${named("of", "(?:(?:bán|đường) kính(?: (?:đáy|mặt cầu|đường tròn(?: đáy)?))?|bằng|là|khoảng|=)~\\d{0,6}~")}R${NAME_OVER}`,
    ({ of }) => `${of} `,
  ),
  blank(
    "S = 3 →   = 3",
    anyCase`(?<!\p{L})S(?:tp|xq|td|mb|mc|max|min|đáy|đ)?(?=~(?:[=:?,;)./+*\-·×<>≤≥≈∈]|$)| ${LATER_WORD})`,
  ),
];

/** The text with every capital blanked that names a quantity, a unit or an item. */
export const stripNonPointLetters = (text: string): string => applyRepairs(text, NON_POINT_LETTERS);

// ---------------------------------------------------------------------------------------------------------------
// Facts

const KEEP_AND = "\ue008";
const STASH_OPEN = "\ue00b";
const STASH_CLOSE = "\ue00c";
const KEEP_COMMA = "\ue00d";

const X = (limit = 200) => named("x", `[^,;]{1,${limit}}?`);
const Y = (limit = 200) => named("y", `[^,;]{1,${limit}}?`);
/** The same without an "=". */
const PART = (name: "x" | "y", limit: number) => named(name, `[^,;=]{1,${limit}}?`);
const LEAD = <Body extends string>(body: Body) => named("lead", body);
const OVER = (verb: string) => `(?= (?:${verb})|~$)`;
const joined = ({ lead, x, y }: { lead: string; x: string; y: string }): string =>
  `${lead}${x.trimEnd()} ${KEEP_AND} ${y.trimStart()}`;
const AND = "(?<!\\p{L})và(?!\\p{L})";

const TRIANGLE = `(?:${DOUBLE_PRIMED()}){3}`;
const MEASURE =
  "(?:chiều (?:cao|dài|rộng)|bán kính(?: đáy)?|đường (?:sinh|kính|cao)|cạnh(?: (?:đáy|bên))?|diện tích(?: đáy)?)";
const SIDE = "(?:cạnh(?: (?:đáy|bên))?|đường (?:thẳng|chéo|sinh)|mặt (?:phẳng|bên|đáy)|đáy)";

/** Phrases in which "và" joins the two things that one fact is about. */
const KEPT_TOGETHER = [
  anyCase`${LEAD("góc (?:giữa|(?:tạo|hợp) bởi)")}${X()}${AND}${Y()}${OVER("(?:bằng|là|=|có (?:cô-sin|côsin|cosin|cos|sin|tan|cot))")}`,
  anyCase`${LEAD("nhị diện (?:tạo|hợp) bởi")}${X()}${AND}${Y()}${OVER("(?:có (?:số đo|cô-sin|côsin)|bằng|là|=)")}`,
  anyCase`${LEAD("khoảng cách giữa")}${X()}${AND}${Y()}${OVER("(?:=|bằng|là)")}`,
  anyCase`${LEAD("(?:bán kính|đường kính)(?: đáy)? (?:bằng|gấp đôi|gấp [\\d.,]{1,9} lần)|(?:chiều cao|đường cao|đường sinh) (?:bằng|gấp đôi|gấp [\\d.,]{1,9} lần)")}${X()}${AND}${named("y", " bằng[^,;]{0,200}")}`,
  anyCase`${LEAD("(?:(?:hai )?cạnh|độ dài)")}${X()}${AND}${named("y", "[^,;]{1,200}? bằng nhau")}`,
  phrase`${LEAD("(?:hai )?tam giác")}${named("x", ` ${TRIANGLE} `)}${AND}${named("y", ` ${TRIANGLE}(?: đều)? có ba góc nhọn`)}`,
  anyCase`${LEAD("(?:hai )?(?:đường thẳng|cạnh|mặt phẳng)")}${X(20)}${AND}${named("y", "[^,;]{1,20}? (?:tạo|hợp) với nhau")}`,
  anyCase`${LEAD(`${WORD_START}${MEASURE}`)}${named("x", " ")}${AND}${named("y", `[^,;]{1,35}? (?:của [^,;]{1,30}? )?lần lượt (?:là|bằng)`)}`,
  anyCase`${LEAD(`${WORD_START}${MEASURE}`)}${named("x", " ")}and${WORD_END}${named("y", "")}`,
];
const KEPT_LISTS = [
  anyCase`${LEAD("lần lượt (?:là|bằng)")}${X()}${AND}${named("y", "[^,;]{1,200}")}`,
  anyCase`${LEAD(`${WORD_START}(?:tổng|hiệu|tích|thương|t[ỉỷy] (?:số|lệ))(?: của)?`)}${PART("x", 40)}${AND}${PART("y", 40)}${OVER("(?:=|bằng|là)")}`,
  anyCase`${LEAD(`${WORD_START}(?:hai )?${SIDE}`)}${PART("x", 25)}${AND}${named("y", "[^,;=]{1,25}? (?:đều|cùng) (?:bằng|vuông|song|tạo|hợp)")}`,
  anyCase`${LEAD(`${WORD_START}hai (?:cạnh )?đáy`)}${PART("x", 20)}${AND}${PART("y", 25)}${OVER("(?:lần lượt )?(?:=|bằng|là|có)")}`,
];

/** "chiều dài, chiều rộng, chiều cao lần lượt là 2, 3 và 4" */
const BOX_DIMENSIONS = anyCase`(?:chiều dài~,~chiều rộng~(?:,|và)~chiều cao|(?:ba|3) kích thước)${gap(50, ".;")}(?:lần lượt )?(?:là|bằng|=) [^.;]*`;
const WORD_AND = phrase`${AND}`;
const BRACKETS = phrase`\([^()]+\)|\[[^[\]]+\]`;
const STASHED = phrase`${STASH_OPEN}${named("index", "\\d+")}${STASH_CLOSE}`;
const FACT_ENDS = phrase`(?<!\s)\s*(?:[,;]|${AND})\s*`;

export function splitDataFacts(clause: string): string[] {
  const stash: string[] = [];
  const hide = (text: string): string =>
    rewrite(text, BRACKETS, ({ text: group }) => `${STASH_OPEN}${stash.push(group) - 1}${STASH_CLOSE}`);
  const show = (text: string): string =>
    rewrite(text, STASHED, ({ index, text: reference }) => stash[Number(index)] ?? reference);

  const keepPairs = (text: string, forms: typeof KEPT_TOGETHER | typeof KEPT_LISTS): string =>
    forms.reduce((left, form) => rewrite(left, form, joined), text);
  const hidden = hide(hide(clause)).replace(/(?<=\d),(?=\d)/g, KEEP_COMMA);
  const dimensions = rewrite(keepPairs(hidden, KEPT_TOGETHER), BOX_DIMENSIONS, ({ text }) =>
    rewrite(text.replaceAll(",", KEEP_COMMA), WORD_AND, () => KEEP_AND),
  );
  return keepPairs(dimensions, KEPT_LISTS)
    .split(FACT_ENDS)
    .filter(Boolean)
    .map((fact) => show(show(fact.replaceAll(KEEP_AND, "và").replaceAll(KEEP_COMMA, ","))).trim())
    .filter(Boolean);
}
