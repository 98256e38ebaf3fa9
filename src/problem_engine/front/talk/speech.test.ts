/*
 * Runs withoutSpeech over what pupils type and compares the result with the text expected. Some
 * tables want a remark turned into a task or cut down to what it tells of the figure, others want
 * talk to vanish or a real statement to come back untouched. The later ones set talk beside one
 * fixed problem, since what is kept depends on the points already named.
 */
import { expect, it } from "vitest";
import { withoutSpeech } from "./speech";

// A pupil's own result is asked for again without its value: "Em tính được NQ = 8 cm" gives "Tính
// NQ". Its question mark stays, but a "sao … lại" question that becomes a proof ends in a full
// stop.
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
  expect(withoutSpeech(typed)).toBe(told);
});

it.each([
  "Cho hình thang ABCD; gọi M là trung điểm của AD. Tính MN.",
  "PHẦN II. Trong mỗi ý a), b), c), d), chọn đúng hoặc sai.",
  "Một em bé đứng cách cột đèn 4 m. Hình vuông ABCD có tâm O.",
  "Câu 4. Tứ giác BHCK là hình gì? Vì sao?",
  "Trực tâm H của tam giác ABC với A(0; 0), B(4; 0), C(1; 3) là bao nhiêu vậy mọi người?",
])("keeps %j", (text) => {
  expect(withoutSpeech(text)).toBe(text);
});

/**
 * It names just S and O, so I, A and M further down are new points and are kept; A and B in "phân
 * vân giữa A và B" pass as answers instead.
 */
const PROBLEM = "Cho hình nón đỉnh S, tâm đáy O, SO = 4. Tính thể tích khối nón.";

it.each([
  "Em nghĩ là lấy hình trụ trừ đi hai hình nón, đúng không mọi người?",
  "Em tính ra tâm O nằm ngoài hình nón, không biết có sai không, nhờ thầy cô xem giúp.",
  "Bạn em bảo SO = 5, ai đúng vậy ạ?",
  "Mình tưởng là một nửa mà thầy bảo sai.",
  "Đáp án ghi 1,7 mà em không hiểu vì sao.",
  "Câu a em làm được rồi, còn câu b thì em chịu.",
  "Thầy gợi ý kẻ đường sinh mà em vẫn chưa ra",
  "Em ra 12π, có đúng không?",
  "Theo mọi người có mấy ý đúng?",
  "Mình phân vân giữa A và B.",
  "Con em nó học hình nón rồi mà vẫn không làm được.",
])("leaves out %j", (talk) => {
  expect(withoutSpeech(`${PROBLEM} ${talk}`).trim()).toBe(PROBLEM);
  expect(withoutSpeech(`${PROBLEM} (${talk.replace(/[.?]$/, "")})`).trim()).toBe(PROBLEM);
  // Rows without a final mark get a full stop here, or the talk would run on into the problem as
  // one sentence.
  expect(withoutSpeech(`${talk.replace(/[.?]?$/, ".")} ${PROBLEM}`)).toBe(PROBLEM);
});

it.each([
  ["Em mới tìm được trung điểm I của SO thôi.", "Tìm trung điểm I của SO."],
  ["Thầy gợi ý kẻ đường sinh SA, mà em chưa hiểu.", "Kẻ đường sinh SA."],
  ["Em nhớ là A thuộc đường tròn đáy.", "A thuộc đường tròn đáy."],
])("keeps what %j tells", (talk, told) => {
  expect(withoutSpeech(`${PROBLEM} ${talk}`)).toBe(`${PROBLEM} ${told}`);
});

it.each([
  `${PROBLEM} Em vẽ đường sinh SA và lấy trung điểm M của SA.`,
  "Thầy bảo Nam đo chiều cao SO của hình nón.",
  "Em biết đường sinh SA = 5 cm, bán kính OA = 3 cm.",
  "Bạn em nói M chạy trên đường tròn tâm O.",
  "Cho tam giác ABC có AB = AC.",
])("keeps %j", (text) => {
  expect(withoutSpeech(text)).toBe(text);
});
