/*
 * Checks `detectMode` against a table of short Vietnamese statements and then against long
 * repetitive input. Many rows come in near pairs, where a small change of wording turns the answer
 * from a solid to a plane figure.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../testing/nonsense";
import { detectMode } from "./detect-mode";

// Plane coordinates such as "A(1; 2)" count as "2d", since this classifier has no mode of its own
// for them. The first column is `unknown` because undefined is accepted too and read as empty
// text.
it.each<[unknown, string]>([
  ["", "2d"],
  [undefined, "2d"],
  ["Trong không gian Oxyz, cho A(1; 2; 3)", "oxyz"],
  ["M(1,2,3)", "oxyz"],
  ["B(1,5; 2; 0)", "oxyz"],
  ["A(1; 2)", "2d"],
  ["A(0,5; 1,5)", "2d"],
  ["(x-1)^2 + (y+2)^2 + (z-3)^2 = 9", "oxyz"],
  ["x² + y² = 4", "2d"],
  ["(x-1)/2 = (y+1)/3 = z/-1", "oxyz"],
  ["x = 1 + t; y = 2t; z = 3", "oxyz"],
  ["mặt phẳng (α) có phương trình x - 2y + 3 = 0", "oxyz"],
  ["Oxyz và hình chóp", "oxyz"],
  ["HÌNH CHÓP", "3d"],
  ["hình  chóp", "3d"],
  ["Cho ABC.A'B'C'", "3d"],
  ["SA vuông góc với đáy", "3d"],
  ["Cho ba mặt phẳng song song (P), (Q), (R)", "3d"],
  ["Cho a và b cùng vuông góc với (P)", "3d"],
  ["Đường thẳng d cắt (P) tại hai điểm", "2d"],
  ["Quay tam giác ABC quanh cạnh AB", "3d"],
  ["Quay tam giác ABC quanh A một góc 60°", "2d"],
  ["Từ hình vuông ABCD, gấp theo AC cho đến khi hai nửa vuông góc với nhau", "3d"],
  ["Từ hình vuông ABCD, gấp theo AC cho đến khi hai nửa trùng nhau", "2d"],
  ["Quả bóng tâm I chạm nền nhà tại A và chạm hai bức tường tại B, C", "3d"],
  ["Cho hình vuông ABCD", "2d"],
  ["Lập phương trình đường thẳng AB", "2d"],
])("%j is %s", (problem, mode) => {
  expect(detectMode(problem)).toBe(mode);
});

// A pattern that backtracks too much would show here as a timeout.
it("comes to an end on long nonsense", () => {
  expect(detectMode(behindNonsense("Cho (P): x + y = 1.", "(1,", "x = 1,", "x²+", "(P): "))).toBe("oxyz");
});
