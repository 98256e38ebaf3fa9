/*
 * Checks the value or error text that evaluate gives for an expression, then the fraction and
 * decimal text shown for a value, and last the expression with Ans filled in.
 */
import { describe, expect, test } from "vitest";
import { evaluate, fmt, toFrac, withAnswer } from "./basic-expression";

// Ans is 4 here. A percent sign only divides by 100, so 200+10% is 200 + 0.1.
test.each([
  ["3(4+1)", 15],
  ["(2+3", 5],
  ["-2^2", -4],
  ["2^3^2", 512],
  ["√4²", 4],
  ["√(9)+1", 4],
  ["50%", 0.5],
  ["200+10%", 200.1],
  ["6÷2(1+2)", 1],
  ["10−2−3", 5],
  ["1,5×2", 3],
  ["2×−3", -6],
  ["2Ans", 8],
  ["Ans²", 16],
  ["1.5e3", 1500],
])("%s = %d", (text, value) => {
  expect(evaluate(text, 4)).toEqual({ value });
});

// Blanks are dropped first, so 2 3) fails for its bracket, not for the gap. The 100,000 brackets
// must end in an error and not in a stack overflow.
test.each([
  ["5÷0", "Không chia được cho 0"],
  ["√(0−4)", "Lỗi toán"],
  ["10^400", "Lỗi toán"],
  ["2+×3", "Lỗi cú pháp"],
  ["2 3)", "Lỗi cú pháp"],
  ["(".repeat(100_000), "Lỗi cú pháp"],
])("%s fails", (text, error) => {
  expect(evaluate(text, null)).toEqual({ error });
});

describe("results", () => {
  test.each([
    [1 / 3, { n: 1, d: 3 }, "0,333333333333"],
    [0.1 + 0.2, { n: 3, d: 10 }, "0,3"],
    [Math.PI, { n: 312689, d: 99532 }, "3,14159265359"],
    [-7 / 4, { n: -7, d: 4 }, "-1,75"],
    [Math.SQRT2, null, "1,41421356237"],
    [100 * Math.SQRT2, null, "141,421356237"],
    [1000 * 1.05 ** 10, null, "1628,89462678"],
    [0.03 / 0.01, null, "3"],
    [1e12, null, "1e+12"],
    [-1.5e12, null, "-1.5e+12"],
    [1.5e-7, null, "1,5e-7"],
    [2.5e-10, null, "2.5e-10"],
    [0, null, "0"],
  ])("%d", (value, fraction, text) => {
    expect(toFrac(value)).toEqual(fraction);
    expect(fmt(value)).toBe(text);
  });
});

test("an inserted calculation reads as it was computed", () => {
  expect(withAnswer("Ans+1", 0.5)).toBe("0,5+1");
  // Without brackets this would read as 20,5.
  expect(withAnswer("2Ans", 0.5)).toBe("2(0,5)");
  expect(withAnswer("Ans²", -2)).toBe("(-2)²");
  expect(withAnswer("AnsAns", 3)).toBe("3(3)");
  expect(withAnswer("Ans+1", null)).toBe("Ans+1");
});
