/*
 * Feeds whole Vietnamese problem statements to the figure pipeline and checks whether a figure
 * results, then looks at the recognised facts alone.
 */
import { expect, it } from "vitest";
import { generateFigure2d } from "../plane_figure/pipeline";
import { recognizeProblemText2d } from "../plane_figure/recognise";

it.each([
  "Cho O là trung điểm của đoạn thẳng AB",
  "Cho tam giác ABC có góc A bằng 60°, các tia phân giác của góc B và góc C cắt nhau tại I và cắt các cạnh đối diện AC, AB lần lượt tại D và E",
  "Vẽ ba điểm M, N, P không thẳng hàng. Lấy điểm H nằm giữa N và P",
  "Cho hình thoi ABCD. Trên các cạnh AD, CD lần lượt lấy hai điểm M, N sao cho AM + CN = AD",
  "Cho tứ giác ABCD có đường chéo AC, đường chéo BD vuông góc với nhau",
])("draws what no rule knows as a whole: %s", (statement) => {
  expect(generateFigure2d(statement)).toMatchObject({ ok: true });
});

// These statements must be refused rather than drawn by guesswork. Only the outcome is checked,
// not the reason given for it.
it.each([
  ["a word that nobody knows", "Cho tam giác ABC. Lấy điểm M trên BC sao cho MA xinh"],
  ["a point that is only used", "Cho tam giác ABC. Qua M kẻ đường thẳng song song với BC cắt AB tại D"],
])("leaves open %s", (_, statement) => {
  expect(generateFigure2d(statement).ok).toBe(false);
});

it("holds the figure against what it read", () => {
  const { facts } = recognizeProblemText2d("Hai tia Ox, Oy vuông góc với nhau. Lấy A thuộc tia Ox");
  // The exact list fixes the order of the sentences and fails on any additional or repeated fact.
  expect(facts.map(({ text }) => text)).toEqual(["Ox vuông góc Oy", "A ∈ Ox"]);
});
