/** Loci and regions, drawn by their edges */
import { FIRST, type Row } from "./row";

/**
 * Joins the two side names inside the rows generated near the end of LOCI, so "AB and AC", "AB and
 * from AC" and "AB and from the side AC" all match. It begins with the space that parts the two
 * names, because it takes the place of the blank in a code such as "12 13". Its groups must stay
 * non-capturing, since the generated rows count their points as $1 to $3 and an extra group here
 * would shift those numbers. The "nearer to" rows find this exact text in the joined pattern and
 * swap it for a "than to" version.
 */
const AND_FROM = " and (?:from )?(?:the )?(?:side |line )?";

/** What a locus has been put as */
const LOCUS =
  "the (?:circle with centre [A-Z] and radius [\\d.]+(?: [ckm]?m)?|perpendicular bisector of [A-Z]{2}|bisector of angle [A-Z]{3})(?!\\p{L})";
/**
 * Verbs that may introduce named points. The row ending in "the loci meet at" requires one only
 * when the names come before "the points where", as in "label as P and Q the points where the two
 * loci cross"; its other two branches make the verb optional. The group is non-capturing, so
 * POINTS is the sole numbered group in each branch. Just one branch can match, and the groups of
 * the other two come out empty, which is why "$1$2$3" yields plain "P and Q". There is no trailing
 * space here, so each use has to add its own.
 */
const CALL = "(?:mark|label|find|name|call|denote|locate|show)";
const LOCI_MEET =
  "(?:where|at which|in which) (?:(?:the|these|both|two) )+loci (?:meet|intersect|cross)(?: each other)?";

/**
 * Each row is a sample "before → after", a pattern and its replacement. POINT, THING and SIZES
 * take one group number apiece: for "P moves so that it is always 5 cm from A", $1 is P, $2 is 5
 * cm and $3 is A. Rows feed later ones: "shade the region of points that are less than 4 cm from
 * A" becomes "draw loci less than 4 cm from A", then "draw loci the circle with centre A and
 * radius 4 cm", and finally drops "loci". The closing row looks back for two such finished
 * phrases, so it must follow the rows that write them.
 */
