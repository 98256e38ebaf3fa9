/*
 * Checks that everyday stories about prisms are drawn in space with the proportions they tell.
 * Each row gives the expected facts and a statement, and figureAs has to return those facts
 * unchanged.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

const PRISM = "khoi A B C D A' B' C' D'";

// The ratios come from sizes in one unit: a trough 3 m long with AB = 40 cm has AA'/AB = 300 / 40
// = 7.5. On the cube the shortest way crosses BB' in its middle, since both faces unfold into one
// rectangle.
it.each([
  // Of a thing with a section that has names, the length is told apart.
  [
    `${PRISM}; AA'/AB = 7.5, CD/AB = 0.5`,
    "Một máng nước dài 3 m có mặt cắt ngang là hình thang cân ABCD, AB = 40 cm, CD = 20 cm, chiều cao 15 cm. Tính thể tích.",
  ],
  [
    `${PRISM}; AA'/AB = 0.4, BC/AD = 2.5`,
    "Một bể bơi dài 25 m, rộng 10 m. Thành bể dọc theo chiều dài là hình thang ABCD vuông tại A và B, trong đó AB = 25 m là mép trên của bể, AD = 1 m ở đầu nông và BC = 2,5 m ở đầu sâu.",
  ],
  [
    "khoi A B C A' B' C'; AA'/BC = 1.5",
    "Mặt trước của lều là tam giác ABC cân tại A, BC = 2 m, AB = 2 m. Lều trại dài 3 m. Tính thể tích lều.",
  ],
  [
    `${PRISM}; AA'/AB = 3, AD/AB = 1.3, CD/AB = 2`,
    "Máng xối có mặt cắt ngang là hình thang cân ABCD, đáy nhỏ AB = 10 cm, đáy lớn CD = 20 cm, cạnh bên 13 cm. Máng dài 30 cm. Tính thể tích nước chứa đầy máng.",
  ],
  // Over two faces, and not through the solid
  [
    `${PRISM}; BM/BB' = 0.5, AM/MC' = 1`,
    "Một con kiến ở đỉnh A của khối gỗ hình lập phương ABCD.A'B'C'D' cạnh 10 cm muốn bò đến đỉnh C'. Nó bò theo đường ngắn nhất qua hai mặt ABB'A' và BCC'B', cắt cạnh BB' tại điểm M.",
  ],
])("draws %s: %s", (facts, statement) => {
  expect(figureAs(facts, statement, "3d")).toBe(facts);
});
