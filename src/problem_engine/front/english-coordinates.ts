/**
 * What English says in coordinates and only there: where a point lies, what has an equation, which curve is called C. It comes
 * out in Vietnamese, or in the plain English that the other tables know.
 */
import { about, anyCase, first, named, phrase, rewrite } from "../text/phrase";
import { compileRows, list, POINT, type Row, several } from "./english-rows";

/**
 * Signs of a coordinate problem: a point with a number in brackets as in "A(1", x or y in a
 * formula or before "-axis" or "-coordinate", or "coordinates (3". The lookbehind keeps an x that
 * ends a longer word from counting.
 */
const COORDINATES = phrase`[A-Z]['′]?\d?~\(~[-−–]?[\d√]|(?<!\p{L})[xy]~(?:[=+²^]|-~(?:\d|axis|coordinate))|coordinates~\(~[-−–]?\d`;
/** No unaccented Vietnamese has these words. */
const ENGLISH = anyCase(
  phrase`(?<!\p{L})(?:points?|lines?|find|given|circle|vertices|equation|parabola|ellipse|hyperbola|coordinates)(?!\p{L})`,
);

/**
 * Both tests are needed, because "A(1; 2)" looks the same in a Vietnamese statement. "find the
 * line through A(1, 2)" passes, while "Cho A(1; 2)" fails for want of an English word.
 */
export const isInCoordinatePlane = (text: string): boolean => ENGLISH.test(text) && COORDINATES.test(text);

/**
 * A line named by one small letter, such as d or d1. The LINE in english-rows is another thing: it
 * takes two point labels, such as AB.
 */
const LINE = "[a-zℓ]\\d?(?![\\p{L}\\d'′])";
const ROUND = "\\([A-Z]\\d?\\)";
const FIGURE = "triangle|square|rectangle|rhombus|parallelogram|trapezoid|quadrilateral";
const MEET = "(?:meet|intersect|cross|cut)(?: each other| one another)?";
/**
 * The space belongs to the optional group, so a row that opens with this matches "lies above" as
 * well as a bare "above".
 */
const BE = "(?:is |are |lies |lie |lying |being |has |have |having )?";
/**
 * Holds one capture group, the points. In a row that opens with it, $1 is therefore taken and the
 * row's own groups start at $2.
 */
const SPOT = `(?:the )?(?:points? )?(${list(POINT)})`;

/**
 * The lookaheads demand the start of a formula and leave it in place: "with equation x + 2y = 0"
 * becomes "có phương trình x + 2y = 0". Without a formula behind them the words stay English.
 */
const EQUATIONS: readonly Row[] = [
  [
    "(?:has|have|having|with|of|whose|which has|that has|(?:is )?(?:given|defined|represented|described) by)(?: the| an?)?(?: cartesian)? equations?(?: is| are)?(?: of)?(?=~[-(\\d√xyπ])",
    "có phương trình",
  ],
  ["(?:is )?(?:given|defined|described) by(?=~[-(\\d√xy])", "có phương trình"],
  ["the (?:curve|graph)(?: of)?(?=~y~=)", "đồ thị"],
];

/**
 * Order matters here. "has positive x-coordinate" first becomes "có hoành độ positive", and a
 * later row, which looks back for "có hoành độ", turns "positive" into "dương". The last two rows
 * look ahead for "có" or "nằm", which the rows above them write, so that "where A có hoành độ nhỏ
 * hơn" can start a sentence of its own.
 */
