import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END } from "../text/labels";
import { about, all, gap, named, phrase, WORD_END } from "../text/phrase";
import { isNamedBefore } from "./named-before";
import { CIRCLE_WORD } from "./words";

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
/** "Dây AB của (O) đi qua M": the chord does. */
export const OF_NO_LINE = "(?<!(?:tuyến|[Dd]ây)(?: [A-Z]{2})? (?:của|với) (?:đường~tròn )?)";
export const SOME_CIRCLE = phrase`${theCircle("O")}`;
/** The same, or "đường tròn" alone: then the name is "". */
export const someCircle = <Name extends string>(name: Name) =>
  `(?:${theCircle(name)}|(?:nửa )?${CIRCLE_WORD}${WORD_END})` as const;

/** A reference to a circle, its name read as O: "(O; R)", "đường tròn tâm O". */
export const CIRCLE_REFERENCE = phrase`\(~${named("O", CIRCLE_NAME)}~(?:[;,]~${RADIUS}~)?\)|ường~tròn (?:tâm )?${named("O", CIRCLE_NAME)}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Circles that a relation to other figures defines

const IN_OR_ABOUT = "(?:nội|ngoại)~tiếp";

/** Not I of "tâm đường tròn ngoại tiếp và I là tâm …" */
const IN_OR_CIRCUMSCRIBED = about`${IN_OR_ABOUT}(?:(?! cắt )[^.]){0,30}?(?<![A-Z])$1${NAME_END}(?! là )|${withAnyRadius("$1")}${gap(30)}${IN_OR_ABOUT}`;
export const isInOrCircumscribedCircle = (problem: string, O: string): boolean =>
  IN_OR_CIRCUMSCRIBED(O).test(problem);

// ---------------------------------------------------------------------------------------------------------------
// Touch points

const TANGENT_TO = about`tiếp~tuyến(?: |[^.]{0,30}?(?:,|và)~)${CAPITAL("from")}$1${CAPITALS_END}`;
const IS_TANGENCY_POINT = about`${CAPITALS_START}$1${CAPITALS_END}${gap(12, ".()")}là (?:(?:các|hai) )?tiếp~điểm`;

/** "vẽ tiếp tuyến MA": A is where it touches, unless A was there before M. */
export const isTangencyPointName = (problem: string, P: string): boolean =>
  IS_TANGENCY_POINT(P).test(problem) ||
  all(TANGENT_TO(P), problem).some(({ from, at }) => {
    const before = problem.slice(0, at);
    return isNamedBefore(before, from) || !isNamedBefore(before, P);
  });

const HALF_CIRCLE = phrase`nửa (?:đường~tròn|\(~[A-Z])`;
export const isHalfCircleProblem = (problem: string): boolean => HALF_CIRCLE.test(problem);
