import { REAL_WORLD_OBJECT_RE } from "../front/clauses/real-objects";
import { all, anyCase, gap, named, rewrite, WORD_END, WORD_START } from "../text/phrase";

const near = (limit: number) => gap(limit, ".;");
const words = (text: string): string => `${WORD_START}(?:${text.split(", ").join("|")})${WORD_END}`;

const TWO_BASES = "(?:hai|2) đáy|đáy (?:lớn|nhỏ)";
const MATERIAL = "(?: (?:giấy|nhựa|thủy tinh))?";

export const CONE_OBJECT = anyCase`(?:hình|khối|mặt)~nón${WORD_END}(?! cụt)|${words("nón tròn xoay, phễu(?! cụt), nón lá, mái nón, ốc quế, đống cát, mũ(?: (?:sinh nhật|chú hề))?")}`;

/** "bán kính miệng 20 cm, bán kính đáy 15 cm" */
const [RIM, BOTTOM] = ["miệng", "đáy"].map((edge) => `(?:bán|đường) kính ${edge}`);
const FRUSTUMS = `nón cụt, phễu cụt, chao đèn, xô, chậu, ly giấy, (?:cốc|ly)${MATERIAL} (?:có )?(?:hình nón cụt|${TWO_BASES})`;
export const FRUSTUM_OBJECT = anyCase`(?:hình|khối|mặt)~nón cụt|${words(FRUSTUMS)}|${RIM!}${near(45)}${BOTTOM!}|${BOTTOM!}${near(45)}${RIM!}|${words("cái bát, chén")}(?=${near(40)}(?:nón cụt|${TWO_BASES}))`;

const VESSEL_OF_TWO_RADII = `(?!${near(65)}(?:hình~nón|nón cụt|${TWO_BASES}|(?:hai|2) (?:bán|đường) kính|(?:bán|đường) kính miệng))`;
export const CYLINDER_OBJECT = anyCase`(?:hình|khối|mặt)~trụ${WORD_END}|${words("trụ tròn xoay, lon, chai(?: nước)?, cột trụ, thùng (?:phi|phuy|trụ|nước hình trụ), ống(?: (?:nước|trụ|cống|nhựa))?, bồn(?: (?:nước|trụ))?")}|${words(`(?:cốc|ly)${MATERIAL}`)}${VESSEL_OF_TWO_RADII}|(?<!(?:hình|trung) )${words("bình (?:trụ|nước|đựng|thủy tinh|chứa|cắm|hoa)")}`;

export const HALF_SPHERE = anyCase`(?:bán|nửa)~(?:(?:mặt|khối|hình|quả)~)?cầu|chỏm~cầu`;
export const SPHERE_OBJECT = anyCase`(?:mặt|khối|hình|quả)~cầu|${HALF_SPHERE.source}|${words("viên bi, quả bóng, trái bóng, quả địa cầu, cái bát(?: chỏm cầu)?")}`;

const THING = words(
  "phễu, mũ, xô, chậu, chao đèn, cốc, ly, lon, chai, ống, bồn, bát, chén, viên bi, quả bóng",
);
const DESCRIBED = anyCase`${named("thing", THING)}(?:(?!gồm|đựng|chứa (?:một|hai)|và|vào|trong)[^.;,]){0,35}? (?:nửa |bán )?(?:hình|khối|dạng) (?:nón|trụ|cầu|bán cầu|nửa)`;
const ANY_THING = anyCase`${THING}`;

/** "Chiếc mũ hình trụ" is a cylinder and no cone: a thing counts as its usual solid only while it is not given another. */
export function withoutDescribedThings(problem: string): string {
  const described = all(DESCRIBED, problem).map(({ thing }) => thing.toLowerCase());
  return rewrite(problem, ANY_THING, ({ text }) => (described.includes(text.toLowerCase()) ? "vật" : text));
}

/** A solid that the statement calls by its name has a rule of its own. */
export const NAMED_SOLID = anyCase`(?:hình|khối|mặt)~(?:nón|trụ|cầu|chóp|lăng trụ|hộp|lập phương)|${words("tứ diện, bát diện, nón cụt, nón tròn xoay, trụ tròn xoay")}`;

const QUANTITIES =
  "bán kính, đường kính, chiều (?:cao|dài|rộng|sâu), hình (?:chữ nhật|vuông|thang|tam giác), thả (?:chìm|vào), đường sinh, " +
  "kích thước, thể tích, diện tích, chu vi, (?:mực|lượng) nước, bề (?:rộng|dày), độ (?:dày|sâu|dài|cao), góc, nghiêng, lít, ml, đáy, " +
  "cạnh, quạt tròn, cuốn, uốn, gấp, cắt, trải phẳng, tạo, mặt đất, tường, bóng";
/** An object is drawn only where it is measured or made of something. */
export const MEASURED = anyCase`${QUANTITIES.split(", ").join("|")}|(?<!\p{L})(?:dài|rộng|cao|sâu) \d`;

/** Cones, truncated cones, cylinders and balls come first, in this order. */
export const OBJECTS = [
  CONE_OBJECT,
  FRUSTUM_OBJECT,
  CYLINDER_OBJECT,
  SPHERE_OBJECT,
  REAL_WORLD_OBJECT_RE,
  anyCase`quạt tròn`,
];
