/**
 * Clauses that only tell the story around a problem: "Ném đĩa là một môn thể thao", "Một trạm viễn thông S". Nothing of the figure
 * depends on them, so it may be whole without them. A clause that might place something is none, in whatever words.
 */
import { phrase, rewrite } from "../../text/phrase";
import { END, say, words } from "../../text/say";

/** What is there already, by its name. */
const KNOWN = say`(?:(?:đường thẳng|đường tròn|parabol|elip|hypebol) )?(?:\([A-Z]\)|(?<!\p{L})[a-zελμσφψω]${END})|(?:điểm|vị trí|địa điểm|toạ độ|tọa độ) (?=[A-Z]${END})`;

/** In a clause without any point, these tell of lines and figures. */
const OF_FIGURES = words(
  "(?:đường|tiếp|tam giác|tứ giác|hình|vuông|song song|cắt|giao|đỉnh|cạnh|chéo|tâm|trục|tham số|nghiệm|vectơ|phương trình|đối xứng|ảnh của|trùng|đồng quy|điểm chung|góc \\d+)",
);
/** Beside a point, any of these may tell where it is. */
const OF_PLACES = words(
  "(?:xứng|thuộc|cách|giữa|gần|xa|nhất|chia|chiếu|hàng|bằng|gấp|góc|chân|phân|trọng|trực|trung|cao|tỉ|tỷ|trong|ngoài|trên|dưới|trái|phải|phía|hướng|theo|đều|lớn|nhỏ|dài|rộng|ngắn|sâu|bán kính|đoạn|tia|dây|cung|ảnh|phép|quay|quanh|qua|lần|kẻ|vẽ|dựng|hạ|lấy|gọi|tìm|xác định|sao cho|nếu|hoành|tung|diện tích|chu vi|tổng|hiệu|cùng|khác|sau|trước|nối|kéo)",
);
const WORD = (list: string): string => `(?<!\\p{L})${list}(?!\\p{L})`;
const TELLS_OF_FIGURES = phrase`${WORD(OF_FIGURES)}|[=<>∈⊥]|//`;
const TELLS_OF_PLACES = phrase`${WORD(OF_PLACES)}|\d`;
const NAMES_POINT = phrase`(?<!\p{L})[A-Z]{1,6}(?!\p{L})`;

export function isStory(clause: string): boolean {
  const rest = rewrite(clause, KNOWN, () => " ");
  return !TELLS_OF_FIGURES.test(rest) && !(NAMES_POINT.test(rest) && TELLS_OF_PLACES.test(rest));
}
