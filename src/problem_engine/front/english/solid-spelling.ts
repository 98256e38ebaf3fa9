/** What English books say of solids beside their geometry, and words that say the same there: one of each is left. */
import { first, named, phrase, rewrite } from "../../text/phrase";
import { compileRows, POINT as LABEL, LINE, list, type Row } from "../english-rows";
import { setBasesApart } from "./corners";
import { callBySolid } from "./shapes-of-things";

/**
 * A bare alternation with no brackets of its own: a pattern that takes it in has to wrap it in a
 * group, or each | would split that whole pattern. Besides the rows it feeds SOLID below, so a
 * word added here also lets more texts through to the rows.
 */
const BODY =
  "cone|cylinder|sphere|hemisphere|ball|frustum|cube|cuboid|box|block|pyramid|prism|wedge|tetrahedron|parallelepiped";
/**
 * Words that a row strips from before a solid, up to three in a run: "a large hollow metal sphere"
 * becomes "a sphere". Of four in a run the first one stays, because the match then starts at the
 * second. Words that matter to the geometry, such as "right" or "regular", must stay out of this
 * list.
 */
const MATERIAL =
  "solid|closed|open|hollow|great|huge|stone|ice-?~cream|waffle|wooden|metal|metallic|plastic|glass|steel|iron|concrete|paper|cardboard|large|small|uniform|vertical|upright";

/**
 * Grouped already, so rows can put it in as it stands. One row looks back from it over at most 160
 * characters for a hemisphere, cone or cylinder to name in the new sentence; if several stand
 * there, the greedy look back takes the farthest one.
 */
const WATER = "(?:surface of the (?:water|liquid)|(?:water|liquid) (?:surface|level))";
/** "An ant crawls from A to" */
const WALK =
  "[Aa]n? (?:ant|spider|fly|insect|beetle|snail|bug|boy|girl|man|woman|person|student) (?:crawls|walks|flies|moves|runs|wants to)[^.?]{0,60}";
/**
 * Each row holds a pattern and what takes its place, with $1 for its first group; an empty string
 * drops the words. Lookaheads test what follows and leave it in the text. "SA = 5 cm is
 * perpendicular to the base" becomes "SA = 5 cm and SA is perpendicular to the base", so that the
 * length and the right angle are two plain facts. "edges are all equal to 5" becomes "edges are
 * 5". Several rows leave "given" in place of a long opening, and a later row folds "given given"
 * and "given is" into one "given".
 */
