/** Points at told lengths and ratios, and points that vectors tell. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * This triangle has no told size, so the rows that start with it speak of lengths only against
 * each other, as in AM = 2MB, or of angles and vectors. Rows with lengths in centimetres or a told
 * side write their own opening, because a second sentence about the same triangle would be a
 * different wording to read. In the facts, "in M AB" stands where the statement puts M on the side
 * itself, and "on M AB" where it puts M on a ray that may run past B.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  [`${T} Trên cạnh AB lấy điểm M sao cho AM = 2MB`, "in M AB; eq AM 2MB"],
  ["Tam giác ABC vuông tại A có BC - AB bằng 2 cm và AC = 6 cm", "right BAC; eq 3AB 4AC"],
  ["Cho tam giác ABC có AB, BC, CA có độ dài lần lượt là 4 cm, 5 cm, 6 cm", "eq 5AB 4BC; eq 6AB 4CA"],
  ["Cho tam giác ABC vuông tại A, O là trung điểm BC. Khoảng cách từ O đến AC và AB lần lượt là 8 cm và 6 cm", "eq 3AB 4AC"],
  ["Điểm M chia đoạn thẳng AB = 10 cm theo tỉ số 2 : 3 kể từ A", "in M AB; eq 3AM 2MB"],
  [`${T} Trên cạnh BC lấy điểm D sao cho BD = BA, lấy E sao cho CE = CA`, "in D BC; in E BC; eq BD BA; eq CE CA"],
  ["Trên tia Ox lấy điểm A với OA = 3 cm, rồi lấy điểm B với OB = 5 cm", "in A OB; eq 5OA 3OB"],
  ["Cho tam giác ABC vuông tại A có tỉ số hai cạnh góc vuông AB, AC là 5/12", "right BAC; eq 12AB 5AC"],
  ["Cho hình thoi ABCD có tỉ số hai đường chéo là 4/3", "eq 3AC 4BD"],
  ["Cho tam giác ABC có BC = 6, AB = 4 và B = 60°", "eq ABC 60; eq 2BC 3AB"],
  [`${T} Lấy điểm M thuộc cạnh AB sao cho MA/MB = 2/3`, "in M AB; eq 3MA 2MB"],
  [`${T} Trên cạnh BC lấy các điểm M, N sao cho BM = MN = NC`, "in M BC; eq BM MN NC; in N BC"],
  [`${T} Trên cạnh BC lấy hai điểm M, N sao cho CM = MN = NB`, "in M BC; eq CM MN NB; in N BC"],
  [`${T} Trên cạnh BC lấy M, N sao cho BM = CN`, "in M BC; in N BC; eq BM CN; differ MN"],
  [`${T} Trên các cạnh AB, AC lấy M, N sao cho AM/AB = AN/AC = 1/3`, "in M AB; eq 3AM AB; in N AC; eq 3AN AC"],
  ["Cho đoạn thẳng AB = 6 cm. Trên đoạn AB lấy điểm M sao cho AM = 2 cm", "in M AB; eq 3AM AB"],
  ["Cho tam giác ABC có BC = 6. Trên cạnh BC lấy M, N sao cho BN = 2BM, CM = 4", "in M BC; eq 3BM BC; in N BC; eq BN 2BM"],
  [`${T} Trên tia AB lấy điểm M sao cho AM = 3AB`, "in B AM; eq AM 3AB"],
  [`${T} Trên các cạnh AB, AC lấy M, N sao cho AM = AN`, "in M AB; in N AC; eq AM AN"],
  [`${T} Trên cạnh AB lấy M, trên cạnh AC lấy N sao cho BM = CN`, "in M AB; in N AC; eq BM CN"],
  ["Cho tam giác ABC (BC < AB). Trên cạnh AB lấy điểm M sao cho AM = BC", "in M AB; eq AM BC"],
  [`${T} Trên tia AB lấy M, trên tia AC lấy N sao cho AM = AN`, "on M AB; on N AC; eq AM AN"],
  ["Cho tam giác ABC vuông tại A. Trên cạnh BC lấy hai điểm D, E sao cho BD = BA, CE = CA", "in D BC; eq BD BA; in E BC; eq CE CA"],
  [`${T} Kéo dài AB về phía B lấy điểm D sao cho BD = AB`, "mid B AD"],
  [`${T} Kéo dài AB một đoạn BD = 2AB`, "in B AD; eq BD 2AB"],
  ["Cho tam giác ABC có AB = 6. Kéo dài AB lấy điểm D sao cho BD = 3", "in B AD; eq AB 2BD"],
  ["Cho (O; R) và dây AB. Kéo dài AB lấy điểm D sao cho BD = R", "round AB O; in B AD; eq BD OA"],
  [`${T} Trên tia đối của tia BC lấy điểm D`, "in B CD"],
  [`${T} Trên tia đối của tia BA lấy D, trên tia đối của tia CA lấy E sao cho BD = CE`, "in B AD; in C AE; eq BD CE"],
  [`${T} Trên các tia đối của tia BA, CA lấy các điểm D, E sao cho BD = CE < BA`, "in B AD; in C AE; eq BD CE; less BD BA"],
  ["Cho đoạn thẳng AB. Trên đường thẳng AB lấy điểm C sao cho B nằm giữa A và C và BC = 2AB", "in B AC; eq BC 2AB"],
  ["Cho đoạn thẳng AB. Điểm C thuộc đường thẳng AB sao cho A nằm giữa B và C", "in A BC"],
  ["Cho ba điểm C, A, B thẳng hàng, B nằm giữa A và C", "in B AC"],
  ["Cho A, B, C là ba điểm thẳng hàng", "on B AC; differ AC"],
  ["Các điểm A, B, C, D theo thứ tự thuộc đường thẳng d", "in B AC; in C BD; on A d"],
  ["Cho đoạn thẳng AB có M là trung điểm", "mid M AB"],
  ["Cho các điểm A, B, M sao cho M là trung điểm của AB", "mid M AB"],
  ["Người ta đóng cọc tại các vị trí A, B, M, N, O sao cho M là trung điểm của OA, N là trung điểm của OB", "mid M OA; mid N OB; less 0 AOB"],
  ["Cho ba điểm A, B, C không thẳng hàng", "less 1 BAC; less BAC 179"],
  ["Cho tam giác ABC có ba cạnh đều bằng 6 cm", "eq AB BC CA"],
  ["Từ một tấm tôn hình nửa đường tròn tâm O, bán kính 5 dm, người ta cắt ra một hình chữ nhật MNPQ có cạnh MN nằm trên đường kính, hai đỉnh P và Q nằm trên nửa đường tròn, MN = 8 dm", "mid O MN; eq OP OQ"],
  ["Cho tam giác ABC vuông tại A, M là trung điểm của BC. Từ M kẻ các đường vuông góc với AB và AC, cắt AB tại D và cắt AC tại E", "mid D AB; mid E AC"],
  // Vectors
  [`${T} Gọi G là điểm thỏa mãn vectơ GA + vectơ GB + vectơ GC = vectơ 0`, "mid G ABC"],
  ["Cho đoạn thẳng AB. Lấy điểm M sao cho vectơ AM = 3vectơ AB", "in B AM; eq AM 3AB"],
  ["Cho đoạn thẳng AB. Lấy điểm M sao cho vectơ AM = -vectơ AB", "mid A BM"],
  [`${T} Gọi D, E là các điểm thỏa mãn vec-tơ AD = 2/3 vec-tơ AB; vec-tơ AE = 2/5 vec-tơ AC`, "in D AB; eq 3AD 2AB; in E AC; eq 5AE 2AC"],
  // Images
  [`${T} Phép quay tâm A góc 90° biến B, C thành D, E`, "right BAD; eq AD AB; right CAE; eq AE AC; perp BC DE"],
  [`${T} Phép quay góc 60° tâm A thuận chiều kim đồng hồ biến điểm B thành điểm D`, "eq AB BD DA"],
  ["Cho điểm O và đoạn thẳng AB. Phép quay góc +90° ngược chiều kim đồng hồ quanh O biến A, B thành A', B'", "right AOA'; eq OA OA'; perp AB A'B'"],
  ["Cho tam giác ABC và điểm O. Phép quay tâm O góc 90° biến A thành A'", "right AOA'; eq OA OA'"],
  [`${T} Trên các tia AB, AC lấy các điểm M, N sao cho AM/AB = AN/AC = 3/2`, "in B AM; par MN BC; eq 2AM 3AB"],
  ["Vẽ hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 2", "mid A OA'; mid B OB'"],
])("%s", (statement, facts) => {
  // Several expected ratios have to be worked out first. With BC - AB = 2 and AC = 6 in a right
  // triangle, (BC - AB)(BC + AB) = 36 gives a sum of 18, so AB = 8 and 3 × 8 = 4 × 6. With BC = 6,
  // CM = 4 and BN = 2BM, BM is 2 and BN is 4, hence "eq 3BM BC". Where equal lengths leave a
  // degenerate answer open, a further fact closes it: BM = CN on one side also holds when M and N
  // share the midpoint, which "differ MN" rules out.
  expect(findBroken(statement, facts)).toEqual([]);
});
