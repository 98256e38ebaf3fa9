import { expect, it } from "vitest";
import { solveOxy2D } from "./oxy";
import { drawingOf, expectDrawing } from "./testing";

it.each([
  // Equations
  ["(x-1)^2 + (y+2)^2 = 9", "I 1 -2, tron I 3, truc2d 7"],
  ["(x-1)^2 + (y+2)^2 = 3^2", "I 1 -2, tron I 3"],
  ["x² + y² - 2x + 4y - 4 = 0", "I 1 -2, tron I 3"],
  ["x^2 + (y-1)^2 = 4 và A(3; 1)", "I 0 1, tron I 2, A 3 1"],
  ["x^2 + y^2 = 4", "tron O 2"],
  ["x^2/9 + y^2/4 = 1", "A1 -3 0, A2 3 0, B1 0 -2, B2 0 2, F1 -2.24 0, F2 2.24 0, elip O 3 2 xanh"],
  ["x^2/4 + y^2/9 = 1", "F1 0 -2.24, F2 0 2.24, elip O 2 3 xanh"],
  ["(E): 4x² + 9y² = 36. Điểm M thuộc (E) có hoành độ bằng 2.", "M 2 1.49, doan M F1 do, doan M F2 do"],
  ["y^2 = 4x", "F 1 0, parabol O 0.25 ngang xanh, duong _d1 _d2 cam"],
  ["y = x^2 - 4x + 3 cắt trục hoành", "I 2 -1, A 1 0, B 3 0, parabol I 1 doc xanh, doan I A do"],
  ["y = x^2 + x", "I -0.5 -0.25, parabol I 1 doc xanh"],
  ["$(C): \\left(x-1\\right)^{2}+y^{2}=\\frac{9}{4}$", "I 1 0, tron I 1.5"],
  ["(x-1)²/9 + (y-2)²/4 = 1", "I 1 2, A2 4 2, elip I 3 2 xanh"],
  ["y = f(x) = x² - 2.x - 3", "I 1 -4"],
  // True coordinates on numbered axes
  ["A( 1 ; - 2 ), B(1+√2; 0)", "A 1 -2, B 2.41 0"],
  ["x² + y² = 1/16", "tron O 0.25"],
  ["Đường tròn tâm I(2; 3), bán kính R = 2√2.", "tron I 2.8284"],
  ["d: 2x + 3y = 60", "truc2d 15"],
  ["A(20; 5)", "A 20 5, truc2d 21"],
  ["(x-1)^2 + (y-2)^2 = 100", "I 1 2, tron I 10, truc2d 14"],
  // A given point stays where it is
  ["Cho I(5; 0) và (C): (x-1)^2 + (y-2)^2 = 4", "I 5 0, I1 1 2, tron I1 2"],
  [
    "Cho A(9; 9), M(4; 0) và (C): x^2 + y^2 = 4. Từ M kẻ hai tiếp tuyến đến (C).",
    "A 9 9, T1 1 1.73, T2 1 -1.73, vuong O T1 M",
  ],
  // Meetings
  ["Parabol y = x² - 4x + 3 có đỉnh S, cắt trục hoành tại M, N.", "S 2 -1, M 1 0, N 3 0"],
  [
    "(P): y = x² và (d): y = x + 2 cắt nhau tại A và B (A có hoành độ dương). H, K lần lượt là hình chiếu của A, B trên Ox.",
    "A 2 4, B -1 1, H 2 0, K -1 0",
  ],
  ["d: x - y + 1 = 0 và d': y = 2x + 1 cắt nhau tại I", "I 0 1"],
  ["Đường thẳng d: y = 2x - 4 cắt trục hoành tại A và cắt trục tung tại B.", "A 2 0, B 0 -4"],
  ["(C1): x² + y² = 4 và (C2): (x-3)² + y² = 4 cắt nhau tại A và B.", "A 1.5 1.32, B 1.5 -1.32"],
  [
    "Cho (C): (x-1)² + (y-2)² = 4. Đường thẳng d: x - y + 1 = 0 cắt (C) tại hai điểm A, B.",
    "A -0.41 0.59, B 2.41 3.41, doan A B do",
  ],
  [
    "Cho (E): x²/16 + y²/9 = 1. Đường thẳng qua F1 vuông góc với Ox cắt (E) tại M, N.",
    "M -2.65 -2.25, N -2.65 2.25",
  ],
  ["Cho A(3; 1), B(0; 7). Đường trung trực của đoạn thẳng AB cắt trục hoành tại M.", "M -6.5 0"],
  ["Tam giác ABC có AB: x + y - 1 = 0, BC: x - 2y + 5 = 0, CA: 2x + y - 8 = 0.", "A 7 -6, B -1 2, C 2.2 3.6"],
  ["d₁: y = √4x và d₂: x + y = 3. Tìm giao điểm M của d₁ và d₂.", "M 1 2"],
  [
    "Cho y = x + 1 và y = -x + 3. Hai đường thẳng cắt nhau tại C và cắt trục Ox theo thứ tự tại A và B.",
    "C 1 2, A -1 0, B 3 0",
  ],
  ["Đường thẳng đi qua A(2; -1) và có hệ số góc k = 3 cắt trục tung tại B.", "B 0 -7"],
  // Tangents, feet, images
  ["Cho A(3; 4). Gọi H, K lần lượt là hình chiếu của A trên Ox, Oy.", "H 3 0, K 0 4"],
  [
    "Cho (C): (x-1)²+(y+2)²=25, M(4; 2). Viết phương trình tiếp tuyến của (C) tại M.",
    "vuong I M _tb, duong _ta _tb do",
  ],
  ["Cho d: 2x - y + 3 = 0 và M(1; 0). Tìm hình chiếu H của M trên d.", "H -1 1, vuong M H _l0a"],
  ["Cho Δ: x - 2y + 4 = 0 và A(3; 1). Tìm điểm A' đối xứng với A qua Δ.", "A' 1 5, doan A A' do dut"],
  ["Cho A(1; 3), I(2; 1). Tìm điểm B đối xứng với A qua I.", "B 3 -1"],
  // Polygons and circles in words
  ["Hình bình hành ABCD có A(1; 1), C(5; 3), D(0; 4). Tìm vectơ AB.", "B 6 0, vecto A B"],
  ["Cho A(2; 1), B(-1; 3), C(4; 5). Tìm D để tứ giác ABCD là hình bình hành.", "D 7 3, doan C D"],
  ["Tam giác ABC có A(0; 4), B(-3; 0), C(6; 0), trọng tâm G, trực tâm H.", "G 1 1.33, H 0 4.5"],
  ["Tam giác ABC có A(2; 3), B(-1; 1), C(4; -1). Kẻ đường cao AH, trung tuyến AM.", "H 0.9 0.24, M 1.5 0"],
  ["Viết phương trình đường tròn tâm I(1; -2) tiếp xúc với Δ: 3x - 4y + 4 = 0.", "tron I 3"],
  ["Viết phương trình đường tròn đường kính AB với A(1; 1), B(7; 5).", "I 4 3, tron I 3.6056"],
  ["Tam giác ABC có A(0; 2), B(-2; 0), C(2; 0). Gọi I là tâm đường tròn ngoại tiếp.", "tron I 2"],
  ["Cho A(1; 4), B(4; 5) và d: y = 1. Gọi P, Q là hai điểm trên d.", "P 0 1, doan A B cam"],
  [
    "Cho tam giác ABC có A(1; 3), B(0; 0), C(4; 0). Tìm trực tâm H và chân đường cao hạ từ A.",
    "H 1 1, doan B H dut",
  ],
  // What the text leaves open stays open
  ["Cho A(1; 4), B(4; 5) và d: y = 1. Tìm P, Q thuộc d sao cho ABQP là hình bình hành có PQ = 2.", "P –"],
  ["Cho A(1; 2), B(4; 6). Tìm M trên trục Ox sao cho AM = 2MB.", "M –"],
  ["Cho A(1; 2), B(4; 6), C(5; 0). Tìm D thuộc Oy sao cho AD vuông góc với BC.", "D –"],
  ["Cho A(1; 1), B(4; 3) và d: x - y - 3 = 0. Tìm M thuộc d sao cho MA + MB nhỏ nhất.", "A 1 1, M –"],
  ["Cho (P): y = x² và (d): y = 2mx - m + 1.", "parabol O 1 doc xanh, truc2d 5"],
])("draws %s", (text, expected) => {
  expectDrawing(solveOxy2D(text), expected);
});

