/*
 * Checks that an angle whose vertex is off the side makes pointAngleOnLine draw the segment from
 * that vertex to the taken point.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { pointAngleOnLine } from "./points-by-angles";

const AM = "segment A-M";

// BAM has its vertex at A, off BC, so A-M is drawn; BMA has it at M itself, which gives no side to
// add.
it.each([
  ["Trên cạnh BC lấy điểm M sao cho góc BAM = 30°", [AM]],
  ["Trên cạnh BC lấy điểm M sao cho góc BAM = góc C", [AM]],
  ["Trên cạnh BC lấy điểm M sao cho góc BMA = 80°", []],
])("%s", (statement, steps) => {
  expect(stepsOf(pointAngleOnLine, `Cho tam giác ABC. ${statement}`)).toEqual(steps);
});
