/** How statements name cones, cylinders and spheres, and tell that a plane figure is turned. */
import { NAME_END, POINT } from "../text/labels";
import { anyCase, gap, type Phrase, phrase, WORD_END, WORD_START } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Solids

/** "(N)", "(S1)" after the word for a solid */
export const SOLID_NAME = "(?:~\\([A-Z](?:['′]|_?\\d)?\\))?";
const TURNED_SOLID = "(?: tròn xoay)?";
export const CONE = `(?:hình|khối|mặt)~nón(?! cụt)${TURNED_SOLID}`;
const FRUSTUM = "(?:(?:hình|khối|mặt|dạng)~)?(?:nón|phễu) cụt";
export const CYLINDER = `(?:hình|khối|mặt)~trụ${WORD_END}${TURNED_SOLID}`;
export const SPHERE = "(?:mặt|khối|hình|quả)~cầu";

export const CONE_RE = anyCase`${CONE}|${FRUSTUM}|${WORD_START}nón tròn xoay`;
export const FRUSTUM_RE = anyCase`${FRUSTUM}`;
export const CYLINDER_RE = anyCase`${CYLINDER}|${WORD_START}trụ tròn xoay`;
export const SPHERE_RE = anyCase`${SPHERE}|(?:bán|nửa)~(?:(?:mặt|khối|hình|quả)~)?cầu|chỏm~cầu`;

/** "thiết diện qua trục" */
export const AXIAL_RE = anyCase`(?:thiết~diện|mặt~(?:phẳng|cắt))[^.]{0,40}?~(?:qua|chứa)~trục`;
/** "… cắt khối nón thành một khối nón cụt": the cone is drawn with its section. */
export const CUT_INTO_FRUSTUM = anyCase`(?:cắt|chia)${gap(140, ".;")} (?:thành|tạo ra|được)[^.;]{0,40}? (?:hình|khối)~nón cụt|(?:hình|khối)~nón cụt (?:được )?(?:tạo (?:thành|ra)|thu được|nhận được|còn lại)`;

export const POLYHEDRON = "(?:chóp|tứ diện|lăng trụ|hộp|lập phương|bát diện|đa diện)";
const DOTTED_NAME = "[A-Z]\\.[A-Z]{3}";

const IT_IS_AROUND = `${SPHERE}${SOLID_NAME}(?: (?:có )?tâm [A-Z]['′]?)? ngoại~tiếp`;
/** "Tính bán kính mặt cầu ngoại tiếp tứ diện OABO'": what the sphere is around may stand in any solid. */
export const SPHERE_AROUND_POLYHEDRON = anyCase`${IT_IS_AROUND} (?:(?:hình|khối) )?${POLYHEDRON}`;
/** "nội tiếp hình chóp", "lăng trụ có đáy … nội tiếp hình nón": such solids have a rule of their own. */
export const withPolyhedron = (solid: string): Phrase =>
  anyCase`(?:nội|ngoại)~tiếp${solid === SPHERE ? "" : `(?<!${IT_IS_AROUND})`} (?:trong )?(?:một )?(?:(?:hình|khối|mặt) )?(?:${POLYHEDRON}|${DOTTED_NAME})|${POLYHEDRON}${gap(50, ".;")}(?:nội|ngoại)~tiếp (?:một )?${solid}`;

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
export const REVOLUTION_RE = anyCase`${TURN} (?:(?:một|tấm) )?(?:(?:một )?nửa )?(?:${CIRCLE_OR_FIGURE}|hình (?:đó|này))${gap(200, ".;")}${ABOUT}|${TURN} (?:xung )?quanh${gap(120, ".;")},~(?:một )?${FIGURE}|${CIRCLE_OR_FIGURE}${gap(160, ".;")}${TURN} (?:một vòng )?${ABOUT}|${CIRCLE_OR_FIGURE}[^]{0,160}?[.;] (?:khi )?(?:quay|xoay) (?:nó |hình (?:vẽ |trên )?)?(?:một vòng )?${ABOUT}`;

/** "Quay toàn bộ hình vẽ một vòng quanh AB" */
const ABOUT_LINE = phrase`(?<!\p{L})(?:[Qq]uay|[Xx]oay)(?!\p{L})${gap(160, ".;")} quanh [^.;,A-Z]{0,45}?${POINT()}${POINT()}${NAME_END}`;

/** A figure leaves its plane; "quay quanh O" only turns it there. */
export const isTurnedInSpace = (text: string): boolean =>
  (REVOLUTION_RE.test(text) && !ABOUT_POINT.test(text)) || ABOUT_LINE.test(text);
