/** What has to be said plainly before any other row reads a sentence: what is known comes before what is asked */
import { FIRST, NAMED, type Row, TO_FIND } from "./row";

export const AT_FIRST: readonly Row[] = [
  [
    "is found to be 40 → is 40",
    "(is|are|was|were) (?:observed|found|seen|measured|noted|noticed) to be(?= SIZES)",
    "$1",
  ],
  // "Find x in a parallelogram ABCD in which …", "Find the angles if …": what is told comes first
  [
    "find QR in triangle PQR, given PQ = 7.2 cm, angle P = 48° and angle R = 63° → given triangle PQR, PQ = 7.2 cm, angle P = 48° and angle R = 63°. find QR",
    `${FIRST}${TO_FIND} ([^.;=]*?) (?:in|of) (?:an? |the )?(SHAPE FIGURE),? (?:where|in which|if|given that|given|with|when) ([^.;]*(?:=|∥|⊥| is | are )(?:[^.;]|\\.(?=\\d))*)`,
    "given $3, $6. $1 $2",
  ],
  [
    "find the angle x if ABCD is a cyclic quadrilateral in which angle A = 2x and angle C = 3x - 20°. → ABCD is a cyclic quadrilateral in which angle A = 2x and angle C = 3x - 20°. find the angle x.",
    `${FIRST}${TO_FIND} ([^.;=]*?),? (?:if|given that) ((?:[^.;?]|\\.(?=\\d))+)(?=[.?])`,
    "$3. $1 $2",
  ],
  [
    "a quadrilateral is drawn around a circle so → a quadrilateral circumscribes a circle so",
    "(?:is |are )?(?:drawn|described|constructed) around (?=an? circle|the circle)",
    "circumscribes ",
  ],
  [
    "a circle centred at O → a circle with centre O",
    "cent(?:red|ered) (?:at|on) (?:the point )?(?=POINT)",
    "with centre ",
  ],
  [
    "he finds that CD = 14 m → CD = 14 m",
    "(?:he |she |they |and )*(?:finds?|found|knows?|notices?|is told) that (?=LINE =|the |angle )",
    "",
  ],
  [
    "two squares, ABCD and BEFG, are placed side by side so that → given two squares ABCD and BEFG so that",
    "(two [a-z ]+?),? (FIGURE and FIGURE),? are (?:placed|drawn|joined|put)(?: (?:side by side|next to each other|together))?,? (?=so that|such that|with)",
    "given $1 $2 ",
  ],
  // What a thing is called
  ["at the points E → at E", "(at|on) (?:the )?points (?=POINTS)", "$1 "],
  ["at A and then B → at A and B", "POINT and then (?=POINT)", "$1 and "],
  ["two other points on the circle → two points on the circle", "(two|three|four) other (?=points? )", "$1 "],
  [
    "label as X the point where they meet → label the point where they meet X",
    "(?:label|call|name|denote|mark) (?:as |by |with )?POINT,? (the point (?:where|at which|in which)[^.,;]*)",
    "label $2 $1",
  ],
  [
    "the point inside the square for which AB = AE → the point inside the square such that AB = AE",
    "(?<=point[^.]*)for which",
    "such that",
  ],
  ["a boy who is 1.5 m tall → a boy 1.5 m tall", "(?<!,) who is (?=SIZES)", " "],
  [
    "joins A to D, the middle of BC, and → joins A to the middle D of BC and",
    "(?<=(?:to|from|at|joins?|through) )POINT, the NOUN of THING(?:,|(?=[.;]))",
    "the $2 $1 of $3",
  ],
  [
    "a roof truss is built in the shape of an isosceles triangle ABC → given an isosceles triangle ABC",
    `(?<!${NAMED}[^]*)${FIRST}(?:an?|the) (?:[a-z-]+ ){1,6}?(?:is|has)(?: [a-z]+)?(?: in)?(?: the)?(?: (?:shape|form) of)? (an? SHAPE FIGURE)`,
    "given $1",
  ],
  ["are let fall → are dropped", "(?:is|are) let fall", "are dropped"],
  [
    "ground, which is 30 m away from its foot B, is → ground 30 m away from its foot B is",
    ",? which is (SIZES (?:away )?from [^,;.]+?),(?= )",
    " $1",
  ],
  ["equal in length to the → equal to the", "equal in (?:length|size|measure)(?: to)(?= )", "equal to"],
  ["equal in length → equal", "equal in (?:length|size|measure)", "equal"],
  ["as well as → and", "as well as", "and"],
  [
    "RS = SP and the diagonal PR equal to each side → RS = SP and the diagonal PR equal to RS",
    "(?<=(LINE) = [^.]*)equal to each (?:of the )?(?:other )?sides?",
    "equal to $1",
  ],
  ["ABCD, taken in order, → ABCD", ",? taken in order,?", ""],
];
