/**
 * English as the tables want it: no articles, nouns and verbs in the singular, and of words that say the same only one. "Let D and E be
 * the mid-points of the sides AB and AC respectively" → "D and E is midpoint of AB and AC". A circle that is new stays "a circle".
 */

const NOUNS =
  "altitude" +
  "|angle" +
  "|arc" +
  "|base" +
  "|bisector" +
  "|center" +
  "|centroid" +
  "|chord" +
  "|circumcenter" +
  "|diagonal" +
  "|diameter" +
  "|edge" +
  "|end" +
  "|extension" +
  "|incenter" +
  "|intersection" +
  "|leg" +
  "|length" +
  "|line" +
  "|median" +
  "|midpoint" +
  "|orthocenter" +
  "|parallelogram" +
  "|perpendicular" +
  "|point" +
  "|projection" +
  "|ray" +
  "|rectangle" +
  "|reflection" +
  "|secant" +
  "|segment" +
  "|side" +
  "|square" +
  "|tangent" +
  "|triangle";
const NAME = "[A-Z]['′]?\\d?(?![\\p{L}'′])";
const NAMES = `${NAME}(?:(?:, and|,| and| or) ${NAME}){0,3}`;

/** Whole words to find in each sentence, in this order, and what to put: "$1" is the first group. */
const ROWS: readonly (readonly [find: string, put: string])[] = [
  // Spelling
  ["C(?=\\([A-Z])", "circle"],
  ["(\\d*)r", "$1R"],
  ["cent(?:er|re)(?:e?d)? at", "with center"],
  ["(\\w*)centre(s?)", "$1center$2"],
  ["mid(?:-|dle )point(s?)", "midpoint$1"],
  ["line segment", "segment"],
  ["(?:non-parallel|opposite|adjacent|consecutive|slanting)(?= (?:side|angle)s? [A-Z])", ""],
  ["circle is inscribed in", "incircle of"],
  ["(?:the )?(?:two |2 )?circles(?= \\()", ""],
  ["tangent (?:line|segment)s?", "tangent"],
  ["feet", "foot"],
  ["vertices", "vertex"],
  ["radii", "radius"],
  [`(${NOUNS})s`, "$1"],
  ["bisector of (?:the )?ext(?:erior|ernal) angle", "exterior bisector of angle"],
  ["(?:internal |interior )?(?:angle )?bisector", "bisector"],
  // What tells nothing of the figure
  ["^given ?:|^using [^,]*(?:,|$)|^(?:in )?fig\\.? ?[\\d.]+,?", ""],
  ["as well as", "and"],
  // "O, the centre of a circle," → "the centre O of a circle"
  [`(${NAME}), (the \\w+) (of (?:an? |the )?[^,]+),`, "$2 $1 $3"],
  ["bases? ([A-Z]{2}) and ([A-Z]{2})", "$1 parallel to $2"],
  ["legs? are(?= [A-Z]{2} =)", ""],
  ["legs? ([A-Z]{2}) (= [^,]+?) and ([A-Z]{2})", "leg $1 and $3, $1 $2 and $3"],
  ["transversal", "line"],
  ["trisects?|divide", "divides"],
  [`(?:the )?(?:segment |side |line )*([A-Z]{2}) is divided (?:by|at) (${NAMES})`, "$2 divides $1"],
  ["(?:in)?to (?:three|3) equal parts", ""],
  ["(?:to|on|in|at) both (?:sides?|ways|directions|ends?)|both ways", "way"],
  ["(?:congruent|equal) circles", "equal circles"],
  ["in (?:the|its) interior(?: of)?", "inside"],
  ["(lies?), in (?:this |that |the )?order,", "$1"],
  ["\\(\\d{1,2} marks?\\)", ""],
  // "(B and C are the points of contact)"
  [`\\((${NAMES} (?:is|are|being) [^()]+)\\)`, ", with $1"],
  [
    "(?:as shown )?in the (?:figure|diagram|picture|sketch)(?: below| above| shown)?,?|as shown(?: below)?",
    "",
  ],
  ["the (?:figure|diagram|picture|sketch)(?: below)? shows", ""],
  [
    "(?:suppose|assume|it is given|it is known|given) that|then|also|now|next|again let|respectively|(?:to )?each other|to one another",
    "",
  ],
  [
    "arbitrary|scalene|each|fixed|distinct|variable|external(?= point)|convex|straight|any|some|both|different(?! from)|in length|in (?:this |that |the )?order",
    "",
  ],
  // "a right-angled (isosceles) triangle"
  ["\\(([a-z]+)\\)(?= triangle)", "$1"],
  ["(acute|obtuse|right) angled", "$1-angled"],
  ["(acute|obtuse|right)-angled(?! at)", "$1"],
  ["([A-Z]) of a (?:triangle|quadrilateral)(?! [A-Z])", "$1"],
  // Verbs
  ["(?:is |are )?joined and", ""],
  [`(?:point |vertex )?(${NAME}) (?:is )?joined to (?:(?:the )?(?:point|vertex) )?(${NAME})`, "join $1$2"],
  [`(join|connect) (${NAME}) (?:and|to|with) (${NAME})`, "$1 $2$3"],
  [
    "(?:is |are )?(?:drawn|dropped|constructed|erected|joined|taken|chosen|marked)|(?:is|are) given|strictly",
    "",
  ],
  ["(?:draw|construct|join|connect)(?: the)?(?: (?:segment|diagonal|line)s?)?(?= [A-Z]{2})", "join"],
  ["(?:can )?moves?|moving|travels?", "lies"],
  ["other(?= chord)|one of(?= the (?:two )?arcs?)", ""],
  ["let|consider|draw|construct|drop|take|choose|pick|mark|label|given|denote by", ""],
  ["are|be|being|denotes?", "is"],
  ["(?:to )?(?:intersect(?:s|ed)?|cuts?|cross(?:es)?|meet|meeting|intersecting|cutting)", "meets"],
  ["(?:to )?touch|touching|is tangent to", "touches"],
  ["is (externally|internally) tangent(?: to)?", "touches $1"],
  ["(?:to )?circumscribe", "circumscribes"],
  ["bisect(?:ing)?", "bisects"],
  ["extend(?:ed)?|produce", "produced"],
  ["(?:when |if |is )?produced,? (?:to |and |until they )?meets", "produced meets"],
  ["at right angle to|at right angle", "perpendicular to"],
  ["onto", "to"],
  [`(meets(?: the)?(?: [A-Z]+| circle)?) in(?= (?:point )?${NAME})`, "$1 at"],
  ["(?:which |that )?(?:passes|passing|goes|going) through", "through"],
  [
    "(?:is )?such that|so that|in which|where|whose|has|have|having|if|when|while|satisf(?:y|ies|ying)|for which",
    "with",
  ],
  // Which of two points is meant
  [`\\(?(?:${NAME} )?(?:≠|other than|different from|distinct from) (?:point )?${NAMES}\\)?,?`, ""],
  [`(meets[^,]* at(?: a| the)?(?: point)? (${NAME}))(?= (?:inside|outside|on) )`, "$1, $2"],
  ["(.+) is meets by (.+?)(?= at)", "$2 meets $1"],
  // Articles, and nouns before names
  ["another circle", "a circle"],
  ["another", ""],
  ["(?:two|three|four|all)(?! circles| times)|one(?= triangle [A-Z])", ""],
  [
    "the|an|its|their|these|those|this|that|which|a(?= (?!circle|semicircle|line meets|and|with|is)[a-z-]{3,})",
    "",
  ],
  ["(?:(?<!meets )side(?: length)?|edge|diagonal|(?<!same )base|segment)(?= [A-Z]{2})", ""],
  ["(?:point|vertex)(?= [A-Z](?!\\p{L}))", ""],
  ["(?:lies|lie|lying|is)? ?(?:point )?(?:lies |lie |lying |is )?(not on|on|inside|outside|between)", "$1"],
  [`([A-Z]{2}) at midpoint (${NAME})`, "$1 at $2, $2 is midpoint of $1"],
  ["they", "them"],
  ["(?<!long |large )as(?! diameter| long| large)", "is"],
];
const COMPILED = ROWS.map(
  ([find, put]) => [new RegExp(`(?<![\\p{L}\\d\\\\])(?:${find})(?![\\p{L}\\d])`, "gu"), put] as const,
);

/** Capitals are points: words lose theirs. "Ax" is a ray. */
const CAPITALS = /(?<!\p{L})[A-Z](?:[a-z]{2,}|[fnost])(?!\p{L})|^A(?= (?!is|and|lies|to|meets)[a-z])/gu;

export const toPlain = (sentence: string): string =>
  COMPILED.reduce(
    (text, [find, put]) => text.replace(find, put).replace(/\s+/g, " "),
    sentence
      .replace(/\s*(?:∥|\/\/|\|\|)\s*/g, " is parallel to ")
      .replace(/\s*⊥\s*/g, " is perpendicular to ")
      .replace(CAPITALS, (word) => word.toLowerCase()),
  )
    .replace(/ (?=[,.])|(?:^| )(?:with|and)(?= (?:with|meets|touches))|,(?= *(?:,|$))/g, "")
    .replace(/^(?:with|and|,|\s)+/, "")
    .trim();
