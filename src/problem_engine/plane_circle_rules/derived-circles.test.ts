/*
 * Runs the nine-point rule and the rule for circles on diameters from one point, each on whole
 * statements. The full list of steps is compared, so order counts and an empty list means that the
 * rule stays silent.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { diameterCirclePairwise, ninePoint } from "./derived-circles";

it("draws the nine-point circle of the only triangle", () => {
  const circle = "circle n9 through3 points=mAB,mBC,mCA";
  const middles = ["AB", "BC", "CA"].map((side) => `m${side} midpoint of=${side}`);
  expect(stepsOf(ninePoint, "Cho tam giác nhọn ABC. Vẽ đường tròn Euler")).toEqual([...middles, circle]);
  expect(stepsOf(ninePoint, "Cho tam giác ABC và tam giác DEF. Vẽ đường tròn chín điểm")).toEqual([]);
});

// In the first case no polygon names an end, so all ends are placed on (O); in the second the
// triangle has them already. Two circles make one pair, so three results are refused, and AB with
// CD shares no end.
it.each([
  [
    "Cho (O) và điểm A. Các đường tròn đường kính AB, CA cắt nhau tại E",
    [
      "A onCircle circle=O theta=2",
      "B onCircle circle=O theta=5.5",
      "C onCircle circle=O theta=4",
      "segment A-B",
      "segment A-C",
      "circle kAB diameter endpoints=A,B",
      "circle kAC diameter endpoints=A,C",
      "E circleSecondIntersection c1=kAB c2=kAC exclude=A",
    ],
  ],
  [
    "Cho tam giác ABC nội tiếp (O). Các đường tròn đường kính AB, AC cắt nhau tại D",
    [
      "segment A-B",
      "segment A-C",
      "circle kAB diameter endpoints=A,B",
      "circle kAC diameter endpoints=A,C",
      "D circleSecondIntersection c1=kAB c2=kAC exclude=A",
    ],
  ],
  ["Cho (O). Các đường tròn đường kính AB, AC cắt nhau đôi một tại E, F, G", []],
  ["Cho (O). Các đường tròn đường kính AB, CD cắt nhau tại E", []],
])("%s", (statement, steps) => {
  expect(stepsOf(diameterCirclePairwise, statement)).toEqual(steps);
});
