/** How far a figure can be zoomed so that what is seen of it fills its frame. */
import { clamp } from "../common/number";
import type { Box, CompiledFigure, FigureViewState } from "./types";
import { computeAutoFitBounds, frameSeen } from "./view";

/** Shares of the frame: of a figure on a page, and in the studio, which needs room to draw. */
export const PAGE_SHARE = 0.85;
export const STUDIO_SHARE = 0.75;

const LEAST = 0.3;
const MOST = 3;

/** The zoom at which the figure takes its share of the frame's width or height, wherever it is seen now. */
export function zoomToFill(figure: CompiledFigure, view: FigureViewState, box: Box, share: number): number {
  const [across = 0, upward = 0] = frameSeen(figure, view)?.reach ?? [];
  const { baseScale } = computeAutoFitBounds(figure, view.mode3 !== false, box.w, box.h);
  const most = baseScale * Math.max(across / box.w, upward / box.h);
  return most > 0 ? clamp(share / (2 * most), LEAST, MOST) : 1;
}
