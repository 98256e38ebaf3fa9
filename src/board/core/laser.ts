/**
 * The laser pointer's trails: light that fades behind the pointer. They are no objects
 * of the board and are never saved.
 */
import { requestOverlayRender } from "./changes";
import type { LaserTrail } from "./gesture";
import { deviceScale } from "./marks";
import { toDisplay } from "./pages";
import { state } from "./state";
import { hexToRgb } from "./style";

const LIFE_MS = 1600;

/** Draws the trails in display coordinates, drops what has faded and keeps the rest fading. */
export function renderLaserTrails(ctx: CanvasRenderingContext2D): void {
  const now = performance.now();
  for (const trail of state.laserTrails)
    trail.points = trail.points.filter(({ time }) => now - time <= LIFE_MS);
  state.laserTrails = state.laserTrails.filter((trail) => trail.drawing || trail.points.length > 1);
  for (const trail of state.laserTrails.toReversed()) drawTrail(ctx, trail, now);
  if (state.laserTrails.length) requestOverlayRender();
}

/** The glow of the whole trail lies under its white core. */
function drawTrail(ctx: CanvasRenderingContext2D, trail: LaserTrail, now: number): void {
  const color = trail.color || "#ff1e56";
  const size = trail.size || 1;
  const rgb = hexToRgb(color);
  const points = trail.points.map(toDisplay);
  const strokeEach = (style: (alpha: number) => void) => {
    points.forEach((to, i) => {
      const from = points[i - 1];
      if (!from) return;
      style(Math.max(0, 1 - ((now - to.time) / LIFE_MS) ** 2));
      ctx.beginPath();
      ctx.moveTo(from.x, from.y);
      ctx.lineTo(to.x, to.y);
      ctx.stroke();
    });
  };
  ctx.save();
  ctx.lineCap = "round";
  ctx.shadowColor = color;
  ctx.shadowBlur = 12 * size * deviceScale(ctx);
  strokeEach((alpha) => {
    ctx.strokeStyle = `rgba(${rgb}, ${0.78 * alpha})`;
    ctx.lineWidth = (6.5 * alpha + 1.5) * size;
  });
  ctx.shadowColor = "transparent";
  strokeEach((alpha) => {
    ctx.strokeStyle = `rgba(255, 255, 255, ${0.92 * alpha})`;
    ctx.lineWidth = (2 * alpha + 0.5) * size;
  });
  ctx.restore();
}
