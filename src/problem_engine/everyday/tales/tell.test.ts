/*
 * Runs whole stories through `tellTale` with its default flags, so as plane problems that may pass
 * over nothing unread. Stories in the first table must come back as text holding the listed
 * statements, and those in the second must be refused with `undefined`.
 */
import { expect, it } from "vitest";
import { tellTale } from "./tell";

// A row holds title, story and expected pieces. Some pieces are inferred: 30 m from B to C and 10
// m further the same way put C between B and D.
it.each([
  [
    "who stands where in a remark behind a thing",
    "Một người cao 1,6 m (đoạn CD, D là chân) đứng cách chân cột đèn B 4 m. Bóng đèn A ở đỉnh cột AB tạo ra bóng DE của người đó trên mặt đường dài 2 m.",
    ["CD = 1,6 m", "DB = 4 m", "DE = 2 m", "E, C, A thẳng hàng"],
  ],
  [
    "a question before what is known",
    "Hỏi cây cao bao nhiêu mét, biết bóng của cây trên mặt đất là đoạn BC dài 12 m, gốc cây ở B, ngọn cây là A và tia nắng AC tạo với mặt đất một góc 40°?",
    ["BC = 12 m", "AC tạo với mặt đất góc 40°"],
  ],
  [
    "ways by their speed and the time between two hours",
    "Lúc 9 giờ hai tàu cách nhau bao nhiêu ki-lô-mét, nếu chúng cùng rời cảng P lúc 7 giờ theo hai hướng hợp với nhau góc 120°, tàu thứ nhất chạy thẳng với tốc độ 15 km/h và lúc 9 giờ đang ở M, tàu thứ hai chạy thẳng với tốc độ 25 km/h và lúc 9 giờ đang ở N?",
    ["góc MPN = 120°"],
  ],
  [
    "who walks away from a river at a right angle",
    "Từ B đi dọc theo bờ, vuông góc với AB, được 30 m thì cắm cọc C; đi tiếp theo hướng ấy 10 m đến D; từ D đi vuông góc với bờ được 15 m đến E thì thấy A, C, E thẳng hàng. Tính bề rộng AB của con sông.",
    ["BC = 30 m", "BC vuông góc với AB", "C nằm giữa B và D", "DE vuông góc với BC"],
  ],
  [
    "roads that have no name by the points on them",
    "Hai nhà máy A và B nằm cùng một phía của một bờ sông thẳng. Gọi H, K là chân các đường vuông góc kẻ từ A, B đến bờ sông.",
    ["AH vuông góc với HK", "A và B nằm cùng phía đối với HK"],
  ],
  [
    "who stands on top as the top itself",
    "Con thuyền ở C cách chân hải đăng bao xa, nếu người đứng trên đỉnh A của hải đăng cao 38 m nhìn thấy thuyền với góc hạ 30°? Biết B là chân hải đăng.",
    ["AB = 38 m", "30°"],
  ],
])("reads %s", (_, story, facts) => {
  // `toContain` looks for substrings, so order and extra sentences don't matter, but a refused
  // story fails its row.
  const told = tellTale(story);
  for (const fact of facts) expect(told).toContain(fact);
});

// "Ox" matches `OF_BOOKS`, so the second story is turned away before any sentence is read.
it.each([
  // A size that belongs to nothing that was read
  "Một cột cờ AB cao 8 m có lá cờ rộng 2 m. Từ C trên mặt đất cách B 6 m nhìn thấy đỉnh A.",
  // What books say
  "Trên tia Ox lấy điểm A, trên tia Oy lấy điểm B sao cho OA = OB = 4 cm.",
])("leaves %s to others", (story) => {
  // An empty string would fail here: only `undefined` counts as refusal.
  expect(tellTale(story)).toBeUndefined();
});
