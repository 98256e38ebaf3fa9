/*
 * Checks that everyday stories about shapes come out as the expected geometry. The first table
 * takes input and result from the example that a row carries, and applies that row alone. The
 * second sends complete stories through tellNamedShapes, where the steps act on each other's
 * results. Both compare whole strings, so a changed space, stop or capital fails a case.
 */
import { expect, it } from "vitest";
import { exampleOf } from "../../text/repair";
import { tellNamedShapes } from "./named-shapes";
import { PLAIN_THINGS } from "./plain-things";

// The cases are built from PLAIN_THINGS itself: a row added there is tested by its own example
// with no change here. The example is also the title, so a failing case shows what was to be told.
it.each(PLAIN_THINGS.map((row) => [row.example, row] as const))("puts %s", (_, row) => {
  const { before, after } = exampleOf(row);
  expect(row.apply(before)).toBe(after);
});

// Title, story and expected text. Some expected numbers are worked out and not copied: 4 o'clock
// gives 4 × 30° = 120° between the hands, and the 70° seen at N against the ship's heading becomes
// 180° − 70° = 110° inside triangle MNH. The last case expects its own input back, since a
// statement that is geometry already has to pass untouched.
it.each<[string, string, string]>([
  [
    "a tile whose corners are named later",
    "Một viên gạch hình vuông cạnh 40 cm. Gọi các đỉnh của viên gạch lần lượt là M, N, P, Q và tâm của viên gạch là O. Tính OM.",
    "Một viên gạch hình vuông MNPQ cạnh 40 cm. Gọi O là tâm của hình vuông MNPQ. Tính OM.",
  ],
  [
    "a plot beside a road",
    "Trên mảnh đất hình tam giác ABC, cạnh BC giáp mặt đường và dài 30 m. Bức tường DE song song với mặt đường.",
    "Trên mảnh đất hình tam giác ABC, cạnh BC = 30 m. Bức tường DE song song với BC.",
  ],
  [
    "round ranges",
    "Hai trạm đặt ở A và B cách nhau 16 km, mỗi trạm phủ sóng một hình tròn bán kính 10 km. Biên của hai vùng phủ sóng cắt nhau tại C và D.",
    "Cho đường tròn tâm A bán kính 10 km và đường tròn tâm B bán kính 10 km, AB = 16 km. Hai đường tròn cắt nhau tại C và D.",
  ],
  [
    "a boat that drifts",
    "Thuyền đi từ A định sang B (AB vuông góc với bờ sông) nhưng bị trôi lệch 20° so với hướng AB và cập bờ tại C. Tính AC.",
    "Cho tam giác ABC vuông tại B. góc BAC = 20°. Tính AC.",
  ],
  [
    "a lighthouse that is passed",
    "Một tàu đi từ M đến N. Tại M người ta thấy hải đăng H theo hướng tạo với hướng đi của tàu một góc 25°, tại N góc đó là 70°. Tính NH.",
    "Cho tam giác MNH có góc HMN = 25°. Góc HNM = 110°. Tính NH.",
  ],
  [
    "a folded sheet",
    "Tờ giấy hình chữ nhật ABCD được gấp sao cho đỉnh A trùng với đỉnh C. Nếp gấp cắt AB tại M và cắt CD tại N.",
    "Tờ giấy hình chữ nhật ABCD. M thuộc cạnh AB sao cho MC = MA. N thuộc cạnh CD sao cho NC = NA. Vẽ đoạn thẳng MN.",
  ],
  [
    "ways that are joined to middles",
    "Trong công viên hình vuông ABCD, lối thứ nhất nối A với trung điểm M của BC, lối thứ hai nối B với trung điểm N của CD. Hai lối vuông góc với nhau.",
    "Trong công viên hình vuông ABCD. Vẽ AM với M là trung điểm của BC. Vẽ BN với N là trung điểm của CD. AM và BN vuông góc với nhau.",
  ],
  [
    "hours that are points of a clock",
    "Mặt đồng hồ là hình tròn tâm O. Gọi A, B lần lượt là các vạch 12 giờ và 4 giờ. Tính AB.",
    "Cho đường tròn tâm O. Gọi A, B thuộc đường tròn. Góc AOB = 120°. Tính AB.",
  ],
  [
    "an hour in the question",
    "Đồng hồ treo tường có mặt tròn tâm O, kim giờ OA dài 8 cm, kim phút OB dài 12 cm. Tính AB lúc 4 giờ đúng.",
    "Cho điểm O, kim giờ OA dài 8 cm, kim phút OB dài 12 cm. Góc AOB = 120°. Tính AB.",
  ],
  [
    "an arch by its feet and its top",
    "Cầu vòm có dạng cung tròn AB. Điểm cao nhất C của vòm cách trung điểm M của AB 4 m. O là tâm của cung. Tính OA.",
    "Cho cung tròn AB tâm O. C là điểm cao nhất của đường tròn (O). C là điểm chính giữa cung AB. C cách trung điểm M của AB 4 m. Tính OA.",
  ],
  [
    "a belt around two wheels",
    "Hai bánh xe tâm O và I, bán kính lần lượt là 40 cm và 10 cm, hai tâm cách nhau 50 cm. Dây cua-roa chạm bánh lớn tại A và bánh nhỏ tại B. Tính AB.",
    "Cho hai đường tròn (O; 40 cm) và (I; 10 cm). OI = 50 cm. AB là tiếp tuyến chung ngoài của hai đường tròn, A thuộc (O), B thuộc (I). Tính AB.",
  ],
  [
    "nothing of what books say",
    "Cho đường thẳng xy đi qua hai điểm A và B. Gọi H là hình chiếu của C trên đường thẳng đó.",
    "Cho đường thẳng xy đi qua hai điểm A và B. Gọi H là hình chiếu của C trên đường thẳng đó.",
  ],
])("tells %s", (_, story, plain) => {
  // The title is ignored here. Because the comparison is exact, the order of the told sentences
  // counts as well: a step moved inside tellNamedShapes can fail these cases even where each fact
  // is still right.
  expect(tellNamedShapes(story)).toBe(plain);
});
