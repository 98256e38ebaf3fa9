/** Who draws a figure tells nothing of it: "Bạn Lan vẽ đường tròn tâm O rồi Lan lấy điểm A" is "Vẽ đường tròn tâm O rồi lấy điểm A". */
import { capitalized } from "../../text/first-letter";
import { cap, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { PERSONS } from "../talk/lexicon";

/** They open sentences, too, and are nobody's name. */
const OPENERS =
  "Chúng Gọi Cho Vẽ Từ Lấy Trên Tính Hỏi Qua Tại Biết Nối Hai Ba Các Kẻ Dựng Điểm Tia Khi Nếu Trong Một Hãy Sau Rồi Nó Đoạn Đường Dây " +
  "Cạnh Hình Góc Đỉnh Đáy Chân Ảnh Cung Chỗ Phần Thanh Phép Đu";
const GIVEN_NAME = `(?!(?:${OPENERS.replaceAll(" ", "|")}|[A-Z][mt-z])${WORD_END})\\p{Lu}\\p{Ll}+`;
const KINDS =
  "nhóm học sinh|người ta|các bạn|các em|chúng ta|học sinh|người thợ|nhóm bạn|tổ \\d|nhóm \\d|đội \\d|lớp \\d+[A-Z]\\d?".split(
    "|",
  );
export const PERSON = `(?:(?:${[...KINDS, ...PERSONS, "ta", "mình"].map(cap).join("|")})
  (?: (?:ấy|thợ|ngoại|nội|giáo|học sinh|mộc|xây|làm vườn|nông dân|kĩ sư|lớp trưởng|lớp \\d+[A-Z]?\\d?)){0,2}(?: ${GIVEN_NAME}){0,2}|${GIVEN_NAME})`;
/** "nhóm học sinh đứng ở bờ có điểm Y đã kéo dài XY" */
const WHERE = "(?:(?:đang )?(?:đứng|ngồi) (?:ở|trên|bên|tại) [^.;,\\d]{2,30} (?=đã |liền |bèn ))?";
const MEANS = "(?:(?:đã|sẽ|lại|tiếp tục|bèn|nên|có thể|muốn|cần|định|phải) ){0,2}";
const DRAWS = `(?=(?:vẽ|kẻ|dựng|lấy|chọn|nối|đánh dấu|hạ|kéo dài|gọi|xác định|ghi|đo(?= từ)|cắt(?= [^.;A-Z]{2,40} mặt phẳng)
  |đặt(?= (?:tên|một|hai|ba|quả|viên|khối|[^.;,]{2,40} là [A-Z]))|(?:quay|xoay)(?= (?:tam|hình|nửa)))${WORD_END})`;

export const PEOPLE: readonly Repair[] = [
  repair(
    "Bạn Lan vẽ tam giác ABC → Vẽ tam giác ABC",
    phrase`
      (?<=(?:^|[.;?!])~)(?!\s)(?:(?:Sau đó|Tiếp theo|Rồi),? )?${PERSON} ${WHERE}${MEANS}${DRAWS}
        ${named("verb", "\\p{Ll}+")}
    `,
    ({ verb }) => capitalized(verb),
  ),
  repair(
    "Vẽ d rồi Lan vẽ đường cao AH, từ H bác thợ kẻ HK → Vẽ d rồi vẽ đường cao AH, từ H kẻ HK",
    phrase`
      (?<=[,;]~|${WORD_START}(?:rồi|và|sau đó|thì) |${WORD_START}(?:[Tt]ừ|[Tt]ại|[Qq]ua) (?:điểm |đỉnh )?[A-Z]['\d]?,? |[Tt]rên (?:\p{Ll}+ ){0,4}
        (?:[A-Z]['\d]?[A-Z]['\d]?|[A-Z]?[a-z]['\d]?|\([A-Z]['\d]?\)),? )
        ${PERSON} ${WHERE}${MEANS}${DRAWS}
      |(?<=\p{Ll}) do (?:${PERSON}|\p{Lu}\p{Ll}+) (?:tự )?(?:vẽ|thiết kế|làm|cắt|gấp|dựng)${WORD_END}
    `,
  ),
];

/** "nếu người đứng trên đỉnh A của hải đăng nhìn thấy thuyền", of whom nothing else is told */
const ON_TOP = phrase`
  (?<!\p{L})(?:[Mm]ột )?[Nn]gười(?: (?:quan sát|canh gác|gác đèn))?(?: đang)? đứng (?:trên|ở|tại)
    (?= (?:đỉnh|nóc|sân thượng|tầng thượng)(?!\p{L})[^.;]{0,90} (?:nhìn|thấy|quan sát)(?!\p{L}))
    (?![^]*(?<!\p{L})(?:người|mắt|anh|bạn)(?!\p{L}))
`;
export const seenFromTop = (text: string): string => rewrite(text, ON_TOP, () => "từ");
