/** Lines, what they meet, and what is drawn on them */
import { FIRST, MEET, MEETING, type Row } from "./row";

/**
 * Each row holds a worked example (before → after), a pattern and its replacement. Words such as
 * LINE, POINT, THING, NOUN and SIZES each take a capture number, even inside explicit parentheses,
 * so adding or dropping a group shifts every later $n. In the right-angles row, (LINE) uses 1 and
 * 2, (THING) uses 3 and 4, and POINT is 5, hence "$1 is perpendicular to $3 at $5". Keep narrow
 * rows above broader ones: "the parallel to AC through T" must match before the row that turns
 * "the parallel" into "the line parallel", which would remove the wording the narrower pattern
 * needs.
 */
export const LINES: readonly Row[] = [
  [
    "OM is perpendicular to AB and is extended to meet the circle → OM is perpendicular to AB. OM is extended to meet the circle",
    "LINE (is [^.;]*?),? and (?:is |then )+(produced|extended)(?= to)",
    "$1 $2. $1 is $3",
  ],
  [
    "A, C and E lie on one line. B, D and F lie on another. → A, C and E lie on one line. B, D and F are collinear.",
    "(?<=line[^]*POINT, POINT(?:,| and|, and) POINT )(?:lie|are) on (?:another|the other|a second)(?: one| (?:straight )?line)?(?=[.,;])",
    "are collinear",
  ],
  [
    "a fence runs from G to T, and on in the same straight line to C → T lies on the segment GC",
    "(?:an?|the) (?:[a-z]+ )+?(?:runs|goes|leads|stretches) (?:straight )?from (?:(?:an?|the) )?(?:[a-z]+ )*?POINT to (?:(?:an?|the) )?(?:[a-z]+ )*?POINT,? and (?:then )?on (?:in (?:the same|a) (?:straight )?(?:line|direction) )?to (?:(?:an?|the) )?(?:[a-z]+ )*?POINT",
    "$2 lies on the segment $1$3",
  ],
  [
    "S and T are points on RQ and QR produced respectively → S lies on the opposite ray of ray QR, T lies on the opposite ray of ray RQ",
    "POINT and POINT (?:are|lie)(?: two| the)?(?: points)? on (?:the )?(?:sides )?POINTPOINT and POINTPOINT(?: both)? (?:produced|extended)(?:,? respectively)?",
    "$1 lies on the opposite ray of ray $4$3, $2 lies on the opposite ray of ray $6$5",
  ],
  [
    "AD meets BC at right angles at D → AD is perpendicular to BC at D",
    "(?<! and )(LINE) (?:meets|cuts|crosses) (THING) at right angles at (?:the point )?POINT",
    "$1 is perpendicular to $3 at $5",
  ],
  [
    "a lane XY joins them, with X on AB and Y on CD, and makes → X lies on AB, Y lies on CD. XY makes",
    "(?:an? |the )?(?:[a-z]+ )?LINE joins (?:them|the (?:two )?[a-z]+),? with POINT on LINE and POINT on LINE(?:,? and)?",
    "$2 lies on $3, $4 lies on $5. $1",
  ],
  [
    "a gate ABCD is 3 m wide and 1.2 m high → given rectangle ABCD, AB = 3 m, BC = 1.2 m",
    `${FIRST}(?:an?|the) (?:[a-z]+ ){1,3}POINTPOINTPOINTPOINT is SIZES (?:wide|long) and SIZES (?:high|tall|wide)`,
    "given rectangle $1$2$3$4, $1$2 = $5, $2$3 = $6",
  ],
  [
    "the sides measure AB = 10 m → AB = 10 m",
    "(?:the|its) (?:(?:three|four|other) )?(?:sides|edges|lengths|dimensions|measurements) (?:measure|are)(?: as follows)?:? (?=LINE = )",
    "",
  ],
  [
    "a pond touches the three sides of triangle ABC, at P on BC, at Q on CA and at R on AB. → given triangle ABC. a pond touches BC at P, CA at Q and AB at R.",
    `
      ${FIRST}(an? (?:[a-z]+ )*?)(?:just )?touches (?:all |each of )?(?:the |its )?(?:three )?(?:straight )?sides of (?:an? |the )?((?:[a-z]+ )*FIGURE)[:,] at
        (?: POINT on LINE, (?:at )?POINT on LINE,? and (?:at )?POINT on LINE)
    `,
    "given $2. $1touches $5 at $4, $7 at $6 and $9 at $8",
  ],
  [
    "draw a brace from A to the midpoint M of BC → join A to the midpoint M of BC",
    "draw an? (?!(?:[a-z-]+ )*(?:NOUN|angle))(?:[a-z-]+ ){1,3}from POINT to (?=THING)",
    "join $2 to ",
  ],
  [
    "a circle touches the sides of triangle ABC: BC at P → given triangle ABC. a circle touches BC at P",
    `${FIRST}(an? (?:[a-z]+ )*?)(?:just )?touches (?:all |each of )?(?:the |its )?(?:three )?(?:straight )?sides of (?:an? |the )?((?:[a-z]+ )*FIGURE)[:,] (?=LINE at POINT)`,
    "given $2. $1touches ",
  ],
  [
    "the perpendicular from A meets CB produced at D → AD is perpendicular to CB at D",
    "(?:the )?perpendicular from POINT (?:meets|cuts) (?:the )?(?:side |line |base )?LINE(?: produced)? at POINT",
    "$1$3 is perpendicular to $2 at $3",
  ],
  [
    "chords AB and CD are equal and meet, when produced, at → chords AB and CD are equal. the ray AB and the ray CD meet at",
    "(?<=LINE and LINE(?!\\p{L})[^.;]*),? and,? (?:(?:meet|intersect),? when (?:both )?(?:produced|extended)|when (?:both )?(?:produced|extended),? (?:meet|intersect)),? at",
    ". the ray $1 and the ray $2 meet at",
  ],
  [
    "AD is a median of triangle ABC. it is produced → AD is a median of triangle ABC. AD is produced",
    "(?<=(?:^|[.;] )(?:(?:the |an? )?(?:[a-z-]+ ){0,2})?(LINE) [^.;]*[.;] )it (?=(?:is|meets|cuts|intersects|touches|passes|bisects) )",
    "$1 ",
  ],
  ["BC, which it meets at → BC at", ",? which it (?:meets|cuts|intersects|touches) (?=at|in)", " "],
  [
    "AB and CD are straight lines intersecting at → AB and CD intersecting at",
    "LINE and LINE are (?:two )?(?:straight )?lines,? (?:which |that )?(?=(?:meet|cut|intersect|cross)(?:ing)? )",
    "$1 and $2 ",
  ],
  [
    "O is the midpoint of both MN and PQ → O is the midpoint of MN and O is the midpoint of PQ",
    "POINT is the mid-?point of both (?:the )?(?:segments )?LINE and LINE",
    "$1 is the midpoint of $2 and $1 is the midpoint of $3",
  ],
  [
    "a rectangle ABCD braced by a diagonal bar BD. → a rectangle ABCD. join BD.",
    ",? (?:which is |that is |is )?(?:braced|strengthened|supported|stiffened) by (?:an? |the )(?:[a-z]+ ){1,3}LINE(?=[.,])",
    ". join $1",
  ],
  [
    "DA. AC is a diagonal. → DA. join AC.",
    "(?:,|,? and|\\.) LINE is (?:an?|its) diagonal(?:\\.|,(?: and)?(?= [A-Z])| and(?= [A-Z]))",
    ". join $1.",
  ],
  [
    "perpendicular to l with AB = → perpendicular to l such that AB =",
    "(?<=(?:perpendicular|parallel) to (?:the line )?(?:[a-z]|LINE)) with (?=LINE =)",
    " such that ",
  ],
  [
    "trapezoid each leg → trapezoid the legs",
    "(?<=trapez[^]*)each (?:of (?:its|the) (?:two )?(?:equal|non-parallel) sides|leg)",
    "the legs",
  ],
  [
    "the diagonal BD of a quadrilateral ABCD is perpendicular to both AB and CD → given quadrilateral ABCD. BD ⊥ AB, BD ⊥ CD",
    "(?:the )?(?:[a-z]+ )?LINE of (?:an? |the )?(SHAPE FIGURE) is perpendicular to (?:both )?LINE and (?:to )?LINE(?! (?:at|resp))",
    "given $2. $1 ⊥ $5, $1 ⊥ $6",
  ],
  ["produced in order to → produced to", "produced in order to", "produced to"],
  [
    "ABC, BD and CE are medians, and they are equal in length → ABC, BD and CE are medians, and BC = BD = CE",
    "(?<=LINE, LINE and LINE are [^.]*)they are (?:all )?equal(?: in length)?(?! to)",
    "$1 = $2 = $3",
  ],
  [
    "AB and CD are parallel and they are equal → AB and CD are parallel and AB = CD",
    "(?<=(?<!, )LINE and LINE are [^.]*)they are (?:both )?equal(?: in length)?(?! to)",
    "$1 = $2",
  ],
  [
    "the squares on AC and BC have areas 9 cm² and 16 cm² → AC² = 9, BC² = 16",
    "(?:the )?squares on LINE and LINE have (?:an )?areas? (?:of )?(\\d+(?:\\.\\d+)?)(?: [cm]*m²)? and (\\d+(?:\\.\\d+)?)(?: [cm]*m²)?(?: respectively)?",
    "$1² = $3, $2² = $4",
  ],
  [
    "the ray opposite to OE → the opposite ray of ray OE",
    "(?:the )?ray opposite (?:to )?(?:the )?(?:ray )?LINE",
    "the opposite ray of ray $1",
  ],
  [
    "rays OA and OB are opposite rays → O lies on the segment AB",
    "(?:rays? )?POINTPOINT and \\1POINT are opposite rays",
    "$1 lies on the segment $2$3",
  ],
  ["are drawn to BC, meeting it → meet BC", "are drawn to LINE,? (?:and )?meet(?:ing)? it", "meet $1"],
  ["for PE = 3.9 → given PE = 3.9", "for (?=LINE = )", "given "],
  [
    "PQ is the longest and RS the shortest side → PQ is the longest side and RS is the shortest side",
    "LINE is (?:the )?(longest|shortest)(?: side)? and LINE (?:is )?(?:the )?(longest|shortest) side",
    "$1 is the $2 side and $3 is the $4 side",
  ],
  [
    "chord AB is twice as far from the centre as chord CD → the distance from the centre to chord AB is twice the distance from the centre to chord CD",
    "THING is (twice|half|three times|four times) as far from THING as THING",
    "the distance from $3 to $1 is $2 the distance from $3 to $4",
  ],
  [
    "the distance between AB and DC is → the distance from A to DC is",
    "(?:the )?(?:perpendicular |shortest )?distance between POINTPOINT and LINE (?=is|=)",
    "the distance from $1 to $3 ",
  ],
  [
    "distance between KN and LM → distance from K to LM",
    "distance between POINTPOINT and LINE(?! [a-z]+ [A-Z])",
    "distance from $1 to $3",
  ],
  [
    "from AC cut off AD equal to AB → on AC take the point D such that AD = AB",
    "from (?:the )?(?:side |line )?LINE(?:,)? (?:cut off )?(?:an? )?(?:part |length |segment )?POINTPOINT (?:is )?(?:cut off )?equal to LINE",
    "on $1 take the point $3 such that $2$3 = $4",
  ],
  [
    "the midsegment PQ joins the midpoints P of JM and Q of KL → P is the midpoint of JM, Q is the midpoint of KL. join PQ",
    "(?:the )?(?:midsegment |median |line |segment |straight line )?(LINE) joins (?:the )?(?:mid-?points )POINT of (?:the (?:side )?)?(LINE) and POINT of (?:the (?:side )?)?(LINE)",
    "$3 is the midpoint of $4, $6 is the midpoint of $7. join $1",
  ],
  [
    "the parallel to AC through T meets BC → the line through T parallel to AC meets BC",
    "(?:the|an?) parallel(?: line)? to (?:the )?((?:line |side |segment )?LINE),? (?:drawn )?(?:through|from|at) (?:the )?(?:point |vertex )?POINT(?! and)",
    "the line through $3 parallel to $1",
  ],
  [
    "the parallel through T to AC meets BC → the line through T parallel to AC meets BC",
    "(?:the|an?) parallel(?: line)? (?:drawn )?(?:through|from) (?:the )?(?:point |vertex )?POINT(?:,)? to (?=(?:the )?(?:line |side |segment )?LINE)",
    "the line through $1 parallel to ",
  ],
  [
    "the parallel to AC through the midpoint D → the line parallel to AC through the midpoint D",
    "(?:the|an?) parallel(?: line)?(?= (?:drawn )?to (?:the )?(?:line |side |segment )?LINE)",
    "the line parallel",
  ],
  [
    "the parallels to AB and AC through M → the lines through M parallel to AB and AC",
    "(?:the )?parallels(?: lines)? to (?:the )?((?:sides |lines )?LINE and LINE),? (?:drawn )?(?:through|from) (?:the )?(?:point )?POINT",
    "the lines through $4 parallel to $1",
  ],
  [
    "line from O perpendicular → line through O perpendicular",
    "line from POINT (perpendicular|parallel)",
    "line through $1 $2",
  ],
  [
    "the perpendicular from the centre O of a circle to a chord AB, 24 cm in length, is 5 cm long → AB is a chord, 24 cm in length, of a circle with centre O. the distance from O to AB is 5 cm",
    `
      (?:the )?(?:perpendicular|perpendicular distance|distance)(?: drawn)? from (?:the )?cent(?:re|er) POINT of (
          an?|the
        ) circle to (?:a |the )?chord LINE(,? (?:of length SIZES|SIZES (?:long|in length)|long SIZES),?)? is SIZES
        (?: long| in length)?
    `,
    "$3 is a chord$4 of $2 circle with centre $1. the distance from $1 to $3 is $8",
  ],
  [
    "the feet of the perpendiculars from a point on the circumcircle of triangle ABC to the sides → M lies on the circumcircle of triangle ABC. the feet of the perpendiculars from M to the sides",
    `
      (?<!(?<!\\p{L})M(?!\\p{L})[^]*)((?:POINTS are )?(?:the )?feet of (?:the )?perpendiculars(?: drawn)? from) an?
        (?:y)? point on the (circumcircle of (?:the )?triangle FIGURE) to (?![^]*(?<!\\p{L})M(?!\\p{L}))
    `,
    "M lies on the $3. $1 M to ",
  ],
  [
    "the square on XY has area 169 cm² → XY² = 169",
    "(?:the )?square on (?:the (?:side|line) )?LINE has (?:an )?area (?:of )?(\\d+(?:\\.\\d+)?)(?: cm²| m²)?",
    "$1² = $2",
  ],
  [
    "the midsegment joining the midpoints of RS and RT is 7.5 cm long → M is the midpoint of RS, N is the midpoint of RT, MN = 7.5 cm",
    "(?<!(?<!\\p{L})[MN](?!\\p{L})[^]*)(?:the )?(?:midsegment|line|segment) joining the mid-?points of (?:the sides )?LINE and LINE (?:is|measures) SIZES(?: long)?",
    "M is the midpoint of $1, N is the midpoint of $2, MN = $3",
  ],
  [
    "O is a point on the line AB rays OC → O lies on the segment AB rays OC",
    "POINT is (?:an? |any )?point on (?:the |an? )?(?:straight )?line (?=LINE[^]*rays? \\1)",
    "$1 lies on the segment ",
  ],
  [
    "B lies on the segment AC of it, → B lies on the segment AC of AC,",
    "(?<=POINT lies on the segment LINE[^]{0,120}) (of|to|on|with) it(?=[.,;])",
    " $3 $2",
  ],
  [
    "has its parallel sides AB and DC in the ratio 1: 2 → has parallel sides AB and DC, AB : DC = 1 : 2,",
    "(has|with|having) (?:its |the )?([a-z ]*)LINE and LINE in the ratio (\\d+) ?: ?(\\d+)",
    "$1 $2$3 and $4, $3 : $4 = $5 : $6,",
  ],
  [
    "have the same base BC → are on the same base BC",
    "(?:have|has|with|share) the same base (?=LINE)",
    "are on the same base ",
  ],
  [
    "C is a point on the circle on the side of AB remote from T → C is a point on the circle, C and T lie on opposite sides of AB",
    "POINT is ([^.;]*?) on the (?:other |opposite )?side of LINE (?:remote from|away from|opposite(?: to)?|not containing) POINT",
    "$1 is $2, $1 and $4 lie on opposite sides of $3",
  ],
  [
    "AD is taken equal to AC on AB → on AB take the point D such that AD = AC",
    "POINTPOINT is taken equal to LINE on (?:the side )?LINE",
    "on $4 take the point $2 such that $1$2 = $3",
  ],
  [
    "construct a square on the line AB → draw the square ABCD",
    "(?<!(?<!\\p{L})[CD](?!\\p{L})[^]*)(?:draw|construct) a square on (?:the )?(?:line |base |segment |side )?LINE(?: as (?:base|side))?(?![^]*(?<!\\p{L})[CD](?!\\p{L}))",
    "draw the square $1CD",
  ],
  [
    "the altitudes from P to QR and to SR are PT and PU → PT is perpendicular to QR at T, PU is perpendicular to SR at U",
    "(?:the )?(?:altitudes|perpendiculars|heights) from POINT to LINE and (?:to )?LINE are \\1POINT and \\1POINT",
    "$1$4 is perpendicular to $2 at $4, $1$5 is perpendicular to $3 at $5",
  ],
  ["the square of AP is equal to → AP² =", "(?:the )?square of LINE is (?:equal to)?", "$1² ="],
  ["straight line segment → segment", "straight line segment", "segment"],
  [
    "S and T being on PR and PQ → S lies on PR, T lies on PQ",
    "POINT and POINT (?:being|lying) (?:points )?on (?:the sides )?LINE and LINE(?: respectively)?",
    "$1 lies on $3, $2 lies on $4",
  ],
  ["N, making MN equal to → N such that MN =", ",? making (LINE) (?:equal to|=)", " such that $1 ="],
  ["all pass → pass", "all (?=pass|meet|lie|are|touch)", ""],
  [
    "the ratio of AB to CD is 2 : 3 → AB : CD = 2 : 3",
    "(?:the )?ratio of LINE to LINE is (\\d+) ?: ?(\\d+)",
    "$1 : $2 = $3 : $4",
  ],
  [
    "the length of a rectangle is twice → a rectangle has length twice",
    `
      ${FIRST}(?:the )?(length|width|breadth|base|height|altitude) of (an? (?:rectangular |square |triangular )?[a-z]+) is (?=
          twice|double|half|three times|four times|SIZES (?:more|less|longer|shorter|greater)
        )
    `,
    "$2 has $1 ",
  ],
  ["one of the parallel sides → one base", "one of (?:its|the) parallel sides", "one base"],
  [
    "two chords of a circle, AB and CD, are parallel → AB and CD are two chords of a circle. AB and CD are parallel",
    "(?:two|the two) (NOUN(?: of an? [a-z]+| of the [a-z]+)?), LINE and LINE,? (?=are|have|meet|make|intersect|cut|cross)",
    "$3 and $4 are two $1. $3 and $4 ",
  ],
  [
    "the square ABCD and the equilateral triangle CDE lie on opposite sides of CD → given square ABCD. draw equilateral triangle CDE outwards",
    "(?:an? |the )?(SHAPE FIGURE) and (?:an? |the )?(SHAPE FIGURE) (?:lie|are|are drawn) on opposite sides of LINE",
    "given $1. draw $4 outwards",
  ],
  [
    "perpendicular to segment AB and CD → perpendicular to AB and perpendicular to CD",
    "perpendicular to segment LINE and LINE(?! respectively)",
    "perpendicular to $1 and perpendicular to $2",
  ],
  [
    "meet on CD at E → meet at a point E on CD",
    "meet (?:on|in) (?:the )?(?:side |line |segment )?(LINE) at (?:the )?(?:point )?POINT",
    "meet at a point $3 on $1",
  ],
  [
    "circle, touching it at P on AB, Q on BC and R on CA → circle. the circle touches AB at P, BC at Q and CA at R",
    "(?:(?:,? (?:and )?|, which )touch(?:es|ing) (?:it|them|the sides) )at POINT on LINE, POINT on LINE and POINT on LINE",
    ". the circle touches $2 at $1, $4 at $3 and $6 at $5",
  ],
  [
    "three straight lines AB, CD and EF pass through O → the point O lies between A and B, O lies between C and D, O lies between E and F",
    "(?:three )?(?:straight )?lines POINTPOINT, POINTPOINT and POINTPOINT (?:all )?(?:pass through|meet at|intersect at|cross at) (?:the point |a point )?POINT",
    "the point $7 lies between $1 and $2, $7 lies between $3 and $4, $7 lies between $5 and $6",
  ],
  [
    "line l and two points A and B on the same side of it → line l and two points A and B on the same side of the line l",
    "line ([a-z]) and two points POINT and POINT on the same side of it",
    "line $1 and two points $2 and $3 on the same side of the line $1",
  ],
  [
    "AP + PB is as small as possible → AP + PB is smallest",
    "(LINE \\+ LINE) is (?:as (?:short|small) as possible|(?:the )?(?:least|a minimum|minimal))",
    "$1 is smallest",
  ],
  [
    "label the point where they meet H → they meet at H",
    "label the point (?:where|at which) (?:they|these lines|the [a-z ]+) (?:meet|cross|intersect)(?: as| by)? POINT",
    "they meet at $1",
  ],
  [
    "rays OA, OB, OC and OD are drawn around a point O → rays OA, OB, OC and OD, angle AOB + angle BOC + angle COD + angle DOA = 360°",
    "rays POINTPOINT, \\1POINT, \\1POINT(?: and|,) \\1POINT are drawn (?:in order )?a?round (?:an? |the )?(?:point )?\\1",
    "rays $1$2, $1$3, $1$4 and $1$5, angle $2$1$3 + angle $3$1$4 + angle $4$1$5 + angle $5$1$2 = 360°",
  ],
  [
    "rays OA, OB and OC are drawn round the point O → rays OA, OB and OC, angle AOB + angle BOC + angle COA = 360°",
    "rays POINTPOINT, \\1POINT(?: and|,) \\1POINT are drawn (?:in order )?a?round (?:an? |the )?(?:point )?\\1",
    "rays $1$2, $1$3 and $1$4, angle $2$1$3 + angle $3$1$4 + angle $4$1$2 = 360°",
  ],
  [
    "the sides AD and BC of a trapezium ABCD are produced to meet → given trapezium ABCD. the lines AD and BC meet",
    "(?:the )?sides LINE and LINE of (?:an? |the )?(SHAPE FIGURE),? (?:are )?(?:when )?produced,?(?: to)? meet",
    "given $3. the lines $1 and $2 meet",
  ],
  [
    "intersect at two points → intersect each other",
    "(?:meet|intersect|cut)(?: each other)? (?:at|in) two (?:distinct |different )?points(?! [A-Z])",
    "intersect each other",
  ],
  [
    "the total length of segment AP + PB is smallest → AP + PB is smallest",
    "(?:the )?(?:total length|total distance|sum|length)(?: of [a-z ]+)? (LINE \\+ LINE) is (?:as (?:short|small) as possible|(?:the )?(?:least|shortest|smallest|a minimum|minimal))",
    "$1 is smallest",
  ],
  [
    "rhombus whose diagonals meet at M → rhombus. the diagonals meet at M",
    `,? whose (NOUN(?: LINE and LINE)?) (?=${MEETING} (?:each other )?(?:at|in) (?:the point )?[A-Z])`,
    ". the $1 ",
  ],
  [
    "the base of the triangle ABC is BC → triangle ABC has base BC",
    "(?:the )?base of (?:an? |the )?(SHAPE FIGURE) is LINE",
    "$1 has base $4",
  ],
  [
    "the legs AB and AC of a step-ladder are each 2 m long → AB and AC are each 2 m long",
    "(?:the )?(?:legs|arms|blades|poles) LINE and LINE of (?:an? |the )?(?!(?:[a-z]+ )?SHAPE)(?:[a-z-]+ ){1,3}(?=are )",
    "$1 and $2 ",
  ],
  [
    "when the ladder stands open on level ground, angle BAC = 36° → angle BAC = 36°",
    "(?:when|if|as) (?:the |it )(?:[a-z-]+ )?(?:stands|is|are)(?: fully)? open(?:ed)?(?: on [a-z ]+)?,",
    "",
  ],
  ["line-segment → segment", "line-segment", "segment"],
  [
    "altitudes BE and CF are drawn to equal sides AC and AB → altitudes BE and CF are drawn to the sides AC and AB, AC = AB",
    "(altitudes? [^.]{5,20})to (?:the )?equal sides LINE and LINE",
    "$1to the sides $2 and $3, $2 = $3",
  ],
  [
    "rhombus whose diagonals AC and BD → rhombus ABCD has diagonals AC and BD",
    "(SHAPE)(?: (?:whose|with|having|has))(?: the| its)? diagonals POINTPOINT and POINTPOINT(?! (?:meet|cut|intersect|cross))",
    "$1 $3$5$4$6 has diagonals $3$4 and $5$6",
  ],
  [
    "the line drawn from the vertex A meets → the line through the vertex A meets",
    `line (?:drawn )?from (?=(?:the )?vertex POINT(?: of THING)? ${MEET})`,
    "line through ",
  ],
  [
    "the sides of triangle ABC are AB = 3 cm → triangle ABC has sides AB = 3 cm",
    "(?:the )?(NOUN) of (?:an? |the )?(SHAPE FIGURE) are (?=LINE = )",
    "$3 has $1 ",
  ],
  ["the centre, O, → the centre O", "(?:one|an?|the|its) ((?:[a-z-]+ )?)NOUN, (LINE|POINT),", "the $1$2 $3"],
  [
    "the side BC of triangle ABC is produced on both sides, to D beyond B and to E beyond C → on the opposite ray of ray BC of triangle ABC take D, on the opposite ray of ray CB take E",
    "(?:the )?(?:sides? )?POINTPOINT( of THING)? is (?:produced|extended)[^.]{0,25} to POINT beyond \\1 and (?:to )?POINT beyond \\2",
    "on the opposite ray of ray $1$2$3 take $5, on the opposite ray of ray $2$1 take $6",
  ],
  [
    "quadrilateral with PQ produced to T → quadrilateral, T lies on the opposite ray of ray QP",
    "(?:,? with )?POINTPOINT (?:produced|extended) to (?:the point )?POINT(?! (?:so|such))",
    ", $3 lies on the opposite ray of ray $2$1",
  ],
  [
    "XY and XZ are equal chords → XY = XZ, XY and XZ are two chords",
    "LINE and LINE are (?:the )?(?:two )?(?:equal|congruent) (?=NOUN)",
    "$1 = $2, $1 and $2 are two ",
  ],
  [
    "on AB produced → on the opposite ray of ray BA",
    "(?<=on )(?:the )?(?:side |line )?POINTPOINT (?:produced|extended)(?! (?:to|beyond))",
    "the opposite ray of ray $2$1",
  ],
  [
    "rectangle has length → rectangle has full length",
    "(?<=rectang[^.]*)length(?! of (?:LINE|the|its|each|one))|length(?= of (?:an?|the|this) rectang)",
    "full length",
  ],
  [
    "from an external point P, a secant meets → from an external point P draw a secant meets",
    `from THING, ?(an? NOUN) (?=${MEET}|touch)`,
    "from $1 draw $2 ",
  ],
  [
    "label the point where it crosses AB as M → this line meets AB at M",
    `label the point (?:where|at which) it ${MEET} THING (?:as |by )?POINT`,
    "this line meets $1 at $2",
  ],
  [
    "label the point where AD meets BC as E → AD meets BC at E",
    `label the point (?:where|at which) THING ${MEET} THING (?:as |by )?POINT`,
    "$1 meets $2 at $3",
  ],
  [
    "a post joins A to the midpoint D of BC → join A to the midpoint D of BC",
    "(?:an?|the|two|three|four) (?:[a-z-]+ ){1,3}joins? POINT (?:to|and|with) (?=THING)",
    "join $1 to ",
  ],
  [
    "the points E on AB and F on CD are joined → E lies on AB. F lies on CD. join EF",
    "(?:the )?points? POINT on LINE and POINT on LINE are joined",
    "$1 lies on $2. $3 lies on $4. join $1$3",
  ],
  [
    "the side AB of a regular hexagon ABCDEF is produced → given a regular hexagon ABCDEF. AB is produced",
    "(?:the )?(?:base|side|hypotenuse) LINE of (an? SHAPE FIGURE) is (?=produced|extended)",
    "given $2. $1 is ",
  ],
];
