import { NAME_END } from "../../text/labels";
import { named, phrase, WORD_END } from "../../text/phrase";
import { CIRCLE_WORD } from "./words";

/** O of "O" and of "O_c" */
export const centreOf = (circle: string): string => circle.replace(/_c$/, "");

/** "O", "O'", "O1" */
export const CIRCLE_NAME = "[A-Z](?:['′]|\\d)?";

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

// ---------------------------------------------------------------------------------------------------------------
// Circles that a relation to other figures defines

// ---------------------------------------------------------------------------------------------------------------
// Touch points
