/** What exam papers and school books say beside their problems: figures, marks, hints, and how an answer is to be written */
import { FIRST, type Row } from "./row";

/**
 * Verbs that open a task. The group captures nothing, because the row for "write angle BDC in
 * terms of x" puts it ahead of its own capture: a capturing group here would turn $1 from the
 * angle into the verb. Rows use it on both sides of a cut. In "calculate, correct to 3 significant
 * figures, the height" the lookbehind finds "calculate", so the text from the first comma through
 * the second goes and the verb stays. As a lookahead it stops a cut just before the next task,
 * which is left whole. A verb added here widens the rows on both sides.
 */
const ASKED =
  "(?:find|calculate|determine|work out|prove|show|shew|deduce|explain|write down|measure|state|verify)";
/**
 * A word for the picture with at most one place word after it. The article is left to the rows,
 * since "in the", "this" and "draw a" lead to different replacements. The place word carries its
 * own leading space inside the optional group, so a bare "figure" takes no space with it and the
 * rows can go straight on with a comma or " shows". "the diagram below shows" and "the diagram
 * shows" thus both become "given": in the second the optional part matches nothing, as " shows" is
 * none of its choices, and is left for the row to match.
 */
const SKETCH =
  "(?:figure|diagram|picture|sketch|drawing|plan)(?: (?:below|above|shown|opposite|alongside|given|on the (?:right|left)))?";

/** Whatever tells anything has names or numbers. */
const IDLE = "(?:[^.?A-Z\\d=]|\\d (?:decimal|significant))*";

/**
 * Means and forms of an answer that have no bearing on the figure. One row uses this twice, the
 * second time repeated after "and", "or" or a comma, so "using a ruler and compasses only, draw"
 * loses everything up to "draw" in one cut. The lookarounds keep words that do tell something:
 * "line of symmetry" and "axis of symmetry" stay, "in the form of a trapezium" still names a
 * shape, and "in terms of x" is left for the rows that deal with it. Without them those phrases
 * would be cut in the middle, leaving "of x" or "of a trapezium" behind.
 */
const TOOL =
  "(?:ruler|protractor|(?:pair of )?compass(?:es)?|set[- ]squares?|straight[- ]?edge|calculators?|instruments?|tables|constructions?|calculations?|measurements?|" +
  "measuring|drawings?|(?<!(?:line|axis|axes|lines) of )symmetry|trial|eye|words|algebra|fractions|hectares|form(?! of| a)|terms(?! of)|tracing paper|geometry software)";

/**
 * Both cases are spelled out because such a note often stands in brackets as a sentence of its
 * own, as in "(Take π = 22/7 and √3 = 1.73.)". The row that uses it makes the verb optional before
 * π but demands it before a leading root: "π = 3.14" alone is a note on reckoning, while "√3 =
 * 1.73" without a verb is left in the text. Once a first value has matched, further ones joined by
 * a comma or "and" need no verb. The space after the verb belongs to the row, not to this group.
 */
const TAKE = "(?:[Tt]ak(?:e|ing)|[Uu]se|[Uu]sing|[Ll]et)";
/**
 * The fraction has to come first: with the decimal branch ahead, "22/7" would match as "22" and
 * the row could end there, leaving "/7" in the text. The decimal branch must end in a digit, so a
 * full stop after the number is not taken for part of it. In "1.73.)" the class first runs over
 * "1.73.", then gives back until the last digit is the 3, and the row's closing class takes ".)".
 * That branch needs two characters at least, so a lone digit such as 3 is no value here.
 */
const VALUE = "(?:\\d+/\\d+|[\\d.]+\\d)";

/** "the HL theorem", "SAS" */
const LAW =
  "(?:the )?(?:(?:[A-Za-z'’–-]+ ){0,6}(?:[Tt]heorem|[Pp]ostulate|[Rr]ule|[Pp]roperty|properties|criterion|congruence|congruency|axiom|principle|test)s?|(?:SSS|SAS|ASA|AAS|SAA|CPCTC?)(?![A-Za-z]))";

