/*
 * Runs externalPoint alone and compares its joined steps exactly; an empty string means that the
 * rule must stay silent.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { externalPoint } from "./outside-points";

// The third row names no circle, so there is nothing to place A outside of.
it.each([
  ["Cho đường tròn (O). Lấy điểm A nằm ngoài đường tròn (O)", "A externalToCircle circle=O"],
  ["Cho đường tròn (O; R) và một điểm A cố định nằm ngoài đường tròn", "A externalToCircle circle=O"],
  ["Lấy điểm A nằm ngoài đường tròn", ""],
  // The line places it.
  ["Trên đường thẳng d lấy điểm A nằm ngoài (O)", ""],
  ["Cho (O), dây AB. Trên tia AB lấy điểm C nằm ngoài đường tròn", ""],
  ["Cho hai đường tròn (O) và (I) ở ngoài nhau. Vẽ (J) tiếp xúc ngoài (O) tại A", ""],
])("externalPoint: %s", (statement, steps) => {
  expect(stepsOf(externalPoint, statement).join()).toBe(steps);
});