const ROWS: readonly Row[] = [
  [
    "(point of intersection|intersection point|(?<!of )intersection)( of [^.]{3,80}[.,]) (?:and )?(?:[Cc]all|[Nn]ame|[Ll]abel) (?:it|this point|that point) ([A-Z]['′]?)",
    "$1 $3$2",
  ],
  ["[Ii]t is (?:known|given) that", ""],
  ["(square|rectangular|triangular) (?:sheet|piece of (?:paper|card|cardboard))(?= [A-Z]{3})", "$1"],
  ["(intersection|midpoint|center|centroid|foot|projection), ([A-Z]['′]?), (of|from|on)", "$1 $2 $3"],
  [`(?:[Ll]et|[Ss]uppose(?: that)?)(?= ${LINE} = )`, ""],
  [
    `(?:[Rr]elative to an origin [A-Z], )?the vertices of (an? (?:${BODY}) [A-Z.'′]{4,16}) are such that`,
    "$1 is such that",
  ],
  ["perpendicular (?:in pairs|two by two|pair by pair)", "mutually perpendicular"],
  [
    `(${LINE}) (= [\\d.a√/]{1,8}(?: [cm]?m)?) (?:is|being) (perpendicular to the (?:base|plane [(]?[A-Z'′]{3,8}[)]?))`,
    "$1 $2 and $1 is $3",
  ],
  [
    "[A-Z][a-z -]{2,60} (?:is|are) (?:rolled|folded|bent|curled)(?: up)? (?:(?:in)?to (?:form|make|give)|into)(?= a (?:cone|cylinder))",
    "",
  ],
  ["(?<=(?:to|with) )the horizontal(?=~(?:[.,;]|and))", "the base"],
  ["(?:space|body|main|long|longest) diagonal(?= [A-Z])", "diagonal"],
  ["(?:[Uu]se|[Bb]y (?:using|considering)) [^.;A-Z]{3,40}(?: to|,)(?= (?:find|show|prove|calculate))", ""],
  ["right trapezoid with right angles at", "trapezoid right-angled at"],
  ["(?:so|such) that their (?:(?:plane|flat|circular) )?(?:faces|bases|ends) coincide", ""],
  ["(?:contains|holds|is (?:partly |half |partially )?filled with) (?:some )?(?:water|liquid)(?=~[.])", ""],
  [
    `[Tt]he ${WATER}(?<=(hemisphere|cone|cylinder)[^]{0,160}) is(?= a (?:horizontal )?circle)`,
    "a plane parallel to the base meets the $1 in",
  ],

  ["(?:lie|are) (?:all )?(?:in|on) (?:one|the same|a single) plane", "are coplanar"],
  [
    `(?:[Ww]ater|[Ll]iquid|[Ss]and|[Jj]uice) is poured in(?:to)? (the (?:${BODY})),? (?:until|so that|such that|and) (?:its|the) (?:surface|level|${WATER}) (?:is|forms)(?= a (?:horizontal )?circle)`,
    "a plane parallel to the base meets $1 in",
  ],
  [
    `[Tt]he ${WATER} in (the (?:${BODY})) is(?= a (?:horizontal )?circle)`,
    "a plane parallel to the base meets $1 in",
  ],
  [`(?:the )?edge of the ${WATER}`, "this circle"],
  ["plane(?= (?:ends?|faces?|surfaces?)(?!\\p{L}))", "flat"],
  ["((?:vertex|apex) [A-Z]) (?:at the bottom|pointing down(?:wards)?|downwards|at the top)", "$1"],
  ["[Tt]he sides of the triangle are(?= [A-Z]{2} =)", ""],
  ["a (?:vertical|horizontal) (line|circle)", "a $1"],
  // What it walks to stays.
  [`${WALK} the (midpoint|center) ([A-Z]['′]?) (of [A-Z'′]{2,8})[^.?]{0,60}(?=[.?])`, "$2 is the $1 $3"],
  [`${WALK} ([A-Z]['′]?), the (midpoint|center) (of [A-Z'′]{2,8})[^.?]{0,60}(?=[.?])`, "$1 is the $2 $3"],
  [`${WALK}(?![^.?]{0,120}(?:midpoint|point|center|foot|where|which) )[^.?]{0,60}[.?]`, ""],
  [
    `(?:[Tt]he )?(?:top|upper|small|smaller) (?:part|portion|piece) of (an?|the) (${BODY}) is (?:removed|cut off|cut away|sliced off) by`,
    "$1 $2 is cut by",
  ],
  [`[Tt]he (?:circular )?(base|rim|top) of (an?|the) (${BODY}) is(?= a circle)`, "$2 $3 has its $1 is"],
  [
    `(?:[Aa]n?|[Tt]he) (?:[a-z]{3,12} ){0,2}(?:rod|stick|straw|pencil|needle|ruler|spoon|skewer) (?:just )?(?:rests|lies|is placed|leans|fits|stands) (?:inside|in) the (?:${BODY})(?= with)`,
    "",
  ],
  ["(?:cut|sliced|divided) into (?:two|2) (?:pieces|parts|segments) by", "cut by"],
  ["is placed (?:inside|in)(?= an? (?:sphere|cone|cylinder|cube))", "is inscribed in"],
  ["such that (?:both|the) (?:circular )?(?:edges|rims|bases|base circles) touch the sphere", ""],
  ["(?:[Aa]n?|[Tt]he) (?:[a-z]{3,12} ){1,2}(?:in the (?:form|shape) of|shaped like)(?= an? )", "given"],
  [
    `(?:(?:${MATERIAL}) ){1,3}((?:(?:right|circular|triangular|regular|rectangular|square) ){0,2}(?:${BODY}))`,
    "$1",
  ],
  [
    "(?:[Tt]he )?((?:triangular |quadrilateral )?prism [A-Z'′.]{6,16}) is (?:a )?(?:right|upright)(?=[,;.]| with| and)",
    "given a right $1",
  ],
  [`[Aa]n(?= (?:right |circular )?(?:${BODY}))`, "a"],
  ["[Tt]he solid (?=[A-Z.]{4,})([A-Z.]+)", "$1"],
  ["(cross-section|base) ([A-Z]{3,6}), an?", "$1 $2 is a"],
  [
    "(edges|sides|faces) are (?:all |each |both )?(?:equal to|of length|equal in length to)(?= [\\d√a(])",
    "$1 are",
  ],
  ["are (?:all|each|both)(?: equal to)? (\\d)", "are $1"],
  [`(${LINE}) ~⊥~ (\\((?:[A-Z]['′]?){3,4}\\)|${LINE}(?= at ))`, "$1 is perpendicular to $2"],
  ["in the (?:chord|segment) ([A-Z]['′]?)([A-Z]['′]?)", "at $1 and $2"],
  ["we have", ""],
  ["lie on a (?:vertical |straight )?line", "are collinear"],
  ["(?:with|has|having) (?:the |a )?right angle at", "right-angled at"],
  ["edges equal to", "edges of"],
  ["(?:the )?plane of (?:the|its) base|(?:the|its) base plane", "the base"],
  // Each part of a solid by its shortest name
  ["(?:lateral|slant|slanting|sloping|side) (edges?)(?= [A-Z]['′]?[A-Z])", "$1"],
  ["(?:each|all) (make|form|have|measure)", "$1"],
  ["(?:[Ee]ach|[Aa]ll|[Bb]oth|every one) of (its|the|whose)(?= [a-z])", "$1"],
  ["(?:[Aa]ll|[Bb]oth|[Ee]ach) of whose", "whose"],
  ["(?<!(?:base|lateral|side|slant|sloping) )(?:sides|edges) of(?= [\\d√])", "side"],
  ["(?:makes|forms) a right angle with", "is perpendicular to"],
  ["(?:makes|forms) right angles with", "is perpendicular to"],
  ["(base|face) ([A-Z]{3,6}) (?:that|which) is", "$1 $2 is"],
  [
    "(?:has|with|having) (?:its|the|an?) (base|face|cross-section) ([A-Z]{3,6}) in the (?:form|shape) of",
    "whose $1 $2 is",
  ],
  ["with dimensions(?= [A-Z])", "with"],
  ["right triangle at ([A-Z]['′]?)", "triangle right-angled at $1"],
  ["(?:located|situated|contained) (in|on|at|inside)", "$1"],
  ["in which(?= [A-Z]{2} and [A-Z]{2} meet)", "where"],
  ["(?:is|lies) (?:contained )?in a plane(?= perpendicular to)", "lies in a plane"],
  [
    `((?:${BODY})(?: with [^.,;]{2,40}?)?)~,?~(?:labelled|labeled|named|denoted|called) ((?:[A-Z]['′]?\\d?){4,8}(?:\\.(?:[A-Z]['′]?\\d?){3,6})?)`,
    "$1 $2",
  ],
  ["(?:represents|depicts|illustrates)(?= an? )", "shows"],
  [
    "subtends an angle of ([\\d.]+~(?:°|degrees)) at (?:the center )?(?:of the base )?([A-Z])(?: of the (?:base|circle))?",
    "is such that its ends are seen from $2 at $1",
  ],
  [
    `(?<!of )(?:[Tt]he|[Ii]ts) (?!length|height|width)[a-z]{3,12} is (\\d[\\d.]{0,4}~[ckm]?m) long`,
    "the solid is $1 long",
  ],
  ["(?:stands?|rests?|sits?|standing|resting|sitting) on(?= an? (?:[a-z]+ ){0,2}base)", "has"],
  [`((?:[A-Z]['′]?\\d?){1,6}) being(?= (?:perpendicular|parallel|equal|a|an|the)(?!\\p{L}))`, "$1 is"],
  ["the base, which is an?", "the base and the base is a"],
  // Things that have the shape of a solid
  ["cylindrical (?:tin|can|tank|container|jar|pipe|glass|log|drum|vessel|candle|tower|block)", "cylinder"],
  ["conical (?:tent|hat|container|cup|flask|vessel|funnel|tank|heap|pile)", "cone"],
  [
    "(?:[Aa]ll )?[Tt]he (?:lateral|side) edges of the ((?:triangular |quadrilateral )?prism [A-Z'′.]{6,16}) are perpendicular to the base(?: plane)?",
    "given a right $1",
  ],
  [
    "(?<=(?:^|[.] ))(?:[Aa]n?|[Tt]he) (?:[a-z]{3,12} ){1,2}is(?= an? (?:[a-z]+ ){0,2}(?:cone|cylinder|frustum|sphere|hemisphere)(?!\\p{L}))",
    "given",
  ],
  [
    "rests on(?= the plane \\([A-Zα]\\) (?:and touches|touching) (?:it|the plane \\([A-Zα]\\)) at)",
    "touches",
  ],
  ["(the plane \\([A-Zα]\\)) (?:and touches|touching) (?:it|the plane \\([A-Zα]\\)) at", "$1 at"],
  ["(?:[Aa]|[Tt]he) (?:smaller|small|similar) cone is (?:cut|sliced) off by", "the cone is cut by"],
  [
    "touch(?:es)? (?:all |each )?(?:of )?(?:the )?(?:six |four |five |its )?(?:faces|sides) of(?= an?| the)",
    "is inscribed in",
  ],
  [
    "(?:sits|rests|is placed|is resting) (?:exactly )?(?:on (?:top of )?|in )the (?:cone|cylinder)",
    "is on it",
  ],
  ["spherical (?:ball|balloon|tank|container|scoop(?: of ice cream)?|ornament|planet|lamp|bubble)", "sphere"],
  [
    "(?:(?:[Tt]wo|[Tt]he) )?(?:[Ww]ires|[Rr]opes|[Cc]ables|[Ss]trings|[Rr]ods|[Bb]eams|[Pp]oles) (?:are |is )?(?:stretched |tied |run |running |fixed |go |joined )*from ([A-Z]['′]?) to ([A-Z]['′]?) and from ([A-Z]['′]?) to ([A-Z]['′]?)",
    "Join $1 to $2 and join $3 to $4",
  ],
  ["hemispherical (?:bowl|dome|container)", "hemisphere"],
  [
    "(?:[Aa]n?|[Tt]he) (?:[a-z-]{2,20} ){1,4}?(?:is|has|have) (?:in )?(?:the )?(?:shape|form|shaped|formed)(?: of| like)(?= an?)",
    "given",
  ],
  ["fits (?:exactly |just |tightly |perfectly )?(?:in|inside|into)", "is inscribed in"],
  ["(hemisphere|sphere|cone|cylinder) of (?:ice cream|ice|wood|metal|glass|steel|chocolate|clay|wax)", "$1"],
  ["(cone|cylinder|sphere|pyramid|prism|cuboid|cube) shown", "$1"],
  ["(pyramid|prism)((?: [A-Z.'′]{4,9})?) (?:stands|rests|sits|is built) on(?= an? )", "$1$2 has"],
  ["(sides?|edges?) of length(?= [\\d√a])", "$1 of"],
  [
    "[Tt]he (base radius|radius|height|slant height) of the (cone|cylinder|sphere|hemisphere|frustum) is(?= \\d)",
    "the $2 has $1",
  ],
  [
    `(${list(LINE)}) (?:are )?(?:all )?perpendicular to (?:each other|one another)(?<=[A-Z],[^.;]{2,12},? (?:and )?[A-Z]{2} [^.;]{4,50})`,
    "$1 are mutually perpendicular",
  ],
  [
    `(?:[Aa]n?|[Tt]he) (?!cross|base|face|solid)[a-z]{3,12}(?: of (?:an?|the) [a-z]{3,12})? is(?= an? (?:[a-z]+ ){0,2}(?:${BODY}) [A-Z])`,
    "given",
  ],
  // "A toy consists of a cone on a hemisphere"
  [
    "(?:(?:[Aa]n?|[Tt]he) (?:[a-z-]{2,20} ){1,4}?|[Ii]t )(?:(?:which |that )?(?:consists|comprises)|consisting|(?:is )?(?:made(?: up)?|formed|composed|built|constructed))(?: (?:of|from|by)(?: (?:joining|attaching|fixing|placing|putting|mounting))?)?(?= an? | two )",
    "given",
  ],
  ["[Gg]iven (?:given|is)", "given"],
  [
    "(?:rests?|lies|lying|stands|standing|resting|is placed|placed) (?:(?:on|with) (?:the (?:ground|table|floor) (?:on|with) )?)its (?:(?:flat|plane|circular|rectangular|square|horizontal) ){0,2}(?:base|face|side)(?: [A-Z'′]{4,8})?(?: (?:down|downwards))?(?: (?:on|in contact with) (?:a |the )?(?:(?:level|horizontal|flat) )?(?:ground|table|surface|floor|desk))?",
    "",
  ],
  [
    "(?:front|back|end|entrance|opening|door)(?: (?:face|wall|end))?(?= (?:[A-Z]['′]?){3,5}(?:$|[ ,;.]))",
    "face",
  ],
  [
    "(?:(?:straight|thin|long|wooden|metal) )*(?:path|wire|cable|rope|string|stick|rod|beam|strut|straw|pipe|pole|ridge|support|ladder)(?= [A-Z]{2}(?:$|[ ,;.]))",
    "segment",
  ],
  [
    "(?:(?:total|overall|whole|full) )(height|length|width) of the (?!cone|cyl|pyr|pri|hemi)[a-z]{3,12}",
    "$1",
  ],
  [
    `(?<!of )[Tt]he (?:[a-z]{3,12} ){1,2}(?:is|has) (${LINE} = [\\d.√]{1,6} ?(?:[ckm]?m)?)(?: (?:long|high|wide|deep|tall))?`,
    "$1",
  ],
  ["(triangle(?: with| of)? (?:sides?|edges?) [^.;,]{1,20}),~perpendicular to the (?:ground|floor)~,", "$1"],
  // What is level is the base, or lies in its plane.
  ["is horizontal with", "has"],
  [
    "(?:is|lies|being|standing|stands|rests|resting) (?:flat|on (?:a |the )?(?:(?:level|horizontal|flat) )?(?:ground|table|surface|floor))",
    "",
  ],
  ["horizontal(?= (?!and|with|or|while)[a-z])", ""],
  [`(${LINE}) is vertical`, "$1 is perpendicular to the base"],
  [`(${list(LINE)}) are vertical(?! (?:edges|faces|sides))`, "$1 are perpendicular to the base"],
  [`(${LINE}) vertical`, "$1 perpendicular to the base"],
  ["\\(center ([A-Z]['′]?)\\)", "with center $1"],
  [
    "(?:[Tt]aking )?(?:the )?[Uu]nit vectors i[^.;]{4,80}?(?:along|parallel to|in the directions? of) [^.;]{2,40}?~(?=[.;]|, find)",
    "",
  ],
];

