/** What a later part of a sentence leaves out because an earlier one told it: the line that goes on, the point from which it is drawn. */
import { CAPITAL, NAME_END, PAIR, QUADRUPLE } from "../text/labels";
import { LENGTH_UNIT, NUMBER } from "../text/lengths";
import { named, opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const ON = `(?:,| và|, và)~${opt("sau đó|đồng thời")}`;
const LINE = opt("đường thẳng|đường chéo|đoạn(?: thẳng)?|cạnh|tia|dây");
const PARALLEL = "(?:song song(?: với)?|//)";
/** "cắt AC tại K", and not "cắt AC, AB lần lượt tại K, L" */
const CUTS_ONCE = `cắt ${LINE}(?:[A-Z]{2}|\\([^()]{1,8}\\)|[a-z]) (?:tại|ở) ${opt("điểm(?: thứ hai)?(?: là)?")}[A-Z]${NAME_END}(?!~(?:,|và)~[A-Z]${NAME_END})`;

export const CARRIED_ON: readonly Repair[] = [
  repair(
    "MN và BD cắt nhau tại I, cắt AC tại K → MN và BD cắt nhau tại I, MN cắt AC tại K",
    phrase`(?<=(?<![A-Z])${PAIR("line")}~(?:,|và|với)~${LINE}[A-Z]{2} (?:cắt|giao) nhau (?:tại|ở) ${opt("điểm")}[A-Z])${named("on", ON)}(?=${CUTS_ONCE})`,
    ({ line, on }) => `${on.trimEnd()} ${line} `,
  ),
  repair(
    "I là giao điểm của MN và BD, cắt AC tại K → I là giao điểm của MN và BD, MN cắt AC tại K",
    phrase`(?<=giao điểm (?:[A-Z] )?của ${LINE}${PAIR("line")}~(?:,|và|với)~${LINE}[A-Z]{2})${named("on", ON)}(?=${CUTS_ONCE})`,
    ({ line, on }) => `${on.trimEnd()} ${line} `,
  ),
  repair(
    "Qua D kẻ đường thẳng song song với AB, cắt AC tại F; kẻ đường thẳng song song với AC → Qua D kẻ đường thẳng song song với AB, cắt AC tại F; qua D kẻ đường thẳng song song với AC",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ) (?:điểm )?${named("point", "[A-Z]['′\\d]?")} (?:kẻ|vẽ|dựng|hạ) [^.;]{10,100}[;.]~)${named("verb", "[Kk]ẻ|[Vv]ẽ|[Dd]ựng|[Hh]ạ")}(?= (?:đường|các đường) (?:thẳng )?(?:song song|vuông góc)(?![^.;]{0,80} (?:qua|từ|tại [A-Z] của) ))`,
    ({ point, verb }) => `qua ${point} ${verb.toLowerCase()}`,
  ),
  repair(
    "Kẻ DE song song với AB; kẻ đường thẳng song song với AC cắt AB tại F → Kẻ DE song song với AB; qua D kẻ đường thẳng song song với AC cắt AB tại F",
    phrase`(?<=(?:[Kk]ẻ ${CAPITAL("point")}[A-Z]|[Đđ]ường thẳng ${opt("đi|kẻ|vẽ")}(?:qua|từ) ${opt("điểm")}${CAPITAL("point")}(?: và|,)?) ${PARALLEL}~[^.;]{2,50}[.,;]~)${named("verb", "[Kk]ẻ|[Vv]ẽ|[Dd]ựng")}(?= ${opt("một")}đường thẳng ${PARALLEL}~${LINE}[A-Z]{2}~,?~${CUTS_ONCE})`,
    ({ point, verb }) => `qua ${point} ${verb.toLowerCase()}`,
  ),
  repair(
    "đường cao AH (H thuộc BC) = 8cm → đường cao AH = 8cm (H thuộc BC)",
    phrase`(?<=(?<![A-Z])[A-Z]{2})${named("aside", "~\\([A-Z] [^().;]{3,40}\\)")}${named("size", `~(?:=|bằng|dài)~${NUMBER}(?:~${LENGTH_UNIT})?`)}(?![\p{L}\d√/])`,
    ({ aside, size }) => `${size}${aside}`,
  ),
  repair(
    "đường cao AH (H thuộc cạnh đối diện) → đường cao AH",
    phrase`(?<=(?:cao|giác|tuyến) [A-Z]{2})~\(~${CAPITAL()}~(?:thuộc|∈|nằm trên)~cạnh (?:đối diện|đáy|huyền)~\)`,
    "",
  ),
  repair(
    "hình thang ABCD có đáy lớn CD, đáy nhỏ bằng đường cao. Vẽ đường cao AH → hình thang ABCD có đáy lớn CD, AB = AH. Vẽ đường cao AH",
    phrase`(?<=[Hh]ình thang ${opt("cân|vuông")}${QUADRUPLE("corners")}${NAME_END}[^.;]{0,60}đáy lớn ${PAIR("base")}${NAME_END}[^.;]{0,30})đáy (?:nhỏ|bé) bằng (?:chiều cao|đường cao)(?=${NAME_END}[^]{0,200}?(?:đường|chiều) cao ${PAIR("height")}${NAME_END})`,
    ({ corners, base, height }) => `${corners.replace(new RegExp(`[${base}]`, "g"), "")} = ${height}`,
  ),
  repair(
    "b) Cho bán kính của (O) bằng 15cm → b) Biết bán kính của (O) bằng 15cm",
    phrase`(?<=(?:[.;]|[a-h]~\))~)Cho(?= (?:bán|đường)~kính (?:của )?[^.;]{0,30}(?:bằng|=|là)~\d)`,
    "Biết",
  ),
];
