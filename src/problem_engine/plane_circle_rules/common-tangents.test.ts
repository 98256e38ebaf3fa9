/*
 * Checks the steps for common tangents: both touch points, the segment between them and, if the
 * tangent has a name, its line. A centre offered as a touch point must give no steps.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { commonTangent } from "./common-tangents";

/**
 * The circles are listed in alphabetical order, so on=0 means (I) and on=1 means (O), even where
 * the statement names (O) first. Of two tangents, the second has side 1.
 */
const touch = (point: string, on: number, side = 0, variant = "external") =>
  `${point} commonTangentPoint circles=I,O on=${on} variant=${variant} side=${side}`;
const PAIR = "Cho hai đường tròn (O) và (I) ở ngoài nhau.";

it.each([
  [
    `${PAIR} Kẻ các tiếp tuyến chung ngoài AB, CD (A, C ∈ (O), B, D ∈ (I))`,
    [touch("A", 1), touch("B", 0), "segment A-B", touch("C", 1, 1), touch("D", 0, 1), "segment C-D"],
  ],
  [
    `${PAIR} Kẻ tiếp tuyến chung trong AB, A thuộc (I), B thuộc (O)`,
    [touch("A", 0, 0, "internal"), touch("B", 1, 0, "internal"), "segment A-B"],
  ],
  [
    `${PAIR} Đường thẳng d tiếp xúc với (O) và (I) lần lượt tại A và B`,
    [touch("A", 1), touch("B", 0), "segment A-B", "line d lineThrough points=A,B"],
  ],
  [
    "Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Tiếp tuyến chung gần A tiếp xúc với (O) tại M và (I) tại N",
    [touch("M", 1, 1), touch("N", 0, 1), "segment M-N"],
  ],
  // The centre of a circle is no touch point.
  ["Cho hai đường tròn (O) và (I). OI là tiếp tuyến chung của (O) và (I)", []],
])("%s", (statement, steps) => {
  expect(stepsOf(commonTangent, statement)).toEqual(steps);
});
