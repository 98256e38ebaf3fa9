/**
 * Facts about pyramids, prisms and boxes that need no construction: lengths, angles, areas, distances, ratios. A clause
 * made only of such facts counts as explained.
 *
 * Each form has the whole fact. Facts come with a small first letter and without a leading "biết" or "có".
 */
import { DOUBLE_PRIMED } from "../../text/labels";
import { anyCase, gap, opt, phrase } from "../../text/phrase";
import { PRACTICAL_DATA_RE, REGULAR_FIGURE_RE } from "./kinds";
import {
  ANGLE_VALUE_PATTERN,
  type DataStatement,
  NAMED_MEASURE_PATTERN as NAMED_VALUE,
  statement,
  MEASURE_VALUE_PATTERN as VALUE,
} from "./measures";

/**
 * One point name. The patterns below repeat it or set it side by side, so it must stay a closed
 * unit: a bare alternation here would split every pattern built from it.
 */
const LABEL = DOUBLE_PRIMED();
export const SEGMENT = LABEL + LABEL;
const TRIPLE = `(?:${LABEL}){3}`;
const QUAD = `(?:${LABEL}){4}`;

/**
 * Inside the brackets stand either 3 to 12 capitals, primes, digits or spaces, as in (SBC) or
 * (A'B'C'D'), or one letter of the short list with an optional prime or digit, as in (P) or (α).
 * Two capitals such as (SB) fit neither branch, so a bracketed segment is not read as a plane.
 */
const PLANE_NAME = `\\((?:[A-Z'\\d\\s]{3,12}|[PQRKHMTαβγδφπ]['′\\d]?)\\)`;
/**
 * A plane without brackets needs the word "mặt phẳng" or "mặt bên" before its three or four
 * corners; the base may stand as plain "đáy", with or without its corners.
 */
const PLANE = `(?:(?:mặt (?:phẳng|bên) )?${PLANE_NAME}|(?:mặt (?:phẳng )?)?đáy(?: (?:${LABEL}){3,4})?|mặt (?:phẳng|bên) [A-Z](?:'?~[A-Z]){2,3}'?)`;

/**
 * A prism may carry up to three qualifiers in a row, as in "lăng trụ đứng tam giác đều".
 */
const SOLID_WORD =
  "(?:chóp(?: cụt)?(?: (?:tứ|tam|ngũ|lục) giác)?(?: đều)?|lăng trụ(?: (?:đứng|đều|xiên|tam giác|tứ giác)){0,3}|hộp(?: (?:chữ nhật|đứng|xiên|thoi))?|lập phương|(?:tứ|bát) diện(?: đều)?)";
/**
 * A dot may follow each corner, so S.ABCD counts as five corners and ABCD.A'B'C'D' as eight, which
 * is the upper limit. The name can be missing altogether.
 */
const SOLID = `${opt("hình|khối")}${SOLID_WORD}(?: (?:[A-Z]['′\\d]?\\.?){3,8})?`;
const OF_SOLID = `(?: (?:của )?${SOLID})?`;

const PAIR = `${NAMED_VALUE}(?: và ${NAMED_VALUE})?`;
const FACTOR = "\\d{1,9}(?:[.,]\\d{1,9})?(?:/\\d{1,9})?";
/**
 * A multiple of a segment: in "2SA√3" the factor is 2, the segment SA and the root √3. Factor and
 * root are both optional, so plain SA fits too.
 */
const TERM = `(?:${FACTOR}~[·*]?~)?${SEGMENT}(?:~[·*]?~√~\\d{1,9})?`;
/**
 * The exponent may be missing or typed as a plain 2, so sums of lengths pass through the same form
 * as sums of squares.
 */
const SQUARE_TERM = `${TERM}[²2]?`;

/**
 * A lone Greek letter counts as a value, so an angle given only as α is still a complete fact.
 */
export const ANGLE = `(?:${ANGLE_VALUE_PATTERN}|[αβγφθ])`;
export const MAKES = "(?:tạo(?: thành)?|hợp|nghiêng(?: so)?)";
/**
 * With braces nearly anything up to 40 characters is allowed; without them only letters, digits,
 * dots and primes, so that V_S.ABC ends before the space or the equals sign.
 */
