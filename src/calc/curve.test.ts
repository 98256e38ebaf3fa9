import { describe, expect, test } from "vitest";
import { analyzeFunctionFeatures, type FunctionFeatures, sampleFunctionSegments } from "./curve";
import { compileFunction } from "./function";

const features = (expr: string, xMin = -5, xMax = 5, yMin = -5, yMax = 5): FunctionFeatures =>
  analyzeFunctionFeatures(compileFunction(expr).fn, xMin, xMax, yMin, yMax);

const pieces = (expr: string, width?: number): [number, number][][] =>
  sampleFunctionSegments(compileFunction(expr).fn, -5, 5, -5, 5, width);

describe("sampling", () => {
  test("the density follows the width", () => {
    expect([140, 380, 1100, undefined].map((w) => pieces("x", w)[0]?.length)).toEqual([601, 837, 2401, 1761]);
  });

  test.each([
    ["1/x", 2],
    ["(2x-1)/(x-1)", 2],
    ["1/x^2", 2],
    ["tan(x)", 5],
    ["5sign(x)", 2],
    ["sign(x)", 1],
    ["x^3 - 3x + 1", 1],
    ["ln(x - 7)", 0],
    ["sqrt(-x^2)", 0],
  ])("%s has %d pieces", (expr, count) => {
    expect(pieces(expr)).toHaveLength(count);
  });

  test("a curve is drawn to its very end", () => {
    const half = pieces("sqrt(4 - x^2)")[0]!;
    expect(half[0]![0]).toBeCloseTo(-2, 6);
    expect(half[0]![1]).toBeCloseTo(0, 4);
    expect(half.at(-1)![0]).toBeCloseTo(2, 6);
    expect(pieces("ln(x)")[0]![0]![1]).toBeLessThan(-5);
    const [below, above] = pieces("0.01/(x - 1.003)");
    expect([below!.at(-1)![1] < -5, above![0]![1] > 5]).toEqual([true, true]);
    for (const [, y] of pieces("1/x").flat()) expect(Math.abs(y)).toBeLessThanOrEqual(60);
  });
});

