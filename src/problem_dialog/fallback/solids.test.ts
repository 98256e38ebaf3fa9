/*
 * Feeds Vietnamese problem statements to solve3D and holds the compiled figure against short
 * expectations. Each accepted row lists only the places and code lines it cares about, since
 * expectDrawing looks at the listed items and ignores the rest of the figure. The section case
 * reads the raw lines through drawingOf because its corner order is left open. The last group
 * checks only that ok is false.
 */
import { expect, it } from "vitest";
import { solve3D } from "./solids";
import { drawingOf, expectDrawing } from "./testing";

// Places are rounded to two decimals, so AM = 2MB gives M the y of 1.3 − 2.6 · 2/3 = −0.43. A dash
// expects no such point: AM = 2AB would put M beyond B.
it.each([
  // Pyramids
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với đáy.",
    "A -1.9 1.3 0, B -1.9 -1.3 0, C 1.9 -1.3 0, D 1.9 1.3 0, S -1.9 1.3 3.3, vuong B A D, vuong S A B, khoi S A B C D",
  ],
  [
    "Cho hình chóp đều S.ABC",
    "A -0.8 -1.8 0, B 2.1 0.35 0, C -1.4 1.65 0, O -0.03 0.07 0, S -0.03 0.07 3.3, vuong S O A",
  ],
  ["Hình chóp S.ABC có đáy ABC vuông tại B, SA ⊥ (ABC).", "S -1.9 1.3 3.3, vuong A B C, vuong S A B"],
  [
    "Hình chóp S.ABCD có đáy là hình chữ nhật, tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy.",
    "H -1.9 0 0, S -1.9 0 3.2, vuong S H A",
  ],
  ["Hình chóp SABC có SC vuông góc với đáy.", "C -1.4 1.65 0, S -1.4 1.65 3.3, khoi S A B C"],
  ["Hình chóp S.ABCD có (SAB) và (SAD) cùng vuông góc với đáy.", "S -1.9 1.3 3.3"],
  ["Hình chóp S.ABC có SA, SB, SC đôi một vuông góc.", "S 0 0 0, vuong A S B, vuong B S C"],
  ["Hình chóp S.ABCD có đáy là hình thang vuông tại A và D.", "vuong D A B, vuong A D C"],
  // Prisms
  ["Cho lăng trụ ABC.A'B'C'.", "A' -0.8 -1.8 2.9, khoi A B C A' B' C'"],
  [
    "Lăng trụ ABC.A'B'C', hình chiếu của A' lên (ABC) là trung điểm H của BC.",
    "H 0.35 1 0, A' 0.35 1 2.9, vuong A' H A",
  ],
  ["Hình chóp cụt đều ABC.A'B'C'.", "khoi A B C A' B' C'"],
  // Points
  ["Hình chóp S.ABCD. M, N lần lượt là trung điểm của SB và SD.", "M -0.95 -0.65 1.65, N 0.95 0.65 1.65"],
  ["Hình hộp ABCD.A'B'C'D', AM = 2MB", "M -1.9 -0.43 0"],
  ["Hình hộp ABCD.A'B'C'D', AM = 1/3AB", "M -1.9 0.43 0"],
  ["Hình hộp ABCD.A'B'C'D', AM = 2AB", "M –"],
  ["Tứ diện ABCD, G là trọng tâm tam giác BCD.", "G -0.03 0.07 0"],
  // Round solids
  ["Hình nón đỉnh S, mặt phẳng qua M song song với đáy.", "M 0.95 0 1.5, tron _Om 0.95 xanh, non S O 1.9"],
  ["Hình nón có nhân hình trụ.", "non S O 2, tru O O' 1.15"],
  ["Cho khối nón có bán kính đáy bằng 3.", "non S O 1.9"],
  [
    "Hình trụ có thiết diện song song với trục là hình chữ nhật ABCD.",
    "A 1.1 1.3 0, C 1.1 -1.3 3.2, to A B C D cam",
  ],
  ["Hình trụ có thiết diện qua trục là hình vuông MNPQ.", "M 0 1.7 0, P 0 -1.7 3.2"],
])("draws %s", (text, expected) => {
  expectDrawing(solve3D(text), expected);
});

it("cuts a solid along all its edges", () => {
  const text =
    "Hình hộp ABCD.A'B'C'D', M, N, P lần lượt là trung điểm AB, BC, CC'. Thiết diện cắt bởi (MNP) là hình gì?";
  // The slice drops the command word and the colour, which leaves the corner names. The plane
  // crosses AB, BC, CC', C'D', D'A' and AA', hence six corners, three of them the given midpoints.
  const section = drawingOf(solve3D(text)).lines.find((line) => line.startsWith("to "));
  const corners = section?.split(" ").slice(1, -1) ?? [];
  expect(corners).toHaveLength(6);
  expect(corners).toEqual(expect.arrayContaining(["M", "N", "P"]));
});

// The first row names no solid, so readSolid has nothing to lay out.
it.each([
  "Cho tam giác ABC vuông tại A.",
  "Tứ diện EFGH có EFG và FGH nằm trong hai mặt phẳng vuông góc với nhau.",
  "Quay hình chữ nhật EFGH quanh cạnh EF ta được một hình trụ.",
])("refuses %s", (text) => {
  expect(solve3D(text).ok).toBe(false);
});
