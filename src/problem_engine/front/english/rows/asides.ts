/** What is said beside: it tells nothing of the figure */
import { FIRST, type Row } from "./row";

/**
 * A row holds a worked example "before → after", the pattern and what is put in its place; an
 * empty last entry cuts the match out. Many patterns stop at a digit or "=", so that a clause with
 * a measure is not lost with the aside: "for all values of x" goes, but "for all values of x = 3"
 * stays, as the lookahead finds the "=". Lookaheads such as (?=[.,;]) leave the closing mark in
 * the text. Just one row puts captures back: in "AB and CD are equal chords (they do not cross)"
 * the two LINE words in the lookbehind give $1 = AB and $2 = CD.
 */
export const ASIDES: readonly Row[] = [
  [
    "two concentric circles (circles with the same centre) meet → two concentric circles meet",
    " \\((?:[a-z-]+ )+?(?:with|having|which|that|whose|means|meaning) [^()A-Z\\d]*\\)",
    "",
  ],
  [
    "a frame ABCD made from four strips of wood. → a frame ABCD.",
    ",? (?:(?:which|that) is )?(?:made )?(?:(?:from|out of|using) (?:[a-z]+ ){0,3}of |out of )(?:wood|metal|steel|iron|wire|card|cardboard|paper|plastic|cloth|string|rope|glass)(?=[.,;]| and )",
    "",
  ],
  [
    "BD is fitted to strengthen it. → BD is fitted.",
    ",? (?:so as )?to (?:strengthen|support|stiffen|steady|brace|hold|protect|decorate) (?:it|them|the [a-z]+)(?: [a-z]+)?(?=[.;])",
    "",
  ],
  [
    "to keep it rigid he adds a strip → he adds a strip",
    `${FIRST}to (?:keep|make|hold|stop|prevent|strengthen|support|brace|protect) (?:it|them|(?:the|his|her) [a-z]+)(?: [a-z]+){0,3}?,? (?=(?:he|she|they|an?|the|two|one) [a-z]+ )`,
    "",
  ],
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
  [
    "a slide AB for children whose top → a slide AB whose top",
    " for (?:the |some |small |young |her |his )*(?:children|people|visitors|pupils|students|guests|cyclists|walkers)(?= (?:whose|which|that|and|to)(?!\\p{L})|[.,])",
    "",
  ],
  ["U is the one nearer to K → U is nearer to K", "is the one (?=nearer|closer|nearest|closest)", "is "],
  ["LUNV is a parallelogram too. → LUNV is a parallelogram.", ",? (?:too|as well)(?=[.?!;])", ""],
  ["two boats, both due east of → two boats, due east of", "both (?=due (?:north|south|east|west))", ""],
  [
    "cutting the same circle at A → cutting the circle at A",
    "the same circle(?= (?:at|again)(?!\\p{L}))",
    "the circle",
  ],
  [
    "[diagram not drawn to scale.] → ",
    "[(\\[](?:the )?(?:diagram|figure) (?:is )?not (?:drawn )?to scale\\.?[)\\]]",
    "",
  ],
  ["in such a way that → such that", "in such a (?:way|manner) that", "such that"],
  [
    "find AB and say where its centre is. → find AB.",
    ",? and (?:say|state|describe|find out) (?:where|which|what|why|how)[^.?!]*",
    "",
  ],
  [
    "constructed, pointing outwards → constructed outwards",
    ",? (?:pointing|facing|all|both)(?= (?:out|in)wards)",
    "",
  ],
  [
    "[there are two parts to the answer.] → ",
    "[([]?[Tt]here (?:is|are) [a-z ]*(?:answers?|solutions?)[.]?[)\\]]?",
    "",
  ],
  ["meets AD, or AD produced, at F → meets AD at F", ",? \\(?or (?:the )?(?:side )?LINE produced[,)]?", ""],
  [
    "has a right angle, and name it. → has a right angle.",
    ",? and (?:name|identify|describe|measure|explain|justify|classify) (?:it|them|your answer|why)(?=[.])",
    "",
  ],
  [
    "trisected at D and E, D and F being nearer to A. → trisected at D and E.",
    ", POINT and POINT being (?:the )?(?:nearer|nearest|closer)(?: (?:points?|ones?))? to POINT",
    "",
  ],
  [
    "ignoring her own height, how tall → how tall",
    "\\(?(?:ignor(?:e|ing)|neglect(?:ing)?|disregard(?:ing)?|not counting) [^,.()\\d=]*(?:,|\\.?\\))?",
    "",
  ],
  [
    "AB at D and E (in the order A, D, E, B) → AB at D and E",
    "\\((?:in the order )?POINT, POINT, POINT(?:, POINT)?\\)",
    "",
  ],
  [
    "AB and CD are chords (neither of them is a diameter) → AB and CD are chords",
    "\\((?:neither|none) of [^()\\d=]*\\)",
    "",
  ],
  [
    "the angle ACD, which is formed in this way, is → the angle ACD is",
    ",? (?:which is )?(?:formed in this way|thus formed|so formed),?(?= (?:is|are|has|have))",
    "",
  ],
  [
    "a point C from which he can walk to both trees → a point C",
    ",? from which (?:he|she|they|it) can [^.,=\\d]*?(?=,? and (?:measure|find)s?|[.,]|$)",
    "",
  ],
  [
    "points on AC, chosen so that → points on AC so that",
    ",? (?:chosen|taken|placed|situated|selected|positioned) (?=so that|such that)",
    " ",
  ],
  ["find the angle at B, and why? → find the angle at B?", ",? and (?:why|how)(?: not)?(?=[?.])", ""],
  [
    "PM and MQ are equal as well. → PM and MQ are equal.",
    "(?<=equal|parallel|perpendicular|isosceles|right-angled|equilateral) (?:as well|too)(?=[.,;])",
    "",
  ],
  [
    "RS meets PQ at T, and T is not O. → RS meets PQ at T.",
    ",? and POINT is (?:not|different from|other than) (?:the point )?POINT(?=[.,;])",
    "",
  ],
];
