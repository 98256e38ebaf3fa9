/*
 * Checks that a Vietnamese word problem about a tent, ditch, bank or plain prism is rewritten as a
 * formal prism statement with named vertices, and that a story which doesn't settle on one prism
 * comes back unchanged. Expected statements are compared as whole strings, so wording, decimal
 * commas and the order of the clauses all count. The last test goes further, from a story through
 * generated figure code to compiled points, and looks at their heights.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "../generate";
import { tellCrossSection } from "./cross-sections";

/**
 * The cross-section is the base ABC, so AA' carries the length of a lying tent but the height of a
 * standing prism.
 */
const TENT = "Cho hình lăng trụ đứng ABC.A'B'C' có đáy ABC là tam giác";
const BANK = "Cho hình lăng trụ đứng ABCD.A'B'C'D' có đáy ABCD là hình thang";

// Lengths come out in metres: 120 cm becomes 1,2 m. In the trapezoids the distance is taken to the
// longer parallel side, from A to CD for 1,2 and 1,8 but from D to AB for 15 and 5.
it.each([
  [
    "Chiếc lều có dạng hình lăng trụ đứng tam giác, dài 5 m. Hai mặt trước và sau là tam giác cân có đáy 3,2 m và chiều cao 120 cm. Tính thể tích của lều.",
    `${TENT} cân tại A, BC = 3,2 m, khoảng cách từ A đến BC bằng 1,2 m, AA' = 5 m. Mặt BCC'B' nằm trên mặt đất.`,
  ],
  [
    "Cho hình lăng trụ đứng có đáy là tam giác vuông, hai cạnh góc vuông dài 3 m và 4 m, chiều cao 6 m.",
    `${TENT} vuông tại A, AB = 3 m, AC = 4 m, AA' = 6 m.`,
  ],
  [
    "Bạn Lan dựng một chiếc lều cao 2 m, rộng 3 m. Tính thể tích của lều, biết lều dài 4 m.",
    `${TENT} cân tại A, BC = 3 m, khoảng cách từ A đến BC bằng 2 m, AA' = 4 m. Mặt BCC'B' nằm trên mặt đất.`,
  ],
  // It is wide above, and far too long to be drawn to scale.
  [
    "Người ta đào một đoạn mương dài 200 m, sâu 1,5 m. Mặt trên của mương rộng 1,8 m và đáy mương rộng 1,2 m. Tính thể tích đất phải đào.",
    `${BANK} cân, AB // CD, AB = 1,2 m, CD = 1,8 m, khoảng cách từ A đến CD bằng 1,5 m. Mặt ABB'A' nằm trên mặt đất.`,
  ],
  [
    "Con đê dài 30 m có mặt cắt ngang là hình thang cân, mặt đê rộng 5 m, chân đê rộng 15 m, đê cao 4 m.",
    `${BANK} cân, AB // CD, AB = 15 m, CD = 5 m, khoảng cách từ D đến AB bằng 4 m, AA' = 30 m. Mặt ABB'A' nằm trên mặt đất.`,
  ],
  // It stands on its base.
  [
    "Một bồn hoa có dạng hình lăng trụ đứng đáy là hình thang cân với hai cạnh đáy 2 m và 3 m, chiều cao của hình thang 1,2 m. Bồn hoa cao 1,4 m.",
    `${BANK} cân, AB // CD, AB = 2 m, CD = 3 m, khoảng cách từ A đến CD bằng 1,2 m, AA' = 1,4 m.`,
  ],
  [
    "Con đê có mặt cắt ngang là hình thang cân với đáy lớn 18 m, đáy nhỏ 6 m và chiều cao 4 m. Cần bao nhiêu mét khối đất để đắp 50 m đê?",
    `${BANK} cân, AB // CD, AB = 18 m, CD = 6 m, khoảng cách từ D đến AB bằng 4 m, AA' = 50 m. Mặt ABB'A' nằm trên mặt đất.`,
  ],
])("%s", (story, prism) => expect(tellCrossSection(story)).toBe(prism));

// In the last story a triangular tent would hold 2 × 3 / 2 × 4 = 12 m³, which contradicts the 24
// m³ told.
it.each([
  "Mặt cắt ngang của con đê là hình thang cân có đáy lớn 15 m, đáy nhỏ 5 m, cao 4 m. Tính diện tích mặt cắt.",
  "Một con kênh có mặt cắt ngang là hình thang cân ABCD, AB = 4 m, dài 10 m.",
  "Chiếc lều hình chóp tứ giác đều cao 2 m, cạnh đáy 3 m.",
  "Chiếc lều cao 2 m, rộng 3 m, dài 4 m, thể tích 24 m³.",
])("%s tells no prism, or more than one", (story) => expect(tellCrossSection(story)).toBe(story));

it("lays a tent on its floor", () => {
  const drawn = generateFromProblem("Một chiếc lều cao 2 m, rộng 3 m, dài 4 m.", { mode: "3d" });
  const { pts } = compileFigureCode(drawn.ok ? drawn.code : "");
  // Index 2 is the height; A comes last, as the ridge.
  const heights = ["B", "C", "B'", "C'", "A"].map((name) => pts.get(name)![2]);
  expect(heights.slice(0, 4)).toEqual([0, 0, 0, 0]);
  // Only a lower bound, so the drawing's exact scale stays free.
  expect(heights[4]).toBeGreaterThan(1);
});
