/** Points in a row, and lines that share a direction: "sao cho B, E, D thẳng hàng", "dựng AE và CD cùng vuông góc với BC" */
import { type Fact, parallel, perpendicular, sizeless } from "../plane_model/relax";
import { RELATION, SEGMENT_WORD, tellsParallel } from "../plane_phrases/words";
import { CAPITALS_END, NAME_END, PAIR, splitPairList, splitPointList } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";

const IN_ROW = phrase`(?<!\p{L})${named("names", listOf(`[A-Z]${NAME_END}`, 3))} (?:cùng )?(?:thẳng~hàng|nằm trên (?:cùng )?một đường~thẳng)`;
const TOGETHER = phrase`(?<![A-Z])${named("lines", listOf(`[A-Z]{2}${CAPITALS_END}`, 2))} (?:cùng|đều) ${RELATION} (?:với )?${opt("đường~thẳng|tia")}${SEGMENT_WORD}${PAIR("to")}${CAPITALS_END}`;

/** "Kẻ CH ⊥ AB": H is the foot; and not "dựng AD ⊥ AB", which leads away from the line. */
const DROPPED = phrase`(?:[Kk]ẻ|[Hh]ạ|[Vv]ẽ|[Dd]ựng) ${opt("đường~cao|đoạn(?: thẳng)?")}${PAIR("line")}~(?:⊥|vuông~góc)(?: (?:với|xuống))?~${opt("đường~thẳng")}${SEGMENT_WORD}${PAIR("to")}${CAPITALS_END}`;

/** "từ D kẻ đường vuông góc với BD, trên đường này lấy điểm E" */
const TAKEN_ALONG = phrase`(?:[Tt]ừ|[Qq]ua) ${opt("điểm")}${named("from", "[A-Z]")} (?:kẻ|vẽ|dựng) ${opt("một")}${opt("đường(?:~thẳng)?|tia")}${RELATION} (?:với )?${SEGMENT_WORD}${PAIR("to")}${CAPITALS_END}[.,;]? (?:[Tt]rên|rồi trên) (?:đường(?:~thẳng)?|tia) (?:này|đó|ấy),? (?:lấy|chọn)(?: một)?(?: điểm)? ${named("taken", "[A-Z]")}${NAME_END}`;

const directed = (line: string, relation: string, to: string): Fact =>
  tellsParallel(relation)
    ? sizeless(`${line} // ${to}`, parallel(line, to))
    : sizeless(`${line} ⊥ ${to}`, perpendicular(line, to));

export const readFeet = (text: string): Fact[] => [
  ...all(TAKEN_ALONG, text).map(({ from, taken, relation, to }) => directed(from + taken, relation, to)),
  ...all(DROPPED, text).flatMap(({ line: [from = "", foot = ""], to }) =>
    to.includes(from) || to.includes(foot)
      ? []
      : sizeless(`${foot} ∈ ${to}`, parallel([to.charAt(0), foot], to)),
  ),
];

/** The points of each row that the statement tells. */
export const listRows = (text: string): string[][] =>
  all(IN_ROW, text).map(({ names }) => splitPointList(names));

export const readRows = (text: string): Fact[] => [
  ...listRows(text).flatMap(([a = "", b = "", ...others]) =>
    others.map((other) => sizeless(`${a}, ${b}, ${other} thẳng hàng`, parallel([a, b], [a, other]))),
  ),
  ...all(TOGETHER, text).flatMap(({ lines, relation, to }) =>
    splitPairList(lines).map((line) => directed(line, relation, to)),
  ),
];
