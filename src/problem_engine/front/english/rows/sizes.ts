/** How much, how many, and how two are compared */
import { FIRST, type Row } from "./row";

/**
 * The non-capturing brackets do two jobs where this is spliced into a row: they hold the
 * alternatives together, so that "than" follows whichever word matched and not just the last one,
 * and they add no group number. With "30° bigger than", $1 is "30° " with its trailing space,
 * which is why the replacement runs "$1greater" together; with no size before it, $1 is empty and
 * plain "greater than" is left.
 */
const BIGGER = "(?:bigger|taller|wider|higher|heavier)";
/**
 * "smaller" is absent because it is the word these are turned into, so text that already says
 * "smaller than" passes unchanged. The row that uses this list also requires " than" right after
 * the word, so "the lower base" keeps its adjective. A word added here must mean less when
 * compared, whatever it measures, since the replacement keeps no trace of which one was matched.
 */
const SMALLER = "(?:lower|narrower|lesser)";

/**
 * A bracket around a capital word makes two groups, so numbers skip: in the ratio row "length"
 * fills $1 and $2, "width" $3 and $4, and 3 : 2 lands in $5 and $6. Area ratios become fractions
 * instead, 4: 5 giving "4/5 the area of". The "nearer to B than to A" row stands before the
 * shorter "nearer" row, whose optional tail also matches "than to A" but drops it; tried first,
 * that one would leave "near B more" and lose A. The opening "if …" sentence is removed only when
 * it has no capital, digit or "=", so conditions on named figures or sizes stay.
 */
