/** How English builds its sentences, whatever they speak of: remarks within them, things that are told beside, names that are given */
import { FIRST, MEET, MEETING, type Row } from "./row";

/** On within a sentence; no point ends "9.6". */
const ON = "(?:[^.;?!]|\\.(?=\\d))*?";

/** "ABC": "POINT, POINT and POINT" */
const listed = (letters: string): string =>
  letters.slice(1).replace(/./g, "POINT, ").replace(/, $/, "(?:,|,? and) POINT");

export const SENTENCES: readonly Row[] = [
  // What is said beside
  [
    "a parallelogram (not a rhombus). → a parallelogram .",
    "\\((?:but |and )?not (?:an? |the (?:line|same|diameter) |necessarily |drawn |at |equal |parallel |perpendicular )[^()]*\\)",
    "",
  ],
  [
    "AB and CD are equal chords (they do not cross). → AB and CD are equal chords , AB does not meet CD.",
    "(?<=LINE and LINE(?!\\p{L})[^.]*)[(,]? ?(?:they|which) do not (?:cross|meet|intersect|cut)(?: each other)?\\)?",
    ", $1 does not meet $2",
  ],
  [
    "show that, wherever this line is drawn, angle PBQ → show that angle PBQ",
    ",? (?:no matter (?:how|where|what|which)|regardless of|irrespective of|whatever|wherever|whichever|for (?:all|any|every) (?:positions?|choices?|values?) of)(?! [^,.;?!]*[\\d=])[^,.;?!]*,?",
    "",
  ],
  [
    "find GD. (you may use the fact that G is the centroid.) → find GD.",
    "\\(?(?:you (?:may|can|should|might|must|need) (?:use|assume|find it|wish|want|take it|quote|like)|(?:remember|recall|notice|note) that)[^.?!=\\d]*[.?!]?\\)?",
    "",
  ],
  ["in such a way that → such that", "in such a (?:way|manner) that", "such that"],
  [
    "so as to bisect angle A and to meet → bisecting angle A and meeting",
    "so as to bisect ([^.,]*) and to meet",
    "bisecting $1 and meeting",
  ],
  ["find AB and say where its centre is. → find AB.", ",? and say (?:where|which|what|why|how)[^.?!]*", ""],
  [
    "constructed, pointing outwards → constructed outwards",
    ",? (?:pointing|facing|all|both)(?= (?:out|in)wards)",
    "",
  ],
  ["let there be given a circle → given a circle", "let there (?:also )?be (?:given )?", "given "],
  // Corners and names
  ...["ABCD", "ABC"].map(
    (letters): Row => [
      `a triangle has its corners at ${[...letters].slice(0, -1).join(", ")} and ${letters.at(-1)} → a triangle ${letters}`,
      `SHAPE(?:,? (?:and )?(?:with|has|having|whose|its)(?: its| the)?)(?: [a-z]+)? (?:corners|vertices)(?: (?:are|at|called|named|labelled|marked|lettered))* ${listed(letters)}`,
      `$1 ${[...letters].map((_, at) => `$${at + 2}`).join("")}`,
    ],
  ),
  [
    "the midpoint of PR is called M. → let M be the midpoint of PR.",
    "THING (?:is|are) (?:called|named|labell?ed|lettered|denoted by|marked)(?: by)?(?: the letters?)? POINTS(?=[.,;]| and)",
    "let $2 be $1",
  ],
  ["call it by the letter P → call it P", "(?:by|with) the letters? (?=POINTS)", ""],
  [
    "the middle of EF P, that of GH → the middle of EF P, the middle of GH",
    `(?<=the (NOUN) of ${ON})that of`,
    "the $1 of",
  ],
  [
    "one of the angles, angle A, is → angle A is",
    "one of (?:them|these|(?:its|the) [a-z ]+), (?:the )?((?:angle|side|diagonal) )?(?:ANGLE|LINE),",
    "$1$2$3",
  ],
  [
    "H is the point in which they meet → they meet at H",
    `POINT is the point (?:where|at which|in which) (they|these [a-z ]+|the [a-z]+) (?:all )?${MEET}`,
    "$2 meet at $1",
  ],
  [
    "halfway between A and B → the midpoint of AB",
    "half-?way between POINT and POINT",
    "the midpoint of $1$2",
  ],
  ["the halfway point → the midpoint", "half-?way point|point half-?way along", "midpoint"],
  // Sizes told between a line and what it does
  [
    "its diagonals DF = 24 cm and EG = 10 cm cross at H. → its diagonals DF and EG cross at H, DF = 24 cm, EG = 10 cm.",
    `(?<!(?:that|if|and|with|where|when) )LINE = SIZES and LINE = SIZES (${MEETING}${ON})(?=[.;]|, )`,
    "$1 and $3 $5, $1 = $2, $3 = $4",
  ],
  [
    "PQ is 1 cm shorter than PR and QR = 5 cm → PQ is 1 cm shorter than PR. QR = 5 cm",
    "(than (?:LINE|angle ANGLE)),? and (?=(?:LINE|angle ANGLE) =)",
    "$1. ",
  ],
  // Points in a row, and lines that are divided
  [
    "so that E, G, H and F come in this order → so that G lies between E and H, H lies between G and F",
    "POINT, POINT, POINT(?:,|,? and) POINT (?:come|are|lie|follow|stand|occur)(?: on it)? in (?:this|that) order(?! (?:on|around))",
    "$2 lies between $1 and $3, $3 lies between $2 and $4",
  ],
  [
    "the diagonal BD is divided at P and Q so that → P and Q lie on the diagonal BD so that",
    "THING is (?:divided|cut|split) (?:at|by) (?:the )?(?:two )?(?:points )?POINT and POINT (?=so|such)",
    "$2 and $3 lie on $1 ",
  ],
  [
    "produce AM by its own length to K → produce AM to K so that MK = AM",
    `
      (?:produce|extend) ((?:the )?(?:median |line |side |segment )?)POINTPOINT(?: (?:beyond|through|past) \\3)?,? (?:
          (?:by|for) (?:its own length|an equal (?:length|distance)|the same (?:length|distance)(?: again)?)
        ),? (?:to|as far as) (?:an? |the )?(?:point )?POINT
    `,
    "produce $1$2$3 to $4 so that $3$4 = $2$3",
  ],
  // What is done to a thing by another
  [
    "two tangents are cut at A and B by another tangent → another tangent meets two tangents at A and B",
    "THING (?:is|are) (?:cut|met|crossed|intersected) ((?:again )?(?:at|in) (?:the points? )?)POINTS by THING",
    "$4 meets $1 $2$3",
  ],
  [
    "tangent, which touches the circle at C, → tangent at C",
    "(?<=tangent),? (?:which|that) touches (?:it|the circle) (at POINT),?",
    " $1",
  ],
  [
    "one touches the circle at A and the other at B → they touch the circle at A and B",
    "one (touch|meet|cut|cross)(?:es|s) THING (?:at|in) POINT and the other(?: one)?(?: \\1(?:es|s)(?: it| \\2)?)? (?:at|in) POINT",
    "they $1 $2 at $3 and $4",
  ],
  [
    "of the two tangents that can be drawn from T to a circle, they touch → draw two tangents from T to a circle. they touch",
    `${FIRST}of the (two|three) ([a-z ]+?)(?: (?:that|which) can be drawn| drawn)? (from|to|through) ([^,.]*), (?=they )`,
    "draw $1 $2 $3 $4. ",
  ],
  [
    "ABCD is a square, and so is CEFG → ABCD is a square. CEFG is a square",
    "(FIGURE is (an? SHAPE)[^.]*?),? and so is FIGURE",
    "$1. $5 is $3",
  ],
  [
    "AB and CD meet at right angles at P → AB and CD meet at P, AB ⊥ CD",
    "(LINE and LINE(?!\\p{L})[^.;]*?) (meet|cut|cross|intersect)(?: each other)? at right angles at POINT",
    "$1 $4 at $5, $2 ⊥ $3",
  ],
  [
    "bisect the angles ABC and ACD → draw the bisectors of the angles ABC and ACD",
    "(?<=(?:^|[.;] |and ))bisect (?=(?:the |both )?(?:two )?angles)",
    "draw the bisectors of ",
  ],
  [
    "bisect the angle ABC → draw the bisector of the angle ABC",
    "(?<=(?:^|[.;] |and ))bisect (?=(?:the )?angle)",
    "draw the bisector of ",
  ],
];
