/** Parallel lines, what crosses them, and lines that are drawn parallel to others */
import { MEETING, type Row } from "./row";

/** "Lines are drawn through D and C parallel to AB to meet AC at P and EF at R" */
const THROUGH_BOTH =
  "(?:the )?(?:two )?(?:straight )?lines(?: are)?(?: drawn)? through POINT and POINT,? (?:(?:are|and) )?(?:drawn )?(parallel|perpendicular) to";
/**
 * Written to follow directly on a LINE, which is why it opens with an optional comma and brings
 * its own spaces. It adds four captures in the order line, point, line, point, and MEETING must
 * add none. THROUGH_BOTH has already used $1 and $2 for the points and $3 for the relation. With
 * one direction as $4, "to meet AC at P and EF at R" gives $5 = AC, $6 = P, $7 = EF, $8 = R; with
 * two directions the same four move up to $6 to $9. The first point is paired with the first
 * meeting, the second with the second.
 */
const MEETING_EACH = `,?(?: to| and| which)* ${MEETING} LINE (?:at|in) POINT and LINE (?:at|in) POINT`;

/**
 * Sentences about several lines at once are split into one statement for each line. Count captures
 * with care: POINT and LINE take one each, POINTPOINT two, SHAPE FIGURE two. Where lines are
 * parallel to two sides and the text names only the meetings, the sides are swapped, since a line
 * parallel to AB cannot cross AB: "meet AB at P and BC at Q" makes the line parallel to BC meet AB
 * at P. Transversal rows add that G lies between A and B; the one for "crosses AB at G" refuses
 * text with "between" or "order" further on, so its own result does not match again.
 */
