/*
 * Tests the way from pasted Oxyz text to figure code at several depths. Repairs, single statements
 * and linear sums are checked directly, whole problems by the statements read from them, and
 * finished figures by their lines of code. The figure tests go through linesOf, which turns a
 * refusal into an empty list. Text that can't be read whole is expected to yield null or no
 * statement rather than a partial one.
 */
import { describe, expect, it } from "vitest";
import { exampleOf } from "../text/repair";
import { OXYZ_REPAIRS, parseLinearTerms, parseOxyzStatement, readOxyz } from "./oxyz-reader";
import { oxyzToFigureCode } from "./oxyz-writer";

const linesOf = (problem: string): string[] => {
  const figure = oxyzToFigureCode(problem);
  return figure.ok ? figure.code.split("\n") : [];
};

// Each repair row supplies its own example, so a new row is tested without a change here.
it.each(OXYZ_REPAIRS.map((row) => [row.example, row] as const))("%s", (_, row) => {
  const { before, after } = exampleOf(row);
  expect(row.apply(before).trim()).toBe(after);
});

// All lines are compared, in order. The axis length follows from the reach: centre (2.8284, 0, 0)
// with radius 1 reaches 3.8284, and one more rounded up gives 5.
it.each<[string, string[]]>([
  [
    "Trong không gian Oxyz, cho A(1; 0; 0), B(0; 2; 0), C(0; 0; 3). Viết phương trình mặt phẳng (ABC).",
    [
      "A = (1, 0, 0)",
      "B = (0, 2, 0)",
      "C = (0, 0, 3)",
      "truc 4",
      "dagiac A B C xanh",
      "toado A B C",
      "giong A B C",
    ],
  ],
  [
    "u = (1; 2; 3)",
    ["O = (0, 0, 0)", "_v1 = (1, 2, 3)", "truc 4", "doan O _v1 cam dam", "toado O", "an _v1"],
  ],
  ["(S): (x-1)^2 + (y+2)^2 + (z-3)^2 = 9", ["I = (1, -2, 3)", "truc 7", "cau I 3", "toado I", "giong I"]],
  [
    "A(√2; 1 - √3; -\\frac{\\sqrt{2}}{2})",
    ["A = (1.4142, -0.7321, -0.7071)", "truc 4", "toado A", "giong A"],
  ],
  ["(S): (x-2√2)^2 + y^2 + z^2 = 1", ["I = (2.8284, 0, 0)", "truc 5", "cau I 1", "toado I", "giong I"]],
  ["điểm A có tọa độ là (1; 2; 3)", ["A = (1, 2, 3)", "truc 4", "toado A", "giong A"]],
  [
    "tứ diện ABCD có A(0;0;0), B(2;0;0), C(0;2;0), D(2;2;0). Đoạn thẳng AB",
    [
      "A = (0, 0, 0)",
      "B = (2, 0, 0)",
      "C = (0, 2, 0)",
      "D = (2, 2, 0)",
      "truc 4",
      "dagiac A B C D",
      "toado B C D",
      "giong B C D",
    ],
  ],
])("draws %s", (problem, lines) => {
  expect(linesOf(problem)).toEqual(lines);
});