const SUBSCRIPT = "(?:\\{[^{}]{1,40}\\}|[A-Za-z'.\\d]{1,20})";
const FORMULA_OF = `(?:có dạng(?: (?:[VSRd]|[VS]_${SUBSCRIPT})~=)?|được viết dưới dạng(?: [VSRd]~=)?)`;
/**
 * The link between a quantity and its value. It brings its own optional gaps on both sides, so
 * patterns put it directly after the quantity and directly before the value.
 */
const IS = `~(?:=|bằng|là(?: h~=)?|có (?:số đo|độ dài)(?:~(?:=|bằng))?|${FORMULA_OF})~`;
/** "một góc", "bằng", "một góc bằng" */
const AT_ANGLE = `(?: (?:một )?góc(?:${IS}|~)|${IS}|~)`;
/**
 * Narrower than IS: no "có độ dài", "có số đo" or "có dạng". It serves forms where those words
 * would not fit or are matched separately.
 */
const EQUALS = "~(?:=|bằng|là)~";
const AND = "(?:và|với)";
const BETWEEN = "góc (?:giữa|(?:tạo|hợp) bởi)";

const LINE = opt("đường (?:thẳng|chéo)|cạnh");
/**
 * Differs from LINE only by also taking "cạnh bên", which is needed for angles between a side edge
 * and a plane.
 */
const LINE_OR_SIDE = opt("đường (?:thẳng|chéo)|cạnh(?: bên)?");
const NAMED_BY = `(?: (?:h|H|${SEGMENT}))?`;
/**
 * Names of measures without their values. Several entries hold bars of their own and the join adds
 * more, so the outer group is needed to keep all the alternatives in one slot of a larger pattern.
 */
const ELEMENT = `(?:${[
  "(?:độ dài )?cạnh(?: (?:bên|đáy(?: (?:lớn|nhỏ))?))?|hai cạnh đáy",
  `(?:độ dài )?đường cao${NAMED_BY}|chiều (?:cao|dài|rộng|sâu)${NAMED_BY}`,
  `trung đoạn(?: (?:d|${SEGMENT}))?`,
  "bán kính(?: (?:mặt cầu (?:ngoại|nội) tiếp|đáy))?(?: [rR])?",
  "đường kính(?: (?:của )?(?:mặt|hình|khối) cầu)?(?: [dD])?|chu vi đáy",
  "diện tích (?:đáy(?: (?:lớn|nhỏ))?|hai đáy)(?: [BS])?|đường chéo(?: (?:lớn|nhỏ))?",
  "độ dài (?:các )?cạnh (?:bên|đáy)|khoảng cách giữa hai (?:mặt )?đáy",
].join("|")})`;

const TIMES = `gấp (?:đôi|ba|hai lần|${FACTOR} lần)`;
/**
 * Plain "bằng" is enough here, so "chiều cao bằng cạnh đáy" is a relation as well as "chiều cao
 * gấp đôi cạnh đáy".
 */
const RELATIVE = `(?:bằng(?: (?:một nửa|${VALUE} lần))?|${TIMES})`;
const TRIANGLE = `(?:tam giác |Δ~)${TRIPLE}`;
const AREA_OF = `diện tích (?:xung quanh|toàn phần|mặt bên|đáy|${TRIANGLE})${OF_SOLID}`;
/**
 * The free text after "mặt cầu ngoại tiếp" can name the solid. It is limited to 60 characters and
 * excludes "=", so it cannot run past an equals sign into the value.
 */
const VOLUME_OR_AREA = `(?:thể tích(?: V\\d?)?|diện tích(?: (?:đáy(?: (?:lớn|nhỏ|${TRIPLE}|${QUAD}))?|hai đáy|mặt (?:đáy|bên)|xung quanh|toàn phần|mặt cầu(?: (?:ngoại|nội) tiếp[^=]{0,60})?|thiết diện|${TRIANGLE}|tứ giác ${QUAD}))?(?: (?:S(?:xq|tp|đ)?|B))?)`;
/**
 * "mặt bên" and "đáy" stand in both branches because the number of corners decides: three go with
 * the triangle words, four with the quadrilateral words.
 */
const POLYGON = `(?:(?:tam giác(?: (?:đều|vuông cân|vuông|cân))?|Δ|mặt bên|đáy)~${TRIPLE}|(?:tứ giác|mặt bên|đáy|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)) ${QUAD})`;
const BRACED = (name: string) => `(?:\\{${name}\\}|${name})`;

