/** A tangent that is called by two points on both sides of where it touches: "tiếp tuyến PQ của (O) tại A". */
import { CAPITAL, isMentioned, NAME_END } from "../text/labels";
import { cap, named, opt, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { SOME_CIRCLE } from "./circles/words";

const OF_CIRCLE = `(?:của|với|đến|tới) ${SOME_CIRCLE}`;
const DRAW = "(?:kẻ|vẽ|dựng|Kẻ|Vẽ|Dựng)";

interface Touching {
  readonly text: string;
  readonly at: number;
  readonly P: string;
  readonly Q: string;
  readonly A: string;
  readonly circle: string;
}

/** Of two new points, so that "tiếp tuyến PA tại A" stays what it is. */
function sayOnBothSides({ text, at, P, Q, A, circle }: Touching, whole: string): string {
  if (P === A || Q === A || [P, Q].some((name) => isMentioned(whole.slice(0, at), name))) return text;
  const of = circle.trim().replace(/^(?:với|đến|tới)/u, "của") || "của đường tròn";
  return `${/^\p{Lu}/u.test(text) ? "L" : "l"}ấy điểm ${P} thuộc tiếp tuyến tại ${A} ${of}. Trên tia đối của tia ${A}${P} lấy điểm ${Q}`;
}

export const TANGENTS_THROUGH: readonly Repair[] = [
  repair(
    "Kẻ tiếp tuyến PQ của (O) tại A → Lấy điểm P thuộc tiếp tuyến tại A của (O). Trên tia đối của tia AP lấy điểm Q",
    phrase`${opt(DRAW)}${cap("tiếp")}~tuyến ${CAPITAL("P")}${CAPITAL("Q")} ${named("before", opt(OF_CIRCLE))}tại ${opt("điểm")}${CAPITAL("A")}${NAME_END}(?! cắt|~và [A-Z])${named("after", `(?: ${OF_CIRCLE})?`)}`,
    ({ before, after, ...told }, whole) => sayOnBothSides({ ...told, circle: before || after }, whole),
  ),
  repair(
    "Qua A kẻ tiếp tuyến PQ với (O) → Lấy điểm P thuộc tiếp tuyến tại A của (O). Trên tia đối của tia AP lấy điểm Q",
    phrase`(?:${cap("qua")}|${cap("tại")}) ${opt("điểm")}${CAPITAL("A")}${NAME_END}(?: (?:thuộc|trên) ${SOME_CIRCLE})?~,?~${DRAW} tiếp~tuyến ${CAPITAL("P")}${CAPITAL("Q")}${NAME_END}${named("circle", `(?: ${OF_CIRCLE})?`)}(?! cắt|~và [A-Z])`,
    sayOnBothSides,
  ),
];
