/**
 * Places the corners of a parallelogram, rectangle or rhombus so that they have the stated proportions and angles.
 * `trapezoid-layout.ts` does the same for trapezoids.
 *
 * A layout counts only when every stated relation holds in it; without one the shape's template serves.
 */

import {
  type Quad,
  RelatedLengths,
  readDirections,
  readInnerAngles,
  readQuadAngles,
  readQuadLengthRelations,
} from "../plane_facts/quad-facts";
import type { Angles } from "../plane_facts/triangle-facts";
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
import { shapeTemplate } from "../plane_model/templates";
import { sortedPairKey } from "../text/labels";
import { degToRad, radToDeg } from "../text/lengths";
import { layoutTrapezoid } from "./trapezoid-layout";

interface QuadLayout {
  readonly variant: string;
  readonly coords: Coords;
}

/** The larger extent of a figure that is laid out from its facts. */
const SIZE = 5;
const ANGLE_AGREES = 1e-6;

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
    shape === "trapezoid"
      ? layoutTrapezoid(problem, variant, labels, lengths, angles)
      : layoutByShape(shape, labels, lengths, angles);
  if (layout && allHold(stated, layout.coords))
    return { ...layout, coords: scaleLayoutToFive(layout.coords) };
  if (stated.length === 0 || shape === "square") return undefined;

  const start = layout?.coords ?? placeCorners(labels, shapeTemplate(shape, variant) ?? []);
  const [a, b, c, d] = labels;
  const flat = [a + b, a + c].find((pair) => allHold([level(pair)], start));
  const kept = [...relationsOfShape(shape, variant, labels, start), ...(flat ? [level(flat)] : [])];
  const coords = relax(start, [...kept, ...stated]);
  const isTrapezoid = !coords || !allHold([parallel(a + b, c + d), parallel(a + d, b + c)], coords);
  return coords && isConvex(labels, coords) && (shape !== "trapezoid" || isTrapezoid)
    ? { variant: layout?.variant ?? variant, coords: scaleLayoutToFive(coords) }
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
    const isosceles = variant === "isoceles" ? [lengthRatio(leg, other, 1)] : [];
    return [parallel(base, across), ...isosceles];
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

function layoutByShape(
  shape: Shape,
  labels: Quad,
  lengths: RelatedLengths,
  angles: Angles,
): QuadLayout | undefined {
  const layouts = { parallelogram: placeParallelogram, rectangle: placeRectangle, rhombus: placeRhombus };
  const place = shape in layouts ? layouts[shape as keyof typeof layouts] : undefined;
  const corners = place?.(new Sides(labels, lengths), angleAtFirst(labels, angles), angles.size > 0);
  if (!corners) return undefined;
  return { variant: shape === "rectangle" ? "wide" : "standard", coords: placeCorners(labels, corners) };
}

/** The proportions of a parallelogram, whose opposite sides are equal. */
class Sides {
  readonly next: readonly string[];
  readonly previous: readonly string[];
  readonly diagonals: readonly [string, string];

  constructor(
    [a, b, c, d]: Quad,
    private readonly lengths: RelatedLengths,
  ) {
    this.next = [sortedPairKey(a, b), sortedPairKey(c, d)];
    this.previous = [sortedPairKey(a, d), sortedPairKey(b, c)];
    this.diagonals = [sortedPairKey(a, c), sortedPairKey(b, d)];
  }

  /** The first known ratio of one of `above` to one of `below`. */
  ratio(above: readonly string[], below: readonly string[]): number | undefined {
    return above
      .flatMap((a) => below.map((b) => this.lengths.ratio(a, b)))
      .find((ratio) => ratio !== undefined);
  }
}

/** Corners of a parallelogram and their opposites share the angle, neighbours add up to 180°. */
function angleAtFirst(labels: Quad, angles: Angles): number | undefined {
  const sizes = [...angles].map(([corner, size]) => (labels.indexOf(corner) % 2 === 0 ? size : 180 - size));
  const [size] = sizes;
  const agree = size !== undefined && sizes.every((other) => Math.abs(other - size) <= ANGLE_AGREES);
  return agree && size > 0 && size < 180 ? size : undefined;
}

