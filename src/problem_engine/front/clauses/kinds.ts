/**
 * What kind of thing a clause of a space statement is: a question, a request, a claim to be judged, the bare name of a
 * figure, practical data, or a phrase that introduces a solid.
 *
 * The _PATTERN constants are pieces for phrases. The _RE phrases ignore case where nothing else is said, so that labels
 * in them match small letters too.
 */
import { POINT } from "../../text/labels";
import { anyCase, first, gap, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { REAL_WORLD_OBJECT_PATTERN } from "./real-objects";

// ---------------------------------------------------------------------------------------------------------------
// Item markers

/** The clause splitter puts this in place of a bracket while it looks for the ends of clauses. */
export const BRACKET_STASH_OPEN_MARKER = "\ue000";

/** "a)", "(2)", "III.", "Câu 1:", "- " before an item. */
const itemMarker = (item: string, afterDash: string): string =>
  `(?:\\(${item}\\)|${item}\\*?[).:/]|\\((?:I{1,3}|IV)\\)|(?:I{1,3}|IV)[).:]|(?:Ý|Câu) [a-f1-5][).:]|[-•+–—](?= ${afterDash}))`;
export const CLAUSE_ITEM_MARKER_PATTERN = itemMarker(
  "[a-fA-F1-6]",
  `(?:\\p{L}|[(${BRACKET_STASH_OPEN_MARKER}])`,
);
/** A marker at the head of a clause, with the blank after it. */
export const ITEM_MARKER_LEAD_PATTERN = `${itemMarker("[a-f1-4]", "(?:\\p{L}|\\()")} `;

// ---------------------------------------------------------------------------------------------------------------
// Questions

const BETWEEN = gap(120, ".;");
const BY_WHAT_METHOD = "(?:nêu|trình bày) cách (?:vẽ|xác định)";

// ---------------------------------------------------------------------------------------------------------------
// Requests

/** "Từ đó, hãy " and the like before a request. */
const REQUEST_LEAD_IN_PATTERN =
  "(?:(?:(?:Trên|Trong|Từ|Qua|Quan sát|Dựa vào) hình(?: (?:vẽ|bên))?|(?:Khi|Sau|Do|Từ) đó|Vậy)~(?:,~)?|(?:(?:Em )?hãy|Ta cần|Cần) )*";

const request = (what: string) =>
  anyCase`^(?:${CLAUSE_ITEM_MARKER_PATTERN} )?${REQUEST_LEAD_IN_PATTERN}(?:${what})${WORD_END}`;

export const PROOF_REQUEST_RE = request("chứng minh|chứng tỏ|cmr|c/m");
export const CONSTRUCTION_REQUEST_RE = request(`${BY_WHAT_METHOD}|vẽ hình biểu diễn`);

const QUANTITIES =
  "thể tích|diện tích|t[ỉy] số|khoảng cách|góc|chu vi|độ dài|bán kính|đường kính|chiều cao|độ cao|đường sinh|giá trị|" +
  "sin|cos|tan|cot|lượng nước|mực nước|khối lượng|trọng lượng|số đo|số lít|số viên|số tiền";
export const QUANTITY_REQUEST_RE = request(
  `(?:tính|hỏi|suy ra|so sánh|tìm) (?:theo [a-z] )?(?:gần (?:đúng|nhất) )?(?:${QUANTITIES})`,
);

const POINTED_OUT =
  "(?:điểm [A-Z]|tâm|trung điểm|trọng tâm|trực tâm|hình chiếu|giao điểm|giao tuyến|thiết diện)";
const CONDITION = `điều kiện${BETWEEN}(?:để|sao cho)|vị trí (?:của )?(?:điểm )?${gap(35, ".;")}(?:để|sao cho)`;
const FOUND =
  "giá trị|min|max|gtln|gtnn|tập hợp|quỹ tích|vị trí tương đối|t[ỉy] số|thể tích|diện tích|bán kính|đường kính|" +
  "chiều cao|độ dài|kích thước|khoảng cách|chu vi|số (?:đo|lít|viên|cách|mệnh đề|khẳng định)";
const CLAIMS = "mệnh đề|khẳng định|phát biểu|hệ thức";

export const REQUEST_CLAUSE_RE = request(
  [
    `(?:tìm )?điều kiện (?:cần và đủ )?(?:của ${gap(40, ".;")})?(?:để|sao cho)`,
    "chứng minh|chứng tỏ|suy ra|cmr|c/m|tính|hỏi|hãy cho biết|giải thích|so sánh",
    `chỉ (?:ra|rõ)(?! ${POINTED_OUT}${WORD_END})`,
    `kể tên|liệt kê|kiểm tra xem|${BY_WHAT_METHOD}|vẽ hình biểu diễn`,
    `tìm (?:${FOUND}|${CONDITION}|[a-z](?![\\p{L}\\d]))`,
    `xác định (?:giá trị|tập hợp|quỹ tích|vị trí tương đối|dạng|tính chất|${CONDITION}|[a-z](?![\\p{L}\\d]) (?:để|sao cho)
      |thiết diện${gap(30, ".;")}là hình gì|số đo góc)`,
    `(?:${CLAIMS}|đẳng thức|kết luận|câu|đáp án) nào`,
    `(?:trong )?các (?:${CLAIMS}|câu) (?:sau|dưới đây)`,
    "có bao nhiêu (?:mệnh đề|khẳng định|phát biểu)",
  ].join("|"),
);

// ---------------------------------------------------------------------------------------------------------------
// Figures and data

// ---------------------------------------------------------------------------------------------------------------
// Solids

const SOLID_QUALIFIER_PATTERN =
  "(?: (?:cụt|đứng|đều|xiên|thoi|chữ nhật|tròn xoay|(?:tam|tứ|ngũ|lục) giác)){0,6}";

const BRACKETED_NAME = "(?:~\\([A-Z]\\d?\\))?";
/** "hộp" is also any box: it counts only before its kind, its labels or its data. */
const BOX = "hộp(?=[\\s,.;]{1,9}(?:đứng|chữ nhật|xiên|thoi|có|với|(?:[A-Z]['′]?\\.)?[A-Z'′\\d]{3}))";
const ROUND = "(?:hình|khối|mặt)~(?:nón|trụ|cầu)";
const NAMED_SOLID = `(?:(?:(?:(?:hình|khối|mặt)~)?(?:chóp|lăng trụ|lập phương|${BOX})|${ROUND}
  |${WORD_START}(?:nón cụt|nón tròn xoay|trụ tròn xoay))${SOLID_QUALIFIER_PATTERN}${BRACKETED_NAME}
  |(?:(?:hình|khối) )?(?:tứ diện(?: (?:đều|vuông|gần đều|trực tâm))?|bát diện(?: đều)?))`;
const SOLID_LABELS = `(?: (?:[A-Z]['′]?\\.)?(?:${POINT()}){3,6}(?:\\.(?:${POINT()}){3,6})?)?`;
/** What is said of a solid begins with one of these. */
const SOLID_DATA = `(?:${[
  "có|với|là|biết|trong đó|thỏa mãn|sao cho",
  "vuông góc|⊥|đi qua|chứa|tiếp xúc",
  "đáy|mặt|cạnh|chiều cao|đường cao|bán kính|đường sinh|đường kính|diện tích|thể tích|góc",
  `(?:tâm|thiết diện|đỉnh)${WORD_END}`,
  `(?:nội|ngoại)~tiếp${gap(50, ".;")}(?:cạnh|bán kính|chiều cao|đường cao|đường sinh|có)`,
].join("|")})`;

const TURNED = `tam giác|Δ~[A-Z]{3}|hình (?:chữ nhật|vuông|thoi|thang(?: (?:vuông|cân))?)|(?:hình|tam giác) đó`;
const CIRCLES = "(?:hình|đường)~tròn";

/** A phrase that introduces a solid with something said about it, or makes one by turning, rolling or folding. */
export const SOLID_PHRASE_RE = anyCase`${[
  `${NAMED_SOLID}${SOLID_LABELS}(?:~,~| )${SOLID_DATA}`,
  "(?:hình|khối) đa diện đều",
  "[{(]~[3-5]~[;,]~[3-5]~[})]",
  `${ROUND}(?: tròn xoay)?${BRACKETED_NAME} (?:nội|ngoại)~tiếp`,
  "thiết diện qua trục",
  `quay (?:(?:một|tấm) )?(?:(?:một )?nửa )?(?:${TURNED}|${CIRCLES})${gap(140, ".;")}quanh`,
  `(?:${TURNED}|(?:nửa )?${CIRCLES})${gap(140, ".;")}${WORD_START}quay (?:xung )?quanh`,
  `${WORD_START}quay (?:(?:nó|hình (?:đó|này|phẳng)) )?(?:xung )?quanh${WORD_END}`,
  `(?:cuốn|cuộn|uốn|gấp|gập) ${gap(70, ".;")}thành (?:một )?(?:(?:hình|khối|chiếc|cái) )?(?:nón|trụ|hộp|khay|thùng)`,
  `${WORD_START}(?:tấm (?:bìa|tôn)|hình quạt tròn)${WORD_END}`,
  REAL_WORLD_OBJECT_PATTERN,
].join("|")}`;

/** Words before which a comma ends a clause: capitals first, then the small ones that go on with a request. */
export const COMMA_CLAUSE_OPENER_PATTERN =
  "(?:Gọi|Vẽ|Cho|Lấy|Xác định|Tìm|Trên|Với|Qua|Từ|Giả sử|Biết(?: rằng)?|Khi đó|Trong đó|Đặt|Chọn|Vẽ|Xét|Tính|Chứng minh|Quay)";
export const COMMA_CLAUSE_CONTINUATION_PATTERN = `
  (?:
      gọi (?=[A-Z]|điểm|đường|mặt|trung|trọng|trực|chân|tam|tứ|hình (?:bình|vuông|chữ|thang|thoi|chiếu))
      |(?:khi đó|rồi|sau đó|từ đó|hãy|tính|chứng minh|chứng tỏ|suy ra|trong đó|tìm|xác định|hỏi|giả sử)${WORD_END}
      |(?:mệnh đề|khẳng định) nào
      |quay (?:tam giác|hình)
    )`;

/** The clause without its item marker. */
export const withoutItemMarker = (text: string): string => text.slice(first(ITEM_LEAD, text)?.end ?? 0);
const ITEM_LEAD = phrase`^${ITEM_MARKER_LEAD_PATTERN}`;
