/**
 * What text recognition does to a printed Vietnamese statement beyond the signs that `front/marks/misread.ts` knows: capitals
 * within words, words that run together, F read as E before a full stop. Typed statements never pass through here.
 */

import { CHARACTERS } from "../front/marks/misread/characters";
import { mendWords } from "../front/spelling/mend";
import { about, all, before, named, phrase, rewrite, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";

/** Capitals with an accent: the model has them from headlines. */
const ACCENTED_CAPITAL = "[^\\P{Lu}A-Z]";
/** No further letter and no prime. */
const NAME_END = "(?![\\p{L}'′])";
/** Its full stop may be lost. */
const SENTENCE_END = "(?=~[.,;)]|~$| \\p{Lu}\\p{Ll})";
const START = "(?<![\\p{L}\\d'_])";

/** A name with a prime: only then may other signs be primes. */
const PRIMED = phrase`[A-Z]'`;
/** "C'B? tại", "C?B'", but not "AB² + AC²" or "Tính MP?" */
const NO_SQUARE = "(?=~[),;]| \\p{Ll}|[A-Z]')";

/** First of all: the others know one minus and one prime. */
const DASHES_AND_PRIMES: readonly Repair[] = [
  repair("2x — y → 2x - y", phrase`—`, "-"),
  repair(
    "(A'BC?) → (A'BC')",
    phrase`(?<=(?<!\p{L})(?:[A-Z]'?){1,3})(?:[“”"]|[?²°*]${NO_SQUARE})`,
    ({ text: read }, text) => (PRIMED.test(text) ? "'" : read),
  ),
  repair("A'B'C'D'’ → A'B'C'D'", phrase`(?<=[A-Z]['’′])['’′!]+`),
];

const WORDS: readonly Repair[] = [
  // The edge of a shadow, or of the sheet
  repair("- AI Cho hình nón → Cho hình nón", phrase`^~(?:[A-Z|—–-]{1,2} ){1,2}(?=Cho )`),
  repair(
    "GỌI E là điểm thỨ hai → Gọi E là điểm thứ hai",
    phrase`(?<=(?<!\p{L})\p{L})\p{L}{0,5}${ACCENTED_CAPITAL}\p{L}{0,5}(?!\p{L})`,
    ({ text: read }, text) => (/\p{Ll}{2}/u.test(text) ? read.toLocaleLowerCase("vi") : read),
  ),
  { example: "điểm lân lượt là → điểm lần lượt là", apply: mendWords },
  repair("Tiên tia AB → Trên tia AB", phrase`${WORD_START}Tiên(?= (?:đường|cạnh|tia|đoạn|cung|nửa))`, "Trên"),
];

/** E' is a point of its own: then "EE" is the edge EE'. */
const E_PRIME = phrase`E['′]`;

/** Where a point is told: "tại E", "Gọi D và E", "(I; r)", but not "ba điểm D, I, E thẳng hàng". */
const TOLD = about`
  (?:[Gg]ọi|[Ll]ấy|[Tt]ại|ở|tâm|đỉnh|là|(?<!ba |bốn |các )điểm) (?:[A-Z]'?(?:~,~| và )){0,3}$1(?![\p{L}\d'])
  |\($1[;)]
  |^[^.]{0,50}(?:giác|chóp|trụ|diện|thang|thoi|hành|nhật|vuông|hộp) [A-Z.]{0,6}$1
`;
const ALONE = about`(?<![\p{L}\d'])$1(?![\p{L}\d'])`;
const IN_NAMES = about`[A-Z]'?$1(?!')|$1[A-Z]`;
/** The statement speaks of a point that it never tells. */
const isMissing = (name: string, text: string): boolean =>
  !TOLD(name).test(text) && (IN_NAMES(name).test(text) || ALONE(name).test(text));

const POINTS = phrase`(?<![\p{L}\d'])[A-Z\d](?:'?[A-Z])*(?![\p{L}\d])`;
/** Behind these a name may well be new. */
const DRAWN = phrase`(?:[Vv]ẽ|[Kk]ẻ|[Dd]ựng|dây|cung|kính|cao|tuyến|phân giác|vuông|nhật|thoi|hành|thang) $`;
/** What letters look like, above all in italics. */
const LOOK_ALIKES = new Map(
  ["PB", "JI", "LI", "1I", "GC", "QC", "XK", "8B"].map(([read = "", meant = ""]) => [read, meant]),
);

/** A letter that stands nowhere but in one name, among known ones, has been misread. */
function replaceStrangers(text: string): string {
  const known = all(POINTS, text)
    .map(({ text: name }) => name)
    .join("");
  const count = (letter: string): number => known.split(letter).length - 1;
  return rewrite(text, POINTS, ({ text: name, at }) => {
    if (name.length < 2 || DRAWN.test(before(text, at))) return name;
    const stranger = [...name].find((letter) => LOOK_ALIKES.has(letter) && count(letter) === 1) ?? "";
    const meant = LOOK_ALIKES.get(stranger) ?? "";
    const isKnown = [...name.replace(stranger, meant)].every((letter) => count(letter) > 1);
    return stranger && isKnown && !name.includes(meant) ? name.replace(stranger, meant) : name;
  });
}

/** "PE = ", "PE và " */
const JOINED = "(?:~[,=<>]~| và )";

const NAMES: readonly Repair[] = [
  repair(
    "Gọi | là → Gọi I là",
    phrase`(?<=(?:[Gg][oọ]i|tại|ở|điểm|tâm|từ|qua|và|,))~[|\]](?=~[.,;]| |$)`,
    " I",
  ),
  repair("tia Ol là → tia OI là", phrase`(?<=(?<!\p{L})[A-Z])[lĨïÏ](?![\p{L}\d])`, "I"),
  repair(
    "cắt BM ở Ñ. → cắt BM ở N.",
    phrase`(?<=(?:tại|ở|điểm|Gọi) )${ACCENTED_CAPITAL}(?!\p{L})`,
    ({ text }) => text.normalize("NFD").charAt(0),
  ),
  repair("cắt nhau tại. Biết → cắt nhau tại I. Biết", phrase`(?<= tại|Gọi)(?=~(?:[.;,]|$)| là )`, " I"),
  repair(
    "Gọi J là tâm, AI cắt BC → Gọi I là tâm, AI cắt BC",
    phrase`(?<!, |và )${START}(?:[JL]|I')(?![\p{L}\d'])(?!, [A-Z]|\))`,
    ({ text: read }, text) => (isMissing("I", text) && !IN_NAMES(read).test(text) ? "I" : read),
  ),
  // Hardly anybody calls a point J who has none called I
  repair(
    "hình thoi ABCD tâm J → hình thoi ABCD tâm I",
    phrase`(?<!\p{L}|[A-Z]')J(?!\p{L})`,
    (_found, text) => (/I|bàng tiếp/.test(text) ? "J" : "I"),
  ),
  { example: "Tam giác ABC, BH ⊥ AC. PC cắt AH → Tam giác ABC, BH ⊥ AC. BC cắt AH", apply: replaceStrangers },
  repair("đỉnh 8 có SA = 5 → đỉnh S có SA = 5", phrase`(?<=(?:đỉnh|chóp) )8(?!\d)`, (_found, text) =>
    isMissing("S", text) ? "S" : "8",
  ),
  // One point told twice
  repair(
    "cắt PQ ở E, AD cắt BC ở E. → cắt PQ ở E, AD cắt BC ở F.",
    phrase`(?<=(?:(?:tại|ở) E(?!\p{L}).{1,400}|(?<!\p{L})[A-Z]E cắt [^.]{1,30} )(?:tại|ở) )E${SENTENCE_END}`,
    (_found, text) => (TOLD("F").test(text) ? "E" : "F"),
  ),
  repair(
    "BE ⊥ DC (F thuộc DC) → BF ⊥ DC (F thuộc DC)",
    phrase`(?<=(?<!\p{L})[A-Z])E(?= (?:\S{1,2}|vuông góc với) [A-Z]{2}~\(F )`,
    "F",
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
    phrase`
      (?<!\p{L})
        ${named("start", `${named("one", "[A-Z]")}D${JOINED}(?!\\k<one>)${named("two", "[A-Z]")}E${JOINED}(?!\\k<one>|\\k<two>)[A-Z]`)}E
        ${NAME_END}
    `,
    ({ text: lines, start }, text) => (text.includes("F") ? `${start}F` : lines),
  ),
  repair(
    "EK = 2KE. → EK = 2KF.",
    phrase`(?<!\p{L})${named("start", `E${named("to", "[A-Z]")}~[=<>]~\\d?\\k<to>`)}E${NAME_END}`,
    ({ start }) => `${start}F`,
  ),
  // The top of a prism has the letters of its base
  repair(
    "EFGH.ET'G'H' → EFGH.E'F'G'H'",
    phrase`(?<!\p{L})${named("base", "[A-Z]{3,5}")}\.${named("top", "[A-Z](?:[A-Zf']|[.,](?=[A-Z]')){2,9}")}(?!\p{L})`,
    ({ text, base, top }) => {
      if (!top.includes("'") || top[0] !== base[0]) return text;
      const isWhole = /^(?:[A-Z]'){3,4}$/.test(top) && base.startsWith(top.replaceAll("'", ""));
      return isWhole ? `${top.replaceAll("'", "")}.${top}` : `${base}.${base.replace(/./g, "$&'")}`;
    },
  ),
  repair("chóp #.4BCD → chóp S.4BCD", phrase`(?<=chóp )[#8B](?=\.[4A]BC)`, "S"),
  repair("ba điểm A, 8, C → ba điểm A, B, C", phrase`(?<=[A-Z4], )8(?=, [A-Z]| và [A-Z])`, "B"),
  // No edge leads across a face
  repair(
    "A'B'C', trung điểm của cạnh A'B → A'B'C', trung điểm của cạnh A'B'",
    phrase`
      (?<=điểm (?:của )?(?:các )?cạnh (?:[A-Z']{2,4}(?:~,~| và )){0,3})${named("from", "[A-Z]")}
        (?:'${named("to", "[A-Z]")}(?!')|${named("to", "[A-Z]")}')(?!\p{L})
    `,
    ({ text: edge, from, to }, text) =>
      from !== to && text.includes(`${from}'`) && text.includes(`${to}'`) ? `${from}'${to}'` : edge,
  ),
  repair("(0') → (O')", phrase`\(0(?=['′]\))`, "(O"),
  repair("(Of; R) → (O'; R)", phrase`(?<=\([A-Z])[f²°](?=[;)])`, "'"),
  repair("(O2 và (O) → (O') và (O)", phrase`(?<=\(O)(?:[?']\)?|2)(?= (?:và|cắt))`, "')"),
  repair("(O) và (O) cắt nhau → (O) và (O') cắt nhau", phrase`(?<=\(O\) và \(O)\)?(?=\))`, "'"),
];

const NUMBER = "[-−]?\\d{1,4}(?:[.,]\\d{1,3})?";
/** "(x - 2" */
const SHIFTED = "\\([xyz]~[+−-]~\\d{1,3}";

const SIGNS: readonly Repair[] = [
  repair(
    "đường thẳng A: x = t, M thuộc A. → đường thẳng Δ: x = t, M thuộc Δ.",
    phrase`${START}A(?![\p{L}\d'(])`,
    (_found, text) => (/đường thẳng A ?:/.test(text) ? "Δ" : "A"),
  ),
  repair("SA = a(3/2 → SA = a√3/2", phrase`(?<=(?<!\p{L})\d{0,2}a)\((?=[2356](?![\d;,)]))`, "√"),
  repair("AB = 12 em → AB = 12 cm", phrase`(?<=\d~)em${WORD_END}`, "cm"),
  repair(
    "AEDC = 15°, AB = 60° → ∠EDC = 15°, ∠B = 60°",
    phrase`(?<!cung |sđ )${START}[A-Z4](?=[A-Z]{3}~=~(?:[∠A-Z][A-Z]{3}~=~)?\d{1,3}~°|[A-Z]~=~\d{1,3}~°)`,
    "∠",
  ),
  repair(
    "IK _L SJ, EF I AB → IK ⊥ SJ, EF ⊥ AB",
    phrase`(?<=(?:[A-Z]{2}'?|\)) )(?:[_.]~?L|I)(?= (?:[A-Z]{2}|\())`,
    "⊥",
  ),
  repair("(AB Z AC) → (AB ≠ AC)", phrase`(?<=\([A-Z]{2} )[Z#](?= [A-Z]{2}\))`, "≠"),
  repair("(x - 12 + y² → (x - 1)² + y²", phrase`(?<=\([xyz]~[+−-]~\d)[27](?=~[+=])`, ")²"),
  repair("3x = 4y + 7 = 0 → 3x - 4y + 7 = 0", phrase`(?<=(?<![\p{L}\d])\d?x~)=(?=~\d?y~[+−-]~\d+~=~0)`, "-"),
  repair("3x 4y + 7 = 0 → 3x - 4y + 7 = 0", phrase`(?<=(?<![\p{L}\d])\d?x) (?=\d?y~[+−-]~\d+~=~0)`, " - "),
  repair("B(=3; 1) → B(-3; 1)", phrase`(?<=[(;]~)=(?=~\d)`, "-"),
  repair("tâm 1(1; -2) → tâm I(1; -2)", phrase`(?<=(?:tâm|điểm|tại|ở) )1(?=~(?:[.(]|$))`, "I"),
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
    phrase`(?<=${SHIFTED}\))[°*](?=~[+=])|(?<=(?<![\p{L}\d])[xyz])[*^](?=~[+=])`,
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

export const repairRecognition = (text: string): string =>
  applyRepairs(text, [...CHARACTERS, ...RECOGNITION_REPAIRS]);
