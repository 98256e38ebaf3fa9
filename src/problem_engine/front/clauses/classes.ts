/**
 * Clauses of space statements that draw nothing: questions after a quantity, names for quantities, side conditions on the
 * answer. And the words by which a clause does construct something, whatever else it says.
 */
import { DOUBLE_PRIMED } from "../../text/labels";
import { anyCase, cap, either, gap, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { ITEM_MARKER_PATTERN } from "./kinds";
import { ROUND_REAL_OBJECT_PATTERN } from "./real-objects";

const words = (text: string): string => `(?:${text.split(", ").join("|")})`;

// ---------------------------------------------------------------------------------------------------------------
// Round solids

const TURNED = `(?:tam giác|Δ~[A-Z]{3}|hình (?:chữ nhật|vuông|thoi|thang(?: (?:vuông|cân))?|tròn)|đường tròn)`;
/** "hình nón", "quay tam giác ABC quanh AB", "một chiếc phễu có bán kính" */
export const ROUND_SOLID_RE = anyCase`${either(
  "(?:hình|khối|mặt|quả|bán|nửa|chỏm)~(?:nón|trụ|cầu|tròn xoay)",
  `quay (?:(?:một|tấm) )?(?:(?:một )?nửa )?${TURNED}${gap(140, ".;")}quanh`,
  `(?:nửa )?${TURNED}${gap(140, ".;")}(?<![A-Za-z\\d])quay (?:xung )?quanh`,
  ROUND_REAL_OBJECT_PATTERN,
)}`;

// ---------------------------------------------------------------------------------------------------------------
// Questions

const LEAD = `^(?:${ITEM_MARKER_PATTERN} )?(?:khi đó~,?~)?`;
const ASKED_QUANTITY = words(
  "thể tích, diện tích, khoảng cách, tâm, bán kính, chiều (?:cao|dài|rộng|sâu), đường (?:cao|kính|sinh|chéo), trung đoạn, " +
    "độ (?:dài|lớn), chu vi, c(?:ô-?sin|osin|os), sin, tang?, c[ôo]t(?:ang)?, t[ỉy] (?:số|lệ), tỷ số, " +
    "số (?:đo|mặt|cạnh|đỉnh|trục đối xứng|tiền), giá trị, GTLN, GTNN, công thức, tổng, chi phí, dung tích, sức chứa, " +
    "mực nước, lượng nước, khối lượng, trọng lượng, góc",
);
const AT_EXTREMUM = `(?:(?:để|khi) [^.;,?]{2,55}(?:lớn nhất|nhỏ nhất|GTLN|GTNN|tối đa|tối thiểu)[^.;,?]{0,25} thì )?`;
const FIGURE_NOUN =
  "(?:(?:hình|khối|mặt)~(?:chóp(?: cụt)?|lăng trụ|hộp|lập phương|nón(?: cụt)?|trụ|cầu)|tứ diện|bát diện|thiết diện|mặt cắt|đoạn(?: thẳng)?|tam giác|tứ giác|đường tròn|hình tròn)";
const WITHIN = "(?:[^=.;]|\\.(?=[A-Z'\\d])){0,75}?";
const IS_WHAT = "(?:bằng|là|bao nhiêu)";

/** The whole clause asks for a quantity: "Tính thể tích khối chóp S.ABCD", "Khoảng cách từ A đến (SBC) bằng" */
export const ASKED_QUANTITY_RE = anyCase`${LEAD}${AT_EXTREMUM}${either(
  `(?:hãy )?(?:tính |tìm |xác định )?(?:theo [a-z] )?${ASKED_QUANTITY}${WORD_END}[^=]*$`,
  `(?:cho )?${FIGURE_NOUN}${WITHIN}${WORD_START}có ${ASKED_QUANTITY}${WORD_END}[^=]*${IS_WHAT}~[:?.]?~$`,
  `(?:cạnh|đường thẳng|đoạn thẳng|mặt phẳng|mp|điểm) [^=.;]{1,60}(?:(?:tạo|hợp|nghiêng) [^=.;]{0,12}với|cách|có độ dài)${WORD_END}[^=.;]{0,55}${IS_WHAT}~[:?.]?~$`,
)}`;

const EXPRESSION = "[A-Za-z\\d'\\s+*/²³^|√∛()·×πα-ωφ\\-]";
/** The whole clause asks for an expression: "Tính P = a + 2b" */
export const ASKED_EXPRESSION_RE = anyCase`${LEAD}${either(
  `(?:hãy )?(?:tính|tìm|xác định) (?:giá trị (?:(?:lớn|nhỏ) nhất )?(?:của )?(?:biểu thức )?)?(?:${EXPRESSION}|=){1,75}`,
  `(?:giá trị (?:(?:lớn|nhỏ) nhất )?(?:của )?(?:biểu thức )?|(?:biểu thức|tổng|hiệu|tích|thương) (?:của )?)${EXPRESSION}{0,30}=${EXPRESSION}{1,65}`,
)}(?:bằng(?: bao nhiêu)?|là)?~[?:.;]*$`;

// ---------------------------------------------------------------------------------------------------------------
// Side conditions and names

const LETTERS = "(?<!\\p{L})[a-z](?:~,~[a-z]){0,6}";
const NUMBERS = "(?:[ℕℤℝℚNZRQ]~\\^?~[*+0]?|ℝ~\\\\~\\{0\\}|[(\\[][^()[\\]]{1,30}[)\\]])";
const CONDITION = either(
  `${LETTERS} là (?:các )?số(?: (?:nguyên tố cùng nhau|nguyên dương|nguyên|thực dương|thực|hữu tỉ))?`,
  `${LETTERS} ∈~${NUMBERS}`,
  "ƯCLN~\\([^()]{1,20}\\)~=~\\d{1,6}|\\(~[a-z]~,~[a-z]~\\)~=~1",
  "(?:phân số )?(?:[a-z]~/~[a-z] )?(?:là )?(?:phân số )?tối giản",
  "0~°?~[<≤]~[a-zα-ω]~[<≤]~[\\da-z√π/°]{1,12}",
  "lấy π~[≈=]~3[.,]14\\d{0,10}",
  "(?:kết quả )?làm tròn (?:kết quả )?(?:đến|tới) [^.;]{2,80}",
);
/** "với a, b là các số nguyên dương và phân số a/b tối giản" */
export const SIDE_CONDITION_RE = anyCase`^~(?:(?:trong đó|với|biết(?: rằng)?) )?${CONDITION}(?:(?:~[,;]~|~và )${CONDITION}){0,6}~[.;]?~$`;

const CALL = `(?:${["gọi", "đặt", "kí hiệu", "ký hiệu"].map(cap).join("|")})`;
const QUANTITY = words(
  "thể tích, diện tích, bán kính, đường (?:kính|cao|sinh), chiều (?:cao|dài|rộng), độ dài, khoảng cách, chu vi, t[ỉỷy] (?:số|lệ), " +
    "số đo, góc, giá trị, GTLN, GTNN, tổng, hiệu, tích, thương, phần, số (?:lượng|mặt|cạnh|đỉnh|trục|lớn nhất|nhỏ nhất|nguyên), " +
    "tập, biểu thức, phân số",
);
const ANY_NAME = "(?:[A-Za-z]|[αβγφθ])[\\dA-Za-zđáy]{0,3}['′]?\\d?";
const IN_TURN = "(?:(?:lần lượt|theo thứ tự) )?";
const LABEL = DOUBLE_PRIMED();

/** Clauses that only give names to quantities: "Gọi V là thể tích khối chóp", "Đặt x = SA" */
export const NAMED_QUANTITY_RES = [
  phrase`^~${CALL} ${ANY_NAME}(?:~(?:[,;]|và)~${ANY_NAME}){0,8} ${IN_TURN}là (?:(?:hai|ba|các) )?(?:độ dài )?${QUANTITY}${WORD_END}`,
  phrase`(?:^|[.;,]~)[αβγφθ](?:~(?:[,;]|và)~[αβγφθ]){0,4} ${IN_TURN}là (?:(?:số đo )?(?:của )?)?(?:các )?góc`,
  phrase`^~(?:${CALL} |[Vv]ới |[Tt]rong đó )?[A-Za-z]\d?'?(?:~(?:,|và)~[A-Za-z]\d?'?){0,5} ${IN_TURN}là (?:tổng|hiệu|tích|thương|giá trị|biểu thức|phân số|thể tích|diện tích|chiều cao|bán kính|đường sinh)${WORD_END}(?:[^.;]|\.(?=[A-Z])){0,70}$`,
  phrase`^~${CALL} (?:[a-z]~=~(?:${LABEL}${LABEL}|[rRhld])|${LABEL}${LABEL}~=~[a-z])(?![\p{L}\d'′])`,
  phrase`(?:^~(?:(?:[Kk]hi đó~,?~|[Bb]iết (?:rằng )?))?|[.;,]~)(?:[Mm]ặt phẳng|[Mm]p) \([^()]{1,12}\) chia (?:khối|hình)[^.;]* thành hai (?:phần|khối)`,
];

// ---------------------------------------------------------------------------------------------------------------
// Constructions

const TARGETS =
  "(?:giao điểm|giao tuyến|thiết diện|tiết diện|hình chiếu|đường vuông góc|đường cao|mặt phẳng)";
const ROLE = "(?:trung điểm|trọng tâm|trực tâm|tâm|giao điểm|hình chiếu|đối xứng)";
const DRAWN_PLANE = "mặt phẳng~\\([^()]{1,12}\\) (?:đi )?(?:qua|chứa|vuông góc)";
const CHOOSE = "chọn (?!đáp án|phương án|khẳng định|mệnh đề|câu|đúng|sai)";

/** Draws something: "Gọi …", "lần lượt là", "là trung điểm" */
export const CONSTRUCTION_WORD_RE = anyCase`${WORD_START}(?:(?:gọi|lấy|vẽ|đặt)${WORD_END}|${CHOOSE})|(?:tìm|xác định) ${TARGETS}|lần lượt là|${WORD_START}là ${ROLE}|${DRAWN_PLANE}|^~(?:(?:biết|cho|với) )?góc (?:tạo bởi|giữa)[^.;=]*(?:=|bằng|là)~\d`;
/** Draws a point: "Gọi M", "Tìm giao điểm", "N là trung điểm" */
export const POINT_CONSTRUCTION_RE = phrase`${WORD_START}(?:Gọi|Lấy|Vẽ|Chọn) (?:điểm )?[A-Z]|(?:Tìm|Xác định) ${TARGETS}|(?<!\p{L})${LABEL} ${IN_TURN}(?:chính )?là ${ROLE}|${DRAWN_PLANE}`;
/** Asks for a point, or cuts something in one. */
export const POINT_TASK_RE = phrase`(?:Tìm|Xác định) (?:các )?điểm [A-Z]|cắt [A-Z]|đáy~(?:[A-Z]{3,4} )?là hình`;
export const STATEMENT_OPENER_RE = anyCase`^~(?:câu \d{1,3}[:.]~)?(?:cho|một|với|biết|giả sử|trên|từ|qua)${WORD_END}`;
