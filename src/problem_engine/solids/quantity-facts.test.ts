/*
 * Feeds Vietnamese problem statements through the 3D pipeline and checks the outcome by length
 * alone. Most statements must give a figure whose segments, measured by name, have the expected
 * proportions; the last few contradict themselves and must be refused. The openings shared by
 * several statements are constants, and a row adds the words under test.
 */
import { expect, it } from "vitest";
import { lengthsIn } from "../../testing/lengths";
import { runPipeline3d } from "../space_figure/pipeline";

/**
 * Stops in mid-sentence, so a row must go on with the kind of base. SA = a is the unit, hence SA:
 * 1 in those rows.
 */
const OVER_A = "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = a, đáy là";
/**
 * The side a counts as 1 and the length of SA is left open. A volume of 2a³/3 over the base of
 * area 1 then gives SA = 2, while the half base BCD with a³/2 gives SA = 3.
 */
const SQUARE = "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD),";
/**
 * Gives no size, so a bare ratio is enough for a row. With AB = 2, a lateral area twice the base
 * is 8, the slant height is 2 and SA = √(2² + 1²) = √5.
 */
const REGULAR = "Cho hình chóp tứ giác đều S.ABCD có";
const PRISM = "Cho lăng trụ đứng ABC.A'B'C' có";
/**
 * ABC is the larger face in the rows below: "a và 2a" puts 2 on AB and 1 on A'B', though the
 * smaller value is said first.
 */
const FRUSTUM = "Cho hình chóp cụt tam giác đều ABC.A'B'C' có";

