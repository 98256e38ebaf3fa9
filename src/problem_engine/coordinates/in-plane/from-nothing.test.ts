/*
 * Checks drawInPlane by compiling the code it returns and comparing two lengths of the figure, so
 * the scale, turn and place of the drawing don't matter. The second set gives statements of which
 * nothing may be drawn: one with words that tell no fact, one in which the hypotenuse would be
 * shorter than a leg.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { distance } from "../../../figure/vector";
import { drawInPlane } from "./from-nothing";

it.each([
  [
    "a line at a told distance from a circle",
    "Cho đường tròn (O; R) và đường thẳng d không cắt nhau, khoảng cách từ O đến d bằng 2R. Gọi H là hình chiếu của O trên d. Lấy điểm M trên d, từ M vẽ hai tiếp tuyến MA, MB với (O).",
    ["OH", "OA", 2],
  ],
  [
    "a triangle whose bisecting lines meet its side",
    "Cho tam giác ABC có ba góc nhọn, đường trung trực của AB cắt cạnh BC tại M, đường trung trực của AC cắt cạnh BC tại N.",
    ["MA", "MB", 1],
  ],
  [
    "a trapezium by its bases",
    "Cho hình thang cân ABCD có đáy nhỏ AB, đáy lớn CD = 2AB. Gọi M là trung điểm của CD.",
    ["AD", "BM", 1],
  ],
] as const)("draws %s", (_, statement, [one, other, ratio]) => {
  const { pts } = compileFigureCode(drawInPlane(statement) ?? "");
  // Taking a string apart gives its first two characters, so "OH" is the segment from O to H.
  const lengthOf = ([from = "", to = ""]: string) => distance(pts.get(from)!, pts.get(to)!);
  expect(lengthOf(one) / lengthOf(other)).toBeCloseTo(ratio, 2);
});

it.each(["Cho tam giác ABC. Lấy điểm M xinh xắn.", "Cho tam giác ABC vuông tại A có BC < AB."])(
  "draws nothing of %s",
  (statement) => {
    expect(drawInPlane(statement)).toBeUndefined();
  },
);
