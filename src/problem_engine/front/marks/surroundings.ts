/**
 * A problem without what surrounds it on worksheets, in quizzes and in messages. Nobody can list all headings, instructions and greetings, but they
 * have a shape: a piece in front that names nothing, measures nothing and speaks of no figure.
 */
import { capitalized } from "../../text/first-letter";
import { anyCase, first, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { REQUESTS, withoutTalk } from "./small-talk";
import { MEASURES, NAMES, SPEAKS, sayTasks, tellsNothing } from "./told-tasks";

const BRACKET = "(?:\\([^()\\n]{1,120}\\)|\\[[^\\][\\n]{1,25}\\])";
/** "Câu 6/20.", "Bài 8.1 (2 điểm):", "(Toán thực tế)", "[VD]", "4/", "giúp em với ạ:" */
const PIECE = phrase`^\s*(?:${named("said", `${BRACKET}|\\d{1,3}(?=/)`)}~${named("stop", "[:./–-]?")}(?=\s|\p{L})|${named("said", `[^\\p{L}(]{0,4}(?:Câu|Bài|Ví dụ) \\d[\\d./]*\\*?(?:~${BRACKET})?`)}(?:${named("stop", "[:.–-]")}(?=\p{L})|~(?=\p{Lu}\p{Ll}))|${named("said", `(?:${BRACKET}|[^.:!?,()\\n]|[.:,](?=\\d)){1,110}?`)}~${named("stop", "(?:[.:!?,)]+(?=\\s)|\\n)")})\s*(?=\S)`;

/** Behind "Dạng 3." stands what the chapter is about. */
const CHAPTER = "dạng|chủ đề|chuyên đề|chương|vấn đề|loại";
const OF_CHAPTER = anyCase`^(?:${CHAPTER})${WORD_END}`;
/** "Bài 5 phiếu cuối tuần", "Câu hỏi 13/20", "★ BT 2*", "Chương IV" */
const HEADED = anyCase`^\P{L}{0,4}(?:${CHAPTER}|bài|câu|btvn|bt|vd|(?:ví|thí) dụ|phiếu|đề|phần|hđ|luyện tập|vận dụng)(?:~\d| [IVX]{1,4}$| [^=]*\d)`;
/** "BT3", "⏱ 60 giây", "Ôn tập HK1 – Hình học 8" */
const NUMBERED = phrase`^\P{L}*\d (?:giây|phút|điểm)$|^[IVX]{1,4}$|^(?:[\p{L}\d#.–-]+ ){0,7}\p{L}{0,6}\d{1,3}(?:[./]\d{1,3})*[a-d]?(?:~${BRACKET})?$`;

const OPENS = anyCase`^(?:cho(?! (?:em|mình|tớ|con|hỏi|đúng))|gọi|vẽ(?! hình$)|kẻ|lấy|dựng|hạ|biết|tính|tìm|chứng|cmr?|gt|kl|xét(?! (?:đúng|đ/s|tính đúng))|so|xác|viết (?!tiếp)|hãy|một|hai|ba|bốn|các|nếu|khi|với|từ|trên)${WORD_END}`;
const SHOUTS =
  /^(?!.*(?:CHO |GỌI |GIÁC [A-Z]{3}|[A-Z]\.?ABC|ABC|MNP|[=⊥∥]|\/\/))[^\p{Ll}]*\p{Lu}{2}[^\p{Ll}]* [^\p{Ll}]*\p{Lu}{2}[^\p{Ll}]*$/u;
/** What a pupil is to do on the page */
const BIDS = anyCase`^(?:(?:em|bạn|các em|hãy|thí sinh) ){0,3}(?:điền|ghi|xét|chọn|khoanh|nhập|kéo thả|bấm|nhấn|nối|đánh dấu|tích|viết tiếp|trả lời|hoàn thành|quan sát|đúng|đ/s|đề)${WORD_END}`;

const ASIDE = anyCase`${WORD_START}(?:ạ|ơi|nh[éeá]|nha|nhỉ|đi|vậy|thế)$`;
const PEOPLE = "(?:thầy|cô|em|mình|tớ|mik|mn|mọi người|các em|cả nhà|đề|con)";
const CHATS = anyCase`^(?:${PEOPLE}|hết|mong|c[aảá]m [oơ]n|thanks|chúc|ai|giúp|trình bày|viết|vẽ hình)${WORD_END}`;
const QUOTED = /^["“]([^"”]*)["”]?/u;

/** The text from where the problem begins. */
function openProblem(text: string): string {
  let rest = text;
  let isChapter = false;
  for (let piece = first(PIECE, rest); piece; piece = first(PIECE, rest)) {
    const { said, stop } = piece;
    const isBare = !MEASURES.test(said) && !OPENS.test(said);
    const isHeading =
      HEADED.test(said) || (stop !== "," && NUMBERED.test(said) && (stop === "/" || !/^[12]$/.test(said)));
    const isTalk =
      BIDS.test(said) ||
      ASIDE.test(said) ||
      // "Nhà tôi có thằng cu học lớp 9, bài nó là: …"
      /(?:học|lên|đang|vào) lớp \d{1,2}$/iu.test(said) ||
      /^(?:\[|\(.*\p{Ll}{3})/u.test(said) ||
      (/^[:!]/.test(stop) && / |^(?:đề|s)$/iu.test(said));
    const isQuiet = isBare && !SPEAKS.test(said) && (isHeading || (isTalk && !NAMES.test(said)));
    const isTitle =
      SHOUTS.test(said) ||
      /^(?:Câu|Bài) [\d.]+ ?\([^=]*\)$/u.test(said) ||
      (isChapter && isBare && !NAMES.test(said));
    if (!isQuiet && !isTitle) break;
    isChapter = isQuiet && OF_CHAPTER.test(said);
    rest = rest.slice(piece.end);
  }
  const said = rest.replace(QUOTED, "$1");
  return said === text ? text : capitalized(said);
}

const LAST = phrase`(?:(?<=[.?!)]) |~\n~|~,? (?=\p{Lu}\p{Ll}|em |mình |thanks |c[aảá]m [oơ]n )|~\()${named("said", "(?=[^.?!()\\n]*\\p{Ll}{2})[^.?!()\\n]{3,110}?")}[.?!…)]{0,5}~$`;
const HET = /[-–—*_=\s]*HẾT[-–—*_=.\s]*$/u;

/** The text to where the problem ends. */
function closeProblem(text: string): string {
  const last = first(LAST, text);
  const isOver =
    last &&
    tellsNothing(last.said) &&
    (/^\(\S+ /.test(last.text.trim()) ||
      (!OPENS.test(last.said) && (CHATS.test(last.said) || ASIDE.test(last.said))));
  // "Hỏi AB dài bao nhiêu mét (làm tròn đến hàng phần mười)?" still asks.
  return isOver ? closeProblem(text.slice(0, last.at) + (/\)\s*\?/.test(last.text) ? "?" : "")) : text;
}

// ---------------------------------------------------------------------------------------------------------------
// Inside the problem

const BLANK = "(?:\\[[\\s_.…]{1,30}\\]|\\([\\s_.…]{1,30}\\)|_{2,30}|…{1,30}|\\.{3,30})";

/** What a question asks that comes before any figure is told */
const THEORY = "(?:định nghĩa|khái niệm|định l[íý]|công thức|quy tắc|tính chất|cách (?:tính|tìm|xác định))";

export const INSIDE: readonly Repair[] = [
  ...REQUESTS,
  repair(
    "a) Góc giữa hai mặt phẳng là gì? b) Tính góc giữa (SAB) và (ABC) → b) Tính góc giữa (SAB) và (ABC)",
    phrase`^~(?:(?:\d{1,2}|[a-e])~[.)]~)?(?:(?:Hãy )?(?:[Pp]hát biểu|[Nn]êu|[Nn]hắc|[Tt]rình bày|[Vv]iết)(?: lại)? ${THEORY} [^.?!:;\p{Lu}\d]{3,90}[.?!]|Thế nào (?:là|gọi là) [^.?!:;\p{Lu}\d]{3,90}\?|\p{Lu}[^.?!:;\p{Lu}\d]{3,90} là gì~\?)~(?=\S)`,
    "",
  ),
  {
    example: "Ghi Đ hoặc S: ☐ AB = AC ☐ AB = BC → Ghi Đ hoặc S: a) AB = AC b) AB = BC",
    apply: (text) =>
      text
        .split(/[☐□◻⬜▢]\s*(?=\S)/u)
        .reduce((told, claim, i) => `${told}${"abcdefgh"[i - 1] ?? "h"}) ${claim}`),
  },
  repair(
    "mn ơi tìm hộ em tọa độ A, B với, biết M là trung điểm BC → tìm tọa độ A, B, biết M là trung điểm BC",
    anyCase`(?<=^|[.?!\n]~)(?:ad|ai|anh chị|các bạn|bạn|${PEOPLE}) ơi~,?~|(?<=${WORD_START}(?:tìm|tính|vẽ|viết|giải|xác định|chứng minh)) (?:hộ|giùm|dùm|giúp)(?: (?:em|mình|tớ|mik|con|tui))?(?= )|(?<=[\p{L}\d]) (?:với|vs|nhé|nha|ạ|nhỉ)(?=~[,?!]|$)`,
  ),
  repair(
    "Phát biểu nào SAI? → Phát biểu nào sai?",
    phrase`(?<=${WORD_START}(?:nào|đây|sau|là|hoặc|hay|và) )(?:SAI|ĐÚNG|KHÔNG(?: ĐÚNG)?)(?!\p{L})`,
    ({ text }) => text.toLowerCase(),
  ),
  repair(
    "Điền từ thích hợp vào chỗ trống: “Tam giác MKP là tam giác …” → Tam giác MKP là tam giác gì?",
    phrase`(?:Chọn|Điền)[^.;:A-Z]{0,60}:~["“]${named("claim", '[^"”]{3,90}?')}~${BLANK}~\.?["”]~\.?`,
    ({ claim }) => `${claim} gì?`,
  ),
  repair(
    "góc COD bằng ……° (Kết quả: AB = ……) → góc COD bằng bao nhiêu",
    phrase`~\((?:Kết quả|Đáp số|Đáp án|Trả lời)[^()]{0,90}${BLANK}[^()]{0,60}\)|(?:=|bằng|là)~${BLANK}(?:~(?:°|độ|[cd]?m²?)(?!\p{L}))?`,
    ({ text }) => (text.trim().startsWith("(") ? "" : "bằng bao nhiêu"),
  ),
  repair(
    "Điền Đ hoặc S: a) AB = 4 cm … b) CD // OA … → Điền Đ hoặc S: a) AB = 4 cm. b) CD // OA.",
    phrase`(?<=[a-h]~\)[^]{3,200}?)~${BLANK}(?=~(?:[b-h]~\)|$))`,
    ".",
  ),
];

export const withoutSurroundings = (text: string): string =>
  openProblem(applyRepairs(closeProblem(withoutTalk(sayTasks(text.replace(HET, "")))), INSIDE));
