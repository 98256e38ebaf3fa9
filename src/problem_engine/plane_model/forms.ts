/** What makes four corners a quadrilateral, a square, a rhombus or a trapezoid, and how a polygon lies in every book. */

import type { Coord } from "./geometry";
import { type Fact, lengthRatio, level, parallel, perpendicular, type Relation } from "./relax";

type QuadForm = (a: string, b: string, c: string, d: string) => readonly Relation[];
const equal = (one: readonly string[], two: readonly string[]): Relation => lengthRatio(one, two, 1);
const parallelogram: QuadForm = (a, b, c, d) => [parallel([a, b], [d, c]), parallel([a, d], [b, c])];
const rectangle: QuadForm = (a, b, c, d) => [...parallelogram(a, b, c, d), perpendicular([a, b], [a, d])];
const rhombus: QuadForm = (a, b, c, d) => [...parallelogram(a, b, c, d), equal([a, b], [a, d])];
/** The statement may name the corners so that either pair of sides is parallel. */
const trapezoid: QuadForm = (a, b, c, d) => {
  const pairs = parallelogram(a, b, c, d);
  return [(at) => Math.min(...pairs.map((pair) => Math.abs(pair(at))))];
};

export type Shape =
  "triangle" | "square" | "rectangle" | "rhombus" | "trapezoid" | "parallelogram" | "quadrilateral";

export const QUAD_FORMS: { [S in Shape]?: QuadForm } = {
  square: (a, b, c, d) => [...rectangle(a, b, c, d), equal([a, b], [a, d])],
  rectangle,
  rhombus,
  parallelogram,
  trapezoid,
};

// ---------------------------------------------------------------------------------------------------------------
// What no statement tells

/** The sine of the smallest corner that still reads as one, and of one that is moved to be seen. */
const FLAT = 0.05;
const TURN = 0.1;

/** The way around a polygon turns to the same side at each corner: it has no flat one, and isn't crossed. */
export const turnsOneWay = (corners: readonly string[]): Fact => {
  const turns = corners.map((corner, i) =>
    parallel([corners.at(i - 1)!, corner], [corner, corners[(i + 1) % corners.length]!]),
  );
  const off: Relation = (at) => {
    const sines = turns.map((turn) => turn(at));
    return Math.max(0, TURN - Math.max(Math.min(...sines), -Math.max(...sines)));
  };
  return { text: `${corners.join("")} lồi`, off, tolerance: TURN - FLAT };
};

/** The longer of two level sides is below. `at` is where the corners stood before anything moved them. */
export function standsOnLonger(corners: readonly string[], at: (label: string) => Coord): Fact[] {
  const [a = "", b = "", c = "", d = ""] = corners;
  const bases = [
    [a, b, c, d],
    [b, c, d, a],
  ].filter(
    ([p = "", q = "", r = "", s = ""]) =>
      corners.length === 4 &&
      Math.abs(level([p, q])(at)) + Math.abs(level([r, s])(at)) < 1e-6 &&
      Math.abs(lengthRatio([p, q], [r, s], 1)(at)) > 1e-3,
  );
  return bases.map(([p = "", q = "", r = "", s = ""]) => ({
    text: `${p}${q} // ${r}${s}`,
    off: (now) => Math.min(0, (now(r)[1] - now(p)[1]) * lengthRatio([p, q], [r, s], 1)(now)),
    tolerance: 1e-6,
  }));
}
