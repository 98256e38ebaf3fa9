/*
 * Checks the figures drawn for word problems about everyday objects, where the solid is often told
 * only by its parts or its use. The rows do not depend on one another: each pairs a Vietnamese
 * statement with a short text form of the figure expected from it. One shared test body hands both
 * strings to figureAs and compares the answer with the row's second string. Lengths in a statement
 * come back only as ratios, so a row pins down shape and proportion, not size or units. Several
 * numbers follow from the statement rather than stand in it, which makes the rows a check of
 * geometry as well as wording.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

// In a figure, bodies come before the semicolon and ratios after it, rounded to at most three
// decimals; a row that starts with a semicolon lists no body. Diameters must be halved first: the
// pencil, 15 long and 0.8 across, gives 15 / 0.4 = 37.5, and its tip 2 / 15 = 0.133. Where a total
// is told, a part is what remains: a tower of 10 with a roof of 2 leaves a wall of 8, so 8 / 2 =
// 4, and an ice cream of 13 under a half ball of radius 3 leaves a cone of 10, so 10 / 3 = 3.333.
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
  // Flat things of which only an angle is told
  ["Một quyển sách mở ra tạo thành góc 120°.", "; BC/BE = 1, CE/BC = 1.732"],
  ["Tấm pin được lắp tạo với mặt đất một góc 25°.", "; AB/CD = 1, AC/BD = 1"],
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
  ["Một khối gỗ hình trụ bị khoét đi một hình nón có cùng đáy.", "non I O, tru O I"],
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
  ["Một chiếc thang dài 4 m dựa vào tường, tạo với mặt đất một góc 60°.", "; BC/AC = 0.5"],
  // Parts of one thing, in everyday words
  [
    "Một cây kem ốc quế gồm hai phần: phần dưới là hình nón có bán kính đáy 3 cm, chiều cao 9 cm; phần trên là nửa hình cầu có cùng bán kính đáy với hình nón. Tính thể tích của cây kem.",
    "non S O, bancau O; non.h/non.r = 3",
  ],
  [
    "Một chiếc bút chì có thân hình trụ dài 15 cm, đường kính 0,8 cm và đầu bút là hình nón cao 2 cm.",
    "non S I, tru O I; tru.h/tru.r = 37.5 non.h/tru.h = 0.133",
  ],
  [
    "Tên lửa mô hình gồm phần đầu là hình nón cao 10 cm, phần thân là hình trụ cao 30 cm, bán kính đáy đều bằng 4 cm.",
    "non S I, tru O I; tru.h/tru.r = 7.5 non.h/non.r = 2.5",
  ],
  [
    "Bồn chứa xăng có dạng hình trụ dài 4 m, hai đầu là hai nửa hình cầu bán kính 0,9 m.",
    "tru O I, bancau I; tru.h/tru.r = 4.444",
  ],
  [
    "Ngôi nhà lá có tường hình trụ cao 2,5 m, đường kính 6 m, mái lợp hình nón cao 3 m.",
    "non S I, tru O I; tru.h/tru.r = 0.833 non.h/non.r = 1",
  ],
  [
    "Một chiếc chai gồm phần thân hình trụ bán kính 4 cm, cao 15 cm, phần cổ chai là hình trụ bán kính 1,5 cm, cao 5 cm.",
    "tru O I, tru J I; tru.h/tru.r = 3.75 IJ/OI = 0.333",
  ],
  [
    "Một bình hoa gồm hai phần: phần dưới là hình trụ bán kính đáy 5 cm, cao 20 cm; phần trên là hình nón cụt có bán kính đáy lớn 8 cm, đáy nhỏ 5 cm, cao 6 cm.",
    "tru O I, noncut J I; IJ/OI = 0.3 tru.h/tru.r = 4",
  ],
  [
    "Một cái nồi hình trụ có nắp là nửa hình cầu, bán kính 12 cm, phần thân cao 15 cm.",
    "tru O I, bancau I; tru.h/tru.r = 1.25",
  ],
  [
    "Cột đèn hình trụ cao 3 m, bán kính 10 cm, trên đầu cột gắn bóng đèn hình cầu đường kính 40 cm.",
    "tru O I, cau; cau.r/tru.r = 2",
  ],
  [
    "Cái cốc hình trụ bán kính 4 cm cao 12 cm, trong cốc có nước cao 8 cm. Thả vào cốc một viên bi bán kính 1 cm.",
    "tru O I, cau, tron; cau.r/tru.r = 0.25 tron.r/tru.r = 1",
  ],
  [
    "Đặt một hình nón có bán kính đáy 3 cm, cao 4 cm lên trên một hình trụ có bán kính đáy 3 cm, cao 5 cm.",
    "non S I, tru O I; non.h/tru.h = 0.8",
  ],
  [
    "Trên một khối trụ bán kính 5 cm, cao 6 cm người ta đặt khít một nửa hình cầu bán kính 5 cm.",
    "tru O I, bancau I; tru.h/tru.r = 1.2",
  ],
  [
    "Ly rượu gồm phần chứa rượu là hình nón có miệng rộng 8 cm, sâu 6 cm và chân ly là hình trụ cao 5 cm bán kính 0,5 cm.",
    "non I J, tru O I; non.h/tru.h = 1.2 non.r/tru.r = 8",
  ],
  [
    "Một bể nước gồm hình trụ cao 1,5 m và nửa hình cầu ở phía dưới, bán kính 1 m.",
    "tru O I; tru.h/tru.r = 1.5",
  ],
  [
    "Một con quay gồm một nửa hình cầu bán kính 3 cm và một hình nón cao 5 cm chung đáy.",
    "non S O, bancau O; non.h/non.r = 1.667",
  ],
  [
    "Phao tiêu gồm hai hình nón có chung đáy bán kính 0,5 m, chiều cao lần lượt là 0,6 m và 0,9 m.",
    "non S O, non S' O; SO/S'O = 0.667",
  ],
  [
    "Khúc gỗ hình trụ có bán kính đáy 10 cm, cao 30 cm bị cắt theo một mặt phẳng song song với trục và cách trục 6 cm.",
    "tru O I; AB/OI = 0.533",
  ],
  [
    "Một quả bóng bán kính 3 cm đặt trên miệng một cái cốc hình trụ bán kính 2 cm, cao 10 cm.",
    "tru O I, cau; cau.r/tru.r = 1.5",
  ],
  ["Một lọ hoa hình trụ cao 20 cm, bán kính 5 cm đựng nước đến 3/4 lọ.", "tru O I, tron; tron.r/tru.r = 1"],
  [
    "Bỏ hai viên bi giống nhau bán kính 2 cm vào một ống hình trụ bán kính 3 cm, cao 10 cm.",
    "tru O I, cau, cau; cau.r/tru.r = 0.667",
  ],
  [
    "Cắt hình trụ có bán kính đáy 5, chiều cao 7 bởi mặt phẳng song song với trục và cách trục 3 thì diện tích thiết diện bằng bao nhiêu?",
    "tru O I; AB/OI = 1.143",
  ],
  // What they are called tells which solid they are, and which way they open.
  ["Chiếc mũ có bán kính đáy 8 cm, cao 20 cm.", "non S O; non.h/non.r = 2.5"],
  ["Một bệ tượng có cạnh đáy lớn 3 m và cạnh đáy nhỏ 2 m.", "khoi A B C D A' B' C' D'; AB/A'B' = 1.5"],
  [
    "Một cái phễu có phần trên là hình nón bán kính 10 cm, cao 12 cm, phần dưới là hình trụ bán kính 1 cm, cao 5 cm.",
    "non I J, tru O I; tru.h/non.h = 0.417",
  ],
  ["Một cốc nước hình trụ bị nghiêng, mặt nước vừa chạm miệng cốc.", "tru O I"],
  ["Một viên bi nằm trong cốc nước hình trụ.", "tru O I, cau"],
  [
    "Ngôi nhà có thân là hình hộp chữ nhật dài 8 m, rộng 5 m, cao 4 m, mái là hình lăng trụ tam giác có chiều cao 2 m.",
    "khoi A B C D A' B' C' D', khoi A' B' M D' C' N; AB/AA' = 2 A'M/B'M = 1",
  ],
  ["Một cánh cửa cao 2 m, rộng 0,8 m được mở ra một góc 60°.", "; AB/BC = 2.5 BC/BE = 1 CE/BC = 1"],
  // How high all of it is
  [
    "Tháp gồm thân hình trụ bán kính 3 m và mái hình nón cao 2 m. Chiều cao của tháp là 10 m.",
    "non S I, tru O I; tru.h/non.h = 4",
  ],
  [
    "Một cây kem gồm hình nón bán kính 3 cm và nửa hình cầu úp lên trên. Chiều cao của cả cây kem là 13 cm.",
    "non S O, bancau O; non.h/non.r = 3.333",
  ],
  ["Một chiếc bánh gồm hai tầng hình trụ, tầng dưới cao 10 cm, tầng trên cao 5 cm.", "tru O I, tru J I"],
  // Nothing is measured
  ["Một cái lon màu đỏ.", ""],
])("%s", (statement, figure) => {
  // The arguments are in the opposite order to the row: figure first, then statement. Both are
  // strings, so the type checker would not notice a swap. The row itself keeps the statement first
  // because %s takes the first value as the test's title. toBe compares the whole text, so the
  // order of bodies, the point names and the last decimal all count. For a plane parallel to the
  // axis the ratio uses the full chord: radius 10 and distance 6 give 2 · √(100 − 36) = 16, and 16
  // / 30 = 0.533; radius 5 and distance 3 give 8 / 7 = 1.143.
  expect(figureAs(figure, statement)).toBe(figure);
});
