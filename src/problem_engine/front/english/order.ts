/**
 * English in the order of Vietnamese: what is done comes first, and things follow one another. What these rows put is English still, so each
 * of them counts on those above it, and the dictionary has only words to say.
 *
 * Capitals stand for what keeps its letters: POINT ("A", "B'"), LINE (two of them), FIGURE (three and more), ANGLE (a corner or three points),
 * SIZES ("5 cm and 2√3"); POINTS are one or several. THING is any name, or what a noun calls so: "the midpoint M of the side BC".
 * `$1` is the first of these. Everything else is a regular expression, and meets whole words. Sentences begin with small letters here.
 */
export type Row = readonly [english: string, ordered: string];

/** "Points D and E are taken", but "AC and BD meet at E, and F is taken": who speaks of E has spoken already. */
const DONE = "(?<!(?:=|at|to|meets?|cuts?) )THING (?:is|are) (?:then |both )?";

export const ORDER: readonly Row[] = [
  // A name for one thing, and one for that which has several
  ["(an?|the|one|each|this) perpendicular(?! (?:to each|NOUN))", "$1 perpendicular line"],
  ["perpendicular(?= POINT)", "perpendicular line"],
  ["perpendiculars", "perpendicular lines"],
  ["the (second|third|other)(?: one)?(?= (?:again )?at |[.,])", "the $1 circle"],
  ["the other two(?= at | externally)", "the other two tangents"],
  ["(?:on )?the circumference of", "on"],
  ["one another", "each other"],
  ["one of the arcs", "the arc"],
  ["between the (?=lines|chords|parallel)", "between the two "],

  // Names
  ["POINT, an? (?:external )?point ([^,.;]{5,40}),", "the point $1 $2"],
  ["(?:label|call|name|denote) THING (?:as |by )?POINTS", "let $2 be $1"],
  ["denote by POINTS", "let $1 be"],
  ["let (?=FIGURE be)", "given "],
  ["let (?=(?:THING|it) (?:meets?|intersects?|cuts?|touch))", ""],
  [",? (?:in which|where) ([^,.;]{3,40}),", " ($1)"],
  ["with (?:its |the )?(?:apex|vertex) (?:at )?POINT", "isosceles at $1"],
  ["with (?:its |the |a )?right angle at POINT", "right at $1"],
  ["has (?:its |the |a )?right angle at POINT", "is right at $1"],
  ["POINT as (?:an? |the )?(?=NOUN)", "$1 the "],
  ["LINE as (?:an? |the )?(?=altitude|median|height|bisector)", "$1 the "],
  ["(?:with|on) LINE as (?:an? )?diameter", "with diameter $1"],
  ["with (?=centres?|centers?|radius|radii|diameter|sides?)", ""],
  ["of (?=(?:centre|center|radius|diameter|side) )", ""],
  ["point POINT of (?=the (?:side|base|segment|line|arc|circle))", "point $1 on "],
  ["(excircle|escribed circle)( of THING)? opposite (?:to )?(?:the )?(?:vertex )?POINT", "$1 angle $4$2"],
  ["reflections? of THING (?:in|across|about|through)", "reflection of $1 over"],
  ["POINTPOINTPOINT is a straight line", "$1, $2 and $3 are collinear"],
  ["lie, (in (?:this|that) order), (on THING)", "lie $2 $1"],
  [
    "(?:let )?(?:the points? )?POINTS (?:is|are|be) the points? (?:where|at which|in which) THING (?:meets?|cuts?|intersects?) THING",
    "$2 meet $3 at $1",
  ],

  // How long
  ["SIZES long", "long $1"],
  ["ANGLE, which (?:measures|is) SIZES", "$1 = $2"],
  ["measures (?=SIZES)", "is "],
  ["SIZES (longer|larger|greater|shorter|smaller|more|less) than THING", "$2 than $3 $1"],
  ["(chord POINTPOINT(?: of THING)?) subtends an angle of SIZES at POINT", "$1, angle $2$5$3 = $4"],
  ["≅", "="],

  // Questions
  ["what (?:is|are)", "find"],
  ["how (?:long|large|big) (?:is|are)", "find"],
  ["how far is THING from THING", "find the distance from $1 to $2"],

  // What is done
  [`${DONE}(?:drawn|constructed|described|erected|dropped)`, "draw $1"],
  [`${DONE}(?:taken|chosen|marked|picked)`, "take $1"],
  [`${DONE}(?:produced|extended|prolonged)`, "produce $1"],
  [`${DONE}joined`, "join $1"],
  ["draw THING (?:externally |outwards )?on THING", "on $2 draw $1 outwards"],
  ["THING is reflected (?:in|across|about|through|over) THING to", "the reflection of $1 over $2 is"],
  ["(?:produced?|extended?) (.{0,20}?)to meet", "produced $1meet"],
  ["LINE and LINE ([^.]+)\\. when produced( beyond POINTS)?, they", "$1 and $2 $3. produce $1 and $2$4,"],
  [",? when (?:produced|extended)(?: beyond POINTS)?,?", " produced"],
  ["drawn (?=to|from)", ""],
  ["touch(?:es)? (?:each other )?(externally|internally)", "touch $1"],
  ["touch(?:es)? THING (externally|internally)", "touch $2 with $1"],
  ["each (?:of them |circle |one )?touch(?:es)? the other two", "touch each other"],

  // Halves
  ["LINE bisects (?=(?:the )?angle)", "$1 is the bisector of "],
  ["bisects? each other at POINT", "meet at the midpoint $1 of each line"],
  ["THING (?:is|are) bisected by LINE at POINT", "$2 meets $1 at its midpoint $3"],
];
