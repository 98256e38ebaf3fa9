/** English says one thing in many ways. These rows leave one way of each, still in English and in small letters. */
import { compileRows, LINE, list, POINT, type Row, several, THE } from "./english-rows";

/**
 * Three letters are tried before one, so "angle ABC" is taken whole and "angle A" still fits.
 */
const ANGLE = "angle (?:[A-Z]{3}|[A-Z])";
/**
 * Up to three kinds in a row, each with its space. It can match nothing, so a figure without a
 * kind passes too.
 */
const KINDS = "(?:(?:acute|obtuse|right|isosceles|equilateral|scalene|convex|cyclic|regular) ){0,3}";
/**
 * A bare list of alternatives: wrap it in a group wherever it is used, or the "|" would split the
 * whole row.
 */
const FIGURE = "triangle|square|rectangle|rhombus|parallelogram|trapezoid|quadrilateral|pentagon|hexagon";
/**
 * Article and noun may both be missing, so "the side AB" and "AB" match alike. It captures
 * nothing, which keeps the group numbers and back-references of the rows that use it right.
 */
const SIDE = `${THE}(?:(?:side|segment|line|edge|diagonal|chord|hypotenuse|base)s? )?`;
const CENTRES = "orthocenter|circumcenter|incenter|centroid|center";

/**
 * Gathers many verbs into a few that later rows know: "intersects", "cuts" and "crosses" all
 * become "meets", and "produce" becomes "extend". The row for perpendiculars names their feet:
 * "the perpendiculars from B and C to AD meet it at E and F" becomes "let E and F be the feet of
 * the perpendiculars from B and C to AD".
 */
const FILLERS: readonly Row[] = [
  ["(?:problem|exercise|example|question) \\d{1,3}~[.:]~(?=\\s|$)", ""],
  ["suppose|assume|it is (?:given|known)", ""],
  ["(?:arbitrary|fixed|distinct|variable|different(?! from)|any|non-?degenerate) (\\w+)", "$1"],
  ["(?:other than|different from|distinct from) ([A-Z])", "khác $1"],
  ["center(?:ed)? at|cent(?:er|r)ed", "center"],
  ["kite", "quadrilateral"],
  ["produced", "extended"],
  ["produce", "extend"],
  ["in the interior of|within|interior to", "inside"],
  ["intersects|cuts|crosses|meeting|(?:which|that) (?:meet|intersect|cut)s?", "meets"],
  ["are concurrent", "meet"],
  ["(?:all )?pass through (?:a|the|one) (?:(?:common|same|single) )?point", "meet at point"],
  ["(?:of|with) (?:different|unequal) radii|(?:and|with) (?:different )?radii(?! [\\d(rR])", ""],
  ["(meets?) each other", "$1"],
  ["touch(?: each other)? (ex|in)ternally", "are $1ternally tangent"],
  [
    "meets? at right angles|are perpendicular and (?:meets?|intersect|cut|cross)",
    "are perpendicular to each other",
  ],
  [",?~touching (?:the|this) circle at [A-Z]", ""],
  [",?~where(?= [A-Z]{2} (?:is|are))", "."],
  ["write down|work out|hence", "find"],
  ["on it", "on the circle"],
  ["drop perpendicular ([A-Z]{2}) (?:to|on|onto) ", "draw $1 perpendicular to "],
  [
    "(?:the )?perpendiculars from ([A-Z](?:,? and|,) [A-Z]) to (?:the )?(?:(?:side|line|diagonal|chord) )?([A-Z]{2}) meet (?:it|[A-Z]{2}) at ([A-Z] and [A-Z])",
    "let $3 be the feet of the perpendiculars from $1 to $2",
  ],
  ["for (?:the|a) second time|a second time", "again"],
  ["in which|where(?= [A-Z]{2}~=| angle)", "with"],
  ["whose diagonals", ". the diagonals"],
  ["whose angle at ([A-Z])", "with angle $1"],
  ["angle at ([A-Z])(?= is|~=)", "angle $1"],
  ["its (?=diagonals)(\\w+)", "the $1"],
];

/**
 * The intersection row turns a description into a name: "the point P where AB cuts the x-axis"
 * becomes "the intersection P of AB and the x-axis". The group for "second" or "other" is
 * optional, and "$1" puts nothing when it is missing.
 */
