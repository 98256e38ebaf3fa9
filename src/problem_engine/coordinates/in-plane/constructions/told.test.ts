/** Figures that are as their statement tells them: places, sizes, sides and ends. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Opens the rows that add one told detail to a bare triangle. The numbers in the facts come from
 * the sizes told. Circles of radius 20 and 15 with a common chord of 24 have half a chord of 12,
 * so their centres lie 16 and 9 from it: OO' is 16 - 9 = 7 with both on one side and 16 + 9 = 25
 * with one on each, and the first two rows differ in nothing else. With BC = 40, CD = 20 and DE =
 * 15, similar triangles give AB = 30, twice DE. For MA : MB : MC = 3 : 4 : 5 in an equilateral
 * triangle, angle AMB is 60° + 90° = 150°.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Hai đường tròn (O; 20cm) và (O'; 15cm) cắt nhau tại A và B. Biết AB = 24cm, O và O' nằm cùng phía đối với AB.", "eq 24OO' 7AB; beside O O' AB"],
  ["Hai đường tròn (O; 20cm) và (O'; 15cm) cắt nhau tại A và B. Biết AB = 24cm, hai tâm nằm khác phía đối với dây chung AB.", "eq 24OO' 25AB; apart O O' AB"],
  ["Cho tam giác ABC nội tiếp (O). Các tiếp tuyến tại B, C cắt nhau tại P. Đường tròn (P; PB) cắt AC tại E.", "eq PE PB PC; on E AC; differ EC"],
  ["Cho tam giác ABC vuông tại A. Gọi P là điểm thuộc cạnh AC. Gọi Q là đỉnh thứ tư của hình bình hành APQB.", "in P AC; eq PQ AB; par PQ AB"],
  ["Cho tam giác ABC vuông tại A, đường cao AH, BH = 4 cm, CH = 9 cm.", "right BAC; foot H A BC; eq 4CH 9BH"],
  [`${T} Trên cạnh AC lấy điểm D sao cho góc ABD = góc ACB.`, "in D AC; eq ABD ACB"],
  ["Cho tam giác đều ABC, điểm M nằm trong tam giác sao cho MA : MB : MC = 3 : 4 : 5.", "eq AB BC CA; eq 5MA 3MC; eq AMB 150"],
  ["Cho AB ⊥ BD, DE ⊥ BD, C nằm trên đoạn BD và ba điểm A, C, E thẳng hàng. Biết BC = 40 m, CD = 20 m, DE = 15 m.", "eq AB 2DE; in C BD; in C AE"],
  ["Cho tứ giác ABCD có góc A = góc C = 90°, các tia DA và CB cắt nhau tại E, các tia AB và DC cắt nhau tại F.", "in A DE; in C DF; right DAB; right BCD"],
  ["Cho tứ giác ABCD có AB song song và bằng CD.", "eq AD BC; par AB CD"],
  ["Cho hình thang vuông ABCD (góc A = góc D = 90°) có AB = 4 cm, AD = 12 cm, BC = 13 cm. Gọi O là giao điểm của AC và BD.", "in O AC; in O BD; eq 3AB AD"],
  ["Cho hình thang cân ABCD (AB // CD), đường cao AH. Biết DH = 2 cm, HC = 13 cm, AH = 7 cm.", "in H DC; eq 2HC 13DH; eq AD BC"],
  ["Cho tam giác ABC có đường cao AH = 2 cm, BH = 1 cm, CH = 25 cm.", "in H BC; eq AH 2BH"],
  ["Cho tam giác ABC cân tại A, đường cao BH, AH = 1 cm, HC = 8 cm.", "in H AC; eq AB AC; eq HC 8AH"],
  ["Cho đường tròn (O) có hai dây AB, CD bằng nhau và vuông góc với nhau tại I. Biết IA = 2 cm, IB = 14 cm.", "in I AB; in I CD; eq AB CD; eq IB 7IA"],
  ["Cho tam giác ABC có góc B = 120°, đường cao AH, BH = 2 cm, CH = 7 cm.", "in B HC; eq ABC 120; eq 2CH 7BH"],
  ["Cho tứ giác ABCD nội tiếp (O). AB và DC cắt nhau tại P, AD và BC cắt nhau tại Q. Biết góc APD = 30°, góc AQB = 40°.", "on P AB; on Q AD; eq APD 30; eq AQB 40"],
  ["Cho hình vuông ABCD. Phép quay tâm A góc 90° biến B thành E.", "eq AE AB; right EAB"],
  ["Cho hình vuông ABCD. Vẽ tam giác đều AMN (M ∈ BC, N ∈ CD).", "eq AM MN NA; eq CM CN; in M BC"],
  ["Cho bốn điểm A, B, C, D theo thứ tự nằm trên đường thẳng d sao cho AB = CD. Lấy điểm M nằm ngoài d sao cho MB = MC.", "eq MA MD; eq AB CD; in B AC; in C BD; eq MB MC"],
  ["Cho đường tròn (O) đường kính AB. Lấy hai điểm C, D thuộc đường tròn sao cho C và D nằm khác phía đối với AB.", "apart C D AB; round CD O"],
  ["Cho đường tròn (O) có các dây AB và CD bằng nhau, các tia AB và CD cắt nhau tại E nằm ngoài đường tròn.", "in B AE; in D CE; eq AB CD; eq AE CE"],
  [`${T} Trên nửa mặt phẳng bờ AB không chứa C lấy điểm D sao cho DA = DB và góc DAB = 60°.`, "eq DA DB AB; apart D C AB"],
  ["Cho ba điểm A, B, C theo thứ tự nằm trên một đường thẳng, AB = 2, BC = 4. Trên cùng một nửa mặt phẳng bờ AC dựng hai tam giác đều ABD và BCE.", "eq BC 2AB; beside D E AC; eq AB BD DA; eq BC CE EB"],
  [`${T} Trên nửa mặt phẳng bờ BC chứa A vẽ tam giác đều BCD.`, "beside A D BC; eq BC CD DB"],
  [`${T} Đường thẳng d qua A cắt đoạn thẳng BC. Kẻ BD, CE vuông góc với d.`, "apart B C DE; perp BD DE; perp CE DE; on A DE"],
  ["Hai tam giác vuông ABC và DBC có chung cạnh huyền BC, A và D nằm cùng phía đối với BC.", "right BAC; right BDC; beside A D BC"],
  ["Hai tam giác cân ABC và DBC có chung đáy BC, A và D nằm cùng phía đối với BC.", "eq AB AC; eq DB DC; beside A D BC"],
  ["Trong đường tròn (O), hai dây AB và CD cắt nhau tại I nằm bên trong đường tròn. Biết góc AOC = 50°, góc BOD = 70°.", "eq AOC 50; eq BOD 70; in I AB; in I CD"],
  ["Trong đường tròn tâm O vẽ hai dây song song AB và CD, AB = 8, CD = 6, bán kính bằng 5.", "par AB CD; eq 5AB 8OA; eq 3AB 4CD"],
  ["Cho tứ giác ABCD. Vẽ tam giác đều ABE và tam giác đều BCF.", "eq AB BE EA; eq BC CF FB; differ AC"],
  ["Cho tam giác ABC có AB = 2AC = 6 cm, góc A gấp đôi góc C. Tính 5AB", "eq AB 2AC"],
  ["Cho (O; 3 cm), dây AB = 4 cm, đường kính CD = 2R", "eq 3AB 4OA; mid O CD; round ABCD O"],
  ["Cho hình thoi ABCD cạnh a, AC = a. Câu 3", "eq AB BC CD DA AC"],
  ["Cho đường tròn (O; 5 cm) đường kính AB, dây CD vuông góc với AB tại trung điểm của OA", "mid O AB; perp CD AB; eq CO CA"],
  ["Cho tam giác ABC, M là trung điểm của BC. Chứng minh MB = MC", "mid M BC"],
  ["Cho tam giác ABC. Lấy điểm M trên cạnh AB sao cho M khác A", "in M AB"],
  ["Cho tam giác ABC. Lấy điểm M trên cạnh AB sao cho AM < MB", "in M AB; less AM MB"],
  ["Cho tam giác ABC. Lấy điểm M trên cạnh AB sao cho CM = 2AM", "in M AB; eq CM 2AM"],
  [`${T} Lấy điểm M trên cạnh AB sao cho diện tích tam giác ACM bằng 5`, "in M AB"],
  ["Cho tam giác ABC, các đường cao AD, BE, CF. Chứng minh D, E, F và trung điểm của BC thuộc một đường tròn (K). (K) cắt AB tại N", "round DEFN K; differ FN"],
  ["Cho tam giác ABC nội tiếp (O). Vẽ đường thẳng Simson của điểm P", "round ABCP O"],
  ["Cho hai đường tròn (O; 3cm) và (O'; 2cm). Vẽ trục đẳng phương d của chúng", "perp d OO'"],
  [`${T} Qua điểm M (M ∈ AB) kẻ đường thẳng song song với BC, cắt AC ở N`, "in M AB; par MN BC; on N AC"],
  [`${T} Qua hai điểm D và E trên cạnh BC kẻ các đường thẳng song song với AB, cắt AC lần lượt tại M và N`, "par DM AB; par EN AB; on M AC; on N AC"],
  ["Cho đoạn thẳng AB. Kẻ hai tia Ax, By cùng vuông góc với AB và nằm cùng phía. Trên Ax lấy C, trên By lấy D", "beside C D AB; perp AC AB; perp BD AB"],
  ["Cho đoạn thẳng CD. Vẽ đường trung trực xy của CD. Trên xy lấy hai điểm E, F", "eq EC ED; eq FC FD"],
  [`${T} Trên cạnh AB lấy điểm M sao cho MA = k MB`, "in M AB"],
])("%s", (statement, facts) => {
  // Equal lengths alone would let a mirrored or collapsed figure pass, so many rows also fix a
  // side, an order or a difference. The circle about P through B also passes through C on AC, so E
  // has to be its other meeting point with AC; likewise N must not fall on F, where the circle (K)
  // already meets AB. With angle B = 120°, the foot H lies beyond B, hence B between H and C.
  // Where a size can't be turned into a fixed ratio, as with MA = k MB or an area of 5, the facts
  // ask no more than that M lies on AB.
  expect(findBroken(statement, facts)).toEqual([]);
});
