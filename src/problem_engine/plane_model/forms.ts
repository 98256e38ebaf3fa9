import { type Fact, lengthRatio, parallel, perpendicular, type Relation } from "./relax";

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