const EDGE = "cạnh(?: (?:bên|đáy))?";
const ONE_MEASURE = "(?:cạnh (?:đáy|bên)|chiều (?:cao|dài|rộng)|đường cao|diện tích đáy)";
const VALUES = `${VALUE}(?:~(?:;|và)~${VALUE}){0,2}`;
/**
 * An end of a dihedral angle may be given by a point, as S in [S, BC, A], or by a bracketed plane.
 */
const CORNER = `(?:${LABEL}|\\((?:[A-Z'\\d]{3,8}|[PQRKHMTαβγδφπ])\\))`;
const RATIO = `${SEGMENT}~/~${SEGMENT}`;

/**
 * Builds the two wordings of one angle fact: first "… tạo với đáy góc 45°", then "góc giữa … và
 * đáy bằng 45°". Both strings already carry ^ and $, so they are used as whole forms, and callers
 * must unpack them in this order.
 */
const faceAngles = (what: string): [string, string] => [
  `^(?:(?:các|một) )?${what}(?: của ${SOLID})? ${MAKES} với ${PLANE}${AT_ANGLE}${ANGLE}$`,
  `^${BETWEEN} (?:(?:các|một) )?${what}(?: của ${SOLID})? ${AND} ${PLANE}(?: của ${SOLID})?${IS}${ANGLE}$`,
];
const [FACE_AT, FACE_ANGLE] = faceAngles("mặt bên");
const [SIDE_AT, SIDE_ANGLE] = faceAngles("cạnh bên");

/** Facts of lines and points that meet or don't: they hold for round solids too. */
const MEET = "(?:cắt nhau|không song song(?: với nhau)?|chéo nhau)";
const OPPOSITE = opt("cạnh(?: đối)?|đường thẳng");
/**
 * The coplanar form asks for one label and exactly three more, so a list of three or five points
 * does not match.
 */
export const LINES_AND_POINTS: readonly DataStatement[] = [
  statement("AB và CD chéo nhau", anyCase`^${SEGMENT} và ${SEGMENT} ${MEET}$`),
  statement(
    "hai cạnh đối AB và CD chéo nhau",
    anyCase`^${opt("hai|2")}${OPPOSITE}${SEGMENT} (?:${AND} ${OPPOSITE}${SEGMENT} ${MEET}|không song song với ${OPPOSITE}${SEGMENT})$`,
  ),
  statement(
    "bốn điểm A, B, C, D đồng phẳng",
    phrase`^(?:(?:bốn|4|các) điểm )?${LABEL}(?:~(?:,|và)~${LABEL}){3} (?:cùng )?đồng phẳng$`,
  ),
];

/** The value of a sine, cosine or the like, of an angle in brackets. */
export const trigonometry = (least: { round: number; square: number }, is: string): string => {
  // `least` sets how short the bracket content may be. With round 3, "cos(SA, BC)" passes, as "SA,
  // BC" has six characters; above 35 the form fails. Nested brackets are allowed inside, an equals
  // sign is not.
  const round = `\\([^=]{${least.round},35}\\)`;
  const square = `\\[[^=\\]]{${least.square},35}\\]`;
  // `is` goes in unchanged between the angle and the value, so it has to bring its own gaps. A
  // Greek letter without brackets is taken after cos, sin, tan and cot, but not after "côsin".
  return `^(?:(?:cos|sin|tan|cot)(?:~(?:${round}|${square})| [αβγφθ])|cô-?sin (?:góc )?(?:${round}|${square}))${is}${VALUE}$`;
};

/**
 * Each form runs from ^ to $, so a clause with anything left over is not taken for a plain fact.
 * In "SA = SB = SC = a" the repeated part takes three segments with their equals signs, and the
 * last slot takes a.
 */
