/*
 * Checks that free text is read into labelled points and that written points are read back
 * unchanged.
 */
import { expect, test } from "vitest";
import { parseCustomPointsInput, writePoints } from "./graph-points";

test.each([
  [
    "M(1, 2); N(3; -1)",
    [
      ["M", 1, 2],
      ["N", 3, -1],
    ],
  ],
  [
    "điểm A' ( 0.5 , -2 ) và (+1;2)",
    [
      ["A'", 0.5, -2],
      ["", 1, 2],
    ],
  ],
  ["Đ(1, 2)", [["", 1, 2]]],
  [
    "M(0,5; 2) N(1,2) P(-1,5;2,25)",
    [
      ["M", 0.5, 2],
      ["N", 1, 2],
      ["P", -1.5, 2.25],
    ],
  ],
  ["(0,5, 2) P(1 2) Q(1, 2", []],
  ["  ", []],
])("%s", (text, points) => {
  expect(parseCustomPointsInput(text).map(({ label, x, y }) => [label, x, y])).toEqual(points);
});

test("written points are read back", () => {
  // By default -1e-7 and 1e21 print with an exponent, which the reader's pattern does not take;
  // 1/3 needs sixteen decimals kept.
  const points = [
    { label: "A", x: 0.1, y: -1e-7 },
    { label: "", x: 1e21, y: 1 / 3 },
  ];
  expect(parseCustomPointsInput(writePoints(points))).toEqual(points);
});
