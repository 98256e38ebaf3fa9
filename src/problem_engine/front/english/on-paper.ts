/** What exam papers and school books say beside their problems: figures, marks, hints, and how an answer is to be written */
export type Row = readonly [english: string, ordered: string];

/** "(a) ABCD is …", "(Measure AB.)" */
export const FIRST = "(?<=(?:^|[.?!:;][)\\]]?\\s|\\n)(?:\\(?[a-z\\d]{1,4}\\) ?|\\((?=\\p{L}{2}))?)";
/**
 * Apart from its own row order, this stands only inside lookaheads, so the asking verb is seen but
 * never eaten: "use the cosine rule to find x" loses everything up to "to " and keeps "find x".
 * Moved out of the lookahead, the question itself would go with the phrase.
 */
const ASKED =
  "(?:find|calculate|determine|work out|prove|show|shew|deduce|explain|write down|measure|state|verify)";
/**
 * The place behind the noun belongs to the match, so "in the diagram below, AB = 5" loses its
 * words and the comma together. Without that tail, "below," would stay in the sentence.
 */
const SKETCH =
  "(?:figure|diagram|picture|sketch|drawing|plan)(?: (?:below|above|shown|opposite|alongside|given|on the (?:right|left)))?";

/** Whatever tells anything has names or numbers. */
const IDLE = "(?:[^.?A-Z\\d=]|\\d (?:decimal|significant))*";

/**
 * Counts only behind "using", "with", "by", "in" and the like, so a ruler that is merely spoken of
 * stays. Up to three small words may stand between, and further tools may follow: "using a ruler
 * and compasses only" goes as a whole, and so does "by trial".
 */
const TOOL =
  "(?:ruler|protractor|compass(?:es)?|set[- ]squares?|straight[- ]?edge|calculators?|instruments?|tables|constructions?|calculations?|measurements?|" +
  "measuring|drawings?|symmetry|trial|eye|words|algebra|fractions|hectares|tracing paper|geometry software)";

/**
 * The order of the rows matters. "Fig. 3 shows" must become "given" before a later row drops a
 * bare "Fig. 3", or "shows" would be left over. "By joining THING, prove" first becomes "join
 * THING, prove", and a row further down turns the comma into a full stop; only then may the
 * general "by …ing" row drop what is left. Most rows put nothing in place of what they find, so
 * their patterns shut out capitals, "=" or digits where a sentence could tell a name or a size.
 * IDLE lets a digit through just before "decimal" or "significant": "correct to 2 decimal places"
 * goes, while a phrase with "AB = 7" stays.
 */