/**
 * One point label: a capital and perhaps a prime. The prime is optional, so a repeat count needs a
 * group around the whole, as in CORNERS below.
 */
const CORNER = "[A-Z]['′]?";
/**
 * Compiled once when the module loads, and run as the last step of spellBodies.
 */
const spell = compileRows(ROWS);
/**
 * The gate of spellBodies: a text with none of these words skips all the rewriting there. That
 * matters because some rows are broad, such as the one that drops "we have", and would otherwise
 * change plane geometry too. "folded" and "vertical" let in texts that name no solid outright.
 */
const SOLID = phrase`(?<!\p{L})(?:horizontal|vertical|(?:vertically|directly) above|${BODY}|cylindrical|conical|(?:hemi)?spherical|folded)s?(?!\p{L})`;

/** "A straw is placed in the can from A to C. The straw meets OO' at M" → "Join A to C. AC meets OO' at M" */
const STRETCHED = phrase`(?:[Aa]n?|[Tt]he) (?:[a-z]{3,12} ){0,3}${named("thing", "stick|rod|straw|wire|rope|string|cable|beam|ribbon|thread|strut|needle|pipe|skewer")} (?:(?!from)[a-z]{2,12},? ){0,9}from (?=(?:[a-z]{1,10} ){0,4}${named("from", LABEL)} to (?:[a-z]{1,10} ){0,4}${named("to", LABEL)})`;

