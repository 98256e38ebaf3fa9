/** Small pictures of pages: for the notebook's cover in the library, and for the page panel. */
import { el } from "../../common/el";
import { readDataUrl } from "../../common/files";
import { fontLoadGen } from "../core/fonts";
import { pause, penRests } from "../core/ink-first";
import type { BoardObject } from "../core/model";
import { getPageTopY } from "../core/pages";
import { PAGE_H, PAGE_W } from "../core/paper/page-size";
import { drawSinglePaperSheet } from "../core/paper/paper-sheets";
import { paperTheme } from "../core/paper/papers";
import { decodePictures } from "../core/pictures";
import { drawObjects, reaches, renderPage } from "../core/scene";
import { frozenCopy } from "../core/snapshot-copies";
import { boardReplaced, state } from "../core/state";

type Surface = CanvasRenderingContext2D;

/** A surface for a page, drawn on in world units. */
function pageSurface(page: number, width: number): Surface {
  const scale = width / PAGE_W;
  const canvas = el("canvas", { width, height: Math.round(PAGE_H * scale) });
  const ctx = canvas.getContext("2d");
  if (!ctx) throw new Error("no 2D drawing surface");
  ctx.scale(scale, scale);
  ctx.translate(0, -getPageTopY(page));
  return ctx;
}

const COVER_W = 300;
const COVER_QUALITY = 0.72;
const COVER_BAND = { left: -Infinity, right: Infinity, top: -Infinity, bottom: getPageTopY(0) + PAGE_H };

/** The first page's paper. A cover always stands upright. */
function blankCover(): Surface {
  const ctx = pageSurface(0, COVER_W);
  drawSinglePaperSheet(ctx, 0, { x: 0, y: getPageTopY(0), w: PAGE_W, h: PAGE_H }, { noShadow: true });
  return ctx;
}

export function renderThumb(): string {
  const ctx = blankCover();
  drawObjects(ctx, state.objects, COVER_BAND);
  return ctx.canvas.toDataURL("image/jpeg", COVER_QUALITY);
}

/** The cover as it was renewed last, and what it was drawn from. */
let cover: { ctx: Surface; look: readonly unknown[] } | null = null;
let boards = 0;
boardReplaced.connect(() => {
  cover = null;
  boards++;
});

const TURN_MS = 4;

/** Draws a little at a time, and nothing while the pen is down. */
async function drawInTurns(ctx: Surface, objects: readonly BoardObject[]): Promise<void> {
  let end = performance.now() + TURN_MS;
  for (const object of objects) {
    if (performance.now() > end) {
      await pause(0);
      await penRests();
      end = performance.now() + TURN_MS;
    }
    drawObjects(ctx, [object], COVER_BAND);
  }
}

/**
 * The cover while the user writes: only what was added is drawn, and nothing waits for the
 * picture to be encoded. Null when the first page looks the same as last time.
 */
export async function renewThumb(): Promise<string | null> {
  const board = boards;
  await decodePictures(
    state.objects.filter((object) => object.type === "image" && reaches(object, COVER_BAND)),
  );
  if (board !== boards) return null;
  const objects = state.objects.filter((object) => reaches(object, COVER_BAND));
  const look = [state.paperTemplate, fontLoadGen, ...objects.map(frozenCopy)];
  const old = cover?.look ?? [];
  const isAddedTo = cover !== null && old.every((part, i) => part === look[i]);
  if (isAddedTo && look.length === old.length) return null;
  const ctx = isAddedTo && cover ? cover.ctx : blankCover();
  cover = null;
  await drawInTurns(ctx, objects.slice(isAddedTo ? old.length - 2 : 0));
  if (board !== boards) return null;
  cover = { ctx, look };
  const picture = await new Promise<Blob | null>((resolve) =>
    ctx.canvas.toBlob(resolve, "image/jpeg", COVER_QUALITY),
  );
  return picture && readDataUrl(picture);
}

/** A page as the panel shows it: turned, with the desk beside it. */
export function renderPageThumb(page: number, objects: readonly BoardObject[]): string {
  const ctx = pageSurface(page, 200);
  renderPage(ctx, page, objects, paperTheme(state.paperTemplate).desk);
  return ctx.canvas.toDataURL("image/jpeg", 0.7);
}
