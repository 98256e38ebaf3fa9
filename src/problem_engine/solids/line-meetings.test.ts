/** Points that lines, planes and feet fix on round solids. */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

it.each([
  [
    "non S O; BC/AB = 1.667, OC/OA = 1",
    "Cho hình nón đỉnh S có đáy là đường tròn tâm O, bán kính 5. Lấy hai điểm A, B trên đường tròn đáy sao cho AB = 6. Đường thẳng BO cắt đường tròn đáy tại điểm thứ hai C.",
  ],
  [
    "non S O; KA/OA = 1, KB/OA = 1",
    "Cho hình nón đỉnh S, đáy là đường tròn (O; 4). Dây AB của đường tròn đáy có độ dài 4√3. Gọi H là trung điểm của AB, tia OH cắt cung nhỏ AB tại K.",
  ],
  [
    "non S H, cau O; SD/SH = 1.25, OD/OA = 1",
    "Hình nón đỉnh S nội tiếp hình cầu tâm O, SD là đường kính của hình cầu. Gọi H là tâm đáy của hình nón, A thuộc đường tròn đáy. Biết SD = 10 cm, SH = 8 cm.",
  ],
  // Where a ball touches generators
  [
    "non S O, cau I; IH/OA = 0.5, SH/SO = 0.5, IH/IO = 1",
    "Cho mặt cầu tâm I nội tiếp hình nón đỉnh S, đáy là đường tròn (O), OA = 6, SO = 8. Mặt cầu tiếp xúc với SA tại H.",
  ],
  [
    "non S O, cau I; IN/OA = 0.333, MN/OA = 0.577",
    "Một chiếc cốc có dạng hình nón đỉnh S, miệng cốc là đường tròn tâm O đường kính AB = 12 cm, SA = 12 cm. Thả vào cốc một viên bi tâm I bán kính 2 cm sao cho viên bi tiếp xúc với SA, SB lần lượt tại M và N.",
  ],
  // Feet on the other base
  [
    "tru O O'; BC/OO' = 1, AC/OO' = 1.333",
    "Cho hình trụ có hai đáy là hai hình tròn (O) và (O'), bán kính đáy bằng 5. Lấy A thuộc (O), B thuộc (O') sao cho AB = 10, OO' = 6. Gọi C là hình chiếu vuông góc của B trên mặt phẳng chứa (O).",
  ],
  // Planes across the axis, and water
  [
    "non V O, tron; CN/OP = 0.5, VO/OP = 1.333",
    "Cho hình nón đỉnh V, tâm đáy O. Đường kính PQ của đáy là 12 cm và đường sinh VP bằng 10 cm. Gọi M là trung điểm của VP. Mặt phẳng qua M song song với đáy cắt VO tại C và VQ tại N.",
  ],
  [
    "non S O, tron; SI/SO = 0.4, SC/SA = 0.4",
    "Một cái phễu có dạng hình nón đỉnh S, miệng phễu là đường tròn tâm O đường kính AB = 20 cm, SO = 15 cm. Đổ nước vào phễu sao cho mực nước cao 6 cm; mặt nước là hình tròn tâm I, cắt SA tại C.",
  ],
  [
    "non S O, tron; SI/SO = 0.5",
    "Phần chứa nước của một chiếc ly có dạng hình nón đỉnh S ở phía dưới, miệng ly là đường tròn tâm O đường kính AB = 8 cm, chiều sâu SO = 10 cm. Người ta rót nước vào ly sao cho mặt nước đi qua trung điểm I của SO.",
  ],
  [
    "non S O, tron; SH/SO = 0.75, HB/OA = 0.75",
    "Một chiếc ly hình nón đỉnh S, miệng ly là đường tròn tâm O bán kính OA = 4 cm, SO = 12 cm. Rót nước vào ly đến khi mực nước cao SH = 9 cm với H thuộc SO; mặt nước cắt SA tại B.",
  ],
  [
    "tru O O', tru O O'; OO'/OA = 2.4",
    "Một khối gỗ hình trụ cao 12 cm có hai đáy tâm O và O', bán kính 5 cm. Người ta khoan một lỗ hình trụ cùng trục bán kính 2 cm. Gọi A thuộc đường tròn lớn của đáy (O).",
  ],
  // Which base a centre is of
  [
    "noncut I O; AB/CD = 1.667, AD/OA = 0.667",
    "Một cái xô hình nón cụt có miệng xô là đường tròn tâm O bán kính 15 cm, đáy xô là đường tròn tâm I bán kính 9 cm. Gọi AB là đường kính của miệng xô, CD là đường kính của đáy xô sao cho ABCD là hình thang cân và AD = 10 cm.",
  ],
  [
    "noncut I O; AD/BC = 1.5, OA/AD = 0.5",
    "Một cái xô có dạng hình nón cụt. Miệng xô là đường tròn tâm O bán kính 15 cm, đáy xô là đường tròn tâm I bán kính 10 cm, khoảng cách OI = 12 cm. Trong mặt phẳng chứa OI, thành xô được cắt theo hai đoạn AB và CD, với A, D thuộc miệng xô và B, C thuộc đáy xô.",
  ],
  // Solids that share a circle
  [
    "tru O O', bancau O'; OO'/OA = 2, AB/OO' = 1",
    "Một bồn nước gồm thân hình trụ có hai đáy là hình tròn tâm O và O', phía trên là nửa hình cầu tâm O'. Biết bán kính đáy OA = 1 m, OO' = 2 m. Gọi AB là đường sinh của hình trụ.",
  ],
])("%s", (wanted, statement) => {
  // The whole string must match, so a missing solid, another order of solids or a ratio that
  // differs in its last written decimal fails the row. A new row therefore needs its ratios
  // rounded as the others are, to at most three decimals with no trailing zeros: 10/15 is written
  // 0.667 and 6/15 is 0.4. The expected string is also the title of the test, which makes a
  // failing row easy to find by its solids and ratios.
  expect(figureAs(wanted, statement)).toBe(wanted);
});
