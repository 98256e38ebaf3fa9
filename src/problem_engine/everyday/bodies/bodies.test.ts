/*
 * Draws whole stories about everyday things with drawBodies, compiles the code it returns and
 * measures the figure that comes out. Sizes are compared as ratios, signs or shared levels, so the
 * expectations do not depend on the scale of the drawing. Most of the tables pair a statement with
 * one measured property, while one table lists statements for which nothing may be drawn. Since
 * code and figure are made afresh for each statement, the tests share no state and can run in any
 * order.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { distance } from "../../../figure/vector";
import { drawBodies } from "./draw";

/** Each body with its height or width in radii: "cylinder 4.5, ball" */
function bodiesIn(statement: string): string {
  // A statement that is not drawn passes undefined on to the compiler instead of throwing at this
  // point.
  const { pts, cones, cylinders, spheres, solids, errs } = compileFigureCode(drawBodies(statement)?.code);
  // Being inside the helper, this makes each row of the table below also prove that its code
  // compiles without errors.
  expect(errs).toEqual([]);
  // Cylinders and cones hold the names of their end points, not coordinates, so a length has to be
  // looked up through pts.
  const far = (one: string, other: string) => distance(pts.get(one)!, pts.get(other)!);
  // Two decimals hide small rounding in the drawing, and Number drops trailing zeros, so 4.00
  // reads as 4 and 2.50 as 2.5.
  const say = (name: string, size: number) => `${name} ${Number(size.toFixed(2))}`;
  // The list is ordered by kind, with cylinders first, then cones, balls and flat-sided solids,
  // whatever order the story has. A cylinder without r2 takes r for both ends; with two radii it
  // is a frustum, measured by the larger one, so 8 cm high with radii 7 and 3 gives 8 / 7 = 1.14.
  // Balls show no size. Corners are the distinct names among the edges, which makes a box 8 and a
  // square pyramid 5, and a solid without edges is left out.
  return [
    ...cylinders.map(({ o1, o2, r, r2 = r }) =>
      r2 === r ? say("cylinder", far(o1, o2) / r) : say("frustum", far(o1, o2) / Math.max(r, r2)),
    ),
    ...cones.map(({ s, o, r }) => say("cone", far(s, o) / r)),
    ...spheres.map(({ half }) => (half ? "half ball" : "ball")),
    ...solids.flatMap(({ edges }) => (edges.length > 0 ? `${new Set(edges.flat()).size} corners` : [])),
  ].join(", ");
}