export const SIZES_TOLD: readonly Row[] = [
  [
    "it is given that → given that",
    "(?:it (?:is|was|has been) (?:also )?(?:known|given|found|observed|stated|noticed|clear|true)|you are (?:also )?(?:told|given)|we (?:are told|know|are given)) that",
    "given that",
  ],
  ["30° bigger than → 30° greater than", `(SIZES )?${BIGGER} than`, "$1greater than"],
  ["lower than → smaller than", `(SIZES )?${SMALLER} than`, "$1smaller than"],
  [
    "one angle of the triangle is a right angle and find the other two. → one angle of the triangle is a right angle and find the other two angles.",
    "(one (NOUN)[^.]*?) the other two(?=[.,]| and )",
    "$1 the other two $2s",
  ],
  ["add up to → have the sum", "add up to|sum to", "have the sum"],
  ["and hence → and", "and hence", "and"],
  ["of lengths 8 → long 8", "of lengths (?=SIZES)", "long "],
  [
    "such that each of them is → such that they are",
    "(?<=such that |so that )each (?:of them )?is",
    "they are",
  ],
  [
    "the set of all points → the locus of all points",
    "(?:the )?set of (?=(?:all |the )*points)",
    "the locus of ",
  ],
  [
    "cm, state whether EF → cm. is EF",
    ",? (?:and )?(?:state|determine|decide|check|say|find out|examine|investigate|tell) (?:whether|if) ",
    ". is ",
  ],
  ["construct, if possible, → construct", ",? if possible,?", ""],
  ["a pair of → two", "(?:an?|the) pair of", "two"],
  [
    "tangent, not passing through the point where they touch, → tangent",
    ",? (?:which does )?not pass(?:ing)? through (?:the|their) point [^,.]*,",
    "",
  ],
  [
    "B, with A nearer to P → B",
    ",? with POINTS (?:being )?(?:the )?(?:points? )?(?:nearer|nearest|closer)(?: points?)? to POINT",
    "",
  ],
  [
    "similar, with A, B, C corresponding to P, Q, R → similar",
    ",? with POINTS corresponding to POINTS(?: respectively)?",
    "",
  ],
  ["and Q a point → and Q is a point", "and POINT (?=an? (?:mid)?point)", "and $1 is "],
  [
    "l ∥ m → the line l is parallel to the line m",
    "(?<![\\p{L}])([a-z]) (?:∥|\\|\\|) ([a-z])(?!\\p{L})",
    "the line $1 is parallel to the line $2",
  ],
  ["Z, where Z is such that → Z such that", ",? where POINT is such that", " such that"],
  ["any two → two", "any (?=two|three|four)", ""],
  ["any other point of → any point of", "any other point (?=of|on)", "any point "],
  [
    "D and E trisect side BC of triangle ABC → D and E divide side BC of triangle ABC into three equal parts",
    "POINTS trisect THING",
    "$1 divide $2 into three equal parts",
  ],
  [
    "the ratio of the length to the width is 3 : 2 → the length and the width are in the ratio 3 and 2",
    "(?:the )?ratio of (?:the |its |one )?(NOUN) to (?:the |its )?(NOUN) is (\\d+) ?: ?(\\d+)",
    "the $1 and the $3 are in the ratio $5 and $6",
  ],
  [
    "the other two are equal → the other two angles are equal",
    "(?<=the other two) (?=are equal)",
    " angles ",
  ],
  [
    "the trees are 12 m apart → the two trees are 12 m apart",
    "the ([a-z]+s) are (?=SIZES apart)",
    "the two $1 are ",
  ],
  [
    "ABCD is an arrowhead → join AB, BC, CD and DA",
    "POINTPOINTPOINTPOINT is an? (?:arrowhead|dart|delta|chevron)",
    "join $1$2, $2$3, $3$4 and $4$1",
  ],
  ["drawn round a point O → ", "(?:drawn )?(?:in order )?a?round (?:an? |the )?point POINT", ""],
  [
    "the area of triangle KPQ and the area of the trapezium PLMQ are in the ratio 4: 5 → the area of triangle KPQ is 4/5 the area of the trapezium PLMQ",
    "(?:the )?area of THING and (?:the )?area of THING are in the ratio (\\d+) ?: ?(\\d+)",
    "the area of $1 is $3/$4 the area of $2",
  ],
  [
    "the area of triangle ADE: area of trapezium DBCE = 4: 5 → the area of triangle ADE is 4/5 the area of trapezium DBCE",
    "(?:the )?area of THING ?: ?(?:the )?area of THING = (\\d+) ?: ?(\\d+)",
    "the area of $1 is $3/$4 the area of $2",
  ],
  [
    "the areas of triangle ABC and triangle DEF are in the ratio 4 : 9 → the area of triangle ABC is 4/9 the area of triangle DEF",
    "(?:the )?areas of THING and THING are in the ratio (\\d+) ?: ?(\\d+)",
    "the area of $1 is $3/$4 the area of $2",
  ],
  [
    "has length twice its width and its perimeter is 48 → has length twice its width and the perimeter equals 48",
    "(?<=(?:has|with) [^.]*)and its (area|perimeter) is (?=SIZES)",
    "and the $1 equals ",
  ],
  [
    "if two sides of a triangle are equal, the angles opposite to them are equal. let ABC → let ABC",
    "^if (?:an?|two|three) [^.?!A-Z\\d=]*\\. (?=let )",
    "",
  ],
  [
    "half as long as → half",
    "(twice|thrice|half|(?:three|four|five|six|\\d+) times) as (?:long|large|big|great|wide|high|tall|much) as",
    "$1",
  ],
  [
    "as long as the side → equal to the side",
    "as (?:long|large|big|wide|high|tall) as (?=THING)",
    "equal to ",
  ],
  [
    "stand on the same base → are on the same base",
    "(?:stand|lie|are drawn) on the same base",
    "are on the same base",
  ],
  ["in the interior of → inside", "in the interior of", "inside"],
  ["in the exterior of → outside", "in the exterior of", "outside"],
  ["at a distance of 4 → 4", "at (?:an? )?distance (?:of )?(?=SIZES)", ""],
  ["any other point L → any point L", "(any|an)(?: ?other)? (point)(?= POINT)", "$1 $2"],
  [
    "H, the foot of AD, is on BC → the foot H of AD is on BC",
    "POINT, the NOUN (of|on|from) THING,(?= (?:is|are) )",
    "the $2 $1 $3 $4",
  ],
  [
    "given a line l and a point P not on l, construct a → given a line l and a point P not on l. construct a",
    `(?<=${FIRST}given (?:an? |the )[^.]*), (?=(?:draw|construct|take|join) )`,
    ". ",
  ],
  ["half as long. → half it.", "(half|twice) as long(?=[.,])", "$1 it"],
  ["is 30 cm in length → is long 30 cm", ",? SIZES in length(?:,(?= is))?", " long $1"],
  [
    "triangle ABC is equal in area to triangle DEF → the area of triangle ABC is equal to the area of triangle DEF",
    "THING is equal in area to THING",
    "the area of $1 is equal to the area of $2",
  ],
  [
    "the two triangles are equal in area → the two triangles equalareas",
    "(?:are equal in area|have (?:the same|equal) areas?)",
    "equalareas",
  ],
  ["a second time → again", "(?:for )?(?:a|the) second time", "again"],
  ["turns out to be → is", "(?:turns? out|happens?|is found|is known) to be", "is"],
  [
    "is drawn to circumscribe → circumscribes",
    "(?:is |are )?drawn (?:so as )?to circumscribe",
    "circumscribes",
  ],
  // "… divides the triangle into four": what divides it is drawn.
  [
    "show that joining D, E and F divides → join D, E and F. show that divides",
    "(prove|show|explain)(?: that| why)? (?:by )?joining POINTS,? (?=[a-z])",
    "join $2. $1 that ",
  ],
  [
    "a rhombus has the side 13 cm. one diagonal is 24 → a rhombus has the side 13 cm, diagonal 24",
    `(?<=${FIRST}an? (?:[a-z-]+ ){1,4}(?:has|whose|is an? SHAPE)[^.?!]*)(?: and|\\.) (?:its |the |one |the other )NOUN (?:is|are|measures?)(?: each)? (?=SIZES)`,
    ", $2 ",
  ],
  ["has legs 15 → has two legs 15", "has (?:the )?legs (?=SIZES)", "has two legs "],
  ["are each 2 → are 2", "(?:are|is) each (?=SIZES)", "are "],
  ["(there are two possible → (draw two possible", "there (?:is|are) (?=an? |two |three )", "draw "],
  [
    "A' is diametrically opposite A on → AA' is a diameter of",
    "POINT is diametrically opposite (?:to )?POINT on",
    "$2$1 is a diameter of",
  ],
  ["his tower C → the tower C", "(?:his|her|their) (?=NOUN POINT)", "the "],
  [
    "nearer to B than to A → near B more A",
    "(?:being |is |lies )?(?:nearer|closer) to POINT than (?:to )?POINT",
    "near $1 more $2",
  ],
  [
    "is nearer to P → near P more",
    "(?:being |is |lies )?(?:nearer|closer|nearest)(?: to)? POINT(?: than (?:to )?POINT)?",
    "near $1 more",
  ],
  [
    "lawn 20 m by 15 m → lawn long 20 m and wide 15 m",
    "(?:,|which is|measuring|of size)? ?SIZES (?:by|×|x) SIZES",
    " long $1 and wide $2",
  ],
  [
    "rectangle 14 cm high and 7 cm wide → rectangle 14 cm long and 7 cm wide",
    "(?<=rectang[^.]*)(?:high|tall)(?= and SIZES wide)",
    "long",
  ],
  [
    "rectangle, 2 m wide and 1.5 m high → rectangle, 2 m long and 1.5 m wide",
    "(?<=rectang[^.]*)SIZES wide and SIZES (?:high|tall)",
    "$1 long and $2 wide",
  ],
];
