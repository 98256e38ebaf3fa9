/*
 * Checks that `cevaConcurrent` places the meeting point first and then cuts each side with a line
 * through it.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { cevaConcurrent } from "./concurrent-cevians";

const meet = (O: string) => `${O} affine points=A,B,C weights=0.42,0.33,0.25`;
const foot = (name: string, corner: string, side: string, O: string) => [
  `${name} intersection of=${corner}-${O},${side}`,
  `segment ${corner}-${name}`,
];
/**
 * The order counts, since whole lists are compared.
 */
const feet = (O: string) => [
  ...foot("D", "A", "BC", O),
  ...foot("E", "B", "CA", O),
  ...foot("F", "C", "AB", O),
];

// An O named earlier gets no step of its own. In the last case D lies on AB, which holds A itself,
// so AD is no cevian and nothing is drawn.
it.each([
  [
    "Trên ba cạnh BC, CA, AB của tam giác ABC lấy ba điểm D, E, F sao cho AD, BE, CF đồng quy tại O",
    [meet("O"), ...feet("O")],
  ],
  // Nobody names the meeting point.
  ["Lấy D, E, F lần lượt thuộc BC, CA, AB sao cho AD, BE, CF đồng quy", [meet("m_DEF"), ...feet("m_DEF")]],
  ["Cho điểm O. Lấy D, E, F lần lượt thuộc BC, CA, AB sao cho AD, BE, CF đồng quy tại O", feet("O")],
  ["Lấy D, E, F lần lượt thuộc AB, BC, CA sao cho AD, BE, CF đồng quy tại O", []],
])("%s", (statement, steps) => {
  expect(stepsOf(cevaConcurrent, statement)).toEqual(steps);
});