it("draws no line from the middle of another equation or from an answer choice", () => {
  const text =
    "Đường thẳng nào tiếp xúc với (C): x² + y² - 2x + 4y - 4 = 0? A. x - y = 0. B. x + y = 1. C. x = 1. D. y = 3x.";
  expect(drawingOf(solveOxy2D(text)).lines.filter((line) => line.startsWith("duong"))).toEqual([]);
});

it.each([
  "Trong mặt phẳng Oxy, cho O(0; 0).",
  "Cho (H): x²/16 - y²/9 = 1 và A(1; 2).",
  "Vẽ đồ thị hàm số y = x³ - 3x.",
  "x² + y² - 2x + 4y + 10 = 0",
  "Cho tam giác ABC có AB = x, AC = y, biết x + y = 7.",
])("refuses %s", (text) => {
  expect(solveOxy2D(text).ok).toBe(false);
});

it.each([
  ["Cho A(1; 2), B(3; 4). Tìm M trên trục Ox sao cho MA = MB.", "• M "],
  ["Cho parabol y = ax² + bx + 2 đi qua M(1; 5).", "• «parabol»"],
])("tells what is still missing of %s", (text, missing) => {
  const result = solveOxy2D(text);
  expect(result.ok && result.partial?.message).toContain(missing);
});
