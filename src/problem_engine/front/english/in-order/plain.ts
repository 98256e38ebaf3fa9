/** What English books write in several ways, or beside the figure. The tables know one of each. */
import { compileRows } from "../../english-rows";

/**
 * Rewrites the varied English wording of a statement into the one form that the phrase tables have
 * rows for, and drops words that tell nothing of the figure, such as marks, "respectively" or "in
 * the diagram below". Each row pairs a pattern with its replacement, where $1 carries over a
 * captured part: "AÔB" becomes "angle AOB", and "V-ABCD" becomes "V.ABCD". retell.ts runs the
 * table twice, with other rewrites in between, so what a row leaves behind must bear being read
 * again. The rows on "(with center O)" look for "center", the spelling that the "centre" row
 * leaves.
 */
export const plain = compileRows([
  ["(?:\\((?:\\d+(?:\\.\\d+)? (?:marks?|points?))\\)|\\[(?:[Mm]aximum mark: )?\\d+(?: marks?)?\\])", ""],
  ["\\([Hh]int~:~([^()]+)\\)", "$1"],
  ["([a-zA-Z]*)[cC]entre(s?)", "$1center$2"],
  ["[cC]entred (?:at|on)", "centered at"],
  ["([Mm])id-?point(s?)", "$1idpoint$2"],
  ["([tT])rapezium", "$1rapezoid"],
  ["(?:straight )?[Ll]ine segment(s?)", "segment$1"],
  ["straight line(s?)", "line$1"],
  [",?~respectively", ""],
  ["\\[([A-Z]['′]?[A-Z]['′]?)\\]", "$1"],
  ["([A-Z])Ô([A-Z])", "angle $1O$2"],
  ["(?<=\\d~)in\\.?(?= (?:long|high|deep|tall|wide)|~[.,;])", ""],
  ["(?:(?:shown )?in|[Ii]n) the (?:figure|diagram|picture|sketch)(?: below| above| shown)?~,?", ""],
  ["[Tt]he (?:figure|diagram|picture|sketch) (?:below )?(?:shows|represents|depicts|illustrates)", "Given"],
  ["(?:[Ss]uppose|[Aa]ssume|[Ii]t is (?:given|known)|[Gg]iven|[Yy]ou are given) that", ""],
  ["so that|for which|in such a way that", "such that"],
  ["([A-Z])-([A-Z]{3,6})", "$1.$2"],
  ["(prism|pyramid|cone|cylinder|sphere|cube|cuboid|box) shown", "$1"],
  // Things that have the shape of a solid, and what they stand on
  [
    "(?:[Gg]iven )?(?:[Aa]n?|[Tt]he) (?!(?:cross|base|face|section|top|end)(?!\\p{L}))(?:[a-z-]{1,20} ){1,5}?(?:(?:is|has|have) )?(?:in )?(?:the )?(?:shape|form) of(?= an? )",
    "given",
  ],
  [
    ",?~(?:which |that )?(?:stands|standing|rests|resting|lies|lying|is placed) on (?:an? |the )?(?:(?:horizontal|level|flat) )*(?:table|ground|floor|surface)",
    "",
  ],
  ["\\(([A-Z]['′]?) (?:∈|on|lies on) ([^()]{2,12})\\)", "with $1 on $2"],
  ["∈", "on"],
  [
    "\\((?:with |where )?(?:[A-Z]['′]?[A-Z]['′]?(?:, | and |, and )?){2,6} (?:are|as|being) (?:the )?(?:lateral|vertical|parallel|upright)? ?edges\\)",
    "",
  ],
  ["\\((?:with )?center ([A-Z]['′]?)\\)", "with center $1"],
  ["all (?:of )?whose", "whose"],
  ["(?:arbitrary|fixed|distinct|variable|given) (points?|lines?|chords?)", "$1"],
]);
