/**
 * Is each drawn shape what the statement calls it? Corners may come from other
 * steps than the shape's own, and then nothing but this check holds them to it.
 */

import type { ConstructionSpec } from "../plane_model/entities";
import type { Coord, DrawShapeIntent, Intent2d } from "../plane_model/intents";
import { equal, QUAD_FORMS } from "../plane_model/quad-forms";
import { perpendicular, type Relation } from "../plane_model/relax";
import { Resolver2d } from "../plane_model/resolver";
import { shapeTemplate } from "../plane_model/templates";

const TOLERANCE = 2e-3;

const TRIANGLES = new Map<string, (a: string, b: string, c: string) => readonly Relation[]>([
  ["equilateral", (a, b, c) => [equal([a, b], [b, c]), equal([a, b], [a, c])]],
  ["isoceles-BC", (a, b, c) => [equal([a, b], [a, c])]],
  ["isoceles-CA", (a, b, c) => [equal([b, a], [b, c])]],
  ["isoceles-AB", (a, b, c) => [equal([c, a], [c, b])]],
  ["right-at-A", (a, b, c) => [perpendicular([a, b], [a, c])]],
  ["right-at-B", (a, b, c) => [perpendicular([b, a], [b, c])]],
  ["right-at-C", (a, b, c) => [perpendicular([c, a], [c, b])]],
]);

/** What sets a right or an isosceles trapezoid apart: where its own layout has right angles, or equal legs. */
function relationsOfTrapezoid({ variant, labels, explicitCoords }: DrawShapeIntent): Relation[] {
  const template = shapeTemplate("trapezoid", variant);
  const placeOf = (label: string): Coord =>
    explicitCoords?.[label] ?? template?.[labels.indexOf(label)] ?? [0, 0];
  const holds = (relation: Relation): boolean => Math.abs(relation(placeOf)) < TOLERANCE;
  const [a = "", b = "", c = "", d = ""] = labels;
  if (variant === "right")
    return labels
      .map((corner, i) => perpendicular([corner, labels.at(i - 1)!], [corner, labels[(i + 1) % 4]!]))
      .filter(holds);
  return variant === "isoceles" ? [equal([a, d], [b, c]), equal([a, b], [d, c])].filter(holds) : [];
}

/** What makes the corners this shape. */
export function relationsOfShape(intent: DrawShapeIntent): readonly Relation[] {
  const { shape, variant, labels } = intent;
  const [a = "", b = "", c = "", d = ""] = labels;
  const relations =
    shape === "triangle" ? TRIANGLES.get(variant)?.(a, b, c) : QUAD_FORMS[shape]?.(a, b, c, d);
  return [...(relations ?? []), ...(shape === "trapezoid" ? relationsOfTrapezoid(intent) : [])];
}

/** The shapes that don't have the form the rules read. */
export function findMisshapen(intents: readonly Intent2d[], spec: ConstructionSpec): DrawShapeIntent[] {
  const { coord } = new Resolver2d(spec);
  // Of a corner without a place nothing is known.
  return intents
    .filter((intent) => intent.op === "draw-shape")
    .filter((shape) => relationsOfShape(shape).some((off) => Math.abs(off(coord)) > TOLERANCE));
}
