/** What English books say of solids beside their geometry, and words that say the same there: one of each is left. */
import { first, named, phrase } from "../../text/phrase";
import { compileRows, POINT as LABEL, LINE, list, type Row } from "../english-rows";
import { setBasesApart } from "./corners";

const BODY =
  "cone|cylinder|sphere|hemisphere|ball|frustum|cube|cuboid|box|block|pyramid|prism|wedge|tetrahedron|parallelepiped";
const MATERIAL =
  "solid|closed|open|hollow|wooden|metal|metallic|plastic|glass|steel|iron|concrete|paper|cardboard|large|small|uniform|vertical|upright";

const ROWS: readonly Row[] = [
  [
    `(?:(?:${MATERIAL}) ){1,3}((?:(?:right|circular|triangular|regular|rectangular|square) ){0,2}(?:${BODY}))`,
    "$1",
  ],
  ["[Tt]he solid (?=[A-Z.]{4,})([A-Z.]+)", "$1"],
  ["(cross-section|base) ([A-Z]{3,6}), an?", "$1 $2 is a"],
  [
    "(edges|sides|faces) are (?:all |each |both )?(?:equal to|of length|equal in length to)(?= [\\d√a(])",
    "$1 are",
  ],
  ["(edges|sides) are (?:all|each)(?= \\d)", "$1 are"],
  ["edges equal to", "edges of"],
  ["the base, which is an?", "the base and the base is a"],
  // Things that have the shape of a solid
  ["cylindrical (?:tin|can|tank|container|jar|pipe|glass|log|drum|vessel|candle|tower|block)", "cylinder"],
  ["conical (?:tent|hat|container|cup|flask|vessel|funnel|tank|heap|pile)", "cone"],
  ["spherical (?:ball|balloon|tank|container)", "sphere"],
  ["hemispherical (?:bowl|dome|container)", "hemisphere"],
  [
    "(?:[Aa]n?|[Tt]he) (?:[a-z-]{2,20} ){1,4}?(?:is|has|have) (?:in )?(?:the )?(?:shape|form|shaped|formed)(?: of| like)(?= an?)",
    "given",
  ],
  ["fits (?:exactly |just |tightly |perfectly )?(?:in|inside|into)", "is inscribed in"],
  // "A toy consists of a cone on a hemisphere"
  [
    "(?:(?:[Aa]n?|[Tt]he) (?:[a-z-]{2,20} ){1,4}?|[Ii]t )(?:(?:which |that )?(?:consists|comprises)|consisting|(?:is )?(?:made(?: up)?|formed|composed|built|constructed))(?: (?:of|from|by)(?: (?:joining|attaching|fixing|placing|putting|mounting))?)?(?= an?)",
    "given",
  ],
  ["[Gg]iven given", "given"],
  [
    "(?:rests?|lies|lying|stands|standing|resting|is placed|placed) (?:(?:on|with) (?:the (?:ground|table|floor) (?:on|with) )?)its (?:(?:flat|plane|circular|rectangular|square|horizontal) ){0,2}(?:base|face|side)(?: [A-Z'′]{4,8})?(?: (?:down|downwards))?(?: (?:on|in contact with) (?:a |the )?(?:(?:level|horizontal|flat) )?(?:ground|table|surface|floor|desk))?",
    "",
  ],
  [
    "(?:front|back|end|entrance|opening|door)(?: (?:face|wall|end))?(?= (?:[A-Z]['′]?){3,5}(?:$|[ ,;.]))",
    "face",
  ],
  [
    "(?:(?:straight|thin|long|wooden|metal) )*(?:path|wire|cable|rope|string|stick|rod|beam|strut|straw|pipe|pole)(?= [A-Z]{2}(?:$|[ ,;.]))",
    "segment",
  ],
  [
    "(?:(?:total|overall|whole|full) )(height|length|width) of the (?!cone|cyl|pyr|pri|hemi)[a-z]{3,12}",
    "$1",
  ],
  [
    `[Tt]he (?:[a-z]{3,12} ){1,2}(?:is|has) (${LINE} = [\\d.√]{1,6} ?(?:[ckm]?m)?)(?: (?:long|high|wide|deep|tall))?`,
    "$1",
  ],
  ["(triangle(?: with| of)? (?:sides?|edges?) [^.;,]{1,20}),~perpendicular to the (?:ground|floor)~,", "$1"],
  // What is level is the base, or lies in its plane.
  ["is horizontal with", "has"],
  [
    "(?:is|lies|being|standing|stands|rests|resting) (?:flat|on (?:a |the )?(?:(?:level|horizontal|flat) )?(?:ground|table|surface|floor))",
    "",
  ],
  ["horizontal(?= [a-z])", ""],
  [`(${LINE}) is vertical`, "$1 is perpendicular to the base"],
  [`(${list(LINE)}) are vertical`, "$1 are perpendicular to the base"],
  [`(${LINE}) vertical`, "$1 perpendicular to the base"],
  ["\\(center ([A-Z]['′]?)\\)", "with center $1"],
  [
    "(?:[Tt]aking )?(?:the )?[Uu]nit vectors i[^.;]{4,80}?(?:along|parallel to|in the directions? of) [^.;]{2,40}?~(?=[.;]|, find)",
    "",
  ],
];

const spell = compileRows(ROWS);
const SOLID = phrase`(?<!\p{L})(?:${BODY}|cylindrical|conical|(?:hemi)?spherical)(?!\p{L})`;

/** "A straw is placed in the can from A to C. The straw meets OO' at M" → "Join A to C. AC meets OO' at M" */
const STRETCHED = phrase`(?:[Aa]n?|[Tt]he) (?:[a-z]{3,12} ){0,3}${named("thing", "stick|rod|straw|wire|rope|string|cable|beam|ribbon|thread|strut|needle|pipe|skewer")} (?:(?!from)[a-z]{2,12} ){0,9}from (?=(?:[a-z]{2,10} ){0,4}${named("from", LABEL)} to (?:[a-z]{2,10} ){0,4}${named("to", LABEL)})`;

function joinEnds(text: string): string {
  const found = first(STRETCHED, text);
  if (!found) return text;
  const again = new RegExp(`(?<=[.;,] ?|\\n|of |that )[Tt]he ${found.thing}(?= [a-z])`, "g");
  return `${text.slice(0, found.at)}Join ${text.slice(found.end).replace(again, `${found.from}${found.to}`)}`;
}

export const spellSolids = (text: string): string =>
  SOLID.test(text) ? spell(joinEnds(setBasesApart(text))) : text;
