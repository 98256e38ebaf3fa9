/**
 * Brings a plane statement, as typed, pasted or read from a picture, into the one form that the clause splitter and
 * the rules read: misread words repaired, glued words apart, signs as words, circles as "(O)" or "(O; R)".
 *
 * The tables run from top to bottom. A repair counts on what the ones above it have written.
 */

import { CAPITALS_END, CAPITALS_START, NAME_END, POINT } from "../text/labels";
import { cap, named, opt, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { bracketKnownCircles, CIRCLE_REPAIRS } from "./marks/circle-names";
import { convertLatexToText } from "./marks/latex";
import { TRIANGLES } from "./wordings/faces";
import { COMPARED, MEASURE_REPAIRS, PLANE_WORDINGS } from "./wordings/plane";
import { nameSides } from "./wordings/sides";

/** No small letter from "a" to "z" and no capital follows: a single capital is a name, not the start of a word. */
const NO_LATIN = "(?![A-Za-z])";
const DEGREES = "(?:90|60|45|30|120|135|150)";

const SIGNS: readonly Repair[] = [
  repair("A =\u0338 B → A ≠ B", phrase`=\u0338|\u0338=`, "≠"),
  repair("góc A bằng 60 độ → góc A bằng 60°", phrase`(?<=\d)~độ${WORD_END}`, "°"),
  repair("ΔABC → tam giác ABC", phrase`[Δ∆△\uf044]~(?=[A-Z])`, "tam giác "),
  repair(
    "tam giác vuông tam giác ABC → tam giác vuông ABC",
    phrase`[Tt]am [Gg]iác ${named("kind", "(?:(?:nhọn|vuông|cân|đều|tù) )?")}[Tt]am [Gg]iác (?=[A-Z]{3}${CAPITALS_END})`,
    ({ kind }) => `tam giác ${kind}`,
  ),
  repair("∠xOy → góc xOy", phrase`∠~(?=[a-z]['′]?[A-Z][a-z])`, "góc "),
  repair("▱ABCD → hình bình hành ABCD", phrase`▱~(?=[A-Z])`, "hình bình hành "),
  repair("□ABCD → tứ giác ABCD", phrase`[◊□]~(?=[A-Z])`, "tứ giác "),
  repair("tâm Ö → tâm O", phrase`(?<!\p{Ll})Ö(?!\p{Ll})`, "O"),
  repair("(ABC) N DE = { → (ABC) ∩ DE = {", phrase`(?<=\([A-Z]{3}\)) N (?=[A-Z]{2}~=~\{)`, " ∩ "),
  repair("Vòng tròn (O) → đường tròn (O)", phrase`[Vv](?:òng|ÒNG) (?:tròn|TRÒN)`, "đường tròn"),
  repair(
    "Cho hình tròn tâm O, C trên hình tròn → Cho đường tròn tâm O, C trên đường tròn",
    // "Một cái bàn hình tròn" tells a story.
    phrase`(?<=(?:^|[.;,:]|(?:[Cc]ho|[Vv]ẽ|[Xx]ét|một|hai|trên|thuộc|trong|ngoài|của|và|với|cắt)(?!\p{L}))~)${named("first", "[Hh]")}ình tròn${WORD_END}`,
    ({ first }) => (first === "H" ? "Đường tròn" : "đường tròn"),
  ),
];

const BRACKETS: readonly Repair[] = [
  repair(
    "hai đường tròn cắt nhau tại A và B, có tâm lần lượt là O và O' → hai đường tròn (O) và (O') cắt nhau tại A và B",
    phrase`(?<=[Hh]ai đường tròn )${named("how", "(?:cắt|tiếp xúc|ngoài) [^.;()]{4,40}?")},? có tâm ${opt("lần lượt")}${opt("là")}${POINT("O")} và ${POINT("I")}${NAME_END}`,
    ({ how, O, I }) => `(${O}) và (${I}) ${how}`,
  ),
  repair(
    "đường tròn tâm I đường kính AC và tâm K đường kính BC → đường tròn tâm I đường kính AC và đường tròn tâm K đường kính BC",
    phrase`(?<=đường tròn tâm [A-Z] đường kính [A-Z]{2}(?:,| và) )(?=tâm [A-Z] đường kính)`,
    "đường tròn ",
  ),
  repair(
    "hai đường tròn tâm O và O' → hai đường tròn (O) và (O')",
    phrase`(?<=[Hh]ai đường tròn )${opt("có")}tâm ${opt("lần lượt")}${opt("là")}${POINT("O")} và ${opt("tâm")}${POINT("I")}${NAME_END}`,
    ({ O, I }) => `(${O}) và (${I})`,
  ),
  repair(
    "vuông góc với (AB tại → vuông góc với AB tại",
    phrase`${named("relation", "(?:vuông~góc|song~song)(?: với)?|⊥|//")} \((?=[A-Z]{2}(?!~[);]))`,
    ({ relation }) => `${relation} `,
  ),
  repair(
    "(O; 7 cắt → (O; R) cắt",
    phrase`${named("centre", "\\(~[A-Z][\\d']?~[;,]~")}7(?= (?:cắt|tiếp|đi|nội|ngoại|đường))`,
    ({ centre }) => `${centre}R)`,
  ),
  repair(
    "nửa đường tròn tâm (O; R) → nửa đường tròn (O; R)",
    phrase`${WORD_START}${named("words", "(?:[Nn]ửa )?[Đđ]ường~tròn")} tâm \(~${named("circle", "[A-Z][\\d'′]?(?:~[;,]~[Rr]\\d?['′]?)?")}~\)`,
    ({ words, circle }) => `${words} (${circle})`,
  ),
];

/** A full stop is also a product, a comma and a decimal point. Only what is left of them ends a clause. */
const DOTS: readonly Repair[] = [
  repair(
    "phân giác góc BAC.AD cắt → phân giác góc BAC. AD cắt",
    phrase`${named("angle", "phân~giác (?:(?:trong|ngoài) )?(?:góc )?[A-Z]{3}")}~\.~(?=[A-Z]{2} cắt)`,
    ({ angle }) => `${angle}. `,
  ),
  repair(
    "qua A.B cắt → qua A, B cắt",
    phrase`${named("through", "qua [A-Z]")}\.(?=[A-Z](?: (?:cắt|và|tiếp|thuộc|nằm)|~,))`,
    ({ through }) => `${through}, `,
  ),
  repair(
    "tại A.B, C → tại A, B, C",
    phrase`${named("first", "(?:tại|ở|điểm) [A-Z]")}\.${named("second", "[A-Z]")}~,~(?=[A-Z]${CAPITALS_END})`,
    ({ first, second }) => `${first}, ${second}, `,
  ),
  repair(
    "tiếp tuyến AB.AC → tiếp tuyến AB, AC",
    phrase`${named("first", "tiếp~tuyến [A-Z]{2}")}\.~(?=[A-Z]{2}${CAPITALS_END})`,
    ({ first }) => `${first}, `,
  ),
  repair("AB.CD → AB·CD", phrase`(?<=${CAPITALS_START}[A-Z]{2})\.(?=[A-Z]{2}${CAPITALS_END})`, "·"),
  repair("AB = 2.AC → AB = 2·AC", phrase`(?<==~\d{1,3}(?:[,/]\d{1,3})?)\.(?=[A-Z]{2}${NO_LATIN})`, "·"),
  repair("MB = 3.vectơ MC → MB = 3 vectơ MC", phrase`(?<=\d)\.~(?=vectơ)`, " "),
  repair("k.AB → k·AB", phrase`(?<=${WORD_START}[a-z])\.(?=[A-Z]{2}${NO_LATIN})`, "·"),
  repair("BD = 2.5 cm → BD = 2,5 cm", phrase`(?<=\d)\.(?=\d)`, ","),
];

const MISREAD_SIGNS: readonly Repair[] = [
  repair("là: A → là A", phrase`${named("word", "là|tại|ở")}~:~(?=[A-Z](?![a-z]))`, ({ word }) => `${word} `),
  repair("ABn CD = { → AB ∩ CD = {", phrase`(?<=${CAPITALS_START}[A-Z]{2})n (?=[A-Z]{2}~=~\{)`, " ∩ "),
  repair(
    "bán kính AB = 2R → đường kính AB = 2R",
    phrase`bán~kính(?= [A-Z]{2}${CAPITALS_END}~=~2~[Rr]${NO_LATIN})`,
    "đường kính",
  ),
  repair(
    "(ABC = 900) → (∠ABC = 90°)",
    phrase`\(~${named("angle", "[A-Z]{3}")}~=~${named("size", DEGREES)}0(?=~\))`,
    ({ angle, size }) => `(∠${angle} = ${size}°`,
  ),
  // Two letters are a side and a unit follows a length: neither is an angle.
  repair(
    "A = 600, AB = 600 → A = 60°, AB = 600",
    phrase`(?<![A-Z∠])${named("angle", "[A-Z]|[A-Z]{3}")}~=~${named("size", DEGREES)}0(?!\d|~[ckdmh]?m(?!\p{L}))`,
    ({ angle, size }) => `${angle} = ${size}°`,
  ),
];

const MISREAD_WORDS: readonly Repair[] = [
  repair(
    "Vẽ các tuyến MAB → Vẽ cát tuyến MAB",
    phrase`${WORD_START}các tuyến(?= [A-Z]{2,3}${CAPITALS_END})`,
    "cát tuyến",
  ),
  repair(
    "hình hành ABCD → hình bình hành ABCD",
    phrase`(?<=[Hh]ình) hành(?= [A-Z]{4}${CAPITALS_END})`,
    " bình hành",
  ),
  repair("cắ tt của → cắt tiếp tuyến của", phrase`${WORD_START}cắ tt(?=\s)`, "cắt tiếp tuyến"),
  repair(
    "lần lượt lại các điểm E → lần lượt tại các điểm E",
    phrase`${named("order", "lần~lượt|theo thứ tự")} lại(?= (?:các )?(?:điểm )?[A-Z])`,
    ({ order }) => `${order} tại`,
  ),
  repair(
    "Nối A với B → Nối AB",
    phrase`(?<=${WORD_START}${cap("nối")} )(?:điểm )?${named("A", "[A-Z]")} với (?:điểm )?(?=[A-Z]${CAPITALS_END})`,
    ({ A }) => A,
  ),
  repair("lấy để M → lấy điểm M", phrase`${WORD_START}lấy để(?= [A-Z]${NO_LATIN})`, "lấy điểm"),
  repair(
    "nửa đường tròn đường tâm O → nửa đường tròn tâm O",
    phrase`${named("half", "[Nn]ửa đường~tròn")} đường tâm(?=\s)`,
    ({ half }) => `${half} tâm`,
  ),
  repair(
    "trung điểm của của AB → trung điểm của AB",
    phrase`${WORD_START}${named("twice", "của|và|trong|cắt")} \k<twice>${WORD_END}`,
    ({ twice }) => twice,
  ),
  repair("trên tại Ax → trên tia Ax", phrase`trên tại(?= [A-Z][a-z]${WORD_END})`, "trên tia"),
  repair(
    "Vẽ AH LBC → Vẽ AH ⊥ BC",
    phrase`${named("drawn", "[Vv]ẽ [A-Z]{2}")} L(?=[A-Z]{2}${CAPITALS_END})`,
    ({ drawn }) => `${drawn} ⊥ `,
  ),
  repair("cắt BC 6 D → cắt BC ở D", phrase`(?<=cắt\s[A-Z]{2}) 6(?= [A-Z]${NO_LATIN})`, " ở"),
  repair(
    "tam giác AB C cân → tam giác ABC cân",
    phrase`${named("first", "(?:tam~giác|góc) [A-Z]{2}")} (?=[A-Z]${WORD_END}~(?:cắt|tại|ở|nội|ngoại|nhọn|vuông|cân|đều|có|và|[,.)]|$))`,
    ({ first }) => first,
  ),
  repair(
    "ngoại tiếp AB CD cắt → ngoại tiếp ABCD cắt",
    phrase`(?<=ngoại\s?tiếp\s[A-Z]{2}) (?=[A-Z]{2} cắt)`,
    "",
  ),
  repair(
    "ngoại tiếp AMNP → ngoại tiếp tam giác MNP",
    phrase`(?<!tứ\s?giác\s)${named("around", "ngoại~tiếp")} A${named("name", "[A-Z]{3}")}${CAPITALS_END}`,
    ({ around, name, text }, whole) =>
      phrase`tứ~giác (?:\p{L}+ )?A${name}${CAPITALS_END}`.test(whole) ? text : `${around} tam giác ${name}`,
  ),
  repair(
    "lần lượt là A, B C. → lần lượt là A, B, C.",
    phrase`${named("list", "(?:lần~lượt|thứ tự|là) [A-Z]~,~[A-Z]")} (?=[A-Z](?:[.,;\s]|$))`,
    ({ list }) => `${list}, `,
  ),
];

const MARKS: readonly Repair[] = [
  repair("1/2 đường tròn → nửa đường tròn", phrase`(?<![\d.,])1~/~2~(?=\(~[A-Z]|nửa|đường~tròn)`, "nửa "),
  repair("AB √ = 3√2 → AB = 3√2", phrase`~√(?!~\d|[a-z](?![a-zà-ỹ]))`, ""),
  repair("A′B → A'B", phrase`(?<=[A-Za-z\d])[’′´]`, "'"),
];

const SEAMS: readonly Repair[] = [
  repair(
    "đường thẳng d 1 → đường thẳng d1",
    phrase`(?<=(?:(?:đường\s?thẳng|tiếp\s?tuyến)\s|[a-z]\s?\d?\s?(?:,|và)\s?)[a-z]) (?=[12](?![\p{L}\d]))`,
    "",
  ),
  repair("với d(H ∈ d) → với d (H ∈ d)", phrase`(?<=\p{Ll})(?=\()`, " "),
  repair("AB = 2 AC → AB = 2AC", phrase`(?<=[A-Z]{2}\s?=\s?\d{1,3}) (?=[A-Z]{2}(?!\p{L}|~=))`, ""),
  repair(
    "đường thẳng A M → đường thẳng AM",
    phrase`(?<=(?:thẳng|đoạn|cạnh|tia|chéo|giác|cắt|của)\s(?:[A-Z]\s)?[A-Z]) (?=[A-Z]${NO_LATIN})`,
    "",
  ),
  repair("A 'B → A'B", phrase`(?<=${CAPITALS_START}[A-Z]) ['′]~(?=[A-Z]${CAPITALS_END})`, "'"),
  repair("A ' → A'", phrase`(?<=${CAPITALS_START}[A-Z]) ['′](?![\p{L}\d])`, "'"),
];

/** "Let ABCD be a square" as "Let square ABCD", which is how every rule reads a figure. */
const FIGURES_EN: readonly Repair[] = [
  repair(
    "Let ABC be an acute triangle → Let acute triangle ABC",
    phrase`(?<=[Ll]et )${named("name", "[A-Z]{3,4}")} be an? ${named("kind", "(?:[a-z-]{1,12} ){0,2}(?:triangle|square|rectangle|rhombus|parallelogram|trapezoid|trapezium|quadrilateral)")}${WORD_END}`,
    ({ name, kind }) => `${kind} ${name}`,
  ),
];

export const PLANE_REPAIRS = [
  ...SIGNS,
  ...BRACKETS,
  ...DOTS,
  ...MISREAD_SIGNS,
  ...MISREAD_WORDS,
  ...MARKS,
  ...SEAMS,
  ...MEASURE_REPAIRS,
  ...CIRCLE_REPAIRS,
  ...FIGURES_EN,
  {
    example:
      "hai tam giác vuông ABC và DBC có chung cạnh huyền BC → tam giác ABC vuông tại A, tam giác DBC vuông tại D",
    apply: (text: string) =>
      /(?:chung|cùng) (?:cạnh )?(?:đáy|huyền)/u.test(text) ? applyRepairs(text, TRIANGLES) : text,
  },
  ...PLANE_WORDINGS,
];

/** "20y" is a misread "góc xOy" where the statement also names the rays Ox and Oy. */
const MISREAD_RAYS = phrase`(?<=${WORD_START}[Cc]ho) 20y(?= (?:vuông|nhọn|tù))`;

export function normalizeProblemText2d(text: string): string {
  const plain = convertLatexToText(text.normalize("NFC")).replace(/\s+/g, " ").trim();
  const hasRays = text.includes("Ox") && text.includes("Oy");
  const repaired = applyRepairs(hasRays ? plain.replace(MISREAD_RAYS, " góc xOy") : plain, PLANE_REPAIRS);
  return COMPARED.apply(nameSides(bracketKnownCircles(repaired)));
}
