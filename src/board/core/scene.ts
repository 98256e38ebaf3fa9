/**
 * One picture of the notebook: the desk, the sheets and the objects clipped to their
 * paper. The same drawing serves the screen, its cached picture and the audience window.
 */
import { clamp } from "../../common/number";
import type { BoardObject } from "./model";
import { renderSingleObject } from "./object-draw";
import { getObjectBounds } from "./object-geometry";
import { anyRot, applyPageXform, dispH, dispTop, getPageTopY, pageIdxAtY, rotOf } from "./pages";
import { PAGE_H, PAGE_W } from "./paper/page-size";
import {
  drawNotebookPages,
  drawSinglePaperSheet,
  type SceneSwitches,
  type SceneView,
} from "./paper/paper-sheets";
import { session, state } from "./state";

type Surface = CanvasRenderingContext2D;

/** Objects this near the edge of the view are still drawn: their ink may reach in. */
const CULL_MARGIN = 80;

/** Draws the pages with their objects, without draft and overlays. */
export function renderScene(
  ctx: Surface,
  view: SceneView,
  switches: SceneSwitches = {},
  objects: readonly BoardObject[] = state.objects,
): void {
  drawNotebookPages(ctx, view, switches);
  renderObjectsOnTop(ctx, view, switches, objects);
}

/** Draws more objects over a picture of the pages. */
export function renderObjectsOnTop(
  ctx: Surface,
  view: SceneView,
  switches: SceneSwitches,
  objects: readonly BoardObject[],
): void {
  inWorld(ctx, view, () => drawOnPaper(ctx, view, switches, objects));
}

/** Draws the object that is being made. */
export function renderDraft(ctx: Surface, view: SceneView, switches: SceneSwitches = {}): void {
  if (session.draft) renderObjectsOnTop(ctx, view, switches, [session.draft]);
}

export function inWorld(ctx: Surface, view: SceneView, draw: () => void): void {
  ctx.save();
  ctx.translate(view.panX, view.panY);
  ctx.scale(view.zoom, view.zoom);
  draw();
  ctx.restore();
}

/** The part of the notebook that the view shows, with its margin, in display coordinates. */
export function visibleBand({ width, height, panX, panY, zoom }: SceneView): Band {
  return {
    left: -panX / zoom - CULL_MARGIN,
    right: (width - panX) / zoom + CULL_MARGIN,
    top: -panY / zoom - CULL_MARGIN,
    bottom: (height - panY) / zoom + CULL_MARGIN,
  };
}

interface Band {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** The pages in sight. */
function shownPages(band: Band, onlyPage: number | null): number[] {
  const pages: number[] = [];
  for (let page = 0; page < state.pageCount; page++) {
    if (onlyPage !== null && onlyPage !== page) continue;
    if (dispTop(page) <= band.bottom && dispTop(page) + dispH(page) >= band.top) pages.push(page);
  }
  return pages;
}

/** Until the surface is restored, only the sheets in sight are drawn on. No page may be turned. */
export function onPaper(ctx: Surface, view: SceneView, onlyPage: number | null): void {
  clipToPages(ctx, shownPages(visibleBand(view), onlyPage));
}

function clipToPages(ctx: Surface, pages: readonly number[]): void {
  ctx.beginPath();
  for (const page of pages) ctx.rect(0, getPageTopY(page), PAGE_W, PAGE_H);
  ctx.clip();
}

function drawOnPaper(
  ctx: Surface,
  view: SceneView,
  { onlyPage = null }: SceneSwitches,
  objects: readonly BoardObject[],
): void {
  const band = visibleBand(view);
  const pages = shownPages(band, onlyPage);
  if (!pages.length) return;
  if (anyRot()) drawTurnedPages(ctx, pages, objects);
  else drawUprightPages(ctx, pages, band, objects, onlyPage !== null);
}

/** All pages stand upright: one clip for all of them, one pass over the objects. */
function drawUprightPages(
  ctx: Surface,
  pages: readonly number[],
  band: Band,
  objects: readonly BoardObject[],
  single: boolean,
): void {
  clipToPages(ctx, pages);
  drawObjects(ctx, objects, single ? { ...band, ...pageBand(pages[0] ?? 0) } : band);
}

const pageBand = (page: number) => ({
  top: getPageTopY(page) - CULL_MARGIN,
  bottom: getPageTopY(page) + PAGE_H + CULL_MARGIN,
});

/** Each page is turned with the objects that reach into it. */
function drawTurnedPages(ctx: Surface, pages: readonly number[], objects: readonly BoardObject[]): void {
  for (const page of pages) {
    ctx.save();
    applyPageXform(ctx, page);
    drawOnPage(ctx, page, objects);
    ctx.restore();
  }
}

function drawOnPage(ctx: Surface, page: number, objects: readonly BoardObject[]): void {
  clipToPages(ctx, [page]);
  drawObjects(ctx, objects, { left: -Infinity, right: Infinity, ...pageBand(page) });
}

/**
 * Draws one page by itself, in its own place and always as large as an upright page. Where a
 * sheet on its side leaves room, there is the colour `beside`.
 */
export function renderPage(
  ctx: Surface,
  page: number,
  objects: readonly BoardObject[],
  beside: string,
): void {
  const sheet = { x: 0, y: getPageTopY(page), w: PAGE_W, h: PAGE_H };
  ctx.save();
  if (rotOf(page)) {
    ctx.fillStyle = beside;
    ctx.fillRect(sheet.x, sheet.y, sheet.w, sheet.h);
    applyPageXform(ctx, page, true);
  }
  drawSinglePaperSheet(ctx, page, sheet, { noShadow: true });
  drawOnPage(ctx, page, objects);
  ctx.restore();
}

/** Whether something of the object is in the band. */
export function reaches(object: BoardObject, band: Band): boolean {
  try {
    const bounds = getObjectBounds(object);
    return (
      !bounds ||
      (bounds.x <= band.right &&
        bounds.x + bounds.w >= band.left &&
        bounds.y <= band.bottom &&
        bounds.y + bounds.h >= band.top)
    );
  } catch {
    // A broken object of a stored notebook: its drawing will tell.
    return true;
  }
}

/** Draws what reaches into the band. */
export function drawObjects(ctx: Surface, objects: readonly BoardObject[], band: Band): void {
  for (const object of objects) if (reaches(object, band)) renderSingleObject(ctx, object);
}

/** Runs a drawing with the transform of the page that holds a world y. */
export function onPageOf(ctx: Surface, y: number, draw: () => void): void {
  ctx.save();
  if (anyRot()) applyPageXform(ctx, clamp(pageIdxAtY(y), 0, state.pageCount - 1));
  draw();
  ctx.restore();
}
