/*
 * Checks the rewriting of typed geometry statements at three depths: one table row alone, the
 * table of wordings, and the whole path from typed text to the form that readers start from. Rows
 * bring their own sample sentences, so the first test grows with the tables. The long list of
 * pairs goes through `readTyped`, where marks are mended first, wordings next and whole statements
 * last, so a pair can depend on rows from several tables at once. The other two tests guard
 * against patterns that run away on long input and against repairs that touch text which is
 * already right.
 */
import { expect, it } from "vitest";
import { exampleOf } from "../text/repair";
import { PASTED_SIGNS } from "./marks/pasted-signs";
import { OF_STATEMENTS, readTyped, sayUsually, WORDINGS } from "./typed";
import { CIRCLES, CLAIMED_LINES } from "./wordings/usual-names";

// Every row is paired with its example, which also serves as the title of its test. `as const`
// keeps each pair a tuple, so the callback gets a typed row and not a union of string and row. A
// new row in one of these tables is tested as soon as it has an example.
it.each(
  [...PASTED_SIGNS, ...WORDINGS, ...OF_STATEMENTS, ...CLAIMED_LINES, ...CIRCLES].map(
    (row) => [row.example, row] as const,
  ),
)("reads %s", (_, row) => {
  // Both sides come out of the one example string, so changing an example changes what the row is
  // held to.
  const { before, after } = exampleOf(row);
  // The row is applied alone, without the rows that run before it in its table. Its example must
  // therefore already be in the wording that those rows would leave behind. `toBe` compares
  // exactly, spaces and punctuation included.
  expect(row.apply(before)).toBe(after);
});

// Pieces that repeat a beginning many patterns look for, without the end they need. Three thousand
// copies of "ABC is a " make about 27,000 characters, enough for nested repeats or long
// lookbehinds to take far too long if a pattern can backtrack freely. `%j` puts quotes round the
// piece, so the title shows its spaces.
it.each([
  "the circle with center O ",
  "A, B and C ",
  " ",
  "ABC is a ",
  "cho tam giac ABC, duong cao AH. ",
  "CM: ",
])("comes to an end on %j again and again", (piece) => {
  // Just the last word is checked, because the repairs may well change the repeated part. Finding
  // XYZ shows that the tail of a very long statement is neither lost nor cut off.
  expect(readTyped(`triangle ${piece.repeat(3000)}XYZ`)).toContain("XYZ");
});

