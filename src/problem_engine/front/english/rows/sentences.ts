/** How English builds its sentences, whatever they speak of: remarks within them, things that are told beside, names that are given */
import { FIRST, MEET, MEETING, type Row } from "./row";

/** On within a sentence; no point ends "9.6". */
const ON = "(?:[^.;?!]|\\.(?=\\d))*?";

/** "ABC": "POINT, POINT and POINT" */
const listed = (letters: string): string =>
  letters.slice(1).replace(/./g, "POINT, ").replace(/, $/, "(?:,|,? and) POINT");

export const SENTENCES: readonly Row[] = [
  [
    "so as to bisect angle A and to meet → bisecting angle A and meeting",
    "so as to bisect ([^.,]*) and to meet",
    "bisecting $1 and meeting",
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
    "meets QR at T, which is the midpoint of QR → meets QR at T. T is the midpoint of QR",
    "(?<=at )(POINT), which (?=(?:is|lies) )",
    "$2. $2 ",
  ],
  ["are equal respectively to PQ → are equal to PQ", "equal respectively to", "equal to"],
  [
    "the arc BC, not containing A, of the circle → the arc BC not containing A of the circle",
    "(arc LINE), ((?:which does |that does |the one )?not contain(?:ing)? POINT),",
    "$1 $3",
  ],
  [
    "two circles intersect at A and B. a line through A meets the circles again at P and Q → two circles intersect at A and B. a line through A meets the first circle at P and the second circle at Q. A lies between P and Q",
    "(?<=two [a-z ]*circles[^]*)(line through POINT (?:meets|cuts|intersects)) (?:the |both |two )*circles (?:again )?(?:at|in) POINT and POINT(?![^]*between)",
    "$1 the first circle at $3 and the second circle at $4. $2 lies between $3 and $4",
  ],
  [
    "the sides AB and AC of a triangle → the sides AB and AC of triangle ABC",
    "sides POINTPOINT and \\1POINT of an? ((?:[a-z-]+ )?triangle)(?! [A-Z])",
    "sides $1$2 and $1$3 of $4 $1$2$3",
  ],
  // Other words for the same
  ["you are given two lines → given two lines", `${FIRST}you are given`, "given"],
  [
    "AB is 5 cm, while its base is → AB is 5 cm. its base is",
    ",? (?:while|whereas|whilst)(?= (?:its|the|their|LINE|POINT|angle))",
    ".",
  ],
  [
    "extended through Q to a point R → extended beyond Q to a point R",
    "(produced?|extend(?:ed)?) through (?=POINT to )",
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
    "the exterior angles of triangle ABC at A and B are 110° and 120° → the exterior angle at A of triangle ABC is 110°, the exterior angle at B is 120°",
    "(?:the )?((?:exterior |interior )?)angles of THING at POINT and POINT are (\\d\\S*) and (\\d[^ ,.]*)(?: respectively)?",
    "the $1angle at $3 of $2 is $5, the $1angle at $4 is $6",
  ],
  [
    "triangle ABC the angle at A is → triangle ABC the angle A is",
    "(?<=triangle FIGURE[^]*)(?<!exterior )angle at (?=POINT(?: is| and|[.,]| =))",
    "angle ",
  ],
  [
    "the sides JK and KL are equal, and so are the sides LM and MJ → the sides JK and KL are equal. the sides LM and MJ are equal",
    "(LINE and LINE are equal),? and so are ((?:the )?(?:sides )?LINE and LINE)",
    "$1. $4 are equal",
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
    "the triangles ABE and CDF are equilateral, with E inside the square → equilateral triangles ABE and CDF are drawn, E inside the square",
    "(?:the )?triangles FIGURE and FIGURE are (equilateral|isosceles),? (?:with |where )?(?=POINT (?:is |lies )?(?:inside|outside))",
    "$3 triangles $1 and $2 are drawn, ",
  ],
  [
    "PQRS is a field in the shape of a trapezium → PQRS is a trapezium",
    "FIGURE is an? (?:[a-z]+ ){1,3}in the (?:shape|form) of an? (?=SHAPE)",
    "$1 is a ",
  ],
  [
    "perpendiculars from M and N to LP meet LP at R and S → MR is perpendicular to LP at R, NS is perpendicular to LP at S",
    "(?:the )?perpendiculars(?: drawn| dropped)? from POINT and POINT (?:on)?to (?:the )?(?:[a-z]+ )?LINE (?:meet|cut) (?:it|\\3|the [a-z]+(?: \\3)?) at POINT and POINT",
    "$1$4 is perpendicular to $3 at $4, $2$5 is perpendicular to $3 at $5",
  ],
  [
    "PL, PM and PN are perpendiculars to BC, CA and AB → PL is perpendicular to BC at L, PM is perpendicular to CA at M, PN is perpendicular to AB at N",
    `
      (?:let )?POINTPOINT, POINTPOINT(?: and|,|, and) POINTPOINT (?:are|be) (?:the )?perpendiculars?(?: drawn| dropped)?
        (?: from (?:the point )?\\1)? (?:on)?to (?:the )?(?:sides )?LINE, LINE(?: and|,|, and) LINE
    `,
    "$1$2 is perpendicular to $7 at $2, $3$4 is perpendicular to $8 at $4, $5$6 is perpendicular to $9 at $6",
  ],
  [
    "its diameter PQ is extended → PQ is its diameter. PQ is extended",
    `${FIRST}its (diameter|chord|radius|side|diagonal|base|hypotenuse) LINE is (?=produced|extended)`,
    "$2 is its $1. $2 is ",
  ],
  [
    "a quadrilateral whose opposite sides are equal: AB = CD → a quadrilateral in which AB = CD",
    "(?:whose|with|having) (?:its |the )?(?:two )?[a-z]+ [a-z]+ (?:are )?equal(?::|,) (?=LINE =)",
    "in which ",
  ],
  [
    "whose equal sides AB and AC are each 13 cm long → in which AB = AC = 13 cm",
    "(?:whose|with|having) (?:its |the )?equal sides LINE and LINE(?: are)?(?: each| both)? SIZES(?: long)?(?: each)?",
    "in which $1 = $2 = $3",
  ],
  [
    "its equal sides AB and AC are 13 cm long → AB = AC = 13 cm",
    "(?:its|the) (?:two )?equal sides LINE and LINE are(?: each| both)? SIZES(?: long)?(?: each)?",
    "$1 = $2 = $3",
  ],
  [
    "two concentric circles have their common centre at O and radii of 13 cm and 5 cm → given two concentric circles with centre O and radii 13 cm and 5 cm",
    "two concentric circles,? (?:have|with|having) (?:their |a |the )?(?:common )?cent(?:re|er) (?:at )?POINT and (?:have |their )?radii (?:of )?",
    "given two concentric circles with centre $1 and radii ",
  ],
  [
    "an isosceles trapezium has bases 14 cm and 8 cm, and they are 4 cm apart → an isosceles trapezium has bases 14 cm and 8 cm, height 4 cm",
    "(?<=trapez[^]*),? and (?:they|these sides|the parallel sides) are SIZES apart",
    ", height $1",
  ],
  [
    "O is the centre and OA and OB the two bounding radii → O is the centre",
    "(?<=is the cent(?:re|er)),? and LINE and LINE (?:are )?(?:(?:the|its|two|bounding) )*radii",
    "",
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
    "diagonals PR and QS are perpendicular and meet at their midpoints → diagonals PR and QS are perpendicular to each other at the midpoint of each line",
    "are perpendicular(?: to each other)? and (?:meet|cross|cut|intersect)(?: each other)? at their mid-?points",
    "are perpendicular to each other at the midpoint of each line",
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
    "equally far from A and B → equidistant from A and B",
    "equally (?:far|distant|far away) from",
    "equidistant from",
  ],
  [
    "one side of a triangle ABC, namely BC, is → the side BC of a triangle ABC is",
    "one (?:of the )?(side|diagonal|angle|base)s? of ((?:an? |the )?SHAPE FIGURE), (?:namely )?(LINE|angle ANGLE),",
    "the $1 $5 of $2",
  ],
  [
    "when two chords AB and CD of a circle are extended, they meet → two chords AB and CD of a circle, when produced, meet",
    "when ((?:the |two )*(?:chords|sides|lines|segments|diagonals) )?LINE and LINE((?: of [^.,]*)?) are (?:extended|produced),? they (?=meet|cut|intersect|cross)",
    "$1$2 and $3$4, when produced, ",
  ],
  [
    "a trapezium ABCD, whose parallel sides are AB and CD, → a trapezium ABCD (AB ∥ CD)",
    "((?:trapezium|trapezoid) FIGURE),? (?:whose|with|having) (?:the )?parallel sides (?:are )?LINE and LINE,?",
    "$1 ($3 ∥ $4)",
  ],
  [
    "AM bisects the area of the triangle → AM is a median of the triangle",
    "LINE (?:bisects|halves) the area of (?=(?:the |an? )?triangle)",
    "$1 is a median of ",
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
    "the side QR is the longest. → QR is the longest side.",
    "(?:the )?(side|angle) (LINE|ANGLE) is the (longest|shortest|largest|smallest|greatest)(?=[.,;]| and)",
    "$2 is the $5 $1",
  ],
  [
    "the circle, whose centre is O, → the circle with centre O",
    "(circle),? (?:whose|with its) cent(?:re|er) (?:is|at) POINT,?",
    "$1 with centre $2",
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
    "the line joining the centres, A and B, of two circles which intersect at P and Q cuts → two circles with centres A and B intersect at P and Q. AB cuts",
    "(?:the )?line joining the cent(?:re|er)s,? POINT and POINT,? of two circles (?:which |that )?(intersect|meet|cut|cross|touch)(?:ing|ting)? (?:at|in) POINT and POINT,?(?= )",
    "two circles with centres $1 and $2 $3 at $4 and $5. $1$2",
  ],
  [
    "at A draw a ray AX making an angle of 70° with AB → draw the ray AX, angle XAB = 70°",
    "(?:at POINT,? )?(?:draw )?(?:an? |the )?(?:ray|line) POINTPOINT making an angle (?:of )?SIZES with (?:the )?(?:line )?\\2POINT",
    "draw the ray $2$3, angle $3$2$5 = $4",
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
    "the perpendiculars from B and D to AC are BP and DQ → BP is perpendicular to AC at P, DQ is perpendicular to AC at Q",
    "(?:the )?perpendiculars(?: drawn| dropped)? from POINT and POINT (?:on)?to (?:the )?(?:[a-z]+ )?LINE are \\1POINT and \\2POINT",
    "$1$4 is perpendicular to $3 at $4, $2$5 is perpendicular to $3 at $5",
  ],
  [
    "given that ABCD is a parallelogram in which angle A is twice angle B, find → given parallelogram ABCD. angle A is twice angle B. find",
    `${FIRST}(?:given|suppose|if|assume|assuming)(?: that)? FIGURE is (?:an? )?SHAPE,? (?:in which|where|with|having|such that) ([^,.]*), (?=find|calculate|work|prove|show|determine|compute|what|how)`,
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
    "circles are drawn on the sides AB and AC of a triangle ABC as diameters → given triangle ABC. draw the circle with diameter AB and the circle with diameter AC",
    "(?:two )?(semi-?circle|circle)s are (?:drawn|described) on (?:the )?(?:sides )?LINE and LINE of (?:an? |the )?(SHAPE FIGURE) as diameters",
    "given $4. draw the $1 with diameter $2 and the $1 with diameter $3",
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
    "a right-angled triangle with AB as hypotenuse → a right-angled triangle with the hypotenuse AB",
    "with LINE as (?:an? |the |its )?(hypotenuse|base|diagonal)",
    "with the $2 $1",
  ],
  [
    "PQ joins two points on the sides AB and CD of a rectangle ABCD → given a rectangle ABCD. P lies on AB, Q lies on CD. PQ",
    "(?:the )?(?:segment |line )?POINTPOINT joins (?:two |the )?points on (?:the )?(?:opposite )?(?:sides )?LINE and LINE of ((?:an? |the )?SHAPE FIGURE)(?: and (?=passes))?",
    "given $5. $1 lies on $3, $2 lies on $4. $1$2 ",
  ],
  [
    "angle ABC of a triangle is 90° → in triangle ABC, angle ABC is 90°",
    "(?:the )?angle FIGURE of an? triangle (?=is|=)",
    "in triangle $1, angle $1 ",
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
    "triangle PQR has angles of 90° at Q and 60° at P → triangle PQR has angle Q = 90° and angle P = 60°",
    "(has|with|having) (?:an )?angles? of (\\d\\S*) at POINT and (?:of |an angle of )?(\\d\\S*) at POINT",
    "$1 angle $3 = $2 and angle $5 = $4",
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
    "ABCD is a field whose sides are → ABCD is a quadrilateral whose sides are",
    "POINTPOINTPOINTPOINT is an? (?:(?!rectangular|square|triangular|circular)[a-z]+ )?(?:field|garden|park|plot|lawn|playground|farm|meadow|paddock)(?: of land)?(?= (?:whose|with|in which|where|having)|[.,])",
    "$1$2$3$4 is a quadrilateral",
  ],
];