/**
 * Handles the first stretched thing in the text and leaves a second one as it is. Text without one
 * comes back unchanged.
 */
function joinEnds(text: string): string {
  // STRETCHED ends in a lookahead, so the match stops right after "from " and the two labels are
  // captured without being used up. That is why "A to C" is still there to follow "Join ".
  const found = first(STRETCHED, text);
  if (!found) return text;
  // Later mentions count where they open a clause or follow "of " or "that ", and where a
  // lowercase word comes next: "the length of the straw is" turns into "the length of AC is". The
  // thing comes from a fixed list of plain words, so it needs no escaping in the pattern.
  const again = new RegExp(`(?<=[.;,)] ?|\\n|of |that )[Tt]he ${found.thing}(?= [a-z])`, "g");
  // The search for later mentions runs on the text after the match, so what was said before the
  // thing was stretched keeps its wording.
  return `${text.slice(0, found.at)}Join ${text.slice(found.end).replace(again, `${found.from}${found.to}`)}`;
}

/**
 * Up to four digits, up to three decimals and perhaps m, cm, km or mm. The lookahead keeps the
 * first letter of a word from passing as a unit: in "3 more" the size is "3", not "3 m".
 */
const SIZE = "\\d{1,4}(?:\\.\\d{1,3})?(?:~[ckm]?m(?!\\p{L}))?";
/**
 * Takes the labels that span the three edges: in ABCD.EFGH these are A, B, C and E, for AB, BC and
 * AE. The dot is required, and the fourth corner and the last three are matched without being
 * kept.
 */