const COORDINATES: readonly Row[] = [
  ["(?:in|on) (?:the |a )?plane(?: \\(?[oO]xy\\)?)?~,?", ""],
  ["(?:has|with|having) (?:its |the )?(?:vertices|corners)(?: at)?", "with"],
  ["whose(?= center)", "with"],
  ["(center [A-Z]) (?:lies|lying|is) on", "$1 thuộc"],
  [",?~and (?:find )?(?:the |an )?equations? of", ". find the equation of"],
  ["its center", "the center"],
  [
    `(?:the )?((?:second|other) )?points? (${list(POINT)}) (?:where|at which) (.{1,30}?) (?:meets?|cuts?|intersects?|crosses) (?:the )?(line [a-z]|[xy]-axis|\\([A-Z]\\)|[A-Z]{2})`,
    "the $1intersection $2 of $3 and the $4",
  ],
  ["(positive|negative) ([xy])-coordinate", "$2-coordinate $1"],
];

/**
 * The rows build on each other. "the measure of angle ABC is 60 degrees" loses its opening, then
 * becomes "angle ABC = 60 degrees", then "angle ABC = 60°". Likewise "is a right angle" first
 * gives "= 90", and the degree row, which must come later, adds the sign. That row wants the end
 * of the clause, "and" or "such" after a bare number, so the 2 in "angle ABC = 2 angle ACB" gets
 * no degree sign.
 */
const MEASURES: readonly Row[] = [
  ["of length(?= \\d)", "="],
  [
    `(?:the )?(?:perpendicular )?distance (?:from|of) (?:the center )?(${POINT}) (?:to|from) ${SIDE}(${LINE})`,
    "khoảng cách từ $1 đến $2",
  ],
  ["(?:the )?(?:measure|size) of (?:the )?angle|m angle", "angle"],
  [`(?:the )?length of ${SIDE}(${LINE})`, "$1"],
  [`(?:side )?lengths? (?=[A-Z]{2}~=)(${LINE})`, "$1"],
  [`(${ANGLE}) is (?:an? )?right(?: angle)?`, "$1 = 90"],
  [
    `(${ANGLE}|${LINE}) (?:is equal to|equals|is congruent to|≅|measures|has length|is(?= \\d)) (\\S+)`,
    "$1 = $2",
  ],
  [`(${ANGLE}|${LINE}) is twice(?: as long as)? (\\S+)`, "$1 = 2 $2"],
  [`(${LINE}) is half(?: of)? (${LINE})`, "$1 = $2/2"],
  [`(${ANGLE}|${LINE}) is (?:longer|greater|larger) than (\\S+)`, "$1 > $2"],
  [`(${ANGLE}|${LINE}) is (?:shorter|less|smaller) than (\\S+)`, "$1 < $2"],
  [`(${ANGLE})~=~(\\d{1,3}(?:\\.\\d+)?)(?:~(?:°|degrees)|(?=~(?:$|[,;]|\\.(?!\\d)|and|such)))`, "$1 = $2°"],
  ["(\\d{1,3})~degrees", "$1°"],
  ["(?:has|with|of) (?:an? )?(?:edge|side)(?: length| of length)?(?: of)?(?= \\d| a(?!\\p{L}))", "with side"],
  [
    ",?~(?:the|a) right angle is at|(?:with|has) (?:a |the |its )?right angle at|(?:is )?right[- ]angled at",
    " right-angled at",
  ],
  ["(?:is )?isosceles (?:at|with apex(?: at)?)|(?:with )?apex(?! angle)(?: at)?", "isosceles at"],
];

/**
 * Kind and figure go before the name first, because the rows for "cyclic" expect that order: "let
 * ABCD be a cyclic quadrilateral" becomes "given cyclic quadrilateral ABCD", then "given
 * quadrilateral ABCD inscribed in a circle". The row with a center must run before the general
 * one, and the row that deletes "cyclic" after both, or the fact would be lost. "such that given"
 * is tidied up since the naming row can put "given" there.
 */
