/** What is asked, and what is done: in Vietnamese the verb comes first */
import { FIRST, MEET, MEETING, type Row } from "./row";

/** "Points D and E are taken", but "AC and BD meet at E, and F is taken": who speaks of E has spoken already. */
const done = (verbs: string, told: string): readonly Row[] => [
  [
    `AB and CD are ${verbs.split("|")[0]} → ${told} AB and CD`,
    `(?<!(?:=|at|to|on|of|in|from|through|meets?|cuts?) )THING and THING are (?:then |both )?(?:${verbs})`,
    `${told} $1 and $2`,
  ],
  [
    `AB is ${verbs.split("|")[0]} → ${told} AB`,
    `(?<!(?:=|at|to|meets?|cuts?) )THING (?:is|are) (?:then |both )?(?:${verbs})`,
    `${told} $1`,
  ],
];
/** How compasses are set */
const COMPASSES = "cent(?:re|er) POINT(?:,? and|,)? radius (?:of )?SIZES";
/**
 * Only ever tested ahead, in the two rows where a produced line meets a circle, so the matched
 * words stay in the text and both replacements can stop at "meets ". "CO produced meet the circle"
 * thus becomes "the opposite ray of ray OC meets the circle", with "the circle" left untouched.
 * Keep every group here non-capturing, so that the $ numbers of a row that uses it never depend on
 * it. The article may be absent, but "a circle" does not match, and nothing closes the word, so
 * "circles" passes too.
 */
const ROUND = "(?:the |its )?(?:circle|circumcircle|semicircle)";

/** Sides of the quadrilateral told before (its corners are the first four groups) that lean to each other beyond the letter told last */
const BESIDE =
  "(?=(?:\\1\\2|\\4\\3) and (?:\\4\\3|\\1\\2)|(?:\\2\\1|\\3\\4) and (?:\\3\\4|\\2\\1)|(?:\\1\\4|\\2\\3) and (?:\\2\\3|\\1\\4)|(?:\\4\\1|\\3\\2) and (?:\\3\\2|\\4\\1))";

/**
 * Order matters, for later rows read the wording earlier ones leave: "what can be said of F" turns
 * into "what kind of figure is F", and the next row makes that "F is which figure". Narrow rows
 * stand before broad ones: were "cut off" replaced first, "from AC cut off" could no longer become
 * "on AC take". Capitalised words such as POINT and LINE count as groups themselves, so
 * parentheses around one add another. In the row on joined midpoints, POINT is 1, (LINE) takes 2
 * and 3, and the next POINT is 4, hence $4 and $5.
 */
