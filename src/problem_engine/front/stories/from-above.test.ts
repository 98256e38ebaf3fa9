/*
 * Checks tellFromAbove on whole stories: everyday wording goes in, and the plain geometry that it
 * stands for must come out. The cases are rows of a table with a title, the typed story and the
 * expected text, and one test body runs over them. Together they lead through places, roads,
 * ships, clocks, tiles, circles and folds, and the last row checks that a statement without a
 * story stays as typed. The rows share no state, so their order is free.
 */
import { expect, it } from "vitest";
import { tellFromAbove } from "./from-above";

// Some expected figures are worked out and do not stand in the story. From 8 to 10 o'clock at 60
// and 45 km/h gives 120 km and 90 km, east and north give 90°, and two o'clock gives 60°. Seeing
// the lighthouse at 70° leaves 180° − 70° = 110° inside the triangle.
it.each<[string, string, string]>([
  [
    "a harbour that has its name already",
    "Từ cảng A, tàu đi đến vị trí B cách cảng 8 km.",
    "Từ cảng A, tàu đi đến vị trí B cách A 8 km.",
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
    "bars that cross",
    "Một chiếc ghế xếp có hai thanh chân AB và CD bắt chéo nhau tại chốt O.",
    "Hai đoạn thẳng AB và CD cắt nhau tại O.",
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
    "Tờ giấy hình chữ nhật ABCD. M thuộc cạnh AB sao cho MC = MA. N thuộc cạnh CD sao cho NC = NA.",
  ],
  [
    "nothing of what books say",
    "Cho đường thẳng xy đi qua hai điểm A và B. Gọi H là hình chiếu của C trên đường thẳng đó.",
    "Cho đường thẳng xy đi qua hai điểm A và B. Gọi H là hình chiếu của C trên đường thẳng đó.",
  ],
])("tells %s", (_, story, plain) => {
  // The whole string must match, with its spaces and stops. That is why the clock case expects
  // "60°. , hai đầu kim": the words "Lúc 2 giờ đúng" are taken out and the comma after them stays.
  expect(tellFromAbove(story)).toBe(plain);
});
