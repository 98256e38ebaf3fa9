/*
 * Checks that a pyramid roof is retold as plain geometry, while a plank put beside a box gives
 * undefined.
 */
import { expect, it } from "vitest";
import { tellAroundSolid } from "./around-solids";

it.each([
  [
    "Mái nhà là hình chóp tứ giác đều S.ABCD, cạnh đáy dài 6 m. Thanh xà SO nối đỉnh mái với tâm O của hình vuông ABCD dài 4 m.",
    "Hình chóp tứ giác đều S.ABCD. O là tâm của hình vuông ABCD. AB = 6 m. Vẽ SO. SO = 4 m.",
  ],
  ["Tấm ván dài 3 m đặt cạnh hình hộp chữ nhật ABCD.EFGH.", undefined],
])("%s", (typed, told) => expect(tellAroundSolid(typed)).toBe(told));
