/**
 * Which circle a statement speaks of, how that circle is given, and on which of its arcs a point lies.
 *
 * A circle is named by its centre letter: "(O)", "(O; R)", "đường tròn tâm O". A circle whose centre is a point of the
 * figure is named "O_c", a circle on a diameter AB "kAB".
 */

import type { ConstraintOf } from "../plane_model/intents";
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END, PAIR } from "../text/labels";
import { about, all, first, gap, named, phrase, WORD_END } from "../text/phrase";
import { isNamedBefore } from "./named-before";
import { CIRCLE_WORD, namedTriangle } from "./words";

/** Of a circle whose radius is "R" or isn't told. */
export const DEFAULT_CIRCLE_RADIUS = 3;

/** O of "O" and of "O_c" */
export const centreOf = (circle: string): string => circle.replace(/_c$/, "");

/** "O", "O'", "O1" */
export const CIRCLE_NAME = "[A-Z](?:['′]|\\d)?";
/** "R", "r1", "3cm", "2,5" */
const RADIUS = "(?:[Rr](?:['′]|\\d)?|\\d+(?:[.,]\\d+)?~[a-z]*)";
/** "(O; ", then anything up to the bracket's end */
const withAnyRadius = (name: string) => `\\(~${name}~(?:[;,][^()]*)?\\)`;

/** "(O)", "(O; R)", "(O; OA)", but not "(B, C là các tiếp điểm)" */
export const bracketed = <Name extends string>(name: Name) =>
  `\\(~${named(name, CIRCLE_NAME)}~(?:[;,]~(?:R[^()\\s]{0,6}|r(?:['′]|\\d)?|[A-Z]{2}|\\d[^()]{0,12})~)?\\)` as const;
/** A circle by its name: "(O)", "nửa đường tròn (O; R)", "đường tròn tâm O", "đường tròn O" */
export const theCircle = <Name extends string>(name: Name) =>
  `(?:nửa )?(?:(?:${CIRCLE_WORD}~)?(?:tâm )?${bracketed(name)}|${CIRCLE_WORD} (?:tâm )?${named(name, CIRCLE_NAME)}${NAME_END})` as const;
/** The same, or "đường tròn" alone: then the name is "". */
export const someCircle = <Name extends string>(name: Name) =>
  `(?:${theCircle(name)}|(?:nửa )?${CIRCLE_WORD}${WORD_END})` as const;