export const ON_PAPER: readonly Row[] = [
  // What is to be counted, bought or planted changes no figure that has been told.
  ["(?<=\\d[^]*[.?!]\\s)how many [^.?!A-Z]*(?:\\.\\d+[^.?!A-Z]*)*[?.]", ""],
  [
    "(?<=\\d[^]*[.?!]\\s)how much (?:[a-z]+ ){0,3}(?:is|are|does|do|will|would|must|should) [^.?!A-Z]*(?:need|requir|cost|spend|pay|use|waste)[^.?!A-Z]*[?]",
    "",
  ],
  [
    "(?<=\\d[^]*[.?!]\\s)(?:an?|the|he|she|they)(?: [a-z]+)? (?:wants?|wishes|plans?|needs?|decides?|has|intends) to (?:fence|paint|cover|cultivate|plant|carpet|tile|enclose|surround|turf|plough|put (?:up )?a fence)(?: (?!side|middle|corner|half|part|strip|path|border)[a-z]+)*\\.",
    "",
  ],
  [
    "(?<=\\d[^]*[.?!]\\s)(?:an?|the|he|she|they)?(?: ?[a-z]+){0,2} (?:puts?|places?|plants?|(?:is|are) (?:put|placed|planted)) (?:an? )?(?:[a-z]+ )?every SIZES[^.?!A-Z]*\\.",
    "",
  ],
  // With what it is to be done, and how large
  [
    "[(,]? ?(?:to|using|on|with|taking) (?:an? |the )?(?:suitable scale|scale (?:of )?(?:SIZES|1)(?: ?(?:to|=|:|for|represent(?:s|ing)) ?(?:SIZES|\\d+))?)[),]?",
    "",
  ],
  [
    `(?:(?<=and|construct|draw|find),)? ?(?:without|using|by(?: means of)?|with(?: the (?:help|aid) of)?|in|as) (?:only )?(?:an? |the |your |any )?(?:[a-z]+ ){0,3}${TOOL}(?:(?: and | or |, )(?:an? )?(?:[a-z]+ )?${TOOL})*(?: only| alone)?(?:,(?! and))?`,
    "",
  ],
  [",? ?without [a-z]+ing [^,.A-Z\\d=]*(?:,|(?=[.]))", ""],
  ["(?:to|correct to) the nearest [a-z]+,?", ""],
  [
    ",? (?:with|giving|and give|stating) (?:an? |your |full |clear )*reasons?(?: for (?:your|each) (?:answer|step)s?)?,?",
    "",
  ],
  ["in the plane(?: of the (?:paper|page))?", ""],
  [`(?:use|using|apply|applying) [^.?!;=\\d]{3,80}? to (?=${ASKED}|construct|draw|explain)`, ""],
  ["(?:the )?[Ff]ig(?:ure|\\.)? ?\\d+(?:\\.\\d+)* shows", "given"],
  ["(?:an?|the) (?:[a-z]+ ){0,3}(?:map|plan|picture|photo(?:graph)?) shows", "given"],
  [
    `(?:in|on|from|as shown in|as in) (?:the|this) (?:accompanying |adjoining |adjacent |given |following |same |above )?${SKETCH},?|as shown`,
    "",
  ],
  [
    "\\(?(?:(?:in|from|see|refer to|as shown in) )?(?:the )?[Ff]ig(?:ure|s?\\.)? ?\\d+(?:\\.\\d+)*(?: ?\\([a-z]\\))?\\)?,?",
    "",
  ],
  [`(?:the|this) ${SKETCH} shows`, "given"],
  [
    `(?:draw|make|sketch) (?:an? |the )?(?:[a-z]+ ){0,3}${SKETCH}${IDLE}(?:[.;]|,? and (?:use it to |hence )?(?=${ASKED}))`,
    "",
  ],
  // "Solve for x: …"
  [`${FIRST}(?!(?:to )?(?:prove|show))[^:;.?!A-Z\\d=]{3,90}: `, ""],
  [
    "[([]?(?:(?:[Tt]ake|[Uu]se|[Uu]sing|[Ll]et) )?(?:the value of )?(?:π|pi) (?:=|as|to be|≈) (?:\\d+/\\d+|[\\d.]+\\d)[)\\].]*",
    "",
  ],
  // "Draw the triangle accurately and measure BC": it has been told.
  [
    "(?<=[A-Z]{3}[^]*)(?:draw|construct) (?:the|this) SHAPE(?: (?:accurately|to scale|full size))?,? and (?=(?:measure|find|write|state|name|describe|classify|identify|calculate|say) )",
    "",
  ],
  ["(?:draw|sketch) (?:both|the two) [a-z]+,? and (?=compare|find|show|prove)", ""],
  // How it may be done: what that draws is drawn.
  ["hence,? or otherwise,?", "hence"],
  [",? or otherwise,?", ","],
  [`by (?:considering|comparing) (?=THING,? ${ASKED})`, "consider "],
  [`by (?:drawing|constructing|dropping) (?=THING,? ${ASKED})`, "draw "],
  [`by joining (?=THING,? ${ASKED})`, "join "],
  [`(?<=${FIRST}(?:consider|draw|join) THING),? (?=${ASKED})`, ". "],
  [`by (?:first )?[a-z]+ing [^.?!=]{3,80}?,? (?=${ASKED})`, ""],
  ["(?:, )?in addition,?(?! to)", ""],
  // What is to be done beside drawing
  [
    `${FIRST}(?:hence )?(?:form|write|set up|solve|state|name|comment on|discuss|justify|round|describe|investigate|complete|copy|check|list|identify|classify|estimate|compare|shade|colour|leave|do not|don't|remember|note)${IDLE}[.?]`,
    "",
  ],
  [
    `(?:give|state|show|explain|justify) (?:a |clear |full |all )*(?:reasons?|your|each|all|the steps)${IDLE}[.?]`,
    "",
  ],
  [
    "using (?:only )?(?:an? )?(?:ruler|protractor|compass|pair of compasses|set square|straightedge)[^,.A-Z\\d]*,",
    "",
  ],
  ["(?:the )?diagram is not (?:drawn )?(?:accurately|to scale)\\.?|\\(\\d{1,2} marks?\\)", ""],
  [
    `,? (?:correct|accurate|rounded|giving|leaving|in terms of|in cm|to the nearest|to (?:one|two|\\d) (?:decimal|significant))${IDLE}(?=[.?]|,? and ${ASKED})`,
    "",
  ],
];
