/** Theorems that English books tell without a letter, as what is drawn and what is to be proved of it. Told of a named figure they are none. */
import { FIRST, NAMED, type Row } from "./row";

/**
 * Goes in front of each THEOREMS pattern in IN_WORDS, followed by a single space. "state and
 * prove" has to be listed although "prove" alone would match inside it: a regex takes the leftmost
 * start it can, so "state and" is replaced with the rest instead of being left standing before the
 * rewritten text. "that" and the colon are both optional, so "show angles in …" and "prove that:
 * angles in …" pass alike.
 */
const PROVE = "(?:prove|show|shew|verify|explain why|state and prove)(?: that)?:?";
/**
 * Meant to be put inside larger patterns, mostly in an optional part such as "(?: of …)?", so that
 * a theorem is recognised with or without its circle being mentioned. The articles sit in a group
 * of their own, which keeps their bars from splitting the pattern around them.
 */
const CIRCLE = "(?:an?|the|any) circle";
/**
 * Takes both spellings, "centre" and "center". The bar is closed in by its own group, so this can
 * be dropped into a pattern as it stands, without further brackets.
 */
const CENTRE = "the cent(?:re|er)";
/**
 * The bar here is not enclosed, so whoever inserts this must wrap it in a group, as the theorem on
 * the angle at the centre does; bare, it would cut that whole pattern in two. "[^.]*" runs on to
 * the end of the sentence but not past a full stop: in "at any point on the remaining part of the
 * circle" it takes everything after "point ", so no tail is left behind after the rewrite.
 */
const ANY_POINT = "(?:an?|any) (?:other )?point [^.]*|the circumference";

/**
 * The opening condition of the theorems on bisectors at a transversal. "parallel" is optional
 * because one theorem assumes it and another concludes it. The closing comma may be taken here or
 * by the ",?" that some users add after it: in "if a transversal cuts two parallel lines, then the
 * bisectors" this part ends with the comma, the following ",?" matches nothing, and " then" comes
 * next.
 */
const CUT =
  "(?:if )?a (?:transversal|(?:straight )?line) (?:intersects|cuts|crosses|meets) two (?:parallel )?(?:straight )?lines(?:,| such that| so that)?";
/**
 * Bare alternatives, to be wrapped in a group by the user. Shared by the "perpendicular to" and
 * the "parallel to" theorem, which both end in "are parallel" and differ in the relation to this
 * line.
 */
const THIRD = "the same (?:straight )?line|a third (?:straight )?line|a given line|one line";

/**
 * IN_WORDS turns each entry into a row: "said" becomes the middle of a pattern, while "drawn" and
 * "claim" are joined by ". prove that " into the replacement. So "drawn" carries no full stop at
 * its end, and its letters must be the ones the claim speaks of. The first entry gives "AB is a
 * diameter of a circle, C is a point on the circle. prove that angle ACB = 90°". The replacements
 * use no captured text, which is why the patterns keep to non-capturing groups.
 */
