/**
 * What people tell of themselves while they ask for help: "Em tính mãi không ra", "Bạn em bảo M chạy trên một đường tròn". It tells nothing
 * of the figure, and what they found may be wrong. But a point that only such a remark names is spoken of like any other, and what somebody
 * remembers or was advised to do brings names of its own.
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned } from "../../text/labels";
import { all, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, said, say, words } from "../../text/say";

const ME = "(?:em|mình|tớ|mik|tui|tôi|con|cháu)";
/** "em", "bạn em", "thầy giáo", "đáp án" */
const WHO = `(?:theo )?(?:(?:(?:các|mấy|một) )?(?:bạn|thầy|cô|anh|chị|nhóm|bọn|chúng|lớp)(?: (?:giáo|cùng|của|bàn|lớp|học))* ${ME}|${ME}|(?:thầy|cô)(?: giáo)?|(?:đáp án|lời giải|sách giải|máy tính)(?: (?:của|trong|sau|sách|thầy|cô|em|đề))*)`;
const SO =
  "(?: (?:cũng|đã|đang|mới|vừa|chỉ|cứ|lại|thì|vẫn|còn|hay|toàn|có|ngồi|hiện|giờ|tự|thử|lỡ|đều|cùng|nghe))*";
/** What they say may bring something new. */
const TELLS =
  "(?:nhớ|nói|bảo|kêu|khuyên|ghi|khẳng định|dạy|nhắc|gợi ý|hướng dẫn)(?: (?:mang máng|em|mình|là|rằng|nên|phải|đề(?! bài)))*";
const MINDS =
  "(?:phân vân|lăn tăn|bí|(?:bị )?(?:kẹt|rối|nhầm)|quên|chịu|chụp|đọc|gặp|ôn|nghĩ|đoán|tưởng|(?:không|chưa|chẳng) (?:biết|hiểu|rõ|chắc|nhớ|làm|ra|giải|tìm|tính|nghĩ|học)|khác|thấy(?= (?:là|hình như|có vẻ|khó|lạ|sai)))";
const WORKS = "(?:tính|tìm|giải|làm|lập|thay|trừ|cộng|nhân|biến đổi|viết|xét|áp dụng|dùng|vẽ|đặt ẩn|ra)";
const SIGN = "(?:[^.?!\\n()]|\\([^()]*\\)|\\.(?=\\S))";
/** How a work ended: "được", "mãi không ra" */
const OUTCOME = `(?=${SIGN}{0,90}(?<!\\p{L})${words("(?:được|ra|rồi|mãi|không|chưa|thôi|mới|nhưng|sai|nhầm|xong|khác)")}${END})`;
const BEGINS = `(?:(?<=^|[.?!\\n]\\s?)(?!\\s)|\\s*[,;(]\\s*|\\s+(?=(?:nhưng|mà)\\s))${words("(?:(?:nhưng|mà|vì|do|tại|hiện tại|thật ra|hình như) )*")}`;
/** "…, còn diện tích thì tính sao?" asks on. */
const ENDS = `(?:\\s*[.?!]+(?=\\s|$)|\\s*\\)|,\\s*(?=${words("(?:còn(?![^.?!]{0,30} (?:chưa|chịu|không biết))|giờ|vậy|thế|(?:câu|ý) [b-h2-9])")}${END})|\\s*(?=\\n|$))`;

/** "tâm I", "trung điểm M của AB" */
const ROLE = say`(?:tâm|trung điểm|trọng tâm|trực tâm|hình chiếu|giao điểm|tiếp điểm|chân đường cao) ${named("name", LABEL)}${END}(?! ?\()(?: (?:của|trên|từ) (?:\p{Ll}+ ){0,3}\(?${LABEL}(?:${LABEL})?\)?(?: (?:và|với) ${LABEL}${LABEL})?${END})?`;
const A_NAME = phrase`(?<![\p{L}\d'])(?:${LABEL}){1,4}${END}`;

const REMEMBERS = /^nhớ/iu;
const IS_ANSWER = /^\s*(?:đáp (?:án|số)|kết quả)/iu;

const REMARK = say`${BEGINS}${words(WHO)}${words(SO)} (?:${said("tells", TELLS)}${END}|${words(MINDS)}${END}|${words(WORKS)}${END}${OUTCOME})${named("told", `${SIGN}{0,200}?`)}${named("ends", ENDS)}`;

const REMARKS: Repair = repair(
  "Tìm M trên d. Em mới tìm được tâm I thôi. Cô bảo gọi A là giao điểm của d và Ox mà em chưa hiểu, bạn em ra M(4; 5). → Tìm M trên d. Tìm tâm I. Gọi A là giao điểm của d và Ox.",
  REMARK,
  ({ text, tells, told, ends, at, end }, whole) => {
    const rest = whole.slice(0, at) + whole.slice(end);
    const isNew = (name: string) => !isMentioned(rest, name);
    const names = all(A_NAME, told).flatMap((found) => namesIn(found.text));
    const brings = tells !== "" && !IS_ANSWER.test(told) && (REMEMBERS.test(tells) ? names.length > 0 : names.some(isNew));
    const roles = all(ROLE, told).filter(({ name }) => isNew(name));
    const kept = brings
      ? capitalized(REMARKS.apply(told.trim()))
      : roles.length > 0
        ? `Tìm ${roles.map((role) => role.text.trim()).join(", ")}`
        : "";
    const isBracket = /^\s*\(/u.test(text);
    const isPart = /^\s*(?:[,;]|nhưng|mà)/u.test(text);
    if (isBracket) return "";
    const stop = ends.includes(",") ? ". " : ends;
    return kept ? `${isPart ? ". " : ""}${kept}${stop}` : isPart ? stop : "";
  },
);

const FINDS = "(?:tìm|tính|viết|xác định|lập|chứng minh|vẽ|dựng|giải)";
/** "làm sao để", "có cách nào", "có ai biết" */
const ASKS_HOW = words("(?:(?:(?:có|các|một) )*(?:cách|làm (?:sao|thế nào|cách nào)|ai biết)(?: (?:nào|để|mà|cách))* )");
const TALK = "(?:(?! A|[:.?!=(;\\n])[^]){0,140}?";

export const ASIDES: readonly Repair[] = [
  repair(
    "Thầy em bảo bài này phải gắn hệ trục Oxyz: hình chóp S.ABCD → Trong không gian Oxyz, cho hình chóp S.ABCD",
    say`^(?:${words(WHO)}|(?:bài|câu|đề)(?: toán)?(?: (?:này|đây|sau|của|trong))+)${END}${TALK}:\s*(?=\S)`,
    ({ text, end }, whole) => {
      const [axes] = /Oxyz?/u.exec(text) ?? [];
      const isTold = !axes || whole.includes(axes, end);
      return isTold ? "" : `Trong ${axes.length > 3 ? "không gian" : "mặt phẳng"} ${axes}, cho `;
    },
  ),
  repair(
    "Cho em hỏi cách viết phương trình d? Làm sao để tìm được H? → Viết phương trình d? Tìm H?",
    say`(?<=^|[.?!\n] ?)(?:(?:cho|xin) ${ME}(?: xin)? hỏi(?: (?:là|với|chút|xíu|một chút|nhờ))*[,:]? ${ASKS_HOW}?|${ASKS_HOW})${said("verb", FINDS)}${END}(?: được)?`,
    ({ verb }) => capitalized(verb),
  ),
  REMARKS,
];
