/*
 * Problem statements go to drawWorded as plain text, and the places it returns are checked by
 * measuring distances between named points. The table pairs a statement with a measuring function
 * and the number it must give. Those functions return quotients of two lengths, so the scale of a
 * drawing doesn't matter. A separate test at the end uses inequalities, for a case where the text
 * settles no exact position.
 */
import { expect, it } from "vitest";
import { distance, type Vec3 } from "../../common/vec3";
import { drawWorded } from "../../testing/worded-solids";

/** How far a point is along an edge. */
const share = (from: string, point: string, to: string) => (at: (name: string) => Vec3) =>
  distance(at(from), at(point)) / distance(at(from), at(to));

/**
 * A value follows from the statement alone. In the second row, with vectors from S, C = B + D − A,
 * so a point t·C equals 2t·M + 1.5t·N − t·A; it lies in (AMN) when 2.5t = 1, which gives 2/5. A
 * share passes 1 when the middle name lies beyond the last: JB/JC is 3/2.
 */
const CASES: readonly (readonly [
  told: string,
  size: (at: (name: string) => Vec3) => number,
  value: number,
])[] = [
  [
    "Cho tứ diện ABCD có các cạnh đều bằng a | Gọi M là trung điểm của CD",
    (at) => distance(at("A"), at("M")) / distance(at("A"), at("B")),
    Math.sqrt(3) / 2,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình bình hành và thể tích bằng 24 | Gọi M là trung điểm của SB | N thuộc cạnh SD sao cho SN = 2ND | Mặt phẳng (AMN) cắt SC tại E",
    share("S", "E", "C"),
    2 / 5,
  ],
  [
    "Cho hình chóp S.ABC | Trên các cạnh SA, SB, SC lần lượt lấy M, N, P sao cho SM = MA, SN = 2NB, SC = 3SP | Đường thẳng MN cắt AB tại D, NP cắt BC tại E, MP cắt AC tại F",
    share("D", "B", "A"),
    1 / 2,
  ],
  [
    "Cho hình chóp S.ABCD | M thuộc cạnh SC sao cho SM = 3MC | Gọi O là giao điểm của AC và BD | Mặt phẳng (P) qua M song song với mặt đáy cắt SO tại I",
    share("S", "I", "O"),
    3 / 4,
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thang, AD là đáy lớn và AD = 2BC | Tìm giao điểm của AC với BD, gọi điểm đó là O",
    share("A", "O", "C"),
    2 / 3,
  ],
  [
    "Cho tứ diện ABCD có AB = AC = AD = 3, tam giác BCD vuông cân tại B | Trong tam giác BCD vẽ đường cao BK | Đường thẳng qua K song song với CB cắt BD tại M",
    share("B", "M", "D"),
    1 / 2,
  ],
  [
    "Cho hai hình vuông ABCD và ABEF nằm trong hai mặt phẳng vuông góc với nhau",
    share("C", "E", "B"),
    Math.SQRT2,
  ],
  [
    "Cho hình chóp S.ABC | Trên các cạnh SA, SB, SC lấy M, N, P sao cho SM = MA, SN = 2NB, SP = 3PC | Gọi I, J lần lượt là giao điểm của MN và AB, NP và BC",
    share("J", "B", "C"),
    3 / 2,
  ],
  [
    "Cho tứ diện ABCD | Mặt phẳng (P) cắt AC, BC, BD, AD lần lượt tại M, N, P, Q | Biết thiết diện là hình vuông",
    (at) => distance(at("M"), at("P")) / distance(at("M"), at("N")),
    Math.SQRT2,
  ],
  // Through corners of the solid, named either way round
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy, SA = AB | Mặt phẳng qua A và vuông góc với SC cắt hình chóp theo thiết diện AMNP",
    share("S", "N", "C"),
    1 / 3,
  ],
  [
    "Cho hình lập phương ABCD.A'B'C'D', M là trung điểm của AB | Thiết diện của hình lập phương với mặt phẳng (MB'D') là hình thang MB'D'N",
    share("A", "N", "D"),
    1 / 2,
  ],
];

// The bars become full stops here, while the test title keeps them. If nothing is drawn, undefined
// reaches the matcher and the test fails.
it.each(CASES)("draws %s", (told, size, value) => {
  const places = drawWorded(told.replaceAll(" | ", ". "))?.places;
  expect(places && size((name) => places.get(name)!)).toBeCloseTo(value, 4);
});

it("keeps apart what is told to be apart", () => {
  const told = [
    "Cho hình chóp S.ABCD có đáy là tứ giác có các cặp cạnh đối không song song",
    "Điểm M thuộc miền trong của tam giác SCD",
    "Gọi E là giao điểm của AB và CD",
  ];
  const places = drawWorded(told.join(". "))?.places ?? new Map<string, Vec3>();
  const gap = (one: string, other: string) => distance(places.get(one)!, places.get(other)!);
  // Sides AB and CD that were almost parallel would meet very far away, so this bounds E by eight
  // lengths of AB.
  expect(gap("E", "A")).toBeLessThan(8 * gap("A", "B"));
  // From a point inside triangle SCD the way to S and C is shorter than the way round by D; M
  // placed at D would make the two equal.
  expect(gap("M", "S") + gap("M", "C")).toBeLessThan(gap("S", "D") + gap("D", "C"));
});
