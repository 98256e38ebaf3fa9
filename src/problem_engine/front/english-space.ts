/** English statements in coordinate space speak of vectors, planes and spheres, which no other English statement does. */
import { phrase } from "../text/phrase";
import { compileRows, type Row, THE } from "./english-rows";
import { translateWords } from "./english-words";

/**
 * Any one sign of a third axis is enough: the name of the frame, a z term after a sign as in "x +
 * 2z", or a point with three coordinates. A(1; 2; 3) fits because two separators are required, and
 * A(1, 2) does not. Coordinates with Latin letters, as in M(a; b; c), are not counted by the last
 * branch.
 */
const FRAME = phrase`(?<!\p{L})Oxyz(?!\p{L})|coordinate space|(?<!\p{L})Oz(?!\p{L})|[-−+=]~\d{0,3}z(?!\p{L})|(?<!\p{L})[A-Z]~\((?:[^()A-Za-z,;]{1,12}[,;]){2}[^()A-Za-z,;]{1,12}\)`;
/**
 * Frames and formulas look the same in both languages, so these everyday words decide that a
 * statement is English.
 */
const ENGLISH = phrase`(?<!\p{L})(?:[Ff]ind|[Gg]iven|[Ll]et|passes|through|of the|is the|[Tt]he (?:line|plane|sphere|point|circle|equation))(?!\p{L})`;

/**
 * Both tests must hold. "Trong không gian Oxyz, cho A(1; 2; 3)" passes the first and fails the
 * second, so it is not sent to `translateSpace`.
 */
export const isInCoordinateSpace = (text: string): boolean => FRAME.test(text) && ENGLISH.test(text);

/**
 * The adjectives may be missing or follow one another in any order, as in "three-dimensional
 * coordinate space".
 */
const SPACE = "(?:(?:coordinate|cartesian|three-dimensional|3d) )*(?:space|system)";
/**
 * Fits between the space and its name, as in "in space with the coordinate system Oxyz". The
 * closing blank is inside the optional part, so "in space Oxyz" matches too.
 */
const SYSTEM = `(?:(?:with|and) ${THE}(?:(?:coordinate|cartesian) )?(?:coordinates?|system|axes) )?`;
/**
 * One point, with at most one prime or digit. It has no plain brackets, so the rows can wrap it
 * and count it as `$1`.
 */
const NAME = "[A-Z](?:['′]|\\d)?";

/**
 * Nouns stand above the verbs and prepositions because some later rows look ahead for Vietnamese:
 * "across" becomes "qua" before "mặt phẳng", which the plane row has put there. Likewise "normal
 * vector" must come before "vector". If a projection has no name, `$1` is empty and leaves two
 * blanks, which `TIDYING` in `english.ts` reduces to one.
 */
