/** One drawing of one figure: everything that its layers read. */
import type { Labels } from "./labels";
import type { Pen } from "./surface";
import type {
  Box,
  CompiledFigure,
  FigureLine,
  FigureOverlayOptions,
  FigurePalette,
  Projector,
  ScreenPoint,
} from "./types";
import type { Point3 } from "./vector";

export interface Scene {
  pen: Pen;
  figure: CompiledFigure;
  box: Box;
  palette: FigurePalette;
  /** The texts that the layers ask for; they are written last. */
  labels: Labels;
  overlays: FigureOverlayOptions;
  view: Projector;
  /** From the figure to the viewer. */
  toViewer: Point3;
  isCoordinatePlane: boolean;
  /** Drawn segments that are the outline of a cone or cylinder, by `nameOfSide`. */
  outlines: Set<string>;
  /** The rims of cones and cylinders so far, by their centres and radii. */
  rims: Set<string>;
}

export const nameOfSide = ({ a, b }: Pick<FigureLine, "a" | "b">): string => [a, b].sort().join(" ");

/** The colour that the code gives to an item, as it shows on this background; null for none. */
export function ownColor(scene: Scene, item: { color: string }): string;
export function ownColor(scene: Scene, item: { color: string | null }): string | null;
export function ownColor({ palette }: Scene, { color }: { color: string | null }): string | null {
  return color && (palette.tone?.(color) ?? color);
}

/** The points of these names, or null when one does not exist. */
export function pointsOf<N extends readonly string[]>(
  { figure }: Pick<Scene, "figure">,
  ...names: N
): { [I in keyof N]: Point3 } | null {
  const points = names.map((name) => figure.pts.get(name));
  return points.every((point) => point !== undefined) ? (points as { [I in keyof N]: Point3 }) : null;
}

/** Both ends of a line item on the screen. */
export function endsOf(scene: Scene, { a, b }: FigureLine): [ScreenPoint, ScreenPoint] | null {
  const ends = pointsOf(scene, a, b);
  return ends && [scene.view.scr(ends[0]), scene.view.scr(ends[1])];
}
