/** What a thing is called where it stands: small words, perpendiculars, circles, sides, and figures with their names */
import { FIRST, MEET, type Row } from "./row";

/**
 * A round figure as the thing met, with "the", "its" or no article; "a circle" is not covered. It
 * is used in the lookahead of the row that turns "the line PAB meets the circle" into "the secant
 * PAB meets the circle", so the words about the circle are checked but left in place. That row
 * stands before the one that splits a line named by three points: once the word is "secant", the
 * later row no longer matches, and PAB stays whole instead of becoming PB with A between P and B.
 * Its groups are non-capturing, which keeps $1$2$3 for the three points.
 */
const ROUND = "(?:the |its )?(?:circle|circumcircle|semicircle)";

/**
 * Narrow rows precede broader ones they overlap with: a kite with PQ = QR given is handled before
 * the plain kite row, which would pair PQ with PS, and "AOB is a diameter of the circle" comes
 * before the shorter form, which loses the centre O. Brackets around a placeholder add a number of
 * their own. In "excircle of triangle ABC opposite A", $2 is " of triangle ABC", $3 the triangle
 * inside it and $4 the vertex, giving "excircle angle A of triangle ABC"; with no triangle named,
 * $2 is empty. Recount the replacement's numbers whenever a group is added.
 */
export const NAMES_TOLD: readonly Row[] = [
  [
    "A, B, C and D are collinear points in that order → A, B, C and D lie on a line in this order",
    "(?<=POINT,? and POINT )are collinear(?: points)?,? (?:taken )?in (?:this|that) order",
    "lie on a line in this order",
  ],
  [
    "A, B, C and D lie on a line in this order. E is a point not on the line → A, B, C and D lie on a line in this order. E is a point not on the line AD",
    "(?<=POINT, [^.;]*POINT(?:,| and|, and) POINT lie on a line in this order[^]*(?:not on|off|outside) )the line(?! [A-Za-z](?!\\p{L}))",
    "the line $1$3",
  ],
  // Small words
  [
    "on either side of the centre → on opposite sides of the centre",
    "on either side of (?=the cent|POINT|LINE)",
    "on opposite sides of ",
  ],
  ["one another → each other", "one another", "each other"],
  ["both the angles at A → the angles at A", "both (?=(?:the )?angles? |[A-Z]|of the )", ""],
  ["at a distance of 5 cm → at 5 cm", "an? distance of (?=SIZES)|the distance of (?=SIZES)", ""],
  ["at 5 cm from A → 5 cm from A", "at (?=SIZES (?:away )?from)", ""],
  ["are both → are", "(are|is) (?:both|also|likewise)", "$1"],
  [
    "RS must be a diameter → RS is a diameter",
    "(?<!(?:how|what|where) [^.?]*)must (?:also |always )?be",
    "is",
  ],
  ["will be → be", "always |shall |will ", ""],
  ["vertical pole → pole", "(?:vertical|horizontal) (?=flag|pole|post|tower|cliff|building|tree|ground)", ""],
  ["produced if necessary → ", "\\(?produced if necessary\\)?", ""],
  [
    "the point P, on the arc → the point P, lies on the arc",
    ", on (?=(?:the )?(?:minor |major )?arc)",
    ", lies on ",
  ],
  [
    "let BD be drawn → BD is drawn",
    "let THING be (?=drawn|joined|produced|extended|taken|bisected)",
    "$1 is ",
  ],
  [
    "cuts PQ in A → cuts PQ at A",
    "(meets?|cuts?|intersects?|cross|crosses|touch|touches)( THING)? in (?:the )?(?:points? )?(?=POINTS)",
    "$1$2 at ",
  ],
  [
    "median to the hypotenuse → median belonging to the hypotenuse",
    "(altitudes?|heights?|medians?)( LINE)? (?:drawn )?(?:to|on|onto) the hypotenuse",
    "$1$2 belonging to the hypotenuse",
  ],
  // Perpendiculars are lines or what they stand on
  [
    "the perpendicular from the centre O of a circle to a chord PQ is 6 cm long → the distance from the centre O of a circle to a chord PQ is 6 cm",
    "(?:the |an? )?perpendicular(?: drawn)? from THING to THING is SIZES(?: long)?",
    "the distance from $1 to $2 is $3",
  ],
  [
    "DG is the perpendicular from D to EF → DG is perpendicular to EF at G",
    "POINTPOINT is (?:an?|the) perpendicular(?: drawn)?(?: from (?:the vertex )?POINT)? to THING",
    "$1$2 is perpendicular to $4 at $2",
  ],
  [
    "a perpendicular is drawn → draw perpendicular",
    "(?:the |an? )?(perpendiculars?)(?: lines?)? (?:is|are) (?:drawn|dropped)",
    "draw $1",
  ],
  [
    "perpendicular from C to AB → the line through C perpendicular to AB",
    "(?<!(?:foot|feet) of (?:the )?)(?:the |an? )?perpendicular(s?)(?: lines?)?(?: drawn| dropped)? from THING (?:on)?to THING",
    "the line$1 through $2 perpendicular to $3",
  ],
  [
    "the perpendicular to PD at P → the line through P perpendicular to PD",
    "(?<!(?:foot|feet) of (?:the )?)(?:(?:the |an? )perpendicular|(?:the )?perpendicular(s))(?: lines?)? to THING (at|from|through) POINTS",
    "the line$1 through $4 perpendicular to $2",
  ],
  [
    "a perpendicular → a perpendicular line",
    "(an?|the|one|each|this) perpendicular(?! (?:to each|NOUN))",
    "$1 perpendicular line",
  ],
  [
    "the perpendicular AH from A → the perpendicular line AH from A",
    "perpendicular(?= (?:POINT|[A-Z]{2} from))",
    "perpendicular line",
  ],
  ["perpendiculars → perpendicular lines", "perpendiculars", "perpendicular lines"],
  // Circles, and which of them is meant
  [
    "pass through each other's centres → , each circle passes through the centre of the other circle",
    "pass through each other's cent(?:re|er)s",
    ", each circle passes through the centre of the other circle",
  ],
  [
    "each touches the other two → pairwise touch",
    "each (?:of them |circle |one )?touch(?:es)? the other two",
    "pairwise touch",
  ],
  ["centre O and radii → centre O radii", "centres? (POINTS) (?:have|has|and) (?=radi)", "centre $1 "],
  [
    "circles the smaller one → circles the smaller circle",
    "(?<=circles[^]*)the (larger|smaller|first|second|third|other) one",
    "the $1 circle",
  ],
  [
    "a chord AB of the larger of two concentric circles → given two concentric circles. a chord AB of the larger circle",
    "THING of the (larger|smaller) of two concentric circles",
    "given two concentric circles. $1 of the $2 circle",
  ],
  ["that is a tangent to → touching", "(?:that|which) (?:is|are) (?:an? )?tangents? to", "touching"],
  ["circle O → circle (O)", "circle ([A-Z]\\d?)", "circle ($1)"],
  ["the radii are 9 → the two radii are 9", "(?:the|their) radii (?=are SIZES)", "the two radii "],
  [
    "OAB is a sector of a circle → OAB is a sector of a circle with centre O",
    "(POINTPOINTPOINT is an? sector of an? circle)(?! with cent)",
    "$1 with centre $2",
  ],
  [
    "circle the second. → circle the second circle.",
    "(?<=circle[^]*)the (larger|smaller|bigger|first|second|third|other)(?: one)?(?= (?:again )?at |[.,]| (?:is |= )?SIZES)",
    "the $1 circle",
  ],
  ["the other two at C → the other two tangents at C", "the other two(?= at )", "the other two tangents"],
  ["on the circumference of → on", "on the circumference of", "on"],
  ["the circumference of a circle → a circle", "the circumference of (?=THING)", ""],
  ["is a tangent to → is a tangent of", "(is an? tangent|are tangents|is the tangent) to", "$1 of"],
  [
    "have centres 1.1 m apart → , the distance between the two centres is 1.1 m",
    "(?:have|has|with) (?:their |its )?centres SIZES apart",
    ", the distance between the two centres is $1",
  ],
  [
    "AB is the common chord of two circles → two circles meet at A and B",
    "POINTPOINT is the common chord of (two circles(?: with centres POINT and POINT)?)",
    "$3 meet at $1 and $2",
  ],
  [
    "two circles intersect at A and B. AC and AD are diameters → two circles intersect at A and B. AC and AD are respectively diameters of the two circles",
    "(two circles[^]*)LINE and LINE are (?:the )?diameters(?! of)",
    "$1$2 and $3 are respectively diameters of the two circles",
  ],
  [
    "circles with centre → two circles with centre",
    "(?<!(?:two|three|the)(?: [a-z-]+)? )circles (?=with cent)",
    "two circles ",
  ],
  [
    "two intersecting circles → two circles meeting each other",
    "two (?:intersecting|crossing) (circles(?: with cent(?:re|er)s POINT and POINT)?)",
    "two $1 meeting each other",
  ],
  ["one of the arcs → the arc", "one of the arcs", "the arc"],
  ["circle ω → circle", "circle [ωΓγΩ]", "circle"],
  ["ω → the circle", "[ωΓγΩ]", "the circle"],
  // Their order
  [
    "C, D, E and F are in one straight line → C, D, E and F are collinear",
    "(?:are|lie) in (?:one|the same|a) (?:straight )?line(?! with)",
    "are collinear",
  ],
  ["R lies on the circle beyond O → R lies on the circle", "(?<=on the circle) beyond POINT", ""],
  [
    "are points in that order on a → lie in that order on a",
    "(?:are|is) (?:[a-z]+ )?points,? (?:taken |lying |marked )?(in (?:this|that) order),? (?:lying |taken )?(?=on )",
    "lie $1 ",
  ],
  // Parallel lines
  [
    "parallel chords AB and CD. the distance between the chords is 17 cm → parallel chords AB and CD. the distance from A to CD is 17 cm",
    `
      (?<=(?<!\\p{L})POINTPOINT and LINE(?!\\p{L})[^]*?)(?:the )?(?:perpendicular |shortest )?distance between (?:the |these |the two |these two )?
        (?:parallel )?(?:chords|lines|them(?<=chords[^]*)) (?=is|=)
    `,
    "the distance from $1 to $3 ",
  ],
  [
    "parallel chords AB and CD. the chords are 1 cm apart → parallel chords AB and CD. the distance from A to CD is 1 cm",
    "(?<=(?<!\\p{L})POINTPOINT and LINE(?!\\p{L})[^]*?)(?:the |these |the two |these two )?(?:parallel )?(?:chords|lines|they(?<=chords[^]*)) are SIZES apart",
    "the distance from $1 to $3 is $4",
  ],
  [
    "two parallel lines are 6 cm apart → the distance between two parallel lines is 6 cm",
    "(two parallel (?:lines|chords)(?: LINE and LINE)?) are SIZES apart",
    "the distance between $1 is $4",
  ],
  [
    "AB ∥ CD between the lines → AB ∥ CD between AB and CD",
    "(?<=LINE (?:∥|is parallel to|parallel to|and(?= [A-Z]{2} are (?:two )?parallel)) LINE[^]*)between the (?:two )?(?:parallel )?(?:lines|chords)(?! [A-Z])",
    "between $1 and $2",
  ],
  ["between the lines → between the two lines", "between the (?=lines|chords|parallel)", "between the two "],
  [
    "are cut by two transversals AC and DF → . join AC and DF",
    "(?:are )?(?:both |all )?cut by (?:the )?(?:two )?(?:transversals|(?:straight )?lines) LINE and LINE",
    ". join $1 and $2",
  ],
  [
    "AB and CD are cut by a transversal EF at G and H. → AB and CD . the line EF cuts them at G and H, G lies between E and H.",
    "(?:are )?(?:both )?cut by (?:an?|the|another) (?:third |straight )*(?:transversal|line) POINTPOINT at POINT and POINT",
    ". the line $1$2 cuts them at $3 and $4, $3 lies between $1 and $4",
  ],
  [
    "the circle is cut by the line AC at D → the line AC meets the circle at D",
    "(THING) is (?:cut|met|crossed|intersected) (?:again )?by (THING) (?=at)",
    "$3 meets $1 ",
  ],
  [
    "cut by a third line at → . the line cuts them at",
    "(?:both )?cut by (?:a |the |another )?(?:third |straight )*(?:transversal|line)( LINE)? at",
    ". the line$1 cuts them at",
  ],
  [
    "a transversal cuts p at A and q at B. the bisectors of the two interior angles on one side of AB meet " +
      "→ a transversal cuts p at A and q at B. the bisectors of the two interior angles on the same side of the transversal meet",
    "interior angles on (?:one|the same) side of (?:LINE|it|the line) (?=(?:meet|intersect|cut))",
    "interior angles on the same side of the transversal ",
  ],
  [
    "interior angles on the same side of the transversal meet → co-interior angles meet",
    "(?:co-|consecutive |same-side )?interior angles(?: on the same side(?: of the transversal)?)?(?= meet)",
    "co-interior angles",
  ],
  // Sides and angles by what they are in their figure
  [
    "in triangle ABC, the legs CA and CB of the right angle are → in triangle ABC, angle ACB = 90°, CA and CB are",
    "triangle FIGURE, (?:the )?legs POINTPOINT and \\2POINT of the right angle",
    "triangle $1, angle $3$2$4 = 90°, $2$3 and $2$4",
  ],
  [
    "the diagonals of a rhombus ABCD are 10 cm and 24 cm long → the diagonals AC and BD of rhombus ABCD are 10 cm and 24 cm long",
    "(?<=the )diagonals of (?:an? |the )?(SHAPE) POINTPOINTPOINTPOINT (?=(?:are|measure|have) SIZES)",
    "diagonals $3$5 and $4$6 of $1 $3$4$5$6 ",
  ],
  ["legs CA and CB of the right angle → legs CA and CB", "(legs LINE and LINE) of the right angle", "$1"],
  ["the sides of angle → the two sides of angle", "the sides of (?=angle)", "the two sides of "],
  ["slant sides → two legs", "(?:two )?(?:sloping|slanting|slant|non-parallel) sides", "two legs"],
  ["parallel sides AB → bases AB", "parallel sides(?= (?:are )?LINE)|(?<=trapez[^]*)parallel sides", "bases"],
  [
    "perpendicular bisectors of the sides of → perpendicular bisectors of",
    "perpendicular bisectors of the sides(?= of)",
    "perpendicular bisectors",
  ],
  [
    "the shorter sides of a right triangle → the legs of a right triangle",
    "shorter sides(?= of an? right)",
    "legs",
  ],
  [
    "the lengths of the sides → the sides",
    "the lengths? of (?=the (?:two |equal )*(?:sides|legs|bases|diagonals))",
    "",
  ],
  [
    "right legs → right right-angle sides",
    "leg(s?)(?<!(?:trapez|isosceles)[^]*)(?<=(?:right|hypotenuse)[^]*|(?=[^]*(?:right|hypotenuse)))(?![^]*trapez| (?:LINE and LINE )?of (?:an? |the )?isosceles)",
    "right-angle side$1",
  ],
  [
    "equal sides AB and AC of an isosceles → sides AB and AC of an isosceles",
    "equal (?=sides LINE and LINE of (?:an? |the )?isosceles)",
    "",
  ],
  ["opposite angles A → angles A", "opposite (?=(?:angles|sides|vertices|corners) POINT)", ""],
  [
    "base BC the base angles → base BC the angles B and C",
    "(?<=base POINTPOINT[^]*)the base angles",
    "the angles $1 and $2",
  ],
  [
    "AB = AC and the bisectors of the base angles → AB = AC and the bisectors of the angles B and C",
    "(?<=\\2POINT = POINTPOINT[^]*)the base angles",
    "the angles $1 and $3",
  ],
  // Figures and their names
  [
    "B lies on the segment AC and D is a point not on the line. → B lies on the segment AC and D is a point outside AC.",
    "(?<=(?:lies on the segment|(?:draw|given) (?:an? |the )?(?:straight )?line) LINE[^]*)(?:not (?:lying )?on|outside) (?:the |this )?line(?! [A-Za-z])",
    "outside $1",
  ],
  ["(isosceles) triangle → isosceles triangle", "\\(([a-z]+)\\) (?=SHAPE)", "$1 "],
  [
    "AOB is a diameter of the circle → AB is a diameter of the circle with centre O",
    "(?<!cent(?:re|er)[^]*)POINTPOINTPOINT is (?:an?|the) diameter of (the|an?) circle(?! (?:with|of|[A-Z(]))(?![^]*cent(?:re|er))",
    "$1$3 is a diameter of $4 circle with centre $2",
  ],
  ["AOB is a diameter → AB is a diameter", "POINTPOINTPOINT is (an?|the) diameter", "$1$3 is $4 diameter"],
  [
    "AOB and COD are diameters → AB and CD are two diameters",
    "POINTPOINTPOINT and POINTPOINTPOINT are (?:two )?diameters",
    "$1$3 and $4$6 are two diameters",
  ],
  ["exterior angles CBE → angles CBE", "(?:exterior|external|interior) (angles? FIGURE)", "$1"],
  ["ABCD is a square → given square ABCD", `(?:let |${FIRST})FIGURE (?:is|be) (?:an? )?SHAPE`, "given $2 $1"],
  [
    "the line PAB meets the circle → the secant PAB meets the circle",
    `(?:the )?(?:straight )?line POINTPOINTPOINT (?=${MEET} ${ROUND})`,
    "the secant $1$2$3 ",
  ],
  // Whoever names a line by three of its points tells where the second one is.
  [
    "the line DAE is drawn through A, parallel to BC. → the line DE is drawn through A, parallel to BC. A lies between D and E.",
    "(?<!through |of |on |(?:two|three) )(?:the )?(?:straight )?(line|tangent|transversal) POINTPOINTPOINT(?! [A-Z]| and [A-Z]{3})((?:[^.;?!]|\\.(?=\\d))*)",
    "the $1 $2$4$5. $3 lies between $2 and $4",
  ],
  [
    "PAT is a tangent and AB is a chord → PT is the tangent at A of the circle, A lies between P and T and AB is a chord",
    "POINTPOINTPOINT is an? tangent(?: to the circle)?(?=[.,;]| and )",
    "$1$3 is the tangent at $2 of the circle, $2 lies between $1 and $3",
  ],
  [
    "XAY is the tangent at A to a circle. → XY is the tangent at A to a circle. A lies between X and Y.",
    "POINTPOINTPOINT is ((?:an?|the) (?:common )?(?:tangent|transversal)(?:[^.;?!]|\\.(?=\\d))*)",
    "$1$3 is $4. $2 lies between $1 and $3",
  ],
  ["the line DAE → DAE", "(?:the )?(?:straight )?line FIGURE", "$1"],
  // Which of its diagonals halves a kite is told by its sides.
  [
    "kite PQRS has PQ = QR → quadrilateral PQRS (PQ = QR, RS = SP) has PQ = QR",
    "kite POINTPOINTPOINTPOINT(?=[^]*\\1\\2 = \\2\\3)",
    "quadrilateral $1$2$3$4 ($1$2 = $2$3, $3$4 = $4$1)",
  ],
  [
    "kite WXYZ → quadrilateral WXYZ (WX = WZ, YX = YZ)",
    "kite POINTPOINTPOINTPOINT",
    "quadrilateral $1$2$3$4 ($1$2 = $1$4, $3$2 = $3$4)",
  ],
  ["AB is a line segment → given the segment AB", "LINE is an? (?:line )?segment", "given the segment $1"],
  [
    "O, any point inside triangle ABC, → the point O inside triangle ABC",
    "POINT, an?y? (?:external )?point ([^,.;]{5,40}),",
    "the point $1 $2",
  ],
  ["an external point P to → the point P to", "(?:an? )?external point POINT(?= to)", "the point $1"],
  ["external point T → point T outside", "external point POINT", "point $1 outside"],
  [
    "label its foot D → let D be its foot",
    "(?:label|call|name|denote) THING (?:as |by )?POINTS",
    "let $2 be $1",
  ],
  ["denote by M → let M be", "denote by POINTS", "let $1 be"],
  ["let AH meet → AH meet", "let (?=(?:THING|it|them) (?:meets?|intersects?|cuts?|touch))", ""],
  [
    "AE, where E is on BC, → AE, E lies on BC,",
    "(LINE), where POINT (?:is|lies) on THING,",
    "$1, $3 lies on $4,",
  ],
  [
    "ABC, where AB < AC, → ABC (AB < AC)",
    ",? (?:in which|where) ([^,.;]{3,40}),(?! (?:[A-Z]|angle|and) )(?! LINE )",
    " ($1)",
  ],
  [
    "triangle RST is isosceles with vertex angle S → triangle RST is isosceles at S",
    "(?<=isosceles(?: triangle)?(?: FIGURE)?),? (?:with|and has) (?:(?:its |the |an? )?(?:vertex angle|apex|vertex)(?: at)? (?:angle )?POINT|angle POINT as (?:its |the )?(?:vertex angle|apex|vertex))(?! ?=)",
    " at $2$3",
  ],
  ["with apex A → isosceles at A", "with (?:its |the )?(?:apex|vertex) (?:at )?POINT", "isosceles at $1"],
  ["with right angle at B → right at B", "with (?:its |the |a )?right angle at POINT", "right at $1"],
  [
    "has a right angle at C → is right at C",
    "has (?:its |the |a )?right angles? at POINTS",
    "is right at $1",
  ],
  [
    "that is not isosceles → ",
    "(?:that|which) is not (?:equilateral|isosceles|right-angled)|with no two sides (?:equal|parallel)",
    "",
  ],
  ["M as midpoint → M the midpoint", "POINT as (?:an? |the )?(?=NOUN)", "$1 the "],
  [
    "AH as altitude → AH the altitude",
    "LINE as (?:an? |the )?(?=altitude|median|height|bisector)",
    "$1 the ",
  ],
  ["on AB as diameter → with diameter AB", "(?:with|on) THING as (?:an? )?diameter", "with diameter $1"],
  [
    "on AB and AC as diameters → with diameters AB and AC",
    "(?:with|on) THING as diameters",
    "with diameters $1",
  ],
  [
    "with centre → centre",
    "(?<!(?:[A-Z]{3}|equilateral|regular|square) )with (?=centres?|centers?|radius|radii|diameter|sides?)",
    "",
  ],
  [
    "the tangent to a circle at → tangent of a circle at",
    "(?:the |an? )(tangents?) to THING at",
    "$1 of $2 at",
  ],
  [
    "tangents to the circle from P → tangents from P to the circle",
    "(tangents?) to THING from THING",
    "$1 from $3 to $2",
  ],
  ["with XA: → such that XA:", "with (?=LINE ?:)", "such that "],
  ["of radius 5 → radius 5", "of (?=(?:centres?|centers?|radius|radii|diameters?|side) )", ""],
  [
    "tangent at a point G of the circle → tangent at G",
    "(tangents? at) (?:an? |the )?point POINT (?:of|on) the circle",
    "$1 $2",
  ],
  [
    "tangent at a point P of a circle → tangent at P of a circle",
    "(tangents? at) (?:an? |the )?point POINT (?:of|on) (?=an? circle)",
    "$1 $2 of ",
  ],
  [
    "point D of the side → point D on the side",
    "point POINT of (?=the (?:side|base|segment|line|arc|circle))",
    "point $1 on ",
  ],
  [
    "excircle opposite A → excircle angle A",
    "(excircle|escribed circle)( of THING)? opposite (?:to )?(?:the )?(?:vertex )?POINT",
    "$1 angle $4$2",
  ],
  [
    "arc BC that does not contain A → arc BC not containing A",
    "(arc LINE)( of THING)? (?:that does not contain|not containing) POINT",
    "$1 not containing $5$3",
  ],
  [
    "reflection of H in → reflection of H over",
    "reflections? of THING (?:in|across|about|through)",
    "reflection of $1 over",
  ],
  [
    "are the feet → are respectively the feet",
    "(?:are|be) (?=(?:the )?(?:midpoints|feet|centres|centers|projections|reflections))",
    "are respectively ",
  ],
  [
    "C is the point where the wall meets the ground → C is the foot of the wall",
    "POINT is the point (?:where|at which) the wall meets the (?:ground|floor)",
    "$1 is the foot of the wall",
  ],
  [
    "G is the point where the medians of triangle ABC meet → the medians of triangle ABC meet at G",
    "POINT is the point (?:where|at which|in which) THING (?:meet|intersect|cross|are concurrent)",
    "$2 meet at $1",
  ],
  [
    "a ray KT stands on a straight line MN → K lies on the segment MN. draw the ray KT",
    "(?:an? |the )?(?:ray |line )?POINTPOINT (?:is an? ray standing|stands) on (?:an? |the )?(?:straight )?(?:line )?LINE(?: at POINT)?",
    "$1 lies on the segment $3. draw the ray $1$2",
  ],
  [
    "exterior angle of triangle ABC at A → exterior angle at A of triangle ABC",
    "exterior angle( of THING) at POINT",
    "exterior angle at $3$1",
  ],
  [
    "have a common angle at A → share the vertex A",
    "(?:have|share) (?:an? |the )?common angle(?: at)? POINT",
    "share the vertex $1",
  ],
  [
    "L, M and N are the points where the inscribed circle touches BC, CA and AB → the inscribed circle touches BC, CA and AB at L, M and N",
    "(?:let )?(?:the points? )?POINTS (?:is|are|be) the points? (?:where|at which|in which) THING touch(?:es)? THING",
    "$2 touches $3 at $1",
  ],
  [
    "C is the point where the wall meets the ground → the wall meet the ground at C",
    `(?:let )?(?:the points? )?POINTS (?:is|are|be) the points? (?:where|at which|in which) THING ${MEET} THING`,
    "$2 meet $3 at $1",
  ],
  ["in B → at B", "in (?=POINTS)", "at "],
  [
    "lie, in this order, on a line → lie on a line in this order",
    "lie, (in (?:this|that) order), (on THING)",
    "lie $2 $1",
  ],
  [
    "M and N are the points of trisection of the side BC of triangle ABC → M and N divide the side BC of triangle ABC into three equal parts",
    "POINTS are (?:the )?points of trisection of THING",
    "$1 divide $2 into three equal parts",
  ],
  [
    "the side BC is trisected at D and E → D and E divide the side BC into three equal parts",
    "THING (?:is|are) trisected (?:at|by) (?:the points )?POINTS",
    "$2 divide $1 into three equal parts",
  ],
  [
    "D divides BC in the ratio 1: 2 → D lies on BC such that BD : DC = 1 : 2",
    "POINT divides (?:the )?(?:side |line |segment |line segment |base )?POINTPOINT( of THING)? (?:internally )?in the ratio (\\d+) ?: ?(\\d+)",
    "$1 lies on $2$3$4 such that $2$1 : $1$3 = $6 : $7",
  ],
  [
    "the segment AB is divided at C → C divides the segment AB",
    "THING is divided (?:at|by) POINT",
    "$2 divides $1",
  ],
  ["divides AB so that → lies on AB such that", "divides THING (?:so|such) that", "lies on $1 such that"],
];
