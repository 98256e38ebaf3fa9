/**
 * Turns what text recognition reads into what the statement says: look-alike capitals, primes, and signs read as
 * letters ("Z" for ∠, "1" for ⊥, "e" for ∈, "V" for √, "0" for °).
 *
 * Typed statements pass through here too, so every row must leave correct text alone; that is what most of the
 * conditions are for. The rows run in this order, each over the whole text.
 */
import { mendWords } from "../front/spelling/mend";
import { all, anyCase, before, cap, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { repairLabelCharacters } from "./label-characters";

const START = "(?<![\\p{L}\\d])";
const END = "(?![\\p{L}\\d'′])";
const QUOTE = '["″”]';
const NUMBER = "[+−-]?\\d{1,12}(?:[.,/]\\d{1,12})?";
/** No further digit and no decimal part. */
const NUMBER_END = "(?!\\d|[.,]\\d)";

const POINT = "[A-Z]'?";
const PAIR = "[A-Z]'?[A-Z]'?";
const SEGMENT = "(?:[A-Z]{2,3}['′]?|[A-Z]'[A-Z]'?)";
const PLANE = "\\([A-Za-z\\dαβγ'′]{1,6}\\)";
const OBJECT = `(?:${SEGMENT}|${PLANE}|đáy)`;
const RAY = "[A-Z][xyz]";
const BASE_PLANE = "(?:\\([A-Z'αβγ]{2,4}\\)|đáy)";

const CENTRES = "(?:trung điểm|trọng tâm|trực tâm|giao điểm|hình chiếu|tâm|tiếp điểm)";

/** Not beside a small letter, nor in a word of accented capitals: "Ơ" in "AƠB", not in "LẬP PHƯƠNG". */
const lookalike = (letter: string) => phrase`(?<![\p{Ll}À-ỹ])${letter}(?![\p{Ll}À-ỹ])`;

export const CAPITALS_AND_PRIMES: readonly Repair[] = [
  repair("AƠ ⊥ BD → AC ⊥ BD", lookalike("(?<!VECT)Ơ(?!(?<=HƠ)N)"), "C"),
  repair("EƑ = 3 → EF = 3", phrase`Ƒ`, "F"),
  repair("ABCÐ → ABCD", lookalike("Ð"), "D"),
  repair("(Ø; R) → (O; R)", lookalike("Ø"), "O"),
  repair("£F = 3 → EF = 3", phrase`£`, "E"),
  repair("(Ö; R) → (O; R)", lookalike("Ö"), "O"),
  repair("A’B’ → A'B'", phrase`${named("point", "[A-Z]")}[’‘\x60´′]`, ({ point }) => `${point}'`),
  repair(`A'"B → A'B`, phrase`${named("point", "[A-Z]'")}${QUOTE}+`, ({ point }) => point),
  repair("A\"B → A'B", phrase`${named("point", "[A-Z]")}${QUOTE}(?=[A-Z'′])`, ({ point }) => `${point}'`),
];

const ANGLES_AND_SQUARES: readonly Repair[] = [
  repair(
    "ZABC = 60° → ∠ABC = 60°",
    phrase`(?<![\p{L}\d.(])4?Z${named("angle", "[A-Z]{2,3}")}(?![A-Z])`,
    ({ text: read, angle }, text) => (all(NAMED_Z, text).length ? read : `∠${angle}`),
  ),
  repair(
    "«ABC = 60° → ∠ABC = 60°",
    phrase`(?:«|/,)~${named("angle", "[A-Z]{2,3}")}(?![A-Za-z])`,
    ({ angle }) => `∠${angle}`,
  ),
  // Not in "A'B'/AB = 2" or "(AB + AC) /BC = 2"
  repair("/ABC = 60° → ∠ABC = 60°", phrase`(?<![\p{L}\d)/'²³]|[A-Z)] )/(?=[A-Z]{2,3}~=~\d)`, "∠"),
  repair(
    "A01; 2; 3) → A(1; 2; 3)",
    phrase`${START}${named("point", POINT)}0(?=${NUMBER}~[;,]~${NUMBER}~[;,]~${NUMBER}~\))`,
    ({ point }) => `${point}(`,
  ),
  repair(
    "(x-1)2 + y2 = 4 → (x-1)² + y² = 4",
    phrase`${named("term", `\\([xyz]~[+−-]~${NUMBER}\\)|(?<![A-Za-z\\d])[xyz]`)}2(?=~[-−+=/])`,
    ({ text: read, term }, text) => (all(NUMBERED_VALUES, text).length ? read : `${term}²`),
  ),
];

const EQUATIONS: readonly Repair[] = [
  repair(
    "(x - 2ð + y² = 4 → (x - 2)² + y² = 4",
    phrase`${named("term", `\\([xyz]~[+−-]~${NUMBER}`)}ð(?=~[-−+=])`,
    ({ term }) => `${term})²`,
  ),
  repair("x² + y² + 72 - 2x → x² + y² + z² - 2x", phrase`(?<=x²~\+~y²~\+~)72(?=~[-−+=])`, "z²"),
  repair(
    "M(1; -3: 2) → M(1; -3; 2)",
    phrase`${named("first", `\\(~${NUMBER}~;~${NUMBER}~`)}:(?=~${NUMBER}~\))`,
    ({ first }) => `${first};`,
  ),
];

/** Values x1 and x2: the 2 is no square. */
const NUMBERED_VALUES = phrase`(?<![A-Za-z\d])[xyz]_?1(?!\d)`;

/** A point Z: "XYZ", "tại Z". */
const NAMED_Z = phrase`[A-Y]'?Z|${WORD_START}Z${WORD_END}`;

const NAMES: readonly Repair[] = [
  repair("5.ABCD → S.ABCD", phrase`(?<![A-Za-zÀ-ỹ\d])(?=5)(?<!(?:Câu|Bài) )5\.(?=[A-Z]{3})`, "S."),
  repair(
    "chóp S,ABCD → chóp S.ABCD",
    phrase`${named("solid", `${cap("chóp")} [A-Z]`)},(?=[A-Z]{3,5}${WORD_END})`,
    ({ solid }) => `${solid}.`,
  ),
  repair(
    "lăng trụ ABC,A'B'C' → lăng trụ ABC.A'B'C'",
    phrase`(?=[A-Z])(?<!hai tam giác )${named("base", "[A-Z]{3,4}")},(?=(?:[A-Z]'){3,4}${WORD_END})`,
    ({ base }) => `${base}.`,
  ),
  // "vuông tại 4,", but "đi qua 4 điểm", "từ 4 đến 8"
  repair(
    "vuông tại 4, → vuông tại A,",
    phrase`${named("lead", "tại|đỉnh|góc|điểm|từ|qua")} ${named("digit", "[48]")}(?=[ ,.;:)]|$)(?! (?:điểm|đỉnh|cạnh|góc|đường|đoạn|mặt|phía|tam|tiếp|trung|lần|hình|phần|mảnh|tấm|giờ|độ|[cdm]?m|đến \d)${WORD_END})`,
    ({ lead, digit }) => `${lead} ${digit === "4" ? "A" : "B"}`,
  ),
  repair(
    "M 1a trung điểm → M là trung điểm",
    phrase`${named("point", `${POINT} `)}1a(?= ${CENTRES})`,
    ({ point }) => `${point}là`,
  ),
  repair(
    "qua À kẻ → qua A kẻ",
    phrase`${START}${named("lead", "(?:qua|tại|đỉnh|điểm|từ) ")}[ÀÁẢÃẠ](?= (?:kẻ|vẽ|dựng|lấy|nằm|thuộc|là|tới|đến|và)${WORD_END}|~,|~$)`,
    ({ lead }) => `${lead}A`,
  ),
  repair(
    "A'B! C'D' → A'B', C'D'",
    phrase`${named("pair", "[A-Z]'?[A-Z]")}!,?(?= ${PAIR})`,
    ({ pair }) => `${pair}',`,
  ),
];

/** "AA = 2a" beside "A'B'C'": an edge between two bases. */
const LOST_PRIME: Repair = repair(
  "A'B'C' có AA = 2a → A'B'C' có AA' = 2a",
  phrase`${START}${named("top", "[A-Z]")}\k<top>(?=~=)`,
  ({ text: edge, top }, text) => (text.includes(`${top}'`) ? `${edge}'` : edge),
);

const WORDS: readonly Repair[] = [
  repair("(Dé thi) → (Đề thi)", phrase`\(Dé `, "(Đề "),
  repair("(Đề xu4t bởi → (Đề xuất bởi", phrase`\(Đề \S{1,20} bởi`, "(Đề xuất bởi"),
  repair("dé thi → đề thi", phrase`${WORD_START}dé(?= thi)`, "đề"),
];

/** The plane ends what is said. Else it begins a clause of its own: "M thuộc AB; (SAB), (SAC) vuông góc với đáy". */
const FACT_END = "(?:;|,(?!~\\()|(?:và(?! \\()|nên|suy)(?!\\p{L})|$)";
/** Words that speak of a sum: "biết AB + AC bằng 10", "MA + MB nhỏ nhất". */
const SUM_WORDS = `(?:bằng|là|lớn|nhỏ|ngắn|dài|đạt|không|luôn|gấp|thay|có)${WORD_END}`;
/** Sums that a question lists: "Tính AB + BC và AB + AC". */
const LISTED_SUM = anyCase(phrase`(?:tính|so sánh|vectơ|tổng) (?:(?!biết|kẻ|hạ|có)[^.;])*\+[^.;]*$`);

const RELATIONS: readonly Repair[] = [
  repair(
    "đường thẳng d | AB → đường thẳng d ∥ AB",
    phrase`${named("line", "đường thẳng [a-z]")}~\|~(?=(?:[A-Z]{2}['′]?|${PLANE}|[a-z])${END})`,
    ({ line }) => `${line} ∥ `,
  ),
  repair(
    "SA 1 (ABCD) → SA ⊥ (ABCD)",
    phrase`${START}${named("one", OBJECT)} (?:1L?|[|L]) (?=(?:${OBJECT}|${RAY})${END})`,
    ({ one }) => `${one} ⊥ `,
  ),
  repair(
    "SA I đáy → SA ⊥ đáy",
    phrase`${START}${named("one", `${SEGMENT}|${PLANE}`)} I (?=(?:${PLANE}|đáy)${END})`,
    ({ one }) => `${one} ⊥ `,
  ),
  repair(
    "Kẻ AH + BC → Kẻ AH ⊥ BC",
    phrase`${named("lead", "(?:[Kk]ẻ|[Vv]ẽ|[Hh]ạ|và|có|biết|,) ")}${named("one", SEGMENT)} \+ (?=${OBJECT}${END}(?!~(?:[=<>≤≥+−-]|${SUM_WORDS})))`,
    ({ text: read, at, lead, one }, text) => (LISTED_SUM.test(before(text, at)) ? read : `${lead}${one} ⊥ `),
  ),
  // Not in "góc (SC; (ABCD))" or "d(AB; (SCD))"
  repair(
    "SA; (ABCD) → SA ⊥ (ABCD)",
    phrase`(?<![\p{L}\d(]|\(\s)${named("one", SEGMENT)}~;~(?=${BASE_PLANE}${END}~(?:[.)]|tại|${FACT_END}))`,
    ({ one }) => `${one} ⊥ `,
  ),
  repair(
    "biết SA, (ABCD) và → biết SA ⊥ (ABCD) và",
    phrase`${named("lead", "(?:và|có|biết|,) ")}${named("one", SEGMENT)}~[,.]~(?=(?:\([A-Z'αβγ]{3,4}\)|đáy)~${FACT_END})`,
    ({ lead, one }) => `${lead}${one} ⊥ `,
  ),
  repair("AB || CD → AB ∥ CD", phrase`\|\|`, "∥"),
  repair(
    "a II b → a ∥ b",
    phrase`${START}${named("one", `${OBJECT}|[a-z]`)} (?:II|ll|11) (?=(?:${OBJECT}|[a-z])${END})`,
    ({ one }) => `${one} ∥ `,
  ),
];

/** "Các cạnh của ABCD đều bằng a", "(SAB) và ABCD vuông góc" speak of no triangle. */
const TRIANGLE_KIND = `(?:đều(?! (?:bằng|là|có|nằm|song|tiếp|thuộc))|cân|nhọn|vuông(?! góc))${WORD_END}(?!(?: cân)? tại A)`;
const OTHER_SHAPE = "(?:giác|thang|đáy|vuông|nhật|thoi|hành|diện|chóp|phẳng|mặt|mp|hộp) ";

/** "Hình thang ABCD (AB // CD). ABCD cân" */
const isNamedTwice = (name: string, text: string): boolean => text.indexOf(name) !== text.lastIndexOf(name);

const TRIANGLES: readonly Repair[] = [
  repair("△ ABC → ΔABC", phrase`△~(?=[A-Z]{2,4})`, "Δ"),
  repair(
    "AABC đều → tam giác ABC đều",
    phrase`(?<![\p{L}\d.])(?=A)(?<!${OTHER_SHAPE})A(?=${named("triangle", "[A-Z]{3}")} ${TRIANGLE_KIND})`,
    ({ triangle }, text) => (isNamedTwice(`A${triangle}`, text) ? "A" : "tam giác "),
  ),
  // "(AABB)" is a face whose primes were lost
  repair("AABC → tam giác ABC", phrase`${START}AA(?=[A-Z]{2}(?![A-Z]))(?!([A-Z])\1)`, "tam giác A"),
  repair(
    "tam giác AB C → tam giác ABC",
    phrase`${named("lead", "[Tt]am~giác [A-Z]{2}")} (?=[A-Z](?![A-Z\p{Ll}]))`,
    ({ lead }) => lead,
  ),
  repair(
    "tam giác A BC → tam giác ABC",
    phrase`${named("lead", "[Tt]am~giác [A-Z]")} (?=[A-Z]{2}(?![A-Z\p{Ll}]))`,
    ({ lead }) => lead,
  ),
];

const NAME_IN_SET = `(?:[A-Z]{2,3}['′]?|${PLANE})`;

const SETS: readonly Repair[] = [
  repair("(0) → (O)", phrase`(?<!(?<!\p{L})[fgy])\(0\)`, "(O)"),
  repair(
    "mặt phẳng (a) → mặt phẳng (α)",
    phrase`${named("plane", "[Mm]ặt phẳng|mp")}~\([aO]\)${END}`,
    ({ plane }) => `${plane} (α)`,
  ),
  repair(
    "A, B e(O) → A, B ∈ (O)",
    phrase`${START}${named("points", "[A-Z](?:~,~[A-Z]){1,9}")}~e~(?=\(O\))`,
    ({ points }) => `${points} ∈ `,
  ),
  repair(
    "M e AB → M ∈ AB",
    phrase`${START}${named("points", `${POINT}(?:~,~${POINT}){0,9}`)} e (?=(?:${PAIR}|${PLANE})${END})`,
    ({ points }) => `${points} ∈ `,
  ),
  repair("M € AB → M ∈ AB", phrase`€`, "∈"),
  repair(
    "ABN CD = {M} → AB ∩ CD = {M}",
    phrase`${named("one", "[A-Z]{2,3}")}N (?=[A-Z]\S{0,2}~=~\{)`,
    ({ one }) => `${one} ∩ `,
  ),
  repair(
    "(SAB) n CD = {M} → (SAB) ∩ CD = {M}",
    phrase`${named("one", NAME_IN_SET)} [nN] (?=${NAME_IN_SET}~=~\{)`,
    ({ one }) => `${one} ∩ `,
  ),
];

/**
 * An angle whose value comes next. The way from "góc" leads past no length and no size ("góc B = 60°, AB = 300"), but on
 * to the next corner ("góc A = 60°, B = 450"). Three letters may also name an area: "diện tích tam giác ABC = 600".
 */
const ANGLE_IS =
  "[Gg][Óó][Cc](?:(?!(?<!\\p{L})[A-Z]'?[A-Z]'?~(?:=|bằng)|dài|bán kính|°|\\d~độ)[^.;\\n]){0,30}?" +
  "|°~(?:,|và)~[A-D]~=~" +
  "|∠[A-Z'′]{2,3}~=~|(?<![\\p{L}_])(?<!(?:tích|vi) (?:của )?(?:tam giác )?)[A-Z]'?[A-Z]'?[A-Z]'?~=~";
const LENGTH_UNIT = "~(?:[cdkm]?m|mét)(?!\\p{L})";

/** Volumes V1 and V2: their V is no root. */
const NAMED_VOLUME = phrase`${START}V_?1`;

const VALUES: readonly Repair[] = [
  repair(
    "AB? + AC? = 4 → AB² + AC² = 4",
    phrase`${named("base", "[A-Z)xyz]")}\?(?=~[-=+)])`,
    ({ base }) => `${base}²`,
  ),
  repair("¢ = 3 → c = 3", phrase`¢`, "c"),
  repair("60 º → 60°", phrase`${named("digit", "\\d")}~[º˚◦]`, ({ digit }) => `${digit}°`),
  repair(
    "góc ABC bằng A5° → góc ABC bằng 45°",
    phrase`${named("lead", "=~|[Bb]ằng ")}[Aa]5~°`,
    ({ lead }) => `${lead}45°`,
  ),
  repair(
    "góc ABC = 600 → góc ABC = 60°",
    phrase`${named("lead", ANGLE_IS)}${named("value", "30|45|60|90|120|135|150")}0(?!\d|[.,]\d|${LENGTH_UNIT})`,
    ({ lead, value }) => `${lead}${value}°`,
  ),
  repair(
    "ABC = 75 o → ABC = 75°",
    phrase`${named("lead", ANGLE_IS)}${named("value", "15|30|45|60|75|90|120|135|150")}~[oO](?![\p{L}\d])`,
    ({ lead, value }) => `${lead}${value}°`,
  ),
  repair(
    "2aV3 → 2a√3",
    phrase`${START}${named("times", "\\d{0,9}[aR]")}~[V\\v]~(?=[23567]${NUMBER_END})`,
    ({ times }) => `${times}√`,
  ),
  repair(
    "AB = a3 → AB = a√3",
    phrase`${named("side", `${PAIR}~=~\\d{0,9}a`)}(?=[2356]${NUMBER_END})`,
    ({ side }) => `${side}√`,
  ),
  repair(
    "AB = V3 → AB = √3",
    phrase`${named("lead", "=~|bằng |/~")}V(?=[23567]${NUMBER_END})`,
    ({ text: read, lead }, text) => (all(NAMED_VOLUME, text).length ? read : `${lead}√`),
  ),
];

/** In their order. */
export const SYMBOL_REPAIRS: readonly Repair[] = [
  ...CAPITALS_AND_PRIMES,
  ...ANGLES_AND_SQUARES,
  ...EQUATIONS,
  { example: "tam giác 4BC → tam giác ABC", apply: repairLabelCharacters },
  ...NAMES,
  LOST_PRIME,
  { example: "hinh chop, trung diém → hình chóp, trung điểm", apply: mendWords },
  ...WORDS,
  ...RELATIONS,
  ...TRIANGLES,
  ...SETS,
  ...VALUES,
];

export function repairOcrSymbols(text: unknown): string {
  return applyRepairs(String(text ?? "").normalize("NFC"), SYMBOL_REPAIRS);
}
