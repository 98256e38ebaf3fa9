/**
 * What things are called. Vietnamese has the noun first, then the name, then what is told of it: "§" is the place of the name.
 *
 *     "the square base ABCD"  →  "đáy ABCD là hình vuông"
 */
import type { Grammar, Row } from "../grammar";
import { slantHeight } from "../round-parts";

/**
 * Makes sure that each noun has a place for the name. Without a mark, one is appended: "hình lập
 * phương" becomes "hình lập phương §", so the name ends up last. A noun that goes on after the
 * name must write the mark itself, as in "hình chóp § có đáy là hình vuông"; an appended one would
 * put the name after the description. Use one mark per noun, because the clause that fills it
 * replaces only the first.
 */
const named = (rows: readonly (readonly [string, string])[]): readonly Row[] =>
  rows.map(([english, noun]) => [english, noun.includes("§") ? noun : `${noun} §`]);

/** Figures that a statement can begin with: "Cho hình chóp …" */
const SOLID_NOUNS: readonly Row[] = named([
  ["regular tetrahedron", "tứ diện đều"],
  ["(pyramid | square? pyramids)", "hình chóp"],
  ["triangular pyramid", "hình chóp tam giác"],
  ["tetrahedron", "tứ diện"],
  ["regular triangular pyramid", "hình chóp tam giác đều"],
  [
    "(regular square|quadrilateral|quadrangular|square-based | right square|square-based) pyramid",
    "hình chóp tứ giác đều",
  ],
  ["regular hexagonal pyramid", "hình chóp lục giác đều"],
  ["regular right? pyramid", "hình chóp đều"],
  ["right pyramid", "hình chóp § có các cạnh bên bằng nhau"],
  ["square|square-based pyramid", "hình chóp § có đáy là hình vuông"],
  ["rectangular|rectangular-based pyramid", "hình chóp § có đáy là hình chữ nhật"],
  [
    "right rectangular|rectangular-based pyramid",
    "hình chóp § có đáy là hình chữ nhật, các cạnh bên bằng nhau",
  ],
  ["quadrilateral pyramid", "hình chóp tứ giác"],
  [
    "(frustum of a regular square|quadrilateral? pyramid | regular? square|quadrilateral? truncated pyramid)",
    "hình chóp cụt đều",
  ],
  ["frustum of a pyramid", "hình chóp cụt"],
  ["(regular triangular frustum | frustum of a regular triangular pyramid)", "hình chóp cụt tam giác đều"],
  ["regular? square|quadrilateral frustum", "hình chóp cụt tứ giác đều"],
  ["cube", "hình lập phương"],
  [
    "(cuboid | rectangular box|block|parallelepiped | right rectangular prism|box | rectangular prism | box)",
    "hình hộp chữ nhật",
  ],
  ["parallelepiped", "hình hộp"],
  ["regular triangular prism", "hình lăng trụ tam giác đều"],
  ["regular square|quadrilateral|quadrangular prism", "hình lăng trụ tứ giác đều"],
  ["regular hexagonal prism", "hình lăng trụ lục giác đều"],
  ["right|upright triangular|pentagonal|hexagonal? prism", "hình lăng trụ đứng"],
  ["oblique? triangular? prism", "hình lăng trụ"],
  ["regular octahedron", "bát diện đều"],
]);

/**
 * Kept apart from SOLID_NOUNS because the clauses treat the two differently: "let LABEL be a …"
 * takes either, but the row for a body, its label and then its traits takes only BODY. Singular
 * and plural share one wording, as Vietnamese nouns do not change. A bare "frustum" is read as
 * that of a cone; that of a pyramid has to be named in full and stands with the solids. The
 * clauses test for the beginnings "hình nón", "hình trụ" and "mặt cầu", so a changed wording here
 * must be changed there too.
 */
