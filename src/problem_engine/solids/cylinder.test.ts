/*
 * Checks that Vietnamese statements about cylinders, and a few about a pipe, a cone or a sheet
 * that is rolled up, give the expected figure. Each row of the table pairs a statement with a
 * short text that names the solids and, in most rows, ratios between lengths in the figure. Both
 * go to the imported helper, and its answer has to be that same text. Ratios don't depend on the
 * scale of the drawing, so statements with numbers, with letters like a or R, or with no size at
 * all can be checked alike. The rows share no state, and their order doesn't matter.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

// Ratios are written to at most three decimals, without trailing zeros, and follow from the
// statement by hand. For the axial square of side 2a, the radius is a; a plane at distance a/2
// cuts a chord 2·√(a² − a²/4) = 1.732a, and divided by the height 2a this is 0.866. For the
// tetrahedron of volume 30 with perpendicular diameters of 6, 6·6·h/6 = 30 gives h = 5, so OO'/AB
// = 0.833. In the rolled sheet AD becomes the circumference, so AD/OA = 2π = 6.283. A new row
// needs its ratios worked out this way, not copied from the output.
it.each([
  [
    "Cho hai đường tròn (O) và (O') là hai đáy của một hình trụ, AB là đường kính của (O), CD là đường kính của (O'). Biết AB = 6, OO' = 10. Tính thể tích khối tứ diện ABCD.",
    "tru O O'; AB/OO' = 0.6 CD/OO' = 0.6",
  ],
  [
    "Cho hình trụ có hai đáy là hình tròn tâm O và O', bán kính bằng 2. Một đoạn thẳng AB = 6 có hai đầu mút trên hai đường tròn đáy, tạo với trục góc 30°.",
    "tru O O'; AB/OA = 3 OO'/AB = 0.866",
  ],
  // A plane that meets both bases
  [
    "Cho hình trụ có hai đáy là hai hình tròn (O) và (O'). Mặt phẳng đi qua O và tạo với trục OO' một góc 30° cắt hai đáy của hình trụ theo hai dây cung AB và CD, AB qua O.",
    "tru O O'; AB/OA = 2, AD/BC = 1",
  ],
  [
    "Cho hình trụ hai đáy tâm O và O'. Mặt phẳng (P) song song với trục cắt (O) tại A, B và cắt (O') tại C, D.",
    "tru O O'; AB/CD = 1, AD/OO' = 1",
  ],
  // Points on one circle or on both
  [
    "Cho hình trụ có hai đáy là hai hình tròn (O; R) và (O'; R), chiều cao OO' = R√3. Lấy điểm A thuộc đường tròn (O), điểm B thuộc đường tròn (O') sao cho AB = 2R.",
    "tru O O'; AB/OA = 2, OO'/OA = 1.732",
  ],
  [
    "Cho hình trụ có hai đáy là (O) và (O'). Gọi A, B là hai điểm trên đường tròn (O) và C là điểm trên đường tròn (O') sao cho tam giác ABC đều.",
    "tru O O'; AB/BC = 1, CA/BC = 1",
  ],
  [
    "Cho hình trụ có hai đáy là (O) và (O'). Gọi MN và PQ là hai đường kính vuông góc của hai đáy. Tính thể tích tứ diện MNPQ.",
    "tru O O'; MN/PQ = 1, MP/MQ = 1, OM/O'P = 1",
  ],
  [
    "Cho hình trụ có hai đáy là (O) và (O'). Gọi AB là một dây của (O), CD là dây của (O') song song với AB, AB = CD = OA.",
    "tru O O'; AB/OA = 1, CD/OA = 1, AC/AD = 0.923",
  ],
  [
    "Cho hình trụ có bán kính đáy 10, chiều cao 30. Hai tâm đáy là E và F. Trên đường tròn (E) có dây GK = 10.",
    "tru E F; GK/EF = 0.333, EG/EF = 0.333",
  ],
  // Generators
  [
    "Cho hình trụ có hai đáy là (O) và (O'). Hai đường sinh AB, CD của hình trụ sao cho góc AOC = 90°, A và C thuộc (O).",
    "tru O O'; AB/OO' = 1, AC/OA = 1.414",
  ],
  [
    "Cho hình trụ có trục OO'. Lấy hai điểm A, B lần lượt nằm trên hai đường tròn đáy. Gọi A' là hình chiếu của A trên mặt đáy còn lại.",
    "tru O O'; AA'/OO' = 1",
  ],
  // Planes along the axis, across it and aslant
  [
    "Cho hình trụ có trục OO', thiết diện qua trục là một hình vuông cạnh 2a. Mặt phẳng song song với trục và cách trục một khoảng a/2 cắt hình trụ theo thiết diện có diện tích bằng bao nhiêu?",
    "tru O O'; AB/OO' = 0.866, BC/OO' = 1",
  ],
  [
    "Cho hình trụ có trục OO' = 2r, bán kính đáy r. Cắt hình trụ bởi mặt phẳng song song với trục, cách trục một khoảng bằng r/2. Tính diện tích thiết diện.",
    "tru O O'; AB/OO' = 0.866, BC/OO' = 1",
  ],
  [
    "Cho hình trụ có trục OO'. Lấy A thuộc đường tròn (O), B thuộc đường tròn (O'). Mặt phẳng (P) chứa AB và song song với trục.",
    "tru O O'; AA'/OO' = 1, BB'/OO' = 1, AB'/BA' = 1",
  ],
  [
    "Cho hình trụ có trục OO' = 2√7. ABCD là hình vuông cạnh bằng 8 có các đỉnh nằm trên hai đường tròn đáy sao cho tâm của hình vuông trùng với trung điểm của OO'.",
    "tru O O'; AB/OO' = 1.512, BC/AB = 1, OA/AB = 0.625",
  ],
  [
    "Cho hình trụ. Một mặt phẳng đi qua trục cắt hình trụ theo thiết diện ABCD. Tính diện tích thiết diện.",
    "tru O I; to A B C D",
  ],
  ["Cho hình trụ có thiết diện qua trục là hình vuông ABCD.", "tru O I; AB/BC = 1, AB/OI = 1"],
  [
    "Cho hình trụ có hai đáy là (O) và (O'). Cắt hình trụ bởi mặt phẳng song song với trục ta được thiết diện là hình vuông ABCD.",
    "tru O O'; AB/BC = 1, BC/OO' = 1",
  ],
  [
    "Cho hình trụ có trục OO' và bán kính đáy OM bằng 4. Một mặt phẳng song song với trục và cách trục một khoảng bằng 2 cắt hình trụ theo thiết diện là hình vuông ABCD.",
    "tru O O'; AB/OM = 1.732, BC/OM = 1.732",
  ],
  [
    "Một hình vuông ABCD có hai đỉnh A, B thuộc đường tròn đáy thứ nhất và hai đỉnh còn lại thuộc đường tròn đáy thứ hai của hình trụ. Mặt phẳng (ABCD) tạo với đáy góc 45°.",
    "tru O I; AB/BC = 1, BC/OI = 1.414",
  ],
  [
    "Cắt hình trụ có tâm hai đáy O, O' bởi mặt phẳng vuông góc với trục tại trung điểm I của OO'.",
    "tru O O', tron; OI/OO' = 0.5",
  ],
  [
    "Cho hình trụ có hai đáy tâm O và O'. Mặt phẳng (P) đi qua O và tạo với trục OO' một góc 30°.",
    "tru O O'",
  ],
  [
    "Cho hình trụ có hai đường tròn đáy (O) và (O'), chiều cao bằng 2R và bán kính đáy bằng R. Một mặt phẳng (α) đi qua trung điểm I của OO' và tạo với OO' một góc 30°, cắt đường tròn (O) theo dây cung AB.",
    "tru O O'; AB/OO' = 0.816, OA/OO' = 0.5",
  ],
  [
    "Cho hình trụ có hai đáy tâm O và O', bán kính đáy bằng 5 và chiều cao bằng 6. Mặt phẳng (P) qua tâm O và tạo với OO' góc 30° cắt đường tròn (O') tại hai điểm A, B.",
    "tru O O'; AB/OO' = 1.202, O'A/OO' = 0.833",
  ],
  [
    "Cho hình trụ có hai đáy (O; 5) và (O'; 5), OO' = 8. Dây AB của đường tròn (O) dài 6. Mặt phẳng (P) đi qua AB tạo với mặt đáy một góc 30°.",
    "tru O O'; AB/OA = 1.2, OO'/OA = 1.6",
  ],
  ["Cho một ống nhựa hình trụ rỗng có bán kính trong 3 cm, bán kính ngoài 4 cm.", "tru O I, tru O I"],
  // Chords and arcs
  [
    "Cho hình trụ có trục OO'. Mặt phẳng (P) song song với trục cắt đáy theo dây cung AB căng một cung 60°.",
    "tru O O'; AB/OA = 1, AA'/OO' = 1",
  ],
  [
    "Cho hình trụ có trục OO'. Mặt phẳng (P) cắt hai đáy theo hai dây cung song song AB và CD với AB = 6, CD = 8.",
    "tru O O'; AB/CD = 0.75, AD/BC = 1, O'C/OA = 1",
  ],
  [
    "Cho hình trụ có trục OO' và thiết diện qua trục là hình chữ nhật ABCD. Gọi M là điểm chính giữa cung CD.",
    "tru O O'; MC/OA = 1.414",
  ],
  [
    "Cho hình trụ có trục OO'. Bốn điểm A, B, C, D thuộc hai đường tròn đáy sao cho ABCD là tứ diện đều.",
    "khoi A B C D, tru O O'; AB/AC = 1, AB/OO' = 1.414",
  ],
  [
    "Cho hình trụ có hai đáy tâm O và O'. AB và CD lần lượt là đường kính của đáy tâm O và đáy tâm O' sao cho AB ⊥ CD.",
    "tru O O'; AC/AD = 1, OA/O'C = 1",
  ],
  [
    "Cho hình trụ có hai đáy là (O; r) và (O'; r), chiều cao OO' = r. Lấy điểm M thuộc (O; r). Gọi S₁ là diện tích xung quanh của hình nón đỉnh O', đáy là đường tròn (O; r).",
    "non O' O, tru O O'; OM/OO' = 1",
  ],
  // Nobody draws this line
  ["Cho hình trụ có trục OO'. Đường thẳng d cắt mặt xung quanh của hình trụ tại hai điểm M, N.", ""],
  // Lines and solids between the two bases
  [
    "Cho hình trụ có chiều cao bằng 10, bán kính đáy bằng 5. Lấy hai điểm A và B lần lượt trên hai đường tròn đáy sao cho khoảng cách giữa AB và trục bằng 3.",
    "tru O I; AB/OI = 1.281",
  ],
  [
    "Cho hình trụ có trục OO' = 6, bán kính đáy bằng 4. Lấy A thuộc (O), B thuộc (O') sao cho AB cắt trục OO'.",
    "tru O O'; AB/OO' = 1.667",
  ],
  [
    "Cho hình trụ có hai đáy (O) và (O'), bán kính 3, OO' = 4. AB là đường kính của (O), CD là đường kính của (O'). Biết góc giữa AB và CD bằng 60°.",
    "tru O O'; AC/BD = 1, AC/AD = 1.311",
  ],
  [
    "Cho hình trụ có hai đáy (O) và (O'), AB và CD lần lượt là hai đường kính của hai đáy. Biết AB = 6, AB vuông góc với CD và thể tích khối tứ diện ABCD bằng 30.",
    "khoi A B C D, tru O O'; OO'/AB = 0.833",
  ],
  [
    "Cho hình trụ có hai đáy tâm O và O'. Đường sinh qua điểm A thuộc (O) cắt đường tròn (O') tại B. Bán kính đáy O'B = 3, OO' = 6.",
    "tru O O'; AB/OO' = 1, OO'/OA = 2",
  ],
  [
    "Cho hình trụ có hai đáy là (O) và (O'). Hai đường kính AB của (O) và CD của (O') song song với nhau.",
    "tru O O'; AB/CD = 1, AC/OO' = 1",
  ],
  [
    "Cho hình trụ có hai đáy tâm O, O', bán kính 10. Trên đáy (O) có hai dây song song AB = 12 và CD = 16.",
    "tru O O'; AB/OA = 1.2, CD/OA = 1.6",
  ],
  [
    "Cho hình trụ có hai đáy (O), (O'). Hai bán kính OA và O'B của hai đáy hợp với nhau góc 60°, OO' = OA.",
    "tru O O'; AB/OA = 1.414",
  ],
  [
    "Cho hình trụ có thiết diện qua trục là hình chữ nhật ABB'A' với đường chéo AB' = 20, chiều cao AA' = 12.",
    "tru O I; AB'/AA' = 1.667, OA/OB = 1",
  ],
  [
    "Cho hình trụ có thiết diện qua trục là ABCD, AB = 4, AD = 3, AB nằm trên đáy dưới.",
    "tru O I; AD/AB = 0.75, AD/OI = 1",
  ],
  // Rolled of a sheet
  [
    "Cuộn tấm bìa hình chữ nhật ABCD có AB = 6 cm, AD = 4 cm thành hình trụ sao cho hai cạnh AB và CD trùng nhau.",
    "tru O I; AB/OI = 1, AD/AB = 0.667, AD/OA = 6.283",
  ],
])("%s", (statement, figure) => {
  // The expected text is passed in as well as compared with, so the helper knows what the row asks
  // about before it answers. Its arguments come in the opposite order to the row: the figure
  // first, then the statement. Both are strings, so the type checker would not notice a swap. On
  // strings toBe demands equality character by character: 0.8333 in place of 0.833, another order
  // of the ratios or a missing blank fails the row, even where the geometry is right. The
  // statement is also the title of the test, through %s, so a failure shows which problem it
  // concerns.
  expect(figureAs(figure, statement)).toBe(figure);
});
