/*
 * Runs the triangle rule on whole Vietnamese statements and compares the short text form of its
 * steps, covering how the kind is read and when a triangle is marked or left out instead of drawn.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { triangle } from "./triangle";

// Variants go by label position, so DEF with its right angle at D gives "right-at-A". A right
// isosceles ABD that shares corners with an earlier ABC keeps only "isoceles-BC". In the circle
// row AC < AB puts C at -4, and theta 2.3, past π/2, leaves A nearer to C.
it.each([
  // Kinds
  ["Cho tam giác ABC", ["triangle ABC any"]],
  ["Cho tam giác ABC đều cạnh 4", ["triangle ABC equilateral"]],
  ["Cho tam giác ABC có ba góc đều nhọn", ["triangle ABC any"]],
  ["Cho tam giác ABC vuông tại A, các điểm D, E đều nằm trên cạnh BC", ["triangle ABC right-at-A"]],
  ["Cho tam giác ABC cân tại B", ["triangle ABC isoceles-CA"]],
  ["Cho tam giác ABC có AB = AC", ["triangle ABC isoceles-BC"]],
  ["Cho ABC là tam giác vuông tại C", ["triangle ABC right-at-C"]],
  ["Cho tam giác ABC vuông cân tại A", ["triangle ABC right-at-A"]],
  ["Cho tam giác ABC. Vẽ tam giác ABD vuông cân tại A", ["triangle ABC any", "triangle ABD isoceles-BC"]],
  ["Cho tam giác ABC có Ĉ = 90°, AC = 3, BC = 4", ["triangle ABC any"]],
  [
    "Cho hai tam giác ABC và DEF vuông lần lượt tại A và D",
    ["triangle ABC right-at-A", "triangle DEF right-at-A"],
  ],
  // Triangles that are there already
  ["Cho hình vuông ABCD. Xét tam giác ABC", ["mark ABC"]],
  ["Cho tam giác ABC. Vẽ tam giác đều ABM ra phía ngoài tam giác ABC", ["triangle ABC any"]],
  [
    "Cho tam giác ABC vuông tại A nội tiếp đường tròn (O), AC < AB",
    [
      "C free at=-4,0",
      "B free at=4,0",
      "O midpoint of=CB",
      "circle O centerThrough center=O through=C",
      "A onCircle circle=O theta=2.3",
      "mark ABC",
    ],
  ],
])("%s", (statement, steps) => {
  // The whole list must match in order, so an extra, missing or reordered step fails the row.
  expect(stepsOf(triangle, statement)).toEqual(steps);
});
