/**
 * English in the order of Vietnamese: what is done comes first, and things follow one another. What these rows put is English still, so each
 * of them counts on those above it, and the dictionary has only words to say.
 *
 * Capitals stand for what keeps its letters: POINT ("A", "B'"), LINE (two of them), FIGURE (three and more), ANGLE (a corner or three points),
 * SIZES ("5 cm and 2√3"); POINTS are one or several. THING is any name, or what a noun calls so: "the midpoint M of the side BC"; NOUN is
 * the noun alone, SHAPE one of a polygon. `$1` is the first of these. Everything else is a regular expression, and meets whole words.
 * Sentences begin with small letters here.
 */
import { FIRST, ON_PAPER, type Row } from "./on-paper";
import { PARAPHRASES } from "./paraphrases";
import { IN_WORDS } from "./theorems";

/** "Points D and E are taken", but "AC and BD meet at E, and F is taken": who speaks of E has spoken already. */
const done = (verbs: string, told: string): readonly Row[] => [
  [
    `(?<!(?:=|at|to|on|of|in|from|through|meets?|cuts?) )THING and THING are (?:then |both )?(?:${verbs})`,
    `${told} $1 and $2`,
  ],
  [`(?<!(?:=|at|to|meets?|cuts?) )THING (?:is|are) (?:then |both )?(?:${verbs})`, `${told} $1`],
];
const MEET = "(?:meets?|cuts?|intersects?|cross(?:es)?)";
const ROUND = "(?:the |its )?(?:circle|circumcircle|semicircle)";
/** "x°", "(2x + 10)°" */
const UNKNOWN = "(\\(?\\d*[a-z](?: ?[-−+] ?\\d+)?\\)?°?)";
/** "The angles A, B and C of a triangle ABC are x°, 2x° and 3x°" */
const angledBy = (corners: readonly number[]): readonly Row[] => {
  const [names, sizes] = ["POINT", UNKNOWN].map((one) => corners.map(() => one).join("(?:, and |, | and )"));
  const told = (first: number): string => corners.map((at) => `angle $${at} = $${at + first}`).join(", ");
  return [
    [
      `(?:the )?angles ${names} of THING are(?: respectively)? ${sizes}`,
      `given $${corners.length + 1}, ${told(corners.length + 1)}`,
    ],
    [`(?:the )?angles ${names} are(?: respectively)? ${sizes}`, told(corners.length)],
  ];
};
const WAY = "((?:due )?(?:north|south|east|west|northeast|northwest|southeast|southwest))";
const GO = "sails?|walks?|flies|travels?|cycles|runs|drives|goes|rows|swims";

