/** The picture of a notebook's first page, for its cover in the library. */
import { el } from "../../common/el";
import { getPageTopY } from "../core/pages";
import { drawSinglePaperSheet } from "../core/paper-sheets";
import { PAGE_H, PAGE_W } from "../core/papers";
import { drawObjects } from "../core/scene";
import { state } from "../core/state";

const WIDTH = 300;
const QUALITY = 0.72;

export function renderThumb(): string {
  const scale = WIDTH / PAGE_W;
  const canvas = el("canvas", { width: WIDTH, height: Math.round(PAGE_H * scale) });
  const ctx = canvas.getContext("2d");
  if (!ctx) throw new Error("no 2D drawing surface");
  const top = getPageTopY(0);
  // Scaling comes first, so the shift after it counts in notebook units and puts the page's top
  // edge at the picture's upper edge.
  ctx.scale(scale, scale);
  ctx.translate(0, -top);
  drawSinglePaperSheet(ctx, 0, { x: 0, y: top, w: PAGE_W, h: PAGE_H }, { noShadow: true });
  // Only the lower bound is finite: it ends at the foot of the first page, so the area asked for
  // takes in nothing of the pages below.
  drawObjects(ctx, state.objects, { left: -Infinity, right: Infinity, top: -Infinity, bottom: top + PAGE_H });
  return canvas.toDataURL("image/jpeg", QUALITY);
}
