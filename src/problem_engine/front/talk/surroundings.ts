/**
 * A problem without what surrounds it on worksheets, in quizzes and in messages. Nobody can list all headings, instructions and greetings, but they
 * have a shape: a piece in front that names nothing, measures nothing and speaks of no figure.
 */
import { capitalized } from "../../text/first-letter";
import { anyCase, first, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { say, words } from "../../text/say";
import { MEASURES, NAMES, OTHERS, SELF, SPEAKS, tellsNothing } from "./lexicon";
import { withoutSpeech } from "./speech";

/**
 * Neither kind may hold a bracket of its own kind or a line break, so one that is never closed
 * cannot swallow the lines after it.
 */
const BRACKET = "(?:\\([^()\\n]{1,120}\\)|\\[[^\\][\\n]{1,25}\\])";
/** "Câu 6/20.", "Bài 8.1 (2 điểm):", "(Toán thực tế)", "[VD]", "4/", "giúp em với ạ:" */
const PIECE = phrase`
  ^\s*(?:
      ${named("said", `${BRACKET}|\\d{1,3}(?=/)`)}~${named("stop", "[:./–-]?")}(?=\s|\p{L})
      |${named("said", `[^\\p{L}(]{0,4}(?:[Cc]âu|[Bb]ài|[Vv]í dụ|[Bb][Tt]?(?=\\d))~\\d[\\d./]*\\*?(?:~${BRACKET})?`)}
        (?:${named("stop", "[:.)–-]")}~(?=\p{L})|~(?=\p{Lu}\p{Ll}|cho |(?<=[./]~)\p{L}))
      |${named("said", `(?:${BRACKET}|[^.:!?,()\\n]|[.:,](?=\\d)){1,110}?`)}~
        ${named("stop", "(?:[.:!?,)]+(?=\\s)|\\n)")}
    )\s*(?=\S)
`;

/** "Alo mọi người, con em học lớp 9, nó hỏi bài này nè:" */
const LEAD = phrase`^\s*${named("said", "[^.:?!\\n]{5,160}")}${named("stop", ":")}\s+(?=\S)`;
/**
 * A lead is tried first because it may hold commas: PIECE would stop at the comma in "Alo mọi
 * người, con em học lớp 9, nó hỏi bài này nè:". A lead that tells of the figure or opens a
 * statement is refused, and the shorter piece is judged instead.
 */
const nextPiece = (text: string) => {
  const lead = first(LEAD, text);
  return lead && tellsNothing(lead.said) && !OPENS.test(lead.said) ? lead : first(PIECE, text);
};

/** Behind "Dạng 3." stands what the chapter is about. */
const CHAPTER = "dạng|chủ đề|chuyên đề|chương|vấn đề|loại";
const OF_CHAPTER = anyCase`^(?:${CHAPTER})${WORD_END}`;
/** "Bài 5 phiếu cuối tuần", "Câu hỏi 13/20", "★ BT 2*", "Chương IV", "[VD]" */
const HEADED = anyCase`
  ^\[(?:nb|th|vdc?)\]$
  |^\P{L}{0,4}(?:${CHAPTER}|bài|câu|btvn|bt|vd|(?:ví|thí) dụ|phiếu|đề|phần|hđ|luyện tập|vận dụng|b(?=\d))
    (?:~\d| [IVX]{1,4}$| [^=]*\d)
`;
/** "BT3", "⏱ 60 giây", "Ôn tập HK1 – Hình học 8" */
const NUMBERED = phrase`
  ^\P{L}*\d (?:giây|phút|điểm)$
  |^[IVX]{1,4}$
  |^(?:[\p{L}\d#.–-]+ ){0,7}\p{L}{0,6}\d{1,3}(?:[./]\d{1,3})*[a-d]?(?:~${BRACKET})?$
`;

/**
 * How a statement or a task begins, in capitals or not. The exceptions after some words let talk
 * and instructions through: "cho em hỏi" and "viết tiếp" open nothing, "cho tam giác" does.
 */
const OPENS = anyCase`
  ^(?:
      cho(?! (?:em|mình|tớ|con|hỏi|đúng))
      |gọi
      |vẽ(?! hình$)
      |kẻ
      |lấy
      |dựng
      |hạ
      |biết
      |tính
      |tìm
      |chứng
      |cmr?
      |gt
      |kl
      |xét(?! (?:đúng|đ/s|tính đúng))
      |so
      |xác
      |viết (?!tiếp)
      |hãy
      |một
      |hai
      |ba
      |bốn
      |các
      |nếu
      |khi
      |với
      |từ
      |trên
    )${WORD_END}
`;
/** Behind "Vectơ:" */
const STATES = phrase`
  ^[Cc]ho (?:tam|tứ|tg|hình|khối|lăng|h\p{Ll}{1,3} [A-Z]|đường (?:tròn|thẳng)|\([A-Z]|[Δ△∆]|góc [a-zA-Z]{3}|(?:\p{L}+ )?điểm)
`;
/**
 * A title in capitals has no small letter and two pairs of adjoining capitals with a space between
 * them, as in "ÔN TẬP CHƯƠNG III". The words and signs refused at the start keep a statement typed
 * in capitals, such as "CHO TAM GIÁC ABC", from passing as one.
 */
const SHOUTS =
  /^(?!.*(?:CHO |GỌI |GIÁC [A-Z]{3}|[A-Z]\.?ABC|ABC|MNP|[=⊥∥]|\/\/))[^\p{Ll}]*\p{Lu}{2}[^\p{Ll}]* [^\p{Ll}]*\p{Lu}{2}[^\p{Ll}]*$/u;

const ASIDE = anyCase`${WORD_START}(?:ạ|ơi|nh[éeá]|nha|nhỉ|đi|vậy|thế)$`;
const CHATS = anyCase`
  ^(?:(?:(?:sáng |ngày )?mai )?${SELF}|${OTHERS}|các em|đề|hết|mong|c[aảá]m [oơ]n|t(?:han)?ks?|chúc|ai|giúp|giải (?:theo|cách|chi|kĩ|kỹ|hộ)|trình bày|viết|vẽ hình)${WORD_END}
`;

/** The text from where the problem begins. */
function openProblem(text: string): string {
  // What is left shrinks from the front, piece by piece. A piece needs something behind it to
  // match, so the text is never cut down to nothing.
  let rest = text;
  let isChapter = false;
  for (let piece = nextPiece(text); piece; piece = nextPiece(rest)) {
    const { said, stop } = piece;
    const isBare = !MEASURES.test(said) && !OPENS.test(said);
    // A lone 1 or 2 is a heading just before a slash: "12." and "2/" go, "2." stays. Before a
    // comma a number at the end is not enough; the piece must then fit HEADED.
    const isHeading =
      HEADED.test(said) || (stop !== "," && NUMBERED.test(said) && (stop === "/" || !/^[12]$/.test(said)));
    const isTalk =
      ASIDE.test(said) ||
      /^(?:\[|\(.*\p{Ll}{3})/u.test(said) ||
      (/^[:!]/.test(stop) && / |^(?:đề|s)$/iu.test(said));
    // Names are looked for in talk but not in headings, because "[TH]" would otherwise pass for
    // two points and stay.
    const isQuiet = isBare && !SPEAKS.test(said) && (isHeading || (isTalk && !NAMES.test(said)));
    // "Vectơ:" goes when "Cho tam giác" follows; "d: x + y = 2" stays, as no statement opens
    // behind the colon.
    const isTopic = stop === ":" && said.split(" ").length < 5 && STATES.test(rest.slice(piece.end));
    const isTitle = SHOUTS.test(said) || ((isChapter || isTopic) && isBare && !NAMES.test(said));
    if (!isQuiet && !isTitle) break;
    // It holds for the next piece alone. In "Dạng 3. Trụ nội – ngoại tiếp. VD7." the second piece
    // speaks of a figure and goes just because a chapter stood before it; not being quiet itself,
    // it sets this back to false.
    isChapter = isQuiet && OF_CHAPTER.test(said);
    rest = rest.slice(piece.end);
  }
  return rest === text ? text : capitalized(rest);
}

/**
 * Two small letters in a row are required, so "(SBD)" at the end of a task is not taken for a
 * closing remark.
 */
const LAST = phrase`
  (?:(?<=[.?!)]) |~\n~|~,? (?=\p{Lu}\p{Ll}|(?:(?:sáng |ngày )?mai )?(?:em|mình) |thanks |c[aảá]m [oơ]n )|~\()
    ${named("said", "(?=[^.?!()\\n]*\\p{Ll}{2})[^.?!()\\n]{3,110}?")}[.?!…)]{0,5}~$
`;
/** "Tính góc B giúp mình với", "góc N = 50° ai chỉ em với" */
const ASKS_FOR_HELP = phrase`
  ~,? ${named("said", "(?:mng?(?= (?:ơi|oi|giúp|giup|giải|ạ|xem|chỉ|với|vs|cứu|help|hộ))|mọi người|ai (?:giúp|chỉ|biết|giải)|giúp (?:em?|mình|mk|tớ|với|vs)|help|cứu)(?!\\p{L})[^.?!()\\n]{0,60}")}
    [.?!…)]{0,5}~$
`;
const HET = /[-–—*_=\s]*HẾT[-–—*_=.\s]*$/u;

function withoutCall(text: string): string {
  // A call at the very start is left alone, as cutting there would leave an empty text. One that
  // names or measures something is left too.
  const call = first(ASKS_FOR_HELP, text);
  return call && call.at > 0 && tellsNothing(call.said) ? text.slice(0, call.at) : text;
}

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

const ASKS = /^(?:[Tt]ính|[Tt]ìm|[Cc]hứng|[Cc]mr?|[Ss]o) /u;
/**
 * A gap to be filled in. Dots count from three on, so a full stop is no gap, while brackets with
 * nothing but spaces inside are one.
 */
const BLANK = "(?:\\[[\\s_.…]{1,30}\\]|\\([\\s_.…]{1,30}\\)|_{2,30}|…{1,30}|\\.{3,30})";

/**
 * Each row has an example, a pattern and what replaces the match; with no replacement the match is
 * dropped. In the second row "gt:" stands at the start and becomes "", while "kl:" becomes ".
 * Chứng minh " because "góc B" is no task; before "Tính " it would become ". " alone. In the third
 * row the same verb must stand on both sides of "mà", or the denied half stays.
 */
export const INSIDE: readonly Repair[] = [
  repair(
    "Tính thể tích khối trụ, thầy cho là bán kính bằng 5 cm → Tính thể tích khối trụ, biết bán kính bằng 5 cm",
    phrase`
      (?<=,~)(?:trong đó |mà )?(?:thầy|cô|đề(?: bài)?|bài(?: toán)?|sách|người ta|giả thiết) (?:đã |có |lại |chỉ )?cho
        (?: (?:trước|sẵn|biết|là|rằng|thêm))*(?= )
      |(?<=,~)(?:cái |ở )?(?:bài|câu|đề|hình)(?: (?:này|đó|ấy|toán))? mà(?= )
    `,
    "biết",
  ),
  repair(
    "gt: tam giác ABC, AB = AC kl: góc B = góc C → tam giác ABC, AB = AC. Chứng minh góc B = góc C",
    phrase`
      (?<=^~|[.:/]\s)(?:(?:gt|GT|[Gg]iả thiết)~:~|GT (?=\p{L}))
      |~[.,;]?~(?<!\p{L})(?:gt|GT|${named("claims", "kl|KL|[Kk]ết luận|[Đđ]pcm|[Yy]cbt")})~:~
      |(?<=GT [^]{5,400})~[.,;]?~\n~${named("claims", "KL")}(?=\s)~
    `,
    ({ at, claims, end }, whole) =>
      claims
        ? ASKS.test(whole.slice(end))
          ? ". "
          : ". Chứng minh "
        : /(?:^|[.:/]\s)$/.test(whole.slice(0, at))
          ? ""
          : ", ",
  ),
  repair(
    "không quay quanh cạnh mà quay quanh MN → quay quanh MN",
    phrase`
      (?:[Kk]hông|[Cc]hẳng)(?: (?:phải|cho|bắt|được|cần|yêu cầu))* ${named("verb", "\\p{Ll}{2,7}")}
        (?: [^.;,()\d]{1,45})?~,?~mà (?=\k<verb>(?!\p{L}))
    `,
  ),
  repair(
    "SO bằng bao nhiêu vậy mn? → SO bằng bao nhiêu?",
    say`
      (?<=${"[\\p{L}\\d]"})(?<!${"(?:vuông góc|song song|tiếp xúc)"})(?:${" (?:vậy|thế|hả|ạ|nhỉ|với)"})+(?: (?:mn|mng|ad|${words(OTHERS)}))?(?: ơi)?
        (?=~(?:[?!]|$))
      |(?<=${"[\\p{L}\\d'’)]"})${"\\.? (?:ạ|nhé|nha)"}(?=~(?:[.,]|$))
    `,
  ),
  repair(
    "SA = 3, các em đọc kĩ rồi ghi Đ nếu đúng, S nếu sai: a) AB = 4 → SA = 3. Ghi Đ hoặc S: a) AB = 4",
    phrase`
      (?<=\S)[.,;]~[^.,;:=\d\p{Lu}]{0,80}(?:\p{Lu}\p{Ll}+ [^.,;:=\d\p{Lu}]{0,80})?
        (?:[Gg]hi|[Đđ]iền|[Vv]iết|[Cc]họn|[Đđ]ánh) (?:chữ |dấu )?["“]?Đ["”]? [^:A-RT-Z\d]{2,40}["“]?S["”]?(?![\p{L}.])[^.:;=A-Z\d]{0,50}[:.]
        (?=\s{1,3}a\))
    `,
    ". Ghi Đ hoặc S:",
  ),
  repair(
    "Lăng trụ này xiên chứ không đứng nhé: RST.R'S'T', đáy → Lăng trụ RST.R'S'T', đáy",
    phrase`
      (?<=(?:[Ll]ăng trụ|[Hh]ình chóp|[Tt]ứ diện|[Hh]ình hộp)) [^.:;,\d]{0,20}
        (?:xiên|không (?:phải )?(?:là )?(?:đứng|đều))[^.:;,\d]{0,20}:(?= [A-Z])
    `,
  ),
  repair(
    "SD = 2 – hình chóp S.DEF đó → SD = 2, hình chóp S.DEF đó",
    phrase`(?<=[A-Z\d'²³°√)]) [–—] (?=(?!sin|cos|tan|cot|log|góc [A-Z])\p{Ll}{2})`,
    ", ",
  ),
  repair(
    "Phát biểu nào SAI? → Phát biểu nào sai?",
    phrase`(?<=${WORD_START}(?:nào|đây|sau|là|hoặc|hay|và) )(?:SAI|ĐÚNG|KHÔNG(?: ĐÚNG)?)(?!\p{L})`,
    ({ text }) => text.toLowerCase(),
  ),
  repair(
    "góc COD bằng ……° (Kết quả: AB = ……) → góc COD bằng bao nhiêu",
    phrase`
      ~\((?:Kết quả|Đáp số|Đáp án|Trả lời)[^()]{0,90}${BLANK}[^()]{0,60}\)
      |(?:=|bằng|là)~${BLANK}(?:~(?:°|độ|[cd]?m²?)(?!\p{L}))?
      |(?<=(?<![\p{L}\d'])[A-Z]['′\d]?[A-Z]['′\d]?)~=~(?=\?)
    `,
    ({ text }) => (text.trim().startsWith("(") ? "" : `${/^\s*=/u.test(text) ? " " : ""}bằng bao nhiêu`),
  ),
];

/**
 * Read it from the inside out. The end mark goes first, because the call for help and the closing
 * remark are both sought at the very end: in "Em cảm ơn ạ! ---HẾT---" the thanks would not be
 * found. The opening is cut last, from text already repaired.
 */
export const withoutSurroundings = (text: string): string =>
  openProblem(applyRepairs(closeProblem(withoutSpeech(withoutCall(text.replace(HET, "")))), INSIDE));
