/*
 * Runs `circumsphere` on Vietnamese statements through `spaceStepsOf` and compares the
 * construction steps it yields with a table. The rows cover spheres around a named solid, around
 * one that is only referred to, on a diameter, told by a proof, and given by a sum of squared
 * distances.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { circumsphere } from "./circumspheres";

/**
 * Takes the first character of the string, not the first item of a list, so the first vertex must
 * have a one-letter label: "S,A,B,C" gives S.
 */
const around = (centre: string, vertices: string) => [
  `${centre} circumsphereCenter vertices=${vertices}`,
  `sphere center=${centre} surfacePoint=${vertices[0]}`,
];
const PYRAMID = "Cho hình chóp S.ABCD có đáy là hình vuông.";

// An empty list means that the statement must yield no step. In the last row the four squares add
// up to 4·MO² + 4·R², with R² = 3/8 for edge 1, so MO² = (2 − 1.5) / 4 = 1/8, a third of R², and
// the scale is √(1/3) ≈ 0.577.
it.each<[string, string[]]>([
  [`${PYRAMID} Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD`, around("I", "S,A,B,C,D")],
  [`${PYRAMID} Xác định tâm I và bán kính R của mặt cầu ngoại tiếp hình chóp đó`, around("I", "A,B,C,D,S")],
  ["Cho hình chóp S.ABC nội tiếp mặt cầu (S) tâm O bán kính R", around("O", "S,A,B,C")],
  [`${PYRAMID} Mặt cầu (S) đi qua các đỉnh của hình chóp. Gọi I là tâm mặt cầu đó`, around("I", "A,B,C,D,S")],
  [`${PYRAMID} Mặt cầu tâm O đi qua cả năm đỉnh`, around("O", "A,B,C,D,S")],
  // One sphere, however many sentences speak of it
  [
    `${PYRAMID} Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD. Mặt cầu ngoại tiếp hình chóp có bán kính R`,
    around("I", "S,A,B,C,D"),
  ],
  [`${PYRAMID} Gọi I là tâm đường tròn ngoại tiếp tam giác SAB`, []],
  [`${PYRAMID} Gọi I là điểm cách đều bốn điểm S, A, B, C`, ["I circumsphereCenter vertices=S,A,B,C"]],
  ["Mặt cầu tâm I ngoại tiếp bốn điểm A, B, C, D", ["tetrahedron A.BCD", ...around("I", "A,B,C,D")]],
  // On a diameter
  [
    `${PYRAMID} Mặt cầu đường kính SC cắt SA, SB lần lượt tại M, N`,
    [
      "auxSphMid_SC midpoint p1=S p2=C hidden",
      "sphere center=auxSphMid_SC surfacePoint=S",
      "M perpFootLine from=C a=S b=A",
      "segment C-M",
      "N perpFootLine from=C a=S b=B",
      "segment C-N",
    ],
  ],
  [`${PYRAMID} Mặt cầu đường kính SC cắt AB tại M`, []],
  // Told by a proof alone
  [
    `${PYRAMID} Chứng minh năm điểm S, A, B, C, D cùng nằm trên một mặt cầu`,
    ["O circumsphereCenter vertices=S,A,B,C,D", "sphere center=O surfacePoint=S"],
  ],
  [
    `${PYRAMID} Chứng minh mặt cầu đường kính SC đi qua A`,
    ["auxSphMid_SC midpoint p1=S p2=C hidden", "sphere center=auxSphMid_SC surfacePoint=S"],
  ],
  // Around the only solid
  [`${PYRAMID} Gọi I là tâm mặt cầu ngoại tiếp`, around("I", "A,B,C,D,S")],
  // By squared distances: a third of the squared radius from the middle
  [
    "Cho tứ diện đều ABCD cạnh bằng 1. Xét điểm M sao cho MA² + MB² + MC² + MD² = 2",
    [
      "O centroid vertices=A,B,C,D",
      "M translated base=O dirA=O dirB=A scale=0.577",
      "sphere center=O surfacePoint=M",
    ],
  ],
])("draws the sphere of: %s", (statement, steps) => {
  // Only a number with four or more decimals is shortened, so 0.57735 becomes 0.577 and labels
  // stay as they are.
  const rounded = spaceStepsOf(circumsphere, statement).map((step) =>
    step.replace(/\d\.\d{4,}/, (number) => String(Math.round(Number(number) * 1000) / 1000)),
  );
  // The order of steps counts too, and an extra step fails the row.
  expect(rounded).toEqual(steps);
});
