/**
 * Rows that put English in other words, or in the order of Vietnamese, where what is done comes first. What they put is English still, so each
 * counts on those above it, and the dictionary has only words to say.
 *
 *     ["perpendiculars are let fall → perpendiculars are dropped", "(?:is|are) let fall", "are dropped"]
 *
 * The first text is an example, before and after; the tests walk them all. Capitals in a pattern stand for what keeps its letters: POINT ("A",
 * "B'"), LINE (two of them), FIGURE (three and more), ANGLE (a corner or three points), SIZES ("5 cm and 2√3"); POINTS are one or several. THING
 * is any name, or what a noun calls so: "the midpoint M of the side BC"; NOUN is the noun alone, SHAPE one of a polygon. `$1` is the first of
 * these. Everything else is a regular expression, and meets whole words. Sentences begin with small letters here.
 */
export type Row = readonly [example: string, english: string, ordered: string];

/** "(a) ABCD is …", "(Measure AB.)" */
export const FIRST = "(?<=(?:^|[.?!:;][)\\]]?\\s|\\n) ?(?:\\(?[a-z\\d]{1,4}\\) ?|\\((?=\\p{L}{2}))?)";
/** A name. `(?<!${NAMED}[^]*)` stands where none has been told before: then nothing else gets one. */
export const NAMED = "(?<!\\p{L})[A-Z](?!\\p{Ll})";
/** On within a sentence; no point ends "9.6". */
export const ON = "(?:[^.;?!]|\\.(?=\\d))*?";

export const MEET = "(?:meets?|cuts?|intersects?|cross(?:es)?)";
export const MEETING = "(?:meet(?:s|ing)?|cut(?:s|ting)?|intersect(?:s|ing)?|cross(?:es|ing)?)";
export const GO = "sails?|walks?|flies|travels?|cycles|runs|drives|goes|rows|swims";
export const TO_FIND = "(find|calculate|determine|work out|compute)";

/** "x°", "(2x + 10)°" */
export const UNKNOWN = "(\\(?\\d*[a-z](?: ?[-−+] ?\\d+)?\\)?°?)";
/** Those, and sizes */
export const TERM = "(\\(?\\d*[a-z](?: ?[-−+] ?\\d+)?\\)?°?|SIZES)";
