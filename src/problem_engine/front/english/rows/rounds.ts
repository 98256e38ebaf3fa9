/** Circles, chords and tangents of which a sentence tells in passing */
import { FIRST, ON, type Row } from "./row";

/** What lines are to their figure */
const ROLES =
  "chords|medians|altitudes|diagonals|sides|radii|tangents|segments|bisectors|diameters|legs|bases";

/**
 * The semicircle row with four letters stands above that with three, so that ABCD is tried whole
 * and gives diameter AD with B and C on the arc. POINT, LINE, THING and SIZES count as one group
 * each, beside written brackets, so a new bracket renumbers the `$n` after it. In "in circle O, AB
 * = CD", `$1` is "circle O", `$2` is O, and `$3` and `$4` are the chords; the lookaheads on `\\2`
 * refuse OA = OB, which are radii. The row on a line meeting two circles again puts A between P
 * and Q, so it holds back after "internally" or before "between".
 */
export const ROUNDS: readonly Row[] = [
  [
    "a semicircle is drawn on each of AC, CB and AB. → semicircles are drawn on AC, CB and AB.",
    "an? (semi-?circle|square|equilateral triangle) is drawn on each of (?=LINE)",
    "$1s are drawn on ",
  ],
  [
    "a circle with chords AB = CD → a circle with chords AB and CD, AB = CD",
    `((?:two |equal |congruent )*(?:${ROLES})) LINE (=|≅|∥|⊥) LINE(?! ?[=≅])`,
    "$1 $2 and $4, $2 $3 $4",
  ],
  [
    "in circle O, AB = CD. → AB and CD are two equal chords of circle O.",
    "in (circle POINT), (?!\\2|[A-Z]\\2)LINE (?:=|≅) (?!\\2|[A-Z]\\2)LINE(?=[.;]|$)",
    "$3 and $4 are two equal chords of $1",
  ],
  [
    "the semicircle ABCD with centre O. → the semicircle with diameter AD with centre O. B and C lie on the semicircle.",
    `semi-?circle POINTPOINTPOINTPOINT(?:,? (?:with|on|having) (?:the )?diameter (?:\\1\\4|\\4\\1))?(?: and)?(${ON})(?=[.;]|$)`,
    "semicircle with diameter $1$4$5. $2 and $3 lie on the semicircle",
  ],
  [
    "the semicircle ABC with centre O. → the semicircle with diameter AC with centre O. B lies on the semicircle.",
    `semi-?circle POINTPOINTPOINT(?:,? (?:with|on|having) (?:the )?diameter (?:\\1\\3|\\3\\1))?(?: and)?(${ON})(?=[.;]|$)`,
    "semicircle with diameter $1$3$4. $2 lies on the semicircle",
  ],
  [
    "tangent, which touches the circle at C, → tangent at C",
    "(?<=tangent),? (?:which|that) touches (?:it|the circle) (at POINT),?",
    " $1",
  ],
  [
    "tangent AB whose point of contact is C → tangent AB at C",
    "(tangent(?: LINE)?),? (?:whose point of contact is|with point of contact|touching (?:it|the circle) at) POINT",
    "$1 at $3",
  ],
  [
    "the tangents at A and B are cut by a third tangent at C at P and Q → a third tangent at C meets the tangents at A and B at P and Q",
    `
      THING (?:is|are) (?:cut|met|crossed|intersected) by ((?:an?|the|another) (?:[a-z]+ )?(?:tangent|chord|diameter|bisector|altitude|median|circle|side)(?: LINE)?(?: at POINT)?) (?=(?:again )?(?:at|in) )
    `,
    "$2 meets $1 ",
  ],
  [
    "one touches the circle at A and the other at B → they touch the circle at A and B",
    "one (touch|meet|cut|cross)(?:es|s) THING (?:at|in) POINT and the other(?: one)?(?: \\1(?:es|s)(?: it| \\2)?)? (?:at|in) POINT",
    "they $1 $2 at $3 and $4",
  ],
  [
    "of the two tangents that can be drawn from T to a circle, they touch → draw two tangents from T to a circle. they touch",
    `${FIRST}of the (two|three) ([a-z ]+?)(?: (?:that|which) can be drawn| drawn)? (from|to|through) ([^,.]*), (?=they )`,
    "draw $1 $2 $3 $4. ",
  ],
  [
    "a semicircle is drawn on AB as diameter, and D is a point on the diameter → a semicircle is drawn on AB as diameter, and D is a point on AB",
    "(?<=(?:diameter (?:of )?LINE|LINE as (?:an? )?diameter|LINE is (?:an?|the) diameter)[^]* on )the diameter(?! [A-Z])",
    "$1$2$3",
  ],
  [
    "a circle, centre O, from → a circle with centre O from",
    `
      (circles?|semi-?circle),(?: with)? (cent(?:re|er)s?) POINTS((?:,| and)? radius (?:of )?SIZES)?,
        (?= (?:from|at|to|through|is|are|lies?|has|have|meets?|cuts?|touch|touches|intersects?|subtends?|makes?|passes|pass)(?!\\p{L}))
    `,
    "$1 with $2 $3$4",
  ],
  [
    "chords AB and CD of a circle with centre O → chords AB and CD of the circle with centre O",
    "(?<=chords LINE and LINE of )an? (?=circle with cent(?:re|er) POINT)",
    "the ",
  ],
  [
    "an arc BD is drawn inside the square → an arc BD is drawn",
    "(?<=arc LINE[^.]*?) (?:inside|within) the SHAPE",
    "",
  ],
  [
    "two circles with centres A and B are drawn so that → two circles with centres A and B so that",
    "(circles?),? (with cent(?:re|er)s? POINTS),? (?:is|are) drawn (?=so|such)",
    "$1 $2 ",
  ],
  [
    "P, Q, R and S lie in that order on a circle so that arc PQ = arc RS → P, Q, R and S lie in that order on a circle. arc PQ = arc RS",
    "(?<=in (?:this|that) order on (?:an? |the )?circle[^.,;]*),? (?:so|such) that(?= )",
    ".",
  ],
  [
    "the arc BC, not containing A, of the circle → the arc BC not containing A of the circle",
    "(arc LINE), ((?:which does |that does |the one )?not contain(?:ing)? POINT),",
    "$1 $3",
  ],
  [
    "two circles intersect at A and B. a line through A meets the circles again at P and Q " +
      "→ two circles intersect at A and B. a line through A meets the first circle at P and the second circle at Q. A lies between P and Q",
    "(?<=two [a-z ]*circles[^]*)(?<!internally[^]*)(line through POINT (?:meets|cuts|intersects)) (?:the |both |two )*circles (?:again )?(?:at|in) POINT and POINT(?![^]*between)",
    "$1 the first circle at $3 and the second circle at $4. $2 lies between $3 and $4",
  ],
  [
    "circles of radius 4 cm are drawn with centres A and B, where AB = 6 cm → two circles with centres A and B have the same radius 4 cm, AB = 6 cm",
    "(?:two )?circles (?:of|with) radius SIZES are drawn with cent(?:re|er)s POINT and POINT,? where",
    "two circles with centres $2 and $3 have the same radius $1,",
  ],
  [
    "Q is the point diametrically opposite P → PQ is a diameter of the circle",
    "POINT is (?:the )?point(?: on the circle)? diametrically opposite (?:to )?POINT",
    "$2$1 is a diameter of the circle",
  ],
  [
    "two concentric circles have their common centre at O and radii of 13 cm and 5 cm → given two concentric circles with centre O and radii 13 cm and 5 cm",
    "two concentric circles,? (?:have|with|having) (?:their |a |the )?(?:common )?cent(?:re|er) (?:at )?POINT and (?:have |their )?radii (?:of )?",
    "given two concentric circles with centre $1 and radii ",
  ],
  [
    "O is the centre and OA and OB the two bounding radii → O is the centre",
    "(?<=is the cent(?:re|er)),? and LINE and LINE (?:are )?(?:(?:the|its|two|bounding) )*radii",
    "",
  ],
  [
    "on a circle there are four points A, B, C and D, in this order. → the points A, B, C and D lie on a circle in this order.",
    "on THING there (?:are|lie) (?:two |three |four |five |the )?points POINTS(?:,? (in (?:this|that) order))?",
    "the points $2 lie on $1 $3",
  ],
  [
    "with P and Q as centres and 5 cm as radius, draw arcs which cut each other at R and S → two circles with centres P and Q and the same radius 5 cm meet at R and S",
    `
      with POINT and POINT as cent(?:re|er)s,? and (?:an? |the same )?(?:radius )?SIZES(?: as radius)?,? (?:draw|describe) (?:two )?(?:arcs|circles)
        ,?(?: which| that| to)? (?:cut|meet|intersect)(?:ting|ing)?(?: each other)? (?:at|in) POINT and POINT
    `,
    "two circles with centres $1 and $2 and the same radius $3 meet at $4 and $5",
  ],
  [
    "the circle, whose centre is O, → the circle with centre O",
    "(circle),? (?:whose|with its) cent(?:re|er) (?:is|at) POINT,?",
    "$1 with centre $2",
  ],
  [
    "the line joining the centres, A and B, of two circles which intersect at P and Q cuts → two circles with centres A and B intersect at P and Q. AB cuts",
    "(?:the )?line joining the cent(?:re|er)s,? POINT and POINT,? of two circles (?:which |that )?(intersect|meet|cut|cross|touch)(?:ing|ting)? (?:at|in) POINT and POINT,?(?= )",
    "two circles with centres $1 and $2 $3 at $4 and $5. $1$2",
  ],
  [
    "let a circle of radius 2 cm touch AB → a circle of radius 2 cm touch AB",
    `${FIRST}let (?=an? (?:circle|line|chord|tangent)[^.,]*? (?:touch|meet|cut|pass|intersect) )`,
    "",
  ],
  [
    "touch the two sides of an angle BAC of 60° at P and Q. → touch the two sides of angle BAC at P and Q. angle BAC = 60°.",
    `(?<=sides of )(?:an? |the )?angle FIGURE of SIZES(${ON})(?=[.;])`,
    "angle $1$3. angle $1 = $2",
  ],
  [
    "circles are drawn on the sides AB and AC of a triangle ABC as diameters → given triangle ABC. draw the circle with diameter AB and the circle with diameter AC",
    "(?:two )?(semi-?circle|circle)s are (?:drawn|described) on (?:the )?(?:sides )?LINE and LINE of (?:an? |the )?(SHAPE FIGURE) as diameters",
    "given $4. draw the $1 with diameter $2 and the $1 with diameter $3",
  ],
  [
    "two chords AB and CD of lengths 5 cm and 11 cm respectively of a circle are parallel → AB and CD are two chords of a circle, AB = 5 cm, CD = 11 cm. AB and CD are parallel",
    "(?:the )?two (chords|tangents|radii) LINE and LINE,? of lengths? (\\d[\\d.]*(?: ?[cm]*m)?) and (\\d[\\d.]*(?: ?[cm]*m)?)(?:,? respectively)?,? of (an? circle(?: with cent(?:re|er) POINT)?) (?=are|meet|cut|intersect|lie)",
    "$2 and $3 are two $1 of $6, $2 = $4, $3 = $5. $2 and $3 ",
  ],
  [
    "taking A as centre, draw a circle, taking B as centre, another. draw tangents to each circle from the centre of the other → taking A as centre, draw a circle, taking B as centre, another. from B draw two tangents to the circle with centre A. from A draw two tangents to the circle with centre B",
    "(?<=POINT as cent(?:re|er)[^]*POINT as cent(?:re|er)[^]*)(?:draw|construct) (?:the |two )?tangents to each circle from the cent(?:re|er) of the other(?: circle| one)?",
    "from $2 draw two tangents to the circle with centre $1. from $1 draw two tangents to the circle with centre $2",
  ],
  [
    "AB and CD are parallel chords of lengths 30 cm and 16 cm → AB and CD are parallel chords, AB = 30 cm, CD = 16 cm",
    "(LINE and LINE are (?:two )?(?:parallel )?chords(?: of (?:an?|the) circle)?),? (?:of|with|having) lengths? (\\d[\\d.]*(?: ?[cm]*m)?) and (\\d[\\d.]*(?: ?[cm]*m)?)",
    "$1, $2 = $4, $3 = $5",
  ],
];