const BOX = phrase`(?<!\p{L})${named("a", CORNER)}${named("b", CORNER)}${named("c", CORNER)}${CORNER}\.${named("e", CORNER)}(?:${CORNER}){3}(?!\p{L})`;
/** "5 m long, 4 m wide and 3 m high", "measures 4 cm by 3 cm by 12 cm" */
const THREE_SIZES = phrase`(?:~,)? (?:(?:which|that|and) )?(?:is|measures|measuring|has dimensions|with dimensions|of dimensions)~${named("long", SIZE)}~(?:long|by|×|x),?~${named("wide", SIZE)}~(?:wide|by|×|x),?~(?:and )?${named("high", SIZE)}(?: (?:high|tall|deep))?`;

/** A box is told by the edges from its first corner. */
function sayBoxSizes(text: string): string {
  // The first box named in the text lends its letters to the sizes; without a name there are no
  // edges to give them to, and the text stays.
  const box = first(BOX, text);
  if (!box) return text;
  const { a, b, c, e } = box;
  // True once one of the three edges has its own "=", as in "AB = 4 cm". The sizes in words are
  // then dropped rather than told a second time. The letters are tested in this order, so "BA = 4
  // cm" does not count.
  const isTold = new RegExp(`(?:${a}${b}|${b}${c}|${a}${e}) = `).test(text);
  // With ABCD.EFGH, " measures 4 cm by 3 cm by 12 cm" becomes " has AB = 4 cm, BC = 3 cm and AE =
  // 12 cm". The match includes the space before it, so the new words bring their own.
  return rewrite(text, THREE_SIZES, ({ long, wide, high }) =>
    isTold ? "" : ` has ${a}${b} = ${long}, ${b}${c} = ${wide} and ${a}${e} = ${high}`,
  );
}

