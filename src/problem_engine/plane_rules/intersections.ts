/**
 * Points where named lines meet: "I là giao điểm của AB và CD", "AM cắt BC tại D", "AB và CD cắt nhau tại E",
 * "E = AB ∩ CD".
 *
 * A line that is only told by its direction ("song song với AB cắt …", "trung trực của AB cắt …") belongs to other rules.
 */

import { makeAddPointIntent } from "../plane_model/intents";
import { nameToldCircles } from "../plane_phrases/described-circles";
import { nameToldLines } from "../plane_phrases/described-lines";
import { LINE, pointsInName, readLines } from "../plane_phrases/line-names";
import { readNamesAround } from "../plane_phrases/named-around";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { type Cut, isCircle, readCuts } from "../plane_phrases/read-cuts";
import { findCutters } from "../plane_phrases/read-cutters";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import {
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  NAME_START,
  PAIR,
  POINT,
  splitPointList,
} from "../text/labels";
import { all, cap, gap, listOf, named, next, opt, phrase } from "../text/phrase";

interface Meeting {
  readonly point: string;
  readonly one: string;
  readonly two: string;
}

/** Two sides of a corner meet in it: that is no new point. */
function isNew({ point, one, two }: Meeting): boolean {
  const ends = [one, two].flatMap(pointsInName);
  return one !== two && !ends.includes(point) && new Set(ends).size === ends.length;
}

// ---------------------------------------------------------------------------------------------------------------
// "AM cắt BC tại D"

const COUNT = opt("các|hai|ba|2");
const TOGETHER = phrase` ${opt("kéo dài")}(?:(?:cắt|giao|gặp) nhau|vuông~góc với nhau) tại ${named("points", listOf(`${POINT()}${NAME_END}`, 1))}`;

/** "AM và BM cắt các tiếp tuyến tại A và B lần lượt tại C, D": AM meets the tangent at A in A, so the other is meant. */
function crossOver(cuts: readonly Cut[]): readonly Cut[] {
  const [one, two, more] = cuts;
  const meetsInEnd = ({ subject, line }: Cut): boolean =>
    pointsInName(subject).some((end) => pointsInName(line).includes(end));
  return one && two && !more && cuts.every(meetsInEnd)
    ? [
        { ...one, line: two.line },
        { ...two, line: one.line },
      ]
    : cuts;
}

function* cutLines(text: string, problem: string): Generator<Meeting> {
  for (const { subjects, at } of findCutters(text, problem)) {
    if (subjects.some(isCircle)) continue;
    const together = next(TOGETHER, text, at);
    const [one, two] = subjects.slice(-2);
    if (together && one && two) yield { point: splitPointList(together.points)[0] ?? "", one, two };
    else
      for (const { subject, line, point } of crossOver(readCuts(subjects, text, at, problem).cuts))
        yield { point, one: subject, two: line };
  }
}

// ---------------------------------------------------------------------------------------------------------------
// "giao điểm của AB và CD"

const LABEL = `${POINT()}${NAME_END}`;
const MEETING = phrase`${cap("giao")}(?:~điểm|(?= của))(?: ${named("inner", LABEL)}(?= của))? ${opt("của")}${COUNT}${opt(`đường~thẳng chứa(?: (?:các|hai))?`)}${named("lines", `${LINE}(?:~(?:,|và|với)~${opt("của")}${COUNT}${LINE})*`)}(?!~(?:và|với)~(?:\(|(?:nửa )?đường~tròn))`;
const ONE_WITH_OTHERS = phrase`^${LINE} (?:và|với) `;

/** Who meets whom in a list: "AB và CD, AD và BC", "BM, CN với AC, AB", "d với AB, AC", "AB, AC với d" */
function pairLines(written: string, count: number, problem: string): [string, string][] {
  const [left = [], right = [], ...more] = written.split("với").map((part) => readLines(part, problem));
  const lines = [...left, ...right, ...more.flat()];
  const pair = (ones: readonly string[], twos: readonly string[]) =>
    ones.slice(0, count).map((one, i): [string, string] => [one, twos[i] ?? twos[0] ?? ""]);
  if (count > 1 && lines.length === count + 1) {
    if (right.length === 1) return pair(left, right);
    return ONE_WITH_OTHERS.test(written) ? pair(lines.slice(1), lines.slice(0, 1)) : [];
  }
  if (lines.length < 2 * count) return [];
  if (left.length === count && right.length === count) return pair(left, right);
  const isOdd = (i: number) => i % 2 === 1;
  return pair(
    lines.filter((_, i) => !isOdd(i)),
    lines.filter((_, i) => isOdd(i)),
  );
}

