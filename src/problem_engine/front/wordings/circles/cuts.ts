/** What lines and circles cut. */
import { CAPITAL, NAME_END, PAIR } from "../../../text/labels";
import { cap, named, opt, phrase } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, IN_ORDER, POINT, SIDE_WORD, SIZE, SOME_CIRCLE } from "./words";

/**
 * Restates where lines, arcs and circles meet, by taking the lines, circles and points out of a
 * match and joining them in a plainer order. A remark that tells where the end of a drawn line
 * lies, "(C thuộc nửa đường tròn)", becomes a cut that yields that point. Rows with an empty
 * replacement drop filler such as "nó" or "luôn". Context in lookarounds isn't consumed, so it
 * stays in the sentence. These alternatives have no group of their own: a pattern that uses them
 * must wrap them.
 */
const DRAW = "[Kk]ẻ|[Vv]ẽ|[Dd]ựng";

/**
 * Matches an arc told by centre and radius in either form: "cung tròn tâm A bán kính 4 cm" and
 * "cung (A; 4 cm)" both give the letter A and the size 4 cm. The closing bracket is optional
 * because the first form has none. The group names are parameters so that one pattern can hold two
 * arcs without a clash, "A" and "one" beside "B" and "two".
 */
const ARC_ABOUT = <A extends string, R extends string>(A: A, R: R) =>
  `cung (?:tròn )?(?:tâm ${named(A, "[A-Z]")},? ${opt("có")}bán~kính |\\(${named(A, "[A-Z]")}; )${named(R, SIZE)}\\)?` as const;

/**
 * In the row "Kẻ HC song song với AB (C thuộc …)", \k<C> demands that the remark is about the
 * second letter of the line, or the cut would yield the wrong point. Its relation becomes "vuông
 * góc" for ⊥ or "vuông", else "song song", which covers // and ∥. A comma in front turns into a
 * full stop. The row on two lines through M maps "A, B" and "C, D" to a sentence each. "chúng cắt
 * nhau" keeps its subject, because of (?!nhau).
 */
