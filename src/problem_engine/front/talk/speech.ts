/**
 * What people say about their problem: how far they have come, what others advised, where the statement stands. Each of their sentences is a task,
 * opens the statement, recalls some of it or tells nothing: "Câu a em chứng minh được ABC đều rồi, còn câu b tính BC thì em chịu. Đề cho đường tròn
 * (O)" is "Chứng minh ABC đều. Tính BC. Cho đường tròn (O)".
 */
import { capitalized, uncapitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels } from "../../text/labels";
import { all, first, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { END, LABEL, say } from "../../text/say";
import { isIdleTalk } from "./idle-words";
import { ADVERBS, NAMES, OTHERS, SELF, THINKS, tellsNothing, WORKS } from "./lexicon";

/** No sentence ends within "(1; 3)". */
const SENTENCE = phrase`
  ${named("told", "(?:\\([^()\\n]{1,60}\\)|[^.?!;\\n]|[.?!;](?!\\s|$))+")}${named("stop", "(?:[.?!;]+|\\n|$)\\s*")}
`;
/** "(cô gợi ý kẻ thêm đường song song mà em chưa hiểu)" */
const ASIDE = phrase`~\(${named("said", "[^()]{5,200}")}\)`;

/** The statement, and of what is said beside it only what tells of the figure. */
export function withoutSpeech(text: string): string {
  const plain = rewrite(text, ASIDE, ({ said, text: aside, at, end }) => {
    if ((TALKS.test(said) && !NAMES.test(said)) || isIdleTalk(said)) return "";
    const typed = uncapitalized(said);
    const heard = hearClauses(typed, text.slice(0, at) + text.slice(end));
    return heard === typed ? aside : heard && ` (${heard})`;
  });
  const told = all(SENTENCE, plain).map(({ told, stop, at, end }) => {
    const said = sayPlainly(told, plain.slice(0, at) + plain.slice(end));
    const isProof = said.startsWith("Chứng minh") && !told.startsWith("Chứng minh");
    return said && said + (isProof ? stop.replace("?", ".") : stop);
  });
  const said = told.join("");
  return said === text ? text : said.trimEnd();
}

function sayPlainly(sentence: string, others: string): string {
  const typed = uncapitalized(sentence);
  const told = JUDGES.test(typed) || HEADING.test(typed) ? typed : sayTasks(typed, others);
  const heard = hearClauses(told, others);
  return heard === typed ? sentence : capitalized(heard);
}
/** "Câu 4" */
const HEADING = /^\S+ \S+$/u;
/** Whoever judges claims must know that they are claims. */
const JUDGES = phrase`đúng.*sai|(?:mấy|bao nhiêu) (?:ý|câu)|${WORD_START}(?:khẳng định|mệnh đề|phát biểu)${WORD_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Tasks

/** Not the side in "hình chiếu của o trên mn" */
const EVERYBODY = "(?<!(?:trên|lên|của|đoạn|cạnh|tia|thẳng|cắt|dây|và|với|=|⊥|//) )mn";
const ITEM = "(?<!mỗi )(?:câu|ý|phần) (?:[a-h]|\\d)(?!\\)?~[,.]|[\\d.])";
// What is read here begins with a small letter, so that "MN" and "EM" are never people.
const TALKS = phrase`
  ${WORD_START}(?:
      (?<!(?:trẻ|anh|chị|của|chân|mắt|chỗ|bên) )${SELF} ${WORKS}
      |(?:cho|giúp|hộ|giùm|nhờ|của) ${SELF}
      |${EVERYBODY}
      |mọi người
      |(?:bạn nào|ai) (?:giúp|biết|rảnh|giải|chỉ|check|xem)
      |cả nhà
      |(?:thầy|cô|ad) (?:ơi|giao|cho|bảo|dặn|gợi ý|ra)
      |ơi
      |ạ
      |nhỉ
      |${ITEM}
      |(?:câu|bài|đề|hình) (?:này|toán này|về nhà|trên lớp)
      |(?:^|đề )(?:không|chưa) (?:nói|cho|ghi|rõ|biết)
    )${WORD_END}
`;

/** "Đề cho", "Hình của em là", "Giả thiết:" */
const GIVES = phrase`
  ^(?:(?:đáp án|lời giải|sách(?: giải)?|đề) (?=(?:gọi|đặt|lấy|vẽ|kẻ) )
    |(?:(?:đây là|còn|nguyên văn|trong|theo|ở|nội dung) )?(?:đề bài|đề toán|đề|bài toán|bài|giả thiết|dữ kiện
    |hình vẽ|hình|(?:câu|ý|phần|bài) (?:sau|tiếp theo|tiếp|cuối|dưới))(?=[ ,:])
    (?: (?:của|này|nữa|gốc|đầy đủ|trên lớp|về nhà|em|mình|tớ|mik|con|cô|thầy|sách))*
    (?:(?:,? (?:là|thì|cho|trước|sẵn|cho biết|biết|rằng|ghi|có|gồm|nói|như (?:sau|này|vầy)|thế này|đây|nè|đó là))+,?:?|:) )
`;
const GIVEN = phrase`^(?:cho|gọi|lấy|vẽ|kẻ|dựng|từ|trên|qua|một|hai|ba|biết|xét|có|trong|với)${WORD_END}`;

/** "…, còn câu b là", "; ý 2 thì" */
const NEXT_TASK = phrase`(?:~[,;]~| )(?:(?:còn|nhưng|và|rồi|sang|tới|đến|riêng) ){0,2}(?=(?:câu|ý|phần) (?:[a-h]|\d)\)? )`;
const TASK = phrase`
  ${WORD_START}(?:cách )?
    ${named(
      "task",
      `tính|tìm|chứng minh|cmr|cm(?= (?:rằng|[A-Z]|(?:tam|tứ) giác|góc|các|hai|ba)(?!\\p{Ll}))
      |so sánh|xác định|viết(?= (?:pt|phương trình))|(?<=${ITEM} (?:thì )?)(?:hỏi|yêu cầu|bắt)`,
    )}
    ${WORD_END}(?: (?:rằng|là)${WORD_END})?(?:${named("found", " (?:được|ra)")}(?: (?:rằng|là))?)? 
