/**
 * One way to say what English says in several: longer sentences told as short ones, and each relation in the words that `order.ts` and the
 * dictionary know. Patterns are written as in `order.ts`.
 */
import type { Row } from "./on-paper";

const MEET = "(?:meet(?:s|ing)?|cut(?:s|ting)?|intersect(?:s|ing)?|cross(?:es|ing)?)";
const TERM = "(\\(?\\d*[a-z](?: ?[-−+] ?\\d+)?\\)?°?|SIZES)";
const BIGGER = "(?:bigger|taller|wider|higher|heavier)";
const SMALLER = "(?:lower|narrower|lesser)";

export const PARAPHRASES: readonly Row[] = [
  // What is known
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
  ["(?:the )?(?:NOUN) of THING are (?=angle POINT =|angle FIGURE =)", "given $2, "],

  // Pronouns, and what is told behind a comma
  [
    "(?<=(?:^|[.;] )(?:(?:the |an? )?(?:[a-z-]+ ){0,2})?(LINE) [^.;]*[.;] )it (?=(?:is|meets|cuts|intersects|touches|passes|bisects) )",
    "$1 ",
  ],
  ["(?<=(LINE)[^.;A-Z]*)(divides?|bisects?|trisects?) it", "$3 $1"],
  [",? which it (?:meets|cuts|intersects|touches) (?=at|in)", ""],
  [
    ",? (?:both|each|all)(?: of (?:them|which))?(?: (?:are|is))?(?: drawn| lying)? (?=outside|inside|externally|outwards)",
    " ",
  ],
  ["and hence", "and"],

  // Lines
  ["(?:with|having) (?:its |the )?(?:vertices|corners) on (THING)", "inscribed in $1"],
  [
    "(?:the )?(?:angles )?FIGURE and FIGURE are adjacent(?: angles)? on (?:an? |the )?(?:straight )?line(?: FIGURE)?",
    "$1 and $2 are adjacent supplementary",
  ],
  ["(?:each|any|all|one) of (?:the|its) (?:other )?sides", "the side"],
  ["(?:the )?distance between POINTPOINT and LINE (?=is|=)", "the distance from $1 to $3 "],
  ["distance between POINTPOINT and LINE(?! [a-z]+ [A-Z])", "distance from $1 to $3"],
  [
    "from (?:the )?(?:side |line )?LINE(?:,)? (?:cut off )?(?:an? )?(?:part |length |segment )?POINTPOINT (?:is )?(?:cut off )?equal to LINE",
    "on $1 take the point $3 such that $2$3 = $4",
  ],
  ["measures? (?=THING as SIZES)(THING) as", "$1 ="],
  ["finds? (?:that )?(THING) to be (?=SIZES)", "$1 = "],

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

  // Several lines that cross as many
  [
    `are cut by two (?:transversals|(?:straight )?lines),? one at POINT, POINT and POINT(?: \\([^()]*\\)| respectively)?,? and the other at POINT, POINT and POINT(?: respectively)?`,
    ". $2 lies on the segment $1$3. $5 lies on the segment $4$6",
  ],
  ["(?:in order )(?:a?round|on) (?=(?:an? |the )?(?:circle|circumference))", "in this order on "],
  ["(?:drawn )?(?:in order )?a?round (?:an? |the )?point POINT", ""],

  // Areas
  [
    "(?:the )?area of THING and (?:the )?area of THING are in the ratio (\\d+) ?: ?(\\d+)",
    "the area of $1 is $3/$4 the area of $2",
  ],
  [
    "(?:the )?areas of THING and THING are in the ratio (\\d+) ?: ?(\\d+)",
    "the area of $1 is $3/$4 the area of $2",
  ],

  // What it looks like
  ["FIGURE is in the (?:shape|form) of an? SHAPE", "$1 is a $2"],
  ["(?:is |are )?in the (?:shape|form) of an? |shaped like an? ", "shaped "],
  ["at the same distance from", "equidistant from"],
  ["(?:is|are) (?:hidden|buried|located|situated|placed|positioned|moored|anchored|built)", "lies"],
];