const PLACES: readonly Row[] = [
  [`${BE}(?:the |an? )?(?:smaller|lesser|lower|least|smallest) x-coordinate`, "có hoành độ nhỏ hơn"],
  [
    `${BE}(?:the |an? )?(?:larger|greater|bigger|higher|largest|greatest) x-coordinate`,
    "có hoành độ lớn hơn",
  ],
  [`${BE}(?:the |an? )?(?:smaller|lesser|lower|least|smallest) y-coordinate`, "có tung độ nhỏ hơn"],
  [`${BE}(?:the |an? )?(?:larger|greater|bigger|higher|largest|greatest) y-coordinate`, "có tung độ lớn hơn"],
  [`(?:has|have|having|with) (?:an? |its )?(positive|negative) x-coordinate`, "có hoành độ $1"],
  [`(?:has|have|having|with) (?:an? |its )?(positive|negative) y-coordinate`, "có tung độ $1"],
  [`(?:has|have|having|with) (positive|negative) coordinates`, "có toạ độ $1"],
  ["(?<=có (?:hoành|tung|toạ) độ )positive", "dương"],
  ["(?<=có (?:hoành|tung|toạ) độ )negative", "âm"],
  ["(?:have|with|having) (?:the )?x-coordinates(?=~[-−–\\d])", "có hoành độ lần lượt là"],
  ["(?:have|with|having) (?:the )?y-coordinates(?=~[-−–\\d])", "có tung độ lần lượt là"],
  ["(?:has|with|having) (?:the |an? )?x-coordinate(?: of| equal to)?(?=~[-−–\\d])", "có hoành độ bằng"],
  ["(?:has|with|having) (?:the |an? )?y-coordinate(?: of| equal to)?(?=~[-−–\\d])", "có tung độ bằng"],
  [`${BE}in the first quadrant`, "nằm trong góc phần tư thứ nhất"],
  [`${BE}in the second quadrant`, "nằm trong góc phần tư thứ hai"],
  [`${BE}in the third quadrant`, "nằm trong góc phần tư thứ ba"],
  [`${BE}in the fourth quadrant`, "nằm trong góc phần tư thứ tư"],
  [`${BE}above`, "nằm phía trên"],
  [`${BE}below`, "nằm phía dưới"],
  [`${BE}(?:on|to) the left(?:-hand side)?(?: of)?`, "nằm bên trái"],
  [`${BE}(?:on|to) the right(?:-hand side)?(?: of)?`, "nằm bên phải"],
  // "…, where A has the smaller x-coordinate"
  [
    `,?~(?:where|with|such that|and|given that|so that|if|in which) (?:the )?(?:points? |vertex )?(${POINT})(?= (?:có|nằm))`,
    ". $1",
  ],
  [`,?~(${POINT}) being the (?:point|one)(?= (?:có|nằm))`, ". $1"],
];

/** What "it" is, before a sentence reader takes the nearest thing for it. */
export const sayWhatItIs = compileRows([
  // "the perpendicular bisector of PQ and the point R where it meets the x-axis"
  [
    `(the (?:perpendicular bisector|altitude|median|tangent|line)(?: [^.,]{1,30}?)?),? and (?:find )?(?:the )?(?:coordinates of )?(?:the )?point (${POINT}) (?:where|at which) it (?:meets|cuts|crosses|intersects) ([^.,]{1,20}?)(?=~[.,])`,
    "$1. find the intersection $2 of $1 and $3",
  ],
]);

/**
 * Some rows turn a sentence round: "A, B and C are vertices of the square ABCD" becomes "square
 * ABCD with A, B and C". The ratio row writes a product instead of a quotient: "P divides AB in
 * the ratio 2:3" becomes "P thuộc đoạn AB sao cho 3AP = 2PB". It takes one digit on each side, so
 * a ratio such as 2:13 is left alone.
 */
