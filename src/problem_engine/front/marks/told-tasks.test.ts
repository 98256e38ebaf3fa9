/*
 * Checks that `sayTasks` turns talk about a problem into plain tasks and data, and that it hands
 * other statements back unchanged.
 */
import { expect, it } from "vitest";
import { sayTasks } from "./told-tasks";

// A pupil's own result must not become a given: in "tính được NQ = 8 cm" the size is cut off, and
// "Tính NQ" keeps its question mark because just proofs trade it for a full stop.
it.each([
  ["Em cần tính NP ạ. Đề cho tam giác MNP", "Tính NP. Cho tam giác MNP"],
  ["Mn ơi sao DE lại bằng DF vậy? Hình của em là tam giác DEF", "Chứng minh DE bằng DF. Cho tam giác DEF"],
  [
    "Câu a em chứng minh được ORS đều rồi, còn câu b là tính RK thì em chịu. Đề bài: đường tròn (O; 6cm), dây RS.",
    "Chứng minh ORS đều. Tính RK. Cho đường tròn (O; 6cm), dây RS.",
  ],
  ["Cho hình thoi MNPQ. Em tính được NQ = 8 cm, không biết đúng chưa ạ?", "Cho hình thoi MNPQ. Tính NQ?"],
  ["Mình nghĩ là dùng Ta-lét. Đề bài như sau: Cho góc xOy.", "Cho góc xOy."],
  [
    "Chứng minh M là trung điểm của DE (cô gợi ý kẻ thêm đường song song mà em chưa hiểu).",
    "Chứng minh M là trung điểm của DE.",
  ],
])("reads %j as a problem", (typed, told) => {
  expect(sayTasks(typed)).toBe(told);
});

// The last text does hold talk ("mọi người"), but it has names and no task word, so `taskIn` gives
// undefined and the sentence stays whole.
it.each([
  "Cho hình thang ABCD; gọi M là trung điểm của AD. Tính MN.",
  "PHẦN II. Trong mỗi ý a), b), c), d), chọn đúng hoặc sai.",
  "Một em bé đứng cách cột đèn 4 m. Hình vuông ABCD có tâm O.",
  "Câu 4. Tứ giác BHCK là hình gì? Vì sao?",
  "Trực tâm H của tam giác ABC với A(0; 0), B(4; 0), C(1; 3) là bao nhiêu vậy mọi người?",
])("keeps %j", (text) => {
  expect(sayTasks(text)).toBe(text);
});
