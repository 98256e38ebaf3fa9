/*
 * Checks that statements about composite and cut solids produce the right solids and proportions.
 * Each row pairs a statement with a summary of the solids and some length ratios, which `figureAs`
 * rebuilds for comparison.
 */
import { expect, it } from "vitest";
import { figureAs } from "./testing";

// Ratios follow from the told lengths. In the last row the radius is 5 and OH is 3, so CD = 2·√(25
// − 9) = 8, giving 8/3 ≈ 2.667 and OE/OH = 5/3. In the third, IM = OI at a right angle makes OM/OI
// = √2.
it.each([
  [
    "Một ngọn hải đăng gồm thân là hình trụ có hai đáy tâm I (dưới) và K (trên), bán kính 3 m, chiều cao IK = 9 m. Mái là hình nón đỉnh S, đáy là hình tròn tâm K bán kính KM = 4 m, chiều cao SK = 2 m.",
    "non S K, tru I K; KM/tru.r = 1.333 SK/IK = 0.222",
  ],
  [
    "Một cái phễu gồm hình nón cụt có hai đáy là hình tròn tâm O bán kính OA = 8 cm và hình tròn tâm I bán kính IB = 2 cm, OI = 6 cm, và một ống hình trụ có hai đáy tâm I, K, chiều cao IK = 5 cm.",
    "noncut O I, tru I K; OA/IB = 4 OI/IK = 1.2",
  ],
  [
    "Cho nửa hình cầu tâm O. Một hình trụ nội tiếp nửa hình cầu, có một đáy nằm trên đáy của nửa hình cầu, đáy kia là hình tròn tâm I. Lấy điểm M trên đường tròn (I) sao cho IM = OI.",
    "tru O I, bancau O; OM/OI = 1.414",
  ],
  [
    "Một chiếc chén có dạng nửa hình cầu tâm O, miệng chén là hình tròn đường kính AB = 10 cm. Mặt nước trong chén là hình tròn tâm H đường kính CD và cách miệng chén 3 cm. Gọi E là điểm thấp nhất của chén.",
    "tron; CD/OH = 2.667 OE/OH = 1.667",
  ],
])("%s", (statement, wanted) => {
  expect(figureAs(wanted, statement)).toBe(wanted);
});
