/** How English builds its sentences, whatever they speak of: remarks within them, things that are told beside, names that are given */
import { FIRST, MEET, MEETING, ON, type Row } from "./row";

/**
 * Rewrites loosely worded geometry sentences into plainer, more uniform statements, with each row
 * giving a sample before and after the arrow, a pattern, and its replacement. Capitalised words in
 * a pattern, such as POINT, LINE, SHAPE and FIGURE, bring capture groups of their own, so adding
 * or removing one shifts the later $ numbers. In "ABCD is a square, and so is CEFG", $1 is "ABCD
 * is a square", $2 ABCD, $3 "a square", $4 "square" and $5 CEFG, hence "$1. $5 is $3". Some rows
 * take up another's result: measuring leaves "he AH = CE", and the row after it drops "he".
 */
export const SENTENCES: readonly Row[] = [
  [
    "A, C and E lie on a straight line, and so do A, B, D. → A, C and E lie on a straight line. A, B, D are collinear.",
    "(POINTS (?:lie|are) (?:on|in) (?:an?|one) (?:straight )?line),? and so (?:do|are) (?:the points )?POINTS",
    "$1. $3 are collinear",
  ],
  [
    "the perpendicular bisector of AB. P is on the bisector. → the perpendicular bisector of AB. P is on this perpendicular bisector.",
    "(?<=perpendicular bisector[^]*)(?<!angle [^]*)(?:the|this|that|your) bisector(?! (?:of|LINE))",
    "this perpendicular bisector",
  ],
  [
    "A, with A, B and F in a straight line. → A. A, B and F are collinear.",
    ",? (?:with|where) POINTS (?:are |lie |lying )?(?:in|on) (?:an?|the same|one) (?:straight )?line(?! with| [a-zA-Z])",
    ". $1 are collinear",
  ],
  [
    "the point A is on l. the point B is on m, both on the same side of t → the point A is on l. the point B is on m. A and B lie on the same side of t",
    "(?<=POINT (?:is|lies) on [^.;]{1,30}(?:\\.|,? and) (?:the )?(?:point )?POINT (?:is|lies) on [^.;,]{1,30}),? (?:and )?both (?:lie |are |lying )?(?=on (?:the same|opposite) )",
    ". $1 and $2 lie ",
  ],
  [
    "triangles ABC and ABD. AC and BD cross at K → triangles ABC and ABD. the segments AC and BD cross at K",
    "(?<=triangle[^]*[.;] )(?=LINE and LINE cross at )",
    "the segments ",
  ],
  [
    "lines drawn from a point O to the corners of a square ABCD are such that → given a square ABCD. O is a point such that",
    "(?:the )?lines (?:drawn |joining )?(?:from )?(?:an? |the )?point POINT to the (?:corners|vertices) of (an? SHAPE FIGURE) are (?=such that)",
    "given $2. $1 is a point ",
  ],
  [
    "the strut BD is fitted. → join BD.",
    "(?:(?:an?|the) )?(?:[a-z]+ )*LINE is (?:fitted|added|nailed|screwed|welded|attached)(?=[.,;])",
    "join $1",
  ],
  [
    "so as to bisect angle A and to meet → bisecting angle A and meeting",
    "so as to bisect ([^.,]*) and to meet",
    "bisecting $1 and meeting",
  ],
  ["let there be given a circle → given a circle", "let there (?:also )?be (?:given )?", "given "],
  // Corners and names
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
  [
    "produce AM by its own length to K → produce AM to K so that MK = AM",
    `
      (?:produce |extend )?((?:the )?(?:median |line |side |segment )?)POINTPOINT((?: of THING)?)(?: is (?:produced|extended))?
        (?: (?:beyond|through|past) \\3)?,? (?:
          (?:by|for) (?:its own length|an equal (?:length|distance)|the same (?:length|distance)(?: again)?)
        ),? (?:to|as far as) (?:an? |the )?(?:point )?POINT
    `,
    "produce $1$2$3$4 to $6 so that $3$6 = $2$3",
  ],
  // What is done to a thing by another
  [
    "two tangents are cut at A and B by another tangent → another tangent meets two tangents at A and B",
    "THING (?:is|are) (?:cut|met|crossed|intersected) ((?:again )?(?:at|in) (?:the points? )?)POINTS by THING",
    "$4 meets $1 $2$3",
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
  [
    "angle ABC is 60°. a point P inside the angle is → angle ABC is 60°. a point P inside angle ABC is",
    "(?<=angle FIGURE[^]*)(inside|within) the angle(?! [A-Z])",
    "$2 angle $1",
  ],
  [
    "lines joining the vertex A of a parallelogram ABCD to the midpoints of BC and CD cut the diagonal BD at P and Q " +
      "→ given parallelogram ABCD. the line through A and the midpoint of BC meets the diagonal BD at P. the line through A and the midpoint of CD meets the diagonal BD at Q",
    `
      (?:the )?(?:straight )?lines (?:joining|from) (?:the )?(?:vertex |corner |point )?POINT of (?:an? |the )?(SHAPE FIGURE)
        (?: to| and| with) the mid-?points of (?:the )?(?:sides )?LINE and LINE (?:meet|cut|cross|intersect) THING (?:at|in) POINT and POINT
    `,
    "given $2. the line through $1 and the midpoint of $5 meets $7 at $8. the line through $1 and the midpoint of $6 meets $7 at $9",
  ],
  [
    "a parallel to QR cuts off from PQ a piece PX of 4 cm and meets PR at Y → a parallel to QR meets PQ at X, PX = 4 cm, and meets PR at Y",
    "cuts off from (?:the side )?POINTPOINT (?:an? |the )(?:piece|part|length|segment) \\1POINT (?:of |equal to |= ?)?SIZES",
    "meets $1$2 at $3, $1$3 = $4,",
  ],
  ["join them up → join them", "join them up", "join them"],
  [
    "two triangles, ABC and DBC, lie → two triangles ABC and DBC lie",
    "((?:two|three|the two|the|these) NOUN), (?:FIGURE and FIGURE|LINE and LINE|POINT and POINT),(?= [a-z])",
    "$1 $3$5$7 and $4$6$8",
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
    "a wire is stretched between the tops → a wire joins the tops",
    "(?:is|are) (?:stretched|fixed|tied|run|attached|strung|hung|put up|laid|built|drawn) (?:[a-z]+ly )?between",
    "joins",
  ],
  ["lines placed parallel → lines parallel", "(?:are |is )?placed (?=parallel|perpendicular)", ""],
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
  ["he AH = CE → AH = CE", "(?:he|she|they|we) (?=LINE =)", ""],
  [
    "draw the square ABEF outwards on side AB and the square BCGH outwards on side BC → draw the square ABEF outwards on side AB. draw the square BCGH outwards on side BC",
    "(?<=draw [^.;]*? on (?:the )?(?:side )?LINE),? and (?=(?:an?|the) SHAPE FIGURE [^.;]*on )",
    ". draw ",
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
    "meets QR at T, which is the midpoint of QR → meets QR at T. T is the midpoint of QR",
    "(?<=at )(POINT), which (?=(?:is|lies) )",
    "$2. $2 ",
  ],
  ["are equal respectively to PQ → are equal to PQ", "equal respectively to", "equal to"],
  // Other words for the same
  ["you are given two lines → given two lines", `${FIRST}you are given`, "given"],
  [
    "AB is 5 cm, while its base is → AB is 5 cm. its base is",
    ",? (?:while|whereas|whilst)(?= (?:its|the|their|LINE|POINT|angle))",
    ".",
  ],
  [
    "extended through Q to a point R → extended beyond Q to a point R",
    "(produced?|extend(?:ed)?) through (?=POINTS to )",
    "$1 beyond ",
  ],
  [
    "cuts JL in half → bisects JL",
    "(?:cut|divide|split)s? THING (?:in half|into two equal (?:parts|halves|pieces))",
    "bisects $1",
  ],
  ["equal in pairs: → equal:", "equal in pairs", "equal"],
  ["draw in the diagonal → draw the diagonal", "draw in (?=the |both |its )", "draw "],
  [
    "T appears to her at an angle → T is seen at an angle",
    "appears?(?: to (?:him|her|them|me|[a-z ]+))? (?=(?:at|under) an angle)",
    "is seen ",
  ],
  ["a string is held at S → a string is at S", "(?:is|are) held (?=at POINT)", "is "],
  // Sizes, and what stands between a thing and its verb
  [
    "the fence PS, which is 30 m long, is perpendicular to PQ. → the fence PS is perpendicular to PQ, PS = 30 m.",
    `LINE, which is SIZES long, (${ON})(?=[.;])`,
    "$1 $3, $1 = $2",
  ],
  [
    "perpendiculars from M and N to LP meet LP at R and S → MR is perpendicular to LP at R, NS is perpendicular to LP at S",
    "(?:the )?perpendiculars(?: drawn| dropped)? from POINT and POINT (?:on)?to (?:the )?(?:[a-z]+ )?LINE (?:meet|cut) (?:it|\\3|the [a-z]+(?: \\3)?) at POINT and POINT",
    "$1$4 is perpendicular to $3 at $4, $2$5 is perpendicular to $3 at $5",
  ],
  [
    "its diameter PQ is extended → PQ is its diameter. PQ is extended",
    `${FIRST}its (diameter|chord|radius|side|diagonal|base|hypotenuse) LINE is (?=produced|extended)`,
    "$2 is its $1. $2 is ",
  ],
  [
    "a straight path runs from A to C. T stands on the path → a straight path runs from A to C. T stands on AC",
    "(?<=(?:path|road|track|lane|fence|wire) (?:runs|goes|leads) (?:straight )?from POINT to POINT[^]*)the (?:path|road|track|lane|fence|wire)(?! [A-Z])",
    "$1$2",
  ],
  [
    "nearest to H and to K → nearest to H and K",
    "(nearest|closest) to POINT and to POINT",
    "$1 to $2 and $3",
  ],
  [
    "meets the chord AB, when AB is extended beyond B, at T → meets the chord AB produced at T",
    "LINE,? when (?:\\1|it) is (?:extended|produced)(?: (?:beyond|past|through) POINT)?,?(?= )",
    "$1 produced",
  ],
  [
    "reflect the triangle ABC in the side BC to get the triangle A'BC → given triangle ABC. A' is the reflection of A over BC",
    "reflect (?:the )?triangle POINTPOINTPOINT (?:in|across|over) (?:the )?(?:side |line |base )?\\2\\3,? (?:to (?:get|give|obtain|form|make)|giving|getting) (?:the )?triangle POINT\\2\\3",
    "given triangle $1$2$3. $4 is the reflection of $1 over $2$3",
  ],
  [
    "the vertices of triangle ABC are joined to a point O inside it. → the point O lies inside triangle ABC. join O to A, B and C.",
    "(?:the )?(?:three )?(?:vertices|corners) of (?:an? |the )?triangle POINTPOINTPOINT are (?:each )?joined to (?:an? |any |the )?point POINT (inside|outside|within) (?:it|the triangle)",
    "the point $4 lies $5 triangle $1$2$3. join $4 to $1, $2 and $3",
  ],
  [
    "triangle ABC and a point O inside it. → triangle ABC and a point O inside triangle ABC.",
    "(?<=(SHAPE FIGURE)(?!\\p{L})[^.]* )(inside|outside|within) it(?=[.,;]| (?:and|so|such|is|are|with))",
    "$4 $1",
  ],
  [
    "equilateral triangles BCX and CAY are drawn outwards on its sides. → outside the triangle draw the equilateral triangles BCX and CAY.",
    "((?:equilateral triangles|squares|isosceles triangles) (?:FIGURE, )?FIGURE and FIGURE) are (?:drawn|constructed|described|erected),? (?:outwards|externally) on its (?:three )?sides",
    "outside the triangle draw the $1",
  ],
  [
    "equally far from A and B → equidistant from A and B",
    "(?:equally (?:far|distant|far away)|(?:at )?(?:an equal distance|equal distances|the same distance)(?: away)?) from(?![^.;]* as )",
    "equidistant from",
  ],
  [
    "when two chords AB and CD of a circle are extended, they meet → two chords AB and CD of a circle, when produced, meet",
    "when ((?:the |two )*(?:chords|sides|lines|segments|diagonals) )?LINE and LINE((?: of [^.,]*)?) are (?:extended|produced),? they (?=meet|cut|intersect|cross)",
    "$1$2 and $3$4, when produced, ",
  ],
  [
    "pupil Tom wants to find the distance between two trees A and B → find the distance between two trees A and B",
    `${FIRST}(?:pupil [A-Z][a-z]+|(?:an?|the) [a-z]+|he|she|they) (?:wants?|wishes|needs?|has) to (?:find|measure|know|work out|determine) (?=the (?:distance|width|height|length) )`,
    "find ",
  ],
  [
    "both diagonals of the quadrilateral ABCD are drawn; they meet → both diagonals of the quadrilateral ABCD meet",
    "((?:diagonals|chords|medians|altitudes|bisectors|lines|tangents|perpendiculars)(?: [^.;,]*?)?) are drawn(?:[;,.]| and|, and) they (?=meet|cut|cross|intersect|touch)",
    "$1 ",
  ],
  [
    "joining P to the ends of a line segment AB → joining P to A and B",
    "(to|with) the (?:two )?(?:ends|end ?points) of (?:an? |the )?(?:(?:line|straight|segment|chord|diameter|side|base) )*POINTPOINT",
    "$1 $2 and $3",
  ],
  [
    "the lines joining a point P to A and B are equal → PA = PB",
    "(?:the )?(?:straight )?lines joining (?:an? |the )?(?:point )?POINT to POINT and POINT are equal(?: in length)?",
    "$1$2 = $1$3",
  ],
  [
    "at A draw a ray AX making an angle of 70° with AB → draw the ray AX, angle XAB = 70°",
    "(?:at POINT,? )?(?:draw )?(?:an? |the )?(?:ray|line) POINTPOINT making an angle (?:of )?SIZES with (?:the )?(?:line )?\\2POINT",
    "draw the ray $2$3, angle $3$2$5 = $4",
  ],
  [
    "the perpendiculars from B and D to AC are BP and DQ → BP is perpendicular to AC at P, DQ is perpendicular to AC at Q",
    "(?:the )?perpendiculars(?: drawn| dropped)? from POINT and POINT (?:on)?to (?:the )?(?:[a-z]+ )?LINE are \\1POINT and \\2POINT",
    "$1$4 is perpendicular to $3 at $4, $2$5 is perpendicular to $3 at $5",
  ],
  [
    "given that ABCD is a parallelogram in which angle A is twice angle B, find → given parallelogram ABCD. angle A is twice angle B. find",
    `
      ${FIRST}(?:given|suppose|if|assume|assuming)(?: that)? FIGURE is (?:an? )?SHAPE,? (?:
          in which|where|with|having|such that
        ) ([^,.]*), (?=find|calculate|work|prove|show|determine|compute|what|how)
    `,
    "given $2 $1. $3. ",
  ],
  [
    "MC = 1 cm, where M is the midpoint of AB, find → MC = 1 cm, M is the midpoint of AB, find",
    ", where (?=POINT is [^,.]*, (?:find|calculate|work|prove|show|determine))",
    ", ",
  ],
  [
    "points E and F on the side AB and the diagonal AC of a square ABCD are such that → given a square ABCD. E lies on AB, F lies on AC such that",
    "(?:the )?points POINT and POINT on (?:the )?(?:[a-z]+ )?LINE and (?:the )?(?:[a-z]+ )?LINE of ((?:an? |the )?SHAPE FIGURE) are (?:such that|so chosen that|such)",
    "given $5. $1 lies on $3, $2 lies on $4 such that",
  ],
  [
    "a line of length 10 cm, AB, is → the line AB of length 10 cm is",
    "an? (line|segment|chord|rod|stick) (of length SIZES|SIZES (?:long|in length)), LINE,",
    "the $1 $5 $2",
  ],
  [
    "on CB as base an equilateral triangle CBD → on CB an equilateral triangle CBD",
    "(?<=on LINE) as (?:an? |the |its )?(?:base|side)(?= )",
    "",
  ],
  [
    "PQ joins two points on the sides AB and CD of a rectangle ABCD → given a rectangle ABCD. P lies on AB, Q lies on CD. PQ",
    "(?:the )?(?:segment |line )?POINTPOINT joins (?:two |the )?points on (?:the )?(?:opposite )?(?:sides )?LINE and LINE of ((?:an? |the )?SHAPE FIGURE)(?: and (?=passes))?",
    "given $5. $1 lies on $3, $2 lies on $4. $1$2 ",
  ],
  [
    "the line AB of length 10 cm is divided at C so that → the line AB of length 10 cm. C lies on AB so that",
    "LINE,? (of length SIZES|SIZES long|long SIZES),? is (?:divided|cut|split) (?:at|by) (?:the point )?POINT (?=so|such)",
    "$1 $2. $6 lies on $1 ",
  ],
  [
    "a line AB and a point C not on it are given. → given a line AB and a point C not on it.",
    `${FIRST}(an? (?:[^.;]|\\.(?=\\d))*?) (?:is|are) given(?=\\.)`,
    "given $1",
  ],
  [
    "a line AB and a point C not on the line → a line AB and a point C not on AB",
    "(?<=line (LINE) and (?:an? |the )?(?:point )?POINT )(not on|off|outside) the line(?! [A-Za-z])",
    "$4 $1",
  ],
  [
    "P is the point of intersection of AB produced and DC produced → AB produced and DC produced meet at P",
    "POINT is the (?:point of )?intersection (?:point )?of (?:the lines )?LINE produced and LINE produced",
    "$2 produced and $3 produced meet at $1",
  ],
  [
    "imagine a triangle ABC → given a triangle ABC",
    `${FIRST}(?:imagine|picture|think of|visualise)(?= (?:an?|the|two|three) )`,
    "given",
  ],
  [
    "let us call the point in which the altitudes AD and BE cross H. → the altitudes AD and BE meet at H.",
    "(?:let us )?(?:call|label|name|mark) the point (?:where|at which|in which) ((?:the |two )*(?:[a-z]+ )?LINE and LINE[^.,]*?) (?:meet|cross|cut|intersect)(?: each other)?(?: by)? POINT(?=[.,])",
    "$1 meet at $4",
  ],
  [
    "DE and AB, both produced, meet → DE and AB, produced, meet",
    "(?<=LINE and LINE), both (?=produced|extended)",
    ", ",
  ],
  [
    "another tangent AB at C meets two parallel tangents PQ and RS to a circle with centre O at A and B " +
      "→ PQ and RS are two parallel tangents of a circle with centre O. the tangent at C meets PQ at A and meets RS at B",
    "(?:an?|another|the|a third) tangent(?: LINE)? at POINT meets (?:the )?two parallel tangents LINE and LINE (?:of|to) (an? circle(?: with cent(?:re|er) POINT)?) (?:at|in) POINT and POINT",
    "$3 and $4 are two parallel tangents of $5. the tangent at $2 meets $3 at $7 and meets $4 at $8",
  ],
  [
    "PQ and RS are two parallel tangents to a circle and another tangent AB at C intersecting PQ at A → PQ and RS are two parallel tangents to a circle. the tangent at C meets PQ at A",
    "(?<=LINE and LINE are two parallel tangents [^.]*?),? and (?:another|a third|a) tangent(?: LINE)? (at POINT) (?:intersecting|cutting|meeting|intersects|cuts|meets)",
    ". the tangent $4 meets",
  ],
  [
    "the perpendicular from A on side BC → the perpendicular from A to side BC",
    "(perpendiculars?(?: drawn| dropped)? from (?:the )?(?:vertex |point |vertices )?POINTS) on (?=(?:the )?(?:(?:opposite )?side |line |diagonal |base |hypotenuse |chord )?LINE)",
    "$1 to ",
  ],
  [
    "the chord AB produced at P, where A is nearer to P → the chord BA produced at P, where A is nearer to P",
    "(chord |line |diameter |side )POINTPOINT produced (at|in) POINT(?=[^]*(?<!\\p{L})\\2 (?:is |being |lies )?(?:nearer|closer) to \\5)",
    "$1$3$2 produced $4 $5",
  ],
];
