/*
 * Runs whole statements through the 3D pipeline and compares the phrases that it reports as not
 * taken up. An empty list means that everything was heeded, while null stands for a statement that
 * the pipeline didn't accept.
 */
import { expect, it } from "vitest";
import { runPipeline3d } from "./pipeline";

const PYRAMID = "Cho hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy";

// The two volume rows differ only in the number: a square base of side 2 and a height of 3 give 4
// · 3 / 3 = 4, so 4 agrees with the sizes and 50 is reported. In the cube row 6 · 3² = 54 fits a
// side of 3.
it.each([
  // Words that no reader knows
  [`${PYRAMID}. Biết SA xấp xỉ bảy phần ba AB.`, ["SA xấp xỉ bảy phần ba AB"]],
  [`${PYRAMID}, SA trội hơn AB 2 đơn vị, AB = 3.`, ["SA trội hơn AB 2 đơn vị"]],
  [`${PYRAMID}. Gọi d là đường thẳng song song với giao tuyến của (P) và đáy.`, null],
  ["Cho hình chóp S.ABCD có góc lạ nào đó bằng 60°.", ["hình chóp S.ABCD có góc lạ nào đó bằng 60°"]],
  [`${PYRAMID}. Chiều cao trội hơn 2 lần cạnh đáy.`, ["Chiều cao trội hơn 2 lần cạnh đáy"]],
  [`${PYRAMID}, SA và cạnh đáy cộng lại bằng 5a, AB = a.`, ["SA và cạnh đáy cộng lại bằng 5a"]],
  [`${PYRAMID}, SA = 3, AB = 2. Thể tích khối chóp bằng 50.`, ["Thể tích khối chóp bằng 50"]],
  // What is read, and what tells no size
  [`${PYRAMID}, SA = 3, AB = 2. Thể tích khối chóp bằng 4.`, []],
  [`${PYRAMID}. Biết SA = 2a, AB = a√3.`, []],
  [`${PYRAMID}, AB = a. Đặt x = SB, y = SD. Biết a = 2.`, []],
  [`${PYRAMID}. Đặt AB = x. Gọi M là điểm thuộc SC (M khác S và C).`, []],
  [`${PYRAMID}. Tính khoảng cách từ A đến (SBC) (lấy √2 ≈ 1,41).`, []],
  ["Cho hình chóp S.ABCD có đáy là hình thang vuông tại A và B, đáy lớn AD, AB và CD không song song.", []],
  // A single size tells only the scale.
  ["Cho khối lập phương có tổng diện tích các mặt bằng 54.", []],
])("tells which words nobody has taken up: %s", (statement, unheeded) => {
  const result = runPipeline3d(statement);
  expect(result.ok ? result.unheeded : null).toEqual(unheeded);
});
