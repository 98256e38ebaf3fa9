/**
 * What text recognition does to a printed Vietnamese statement beyond the signs that `symbol-repair.ts` knows: capitals
 * within words, words that run together, F read as E before a full stop. Typed statements never pass through here.
 */
import { about, all, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { CAPITALS_AND_PRIMES } from "./symbol-repair";
import { repairReadWords } from "./word-repairs";

/** Capitals with an accent: the model has them from headlines. */
const ACCENTED_CAPITAL = "[^\\P{Lu}A-Z]";
/** No further letter and no prime. */
const NAME_END = "(?![\\p{L}'′])";

/** A name with a prime: only then may other signs be primes. */
const PRIMED = phrase`[A-Z]'`;
/** "C'B? tại", "C?B'", but not "AB² + AC²" or "Tính MP?" */
const NO_SQUARE = "(?=~[),;]| \\p{Ll}|[A-Z]')";

/** First of all: the others know one minus and one prime. */
const DASHES_AND_PRIMES: readonly Repair[] = [
  repair("2x — y → 2x - y", phrase`—`, "-"),
  ...CAPITALS_AND_PRIMES,
  repair(
    "(A'BC?) → (A'BC')",
    phrase`(?<=(?<!\p{L})(?:[A-Z]'?){1,3})(?:[“”"]|[?²°*]${NO_SQUARE})`,
    ({ text: read }, text) => (PRIMED.test(text) ? "'" : read),
  ),
  repair("A'B'C'D'’ → A'B'C'D'", phrase`(?<=[A-Z]['’′])['’′]+`, ""),
];

const WORDS: readonly Repair[] = [
  // The edge of a shadow, or of the sheet
  repair("- AI Cho hình nón → Cho hình nón", phrase`^~(?:[A-Z|—–-]{1,2} ){1,2}(?=Cho )`, ""),
  repair("lần lugt tại → lần lượt tại", phrase`(?<!\p{L})lần l[uưv][gơợo]t${WORD_END}`, "lần lượt"),
  repair(
    "GỌi → Gọi",
    phrase`(?<=\p{Ll})${ACCENTED_CAPITAL}|(?<=\p{L})${ACCENTED_CAPITAL}(?=\p{Ll})`,
    ({ text }) => text.toLowerCase(),
  ),
  repair("đường thing → đường thẳng", phrase`(?<=${WORD_START}[tp]h)ing${WORD_END}`, "ẳng"),
  { example: "lân lượt → lần lượt", apply: repairReadWords },
  repair("TỪ điểm → Từ điểm", phrase`${WORD_START}TỪ${WORD_END}`, "Từ"),
  repair("GOI M → Gọi M", phrase`${WORD_START}G[OQ0][iI](?=~[A-Z])`, "Gọi"),
  repair("GọiI là → Gọi I là", phrase`${WORD_START}[Gg]ọi(?=[A-Z])`, ({ text }) => `${text} `),
  repair("6 cmvà PQ → 6 cm và PQ", phrase`(?<=[A-Z\d')]|[cdm]m)và(?!\p{Ll})`, " và"),
  repair("M vàN → M và N", phrase`${WORD_START}và(?=[A-Z(])`, "và "),
  repair("lần lượttại → lần lượt tại", phrase`lượt(?=tại|là)`, "lượt "),
  repair("hình chép S → hình chóp S", phrase`(?<=(?:hình|khối) )ch[éeẻ]p${WORD_END}`, "chóp"),
  repair(
    "kể hai tiếp tuyến → kẻ hai tiếp tuyến",
    phrase`${named("first", "(?<!\\p{L})[Kk]")}[eéêềểễ](?= (?:(?:hai|các) )?(?:tiếp tuyến|cát tuyến|đường|dây|[A-Z]{2}))`,
    ({ first }) => `${first}ẻ`,
  ),
  repair("cat BC → cắt BC", phrase`${WORD_START}c[aấ]t(?= (?:[A-Z(]|các|đường|nhau))`, "cắt"),
  repair(
    "thang cần → thang cân",
    phrase`(?<=(?:thang|vuông|[A-Z]{3}) )cần${WORD_END}(?! (?:tìm|thêm|có|phải|dựng))`,
    "cân",
  ),
  repair(
    "có dây ABCD là → có đáy ABCD là",
    phrase`${WORD_START}(?:dây|đầy)(?= [A-Z]{3})|(?<=có )dây(?= là)`,
    "đáy",
  ),
];

/** E' is a point of its own: then "EE" is the edge EE'. */
const E_PRIME = phrase`E['′]`;

/** A point that is told, as in "tại E", and one that only stands in the names of lines and figures. */
const TOLD = about((name) => phrase`(?<![\p{L}\d'])${name}(?![\p{L}\d'])`);
const USED = about((name) => phrase`[A-Z]'?${name}(?!')|${name}[A-Z]`);
const isOnlyUsed = (name: string, text: string): boolean => USED(name).test(text) && !TOLD(name).test(text);

/** "PE = ", "PE và " */
const JOINED = "(?:~[,=<>]~| và )";

const NAMES: readonly Repair[] = [
  repair(
    "Gọi | là → Gọi I là",
    phrase`(?<=(?:[Gg][oọ]i|tại|ở|điểm|tâm|từ|qua|và|,)~)[|\]](?=~[.,;]| |$)`,
    "I",
  ),
  repair("tia Ol là → tia OI là", phrase`(?<=(?<!\p{L})[A-Z])[lĨ](?![\p{L}\d])`, "I"),
  repair("Gọi J là tâm, AI cắt BC → Gọi I là tâm, AI cắt BC", TOLD("J"), (_found, text) =>
    isOnlyUsed("I", text) && !USED("J").test(text) ? "I" : "J",
  ),
  repair("đỉnh 8 có SA = 5 → đỉnh S có SA = 5", phrase`(?<=(?:đỉnh|chóp) )8(?!\d)`, (_found, text) =>
    isOnlyUsed("S", text) ? "S" : "8",
  ),
  repair(
    "PQ ở E, AD cắt PQ ở E. Tam giác EDF → PQ ở E, AD cắt PQ ở F. Tam giác EDF",
    phrase`(?<=(?:tại|ở) E(?!\p{L}).{1,400}(?:tại|ở) )E(?=~[.,;)]|$)`,
    (_found, text) => (isOnlyUsed("F", text) ? "F" : "E"),
  ),
  repair("tam giác DEE. → tam giác DEF.", phrase`(?<=E)E${NAME_END}`, (_found, text) =>
    all(E_PRIME, text).length ? "E" : "F",
  ),
  repair(
    "PE, PE → PE, PF",
    phrase`(?<!\p{L}|=~)${named("one", `${named("stem", "[A-Z]{0,2}")}E${JOINED}`)}\k<stem>E${NAME_END}`,
    ({ one, stem }) => `${one}${stem}F`,
  ),
  repair(
    "DF, AD = BE = CE → DF, AD = BE = CF",
    phrase`(?<!\p{L})${named("start", `${named("one", "[A-Z]")}D${JOINED}(?!\\k<one>)${named("two", "[A-Z]")}E${JOINED}(?!\\k<one>|\\k<two>)[A-Z]`)}E${NAME_END}`,
    ({ text: lines, start }, text) => (text.includes("F") ? `${start}F` : lines),
  ),
  // The top of a prism has the letters of its base
  repair(
    "EFGH.ET'G'H' → EFGH.E'F'G'H'",
    phrase`(?<!\p{L})${named("base", "[A-Z]{3,4}")}\.${named("top", "[A-Z][A-Zf']{2,9}")}(?!\p{L})`,
    ({ text, base, top }) =>
      top.includes("'") && top[0] === base[0] ? `${base}.${base.replace(/./g, "$&'")}` : text,
  ),
  repair(
    "A'B'C', trung điểm của AA → A'B'C', trung điểm của AA'",
    phrase`(?<!\p{L})${named("foot", "[A-Z]")}\k<foot>${NAME_END}`,
    ({ text: edge, foot }, text) => (text.includes(`${foot}'`) ? `${edge}'` : edge),
  ),
  // No edge leads across a face
  repair(
    "A'B'C', trung điểm của cạnh A'B → A'B'C', trung điểm của cạnh A'B'",
    phrase`(?<=điểm (?:của )?(?:các )?cạnh (?:[A-Z']{2,4}(?:~,~| và )){0,3})${named("from", "[A-Z]")}(?:'${named("to", "[A-Z]")}(?!')|${named("to", "[A-Z]")}')(?!\p{L})`,
    ({ text: edge, from, to }, text) =>
      from !== to && text.includes(`${from}'`) && text.includes(`${to}'`) ? `${from}'${to}'` : edge,
  ),
  repair("(0') → (O')", phrase`\(0(?=['′]\))`, "(O"),
  repair("(O) và (O) cắt nhau → (O) và (O') cắt nhau", phrase`(?<=\(O\) và \(O)\)?(?=\))`, "'"),
];

const NUMBER = "[-−]?\\d{1,4}(?:[.,]\\d{1,3})?";
/** "(x - 2" */
const SHIFTED = "\\([xyz]~[+−-]~\\d{1,3}";

const SIGNS: readonly Repair[] = [
  repair("AB = 12 em → AB = 12 cm", phrase`(?<=\d~)em${WORD_END}`, "cm"),
  repair("(AB Z AC) → (AB ≠ AC)", phrase`(?<=\([A-Z]{2} )[Z#](?= [A-Z]{2}\))`, "≠"),
  repair("(x - 12 + y² → (x - 1)² + y²", phrase`(?<=\([xyz]~[+−-]~\d)2(?=~[+=])`, ")²"),
  repair("3x = 4y + 7 = 0 → 3x - 4y + 7 = 0", phrase`(?<=(?<![\p{L}\d])\d?x~)=(?=~\d?y~[+−-]~\d+~=~0)`, "-"),
  repair("3x 4y + 7 = 0 → 3x - 4y + 7 = 0", phrase`(?<=(?<![\p{L}\d])\d?x) (?=\d?y~[+−-]~\d+~=~0)`, " - "),
  repair("B(=3; 1) → B(-3; 1)", phrase`(?<=[(;]~)=(?=~\d)`, "-"),
  repair("tâm 1(1; -2) → tâm I(1; -2)", phrase`(?<=(?:tâm|điểm) )1(?=~\()`, "I"),
  repair("3⁄4 → 3/4", phrase`⁄`, "/"),
  repair("A({1; 2) → A(1; 2)", phrase`\(\{(?=~[-−\d])`, "("),
  repair(
    "M1; -1; 3) → M(1; -1; 3)",
    phrase`(?<=(?<!\p{L})[A-Z])(?=${NUMBER}~;~${NUMBER}~;~${NUMBER}~\))`,
    "(",
  ),
  repair("(x - 2? + y² → (x - 2)² + y²", phrase`(?<=${SHIFTED})[?ÿ](?=~[+=])`, ")²"),
  repair(
    "(x - 2)° + y* = 4 → (x - 2)² + y² = 4",
    phrase`(?<=${SHIFTED}\))[°*](?=~[+=])|(?<=(?<![\p{L}\d])[xyz])\*(?=~[+=])`,
    "²",
  ),
  // Beside another square, or as the last of a sum that is no plane's
  repair(
    "(x - 2) + y² + (z - 3) = 4 → (x - 2)² + y² + (z - 3)² = 4",
    phrase`(?<=${SHIFTED}\))(?=~\+~(?:[yz]|${SHIFTED}\))²)|(?<=²~\+~${SHIFTED}\))(?=~=~[1-9])`,
    "²",
  ),
  repair("(ø) cắt SB → (α) cắt SB", phrase`(?<=\()[øœæ](?=\))|(?<=\()a(?=\) là (?:mặt phẳng|mp))`, "α"),
];

export const RECOGNITION_REPAIRS: readonly Repair[] = [...DASHES_AND_PRIMES, ...WORDS, ...NAMES, ...SIGNS];

export const repairRecognition = (text: string): string => applyRepairs(text, RECOGNITION_REPAIRS);
