/** Perpendicular bisectors, by name or without one, and what they meet: lines, circles, arcs and one another. */
import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { LINE_NAME } from "../plane_phrases/line-names";
import { type Cut, readCuts } from "../plane_phrases/read-cuts";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_END, PAIR, sortedLetters, splitPairList } from "../text/labels";
import { all, cap, listOf, named, opt, phrase, WORD_END, WORD_START } from "../text/phrase";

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

// ---------------------------------------------------------------------------------------------------------------

export const perpBisector: PlaneRule = {
  example: "Cho tam giác ABC. Đường trung trực của BC cắt AC tại D",
  patterns: [phrase`${cap("trung")}~trực`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    const named = new Set<string>();
    const cutsOf = (line: string, side: string, end: number): AddPointIntent[] =>
      placeLineCuts(readCuts([line], text, end, problem).cuts, line, side);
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
    for (const { side, end } of all(UNNAMED, text))
      if (!named.has(sortedLetters(side))) yield [drawBisector(side), ...cutsOf(nameOf(side), side, end)];
  }),
};
