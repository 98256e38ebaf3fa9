/** The parts of cones and cylinders: their generators, bases and the circles around these. */
import type { Grammar } from "./grammar";
import type { Talk } from "./talk";

/**
 * Turns English phrases for the rims, bases and cut circles of a round solid into the Vietnamese
 * names of those circles. The rows read the shared talk: the current round picks the wording, and
 * a centre told earlier puts its letter into the name. So a cylinder's top rim is "đường tròn đáy
 * trên" until its centre is known, and "đường tròn đáy (O)" once ends holds O for it. Centres must
 * therefore be told before a phrase that relies on them.
 */
const hasTwoEnds = ({ round }: Talk): boolean => round === "hình trụ" || round === "hình nón cụt";
/** That of a cone or a bowl is its only circle. */
const topOf = (talk: Talk): string => (hasTwoEnds(talk) ? talk.endCircle("trên") : "đường tròn đáy");

/** The sections of a sphere are no bases: "A is a point on the first circle" */
const circleOf = (talk: Talk, place: number): string | undefined =>
  talk.round === "mặt cầu" && !HAS_BASE.test(talk.statement) ? talk.circleAt(place) : "đường tròn đáy";
/**
 * Tested on the whole statement, not on the phrase at hand. With a sphere alone, "the first
 * circle" asks circleAt(0); if a cone or cylinder is mentioned anywhere, the same words give
 * "đường tròn đáy". "cylind" covers both cylinder and cylindrical.
 */
const HAS_BASE = /cone|cylind|frustum|hemisphere|conical/i;

/** A cone and a pyramid call it differently. */
export const slantHeight = ({ statement }: Talk): string =>
  /pyramid/i.test(statement) && !/cone/i.test(statement) ? "trung đoạn" : "đường sinh";

/**
 * GENERATOR, TOPBASE and BOTHBASES yield an empty text: they let longer patterns accept the words
 * and name nothing themselves. BASECIRCLE and RIM yield a circle's name that other rows put into
 * their sentences.
 */
export const ROUND_PARTS = {
  GENERATOR: [["generators|generator|generatrix|generatrices | slant height|heights|edge|edges", ""]],
  TOPBASE: [["the|its? top|bottom|upper|lower|other circular? face|base|end|rim|circle?", ""]],
  BOTHBASES: [
    ["the|its? (top and bottom | bottom and top)", ""],
    [
      "the|its|both|these|two? (top and bottom | bottom and top | upper and lower | lower and upper | two | circular)? circular|end|flat? bases|faces|ends",
      "",
    ],
  ],
  BASECIRCLE: [
    ["the? (circumference | edge | rim) of BASECIRCLE", "BASECIRCLE"],
    [
      "the|this|that? (circle of intersection | circle of section | circular section|cross-section|intersection | section|intersection circle | section|cross-section)",
      (_, talk) => (talk.round === "mặt cầu" ? "đường tròn giao tuyến" : undefined),
    ],
    ["RIM", "RIM"],
    [
      "RIM of ROUNDBODY (,? with? center NAME)?",
      ({ RIM, NAME }, talk) => {
        // The centre is told as a side effect, while the row's own result stays the plain rim.
        // Without "with center O" the list is empty and nothing is told.
        for (const name of NAME) talk.tellBaseCentre(name);
        return RIM;
      },
    ],
  ],
  RIM: [
    ["the|its circular? top|mouth|opening (rim | edge)?", (_, talk) => topOf(talk)],
    [
      "the|its bottom|floor (rim | edge)?",
      (_, talk) => (hasTwoEnds(talk) ? talk.endCircle("dưới") : undefined),
    ],
    [
      "the|its? common|shared flat|circular? (base | end | face | circle | edge | rim)",
      (_, { ends }) => (ends.chung ? `đường tròn đáy (${ends.chung})` : "đường tròn đáy"),
    ],
    [
      "the|its? base circle? (with center NAME)?",
      ({ NAME: [centre] }) => (centre ? `đường tròn đáy (${centre})` : "đường tròn đáy"),
    ],
    [
      "the|one? base|circle (with center NAME | ROUND)",
      ({ NAME, ROUND }, talk) =>
        talk.round ? `đường tròn đáy (${[...NAME, ...ROUND]})` : talk.tellCircle(`${[...NAME, ...ROUND]}`),
    ],
    [
      "the|its? upper|top|lower|bottom|first|second? circular? base|face|end|circle with center NAME",
      "đường tròn đáy (NAME)",
    ],
    ["the|its? other base|end|face|circle|one", (_, talk) => talk.otherBase],
    ["the? first (circle | one)", (_, talk) => circleOf(talk, 0)],
    ["the? second (circle | one)", (_, talk) => circleOf(talk, 1)],
    [
      "the|its? first|second|circular|common|flat circular? base|end|face|circle|one",
      (_, talk) => circleOf(talk, -1),
    ],
    ["the|its rim", (_, talk) => topOf(talk)],
    ["the|its flat|circular? face|floor|rim", "đường tròn đáy"],
    ["the|its? upper|top circular? base|face|end|circle|rim|edge circle?", (_, talk) => topOf(talk)],
    [
      "the|its? lower|bottom circular? base|face|end|circle|rim|edge circle?",
      (_, talk) => talk.endCircle("dưới"),
    ],
  ],
} satisfies Grammar;
