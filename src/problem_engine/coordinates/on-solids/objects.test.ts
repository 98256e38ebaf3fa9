/*
 * Checks which solids are drawn for things of daily life told in Vietnamese, and how their points
 * are named. Each expected text lists the solids with their points and, after a semicolon, may
 * give a ratio of lengths. `figureAs` receives that text together with the statement, and its
 * answer must equal the text.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../../testing/round-figures";

// Ratios follow from the numbers told. A tank with OO' = 3 and AB = 5 leaves (5 - 3) / 2 = 1 for
// each half ball, so AO'/OO' = 0.333. With OO' = 4 and MN = 6 the same sum gives 1/4. The ladder
// at 60° gives 1 / sin 60° = 1.155. Rows without a ratio check just the solids and names.
it.each([
  [
    "Một khối gồm khối trụ tâm đáy O và khối nón đỉnh K đặt chồng lên trên. Gọi M là trung điểm của OK.",
    "non K O', tru O O'; OM/OK = 0.5",
  ],
  [
    "Một tháp gồm thân là hình trụ có tâm đáy O, O' và mái là hình nón đỉnh S, SO' = 2, OO' = 5, bán kính đáy 2.",
    "non S O', tru O O'; OO'/SO' = 2.5",
  ],
  ["Một ống nhựa hình trụ có đường kính ngoài 6 cm, đường kính trong 5 cm, dài 40 cm.", "tru O I, tru O I"],
  ["Một đống cát hình nón có đường sinh tạo với trục góc 60°, bán kính đáy 3 m.", "non S O"],
  ["Một bồn chứa gồm một hình trụ và hai nửa hình cầu ở hai đầu.", "tru O I, bancau I"],
  [
    "Một bồn gồm hình trụ có hai đáy tâm O, O' và hai nửa hình cầu ở hai đầu. Đường thẳng OO' cắt hai nửa mặt cầu tại A và B, trong đó A gần O'. OO' = 3, AB = 5.",
    "tru O O', bancau O' A; AO'/OO' = 0.333",
  ],
  [
    "Một món đồ chơi gồm hình nón đỉnh S và nửa hình cầu tâm O đường kính AB, SO = 4, AB = 6.",
    "non S O; SO/OA = 1.333",
  ],
  [
    "Một bồn gồm hình trụ có hai đáy tâm O, O' và hai nửa hình cầu ở hai đầu. M, N lần lượt là điểm nằm trên trục OO' thuộc hai nửa mặt cầu. OO' = 4, MN = 6.",
    "tru O O', bancau O' N; MO/OO' = 0.25",
  ],
  [
    "Một cái phễu có phần trên dạng hình trụ, phần dưới dạng hình nón đỉnh S, bán kính 5 cm.",
    "non S I, tru O I",
  ],
  ["Một khối gỗ hình trụ bị khoét đi một hình nón có cùng đáy.", "non S O, tru O I"],
  ["Một que kem gồm một hình nón và một nửa hình cầu đặt lên trên, bán kính 3 cm.", "non S O, bancau O"],
  [
    "Ba quả cầu xếp chồng vừa khít trong một hộp hình trụ. Tâm ba quả cầu lần lượt là D, E, F.",
    "tru O I, cau D, cau E, cau F; DE/EF = 1",
  ],
  ["Một hộp hình trụ chứa vừa khít ba quả bóng tennis xếp chồng lên nhau.", "tru O I, cau, cau, cau"],
  ["Một cái xô có đường kính miệng 30 cm, đường kính đáy 20 cm.", "noncut O O'"],
  ["Một tháp nước có bán kính đáy 4 m, phần mái nón cao 2 m.", "non S I, tru O I"],
  ["Kim tự tháp Kê-ốp có chiều cao 147 m, cạnh đáy dài 230 m.", "khoi A B C D S"],
  ["Một bể cá có chiều dài 80 cm, chiều rộng 50 cm, chiều cao 45 cm.", "khoi A B C D A' B' C' D'"],
  ["Một chiếc mũ hình trụ có bán kính đáy 10 cm, cao 20 cm.", "tru O I"],
  ["Một chiếc thang dài 4 m dựa vào tường, tạo với mặt đất một góc 60°.", "; AC/AB = 1.155"],
  // Nothing is measured
  ["Một cái lon màu đỏ.", ""],
])("%s", (statement, figure) => {
  // Compares whole strings, so the names, their order and the three decimals of a ratio all count.
  expect(figureAs(figure, statement)).toBe(figure);
});
