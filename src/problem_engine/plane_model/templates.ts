/** Where points stand whose place the statement leaves open. */
import type { Coord, Coords, Shape } from "./intents";

const SQRT3 = Math.sqrt(3);

/** Corners in the order of the labels. The first variant of a shape serves for unknown ones. */
// biome-ignore format: one line each
const TEMPLATES: Record<Shape, Readonly<Record<string, readonly Coord[]>>> = {
  triangle: {
    any: [[2, 3], [0, 0], [5, 0]],
    equilateral: [[2, 2 * SQRT3], [0, 0], [4, 0]],
    "isoceles-AB": [[0, 0], [4, 0], [2, 3]],
    "isoceles-BC": [[0, 3], [-2, 0], [2, 0]],
    "isoceles-CA": [[0, 0], [2, 3], [4, 0]],
    "right-at-A": [[0, 0], [4, 0], [0, 3]],
    "right-at-B": [[0, 0], [4, 0], [4, 3]],
    "right-at-C": [[0, 0], [6, 0], [3, 3]],
  },
  square: { standard: [[0, 0], [4, 0], [4, 4], [0, 4]] },
  rectangle: {
    standard: [[0, 0], [4, 0], [4, 2.5], [0, 2.5]],
    wide: [[0, 0], [4, 0], [4, 2.5], [0, 2.5]],
    tall: [[0, 0], [2.5, 0], [2.5, 4], [0, 4]],
  },
  rhombus: { standard: [[-2, 0], [0, -1.5], [2, 0], [0, 1.5]] },
  trapezoid: {
    right: [[0, 0], [5, 0], [3, 3], [0, 3]],
    isoceles: [[0, 0], [5, 0], [4, 3], [1, 3]],
    general: [[0, 0], [5, 0], [3.5, 3], [1, 3]],
  },
  parallelogram: { standard: [[0, 0], [4, 0], [5, 3], [1, 3]] },
  quadrilateral: {
    any: [[0, 0], [5, 0], [4.5, 3.5], [0.5, 3]],
    kite: [[1.8, 5], [0, 3.4], [1.8, 0], [3.6, 3.4]],
  },
};

/** The variant itself when the shape has it, else the shape's first. */
export function knownVariant(shape: Shape, variant: string): string {
  const variants = Object.keys(TEMPLATES[shape] ?? {});
  return variants.includes(variant) ? variant : (variants[0] ?? "any");
}

/** The corners of a shape, or null when there is no such shape. */
export const shapeTemplate = (shape: Shape, variant: string): readonly Coord[] | null =>
  TEMPLATES[shape]?.[knownVariant(shape, variant)] ?? null;

/** Moves the figure into the corner of the axes and scales its larger extent to 5. */
export function fitIntoFive(coords: Coords): Coords {
  const places = Object.values(coords);
  const [xs, ys] = [places.map(([x]) => x), places.map(([, y]) => y)];
  const [left, bottom] = [Math.min(...xs), Math.min(...ys)];
  const scale = 5 / Math.max(Math.max(...xs) - left, Math.max(...ys) - bottom);
  return Object.fromEntries(
    Object.entries(coords).map(([label, [x, y]]) => [label, [(x - left) * scale, (y - bottom) * scale]]),
  );
}

/** Taken in turn by free points. */
// biome-ignore format: one line
export const FREE_POINT_RING: readonly Coord[] = [[3, 3], [-3, 3], [3, -3], [-3, -3], [4, 0], [-4, 0], [0, 4], [0, -4]];

/** The step by which a point leaves a place that is taken. */
export const SIDESTEP: Coord = [1.4, 1.1];

/** Taken in turn along segments and along lines, from the first point (0) to the second (1). */
export const DEFAULT_SEGMENT_PARAMS = [0.4, 0.72, 0.22, 0.85];
export const DEFAULT_LINE_PARAMS = [0.72, 0.35, 1.15, -0.35];
