/*
 * Runs whole statements through the figure pipeline and checks that a quadrilateral in the goal
 * adds just its missing side, while a product of lengths adds none.
 */
import { expect, it } from "vitest";
import { generateFigure2d } from "./pipeline";

it.each([
  ["tứ giác BFEC nội tiếp", ["FE"]],
  ["các tứ giác AFHE và BCEF nội tiếp", ["EF"]],
  ["AE·AC = AF·AB", []],
])("draws what no other line shows for %s", (goal, sides) => {
  const result = generateFigure2d(
    `Cho tam giác nhọn ABC, các đường cao BE, CF cắt nhau tại H. Chứng minh ${goal}`,
  );
  const shapes = result.ok ? result.figure.dsl.shapes : [];
  const drawn = shapes.flatMap((shape) => (shape.kind === "segment" ? shape.p1 + shape.p2 : []));
  expect(drawn).toEqual(expect.arrayContaining(["BE", "CF", ...sides]));
  // The pattern takes both EF and FE, so a second copy drawn in the other direction would fail
  // here too.
  expect(drawn.filter((side) => /^[EF]{2}$/.test(side))).toEqual(sides);
});
