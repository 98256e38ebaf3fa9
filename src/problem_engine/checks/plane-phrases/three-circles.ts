/** Three circles of which each touches both others: "Ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài tại D, E, F". */
import { POINT, splitPointList } from "../../text/labels";
import { all, listOf, named, opt, phrase } from "../../text/phrase";
import { CIRCLE_NAME, theCircle } from "./circle-text";
import { IN_ORDER } from "./words";

const CENTRE = `${opt("tâm")}\\(?~${CIRCLE_NAME}~(?:[;,]~[^()]{1,12})?\\)?`;
const EACH = "(?:(?:từng )?đôi một|với nhau|nhau|lẫn nhau)";
const THREE = phrase`
  (?:[Bb]a|3) đường~tròn ${named("centres", `${CENTRE}~,~${CENTRE}~(?:,|và)~${CENTRE}`)}
    ${named("between", "(?:[^.;A-Z]|R(?!\\p{L})){0,60}?")}(?:${EACH} )?tiếp~xúc ngoài(?: với)?(?: ${EACH}){0,2}
    (?: ${opt(IN_ORDER)}tại ${named("points", listOf(POINT(), 3))})?
`;
/** "M là tiếp điểm của (A) và (B)", "(A) tiếp xúc với (B) tại M", "(A) và (B) tại M" */
const TOUCH = phrase`
  ${theCircle("O")} (?:và|tiếp~xúc (?:ngoài )?với) ${theCircle("I")} (?:tiếp~xúc [^.;A-Z()]{0,20})?tại ${POINT("T")}
  |(?<![\p{L}\d])${POINT("T")} là ${opt("điểm")}(?:tiếp~điểm|tiếp~xúc) (?:của|giữa) ${opt("hai đường~tròn")}
    ${theCircle("O")}~(?:,|và)~${theCircle("I")}
`;
const ARE_EQUAL = phrase`bằng nhau|cùng bán~kính`;
const LABEL = phrase`(?<!\p{L})${CIRCLE_NAME}(?!\p{L})`;

interface ThreeCircles {
  readonly centres: readonly [string, string, string];
  /** Where the first touches the second, the second the third, the third the first; "" without a name. */
  readonly touches: readonly [string, string, string];
  readonly areEqual: boolean;
}

export function readThreeCircles(text: string): ThreeCircles[] {
  return all(THREE, text).flatMap(({ centres: written, between, points }) => {
    const [A, B, C] = all(LABEL, written.replace(/[;,]\s*[^(),]+\)/gu, ")")).map(({ text: name }) => name);
    if (!A || !B || !C || new Set([A, B, C]).size < 3) return [];
    const listed = splitPointList(points);
    const touchOf = (one: string, two: string, i: number): string =>
      all(TOUCH, text).find(({ O, I }) => [O, I].every((name) => [one, two].includes(name)))?.T ??
      listed[i] ??
      "";
    return [
      {
        centres: [A, B, C],
        touches: [touchOf(A, B, 0), touchOf(B, C, 1), touchOf(C, A, 2)],
        areEqual: ARE_EQUAL.test(between),
      },
    ];
  });
}
