/** What lies on what: midpoints, and points where lines meet, by whatever rule they were placed. */

import { type Fact, lengthRatio, parallel } from "../plane_model/relax";
import { readCutPoints } from "../plane_phrases/read-cuts";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { IN_ORDER, SEGMENT_WORD } from "../plane_phrases/words";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  PAIR,
  splitPairList,
  splitPointList,
} from "../text/labels";
import { all, before, listOf, named, opt, phrase } from "../text/phrase";

const EXACT = 5e-3;

const onLine = (point: string, [a = "", b = ""]: string): Fact[] =>
  point === a || point === b
    ? []
    : [
        {
          text: `${point} ∈ ${a}${b}`,
          off: parallel([a, point], [a, b]),
          tolerance: EXACT,
          isSizeless: true,
        },
      ];

const inMiddle = (point: string, [a = "", b = ""]: string): Fact[] => [
  ...onLine(point, a + b),
  {
    text: `${a}${point} = ${point}${b}`,
    off: lengthRatio([a, point], [point, b], 1),
    tolerance: EXACT,
    isSizeless: true,
  },
];

const NAMES = named("names", listOf(`[A-Z]${NAME_END}`, 1));
/** In "M là trung điểm của BC, OM cắt AB" the second line begins something else. */
const BEGINS_MORE = "(?!~(?:cắt|giao|gặp|kéo dài|là|đi qua|vuông~góc|song~song|⊥|//|=|lần~lượt cắt))";
const SIDES = named("sides", listOf(`${SEGMENT_WORD}[A-Z]{2}${CAPITALS_END}${BEGINS_MORE}`, 1));
/** "M, N lần lượt là trung điểm của AB, AC", "O là trung điểm của AC và BD" */
const MIDDLES = phrase`${CAPITALS_START}${NAMES} ${opt(IN_ORDER)}là ${opt("các")}trung~điểm ${opt("của")}${opt("(?:các|hai)(?: cạnh| đoạn(?: thẳng)?)?")}${SIDES}|trung~điểm ${named("names", `[A-Z]${NAME_END}`)} ${opt("của")}${SIDES}`;

const readMiddles = (text: string): Fact[] =>
  all(MIDDLES, text).flatMap(({ names: points, sides: written }) => {
    const [names, sides] = [splitPointList(points), splitPairList(written)];
    if (names.length === 1) return sides.flatMap((side) => inMiddle(names[0]!, side));
    return names.length === sides.length ? names.flatMap((name, i) => inMiddle(name, sides[i]!)) : [];
  });

const KIND = opt("tia|đường~thẳng|đoạn(?: thẳng)?|cạnh|dây|đường~(?:chéo|cao)");
const CROSSED = named("lines", listOf(`${KIND}[A-Z]{2}${CAPITALS_END}`));
const POINT = `${opt("(?:một )?điểm")}${CAPITAL("X")}${NAME_END}` as const;
/** "AD, BE và CF cắt nhau tại H", "H là giao điểm của BE và CF" */
const CROSSINGS = [
  phrase`${CAPITALS_START}${CROSSED} (?:cắt|giao|gặp) nhau (?:tại|ở) ${POINT}`,
  phrase`${CAPITALS_START}${CROSSED} đồng~quy (?:tại|ở) ${POINT}`,
  phrase`${CAPITALS_START}${CAPITAL("X")} là giao~điểm ${opt("của")}${opt("hai|các")}${CROSSED}(?!~(?:,|và|với)~)`,
];
/** Lines of which only one is spoken of: "trung trực của AB và AC cắt nhau tại O" */
const OF_OTHERS = phrase`(?:của|với|góc|//|⊥|từ|đến|tới|trực|qua|kính|tuyến) ${opt("(?:các|hai)")}${KIND}$`;
/** "AD đi qua trung điểm M của BC" */
const PASSES = phrase`${CAPITALS_START}${PAIR("line")} ${opt("luôn")}(?:đi )?qua ${opt("điểm|trung~điểm|tâm")}${CAPITAL("X")}${NAME_END}`;

const readCrossings = (text: string): Fact[] => [
  ...CROSSINGS.flatMap((form) => all<"lines" | "X">(form, text)).flatMap(({ lines, X, at }) =>
    OF_OTHERS.test(before(text, at)) ? [] : splitPairList(lines).flatMap((line) => onLine(X, line)),
  ),
  ...all(PASSES, text).flatMap(({ line, X, at }) =>
    OF_OTHERS.test(before(text, at)) ? [] : onLine(X, line),
  ),
];

const readOnLines = (text: string): Fact[] =>
  [...readTakenPoints(text), ...readCutPoints(text)].flatMap(({ name, host }) =>
    /^[A-Z]{2}$/.test(host) ? onLine(name, host) : [],
  );

export const readIncidences = (text: string): Fact[] => [
  ...readMiddles(text),
  ...readCrossings(text),
  ...readOnLines(text),
];
