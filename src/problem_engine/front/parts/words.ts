/** What the readers of a statement's parts share. */
import { POINT } from "../../text/labels";
import { cap, listOf, opt, WORD_END } from "../../text/phrase";

const anyOf = (words: string): string => words.split("|").map(cap).join("|");

/** Opens what is asked. */
export const TASKS = `(?:${anyOf(`tính|tìm(?<!cần tìm)|chứng minh|chứng tỏ|so sánh|xác định|viết|lập phương trình
  |hỏi|giải|hãy|chỉ ra|chỉ rõ|nêu|nhận xét|có nhận xét|kể tên|biểu diễn|giải thích|suy ra|vẽ(?= thiết diện)`)}
  |(?<!, )(?:${anyOf("vì|tại")}) sao|CMR)${WORD_END}`;

/** What is told of a thing begins with one of these. */
export const VERB = `
  (?:
      (?:
          là
          |bằng
          |có
          |cách
          |thuộc
          |nằm
          |trùng
          |vuông góc
          |(?<!hình |không )(?:vuông|cân|đều|nhọn)(?! [A-Z]| đó| này)
          |song song
          |chéo nhau
          |cắt
          |(?:tạo|hợp)(?! bởi)
          |chia
          |đi
          |tiếp xúc
          |đối xứng
          |(?<!tròn |cầu )(?:nội|ngoại) tiếp
          |(?<!độ )dài
          |(?<!đường |chiều )cao
          |thẳng hàng
          |đồng (?:quy|phẳng)
          |gấp
          |(?:lớn|nhỏ|dài|ngắn) hơn
          |(?<!theo |cùng |theo cùng )t[iỉỷ] lệ(?= (?:thuận |nghịch )?(?:với|theo|là|\\d))
        )${WORD_END}
      |[=<>⊥∥∈≠:]
      |//
    )`;

const END = "(?![\\p{L}\\d'])";
/** "AB", "S.ABC", "(SBC)", "(α)", "d1", "a" in "a = 2" */
export const NAME = `(?:\\(?(?:${POINT()}\\.?){1,8}\\)?|\\([A-Zα-ω]['\\d]?(?:; [^()]{1,9})?\\)|[dΔ]\\d?'?|[a-z](?=~=~\\d))${END}`;
/** In "trung điểm của AC, AB, H là giao điểm" the second list begins with H. */
export const NAMES = `(?:${listOf(`${POINT()}${END}`, 2)}|${listOf(`(?:${POINT()}){3,4}${END}`, 2)}
  |${listOf(`(?:${POINT()}){2}${END}`, 2)}|${listOf("(?:\\([A-Zα-ω]['\\d]?(?:; [^()]{1,9})?\\)|[a-z]['\\d]?(?!\\p{L}))", 2)}|${NAME})`;

/** No fact in "thiết diện của hình chóp với mặt phẳng qua M" */
export const WITH = `với(?! ${opt("một")}(?:(?:mặt phẳng|đường thẳng|mp)(?: [a-z]\\d?)?|\\([A-Zα-ω]\\)) ${opt("đi")}(?:qua|chứa|song|vuông|\\())`;

/** "tam giác nhọn", "hình chóp tứ giác đều" */
export const FIGURE =
  "(?:(?:hình|khối) )?(?:" +
  "chóp(?: (?:tam|tứ|lục) giác)?" +
  "|lăng trụ(?: (?:tam|tứ) giác)?" +
  "|hộp(?: chữ nhật)?" +
  "|lập phương" +
  "|tứ diện" +
  "|bát diện" +
  "|vuông" +
  "|chữ nhật" +
  "|bình hành" +
  "|thoi" +
  "|thang" +
  "|(?:tam|tứ|ngũ|lục) giác" +
  ")(?: (?:đều|vuông|cân|đứng|nhọn|tù|thường|lồi|nội tiếp(?= [A-Z]{4}))(?! (?:góc|tại)))*";
export const CORNERS = `${POINT()}(?:\\.?${POINT()}){2,11}${END}`;

export const ROUND = "(?:(?:hình|khối) (?:nón|trụ|cầu)|mặt cầu|(?:nửa )?đường tròn(?! đáy))";
export const IN_TURN = opt("lần lượt|theo thứ tự|tương ứng");
