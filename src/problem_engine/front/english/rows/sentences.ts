/** How English builds its sentences, whatever they speak of: remarks within them, things that are told beside, names that are given */
import { FIRST, MEET, MEETING, type Row } from "./row";

/** On within a sentence; no point ends "9.6". */
const ON = "(?:[^.;?!]|\\.(?=\\d))*?";

/** "ABC": "POINT, POINT and POINT" */
const listed = (letters: string): string =>
  letters.slice(1).replace(/./g, "POINT, ").replace(/, $/, "(?:,|,? and) POINT");

export const SENTENCES: readonly Row[] = [
  // What is said beside
  [
    "a parallelogram (not a rhombus). → a parallelogram .",
    "\\((?:but |and )?not (?:an? |the (?:line|same|diameter) |necessarily |drawn |at |equal |parallel |perpendicular )[^()]*\\)",
    "",
  ],
  [
    "AB and CD are equal chords (they do not cross). → AB and CD are equal chords , AB does not meet CD.",
    "(?<=LINE and LINE(?!\\p{L})[^.]*)[(,]? ?(?:they|which) do not (?:cross|meet|intersect|cut)(?: each other)?\\)?",
    ", $1 does not meet $2",
  ],
  [
    "show that, wherever this line is drawn, angle PBQ → show that angle PBQ",
    ",? (?:no matter (?:how|where|what|which)|regardless of|irrespective of|whatever|wherever|whichever|for (?:all|any|every) (?:positions?|choices?|values?) of)(?! [^,.;?!]*[\\d=])[^,.;?!]*,?",
    "",
  ],
  [
    "find GD. (you may use the fact that G is the centroid.) → find GD.",
    "\\(?(?:you (?:may|can|should|might|must|need) (?:use|assume|find it|wish|want|take it|quote|like)|(?:remember|recall|notice|note) that)[^.?!=\\d]*[.?!]?\\)?",
    "",
  ],
  ["in such a way that → such that", "in such a (?:way|manner) that", "such that"],
  [
    "so as to bisect angle A and to meet → bisecting angle A and meeting",
    "so as to bisect ([^.,]*) and to meet",
    "bisecting $1 and meeting",
  ],
  ["find AB and say where its centre is. → find AB.", ",? and say (?:where|which|what|why|how)[^.?!]*", ""],
  [
    "constructed, pointing outwards → constructed outwards",
    ",? (?:pointing|facing|all|both)(?= (?:out|in)wards)",
    "",
  ],
  ["let there be given a circle → given a circle", "let there (?:also )?be (?:given )?", "given "],
  // Corners and names
  ...["ABCD", "ABC"].map(
    (letters): Row => [
      `a triangle has its corners at ${[...letters].slice(0, -1).join(", ")} and ${letters.at(-1)} → a triangle ${letters}`,
      `SHAPE(?:,? (?:and )?(?:with|has|having|whose|its)(?: its| the)?)(?: [a-z]+)? (?:corners|vertices)(?: (?:are|at|called|named|labelled|marked|lettered))* ${listed(letters)}`,
      `$1 ${[...letters].map((_, at) => `$${at + 2}`).join("")}`,
    ],
  ),
  [
    "the midpoint of PR is called M. → let M be the midpoint of PR.",
    "THING (?:is|are) (?:called|named|labell?ed|lettered|denoted by|marked)(?: by)?(?: the letters?)? POINTS(?=[.,;]| and)",
    "let $2 be $1",
  ],
  ["call it by the letter P → call it P", "(?:by|with) the letters? (?=POINTS)", ""],
  [
    "the middle of EF P, that of GH → the middle of EF P, the middle of GH",
    `(?<=the (NOUN) of ${ON})that of`,
    "the $1 of",
  ],
  [
    "one of the angles, angle A, is → angle A is",
    "one of (?:them|these|(?:its|the) [a-z ]+), (?:the )?((?:angle|side|diagonal) )?(?:ANGLE|LINE),",
    "$1$2$3",
  ],
  [
    "H is the point in which they meet. → they meet at H.",
    `POINT is the point (?:where|at which|in which) (they|these [a-z ]+|the [a-z]+s) (?:all )?${MEET}(?=[.,;]| and)`,
    "$2 meet at $1",
  ],
  [
    "halfway between A and B → the midpoint of AB",
    "half-?way between POINT and POINT",
    "the midpoint of $1$2",
  ],
  ["the halfway point → the midpoint", "half-?way point|point half-?way along", "midpoint"],
  // Sizes told between a line and what it does
  [
    "its diagonals DF = 24 cm and EG = 10 cm cross at H. → its diagonals DF and EG cross at H, DF = 24 cm, EG = 10 cm.",
    `(?<!(?:that|if|and|with|where|when) )LINE = SIZES and LINE = SIZES (${MEETING}${ON})(?=[.;]|, )`,
    "$1 and $3 $5, $1 = $2, $3 = $4",
  ],
  [
    "PQ is 1 cm shorter than PR and QR = 5 cm → PQ is 1 cm shorter than PR. QR = 5 cm",
    "(than (?:LINE|angle ANGLE)),? and (?=(?:LINE|angle ANGLE) =)",
    "$1. ",
  ],
  // Points in a row, and lines that are divided
  [
    "so that E, G, H and F come in this order → so that G lies between E and H, H lies between G and F",
    "POINT, POINT, POINT(?:,|,? and) POINT (?:come|are|lie|follow|stand|occur)(?: on it)? in (?:this|that) order(?! (?:on|around))",
    "$2 lies between $1 and $3, $3 lies between $2 and $4",
  ],
  [
    "the diagonal BD is divided at P and Q so that → P and Q lie on the diagonal BD so that",
    "THING is (?:divided|cut|split) (?:at|by) (?:the )?(?:two )?(?:points )?POINT and POINT (?=so|such)",
    "$2 and $3 lie on $1 ",
  ],
  [
    "produce AM by its own length to K → produce AM to K so that MK = AM",
    `
      (?:produce|extend) ((?:the )?(?:median |line |side |segment )?)POINTPOINT(?: (?:beyond|through|past) \\3)?,? (?:
          (?:by|for) (?:its own length|an equal (?:length|distance)|the same (?:length|distance)(?: again)?)
        ),? (?:to|as far as) (?:an? |the )?(?:point )?POINT
    `,
    "produce $1$2$3 to $4 so that $3$4 = $2$3",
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
  // What is done to a thing by another
  [
    "two tangents are cut at A and B by another tangent → another tangent meets two tangents at A and B",
    "THING (?:is|are) (?:cut|met|crossed|intersected) ((?:again )?(?:at|in) (?:the points? )?)POINTS by THING",
    "$4 meets $1 $2$3",
  ],
  [
    "the tangents at A and B are cut by a third tangent at C at P and Q → a third tangent at C meets the tangents at A and B at P and Q",
    "THING (?:is|are) (?:cut|met|crossed|intersected) by ((?:an?|the|another) (?:[a-z]+ )?(?:tangent|chord|diameter|bisector|altitude|median|circle|side)(?: LINE)?(?: at POINT)?) (?=(?:again )?(?:at|in) )",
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
    "ABCD is a square, and so is CEFG → ABCD is a square. CEFG is a square",
    "(FIGURE is (an? SHAPE)[^.]*?),? and so is FIGURE",
    "$1. $5 is $3",
  ],
  [
    "AB and CD meet at right angles at P → AB and CD meet at P, AB ⊥ CD",
    "(LINE and LINE(?!\\p{L})[^.;]*?) (meet|cut|cross|intersect)(?: each other)? at right angles at POINT",
    "$1 $4 at $5, $2 ⊥ $3",
  ],
  [
    "bisect the angles ABC and ACD → draw the bisectors of the angles ABC and ACD",
    "(?<=(?:^|[.;] |and ))bisect (?=(?:the |both )?(?:two )?angles)",
    "draw the bisectors of ",
  ],
  [
    "bisect the angle ABC → draw the bisector of the angle ABC",
    "(?<=(?:^|[.;] |and ))bisect (?=(?:the )?angle)",
    "draw the bisector of ",
  ],
  [
    "meeting the first circle again in P and the second again in Q. → meeting the first circle again at P and the second again at Q.",
    `(?<=${MEETING} ${ON})in (?:the points? )?(?=POINTS(?:[.,;]| and| respectively))`,
    "at ",
  ],
  // Sides and angles of a figure, told by what they are
  [
    "two sides of a triangle, AB and AC, are → in triangle ABC, the sides AB and AC are",
    "(?:the )?(?:two )?((?:equal )?sides) of an? ((?:[a-z-]+ )?triangle), POINTPOINT and \\3POINT, (?=are|have)",
    "in $2 $3$4$5, the $1 $3$4 and $3$5 ",
  ],
  [
    "the angles at the base of a trapezium ABCD (AB ∥ DC) are angle A = 60° → trapezium ABCD (AB ∥ DC) has angle A = 60°",
    "(?:the )?(?:two |four |three )?angles(?: at the base)? of (?:an? |the )?(SHAPE FIGURE)( [^.=]*)? are (?=angle ANGLE =)",
    "$1$4 has ",
  ],
  [
    "triangles ABC and DBC lie on the same side of their common base BC → triangles ABC and DBC are on the same base BC and on the same side of it",
    "(?:lie|are|stand)(?: drawn)? on (the same side|opposite sides) of (?:their|the) common base LINE",
    "are on the same base $2 and on $1 of it",
  ],
  [
    "triangles ABC and DBC are on the same base and have the same area → triangles ABC and DBC are on the same base. the area of triangle ABC is equal to the area of triangle DBC",
    "(?<!(?:prove|show|why) [^.]*)(?<=triangles,? FIGURE and FIGURE(?!\\p{L})[^.]*),? (?:and |which )?(?:have (?:the same|equal) areas?|are equal in area)",
    ". the area of triangle $1 is equal to the area of triangle $2",
  ],
  [
    "angle ABC is 60°. a point P inside the angle is → angle ABC is 60°. a point P inside angle ABC is",
    "(?<=angle FIGURE[^]*)(inside|within) the angle(?! [A-Z])",
    "$2 angle $1",
  ],
  [
    "points E, F, G and H divide the sides AB, BC, CD and DA of a square ABCD in the ratio 1 : 3 " +
      "→ given a square ABCD. E lies on AB, AE : EB = 1 : 3, F lies on BC, BF : FC = 1 : 3, G lies on CD, CG : GD = 1 : 3, H lies on DA, DH : HA = 1 : 3",
    "(?:the )?(?:points )?POINT, POINT, POINT and POINT divide (?:the )?(?:sides )?POINTPOINT, POINTPOINT, POINTPOINT and POINTPOINT of (an? SHAPE FIGURE)(?: internally)? in the ratio (?:of )?(\\d+) ?: ?(\\d+)",
    "given $13. $1 lies on $5$6, $5$1 : $1$6 = $16 : $17, $2 lies on $7$8, $7$2 : $2$8 = $16 : $17, $3 lies on $9$10, $9$3 : $3$10 = $16 : $17, $4 lies on $11$12, $11$4 : $4$12 = $16 : $17",
  ],
  [
    "lines joining the vertex A of a parallelogram ABCD to the midpoints of BC and CD cut the diagonal BD at P and Q " +
      "→ given parallelogram ABCD. the line joining A to the midpoint of BC meets the diagonal BD at P. the line joining A to the midpoint of CD meets the diagonal BD at Q",
    `
      (?:the )?(?:straight )?lines (?:joining|from) (?:the )?(?:vertex |corner |point )?POINT of (?:an? |the )?(SHAPE FIGURE)
        (?: to| and| with) the mid-?points of (?:the )?(?:sides )?LINE and LINE (?:meet|cut|cross|intersect) THING (?:at|in) POINT and POINT
    `,
    "given $2. the line joining $1 to the midpoint of $5 meets $7 at $8. the line joining $1 to the midpoint of $6 meets $7 at $9",
  ],
  [
    "a semicircle is drawn on AB as diameter, and D is a point on the diameter → a semicircle is drawn on AB as diameter, and D is a point on AB",
    "(?<=(?:diameter (?:of )?LINE|LINE as (?:an? )?diameter|LINE is (?:an?|the) diameter)[^]* on )the diameter(?! [A-Z])",
    "$1$2$3",
  ],
  [
    "a parallel to QR cuts off from PQ a piece PX of 4 cm and meets PR at Y → a parallel to QR meets PQ at X, PX = 4 cm, and meets PR at Y",
    "cuts off from (?:the side )?POINTPOINT (?:an? |the )(?:piece|part|length|segment) \\1POINT (?:of |equal to |= ?)?SIZES",
    "meets $1$2 at $3, $1$3 = $4,",
  ],
  ["join them up → join them", "join them up", "join them"],
  [
    "a circle, centre O, from → a circle with centre O from",
    "(circles?|semi-?circle),(?: with)? (cent(?:re|er)s?) POINTS,(?= (?:from|at|to|through)(?!\\p{L}))",
    "$1 with $2 $3",
  ],
  [
    "an arc BD is drawn inside the square → an arc BD is drawn",
    "(?<=arc LINE[^.]*?) (?:inside|within) the SHAPE",
    "",
  ],
  [
    "two triangles, ABC and DBC, lie → two triangles ABC and DBC lie",
    "((?:two|three|the two|the|these) NOUN), (?:FIGURE and FIGURE|LINE and LINE|POINT and POINT),(?= [a-z])",
    "$1 $3$5$7 and $4$6$8",
  ],
  [
    "one of the angles is 50°. find the other three. → one of the angles is 50°. find the remaining angles.",
    "(?<=(NOUN)[^]*)the other (?:two|three)(?=[.?])",
    "the remaining $1",
  ],
  [
    "isosceles triangles ABC and DBC stand on the same base BC. → triangles ABC and DBC stand on the same base BC. AB = AC, DB = DC.",
    `isosceles triangles,? POINTPOINTPOINT and POINT\\2\\3(?!\\p{L})(${ON}(?:same|common) base${ON})(?=[.;])`,
    "triangles $1$2$3 and $4$2$3$5. $1$2 = $1$3, $4$2 = $4$3",
  ],
  [
    "isosceles triangles ABC and ABD stand on the same base AB. → triangles ABC and ABD stand on the same base AB. CA = CB, DA = DB.",
    `isosceles triangles,? POINTPOINTPOINT and \\1\\2POINT(?!\\p{L})(${ON}(?:same|common) base${ON})(?=[.;])`,
    "triangles $1$2$3 and $1$2$4$5. $3$1 = $3$2, $4$1 = $4$2",
  ],
  [
    "AB and CD are respectively the smallest and longest sides of → AB is the shortest side and CD is the longest side of",
    "LINE and LINE are (?:respectively )?the (?:shortest|smallest) and (?:the )?(?:longest|largest|greatest) sides(?: respectively)? of",
    "$1 is the shortest side and $2 is the longest side of",
  ],
  [
    "draw AX perpendicular to BC and AY bisecting the angle BAC → draw AX perpendicular to BC and the bisector AY of the angle BAC",
    "(?:the )?(?:line |ray )?LINE bisecting (?=(?:the )?angle)",
    "the bisector $1 of ",
  ],
  [
    "a ray PD is drawn from P bisecting angle QPR → a ray PD is drawn from P, PD is the bisector of angle QPR",
    "(?<=(?<!\\p{L})(LINE)(?!\\p{L})[^.,;]*) bisecting (?=(?:the )?angle)",
    ", $1 is the bisector of ",
  ],
  [
    "its longest side, AB, measures 13 cm → AB = 13 cm",
    "(?:its|the) (?:longest|shortest|longer|shorter|largest|smallest|third|remaining|equal|other) sides?,? LINE,? (?:is|measures|has length|=) SIZES(?: long)?",
    "$1 = $2",
  ],
  [
    "the other two sides are AC = 5 cm → AC = 5 cm",
    "(?:its|the) (?:(?:other|two|three|equal|remaining|four) )*(?:sides|angles|diagonals|bases) are (?=(?:LINE|angle ANGLE) =)",
    "",
  ],
  ["opposite sides AD and BC → sides AD and BC", "opposite (?=sides LINE)", ""],
  [
    "midpoints of the sides of rectangle PQRS are joined in order to form quadrilateral WXYZ " +
      "→ given rectangle PQRS. W, X, Y and Z are the midpoints of PQ, QR, RS and SP. join WX, XY, YZ and ZW",
    `
      (?:the )?mid-?points of the (?:four |adjacent |consecutive )?sides of (?:an? |the )?(SHAPE) POINTPOINTPOINTPOINT are joined
        (?:,? in order|,? in turn)?,? (?:to form|to make|to give|forming|making|giving) (?:an? |the )?(?:new |smaller )?SHAPE POINTPOINTPOINTPOINT
    `,
    "given $1 $3$4$5$6. $8, $9, $10 and $11 are the midpoints of $3$4, $4$5, $5$6 and $6$3. join $8$9, $9$10, $10$11 and $11$8",
  ],
  [
    "lines through X parallel to the sides of the parallelogram meet AB at P and BC at Q → the line through X parallel to BC meets AB at P. the line through X parallel to AB meets BC at Q",
    `
      (?:the )?(?:two )?(?:straight )?lines(?: drawn)? through POINT,? (?:and )?(?:drawn )?parallel to the (?:(?:other|two|adjacent|equal) )*sides(?: of [^.,]*?)?
        ,?(?: to)? (?:meet|cut|intersect|cross)(?:ing|ting)? LINE (?:at|in) POINT and LINE (?:at|in) POINT
    `,
    "the line through $1 parallel to $4 meets $2 at $3. the line through $1 parallel to $2 meets $4 at $5",
  ],
  [
    "a wire is stretched between the tops → a wire joins the tops",
    "(?:is|are) (?:stretched|fixed|tied|run|attached|strung|hung|put up|laid|built|drawn) (?:[a-z]+ly )?between",
    "joins",
  ],
  ["lines placed parallel → lines parallel", "(?:are |is )?placed (?=parallel|perpendicular)", ""],
  [
    "two circles with centres A and B are drawn so that → two circles with centres A and B so that",
    "(circles?),? (with cent(?:re|er)s? POINTS),? (?:is|are) drawn (?=so|such)",
    "$1 $2 ",
  ],
  [
    "starting with a triangle ABC, → given a triangle ABC.",
    `${FIRST}(?:start|begin)(?:ning|ing)? with ((?:an? |the |any )?SHAPE FIGURE)(?:,|,? and)`,
    "given $1.",
  ],
  [
    "draw the square ABEF on the outside of side AB → draw the square ABEF outwards on side AB",
    "on the outside of (?=(?:the )?(?:side )?LINE)",
    "outwards on ",
  ],
  [
    "measure AH and CE and finds them equal → AH = CE",
    "(?:measures? )?(?:the lengths of )?LINE and LINE,? and (?:finds?|sees?|notices?) (?:that )?(?:them|they)(?: are| to be)? equal",
    "$1 = $2",
  ],
  [
    "[there are two parts to the answer.] → ",
    "[([]?[Tt]here (?:is|are) [a-z ]*(?:answers?|solutions?)[.]?[)\\]]?",
    "",
  ],
  ["he AH = CE → AH = CE", "(?:he|she|they|we) (?=LINE =)", ""],
  [
    "draw the square ABEF outwards on side AB and the square BCGH outwards on side BC → draw the square ABEF outwards on side AB. draw the square BCGH outwards on side BC",
    "(?<=draw [^.;]*? on (?:the )?(?:side )?LINE),? and (?=(?:an?|the) SHAPE FIGURE [^.;]*on )",
    ". draw ",
  ],
  [
    "P, Q, R and S lie in that order on a circle so that arc PQ = arc RS → P, Q, R and S lie in that order on a circle. arc PQ = arc RS",
    "(?<=in (?:this|that) order on (?:an? |the )?circle[^.,;]*),? (?:so|such) that(?= )",
    ".",
  ],
  ["meets AD, or AD produced, at F → meets AD at F", "[,(] ?or (?:the )?(?:side )?LINE produced[,)]?", ""],
  [
    "bisectors of the base angles of an isosceles triangle ABC (AB = AC) → bisectors of the angles B and C of an isosceles triangle ABC (AB = AC)",
    "base angles (of (?:an? |the )?(?:isosceles )?triangle POINTPOINTPOINT(?=[^.]*(?:\\2\\3 = \\2\\4|\\2\\4 = \\2\\3)))",
    "angles $3 and $4 $1",
  ],
  [
    "a rectangle ABCD, with a strut from A to C. → a rectangle ABCD. join AC.",
    ",? (?:and |with )?(?:an?|one) (?!(?:[a-z-]+ )*(?:NOUN|angle))(?:[a-z-]+ ){1,3}(?:runs |goes |fixed |going |running |stretched )?from POINT to POINT(?=[.,])",
    ". join $2$3",
  ],
  [
    "on the far side of BC from A → on the opposite side of BC from A",
    "on the (?:far|other|remote) side of (?=LINE (?:from|to|as))",
    "on the opposite side of ",
  ],
  [
    "show that a triangle ABC in which AB = 9 cm has a right angle → given a triangle ABC in which AB = 9 cm. show that it has a right angle",
    `${FIRST}(prove|show) that (?:an?|the|any) (SHAPE FIGURE),? ((?:in which|with|where|whose|having) [^.;]*?SIZES),? (is|has) (?!SIZES)`,
    "given a $2 $5. $1 that it $7 ",
  ],
  [
    "has a right angle, and name it. → has a right angle.",
    ",? and (?:name|identify|describe|measure|explain|justify|classify) (?:it|them|your answer|why)(?=[.])",
    "",
  ],
  [
    "meets QR at T, which is the midpoint of QR → meets QR at T. T is the midpoint of QR",
    "(?<=at )(POINT), which (?=(?:is|lies) )",
    "$2. $2 ",
  ],
  [
    "prove that the quadrilateral formed by joining the midpoints of the sides of a quadrilateral ABCD, in order, is → given quadrilateral ABCD. M, N, P and Q are the midpoints of AB, BC, CD and DA. prove that MNPQ is",
    `
      (?<!(?<!\\p{L})[MNPQ](?!\\p{L})[^]*)(prove|show) that (?:the )?(?:quadrilateral|figure|shape) (?:which is |that is )?
        (?:formed|made|obtained|got) (?:by|when|on) (?:joining )?(?:the )?mid-?points of (?:the )?(?:adjacent |consecutive |four )?sides of (?:an? |the |any )?
        (SHAPE) POINTPOINTPOINTPOINT(?:,? (?:are joined )?in order)?,? is
    `,
    "given $2 $4$5$6$7. M, N, P and Q are the midpoints of $4$5, $5$6, $6$7 and $7$4. $1 that MNPQ is",
  ],
  ["are equal respectively to PQ → are equal to PQ", "equal respectively to", "equal to"],
  [
    "the arc BC, not containing A, of the circle → the arc BC not containing A of the circle",
    "(arc LINE), ((?:which does |that does |the one )?not contain(?:ing)? POINT),",
    "$1 $3",
  ],
  [
    "AB and CD are parallel. a transversal EF crosses AB at G and CD at H → AB and CD are parallel. a transversal EF crosses AB at G and CD at H. G lies between A and B, H lies between C and D",
    `(?<=parallel[^]*)((?:transversal|line) LINE,? (?:which )?${MEETING} )POINTPOINT (?:at|in) POINT and POINTPOINT (?:at|in) POINT(?!\\p{L})(?![^]*(?:between|order))`,
    "$1$3$4 at $5 and $6$7 at $8. $5 lies between $3 and $4, $8 lies between $6 and $7",
  ],
  [
    "two circles intersect at A and B. a line through A meets the circles again at P and Q → two circles intersect at A and B. a line through A meets the first circle at P and the second circle at Q. A lies between P and Q",
    "(?<=two [a-z ]*circles[^]*)(line through POINT (?:meets|cuts|intersects)) (?:the |both |two )*circles (?:again )?(?:at|in) POINT and POINT(?![^]*between)",
    "$1 the first circle at $3 and the second circle at $4. $2 lies between $3 and $4",
  ],
  [
    "through the vertices of triangle ABC lines are drawn parallel to the opposite sides, forming a larger triangle PQR → given triangle ABC. A lies on QR, QR ∥ BC, B lies on RP, RP ∥ CA, C lies on PQ, PQ ∥ AB",
    `
      through (?:the |each )?(?:vertices|vertex|corners) of (?:an? |the )?triangle POINTPOINTPOINT,? (?:straight )?(?:lines are|a line is) drawn
        (?: so as to be)? parallel to the opposite sides?,? (?:to form|forming|so as to form|making|to make) (?:an? |the )?(?:[a-z]+ )?triangle POINTPOINTPOINT
    `,
    "given triangle $1$2$3. $1 lies on $5$6, $5$6 ∥ $2$3, $2 lies on $6$4, $6$4 ∥ $3$1, $3 lies on $4$5, $4$5 ∥ $1$2",
  ],
  [
    "the sides AB and AC of a triangle → the sides AB and AC of triangle ABC",
    "sides POINTPOINT and \\1POINT of an? ((?:[a-z-]+ )?triangle)(?! [A-Z])",
    "sides $1$2 and $1$3 of $4 $1$2$3",
  ],
  [
    "the sides AB and AC of triangle ABC are trisected at D, E and F, G respectively → given triangle ABC. D and E divide AB into three equal parts, F and G divide AC into three equal parts",
    "(?:the )?(?:two )?(?:sides )?LINE and LINE of (?:an? |the )?(SHAPE FIGURE) are (?:each )?trisected (?:at|by) (?:the points )?POINT, POINT and POINT, POINT(?: respectively)?",
    "given $3. $6 and $7 divide $1 into three equal parts, $8 and $9 divide $2 into three equal parts",
  ],
  [
    "trisected at D and E, D and F being nearer to A. → trisected at D and E.",
    ", POINT and POINT being (?:the )?(?:nearer|nearest|closer)(?: (?:points?|ones?))? to POINT",
    "",
  ],
];
