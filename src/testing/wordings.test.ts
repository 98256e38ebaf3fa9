/*
 * Checks that a plane statement keeps its figure when it is worded differently, and that the
 * shared statements can be drawn at all. The first table sends each sentence through otherWordings
 * and lets findLost compare every result with the sentence it came from. The second takes
 * STATEMENTS as they stand and only asks that drawPlaces doesn't throw. A new row in the wordings
 * is therefore tried on every sentence of the first table, and a new sentence there meets every
 * row.
 */
import { expect, it } from "vitest";
import { findLost } from "./drawn-otherwise";
import { drawPlaces } from "./places";
import { STATEMENTS } from "./statements";
import { otherWordings } from "./wordings";

/** One statement for each kind of thing that plane statements draw. */
it.each([
  "Cho tam giác ABC. Gọi H, G lần lượt là trực tâm và trọng tâm của tam giác ABC",
  "Cho tam giác ABC có (O), (I), (J) theo thứ tự là tâm đường tròn ngoại tiếp, đường tròn nội tiếp và đường tròn bàng tiếp góc A",
  "Cho tam giác ABC. Vẽ đường cao AH và trung tuyến BM",
  "Cho ba điểm A, B, C thẳng hàng, B nằm giữa A và C",
  "Cho tam giác ABC. Nối A với B",
  "Cho hai đường thẳng xx' và yy' cắt nhau tại O",
  "Cho góc nhọn xOy. Vẽ tia phân giác Ot của góc xOy",
  "Cho tam giác ABC. Qua A vẽ đường thẳng d cắt BC tại M",
  "Cho ba điểm A, B, C không thẳng hàng",
  "Cho đoạn thẳng AB, điểm M bất kì và điểm N cố định",
  "Cho lục giác đều ABCDEF có tâm O",
  "Cho tam giác ABC. Phép quay tâm A góc 60° biến B, C lần lượt thành D, E",
  "Cho tứ giác ABCD. Gọi I là giao điểm của AC và BD",
  "Cho tam giác ABC. Gọi d là đường thẳng qua A và vuông góc với BC",
  "Cho tam giác ABC. Gọi M, N lần lượt là trung điểm của AB, AC",
  "Cho TF vuông góc với mặt đất AF. Biết góc TAF = 40°",
  "Cho tam giác ABC, M là trung điểm của BC. Vẽ ME // AC (E thuộc AB)",
  "Cho tam giác ABC. Qua A vẽ đường thẳng song song với BC",
  "Cho tam giác ABC. Đường thẳng qua B song song với AC và đường thẳng qua C song song với AB cắt nhau tại D",
  "Cho tứ giác ABCD. Gọi E, F lần lượt là hình chiếu của A trên BC, BD",
  "Cho tam giác ABC. Trên tia đối của tia BC lấy điểm D",
  "Cho tam giác ABC. Gọi M là điểm thỏa mãn vectơ MA + 2vectơ MB = vectơ 0",
  "Cho tam giác ABC. Trên cạnh BC lấy điểm M sao cho góc BAM = 30°",
  "Cho tam giác ABC. Lấy điểm D trên cạnh BC",
  "Cho hình bình hành ABCD tâm O",
  "Cho hình thang ABCD. Gọi O là giao điểm của hai đường chéo",
  "Cho hình thang ABCD vuông tại A và D có AB = 2CD",
  "Cho tam giác ABC. Vẽ ra phía ngoài tam giác các hình vuông ABDE, ACFG",
  "Cho tam giác ABC. Vẽ đường thẳng Euler của tam giác ABC",
  "Cho hai đường tròn (O; 3cm) và (I; 2cm). Vẽ trục đẳng phương của hai đường tròn",
  "Cho tam giác ABC nội tiếp (O). Vẽ đường thẳng Simson của điểm P",
  "Cho tam giác ABC vuông tại A có AB = 3 cm, AC = 4 cm",
  "Cho đường tròn (O) và dây AB",
  "Cho tam giác ABC. Vẽ đường tròn tâm B bán kính BA",
  "Cho hình vuông ABCD nội tiếp đường tròn (O)",
  "Cho tam giác ABC. Đường tròn (O) đi qua B và C cắt các cạnh AB, AC lần lượt tại E, F",
  "Cho tam giác ABC nội tiếp đường tròn (O)",
  "Cho hai đường tròn (O) và (I) cắt nhau tại A, B. Vẽ tiếp tuyến chung ngoài MN (M ∈ (O), N ∈ (I))",
  "Cho hai đường tròn đồng tâm (O; R) và (O; r). Dây AB của (O; R) tiếp xúc với (O; r) tại H",
  "Cho đường tròn (O; R) đường kính AB",
  "Cho tam giác ABC. Vẽ hai đường tròn đường kính AB và AC",
  "Cho đường tròn (O) đường kính AB. Vẽ dây CD vuông góc với AB tại H",
  "Cho tam giác ABC nội tiếp đường tròn (O). Vẽ đường kính AD",
  "Cho tam giác ABC. Gọi I là tâm đường tròn bàng tiếp góc A của tam giác ABC",
  "Cho đường tròn (O), đường thẳng d cắt (O) tại A và B",
  "Cho đường tròn (O). Vẽ các bán kính OA, OB",
  "Cho tam giác ABC nội tiếp (O), đường cao AH. Tia AH cắt (O) tại điểm thứ hai D",
  "Cho đường tròn (O). Lấy điểm A nằm ngoài đường tròn (O)",
  "Cho đường tròn (O) và điểm M nằm ngoài (O). Qua M vẽ đường thẳng cắt (O) tại A và B",
  "Cho đường tròn (O). Lấy điểm M trên (O)",
  "Cho tam giác ABC. Vẽ đường tròn (I) đi qua A và tiếp xúc với BC tại B",
  "Cho đường tròn (O). Từ điểm A nằm ngoài (O) vẽ hai tiếp tuyến AB, AC với (O)",
  "Cho đường tròn (O). Tiếp tuyến tại B và C của (O) cắt nhau tại M",
  "Ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài tại D, E, F",
  "Cho tam giác ABC ngoại tiếp đường tròn (I). Đường tròn (I) tiếp xúc với BC, CA, AB lần lượt tại D, E, F",
  "Cho hai đường tròn (O) và (O') cắt nhau tại A và B",
  "Cho hai đường tròn (O) và (O') tiếp xúc ngoài tại A",
])("%s is drawn the same in other words", (statement) => {
  // The statement is also compared with itself, which otherWordings can't provide because it drops
  // results equal to its input. For "Cho tam giác ABC. Nối A với B" the settings add three more:
  // two with a heading and one with a line break for the full stop. The comma setting changes
  // nothing there, since "Nối" is not among its opening words, so it is dropped.
  const otherwise = [statement, ...otherWordings(statement)].flatMap((other) => {
    const lost = findLost(statement, other);
    // The empty array vanishes in flatMap, so only wordings for which findLost returned something
    // remain, each with its own text in front to show which one failed.
    return lost ? `${other}: ${lost}` : [];
  });
  // Comparing the whole list once, after the loop, makes a failure show all the differing wordings
  // of a statement together, where an assertion inside the loop would stop at the first.
  expect(otherwise).toEqual([]);
});

// Nothing is compared here: a statement passes as soon as drawPlaces returns, whatever it returns.
// The call sits in an arrow function so that expect runs it and can catch the error.
it.each(STATEMENTS)("%s is drawn whole", (statement) => {
  expect(() => drawPlaces(statement)).not.toThrow();
});