const NAMED = "(?<!\\p{L})[A-Z](?!\\p{Ll})";
export const ORDER: readonly Row[] = [
  ...ON_PAPER,
  ...IN_WORDS,
  ...PARAPHRASES,
  // A theorem in words, before it is said with letters
  ["^if (?:an?|two|three) [^.?!A-Z\\d=]*\\. (?=let )", ""],

  // How much as large
  [
    "(twice|thrice|half|(?:three|four|five|six|\\d+) times) as (?:long|large|big|great|wide|high|tall|much) as",
    "$1",
  ],
  ["as (?:long|large|big|wide|high|tall) as (?=THING)", "equal to "],
  ["equal in (?:length|size|measure)(?: to)(?= )", "equal to"],
  ["equal in (?:length|size|measure)", "equal"],
  [
    "one of (?:the|its) ((?:(?!other)[a-z-]+ )?(?:angle|side|leg|diagonal|chord|altitude|median))s(?! (?:LINE|FIGURE))",
    "one $1",
  ],
  ["(?:stand|lie|are drawn) on the same base", "are on the same base"],
  // On which side
  [
    "on the (same|opposite|other) side of THING (?:as|to|from|than) THING",
    "on the $1 side as $3 with respect to $2",
  ],
  ["in the interior of", "inside"],
  ["in the exterior of", "outside"],
  [
    "on one(?: of the)? circles? and POINT on the other(?: circle| one)?",
    "on the first circle and $1 on the second circle",
  ],
  // What has a size of its own
  ["an? SIZES angle at POINT", "angle $2 = $1"],
  ["(,|,? and) an? right angle at POINT", "$1 angle $2 = 90°"],
  ["an? (?=(?:perimeter|area|radius|diameter|height|base|side|length|width) of SIZES)", ""],
  [",? each (?:of|with|having) (?:an? )?radius (?:of )?SIZES,?", " the same radius $1"],
  ["(?:the )?base of (?:an? |the )?(SHAPE FIGURE) is LINE", "$1 has base $4"],
  ["(?<=isosceles[^]*)vertical angle|vertical angle(?= of (?:an? |the )?isosceles)", "apex angle"],
  ["its (?=(?:base|apex|vertex) angle)", "the "],
  [
    "(?:and |, )?(?:forming|making|to form|to make) (?:an? |the )?angle ANGLE (?:of |= |equal to )SIZES",
    ", angle $1 = $2",
  ],
  [
    "(?:are|form) (?:an? )?(?:linear pair|linear pair of angles|adjacent and supplementary)(?: angles)?",
    "are adjacent supplementary",
  ],
  ["as well as", "and"],
  ["line-segment", "segment"],
  ["at (?:an? )?distance (?:of )?(?=SIZES)", ""],
  ["(altitudes? [^.]{5,20})to (?:the )?equal sides LINE and LINE", "$1to the sides $2 and $3, $2 = $3"],
  ["POINT is the point on THING (?:that|which) divides it in", "$1 divides $2 in"],
  // "With centre A and radius 4 cm, draw an arc"
  ["POINT as (?:the )?cent(?:re|er)", "centre $1"],
  ["(SIZES|LINE) as (?:the )?radius", "radius $1"],
  [
    "(?:taking|with) cent(?:re|er) (?:at )?POINT(?:,? and (?:with )?(?:an? )?(radius (?:of |equal to )?(?:SIZES|LINE)))?,? ?(?:draw|describe|construct) (?:an?|another) (arc|circle)",
    "draw a $5 with centre $1 $2",
  ],
  [
    "(?<=arc[^]*)(?:to )?(?:cut|meet|intersect|cross)(?:ting|ing)? the (?:first|previous)(?: arc| one)? at",
    ", the two arcs meet at",
  ],
  ["(to|with) each (?:of the )?(?:vertex|vertices)", "$1 the vertices"],
  // What is told beside a name is told of it
  [
    "POINT, (?=SIZES (?:due )?(?:north|south|east|west)[a-z]* (?:of|from) (?:[a-z]+ )?POINT[.,])",
    "$1. $1 is ",
  ],
  [
    "(SHAPE)(?: (?:whose|with|having|has))(?: the| its)? diagonals POINTPOINT and POINTPOINT(?! (?:meet|cut|intersect|cross))",
    "$1 $3$5$4$6 has diagonals $3$4 and $5$6",
  ],
  [
    "(?:the |an? )?(diameter|chord) LINE of (an? circle(?: with cent(?:re|er) POINT)?) is (?=produced|extended)",
    "$2 is a $1 of $3. $2 is ",
  ],
  [
    `(?:the |an? )?tangent POINTPOINT (?=at (?:an? |the )?(?:point )?\\1 [^.]{0,60}${MEET} [^.]{0,40} (?:at|in) (?:an? |the )?(?:point )?\\2)`,
    "the tangent ",
  ],
  [`line (?:drawn )?from (?=(?:the )?vertex POINT(?: of THING)? ${MEET})`, "line through "],
  ["whereas|while(?= (?:angle |the )?[A-Z])", "and"],
  ["its (?=circumcircle|incircle)", "the "],
  ["(any|an)(?: ?other)? (point)(?= POINT)", "$1 $2"],
  ["(?:the )?(NOUN) of (?:an? |the )?(SHAPE FIGURE) are (?=LINE = )", "$3 has $1 "],
  [
    "into (?:two )?(?:segments|parts|pieces) (?:of lengths?|measuring|that measure) (?=SIZES)",
    "into two segments long ",
  ],
  ["(?<=trapez[^]*)median(?! (?:from|to))", "midsegment"],
  ["45°?-45°?-90°? (?=triangle)", "isosceles right "],
  ["30°?-60°?-90°? (triangle FIGURE)", "right $1, which has one angle 30°,"],
  [
    "(?<!cent(?:re|er) [A-Z][^]*)circle (?:of|with) (?=(?:an? )?radius[^.]*(?:its|the) cent(?:re|er) ([A-Z])(?![A-Za-z]))",
    "circle with centre $1 and ",
  ],
  // "one diagonal, PR, is …", "the foot, D, of the altitude"
  ["(?:one|an?|the|its) ((?:[a-z-]+ )?)NOUN, (LINE|POINT),", "the $1$2 $3"],
  ["(?<=(LINE) = [^.]*)equal to each (?:of the )?(?:other )?sides?", "equal to $1"],
  [
    "(triangle FIGURE) has (half|twice|double|(?:three|four|\\d+) times) the (area|perimeter) of THING",
    "the $4 of $1 is $3 the $4 of $5",
  ],
  ["(THING|(?:two|three) NOUN) (?:is|are) (?:seen|observed|sighted|spotted)", "see $1"],
  ["midpoint( POINT)? of (?=(?:an? |the )?(?:minor |major )?arc)", "arc midpoint$1 of "],
  ["POINT, the NOUN (of|on|from) THING,(?= (?:is|are) )", "the $2 $1 $3 $4"],
  [",? taken in order,?", ""],
  [
    "(one (?:[a-z]+ )?(leg|side|angle|diagonal|chord)( of [^.,]*)? is [^.,]*?)the other(?=[.,]| and )",
    "$1the other $2",
  ],
  [
    "LINE and LINE are (?=(?:perpendicular|parallel) (?:diameters|chords|radii|tangents))",
    "$1 and $2 are two ",
  ],
  [
    "(tangents (?:to|of) [^.,A-Z]*?circle[^.,]*?) (?:meet|intersect) at an angle (?:of )?SIZES",
    "$1 making with each other an angle $2",
  ],
  [`(${MEET} (?:each other )?at POINT) at an angle (?:of )?SIZES`, "$1 making with each other an angle $3"],
  [`${MEET} (?:each other )?at an angle (?:of )?SIZES`, "make with each other an angle $1"],
  ...angledBy([1, 2, 3]),
  ...angledBy([1, 2, 3, 4]),
  // Lines without a name, of which more is told than that they are there
  [
    `(?<!${NAMED}[^]*)an? (?:chord|arc) (of an? circle[^.,]*?) subtends (?:an angle (?:of )?SIZES|a (right) angle) at (?:the|its) cent(?:re|er)(?![^]*${NAMED})`,
    "AB is a chord $1. O is the centre of the circle, angle AOB is $2$3",
  ],
  [
    "(?<!T[^]*)(?:the )?length of (?:the |an? )?tangent(?: drawn)? from (?:an? |the )?(?:point )?POINT( [^.]*?)? is SIZES(?![^]*T)",
    "from the point $1$2 draw a tangent $1T to the circle, $1T = $3",
  ],
  [`(?<=${FIRST}given (?:an? |the )[^.]*), (?=(?:draw|construct|take|join) )`, ". "],
  [
    `(?<!${NAMED}[^]*)(prove|show)(?: that)? (?:the )?(?:lengths of )?(?:the )?(?:two )?tangents(?: drawn)? (?:to an? circle from an? (?:external |exterior )?point(?: outside(?: it| the circle))?|from an? (?:external |exterior )?point to an? circle)(?![^]*${NAMED})`,
    "from the point P outside a circle draw two tangents PA and PB to the circle. $1 that PA and PB",
  ],
  ["(half|twice) as long(?=[.,])", "$1 it"],
  [",? SIZES in length(?:,(?= is))?", " long $1"],
  // What two have in common
  ["(?:with|have|has|having) (?:an? |the )?common (?=(?:base|hypotenuse|side) [A-Z])", "sharing the "],
  [
    "triangles POINTPOINTPOINT and POINT\\2\\3([^.]*?)(?: and)? (?:lie )?between the same parallels(?: LINE and LINE)?",
    "triangles $1$2$3 and $4$2$3$5 and $1$4 ∥ $2$3",
  ],
  [
    "POINTPOINTPOINTPOINT and \\1\\2POINTPOINT are (?:two )?parallelograms ([^.]*?)(?: and)? (?:lie |lying )?between the same parallels(?: LINE and LINE)?",
    "$1$2$3$4 and $1$2$5$6 are two parallelograms. $3, $4, $5 and $6 lie on a line",
  ],
  ["equal in area", "equal"],
  ["(?:for )?(?:a|the) second time", "again"],
  ["(?:turns? out|happens?|is found|is known) to be", "is"],
  ["(?:is |are )?drawn (?:so as )?to circumscribe", "circumscribes"],
  ["(?<!circle[^]*)the circles (?=with cent)", "two circles "],
  // "… divides the triangle into four": what divides it is drawn.
  ["(prove|show|explain)(?: that| why)? (?:by )?joining POINTS,? (?=[a-z])", "join $2. $1 that "],
  [
    "(?:interior |internal )?angle bisectors of (?=(?:an? |the )?SHAPE FIGURE (?:enclose|form|bound))",
    "bisectors of the angles of ",
  ],
  [
    "(bisectors|lines|tangents|perpendiculars)([^.]*?) (?:enclose|form|bound) (?:an? |the )?(?=SHAPE FIGURE)",
    "$1$2 meeting each other formed ",
  ],
  [
    "(?:NOUN )?FIGURE is reflected (?:in|across|about|over|through) THING[.,;]? (?:and )?(?:the )?image of POINT is (?=POINT)",
    "the reflection of $4 over $3 is ",
  ],
  // How far a side is drawn on
  [
    "(?:the )?(?:sides? )?POINTPOINT( of THING)? is (?:produced|extended)[^.]{0,25} to POINT beyond \\1 and (?:to )?POINT beyond \\2",
    "on the opposite ray of ray $1$2$3 take $5, on the opposite ray of ray $2$1 take $6",
  ],
  [
    "(?:,? with )?POINTPOINT (?:produced|extended) to (?:the point )?POINT(?! (?:so|such))",
    ", $3 lies on the opposite ray of ray $2$1",
  ],

  ["(?:each of )?the (?:two )?equal sides(?= of an? isosceles)", "the leg"],
  // "The angles of a triangle are …" before anybody has spoken of one
  [
    `${FIRST}((?:(?:the |one |two |each |all |three |four |five |six )*(?:of the )?)(?:exterior |equal )?)(?:interior )?NOUN of (an? )SHAPE (?:are |is )?(?=in the ratio)`,
    "$3$4 has $1$2 ",
  ],
  [
    `${FIRST}((?:(?:the |one |two |each |all |three |four |five |six )*(?:of the )?)(?:exterior |interior |equal )?)NOUN of (an? )SHAPE (?:are|is|measures?) (?=SIZES|\\(?\\d{0,3}[a-z](?!\\p{L}))`,
    "$3$4 has $1$2 ",
  ],
  [
    `${FIRST}(the )NOUN of (an? )SHAPE is (?=twice|double|half|three times|SIZES (?:more|less|longer|shorter|greater))`,
    "$3$4 has $1$2 ",
  ],
  [
    `(?<=${FIRST}an? (?:[a-z-]+ ){1,4}(?:has|whose) [^.?!]*)(?: and|\\.) (?:its |the |one |the other )NOUN (?:is|are|measures?) (?=SIZES)`,
    ", $1 ",
  ],
  ["has (?:the )?legs (?=SIZES)", "has two legs "],
  ["(?<=has (?:the |two |equal )*(?:legs?|sides?|base) )SIZES long(?=[.,]| and)", "$1"],
  // "the perpendicular bisector meets …" speaks of the one that was drawn.
  [
    `the ((?:perpendicular )?bisector|perpendicular|altitude|median|tangent|chord|line|ray)(?= (?:${MEET}|is |passes|produced))(?<=\\1 [^]*\\1)`,
    "this $1",
  ],
  [
    "the (perpendicular bisector|bisector|median|altitude)(?=[.,]| and )(?<= on the \\1)(?<=\\1 [^]*\\1)",
    "this $1",
  ],
  [
    "kite(?=[^]*(?:string|fly|flies|wind))(?! [A-Z]{4})|(?<=(?:string|fly|flies)[^]*)kite(?! [A-Z]{4})",
    "flying kite",
  ],
  ["(?:are|is) each (?=SIZES)", "are "],
  [
    "using [^,.A-Z\\d=]{0,20}(?:[A-Z]{3} )?[^,.A-Z\\d=]{0,20}(?:rule|theorem|criterion|test|propert(?:y|ies)|axiom|postulate)s?,?",
    "",
  ],
  [
    `${MEET} (?:one|the first|one of the) circles? at POINT and the (?:other|second)(?: circle| one)? at POINT`,
    "meets the two circles at $1 and $2",
  ],
  [
    "touch(?:es)? (?:one|the first|one of the) circles? at POINT and the (?:other|second)(?: circle| one)? at POINT",
    "touches the two circles at $1 and $2",
  ],
  ["LINE and LINE are (?:the )?(?:two )?(?:equal|congruent) (?=NOUN)", "$1 = $2, $1 and $2 are two "],
  ["(tangents?) at (?:the )?(?:points? )?POINTS to (?=THING)", "$1 at $2 of "],
  ["circle (POINTPOINTPOINT)(?![A-Z])", "circumcircle of triangle $1"],
  [
    "(?<!: ?)angle ANGLE ?: ?angle ANGLE = (\\d+) ?: ?(\\d+)(?! ?:)",
    "the ratio angle $1 and angle $2 is $3/$4",
  ],
  [
    "sides POINTPOINT, \\2POINT and \\3\\1 of an? triangle(?! [A-Z])",
    "sides $1$2, $2$3 and $3$1 of triangle $1$2$3",
  ],
  ["(angle is (?:twice|double|half|three times) the other)(?! [a-z])", "$1 angle"],
  [
    "chord POINTPOINT subtends an angle (?:of )?SIZES at the cent(?:re|er) POINT(?: of (?:the|an?) circle)?",
    "$1$2 is a chord of the circle with centre $4, angle $1$4$2 = $3",
  ],
  ["at the ends of (?:an?|the) (?:chord|diameter) POINTPOINT", "at $1 and $2"],
  ["there (?:is|are) (?=an? |two |three )", "draw "],
  ["(SHAPE) with (?=(?:three )?sides (?:of )?SIZES)", "$1 has "],
  [
    "draw the (circumcircle|incircle|circumscribed circle|inscribed circle) of (an? SHAPE has [^.]*)",
    "draw $2. draw the $1 of the triangle",
  ],
  [
    "(?<=on )(?:the )?(?:side |line )?POINTPOINT (?:produced|extended)(?! (?:to|beyond))",
    "the opposite ray of ray $2$1",
  ],
  [
    "square (?=(?:field|garden|lawn|park|room|plot|playground|pond|window|sheet|tile|courtyard|paddock|piece)s?(?!\\p{L}))",
    "squareshaped ",
  ],
  [
    "corner(?= of (?:an?|the) (?:[a-z-]+ ){0,2}(?:field|garden|lawn|park|room|plot|playground|paddock|shed|barn|house|building)(?!\\p{L}))",
    "nook",
  ],
  ["the (?:other|opposite) (?:river ?)?bank|the other side of the (?:river|canal|stream)", "the far bank"],
  ["POINT is diametrically opposite (?:to )?POINT on", "$2$1 is a diameter of"],
  ["the circle (?:passing )?through POINTS(?=[.,])(?<=cyclic[^]*)", "the circle"],
  [
    "(?<=rectang[^.]*)length(?! of (?:LINE|the|its|each|one))|length(?= of (?:an?|the|this) rectang)",
    "full length",
  ],
  ["(?:his|her|their) (?=NOUN POINT)", "the "],
  [
    "distance between (?:their |the |the two )?(?:cent(?:re|er)s|circles' cent(?:re|er)s)",
    "distance between the two centres",
  ],
  [
    "POINT is the (?:common )?cent(?:re|er) of (?:the )?two concentric circles",
    "given two concentric circles $1",
  ],
  [
    "(?:the )?(?:straight )?line FIGURE (?:touches|is (?:an? |the )?tangent to) (?=THING at)",
    "$1 is a tangent of ",
  ],
  [
    "(?:all |the )*(?:three |four )?sides of (an? SHAPE|SHAPE FIGURE) (?:touch|are (?:all )?tangents? to) (?=THING)",
    "$1 is circumscribed about ",
  ],
  // "From a point 40 m nearer to the tower": there one has walked to.
  [
    "(?:from|at) (?:an? |the )?(?:second |another )?point POINT,? (?:which is )?SIZES (?:nearer|closer) (?:to )?THING,?",
    "then travels $2 towards $3 to the point $1,",
  ],
  [`from THING, ?(an? NOUN) (?=${MEET}|touch)`, "from $1 draw $2 "],
  ["(?:being |is |lies )?(?:nearer|closer) to POINT than (?:to )?POINT", "near $1 more $2"],
  ["(?:being |is |lies )?(?:nearer|closer|nearest)(?: to)? POINT(?: than (?:to )?POINT)?", "near $1 more"],
  ["(?:,|which is|measuring|of size)? ?SIZES (?:by|×|x) SIZES", " long $1 and wide $2"],
  ["(?<=rectang[^.]*)(?:high|tall)(?= and SIZES wide)", "long"],
  [
    `label the point (?:where|at which) (?:it|THING) ${MEET} THING (?:as |by )?POINT`,
    "this line meets $2 at $3",
  ],
  ["(?:the )?points? POINT on LINE and POINT on LINE are joined", "$1 lies on $2. $3 lies on $4. join $1$3"],
  [
    "(triangles POINTPOINTPOINT and POINTPOINTPOINT are similar),? with \\2\\3 corresponding to \\5\\6(?: and \\3\\4 to \\6\\7)?",
    "$1",
  ],
  [
    "((?:NOUN )?LINE(?: of THING)?) bisects (?:both )?(?:the )?angles? ANGLE and (?:the )?(?:angle )?ANGLE(?! =)",
    "$1 is the bisector of angle $5. $3 is the bisector of angle $6",
  ],
  [
    "(?:the )?(?:base|side|hypotenuse) LINE of (an? SHAPE FIGURE) is (?=produced|extended)",
    "given $2. $1 is ",
  ],
  ["(SHAPE FIGURE),? with (LINE (?:parallel to|∥) LINE)", "$1 ($4)"],
  ["let (?=(?:angle )?ANGLE = )", ""],
  ["(?:,|, and|and) then (?=SIZES (?:due |north|south|east|west|toward))", ", then travels "],
  // "Two ships … One sails …, the other …"
  [`(?<=two ([a-z]+?)s? [^]*)one(?= (?:${GO})(?!\\p{L}))`, "the first $1"],
  [`(?<=two ([a-z]+?)s? [^]*)the other(?= (?:${GO})(?!\\p{L}))`, "the second $1"],
  [`(?<=two ([a-z]+?)s? [^]*)the other(?= (?:due |north|south|east|west|toward))`, "the second $1 travels"],
  ["(\\d+(?:\\.\\d+)? (?:hours?|minutes?)) later", "after $1"],
  [
    "(?:the )?inclination of THING (?:with|to) THING is (?:an angle (?:of )?)?SIZES",
    "$1 makes with $2 an angle $3",
  ],
  ["inclined to each other at (?:an angle (?:of )?)?SIZES", "making with each other an angle $1"],
  ["(?:is |are )?inclined at (?:an angle (?:of )?)?SIZES (?:to|with) THING", "makes with $2 an angle $1"],
  [", one (?:directly |exactly )?behind the other", ""],
  ["(?:directly |exactly )?(?:across|opposite) from (?:him|her|it)|directly opposite", "opposite"],
  ["(?:he |she )?measures (?=angle|LINE|the angle)", ""],
  // Small words
  ["one another", "each other"],
  ["an? (?=angle angle)", ""],
  ["an? pair of", "two"],
  ["both (?=(?:the )?angles? |[A-Z]|of the )", ""],
  ["an? distance of (?=SIZES)|the distance of (?=SIZES)", ""],
  ["at (?=SIZES (?:away )?from)", ""],
  ["(are|is) (?:both|also|likewise)", "$1"],
  ["always |shall |will ", ""],
  ["(?:vertical|horizontal) (?=flag|pole|post|tower|cliff|building|tree|ground)", ""],
  ["\\(?produced if necessary\\)?", ""],
  [", on (?=(?:the )?(?:minor |major )?arc)", ", lies on "],
  ["let THING be (?=drawn|joined|produced|extended|taken|bisected)", "$1 is "],
  [
    "(meets?|cuts?|intersects?|cross|crosses|touch|touches)( THING)? in (?:the )?(?:points? )?(?=POINTS)",
    "$1$2 at ",
  ],
  ["(at|on) (?:the )?points (?=POINTS)", "$1 "],

  [
    "(altitudes?|heights?|medians?)( LINE)? (?:drawn )?(?:to|on|onto) the hypotenuse",
    "$1$2 belonging to the hypotenuse",
  ],

  [
    "(?:the )?locus of (?:all |the |an? )?(?:points?|position) (?:(?:which|that) (?:is|are) )?(?:always )?equidistant from (?:the )?(?:two )?(?:points )?POINT and POINT",
    "the perpendicular bisector of $1$2",
  ],
  // Perpendiculars are lines or what they stand on
  [
    "(?:the |an? )?perpendicular(?: drawn)? from THING to THING is SIZES(?: long)?",
    "the distance from $1 to $2 is $3",
  ],
  [
    "POINTPOINT is (?:an?|the) perpendicular(?: drawn)?(?: from (?:the vertex )?POINT)? to THING",
    "$1$2 is perpendicular to $4 at $2",
  ],
  [
    "POINTPOINT and POINTPOINT are (?:the )?perpendiculars(?: drawn)?(?: from THING)? to LINE and LINE",
    "$1$2 is perpendicular to $6 at $2, $3$4 is perpendicular to $7 at $4",
  ],
  [
    "POINTPOINT and POINTPOINT are (?:the )?perpendiculars(?: drawn)?(?: from THING)? to THING",
    "$1$2 is perpendicular to $6 at $2, $3$4 is perpendicular to $6 at $4",
  ],
  ["(?:the |an? )?(perpendiculars?)(?: lines?)? (?:is|are) (?:drawn|dropped)", "draw $1"],
  [
    "(?<!(?:foot|feet) of (?:the )?)(?:the |an? )?perpendicular(s?)(?: lines?)?(?: drawn| dropped)? from THING (?:on)?to THING",
    "the line$1 through $2 perpendicular to $3",
  ],
  [
    "(?<!(?:foot|feet) of (?:the )?)(?:(?:the |an? )perpendicular|(?:the )?perpendicular(s))(?: lines?)? to THING (at|from|through) POINTS",
    "the line$1 through $4 perpendicular to $2",
  ],
  ["(an?|the|one|each|this) perpendicular(?! (?:to each|NOUN))", "$1 perpendicular line"],
  ["perpendicular(?= (?:POINT|[A-Z]{2} from))", "perpendicular line"],
  ["perpendiculars", "perpendicular lines"],

  // Circles, and which of them is meant
  ["pass through each other's cent(?:re|er)s", ", each circle passes through the centre of the other circle"],
  ["each (?:of them |circle |one )?touch(?:es)? the other two", "pairwise touch"],
  ["centres? (POINTS) (?:have|has|and) (?=radi)", "centre $1 "],
  ["(?<=circles[^]*)the (larger|smaller|first|second|third|other) one", "the $1 circle"],
  [
    "THING of the (larger|smaller) of two concentric circles",
    "given two concentric circles. $1 of the $2 circle",
  ],
  ["(?:that|which) (?:is|are) (?:an? )?tangents? to", "touching"],
  ["circle ([A-Z]\\d?)", "circle ($1)"],
  ["(?:the|their) radii (?=are SIZES)", "the two radii "],
  ["(POINTPOINTPOINT is an? sector of an? circle)(?! with cent)", "$1 with centre $2"],
  ["(?<=circle[^]*)the (first|second|third|other)(?: one)?(?= (?:again )?at |[.,])", "the $1 circle"],
  ["the other two(?= at )", "the other two tangents"],
  ["on the circumference of", "on"],
  ["the circumference of (?=THING)", ""],
  ["(is an? tangent|are tangents|is the tangent) to", "$1 of"],
  ["(?:have|has|with) (?:their |its )?centres SIZES apart", ", the distance between the two centres is $1"],
  [
    "POINTPOINT is the common chord of (two circles(?: with centres POINT and POINT)?)",
    "$3 meet at $1 and $2",
  ],
  [
    "(two circles[^]*)LINE and LINE are (?:the )?diameters(?! of)",
    "$1$2 and $3 are respectively diameters of the two circles",
  ],
  ["(?<!(?:two|three|the)(?: [a-z-]+)? )circles (?=with cent)", "two circles "],
  [
    "two (?:intersecting|crossing) (circles(?: with cent(?:re|er)s POINT and POINT)?)",
    "two $1 meeting each other",
  ],
  ["one of the arcs", "the arc"],
  ["circle [ωΓγΩ]", "circle"],
  ["[ωΓγΩ]", "the circle"],

  // Their order
  [
    "(?:are|is) (?:[a-z]+ )?points,? (?:taken |lying |marked )?(in (?:this|that) order),? (?:lying |taken )?(?=on )",
    "lie $1 ",
  ],
  // Parallel lines
  ["(two parallel (?:lines|chords)(?: LINE and LINE)?) are SIZES apart", "the distance between $1 is $4"],
  [
    "(?<=LINE (?:∥|is parallel to|parallel to) LINE[^]*)between the (?:two )?(?:parallel )?(?:lines|chords)",
    "between $1 and $2",
  ],
  ["between the (?=lines|chords|parallel)", "between the two "],
  [
    "(?:are )?(?:both |all )?cut by (?:the )?(?:two )?(?:transversals|(?:straight )?lines) POINTPOINTPOINT and POINTPOINTPOINT",
    ". $2 lies on the segment $1$3. $5 lies on the segment $4$6",
  ],
  [
    "(?:both )?cut by (?:a |the |another )?(?:third |straight )*(?:transversal|line)( LINE)? at",
    ". the line$1 cuts them at",
  ],
  [
    "(?:co-|consecutive |same-side )?interior angles(?: on the same side(?: of the transversal)?)?(?= meet)",
    "co-interior angles",
  ],

  // Sides and angles by what they are in their figure
  ["(legs LINE and LINE) of the right angle", "$1"],
  ["the sides of (?=angle)", "the two sides of "],
  ["(?:two )?(?:sloping|slanting|slant|non-parallel) sides", "two legs"],
  ["parallel sides(?= (?:are )?LINE)|(?<=trapez[^]*)parallel sides", "bases"],
  ["perpendicular bisectors of the sides(?= of)", "perpendicular bisectors"],
  ["shorter sides(?= of an? right)", "legs"],
  ["the lengths? of (?=the (?:two |equal )*(?:sides|legs|bases|diagonals))", ""],
  [
    "leg(s?)(?<!(?:trapez|isosceles)[^]*)(?<=(?:right|hypotenuse)[^]*|(?=[^]*(?:right|hypotenuse)))(?![^]*trapez| (?:LINE and LINE )?of (?:an? |the )?isosceles)",
    "right-angle side$1",
  ],
  ["equal (?=sides LINE and LINE of (?:an? |the )?isosceles)", ""],
  ["opposite (?=(?:angles|sides|vertices|corners) POINT)", ""],
  ["(?<=base POINTPOINT[^]*)the base angles", "the angles $1 and $2"],
  ["(?<=\\2POINT = POINTPOINT[^]*)the base angles", "the angles $1 and $3"],

  // Figures and their names
  ["POINTPOINTPOINT is a straight line", "$2 lies on the segment $1$3"],
  ["POINTPOINTPOINTPOINT is a straight line", "$1, $2, $3 and $4 lie on a line in this order"],
  [`lines POINTPOINTPOINT and POINTPOINTPOINT (?=${MEET})`, "lines $1$3 and $4$6 "],
  ["POINTPOINTPOINT and POINT\\2POINT are straight lines", "$1$3 and $4$5 meet at $2"],
  ["\\(([a-z]+)\\) (?=SHAPE)", "$1 "],
  ["POINTPOINTPOINT is (an?|the) diameter", "$1$3 is $4 diameter"],
  ["POINTPOINTPOINT and POINTPOINTPOINT are (?:two )?diameters", "$1$3 and $4$6 are two diameters"],
  ["(?:exterior|external|interior) (angles? FIGURE)", "$1"],
  [`(?:let |${FIRST})FIGURE (?:is|be) (?:an? )?SHAPE`, "given $2 $1"],
  // "ABCD is a rectangular sheet of paper": it is folded as a rectangle is.
  ...[
    ["rectangular", "rectangle"],
    ["square", "square"],
    ["triangular", "triangle"],
  ].map(
    ([kind, shape]): Row => [
      `(?:let |${FIRST})FIGURE (?:is|be) an? ${kind} (?:sheet|piece|card)(?: of (?:paper|card|cardboard|metal))?`,
      `given ${shape} $1`,
    ],
  ),
  [`(?:the )?(?:straight )?line POINTPOINTPOINT (?=${MEET} ${ROUND})`, "the secant $1$2$3 "],
  ["(?:the )?(?:straight )?line FIGURE", "$1"],
  // Which of its diagonals halves a kite is told by its sides.
  ["kite POINTPOINTPOINTPOINT(?=[^]*\\1\\2 = \\2\\3)", "quadrilateral $1$2$3$4 ($1$2 = $2$3, $3$4 = $4$1)"],
  ["kite POINTPOINTPOINTPOINT", "quadrilateral $1$2$3$4 ($1$2 = $1$4, $3$2 = $3$4)"],
  ["LINE is an? (?:line )?segment", "given the segment $1"],
  ["POINT, an?y? (?:external )?point ([^,.;]{5,40}),", "the point $1 $2"],
  ["(?:an? )?external point POINT(?= to)", "the point $1"],
  ["external point POINT", "point $1 outside"],
  ["(?:label|call|name|denote) THING (?:as |by )?POINTS", "let $2 be $1"],
  ["denote by POINTS", "let $1 be"],
  ["let (?=(?:THING|it|them) (?:meets?|intersects?|cuts?|touch))", ""],
  ["(LINE), where POINT (?:is|lies) on THING,", "$1, $3 lies on $4,"],
  [",? (?:in which|where) ([^,.;]{3,40}),(?! (?:[A-Z]|angle|and) )(?! LINE )", " ($1)"],
  ["with (?:its |the )?(?:apex|vertex) (?:at )?POINT", "isosceles at $1"],
  ["with (?:its |the |a )?right angle at POINT", "right at $1"],
  ["has (?:its |the |a )?right angles? at POINTS", "is right at $1"],
  ["(?:that|which) is not (?:equilateral|isosceles|right-angled)|with no two sides (?:equal|parallel)", ""],
  ["POINT as (?:an? |the )?(?=NOUN)", "$1 the "],
  ["LINE as (?:an? |the )?(?=altitude|median|height|bisector)", "$1 the "],
  ["(?:with|on) THING as (?:an? )?diameter", "with diameter $1"],
  ["(?:with|on) THING as diameters", "with diameters $1"],
  [
    "(?<!(?:[A-Z]{3}|equilateral|regular|square) )with (?=centres?|centers?|radius|radii|diameter|sides?)",
    "",
  ],
  ["(?:the |an? )(tangents?) to THING at", "$1 of $2 at"],
  ["(tangents?) to THING from THING", "$1 from $3 to $2"],
  ["with (?=LINE ?:)", "such that "],
  ["of (?=(?:centres?|centers?|radius|radii|diameters?|side) )", ""],
  ["(tangents? at) (?:an? |the )?point POINT (?:of|on) the circle", "$1 $2"],
  ["(tangents? at) (?:an? |the )?point POINT (?:of|on) (?=an? circle)", "$1 $2 of "],
  ["point POINT of (?=the (?:side|base|segment|line|arc|circle))", "point $1 on "],
  ["(excircle|escribed circle)( of THING)? opposite (?:to )?(?:the )?(?:vertex )?POINT", "$1 angle $4$2"],
  ["(arc LINE)( of THING)? (?:that does not contain|not containing) POINT", "$1 not containing $5$3"],
  ["reflections? of THING (?:in|across|about|through)", "reflection of $1 over"],
  ["(?:are|be) (?=(?:the )?(?:midpoints|feet|centres|centers|projections|reflections))", "are respectively "],
  [
    "POINT is the point (?:where|at which|in which) THING (?:meet|intersect|cross|are concurrent)",
    "$2 meet at $1",
  ],
  [
    "(?:ray )?POINTPOINT stands on (?:the )?(?:line )?LINE(?: at POINT)?",
    "$1 lies on the segment $3. draw the ray $1$2",
  ],
  ["exterior angle( of THING) at POINT", "exterior angle at $3$1"],
  ["(?:have|share) (?:an? |the )?common angle(?: at)? POINT", "share the vertex $1"],
  [
    `(?:let )?(?:the points? )?POINTS (?:is|are|be) the points? (?:where|at which|in which) THING ${MEET} THING`,
    "$2 meet $3 at $1",
  ],
  ["in (?=POINTS)", "at "],
  ["lie, (in (?:this|that) order), (on THING)", "lie $2 $1"],
  ["POINTS are (?:the )?points of trisection of THING", "$1 divide $2 into three equal parts"],
  ["THING (?:is|are) trisected (?:at|by) (?:the points )?POINTS", "$2 divide $1 into three equal parts"],
  [
    "POINT divides (?:the )?(?:side |line |segment |line segment |base )?POINTPOINT( of THING)? (?:internally )?in the ratio (\\d+) ?: ?(\\d+)",
    "$1 lies on $2$3$4 such that $2$1 : $1$3 = $6 : $7",
  ],
  ["THING is divided (?:at|by) POINT", "$2 divides $1"],
  ["divides THING (?:so|such) that", "lies on $1 such that"],

  // Courses, and what is seen from where
  [
    "(?<=two (?:[a-z]+ ){0,2}([a-z]+)s [^]*)the (?:shorter|lower|nearer)(?: (?:one|\\1)|(?= (?:is|has|stands)))",
    "the first $1",
  ],
  [
    "(?<=two (?:[a-z]+ ){0,2}([a-z]+)s [^]*)the (?:taller|higher|farther)(?: (?:one|\\1)|(?= (?:is|has|stands)))",
    "the second $1",
  ],
  ["(to|with) the horizontal(?! [a-z])", "$1 the horizontal plane"],
  ["at an angle (?:of )?SIZES (?:to|with) THING", "making with $2 an angle $1"],
  ["has (?:flown|travelled|traveled|walked|sailed|moved|gone) (?=SIZES)", "travels "],
  ["(?:on |by |with )?SIZES of (string|rope|wire|cable)", "with the $2 long $1"],
  ["the (?:town|city|village|port) of (?=town|the town)", ""],
  [`(?:is |lies )?SIZES ${WAY} of THING`, "away from $3 $1 $2"],
  [`(?:is |lies )${WAY} of`, "lies $1 of"],
  [`(${GO}) SIZES from THING to`, "$1 from $3 $2 to"],
  ["(?<!(?:radius|diameter|side|of) )(?:then )?(?:another )?SIZES from THING to", "travels from $2 $1 to"],
  ["for (?:another |a further )?(?=SIZES )", ""],
  [`(?:turns?|(?:changes|alters) (?:its |his |her )?(?:course|direction)) and (?=(?:${GO}) )`, ""],
  ["(?:in|on) (?:an? |the same )?(?:straight |horizontal )?line with", "in line with"],
  ["(?:at|with|through|is seen at|makes) (?:an? )?(angles? of (?:elevation|depression))", "under the $1"],
  [
    "at a height of SIZES|SIZES (?=above (?:the |an? )?(?:[a-z]+ ){0,2}(?:ground|sea level|sea|water|street|road|floor))",
    "high $1$2 ",
  ],
  ["high (SIZES ) ?above (?:the )?THING", "high $1"],
  [
    "(?:an? |the |one |each )?SIZES (?:long )?(ladder|rope|wire|cable|string|plank|ramp|beam)",
    "the $2 long $1",
  ],
  [
    "(?:an? |the |one |each )?SIZES (?:high |tall )?(tower|pole|post|tree|building|cliff|wall|flagpole|mast|stick)",
    "the $2 high $1",
  ],
  ["at (?=\\d+(?:\\.\\d+)? km/h)", "with the speed "],

  // How long
  ["\\((\\d*[a-z] ?[-−+] ?\\d+)\\)°", "$1°"],
  ["\\((\\d+) ?\\+ ?(\\d*[a-z])\\)°", "$2 + $1°"],
  ["= \\((\\d+) ?[-−] ?(\\d*[a-z])\\)°", "+ $2 = $1°"],
  ["(\\d*[a-z])°", "$1"],
  ["of (?=SIZES|\\d*[a-z](?: [-+,]|,))", ""],
  ["of heights? (?=SIZES)", "high "],
  ["(?:have|has) (?:a |the )?lengths? SIZES", "long $1"],
  ["SIZES (long|wide|high|tall|deep)", "$2 $1"],
  ["one (angle|side) of THING is SIZES", "$2 has one $1 $3"],
  ["THING exceeds THING by SIZES", "$1 is greater than $2 $3"],
  ["(longer|larger|greater|shorter|smaller|more|less) than THING by SIZES", "$1 than $2 $3"],
  ["(?:angle POINT|FIGURE), which (?:measures|is) SIZES", "angle $1$2, angle $1$2 = $3"],
  ["measures? (?=SIZES)", "is "],
  // "AB và DC bằng 6 cm" would tell their lengths.
  ["(distance between THING and THING) is (?=SIZES)", "$1 amounts to "],
  ["its distance from THING is SIZES", "it away from $1 $2"],
  ["its distance from THING", "the distance from it to $1"],
  ["distance of THING from THING", "distance from $1 to $2"],
  ["makes? an angle SIZES with (THING|[a-z](?!\\p{L}))", "makes with $2 an angle $1"],
  ["each (?=pass|touch|goes)", "each circle "],
  ["SIZES (longer|larger|greater|shorter|smaller|more|less) than THING", "$2 than $3 $1"],
  ["angle at the cent(?:re|er),? (?=FIGURE)", "angle "],
  [
    "the angle subtended by the chord POINTPOINT at the cent(?:re|er) POINT",
    "$1$2 is a chord of the circle with centre $3, angle $1$3$2",
  ],
  [
    "angle subtended by (?:the )?(?:chord |arc )?POINTPOINT at (?:an? |the )?point POINT on the (major|minor) arc",
    "angle $1$3$2, $3 lies on the $4 arc $1$2",
  ],
  [
    "angle subtended by (?:the )?(?:chord |arc )?POINTPOINT at (?:an? |the )?(?:point )?POINT",
    "angle $1$3$2",
  ],
  ["POINT, SIZES (?:away )?from THING,", "$1 away from $3 $2"],
  ["(?:are )?SIZES apart", "apart $1"],
  ["and (?:then )?(?=SIZES (?:due |north|south|east|west))", ", then travels "],
  ["SIZES (due [a-z]+|north|south|east|west) from POINT to", "from $3 $1 $2 to"],
  [
    "(?<!(?:high|long|wide|deep|tall|radius|diameter|radius of|diameter of) )(?:(?:(?:that|which) )?(?:is|lies) )?SIZES (?:away )?from THING",
    "away from $2 $1",
  ],
  [
    "from (?:an? |the )?(point POINT(?: on (?:the )?(?:level |horizontal )?ground)?(?:,? away from [^,]{1,40})?|THING),? (?:the )?angle of (elevation|depression) of (?:the )?THING is SIZES",
    "from $1, see $5 under the angle of $4 $6",
  ],
  [
    "((?:chord|arc) POINTPOINT(?: of [^.,]*?)?) subtends an angle (?:of )?SIZES at (?:the cent(?:re|er) )?POINT(?: of THING)?",
    "$1, angle $2$5$3 = $4",
  ],
  ["angles FIGURE, FIGURE and FIGURE are (?:all )?equal", "angle $1 = angle $2 = angle $3"],
  ["(\\d) ?× ?(?=angle)", "$1 "],
  ["×", "·"],
  ["triangles FIGURE and FIGURE are (congruent|similar)", "triangle $1 is $3 to triangle $2"],
  ["≅", "="],

  // Questions
  ["can you (?=draw|construct|find)", ""],
  ["what can (?:you say|be said|you conclude) (?:about|of)", "what kind of figure is"],
  [
    "what (?:kind|type|sort) of (?:figure|quadrilateral|triangle|polygon|shape) is THING",
    "$1 is which figure",
  ],
  ["what (?:is|are)", "find"],
  ["how (?:long|large|big) (?:is|are)", "find"],
  ["how (?:high|tall) (?:is|are)", "find the height of"],
  ["how wide (?:is|are)", "find the width of"],
  ["how far apart are", "find the distance between"],
  ["how far is THING from THING", "find the distance from $1 to $2"],

  // What is done
  [
    "(?<=, |. |^)the line joining the midpoints POINT of (LINE) and POINT of (LINE)",
    "let $1 be the midpoint of $2, let $4 be the midpoint of $5. the line $1$4",
  ],
  ["an? (?=semi-?circle)", ""],
  ["from THING cut off", "on $1 take"],
  ["(?:cut|mark|lay) off", "take"],
  ["(?:the |these |two )*tangents touch THING at", "the two tangents touch $1 at"],
  ["to THING draw THING from (?=THING)", "given $1. draw $2 to it from "],
  [
    "(?:join )?(?:LINE|POINT(?: is joined)? to POINT)(?: is joined)? and (?:is )?(?:produced?|extend(?:ed)?)(?: it)? to (?:an? |the )?(?:point )?(?=POINT)",
    "produce $1$2$3 to ",
  ],
  ["(?:join LINE|LINE is joined) and (?:is )?produced?(?: it)?,? (?:to )?(?=meet)", "$1$2 produced "],
  ...done("drawn|constructed|described|erected|dropped", "draw"),
  ...done("taken|chosen|marked|picked", "take"),
  ...done("produced|extended|prolonged", "produce"),
  ...done("joined", "join"),
  [
    "(?:produce|extend) (?:the )?(?:sides? )?LINE, LINE and LINE(?: of THING)? to POINT, POINT and POINT",
    "produce $1 to $5, produce $2 to $6, produce $3 to $7",
  ],
  ["(produce|extend) (?:the )?(?:straight )?(?:line|base|side|hypotenuse|diagonal) (?=LINE)", "$1 "],
  ["join POINT, POINT and POINT(?! to)", "join $1$2, $2$3 and $3$1"],
  ["(THING|it) is folded", "fold $1"],
  ["draw THING on THING on the same side", "on $2 draw $1 on the same side"],
  ["draw THING (?:externally |outwards )?on (?!(?:the same|opposite) )THING", "on $2 draw $1 outwards"],
  [
    "tangents to (THING|it) at POINT, (?:at )?POINT and (?:at )?(?:a third point )?POINT",
    "tangents of $1 at $3, $4 and $5",
  ],
  [
    "(?<=tangents of [^.]{1,20} at POINT, POINT and POINT[^]*)the other two tangents",
    "the tangents at $1 and $2",
  ],
  [
    "THING is the image of THING under (?:an? )?reflection (?:in|across|over|through)",
    "$1 is the reflection of $2 over",
  ],
  ["THING is reflected (?:in|across|about|through|over) THING to", "the reflection of $1 over $2 is"],
  ["(?:produced?|extended?) (.{0,20}?)to meet", "produced $1meet"],
  // "AB and DC produced" of ABCD: beyond the side BC
  [
    `(?:the )?(?:sides )?POINTPOINT and POINTPOINT (?:produced|extended) (?=${MEET} at)(?<=(?:\\2\\4|\\4\\2)[^]*)`,
    "the opposite ray of ray $2$1 and the opposite ray of ray $4$3 ",
  ],
  [
    `POINTPOINT (?:produced|extended) and POINTPOINT (?:produced|extended) (?=${MEET})`,
    "the opposite ray of ray $2$1 and the opposite ray of ray $4$3 ",
  ],
  ["LINE and LINE ([^.]+)\\. when produced( beyond POINTS)?, they", "$1 and $2 $3. produce $1 and $2$4,"],
  [
    "(?:produce|extend) (?:the |two )?(?:sides )?LINE and LINE( of THING)?(?: beyond [A-Z] and [A-Z])? to (?:the )?(?:points )?POINT and POINT",
    "produce $1 to $5 and produce $2 to $6",
  ],
  ["(produce|extend) (LINE(?: beyond POINT)?) and (?:take|choose|mark|pick)", "$1 $2 to"],
  [
    "(?:produce|extend) (?:NOUN )?(LINE(?: of THING)?) (?:both ways|in both directions) to",
    "produce $2 both ways to",
  ],
  [",? when (?:produced|extended)(?: beyond POINTS)?,?", " produced"],
  ["through POINT (?:an? |the )(?:straight )?line (parallel|perpendicular) to", "the line through $1 $2 to"],
  [
    `(${MEET}) (?:the |an? )?(chord|diameter) POINTPOINT (?:produced|extended) at POINT`,
    "$1 the line containing the $2 $3$4 at $5, $5 lies on the opposite ray of ray $4$3",
  ],
  [
    `(?:the |an? )?(chord|diameter) LINE (?:produced|extended) (?=(?:${MEET} )?at)`,
    "the line containing the $1 $2 ",
  ],
  [`(${MEET}) ([a-z]) (?=at)`, "$1 the line $2 "],
  [
    "POINTPOINT (?:is perpendicular to|⊥) LINE(?<=(?:\\3 and [A-Z]{2}|[A-Z]{2} and \\3) [a-z ]*(?:meet|cut|intersect|cross)(?:ing)? [a-z ]*\\1\\W[^]*)",
    "the ray $1$2 is perpendicular to $3",
  ],
  [`(${MEET}) POINTPOINT produced (?=at)`, "$1 the opposite ray of ray $3$2 "],
  [`POINTPOINT produced (?:beyond POINT )?${MEET} (?=${ROUND})`, "the opposite ray of ray $2$1 meets "],
  [`produced? POINTPOINT(?: beyond POINT)?,? meet (?=${ROUND})`, "the opposite ray of ray $2$1 meets "],
  [",? and (?=(?:produce|draw|take|join) (?:the |an? |LINE|POINT))", ". "],
  ["until they meet(?: each other)?(?= at)", "to meet"],
  [
    "draw ([^.,]{5,50}?) to THING from (?:an? |the )?point POINT outside(?: it)?",
    "from the point $3 outside $2 draw $1",
  ],
  ["to THING from (?:an? |the )?point POINT outside(?: it)?", "to $1 from the point $2"],
  ["drawn (?=to|from|on|outside|inside|in|through|at|parallel|perpendicular)", ""],
  ["(perpendicular to LINE and LINE) meet them", "$1 meet $2 and $3"],
  ["to (?=meet|cut|intersect|touch)", ""],
  ["touch(?:es|ing)? (?:each other )?(externally|internally)", "touch $1"],
  ["touch(?:es)? THING (externally|internally)", "touch $2 with $1"],
  [`${MEET} (?:each other )?at right angles`, "are perpendicular to each other"],

  // Halves
  ["angle ANGLE is bisected by LINE", "$2 is the bisector of angle $1"],
  // "Phân giác của góc AOC và góc BOD = 70°" would halve both.
  ["(bisects (?:the )?angle ANGLE) and (?=(?:angle )?(?:FIGURE|LINE) = )", "$1. "],
  ["LINE bisects (?=(?:the )?(?:straight |right )?angle)", "$1 is the bisector of "],
  ["bisects (?=(?:the )?(?:straight |right )?angle )", "is the bisector of "],
  ["bisects? each other at right angles", "are perpendicular to each other at the midpoint of each line"],
  ["bisects? each other(?! at)", "meet at the midpoint of each line"],
  ["THING bisects THING at POINT", "$1 meets $2 at its midpoint $3"],
  ["bisects? each other at POINT", "meet at the midpoint $1 of each line"],
  ["THING (?:is|are) bisected by LINE at POINT", "$2 meets $1 at its midpoint $3"],
  ["THING is bisected (?:at|in) POINT", "$2 is the midpoint of $1"],
  ["THING are bisected (?:at|in) POINTS", "$2 are respectively the midpoints of $1"],
  ["in the ratio (\\d+) ?: ?(\\d+)(?! ?:)", "in the ratio $1 and $2"],
  // Of whom that is told, nobody knows.
  ["bisects? it(?! at)", "halves it"],
  ["(?<=sides? of )it(?=[.,;])", "thisthing"],
];
