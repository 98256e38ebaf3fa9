/** Midpoints of segments, and points placed so that a given one becomes the midpoint. */
import { makeAddPointIntent } from "../plane_model/intents";
import { findFirstPolygon } from "../plane_phrases/which-figure";
import { IN_ORDER, SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  MARKED_PAIR,
  NAME_END,
  PAIR,
  POINT,
  splitPointLabels,
  splitPointList,
} from "../text/labels";
import { all, cap, first, gap, listOf, named, next, opt, phrase } from "../text/phrase";
import { findLegs } from "./trapezoid-layout";

const OF_SEGMENT = `(?:đường~cao |${opt("đường")}(?:trung~tuyến|phân~giác) |${SEGMENT_WORD})`;
const NAMES = named("names", listOf(POINT()));
const SEGMENT = `${OF_SEGMENT}${MARKED_PAIR()}`;
const OF = `${opt("của")}${opt("các|hai|ba|bốn")}`;

// ---------------------------------------------------------------------------------------------------------------
// Lists

/** "M, N lần lượt là trung điểm của các cạnh AB, AC" */
const LIST = phrase`${CAPITALS_START}${NAMES} ${named("order", opt(IN_ORDER))}${opt("là")}${opt("các|điểm")}trung~điểm ${OF}${named("sides", listOf(SEGMENT, 1))}${NAME_END}`;
/** "d đi qua A và M là trung điểm của BC, CD cắt …": the last pair begins something else. */
const GOES_ON = phrase` (?:${named("together", "(?:cắt|song~song với|vuông~góc với) nhau")}|cắt|vuông~góc|⊥|song~song|//|đi qua|tạo|là|nằm|thuộc|gặp|tiếp~xúc)`;

interface Midpoint {
  readonly name: string;
  readonly side: string;
}

const SOME_SIDE = phrase`${MARKED_PAIR("side")}`;

/** The names with their sides, when there are as many of both. */
function pairUp(names: string, sides: string, goesOn: number, isOrdered: boolean): Midpoint[] {
  const written = all(SOME_SIDE, sides).map(({ side }) => side);
  const points = splitPointList(names);
  const endsEarlier = goesOn > 0 && (!isOrdered || written.length > points.length);
  const segments = endsEarlier ? written.slice(0, -goesOn) : written;
  const midpoints = points.map((name, i) => ({ name, side: segments[i] ?? "" }));
  return points.length === segments.length && midpoints.every(isOutsideSide) ? midpoints : [];
}

const isOutsideSide = ({ name, side }: Midpoint): boolean => !splitPointLabels(side).includes(name);

// ---------------------------------------------------------------------------------------------------------------
// Single midpoints

const END = NAME_END;
const SINGLE = [
  // "M là trung điểm của đoạn BC"
  phrase`${CAPITALS_START}${POINT("name")} ${opt("là|=")}trung~điểm ${opt("của")}${OF_SEGMENT}${MARKED_PAIR("side")}${END}`,
  // "trung điểm M của BC"
  phrase`trung~điểm ${POINT("name")} của ${OF_SEGMENT}${MARKED_PAIR("side")}${END}`,
];

/** Where the word that a phrase was read for begins: each "trung điểm" is read once. */
const wordOf = (text: string, { end }: { end: number }): number => text.lastIndexOf("rung", end);

function* findMidpoints(text: string): Generator<Midpoint> {
  const read = new Set(findMidpointConditions(text).map((condition) => wordOf(text, condition)));
  for (const list of all(LIST, text)) {
    const more = next(GOES_ON, text, list.end);
    // "E là trung điểm của AB, CE và BD cắt nhau": two lines begin something else.
    const goesOn = more ? (more.together ? 2 : 1) : 0;
    const midpoints = pairUp(list.names, list.sides, goesOn, list.order !== "");
    if (midpoints.length === 0 || read.has(wordOf(text, list))) continue;
    read.add(wordOf(text, list));
    yield* midpoints;
  }
  for (const form of SINGLE) {
    for (const found of all(form, text)) {
      const midpoint = { name: found.name, side: found.side };
      if (read.has(wordOf(text, found)) || !isOutsideSide(midpoint)) continue;
      read.add(wordOf(text, found));
      yield midpoint;
    }
  }
}

const TRAPEZOID = phrase`[Hh]ình thang ${opt("cân|vuông")}${named("corners", "[A-Z]{4}")}${CAPITALS_END}`;
/** "M, N lần lượt là trung điểm của hai đáy" */
const OF_UNNAMED = phrase`${CAPITALS_START}${CAPITAL("M")}~(?:,|và)~${CAPITAL("N")} ${opt(IN_ORDER)}là trung~điểm ${opt("của")}(?:hai|các) ${named("kind", "đường~chéo|cạnh bên|(?:cạnh )?đáy")}(?! [A-Z]{2})`;

function findMidpointsOfQuad(text: string, problem: string): Midpoint[] {
  const told = first(OF_UNNAMED, text);
  const [a = "", b = "", c = "", d = ""] = findFirstPolygon(problem)?.labels ?? [];
  const isDiagonal = told?.kind.includes("chéo");
  if (!told || !d || !(isDiagonal || TRAPEZOID.test(problem))) return [];
  const legs = findLegs(problem, [a, b, c, d]);
  const bases = legs.some((leg) => leg.includes(a) && leg.includes(b)) ? [a + d, b + c] : [a + b, c + d];
  const sides = isDiagonal ? [a + c, b + d] : told.kind.includes("bên") ? legs : bases;
  return sides.map((side, i) => ({ name: i === 0 ? told.M : told.N, side }));
}

export const midpoint: PlaneRule = {
  example: "Cho tam giác ABC. Gọi M, N lần lượt là trung điểm của AB, AC",
  patterns: [phrase`${cap("trung")}~điểm`],
  match: eachClause(function* ({ text }, { problem }) {
    for (const { name, side } of [...findMidpoints(text), ...findMidpointsOfQuad(text, problem)])
      yield [makeAddPointIntent(name, { kind: "midpoint", of: side })];
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// The other end of a segment

const HALVES = `${CAPITAL("centre")} là trung~điểm` as const;
const TAKE = ["lấy", "vẽ", "gọi", "xác định"].map(cap).join("|");
/** "Lấy điểm D sao cho", "Vẽ các điểm D, E sao cho" */
const TAKEN = phrase`(?:${TAKE}) ${opt("một|hai|các")}${opt("điểm")}${named("names", listOf("[A-Z](?![A-Z'′])", 1))}${gap(40, ".;")}sao cho(?= ${HALVES})`;
/** " C là trung điểm của BD", and each one that is joined to it */
const CONDITION = phrase`~(?:,|và)?~${HALVES} ${opt("của")}${OF_SEGMENT}${PAIR("side")}${NAME_END}`;

interface MidpointCondition {
  readonly name: string;
  readonly centre: string;
  /** The end of the segment that is there already. */
  readonly from: string;
  readonly end: number;
}

function findMidpointConditions(text: string): MidpointCondition[] {
  return all(TAKEN, text).flatMap(({ names, end: start }) => {
    const open = new Set(splitPointList(names));
    const conditions: MidpointCondition[] = [];
    for (let told = next(CONDITION, text, start); told; told = next(CONDITION, text, told.end)) {
      const { centre, side, end } = told;
      const name = [...side].find((point) => open.has(point)) ?? "";
      const from = side.replace(name, "");
      if (!open.delete(name) || new Set([name, centre, from]).size < 3) break;
      conditions.push({ name, centre, from, end });
    }
    return conditions;
  });
}
