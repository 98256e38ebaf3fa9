/**
 * The base of a solid laid out in the plane, and points built from its vertices.
 *
 * A base is told as a figure and the place of its special vertex or edge. What does not fit the labels or has no size
 * gives null, and the caller keeps its default polygon.
 */
import { add, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import type { BaseLayout, BaseShape, PointExpr } from "../space_model/solid-types";

// ---------------------------------------------------------------------------------------------------------------
// Shapes

type Corners = readonly Vec2[];
const corners = (...places: [number, number][]): Corners => places.map(([x, y]) => vec2(x, y));

/** The corners in order, and the place among the labels of the one that comes first. */
interface PlacedShape {
  readonly corners: Corners | null;
  readonly start: number;
}

const FIXED: Partial<Record<BaseShape["kind"], Corners>> = {
  "equi-tri": [90, 210, 330].map((angle) => onCircle(1.4, angle)),
  square: corners([-1, -1], [1, -1], [1, 1], [-1, 1]),
  rectangle: corners([-1.5, -1], [1.5, -1], [1.5, 1], [-1.5, 1]),
  parallelogram: corners([-1.4, -1], [1, -1], [1.4, 1], [-1, 1]),
  "general-quad": corners([-1.5, -1], [1.5, -1], [0.9, 1.3], [-0.6, 0.4]),
  // Of bases 2 : 1 the parallel to a leg through the middle of the long one would meet a corner.
  trap: corners([-1.6, -1], [1.6, -1], [0.96, 1], [-0.96, 1]),
  "half-hex": corners(
    [-1.6, -0.7],
    [1.6, -0.7],
    [0.8, 0.8 * Math.sqrt(3) - 0.7],
    [-0.8, 0.8 * Math.sqrt(3) - 0.7],
  ),
  "iso-tri": corners([0, 1.3], [-1.3, -0.9], [1.3, -0.9]),
};

export function onCircle(radius: number, degrees: number): Vec2 {
  const angle = (degrees * Math.PI) / 180;
  return vec2(radius * Math.cos(angle), radius * Math.sin(angle));
}

function rightTriangle(isIsosceles: boolean): Corners {
  const [along, up] = isIsosceles ? [2.3, 2.3] : [2.7, 2];
  return corners([0, 0], [along, 0], [0, up]);
}

/** Of a rhombus whose angle is not told. */
const SOME_ANGLE = 70;

function rhombus(degrees = SOME_ANGLE): Corners | null {
  const half = (degrees * Math.PI) / 360;
  if (!(half > 0.1 && half < Math.PI / 2 - 0.1)) return null;
  const [down, right] = [2 * Math.cos(half), 2 * Math.sin(half)];
  return corners([0, -down], [right, 0], [0, down], [-right, 0]);
}

/** The side with both right angles is the bottom; of the parallel ones the right or the left is longer. */
function rightTrapezoid(isRightLonger: boolean): Corners {
  const [left, right] = isRightLonger ? [0.2, 1.6] : [1.6, 0.2];
  return corners([-1.2, -1.2], [1.2, -1.2], [1.2, right], [-1.2, left]);
}

/** Where an edge begins in the order of the labels, whichever way round it is written. */
export function edgeStart(labels: readonly string[], a: string, b: string): number {
  const [i, j] = [labels.indexOf(a), labels.indexOf(b)];
  if (i < 0 || j < 0) return -1;
  if ((i + 1) % labels.length === j) return i;
  return (j + 1) % labels.length === i ? j : -1;
}

type RightTrapezoid = Extract<BaseShape, { kind: "right-trap" }>;
/** Of its parallel sides the one after the upright side; when nothing tells, the first vertex lies on the longer one. */
function isNextLonger({ at: [p], long }: RightTrapezoid, labels: readonly string[]): boolean {
  const next = labels[(labels.indexOf(p) + 1) % labels.length]!;
  return long ? long.includes(next) : next === labels[0];
}

function placeShape(shape: BaseShape, labels: readonly string[]): PlacedShape {
  const fixed = FIXED[shape.kind] ?? null;
  switch (shape.kind) {
    case "right-tri":
      return { corners: rightTriangle(shape.iso === true), start: labels.indexOf(shape.at) };
    case "iso-tri":
      return { corners: fixed, start: labels.indexOf(shape.at) };
    case "rhombus":
      return { corners: rhombus(shape.angleAt0), start: 0 };
    case "right-trap": {
      const [p, q] = shape.at;
      const start = labels.indexOf(p);
      return {
        corners: rightTrapezoid(isNextLonger(shape, labels)),
        start: labels[(start + 1) % labels.length] === q ? start : -1,
      };
    }
    case "trap":
    case "half-hex": {
      const [p, q] = shape.long;
      const [i, j] = [labels.indexOf(p), labels.indexOf(q)];
      if (i < 0 || j < 0) return { corners: null, start: -1 };
      return { corners: fixed, start: (i + 1) % labels.length === j ? i : j };
    }
    default:
      return { corners: fixed, start: 0 };
  }
}

/** The base with its middle at the origin; its vertices stand in the order of the shape's corners. */
export function layoutBaseShape(shape: BaseShape, labels: readonly string[]): BaseLayout | null {
  const { corners: places, start } = placeShape(shape, labels);
  if (!places || start < 0 || places.length !== labels.length) return null;
  const middle = meanPoint(places);
  return new Map(places.map((place, i) => [labels[(start + i) % labels.length]!, sub(place, middle)]));
}

export const meanPoint = (points: readonly Vec2[]): Vec2 =>
  scale(points.reduce(add, vec2(0, 0)), 1 / points.length);

/** The same with each label replaced that has an entry in `renames`. */
export const renameLabels = <Told extends BaseShape | PointExpr>(
  told: Told,
  renames: ReadonlyMap<unknown, string>,
): Told => JSON.parse(JSON.stringify(told), (_, part) => renames.get(part) ?? part);
