/*
 * Runs the solid rule on whole statements and compares the drawing steps, in their short written
 * form, with an expected list. Each row holds a statement and its steps, so one table covers
 * labelled headers, words that refine the shape, and solids described without a header. An empty
 * list means that the rule draws nothing.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { solid } from "./solid";

it.each<[string, string[]]>([
  ["Cho hình chóp S.ABCD", ["pyramid S.ABCD"]],
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình chữ nhật, SA vuông góc với đáy",
    ["pyramid S.ABCD refine={baseShape={kind=rectangle} apexFoot=A}"],
  ],
  ["Cho tứ diện ABCD", ["tetrahedron D.ABC"]],
  ["Cho tứ diện S.ABCD", ["pyramid S.ABCD"]],
  ["Cho tứ diện đều ABCD", ["tetrahedron D.ABC refine={baseShape={kind=equi-tri} height=reg-tetra}"]],
  ["Cho lăng trụ ABCD.A'B'C'", ["prism ABCD.A'B'C'D' slantOffset=0.5,0.18"]],
  ["Cho lăng trụ đứng ABC.A'B'C'", ["prism ABC.A'B'C'"]],
  ["Cho lăng trụ ABC.ABD", []],
  ["Cho hình hộp ABCD.A'B'C'D'", ["box ABCD.A'B'C'D' slantOffset=0.55,0.2"]],
  ["Cho hình lập phương ABCD.A'B'C'D'", ["box ABCD.A'B'C'D' refine={baseShape={kind=square} height=cube}"]],
  [
    "Cho hình chóp cụt đều ABCD.A'B'C'D'",
    ["prism ABCD.A'B'C'D' frustumRatio=0.56 refine={baseShape={kind=square}}"],
  ],
  [
    "Cho hình vuông ABCD và điểm S không thuộc mặt phẳng (ABCD)",
    ["pyramid S.ABCD refine={baseShape={kind=square}}"],
  ],
  [
    "Cho tam giác ABC. Trên tia Ax vuông góc với mặt phẳng (ABC) lấy điểm S",
    ["tetrahedron S.ABC refine={apexFoot=A}"],
  ],
  ["Cho hình lăng trụ đứng ABC.A'B'C'. Tính thể tích khối chóp A'.ABC", ["prism ABC.A'B'C'"]],
  ["Cho hình nón đỉnh S có đường cao SO vuông góc với đáy", []],
])("reads %s", (statement, steps) => {
  // The comparison is exact in text and order, so a slant, ratio or refinement that appears or
  // goes missing fails its row.
  expect(spaceStepsOf(solid, statement)).toEqual(steps);
});
