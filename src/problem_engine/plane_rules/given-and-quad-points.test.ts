/*
 * Checks four rules, each on its own table of statements: two that place points given without a
 * figure and two that find where a quadrilateral's lines meet. Each statement goes to one rule
 * only, so a row shows what that rule does without help from the others.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { arbitraryPoint, givenPoints } from "./given-points";
import { diagonalsMeetNamed, quadCenter } from "./quad-corners";

// The layout is chosen by how many names remain once told midpoints are removed: A, B, M, N, O
// lose M and N, so A, B, O take the three-point layout. A count that differs from the list, as
// four against A, B, C, or a repeated name makes the reading fail.
it.each([
  ["Cho ba điểm A, B, C không thẳng hàng", "A free at=0,0; B free at=5,0; C free at=1.8,3.4"],
  ["Cho các điểm A, B, M sao cho M là trung điểm của AB", "A free at=0,0; B free at=6,0"],
  [
    "Người ta đóng cọc tại các vị trí A, B, M, N, O sao cho M là trung điểm của OA, N là trung điểm của OB",
    "A free at=0,0; B free at=5,0; O free at=1.8,3.4",
  ],
  ["Cho ba điểm A, B, C thẳng hàng", ""],
  ["Cho bốn điểm A, B, C", ""],
  ["Cho ba điểm A, B, A", ""],
  ["Cho bốn điểm A, B, C, D thuộc đường tròn (O)", ""],
  ["Cho đoạn thẳng AB có M là trung điểm", "A free at=0,0; B free at=6,0; segment A-B; M midpoint of=AB"],
  [
    "Cho đoạn thẳng AB = 6 cm và M là trung điểm",
    "A free at=0,0; B free at=6,0; segment A-B; M midpoint of=AB",
  ],
  ["Cho đoạn thẳng AB có M là trung điểm của CD", "A free at=0,0; B free at=6,0; segment A-B"],
  ["Cho đoạn thẳng AB nằm trên đường thẳng d", ""],
])("givenPoints: %s", (statement, steps) => {
  expect(stepsOf(givenPoints, statement).join("; ")).toBe(steps);
});

// The k-th name stands at x = -2.3 - k, y = 4.1 + 0.7k², so N with k = 1 gets -3.3, 4.8; the
// square keeps three such points out of line. D gets no coordinates because DA = DB must still
// move it.
it.each([
  ["Cho tam giác ABC, điểm M bất kì và điểm N cố định", "M free at=-2.3,4.1; N free at=-3.3,4.8"],
  ["Lấy điểm M tùy ý trên cạnh BC", ""],
  ["Trên nửa mặt phẳng bờ AB chứa C lấy điểm D sao cho DA = DB", "D free; segment A-D; segment B-D"],
])("arbitraryPoint: %s", (statement, steps) => {
  expect(stepsOf(arbitraryPoint, statement).join("; ")).toBe(steps);
});

/**
 * Diagonals join the first corner to the third and the second to the fourth.
 */
const O_OF_ABCD = "segment A-C; segment B-D; O intersection of=AC,BD";
it.each([
  ["Cho hình bình hành ABCD tâm O", O_OF_ABCD],
  ["Gọi O là tâm của hình vuông ABCD", O_OF_ABCD],
  ["Cho hình vuông ABCD tâm A", ""],
])("quadCenter: %s", (statement, steps) => {
  expect(stepsOf(quadCenter, statement).join("; ")).toBe(steps);
});

// The legs depend on the told bases: AD // BC makes them AB and CD, while with no bases told AD
// and BC are expected.
it.each([
  ["Cho hình thang ABCD. Gọi O là giao điểm của hai đường chéo", O_OF_ABCD],
  ["Gọi O là giao điểm hai đường chéo của hình thoi ABCD", O_OF_ABCD],
  ["Cho hình thang ABCD. Hai đường chéo cắt nhau tại O", O_OF_ABCD],
  ["Cho tứ giác ABCD. Gọi O là giao điểm của hai đường chéo AC và BD", ""],
  ["Gọi O là giao điểm của hai đường chéo", ""],
  [
    "Cho hình thang ABCD có AD // BC. Gọi S là giao điểm của hai đường thẳng chứa hai cạnh bên",
    "S intersection of=AB,CD; segment S-A; segment S-B; segment S-C; segment S-D",
  ],
  [
    "Cho hình thang ABCD. Hai cạnh bên kéo dài cắt nhau tại S",
    "S intersection of=AD,BC; segment S-A; segment S-D; segment S-B; segment S-C",
  ],
])("diagonalsMeetNamed: %s", (statement, steps) => {
  expect(stepsOf(diagonalsMeetNamed, statement).join("; ")).toBe(steps);
});
