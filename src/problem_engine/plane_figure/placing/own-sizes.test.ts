/*
 * Runs Vietnamese triangle statements through the whole figure pipeline and checks where the
 * corners land, so the expected numbers depend on every stage that moves points.
 */
import { expect, it } from "vitest";
import { Resolver2d } from "../../plane_model/resolver";
import { generateFigure2d } from "../pipeline";

// Each row holds the words after "Cho tam giác ABC", then the places of A, B and C. Sides 3, 4, 5
// on a base of 5 put A at x = 9/5 = 1.8 and y = 12/5 = 2.4; BC = 15 gives the same, as only
// proportions survive the scaling.
it.each([
  ["vuông tại A", [0, 0], [4, 0], [0, 3]],
  ["vuông tại A có AB = 3 cm, AC = 4 cm", [1.8, 2.4], [0, 0], [5, 0]],
  ["vuông tại A, AB : AC = 3 : 4, BC = 15", [1.8, 2.4], [0, 0], [5, 0]],
  ["vuông cân tại A", [2.5, 2.5], [0, 0], [5, 0]],
  ["có AB, BC, CA lần lượt là 3, 5, 4", [1.8, 2.4], [0, 0], [5, 0]],
  ["có tỉ số AB : BC : CA = 3 : 5 : 4", [1.8, 2.4], [0, 0], [5, 0]],
  ["có a = 5, b = 4, c = 3", [1.8, 2.4], [0, 0], [5, 0]],
  ["có góc A = 50°, B̂ = 60°", [2.89, 5], [0, 0], [4.71, 0]],
  ["có Ĉ = 90°, AC = 3, BC = 4", [5, 3.75], [0, 0], [5, 0]],
  ["có AB = 2 AC, góc A = 60°", [5, 2.89], [0, 0], [5, 0]],
  ["có AB < AC", [2, 3], [0, 0], [5, 0]],
  ["tù tại B", [0, 3.14], [0.57, 0], [5, 0]],
  // What is known behind a question
  ["cân tại A. Chứng minh góc B = góc C. Biết góc A bằng 50°", [2.33, 5], [0, 0], [4.66, 0]],
])("Cho tam giác ABC %s", (told, ...corners) => {
  const result = generateFigure2d(`Cho tam giác ABC ${told}`);
  if (!result.ok) throw new Error(result.reason);
  const { coord } = new Resolver2d(result.figure.dsl);
  // Fitted places are rarely round: a height of 5/√3 = 2.8868 is compared as 2.89.
  const places = ["A", "B", "C"].map((corner) => coord(corner).map((value) => Math.round(100 * value) / 100));
  expect(places).toEqual(corners);
  expect(result.todo).toBeUndefined();
});

it("lays triangles with sizes of their own side by side", () => {
  const result = generateFigure2d(
    "Cho tam giác ABC và tam giác DEF có AB = DE, BC = EF, góc B = góc E = 50°",
  );
  if (!result.ok) throw new Error(result.reason);
  const { coord } = new Resolver2d(result.figure.dsl);
  // Spreading "ABC" gives its three corner names; only x counts for standing side by side.
  const [first, second] = ["ABC", "DEF"].map((corners) => [...corners].map((corner) => coord(corner)[0]));
  expect(Math.max(...first!)).toBeLessThan(Math.min(...second!));
});
