/**
 * Points that a statement first names in a proof: "a) Chứng minh AEHF nội tiếp đường tròn (I). b) AO cắt (I) tại K". Rules
 * don't see what is to be proved, so the point is told in front of the proof.
 */
import { CAPITAL, isMentioned, NAME_END, PRIMED } from "../../text/labels";
import { gap, listOf, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { AND, POINT, SOME_CIRCLE } from "./words";

/**
 * Patterns built on this begin at the verb of proving, not at the claim. A sentence put before
 * text therefore lands in front of "Chứng minh" and does not split it.
 */
const PROVE = `(?:[Cc]hứng~(?:minh|tỏ)|CMR|C/m)${gap(60, ".;")}`;
/** "đường tròn (I)", "đường tròn, xác định tâm I" */
const CENTRE =
  `(?:[^.;A-Z]{0,40}\\(${CAPITAL("I")}\\)|[^;A-Z]{0,30}${named("task", "[Xx]ác")}~định ${opt("vị trí")}${opt("của")}tâm ${CAPITAL("I")}(?!\\p{L}))` as const;
const LINE = `${PRIMED()}${PRIMED()}${NAME_END}`;

/**
 * Three of the entries first ask isMentioned whether the point is named earlier, since a second
 * definition would clash with the first. What is told in front is just enough to fix the point:
 * two of three concurrent lines, or three of four points on a circle. The third line or the fourth
 * point is still left to be proved.
 */
export const PROVED: readonly Repair[] = [
  repair(
    "Cho A thuộc (O). Tìm quỹ tích các trung điểm M của dây AB khi B di động trên (O) → Cho A thuộc (O). Lấy điểm B thuộc (O). Gọi M là trung điểm của AB. Tìm quỹ tích điểm M khi B di động trên (O)",
    phrase`${named("task", "[Tt]ìm (?:quỹ tích|tập hợp|quĩ tích)")} ${opt("của")}${opt("các|những")}(?:điểm )?${named("kind", "trung điểm")} ${CAPITAL("M")} của ${opt("(?:các )?dây(?: cung)?|đoạn(?: thẳng)?")}${CAPITAL("A")}${CAPITAL("B")}${NAME_END}(?= khi ${opt("điểm")}${named("moving", "[A-Z]")} (?:di động|di chuyển|chuyển động|thay đổi|chạy) trên ${named("host", SOME_CIRCLE)})`,
    ({ task, kind, M, A, B, moving, host, at, text }, whole) => {
      const earlier = whole.slice(0, at);
      // The moving point has to be an end of the segment: for AB, a moving B passes, while a
      // moving C leaves the sentence unchanged.
      const isNew = !isMentioned(earlier, M) && `${A}${B}`.includes(moving);
      // A moving point that has no earlier mention is first placed on its circle. One already
      // introduced adds nothing here.
      const take = isMentioned(earlier, moving) ? "" : `Lấy điểm ${moving} thuộc ${host}. `;
      // The order matters: B is placed, then M is defined from A and B, then the question follows.
      // The words "khi B di động trên (O)" sit in a lookahead, so they stay in place after "điểm
      // M".
      return isNew ? `${take}Gọi ${M} là ${kind} của ${A}${B}. ${task} điểm ${M}` : text;
    },
  ),
  repair(
    "Chứng minh AEHF nội tiếp đường tròn (I) → (I) là đường tròn đi qua A, E, H. Chứng minh AEHF nội tiếp đường tròn (I)",
    phrase`${PROVE}(?:${named("corners", "[A-Z]{4}")} (?:là tứ~giác )?nội~tiếp|${named("corners", listOf(POINT, 4))} ${opt("cùng")}(?:thuộc|nằm trên))${CENTRE}`,
    ({ corners, task, I, text, at, end }, whole) => {
      // A circle or centre named before the proof already has its meaning, so the claim is left as
      // it is.
      if (isMentioned(whole.slice(0, at), I)) return text;
      // Three points fix a circle. Matching letters handles both spellings: "AEHF" gives A, E, H
      // and "A, B, C, D" gives A, B, C.
      const three = corners.match(/[A-Z]/g)?.slice(0, 3) ?? [];
      // Of a circle that is only asked for, the centre is enough.
      return task && !isMentioned(whole.slice(end), I)
        ? `Gọi ${I} là tâm đường tròn ngoại tiếp tam giác ${three.join("")}. ${text}`
        : `(${I}) là đường tròn đi qua ${three.join(", ")}. ${text}`;
    },
  ),
  repair(
    "Chứng minh A, B, C, D cùng thuộc một đường tròn. Gọi O là tâm của đường tròn đó → Chứng minh A, B, C, D cùng thuộc một đường tròn. Gọi O là tâm đường tròn ngoại tiếp tam giác ABC",
    phrase`(?<=(?:${named("corners", "[A-Z]{4}")} ${opt("là tứ~giác")}nội~tiếp|${named("corners", listOf(POINT, 4))} ${opt("cùng")}(?:thuộc|nằm trên))[^?]{0,60}tâm (?:${CAPITAL("I")} )?)${opt("của")}đường~tròn (?:đó|này|ấy|trên)(?!\p{L})`,
    ({ corners }) => `đường tròn ngoại tiếp tam giác ${corners.match(/[A-Z]/g)?.slice(0, 3).join("")}`,
  ),
  repair(
    "Chứng minh AB, CE và DF đồng quy tại I → AB cắt CE tại I. Chứng minh AB, CE và DF đồng quy tại I",
    phrase`${PROVE}${named("one", LINE)}${AND}${named("two", LINE)}${AND}${LINE} ${opt("cùng")}(?:đồng~quy (?:tại|ở)|đi qua|cắt nhau (?:tại|ở)) ${opt("một")}${opt("điểm")}${CAPITAL("I")}(?!\p{L})`,
    ({ one, two, I, text, at }, whole) =>
      isMentioned(whole.slice(0, at), I) ? text : `${one} cắt ${two} tại ${I}. ${text}`,
  ),
];
