/**
 * Scenes that were kept with a picture. They come with other people's notebooks, so nothing in
 * them is trusted: an element that can't be placed is left out, a field that holds something else
 * than its kind expects counts as missing. What this version doesn't know stays as it is.
 */
import { isRecord, type JsonRecord } from "../common/json";
import { FARTHEST, type LabElement, MAX_TEXT, type WiredComponent } from "./model";
import { kindOf } from "./registry";
import { copyOf, normalizeEls, uid } from "./scene";

/** Far more than anybody draws. Wires, rays and faces of glass are all tried against one another. */
const MAX_ELEMENTS = 1000;
const MAX_CORNERS = 100;

const isNear = (value: unknown): value is number => typeof value === "number" && Math.abs(value) <= FARTHEST;
const isSize = (value: unknown): boolean => isNear(value) && value >= 0;
const isText = (value: unknown): boolean => typeof value === "string" && value.length <= MAX_TEXT;
const isPoint = (value: unknown): boolean => isRecord(value) && isNear(value.x) && isNear(value.y);
const isPath = (value: unknown): boolean =>
  Array.isArray(value) && value.length > 0 && value.length <= MAX_CORNERS && value.every(isPoint);

const all = (fields: string, fits: (value: unknown) => boolean) =>
  fields.split(/\s+/).map((field) => [field, fits] as const);

/** What the fields hold that an element may lack. Any value will do for yes or no. */
const OPTIONAL = new Map([
  ...all(
    "w h r d t c s f ch rx ry lx ly len size amp lambda level turns loops coils count rings order",
    isSize,
  ),
  ...all("q side ang phase floor xa xb sx sy sp ga gb liquid", isNear),
  ...all(
    `label blabel ilabel xl yl text top bottom expr sym z shells rows cols
    kind dir idir color fill lcolor lensId from`,
    isText,
  ),
]);

/** The elements of a stored scene, as a copy. */
export function readElements(stored: unknown): LabElement[] {
  if (!isRecord(stored) || !Array.isArray(stored.els)) return [];
  const ids = new Set<unknown>();
  const elements = copyOf(stored.els.slice(0, MAX_ELEMENTS)).flatMap((value: unknown) => {
    if (!isRecord(value) || typeof value.type !== "string" || !mend(value)) return [];
    if (typeof value.id !== "string" || ids.has(value.id)) value.id = uid();
    ids.add(value.id);
    return [value as JsonRecord & (LabElement | WiredComponent)];
  });
  return normalizeEls(elements);
}

/** Takes out the fields that don't fit. False when the element can't be without one of them. */
function mend(element: JsonRecord): boolean {
  const kind = kindOf(element as JsonRecord & LabElement);
  if (!kind) return true;
  const points: readonly string[] = element.type === "comp" && !("p" in element) ? ["a", "b"] : kind.points;
  const numbers: readonly string[] = kind.numbers ?? [];
  for (const [field, value] of Object.entries(element))
    if (!points.includes(field) && !numbers.includes(field) && OPTIONAL.get(field)?.(value) === false)
      delete element[field];
  return (
    points.every((field) => (field === "pts" ? isPath : isPoint)(element[field])) &&
    numbers.every((field) => isNear(element[field]))
  );
}
