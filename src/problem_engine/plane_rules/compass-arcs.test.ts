/*
 * Checks the steps that `basicLinesAngles` draws where two compass arcs meet, compared in order.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { basicLinesAngles } from "./first-lessons";

const arcs = (A: string, a: string, B: string, b: string) =>
  `Vẽ cung tròn tâm ${A} bán kính ${a}, vẽ cung tròn tâm ${B} bán kính ${b}`;
/**
 * Each meeting point is joined to both centres, A first.
 */
const JOINED = ["segment A-D", "segment B-D"];

// With AB = 4, the radii 2 and 3 are 0.5 and 0.75 of it: the foot lies (1 + 0.25 − 0.5625) / 2 ≈
// 0.34 along AB, D ≈ 0.36 off it. With AB = 6, 1/3 + 1/2 < 1, so nothing is drawn.
it.each([
  [
    `${arcs("A", "BC", "B", "AC")}. Hai cung tròn cắt nhau tại D khác phía của C đối với AB`,
    ["D affine points=A,B,C weights=1,1,-1", ...JOINED],
  ],
  [
    `${arcs("A", "AC", "B", "BC")}. Hai cung tròn này cắt nhau tại D`,
    ["D reflectLine of=C through=AB", ...JOINED],
  ],
  // Both circles go through the other centre.
  [
    `${arcs("A", "AB", "B", "BA")}, chúng cắt nhau tại D và E`,
    [
      "D affine points=A,B weights=0.5,0.5 rot=-0.87,0.87",
      "E reflectLine of=D through=AB",
      ...JOINED,
      "segment A-E",
      "segment B-E",
    ],
  ],
  [
    `Cho AB = 4 cm. ${arcs("A", "2 cm", "B", "3 cm")}, chúng cắt nhau tại D`,
    ["D affine points=A,B weights=0.66,0.34 rot=-0.36,0.36", ...JOINED],
  ],
  [`Cho AB = 6 cm. ${arcs("A", "2 cm", "B", "3 cm")}, chúng cắt nhau tại D`, []],
])("%s", (statement, steps) => {
  expect(stepsOf(basicLinesAngles, statement)).toEqual(steps);
});