/**
 * Each row holds an example, a pattern and its replacement; change all three together. Some rows
 * are written for what an earlier one leaves: "by joining AC, find" becomes "join AC, find", which
 * the row after it turns into "join AC. find". Capital words such as LINE bring captures of their
 * own: in the row for "two expressions for PS" the lookahead takes $1, so the replacement needs
 * $2. Rows that drop a question or a remark often look behind for a digit, so "how many sides has
 * it?" goes after "1260°." but stays where no number has been told.
 */
export const ON_PAPER: readonly Row[] = [
  [
    "construct an accurate drawing of a triangle ABC → draw a triangle ABC",
    "(?:construct|make|draw|produce|do) an? (?:[a-z]+ ){0,2}(?:drawing|sketch|diagram|construction) of (?=(?:an?|the|any) )",
    "draw ",
  ],
  [
    "make an accurate drawing to find where M must stand. → make an accurate drawing.",
    ",? (?:to|and|in order to) (?:find|show|decide|locate|determine|work out) where POINT (?:must|should|could|can|will|has to|is to)(?: [a-z]+)+",
    "",
  ],
  [
    "calculate, correct to 3 significant figures, the height → calculate the height",
    `(?<=${ASKED}),? (?:correct|accurate|rounded|giving|leaving|to the nearest|to (?:one|two|\\d) (?:decimal|significant))(?:[^.,?A-Z\\d=]|\\d (?:decimal|significant))*,`,
    "",
  ],
  ["AB = CD. use the HL theorem. → AB = CD.", `${FIRST}(?:use|apply|remember|recall) ${LAW}[.)]+`, ""],
  [
    "by the mid-point theorem, DE ∥ BC → DE ∥ BC",
    `,? ?\\(?(?:by|using|from|because of|according to|via|with) ${LAW}(?! (?:of|that) )\\)?,?`,
    "",
  ],
  [
    "here is a sketch of a triangle ABC → given a triangle ABC",
    `${FIRST}(?:here|this|(?:shown|drawn) (?:here|below|above)|below|above) (?:is|are) (?:(?:an?|the) (?:[a-z]+ )?(?:sketch|diagram|drawing|picture|plan) of )?(?=(?:an? |two |the )*(?:[a-z-]+ )?(?:SHAPE|circle|semicircle|sector)(?!\\p{L}))`,
    "given ",
  ],
  [
    "if angle A = 2x, solve for x and find both angles → if angle A = 2x, find both angles",
    "(?:and )?(?:hence )?solve (?:for|to find) [a-z](?:(?:,|,? and)(?= [a-z])|(?=[.]))",
    "",
  ],
  [
    "write a two-column proof showing that AB = CD → prove that AB = CD",
    `(?:write|give|complete|construct|set out) (?:an? )?(?:[a-z-]+ ){0,2}proof(?: (?:showing|to show|that shows|to prove|of the fact)(?: that)?|:)`,
    "prove that",
  ],
  [
    "name the triangle congruent to triangle PQX and find AE → find AE",
    `(?:name|identify) [^.?!=\\d]{3,70}?,? and(?: hence)? (?=${ASKED})`,
    "",
  ],
  [
    "name a pair of similar triangles and find AE → find AE",
    `(?:name|identify|state|write down|list) (?:an?|the|all|two|three) (?:pairs? of )?(?:similar|congruent|equal|isosceles) (?:triangles|angles|figures)(?: in [a-z ]+)?(?:,? and(?: hence)? (?=${ASKED})|(?=[.]))`,
    "",
  ],
  [
    "the diagram, which is not drawn to scale, shows → the diagram shows",
    "(?:,| \\() ?(?:(?:which|and|it) is |but )?not (?:drawn )?(?:accurate(?:ly drawn)?|accurately|to scale)(?:[,)]|(?=[.;]))",
    "",
  ],
  [
    "name all the angles that are equal to 65°. → find the angles.",
    "(?:name|list|write down|state) (?:all )?(?:the |every )?(?:other )?angles?(?: in (?:the|your) (?:figure|diagram))?(?:,? (?:that|which) are| that is)? (?:equal to|of|which equal|that equal) \\d+°",
    "find the angles",
  ],
  // What is to be told in terms of x needs no size of its own.
  [
    "write angle BDC in terms of x. → consider angle BDC .",
    `(?:express|write|give|${ASKED}) (THING),? (?:only )?(?:in terms of|as a function of) [a-z](?:(?:, [a-z])*(?: and|or) [a-z])?(?: only| alone)?(?! \\p{Ll})`,
    "consider $1 ",
  ],
  [
    "write down, in terms of x, the size → consider the size",
    `(?:express|write|give|${ASKED}),? (?:in terms of|as a function of) [a-z](?:(?:, [a-z])*(?: and|or) [a-z])?,?(?= (?:the|angle|LINE))`,
    "consider",
  ],
  [
    "find an expression for angle BDC → find angle BDC",
    "(?:write down|write|find|obtain|give|state) (?:an? )?(?:[a-z]+ )?expressions? for",
    "find",
  ],
  [
    "angle A = x, form an equation and solve it to find x → angle A = x, find x",
    `(?:form|set up|write(?: down)?|obtain|make|derive) (?:an?|two) (?:[a-z]+ )?equations?(?: (?!${ASKED})[a-z]+)*,? (?=${ASKED})`,
    "",
  ],
  [
    "angle BAC = 20°, find the number of sides. → angle BAC = 20°.",
    `(?<=\\d[^]*),? (?:and )?(?:hence )?${ASKED} (?:the number of|how many) (?:sides|vertices|corners|diagonals)${IDLE}(?=[.?])`,
    "",
  ],
  // What is to be counted, bought or planted changes no figure that has been told.
  [
    "1260°. how many sides has it? → 1260°.",
    "(?<=\\d[^]*[.?!]\\s)how many [^.?!A-Z]*(?:\\.\\d+[^.?!A-Z]*)*[?.]",
    "",
  ],
  [
    "48 cm. how much thread does she need? → 48 cm.",
    "(?<=\\d[^]*[.?!]\\s)how much (?:[a-z]+ ){0,3}(?:is|are|does|do|will|would|must|should) [^.?!A-Z]*(?:need|requir|cost|spend|pay|use|waste)[^.?!A-Z]*[?]",
    "",
  ],
  [
    "a garden is 5 m wide. the owner wants to fence it. → a garden is 5 m wide.",
    `
      (?<=\\d[^]*[.?!]\\s)(?:an?|the|he|she|they)(?: [a-z]+)? (?:wants?|wishes|plans?|needs?|decides?|has|intends) to (?:
          fence|paint|cover|cultivate|plant|carpet|tile|enclose|surround|turf|plough|put (?:up )?a fence
        )(?: (?!side|middle|corner|half|part|strip|path|border)[a-z]+)*\\.
    `,
    "",
  ],
  [
    "a road is 600 m long. they plant a tree every 20 m along it. → a road is 600 m long.",
    "(?<=\\d[^]*[.?!]\\s)(?:an?|the|he|she|they)?(?: ?[a-z]+){0,2} (?:puts?|places?|plants?|(?:is|are) (?:put|placed|planted)) (?:an? )?(?:[a-z]+ )?every SIZES[^.?!A-Z]*\\.",
    "",
  ],
  [
    "PS = 40 m. fencing is sold in rolls of 25 m. → PS = 40 m.",
    "(?<=\\d[^]*[.?!]\\s)[^.?!A-Z\\d]*(?:is sold|are sold|is bought|are bought|costs?|is charged|per (?:square )?met(?:re|er))(?:[^.?!A-Z]|\\.(?=\\d))*\\.",
    "",
  ],
  [
    "AC = 12 m. the rest of the lawn is left as grass. → AC = 12 m.",
    `(?<=\\d[^]*[.?!]\\s)the (?:rest|remainder|remaining [a-z]+)${IDLE}\\.`,
    "",
  ],
  // Who wants to know it
  [
    "pupil Priya wants to know the width of a river. → ",
    `
      ${FIRST}(?:pupil [A-Z][a-z]+|(?:an?|the) (?:[a-z]+ ){1,2}?|he|she|they) ?
        (?:wants?|wishes|needs?|plans?|has|tries|would like|is asked) to (?:
            know|find|measure|calculate|work out|determine|estimate
          ) [^.?!A-Z\\d]*\\.
    `,
    "",
  ],
  // Whether somebody is right is asked.
  [
    "pupil Tom says that angle PRQ is 62°. is pupil Tom right? → is it true that angle PRQ is 62°?",
    `
      (?:pupil [A-Z][a-z]+|(?:an?|his|her|the) [a-z]+|he|she) (?:
          says|thinks|claims|believes|states|suggests|argues|guesses|reckons
        )(?: that)? ((?:[^.?!]|\\.(?=\\d))*)\\.(?: is (?:pupil [A-Z][a-z]+|he|she|the [a-z]+) (?:right|correct)\\?)?
    `,
    "is it true that $1?",
  ],
  // When it happened, and who says so
  [
    "on a sunny afternoon, a tree casts a shadow → a tree casts a shadow",
    "(?:on|in|one|during|late in|early in) (?:an? |the |one )?(?:[a-z]+ )?(?:morning|afternoon|evening|day|night|summer|winter|spring|autumn|weekend|holidays?),?",
    "",
  ],
  ["according to an old map, → ", "according to [^,.A-Z\\d]*,", ""],
  [
    "a 43 cm set? (1 cm = 2.54 cm) → a 43 cm set?",
    "\\((?:(?:take|use) )?1 (?:cm|m|km|mm) (?:=|is) [^()]*\\)",
    "",
  ],
  // With what it is to be done, and how large
  [
    "make a scale drawing, using 1 cm for 25 km, → make a scale drawing",
    ",? ?(?:using|taking|letting|let|with|where) SIZES (?:for|to represent|to|represents?|representing|stands? for|stand for) (?:every )?SIZES,?",
    "",
  ],
  [
    "TR = 3x − 3 (all in cm) → TR = 3x − 3",
    "\\((?:all )?(?:the )?(?:lengths?|sides|measurements|distances)?(?: are)? ?in (?:cm|m|mm|km|[a-z]*met(?:re|er)s)\\)",
    "",
  ],
  [
    "similar to triangle PQR, with the vertices named in corresponding order. → similar to triangle PQR.",
    ",? (?:with|where) (?:the )?(?:vertices|letters|points|corners) (?:are )?(?:named|written|given|listed) in (?:the )?(?:corresponding |same |correct )?order,?",
    "",
  ],
  [
    "taking angle A as x°, write down → write down",
    "(?:taking|letting|calling|writing|denoting) (?:the )?(?:size of )?angle (?:FIGURE|POINT) (?:as|=|by|to be) x°?,?",
    "",
  ],
  [
    "by letting QS = x cm, find → find",
    `(?:by )?(?:letting|taking|putting|calling|writing|denoting) (?:the length (?:of )?)?LINE (?:=|as|by|to be|be) [a-z](?: [cmk]?m)?,? (?=${ASKED}|(?:form|set up|obtain|solve) )`,
    "",
  ],
  [
    "write down two expressions for PS and hence find → find PS and find",
    "write down (?:two|an?) (?:[a-z]+ )?(?:expressions?|equations?) for (?=LINE)(LINE²?)(?: and hence|,? and)",
    "find $2 and",
  ],
  [
    "plan to the scale of 1 cm to 1 m, → plan",
    "[(,]? ?(?:to|using|on|with|taking) (?:an? |the )?(?:suitable scale|scale (?:of )?(?:SIZES|1)(?: ?(?:to|=|:|for|represent(?:s|ing)) ?(?:SIZES|\\d+))?)[),]?",
    "",
  ],
  [
    "it in words → it",
    `
      (?:(?<=and|construct|draw|find),)? ?(?:without|using|by(?: means of)?|with(?: the (?:help|aid) of)?|in|as) (?:only )?
        (?:an? |the |your |any )?(?:[a-z]+ ){0,3}${TOOL}(?:(?: and | or |, )(?:an? )?(?:[a-z]+ )?${TOOL})*
        (?: only| alone)?(?:,(?! and))?
    `,
    "",
  ],
  ["is without crossing it. → is.", ",? ?without [a-z]+ing(?: [^,.A-Z\\d=]*)?(?:,|(?=[.]))", ""],
  ["to the nearest inch → ", "(?:to|correct to) the nearest (?!point)[a-z]+,?", ""],
  [
    "down, with reasons, → down",
    ",? (?:with|giving|and give|stating) (?:an? |your |full |clear )*reasons?(?: for (?:your|each) (?:answer|step)s?)?,?",
    "",
  ],
  [
    "a wheel has radius 35 cm. how far, in metres, does the bicycle travel when it turns 200 times? → a wheel has radius 35 cm.",
    `
      (?<=(?:wheel|tyre|roller|clock|hand|propeller|fan|gear)[^]*)how (?:far|many [a-z]+)(?:, in [a-z]+,)? (?:
          does|will|do|has
        ) (?:THING|it|[^.?!]{1,30}?) (?:travel|go|roll|move|turn|make|travelled|gone)[^.?!]*\\?
    `,
    "",
  ],
  [
    "Mo runs four times round the inside edge. → ",
    "(?:PERSON|[A-Za-z]+) (?:runs?|cycles?|jogs?|walks?|swims?) (?:\\d+ times|once|twice|[a-z]+ times) a?round (?:the|it|this)[^.,A-Z]*\\.",
    "",
  ],
  [
    "the wheel of a bicycle has 36 spokes. the radius of the wheel is 35 cm → the wheel of a bicycle has 36 spokes. the wheel has radius 35 cm",
    "(?<=wheel[^]*)the (radius|diameter|circumference) of the wheel is",
    "the wheel has $1",
  ],
  [
    "the wheel of a bicycle has → the wheel has",
    "wheel of (?:an?|the|his|her) (?:bicycle|bike|car|cart|lorry|truck|tractor)",
    "wheel",
  ],
  ["in the plane of the paper → ", "in the plane(?: of the (?:paper|page))?", ""],
  [
    "use this to find → find",
    `(?:use|using|apply|applying) [^.?!;=\\d]{2,80}? to (?=${ASKED}|construct|draw|explain)`,
    "",
  ],
  [
    "how many degrees are there in the angle between AB and AC? → find the angle between AB and AC?",
    "how many degrees (?:are there )?(?:in|is|are|does|has)",
    "find",
  ],
  [
    "a farmer wants to fence a field in the shape of a trapezium ABCD → given trapezium ABCD",
    `${FIRST}(?:an?|the|pupil [A-Z][a-z]+)(?: [a-z]+)? (?:wants?|wishes|plans?|needs?|decides?|has|intends) to [a-z]+ an? [a-z]+ in the (?:shape|form) of an? (?=SHAPE)`,
    "given ",
  ],
  [
    "a farmer wants to fence a triangular field whose sides are → given a triangular field whose sides are",
    `
      ${FIRST}(?:an?|the|pupil [A-Z][a-z]+)(?: [a-z]+)? (?:wants?|wishes|plans?|needs?|decides?|has|intends) to [a-z]+ (?=
          an? (?:[a-z-]+ )*(?:triangular|rectangular|circular|square|semicircular|hexagonal|trapezoidal) 
          |an? (?:[a-z-]+ ){1,2}LINE
        )
    `,
    "given ",
  ],
  ["figure 4 shows → given", "(?:the )?[Ff]ig(?:ure|\\.)? ?\\d+(?:\\.\\d+)* shows", "given"],
  [
    "an old pirate map shows → given",
    "(?:an?|the) (?:[a-z]+ ){0,3}(?:map|plan|picture|photo(?:graph)?) shows",
    "given",
  ],
  [
    "in the figure → ",
    `(?:in|on|from|as shown in|as in) (?:the|this) (?:accompanying |adjoining |adjacent |given |following |same |above )?${SKETCH},?|as shown`,
    "",
  ],
  [
    "in Fig. 8, → ",
    "\\(?(?:(?:in|from|see|refer to|as shown in) )?(?:the )?[Ff]ig(?:ure|s?\\.)? ?\\d+(?:\\.\\d+)*(?: ?\\([a-z]\\))?\\)?,?",
    "",
  ],
  ["the figure shows → given", `(?:the|this) ${SKETCH} shows`, "given"],
  [
    "draw a sketch. → ",
    `(?:draw|make|sketch) (?:an? |the )?(?:[a-z]+ ){0,3}${SKETCH}${IDLE}(?:[.;]|,? and (?:use it to |hence )?(?=${ASKED}))`,
    "",
  ],
  // "Solve for x: …"
  ["given: BD/DC → BD/DC", `${FIRST}(?!(?:to )?(?:prove|show))[^:;.?!A-Z\\d=]{3,90}: `, ""],
  [
    "(Take π = 22/7 and √3 = 1.73.) → ",
    `[([]?(?:(?:${TAKE} )?(?:the value of )?(?:π|pi)|${TAKE} √\\d+) (?:=|as|to be|≈) ${VALUE}(?:(?:,|,? and) (?:π|pi|√\\d+) (?:=|≈) ${VALUE})*[)\\].,]*`,
    "",
  ],
  // "Draw the triangle accurately and measure BC": it has been told.
  [
    "ABCD draw the quadrilateral and name its → ABCD name its",
    "(?<=[A-Z\\d][^]*)(?:draw|construct) (?:the|this) SHAPE(?: (?:accurately|to scale|full size))?,? and (?=(?:measure|find|write|state|name|describe|classify|identify|calculate|say) )",
    "",
  ],
  [
    "draw both triangles and compare them → compare them",
    "(?:draw|sketch) (?:both|the two) [a-z]+,? and (?=compare|find|show|prove)",
    "",
  ],
  // How it may be done: what that draws is drawn.
  ["hence, or otherwise, find AB → hence find AB", "hence,? or otherwise,?", "hence"],
  ["AB, or otherwise, → AB,", ",? or otherwise,?", ","],
  [
    "by considering triangle ABC, prove → consider triangle ABC, prove",
    `by (?:considering|comparing) (?=[^,.]*[A-Z])(?=THING,? ${ASKED})`,
    "consider ",
  ],
  [
    "by drawing the line AB, find the angle C → draw the line AB, find the angle C",
    `by (?:drawing|constructing|dropping) (?=THING,? ${ASKED})`,
    "draw ",
  ],
  ["by joining AC, find → join AC, find", `by joining (?=THING,? ${ASKED})`, "join "],
  ["join AC, find → join AC. find", `(?<=${FIRST}(?:consider|draw|join) THING),? (?=${ASKED})`, ". "],
  ["by using similar figures, find → find", `by (?:first )?[a-z]+ing [^.?!=]{3,80}?,? (?=${ASKED})`, ""],
  ["if, in addition, → if", "(?:, )?in addition,?(?! to)", ""],
  // What is to be done beside drawing
  [
    "name its type. → ",
    `
      ${FIRST}(?:hence )?(?:
          form|write|set up|solve|state|name|comment on|discuss|justify|round|describe|investigate|complete|copy|check
          |list|identify|classify|estimate|compare|shade|colour|leave|do not|don't|remember|note
        )${IDLE}[.?]
    `,
    "",
  ],
  [
    "give a reason. → ",
    `(?:you (?:must|should) )?(?:give|state|show|explain|justify) (?:a |clear |full |all )*(?:reasons?|your|each|all|the steps)${IDLE}[.?]`,
    "",
  ],
  [
    "is BD perpendicular to AC? explain. → is BD perpendicular to AC?",
    `${FIRST}(?:explain|justify|why)(?: why| how)?[.?]`,
    "",
  ],
  [
    "using a ruler, draw AB → draw AB",
    "using (?:only )?(?:an? )?(?:ruler|protractor|compass|pair of compasses|set square|straightedge)[^,.A-Z\\d]*,",
    "",
  ],
  [
    "(5 marks) → ",
    "(?:the )?diagram is not (?:drawn )?(?:accurately|to scale)\\.?|[([](?:total )?\\d{1,2} marks?[)\\]]",
    "",
  ],
  [
    "PQR, in terms of π. → PQR.",
    `,? (?:correct|accurate|rounded|giving|leaving|in terms of|in cm|to the nearest|to (?:one|two|\\d) (?:decimal|significant))${IDLE}(?=[.?]|,? and ${ASKED})`,
    "",
  ],
];
