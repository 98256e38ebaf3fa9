/*
 * Checks that everyday wording ends in the right solid with the right proportions. A row pairs a
 * statement with a short account of its figure: the solids with their letters, then ratios of
 * lengths after a semicolon. The ratios follow from the numbers told: the hat has OM = 20 and TM =
 * 29, so TO is 21 and TO/OM is 1.05. The cylinder in a ball of radius 5 with OO' = 6 has OA = 4,
 * so IA/OA is 1.25.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../../testing/round-figures";

/** What people say of hats, lamps, marbles and carved wood, and the solid that it is. */
it.each([
  [
    "Chiếc nón lá có vành là đường tròn tâm O đường kính MN = 40 cm; từ chóp nón T đến mép vành đo được TM = 29 cm.",
    "non T O; TO/OM = 1.05",
  ],
  [
    "Phễu hình nón có miệng là đường tròn tâm O đường kính AB = 12 cm, chóp phễu S ở dưới, sâu SO = 8 cm. Đổ nước vào tới nửa chiều sâu, mặt nước có tâm I và chạm thành phễu SA ở M.",
    "non S O, tron; IM/OA = 0.5",
  ],
  [
    "Đèn D treo cách sàn 3 m, chùm sáng là hình nón có góc ở đỉnh 90°, chiếu xuống thành hình tròn tâm H trên sàn. Em đứng ở mép sáng E.",
    "non D H; DH/HE = 1",
  ],
  [
    "Cần bỏ đi bao nhiêu gỗ khi đẽo một khúc gỗ hình trụ (tâm hai đáy là O và O', bán kính 10 cm, chiều cao 30 cm) thành khối lăng trụ lục giác đều ABCDEF.A'B'C'D'E'F' có các đỉnh nằm trên hai đường tròn đáy?",
    "khoi A B C D E F A' B' C' D' E' F', tru O O'; AB/OA = 1, AA'/AB = 3",
  ],
  [
    "Ba viên bi bán kính 2 cm nằm trên mặt bàn và đôi một tiếp xúc nhau. Tâm của chúng là P, Q, R, còn P', Q', R' theo thứ tự là các điểm mà chúng chạm mặt bàn. Tính thể tích khối lăng trụ PQR.P'Q'R'.",
    "cau P, cau Q, cau R; PQ/PP' = 2, P'Q'/PQ = 1",
  ],
  [
    "Hình lăng trụ đứng DEF.D'E'F' có DE = 6, DF = 8, EF = 10, DD' = 5. Một khối trụ nằm trong lăng trụ, có một đáy nội tiếp tam giác DEF, đáy kia nội tiếp tam giác D'E'F'.",
    "khoi D E F D' E' F', tru O I; OI/tru.r = 2.5",
  ],
  [
    "Hai mặt phẳng song song nằm về hai phía của tâm O, cắt mặt cầu tâm O bán kính 5 lần lượt theo đường tròn tâm H bán kính 3 và đường tròn tâm K bán kính 4.",
    "cau O, tron, tron; HK/OH = 1.75",
  ],
  [
    "Hình trụ có hai đáy tâm O và O' nội tiếp mặt cầu tâm I bán kính 5 cm, OO' = 6 cm. Gọi A là một điểm trên đường tròn (O).",
    "tru O O', cau I; IA/OA = 1.25",
  ],
  [
    "Từ điểm M ở ngoài một mặt cầu (tâm O, bán kính 5 cm, OM = 13 cm) kẻ tiếp tuyến MA.",
    "cau O; MA/OA = 2.4",
  ],
])("%s", (statement, figure) => {
  // The account has to come back as the same text, so one solid or ratio that is told otherwise
  // fails the row.
  expect(figureAs(figure, statement)).toBe(figure);
});
