/**
 * Facts about cones, cylinders, spheres and their sections that need no construction. See `polyhedron-data.ts`: each form
 * has the whole fact, without a leading "biết" or "có".
 */
import { DOUBLE_PRIMED } from "../../text/labels";
import { anyCase, phrase } from "../../text/phrase";
import {
  ANGLE_VALUE_PATTERN,
  type DataStatement,
  NAMED_MEASURE_PATTERN as NAMED_VALUE,
  statement,
  MEASURE_VALUE_PATTERN as VALUE,
} from "./measures";
import { ANGLE, LINES_AND_POINTS, MAKES, PRACTICAL_DATA, SEGMENT, trigonometry } from "./polyhedron-data";

/**
 * One value or two, as in "2a và a"; the second is optional, so forms ending in this also take a
 * single measure.
 */
const PAIR = `${NAMED_VALUE}(?:~(?:,|và)~${NAMED_VALUE})?`;
/**
 * One to five characters between the brackets, primes included: (P), (ABCD) and (A'B'C) fit, while
 * (A'B'C') has six and does not.
 */
const BRACKET_NAME = "\\([A-Z'′\\dαβγδφπω\\u03a9]{1,5}\\)";
const ONE_CAPITAL = "(?: \\([A-Z]\\))?";
const SECTION = `(?:${BRACKET_NAME}|(?:thiết~diện|mặt~cắt)(?: qua (?:đỉnh|trục))?(?: (?:đó|này))?)`;
/**
 * The lookahead stops a one-letter line name from being the start of a word, such as the "d" of
 * "dây", or from losing its prime.
 */
const LINE = `(?:${BRACKET_NAME}|(?:đường thẳng )?[a-zΔD](?![\\p{L}'′]))`;
/**
 * Wider than EQUALS: also takes "có dạng V =" and "được viết dưới dạng", which introduce a result
 * with unknown coefficients.
 */
const IS =
  "~(?:=|bằng|là|có dạng(?: (?:[VSRd]|[VS]_[A-Za-z'.\\d]{1,20})~=)?|được viết dưới dạng(?: [VSRd]~=)?)~";
const EQUALS = "~(?:=|bằng|là)~";
/**
 * The equals word is required here even after "có số đo"; AT_ANGLE is the looser one, where it may
 * be missing.
 */
const WITH_SIZE = `(?: có số đo)?${EQUALS}`;
/** "với nhau một góc 60°": the verb may be missing before the value. */
const AT_ANGLE = "(?: (?:một )?góc)?(?: có số đo)?(?:~(?:=|bằng|là))?~";
const BETWEEN = "góc (?:giữa|(?:tạo|hợp) bởi)";
const AND = "(?:và|với)";
/**
 * A plain, decimal or fractional number: "2", "1,5", "3/2".
 */
const FACTOR = "\\d{1,9}(?:[.,]\\d{1,9})?(?:/\\d{1,9})?";

const CONE = "(?:hình|khối|mặt)~nón(?: tròn xoay)?";
const CONE_OR_CYLINDER = "(?:hình|khối|mặt)~(?:nón|trụ)(?: tròn xoay)?";
/**
 * The leading space is inside the optional group, so this is appended directly to the word before
 * it.
 */
const OF_BODY = `(?: (?:của )?${CONE_OR_CYLINDER})?`;
const ROUND_WORD = "(?:nón(?: cụt)?(?: tròn xoay)?|trụ(?: tròn xoay)?|cầu|tròn xoay)";
const NAMED_AXIS = `trục(?: ${SEGMENT})?`;
const BASE = `(?:mặt (?:phẳng )?)?đáy${OF_BODY}`;

const CIRCLE = `đường tròn(?: (?:giao tuyến|đáy|lớn))?${ONE_CAPITAL}`;
/**
 * Names what is measured, with an optional symbol behind it. In "bán kính đáy r = a" it takes "bán
 * kính đáy r", which leaves " = " for IS and "a" for PAIR.
 */
