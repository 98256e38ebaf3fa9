/** Midpoints of arcs: "M là điểm chính giữa cung nhỏ BC", "D, E lần lượt là điểm chính giữa các cung AB, AC". */

import { type Intent2d, makeAddPointIntent, makeDrawCircleIntent } from "../plane_model/intents";
import { ARC_WORDS, type Arc, CONTAINS, readArcs } from "../plane_phrases/arcs";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { circlesNamedThrough } from "../plane_phrases/circle-points";
import { centreOf, theCircle } from "../plane_phrases/circle-text";
import { readDiameters } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { findTriangleOfVertices } from "../plane_phrases/which-figure";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule, type RuleContext } from "../rules/rule";
import { NAME_END, NAME_START, PRIMED, splitPointList } from "../text/labels";
import { about, all, gap, listOf, named, next, opt, phrase } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Phrases

const MORE_CONTAINS = phrase`~(?:,|và)${CONTAINS}`;
const MIDDLE = `${opt("điểm")}${opt("nằm")}(?:chính giữa|trung~điểm)`;
const ARCS =
  `(?:(?:của|các|hai|ba) )*(?=cung )${named("arcs", `${ARC_WORDS}(?:~(?:,|và)~(?:${MIDDLE} )?${opt("của")}${ARC_WORDS})*`)}` as const;
const POINTS = named("names", listOf(`${PRIMED()}${NAME_END}`, 1));
const FORMS = [
  // "M, N lần lượt là điểm chính giữa các cung AB, AC"
  phrase`${NAME_START}${POINTS} ${opt(IN_ORDER)}${opt("là")}${opt("các|hai|ba")}${MIDDLE} ${ARCS}`,
  // "Gọi điểm chính giữa M của cung BC", "Gọi điểm chính giữa cung BC là M"
  phrase`${MIDDLE} ${POINTS} ${ARCS}`,
  phrase`${MIDDLE} ${ARCS} là ${opt("điểm")}${POINTS}`,
];
const OF_CIRCLE = phrase`~của ${theCircle("O")}`;

// ---------------------------------------------------------------------------------------------------------------
// Which of the two arcs

type Side = { containing: string } | { notContaining: string } | Record<never, never>;

/** Without other words the arc BC of a triangle ABC is the one that A isn't on, and any other arc the smaller one. */
function chooseSide(
  { a, b, size, ref, isRefOff }: Arc,
  problem: string,
  place: number,
  circle: string,
): Side {
  if (ref) return isRefOff ? { notContaining: ref } : { containing: ref };
  const triangle = findTriangleOfVertices(problem, [a, b], place) ?? [];
  const corner =
    triangle.includes(a) && triangle.includes(b) && triangle.find((name) => name !== a && name !== b);
  const centre = centreOf(circle);
  const isDiameter = readDiameters(problem).some(({ ends }) => ends.includes(a) && ends.includes(b));
  if (size === "lớn") return { containing: corner || centre };
  if (corner && !size) return { notContaining: corner };
  return isDiameter || /^[kw]/.test(circle) ? {} : { notContaining: centre };
}

// ---------------------------------------------------------------------------------------------------------------
// The circle

const FREE_NAMES = ["O", "O1", "O2", "W"];
const IS_USED = about`(?<!\p{L})$1(?![\p{L}\d])`;

/** The circle of a midpoint, with what draws it when the problem names only a triangle. */
function circleOf(
  { a, b }: Arc,
  written: string,
  problem: string,
): { circle: string; steps: Intent2d[] } | undefined {
  if (written) return { circle: circleNameOf(problem, written), steps: [] };
  const common = circlesNamedThrough(problem, a).find((O) => circlesNamedThrough(problem, b).includes(O));
  const circle = common ? circleNameOf(problem, common) : onCircleNameFor(problem);
  if (circle) return { circle, steps: [] };
  const triangle = findTriangleOfVertices(problem, [a, b], problem.length);
  if (!triangle?.includes(a) || !triangle.includes(b)) return undefined;
  const name = FREE_NAMES.find((name) => !IS_USED(name).test(problem)) ?? "O";
  return { circle: name, steps: [makeDrawCircleIntent(name, "through3", { points: triangle })] };
}

/** Radians, for the ends of an arc that nothing has named before. */
const ENDS = [2.6, 0.5];

function* readMidpoints(text: string, { problem }: RuleContext, place: number): Generator<Intent2d[]> {
  const halve = (point: string, arc: Arc, written: string, at: number): Intent2d[] => {
    const { a, b, ref } = arc;
    const on = circleOf(arc, written, problem);
    if (!on || new Set([point, a, b, ref]).size < 4) return [];
    const { circle, steps } = on;
    const side = chooseSide(arc, problem, place, circle);
    const earlier = problem.slice(0, place + at);
    const ends = [a, b].some((end) => isNamedBefore(earlier, end))
      ? []
      : [a, b].map((end, i) => makeAddPointIntent(end, { kind: "onCircle", circle, theta: ENDS[i] }));
    return [...steps, ...ends, makeAddPointIntent(point, { kind: "arcMidpoint", circle, a, b, ...side })];
  };
  for (const { names, arcs: written, at, end } of FORMS.flatMap((form) =>
    all<"names" | "arcs">(form, text),
  )) {
    const points = splitPointList(names);
    const arcs = readArcs(written);
    // "cung BC chứa A và không chứa A": two arcs with the same ends
    const more = next(MORE_CONTAINS, text, end);
    if (more && arcs.length === 1) arcs.push({ ...arcs[0]!, ref: more.ref, isRefOff: more.not !== "" });
    const O = next(OF_CIRCLE, text, end)?.O ?? "";
    // "tại D, M là điểm chính giữa cung BC": D is something else.
    const meant = points.slice(-Math.min(arcs.length, points.length));
    const steps = meant.flatMap((point, i) => halve(point, arcs[i]!, O, at));
    if (steps.length > 0) yield steps;
  }
}

export const arcMidpoint: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp (O). Gọi M là điểm chính giữa cung BC không chứa A",
  patterns: [phrase`chính giữa|trung~điểm ${gap(24, ".;")}cung`],
  match: eachClause((clause, context) =>
    readMidpoints(clause.text, context, placeOf(clause, context.problem)),
  ),
};
