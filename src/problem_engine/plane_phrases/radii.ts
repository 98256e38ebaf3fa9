/**
 * Lengths as multiples of a circle's radius: "OA = 2R", "AC = R√3", or "AC = 5 cm" where the radius is known. So a
 * point outside gets its distance.
 */

import { type AddPointIntent, makeAddPointIntent } from "../plane_model/intents";
import { about, first, named, phrase } from "../text/phrase";
import { tangentCircleName } from "./circle-names";
import { pointsKnownOnCircleBefore } from "./circle-points";
import { parseSize, readRadius, SIZE } from "./circle-sizes";
import { CIRCLE_NAME, centreOf } from "./circle-text";

const VALUE = `${named("size", SIZE)}(?![²³^])` as const;
const LENGTH_OF = about`(?<![A-Z]|[·×+−-]~|(?:đến|tới) (?:dây )?)(?:(?:$1$2|$2$1)~(?:=|bằng|dài))~${VALUE}`;

export function lengthInRadii(
  [a = "", b = ""]: Iterable<string>,
  circle: string,
  problem: string,
): number | undefined {
  const size = parseSize(first(LENGTH_OF(a, b), problem)?.size ?? "");
  if (!size || /^r$/i.test(size.unit)) return size?.times;
  const radius = size.unit ? undefined : readRadius(centreOf(circle), problem);
  return radius && size.times / radius;
}

const WITH_R = phrase`\(~${named("O", CIRCLE_NAME)}~[;,]~R~\)`;

/** The centre of the circle whose radius the statement calls R. */
export function findRadiusCentre(text: string): string | undefined {
  const centre = centreOf(tangentCircleName(text) ?? "");
  const isAnother = (first(WITH_R, text)?.O ?? centre) !== centre || /đồng\s?tâm/u.test(text);
  return centre.length === 1 && !isAnother ? centre : undefined;
}

/** A radius by two points, "OA". */
export function findRadius(text: string): string | undefined {
  const centre = findRadiusCentre(text);
  const end =
    centre && [...pointsKnownOnCircleBefore(text, text.length, centre)].find(({ length }) => length === 1);
  return end && centre + end;
}

/** A point outside the circle: anywhere out there, or as far from the centre as the statement says. */
export function placeOutside(point: string, circle: string, problem: string): AddPointIntent {
  const radii = lengthInRadii(circle.charAt(0) + point, circle, problem) ?? 0;
  return makeAddPointIntent(point, { kind: "externalToCircle", circle, ...(radii > 1 ? { radii } : {}) });
}
