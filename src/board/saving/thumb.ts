/** Small pictures of pages: for the notebook's cover in the library, and for the page panel. */
import { el } from "../../common/el";
import type { BoardObject } from "../core/model";
import { getPageTopY } from "../core/pages";
import { drawSinglePaperSheet } from "../core/paper/paper-sheets";
import { PAGE_H, PAGE_W, paperTheme } from "../core/paper/papers";
import { drawObjects, renderPage } from "../core/scene";
import { state } from "../core/state";

type Surface = CanvasRenderingContext2D;

/** A page as a JPEG picture, drawn in world units. */
function takePicture(page: number, width: number, quality: number, draw: (ctx: Surface) => void): string {
  const scale = width / PAGE_W;
  const canvas = el("canvas", { width, height: Math.round(PAGE_H * scale) });
  const ctx = canvas.getContext("2d");
  if (!ctx) throw new Error("no 2D drawing surface");
  ctx.scale(scale, scale);
  ctx.translate(0, -getPageTopY(page));
  draw(ctx);
  return canvas.toDataURL("image/jpeg", quality);
}

/** The first page for the cover, which always stands upright. */
export const renderThumb = (): string =>
  takePicture(0, 300, 0.72, (ctx) => {
    const top = getPageTopY(0);
    drawSinglePaperSheet(ctx, 0, { x: 0, y: top, w: PAGE_W, h: PAGE_H }, { noShadow: true });
    const band = { left: -Infinity, right: Infinity, top: -Infinity, bottom: top + PAGE_H };
    drawObjects(ctx, state.objects, band);
  });

/** A page as the panel shows it: turned, with the desk beside it. */
export const renderPageThumb = (page: number, objects: readonly BoardObject[]): string =>
  takePicture(page, 200, 0.7, (ctx) => {
    renderPage(ctx, page, objects, paperTheme(state.paperTemplate).desk);
  });
