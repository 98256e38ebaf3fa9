/** The points clicked so far with the angle tool, joined in their order. */
import { toDisplay } from "./pages";
import { state } from "./state";

const COLOR = "#0284c7";

/** In display coordinates; marks keep their size on the screen. */
export function renderAngleSteps(ctx: CanvasRenderingContext2D): void {
  const points = state.angleBuildSteps.map((step) => toDisplay({ x: step.x, y: step.y }));
  const pixel = 1 / state.zoom;
  ctx.fillStyle = COLOR;
  ctx.strokeStyle = COLOR;
  ctx.lineWidth = 1.6 * pixel;
  ctx.setLineDash([4 * pixel, 4 * pixel]);
  ctx.beginPath();
  for (const { x, y } of points) ctx.lineTo(x, y);
  ctx.stroke();
  for (const { x, y } of points) {
    ctx.beginPath();
    ctx.arc(x, y, 5 * pixel, 0, 2 * Math.PI);
    ctx.fill();
  }
}
