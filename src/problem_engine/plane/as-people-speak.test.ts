/** What people say of plane figures when they speak: each gives the figure of the plain statement beside it. */
import { expect, it } from "vitest";
import { distance, type Vec2 } from "../../common/vec2";
import { findLost } from "../../testing/drawn-otherwise";
import { drawPlaces } from "../../testing/places";

// Checks statements in everyday Vietnamese in two ways. The first table pairs a plain statement
// with a spoken one and hands both to the comparison of figures. The second draws a single
// statement and measures two of its segments against each other, which needs no plain twin and
// doesn't depend on the scale of the drawing.
it.each([
  // Sizes without a word between
  ["Cho tam giác MNP có MN = 6 cm, MP = 9 cm, NP = 10 cm.", "Tam giác MNP có MN 6cm, MP 9cm, NP 10cm."],
  [
    "Cho tam giác ABC có AB = AC = 5 cm, BC = 6 cm. Vẽ đường cao AH.",
    "Tam giác ABC có AB và AC đều 5cm, BC 6cm. Hạ thêm đường cao AH.",
  ],
  ["Cho tam giác ABC có AB = 5, AC = 8, góc A = 60°.", "Tam giác ABC có AB 5, AC 8, góc A 60."],
  [
    "Cho tứ giác ABCD có AB = AD = 30 cm, CB = CD = 40 cm, góc B = 90°.",
    "Tứ giác ABCD có hai mép trên AB và AD dài 30cm, hai mép dưới CB và CD dài 40cm, góc ở B vuông.",
  ],
  [
    "Cho tam giác XYZ có XY = XZ = 50 m, YZ = 60 m.",
    "Ba nhà X, Y, Z: nhà X cách nhà Y 50m, cách nhà Z cũng 50m, còn nhà Y với nhà Z cách nhau 60m.",
  ],
  // A median that goes down to a side is no height.
  [
    "Cho tam giác MNP có MN = 6, MP = 9, NP = 10. Gọi D là trung điểm của NP. Vẽ MD.",
    "Cho tam giác MNP có MN = 6, MP = 9, NP = 10. Trung tuyến kẻ từ M xuống cạnh NP cắt NP tại D.",
  ],
  // "cm" is no ray.
  [
    "Cho hình vuông ABCD, M thuộc cạnh BC. AM cắt DC tại N.",
    "cho hình vuông abcd m thuộc cạnh bc, am cắt dc tại n. cm 1/ab^2 = 1/am^2 + 1/an^2",
  ],
  // Names that come late
  [
    "Cho tam giác KLT có góc K = 30°, góc L = 60°, KL = 10 cm. Gọi M là trung điểm của KL.",
    "Một tam giác có một góc 30 độ, một góc 60 độ, cạnh dài nhất 10cm. Góc 30 độ đặt tên là K, góc 60 độ là L, đỉnh còn lại là T, chính giữa cạnh dài nhất là M.",
  ],
  [
    "Cho hình chữ nhật MNPQ. Gọi E, F, G, H lần lượt là trung điểm của MN, NP, PQ, QM. Vẽ tứ giác EFGH.",
    "Cho hình chữ nhật MNPQ. Lấy trung điểm các cạnh rồi nối lại thành tứ giác EFGH.",
  ],
  // Signs
  [
    "Cho tam giác ABC vuông tại C. Lấy M trên AB sao cho AM = 2MB.",
    "Cho △ABC vuông tại C, M ∈ AB sao cho AM = 2MB.",
  ],
])("%s", (plain, spoken) => {
  // The plain statement goes first, as the measure for the spoken one; undefined is the only
  // result that passes.
  expect(findLost(plain, spoken)).toBeUndefined();
});

/**
 * The string is taken apart letter by letter: "MHMN" gives MH / MN. So each point needs a name of
 * one character, and the second pair must not coincide.
 */
const ratio = (at: (name: string) => Vec2, [a, b, c, d]: string): number =>
  distance(at(a!), at(b!)) / distance(at(c!), at(d!));

it.each([
  [
    "Con gái tôi phải tính MH và QH. Bài có hình chữ nhật MNPQ, MN dài 8cm, NP dài 6cm, từ M kẻ vuông góc xuống đường chéo NQ, chân đường vuông góc là H.",
    "MHMN",
    0.6,
  ],
  [
    "Khi số đo ba góc S, T, U của tam giác STU tỉ lệ với 1; 2; 3 thì mỗi góc của tam giác bằng bao nhiêu độ?",
    "TUST",
    0.5,
  ],
  [
    "Tờ giấy hình chữ nhật ABCD có AB = 8 cm, BC = 6 cm. Gấp giấy để đỉnh A trùng với đỉnh C thì được nếp gấp EF.",
    "EFAB",
    0.9375,
  ],
  [
    "Thang dài 5m dựa vào tường, đầu trên là A, chân thang là B cách chân tường C 3m. Thang bị trượt, đầu trên tụt xuống D, còn chân thang chạy ra E, cách chân tường 4m.",
    "DCAC",
    0.75,
  ],
] as const)("%s", (statement, ends, size) => {
  // Three digits let the ratio be off by less than 0.0005.
  expect(ratio(drawPlaces(statement), ends)).toBeCloseTo(size, 3);
});
