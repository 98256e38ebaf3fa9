/*
 * Sends whole Vietnamese statements through solveOxyz and holds the outcome against expected
 * drawing commands. In the first table a row pairs a statement with the commands to look for,
 * separated by commas, and expectDrawing compares them. The second table lists statements for
 * which the result must have `ok` false.
 */
import { expect, it } from "vitest";
import { solveOxyz } from "./oxyz";
import { expectDrawing } from "./testing";

// The numbers follow from the geometry. The sphere x^2 + y^2 + z^2 = 25 and the plane z = 3 meet
// in a circle around (0, 0, 3) with radius √(25 - 9) = 4, which puts _c0 at (0, 4, 3).
it.each([
  // Points and their labels
  ["Trong không gian Oxyz, cho A(1; 2; 3).", "A 1 2 3, truc 4, giong A, toado A"],
  ["A(12; 0; 6)", "A 3.5 0 1.75, truc 4.5"],
  ["A(1;0;0), B(0;0;0), C(0;1;0), D(0;0;1), E(1;1;1), F(2;1;0)", "toado A C D E, giong F"],
  // Planes, lines, spheres
  ["(P): x = 2", "to P_1 P_2 P_3 P_4 cam, nhan P_3 (P)"],
  ["(P): x = 2, (Q): y = 1, (R): z = 0", "to Q_1 Q_2 Q_3 Q_4 xanhla, nhan Q_3 (Q)"],
  ["(x-1)^2 + (y+2)^2 + (z-3)^2 = 3^ 2", "I 1 -2 3, cau I 3 dut"],
  ["(x-1)^2 + (y+2)^2 + (z-3)^2 = 0", "cau I 0.5 dut"],
  ["x^2 + y^2 + z^2 - 2x + 4y - 6z - 2 = 0", "I 1 -2 3, cau I 4 dut"],
  ["Mặt cầu tâm I(1; 2; 3) bán kính R = 2", "cau I 2 dut"],
  ["(P): x + y + z - 3 = 0 cắt Ox, Oy, Oz lần lượt tại A, B, C", "A 3 0 0, B 0 3 0, C 0 0 3, doan A B"],
  // Derived points
  [
    "A(1;0;0), B(0;1;0), C(0;0;1), D(1;1;1). M, N lần lượt là trung điểm của AB và CD",
    "M 0.5 0.5 0, N 0.5 0.5 1",
  ],
  ["d: (x-1)/2 = y/1 = z/3 và (P): x + y + z - 7 = 0. Tìm giao điểm M của d và (P).", "M 3 1 3"],
  [
    "A(1; 2; 3), (P): x + y + z = 0. Tìm hình chiếu H của A lên (P), A' đối xứng với A qua (P).",
    "H -1 0 1, A' -3 -2 -1",
  ],
  ["A(1; 2; 3). Tìm hình chiếu H của A lên mặt phẳng (Oxy).", "H 1 2 0"],
  [
    "(S): x^2 + y^2 + z^2 = 25 và (P): z = 3 cắt nhau theo giao tuyến là đường tròn",
    "H 0 0 3, _c0 0 4 3, _c6 -4 0 3, _c24 –",
  ],
  ["(S): x^2+y^2+z^2 = 4, (P): z = 5. Tìm M thuộc (S) để khoảng cách từ M đến (P) lớn nhất", "M 0 0 -2"],
  ["(S): x^2+y^2+z^2 = 4, (P): z = 5. Tìm M thuộc (S) để khoảng cách từ M đến (P) nhỏ nhất", "M 0 0 2"],
  [
    "d1: x = 1; y = 0; z = t và d2: x = 0; y = t; z = 2. Đoạn vuông góc chung ngắn nhất là MN.",
    "M 1 0 2, N 0 0 2, vuong M N _L1b",
  ],
  [
    "Tứ diện OABC với A(2; 0; 0), B(0; 2; 0), C(0; 0; 2). Tìm tâm mặt cầu ngoại tiếp",
    "I 1 1 1, cau I 1.7321 dut, doan O C",
  ],
  ["Cho hình chóp S.ABCD, chọn hệ trục tọa độ Oxyz.", "S 0 0 3.2, C 3 3 0, vuong S A B"],
])("draws %s", (text, expected) => {
  expectDrawing(solveOxyz(text), expected);
});

// The first statement gives nothing to draw, and the second is an equation in one unknown and no
// plane.
it.each(["Trong không gian Oxyz", "(P): 2x - 4 = 0"])("refuses %s", (text) => {
  expect(solveOxyz(text).ok).toBe(false);
});
