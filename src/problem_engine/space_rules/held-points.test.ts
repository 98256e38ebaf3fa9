import { expect, it } from "vitest";
import { lengthsIn } from "../space_figure/testing";

/** The first length as so many times the second. */
it.each<[string, string, string, number]>([
  // Points that only conditions hold
  [
    "Cho hình chóp S.ABCD đáy là hình bình hành. M là trung điểm của AB. I trên đường thẳng qua M song song với SA sao cho IA = IS.",
    "IA",
    "IS",
    1,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD). Lấy điểm M nằm trong hình vuông ABCD sao cho tam giác MAB đều.",
    "MA",
    "AB",
    1,
  ],
  // The foot moves along its edge until the sizes fit
  [
    "Cho hình chóp S.ABC có đáy là tam giác đều cạnh 4. Hình chiếu H của S trên (ABC) thuộc cạnh BC, SB = 3, SC = 4.",
    "SB",
    "SC",
    0.75,
  ],
  // Told only in a later question
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D'. a) Chứng minh ACC'A' là hình chữ nhật. b) Tính thể tích nếu AB = 12 cm, AD = 16 cm, AA' = 25 cm.",
    "AB",
    "AD",
    0.75,
  ],
  [
    "Cho tứ diện đều ABCD. Xét tính đúng sai: a) AB ⊥ CD. b) Gọi E là trung điểm của AD thì BE ⊥ AD.",
    "AE",
    "AD",
    0.5,
  ],
])("%s %s : %s", (statement, one, other, ratio) => {
  const [first = 0, second = 1] = lengthsIn(statement, [one, other]);
  expect(first / second).toBeCloseTo(ratio, 3);
});
