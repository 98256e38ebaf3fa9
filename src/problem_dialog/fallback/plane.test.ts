/*
 * Feeds Vietnamese problem statements to solveEuclidean2D and checks the figure code that comes
 * back. The first table pairs a statement with details its drawing must show, two single tests
 * compare the output lines and the point names, and the last table expects refusals. The expected
 * coordinates rest on the solver's fixed layouts, so moving a corner there changes the numbers
 * here.
 */
import { expect, it } from "vitest";
import { solveEuclidean2D } from "./plane";
import { drawingOf, expectDrawing } from "./testing";

// A row names only the details it is about: the isosceles right triangle lists B and C but not A.
// Derived points follow from the corners: with A at (-0.7, 2) and H at (-0.7, 0.15), M gets y =
// 1.075, written 1.08, although the text defines M before H.
it.each([
  // Triangles
  ["Tam giác ABC vuông tại A nội tiếp đường tròn (O).", "A -1.8 -1.2, O 0.2 0.3, tron O 2.5, vuong B A C"],
  ["Tam giác ABC vuông cân tại A.", "B -1.8 1.8, C 1.2 -1.2"],
  ["Tam giác ABC vuông tại C.", "vuong A C B"],
  ["Tam giác ABC có AB = 5, AC = 6, BC = 5,5.", "A -0.75 2.31, B -2.06 -1.2, C 2.06 -1.2"],
  ["Tam giác ABC cân tại A có góc A = 40°.", "B -1.09 -1.11, goc B A C so"],
  // Clauses, in any order
  [
    "Tam giác ABC. M là trung điểm của AH. Ba đường cao AD, BE, CF cắt nhau tại H.",
    "H -0.7 0.15, M -0.7 1.08",
  ],
  ["Tam giác ABC. M, N lần lượt là trung điểm của AB, AC.", "M -1.55 0.3, N 0.85 0.3, doan M N cam"],
  [
    "Tam giác ABC nội tiếp (O). Tia phân giác của góc BAC cắt BC tại D và cắt (O) tại E.",
    "D -0.12 -1.3, E 0.05 -2.4, goc B A D, goc D A C",
  ],
  ["Tam giác ABC. Đường thẳng song song với BC cắt AC tại E.", "E –"],
  [
    "Tam giác ABC, M, N là trung điểm AB, AC. Đường thẳng đi qua M và N cắt BC tại P, cắt AC tại Q.",
    "P –, Q 0.85 0.3",
  ],
  ["Hình bình hành ABCD, G là trọng tâm tam giác BCD.", "G 0.8 -0.43"],
  // Base shapes and whole layouts
  [
    "Từ M kẻ tiếp tuyến MA, MB đến đường tròn (O) và cát tuyến MCD.",
    "M -4.4 0, A -1 1.85, C -2 0.65, D 1.4 1.57",
  ],
  ["Hai góc kề bù AOB và BOC, góc AOB = 120", "B 1.4 2.42, goc A O B so"],
  ["Trên tia Ox lấy hai điểm A và B sao cho OA = 8, OB = 12", "A 2.8 0, B 4.2 0, nhan _X x, doan O B"],
  ["Hai đường tròn (O) và (O') cắt nhau tại E và F.", "E 0.91 1.15, F 0.91 -1.15"],
  ["Vẽ tia Oy, Oz sao cho góc xOy = 40°, góc xOz = 90°.", "_Z 0 3, nhan _Y y, goc _X O _Y so"],
  ["Hình thang cân ABCD có các đường cao AH, BK.", "H -1.2 -1.4, K 1.2 -1.4"],
  ["Cho đường tròn (O), bán kính R. Vẽ dây cung BC.", "B -2.08 -1.2, C 2.08 -1.2"],
  [
    "Từ đỉnh M của ngọn hải đăng MN cao 38 m nhìn thấy thuyền ở vị trí P với góc hạ 30°. Hỏi thuyền cách chân N bao nhiêu mét?",
    "M 0 2.5, N 0 0, P -4.33 0, vuong M N P, goc N P M so",
  ],
  ["Lục giác đều ABCDEF", "A -2.6 0, C 1.3 2.25"],
])("draws %s", (text, expected) => {
  expectDrawing(solveEuclidean2D(text), expected);
});

it("draws the plain triangle and nothing else", () => {
  // Compares the complete list, so an extra mark, a missing side or another order of the lines
  // fails.
  expect(drawingOf(solveEuclidean2D("Cho tam giác ABC.")).lines).toEqual([
    "A = (-0.7, 2)",
    "B = (-2.4, -1.4)",
    "C = (2.4, -1.4)",
    "doan A B",
    "doan B C",
    "doan C A",
  ]);
});

// Each midpoint needs the one defined a sentence later: D must be placed before E, then K, then L.
// M, the fifth, stays out, and the rest is still drawn.
it("leaves the fifth link of a chain that is told backwards", () => {
  const text =
    "Tam giác ABC. M là trung điểm AL. L là trung điểm AK. K là trung điểm AE. E là trung điểm AD. D là trung điểm AB.";
  expect(drawingOf(solveEuclidean2D(text)).names).toEqual(["A", "B", "C", "D", "E", "K", "L"]);
});

it.each([
  "Cho tam giác MNP vuông tại M.",
  "Cho đường tròn (O) và dây PQ. Đường kính EF vuông góc với PQ tại I.",
  "Cho hình chóp S.ABC có đáy ABC là tam giác vuông tại B.",
  // Facts that the fixed layout denies
  "Hai đường tròn (O) và (O') tiếp xúc trong tại A.",
  "Cho hình chữ nhật ABCD có AB = 3BC.",
  "Cho tứ giác ABCD có M, N là trung điểm của AB, CD.",
  "Cho tam giác ABC có AB = 2AC và góc ABC = 20°.",
  "In triangle ABC with a right angle at A, let M be the midpoint of BC.",
])("refuses %s", (text) => {
  // Only ok is compared, so a case passes whichever of the solver's checks refuses it.
  expect(solveEuclidean2D(text).ok).toBe(false);
});
