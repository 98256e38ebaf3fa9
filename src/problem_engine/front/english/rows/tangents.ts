/** Tangents, secants, and circles that touch */
import { MEET, MEETING, type Row, TO_FIND } from "./row";

/**
 * Rows that name a new point T or A first check that the letter is free: most look back for it
 * standing alone, while the "length of a tangent … is" row refuses a capital T anywhere before or
 * after. In the two-secants row the lookbehind comes last, so the cuts keep $1 to $4 and P becomes
 * $5, giving PAB and PCD. Lookbehinds match from right to left, which lets \2 stand ahead of its
 * own group: "tangents PA and PB" sets $2 = P, $3 = B, then $1 = A, and "angle P" becomes "angle
 * APB". "the chord" turns into "this chord" only after an earlier "chord".
 */
export const TANGENTS: readonly Row[] = [
  [
    "the length PT of the tangent drawn from P to the circle is 10 cm → PT is a tangent to the circle, PT = 10 cm",
    "(?:the )?length LINE of (?:the|an?) tangent(?: drawn)? from POINT to (the|an?) circle is SIZES",
    "$1 is a tangent to $3 circle, $1 = $4",
  ],
  [
    "a straight line, which does not pass through T, touches the larger circle at A and the smaller circle at B → an external common tangent touches the larger circle at A and the smaller circle at B",
    "(?:an?|the) (?:straight )?line,?(?: (?:which does |that does )?not pass(?:ing)? through POINT,?)? touches (?=(?:the|one) (?:[a-z]+ )?circle at POINT and the )",
    "an external common tangent touches ",
  ],
  [
    "their common tangent at T → the tangent at T",
    "(?:the|their|an?) common tangent at (?=POINT(?! and))",
    "the tangent at ",
  ],
  [
    "AB, a chord of a circle with centre O, is 18 cm long → AB is a chord of a circle with centre O. AB is 18 cm long",
    "LINE, (an? (?:chord|diameter|radius|side|diagonal|median|altitude|tangent)(?: (?:of|to) [^,.]*(?:, cent(?:re|er) [A-Z])?)?), (?=is|are|has|meets|cuts)",
    "$1 is $2. $1 ",
  ],
  [
    "if a line through the point of contact of two circles which touch each other externally meets → two circles touch externally at A. a line through A meets",
    "(?:if )?an? (?:straight )?line (?:drawn )?through the point of contact of two circles (?:which |that )?touch(?:ing)?(?: each other)?( externally| internally)?(?<!(?<!\\p{L})A(?!\\p{L})[^]*)",
    "two circles touch$1 at A. a line through A",
  ],
  [
    "is a tangent touching → is a tangent to",
    "(is an? tangent|are (?:the )?(?:two )?tangents) (?:touching|touch|meeting|that touch(?:es)?|which touch(?:es)?)",
    "$1 to",
  ],
  [
    "touches the first circle at A and the second at → touches the first circle at A and the second circle at",
    "(touch(?:es)?|meets?|cuts?) the (larger|smaller|first|second) circle( again)? at POINT and the (larger|smaller|other|first|second)(?: one| circle)?( again)? at",
    "$1 the $2 circle$3 at $4 and the $5 circle$6 at",
  ],
  [
    "from a point P outside a circle two straight lines are drawn, one cutting the circle at A and B, the other at C and D → from a point P outside a circle draw two secants PAB and PCD",
    `
      (?:two (?:straight )?(?:lines|secants) are drawn|draw two (?:straight )?(?:lines|secants))[,.:;]? (?:
          one|the first
        )(?: of which| of them| line| one)? ${MEETING} (?:the circle|it) at POINT and POINT,?(?: and)? the (?:
            other|second
          )(?: line| one)?(?: ${MEETING} (?:the circle|it))? at POINT and POINT(?<=from [^.]*?point (POINT)[^]*)
    `,
    "draw two secants $5$1$2 and $5$3$4",
  ],
  [
    "circles the larger has → circles the larger circle has",
    "(?<=circles[^]*)the (larger|smaller|bigger|first|second|outer|inner)(?= (?:has|passes|is|touches|meets|cuts|with))",
    "the $1 circle",
  ],
  [
    "tangents PA and PB. angle P → tangents PA and PB. angle APB",
    "(?<=tangents? \\2POINT and POINTPOINT[^]*)angle \\2(?![A-Z])",
    "angle $1$2$3",
  ],
  [
    "a tangent from T touches a circle at A → TA is a tangent of a circle at A",
    "an? (?:tangent|line) from POINT touches (an? circle|the circle) at POINT",
    "$1$3 is a tangent of $2 at $3",
  ],
  [
    "a secant from T cuts the circle at B and C → draw the secant TBC",
    "an? secant from POINT (?:cuts|meets) the circle (?:at|in) POINT and POINT",
    "draw the secant $1$2$3",
  ],
  [
    "from an external point T the tangents TP and TQ are drawn to a circle with centre C → from the point T outside a circle with centre C draw two tangents TP and TQ",
    `from (?:an? |the )?(?:external |outside )?point POINT,? (?:the |two )?tangents LINE and LINE are drawn to (an? circle(?:,? (?:with )?cent(?:re|er) POINT)?)`,
    "from the point $1 outside $4 draw two tangents $2 and $3",
  ],
  [
    "the sides PQ, QR, RS and SP of a quadrilateral are tangents to → quadrilateral PQRS is circumscribed about",
    "(?:the )?sides POINTPOINT, \\2POINT, \\3POINT and \\4\\1 of an? quadrilateral (?:are (?:all )?tangents? to|(?:all )?touch)",
    "quadrilateral $1$2$3$4 is circumscribed about",
  ],
  [
    "the common tangent at P → the common internal tangent at P",
    "the common tangent at (?=POINT)",
    "the common internal tangent at ",
  ],
  [
    "tangents at P and Q on a circle → tangents at P and Q of a circle",
    "tangents at POINT and POINT on (an?|the) circle",
    "tangents at $1 and $2 of $3 circle",
  ],
  [
    "from a point Q, the length of the tangent to a circle is 24 cm → from the point Q draw a tangent QT to a circle, QT = 24 cm",
    `(?:from (?:an? |the )?(?:external )?(?:point )?POINT,? )the length of the tangent to (?:an?|the) circle is SIZES`,
    "from the point $1 draw a tangent $1T to a circle, $1T = $2",
  ],
  [
    "find the length of the tangent from P to the circle → from P draw the tangent PT to the circle. find PT",
    `${TO_FIND} (?:the )?(?:length of )?(?:the |each |an? )*(?:of the )?tangents? (?:drawn )?from POINT to (?:the circle|it)(?<!(?<!\\p{L})T(?!\\p{L})[^]*)`,
    "from $2 draw the tangent $2T to the circle. $1 $2T",
  ],
  [
    "how long is the tangent from P to the circle → from P draw the tangent PT to the circle. find PT",
    "how long (?:is|are) (?:the |each )?tangents? (?:drawn )?from POINT to (?:the circle|it)(?<!(?<!\\p{L})T(?!\\p{L})[^]*)",
    "from $1 draw the tangent $1T to the circle. find $1T",
  ],
  [
    "a tangent PQ at a point P of a circle of radius 5 cm meets a line through the centre O at a point Q " +
      "→ the tangent at a point P of a circle of radius 5 cm meets a line through the centre O at a point Q",
    `(?:the |an? )?tangent POINTPOINT (?=at (?:an? |the )?(?:point )?\\1 [^.]{0,60}${MEET} [^.]{0,40} (?:at|in) (?:an? |the )?(?:point )?\\2)`,
    "the tangent ",
  ],
  [
    "PQ and RS are parallel chords → PQ and RS are two parallel chords",
    "LINE and LINE are (?=(?:perpendicular|parallel) (?:diameters|chords|radii|tangents))",
    "$1 and $2 are two ",
  ],
  [
    "tangents to a circle meet at an angle of 40° → tangents to a circle making with each other an angle 40°",
    "(tangents (?:to|of) [^.,A-Z]*?circle[^.,]*?) (?:meet|intersect) at an angle (?:of )?SIZES",
    "$1 making with each other an angle $2",
  ],
  [
    "the length of a tangent from a point P to a circle is 24 cm → from the point P to a circle draw a tangent PT to the circle, PT = 24 cm",
    "(?<!T[^]*)(?:the )?length of (?:the |an? )?tangent(?: drawn)? from (?:an? |the )?(?:point )?POINT( [^.]*?)? is SIZES(?![^]*T)",
    "from the point $1$2 draw a tangent $1T to the circle, $1T = $3",
  ],
  [
    "bisectors of the angles of a parallelogram ABCD enclose a quadrilateral KLMN → bisectors of the angles of a parallelogram ABCD meeting each other formed quadrilateral KLMN",
    "(bisectors|lines|tangents|perpendiculars)([^.]*?) (?:enclose|form|bound) (?:an? |the )?(?=SHAPE FIGURE)",
    "$1$2 meeting each other formed ",
  ],
  // "the perpendicular bisector meets …" speaks of the one that was drawn.
  [
    "chord the chord is 16 → chord this chord is 16",
    `the ((?:perpendicular )?bisector|perpendicular|altitude|median|tangent|chord|line|ray)(?= (?:${MEET}|is |passes|produced|mark|take|choose|so|such)|[.,;])(?<=\\1 [^]*\\1)`,
    "this $1",
  ],
  [
    "touches one circle at P and the other at Q → touches the two circles at P and Q",
    "touch(?:es)? (?:one|the first|one of the) circles? at POINT and the (?:other|second)(?: circle| one)? at POINT",
    "touches the two circles at $1 and $2",
  ],
  [
    "tangent at A to circle → tangent at A of circle",
    "(tangents?) at (?:the )?(?:points? )?POINTS to (?=THING)",
    "$1 at $2 of ",
  ],
  [
    "the line PQ touches a circle at → PQ is a tangent of a circle at",
    "(?:the )?(?:(?:straight )?line (?:LINE|FIGURE) (?:touches|is (?:an? |the )?tangent to)|(?<=(?:^|[.,;]|and|that|if) ?)LINE is tangent to) (?=THING at)",
    "$1$2$3 is a tangent of ",
  ],
  [
    "all four sides of a rhombus touch a circle → a rhombus is circumscribed about a circle",
    "(?:all |the )*(?:three |four )?sides of (an? SHAPE|SHAPE FIGURE) (?:touch|are (?:all )?tangents? to) (?=THING)",
    "$1 is circumscribed about ",
  ],
];
