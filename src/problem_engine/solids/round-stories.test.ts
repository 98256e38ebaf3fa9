/*
 * Checks statements about everyday round things against a short written summary of the figure
 * expected from them. A row pairs the statement with that summary: the solids and circles come
 * first with their points, then, after a semicolon, the ratios of lengths. Both strings go to one
 * helper, and what it returns is compared with the summary. The helper does the work of reading
 * and measuring, while the table holds what is expected.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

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
    "khoi P Q R P' Q' R', cau P, cau Q, cau R; PQ/PP' = 2, P'Q'/PQ = 1",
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
  [
    "Cây kem ốc quế gồm phần ốc là hình nón có đỉnh V ở dưới cùng, miệng ốc là hình tròn tâm J bán kính 3 cm, và phần kem phía trên là nửa hình cầu cùng tâm J, cùng bán kính. Biết VJ = 12 cm, E là điểm cao nhất của phần kem khi cây kem dựng thẳng đứng.",
    "non V J, bancau J E; VJ/JE = 4, VE/JE = 5",
  ],
  [
    "Nước trong chiếc ly hình nón (đỉnh S ở dưới, miệng ly là đường tròn tâm O, bán kính OA = 6 cm, SO = 9 cm) đang dâng đến đúng một nửa chiều cao của ly. Mặt nước là hình tròn tâm I và chạm đoạn SA tại B.",
    "non S O, tron; IB/OA = 0.5",
  ],
  [
    "Vệ tinh V đang bay ở độ cao 1600 km so với mặt đất. Coi Trái Đất là hình cầu tâm O bán kính 6400 km, N là điểm trên mặt đất nằm ngay dưới vệ tinh, còn T là một trong những điểm xa nhất trên mặt đất mà từ vệ tinh còn nhìn thấy được.",
    "cau O; VN/ON = 0.25, VT/OV = 0.6",
  ],
  [
    "Cho hình cầu tâm O bán kính 4 cm, điểm V cách mặt cầu 1 cm. N là điểm trên mặt cầu nằm ngay dưới V.",
    "cau O; VN/ON = 0.25",
  ],
  [
    "Bao nhiêu phần trăm khúc gỗ hình trụ bị bỏ đi khi người thợ tiện nó thành một hình nón có đáy là đáy dưới của khúc gỗ (tâm K, đường kính GH = 16 cm) và đỉnh là tâm L của đáy trên, biết khúc gỗ cao 15 cm?",
    "non L K, tru K L; LK/GH = 0.938",
  ],
  [
    "Trái Đất là hình cầu tâm O bán kính 6400 km. Vệ tinh V bay ngay trên điểm N thuộc mặt đất, VN = 1600 km.",
    "cau O; VN/ON = 0.25, OV/ON = 1.25",
  ],
  ["Cho hình cầu tâm O bán kính 4, điểm V cách mặt cầu 1.", "cau O; OV/cau.r = 1.25"],
])("%s", (statement, figure) => {
  // The summary is passed in as well as compared with, and it has to come back character for
  // character, so spacing, order and rounding all matter. The log of diameter 16 and height 15
  // gives 15/16 = 0.9375, which its row writes as 0.938. The hat with TM = 29 and OM = 20 has TO =
  // √(841 − 400) = 21, hence TO/OM = 1.05. The triangle 6, 8, 10 has an inscribed circle of radius
  // (6 + 8 − 10)/2 = 2, so the prism height of 5 gives 2.5.
  expect(figureAs(figure, statement)).toBe(figure);
});
