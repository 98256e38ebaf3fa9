/*
 * Checks the figures that the rules for angles and for lines through a point draw, by comparing
 * coordinates. The tests of `gocXOy` compare all steps, joined into one string. Those of
 * `basicLinesAngles` mostly go through `ends`, which keeps just the points placed freely, so a
 * last test looks at the rays as well.
 */
import { describe, expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { basicLinesAngles, gocXOy } from "./first-lessons";

const sides = (x: number, y: number) => `O free at=0,0; x free at=8,0; ray O-x; y free at=${x},${y}; ray O-y`;
/**
 * 60° at distance 8: 8 · cos 60° = 4 and 8 · sin 60° ≈ 6.93. An acute angle without a size is
 * expected to open this far.
 */
const XOY = sides(4, 6.93);

describe("gocXOy", () => {
  // An empty string stands for no steps, as for a right angle of 60°. Bisectors halve the opening:
  // Ot stands at 30°, or (6.93, 4), and Om at 15°, or (7.73, 2.07). Ends with small letters lie 8
  // from O, the capitals A and B on rays of their own 4.8.
  it.each([
    ["Cho góc vuông xOy = 60°", ""],
    ["Cho góc xOx", ""],
    ["Cho góc xOy = 120°", sides(-4, 6.93)],
    ["Cho góc tù xOy", sides(-4, 6.93)],
    ["Cho góc nhọn xOy. Vẽ tia phân giác Ot của góc xOy", `${XOY}; t free at=6.93,4; ray O-t`],
    // Further rays
    [
      "Cho góc xOy có tia phân giác Ot. Vẽ tia phân giác Om của góc xOt",
      `${XOY}; t free at=6.93,4; ray O-t; m free at=7.73,2.07; ray O-m`,
    ],
    ["Cho góc xOy. Vẽ tia Oz là tia đối của tia Ox", `${XOY}; z free at=-8,0; ray O-z`],
    ["Cho góc xOy. Vẽ tia Oz sao cho góc yOz = 30°", `${XOY}; z free at=6.93,4; ray O-z`],
    [
      "Cho góc xOy. Ở ngoài góc xOy vẽ hai tia OA và OB sao cho OA ⊥ Ox, OB ⊥ Oy",
      `${XOY}; A free at=0,-4.8; ray O-A; B free at=-4.16,2.4; ray O-B`,
    ],
    // Points
    [
      "Cho góc xOy. Trên tia Ox lấy hai điểm A, B sao cho OA > OB",
      `${XOY}; A onSegment of=Ox; B onSegment of=Ox`,
    ],
    [
      "Cho góc xOy. Lấy A thuộc tia Ox, B thuộc tia Oy sao cho OA = 3 cm, OB = 5 cm",
      `${XOY}; A onSegment of=Ox; B onSegment of=Oy`,
    ],
    ["Cho góc xOy và điểm M nằm bên trong góc xOy", `${XOY}; M free at=3.65,1.63`],
    ["Cho góc xOy. Trên tia phân giác của góc nhọn xOy lấy điểm M", `${XOY}; M free at=3.81,2.2; ray O-M`],
  ])("%s", (statement, steps) => {
    expect(stepsOf(gocXOy, statement).join("; ")).toBe(steps);
  });
});

/** The ends of the rays with their places: "x(8, 0) y(-8, 0)" */
const ends = (steps: readonly string[]) =>
  steps
    .filter((step) => step.includes(" free "))
    .map((step) => step.replace(/ free at=(.*)/, "($1)"))
    .join(" ");

// Where O is missing from the result, no free step places it. Opposite ends are negatives of each
// other: xOy' = 120° leaves 60° for xOy, so y is (4, 6.93) and y' (-4, -6.93). Angles count from
// the ray that is named: with A at (-4.8, 0), AOC = 60° puts C at 120°, or (-2.4, 4.16). Bisectors
// of two angles that make up a straight one are perpendicular, as m (6.75, 4.29) and n (-4.29,
// 6.75) show.
it.each([
  [
    "Cho hai đường thẳng xx' và yy' cắt nhau tại O sao cho góc xOy' = 120°",
    "O(0,0) x(8,0) y(4,6.93) x'(-8,0) y'(-4,-6.93)",
  ],
  ["Cho hai đường thẳng xy và zt vuông góc với nhau tại O", "O(0,0) x(8,0) z(0,8) y(-8,0) t(0,-8)"],
  ["Cho hai đường thẳng AB và CD cắt nhau tại O", "O(0,0) B(4.8,0) D(2.88,3.84) A(-4.8,0) C(-2.88,-3.84)"],
  ["Cho hai góc kề bù xOy và yOz, góc xOy = 60°", "x(8,0) z(-8,0) y(4,6.93)"],
  ["Cho hai góc kề bù xOy và yOx', góc xOy = 60°", "x(8,0) x'(-8,0) y(4,6.93)"],
  ["Cho góc AOB = 90°", "O(0,0) A(4.8,0) B(0,4.8)"],
  ["Cho góc AOB = 200°", ""],
  ["Cho góc bẹt AOB. Vẽ tia OC sao cho góc AOC = 60°", "B(4.8,0) A(-4.8,0) C(-2.4,4.16)"],
  ["Cho góc AOB = 120° và tia phân giác OC", "O(0,0) A(4.8,0) B(-2.4,4.16) C(2.4,4.16)"],
  [
    "Trên cùng một nửa mặt phẳng bờ chứa tia Ox, vẽ hai tia Oy và Oz sao cho góc xOy = 30°, góc xOz = 70°",
    "",
  ],
  // Rays of a line stand on one side of it, unless the statement wants them elsewhere.
  ["Trên đường thẳng xy lấy điểm O. Vẽ tia Oz sao cho góc xOz = 90°", "y(8,0) x(-8,0) z(0,8)"],
  [
    "Trên đường thẳng xx' lấy điểm O. Vẽ tia OA sao cho góc xOA = 90°. Trên nửa mặt phẳng bờ xx' không chứa tia OA vẽ tia OB sao cho góc xOB = 90°",
    "x(8,0) x'(-8,0) A(0,4.8) B(0,-4.8)",
  ],
  [
    "Cho đường thẳng xy và điểm O thuộc xy. Vẽ tia Oz. Gọi Om, On lần lượt là tia phân giác của góc yOz và góc xOz",
    "y(8,0) x(-8,0) z(3.41,7.24) m(6.75,4.29) n(-4.29,6.75)",
  ],
  ["Cho tam giác ABC. Trên đường thẳng xy lấy điểm O. Vẽ tia Oz", ""],
  [
    "Cho Ox và Oy là hai tia đối nhau. Vẽ hai tia Oz, Ot sao cho góc xOz = 90°, góc yOt = 60°",
    "y(8,0) x(-8,0) z(0,8) t(4,6.93)",
  ],
  ["Cho tia Ox. Vẽ tia Oy là tia đối của tia Ox", "y(8,0) x(-8,0)"],
])("basicLinesAngles: %s", (statement, places) => {
  expect(ends(stepsOf(basicLinesAngles, statement))).toBe(places);
});

// Compares whole steps, since `ends` would drop the two rays.
it("draws two rays that stand on each other", () => {
  const right = "O free at=0,0; x free at=8,0; ray O-x; y free at=0,8; ray O-y";
  expect(stepsOf(basicLinesAngles, "Cho hai tia Ox, Oy vuông góc với nhau").join("; ")).toBe(right);
});
