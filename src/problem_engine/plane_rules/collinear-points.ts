/** Points that a statement puts on one line, in the order in which it names them: "Cho ba điểm A, B, C thẳng hàng". */

import { readBetween } from "../plane_facts/side-order";
import { makeAddPointIntent, makeConnectIntent, makeDrawLineIntent } from "../plane_model/intents";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { LINE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_END, PRIMED, splitPointList } from "../text/labels";
import { before, first, listOf, named, opt, phrase } from "../text/phrase";

const NAMES = named("names", listOf(`${PRIMED()}${CAPITALS_END}`, 3));
const COUNT = opt("\\d|ba|bốn|năm|sáu");
const QUALIFIERS =
  "(?:~,?~(?:cố định|phân biệt|lần~lượt|theo thứ tự(?: (?:ấy|đó))?|cùng|nằm|ở|và)(?!\\p{L}))*~,?~";
const LINE =
  `(?:${opt("một")}${LINE_WORD}~thẳng(?: ${named("line", "[a-z]{1,2}\\d?")}(?![\\p{L}\\d]))?|${named("line", "[a-z]\\d?")}(?![\\p{L}\\d]))` as const;
const FORMS = [
  // "Cho bốn điểm A, B, C, D trong đó ba điểm A, B, C thẳng hàng"
  phrase`điểm ${listOf(`${PRIMED()}${CAPITALS_END}`, 4)} trong đó ${opt("có")}${COUNT}${opt("điểm")}${NAMES} thẳng~hàng`,
  // "Các điểm A, B, C, D theo thứ tự thuộc đường thẳng d"
  phrase`điểm ${NAMES}${QUALIFIERS}(?:thuộc|trên) ${LINE}`,
  // "Cho ba điểm A, B, C thẳng hàng", "A, B, C, thẳng hàng", "A, B, C là ba điểm thẳng hàng"
  phrase`${NAMES}(?: là ${COUNT}điểm)?${QUALIFIERS}thẳng~hàng`,
  // "Cho ba điểm phân biệt thẳng hàng A, B, C"
  phrase`điểm${QUALIFIERS}thẳng~hàng ${opt("theo thứ tự")}${NAMES}`,
];

/** "cắt (O) và (O') tại các điểm A, B, C, D theo thứ tự trên đường thẳng": the cuts place them. */
const CUT_AT = phrase`tại ${opt("các|ba|bốn")}$`;

const ENDS = [-6, 6] as const;

/** One between two stands off the middle: else it would be their midpoint. */
const placeBetween = (i: number, count: number): number => (count === 1 ? 0.4 : (i + 1) / (count + 1));

/** "N nằm giữa M và P" settles the order of three. */
function putInOrder(names: readonly string[], problem: string): readonly string[] {
  const middle = readBetween(problem).find(({ name, ends }) =>
    [name, ...ends].every((label) => names.includes(label)),
  );
  return middle && names.length === 3 ? [middle.ends[0], middle.name, middle.ends[1]] : names;
}

export const collinearPoints: PlaneRule = {
  example: "Cho ba điểm A, B, C thẳng hàng, B nằm giữa A và C",
  patterns: [phrase`thẳng~hàng|${LINE_WORD}~thẳng`],
  match: eachClause(function* (clause, { problem }) {
    const found = FORMS.flatMap((form) => first<"names" | "line">(form, clause.text) ?? [])[0];
    if (!found || CUT_AT.test(before(clause.text, found.at))) return;
    const names = putInOrder(splitPointList(found.names), problem);
    const earlier = problem.slice(0, placeOf(clause, problem) + found.at);
    if (new Set(names).size < names.length || names.some((name) => isNamedBefore(earlier, name))) return;
    const [start = "", end = ""] = [names[0], names.at(-1)];
    const between = names.slice(1, -1);
    yield [
      makeAddPointIntent(start, { kind: "free", at: [ENDS[0], 0] }),
      makeAddPointIntent(end, { kind: "free", at: [ENDS[1], 0] }),
      ...between.map((name, i) =>
        makeAddPointIntent(name, { kind: "onSegment", of: start + end, t: placeBetween(i, between.length) }),
      ),
      makeConnectIntent(start, end),
      ...(found.line ? [makeDrawLineIntent(found.line, "lineThrough", { points: [start, end] })] : []),
    ];
  }),
};
