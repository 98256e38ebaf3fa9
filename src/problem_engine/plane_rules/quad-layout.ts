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
import type { Coord, Coords, Shape } from "../plane_model/intents";
import {
  allHold,
  angleSize,
  lengthRatio,
  level,
  parallel,
  perpendicular,
  type Relation,
  relax,
} from "../plane_model/relax";
import { fitIntoFive, shapeTemplate } from "../plane_model/templates";
import { layoutTrapezoid } from "./trapezoid-layout";

interface QuadLayout {
  readonly variant: string;
  readonly coords: Coords;
}

export function solveQuadLayout(
  problem: string,
  shape: Shape,
  variant: string,
  labels: Quad,
): QuadLayout | undefined {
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

  const start = layout?.coords ?? placeCorners(labels, shapeTemplate(shape, variant) ?? []);
  const [a, b, c, d] = labels;
  const flat = [a + b, a + c].find((pair) => allHold([level(pair)], start));
  const kept = [...relationsOfShape(shape, variant, labels, start), ...(flat ? [level(flat)] : [])];
  const coords = relax(start, [...kept, ...stated]);
  const isTrapezoid = !coords || !allHold([parallel(a + b, c + d), parallel(a + d, b + c)], coords);
  return coords && isConvex(labels, coords) && (shape !== "trapezoid" || isTrapezoid)
    ? { variant: layout?.variant ?? variant, coords: fitIntoFive(coords) }
    : undefined;
}

const placeCorners = (labels: Quad, corners: readonly Coord[]): Coords =>
  Object.fromEntries(labels.map((label, i) => [label, corners[i] ?? [0, 0]]));

/** The angle at a corner by its three labels. */
function cornerName(labels: Quad, corner: string): string {
  const i = labels.indexOf(corner);
  return labels[(i + 3) % 4]! + corner + labels[(i + 1) % 4]!;
}

/** What makes the four points this shape. A trapezoid keeps the bases that it starts with. */
function relationsOfShape(shape: Shape, variant: string, [a, b, c, d]: Quad, start: Coords): Relation[] {
  if (shape === "quadrilateral") return [];
  if (shape === "trapezoid") {
    const hasFirstBase = allHold([parallel(a + b, c + d)], start);
    const [base, across, leg, other] = hasFirstBase
      ? [a + b, c + d, a + d, b + c]
      : [b + c, a + d, a + b, c + d];
    const upright = [leg, other].map((side) => perpendicular(base, side));
    const kind = {
      isoceles: [lengthRatio(leg, other, 1)],
      right: upright.filter((relation) => allHold([relation], start)),
    }[variant];
    return [parallel(base, across), ...(kind ?? [])];
  }
  const parallelogram = [parallel(a + b, c + d), parallel(a + d, b + c)];
  if (shape === "rectangle") return [...parallelogram, perpendicular(a + b, a + d)];
  return shape === "rhombus" ? [...parallelogram, lengthRatio(a + b, a + d, 1)] : parallelogram;
}

/** No corner is flat or turned in, so the figure still reads as a quadrilateral. */
function isConvex(labels: Quad, coords: Coords): boolean {
  const turns = labels.map((label, i) => {
    const [[x1, y1], [x2, y2], [x3, y3]] = [label, labels[(i + 1) % 4]!, labels[(i + 2) % 4]!].map(
      (corner) => coords[corner]!,
    ) as [Coord, Coord, Coord];
    const [u, v] = [Math.hypot(x2 - x1, y2 - y1), Math.hypot(x3 - x2, y3 - y2)];
    return ((x2 - x1) * (y3 - y2) - (y2 - y1) * (x3 - x2)) / (u * v);
  });
  return turns.every((turn) => turn > 0.05) || turns.every((turn) => turn < -0.05);
}
