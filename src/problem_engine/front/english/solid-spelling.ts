/** What English books say of solids beside their geometry, and words that say the same there: one of each is left. */
import { phrase } from "../../text/phrase";
import { compileRows, LINE, list, type Row } from "../english-rows";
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

export const spellSolids = (text: string): string => (SOLID.test(text) ? spell(setBasesApart(text)) : text);
