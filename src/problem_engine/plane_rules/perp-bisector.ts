/** Perpendicular bisectors, by name or without one, and what they meet: lines, circles, arcs and one another. */
import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { LINE_NAME } from "../plane_phrases/line-names";
import { type CircleCut, type Cut, readCuts } from "../plane_phrases/read-cuts";
import { ANY, IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import {
  CAPITAL,
  CAPITALS_END,
  NAME_END,
  normalizePrimeMarks,
  PAIR,
  PRIMED,
  sortedLetters,
  splitPairList,
} from "../text/labels";
import { about, all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../text/phrase";

const BISECTOR = `${WORD_START}${cap("trung")}~trực`;
const OF_SEGMENT = "(?:(?:của|các|hai|đoạn(?: thẳng)?|cạnh|đường~kính) )*";

/** A bisector without a name of its own is called after its segment. */
const nameOf = (side: string): string => `pb_${side}`;
const drawBisector = ([a = "", b = ""]: string): Intent2d => makeConnectIntent(a, b, "perpBisector");
const isSameSide = (one: string, other: string): boolean => sortedLetters(one) === sortedLetters(other);

// ---------------------------------------------------------------------------------------------------------------
// One bisector

/** "đường trung trực d của đoạn thẳng AB" */
const NAMED = phrase`${BISECTOR} ${named("line", "[A-Z]?[a-z]\\d?'?")}(?![\p{L}\d'′’]) ${OF_SEGMENT}${PAIR("side")}${CAPITALS_END}`;
/** "đường trung trực của AB" */
const UNNAMED = phrase`${BISECTOR} ${OF_SEGMENT}${PAIR("side")}${WORD_END}`;

/** "d là đường trung trực của AB" */
const IS_BISECTOR = phrase`(?<![\p{L}\d])${named("lines", listOf(LINE_NAME, 1))} ${opt(IN_ORDER)}là ${opt("các")}${opt("đường")}trung~trực ${OF_SEGMENT}${named("sides", listOf(`[A-Z]{2}${CAPITALS_END}`, 1))}`;

/** Several lines go with as many segments; else only the two next to the words are meant. */
const readToldBisectors = (text: string): { line: string; side: string }[] =>
  all(IS_BISECTOR, text).flatMap((found) => {
    const [lines, sides] = [found.lines.split(/,|và/).map((line) => line.trim()), splitPairList(found.sides)];
    const meant = lines.length === sides.length ? lines : lines.slice(-1);
    return meant.map((line, i) => ({ line, side: sides[i] ?? "" }));
  });

const SIDE = `trung~trực ${OF_SEGMENT}${PAIR("side")}${CAPITALS_END}` as const;
const TAKEN = [
  // "Trên đường trung trực của AB lấy điểm M"
  phrase`${cap("trên")} ${opt("đường")}${SIDE}~,?~lấy ${opt("một")}${opt("điểm")}${PRIMED("M")}${NAME_END}`,
  // "Lấy M thuộc đường trung trực của AB"
  phrase`(?<![\p{L}\d])${PRIMED("M")} ${opt("là (?:một )?điểm")}${opt(ANY)}(?:thuộc|nằm trên|trên) ${opt("đường")}${SIDE}`,
];

/** Its own segment is met in the middle. */
function placeLineCuts(cuts: readonly Cut[], bisector: string, side: string): AddPointIntent[] {
  return cuts.flatMap(({ line, point }) => {
    if (side.includes(point)) return [];
    if (isSameSide(line, side)) return makeAddPointIntent(point, { kind: "midpoint", of: side });
    return line.includes(point)
      ? []
      : makeAddPointIntent(point, { kind: "intersection", of: [bisector, line] });
  });
}

const ARC_OF = about`(?<![A-Z])$1 thuộc cung ${named("size", "nhỏ|lớn")}${WORD_END}`;

/** Both meets with a circle. The one on the larger arc is the farther from the ends of the segment. */
function placeCircleCuts(
  line: string,
  side: string,
  { circle, points, remark }: CircleCut,
): AddPointIntent[] {
  const [P, Q] = points;
  if (!P || !Q || new Set([P, Q, ...side]).size < 4 || P === circle || Q === circle) return [];
  const [sizeOfP, sizeOfQ] = [P, Q].map((point) => first(ARC_OF(point), remark)?.size);
  const major = sizeOfP === "lớn" || sizeOfQ === "nhỏ" ? P : sizeOfP || sizeOfQ ? Q : undefined;
  const place = (point: string): PointConstraint => {
    if (!major) return { kind: "intersection", of: [line, circle], branch: point === P ? 0 : 1 };
    return { kind: "secondIntersection", circle, line, other: point === major ? side.charAt(0) : major };
  };
  return [P, Q].map((point) => makeAddPointIntent(point, place(point)));
}

// ---------------------------------------------------------------------------------------------------------------
// Two bisectors

const TWO =
  `${BISECTOR} ${OF_SEGMENT}${PAIR("one")}~(?:,|và)~(?:(?:đường )?trung~trực )?${OF_SEGMENT}${PAIR("two")}${WORD_END}` as const;
const AT_TWO = `${opt(IN_ORDER)}tại ${CAPITAL("P")}~(?:,|và)~${CAPITAL("Q")}${WORD_END}` as const;
const ARC = opt("cung(?: (?:nhỏ|lớn))?");
/** "Trung trực của AB và AC lần lượt cắt các cung nhỏ AB, AC tại P và Q" */
const CUT_ARCS = phrase`${TWO} ${opt(IN_ORDER)}cắt ${opt("lại")}${opt("các|hai")}cung ${named("size", opt("nhỏ|lớn"))}${PAIR("arcP")}~(?:,|và)~${ARC}${PAIR("arcQ")}${WORD_END} ${AT_TWO}`;
const SOME_CIRCLE = phrase`\(~${PRIMED("circle")}~\)`;

/** The bisector of a chord halves its arcs. */
function onArc(side: string, arc: string, size: string, circle: string): PointConstraint {
  const [a = "", b = ""] = arc;
  return isSameSide(arc, side)
    ? { kind: "onArc", circle, a, b, mode: size.startsWith("lớn") ? "major" : "minor", t: 0.5 }
    : { kind: "intersection", of: [nameOf(side), circle], branch: 0 };
}

function* cutsOfTwo(text: string, problem: string): Generator<Intent2d[]> {
  const circle = normalizePrimeMarks(first(SOME_CIRCLE, problem)?.circle ?? "");
  for (const { one, two, size, arcP, arcQ, P, Q } of circle ? all(CUT_ARCS, text) : []) {
    if (P === Q) continue;
    yield [
      drawBisector(one),
      drawBisector(two),
      makeAddPointIntent(P, onArc(one, arcP, size, circle)),
      makeAddPointIntent(Q, onArc(two, arcQ, size, circle)),
    ];
  }
}

export const perpBisector: PlaneRule = {
  example: "Cho tam giác ABC. Đường trung trực của BC cắt AC tại D",
  patterns: [phrase`${cap("trung")}~trực`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    const named = new Set<string>();
    const cutsOf = (line: string, side: string, end: number): AddPointIntent[] => {
      const { cuts, circles } = readCuts([line], text, end, problem);
      return [
        ...circles.flatMap((circle) => placeCircleCuts(line, side, circle)),
        ...placeLineCuts(cuts, line, side),
      ];
    };
    for (const { line, side } of readToldBisectors(text)) {
      const [p1 = "", p2 = ""] = side;
      if (!/^[a-z]/.test(line)) continue;
      named.add(sortedLetters(side));
      yield [makeDrawLineIntent(line, "perpBisector", { p1, p2 })];
    }
    for (const { line, side, end } of all(NAMED, text)) {
      const [p1 = "", p2 = ""] = side;
      named.add(sortedLetters(side));
      yield [makeDrawLineIntent(line, "perpBisector", { p1, p2 }), ...cutsOf(line, side, end)];
    }
    const pairs = all(CUT_ARCS, text);
    for (const { side, at, end } of all(UNNAMED, text)) {
      if (named.has(sortedLetters(side))) continue;
      const isOneOfTwo = pairs.some((pair) => pair.at <= at && end <= pair.end);
      yield [drawBisector(side), ...(isOneOfTwo ? [] : cutsOf(nameOf(side), side, end))];
    }
    for (const { M, side } of TAKEN.flatMap((form) => all(form, text)))
      if (!side.includes(M)) yield [makeAddPointIntent(M, { kind: "onSegment", of: nameOf(side) })];
    yield* cutsOfTwo(text, problem);
  }),
};
