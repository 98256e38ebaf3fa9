/*
 * Checks two rules on what they draw for images of points: rotations in the first table, scaling
 * from a centre in the second. Statements go through `stepsOf`, and the resulting list is compared
 * whole, so the order of steps counts too. An empty list stands for a statement that the rule must
 * leave alone.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { basicLinesAngles } from "./first-lessons";
import { rotation2d } from "./images";

/**
 * The weights sum to 1: `-1,2` over O and A means O + 2·(A − O), which is A moved to twice its
 * distance from O.
 */
const image = (X: string, of: string, weights: string) => `${X} affine points=${of} weights=${weights}`;

// At 90° the cosine is 0 and the sine 1, which gives weights 0,1 and rot 1,-1. Clockwise 60° keeps
// the cosine 0.5 but turns the sine to −0.87.
it.each([
  [
    "Cho tam giác ABC. Phép quay tâm A góc 90° biến B, C thành D, E",
    [
      "D affine points=B,A weights=0,1 rot=1,-1",
      "segment A-B",
      "segment A-D",
      "E affine points=C,A weights=0,1 rot=1,-1",
      "segment A-C",
      "segment A-E",
    ],
  ],
  [
    "Cho tam giác ABC. Phép quay góc 60° tâm A thuận chiều kim đồng hồ biến điểm B thành điểm D",
    ["D affine points=B,A weights=0.5,0.5 rot=-0.87,0.87", "segment A-B", "segment A-D"],
  ],
  // The centre is new.
  [
    "Cho tam giác ABC. Phép quay tâm O góc 90° biến A thành A'",
    ["O free", "A' affine points=A,O weights=0,1 rot=1,-1", "segment O-A", "segment O-A'"],
  ],
  ["Cho tam giác ABC. Phép quay tâm A góc 90° biến B, C thành D", []],
  ["Cho tam giác ABC. Phép quay tâm A góc 90° biến A thành A", []],
])("rotation2d: %s", (statement, steps) => {
  expect(stepsOf(rotation2d, statement)).toEqual(steps);
});

it.each([
  ["Cho tam giác ABC. Trên các tia AB, AC lấy các điểm M, N sao cho AM/AB = AN/AC = 3/2", []],
  [
    "Vẽ hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 2",
    [
      "A free at=0,0",
      "B free at=5,0",
      "O free at=2,4",
      "segment A-B",
      image("A'", "O,A", "-1,2"),
      "segment O-A'",
      image("B'", "O,B", "-1,2"),
      "segment O-B'",
      "segment A'-B'",
    ],
  ],
  ["Vẽ hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 1", []],
])("basicLinesAngles: %s", (statement, steps) => {
  expect(stepsOf(basicLinesAngles, statement)).toEqual(steps);
});
