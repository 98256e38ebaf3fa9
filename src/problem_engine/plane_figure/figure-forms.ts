/**
 * Is each drawn shape what the statement calls it? Corners may come from other
 * steps than the shape's own, and then nothing but this check holds them to it.
 */

import type { ConstructionSpec } from "../plane_model/entities";
import type { Coord, DrawShapeIntent, Intent2d, Shape } from "../plane_model/intents";
import { lengthRatio, parallel, perpendicular, type Relation } from "../plane_model/relax";
import { Resolver2d } from "../plane_model/resolver";
import { shapeTemplate } from "../plane_model/templates";

const TOLERANCE = 2e-3;

type Form = (a: string, b: string, c: string, d: string) => readonly Relation[];
const equal = (one: readonly string[], two: readonly string[]): Relation => lengthRatio(one, two, 1);
const parallelogram: Form = (a, b, c, d) => [parallel([a, b], [d, c]), parallel([a, d], [b, c])];
const rectangle: Form = (a, b, c, d) => [...parallelogram(a, b, c, d), perpendicular([a, b], [a, d])];
const rhombus: Form = (a, b, c, d) => [...parallelogram(a, b, c, d), equal([a, b], [a, d])];
/** The statement may name the corners so that either pair of sides is parallel. */
const trapezoid: Form = (a, b, c, d) => {
  const pairs = parallelogram(a, b, c, d);
  return [(at) => Math.min(...pairs.map((pair) => Math.abs(pair(at))))];
};

const QUADRILATERALS: { [S in Shape]?: Form } = {
  square: (a, b, c, d) => [...rectangle(a, b, c, d), equal([a, b], [a, d])],
  rectangle,
  rhombus,
  parallelogram,
  trapezoid,
};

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
    shape === "triangle" ? TRIANGLES.get(variant)?.(a, b, c) : QUADRILATERALS[shape]?.(a, b, c, d);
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
