/** Points in a row, and lines that share a direction: "sao cho B, E, D thẳng hàng", "vẽ AE và CD cùng vuông góc với BC" */

import { type Fact, lengthRatio, parallel, perpendicular, sizeless } from "../plane_model/relax";
import { endsOf } from "../plane_model/spots";
import { RELATION, SEGMENT_WORD, tellsParallel } from "../plane_phrases/words";
import { CAPITALS_END, NAME_END, PAIR, splitPairList, splitPointList } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";

const IN_ROW = phrase`(?<!\p{L})${named("names", listOf(`[A-Z]${NAME_END}`, 3))} (?:cùng )?(?:thẳng~hàng|nằm trên (?:cùng )?một đường~thẳng)`;
const TOGETHER = phrase`(?<![A-Z])${named("lines", listOf(`[A-Z]{2}${CAPITALS_END}`, 2))} (?:cùng|đều) ${RELATION} (?:với )?${opt("đường~thẳng|tia")}${SEGMENT_WORD}${PAIR("to")}${CAPITALS_END}`;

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
    ? sizeless(`${line} // ${to}`, parallel(one!, other!))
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
