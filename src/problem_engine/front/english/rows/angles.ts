/** Angles and triangles */
import { FIRST, MEET, type Row, TERM, TO_FIND, UNKNOWN } from "./row";

/** "The angles A, B and C of a triangle ABC are x°, 2x° and 3x°" */
const angledBy = (corners: string): readonly Row[] => {
  // Spreading takes one character per corner, so a name such as A' would count as two. The length,
  // n in the notes below, fixes how many POINT and size groups the patterns hold, and the group
  // numbers in the replacements are worked out from it. "ABC" gives 3 and "ABCD" gives 4, which is
  // how one function serves both calls.
  const all = [...corners];
  // Repeats POINT and the unknown size n times, with the same joint between neighbours, and hands
  // the two strings back in that order. The joint is a non-capturing group, so it adds nothing to
  // the count: with three corners, names holds groups 1 to 3. At each gap it takes ", and ", ", "
  // or " and ", so "A, B and C", "A, B, and C" and "A and B and C" all fit. Names and sizes share
  // one length, so a sentence with three corners but two sizes does not match and stays as it was.
  const [names, sizes] = ["POINT", UNKNOWN].map((one) => all.map(() => one).join("(?:, and |, | and )"));
  // Serves the examples, not the patterns. For A, B and C, slice(0, -1) leaves the first two for
  // the commas and at(-1) gives the last, so the result is "A, B and C". Corners and sizes both go
  // through it. It expects at least two entries, since a single one would come out as " and A"
  // with nothing in front.
  const list = (each: readonly string[]): string => `${each.slice(0, -1).join(", ")} and ${each.at(-1)}`;
  // Gives every corner its own multiple: 2x°, 3x° and 4x° for three corners, and 5x° as well for a
  // fourth. As they all differ, a replacement that paired a corner with the wrong group would
  // produce a text other than the example's right half, and the test would name the row. With
  // equal sizes such a slip would go unseen.
  const typed = all.map((_, at) => `${at + 2}x°`);
  // The argument is the number of groups that come before the first size, not the number of that
  // size's own group, hence the extra 1. Corners are taken to be groups 1 to n, so this suits only
  // patterns whose first captures are the names. For three corners followed by THING, told(4)
  // gives "angle $1 = $5, angle $2 = $6, angle $3 = $7"; without THING, told(3) pairs $1 with $4.
  // A new capturing group placed between names and sizes must raise the value passed.
  const told = (first: number): string =>
    all.map((_, at) => `angle $${at + 1} = $${at + first + 1}`).join(", ");
  // The expected text is written straight from the letters and sizes, not through told, so that
  // the test compares two separate derivations. For "ABC" it reads "angle A = 2x°, angle B = 3x°,
  // angle C = 4x°", which is what told must yield once its groups are filled. The shared index
  // pairs the first corner with the first size and so on, which is the reading of "respectively"
  // whether or not the sentence has that word.
  const said = all.map((corner, at) => `angle ${corner} = ${typed[at]}`).join(", ");
  // The rows differ in where the figure is named. In the first it follows the corners, so THING is
  // group n + 1 and the sizes start at n + 2. The second reads the corners from the figure's name:
  // (SHAPE ) takes groups 1 and 2, one for the bracket and one for the word, the corners start at
  // 3 and the sizes at n + 3, so for ABCD the last pair is $6 = $10. The third has no figure and
  // wants "are" right after the last corner, or after it "respectively" in its place behind "are",
  // so it leaves the first row's sentences alone.
  return [
    [
      `the angles ${list(all)} of ${corners} are ${list(typed)} → given ${corners}, ${said}`,
      `(?:the )?angles ${names} of THING are(?: respectively)? ${sizes}`,
      `given $${all.length + 1}, ${told(all.length + 1)}`,
    ],
    [
      `the angles of quadrilateral ${corners} are ${list(typed)} → given quadrilateral ${corners}, ${said}`,
      `(?:the )?angles of (?:an? |the )?(SHAPE )${all.map(() => "POINT").join("")} are(?: respectively)? ${sizes}`,
      `given $1${all.map((_, at) => `$${at + 3}`).join("")}, ${all.map((_, at) => `angle $${at + 3} = $${at + 3 + all.length}`).join(", ")}`,
    ],
    [
      `the angles ${list(all)} are ${list(typed)} → ${said}`,
      `(?:the )?angles ${names} are(?: respectively)? ${sizes}`,
      told(all.length),
    ],
  ];
};
/** On within a sentence; no point ends "9.6". */
const ON = "(?:[^.;]|\\.(?=\\d))*?";

/**
 * The midline rows go from narrow to wide: a side made of the last two corners gives two
 * midpoints, any other just a midsegment and a parallel. Inside a lookbehind a backreference may
 * stand left of its group, since JavaScript matches there from right to left: in "PQ = 120 m, PR =
 * 150 m and the angle between these two hedges", PR fills groups 2 and 3, then \2 demands P again
 * and group 1 takes Q, so $1$2$3 is QPR. Patterns spread over several lines match only if compile
 * drops the breaks and indentation, so a wanted blank must stand within a line.
 */
