/** Rays and angles of the first lessons. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Put before rows that build on a triangle; the others bring their own figure. The facts often
 * hold values that the statement leaves to be worked out. Angles A : B = 1 : 2 with C = 60° leave
 * 120° in three parts of 40°, hence 40 and 80. Ratios of 1 : 2 : 3 : 4 in a quadrilateral cut 360°
 * into ten parts of 36°, hence 36, 72 and 108, while the 144° at D follows and isn't listed. In a
 * triangle, 2, 3, 4 cut 180° into parts of 20°.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Cho góc nhọn xOy, Ot là tia phân giác và lấy điểm M trên Ot, kẻ MA vuông góc với Ox tại A", "bis M xOy; right OAM; on A Ox"],
  ["Cho góc xOy = 120°", "eq xOy 120"],
  ["Cho góc tù xOy", "less 90 xOy"],
  ["Cho hình vẽ, biết a // b, góc A1 = 60°. Tính góc B2", "differ AB"],
  ["Tam giác ABC có góc A : góc B = 1 : 2 và góc C = 60°", "eq BAC 40; eq ABC 80"],
  ["Cho góc nhọn xOy. Vẽ tia phân giác Ot của góc xOy", "less xOy 90; bis t xOy"],
  ["Cho góc xOy có tia phân giác Ot. Vẽ tia phân giác Om của góc xOt", "bis t xOy; bis m xOt"],
  ["Cho góc xOy. Vẽ tia Oz là tia đối của tia Ox", "in O xz"],
  ["Cho góc xOy. Vẽ tia Oz sao cho góc yOz = 30°", "eq yOz 30"],
  ["Cho góc nhọn xOy. Ở ngoài góc xOy vẽ hai tia OA và OB sao cho OA ⊥ Ox, OB ⊥ Oy", "right AOx; right BOy; apart A B Ox"],
  ["Cho góc xOy. Trên tia Ox lấy hai điểm A, B sao cho OA > OB", "less OB OA; par OA Ox; in B OA"],
  ["Cho góc xOy và điểm M nằm bên trong góc xOy", "less xOM xOy; less yOM xOy; beside M y Ox"],
  ["Cho góc xOy. Trên tia phân giác của góc nhọn xOy lấy điểm M", "bis M xOy"],
  ["Cho hai đường thẳng xx' và yy' cắt nhau tại O sao cho góc xOy' = 120°", "eq xOy' 120; par Ox Ox'"],
  ["Cho hai đường thẳng xy và zt vuông góc với nhau tại O", "perp Ox Oz; par Ox Oy; par Oz Ot"],
  ["Cho hai đường thẳng AB và CD cắt nhau tại O", "in O AB; in O CD"],
  ["Cho hai góc kề bù xOy và yOz, góc xOy = 60°", "eq xOy 60; eq yOz 120"],
  ["Cho hai góc kề bù xOy và yOx', góc xOy = 60°", "eq xOy 60; eq yOx' 120"],
  ["Cho góc AOB = 90°", "right AOB"],
  ["Cho góc bẹt AOB. Vẽ tia OC sao cho góc AOC = 60°", "in O AB; eq AOC 60"],
  ["Trên cùng một nửa mặt phẳng bờ chứa tia Ox, vẽ hai tia Oy và Oz sao cho góc xOy = 30°, góc xOz = 70°", "eq xOy 30; eq xOz 70; eq yOz 40"],
  ["Trên cùng một nửa mặt phẳng bờ chứa tia Oa, vẽ hai tia Ob và Oc sao cho góc aOb = 40°, góc aOc = 100°", "eq aOb 40; eq aOc 100; eq bOc 60"],
  ["Cho Ax // By, góc xAC = 50°, góc CBy = 40°. Tính góc ACB", "par Ax By; eq xAC 50; eq yBC 40; eq ACB 90"],
  ["Trên đường thẳng xy lấy điểm O. Vẽ tia Oz sao cho góc xOz = 90°", "right xOz; right yOz"],
  ["Trên đường thẳng xx' lấy điểm O. Vẽ tia OA sao cho góc xOA = 90°. Trên nửa mặt phẳng bờ xx' không chứa tia OA vẽ tia OB sao cho góc xOB = 90°", "right xOA; right xOB; in O AB"],
  ["Cho đường thẳng xy và điểm O thuộc xy. Vẽ tia Oz. Gọi Om, On lần lượt là tia phân giác của góc yOz và góc xOz", "bis m yOz; bis n xOz; right mOn"],
  ["Cho Ox và Oy là hai tia đối nhau. Vẽ hai tia Oz, Ot sao cho góc xOz = 90°, góc yOt = 60°", "right xOz; eq yOt 60"],
  ["Cho tia Ox. Vẽ tia Oy là tia đối của tia Ox", "in O xy"],
  ["Cho hai tia Ox, Oy vuông góc với nhau", "right xOy"],
  ["Cho góc vuông xOy. Lấy D, E lần lượt trên Ox, Oy. Đường tròn (D; DE) cắt tia Ox tại F", "right DOE; eq DF DE; on F OD"],
  [`${T} Trên cạnh BC lấy điểm M sao cho góc BAM = 30°`, "eq BAM 30; in M BC"],
  [`${T} Trên cạnh BC lấy điểm M sao cho góc BAM = góc C`, "eq BAM BCA; in M BC"],
  [`${T} Trên cạnh BC lấy điểm M sao cho góc BMA = 80°`, "eq BMA 80; in M BC"],
  ["Số đo các góc của tứ giác ABCD lần lượt tỉ lệ với 1 : 2 : 3 : 4", "eq DAB 36; eq ABC 72; eq BCD 108"],
  ["Tính các góc của tứ giác ABCD, biết chúng tỉ lệ với 1; 2; 3; 4", "eq DAB 36; eq ABC 72; eq BCD 108"],
  ["Các góc A, B, C của tam giác ABC tỉ lệ với 2, 3, 4", "eq BAC 40; eq ABC 60"],
  ["Trên cạnh Ox của góc xOy có số đo 70° lấy điểm A, trên cạnh Oy lấy điểm B sao cho OA = OB", "eq xOy 70; eq OA OB"],
  ["Cho hình chữ nhật ABCD có AB = 3AD. Trên đường thẳng CD lấy điểm M sao cho góc AMB = 90°", "right AMB; on M CD"],
])("%s", (statement, facts) => {
  // Comparing with an empty array, not just a length, makes a failing run show what findBroken
  // returned. Some facts settle which of two drawings is meant: rays at 30° and 70° from Ox on one
  // side of it leave 70 - 30 = 40 between them, but on opposite sides they would be 100 apart.
  // Likewise Ax // By with 50° and 40° gives ACB = 50 + 40 = 90. The bisectors of two adjacent
  // angles that make up 180° must meet at 90°.
  expect(findBroken(statement, facts)).toEqual([]);
});
