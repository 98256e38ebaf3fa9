/*
 * Checks how a solid is made out from the words for its kind when the statement gives no full name
 * such as S.ABCD. `kindOf` shortens the resulting spec to one line, so each row of the first table
 * can show flavour, labels and any ratio or slant together. The other two tables check the labels
 * of a described base and the choice of an apex letter separately.
 */
import { expect, it } from "vitest";
import { describedBase, guessApexLetter, solidSpecFromKindWords } from "./kind-words";

/** A solid in short: "S.ABCD square regular", "ABC.A'B'C' triangle free 0.56". */
function kindOf(text: string): string | undefined {
  const solid = solidSpecFromKindWords(text);
  if (!solid) return undefined;
  const { flavor, apex, baseLabels, topLabels, frustumRatio, slantOffset } = solid;
  const base = baseLabels.join("");
  const name = apex ? `${apex}.${base}` : `${base}.${topLabels?.join("")}`;
  // `filter(Boolean)` drops a missing ratio or slant, and a slant pair prints with a comma, as in
  // "0.55,0.2".
  return [flavor, name, frustumRatio, slantOffset].filter(Boolean).join(" ");
}

// Counts lead back to the base: a pyramid with 10 edges has 10/2 = 5 base corners, a prism with 8
// faces has 8 - 2 = 6. A prism's edges come in threes, so 2024 gives no solid.
it.each([
  ["Cho hình chóp tứ giác đều có cạnh đáy bằng a", "pyramid S.ABCD"],
  ["Cho hình chóp tứ giác đều S.ABCD có cạnh đáy bằng a", undefined],
  ["Cho hình chóp cụt tam giác đều", "prism ABC.A'B'C' 0.56"],
  ["Cho hình chóp cụt lục giác đều", "prism ABCDEF.A'B'C'D'E'F' 0.56"],
  ["Cho hình chóp lục giác đều", "pyramid S.ABCDEF"],
  ["Cho tứ diện đều cạnh a", "tetrahedron S.ABC"],
  ["Cho hình lập phương có cạnh bằng a", "box ABCD.A'B'C'D'"],
  ["Cho hình lập phương có cạnh bằng a và mặt cầu nội tiếp", undefined],
  ["Cho hình hộp chữ nhật có ba kích thước 3, 4, 5", "box ABCD.A'B'C'D'"],
  ["Cho hình hộp có cạnh bên tạo với đáy góc 60°", "box ABCD.A'B'C'D' 0.55,0.2"],
  ["Cho hình hộp đứng có cạnh bên tạo với đáy góc 60°", "box ABCD.A'B'C'D'"],
  ["Cho lăng trụ có đáy là tam giác vuông", "prism ABC.A'B'C'"],
  ["Cho lăng trụ xiên tam giác, cạnh bên tạo với đáy góc 60°", "prism ABC.A'B'C' 0.5,0.18"],
  ["Cho lăng trụ tam giác đều có cạnh đáy bằng a", "prism ABC.A'B'C'"],
  ["tứ diện vuông tại O", "tetrahedron C.OAB"],
  ["Cho tứ diện có OA, OB, OC đôi một vuông góc", "tetrahedron C.OAB"],
  ["Cho hình đa diện đều có 6 mặt", "box ABCD.A'B'C'D'"],
  ["Một hình chóp có 10 cạnh", "pyramid S.ABCDE"],
  ["Cho hình lăng trụ có số mặt là 8", "prism ABCDEF.A'B'C'D'E'F'"],
  ["Một hình lăng trụ có 2024 cạnh", undefined],
  ["Cho hình chóp có đáy là bát giác", "pyramid S.ABCDEFGH"],
  ["Cho hình nón và mặt cầu", undefined],
  ["Cho hình chóp có đáy là hình vuông, M sao cho SM = a", "pyramid S.ABCD"],
  ["Cho hình hộp sữa", undefined],
  ["khối chóp", undefined],
  ["Cho tam giác ABC", undefined],
])("%s: %s", (text, kind) => {
  expect(kindOf(text)).toBe(kind);
});

it.each([
  ["đáy ABC là tam giác vuông", "ABC"],
  ["đáy là lục giác đều", "ABCDEF"],
  ["đáy ABCA là hình vuông", "ABCD"],
  ["đáy là tam giác sao cho SA = a", "ABC"],
])("%s: %s", (text, base) => {
  expect(describedBase(text)?.join("")).toBe(base);
});

// M is passed over although MA is an edge to the base, since it is told as a midpoint; S is the
// fallback for empty text.
it.each([
  ["SA ⊥ (ABCD)", "S"],
  ["Gọi M là trung điểm SC, MA = a, PB = 2a", "P"],
  ["đỉnh K", "K"],
  ["", "S"],
])("finds the apex of %s", (text, apex) => {
  expect(guessApexLetter(text, ["A", "B", "C", "D"])).toBe(apex);
});
