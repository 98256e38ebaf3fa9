/*
 * Draws statements about rays, angles, sides of a line and lines named together, and compares one
 * ratio of each figure with the value that follows from plane geometry.
 */
import { expect, it } from "vitest";
import { type At, placesOf, ratio } from "./testing";

// The numbers can be found by hand. Half of 120° is 60°, so OM : OA = 1 : cos 60° = 2. With AC = 1
// and BD = 5 on one side of AB = 3, CD = √(3² + 4²) = 5; on opposite sides it would be √45, so the
// side counts.
it.each<[string, string, (at: At) => number, number]>([
  [
    "rays with letters, and the line that halves their angle",
    "Cho góc xOy = 120°. Trên tia phân giác của góc xOy lấy điểm M. Vẽ MA vuông góc với Ox tại A.",
    (at) => ratio(at, "OMOA"),
    2,
  ],
  [
    "adjacent angles",
    "Cho hai góc kề bù AOB và BOC, biết góc AOB = 60°, OA = OB = OC.",
    (at) => ratio(at, "ABAC"),
    0.5,
  ],
  [
    "rays on one side of a line",
    "Cho đoạn thẳng AB = 3. Trên cùng một nửa mặt phẳng bờ AB vẽ hai tia Ax, By vuông góc với AB. Trên Ax lấy C sao cho AC = 1. Trên By lấy D sao cho BD = 5.",
    (at) => ratio(at, "CDAB"),
    5 / 3,
  ],
  [
    "figures outside another",
    "Cho tam giác ABC vuông cân tại A. Vẽ ra phía ngoài tam giác ABC các hình vuông ABDE và ACFG.",
    (at) => ratio(at, "EGAB"),
    Math.SQRT2,
  ],
  [
    "several lines drawn at once",
    "Cho tam giác đều ABC, điểm M thuộc cạnh BC sao cho BM = 2MC. Các đường thẳng qua M lần lượt song song với AB và AC cắt AC, AB lần lượt tại E, F.",
    (at) => ratio(at, "MFME"),
    2,
  ],
])("draws word by word: %s", (_, statement, measure, expected) => {
  expect(measure(placesOf(statement))).toBeCloseTo(expected, 4);
});
