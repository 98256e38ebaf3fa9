/*
 * Checks statements about cylinders, and about cones, balls and boxes combined with them, in both
 * directions: what can be drawn must have the right proportions, and what is told too loosely must
 * not be drawn at all. Sentences go to drawFromNothing, and the returned places are measured
 * through small functions that belong to the rows. A function instead of a pair of lines lets one
 * row compare lengths while another asks for a right angle. The expected numbers are free of
 * scale, since both gap ratios and slant divide lengths out.
 */
import { expect, it } from "vitest";
import { distance, dot, sub, type Vec3 } from "../../../common/vec3";
import { drawFromNothing } from "./from-nothing";

/**
 * Rows measure through this lookup because they are written before any figure exists; the test
 * body supplies the places of the figure just drawn.
 */
type At = (name: string) => Vec3;
const gap = (at: At, a: string, b: string): number => distance(at(a), at(b));
/** 0 when they stand square to each other. */
const slant = (at: At, [a, b]: [string, string], [c, d]: [string, string]): number =>
  dot(sub(at(b), at(a)), sub(at(d), at(c))) / (gap(at, a, b) * gap(at, c, d));

// A row gives a title, the statement, what to measure, and the value expected. For the can that is
// cut open, the sheet is as wide as the rim is long: 2πr · 8 = 56π gives r = 3.5, and 3.5 / 8 =
// 7/16. For the chords with a bracket, radius 5 and distance 3 leave half a chord of √(5² − 3²) =
// 4, so AB = 8, OO' = 80 / 8 = 10 and the ratio is 5/4. For the cone under the cylinder, SO = 160
// − 70 = 90, and 90 / 70 = 9/7.
it.each<[string, string, (at: At) => number, number]>([
  [
    "a can that is cut open, and its sheet",
    "Hình trụ có tâm hai đáy là O và O', chiều cao OO' = 8 cm. Vỏ lon được cắt dọc theo đường sinh AA' (A thuộc đáy tâm O) rồi trải phẳng thành một hình chữ nhật có diện tích 56π cm²",
    (at) => gap(at, "O", "A") / gap(at, "O", "O'"),
    7 / 16,
  ],
  [
    "chords of both circles of which a bracket tells how they lie",
    "Hình trụ có trục OO'. Mặt phẳng (α) song song với trục và cách trục 3 cm, cắt hai đáy theo hai dây AB và A'B' (AA', BB' là hai đường sinh). Biết bán kính đáy là 5 cm và diện tích tứ giác ABB'A' bằng 80 cm²",
    (at) => gap(at, "O", "O'") / gap(at, "A", "B"),
    5 / 4,
  ],
  [
    "diameters of both circles",
    "Cho hình trụ có hai đáy là hai đường tròn (O) và (O'), bán kính 2, chiều cao 4. Gọi đường kính AB của đường tròn (O), đường kính CD của đường tròn (O') sao cho AB ⊥ CD",
    (at) => gap(at, "A", "C") / gap(at, "B", "D"),
    1,
  ],
  [
    "a circle that is named after the section",
    "Hình trụ có thiết diện qua trục là hình vuông ABCD cạnh 2. Lấy M thuộc đường tròn (O) sao cho MA = MB",
    (at) => slant(at, ["A", "D"], ["A", "M"]),
    0,
  ],
  [
    "a prism on a regular hexagon",
    "Cho hình lăng trụ lục giác đều ABCDEF.A'B'C'D'E'F' có cạnh đáy bằng 4, AA' = 7",
    (at) => gap(at, "A", "D") / gap(at, "A", "B"),
    2,
  ],
  [
    "a cone under a cylinder, on the base that is told to be its own",
    "Phần trên là hình trụ, phần dưới là hình nón đỉnh S. Hai đáy của hình trụ là hình tròn (O) và (O'), trong đó (O) cũng là đáy của hình nón. Biết OA = 35 là bán kính đáy, OO' = 70, SO' = 160",
    (at) => gap(at, "S", "O") / gap(at, "O", "O'"),
    9 / 7,
  ],
  [
    "the height of the solid that is named, not of the last one",
    "Hình trụ có hai đáy là hai đường tròn (O) và (O'), bán kính đáy OA = 3. Hình nón có đỉnh O' và đáy là (O). Chiều cao của hình trụ bằng 6",
    (at) => gap(at, "O", "O'") / gap(at, "O", "A"),
    2,
  ],
  [
    "the slant of a cone in a cylinder",
    "Hình trụ có hai đáy là hai đường tròn (O) và (O'). Hình nón có đỉnh O' và đáy là (O), bán kính 4. Đường sinh O'A của hình nón dài 8",
    (at) => gap(at, "O'", "A") / gap(at, "O", "A"),
    2,
  ],
  [
    "what a question turns",
    "Cho tam giác OAB vuông tại O có OA = 4, OB = 3. Khi tam giác OAB quay quanh cạnh OA thì mặt nón tạo thành có diện tích bằng bao nhiêu?. Gọi I là tâm mặt cầu ngoại tiếp hình nón đó",
    (at) => gap(at, "I", "B") / gap(at, "I", "A"),
    1,
  ],
  [
    "generators of two cones on one tip, each on its own circle",
    "Từ một khúc gỗ hình trụ có hai đáy (O; 3) và (O'; 3), chiều cao OO' = 8, người ta khoét bỏ hai hình nón có đáy là hai đáy của hình trụ và có chung đỉnh I là trung điểm của OO'. Gọi AB là đường kính của đường tròn (O), IA là đường sinh",
    (at) => gap(at, "I", "A") / gap(at, "O", "A"),
    5 / 3,
  ],
  [
    "a box that a cylinder fills",
    "Một lọ hình trụ có chiều cao OO' = 8 và bán kính đáy 3 được đặt vừa khít trong một hộp hình hộp chữ nhật ABCD.A'B'C'D'",
    (at) => gap(at, "A", "B") / gap(at, "A", "D"),
    1,
  ],
  [
    "the end of a radius that only a length tells",
    "Cho mặt cầu tâm I nội tiếp hình nón đỉnh S, đáy là đường tròn (O), OA = 6, SO = 8. Mặt cầu tiếp xúc với SA tại H",
    (at) => gap(at, "I", "O") / gap(at, "O", "A"),
    0.5,
  ],
  [
    "where half balls stand out of a cylinder",
    "Một bồn gồm hình trụ có hai đáy tâm O và O', OO' = 8, và hai nửa hình cầu gắn ở hai đầu có tâm lần lượt là O và O', bán kính 3. Đường thẳng OO' cắt mặt ngoài của bồn tại M và N",
    (at) => gap(at, "M", "N") / gap(at, "O", "O'"),
    14 / 8,
  ],
  [
    "two points that are taken on one circle",
    "Cho hình nón đỉnh S, đáy tâm O, góc ở đỉnh bằng 120°. Trên đường tròn đáy lấy điểm A và điểm M sao cho tam giác SAM vuông tại S",
    (at) => gap(at, "O", "M") / gap(at, "O", "A"),
    1,
  ],
  [
    "a solid that is cut out of one told behind it",
    "Người ta khoét từ khối trụ có hai đáy (O), (O') một hình nón có đỉnh O và đáy là (O'). Biết bán kính đáy OA = 3, OO' = 4. Gọi B là điểm thuộc (O')",
    (at) => gap(at, "O", "B") / gap(at, "O", "A"),
    5 / 3,
  ],
  [
    "a cone on the far base of a cylinder that is as high",
    "Một hình nón và một hình trụ có chung đáy là hình tròn (O), hình nón có đỉnh O' là tâm đáy còn lại của hình trụ. Biết OA = 3 là bán kính đáy và O'A = 5",
    (at) => gap(at, "O", "O'") / gap(at, "O", "A"),
    4 / 3,
  ],
  [
    "a chord about the centre that is called like it",
    "Hình trụ có trục OO'. Mặt phẳng (α) song song với trục và cách trục 3, cắt hai đáy theo hai dây AB và A'B' (AA', BB' là hai đường sinh). Biết bán kính đáy là 5 và diện tích tứ giác ABB'A' bằng 80",
    (at) => gap(at, "O", "A") / gap(at, "O", "O'"),
    0.5,
  ],
  [
    "points of which each lies on one of both bases",
    "Cho hình trụ có trục OO' = 2. Bốn điểm A, B, C, D thuộc hai đường tròn đáy sao cho ABCD là tứ diện đều",
    (at) => gap(at, "A", "B") / gap(at, "O", "O'"),
    Math.SQRT2,
  ],
  [
    "half a ball about the centre of the cone below it",
    "Hình nón đỉnh S, đáy là đường tròn (O) đường kính AB, AB = 6, phần trên là nửa hình cầu có cùng tâm O và đường kính AB. Gọi T là điểm cao nhất của que kem (T thuộc tia SO). ST = 15",
    (at) => gap(at, "S", "O") / gap(at, "O", "A"),
    4,
  ],
])("places %s", (_, told, size, expected) => {
  // The cut needs a dot and a space, which is why the row with a question writes "?." before
  // "Gọi": with the question mark alone, both sentences would arrive as one. Decimal commas and
  // labels such as "ABCD.A'B'C'D'" are not cut, as no space follows a dot in them.
  const drawn = drawFromNothing(told.split(". "));
  // If nothing was drawn, null goes into toBeCloseTo and the row fails. Four digits allow a
  // difference below 0.00005.
  expect(drawn && size((name) => drawn.places.get(name)!)).toBeCloseTo(expected, 4);
});

// Each statement leaves something open that no drawing could settle. The first speaks of "hình nón
// đó", but the triangle is never turned, so there is no cone. The second tells of two cones but
// names a single tip S. In the third SB = SC = 2 is shorter than SO = 3, so B and C can't lie in
// the base, and the lengths alone only keep them on a sphere of radius 2 about S.
it.each([
  [
    "a solid that nobody told",
    "Cho tam giác OAB vuông tại O có OA = 4, OB = 3. Gọi I là tâm mặt cầu ngoại tiếp hình nón đó",
  ],
  ["two solids of which one would be drawn", "Hai hình nón có đường tròn (O) bán kính OA = 4, SO = 3"],
  [
    "points that may be nearly anywhere",
    "Hình nón đỉnh S, đáy là đường tròn (O), SO = 3, OA = 4. Lấy hai điểm B và C sao cho SB = SC = 2",
  ],
])("draws nothing where a statement speaks of %s", (_, told) => {
  // The result must be null itself; undefined or a figure without places would fail here.
  expect(drawFromNothing(told.split(". "))).toBeNull();
});
