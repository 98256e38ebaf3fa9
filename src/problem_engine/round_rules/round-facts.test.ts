/*
 * Builds a figure from one statement, adds a second statement to the text, and checks which words
 * findFalseRoundFact reports against that figure. Rows with an empty second statement guard
 * against false alarms; the others contradict the figure on purpose.
 */
import { expect, it } from "vitest";
import { buildScene3dFromProblem } from "../space_figure/pipeline";
import { findFalseRoundFact } from "./round-facts";

const PYRAMID = "Cho hình chóp tứ giác đều S.ABCD có tất cả các cạnh bằng a.";
/**
 * Radius 3 and height 4 make the generator 5, so a told generator of 6 can't share one scale with
 * them.
 */
const CONE = "Cho hình nón đỉnh S, đáy là đường tròn tâm O, bán kính đáy OA = 3, chiều cao SO = 4.";
/**
 * The distance 3 is less than the radius 5, so the plane does cut the sphere.
 */
const BALL = "Cho mặt cầu (S) tâm O và mặt phẳng (P) cách O một khoảng bằng 3, bán kính mặt cầu bằng 5.";

/** A figure of the first statement held against both. */
it.each<[string, string, string | undefined]>([
  [`${PYRAMID} Gọi I là tâm mặt cầu ngoại tiếp hình chóp.`, "", undefined],
  [
    `${PYRAMID} Gọi I là tâm mặt cầu nội tiếp hình chóp.`,
    "Mặt cầu ngoại tiếp hình chóp S.ABCD",
    "ngoại tiếp",
  ],
  [`${PYRAMID} Gọi I là tâm mặt cầu ngoại tiếp hình chóp.`, "Mặt cầu nội tiếp hình chóp S.ABCD", "nội tiếp"],
  [`${PYRAMID} Gọi I là tâm mặt cầu ngoại tiếp hình chóp.`, "A là tâm mặt cầu", "A là tâm"],
  [CONE, "", undefined],
  [CONE, "Đường sinh của hình nón bằng 6", "kích thước"],
  [CONE, "Khoảng cách từ S đến đáy của hình nón bằng 5", "kích thước"],
  [CONE, "Hình nón nội tiếp một mặt cầu", "cone"],
  [CONE, "Lấy điểm S trên đường tròn đáy", "S trên"],
  [BALL, "", undefined],
  [BALL, "Mặt phẳng (P) không cắt (S)", "(P) không cắt"],
  ["Cho mặt cầu tâm O và điểm A nằm ngoài mặt cầu.", "Đường thẳng OA cắt mặt cầu tại A", "OA cắt"],
])("%s %s", (drawn, told, fault) => {
  const figure = buildScene3dFromProblem({ problem: drawn });
  if (!figure.ok) throw new Error(figure.message);
  const found = findFalseRoundFact(`${drawn} ${told}`, figure.state);
  // Without an expected fault nothing at all may be found; otherwise part of the reported words is
  // enough.
  expect(fault === undefined ? found : found?.includes(fault)).toBe(fault === undefined ? undefined : true);
});
