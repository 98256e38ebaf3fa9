/*
 * Tests the rewriting of sentences about spheres, first row by row on the rows' own examples, then
 * through the whole path from a problem to a compiled figure. The second part compares two
 * segments by ratio, since the figure may be drawn at any scale.
 */
import { expect, it } from "vitest";
import { distance, type Vec3 } from "../../../common/vec3";
import { compileFigureCode } from "../../../figure/compile";
import { generateFromProblem } from "../..";
import { exampleOf } from "../../text/repair";
import { SPHERE_WORDS } from "./sphere-words";

it.each(SPHERE_WORDS.map((row) => ({ ...exampleOf(row), row })))("says $before", ({ before, after, row }) => {
  // Spaces count here: nothing is trimmed or collapsed before the comparison.
  expect(row.apply(before)).toBe(after);
});

/** The length of the one segment, measured by the other. */
const measure = (problem: string, one: string, other: string): number => {
  const result = generateFromProblem(problem, { mode: "3d" });
  // A refused or partial result is swapped for empty code, so a problem understood only in part
  // cannot pass on the points it did place.
  const { pts } = compileFigureCode(result.ok && !result.partial ? result.code : "");
  const at = (name = ""): Vec3 => {
    // A missing point gets NaN for x, which spoils the ratio and fails the case; missing y or z
    // count as 0.
    const [x = Number.NaN, y = 0, z = 0] = pts.get(name) ?? [];
    return { x, y, z };
  };
  // Takes the first two characters of the string, so both names must be single letters. A name
  // with a prime, as in "SS'", would be misread.
  const lengthOf = ([from, to]: string) => distance(at(from), at(to));
  return lengthOf(one) / lengthOf(other);
};

// In the first case OH = √(25 − 9) = 4 and OK = √(25 − 16) = 3. The planes lie on both sides of O,
// so HK = 7 and the ratio is 4/7; on one side HK would be 1.
it.each([
  [
    "Một mặt cầu tâm O bán kính 5 cm bị cắt bởi hai mặt phẳng song song (P) và (Q) nằm về hai phía của O theo hai đường tròn có bán kính lần lượt là 3 cm và 4 cm. Gọi H, K là tâm của hai đường tròn đó.",
    "OH",
    "HK",
    4 / 7,
  ],
  [
    "Một mặt phẳng cắt hình cầu tâm O bán kính 13 cm theo một đường tròn tâm H. Biết khoảng cách OH = 5 cm và AB là một đường kính của đường tròn (H).",
    "AB",
    "OH",
    24 / 5,
  ],
  [
    "Cho bát diện đều SABCDS' cạnh a, S và S' là hai đỉnh đối diện. Gọi O là giao điểm của AC và BD.",
    "SO",
    "AB",
    Math.SQRT1_2,
  ],
  [
    "Hình cầu tâm O bán kính 10 cm bị cắt bởi một mặt phẳng cách tâm 8 cm. Gọi H là tâm của mặt cắt, M là một điểm trên đường tròn mặt cắt. Tính HM.",
    "HM",
    "OH",
    0.75,
  ],
  [
    "Cho mặt cầu (S) tâm O bán kính 13 cm. Mặt phẳng (P) cách tâm O một khoảng OH = 5 cm cắt mặt cầu theo giao tuyến là một đường tròn. Gọi A là một điểm trên đường tròn giao tuyến. Tính HA.",
    "HA",
    "OH",
    2.4,
  ],
  [
    "Mặt cầu tâm O tiếp xúc với ba cạnh của tam giác ABC tại D, E, F. Biết AB = 13, BC = 14, CA = 15 và khoảng cách từ O đến mặt phẳng (ABC) bằng 3. Tính bán kính.",
    "OD",
    "AB",
    5 / 13,
  ],
  [
    "Cho mặt cầu tâm O bán kính R, đường kính AB. Qua A và B kẻ hai tiếp tuyến Ax, By của mặt cầu sao cho Ax ⊥ By. Trên Ax lấy điểm M, trên By lấy điểm N sao cho AM = R, BN = 2R. Tính MN.",
    "MN",
    "AM",
    3,
  ],
  [
    "Từ điểm A nằm ngoài mặt cầu tâm O bán kính R, kẻ tiếp tuyến AB với mặt cầu (B là tiếp điểm). Biết OA = 2R. Gọi H là hình chiếu của B trên OA. Khi quay tam giác ABH quanh AH ta được một hình nón. Tính thể tích hình nón đó.",
    "AH",
    "OA",
    0.75,
  ],
  [
    "Cho hình chóp lục giác đều S.ABCDEF có cạnh đáy bằng a, cạnh bên tạo với đáy góc 60°. Xác định tâm I và tính bán kính mặt cầu ngoại tiếp hình chóp.",
    "IS",
    "AB",
    2 / Math.sqrt(3),
  ],
  [
    "Cho hình chóp S.ABC có đáy ABC là tam giác vuông tại B, AB = 3, BC = 4, SA vuông góc với đáy, SA = 12. Gọi H, K là hình chiếu của A trên SB, SC. Chứng minh các điểm A, B, C, H, K cùng thuộc một mặt cầu, tìm tâm O của mặt cầu đó.",
    "OH",
    "AB",
    5 / 6,
  ],
])("draws %s", (problem, one, other, ratio) => {
  // Two digits allow a difference of less than 0.005.
  expect(measure(problem, one, other)).toBeCloseTo(ratio, 2);
});
