/**
 * Turns what text recognition reads into what the statement says: look-alike capitals, primes, and signs read as
 * letters ("Z" for ∠, "1" for ⊥, "e" for ∈, "V" for √, "0" for °).
 *
 * Typed statements pass through here too, so every row must leave correct text alone; that is what most of the
 * conditions are for. The rows run in this order, each over the whole text.
 */
import { anyCase, before, either, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { isEnglish } from "../english/language";
import { mendWords } from "../spelling/mend";
import { CHARACTERS } from "./misread/characters";
import { LETTERS, NAMES } from "./misread/names";
import { EQUATIONS, SIZES } from "./misread/sizes";
import { PASTED_SIGNS } from "./pasted-signs";

const START = "(?<![\\p{L}\\d])";
/**
 * Bars an apostrophe too, so "AB" is not taken out of "AB'".
 */
const END = "(?![\\p{L}\\d'])";

const POINT = "[A-Z]'?";
const PAIR = "[A-Z]'?[A-Z]'?";
/**
 * Two or three capitals with an optional prime at the end, or two points of which the first has
 * the prime: "AB'", "A'B", "A'B'".
 */
const SEGMENT = "(?:[A-Z]{2,3}'?|[A-Z]'[A-Z]'?)";
/**
 * At most six characters between the brackets: "(P)", "(ABCD)" and "(A'B'C')" fit, while
 * "(A'B'C'D')" has eight and does not.
 */
const PLANE = "\\([A-Za-z\\dαβγ']{1,6}\\)";
const OBJECT = `(?:${SEGMENT}|${PLANE}|đáy)`;
const RAY = "[A-Z][xyz]";
/**
 * Narrower than PLANE: it needs two to four characters and takes neither small Latin letters nor
 * digits, so "(O)" is out.
 */
const BASE_PLANE = "(?:\\([A-Z'αβγ]{2,4}\\)|đáy)";

/** A point Z: "XYZ", "tại Z", "tam giác ZXY". */
const NAMED_Z = phrase`
  [A-Y]'?Z
  |${WORD_START}Z${WORD_END}
  |(?:giác|nhọn|cân|đều|vuông|nhật|thoi|hành|thang|cạnh|đoạn|tia|thẳng|cao|tuyến) Z[A-Y]
`;

/**
 * A Z before two or three capitals becomes ∠ only if the whole statement never names a point Z;
 * "tam giác XYZ có góc ZXY" keeps its letter for that reason. A slash after a blank counts as an
 * angle only when a number follows the equals sign and no capital or closing bracket stands before
 * the blank, so the quotient "(AB + AC) /BC = 2" stays.
 */
const ANGLES: readonly Repair[] = [
  repair("ZABC = 60° → ∠ABC = 60°", phrase`(?<![\p{L}\d.(])4?Z(?=[A-Z]{2,3}(?![A-Z]))`, ({ text }, whole) =>
    NAMED_Z.test(whole) ? text : "∠",
  ),
  repair(
    "«ABC và /ABC = 60° → ∠ABC và ∠ABC = 60°",
    // Not in "A'B'/AB = 2" or "(AB + AC) /BC = 2"
    phrase`(?:«|/,)~(?=[A-Z]{2,3}(?![A-Za-z]))|(?<![\p{L}\d)/'²³]|[A-Z)] )/(?=[A-Z]{2,3}~=~\d)`,
    "∠",
  ),
];

/** The plane ends what is said. Else it begins a clause of its own: "M thuộc AB; (SAB), (SAC) vuông góc với đáy". */
const FACT_END = "(?:;|,(?!~\\()|(?:và(?! \\()|nên|suy)(?!\\p{L})|$)";
/** Words that speak of a sum: "biết AB + AC bằng 10", "MA + MB nhỏ nhất". */
const SUM_WORDS = `(?:bằng|là|lớn|nhỏ|ngắn|dài|đạt|không|luôn|gấp|thay|có)${WORD_END}`;
/** Sums that a question lists: "Tính AB + BC và AB + AC". */
const LISTED_SUM = anyCase`(?:tính|so sánh|vectơ|tổng) (?:(?!biết|kẻ|hạ|có)[^.;])*\+[^.;]*$|so sánh (?:(?!biết|kẻ|hạ|có)[^.;])*$`;

/**
 * The patterns match the sign and the blanks about it, with the names on both sides held in
 * lookarounds, so a replacement leaves the names alone. A plus needs the most care, since sums are
 * common: in "Tính AB + BC và AB + AC" the first plus has no word such as "và" or "kẻ" before its
 * segment and is not matched, while the second is, and LISTED_SUM then finds the earlier plus and
 * puts " + " back. In "Tính AH, biết SA + đáy" no plus stands earlier, so ⊥ goes in.
 */
const RELATIONS: readonly Repair[] = [
  repair(
    "SA 1 (ABCD), kẻ AH LBC, SB I đáy, biết SA, (ABCD) và SC; đáy. → SA ⊥ (ABCD), kẻ AH ⊥ BC, SB ⊥ đáy, biết SA ⊥ (ABCD) và SC ⊥ đáy.",
    phrase`${either(
      `(?<=${START}${OBJECT}) (?:1L?|[|L]) (?=(?:${OBJECT}|${RAY})${END})`,
      `(?<=(?:[Kk]ẻ|[Vv]ẽ|[Hh]ạ) ${SEGMENT}) L(?=[A-Z]{2}${END})`,
      `(?<=${START}(?:${SEGMENT}|${PLANE})) I (?=(?:${PLANE}|đáy)${END})`,
      `(?<=(?:và|có|biết|,) ${SEGMENT})~[,.]~(?=(?:\\([A-Z'αβγ]{3,4}\\)|đáy)~${FACT_END})`,
      // Not in "góc (SC; (ABCD))" or "d(AB; (SCD))"
      `(?<=(?<![\\p{L}\\d(]|\\(\\s)${SEGMENT})~;~(?=${BASE_PLANE}${END}~(?:[.)]|tại|${FACT_END}))`,
    )}`,
    " ⊥ ",
  ),
  repair(
    // What copying from a document drops
    "có SA (ABC), SB ABC và SC = a. Kẻ AH SB tại H → có SA ⊥ (ABC), SB ⊥ ABC và SC = a. Kẻ AH ⊥ SB tại H",
    phrase`${either(
      `(?<=(?:và|có|biết|với|,) ${PAIR})~(?=\\(~(?:${POINT}){3,4}~\\)~(?:\\.|${FACT_END}))`,
      `(?<=(?:và|có|biết|với|,) ${PAIR}) (?=(?:${POINT}){3,4}(?:,| và) ${PAIR}~=)`,
      `(?<=(?:[Kk]ẻ|[Vv]ẽ|[Hh]ạ|[Dd]ựng) ${PAIR}) (?=${PAIR} tại ${POINT}${END})`,
    )}`,
    " ⊥ ",
  ),
  repair(
    "Kẻ AH + BC → Kẻ AH ⊥ BC",
    phrase`(?<=(?:[Kk]ẻ|[Vv]ẽ|[Hh]ạ|và|có|biết|,) ${SEGMENT}) \+ (?=${OBJECT}${END}(?!~(?:[=<>≤≥+−-]|${SUM_WORDS})))`,
    ({ at }, text) => (LISTED_SUM.test(before(text, at)) ? " + " : " ⊥ "),
  ),
  repair(
    "đường thẳng d | AB, AB || CD, a II b → đường thẳng d ∥ AB, AB ∥ CD, a ∥ b",
    phrase`${either(
      `(?<=đường thẳng [a-z])~\\|~(?=(?:[A-Z]{2}'?|${PLANE}|[a-z])${END})`,
      `~\\|\\|~`,
      `(?<=${START}(?:${OBJECT}|[a-z])) (?:II|ll|11(?! m${END})|(?<=[ (][a-z] )11) (?=(?:${OBJECT}|[a-z])${END})`,
    )}`,
    " ∥ ",
  ),
];

/**
 * Serves the ∩ row below, where N may be glued to the name before it: in "ABN CD = M" the
 * lookbehind is content with AB, "N " is what gets replaced, and the single capital after the
 * equals sign confirms an intersection. With a number there the row does not match.
 */
const NAME_IN_SET = `(?:[A-Z]{2,3}'?|${PLANE})`;

/**
 * A zero in brackets becomes the centre O, but not after a lone f, g or y, so "f(0) = 1" keeps its
 * value. A small l becomes 1 only as a coordinate after a point's name, as in "A(l; 2; l)". The
 * "20y" row asks the whole statement for both Ox and Oy before it writes "góc xOy"; without them
 * it returns what it matched.
 */
const SETS: readonly Repair[] = [
  repair(
    "vuông góc với (AB tại → vuông góc với AB tại",
    phrase`(?<=(?:vuông~góc|song~song)(?: với)?|⊥|//) \((?=[A-Z]{2}${END}(?!~[);]))`,
    " ",
  ),
  repair(
    "(O; 7 cắt → (O; R) cắt",
    phrase`(?<=\(~[A-Z][\d']?~[;,]~)7(?= (?:cắt|tiếp|đi|nội|ngoại|đường))`,
    "R)",
  ),
  repair(
    "Cho 20y vuông, Ox và Oy → Cho góc xOy vuông, Ox và Oy",
    phrase`(?<=${WORD_START}[Cc]ho) 20y(?= (?:vuông|nhọn|tù))`,
    (_, whole) => (whole.includes("Ox") && whole.includes("Oy") ? " góc xOy" : " 20y"),
  ),
  repair("(0), (0; R) → (O), (O; R)", phrase`(?<!(?<!\p{L})[fgy])\(0(?=\)|~[;,]~[Rr]~\))`, "(O"),
  repair(
    "A(l; 2; l) → A(1; 2; 1)",
    phrase`(?<=${START}[A-Z]'?~\((?:(?:l|[^()\p{L}]){1,14}[;,]~-?)?)l(?=~[;,)])`,
    "1",
  ),
  repair("mặt phẳng (a) → mặt phẳng (α)", phrase`(?<=[Mm]ặt phẳng|mp)~\([aO]\)${END}`, " (α)"),
  repair(
    "A, B e(O), M e AB → A, B ∈ (O), M ∈ AB",
    phrase`(?<=${START}${POINT}(?:~,~${POINT}){0,9})(?:~e~(?=\(O\))| e (?=(?:${PAIR}|${PLANE})${END}))`,
    " ∈ ",
  ),
  repair("M € AB → M ∈ AB", phrase`€`, "∈"),
  repair(
    "ABN CD = M, (SAB) n CD = {M} → AB ∩ CD = M, (SAB) ∩ CD = {M}",
    phrase`(?<=${NAME_IN_SET})(?: [nN]|[nN]) (?=${NAME_IN_SET}~=~\{?[A-Z](?![\p{L}\d]))`,
    " ∩ ",
  ),
];

/** Words that are right elsewhere */
const MEANT = new Map([
  ["cất", "cắt"],
  ["tam", "tâm"],
  ["tâm", "tam"],
  ["đát", "đáy"],
  ["trong", "trọng"],
  ["điều", "đều"],
]);

/**
 * Neighbours decide whether a word is wrong: "tam" turns into "tâm" between "tròn" and a lone
 * capital, and "tâm" into "tam" before "giác". In the circle row the groups tell which form was
 * matched: centre and radius give "(O; R)", a centre alone gives "tâm O, bán kính", and neither
 * means that a superfluous "tâm" before "(O')" is dropped. Rows without a replacement delete their
 * match, as with the doubled "của của".
 */
const WORDS: readonly Repair[] = [
  repair(
    "AD cất BC, đường tròn tam O, tâm giác ABC, vuông góc với đát, G là trong tâm, tam giác điều " +
      "→ AD cắt BC, đường tròn tâm O, tam giác ABC, vuông góc với đáy, G là trọng tâm, tam giác đều",
    phrase`
      ${WORD_START}(?:
          cất(?= (?:(?:tia|cạnh|đoạn|cung|dây|đường|mặt|nhau|[a-z]${END})|\(|[A-Z]{2}))
          |(?<=tròn )tam(?= [A-Z]${END})
          |tâm(?= giác )
          |(?<=(?:với|mặt|phẳng) )đát
          |(?<=(?:là|[A-Z]['′]?) )trong(?= tâm)
          |(?<=tam giác )điều(?! (?:kiện|đó|này|gì))
        )${WORD_END}
    `,
    ({ text }) => MEANT.get(text) ?? text,
  ),
  repair(
    "Đường tròn tâm O; R, hai đường tròn O1; R1 và O2; R2, đường tròn tâm (O'), đường tròn tâm O, R = 3 cm " +
      "→ Đường tròn (O; R), hai đường tròn (O1; R1) và (O2; " +
      "R2), đường tròn (O'), đường tròn tâm O, bán kính R = 3 cm",
    phrase`
      (?<=tròn (?:[A-Z]['\d]?~;~[Rr][\d']?(?:,| và) )?)(?:
          (?:tâm )?${named("centre", "[A-Z]['\\d]?")}~;~${named("radius", "[Rr][\\d']?")}(?![\p{L}\d'])
          |tâm ${named("centre", "[A-Z]['\\d]?")},(?= R~=~\d)
          |tâm (?=\([A-Z]['\d]?~[;,)])
        )
    `,
    ({ centre, radius }) => (radius ? `(${centre}; ${radius})` : centre && `tâm ${centre}, bán kính`),
  ),
  repair(
    "G là trung tâm tam giác ABC, trung tâm I của mặt BCD → G là trọng tâm tam giác ABC, trọng tâm I của mặt BCD",
    phrase`${WORD_START}${named("first", "[Tt]")}rung tâm(?= (?:${POINT} )?(?:của )?(?:các |hai |mặt |đáy )*(?:tam giác|tứ diện|[A-Z]{3})${END})`,
    ({ first }) => `${first}rọng tâm`,
  ),
  repair("Cho tam ABC vuông → Cho tam giác ABC vuông", phrase`(?<=[Cc]ho tam) (?=[A-Z]{3} )`, " giác "),
  repair("Vẽ các tuyến MAB → Vẽ cát tuyến MAB", phrase`${WORD_START}các(?= tuyến [A-Z]{2,3}${END})`, "cát"),
  repair(
    "bán kính AB = 2R → đường kính AB = 2R",
    phrase`${WORD_START}${named("first", "[Bb]")}án(?= kính [A-Z]{2}~=~2~[Rr]${END})`,
    ({ first }) => (first === "B" ? "Đường" : "đường"),
  ),
  repair("hình hành ABCD → hình bình hành ABCD", phrase`(?<=[Hh]ình )(?=hành [A-Z]{4}${END})`, "bình "),
  repair(
    "lần lượt lại các điểm E → lần lượt tại các điểm E",
    phrase`(?<=lần~lượt |theo thứ tự )lại(?= (?:các )?(?:điểm )?[A-Z])`,
    "tại",
  ),
  repair(
    "lần lượt lại trung điểm → lần lượt là trung điểm",
    phrase`(?<=lần~lượt |theo thứ tự )lại(?= (?:các |hai )?(?:trung điểm|hình chiếu|chân|giao điểm|trọng tâm|tâm))`,
    "là",
  ),
  repair(
    "lấy để M, trên tại Ax → lấy điểm M, trên tia Ax",
    phrase`(?<=lấy )để(?= [A-Z]${END})|(?<=trên )tại(?= [A-Z][a-z]${END})`,
    ({ text }) => (text === "để" ? "điểm" : "tia"),
  ),
  repair("nửa đường tròn đường tâm O → nửa đường tròn tâm O", phrase`(?<=đường~tròn )đường (?=tâm )`),
  repair(
    "trung điểm của của AB; hình chiếu của S ( ) lên → trung điểm của AB; hình chiếu của S lên",
    phrase`
      (?<=${WORD_START}${named("twice", "của|và|trong|cắt|tại|với|điểm|đường|đường thẳng")}) \k<twice>${WORD_END}
      |(?<=[Hh]ình chiếu(?: vuông góc)? của ${POINT}) \(~\)(?= (?:lên|trên|xuống))
    `,
  ),
  repair(
    "cắt BC 6 D, là: A → cắt BC ở D, là A",
    phrase`(?<=cắt\s[A-Z]{2}) 6(?= [A-Z]${END})|(?<=${WORD_START}(?:là|tại|ở))~:(?=~[A-Z](?![a-z]))`,
    ({ text }) => (text === " 6" ? " ở" : ""),
  ),
];

/**
 * CHARACTERS comes first because the name patterns above are written with a straight apostrophe:
 * "A’B′" has to be "A'B'" before they can recognise it.
 */
const SIGNS: readonly Repair[] = [...CHARACTERS, ...PASTED_SIGNS, ...ANGLES, ...EQUATIONS, ...LETTERS];
/**
 * WORDS, RELATIONS and SETS look for accented words such as "kẻ", "đáy" and "tròn", so they have
 * to follow mendWords: "ke AH + BC" offers the plus row nothing to match until the accent is back.
 */
const AFTER_WORDS: readonly Repair[] = [...WORDS, ...RELATIONS, ...NAMES, ...SETS, ...SIZES];

/** In their order. */
export const MISREAD: readonly Repair[] = [
  ...SIGNS,
  { example: "hinh chop, trung diém → hình chóp, trung điểm", apply: mendWords },
  ...AFTER_WORDS,
];
/**
 * English text gets the same rows in the same order but skips mendWords, which puts accents on
 * Vietnamese words.
 */
const MISREAD_IN_ENGLISH: readonly Repair[] = [...SIGNS, ...AFTER_WORDS];

export function repairOcrSymbols(typed: unknown): string {
  // Both null and undefined become an empty string, other values what String makes of them. NFC
  // joins a letter and a separate accent into one character, the form in which the patterns are
  // written; "đáy" typed with a combining accent would not match them otherwise.
  const text = String(typed ?? "").normalize("NFC");
  // The language is judged on the text as it was read, before any row has changed it.
  return applyRepairs(text, isEnglish(text) ? MISREAD_IN_ENGLISH : MISREAD);
}
