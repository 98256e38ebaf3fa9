/*
 * Checks that stories about melons, bowls, domes and other balls lead to a figure with the right
 * solid and the right ratios of lengths.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

// Ratios follow from the radius and the distance of the cut: radius 10 and distance 6 give HK = 8,
// so HK/OH = 8/6 = 1.333; radius 13 and distance 5 give 12/5 = 2.4.
it.each([
  [
    "Trái dưa hấu tròn như hình cầu tâm O, bán kính 10 cm. Bà cắt một nhát dao phẳng cách tâm 6 cm, mặt cắt là hình tròn tâm H. Lấy K là một điểm trên rìa mặt cắt. Tính HK.",
    "cau O, tron; HK/OH = 1.333",
  ],
  [
    "Bể cá là một phần hình cầu tâm I bán kính 13 cm, bị cắt ngang ở phía trên bởi mặt phẳng cách tâm 5 cm để làm miệng bể. Miệng bể là hình tròn tâm H, M là một điểm trên mép miệng. Tính HM.",
    "cau I, tron; HM/IH = 2.4",
  ],
  [
    "Trái banh là hình cầu tâm I, đường kính EF = 22 cm. Lấy K là một điểm trên mặt banh, K khác E và F. Tính góc EKF.",
    "cau I; IK/EF = 0.5",
  ],
  [
    "Điểm M trên mái vòm của một nhà thi đấu cách sàn 6 m. Mái vòm là nửa hình cầu tâm O bán kính 10 m, H là hình chiếu của M trên sàn. Tính OH.",
    "bancau O; OH/MH = 1.333, OM/MH = 1.667",
  ],
])("%s", (statement, facts) => {
  expect(figureAs(facts, statement)).toBe(facts);
});
