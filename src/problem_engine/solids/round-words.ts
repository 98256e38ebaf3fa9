/** How statements name cones, cylinders and spheres, and tell that a plane figure is turned. */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { anyCase, first, gap, named, type Phrase, phrase, WORD_END, WORD_START } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Solids

/** "(N)", "(S1)" after the word for a solid */
export const SOLID_NAME = "(?:~\\([A-Z](?:['′]|_?\\d)?\\))?";
const TURNED_SOLID = "(?: tròn xoay)?";
export const CONE = `(?:hình|khối|mặt)~nón(?! cụt)${TURNED_SOLID}`;
const FRUSTUM = "(?:(?:hình|khối|mặt|dạng)~)?(?:nón|phễu) cụt";
export const CYLINDER = `(?:hình|khối|mặt)~trụ${WORD_END}${TURNED_SOLID}`;
export const SPHERE = "(?:mặt|khối|hình|quả)~cầu";

export const CONE_RE = anyCase(phrase`${CONE}|${FRUSTUM}|${WORD_START}nón tròn xoay`);
export const FRUSTUM_RE = anyCase(phrase`${FRUSTUM}`);
export const CYLINDER_RE = anyCase(phrase`${CYLINDER}|${WORD_START}trụ tròn xoay`);
export const SPHERE_RE = anyCase(phrase`${SPHERE}|(?:bán|nửa)~(?:(?:mặt|khối|hình|quả)~)?cầu|chỏm~cầu`);

/** "thiết diện qua trục" */
export const AXIAL_RE = anyCase(phrase`(?:thiết~diện|mặt~(?:phẳng|cắt))[^.]{0,40}?~(?:qua|chứa)~trục`);
/** "… cắt khối nón thành một khối nón cụt": the cone is drawn with its section. */
export const CUT_INTO_FRUSTUM = anyCase(
  phrase`(?:cắt|chia)${gap(140, ".;")} (?:thành|tạo ra|được)[^.;]{0,40}? (?:hình|khối)~nón cụt|(?:hình|khối)~nón cụt (?:được )?(?:tạo (?:thành|ra)|thu được|nhận được|còn lại)`,
);

export const POLYHEDRON = "(?:chóp|tứ diện|lăng trụ|hộp|lập phương|bát diện|đa diện)";
const DOTTED_NAME = "[A-Z]\\.[A-Z]{3}";

/** "nội tiếp hình chóp", "lăng trụ có đáy … nội tiếp hình nón": such solids have a rule of their own. */
export const withPolyhedron = (solid: string): Phrase =>
  anyCase(
    phrase`(?:nội|ngoại)~tiếp (?:trong )?(?:một )?(?:(?:hình|khối|mặt) )?(?:${POLYHEDRON}|${DOTTED_NAME})|${POLYHEDRON}${gap(50, ".;")}(?:nội|ngoại)~tiếp (?:một )?${solid}`,
  );

// ---------------------------------------------------------------------------------------------------------------
// Turning

const FIGURE =
  "(?:tam giác|Δ|hình (?:chữ nhật|vuông|thoi|bình hành|thang(?: (?:vuông|cân))?)|hình~tròn(?! xoay)|tứ giác|lục giác(?: đều)?)";
const CIRCLE_OR_FIGURE = `(?:${FIGURE}|(?:nửa )?(?:hình|đường)~tròn(?! xoay)(?:~\\([^()]{1,12}\\))?|đường gấp khúc)`;
const TURN = `${WORD_START}(?:quay|xoay)`;
/** "quanh", but not "quanh điểm O", and not as a wheel turns. */
export const ABOUT = "(?:(?:xung )?quanh|theo trục)(?! (?:điểm|tâm|trục của) )";
const ABOUT_POINT = phrase`quanh [A-Z](?:['′]|_?\d)?(?![\p{L}\d'′])`;

