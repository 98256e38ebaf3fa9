/*
 * Checks the strings that numbers are written as: exact forms, roots of quadratics, decimals,
 * engineering notation and complex values. Tables of inputs go straight to the writers, and the
 * `text` half of each result is compared. Where no exact form may be claimed, `exactReal` has to
 * return undefined; a value that is not finite has to throw. The cases share only constants, so
 * their order is free.
 */
import { describe, expect, it } from "vitest";
import { C, toFrac } from "./number";
import {
  decimalOut,
  type ExactOptions,
  engOut,
  exactReal,
  formatValue,
  type NumberSetup,
  surdOut,
} from "./write";

const NORM2: NumberSetup = { exact: true, fix: null, norm: 2 };

describe("exact forms", () => {
  it.each<[string, number, string, ExactOptions?]>([
    ["a decimal", 0.1 + 0.2, "3/10"],
    ["a negative fraction", -7 / 3, "-7/3"],
    ["a mixed number", -7 / 3, "-2 1/3", { mixed: true }],
    ["a whole number asked as a mixed one", 4, "4", { mixed: true }],
    ["a large numerator", 123456789.5, "246913579/2"],
    ["a root", Math.sqrt(8), "2√2"],
    ["a root over a whole number", -Math.sqrt(2 / 3), "-√6/3"],
    ["a multiple of π", (-2 * Math.PI) / 3, "-2π/3"],
    ["the golden ratio", (1 + Math.sqrt(5)) / 2, "(1 + √5)/2", { surd: true }],
    ["no digits that are unknown", 2 ** 60, "1.152921505×10^18"],
    ["a whole number too long to read", 1e21, "1×10^21"],
  ])("writes %s", (_, x, text, options) => {
    expect(exactReal(x, options)?.text).toBe(text);
  });

  // The default `{ surd: true }` fills in only for rows without options, so the explicit `{}`
  // keeps the search for sums off for 1 + √2. 4÷3×π×10³ is 4000π/3, whose numerator is above the
  // 1000 allowed for multiples of π.
  it.each([
    ["4÷3×π×10³", (4 / 3) * Math.PI * 1000],
    ["5000000×1.07⁵", 5e6 * 1.07 ** 5],
    ["e^10", Math.exp(10)],
    ["1 + √2 without the search for sums", 1 + Math.SQRT2, {}],
    ["a denominator above 10000", 1 / 12345],
    ["the charge of an electron", 1.602176634e-19],
  ])("makes none up for %s", (_, x, options = { surd: true }) => {
    expect(exactReal(x, options)).toBeUndefined();
  });

  it("finds every computed fraction again", () => {
    for (let d = 1; d <= 9999; d += 7) {
      for (const n of [1, 22, 355, -104348, 987654]) {
        // Equals n/d on paper, but the detour adds rounding errors that `toFrac` has to see
        // through.
        const f = toFrac((n / d) * 3 - (2 * n) / d)!;
        // Cross products spare reducing n/d first: 22/8 comes back as 11/4, and 11·8 = 22·4.
        expect(f.n * d, `${n}/${d}`).toBe(n * f.d);
      }
    }
  });

  it("writes the roots of quadratics", () => {
    const one = { n: 1, d: 1 };
    expect(surdOut(one, one, 2, 1).text).toBe("1 + √2");
    expect(surdOut({ n: -1, d: 2 }, { n: 1, d: 2 }, 5, -1).text).toBe("(-1 - √5)/2");
    expect(surdOut({ n: 0, d: 1 }, { n: 1, d: 2 }, 3, 1).text).toBe("(√3)/2");
    // With m = 1 the root is rational: 3/2 + 1/2 = 8/4, written "2".
    expect(surdOut({ n: 3, d: 2 }, { n: 1, d: 2 }, 1, 1).text).toBe("2");
  });
});

describe("decimals", () => {
  // 9999999999.9 is below the 1e10 limit, so it stays in plain notation although rounding to ten
  // digits carries it to 10000000000.
  it.each<[number, Partial<NumberSetup>, string]>([
    [1 / 3, {}, "0.3333333333"],
    [0.005, {}, "0.005"],
    [1.5e-7, {}, "0.00000015"],
    [1e-10, {}, "1×10^-10"],
    [0.005, { norm: 1 }, "5×10^-3"],
    [1e10, {}, "1×10^10"],
    [9999999999, {}, "9999999999"],
    [9999999999.9, {}, "10000000000"],
    [-2e12, {}, "-2×10^12"],
    [1e-100, {}, "0"],
    [2.5, { fix: 2 }, "2.50"],
    [-2.5, { fix: 0 }, "-3"],
    [-0.001, { fix: 2 }, "-0.00"],
    [1e22, { fix: 2 }, "1×10^22"],
  ])("writes %d under %o", (x, setup, text) => {
    expect(decimalOut(x, { ...NORM2, ...setup }).text).toBe(text);
  });

  it("writes engineering notation", () => {
    expect(engOut(12345, 3).text).toBe("12.345×10^3");
    expect(engOut(12345, 0).text).toBe("12345×10^0");
  });

  it("refuses what is not finite", () => {
    expect(() => formatValue(C(Number.POSITIVE_INFINITY), NORM2)).toThrow("Math");
  });
});

// Parts below about 1e-12 of the other count as residue: 1e-17 beside 2i vanishes.
it.each<[number, number, string]>([
  [0, 1, "i"],
  [0, -1, "-i"],
  [3, 4, "3 + 4i"],
  [0.5, -Math.sqrt(3) / 2, "1/2 - √3/2i"],
  [1e-17, 2, "2i"],
  [2, 1e-15, "2"],
])("writes the complex number %d, %d", (re, im, text) => {
  expect(formatValue(C(re, im), NORM2).text).toBe(text);
});