const MEASURES: readonly DataStatement[] = [
  statement(
    "cạnh bên SA bằng a√2",
    phrase`^(?:độ dài )?(?:${EDGE}|đoạn(?: thẳng)?|đường (?:chéo|cao)) ${SEGMENT}~(?:=|bằng|là|có độ dài(?: bằng)?)~${PAIR}$`,
  ),
  statement("V = a³√3/3", phrase`^(?:V|S(?:xq|tp|mb|td|đáy|đ)?|[RrhHl])\d?'?~(?:=|bằng|có dạng)~${VALUE}$`),
  statement("V_S.ABC = 2V_S.ABD", phrase`^[VS]_${SUBSCRIPT}~=~(?:${FACTOR})?~[·*]?~[VS]_${SUBSCRIPT}$`),
  statement("SM·SN = 12", phrase`^${TERM}~[·×*]~${TERM}~=~${VALUE}$`),
  statement("V1/V2 = 1/3", phrase`^(?:V1~/~V2|S1~/~S2|R1~/~R2)${IS}${VALUE}$`),
  statement("V1 = 3V2", phrase`^V1~=~(?:${FACTOR})?~V2$`),
  statement(
    "AB² + AC² = 2a",
    phrase`^${SQUARE_TERM}(?:~[+-]~${SQUARE_TERM}){1,3}~=~(?:${VALUE}|${SQUARE_TERM}(?:~[+-]~${SQUARE_TERM}){0,2})$`,
  ),
  statement(
    "các cạnh bên của hình chóp S.ABCD đều bằng a",
    phrase`^(?:(?:các )?${ELEMENT}~${OF_SOLID}~)?(?:đều )?(?:(?:${SEGMENT}|[rRhB])~)?(?:lần lượt )?(?:=|bằng|có độ dài(?: bằng)?|có dạng|là(?: h~=)?)~${PAIR}$`,
  ),
  statement("chiều cao bằng 2 lần cạnh đáy", anyCase`^${ELEMENT} (?:dài )?${RELATIVE} ${ELEMENT}$`),
  statement(
    "SA gấp đôi AB",
    anyCase`^(?:${SEGMENT}|(?:các )?${ELEMENT}) (?:dài )?(?:bằng một nửa|${TIMES}) (?:${SEGMENT}|${ELEMENT})$`,
  ),
  statement(
    "cạnh AB và CD cùng bằng nhau",
    anyCase`^(?:${AREA_OF} ${RELATIVE} ${AREA_OF}|(?:hai )?(?:${EDGE} )?${SEGMENT} và (?:${EDGE} )?${SEGMENT} (?:cùng )?bằng nhau(?: (?:và )?(?:cùng )?bằng ${VALUE})?)$`,
  ),
  statement(
    "tổng độ dài ba cạnh AB, AC và AD bằng 12",
    anyCase`^tổng độ dài (?:hai|2|ba|3|bốn|4|các) cạnh(?: ${SEGMENT}(?:~(?:,|và)~${SEGMENT}){1,5})?${IS}${VALUE}$`,
  ),
  statement(
    "cạnh đáy và chiều cao lần lượt bằng a và 2a",
    anyCase`^${ONE_MEASURE} và ${ONE_MEASURE}${gap(30, "=.;")}(?: lần lượt)?${EQUALS}${NAMED_VALUE} và ${NAMED_VALUE}$`,
  ),
  statement("SA = SB = SC = a", phrase`^(?:${TERM}~=~){1,8}(?:${VALUE}|${TERM})$`),
  statement("SM/SA = 1/3", phrase`^(?:biết )?${RATIO}(?:~=~${RATIO}){0,2}~=~${VALUE}$`),
];

/** In a regular figure one length says a good deal. */
const ALL_EDGES = statement(
  "tất cả các cạnh bằng a",
  phrase`^(?:tất cả )?(?:các )?${EDGE} (?:đều )?(?:=|bằng|có độ dài(?: bằng)?)~${VALUE}$`,
);

/**
 * Volumes and areas come in two orders, with the solid as subject ("hình chóp S.ABCD có thể tích
 * …") or after the measure ("thể tích của khối chóp S.ABCD …"); each order has its own form.
 */
const SIZES: readonly DataStatement[] = [
  statement(
    "ba kích thước lần lượt là 2, 3 và 4",
    anyCase`^${opt("biết|có")}(?:chiều dài~,~chiều rộng~(?:,|và)~chiều cao|(?:các )?(?:(?:ba|3) )?kích thước)${OF_SOLID}(?: lần lượt)?(?:${EQUALS}| )${VALUES}$`,
  ),
  statement(
    "tổng độ dài tất cả các cạnh của hình lập phương bằng 24",
    anyCase`^(?:biết )?tổng độ dài (?:tất cả )?(?:các )?cạnh${OF_SOLID}${IS}${VALUE}$`,
  ),
  statement(
    "hình chóp S.ABCD có thể tích bằng 12 (cm³)",
    phrase`^(?:biết )?${SOLID} có ${VOLUME_OR_AREA}${IS}${VALUE}$`,
  ),
  statement(
    "thể tích của khối chóp S.ABCD bằng 3a³",
    phrase`^(?:biết )?${VOLUME_OR_AREA}${OF_SOLID}${IS}${VALUE}$`,
  ),
  statement(
    "tỉ số thể tích V1/V2 = 1/3",
    phrase`^(?:(?:t[ỉỷy] số (?:thể|diện) tích(?: của hai (?:khối|phần|tam giác|tứ giác))? )?(?:V1~/~V2|V~/~V'|V'~/~V)|t[ỉỷy] số diện tích (?:của )?(?:${TRIANGLE}|${QUAD}) ${AND} (?:${TRIANGLE}|${QUAD})|S_${TRIPLE}~/~S_${TRIPLE})${IS}${VALUE}$`,
  ),
  statement(
    "diện tích tam giác ABC bằng 6",
    phrase`^(?:(?:(?:diện tích|chu vi) (?:của )?${POLYGON}|[SB]_${BRACED(`(?:${LABEL}){3,4}`)}|S\((?:${LABEL}){3,4}\))${IS}|${POLYGON} có (?:diện tích|chu vi)${IS})${VALUE}$`,
  ),
];