const ROUND_NOUNS: readonly Row[] = named([
  ["right? circular? cone", "hình nón"],
  ["right? circular? cylinder", "hình trụ"],
  ["(frustum (of a right? circular? cone)? | truncated cone)", "hình nón cụt"],
  ["sphere|ball", "mặt cầu"],
  ["hemisphere", "nửa mặt cầu"],
  ["spheres|balls", "mặt cầu"],
  ["cones", "hình nón"],
]);

/**
 * The adjective goes between noun and name: "let ABC be an equilateral triangle" ends as "Cho tam
 * giác đều ABC". "Acute" and "scalene" are accepted but dropped, leaving plain "tam giác". Being
 * in this list has an effect beyond the wording: when a label is declared to be one of these
 * figures, the clause also stores its plane, such as "(ABC)", as the level of the talk. A solid
 * added here by mistake would do the same.
 */
const FLAT_NOUNS: readonly Row[] = named([
  ["equilateral triangle|triangles", "tam giác đều"],
  ["(isosceles right|right-angled | right|right-angled isosceles) triangle|triangles", "tam giác vuông cân"],
  ["isosceles triangle|triangles", "tam giác cân"],
  ["right|right-angled triangle|triangles", "tam giác vuông"],
  ["acute|acute-angled|scalene? triangle|triangles", "tam giác"],
  ["square|squares", "hình vuông"],
  ["rectangle|rectangles", "hình chữ nhật"],
  ["rhombus", "hình thoi"],
  ["parallelogram|parallelograms", "hình bình hành"],
  ["isosceles trapezoid", "hình thang cân"],
  ["right|right-angled trapezoid", "hình thang vuông"],
  ["trapezoid", "hình thang"],
  ["convex? quadrilateral", "tứ giác"],
  ["regular hexagon", "lục giác đều"],
  ["regular pentagon", "ngũ giác đều"],
]);

/**
 * The shape of a base is told after its name, so those rows place the mark inside: "square base"
 * with ABCD becomes "đáy ABCD là hình vuông". Two bases are told apart by size, with "lower"
 * counted as the larger and "upper" or "top" as the smaller, whereas "lower face" is simply "đáy".
 * "Horizontal" alone also stands for the base, so that "inclined at 60° to the horizontal" can
 * become "tạo với đáy một góc 60°"; this takes the base to lie level.
 */
const BASES: readonly Row[] = named([
  [
    "(two | both)? (lower and upper | upper and lower | top and bottom | bottom and top | circular | plane | flat)? bases|ends",
    "hai đáy",
  ],
  [
    "(lower and upper | upper and lower | top and bottom | bottom and top | circular | plane | flat) faces",
    "hai đáy",
  ],
  [
    "(base plane? | flat|circular face | plane of the|its base | bottom|lower face | bottom | floor | horizontal base)",
    "đáy",
  ],
  ["larger|greater|lower base", "đáy lớn"],
  ["smaller|upper|top base", "đáy nhỏ"],
  ["square bases", "hai đáy § là hình vuông"],
  ["horizontal? square base", "đáy § là hình vuông"],
  ["horizontal? rectangular base|bases", "đáy § là hình chữ nhật"],
  ["triangular base|bases|cross-section", "đáy § là tam giác"],
  ["regular? hexagonal base|bases", "đáy § là lục giác đều"],
  ["other base|end", "đáy kia"],
  ["horizontal", "đáy"],
  ["horizontal? equilateral base|bases", "đáy § là tam giác đều"],
]);

