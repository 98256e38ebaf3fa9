/** British and American spelling, and words that say the same: one of each is left, so that the tables need only that one. */
import { compileRows, list, POINT, type Row } from "../english-rows";

/**
 * Each row pairs a pattern with its replacement, and an empty replacement drops the words. `$1`
 * and `$2` count capturing groups, so a group added for structure alone must be `(?:…)` or the
 * numbers shift. "Incentre" becomes "Incenter", and "AB intersects CD at E" becomes "AB meets CD
 * at E", the captured "s" being carried over. The lookahead after "cross" leaves "cross-section"
 * as it is. Among alternatives the longer one stands first: "so that" has to be tried before "so",
 * or it would turn into "such that that".
 */
const ROWS: readonly Row[] = [
  ["\\(\\d{1,2}(?:[.,]\\d{1,2})? (?:marks?|points?|pts)\\)~\\.?", ""],
  ["[Ii]n Oxyz?~,?", ""],
  ["ℓ", "l"],
  [
    "(?:[Ii]n|[Cc]onsider) (?:the )?(?:coordinate |cartesian |three-dimensional |3D )?space(?: with (?:the )?(?:coordinates?|axes|coordinate system))?(?: Oxyz)?~,?",
    "",
  ],
  [
    "(?:[Ii]n|[Oo]n) (?:the |a )?(?:(?:(?:[Cc]artesian|rectangular|coordinate|xy-?) ?){1,3}(?:plane|system|axes)(?: \\(?[oO]xy\\)?)?|plane Oxy)~,?",
    "",
  ],
  ["([a-zA-Z]*)[cC]entre(s?)", "$1center$2"],
  ["[cC]entred (?:at|on)", "centered at"],
  ["([Mm])id-?point(s?)", "$1idpoint$2"],
  ["([tT])rapezium", "$1rapezoid"],
  ["(?:straight )?line segment(s?)", "segment$1"],
  ["straight line(s?)", "line$1"],
  ["extended", "produced"],
  ["Extend", "Produce"],
  ["extend", "produce"],
  [
    "(?:intersect|cut|cross)(s?)(?= (?:at|in|each|again|the|an?|two|both|this|it|its|sides?|lines?|[A-Z(])|~(?:[.,;]|$))",
    "meet$1",
  ],
  ["intersecting|cutting|crossing", "meeting"],
  [",?~respectively", ""],
  [
    "(?:is|are|be) (?:drawn|dropped|constructed|erected)(?= (?:to|from|through|at|on|perp|para|with|in|out)|~(?:[.,;(]|$))",
    "",
  ],
  [
    "(?:drawn|dropped|constructed|erected) (to|from|through|at|on|perpendicular|parallel|with|inside|outside)",
    "$1",
  ],
  ["(?:[Cc]onstruct|[Dd]raw|[Ss]ketch) the ((?:cross-)?section)", "determine the $1"],
  ["(?:[Dd]raw|[Dd]rop|[Cc]onstruct)(?= (?:[A-Z(]|an? |the |two |tangents? |chords? ))", ""],
  ["\\((?:a )?right angle at ([A-Z])\\)", "with a right angle at $1"],
  ["\\(([A-Z]{2}, .{4,30} are parallel edges)\\)", ""],
  ["[Gg]iven(?= [A-Z]{2} =)", ""],
  // "Find the point of intersection of A'M with (AB'C'). Call it I."
  [
    "(?:[Ff]ind|[Dd]etermine|[Ll]ocate|[Tt]ake|[Cc]onsider) (the (?:points?|intersection|midpoint|foot|center|centroid)(?![\\p{L}])[^.;]{3,90}?)~[.;,]~(?:and )?(?:[Cc]all|[Nn]ame|[Ll]abel|[Dd]enote) (?:it|(?:this|that) point)(?: by| as)? ([A-Z]['′]?\\d?)(?![\\p{L}\\d'′])",
    "Let $2 be $1",
  ],
  ["[Ii]n (?:the )?Oxyz (?:coordinate )?(?:system|space)~,?", ""],
  // What the names of the tangents tell already: "tangents PA and PB to the circle, touching it at A and B"
  [
    "(tangents [A-Z]([A-Z]) and [A-Z]([A-Z])[^.;()A-Z]{0,30}?)~,?~(?:touching|meeting) (?:it|(?:the|this) circle) at \\2 and \\3",
    "$1",
  ],
  [
    "~\\((?:where |with )?[A-Z](?:(?:, | and )[A-Z])? (?:is |are |being |as )?(?:the )?(?:points? of (?:contact|tangency)|(?:contact|tangency|touch|tangent) points)\\)",
    "",
  ],
  [
    "~,?~(?:where|with) [A-Z](?:, | and )[A-Z] (?:are |being |as )?(?:the )?(?:points? of (?:contact|tangency)|(?:contact|tangency|touch|tangent) points)",
    "",
  ],
  ["(?<=,? )where [A-Z] is the point of (?:contact|tangency),? and (?=[A-Z])", "where "],
  [
    "~[,(]~(?:where |with )?[A-Z] (?:is |being )?(?:the )?(?:point of (?:contact|tangency)|(?:contact|tangency|touch|tangent) point)~\\)?",
    "",
  ],
  ["~\\([A-Z] (?:is |lies )?on the circle\\)", ""],
  ["on (?:the|its) circumference(?! of)", "on the circle"],
  ["~,?~(?:which does )?not (?:passing|going|pass) through (?:the center|[A-Z])(?: of the circle)?~,?", ""],
  ["∈", "on"],
  // The name of a prism tells that: "(D, E, F correspond to A, B, C)"
  [`~,?~\\((?:where |with )?${list(POINT)} (?:corresponds?|corresponding) to ${list(POINT)}\\)`, ""],
  ["bisector of the (?:exterior|external) angle (?:at )?([A-Z]+)", "external bisector of angle $1"],
  ["(touch(?:es)?|meets?|intersect|cut|cross) each other", "$1"],
  [",? (?:with|where) [Rr]'? [<>] [Rr]'?~,?", ""],
  ["at ([A-Z]) and at ([A-Z])", "at $1 and $2"],
  ["([Ee]xplain why|[Jj]ustify that|[Vv]erify that)", "prove that"],
  // The foot of a line in a triangle lies on the opposite side anyway
  [
    "((?:altitude|median|bisector) [A-Z]([A-Z]))~,?~\\(?(?:with |where )?\\2 (?:is |lies |lying )?on (?:the )?(?:side |hypotenuse )?[A-Z]{2}\\)?~,?",
    "$1",
  ],
  // Which of two points is meant
  [
    "(meets? [^.;]{2,40}?) at (?:a |the )?(?:point )?([A-Z])~,?~\\(?(?:[A-Z] )?(?:is )?(?:different from|distinct from|other than|not equal to|≠) (?:the )?(?:points? )?[A-Z](?:(?:,| and| or) [A-Z])?\\)?",
    "$1 again at $2",
  ],
  [
    "at (?:a|the|another) (?:second|other|further|new)?~point ([A-Z])(?= (?:other than|different from) [A-Z])",
    "again at $1",
  ],
  ["at (?:a|the) (?:second|other|further) (?:point )?([A-Z])", "again at $1"],
  [
    "~,?~\\(?(?:[A-Z](?:(?:, | and )[A-Z])? (?:is |are )?|which is )?(?:different from|distinct from|other than) (?:(?:the )?(?:points? )?[A-Z](?:(?:,| and| or) [A-Z]){0,2}|(?:the )?(?:line |diameter )?[A-Z]{2}|(?:its |the |either )?end[ -]?points?|(?:its |the )?(?:ends|vertices))\\)?~,?",
    "",
  ],
  // "PA = 4 (A between P and B)"
  [`\\((${list(POINT)} (?:lies|is|on|between|in) [^()]{1,60})\\)`, ", $1"],
  ["(?:internal|interior) (?:angle )?bisector(s?)", "bisector$1"],
  ["(?<!perpendicular )angle bisector(s?)", "bisector$1"],
  ["(acute|obtuse|right)[- ]angled(?! at)", "$1"],
  ["right[- ]angled at", "right-angled at"],
  [
    "(?:arbitrary|fixed|distinct|variable|moving|non-?degenerate|external|exterior|given) (points?|lines?|chords?|triangles?|circles?|diameters?|quadrilaterals?)",
    "$1",
  ],
  [",?~taken in (?:this |that )?order", ""],
  ["([A-Z]) is (?:the|a) point (?:which|that) (lies|divides)", "$1 $2"],
  ["lies in (?:a|the) horizontal plane(?:~,?~and)?", ""],
  ["any|some", "a"],
  ["satisfies|satisfy", "is such that"],
  ["satisfying|for which|in such a way that|so that|so", "such that"],
  [
    "(?:as )?(?:shown )?in the (?:figure|diagram|picture|sketch)(?: below| above| shown)?~,?|,?~as shown(?: below)?",
    "",
  ],
  ["[Ii]n the (?:figure|diagram|picture|sketch)(?: below| above| shown)?~,?", ""],
  ["[Tt]he (?:figure|diagram|picture|sketch) (?:below )?(?:shows|represents|depicts|illustrates)", "Given"],
  [
    "(?:[Ss]uppose|[Aa]ssume|[Ii]t is (?:given|known)|(?<=(?:^|[.;?!\\n])\\s{0,3})[Gg]iven|[Yy]ou are given) that",
    "",
  ],
  ["(?:,~and|,|and) that(?= [A-Z]{2} (?:is|meets?|=|bisects))", " and"],
  ["(?:[Tt]hen|[Aa]lso|[Nn]ow|[Ff]urthermore|[Mm]oreover|[Nn]ext|[Ii]n addition)~,?", ""],
];

/**
 * The rewriting goes one way: "fixed points" and "distinct points" both end as "points", so the
 * result can't stand in for the words the user typed. Backreferences limit what is dropped:
 * "tangents PA and PB to the circle, touching it at A and B" loses its last clause only because A
 * and B repeat the second letters of the tangents, while "at C and D" would stay. A remark on
 * which of two points is meant leaves a trace instead: "meets the circle at D (D ≠ A)" becomes
 * "meets the circle again at D".
 */
export const spellAlike = compileRows(ROWS);
