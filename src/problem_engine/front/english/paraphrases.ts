/**
 * One way to say what English says in several: longer sentences told as short ones, and each relation in the words that `order.ts` and the
 * dictionary know. Patterns are written as in `order.ts`.
 */
import { FIRST, type Row } from "./on-paper";

/** A name stands before: then nothing else gets one. */
const NAMED = "(?<!\\p{L})[A-Z](?!\\p{Ll})";
/**
 * Takes no group of its own, so the numbers of the points around it stay as they are. In the row
 * on two secants the four points on the circle are $1 to $4, and the point they come from, found
 * by a lookbehind at the very end, is $5. From P, with one line cutting at A and B and the other
 * at C and D, that row writes "draw two secants PAB and PCD".
 */
const MEET = "(?:meet(?:s|ing)?|cut(?:s|ting)?|intersect(?:s|ing)?|cross(?:es|ing)?)";
/**
 * Takes one group, because the verb has to be put back behind what is told. "find x if AB = 5 cm."
 * has the verb in $1, "x" in $2 and the condition in $3, and becomes "AB = 5 cm. find x." with the
 * full stop that the lookahead left standing. FIRST before it is a lookbehind without groups, so
 * the verb is $1 in those rows. Were this group dropped, the numbers behind it would all move down
 * by one.
 */
const TO_FIND = "(find|calculate|determine|work out|compute)";
/** On within a sentence; no point ends "9.6". */
const ON = "(?:[^.;]|\\.(?=\\d))*?";
/**
 * Counts as two groups, the outer one and that of SIZES within, so two terms in a row are $n and
 * $n+2. In "angles PVW and VWS measure (3x − 15)° and (x + 35)°" the names are $1 and $2, the
 * first term is $3 and the second $5; $4 stays empty. The first branch needs a letter, so "50°" is
 * left to SIZES. The brackets and the degree sign are optional, so "3x" fits as well. Rows with
 * right triangles count the same way: AB = $1, AC = $3.
 */
const TERM = "(\\(?\\d*[a-z](?: ?[-−+] ?\\d+)?\\)?°?|SIZES)";
/**
 * Rewritten only before "than", with the size kept: "5 cm taller than" becomes "5 cm greater
 * than". The space behind the size is inside the optional group, so without a size $1 is empty and
 * no stray space is put in. "Longer" isn't among these words, and rows further down look for it as
 * it stands, such as the one for a rectangle that is some length longer than it is wide.
 */
const BIGGER = "(?:bigger|taller|wider|higher|heavier)";
/**
 * The counterpart, put as "smaller than". "Shorter" is left out, since later rows read it by
 * itself. "The lower one", without "than", is not touched either, and the row that looks from the
 * top of the lower building still finds it.
 */
const SMALLER = "(?:lower|narrower|lesser)";

/**
 * Order counts, since some rows read what others above have written. The names AB, CD, EF, G and H
 * for two parallels are put in by one row, and the rows on their angles look behind for that exact
 * sentence; "draw loci" and "ladderfoot slidesaway" are passed on likewise. Change such wording in
 * both places. In a replacement, POINT, LINE, SHAPE or SIZES counts as one group, and brackets
 * around them count too: "(SHAPE FIGURE)" fills three numbers. Rows that bring in letters of their
 * own mostly begin by making sure, with NAMED, that no name stands before, so they don't clash
 * with the text's points.
 */