/** Parts of figures, and what is drawn in them. */
const PART_NOUNS: readonly Row[] = named([
  ["point|points", "điểm"],
  ["base center", "tâm đáy"],
  ["base centers", "tâm hai đáy là"],
  ["vertex|apex|tip", "đỉnh"],
  ["vertices|corner|corners", "đỉnh"],
  ["midpoint|midpoints", "trung điểm"],
  ["center|centers", "tâm"],
  ["centroid|centroids", "trọng tâm"],
  ["orthocenter", "trực tâm"],
  ["circumcenter", "tâm đường tròn ngoại tiếp"],
  ["incenter", "tâm đường tròn nội tiếp"],
  ["highest|topmost|uppermost point", "điểm § cao nhất"],
  ["lowest point", "điểm § thấp nhất"],
  ["line|lines", "đường thẳng"],
  ["segment|segments", "đoạn thẳng"],
  ["lateral|slant|slanting|sloping edge|edges|side", "các cạnh bên"],
  ["(base edge|edges|side|sides | edge|edges|side|sides of the|its base)", "cạnh đáy"],
  ["edge|side|leg", "cạnh"],
  ["edges|sides", "các cạnh"],
  ["vertical edge|edges", "cạnh § vuông góc với đáy"],
  ["equal? legs", "cạnh"],
  ["space|main|long|body? diagonal", "đường chéo"],
  ["space|main|long|body? diagonals", "hai đường chéo"],
  ["chord|chords", "dây"],
  ["diameter|diameters", "đường kính"],
  ["radius|radii", "bán kính"],
  ["base radius", "bán kính đáy"],
  ["axis", "trục"],
  ["vertical|perpendicular? height", "chiều cao"],
  ["altitude", "đường cao"],
  ["generator|generatrix", "đường sinh"],
  ["generators|generatrices", "đường sinh"],
  ["tangent|tangents", "tiếp tuyến"],
  ["hypotenuse", "cạnh huyền"],
  ["median", "đường trung tuyến"],
  ["bisector", "đường phân giác"],
  ["plane|planes", "mặt phẳng"],
  ["lateral|slant|slanting|sloping|side face|faces", "mặt bên"],
  ["top|upper face", "mặt trên"],
  ["face|faces", "mặt"],
  ["(axial section|cross-section | section|cross-section through the|its axis)", "thiết diện qua trục"],
  ["section|cross-section", "thiết diện"],
  ["(circle of section|intersection | circular section|cross-section)", "đường tròn giao tuyến"],
  ["circle|circles", "đường tròn"],
  ["semicircle", "nửa đường tròn"],
  ["(base circle | circular base | circumference|rim|edge|circle of the|its base)", "đường tròn đáy"],
  [
    "(upper|top circle|rim|edge | rim|edge|circumference|circle of the upper|top base|face|end)",
    "đường tròn đáy trên",
  ],
  [
    "(lower|bottom circle|rim|edge | rim|edge|circumference|circle of the lower|bottom base|face|end)",
    "đường tròn đáy dưới",
  ],
  ["rim|circumference", "đường tròn đáy"],
  ["(circumferences | rims | circles) of the|its? two|both? bases|ends", "hai đường tròn đáy"],
  ["(base circles | circular edges)", "hai đường tròn đáy"],
  ["perpendicular", "đường vuông góc"],
  ["common side|edge", "cạnh chung"],
  ["surface", "mặt"],
  ["angle|angles", "góc"],
  ["length|lengths", "độ dài"],
]);

/**
 * The keys are the slot names that patterns use, for instance BODY and FLATKIND in the clauses.
 * The row for the slant height stands outside named because its word is not fixed: slantHeight
 * picks it from the talk each time the row is applied, not when the module loads. Since named
 * takes only strings and so cannot add the mark, the function appends " §" itself. The wording of
 * the parts matters elsewhere too: a "find" task introduces a labelled thing with "Gọi" only if
 * its noun contains "điểm", "tâm", "chiếu" or "đỉnh", so "trung điểm M" is introduced and "đường
 * cao" is computed.
 */
export const NOUNS = {
  BODY: SOLID_NOUNS,
  ROUNDBODY: ROUND_NOUNS,
  FLATKIND: FLAT_NOUNS,
  BASE: BASES,
  PART: [...PART_NOUNS, ["slant height", (_, talk) => `${slantHeight(talk)} §`]],
} satisfies Grammar;