const ROWS: readonly Row[] = [
  [`(?:in|consider) ${THE}${SPACE} ${SYSTEM}Oxyz~,?`, "trong không gian Oxyz,"],
  [`in ${THE}${SPACE}~,?`, "trong không gian Oxyz,"],
  ["(?:the )?(?:positive )?x[- ]axis", "trục Ox"],
  ["(?:the )?(?:positive )?y[- ]axis", "trục Oy"],
  ["(?:the )?(?:positive )?z[- ]axis", "trục Oz"],
  ["(?:the )?xy-plane", "mặt phẳng (Oxy)"],
  ["(?:the )?yz-plane", "mặt phẳng (Oyz)"],
  ["(?:the )?(?:xz|zx)-plane", "mặt phẳng (Oxz)"],
  ["(?:the )?origin(?: O)?", "gốc tọa độ O"],
  // What is asked
  ["(?:find|determine|calculate|compute) (?:the )?coordinates? of", "Tìm tọa độ"],
  ["(?:find|determine|write)(?: down)? (?:an? |the )?equations? of", "Viết phương trình"],
  [
    "(?:find|determine) (?=(?:the )?(?:point|foot|projection|reflection|midpoint|intersection|center|vert|[A-Z](?![A-Z])))",
    "Tìm ",
  ],
  [
    `(?:the )?(?:point )?(${NAME}) (?:where|at which) (?:the )?((?:(?:line|plane) )?\\S{1,5}) (?:meets|intersects|cuts|crosses)`,
    "giao điểm $1 của $2 và",
  ],
  ["(?:the|an?) tangents?(?: lines?)? to", "tiếp tuyến của"],
  // Things
  ["(?:the )?coordinates?(?: of)?", "tọa độ"],
  ["(?:(?:with|has|whose|the) )*equations?(?: (?:is|of))?", "phương trình"],
  ["(?:an? |the )?normal vector(?: (?:is|of))?", "vectơ pháp tuyến"],
  ["(?:an? |the )?direction vector(?: (?:is|of))?", "vectơ chỉ phương"],
  ["(?:the )?vectors?", "vectơ"],
  ["(?:the |an? )?planes?", "mặt phẳng"],
  ["(?:the |an? )?spheres?", "mặt cầu"],
  ["(?:the )?vertices", "các đỉnh"],
  ["(?:the )?vert(?:ex)", "đỉnh"],
  ["(?:the )?parallelogram", "hình bình hành"],
  ["(?:the )?rectangle", "hình chữ nhật"],
  ["(?:the )?square", "hình vuông"],
  ["(?:the )?quadrilateral", "tứ giác"],
  ["(?:the )?distance (?:from|between)", "khoảng cách từ"],
  ["(?:with|has|have|having) (?:the )?(?:cent(?:er|re)|centred at)", "có tâm"],
  ["cent(?:ered|red) at|cent(?:er|re)", "tâm"],
  ["(?:with|has|and) (?:the )?radius(?: of)?", "bán kính"],
  ["(?:(?:the )?feet|(?:the )?foot) of the perpendicular (?:drawn )?from", "hình chiếu của"],
  [`(?:the )?(?:orthogonal |perpendicular )?projections?(?: (${NAME}))?(?: of)?`, "hình chiếu $1 của"],
  [`(?:the )?(?:reflection|image|mirror image)(?: (${NAME}))? of`, "điểm đối xứng $1 của"],
  [`symmetric (?:point )?(?:to|of) (${NAME}) with respect to`, "đối xứng của $1 qua"],
  [`(?:in|along) (?:a |the )?chord(?= [A-Z])`, "theo dây cung"],
  ["(?:of|has|with) (?:the )?length", "có độ dài"],
  ["(?:the )?(?:coordinate )?axes(?= Ox)", "các trục"],
  ["(?:the )?(?:three )?(?:coordinate )?axes", "các trục tọa độ"],
  // What is told of them
  ["(?:that|which) (?:is|are)(?= (?:tangent|perpendicular|parallel|equidistant|on))", ""],
  ["onto", "lên"],
  ["(?:in|across|over|about|with respect to)(?= mặt phẳng| đường| trục| line| the line| \\()", "qua"],
  ["(?:intersects?|meets?|cuts?|crosses)(?: (?:each other|one another))?", "cắt"],
  ["(?:is |are )?tangent to|touch(?:es)?", "tiếp xúc với"],
  ["(?:is |are )?equidistant from", "cách đều"],
  ["(?:lies|lie|lying|is) (?:on|in)", "thuộc"],
  ["(?:which |that )?(?:passes|passing|goes|going) through|contain(?:s|ing)|through", "đi qua"],
  ["(?:the )?point(?=s? [A-Z])", "điểm"],
  ["let", "Gọi"],
];

/**
 * Compiled once at load and shared by all calls.
 */
const saySpace = compileRows(ROWS);

/**
 * Phrases go before single words. The other way round, `translateWords` could replace part of a
 * phrase, and its row would no longer match.
 */
export const translateSpace = (text: string): string => translateWords(saySpace(text));
