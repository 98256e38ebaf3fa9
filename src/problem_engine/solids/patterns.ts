/**
 * The words and label forms that every reader of solids shares: how a labelled solid is written ("hình chóp S.ABCD"),
 * how a base is described, and how a statement says that a point lies outside a plane.
 *
 * Names that end in _PATTERN are pieces in the notation of `text/phrase.ts`, to be put into phrases; those that end
 * in _RE are whole phrases.
 */
import { DOUBLE_PRIMED, NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, anyCase, cap, either, first, gap, listOf, named, phrase } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Labels

/** A capital with up to two primes or a digit: "A''". */
const POINT_LABEL_PATTERN = DOUBLE_PRIMED();
/** The corners of a polygon written together: "ABCD", "A'B'C'". */
const LABEL_RUN_PATTERN = `(?:${POINT()}){3,6}`;

/** The labels that a text speaks of, each once. */
export const distinctPointLabels = (text: string): string[] => [
  ...new Set([...all(LONE_LABEL, text)].map((label) => label.text)),
];
const LONE_LABEL = phrase`(?<!\p{Ll})[A-Z](?:['′’]|\d)?(?!\p{Ll})`;

const GREEK_IDENTIFIER_MAP = new Map([
  ["α", "a"],
  ["β", "b"],
  ["γ", "g"],
  ["δ", "d"],
  ["φ", "f"],
  ["θ", "t"],
  ["Δ", "Delta"],
]);

