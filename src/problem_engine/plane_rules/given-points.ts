/** Points that a statement starts from without a figure: "Cho ba điểm A, B, C", "Cho đoạn thẳng AB", "điểm M cố định". */

import { type Coord, type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { areFacts, readCondition } from "../plane_phrases/conditions";
import { readTakenInHalfPlanes } from "../plane_phrases/half-planes";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { ANY, SUCH_THAT } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import {
  CAPITAL,
  CAPITALS_END,
  NAME_END,
  PAIR,
  splitPairList,
  splitPointLabels,
  splitPointList,
} from "../text/labels";
import { NUMBER } from "../text/lengths";
import { all, cap, first, listOf, named, next, opt, phrase, WORD_END } from "../text/phrase";
import { countOf } from "../text/proportions";

/** By their number. */
// biome-ignore format: one line each
const LAYOUTS: readonly (readonly Coord[])[] = [
  [[0, 0], [6, 0]],
  [[0, 0], [5, 0], [1.8, 3.4]],
  [[0, 0], [5.2, -0.4], [6, 3.2], [1.2, 3.8]],
  [[0, 0], [4.6, -0.6], [6.4, 2.6], [3, 4.8], [-0.8, 3]],
  [[0, 0], [4, -0.8], [6.6, 1.6], [5.6, 4.6], [1.6, 5.2], [-1, 2.6]],
];

const placeAll = (names: readonly string[]) => {
  const places = LAYOUTS.find((layout) => layout.length === names.length) ?? [];
  return places.map((at, i) => makeAddPointIntent(names[i]!, { kind: "free", at }));
};

const START = `^~(?:\\d{1,4}~[.)]~)?${cap("cho")} `;
/** "Cho đoạn thẳng AB", "Vẽ đoạn thẳng BC = 4 cm", "Cho đường thẳng AB và điểm O thuộc AB" */
const SEGMENT = phrase`(?:${START}|${named("draws", `^~${cap("vẽ")} `)})${opt("một")}(?:đoạn(?: thẳng)? |${named("line", "đường thẳng ")}(?=[A-Z]{2}(?:$|~,| và (?:một )?điểm)))${CAPITAL("A")}${CAPITAL("B")}${NAME_END}(?! (?:thuộc|nằm|là)${WORD_END})`;
/** "… có M là trung điểm", "… = 6 cm và M là trung điểm" */
const ITS_MIDPOINT = phrase`(?:~=~[\d.,]+~\p{L}{0,2})?~,?~${opt("có|với|và")}(?:${opt("điểm")}${CAPITAL("M")}${NAME_END} là trung~điểm|trung~điểm ${opt("là")}${CAPITAL("M")}${NAME_END})(?! ${opt("của")}${opt("đoạn|cạnh")}[A-Z]{2})`;

/** "Cho hai đoạn thẳng AB và CD cắt nhau tại trung điểm O của mỗi đoạn" */
const CROSSING = phrase`(?:(?:${cap("cho")}|${cap("vẽ")}|${cap("biết")}) hai|^Hai) đoạn(?: thẳng)? ${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END} cắt nhau tại ${named("middle", opt("trung~điểm"))}${opt("điểm")}${CAPITAL("O")}${NAME_END}`;
/** Of four lengths from the crossing point no two are equal. */
const CROSS: readonly Coord[] = [
  [-3, 0],
  [4, 0],
  [-1.6, -2.2],
  [2.4, 3.3],
];

/** "Cho các điểm A, B, C", "đóng cọc tại các vị trí A, B, C" */
const POINTS = phrase`(?:${START}${named("count", opt("\\d|các|hai|ba|bốn|năm|sáu"))}điểm|tại (?:các|hai|ba|bốn|năm) vị~trí) ${opt("(?:phân biệt|không thẳng~hàng),?")}${named("names", listOf(`[A-Z]${NAME_END}`))}`;
const QUALIFIER = `phân biệt|${ANY}|cố định|không thẳng hàng|(?:trong đó |sao cho )?không có (?:ba|3) điểm nào thẳng hàng|cho trước|(?:sao cho |biết )?[A-Z]{2}~=~${NUMBER}~(?:[cdm]?m)?(?!\\p{L})`;
/** What may follow the list: anything more makes the points belong to another rule. */
const ONLY_QUALIFIED = phrase`^(?:[\s,]*(?:và )?(?:${QUALIFIER}))*(?:[\s.,]*$|~,~(?:gọi|vẽ|lấy|nối|qua|từ|trên)${WORD_END}| và ${opt("một")}điểm [A-Z]${NAME_END})`;

/** "các điểm A, B, M sao cho M là trung điểm của AB": M has its place. */
const PLACED = phrase`(?<![A-Z])${named("names", listOf(`[A-Z]${NAME_END}`, 1))} (?:lần~lượt |theo thứ tự )?là (?:các )?trung~điểm`;

/** What a clause gives in one of these ways; nothing when it says something else. */
type Reading = (text: string, problem: string, isNew: (name: string) => boolean) => Intent2d[] | undefined;

const readSegment: Reading = (text, _problem, isNew) => {
  const { A, B, end, draws, line } = first(SEGMENT, text) ?? {};
  // "Vẽ đoạn thẳng AM" may as well join points of a figure.
  if (!A || !B || A === B || (draws && !(isNew(A) && isNew(B)))) return undefined;
  const M = next(ITS_MIDPOINT, text, end ?? 0)?.M;
  const middle = M && M !== A && M !== B ? [makeAddPointIntent(M, { kind: "midpoint", of: A + B })] : [];
  return [...placeAll([A, B]), makeConnectIntent(A, B, line ? "line" : "segment"), ...middle];
};

const readCrossing: Reading = (text) => {
  const crossing = first(CROSSING, text);
  if (!crossing) return undefined;
  const { one, two, O, middle } = crossing;
  const [A = "", B = "", C = "", D = ""] = one + two;
  if (new Set(one + two + O).size < 5) return [];
  const ends = [A, B, C, D].map((name, i) => makeAddPointIntent(name, { kind: "free", at: CROSS[i] }));
  const halved = [
    makeAddPointIntent(O, { kind: "midpoint", of: one }),
    makeAddPointIntent(D, { kind: "reflectPoint", of: C, through: O }),
  ];
  return [
    ...(middle ? [...ends.slice(0, 3), ...halved] : ends),
    makeConnectIntent(A, B),
    makeConnectIntent(C, D),
  ];
};

const readPoints: Reading = (text, _problem, isNew) => {
  const found = first(POINTS, text);
  if (!found) return undefined;
  const placed = all(PLACED, readCondition(text)).flatMap(({ names }) => splitPointList(names));
  if (placed.length === 0 && !ONLY_QUALIFIED.test(text.slice(found.end))) return undefined;
  const names = splitPointList(found.names);
  const count = found.count?.trim();
  const isComplete = !count || count === "các" || countOf(count) === names.length;
  return isComplete && new Set(names).size === names.length && names.every(isNew)
    ? placeAll(names.filter((name) => !placed.includes(name)))
    : undefined;
};

const READINGS = [readSegment, readCrossing, readPoints];

export const givenPoints: PlaneRule = {
  example: "Cho ba điểm A, B, C không thẳng hàng",
  patterns: [
    phrase`(?:${cap("cho")}|${cap("vẽ")}) ${opt("một")}đ(?:oạn|ường thẳng [A-Z]{2}${NAME_END})`,
    phrase`${cap("cho")} (?:\S+ )?điểm`,
    phrase`tại \S+ vị~trí`,
    CROSSING,
  ],
  match: eachClause(function* (clause, { problem }) {
    const earlier = problem.slice(0, placeOf(clause, problem));
    const isNew = (name: string): boolean => !isNamedBefore(earlier, name);
    for (const read of READINGS) {
      const steps = read(clause.text, problem, isNew);
      if (steps && steps.length > 0) yield steps;
      if (steps) return;
    }
  }),
};

/** "điểm M tùy ý", "Cho M bất kì", "điểm A cố định"; where it lies is then for other rules */
const ARBITRARY = phrase`(?<!\p{L})(?:${cap("điểm")} |(?:${cap("cho")}|${cap("lấy")}|và) ${opt("một")}${opt("điểm")})${CAPITAL("M")}${CAPITALS_END}~(?:${ANY}|cố định)(?!~(?:nằm |ở )?(?:trên|thuộc|trong|ngoài|ở|lên)${WORD_END})`;
/** "điểm A không thuộc d", "hai điểm A, B nằm ngoài đường thẳng d", "điểm O cách d 3 cm", "điểm D nằm ngoài đường thẳng đó" */
const OFF_LINE = phrase`(?<!\p{L})(?:${cap("điểm")}|${cap("lấy")}) ${opt("điểm")}${named("names", listOf(`[A-Z]${CAPITALS_END}`, 1))} (?:không (?:thuộc|nằm trên)|${opt("nằm|ở")}ngoài|cách) ${opt("đường~thẳng")}(?:[a-z]{1,2}\d?|[A-Z]{2}|(?:tam|tứ)~giác|đó|này|ấy)${NAME_END}`;
/** "Lấy hai điểm C và D nằm cùng phía đối với AB", "Lấy điểm D khác phía với C đối với AB" */
const BESIDE_LINE = phrase`(?<!sao )(?:${["lấy", "cho", "vẽ", "và"].map(cap).join("|")}) ${opt("hai|2")}${opt("điểm")}${named("names", listOf(`[A-Z]${NAME_END}`, 1))} ${opt("nằm|ở")}${opt("về")}(?:cùng|khác|hai) phía`;
/** "Lấy điểm O", "Lấy điểm D sao cho AD // BC và AD = BC" */
const TAKEN = phrase`^(?:${["lấy", "vẽ", "gọi"].map(cap).join("|")}) ${opt("một")}${opt("điểm")}${CAPITAL("M")}${NAME_END}(?: là ${opt("một")}điểm)?(?=$| ${SUCH_THAT})`;

/** "Cho đường thẳng d và điểm A", "Cho tam giác ABC, điểm M và điểm N", "Cho hai điểm A, B và điểm M di động sao cho góc AMB = 90°" */
const GIVEN_TOO = phrase`${START}(?:(?!tại |ở |qua )[^.;]){1,60}?(?:,| và) ${opt("một|hai")}điểm ${named("names", "[A-Z](?:(?:,| và) (?:điểm )?[A-Z])?")}(?:$|(?: (?:di~động|thay đổi))? (?=sao~cho))`;
/** Where it starts: in line with nothing that the usual figures have. */
const ASIDE: Coord = [-1.7, 2.6];

/** A new point of which only facts are told, or nothing at all. */
function findMovable(clause: Clause, problem: string): string[] {
  const names = first(TAKEN, clause.text)?.M ?? first(GIVEN_TOO, clause.text)?.names ?? "";
  const earlier = problem.slice(0, placeOf(clause, problem));
  const areNew = splitPointLabels(names).filter((name) => !isNamedBefore(earlier, name));
  return areFacts(readCondition(clause.text)) ? areNew : [];
}

/** Those that the condition measures. */
const drawSegmentsTo = (name: string, text: string): Intent2d[] =>
  splitPairList(readCondition(text))
    .filter((segment) => segment.includes(name))
    .map((segment) => makeConnectIntent(segment.replace(name, ""), name));

const ON_AXIS = phrase`${cap("trên")} ${opt("đường")}trung~trực [^.;,]{2,24},? lấy`;
/** The last to be asked: a point that nothing else places stands beside the figure. */
export const arbitraryPoint: PlaneRule = {
  example: "Cho đoạn thẳng AB, điểm M bất kì và điểm N cố định",
  patterns: [phrase`${ANY}|cố định|không|ngoài|phía|nửa mặt|điểm [A-Z]|sao~cho`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    const taken = readTakenPoints(text).map(({ name }) => name);
    const names = [
      ...all(ARBITRARY, text).map(({ M }) => M),
      ...all(OFF_LINE, text).flatMap((found) => splitPointList(found.names)),
      // "Trên d lấy hai điểm M và N nằm khác phía đối với AB": they have their places on d.
      ...(ON_AXIS.test(text) ? [] : all(BESIDE_LINE, text))
        .flatMap((found) => splitPointList(found.names))
        .filter((name) => !taken.includes(name)),
    ];
    // They have to move until the lengths and angles hold that are told of them.
    const movable = [
      ...readTakenInHalfPlanes(text).map(({ one }) => makeAddPointIntent(one, { kind: "free" })),
      ...findMovable(clause, problem).map((name, k) =>
        makeAddPointIntent(name, { kind: "free", at: [ASIDE[0] - k, ASIDE[1] + k] }),
      ),
    ];
    for (const point of movable) yield [point, ...drawSegmentsTo(point.name, text)];
    if (names.length > 0)
      yield names.map((name, k) =>
        makeAddPointIntent(name, { kind: "free", at: [-2.3 - k, 4.1 + 0.7 * k ** 2] }),
      );
  }),
};