export const CUTS: readonly Repair[] = [
  repair(
    "Đường thẳng đi qua hai điểm E và F cắt (O) → Đường thẳng EF cắt (O)",
    phrase`(?<=${cap("đường")}~thẳng )${opt("đi")}qua ${opt("hai điểm")}${CAPITAL("E")}${AND}${CAPITAL("F")}${NAME_END}(?!~(?:lần~lượt|song~song|vuông~góc))`,
    ({ E, F }) => E + F,
  ),
  repair(
    "Vẽ cung tròn tâm A bán kính 4 cm và cung tròn tâm B bán kính 3 cm, hai cung này cắt nhau tại C → Vẽ đường tròn (A; 4 cm) và đường tròn (B; 3 cm) cắt nhau tại C",
    phrase`${ARC_ABOUT("A", "one")}${AND}${ARC_ABOUT("B", "two")},? ${opt("hai cung (?:này|đó|tròn)|chúng")}(?=cắt nhau)`,
    ({ A, one, B, two }) => `đường tròn (${A}; ${one}) và đường tròn (${B}; ${two}) `,
  ),
  repair(
    "AD, BE, CF (D ∈ BC, E ∈ CA) đồng quy tại O → AD, BE, CF đồng quy tại O (D ∈ BC, E ∈ CA)",
    phrase`(?<=[A-Z]{2})${named("remark", "~\\([^()]{1,60}\\)")}${named("rest", " (?:đồng~quy|cắt nhau) (?:tại|ở) (?:điểm )?[A-Z](?!\\p{L})(?: (?:nằm|ở) [^.;,()]{1,40})?")}`,
    ({ remark, rest }) => rest + remark,
  ),
  // Where the end of a drawn line lies
  repair(
    "Kẻ HC song song với AB (C thuộc nửa đường tròn) → Qua H kẻ đường thẳng song song với AB cắt nửa đường tròn tại C",
    phrase`${named("comma", "(?:,~)?")}${named("draw", DRAW)} ${CAPITAL("H")}${CAPITAL("C")}~${named("relation", "⊥|//|∥|vuông~góc với|song~song với")}~${SIDE_WORD}${PAIR("to")}~[,(]~\k<C>~(?:thuộc|nằm trên|trên|∈)~${named("host", `${SOME_CIRCLE}|tiếp~tuyến[^()]{1,40}?`)}~(?:\)|(?=$|[.,]))`,
    ({ comma, draw, H, C, relation, to, host }) =>
      `${comma && ". "}Qua ${H} ${draw.toLowerCase()} đường thẳng ${/⊥|vuông/.test(relation) ? "vuông góc" : "song song"} với ${to} cắt ${host} tại ${C}`,
  ),
  repair(
    "Kẻ phân giác AM của góc BAC (M thuộc (O)) → Phân giác của góc BAC cắt (O) tại M",
    phrase`(?:${DRAW}) ${opt("tia|đường")}phân~giác [A-Z]${CAPITAL("M")} ${named("angle", "của góc [A-Z]{1,3}")}~[,(]~\k<M>~(?:thuộc|nằm trên|trên|∈)~${named("circle", SOME_CIRCLE)}~(?:\)|(?=$|[.,]))`,
    ({ M, angle, circle }) => `Phân giác ${angle} cắt ${circle} tại ${M}`,
  ),
  repair(
    "OI vuông góc với AB (I là trung điểm của AB) cắt d tại M. → OI vuông góc với AB cắt d tại M. I là trung điểm của AB.",
    phrase`~\(~${named("told", "[A-Z] là (?:trung~điểm|giao~điểm|hình~chiếu|chân|trọng~tâm|trực~tâm) [^()]{1,40}")}\)${named("rest", " cắt [^.;]{1,90}")}(?=[.;]|$)`,
    ({ told, rest }) => `${rest}. ${told}`,
  ),
  repair(
    "Hai đường thẳng qua M cắt (O) lần lượt tại A, B và C, D → Qua M kẻ đường thẳng cắt (O) tại A, B. Qua M kẻ đường thẳng cắt (O) tại C, D",
    phrase`${cap("hai")} (?:đường~thẳng|cát~tuyến) ${opt("đi")}qua ${CAPITAL("M")} ${named("cut", `cắt ${SOME_CIRCLE}`)} ${IN_ORDER}tại ${named("one", `[A-Z]~,~${POINT}`)}~(?:và|;|,)~${named("two", `[A-Z]~,~${POINT}`)}`,
    ({ M, cut, one, two }) =>
      [one, two].map((points) => `Qua ${M} kẻ đường thẳng ${cut} tại ${points}`).join(". "),
  ),
  repair("tại B, nó cắt OA → tại B cắt OA", phrase`,? (?:nó|chúng)(?= ${IN_ORDER}cắt (?!nhau))`, ""),
  repair(
    "d thay đổi, luôn đi qua A → d thay đổi đi qua A",
    phrase`(?<=thay đổi|di~động|bất~k[iìyỳ]),? ${opt("nhưng|và")}luôn(?: luôn)?(?= đi qua)`,
    "",
  ),
  repair(
    "(ABC) ∩ AD = {A, E} → AD cắt (ABC) tại A và E",
    phrase`${named("circle", "\\([A-Z]{1,3}\\)")}~∩~${PAIR("line")}~=~\{~${CAPITAL("P")}~[,;]~${CAPITAL("Q")}~\}`,
    ({ circle, line, P, Q }) => `${line} cắt ${circle} tại ${P} và ${Q}`,
  ),
  repair(
    "tia Mx nằm giữa hai tia MA và MO cắt (O) tại C và D → cát tuyến MCD (tia MC nằm giữa hai tia MA và MO)",
    phrase`${cap("tia")} ${CAPITAL("M")}[xyzt] \(?${named("between", `nằm giữa ${opt("hai")}${opt("tia")}[A-Z]{2}${AND}${opt("tia")}[A-Z]{2}`)}\)?,? ${opt("tia này")}cắt ${SOME_CIRCLE} tại ${opt("hai điểm")}${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}`,
    ({ M, between, C, D }) => `cát tuyến ${M}${C}${D} (tia ${M}${C} ${between})`,
  ),
];
