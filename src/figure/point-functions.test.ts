/*
 * Runs point expressions as text through `evalPointExpr` against one shared map of named points,
 * so parsing and the construction functions are tested together. The first table compares the
 * resulting point with the expected one, coordinate by coordinate. The second gives impossible or
 * wrongly called constructions and checks the message that is thrown.
 */
import { expect, test } from "vitest";
import { evalPointExpr } from "./expression";
import type { Point3 } from "./vector";

/**
 * A and B lie opposite each other around O, so AB is a diameter of the circle around O through A.
 * S is the one point off the plane z = 0.
 */
const POINTS = new Map<string, Point3>([
  ["O", [0, 0, 0]],
  ["A", [2, 0, 0]],
  ["B", [-2, 0, 0]],
  ["C", [0, 4, 0]],
  ["D", [4, 0, 0]],
  ["S", [1, 1, 3]],
]);

const R3 = Math.sqrt(3);

// The row with 1.00000001 misses the unit circle by a hair: its discriminant is about -0.0000029,
// within the tolerance of 0.00001, so it counts as touching at x = 0.
test.each<[string, Point3]>([
  ["chia(O, A, 2)", [4, 0, 0]],
  ["trongtam(A, B, S)", [1 / 3, 1 / 3, 1]],
  ["tamngoai(A, B, C)", [0, 1.5, 0]],
  ["tamnoi(O, (3, 0), (0, 4))", [1, 1, 0]],
  ["tambangtiep(O, (3, 0), (0, 4))", [6, 6, 0]],
  ["tructam(A, B, C)", [0, 1, 0]],
  ["hinhchieu(S, A, B)", [1, 0, 0]],
  ["chieump(S, O, A, C)", [1, 1, 0]],
  ["giaomp(S, S + (0, 0, 1), O, A, C)", [1, 1, 0]],
  ["giao(O, S, (2, 2, 0), (0, 0, 6))", [1, 1, 3]],
  ["doixung(A, C)", [-2, 8, 0]],
  ["doixung_duong(C, A, B)", [0, -4, 0]],
  ["songsong(C, O, A)", [2, 4, 0]],
  ["vuonggoc(S, O, A)", [1, 3, 3]],
  ["cach(O, A, 1)", [3, 0, 0]],
  ["chan_phangiac((0, 0), (3, 0), (0, 6))", [2, 2, 0]],
  ["chan_phangiac_ngoai((0, 0), (3, 0), (0, 6))", [6, -6, 0]],
  ["diemtron(O, 0, 30)", [0, 0, 0]],
  ["diemtron(S, 2, 90)", [1, 3, 3]],
  ["giao_dt_tron(B, A, O, 1, 0.4)", [-1, 0, 0]],
  ["giao_dt_tron(B, A, O, 1, -1)", [1, 0, 0]],
  ["giao_dt_tron2(B, A, O, 1, D)", [-1, 0, 0]],
  ["giao_dt_tron((-3, 1.00000001), (3, 1.00000001), O, 1, 1)", [0, 1.00000001, 0]],
  ["giao_2_tron(O, 2, A, 2, 0)", [1, R3, 0]],
  ["giao_2_tron2(O, A, A, O, C)", [1, -R3, 0]],
  ["tieptuyen(D, O, A, 0)", [1, -R3, 0]],
  ["tieptuyen(D, O, 2, 1)", [1, R3, 0]],
  ["trungdiem_cung(O, A, B)", [0, 2, 0]],
  ["trungdiem_cung(O, A, B, C, 0)", [0, -2, 0]],
  ["trungdiem_cung(O, A, B, C, 1)", [0, 2, 0]],
  ["trungdiem_cung(O, A, (0, 2), (1, 1), 1)", [Math.SQRT2, Math.SQRT2, 0]],
])("%s", (expression, expected) => {
  const value = evalPointExpr(expression, POINTS);
  // Fails the row for a numeric result and narrows the type to a point for the loop below.
  if (typeof value === "number") throw new Error("a number");
  value.forEach((coordinate, i) => {
    expect(coordinate).toBeCloseTo(expected[i]!, 5);
  });
});

test.each([
  ["tamngoai(O, A, B)", "Ba điểm thẳng hàng"],
  ["hinhchieu(S, A, A)", "Hai điểm trùng nhau"],
  ["giaodiem(A, A, C, D)", "Hai điểm trùng nhau"],
  ["giaodiem(O, C, A, A + C)", "Hai đường song song"],
  ["giaodiem(O, C, A, S)", "Hai đường chéo nhau trong không gian"],
  ["giaomp(A, B, O, S, A)", "Đường song song mặt phẳng"],
  ["giao_dt_tron(C, C + A, O, 1, 0)", "Đường thẳng không cắt đường tròn"],
  ["giao_2_tron(O, 1, O, 2, 0)", "Hai đường tròn đồng tâm"],
  ["giao_2_tron(O, O, A, 2, 0)", "Bán kính phải dương"],
  ["giao_2_tron(O, 1, D, 1, 0)", "Hai đường tròn không cắt nhau (nằm ngoài nhau)"],
  ["giao_2_tron(O, 9, D, 1, 0)", "Hai đường tròn không cắt nhau (chứa nhau)"],
  ["tieptuyen(A, O, 3, 0)", "Điểm nằm trong đường tròn"],
  ["tren_tron(O, 0, 1)", "Bán kính phải dương"],
  ["chia(A, B, 1/0)", "Sai loại đối số"],
  ["trungdiem_cung(O, A, B, C)", "Hàm cần 3 hoặc 5 đối số"],
  ["diemtron(O, A)", "diemtron(O, A hoặc r, góc°)"],
])("%s: %s", (expression, message) => {
  // The arrow function delays the evaluation until `expect` can catch the error; a string given to
  // `toThrow` needs to be just a part of the message.
  expect(() => evalPointExpr(expression, POINTS)).toThrow(message);
});
