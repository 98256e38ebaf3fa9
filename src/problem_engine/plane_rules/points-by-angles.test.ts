import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { pointAngleOnLine, rightAngleViewing } from "./points-by-angles";

const AM = "segment A-M";

it.each([
  ["Trên cạnh BC lấy điểm M sao cho góc BAM = 30°", [AM]],
  ["Trên cạnh BC lấy điểm M sao cho góc BAM = góc C", [AM]],
  ["Trên cạnh BC lấy điểm M sao cho góc BMA = 80°", []],
])("%s", (statement, steps) => {
  expect(stepsOf(pointAngleOnLine, `Cho tam giác ABC. ${statement}`)).toEqual(steps);
});

it.each([
  ["Trên đường thẳng d lấy điểm M sao cho góc AMB = 90°", "M rightAngleViewing a=A b=B onLine=d"],
  [
    "M thuộc đường thẳng BC sao cho góc AMD = 90° và C nằm giữa B và M",
    "M rightAngleViewing a=A b=D onLine=BC which=1",
  ],
  ["Trên cạnh CD lấy điểm M sao cho góc AMB = 90°", ""],
  ["Trên đường thẳng d lấy điểm M sao cho góc MAB = 90°", ""],
])("%s", (statement, steps) => {
  expect(stepsOf(rightAngleViewing, statement).join("; ")).toBe(steps);
});
