/*
 * Coefficients go through the solvers and the answers are compared mostly as the texts a user
 * would read, so root order, exact forms and wording are checked together. Systems and tables are
 * compared as plain numbers. Refused input must throw the expected error code.
 */
import { describe, expect, it } from "vitest";
import { type Sign, solveIneq, solvePoly, solveSystem, tableSteps } from "./solve";
import { formatValue } from "./write";

const SETUP = { exact: true, fix: null, norm: 2 };
/**
 * Prefers the exact form and falls back to the formatted number, so a case also shows whether an
 * exact form was found.
 */
const rootsOf = (coefs: number[]) =>
  solvePoly(coefs).roots!.map(({ z, ex }) => ex?.text ?? formatValue(z, SETUP, false, { surd: true }).text);
const extraOf = (coefs: number[]) =>
  solvePoly(coefs).extra!.map(({ label, z }) => `${label} = ${formatValue({ re: z, im: 0 }, SETUP).text}`);

it.each<[number[], string[]]>([
  [
    [1, -3, 2],
    ["2", "1"],
  ],
  [
    [-1, 3, -2],
    ["2", "1"],
  ],
  [
    [1, 0, 1],
    ["i", "-i"],
  ],
  [
    [-1, 0, -1],
    ["-i", "i"],
  ],
  [
    [1, 1, 1],
    ["-1/2 + (√3)/2i", "-1/2 - (√3)/2i"],
  ],
  [[1, -2, 1], ["1"]],
  [
    [1, -2, -1],
    ["1 + √2", "1 - √2"],
  ],
  [
    [1, 0, -1e-15],
    ["0.0000000316227766", "-0.0000000316227766"],
  ],
  [
    [1, -6, 11, -6],
    ["1", "2", "3"],
  ],
  [
    [1, 0, -3, -2],
    ["-1", "-1", "2"],
  ],
  [
    [1, 0, -5, 0, 4],
    ["-2", "-1", "1", "2"],
  ],
])("the roots of %j are %j", (coefs, roots) => {
  expect(rootsOf(coefs)).toEqual(roots);
});

it("keeps the digits of a small root beside a large one", () => {
  // The larger root comes first, so the small one is second. Nineteen decimals on a value near
  // 1e-5 demand about fourteen correct digits, which subtracting two numbers near 100000 would not
  // leave.
  const [, small] = solvePoly([1, -100000, 1]).roots!;
  // Newton on the reciprocal: 1/(100000 − 1/100000 − …)
  expect(small!.z.re).toBeCloseTo(1.0000000001e-5, 19);
});

it("names the turning points", () => {
  expect(extraOf([1, -3, 2])).toEqual(["x-Value Minimum = 3/2", "y-Value Minimum = -1/4"]);
  expect(extraOf([-1, 3, -2])).toEqual(["x-Value Maximum = 3/2", "y-Value Maximum = 1/4"]);
  // The derivative 3x² - 3 is zero at -1 and 1, where the cubic is 3 and -1.
  expect(extraOf([1, 0, -3, 1])).toEqual([
    "x Local Max = -1",
    "y Local Max = 3",
    "x Local Min = 1",
    "y Local Min = -1",
  ]);
  // For (x - 1)³ the derivative only touches zero, so there is no turning point to name.
  expect(extraOf([1, -3, 3, -1])).toEqual([]);
  expect(() => solvePoly([0, 1, 2])).toThrow("Math");
});

it.each<[number[], Sign, string]>([
  [[1, -3, 2], ">", "x < 1 | 2 < x"],
  [[1, -3, 2], "≥", "x ≤ 1 | 2 ≤ x"],
  [[1, -3, 2], "<", "1 < x < 2"],
  [[1, -3, 2], "≤", "1 ≤ x ≤ 2"],
  [[1, 0, -2], "<", "-√2 < x < √2"],
  [[1, 0, 1], ">", "All Real Numbers"],
  [[1, 0, 1], "<", "No Solution"],
  [[1, -6, 9], ">", "≠ 3"],
  [[1, -6, 9], "≥", "All Real Numbers"],
  [[1, -6, 9], "≤", "x = 3"],
  [[1, -6, 9], "<", "No Solution"],
  [[1, 0, -3, -2], "≥", "2 ≤ x | x = -1"],
  [[1, 0, -2, 0, 1], ">", "≠ -1; 1"],
])("%j %s 0: %s", (coefs, sign, wanted) => {
  // An answer carries one of these three fields, so the first one present is the whole result.
  const { msg, allExcept, ineq } = solveIneq(coefs, sign, SETUP);
  const except = allExcept && `≠ ${allExcept.map((root) => root.text).join("; ")}`;
  expect(msg ?? except ?? ineq!.map((part) => part.text).join(" | ")).toBe(wanted);
});

it("solves systems", () => {
  expect(
    solveSystem([
      [1, 1, 3],
      [1, -1, 1],
    ]),
  ).toEqual({ sys: [2, 1] });
  // Equal left sides with different right sides contradict each other; below, the second row is
  // merely twice the first.
  expect(
    solveSystem([
      [1, 1, 1],
      [1, 1, 2],
    ]),
  ).toEqual({ msg: "No Solution" });
  expect(
    solveSystem([
      [1, 1, 1],
      [2, 2, 2],
    ]),
  ).toEqual({ msg: "Infinite Solution" });
});

describe("tableSteps", () => {
  it("gives clean x values", () => {
    expect(tableSteps(0, 1, 0.1, 45)).toEqual([0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 1]);
    // In doubles 0.3 / 0.1 falls just below 3, yet the last value must not be lost.
    expect(tableSteps(0, 0.3, 0.1, 45)).toEqual([0, 0.1, 0.2, 0.3]);
    expect(tableSteps(5, 1, -1, 45)).toEqual([5, 4, 3, 2, 1]);
  });
  it("refuses endless and long tables", () => {
    // A zero step never arrives, and a negative one leads away from 5.
    expect(() => tableSteps(1, 5, 0, 45)).toThrow("Math");
    expect(() => tableSteps(1, 5, -1, 45)).toThrow("Math");
    expect(() => tableSteps(1, 46, 1, 45)).toThrow("Range ERROR");
  });
});
