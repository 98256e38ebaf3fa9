/*
 * Feeds whole Vietnamese problem statements to analyzeSolidText and checks the three possible
 * outcomes: a spec, a refusal with its reason, or null. The small builders supply the opening that
 * names the solid, so a row shows only the words under test. The tables pair a statement with the
 * spec fields or the reason it must give, and two single tests cover the reported clauses and the
 * limit on base vertices.
 */
import { expect, it } from "vitest";
import { analyzeSolidText, isSolidRefusal } from "./analysis-cache";

const pyramid = (words: string) => `Cho hình chóp S.ABCD có ${words}`;
const triangular = (words: string) => `Cho hình chóp S.ABC có ${words}`;
/**
 * No space is put before the words, so a caller begins them with a space or a comma.
 */
const prism = (words: string) => `Cho lăng trụ ABC.A'B'C'${words}`;

// Rows name only the fields that matter. For BH = 2HC the foot lies two thirds of the way from B
// to C, which gives B the weight 1/3 and C the weight 2/3; closeTo absorbs the rounding.
it.each([
  [pyramid("đáy ABCD là hình vuông, SA ⊥ (ABCD)"), { baseVariant: "square", apexAnchor: "A" }],
  [
    "Cho tứ diện OABC có OA, OB, OC đôi một vuông góc",
    { baseVariant: "right-triangle", baseAnchor: "O", apex: "C", apexAnchor: "O" },
  ],
  [
    triangular("đáy là tam giác vuông tại A, SA = SB = SC"),
    { baseAnchor: "A", apexVariant: "over-circumcenter" },
  ],
  [pyramid("đáy là hình thoi, SA = SB = SC"), { apexVariant: "over-circumcenter", apexAnchor: "ABC" }],
  [
    triangular("đáy là tam giác vuông tại A, mặt bên SAB là tam giác đều"),
    { apexVariant: "over-edge-mid", apexAnchor: "AB", heightMode: "face-equilateral" },
  ],
  [pyramid("SA ⊥ (ABCD), tam giác SBC vuông tại B"), { apexAnchor: "A" }],
  [
    triangular("hình chiếu của S lên (ABC) là điểm H thuộc cạnh BC sao cho BH = 2HC"),
    { apexVariant: "over-weights", apexWeights: { B: expect.closeTo(1 / 3), C: expect.closeTo(2 / 3) } },
  ],
  [triangular("đáy ABC là tam giác cân, góc BAC = 90°"), { baseVariant: "right-isosceles-triangle" }],
  ["Cho tứ diện ABCD có AD ⊥ (BCD)", { apex: "A", baseLabels: ["B", "C", "D"], apexAnchor: "D" }],
  [
    prism(" có hình chiếu của A' lên (ABC) là trung điểm của BC"),
    { projOf: "A'", apexVariant: "over-edge-mid", apexAnchor: "BC" },
  ],
  [
    "Cho hình hộp ABCD.A'B'C'D' có tất cả các cạnh bằng a",
    { baseVariant: "square", heightMode: "lateral-eq-base" },
  ],
  [
    "Cho hình hộp ABCD.A'B'C'D' có tất cả các cạnh bằng a, đáy là hình thoi, góc BAD = 60°",
    { baseVariant: "rhombus-60", baseAnchor: "A" },
  ],
])("understands: %s", (problem, spec) => {
  expect(analyzeSolidText(problem)).toMatchObject({ spec });
});

// The second column is the exact reason given to refuse, so rewording a reason there breaks its
// row here.
it.each([
  ["Cho tứ diện đều OABC có OA, OB, OC đôi một vuông góc", "đều + tam diện vuông"],
  ["Cho hình chóp tứ giác đều S.ABCD có đáy là hình chữ nhật", "đều nhưng đáy khác"],
  [pyramid("đáy là hình vuông. ABCD là hình thang"), "hai mô tả đáy"],
  [pyramid("đáy là hình thoi, các cạnh bên bằng nhau"), "cạnh bên bằng nhau, đáy không nội tiếp"],
  [pyramid("SA ⊥ (ABCD), tam giác SBC vuông tại C"), "hình dạng mặt bên không khớp"],
  [triangular("SA ⊥ (ABC), SB ⊥ (ABC)"), "hai chân đường cao"],
  [triangular("SH ⊥ (ABC)"), "chân đường cao chưa hiểu"],
  [triangular("SA ⊥ BC"), "dữ kiện vuông góc chưa hiểu"],
  ["Cho lăng trụ đứng ABC.A'B'C' có hình chiếu của A' lên (ABC) là trung điểm BC", "đứng/đều mà xiên"],
  [prism(", cạnh bên tạo với đáy góc 60°"), "cạnh bên lăng trụ xiên tạo góc với đáy"],
  ["Cho hình lập phương ABCD.A'B'C'D' có đáy ABCD là hình thoi", "lập phương nhưng đáy khác"],
])("refuses: %s", (problem, refused) => {
  const result = analyzeSolidText(problem);
  expect(isSolidRefusal(result) && result.refused).toBe(refused);
});

// O becomes the centre because it is the foot of SO, resolves to the middle of the square and is
// not itself a base vertex.
it("reports the words that it has read, and the centre of the base", () => {
  const result = analyzeSolidText(pyramid("đáy là hình vuông tâm O, SO ⊥ (ABCD)"));
  expect(result).toMatchObject({
    center: "O",
    clauseIds: [0],
    spansByClause: { 0: ["có đáy là hình vuông tâm O", "SO ⊥ (ABCD)"] },
  });
});

// Five base labels give null, not a refusal.
it("does not judge solids of more than four corners at the base", () => {
  expect(analyzeSolidText("Cho hình chóp S.ABCDE")).toBeNull();
});
