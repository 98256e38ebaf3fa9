/*
 * Checks the reader of typed functions in two stages: the normalized text that normalizeExpression
 * produces, then the values and error messages of compileFunction. Refused input has to come back
 * as a message, never as an exception, even when the text is very long or deeply nested.
 */
import { describe, expect, test } from "vitest";
import { compileFunction, normalizeExpression } from "./function";

/**
 * A refusal shows as positive infinity, which a compiled function cannot return because it turns
 * every non-finite value into NaN.
 */
const at = (expr: string, x: number): number => compileFunction(expr).fn?.(x) ?? Number.POSITIVE_INFINITY;

test.each([
  ["y = x^3 - 3x + 1", "x**3 - 3*x + 1"],
  ["f(x) = |x^2 - 4|", "abs(x**2 - 4)"],
  ["||x| - 1|", "abs(abs(x) - 1)"],
  ["2sin(x)", "2*sin(x)"],
  ["SIN(X)", "sin(x)"],
  ["(2x - 1)/(x + 1)", "(2*x - 1)/(x + 1)"],
  ["(x+1)(x−1)", "(x+1)*(x-1)"],
  ["xln(x) + 2 exp(x)", "x*ln(x) + 2*exp(x)"],
  ["e^x × π ÷ 0,5", "E**x * PI / 0.5"],
  ["x2 PIx", "x*2*PI*x"],
  ["x = 2", "2"],
])("%s is read as %s", (typed, normalized) => {
  expect(normalizeExpression(typed)).toBe(normalized);
  expect(compileFunction(typed).error).toBeNull();
});

// An unwritten product ranks like a written one: 1/2x at 4 is (1/2)·4 = 2, and 2^2x at 1 is 2²·1 =
// 4.
test.each([
  ["-x^2", 3, -9],
  ["-(x+1)^2", 2, -9],
  ["(-2)^2", 0, 4],
  ["2^3^2", 0, 512],
  ["2^-x^2", 1, 0.5],
  ["-x^-2", 2, -0.25],
  ["1/2x", 4, 2],
  ["2^2x", 1, 4],
  ["x - 1 - 1", 5, 3],
  ["--x", 5, 5],
  ["1/(1/x)", 0, 0],
  ["cbrt(x)", -8, -2],
  ["log(x)", 100, 2],
  ["ln(E)", 0, 1],
  ["xfloor(x)", 1, Number.POSITIVE_INFINITY],
  ["sqrt(x)", -1, Number.NaN],
  ["x^(1/3)", -8, Number.NaN],
  ["cot(x)", 0, Number.NaN],
  ["ln(x)", 0, Number.NaN],
  ["exp(x)", 1000, Number.NaN],
])("%s at %d is %d", (expr, x, value) => {
  expect(at(expr, x)).toBe(value);
});

describe("refusals", () => {
  test.each([
    ["Biểu thức trống", ["", "   ", "y =", 5, null]],
    [
      "Biểu thức chứa ký hiệu không hợp lệ",
      ["2πx", "2e5", "x²", "√x", "|x", "f(t) = t", "x + y", "max(x)", "constructor", "x.constructor(1)"],
    ],
    [
      "Cú pháp hàm số chưa đúng",
      [
        "sin x",
        "2 3",
        "(x+1",
        "x***2",
        "x* *2",
        "2.5.3",
        "1, 2",
        ")",
        ".",
        "sin()",
        `${"(".repeat(201)}x${")".repeat(201)}`,
      ],
    ],
  ])("%s", (error, inputs) => {
    // The input is compared along with its message, so a failure shows which one it was.
    for (const input of inputs) expect([input, compileFunction(input).error]).toEqual([input, error]);
  });

  test("long texts are read without overflowing the stack", () => {
    expect(at(`x${"+x".repeat(50_000)}`, 1)).toBe(50_001);
    // 200 parentheses are the deepest nesting accepted; the refusals above include 201.
    expect(at(`${"(".repeat(200)}x${")".repeat(200)}`, 7)).toBe(7);
    expect(compileFunction("-".repeat(100_000)).error).toBe("Cú pháp hàm số chưa đúng");
  });
});
