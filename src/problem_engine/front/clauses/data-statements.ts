/**
 * Facts of space statements that need no construction: lengths, angles, areas, distances, ratios, and lines that don't meet. A clause
 * made only of such facts counts as explained.
 *
 * Each form has the whole fact. Facts come with a small first letter and without a leading "biết" or "có". One that opens with a
 * quantity and has no sign of equality is known by `ASKED_QUANTITY_RE`: "góc giữa SC và đáy bằng 60°".
 */
import { DOUBLE_PRIMED } from "../../text/labels";
import { opt, type Phrase, phrase, WORD_END } from "../../text/phrase";
import { PRACTICAL_DATA_RE } from "./kinds";
import {
  ANGLE_VALUE_PATTERN,
  NAMED_MEASURE_PATTERN as NAMED_VALUE,
  MEASURE_VALUE_PATTERN as VALUE,
} from "./measures";

export interface DataStatement {
  readonly example: string;
  test(fact: string): boolean;
}

/** No fact is longer; a text without stops would take the longer forms very long. */
const LONGEST_FACT = 300;

const statement = (example: string, form: Phrase): DataStatement => ({
  example,
  test: (fact) => fact.length <= LONGEST_FACT && form.test(fact),
});

const LABEL = DOUBLE_PRIMED();
const SEGMENT = LABEL + LABEL;
const NUMBER = "\\d{1,9}(?:[.,]\\d{1,9})?(?:/\\d{1,9})?";

const IS =
  "~(?:=|(?:lần lượt )?(?:bằng|là(?= [\\d√a-z=]))(?:~=)?|có (?:số đo|độ dài)(?: bằng|~=)?|có dạng|được viết dưới dạng)~";
const VALUES = `${NAMED_VALUE}(?:~và~${NAMED_VALUE})?`;
const ANGLE = `(?:${ANGLE_VALUE_PATTERN}|2?[αβγφθ])`;

/** "V", "Sxq", "V_S.ABC", "S(ABC)" */
const SYMBOL = `(?:[VSBP]_(?:\\{[^{}]{1,40}\\}|[A-Za-z'.\\d]{1,20})|S\\((?:${LABEL}){3,4}\\)|(?:S(?:xq|tp|mb|td|đáy|đ)|[VSBRrHhLlDd])\\d?'?)`;
const TERM = `(?:${NUMBER}~[·*]?~)?(?:${SEGMENT}|${SYMBOL})[²³23]?(?:~[·*]?~√~\\d{1,9})?`;
const TERMS = `${TERM}(?:~[-+·×*/]~${TERM}){0,4}`;

const MEASURED = `(?:${[
  "cạnh|đoạn|dây|đường (?:cao|chéo|kính|sinh)|chiều (?:cao|dài|rộng|sâu)|trung đoạn|bán kính|độ dài|kích thước|chu vi",
  "diện tích|thể tích|khoảng cách|t[ỉỷy] số|tổng|góc|số đo|nhị diện|cô-?sin",
].join("|")})${WORD_END}`;
/** Words that only tell which length, angle or area is meant. */
const WHICH = `(?: (?:${[
  "của|giữa|từ|đến|tới|và|với|qua|ở|hai|các|mỗi|chiều|bán|thể tích|diện tích|chung|đã cho",
  "hình|khối|mặt|đường|cạnh|đoạn|điểm|đỉnh|tâm|trục|đáy|bên|cung|thẳng|phẳng|thiết diện|mặt cắt|xung quanh|toàn phần|giao tuyến",
  "chóp|lăng trụ|hộp|lập phương|tứ diện|bát diện|nón|trụ|cầu|(?:tam|tứ|ngũ|lục) giác|nhị diện|(?:ngoại|nội) tiếp",
  "cụt|đứng|đều|xiên|tròn(?: xoay)?|chữ nhật|thoi|bình hành|thang|vuông|cân|huyền|lớn|nhỏ|chéo|cao|dài|rộng|sinh|kính",
  `(?:Δ~)?(?:${LABEL}\\.?){1,8}|[a-zΔ]|\\([^()=]{1,12}\\)`,
].join("|")})(?![\\p{L}\\d'])){0,20}`;

/** "SA, (ABC)", "S, BC, A" */
const BETWEEN = "(?:[^()=,;]|\\([^()=]*\\)){1,20}(?:[,;](?:[^()=,;]|\\([^()=]*\\)){1,20}){1,2}";
const INCLINED = "(?:tạo(?: thành)?|hợp|nghiêng(?: so)?) với";
const SUBJECT = `${opt("hai|các|một")}(?:mặt|cạnh|đường|đoạn|trục|đáy|thiết diện|${SEGMENT}|\\([^()=]{1,12}\\))`;
const AT_ANGLE = `(?:(?: (?:một )?góc)?(?:${IS}|~))${ANGLE}`;
const LINE = `${opt("cạnh(?: đối)?|đường thẳng")}${SEGMENT}`;

