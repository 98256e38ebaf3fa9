/**
 * Words that several readers of plane statements share, as pieces for `phrase`.
 *
 * A piece that ends with a blank is an optional word and carries it. Two forms that differ a little are two names.
 */
import { named, opt } from "../../text/phrase";

export const LINE_WORD = "[Đđ]ường";
export const CIRCLE_WORD = `${LINE_WORD}~tròn` as const;
export const DIAMETER_WORD = `${LINE_WORD}~kính` as const;

export const TRIANGLE = "[Tt]am~giác";
const ANGLE_KIND = "nhọn|tù|vuông|cân|đều";
/** "hình thang cân" */
export const QUAD = "[Hh]ình (?:vuông|chữ nhật|bình hành|thoi|thang(?: (?:cân|vuông))?)";

export const QUADRILATERAL = "[Tt]ứ~giác";

/** "vuông cân ", "nhọn, không cân " */
const KIND_WORDS = `(?:(?:không )?(?:${ANGLE_KIND}),? ){0,3}`;

/** A triangle or quadrilateral by its name: "hình vuông ABCD" */
export const namedPolygon = <Name extends string>(name: Name) =>
  `(?:${TRIANGLE}|${QUADRILATERAL}|${QUAD}) ${KIND_WORDS}${named(name, "[A-Z]{3,4}")}(?![A-Z])` as const;

/** A triangle by its name: "tam giác nhọn ABC" */
export const namedTriangle = <Name extends string>(name: Name) =>
  `${TRIANGLE} ${KIND_WORDS}${named(name, "[A-Z]{3}")}(?![A-Z])` as const;

/** "tại", "ở đỉnh" */
export const AT = "(?:tại|ở|đỉnh) (?:đỉnh )?";
/** "<", "lớn hơn" */
export const LESS_OR_MORE = "[<>]|(?:nhỏ|bé|ngắn|lớn|dài) hơn";
export const tellsLess = (sign: string): boolean => /^(?:<|nhỏ|bé|ngắn)/u.test(sign);

/** What may stand before the name of a segment: "cạnh huyền ", "đoạn thẳng ", "dây ", "đường kính " */
export const SEGMENT_WORD = opt(
  "cạnh(?: (?:huyền|đáy|bên|góc vuông))?|đáy(?: (?:lớn|nhỏ|bé))?|đoạn(?: thẳng)?|dây|đường~(?:chéo|kính)|bán~kính",
);

/** Tells that two lists go together, item by item. */
export const IN_ORDER = "(?:lần~lượt|(?:theo )?thứ tự|tương~ứng)";

/** What may stand before the name of a line: "đường thẳng ", "cạnh " */
export const LINE_NOUN = opt("đường~thẳng|đoạn(?: thẳng)?|cạnh|tia|dây(?: chung)?");

/** What may stand before the name of a point: "điểm ", "trung điểm ", "trọng tâm " */
export const POINT_WORD = opt("(?:các |hai |một )?điểm|đỉnh|(?:trọng~|trực~)?tâm|trung~điểm|giao~điểm");

/** "bất kì", "tùy ý" */
export const ANY = "(?:bất~k[iìyỳ]|(?:tùy|tuỳ|tuy)~ý)";
/** What is said of things that may lie elsewhere as well. */
export const CHANGING = `thay đổi|di~động|cố định|luôn|${ANY}`;
export const SUCH_THAT = "(?:sao~cho|th(?:ỏa|oả)~mãn)";

/** How a line stands to another. */
export const DIRECTION = "(?<!không )(?:song~song|vuông~góc|//|∥|⊥)";
export const RELATION = named("relation", DIRECTION);
export const tellsParallel = (relation: string): boolean => /song|\/|∥/.test(relation);
