/*
 * Pins down, word for word, what a Vietnamese word problem becomes once it has been read as
 * geometry. Stories go in as typed, so the rewording in sayPlainly, the reading of each sentence
 * and the joining of facts are all tested together through tellMap. The first table pairs stories
 * with the facts expected of them, and the second holds a story that must be declined. Cases share
 * no state, since tellMap builds a new Desk and reader for each call.
 */
import { expect, it } from "vitest";
import { tellMap } from "./reader";

// Expected headings are degrees clockwise from north, so N70°E is 70°, south 180° and N20°W 360 −
// 20 = 340°. The robot is given no first heading and starts at 90°; a left turn subtracts, so 90 −
// 120 gives 330° and 330 − 120 gives 210°. Lengths are speed by time: 20 km/h for 90 minutes is 30
// km, and the ship leaving at 7 has gone 2 × 30 = 60 km by 9. The lighthouse angle at Q is
// measured from the course ahead, so the triangle holds 180 − 75 = 105°. Places without a name in
// the story get letters, such as H and K.
it.each<[string, string, string]>([
  [
    "a way and its turns by the compass",
    "Một tàu cá rời cảng A theo hướng N70°E với vận tốc 20 km/h. Sau 90 phút, tàu đến B thì đổi hướng chạy về phía nam với cùng vận tốc trong 1 giờ nữa rồi thả neo ở C. Tính khoảng cách từ C về cảng A.",
    "Nối AB. AB = 30 km. B nằm theo hướng 70° từ A. Nối BC. BC = 20 km. C nằm theo hướng 180° từ B. Tính CA.",
  ],
  [
    "two who set out together, whichever sentence tells of them",
    "Hai tàu thủy cùng xuất phát từ cảng O, đi thẳng theo hai hướng tạo với nhau góc 60°. Tàu thứ nhất chạy với vận tốc 30 km/h, tàu thứ hai 40 km/h. Sau 2 giờ, hai tàu cách nhau bao nhiêu ki-lô-mét?",
    "Nối OH. OH = 60 km. Nối OK. OK = 80 km. góc HOK = 60°. Tính HK.",
  ],
  [
    "who is on his way for how long",
    "Lúc 6 giờ, một con tàu rời cảng A và chạy về hướng đông với vận tốc 20 km/h. Lúc 7 giờ, một con tàu khác rời cảng A và chạy về hướng nam với vận tốc 30 km/h. Hỏi lúc 9 giờ hai tàu cách nhau bao nhiêu ki-lô-mét?",
    "Nối AH. AH = 60 km. H nằm theo hướng 90° từ A. Nối AK. AK = 60 km. K nằm theo hướng 180° từ A. Tính HK.",
  ],
  [
    "a robot that comes back",
    "Một con robot đi từ điểm S thẳng 5 m đến điểm T, quay trái 120° rồi đi tiếp 5 m đến điểm U, lại quay trái 120° và đi 5 m nữa.",
    "Nối ST. ST = 5 m. T nằm theo hướng 90° từ S. Nối TU. TU = 5 m. U nằm theo hướng 330° từ T. Nối US. US = 5 m. S nằm theo hướng 210° từ U.",
  ],
  [
    "places by what they are called",
    "Nhà Tâm, nhà Dũng và trường học ở ba vị trí không thẳng hàng. Nhà Tâm cách trường 700 m, nhà Dũng cách trường 300 m. Tính khoảng cách giữa hai nhà.",
    "Nối AB. AB = 700 m. Nối AC. AC = 300 m. Nối BC. Tính BC.",
  ],
  [
    "what is seen from two places",
    "Từ trạm kiểm lâm A người ta phát hiện đám cháy C theo hướng N35°E, còn từ trạm kiểm lâm B cách A 10 km về phía đông, người ta thấy đám cháy đó theo hướng N20°W. Hỏi đám cháy cách trạm A bao xa?",
    "Nối AC. C nằm theo hướng 35° từ A. Nối AB. AB = 10 km. B nằm theo hướng 90° từ A. Nối BC. C nằm theo hướng 340° từ B. Tính AC.",
  ],
  [
    "a lighthouse that is passed",
    "Ngọn hải đăng đặt tại điểm L. Tàu đi thẳng từ P đến Q dài 6 km. Tại P, góc giữa hướng tàu chạy và hướng nhìn tới hải đăng là 30°. Tại Q, góc đó là 75°. Tính khoảng cách từ Q tới hải đăng.",
    "Nối PQ. PQ = 6 km. Nối PL. góc LPQ = 30°. góc LQP = 105°. Tính QL.",
  ],
  [
    "what is equally far from three places",
    "Ba ngôi làng nằm ở ba đỉnh M, N, P của một tam giác. Người ta muốn xây một trường học cách đều ba ngôi làng. Hãy xác định vị trí của trường học.",
    "Cho tam giác MNP. HM = HN = HP.",
  ],
  [
    "what is equally far from three roads",
    "Người ta muốn dựng một đài quan sát trong khu đất hình tam giác tạo bởi ba con đường cắt nhau đôi một, sao cho đài cách đều cả ba con đường. Hãy xác định vị trí của đài quan sát.",
    "Cho tam giác ABC. D là tâm đường tròn nội tiếp tam giác ABC.",
  ],
  [
    "a river that is crossed askew",
    "Một người chèo thuyền qua sông. Sông rộng 120 m, dòng nước đẩy thuyền lệch đi một góc 25° so với phương vuông góc với bờ. Hỏi thuyền đã đi bao nhiêu mét?",
    "Nối AB. AB = 120 m. góc BAC = 25°. góc ABC = 90°. BC nằm ngang. Tính AC.",
  ],
  [
    "who looks up to a top",
    "Từ vị trí A cách chân tháp 30 m, một người nhìn đỉnh tháp cao 40 m.",
    "Nối HA. HA = 30 m. Nối KH. KH = 40 m. A thuộc mặt đất. H thuộc mặt đất. KH thẳng đứng. K nằm phía trên H.",
  ],
  [
    "the bank of a pond, which is no straight line",
    "Hai cây dừa A và B ở hai bên bờ hồ. Lan chọn điểm C trên bờ hồ rồi lấy trung điểm M của CA và trung điểm N của CB. Lan đo được MN = 35 m.",
    "M là trung điểm của CA. N là trung điểm của CB. MN = 35 m.",
  ],
  [
    "the nearest point of a shore",
    "Một trạm cứu hộ đặt tại điểm O trên bờ biển thẳng. Một chiếc thuyền gặp nạn ở điểm T cách bờ 3 km, điểm gần T nhất trên bờ là H, cách trạm cứu hộ 4 km. Tính khoảng cách từ trạm cứu hộ đến thuyền.",
    "Nối HT. HT = 3 km. Nối OH. OH = 4 km. TH vuông góc với đường thẳng OH tại H. Tính OT.",
  ],
])("reads %s", (_, story, told) => {
  // The whole string is compared, so the order of the facts, the letters given to unnamed places
  // and the single full stop that asSentence puts after each fact all count.
  expect(tellMap(story)).toBe(told);
});

// With one string to a row, the story itself fills the %s in the title.
it.each([
  // A size that belongs to nobody
  "Hai làng A và B cách nhau 5 km. Đoạn dốc có biển báo 10%, nghiêng 6°.",
])("leaves %s to others", (story) => {
  // Undefined means that the reader gave no facts at all; an empty list would be joined to "" and
  // fail here.
  expect(tellMap(story)).toBeUndefined();
});
