/*
 * Compiles expressions in x and checks their values, their parameters and the exact messages for
 * texts that are refused. The last test takes nesting and length to their limits.
 */
import { describe, expect, it } from "vitest";
import { checkExpression, compileExpression } from "./expression";

/**
 * A refused text comes back as its message; throwing it makes the test fail with that message.
 */
const at = (text: string, x = 0, parameters = {}): number => {
  const f = compileExpression(text, new Map(Object.entries(parameters)));
  if (typeof f === "string") throw new Error(f);
  return f(x);
};

// The comparison is exact and takes NaN as equal to itself. Powers group to the right: 2^3^2 is
// 2^9 = 512.
it.each([
  ["-2^2", -4],
  ["2^3^2", 512],
  ["2^-1", 0.5],
  ["8 - 3 - 2", 3],
  ["8 / 4 / 2", 1],
  ["2.5e-1*.4", 0.1],
  ["log(100) + ln(e)", 3],
  ["round(-2.5)", -2],
  ["max(1, 4, 3) - min(2)", 2],
  ["cbrt(-8)", -2],
  ["atan2(1, 0) - pi/2", 0],
  ["sqrt(-1)", Number.NaN],
  ["-ln(0)", Number.POSITIVE_INFINITY],
])("%s is %d", (text, value) => expect(at(text)).toBe(value));

it("gives parameters the values that they have now", () => {
  const values = new Map([["a", 2]]);
  const f = compileExpression("a*x + X", values);
  if (typeof f === "string") throw new Error(f);
  // Capital X is a parameter, not the variable, and is NaN until it has a value; then 2 * 3 + 1 =
  // 7.
  expect(f(3)).toBeNaN();
  values.set("X", 1);
  expect(f(3)).toBe(7);
});

const nested = (open: string, depth: number): string => `${open.repeat(depth)}x${")".repeat(depth)}`;

describe("refusals", () => {
  // Positions count from the trimmed text, so # stands at 2.
  it.each([
    ["  ", "Biểu thức rỗng"],
    [" 2 # 3", "Ký tự không hợp lệ tại vị trí 2: '#'"],
    ["1.", "Ký tự không hợp lệ tại vị trí 1: '.'"],
    ["2x", "Token thừa không hợp lệ: 'x'"],
    ["2e", "Token thừa không hợp lệ: 'e'"],
    ["sin x", "Hàm sin cần dấu ngoặc '()'"],
    ["foo(x)", "Hàm không hợp lệ: foo"],
    ["constructor(x)", "Hàm không hợp lệ: constructor"],
    ["pow(2)", "Hàm pow cần đúng 2 tham số, nhận 1"],
    ["max()", "Hàm max cần ít nhất 1 tham số, nhận 0"],
    ["(x+1", "Thiếu dấu ')'"],
    ["sqrt(x", "Thiếu ')' sau lời gọi hàm sqrt"],
    ["x+", "Cú pháp lỗi tại 'cuối biểu thức'"],
    ["(,)", "Cú pháp lỗi tại ','"],
    [nested("(", 256), "Biểu thức lồng nhau quá sâu"],
  ])("%s", (text, error) => expect(checkExpression(text)).toEqual({ ok: false, error }));

  it("reads long texts without overflowing the stack", () => {
    // The whole expression takes one level itself, so 255 parentheses just reach the limit of 256.
    expect(at(nested("(", 255).replace("x", "x^2"), 7)).toBe(49);
    // Sums are read in a loop, so their length adds no depth; signs and exponents nest and are
    // refused.
    expect(at(`x${"+x".repeat(50_000)}`, 1)).toBe(50_001);
    for (const endless of ["-".repeat(1e5), "x^".repeat(1e5)])
      expect(checkExpression(`${endless}x`).ok).toBe(false);
  });
});
