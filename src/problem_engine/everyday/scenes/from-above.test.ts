/*
 * Checks the rewriting of Vietnamese geometry word problems, in which harbours, roads, clocks and
 * plots become plain points, lines, circles and angles. The first table runs the rows of
 * PLAIN_THINGS one at a time, each against the before and after text that exampleOf draws from
 * that same row. The second passes whole stories through tellFromAbove and compares the finished
 * wording. A failure in the first table therefore points at a single row, while one in the second
 * concerns the result of the full call. The cases share no changing state here, so their order
 * does not matter.
 */
import { expect, it } from "vitest";
import { exampleOf } from "../../text/repair";
import { tellFromAbove } from "./from-above";
import { PLAIN_THINGS } from "./plain-things";

// Each row is wrapped as a pair because it.each spreads an inner array into arguments: the example
// text fills %s in the test title, and the row itself reaches the callback. The as const keeps the
// pair a tuple, so row keeps its own type. A row added to PLAIN_THINGS is tested without any edit
// here.
it.each(PLAIN_THINGS.map((row) => [row.example, row] as const))("puts %s", (_, row) => {
  const { before, after } = exampleOf(row);
  // Only this row's apply is run, so its example has to hold without help from any other row.
  expect(row.apply(before)).toBe(after);
});

// Each entry holds a title, the story and the expected plain text. Several expectations need
// arithmetic as well as new words. Ships sailing from 8 to 10 o'clock at 60 and 45 km/h give 2 ×
// 60 = 120 km and 2 × 45 = 90 km, and east against north gives 90°. Clock hours count 30° each, so
// 2 o'clock gives 60° and 4 o'clock gives 120°. The 70° at N is measured from the ship's course,
// so the angle inside the triangle is 180° − 70° = 110°.
it.each<[string, string, string]>([
  [
    "a harbour that has its name already",
    "Từ cảng A, tàu đi đến vị trí B cách cảng 8 km.",
    "Từ cảng A, tàu đi đến vị trí B cách A 8 km.",
  ],
  [
    "a point that is named behind its place",
    "Từ một điểm ở ngoài đường tròn tâm I, kẻ hai tiếp tuyến. Điểm ấy là P, còn hai tiếp điểm là E và F.",
    "Từ điểm P ở ngoài đường tròn tâm I, kẻ hai tiếp tuyến. Hai tiếp điểm là E và F.",
  ],
  [
    "a road by what it leads through",
    "Một con đê thẳng chạy qua hai làng A và B. Từ trạm T mở lối đi vuông góc với đê, gặp đê tại H.",
    "Hai điểm A và B. Từ trạm T mở lối đi vuông góc với AB, gặp AB tại H.",
  ],
  [
    "a road by its letter",
    "Hai làng A và B ở cùng phía của tuyến đường sắt m, cách đường sắt 3 km và 5 km.",
    "Hai làng A và B ở cùng phía của đường thẳng m, cách m 3 km và 5 km.",
  ],
  [
    "two ships by their ways and speeds",
    "Lúc 8 giờ, hai ô tô cùng rời bến O, xe thứ nhất đi về hướng đông với vận tốc 60 km/h, xe thứ hai đi về hướng bắc với vận tốc 45 km/h. Đến 10 giờ, xe thứ nhất ở điểm M và xe thứ hai ở điểm N. Tính MN.",
    "Cho tam giác MON có góc MON = 90°. OM = 120 km. ON = 90 km. Tính MN.",
  ],
  [
    "two ships beside a claim",
    "Hai tàu rời cảng A theo hai hướng tạo với nhau góc 60°. Tàu thứ nhất đến B cách cảng 20 km, tàu thứ hai đến C cách nơi xuất phát 40 km. Tam giác ABC vuông tại B?",
    "Cho tam giác BAC có góc BAC = 60°. AB = 20 km. AC = 40 km. Tam giác ABC vuông tại B?",
  ],
  [
    "the hands of a clock by their ends",
    "Trục quay của hai kim là O, đầu kim giờ là A, đầu kim phút là B; kim giờ dài 6 cm, kim phút dài 9 cm. Lúc 2 giờ đúng, hai đầu kim cách nhau bao nhiêu?",
    "Cho các đoạn thẳng OA, OB. OA = 6 cm. OB = 9 cm. Góc AOB = 60°. , hai đầu kim cách nhau bao nhiêu?",
  ],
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
    "land in equal parts",
    "Ruộng hình tam giác ABC. Bác Tư đắp bờ AM (M thuộc cạnh BC) để chia ruộng thành hai phần có diện tích bằng nhau.",
    "Ruộng hình tam giác ABC. Bác Tư đắp bờ AM (M thuộc cạnh BC). M là trung điểm của BC.",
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
    "what is cut out",
    "Từ tấm vải hình tròn tâm O bán kính 50 cm, mẹ cắt ra một chiếc khăn hình tam giác đều ABC.",
    "Cho đường tròn tâm O bán kính 50 cm. Vẽ hình tam giác đều ABC.",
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
    "streets by their names",
    "Phố Lê Lợi cắt phố Trần Phú tại O. A trên phố Lê Lợi.",
    "đường thẳng d cắt đường thẳng m tại O. A trên đường thẳng d.",
  ],
  [
    "nothing of what books say",
    "Cho đường thẳng xy đi qua hai điểm A và B. Gọi H là hình chiếu của C trên đường thẳng đó.",
    "Cho đường thẳng xy đi qua hai điểm A và B. Gọi H là hình chiếu của C trên đường thẳng đó.",
  ],
])("tells %s", (_, story, plain) => {
  // toBe compares the strings exactly, so a changed space, comma or capital fails the case, as
  // does a question or claim that is lost on the way. The last entry expects its input back
  // unchanged: a story already told in geometric terms must pass through untouched, which catches
  // a rule that matches too widely.
  expect(tellFromAbove(story)).toBe(plain);
});