const MEASURE = `(?:${[
  `bán kính(?: (?:đáy(?: (?:lớn|nhỏ|thứ \\d))?${ONE_CAPITAL}|${CIRCLE}|hình tròn(?: (?:đáy|lớn|giao tuyến))?|mặt cầu|hình quạt))?(?: [rR])?`,
  "đường kính(?: (?:đường tròn )?đáy)?(?: [dD])?",
  `(?:chiều|đường) cao(?: (?:${SEGMENT}|[hH]))?`,
  `(?:độ dài (?:đường sinh|dây cung)|đường sinh)(?: (?:l|${SEGMENT}))?`,
  `(?:tổng )?diện tích(?: (?:(?:mặt )?(?:xung quanh|toàn phần)|(?:hai|2|các) (?:mặt )?đáy|đáy${ONE_CAPITAL}|mỗi mặt đáy|mặt cầu|(?:hình|đường) tròn (?:giao tuyến|đáy)${ONE_CAPITAL}|hình quạt|thiết diện))?(?: S(?:xq|tp|đ)?)?`,
  "thể tích(?: V\\d?)?",
  `chu vi(?: (?:hình tròn (?:lớn nhất|đáy)|${CIRCLE}|hình quạt|đáy))?`,
].join("|")})`;
const OF_WHAT = `(?: (?:của )?(?:(?:hình|khối|mặt) )?(?:${ROUND_WORD}|thiết diện|\\([A-Z]\\)|đã cho)${ONE_CAPITAL})?`;

const RADIUS = "bán kính(?: đáy(?: (?:lớn|nhỏ))?)?";
const QUANTITY =
  "(?:bán kính(?: đáy)?|đường kính(?: đáy)?|chiều cao|đường cao|đường sinh|(?:tổng )?diện tích(?: (?:(?:mặt )?(?:xung quanh|toàn phần)|(?:hai|2) (?:mặt )?đáy|đáy))?|thể tích)";
/**
 * "bằng" alone is enough, so "chiều cao bằng bán kính đáy" is a relation just as "gấp 1,5 lần" is.
 */
const RELATIVE = `(?:bằng(?: (?:một )?nửa)?|gấp (?:đôi|ba|${FACTOR} lần))`;

/**
 * An area must carry its index, as in Sxq or Sđáy; a bare S is not accepted, though a bare V is.
 */
const SYMBOL = "(?:[rRhHlV]|S(?:xq|tp|đáy|đ))";
/**
 * Each entry pairs a sample clause with its pattern. The patterns spelled out here are anchored at
 * both ends, so one unexpected word leaves the clause unmatched instead of half read. In "SO = OA
 * = 3" the repeated group takes "SO = " and "OA = " before the value, and it allows up to eight
 * equal segments.
 */
const SIZES: readonly DataStatement[] = [
  statement(
    "bán kính đáy r = a",
    phrase`^(?:(?:biết(?: rằng)?|khi đó|sao cho) )?${MEASURE}${OF_WHAT}(?: được giới hạn[^=]{0,80})?(?: lần lượt)?${IS}${PAIR}$`,
  ),
  statement(
    "đường sinh và chiều cao lần lượt là 2a và a",
    anyCase`^(?:bán kính (?:hai|2|các) đáy(?: của (?:hình|khối) nón cụt)?|(?:chiều cao|${RADIUS}|đường sinh) và (?:${RADIUS}|đường kính(?: đáy)?|chiều cao|đường sinh)(?: (?:r|h|của (?:hình|khối|mặt) (?:nón(?: cụt)?|trụ)(?: tròn xoay)?))?)(?: lần lượt)?~(?:=|bằng|là) ${PAIR}$`,
  ),
  statement("Sxq = 12π", phrase`^(?:[VSRrhHlLdD]|S(?:xq|tp|đáy|đ))\d?'?~(?:=|bằng|là|có dạng)~${VALUE}$`),
  statement("h/R = 2", phrase`^(?:V1~/~V2|S1~/~S2|R1~/~R2|r1~/~r2|[hl]~/~[Rr])${IS}${VALUE}$`),
  statement("cos α = 1/3", anyCase`${trigonometry({ round: 2, square: 4 }, IS)}`),
  statement(
    "SO = OA = 3",
    phrase`^(?:(?:sao cho )?(?:${SEGMENT}~=~){1,8}|${SEGMENT}~bằng~|(?:đường sinh|chiều cao) (?:của )?(?:\([A-Z]\)|${CONE_OR_CYLINDER})${IS})${VALUE}$`,
  ),
];

