/*
 * Checks that collinearPoints places the outer names first, then those between, then the segment
 * and any named line.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { collinearPoints } from "./collinear-points";

/**
 * "B nằm giữa A và C" overrides the written order C, A, B. A single inner point gets 0.4, while
 * two get 1/3 and 2/3.
 */
const ABC = ["A free at=-6,0", "C free at=6,0", "B onSegment of=AC t=0.4", "segment A-C"];

it.each([
  ["Cho ba điểm C, A, B thẳng hàng, B nằm giữa A và C", ABC],
  ["Cho A, B, C là ba điểm thẳng hàng", ABC],
  [
    "Các điểm A, B, C, D theo thứ tự thuộc đường thẳng d",
    [
      "A free at=-6,0",
      "D free at=6,0",
      "B onSegment of=AD t=0.33",
      "C onSegment of=AD t=0.67",
      "segment A-D",
      "line d lineThrough points=A,D",
    ],
  ],
  ["Cho ba điểm A, B, C không thẳng hàng", []],
  ["Cho tam giác ABC. Cho ba điểm A, M, N thẳng hàng", []],
])("%s", (statement, steps) => {
  expect(stepsOf(collinearPoints, statement)).toEqual(steps);
});