export const DEEDS: readonly Row[] = [
  // Questions
  ["can you draw → draw", "can you (?=draw|construct|find)", ""],
  [
    "what can be said of → what kind of figure is",
    "what can (?:you say|be said|you conclude) (?:about|of)",
    "what kind of figure is",
  ],
  [
    "what kind of figure is F → F is which figure",
    "what (?:kind|type|sort) of (?:figure|quadrilateral|triangle|polygon|shape) is (THING|it)",
    "$1 is which figure",
  ],
  ["what is → find", "what (?:is|are)", "find"],
  [
    "angle ABE = 52° and angle BEF is to be found → angle ABE = 52°. find angle BEF",
    "(?:,? and )?THING (?:is|are) (?:to be (?:found|calculated|determined|worked out)|required|wanted)",
    ". find $1",
  ],
  ["how long is → find", "how (?:long|large|big) (?:is|are)", "find"],
  ["how high is → find the height of", "how (?:high|tall) (?:is|are)", "find the height of"],
  [
    "the height of the tree → the tallness of the tree",
    "height(?= of (?:an?|the|this|each) (?!(?:[a-z-]+ )?(?:SHAPE|segment|arc|sector|cone|cylinder|prism|pyramid)(?!\\p{L}))[a-z])",
    "tallness",
  ],
  ["how wide is → find the width of", "how wide (?:is|are)", "find the width of"],
  ["how far apart are → find the distance between", "how far apart are", "find the distance between"],
  [
    "how far is C from A → find the distance from C to A",
    "how far is THING from THING",
    "find the distance from $1 to $2",
  ],
  // What is done
  [
    "the line joining the midpoints D of AB and E of AC → let D be the midpoint of AB, let E be the midpoint of AC. the line DE",
    "(?<=, |. |^)the line joining the midpoints POINT of (LINE) and POINT of (LINE)",
    "let $1 be the midpoint of $2, let $4 be the midpoint of $5. the line $1$4",
  ],
  ["a semicircle → semicircle", "an? (?=semi-?circle)", ""],
  ["from AC cut off → on AC take", "from THING cut off", "on $1 take"],
  ["cut off → take", "(?:cut|mark|lay) off", "take"],
  [
    "tangents touch the circle at → the two tangents touch the circle at",
    "(?:the |these |two )*tangents touch THING at",
    "the two tangents touch $1 at",
  ],
  [
    "to a circle draw two tangents from P → given a circle. draw two tangents to it from P",
    "to THING draw THING from (?=THING)",
    "given $1. draw $2 to it from ",
  ],
  [
    "AM is joined and produced to N → produce AM to N",
    "(?:join )?(?:LINE|POINT(?: is joined)? to POINT)(?: is joined)? and (?:is )?(?:produced?|extend(?:ed)?)(?: it)? to (?:an? |the )?(?:point )?(?=POINT)",
    "produce $1$2$3 to ",
  ],
  [
    "CO is joined and produced to meet → CO produced meet",
    "(?:join LINE|LINE is joined) and (?:is )?produced?(?: it)?,? (?:to )?(?=meet)",
    "$1$2 produced ",
  ],
  [
    "with centre A and radius 7 cm draw an arc → draw an arc centre A and radius 7 cm",
    `${FIRST}(?:with )?(${COMPASSES}),? draw (?:an?|another) (arc|circle)`,
    "draw an $4 $1",
  ],
  [
    "draw an arc, and with centre B and radius 6 cm another arc → draw an arc. draw an arc centre B and radius 6 cm",
    `(?<=draw [^.]*),? and (?:with )?(${COMPASSES}),? (?:draw )?(?:an?|another) (arc|circle)`,
    ". draw an $4 $1",
  ],
  ...done("drawn|constructed|described|erected|dropped", "draw"),
  [
    "given two squares, ABCD and AEFG. → given two squares ABCD and AEFG.",
    "(?<=(?:draw|given) (?:two|three) (?:[a-z]+ )?NOUN), (?=(?:FIGURE and FIGURE|LINE and LINE)(?:[.,]| so| such))",
    " ",
  ],
  ...done("taken|chosen|marked|picked", "take"),
  ...done("produced|extended|prolonged", "produce"),
  ...done("joined", "join"),
  [
    "produce the sides AB, BC and CA of triangle ABC to D, E and F → produce AB to D, produce BC to E, produce CA to F",
    "(?:produce|extend) (?:the )?(?:sides? )?LINE, LINE and LINE(?: of THING)? to POINT, POINT and POINT",
    "produce $1 to $5, produce $2 to $6, produce $3 to $7",
  ],
  [
    "extend side AB → extend AB",
    "(produce|extend) (?:the )?(?:straight )?(?:line|base|side|hypotenuse|diagonal) (?=LINE)",
    "$1 ",
  ],
  ["join D, E and F → join DE, EF and FD", "join POINT, POINT and POINT(?! to)", "join $1$2, $2$3 and $3$1"],
  ["it is folded → fold it", "(THING|it) is folded", "fold $1"],
  [
    "draw squares ACDE and CBFG on AC and CB on the same side → on AC and CB draw squares ACDE and CBFG on the same side",
    "draw THING on THING on the same side",
    "on $2 draw $1 on the same side",
  ],
  [
    "draw squares on its three sides → on its three sides draw squares outwards",
    "draw THING (?:externally |outwards )?on (?!(?:the same|opposite) )THING(?![^.]*(?:inside|inwards|internally))",
    "on $2 draw $1 outwards",
  ],
  [
    "tangents to it at A, at B and at a third point M → tangents of it at A, B and M",
    "tangents to (THING|it) at POINT, (?:at )?POINT and (?:at )?(?:a third point )?POINT",
    "tangents of $1 at $3, $4 and $5",
  ],
  [
    "tangents of it at A, B and M the other two tangents → tangents of it at A, B and M the tangents at A and B",
    "(?<=tangents of [^.]{1,20} at POINT, POINT and POINT[^]*)the other two tangents",
    "the tangents at $1 and $2",
  ],
  [
    "D is the image of A under a reflection in → D is the reflection of A over",
    "THING is the image of THING under (?:an? )?reflection (?:in|across|over|through)",
    "$1 is the reflection of $2 over",
  ],
  [
    "A is reflected in BC to → the reflection of A over BC is",
    "THING is reflected (?:in|across|about|through|over) THING to",
    "the reflection of $1 over $2 is",
  ],
  ["produced to meet → produced meet", "(?:produced?|extended?) (.{0,20}?)to meet", "produced $1meet"],
  // "AB and DC produced" of ABCD: beyond the side BC
  // Beyond the letter told last, if the letters run side by side
  [
    "given quadrilateral ABCD. the sides AB and DC are produced to meet at E → given quadrilateral ABCD. AB produced and DC produced meet at E",
    `
      (?<=(?<![A-Z])POINTPOINTPOINTPOINT(?![\\p{L}'])[^]*)(?:
          (?:when )?produced? (?:the )?(?:sides |lines )?${BESIDE}LINE and LINE(?: to|,? they)?
          |(?:when )?(?:the )?(?:opposite )?(?:sides |lines )?${BESIDE}LINE and LINE,?(?: when| are)? (?:
              produced|extended
            )(?: to| and|,)?(?: they)?
        ) (?=meet|intersect|cut)
    `,
    "$5$7 produced and $6$8 produced ",
  ],
  [
    "quadrilateral ABCD. AB and DC produced meet at → quadrilateral ABCD. the opposite ray of ray BA and the opposite ray of ray CD meet at",
    `(?:the )?(?:sides )?POINTPOINT and POINTPOINT (?:produced|extended) (?=${MEET} at)(?<=(?:\\2\\4|\\4\\2)[^]*)`,
    "the opposite ray of ray $2$1 and the opposite ray of ray $4$3 ",
  ],
  [
    "AB produced and DC produced meet → the opposite ray of ray BA and the opposite ray of ray CD meet",
    `POINTPOINT (?:produced|extended) and POINTPOINT (?:produced|extended) (?=${MEET})`,
    "the opposite ray of ray $2$1 and the opposite ray of ray $4$3 ",
  ],
  [
    "AB and DC, when produced, meet at E → produce AB and DC to meet at E",
    "LINE and LINE,? when (?:produced|extended),? (?=(?:meet|intersect|cut)(?: each other)?(?: at)? POINT)",
    "produce $1 and $2 to ",
  ],
  [
    "AB and CD are two chords of a circle. when produced beyond B and D, they → AB and CD are two chords of a circle. produce AB and CD beyond B and D,",
    "LINE and LINE ([^.]+)\\. when produced( beyond POINTS)?, they",
    "$1 and $2 $3. produce $1 and $2$4,",
  ],
  [
    "produce the sides AB and AC of triangle ABC to D and E → given triangle ABC. produce AB and AC to D and E",
    `${FIRST}(produce|extend) (?:the |two )?(?:sides )?LINE and LINE of (?:an? |the )?(triangle FIGURE)(?= to)`,
    "given $4. $1 $2 and $3",
  ],
  [
    "produce the sides AB and AC to D and E → produce AB to D and produce AC to E",
    "(?:produce|extend) (?:the |two )?(?:sides )?LINE and LINE( of THING)?(?: (?:beyond|past) [A-Z](?: and [A-Z])?)? to (?:the )?(?:points )?POINT and POINT",
    "produce $1 to $5 and produce $2 to $6",
  ],
  [
    "produce AC beyond C and take → produce AC beyond C to",
    "(produce|extend) (LINE(?: beyond POINT)?) and (?:take|choose|mark|pick)",
    "$1 $2 to",
  ],
  [
    "extend AB in both directions to → produce AB both ways to",
    "(?:produce|extend) (?:NOUN )?(LINE(?: of THING)?) (?:both ways|in both directions) to",
    "produce $2 both ways to",
  ],
  ["AB when extended → AB produced", ",? when (?:produced|extended)(?: beyond POINTS)?,?", " produced"],
  [
    "through Q a line parallel to → the line through Q parallel to",
    "through POINT (?:an? |the )(?:straight )?line (parallel|perpendicular) to",
    "the line through $1 $2 to",
  ],
  [
    "meets the chord AB produced at P → meets the line containing the chord AB at P, P lies on the opposite ray of ray BA",
    `(${MEET}) (?:the |an? )?(chord|diameter) POINTPOINT (?:produced|extended) at POINT`,
    "$1 the line containing the $2 $3$4 at $5, $5 lies on the opposite ray of ray $4$3",
  ],
  [
    "a diameter AB produced intersect at → the line containing the diameter AB intersect at",
    `(?:the |an? )?(chord|diameter) LINE (?:produced|extended) (?=(?:${MEET} )?at)`,
    "the line containing the $1 $2 ",
  ],
  ["crosses l at → crosses the line l at", `(${MEET}) ([a-z]) (?=at)`, "$1 the line $2 "],
  [
    "AB and CD intersecting at K KE ⊥ AB → AB and CD intersecting at K the ray KE is perpendicular to AB",
    "POINTPOINT (?:is perpendicular to|⊥) LINE(?<=(?:\\3 and [A-Z]{2}|[A-Z]{2} and \\3) [a-z ]*(?:meet|cut|intersect|cross)(?:ing)? [a-z ]*\\1\\W[^]*)",
    "the ray $1$2 is perpendicular to $3",
  ],
  [
    "cuts BC produced at → cuts the opposite ray of ray CB at",
    `(${MEETING}) POINTPOINT produced (?=at)`,
    "$1 the opposite ray of ray $3$2 ",
  ],
  [
    "CO produced meet the circle → the opposite ray of ray OC meets the circle",
    `POINTPOINT produced (?:beyond POINT )?${MEET} (?=${ROUND})`,
    "the opposite ray of ray $2$1 meets ",
  ],
  [
    "produce AB, meet the circle → the opposite ray of ray BA meets the circle",
    `produced? POINTPOINT(?: beyond POINT)?,? meet (?=${ROUND})`,
    "the opposite ray of ray $2$1 meets ",
  ],
  ["E and draw CF → E. draw CF", ",? and (?=(?:produce|draw|take|join) (?:the |an? |LINE|POINT))", ". "],
  ["until they meet at → to meet at", "until they meet(?: each other)?(?= at)", "to meet"],
  [
    "draw secants PAB and PCD to a circle from an point P outside → from the point P outside a circle draw secants PAB and PCD",
    "draw ([^.,]{5,50}?) to THING from (?:an? |the )?point POINT outside(?: it)?",
    "from the point $3 outside $2 draw $1",
  ],
  [
    "to a circle centre O from an point P outside → to a circle centre O from the point P",
    "to THING from (?:an? |the )?point POINT outside(?: it)?",
    "to $1 from the point $2",
  ],
  ["drawn at → at", "drawn (?=to|from|on|outside|inside|in|through|at|parallel|perpendicular)", ""],
  [
    "perpendicular to AC and BC meet them → perpendicular to AC and BC meet AC and BC",
    "(perpendicular to LINE and LINE) meet them",
    "$1 meet $2 and $3",
  ],
  ["to meet → meet", "to (?=meet|cut|intersect|touch)", ""],
  [
    "touching internally → touch internally",
    "touch(?:es|ing)? (?:each other )?(externally|internally)",
    "touch $1",
  ],
  [
    "touches circle (O) internally → touch internally with circle (O)",
    "touch(?:es)? THING (externally|internally)",
    "touch $2 with $1",
  ],
  [
    "cut at right angles → are perpendicular to each other",
    `${MEET} (?:each other )?at right angles`,
    "are perpendicular to each other",
  ],
  // Halves
  [
    "angle BAD is bisected by AC → AC is the bisector of angle BAD",
    "angle ANGLE is bisected by LINE",
    "$2 is the bisector of angle $1",
  ],
  // "Phân giác của góc AOC và góc BOD = 70°" would halve both.
  [
    "bisects angle BAC and AB = CD → bisects angle BAC. AB = CD",
    "(bisects (?:the )?angle ANGLE) and (?=(?:angle )?(?:FIGURE|LINE) = )",
    "$1. ",
  ],
  [
    "AD bisects angle → AD is the bisector of angle",
    "LINE bisects (?=(?:the )?(?:straight |right )?angle)",
    "$1 is the bisector of ",
  ],
  [
    "bisects angle ABC → is the bisector of angle ABC",
    "bisects (?=(?:the )?(?:straight |right )?angle )",
    "is the bisector of ",
  ],
  [
    "bisect each other at right angles → are perpendicular to each other at the midpoint of each line",
    "bisects? each other at right angles",
    "are perpendicular to each other at the midpoint of each line",
  ],
  [
    "bisect each other → meet at the midpoint of each line",
    "bisects? each other(?! at)",
    "meet at the midpoint of each line",
  ],
  [
    "the radius OC bisects AB at M → the radius OC meets AB at its midpoint M",
    "THING bisects THING at POINT",
    "$1 meets $2 at its midpoint $3",
  ],
  [
    "bisect each other at M → meet at the midpoint M of each line",
    "bisects? each other at POINT",
    "meet at the midpoint $1 of each line",
  ],
  [
    "the chord AB of a circle centre O is bisected by CD at M → CD meets the chord AB of a circle centre O at its midpoint M",
    "THING (?:is|are) bisected by (?:the )?(?:[a-z]+ )?LINE at POINT",
    "$2 meets $1 at its midpoint $3",
  ],
  [
    "BC is bisected at P → P is the midpoint of BC",
    "THING is bisected (?:at|in) POINT",
    "$2 is the midpoint of $1",
  ],
  [
    "the sides AB and AC are bisected at M and N → M and N are respectively the midpoints of the sides AB and AC",
    "THING are bisected (?:at|in) POINTS",
    "$2 are respectively the midpoints of $1",
  ],
  [
    "in the ratio 1: 2 → in the ratio 1 and 2",
    "in the ratio (\\d+) ?: ?(\\d+)(?! ?:)",
    "in the ratio $1 and $2",
  ],
  // Of whom that is told, nobody knows.
  ["bisects it → halves it", "bisects? it(?! at)", "halves it"],
  ["side of it. → side of thisthing.", "(?<=sides? of )it(?=[.,;])", "thisthing"],
];