const GENERATOR = `đường sinh(?: ${SEGMENT})?`;
const SIDE_OR_AXIS = `(?:${GENERATOR}(?: của ${CONE})?|${NAMED_AXIS}(?: của ${CONE_OR_CYLINDER})?)`;
/**
 * What a generator or axis may be inclined to. It is not only the base: the axis and another
 * generator are allowed as well.
 */
const INCLINED_TO = `(?:${BASE}|${NAMED_AXIS}|${GENERATOR})`;

/**
 * The inclination forms accept two wordings, "X tạo với Y" and "góc giữa X và Y". "góc giữa đường
 * sinh và đáy bằng 60°" goes through BETWEEN, GENERATOR, AND, INCLINED_TO, AT_ANGLE and ANGLE in
 * that order. The angle at the apex may also stay a letter, such as 2α.
 */
const ANGLES: readonly DataStatement[] = [
  statement(
    "góc ở đỉnh của hình nón bằng 60°",
    anyCase`^góc (?:ở (?:đỉnh|tâm)(?: (?:(?:của )?(?:${CONE}|thiết diện qua trục|hình quạt)))?|(?:ở tâm )?(?:căng|chắn) cung(?: ${SEGMENT})?)${WITH_SIZE}(?:${ANGLE_VALUE_PATTERN}|2?[αβγφθ])$`,
  ),
  statement(
    "dây cung AB căng một cung có số đo 60°",
    anyCase`^(?:dây cung )?${SEGMENT} (?:căng|chắn) (?:một )?cung(?: có số đo)?(?:${EQUALS}|~)${ANGLE}$`,
  ),
  statement(
    "đường sinh tạo với đáy một góc 60°",
    anyCase`^(?:${SIDE_OR_AXIS} ${MAKES} với|${BETWEEN} (?:${GENERATOR}|${NAMED_AXIS}) ${AND}) ${INCLINED_TO}${AT_ANGLE}${ANGLE}$`,
  ),
  statement(
    "mặt phẳng (P) tạo với đáy góc 60°",
    anyCase`^(?:biết (?:rằng )?)?(?:(?:mặt phẳng )?${SECTION} ${MAKES} với|${BETWEEN} (?:mặt phẳng )?${SECTION} ${AND}) (?:${BASE}|${NAMED_AXIS}|đường cao(?: ${SEGMENT})?)${AT_ANGLE}${ANGLE}$`,
  ),
];

const CENTRE = `tâm(?: (?:(?:của )?(?:(?:hình|khối|mặt) (?:cầu|nón|trụ)|(?:đường|hình) tròn đáy)|đáy))?(?: [A-Z]'?)?`;
/**
 * Ends at "đến"; the plane, line or base it leads to is matched by the form that uses it.
 */
const DISTANCE_FROM = `từ (?:${CENTRE}|(?:(?:điểm|đỉnh) )?[A-Z](?:['′]|\\d)?|${NAMED_AXIS}) đến`;
/**
 * Names both ends itself, so the target group that follows it in DISTANCES can stay empty.
 */
const DISTANCE_BETWEEN = `giữa (?:(?:đoạn|đường)(?: thẳng)? )?${SEGMENT} ${AND} (?:${NAMED_AXIS}|(?:đường thẳng )?${SEGMENT})`;
const CENTRE_OR_AXIS = `(?:tâm(?: (?:(?:của )?(?:đường|hình) tròn (?:đáy|lớn)|đáy|mặt cầu))?(?: [A-Z]'?)?|${NAMED_AXIS})`;

/**
 * The first form also reads the short notation: in "d(O, (P)) = 3" the point is O, LINE takes
 * "(P)", and the value follows IS. The last form takes both directions, from the centre to the
 * section and "thiết diện cách tâm".
 */
