/** Lines that go on beyond their ends: "Kéo dài BC đến D sao cho CD = CB", "trên tia BM kéo dài". */
import { CAPITAL, NAME_END } from "../text/labels";
import { opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

export const PRODUCED_LINES: readonly Repair[] = [
  repair(
    "Trên tia BM kéo dài lấy điểm D → Trên tia đối của tia MB lấy điểm D",
    phrase`(?<=[Tt]rên )(?:tia |(?:đường )?trung tuyến )?${CAPITAL("B")}${CAPITAL("M")} kéo dài(?: về phía \k<M>)?(?=,? lấy )`,
    ({ B, M }) => `tia đối của tia ${M}${B}`,
  ),
  repair(
    "Kéo dài BC về phía C đến D sao cho CD = CB → Trên tia đối của tia CB lấy điểm D sao cho CD = CB",
    phrase`[Kk]éo dài ${opt("cạnh|đoạn(?: thẳng)?|tia|đường (?:cao|trung tuyến|phân giác)|trung tuyến")}(?:${CAPITAL("A")}${CAPITAL("B")}(?: về phía \k<B>)?|${CAPITAL("B")}${CAPITAL("A")} về phía \k<B>) (?:(?:thêm )?(?:đến|tới)|lấy) ${opt("một")}${opt("điểm")}${CAPITAL("D")}${NAME_END}`,
    ({ A, B, D }) => `Trên tia đối của tia ${B}${A} lấy điểm ${D}`,
  ),
];