// The order of the keys matters: the first length of a row sets the scale for the others, so it
// must not be zero, and a row needs a second one to test anything.
it.each<[statement: string, lengths: Record<string, number>]>([
  // The base
  [`${PRISM} đáy là tam giác vuông có hai cạnh góc vuông là 3 và 4, chiều cao bằng 6`, { "AA'": 6, BC: 5 }],
  [`${PRISM} đáy là tam giác cân có cạnh đáy bằng 6, cạnh bên bằng 5, AA' = 8`, { "AA'": 8, AB: 5, BC: 6 }],
  [`${OVER_A} tam giác đều có đường cao bằng a√3`, { SA: 1, AB: 2 }],
  [`${OVER_A} tam giác cân tại A, BC = 2a, đường cao AH = 3a`, { SA: 1, AH: 3, BH: 1 }],
  [`${OVER_A} tam giác cân, góc BAC = 120°, BC = a√3`, { SA: 1, AB: 1, AC: 1 }],
  ["Cho hình chóp S.ABCD có SA ⊥ (ABCD), đáy là hình vuông cạnh a có chiều cao 2a", { AB: 1, SA: 2 }],
  // Quantities that are compared
  [`${REGULAR} cạnh bên gấp đôi cạnh đáy`, { AB: 1, SA: 2 }],
  [`${REGULAR} cạnh bên gấp √2 lần cạnh đáy`, { AB: 1, SA: Math.SQRT2 }],
  [`${REGULAR} cạnh đáy và cạnh bên đều bằng a`, { AB: 1, SA: 1 }],
  [`${REGULAR} diện tích xung quanh gấp đôi diện tích đáy`, { AB: 2, SA: Math.sqrt(5) }],
  [`${SQUARE} SA bằng nửa đường chéo của đáy`, { AB: 1, SA: Math.SQRT1_2 }],
  [`${REGULAR} tỉ số giữa cạnh bên và cạnh đáy bằng 3/2`, { AB: 2, SA: 3 }],
  ["Cho hình chóp S.ABC có ba cạnh đáy AB, BC, CA lần lượt là 3; 4; 5", { AB: 3, BC: 4, CA: 5 }],
  ["Cho hình chóp O.ABC có ba cạnh bên đôi một vuông góc và bằng nhau", { OA: 1, OB: 1, BC: Math.SQRT2 }],
  // Altitudes, right angles and circles, in whatever words
  [
    "Cho hình chóp S.ABC có đáy đều cạnh 2, H là trung điểm của BC. Đường cao là SH = 1",
    { AB: 2, SB: Math.SQRT2 },
  ],
  ["Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, chiều cao SA = 2a", { AB: 1, SA: 2, SB: Math.sqrt(5) }],
  [`${OVER_A} tam giác vuông với hai cạnh góc vuông là BA và BC, AB = 3a, BC = 4a`, { SA: 1, AC: 5 }],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC), tam giác ABC nội tiếp đường tròn đường kính AC = 5, AB = 3",
    { AB: 3, BC: 4 },
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, các tam giác SAB, SAD vuông tại A, SA = a",
    { AB: 1, SC: Math.sqrt(3) },
  ],
  // Areas and volumes
  [`${SQUARE} thể tích bằng 2a³/3`, { AB: 1, SA: 2 }],
  [`${SQUARE} thể tích khối tứ diện SBCD bằng a³/2`, { AB: 1, SA: 3 }],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có diện tích ba mặt chung một đỉnh lần lượt là 6, 8, 12",
    { AB: 2, BC: 3, "AA'": 4 },
  ],
  [`${SQUARE} thể tích bằng 100a³, SB = SD`, { AB: 1, BC: 1 }],
  // Faces
  [`${SQUARE} tam giác SAC cân`, { AB: 1, SA: Math.SQRT2 }],
  ["Cho lăng trụ ABC.A'B'C' có các mặt bên đều là hình vuông", { AB: 1, BC: 1, "AC'": Math.SQRT2 }],
  [
    "Cho tứ diện ABCD có ABD và BCD là hai tam giác đều nằm trong hai mặt phẳng vuông góc",
    { AB: 1, CD: 1, AC: Math.sqrt(3 / 2) },
  ],
  // Angles at the apex
  [
    "Cho hình chóp S.ABC có SA = SB = SC, góc ASB = 60°, góc BSC = 90°, góc CSA = 60°",
    { SA: 1, AB: 1, BC: Math.SQRT2 },
  ],
  // Angles that are equal, whatever they measure
  [
    "Cho hình chóp S.ABC có SA = SB = SC = a, AB = a√2 và góc ASB = góc BSC = góc CSA",
    { SA: 1, BC: Math.SQRT2, CA: Math.SQRT2 },
  ],
  // A plane that ends one fact is no subject of the next
  [`${SQUARE} mặt bên (SCD) hợp với đáy một góc 60°`, { AB: 1, SA: Math.sqrt(3) }],
  // Frustums, and more than four corners
  [`${FRUSTUM} AB = 4cm, A'B' = 2cm, AA' = 3cm`, { AB: 4, "A'B'": 2, "CC'": 3 }],
  [`${FRUSTUM} các cạnh đáy bằng a và 2a, chiều cao a`, { AB: 2, "A'B'": 1, "AA'": Math.sqrt(4 / 3) }],
  [
    "Một hộp bánh hình chóp tam giác đều có độ dài cạnh đáy 6 cm, trung đoạn 2 cm",
    { AB: 6, SA: Math.sqrt(13) },
  ],
  [
    "Hình chóp cụt đều ABC.A'B'C' có hai đáy là hai tam giác đều cạnh 4 cm và 2 cm, chiều cao 3 cm",
    { AB: 4, "A'B'": 2, "AA'": Math.sqrt(31 / 3) },
  ],
  [
    "Cho hình chóp cụt ABC.A'B'C' có đáy nhỏ là tam giác đều cạnh a, đáy lớn là tam giác đều cạnh 3a, AA' = 2a",
    { AB: 3, "A'B'": 1, "AA'": 2 },
  ],
  ["Cho hình chóp lục giác đều có cạnh đáy bằng a, cạnh bên bằng 2a", { AB: 1, SD: 2 }],
  [`${REGULAR} mặt chéo là tam giác đều`, { SA: 2, AC: 2, AB: Math.SQRT2 }],
  [
    "Cho lăng trụ đều ABC.A'B'C' có diện tích mỗi mặt bên bằng 2 lần diện tích hình vuông cạnh AB",
    { AB: 1, "AA'": 2 },
  ],
])("draws to scale: %s", (statement, lengths) => {
  const measured = lengthsIn(statement, Object.keys(lengths));
  // Drawings have no fixed size. If AB is expected as 1 and measures 50, the unit is 50 and an SA
  // of 100 counts as 2.
  const unit = measured[0]! / Object.values(lengths)[0]!;
  expect(measured.map((length) => length / unit)).toEqual(
    Object.values(lengths).map((length) => expect.closeTo(length, 4)),
  );
});

// The first sets AB against the side a already given. In the second the corners of the two faces
// lie 6/√3 ≈ 3.46 apart when seen from above, more than a side edge of 1 can span.
it.each([`${SQUARE} AB = 2a`, `${FRUSTUM} cạnh đáy lớn bằng 8cm, cạnh đáy nhỏ bằng 2cm, cạnh bên bằng 1cm`])(
  "refuses what can't be: %s",
  (statement) => {
    // A refusal is a returned result; an exception would fail the test too.
    expect(runPipeline3d(statement).ok).toBe(false);
  },
);