const FIGURES: readonly Row[] = [
  ["of ([A-Z]{3})", "of triangle $1"],
  ["isosceles right|right isosceles", "right isosceles"],
  [`(?:let )?([A-Z]{3,6}) (?:be|is) ${THE}(${KINDS}(?:${FIGURE}))`, "given $2 $1"],
  ["(such that|that) given", "$1"],
  ["(?:scalene|convex),? (\\w+)", "$1"],
  [
    "cyclic quadrilateral ([A-Z]{4}) with (?:circum)?center ([A-Z])",
    "quadrilateral $1 inscribed in circle ($2)",
  ],
  [
    "cyclic quadrilateral ([A-Z]{4})(?! inscribed| with circumcircle)",
    "quadrilateral $1 inscribed in a circle",
  ],
  ["cyclic", ""],
  [
    "(?:with|has) circumcircle (\\S{1,4})(?<![.,])(?:,? and (?=\\w{0,6}cent)(\\w+))",
    "inscribed in circle $1, with $2",
  ],
  ["(?:with|has) circumcircle", "inscribed in circle"],
  ["(?:with|has) incircle", "circumscribed about circle"],
  ["triangles ([A-Z]{3}) and ([A-Z]{3}) are (similar|congruent)", "triangle $1 is $3 to triangle $2"],
  ["triangle ([A-Z]{3})~[∼∽~]~triangle", "triangle $1 is similar to triangle"],
  [`triangle ([A-Z]{3})~≅~triangle`, "triangle $1 is congruent to triangle"],
  [
    `(?:on ${SIDE}${list(LINE)} of triangle [A-Z]{3}~,?~)?(${KINDS}(?:${FIGURE}))s? (${list("[A-Z]{3,4}")}) (?:are|is) (?:constructed|drawn|erected) (?:externally|outwards?|outside)(?: of)?(?: (?:the )?triangle(?: [A-Z]{3})?)?`,
    "construct outwards $1s $2",
  ],
];

/**
 * An extension goes past the second letter: "AB is extended to D" becomes "extend AB beyond B to
 * D". The back-reference accepts "past B" here but not "past A". For "points E and F trisect AB"
 * the first point is the one nearer A, which gives AE = EF = FB. Rows for several points stand
 * before the row for a single one, as the number decides between "lie" and "lies".
 */
const POINTS: readonly Row[] = [
  [`denote by (${list(POINT)})`, "let $1 be"],
  [`,?~and by (${POINT}) the`, ". let $1 be the"],
  [`(${POINT}) denotes?`, "$1 be"],
  [`(?:be|is) its (${CENTRES})`, "be the $1"],
  [`,?~and (${POINT}) (?:be )?the (midpoint|foot|point|intersection|reflection)`, ". let $1 be the $2"],
  [`(?<=(?:^|[.,;])\\s{0,3})(?:the )?(?:points? )?(${list(POINT)}) (?:is|are)(?= the)`, "let $1 be"],
  [`let points? (${POINT})`, "let $1"],
  [
    `${SIDE}([A-Z])([A-Z]) is extended(?: (?:beyond|past|through) \\2)? to (?:(?:a )?point )?(${POINT})`,
    "extend $1$2 beyond $2 to $3",
  ],
  [
    `extend ${SIDE}([A-Z])([A-Z])(?: (?:past|through) \\2)? to (?:(?:a )?point )?(${POINT})`,
    "extend $1$2 beyond $2 to $3",
  ],
  [
    `(?:the )?(?:point )?symmetric(?: point)? (?:to|of) (${POINT}) (?:with respect to|about|across)`,
    "the reflection of $1 over",
  ],
  [`(reflections? of ${POINT}) with respect to`, "$1 over"],
  [`(?:the )?(?:point )?(?:diametrically opposite(?: to)?|antipode of) (${POINT})`, "the antipode of $1"],
  [
    `(?:let )?(?:points )?(${several(POINT)}) (?:be|are|lie)(?: (?:two |three )?points)?(?: (?:taken|chosen|lying))? on ${SIDE}(${several(LINE)})`,
    "points $1 lie on $2",
  ],
  [
    `(?:let )?(?:points )?(${several(POINT)}) (?:be|are|lie)(?: (?:two |three |four )?points)?(?: (?:taken|chosen|lying))? on`,
    "points $1 lie on",
  ],
  [
    `(?:let )?(?:a )?(?:point )?(${POINT}) (?:be|is|lies)(?: ${THE}point)?(?: (?:taken|chosen|lying|located))? on(?= ${SIDE}${LINE}|~${THE}(?:(?:semi)?circle|ray))`,
    "$1 lies on",
  ],
  [`(?:take|choose|pick|mark) ${THE}(?:point )?(${POINT}) on`, "$1 lies on"],
  [`(${POINT} lies on ${SIDE}${LINE}) with(?= [A-Z]{2}| angle)`, "$1 such that"],
  [
    `(?:points )?(${POINT}) and (${POINT}) trisect ${SIDE}([A-Z])([A-Z])`,
    "points $1 and $2 lie on $3$4 such that $3$1 = $1$2 = $2$4",
  ],
  [`${THE}line through (${POINT}) on ${SIDE}(${LINE})`, "$1 lies on $2. the line through $1"],
  [`,?~with (${POINT}) on ${SIDE}(${LINE})(?!~and)`, " ($1 ∈ $2)"],
];

