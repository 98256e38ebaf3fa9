/**
 * Quadrilaterals that stand on corners of the figure: three of them give the fourth of a parallelogram, two that are a side
 * of the triangle carry one that leans away from it.
 */

import {
  type AddPointIntent,
  makeAddPointIntent,
  makeConnectIntent,
  makeMarkShapeIntent,
  type Shape,
} from "../plane_model/intents";
import {
  collectPointsKnownBefore,
  namesFigure,
  placeOf,
  polygonLettersBefore,
} from "../plane_phrases/named-before";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { ANGLE_KIND, TRIANGLE } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { perProblem } from "../text/clause";
import { CAPITALS_END } from "../text/labels";
import { all, cap, first, listOf, named, opt, phrase } from "../text/phrase";
import type { Quad } from "./trapezoid-layout";

/** In these shapes three corners give the fourth. */
export const PARALLELOGRAMS = new Set<Shape>(["parallelogram", "rectangle", "rhombus", "square"]);

/** The corner of a parallelogram that the three others give: across from its opposite. */
export function placeFourthCorner(corner: string, labels: Quad): AddPointIntent {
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

const CORNER = "[A-Z]\\d?";
const CORNER_RUN = `(?:${CORNER}){4}(?![A-Z\\d])`;
/** "Vẽ các hình bình hành ABMN, ACPQ" */
const ON_POINTS = phrase`${cap("hình")} (?:bình hành|chữ nhật|thoi|vuông) ${named("names", listOf(CORNER_RUN, 1))}`;

/** The fourth corner of a parallelogram whose other corners stand as points, not in an earlier polygon. */
export const quadFromPoints: PlaneRule = {
  example: "Cho tam giác ABC. Lấy điểm M trên BC. Vẽ hình bình hành ABMN",
  patterns: [ON_POINTS],
  match: eachClause(function* (clause, { problem }) {
    for (const { names, at } of all(ON_POINTS, clause.text)) {
      const position = placeOf(clause, problem) + at;
      for (const name of names.split(/,|và/u)) {
        const [a = "", b = "", c = "", d = ""] = name.match(/[A-Z]\d?/g) ?? [];
        const labels: Quad = [a, b, c, d];
        if (new Set(labels).size < 4) continue;
        if (missingFrom(polygonLettersBefore(problem, position), labels).length === 1) continue;
        const corner = completeParallelogram(findKnownCorners(problem, position), labels);
        if (!corner) continue;
        yield [
          corner,
          makeConnectIntent(a, b),
          makeConnectIntent(b, c),
          makeConnectIntent(c, d),
          makeConnectIntent(d, a),
        ];
      }
    }
  }),
};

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

/** "Vẽ ra ngoài tam giác ABC các hình bình hành ABDE, ACFG": along the median, nine tenths as long. */
export const parallelogramOnSides: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ các hình bình hành ABDE và ACFG",
  patterns: [phrase`bình hành`],
  match: eachClause(function* ({ text }, { problem }) {
    for (const { name, away } of findParallelogramsOnTriangleSides(problem)) {
      const [x = "", y = "", z = "", w = ""] = name;
      if (!namesFigure(text, name)) continue;
      const points = [x, y, away];
      yield [
        makeAddPointIntent(z, { kind: "affine", points, weights: [0.45, 1.45, -0.9] }),
        makeAddPointIntent(w, { kind: "affine", points, weights: [1.45, 0.45, -0.9] }),
        makeMarkShapeIntent("quadrilateral", [x, y, z, w]),
      ];
    }
  }),
};
