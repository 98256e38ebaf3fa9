/**
 * Is each drawn shape what the statement calls it? Corners may come from other
 * steps than the shape's own, and then nothing but this check holds them to it.
 */

import type { ConstructionSpec } from "../plane_model/entities";
import { FORM_TOLERANCE, relationsOfShape } from "../plane_model/forms";
import type { DrawShapeIntent, Intent2d } from "../plane_model/intents";
import { Resolver2d } from "../plane_model/resolver";

/** The shapes that don't have the form the rules read. */
export function findMisshapen(intents: readonly Intent2d[], spec: ConstructionSpec): DrawShapeIntent[] {
  const { coord } = new Resolver2d(spec);
  // Of a corner without a place nothing is known.
  return intents
    .filter((intent) => intent.op === "draw-shape")
    .filter((shape) => relationsOfShape(shape).some((off) => Math.abs(off(coord)) > FORM_TOLERANCE));
}