export const ANGLES: readonly Row[] = [
  [
    "line segments AX and CY bisect the angles A and C → AX is the bisector of angle A. CY is the bisector of angle C",
    "(?:the )?(?:(?:line segments|straight lines|lines|segments|rays) )?LINE and LINE bisect (?:the )?(?:angles? )ANGLE and (?:angle )?ANGLE(?:,? respectively)?",
    "$1 is the bisector of angle $3. $2 is the bisector of angle $4",
  ],
  [
    "the line makes angles of 50° and 62° with AB and AC → the line makes an angle 50° with AB and makes an angle 62° with AC",
    "makes angles (?:of )?(\\d\\S*) and (\\d\\S*) with LINE and LINE",
    "makes an angle $1 with $3 and makes an angle $2 with $4",
  ],
  [
    "the bisectors BO and CO of angle CBP and angle BCQ meet at O → the bisectors of angle CBP and angle BCQ meet at O",
    "bisectors POINTPOINT and POINT\\2(?= of [^.;]{3,50}? (?:meet|intersect|cut)(?: each other)? at (?:the point |a point )?\\2(?!\\p{L}))",
    "bisectors",
  ],
  [
    "the bisectors of its angles at K and L → the bisectors of the angles K and L",
    "(?<=bisectors? of )(?:its |the |their )?(?:(?:interior|internal|two|adjacent|base) )*(angles?) at (?:the (?:vertices|corners|points) )?(?=POINTS)",
    "the $1 ",
  ],
  [
    "the bisectors of angles A, B, C and D of a quadrilateral ABCD form another quadrilateral PQRS → the bisectors of the angles of a quadrilateral ABCD form a quadrilateral PQRS",
    "bisectors of (?:the )?angles POINT, POINT, POINT and POINT of ((?:an? |the )?SHAPE FIGURE) (form|enclose) (?:an?|another|the) (?=quadrilateral)",
    "bisectors of the angles of $5 $8 a ",
  ],
  [
    "three lines meet at a point O. angle AOB = 90° → angle AOB = 90°",
    "(?:three|four|five|several) (?:straight )?(?:lines|rays|segments) (?:meet|intersect) at (?:an? |the )?(?:point )?POINT[.,;:]? (?:such that |so that |with )?(?=(?:the )?angles? POINT\\1POINT)",
    "",
  ],
  [
    "an isosceles triangle the angle at the top is → an isosceles triangle the vertex angle is",
    "(?<=isosceles triangle[^]*)(?:the )?angle at (?:the|its) (?:top|apex|vertex)(?= (?:is|measures))",
    "the vertex angle",
  ],
  [
    "bisect this angle to make an angle of 45° → bisect this angle",
    "(?<=bisect[^.]*),? to (?:make|form|get|obtain|give|construct) an angle (?:of )?SIZES",
    "",
  ],
  ["ABC is an angle of 48° → angle ABC = 48°", "FIGURE is an angle of (?=SIZES)", "angle $1 = "],
  [
    "OD and OE make an angle of 100° → angle DOE = 100°",
    "POINTPOINT and \\1POINT (?:make|form|include|contain|enclose)(?: with each other)? (?:an )?angle (?:of )?SIZES",
    "angle $2$1$3 = $4",
  ],
  [
    "at A construct an angle of 45° and at B an angle of 60°. let the arms of these angles meet at C. → given triangle ABC, angle BAC = 45°, angle ABC = 60°.",
    `
      at POINT,? (?:construct|draw|make) an angle (?:of )?SIZES,? and at POINT,? (?:construct |draw |make )?an angle (?:of )?
        SIZES[.,;]? (?:and )?(?:let |extend )?(?:the |these )?(?:arms|lines|rays|sides)[^.]*? (?:meet|cut|intersect)
        (?: each other)? at POINT
    `,
    "given triangle $1$3$5, angle $3$1$5 = $2, angle $1$3$5 = $4",
  ],
  [
    "the corresponding angles EGB and GHD are 3x + 5° and 5x − 35° → angle EGB = 3x + 5°, angle GHD = 5x − 35°, angle EGB = angle GHD",
    `(?:the |two )?(?:alternate|corresponding|vertically opposite|opposite|base)(?: interior| exterior)? angles FIGURE and FIGURE (?:are|measure)(?: respectively)? ${TERM} and ${TERM}`,
    "angle $1 = $3, angle $2 = $5, angle $1 = angle $2",
  ],
  [
    "from the vertices of triangle ABC perpendiculars AD, BE and CF are drawn to the opposite sides → AD, BE and CF are the altitudes of triangle ABC",
    "from the (?:vertices|corners) of (?:an? |the )?(triangle FIGURE),? (?:the )?perpendiculars (LINE, LINE and LINE) are (?:drawn|dropped) (?:to|on) the opposite sides",
    "$3 are the altitudes of $1",
  ],
  [
    "find the angle which the plank makes with the ground → find the angle between the plank and the ground",
    `(?<=${TO_FIND} |what is )(?:the )?(?:size of the )?angle (?:which |that )?THING makes with (?=THING)`,
    "the angle between $2 and ",
  ],
  [
    "OA = OB = OC and angles AOB and BOC are 110° and 120° → OA = OB = OC angle AOB = 110°, angle BOC = 120°",
    `(?<!adjacent )(?:the |two )?(?:(?!adjacent)[a-z-]+ )*angles FIGURE and FIGURE (?:are|measure)(?: respectively)?(?: equal to)? ${TERM} and ${TERM}(?: respectively)?`,
    "angle $1 = $3, angle $2 = $5",
  ],
  [
    "the sides of triangle ABC are AB = → given triangle ABC, AB =",
    "(?:the )?NOUN of THING( \\([^()]*\\))? are (?=angle POINT =|angle FIGURE =|LINE =)",
    "given $2$3, ",
  ],
  [
    "two of the angles of a triangle → two angles of a triangle",
    "(two|three|four|five|six) of the ((?:interior )?(?:angles|sides)) of",
    "$1 $2 of",
  ],
  [
    "angle ABC BD bisects it → angle ABC BD bisects angle ABC",
    `(?<=(angle (?:FIGURE|POINT))[^]{0,60}LINE )(bisects|trisects|divides) it`,
    "$5 $1",
  ],
  [
    "DE is the midline of triangle ABC parallel to BC → D is the midpoint of AB, E is the midpoint of AC. join DE",
    "POINTPOINT is (?:an?|the) (?:midline|mid-?segment) of (?:an? |the )?triangle POINTPOINTPOINT,? (?:which is )?parallel to (?:the side )?(?:\\4\\5|\\5\\4)",
    "$1 is the midpoint of $3$4, $2 is the midpoint of $3$5. join $1$2",
  ],
  [
    "DE is the midline of triangle ABC parallel to BC → DE is the midsegment of triangle ABC, DE ∥ BC",
    "LINE is (?:an?|the) (?:midline|mid-?segment) of (?:an? |the )?triangle FIGURE,? (?:which is )?parallel to (?:the side )?LINE",
    "$1 is the midsegment of triangle $2, $1 ∥ $3",
  ],
  [
    "angle XOY and angle YOZ are complementary adjacent angles → given the right angle XOZ, the ray OY lies between OX and OZ",
    "angle POINTPOINTPOINT and angle \\3\\2POINT are (?:two )?(?:adjacent (?:and )?complementary|complementary (?:and )?adjacent)(?: angles)?",
    "given the right angle $1$2$4, the ray $2$3 lies between $2$1 and $2$4",
  ],
  [
    "two congruent triangles ABC and DEF have → triangle ABC is congruent to triangle DEF,",
    "(?:the )?two (congruent|similar) triangles FIGURE and FIGURE (?:have|are such that|with)",
    "triangle $2 is $1 to triangle $3,",
  ],
  [
    "BM and CN are perpendiculars from B and C on any line passing through A → given . through A draw a line d. BM is perpendicular to the line d at M, CN is perpendicular to the line d at N",
    `
      POINTPOINT and POINTPOINT are (?:the )?perpendiculars(?: drawn)?(?: from [^.,]{1,20})? (?:to|on|onto) (?:
          an?|any
        ) (?:straight )?line (?:passing |drawn )?through (?:the vertex )?POINT(?: of (?:an? |the )?(triangle FIGURE))?
    `,
    "given $6. through $5 draw a line d. $1$2 is perpendicular to the line d at $2, $3$4 is perpendicular to the line d at $4",
  ],
  [
    "PQRS whose diagonals are 7 cm long and meet at an angle of 60° → PQRS, PR = 7 cm, the angle between PR and QS is 60°",
    `
      POINTPOINTPOINTPOINT,? (?:whose|with|having)(?: its)? diagonals (?:are |of length )?SIZES(?: long)?,? (?:and )?
        (?:meet|meeting|intersect|intersecting|cross|crossing|making) (?:each other )?(?:at )?an angle (?:of )?SIZES
    `,
    "$1$2$3$4, $1$3 = $5, the angle between $1$3 and $2$4 is $6",
  ],
  [
    "A, B, C lie on a ABPQ and BCRS are squares on the same side of the line → A, B, C lie on a draw the squares ABPQ and BCRS on the same side of AC",
    "(?<=POINT, POINT(?: and|,) POINT (?:lie|are) on a [^]*)FIGURE and FIGURE are (squares|equilateral triangles)(?: drawn| lying)? on (the same side|opposite sides) of (?:the line|it)",
    "draw the $6 $4 and $5 on $7 of $1$3",
  ],
  [
    "the exterior angle at the vertex Q of an isosceles triangle PQR in which PQ = PR is 115° → given isosceles triangle PQR, PQ = PR. the exterior angle at the vertex Q is 115°",
    `
      (?:the )?(
          (?:exterior |interior |base )?angle at (?:the vertex )?POINT
          |perimeter
          |area
          |(?:side|base|altitude|median|diagonal) LINE
        ) of (?:an? |the )?(SHAPE FIGURE),? (?:in which|where|with|having) (LINE (?:=|∥) LINE),? (?=is )
    `,
    "given $4, $7. the $1 ",
  ],
  [
    "triangle CDE is isosceles with CE = DE, E lying outside the square → outside the square draw the isosceles triangle CDE with CE = DE",
    "triangle POINTPOINTPOINT is (isosceles|equilateral)( (?:with|in which|and) LINE = LINE)?,? (?:and |with |where )?(?:the point )?\\3 (?:is |lies |lying |being )?(outside|inside) (the [a-z]+)",
    "$8 $9 draw the $4 triangle $1$2$3$5",
  ],
  [
    "angle AOB, whose size is 84°. → angle AOB. angle AOB = 84°.",
    "angle FIGURE,? whose (?:size|measure) is SIZES(?:,? and|,|\\.)",
    "angle $1. angle $1 = $2.",
  ],
  [
    "PQRS and PQTU are two parallelograms on opposite sides of PQ → given parallelogram PQRS. draw parallelogram PQTU outwards",
    "FIGURE and FIGURE are (?:two )?(square|parallelogram|rectangle|equilateral triangle|isosceles triangle)s (?:drawn |lying )?on opposite sides of (?:the (?:side|line) )?LINE",
    "given $3 $1. draw $3 $2 outwards",
  ],
  [
    "triangle ABC ∽ triangle QRP, AB = 18 cm, BC = 15 cm and the areas are in the ratio 9: 4 " +
      "→ triangle ABC ∽ triangle QRP, AB = 18 cm, BC = 15 cm and the area of triangle ABC is 9/4 the area of triangle QRP",
    "(?<=triangle FIGURE ∽ triangle FIGURE[^]*)(?:the |their )(?:areas are|ratio of (?:the |their )areas is) in the ratio (\\d+) ?: ?(\\d+)",
    "the area of triangle $1 is $3/$4 the area of triangle $2",
  ],
  ["copy the line → draw the line", "copy (?=(?:the |this )?(?:line|segment|angle|triangle|[A-Z]))", "draw "],
  [
    "isosceles triangle right angled at → isosceles right triangle at",
    "isosceles triangle( FIGURE)?,? (?:which is )?right(?:-| )?angled (?=at)",
    "isosceles right triangle$1 ",
  ],
  [
    "ABC and AMP are two right triangles, right angled at B and M → triangle ABC right at B and triangle AMP right at M",
    "FIGURE and FIGURE are (?:two )?right(?:-| )?(?:angled )?triangles,? (?:right(?:-| )?angled|with (?:the )?right angles) at POINT and POINT",
    "triangle $1 right at $3 and triangle $2 right at $4",
  ],
  ...[
    ["equal to", "$1 = $6, $2 = $7, $4 = $8", "AB = PQ, BC = QR, AM = PN"],
    ["proportional to", "$1/$6 = $2/$7 = $4/$8", "AB/PQ = BC/QR = AM/PN"],
  ].map(
    ([related, told, said]): Row => [
      `the sides AB and BC and the median AM of triangle ABC are ${related} PQ and QR and the median PN of triangle PQR → given triangle ABC and triangle PQR. AM is the median of triangle ABC. PN is the median of triangle PQR. ${said}`,
      `
        (?:(?:the )?(?:two )?sides )?LINE and LINE and (?:the )?(median|altitude) LINE of (?:an? |one |the )*
          triangle FIGURE are (?:respectively )?${related} (?:the )?(?:sides )?LINE and LINE and (?:the )?
          (?:median|altitude) LINE of (?:an? |the |another )*triangle FIGURE(?: respectively)?
      `,
      `given triangle $5 and triangle $9. $4 is the $3 of triangle $5. $8 is the $3 of triangle $9. ${told}`,
    ],
  ),
  ["measures angle ABT as 38° → angle ABT = 38°", "measures? (?=THING as SIZES)(THING) as", "$1 ="],
  [
    "AC and BD intersect at E; AE = CE; angle A = angle C → AC and BD intersect at E; AE = CE; angle EAB = angle ECD",
    "(?<=POINTPOINT and POINTPOINT (?:intersect|meet|cross|bisect each other) at POINT[^]*)angle (?:\\1 = angle \\2|\\2 = angle \\1)(?!\\p{L})",
    "angle $5$1$3 = angle $5$2$4",
  ],
  [
    "two altitudes of a triangle, AD and BE, intersect at H. if angle C → AD and BE are two altitudes of triangle ABC. AD and BE intersect at H. if angle C",
    "two (altitudes|medians|bisectors|angle bisectors) of an? triangle,? POINTPOINT and POINTPOINT,? (?=[^]*angle C(?!\\p{L}))",
    "$2$3 and $4$5 are two $1 of triangle $2$4C. $2$3 and $4$5 ",
  ],
  [
    "triangles ABC and DBC stand on the same base BC and on the same side of it → triangle ABC and triangle DBC, A and D lie on the same side of BC",
    "triangles POINTPOINTPOINT and POINT\\2\\3,? (?:stand |lie |are )?(?:drawn )?on the same base(?: \\2\\3)?(?: and|,) on (the same side|opposite sides) of (?:it|\\2\\3)",
    "triangle $1$2$3 and triangle $4$2$3, $1 and $4 lie on $5 of $2$3",
  ],
  [
    "triangles ABC and ABD are on the same base AB and on opposite sides of it → triangle ABC and triangle ABD, C and D lie on opposite sides of AB",
    "triangles POINTPOINTPOINT and \\1\\2POINT([^.]{0,60}?),? (?:and )?(?:stand |lie |are )?(?:drawn )?on (the same side|opposite sides) of (?:their |the )?(?:common )?(?:base |side )?(?:\\1\\2|it)",
    "triangle $1$2$3 and triangle $1$2$4, $3 and $4 lie on $6 of $1$2",
  ],
  [
    "triangles ABC and DBC, right-angled at A and D, stand on the same side of their common hypotenuse BC → triangle ABC and triangle DBC, right-angled at A and D, A and D lie on the same side of BC",
    "triangles POINTPOINTPOINT and POINT\\2\\3([^.]{0,60}?),? (?:stand|lie|are|are drawn) on (the same side|opposite sides) of (?:their |the )?(?:common )?(?:base |hypotenuse |side )?(?:\\2\\3|it)",
    "triangle $1$2$3 and triangle $4$2$3$5, $1 and $4 lie on $6 of $2$3",
  ],
  [
    "triangle ABC and triangle DBC, right-angled at A and D → triangle ABC right at A and triangle DBC right at D",
    "triangles? FIGURE and (?:triangle )?FIGURE,? (?:are )?(?:both )?right(?:-| )?(?:angled )?at POINT and POINT(?: respectively)?",
    "triangle $1 right at $3 and triangle $2 right at $4",
  ],
  [
    "PQ = 120 m, PR = 150 m and the angle between these two hedges is → PQ = 120 m, PR = 150 m and angle QPR is",
    "(?:the )?angle between (?:them|(?:these|the|those)(?: two)? [a-z]+)(?= is)(?<=\\2POINT = " +
      ON +
      "POINTPOINT = " +
      ON +
      ")",
    "angle $1$2$3",
  ],
  ["angle ABC is an angle of 40° → angle ABC = 40°", "angle (FIGURE) is an angle of", "angle $1 ="],
  [
    "right-angled triangle has shorter sides → right-angled triangle has legs",
    "(?<=right(?:-| )?(?:angled)? triangle[^.]*)shorter sides",
    "legs",
  ],
  ["angle angle B → angle B", "(?:the )?angle (?=angle )", ""],
  [
    "bisect this angle → draw the bisector of this angle",
    `${FIRST}bisect (?=(?:the |this )?angle(?!s)|it)`,
    "draw the bisector of ",
  ],
  [
    "construct an angle of 75°, and then bisect it → construct an angle of 75°. draw the bisector of it",
    "(?<=(?:draw|construct) [^.]*),? and (?:then )?bisect (?=(?:the |this )?angle(?!s)|it)",
    ". draw the bisector of ",
  ],
  [
    "angle PRS of triangle PQR is 105° → given triangle PQR, angle PRS = 105°",
    "(?<!exterior |external |reflex )(?:the )?angle FIGURE of (?:the )?(triangle FIGURE) is (?=SIZES)",
    "given $2, angle $1 = ",
  ],
  [
    "isosceles triangle has sides of 5 cm, 5 cm and 6 → triangle has sides 5 cm, 5 cm and 6",
    "isosceles triangle (has|with) (?:its )?sides (?:of |measuring |of lengths? )?(?=SIZES,? (?:and|,) \\d)",
    "triangle $1 sides ",
  ],
  [
    "ABC is parallel to BC and half as → ABC is parallel to BC and BC is half as",
    "(?<=(angle (?:POINT|FIGURE)|LINE) (?:is|=) [^.;]*? and )(?=(?:SIZES )?(?:smaller|greater|less|more|longer|shorter|half|twice|double|three times) )",
    "$1 is ",
  ],
  [
    "triangles ABC and PBC have the same base BC and lie between the parallel lines BC and AP → triangles ABC and PBC have the same base BC and lie between the same parallels BC and AP",
    "(triangles FIGURE and FIGURE [^.]*?)between the parallel lines LINE and LINE",
    "$1between the same parallels $4 and $5",
  ],
  [
    "the line joining the midpoints X and Y of the sides AB and AC of triangle ABC is produced → X and Y are the midpoints of the sides AB and AC of triangle ABC. XY is produced",
    "(?:the )?line joining the mid-?points POINT and POINT of ((?:the sides )?LINE and LINE(?: of (?:an? |the )?triangle FIGURE)?) is (?=produced|extended)",
    "$1 and $2 are the midpoints of $3. $1$2 is ",
  ],
  [
    "triangle ABC, DE is a midsegment parallel to BC → triangle ABC, DE is the midsegment of triangle ABC, DE ∥ BC",
    "(?<=triangle (FIGURE)[^.]*)(LINE) is an? midsegment parallel to LINE",
    "$3 is the midsegment of triangle $1, $3 ∥ $5",
  ],
  [
    "angles AOB, BOC and COA lie round a point O → angle AOB + angle BOC + angle COA = 360°",
    "(?:three |the )*angles FIGURE, FIGURE and FIGURE (?:lie |are |meet )*(?:at|a?round) (?:an? |the )?point POINT",
    "angle $1 + angle $2 + angle $3 = 360°",
  ],
  [
    "angle AOB, angle BOC and angle COA are angles at a point O with → angle AOB + angle BOC + angle COA = 360°,",
    "angle FIGURE, angle FIGURE and angle FIGURE are (?:three |the )?angles (?:at|a?round) (?:an? |the )?point POINT,?(?: with| such that)?",
    "angle $1 + angle $2 + angle $3 = 360°,",
  ],
  [
    "the angle between the lines AB and CD, which cross at O, is 65° → AB and CD meet at O, the angle between AB and CD is 65°",
    "(?:the )?angle between (?:the lines )?LINE and LINE,? which (?:meet|cross|intersect) at POINT,? is (?=SIZES)",
    "$1 and $2 meet at $3, the angle between $1 and $2 is ",
  ],
  [
    "ABC, with CD bisecting angle → ABC, CD is the bisector of angle",
    ",? with LINE bisecting (?=(?:the )?angle)",
    ", $1 is the bisector of ",
  ],
  [
    "F, sides of the acute-angled triangle ABC → F of acute-angled triangle ABC",
    ", sides of (?:an? |the )?((?:[a-z-]+ )*triangle FIGURE)",
    " of $1",
  ],
  [
    "B is the vertex of a right angle → given right angle",
    "POINT is the vertex of (?:an? |the )?(?=(?:right )?angle)",
    "given ",
  ],
  [
    "ABC and ADE are two similar triangles with → triangle ABC is similar to triangle ADE,",
    "FIGURE and FIGURE are (?:two )?similar triangles,? with",
    "triangle $1 is similar to triangle $2,",
  ],
  [
    "PA, PB to a circle include an angle of 70° → PA and PB to a circle, the angle between PA and PB is 70°",
    "LINE(?:,| and) LINE([^.]*?) include an angle (?:of )?SIZES",
    "$1 and $2$3, the angle between $1 and $2 is $4",
  ],
  [
    "OZ divides angle XOY in the ratio 1: 2 → the ray OZ lies between OX and OY, angle XOZ : angle ZOY = 1 : 2",
    "POINTPOINT divides angle POINT\\1POINT (?:internally )?in the ratio (\\d+) ?: ?(\\d+)",
    "the ray $1$2 lies between $1$3 and $1$4, angle $3$1$2 : angle $2$1$4 = $5 : $6",
  ],
  [
    "isosceles triangle the equal sides → isosceles triangle the leg",
    "(?<=isosceles triangle[^]*)(?:the |each )?equal sides?(?! (?:LINE|are|of))",
    "the leg",
  ],
  [
    "each exterior angle is 1/5 of the interior angle → each interior angle is 5 times each exterior angle",
    "each exterior angle is (?:equal to )?1/(\\d+) (?:of )?(?:the|its|each) (?:corresponding )?interior angle",
    "each interior angle is $1 times each exterior angle",
  ],
  [
    "alternate angles AGH and GHD → angles AGH and GHD",
    "(?:alternate|corresponding|co-interior|allied)(?: interior| exterior)? angles (?=[A-Z]{3} and [A-Z]{3})",
    "angles ",
  ],
  [
    "and finds that angle ABT → and angle ABT",
    "(?:and )?(?:he |she |they )?(?:finds?|found|notices?|discovers?) that (?=(?:angle |∠)[A-Z])",
    "and ",
  ],
  [
    "triangle BCDE is a square on the side BC. → triangle outside the triangle draw the square BCDE.",
    "(?<=triangle [^]*)(POINTPOINTPOINTPOINT) is a square on (?:the )?side POINTPOINT(?= and|[.,])",
    "outside the triangle draw the square $1",
  ],
  [
    "the line through the midpoint D of side AB of triangle ABC perpendicular → given triangle ABC. D is the midpoint of AB. the line through D perpendicular",
    "the line through the midpoint POINT of (?:the )?(?:side )?LINE of (triangle POINTPOINTPOINT)(?: and)? (?=perpendicular|parallel)",
    "given $3. $1 is the midpoint of $2. the line through $1 ",
  ],
  [
    "triangle KLM has KL = 5 cm, LM = 7 cm and angle L = 50°. triangle XYZ is congruent to it → triangle KLM has KL = 5 cm, LM = 7 cm and angle L = 50°. triangle XYZ is congruent to triangle KLM",
    "(triangle POINTPOINTPOINT)( [^.]*\\. triangle POINTPOINTPOINT is (?:congruent|similar) to )it",
    "$1$5$1",
  ],
  [
    "a field is in the shape of a right triangle → given a right triangle",
    "an? [a-z]+ (?:is |has )?(?:in )?(?:the )?(?:shaped like|(?:shape|form) of) a (right(?:-angled)? triangle)",
    "given a $1",
  ],
  [
    "right-angled triangle the longest side → right-angled triangle its hypotenuse",
    "(?<=right(?:-angled)? triangle[^]*)(?:its|the) longest side",
    "its hypotenuse",
  ],
  [
    "right triangle the shortest side → right triangle one of its legs",
    "(?<=right(?:-angled)? triangle[^]*)(?:its|the) (?:shortest|shorter) side",
    "one of its legs",
  ],
  [
    "then construct a triangle similar to it whose sides are 2/3 of the corresponding sides of the first " +
      "→ . on the ray BA take the point A' such that BA' = 2/3 BA, on the ray BC take the point C' such that BC' = 2/3 BC. join A'C'",
    `
      (?:, )?(?:and )?(?:then )?(?:construct |draw )?(?:another |an? )?triangle similar to (?:
          it|(?:the |this |triangle )?(?:given )?(?:triangle|FIGURE)
        ),? (?:whose|with|having) (?:its )?sides (?:are |equal to )?(\\d+)/(\\d+) (?:times |of )?(?:the )?
        (?:corresponding )?sides
        (?: of (?:it|the first(?: triangle| one)?|(?:the |this )?(?:given |original )?triangle(?: FIGURE)?))?
    `,
    ". on the ray BA take the point A' such that BA' = $2/$3 BA, on the ray BC take the point C' such that BC' = $2/$3 BC. join A'C'",
  ],
  [
    "triangle A'BC', with A' on AB and C' on BC, whose sides are 2/3 of the corresponding sides of triangle ABC → triangle A'BC', with A' on AB and C' on BC, A'B = 2/3 AB, BC' = 2/3 BC",
    "triangle POINTPOINTPOINT([^.;]*?),? whose sides are (\\d+)/(\\d+) (?:times |of )?(?:the )?(?:corresponding )?sides of triangle POINT\\2POINT",
    "triangle $1$2$3$4, $1$2 = $5/$6 $7$2, $2$3 = $5/$6 $2$8",
  ],
  [
    "CD and a reflex angle inside the shape at C → CD",
    "(?:,? and |, )?an? reflex angle (?:inside [a-z ]+ )?at POINT",
    "",
  ],
  [
    "exterior angles at P, Q and R of the triangle PQR → exterior angles of triangle PQR",
    "(?:exterior|external) angles at POINT, POINT and POINT of (?:the )?(triangle FIGURE)",
    "exterior angles of $4",
  ],
  ...["132", "231", "123", "213", "312", "321"].map((corners): Row => {
    // A 3 stands for the corner not yet seen, so it becomes POINT, which captures it as group 3.
    // The digits 1 and 2 become backreferences to the ends of the hypotenuse, which therefore must
    // occur again in the triangle's name. "132" gives \1POINT\2: after "hypotenuse AB" this fits
    // ACB and binds C, but does not fit ACD. The six strings are all the orders of the three
    // digits, so the right angle may stand first, in the middle or last in the name.
    const find = [...corners].map((at) => (at === "3" ? "POINT" : `\\${at}`)).join("");
    // Writes the name back in the order in which it was read: "132" gives $1$3$2, so the sentence
    // keeps "triangle ACB" and is not sorted to ABC. It walks the same digits as the pattern,
    // which keeps the two in step. Here 3 needs no special case, since the match has filled that
    // group by the time the replacement is built.
    const put = [...corners].map((at) => `$${at}`).join("");
    // Turns the digits into example letters, 1 to A, 2 to B and 3 to C, with the minus 1 because
    // string indexes start at 0; "312" becomes "CAB". The row below spells the hypotenuse as AB
    // and the right angle as C by hand, so this alphabet has to keep A and B for groups 1 and 2
    // and C for group 3.
    const names = [...corners].map((at) => "ABC"[Number(at) - 1]).join("");
    // The right angle of a triangle lies opposite its hypotenuse, so the corner missing from
    // "hypotenuse AB" is where the triangle is right, and the row can say so although the sentence
    // does not. "hypotenuse AB of a right triangle ACB" thus ends in "triangle ACB right at C".
    // The word "right" before "triangle" is consumed and not put back, because "right at" now
    // carries it. If an end of the hypotenuse is not a corner of the named triangle, none of the
    // six rows matches.
    return [
      `hypotenuse AB of a right triangle ${names} → hypotenuse AB of triangle ${names} right at C`,
      `hypotenuse POINTPOINT of (?:an? |the )?right(?:-| )?(?:angled )?triangle ${find}`,
      `hypotenuse $1$2 of triangle ${put} right at $3`,
    ];
  }),
  ...["412", "421", "142", "241", "124", "214"].map((corners): Row => {
    // Here 1, 2 and 3 are the letters of the exterior angle and 4 is the triangle's remaining
    // corner, which the angle does not name; that is why 4 alone becomes POINT. No string contains
    // a 3, because the third letter lies outside the triangle. The lists are joined in the order
    // find, put, names, which must agree with the destructuring: "142" becomes \1POINT\2, $1$4$2
    // and ADB. The six strings are all the orders of 1, 2 and 4. C keeps its place in "ABCD" so
    // that 4 lands on D.
    const [find, put, names] = [
      [...corners].map((at) => (at === "4" ? "POINT" : `\\${at}`)),
      [...corners].map((at) => `$${at}`),
      [...corners].map((at) => "ABCD"[Number(at) - 1]),
    ].map((list) => list.join(""));
    // An exterior angle lies between one side and the extension of the other side beyond the
    // vertex. The vertex is group 2 and the plain side runs to group 1, so the extended side comes
    // from group 4, and group 3 belongs on the ray opposite to $2$4. In triangle ADB, C lies
    // beyond B on line DB; if angle ABD were 70°, angle ABC would be 110°. The angle's first two
    // letters must be corners of the triangle: with the outer point written first, as in angle
    // CBA, the pattern does not match and the sentence stays as it was.
    return [
      `the exterior angle ABC of triangle ${names} → given triangle ${names}, C lies on the opposite ray of ray BD, angle ABC`,
      `(?:the |an )?exterior angle POINTPOINTPOINT of (?:the )?triangle ${find}`,
      `given triangle ${put}, $3 lies on the opposite ray of ray $2$4, angle $1$2$3`,
    ];
  }),
  [
    "XYZ with an obtuse angle at Y → XYZ with the obtuse angle Y",
    "(?:an?|its|the) (acute|obtuse) angle at (?=POINT)",
    "the $1 angle ",
  ],
  ["a 60° angle at A → angle A = 60°", "an? SIZES angle at POINT", "angle $2 = $1"],
  [
    "cm and a right angle at E → cm and angle E = 90°",
    "(,|,? and) an? right angle at POINT",
    "$1 angle $2 = 90°",
  ],
  [
    "isosceles triangle to the midpoint of the base bisects the vertical angle → isosceles triangle to the midpoint of the base bisects the apex angle",
    "(?<=isosceles[^]*)vertical angle|vertical angle(?= of (?:an? |the )?isosceles)",
    "apex angle",
  ],
  ["its base angles → the base angles", "its (?=(?:base|apex|vertex) angle)", "the "],
  [
    "T, making angle PTR = 40° → T, angle PTR = 40°",
    "(?:and |, )?(?:forming|making|to form|to make) (?:an? |the )?angle ANGLE (?:of |= |equal to )SIZES",
    ", angle $1 = $2",
  ],
  [
    "form a linear pair → are adjacent supplementary",
    "(?:are|form) (?:an? )?(?:linear pair|linear pair of angles|adjacent and supplementary)(?: angles)?",
    "are adjacent supplementary",
  ],
  ["whereas → and", "whereas|while(?= (?:angle |the )?[A-Z])", "and"],
  ["45°-45°-90° triangle → isosceles right triangle", "45°?-45°?-90°? (?=triangle)", "isosceles right "],
  [
    "30°-60°-90° triangle ABC → right triangle ABC, which has one angle 30°,",
    "30°?-60°?-90°? (triangle FIGURE)",
    "right $1, which has one angle 30°,",
  ],
  [
    "triangle AXY has half the area of triangle ABC → the area of triangle AXY is half the area of triangle ABC",
    "(triangle FIGURE) has (half|twice|double|(?:three|four|\\d+) times) the (area|perimeter) of THING",
    "the $4 of $1 is $3 the $4 of $5",
  ],
  [
    "meet at E at an angle of 70° → meet at E making with each other an angle 70°",
    `(${MEET} (?:each other )?at POINT) at an angle (?:of )?SIZES`,
    "$1 making with each other an angle $3",
  ],
  [
    "meet at an angle of 60° → make with each other an angle 60°",
    `${MEET} (?:each other )?at an angle (?:of )?SIZES`,
    "make with each other an angle $1",
  ],
  ...angledBy("ABC"),
  ...angledBy("ABCD"),
  [
    "triangles ABC and PBC are on the same base BC and lie between the same parallels BC and AP → triangles ABC and PBC are on the same base BC and AP ∥ BC",
    "triangles POINTPOINTPOINT and POINT\\2\\3([^.]*?)(?: and)? (?:lie )?between the same parallels(?: LINE and LINE)?",
    "triangles $1$2$3 and $4$2$3$5 and $1$4 ∥ $2$3",
  ],
  [
    "angle B: angle C = 4: 5 → the ratio angle B and angle C is 4/5",
    "(?<!: ?)angle ANGLE ?: ?angle ANGLE = (\\d+) ?: ?(\\d+)(?! ?:)",
    "the ratio angle $1 and angle $2 is $3/$4",
  ],
  [
    "sides AB, BC and CA of a triangle → sides AB, BC and CA of triangle ABC",
    "sides POINTPOINT, \\2POINT and \\3\\1 of an? triangle(?! [A-Z])",
    "sides $1$2, $2$3 and $3$1 of triangle $1$2$3",
  ],
  [
    "one angle is twice the other → one angle is twice the other angle",
    "(angle is (?:twice|double|half|three times) the other)(?! [a-z])",
    "$1 angle",
  ],
  [
    "triangles ABC and PQR are similar, with AB corresponding to PQ and BC to QR → triangles ABC and PQR are similar",
    "(triangles POINTPOINTPOINT and POINTPOINTPOINT are similar),? with \\2\\3 corresponding to \\5\\6(?: and \\3\\4 to \\6\\7)?",
    "$1",
  ],
  [
    "KM bisects angle JKL and angle JML → KM is the bisector of angle JKL. KM is the bisector of angle JML",
    "((?:NOUN )?LINE(?: of THING)?) bisects (?:both )?(?:the )?angles? ANGLE and (?:the )?(?:angle )?ANGLE(?! =)",
    "$1 is the bisector of angle $5. $3 is the bisector of angle $6",
  ],
  ["let angle BAC = x° → angle BAC = x°", "let (?=(?:angle )?ANGLE = )", ""],
  [
    "the inclination of the string with the ground is 60° → the string makes with the ground an angle 60°",
    "(?:the )?inclination of THING (?:with|to) THING is (?:an angle (?:of )?)?SIZES",
    "$1 makes with $2 an angle $3",
  ],
  [
    "inclined to each other at an angle of 60° → making with each other an angle 60°",
    "inclined to each other at (?:an angle (?:of )?)?SIZES",
    "making with each other an angle $1",
  ],
  [
    "is inclined at an angle of 30° to AB → makes with AB an angle 30°",
    "(?:is |are )?inclined at (?:an angle (?:of )?)?SIZES (?:to|with) THING",
    "makes with $2 an angle $1",
  ],
  ["measures angle → angle", "(?:he |she )?measures (?=angle|LINE|the angle)", ""],
];
