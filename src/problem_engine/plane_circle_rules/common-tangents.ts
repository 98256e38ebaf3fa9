/**
 * Common tangents of two circles: "Vẽ tiếp tuyến chung ngoài MN (M ∈ (O), N ∈ (I))", "Đường thẳng d tiếp xúc với (O) và (I)
 * lần lượt tại M, N". The circles themselves are placed by the rules that read how they lie.
 */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { centresOf, MEETING_CIRCLES } from "../plane_phrases/circle-pairs";
import { circlesNamedThrough } from "../plane_phrases/circle-points";
import { SOME_CIRCLE, theCircle } from "../plane_phrases/circle-text";
import { IN_ORDER } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END, PRIMED } from "../text/labels";
import { all, cap, first, named, opt, type Phrase, phrase } from "../text/phrase";

const KIND = named("kind", opt("ngoài|trong"));
const TANGENT = `${cap("tiếp")}~tuyến chung `;
const ends = <A extends string, B extends string>(a: A, b: B) =>
  `${PRIMED(a)}${PRIMED(b)}${NAME_END}` as const;
const AND = "~(?:,|và)~";
const TWO_CIRCLES = `(?:hai )?${theCircle("O")}${AND}${theCircle("I")}` as const;
const A = `${opt("điểm")}${PRIMED("A")}${NAME_END}` as const;
const B = `${opt("điểm")}${PRIMED("B")}${NAME_END}` as const;
const IS = "(?:tại|ở|là) ";
const AT = `${opt(IN_ORDER)}${IS}${opt("các|hai")}${A}${AND}${B}` as const;
const LINE = opt(`đường~thẳng ${named("d", "[a-z]{1,2}\\d?['′]?")}`);

/** "các tiếp tuyến chung ngoài AB, CD", "AB là tiếp tuyến chung" */
const DRAWN: readonly Phrase<"kind" | "A" | "B" | "C" | "D">[] = [
  phrase`${TANGENT}${KIND}${ends("A", "B")}(?:${AND}${ends("C", "D")}(?! (?:là|cắt)))?`,
  phrase`(?<![A-Z])${ends("A", "B")}(?:${AND}${ends("C", "D")})? là ${opt("một|các|hai")}tiếp~tuyến chung(?: ${named("kind", "ngoài|trong")})?`,
];
const TOUCHES = `(?:tiếp~xúc ${opt("với")}|${opt("có|với")}${opt("các|hai")}tiếp~điểm ${opt("với|trên")})`;
/** "với (O) và (I) lần lượt tại A, B", "với (O) tại A, tiếp xúc với (I) tại B", "A thuộc (O), B thuộc (I)" */
const EACH =
  `${opt(IN_ORDER)}${TOUCHES}(?:${TWO_CIRCLES} ${AT}|${theCircle("O")} ${IS}${A}~(?:,~và|,|và)~${opt("tiếp~xúc")}${opt("với")}${theCircle("I")} ${IS}${B}|${A} (?:thuộc|∈) ${theCircle("O")}${AND}${B} (?:thuộc|∈) ${theCircle("I")})` as const;
const TOUCHING: readonly Phrase<"O" | "I" | "A" | "B" | "d" | "kind">[] = [
  phrase`${cap("đường")}~thẳng (?:${named("d", "[a-z]{1,2}\\d?['′]?")} )?${EACH}`,
  // "Tiếp tuyến chung gần B của hai đường tròn …", "Trong hai tiếp tuyến chung, tiếp tuyến gần A hơn …"
  phrase`${TANGENT}${KIND}(?:(?!tiếp~(?:xúc|điểm))[^.;]){0,70}?${EACH}`,
  phrase`${TWO_CIRCLES}(?: [^.;()]{1,30} và)? cùng tiếp~xúc ${opt("với")}${LINE}${AT}`,
];

const touchCommon = (
  point: string,
  circles: readonly [string, string],
  on: 0 | 1,
  variant: CommonTangent["variant"],
  side: 0 | 1,
): Intent2d => makeAddPointIntent(point, { kind: "commonTangentPoint", circles, on, variant, side });

/** A tangent by its touch points, the one on the first circle first. */
interface CommonTangent {
  readonly points: readonly [string, string];
  readonly circles: readonly [string, string];
  readonly variant: "external" | "internal";
  /** Its own name: "d" */
  readonly name: string;
}

const listCirclesNamed = (problem: string): string[] => [
  ...new Set(all(SOME_CIRCLE, problem).map(({ O }) => O)),
];

/** The circles that two points are said to lie on, else the first two of the problem. */
function circlesOf(
  [A, B]: readonly [string, string],
  problem: string,
): readonly [string, string] | undefined {
  const [onA, onB] = [A, B].map((point) => circlesNamedThrough(problem, point));
  const [first, second] = [onA?.find((O) => !onB?.includes(O)), onB?.find((O) => !onA?.includes(O))];
  const [one, two] = listCirclesNamed(problem);
  if (!one || !two) return undefined;
  if (first && second) return [first, second];
  return first === two || second === one ? [two, one] : [one, two];
}

function* readCommonTangents(text: string, problem: string): Generator<CommonTangent> {
  for (const { kind, A, B, C, D } of DRAWN.flatMap((form) => all(form, text))) {
    const variant = kind.startsWith("trong") ? "internal" : "external";
    for (const points of [[A, B] as const, [C, D] as const]) {
      const circles = points[0] ? circlesOf(points, problem) : undefined;
      if (circles) yield { points, circles, variant, name: "" };
    }
  }
  for (const { O, I, A, B, d, kind } of TOUCHING.flatMap((form) => all(form, text))) {
    const variant = kind?.startsWith("trong") ? "internal" : "external";
    yield { points: [A, B], circles: [O, I], variant, name: d };
  }
}

/** "B nằm gần DE hơn A", "tiếp tuyến chung gần B" */
const NEARER = phrase`${CAPITAL("near")}${NAME_END} ${opt("nằm|ở")}gần |gần ${opt("với|điểm")}${CAPITAL("near")}${NAME_END}`;
/** The side of the meeting point that the tangent is nearer to, as seen from the circle whose name comes first. */
function firstSide(problem: string): 0 | 1 {
  const meeting = first(MEETING_CIRCLES, problem);
  const near = first(NEARER, problem)?.near;
  if (!meeting || !near || ![meeting.A, meeting.B].includes(near)) return 0;
  const [one, two] = centresOf(meeting);
  return (near === meeting.A) === one < two ? 0 : 1;
}

export const commonTangent: PlaneRule = {
  example: "Cho hai đường tròn (O) và (I) cắt nhau tại A, B. Vẽ tiếp tuyến chung ngoài MN (M ∈ (O), N ∈ (I))",
  patterns: [phrase`${cap("tiếp")}~tuyến chung`, phrase`tiếp~xúc`],
  match: eachClause(function* ({ text }, { problem }) {
    let side = firstSide(problem);
    for (const { points, circles, variant, name } of readCommonTangents(text, problem)) {
      const [A, B] = points;
      if (new Set([...points, ...circles]).size < 4) continue;
      // One order for both tangents, so that the second lies on the other side.
      const [one, two] = circles;
      const pair = one < two ? ([one, two] as const) : ([two, one] as const);
      const touch = (point: string, circle: string): Intent2d =>
        touchCommon(point, pair, circle === pair[0] ? 0 : 1, variant, side);
      yield [
        touch(A, circles[0]),
        touch(B, circles[1]),
        makeConnectIntent(A, B),
        ...(name ? [makeDrawLineIntent(name, "lineThrough", { points })] : []),
      ];
      side = side === 0 ? 1 : 0;
    }
  }),
};
