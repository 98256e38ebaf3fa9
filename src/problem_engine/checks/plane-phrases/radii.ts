/** The radius that a statement calls R. */

import { first, named, phrase } from "../../text/phrase";
import { tangentCircleName } from "./circle-names";
import { pointsKnownOnCircleBefore } from "./circle-points";
import { CIRCLE_NAME, centreOf } from "./circle-text";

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
