/** What belongs together in the order told: "thứ tự", "tương ứng" and "lần lượt" say the same. */
import { NAME_END } from "../text/labels";
import { named, phrase, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const TWO_NAMES = "[A-Z]~(?:,|và)~[A-Z](?!~(?:,|và)~[A-Z])";

export const IN_ORDER: readonly Repair[] = [
  repair(
    "Trên AB, AC lấy thứ tự D, E → Trên AB, AC lấy lần lượt D, E",
    // "A, B, C, D theo thứ tự nằm trên một đường thẳng" tells of their order there.
    phrase`${WORD_START}(?:(?:theo )?thứ tự|tương ứng) (?!(?:nằm |cùng )*(?:trên|thuộc) (?:cùng )?một)(?=(?:tại|thuộc|nằm|trên|cắt|lấy|tiếp xúc|vuông góc|đối xứng|song song|đi qua|thành)(?!\p{L})|bằng (?!nhau)|là (?=\p{Ll}|${TWO_NAMES}${NAME_END})|${TWO_NAMES}${NAME_END})`,
    "lần lượt ",
  ),
  repair(
    "tiếp tuyến tại A và tại B → tiếp tuyến tại A và B",
    phrase`(?<=${named("word", "tại|từ|qua")} [A-Z]['′]?)${named("joint", "~,~| và ")}\k<word> (?=[A-Z]['′]?${NAME_END}(?! (?:kẻ|vẽ|dựng|hạ)))`,
    ({ joint }) => (joint.includes(",") ? ", " : joint),
  ),
];
