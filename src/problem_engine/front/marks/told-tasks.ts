/**
 * What people say about their problem: how far they have come with each part, where the statement stands. Each of their sentences is a task, opens
 * the statement or tells nothing: "Câu a em chứng minh được ABC đều rồi, còn câu b tính BC thì em chịu. Đề cho đường tròn (O)" is "Chứng minh ABC đều.
 * Tính BC. Cho đường tròn (O)".
 */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { all, anyCase, first, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { isIdleTalk, tellTasksApart } from "./idle-talk";

const FIGURES =
  "(?:tam|tứ) giác|góc|cạnh|đường|đoạn|tia|dây|cung|hình (?:vuông|chữ|thoi|thang|bình|tròn|chóp|hộp|nón|trụ|cầu|lăng|lập|chiếu)|khối|chóp|nón|trụ|mặt|lăng|tứ diện|lập phương|vuông|song song|tâm|thuộc|nằm trên|cắt|điểm nào|(?:trung|giao|tiếp) điểm|(?:giao|tiếp|cát|trung) tuyến|tiếp (?:diện|xúc)|hình chiếu|phân giác|trung trực|quỹ tích|đối xứng|bán kính|đáy|cao|dài|rộng|cách(?! (?:vẽ|làm|giải|tính|tìm|chứng|nào|này|khác))|elip|parabol|hypebol|đồ thị|hàm số|vectơ|phương trình|t(?:ọa|oạ) độ|oxyz?|is|are";
export const SPEAKS = anyCase`${WORD_START}(?:${FIGURES})${WORD_END}`;
export const MEASURES = phrase`[=⊥∥∩∈°Δ△∠$\\]|\(~[-−–]?\d+~;|//|\d~(?:[cdk]?m|độ)${WORD_END}`;
/** "S" is also a wrong answer. */
export const NAMES = phrase`(?<![\p{L}/])(?!(?:I{2,3}|IV|HSG|THCS|THPT|KSCL|SGK|SBT|[HGC]K)${WORD_END})(?:[A-RT-Z]|[A-Z]{2,4})['′]?(?![\p{L}\d])`;

/** No word of the figure, no size and no name. */
export const tellsNothing = (said: string): boolean =>
  !MEASURES.test(said) && !SPEAKS.test(said) && !NAMES.test(said);

// What is read here begins with a small letter, so that "MN" and "EM" are never people.
const WHO =
  "(?<!(?:trẻ|anh|chị|của|chân|mắt|chỗ|bên) )(?:(?:chúng|tụi|bọn) )?(?:em|mình|tớ|mik|mk|tui|con|cháu)";
const DOES =
  "(?:đang|cần|muốn|phải|không|chưa|cũng|mới|chỉ|đã|vẫn|thử|làm|tính|tìm|chứng minh|ra|nghĩ|đoán|hiểu|biết|hỏi|xin|chịu|bí|kẹt|vướng|mắc|nhờ|phân vân|giải|vẽ|được|thấy|có|gặp|định|học|nhầm|sai|mất|tịt|điền|nhà|lớp)";
const ITEM = "(?<!mỗi )(?:câu|ý|phần) (?:[a-h]|\\d)(?!\\)?~[,.]|[\\d.])";
const TALKS = phrase`${WORD_START}(?:${WHO} ${DOES}|(?:cho|giúp|hộ|giùm|nhờ|của) (?:em|mình|tớ|mik|mk|tui|con|cháu)|mn|mọi người|(?:bạn nào|ai) (?:giúp|biết|rảnh|giải|chỉ|check|xem)|cả nhà|(?:thầy|cô|ad) (?:ơi|giao|cho|bảo|dặn|gợi ý|ra)|ơi|ạ|nhỉ|${ITEM}|(?:câu|bài|đề|hình) (?:này|toán này|về nhà|trên lớp))${WORD_END}`;
/** Whoever judges claims must know that they are claims. */
const JUDGES = phrase`đúng.*sai|(?:mấy|bao nhiêu) (?:ý|câu)|${WORD_START}(?:khẳng định|mệnh đề|phát biểu)${WORD_END}`;

/** "Đề cho", "Hình của em là", "Giả thiết:" */
const GIVES = phrase`^(?:(?:đây là|còn|nguyên văn|trong|theo|ở|nội dung) )?(?:đề bài|đề toán|đề|bài toán|bài|giả thiết|dữ kiện|hình vẽ|hình)(?=[ ,:])(?: (?:của|này|gốc|đầy đủ|trên lớp|về nhà|em|mình|tớ|mik|con|cô|thầy|sách))*(?:(?:,? (?:là|thì|cho|trước|sẵn|cho biết|biết|rằng|ghi|có|gồm|nói|như (?:sau|này|vầy)|thế này|đây|nè|đó là))+,?:?|:) (?!(?:trục|tâm|mấy|gì|bao|nào|một trục|dạng)${WORD_END})`;
/** "Hình như là tam giác ABC" */
const PERHAPS = phrase`^(?:hình như|có lẽ|chắc)(?: là)? (?=(?:tam giác|tứ giác|hình|đường|góc|cho)${WORD_END})`;
/** "Theo em thì góc ABC = 60° nhưng sách ghi 45°" */
const OPINION = phrase`^(?:theo (?:em|mình|tớ)|(?:em|mình|tớ) (?:nghĩ|đoán|tưởng|tính ra))${WORD_END}.*${WORD_START}(?:sách|đáp án|thầy|cô|bạn)${WORD_END}`;
const GIVEN = phrase`^(?:cho|gọi|lấy|vẽ|kẻ|dựng|từ|trên|qua|một|hai|ba|biết|xét|có|trong|với)${WORD_END}`;

/** "…, còn câu b là", "; ý 2 thì" */
const NEXT_TASK = phrase`(?:~[,;]~| )(?:(?:còn|nhưng|và|rồi|sang|tới|đến|riêng) ){0,2}(?=(?:câu|ý|phần) (?:[a-h]|\d)\)? )`;
const TASK = phrase`${WORD_START}(?:cách )?${named("task", "tính|tìm|chứng minh|cmr|cm(?= (?:rằng|[A-Z]|(?:tam|tứ) giác|góc|các|hai|ba)(?!\\p{Ll}))|so sánh|xác định|viết(?= (?:pt|phương trình))|vẽ")}${WORD_END}(?: (?:rằng|là)${WORD_END})?(?:${named("found", " (?:được|ra)")}(?: (?:rằng|là))?)? `;
const WHY = phrase`${WORD_START}(?:vì sao|tại sao|sao(?! (?:cho|để)))${WORD_END}(?: (?:mà|lại|có|thì)(?= ))* ${named("claim", "(?=[^?]*[A-Z])(?!.*(?:không|nào|gì))[^]+")}$`;
const AGAIN = phrase` (?:mà )?lại(?= (?:bằng|là|vuông|song|có|cân|đều|thẳng|cùng|đi|nằm|thuộc|nội|tiếp|=|⊥|//))`;
const SIZE_FOUND = phrase`^${named("what", "[^=]{1,30}?")}~(?:=|là |bằng )~[\d√]`;
const HOW = "(?:(?:như )?thế nào|kiểu gì|làm sao|ra sao|như nào|bằng cách nào|sao)";
const HOW_THEN = phrase` ${HOW}(?= (?:khi|nếu|biết|với) )`;
const LAST_WORDS = phrase`(?:~,~| )(?:${HOW}|rồi|xong|thôi|ạ|vậy|thế|nhỉ|hả|với|giúp|hộ|nha|nhé|đi|(?<!cũng )được|được không|mọi người|mn|các bạn|thầy|cô)~$`;
const ADDS = phrase`(?:~,~| )(?:(?:thì|mà|nhưng|còn|và|là) ){0,2}${WHO}${WORD_END}`;
/** "Em ra 8 cm mà sách ghi 9 cm" */
const RESULT = phrase`${WORD_START}(?:đáp (?:án|số)|kết quả|sách|${WHO} (?:tính |làm |giải )?(?:ra|được|điền))${WORD_END}`;

function withoutTail(task: string): string {
  let told = task;
  for (const { at } of all(ADDS, told)) if (tellsNothing(told.slice(at))) told = told.slice(0, at);
  for (let last = first(LAST_WORDS, told); last; last = first(LAST_WORDS, told))
    told = told.slice(0, last.at);
  return told;
}

/** What a part of a sentence asks for; "" where it only talks, undefined where it tells more. */
function taskIn(part: string): string | undefined {
  const why = first(WHY, part);
  if (why && tellsNothing(part.slice(0, why.at)))
    return `Chứng minh ${withoutTail(why.claim).replace(AGAIN, "")}`;
  const found = first(TASK, part);
  const before = part.slice(0, found?.at);
  if (found && tellsNothing(before) && !before.includes("(")) {
    const told = withoutTail(part.slice(found.end));
    // "Em tính được BC = 5 cm", "Em tính ra tâm I nằm ngoài tam giác"
    const asked = found.found && found.task.startsWith("t") ? first(SIZE_FOUND, told)?.what : told;
    if (asked === undefined) return "";
    if (found.task === "vẽ" ? NAMES.test(asked) : !tellsNothing(asked))
      return `${capitalized(found.task)} ${asked}`;
  }
  const isQuiet =
    tellsNothing(part) || (TALKS.test(part) && !NAMES.test(part) && (found || RESULT.test(part)));
  return isQuiet ? "" : undefined;
}

/** No sentence ends within "(1; 3)". */
const SENTENCE = phrase`${named("told", "(?:\\([^()\\n]{1,60}\\)|[^.?!;\\n]|[.?!;](?!\\s|$))+")}${named("stop", "(?:[.?!;]+|\\n|$)\\s*")}`;
const BEFORE = phrase`^${named("said", "[^,:=()]{3,110}")}[,:] (?=\S)`;

function sayPlainly(sentence: string): string {
  const typed = uncapitalized(sentence);
  // "Câu 4" is a heading.
  if (JUDGES.test(typed) || HEADING.test(typed)) return sentence;
  let told = typed;
  for (let one = first(BEFORE, told); one; one = first(BEFORE, told)) {
    if (GIVES.test(told) || !TALKS.test(one.said) || !tellsNothing(one.said)) break;
    told = told.slice(one.end);
  }
  const given = first(GIVES, told);
  if (given) {
    const data = uncapitalized(told.slice(given.end));
    return GIVEN.test(data) ? capitalized(data) : `Cho ${data}`;
  }
  const asks = TALKS.test(told) || (/^sao |(?:vậy|thế)$/u.test(told) && first(WHY, told)?.at === 0);
  const tasks = asks ? told.split(NEXT_TASK).map(taskIn) : [undefined];
  if (tasks.includes(undefined)) return told === typed ? sentence : capitalized(told);
  return tasks.filter(Boolean).join(". ");
}
const HEADING = /^\S+ \S+$/u;

/** "(cô gợi ý kẻ thêm đường song song mà em chưa hiểu)" */
const ASIDE = phrase`~\(${named("said", "[^()]{5,200}")}\)`;

/** "(không nói cân tại đỉnh nào)" */
const UNSAID = phrase`^(?:đề )?(?:không|chưa) (?:nói|cho|ghi|rõ|biết)${WORD_END}`;

/** "(hình em vẽ N nằm giữa C và D)" */
const AS_DRAWN = phrase`\((?:(?:trong|theo|như) )?hình(?: của)? (?:em|mình|tớ)(?: (?:vẽ|thì|có|là))* (?=[A-Z])`;

export function sayTasks(text: string): string {
  const plain = rewrite(text, ASIDE, ({ said, text: aside }) =>
    (TALKS.test(said) && !NAMES.test(said)) || isIdleTalk(said) ? "" : aside,
  );
  const told = all(SENTENCE, plain).map(({ told, stop }) => {
    const said = sayPlainly(told);
    const isProof = said.startsWith("Chứng minh") && !told.startsWith("Chứng minh");
    return said && said + (isProof ? stop.replace("?", ".") : stop);
  });
  const said = told.join("");
  return said === text ? text : said.trimEnd();
}
