/**
 * Points that lie anywhere on a side, a line or a ray, or between two others.
 *
 * The weakest thing that can be said of a point: whatever another rule makes of the same words wins.
 */

import { makeAddPointIntent } from "../plane_model/intents";
import { findLastLine } from "../plane_phrases/described-lines";
import { collectDirectedRays, collectLetterLineNames, collectNamedLines } from "../plane_phrases/line-names";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { ANY } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_START, NAME_END, PRIMED, splitPointList } from "../text/labels";
import { about, all, cap, gap, listOf, named, opt, phrase } from "../text/phrase";
import { placeOnLine } from "./place-on-line";

// ---------------------------------------------------------------------------------------------------------------
// Lines and rays with a name of their own

/** "Trên đó lấy điểm M", "trên đường thẳng này lấy điểm M" */
const ON_THAT = phrase`${cap("trên")} (?:đó|đường~thẳng (?:đó|này|ấy)) lấy ${opt("một|hai|các")}${opt("điểm")}${named("names", listOf(`${PRIMED()}${NAME_END}`, 1))}`;

// ---------------------------------------------------------------------------------------------------------------

/** "M là điểm nằm giữa A và B", but no condition on a point that is taken elsewhere */
const LIES_BETWEEN = phrase`${CAPITALS_START}${PRIMED("M")} (?:là (?:một )?điểm )?${opt(ANY)}nằm giữa ${opt("hai điểm")}${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}${NAME_END}`;
const CONDITION = phrase`sao~cho`;
const CENTRE = about`ường~tròn \($1[;)]`;
const CUTS_AT = about`cắt${gap(40)}tại (?:[A-Z]~(?:,|và)~)?$1`;

export const onSegmentPoint: PlaneRule = {
  example: "Cho tam giác ABC. Lấy điểm D trên cạnh BC",
  patterns: [phrase`${cap("trên")}|${cap("trong")} đoạn|thuộc|∈|nằm giữa`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    const taken = readTakenPoints(text).filter(({ on }) => on !== "beyond");
    const place = placeOf(clause, problem);
    const earlier = problem.slice(0, place);
    const sides = new Set(taken.flatMap(({ host }) => (/^[A-Z]{2}$/.test(host) ? host : [])));
    for (const side of sides) {
      // "… cắt nhau tại E, F (A thuộc EF)": that only tells which E and F are meant.
      const isTaken = (name: string) =>
        isNamedBefore(earlier, name) && [...side].every((end) => !isNamedBefore(earlier, end));
      const names = taken.flatMap(({ name, host }) => (host === side && !isTaken(name) ? name : []));
      yield names.map((name) => makeAddPointIntent(name, { kind: "onSegment", of: side }));
    }
    const lines = new Set([
      ...collectLetterLineNames(problem),
      ...collectNamedLines(problem),
      ...collectDirectedRays(problem),
    ]);
    for (const { name, host } of taken) {
      if (lines.has(host)) yield [makeAddPointIntent(name, placeOnLine(host, text, problem))];
    }
    for (const { names, at } of all(ON_THAT, text)) {
      const line = findLastLine(problem, placeOf(clause, problem) + at);
      for (const M of splitPointList(names))
        if (line && line.name.charAt(0) !== M.charAt(0))
          yield [...line.steps, makeAddPointIntent(M, placeOnLine(line.name, text, problem))];
    }
    for (const { M, A, B, at } of all(LIES_BETWEEN, text)) {
      // "AO cắt (O) tại K (O nằm giữa A và K)": that only tells which K is meant.
      if (isNamedBefore(problem.slice(0, place + at), M) && !isNamedBefore(earlier, B)) continue;
      // Nor is the centre of a circle that stands already taken on a line.
      if (CENTRE(M).test(problem.slice(0, place))) continue;
      if (CUTS_AT(M).test(text) || CONDITION.test(text.slice(0, at)) || new Set([M.charAt(0), A, B]).size < 3)
        continue;
      yield [makeAddPointIntent(M, { kind: "onSegment", of: A + B })];
    }
  }),
};
