/** What a later part of a sentence leaves out because an earlier one told it: the line that goes on, the point from which it is drawn. */
import { named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

export const CARRIED_ON: readonly Repair[] = [
  repair(
    "Qua D kẻ đường thẳng song song với AB, cắt AC tại F; kẻ đường thẳng song song với AC → Qua D kẻ đường thẳng song song với AB, cắt AC tại F; qua D kẻ đường thẳng song song với AC",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ) (?:điểm )?${named("point", "[A-Z]['′\\d]?")} (?:kẻ|vẽ|dựng|hạ) [^.;]{10,100}[;.]~)${named("verb", "[Kk]ẻ|[Vv]ẽ|[Dd]ựng|[Hh]ạ")}(?= (?:đường|các đường) (?:thẳng )?(?:song song|vuông góc)(?![^.;]{0,80} (?:qua|từ|tại [A-Z] của) ))`,
    ({ point, verb }) => `qua ${point} ${verb.toLowerCase()}`,
  ),
  repair(
    "b) Cho bán kính của (O) bằng 15cm → b) Biết bán kính của (O) bằng 15cm",
    phrase`(?<=(?:[.;]|[a-h]~\))~)Cho(?= (?:bán|đường)~kính (?:của )?[^.;]{0,30}(?:bằng|=|là)~\d)`,
    "Biết",
  ),
];