/** A reference to a circle, its name read as O: "(O; R)", "đường tròn tâm O". */
export const CIRCLE_REFERENCE = phrase`\(~${named("O", CIRCLE_NAME)}~(?:[;,]~${RADIUS}~)?\)|đường~tròn (?:tâm )?${named("O", CIRCLE_NAME)}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Circles that a relation to other figures defines

const IN_OR_ABOUT = "(?:nội|ngoại)~tiếp";

const IN_OR_CIRCUMSCRIBED = about(
  (O: string) =>
    phrase`${IN_OR_ABOUT}(?:(?! cắt )[^.]){0,30}?(?<![A-Z])${O}${NAME_END}|${withAnyRadius(O)}${gap(30)}${IN_OR_ABOUT}`,
);
export const isInOrCircumscribedCircle = (problem: string, O: string): boolean =>
  IN_OR_CIRCUMSCRIBED(O).test(problem);

// ---------------------------------------------------------------------------------------------------------------
// Touch points

const TANGENT_TO = about(
  (P: string) => phrase`tiếp~tuyến(?: |[^.]{0,30}?(?:,|và)~)${CAPITAL("from")}${P}${CAPITALS_END}`,
);
const IS_TANGENCY_POINT = about(
  (P: string) => phrase`${CAPITALS_START}${P}${CAPITALS_END}${gap(12, ".()")}là (?:(?:các|hai) )?tiếp~điểm`,
);

/** "kẻ tiếp tuyến MA": A is where it touches, unless A was there before M. */
export const isTangencyPointName = (problem: string, P: string): boolean =>
  IS_TANGENCY_POINT(P).test(problem) ||
  all(TANGENT_TO(P), problem).some(({ from, at }) => {
    const before = problem.slice(0, at);
    return isNamedBefore(before, from) || !isNamedBefore(before, P);
  });

// ---------------------------------------------------------------------------------------------------------------
// Arcs

export type ArcChoice = Pick<ConstraintOf<"onArc">, "a" | "b" | "mode" | "ref">;

const ARC_BY_POINT = phrase`cung ${PAIR("ends")}${CAPITALS_END}~\(?~${named("not", "(?:không )?")}chứa (?:điểm )?${CAPITAL("ref")}${CAPITALS_END}`;
const ARC_BY_SIZE = phrase`cung (?:${named("size", "nhỏ|lớn")} ${PAIR("ends")}|${PAIR("ends")}~${named("size", "nhỏ|lớn")}${WORD_END})`;
/** Not "các cung AC, CD bằng nhau", "cung AC = cung CD" */
const BARE_ARC = phrase`(?<!(?:các|hai|ba|bốn) )cung ${PAIR("ends")}(?![A-Z]|~(?:=|bằng|nhỏ|lớn|\(?~(?:không )?chứa))`;
const HALF_CIRCLE = phrase`nửa (?:đường~tròn|\(~[A-Z])`;
export const isHalfCircleProblem = (problem: string): boolean => HALF_CIRCLE.test(problem);

function findArc(text: string, problem: string): ArcChoice | undefined {
  const byPoint = first(ARC_BY_POINT, text);
  const bySize = byPoint ? undefined : first(ARC_BY_SIZE, text);
  const [a = "", b = ""] = (byPoint ?? bySize ?? first(BARE_ARC, text))?.ends ?? "";
  if (byPoint) return { a, b, mode: byPoint.not ? "notContaining" : "containing", ref: byPoint.ref };
  if (bySize) return { a, b, mode: bySize.size === "nhỏ" ? "minor" : "major" };
  if (!a) return undefined;
  // Of a side of an inscribed triangle it is the arc beyond the side, else the small one.
  const corners = [INSCRIBED_TRIANGLE, CIRCLE_ABOUT_TRIANGLE]
    .flatMap((form) => all<"name" | "O">(form, problem))
    .find(({ name }) => name.includes(a) && name.includes(b));
  const ref = [...(corners?.name ?? "")].find((corner) => corner !== a && corner !== b);
  return ref ? { a, b, mode: "notContaining", ref } : { a, b, mode: "minor" };
}

/** The arc on which the text puts the point P. */
export function readArcChoice(text: string, P: string, problem: string): ArcChoice | undefined {
  const arc = findArc(text, problem);
  const names = arc && [arc.a, arc.b, ...(arc.ref ? [arc.ref] : [])];
  return names && new Set([...names, P]).size === names.length + 1 ? arc : undefined;
}

/** "MA < MB", "AM < BM" */
const CHORDS = about(
  (P: string, a: string, b: string) =>
    phrase`${P}${named("one", `${a}|${b}`)}~${named("sign", "[<>]")}~${P}${named("two", `${a}|${b}`)}${CAPITALS_END}|${named("one", `${a}|${b}`)}${P}~${named("sign", "[<>]")}~${named("two", `${a}|${b}`)}${P}${CAPITALS_END}`,
);

/** Where on the arc from a (0) to b (1) a point stands that is nearer to one end. */
export function arcParamFromChordInequality(
  text: string,
  P: string,
  a: string,
  b: string,
): number | undefined {
  const chords = first(CHORDS(P, a, b), text);
  if (!chords || chords.one === chords.two) return undefined;
  return (chords.sign === "<" ? chords.one : chords.two) === a ? 0.35 : 0.65;
}

// ---------------------------------------------------------------------------------------------------------------
// Triangles in a circle

const REFERENCE =
  `(?: (?:\\(~${named("O", CIRCLE_NAME)}~(?:[;,][^()]*)?\\)|tâm ${named("O", CIRCLE_NAME)}))?` as const;
const INSCRIBED_TRIANGLE = phrase`${namedTriangle("name")}${gap(40)}nội~tiếp(?: trong)?(?: đường~tròn)?${REFERENCE}`;
const CIRCLE_ABOUT_TRIANGLE = phrase`(?<!tâm\s)đường~tròn${REFERENCE} ngoại~tiếp ${namedTriangle("name")}`;
