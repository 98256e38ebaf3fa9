/**
 * Moves the corners of a quadrilateral from its template to where it has the stated proportions and angles.
 * `trapezoid-layout.ts` tells where a trapezoid starts: which of its sides are parallel, and which is the longer.
 */

import {
  type Quad,
  RelatedLengths,
  readDirections,
  readInnerAngles,
  readQuadAngles,
  readQuadLengthRelations,
} from "../plane_facts/quad-facts";
import { relationsOfShape, standsOnLonger, turnsOneWay } from "../plane_model/forms";
import { type Coord, type Coords, makeDrawShapeIntent, type Shape } from "../plane_model/intents";
import { allHold, angleSize, level, parallel, relax } from "../plane_model/relax";
import { fitIntoFive, shapeTemplate } from "../plane_model/templates";
import { layoutTrapezoid } from "./trapezoid-layout";

export function solveQuadLayout(
  problem: string,
  shape: Shape,
  variant: string,
  labels: Quad,
): { variant: string; coords: Coords } | undefined {
  const angles = readQuadAngles(problem, labels);
  const lengths = RelatedLengths.from(readQuadLengthRelations(problem, labels));
  if (!angles || !lengths || new Set(labels).size !== 4) return undefined;
  const stated = [
    ...lengths.relations,
    ...[...angles].map(([corner, degrees]) => angleSize(cornerName(labels, corner), degrees)),
    ...readInnerAngles(problem, labels),
    ...readDirections(problem, labels),
  ];
  const layout =
    shape === "trapezoid" ? layoutTrapezoid(problem, variant, labels, lengths, angles) : undefined;
  if (layout && allHold(stated, layout.coords)) return { ...layout, coords: fitIntoFive(layout.coords) };
  if (stated.length === 0 || shape === "square") return undefined;

  const [a, b, c, d] = labels;
  const base = [parallel(a + b, c + d), parallel(a + d, b + c)];
  const template: Coords = layout?.coords ?? placeCorners(labels, shapeTemplate(shape, variant) ?? []);
  const usual = [turnsOneWay(labels), ...standsOnLonger(labels, (label) => template[label]!)];
  for (const start of listStarts(shape, labels, template)) {
    const flat = [a + b, c + d, a + c].find((pair) => allHold([level(pair)], start));
    const coords = relax(start, [
      ...relationsOfShape(makeDrawShapeIntent(shape, labels, variant, start)),
      ...(flat ? [level(flat)] : []),
      ...stated,
    ]);
    if (!coords || (shape === "trapezoid" && allHold(base, coords))) continue;
    if (usual.every(({ off, tolerance }) => Math.abs(off((label) => coords[label]!)) <= tolerance))
      return { variant: layout?.variant ?? variant, coords: fitIntoFive(coords) };
  }
  return undefined;
}

/** Where nothing tells the longer base, either may be it. Of two places that the sizes leave to a corner, a low start finds the nearer one. */
function listStarts(shape: Shape, labels: Quad, template: Coords): Coords[] {
  const [a, b, c, d] = labels;
  const orders: Quad[] = shape === "trapezoid" ? [labels, [d, c, b, a], [b, a, d, c]] : [labels];
  const corners = labels.map((label) => template[label]!);
  return [1, 0.4].flatMap((height) =>
    orders.map((order) =>
      placeCorners(
        order,
        corners.map(([x, y]) => [x, height * y]),
      ),
    ),
  );
}

const placeCorners = (labels: Quad, corners: readonly Coord[]): Coords =>
  Object.fromEntries(labels.map((label, i) => [label, corners[i] ?? [0, 0]]));

/** The angle at a corner by its three labels. */
function cornerName(labels: Quad, corner: string): string {
  const i = labels.indexOf(corner);
  return labels[(i + 3) % 4]! + corner + labels[(i + 1) % 4]!;
}
