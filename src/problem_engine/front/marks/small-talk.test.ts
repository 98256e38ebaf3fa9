/*
 * Checks withoutTalk on a problem about a cone with a learner's remark added: mere talk must
 * vanish, a remark that tells something of the figure must shrink to that fact, and statements
 * must come back unchanged.
 */
import { expect, it } from "vitest";
import { withoutTalk } from "./small-talk";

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
])("leaves out %j", (talk) => {
  expect(withoutTalk(`${PROBLEM} ${talk}`).trim()).toBe(PROBLEM);
  // The remark stands in brackets here, without its last sign, and the brackets must vanish with
  // it.
  expect(withoutTalk(`${PROBLEM} (${talk.replace(/[.?]$/, "")})`).trim()).toBe(PROBLEM);
  // In front of the problem the talk needs a full stop, or its sentence would run on into the
  // problem.
  expect(withoutTalk(`${talk.replace(/[.?]?$/, ".")} ${PROBLEM}`)).toBe(PROBLEM);
});

it.each([
  ["Em mới tìm được trung điểm I của SO thôi.", "Tìm trung điểm I của SO."],
  ["Thầy gợi ý kẻ đường sinh SA, mà em chưa hiểu.", "Kẻ đường sinh SA."],
  ["Em nhớ là A thuộc đường tròn đáy.", "A thuộc đường tròn đáy."],
])("keeps what %j tells", (talk, told) => {
  expect(withoutTalk(`${PROBLEM} ${talk}`)).toBe(`${PROBLEM} ${told}`);
});

it.each([
  `${PROBLEM} Em vẽ đường sinh SA và lấy trung điểm M của SA.`,
  "Thầy bảo Nam đo chiều cao SO của hình nón.",
  "Em biết đường sinh SA = 5 cm, bán kính OA = 3 cm.",
  "Bạn em nói M chạy trên đường tròn tâm O.",
  "Cho tam giác ABC có AB = AC.",
])("keeps %j", (text) => {
  expect(withoutTalk(text)).toBe(text);
});