/** A label as part of an object's name: "A'" gives "Ap", "M₁" gives "Mx". */
export const toIdentifierPart = (label: string): string =>
  label.replace(/['′"]/g, "p").replace(/[^A-Za-z\d]/gu, (sign) => GREEK_IDENTIFIER_MAP.get(sign) ?? "x");

const isTaken = (used: string | Iterable<string>): ((label: string) => boolean) => {
  if (typeof used === "string") return (label) => used.includes(label);
  const labels = new Set(used);
  return (label) => labels.has(label);
};

/** A free name for a centre. A text counts as using every letter in it. */
export function pickCenterLabel(used: string | Iterable<string>): string {
  const taken = isTaken(used);
  return [..."OIJKTEFGHPQUV"].find((label) => !taken(label)) ?? "auxCen";
}

/** As many free names as asked for. */
export function pickFreshLabels(count: number, used: string | Iterable<string>): string[] {
  const taken = isTaken(used);
  const fresh = [..."ABCDEFGHMNPQ"].filter((label) => !taken(label)).slice(0, count);
  for (let i = 0; fresh.length < count; i += 1) {
    if (!taken(`auxSec${i}`)) fresh.push(`auxSec${i}`);
  }
  return fresh;
}

// ---------------------------------------------------------------------------------------------------------------
// Polygons

const ANY_KIND = "bất k[ìỳ]|t(?:uy|ùy|uỳ) ý";
const TRIANGLE_KIND = "(?: (?:đều|vuông cân|vuông|cân))?";
const AT_CORNER = "(?: tại [A-Z])?";

/** "hình vuông", "hình thang cân", "tứ giác lồi" */
const QUADRILATERAL_PATTERN =
  "(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)|tứ giác(?: lồi)?)";
/** The same and "tam giác vuông cân". */
const SMALL_POLYGON_PATTERN = `(?:${QUADRILATERAL_PATTERN}|tam giác${TRIANGLE_KIND})`;
export const POLYGON_NOUN_PATTERN = `(?:${QUADRILATERAL_PATTERN}|(?:tam giác|[Δ∆])${TRIANGLE_KIND}|(?:ngũ|lục) giác(?: đều)?)`;

/** What may stand after the labels of a triangle: "tam giác ABC vuông cân tại A". */
const TRIANGLE_QUALIFIER_PATTERN =
  `(?: ${named("qualifier", `(?:là (?:tam giác )?)?(?:đều|vuông(?: cân)?${AT_CORNER}|cân${AT_CORNER})`)})?` as const;

// ---------------------------------------------------------------------------------------------------------------
// Labelled solids

const BASE_WORDS = `(?:mặt )?đáy (?:là )?`;
const BASE_KIND = `(?:tam giác(?: (?:đều|vuông cân|vuông|cân|thường|${ANY_KIND}))?${AT_CORNER}|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)|vuông|tứ giác(?: (?:lồi|thường|${ANY_KIND}))?)`;
const HEADER_VALUE = "[\\dA-Za-z√∛/.,*·]{1,20}";

/** What may stand between a solid word and its labels: "hình chóp đều có đáy là tam giác đều cạnh a S.ABC". */
export const HEADER_QUALIFIER_PATTERN = `(?:(?:có )?(?:${BASE_WORDS}${BASE_KIND}|(?:cạnh(?: (?:đáy|bên))?|(?:chiều|đường) cao) (?:bằng )?${HEADER_VALUE}|tất cả (?:các )?cạnh (?:bên )?(?:đều )?bằng ${HEADER_VALUE}) ){0,2}`;

/** The labels after "đáy là hình vuông" are the base, not a solid. */
export const NOT_A_BASE = `(?<!${BASE_WORDS}(?:tam giác${TRIANGLE_KIND}|${QUADRILATERAL_PATTERN}|vuông) )`;

const NOT_A_LABEL_PAIR = "(?<!(?:tại|góc|ở|bằng|là|điểm|đỉnh) )";
const ABBREVIATION = "(?:HCN|HBH|GTLN|GTNN|THPT|ĐPCM|VNĐ|SGK|SBT)";
const ANY_SOLID =
  "(?:tứ diện(?: (?:đều|vuông|gần đều|trực tâm|lồi))?|(?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|lập phương))";
export const QUADRILATERAL_WORDS = "(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang)|tứ giác)";

/** A solid with labels anywhere: "S.ABCD", "ABC.A'B'C'", "khối chóp SABC". */
export const LABELLED_SOLID_MENTION_RE = phrase`${either(
  `(?<![V_(])${NOT_A_LABEL_PAIR}[A-Z]['′]?\\.[A-Z'′\\d]{3,6}`,
  `${NOT_A_LABEL_PAIR}[A-Z]{3,6}\\.[A-Z'′\\d]{3,6}`,
  `${ANY_SOLID} (?:(?:tam|tứ|ngũ|lục) giác )?(?:(?:đều|đứng|xiên|chữ nhật) )?(?!${ABBREVIATION})(?:${POINT()}){3,6}(?!\\p{L}| là (?:một )?${QUADRILATERAL_WORDS})`,
)}`;

// ---------------------------------------------------------------------------------------------------------------
// Bases

const BASE_SHAPES =
  "(?:(?:tam|tứ|ngũ|lục|thất|bát|cửu|thập) giác|hình (?:vuông|chữ nhật|thoi|bình hành|thang))(?: (?:đều|vuông|cân|lồi)){0,2}";

/** "hai mặt đáy ABC là tam giác vuông", "đáy là hình vuông ABCD" */
export const BASE_DESCRIPTION_RE = anyCase`(?:(?:hai|2|các) )?(?:mặt )?đáy (?:(?:lớn|nhỏ|dưới|trên) )?(?:${named("labels", "[A-Z]{3,6}")} )?(?:là )?(?:(?:một|hai|2) )?${named("shape", BASE_SHAPES)}(?: ${named("after", "[A-Z]{3,6}")}(?![\p{L}'′]))?`;

/** "không đồng phẳng", "không cùng thuộc một mặt phẳng" */
export const IN_NO_PLANE =
  "không (?:đồng phẳng|(?:cùng (?:nằm |thuộc )?|nằm |thuộc )(?:trong |trên )?(?:cùng )?(?:một )?mặt phẳng(?!~\\())";
const ONE_RUN = (count: string) => `(?:${POINT()}){${count}}`;
const NO_PARALLELOGRAM = "(?: \\(~không là hình bình hành~\\))?";
const NOT_ONE_PLANE = `(?:${IN_NO_PLANE}|khác mặt phẳng|hai (?:nửa )?mặt phẳng|vuông góc với nhau|(?:tạo|hợp) với nhau)`;
const FACE = `(?:hình thang${NO_PARALLELOGRAM}|${SMALL_POLYGON_PATTERN})`;

/** "hình chữ nhật ABCD và hình vuông ABEF nằm trong hai mặt phẳng khác nhau" */
export const TWO_POLYGONS_RE = phrase`${either(
  `hai hình (?:bình hành|thang${NO_PARALLELOGRAM}|vuông|chữ nhật|thoi) ${named("first", ONE_RUN("4"))} và ${named("second", ONE_RUN("4"))}`,
  `${FACE} ${named("first", ONE_RUN("3,4"))}${gap(55, ".;")} và (?:${FACE} )?${named("second", ONE_RUN("3,4"))}(?=[^]{0,110}?${NOT_ONE_PLANE})`,
)}`;

// ---------------------------------------------------------------------------------------------------------------
// A point outside the plane of a polygon

export const PLANE_LETTER_PATTERN = "[PQRαβγδφπ]";
export const PLANE_WORD_PATTERN = "(?:mặt~phẳng|mp)";
const NAMED_PLANE = `\\(~${named("plane", PLANE_LETTER_PATTERN)}~\\)` as const;

export const NOT_IN_PLANE_PATTERN = "(?:không (?:thuộc|nằm(?: (?:trong|trên))?)|(?:nằm|ở) (?:bên )?ngoài|∉)";

/** No more than a few words introduce a point; the bound keeps long runs of them linear. */
const LEAD_WORDS = `(?:(?:[Cc]ho|[Ll]ấy|[Gg]ọi|[Xx]ét|[Mm]ột|và|,) ){0,5}`;
const IS_A_POINT = "(?:là (?:một )?điểm )?";

/** "và điểm S ", "S là một điểm " before the words that put it outside. */
export const POINT_INTRO_PATTERN =
  `${LEAD_WORDS}(?:(?:là )?(?:một )?(?:điểm|đỉnh) ${POINT("apex")}|${NAME_START}${POINT("apex")}${NAME_END}) ${IS_A_POINT}` as const;

const OPPOSITE_SIDES = "(?:các )?cặp cạnh đối (?:không song song|cắt nhau)";
/** Unparallel sides, which say that the polygon is no trapezoid. */
const SIDES_REMARK_PATTERN = `(?:${OPPOSITE_SIDES}|(?:hai cạnh )?[A-Z]{2} (?:và [A-Z]{2} )?không song song(?: (?:với )?[A-Z]{2})?)`;
const RUN_END = "(?![A-Z'′])";

/** "Trong mặt phẳng (P), cho " */
const IN_PLANE =
  `(?:${cap("trong")}|${cap("trên")}) (?:${PLANE_WORD_PATTERN}~)?${NAMED_PLANE}(?:~,)? (?:cho|xét|vẽ|lấy) (?:một )?` as const;
/** "Cho mặt phẳng (P) chứa " */
const PLANE_HOLDS =
  `(?:${cap("cho")}|${cap("xét")}) ${PLANE_WORD_PATTERN}~${NAMED_PLANE} chứa (?:một )?` as const;
/** "Trong mặt phẳng (P), cho hình bình hành ABCD" */
export const POLYGON_IN_PLANE_RE = phrase`(?:${IN_PLANE}|${PLANE_HOLDS})${named("noun", POLYGON_NOUN_PATTERN)} ${named("labels", LABEL_RUN_PATTERN)}${TRIANGLE_QUALIFIER_PATTERN}(?: có ${SIDES_REMARK_PATTERN})?${RUN_END}`;

const OUTSIDE_LEAD = (words: string) => `(?:(?:${words}) )?(?:(?:là )?(?:một )?(?:điểm|đỉnh) )?`;
const OUTSIDE_POINT = `${POINT("apex")}(?![\\p{L}'′]) ${IS_A_POINT}${NOT_IN_PLANE_PATTERN}~` as const;

/** "S là điểm không thuộc mặt phẳng chứa hình thang ABCD" */
export const POINT_OUTSIDE_POLYGON_PLANE_RE = phrase`${OUTSIDE_LEAD("[Cc]ho|[Ll]ấy|[Gg]ọi|[Xx]ét")}${OUTSIDE_POINT}(?:${PLANE_WORD_PATTERN}~)?(?:\(~${PLANE_LETTER_PATTERN}~\) )?chứa (?:một )?${named("noun", POLYGON_NOUN_PATTERN)} ${named("labels", LABEL_RUN_PATTERN)}${TRIANGLE_QUALIFIER_PATTERN}(?: có ${OPPOSITE_SIDES})?${RUN_END}`;

/** "điểm S không thuộc (ABCD)" */
export const POINT_NOT_IN_PLANE_RE = phrase`${OUTSIDE_LEAD("[Cc]ho|[Ll]ấy|[Gg]ọi|[Xx]ét|và|,")}${OUTSIDE_POINT}(?:${PLANE_WORD_PATTERN}~)?\(~${named("labels", LABEL_RUN_PATTERN)}~\)`;

/** The first letters of a polygon word in either case. */
const POLYGON_START = `(?:[Hh]ình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)|[Tt]ứ giác(?: lồi)?|(?:[Tt]am giác|[Δ∆])${TRIANGLE_KIND})`;

/** "Cho hình vuông ABCD", "Trong mặt phẳng (P), cho tam giác ABC vuông tại A" */
export const PLANE_POLYGON_RE = phrase`(?:(?:${cap("cho")}|${cap("xét")}|${cap("một")}|(?:${cap("trong")}|${cap("trên")}) ${PLANE_WORD_PATTERN}~\(~[PQRαβγδφ]~\)(?:~,)? (?:cho|xét|vẽ)) )?(?:một )?${named("noun", POLYGON_START)} ${named("labels", "[A-Z]{3,4}")}${TRIANGLE_QUALIFIER_PATTERN}(?![A-Z'])`;

const FEW = "(?:(?:các|bốn|4|ba|3) )?";
const CUT_POINTS =
  `${POINT("T1")}~,~${POINT("T2")}~(?:,|và)~${POINT("T3")}(?:~(?:,|và)~${POINT("T4")})?` as const;

const RAY_NAMES = `(?: ${named("lines", listOf("[a-z](?!\\p{L})", 3))})?` as const;
/** "Qua A, B, C, D vẽ các nửa đường thẳng song song" */
const RAYS_DRAWN =
  `(?:${cap("qua")}|${cap("từ")}) (?:${FEW}đỉnh )?${listOf(POINT(), 3)}${gap(65, "?!")}vẽ ${FEW}(?:nửa đường thẳng|tia|đường thẳng)${RAY_NAMES}${gap(90, "?!")}song song${RAY_NAMES}` as const;
/** "Cho hình bình hành ABCD. Qua A, B, C, D vẽ các nửa đường thẳng song song. Một mặt phẳng (P) cắt chúng tại …" */
export const PARALLEL_RAYS_CUT_RE = phrase`${named("noun", SMALL_POLYGON_PATTERN)} ${named("labels", ONE_RUN("3,4"))}${gap(160, "?!")}${RAYS_DRAWN}${gap(130, "?!")}${PLANE_WORD_PATTERN}(?:~\(~${PLANE_LETTER_PATTERN}~\))?${gap(120, ".?!")}cắt${gap(120, ".?!")}tại ${CUT_POINTS}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Points that share no plane

const NON_COPLANAR = `(?:phân biệt )?(?:(?:trong đó|sao cho) không có (?:bốn|4) điểm nào đồng phẳng|${IN_NO_PLANE})`;
const POINT_COUNT = "(?:[Bb]ốn|4|[Nn]ăm|5|[Ss]áu|6)";
const POINTS = `${POINT_LABEL_PATTERN}(?:~(?:[,;]|và)~${POINT_LABEL_PATTERN}){3,5}`;

const NON_COPLANAR_RES = [
  // "Cho bốn điểm A, B, C, D không đồng phẳng"
  phrase`(?:(?:${cap("cho")}|${cap("xét")}) )?(?:[Cc]ác|${POINT_COUNT}) điểm ${named("points", POINTS)}(?![\p{L}'′])(?: (?:(?:ở|nằm) )?trong không gian)?(?:~,)? ${NON_COPLANAR}`,
  phrase`${NON_COPLANAR} ${named("points", POINTS)}`,
  // "A, B, C, D là bốn điểm không đồng phẳng"
  phrase`(?:(?:${cap("cho")}|${cap("xét")}) )?${named("points", POINTS)} là ${POINT_COUNT} điểm ${NON_COPLANAR}`,
];

/** Four to six, in the order of the text. */
export function parseNonCoplanarPoints(text: string): readonly string[] | null {
  const [found] = NON_COPLANAR_RES.flatMap((form) => first(form, text) ?? []);
  const points = found?.points.match(LABEL_OF_LIST) ?? [];
  return found && new Set(points).size === points.length ? points : null;
}
const LABEL_OF_LIST = new RegExp(POINT_LABEL_PATTERN, "gu");

// ---------------------------------------------------------------------------------------------------------------
// Relations

/** "đôi một vuông góc", "vuông góc với nhau từng đôi một" */
export const PAIRWISE_PERPENDICULAR_PATTERN =
  "(?:(?:từng )?đôi một (?:vuông góc|⊥)|(?:vuông góc|⊥) (?:với nhau )?(?:từng )?đôi một)";

export const PERPENDICULAR_PATTERN = "(?:⊥|vuông góc(?: với)?)";
/** "hình chiếu vuông góc của", "chân đường vuông góc vẽ từ" */
export const PROJECTION_PHRASE_PATTERN =
  "(?:[Hh]ình chiếu (?:vuông góc )?của|[Cc]hân đường (?:cao|vuông góc) (?:vẽ )?(?:từ|của))";
export const ONTO_WORD_PATTERN = "(?:lên|trên|xuống|đến|tới|vào)";

const NOT_OF_PART =
  "(?! (?:của )?(?:mặt )?(?:đáy|thiết diện|tam giác|tứ giác|hình (?:vuông|thoi|bình hành|thang)))";
const OF_SOLID = "(?: của (?:(?:hình|khối) )?(?:chóp|lăng trụ|hộp|tứ diện)(?: [A-Z'.\\d]{4,16})?)?";
/** "tất cả các cạnh bằng", "các cạnh của hình chóp đều bằng" */
export const ALL_EDGES_EQUAL_RE = phrase`(?:[Tt]ất cả|[Mm]ọi) (?:các )?cạnh${NOT_OF_PART}${OF_SOLID} (?:(?:đều|cùng) )?(?:có độ dài )?(?:(?:đều|cùng) )?bằng|(?:có )?[Cc]ác cạnh${NOT_OF_PART}(?:${OF_SOLID} đều|(?= của )${OF_SOLID}(?: có độ dài)?) bằng|(?<=có\s)các cạnh bằng`;

export const CONE_OR_CYLINDER = anyCase`(?:hình|khối|mặt)~(?:nón|trụ)`;
const FACE_OF_CIRCLE = phrase`(?:đường|hình) tròn[^.;,]{0,15}? (?:nội|ngoại)~tiếp tam giác (?:đều )?${named("face", `(?:${POINT()}){3}`)}${NAME_END}`;
/** A tetrahedron stands on the face that holds the base of a cone: "đáy là đường tròn nội tiếp tam giác BCD". */
export function standOnCircle(
  text: string,
  corners: readonly string[],
): { readonly apex: string; readonly base: string[] } | undefined {
  const found = CONE_OR_CYLINDER.test(text) ? first(FACE_OF_CIRCLE, text) : undefined;
  const base = splitPointLabels(found?.face ?? "");
  const [apex, ...others] = corners.filter((label) => !base.includes(label));
  return apex && others.length === 0 ? { apex, base } : undefined;
}

const SPHERE = "(?:mặt|khối|hình|quả|bán)~cầu";
const BOX = "(?:hộp|lập phương)";
/** Up to the end of the sentence, over the dot of "ABCD.A'B'C'D'". */
const WITHIN_SENTENCE = (limit: number) => `(?:[^.;]|\\.(?=[A-Z'′\\d])){0,${limit}}?`;
const ALL_CORNERS = "(?:tất cả )?(?:(?:các|tám|8) )?đỉnh";

/** "hình hộp nội tiếp mặt cầu", "mặt cầu đi qua tám đỉnh của hình lập phương" */
export const BOX_IN_SPHERE_RE = anyCase`${either(
  `${BOX}${WITHIN_SENTENCE(65)}(?:nội~tiếp|(?:${ALL_CORNERS}[^]{0,18}?)?(?:cùng|đều) (?:nằm trên|thuộc))${gap(45, ".;")}${SPHERE}`,
  `${SPHERE}(?: \\([A-Z]\\)| tâm [A-Z]['′]?)?[^]{0,35}?(?:ngoại~tiếp (?:(?:hình|khối) )?(?:hộp|lập phương|đó|này|đã cho)(?![\\p{L}\\d.])|(?:đi qua|chứa) ${ALL_CORNERS}(?: của (?:(?:hình|khối) )?(?:hộp|lập phương|đó|này))?)`,
)}`;