/**
 * The last form takes one to three labels and no required word, so "SAB = 60°" is enough; only the
 * angle value at the end marks it as an angle.
 */
const ANGLES: readonly DataStatement[] = [
  statement(
    "cạnh bên SC tạo với đáy một góc 60°",
    phrase`^${LINE_OR_SIDE}${SEGMENT} ${MAKES} với ${PLANE}${AT_ANGLE}${ANGLE}$`,
  ),
  statement(
    "góc giữa SC và (ABCD) bằng 60°",
    phrase`^${BETWEEN} (?:${LINE_OR_SIDE}${SEGMENT} ${AND} ${PLANE}|${PLANE} ${AND} ${LINE_OR_SIDE}${SEGMENT})${IS}${ANGLE}$`,
  ),
  statement(
    "góc (SA, (ABC)) = 60°",
    phrase`^(?:(?:số đo )?góc )?\(~${LINE_OR_SIDE}${SEGMENT}~[,;]~${PLANE}~\)${IS}${ANGLE}$`,
  ),
  statement("((SAB), (ABC)) = 60°", phrase`^(?:(?:số đo )?góc )?\(~${PLANE}~[,;]~${PLANE}~\)${IS}${ANGLE}$`),
  statement(
    "góc (SA, BC) = 60°",
    phrase`^(?:(?:số đo )?góc )?\(~${LINE}${SEGMENT}~[,;]~${LINE}${SEGMENT}~\)${IS}${ANGLE}$`,
  ),
  statement(
    "góc giữa hai đường thẳng SA và BC bằng 60°",
    phrase`^(?:${BETWEEN} ${opt("hai|2")}${LINE}${SEGMENT} ${AND} ${LINE}${SEGMENT}${IS}|(?:hai )?${LINE}${SEGMENT} ${AND} ${LINE}${SEGMENT} ${MAKES} với nhau (?:một )?góc(?:${EQUALS}|~))${ANGLE}$`,
  ),
  statement("các mặt bên tạo với đáy góc 45°", phrase`${FACE_AT}`),
  statement("góc giữa mặt bên và đáy bằng 45°", phrase`${FACE_ANGLE}`),
  statement("cos(SA, BC) = 1/2", anyCase`${trigonometry({ round: 3, square: 5 }, IS)}`),
  statement("cạnh bên tạo với đáy góc 45°", phrase`${SIDE_AT}`),
  statement("góc giữa cạnh bên và mặt đáy bằng 45°", phrase`${SIDE_ANGLE}`),
  statement("góc SAB = 60°", phrase`^(?:góc )?(?:${LABEL}){1,3}${IS}${ANGLE}$`),
];

const TO_PLANE_OR_LINE = `(?:${PLANE}|${opt("đường thẳng|cạnh")}${SEGMENT})`;
const ONE_POINT = `(?:(?:điểm|đỉnh|tâm) )?${LABEL}`;
const IN_BRACKETS = `(?:\\(${SEGMENT}\\)|${SEGMENT})`;
/**
 * "từ … đến" and "giữa … và" share one form where this is used, so the joining words of both are
 * listed together.
 */
const REACHES = "(?:đến|tới|và|với)";

