/*
 * Checks how a space statement is cut into clauses and which of them are marked as stating
 * something to draw. The helper writes each clause bare or in square brackets, so one comparison
 * of string lists covers the cut, the order and the mark. Two of the patterns behind that
 * judgement are then tried directly, and a last case runs long noisy input through normalization
 * and splitting.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../../testing/nonsense";
import { normalizeProblemText3d } from "../space";
import { HEADING_ONLY_CLAUSE_RE, POINT_PLACEMENT_RE, splitClauses3d } from "./space";

/** Geometry clauses bare, others in brackets. */
const clausesOf = (statement: string) =>
  splitClauses3d(statement).map(({ text, hasGeometry }) => (hasGeometry ? text : `[${text}]`));

// The same sign must cut in one row and not in another. In "tại M; N là trung điểm AB" the list
// follows "tại" and "là" follows it, so the semicolon ends a clause; in "M; N; P lần lượt thuộc"
// it is hidden and the list stays whole. Blank input gives no clauses.
it.each([
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a. Gọi M là trung điểm SA.",
    ["Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a", "Gọi M là trung điểm SA"],
  ],
  ["Cho lăng trụ ABC.A'B'C' có AA' = 2,5.", ["Cho lăng trụ ABC.A'B'C' có AA' = 2,5"]],
  ["Biết AB = 1.5", ["Biết AB = 1.5"]],
  [
    "Điểm N chia đoạn SD theo tỉ số SN : ND = 1 : 2. Tính thể tích.",
    ["Điểm N chia đoạn SD theo tỉ số SN : ND = 1 : 2", "[Tính thể tích]"],
  ],
  ["Gọi M, N lần lượt là trung điểm của SA, SB", ["Gọi M, N lần lượt là trung điểm của SA, SB"]],
  ["Cho tứ diện ABCD, M là trung điểm AB", ["Cho tứ diện ABCD", "M là trung điểm AB"]],
  ["Các điểm M; N; P lần lượt thuộc SA, SB, SC", ["Các điểm M; N; P lần lượt thuộc SA, SB, SC"]],
  ["AB cắt CD tại M; N là trung điểm AB", ["AB cắt CD tại M", "N là trung điểm AB"]],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. a) Chứng minh BC ⊥ (SAB). b) Tính góc giữa SC và (ABCD). c) Tìm giao tuyến của (SAB) và (SCD).",
    [
      "Cho hình chóp S.ABCD có đáy là hình vuông",
      "[a) Chứng minh BC ⊥ (SAB)]",
      "[b) Tính góc giữa SC và (ABCD)]",
      "c) Tìm giao tuyến của (SAB) và (SCD)",
    ],
  ],
  ["Cho tứ diện ABCD: (a) Tính thể tích", ["Cho tứ diện ABCD:", "[(a) Tính thể tích]"]],
  ["", []],
  ["  ", []],
])("%s", (statement, clauses) => {
  expect(clausesOf(statement)).toEqual(clauses);
});

// Each row sets a match beside a near miss. "Trên cạnh SA, SB lấy thêm" fails because a pair must
// follow "Trên" directly and a point label must follow "lấy".
it.each([
  [POINT_PLACEMENT_RE, "Trên SA, SB lần lượt lấy M, N", "Trên cạnh SA, SB lấy thêm"],
  [POINT_PLACEMENT_RE, "(P) là mặt phẳng (ABC)", "(P) là mặt phẳng qua A"],
  [HEADING_ONLY_CLAUSE_RE, "Tìm giao tuyến của hai mặt phẳng:", "Tìm giao tuyến của (SAB) và (SCD)"],
  [HEADING_ONLY_CLAUSE_RE, "Khi đó, mệnh đề nào đúng?", "Khi đó MN song song với BC"],
])("%s takes %s and not %s", (form, taken, left) => {
  expect([taken, left].map((text) => form.test(text))).toEqual([true, false]);
});

// There is no assertion: returning at all is the result, since a pattern that backtracks heavily
// could run for very long here.
it("comes to an end on long nonsense", () => {
  const statement =
    "Cho hình chóp S.ABCD. Gọi M là trung điểm của SA. a) Chứng minh MB ⊥ SC. b) Tính thể tích.";
  // Openings that the list, item and placement patterns begin to match.
  const pieces = ["hãy ", "M; ", "SA; ", "a) ", "gọi M ", "Trên SA, "];
  splitClauses3d(normalizeProblemText3d(behindNonsense(statement, ...pieces)));
});