// Expected ratios can be worked out from the story. The pill is 24 mm long with ends of radius 4,
// so 16 mm remain for the cylinder and 16 / 4 = 4; its two half balls are expected as a single
// entry. The concrete ring has radii 0.6 and 0.5 at a height of 0.8, hence 1.33 and 1.6. A can of
// 785.4 cm³ with radius 5 is 10 cm high, hence 2. A bottom row of 4 logs, with one less in each
// row above, makes 4 + 3 + 2 + 1 = 10 cylinders.
it.each([
  [
    "cylinder 4, half ball",
    "Viên thuốc dài 24 mm gồm một phần hình trụ đường kính 8 mm và hai đầu là hai nửa hình cầu cùng đường kính.",
  ],
  [
    "cylinder 3.5, cone 0.75",
    "Một tháp gồm phần thân hình trụ cao 7 m, đường kính đáy 4 m và phần mái hình nón cao 1,5 m.",
  ],
  [
    "cylinder 0.57, cylinder 0.73, cylinder 1.14",
    "Bánh sinh nhật có ba tầng đều là hình trụ cao 8 cm, đặt chồng lên nhau, đường kính các tầng từ dưới lên là 28 cm, 22 cm, 14 cm.",
  ],
  [
    "8 corners, 6 corners",
    "Nhà kho gồm phần thân là hình hộp chữ nhật dài 15 m, rộng 6 m, cao 3,5 m và phần mái là hình lăng trụ đứng tam giác cao 1,2 m.",
  ],
  [
    "6 corners",
    "Viên đá quý gồm hai hình chóp tứ giác đều úp đáy vào nhau, cạnh đáy 8 mm, chiều cao mỗi hình chóp là 10 mm và 4 mm.",
  ],
  [
    "cone 2, cone 2",
    "Đồng hồ cát có hai phần giống nhau, mỗi phần là một hình nón cao 5 cm, bán kính đáy 2,5 cm, hai đỉnh nối với nhau.",
  ],
  [
    "cylinder 0.1, cylinder 0.11, cylinder 0.14",
    "Đài gồm ba bậc hình trụ chồng lên nhau, bậc dưới cùng bán kính 6 m, mỗi bậc trên nhỏ hơn bậc dưới 1 m, mỗi bậc cao 0,4 m.",
  ],
  [
    "cylinder 4, cylinder 4, cylinder 4, cylinder 4, cylinder 4, cylinder 4, 8 corners",
    "Người ta xếp 6 lon nước ngọt hình trụ đường kính 6 cm, cao 12 cm thành hai hàng vào một khay.",
  ],
  [
    "8 corners, 8 corners",
    "Bồn hoa gồm hai khối hộp chữ nhật chồng lên nhau: khối dưới dài 2 m, rộng 1 m, cao 30 cm, khối trên dài 1,4 m, rộng 60 cm, cao 30 cm.",
  ],
  [
    "cone 0.83, cone 1.11, cone 1.67",
    "Cây thông gồm ba hình nón chồng lên nhau có bán kính đáy lần lượt là 60 cm, 45 cm, 30 cm, mỗi hình nón cao 50 cm.",
  ],
  [
    "8 corners, 5 corners",
    "Tháp có phần thân dưới dạng hình hộp chữ nhật, đáy là hình vuông cạnh 5 m; phần mái có dạng hình chóp tứ giác đều, các mặt bên là tam giác đều. Thân tháp cao 12 m.",
  ],
  [
    "cylinder 1.33, cylinder 1.6",
    "Ống bi bê tông dùng để xây giếng là một hình trụ rỗng cao 0,8 m, đường kính trong 1 m, thành ống dày 10 cm. Đúc 6 ống như thế cần bao nhiêu bê tông?",
  ],
  [
    "cylinder 10, ball, ball",
    "Một quả tạ gồm hai hình cầu bán kính 8 cm gắn ở hai đầu một thanh hình trụ dài 20 cm, bán kính 2 cm.",
  ],
  [
    "8 corners, 8 corners, 8 corners",
    "Ghế đá gồm một mặt ghế hình hộp chữ nhật dài 1,2 m, rộng 40 cm, dày 8 cm và hai chân hình hộp chữ nhật cao 35 cm, rộng 30 cm, dày 10 cm.",
  ],
  [
    "cylinder 8, ball, ball",
    "Quả tạ tay gồm hai quả cầu bán kính 5 cm và một tay cầm hình trụ dài 12 cm, bán kính 1,5 cm nối giữa hai quả cầu.",
  ],
  [
    "frustum 1.14, frustum 2",
    "Bình hoa gồm hai hình nón cụt chung đáy nhỏ, phần dưới cao 8 cm, bán kính đáy 7 cm và 3 cm, phần trên cao 12 cm, bán kính miệng 6 cm.",
  ],
  [
    "cylinder 12.45, cone 1.56",
    "Cây bút chì hình trụ dài 18 cm, đường kính 8 mm, đầu bút được gọt thành hình nón cao 2 cm.",
  ],
  // In each other
  [
    "cylinder 3, cylinder 4",
    "Một lon bia hình trụ được đặt trong ống giữ lạnh hình trụ có cùng chiều cao 12 cm; bán kính lon 3 cm, bán kính ống 4 cm.",
  ],
  [
    "cylinder 4, cone 2, cone 2",
    "Một đồng hồ cát gồm hai hình nón bằng nhau có chung đỉnh, đặt trong một khung hình trụ cao 16 cm, bán kính đáy 4 cm.",
  ],
  [
    "ball, ball, ball",
    "Một trái dừa gần như hình cầu có bán kính 9 cm, lớp vỏ ngoài dày 3 cm, lớp cùi dày 1 cm.",
  ],
  [
    "cylinder 5, 8 corners",
    "Người ta khoan một lỗ hình trụ đường kính 4 cm xuyên qua tâm hai mặt đối diện của một khối gỗ lập phương cạnh 10 cm.",
  ],
  [
    "cylinder 6, ball, ball, ball",
    "Ba quả bóng bán kính 3 cm xếp chồng vừa khít trong một ống nhựa hình trụ.",
  ],
  [
    "cylinder 5, cylinder 6.25",
    "Người ta đúc các ống cống bằng bê tông dài 2,5 m, đường kính trong 80 cm, thành ống dày 10 cm.",
  ],
  [
    "cylinder 2, half ball",
    "Một khối gỗ hình trụ cao 12 cm, bán kính đáy 6 cm. Người ta khoét rỗng từ mỗi đầu một nửa hình cầu.",
  ],
  [
    "8 corners, 5 corners",
    "Từ một khúc gỗ hình lập phương cạnh 30 cm, người thợ đẽo thành một hình chóp tứ giác đều.",
  ],
  [
    "8 corners, 8 corners, 8 corners",
    "Viên gạch dài 39 cm, rộng 15 cm, cao 19 cm có hai lỗ rỗng, mỗi lỗ là một hình hộp chữ nhật có đáy 13 cm × 9 cm.",
  ],
  [
    "cylinder 10, 8 corners",
    "Khúc gỗ hình trụ có đường kính đáy 40 cm và dài 2 m được xẻ thành một thanh xà hình hộp chữ nhật với đáy là hình vuông nội tiếp đường tròn đáy.",
  ],
  [
    "cylinder 12, 12 corners",
    "Bút sáp có dạng hình lăng trụ lục giác đều với cạnh đáy 5 mm, dài 3 cm; lõi là hình trụ có đường kính 5 mm.",
  ],
  [
    "cone 2, 8 corners",
    "Một chiếc thùng hình lập phương cạnh 60 cm. Đặt vào thùng một khối nón có đỉnh trùng với tâm một mặt của thùng.",
  ],
  [
    "cone 2, half ball",
    "Cây kem gồm phần dưới là hình nón có chiều cao gấp đôi bán kính đáy, phần trên là nửa hình cầu có đường kính 5 cm.",
  ],
  ["8 corners, 8 corners", "Khối rubik hình lập phương cạnh 6 cm được ghép từ 27 khối lập phương nhỏ."],
  [
    "cylinder 0.86, 12 corners",
    "Viên gạch hình lăng trụ lục giác đều có cạnh đáy 15 cm và dày 3 cm. Người ta khoét ở giữa một lỗ hình trụ bán kính 5 cm.",
  ],
  [
    "8 corners, 8 corners, 8 corners, 8 corners, 8 corners",
    "Hộp bánh hình hộp chữ nhật dài 30 cm, rộng 30 cm, cao 6 cm, bên trong xếp vừa khít 4 chiếc bánh hình hộp chữ nhật.",
  ],
  [
    "cylinder 0.29, cylinder 2.14",
    "Bồn hoa hình trụ bán kính 1,5 m và cao 40 cm, ở giữa có một cột tròn bán kính 20 cm. Tính thể tích đất đổ vào bồn.",
  ],
  [
    "8 corners",
    "Cái hộp hình chóp tứ giác đều được cắt bỏ phần đỉnh bởi một mặt phẳng song song với đáy. Phần còn lại là hình chóp cụt có cạnh đáy 20 cm và 12 cm, cao 15 cm.",
  ],
  [
    "frustum 0.5, cylinder 2.67, frustum 0.5",
    "Đèn lồng hình trụ bán kính 15 cm, cao 40 cm, hai đầu gắn hai hình nón cụt có bán kính đáy nhỏ 8 cm, cao 7,5 cm.",
  ],
  [
    "8 corners, 6 corners",
    "Nhà kho có dạng lăng trụ đứng ngũ giác: phần dưới là hình hộp chữ nhật dài 12 m, rộng 6 m, cao 4 m; phần trên là mái hình lăng trụ tam giác cao 1,5 m.",
  ],
  [
    "cylinder 20.99, cone 1.5",
    "Ly có phần chứa rượu hình nón với đường kính miệng 8 cm, sâu 6 cm, đứng trên một chân ly cao 7 cm. Rót rượu đến độ cao 4 cm.",
  ],
  [
    "cylinder 1.5, cylinder 1.5, 8 corners",
    "Hộp bánh hình hộp chữ nhật xếp vừa khít 2 chiếc bánh hình trụ đường kính 8 cm, cao 6 cm. Tính thể tích phần còn trống của hộp.",
  ],
  [
    "frustum 2.5, cylinder 6.67",
    "Loa kèn gồm một phần hình nón cụt dài 30 cm, bán kính hai đầu là 3 cm và 12 cm, nối với một ống hình trụ dài 20 cm, bán kính 3 cm.",
  ],
  [
    "16 corners, 9 corners",
    "Tháp canh có phần thân là hình lăng trụ bát giác đều cạnh đáy 2 m, cao 6 m, phía trên là mái hình chóp bát giác đều cao 2,5 m.",
  ],
  [
    "ball, 8 corners",
    "Bệ là hình chóp cụt tứ giác đều với cạnh đáy dưới 4 m, cạnh đáy trên 3 m, cao 1,5 m; trên bệ đặt một khối cầu đường kính 2 m.",
  ],
  [
    "cone 2.5, cone 2.5",
    "Đồng hồ cát cao 20 cm gồm hai khối nón giống nhau nối đỉnh với nhau, bán kính đáy 4 cm.",
  ],
  [
    "8 corners, 8 corners",
    "Chân cột gồm một khối lập phương cạnh 80 cm, bên trên là một khối chóp cụt tứ giác đều cao 60 cm, cạnh đáy nhỏ 40 cm.",
  ],
  [
    "ball, ball, ball, 8 corners",
    "Hộp hình hộp chữ nhật có đáy là hình vuông cạnh 4 cm, chứa vừa khít 3 quả bóng bàn xếp chồng lên nhau, mỗi quả có đường kính 4 cm.",
  ],
  ["cylinder 3.33", "Một thùng phi hình trụ có nắp, cao 1 m, đường kính đáy 60 cm."],
  [
    "8 corners, 8 corners, 8 corners",
    "Viên gạch hình hộp chữ nhật 20 cm × 20 cm × 6 cm có 2 lỗ vuông cạnh 6 cm xuyên suốt bề dày.",
  ],
  // Sizes that follow from how much it holds, or lifts
  [
    "8 corners",
    "Hồ bơi hình hộp chữ nhật dài 20 m, rộng 8 m. Người ta bơm nước vào hồ đến độ sâu 1,5 m thì còn cách miệng hồ 0,3 m.",
  ],
  [
    "cylinder 5.42",
    "Thả viên đá vào bình hình trụ có đường kính đáy 6 cm thì nước dâng từ 10 cm lên 12,5 cm.",
  ],
  ["cylinder 2", "Lon hình trụ có bán kính đáy 5 cm và dung tích 0,7854 lít. Tính chiều cao."],
  [
    "cylinder 2.4, ball",
    "Thả một viên bi vào cốc hình trụ bán kính 3 cm đang chứa nước thì mực nước dâng thêm 0,5 cm.",
  ],
  [
    "cylinder 10, ball, ball, ball, ball, ball",
    "Bạn Nam xếp 5 quả bóng tennis thành một hàng vừa khít trong một ống hình trụ dài 33 cm.",
  ],
  [
    "cylinder 0.15, 8 corners",
    "Hộp bánh pizza hình hộp chữ nhật đáy vuông cạnh 32 cm, cao 4 cm đựng chiếc bánh hình tròn đường kính 30 cm, dày 2 cm.",
  ],
  [
    "ball, ball, ball, ball, 8 corners",
    "Hộp đựng 4 quả bóng tennis bán kính 3,3 cm xếp chồng lên nhau vừa khít. Tính thể tích hộp.",
  ],
  // On each other
  [
    "frustum 1, frustum 1",
    "Thùng rượu gồm hai hình nón cụt bằng nhau úp đáy lớn vào nhau, mỗi hình có bán kính đáy lớn 40 cm, bán kính đáy nhỏ 30 cm, cao 40 cm.",
  ],
  ["8 corners, 8 corners", "Một hộp quà hình lập phương có nắp đậy cao 4 cm. Hộp có cạnh 20 cm."],
  // Told by faces, edges and heights, as people call them
  ["6 corners", "Lều có hai mái là hai hình chữ nhật 3 m × 2 m, nền lều là hình chữ nhật 3 m × 2,4 m."],
  ["8 corners", "Cái ao có mặt ao hình chữ nhật 20 m × 12 m, đáy ao hình chữ nhật 16 m × 8 m, sâu 2 m."],
  ["7 corners", "Mái chòi là hình chóp lục giác đều cạnh đáy 2 m, thanh xà nối đỉnh với góc mái dài 2,5 m."],
  ["6 corners", "Đoạn dốc cao 0,4 m, dài theo phương ngang 4,8 m, rộng 1,2 m. Tính góc nghiêng của dốc."],
  ["8 corners, 5 corners", "Chuồng có sàn vuông cạnh 3 m, vách cao 2 m, mái hình chóp có đỉnh cách sàn 4 m."],
  ["8 corners", "Dùng 12 que tre dài 20 cm để làm khung một chiếc đèn hình lập phương."],
  ["8 corners", "Lán dài 5 m, sâu 4 m, phía trước cao 3 m, phía sau cao 2,4 m."],
  ["frustum 1.67", "Xô hình nón cụt có miệng rộng 30 cm, đáy rộng 20 cm, cao 25 cm."],
  ["6 corners", "Xúc xắc tám mặt có dạng hình bát diện đều cạnh 1,5 cm."],
  ["8 corners", "Tấm tôn dài 3 m, rộng 60 cm được gập vuông góc hai mép dọc để làm máng nước."],
  ["8 corners, 8 corners", "Khối lập phương cạnh 12 cm bị cắt bỏ ở một góc một khối lập phương cạnh 5 cm."],
  // Beside each other
  ["cylinder 4.19, cylinder 9.43", "Có hai tờ giấy 20 cm × 30 cm, mỗi tờ cuộn thành một ống hình trụ."],
  [
    "cylinder 2, cylinder 3",
    "Hai bình hình trụ: bình lớn bán kính 10 cm, cao 20 cm, bình nhỏ bán kính 5 cm, cao 15 cm.",
  ],
  [
    "cylinder 1.67, cone 1.67",
    "Hai khối gỗ hình nón và hình trụ có cùng bán kính đáy 6 cm và cùng chiều cao 10 cm. Khối nào lớn hơn?",
  ],
  [
    "cylinder 2.5, cylinder 1.6",
    "Hai cốc hình trụ A và B cùng đựng nước. Cốc thứ nhất có bán kính 4 cm, cao 10 cm; cốc thứ hai có bán kính 5 cm, cao 8 cm.",
  ],
  [
    "8 corners, 8 corners, 8 corners, 8 corners",
    "Ba khối lập phương bằng chì có cạnh 3 cm, 4 cm, 5 cm được nung chảy và đúc thành một khối lập phương mới.",
  ],
  ["ball, ball", "Người ta nấu chảy 27 viên bi chì bán kính 1 cm để đúc thành một quả cầu lớn."],
  // In a row, in a pile, in a funnel
  [
    "8 corners, 8 corners, 8 corners",
    "Bục nhận giải gồm ba khối hộp chữ nhật ghép sát nhau thành một hàng, mặt trên của mỗi khối là hình vuông cạnh 50 cm, cao lần lượt 60 cm, 45 cm, 30 cm.",
  ],
  [
    "cylinder 10, cylinder 10, cylinder 10",
    "Ba khúc tre hình trụ bán kính 5 cm, dài 50 cm được xếp sát nhau, hai khúc nằm dưới, một khúc nằm trên, rồi buộc bằng một vòng dây.",
  ],
  ["ball, ball, ball, ball", "Bốn viên bi bán kính 1 cm đôi một tiếp xúc với nhau."],
  [
    Array(10).fill("cylinder 10").join(", "),
    "Xếp 10 khúc gỗ hình trụ bán kính 10 cm, dài 1 m thành bốn tầng: tầng dưới cùng 4 khúc, mỗi tầng trên ít hơn 1 khúc.",
  ],
  ["cone 1.73, ball", "Một viên bi bán kính 2 cm rơi vào chiếc phễu hình nón có góc ở đỉnh bằng 60°."],
  // On the ground beside it
  [
    "cylinder 10",
    "Đất đào từ cái giếng hình trụ sâu 10 m, đường kính 2 m được rải đều trên mảnh vườn hình chữ nhật dài 20 m, rộng 10 m.",
  ],
  // What things look like, and talk around them
  [
    "ball",
    "Quả bóng có chu vi đường tròn lớn khoảng 69 cm. Da bọc bóng giá 650 000 đồng một mét vuông, hao hụt 5%.",
  ],
  [
    "8 corners",
    "Bể bơi dài 25 m, rộng 10 m, phía nông sâu 1,2 m, phía sâu nhất 2 m. Mỗi giờ bơm được 30 m³ nước.",
  ],
  [
    "8 corners, 8 corners, 8 corners",
    "Bậc tam cấp gồm ba bậc bằng nhau, mỗi bậc cao 15 cm, mặt bậc rộng 30 cm và dài 1,8 m.",
  ],
])("%s: %s", (bodies, statement) => expect(bodiesIn(statement)).toBe(bodies));

