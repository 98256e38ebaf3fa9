/*
 * Turns Vietnamese statements about a plane figure swept round a line into a short text that names
 * the solids and some of their measures, and compares it with the text expected. A row holds the
 * statement and that expected text, and figureAs receives both. The cases run from one right
 * triangle or rectangle to sweeps that leave several solids, to circles that turn along with a
 * polygon, and to spheres inside or around the result. The statement serves as the title of its
 * test, so a failing row can be found by its wording.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

// Solids come first in the expected text, parted by commas, and measures follow after a semicolon.
// A cone "non B A" has its tip at B and the centre of its base at A; a sphere "cau O A" has its
// centre at O and passes through A. An end without a name is left out: in "non D, tru A" the
// circle shared by cone and cylinder has an unnamed centre. Measures are ratios, either of lengths
// between named points or of a solid's own height and radius, as in "non.h/cau.r = 3" for an
// equilateral triangle turned with its inscribed circle.
it.each([
  // A point on a base that is told by another point of it
  [
    "Cho hình vuông ABCD, M và N là trung điểm của AB và CD. Quay hình vuông quanh MN được hình trụ. Lấy điểm E trên đường tròn đáy chứa A.",
    "tru M N",
  ],
  ["Cho tam giác ABC vuông tại A. Quay tam giác ABC quanh cạnh AB.", "non B A"],
  [
    "Cho tam giác ABC có AB = 3, AC = 4, BC = 5. Quay tam giác ABC quanh cạnh BC.",
    "non B, non C; AB/BC = 0.6",
  ],
  ["Khi quay tam giác vuông SOA một vòng quanh cạnh góc vuông SO cố định, ta được một hình nón.", "non S O"],
  [
    "Tính thể tích của khối tròn xoay sinh bởi hình thang vuông ABCD, vuông tại A và D, có AB = a, AD = CD = 2a, khi quay hình thang đó quanh cạnh AD.",
    "noncut D A; CD/AB = 2",
  ],
  // Points on the base of what was swept
  [
    "Cho tam giác ABC vuông tại A có AB = 6, AC = 8. Quay tam giác ABC quanh cạnh AC ta được một hình nón. Gọi D là điểm thuộc đường tròn đáy sao cho BD = 6.",
    "non C A; BD/AB = 1, AD/AB = 1, AC/CD = 0.8",
  ],
  [
    "Cho hình chữ nhật ABCD có AB = 4, AD = 3. Quay hình chữ nhật quanh cạnh CD, ta được hình trụ. Gọi E là điểm trên đường tròn đáy tâm D sao cho AE = 3.",
    "tru C D; AE/AD = 1, DE/AD = 1, AB/AD = 1.333",
  ],
  ["Cho tam giác đều ABC. Quay tam giác ABC quanh đường cao AH.", "non A H; BH/BC = 0.5"],
  ["Cho tam giác ABC vuông tại A. Gọi AH là đường cao. Quay tam giác ABC quanh BC.", "non B H, non C H"],
  ["Quay tam giác vuông quanh một cạnh góc vuông ta được hình nón.", "non S O"],
  [
    "Tính thể tích hình trụ tạo thành khi quay hình chữ nhật PQRT quanh cạnh PT, cho PQ = 3, PT = 6.",
    "tru P T; PT/PQ = 2",
  ],
  ["Cho hình chữ nhật ABCD có AB = 2AD. Quay hình chữ nhật quanh cạnh AB.", "tru A B; AB/AD = 2"],
  [
    "Cho hình thang ABCD vuông tại A và B, AB = BC = a, AD = 2a. Quay hình thang quanh cạnh AD.",
    "non D, tru A",
  ],
  [
    "Cho hình thang cân ABCD có đáy nhỏ AB = 2, đáy lớn CD = 4, cạnh bên 2. Quay hình thang quanh AB.",
    "non B, non A, tru; AD/AB = 1, CD/AB = 2",
  ],
  ["Quay hình vuông ABCD quanh trục đối xứng của nó.", "tru"],
  ["Cho hình thang cân ABCD. Quay hình thang quanh trục đối xứng của nó.", "noncut"],
  [
    "Cho hình thoi ABCD cạnh a, góc A bằng 60°. Quay hình thoi quanh đường chéo AC.",
    "non A, non C; BD/AB = 1",
  ],
  ["Quay lục giác đều ABCDEF quanh đường thẳng AD.", "non A, non D, tru; AD/AB = 2"],
  [
    "Cho tam giác ABC vuông cân tại A. Gọi d là đường thẳng đi qua B và vuông góc với AB. Quay tam giác ABC quanh d.",
    "non B, tru B",
  ],
  [
    "Khi quay hình chữ nhật ABCD có AB = 6, BC = 4 xung quanh đường thẳng nối trung điểm I của AB với trung điểm J của CD ta được hình trụ.",
    "tru I J; AB/BC = 1.5",
  ],
  [
    "Tính thể tích khối trụ sinh bởi hình vuông ABCD có cạnh 6 cm khi quay quanh đường thẳng nối trung điểm M, N của AB và CD.",
    "tru M N; AB/MN = 1",
  ],
  ["Quay nửa đường tròn tâm O đường kính MN quanh đường thẳng MN.", "cau O M; OM/MN = 0.5"],
  [
    "Cho nửa đường tròn tâm O đường kính AB và điểm C trên nửa đường tròn. Quay nửa đường tròn một vòng quanh AB ta được một mặt cầu; khi đó tam giác ABC tạo thành hai hình nón chung đáy.",
    "non B, non A, cau O A",
  ],
  [
    "Cho nửa đường tròn tâm O đường kính AB, C là điểm trên nửa đường tròn sao cho góc CAB = 30°. Quay hình vẽ quanh AB.",
    "cau O A; BC/AB = 0.5, OC/AB = 0.5",
  ],
  ["Cho hình chữ nhật ABCD có AB = 2AD. Quay quanh đường thẳng đi qua trung điểm của AB và CD.", "tru"],
  ["Quay tam giác ABC quanh đường trung bình MN.", "non N, non N, non M, non M, tru; MN/BC = 0.5"],
  ["Tính thể tích khối nón tạo thành khi quay tam giác ABC vuông cân tại A quanh AB.", "non B A; AB/AC = 1"],
  [
    "Cho hình chữ nhật ABCD có AB = 2a, BC = a. Cho hình chữ nhật quay quanh trục là đường thẳng nối trung điểm M của AB và trung điểm N của CD.",
    "tru M N; MN/AB = 0.5, MA/MB = 1",
  ],
  [
    "Khi quay tam giác ABC vuông tại A quanh cạnh góc vuông AB cố định, ta được một hình nón. Biết AB = 4 cm, góc ACB = 30°. Gọi M là trung điểm BC.",
    "non B A; MA/MC = 1, AC/AB = 1.732",
  ],
  // Several figures turn together
  [
    "Cho nửa đường tròn (O) đường kính AB, C thuộc (O), góc CAB = 30°. Khi quay hình vẽ quanh AB, nửa đường tròn tạo thành mặt cầu, tam giác ABC tạo thành hai hình nón.",
    "non B, non A, cau O A; BC/OA = 1",
  ],
  [
    "Cho tam giác đều ABC, đường cao AH. Quay tam giác ABC và đường tròn nội tiếp của nó quanh AH.",
    "non A H, cau; non.h/cau.r = 3",
  ],
  [
    "Cho tam giác đều ABC nội tiếp đường tròn (O). Quay đường tròn (O) và tam giác ABC xung quanh đường kính AD.",
    "non A, cau O A; AD/AB = 1.155",
  ],
  // A sphere is there before anything turns
  [
    "Từ điểm A nằm ngoài mặt cầu (S) tâm O bán kính R, kẻ tiếp tuyến AB với mặt cầu. Biết OA = 2R. Gọi H là hình chiếu của B trên OA. Quay tam giác ABH quanh AH ta được một hình nón.",
    "non A H, cau O B; OH/OB = 0.5, AH/OB = 1.5",
  ],
  [
    "Cho tam giác ABC vuông tại A, góc B = 60°. Quay tam giác ABC quanh AB. Lấy điểm M trên BC, kẻ MN vuông góc với AB tại N. Quay tam giác BMN quanh AB được hình nón nhỏ.",
    "non B A, non B N; BM/MN = 1.155",
  ],
  [
    "Cho nửa hình tròn tâm O đường kính AB = 8 và tam giác ABC vuông tại C nội tiếp nửa đường tròn đó, góc BAC = 30°. Quay hình vẽ quanh đường thẳng AB.",
    "non B, non A, cau O A; BC/OA = 1",
  ],
  [
    "Cho tam giác đều ABC nội tiếp đường tròn tâm O. Quay tam giác ABC và đường tròn (O) quanh đường cao AH của tam giác.",
    "non A H, cau O A; AH/OA = 1.5",
  ],
  [
    "Cho nửa đường tròn tâm O đường kính AB và hai tiếp tuyến Ax, By. Lấy M thuộc Ax. Từ M kẻ tiếp tuyến MC với nửa đường tròn, MC cắt By tại N. Quay hình thang vuông AMNB quanh AB.",
    "noncut A B; CM/AM = 1, CN/BN = 1",
  ],
  // The half circle only holds C
  [
    "Cho nửa đường tròn đường kính AB = 2R và điểm C trên nửa đường tròn. Gọi H là hình chiếu của C lên AB. Tìm thể tích lớn nhất của khối tròn xoay tạo thành khi quay tam giác ACH quanh AB.",
    "non A H",
  ],
  [
    "Cho tam giác ABC và đường tròn (O) có diện tích gấp đôi diện tích tam giác. Quay hình vẽ quanh AB, được một hình nón.",
    "",
  ],
  // A ring is no sphere
  ["Cho hình tròn tâm O bán kính 1 quay quanh đường thẳng d cách O một khoảng bằng 3.", ""],
  // With a sphere that touches the solid or holds it
  [
    "Cho tam giác ABC vuông tại A, AB = 4, AC = 3. Quay tam giác ABC quanh cạnh AB. Gọi I là tâm mặt cầu nội tiếp khối nón.",
    "non B A, cau I; AI/AB = 0.375",
  ],
  [
    "Cho tam giác ABC vuông tại A. Quay tam giác ABC quanh cạnh BC. Gọi I là tâm mặt cầu ngoại tiếp khối tròn xoay.",
    "non B, non C, cau I; IA/BC = 0.5",
  ],
  // The centre that only the solid is told to have, and a circle without names
  [
    "Cho tam giác ABC đều cạnh 2. Quay tam giác quanh đường trung bình MN, M thuộc AB, N thuộc AC.",
    "non M, non M, non N, non N, tru; MA/MB = 1, NA/NC = 1, MN/BC = 0.5",
  ],
  [
    "Cho tam giác ABC vuông cân tại A. Quay tam giác ABC quanh BC ta được hai hình nón có chung đáy tâm H.",
    "non B H, non C H; AH/BC = 0.5",
  ],
  ["Quay nửa hình tròn quanh đường kính của nó.", "cau O"],
  [
    "Cho hình vuông ABCD. Gọi d là đường thẳng qua tâm O và song song với AB. Quay hình vuông quanh d.",
    "tru; OA/AB = 0.707, tru.h/tru.r = 2",
  ],
  // Steep enough to be seen
  [
    "Cho hình thang cân ABCD có đáy lớn AB. Quay hình thang quanh AB.",
    "non B, non A, tru; non.h/non.r = 0.55",
  ],
])("%s", (statement, figure) => {
  // The expected text is both an argument and the value compared, so editing a row changes both
  // sides. The match is exact: the order of the solids, the spacing and the rounding count, with
  // 4/3 written as 1.333 and a whole number as 2. For the sphere with OA = 2R and tangent AB, OH =
  // R² / 2R = 0.5R and AH = 2R - 0.5R = 1.5R, hence 0.5 and 1.5. For the cone of height 4 and
  // radius 3, the axial section has sides 5, 5, 6 and area 12, so the inscribed radius is 12 / 8 =
  // 1.5 and AI/AB = 1.5 / 4 = 0.375.
  expect(figureAs(figure, statement)).toBe(figure);
});
