/** Midpoints of segments, and points placed so that a given one becomes the midpoint. */
import { makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { eachClause, type PlaneRule } from "../rules/rule";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  MARKED_PAIR,
  NAME_END,
  normalizePrimeMarks,
  PAIR,
  POINT,
  splitPointLabels,
  splitPointList,
} from "../text/labels";
import { all, cap, gap, listOf, named, next, opt, phrase } from "../text/phrase";
import { IN_ORDER, SEGMENT_WORD } from "./words";

const NAMES = named("names", listOf(POINT()));
const SEGMENT = `${SEGMENT_WORD}${MARKED_PAIR()}`;
const OF = `${opt("của")}${opt("các|hai|ba|bốn")}`;

// ---------------------------------------------------------------------------------------------------------------
// Lists

/** "M, N lần lượt là trung điểm của các cạnh AB, AC" */
const LIST = phrase`${CAPITALS_START}${NAMES} ${named("order", opt(IN_ORDER))}${opt("là")}${opt("các|điểm")}trung~điểm ${OF}${named("sides", listOf(SEGMENT, 1))}${NAME_END}`;
/** "Let M and N be the midpoints of sides AB and CD, respectively" */
const LIST_EN = phrase`${CAPITALS_START}${NAMES} ${named("order", "are|be")} the midpoints of ${opt("the")}${opt("sides|segments")}${named("sides", listOf(`${opt("side|segment")}${MARKED_PAIR()}`))}${NAME_END}`;
/** "Gọi trung điểm của AB, AC lần lượt là M, N" */
const LIST_BEFORE_NAMES = phrase`trung~điểm ${OF}${named("sides", listOf(SEGMENT))}${CAPITALS_END} ${named("order", opt(IN_ORDER))}là ${NAMES}${NAME_END}`;
/** "d đi qua A và M là trung điểm của BC, CD cắt …": the last pair begins something else. */
const GOES_ON = phrase` (?:cắt|vuông~góc|⊥|song~song|//|đi qua|tạo|là|nằm|thuộc|gặp|tiếp~xúc)`;

interface Midpoint {
  readonly name: string;
  readonly side: string;
}

const SOME_SIDE = phrase`${MARKED_PAIR("side")}`;

/** The names with their sides, when there are as many of both. */
function pairUp(names: string, sides: string): Midpoint[] {
  const segments = all(SOME_SIDE, sides).map(({ side }) => normalizePrimeMarks(side));
  const points = splitPointList(names);
  const midpoints = points.map((name, i) => ({ name, side: segments[i] ?? "" }));
  return points.length === segments.length && midpoints.every(isOutsideSide) ? midpoints : [];
}

const isOutsideSide = ({ name, side }: Midpoint): boolean => !splitPointLabels(side).includes(name);

// ---------------------------------------------------------------------------------------------------------------
// Single midpoints

const END = NAME_END;
const SINGLE = [
  // "M là trung điểm của đoạn BC"
  phrase`${CAPITALS_START}${POINT("name")} ${opt("là|=")}trung~điểm ${opt("của")}${SEGMENT_WORD}${MARKED_PAIR("side")}${END}`,
  // "trung điểm M của BC"
  phrase`trung~điểm ${POINT("name")} của ${SEGMENT_WORD}${MARKED_PAIR("side")}${END}`,
  // "BC có trung điểm là M"
  phrase`${CAPITALS_START}${MARKED_PAIR("side")} có trung~điểm ${opt("là")}${POINT("name")}${END}`,
  // "M is the midpoint of segment BC"
  phrase`${POINT("name")} ${opt("is|be")}the midpoint of ${opt("segment|side")}${MARKED_PAIR("side")}${END}`,
  // "the midpoint M of BC"
  phrase`[Mm]idpoint ${POINT("name")} of ${opt("segment|side")}${MARKED_PAIR("side")}${END}`,
];

/** Where the word that a phrase was read for begins: each "trung điểm" is read once. */
const wordOf = (text: string, { end }: { end: number }): number =>
  Math.max(text.lastIndexOf("trung", end), text.lastIndexOf("idpoint", end));

function* findMidpoints(text: string): Generator<Midpoint> {
  const read = new Set(findMidpointConditions(text).map((condition) => wordOf(text, condition)));
  for (const form of [LIST, LIST_BEFORE_NAMES, LIST_EN]) {
    for (const list of all(form, text)) {
      const midpoints = pairUp(list.names, list.sides);
      const isList = midpoints.length > 0 && (list.order || !next(GOES_ON, text, list.end));
      if (!isList || read.has(wordOf(text, list))) continue;
      read.add(wordOf(text, list));
      yield* midpoints;
    }
  }
  for (const form of SINGLE) {
    for (const found of all(form, text)) {
      const midpoint = { name: normalizePrimeMarks(found.name), side: normalizePrimeMarks(found.side) };
      if (read.has(wordOf(text, found)) || !isOutsideSide(midpoint)) continue;
      read.add(wordOf(text, found));
      yield midpoint;
    }
  }
}

export const midpoint: PlaneRule = {
  id: "midpoint",
  example: "Cho tam giác ABC. Gọi M, N lần lượt là trung điểm của AB, AC",
  patterns: [phrase`trung~điểm`, phrase`[Mm]idpoint`],
  match: eachClause(function* ({ text }) {
    for (const { name, side } of findMidpoints(text)) {
      yield [makeAddPointIntent(name, { kind: "midpoint", of: side })];
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// The other end of a segment

const SUCH_THAT = `sao cho ${CAPITAL("centre")} là trung~điểm` as const;
const TAKE = ["lấy", "vẽ", "dựng", "gọi", "chọn", "xác định"].map(cap).join("|");
/** "Lấy điểm D sao cho C là trung điểm của BD" */
const CONDITION = phrase`(?:${TAKE}) ${opt("một")}${opt("điểm")}${CAPITAL("name")}(?![A-Z'′])${gap(40, ".;")}${SUCH_THAT} ${opt("của")}${SEGMENT_WORD}${PAIR("side")}${NAME_END}`;

interface MidpointCondition {
  readonly name: string;
  readonly centre: string;
  /** The end of the segment that is there already. */
  readonly from: string;
  readonly end: number;
}

function findMidpointConditions(text: string): MidpointCondition[] {
  return all(CONDITION, text).flatMap(({ name, centre, side, end }) => {
    const from = side.replace(name, "");
    const isOtherEnd = from.length === 1 && from !== name && centre !== name && centre !== from;
    return isOtherEnd ? [{ name, centre, from, end }] : [];
  });
}

export const midpointCondition: PlaneRule = {
  id: "midpointCondition",
  example: "Cho tam giác ABC. Lấy điểm D sao cho C là trung điểm của BD",
  patterns: [phrase`${SUCH_THAT}`],
  match: eachClause(function* ({ text }) {
    for (const { name, centre, from } of findMidpointConditions(text)) {
      yield [
        makeAddPointIntent(name, { kind: "reflectPoint", of: from, through: centre }),
        makeConnectIntent(from, name),
      ];
    }
  }),
};