export const PARAPHRASES: readonly Row[] = [
  [
    "(?:(?:construct|draw|find|describe|sketch|determine)(?:,? and [a-z]+)? )?(?:the )?locus of (?:an? |the )?(?:moving )?(?:point )?POINT,? (?:which|that|as it|if it|when it) moves",
    "$1 moves",
  ],
  ["(?:shape|figure) (?=FIGURE)", ""],
  // "AB, a chord of a circle with centre O, is 18 cm long"
  [
    "LINE, (an? (?:chord|diameter|radius|side|diagonal|median|altitude|tangent)(?: (?:of|to) [^,.]*(?:, cent(?:re|er) [A-Z])?)?), (?=is|are|has|meets|cuts)",
    "$1 is $2. $1 ",
  ],
  [
    "(?:all )?(?:the )?(?:vertices|corners) of (an? SHAPE|SHAPE FIGURE) (?:all )?lie on (?=an? circle|the circle)",
    "$1 is inscribed in ",
  ],
  [
    `${FIRST}an? circle is (?:inscribed|drawn|fitted) (?:in|inside) (an? SHAPE(?: (?:of|with) sides?(?: of)?(?: length)? SIZES)?)(?=[.])`,
    "$1 is circumscribed about a circle",
  ],
  // Where somebody goes up
  [
    "(?<=(?:travels|goes|climbs|rises|walks|long) SIZES )from the (?:bottom|foot|lower)(?: [a-z]+)? to the (?:top|upper)(?: [a-z]+)?(?= at| and|,)",
    "",
  ],
  [`(?<!${NAMED}[^]*)an? sector of an? circle (?=has)`, "a sector "],
  [
    "an? semi-?circle is drawn (?:outside the triangle )?on each (?:of its )?sides?(?: of (?:the triangle|it))?(?: as (?:an? |its )?diameter)?(?<=triangle POINTPOINTPOINT[^]*)",
    "outside the triangle draw the semicircles with diameters $1$2, $2$3 and $3$1",
  ],
  ["POINT and POINT are (?:at |the )*(?:opposite )?ends of an? diameter", "$1$2 is a diameter"],
  ["(is|are|was|were) (?:observed|found|seen|measured|noted|noticed) to be(?= SIZES)", "$1"],
  // What is known
  // "Find x in a parallelogram ABCD in which …", "Find the angles if …": what is told comes first
  [
    `${FIRST}${TO_FIND} ([^.;=]*?) (?:in|of) (?:an? |the )?(SHAPE FIGURE),? (?:where|in which|if|given that|given|with|when) ([^.;]*(?:=|∥|⊥| is | are )(?:[^.;]|\\.(?=\\d))*)`,
    "given $3, $6. $1 $2",
  ],
  [`${FIRST}${TO_FIND} ([^.;=]*?),? (?:if|given that) ((?:[^.;?]|\\.(?=\\d))+)(?=[.?])`, "$3. $1 $2"],
  ["FIGURE is in the (?:shape|form) of an? SHAPE", "$1 is a $2"],
  ["(?:is |are )?(?:in the (?:shape|form) of an?|shaped like an?) (?=SHAPE)", ""],
  ["FIGURE is an angle of (?=SIZES)", "angle $1 = "],
  [
    "(?:it (?:is|was|has been) (?:also )?(?:known|given|found|observed|stated|noticed|clear|true)|you are (?:also )?(?:told|given)|we (?:are told|know|are given)) that",
    "given that",
  ],
  [`(SIZES )?${BIGGER} than`, "$1greater than"],
  [`(SIZES )?${SMALLER} than`, "$1smaller than"],
  // "The alternate angles PVW and VWS measure (3x − 15)° and (x + 35)°"
  [
    `(?:the |two )?(?:[a-z-]+ )*angles FIGURE and FIGURE (?:are|measure)(?: respectively)?(?: equal to)? ${TERM} and ${TERM}(?: respectively)?`,
    "angle $1 = $3, angle $2 = $5",
  ],
  ["(?:the )?NOUN of THING( \\([^()]*\\))? are (?=angle POINT =|angle FIGURE =|LINE =)", "given $2$3, "],

  // Polygons without a name
  [
    "(?:of |for |has |have )?(?:an? )?(SHAPE) (?:whose|with|if) (?:each(?: of)? |all )?(?:its |the )?(NOUN) (?:is|are|measures?)(?: each| all)? (?=SIZES)",
    "$1 has $3 ",
  ],
  ["(one (NOUN)[^.]*?) the other two(?=[.,]| and )", "$1 the other two $2s"],
  ["add up to|sum to", "have the sum"],
  ["(two|three|four|five|six) of the ((?:interior )?(?:angles|sides)) of", "$1 $2 of"],
  [
    `(?<!${NAMED}[^]*)one angle of an? triangle is (?:equal to )?the sum of the other two(?: angles)?`,
    "in triangle ABC, angle A = angle B + angle C",
  ],
  [
    `(?<!${NAMED}[^]*)an exterior angle of an? triangle is (SIZES),? and (?:its|the) (?:two )?(?:interior opposite|opposite interior|remote interior) angles are equal`,
    "in triangle ABC, exterior angle at C = $1, angle A = angle B",
  ],

  // Pronouns, and what is told behind a comma
  [
    "(?<=(?:^|[.;] )(?:(?:the |an? )?(?:[a-z-]+ ){0,2})?(LINE) [^.;]*[.;] )it (?=(?:is|meets|cuts|intersects|touches|passes|bisects) )",
    "$1 ",
  ],
  [`(?<=(angle (?:FIGURE|POINT))[^]{0,60}LINE )(bisects|trisects|divides) it`, "$5 $1"],
  [`(?<=(LINE)${ON}(?:POINT|which|that) )(divides?|bisects?|trisects?) it`, "$4 $1"],
  [",? which it (?:meets|cuts|intersects|touches) (?=at|in)", " "],
  [
    ",? (?:both|each|all)(?: of (?:them|which))?(?: (?:are|is))?(?: drawn| lying)? (?=outside|inside|externally|outwards)",
    " ",
  ],
  ["and hence", "and"],

  // Lines
  [
    "LINE and LINE are (?:two )?(?:straight )?lines,? (?:which |that )?(?=(?:meet|cut|intersect|cross)(?:ing)? )",
    "$1 and $2 ",
  ],
  [
    "POINT is the mid-?point of both (?:the )?(?:segments )?LINE and LINE",
    "$1 is the midpoint of $2 and $1 is the midpoint of $3",
  ],
  ["(?:,|,? and|\\.) LINE is (?:an?|its) diagonal(?:\\.|,(?: and)?(?= [A-Z])| and(?= [A-Z]))", ". join $1."],
  ["(?<=(?:perpendicular|parallel) to (?:the line )?(?:[a-z]|LINE)) with (?=LINE =)", " such that "],
  [
    "(?<=LINE[^.]*its perpendicular bisector[^]*)(?:label|mark|call|name) the point where (?:they|the lines) (?:cross|meet|intersect)(?: as)? POINT",
    "$2 is the midpoint of $1",
  ],
  [
    "POINTPOINT is (?:an?|the) (?:midline|mid-?segment) of (?:an? |the )?triangle POINTPOINTPOINT,? (?:which is )?parallel to (?:the side )?(?:\\4\\5|\\5\\4)",
    "$1 is the midpoint of $3$4, $2 is the midpoint of $3$5. join $1$2",
  ],
  [
    "LINE is (?:an?|the) (?:midline|mid-?segment) of (?:an? |the )?triangle FIGURE,? (?:which is )?parallel to (?:the side )?LINE",
    "$1 is the midsegment of triangle $2, $1 ∥ $3",
  ],
  [
    "angle POINTPOINTPOINT and angle \\3\\2POINT are (?:two )?(?:adjacent (?:and )?complementary|complementary (?:and )?adjacent)(?: angles)?",
    "given the right angle $1$2$4, the ray $2$3 lies between $2$1 and $2$4",
  ],
  [
    "(?:the )?two (congruent|similar) triangles FIGURE and FIGURE (?:have|are such that|with)",
    "triangle $2 is $1 to triangle $3,",
  ],
  [
    "POINTPOINT and POINTPOINT are (?:the )?perpendiculars(?: drawn)?(?: from [^.,]{1,20})? (?:to|on|onto) (?:an?|any) (?:straight )?line (?:passing |drawn )?through (?:the vertex )?POINT(?: of (?:an? |the )?(triangle FIGURE))?",
    "given $6. through $5 draw a line d. $1$2 is perpendicular to the line d at $2, $3$4 is perpendicular to the line d at $4",
  ],
  [
    "POINTPOINTPOINTPOINT,? (?:whose|with|having)(?: its)? diagonals (?:are |of length )?SIZES(?: long)?,? (?:and )?(?:meet|meeting|intersect|intersecting|cross|crossing|making) (?:each other )?(?:at )?an angle (?:of )?SIZES",
    "$1$2$3$4, $1$3 = $5, the angle between $1$3 and $2$4 is $6",
  ],
  [
    "(?<=POINT, POINT(?: and|,) POINT (?:lie|are) on a [^]*)FIGURE and FIGURE are (squares|equilateral triangles)(?: drawn| lying)? on (the same side|opposite sides) of (?:the line|it)",
    "draw the $6 $4 and $5 on $7 of $1$3",
  ],
  ["of lengths (?=SIZES)", "long "],
  ["(?<=trapez[^]*)each (?:of (?:its|the) (?:two )?(?:equal|non-parallel) sides|leg)", "the legs"],
  [
    "(?:the )?(?:[a-z]+ )?LINE of (?:an? |the )?(SHAPE FIGURE) is perpendicular to (?:both )?LINE and (?:to )?LINE(?! (?:at|resp))",
    "given $2. $1 ⊥ $5, $1 ⊥ $6",
  ],
  // "The exterior angle at Q of triangle PQR, in which PQ = PR, is …"
  [
    "(?:the )?((?:exterior |interior |base )?angle at (?:the vertex )?POINT|perimeter|area|(?:side|base|altitude|median|diagonal) LINE) of (?:an? |the )?(SHAPE FIGURE),? (?:in which|where|with|having) (LINE (?:=|∥) LINE),? (?=is )",
    "given $4, $7. the $1 ",
  ],
  [
    "triangle POINTPOINTPOINT is (isosceles|equilateral)( (?:with|in which|and) LINE = LINE)?,? (?:and |with |where )?(?:the point )?\\3 (?:is |lies |lying |being )?(outside|inside) (the [a-z]+)",
    "$8 $9 draw the $4 triangle $1$2$3$5",
  ],
  ["produced in order to", "produced to"],
  ["(?<=one of (?:its|the) (side|angle|diagonal|leg)s is [^.]*)the other(?= by|[.,])", "the other $1"],
  ["(?<=such that |so that )each (?:of them )?is", "they are"],
  [
    `(?<!${NAMED}[^]*)(?:the )?angle between (?:an?|one|the) side and (?:an?|one|the) diagonal of an? SHAPE is SIZES`,
    "given $1 ABCD, angle BAC = $2",
  ],
  [
    `(?<!${NAMED}[^]*)(?:an?|the|one|each) diagonal of an? SHAPE (?:is inclined to|makes with) (?:an?|one|the) (?:of its )?sides?(?: of (?:the|this) [a-z]+)? (?:at )?(?:an angle (?:of )?)?SIZES`,
    "given $1 ABCD, angle BAC = $2",
  ],
  [
    `(?<!${NAMED}[^]*)(?:an?|the|one|each) diagonal of an? SHAPE makes an angle (?:of )?SIZES with (?:an?|one|the) (?:of its )?sides?(?: of (?:the|this) [a-z]+)?`,
    "given $1 ABCD, angle BAC = $2",
  ],
  ["angle FIGURE,? whose (?:size|measure) is SIZES(?:,? and|,|\\.)", "angle $1. angle $1 = $2."],
  ["(?<=LINE, LINE and LINE are [^.]*)they are (?:all )?equal(?: in length)?(?! to)", "$1 = $2 = $3"],
  ["(?<=(?<!, )LINE and LINE are [^.]*)they are (?:both )?equal(?: in length)?(?! to)", "$1 = $2"],
  ["are all (?=parallel|congruent|perpendicular|similar)", "are "],
  [
    "FIGURE and FIGURE are (?:two )?(square|parallelogram|rectangle|equilateral triangle|isosceles triangle)s (?:drawn |lying )?on opposite sides of (?:the (?:side|line) )?LINE",
    "given $3 $1. draw $3 $2 outwards",
  ],
  [
    "(?:the )?squares on LINE and LINE have (?:an )?areas? (?:of )?(\\d+(?:\\.\\d+)?)(?: [cm]*m²)? and (\\d+(?:\\.\\d+)?)(?: [cm]*m²)?(?: respectively)?",
    "$1² = $3, $2² = $4",
  ],
  ...[
    ["triangle", "ABC"],
    ["parallelogram", "ABCD"],
  ].map(
    ([shape, letters]): Row => [
      `(?<!${NAMED}[^]*)an? ${shape} (?:with|having|whose|has) (?:two )?(?:adjacent )?sides (?:are |of )?(?:lengths? )?(\\d+(?:\\.\\d+)? ?[cm]*m) and (\\d+(?:\\.\\d+)? ?[cm]*m),? (?:and|with) (?:an? |the )?(?:included angle|angle between them|angle between these sides) (?:of |is )?SIZES`,
      `${shape} ${letters}, AB = $1, BC = $2, angle ABC = $3`,
    ],
  ),
  [
    "(?:find|locate|construct|mark) the mid-?point POINT of (?:an? |the )?(?:line |straight )*(?:segment )?LINE,? (?:of length |which is |long )?SIZES(?: long)?",
    "given the segment $2 long $3. $1 is the midpoint of $2",
  ],
  [
    "(?:find|locate|determine) (?=the (?:mid-?point|cent(?:re|er)|centroid|incent(?:re|er)|circumcent(?:re|er)|orthocent(?:re|er)) POINT of)",
    "draw ",
  ],
  ["(?:the |two |both )*hands of (?:an?|the) clock", "clockhands"],
  [
    "LINE and LINE are (?:drawn )?(parallel|perpendicular) to LINE and LINE(?: respectively)?,? (?:to )?(?:meet|meeting|cut|cutting) LINE and LINE (?:at|in) POINT and POINT",
    "draw $1 $3 to $4 meeting $6 at $8. draw $2 $3 to $5 meeting $7 at $9",
  ],
  [
    "(?:the )?(?:straight )?line through (?:the vertex )?POINT of (?:the )?(triangle FIGURE) (parallel|perpendicular) to the (bisector|median|altitude) LINE",
    "given $2 with the $5 $6. the line through $1 $4 to $6",
  ],
  ["(?:the )?set of (?=(?:all |the )*points)", "the locus of "],
  [
    "(?:each |the )?side of (?:an? |the )?(regular [a-z]+) (?=([A-Z]{2}))FIGURE is SIZES",
    "given $1 $3. $2 = $4",
  ],
  // Similar ones without a name
  ...[
    ["(?:corresponding )?(?:perimeters|sides|altitudes|medians|heights|bases)", "AB/DE = $1/$2"],
    ["areas", "the area of triangle ABC is $1/$2 the area of triangle DEF"],
  ].flatMap(([sizes, told]): Row[] => [
    [
      `(?<!${NAMED}[^]*)(?:the )?(?:ratio of the )?${sizes} of two similar triangles (?:are|is)(?: in the ratio)?(?: of)?(?: respectively)? (\\d+(?:\\.\\d+)?)(?: ?[cm]*m²?)? ?(?::|and|to) ?(\\d+(?:\\.\\d+)?)(?: ?[cm]*m²?)?(?: respectively)?(?![^]*${NAMED})`,
      `triangle ABC is similar to triangle DEF, ${told}`,
    ],
  ]),
  [
    "(?<=triangle ABC is similar to triangle DEF[^]*)(?:if )?(?:one|an?|the)(?: [a-z]+)? (?:side|altitude|median|height|base) of the (?:first|larger|bigger)(?: triangle| one)? is SIZES",
    "AB = $1",
  ],
  [
    "(?<=triangle ABC is similar to triangle DEF[^]*)(?:the )?(?:length of )?(?:the )?corresponding (?:side|altitude|median|height|base) of the (?:second|smaller|other)(?: triangle| one)?",
    "DE",
  ],
  ["(?:the )?ray opposite (?:to )?(?:the )?(?:ray )?LINE", "the opposite ray of ray $1"],
  ["(?:rays? )?POINTPOINT and \\1POINT are opposite rays", "$1 lies on the segment $2$3"],
  ["are drawn to LINE,? (?:and )?meet(?:ing)? it", "meet $1"],
  ["(?<=LINE ?: ?LINE = (\\d+) ?: ?(\\d+)[^]*)in the same ratio", "in the ratio $3 : $4"],
  [
    "(?<=triangle FIGURE ∽ triangle FIGURE[^]*)(?:the |their )(?:areas are|ratio of (?:the |their )areas is) in the ratio (\\d+) ?: ?(\\d+)",
    "the area of triangle $1 is $3/$4 the area of triangle $2",
  ],
  [
    ",? (?:and )?(?:state|determine|decide|check|say|find out|examine|investigate|tell) (?:whether|if) ",
    ". is ",
  ],
  ["copy (?=(?:the |this )?(?:line|segment|angle|triangle|[A-Z]))", "draw "],
  [",? if possible,?", ""],
  ["for (?=LINE = )", "given "],
  [`${FIRST}in (?=[A-Z]{4},)`, "in quadrilateral "],
  ["isosceles triangle( FIGURE)?,? (?:which is )?right(?:-| )?angled (?=at)", "isosceles right triangle$1 "],
  [
    "FIGURE and FIGURE are (?:two )?right(?:-| )?(?:angled )?triangles,? (?:right(?:-| )?angled|with (?:the )?right angles) at POINT and POINT",
    "triangle $1 right at $3 and triangle $2 right at $4",
  ],
  [
    "LINE is (?:the )?(longest|shortest)(?: side)? and LINE (?:is )?(?:the )?(longest|shortest) side",
    "$1 is the $2 side and $3 is the $4 side",
  ],
  ["(regular )?polygon (?:with|having|that has|which has|of) (\\d+) sides", "$2-sided $1polygon"],
  ...[
    ["equal to", "$1 = $6, $2 = $7, $4 = $8"],
    ["proportional to", "$1/$6 = $2/$7 = $4/$8"],
  ].map(
    ([related, told]): Row => [
      `(?:(?:the )?(?:two )?sides )?LINE and LINE and (?:the )?(median|altitude) LINE of (?:an? |one |the )*triangle FIGURE are (?:respectively )?${related} (?:the )?(?:sides )?LINE and LINE and (?:the )?(?:median|altitude) LINE of (?:an? |the |another )*triangle FIGURE(?: respectively)?`,
      `given triangle $5 and triangle $9. $4 is the $3 of triangle $5. $8 is the $3 of triangle $9. ${told}`,
    ],
  ),
  ["(?:with|having) (?:its |the )?(?:vertices|corners) on (THING)", "inscribed in $1"],
  [
    "(?:the )?(?:angles )?FIGURE and FIGURE are adjacent(?: angles)? on (?:an? |the )?(?:straight )?line(?: FIGURE)?",
    "angle $1 and angle $2 are adjacent supplementary",
  ],
  ["(?:each|any|all|one) of (?:the|its) (?:other )?sides", "the side"],
  [
    "(?:the )?(?:perpendicular |shortest )?distance between POINTPOINT and LINE (?=is|=)",
    "the distance from $1 to $3 ",
  ],
  ["distance between POINTPOINT and LINE(?! [a-z]+ [A-Z])", "distance from $1 to $3"],
  [
    "from (?:the )?(?:side |line )?LINE(?:,)? (?:cut off )?(?:an? )?(?:part |length |segment )?POINTPOINT (?:is )?(?:cut off )?equal to LINE",
    "on $1 take the point $3 such that $2$3 = $4",
  ],
  ["measures? (?=THING as SIZES)(THING) as", "$1 ="],
  ["finds? (?:that )?(?!(?:the |this |that )?angle(?: of elevation)? to)(THING) to be (?=SIZES)", "$1 = "],

  // Tangents
  [
    "(is an? tangent|are (?:the )?(?:two )?tangents) (?:touching|touch|meeting|that touch(?:es)?|which touch(?:es)?)",
    "$1 to",
  ],
  ["(?:an?|the) pair of", "two"],
  [",? (?:which does )?not pass(?:ing)? through (?:the|their) point [^,.]*,", ""],
  [
    "(touch(?:es)?|meets?|cuts?) the (larger|smaller|first|second) circle( again)? at POINT and the (larger|smaller|other|first|second)(?: one| circle)?( again)? at",
    "$1 the $2 circle$3 at $4 and the $5 circle$6 at",
  ],
  [
    `(?:two (?:straight )?(?:lines|secants) are drawn|draw two (?:straight )?(?:lines|secants)),? one (?:of which )?${MEET} (?:the circle|it) at POINT and POINT,?(?: and)? the other(?: one)?(?: ${MEET} (?:the circle|it))? at POINT and POINT(?<=from [^.]*?point (POINT)[^]*)`,
    "draw two secants $5$1$2 and $5$3$4",
  ],
  [",? with POINTS (?:being )?(?:the )?(?:points? )?(?:nearer|nearest|closer)(?: points?)? to POINT", ""],

  [",? with POINTS corresponding to POINTS(?: respectively)?", ""],
  // "Two triangles on the same side of BC": where their other corners are
  [
    "triangles POINTPOINTPOINT and \\1\\2POINT([^.]{0,60}?),? (?:and )?(?:stand |lie |are )?(?:drawn )?on (the same side|opposite sides) of (?:their |the )?(?:common )?(?:base |side )?(?:\\1\\2|it)",
    "triangle $1$2$3 and triangle $1$2$4, $3 and $4 lie on $6 of $1$2",
  ],
  [
    "triangles POINTPOINTPOINT and POINT\\2\\3([^.]{0,60}?),? (?:stand|lie|are|are drawn) on (the same side|opposite sides) of (?:their |the )?(?:common )?(?:base |hypotenuse |side )?(?:\\2\\3|it)",
    "triangle $1$2$3 and triangle $4$2$3$5, $1 and $4 lie on $6 of $2$3",
  ],
  [
    "triangles? FIGURE and (?:triangle )?FIGURE,? (?:are )?(?:both )?right(?:-| )?(?:angled )?at POINT and POINT(?: respectively)?",
    "triangle $1 right at $3 and triangle $2 right at $4",
  ],
  [
    "(?:the )?(?:midsegment |median |line |segment |straight line )?(LINE) joins (?:the )?(?:mid-?points )POINT of (?:the (?:side )?)?(LINE) and POINT of (?:the (?:side )?)?(LINE)",
    "$3 is the midpoint of $4, $6 is the midpoint of $7. join $1",
  ],
  [
    "(?:the )?angle between (?:them|(?:these|the|those)(?: two)? [a-z]+)(?= is)(?<=\\2POINT = " +
      ON +
      "POINTPOINT = " +
      ON +
      ")",
    "angle $1$2$3",
  ],
  ["line from POINT (perpendicular|parallel)", "line through $1 $2"],
  [
    "segments LINE and LINE into which LINE is divided by (?:the point of contact )?POINT (?:are|have|has)(?: of)? lengths? SIZES",
    "circle touches $3 at $4, $1 and $2 are respectively $5",
  ],
  [
    "POINT is a point on the circle other than the arc POINTPOINTPOINT",
    "$1 lies on the circle, $1 and $3 lie on opposite sides of $2$4",
  ],
  ["angle (FIGURE) is an angle of", "angle $1 ="],
  ["and POINT (?=an? (?:mid)?point)", "and $1 is "],
  ["(?<![\\p{L}])([a-z]) (?:∥|\\|\\|) ([a-z])(?!\\p{L})", "the line $1 is parallel to the line $2"],
  ["angles? of elevation and (?:of )?depression", "angle of elevation and the angle of depression"],
  ["(angle of (?:elevation|depression)) ([^.]*? and )that of", "$1 $2the $1 of"],
  ["(?:an? |the )?SIZES (?:high|tall) (boy|girl|man|woman|person|child|observer|student)", "the $2 high $1"],
  ["(?:regular )?(\\d+)[- ]sided (?:regular )?polygon", "regular polygon having $1 sides"],
  [
    "(?<=circles[^]*)the (larger|smaller|bigger|first|second|outer|inner)(?= (?:has|passes|is|touches|meets|cuts|with))",
    "the $1 circle",
  ],
  ["(?<=right(?:-| )?(?:angled)? triangle[^.]*)shorter sides", "legs"],
  ["at the same time as", "and at the same time"],
  ["(?:the )?angle (?=angle )", ""],
  [`${FIRST}bisect (?=(?:the |this )?angle(?!s)|it)`, "draw the bisector of "],
  [
    "(?<=(?:draw|construct) [^.]*),? and (?:then )?bisect (?=(?:the |this )?angle(?!s)|it)",
    ". draw the bisector of ",
  ],
  [
    "an angle (?:of )?SIZES at (?:the point )?POINT on (?:the )?(?:line |ray |segment )?\\2POINT",
    "angle C$2$3 = $1",
  ],
  [
    "an angle (?:of )?SIZES at (?:the point )?POINT on (?:the )?(?:line |ray |segment )?POINT\\2",
    "angle C$2$3 = $1",
  ],
  [
    "from THING,? THING is SIZES away (toward \\S+?)(?:,? and|\\.) THING is SIZES away (toward \\S+)",
    "$2 is $3 from $1 $4. $5 is $6 from $1 $7",
  ],
  [
    "has (an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:all )?(?:the way )?a?round it(?: on the outside)?",
    ", allround $1",
  ],
  [
    "(?:is |are )?surrounded by (an? (?:circular |concentric )?(?:path|footpath|border|track|road|walkway))",
    ", allround $1",
  ],
  [
    "(an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:runs|goes|is (?:built|laid|made)) (?:all )?(?:the way )?a?round (?:it )?(?:on )?(?:the )?(?:its )?inside(?: of)?(?: (?:its|the) (?:boundary|edges?|sides?))?",
    "alonginside $1",
  ],
  [
    "(an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:runs|goes|is (?:built|laid|made)) (?:all )?(?:the way )?a?round (?:it|the (?:outside|pond|garden|field|lawn|park|pool))(?: (?:on|of) (?:the outside|it))?",
    "allround $1",
  ],
  [`${FIRST}in (?:an? |the )?quadrilateral (?=FIGURE)`, "given quadrilateral "],
  ["(?:the )?angle FIGURE of (?:the )?(triangle FIGURE) is (?=SIZES)", "given $2, angle $1 = "],
  [
    "(?:the )?square on (?:the (?:side|line) )?LINE has (?:an )?area (?:of )?(\\d+(?:\\.\\d+)?)(?: cm²| m²)?",
    "$1² = $2",
  ],
  [
    "(?<!(?<!\\p{L})[MN](?!\\p{L})[^]*)(?:the )?(?:midsegment|line|segment) joining the mid-?points of (?:the sides )?LINE and LINE (?:is|measures) SIZES(?: long)?",
    "M is the midpoint of $1, N is the midpoint of $2, MN = $3",
  ],
  [
    "isosceles triangle (has|with) (?:its )?sides (?:of |measuring |of lengths? )?(?=SIZES,? (?:and|,) \\d)",
    "triangle $1 sides ",
  ],
  [
    "through (?:an? |the |any )?(?:point )?POINT([^.]*?),? (?:straight )?lines are drawn parallel to [^.,]*,? (?:to )?meet(?:ing)? LINE (?:at|in) POINT and LINE (?:at|in) POINT",
    "take the point $1$2. the line through $1 parallel to $5 meets $3 at $4. the line through $1 parallel to $3 meets $5 at $6",
  ],
  [
    `${FIRST}(prove|show) that (?:an?|the) (SHAPE) (with|whose|having) ([^.;]*?SIZES) (is|are) (?!SIZES)`,
    "given a $2 $4 $5. $1 that it $7 ",
  ],
  ["(?<=trapez[^]*)(?:the|its) (?:two other|other two|other) sides", "the legs"],
  [
    "(?<=(angle (?:POINT|FIGURE)|LINE) (?:is|=) [^.;]*? and )(?=(?:SIZES )?(?:smaller|greater|less|more|longer|shorter|half|twice|double|three times) )",
    "$1 is ",
  ],
  [
    "semi-?circles are drawn on LINE, LINE and LINE(?: as diameters?)?",
    "draw the semicircles with diameters $1, $2 and $3",
  ],
  [
    "semi-?circles are drawn on LINE and LINE(?: as diameters?)?",
    "draw the semicircles with diameters $1 and $2",
  ],
  [
    "POINT is (?:an? |any )?point on (?:the |an? )?(?:straight )?line (?=LINE[^]*rays? \\1)",
    "$1 lies on the segment ",
  ],
  // "It" is what was told before: without a name nobody would see that something is lost
  [
    "(?<=(?:bisector of|perpendicular to|parallel to|midpoint of) (?:the )?(?:side |line |chord |base )?(LINE)),? and (meets|cuts|intersects|crosses) it (?=at)",
    " and $3 $1 ",
  ],
  ["(?<=POINTPOINTPOINT is an? (?:straight )?line[^]{0,120}) (of|to|on|with) it(?=[.,;])", " $4 $1$3"],
  ["(?<=(LINE) is an? (?:chord|diameter|radius|line)[^]{0,80}) (with|to|of) it(?=[.,;])", " $3 $1"],
  // Triangles and what is in them
  [
    "(triangles FIGURE and FIGURE [^.]*?)between the parallel lines LINE and LINE",
    "$1between the same parallels $4 and $5",
  ],
  [",? forming (?:an? |the )?(?=SHAPE FIGURE)", " formed "],
  ["(parallel|perpendicular) respectively to", "$1 to"],
  [",? where POINT is such that", " such that"],
  [
    "(?:the )?line joining the mid-?points POINT and POINT of ((?:the sides )?LINE and LINE(?: of (?:an? |the )?triangle FIGURE)?) is (?=produced|extended)",
    "$1 and $2 are the midpoints of $3. $1$2 is ",
  ],
  [
    "(has|with|having) (?:its |the )?([a-z ]*)LINE and LINE in the ratio (\\d+) ?: ?(\\d+)",
    "$1 $2$3 and $4, $3 : $4 = $5 : $6,",
  ],
  [
    "(?<=triangle (FIGURE)[^.]*)(LINE) is an? midsegment parallel to LINE",
    "$3 is the midsegment of triangle $1, $3 ∥ $5",
  ],
  [
    "(?:the )?bisectors of the angles(?: [A-Z], [A-Z] and [A-Z])? of (?:an? |the )?triangle POINTPOINTPOINT meet (?:its|the) (?:circumcircle|circumscribed circle)(?: again)? (?:at|in) POINT, POINT and POINT",
    "the bisector of angle $1 of triangle $1$2$3 meets the circumcircle at $4. the bisector of angle $2 meets the circumcircle at $5. the bisector of angle $3 meets the circumcircle at $6",
  ],
  ["(?:have|has|with|share) the same base (?=LINE)", "are on the same base "],
  // Tangents and secants
  ["(?<=tangents? \\2POINT and POINTPOINT[^]*)angle \\2(?![A-Z])", "angle $1$2$3"],
  [
    "an? (?:tangent|line) from POINT touches (an? circle|the circle) at POINT",
    "$1$3 is a tangent of $2 at $3",
  ],
  ["an? secant from POINT (?:cuts|meets) the circle (?:at|in) POINT and POINT", "draw the secant $1$2$3"],
  ["tangent segments? (?=LINE)", "tangents "],
  [
    "POINT is ([^.;]*?) on the (?:other |opposite )?side of LINE (?:remote from|away from|opposite(?: to)?|not containing) POINT",
    "$1 is $2, $1 and $4 lie on opposite sides of $3",
  ],
  ["(?:and |with )?equal radii (?:of )?(?=SIZES)", "the same radius "],
  ["(meets?|cuts?) the circles (?=(?:again )?(?:at|in) POINT and POINT)", "$1 the two circles "],
  ["circle POINTPOINTPOINTPOINT(?![A-Z])", "circumcircle of quadrilateral $1$2$3$4"],
  [
    "(?:an? |the )?quadrant POINTPOINTPOINT(?: of a circle)?(?: has cent(?:re|er) \\1 and radius (?:of )?SIZES)?",
    "the sector $1$2$3, angle $2$1$3 = 90°",
  ],
  [
    "(chord|arc) POINTPOINT(?: of an? circle)? subtends an angle (?:of )?SIZES at the cent(?:re|er) POINT",
    "$1 $2$3 of the circle with centre $5, angle $2$5$3 = $4",
  ],
  // Angles at a point
  [
    "(?:three |the )*angles FIGURE, FIGURE and FIGURE (?:lie |are |meet )*(?:at|a?round) (?:an? |the )?point POINT",
    "angle $1 + angle $2 + angle $3 = 360°",
  ],
  [
    "angle FIGURE, angle FIGURE and angle FIGURE are (?:three |the )?angles (?:at|a?round) (?:an? |the )?point POINT,?(?: with| such that)?",
    "angle $1 + angle $2 + angle $3 = 360°,",
  ],
  [
    "(?:the )?angle between (?:the lines )?LINE and LINE,? which (?:meet|cross|intersect) at POINT,? is (?=SIZES)",
    "$1 and $2 meet at $3, the angle between $1 and $2 is ",
  ],
  ["any (?=two|three|four)", ""],
  [
    "radii LINE and LINE,? making an angle (?:of )?SIZES(?: with each other)?",
    "radii $1 and $2, the angle between $1 and $2 is $3",
  ],
  [",? with LINE bisecting (?=(?:the )?angle)", ", $1 is the bisector of "],
  [
    "(?<=lines ([a-z]) and ([a-z]) are parallel),? and (?:the )?line ([a-z]) is a transversal",
    ". the line $3 meets the line $1 and meets the line $2",
  ],
  // Drawn on a line
  ["POINTPOINT is taken equal to LINE on (?:the side )?LINE", "on $4 take the point $2 such that $1$2 = $3"],
  [
    "(?<!(?<!\\p{L})[CD](?!\\p{L})[^]*)(?:draw|construct) a square on (?:the )?(?:line |base |segment |side )?LINE(?: as (?:base|side))?(?![^]*(?<!\\p{L})[CD](?!\\p{L}))",
    "draw the square $1CD",
  ],
  // Perpendiculars
  [
    "(?:the )?(?:altitudes|perpendiculars|heights) from POINT to LINE and (?:to )?LINE are \\1POINT and \\1POINT",
    "$1$4 is perpendicular to $2 at $4, $1$5 is perpendicular to $3 at $5",
  ],
  [
    "(?:the )?(?:line )?LINE bisects (?:the )?(?:line |segment |chord |side )?LINE at right angles at POINT",
    "$1 is the perpendicular bisector of $2, $1 meets $2 at $3",
  ],
  ["(?:the )?square of LINE is (?:equal to)?", "$1² ="],
  ["straight line segment", "segment"],
  ["(?:is|are) let fall", "are dropped"],
  [
    "(?:the )?perpendiculars POINTPOINT and POINTPOINT are (?:drawn|dropped) (?:to|on|upon|onto) (?:the [a-z]+ )?LINE and LINE",
    "draw $1$2 perpendicular to $5 at $2 and draw $3$4 perpendicular to $6 at $4",
  ],
  [
    "POINTPOINT is (?:an?|the) perpendicular(?: drawn| dropped)? from ((?:the |an? )?(?:point|cent(?:re|er)|midpoint|vertex) \\1 [^.,]+?) to THING",
    "from $3 draw $1$2 perpendicular to $4 at $2",
  ],
  [", sides of (?:an? |the )?((?:[a-z-]+ )*triangle FIGURE)", " of $1"],
  ["an? parallel to (?=LINE)", "the line parallel to "],
  // Who lies where
  [
    "POINT and POINT (?:being|lying) (?:points )?on (?:the sides )?LINE and LINE(?: respectively)?",
    "$1 lies on $3, $2 lies on $4",
  ],
  [
    "POINT bisects (?=(?:the )?(?:side |base |line |segment |chord |hypotenuse |diagonal )?LINE)",
    "$1 is the midpoint of ",
  ],
  [",? making (LINE) (?:equal to|=)", " such that $1 ="],
  ["any other point (?=of|on)", "any point "],
  ["all (?=pass|meet|lie|are|touch)", ""],
  ["POINTS trisect THING", "$1 divide $2 into three equal parts"],
  ["POINT is the vertex of (?:an? |the )?(?=(?:right )?angle)", "given "],
  [
    "an? (?:straight )?line POINTPOINTPOINT is drawn to (?:meet|cut) (the (?:two )?circles) (?:at|in) POINT and POINT",
    "draw a line meeting the first circle at $1 and meeting the second circle at $3. $2 lies between $1 and $3",
  ],
  [
    `from (?:an? |the )?(?:external |outside )?point POINT,? (?:the |two )?tangents LINE and LINE are drawn to (an? circle(?:,? (?:with )?cent(?:re|er) POINT)?)`,
    "from the point $1 outside $4 draw two tangents $2 and $3",
  ],
  ["(diameter|chord) LINE, produced,", "$1 $2 produced"],
  [
    "(?:the )?sides POINTPOINT, \\2POINT, \\3POINT and \\4\\1 of an? quadrilateral (?:are (?:all )?tangents? to|(?:all )?touch)",
    "quadrilateral $1$2$3$4 is circumscribed about",
  ],
  ["FIGURE and FIGURE are (?:two )?similar triangles,? with", "triangle $1 is similar to triangle $2,"],
  // Angles
  ["(?<=(angle FIGURE)[^]{0,60})LINE is its bisector", "$3 is the bisector of $1"],
  [
    "LINE(?:,| and) LINE([^.]*?) include an angle (?:of )?SIZES",
    "$1 and $2$3, the angle between $1 and $2 is $4",
  ],
  [
    "LINE (is an? (?:chord|line|diameter)) making an angle (?:of )?SIZES with LINE",
    "$1 $2, the angle between $1 and $4 is $3",
  ],
  ["(?:the )?length of the chord LINE is", "$1 is a chord of the circle, $1 ="],
  [
    "POINTPOINT divides angle POINT\\1POINT (?:internally )?in the ratio (\\d+) ?: ?(\\d+)",
    "the ray $1$2 lies between $1$3 and $1$4, angle $3$1$2 : angle $2$1$4 = $5 : $6",
  ],
  [
    "(?:the )?internal and external bisectors of (?:the )?angle (?:at )?(POINT(?: of (?:an? |the )?triangle FIGURE)?) meet (?:the )?(?:opposite |base )?(?:side )?LINE(?: and LINE produced| produced)?(?: respectively)? (?:at|in) POINT and POINT",
    "the bisector of angle $1 meets $4 at $6. the external bisector of angle $2 meets $4 at $7",
  ],
  ["(?<=(?:chord|line|side) (LINE) [^.;]*?and )its distance from THING is", "the distance from $3 to $1 is"],
  ["(?:the )?ratio of LINE to LINE is (\\d+) ?: ?(\\d+)", "$1 : $2 = $3 : $4"],
  [
    "(?:the )?ratio of (?:the |its |one )?(NOUN) to (?:the |its )?(NOUN) is (\\d+) ?: ?(\\d+)",
    "the $1 and the $3 are in the ratio $5 and $6",
  ],
  [
    "(?<=two ([a-z]+?)s [^]*)the (first|second)(?= (?:sails|walks|flies|travels|cycles|runs|drives|goes|rows|swims|at \\d|is|lies))",
    "the $2 $1",
  ],
  ["(?<=the second [a-z]+) at (?=\\d+(?:\\.\\d+)? km/h)", " travels at "],
  [
    "(?:the )?(?:length of the )?(?:minute|hour)[- ]hand of a clock (?:is|has (?:a )?length) SIZES(?: long| in length)?",
    "a circle has radius $1",
  ],
  [
    `(?<=(rectangle|square|triangle|semicircle|circle)[^]*\\. )(?<!${NAMED}[^]*)the \\1(?= (?:is|has|part))`,
    "this $1",
  ],
  [
    `(?<!${NAMED}[^]*)an? triangle is inscribed in a circle so that one (?:of its )?sides? is a diameter`,
    "triangle ABC is inscribed in a circle with diameter BC",
  ],
  [
    `${FIRST}(?:the )?(length|width|breadth|base|height|altitude) of (an? (?:rectangular |square |triangular )?[a-z]+) is (?=twice|double|half|three times|four times|SIZES (?:more|less|longer|shorter|greater))`,
    "$2 has $1 ",
  ],
  [
    "(an? (?:path|footpath|border|track|road|walkway)(?: (?:SIZES wide|wide SIZES|of width SIZES))?) (?:runs|goes|is (?:built|laid|made)) (?:along|inside|within) the inside (?:border|edge|boundary|edges|walls?) of (an? [^.]*?)(?=[.])",
    "$5. alonginside $1",
  ],
  ["with an? semi-?circle (?:at|on) each end", "twoends"],
  ["(?<=the other two) (?=are equal)", " angles "],
  ["one of (?:its|the) parallel sides", "one base"],
  [
    "(?<=trapez[^]*)(?:and )?(?:the )?distance between (?:them|the parallel sides|its parallel sides|these sides) is (?=SIZES)",
    ", height ",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the )?diagonals of an? kite are(?: of lengths?)? (?=SIZES)`,
    "ABCD is a kite. AC and BD are respectively ",
  ],
  ["(?<=isosceles triangle[^]*)(?:the |each )?equal sides?(?! (?:LINE|are|of))", "the leg"],
  [
    "(?:the )?(SHAPE FIGURE) and (?:the )?(SHAPE FIGURE) (?:lie|are|are drawn) on opposite sides of LINE",
    "given $1. draw $4 outwards",
  ],
  ["on the same (?:horizontal )?(?:level|plane) (?:as|with) the (?:foot|base)(?: of the [a-z]+)?", ""],
  ["on (?:advancing|approaching|proceeding)", "after walking"],
  [
    "each exterior angle is (?:equal to )?1/(\\d+) (?:of )?(?:the|its|each) (?:corresponding )?interior angle",
    "each interior angle is $1 times each exterior angle",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the|an?) chord of an? circle,?(?: which is)? SIZES (?:away )?from (?:its|the) cent(?:re|er),? is SIZES(?: long)?`,
    "AB is a chord of a circle with centre O, AB = $2, the distance from O to AB is $1",
  ],
  [
    "(?:to find [^.]*?river[^.,]*, )?(?:[A-Za-z]+ ){1,3}(?:stands|is) at POINT,? (?:directly |exactly )?opposite (?:an? |the )?(?:[a-z]+ )?POINT on the (?:(?:far|opposite|other) )?bank[.,]? (?:and )?(?:he |she |they )?(?:then )?walks SIZES along the bank to (?:the point |a point )?POINT",
    "given $1$2 perpendicular to $1$4. $1$4 = $3",
  ],
  [
    "(?<=from (?:the |a )?point POINT [^]*)(?:on|after) walking SIZES (towards? the [a-z]+) to (?:the point |a point )?POINT,? (?:the )?angle(?: of elevation)? (?:becomes|is|changes to) (?=SIZES)",
    "from the point $4 away from the point $1 $2 $3, see the top under the angle of elevation ",
  ],
  [
    "(?<=two points POINT and POINT) (?:which are |lying )?in (?:a straight |the same )?line with (?:its|the) (?:foot|base)",
    "",
  ],
  [
    "(?:alternate|corresponding|co-interior|allied)(?: interior| exterior)? angles (?=[A-Z]{3} and [A-Z]{3})",
    "angles ",
  ],
  [
    "(?<=two ([a-z]+s),? POINT and POINT[^]*)(?:equidistant|at the same distance) from (?:both )?(?:the )?(?:two )?\\1",
    "equidistant from $2 and $3",
  ],
  ["points POINTS (?:are|lie) on (?:horizontal|level|flat) ground", "given the points $1"],
  [",? which is (SIZES (?:away )?from [^,;.]+?),(?= )", " $1"],
  ["(are|is) seen due (?:east|west|north|south) at (?=angles? of depression)", "$1 seen at "],
  [
    "to (?:the point |a point )?POINT,? (?:the )?angle(?: of elevation)? (?:becomes|is|changes to) (?=SIZES)",
    "to $1, see the top under the angle of elevation ",
  ],
  ["(?:and )?(?:he |she |they )?(?:finds?|found|notices?|discovers?) that (?=(?:angle |∠)[A-Z])", "and "],
  [
    "(?:(?:he|she|they|THING) (?:wants?|plans?|wishes) to (?:lay|build|make) )?the shortest (?:possible )?(?:straight )?(?:path|road|pipe|track|fence) from (?:the )?(?:corner |point |house )?POINT to (?:a|the) (?:gate |point |tap )?POINT (?:in|on) (?:the )?(?:fence |side |road |wall |edge )?LINE",
    "draw $2$3 perpendicular to $4 at $3",
  ],
  [
    "an? (?:street )?(?:lamp|light|bulb) POINT is (?:fixed )?(?:at|on) the top of an? (?:vertical )?((?:lamp )?post|pole|column) (POINTPOINT)",
    "$1 is the top of the $2 $3",
  ],
  [
    "[a-z]+, (?:who is )?(?:shown|represented) by (?:the )?(?:line |segment )?(POINTPOINT) with (?:his|her|their) feet at POINT,? is SIZES tall",
    "the person $1 is $5 tall",
  ],
  ["perpendicular to segment LINE and LINE(?! respectively)", "perpendicular to $1 and perpendicular to $2"],
  [
    "meet (?:on|in) (?:the )?(?:side |line |segment )?(LINE) at (?:the )?(?:point )?POINT",
    "meet at a point $3 on $1",
  ],
  [
    "(?:(?:,? (?:and )?|, which )touch(?:es|ing) (?:it|them|the sides) )at POINT on LINE, POINT on LINE and POINT on LINE",
    ". the circle touches $2 at $1, $4 at $3 and $6 at $5",
  ],
  [
    "an? [a-z]+ (?:is )?(?:to be |will be )?(?:dug|built|put up|set up|erected|placed) at (?:a |the )?point POINT",
    "the point $1 is",
  ],
  [
    "(?<=three [a-z]+s,? POINT, POINT and POINT[^]*)(?:equidistant|(?:at )?the same distance) from (?:all |each of )?(?:the )?(?:three )?[a-z]+s",
    "equidistant from $1, $2 and $3",
  ],
  [
    "(?:three )?(?:straight )?lines POINTPOINT, POINTPOINT and POINTPOINT (?:all )?(?:pass through|meet at|intersect at|cross at) (?:the point |a point )?POINT",
    "the point $7 lies between $1 and $2, $7 lies between $3 and $4, $7 lies between $5 and $6",
  ],
  [
    "((?:the )?[a-z ]+?) of LINE and LINE, two chords of (an? circle),",
    "given two chords $2 and $3 of $4. $1 of $2 and $3",
  ],
  [
    "the top (?:strikes|hits|meets|touches) the ground at an angle of SIZES(?: with it)?,? and at a distance of SIZES from the (?:root|foot|base)(?: of the tree)?",
    "the top touches the ground and makes with the ground an angle $1. the top touches the ground away from the foot of the tree $2",
  ],
  ["the common tangent at (?=POINT)", "the common internal tangent at "],
  [
    "tangents at (?:the )?points POINT and POINT (?:on|of) (an?|the) circle",
    "tangents at $1 and $2 of $3 circle",
  ],
  ["(meets?|intersects?|cuts?) outside the circle at", "$1 at"],
  ["circle, cent(?:re|er) POINT, (?=at POINT)", "circle with centre $1 "],
  [
    "(?:so|such) that (?:the )?(?:minor )?arcs POINTPOINT, \\2POINT, \\3POINT, \\4POINT and \\5\\1 are (?:all )?equal",
    ". $1$2$3$4$5 is a regular pentagon",
  ],
  [
    "(?<=triangle [^]*)(POINTPOINTPOINTPOINT) is a square on (?:the )?side POINTPOINT(?= and|[.,])",
    "outside the triangle draw the square $1",
  ],
  [
    "line ([a-z]) and two points POINT and POINT on the same side of it",
    "line $1 and two points $2 and $3 on the same side of the line $1",
  ],
  [
    "(LINE \\+ LINE) is (?:as (?:short|small) as possible|(?:the )?(?:least|a minimum|minimal))",
    "$1 is smallest",
  ],
  [
    "the line through the midpoint POINT of (?:the )?(?:side )?LINE of (triangle POINTPOINTPOINT)(?: and)? (?=perpendicular|parallel)",
    "given $3. $1 is the midpoint of $2. the line through $1 ",
  ],
  ["(triangle POINTPOINTPOINT)( [^.]*\\. triangle POINTPOINTPOINT is (?:congruent|similar) to )it", "$1$5$1"],
  [
    "of (?:the same|equal) heights? (?:stand|are standing|are|are built) on (?:either|opposite) sides? of (?=an? |the )",
    "of equal height stand opposite each other on either side of ",
  ],
  // Sizes without a name
  [
    `(?<!${NAMED}[^]*)(?:draw|construct) (?:the |two |a pair of |the two )?tangents (?:to (?:it|the circle) )?from an? (?:external )?point (?=SIZES)([^.,]*? cent(?:re|er)(?: of the circle)?)`,
    "from a point $2, draw the two tangents to it",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the ratio of )?two complementary angles (?:is|are in the ratio(?: of)?) (\\d+) ?(?::|and) ?(\\d+)`,
    "given the right angle AOB, the ray OC lies between OA and OB. angle AOC + angle COB = 90°, angle AOC = $1x, angle COB = $2x",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the ratio of )?two supplementary angles (?:is|are in the ratio(?: of)?) (\\d+) ?(?::|and) ?(\\d+)`,
    "given the straight angle AOB and the ray OC. angle AOC + angle COB = 180°, angle AOC = $1x, angle COB = $2x",
  ],
  [
    `(?<!${NAMED}[^]*)(?:in )?an? right(?:-angled)? triangle,? (?:the |its )?(?:two )?acute angles differ by SIZES`,
    "in triangle ABC right-angled at A, angle B is greater than angle C by $1",
  ],
  [
    `(?<!${NAMED}[^]*)one (?:of the )?angles? of (an? (?:parallelogram|rhombus)) is SIZES (?:greater|larger|more|bigger|less|smaller) than (?:another|the other)(?: angle| one)?`,
    "given $1 ABCD, angle A is greater than angle B by $2",
  ],
  [
    `(?<!${NAMED}[^]*)in an? triangle,? (?:the (?:largest|greatest)|one) angle is (twice|double|(?:three|four|five) times|\\d+ times) (?:the smallest|another|the second)(?: angle| one)?(?:,? and|\\.) the (?:third|other|remaining)(?: angle| one)? is (?=SIZES)`,
    "in triangle ABC, angle A is $1 angle B, angle C = ",
  ],
  [
    `(?<!${NAMED}[^]*)an? [a-z]+ (?:is |stands )(?:right )?(?:in|at) the (?:middle|cent(?:re|er)) of an? (?:rectangular|rectangle) [a-z]+ SIZES long and SIZES wide`,
    "given the rectangle ABCD, AB = $1, BC = $2. its diagonals meet at O",
  ],
  [
    "an? [a-z]+ (?:is |has )?(?:in )?(?:the )?(?:shaped like|(?:shape|form) of) a (right(?:-angled)? triangle)",
    "given a $1",
  ],
  ["(?<=right(?:-angled)? triangle[^]*)(?:its|the) longest side", "its hypotenuse"],
  ["(?<=right(?:-angled)? triangle[^]*)(?:its|the) (?:shortest|shorter) side", "one of its legs"],
  [
    `(?<!${NAMED}[^]*)from an? (?:external )?point SIZES (?:away )?from (?:its|the) cent(?:re|er)(?: of the circle)?,? (?:draw|construct) (?:a pair of|two|the two|the pair of) tangents(?: to (?:the|it)(?: circle)?)?`,
    "the circle has centre O. P is a point away from O $1. draw two tangents PA and PB to the circle",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the )?length of (?:the|an?) tangent (?:drawn )?from an? (?:external )?point(?: which is| at a distance of)? SIZES (?:away )?from the cent(?:re|er) of an? circle (?:of|with) radius (?:of )?SIZES`,
    "PT, PT is a tangent of the circle with centre O radius $2, PO = $1",
  ],
  [
    `(?<!${NAMED}[^]*)an? right(?:-| )?(?:angled)? triangle (?:has|with) (?:legs|sides) (?:of )?${TERM}(?: cm| m)? and ${TERM}(?: cm| m)?`,
    "in triangle ABC right at A, AB = $1, AC = $3",
  ],
  [`(?<!${NAMED}[^]*)an? triangle (?=[^]*triangle similar to (?:it|this))`, "triangle ABC "],
  [
    `(?<!${NAMED}[^]*)(?:the )?(?:two )?(?:legs|shorter sides|sides|sides containing the right angle) of an? right(?:-| )?(?:angled)? triangle (?:are|measure) ${TERM}(?: cm| m)? and ${TERM}(?: cm| m)?(?:,? (?:and|while) (?:its|the) hypotenuse (?:is|measures) ${TERM})?`,
    "in triangle ABC right at A, AB = $1, AC = $3",
  ],
  [
    `(?<!${NAMED}[^]*)(?:there are |(?:draw )?)two parallel chords(?: of (?:the|an?) circle)?,? (?:of lengths?|which are|with lengths?|having lengths?|long) SIZES and SIZES(?: long)?`,
    "AB and CD are two parallel chords of the circle with centre O, AB = $1, CD = $2, AB and CD are",
  ],
  [`(?<!${NAMED}[^]*)(?:draw|construct) an angle (?:of )?SIZES(?! at)`, "draw angle ABC = $1"],
  [
    `(?<!${NAMED}[^]*)draw an? (?:line )?segment (?:of length |long )?SIZES(?: long)? and divide it (?:internally )?in the ratio (\\d+) ?: ?(\\d+)`,
    "draw the segment AB of length $1. C lies on AB such that AC : CB = $2 : $3",
  ],
  [
    `(?<!${NAMED}[^]*)an? (?:arc|chord)(?: of an? circle)? subtends an angle (?:of )?SIZES at (?:an?|any) point on the (?:major arc|circumference|remaining part of the circle)`,
    "A, B and C are points on a circle with centre O, angle ACB = $1",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the )?sum of (?:the )?two opposite angles of an? (parallelogram|rhombus) is SIZES`,
    "in $1 ABCD, angle A + angle C = $2",
  ],
  [
    `(?<!${NAMED}[^]*)two sides of an? triangle are SIZES(?: long| in length)?,? and the (?:included angle|angle between them) is SIZES`,
    "in triangle ABC, AB and AC are respectively $1, angle A = $2",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the )?bisector of an angle of an? triangle (?:also )?bisects the opposite side`,
    "in triangle ABC, AD is the bisector of angle A, D is the midpoint of BC",
  ],
  [
    `(?<!${NAMED}[^]*)an? rectangle is SIZES longer than it is wide|(?:the )?(?:full )?length of an? rectangle is SIZES (?:more|longer|greater) than its (?:width|breadth)`,
    "a rectangle has length greater than width $1$2",
  ],
  [
    `(?:from (?:an? |the )?(?:external )?(?:point )?POINT,? )the length of the tangent to (?:an?|the) circle is SIZES`,
    "from the point $1 draw a tangent $1T to a circle, $1T = $2",
  ],
  [
    "(chord|arc) POINTPOINT((?: of [^.,]*?)?) subtends an angle (?:of )?SIZES at the cent(?:re|er)(?! (?:of [a-z ]+)?[A-Z])(?<!cent(?:re|er) [A-Z][^]*)",
    "$1 $2$3$4 with centre O, angle $2O$3 = $5",
  ],
  [
    "(chord|arc) POINTPOINT((?: of [^.,]*?)?) subtends an angle (?:of )?SIZES at the cent(?:re|er)(?! (?:of [a-z ]+)?[A-Z])(?<=cent(?:re|er) (POINT)[^]*)",
    "$1 $2$3$4, angle $2$6$3 = $5",
  ],
  // The sun has sunk, or somebody has walked on
  [
    `(?:the )?shadow of (an? [a-z]+)[^.]*? is (?:found to be )?SIZES longer when the (?:sun's altitude|altitude of the sun|angle of elevation of the sun|sun's elevation) is SIZES than when it (?:is|was) SIZES`,
    "from two points on the ground $2 apart the angles of elevation of the top of $1 are $3 and $4",
  ],
  [
    "(?:it|(?:the|this) angle(?: of elevation)?) (?:becomes|changes to|increases to|is now|is found to be)",
    "the angle of elevation is",
  ],
  ["on (walking|moving|going)", "after $1"],
  [",? of height [a-z](?!\\p{L})", ""],
  ["how far apart will THING be", "find the distance between $1"],
  [
    "label the point (?:where|at which) (?:they|these lines|the [a-z ]+) (?:meet|cross|intersect)(?: as| by)? POINT",
    "they meet at $1",
  ],
  // Rays about one point
  [
    "rays POINTPOINT, \\1POINT, \\1POINT(?: and|,) \\1POINT are drawn (?:in order )?a?round (?:an? |the )?(?:point )?\\1",
    "rays $1$2, $1$3, $1$4 and $1$5, angle $2$1$3 + angle $3$1$4 + angle $4$1$5 + angle $5$1$2 = 360°",
  ],
  [
    "rays POINTPOINT, \\1POINT(?: and|,) \\1POINT are drawn (?:in order )?a?round (?:an? |the )?(?:point )?\\1",
    "rays $1$2, $1$3 and $1$4, angle $2$1$3 + angle $3$1$4 + angle $4$1$2 = 360°",
  ],
  [
    "(?:the )?sides LINE and LINE of (?:an? |the )?(SHAPE FIGURE),? (?:are )?(?:when )?produced,?(?: to)? meet",
    "given $3. the lines $1 and $2 meet",
  ],
  // Two chords without a name
  [
    `(?<!${NAMED}[^]*)(?:the lengths of )?(?:two|the) parallel chords of an? circle (?:of|with) radius SIZES (?:are|have lengths?|of lengths?|measure|are of lengths?) SIZES and SIZES(?: long| in length)?`,
    "AB and CD are two parallel chords of the circle with centre O and radius $1, AB = $2, CD = $3",
  ],
  [
    `(?<!${NAMED}[^]*)(?:the lengths of )?(?:two|the) parallel chords of an? circle (?:are|have lengths?|of lengths?|measure|are of lengths?) SIZES and SIZES(?: long| in length)?`,
    "AB and CD are two parallel chords of the circle with centre O, AB = $1, CD = $2",
  ],

  // What is reflected in a line
  [
    "(?:the )?image of POINT(?<=(?:reflected|reflection) (?:in|across|about|over|through) (?:the )?(?:line |side )?(LINE)[^]*)",
    "the reflection of $1 over $2",
  ],
  [
    "(?:the )?(?:[a-z-]+ )*?((?:SHAPE )?FIGURE) is reflected (?:in|across|about|over|through) (?:the )?(?:line |side )?LINE,?(?: and|(?=\\.))",
    "given $1.",
  ],
  // "XAY ∥ BC": through A
  [
    "an? (?:straight )?line POINTPOINTPOINT is drawn (parallel|perpendicular) to (?:the )?(?:base |side )?LINE",
    "draw the line $4 to $5. $1 and $3 lie on this line, $2 lies between $1 and $3",
  ],
  ["the ([a-z]+s) are (?=SIZES apart)", "the two $1 are "],
  ["(?:find |mark |locate |draw )?(?:the )?point POINT (?:which|that) (divides|bisects)", "$1 $2"],
  [
    `(?<!${NAMED}[^]*)tangents to an? circle at the (?:two )?ends of an? diameter`,
    "tangents at A and B of the circle with diameter AB",
  ],
  // Triangles that are like others
  [
    "(?:, )?(?:and )?(?:then )?(?:construct |draw )?(?:another |an? )?triangle similar to (?:it|(?:the |this |triangle )?(?:given )?(?:triangle|FIGURE)),? (?:whose|with|having) (?:its )?sides (?:are |equal to )?(\\d+)/(\\d+) (?:times |of )?(?:the )?(?:corresponding )?sides(?: of (?:it|the first(?: triangle| one)?|(?:the |this )?(?:given |original )?triangle(?: FIGURE)?))?",
    ". on the ray BA take the point A' such that BA' = $2/$3 BA, on the ray BC take the point C' such that BC' = $2/$3 BC. join A'C'",
  ],
  [
    "triangle POINTPOINTPOINT([^.;]*?),? whose sides are (\\d+)/(\\d+) (?:times |of )?(?:the )?(?:corresponding )?sides of triangle POINT\\2POINT",
    "triangle $1$2$3$4, $1$2 = $5/$6 $7$2, $2$3 = $5/$6 $2$8",
  ],
  ["POINTPOINTPOINTPOINT is an? (?:arrowhead|dart|delta|chevron)", "join $1$2, $2$3, $3$4 and $4$1"],
  ["(?:,? and |, )?an? reflex angle (?:inside [a-z ]+ )?at POINT", ""],
  [
    "(?:exterior|external) angles at POINT, POINT and POINT of (?:the )?(triangle FIGURE)",
    "exterior angles of $4",
  ],
  // "The hypotenuse PR of a right-angled triangle PQR": Q is right
  ...["132", "231", "123", "213", "312", "321"].map((corners): Row => {
    // The digits are the corners in the order in which the triangle names them: 1 and 2 are the
    // ends of the hypotenuse, already caught, and 3 is the corner still unknown. For "132" this
    // gives \1POINT\2. With the hypotenuse PR, \1 is P and \2 is R, so triangle PQR fits and its
    // middle letter Q is caught as the third group. The six strings are the six orders of three
    // corners. Since \1 and \2 must come back, a triangle that doesn't have both ends of the
    // hypotenuse among its corners fits none of them.
    const find = [...corners].map((at) => (at === "3" ? "POINT" : `\\${at}`)).join("");
    // The same order again, now as replacement: "132" gives $1$3$2, which is PQR once more, so the
    // triangle keeps the order of letters in which the text names it. The new corner is $3 in
    // whichever place it stands, as it is the only group behind the two ends; in "312" it comes
    // first in the triangle and is still the third group.
    const put = [...corners].map((at) => `$${at}`).join("");
    // "hypotenuse PR of a right-angled triangle PQR" becomes "hypotenuse PR of triangle PQR right
    // at Q". The right angle must be at the corner that is not on the hypotenuse, hence $3 in all
    // six rows. The other brackets of the pattern must stay without groups, or both the
    // backreferences and the numbers here would point to other letters.
    return [
      `hypotenuse POINTPOINT of (?:an? |the )?right(?:-| )?(?:angled )?triangle ${find}`,
      `hypotenuse $1$2 of triangle ${put} right at $3`,
    ];
  }),
  // "P, Q, R and S are the vertices of a square"
  ...[6, 5, 4, 3].map(
    (count): Row => [
      `(?:the )?(?:points )?${Array.from({ length: count - 1 }, () => "POINT").join(", ")}(?:,|,? and) POINT are (?:the )?(?:consecutive )?(?:vertices|corners),?(?: (?:taken )?in order,?)? of (an? SHAPE)`,
      `${Array.from({ length: count }, (_, i) => `$${i + 1}`).join("")} is $${count + 1}`,
    ],
  ),
  // "The exterior angle PRS of triangle PQR": S lies behind R
  ...["412", "421", "142", "241", "124", "214"].map((corners): Row => {
    // 1, 2 and 3 are the letters of the exterior angle, with 2 at its vertex, and 4 is the corner
    // of the triangle that the angle doesn't name. For the angle PRS of triangle PQR, 1 is P, 2 is
    // R and 3 is S, so "142" fits: \1POINT\2 finds P, catches Q as the fourth group and finds R
    // again. The digit 3 stands in none of the strings because that point lies outside the
    // triangle. The six strings are the six orders of 1, 2 and 4.
    const [find, put] = [
      [...corners].map((at) => (at === "4" ? "POINT" : `\\${at}`)),
      [...corners].map((at) => `$${at}`),
    ];
    // With "142" the exterior angle PRS of triangle PQR becomes "given triangle PQR, S lies on the
    // opposite ray of ray RQ, angle PRS". The ray runs from the vertex $2 to the corner $4, and $3
    // lies on its other side. This holds only if the first letter of the angle is a corner of the
    // triangle and the last is the point on the produced side; the backreference \1 sees to the
    // first of these. The angle comes last, so that whatever the sentence says of it, such as its
    // size, still follows it directly.
    return [
      `(?:the |an )?exterior angle POINTPOINTPOINT of (?:the )?triangle ${find.join("")}`,
      `given triangle ${put.join("")}, $3 lies on the opposite ray of ray $2$4, angle $1$2$3`,
    ];
  }),

  [
    `(?<!${NAMED}[^]*)(?:find|calculate|determine|work out) the length of (?:the|a) chord of the (?:larger|bigger|outer) circle,? (?:which|that) (?:touches|is (?:an? )?tangent to) the (?:smaller|inner)(?: circle| one)?`,
    "AB is a chord of the larger circle touching the smaller circle. find AB",
  ],
  [
    "(?:meet|intersect|cut)(?: each other)? (?:at|in) two (?:distinct |different )?points(?! [A-Z])",
    "intersect each other",
  ],
  ["(?:is|are) of (?=(?:radi(?:us|i)|lengths?|heights?|sides?) SIZES)", "has "],

  [
    "(?:an?|the) (?:straight )?line (?:cuts|meets|intersects) two concentric circles( (?:with|,) ?cent(?:re|er) POINT)? at POINT, POINT, POINT and POINT(?: in (?:this|that) order)?",
    "given two concentric circles$1. a line meets the larger circle at $3 and $6 and meets the smaller circle at $4 and $5. $4 lies between $3 and $5",
  ],
  // Several lines that cross as many
  // Two parallel lines without a name, and the angles at them
  [
    `(?<!${NAMED}[^]*)(?:a (?:transversal|straight line) (?:cuts|crosses|intersects|meets) two parallel (?:straight )?lines|(?:a pair of|two) parallel (?:straight )?lines are (?:cut|crossed|intersected) by a (?:transversal|(?:third )?(?:straight )?line))`,
    "AB ∥ CD. the line EF meets AB at G and meets CD at H",
  ],
  ...[
    "interior|same-side interior|consecutive interior|allied|interior angles on the same side of the transversal=BGH GHD",
    "alternate|alternate interior=AGH GHD",
    "corresponding=EGB GHD",
  ].flatMap((told): Row[] => {
    // Before "=" stand the names for a pair of angles, already written as branches of a pattern,
    // and behind it the two angles they mean in the figure of the row above. "alternate|alternate
    // interior=AGH GHD" thus gives two names and one pair. No "=" may occur in the names, since
    // only the first two pieces are used. The empty defaults are for the type checker; the three
    // strings here have both parts.
    const [kinds = "", angles = ""] = told.split("=");
    // The letters fit the figure in which EF meets AB at G and CD at H, with B and D on the same
    // side of EF. BGH and GHD then lie on one side between the parallels and make 180° together,
    // AGH and GHD are alternate, and EGB and GHD are corresponding, so those two pairs are equal.
    // Other letters in the row above would need other angles here.
    const [one, other] = angles.split(" ");
    // Fits only after the sentence that names the two parallels, word for word, because the
    // letters G and H mean nothing elsewhere. The second lookbehind keeps "interior" from being
    // found inside "alternate interior", which would make the pair add up to 180° where it ought
    // to be equal; those words are left for the next string. "co-" may stand before the name, so
    // "co-interior" is read with the first string. There is no group in this part, so the sizes
    // and ratios behind it start at $1.
    const which = `(?<=AB ∥ CD\\. the line EF meets AB at G and meets CD at H[^]*)(?<!alternate |exterior )(?:the |two |a pair of |one pair of )*(?:co-)?(?:${kinds})(?: angles)?`;
    // Two rows for each string, six in all. The first takes sizes: "the allied angles are (2x −
    // 8)° and (3x − 7)°" becomes "angle BGH = (2x − 8)°, angle GHD = (3x − 7)°". The second angle
    // is $3 there, as a TERM fills two groups. The other row takes a ratio, whose plain numbers
    // are one group each: "are in the ratio 2 : 3" becomes "angle BGH : angle GHD = 2 : 3". What
    // the angles add up to, or that they are equal, isn't written; it follows from the parallels.
    return [
      [
        `${which} (?:are|measure|have measures)(?: respectively)? ${TERM} and ${TERM}`,
        `angle ${one} = $1, angle ${other} = $3`,
      ],
      [`${which} are in the ratio (\\d+) ?: ?(\\d+)`, `angle ${one} : angle ${other} = $1 : $2`],
    ];
  }),
  [
    `(?<=AB ∥ CD\\. the line EF meets AB at G and meets CD at H[^]*)one of the (?:eight )?angles(?: (?:formed|so formed|thus formed))? (?:is|measures) SIZES`,
    "angle EGB = $1",
  ],
  [
    `are cut by two (?:transversals|(?:straight )?lines),? one at POINT, POINT and POINT(?: \\([^()]*\\)| respectively)?,? and the other at POINT, POINT and POINT(?: respectively)?`,
    ". $2 lies on the segment $1$3. $5 lies on the segment $4$6",
  ],
  ["(?:in order )(?:a?round|on) (?=(?:an? |the )?(?:circle|circumference))", "in this order on "],
  ["(?:drawn )?(?:in order )?a?round (?:an? |the )?point POINT", ""],

  // Who is seen from where
  [
    "THING(?: in [a-z]+)? (?:is|lies)(?: (?:seen|sighted|observed|spotted|located))? (toward \\S+) from THING,? and (?:is )?(toward \\S+) from THING",
    "from $3 see $1 $2, from $5 see $1 $4",
  ],
  ["THING (?:is|lies) (toward [NS]\\S+) from THING", "from $3 see $1 $2"],
  // "The angle of elevation of the top from a point": who looks comes first
  [
    "(?:the )?(angles?) of (elevation|depression) of ((?:(?! from )[^.;])+?) from ([^.;]+?) (?:is|are)(?: respectively| each)? (?=SIZES)",
    "from $4, see $3 under the $1 of $2 ",
  ],
  [
    "from ((?:(?!see )[^.;])+?),? (?:the )?(angles?) of (elevation|depression) of ((?:(?! from )[^.;])+?) (?:is|are)(?: respectively| each)? (?=SIZES)",
    "from $1, see $4 under the $2 of $3 ",
  ],
  [
    "from the top of the (shorter|lower|taller|higher)(?: one| building| tower)?,? which is SIZES (?:high|tall),?",
    "the $1 one is $2 high. from the top of the $1 one",
  ],
  [
    "POINTPOINT and POINTPOINT are two (?:vertical |upright )?(trees|poles|posts|towers|buildings|walls|pillars|flagpoles|masts)",
    "given two $5 $1$2 and $3$4",
  ],
  [
    "(?<=two (?:trees|poles|posts|towers|buildings|walls|pillars|flagpoles|masts) POINTPOINT and POINTPOINT[^]*)(?:the |these )?(?:two )?[a-z]+s are SIZES apart",
    "$2$4 = $5",
  ],
  [
    "(?<=POINTPOINT is an? (?:vertical )?(tower|flagpole|pole|building|cliff|tree|mast|post|flagstaff|chimney)[^]*)(angle of elevation of |see )\\1(?![A-Z])",
    "$4the top $1 of the $3 $1$2",
  ],
  [
    "(?:is |are )?(?:tethered|tied|chained) (?:by|with) (an? [^.,]*?(?:rope|chain|string)(?: (?:SIZES long|long SIZES|of length SIZES))?) to (?:one|an?|the) (?:outside |outer )?corner of",
    "is tethered by $1 onto the nook of",
  ],
  [
    "POINTS are the points? (?:of|on) THING (?:nearest|closest) to POINTS",
    "$1 are the feet of the perpendiculars from $3 to $2",
  ],
  ["SIZES (?:away )?from it", "away from it $1"],
  [", who is SIZES (?:tall|high),?", " high $1"],
  [
    `${FIRST}((?:the |two |three |four )*sides) of (an? (?:triangular|rectangular|square) [a-z]+) (?:are|measure) (?=SIZES)`,
    "$2 has $1 ",
  ],
  [`${FIRST}an? (?:(?!SHAPE)[a-z]+ ){1,3}is (?=an? SHAPE (?:with|has|of|whose))`, "given "],
  ["reach(?:es)? SIZES up (THING)", "leans against $2, the top of the ladder is high $1"],
  [
    "(?:the )?(?:total length|total distance|sum|length)(?: of [a-z ]+)? (LINE \\+ LINE) is (?:as (?:short|small) as possible|(?:the )?(?:least|shortest|smallest|a minimum|minimal))",
    "$1 is smallest",
  ],
  ["(?:the )?wind (?:broke|breaks|snapped) (?:it|THING) at", "it breaks at"],
  [
    "(?:due to|because of|by|in|during) (?:the |an? |strong |high )*(?:storm|wind|gale|lightning|hurricane|cyclone)",
    "",
  ],
  [",? and (?:the|its) (?:upper|broken|top) part [^.]*?(?:so|such) that", ","],
  [
    "touch(?:es|ed)? the ground(?: and)?,? mak(?:ing|es) an angle (?:of )?SIZES with (?:it|the ground)",
    "touches the ground and makes with the ground an angle $1",
  ],
  [
    "(?:the )?distance (?:between|from|of) the (?:foot|base) of the (tree|pole|post) (?:to|and|from) the point (?:where|at which) (?:the top|it) touches the ground is SIZES",
    "the top of the $1 touches the ground away from the foot of the $1 $2",
  ],
  [
    "(?:the )?(?:upper|broken|top) part[^.]*?(?:tip|top)(?: of the tree)? (?:touch(?:es|ed)|reach(?:es|ed)|rests on|met|hits?) (?:the )?ground",
    "the top touches the ground",
  ],
  ["(one ([a-z]+) (?:to|and|from) [^.]*?)the other(?=[.,;?!])", "$1the other $2"],

  // Loci
  [
    "POINT moves[^.;]{0,40}? so that (?:angle )?POINT\\1POINT (?:is|=) (?:always )?(?:90°|an? right angle)",
    "$1 lies on the circle with diameter $2$3",
  ],
  [
    "POINT moves[^.;]{0,40}? so that (?:it is|its distance from POINT is|LINE is) (?:always |constantly )?SIZES(?: from POINT)?",
    "$1 lies on the circle with centre $2$5 and radius $4",
  ],

  // Areas
  [
    "(?:the )?area of THING and (?:the )?area of THING are in the ratio (\\d+) ?: ?(\\d+)",
    "the area of $1 is $3/$4 the area of $2",
  ],
  [
    "(?:the )?areas of THING and THING are in the ratio (\\d+) ?: ?(\\d+)",
    "the area of $1 is $3/$4 the area of $2",
  ],

  // Loci and regions are drawn by their edges.
  [
    "(?:find|determine|describe|sketch|draw|construct|plot|show)(?:,? and [a-z]+)? (?=(?:the )?locus of (?:all |the |an? )?(?:points?|position))",
    "draw ",
  ],
  [
    "(?:the )?locus of (?:all |the |an? )?points?(?: (?:which|that) (?:is|are|lie|lies))?(?: always| exactly)? SIZES (?:away )?from (?:the (?:fixed )?point )?POINT",
    "the circle with centre $2 and radius $1",
  ],
  [
    "(?:shade|show|indicate|mark|draw|sketch|construct|find) (?:the )?(?:region|area|set|part|locus)(?: (?:of|containing|in which|where|inside|within))?(?: all| the)* (?:points|positions)(?: (?:which|that|lying))?(?: (?:are|is|lie|lies))? (?=(?:both )?(?:less|more|greater|at|no|not|closer|nearer|within|further|farther|up) )",
    "draw loci ",
  ],
  [
    `${FIRST}[^.A-Z\\d]* (?:is to be|must be|should be|has to be|must lie|can be) (?:[a-z]+ )?(?=(?:less|more|at least|at most|no more|not more|within|further|up to|closer|nearer) )(?=[^.]*from [A-Z](?![A-Za-z]))`,
    "draw loci ",
  ],
  [
    "(?<=draw loci [^.]*)(?:(?:which|that) )?(?:are |is )?(?:both )?(?:less|more|greater|at least|at most|no more|not more|within|further|farther|up to)(?: than)? SIZES (?:away )?(?:from|of) POINT",
    "the circle with centre $2 and radius $1",
  ],
  [
    "(?<=draw loci [^.]*)(?:(?:which|that) )?(?:are |is )?(?:both )?(?:nearer|closer) to POINT than (?:to )?POINT",
    "the perpendicular bisector of $1$2",
  ],
  ["draw loci (?=the )", "draw "],
  [
    "(?<=equidistant from (?:the )?(?:two )?(?:points )?POINT and POINT[^]*)(?:find |mark |label |draw )?(?:the )?(?:two )?points? POINTS (?:where|at which|in which) (?:the |these |two |both )*loci (?:meet|intersect|cross)",
    "the perpendicular bisector of $1$2 meets the circle at $3",
  ],
  ["(?:an?|the) fixed (?:straight )?line (?=[a-z](?!\\p{L}))", "the line "],
  [
    "(?:the )?(?:point )?POINT moves[^.;]{0,40}? so that its distance from (THING|the line [a-z]) is (?:always |constantly )?SIZES",
    "the point $1 is away from $2 $4",
  ],
  ...["12 13=213", "21 31=213", "12 23=123", "12 31=213"].map((sides): Row => {
    // Before "=" stand two lines with a common end, each digit a point, and behind it the angle
    // between them with that end in the middle. In "12 13=213" the lines are AB and AC and the
    // angle is BAC. The four strings are the four ways in which the common end can stand first or
    // second in either line: first in both, second in both, second then first, and first then
    // second. Lines without a common end fit none of them.
    const [found = "", angle = ""] = sides.split("=");
    // Remembers the digits in the order in which they are first met. A Set keeps that order, so a
    // digit's place in it plus one is the number of its group. The digit itself won't do: in "21
    // 31" the 2 is met first and is group 1, while the 1 is group 2.
    const seen = new Set<string>();
    // Fills the set while it builds the pattern, so the digits have to be gone through from left
    // to right, and the set is complete only after this. "12 13" gives POINTPOINT, the words
    // between, then \1POINT.
    const find = [...found].map((at) => {
      // The blank between the lines stands for "and", with "from", "the", "side" or "line" behind
      // it if the text has them. None of these brackets is a group; one that was would shift the
      // point that comes after it.
      if (at === " ") return " and (?:from )?(?:the )?(?:side |line )?";
      // A point met before must be the same letter again, so it becomes a backreference: in "12
      // 31" the last 1 is \1, and "AB and CA" fits while "AB and CD" doesn't. This has to be asked
      // before the digit is added, or even a first meeting would refer back to itself.
      if (seen.has(at)) return `\\${[...seen].indexOf(at) + 1}`;
      seen.add(at);
      // A point met for the first time is caught as a new group, the next number in the set. Each
      // string has three different digits, so the pattern has three groups, whichever line the
      // common end stands in.
      return "POINT";
    });
    // Turns the digits of the angle into group numbers through the same set. For "21 31=213" the
    // set holds 2, 1, 3, so the angle is $1$2$3: with BA and CA that is B, A, C. For "12 31=213"
    // it holds 1, 2, 3, and the same angle is $2$1$3. A digit in the angle that isn't in the lines
    // would have no group, as indexOf gives −1 and the result would be $0.
    const put = [...angle].map((at) => `$${[...seen].indexOf(at) + 1}`).join("");
    // "the locus of points equidistant from AB and AC" becomes "the bisector of angle BAC". A row
    // further up has already turned "find" before such a locus into "draw", so the two together
    // give "draw the bisector of angle BAC". What may stand between, such as "inside the triangle
    // ABC" or "which are", is matched without groups and dropped, so the numbers from the set hold
    // for the whole pattern.
    return [
      `(?:the )?locus of (?:all |the |an? )?points?(?: (?:inside|within) (?:the |an? )?[a-z]+(?: [A-Z]{3,4})?)?(?: (?:which|that) (?:is|are|lie))? equidistant from (?:the )?(?:two )?(?:sides? |lines? )?${find.join("")}`,
      `the bisector of angle ${put}`,
    ];
  }),
  // Circles that are only asked for are drawn.
  [
    "the (?:circle|circumference) (?:(?:that|which) passes|passing|drawn) through (?:all )?(?:of )?(?:its|the) (?:[a-z]+ )?(?:vertices|corners)",
    "its circumcircle",
  ],
  [
    `${TO_FIND} the (radius|area|diameter|circumference|cent(?:re|er)) of (?:its|the) (incircle|inscribed circle|circumcircle|circumscribed circle)(?! of)(?<=((?<!\\p{L})triangle|square|rectangle|pentagon|hexagon|octagon|decagon|polygon)(?!\\p{L})[^]*?)`,
    "draw the $3 of the $4. $1 the $2 of this circle",
  ],
  [
    `(?<!${NAMED}[^]*)${TO_FIND} the length of (?:their|the|an?) ((?:direct |external |transverse |internal |exterior )?common (?:external |internal )?tangent)`,
    "draw the $2 of the two circles. $1 its length",
  ],
  [
    "(?:the )?(perimeter|area|arc length) of (an? sector)(?: of an? circle)? (?:of|with) radius (?:of )?SIZES is (?=SIZES)",
    "$2 has radius $3 and $1 ",
  ],
  [
    "angle POINTPOINTPOINT is (?:an|the) angle in (?:an?|the) semi-?circle(?: (?:with|on|of) diameter LINE)?",
    "$2 lies on the semicircle with diameter $1$3",
  ],
  [
    "POINTPOINT and \\1POINT are (?:two )?chords of (an?|the) circle,? (?:lying )?on opposite sides of (?:the |its )?cent(?:re|er) POINT",
    "$1$2 and $1$3 are two chords of $4 circle with centre $5, $2 and $3 lie on opposite sides of $1$5",
  ],
  [
    `(?<!${NAMED}[^]*)(?:two |a pair of |the )*tangents (?:are |is )?(?:drawn )?to an? circle(?: (?:of|with) radius (?:of )?SIZES)? from an? (?:external )?point(?: which is| that is| lying| at a distance(?: of)?)? SIZES (?:away )?from (?:its|the) cent(?:re|er)(?: of the circle)?`,
    "the circle has centre O radius $1. P is a point away from O $2. draw two tangents PA and PB to the circle",
  ],
  [
    "(?<=POINTPOINTPOINTPOINT[^]*)(?:has )?(?:four|4) (?:equal )?(?:quarter[- ]circles?|quadrants|arcs|circles|sectors)[^.]*? cent(?:re|er)(?:s|ed)? (?:at |on )?(?:its |the )?(?:four )?(?:vertices|corners)[^.]*? radius (?:of )?SIZES",
    ". draw the circle with centre $1 radius $5, draw the circle with centre $2 radius $5, draw the circle with centre $3 radius $5, draw the circle with centre $4 radius $5",
  ],
  // Two circles that are told apart get names.
  [
    "two circles (?=(?:intersect|meet|cut|touch)[^]*the first)(?<![OK][^]*)(?![^]*[OK])",
    "two circles (O) and (K) ",
  ],
  [
    "(?<=two circles \\(O\\) and \\(K\\)[^]*)the first(?: circle| one)?(?= (?:at|again|in|meets|is|[A-Z]))",
    "circle (O)",
  ],
  [
    "(?<=two circles \\(O\\) and \\(K\\)[^]*)the (?:second|other)(?: circle| one)?(?= (?:at|again|in|meets|is|[A-Z]))",
    "circle (K)",
  ],
  // "A cyclic quadrilateral whose diagonals meet at P"
  [
    `,? whose (NOUN(?: LINE and LINE)?) (?=${MEET} (?:each other )?(?:at|in) (?:the point )?[A-Z])`,
    ". the $1 ",
  ],
  [
    "(?:taking |with )?(?:cent(?:re|er) (?:at )?POINT|POINT as (?:the )?cent(?:re|er)),? (?:an?|the) (?:circular )?arc POINTPOINT is (?:drawn|described)",
    "draw the circle with centre $1$2 radius $1$2$3",
  ],
  // How long the way round is
  [
    "(?<!(?:on|at|to|round) (?:the |its )?)circumference(?= (?:of|is|=) SIZES| of (?:an?|the) [a-z ]{3,30} is SIZES)",
    "perimeter",
  ],
  [`(?<!(?:on|at|to|round|of) (?:the |its )?)circumference(?<=${TO_FIND} [^.]*)`, "perimeter"],
  [
    `${FIRST}(?:the )?(area|perimeter|radius|diameter) of (an? (?:circle|semicircle|sector)) is (?=SIZES)`,
    "$2 has $1 ",
  ],
  ["flies (?=due |north|south|east|west|toward)", "travels "],
  // Things by their sizes
  [
    `${FIRST}(?:the )?((?:full )?length|width|breadth|perimeter|area|radius|diameter|diagonal|sides?) of (an? (?:rectangular|square|circular|triangular|round|squareshaped) [a-z ]{3,30}?) (?:is|are|measures?) (?=SIZES)`,
    "$2 has $1 ",
  ],
  ["(?<=(?:has|with) [^.]*)and its (area|perimeter) is (?=SIZES)", "and the $1 equals "],
  [
    `${TO_FIND} (?:the )?(?:length of )?(?:the |each |an? )*(?:of the )?tangents? (?:drawn )?from POINT to (?:the circle|it)(?<!(?<!\\p{L})T(?!\\p{L})[^]*)`,
    "from $2 draw the tangent $2T to the circle. $1 $2T",
  ],
  [
    "how long (?:is|are) (?:the |each )?tangents? (?:drawn )?from POINT to (?:the circle|it)(?<!(?<!\\p{L})T(?!\\p{L})[^]*)",
    "from $1 draw the tangent $1T to the circle. find $1T",
  ],
  [
    "(?:an? )?(sector|circle|square|triangle|rectangle|semicircle)(?: (?:with|of|whose|having) (?:an? )?(?:central )?(?:angle|angle at the cent(?:re|er)) (?:of |is )?SIZES)? is cut (?:out )?(?:from|out of) (an? (?:[a-z]+ ){1,6}(?:radius|side|diameter) SIZES)",
    "from $3, cutout a $1 angle at the centre $2",
  ],
  [
    "(?:the )?shadow of (an? [a-z]+)[^.]*? (?:increases|lengthens|grows) by SIZES (?:when|as) the (?:sun's altitude|altitude of the sun|angle of elevation of the sun|sun's elevation) (?:changes|decreases|drops|falls) from SIZES to SIZES",
    "from two points on the ground $2 apart the angles of elevation of the top of $1 are $4 and $3",
  ],
  // Arches
  [
    "(?:the )?span(?: of the arch)? is SIZES and (?:its|the) (?:height|rise|maximum height)(?: of the arch)? is SIZES",
    "the arch is $1 wide and $2 high",
  ],
  ["(?:has|with) an? span of SIZES and an? (?:height|rise) of SIZES", "is $1 wide and $2 high"],
  ["an? arc of a circle(?<=arch[^]*)", "a circulararc"],
  // Who is carried away by the water
  [
    "(?:heads|swims|rows|steers|aims)(?: straight| directly)? across,? but (?:the |a )?(?:strong )?current (?:carries|takes|sweeps|pushes|washes) (?:him|her|it|them) SIZES downstream(?<!(?<!\\p{L})[KL](?!\\p{L})[^]*)",
    "goes to the point K on the far bank, waterflows it lands at L away from K $1",
  ],
  [",? but (?:because of|due to|owing to) (?:the |a )?(?:strong )?current,?", ", waterflows"],
  ["SIZES (?:downstream|upstream) (?:from|of) POINT", "$1 from $2"],
  ["(?:that is |which is )?(?:used|needed|required)(?=[.?])", ""],
  ["(to|with) the vertical(?! [a-z])", "$1 the plumbline"],
  [
    "THING (?:is|was) (?:vertically |directly )above a point between POINT and POINT",
    "$2 and $3 lie on opposite sides of $1",
  ],
  // What climbs, slides and is seen again
  ["(?:through|in) the air", ""],
  ["at first|originally|initially|to (?:begin|start) with", ""],
  [
    "(climbs|rises|ascends|flies|slopes|goes|descends)( up| upwards| down)? at (?:an? )?(?:[a-z]+ )?angle (?:of )?SIZES(?! (?:to|with|above|below))",
    "$1 making with the ground an angle $3",
  ],
  [
    "rises SIZES (?:vertically )?(?:over|for|in) (?:an? |every |each )?(?:horizontal )?(?:distance |run |length )?(?:of )?SIZES(?: horizontally)?",
    "is $1 high and horizontally $2 long",
  ],
  [
    "(?<=ladder[^]*)(if |when )?(?:the |its )(?:foot|bottom|base|lower end)(?: of the ladder)? (?:(?:is|then|now) )*(?:slips|slides|moves|pulled|moved|pushed) (?:(?:away|out|outwards?|back|from the wall|by|a further|another|further) )*SIZES(?: (?:more|further|farther|away|out|outwards|from the wall|from it))*",
    "$1ladderfoot slidesaway $2",
  ],
  [
    "(?<=ladder[^]*)(if |when )?(?:the |its )(?:top|upper end)(?: of the ladder)? (?:(?:then|now) )*(?:slips|slides|moves|drops|falls) (?:(?:down|the wall|by|a further|another|further) )*SIZES(?: (?:down|further|the wall))*",
    "$1laddertop slidesdown $2",
  ],
  [
    "(?<=ladder[^]*)how far (?:down )?(?:does|will|would|has) (?:the |its )?(?:top|upper end)(?: of the ladder)? (?:slide|slip|move|come|drop|fall|go|slid)(?: down)?(?: the wall)?",
    "laddertop slidesdown howmuch",
  ],
  [
    "(?<=ladder[^]*)how far (?:does|will|would|has) (?:the |its )?(?:foot|bottom|base|lower end)(?: of the ladder)? (?:slide|slip|move|come|go)(?: out| away| outwards)?(?: from the wall)?",
    "ladderfoot slidesaway howmuch",
  ],
  ["(?<!if |when )(ladder[a-z]+ slides[a-z]+ SIZES)\\. (?=ladder)", "if $1, "],
  ["it is (?=\\d+(?:\\.\\d+)? ?°)(?<=elevation[^]*)", "see the top under the angle of elevation "],
  [", each(?: of (?:them|which))?(?: is| are)? (?=tied|pegged|staked|attached|fixed|anchored)", " "],
  [
    "(?:observes?|finds?|notices?|sees|measures|records)(?: that)? (?:the )?angles? of (elevation|depression) of ([^.,;]+?) (?:is|are|as|to be) (?=SIZES)",
    "sees $2 under the angle of $1 ",
  ],
  [
    "(?:finds?|measures) (?:the |this |that )?angle(?: of elevation)? (?:to be|is|as) (?=SIZES)",
    "sees the top under the angle of elevation ",
  ],
  ["(sees? (?:it|THING)) at (?=\\d+(?:\\.\\d+)? ?°)", "$1 under the angle of elevation "],
  [
    "(?:moves|walks|retreats|retires|steps|goes|recedes)(?: back)? SIZES (?:directly |straight |further |back )*(?:away|back) from THING",
    "walks directly away from $2 $1",
  ],
  [
    "to (?:the |an? )?(?:point |position )?POINT,? (?:from (?:where|which)|where) THING (?:is|bears|lies) (?=due|north|south|east|west|toward)",
    "to $1. from $1 see $2 ",
  ],
  [
    "(?<!(?<!\\p{L})M(?!\\p{L})[^]*)until (?:it|he|she|they|the [a-z]+) (?:is|are) (?:due |directly |exactly )*(north|south|east|west) of POINT",
    "to M. M lies $1 of $2",
  ],
  // "Find how far it is from H"
  ["how far (THING|it|he|she|they) (?:now )?(?:is|are|was) (?:now )?from", "the distance from $1 to"],
  ["how (?:high|tall) THING (?:is|was)", "the height of $1"],
  ["how wide THING (?:is|was)", "the width of $1"],
  ["how long THING (?:is|was)", "the length of $1"],
  [
    "(?:the )?(?:two )?hands of (an?|the) clock (?=are|have|measure)",
    "the minute hand and the hour hand of $1 clock ",
  ],
  ["two (?:parallel )?straight (?:sides|edges|parts|sections|stretches)", "two segments"],
  [
    "and two semi-?circular ends(?:,? (?:each )?(?:of|with|having))?(?: an?)? (?=diameter|radius)",
    "twoends ",
  ],
  ["with (an? [a-z -]+?) (?:on top(?: of it)?|above it|on its top)", "surmounted by $1"],
  ["(?:the )?(?:root|stump)(?= of the tree|[.,])(?<=tree[^]*)", "the foot"],

  // What it looks like

  ["at the same distance from", "equidistant from"],
  [
    "(?:is|are) (?:to be )?(?:hidden|buried|located|situated|placed|positioned|moored|anchored|built)",
    "lies",
  ],
];