const DISTANCES: readonly DataStatement[] = [
  statement(
    "khoảng cách từ O đến mặt phẳng (P) bằng 3",
    anyCase`^(?:khoảng cách (?:${DISTANCE_FROM}|${DISTANCE_BETWEEN})(?: (?:${BASE}|mặt phẳng ${LINE}|${LINE}))?|d\(~(?:[A-Z]'?|${SEGMENT})~[,;]~(?:${LINE}|đáy|trục ${SEGMENT}|${SEGMENT})~\))${IS}${VALUE}$`,
  ),
  statement(
    "khoảng cách giữa hai đáy của hình trụ bằng 7",
    anyCase`^khoảng cách giữa (?:hai )?(?:mặt )?đáy${OF_BODY}${IS}${VALUE}$`,
  ),
  statement(
    "khoảng cách từ tâm đáy đến đường sinh bằng 2",
    anyCase`^khoảng cách từ tâm(?: (?:của )?(?:(?:đường|hình)~tròn|mặt cầu))?(?: đáy)?(?: [A-Z]['′]?)? đến (?:đường sinh|dây cung ${SEGMENT}|mặt phẳng (?:đáy|${BRACKET_NAME})|${BASE}|${LINE})${IS}${VALUE}$`,
  ),
  statement(
    "khoảng cách từ tâm của đường tròn đáy đến thiết diện bằng 2",
    phrase`^(?:[Kk]hoảng cách từ ${CENTRE_OR_AXIS} đến (?:mặt phẳng )?(?:thiết diện|mặt cắt|${BRACKET_NAME})|(?:[Tt]hiết diện|[Mm]ặt phẳng ${BRACKET_NAME}|[Mm]ặt cắt) cách ${CENTRE_OR_AXIS}(?: một khoảng)?)(?:${EQUALS}|~)${VALUE}$`,
  ),
];

/**
 * Relations between sizes, with or without a number. "h = 2r" is read as symbol, factor 2, symbol;
 * the factor is optional, so "h = r" fits too. "r = h = 3" takes the other branch, a chain of up
 * to four symbols closed by a value.
 */
const RELATIONS: readonly DataStatement[] = [
  statement(
    "h = 2r",
    phrase`^(?:(?:[rRhld]~=~){1,4}${VALUE}|[rRhld]~=~(?:${FACTOR})?~(?:√\d{1,9})?~[rRhld])$`,
  ),
  statement(
    "chiều cao gấp đôi bán kính đáy",
    anyCase`^${QUANTITY} ${RELATIVE} ${QUANTITY}(?:(?: và)?${IS}${VALUE})?$`,
  ),
  statement(
    "chiều cao bằng 6 và gấp đôi bán kính đáy",
    anyCase`^${QUANTITY}${IS}${VALUE} và (?:cũng )?${RELATIVE} ${QUANTITY}$`,
  ),
  statement("r² + h² = 25", phrase`^${SYMBOL}[²³23]?~[+\-·*/]~${SYMBOL}[²³23]?~=~${VALUE}$`),
  statement(
    "Sxq = 2Sđáy",
    phrase`^${SYMBOL}\d?~=~(?:${FACTOR})?~(?:√\d{1,9})?~${SYMBOL}\d?(?:~[·*/]?~√\d{1,9})?$`,
  ),
];

const CIRCLE_WITH = `(?:(?:đường|hình) tròn(?: (?:giao tuyến|đáy${ONE_CAPITAL}|lớn))?${ONE_CAPITAL}|thiết diện(?: (?:thu được|tạo thành))?)`;
const LABEL = DOUBLE_PRIMED();
const SIDE = "cạnh(?: (?:huyền|bên|đáy|góc vuông))?";
/**
 * The number of labels goes with the shape: three for a triangle, four for the quadrilaterals.
 */
const POLYGON = `(?:(?:tam giác |Δ~)(?:${LABEL}){3}|(?:tứ giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang)) (?:${LABEL}){4})`;
const SECTION_SHAPE =
  "(?:hình (?:vuông|chữ nhật|thang(?: (?:cân|vuông))?)|tam giác(?: (?:đều|vuông cân|vuông|cân))?)";
/**
 * Both segments or neither; "đường sinh SA" with a single name does not fit where this is used.
 */
const TWO_SEGMENTS = `(?: ${SEGMENT}~(?:,|và)~${SEGMENT})?`;

/**
 * Facts about what a plane cuts out: circles, chords, polygons and their angles. The subject of
 * the first form is optional, so "có bán kính bằng 3" passes when the circle was named in an
 * earlier clause. The last form accepts a Greek letter with an optional coefficient, never a bare
 * number, because it introduces a notation.
 */
