import { perProblem } from "../../text/clause";
import { MARKED_PAIR, NAME_END, NAME_START } from "../../text/labels";
import { all, cap, named, opt, phrase } from "../../text/phrase";
import { IN_ORDER, LINE_WORD, SEGMENT_WORD } from "./words";

const INTRODUCING = `${LINE_WORD}~thẳng|${cap("tiếp")}~tuyến|${cap("cát")}~tuyến`;
/** "d", "d1", "xy", "xx'" */
const LETTERS = "[a-z]{1,2}(?:\\d|['′])?";
/** A line called by its letter alone, where what follows tells that it is one: "c cắt a", "d // BC"; "ta cắt" speaks of none. */
const BARE_LINE =
  `${named("name", "(?:[a-z][\\d'′]?|[t-z]{2}['′]?)")}(?=~(?://|∥|⊥)| (?:(?:không|lần~lượt) )?(?:cắt|song~song|vuông~góc|(?:đi )?qua)(?!\\p{L})| và (?:một )?điểm )` as const;
const TWO_LINES = `${named("name", LETTERS)}~(?:,|và)~${named("other", LETTERS)}${NAME_END}` as const;

/** "đường thẳng xy", "tia Ax", "hai đường thẳng song song a và b" */
const NAMED_LINE = phrase`(?:${INTRODUCING}|${cap("tia")}|phân~giác) ${named("name", `[A-Z]?${LETTERS}`)}${NAME_END}`;
/** "Am là tia phân giác", "các tia Ax và By" */
const NAMED_RAY = phrase`
  ${NAME_START}${named("name", "[A-Z][a-z]")} là tia 
  |(?:các|hai) tia [A-Z][a-z]~(?:,|và)~${named("name", "[A-Z][a-z]")}${NAME_END}
`;
const TWO_NAMED_LINES = phrase`(?:hai|2) đường~thẳng (?:(?:song~song|phân~biệt) )?${TWO_LINES}`;

/** "góc mOn" has the sides Om and On. */
const ANGLE_OF_RAYS = phrase`
  góc ${opt("nhọn|tù|vuông|bẹt")}${named("x", "[a-z]")}${named("O", "[A-Z]")}${named("y", "[a-z]")}${NAME_END}
`;

const collectNamedLines = perProblem(
  (problem): ReadonlySet<string> =>
    new Set([
      ...[NAMED_LINE, NAMED_RAY].flatMap((form) => all(form, problem)).map(({ name }) => name),
      ...all(TWO_NAMED_LINES, problem).flatMap(({ name, other }) => [name, other]),
      ...all(ANGLE_OF_RAYS, problem).flatMap(({ x, O, y }) => [O + x, O + y]),
    ]),
);

const LETTER_LINES = [
  phrase`(?:${INTRODUCING}|trung~trực) ${named("name", LETTERS)}${NAME_END}`,
  // "(O) và (O') có bán kính R và r cắt nhau"
  phrase`(?:^~|[.,;]~|(?:(?<!kính[^.;,]{1,14})và|${cap("cho")}) )${BARE_LINE}`,
  // "M không thuộc d", "a cắt b"
  phrase`(?<!\p{L})(?:[A-Z]['′]? (?:không )?(?:thuộc|nằm (?:trên|ngoài))|${LETTERS} cắt) ${named("name", LETTERS)}${NAME_END}`,
  phrase`
    (?:^~|[.,;]~|(?:và|với|${cap("gọi")}|${cap("vẽ")}|${cap("cho")}) )${named("name", LETTERS)} là (?:${INTRODUCING}|${opt("đường")}trung~trực)
  `,
];
/** "hai đường thẳng a và b", "Gọi d1, d2 lần lượt là các tiếp tuyến …", "Cho a // b" */
const TWO_LETTER_LINES = phrase`
  (?:${cap("các")}|${cap("hai")}) (?:đường~thẳng|tiếp~tuyến) ${TWO_LINES}
  |(?<!\p{L})${TWO_LINES} ${opt(IN_ORDER)}là ${opt("các|hai|2")}tiếp~tuyến
  |(?<!\p{L})${named("name", LETTERS)}~(?://|∥|⊥)~${named("other", LETTERS)}${NAME_END}
`;

/** As `collectNamedLines`, without rays and names that begin with a point. */
export const collectLetterLineNames = perProblem(
  (problem): ReadonlySet<string> =>
    new Set([
      ...LETTER_LINES.flatMap((form) => all(form, problem).map(({ name }) => name)),
      ...all(TWO_LETTER_LINES, problem).flatMap(({ name, other }) => [name, other]),
    ]),
);

/** Names that rules make up for lines: "tB", "tA_I", "bisABC", "medA", "pb_AB", "parA_BC", "exABC" for the external bisector */
const MADE_UP =
  "(?:t[A-Z]['′]?(?:_(?:[A-Z]['\\d]?|[kw][A-Z]{2,4}))?|(?:bis|ex)[A-Za-z]{1,3}|med[A-Z]|pb_[A-Z]{2}|(?:par|prp)[A-Z]['′]?(?:_[A-Za-z]{1,6})?)";
export const LINE_NAME = `(?:${MADE_UP}|${MARKED_PAIR()}|(?<!\\d\\s?)${LETTERS}|[A-Z][a-z]\\d?)${NAME_END}`;
const KINDS = `${LINE_WORD}~(?:thẳng(?: chứa (?:tia|cạnh|bán kính|dây|đoạn(?: thẳng)?))?|chéo|kính|cao)
  |(?:${LINE_WORD}~|tia )?(?:trung~tuyến|phân~giác(?: trong| ngoài)?)|${cap("bán")}~kính|${cap("tiếp")}~tuyến(?: chung(?: ngoài| trong)?)?|${cap("tia")}`;
/** "đường thẳng ", "tia đối của tia ", "cạnh bên " */
export const LINE_KIND = `(?:tia đối (?:của )?(?:(?:các|hai) )?)?(?:(?:${KINDS}) |${SEGMENT_WORD})`;

/** A line with what may stand before its name: "cạnh BC", "đường thẳng d" */
export const LINE = `${LINE_KIND}${LINE_NAME}` as const;
const SOME_LINE = phrase`(?<![\p{L}\d_])${LINE_NAME}`;

/** "AB", "A'C'", "Ax", "tB"; other names hold only when the problem has introduced them: "đường thẳng d" */
const SPEAKS_FOR_ITSELF = /[A-Z]['\d]?[A-Z]|^[a-z_]+[A-Z]|^[A-Z][t-z]$/;

/** The lines of a text, when the problem knows them all. */
export function readLines(text: string, problem: string): string[] {
  const lines = all(SOME_LINE, text).map((found) => found.text);
  const isKnown = (line: string): boolean =>
    collectNamedLines(problem).has(line) || collectLetterLineNames(problem).has(line);
  return lines.every((line) => SPEAKS_FOR_ITSELF.test(line) || isKnown(line)) ? lines : [];
}
