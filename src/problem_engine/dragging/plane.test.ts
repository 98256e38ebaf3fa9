/** A figure stays what it is when a hand leads a corner elsewhere, and its code says in the usual words how each point follows. */
import { expect, it } from "vitest";
import { findBroken } from "../../testing/facts";
import { generateFromProblem } from "../generate";

/**
 * Several statements below begin with this sentence, and the interpolated text serves both as
 * input and as test title, so a change of wording here changes all of those cases at once.
 */
const T = "Cho tam giác ABC.";
/**
 * Here O is bound to the corners: a later case expects it to be written as tamngoai(A, B, C), so O
 * is no corner for a hand and the rows with this opening list only A, B and C.
 */
const IN = "Cho tam giác ABC nội tiếp (O).";

// biome-ignore format: one line each
it.each([
  [`${T} Gọi I là tâm đường tròn nội tiếp tam giác ABC.`, "A B C", "bis I BAC; touch I AB BC CA"],
  [`${T} Gọi J là tâm đường tròn bàng tiếp góc A của tam giác ABC.`, "A B C", "bis J BAC"],
  [`${IN} Tiếp tuyến tại A cắt BC tại D.`, "A B C", "round ABC O; right OAD; on D BC"],
  [`${IN} Gọi M là điểm chính giữa cung BC không chứa A.`, "A B C", "eq MB MC; round M O; apart M A BC"],
  ["Cho tam giác ABC vuông tại A, đường cao AH. Đường tròn đường kính BH cắt AB ở D.", "A B C", "foot H A BC; foot D H AB"],
  ["Cho hình vuông ABCD. Gọi M là trung điểm của BC, AM cắt BD tại I.", "A B", "eq AB BC CD DA; right ABC; mid M BC; on I AM; on I BD"],
  ["Cho hình chữ nhật ABCD nội tiếp (O). Gọi M là trung điểm của AB, OM cắt (O) tại N.", "A B", "right ABC; round ABCDN O; on N OM"],
  ["Cho hình thang cân ABCD có AB // CD, kẻ đường cao AH.", "A B C", "par AB CD; eq AD BC; foot H A CD"],
  ["Cho ngũ giác đều ABCDE.", "A B", "eq AB BC CD DE EA; eq ABC 108"],
  ["Từ điểm M nằm ngoài (O) kẻ hai tiếp tuyến MA, MB và cát tuyến MCD. Gọi I là trung điểm của CD.", "M O", "right OAM; right OBM; differ AB; round ABCD O; on C MD; mid I CD"],
  ["Cho (O) và dây AB. Tiếp tuyến tại A và B cắt nhau tại M.", "O A", "round AB O; right OAM; right OBM"],
  ["Cho (O) đường kính AB. Dây CD vuông góc với AB tại H.", "A B", "mid O AB; round ABCD O; mid H CD; perp CD AB"],
  ["Cho nửa đường tròn (O) đường kính AB. Lấy C trên nửa đường tròn, tam giác ABC có đường cao CH.", "A B", "round C O; right ACB; foot H C AB"],
  ["Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Kẻ tiếp tuyến chung MN của hai đường tròn, AB cắt MN tại K.", "O I A", "round ABM O; round ABN I; right OMN; right INM; mid K MN"],
  ["Cho hai đường tròn (O) và (I) tiếp xúc ngoài tại A. Kẻ tiếp tuyến chung ngoài BC, B thuộc (O), C thuộc (I).", "O I", "in A OI; round AB O; round AC I; right OBC; right ICB"],
  ["Cho hình thang ABCD vuông tại A và D ngoại tiếp đường tròn tâm O, OB = 15 cm, OC = 20 cm.", "A B", "right DAB; right BOC; touch O AB BC CD DA"],
  ["Cho góc xOy, tia phân giác Oz. Lấy A trên Oz, kẻ AH vuông góc với Ox.", "O A x", "eq xOz zOy; right AHO"],
  ["Cho đường thẳng d và điểm A không thuộc d. Kẻ AH vuông góc với d tại H.", "A", "perp AH d; on H d"],
])("%s", (statement, corners, facts) => {
  // Each corner is led by itself, from the statement anew. It stands in both compared arrays so
  // that a failing comparison shows which corner broke which facts; an empty list means that all
  // of them held.
  for (const corner of corners.split(" ")) expect([corner, findBroken(statement, facts, corner)]).toEqual([corner, []]);
});

// In an obtuse triangle the altitudes meet outside it, and two of their feet lie on sides drawn
// further. The facts therefore ask only for right angles at H, which hold in both shapes, and say
// nothing of D, E and F.
it("holds of an obtuse triangle what was told of an acute one", () => {
  const altitudes = `${T} Các đường cao AD, BE, CF cắt nhau tại H.`;
  expect(findBroken(altitudes, "perp AH BC; perp BH CA; perp CH AB", "A", [6, -2])).toEqual([]);
});

// biome-ignore format: one line each
it.each([
  [`${T} Gọi I là tâm đường tròn nội tiếp, H là trực tâm.`, "I = tamnoi(A, B, C)", "H = tructam(A, B, C)"],
  ["Cho hình vuông ABCD.", "C = vuonggoc(B, A, B)", "D = songsong(A, B, C)"],
  [`${T} Trên cạnh AB lấy D sao cho AD = 2DB.`, "D = chia(A, B, 0.6667)"],
  [`${IN} Tiếp tuyến tại A cắt BC tại D.`, "O = tamngoai(A, B, C)", "D = giaodiem(B, C, A, vuonggoc(A, A, O))"],
])("%s: %s", (statement, ...definitions) => {
  const result = generateFromProblem(statement, { mode: "2d" });
  // A statement that fails gives no lines, so each expected definition counts as missing and the
  // test fails with their list instead of throwing.
  const lines = result.ok ? result.code.split("\n") : [];
  // Whole lines are compared, so spacing, argument order and rounding all count, while the order
  // of lines doesn't. For AD = 2DB the share of AB is 2 / (2 + 1), which must be written as
  // 0.6667.
  expect(definitions.filter((line) => !lines.includes(line))).toEqual([]);
});