const POINTS: readonly Row[] = [
  [`(?:the )?(?:point )?(${POINT}) (?:has|with|having) coordinates(?=~\\()`, "$1"],
  // "A, B and C are vertices of the square ABCD"
  [
    `(?:the )?(?:points )?(${several(POINT)}) are (?:the |two |three |consecutive |opposite |adjacent ){0,3}(?:vertices|corners) of (?:an?|the) ((?:(?:isosceles|right|equilateral) )?(?:${FIGURE}) [A-Z]{3,4})`,
    "$2 with $1",
  ],
  [`(?:the )?(?:vertices|corners) of (?:an? |the )?((?:${FIGURE}) [A-Z]{3,4}) are`, "$1 with"],
  ["as (?:two |three )?(?:opposite |adjacent |consecutive )?(?:vertices|corners)", ""],
  [`(?:the )?(?:vertex|corner)(?= ${POINT} (?:lies|is|có|thuộc))`, ""],
  [`(?:the )?points? (${several(POINT)}) are given(?=~[.,;])`, "given $1"],
  [`,?~where(?= ${list(POINT)}~(?:[.;]|$))`, ". given"],
  ["(?:is|are) such that", "such that"],
  [
    `(${POINT}) is (?:an? |the )?(?:third|fourth|fifth|second|another)(?: given)? point(?=~[.,;])`,
    "given $1",
  ],
  ["O is the origin(?: of coordinates)?~\\.?|,?~where O is the origin", ""],
  // "the point T where the diagonals meet", "the diagonals intersect at T"
  [
    `${SPOT} (?:where|at which|in which) (?:the |its )?(?:two )?diagonals ${MEET}`,
    "giao điểm $1 của hai đường chéo",
  ],
  [
    `(?:the )?(?:point of )?intersection(?: point)?,? (${POINT}),? of (?:the|its) diagonals`,
    "giao điểm $1 của hai đường chéo",
  ],
  [`${SPOT} (?:where|at which|in which) (.{1,40}? and .{1,40}?) ${MEET}`, "giao điểm $1 của $2"],
  [`(?:the )?(?:point|points) of intersection,? (${list(POINT)}),? of`, "giao điểm $1 của"],
  [
    `(?:the )?foot,? (${POINT}),? of (?:the )?altitude (?:drawn )?from (?:the )?(?:vertex )?(${POINT})(?: to (?:the side )?[A-Z]{2})?`,
    "chân đường cao $1 kẻ từ $2",
  ],
  [`(?:the )?(orthocenter|centroid|circumcenter|incenter),? (${POINT}),? of`, "the $1 $2 of"],
  [
    `(${POINT}) (?:which |that )?divides (?:the )?(?:line )?(?:segment )?([A-Z])([A-Z]) (?:internally )?in the ratio (\\d)~:~(\\d)`,
    "$1 thuộc đoạn $2$3 sao cho $5$2$1 = $4$1$3",
  ],
  ["equidistant from", "cách đều"],
  ["closest to|nearest to", "gần nhất"],
];

/**
 * The tangent row needs the word "circle" or a bracketed name: "tangents from P to the circle (C)
 * touch it at A and B" becomes "từ P kẻ hai tiếp tuyến đến circle (C), A và B là các tiếp điểm". A
 * radius with a number after it becomes "bán kính"; "and its radius" without one is dropped.
 */
