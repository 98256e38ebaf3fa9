/** Circles, chords, arcs and sectors */
import { FIRST, MEET, NAMED, type Row, TO_FIND } from "./row";

/**
 * Each row holds a worked "before → after" example, a pattern and its replacement. Upper-case
 * words such as POINT, LINE, SHAPE, FIGURE and SIZES each bring their own capture group, even
 * inside a lookbehind, so adding a word or a plain bracket shifts every later $n and \\n. In
 * "tangents PA and PB … on the circle" the four POINTs give P, A, P, B, so "$2$4" writes arc AB.
 * Order matters: the rows for the first and second circle look back for "(O) and (K)", which the
 * row above them writes, and "produced meet outside the circle at" must precede the general
 * "outside the circle at POINT", which would otherwise match it too.
 */
export const CIRCLES: readonly Row[] = [
  [
    "PQ is a tangent to a circle. ABCD is inscribed in the circle → PQ is a tangent to a circle. ABCD is inscribed in this circle",
    "(?<!(?:cent(?:re|er)|circle|circles) \\(?[A-Z][^]*)(?<=(?<!\\p{L})an? circle[^]*inscribed in )the (?=circle(?! [A-Z(]| with))",
    "this ",
  ],
  [
    "the arc BC has its centre at A → draw the arc BC with centre A",
    "(?:the |an )?arc LINE has (?:its |the )?cent(?:re|er) (?:at )?POINT",
    "draw the arc $1 with centre $2",
  ],
  [
    "the circles have radii 7 cm and 4 cm → the two circles have radii 7 cm and 4 cm",
    "the circles (?=have radi(?:i|us) )",
    "the two circles ",
  ],
  [
    "three equal chords form an equilateral triangle PQR inside the circle → the equilateral triangle PQR is inscribed in the circle",
    "(?:three |four )?(?:equal )?chords form an? (SHAPE FIGURE)(?: (?:inside|in) (?:the|this) circle)?",
    "the $1 is inscribed in the circle",
  ],
  [
    "a circle of radius a and centre O → a circle with centre O",
    "(?:of|with) radius [a-z](?: [cm]?m)? and (?=cent)",
    "with ",
  ],
  [
    "a circle of radius 5 cm. M is the midpoint of the radius OB → a circle of radius 5 cm with centre O. M is the midpoint of the radius OB",
    "(?<!cent(?:re|er)[^]*)(an? circle(?: (?:of|with) (?:radius|diameter) (?:of )?SIZES)?)(?=[^]* radi(?:us|i) (?:(O)[A-Z]|[A-Z]O)(?!\\p{L}))(?![^]*(?:cent(?:re|er)|circles))",
    "$1 with centre O",
  ],
  [
    "a square garden ABCD has a circular pond at its centre O → the square garden ABCD has a circular pond with centre O",
    "(?:an?|the) ((?:[a-z]+ )*FIGURE) has (an? (?:circular |round )(?:[a-z]+ )?[a-z]+) at its cent(?:re|er) POINT",
    "the $1 has $3 with centre $4",
  ],
  [
    "a wheel with centre O. P is a point on its rim → a wheel with centre O. P is a point on the circle",
    "(?<=(?:wheel|coin|disc|plate|clock|pond|pizza|table|pool|lake)[^]* (?:on|touch(?:es)?|to|from|meets?) )(?:the|its) (?:rim|edge|boundary|circumference)(?: of (?:it|the [a-z]+))?",
    "the circle",
  ],
  [
    "two chords AB and CD of a circle cut at E, inside the circle → two chords AB and CD of a circle cut at E",
    "(?<=chords[^.]* at (?:an? |the )?(?:point )?POINT[^.]*),? (?:which (?:is|lies) )?(?:inside|within) the circle",
    "",
  ],
  [
    "two tangents from a point P touch a circle at A and B → from the point P outside a circle draw two tangents PA and PB",
    `(?:the |two )*tangents(?: drawn)? (?:from|to|through) (?:an? |the )?(?:external )?(?:point )?POINT (?:touch|meet) ((?:an?|the) circle(?:,? (?:with )?cent(?:re|er) POINT,?)?) at POINT and POINT`,
    "from the point $1 outside $2 draw two tangents $1$4 and $1$5",
  ],
  [
    "from X outside a circle two lines XAB and XCD are drawn cutting the circle at A, B, C and D → from X outside a circle draw the two secants XAB and XCD",
    "(?:two |the )*(?:straight )?lines (POINTPOINTPOINT and \\2POINTPOINT) are drawn (?:cutting|to cut|to meet|meeting) the circle(?: at POINTS)?",
    "draw the two secants $1",
  ],
  [
    "tangents PA and PB are drawn. at a point E on the circle a third tangent → tangents PA and PB are drawn. at a point E on the minor arc AB a third tangent",
    "(?<=tangents POINTPOINT and POINTPOINT(?!\\p{L})[^]*(?:point POINT)) on the circle(?=,? (?:a|another) (?:third )?tangent)",
    " on the minor arc $2$4",
  ],
  [
    "a semicircle has diameter AB. P is a point on the arc. → a semicircle has diameter AB. P is a point on the semicircle.",
    "(?<=semi-?circle[^]*on )the (?:arc|curve)(?=[.,;]| with| so| such)",
    "the semicircle",
  ],
  [
    "a circle just fits inside a square → a circle is inscribed in a square",
    "(?<=an? circle )(?:just |exactly )?fits (?:exactly |just |snugly |tightly )?(?:in|inside|into)(?= an? SHAPE)",
    "is inscribed in",
  ],
  [
    "the chord AB of a circle is produced to C so that BC is equal to the radius OB → the chord AB of a circle with centre O is produced to C so that BC is equal to the radius OB",
    "(?<!cent(?:re|er)[^]*)((?:chord|diameter|tangent|secant) LINE (?:of|to) an? circle)(?! (?:with|of|,))(?=[^]*(?<!\\p{L})radi(?:us|i) POINTPOINT(?!\\p{L}))",
    "$1 with centre $3",
  ],
  [
    "the tangent at P to a circle meets the diameter AB produced → AB is a diameter of a circle. the tangent at P meets AB produced",
    "(?:the )?tangent at POINT to an? circle (meets|cuts|intersects) (?:the |an? )?(diameter|chord) LINE(?= produced)",
    "$4 is a $3 of a circle. the tangent at $1 $2 $4",
  ],
  [
    "two circles of radii 17 cm and 10 cm have a common chord 16 cm long → two circles of radii 17 cm and 10 cm meet at A and B, AB = 16 cm",
    `(?<!${NAMED}[^]*)(two circles(?: (?:of|with) radii SIZES)?),? (?:have|share|with|having) an? common chord (?:of |of length |which is )?SIZES(?: long| in length)?`,
    "$1 meet at A and B, AB = $3",
  ],
  [
    "a quadrilateral circumscribes a circle so that every side touches the circle → a quadrilateral circumscribes a circle",
    "(?<=circumscrib[^.]*),? (?:so|such) that (?:(?:each|every|all|of|its|the|one|three|four) )*sides? (?:touch(?:es)?|(?:is|are) (?:an? )?tangents? to) (?:it|the circle)",
    "",
  ],
  [
    "the circle touches the sides of an angle BAC at P and Q → the circle touches AB at P and touches AC at Q",
    "(touch(?:es)?|is tangent to) (?:the |both |two )*(?:sides|arms) of (?:an? |the )?angle POINTPOINTPOINT at POINT and POINT",
    "$1 $3$2 at $5 and $1 $3$4 at $6",
  ],
  [
    "radius OA is perpendicular to radius OB. C lies on the major arc. → radius OA is perpendicular to radius OB. C lies on the major arc AB.",
    "(?<=radi(?:us|i) POINTPOINT (?:and|is perpendicular to|⊥) (?:the )?(?:radius )?POINTPOINT(?!\\p{L})[^]*on the (?:major|minor) arc)(?=[.,;])",
    " $2$4",
  ],
  [
    "the corners of a square lie on a circle → a square is inscribed in a circle",
    "(?:all )?(?:the )?(?:vertices|corners) of (an? SHAPE(?: [^.,A-Z]*?)?|SHAPE FIGURE) (?:all )?lie on (?=an? circle|the circle)",
    "$1 is inscribed in ",
  ],
  [
    "a circle is fitted inside a square. → a square is circumscribed about a circle.",
    `${FIRST}an? circle is (?:inscribed|drawn|fitted) (?:in|inside) (an? SHAPE(?: (?:of|with) sides?(?: of)?(?: length)? SIZES)?)(?=[.])`,
    "$1 is circumscribed about a circle",
  ],
  [
    "given triangle ABC. a semicircle is drawn on each side → given triangle ABC. outside the triangle draw the semicircles with diameters AB, BC and CA",
    "an? semi-?circle is drawn (?:outside the triangle )?on each (?:of its )?sides?(?: of (?:the triangle|it))?(?: as (?:an? |its )?diameter)?(?<=triangle POINTPOINTPOINT[^]*)",
    "outside the triangle draw the semicircles with diameters $1$2, $2$3 and $3$1",
  ],
  [
    "A and B are the ends of a diameter → AB is a diameter",
    "POINT and POINT are (?:at |the )*(?:opposite )?ends of an? diameter",
    "$1$2 is a diameter",
  ],
  [
    "AB and its perpendicular bisector. label the point where they cross M → AB and its perpendicular bisector. M is the midpoint of AB",
    "(?<=LINE[^.]*its perpendicular bisector[^]*)(?:label|mark|call|name) the point where (?:they|the lines) (?:cross|meet|intersect)(?: as)? POINT",
    "$2 is the midpoint of $1",
  ],
  [
    "find the centre O of → draw the centre O of",
    "(?:find|locate|determine) (?=the (?:mid-?point|cent(?:re|er)|centroid|incent(?:re|er)|circumcent(?:re|er)|orthocent(?:re|er)) POINT of)",
    "draw ",
  ],
  [
    "the line through the vertex C of triangle ABC parallel to the bisector AD → given triangle ABC with the bisector AD. the line through C parallel to AD",
    "(?:the )?(?:straight )?line through (?:the vertex )?POINT of (?:the )?(triangle FIGURE) (parallel|perpendicular) to the (bisector|median|altitude) LINE",
    "given $2 with the $5 $6. the line through $1 $4 to $6",
  ],
  [
    "the angles AOC and COB are adjacent angles on a straight line AOB → angle AOC and angle COB are adjacent supplementary",
    "(?:the )?(?:angles )?FIGURE and FIGURE are adjacent(?: angles)? on (?:an? |the )?(?:straight )?line(?: FIGURE)?",
    "angle $1 and angle $2 are adjacent supplementary",
  ],
  [
    "D is a point on the circle other than the arc ABC → D lies on the circle, D and B lie on opposite sides of AC",
    "POINT is a point on the circle other than the arc POINTPOINTPOINT",
    "$1 lies on the circle, $1 and $3 lie on opposite sides of $2$4",
  ],
  [
    "semicircles are drawn inside the square with AB and CD as diameters → inside the square draw the semicircle with diameter AB and the semicircle with diameter CD",
    "semi-?circles are drawn (inside|outside) (the [a-z]+) (?:with|on|having) LINE and LINE as diameters?",
    "$1 $2 draw the semicircle with diameter $3 and the semicircle with diameter $4",
  ],
  [
    "four semicircles are drawn inside a square of side 10 cm, each having one side of the square as diameter " +
      "→ inside a square of side 10 cm draw four semicircles whose diameters are the sides of the square",
    "((?:two|three|four) (?:[a-z]+ )?semi-?circles) are drawn (?:inside|in|on) (an? (?:[^,.]|\\.(?=\\d))*),? each (?:having|with|on) (?:one|an?) side of the ([a-z]+) as (?:its |an? )?diameter",
    "inside $2 draw $1 whose diameters are the sides of the $3",
  ],
  [
    "C on the curved edge → C on the semicircle",
    "the curved (?:edge|part|side|boundary|line)",
    "the semicircle",
  ],
  [
    "semicircles are drawn on AB, AC and CB → draw the semicircles with diameters AB, AC and CB",
    "semi-?circles are drawn on LINE, LINE and LINE(?: as diameters?)?",
    "draw the semicircles with diameters $1, $2 and $3",
  ],
  [
    "semicircles are drawn on AB and AC as diameters → draw the semicircles with diameters AB and AC",
    "semi-?circles are drawn on LINE and LINE(?: as diameters?)?",
    "draw the semicircles with diameters $1 and $2",
  ],
  // "It" is what was told before: without a name nobody would see that something is lost
  [
    "bisector of UV and meets it at → bisector of UV and meets UV at",
    "(?<=(?:bisector of|perpendicular to|parallel to|midpoint of) (?:the )?(?:(?:side|line|chord|base|segment) )*(LINE)),? and (meets|cuts|intersects|crosses) it (?=at)",
    " and $3 $1 ",
  ],
  [
    "the common chord PQ is 16 cm long and the centres lie on opposite sides of it. → the common chord PQ is 16 cm long and the centres lie on opposite sides of PQ.",
    "(?<=(?:chord|line|diameter|segment|tangent) (LINE)[^]{0,80}) of it(?=[.,;])",
    " of $1",
  ],
  [
    "the inside edge of a running track is made up of a rectangle → given a rectangle",
    "(?:the|an?) (?:(?:inside|outside|inner|outer) )?(?:edge|boundary|outline|perimeter) of (?:an?|the) [a-z ]+? (?:is made up|consists|is formed|is composed) (?:of|from|by)",
    "given",
  ],
  [
    "two circles with centres A and B. PQ is a chord and the centres lie on opposite sides of PQ → two circles with centres A and B. PQ is a chord and A and B lie on opposite sides of PQ",
    "(?<=cent(?:re|er)s POINT and POINT(?!\\p{L})[^]*)(?:their|the) (?:two )?cent(?:re|er)s (?=(?:lie|are) on )",
    "$1 and $2 ",
  ],
  [
    "the two longer sides AB and DC of a rectangle ABCD and two semicircles drawn outwards on AD and BC as diameters → rectangle ABCD. outside it draw the semicircles with diameters AD and BC",
    "(?:the )?(?:two )?(?:longer |shorter |opposite |long |short )?sides LINE and LINE of (?:an? |the )?(SHAPE FIGURE) and two semi-?circles(?: drawn)?(?: outwards)? on LINE and LINE as diameters",
    "$3. outside it draw the semicircles with diameters $6 and $7",
  ],
  [
    "AB is a chord with it. → AB is a chord with AB.",
    "(?<=(LINE) is an? (?:chord|diameter|radius|line)[^]{0,80}) (with|to|of) it(?=[.,;])",
    " $3 $1",
  ],
  [
    "the bisectors of the angles of triangle ABC meet its circumcircle at X, Y and Z " +
      "→ the bisector of angle A of triangle ABC meets the circumcircle at X. the bisector of angle B meets the circumcircle at Y. the bisector of angle C meets the circumcircle at Z",
    `
      (?:the )?bisectors of the angles(?: [A-Z], [A-Z] and [A-Z])? of (?:an? |the )?triangle POINTPOINTPOINT meet (?:
          its|the
        ) (?:circumcircle|circumscribed circle)(?: again)? (?:at|in) POINT, POINT and POINT
    `,
    "the bisector of angle $1 of triangle $1$2$3 meets the circumcircle at $4. the bisector of angle $2 meets the circumcircle at $5. the bisector of angle $3 meets the circumcircle at $6",
  ],
  [
    "and equal radii of 5 → the same radius 5",
    "(?:and |with )?equal radii (?:of )?(?=SIZES)",
    "the same radius ",
  ],
  [
    "meet the circles at P and Q → meet the two circles at P and Q",
    "(meets?|cuts?) the circles (?=(?:again )?(?:at|in) POINT and POINT)",
    "$1 the two circles ",
  ],
  [
    "circle ABCD → circumcircle of quadrilateral ABCD",
    "circle POINTPOINTPOINTPOINT(?![A-Z])",
    "circumcircle of quadrilateral $1$2$3$4",
  ],
  [
    "a quadrant OAB of a circle has centre O and radius 7 cm → the sector OAB, angle AOB = 90°",
    "(?:an? |the )?quadrant POINTPOINTPOINT(?: of a circle)?(?: has cent(?:re|er) \\1 and radius (?:of )?SIZES)?",
    "the sector $1$2$3, angle $2$1$3 = 90°",
  ],
  [
    "chord AB subtends an angle of 130° at the centre O → chord AB of the circle with centre O, angle AOB = 130°",
    "(chord|arc) POINTPOINT(?: of an? circle)? subtends an angle (?:of )?SIZES at the cent(?:re|er) POINT(?: of (?:the|an?) circle)?",
    "$1 $2$3 of the circle with centre $5, angle $2$5$3 = $4",
  ],
  [
    "radii OA and OB making an angle of 120° → radii OA and OB, the angle between OA and OB is 120°",
    "radii LINE and LINE,? making an angle (?:of )?SIZES(?: with each other)?",
    "radii $1 and $2, the angle between $1 and $2 is $3",
  ],
  [
    "the line PQ bisects the line RS at right angles at T → the segment PQ is the perpendicular bisector of RS and meets RS at T",
    "(?:the )?(?:line )?LINE bisects (?:the )?(?:line |segment |chord |side )?LINE at right angles at POINT",
    "the segment $1 is the perpendicular bisector of $2 and meets $2 at $3",
  ],
  [
    "OP is the perpendicular from the centre O of a circle to the chord AB → from the centre O of a circle draw OP perpendicular to the chord AB at P",
    "POINTPOINT is (?:an?|the) perpendicular(?: drawn| dropped)? from ((?:the |an? )?(?:point|cent(?:re|er)|midpoint|vertex) \\1 [^.,]+?) to THING",
    "from $3 draw $1$2 perpendicular to $4 at $2",
  ],
  [
    "N bisects AC → N is the midpoint of AC",
    "POINT bisects (?=(?:the )?(?:side |base |line |segment |chord |hypotenuse |diagonal )?LINE)",
    "$1 is the midpoint of ",
  ],
  [
    "a line PAQ is drawn to meet the two circles at P and Q → draw a line meeting the first circle at P and meeting the second circle at Q. A lies between P and Q",
    "an? (?:straight )?line POINTPOINTPOINT is drawn to (?:meet|cut) (the (?:two )?circles) (?:at|in) POINT and POINT",
    "draw a line meeting the first circle at $1 and meeting the second circle at $3. $2 lies between $1 and $3",
  ],
  ["diameter AB, produced, → diameter AB produced", "(diameter|chord) LINE, produced,", "$1 $2 produced"],
  [
    "angle ABC BD is its bisector → angle ABC BD is the bisector of angle ABC",
    "(?<=(angle FIGURE)[^]{0,60})LINE is its bisector",
    "$3 is the bisector of $1",
  ],
  [
    "BC is a chord making an angle of 30° with AB → BC is a chord, the angle between BC and AB is 30°",
    "LINE (is an? (?:chord|line|diameter)) making an angle (?:of )?SIZES with LINE",
    "$1 $2, the angle between $1 and $4 is $3",
  ],
  [
    "the length of the chord PQ is → PQ is a chord of the circle, PQ =",
    "(?:the )?length of the chord LINE is",
    "$1 is a chord of the circle, $1 =",
  ],
  [
    "the internal and external bisectors of angle A of triangle ABC meet BC and BC produced at D and E " +
      "→ the bisector of angle A of triangle ABC meets BC at D. the external bisector of angle A meets BC at E",
    `
      (?:the )?internal and external bisectors of (?:the )?angle (?:at )?(POINT(?: of (?:an? |the )?triangle FIGURE)?) meet (?:the )?
        (?:opposite |base )?(?:side )?LINE(?: and LINE produced| produced)?(?: respectively)? (?:at|in) POINT and POINT
    `,
    "the bisector of angle $1 meets $4 at $6. the external bisector of angle $2 meets $4 at $7",
  ],
  [
    "the chord AB is 8 cm and its distance from the centre O is → the chord AB is 8 cm and the distance from the centre O to AB is",
    "(?<=(?:chord|line|side) (LINE) [^.;]*?and )its distance from THING is",
    "the distance from $3 to $1 is",
  ],
  [
    "the perpendicular bisectors of AB and BC, two chords of a circle, → given two chords AB and BC of a circle. the perpendicular bisectors of AB and BC",
    "((?:the )?[a-z ]+?) of LINE and LINE, two chords of (an? circle),",
    "given two chords $2 and $3 of $4. $1 of $2 and $3",
  ],
  [
    "AB and CD produced meet outside the circle at → AB and CD produced meet at",
    "(?<=(?:produced|extended)[^.;]*)(meets?|intersects?|cuts?) outside the circle at",
    "$1 at",
  ],
  [
    "meet outside the circle at P → meet at the point P outside the circle",
    "(meets?|intersects?|cuts?) outside the circle at POINT",
    "$1 at the point $2 outside the circle",
  ],
  [
    "so that the arcs AB, BC, CD, DE and EA are equal → . ABCDE is a regular pentagon",
    "(?:so|such) that (?:the )?(?:minor )?arcs POINTPOINT, \\2POINT, \\3POINT, \\4POINT and \\5\\1 are (?:all )?equal",
    ". $1$2$3$4$5 is a regular pentagon",
  ],
  [
    "chord PQ of a circle of radius 10 cm subtends an angle of 60° at the centre → chord PQ of a circle of radius 10 cm with centre O, angle POQ = 60°",
    "(chord|arc) POINTPOINT((?: of [^.,]*?)?) subtends an angle (?:of )?SIZES at the cent(?:re|er)(?! (?:of [a-z ]+)?[A-Z])(?<!cent(?:re|er) [A-Z][^]*)",
    "$1 $2$3$4 with centre O, angle $2O$3 = $5",
  ],
  [
    "a circle with centre O. the chord AB subtends an angle of 80° at the centre → a circle with centre O. the chord AB, angle AOB = 80°",
    "(chord|arc) POINTPOINT((?: of [^.,]*?)?) subtends an angle (?:of )?SIZES at the cent(?:re|er)(?! (?:of [a-z ]+)?[A-Z])(?<=cent(?:re|er) (POINT)[^]*)",
    "$1 $2$3$4, angle $2$6$3 = $5",
  ],
  [
    "a straight line cuts two concentric circles with centre O at A, B, C and D in that order " +
      "→ given two concentric circles with centre O. a line meets the larger circle at A and D and meets the smaller circle at B and C. B lies between A and C",
    "(?:an?|the) (?:straight )?line (?:cuts|meets|intersects) two concentric circles( (?:with|,) ?cent(?:re|er) POINT)? at POINT, POINT, POINT and POINT(?: in (?:this|that) order)?",
    "given two concentric circles$1. a line meets the larger circle at $3 and $6 and meets the smaller circle at $4 and $5. $4 lies between $3 and $5",
  ],
  [
    "in order round a circle → in this order on a circle",
    "(?:in order )(?:a?round|on) (?=(?:an? |the )?(?:circle|circumference))",
    "in this order on ",
  ],
  // Circles that are only asked for are drawn.
  [
    "the circle which passes through the corners → its circumcircle",
    "the (?:circle|circumference) (?:(?:that|which) passes|passing|drawn) through (?:all )?(?:of )?(?:its|the) (?:[a-z]+ )?(?:vertices|corners)",
    "its circumcircle",
  ],
  [
    "triangle find the radius of its circumcircle → triangle draw the circumcircle of the triangle. find the radius of this circle",
    `
      ${TO_FIND} the (radius|area|diameter|circumference|cent(?:re|er)) of (?:its|the) (
          incircle|inscribed circle|circumcircle|circumscribed circle
        )(?! of)(?<=((?<!\\p{L})triangle|square|rectangle|pentagon|hexagon|octagon|decagon|polygon)(?!\\p{L})[^]*?)
    `,
    "draw the $3 of the $4. $1 the $2 of this circle",
  ],
  [
    "the perimeter of a sector of radius 6 cm is 20 cm → a sector has radius 6 cm and perimeter 20 cm",
    "(?:the )?(perimeter|area|arc length) of (an? sector)(?: of an? circle)? (?:of|with) radius (?:of )?SIZES is (?=SIZES)",
    "$2 has radius $3 and $1 ",
  ],
  [
    "angle ACB is the angle in a semicircle with diameter AB → C lies on the semicircle with diameter AB",
    "angle POINTPOINTPOINT is (?:an|the) angle in (?:an?|the) semi-?circle(?: (?:with|on|of) diameter LINE)?",
    "$2 lies on the semicircle with diameter $1$3",
  ],
  [
    "AB and AC are chords of a circle on opposite sides of the centre O → AB and AC are two chords of a circle with centre O, B and C lie on opposite sides of AO",
    "POINTPOINT and \\1POINT are (?:two )?chords of (an?|the) circle,? (?:lying )?on opposite sides of (?:the |its )?cent(?:re|er) POINT",
    "$1$2 and $1$3 are two chords of $4 circle with centre $5, $2 and $3 lie on opposite sides of $1$5",
  ],
  [
    "ABCD has four arcs with centres at its corners and radius 7 cm " +
      "→ ABCD . draw the circle with centre A radius 7 cm, draw the circle with centre B radius 7 cm, draw the circle with centre C radius 7 cm, draw the circle with centre D radius 7 cm",
    `
      (?<=POINTPOINTPOINTPOINT[^]*)(?:has )?(?:four|4) (?:equal )?
        (?:quarter[- ]circles?|quadrants|arcs|circles|sectors)[^.]*? cent(?:re|er)(?:s|ed)? (?:at |on )?(?:its |the )?
        (?:four )?(?:vertices|corners)[^.]*? radius (?:of )?SIZES
    `,
    ". draw the circle with centre $1 radius $5, draw the circle with centre $2 radius $5, draw the circle with centre $3 radius $5, draw the circle with centre $4 radius $5",
  ],
  // Two circles that are told apart get names.
  [
    "two circles cut the first → two circles (O) and (K) cut the first",
    "two circles (?=(?:intersect|meet|cut|touch)[^]*(?:the first|one circle|one of the circles|one of them))(?<![OK][^]*)(?![^]*[OK])",
    "two circles (O) and (K) ",
  ],
  [
    "two circles (O) and (K) the first circle at → two circles (O) and (K) circle (O) at",
    "(?<=two circles \\(O\\) and \\(K\\)[^]*)(?:the first(?: circle| one)?(?= (?:at|again|in|meets|is|[A-Z]))|one (?:circle|of (?:the circles|them)))",
    "circle (O)",
  ],
  [
    "two circles (O) and (K) the second circle at → two circles (O) and (K) circle (K) at",
    "(?<=two circles \\(O\\) and \\(K\\)[^]*)the (?:second|other)(?: circle| one)?(?= (?:at|again|in|meets|is|[A-Z])|[.,])",
    "circle (K)",
  ],
  [
    "with centre A, an arc BC is drawn → draw the circle with centre A radius AB",
    "(?:taking |with )?(?:cent(?:re|er) (?:at )?POINT|POINT as (?:the )?cent(?:re|er)),? (?:an?|the) (?:circular )?arc POINTPOINT is (?:drawn|described)",
    "draw the circle with centre $1$2 radius $1$2$3",
  ],
  [
    "the circumference of a circle is 44 cm → the perimeter of a circle is 44 cm",
    "(?<!(?:on|at|to|round) (?:the |its )?)circumference(?= (?:of|is|=) SIZES| of (?:an?|the) [a-z ]{3,30} is SIZES)",
    "perimeter",
  ],
  [
    "find the area and circumference → find the area and perimeter",
    `(?<!(?:on|at|to|round|of) (?:the |its )?)circumference(?<=${TO_FIND} [^.]*)`,
    "perimeter",
  ],
  [
    "the area of a circle is 154 cm² → a circle has area 154 cm²",
    `${FIRST}(?:the )?(area|perimeter|radius|diameter) of (an? (?:circle|semicircle|sector)) is (?=SIZES)`,
    "$2 has $1 ",
  ],
  [
    "each side of a regular hexagonal flower bed is 3 m → a hexagonal flower bed has side 3 m",
    `${FIRST}(?:each |the |every )side of an? (?:regular )?((?:hexagonal|octagonal|pentagonal|square|triangular) [a-z ]{3,30}?) (?:is|measures?) (?=SIZES)`,
    "a $1 has side ",
  ],
  [
    "the length of a rectangular garden is 12 m → a rectangular garden has length 12 m",
    `
      ${FIRST}(?:the )?((?:full )?length|width|breadth|perimeter|area|radius|diameter|diagonal|sides?) of (an? (?:rectangular|square|circular|triangular|round|squareshaped) [a-z ]{3,30}?) (?:
          is|are|measures?
        ) (?=SIZES)
    `,
    "$2 has $1 ",
  ],
  [
    "a semicircle of diameter 10 cm, having the same centre, has been cut → a concentric semicircle of diameter 10 cm has been cut",
    "an? (semi-?circle|circle|disc|square|hexagon)( (?:of|with) (?:diameter|radius|side) SIZES)?,? (?:having|with) the same cent(?:re|er),? ",
    "a concentric $1$2 ",
  ],
  [
    "a semicircle of diameter 20 cm from which a concentric semicircle of diameter 10 cm has been cut → a semicircle of diameter 20 cm , cutout a concentric semicircle of diameter 10 cm",
    "(?:from|out of) which (an? (?:concentric )?(?:semi-?circle|circle|disc|square|rectangle|triangle)(?: [^.,A-Z]*?)?) (?:has been|is|was) (?:cut|removed)(?: (?:out|off|away))?",
    ", cutout $1",
  ],
  [
    "a wire 60 cm long is bent into the shape of a sector of a circle with radius 18 cm → a sector with radius 18 cm has perimeter 60 cm",
    "an? (?:piece of )?(?:wire|string) (SIZES) long is bent (?:in)?to (?:form |make )?(?:the (?:shape|form) of )?an? sector(?: of a circle)? (?:with|of) radius SIZES",
    "a sector with radius $3 has perimeter $1",
  ],
  [
    "a sector with angle 60° is cut from a disc of radius 10 cm → from a disc of radius 10 cm, cutout a sector angle at the centre 60°",
    `
      (?:an? )?(sector|circle|square|triangle|rectangle|semicircle)
        (?: (?:with|of|whose|having) (?:an? )?(?:central )?(?:angle|angle at the cent(?:re|er)) (?:of |is )?SIZES)? is cut (?:out )?
        (?:from|out of) (an? (?:[a-z]+ ){1,6}(?:radius|side|diameter) SIZES)
    `,
    "from $3, cutout a $1 angle at the centre $2",
  ],
  [
    "and two semicircular ends of diameter → twoends diameter",
    "and two semi-?circular ends(?:,? (?:each )?(?:of|with|having))?(?: an?)? (?=diameter|radius)",
    "twoends ",
  ],
  [
    "one of the legs → one leg",
    "one of (?:the|its) ((?:(?!other)[a-z-]+ )?(?:angle|side|leg|diagonal|chord|altitude|median))s(?! (?:LINE|FIGURE))",
    "one $1",
  ],
  [
    "A on one circle and B on the other → A on the first circle and B on the second circle",
    "on one(?: of the)? circles? and POINT on the other(?: circle| one)?",
    "on the first circle and $1 on the second circle",
  ],
  [
    "a side of 40 → side of 40",
    "an? (?=(?:perimeter|area|radius|diameter|height|base|side|length|width) of SIZES)",
    "",
  ],
  [
    "circles, each of radius 2 cm, → circles the same radius 2 cm",
    ",? each (?:of|with|having) (?:an? )?radius (?:of )?SIZES,?",
    " the same radius $1",
  ],
  ["A as centre → centre A", "POINT as (?:the )?cent(?:re|er)", "centre $1"],
  ["5 cm as radius → radius 5 cm", "(SIZES|LINE) as (?:the )?radius", "radius $1"],
  [
    "with centre A and radius 4 cm, draw a circle → draw a circle with centre A radius 4 cm",
    "(?:taking|with) cent(?:re|er) (?:at )?POINT(?:,? and (?:with )?(?:an? )?(radius (?:of |equal to )?(?:SIZES|LINE)))?,? ?(?:draw|describe|construct) (?:an?|another) (arc|circle)",
    "draw a $5 with centre $1 $2",
  ],
  [
    "an arc, to cut the first at → an arc, , the two arcs meet at",
    "(?<=arc[^]*)(?:to )?(?:cut|meet|intersect|cross)(?:ting|ing)? the (?:first|previous)(?: arc| one)? at",
    ", the two arcs meet at",
  ],
  [
    "a chord AB of a circle is produced → AB is a chord of a circle. AB is produced",
    "(?:the |an? )?(diameter|chord) LINE of (an? circle(?: with cent(?:re|er) POINT)?) is (?=produced|extended)",
    "$2 is a $1 of $3. $2 is ",
  ],
  ["its incircle → the incircle", "its (?=circumcircle|incircle)", "the "],
  [
    "circle of radius 5 cm meets a line through the centre O → circle with centre O and radius 5 cm meets a line through the centre O",
    "(?<!cent(?:re|er) [A-Z][^]*)circle (?:of|with) (?=(?:an? )?radius[^.]*(?:its|the) cent(?:re|er) ([A-Z])(?![A-Za-z]))",
    "circle with centre $1 and ",
  ],
  [
    "midpoint of arc → arc midpoint of arc",
    "midpoint( POINT)? of (?=(?:an? |the )?(?:minor |major )?arc)",
    "arc midpoint$1 of ",
  ],
  [
    "one acute angle is double the other. → one acute angle is double the other angle.",
    "(one (?:[a-z]+ )?(leg|side|angle|diagonal|chord)( of [^.,]*)? is [^.,]*?)the other(?=[.,]| and )",
    "$1the other $2",
  ],
  [
    "the circles with centres → two circles with centres",
    "(?<!circle[^]*)the circles (?=with cent)",
    "two circles ",
  ],
  [
    "angle bisectors of a parallelogram ABCD form → bisectors of the angles of a parallelogram ABCD form",
    "(?:interior |internal )?angle bisectors of (?=(?:an? |the )?SHAPE FIGURE (?:enclose|form|bound))",
    "bisectors of the angles of ",
  ],
  [
    "perpendicular bisector on the perpendicular bisector and explain → perpendicular bisector on this perpendicular bisector and explain",
    "the (perpendicular bisector|bisector|median|altitude)(?=[.,]| and )(?<= on the \\1)(?<=\\1 [^]*\\1)",
    "this $1",
  ],
  [
    "cuts one circle at A and the other at B → meets the two circles at A and B",
    `${MEET} (?:one|the first|one of the) circles? at POINT and the (?:other|second)(?: circle| one)? at POINT`,
    "meets the two circles at $1 and $2",
  ],
  [
    "circle ABC → circumcircle of triangle ABC",
    "circle (POINTPOINTPOINT)(?![A-Z])",
    "circumcircle of triangle $1",
  ],
  [
    "at the ends of a chord AB → at A and B",
    "at the ends of (?:an?|the) (?:chord|diameter) POINTPOINT",
    "at $1 and $2",
  ],
  [
    "draw the circumcircle of a triangle has sides 3 cm and 4 cm → draw a triangle has sides 3 cm and 4 cm. draw the circumcircle of the triangle",
    "draw the (circumcircle|incircle|circumscribed circle|inscribed circle) of (an? SHAPE has [^.]*)",
    "draw $2. draw the $1 of the triangle",
  ],
  [
    "cyclic quadrilateral whose side AB is a diameter of the circle through A, B, C and D. → cyclic quadrilateral whose side AB is a diameter of the circle.",
    "the circle (?:passing )?through POINTS(?=[.,])(?<=cyclic[^]*)",
    "the circle",
  ],
  [
    "distance between their centres → distance between the two centres",
    "distance between (?:their |the |the two )?(?:cent(?:re|er)s|circles' cent(?:re|er)s)",
    "distance between the two centres",
  ],
  [
    "O is the centre of two concentric circles → given two concentric circles O",
    "POINT is the (?:common )?cent(?:re|er) of (?:the )?two concentric circles",
    "given two concentric circles $1",
  ],
];
