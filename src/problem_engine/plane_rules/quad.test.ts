/*
 * Runs the quad rule on single statements and compares the steps, written as short lines, with a
 * table. Each row pairs a statement with its full list of steps, and an empty list means that the
 * rule must draw nothing there. Rows with a quadrilateral in a circle get their lines from a
 * helper that turns degrees into the rounded radians of the steps.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { quad } from "./quad";

/**
 * Degrees go in the order A, B, C, D; 145 becomes theta=2.53, and 40 becomes 0.7 because Number
 * drops the closing zero.
 */
const onCircle = (...degrees: number[]) => [
  "circle O centerRadius center=O radius=5",
  ...[..."ABCD"].map(
    (label, i) => `${label} onCircle circle=O theta=${Number(((degrees[i]! * Math.PI) / 180).toFixed(2))}`,
  ),
  "mark ABCD",
];

// With diameter BD, B stands at 180 and D at 0; "AD < AB" moves A from 145 to 40, nearer D, while
// C stays at -60. The weights 1,1,-1 on C,A,B put D at C + A - B, the fourth corner of the
// parallelogram.
it.each([
  // Names
  ["Cho hai hình vuông ABCD và BEFC", ["square ABCD standard", "square BEFC standard"]],
  ["Cho hình thang ABCD cân", ["trapezoid ABCD isoceles"]],
  ["Cho isosceles trapezoid ABCD", ["trapezoid ABCD isoceles"]],
  ["Cho hình bình hành A'B'C'D' có A'B' = 3", ["parallelogram A'B'C'D' standard"]],
  // With sizes that no figure of the kind can have
  ["Cho hình chữ nhật ABCD có góc A = 60°", ["rectangle ABCD wide"]],
  ["Cho hình bình hành ABCD có góc A = 60°, góc B = 60°", ["parallelogram ABCD standard"]],
  // Trapezoids
  ["Cho hình thang ABCD vuông tại A và D", ["trapezoid ABCD right A(0, 0) B(5, 0) C(3, 3) D(0, 3)"]],
  ["Cho hình thang ABCD có AB // CD, AB = 2CD", ["trapezoid ABCD general A(0, 0) B(5, 0) C(3.5, 3) D(1, 3)"]],
  ["Cho hình thang ABCD có AB // CD, AB < CD", ["trapezoid ABCD general A(1, 3) B(3.5, 3) C(5, 0) D(0, 0)"]],
  ["Cho hình thang ABCD có AB // CD, AD // BC", ["trapezoid ABCD general"]],
  // Circles
  ["Cho tứ giác ABCD nội tiếp đường tròn (O)", onCircle(145, 85, -20, -170)],
  ["Cho hình vuông ABCD nội tiếp (O)", ["square ABCD standard", "circle O through3 points=A,B,C"]],
  [
    "Cho hình thang ABCD nội tiếp đường tròn (O)",
    ["trapezoid ABCD isoceles", "circle O through3 points=A,B,C"],
  ],
  ["Cho tứ giác nội tiếp ABCD", onCircle(145, 85, -20, -170)],
  ["Cho tứ giác ABCD nội tiếp đường tròn (O; R) đường kính BD", onCircle(145, 180, -60, 0)],
  ["Cho tứ giác ABCD nội tiếp đường tròn (O) đường kính BD, AD < AB", onCircle(40, 180, -60, 0)],
  ["Cho tứ giác ABCD nội tiếp nửa đường tròn đường kính AD", onCircle(0, 55, 130, 180)],
  // Corners that are there already
  ["Cho tam giác ABC. Vẽ hình bình hành ABCD", ["D affine points=C,A,B weights=1,1,-1", "mark ABCD"]],
  ["Cho tam giác ABC. Lấy điểm M trên BC. Vẽ hình bình hành ABMN", []],
  [
    "Cho hình chữ nhật ABCD và hình chữ nhật MNPQ có AB/BC = MN/NP",
    ["rectangle ABCD wide", "rectangle MNPQ wide"],
  ],
  ["Cho tam giác ABC. Dựng các hình bình hành ABDE và ACFG", []],
])("%s", (statement, steps) => {
  // The order of the steps counts, and an extra step fails the row too.
  expect(stepsOf(quad, statement)).toEqual(steps);
});