const DISTANCES: readonly DataStatement[] = [
  statement(
    "khoảng cách từ A đến (SBC) bằng a√3/2",
    phrase`^khoảng cách từ ${ONE_POINT} (?:đến|tới) ${TO_PLANE_OR_LINE}${IS}${VALUE}$`,
  ),
  statement(
    "khoảng cách giữa A và (SBC) bằng a",
    phrase`^khoảng cách giữa ${ONE_POINT} ${AND} ${TO_PLANE_OR_LINE}${IS}${VALUE}$`,
  ),
  statement(
    "khoảng cách từ đường thẳng AB đến (SCD) bằng a",
    phrase`^(?:khoảng cách (?:từ|giữa) ${opt("đường thẳng|cạnh")}${IN_BRACKETS} ${REACHES} ${PLANE}|d\(~${IN_BRACKETS}~[,;]~${PLANE}~\))${IS}${VALUE}$`,
  ),
  statement(
    "khoảng cách giữa hai mặt phẳng (ABC) và (A'B'C') bằng a",
    phrase`^(?:khoảng cách (?:từ|giữa) (?:hai )?${PLANE} ${REACHES} ${PLANE}|d\(~${PLANE}~[,;]~${PLANE}~\))${IS}${VALUE}$`,
  ),
  statement(
    "khoảng cách giữa hai đường thẳng chéo nhau AB và SC bằng a",
    phrase`^(?:biết )?khoảng cách giữa (?:hai )?(?:(?:cạnh|đường thẳng)(?: (?:chéo nhau|đối(?: diện)?))? )?${SEGMENT} ${AND} ${opt("đường thẳng|cạnh")}${SEGMENT}${IS}${VALUE}$`,
  ),
  statement("d(A, (SBC)) = a", phrase`^d\(~${LABEL}~[,;]~(?:${PLANE}|${SEGMENT})~\)${IS}${VALUE}$`),
  statement("d(AB, SC) = a", phrase`^d\(~${IN_BRACKETS}~[,;]~${IN_BRACKETS}~\)${IS}${VALUE}$`),
];

/**
 * In square brackets the ends of a dihedral angle may be points or planes; in round brackets only
 * points are taken, with the edge in the middle either way.
 */
const PLANES: readonly DataStatement[] = [
  statement(
    "(SBC) tạo với đáy góc 60°",
    phrase`^(?:(?:mặt (?:phẳng|bên) )?${PLANE_NAME}|đáy) ${MAKES} với ${PLANE}${AT_ANGLE}${ANGLE}$`,
  ),
  statement(
    "hai mặt phẳng (SAB) và (SCD) tạo với nhau một góc 60°",
    phrase`^(?:hai )?${PLANE} ${AND} ${PLANE} ${MAKES} với nhau (?:một )?góc(?:${EQUALS}|~)${ANGLE}$`,
  ),
  statement(
    "góc giữa hai mặt phẳng (SBC) và (ABC) bằng 60°",
    phrase`^${BETWEEN} (?:hai )?${PLANE} ${AND} ${PLANE}${IS}${ANGLE}$`,
  ),
  statement(
    "số đo góc nhị diện [S, BC, A] bằng 60°",
    phrase`^(?:số đo (?:của )?)?(?:(?:góc (?:phẳng )?)?nhị diện~)?(?:\[~${CORNER}~[,;]~${SEGMENT}~[,;]~${CORNER}~\]|\(~${LABEL}~[,;]~${SEGMENT}~[,;]~${LABEL}~\)|(?:tạo|hợp) bởi ${PLANE} và ${PLANE})(?: có số đo)?${EQUALS}${ANGLE}$`,
  ),
];

export const PRACTICAL_DATA = statement("chi phí làm mỗi m² đáy là 100 nghìn đồng", PRACTICAL_DATA_RE);

/**
 * Shared by both lists below, so a form added to any of these groups applies to regular and other
 * figures alike.
 */
const GENERAL = [...SIZES, ...ANGLES, ...DISTANCES, ...PLANES, ...LINES_AND_POINTS, PRACTICAL_DATA];
const PLAIN_FIGURES: readonly DataStatement[] = [...MEASURES, ...GENERAL];
/**
 * ALL_EDGES is the only difference from PLAIN_FIGURES. Both arrays are built once and handed out
 * as they are, so a caller must not change them.
 */
const REGULAR_FIGURES: readonly DataStatement[] = [...MEASURES, ALL_EDGES, ...GENERAL];

/** The forms of facts for a problem about a polyhedron. */
export const getPolyhedronDataPatterns = (problem: string): readonly DataStatement[] =>
  REGULAR_FIGURE_RE.test(problem) ? REGULAR_FIGURES : PLAIN_FIGURES;
