/*
 * Tests the wording of round solids on two levels. First the rewriting rows are run on the
 * examples they carry, without drawing anything. Then whole statements are split into sentences
 * and drawn from nothing, and chosen distances in the figure are compared as ratios, so that
 * neither the unit nor the scale of the drawing matters.
 */
import { expect, it } from "vitest";
import { distance } from "../../../common/vec3";
import { exampleOf } from "../../text/repair";
import { drawFromNothing } from "./from-nothing";
import { MADE_WORDS } from "./made-words";
import { SET_IN_WORDS } from "./set-in-words";
import { SHAPE_WORDS } from "./shape-words";

// The rows of three lists are tested together, so a row added to one of them is covered without a
// new case here. Its example must therefore be true to the letter: the text after the arrow is
// what the row has to produce from the text before it.
it.each([...SHAPE_WORDS, ...SET_IN_WORDS, ...MADE_WORDS].map((row) => ({ ...exampleOf(row), row })))(
  "says $before",
  ({ before, after, row }) => {
    // Cutting words out can leave two spaces in a row or one at an end, so these are evened out
    // before comparing. The expected text is only trimmed, and a double space inside it would
    // fail.
    expect(row.apply(before).replace(/ +/g, " ").trim()).toBe(after.trim());
  },
);

/** Lengths that the figure must have, as multiples of the first. */
it.each<[string, string, string, number[]]>([
  [
    "the other base of a solid that shares one",
    "Một cái phễu gồm một phần có dạng hình trụ, đường kính đáy 1,4 m và phần còn lại có dạng hình nón có chung đáy với hình trụ. Gọi S là đỉnh hình nón, O là tâm đáy chung. O' là tâm đáy còn lại của hình trụ. Biết OO' = 0,7 m, SO = 0,9 m",
    "OO' SO SO'",
    [1, 9 / 7, 16 / 7],
  ],
  [
    "two cones on one tip, and a line from rim to rim",
    "Một đồng hồ cát gồm hai hình nón bằng nhau có chung đỉnh S, trục OO' = 12 cm. với O và O' là tâm hai đáy. Bán kính đáy OA = 4 cm. Đường thẳng AS cắt đường tròn đáy kia tại B",
    "OO' SO OA AB",
    [1, 1 / 2, 1 / 3, Math.hypot(12, 8) / 12],
  ],
  [
    "an axial section whose hypotenuse alone is named",
    "Cho hình nón đỉnh S, đáy là hình tròn tâm O, thiết diện qua trục là tam giác vuông cân có cạnh huyền AB = 4a. Dây CD của đường tròn đáy vuông góc với AB tại trung điểm H của OB",
    "AB SO OH",
    [1, 1 / 2, 1 / 4],
  ],
  [
    "a height one and a half times as long",
    "Một bể nước hình trụ có hai đáy tâm O và O', đường kính đáy AB = 4 m, chiều cao gấp rưỡi bán kính đáy. BC là đường sinh",
    "AB BC OO'",
    [1, 3 / 4, 3 / 4],
  ],
  [
    "a height as long as the side of a square",
    "Cho hình trụ có đường tròn đáy nội tiếp hình vuông ABCD cạnh 6 cm, tâm O. Biết chiều cao OO' bằng cạnh hình vuông",
    "AB OO'",
    [1, 1],
  ],
  [
    "the tip of the cone from which a frustum was cut",
    "Một hình nón cụt có bán kính hai đáy là OA = 15 cm và O'B = 10 cm, AB là đường sinh, OO' = 30 cm. Hình nón cụt này được cắt ra từ một hình nón đỉnh S",
    "OO' SO SO'",
    [1, 3, 2],
  ],
  [
    "a cylinder in half a ball",
    "Cho nửa hình cầu tâm O bán kính 5 cm và hình trụ nội tiếp trong nửa hình cầu đó, đáy dưới của hình trụ nằm trên mặt đáy của nửa hình cầu, đường tròn đáy trên tâm I nằm trên mặt cầu. Biết OI = 4 cm. Gọi M là một điểm thuộc đường tròn đáy trên",
    "OI IM OM",
    [1, 3 / 4, 5 / 4],
  ],
  [
    "two cones in one ball",
    "Hai hình nón đỉnh S và S' có chung đáy là đường tròn tâm O đường kính AB và cùng nội tiếp một mặt cầu tâm I. Biết SO = 4 cm, S'O = 1 cm",
    "SO OA IS SS'",
    [1, 1 / 2, 5 / 8, 5 / 4],
  ],
  [
    "a roof that is wider than its tower",
    "Một tháp có thân là hình trụ, mái là hình nón. Hình trụ có hai đáy có tâm O và O', bán kính 2 m, chiều cao OO' = 6 m. Mái là hình nón đỉnh S, đáy là đường tròn tâm O' bán kính O'M = 2,5 m, chiều cao SO' = 2 m",
    "OO' O'M SO SM",
    [1, 2.5 / 6, 8 / 6, Math.hypot(2, 2.5) / 6],
  ],
  [
    "a cone on a cylinder with one base",
    "Một cột mốc gồm khối trụ có đường kính đáy 40 cm, cao 60 cm và khối nón đặt phía trên có cùng đáy với khối trụ. Gọi O là tâm đáy dưới khối trụ, I là tâm đáy trên, S là đỉnh khối nón. Biết SO = 90 cm",
    "SO OI SI",
    [1, 2 / 3, 1 / 3],
  ],
  [
    "a cone that stands upside down in another one",
    "Cho hình nón đỉnh S và đường tròn đáy (O). Hình nón thứ hai có đỉnh O và đáy là đường tròn (I) nằm trên mặt xung quanh của hình nón thứ nhất, I là trung điểm của SO. Đường sinh SA cắt đường tròn (I) tại B. Biết SO = 8 cm, OA = 6 cm",
    "SO SB OB",
    [1, 5 / 8, 5 / 8],
  ],
  [
    "a frustum whose generator is placed later",
    "Một hình nón cụt có đáy trên là đường tròn tâm O bán kính 20 cm, đáy dưới là đường tròn tâm O' bán kính 10 cm, chiều cao OO' = 24 cm. AB là một đường sinh với A thuộc đáy trên",
    "OO' OA O'B AB",
    [1, 20 / 24, 10 / 24, 26 / 24],
  ],
  [
    "a plane that cuts both bases of a cylinder",
    "Cho hình trụ có trục OO' = 8 cm. Mặt phẳng (P) song song với trục, cắt hai đáy theo hai dây AB, CD. Biết khoảng cách từ O đến (P) bằng 3 cm và ABCD là hình vuông. Gọi I là trung điểm của AB",
    "OO' AB BC OA",
    [1, 1, 1, 5 / 8],
  ],
])("draws %s", (_, told, lines, lengths) => {
  // Sentences end at a full stop with a space after it, so a decimal comma as in "1,4 m" does no
  // harm. If nothing is drawn, places is undefined and the lookup below throws, which fails the
  // case.
  const places = drawFromNothing(told.split(". "))?.places;
  // The prime belongs to the letter before it: "O'M" gives O' and M, and "SO'" gives S and O'.
  // Only the first two names of each word are measured.
  const found = lines
    .split(" ")
    .map((line) => (line.match(/[A-Z]'?/g) ?? []).map((name) => places!.get(name)!))
    .map(([a, b]) => distance(a!, b!));
  // Dividing by the first length makes the first ratio 1. For the two cones in one ball, SO = 4
  // and S'O = 1 give OA = √(4 · 1) = 2 and SS' = 5, so the radius IS is 2.5 and the ratios are 1,
  // 1/2, 5/8, 5/4.
  expect(found.map((size) => size / found[0]!)).toEqual(lengths.map((size) => expect.closeTo(size, 4)));
});
