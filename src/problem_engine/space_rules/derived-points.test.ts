/*
 * Pins the exact construction steps that one rule emits for points mirrored or placed inside a
 * face or solid. Each statement follows the same S.ABC header, and its steps are compared as
 * strings.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../catalogue/short-space-steps";
import { pointDerived3d } from "./derived-points";

// Mirroring steps from A to the centre and once more as far, hence scale=1. An inside point takes
// a hidden helper on AB at 0.38, then M at 0.44 between S and that helper; both shares lie
// strictly between 0 and 1, which keeps M off the triangle's sides.
it.each<[string, string[]]>([
  // Mirrored points
  [
    "Gọi M là điểm đối xứng với A qua trung điểm I của BC",
    ["I midpoint p1=B p2=C", "M translated base=I dirA=A dirB=I scale=1", "segment A-M"],
  ],
  [
    "Gọi M là điểm đối xứng với A qua trung điểm của BC",
    [
      "auxMid_M midpoint p1=B p2=C hidden",
      "M translated base=auxMid_M dirA=A dirB=auxMid_M scale=1",
      "segment A-M",
    ],
  ],
  [
    "A và A' đối xứng nhau qua (SBC)",
    [
      "plane name=auxPl_Ap spec={kind=threePoints p1=S p2=B p3=C} visible=false",
      "auxFt_Ap perpFootPlane from=A plane=auxPl_Ap hidden",
      "A' translated base=auxFt_Ap dirA=A dirB=auxFt_Ap scale=1",
      "segment A-A'",
    ],
  ],
  ["Hai điểm X và Y đối xứng nhau qua A", []],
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
  // Order counts, since helpers must precede the points built on them; an empty list means the
  // statement is declined.
  expect(spaceStepsOf(pointDerived3d, `Cho hình chóp S.ABC. ${statement}`)).toEqual(steps);
});
