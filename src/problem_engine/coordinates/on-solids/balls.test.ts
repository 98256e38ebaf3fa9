/*
 * Checks that statements about balls, and the circles, planes and cones told with them, are turned
 * into points at the right distances. A row is cut into sentences, handed to drawFromNothing, and
 * judged by the ratio of two lengths between named points. A ratio is compared because it stays
 * the same whatever scale the figure is drawn in, yet it can still show that a point landed on the
 * wrong side of a centre. Rows share no state, so their order doesn't matter.
 */
import { expect, it } from "vitest";
import { distance, type Vec3 } from "../../../common/vec3";
import { namesIn } from "../../text/say";
import { drawFromNothing } from "./from-nothing";

// A row holds a title, the statement, the line measured, the line it is divided by, and the
// expected quotient. In the first row OH = √(10² − 8²) = 6 and OK = √(10² − 6²) = 8; both planes
// lie on one side of O, so HK = 8 − 6 = 2 and HK / OA = 2 / 10 = 0.2. With planes on opposite
// sides HK would be 14 and the quotient 1.4, so the number also pins down the side.
it.each<[string, string, string, string, number]>([
  [
    "two planes, each with the radius of its own circle",
    "Cho hình cầu tâm O bán kính 10 cm. Hai mặt phẳng song song nằm cùng một phía đối với tâm O cắt hình cầu theo hai hình tròn tâm H bán kính HA = 8 cm và tâm K bán kính KB = 6 cm",
    "HK",
    "OA",
    0.2,
  ],
  [
    "circles with a common chord",
    "Hai mặt phẳng (P) và (Q) vuông góc với nhau, cắt mặt cầu tâm O theo hai đường tròn tâm I và tâm K có dây chung AB = 24 cm. Biết I thuộc (P). K thuộc (Q), OI = 3 cm, OK = 4 cm",
    "OA",
    "AB",
    13 / 24,
  ],
  [
    "a bowl with a rim above and a bottom below the centre",
    "Một bể cá bằng kính có dạng một phần của hình cầu tâm O, bán kính 15 cm. Miệng bể là đường tròn tâm I đường kính AB = 24 cm nằm phía trên O. Đáy bể là đường tròn tâm J đường kính CD = 18 cm nằm phía dưới O. Biết hai đường kính AB và CD song song với nhau",
    "IJ",
    "AB",
    21 / 24,
  ],
  [
    "a dome lower than half a ball",
    "Mái vòm của một nhà thi đấu có dạng một phần mặt cầu tâm O. Chân mái là đường tròn tâm H, đường kính AB = 24 m. Điểm cao nhất D của mái cách mặt phẳng chứa chân mái 8 m",
    "OD",
    "AB",
    13 / 24,
  ],
  [
    "a ball that fits a box",
    "Một hình cầu tâm O vừa khít trong hình lập phương ABCD.EFGH cạnh 12 cm",
    "OA",
    "AB",
    Math.sqrt(3) / 2,
  ],
  [
    "a sphere within a pyramid",
    "Cho hình chóp tứ giác đều S.ABCD có cạnh đáy bằng 6, chiều cao bằng 4. Gọi I là tâm mặt cầu nội tiếp hình chóp",
    "IS",
    "AB",
    2.5 / 6,
  ],
  [
    "balls on a table",
    "Hai quả cầu tâm I và K có bán kính lần lượt là 4 cm và 1 cm cùng đặt trên mặt phẳng (P), tiếp xúc với (P) tại A và B, tiếp xúc ngoài với nhau",
    "AB",
    "IA",
    1,
  ],
  [
    "a tangent and a chord",
    "Cho đường tròn (O) đường kính AB = 10 cm. Lấy điểm C trên đường tròn sao cho AC = 6 cm. Tiếp tuyến tại A của đường tròn cắt đường thẳng BC tại D",
    "AD",
    "AB",
    0.75,
  ],
  [
    "a half ball on a cone",
    "Một que kem gồm một hình nón đỉnh S và một nửa hình cầu tâm O úp khít trên miệng hình nón. Biết đường kính đáy AB = 6 cm, SO = 8 cm. Gọi I là điểm cao nhất của nửa hình cầu",
    "SI",
    "AB",
    11 / 6,
  ],
  [
    "the end of a chord on the told side",
    "Trên mặt cầu tâm O bán kính 10 lấy ba điểm A, B, C sao cho AB = 6, BC = 8, CA = 10. Gọi H là trung điểm của AC. Đường thẳng OH cắt mặt cầu tại hai điểm D và E, trong đó H nằm giữa O và D",
    "DE",
    "AC",
    2,
  ],
  [
    "the centre between two parallel planes",
    "Cho mặt cầu (S) tâm I bán kính 5. Hai mặt phẳng song song nằm về hai phía của I, cắt mặt cầu theo hai đường tròn tâm H bán kính 3 và tâm K bán kính 4. Lấy A thuộc đường tròn (H), B thuộc đường tròn (K)",
    "HK",
    "IA",
    1.4,
  ],
  [
    "the lowest point of a half ball that was carved out",
    "Một khối gỗ hình trụ có hai đáy tâm O và O', bán kính đáy OA = 3 cm, chiều cao OO' = 8 cm. Người ta khoét ở phía trên một nửa hình cầu tâm O' bán kính 3 cm. Gọi K là điểm thấp nhất của nửa hình cầu",
    "OK",
    "OA",
    5 / 3,
  ],
  [
    "a ball on the rim of a cup",
    "Đặt một quả bóng hình cầu tâm I bán kính 5 cm lên miệng một chiếc cốc hình trụ, miệng cốc là đường tròn tâm O có đường kính AB = 8 cm. Gọi K là điểm cao nhất của quả bóng. Biết tâm I nằm phía trên miệng cốc",
    "OK",
    "AB",
    1,
  ],
  [
    "chords that stand at one angle to each other",
    "Cho mặt cầu tâm O bán kính 3. Từ điểm S trên mặt cầu, dựng ba dây SA, SB, SC bằng nhau và đôi một hợp với nhau góc 60°",
    "AB",
    "SA",
    1,
  ],
  [
    "a cone in a ball",
    "Trong mặt cầu tâm I bán kính 2 nội tiếp một hình nón đỉnh S có đáy là đường tròn tâm O, chiều cao SO = 3. Gọi AB là một đường kính của đáy hình nón",
    "AB",
    "SA",
    1,
  ],
  [
    "an octahedron",
    "Cho hình bát diện đều SABCDE có cạnh bằng 2. Mặt cầu tâm O đi qua S, A, B, E",
    "SE",
    "AB",
    Math.SQRT2,
  ],
  [
    "a ball in a box called by both words",
    "Một quả bóng tâm I, bán kính 3 cm đặt trong hộp hình lập phương ABCD.A'B'C'D' sao cho quả bóng tiếp xúc với cả sáu mặt của hộp",
    "IA",
    "AB",
    Math.sqrt(3) / 2,
  ],
])("places %s", (_, told, one, other, ratio) => {
  const places = drawFromNothing(told.split(/\. (?=\p{Lu}\p{Ll})/u))?.places;
  // "OA" is taken apart into O and A. The cast tells the type checker that both were placed; the
  // lookup itself gives undefined for a name that the figure lacks.
  const lengthOf = (line: string, [a = "", b = ""] = namesIn(line)) =>
    distance(places?.get(a) as Vec3, places?.get(b) as Vec3);
  // A statement that couldn't be drawn leaves places undefined, the && passes that on, and
  // toBeCloseTo fails because it needs a number. Three digits allow a difference below 0.0005.
  expect(places && lengthOf(one) / lengthOf(other)).toBeCloseTo(ratio, 3);
});
