/** A shape is drawn to a scale of its own. A circle whose radius is told in the same unit as a side has to take that scale. */

import type { Coord, Intent2d } from "../plane_model/intents";
import { shapeTemplate } from "../plane_model/templates";
import { readRadius } from "../plane_phrases/circle-sizes";
import { readStatedLengths } from "./triangle-facts";

/** Where the first step that tells a place puts the point. */
function findPlace(intents: readonly Intent2d[], label: string): Coord | undefined {
  const shape = intents.find((intent) => intent.op === "draw-shape");
  if (shape)
    return (
      shape.explicitCoords?.[label] ??
      shapeTemplate(shape.shape, shape.variant)?.[shape.labels.indexOf(label)]
    );
  const point = intents.find((intent) => intent.op === "add-point" && intent.name === label);
  return point?.op === "add-point" && point.constraint.kind === "free" ? point.constraint.at : undefined;
}

/** Drawn units for one stated unit. */
function scaleOf(intents: readonly Intent2d[], text: string): number | undefined {
  for (const { side, length } of readStatedLengths(text)) {
    const [a, b] = [...side].map((label) => findPlace(intents, label));
    if (a && b && !length.unit) return Math.hypot(a[0] - b[0], a[1] - b[1]) / length.value;
  }
  return undefined;
}

export function scaleStatedRadii(intents: readonly Intent2d[], text: string): readonly Intent2d[] {
  const scale = scaleOf(intents, text);
  if (!scale) return intents;
  return intents.map((intent) => {
    if (intent.op !== "draw-circle" || !intent.center || !intent.radius) return intent;
    return intent.radius === readRadius(intent.center, text)
      ? { ...intent, radius: intent.radius * scale }
      : intent;
  });
}
