/*
 * Runs whole statements through readTyped and compares the text that comes out with the one
 * expected. The rows pin down the order in which a statement is to be told: first the figure, then
 * what is known of it, then what is done or asked. They go through the full reader and not through
 * a single repair, so a row can break because of a change in a step that has little to do with
 * figures. The rows share no state, and each can be read and run alone.
 */
import { expect, it } from "vitest";
import { readTyped } from "../typed";

// Each row is a pair: the statement as typed, then as told. In "Tính thể tích khối chóp tứ giác
// đều S.ABCD, biết AB = a, SA = 2a." the words behind "biết" become " có AB = a, SA = 2a" and go
// to the figure. The question then gets the short name, made of noun and label without the kinds,
// hence "khối chóp S.ABCD" with no "tứ giác đều". Rows that stay as they are, like the one with
// "Một khối gỗ", matter as much: they guard against moving too much. With %s the typed statement
// is the title of its test.
it.each([
  [
    "Mặt phẳng (α) đi qua trung điểm M của cạnh AC trong tứ diện ABCD, song song với AB.",
    "Cho tứ diện ABCD. Gọi M là trung điểm của cạnh AC. Mặt phẳng (α) đi qua M, song song với AB.",
  ],
  [
    "Tính khoảng cách giữa SB và AD, ở đó S.ABCD là hình chóp có đáy là hình vuông cạnh a, cạnh SA = a và vuông góc với đáy.",
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a. Biết cạnh SA = a và vuông góc với đáy. Tính khoảng cách giữa SB và AD.",
  ],
  [
    "Đỉnh S của hình chóp S.ABCD có hình chiếu trên đáy là trung điểm H của AD, đáy là hình vuông.",
    "Cho hình chóp S.ABCD có đỉnh S có hình chiếu trên đáy là trung điểm H của AD, đáy là hình vuông.",
  ],
  // The question first
  [
    "Tính diện tích mặt cầu ngoại tiếp hình chóp S.ABCD tâm I, khi đáy ABCD là hình vuông cạnh a.",
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a. Tính diện tích mặt cầu ngoại tiếp hình chóp S.ABCD tâm I.",
  ],
  [
    "Tính AC của tam giác ABC nội tiếp đường tròn (O) đường kính BC = 10 cm, biết AB = 6 cm.",
    "Cho tam giác ABC nội tiếp đường tròn (O) đường kính BC = 10 cm có AB = 6 cm. Tính AC.",
  ],
  [
    "Tính diện tích tam giác ABC có AB = AC = 6, góc A bằng 120°, và cho biết tứ giác ABIC là hình gì.",
    "Cho tam giác ABC có AB = AC = 6, góc A bằng 120°. Tính diện tích tam giác ABC, và cho biết tứ giác ABIC là hình gì.",
  ],
  [
    "Tính thể tích khối chóp tứ giác đều S.ABCD, biết AB = a, SA = 2a.",
    "Cho khối chóp tứ giác đều S.ABCD có AB = a, SA = 2a. Tính thể tích khối chóp S.ABCD.",
  ],
  [
    "Tính thể tích khối chóp S.ABC, biết hình chóp S.ABCD có đáy là hình vuông.",
    "Cho hình chóp S.ABCD có đáy là hình vuông. Tính thể tích khối chóp S.ABC.",
  ],
  [
    "Chứng minh bốn đỉnh của hình chữ nhật ABCD có AB = 8 cùng nằm trên một đường tròn.",
    "Cho hình chữ nhật ABCD có AB = 8. Chứng minh bốn đỉnh của hình chữ nhật ABCD cùng nằm trên một đường tròn.",
  ],
  [
    "Đáy ABC của lăng trụ ABC.DEF vuông tại B. Thể tích bằng bao nhiêu nếu AB = 3, BC = 4?",
    "Cho lăng trụ ABC.DEF có đáy ABC vuông tại B. Biết AB = 3, BC = 4. Thể tích bằng bao nhiêu?",
  ],
  [
    "Tính khoảng cách giữa AM và B'C, với M là trung điểm của BC, ABC.A'B'C' là lăng trụ đứng có đáy vuông tại B, AB = BC = a.",
    "Cho lăng trụ đứng ABC.A'B'C' có đáy vuông tại B. Gọi M là trung điểm của BC. Biết AB = BC = a. Tính khoảng cách giữa AM và B'C, với M là trung điểm của BC.",
  ],
  [
    "Chứng minh trong hình lập phương ABCD.EFGH đường chéo AG vuông góc với mặt phẳng (BDE) và cắt mặt phẳng đó tại I.",
    "Cho hình lập phương ABCD.EFGH. Trong hình lập phương ABCD.EFGH đường chéo AG cắt mặt phẳng (BDE) tại I. Chứng minh trong hình lập phương ABCD.EFGH đường chéo AG vuông góc với mặt phẳng (BDE) và cắt mặt phẳng (BDE) tại I.",
  ],
  [
    "Hộp sữa hình hộp chữ nhật ABCD.EFGH có AB = 5 cm, AE = 10 cm.",
    "Cho hình hộp chữ nhật ABCD.EFGH có AB = 5 cm, AE = 10 cm.",
  ],
  [
    "Tính diện tích tam giác MNP, biết M, N, P là trung điểm các cạnh của tam giác đều ABC.",
    "Cho tam giác đều ABC. Gọi M, N, P là trung điểm của AB, BC, CA. Tính diện tích tam giác MNP.",
  ],
  [
    "Diện tích hình thoi có hai đường chéo 6 và 8 bằng bao nhiêu?",
    "Cho hình thoi ABCD có AC = 6, BD = 8. Diện tích hình thoi ABCD bằng bao nhiêu?",
  ],
  [
    "Tam giác ABC có AB = 3, AC = 4, BC = 5 là tam giác gì?",
    "Cho tam giác ABC có AB = 3, AC = 4, BC = 5. Tam giác ABC là tam giác gì?",
  ],
  [
    "Trong tam giác PQR vuông tại P có PQ = 5, tính đường cao PH.",
    "Cho tam giác PQR vuông tại P có PQ = 5. Vẽ đường cao PH. Tính đường cao PH.",
  ],
  // What is told of the figure behind a comma, in brackets or of its base
  [
    "Tính góc giữa mặt bên và đáy của hình chóp đều S.ABC, cạnh bên gấp đôi cạnh đáy.",
    "Cho hình chóp đều S.ABC có cạnh bên gấp đôi cạnh đáy. Tính góc giữa mặt bên và đáy.",
  ],
  [
    "Mặt phẳng (P) chứa cạnh AB của hình chóp S.ABCD (đáy là hình vuông) và cắt SC.",
    "Cho hình chóp S.ABCD (đáy là hình vuông). Mặt phẳng (P) chứa cạnh AB và cắt SC.",
  ],
  [
    "Đáy của hình chóp S.ABCD là hình thoi có AC = 6, hai đường chéo AC và BD cắt nhau tại O.",
    "Cho hình chóp S.ABCD có đáy là hình thoi có AC = 6. Hai đường chéo AC và BD cắt nhau tại O.",
  ],
  [
    "Tính thể tích khối chóp A.BCC'B' theo thể tích khối lăng trụ ABC.A'B'C'.",
    "Cho khối lăng trụ ABC.A'B'C'. Tính thể tích khối chóp A.BCC'B' theo thể tích khối lăng trụ ABC.A'B'C'.",
  ],
  [
    "Vẽ thiết diện của tứ diện ABCD với mặt phẳng đi qua C và trung điểm của AB.",
    "Cho tứ diện ABCD. Vẽ thiết diện của tứ diện ABCD với mặt phẳng đi qua C và trung điểm của AB.",
  ],
  [
    "Biết SA vuông góc với (ABC), tam giác ABC có góc B vuông.",
    "Cho tam giác ABC có góc B vuông. Biết SA vuông góc với (ABC).",
  ],
  [
    "Tính tỉ số thể tích khối tứ diện ACB'D' và khối hộp ABCD.A'B'C'D'.",
    "Cho khối hộp ABCD.A'B'C'D'. Tính tỉ số thể tích khối tứ diện ACB'D' và khối hộp ABCD.A'B'C'D'.",
  ],
  // What is supposed is known, what is claimed isn't
  [
    "Chứng minh rằng nếu tam giác ABC có AB = AC thì góc B bằng góc C.",
    "Cho tam giác ABC có AB = AC. Chứng minh rằng góc B bằng góc C.",
  ],
  [
    "Chứng minh tam giác ABC có AB = 6, AC = 8, BC = 10 là tam giác vuông.",
    "Cho tam giác ABC có AB = 6, AC = 8, BC = 10. Chứng minh tam giác ABC là tam giác vuông.",
  ],
  [
    "Chứng minh hình chóp đều S.ABC có các cạnh đối vuông góc.",
    "Cho hình chóp đều S.ABC. Chứng minh hình chóp S.ABC có các cạnh đối vuông góc.",
  ],
  // The figure behind a part of it
  [
    "Trên cạnh SA của hình chóp S.ABCD có đáy là hình vuông lấy điểm M.",
    "Cho hình chóp S.ABCD có đáy là hình vuông. Trên cạnh SA lấy điểm M.",
  ],
  [
    "Cạnh bên SA của hình chóp S.ABC vuông góc với đáy, AB = 3.",
    "Cho hình chóp S.ABC có cạnh bên SA vuông góc với đáy, AB = 3.",
  ],
  [
    "Gọi G là trọng tâm tam giác BCD của tứ diện đều ABCD.",
    "Cho tứ diện đều ABCD. Gọi G là trọng tâm tam giác BCD.",
  ],
  [
    "Đường thẳng nối đỉnh B của tam giác ABC với trung điểm I của đường trung tuyến AM cắt cạnh AC ở điểm K.",
    "Cho tam giác ABC. Gọi I là trung điểm của đường trung tuyến AM. Đường thẳng BI cắt cạnh AC tại K.",
  ],
  [
    "Cho hình vuông ABCD. Nối đỉnh D của hình vuông ABCD với trung điểm E của AB, đường thẳng này cắt AC tại F. Nối C với trung điểm G của AD.",
    "Cho hình vuông ABCD. Gọi E là trung điểm của AB. Đường thẳng DE cắt AC tại F. Gọi G là trung điểm của AD. Vẽ đoạn thẳng CG.",
  ],
  // What a line or a circle does is no trait of the figure
  [
    "Trong tam giác ABC có AB = 5, AC = 6, đường cao vẽ từ B cắt đường cao AH tại K.",
    "Cho tam giác ABC có AB = 5, AC = 6. Đường cao vẽ từ B cắt đường cao AH tại K.",
  ],
  [
    "Đường tròn tâm I nội tiếp tam giác đều ABC có cạnh 6 cm, tiếp xúc với cạnh BC tại D. ID dài bao nhiêu?",
    "Cho tam giác đều ABC có cạnh 6 cm. Đường tròn tâm I nội tiếp tam giác ABC, tiếp xúc với cạnh BC tại D. ID dài bao nhiêu?",
  ],
  // No figure that comes about or needs what is told around it
  ["Cắt hình nón đỉnh S theo tam giác đều SAB.", "Cho hình nón đỉnh S. Cắt hình nón theo tam giác đều SAB."],
  ["Đường tròn (O) ngoại tiếp tứ giác ABCD.", "Cho đường tròn (O) ngoại tiếp tứ giác ABCD."],
  ["Tam giác A'B'C' là hình chiếu của tam giác ABC.", "Cho tam giác A'B'C' là hình chiếu của tam giác ABC."],
  [
    "Một khối gỗ hình lập phương ABCD.EFGH có cạnh 6 cm.",
    "Một khối gỗ hình lập phương ABCD.EFGH có cạnh 6 cm.",
  ],
  [
    "Tính thể tích hình chóp đều đỉnh S có đáy là hình vuông EFGH, biết SE = 5.",
    "Cho hình chóp đều đỉnh S có đáy là hình vuông EFGH, SE = 5. Tính thể tích hình chóp.",
  ],
  [
    "Cho M là trung điểm cạnh CD của tứ diện đều ABCD thì AM bằng bao nhiêu?",
    "Cho tứ diện đều ABCD. Gọi M là trung điểm của cạnh CD. AM bằng bao nhiêu?",
  ],
  ["Lấy trên cạnh SA của hình chóp S.ABCD một điểm M.", "Cho hình chóp S.ABCD. Trên cạnh SA lấy điểm M."],
  [
    "Tìm độ dài đoạn MN, biết hình chóp S.ABCD có AC = 5, AB = CD = 6, gọi M, N là trung điểm của hai cạnh đó.",
    "Cho hình chóp S.ABCD có AC = 5, AB = CD = 6. Gọi M, N là trung điểm của hai cạnh AB và CD. Tìm độ dài đoạn MN.",
  ],
  [
    "Từ điểm S nằm ngoài mặt phẳng chứa hình vuông ABCD, nối S với bốn đỉnh.",
    "Cho hình vuông ABCD. Từ điểm S nằm ngoài mặt phẳng chứa hình vuông ABCD, vẽ SA, SB, SC, SD.",
  ],
  // What stands in brackets, and both right angles
  [
    "Đường chéo BD của hình thang ABCD (vuông tại A và D) vuông góc với cạnh BC.",
    "Cho hình thang ABCD (vuông tại A và D) có đường chéo BD vuông góc với cạnh BC.",
  ],
  [
    "Cạnh bên AD của hình thang ABCD vuông tại A và D là đường kính của đường tròn (O).",
    "Cho hình thang ABCD vuông tại A và D có cạnh bên AD là đường kính của đường tròn (O).",
  ],
  // In later sentences the question alone steps back
  ["Cho hình vuông ABCD. Tính AM, biết AB = 3.", "Cho hình vuông ABCD. Biết AB = 3. Tính AM."],
])("%s", (typed, told) => {
  // The comparison is exact, so a changed comma, space or capital fails a row even where the
  // meaning is the same. When a pattern is widened, watch the rows that choose between two
  // figures. In "khối tứ diện ACB'D' và khối hộp ABCD.A'B'C'D'" the four corners A, C, B', D' are
  // all among the eight of the box, so the box is the one to open with, though it is named second.
  // Likewise "có các cạnh đối vuông góc" behind "Chứng minh" has to stay in the claim and must not
  // turn into something given.
  expect(readTyped(typed)).toBe(told);
});