/**
 * Two segments count as tangents from one point only if they begin with the same letter, which the
 * back-reference checks: "PA and PB are tangents to the circle (O)" becomes "from a point P
 * outside the circle (O), tangents PA and PB". The diameter rows step aside when a bracket or
 * "with" follows the circle, so its name or center is not cut off. The last row moves the point of
 * contact forward: "tangent to the circle (O) at A" becomes "tangent at A of the circle (O)".
 */
const LINES: readonly Row[] = [
  [`(tangents? at ${list(POINT)}) to(?= (?:an? |the )?(?:circle|\\())`, "$1 of"],
  [`(${LINE}) bisects (${ANGLE})`, "$1 is the bisector of $2"],
  [`(${LINE}) is (?:an?|the) (altitude|median)(?: (?:to|on) ${SIDE}(?:${LINE}|hypotenuse))?`, "$2 $1"],
  [`let (${several(LINE)}) be (?:the )?(altitudes|medians|bisectors)`, "the $2 $1"],
  [`((?:altitudes|medians|bisectors) ${several(LINE)})~,?~meets`, "$1 meet"],
  [
    `(line (?:passing )?through ${POINT})(?: and| that is| which is)?(?: drawn)? (parallel|perpendicular)`,
    "$1 $2",
  ],
  [
    `(?<!foot (?:[A-Z] )?of )the (parallel|perpendicular)(?: line)? (?:through|from) (${POINT}) to`,
    "the line through $2 $1 to",
  ],
  [
    `the (?:line )?(parallel|perpendicular) to ${SIDE}(${LINE}) (?:passing through|through|at|from) (${POINT})`,
    "the line through $3 $1 to $2",
  ],
  [`(${LINE}) is ${THE}diameter of (?:an?|the) circle(?!~\\(|~with)`, "given a circle diameter $1"],
  [`let (${LINE}) be ${THE}diameter of (?:an?|the) circle(?!~\\(|~with)`, "given a circle diameter $1"],
  [
    `(?<=(?:^|[.;])\\s{0,3})(?:two )?(chords ${several(LINE)}) of ${THE}(circle(?: with center [A-Z]| \\([A-Z]\\))?)`,
    "given a $2 and two $1",
  ],
  [
    `(?:let )?([A-Z])([A-Z]) and \\1([A-Z]) (?:are|be) (?:the )?(?:two )?tangents? (?:from \\1 )?to ${THE}(circle(?: with center [A-Z]| \\([A-Z]\\))?)(?: at \\2 and \\3)?`,
    "from a point $1 outside the $4, tangents $1$2 and $1$3",
  ],
  [
    `(tangents?)(?: lines?)? to (${THE}circle(?: \\([^()]{1,9}\\))?|\\([A-Z]'?\\)|[ωΩ]\\d?) at (${list(POINT)})`,
    "$1 at $3 of $2",
  ],
];

/**
 * The order is part of the meaning, as each group reads the wording of the ones before. POINTS
 * waits for the "extend" that FILLERS makes of "produce", and LINES looks for its "meets" after
 * altitudes, medians and bisectors. Check the later groups before changing what an earlier row
 * puts.
 */
export const toPlainEnglish = compileRows([
  ...COORDINATES,
  ...FILLERS,
  ...MEASURES,
  ...FIGURES,
  ...POINTS,
  ...LINES,
]);
