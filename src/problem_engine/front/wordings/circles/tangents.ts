/** Tangents, and where they touch. */
import { CAPITAL, NAME_END } from "../../../text/labels";
import { about, first, named, opt, phrase, WORD_END } from "../../../text/phrase";
import { type Repair, repair } from "../../../text/repair";
import { AND, CIRCLE, IN_ORDER, NAME, POINT } from "./words";

/**
 * Ties tangents to their circle and their point of touch, as in "tiếp tuyến tại C của (O)". Two
 * rows need a fact told elsewhere and search the whole statement for it: a common inner tangent
 * takes its point from TOUCHING_AT, a ray takes the name of its line from TANGENT_THROUGH. Without
 * that fact they return the match unchanged. The other rows rearrange what they matched.
 */
const TOUCHING_AT = phrase`\(${named("O", NAME)}[^()]{0,12}\)${AND}[^.;]{0,40}tiếp~xúc ngoài ${opt("(?:với )?nhau")}tại ${opt("điểm")}${CAPITAL("T")}`;
/** "đường thẳng xy là tiếp tuyến của (O) tại A", "tiếp tuyến xy tại A" */
const TANGENT_THROUGH = about(
  (A: string, x: string) =>
    phrase`(?:(?:${x}[t-z]|[t-z]${x}) là tiếp~tuyến|tiếp~tuyến (?:${x}[t-z]|[t-z]${x}))${WORD_END}[^.;A-Z]{0,24}(?:\([^()]*\) )?tại ${opt("điểm")}${A}${NAME_END}`,
);

/**
 * In the last row three points belong to a circle and two sides in that order. The first, K, moves
 * to the circle; the lookahead makes sure that two points remain for AB and AC.
 */
export const TANGENTS: readonly Repair[] = [
  repair(
    "(O) và (I) tiếp xúc ngoài tại A. Gọi d là tiếp tuyến chung trong của hai đường tròn → (O) và (I) tiếp xúc ngoài tại A. Gọi d là tiếp tuyến tại A của (O)",
    phrase`là tiếp~tuyến chung trong(?: của (?:hai đường~tròn|${CIRCLE}${AND}${CIRCLE}))?`,
    ({ text }, whole) => {
      const touching = first(TOUCHING_AT, whole);
      // Circles that touch from outside share one tangent at that point, which is their common
      // inner tangent, so naming the first circle is enough.
      return touching ? `là tiếp tuyến tại ${touching.T} của (${touching.O})` : text;
    },
  ),
  repair(
    "các tiếp tuyến MB với (O), MC với (I) → các tiếp tuyến MB với (O) và tiếp tuyến MC với (I)",
    phrase`${named("one", `tiếp~tuyến [A-Z]{2} (?:với|đến|tới|của) ${CIRCLE}`)}${AND}(?=[A-Z]{2} (?:với|đến|tới|của) ${CIRCLE})`,
    ({ one }) => `${one} và tiếp tuyến `,
  ),
  repair(
    "xy là tiếp tuyến của (O) tại A, M thuộc tia Ax → xy là tiếp tuyến của (O) tại A, M thuộc đường thẳng xy",
    phrase`(?<=(?:thuộc|[Tt]rên) )tia ${CAPITAL("A")}${named("x", "[t-z]")}${NAME_END}`,
    ({ A, x, text }, whole) => {
      // For ray Ax the sentence found may name the line "xy" or "yx". The two small letters must
      // stand alone, so that no part of a word such as "tuyến" is taken for the line.
      const line = first(TANGENT_THROUGH(A, x), whole)?.text.match(/(?<!\p{L})[t-z]{2}(?!\p{L})/u)?.[0];
      return line ? `đường thẳng ${line}` : text;
    },
  ),
  repair(
    "tiếp tuyến của (O) và (I) lần lượt tại C, D → tiếp tuyến tại C của (O) và tiếp tuyến tại D của (I)",
    phrase`(?<=iếp~tuyến )(?:của|với) ${named("one", CIRCLE)}${AND}${named("two", CIRCLE)} ${IN_ORDER}tại ${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}`,
    ({ one, two, C, D }) => `tại ${C} của ${one} và tiếp tuyến tại ${D} của ${two}`,
  ),
  repair(
    "tiếp xúc trong với (O) và tiếp xúc với AB, AC lần lượt tại K, E, F → tiếp xúc trong với (O) tại K và tiếp xúc với AB, AC lần lượt tại E, F",
    phrase`${named("inside", `tiếp~xúc trong ${opt("với")}${CIRCLE}`)} ${named("sides", `và tiếp~xúc [^.;A-Z]{0,16}[A-Z]{2}${AND}[A-Z]{2} ${IN_ORDER}(?:tại|ở)`)} ${CAPITAL("K")},(?= [A-Z]${AND}${POINT})`,
    ({ inside, sides, K }) => `${inside} tại ${K} ${sides}`,
  ),
];
