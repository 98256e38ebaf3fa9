/*
 * Checks that Vietnamese definitions of points become expressions over the vertices of the solid,
 * or null where that fails. One table looks a label up in a whole statement, the other reads a
 * bare phrase; both get their context from the same helper. Single cases cover strict lookup and
 * circular definitions.
 */
import { expect, it } from "vitest";
import { type PointContext, parseDefinitionPhrase, resolvePointExpr } from "./point-definitions";

/**
 * S is allowed as a label but stays out of the base, so phrases about the base never count it as a
 * corner.
 */
const contextOf = (text: string, base = "ABCD"): PointContext => ({
  text,
  base: [...base],
  labels: [...base, "S"],
});

// The number in `at` is the share of the way from the first end to the second: SM = 2MA gives 2/(2
// + 1), and B as the midpoint of AM gives 2, beyond B. An edge told without a place gives 0.4, but
// the impossible AM = 3SA must give null, not that default.
it.each([
  ["Gọi M là trung điểm của SC", "M", { mid: ["S", "C"] }],
  ["Gọi O là giao điểm của AC và BD", "O", { meet: ["A", "C", "B", "D"] }],
  ["AC ∩ BD = O", "O", { meet: ["A", "C", "B", "D"] }],
  ["đáy là hình vuông tâm O cạnh a", "O", { mid: ["A", "C"] }],
  ["M, N lần lượt là trung điểm của SA, SB", "N", { mid: ["S", "B"] }],
  ["Gọi M, N là trung điểm của SA, SB", "N", { mid: ["S", "B"] }],
  ["O là tâm của hình bình hành SABC", "O", { mid: ["S", "B"] }],
  [
    "M là trung điểm của AB, trung điểm N của CD. Gọi I là trung điểm của MN",
    "I",
    { mid: [{ mid: ["A", "B"] }, { mid: ["C", "D"] }] },
  ],
  ["H là hình chiếu của S lên AB", "H", { proj: ["S", "A", "B"] }],
  ["tam giác SAB cân tại S, vẽ SH ⊥ AB", "H", { proj: ["S", "A", "B"] }],
  ["Trên cạnh SA lấy điểm M sao cho SM = 2MA", "M", { at: ["S", "A", expect.closeTo(2 / 3)] }],
  ["M thuộc cạnh SA sao cho SM = 1/4 SA", "M", { at: ["S", "A", 0.25] }],
  ["M thuộc cạnh SA sao cho AM = 3SA", "M", null],
  ["M thuộc cạnh SB", "M", { at: ["S", "B", 0.4] }],
  ["M, N thuộc các cạnh SA, SB và SN gấp đôi NB", "N", { at: ["S", "B", expect.closeTo(2 / 3)] }],
  ["Trên cạnh SA lấy hai điểm M, N sao cho SM = MN = NA", "N", { at: ["S", "A", expect.closeTo(2 / 3)] }],
  ["M thuộc AB và AM = 1/4 AB", "M", { at: ["A", "B", 0.25] }],
  ["M thuộc cạnh SA thỏa mãn vectơ MS = -2vectơ MA", "M", { at: ["S", "A", expect.closeTo(2 / 3)] }],
  ["Trên AB lấy M sao cho B là trung điểm của AM", "M", { at: ["A", "B", 2] }],
  ["E là điểm đối xứng với A qua B", "E", { sym: ["A", "B"] }],
  ["M là trung điểm của AN, N là trung điểm của AM", "M", null],
])("builds a point from: %s", (text, label, expr) => {
  expect(resolvePointExpr(label, contextOf(text))).toEqual(expr);
});

it("refuses a point of which only the edge is told, when asked to", () => {
  expect(resolvePointExpr("M", contextOf("M thuộc cạnh SB"), true)).toBeNull();
});

// The base is a triangle here and the statement is empty, so nothing says that the base is regular
// and its "tâm" stays null, while "đều" in the phrase itself gives SBC a centroid.
it.each([
  ["trung điểm H của cạnh AB", { mid: ["A", "B"] }],
  ["trọng tâm của đáy", { cen: ["A", "B", "C"] }],
  ["tâm đường tròn ngoại tiếp tam giác ABC", { circ: ["A", "B", "C"] }],
  ["tâm đường tròn nội tiếp đáy", { incenter: ["A", "B", "C"] }],
  ["điểm H thuộc cạnh AB sao cho HA = 2HB", { at: ["A", "B", expect.closeTo(2 / 3)] }],
  ["tâm của tam giác đều SBC", { cen: ["S", "B", "C"] }],
  ["tâm của đáy", null],
])("reads the phrase: %s", (phrase, expr) => {
  expect(parseDefinitionPhrase(phrase, contextOf("", "ABC"))).toEqual(expr);
});

// Each of the eight points rests on the next four, wrapping round, so no chain reaches a vertex.
// The list of open names has to stop the search, and repeating the text 20 times makes each pass
// over it longer.
it("comes to an end on definitions that lead in circles", () => {
  const letters = [..."EFGHIJKL"];
  const circles = letters.map((label, i) => {
    const [a, b, c, d] = [1, 2, 3, 4].map((k) => letters[(i + k) % letters.length]);
    return `${label} là giao điểm của ${a}${b} và ${c}${d}. `;
  });
  expect(resolvePointExpr("E", contextOf(circles.join("").repeat(20)))).toBeNull();
});