// The first column lists the distinct heights from the ground up, in the unit of the story, and
// its last number is the full height. A roof prism lying on walls of 4 m adds the 2 m of its
// triangle, giving 0 4 6. The lead runs the whole length of the pencil and so adds no level of its
// own, while rice filling half of a 60 cm bin adds one at 30.
it.each([
  [
    "0 4 6",
    "Một nhà kho gồm phần thân hình hộp chữ nhật dài 12 m, rộng 8 m, cao 4 m và phần mái là hình lăng trụ đứng tam giác đặt nằm trên thân, đáy là tam giác cân có chiều cao 2 m.",
  ],
  [
    "0 3 4.5",
    "Nhà kho có thân là hình hộp chữ nhật dài 10 m, rộng 6 m, cao 3 m. Mái là hình lăng trụ tam giác đặt trên thân, cao 1,5 m.",
  ],
  [
    "0 180",
    "Một chiếc bút chì có dạng hình lăng trụ lục giác đều, cạnh đáy 4 mm, dài 180 mm. Lõi chì là một hình trụ đường kính 2 mm chạy dọc suốt chiều dài bút.",
  ],
  [
    "0 30 60",
    "Cái thùng đựng gạo hình trụ có đường kính 40 cm, cao 60 cm. Gạo trong thùng chiếm 1/2 chiều cao.",
  ],
  [
    "0 6 6.3",
    "Cọc bê tông có phần thân hình hộp đáy vuông cạnh 30 cm, dài 6 m, đầu cọc là hình chóp tứ giác đều cao 30 cm.",
  ],
])("has its storeys at %s", (heights, statement) => {
  // All points of the figure count, not only corners of bodies, so a helper point at another
  // height would show up as an extra storey.
  const { pts } = compileFigureCode(drawBodies(statement)?.code);
  // Rounding to whole thousandths lets the Set merge points of one storey whose heights differ
  // only by floating-point noise.
  const levels = [...new Set([...pts.values()].map((place) => Math.round(1000 * place[2]!)))];
  // Heights are later divided by this value with no shift, so the list can begin with 0 only if
  // the drawing stands at height zero.
  const top = Math.max(...levels);
  // The expected full height serves as the scale, so the top level agrees by construction and the
  // test really checks the levels between and their number.
  const whole = Number(heights.split(" ").at(-1));
  // Sorting comes before scaling because points arrive in drawing order. The factor 1000 cancels
  // against top: a level at two thirds of a 6 m building gives round(400) / 100 = 4.
  const told = levels
    .toSorted((one, other) => one - other)
    .map((z) => Math.round((100 * whole * z) / top) / 100);
  expect(told.join(" ")).toBe(heights);
});