const THEOREMS: readonly (readonly [example: string, said: string, drawn: string, claim: string])[] = [
  [
    "prove that the angle in a semicircle is a right angle",
    "(?:the |an |any )?angles? in a semi-?circle (?:is|are) (?:always )?(?:an? )?right angles?",
    "AB is a diameter of a circle, C is a point on the circle",
    "angle ACB = 90°",
  ],
  [
    "prove that angles in the same segment of a circle are equal",
    `(?:the )?angles in the same segment(?: of ${CIRCLE})? are equal`,
    "A, B, C and D are four points on a circle in this order",
    "angle ACB = angle ADB",
  ],
  [
    "prove that the angle subtended by an arc at the centre of a circle is twice the angle subtended by it at any point on the remaining part of the circle",
    `(?:the )?angle (?:which )?(?:subtended by )?an arc(?: of ${CIRCLE})?(?: subtends)? at ${CENTRE}(?: of ${CIRCLE})? is (?:twice|double) (?:the angle|that)[^.]*?(?:at|on) (?:${ANY_POINT})`,
    "A, B and C are points on a circle with centre O",
    "angle AOB = 2 angle ACB",
  ],
  [
    "prove that if two lines are both perpendicular to a third line, then they are parallel to each other",
    `(?:if )?(?:two |(?:straight )?lines |which |that |are |both |all )*perpendicular to (?:${THIRD}),?(?: then)?(?: they)? are parallel`,
    "the line EF meets AB at E and meets CD at F. AB ⊥ EF, CD ⊥ EF",
    "AB ∥ CD",
  ],
  [
    "prove that lines parallel to the same line are parallel",
    `(?:if )?(?:two |(?:straight )?lines |which |that |are |both |all )*parallel to (?:${THIRD}),?(?: then)?(?: they)? are parallel`,
    "AB ∥ EF. CD ∥ EF",
    "AB ∥ CD",
  ],
  [
    "prove that if a transversal intersects two lines such that the bisectors of a pair of corresponding angles are parallel, then the two lines are parallel",
    `${CUT} the bisectors of a pair of corresponding angles are parallel,?(?: then)? the (?:two )?lines are (?:also )?parallel`,
    "AB ∥ CD. the line EF meets AB at G and meets CD at H. GM is the bisector of angle EGB. HN is the bisector of angle GHD. GM ∥ HN",
    "AB ∥ CD",
  ],
  [
    "prove that the bisectors of alternate angles are parallel",
    `(?:${CUT},?(?: then)? )?(?:the )?bisectors of (?:a pair of |each pair of |the |two )?alternate (?:interior )?angles (?:are parallel|(?:formed by|of|made by) [^.]*? are parallel)`,
    "AB ∥ CD. the line EF meets AB at G and meets CD at H. GM is the bisector of angle AGH. HN is the bisector of angle GHD",
    "GM ∥ HN",
  ],
  [
    "prove that if a transversal cuts two parallel lines, then the bisectors of two interior angles on the same side are perpendicular",
    `
      (?:${CUT},?(?: then)? )?(?:the )?bisectors of (?:a pair of |the |two |any two )?(?:co-?|consecutive |allied )?
        interior angles(?: on the same side(?: of the transversal)?)? (?:
            are perpendicular|(?:meet|intersect|cut) (?:each other )?at (?:an? )?right angles?|are at right angles
          )
    `,
    "AB ∥ CD. the line EF meets AB at G and meets CD at H. GM is the bisector of angle BGH. HM is the bisector of angle GHD",
    "GM is perpendicular to HM",
  ],
  [
    "prove that vertically opposite angles are equal",
    "(?:if two (?:straight )?lines (?:intersect|cross|cut)(?: each other)?,?(?: then)? )?(?:the )?vertically opposite angles (?:formed )?are equal",
    "AB and CD meet at O",
    "angle AOC = angle BOD",
  ],
  [
    "prove that the bisectors of the angles of a linear pair are perpendicular",
    `
      (?:the )?bisectors of (?:the )?(?:two )?
        (?:angles of a linear pair|(?:two )?adjacent supplementary angles|angles forming a linear pair)[^.]*? (?:
            are|form|meet at
          ) (?:perpendicular|(?:at )?(?:an? )?right angles?)[^.]*
    `,
    "O lies on the segment AB. draw the ray OC. OM is the bisector of angle AOC. ON is the bisector of angle COB",
    "OM is perpendicular to ON",
  ],
  [
    "prove that equal chords of a circle subtend equal angles at the centre",
    `equal chords(?: of ${CIRCLE})? subtend equal angles at ${CENTRE}`,
    "AB and CD are two equal chords of a circle with centre O",
    "angle AOB = angle COD",
  ],
  [
    "prove that the medians to the equal sides of an isosceles triangle are equal",
    "(?:the )?medians (?:drawn )?to the equal sides of an isosceles triangle are equal",
    "triangle ABC is isosceles at A. E is the midpoint of AC, F is the midpoint of AB",
    "BE = CF",
  ],
  [
    "prove that the altitudes to the equal sides of an isosceles triangle are equal",
    "(?:the )?(?:altitudes|perpendiculars|heights)(?: drawn)? (?:to|from the ends of the base to) the equal sides of an isosceles triangle are equal",
    "triangle ABC is isosceles at A. BE is perpendicular to AC at E, CF is perpendicular to AB at F",
    "BE = CF",
  ],
  [
    "prove that equal chords of a circle are equidistant from the centre",
    `equal chords(?: of ${CIRCLE})? are (?:equidistant|equally distant|the same distance) from ${CENTRE}`,
    "AB and CD are two equal chords of a circle with centre O. M is the midpoint of AB, N is the midpoint of CD",
    "OM = ON",
  ],
  [
    "prove that the line drawn through the centre of a circle to bisect a chord is perpendicular to the chord",
    `(?:the )?(?:straight )?line (?:drawn )?(?:through|from) ${CENTRE} of ${CIRCLE} to bisect a chord is perpendicular to (?:the chord|it)`,
    "AB is a chord of a circle with centre O. M is the midpoint of AB",
    "OM is perpendicular to AB",
  ],
  [
    "prove that the tangents at the ends of a diameter of a circle are parallel",
    `(?:the )?tangents (?:drawn )?(?:to ${CIRCLE} )?at the (?:ends|end ?points|extremities) of (?:a|any) diameter(?: of ${CIRCLE})? are parallel(?: to each other)?`,
    "AB is a diameter of a circle",
    "the tangents at A and B are parallel",
  ],
  [
    "prove that in two concentric circles, the chord of the larger circle which touches the smaller circle is bisected at the point of contact",
    "in two concentric circles,? the chord of the (?:larger|bigger|outer) circle,? (?:which|that) touches the (?:smaller|inner)(?: circle| one)?,? is bisected at the point of contact",
    "given two concentric circles with centre O. AB is a chord of the larger circle touching the smaller circle at M",
    "MA = MB",
  ],
  [
    "prove that if two equal chords of a circle intersect within the circle, then the segments of one chord are equal to the corresponding segments of the other chord",
    "(?:if )?two equal chords of a circle (?:intersect|meet|cut|cross)(?: each other)? (?:within|inside) the circle,?(?: then)? (?:the segments|the line)[^.]*",
    "AB and CD are two equal chords of a circle with centre O. AB and CD meet at E. AE = CE. join OE",
    "EB = ED",
  ],
];

