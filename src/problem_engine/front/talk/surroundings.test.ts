/*
 * Checks the repairs one by one and then withoutSurroundings as a whole. A short problem is given
 * a heading or greeting in front, or thanks and chat behind, and must come back exactly, spaces
 * and line breaks included. The last tables hold texts that look like headings or talk but belong
 * to the problem.
 */
import { expect, it } from "vitest";
import { exampleOf } from "../../text/repair";
import { INSIDE, withoutSurroundings } from "./surroundings";

// A repair added to INSIDE is tested by its own example, applied alone, so that example must show
// the exact result.
it.each(INSIDE.map((row) => [row.example, row] as const))("reads %s", (_, row) => {
  const { before, after } = exampleOf(row);
  expect(row.apply(before)).toBe(after);
});

const PROBLEM = "Cho tam giác ABC vuông tại A. Tính BC.";

it.each([
  "BT3. (Trắc nghiệm nhanh) ",
  "Câu 5 (0,5 điểm): ",
  "Bài 3 trang 45: ",
  "(Đề thi THPT QG 2019) ",
  "12. ",
  "4/ ",
  "bài 2/ ",
  "b3. ",
  "Vectơ: ",
  "Câu 8. [TH] ",
  "Bài 4(1đ)",
  "PHẦN III. Thí sinh trả lời từ câu 1 đến câu 6.\nCâu 5. ",
  "ĐỀ HSG TOÁN 8 – Bài 5. ",
  "ÔN TẬP CHƯƠNG III\n",
  "DẠNG 1: TÌM GIAO TUYẾN. Bài 1.1. ",
  "Câu hỏi 13/20. ⏱ 60 giây. ",
  "Ôn tập HK1 – Hình học 8. ",
  "Điền Đ (đúng), S (sai): ",
  "Dạng 3. Trụ nội – ngoại tiếp.\nVD7. ",
  "Bài 5 phiếu cuối tuần, ",
  "cho em hỏi bài này với ạ: ",
  "Em chụp lại đề thi thử, câu 17: ",
  "Nhà tôi có thằng cu học lớp 9, bài nó là: ",
  "Alo mọi người, tối nay con em phải nộp, nó hỏi bài này nè: ",
])("leaves out %j", (before) => {
  expect(withoutSurroundings(before + PROBLEM)).toBe(PROBLEM);
});

it.each([
  "\nEm cảm ơn thầy cô nhiều ạ!",
  " Mình làm mãi không ra.",
  " (Hình vẽ đúng được 0,5 điểm)",
  " ---HẾT---",
  ", thanks ad",
  " mng giúp e vs",
  " Em tính ra 5 mà đáp án ghi 4.",
])("leaves out %j behind it", (after) => {
  expect(withoutSurroundings(PROBLEM + after)).toBe(PROBLEM);
});

// These rows guard the limits: "(O; R)" in front is no remark in brackets, "d:" is no topic, and
// "Em đứng ở A(1; 2)" is no greeting, as it names a point.
it.each([
  PROBLEM,
  "(O; R) và (O'; r) cắt nhau tại A và B.",
  "Hình vuông ABCD cạnh 4. Tính AC.",
  "ABCD is a square with side 4. E lies on BC with BE = 1.",
  "Một chiếc thuyền rời bến. Nó đi 5 km.",
  "d: x + y = 2. Tìm giao điểm với Ox.",
  "a) Vẽ hình. b) Tính AB.",
  "AB là dây cung của đường tròn, C là điểm chính giữa cung AB. Dây CD cắt AB tại E.",
  "Tìm giao điểm I của CM với (SBD)",
  "Em đứng ở A(1; 2), nhà em ở B(3; 4). Em đi thẳng từ A đến B.",
  "Chứng minh AC ⊥ BD (gợi ý: xét trung điểm I của BD).",
])("keeps %s", (text) => {
  expect(withoutSurroundings(text)).toBe(text);
});

// The rounding note goes although the question mark stands behind it, so the mark has to be put
// back.
it("keeps a question that ends in a bracket", () => {
  const asked = "Hỏi cạnh AB dài bao nhiêu mét";
  expect(withoutSurroundings(`${asked} (làm tròn đến hàng phần mười)?`)).toBe(`${asked}?`);
});
