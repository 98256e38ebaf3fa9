import { expect, it } from "vitest";
import { distance } from "../../../common/vec3";
import { exampleOf } from "../../text/repair";
import { drawFromNothing } from "./from-nothing";
import { MADE_WORDS } from "./made-words";
import { SET_IN_WORDS } from "./set-in-words";
import { SHAPE_WORDS } from "./shape-words";

it.each([...SHAPE_WORDS, ...SET_IN_WORDS, ...MADE_WORDS].map((row) => ({ ...exampleOf(row), row })))(
  "says $before",
  ({ before, after, row }) => {
    expect(row.apply(before).replace(/ +/g, " ").trim()).toBe(after.trim());
  },
);

/** Lengths that the figure must have, as multiples of the first. */
it.each<[string, string, string, number[]]>([
  [
    "a solid that is named late, and a water level",
    "Một bể cá hình trụ không nắp có đáy là hình tròn tâm O bán kính 20 cm, thành bể cao 30 cm. Mực nước trong bể cao OI = 24 cm với I là tâm của mặt nước. O' là tâm của miệng bể",
    "OO' OI IO'",
    [1, 0.8, 0.2],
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
  const places = drawFromNothing(told.split(". "))?.places;
  const found = lines
    .split(" ")
    .map((line) => (line.match(/[A-Z]'?/g) ?? []).map((name) => places!.get(name)!))
    .map(([a, b]) => distance(a!, b!));
  expect(found.map((size) => size / found[0]!)).toEqual(lengths.map((size) => expect.closeTo(size, 4)));
});
