/*
 * Checks that geometry problems told in Vietnamese are drawn as plane figures that keep what the
 * words say. Each row of one table pairs a statement with a measure and the number it must give;
 * the statement goes through `placesOf`, and the measure reads the resulting points by their
 * letters. Most measures are ratios of two lengths, so a row holds whatever the size of the
 * drawing and also works for statements that give no lengths. The rows share no state, so their
 * order is free and a new wording needs only a new row.
 */
import { expect, it } from "vitest";
import { type At, placesOf, ratio } from "../../testing/plane-places";

// A row holds its title, the statement, the measure and the expected value, which is worked out by
// hand from geometry. In `ratio` the four letters name two segments, the first over the second:
// with MN = 5 as diameter and NQ = 3, the angle at Q is right, so MQ = 4 and "MQMN" gives 4 / 5.
// Two rows need more than one ratio. For the line EF, the four parts add up to 2 only if H lies
// between C and D and G between A and B, since a point outside makes its pair exceed 1. For the
// line d, heights are compared, because a ratio of lengths would not notice a tilted line.
it.each<[string, string, (at: At) => number, number]>([
  [
    "rays with letters, and the line that halves their angle",
    "Cho góc xOy = 120°. Trên tia phân giác của góc xOy lấy điểm M. Vẽ MA vuông góc với Ox tại A.",
    (at) => ratio(at, "OMOA"),
    2,
  ],
  [
    "points that lie on what was told before them, whatever follows",
    "Trên nửa đường tròn đường kính MN = 5 lấy P và Q, biết MP = NQ = 3.",
    (at) => ratio(at, "MQMN"),
    4 / 5,
  ],
  [
    "angles that are called by one letter",
    "Cho tam giác ABC có góc B = 2α, góc C = α. Vẽ phân giác BD.",
    (at) => ratio(at, "DBDC"),
    1,
  ],
  [
    "rays that are told to be opposite before their names",
    "Vẽ hai tia đối nhau Ox và Oy. Trên tia Ox lấy A, trên tia Oy lấy B sao cho OA = 3 cm, OB = 4 cm.",
    (at) => ratio(at, "ABOA"),
    7 / 3,
  ],
  [
    "a line that crosses two others between their ends, whatever angle it makes",
    "AB ∥ CD, cát tuyến EF cắt AB tại G và cắt CD tại H, góc EGB = 65°.",
    (at) => (ratio(at, "CHCD") + ratio(at, "HDCD") + ratio(at, "AGAB") + ratio(at, "GBAB")) / 2,
    1,
  ],
  [
    "vertical angles",
    "Cho hai góc đối đỉnh AOB và COD, góc AOB = 60°, OA = OB = OC.",
    (at) => ratio(at, "ACAB"),
    2,
  ],
  [
    "a line level below the point outside of it",
    "Cho điểm T nằm ngoài đường thẳng d. Vẽ TH vuông góc với d tại H. Lấy M trên d sao cho MH = 2TH.",
    (at) => (at("T").y - at("M").y) / (at("T").y - at("H").y),
    1,
  ],
  [
    "a line through a point that is told with it, and the side on which a point lies",
    "Cho tam giác OPQ vuông cân tại O. Qua M thuộc PQ, đường thẳng song song với OQ cắt OP tại N. Trên đường thẳng qua O song song với PQ, về phía Q so với OP, lấy điểm R sao cho OR = PQ.",
    (at) => ratio(at, "RQOP"),
    1,
  ],
  [
    "what is cut at a point",
    "Một thanh gỗ AB được cưa tại điểm C sao cho AC = 2CB.",
    (at) => ratio(at, "ACAB"),
    2 / 3,
  ],
  [
    "adjacent angles",
    "Cho hai góc kề bù AOB và BOC, biết góc AOB = 60°, OA = OB = OC.",
    (at) => ratio(at, "ABAC"),
    0.5,
  ],
  [
    "triangles that are told last to stand on one side",
    "Chứng minh tam giác CMN đều, trong đó M, N là trung điểm của các đoạn AE, BD, còn C là điểm nằm giữa A và B và ACD, BCE là hai tam giác đều dựng trên cùng một nửa mặt phẳng bờ AB.",
    (at) => ratio(at, "CMMN"),
    1,
  ],
  [
    "rays on one side of a line",
    "Cho đoạn thẳng AB = 3. Trên cùng một nửa mặt phẳng bờ AB vẽ hai tia Ax, By vuông góc với AB. Trên Ax lấy C sao cho AC = 1. Trên By lấy D sao cho BD = 5.",
    (at) => ratio(at, "CDAB"),
    5 / 3,
  ],
  [
    "figures outside another",
    "Cho tam giác ABC vuông cân tại A. Vẽ ra phía ngoài tam giác ABC các hình vuông ABDE và ACFG.",
    (at) => ratio(at, "EGAB"),
    Math.SQRT2,
  ],
  [
    "the middle line of a trapezoid that has no name",
    "Cho hình thang ABCD (AB // CD), AB = 4, CD = 7. Đường trung bình của hình thang ABCD cắt AD tại E, cắt BC tại F và cắt đường chéo BD tại I.",
    (at) => ratio(at, "EIAB"),
    0.5,
  ],
  [
    "several lines drawn at once",
    "Cho tam giác đều ABC, điểm M thuộc cạnh BC sao cho BM = 2MC. Các đường thẳng qua M lần lượt song song với AB và AC cắt AC, AB lần lượt tại E, F.",
    (at) => ratio(at, "MFME"),
    2,
  ],
  [
    "sides and angles in a row with their numbers",
    "Cho tam giác ABC có các góc A, B, C tỉ lệ với 1, 2, 3.",
    (at) => ratio(at, "ABBC"),
    2,
  ],
  [
    "the sides of a trapezoid that meet when they are made longer",
    "Cho hình thang ABCD có đáy lớn CD gấp ba đáy nhỏ AB. Hai cạnh bên kéo dài cắt nhau tại E.",
    (at) => ratio(at, "EDEA"),
    3,
  ],
  [
    "what stands before a question in one sentence",
    "Cho tam giác ABC có AP = 6, PB = 3. Đường thẳng d song song với BC cắt hai cạnh AB, AC tại P và Q khi đó QC bằng bao nhiêu?",
    (at) => ratio(at, "PQBC"),
    2 / 3,
  ],
  [
    "lines that are told to be medians, and cut each other",
    "Cho tam giác ABC. BD và CE là hai đường trung tuyến, BD cắt CE tại H.",
    (at) => ratio(at, "BHHD"),
    2,
  ],
  [
    "points that share a side out evenly",
    "Cho tam giác ABC. Hai điểm D và E chia cạnh BC thành ba phần bằng nhau. Đường trung tuyến BM cắt AD tại P.",
    (at) => ratio(at, "BPPM"),
    1,
  ],
  [
    "the two sides that a line can still meet",
    "Cho hình bình hành ABCD. Đường thẳng song song với AB cắt hai cạnh kia tại M và N.",
    (at) => ratio(at, "MNAB"),
    1,
  ],
  [
    "a polygon whose angles are all equal",
    "Cho lục giác ABCDEF có tất cả các góc bằng nhau, AB = 2 cm, BC = 3 cm, CD = 4 cm, DE = 1 cm.",
    (at) => ratio(at, "EFAB"),
    2,
  ],
  [
    "a line through each of two points",
    "Cho tam giác ABC, AH là đường cao. Trên AH lấy I, K sao cho AK = KI = IH. Qua I và K vẽ các đường thẳng EF // BC, MN // BC (E, M thuộc AB; F, N thuộc AC).",
    (at) => ratio(at, "EFMN"),
    2,
  ],
  [
    "where a line cuts the sides of a figure that is told in between",
    "Đường thẳng song song với BC cắt các cạnh AB, AC của tam giác ABC có AB = 4, AC = 6 lần lượt tại M, N. Biết AM = 1.",
    (at) => ratio(at, "ANAB"),
    1.5 / 4,
  ],
  [
    "similar triangles",
    "Cho tam giác ABC đồng dạng với tam giác MNP, biết AB = 4 cm, BC = 5 cm, MN = 6 cm.",
    (at) => ratio(at, "NPAB"),
    7.5 / 4,
  ],
])("draws word by word: %s", (_, statement, measure, expected) => {
  // The title only fills `%s` in the test's name, so the callback skips it. With 4 digits the
  // result may differ from the expected value by less than 0.00005, which leaves room for rounding
  // in computed coordinates but not for a figure that is merely near: 0.6666 in place of 2 / 3
  // would fail. A measure that divides by zero because two points coincide yields NaN or Infinity,
  // and that fails too.
  expect(measure(placesOf(statement))).toBeCloseTo(expected, 4);
});
