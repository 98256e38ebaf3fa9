/*
 * These cases run the solver from a given start and compare its answer with a known root, or
 * expect the Can't Solve code. They cover repeated roots, where a curve touches zero without
 * crossing it, very large and very small scales, and curves that only approach or jump past zero.
 */
import { describe, expect, it } from "vitest";
import { addReal } from "./number";
import { solveNumeric } from "./numeric";

describe("solveNumeric", () => {
  // Near 1, addReal turns the residue into 0: at 1 + 1e-8 the true value 1e-16 counts as 0. The
  // solver must therefore pick 1 out of a flat stretch.
  const square = (x: number) => addReal(addReal(x * x, -2 * x), 1);
  it.each<[string, (x: number) => number, number, number]>([
    ["√2", (x) => x * x - 2, 1, Math.SQRT2],
    ["the leftmost root where the start is flat", (x) => x * x - 2, 0, -Math.SQRT2],
    ["a double root", square, 0, 1],
    ["a double root that is a fraction", (x) => addReal(9 * x * x - 6 * x, 1), 0, 1 / 3],
    ["a curve that touches", (x) => addReal(Math.sin(x), -1), 1, Math.PI / 2],
    ["a triple root", (x) => x ** 3, 1, 0],
    ["tiny coefficients", (x) => 1.6e-19 * x - 3.2e-19, 0, 2],
    ["a tiny root", (x) => 6.022e23 * x - 3, 0, 3 / 6.022e23],
    ["a savings plan", (x) => 3e8 * 1.05 ** x - 6e8, 0, Math.log(2) / Math.log(1.05)],
  ])("finds %s", (_, f, start, root) => {
    // The tolerance is relative, so the triple root at 0 must come out as exactly 0.
    expect(Math.abs(solveNumeric(f, start) - root)).toBeLessThanOrEqual(1e-12 * Math.abs(root));
  });

  it.each<[string, (x: number) => number]>([
    ["X² = -1", (x) => x * x + 1],
    ["1÷X = 0", (x) => 1 / x],
    ["e^X = 0", Math.exp],
    ["an asymptote", (x) => addReal(2 ** -x + 1, -1)],
    ["a jump", (x) => Math.floor(x) - 0.5],
  ])("finds nothing for %s", (_, f) => {
    expect(() => solveNumeric(f, 1)).toThrow("Can't Solve");
  });
});
