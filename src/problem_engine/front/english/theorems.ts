/** Theorems that English books tell without a letter, as what is drawn and what is to be proved of it. Told of a named figure they are none. */
import type { Row } from "./on-paper";

/** A name stands before or behind. */
const NAMED = "(?<!\\p{L})[A-Z](?!\\p{Ll})";
/**
 * The groups here and in the pieces below do not capture, so putting them into a pattern leaves
 * the numbering of $1 alone.
 */
const PROVE = "(?:prove|show|shew|verify|explain why|state and prove)(?: that)?:?";
const CIRCLE = "(?:an?|the|any) circle";
const CENTRE = "the cent(?:re|er)";
/**
 * A bare alternation, so it must stand inside a group wherever it is inserted, or its "|" would
 * split the whole pattern. `[^.]*` keeps the match within one sentence.
 */
const ANY_POINT = "(?:an?|any) (?:other )?point [^.]*|the circumference";

/**
 * The drawing introduces every letter that the claim uses, because the wording matched by the
 * first entry has none. Claims carry no "prove that"; IN_WORDS puts it before them.
 */
const THEOREMS: readonly (readonly [said: string, drawn: string, claim: string])[] = [
  [
    "(?:the |an |any )?angles? in a semi-?circle (?:is|are) (?:always )?(?:an? )?right angles?",
    "AB is a diameter of a circle, C is a point on the circle",
    "angle ACB = 90°",
  ],
  [
    `(?:the )?angles in the same segment(?: of ${CIRCLE})? are equal`,
    "A, B, C and D are four points on a circle in this order",
    "angle ACB = angle ADB",
  ],
  [
    `(?:the )?angle (?:which )?(?:subtended by )?an arc(?: of ${CIRCLE})?(?: subtends)? at ${CENTRE}(?: of ${CIRCLE})? is (?:twice|double) (?:the angle|that)[^.]*?(?:at|on) (?:${ANY_POINT})`,
    "A, B and C are points on a circle with centre O",
    "angle AOB = 2 angle ACB",
  ],
  [
    `equal chords(?: of ${CIRCLE})? subtend equal angles at ${CENTRE}`,
    "AB and CD are two equal chords of a circle with centre O",
    "angle AOB = angle COD",
  ],
  [
    `equal chords(?: of ${CIRCLE})? are (?:equidistant|equally distant|the same distance) from ${CENTRE}`,
    "AB and CD are two equal chords of a circle with centre O. M is the midpoint of AB, N is the midpoint of CD",
    "OM = ON",
  ],
  [
    `(?:the )?(?:straight )?line (?:drawn )?(?:through|from) ${CENTRE} of ${CIRCLE} to bisect a chord is perpendicular to (?:the chord|it)`,
    "AB is a chord of a circle with centre O. M is the midpoint of AB",
    "OM is perpendicular to AB",
  ],
  [
    `(?:the )?tangents (?:drawn )?(?:to ${CIRCLE} )?at the (?:ends|end ?points|extremities) of (?:a|any) diameter(?: of ${CIRCLE})? are parallel(?: to each other)?`,
    "AB is a diameter of a circle",
    "the tangents at A and B are parallel",
  ],
  [
    "in two concentric circles,? the chord of the (?:larger|bigger|outer) circle,? (?:which|that) touches the (?:smaller|inner)(?: circle| one)?,? is bisected at the point of contact",
    "given two concentric circles with centre O. AB is a chord of the larger circle touching the smaller circle at M",
    "MA = MB",
  ],
];

/**
 * The verb stands in the middle of this theorem, so PROVE cannot go in front and it needs a row of
 * its own. Its one capturing group keeps the verb for $1; another capture before it would shift
 * that number.
 */
const SCALED =
  "if a (?:straight )?line is drawn parallel to one side of a triangle[^.]*?,? (prove|show)(?: that)? it divides the other two sides (?:in the same ratio|proportionally)";

/**
 * The lookbehind and lookahead search the whole text, line breaks included, so a single name such
 * as ABC on either side keeps a row from matching. Otherwise "prove that the angle in a semicircle
 * is a right angle" becomes "AB is a diameter of a circle, C is a point on the circle. prove that
 * angle ACB = 90°".
 */
export const IN_WORDS: readonly Row[] = [
  ...THEOREMS.map(
    ([said, drawn, claim]): Row => [
      `(?<!${NAMED}[^]*)${PROVE} ${said}(?![^]*${NAMED})`,
      `${drawn}. prove that ${claim}`,
    ],
  ),
  [
    `(?<!${NAMED}[^]*)${SCALED}(?![^]*${NAMED})`,
    "given triangle ABC. D lies on AB, E lies on AC, DE ∥ BC. $1 that AD/DB = AE/EC",
  ],
];
