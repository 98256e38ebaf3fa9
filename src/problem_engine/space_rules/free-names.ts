/** How statements name things in free space, and which things the names stand for. */
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import type { Thing } from "./free-things";
import { LINE_NAME_PATTERN, normalizeLabel } from "./words";

/**
 * Has no `NAME_END` of its own, unlike `RAY` and `SEGMENT`, so that labels can be joined into
 * longer names.
 */
export const LABEL = DOUBLE_PRIMED();
export const PLANE_LETTER = "[A-Zαβγδφπ](?:['′]|\\d)?";
export const RAY = `${LABEL}[t-z](?:['′]|\\d)?${NAME_END}`;
export const SEGMENT = `${LABEL}${LABEL}${NAME_END}`;
export const LINE = `(?:${LINE_NAME_PATTERN}|${LABEL}(?:${LABEL}|[t-z]))`;

export const namesOf = (text: string): string[] => splitPointLabels(text).map(normalizeLabel);
/**
 * Without brackets and spaces "(P)" and "P" give one name.
 */
export const letterOf = (text: string): string => normalizeLabel(text.replace(/[()\s]/g, ""));
/**
 * `points` is left out, not set to an empty list, when the text holds no labels: "d" has a name
 * alone, "AB" has its two ends as well.
 */
export const lineOf = (text: string): Thing => {
  const points = namesOf(text);
  return { kind: "line", name: letterOf(text), ...(points.length > 0 ? { points } : {}) };
};
export const planeOf = (text: string): Thing => ({ kind: "plane", name: letterOf(text) });
