/** Names that a picture's reader has lost altogether: the primes of a top face, the base in its brackets. */
import { NAME_END } from "../../text/labels";
import { named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { DOUBLED_LABELS } from "./point-labels";

const POLYGON_WORD = "(?:tam|tứ|ngũ|lục) giác";
const SIDES = `(?: (?:đứng|đều|xiên|${POLYGON_WORD})){0,6}`;
const PRISM = `[Ll]ăng trụ${SIDES}`;
const BOX = "[Hh]ộp(?: (?:chữ nhật|đứng|xiên|thoi))?|[Ll]ập phương";

const primed = (base: string): string => base.replace(/[A-Z]/g, "$&'");

const LOST_TOP: Repair = repair(
  "hình hộp ABCD.ABCD → hình hộp ABCD.A'B'C'D'",
  phrase`(?<=(?:${PRISM}|${BOX}) ${named("base", "[A-Z]{3,4}")}\.)\k<base>(?![\p{L}'′])`,
  ({ base }) => primed(base),
);
/** The base is named first. */
export const TOP_FIRST: Repair = repair(
  "lăng trụ đứng A'B'C'.ABC → lăng trụ đứng ABC.A'B'C'",
  phrase`(?<=(?:${PRISM}|${BOX}) )${named("top", "(?:[A-Z]['′]){3,6}")}\.${named("base", "[A-Z]{3,6}")}${NAME_END}(?! (?:có|với) (?:mặt )?đáy trên)`,
  ({ top, base }) => `${base}.${top}`,
);
/** A picture's reader loses all primes of a name at once; then those of its faces and edges are lost, too. */
export const LOST_PRIMES: Repair = {
  example: "hình hộp ABCD.ABCD, trung điểm của AA → hình hộp ABCD.A'B'C'D', trung điểm của AA'",
  apply(text) {
    const named = LOST_TOP.apply(text);
    return named === text ? text : applyRepairs(named, DOUBLED_LABELS);
  },
};

// ---------------------------------------------------------------------------------------------------------------
// The base that dropped out of its brackets

const IN_PYRAMID =
  `chóp(?: ${POLYGON_WORD})?(?: đều)? ${named("apex", "[A-Z]")}\\.${named("base", "[A-Z]{3,4}")}${NAME_END}[^]{1,300}` as const;

export const LOST_BASES: readonly Repair[] = [
  repair(
    "chóp S.ABCD có SA ⊥ ( ). Tính → chóp S.ABCD có SA ⊥ (ABCD). Tính",
    phrase`(?<=${IN_PYRAMID}[A-Z]{2}~(?:⊥|vuông góc(?: với)?)~)\(~\)(?!~\()`,
    ({ base }) => `(${base})`,
  ),
  repair(
    "Tính ABCD thể tích → Tính thể tích",
    phrase`(?<=[Tt]ính|[Tt]ìm|[Xx]ác định) [A-Z]{3,4}(?= (?:bán kính|thể tích|diện tích|khoảng cách|góc))`,
  ),
];
