/**
 * Takes the statement out of a photographed page or screen: the website's own texts, the head of an exam paper,
 * scores, answers, the worked solution and neighbouring questions go.
 */
import { anyCase, first, phrase, rewrite, WORD_END } from "../text/phrase";
import { filterAnswerOptions } from "./answer-options";
import { pickMainQuestion } from "./main-question";
import { REMOVED, type Removed } from "./removed-text";

const SITE_LINE = anyCase`
  ^~(?:Trang chủ~>|Nguồn~:|\[?~Xem lời giải|Hiển thị đáp án|Bình luận|Chia sẻ|Quảng cáo|Tải xuống|Đăng nhập)
`;
const SITE_PARTS = [
  // "Trang chủ > Lớp 9 > " before the statement
  anyCase`Trang chủ~>.{0,300}?(?=(?:Câu|Bài|Cho|Trong|Từ|Xét|Một|Trên)${WORD_END})`,
  anyCase`(?:\|~)?Nguồn~:.*|[^\p{L}\d\s.]?Xem lời giải.*`,
  phrase`https?://\S+|www\.\S+`,
  phrase`(?<![\p{L}\d])[a-z\d][a-z\d-]{2,60}(?:\.(?:com|vn|net|org|io|edu)(?![\p{L}\d]))+(?:/\S*)?`,
];

/** "GD&ĐT" as it is printed and read. */
const EDUCATION = "(?:G[DĐ]~&?~[DĐ]{1,3}T|GIÁO DỤC)";
/** The head of a paper up to its number; the statement may follow on the same line. */
const PAPER_HEAD = anyCase`
  ^~(?:
      (?:(?:SỞ|BỘ|PHÒNG) ${EDUCATION}|TRƯỜNG TH(?:PT|CS)).{0,300}?Mã đề~:?~\d[\p{L}\d-]*
      |KỲ TH[IỊ]${WORD_END}.{0,300}?LỚP \d+
    )
`;
const HEADER_LINE = anyCase`
  ^~(?:
      (?:SỞ|BỘ|PHÒNG) ${EDUCATION}
      |TRƯỜNG TH(?:PT|CS)
      |(?:KỲ TH[IỊ]|ĐỀ (?:THI|KIỂM TRA|MINH HỌA|CHÍNH THỨC)|MÔN~:?~TOÁN|Mã đề)${WORD_END}
      |Trang \d+~/~\d+
      |Thời gian làm bài
      |Họ và tên
      |Số báo danh
      |[-–—]{1,9}~HẾT~[-–—]{1,9}
    )
`;
/** Recognition may run the header and the statement into one line. */
const AFTER_HEADER = phrase`
  (?<=[\s.:–-])(?:
      (?:Câu|Bài) \d{1,3}~[:.)]
      |(?:Cho|Gọi|Xét|Trong) (?:(?:một|các|hai|ba|khối|hình|mặt|không) )?
        (?:
          tam
          |tứ
          |hình
          |chóp
          |lăng
          |lập
          |hộp
          |nón
          |trụ
          |cầu
          |đường
          |điểm
          |nửa
          |mặt
          |phẳng
          |gian
          |góc
          |đoạn
          |khối
        )${WORD_END}
    )
`;
const SCORE = anyCase`[([]~\d{1,3}(?:[.,]\d{1,3})?~(?:điểm|đ)~[)\]]`;

const SOLUTION =
  "(?:L[ơờ]i gi[aả]i|H[uư][oớ]ng d[aâẫ]n(?: gi[aả]i)?|B[aà]i gi[aả]i|Gi[aả]i~:|Đ[aá]p [aá]n~:|Đ[aá]p s[oố]~:|" +
  "(?:(?:=>|→)~)?Ch[oọ]n (?:đ[aá]p [aá]n )?[A-D](?:~[.!?)]|[^\\S\\n]*(?:\\n|$)))";
/** At the start or after the end of a sentence. */
const SOLUTION_START = anyCase`(?:^~|(?<=[.?!])\s+)${SOLUTION}`;

export function filterPageFurniture(text: string): { text: string; filteredReasons: string[] } {
  const removed: Removed = new Set();
  const kept = filterAnswerOptions(keepStatementLines(text, removed), removed);
  const question = cutSolution(pickMainQuestion(kept.join("\n").trim(), removed), removed);
  const statement = filterAnswerOptions(nonEmptyLines(question), removed).join("\n").trim();
  return { text: statement, filteredReasons: REMOVED.filter((part) => removed.has(part)) };
}

export const nonEmptyLines = (text: string): string[] =>
  text
    .split(/\r\n?|\n/)
    .map((line) => line.trim())
    .filter(Boolean);

/** The lines before the solution, each without what belongs to the page. */
function keepStatementLines(text: string, removed: Removed): string[] {
  const kept: string[] = [];
  for (const line of nonEmptyLines(text)) {
    const own = SITE_LINE.test(line) ? "" : withoutSiteParts(line);
    if (own !== line) removed.add("watermark/URL");
    const body = own.slice(first(PAPER_HEAD, own)?.end ?? 0).trim();
    const header = HEADER_LINE.test(body) ? (first(AFTER_HEADER, body)?.at ?? body.length) : 0;
    const told = rewrite(body.slice(header), SCORE, () => "").trim();
    if (told !== own) removed.add("tiêu đề/số trang");
    const statement = cutSolution(told, removed);
    if (statement) kept.push(statement);
    if (statement !== told) break;
  }
  return kept;
}

function withoutSiteParts(line: string): string {
  const rest = SITE_PARTS.reduce((left, part) => rewrite(left, part, () => ""), line);
  if (rest === line) return line;
  return rest
    .replace(/\s*\|\s*/g, " ")
    .replace(/^[\s.,;:|•·-]+/, "")
    .replace(/[\s.,;:|•·-]+$/, "");
}

/** The text before a solution that begins within it. */
function cutSolution(text: string, removed: Removed): string {
  const solution = first(SOLUTION_START, text);
  if (!solution) return text;
  removed.add("lời giải/đáp án");
  return text.slice(0, solution.at).trim();
}