// The exact counts guard against both a missing edge and one that is drawn twice.
it("draws both ends of what is round above, and its edges", () => {
  // The half circle is as wide as the rectangle, 10 m, so the round part rests on both walls and
  // rises 5 m above their 4 m.
  const vault =
    "Đường hầm dài 40 m có mặt cắt ngang gồm một hình chữ nhật rộng 10 m, cao 4 m và một nửa hình tròn đường kính 10 m.";
  const { arcs, segs, errs } = compileFigureCode(drawBodies(vault)?.code);
  // Comparing the three numbers as one array shows all of them when the test fails, so compile
  // errors are seen next to the counts they may have caused.
  expect([errs.length, arcs.length, segs.length]).toEqual([0, 6, 9]);
});

it("hides the far edges of a chest under its round lid", () => {
  // The lid is 40 cm across, like the chest, so its radius of 20 cm comes on top of the 30 cm
  // body, 50 cm in all.
  const chest =
    "Một chiếc rương gồm phần thân là hình hộp chữ nhật dài 60 cm, rộng 40 cm, cao 30 cm và phần nắp là nửa hình trụ có đường kính 40 cm, dài 60 cm.";
  const { pts, segs } = compileFigureCode(drawBodies(chest)?.code);
  // The rim between body and lid is at 30 / 50 = 0.6 of the full height. This needs a point at the
  // crown of the lid and a floor at height zero; changing a size in the story means changing this
  // factor too.
  const rim = Math.max(...[...pts.values()].map(([, , z]) => z)) * 0.6;
  // The tolerance is in units of the drawing, not in centimetres.
  const isLevel = (name: string) => Math.abs(pts.get(name)![2] - rim) < 0.01;
  // Both ends have to be at the rim, which leaves out the upright edges that touch it with one
  // end. Of the edges around the rim exactly two must be dashed; more would hide near edges as
  // well, and fewer would show far ones through the chest.
  expect(segs.filter(({ a, b, st }) => isLevel(a) && isLevel(b) && st.dash)).toHaveLength(2);
});

