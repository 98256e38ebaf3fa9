/** Which of several questions on a photo is the one to draw. */
import { all, anyCase, first, named, phrase, WORD_END } from "../text/phrase";
import type { Removed } from "./removed-text";

const NUMBER = "(?:C[âaầấậ]u|B[àaáạ]i|Ví dụ) \\d{1,9}(?:~\\([^)]{1,40}\\))?(?:~[:.)/]|[ \\t]*\\n)";
/** "3.14. Cho hình thoi ABCD": "2. Tính AB" is a part of a problem. */
const PLAIN_NUMBER =
  "\\d{1,3}(?:\\.\\d{1,3})?~[.)/](?=~Cho (?:tam|tứ|hình|nửa|đường|góc|đoạn|hai|ba|lăng|khối|\\())";
/** "Câu 5:", "Bài 2 (3 điểm)." at the start of a sentence. */
const QUESTION_MARK = anyCase`(?:^|\n|[.?!] )~${named("mark", `${NUMBER}|${PLAIN_NUMBER}`)}`;
const LEADING_MARK = anyCase`^~(?:${NUMBER}|${PLAIN_NUMBER})~`;

/** The word with which a statement begins. */
const OPENING = anyCase`^~(?:Cho|Trong|Từ|Xét|Một|Trên|Hình|Mặt|Đường|Tam|Tứ|Lăng|Khối|Gọi|Giả~sử|Biết)${WORD_END}`;

const GEOMETRY_WORDS = anyCase`
  tam giác
  |tứ giác
  |hình chóp
  |lăng trụ
  |tứ diện
  |hình hộp
  |lập phương
  |hình nón
  |hình trụ
  |mặt cầu
  |đường tròn
  |oxyz
  |mặt phẳng
  |vuông góc
  |song song
  |trung điểm
  |trọng tâm
  |trực tâm
  |khoảng cách
  |thể tích
  |tiếp tuyến
  |⊥
  |∥
`;
const SOLID_NAME = phrase`[A-Z]\.[A-Z]{3,4}`;

/** From this score on, a text without a number of its own counts as a question. */
const LIKELY_QUESTION = 40;

/** Of a pasted worksheet the one problem that is drawn; a text with a single one comes back as it was typed. */
export function takeProblem(typed: string): { readonly text: string; readonly isOneOfMany: boolean } {
  const starts = all(QUESTION_MARK, typed).map(({ end, mark }) => end - mark.length);
  const opens = (from: number, to?: number): boolean => OPENING.test(withoutMark(typed.slice(from, to)));
  // "Cho tam giác ABC. Câu 1. Gọi M …": parts of one problem.
  const isWorksheet = !opens(0, starts[0]) && starts.filter((start) => opens(start)).length > 1;
  return isWorksheet
    ? { text: pickMainQuestion(typed, new Set()), isOneOfMany: true }
    : { text: typed, isOneOfMany: false };
}

/** The question with the most geometry, without its number. */
export function pickMainQuestion(text: string, removed: Removed): string {
  const starts = all(QUESTION_MARK, text).map(({ end, mark }) => end - mark.length);
  if (!starts.length) return text;
  const questions = starts.map((start, i) => text.slice(start, starts[i + 1]).trim());
  const before = text.slice(0, starts[0]).trim();
  const isRest = /^[.,…;:]/.test(before);
  const isQuestion = !isRest && scoreQuestionCandidate(before) >= LIKELY_QUESTION;
  if (isQuestion) questions.unshift(before);
  const isShort = before !== "" && !OPENING.test(before) && before.length < 180;
  if (isRest || (isShort && !isQuestion) || questions.length > 1) removed.add("câu kế cận");

  const scores = questions.map(scoreQuestionCandidate);
  const chosen = questions[scores.indexOf(Math.max(...scores))] ?? text;
  const statement = withoutMark(chosen);
  return OPENING.test(statement) ? statement : chosen;
}

const withoutMark = (question: string): string => question.slice(first(LEADING_MARK, question)?.end ?? 0);

function scoreQuestionCandidate(question: string): number {
  const text = withoutMark(question).trim();
  let score = 12 * (all(GEOMETRY_WORDS, text).length + all(SOLID_NAME, text).length);
  if (OPENING.test(text)) score += 40;
  if (/[.?]$/.test(text)) score += 10;
  if (text.length >= 35 && text.length <= 800) score += 15;
  if (text.length < 25) score -= 25;
  return score;
}
