/*
 * Checks that sizes told in a Vietnamese statement become the right proportions of the drawn
 * solid. Each row goes through figureAs with the figure that it should give, and the result must
 * equal that text exactly. Figures hold ratios rounded to three decimals, so units and absolute
 * lengths drop out.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

const WITH_POINT = "Lấy A thuộc đường tròn đáy.";

// The slope is height over base radius: a volume of 12π with radius 3 gives height 4, a rim of 6π
// with slant height 5 gives √(25 − 9) = 4 over 3, and 24 cm across with 1,6 dm gives 16/12.
it.each([
  ["chiều cao và bán kính đáy lần lượt là 4 và 3", 1.333],
  ["đường kính đáy 24 cm, chiều cao 1,6 dm", 1.333],
  ["thể tích bằng 12π và bán kính đáy bằng 3", 1.333],
  ["chu vi đáy bằng 6π và đường sinh bằng 5", 1.333],
  ["diện tích xung quanh gấp đôi diện tích đáy", 1.732],
  ["bán kính đáy bằng chiều cao và bằng a", 1],
  ["bán kính đáy R = 3 và chiều cao h = 2R", 2],
  // Too slender to be drawn to scale, and still slender
  ["bán kính đáy 1 cm và chiều cao 2 m", 12],
])("gives a cone its %s", (sizes, slope) => {
  const figure = `non S O; SO/OA = ${slope}`;
  expect(figureAs(figure, `Cho hình nón có ${sizes}. ${WITH_POINT}`)).toBe(figure);
});

// The equilateral section of area 9√3 has side 6, so the radius is √(36 − 20) = 4 and OA/AB is
// 4/6.
it.each([
  [
    "Cho hình nón cụt có bán kính hai đáy là 3 và 6, chiều cao bằng 4, đường sinh AB.",
    "noncut O O'; OA/O'B = 2, AB/OO' = 1.25",
  ],
  [
    "Cho hình nón có bán kính đáy 6, chiều cao 9. Một hình trụ nội tiếp hình nón có bán kính đáy bằng 2.",
    "non S O, tru O I; OI/OS = 0.667",
  ],
  [
    "Cho hình nón có chiều cao bằng 2√5. Mặt phẳng qua đỉnh cắt hình nón theo một tam giác đều có diện tích bằng 9√3.",
    "non S O; OA/AB = 0.667",
  ],
  [
    "Cho mặt cầu tâm I bán kính 10. Một mặt phẳng cắt mặt cầu theo đường tròn (C) tâm H có chu vi 12π. Lấy M thuộc (C).",
    "cau I, tron; IH/IM = 0.8",
  ],
  [
    "Cho hình nón nội tiếp mặt cầu tâm I bán kính 5, đáy tâm O. Đường cao SO của hình nón là 8. Lấy A thuộc đường tròn đáy.",
    "non S O, cau I; OA/SO = 0.5",
  ],
  ["Cho hình trụ có bán kính đáy bằng 2 và diện tích toàn phần bằng 32π.", "tru O I; tru.h/tru.r = 3"],
  // By the radius
  [
    "Cho hình nón đỉnh S, đáy tâm O bán kính 5. Dây AB cách tâm O một khoảng bằng nửa bán kính đáy.",
    "non S O; AB/OA = 1.732",
  ],
  [
    "Cho hình trụ có bán kính đáy R = 4. Mặt phẳng song song với trục và cách trục một khoảng R/2 cắt hình trụ theo thiết diện ABCD.",
    "tru O I; AB/OA = 1.732",
  ],
  // No section of this cone lies so far from the centre
  ["Cho hình nón có chiều cao 3, bán kính đáy 4. Mặt phẳng qua đỉnh cách tâm đáy một khoảng bằng 5.", ""],
])("gives each size to the thing that it is told of: %s", (statement, figure) => {
  expect(figureAs(figure, statement)).toBe(figure);
});