describe("features", () => {
  // Extrema and asymptotes worked out by hand.
  test.each([
    [
      "x^3 - 3x + 1",
      {
        extrema: [
          [-1, 3, "max"],
          [1, -1, "min"],
        ],
      },
    ],
    ["x^2 - 2x - 3", { extrema: [[1, -4, "min"]] }],
    [
      "|x^2 - 4|",
      {
        extrema: [
          [-2, 0, "min"],
          [0, 4, "max"],
          [2, 0, "min"],
        ],
      },
    ],
    ["(2x - 1)/(x - 1)", { verticalAsymptotes: [1], horizontalAsymptote: 2 }],
    ["1/x", { verticalAsymptotes: [0], horizontalAsymptote: 0 }],
    ["1/(x^2 - 1)", { verticalAsymptotes: [-1, 1], horizontalAsymptote: 0, extrema: [[0, -1, "max"]] }],
    ["30x + 1/x", { verticalAsymptotes: [0], obliqueAsymptote: { a: 30, b: 0 } }],
    ["(x - 1)^4", { extrema: [[1, 0, "min"]] }],
    ["(x + 1)^3 - x^3 - 3x^2 - 3x", {}],
    ["1000 - x^2", {}],
    ["0.1/(x - 1.37)^2", { verticalAsymptotes: [1.37], horizontalAsymptote: 0 }],
    ["1/(x-2)^2 + 1", { verticalAsymptotes: [2], horizontalAsymptote: 1 }],
    [
      "(x^2 - x + 1)/(x - 1)",
      {
        verticalAsymptotes: [1],
        obliqueAsymptote: { a: 1, b: 0 },
        extrema: [
          [0, -1, "max"],
          [2, 3, "min"],
        ],
      },
    ],
    ["e^(-x)", { horizontalAsymptote: 0 }],
    ["2x + 1", {}],
    ["2x/3 + 1/7", {}],
    ["3", {}],
    ["e^x", { leftAsymptote: { a: 0, b: 0 } }],
    ["2^x - 1", { leftAsymptote: { a: 0, b: -1 } }],
    ["x/sqrt(x^2 + 1)", { horizontalAsymptote: 1, leftAsymptote: { a: 0, b: -1 } }],
    ["sqrt(x)", {}],
    ["x ln(x)", { extrema: [[0.37, -0.37, "min"]] }],
    ["log(x) + 2", { verticalAsymptotes: [0] }],
    ["ln(3 - x)/2", { verticalAsymptotes: [3] }],
    ["1/sqrt(4 - x^2)", { verticalAsymptotes: [-2, 2], extrema: [[0, 0.5, "min"]] }],
    [
      "x/sqrt(x^2 - 1)",
      { verticalAsymptotes: [-1, 1], horizontalAsymptote: 1, leftAsymptote: { a: 0, b: -1 } },
    ],
    ["x - floor(x)", {}],
    ["|x - 1|", { extrema: [[1, 0, "min"]] }],
    ["sin(x)^2 + 7", {}],
    ["x + sin(pi x)/4", {}],
    ["(2x + 100)/(x - 20)", { horizontalAsymptote: 2 }],
    ["tan(x)", { verticalAsymptotes: [-4.71, -1.57, 1.57, 4.71] }],
  ])("of %s", (expr, expected) => {
    const { extrema, ...rest } = features(expr);
    expect({ extrema: extrema.map(({ x, y, type }) => [x, y, type]), ...rest }).toEqual({
      extrema: [],
      verticalAsymptotes: [],
      horizontalAsymptote: null,
      obliqueAsymptote: null,
      leftAsymptote: null,
      ...expected,
    });
  });

  test("no wave is taken for a line", () => {
    for (const expr of [
      "sin(x)",
      "cos(x)",
      "sin(x)^2",
      "cos(x)^2",
      "0.5sin(2x)",
      "sin(x) + cos(x)",
      "x + sin(x)",
    ]) {
      const { horizontalAsymptote, obliqueAsymptote } = features(expr);
      expect([expr, horizontalAsymptote, obliqueAsymptote]).toEqual([expr, null, null]);
    }
  });

  test("positions in a small window lie on the curve", () => {
    expect(features("311sin(100π*x)", 0, 0.04, -400, 400).extrema).toEqual([
      { x: 0.005, y: 311, type: "max" },
      { x: 0.015, y: -311, type: "min" },
      { x: 0.025, y: 311, type: "max" },
      { x: 0.035, y: -311, type: "min" },
    ]);
  });

  test("the far line needs no far window, and a late one is found", () => {
    expect(features("x + 16/x", -12, 12, -12, 12).obliqueAsymptote?.a).toBe(1);
  });

  test("a small pole is seen from far away", () => {
    const { fn } = compileFunction("(4x + 4)/(4x + 2)");
    expect(sampleFunctionSegments(fn, -50, 50, -200, 200)).toHaveLength(2);
    expect(analyzeFunctionFeatures(fn, -50, 50, -200, 200).extrema).toEqual([]);
    const poles = (expr: string) => features(expr, -10, 10, -10, 10).verticalAsymptotes;
    expect(["(3x - 2)/(4x - 3)", "0.01/(x - 1)", "5sign(x)", "sqrt(x)"].map(poles)).toEqual([
      [0.75],
      [1],
      [],
      [],
    ]);
  });

  test("at most eight extrema, none outside the window, none in an empty one", () => {
    expect(features("sin(x)", -30, 30).extrema).toHaveLength(8);
    expect(features("x^2 + 9").extrema).toEqual([]);
    expect(features("x^2", 3, 3)).toEqual(features("x^2", 3, 2));
  });
});
