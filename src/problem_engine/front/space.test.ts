/*
 * Checks the whole chain of repairs from outside: a statement goes in, and the text that comes out
 * must be equal to the letter, blanks and line breaks included. It covers what examples of single
 * repairs cannot, namely that the steps together give the wanted sentence.
 */
import { expect, it } from "vitest";
import { normalizeProblemText3d } from "./space";

// Rows with the same text twice guard against repairs that reach too far: "mặt phẳng P" gets its
// brackets in one row, "mặt phẳng S" must stay bare in another. The last row keeps empty text
// empty.
it.each([
  ["góc giữa SB và mặt phẳng (A, B, C)", "góc giữa SB và mặt phẳng (ABC)"],
  [
    "(P) qua A và vuông góc với trung tuyến SI của tam giác SBC",
    "(P) qua A và vuông góc với SI (I là trung điểm của BC)",
  ],
  [
    "Cho tứ diện ABCD. Tam giác BCD có hai đường cao BE và DF cắt nhau tại H",
    "Cho tứ diện ABCD. Vẽ đường cao BE của tam giác BCD. Vẽ đường cao DF của tam giác BCD. Tam giác BCD có BE và DF cắt nhau tại H",
  ],
  ["Tính d(A (SBC))", "Tính d(A, (SBC))"],
  ["hình hộp ABCDEFGH", "hình hộp ABCDEFGH"],
  ["chóp tứ giác S ABC", "chóp tứ giác S ABC"],
  ["chóp ABCD là hình vuông", "chóp ABCD là hình vuông"],
  ["mặt phẳng (AABB)", "mặt phẳng (AABB)"],
  ["SA vuông góc với đáy và bằng 300 cm", "SA vuông góc với đáy, SA bằng 300 cm"],
  [
    "Cho hình chóp S.ABCD có SA ⊥ ( ). Tính ABCD thể tích khối chóp.",
    "Cho hình chóp S.ABCD có SA ⊥ (ABCD). Tính thể tích khối chóp.",
  ],
  ["Chọn D là trung điểm của SA", "Chọn D là trung điểm của SA"],
  ["cắt tia đối tại A. B nằm trên d", "cắt tia đối tại A. B nằm trên d"],
  [
    "Cho hình chóp S.ABCD\ncó đáy là hình vuông.\na) Tính SA",
    "Cho hình chóp S.ABCD có đáy là hình vuông.\na) Tính SA",
  ],
  [
    "Gọi P là mặt phẳng qua A. Mặt phẳng P cắt SB tại M",
    "Gọi (P) là mặt phẳng qua A. Mặt phẳng (P) cắt SB tại M",
  ],
  ["mặt phẳng S", "mặt phẳng S"],
  [
    "Gọi G là trọng tâm. Chứng minh AM, BN cắt nhau tại G",
    "Gọi G là trọng tâm. Chứng minh AM, BN cắt nhau tại G",
  ],
  [
    "lăng trụ ABC.A'B'C' có đáy là tam giác ABC cân tại A, chiều cao AH = 3 cm",
    "lăng trụ ABC.A'B'C' có đáy là tam giác ABC cân tại A, đường cao AH của tam giác ABC, AH = 3 cm",
  ],
  ["", ""],
])("%s", (given, normal) => {
  expect(normalizeProblemText3d(given)).toBe(normal);
});
