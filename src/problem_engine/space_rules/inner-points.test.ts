/*
 * Runs the inner-point rule on sentences about one pyramid S.ABC and compares its steps as short
 * strings, in order, so a helper must precede the point built on it. Empty lists cover statements
 * that deny the place or define the point otherwise.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { pointDerived3d } from "./inner-points";

// Index 0 gives t=0.38 and 0.44; a solid adds 0.46.
it.each<[string, string[]]>([
  // Inside
  [
    "Gọi M là một điểm nằm trong tam giác SAB",
    ["auxTri_M_0 onSegmentEdge a=A b=B t=0.38 hidden", "M onSegmentEdge a=S b=auxTri_M_0 t=0.44"],
  ],
  [
    "Trên mặt phẳng (SBC) lấy điểm M",
    ["auxTri_M_0 onSegmentEdge a=B b=C t=0.38 hidden", "M onSegmentEdge a=S b=auxTri_M_0 t=0.44"],
  ],
  [
    "Lấy điểm M trong hình chóp S.ABC",
    [
      "auxTri_auxSolBxMx0_0 onSegmentEdge a=B b=C t=0.38 hidden",
      "auxSolB_M_0 onSegmentEdge a=A b=auxTri_auxSolBxMx0_0 t=0.44 hidden",
      "M onSegmentEdge a=S b=auxSolB_M_0 t=0.46",
    ],
  ],
  ["Điểm M không nằm trong tam giác ABC", []],
  ["M nằm trong tam giác ABC sao cho MA = MB", []],
  ["Gọi I là giao điểm của AM và SB và I thuộc (SAB)", []],
])("reads: %s", (statement, steps) => {
  expect(spaceStepsOf(pointDerived3d, `Cho hình chóp S.ABC. ${statement}`)).toEqual(steps);
});