// The number is twice the smallest count of lines that passes, because the check halves it. Titles
// that begin with dots continue the one before them.
it.each([
  [
    "a rod from corner to corner",
    2,
    "Thùng dài 1,2 m, rộng 0,8 m, cao 0,9 m chứa vừa một thanh sắt thẳng dài 1,7 m.",
  ],
  [
    "ribbons around a box",
    24,
    "Buộc ruy băng quanh hộp quà hình hộp chữ nhật dài 30 cm, rộng 20 cm, cao 10 cm: một sợi dọc và hai sợi ngang.",
  ],
  [
    "how an ant walks around a can to the other side",
    48,
    "Một con kiến ở mép dưới của lon hình trụ cao 12 cm, bán kính đáy 3 cm bò trên mặt xung quanh đến giọt mật ở mép trên, phía đối diện.",
  ],
  [
    "… around a cone and back",
    90,
    "Một con kiến ở mép đáy hình nón cao 24 cm, bán kính đáy 7 cm bò quanh mặt nón một vòng rồi trở về chỗ cũ.",
  ],
  [
    "… from corner to corner",
    4,
    "Một con kiến bò trên mặt hộp hình lập phương cạnh 10 cm từ một đỉnh đến đỉnh đối diện.",
  ],
  [
    "a spiral around a column",
    60,
    "Cột hình trụ cao 4 m, đường kính 50 cm được quấn một dây đèn từ chân lên đỉnh thành 3 vòng.",
  ],
])("draws %s", (_, most, statement) => {
  const { segs } = compileFigureCode(drawBodies(statement)?.code);
  // Segments that belong to a solid are left out, so that only added lines count, such as a rod, a
  // ribbon or a path. It is a lower bound: 48 asks for at least 24 segments and 2 for at least
  // one, and a finer curve still passes.
  expect(segs.filter(({ fromSolid }) => !fromSolid).length).toBeGreaterThanOrEqual(most / 2);
});

