/** Points that are told to lie on lines, by whatever rule they were placed. */

import type { Fact } from "../../plane_model/relax";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  PAIR,
  splitPairList,
  splitPointList,
  TRIPLE,
} from "../../text/labels";
import { all, listOf, named, opt, phrase } from "../../text/phrase";
import { readCutPoints } from "../plane-phrases/read-cuts";
import { readTakenPoints } from "../plane-phrases/taken-points";
import { IN_ORDER, SEGMENT_WORD } from "../plane-phrases/words";
import { equallyFar, onLine } from "./straight-rows";

const lieOn = (point: string, line: string): Fact[] => (line.includes(point) ? [] : [onLine(point, line)]);

const inMiddle = (point: string, line: string): Fact[] => [
  ...lieOn(point, line),
  equallyFar(point, line, line.charAt(0) + point),
];

const NAMES = named("names", listOf(`[A-Z]${NAME_END}`, 1));
/** In "M là trung điểm của BC, OM cắt AB" the second line begins something else. */
const BEGINS_MORE =
  "(?!~(?:và [A-Z]{2} )?(?:cắt|giao|gặp|kéo dài|là|đi qua|vuông~góc|song~song|⊥|//|[=<>≠≤≥]|lần~lượt cắt))";
const SIDE = `${SEGMENT_WORD}[A-Z]{2}${CAPITALS_END}`;
const SIDES = named("sides", `${SIDE}(?:~(?:,~và|,|và)~${SIDE}${BEGINS_MORE}){0,15}`);
/** "M, N lần lượt là trung điểm của AB, AC", "O là trung điểm của AC và BD" */
const MIDDLES = phrase`
  ${CAPITALS_START}${NAMES} ${opt(IN_ORDER)}là ${opt("các")}trung~điểm ${opt("của")}
    ${opt("(?:các|hai)(?: cạnh| đoạn(?: thẳng)?)?")}${SIDES}
  |trung~điểm ${named("names", `[A-Z]${NAME_END}`)} ${opt("của")}${SIDES}
`;

const readMiddles = (text: string): Fact[] =>
  all(MIDDLES, text).flatMap(({ names: points, sides: written }) => {
    const [names, sides] = [splitPointList(points), splitPairList(written)];
    if (names.length === 1) return sides.flatMap((side) => inMiddle(names[0]!, side));
    return names.length === sides.length ? names.flatMap((name, i) => inMiddle(name, sides[i]!)) : [];
  });

/** "góc bẹt AOB", "hai góc kề bù AOC và BOC" */
const STRAIGHT_ANGLE = phrase`
  góc (?:bẹt ${TRIPLE("angles")}|kề bù ${named("angles", `${TRIPLE()}~(?:,|và)~${opt("góc")}${TRIPLE()}`)})
    ${CAPITALS_END}
`;
/** The common arm of two angles is no part of the line. */
const readStraightAngles = (text: string): Fact[] =>
  all(STRAIGHT_ANGLE, text).flatMap(({ angles }) => {
    const names = angles.match(/[A-Z]{3}/g) ?? [];
    const ends = names.flatMap(([a = "", , b = ""]) => [a, b]);
    return lieOn(names[0]!.charAt(1), ends.filter((end, i) => !ends.toSpliced(i, 1).includes(end)).join(""));
  });

/** "BD và CE cắt nhau tại H", but not "trung trực của AB và AC cắt nhau tại O" */
const MEETING = phrase`
  (?<!(?:của|với|góc|trực|tròn|kính) (?:các |hai )?(?:cạnh |dây |đoạn (?:thẳng )?)?)${CAPITALS_START}${PAIR("one")} và ${PAIR("two")} cắt nhau tại ${CAPITAL("X")}
    ${NAME_END}
`;
const readMeetings = (text: string): Fact[] =>
  all(MEETING, text).flatMap(({ one, two, X }) => [...lieOn(X, one), ...lieOn(X, two)]);

export const readOnLines = (text: string): Fact[] => [
  ...readMiddles(text),
  ...readMeetings(text),
  ...readStraightAngles(text),
  ...[...readTakenPoints(text), ...readCutPoints(text)].flatMap(({ name, host }) => lieOn(name, host)),
];