type Corners = readonly [Coord, Coord, Coord, Coord];

function placeParallelogram(
  sides: Sides,
  stated: number | undefined,
  hasAngles: boolean,
): Corners | undefined {
  const ratio = sides.ratio(sides.previous, sides.next);
  const angle = stated ?? angleFromDiagonal(sides, ratio);
  if ((ratio === undefined && angle === undefined) || (hasAngles && stated === undefined)) return undefined;
  const length = 4 * (ratio ?? Math.sqrt(10) / 4);
  const direction = angle === undefined ? Math.atan2(3, 1) : degToRad(angle);
  const [x, y] = [length * Math.cos(direction), length * Math.sin(direction)];
  return [
    [0, 0],
    [4, 0],
    [4 + x, y],
    [x, y],
  ];
}

/** The law of cosines at the first corner, or at its neighbour for the diagonal that starts there. */
function angleFromDiagonal(sides: Sides, ratio: number | undefined): number | undefined {
  if (ratio === undefined) return undefined;
  const [across, along] = sides.diagonals.map((diagonal) => sides.ratio([diagonal], sides.next));
  const cosine = (diagonal: number) => (1 + ratio ** 2 - diagonal ** 2) / (2 * ratio);
  const value = along !== undefined ? cosine(along) : across !== undefined ? -cosine(across) : Number.NaN;
  return Math.abs(value) < 1 ? radToDeg(Math.acos(value)) : undefined;
}

function placeRectangle(sides: Sides, angle: number | undefined, hasAngles: boolean): Corners | undefined {
  if (hasAngles && (angle === undefined || Math.abs(angle - 90) > ANGLE_AGREES)) return undefined;
  const overNext = sides.ratio(sides.diagonals, sides.next) ?? 0;
  const overPrevious = sides.ratio(sides.diagonals, sides.previous) ?? 0;
  const ratio =
    sides.ratio(sides.previous, sides.next) ??
    (overNext > 1 ? Math.sqrt(overNext ** 2 - 1) : undefined) ??
    (overPrevious > 1 ? 1 / Math.sqrt(overPrevious ** 2 - 1) : undefined);
  if (ratio === undefined) return undefined;
  return [
    [0, 0],
    [4, 0],
    [4, 4 * ratio],
    [0, 4 * ratio],
  ];
}

/** The diagonals cross at right angles: half the angle at a corner fixes their ratio. */
function placeRhombus(sides: Sides, angle: number | undefined, hasAngles: boolean): Corners | undefined {
  const [first, second] = sides.diagonals;
  const allSides = [...sides.next, ...sides.previous];
  const between = sides.ratio([second], [first]);
  const [long, short] = [sides.ratio([first], allSides) ?? 2, sides.ratio([second], allSides) ?? 2];
  const half = hasAngles
    ? angle && degToRad(angle) / 2
    : between !== undefined
      ? Math.atan(between)
      : long < 2
        ? Math.acos(long / 2)
        : short < 2
          ? Math.asin(short / 2)
          : undefined;
  if (half === undefined) return undefined;
  const [x, y] = [2 * Math.cos(half), 2 * Math.sin(half)];
  return [
    [-x, 0],
    [0, -y],
    [x, 0],
    [0, y],
  ];
}

// ---------------------------------------------------------------------------------------------------------------

/** Moves the figure into the corner of the axes and scales its larger extent to 5. */
function scaleLayoutToFive(coords: Coords): Coords {
  const places = Object.values(coords);
  const [xs, ys] = [places.map(([x]) => x), places.map(([, y]) => y)];
  const [left, bottom] = [Math.min(...xs), Math.min(...ys)];
  const scale = SIZE / Math.max(Math.max(...xs) - left, Math.max(...ys) - bottom);
  return Object.fromEntries(
    Object.entries(coords).map(([label, [x, y]]) => [label, [(x - left) * scale, (y - bottom) * scale]]),
  );
}
