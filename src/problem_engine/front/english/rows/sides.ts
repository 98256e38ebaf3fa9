/** Sides, angles and diagonals, told by what they are in their figure */
import { ON, type Row } from "./row";

/**
 * Each row holds a sample rewrite, a pattern and a replacement. A capital word such as POINT or
 * LINE takes one group number, as a bracket does, so adding either shifts the later $n and \n. In
 * the first row "AB and AC" gives $3 = A, $4 = B, $5 = C, and \3 demands the shared vertex. The
 * exterior-angle row has six alternatives for one unknown letter: angle ACD with triangle ABC
 * fills $4 = B and leaves $5 to $9 empty, so the joined run still spells ABC. Lookbehinds on prove
 * or show keep a claim from turning into a given.
 */
export const SIDES: readonly Row[] = [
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
    "bisectors of the base angles of an isosceles triangle ABC (AB = AC) → bisectors of the angles B and C of an isosceles triangle ABC (AB = AC)",
    "base angles (of (?:an? |the )?(?:isosceles )?triangle POINTPOINTPOINT(?=[^.]*(?:\\2\\3 = \\2\\4|\\2\\4 = \\2\\3)))",
    "angles $3 and $4 $1",
  ],
  [
    "the sides AB and AC of a triangle → the sides AB and AC of triangle ABC",
    "sides POINTPOINT and \\1POINT of an? ((?:[a-z-]+ )?triangle)(?! [A-Z])",
    "sides $1$2 and $1$3 of $4 $1$2$3",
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
    "an isosceles trapezium has bases 14 cm and 8 cm, and they are 4 cm apart → an isosceles trapezium has bases 14 cm and 8 cm, height 4 cm",
    "(?<=trapez[^]*),? and (?:they|these sides|the parallel sides) are SIZES apart",
    ", height $1",
  ],
  [
    "diagonals PR and QS are perpendicular and meet at their midpoints → diagonals PR and QS are perpendicular to each other at the midpoint of each line",
    "are perpendicular(?: to each other)? and (?:meet|cross|cut|intersect)(?: each other)? at their mid-?points",
    "are perpendicular to each other at the midpoint of each line",
  ],
  [
    "through the vertices of triangle ABC lines are drawn parallel to the opposite sides, forming a larger triangle PQR " +
      "→ given triangle ABC. A lies on QR, QR ∥ BC, B lies on RP, RP ∥ CA, C lies on PQ, PQ ∥ AB",
    `
      through (?:the |each )?(?:vertices|vertex|corners) of (?:an? |the )?triangle POINTPOINTPOINT,? (?:straight )?(?:lines are|a line is) drawn
        (?: so as to be)? parallel to the opposite sides?,? (?:to form|forming|so as to form|making|to make) (?:an? |the )?(?:[a-z]+ )?triangle POINTPOINTPOINT
    `,
    "given triangle $1$2$3. $1 lies on $5$6, $5$6 ∥ $2$3, $2 lies on $6$4, $6$4 ∥ $3$1, $3 lies on $4$5, $4$5 ∥ $1$2",
  ],
  [
    "one side of a triangle ABC, namely BC, is → the side BC of a triangle ABC is",
    "one (?:of the )?(side|diagonal|angle|base)s? of ((?:an? |the )?SHAPE FIGURE), (?:namely )?(LINE|angle ANGLE),",
    "the $1 $5 of $2",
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
    "the side QR is the longest. → QR is the longest side.",
    "(?:the )?(side|angle) (LINE|ANGLE) is the (longest|shortest|largest|smallest|greatest)(?=[.,;]| and)",
    "$2 is the $5 $1",
  ],
  [
    "a right-angled triangle with AB as hypotenuse → a right-angled triangle with the hypotenuse AB",
    "with LINE as (?:an? |the |its )?(hypotenuse|base|diagonal)",
    "with the $2 $1",
  ],
  [
    "angle ABC of a triangle is 90° → in triangle ABC, angle ABC is 90°",
    "(?:the )?angle FIGURE of an? triangle (?=is|=)",
    "in triangle $1, angle $1 ",
  ],
  [
    "triangle PQR has angles of 90° at Q and 60° at P → triangle PQR has angle Q = 90° and angle P = 60°",
    "(has|with|having) (?:an )?angles? of (\\d\\S*) at POINT and (?:of |an angle of )?(\\d\\S*) at POINT",
    "$1 angle $3 = $2 and angle $5 = $4",
  ],
  [
    "ABCD is a field whose sides are → ABCD is a quadrilateral whose sides are",
    `
      POINTPOINTPOINTPOINT is an? (?:(?!rectangular|square|triangular|circular)[a-z]+ )?
        (?:field|garden|park|plot|lawn|playground|farm|meadow|paddock)(?: of land)?
        (?= (?:whose|with|in which|where|having)|[.,])
    `,
    "$1$2$3$4 is a quadrilateral",
  ],
  [
    "three consecutive vertices of a parallelogram are A, B and C, and the fourth is D → given a parallelogram ABCD",
    "(?:the )?(?:three )?consecutive (?:vertices|corners) of (an? SHAPE) are POINT, POINT and POINT,? and (?:the )?(?:fourth|other|last)(?: one| vertex| corner)? is POINT",
    "given $1 $3$4$5$6",
  ],
  [
    "angle ACD is an exterior angle of triangle ABC → in triangle ABC, BC is produced to D",
    "angle POINTPOINTPOINT is an exterior angle of (?:the )?triangle (?:\\1POINT\\2|POINT\\1\\2|\\1\\2POINT|\\2\\1POINT|\\2POINT\\1|POINT\\2\\1)(?!\\p{L})",
    "in triangle $1$4$5$6$7$8$9$2, $4$5$6$7$8$9$2 is produced to $3",
  ],
  [
    "triangle ABC. the perpendicular bisector of AB cuts AC at D → triangle ABC. the perpendicular bisector of AB cuts AC at D, D lies on the segment AC",
    "(?<=triangle[^]*)(perpendicular bisector of (?:the )?(?:side |base |hypotenuse )?LINE (?:cuts|meets|intersects)) (?:the )?(?:side )?LINE (?:at|in) POINT(?!\\p{L}| and)",
    "$1 $3 at $4, $4 lies on the segment $3",
  ],
  [
    "angles ABC and CBD are adjacent supplementary angles → angle ABC and angle CBD are adjacent supplementary",
    "(?:the )?angles? FIGURE and (?:angle )?FIGURE are (?:two )?(?:adjacent supplementary|supplementary adjacent|adjacent and supplementary)(?: angles)?",
    "angle $1 and angle $2 are adjacent supplementary",
  ],
  [
    "the opposite angles of a quadrilateral PQRS are supplementary → given a quadrilateral PQRS, angle P + angle R = 180°",
    "(?<!(?:prove|show)[^.]*)(?:the |two )*opposite angles of ((?:an? |the )?quadrilateral POINTPOINTPOINTPOINT) are supplementary",
    "given $1, angle $2 + angle $4 = 180°",
  ],
  // Side by side, unless the text says otherwise
  [
    "ABC is an equilateral triangle and BCDE is a square → given equilateral triangle ABC. outside triangle ABC draw the square BCDE",
    "POINTPOINTPOINT is an? ((?:[a-z-]+ )?triangle)(?: and|\\.) \\2\\3POINTPOINT is a (square|rectangle)(?![^]*(?:inside|outside|same side|overlap|within))",
    "given $4 $1$2$3. outside triangle $1$2$3 draw the $7 $2$3$5$6",
  ],
];
