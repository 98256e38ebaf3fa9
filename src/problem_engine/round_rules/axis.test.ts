/*
 * Checks the axis rule from statement to finished figure. Each case pairs a Vietnamese statement
 * with a summary that lists the solids and some ratios of lengths, and figureAs has to give back
 * that same summary. Ratios make the unit irrelevant.
 */
import { expect, it } from "vitest";
import { figureAs } from "./testing";

// The numbers follow from the geometry. In the bowl, the radius is 5 and the water lies 3 below
// the rim, so its circle has radius 4: CD/OH = 8/3 = 2.667 and OE/OH = 5/3 = 1.667. For the pill,
// OM = (10 - 6)/2 = 2, so OM/OO' = 0.333.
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
    "Trong hình nón đỉnh S, đáy tâm O có hai quả cầu tâm I và K tiếp xúc ngoài với nhau, cùng tiếp xúc với mặt xung quanh của hình nón, quả cầu tâm I tiếp xúc với đáy. Thiết diện qua trục SAB là tam giác đều.",
    "non S O, cau I, cau K; SO/OI = 3 SO/SK = 4.5",
  ],
  [
    "Cho nửa hình cầu tâm O. Một hình trụ nội tiếp nửa hình cầu, có một đáy nằm trên đáy của nửa hình cầu, đáy kia là hình tròn tâm I. Lấy điểm M trên đường tròn (I) sao cho IM = OI.",
    "tru O I, bancau O; OM/OI = 1.414",
  ],
  [
    "Một chiếc chén có dạng nửa hình cầu tâm O, miệng chén là hình tròn đường kính AB = 10 cm. Mặt nước trong chén là hình tròn tâm H đường kính CD và cách miệng chén 3 cm. Gọi E là điểm thấp nhất của chén.",
    "tron; CD/OH = 2.667 OE/OH = 1.667",
  ],
  [
    "Một viên thuốc gồm một hình trụ có hai đáy tâm O, O' và hai nửa hình cầu tâm O, O' ở hai đầu. Đường thẳng OO' cắt mặt ngoài của viên thuốc tại M và N. Biết OO' = 6 mm, MN = 10 mm.",
    "tru O O', bancau O'; OM/OO' = 0.333 tru.r/OM = 1",
  ],
  [
    "Một vật trang trí gồm hai hình nón bằng nhau có chung đỉnh S, hai đáy tâm A và B, và một hình trụ có hai đáy tâm A và C. Biết AB = 8 cm, AC = 1 cm.",
    "non S B, non S A, tru A C; SA/SB = 1 AC/AB = 0.125",
  ],
  [
    "Một tháp nước gồm thân hình trụ hai đáy tâm O, O', trên đó là nửa hình cầu tâm O' bán kính 2 m. OO' = 5 m. Gọi E là đỉnh cao nhất của tháp.",
    "tru O O', bancau O'; O'E/OO' = 0.4 tru.r/O'E = 1",
  ],
])("%s", (statement, wanted) => {
  // The wanted text is an argument as well as the expected result, and the comparison is exact,
  // down to spacing and the order of the solids.
  expect(figureAs(wanted, statement)).toBe(wanted);
});
