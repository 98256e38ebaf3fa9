/** Solids swept by plane figures that hold more points than their corners. */
import { describe, expect, it } from "vitest";
import { figureAs } from "../round_rules/testing";

// Many of the ratios use points that are no corners of the turned polygon, such as T, M or K, so a
// solid that is right but has lost such a point still fails.
describe("turned plane figures", () => {
  // The wanted text comes first in these rows, so it is what "%s" shows as the title. Its ratios
  // can be worked out by hand: with angle CAB = 30° in a half circle of radius R, AC = 1.732R and
  // AH = 1.5R, which leaves HB = 0.5R and AH/HB = 3. The trapezoid has BC = √(4² + 3²) = 5, so
  // BC/AD = 1.25.
  it.each([
    [
      "cau O A; AH/HB = 3, OC/OA = 1",
      "Cho nửa đường tròn tâm O, đường kính AB và điểm C thuộc nửa đường tròn sao cho góc CAB = 30°. Kẻ CH vuông góc với AB. Quay toàn bộ hình vẽ một vòng quanh AB.",
    ],
    [
      "tru M N; MN/AB = 0.5, MA/MB = 1",
      "Cho hình chữ nhật ABCD có AB = 2a, BC = a. Cho hình chữ nhật quay quanh trục là đường thẳng nối trung điểm M của AB và trung điểm N của CD.",
    ],
    [
      "non P Q; PQ/QR = 1.333, PT/TQ = 1",
      "A solid is formed by rotating right triangle PQR, with the right angle at Q, PQ = 8 cm and QR = 6 cm, about the side PQ. S is the midpoint of PR, and T is the foot of the perpendicular from S to PQ.",
    ],
    [
      "non B A; MA/MC = 1, AC/AB = 1.732",
      "Khi quay tam giác ABC vuông tại A quanh cạnh góc vuông AB cố định, ta được một hình nón. Biết AB = 4 cm, góc ACB = 30°. Gọi M là trung điểm BC.",
    ],
    [
      "non G, tru, cau O A; AB/OG = 1.414, EF/OG = 1.732",
      "Cho hình vuông ABCD nội tiếp đường tròn tâm O và tam giác đều GEF nội tiếp đường tròn đó, EF là dây song song với AB. Cho hình đó quay quanh trục GO.",
    ],
    [
      "non B A, non B N; BM/MN = 1.155",
      "Cho tam giác ABC vuông tại A, góc B = 60°. Quay tam giác ABC quanh AB. Lấy điểm M trên BC, kẻ MN vuông góc với AB tại N. Quay tam giác BMN quanh AB được hình nón nhỏ.",
    ],
    [
      "noncut D A; BC/AD = 1.25",
      "Trapezoid ABCD has right angles at A and D, AB = 3 cm, CD = 6 cm, AD = 4 cm. It is revolved about AD, generating a frustum.",
    ],
    // The plane cuts the cone, not the triangle.
    [
      "non A O; AI/IO = 3, AK/KB = 3, IK/OB = 0.75",
      "Cho tam giác OAB có góc O vuông, OA = 4 cm, góc OAB bằng 30°. Quay tam giác OAB quanh cạnh OA ta được hình nón đỉnh A. Trên đoạn OA lấy điểm I sao cho AI = 3 cm. Mặt phẳng qua I song song với đáy cắt AB tại K.",
    ],
    // The plane figure alone would miss K.
    [
      "non A H, non B K, tru K H; AH/AB = 0.25, AK/BK = 5, CK/DH = 1",
      "Cho hình bình hành ABCD có AB = 4 cm, AD = 2 cm, góc BAD = 60°. Gọi H là chân đường vuông góc kẻ từ D đến AB, CK vuông góc với đường thẳng AB (H, K thuộc đường thẳng AB). Quay hình bình hành một vòng quanh AB.",
    ],
    // H is first named by what is swept.
    [
      "non B H, non C H",
      "Cho tam giác ABC vuông cân tại A. Khi quay tam giác ABC một vòng quanh cạnh huyền BC, ta được hai hình nón có chung đáy tâm H.",
    ],
    // Without its circle the figure would be another one.
    [
      "",
      "Cho tam giác ABC và đường tròn (O) có diện tích gấp đôi diện tích tam giác. Quay hình vẽ quanh AB, được một hình nón.",
    ],
  ])("%s", (wanted, statement) => {
    // An empty wanted text is compared just as strictly as a full one: that row passes only if
    // figureAs gives an empty text too, so a figure drawn without the circle would break it.
    expect(figureAs(wanted, statement)).toBe(wanted);
  });
});