// Each of these must give undefined, neither a throw nor a drawing of the part that was
// understood. Several are near misses of stories drawn above: six cans fit on a tray there, but 24
// sticks of chalk in a box are too many to show. Others fail on a single detail, such as a height
// of 0 cm, a centre named O, or a 1 mm cube on a cylinder 9 m high, which is 9000 times as tall.
it.each([
  ["a length is of nothing that is drawn", "Một quả bóng bán kính 5 cm được ném xa 12 m."],
  [
    "a size has no place in what was read",
    "Hộp hình trụ cao 9 cm, bán kính đáy 3 cm, cạnh đáy của nắp dài 5 cm.",
  ],
  ["more is told than bodies and sizes", "Cốc hình trụ cao 15 cm được đặt nghiêng."],
  ["they are told to lie elsewhere", "Cho hai mặt cầu cắt nhau."],
  ["points have names", "Cốc hình trụ cao 15 cm, đáy tâm O."],
  ["something has no size", "Hộp hình trụ cao 0 cm, bán kính đáy 3 cm."],
  [
    "one of them would be no more than a speck",
    "Đặt một hình lập phương cạnh 1 mm lên trên một hình trụ cao 9 m, bán kính 3 m.",
  ],
  [
    "something is beside the others",
    "Nhà gồm phần thân hình hộp chữ nhật dài 10 m, rộng 6 m, cao 4 m, bên hông có một ống khói hình trụ cao 3 m.",
  ],
  [
    "nobody tells where the lower ones are",
    "Tấm ván dày 3 cm, dài 2 m, rộng 40 cm được kê trên hai khúc gỗ hình trụ đường kính 20 cm.",
  ],
  [
    "more of them are put into a box than can be shown",
    "Viên phấn hình trụ dài 8 cm, đường kính 1 cm. Người ta xếp 24 viên phấn vào một hộp giấy hình hộp chữ nhật thành bốn hàng.",
  ],
  [
    "a lid is less than half a ball",
    "Ấm có thân hình trụ cao 16 cm, bán kính đáy 9 cm, phía trên là nắp dạng chỏm cầu cao 3 cm.",
  ],
  ["nobody tells how they stand", "Có một hình trụ cao 5 cm, có một hình nón cao 3 cm."],
])("draws nothing where %s", (_, statement) => expect(drawBodies(statement)).toBeUndefined());

