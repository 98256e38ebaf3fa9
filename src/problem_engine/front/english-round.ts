/** Cones, cylinders and spheres in English, said in Vietnamese before the wording of the rest is made plain. */
import { compileRows, LINE, POINT, type Row } from "./english-rows";

/**
 * Takes "its" and "their" too, which the THE in english-rows does not, so "its height" and "the
 * height" fall under one row.
 */
const THE = "(?:(?:an?|the|its|their) )?";
/**
 * Any run of linking words, or none at all: "radius 3", "radius = 3" and "radius is equal to 3"
 * all pass.
 */
const IS = "(?: is| be| of| equal to| measures| measuring|~=)*";
/**
 * Looks ahead without taking anything, so the size itself stays in the text after the Vietnamese
 * words.
 */
const VALUE = "(?=~[\\d√ar])";

/**
 * Longer wordings stand before the shorter ones inside them: "truncated cone" before "cone", "base
 * radius" before "radius", "square axial section" before "axial section". Turned round, the short
 * row would leave "truncated hình nón". Later rows may also look for Vietnamese, as the one for a
 * plane that cuts a sphere does with "mặt cầu", so the sphere must be translated first. For
 * example, "a cone with base radius 3 and height 4" becomes "cho hình nón bán kính đáy bằng 3 and
 * chiều cao bằng 4".
 */
const ROWS: readonly Row[] = [
  // The statement opens with its solid.
  ["(?<=^~)(?:an?|the) ((?:right )?(?:circular )?(?:cone|cylinder|sphere))", "cho $1"],
  [
    "(?:right )?(?:circular )?(?:truncated (?:right )?(?:circular )?cone|frustum(?: of (?:a|the) cone)?)",
    "hình nón cụt",
  ],
  ["(?:right )?(?:circular )?cone", "hình nón"],
  ["(?:right )?(?:circular )?cylinder", "hình trụ"],
  [
    `${THE}(?:circumscribed sphere|circumsphere|sphere circumscribed)(?: (?:of|about|around))?`,
    "mặt cầu ngoại tiếp",
  ],
  [`${THE}(?:inscribed sphere|insphere|sphere inscribed)(?: (?:of|in))?`, "mặt cầu nội tiếp"],
  ["sphere|(?:solid )?ball", "mặt cầu"],
  [
    `all (?:of )?${THE}(?:(?:four|five|six|eight) )?(?:vertices|corners)(?: of (?:the|this) \\w+)?(?=~[.,;]|$)`,
    "tất cả các đỉnh",
  ],
  // Of the bases
  [`(?:with |has )?(?:${THE}apex|${THE}vertex)${IS} (?:at )?(${POINT})`, "đỉnh $1"],
  [`(?:with |has )?${THE}base centers${IS} (${POINT}) and (${POINT})`, "tâm hai đáy là $1 và $2"],
  [`(?:with |has )?(?:${THE}base center|${THE}center of ${THE}base)${IS} (?:at )?(${POINT})`, "tâm đáy $1"],
  [`(${POINT}) is ${THE}center of ${THE}base`, "$1 là tâm đáy"],
  [`${THE}square axial (?:cross[- ])?section ([A-Z]{4})`, "thiết diện qua trục là hình vuông $1"],
  [`${THE}(?:lower|bottom) base (?:with |of )?center (${POINT})`, "đường tròn đáy dưới ($1)"],
  [`${THE}(?:upper|top) base (?:with |of )?center (${POINT})`, "đường tròn đáy trên ($1)"],
  ["where", "với"],
  [`${THE}(?:lower|bottom) base \\(center (${POINT})\\)`, "đường tròn đáy dưới ($1)"],
  [`${THE}(?:upper|top) base \\(center (${POINT})\\)`, "đường tròn đáy trên ($1)"],
  [`${THE}(?:lower|bottom) base(?: circle)?`, "đường tròn đáy dưới"],
  [`${THE}(?:upper|top) base(?: circle)?`, "đường tròn đáy trên"],
  [`${THE}(?:circumference of ${THE}base|base circle|circle of ${THE}base)`, "đường tròn đáy"],
  [`${THE}intersection is ${THE}circle (?:with |of )?center (${POINT})`, "giao tuyến là đường tròn tâm $1"],
  ["(?:this|that) circle", "đường tròn đó"],
  [`${THE}circle (?:with |of )?center (${POINT})`, "đường tròn ($1)"],
  // What cuts and touches
  ["(?:is |be )?(?:cut|intersected) by two parallel planes", "bị cắt bởi hai mặt phẳng song song"],
  ["(?:lying )?on (?:opposite|different) sides of ([A-Z])", "nằm về hai phía của $1"],
  ["(?:lying )?on the same side of ([A-Z])", "nằm cùng phía đối với $1"],
  [`(?:in )?two circles (?:with |of )?centers (${POINT}) and (${POINT})`, "theo hai đường tròn tâm $1 và $2"],
  [`(?:is |be )?(?:cut|intersected) by ${THE}plane`, "bị cắt bởi mặt phẳng"],
  [
    `${THE}plane (\\([A-Z]\\)) (?:cuts|intersects) ${THE}mặt cầu in ${THE}circle`,
    "mặt phẳng $1 cắt mặt cầu theo đường tròn",
  ],
  [`${THE}intersection is ${THE}(?:circle|đường tròn)`, "giao tuyến là đường tròn"],
  [
    `(?:is |lies )?(?:at )?${THE}distance (?:of )?(\\d[\\d.,√]*(?: cm| m)?) (?:away )?from (${POINT})`,
    "cách $2 một khoảng bằng $1",
  ],
  [`${THE}tangent (?:line )?(${LINE}) is drawn`, "kẻ tiếp tuyến $1"],
  [`~,?~where (${POINT}) is ${THE}point of (?:tangency|contact)`, ", $1 là tiếp điểm"],
  // Sizes
  [`(?:with |has )?${THE}(?:base radius|radius of ${THE}base)${IS}${VALUE}`, "bán kính đáy bằng"],
  [`(?:with |has )?${THE}slant height(?: (${LINE}))?${IS}${VALUE}`, "đường sinh $1 bằng"],
  [`(?:with |has )?${THE}(?:height|altitude) (${LINE})${IS}${VALUE}`, "chiều cao $1 ="],
  [`(?:with |has )?${THE}height${IS}${VALUE}`, "chiều cao bằng"],
  [`(?:with |has )?${THE}radius${IS}${VALUE}`, "bán kính bằng"],
  // Lines and planes
  ["generators?|generatrix|slant heights?", "đường sinh"],
  [`${THE}axial (?:cross[- ])?section`, "thiết diện qua trục"],
  ["axis", "trục"],
  [`${THE}plane(?= \\()`, "mặt phẳng"],
  ["planes?", "mặt phẳng"],
  ["(?:is|are) (?:chosen|taken|marked) such that", "sao cho"],
  ["such that", "sao cho"],
];

/**
 * Words that no row matches, such as "and", pass through as they are, so the result can mix both
 * languages. Matching respects case, and the rows expect small letters except in names.
 */
export const translateRoundSolids = compileRows(ROWS);