/** "Quay tam giác ABC quanh cạnh AB", "hình chữ nhật ABCD quay quanh AB" */
export const REVOLUTION_RE = anyCase(
  phrase`${TURN} (?:(?:một|tấm) )?(?:(?:một )?nửa )?(?:${CIRCLE_OR_FIGURE}|hình (?:đó|này))${gap(200, ".;")}${ABOUT}|${TURN} (?:xung )?quanh${gap(120, ".;")},~(?:một )?${FIGURE}|${CIRCLE_OR_FIGURE}${gap(160, ".;")}${TURN} (?:một vòng )?${ABOUT}|${CIRCLE_OR_FIGURE}[^]{0,160}?[.;] (?:khi )?(?:quay|xoay) (?:nó |hình (?:vẽ |trên )?)?(?:một vòng )?${ABOUT}`,
);

/** "Quay toàn bộ hình vẽ một vòng quanh AB" */
const ABOUT_LINE = phrase`(?<!\p{L})(?:[Qq]uay|[Xx]oay)(?!\p{L})${gap(160, ".;")} quanh [^.;,A-Z]{0,45}?${POINT()}${POINT()}${NAME_END}`;

/** A figure leaves its plane; "quay quanh O" only turns it there. */
export const isTurnedInSpace = (text: string): boolean =>
  (REVOLUTION_RE.test(text) && !ABOUT_POINT.test(text)) || ABOUT_LINE.test(text);

// ---------------------------------------------------------------------------------------------------------------
// What the problem is about

const ROUND = "(?:hình|khối|mặt)~(?:trụ|nón|cầu)";
const OPENS_ROUND = anyCase(
  phrase`^~(?:câu \d{1,3}[:.]~)?(?:trong không gian~(?:,~)?)?(?:(?:cho|xét|cắt) )?(?:một )?(?:(?:khối|khúc) \p{L}{2,4} )?${ROUND}`,
);
const QUALIFIERS =
  "(?: (?:cụt|đứng|đều|vuông|chữ nhật|gần đều|(?:tam|tứ|ngũ|lục) giác|[A-Z'′.\\d]{1,24})){0,5}";
const INSCRIBED = anyCase(
  phrase`${POLYHEDRON}${QUALIFIERS} (?:nội|ngoại)~tiếp|(?:nội|ngoại)~tiếp (?:trong )?(?:một )?(?:(?:hình|khối|mặt) )?${POLYHEDRON}`,
);
const ASKED_BEFORE = anyCase(phrase`(?:thể tích|diện tích|t[ỉỷy] số|khoảng cách|góc|xét|chứng minh)[^.;]*$`);
const MEASURED_AFTER = anyCase(phrase`có (?:thể|diện) tích|(?:lớn|nhỏ) nhất`);

const TETRAHEDRON = phrase`^[^A-Z]{0,15}[Tt]ứ diện (?:đều )?${named("corners", "(?:[A-Z]['′]?){4}")}(?![\p{L}.'′])`;
const ON_CIRCLES = phrase`[Tt]ứ diện (?:[A-Z]['′]?){4} có (?:(?:hai|các|bốn) )?(?:đỉnh )?[A-Z]['′]?,? [^.;]{0,25}?(?:thuộc|trên|∈)[^.;]{0,15}?(?:đường tròn|đáy|\(O)`;

/**
 * Whether the problem is about a cone, cylinder or sphere, and the polyhedron that is named at `index` only belongs to a
 * question: "Cho hình nón … Tính thể tích khối chóp S.ABC".
 */
export function opensWithRoundSolid(text: string, index: number): boolean {
  if (!OPENS_ROUND.test(text) || INSCRIBED.test(text)) return false;
  const corners = splitPointLabels(first(TETRAHEDRON, text.slice(index, index + 30))?.corners ?? "");
  const before = text.slice(0, index);
  return (
    // "AB và CD là đường kính của hai đáy. Tính thể tích tứ diện ABCD"
    (corners.length === 4 && (corners.every((corner) => before.includes(corner)) || ON_CIRCLES.test(text))) ||
    ASKED_BEFORE.test(text.slice(Math.max(0, index - 45), index)) ||
    MEASURED_AFTER.test(text.slice(index, index + 70))
  );
}
