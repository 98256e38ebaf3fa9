/** Draws strokes, each with the nib of its pen. */
import type { StrokeObject } from "../model";
import { getDashPattern } from "../shapes/catalogue";
import { lineWidthOf, resolveInkColor } from "../style";
import { penOf, TavExtraPens } from "./pens";
import { traceSmoothPath } from "./stroke-paths";

export function renderStrokeObject(ctx: CanvasRenderingContext2D, stroke: StrokeObject): void {
  if (!stroke.points?.length) return;
  const nib = stroke.nib ?? "pen_smooth";
  const lw = lineWidthOf(stroke);
  ctx.save();
  try {
    penOf(nib).draw(ctx, stroke, {
      color: resolveInkColor(stroke.color),
      lw,
      dash: getDashPattern(stroke.dashStyle, lw),
      trace: traceSmoothPath,
    });
  } catch (error) {
    // A faulty effect leaves what it has drawn and must not stop the frame.
    if (!Object.hasOwn(TavExtraPens, nib)) throw error;
  } finally {
    ctx.restore();
  }
}
