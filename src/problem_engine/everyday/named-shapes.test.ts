/*
 * Runs word problems about tiles, plots of land, folded paper and the like through findBroken,
 * each with a line of geometric facts, and expects an empty list back. No rewriting function is
 * called by name here, so a changed wording rule shows up only through the facts. Facts are
 * separated by semicolons and use the point names of their statement, so renaming a point means
 * changing both halves of a row.
 */
import { expect, it } from "vitest";
import { findBroken } from "../../testing/facts";

// The facts restate what the words imply, sometimes after a small sum. At N the light is 70° off
// the ship's course, but angle HNM looks back towards M, so it is 180 - 70 = 110. The flag is 16 m
// along a 40 m side, and 40 / 16 gives AB = 2.5AE. The fold with AB = 12 and BC = 8 must end on AB
// and CD, the longer pair.
it.each([
  [
    "Một viên gạch hình vuông cạnh 40 cm. Gọi các đỉnh của viên gạch lần lượt là M, N, P, Q và tâm của viên gạch là O. Tính OM.",
    "mid O MP; eq MN NP PQ; right MNP",
  ],
  [
    "Trên mảnh đất hình tam giác ABC, cạnh BC giáp mặt đường và dài 30 m. Bức tường DE song song với mặt đường, D thuộc AB, E thuộc AC. Biết AD = DB. Tính DE.",
    "par DE BC; mid D AB",
  ],
  [
    "Thuyền đi từ A định sang B (AB vuông góc với bờ sông) nhưng bị trôi lệch 20° so với hướng AB và cập bờ tại C. Biết AB = 50 m. Tính AC.",
    "right ABC; eq BAC 20",
  ],
  [
    "Một tàu đi từ M đến N. Tại M người ta thấy hải đăng H theo hướng tạo với hướng đi của tàu một góc 25°, tại N góc đó là 70°. Biết MN = 3 km. Tính NH.",
    "eq HMN 25; eq HNM 110",
  ],
  [
    "Tờ giấy hình chữ nhật ABCD được gấp sao cho đỉnh A trùng với đỉnh C. Nếp gấp cắt AB tại M và cắt CD tại N. Biết AB = 12 cm, BC = 8 cm. Tính MN.",
    "eq MA MC; eq NA NC; in M AB; in N CD",
  ],
  [
    "Trong công viên hình vuông ABCD, lối thứ nhất nối A với trung điểm M của BC, lối thứ hai nối B với trung điểm N của CD. Chứng minh hai lối vuông góc với nhau.",
    "mid M BC; mid N CD; perp AM BN",
  ],
  [
    "Sân hình chữ nhật ABCD có AB = 40 m, BC = 30 m. Trên cạnh AB, cách A 16 m, có đặt một lá cờ ở điểm E. Tính khoảng cách từ lá cờ đến D.",
    "in E AB; eq AB 2.5AE",
  ],
  [
    "Bác Ba có thửa đất hình tam giác ABC, AB = 30 m, AC = 20 m, BC = 25 m. Bác làm một lối đi từ A đến cạnh BC, lối này chia đôi góc A và gặp BC ở D. Tính BD.",
    "bis D BAC; in D BC",
  ],
  [
    "Bạn Mai có tờ giấy hình vuông ABCD. Mai gấp tờ giấy sao cho cạnh AB nằm dọc theo cạnh AC, nếp gấp cắt BC tại E. Tính góc BAE.",
    "bis E BAC; in E BC",
  ],
  [
    "Từ tấm gỗ hình vuông ABCD cạnh 1 m, bác thợ cắt ra một mặt bàn hình tròn lớn nhất. Tính diện tích mặt bàn.",
    "eq AB BC",
  ],
  [
    "Nền nhà được lát bằng các viên gạch hình vuông. Xét viên gạch ABCD cạnh 40 cm, gọi O là giao điểm của AC và BD. Tính OA.",
    "eq AB BC CD; right ABC; mid O AC",
  ],
  [
    "Một tờ giấy hình chữ nhật ABCD có AB = 8 cm, BC = 6 cm. Gấp giấy để đỉnh A trùng với đỉnh C thì được nếp gấp EF. Tính EF.",
    "eq EA EC; eq FA FC; in E AB; in F CD",
  ],
  [
    "Bạn An dùng compa cắm đầu nhọn A vào giấy và quay đầu chì B một vòng. Biết AB = 4 cm. Tính chu vi đường tròn.",
    "round B A",
  ],
  [
    "Một khung cửa có phần trên là nửa đường tròn đường kính AB = 2 m. Điểm C nằm trên khung cong sao cho AC = 1 m. Tính góc ACB.",
    "right ACB; eq AB 2AC",
  ],
  [
    "Một căn phòng hình vuông ABCD. Một tấm thảm tròn tâm O tiếp xúc với bốn bức tường. Biết cạnh phòng dài 4 m. Tính bán kính tấm thảm.",
    "eq AB BC; touch O AB BC CD DA",
  ],
])("draws %s", (statement, facts) => {
  // Comparing with an empty list, rather than checking a length, lets a failure print the entries
  // that came back.
  expect(findBroken(statement, facts)).toEqual([]);
});
