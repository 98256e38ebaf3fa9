/*
 * Feeds single statements to the rule and compares the short form of its steps, joined into one
 * line.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { rightAngleViewing } from "./right-angle-viewing";

// In the last row the right angle has its vertex at A, so no view matches M.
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
