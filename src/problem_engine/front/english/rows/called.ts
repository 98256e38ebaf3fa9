/** What school books call otherwise, in the words of all other rows: tools and tasks, parts of circles, kinds of angles */
import { FIRST, MEET, NAMED, type Row } from "./row";

/**
 * An optional noun before a named line, with its own trailing space, so a row writes LINE or
 * POINTPOINT straight after it. The group must stay non-capturing, as the rows count their
 * captures: "bisect the line segment PQ at M" gives $1 = PQ and $2 = M, hence "M is the midpoint
 * of PQ"; a capture here would shift both. Where a row needs the noun itself, it wraps this in a
 * group of its own: in "equally inclined to the diameter AD", $4 is "the diameter " with its
 * space, so $4$1$5 reads "the diameter AD".
 */
const LINE_WORD = "(?:line segment |segment |line |side |diagonal |diameter |radius |base )?";
/**
 * The verb of the two rows on parallel lines and a transversal. It has no trailing space, unlike
 * the noun above, since both rows go on with " by". The auxiliary is optional, so "parallel lines
 * cut by a transversal at P and Q" is found as well as "are cut by". It captures nothing, so in
 * "two parallel lines AB and CD are crossed by the transversal PQ" the lines stay $1 = AB, $2 = CD
 * and $3 = PQ. Where the lines have no names, the second row takes just the points as $1 and $2
 * and puts in m, n and t itself.
 */
const CUT = "(?:are |is )?(?:both |all )?(?:cut|crossed|intersected|met)";

/**
 * Capital words in a pattern capture too, so count them before changing a row. In "the diagonal AC
 * of a rectangle ABCD makes an angle of 32° with the side AB", $1 = A, $2 = C, $3 = "rectangle
 * ABCD", its inner SHAPE and FIGURE are $4 and $5, $6 = 32° and $7 = B. POINTPOINT gives two
 * letters, which lets \1 demand a shared end; LINE gives one capture. Keep the angle bisector rows
 * in sequence: two of them write "the bisectors of the angles of … ABCD form … PQRS", the very
 * wording the third splits into four meeting points.
 */
