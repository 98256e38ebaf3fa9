/**
 * The desk and the pages on it. A frame draws many pages again and again, so a finished
 * sheet is kept as a picture; only its page number is written each time. Thumbnails and
 * exports draw single sheets without those pictures.
 */
import { el } from "../../../common/el";
import { fontLoadGen } from "../fonts";
import { deviceScale } from "../marks";
import type { ObjectBounds } from "../model";
import { applyPageXform, dispH, dispTop, getAddPageButtonRect, getPageTopY } from "../pages";
import { state } from "../state";
import { PAGE_H, PAGE_W } from "./page-size";
import { type PaperTheme, paperTheme } from "./papers";

/** The wallpaper's colours around light paper. */
export interface DeskColors {
  light: string;
  dark: string;
}

declare global {
  interface Window {
    TavDeskColor?: DeskColors | null;
  }
}

/** How a scene lies on a drawing surface; sizes and pans in the surface's own units. */
export interface SceneView {
  width: number;
  height: number;
  /** Where the world's origin is. */
  panX: number;
  panY: number;
  zoom: number;
}

/** What of a scene is drawn. */
export interface SceneSwitches {
  /** This page alone. */
  onlyPage?: number | null;
  noDesk?: boolean;
  /** Device pixels per unit of the surface. Set for frames, whose sheets are kept as pictures. */
  sheetDpr?: number;
}

const isDarkInterface = (): boolean => document.body.classList.contains("theme-dark");

const isSlideShow = (): boolean => document.body.classList.contains("presenting");

function deskColor(theme: PaperTheme): string {
  if (isSlideShow()) return "#111111";
  const wallpaper = window.TavDeskColor;
  if (theme.dark) return theme.desk;
  if (isDarkInterface()) return wallpaper?.dark ?? "#18211f";
  return wallpaper?.light ?? theme.desk;
}

export function drawNotebookPages(
  ctx: CanvasRenderingContext2D,
  view: SceneView,
  { onlyPage, noDesk, sheetDpr }: SceneSwitches = {},
): void {
  const { width, height, panX, panY, zoom } = view;
  const theme = paperTheme(state.paperTemplate);
  ctx.save();
  if (!noDesk) {
    ctx.fillStyle = deskColor(theme);
    ctx.fillRect(0, 0, width, height);
  }
  ctx.translate(panX, panY);
  ctx.scale(zoom, zoom);
  const top = -panY / zoom - 60;
  const bottom = (height - panY) / zoom + 60;
  const cacheScale = sheetDpr ? sheetScale(sheetDpr * zoom) : undefined;
  // Fine lines drop out of a sheet that is shrunk the quick way.
  if (sheetDpr && cacheScale && sheetDpr * zoom < 0.7 * cacheScale) ctx.imageSmoothingQuality = "high";
  const single = onlyPage ?? null;
  for (let page = 0; page < state.pageCount; page++) {
    if (single !== null && single !== page) continue;
    const pageTop = dispTop(page);
    if (pageTop > bottom || pageTop + dispH(page) < top) continue;
    ctx.save();
    applyPageXform(ctx, page);
    drawSinglePaperSheet(ctx, page, { x: 0, y: getPageTopY(page), w: PAGE_W, h: PAGE_H }, { cacheScale });
    ctx.restore();
  }
  ctx.restore();
}

export function drawAddPageButton(ctx: CanvasRenderingContext2D, theme: PaperTheme): void {
  const { x, y, w, h } = getAddPageButtonRect();
  ctx.beginPath();
  ctx.roundRect(x, y, w, h, h / 2);
  ctx.fillStyle = theme.dark ? "rgba(30, 41, 59, 0.9)" : "rgba(255, 255, 255, 0.88)";
  ctx.fill();
  ctx.strokeStyle = "#0284c7";
  ctx.lineWidth = 1.5;
  ctx.stroke();
  ctx.fillStyle = "#0284c7";
  ctx.font = "600 14px Inter, system-ui, sans-serif";
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  ctx.fillText("＋ Thêm trang vở mới bên dưới", x + w / 2, y + h / 2);
}

interface SheetOptions {
  /** The notebook's own paper unless another is named. */
  template?: string;
  noShadow?: boolean;
  /** Pixels per unit of a kept picture; without it the sheet is drawn afresh. */
  cacheScale?: 1 | 2;
}

