/** Where lines meet. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Opening for rows in which the lines to be met are first drawn on a plain triangle: parallels
 * through its corners, lines from a point inside it, or a line d across two sides. Names with
 * subscripts, such as M₁ in a statement, are written M1 in the facts. The row with I₁ chains its
 * steps: M₁ and N₁ are midpoints, so I₁ is where two medians meet, which makes it the centroid,
 * and the line from A through it must then reach BC at its midpoint K₁.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Cho đường tròn (O) có các dây AB và CD, AB > CD, AB cắt CD tại M nằm ngoài (O).", "round ABCD O; less CD AB; out M O; on M AB; on M CD"],
  ["Cho hai đường tròn (O) và (I) cắt nhau tại A và B. Qua giao điểm A kẻ một đường thẳng cắt (O) tại C và (I) tại D", "on A CD; eq OA OC; eq IA ID"],
  ["Cho hình bình hành ABCD (AB > BC), phân giác góc A và góc B cắt nhau tại E, góc B và góc C cắt nhau tại F", "bis E DAB; bis E ABC; bis F ABC; bis F BCD"],
  ["Cho tứ giác ABCD. Gọi I là giao điểm của AC và BD", "in I AC; in I BD"],
  ["Cho tứ giác ABCD. Gọi E, F lần lượt là giao điểm của các cặp cạnh đối AB và CD, AD và BC", "on E AB; on E CD; on F AD; on F BC; less AE 3AB"],
  [`${T} Vẽ qua A đường thẳng song song với BC, vẽ qua B đường thẳng song song với AC. Giao điểm của hai đường thẳng là D`, "par AD BC; par BD AC"],
  ["Cho tam giác ABC, M là trung điểm của AB, N thuộc cạnh AC. Gọi giao điểm của MN với BC là D", "mid M AB; on D MN; on D BC"],
  ["Cho tứ giác ABCD. Gọi E, F lần lượt là giao điểm của AB và CD, AD và BC", "on E AB; on E CD; on F AD; on F BC"],
  ["Cho hình chữ nhật DEFG, M là trung điểm của EF. Gọi I và K lần lượt là giao điểm của đường thẳng DM với các đường thẳng EG, FG", "on I EG; on I DM; on K FG; on K DM"],
  [`${T} Lấy M trong tam giác. Gọi E, F lần lượt là giao điểm của BM, CM với AC, AB`, "in E AC; on E BM; in F AB; on F CM"],
  ["Cho tứ giác ABCD. AB cắt CD tại E, AD cắt BC tại F", "on E AB; on E CD; on F AD; on F BC"],
  [`${T} Gọi M₁, N₁ lần lượt là trung điểm của AB, AC. Gọi I₁ là giao điểm của BN₁ và CM₁. AI₁ cắt BC tại K₁`, "mid I1 ABC; mid K1 BC"],
  ["Cho hình bình hành MNPQ. Gọi S là trung điểm của NP. Các đoạn thẳng SM và QN cắt nhau tại E, QS cắt đường chéo PR tại F", ""],
  ["Cho hình bình hành MNPQ, R và S là trung điểm của NP và PQ. Các đoạn thẳng MR và MS lần lượt cắt đường chéo NQ tại E và F", "on E MR; on E NQ; on F MS; eq NE EF FQ"],
  ["Cho tam giác ABC, G là trọng tâm. AG, BG lần lượt cắt BC, AC tại M, N", "mid M BC; mid N AC"],
  [`${T} Cho đường thẳng d cắt AB, AC lần lượt tại M, N`, "on M d; on M AB; on N d; on N AC"],
  ["Cho tam giác ABC, D thuộc AB, E thuộc AC. Gọi M là trung điểm của BC, AM cắt DE tại I", "mid M BC; on I AM; on I DE"],
  ["Cho hình thang DEFG (DE // FG). Hai cạnh bên DG và EF kéo dài cắt nhau tại S", "on S DG; on S EF"],
  ["Cho đường tròn (O). Dây AB và dây CD vuông góc với nhau tại H", "round ABCD O; perp AB CD; in H AB; in H CD"],
  ["Cho tứ giác ABCD có AC ⊥ BD tại O", "perp AC BD; in O AC; in O BD"],
  ["Cho hình thang ABCD (AB // CD). Đường thẳng qua trung điểm của AD và BC cắt AC tại K", "mid K AC"],
  [`${T} Lấy M trên BC. Qua M kẻ đường thẳng song song với AB. Đường thẳng này cắt AC tại N`, "in M BC; par MN AB; in N AC"],
  ["Cho tứ giác ABCD. Gọi M, N, P lần lượt là giao điểm của các cặp đường thẳng (AB, CD), (AD, BC), (AC, BD)", "on M AB; on M CD; on N AD; on N BC; in P AC; in P BD"],
  // Where the diagonals or the legs meet
  ["Cho hình bình hành ABCD tâm O", "mid O AC; mid O BD"],
  ["Gọi O là tâm của hình vuông ABCD", "right ABC; eq AB BC; mid O AC"],
  ["Cho hình thang ABCD. Gọi O là giao điểm của hai đường chéo", "par AB CD; in O AC; in O BD"],
  ["Gọi O là giao điểm hai đường chéo của hình thoi ABCD", "eq AB BC CD DA; mid O AC"],
  ["Cho hình thang ABCD. Hai đường chéo cắt nhau tại O", "par AB CD; in O AC; in O BD"],
  ["Cho hình thang ABCD có AD // BC. Gọi S là giao điểm của hai đường thẳng chứa hai cạnh bên", "par AD BC; on S AB; on S CD"],
  ["Cho hình thang ABCD. Hai cạnh bên kéo dài cắt nhau tại S", "on S AD; on S BC"],
  // Middles
  [`${T} Gọi M, N, P lần lượt là trung điểm của AB, BC, CA`, "mid M AB; mid N BC; mid P CA"],
  ["Cho tứ giác ABCD. Gọi M và N là trung điểm của cạnh AB và cạnh CD", "mid M AB; mid N CD"],
  [`${T} Gọi M là trung điểm của BC, N và P theo thứ tự là trung điểm của AB, AC`, "mid M BC; mid N AB; mid P AC"],
  [`${T} Gọi A₁, B₁ lần lượt là trung điểm của BC, CA và M₁ là trung điểm của A₁B₁`, "mid A1 BC; mid B1 CA; mid M1 A1B1"],
  [`${T} Đường thẳng d đi qua A và M là trung điểm của BC`, "on A d; mid M BC"],
  [`${T} Gọi trung điểm M của đoạn AB và K là trung điểm CM`, "mid M AB; mid K CM"],
  [`${T} Lấy điểm D sao cho C là trung điểm của BD`, "mid C BD"],
])("%s", (statement, facts) => {
  // "in" is used where the meeting point lies within a segment, as for the diagonals of a
  // quadrilateral, and "on" where it may lie on the extension, as for opposite sides. Opposite
  // sides must not come out parallel, or they would not meet; "less AE 3AB" also keeps the meeting
  // point from running far away. Some facts are theorems: the lines from M to the midpoints of NP
  // and PQ cut the diagonal NQ into three equal parts, and the midline of a trapezoid halves its
  // diagonal. An empty string adds no fact of the row's own.
  expect(findBroken(statement, facts)).toEqual([]);
});