/**
 * Eight corners, with or without a dot after the fourth. The last lookahead refuses a ninth letter
 * or a stray prime, so part of a longer name is not taken for a box.
 */
const CORNERS = `(?:${CORNER}){4}\\.?(?:${CORNER}){4}(?![\\p{L}'′])`;
/**
 * The name is looked at and not consumed, so just the noun and a "rectangular" before it are
 * replaced. A tank or room without eight corners after it is left alone, as nothing shows it to be
 * a box.
 */
const ROOM = phrase`(?:rectangular )?(?:tank|room|hall|classroom|container|building|aquarium|crate|carton|suitcase|brick) (?=${CORNERS})`;
/** "a rectangular tank ABCD.EFGH" → "a cuboid ABCD.EFGH" */
export const sayRooms = (text: string): string => rewrite(text, ROOM, () => "cuboid ");

/**
 * The word for touching or resting may come up to 120 characters after the ball, across sentences
 * and line breaks. sayTables wants this and ON_TABLE both, so a table that merely stands in the
 * story is not made a plane.
 */
const BALL = phrase`(?<!\p{L})(?:ball|sphere)(?!\p{L})[^]{0,120}(?:touch|rest)`;
/**
 * Takes the article along, so that "a table", "the floor" and a bare "ground" can all become "the
 * plane (P)", or "(α)" if the text uses P alone already. "The ball rests on the table and touches
 * it at A" becomes "touches the plane (P) and touches it at A", which the rows then shorten to
 * "touches the plane (P) at A".
 */