export const LOCI: readonly Row[] = [
  [
    "the locus of a point which moves so that it is always equidistant from A and B → the locus of a point which is equidistant from A and B",
    "(?<=locus of [^.]*point )(?:which|that) moves(?: in a plane)? (?:so|such) that it is (?:always |constantly )?(?=equidistant|equally|the same|SIZES)",
    "which is ",
  ],
  [
    "find the locus of a point P which moves → P moves",
    "(?:(?:construct|draw|find|describe|sketch|determine)(?:,? and [a-z]+)? )?(?:the )?locus of (?:an? |the )?(?:moving )?(?:point )?POINT,? (?:which|that|as it|if it|when it) moves",
    "$1 moves",
  ],
  [
    "P moves so that angle APB is always 90° → P lies on the circle with diameter AB",
    "POINT moves[^.;]{0,40}? so that (?:angle )?POINT\\1POINT (?:is|=) (?:always )?(?:90°|an? right angle)",
    "$1 lies on the circle with diameter $2$3",
  ],
  [
    "P moves so that it is always 5 cm from A → P lies on the circle with centre A and radius 5 cm",
    "POINT moves[^.;]{0,40}? so that it is (?:always |constantly )?SIZES from (?:an? |the )?(?:fixed )?(?:point )?POINT",
    "$1 lies on the circle with centre $3 and radius $2",
  ],
  [
    "P moves so that its distance from A is always 5 cm → P lies on the circle with centre A and radius 5 cm",
    "POINT moves[^.;]{0,40}? so that (?:its distance from (?:an? |the )?(?:fixed )?(?:point )?POINT|\\1POINT|POINT\\1) is (?:always |constantly )?SIZES",
    "$1 lies on the circle with centre $2$3$4 and radius $5",
  ],
  [
    "P lies on the circle. show on a diagram the position of P which is nearest to B → P lies on the circle. P is the point on the circle nearest to B",
    `
      (?<=POINT lies on the circle[^]*)(?:show|mark|indicate|find|draw)(?: on (?:an?|the|your) [a-z]+)? the position of POINT (?:
          (?:which|that) is|when it is
        ) (?=(?:nearest|closest|farthest|furthest))
    `,
    "$2 is the point on the circle ",
  ],
  [
    "the point on the circle nearest to B → the point on the circle near B ofall",
    "(?<=point (?:POINT )?(?:on|of) (?:the|this) circle )(?:(?:which|that) is )?(?:nearest|closest) to POINT",
    "near $2 ofall",
  ],
  [
    "the point on the circle farthest from B → the point on the circle far B ofall",
    "(?<=point (?:POINT )?(?:on|of) (?:the|this) circle )(?:(?:which|that) is )?(?:farthest|furthest)(?: away)? from POINT",
    "far $2 ofall",
  ],
  // Loci and regions are drawn by their edges.
  [
    "construct the locus of points → draw the locus of points",
    "(?:find|determine|describe|sketch|draw|construct|plot|show)(?:,? and [a-z]+)? (?=(?:the )?locus of (?:all |the |an? )?(?:points?|position))",
    "draw ",
  ],
  [
    "the locus of points 5 cm from A → the circle with centre A and radius 5 cm",
    "(?:the )?locus of (?:all |the |an? )?points?(?: (?:which|that) (?:is|are|lie|lies))?(?: always| exactly)? SIZES (?:away )?from (?:the (?:fixed )?point )?POINT",
    "the circle with centre $2 and radius $1",
  ],
  [
    "shade the region of points that are less than → draw loci less than",
    `
      (?:shade|show|indicate|mark|draw|sketch|construct|find) (?:the )?(?:region|area|set|part|locus)
        (?: (?:of|containing|in which|where|inside|within))?(?: all| the)* (?:points|positions)
        (?: (?:which|that|lying))?(?: (?:are|is|lie|lies))? (?=(?:both )?(?:less|more|greater|at|no|not|closer|nearer|within|further|farther|up) )
    `,
    "draw loci ",
  ],
  [
    "shade the region inside the square that is less than 4 cm from A → draw loci less than 4 cm from A",
    `
      (?:shade|show|indicate|mark|draw|sketch|construct|find) (?:the )?(?:region|area|part)
        (?: (?:inside|of|within) [a-z ]+)? (?:that|which) (?:is|lies) (?=(?:both )?(?:less|more|greater|at|no|not|closer|nearer|within|further|farther|up) )
    `,
    "draw loci ",
  ],
  [
    "a ship can hear P up to 30 km away and Q up to 35 km away. → draw the circle with centre P and radius 30 km and the circle with centre Q and radius 35 km.",
    "(?:an?|the|signals?|broadcasts?) [^.A-Z]{3,40}?POINT [^.A-Z]{0,30}?up to SIZES away and [^.A-Z]{0,40}?POINT [^.A-Z]{0,30}?up to SIZES away",
    "draw the circle with centre $1 and radius $2 and the circle with centre $3 and radius $4",
  ],
  [
    "it must be nearer to AB than to AD, and no more than 7 m from C → draw loci nearer to AB than to AD, and no more than 7 m from C",
    `
      ${FIRST}[^.A-Z\\d]* (?:is to be|must be|should be|has to be|must lie|can be) (?:[a-z]+ )?
        (?=(?:less|more|at least|at most|no more|not more|within|further|up to|closer|nearer) )
        (?=[^.]*from [A-Z](?![A-Za-z]))
    `,
    "draw loci ",
  ],
  [
    "draw loci less than 4 cm from A → draw loci the circle with centre A and radius 4 cm",
    "(?<=draw loci [^.]*)(?:(?:which|that) )?(?:are |is )?(?:both )?(?:less|more|greater|at least|at most|no more|not more|within|further|farther|up to)(?: than)? SIZES (?:away )?(?:from|of) POINT",
    "the circle with centre $2 and radius $1",
  ],
  [
    "draw loci the circle with centre A and radius 4 cm and nearer to B than to A → draw loci the circle with centre A and radius 4 cm and the perpendicular bisector of BA",
    "(?<=draw loci [^.]*)(?:(?:which|that) )?(?:are |is )?(?:both )?(?:nearer|closer) to POINT than (?:to )?POINT",
    "the perpendicular bisector of $1$2",
  ],
  [
    "a point P moves so that its distance from AB is 3 cm → a the point P is away from AB 3 cm",
    "(?:the )?(?:point )?POINT moves[^.;]{0,40}? so that its distance from (THING|the line [a-z]) is (?:always |constantly )?SIZES",
    "the point $1 is away from $2 $4",
  ],
  ...["12 13=213", "21 31=213", "12 23=123", "12 31=213"].flatMap((sides): Row[] => {
    // Each code spells two sides and their angle with digits for points: "12 13=213" reads as
    // sides AB and AC with angle BAC. The shared point is the middle digit of the angle. The four
    // codes cover the four places the shared letter can take: first in both sides, second in both,
    // second then first, and first then second. Below, a digit met for the first time becomes
    // POINT and a repeated one becomes a back-reference, so "21 31" gives POINTPOINT, the joining
    // text, then POINT\2. Sides without a common letter therefore never match. The empty defaults
    // cover a code lacking "=", and none listed lacks it.
    const [found = "", angle = ""] = sides.split("=");
    const seen = new Set<string>();
    const find = [...found].map((at) => {
      if (at === " ") return AND_FROM;
      if (seen.has(at)) return `\\${[...seen].indexOf(at) + 1}`;
      seen.add(at);
      return "POINT";
    });
    // Turns the angle's digits into group references by the order in which the points were first
    // met, not by the digits themselves. For "21 31=213" the set holds 2, 1, 3, so the result is
    // $1$2$3, and "BA and CA" gives angle BAC. For "12 13=213" the set holds 1, 2, 3, so the
    // result is $2$1$3, and "AB and AC" gives BAC again. This has to run after the pattern is
    // built, because that step fills the set, and it relies on a Set keeping insertion order. A
    // capturing group placed ahead of the sides in the rows below would throw the numbers off.
    const put = [...angle].map((at) => `$${[...seen].indexOf(at) + 1}`).join("");
    // Spells digits as letters for the sample sentences only; the patterns and replacements do not
    // use it. "213" becomes "BAC", and "12 13" becomes "AB AC", since the blank is left alone and
    // the next line can split on it to get the two side names. The non-null assertion holds
    // because the codes use just the digits 1 to 3; a 4 would put the word "undefined" into the
    // sample.
    const nameOf = (places: string) => places.replace(/\d/g, (at) => "ABC"[Number(at) - 1]!);
    const [nearer, farther] = nameOf(found).split(" ");
    // Three rows for each code, twelve in all once flattened. The first two apply only after "draw
    // loci" in the same sentence and leave those words standing, so several conditions joined by
    // "and" can each be rewritten before a later row drops "loci". Being equidistant from two
    // sides and being nearer to one of them give the same bisector, because a region is
    // represented by its edge; which side was meant is not kept. All three rows can share one
    // replacement since the points are captured in the same order. The third handles "the locus of
    // points equidistant from" with no "draw loci" before it.
    return [
      [
        `draw loci equidistant from ${nearer} and ${farther} → draw loci the bisector of angle ${nameOf(angle)}`,
        `(?<=draw loci [^.]*)(?:(?:which|that) )?(?:are |is )?(?:equidistant|the same distance|equally far) from (?:the )?(?:side |line )?${find.join("")}`,
        `the bisector of angle ${put}`,
      ],
      [
        `draw loci nearer to ${nearer} than to ${farther} → draw loci the bisector of angle ${nameOf(angle)}`,
        `(?<=draw loci [^.]*)(?:(?:which|that) )?(?:are |is )?(?:both )?(?:nearer|closer) to (?:the )?(?:side |line )?${find.join("").replace(AND_FROM, " than (?:to )?(?:the )?(?:side |line )?")}`,
        `the bisector of angle ${put}`,
      ],
      [
        `the locus of points equidistant from ${nearer} and ${farther} → the bisector of angle ${nameOf(angle)}`,
        `
          (?:the )?locus of (?:all |the |an? )?points?(?: (?:inside|within) (?:the |an? )?[a-z]+(?: [A-Z]{3,4})?)?
            (?: (?:which|that) (?:is|are|lie))? equidistant from (?:the )?(?:two )?(?:sides? |lines? )?
            ${find.join("")}
        `,
        `the bisector of angle ${put}`,
      ],
    ];
  }),
  [
    "equidistant from A and B. mark P on this locus → equidistant from A and B. mark P on the perpendicular bisector of AB",
    "(?<=equidistant from (?:the )?(?:two )?(?:points )?POINT and POINT[^]* on )(?:this|the|that|your) locus(?! of)",
    "the perpendicular bisector of $1$2",
  ],
  [
    "find the two points P and Q which are 5 cm from A and 6 cm from B → the circle with centre A and radius 5 cm meets the circle with centre B and radius 6 cm at P and Q",
    "(?:mark|find|label|locate|plot|take|draw|construct) (?:the |two )*points (POINT and POINT),? (?:which|that) (?:are|lie)(?: both| each)? SIZES (?:away )?from POINT and SIZES (?:away )?from POINT",
    "the circle with centre $5 and radius $4 meets the circle with centre $7 and radius $6 at $1",
  ],
  [
    "mark the two points P and Q on CD which are 5 cm from A → the circle with centre A and radius 5 cm meets CD at P and Q",
    "(?:mark|find|label|locate|plot|take|draw|construct) (?:the |two )*points POINTS on THING,? (?:which|that) (?:are|lie)(?: both| each)? SIZES (?:away )?from POINT",
    "the circle with centre $4 and radius $3 meets $2 at $1",
  ],
  ["draw loci the circle → draw the circle", "draw loci (?=the )", "draw "],
  [
    "the locus of all points equidistant from A and B → the perpendicular bisector of AB",
    "(?:the )?locus of (?:all |the |an? )?(?:points?|position) (?:(?:which|that) (?:is|are) )?(?:always )?equidistant from (?:the )?(?:two )?(?:points )?POINT and POINT",
    "the perpendicular bisector of $1$2",
  ],
  [
    "label as P and Q the points where the two loci cross → the loci meet at P and Q",
    `
      (?:
          ${CALL} (?:as |by |with )?POINTS,? the (?:two )?points? ${LOCI_MEET}
          |(?:${CALL} )?(?:the )?(?:two )?points? POINTS,? ${LOCI_MEET}
          |(?:${CALL} )?(?:the )?(?:two )?points? ${LOCI_MEET},? (?:as |by |with )?POINTS
        )
    `,
    "the loci meet at $1$2$3",
  ],
  [
    "draw the perpendicular bisector of AB and the bisector of angle ABC. the two loci intersect at P " +
      "→ draw the perpendicular bisector of AB and the bisector of angle ABC. the perpendicular bisector of AB meets the bisector of angle ABC at P",
    `(?<=(${LOCUS})[^]*?(${LOCUS})[^]*?)(?:(?:the|these|both|two) )+loci (?:meet|intersect|cross)(?: each other)? at(?: the)?(?: two)?(?: points?)?`,
    "$1 meets $2 at",
  ],
];
