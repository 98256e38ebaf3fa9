/*
 * Runs two drawing rules on short statements about triangle ABC and compares their steps, as
 * strings, with those expected, both where a side of a line is told and where none is.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { basicLinesAngles } from "../plane_rules/first-lessons";
import { perpNamedLine } from "../plane_rules/lettered-lines";

const ABC = "Cho tam giác ABC.";
/**
 * `rot` turns the way from A to `end` by a right angle, so the tip is as far from A as `end` is.
 */
const upright = (tip: string, end: string, away: string) =>
  `${tip} affine points=A,${end} weights=1,0 rot=-1,1 awayFrom=${away}`;

// E_s = 2A − C lies across AB from C, so away from E_s means on C's side. AH yields nothing
// because it shares no end with BC.
it.each([
  [
    "Trên nửa mặt phẳng bờ AB không chứa C, dựng tia AE vuông góc với AB",
    [upright("E", "B", "C"), "ray A-E"],
  ],
  [
    "Trên nửa mặt phẳng bờ AB chứa C, dựng tia AE vuông góc với AB",
    ["E_s affine points=A,C weights=2,-1", upright("E", "B", "E_s"), "ray A-E"],
  ],
  [
    "Vẽ ra phía ngoài tam giác các đoạn thẳng AD vuông góc và bằng AB, AE vuông góc và bằng AC",
    [upright("D", "B", "C"), "segment A-D", upright("E", "C", "B"), "segment A-E"],
  ],
  [
    "Vẽ AD ⊥ AB, AD = AC (D và C khác phía đối với AB)",
    [
      upright("D_d", "B", "C"),
      "D pointAtDistance from=A through=D_d distance={kind=segmentLength p1=A p2=C scale=1} origin=from",
      "segment A-D",
    ],
  ],
  ["Kẻ AH vuông góc với BC", []],
])("basicLinesAngles: %s", (statement, steps) => {
  expect(stepsOf(basicLinesAngles, `${ABC} ${statement}`)).toEqual(steps);
});

// For Ax // BC the weights give A + C − B, which lies across AC from B.
it.each([
  [
    "Trên nửa mặt phẳng bờ AB không chứa C vẽ tia Ax vuông góc với AB",
    [upright("Ax_d", "B", "C"), "line Ax lineThrough points=A,Ax_d"],
  ],
  [
    "Trên nửa mặt phẳng bờ AC không chứa B vẽ tia Ax // BC",
    ["Ax_d affine points=A,C,B weights=1,1,-1", "line Ax lineThrough points=A,Ax_d"],
  ],
  ["Vẽ tia Ax vuông góc với AB", ["line Ax perpThrough through=A to=AB"]],
])("perpNamedLine: %s", (statement, steps) => {
  expect(stepsOf(perpNamedLine, `${ABC} ${statement}`)).toEqual(steps);
});
