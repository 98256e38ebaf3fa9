/*
 * Runs whole problem texts through stripQuestionClauses and compares the exact string that is
 * left, so the joining of clauses and the missing final full stop are checked too.
 */
import { expect, it } from "vitest";
import { stripQuestionClauses } from "./questions";

const SQUARE = "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a";

// "SB ⊥ CD" under b) goes with the proof before it, while "Gọi M" opens a new sentence and stays.
it.each([
  [`${SQUARE}, SA ⊥ (ABCD). Tính thể tích khối chóp.`, `${SQUARE}, SA ⊥ (ABCD)`],
  [`${SQUARE}. Biết SA = a. Tính thể tích khối chóp`, `${SQUARE}. Biết SA = a`],
  [`${SQUARE}. Tìm x để hai mặt phẳng vuông góc`, SQUARE],
  [`${SQUARE}. Nếu M là trung điểm AB thì MN song song với BC`, SQUARE],
  [`${SQUARE}. Mệnh đề nào sau đây đúng?`, SQUARE],
  [`${SQUARE}. Hỏi có bao nhiêu mặt phẳng?`, SQUARE],
  [
    `${SQUARE}. a) Chứng minh rằng: 1) SA ⊥ BC. 2) SB ⊥ CD. Gọi M là trung điểm SA`,
    `${SQUARE}. Gọi M là trung điểm SA`,
  ],
  [`${SQUARE}. a) Chứng minh SA ⊥ BC. b) SB ⊥ CD`, SQUARE],
  [`${SQUARE}. a) Chứng minh SA ⊥ BC. b) Gọi M là trung điểm SA`, `${SQUARE}. b) Gọi M là trung điểm SA`],
  ["", ""],
])("%s", (problem, told) => {
  expect(stripQuestionClauses(problem)).toBe(told);
});
