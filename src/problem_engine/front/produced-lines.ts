/** Lines that go on beyond their ends: "Kéo dài BC đến D sao cho CD = CB", "trên tia BM kéo dài". */
import { CAPITAL, NAME_END } from "../text/labels";
import { named, opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

export const PRODUCED_LINES: readonly Repair[] = [
  repair(
    "Vẽ BH ⊥ AD tại H, rồi kéo dài một đoạn HE = BH → Vẽ BH ⊥ AD tại H. Trên tia đối của tia HB lấy điểm E sao cho HE = BH",
    phrase`(?:,| và|, và)? (?:rồi )?kéo dài (?:thêm )?(?:một )?(?:đoạn(?: thẳng)? )?${CAPITAL("H")}${CAPITAL("E")}~=~${named("other", "(?:\\k<H>[A-Z]|[A-Z]\\k<H>)")}${NAME_END}`,
    ({ H, E, other }) =>
      `. Trên tia đối của tia ${H}${other.replace(H, "")} lấy điểm ${E} sao cho ${H}${E} = ${other}`,
  ),
  repair(
    "Kéo dài OH về phía H cắt (O) tại K → Tia OH cắt (O) tại K",
    phrase`[Kk]éo dài ${opt("cạnh|đoạn(?: thẳng)?|tia|đường (?:cao|trung tuyến|phân giác)|trung tuyến")}(?:${CAPITAL("A")}${CAPITAL("B")} về phía \k<B>|${CAPITAL("B")}${CAPITAL("A")} về phía \k<B>)~,?~(?:cho |để )?(?=(?:cắt|gặp) )`,
    ({ A, B }) => `Tia ${A}${B} `,
  ),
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
  repair(
    "Kéo dài DA và CB cho cắt nhau tại E → Kéo dài DA và CB cắt nhau tại E",
    phrase`${named("produced", "[Kk]éo dài [^.;,]{2,40}?")},? (?:cho )?(?:(?:đến khi )?chúng )?(?=(?:cắt|gặp) nhau)`,
    ({ produced }) => `${produced} `,
  ),
];
