/**
 * Draws the objects of a board, each onto a surface that is already set to world
 * coordinates. Screen, thumbnails, exports and the audience window all draw with it.
 */
import type { BoardObject } from "./model";
import { renderStrokeObject } from "./stroke-draw";

export function renderSingleObject(ctx: CanvasRenderingContext2D, object: BoardObject): void {
  if (object.type === "stroke") renderStrokeObject(ctx, object);
}