const LINES: readonly Row[] = [
  [
    `(?:the )?(?:points )?(${POINT}) and (${POINT}) are (?:the )?(?:two )?(?:end~-?~points|ends|extremities) of (?:an?|the) diameter of`,
    "$1$2 is a diameter of",
  ],
  [
    `(?:has|with|having) (?:the )?(?:diameter|line segment|segment) (${POINT}${POINT}) as (?:an? |its )?diameter`,
    "có đường kính $1",
  ],
  [
    `(?:the )?perpendicular bisector,? (${LINE}),? of(?: the)?(?:(?: line)? segment| side| chord)?`,
    "đường trung trực $1 của đoạn thẳng",
  ],
  [`(?:the )?(altitude|median) (${LINE}) (?:drawn )?from`, "the $1 $2 from"],
  ["(?:which|that) (?:passes|goes) through", "đi qua"],
  ["(?:which|that) is (?=parallel|perpendicular|tangent)", ""],
  [
    `(?:the )?(?:two )?tangents (?:drawn )?from (?:the )?(?:point )?(${POINT}) to (?:the )?(circle .{1,40}?|${ROUND}) (?:touch|meet|are tangent to) (?:it|the circle|${ROUND}) at (?:the points )?(${POINT}) and (${POINT})`,
    "từ $1 kẻ hai tiếp tuyến đến $2, $3 và $4 là các tiếp điểm",
  ],
  [`(?:the )?points of contact (${POINT}) and (${POINT})`, "các tiếp điểm $1 và $2"],
  ["(?:an? |the )?circle,? (?:with |of |having |has )?center(?:ed at| at)?(?= [A-Z])", "đường tròn tâm"],
  [`(?:of |with |has |having )?radius(?: of)?(?=~[\\d√])`, "bán kính"],
  [`(?:with|has|having) (?:its |the |an? )?vertex(?: at)? (${POINT})`, "có đỉnh $1"],
  [`(?:the )?vertex (${POINT}) of(?= (?:the )?(?:parabola|\\())`, "đỉnh $1 của"],
  [",?~and (?:also )?(?:find )?(?:the )?coordinates of", ". find the coordinates of"],
  ["and (?:find )?(?:its|the) radius(?! [\\d√=])", ""],
  ["(?:an? |the )?directrix", "đường chuẩn"],
  ["(?:an? |the )?hyperbola", "hypebol"],
  ["(?:the )?asymptotes?", "tiệm cận"],
  ["(?:the )?major axis", "trục lớn"],
  ["(?:the )?minor axis", "trục nhỏ"],
  ["(?:the )?value of(?= [a-z](?!\\p{L}))", ""],
  [
    `(?:the )?area of (?:the )?(triangle|quadrilateral|parallelogram) ([A-Z]{3,4}) (?:is|equals)(?= \\d)`,
    "diện tích $1 $2 bằng",
  ],
];

/**
 * Stays behind LINES, whose tangent row still looks for the English word "circle". Moved ahead,
 * this row would take that word away.
 */
const CIRCLES: readonly Row[] = [[`(?:an? |the )?circle (${ROUND})`, "đường tròn $1"]];

/**
 * Each row works on what the rows before it left, so the order of the groups counts too. The
 * "vertex" row in POINTS, for one, accepts the "có" that PLACES writes.
 */
const tell = compileRows([...EQUATIONS, ...PLACES, ...POINTS, ...LINES, ...CIRCLES]);

/**
 * A capital after "circle" is taken as the circle's name only if a suitable word or punctuation
 * mark follows. "circle C has center I" gives C, but "circle C with radius 3" gives nothing, as
 * the last lookahead refuses it.
 */
const CALLED = phrase`(?<=circle )${named("name", "[A-Z]")}(?= (?:has|with|of|whose|có|passes|touches|is|at|meets|cuts|crosses|intersects)(?!\p{L})|~[:,.])(?! (?:with |of )?radius)`;
/**
 * Finds the name where it stands by itself. Letters or digits around it rule it out, as in ABC,
 * and so does a bracket on either side, as in C(1, 2) or in a name already written (C). After
 * "point", "center", "and" or a comma the letter may well be a point, so it is left alone.
 */
const ALONE = about(
  (name: string) =>
    phrase`(?<![\p{L}\d(]|(?:center|centered at|point|points|and|,) )${name}(?![\p{L}\d'′)(])`,
);

/** "the circle C … the tangent to C at B": C is the circle wherever it stands alone. */
function nameCircle(text: string): string {
  // Takes the name from the first match alone; a second circle with another letter keeps its bare
  // name. Without a match the text is returned as it came.
  const name = first(CALLED, text)?.name;
  return name ? rewrite(text, ALONE(name), () => `(${name})`) : text;
}

/**
 * Naming has to come first, since the tables know a circle's name only in brackets: "the circle C
 * has center I" must read "the circle (C) has center I" before the row in CIRCLES can find it.
 */
export const translateCoordinates = (text: string): string => tell(nameCircle(text));
