/*
 * Gives the generator Vietnamese word problems about round solids that are stacked, nested, filled
 * with water or packed with balls, and checks the figure that comes out. Most cases sit in one
 * table, where a statement is paired with a short text of the solids and ratios wanted, and
 * `figureAs` has to give back that very text. The last two tests go past such texts: they compile
 * the generated code and measure coordinates, to see that balls keep apart and that the right cone
 * is on top.
 */
import { expect, it } from "vitest";
import { distance, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { figureAs } from "../../testing/round-figures";
import { generateFromProblem } from "..";

// Each row is a statement and the wanted text: solids before the semicolon, then ratios where the
// row has them. Ratios hold whatever the unit or the size of the figure. In the first row the half
// ball rises 3 above O and the cone goes 12 below it, so ST/SO = (12 + 3)/12 = 1.25. In the
// second, MN = 10 and OO' = 6 leave (10 - 6)/2 = 2 at either end, so OM/OO' = 2/6, written 0.333.
// A ball of radius 5 on a rim of radius 4 has its centre √(25 - 16) = 3 above it, hence OI/OA =
// 0.75.
it.each([
  [
    "Phần vỏ kem là hình nón đỉnh S, miệng là hình tròn tâm O bán kính OA = 3 cm, chiều cao SO = 12 cm. Phần kem nhô lên trên miệng vỏ là nửa hình cầu, cũng có tâm O và bán kính 3 cm; điểm cao nhất của nửa hình cầu ấy là T.",
    "non S O, bancau O T; ST/SO = 1.25",
  ],
  [
    "Một viên thuốc gồm một hình trụ có hai đáy tâm O, O' và hai nửa hình cầu tâm O, O' ở hai đầu. Đường thẳng OO' cắt mặt ngoài của viên thuốc tại M và N. Biết OO' = 6 mm, MN = 10 mm.",
    "tru O O', bancau O' N; OM/OO' = 0.333 tru.r/OM = 1",
  ],
  [
    "Một tháp nước gồm thân hình trụ hai đáy tâm O, O', trên đó là nửa hình cầu tâm O' bán kính 2 m. OO' = 5 m. Gọi E là đỉnh cao nhất của tháp.",
    "tru O O', bancau O' E; O'E/OO' = 0.4 tru.r/O'E = 1",
  ],
  [
    "Hình trụ có hai tâm đáy là O và O', bán kính OA = 0,7 m và chiều cao OO' = 0,7 m; hình nón có đáy là hình tròn (O) và đỉnh S nằm trên tia đối của tia OO' sao cho OS = 0,9 m.",
    "non S O, tru O O'; OO'/OA = 1 OS/OA = 1.286 SO'/OA = 2.286",
  ],
  [
    "Một cột mốc gồm khối trụ có đường kính đáy 40 cm, cao 60 cm và khối nón đặt phía trên có cùng đáy với khối trụ. Gọi O là tâm đáy dưới khối trụ, I là tâm đáy trên, S là đỉnh khối nón. Biết SO = 90 cm.",
    "non S I, tru O I; SI/OI = 0.5 tru.r/OI = 0.333",
  ],
  [
    "Bồn gồm phần dưới là hình trụ có đường kính đáy 4 m và chiều cao 5 m, phần trên là mái hình nón có cùng đáy với hình trụ và cao 1,5 m.",
    "non S I, tru O I; SI/OI = 0.3 tru.r/OI = 0.4",
  ],
  [
    "Cho nửa hình cầu tâm O. Một hình trụ nội tiếp nửa hình cầu, có một đáy nằm trên đáy của nửa hình cầu, đáy kia là hình tròn tâm I. Lấy điểm M trên đường tròn (I) sao cho IM = OI.",
    "tru O I, bancau O; IM/OI = 1 cau.r/OM = 1",
  ],
  [
    "Một hình nón đỉnh S và một nửa hình cầu có chung đáy là hình tròn tâm O đường kính AB = 6 cm. Biết SO = 4 cm. Gọi I là điểm thấp nhất của nửa hình cầu.",
    "non S O; OI/SO = 0.75",
  ],
  [
    "Cho nửa hình cầu tâm O có mặt đáy là hình tròn (O; R) đường kính AB. Gọi S là điểm trên mặt nửa hình cầu sao cho SO vuông góc với mặt đáy. Xét hình nón đỉnh S có đáy là hình tròn (O; R).",
    "non S O, bancau O S; SO/OA = 1",
  ],
  [
    "Một khối gồm hình nón đỉnh S đặt trên một nửa hình cầu có chung đáy là hình tròn tâm O, đường kính AB = 6 cm. Gọi I là điểm thấp nhất của nửa hình cầu. Đỉnh S của hình nón cách O một khoảng 4 cm.",
    "non S O; OI/OA = 1",
  ],
  [
    "Đặt một quả cầu tâm E bán kính 5 cm lên đáy trên của hình trụ có hai đáy tâm O, O', bán kính đáy OA = 5 cm, OO' = 10 cm.",
    "tru O O', cau E; O'E/OA = 1 OE/OA = 3",
  ],
  [
    "Một khối đồ chơi gồm một khối nón và một khối trụ có chung đáy là hình tròn tâm O. Khối nón có đỉnh S, khối trụ có đáy còn lại tâm O'. Biết SO = 4 cm, OO' = 6 cm và bán kính đáy OA = 3 cm.",
    "non S O, tru O' O; SO/OA = 1.333 SO'/OO' = 1.667",
  ],
  [
    "Cho hình trụ có hai đáy tâm O và O', bán kính đáy 3 cm, OO' = 8 cm. Hai hình nón có chung đỉnh I là trung điểm của OO', đáy lần lượt là hai đáy của hình trụ. Gọi AB là một đường sinh của khối trụ, A thuộc (O).",
    "non I O, non I O', tru O O'; AB/OO' = 1 OA/O'B = 1 OA/OO' = 0.375",
  ],
  [
    "Cho hình trụ có trục OO'. Bên trong hình trụ có hai hình nón chung đỉnh I thuộc OO' và có đáy là hai đáy của hình trụ. Biết OI = 2, O'I = 4 và bán kính đáy bằng 3. Gọi IA là đường sinh của hình nón đáy (O), IB là đường sinh của hình nón đáy (O').",
    "non I O, non I O', tru O O'; OA/OI = 1.5 O'B/O'I = 0.75",
  ],
  [
    "Một bể chứa dầu gồm phần hình trụ nằm giữa hai nửa hình cầu. Tâm hai nửa hình cầu là P và Q, bán kính 2 m, PQ = 6 m. Đường thẳng PQ cắt mặt ngoài bể tại M và N (M gần P).",
    "tru P Q, bancau Q N; MP/PQ = 0.333 NQ/PQ = 0.333",
  ],
  [
    "Hai hình nón (N1) đỉnh S và (N2) đỉnh T chung đáy là đường tròn tâm O. Biết SO = 2, TO = 6.",
    "non S O, non T O; ST/SO = 4",
  ],
  // Water, and balls that fit
  [
    "Một cái phễu hình nón có miệng rộng 12 cm và sâu 8 cm. Gọi V là đỉnh, M là tâm của miệng phễu.",
    "non V M; non.r/VM = 0.75",
  ],
  [
    "Một bể nước hình trụ có tâm đáy dưới là M, tâm miệng bể là N, bán kính 0,5 m, chiều cao 1,2 m.",
    "tru M N; tru.r/MN = 0.417",
  ],
  [
    "Một chiếc phễu hình nón có bán kính miệng 5 cm và chiều cao 12 cm. Đổ nước vào phễu sao cho chiều cao cột nước bằng 6 cm.",
    "non S O, tron; tron.r/non.r = 0.5",
  ],
  [
    "Cốc nước hình nón cụt có bán kính đáy 3 cm, bán kính miệng 5 cm, cao 12 cm, trong cốc có nước với mực nước cao 6 cm.",
    "noncut O O', tron",
  ],
  [
    "Một bồn nước hình trụ có chiều cao 2 m, bán kính đáy 0,5 m. Người ta bơm nước vào bồn đến độ cao 1,5 m.",
    "tru O I, tron; tron.r/tru.r = 1",
  ],
  [
    "Một bồn nước hình trụ có chiều cao 2 m, bán kính đáy 0,5 m. Đổ nước vào bồn đến độ cao 1,5 m.",
    "tru O I, tron; tron.r/tru.r = 1",
  ],
  [
    "Một quả bóng bán kính 6 cm đặt khít trong một hộp hình lập phương.",
    "khoi A B C D A' B' C' D', cau O; cau.r/AB = 0.5",
  ],
  ["Một mái vòm hình nửa hình cầu có bán kính 5 m.", "bancau O"],
  // Only measures, and no names
  [
    "Một ngôi nhà kho có thân là hình trụ bán kính đáy 5 m, cao 4 m, mái là hình nón có chiều cao 3 m.",
    "non S I, tru O I; tru.h/tru.r = 0.8 non.h/tru.r = 0.6",
  ],
  [
    "Một chiếc phễu gồm hình nón cụt có bán kính hai đáy 8 cm và 2 cm, cao 6 cm và một ống hình trụ bán kính 2 cm, dài 5 cm.",
    "noncut O O', tru I O'; IO'/OO' = 0.833 tru.r/IO' = 1.6",
  ],
  [
    "Một cốc hình trụ có bán kính đáy 3 cm, chiều cao 12 cm đựng nước. Thả vào cốc một viên bi hình cầu bán kính 2 cm.",
    "tru O I, cau; tru.h/tru.r = 4 cau.r/tru.r = 0.667",
  ],
  [
    "Đặt một quả bóng hình cầu tâm I bán kính 5 cm lên miệng một chiếc cốc hình trụ, miệng cốc là đường tròn tâm O có đường kính AB = 8 cm.",
    "tru O' O, cau I; OI/OA = 0.75, IA/OA = 1.25",
  ],
  // All of it is one question
  [
    "Hỏi khi thả ba viên bi bán kính 1 cm vào một cốc hình trụ có bán kính đáy 3 cm thì mực nước dâng lên bao nhiêu?",
    "tru O I, cau, cau, cau; cau.r/tru.r = 0.333",
  ],
  [
    "Một hộp hình trụ đựng vừa khít 3 quả bóng xếp chồng lên nhau, các quả bóng tiếp xúc với nhau và tiếp xúc với thành hộp. Mỗi quả bóng có đường kính 6,5 cm.",
    "tru O I, cau, cau, cau; tru.h/tru.r = 6",
  ],
  [
    "Người ta bỏ ba quả bóng bàn vào một hộp hình trụ có đáy bằng hình tròn lớn của quả bóng và chiều cao bằng ba lần đường kính quả bóng.",
    "tru O I, cau, cau, cau; tru.h/tru.r = 6",
  ],
  [
    "Một ly rượu có phần chứa rượu là một hình nón với bán kính miệng ly R = 4 cm, chiều cao h = 6 cm.",
    "non S O; non.h/non.r = 1.5",
  ],
  // The second solid has sizes of its own
  [
    "Một ngọn hải đăng gồm thân là hình trụ có hai đáy tâm I (dưới) và K (trên), bán kính 3 m, chiều cao IK = 9 m. Mái là hình nón đỉnh S, đáy là hình tròn tâm K bán kính KM = 4 m, chiều cao SK = 2 m.",
    "non S K, tru I K; KM/tru.r = 1.333 SK/IK = 0.222",
  ],
  [
    "Một tháp gồm phần dưới là hình trụ bán kính 3 m cao 8 m, mái là hình nón bán kính đáy 4 m, cao 2 m.",
    "non S I, tru O I; non.r/tru.r = 1.333 non.h/tru.h = 0.25",
  ],
  [
    "Một bồn gồm hình trụ bán kính đáy 2 m, cao 5 m và phía trên là hình nón có cùng bán kính đáy, cao 1 m.",
    "non S I, tru O I; non.r/tru.r = 1 non.h/tru.h = 0.2",
  ],
  [
    "Một khối đồ chơi gồm một khối nón (N) xếp chồng lên một khối trụ (T). Khối trụ (T) có bán kính đáy và chiều cao tương ứng là r₁, h₁. Khối nón (N) có bán kính đáy r₂, chiều cao h₂ thỏa mãn r₂ = 2/3 r₁, h₂ = 2h₁.",
    "non S I, tru O I; non.r/tru.r = 0.667 non.h/tru.h = 2",
  ],
  [
    "Một khối đồ chơi gồm hai khối trụ xếp chồng lên nhau, có bán kính đáy và chiều cao lần lượt là r1, h1, r2, h2 thỏa mãn r2 = 1/2 r1, h2 = 3h1.",
    "tru O I, tru J I; IJ/OI = 3",
  ],
  [
    "Cho khối lập phương có khối cầu nội tiếp và khối cầu ngoại tiếp.",
    "khoi A B C D A' B' C' D', cau O, cau O",
  ],
  [
    "Cho hình trụ có hai đáy tâm O và O', OO' = 12 cm, AB là một đường sinh, OA = O'B = 4 cm.",
    "tru O O'; OA/OO' = 0.333 AB/OO' = 1",
  ],
  [
    "Phao tiêu trên sông Hậu có dạng hai hình nón chung đáy là hình tròn tâm O, đỉnh trên là S, đỉnh dưới là T. Biết bán kính OA = 30 cm, SO = 40 cm và OT = 16 cm.",
    "non S O, non T O; OT/SO = 0.4 OA/SO = 0.75",
  ],
  [
    "Cốc giấy có dạng hình nón đỉnh S, miệng cốc là hình tròn tâm O đường kính AB = 8 cm, SO = 9 cm. Người ta rót nước đến mức SI = 6 cm (I thuộc SO), mặt nước chạm SA tại M.",
    "non S O, tron; SI/SO = 0.667 SM/SA = 0.667",
  ],
])("%s", (statement, wanted) => {
  // The texts are compared whole, so a new row has to match in the order of its solids, its
  // letters, its spacing and its rounding: 0.333, not 1/3.
  expect(figureAs(wanted, statement)).toBe(wanted);
});

// The count as the statement words it, the number of balls that this means, and their radius in
// cm. Words and digits are both tried. The sizes matter: in a cup of radius 4, three balls of
// radius 2 can't lie on one level, since their centres would need 2.31 from the axis and have only
// 4 - 2 = 2. Five can't stand in a single column either, as 5 · 4 = 20 is more than the height of
// 12. Six of radius 1 do fit in one ring.
it.each([
  ["ba", 3, 2],
  ["5", 5, 2],
  ["sáu", 6, 1],
])("drops %s balls into a cup, none into another", (count, balls, radius) => {
  const problem = `Cốc hình trụ có bán kính đáy 4 cm, cao 12 cm. Thả vào cốc ${count} viên bi bán kính ${radius} cm.`;
  const result = generateFromProblem(problem, { mode: "3d" });
  // `code` can be read only from a result that is `ok`; otherwise an empty text is compiled in its
  // place.
  const { spheres, pts } = compileFigureCode(result.ok ? result.code : "");
  // A sphere holds the name of its centre, and `pts` has the coordinates under that name. They are
  // in units of the figure, not in cm.
  const centres = spheres.map(({ o }) => vec3(...(pts.get(o) as [number, number, number])));
  // Checked before the distances: with one ball or none, the loops below would compare nothing and
  // pass.
  expect(centres).toHaveLength(balls);
  // Starting at `i + 1` takes each pair once and no ball with itself: 3 pairs for three balls, 15
  // for six. Balls that touch are 2r apart, so 1.99 leaves a little room for rounding. The radius
  // of the first ball does for both, because one statement gives all its balls the same size.
  for (const [i, one] of centres.entries())
    for (const other of centres.slice(i + 1))
      expect(distance(one, other)).toBeGreaterThan(1.99 * Number(spheres[i]!.r));
});

it("puts the cone that is told to be above on top of the other one", () => {
  // The statement names no points, and its taller cone is the lower one, so putting the larger on
  // top would fail.
  const drawn = generateFromProblem(
    "Phao câu cá gồm hai hình nón có chung đáy bán kính 1 cm, hình nón phía trên cao 2 cm, hình nón phía dưới cao 5 cm.",
  );
  const { pts, cones } = compileFigureCode(drawn.ok ? drawn.code : "");
  // The height of the apex over the centre of the base, with its sign: positive for a cone that
  // points up, negative for one that points down. Sorting from high to low makes the order in
  // which the cones were drawn irrelevant.
  const [above, below] = cones
    .map(({ s, o }) => pts.get(s)![2] - pts.get(o)![2])
    .toSorted((one, other) => other - one);
  // 2 up and 5 down give 2 / -5 = -0.4 at any scale. Swapped cones would give 5 / -2 = -2.5, and
  // two that point the same way a positive ratio.
  expect(above! / below!).toBeCloseTo(-0.4, 2);
});
