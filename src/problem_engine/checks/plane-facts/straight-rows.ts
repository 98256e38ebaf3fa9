/**
 * Points in a row, lines that share a direction, and what is told of lines without a name: "sao cho B, E, D thẳng hàng", "vẽ AE và CD
 * cùng vuông góc với BC", "tiếp tuyến tại A song song với BC", "trung trực của BC đi qua A".
 */

import { add, cross, dot, sub, type Vec2, vec2 } from "../../../common/vec2";
import { midpoint, quarterTurn, unit } from "../../plane_model/geometry";
import {
  apart,
  type Fact,
  lengthRatio,
  parallel,
  perpendicular,
  type Relation,
  sizeless,
} from "../../plane_model/relax";
import { endsOf } from "../../plane_model/spots";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, splitPairList, splitPointList } from "../../text/labels";
import { all, listOf, named, opt, phrase } from "../../text/phrase";
import { onlyCentre } from "../plane-phrases/circle-sizes";
import { angleAt } from "../plane-phrases/which-figure";
import { LINE_NOUN, RELATION, SEGMENT_WORD, tellsParallel } from "../plane-phrases/words";

const IN_ROW = phrase`
  (?<!\p{L}|giữa (?:[A-Z] và )?)${named("names", listOf(`[A-Z]${NAME_END}`, 3))} (?:cùng )?
    (?:thẳng~hàng|nằm trên (?:cùng )?một đường~thẳng)
`;
/** "AB, CD cùng vuông góc với d", "CD đi qua trung điểm H của OA và vuông góc với OA" */
const TOGETHER = phrase`
  (?<![A-Z]|(?:của|với) )${named("lines", listOf(`[A-Z]{2}${CAPITALS_END}`, 1))} (?:cùng|đều|(?:đi )?qua [^.;,]{1,32}?(?: và|,)) ${RELATION} (?:với )?
    ${opt("đường~thẳng|tia")}${SEGMENT_WORD}${PAIR("to")}${CAPITALS_END}
`;

/** "M ∈ AB", "M ∈ d" */
export const onLine = (point: string, line: string): Fact => {
  const ends = endsOf(line);
  return sizeless(`${point} ∈ ${line}`, parallel([ends[0], point], ends));
};

/** "MA = MB", of a point between them "AM = MB" */
export const equallyFar = (point: string, [a = "", b = ""]: string, first = point + a): Fact =>
  sizeless(`${first} = ${point}${b}`, lengthRatio([point, a], [point, b], 1));

/** "AB // CD", "d ⊥ AB" */
export const directed = (
  line: string,
  relation: string,
  to: string,
  [one, other]: readonly (string | readonly string[])[] = [line, to].map(endsOf),
): Fact =>
  tellsParallel(relation)
    ? sizeless(`${line} // ${to}`, apart(one!, other!))
    : sizeless(`${line} ⊥ ${to}`, perpendicular(one!, other!));

export const readRows = (text: string): Fact[] => [
  ...all(IN_ROW, text).flatMap(({ names }) => {
    const [a = "", b = "", ...others] = splitPointList(names);
    return others.map((other) => sizeless(`${a}, ${b}, ${other} thẳng hàng`, parallel([a, b], [a, other])));
  }),
  ...all(TOGETHER, text).flatMap(({ lines, relation, to }) =>
    splitPairList(lines).map((line) => directed(line, relation, to)),
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Lines without a name

const LINE = `
    (?:
        [Tt]iếp~tuyến tại ${CAPITAL("touch")}${NAME_END}
        |[Pp]hân~giác ${opt("trong")}${opt("của")}${opt("góc|đỉnh")}${named("angle", "[A-Z]{3}|[A-Z]")}${NAME_END}
        |[Tt]rung~trực ${opt("của")}${SEGMENT_WORD}${PAIR("ends")}${NAME_END}
      )` as const;
/** "của đường tròn (O)", but no other line and nothing that is drawn */
const OF = "(?:(?!cắt|gặp|vẽ|lấy|và|qua|đường~thẳng|tiếp~xúc|là (?![A-Z])|song|vuông)[^.;⊥/]){0,70}?";
/** "cắt CD tại E", "cắt (O) tại điểm thứ hai D" */
const CUTS =
  `cắt ${opt("lại")}(?:${SEGMENT_WORD}${LINE_NOUN}[A-Z]{2}|(?:nửa )?(?:đường~tròn~)?\\([^()]{1,12}\\)
    |(?:nửa )?đường~tròn) tại ${opt("điểm(?: thứ hai)?")}${opt("là")}${CAPITAL("through")}${NAME_END}(?!~(?:,|và)~[A-Z]${NAME_END})` as const;
const TELLS =
  `(?:(?:song~song|${named("upright", "vuông~góc")}) ${opt("với")}${SEGMENT_WORD}${LINE_NOUN}${PAIR("to")}${NAME_END}
    |đi qua ${opt("điểm|đỉnh")}${CAPITAL("through")}${NAME_END}|${CUTS})` as const;
/** In "đường thẳng qua C vuông góc với phân giác góc A cắt AB tại K" the other line cuts. */
const TOLD = phrase`(?<!(?:song~song|vuông~góc) với ${opt("đường|tia")})${LINE}${OF} ${TELLS}`;

type Place = (label: string) => Vec2;
interface Line {
  readonly start: Vec2;
  readonly way: Vec2;
}

const tangentAt =
  (touch: string, centre: string) =>
  (at: Place): Line => ({ start: at(touch), way: quarterTurn(sub(at(touch), at(centre))) });

const bisectorOf =
  ([a = "", vertex = "", b = ""]: string) =>
  (at: Place): Line => {
    const arm = (end: string): Vec2 => unit(sub(at(end), at(vertex)));
    return { start: at(vertex), way: add(arm(a), arm(b)) };
  };

const axisOf =
  ([a = "", b = ""]: string) =>
  (at: Place): Line => ({ start: midpoint(at(a), at(b)), way: quarterTurn(sub(at(b), at(a))) });

export const readDescribedLines = (text: string): Fact[] =>
  all(TOLD, text).flatMap(({ touch, angle, ends, upright, to, through, text: words }) => {
    const centre = touch && onlyCentre(text);
    const corners = angle.length === 1 ? angleAt(angle, text) : angle;
    const lineAt = ends ? axisOf(ends) : centre ? tangentAt(touch, centre) : corners && bisectorOf(corners);
    // What other lines cut is read elsewhere.
    if (!lineAt || (!angle && words.includes(" cắt "))) return [];
    const miss: Relation = (coord) => {
      const at: Place = (label) => vec2(...coord(label));
      const { start, way } = lineAt(at);
      const other = through ? sub(at(through), start) : sub(at(to[1]!), at(to[0]!));
      return (upright ? dot : cross)(unit(way), unit(other));
    };
    return [sizeless(words, miss)];
  });