export const PARALLELS: readonly Row[] = [
  [
    "PQ and RS are parallel and TU is a transversal meeting them at V and W → PQ and RS are parallel. the line TU meets PQ at V and meets RS at W. V lies between P and Q, W lies between R and S",
    `
      POINTPOINT and POINTPOINT are parallel(?:,? and|\\.) (?:the )?(?:line )?LINE is a transversal,? (?:
          meeting|cutting|crossing|which (?:meets|cuts|crosses)|that (?:meets|cuts|crosses)
        ) them at POINT and POINT
    `,
    "$1$2 and $3$4 are parallel. the line $5 meets $1$2 at $6 and meets $3$4 at $7. $6 lies between $1 and $2, $7 lies between $3 and $4",
  ],
  [
    "through the vertex A of triangle ABC a line DE is drawn parallel → given triangle ABC. a line DAE is drawn parallel",
    "through (?:the )?(?:vertex |corner |point )?POINT of (?:an? |the )?(SHAPE FIGURE),? an? (?:straight )?line (?!\\1|[A-Z]\\1)POINTPOINT is drawn (?=parallel)",
    "given $2. a line $5$1$6 is drawn ",
  ],
  [
    "are parallel and point in the same direction → are parallel and in the same direction",
    "(?<=parallel,? )(and )(?:point|face|run|go|lie|are drawn) (?=in the same direction)",
    "$1",
  ],
  ["are all parallel → are parallel", "are all (?=parallel|congruent|perpendicular|similar)", "are "],
  [
    "DE and DF are drawn parallel to AC and AB to meet AB and AC at E and F → draw DE parallel to AC meeting AB at E. draw DF parallel to AB meeting AC at F",
    "LINE and LINE are (?:drawn )?(parallel|perpendicular) to LINE and LINE(?: respectively)?,? (?:to )?(?:meet|meeting|cut|cutting) LINE and LINE (?:at|in) POINT and POINT",
    "draw $1 $3 to $4 meeting $6 at $8. draw $2 $3 to $5 meeting $7 at $9",
  ],
  [
    "from any point P on the base BC of an isosceles triangle ABC, lines PQ and PR are drawn parallel to the equal sides, meeting them at Q and R. " +
      "→ given isosceles triangle ABC. P lies on BC. Q lies on AB, PQ ∥ AC. R lies on AC, PR ∥ AB.",
    `
      (?:from|through) (?:an? |any |the )?(?:point )?POINT on (?:the )?(?:base |side )?POINTPOINT of (?:an? |the )?
        ((?:isosceles |equilateral )?)triangle POINT\\2\\3,? (?:lines )?
        \\1POINT and \\1POINT are drawn parallel to the (?:equal|other|two other|other two) sides[^.]*
    `,
    "given $4triangle $5$2$3. $1 lies on $2$3. $6 lies on $5$2, $1$6 ∥ $5$3. $7 lies on $5$3, $1$7 ∥ $5$2",
  ],
  [
    "through a point D on the base BC of an isosceles triangle ABC (AB = AC), lines are drawn parallel to the equal sides, meeting AB at E and AC at F " +
      "→ take the point D on the base BC of an isosceles triangle ABC (AB = AC). the line through D parallel to AC meets AB at E. the line through D parallel to AB meets AC at F",
    "through (?:an? |the |any )?(?:point )?POINT([^.]*?),? (?:straight )?lines are drawn parallel to [^.,]*,? (?:to )?meet(?:ing)? LINE (?:at|in) POINT and LINE (?:at|in) POINT",
    "take the point $1$2. the line through $1 parallel to $5 meets $3 at $4. the line through $1 parallel to $3 meets $5 at $6",
  ],
  ["parallel respectively to → parallel to", "(parallel|perpendicular) respectively to", "$1 to"],
  [
    "lines l and m are parallel and line t is a transversal → lines l and m are parallel. the line t meets the line l and meets the line m",
    "(?<=lines ([a-z]) and ([a-z]) are parallel),? and (?:the )?line ([a-z]) is a transversal",
    ". the line $3 meets the line $1 and meets the line $2",
  ],
  [
    "line m is parallel to line n, and line t is a transversal → the line m is parallel to the line n. the line t meets the line m and meets the line n",
    "(?:the )?line ([a-z]) is parallel to (?:the )?line ([a-z])(?:,? and|\\.) (?:the )?line ([a-z]) is a transversal",
    "the line $1 is parallel to the line $2. the line $3 meets the line $1 and meets the line $2",
  ],
  ["a parallel to BC → the line parallel to BC", "an? parallel to (?=LINE)", "the line parallel to "],
  [
    "a trapezium. the distance between them is 5 cm → a trapezium. , height 5 cm",
    "(?<=trapez[^]*)(?:and )?(?:the )?(?:perpendicular )?distance between (?:them|the parallel sides|its parallel sides|these sides) is (?=SIZES)",
    ", height ",
  ],
  [
    "a straight line XAY is drawn parallel to BC → draw the line parallel to BC. X and Y lie on this line, A lies between X and Y",
    "an? (?:straight )?line POINTPOINTPOINT is drawn (parallel|perpendicular) to (?:the )?(?:base |side )?LINE",
    "draw the line $4 to $5. $1 and $3 lie on this line, $2 lies between $1 and $3",
  ],
  [
    "lines p, q and r are parallel. a transversal cuts them at A, B and C, and another cuts them at D, E and F. " +
      "→ the line p passes through A and D. the line q passes through B and E. the line r passes through C and F. p ∥ q ∥ r. B lies on the segment AC. E lies on the segment DF.",
    `
      (?:the )?(?:three )?(?:straight )?lines ([a-z]), ([a-z]) and ([a-z]) are (?:all )?parallel[^A-Z]*?(?:at|in) (?:the points )?
        POINT, POINT and POINT[^A-Z]*?(?:at|in) (?:the points )?POINT, POINT and POINT
    `,
    "the line $1 passes through $4 and $7. the line $2 passes through $5 and $8. the line $3 passes through $6 and $9. $1 ∥ $2 ∥ $3. $5 lies on the segment $4$6. $8 lies on the segment $7$9",
  ],
  [
    "three parallel lines are cut by a transversal at A, B and C, and by another at D, E and F. → AD ∥ BE ∥ CF. B lies on the segment AC. E lies on the segment DF.",
    "three parallel (?:straight )?lines [^A-Z]*?(?:at|in) (?:the points )?POINT, POINT and POINT[^A-Z]*?(?:at|in) (?:the points )?POINT, POINT and POINT",
    "$1$4 ∥ $2$5 ∥ $3$6. $2 lies on the segment $1$3. $5 lies on the segment $4$6",
  ],
  [
    "are cut by two transversals, one at A, B and C (in this order) and the other at D, E and F → . B lies on the segment AC. E lies on the segment DF",
    `are cut by two (?:transversals|(?:straight )?lines),? one at POINT, POINT and POINT(?: \\([^()]*\\)| respectively)?,? and the other at POINT, POINT and POINT(?: respectively)?`,
    ". $2 lies on the segment $1$3. $5 lies on the segment $4$6",
  ],
  ["a fixed line m → the line m", "(?:an?|the) fixed (?:straight )?line (?=[a-z](?!\\p{L}))", "the line "],
  [
    "ABCD and ABEF are parallelograms on the same base and between the same parallels → ABCD and ABEF are two parallelograms. C, D, E and F lie on a line",
    "POINTPOINTPOINTPOINT and \\1\\2POINTPOINT are (?:two )?parallelograms ([^.]*?)(?: and)? (?:lie |lying )?between the same parallels(?: LINE and LINE)?",
    "$1$2$3$4 and $1$2$5$6 are two parallelograms. $3, $4, $5 and $6 lie on a line",
  ],
  [
    "trapezium ABCD with AB ∥ DC → trapezium ABCD (AB ∥ DC)",
    "(SHAPE FIGURE),? with (LINE (?:parallel to|∥) LINE)",
    "$1 ($4)",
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
    "lines are drawn through D and C parallel to AB to meet AC at P and EF at R → the line through D parallel to AB meets AC at P. the line through C parallel to AB meets EF at R",
    `${THROUGH_BOTH} LINE${MEETING_EACH}`,
    "the line through $1 $3 to $4 meets $5 at $6. the line through $2 $3 to $4 meets $7 at $8",
  ],
  [
    "lines are drawn through D and C parallel to AB and BC to meet AC at P and EF at R → the line through D parallel to AB meets AC at P. the line through C parallel to BC meets EF at R",
    `${THROUGH_BOTH} LINE and LINE${MEETING_EACH}`,
    "the line through $1 $3 to $4 meets $6 at $7. the line through $2 $3 to $5 meets $8 at $9",
  ],
  [
    "AB and CD are parallel. a transversal EF crosses AB at G and CD at H → AB and CD are parallel. a transversal EF crosses AB at G and CD at H. G lies between A and B, H lies between C and D",
    `(?<=parallel[^]*)((?:transversal|line) LINE,? (?:which )?${MEETING} )POINTPOINT (?:at|in) POINT and POINTPOINT (?:at|in) POINT(?!\\p{L})(?![^]*(?:between|order))`,
    "$1$3$4 at $5 and $6$7 at $8. $5 lies between $3 and $4, $8 lies between $6 and $7",
  ],
  [
    "PQ and SR are parallel. PS is perpendicular to both of them → PQ and SR are parallel. PS is perpendicular to PQ",
    "(?<=LINE and LINE(?!\\p{L}) are parallel[^]*)(?:at right angles|perpendicular) to both(?: of them| of these| lines)?",
    "perpendicular to $1",
  ],
  [
    "lines through D, E and F parallel to EF, FD and DE form triangle XYZ → D lies on YZ, YZ ∥ EF, E lies on ZX, ZX ∥ FD, F lies on XY, XY ∥ DE",
    `
      (?:the )?(?:three )?(?:straight )?lines(?: drawn)? through POINT, POINT and POINT,? (?:drawn )?
        parallel to LINE, LINE and LINE(?: respectively)?,? (?:form|make|enclose|meet to form) (?:an? |the )?
        (?:new |larger )?triangle POINTPOINTPOINT
    `,
    "$1 lies on $8$9, $8$9 ∥ $4, $2 lies on $9$7, $9$7 ∥ $5, $3 lies on $7$8, $7$8 ∥ $6",
  ],
  [
    "OX and OY are two perpendicular lines → OX ⊥ OY",
    "LINE and LINE are (?:two )?perpendicular (?:straight )?(?:lines|line segments|segments|roads|paths)",
    "$1 ⊥ $2",
  ],
];