/**
 * Has the verb in the middle, after the condition, so the patterns built on PROVE cannot take it.
 * Its one capturing group is that verb, which the row puts back as $1: "…, show that it divides
 * the other two sides proportionally" ends as "show that AD/DB = AE/EC". The lazy "[^.]*?" lets
 * through an insertion such as "to meet the other sides in distinct points", but does not cross
 * into another sentence.
 */
const SCALED =
  "if a (?:straight )?line is drawn parallel to one side of a triangle[^.]*?,? (prove|show)(?: that)? it divides the other two sides (?:in the same ratio|proportionally)";

/**
 * The order matters wherever rows are tried in turn. The ratio theorem stands first because the
 * general "if …, prove that" row fits its wording too and would move the verb to the front, a form
 * no THEOREMS pattern takes. The general row precedes the theorems because it produces the form
 * they expect: "if a transversal cuts two parallel lines, prove that the bisectors …" becomes
 * "prove that if a transversal cuts two parallel lines, then the bisectors …". Each row refuses
 * NAMED both before and after its match, so a named figure elsewhere in the text blocks it.
 */
export const IN_WORDS: readonly Row[] = [
  [
    "if a line is drawn parallel to one side of a triangle, prove that it divides the other two sides in the same ratio " +
      "→ given triangle ABC. D lies on AB, E lies on AC, DE ∥ BC. prove that AD/DB = AE/EC",
    `(?<!${NAMED}[^]*)${SCALED}(?![^]*${NAMED})`,
    "given triangle ABC. D lies on AB, E lies on AC, DE ∥ BC. $1 that AD/DB = AE/EC",
  ],
  // "If …, prove that …" claims as much as "Prove that if …, then …".
  [
    "if a transversal cuts two parallel lines, prove that the → prove that if a transversal cuts two parallel lines, then the",
    `(?<!${NAMED}[^]*)${FIRST}if ([^.]*?),? (?:then )?(prove|show) that (?![^]*${NAMED})`,
    "$2 that if $1, then ",
  ],
  ...THEOREMS.map(
    ([example, said, drawn, claim]): Row => [
      `${example} → ${drawn}. prove that ${claim}`,
      `(?<!${NAMED}[^]*)${PROVE} ${said}(?: to (?:each other|one another))?(?![^]*${NAMED})`,
      `${drawn}. prove that ${claim}`,
    ],
  ),
];