`;
const WHY = phrase`
  ${WORD_START}(?:vì sao|tại sao|sao(?! (?:cho|để)))${WORD_END}(?: (?:mà|lại|có|thì)(?= ))* ${named("claim", "(?=[^?]*[A-Z])(?!.*(?:không|nào|gì))[^]+")}$
`;
const AGAIN = phrase` (?:mà )?lại(?= (?:bằng|là|vuông|song|có|cân|đều|thẳng|cùng|đi|nằm|thuộc|nội|tiếp|=|⊥|//))`;
const LAST_WORDS = phrase`
  (?:~,~| )(?:${[
    "nhọn hay tù|(?:như )?thế nào|như nào|kiểu gì|làm sao|ra sao|sao|bằng cách nào|được không",
    "rồi|xong|thôi|ạ|vậy|thế|nhỉ|hả|với|giúp|hộ|nha|nhé|đi|(?<!cũng )được",
    `mọi người|${EVERYBODY}|các bạn|thầy|cô`,
  ].join("|")})~$
`;
const ADDS = phrase`(?:~,~| )(?:(?:thì|mà|nhưng|còn|và|là) ){0,2}${SELF}${WORD_END}`;
/** "Em ra 8 cm mà sách ghi 9 cm" */
const RESULT = phrase`${WORD_START}(?:đáp (?:án|số)|kết quả|sách|${SELF} (?:tính |làm |giải )?(?:ra|được|điền))${WORD_END}`;

/** "(Em tính được) BC = 5 cm" */
const SIZE_FOUND = phrase`^${named("what", "[^=]{1,30}?")}~(?:=|là |bằng )~[\d√]`;
/** "(Em mới tìm được) tâm I, trung điểm M của AB" */
const ROLE = say`
  (?:tâm|trung điểm|trọng tâm|trực tâm|hình chiếu|giao điểm|tiếp điểm|chân đường cao) ${named("name", LABEL)}${END}
    (?! ?\()(?: (?:của|trên|từ) (?:\p{Ll}+ ){0,3}\(?${LABEL}(?:${LABEL})?\)?(?: (?:và|với) ${LABEL}${LABEL})?${END})?
`;

const BEFORE = phrase`^${named("said", "[^,:=()]{3,110}")}[,:] (?=\S)`;

/** A sentence that opens the statement or sets tasks; any other stays as it is. */
function sayTasks(typed: string, others: string): string {
  let told = typed;
  for (let one = first(BEFORE, told); one; one = first(BEFORE, told)) {
    if (GIVES.test(told) || !TALKS.test(one.said) || !tellsNothing(one.said)) break;
    told = told.slice(one.end);
    if (tellsNothing(told)) return "";
  }
  const given = first(GIVES, told);
  if (given) {
    const data = uncapitalized(told.slice(given.end));
    return GIVEN.test(data) ? data : `cho ${data}`;
  }
  const asks = TALKS.test(told);
  const tasks = asks ? told.split(NEXT_TASK).map((part) => taskIn(part, others)) : [undefined];
  return tasks.includes(undefined) ? told : tasks.filter(Boolean).join(". ");
}

/** What a part of a sentence asks for; "" where it only talks, undefined where it tells more. */
function taskIn(part: string, others: string): string | undefined {
  const why = first(WHY, part);
  if (why && tellsNothing(part.slice(0, why.at)))
    return `Chứng minh ${withoutTail(why.claim).replace(AGAIN, "")}`;
  const found = first(TASK, part);
  const before = part.slice(0, found?.at);
  if (found && tellsNothing(before) && !before.includes("(")) {
    const told = withoutTail(part.slice(found.end));
    const asked = found.found && found.task.startsWith("t") ? whatWasFound(told, others) : told;
    if (!asked) return "";
    if (!tellsNothing(asked))
      return `${/^[hyb]/.test(found.task) ? "Tìm" : capitalized(found.task)} ${asked}`;
  }
  const isQuiet =
    tellsNothing(part) ||
    (TALKS.test(part) && !NAMES.test(part) && ((found && tellsNothing(before)) || RESULT.test(part)));
  return isQuiet ? "" : undefined;
}

const whatWasFound = (told: string, others: string): string =>
  first(SIZE_FOUND, told)?.what ??
  all(ROLE, told)
    .filter(({ name }) => !isMentioned(others, name))
    .map(({ text }) => text.trim())
    .join(", ");

function withoutTail(task: string): string {
  let told = task;
  for (const { at } of all(ADDS, told)) if (tellsNothing(told.slice(at))) told = told.slice(0, at);
  for (let last = first(LAST_WORDS, told); last; last = first(LAST_WORDS, told))
    told = told.slice(0, last.at);
  return told;
}

// ---------------------------------------------------------------------------------------------------------------
// Clauses

const LINKS = `(?:(?:mà|nhưng(?: mà)?|còn|với lại|tại|vì|do|hiện|hình như
  |(?:bài|câu|phần|ý|đề|chỗ|dạng|loại)(?: (?:này|đó|kia|trên|cuối|[a-e1-9]|toán|đúng|sai|trắc|nghiệm)){1,3}),? )*`;
/** "Con em nó học hình chóp rồi mà vẫn không làm được" */
const GAVE_UP =
  "(?:không|chưa|ko|k) (?:biết|hiểu|ra)|làm được|được rồi|ra rồi|mà bí|bó tay|(?:em|mình) chịu|chưa ra";
/** One who thinks, tries or asks, where a clause begins: he goes on to the end of the sentence. */
const SPEECH = phrase`
  (?<=^|[,;:–]~)${LINKS}(?:
      (?:${SELF}|${OTHERS}) (?:${ADVERBS}${THINKS}${WORD_END}|(?=[^:()]{0,160} (?:${GAVE_UP})${WORD_END}))
      |theo (?:${SELF}|${OTHERS})${WORD_END}(?=.*(?:đúng|sai|nào|không))
      |có (?:\d|hai|ba|nhiều|mấy) (?:đáp án|đáp số|kết quả|trường hợp)(?!.*(?:dương|âm|độ|hơn)${WORD_END})
    )
`;

/** It tells what must be known of the figure after all. */
const TELLS = say`[,;] (?:biết|cho|gọi|với|trong đó|có)(?!\p{L})[^.?!]*(?:${"[=\\d]"}|là)|${"(?<!ra )[A-Z]['\\d]?\\(|[xyz]²"}`;
const ANSWER = phrase`
  (?<![\p{L}\d'])[RVSh]~=~[\d√]
  |(?<=(?:[Cc]họn|giữa|hoặc|hay|và|án|[Kk]hoanh|[Đđ]iền|câu) )[A-DĐS](?![\p{L}\d'])
`;
/** "Em nhớ là d cắt (S) tại A", "Thầy gợi ý lấy E là trung điểm của AB" */
const RECALLS = say`
  ^[^.,;:A-Z]{0,40}?(?:
      nhớ(?: mang máng)?(?: (?:là|rằng))?${END}(?! (?:đáp|kết|công|cách))
      |(?:gợi ý|khuyên|hướng dẫn|bảo|dạy|nhắc)(?: (?:em|mình|là|phải|nên))* (?=(?:kẻ|vẽ|lấy|gọi|gắn|chọn|đặt|dựng|hạ|kéo|tìm|xét|nối)${END})
    ) ?(?=\S)
`;

/** A sentence without its clauses that only talk */
function hearClauses(told: string, others: string): string {
  for (const { at } of all(SPEECH, told)) {
    const before = told.slice(0, at);
    const spoken = told.slice(at).split(/:\s/u, 1)[0]!;
    const behind = told.slice(at + spoken.length);
    const heard = hear(spoken, before + behind + others);
    if (heard) return hearClauses(before + heard + behind, others);
    if (heard === undefined) continue;
    const rest = /[,;–]\s*$/u.test(before)
      ? before.replace(/\s*[,;–]\s*$/u, "") + behind
      : before + behind.replace(/^:\s*/u, "");
    return hearClauses(rest, others);
  }
  return told;
}

/** What somebody recalls or was advised to do tells of the figure, and so does a point that nobody else names. */
function hear(spoken: string, others: string): string | undefined {
  const said = rewrite(spoken, ANSWER, () => "");
  const names = listPointLabels(said);
  const recalls = first(RECALLS, spoken);
  // "Em nhớ là có cái phễu đỉnh S, đáy tâm O"
  const brings =
    names.some((name) => !isMentioned(others, name)) ||
    (names.length > 1 && /nhớ/iu.test(recalls?.text ?? ""));
  if (!brings && !TELLS.test(said)) return "";
  return recalls ? spoken.slice(recalls.end) : undefined;
}