const TABLE = phrase`(?:(?:an?|the) )?(?:(?:horizontal|flat|level) )?(?:table|ground|floor)(?: top)?(?!\p{L})`;
/** Something more is told of the table. */
const ON_TABLE = phrase`(?:touch|contact|tangent|rests)[^.]{0,40}(?:plane|table|ground|floor)[^.]{0,20} at |(?:point|on) (?:of|on) the (?:table|ground|floor)`;

/** What a ball rests on is a plane that it touches. */
const sayTables = (text: string): string =>
  BALL.test(text) && ON_TABLE.test(text)
    ? rewrite(text, TABLE, () => `the plane (${/(?<!\p{L})P(?!\p{L})/u.test(text) ? "α" : "P"})`).replace(
        /rests on (?=the plane)/,
        "touches ",
      )
    : text;

/**
 * One capital, perhaps with a digit, and no letter after it: "sphere S" and "cone, T1" match,
 * while in "cone SAB" the letters are points.
 */
const LETTERED = phrase`(?<!\p{L})(?:sphere|ball|cone|cylinder)~,? ${named("name", "[A-Z]\\d?")}(?!\p{L})`;
/** "The sphere S has center O … cuts S in a circle": S is no point. */
function dropNames(text: string): string {
  // The first lettered body gives the name. The text stays as it is if that letter also serves as
  // a point, which shows by a word such as "point", "vertex" or "center" before it, or by another
  // capital beside it, as in SA.
  const name = first(LETTERED, text)?.name;
  if (
    !name ||
    new RegExp(
      `(?:at|point|points|vertex|apex|center) ${name}(?!\\p{L})|${name}[A-Z]|[A-Z]${name}`,
      "u",
    ).test(text)
  )
    return text;
  // The letter goes first where its noun stands before it, and the noun loses its trailing comma
  // and space so that no double space is left.
  const again = new RegExp(`((?:sphere|ball|cone|cylinder),? )${name}(?!\\p{L})`, "gu");
  const bare = text.replace(again, (_, noun: string) => noun.replace(/[, ]+$/, ""));
  // Has to come after the step above; otherwise "the sphere S" would turn into "the sphere the
  // sphere". Together they make "The sphere S has center O. A plane cuts S" into "The sphere has
  // center O. A plane cuts the sphere".
  return bare.replace(new RegExp(`(?<!\\p{L})${name}(?!\\p{L})`, "gu"), "the sphere");
}