const SECTIONS: readonly DataStatement[] = [
  statement(
    "đường tròn giao tuyến có bán kính bằng 3",
    anyCase`^(?:${CIRCLE_WITH} )?(?:có )?(?:bán kính|chu vi|diện tích)(?: r)?${IS}${VALUE}$`,
  ),
  statement(
    "dây cung AB có độ dài bằng 3",
    phrase`^(?:(?:cắt )?(?:đường tròn )?đáy theo )?(?:một )?(?:độ dài )?[Dd]ây(?: cung)?(?: ${SEGMENT})?(?: có độ dài)?${IS}${VALUE}$`,
  ),
  statement(
    "hai đường sinh SA, SB vuông góc với nhau",
    phrase`^(?:(?:[Hh]ai )?[Đđ]ường sinh${TWO_SEGMENTS} (?:vuông góc(?: với nhau)?|${MAKES} với nhau (?:một )?góc(?: có số đo)?(?:~(?:=|bằng))?~${ANGLE})|[Gg]óc (?:giữa|(?:tạo|hợp) bởi) hai (?:đường sinh|đường thẳng|bán kính)${TWO_SEGMENTS}${WITH_SIZE}${ANGLE})$`,
  ),
  statement(
    "đường thẳng AB tạo với trục một góc 30°",
    phrase`^(?:(?:[Đđ](?:ường|oạn) thẳng )?${SEGMENT} ${MAKES} với (?:${NAMED_AXIS}|(?:mặt (?:phẳng )?)?đáy) (?:một )?góc(?: có số đo)?(?:~(?:=|bằng))?~|[Gg]óc (?:giữa|(?:tạo|hợp) bởi) (?:đ(?:ường|oạn) thẳng )?${SEGMENT} ${AND} (?:${NAMED_AXIS}|(?:mặt (?:phẳng )?)?đáy)${WITH_SIZE})${ANGLE}$`,
  ),
  statement(
    "thiết diện qua trục là tam giác đều có cạnh bằng 2a",
    phrase`^(?:[Tt]hiết diện|[Mm]ặt cắt)(?: qua (?:trục|đỉnh))?(?: (?:thu được|tạo thành))?(?: là(?: một)?)? ${SECTION_SHAPE}(?: (?:${LABEL}){3,4})?(?:(?: có)? (?:(?:${SIDE}|diện tích|chu vi)${IS}${VALUE}|góc (?:ở đỉnh|nhỏ)(?:${EQUALS}|~)${ANGLE}))?$`,
  ),
  statement(
    "diện tích tam giác SAB bằng 12",
    phrase`^(?:(?:(?:diện tích|chu vi) (?:của )?${POLYGON}|[SP]_(?:\{(?:${LABEL}){3,4}\}|(?:${LABEL}){3,4})|S\((?:${LABEL}){3,4}\))${IS}|${POLYGON} có (?:diện tích|chu vi|${SIDE})${IS})${VALUE}$`,
  ),
  statement(
    "góc ASB = 60°",
    phrase`^(?:[Bb]iết (?:rằng )?)?[Gg]óc (?:ở (?:tâm|đỉnh) )?(?:${LABEL}){1,3}${WITH_SIZE}${ANGLE}$`,
  ),
  statement(
    "kí hiệu góc ở đỉnh của hình nón là 2α",
    phrase`^kí hiệu góc ở đỉnh[^=.;]{0,80} là \d{0,3}[αβγφθ]$`,
  ),
];

/**
 * The groups overlap: "bán kính bằng 3" fits both SIZES and SECTIONS, so a reader that stops at
 * the first match gets the SIZES entry. Keep that in mind when reordering. The list is built once,
 * and the getter hands out this same array.
 */
const ROUND_DATA: readonly DataStatement[] = [
  ...SIZES,
  ...ANGLES,
  ...DISTANCES,
  ...RELATIONS,
  ...SECTIONS,
  ...LINES_AND_POINTS,
  PRACTICAL_DATA,
];

/** The forms of facts for a problem about a cone, a cylinder or a sphere. */
export const getRoundSolidDataPatterns = (): readonly DataStatement[] => ROUND_DATA;
