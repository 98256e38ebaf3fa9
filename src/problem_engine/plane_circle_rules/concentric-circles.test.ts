/*
 * Checks how two circles about one centre are told apart and drawn. The text-level test pins the
 * renaming of the inner circle; the table then sends whole statements through the recognizer,
 * where that circle appears as O_in.
 */
import { expect, it } from "vitest";
import { shortStep } from "../catalogue/short-steps";
import { recognizeProblemText2d } from "../plane_figure/recognise";
import { findInnerCircle } from "../plane_phrases/inner-circle";
import { concentricTangents } from "./concentric-circles";

it("reads its example by the names that rules know", () => {
  const statement = "Hai đường tròn (O; 3cm) và (O; 5cm). Lấy A trên (O; 3cm) và B trên (O; 5cm)";
  // With radii 3 and 5 the circle of 3cm is the inner one, and its later mention is renamed along
  // with the first.
  expect(findInnerCircle(statement)?.rename(statement)).toBe(
    "Hai đường tròn (O0; 3cm) và (O; 5cm). Lấy A trên (O0; 3cm) và B trên (O; 5cm)",
  );
  expect(findInnerCircle("Cho hai đường tròn (O; R) và (I; r)")).toBeUndefined();
  expect(concentricTangents.example).toContain("O0");
});

const CIRCLES = [
  "O free at=0,0",
  "circle O centerRadius center=O radius=4",
  "circle O_in centerRadius center=O radius=2.2",
];

// M stands midway between the radii, (4 + 2.2) / 2 = 3.1. On each tangent the nearer cut excludes
// A and the farther one excludes the nearer.
it.each([
  ["Cho hai đường tròn đồng tâm (O; 3cm) và (O; 5cm)", CIRCLES],
  [
    "Cho hai đường tròn đồng tâm (O; R) và (O; r). Lấy điểm M nằm trong hình vành khăn",
    [...CIRCLES, "M free at=3.1,0"],
  ],
  [
    "Cho hai đường tròn đồng tâm O. Vẽ dây AB của đường tròn lớn tiếp xúc với đường tròn nhỏ tại H",
    [
      ...CIRCLES,
      "H onCircle circle=O_in theta=1.15",
      "line tH tangentAt through=H circle=O_in",
      "A intersection of=tH,O branch=0",
      "B intersection of=tH,O branch=1",
      "segment A-B",
    ],
  ],
  [
    "Cho hai đường tròn đồng tâm (O; R) và (O; r). Từ A nằm ngoài (O; R) vẽ hai tiếp tuyến với (O; r). Hai tiếp tuyến này cắt (O; R) lần lượt tại B, C và D, E",
    [
      "B secondIntersection line=ltA1 circle=O other=A",
      "C secondIntersection line=ltA1 circle=O other=B",
      "D secondIntersection line=ltA2 circle=O other=A",
      "E secondIntersection line=ltA2 circle=O other=D",
    ],
  ],
])("%s", (statement, steps) => {
  // Only the listed steps must be present, in whatever order, so further steps may appear beside
  // them.
  expect(recognizeProblemText2d(statement).intents.map(shortStep)).toEqual(expect.arrayContaining(steps));
});