describe("finds the objects of a pasted statement", () => {
  // The space after the word keeps a longer command with the same beginning from being counted.
  const count = (problem: string, word: string) =>
    linesOf(problem).filter((line) => line.startsWith(`${word} `)).length;

  it("but none in its answer choices", () => {
    const choices =
      "Mặt cầu tâm I(2; 0; 1) có phương trình là A. (x-2)²+y²+(z-1)²=3 B. (x+2)²+y²+(z-1)²=3 C. x²+y²+z²=9 D. x²+y²+z²=4";
    expect(count(choices, "cau")).toBe(0);
  });

  it.each([
    ["Cho d: x = 1 + 2t; y = 2 - t; z = 3t.", 1],
    ["d: x = 1 + t; y = 2 - t; z = 3t và d': x = 2 - t'; y = 1 + t'; z = 3t' thuộc (P)", 2],
    ["$d:\\dfrac{x-1}{2}=\\dfrac{y+1}{-1}=\\dfrac{z}{3}$, mặt phẳng", 1],
    ["$d:\\begin{cases}x=1+t\\\\y=2\\\\z=3-t\\end{cases}$", 1],
  ])("%s", (problem, lines) => {
    expect(count(problem, "doan")).toBe(lines);
  });

  it("in braces and in expanded form", () => {
    // Completing the squares gives centre (1, -2, 3) and a squared radius of 1 + 4 + 9 + 2 = 16.
    expect(linesOf("$(S): x^{2}+y^{2}+z^{2}-2x+4y-6z-2=0$")).toContain("cau I 4");
  });
});

// An unknown coefficient such as m must drop the whole equation. Expected objects name only the
// fields that matter, but toMatchObject still compares the number of statements. In 2x² + 2y² +
// 2z² = 4x + 6, halving and completing the square leaves (x-1)² + y² + z² = 4, hence radius 2.
it.each<[string, object[]]>([
  ["Cho x^2 + y^2 - z^2 + 6x - 8y + z = 1", []],
  ["(P): mx + 2y - z + 1 = 0", []],
  ["(P): (m+1)x + y - z = 0", []],
  ["(S): x^2 + y^2 + z^2 - 2mx + 4y - 6z = 0", []],
  ["d: x = 1 + t; y = 2t; z = 3 + mt", []],
  ["(Q): x + y = z + 1", [{ a: 1, b: 1, c: -1, d: -1 }]],
  ["(S): (y-1)^2 + (x-2,5)^2 + z^2 = 5^2", [{ center: [2.5, 1, 0], radius: 5 }]],
  ["(S): 2x² + 2y² + 2z² = 4x + 6", [{ center: [1, 0, 0], radius: 2 }]],
  ["d: (1-x)/2 = y + 2 = z/3", [{ point: [1, -2, 0], dir: [-2, 1, 3] }]],
  [
    "$\\left( S \\right):{{\\left( x-1 \\right)}^{2}}+{{y}^{2}}+{{z}^{2}}=9$ và $ {{M}_{1}}(1;\\,2;\\,3)$",
    [{ label: "M1" }, { center: [1, 0, 0], radius: 3 }],
  ],
  [
    "$d:\\left\\{ \\begin{align} & x=1+t \\\\ & y=2 \\\\ & z=3t \\\\ \\end{align} \\right.$",
    [{ point: [1, 2, 0], dir: [1, 0, 3] }],
  ],
])("reads an equation whole or not at all: %s", (problem, statements) => {
  expect(readOxyz(problem).statements).toMatchObject(statements);
});

// A sphere of radius zero and a point with letters for coordinates are both refused with null.
it.each([
  ["x^2 + y^2 + z^2 = 0", null],
  ["(x-1)/2 = (y+1)/(-1) = z/3", { kind: "line", label: "d", point: [1, -1, 0], dir: [2, -1, 3] }],
  ["(P): 2x - y + 2z - 3 = 0", { kind: "plane", label: "P", a: 2, b: -1, c: 2, d: -3 }],
  ["M(x; y; z)", null],
])("reads the statement %s", (statement, expected) => {
  expect(parseOxyzStatement(statement)).toEqual(expected);
});

// 1/2z counts as half of z, not as 1/(2z). Doubled signs and powers refuse the whole sum.
it.each([
  ["2x - y + 3z - 1", { x: 2, y: -1, z: 3, c: -1 }],
  ["x/2 + 1/2z", { x: 0.5, y: 0, z: 0.5, c: 0 }],
  ["x+-2", null],
  ["2x^2", null],
])("reads the sum %s", (text, terms) => {
  expect(parseLinearTerms(text)).toEqual(terms);
});
