/** Triangles, quadrilaterals and figures on their sides. */
import { expect, it } from "vitest";
import { findBroken } from "../../../testing/facts";

/**
 * Opening sentence shared by the rows that start from a plain triangle. It goes into the problem
 * text and into the test title, so changing it changes both wherever a row interpolates it. It
 * ends with its own full stop, and the rows add the space that follows. It tells nothing but the
 * three names; a row that needs a right, isosceles or sized triangle spells out its own opening,
 * as in "Cho tam giác ABC cân tại B". The facts of the interpolating rows therefore speak of what
 * is built on the triangle, as "apart M C AB" does for a shape drawn outwards on AB.
 */
const T = "Cho tam giác ABC.";

// biome-ignore format: one line each
it.each([
  ["Cho tam giác ABC có góc ABC và góc ACB là 70° và 50°", "eq ABC 70; eq ACB 50"],
  ["Cho hai đường tròn (O) và (O') cắt nhau tại A và B. AC và AD là đường kính của (O) và (O')", "mid O AC; mid O' AD; on B CD"],
  ["Trên các cạnh AB và AC của tam giác nhọn ABC dựng về phía ngoài các hình vuông ABDE và ACFG", "apart D C AB; apart F B AC"],
  ["Trên cạnh AB của tam giác ABC dựng về phía ngoài hình vuông ABDE", "apart D C AB; eq AB BD; right ABD"],
  ["Tam giác ABC có hai góc kề cạnh BC là 75° (tại B) và 45° (tại C)", "eq ABC 75; eq ACB 45"],
  ["Cho tam giác ABC đều cạnh 4", "eq AB BC CA"],
  ["Cho tam giác ABC có ba góc đều nhọn", "less BAC 90; less ABC 90; less ACB 90"],
  ["Cho tam giác ABC vuông tại A, các điểm D, E đều nằm trên cạnh BC", "right BAC; in D BC; in E BC"],
  ["Cho tam giác ABC cân tại B", "eq BA BC"],
  ["Cho tam giác ABC có AB = AC", "eq AB AC"],
  ["Cho ABC là tam giác vuông tại C", "right ACB"],
  ["Cho tam giác ABC vuông cân tại A", "right BAC; eq AB AC"],
  [`${T} Vẽ tam giác ABD vuông cân tại A`, "right BAD; eq AB AD"],
  ["Cho tam giác ABC có Ĉ = 90°, AC = 3, BC = 4", "right ACB; eq 4AC 3BC"],
  ["Cho hai tam giác ABC và DEF vuông lần lượt tại A và D", "right BAC; right EDF"],
  ["Cho hình vuông ABCD. Xét tam giác ABC", "right ABC; eq AB BC CD DA"],
  ["Cho tam giác ABC vuông tại A nội tiếp đường tròn (O), AC < AB", "right BAC; mid O BC; round ABC O; less AC AB"],
  // Quadrilaterals
  ["Cho hai hình vuông ABCD và BEFC", "right ABC; eq AB BC CD DA BE EF FC; right BEF"],
  ["Cho hình thang ABCD cân", "par AB CD; eq AD BC; eq AC BD"],
  ["Let ABCD be an isosceles trapezoid", "par AB CD; eq AD BC; eq AC BD"],
  ["Cho hình bình hành A'B'C'D' có A'B' = 3", "par A'B' C'D'; par B'C' A'D'"],
  ["Cho hình thang ABCD vuông tại A và D có AB = 2CD", "right BAD; right ADC; eq AB 2CD"],
  ["Cho hình thang ABCD có AB // CD, AB = 2CD", "par AB CD; eq AB 2CD"],
  // No rhombus
  ["Cho tứ giác ABCD có AB = BC, CD = DA", "eq AB BC; eq CD DA; less AB CD"],
  ["Cho hình thang ABCD có AB // CD, AB < CD", "par AB CD; less AB CD"],
  ["Cho hình thang ABCD có AB // CD, AD // BC", "par AB CD; par AD BC"],
  ["Cho tứ giác ABCD nội tiếp đường tròn (O)", "round ABCD O; apart A C BD; apart B D AC"],
  ["Cho hình vuông ABCD nội tiếp (O)", "right ABC; eq AB BC; round ABCD O"],
  ["Cho hình thang ABCD nội tiếp đường tròn (O)", "par AB CD; round ABCD O"],
  ["Cho tứ giác nội tiếp ABCD", "eq BAC BDC; apart A C BD"],
  ["Cho tứ giác ABCD nội tiếp đường tròn (O; R) đường kính BD", "round ABCD O; mid O BD"],
  ["Cho tứ giác ABCD nội tiếp đường tròn (O) đường kính BD, AD < AB", "round ABCD O; mid O BD; less AD AB"],
  ["Cho tứ giác ABCD nội tiếp nửa đường tròn đường kính AD", "right ABD; right ACD; beside B C AD"],
  [`${T} Vẽ hình bình hành ABCD`, "par AB CD; par AD BC"],
  [`${T} Lấy điểm M trên BC. Vẽ hình bình hành ABMN`, "in M BC; par AB MN; par AN BM"],
  [`${T} Dựng các hình bình hành ABDE và ACFG`, "par AB DE; par AE BD; par AC FG; par AG CF"],
  // Other polygons
  ["Cho lục giác ABCDEF", "differ FA"],
  ["Cho lục giác đều ABCDEF có tâm O", "eq AB BC CD DE EF FA OA OB OC"],
  ["Cho lục giác đều ABCDEF nội tiếp đường tròn (O; R)", "eq AB BC CD OA; round ABCDEF O"],
  ["Cho ngũ giác đều MNPQR", "eq MN NP PQ QR RM; eq MNP 108"],
  // On the sides of others
  [`${T} Vẽ ra phía ngoài tam giác các hình vuông ABDE và ACFG`, "right BAE; eq AB BD DE EA; apart E C AB; right CAG; eq AC CF FG GA; apart G B AC"],
  [`${T} Vẽ ra phía ngoài tam giác các tam giác ABM, ACN vuông cân lần lượt tại A, C`, "right BAM; eq AB AM; apart M C AB; right ACN; eq CA CN; apart N B AC"],
  [`${T} Vẽ ra phía ngoài tam giác các tam giác vuông cân tại A là ABM và ACN`, "right BAM; eq AB AM; apart M C AB; right CAN; eq AC AN; apart N B AC"],
  [`${T} Vẽ ra phía ngoài tam giác tam giác ABM vuông cân tại M`, "right AMB; eq MA MB; apart M C AB"],
  [`${T} Vẽ tam giác đều ABM ra phía ngoài tam giác ABC`, "eq AB BM MA; apart M C AB"],
  ["Cho hình vuông ABCD. Vẽ hình vuông AEFG", "eq AB BC CD DA; right EAG; eq AE EF FG GA"],
  // Of their own sizes
  ["Cho tam giác ABC vuông tại A có AB = 3 cm, AC = 4 cm", "right BAC; eq 4AB 3AC"],
  ["Cho tam giác ABC vuông tại A, AB : AC = 3 : 4, BC = 15", "right BAC; eq 4AB 3AC"],
  ["Cho tam giác ABC có AB, BC, CA lần lượt là 3, 5, 4", "right BAC; eq 5AB 3BC"],
  ["Cho tam giác ABC có tỉ số AB : BC : CA = 3 : 5 : 4", "eq 5AB 3BC; eq 4AB 3CA"],
  ["Cho tam giác ABC có a = 5, b = 4, c = 3", "eq 5AB 3BC; eq 4AB 3CA"],
  ["Cho tam giác ABC có góc A = 50°, B̂ = 60°", "eq BAC 50; eq ABC 60"],
  ["Cho tam giác ABC có AB = 2 AC, góc A = 60°", "eq AB 2AC; eq BAC 60"],
  ["Cho tam giác ABC có AB < AC", "less AB AC"],
  ["Cho tam giác ABC tù tại B", "less 90 ABC"],
  ["Cho tam giác ABC cân tại A. Chứng minh góc B = góc C. Biết góc A bằng 50°", "eq AB AC; eq BAC 50"],
  ["Cho tam giác ABC và tam giác DEF có AB = DE, BC = EF, góc B = góc E = 50°", "eq AB DE; eq BC EF; eq AC DF; eq ABC 50"],
])("%s", (statement, facts) => {
  // An empty list means that no fact was broken, and comparing lists makes a failed run print what
  // was left in it. Lengths are compared as multiples, so the scale of the drawing doesn't matter:
  // AB = 3 and AC = 4 become "eq 4AB 3AC", as 4 × 3 = 3 × 4. Some facts are consequences that the
  // statement doesn't tell: sides 3, 5, 4 put a right angle at A because 9 + 16 = 25, a regular
  // pentagon has angles of 3 × 180 / 5 = 108, and two sides with the angle between them force AC =
  // DF.
  expect(findBroken(statement, facts)).toEqual([]);
});
