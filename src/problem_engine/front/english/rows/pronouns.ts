/** What "it", "their" and "the other" point back to, where the names that they stand for have been told */
import type { Row } from "./row";

/** Lines that are told of by name, before anything else is */
const TOLD =
  "(?<!\\p{L})(?:(?:side|line|segment|chord|diagonal|base|hypotenuse|median) LINE|LINE is (?:an?|the) (?:[a-z]+ )?(?:chord|diameter|radius|line|diagonal|side|median|altitude|tangent|segment))(?!\\p{L})";

/**
 * `$n` counts the groups inside lookbehinds too, including those that POINT and LINE bring. TOLD
 * holds LINE twice, as alternatives, so one of `$1` and `$2` stays empty and the preposition is
 * `$3`: "marked on it" after "the side QR is" gives "on" + "QR" + "". Another group in TOLD would
 * shift this. The "it" row looks back at most 90 characters and stops at a circle, an arc, another
 * line or a two-letter name, since "it" might mean that instead. In the first row `\\2\\3` stands
 * before its groups, which works because JavaScript matches lookbehinds from right to left: ABC
 * with base BC gives AB and AC.
 */
export const PRONOUNS: readonly Row[] = [
  [
    "the base BC of an isosceles triangle ABC. perpendiculars to the equal sides → the base BC of an isosceles triangle ABC. perpendiculars to AB and AC",
    "(?<=base \\2\\3 of (?:an? |the )?isosceles triangle POINTPOINTPOINT(?!\\p{L})[^]*)the (?:two )?equal sides(?! [A-Z])",
    "$1$2 and $1$3",
  ],
  [
    "a circle with centre O. they lie on the same side of the centre → a circle with centre O. they lie on the same side of O",
    "(?<=cent(?:re|er) POINT(?!\\p{L})[^]*sides? of )the cent(?:re|er)(?! [A-Z])",
    "$1",
  ],
  [
    "the side QR is the longest. a point S is marked on it so that → the side QR is the longest. a point S is marked on QR so that",
    `
      (?<=${TOLD}(?:(?!circle|bisector|perpendicular(?!s? from)|parallel|tangent|median|altitude|arc|ray|line|(?<!\\p{Lu})[A-Z]{2}(?!\\p{L}))[^]){0,90}) (
          on|to|with|(?<=sides? )of
        ) it(?=[.,;]| (?:are|is|and|at|so|such|meets?)(?!\\p{L}))
    `,
    " $3 $1$2",
  ],
  [
    "A and B are two points on a circle. the tangents at these points → A and B are two points on a circle. the tangents at A and B",
    "(?<=POINT and POINT are (?:two |any )*points[^]{0,60}) (at|through|to|from) (?:these|those|the two) points",
    " $3 $1 and $2",
  ],
  [
    "AB and CD are parallel chords. they are on opposite sides → AB and CD are parallel chords. AB and CD are on opposite sides",
    "(?<=LINE and LINE are (?:two )?(?:[a-z]+ )?(?:chords|lines|tangents)(?!\\p{L})[^]{0,140}?)(?<!\\p{L})they (?=(?:are|lie) on (?:opposite|the same))",
    "$1 and $2 ",
  ],
];