// The last column is -1 where the wide end is below and 1 where it is above. Some stories say
// which radius belongs to which end; the bucket gives only two radii and must still open upwards,
// while the lamp shade with two unassigned radii must widen downwards.
it.each([
  ["wide below", "Chao đèn hình nón cụt cao 12 cm, bán kính miệng trên 6 cm, bán kính miệng dưới 15 cm.", -1],
  [
    "narrow above",
    "Ống khói có dạng hình nón cụt rỗng, bán kính đáy dưới 1,5 m, bán kính miệng 0,8 m, cao 20 m.",
    -1,
  ],
  [
    "wide below, on its stem",
    "Đèn bàn có đế hình trụ bán kính 10 cm, cao 3 cm và chụp đèn hình nón cụt cao 15 cm, bán kính 6 cm và 14 cm.",
    -1,
  ],
  ["wide above", "Chậu hình nón cụt cao 12 cm, bán kính đáy 6 cm, bán kính miệng 15 cm.", 1],
  [
    "wide above, with ice in it",
    "Cốc hình nón cụt có bán kính đáy 3 cm, bán kính miệng 4 cm, cao 11 cm đựng hai viên đá hình lập phương cạnh 2 cm.",
    1,
  ],
  ["wide above, as such things are", "Xô hình nón cụt cao 20 cm, bán kính hai đáy là 15 cm và 10 cm.", 1],
])("stands %s: %s", (_, statement, side) => {
  const { pts, cylinders } = compileFigureCode(drawBodies(statement)?.code);
  // Picks the first cylinder whose radii differ, which skips the plain base of the desk lamp. If
  // the story yields no frustum, the destructuring throws and the test fails.
  const { o1, o2, r, r2 = r } = cylinders.find((one) => one.r !== (one.r2 ?? one.r))!;
  // Multiplying the two differences makes the order of the ends irrelevant. For the pot with 6 cm
  // below and 15 cm above both factors are positive, and with o1 and o2 swapped both are negative,
  // so the sign is 1 either way. A frustum lying level would give 0 and fail.
  expect(Math.sign((pts.get(o2)![2] - pts.get(o1)![2]) * (r2 - r))).toBe(side);
});