export const CALLED: readonly Row[] = [
  [
    "C divides AB internally in the ratio 2 : 3, and D divides it externally in the same ratio → C divides AB internally in the ratio 2 : 3, and D divides AB externally in the ratio 2 : 3",
    "(?<=divides LINE (?:internally )?in the ratio (\\d+) ?: ?(\\d+)[^]*)POINT divides (?:it|\\1) externally in the same ratio",
    "$4 divides $1 externally in the ratio $2 : $3",
  ],
  // What is done
  ["rule a line → draw a line", `${FIRST}rule (?=an? |the |LINE)`, "draw "],
  [
    "and letter it ABCD → and label it ABCD",
    "letter (?=(?:it|them|the [a-z]+) POINTS|(?:it|them) FIGURE)",
    "label ",
  ],
  [
    "call it by the letter P → call it P",
    "(?<=(?:call|label|name|denote|mark) [^.;]*)(?:by|with) (?:the )?(?:letter|point)s? (?=POINTS)",
    "",
  ],
  [
    "bisect PQ at M → M is the midpoint of PQ",
    `(?:draw and |draw )?bisect (?:the )?${LINE_WORD}LINE (?:at|in) (?:the point )?POINT`,
    "$2 is the midpoint of $1",
  ],
  ["in such a way that → so that", "in such a (?:way|manner|position) that", "so that"],
  [
    "two circles, with centres A and B, are drawn so that → two circles with centres A and B so that",
    ",? (with [^,.]{3,40})?,? (?:is|are) (?:drawn|placed|arranged) (?=so that|such that)",
    " $1 ",
  ],
  ["are dropped on to AB → are dropped to AB", "on to (?=(?:the )?(?:[a-z]+ )?LINE)", "to "],
  [
    "a wire is stretched between the tops A and C → a wire joins A and C",
    "(?:is|are) (?:then )?(?:stretched|tied|fixed|strung|run|hung|slung)(?: [a-z]+ly)? between (?:the )?(?:tops|feet|ends|points|corners)? ?POINT and POINT",
    "joins $1 and $2",
  ],
  // What tells nothing of the figure
  [
    "show that angle POQ = 90°, no matter how OC is drawn → show that angle POQ = 90°",
    ",? (?:no matter (?:how|what|where|which)|whatever|wherever|however|regardless of|for all positions of)(?! long| many| much| far)(?:[^.;,\\d=]*)(?=[.;,]|$)",
    "",
  ],
  [
    "any quadrilateral EFGH you like → any quadrilateral EFGH",
    ",? (?:that |which )?you (?:like|please|wish|choose)",
    "",
  ],
  [
    "the first is triangle ABC → given triangle ABC",
    `${FIRST}(?:the )?(?:first|second|third|other|larger|smaller)(?: one| of (?:them|these))? is (?=(?:an? |the )?SHAPE FIGURE)`,
    "given ",
  ],
  ["the length of AB is what? → the length of AB?", " (?:is|are|equals?) (?:equal to )?what(?=\\?)", ""],
  // Sizes
  [
    "the same radius, 5 cm, and → the same radius 5 cm and",
    "(radius|diameter|length|height|width|side|base|perimeter|area), SIZES,(?= )",
    "$1 $2",
  ],
  [
    "measures AB = 8 cm by AD = 10 cm → has AB = 8 cm and AD = 10 cm",
    "measures (LINE = SIZES) by (?=LINE = )",
    "has $1 and ",
  ],
  // Angles
  [
    "the interior opposite angle at A → the angle at A",
    "(?:interior opposite|opposite interior|remote interior) (?=angles? (?:at |of )?POINT|angles? FIGURE)",
    "",
  ],
  [
    "right triangle ABC, right-angled at B → triangle ABC right-angled at B",
    "right(?:[- ]angled)? triangle FIGURE,? (?:which is )?right[- ]angled at (?=POINT)",
    "triangle $1 right-angled at ",
  ],
  [
    "the right angle of triangle ABC is at C → triangle ABC is right at C",
    "(?:the |its )?right angle of (?:the )?(triangle FIGURE) is (?:at )?POINT",
    "$1 is right at $3",
  ],
  [
    "the vertical angle P of the isosceles triangle → the vertex angle P of the isosceles triangle",
    "vertical angle(?= (?:at )?POINT of (?:an? |the )?isosceles)",
    "vertex angle",
  ],
  [
    "AB and AC are equally inclined to the diameter AD → AB and AC, the diameter AD, angle BAD = angle CAD",
    `POINTPOINT and \\1POINT are equally inclined to ((?:the )?${LINE_WORD})\\1POINT`,
    "$1$2 and $1$3, $4$1$5, angle $2$1$5 = angle $3$1$5",
  ],
  [
    "angle PRQ and angle PSQ are angles in the same segment → R and S lie on the same side of PQ",
    "(?:angle )?POINTPOINTPOINT and (?:angle )?(?:\\1POINT\\3|\\3POINT\\1) are (?:two )?angles in the same segment",
    "$2 and $4$5 lie on the same side of $1$3",
  ],
  [
    "D is on the same side of t as C → D is on the same side as C with respect to the line t",
    "on the (same|opposite|other) side of (?:the )?(?:line )?([b-z]) (?:as|to|from|than) (POINT)",
    "on the $1 side as $3 with respect to the line $2",
  ],
  [
    "the locus of points equidistant from the two arms of the angle XYZ → draw the bisector of angle XYZ",
    `
      (?:(?:find|draw|construct|describe) )?(?:the )?locus of (?:all |the |an? )?points?
        (?: (?:which|that) (?:is|are|lie|moves so that it is))?(?: always)? equidistant from (?:the )?(?:two )?
        (?:arms|sides) of (?:an? |the )?angle FIGURE
    `,
    "draw the bisector of angle $1",
  ],
  [
    "the angles AOB, BOC, COD and DOA at the point O are → angle AOB + angle BOC + angle COD + angle DOA = 360°. the angles AOB, BOC, COD and DOA are",
    "(?:the )?angles POINTPOINTPOINT, \\3\\2POINT, \\4\\2POINT and \\5\\2\\1 (?:at|round|around|about) (?:the |a )?point \\2 are",
    "angle $1$2$3 + angle $3$2$4 + angle $4$2$5 + angle $5$2$1 = 360°. the angles $1$2$3, $3$2$4, $4$2$5 and $5$2$1 are",
  ],
  [
    "angle XYZ = 130°. the ray YW inside the angle makes angle XYW = 40° → angle XYZ = 130°. the ray YW lies inside the angle XYZ, angle XYW = 40°",
    "(?<=angle FIGURE[^]*)ray LINE inside (?:the|this) angle makes (?=angle FIGURE = )",
    "ray $2 lies inside the angle $1, ",
  ],
  [
    "draw angle PQR. bisect it with the ray QS → draw angle PQR. draw the bisector QS of the angle PQR",
    "(?<=angle FIGURE[^]*)bisect (?:it|the angle) (?:with|by) (?:the |an? )?(?:ray|line|bisector) LINE",
    "draw the bisector $2 of the angle $1",
  ],
  [
    "the bisector of the exterior angle PRS of triangle PQR → given triangle PQR, S lies on the opposite ray of the ray RQ. the bisector of the angle PRS",
    `${FIRST}(?:the )?bisector of the exterior angle POINTPOINTPOINT of (?:the )?(triangle (?:\\1POINT\\2|POINT\\1\\2|\\2\\1POINT))`,
    "given $4, $3 lies on the opposite ray of the ray $2$5$6$7. the bisector of the angle $1$2$3",
  ],
  [
    "the angle XYZ, and the angle is obtuse, 130° → the angle XYZ, and angle XYZ = 130°",
    "(?<=angle FIGURE[^]*)the angle is (?:acute|obtuse|reflex), (?:(?:it )?(?:is |measures |measuring )?)(?=SIZES)",
    "angle $1 = ",
  ],
  [
    "triangle ABC has a line of symmetry through A → triangle ABC is isosceles at A",
    "(?<=triangle FIGURE )has an? (?:line|axis) of symmetry (?:that passes |passing )?through (?:the vertex )?POINT",
    "is isosceles at $2",
  ],
  ...[
    ["KM", "\\1\\3", "$1$2 = $1$4, $3$2 = $3$4. join $1$3", "KL = KN, ML = MN. join KM"],
    ["LN", "\\2\\4", "$2$1 = $2$3, $4$1 = $4$3. join $2$4", "LK = LM, NK = NM. join LN"],
  ].map(
    ([line, found, put, said]): Row => [
      `the quadrilateral KLMN has the diagonal ${line} as its only line of symmetry → given the quadrilateral KLMN, ${said}`,
      `(?:the )?(?:quadrilateral )?POINTPOINTPOINTPOINT (?:has (?:(?:the |its )?(?:diagonal )?${found} as (?:its|the|an?) (?:only |one )?(?:line|axis) of symmetry|(?:an?|one|only one|exactly one) (?:line|axis) of symmetry,? ${found})|is symmetrical about (?:its |the )?(?:diagonal )?${found})`,
      `given the quadrilateral $1$2$3$4, ${put}`,
    ],
  ),
  [
    "an angle of 60° and call it ABC → an angle ABC of 60°",
    "an angle of SIZES and (?:call|label|name) it FIGURE",
    "an angle $2 of $1",
  ],
  [
    "angle ABC. a circle touches both arms → angle ABC. a circle touches BA and BC",
    "(?<=angle POINTPOINTPOINT[^]*touch(?:es|ing)?) (?:both(?: its| the| of its)?|the two|its) (?:arms|sides)(?: of (?:it|the angle))?",
    " $2$1 and $2$3",
  ],
  ["the outer angle at C → the exterior angle at C", "outer (?=angles? )", "exterior "],
  [
    "the angle AOB, and the ray OC divides it into two parts → the angle AOB, and the ray OC divides the angle AOB into two parts",
    "(?<=angle FIGURE[^]*ray LINE divides )it(?= (?:in|into) )",
    "the angle $1",
  ],
  [
    "the ray OC divides the angle AOB into two angles in the ratio 1 : 3 → the ray OC lies inside the angle AOB, angle COB = 3/1 angle AOC",
    "ray POINTPOINT divides (?:the )?angle POINT\\1POINT (?:in|into) (?:two )?(?:angles|parts) in the ratio (\\d+) ?: ?(\\d+)",
    "ray $1$2 lies inside the angle $3$1$4, angle $2$1$4 = $6/$5 angle $3$1$2",
  ],
  [
    "the diagonal AC of a rectangle ABCD makes an angle of 32° with the side AB → given the rectangle ABCD. join AC, angle CAB = 32°",
    `${FIRST}(?:the )?diagonal POINTPOINT of (?:an? |the )?(SHAPE FIGURE) makes an angle of SIZES with (?:the )?(?:side )?\\1POINT`,
    "given the $3. join $1$2, angle $2$1$7 = $6",
  ],
  [
    "triangle PAB is isosceles with base angles of 15° → angle PAB = 15°, angle PBA = 15°",
    "triangle POINTPOINTPOINT is isosceles with (?:equal )?base angles (?:of |equal to )?(?:each )?SIZES",
    "angle $1$2$3 = $4, angle $1$3$2 = $4",
  ],
  // Parallel lines
  [
    "two parallel lines AB and CD are crossed by the transversal PQ → AB ∥ CD. the line PQ meets AB and CD",
    `(?:the )?(?:two )?parallel (?:straight )?lines LINE and LINE ${CUT} by (?:an?|the) (?:transversal|(?:third )?(?:straight )?line) LINE(?! at)`,
    "$1 ∥ $2. the line $3 meets $1 and $2",
  ],
  [
    "two parallel lines are cut by a transversal at P and Q → the line m is parallel to the line n. the line t meets the line m at P and meets the line n at Q",
    `(?:the )?(?:two )?parallel (?:straight )?lines ${CUT} by an? (?:transversal|(?:third )?(?:straight )?line) (?:at|in) POINT and POINT(?! and)`,
    "the line m is parallel to the line n. the line t meets the line m at $1 and meets the line n at $2",
  ],
  [
    "a transversal EF cuts AB at G. B is on the same side of the transversal → a transversal EF cuts AB at G. B is on the same side of EF",
    "(?<=transversal (LINE)[^]* side of )the transversal(?! LINE)",
    "$1",
  ],
  [
    "H, so that E, G, H, F come in this order → H. E, G, H and F lie on a line in this order",
    ",? (?:so that |such that )?POINT, POINT, POINT(?:,|,? and) POINT (?:come|follow|lie|are) in (?:this|that) order(?! on| round| along)",
    ". $1, $2, $3 and $4 lie on a line in this order",
  ],
  [
    "three parallel lines l, m and n make equal intercepts AB and BC on a transversal p → three parallel lines l, m and n. the line p meets l, m and n at A, B and C, AB = BC",
    "(three parallel lines ([a-z]), ([a-z]),? and ([a-z])),? (?:make|cut off|form) equal intercepts POINTPOINT and \\6POINT on (?:an? |the )?(?:transversal|line) ([a-z])",
    "$1. the line $8 meets $2, $3 and $4 at $5, $6 and $7, $5$6 = $6$7",
  ],
  [
    "lines are drawn parallel to the opposite sides, forming a larger triangle PQR → lines are drawn parallel to the opposite sides. they meet each other forming triangle PQR",
    "(?<=lines are drawn parallel to [^.;]{3,40}),? (?:forming|to form|making|so as to form) (?:an? |the )?(?:larger |new |bigger |another )?(?=triangle FIGURE)",
    ". they meet each other forming ",
  ],
  [
    "the two sides AB and AC of a triangle are trisected at D, E and F, G respectively → given triangle ABC. D and E divide AB into three equal parts. F and G divide AC into three equal parts",
    "(?:the )?(?:two )?sides POINTPOINT and \\1POINT of (?:an? |the )?triangle(?: FIGURE)? are trisected at (?:the points )?POINT, POINT and POINT, POINT(?:,? respectively)?",
    "given triangle $1$2$3. $5 and $6 divide $1$2 into three equal parts. $7 and $8 divide $1$3 into three equal parts",
  ],
  [
    "the sides AB and DC of a regular pentagon ABCDE are produced until they meet at F → given the regular pentagon ABCDE. the lines AB and DC meet at F",
    "(?:the )?sides LINE and LINE of (?:an? |the )?(SHAPE FIGURE) are (?:produced|extended) (?:until they|to) meet (?=at POINT)",
    "given the $3. the lines $1 and $2 meet ",
  ],
  [
    "a line parallel to the base BC of triangle ABC cuts off a triangle ADE → given triangle ABC. a line parallel to BC meets AB at D and AC at E. triangle ADE",
    `${FIRST}an? (?:straight )?line parallel to (?:the )?(?:side |base )?POINTPOINT of (?:the )?triangle POINT\\1\\2 cuts off (?:an? |the )?(?:smaller )?triangle \\3POINTPOINT`,
    "given triangle $3$1$2. a line parallel to $1$2 meets $3$1 at $4 and $3$2 at $5. triangle $3$4$5",
  ],
  // Trapezia
  ["the oblique sides → the non-parallel sides", "oblique (?=sides)", "non-parallel "],
  [
    "the parallel sides of a trapezium → the bases of a trapezium",
    "(?<!non-)parallel sides(?= of (?:an? |the )?(?:isosceles )?trapez)",
    "bases",
  ],
  [
    "EF is the median of trapezoid → EF is the midsegment of trapezoid",
    "median(?= of (?:an? |the )?(?:isosceles )?trapez)",
    "midsegment",
  ],
  [
    "the equal sides AB and AC are produced → the sides AB and AC are produced",
    "equal (?=sides LINE and LINE,? (?:are )?(?:then )?(?:produced|extended))",
    "",
  ],
  // Figures on one base
  [
    "two isosceles triangles KLM and KLN stand on the same base → KM = LM, KN = LN. triangles KLM and KLN stand on the same base",
    "(?:the )?(?:two )?isosceles triangles POINTPOINTPOINT and \\1\\2POINT(?=,? (?:[a-z]+ ){0,2}on (?:the same|opposite|a common))",
    "$1$3 = $2$3, $1$4 = $2$4. triangles $1$2$3 and $1$2$4",
  ],
  [
    "two isosceles triangles ABC and DBC stand on the same base → AB = AC, DB = DC. triangles ABC and DBC stand on the same base",
    "(?:the )?(?:two )?isosceles triangles POINTPOINTPOINT and POINT\\2\\3(?=,? (?:[a-z]+ ){0,2}on (?:the same|opposite|a common))",
    "$1$2 = $1$3, $4$2 = $4$3. triangles $1$2$3 and $4$2$3",
  ],
  [
    "ABC and DBC are triangles on opposite sides → triangles ABC and DBC are on opposite sides",
    "FIGURE and FIGURE are (?:two )?triangles(?=,? (?:(?:standing|lying|drawn) )?on (?:the same|opposite))",
    "triangles $1 and $2 are",
  ],
  [
    "parallelograms ABCD and ABEF are on the same base AB and between the same parallels AB and DE → ABCD and ABEF are two parallelograms. C, D, E and F lie on a line",
    "parallelograms POINTPOINTPOINTPOINT and \\1\\2POINTPOINT (?:are |stand |lie )?on the same base(?: LINE)?,? (?:and )?(?:lie )?between the same parallels(?: LINE and LINE)?",
    "$1$2$3$4 and $1$2$5$6 are two parallelograms. $3, $4, $5 and $6 lie on a line",
  ],
  [
    "parallelograms ABCD and ABEF are on the same base → ABCD and ABEF are parallelograms on the same base",
    "parallelograms FIGURE and FIGURE (?:are|stand|lie) (?=on the same base)",
    "$1 and $2 are parallelograms ",
  ],
  [
    "triangle ABC, triangle BCD. they share the edge BC and do not overlap → triangle ABC, triangle BCD. triangles ABC and BCD lie on opposite sides of BC",
    "(?<=triangle FIGURE[^]*triangle FIGURE[^]*)(?:they|the (?:two )?triangles) (?:share|have) the (?:common )?(?:edge|side) LINE(?: in common)?,? (?:and|but) do not overlap",
    "triangles $1 and $2 lie on opposite sides of $3",
  ],
  [
    "the square ABCD and the equilateral triangle ADE share the side AD and do not overlap → the square ABCD and the equilateral triangle ADE lie on opposite sides of AD",
    "(SHAPE FIGURE and (?:the |an? )?SHAPE FIGURE),? (?:which )?(?:share|have) (?:the |a )?(?:common )?(?:edge |side )?LINE(?: in common)?,? (?:and|but) do not overlap",
    "$1 lie on opposite sides of $6",
  ],
  ["they share a side and do not overlap → they share a side", ",? (?:and|but) do not overlap", ""],
  [
    "triangles AOB and COD are formed when the lines AC and BD meet at O → the lines AC and BD meet at O",
    "triangles FIGURE and FIGURE are formed (?:when|by|where) (?=the )",
    "",
  ],
  [
    "triangle ABC has AM as its line of symmetry → triangle ABC is isosceles at A, M is the midpoint of BC",
    "(?:isosceles )?triangle POINTPOINTPOINT has \\1POINT as (?:its|the|an|a) (?:axis|line) of symmetry",
    "triangle $1$2$3 is isosceles at $1, $4 is the midpoint of $2$3",
  ],
  [
    "AM is the axis of symmetry of the isosceles triangle ABC → triangle ABC is isosceles at A, M is the midpoint of BC",
    "POINTPOINT is (?:the|an|a) (?:axis|line) of symmetry of (?:the |an )?(?:isosceles )?triangle \\1POINTPOINT",
    "triangle $1$3$4 is isosceles at $1, $2 is the midpoint of $3$4",
  ],
  [
    "in kite ABCD the axis of symmetry is AC → in kite ABCD join AC",
    "(?<=kite POINTPOINTPOINTPOINT[^]*)(?:the |its )?(?:axis|line) of symmetry is \\1\\3",
    "join $1$3",
  ],
  [
    "the shadow of a vertical pole AB, 3 m high, is AC, 4 m long → a vertical pole AB, 3 m high, casts a shadow AC 4 m long",
    "(?:the )?shadow of (an? [^.;]{3,40}?),? is LINE, SIZES long",
    "$1, casts a shadow $2 $3 long",
  ],
  [
    "a right-angled triangle with hypotenuse AB = 10 cm and one side 6 cm → triangle ABC right-angled at C, AB = 10 cm, AC = 6 cm",
    "an? right[- ]angled triangle (?:with|having) (?:the |its )?hypotenuse AB (?:= |of )?SIZES and (?:one|another|an?) (?:other )?(?:side|leg) (?:of |= )?SIZES",
    "triangle ABC right-angled at C, AB = $1, AC = $2",
  ],
  [
    "a regular pentagon ABCDE and a square ABPQ stand on the same side AB, the square lying inside the pentagon → given the regular pentagon ABCDE. draw the square ABPQ inside the pentagon",
    `
      ${FIRST}an? (SHAPE FIGURE) and an? (SHAPE FIGURE) (?:stand|are drawn|are|have been drawn) on the (?:same|common) (?:side|base) LINE,?
        (?: with)? the [a-z]+ (?:lying |being |drawn )?inside the ([a-z]+)
    `,
    "given the $1. draw the $4 inside the $8",
  ],
  [
    "prove that the quadrilateral formed by the angle bisectors of a rectangle ABCD is a square → the bisectors of the angles of a rectangle ABCD form a quadrilateral PQRS",
    `${FIRST}(?:prove|show) that the (?:quadrilateral|figure) formed by the (?:angle bisectors|bisectors of the angles) of (an? |the )?(SHAPE FIGURE)[^.;]*`,
    "the bisectors of the angles of a $2 form a quadrilateral PQRS",
  ],
  [
    "prove that the bisectors of the angles of a parallelogram enclose a rectangle → the bisectors of the angles of a parallelogram ABCD form a rectangle PQRS",
    `(?<!${NAMED}[^]*)(?:(?:prove|show) that )?(?:the )?bisectors of the (?:interior |four )*angles of an? (parallelogram|rectangle|quadrilateral|trapezium|trapezoid|rhombus) (?:form|enclose|make|bound) an? SHAPE`,
    "the bisectors of the angles of a $1 ABCD form a $2 PQRS",
  ],
  [
    "the bisectors of the angles of a parallelogram ABCD form a rectangle PQRS " +
      "→ given the parallelogram ABCD. the bisectors of angle A and angle B meet at P. the bisectors of angle B and angle C meet at Q. the bisectors of angle C and angle D meet at R. the bisectors of angle D and angle A meet at S",
    `
      ${FIRST}(?:the )?(?:internal )?bisectors of the (?:interior |four |internal )*angles of (?:an? |the )?SHAPE POINTPOINTPOINTPOINT
        (?: meet to form| form| enclose| intersect to form) (?:an? |the )?SHAPE POINTPOINTPOINTPOINT
    `,
    "given the $1 $2$3$4$5. the bisectors of angle $2 and angle $3 meet at $7. the bisectors of angle $3 and angle $4 meet at $8. the bisectors of angle $4 and angle $5 meet at $9. the bisectors of angle $5 and angle $2 meet at $10",
  ],
  [
    "two regular polygons, a hexagon ABCDEF and a pentagon ABGHI, share → the regular hexagon ABCDEF and the regular pentagon ABGHI share",
    "two regular polygons, an? ([a-z]+) FIGURE and an? ([a-z]+) FIGURE,?",
    "the regular $1 $2 and the regular $3 $4",
  ],
  [
    "share the side AB and lie on opposite sides of it → lie on opposite sides of AB",
    "(?:share|have) (?:the |a )?(?:common )?(?:side|base) LINE(?: in common)?,? (?:and|but) (?=(?:lie|are|stand) on (opposite sides|the same side) of it)(lie|are|stand) on \\2 of it",
    "$3 on $2 of $1",
  ],
  [
    "on BC as base draw an isosceles triangle equal in area to triangle ABC → draw the triangle PBC, PB = PC, PA ∥ BC",
    "(?<!P(?!\\p{Ll})[^]*)on POINTPOINT(?: as base)?,? draw an isosceles triangle equal in area to (?:the )?triangle POINT\\1\\2(?![^]*P(?!\\p{Ll}))",
    "draw the triangle P$1$2, P$1 = P$2, P$3 ∥ $1$2",
  ],
  [
    "the perpendiculars DE and DF to AB and AC are equal → DE is perpendicular to AB at E, DF is perpendicular to AC at F, DE = DF",
    "(?:the )?perpendiculars POINTPOINT(?: and|\\.) \\1POINT (?:drawn |dropped )?(?:on)?to (?:the )?(?:sides )?LINE and LINE are equal",
    "$1$2 is perpendicular to $4 at $2, $1$3 is perpendicular to $5 at $3, $1$2 = $1$3",
  ],
  [
    "the hypotenuse AB of triangle ABC is divided at D into AD = 3 cm and DB = 12 cm by the altitude from C → given triangle ABC. the altitude CD is drawn, AD = 3 cm and DB = 12 cm",
    "(?:the )?(?:hypotenuse|side|base) LINE of (?:an? |the )?([a-z- ]*triangle FIGURE) is divided at POINT into (LINE = SIZES and LINE = SIZES) by the (altitude|bisector|median) from POINT",
    "given $2. the $10 $11$4 is drawn, $5",
  ],
  [
    "the points A, B, C and D are all 5 cm from O → OA = OB = OC = OD = 5 cm",
    "(?:the )?(?:points )?POINT, POINT, POINT and POINT are (?:all |each )SIZES (?:away )?from (?:the point )?POINT",
    "$6$1 = $6$2 = $6$3 = $6$4 = $5",
  ],
  [
    "a kite ABCD has two right angles, at B and D → a kite ABCD has right angles at B and D",
    "has two right angles,? at (?=POINT and POINT)",
    "has right angles at ",
  ],
  [
    "congruent triangles with AB = DE → congruent triangles. AB = DE",
    "(?<=(?:congruent|similar) triangles) with (?=LINE = )",
    ". ",
  ],
  [
    "triangle ABC. a similar triangle PQR has PQ = 10 → triangle ABC. triangle PQR is similar to triangle ABC, PQ = 10",
    "(?<=triangle FIGURE[^]*)an? similar triangle FIGURE (?:has|with|having) (?:its )?(?:(?:shortest|longest|smallest|greatest) side )?(?=LINE = )",
    "triangle $2 is similar to triangle $1, ",
  ],
  [
    "its area is 1/4 of the area of ABC → its area is 1/4 the area of triangle ABC",
    "(?<=area is (?:\\d/\\d|half)) of the area of (?:the )?(?:triangle )?(?=POINTPOINTPOINT(?!\\p{L}))",
    " the area of triangle ",
  ],
  // Similar figures
  [
    "is similar to ABCD, with scale factor 2 → is similar to ABCD in the scale 2",
    "(?<=similar to [^.;,]*),? (?:with|by|in) (?:an? |the )?(?:linear )?(?:scale[- ]factor|ratio of similarity|similarity ratio)(?: of)? (?=\\d)",
    " in the scale ",
  ],
  [
    "the perimeters of two similar triangles ABC and LMN are 60 cm and 48 cm → triangle ABC is similar to triangle LMN, AB/LM = 60/48",
    "(?:the )?perimeters of (?:the )?(?:two )?similar triangles POINTPOINTPOINT and POINTPOINTPOINT are (\\d+(?:\\.\\d+)?)(?: ?[cdkm]?m)? and (\\d+(?:\\.\\d+)?)(?: ?[cdkm]?m)?(?:,? respectively)?",
    "triangle $1$2$3 is similar to triangle $4$5$6, $1$2/$4$5 = $7/$8",
  ],
  [
    "the scale factor of triangle ABC to triangle DEF is 3 : 2 → AB/DE = 3/2",
    "(?:the )?(?:linear )?(?:scale factor|ratio of similarity|similarity ratio) (?:of|from) (?:triangle )?POINTPOINTPOINT to (?:triangle )?POINTPOINTPOINT is (\\d+) ?[:/] ?(\\d+)",
    "$1$2/$4$5 = $7/$8",
  ],
  [
    "triangle PQR is translated so that P moves to Q. Q' and R' are the images of Q and R → given triangle PQR. Q' and R' are the shifted images of Q and R under the translation by the vector PQ",
    "triangle FIGURE is (?:translated|shifted|slid) so that POINT (?:moves|goes|is mapped|is taken|comes) (?:on)?to POINT\\. POINTS (?:are|is) the images? of POINTS(?! under)",
    "given triangle $1. $4 are the shifted images of $5 under the translation by the vector $2$3",
  ],
  [
    "a half-turn about O takes A to C and B to D → O is the midpoint of AC and BD",
    "(?:an? |A |the )?half[- ]turn (?:about|around) (?:the point )?POINT (?:takes|maps|carries|moves|sends) POINT (?:to|onto|into) POINT and POINT (?:to|onto|into) POINT",
    "$1 is the midpoint of $2$3 and $4$5",
  ],
  [
    "the corresponding sides of two similar triangles ABC and PQR are in the ratio 2 : 3 → triangle ABC is similar to triangle PQR, AB/PQ = 2/3",
    "(?:the )?(?:corresponding )?sides of (?:the )?(?:two )?similar triangles POINTPOINTPOINT and POINTPOINTPOINT are in the ratio (?:of )?(\\d+) ?: ?(\\d+)",
    "triangle $1$2$3 is similar to triangle $4$5$6, $1$2/$4$5 = $7/$8",
  ],
  [
    "draw a line segment AB and divide it internally in the ratio 3 : 4 at C → draw a line segment AB and C divides AB in the ratio 3 : 4",
    "(?<=(?:segment|line) LINE[^]*)divide (?:it|the (?:line )?(?:segment )?)(?: internally)? in the ratio (\\d+) ?: ?(\\d+) at (?:the point )?POINT",
    "$4 divides $1 in the ratio $2 : $3",
  ],
  [
    "Q divides the line segment AB externally in the ratio 5 : 2 → Q lies on the line AB outside the segment AB, AQ/QB = 5/2",
    `POINT divides (?:the )?${LINE_WORD}POINTPOINT externally in the ratio (?:of )?(\\d+) ?: ?(\\d+)`,
    "$1 lies on the line $2$3 outside the segment $2$3, $2$1/$1$3 = $4/$5",
  ],
  [
    "P is the mirror image of Q in the line AB → P is the reflection of Q over AB",
    `(?:mirror |reflected )?image of POINTS in (?:the )?(?:mirror )?${LINE_WORD}(?=LINE)`,
    "reflection of $1 over ",
  ],
  [
    "T stands on the path at the spot nearest to D → T is the foot of the perpendicular from D to the path",
    "POINT (?:stands|lies|is|is built|is placed) on (THING),? at the (?:point|spot|place|position) (?:nearest|closest) to POINT",
    "$1 is the foot of the perpendicular from $4 to $2",
  ],
  [
    "another line from T cuts the circle → a line through T cuts the circle",
    `(?:an?|another|one) (?:straight )?line(?: drawn)? from (?:the point )?POINT (?=${MEET})`,
    "a line through $1 ",
  ],
  [
    "a line drawn from the vertex C of triangle ABC, perpendicular to BD → a line through the vertex C of triangle ABC, perpendicular to BD",
    "an? (?:straight )?line drawn from (?=(?:the )?(?:vertex |point )?POINT[^.;]{0,25},? (?:perpendicular|parallel) to)",
    "a line through ",
  ],
  [
    "an altitude is drawn from R to the point U on ST → the altitude RU is drawn",
    "an? (altitude|median) is (?:drawn|dropped) from (?:the )?(?:vertex |point )?POINT to (?:the )?point POINT (?:on|of) (?:the )?(?:side )?LINE",
    "the $1 $2$3 is drawn",
  ],
  [
    "equal lengths AP and AQ are marked off on the arms of angle BAC → points P and Q are taken on the sides AB and AC of angle BAC so that AP = AQ",
    "equal (?:lengths|distances|segments) POINTPOINT and \\1POINT are (?:marked|cut|measured|set) off (?:on|along|from) the (?:two )?(?:arms|sides) of (?:the |an )?angle POINT\\1POINT",
    "points $2 and $3 are taken on the sides $1$4 and $1$5 of angle $4$1$5 so that $1$2 = $1$3",
  ],
  [
    "the perpendiculars to AB at P and to AC at Q meet → the line perpendicular to AB at P and the line perpendicular to AC at Q meet",
    "(?:the )?perpendiculars to LINE at POINT and to LINE at POINT",
    "the line perpendicular to $1 at $2 and the line perpendicular to $3 at $4",
  ],
  [
    "join PA, PB and PC and let D, E, F be their mid-points → join PA, PB and PC and let D, E, F be the midpoints of PA, PB and PC",
    "(?<=join POINTPOINT, POINTPOINT,? and POINTPOINT[^.]*[.,]? ?(?:and )?let )POINTS be (?:their|the) mid-?points(?: of these(?: lines)?)?",
    "$7 be the midpoints of $1$2, $3$4 and $5$6",
  ],
  [
    "a straight path runs from A to C, and T is the foot of the perpendicular from D to the path → a straight path runs from A to C, and T is the foot of the perpendicular from D to AC",
    "(?<=(?:path|road|track|fence|wall) (?:runs|goes|leads|stands) from POINT to POINT[^]*foot of the perpendicular from POINT to )the (?:path|road|track|fence|wall)",
    "$1$2",
  ],
  [
    "call the middle of EF P, the middle of FG by Q, that of GH by R → P is the midpoint of EF, Q is the midpoint of FG, R is the midpoint of GH",
    "(?:(?:call|label|name) )?(?:the (?:middle|mid-?point)|that) of LINE (?:by )?POINT(?=,|\\.| and|$)",
    "$2 is the midpoint of $1",
  ],
  [
    "join P to Q, Q to R and R back to P → join PQ, QR and RP",
    "(?<=join (?:POINT (?:back |again )?to POINT[^.;]{1,6})*)POINT (?:back |again )?to POINT(?=,|\\.| and(?! to)|$)",
    "$3$4",
  ],
  [
    "the ends A and B of a rod. M is the midpoint of the rod → the ends A and B of a rod. M is the midpoint of AB",
    "(?<=ends POINT and POINT of an? (?:[a-z]+ )?(rod|ladder|stick|pole|bar)(?! POINT)[^]*of )the \\3(?! POINT)",
    "$1$2",
  ],
  [
    "the ends A and B of a rod of length 10 cm are on two perpendicular lines OX and OY → angle XOY = 90°. A lies on OX, B lies on OY, AB = 10 cm",
    `
      (?:the )?ends POINT and POINT of an? (?:[a-z]+ )?(?:of length |of )?SIZES(?: long)? 
        (?:are|lie|slide|move|rest) (?:up)?on (?:the )?(?:two )?perpendicular (?:straight )?lines POINTPOINT and \\4POINT
    `,
    "angle $5$4$6 = 90°. $1 lies on $4$5, $2 lies on $4$6, $1$2 = $3",
  ],
  // Circles
  [
    "a chord of length 16 cm is far from the centre. name the chord AB and find its radius → a chord AB of length 16 cm is far from the centre. find its radius",
    "(?<=an? )(chord|tangent|diameter|secant)( [^.;]*[.;]) (?:name|call|label) the \\1 LINE(?: and)?",
    "$1 $3$2",
  ],
  [
    "a chord AB is 6 cm from the centre O of a circle → given a circle with centre O. a chord AB is 6 cm from O",
    `${FIRST}(an? chord [^.;]{3,60}? from) the cent(?:re|er) POINT of an? circle`,
    "given a circle with centre $2. $1 $2",
  ],
  [
    "from a point 9 cm away from its centre O → from a point P 9 cm away from the centre O",
    "(?<!P(?!\\p{Ll})[^]*)(?<=from a point) SIZES (?:away )?from (?:its|the) cent(?:re|er) POINT(?![^]*P(?!\\p{Ll}))",
    " P $1 away from the centre $2",
  ],
  [
    "three circles with centres A, B and C touch each other. their radii are 2 cm, 3 cm and 4 cm → three circles with centres A, B and C and radii 2 cm, 3 cm and 4 cm respectively touch each other",
    "(circles with cent(?:re|er)s POINTS) ([^.;]*)\\. (?:their|the) radii are SIZES(?: respectively)?",
    "$1 and radii $4 respectively $3",
  ],
  [
    "angle ACB in the minor segment is 125° → C lies on the minor arc AB. angle ACB is 125°",
    `${FIRST}(?:the )?angle POINTPOINTPOINT in the (minor|major) segment`,
    "$2 lies on the $4 arc $1$3. angle $1$2$3",
  ],
  [
    "what special quadrilateral is ABCD if AB = AC → consider ABCD if AB = AC",
    "(?:what|which) (?:special |kind of |sort of |type of )*(?:quadrilateral|figure|triangle|polygon|shape) is (?=FIGURE (?:if|when) )",
    "consider ",
  ],
  [
    "quadrilateral ABCD. a circle can be drawn through its four vertices, with its centre at M → quadrilateral ABCD. ABCD is a cyclic quadrilateral",
    "(?<=(?:quadrilateral FIGURE|FIGURE is an? quadrilateral)[^]*)a circle (?:can|may) be drawn (?:to pass )?through (?:its|the) (?:four )?(?:vertices|corners)[^.;]*",
    "$1$2 is a cyclic quadrilateral",
  ],
  [
    "circles of radius 4 cm with centres A and B → two circles with centres A and B and the same radius 4 cm",
    "(?<!two )circles (?:of|with) radius SIZES (?:with|and) cent(?:re|er)s POINT and POINT",
    "two circles with centres $2 and $3 and the same radius $1",
  ],
  [
    "with centre A and radius 4 cm the arc BD is drawn → draw the arc BD with centre A",
    `${FIRST}with cent(?:re|er) POINT and radius SIZES,? the arc LINE is drawn`,
    "draw the arc $3 with centre $1",
  ],
  [
    "the sector OAB has an angle of 80° at the centre O → the sector OAB with centre O, angle AOB = 80°",
    "(?<=sector POINTPOINTPOINT[^]*?) (?:has|with|having) an? angle (?:of )?SIZES at (?:the (?:cent(?:re|er) )?)?(?:\\1|cent(?:re|er))",
    " with centre $1, angle $2$1$3 = $4",
  ],
  [
    "a circle rolls along the inside of a square → a circle lies inside a square",
    "rolls (?:along|round|around|on) the inside of",
    "lies inside",
  ],
  [
    "construct a square and inscribe a circle in it → construct a square. draw the circle inscribed in the square",
    "(?<=(square|triangle|rhombus|hexagon)[^]*)(?: and|,)? inscribe a circle in it",
    ". draw the circle inscribed in the $1",
  ],
  [
    "an isosceles triangle with base BC = 12 cm is inscribed → an isosceles triangle ABC with base BC = 12 cm is inscribed",
    "(?<!A(?!\\p{Ll})[^]*)(isosceles|equilateral) triangle (?=(?:with|having|on) (?:the )?base BC(?![^]*A(?!\\p{Ll})))",
    "$1 triangle ABC ",
  ],
  [
    "the radius OA of a circle is produced → OA is a radius of a circle with centre O. OA is produced",
    `${FIRST}(?:the )?radius POINTPOINT of (?:an? |the )?circle is (?=produced|extended)`,
    "$1$2 is a radius of a circle with centre $1. $1$2 is ",
  ],
  [
    "two equal and parallel chords AB and CD of a circle → AB and CD are two parallel chords of a circle, AB = CD",
    `${FIRST}[^.;]*?(?:two )?equal and parallel chords LINE and LINE of (an? circle)[^.;]*`,
    "$1 and $2 are two parallel chords of $3, $1 = $2",
  ],
  [
    "with A and B as centres and the same radius, greater than half AB, describe arcs meeting at C and D → two circles with centres A and B have the same radius. they meet each other at C and D",
    `
      with POINT and POINT as cent(?:re|er)s and (?:the same|equal|any) radi(?:us|i),? (?:(?:greater|more|larger) than [^,.]{3,25},? )?
        (?:draw|describe|construct) (?:two )?(?:arcs|circles) (?:meeting|cutting|intersecting|which (?:meet|cut|intersect))(?: each other)?
        (?= at)
    `,
    "two circles with centres $1 and $2 have the same radius. they meet each other",
  ],
  [
    "inscribe a square in a given circle with centre O and name it ABCD → the square ABCD is inscribed in a circle with centre O",
    "inscribe an? SHAPE in (?:an? |the )?(?:given )?circle((?: with cent(?:re|er) POINT)?),? and (?:name|call|label) it FIGURE",
    "the $1 $4 is inscribed in a circle$2",
  ],
  [
    "circumscribe an equilateral triangle ABC about a circle → the equilateral triangle ABC is circumscribed about a circle",
    "(circumscribe|inscribe) an? (SHAPE FIGURE) (?=(?:about|in|around) )",
    "the $2 is $1d ",
  ],
  [
    "an arc with centre B is drawn to cut BC → an arc with centre B cuts BC",
    "(?<=an? (?:arc|circle) with [^.;]{5,50}?) is (?:drawn|described) (?:to cut|to meet|cutting|meeting)",
    " cuts",
  ],
  [
    "an arc with centre B cuts BC at D in triangle ABC → given triangle ABC. an arc with centre B cuts BC at D",
    `${FIRST}(an? (?:arc|circle) [^.;]{5,80}?) in (triangle FIGURE)(?=\\.|$)`,
    "given $2. $1",
  ],
  [
    "the line of centres → the line joining the centres",
    "line of (?:the )?cent(?:re|er)s",
    "line joining the centres",
  ],
  [
    "radius 5 cm, draw an arc. with the same radius draw another arc → radius 5 cm, draw an arc. with radius 5 cm draw another arc",
    "(?<=radius SIZES(?!\\d| ?[cmk]?m)[^]*)the same radius(?=,? (?:draw|describe|construct|an arc|arcs))",
    "radius $1",
  ],
  [
    "OAB is a quadrant of a circle, O being the centre and OA and OB the two bounding radii. → OAB is a quadrant of a circle.",
    "(?<=(?:quadrant|sector)[^.]*),? POINT being (?:the|its) cent(?:re|er)(?: and LINE and LINE (?:the|its) (?:[a-z]+ )*radii)?",
    "",
  ],
  [
    "a third tangent, which touches the circle at C, → the tangent at C",
    "an? (?:third |another |fourth )?tangent,? (?:(?:which |that )?(?:touches|touching|meeting)|drawn) (?:the circle |it )?at (?:the point )?POINT,?",
    "the tangent at $1",
  ],
  [
    "the tangents at A and B are cut by the tangent at C in the points P and Q → the tangent at C meets the tangents at A and B at P and Q",
    "(the tangents at [^.,]{3,20}) are (?:cut|met|intersected) by (the tangent at POINT),? (?:at|in) (?:the )?(?:points )?(?=POINTS)",
    "$2 meets $1 at ",
  ],
  [
    "chord AB. C is a point in the alternate segment → chord AB. C is a point on the major arc AB",
    "(?<=chord (LINE)[^]*)in the (?:alternate|major) segment",
    "on the major arc $1",
  ],
  [
    "AOB is a quadrant of a circle → given the quadrant OAB of a circle",
    "POINTOPOINT is an? quadrant(?= of)",
    "given the quadrant O$1$2",
  ],
  [
    "CAB is a quadrant of a circle → given the quadrant CAB of a circle",
    "FIGURE is an? quadrant(?= of)",
    "given the quadrant $1",
  ],
  [
    "the quadrant OAB of a circle with centre O and radius 7 cm → the sector OAB, angle AOB = 90°, OA = 7 cm",
    "(?:the )?quadrant POINTPOINTPOINT of an? circle,? (?:(?:with|of) (?:cent(?:re|er) \\1 and )?)?radius (?:of )?SIZES",
    "the sector $1$2$3, angle $2$1$3 = 90°, $1$2 = $4",
  ],
  [
    "OAB is a sector of a circle with centre O, radius 6 cm and angle 60° → OAB is a sector of a circle with centre O, radius 6 cm and angle AOB = 60°",
    "(?<=POINTPOINTPOINT is an? sector[^.]*)(?:an? )?(?:central )?angle (?:of )?(?=SIZES)",
    "angle $2$1$3 = ",
  ],
  [
    "cuts the circle first at B and then at C → cuts the circle at B and C",
    `(?<=${MEET} [^.;,]*)first (?:at|in) POINT and (?:then|afterwards|next) (?:at|in) (?=POINT)`,
    "at $1 and ",
  ],
  [
    "through B two line segments ABD and PBQ are drawn to meet the circles at A, D and P, Q → the line AD through B meets the circles at A and D. the line PQ through B meets the circles at P and Q",
    `
      (?:through POINT,? )?(?:two )?(?:straight )?(?:line segments|lines|segments) POINTPOINTPOINT and POINT\\3POINT are drawn 
        (?:to (?:meet|cut|intersect)|meeting|cutting|intersecting) the circles (?:at|in) \\2,? (?:and )?\\4,? and \\5,? (?:and )?\\6(?:,? respectively)?
    `,
    "the line $2$4 through $3 meets the circles at $2 and $4. the line $5$6 through $3 meets the circles at $5 and $6",
  ],
  [
    "another tangent AB with point of contact C meets XY at A → the tangent at C meets XY at A",
    "(?:another|an?|the|a third) (?:third )?tangent(?: LINE)?,? with (?:its )?point of contact (?:at )?POINT,?",
    "the tangent at $2",
  ],
  [
    "the diagonals of a cyclic quadrilateral ABCD are diameters of the circle through its vertices → AC and BD are two diameters of a circle",
    "(?:the )?diagonals of (?:an? |the )?cyclic quadrilateral POINTPOINTPOINTPOINT are (?:the )?diameters of (?:the|its) (?:circum)?circle(?: through (?:its|the) vertices)?",
    "$1$3 and $2$4 are two diameters of a circle",
  ],
  [
    "the circle drawn on a side of a rhombus ABCD as diameter → given the rhombus ABCD. the circle with diameter AB",
    `${FIRST}(?:the |an? )?circle (?:drawn |described )?(?:on|with) (?:a|any|one) side of (?:an? |the )?(SHAPE) POINTPOINTPOINTPOINT as (?:its )?diameter`,
    "given the $1 $3$4$5$6. the circle with diameter $3$4",
  ],
  [
    "a circle centre O subtends an angle of 70° at the centre and angle ACB at the circumference → a circle centre O subtends an angle of 70° at the centre. C lies on the major arc AB",
    "(?<=subtends [^.;]* at the cent(?:re|er)),? and (?:the )?angle POINTPOINTPOINT at the circumference",
    ". $2 lies on the major arc $1$3",
  ],
];