/**
 * A cone or cylinder is left out here, since its height is its own and not that of a composed
 * thing. The digit is looked at and stays, to follow the new "=".
 */
const TOTAL_HEIGHT = phrase`[Tt]he (?:total|overall|whole|full) height of the (?!cone|cylinder)[a-z]{3,12} is(?= \d)`;
/**
 * The letter may come after the word or before it, "vertex V" or "V is the vertex"; both ways fill
 * the same name, so the caller reads one field.
 */
const HIGHEST = phrase`(?:vertex|apex) ${named("top", CORNER)}(?!\p{L})|${named("top", CORNER)} is the (?:vertex|apex|highest point)`;
/**
 * Takes the center of a floor or bottom as the lowest point too, for things that stand flat
 * instead of ending in a point.
 */
const LOWEST = phrase`lowest point ${named("low", CORNER)}(?!\p{L})|${named("low", CORNER)} is the (?:lowest point|center of the (?:floor|bottom|lower))`;
/** "The total height of the toy is 31 cm": from the vertex of its cone to its lowest point. */
function sayTotalHeight(text: string): string {
  // Both ends must be named, as a height with one known end cannot be written as a segment.
  const top = first(HIGHEST, text)?.top;
  const low = first(LOWEST, text)?.low;
  // With vertex V and lowest point A, "The total height of the toy is 31 cm" becomes "VA = 31 cm".
  return top && low ? rewrite(text, TOTAL_HEIGHT, () => `${top}${low} =`) : text;
}

/**
 * Each value ends in a space, which parts the fraction from the label after it.
 */
const FRACTIONS = new Map(
  Object.entries({ "½": "1/2 ", "⅓": "1/3 ", "⅔": "2/3 ", "¼": "1/4 ", "¾": "3/4 " }),
);
/**
 * The match takes in blanks after the sign, so "½AB" and "½ AB" both give "1/2 AB"; the trim
 * removes them again for the lookup. A sign not followed by a capital, as in "½ of", stays.
 */
export const sayFractions = (text: string): string =>
  text.replace(/[½⅓⅔¼¾]\s*(?=[A-Z])/g, (sign) => FRACTIONS.get(sign.trim()) ?? sign);

/**
 * Fractions are spelled out in every text, before the gate for solids is tried. spellBodies is
 * declared below, which works because it is looked up when this is called, not while the module
 * loads.
 */
export const spellSolids = (given: string): string => spellBodies(sayFractions(given));

/**
 * Innermost runs first, and the rows must come last because they erase what the other steps read.
 * They shorten "a conical tent" to "a cone", after which callBySolid could not learn that "the
 * tent" is one. They drop "rests on the table", which sayTables needs to make a plane, and cut
 * "total height of the toy" down to "height", which sayTotalHeight would no longer find.
 */
const spellBodies = (text: string): string =>
  SOLID.test(text)
    ? spell(sayTotalHeight(sayTables(sayBoxSizes(joinEnds(setBasesApart(callBySolid(dropNames(text))))))))
    : text;
