/**
 * Two circles that a statement gives together: "Cho hai đường tròn (O) và (O') cắt nhau tại A và B", "… tiếp xúc ngoài tại
 * A", "… ở ngoài nhau", and how large they are.
 */

import { CAPITAL, NAME_END, PRIMED } from "../text/labels";
import { NUMBER, parseDecimal } from "../text/lengths";
import { about, all, type Found, first, named, opt, phrase } from "../text/phrase";
import { CIRCLE_NAME } from "./circle-text";
import { CIRCLE_WORD } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Phrases

const withRadius = <O extends string, R extends string>(O: O, R: R) =>
  `\\(~${named(O, CIRCLE_NAME)}~(?:[;,]~${named(R, "[^()]*")})?\\)` as const;
const AND = "~(?:[;,]?~và|[;,])~";
/** "hai đường tròn (O; R) và (O'; r)", "hai đường tròn O và O'" */
const PAIR =
  `(?:(?:${CIRCLE_WORD}~${opt("bằng nhau")}|[Cc]ho )${withRadius("O", "R")}${AND}(?:${CIRCLE_WORD}~)?${withRadius("I", "r")}|(?:[Hh]ai|2) ${CIRCLE_WORD} ${opt("tâm")}${named("O", CIRCLE_NAME)}${AND}${named("I", CIRCLE_NAME)}${NAME_END})` as const;
const AT = `tại ${opt("(?:hai )?điểm(?: phân biệt)?")}`;
/** "với R > r", "(R < R')", "có bán kính khác nhau" */
export const COMPARED = "(?:~(?:,|\\(|với|có)~(?:[Rr]['′]?~[<>≠]~[Rr]['′]?~\\)?|bán~kính khác nhau~,?))?";
export const MEETING_CIRCLES = phrase`${PAIR}${COMPARED}[^.;A-Z]{0,50}cắt nhau ${AT}${PRIMED("A")}${NAME_END}~(?:,|và)~${PRIMED("B")}${NAME_END}`;
export const TOUCHING_CIRCLES = phrase`${PAIR}${COMPARED}[^.;A-Z]{0,20}tiếp~xúc ${named("way", opt("ngoài|trong"))}${opt("(?:với )?nhau")}${AT}${CAPITAL("T")}${NAME_END}`;
/** "hai đường tròn (O) và (O') tiếp xúc ngoài với nhau", at a point without a name */
const BARELY_TOUCHING = phrase`${PAIR}${COMPARED}[^.;A-Z]{0,40}tiếp~xúc ${named("way", "(?:ngoài|trong)")}(?: ${opt("với")}nhau)?(?=~(?:[.,;)]|$)| và )`;
const SEPARATE_CIRCLES = phrase`${PAIR}${COMPARED}[^.;A-Z]{0,20}(?:(?<!tiếp~xúc )ngoài nhau|không (?:cắt|giao|có điểm chung))`;
const ANY_PAIR = phrase`${PAIR}`;
const COMMON_TANGENT = phrase`[Tt]iếp~tuyến chung|cùng tiếp~xúc với đường~thẳng`;

export type CirclePair = Found<"O" | "I" | "R" | "r">;

type Pair = Pick<CirclePair, "O" | "I" | "R" | "r">;
/** Two circles that touch, and the point where they do: a helper where the statement names none. */
type TouchingPair = Pair & {
  readonly way: string;
  readonly T: string;
};

export const readTouchingPairs = (text: string): TouchingPair[] => [
  ...all(TOUCHING_CIRCLES, text),
  ...all(BARELY_TOUCHING, text).map((pair) => ({ ...pair, T: `${centresOf(pair).join("")}_t` })),
];

/** The letters of both circles. */
export const centresOf = ({ O, I }: Pick<CirclePair, "O" | "I">): [string, string] => [O, I];

/** The centres of the two circles that the problem gives together. */
export function findTwoCentres(problem: string): [string, string] | undefined {
  const pair = first(ANY_PAIR, problem);
  return pair && centresOf(pair);
}

/** Circles that lie outside each other, or only have common tangents. */
export function findSeparateCircles(text: string, problem: string): CirclePair | undefined {
  const isOpen =
    COMMON_TANGENT.test(problem) &&
    ![MEETING_CIRCLES, TOUCHING_CIRCLES, BARELY_TOUCHING].some((form) => form.test(problem));
  return first(SEPARATE_CIRCLES, text) ?? (isOpen ? first(ANY_PAIR, text) : undefined);
}

/** How the rules call the circle inside another one about the same centre: "(O; R) và (O0; r)" */
export const innerCircleOf = (O: string): string => `${O}0`;
const CONCENTRIC = phrase`${withRadius("O", "R")}${AND}(?:${CIRCLE_WORD}~)?${withRadius("I", "r")}`;

/** The centre that two circles share. */
export function findConcentricCentre(problem: string): string | undefined {
  const centres = all(CONCENTRIC, problem).map(({ O, I }) => [O, I] as const);
  const isInner = ([O, I]: readonly [string, string]): boolean => I === innerCircleOf(O);
  return (centres.find(isInner) ?? centres.map(([O, I]) => [I, O] as const).find(isInner))?.[0];
}

// ---------------------------------------------------------------------------------------------------------------
// Sizes

const EQUAL = phrase`hai đường~tròn bằng nhau|\)~bằng nhau|${CIRCLE_WORD} [^.;]{0,40}cùng bán~kính`;
const LESS = about`(?<![\p{L}\d])(?:$1~<~$2|$2~>~$1)(?![\p{L}\d'′])`;
const PLAIN_NUMBER = phrase`^${named("size", NUMBER)}`;
export const round = (value: number): number => Number(value.toFixed(2));

/** The radii as they are stated, or `usual`, larger one first unless the statement says otherwise. */
export function radiiOf({ R, r }: Pair, problem: string, usual: readonly [number, number]): [number, number] {
  const [one, two] = [R, r].map((text) => parseDecimal(first(PLAIN_NUMBER, text)?.size ?? "") || undefined);
  if (one || two) return [one ?? Math.max(1, round(two! * 1.25)), two ?? Math.max(1, round(one! * 0.75))];
  const [large, small] = usual;
  if (EQUAL.test(problem) || (R && R.trim() === r.trim())) return [large, large];
  const isSmaller = LESS(R.trim() || "R", r.trim() || "R'").test(problem) || (/^r/.test(R) && /^R/.test(r));
  return isSmaller ? [small, large] : [large, small];
}
