/** What is told of positions on a way, as it is told of points on a line. */
import { named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, said, say, words } from "../../text/say";
import { STATION } from "./places";
import { MOVER, PATH, POLE, WAY } from "./words";

const [A_PATH, MOVES] = [
  said("path", PATH),
  words("(?:(?:đang|sẽ|bay|đi|chạy|di chuyển|chuyển động|ở|cách) ){0,3}"),
];

export const EVERYDAY_WORDINGS: readonly Repair[] = [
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
