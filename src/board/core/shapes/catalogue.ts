/**
 * The school shapes: their names, the corners of the plane ones as fractions of the
 * box they are dragged over, and the unit models of the solids. A shape is plain data;
 * everything drawn is computed from it at each use.
 */
import type { DashStyle } from "../model";

/** Dashes that grow with the line; empty for a solid line. */
export function getDashPattern(style: DashStyle | undefined, lineWidth?: number): number[] {
  const w = Math.max(1.5, lineWidth || 2.4);
  switch (style) {
    case "dashed":
      return [3.2 * w, 2.2 * w];
    case "dotted":
      return [0.8 * w, 2 * w];
    case "dashdot":
      return [3.6 * w, 1.8 * w, 0.8 * w, 1.8 * w];
    default:
      return [];
  }
}