function* namedMeetings(text: string, problem: string): Generator<Meeting> {
  for (const { at, end, inner, lines } of all(MEETING, text)) {
    const around = readNamesAround(text, at, end);
    const names = inner ? splitPointList(inner) : around.names;
    // "d đi qua A, I là giao điểm …": only the last name belongs to the meeting point.
    const pairs = pairLines(lines, names.length, problem);
    const points = pairs.length > 0 || around.isOrdered ? names : names.slice(-1);
    const meant = pairs.length > 0 ? pairs : pairLines(lines, points.length, problem);
    for (const [i, [one, two]] of meant.entries()) yield { point: points[i] ?? "", one, two };
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Lists of pairs

/** "M, N, P lần lượt là giao điểm của các cặp đường thẳng (AB, CD), (AD, BC), (AC, BD)" */
const PAIRS = phrase`${NAME_START}${named("points", listOf(`[A-Z]${CAPITALS_END}`))} ${opt(IN_ORDER)}là giao(?:~điểm)? ${opt("của")}${opt("các")}cặp ${opt("đường~thẳng|cạnh(?: đối)?")}`;
const ONE_PAIR = phrase`\(?~${named("one", "[A-Z]{2}")}~(?:,|và|với)~${named("two", "[A-Z]{2}")}${NAME_END}~\)?`;

function* writtenMeetings(clause: Clause, problem: string): Generator<Meeting> {
  for (const { points, end } of all(PAIRS, clause.text)) {
    // A semicolon between the pairs ends the clause, not the sentence.
    const [rest = ""] = problem.slice(placeOf(clause, problem) + end).split(".");
    const [names, pairs] = [splitPointList(points), all(ONE_PAIR, rest)];
    if (names.length === pairs.length)
      for (const [i, { one, two }] of pairs.entries()) yield { point: names[i] ?? "", one, two };
  }
}

/** "AC ⊥ BD tại O" */
const PERPENDICULAR_AT = phrase`${CAPITALS_START}${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~${opt("đường~chéo")}${PAIR("two")}${CAPITALS_END} tại ${POINT("point")}${NAME_END}`;

/** Only between known lines: "vẽ dây CD vuông góc với AB tại H" draws CD. */
function* perpendicularMeetings(clause: Clause, problem: string): Generator<Meeting> {
  for (const { one, two, point, at } of all(PERPENDICULAR_AT, clause.text)) {
    const earlier = problem.slice(0, placeOf(clause, problem) + at);
    if ([...(one + two)].every((end) => isNamedBefore(earlier, end))) yield { point, one, two };
  }
}

export const intersection: PlaneRule = {
  example: "Cho tứ giác ABCD. Gọi I là giao điểm của AC và BD",
  patterns: [phrase`${cap("giao")}~điểm|giao |cắt|(?:⊥|vuông~góc)${gap(25)} tại `],
  match: eachClause(function* (clause, { problem }) {
    const place = placeOf(clause, problem);
    // "AD cắt đường tròn ngoại tiếp tam giác ABC tại E và cắt BC tại D": the circle must be read over.
    const circles = nameToldCircles(clause.text, problem, place);
    const { text, drawn } = nameToldLines(circles.text, problem, place);
    const placed = new Set<string>();
    for (const meeting of [
      ...writtenMeetings(clause, problem),
      ...perpendicularMeetings(clause, problem),
      ...namedMeetings(text, problem),
      ...cutLines(text, problem),
    ]) {
      const { point, one, two } = meeting;
      if (!point || placed.has(point) || !isNew(meeting)) continue;
      placed.add(point);
      const told = [one, two].flatMap((line) => drawn.get(line) ?? []);
      yield [...told, makeAddPointIntent(point, { kind: "intersection", of: [one, two] })];
    }
  }),
};
