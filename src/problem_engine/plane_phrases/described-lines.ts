/**
 * Lines that a clause tells by what they are: "các tiếp tuyến tại B và C", "phân giác tại B và C".
 *
 * They are put into the clause under the names by which steps refer to them: "tB" for the tangent at B, "bisABC" for the
 * bisector at B. A rule then reads them like any other line.
 */

import { type Intent2d, makeAddPointIntent } from "../plane_model/intents";
import { perName } from "../text/clause";
import { NAME_END, oppositeSideOf, splitPairList } from "../text/labels";
import { all, before, cap, first, listOf, named, next, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { findTwoCentres } from "./circle-pairs";
import { nameBisectors } from "./described-bisectors";
import { drawThroughLine, findThroughLines, nameThroughLine } from "./directed-lines";
import { type NamedText, readLines } from "./line-names";
import type { Cut } from "./read-cuts";
import { nameTangents } from "./tangent-lines";
import { findTriangleOfVertices } from "./which-figure";
import { IN_ORDER } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// One line told by what it is

/** "tia Ax", "đường thẳng d", "đường cao AH", "Vẽ AH ⊥ BC" */
const NAMED_LINE = phrase`(?:(?:tia|đường~thẳng|cát~tuyến|tiếp~tuyến) ${named("name", "[A-Z][xyzt]|[a-z]{1,2}\\d?'?")}|(?:cao|trung~tuyến|phân~giác|${cap("vẽ")}) ${named("name", "[A-Z]{2}")})${NAME_END}`;

/** How far back "đường thẳng này" reaches, in characters. */
const REMEMBERED = 400;

/** The line that the problem has spoken of last before a place, and how it is drawn if other rules may not. */
export function findLastLine(
  problem: string,
  place: number,
): { name: string; steps: readonly Intent2d[] } | undefined {
  const { text } = nameBisectors(before(problem, place, REMEMBERED), problem);
  const named = all(NAMED_LINE, text).at(-1);
  const through = findThroughLines(text).at(-1);
  if (through && through.end >= (named?.end ?? 0))
    return { name: nameThroughLine(through, problem), steps: [drawThroughLine(through, problem)] };
  return named && { name: named.name, steps: [] };
}

/** "Đường thẳng này cắt AC tại N" */
const THAT_LINE = phrase`(?<!(?:[Hh]ai|[Cc]ác|2)\s)${cap("đường")}~thẳng (?:này|đó|ấy)${WORD_END}`;

/** "… vuông góc với tia phân giác của góc A, cắt tia này tại H", "Vẽ tia phân giác của góc A, tia đó cắt BC tại D" */
const THAT_BISECTOR = phrase`(?<=cắt )(?:tia|${opt("tia|đường")}phân~giác) (?:này|đó|ấy)${WORD_END}|(?:${cap("tia")}|(?:${cap("tia")} |${cap("đường")} )?${cap("phân")}~giác) (?:này|đó|ấy)(?= cắt )`;

/** "Hai tia này cắt nhau", "chúng cắt nhau" */
const THOSE_LINES = phrase`(?<!\p{L})(?:${cap("chúng")}|${cap("hai")} (?:đường~thẳng|tia)(?: (?:này|đó|ấy))?)(?= cắt nhau)`;
/** "Ax", "d" */
const OWN_NAME = phrase`(?<![\p{L}\d])(?:[A-Z][t-z]|[a-z]{1,2}\d?['′]?)${NAME_END}`;

/** The two lines with names of their own that were spoken of last. */
function nameThoseLines(clause: string, problem: string, place: number): string {
  return rewrite(clause, THOSE_LINES, ({ at, text }) => {
    const earlier = (problem.slice(0, place) + clause.slice(0, at)).slice(-120);
    const names = all(OWN_NAME, earlier).flatMap((found) => readLines(found.text, problem));
    const two = [...new Set(names)].slice(-2);
    return two.length === 2 ? two.join(" và ") : text;
  });
}

/** "Đường nối tâm cắt …", of two circles */
const LINE_OF_CENTRES = phrase`${cap("đường")} ${opt("thẳng")}nối ${opt("hai")}tâm(?! [A-Z])`;
/** "AO, BO, CO cắt các cạnh đối diện" */
const OPPOSITE_SIDES = phrase`${named("lines", listOf("[A-Z]{2}", 1))} ${opt("kéo dài")}${opt(IN_ORDER)}cắt ${opt("các|ba")}cạnh đối(?: diện)?(?: của tam~giác(?: [A-Z]{3})?)?${WORD_END}`;

/**
 * "AC cắt đường thẳng vẽ từ B song song với DE tại F", "giao điểm của AC với đường thẳng qua B …": what leads to the point of
 * such a line.
 */
const LEAD = `${opt("đường~thẳng")}${opt("vẽ|đi")}$`;
const CUT_LEAD = phrase`(?<=cắt )${LEAD}`;
const CUT_END = phrase` tại `;
const MEETING_LEAD = phrase`(?<=giao~điểm (?:[^.;,]{0,70} )?(?:của|và|với) )${LEAD}`;

type Put = (name: string, ...steps: readonly Intent2d[]) => string;

/** "AC cắt đường thẳng vẽ từ B song song với DE tại F" as "AC cắt parB tại F" */
function nameCutLines(clause: string, problem: string, put: Put): string {
  let text = clause;
  for (const line of findThroughLines(clause).reverse()) {
    const earlier = before(text, line.at, 120);
    const lead = (next(CUT_END, text, line.end) && first(CUT_LEAD, earlier)) ?? first(MEETING_LEAD, earlier);
    if (!lead) continue;
    const name = put(nameThroughLine(line, problem), drawThroughLine(line, problem));
    text = text.slice(0, line.at - lead.text.length) + name + text.slice(line.end);
  }
  return text;
}

/** Lines that are there already, by their points. */
function nameKnownLines(clause: string, problem: string, place: number): string {
  const sides = rewrite(clause, OPPOSITE_SIDES, ({ lines, text }) => {
    const corners = splitPairList(lines).map((line) => line.charAt(0));
    const triangle = findTriangleOfVertices(problem, corners, place) ?? [];
    const across = corners.flatMap((corner) => oppositeSideOf(corner, triangle) ?? []);
    return across.length === corners.length ? `${lines} cắt các cạnh ${across.join(", ")}` : text;
  });
  return rewrite(sides, LINE_OF_CENTRES, ({ text }) => findTwoCentres(problem)?.join("") ?? text);
}

/** "cắt tia phân giác của góc BAC tại N" as "cắt bisBAC tại N"; `place` is where the clause stands in the problem. */
export const nameToldLines = perName((clause: string, problem: string, place: number): NamedText => {
  const drawn = new Map<string, readonly Intent2d[]>();
  const put: Put = (name, ...steps) => {
    drawn.set(name, steps);
    return name;
  };
  const those = nameThoseLines(clause, problem, place);
  const that = rewrite(those, THAT_LINE, ({ at, text }) => {
    const meant = findLastLine(problem, place + at);
    return meant ? put(meant.name, ...meant.steps) : text;
  });
  const bisectors = nameBisectors(that, problem);
  const thatBisector = rewrite(bisectors.text, THAT_BISECTOR, ({ text }) => {
    const [name, steps] =
      [...bisectors.drawn].at(-1) ??
      [...nameBisectors(before(problem, place, REMEMBERED), problem).drawn].at(-1) ??
      [];
    return name && steps ? put(name, ...steps) : text;
  });
  const cut = nameCutLines(thatBisector, problem, put);
  const tangents = nameTangents(nameKnownLines(cut, problem, place), problem);
  return { text: tangents.text, drawn: new Map([...drawn, ...bisectors.drawn, ...tangents.drawn]) };
});

/** The points that a line cuts out of others, each with what draws the other line. */
export const placeCuts = (cuts: readonly Cut[], { drawn }: NamedText): Intent2d[] =>
  cuts.flatMap(({ subject, line, point }) => [
    ...(drawn.get(line) ?? []),
    makeAddPointIntent(point, { kind: "intersection", of: [subject, line] }),
  ]);

/** The lines on which a clause drops perpendiculars. */
export function nameFootLines(clause: string, problem: string): NamedText {
  const tangents = nameTangents(clause, problem);
  const bisectors = nameBisectors(tangents.text, problem);
  return { text: bisectors.text, drawn: new Map([...tangents.drawn, ...bisectors.drawn]) };
}