// Pairs of typed text and the exact text told from it. Where both sides are equal, the pair marks
// the limit of a repair: "M; N; P" gets commas, but the semicolon in "AH; BK cắt AH tại I" parts
// two facts and stays. Neighbouring numbers do the same for lost degree signs: an angle of 1500
// becomes 150° while 150 is kept, and in "bằng 600, SA = 600" just the angle turns into 60°.
it.each([
  ["Cho hình thang cân có hai đáy 4 và 10, cạnh bên 5", "Cho hình thang cân ABCD có AB = 4, CD = 10, AD = 5"],
  [
    "Cho hình thang cân ABCD có đáy nhỏ AB = 2, đáy lớn CD = 4, cạnh bên 2",
    "Cho hình thang cân ABCD có đáy nhỏ AB = 2, đáy lớn CD = 4, AD = 2",
  ],
  [
    "Cho tam giác vuông PQR có hai cạnh góc vuông QP và QR",
    "Cho tam giác PQR vuông tại Q có hai cạnh góc vuông QP và QR",
  ],
  ["AD và BE cắt nhau, giao điểm đó gọi là H", "AD và BE cắt nhau tại H"],
  ["Cho tam giác vuông ABC, BC là cạnh huyền", "Cho tam giác ABC vuông tại A, BC là cạnh huyền"],
  ["Hình chữ nhật quay quanh đường thẳng nối M và N", "Hình chữ nhật quay quanh đường thẳng MN"],
  [
    "Cho (O) có hai đường kính AB và CD, hai đường kính này vuông góc. Một đường kính là MN, dây PQ vuông góc với đường kính đó",
    "Cho (O) có hai đường kính AB và CD, hai đường kính AB và CD vuông góc. Một đường kính là MN, dây PQ vuông góc với đường kính MN",
  ],
  [
    "Bên trong nó có một hình trụ: đáy dưới nằm trên đáy hình nón, đường tròn đáy kia có tâm I",
    "Bên trong nó có một hình trụ: đáy dưới nằm trên đáy hình nón, đường tròn đáy kia có tâm I",
  ],
  ["Cho tam giác có ba cạnh 3, 4, 5", "Cho tam giác ABC có ba cạnh AB, AC, BC lần lượt là 3, 4, 5"],
  ["Cho tam giác cân có cạnh đáy 6, chiều cao 4", "Cho tam giác ABC cân tại A có BC = 6, đường cao AH = 4"],
  ["Gọi M; N; P lần lượt là trung điểm", "Gọi M, N, P lần lượt là trung điểm"],
  ["Gọi H; K là trung điểm AB; CD", "Gọi H, K là trung điểm của AB, CD"],
  ["Vẽ đường cao AH; BK cắt AH tại I", "Vẽ đường cao AH; BK cắt AH tại I"],
  ["Cho đường tròn tâm O; R và O; R", "Cho đường tròn (O; R) và O, R"],
  ["AK là đoạn thẳng vuông góc kẻ từ A đến BC", "AK là đường vuông góc vẽ từ A đến BC"],
  ["Xét vị trí tương đối của a và b", "Xét vị trí tương đối của a và b"],
  ["Cho ΔABC vuông tại A", "Cho tam giác ABC vuông tại A"],
  ["Cho tam giác ΔABC", "Cho tam giác ABC"],
  ["Cho $\\widehat{ABC} = 60^\\circ$ , $x_{1}$ và x₁", "Cho góc ABC = 60°, x1 và x1"],
  ["Cho BC = $\\dfrac{a\\sqrt{3}}{2}$", "Cho BC = a√3/2"],
  ["Cho ABC = 900, DEF = 9000, AB = 600 m, SA = 300", "Cho ∠ABC = 90°, DEF = 9000, AB = 600 m, SA = 300"],
  ["Cho 20y vuông, Ox và Oy", "Cho góc xOy vuông, Ox và Oy"],
  ["Cho đường tròn ngoại tiếp ABCD", "Cho đường tròn ngoại tiếp tam giác BCD"],
  ["Cho tứ giác ABCD, đường tròn ngoại tiếp ABCD", "Cho tứ giác ABCD, đường tròn ngoại tiếp ABCD"],
  [
    "Cho hình chóp S.ABCD có SA vuông góc với mp(ABCD). (2 điểm)",
    "Cho hình chóp S.ABCD có SA vuông góc với mặt phẳng (ABCD).",
  ],
  ["Cho góc giữa SC và đáy bằng 600, SA = 600", "Cho góc giữa SC và đáy bằng 60°, SA = 600"],
  [
    "Cho tứ giác ABCD có góc A = 100, B = 120, các tam giác đều ABE BCF",
    "Cho tứ giác ABCD có góc A = 100°, ∠B = 120°, các tam giác đều ABE, BCF",
  ],
  ["Cho (O;5) (O';3), A(1;2) B(5;2)", "Cho (O;5), (O';3), A(1;2), B(5;2)"],
  [
    "1 hình thang có đáy lớn 10cm đáy nhỏ 6cm cao 5cm",
    "Cho hình thang ABCD có CD = 10cm, AB = 6cm, đường cao AH = 5cm",
  ],
  [
    "Cho hình chóp S.ABC. Mặt bên SAB cũng là tam giác đều, chiều cao của nó là SH",
    "Cho hình chóp S.ABC. Mặt bên SAB là tam giác đều, chiều cao là SH",
  ],
  [
    "Tính đường cao của tam giác cân có cạnh bên 13 cm; kí hiệu tam giác là ABC, đáy BC, đường cao AH, với BC = 10 cm",
    "Cho tam giác ABC cân tại A có AB = 13 cm. Vẽ đường cao AH. Tính đường cao AH. Đáy BC, với BC = 10 cm",
  ],
  [
    "Tính SO nếu khối chóp ấy là S.ABCD có đáy hình vuông tâm O",
    "Cho khối chóp S.ABCD có đáy hình vuông tâm O. Tính SO",
  ],
  [
    "Từ một điểm nằm ngoài đường tròn kẻ hai tiếp tuyến. Đặt M là điểm nằm ngoài, O là tâm, A và B là các tiếp điểm.",
    "Từ điểm M nằm ngoài đường tròn (O) vẽ hai tiếp tuyến. Gọi A và B là các tiếp điểm.",
  ],
  [
    "Vẽ đường tròn đường kính PQ (tâm đặt là K), trong đó P(-1; -2) và Q(5; 6)",
    "Vẽ đường tròn tâm K đường kính PQ. P(-1; -2) và Q(5; 6)",
  ],
  [
    "Cho đường tròn (x - 3)² + (y - 1)² = 4. Kí hiệu tâm đường tròn là J, vẽ đoạn OJ",
    "Cho đường tròn (x - 3)² + (y - 1)² = 4 có tâm J. Vẽ đoạn OJ",
  ],
  [
    "Một tam giác cân có góc ở đỉnh 36°. Vẽ tam giác ABC cân tại A, phân giác BD",
    "Một tam giác ABC cân tại A có góc BAC = 36°. Vẽ tam giác ABC cân tại A, phân giác BD",
  ],
  ["Tam giác PQR có hai góc ở đáy QR đều bằng 50°.", "Cho tam giác PQR có góc Q = 50°, góc R = 50°."],
  [
    "Cạnh BC của tam giác ABC được chia thành ba phần bằng nhau bởi các điểm D, E (theo thứ tự từ C đến B).",
    "Cho tam giác ABC. Các điểm D, E thuộc cạnh BC sao cho CD = DE = EB.",
  ],
  [
    "Một hình thang cân có hai đáy AB = 4 cm, CD = 10 cm.",
    "Cho hình thang cân ABCD (AB // CD) có hai đáy AB = 4 cm, CD = 10 cm.",
  ],
  [
    "M, N, P, Q lần lượt là trung điểm của AB, BC, CD, DA của một tứ giác. Chứng minh MNPQ là hình bình hành.",
    "Cho tứ giác ABCD. M, N, P, Q lần lượt là trung điểm của AB, BC, CD, DA. Chứng minh MNPQ là hình bình hành.",
  ],
  [
    "Cho tam giác DEF cân tại D. Từ trung điểm I của EF vẽ hai đường vuông góc xuống hai cạnh bên.",
    "Cho tam giác DEF cân tại D. Gọi I là trung điểm của EF. Từ I vẽ hai đường vuông góc với DE và DF.",
  ],
  [
    "Một tam giác có ba cạnh dài 5 cm, 12 cm, 13 cm. Gọi tam giác là ABC với BC là cạnh dài nhất.",
    "Một tam giác ABC có AB = 5 cm, CA = 12 cm, BC = 13 cm. Gọi BC là cạnh dài nhất.",
  ],
  [
    "Một đường thẳng song song với đáy BC của tam giác ABC cắt hai cạnh kia ở M và N.",
    "Cho tam giác ABC. Một đường thẳng song song với đáy BC cắt AB và CA tại M và N.",
  ],
  [
    "Hai điểm M và N chia đường chéo BD của hình bình hành ABCD thành ba đoạn bằng nhau (N gần B hơn).",
    "Cho hình bình hành ABCD. Hai điểm M, N thuộc đường chéo BD sao cho DM = MN = NB.",
  ],
  [
    "Tính HM, biết AH, AM là đường cao và trung tuyến của tam giác ABC, AB = 6 cm.",
    "Cho tam giác ABC. Biết AH, AM là đường cao và trung tuyến của tam giác ABC. Biết AB = 6 cm. Tính HM.",
  ],
  ["Cho góc giữa SC và đáy bằng 1500", "Cho góc giữa SC và đáy bằng 150°"],
  ["Cho góc giữa SC và đáy bằng 150", "Cho góc giữa SC và đáy bằng 150"],
])("reads %j", (text, told) => {
  // When a pair fails, calling `readMarks`, then `sayUsually`, then `tellInOrder` on the text
  // shows which stage changed it, since `readTyped` is these three in that order.
  expect(readTyped(text)).toBe(told);
});

// Here CM is a line through the points C and M: the object of "đường thẳng", the subject of "là
// đường cao", and one side of a ⊥. In each of these places the two letters have to come through
// untouched.
it.each(["Cho đường thẳng CM cắt AB tại N. CM = 5 cm", "Cho tam giác ABC. CM là đường cao", "CM ⊥ AB"])(
  "leaves %j as it is",
  (text) => {
    // `sayUsually` runs the `WORDINGS` table and nothing else, so a failure here points to a row
    // of that table and not to the marks or the whole-statement rows.
    expect(sayUsually(text)).toBe(text);
  },
);
