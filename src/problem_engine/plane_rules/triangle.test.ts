import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { triangle } from "./triangle";

it.each([
  // Kinds
  ["Cho tam giác ABC", ["triangle ABC any"]],
  ["Cho tam giác ABC đều cạnh 4", ["triangle ABC equilateral"]],
  ["Cho tam giác ABC có ba góc đều nhọn", ["triangle ABC any"]],
  ["Cho tam giác ABC vuông tại A, các điểm D, E đều nằm trên cạnh BC", ["triangle ABC right-at-A"]],
  ["Cho tam giác ABC cân tại B", ["triangle ABC isoceles-CA"]],
  ["Cho tam giác ABC có AB = AC", ["triangle ABC isoceles-BC"]],
  ["Cho ABC là tam giác vuông tại C", ["triangle ABC right-at-C"]],
  // Sides and angles
  [
    "Cho tam giác ABC vuông tại A có AB = 3 cm, AC = 4 cm",
    ["triangle ABC right-at-A A(1.8, 2.4) B(0, 0) C(5, 0)"],
  ],
  ["Cho tam giác ABC vuông cân tại A", ["triangle ABC right-at-A A(2.5, 2.5) B(0, 0) C(5, 0)"]],
  ["Cho tam giác ABC. Vẽ tam giác ABD vuông cân tại A", ["triangle ABC any", "triangle ABD isoceles-BC"]],
  ["Cho tam giác ABC có AB, BC, CA lần lượt là 3, 5, 4", ["triangle ABC any A(1.8, 2.4) B(0, 0) C(5, 0)"]],
  ["Cho tam giác ABC có góc A = 50°, B̂ = 60°", ["triangle ABC any A(2.89, 5) B(0, 0) C(4.71, 0)"]],
  ["Cho tam giác ABC có Ĉ = 90°, AC = 3, BC = 4", ["triangle ABC any A(5, 3.75) B(0, 0) C(5, 0)"]],
  ["Cho tam giác ABC vuông tại A, đường cao AH, AH = 2√3, BH = 2, CH = 6", ["triangle ABC right-at-A"]],
  [
    "Cho tam giác ABC cân tại A có đường cao AH = 4, BC = 6",
    ["triangle ABC isoceles-BC A(2.5, 3.11) B(0, 0) C(5, 0)"],
  ],
  ["Cho tam giác ABC có AB = 2 AC, góc A = 60°", ["triangle ABC any A(5, 2.89) B(0, 0) C(5, 0)"]],
  ["Cho tam giác ABC có AB = 3, AC = a√2", ["triangle ABC any"]],
  [
    "Cho tam giác ABC vuông tại A, AB : AC = 3 : 4, BC = 15",
    ["triangle ABC right-at-A A(1.8, 2.4) B(0, 0) C(5, 0)"],
  ],
  ["Cho tam giác ABC có AB ⊥ AC, AB + AC = 7", ["triangle ABC any A(2.1, 2.47) B(0, 0) C(5, 0)"]],
  [
    "Cho hai tam giác ABC và DEF vuông lần lượt tại A và D",
    ["triangle ABC right-at-A", "triangle DEF right-at-A"],
  ],
  // Order of the sides
  ["Cho tam giác ABC có AB < BC < CA", ["triangle ABC any A(0.19, 3.84) B(0, 0) C(5, 0)"]],
  ["Cho tam giác ABC có AB < AC", ["triangle ABC any A(1.7, 2.94) B(0, 0) C(5, 0)"]],
  [
    "Cho tam giác ABC cân tại A. Vẽ AH. Biết AB > BC",
    ["triangle ABC isoceles-BC A(2.08, 5) B(0, 0) C(4.17, 0)"],
  ],
  // Triangles that are there already
  ["Cho hình vuông ABCD. Xét tam giác ABC", ["mark ABC"]],
  ["Cho tam giác ABC. Vẽ tam giác đều ABM ra phía ngoài tam giác ABC", ["triangle ABC any"]],
  [
    "Cho tam giác ABC vuông tại A nội tiếp đường tròn (O), AC < AB",
    [
      "C free at=-4,0",
      "B free at=4,0",
      "O midpoint of=CB",
      "circle O centerThrough center=O through=C",
      "A onCircle circle=O theta=2.3",
      "mark ABC",
    ],
  ],
  ["Cho tam giác có ba cạnh AB, BC, CA", ["triangle ABC any"]],
])("%s", (statement, steps) => {
  expect(stepsOf(triangle, statement)).toEqual(steps);
});
