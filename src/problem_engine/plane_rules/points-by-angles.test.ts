import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { pointAngleOnLine, rightAngleViewing } from "./points-by-angles";

const FOOT = "A_M angleBisectorFoot from=A onLine=BC";
const AM = "segment A-M";

it.each([
  ["Trên cạnh BC lấy điểm M sao cho góc BAM = 30°", [AM]],
  ["Trên cạnh BC lấy điểm M sao cho góc BAM = góc C", [AM]],
  ["Trên cạnh BC lấy điểm M sao cho góc BMA = 80°", []],
  [
    "Trên tia phân giác của góc A lấy điểm M",
    [FOOT, "line M_l lineThrough points=A,A_M visible=false", "M onSegment of=M_l t=0.6", AM],
  ],
  [
    "Trên tia phân giác của góc A lấy điểm M sao cho AM = AB + AC",
    [
      FOOT,
      "M_s pointAtDistance from=A through=A_M distance={kind=segmentLength p1=A p2=B} origin=from",
      "M pointAtDistance from=A through=M_s distance={kind=segmentLength p1=A p2=C}",
      AM,
    ],
  ],
  [
    "Lấy điểm M thuộc tia phân giác của góc BAC sao cho AM = AB",
    [FOOT, "M pointAtDistance from=A through=A_M distance={kind=segmentLength p1=A p2=B} origin=from", AM],
  ],
  ["Trên tia phân giác của góc xOy lấy điểm M", []],
])("%s", (statement, steps) => {
  expect(stepsOf(pointAngleOnLine, `Cho tam giác ABC. ${statement}`)).toEqual(steps);
});

it.each([
  ["Trên đường thẳng d lấy điểm M sao cho góc AMB = 90°", "M rightAngleViewing a=A b=B onLine=d"],
  ["Lấy M thuộc đường thẳng CD sao cho MA ⊥ MB", "M rightAngleViewing a=A b=B onLine=CD"],
  [
    "M thuộc đường thẳng BC sao cho góc AMD = 90° và C nằm giữa B và M",
    "M rightAngleViewing a=A b=D onLine=BC which=1",
  ],
  ["Trên cạnh CD lấy điểm M sao cho góc AMB = 90°", ""],
  ["Trên đường thẳng d lấy điểm M sao cho góc MAB = 90°", ""],
])("%s", (statement, steps) => {
  expect(stepsOf(rightAngleViewing, statement).join("; ")).toBe(steps);
});
