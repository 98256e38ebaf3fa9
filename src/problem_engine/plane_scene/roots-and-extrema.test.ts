/*
 * Runs a table of formulas through the compiler and compares the roots and extrema found on an
 * interval with known ones. Both lists are matched by position, so a row must give them in
 * increasing order. Rows cover poles, gaps in the domain, kinks, a flat stretch and an interval
 * without length, which yields nothing.
 */
import { expect, it } from "vitest";
import { compileExpression } from "./expression";
import { findExtrema, findRoots } from "./roots-and-extrema";

const read = (text: string) => {
  const f = compileExpression(text, new Map());
  if (typeof f === "string") throw new Error(f);
  return f;
};
const { PI, SQRT2, SQRT1_2, E, sqrt, exp } = Math;

// From -1 to 2.7 the step is 0.0037, so the double root at 1 falls between samples 540 and 541 and
// must be found by climbing.
it.each<[string, number, number, number[], ["max" | "min", number, number][]]>([
  ["x^2 - 1", -2, 2, [-1, 1], [["min", 0, -1]]],
  ["x^2 - 2*x + 1", -1, 2.7, [1], [["min", 1, 0]]],
  [
    "x^3 - 3*x + 1",
    -3,
    3,
    [-2 * Math.cos(PI / 9), 2 * Math.cos((4 * PI) / 9), 2 * Math.cos((2 * PI) / 9)],
    [
      ["max", -1, 3],
      ["min", 1, -1],
    ],
  ],
  [
    "x^4 - 2*x^2",
    -2,
    2.1,
    [-SQRT2, 0, SQRT2],
    [
      ["min", -1, -1],
      ["max", 0, 0],
      ["min", 1, -1],
    ],
  ],
  [
    "x + 1/x",
    -3,
    3.1,
    [],
    [
      ["max", -1, -2],
      ["min", 1, 2],
    ],
  ],
  ["(2*x - 1)/(x + 1)", -4, 4.1, [0.5], []],
  ["1/(x - 1)^2 - 4", -1, 2.9, [0.5, 1.5], []],
  [
    "sin(x)",
    0.1,
    2 * PI - 0.1,
    [PI],
    [
      ["max", PI / 2, 1],
      ["min", (3 * PI) / 2, -1],
    ],
  ],
  ["tan(x)", 1, 4, [PI], []],
  ["x*ln(x)", 0.01, 2, [1], [["min", 1 / E, -1 / E]]],
  [
    "x*exp(-x^2)",
    -2,
    2.3,
    [0],
    [
      ["min", -SQRT1_2, -SQRT1_2 * exp(-0.5)],
      ["max", SQRT1_2, SQRT1_2 * exp(-0.5)],
    ],
  ],
  ["sqrt(4 - x^2) - 1", -3, 3, [-sqrt(3), sqrt(3)], [["max", 0, 1]]],
  ["abs(x - 1) - 2", -4, 4, [-1, 3], [["min", 1, -2]]],
  ["max(1 - x^2, 0.75)", -1, 1, [], [["max", 0, 1]]],
  ["x", 1, 1, [], []],
])("finds the roots and extrema of %s", (text, from, to, roots, extrema) => {
  const f = read(text);
  // Must equal the default step of findExtrema, which reports a sample rather than the exact
  // turning point.
  const step = (to - from) / 1000;
  expect(findRoots(f, from, to)).toEqual(roots.map((root) => expect.closeTo(root, 6)));
  const found = findExtrema(f, from, to);
  expect(found).toEqual(
    extrema.map(([type, , y]) => ({ type, x: expect.any(Number), y: expect.closeTo(y, 2) })),
  );
  // The comparison above has already settled that both lists have equal length, so the index is
  // valid.
  extrema.forEach(([, x], i) => {
    expect(Math.abs(found[i]!.x - x)).toBeLessThan(1.01 * step);
  });
});