// Both are cones told by the width of their opening, and neither story says where the tip points.
// Only the kind of thing, a hat or a glass, can settle it.
it.each([
  ["hat", "above", "Chiếc mũ sinh nhật hình nón có đường kính miệng 20 cm, đường sinh 30 cm.", 1],
  ["cup", "below", "Chiếc ly hình nón có đường kính miệng 8 cm, cao 12 cm.", -1],
])("draws the tip of a %s %s", (_, _place, statement, side) => {
  const { pts, cones } = compileFigureCode(drawBodies(statement)?.code);
  // The tip s is compared with the centre o of the base, so 1 means that the cone stands on its
  // opening and -1 that it opens upwards.
  expect(Math.sign(pts.get(cones[0]!.s)![2] - pts.get(cones[0]!.o)![2])).toBe(side);
});

it("is looked at from low enough to see what stands under something wider", () => {
  // The exclamation mark is for the types only; if nothing were drawn, taking ph from undefined
  // would throw and fail the test.
  const { ph } = drawBodies(
    "Cây thông gồm thân hình trụ cao 20 cm, bán kính 5 cm và hai hình nón cao 40 cm chồng lên nhau, bán kính đáy lần lượt là 50 cm, 40 cm.",
  )!;
  // The lowest cone reaches 50 cm out at a height of 20 cm, above the trunk. Seen from an angle ph
  // above the horizon, its near rim sinks by 50 · tan(ph) against the trunk, so from 20 / 50 = 0.4
  // on, about 22°, it would cover the trunk down to the middle of its foot.
  expect(Math.tan(ph)).toBeLessThan(20 / 50);
});

it("lets cones that share their tip point to each other", () => {
  const glass =
    "Đồng hồ cát gồm hai hình nón bằng nhau có chung đỉnh, đặt ngược chiều, nằm trong một ống hình trụ cao 12 cm, bán kính đáy 3 cm.";
  const { pts, cones } = compileFigureCode(drawBodies(glass)?.code);
  // Positions are compared as text, without tolerance, so the tips must agree to the last digit.
  // Names are not compared, which leaves the cones free to use two points at the same place. A
  // figure without cones gives size 0 and fails as well.
  expect(new Set(cones.map(({ s }) => pts.get(s)!.join(" "))).size).toBe(1);
});

// Pipes of different width, a barrel with oil in it and a tank with round ends all have to lie on
// one common floor.
it.each([
  ["two pipes", "Hai ống cống hình trụ đường kính 1 m và 0,6 m, cùng dài 2 m, nằm cạnh nhau trên mặt đất."],
  ["a barrel", "Thùng phuy hình trụ cao 90 cm, đường kính 58 cm nằm ngang, mực dầu trong thùng cao 20 cm."],
  [
    "a tank with round ends",
    "Bồn nằm ngang gồm phần thân hình trụ dài 5 m, đường kính 1,8 m và hai đầu là hai nửa hình cầu.",
  ],
])("lays %s on the ground", (_, statement) => {
  const { pts, cylinders } = compileFigureCode(drawBodies(statement)?.code);
  // The lowest line of a lying cylinder is its axis height minus its radius, which is why inRow
  // and layDown place such a piece at the height of solid.low. Pipes of 1 m and 0.6 m have axes at
  // 0.5 and 0.3 but the same floor. Taking both ends also catches a cylinder that is tilted or
  // upright, since its ends differ in height.
  const floors = cylinders.flatMap(({ o1, o2, r }) => [o1, o2].map((end) => pts.get(end)![2] - r));
  // Without this, a figure with no cylinders would pass, because the loop below would have nothing
  // to check.
  expect(floors.length).toBeGreaterThan(0);
  // Floors are compared with each other rather than with zero, to within 0.0005 of a drawing unit,
  // so the whole group may lie at some other height.
  for (const floor of floors) expect(floor).toBeCloseTo(floors[0]!, 3);
});

// The floor and two walls that a ball touches, the two sides of a piece that was cut out, water
it.each([
  [1, "Bể nước hình hộp chữ nhật dài 2 m, rộng 1 m, cao 1,2 m chứa nước đến ba phần tư chiều cao."],
  [3, "Quả bóng bán kính 12 cm nằm ở góc phòng, tiếp xúc với nền nhà và hai bức tường."],
  [2, "Khối pho mát hình trụ bán kính 10 cm, cao 6 cm được cắt lấy một miếng có góc ở tâm 60°."],
])("shows %i faces beside: %s", (count, text) =>
  expect(compileFigureCode(drawBodies(text)?.code).fills).toHaveLength(count),
);
