/*
 * Checks ready-drawn figures of pyramids cut by planes and lines by measuring where a cutting
 * point lies along an edge, as a ratio of two distances.
 */
import { expect, it } from "vitest";
import { distance, type Vec3 } from "../../../common/vec3";
import { drawFromNothing } from "./from-nothing";

/** How far a point is along an edge. */
const share = (from: string, point: string, to: string) => (at: (name: string) => Vec3) =>
  distance(at(from), at(point)) / distance(at(from), at(to));

/**
 * Each ratio is worked out by hand. In the second case Menelaus gives AD/DB = 2, so D lies beyond
 * B and DB/DA = 1/2; distances carry no sign, so the order of the names matters.
 */
const CASES: readonly (readonly [
  told: string,
  size: (at: (name: string) => Vec3) => number,
  value: number,
])[] = [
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
];

it.each(CASES)("draws %s", (told, size, value) => {
  const places = drawFromNothing(told.split(" | "))?.places;
  // A figure that was not drawn leaves undefined here, which fails the comparison instead of
  // passing silently.
  expect(places && size((name) => places.get(name)!)).toBeCloseTo(value, 4);
});
