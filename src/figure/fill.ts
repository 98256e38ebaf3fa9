/** How far a figure can be zoomed so that what is seen of it fills its frame. */
import { clamp } from "../common/number";
import type { Box, CompiledFigure, FigureViewState } from "./types";
import { computeAutoFitBounds, frameSeen } from "./view";

/** Shares of the frame: of a figure on a page, and in the studio, which needs room to draw. */
export const PAGE_SHARE = 0.85;
export const STUDIO_SHARE = 0.75;

/** In px, to each side of a figure: there the names of its outermost points stand. */
const NAME_ROOM = { across: 24, upward: 21 };

const LEAST = 0.3;
const MOST = 3;

/** The zoom at which the figure takes its share of the frame's width or height, wherever it is seen now. */
export function zoomToFill(figure: CompiledFigure, view: FigureViewState, box: Box, share: number): number {
  const [across = 0, upward = 0] = frameSeen(figure, view)?.reach ?? [];
  const { baseScale } = computeAutoFitBounds(figure, view.mode3 !== false, box.w, box.h);
  const isNamed = figure.order.some((name) => !figure.hidden.has(name) && !figure.nolabel.has(name));
  const roomIn = (size: number, names: number) =>
    Math.min(share * size, isNamed && size > 6 * names ? size - 2 * names : size);
  const fits = [roomIn(box.w, NAME_ROOM.across) / across, roomIn(box.h, NAME_ROOM.upward) / upward];
  const zoom = Math.min(...fits) / (2 * baseScale);
  return Number.isFinite(zoom) ? clamp(zoom, LEAST, MOST) : 1;
}