export const DATA_STATEMENTS: readonly DataStatement[] = [
  statement("AB² + AC² = 2SM·SN = 3a", phrase`^${TERMS}(?:~=~${TERMS}){0,8}${IS}(?:${VALUES}|${TERMS})$`),
  statement(
    "tất cả các cạnh bên của hình chóp S.ABCD = a",
    phrase`^(?:${opt("tất cả")}(?:(?:các|hai|ba) (?!góc))?${MEASURED}${WHICH}(?: ${TERMS})?)?~(?:đều|cùng)?${IS}${VALUES}$`,
  ),
  statement("ba kích thước 2 × 3 × 6", phrase`^${opt("các")}${opt("ba|3")}kích thước ${VALUES}$`),
  statement(
    "cạnh SA gấp đôi AB",
    phrase`^(?:(?:${SEGMENT}|${opt("các")}${MEASURED}${WHICH}) (?:dài )?(?:bằng một nửa|gấp (?:đôi|ba|${NUMBER} lần))|${MEASURED}${WHICH} bằng(?: ${NUMBER} lần)?) (?:${SEGMENT}|${MEASURED}${WHICH})$`,
  ),
  statement(
    "hình chóp tứ giác đều S.ABCD có thể tích bằng 12",
    phrase`^${opt("hình|khối")}(?:chóp|lăng trụ|hộp|lập phương|(?:tứ|bát) diện|(?:tam|tứ) giác)${WHICH} có (?:thể tích|diện tích|chu vi)${WHICH}${IS}${VALUE}$`,
  ),
  statement(
    "góc (SA, (ABC)) = 60°",
    phrase`^(?:(?:số đo |góc |phẳng |nhị diện ){0,4}|d)~[([]${BETWEEN}[)\]]${IS}${VALUE}$`,
  ),
  statement("cos(SA, BC) = 1/2", phrase`^(?:cos|sin|tan|cot)~(?:\([^=]{2,35}\)|[αβγφθ])${IS}${VALUE}$`),
  statement(
    "mặt phẳng (SAB) tạo với đáy một góc 60°",
    phrase`^${SUBJECT}${WHICH} (?:${INCLINED}${WHICH}|và ${SUBJECT}${WHICH} ${INCLINED} nhau)${AT_ANGLE}$`,
  ),
  statement(
    "AB và CD không song song",
    phrase`^${opt("hai|2")}${LINE} (?:(?:và|với) ${LINE} (?:cắt nhau|chéo nhau|không song song(?: với nhau)?)|không song song với ${LINE})$`,
  ),
  statement(
    "bốn điểm A, B, C, D đồng phẳng",
    phrase`^(?:(?:bốn|4|các) điểm )?${LABEL}(?:~(?:,|và)~${LABEL}){3} (?:cùng )?đồng phẳng$`,
  ),
  statement("chi phí làm mỗi m² đáy là 100 nghìn đồng", PRACTICAL_DATA_RE),
];

const SECTION_SHAPE =
  "(?:hình (?:vuông|chữ nhật|thang(?: (?:cân|vuông))?)|tam giác(?: (?:đều|vuông cân|vuông|cân))?)";

/** The same for cones, cylinders and spheres. */
export const ROUND_DATA_STATEMENTS: readonly DataStatement[] = [
  ...DATA_STATEMENTS,
  statement(
    "thiết diện qua trục là tam giác đều có cạnh bằng 2a",
    phrase`^(?:thiết diện|mặt cắt)(?: qua (?:trục|đỉnh))?(?: (?:thu được|tạo thành))?(?: là(?: một)?)? ${SECTION_SHAPE}(?: (?:${LABEL}){3,4})?(?:(?: có)? (?:cạnh${WHICH}|diện tích|chu vi)${IS}${VALUE}| có góc (?:ở đỉnh|nhỏ)${IS}${ANGLE})?$`,
  ),
  statement(
    "hai đường sinh SA, SB vuông góc với nhau",
    phrase`^${opt("hai")}đường sinh(?: ${SEGMENT}~(?:,|và)~${SEGMENT})? vuông góc(?: với nhau)?$`,
  ),
  statement("kí hiệu góc ở đỉnh của hình nón là 2α", phrase`^kí hiệu góc ở đỉnh${WHICH} là ${ANGLE}$`),
];
