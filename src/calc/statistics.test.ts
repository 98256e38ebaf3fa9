/*
 * Small data sets with results that can be worked out by hand go through the statistics function,
 * and its labelled lines are turned into an object for comparison by name. Regressions are fed
 * points computed from a known curve, so the fit must return the curve's own coefficients. Data
 * that cannot be evaluated must throw the right code.
 */
import { expect, it } from "vitest";
import { type StatKind, type StatRow, statistics } from "./statistics";

const ones = (...xs: number[]): StatRow[] => xs.map((x) => [x, 1]);
function valuesOf(kind: StatKind, rows: StatRow[], useFreq = true): Record<string, number> {
  return Object.fromEntries(
    statistics(kind, rows, useFreq).map(([label, v]) => [label.replace(" =", ""), v]),
  );
}
/**
 * The tolerance is relative, so a wanted 0 must be met exactly.
 */
function expectValues(got: Record<string, number>, wanted: Record<string, number>): void {
  for (const [name, value] of Object.entries(wanted)) {
    expect(Math.abs(got[name]! - value), `${name}: ${got[name]}`).toBeLessThanOrEqual(
      1e-10 * Math.abs(value),
    );
  }
}

it("describes one variable", () => {
  const got = valuesOf("1var", ones(1, 2, 3, 4));
  // Keys keep the order in which the lines were produced, so this checks the display order too.
  expect(Object.keys(got).join(" ")).toBe("x̄ Σx Σx² σ²x σx s²x sx n min(x) Q₁ Med Q₃ max(x)");
  expectValues(got, { x̄: 2.5, Σx: 10, "Σx²": 30, "σ²x": 1.25, "s²x": 5 / 3, "Q₁": 1.5, Med: 2.5, "Q₃": 3.5 });
  // The middle value 3 belongs to neither half, leaving 1, 2 and 4, 5 for the quartiles.
  expectValues(valuesOf("1var", ones(1, 2, 3, 4, 5)), { "Q₁": 1.5, Med: 3, "Q₃": 4.5 });
  expectValues(valuesOf("1var", ones(100001, 100002, 100003)), { "σ²x": 2 / 3 });
  expectValues(valuesOf("1var", ones(0.1, 0.1, 0.1)), { σx: 0 });
  // With frequencies the list is 5, 5, 5, 7; without them, below, it is 5, 7.
  expectValues(
    valuesOf("1var", [
      [5, 3],
      [7, 1],
    ]),
    { x̄: 5.5, n: 4, Med: 5 },
  );
  expectValues(
    valuesOf(
      "1var",
      [
        [5, 3],
        [7, 1],
      ],
      false,
    ),
    { x̄: 6, n: 2 },
  );
  // A value cannot be listed one and a half times, so the quartile lines are left out.
  expect(valuesOf("1var", [[5, 1.5]])).not.toHaveProperty("Med");
  // The sample deviation would divide by n - 1 = 0.
  expect(valuesOf("1var", ones(5))).not.toHaveProperty("sx");
});

it.each<[StatKind, (x: number) => number, Record<string, number>]>([
  ["lin", (x) => 2 * x, { a: 0, b: 2, r: 1 }],
  ["log", (x) => 3 - 2 * Math.log(x), { a: 3, b: -2, r: -1 }],
  ["exp", (x) => 5 * Math.exp(-x / 4), { a: 5, b: -0.25 }],
  ["abx", (x) => 5 * 1.5 ** x, { a: 5, b: 1.5 }],
  ["pow", (x) => 2 * x ** 3, { a: 2, b: 3 }],
  ["inv", (x) => 1 + 4 / x, { a: 1, b: 4 }],
  ["quad", (x) => 1 - 2 * x + 3 * x * x, { a: 1, b: -2, c: 3 }],
])("fits %s", (kind, f, wanted) => {
  expectValues(
    valuesOf(
      kind,
      [1, 2, 3, 5, 8].map((x): StatRow => [x, f(x)]),
    ),
    wanted,
  );
});

it("fits years, and the tiny slope of the photoelectric experiment", () => {
  const years = [2015, 2016, 2017, 2018, 2019, 2020].map((x): StatRow => [x, (x - 2015) ** 2]);
  // (x - 2015)² expands to 4060225 - 4030x + x².
  expectValues(valuesOf("quad", years), { a: 4060225, b: -4030, c: 1 });
  const slope = 6.62607015e-34 / 1.602176634e-19;
  // The slope is about 4e-15, so a fixed threshold for rounding errors would wipe it out.
  const volts = [5.5e14, 7e14, 9e14].map((f): StatRow => [f, slope * f - 2]);
  expectValues(valuesOf("lin", volts), { a: -2, b: slope });
});

it.each<[string, StatKind, StatRow[]]>([
  ["Data ERROR", "1var", []],
  ["Math", "1var", [[1, -1]]],
  ["Math", "1var", [[1, 0]]],
  [
    "Data ERROR",
    "lin",
    [
      [2, 1],
      [2, 5],
    ],
  ],
  [
    "Math",
    "exp",
    [
      [1, 0],
      [2, 5],
    ],
  ],
  [
    "Math",
    "pow",
    [
      [0, 1],
      [2, 5],
    ],
  ],
  [
    "Math",
    "inv",
    [
      [0, 1],
      [2, 5],
    ],
  ],
  [
    "Data ERROR",
    "quad",
    [
      [2015, 1],
      [2016, 5],
    ],
  ],
])("%s for %s of %j", (code, kind, rows) => {
  expect(() => statistics(kind, rows, true)).toThrow(code);
});
