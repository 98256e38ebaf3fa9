/** Words around circles that mean the same wherever they stand. */
import { CAPITAL, isMentioned, NAME_END, splitPointList } from "../../../text/labels";
import { first, listOf, named, opt, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { IN_ORDER, NAME, POINT, SIZE } from "./words";

/** What is to be proved or supposed stays one sentence. */
const GOAL_BEFORE = phrase`(?:[Cc]hứng|[Tt]ính|[Tt]ìm|[Xx]ác|[Kk]hi|[Nn]ếu|CMR?)${WORD_END}[^.;?]*$`;

/** Words that mean the same wherever they stand. */
export const PLAIN: readonly Repair[] = [
  repair(
    "MA cắt (O) tại E (khác A), F và G lần lượt là giao điểm của BE với CD, CM → MA cắt (O) tại E (khác A). Gọi F và G lần lượt là giao điểm của BE với CD, CM",
    phrase`(?<=[A-Z)°])(?=~[,;])(?<=(?:(?<!\p{L})(?:từ|qua|tại|ở) [A-Z]|\)|°))~[,;]~${opt("và")}(?=${named("names", listOf(POINT, 1))} ${IN_ORDER}là ${opt("các|hai|một")}(?:(?:trung|giao)~điểm|điểm|hình~chiếu|chân|tâm|trọng~tâm|trực~tâm)${WORD_END})`,
    ({ names, text, at }, whole) => {
      // The text up to the comma, since a name counts as known only if it is told before this
      // clause.
      const earlier = whole.slice(0, at);
      // One known name is enough to keep the comma: "Gọi" would introduce that point a second
      // time.
      const isTold = splitPointList(names).some((name) => isMentioned(earlier, name));
      // GOAL_BEFORE is tied to the end of the earlier text and can't cross a full stop, semicolon
      // or question mark, so it looks at the current sentence alone. In the example F and G are
      // new and no goal is open, so the comma becomes ". Gọi ". The names stand in a lookahead and
      // follow unchanged.
      return isTold || first(GOAL_BEFORE, earlier) ? text : ". Gọi ";
    },
  ),
  repair(
    "AF cắt (O) tại E. Cắt BM tại F → AF cắt (O) tại E, cắt BM tại F",
    phrase`~[.;]~[Cc]ắt(?= (?:tia|cạnh|đoạn|đường|dây|cung|lại|[A-Z]{2}|\())`,
    ", cắt",
  ),
  repair(
    "đường tròn tâm O, dây AB → đường tròn (O), dây AB",
    phrase`(?<=ường~tròn )tâm ${named("O", NAME)}${NAME_END}(?!,? (?:(?:có|và) )?bán~kính| (?:là|thuộc|nằm) |;)`,
    ({ O }) => `(${O})`,
  ),
  repair(
    "đường tròn đường kính AB = 2R, tâm O → đường tròn (O) đường kính AB = 2R",
    phrase`(?<=ường~tròn )${named("diameter", `đường~kính [A-Z]{2}(?:~=~${SIZE})?`)}~(?:,|và)?~${opt("có|với")}tâm (?:là )?${CAPITAL("O")}${NAME_END}`,
    ({ diameter, O }) => `(${O}) ${diameter}`,
  ),
];
