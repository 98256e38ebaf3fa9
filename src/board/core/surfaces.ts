/** Drawing surfaces that lie under the screen's own: pictures of the pages or of what lies on them. */
import { el } from "../../common/el";

type Surface = CanvasRenderingContext2D;

interface Size {
  width: number;
  height: number;
  dpr: number;
}

/** A surface of the view's size, the given one when there is one. */
export function surfaceFor(size: Size, old: Surface | null | undefined, alpha: boolean): Surface {
  const surface = old ?? el("canvas").getContext("2d", { alpha });
  if (!surface) throw new Error("no 2D drawing surface");
  const { canvas } = surface;
  const width = Math.round(size.width * size.dpr);
  const height = Math.round(size.height * size.dpr);
  if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height });
  surface.setTransform(size.dpr, 0, 0, size.dpr, 0, 0);
  return surface;
}

/** Lays a surface onto another, pixel on pixel. */
export function drawLayer(ctx: Surface, { canvas }: Surface, dpr: number, x = 0, y = 0): void {
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.drawImage(canvas, Math.round(x * dpr), Math.round(y * dpr));
  ctx.setTransform(dpr, 0, 0, dpr, 0, 0);
}
