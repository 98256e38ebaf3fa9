/** What is told of positions on a way, as it is told of points on a line. */
import { first, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, said, say, words } from "../../text/say";
import { STATION } from "./places";
import { MOVER, PATH, POLE, WAY } from "./words";

const [A_PATH, MOVES] = [
  said("path", PATH),
  words("(?:(?:đang|sẽ|bay|đi|chạy|di chuyển|chuyển động|ở|cách) ){0,3}"),
];

/**
 * A bare "đường" is not enough: it needs "con" before it or a word such as "cao tốc" behind it.
 * Otherwise "đường thẳng d" would itself count as a road.
 */
const ROAD =
  "bờ(?: (?:biển|sông|hồ))?|quốc lộ|(?:con )?đường(?: (?:cao tốc|ray|sắt|đi|bộ|mòn))|con đường|hàng rào";
/**
 * Between the road and the letter of its line stand at most 50 signs, none of them a full stop,
 * comma or capital, so that both belong to one clause.
 */
const IS_LINE = say`(?<!\p{L})${said("road", ROAD)}${END}[^.;,⟨A-ZΔ]{0,50}? (?:đường thẳng )${named("line", "[a-zΔ]\\d?'?")}${END}`;

export const EVERYDAY_WORDINGS: readonly Repair[] = [
  {
    example:
      "Bờ biển là đường thẳng d, H nằm trên bờ biển → Bờ biển là đường thẳng d, H nằm trên đường thẳng d",
    apply(text) {
      const { road, line, end } = first(IS_LINE, text) ?? {};
      if (!road || !line) return text;
      // Only what follows the definition changes, since the definition itself has to go on naming
      // the road. The search is for small letters: "Bờ biển" opens the sentence, but it is "bờ
      // biển" that comes later. A mention with a capital stays.
      const later = text.slice(end).replaceAll(road.toLowerCase(), `đường thẳng ${line}`);
      return text.slice(0, end) + later;
    },
  },
  repair(
    "phạm vi theo dõi là mặt cầu bán kính 5 km → phạm vi theo dõi bán kính 5 km",
    say`(?<=(?:phạm vi|vùng|tầm) [^.;,]{0,30}) là (?:một )?(?:mặt cầu|hình cầu|khối cầu|đường tròn|hình tròn)(?: có)?(?= bán kính)`,
    "",
  ),
  repair(
    "hình chiếu của máy bay A → hình chiếu của A",
    say`(?<=(?:đến|tới|gần|từ|cách|đều|của|với|giữa|và) )(?:(?:hai|ba|các) )?(?:đỉnh )?(?:${STATION}|${MOVER}|${POLE})(?: (?:quan sát|phát sóng|kiểm soát|ra-?đa|radar))? (?=${LABEL}${END})`,
    "",
  ),
  repair(
    "vị trí H mà tại đó máy bay ở gần K nhất → điểm H thuộc máy bay gần K nhất",
    say`(?:vị trí|điểm)${named("name", `(?: ${LABEL}${END})?`)} (?:trên (?:${WAY}) )?(?:(?:của|mà|tại đó|ở đó|lúc|khi) ){0,3}(?:(?:con|chiếc) )?${A_PATH} (?:(?:khi|lúc|mà) )?(?:(?:nó|${PATH}) )?${MOVES}(?=gần|xa|có khoảng cách)`,
    ({ name, path }) => `điểm${name} thuộc ${path} `,
  ),
  repair(
    "vị trí B của tàu nằm trên d → vị trí B nằm trên d",
    say`(?<=(?:vị trí|điểm) ${LABEL}) của (?:(?:con|chiếc) )?(?:${MOVER})${END}(?: (?:này|đó)${END})?`,
    "",
  ),
];
