/** Paper that is folded */
import { FIRST, type Row, TO_FIND } from "./row";

/**
 * Takes "sheet", "piece" or "card" with or without a material after it, so "a square sheet ABCD"
 * and "a square sheet of paper ABCD" are read alike. One of those three words has to be there: "a
 * square paper ABCD" does not fit. Its groups do not capture, so in the rows below the corner
 * letters and the shape keep the same numbers whether or not a material is named.
 */
const PAPER = "(?:sheet|piece|card)(?: of (?:paper|card|cardboard|metal))?";
/**
 * Captures what is said between the letters of the sheet and "is folded", as short as possible. A
 * full stop is let through only when a digit follows, so a decimal does not end the capture but
 * the end of a sentence does. In "a square sheet of paper ABCD with AB = 7.5 cm is folded" FIGURE
 * is $1 and this is $2, " with AB = 7.5 cm", leading space included, which is why the replacement
 * writes $1$2 with nothing between. It may be empty, and then "ABCD is folded" gives just "given
 * square ABCD. fold it".
 */
const TOLD = "((?:[^.;]|\\.(?=\\d))*?)";

/**
 * In the three rows made for a paper shape, the corner row has to precede the general one. For
 * "the corner A of a square sheet of paper ABCD is folded over to touch BC at E" the general
 * pattern also fits from "a square" on, and would leave "the corner A of" stranded. These rows
 * write "fold it", the wording that the crease and midpoint rows further down look for. Those two
 * state a new point before the fold that uses it: with C as $1, M as $2 and AB as $3, the text
 * becomes "M is the midpoint of AB. fold it so that C falls on M".
 */
export const FOLDS: readonly Row[] = [
  ...[
    ["rectangular", "rectangle"],
    ["square", "square"],
    ["triangular", "triangle"],
  ].flatMap(([kind, shape]): Row[] => [
    [
      `let ABCD be a ${kind} sheet of paper → given ${shape} ABCD`,
      `(?:let |${FIRST})FIGURE (?:is|be) an? ${kind} ${PAPER}`,
      `given ${shape} $1`,
    ],
    [
      `the corner A of a ${kind} sheet of paper ABCD is folded over to touch BC at E → given ${shape} ABCD. fold it so that A falls on E on BC`,
      `
        (?:the )?(?:corner|vertex) POINT of (?:an?|the) ${kind} ${PAPER} FIGURE is folded (?:over |down |up |across )?
          (?:to touch|to meet|to|onto|so that it (?:touches|meets|lies on|falls on)) (?:the )?(?:side |edge )?LINE at (?:the point )?
          POINT
      `,
      `given ${shape} $2. fold it so that $1 falls on $4 on $3`,
    ],
    [
      `a ${kind} sheet of paper ABCD with AB = 10 cm is folded → given ${shape} ABCD with AB = 10 cm. fold it`,
      `(?:an?|the) ${kind} ${PAPER} FIGURE${TOLD},? is folded`,
      `given ${shape} $1$2. fold it`,
    ],
  ]),
  [
    "a rectangular sheet of paper ABCD has AB = 8 cm. it is folded → given rectangle ABCD. AB = 8 cm. fold it",
    `(?:an?|the) (rectang|squar|triang)(?:ular|le|e) ${PAPER} FIGURE (?:has|measures) ([^;]{3,60}?)\\. (?:it|the (?:sheet|paper|card)) is (?:then )?folded`,
    "given $1le $2. $3. fold it",
  ],
  [
    "fold it along a straight crease AE, with E on the side DC, so that → E lies on DC. fold it along AE so that",
    "fold it along (?:an? |the )?(?:straight )?(?:crease |line )?POINTPOINT,? (?:with|where) POINT (?:is |lies |lying )?on (?:the )?(?:side |edge )?LINE,?",
    "$3 lies on $4. fold it along $1$2",
  ],
  [
    "folded so that the corner D comes to lie on the side BC, at F → folded so that D falls on F on BC",
    "(?<=fold[^.]*)(?:the )?(?:corner |vertex |point )?POINT (?:comes to lie|comes|lies|lands|falls|rests)(?: exactly)? on (?:the )?(?:side |edge )?LINE,? at (?:the point |a point )?POINT",
    "$1 falls on $3 on $2",
  ],
  [
    "folded so that D falls at F → folded so that D falls on F",
    "(?<=fold[^.]*) (?:falls|lands|lies) (?:at|upon|onto)(?= (?:THING))",
    " falls on",
  ],
  [
    "the fold cuts → the crease cuts",
    "(?:the|this) (?:fold(?: line)?|line of (?:the )?fold)(?! [a-z]+ed)",
    "the crease",
  ],
  [
    "find the length of the crease → draw the crease. find its length",
    `${TO_FIND} the length of the crease(?! [A-Z])`,
    "draw the crease. $1 its length",
  ],
  [
    "the crease EF meets AB at E → EF is the crease. EF meets AB at E",
    "(?:the )?crease LINE (?=(?:meets|cuts|intersects|crosses|is|has) )",
    "$1 is the crease. $1 ",
  ],
  [
    "given square ABCD. fold it so that the corner C lies on the midpoint M of AB → given square ABCD. M is the midpoint of AB. fold it so that C falls on M",
    "fold it so that (?:the )?(?:corner |vertex |point )?POINT (?:falls|lies|lands|comes) on the mid-?point POINT of (?:the )?(?:side )?LINE",
    "$2 is the midpoint of $3. fold it so that $1 falls on $2",
  ],
];
