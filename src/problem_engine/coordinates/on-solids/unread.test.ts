/*
 * Checks that the program admits what it did not understand. Each statement goes through the full
 * generator in 3d mode, and the parts quoted in the message of a partial result are collected and
 * compared with a list. Some statements must be reported in part; the others must give an empty
 * list, so the test guards both against silent gaps and against false alarms.
 */
import { expect, it } from "vitest";
import { generateFromProblem } from "../..";

/**
 * Has no closing mark, so that a row can go on with a full stop or a comma. This decides what is
 * reported: after a comma the unread clause stands alone, without the text about the pyramid.
 */
const PYRAMID = "Cho hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy";

/** The parts of a statement that its figure is told to lack. */
function lacking(statement: string): string[] | string {
  const result = generateFromProblem(statement, { mode: "3d" });
  // A refusal comes back as a string, which can never equal the expected array. The case then
  // fails and shows the reason, instead of looking like a statement with nothing unread.
  if (!result.ok) return result.reason;
  // The unread parts are the texts between « and » in the message. Without a partial result the
  // message counts as empty and the list is empty too, which is what a fully read statement should
  // give.
  return [...(result.partial?.message ?? "").matchAll(/«([^»]+)»/g)].map(([, part]) => part!);
}

// The expected parts repeat the wording of the statement without its final full stop. In "SA trội
// hơn AB 2 đơn vị, AB = 3" only the clause before the comma is listed, because AB = 3 is read.
// Where the strange words sit inside the clause that introduces the solid, as with "góc lạ nào
// đó", the whole sentence is listed.
it.each([
  // No figure seeks the shortest way
  [`${PYRAMID}. Điểm M thuộc SC sao cho MB + MD nhỏ nhất.`, ["Điểm M thuộc SC sao cho MB + MD nhỏ nhất"]],
  // Words that no reader knows
  [`${PYRAMID}. Biết SA xấp xỉ bảy phần ba AB.`, ["Biết SA xấp xỉ bảy phần ba AB"]],
  [`${PYRAMID}, SA trội hơn AB 2 đơn vị, AB = 3.`, ["SA trội hơn AB 2 đơn vị"]],
  ["Cho hình chóp S.ABCD có góc lạ nào đó bằng 60°.", ["Cho hình chóp S.ABCD có góc lạ nào đó bằng 60°"]],
  [`${PYRAMID}. Chiều cao trội hơn 2 lần cạnh đáy.`, ["Chiều cao trội hơn 2 lần cạnh đáy"]],
  [`${PYRAMID}, SA và cạnh đáy cộng lại bằng 5a, AB = a.`, ["SA và cạnh đáy cộng lại bằng 5a"]],
  [`${PYRAMID}. Lấy I trên SD. Đoạn từ I đến D chiếm 1/4 SD.`, ["Đoạn từ I đến D chiếm 1/4 SD"]],
  // Known words that tell nothing where they stand
  ["Cho hình chóp S.ABCD có đáy là hình vuông, SA gụng với đáy.", ["SA gụng với đáy"]],
  [
    "Cho hình chóp tứ giác đều S.ABCD có mặt chéo là tam giác gụng.",
    ["Cho hình chóp tứ giác đều S.ABCD có mặt chéo là tam giác gụng"],
  ],
  [
    "Cho hình nón đỉnh S, bán kính đáy bằng 5. Dây cung AB của đường tròn đáy gụng bằng 6.",
    ["Dây cung AB của đường tròn đáy gụng bằng 6"],
  ],
  ["Cho hình lập phương nằm trong hình nón lạ.", ["Cho hình lập phương nằm trong hình nón lạ"]],
  // Planes without a name
  [
    "Cho hình nón đỉnh S có đáy là đường tròn (O). Một mặt phẳng cắt hình nón theo một elip.",
    ["Một mặt phẳng cắt hình nón theo một elip"],
  ],
  [
    "Cho mặt cầu tâm O. Ba mặt phẳng đôi một vuông góc đi qua O cắt mặt cầu.",
    ["Ba mặt phẳng đôi một vuông góc đi qua O cắt mặt cầu"],
  ],
  // What is read, and what tells no size
  [`${PYRAMID}, SA = 3, AB = 2. Thể tích khối chóp bằng 4.`, []],
  [`${PYRAMID}. Biết SA = 2a, AB = a√3.`, []],
  [`${PYRAMID}, AB = a. Đặt x = SB, y = SD. Biết a = 2.`, []],
  [`${PYRAMID}. Đặt AB = x. Gọi M là điểm thuộc SC (M khác S và C).`, []],
  [`${PYRAMID}. Tính khoảng cách từ A đến (SBC) (lấy √2 ≈ 1,41).`, []],
  ["Cho hình chóp S.ABCD có đáy là hình thang vuông tại A và B, đáy lớn AD, AB và CD không song song.", []],
  // The figure that turns is read in its plane
  ["Cho hình thoi ABCD cạnh 2, góc A = 60°. Quay hình thoi quanh cạnh AB.", []],
  ["Cho tam giác ABC có AB = 3, AC = 4, góc A = 120°. Quay tam giác quanh AB.", []],
  // Stories
  [
    "Căn phòng hình hộp chữ nhật ABCD.A'B'C'D' dài 6 m, rộng 4 m, cao 3 m. Con nhện ở điểm M trên cạnh AA' cách A 1 m.",
    [],
  ],
  ["Một thùng hình trụ không nắp, bán kính 0,5 m, chiều cao 1 m, chi phí làm đáy 100 nghìn đồng mỗi m².", []],
  ["Một cái ao hình hộp chữ nhật dài 20 m, rộng 10 m, sâu 2 m. Bỏ qua bề dày của thành ao.", []],
  ["Hộp đựng bánh hình lập phương ABCD.EFGH cạnh 10 cm. Gọi O là tâm mặt ABCD.", []],
  [
    "Để dựng lều dạng hình chóp tứ giác đều V.ABCD cạnh đáy 3 m, cao VO = 2 m (O là tâm của đáy), người ta phải may bốn mặt bên bằng vải bạt.",
    [],
  ],
  [
    "Chiếc lều hình chóp tứ giác đều S.ABCD có cạnh đáy 3 m, chiều cao 2 m. Cửa lều được mở dọc theo đoạn SM, với M là trung điểm của CD.",
    [],
  ],
  [
    "Một bể cá hình hộp chữ nhật ABCD.EFGH (đáy dưới là ABCD) có AB = 90 cm, AD = 40 cm, AE = 50 cm. Bạn Minh đổ nước vào bể đến ngang điểm M trên cạnh AE với AM = 30 cm.",
    [],
  ],
  [
    "Cho hình chóp S.ABCD. Một mặt phẳng song song với đáy đi qua điểm M bất kì nằm giữa S và A, cắt SB tại N.",
    [],
  ],
  ["Một thanh kẹo hình lăng trụ tam giác đều có cạnh đáy 3 cm và dài 20 cm.", []],
  ["Cho hình nón có Sxq = 20π, bán kính đáy R = 4.", []],
  ["Cho hình bát diện đều SABCDS'. Gọi I là tâm mặt cầu nội tiếp hình bát diện.", []],
  ["Cho tứ diện ABCD có AB ⊥ (BCD), tam giác BCD có ba góc nhọn. Gọi H là trực tâm của tam giác BCD.", []],
  // A single size tells only the scale.
  ["Cho khối lập phương có tổng diện tích các mặt bằng 54.", []],
])("tells which parts of a statement nobody has read: %s", (statement, unread) => {
  // Order and number count as well: a part reported twice, or one more than expected, fails the
  // case.
  expect(lacking(statement)).toEqual(unread);
});
