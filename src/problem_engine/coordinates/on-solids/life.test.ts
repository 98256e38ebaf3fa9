/*
 * Draws figures from Vietnamese statements about round and flat-faced bodies and checks one ratio
 * of two lengths in each. The statement is cut into clauses and handed to `drawFromNothing`, and
 * the places that come back are looked up by one-letter names. Because a ratio is compared, the
 * scale of the drawing doesn't matter. A statement that gives no places, or lacks one of the four
 * ends, yields NaN and so fails its row.
 */
import { expect, it } from "vitest";
import { distance } from "../../../common/vec3";
import { drawFromNothing } from "./from-nothing";

/** How long the first segment is, measured by the second. */
function measure(told: string, one: string, other: string): number {
  // Cuts at a full stop only where two letters follow, the first a capital. "nhau. Gọi H" is cut,
  // but "mặt bàn. K là" stays one clause, since a space follows K.
  const places = drawFromNothing(told.split(/\. (?=\p{Lu}\p{L})/u))?.places;
  // Taking a string apart gives one character for each end, so "HK" means H and K; a name with a
  // prime can't be used here.
  const lengthOf = ([from, to]: string) => {
    const [a, b] = [places?.get(from!), places?.get(to!)];
    return a && b ? distance(a, b) : Number.NaN;
  };
  return lengthOf(one) / lengthOf(other);
}

// The last column is worked out by hand. Stacked balls of radii 3 and 2: QA = 3 + 3 + 2 = 8 and PA
// = 3. Bowl: OI = 10 - 4 = 6, so IC = 8 and IC/OA = 0.8. Ball on a rim: OI = √(5² - 4²) = 3, so OK
// = 8 = AB. Common tangent: AB = √(13² - 5²) = 12 and PA = 9.
it.each([
  [
    "the highest point of a ball on a table",
    "Trên mặt bàn đặt hai quả cầu tâm A và B có cùng bán kính 3 cm, tiếp xúc với nhau. Gọi H là hình chiếu của A trên mặt bàn. K là điểm cao nhất của quả cầu tâm A",
    "HK",
    "AB",
    1,
  ],
  [
    "water in a cup that stands on its apex",
    "Một cái phễu có dạng hình nón đỉnh S (đỉnh quay xuống dưới), miệng phễu là đường tròn tâm O bán kính OA = 10 cm, SO = 20 cm. Người ta đổ nước vào phễu sao cho mặt nước là hình tròn tâm I với SI = 10 cm",
    "OI",
    "OA",
    1,
  ],
  [
    "balls on each other",
    "Cho mặt cầu tâm P, bán kính 3 cm. Cho mặt cầu tâm Q, bán kính 2 cm. Hai mặt cầu tâm P và Q chồng lên nhau. Mặt cầu tâm P và mặt cầu tâm Q tiếp xúc ngoài tại T. Mặt cầu tâm P tiếp xúc với mặt phẳng (α) tại A",
    "QA",
    "PA",
    8 / 3,
  ],
  [
    "water in a bowl",
    "Một cái bát có dạng nửa hình cầu tâm O, miệng bát là đường tròn đường kính AB = 20 cm. Gọi S là điểm thấp nhất của lòng bát. Đổ nước vào bát đến khi mặt nước cắt OS tại I, với IS = 4 cm. Mặt nước là hình tròn tâm I có một bán kính là IC",
    "IC",
    "OA",
    0.8,
  ],
  [
    "a ball on the rim of a cup",
    "Đặt một quả bóng hình cầu tâm I bán kính 5 cm lên miệng một chiếc cốc hình trụ, miệng cốc là đường tròn tâm O có đường kính AB = 8 cm. Gọi K là điểm cao nhất của quả bóng. Biết tâm I nằm phía trên miệng cốc",
    "OK",
    "AB",
    1,
  ],
  [
    "a tangent of two balls in one plane with their centres",
    "Cho mặt cầu tâm P, bán kính 9 cm. Cho mặt cầu tâm Q, bán kính 4 cm. Mặt cầu tâm P và mặt cầu tâm Q tiếp xúc ngoài tại T. AB tiếp xúc với mặt cầu tâm P tại A. AB tiếp xúc với mặt cầu tâm Q tại B. Lấy các điểm A, B nằm cùng phía đối với PQ",
    "AB",
    "PA",
    4 / 3,
  ],
  [
    "the lowest point of half a ball under a cone",
    "Một hình nón đỉnh S và một nửa hình cầu có chung đáy là hình tròn tâm O đường kính AB = 6 cm. Biết SO = 4 cm. Gọi I là điểm thấp nhất của nửa hình cầu",
    "SI",
    "OA",
    7 / 3,
  ],
  [
    "half a ball told before it sits on a cylinder",
    "Cho hình trụ. Cho nửa mặt cầu. Nửa mặt cầu có chung đáy với hình trụ. Hình trụ có tâm hai đáy là O và Q, OQ = 10 cm. AB là đường kính của đường tròn đáy dưới. Biết AB = 12 cm. Nửa mặt cầu có tâm Q. Gọi T là điểm cao nhất của nửa mặt cầu",
    "OT",
    "OA",
    16 / 6,
  ],
  [
    "a ball told before it fills a cube",
    "Cho hình lập phương ABCD.EFGH có cạnh bằng 6 cm. Cho mặt cầu tâm I. Mặt cầu nội tiếp hình lập phương ABCD.EFGH. Mặt cầu tiếp xúc với mặt phẳng (ABCD) tại M",
    "IM",
    "AB",
    0.5,
  ],
  [
    "a line described before its point",
    "Cho tam giác đều ABC cạnh a. Trên đường thẳng d vuông góc với mặt phẳng (ABC) tại A lấy điểm S sao cho SA = 2a",
    "SB",
    "AB",
    Math.sqrt(5),
  ],
  [
    "the centres of two figures",
    "Cho hình vuông ABCD và hình vuông ABEF nằm trong hai mặt phẳng vuông góc với nhau, có tâm lần lượt là I và K. Biết AB = 2",
    "IK",
    "AB",
    Math.SQRT1_2,
  ],
])("draws %s", (_, told, one, other, share) => {
  expect(measure(told, one, other)).toBeCloseTo(share, 3);
});
