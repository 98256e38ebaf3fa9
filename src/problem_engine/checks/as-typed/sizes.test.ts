/*
 * Runs short Vietnamese statements against small figures and expects back just the wordings that
 * the figure cannot match. Each statement passes through listFacts and each figure code through
 * compileFigureCode before findUnseenSizes compares them. An empty list means that everything told
 * was found or deliberately left unchecked.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { findUnseenSizes } from "./sizes";
import { listFacts } from "./telling";

/**
 * The right angle at A gives BC = 5 and a radius of 2.5. Line PQ at y = 9 is 5 from C and 7 from
 * O, as the case with line d needs.
 */
const TRIANGLE =
  "A = (0, 0)\nB = (3, 0)\nC = (0, 4)\nO = (1.5, 2)\ntron O A\nP = (0, 9)\nQ = (9, 9)\nduong P Q\nan P Q";

// Only ratios count: 30 cm, 2,4 dm and 25 cm fit AB = 3, the height 3 · 4 / 5 = 2.4 and the radius
// 2.5. A number with an owner must fit that owner, so "cách B 4 cm" fails on BC = 5 although AC is
// 4.
it.each([
  ["AB = 3 cm, AC = 4 cm, BC = 5 cm. Tính đường cao", []],
  ["AB = 30 cm, đường cao dài 2,4 dm, bán kính 25 cm", []],
  ["AB = 3 cm, cạnh còn lại 6 cm", ["6 cm"]],
  ["AB = 3a, AC = 2a√3", ["2a√3"]],
  ["AB = a√3 (C là tâm), AC = 4a√3/3 (B là tâm)", []],
  ["AB = 3a, AC = a√16", []],
  ["AB = 3 cm và đường thẳng d cách C 5 cm, cách O 7 cm", []],
  ["AB = 3 cm. C nằm ở chân tường, ngay phía trên A, và cách B 5 cm", []],
  ["AB = 3 cm. C nằm ở chân tường, ngay phía trên A, và cách B 4 cm", ["4 cm"]],
  ["diện tích 12 cm²", []],
  ["AB = 3, cạnh AC = 4, bán kính 2,5", []],
  ["AB = 3, cạnh còn lại bằng 6", ["6"]],
  ["AB = 3, diện tích bằng 6, vectơ AP = 1/3 vectơ AB, AP/AC = 2/5", []],
  ["AB = 3 cm. Tính BC biết CD = 7 cm", []],
  ["Tính BC, biết AB = 3 cm, AC = 7 cm", ["7 cm"]],
])("«%s» tells numbers that a triangle lacks: %j", (problem, unseen) => {
  expect(findUnseenSizes(listFacts(problem), compileFigureCode(TRIANGLE))).toEqual(unseen);
});

// BC rises at atan(4/3) ≈ 53.1301°, so 53,13° is within the tolerance of 0.006° and 53,15° is not.
it.each([
  ["Từ C thấy B với góc hạ 53,13°", []],
  ["Từ C thấy B với góc hạ 53,15°", ["góc hạ 53,15°"]],
  ["Tia nắng hợp với mặt đất 52°", ["hợp với mặt đất 52°"]],
  ["Thang BC tạo với tường góc 36,87°, tạo với mặt đất một góc 50°", ["tạo với mặt đất một góc 50°"]],
])("«%s» tells slopes that a triangle lacks: %j", (problem, unseen) => {
  expect(findUnseenSizes(listFacts(problem), compileFigureCode(TRIANGLE))).toEqual(unseen);
});

// With height √3, radius 1 gives a generator of 2, equal to the diameter; radius √3 gives √6, and
// √6 · √2 = 2√3 is the diameter.
it.each([
  ["thiết diện qua trục là tam giác đều", 1, []],
  ["thiết diện qua trục là tam giác đều", 1.2, ["tam giác đều"]],
  ["thiết diện qua trục là tam giác vuông cân", 1.2, ["vuông cân"]],
  ["thiết diện qua trục là tam giác vuông cân", Math.sqrt(3), []],
])("«%s» tells the shape of a cone of radius %d", (problem, radius, unseen) => {
  const cone = `S = (0, 0, ${Math.sqrt(3)})\nO = (0, 0, 0)\nnon S O ${radius}`;
  expect(findUnseenSizes(listFacts(problem), compileFigureCode(cone))).toEqual(unseen);
});

// SH is 6 and the lateral edges are √38 and √41, so 3 cm and 6 cm cannot both fit. On a tie the
// first scale tried wins, which comes from the lateral edge, so "6 cm" is reported.
it.each([
  ["Hình chóp S.ABC có cạnh đáy dài 3 cm, SH cũng dài 3 cm", ["3 cm"]],
  ["Hình chóp S.ABC có cạnh đáy dài 3 cm, SH dài 6 cm", []],
  ["Cạnh bên của hình chóp S.ABC dài 3 cm, chiều cao dài 6 cm", ["6 cm"]],
  ["Cho AB = 3. Biết thể tích của khối chóp S.ABC bằng 9", []],
  ["Hình chóp S.ABC có đáy là tam giác cân, cạnh bên 3 cm, SH dài 6 cm", []],
])("«%s» tells sizes that a pyramid lacks: %j", (problem, unseen) => {
  const pyramid = "A = (0, 0, 0)\nB = (3, 0, 0)\nC = (0, 3, 0)\nH = (1, 1, 0)\nS = (1, 1, 6)\nkhoi S A B C";
  expect(findUnseenSizes(listFacts(problem), compileFigureCode(pyramid))).toEqual(unseen);
});
