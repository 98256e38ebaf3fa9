/**
 * Quadrilaterals that stand on corners of the figure: three of them give the fourth of a parallelogram, two that are a side
 * of the triangle carry one that leans away from it.
 */

import { type AddPointIntent, makeAddPointIntent, type Shape } from "../plane_model/intents";
import { collectPointsKnownBefore } from "../plane_phrases/named-before";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { ANGLE_KIND, TRIANGLE } from "../plane_phrases/words";
import { perProblem } from "../text/clause";
import { CAPITALS_END } from "../text/labels";
import { all, cap, first, listOf, named, opt, phrase } from "../text/phrase";
import type { Quad } from "./trapezoid-layout";

/** In these shapes three corners give the fourth. */
export const PARALLELOGRAMS = new Set<Shape>(["parallelogram", "rectangle", "rhombus", "square"]);

/** The corner of a parallelogram that the three others give: across from its opposite. */
function placeFourthCorner(corner: string, labels: Quad): AddPointIntent {
  const i = labels.indexOf(corner);
  const [after = "", opposite = "", before = ""] = [1, 2, 3].map((step) => labels[(i + step) % 4]!);
  return makeAddPointIntent(corner, {
    kind: "affine",
    points: [before, after, opposite],
    weights: [1, 1, -1],
  });
}

export const missingFrom = (known: ReadonlySet<string>, labels: Quad): string[] =>
  labels.filter((label) => !known.has(label));

/** The only missing corner. */
export function completeParallelogram(known: ReadonlySet<string>, labels: Quad): AddPointIntent | undefined {
  const [corner, another] = missingFrom(known, labels);
  return corner && !another ? placeFourthCorner(corner, labels) : undefined;
}

/** How far behind its name a figure's corners may be told, in characters. */
const REACH = 160;

/** The corners that the statement has spoken of, or puts on lines behind the name: "hình vuông AEFG, E thuộc AB, G thuộc AD". */
export function findKnownCorners(problem: string, position: number): ReadonlySet<string> {
  const [rest = ""] = problem.slice(position, position + REACH).split(/[.;]/u, 1);
  const taken = readTakenPoints(rest).map(({ name }) => name);
  return new Set([...collectPointsKnownBefore(problem, position), ...taken]);
}

const BASE_TRIANGLE = phrase`${TRIANGLE} ${opt(ANGLE_KIND)}${named("name", "[A-Z]{3}")}${CAPITALS_END}`;
const PARALLELOGRAM_NAMES = phrase`${cap("hình")} bình hành ${named("names", listOf("[A-Z]{4}", 1))}${CAPITALS_END}`;

/** Parallelograms whose first two corners are a side of the triangle and whose others are new; they stand `away` from its third. */
export const findParallelogramsOnTriangleSides = perProblem((problem) => {
  const triangle = first(BASE_TRIANGLE, problem);
  if (!triangle) return [];
  const mentions = all(PARALLELOGRAM_NAMES, problem, triangle.end).flatMap(({ names, at }) =>
    (names.match(/[A-Z]{4}/g) ?? []).map((name) => ({ name, at })),
  );
  return [...new Map(mentions.reverse().map(({ name, at }) => [name, at]))]
    .reverse()
    .flatMap(([name, at]) => {
      const [x = "", y = "", z = "", w = ""] = name;
      const known = findKnownCorners(problem, at);
      const stands = [x, y].every((corner) => triangle.name.includes(corner)) && x !== y;
      const away = [...triangle.name].find((corner) => corner !== x && corner !== y);
      return stands && away && z !== w && !known.has(z) && !known.has(w) ? [{ name, away }] : [];
    });
});