/** One sheet of paper with its page number, in the surface's current units. */
export function drawSinglePaperSheet(
  ctx: CanvasRenderingContext2D,
  page: number,
  sheet: ObjectBounds,
  { template = state.paperTemplate, noShadow, cacheScale }: SheetOptions = {},
): void {
  const { x, y, w, h } = sheet;
  if (cacheScale && !noShadow && w === PAGE_W && h === PAGE_H) {
    const pad = PAPER_SHADOW_PAD;
    ctx.drawImage(getCachedPaperSheet(template, cacheScale), x - pad, y - pad, w + 2 * pad, h + 2 * pad);
  } else {
    drawPaperSheetBackground(ctx, sheet, template, !noShadow);
  }
  drawPaperPageNumber(ctx, page, sheet, paperTheme(template));
}

function drawPaperSheetBackground(
  ctx: CanvasRenderingContext2D,
  sheet: ObjectBounds,
  template: string,
  shadow: boolean,
): void {
  const { x, y, w, h } = sheet;
  const theme = paperTheme(template);
  ctx.save();
  if (shadow) {
    const scale = deviceScale(ctx);
    ctx.shadowColor = "rgba(15, 23, 42, 0.16)";
    ctx.shadowBlur = 18 * scale;
    ctx.shadowOffsetY = 5 * scale;
  }
  ctx.fillStyle = theme.paper;
  ctx.fillRect(x, y, w, h);
  ctx.shadowColor = "transparent";
  ctx.strokeStyle = `rgba(148, 163, 184, ${theme.dark ? 0.22 : 0.45})`;
  ctx.lineWidth = 1;
  ctx.strokeRect(x, y, w, h);
  for (const pattern of theme.patterns) pattern(ctx, sheet);
  ctx.restore();
}

function drawPaperPageNumber(
  ctx: CanvasRenderingContext2D,
  page: number,
  { x, y, w, h }: ObjectBounds,
  theme: PaperTheme,
): void {
  ctx.save();
  ctx.font = "500 12px Inter, sans-serif";
  ctx.textAlign = "right";
  ctx.textBaseline = "bottom";
  ctx.fillStyle = theme.dark ? "rgba(148, 163, 184, 0.5)" : "#94a3b8";
  ctx.fillText(`Trang ${page + 1}`, x + w - 22, y + h - 12);
  ctx.restore();
}

/** Room around a kept sheet for its shadow. */
const PAPER_SHADOW_PAD = 28;
const MAX_PAPER_CACHE = 4;

/** Sheets by what they look like, the one used last at the end. */
const paperSheetCache = new Map<string, HTMLCanvasElement>();

/** Sharper sheets for dense screens and close views. */
const sheetScale = (pixelsPerUnit: number): 1 | 2 => (pixelsPerUnit <= 1.15 ? 1 : 2);

function getCachedPaperSheet(template: string, scale: 1 | 2): HTMLCanvasElement {
  const key = [template, isDarkInterface() ? 1 : 0, scale, fontLoadGen].join("|");
  const kept = paperSheetCache.get(key);
  if (kept) {
    paperSheetCache.delete(key);
    paperSheetCache.set(key, kept);
    return kept;
  }
  for (const [oldest, sheet] of paperSheetCache) {
    if (paperSheetCache.size < MAX_PAPER_CACHE) break;
    paperSheetCache.delete(oldest);
    // Gives the memory back at once and not at the next collection.
    sheet.width = 0;
    sheet.height = 0;
  }
  const sheet = drawOffscreen(PAGE_W + 2 * PAPER_SHADOW_PAD, PAGE_H + 2 * PAPER_SHADOW_PAD, scale, (ctx) => {
    ctx.translate(PAPER_SHADOW_PAD, PAPER_SHADOW_PAD);
    drawPaperSheetBackground(ctx, { x: 0, y: 0, w: PAGE_W, h: PAGE_H }, template, true);
  });
  paperSheetCache.set(key, sheet);
  return sheet;
}

function drawOffscreen(
  width: number,
  height: number,
  scale: number,
  draw: (ctx: CanvasRenderingContext2D) => void,
): HTMLCanvasElement {
  const canvas = el("canvas", { width: Math.round(width * scale), height: Math.round(height * scale) });
  const ctx = canvas.getContext("2d");
  if (!ctx) throw new Error("no 2D drawing surface");
  ctx.scale(scale, scale);
  draw(ctx);
  return canvas;
}

/** A picture of the top of a sheet, as a data URL. */
export function paperThumb(template: string): string {
  const thumb = drawOffscreen(PAGE_W, 0.72 * PAGE_W, 0.26, (ctx) =>
    drawSinglePaperSheet(ctx, 0, { x: 0, y: 0, w: PAGE_W, h: PAGE_H }, { template }),
  );
  return thumb.toDataURL("image/png");
}
