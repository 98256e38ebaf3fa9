/** What the readers of a statement's parts share. */
import { POINT } from "../../text/labels";
import { cap, WORD_END } from "../../text/phrase";

const anyOf = (words: string): string => words.split("|").map(cap).join("|");

/** Opens what is asked. */
export const TASKS = `(?:${anyOf("tính|tìm|chứng minh|chứng tỏ|so sánh|xác định|viết|lập phương trình|hỏi|giải|hãy")}|CMR)${WORD_END}`;

/** What is told of a thing begins with one of these. */
export const VERB = `(?:(?:là|bằng|có|cách|thuộc|nằm|trùng|vuông góc|(?:vuông|cân|đều|nhọn)(?! [A-Z])|song song|cắt|tạo|hợp|đi|tiếp xúc|(?<!tròn |cầu )(?:nội|ngoại) tiếp|dài|cao|đồng (?:quy|phẳng)|gấp|lớn hơn|nhỏ hơn)${WORD_END}|[=<>⊥∥∈≠:]|//)`;

/** "AB", "S.ABC", "(P)", "(SBC)", "d1", "a" in "a = 2" */
export const NAME = `(?:\\(?(?:${POINT()}\\.?){1,8}\\)?|[dΔ]\\d?'?|[a-z](?=~=~\\d))(?![\\p{L}\\d'])`;
