/**
 * Where the pages lie. Objects live in world coordinates: one long strip of upright
 * pages. The screen shows display coordinates, the same units after turned pages are
 * laid out: a page on its side is shown turned and scaled to the full page width, and
 * the pages below it move up. While no page is turned both are the same.
 */
import { clamp, toRadians } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { invalidateObjectCaches } from "./changes";
import type { PageRect } from "./gesture";
import type { BoardObject, ImageObject, ObjectBounds } from "./model";
import { BOTTOM_PAD, PAGE_GAP, PAGE_H, PAGE_W, TOP_PAD } from "./paper/page-size";
import { state } from "./state";

/** From the top of one page to the top of the next. */
export const PAGE_STEP = PAGE_H + PAGE_GAP;
/** No notebook grows further. */
export const MAX_PAGES = 500;
/** How many pages the open notebook may have: one that came in with more keeps them. */
export const pageLimit = (): number => Math.max(MAX_PAGES, state.pageCount);
/** Height of a page that lies on its side. */
const TURNED_H = (PAGE_W * PAGE_W) / PAGE_H;

export const getPageTopY = (page: number): number => TOP_PAD + page * PAGE_STEP;

const clampPage = (page: number): number => clamp(page, 0, state.pageCount - 1);

/** The page whose slot holds a world y; the gap between two pages is split in the middle. Not clamped. */
export const pageIdxAtY = (y: number): number => Math.floor((y - TOP_PAD + PAGE_GAP / 2) / PAGE_STEP);

/** The page under a world point, or null beside the paper. */
export function pageRectAt({ x, y }: Vec2): PageRect | null {
  const i = clampPage(pageIdxAtY(y));
  const top = getPageTopY(i);
  if (x < 0 || x > PAGE_W || y < top || y > top + PAGE_H) return null;
  return { x: 0, y: top, w: PAGE_W, h: PAGE_H, i };
}

/** Degrees by which a page is turned. */
export const rotOf = (page: number): number => state.pageRot[page] ?? 0;

export const anyRot = (): boolean => {
  for (const page in state.pageRot) if (state.pageRot[page]) return true;
  return false;
};

interface DisplayLayout {
  tops: number[];
  heights: number[];
}

let layout: DisplayLayout | undefined;
let layoutKey = "";

function dispLayout(): DisplayLayout {
  const key = `${state.pageCount}|${JSON.stringify(state.pageRot)}`;
  if (layout && key === layoutKey) return layout;
  const tops: number[] = [];
  const heights: number[] = [];
  let top = TOP_PAD;
  for (let i = 0; i < state.pageCount; i++) {
    const height = rotOf(i) % 180 === 90 ? TURNED_H : PAGE_H;
    tops.push(top);
    heights.push(height);
    top += height + PAGE_GAP;
  }
  layoutKey = key;
  layout = { tops, heights };
  return layout;
}

/** Where a page is shown; without turned pages any index has a place. */
export function dispTop(page: number): number {
  return anyRot() ? (dispLayout().tops[clampPage(page)] ?? TOP_PAD) : getPageTopY(page);
}

export function dispH(page: number): number {
  return anyRot() ? (dispLayout().heights[clampPage(page)] ?? PAGE_H) : PAGE_H;
}

/** Height of the whole notebook as it is shown. */
export function getTotalDocHeight(): number {
  const last = state.pageCount - 1;
  return dispTop(last) + dispH(last) + BOTTOM_PAD;
}

/** The page shown at a display y; always one that exists. */
export function dispPageAt(y: number): number {
  if (!anyRot()) return clampPage(pageIdxAtY(y));
  const { tops, heights } = dispLayout();
  const page = tops.findIndex((top, i) => y < top + (heights[i] ?? 0) + PAGE_GAP / 2);
  return page < 0 ? state.pageCount - 1 : page;
}

/** How a page's content is turned: about (450, cy), then shown at ty. */
interface PageTurn {
  angle: number;
  cos: number;
  sin: number;
  k: number;
  cx: number;
  cy: number;
  ty: number;
}

/** How large a page is shown, without the zoom: one that lies on its side is as wide as the others. */
export const pageScale = (page: number): number => (rotOf(page) % 180 === 90 ? PAGE_W / PAGE_H : 1);

/** Null for a page that is shown where it is stored. */
function rotParams(page: number, rotationOnly = false): PageTurn | null {
  const degrees = rotOf(page);
  const cy = getPageTopY(page) + PAGE_H / 2;
  const ty = rotationOnly || !anyRot() ? cy : dispTop(page) + dispH(page) / 2;
  if (!degrees && ty === cy) return null;
  const angle = toRadians(degrees);
  return {
    angle,
    cos: Math.round(Math.cos(angle)),
    sin: Math.round(Math.sin(angle)),
    k: pageScale(page),
    cx: PAGE_W / 2,
    cy,
    ty,
  };
}

/**
 * Sets a drawing surface up so that the page's stored content appears where the page
 * is shown; with `rotationOnly` the page stays in its own place. False when there is
 * nothing to do.
 */
export function applyPageXform(
  ctx: Pick<CanvasRenderingContext2D, "translate" | "rotate" | "scale">,
  page: number,
  rotationOnly = false,
): boolean {
  const turn = rotParams(page, rotationOnly);
  if (!turn) return false;
  ctx.translate(turn.cx, turn.ty);
  ctx.rotate(turn.angle);
  ctx.scale(turn.k, turn.k);
  ctx.translate(-turn.cx, -turn.cy);
  return true;
}

/** Where a stored point is shown. */
export function toDisplay<P extends Vec2>(point: P): P {
  const turn = anyRot() ? rotParams(clampPage(pageIdxAtY(point.y))) : null;
  if (!turn) return point;
  const dx = point.x - turn.cx;
  const dy = point.y - turn.cy;
  return {
    ...point,
    x: turn.cx + turn.k * (dx * turn.cos - dy * turn.sin),
    y: turn.ty + turn.k * (dx * turn.sin + dy * turn.cos),
  };
}

/** A way on a page as it is seen, as the page stores it; its length stays. */
export function storedWay(page: number, way: Vec2): Vec2 {
  const { cos, sin } = rotParams(page, true) ?? { cos: 1, sin: 0 };
  return { x: way.x * cos + way.y * sin, y: way.y * cos - way.x * sin };
}

/** The stored point under a place as one page sees it, also where the place lies beside that page. */
export function fromDisplayOf<P extends Vec2>(page: number, point: P): P {
  const turn = rotParams(page);
  if (!turn) return point;
  const { x, y } = storedWay(page, { x: (point.x - turn.cx) / turn.k, y: (point.y - turn.ty) / turn.k });
  return { ...point, x: turn.cx + x, y: turn.cy + y };
}

/** Which stored point is shown there. */
export function fromDisplay<P extends Vec2>(point: P): P {
  const page = dispPageAt(point.y);
  const stored = fromDisplayOf(page, point);
  if (!rotOf(page)) return stored;
  // Turned back, the desk beside the page would fall onto its neighbours: it ends in the gap.
  const top = getPageTopY(page);
  return { ...stored, y: clamp(stored.y, top - PAGE_GAP / 2, top + PAGE_H + PAGE_GAP / 2 - 0.5) };
}

/** The point pulled into the rectangle; its pressure, time and tilt stay. */
export const clampToRect = <P extends Vec2>(rect: ObjectBounds, point: P): P => ({
  ...point,
  x: clamp(point.x, rect.x, rect.x + rect.w),
  y: clamp(point.y, rect.y, rect.y + rect.h),
});

/** All pages and the gaps between them: here pictures may lie. */
export const paperRect = (): ObjectBounds => ({
  x: 0,
  y: TOP_PAD,
  w: PAGE_W,
  h: getPageTopY(state.pageCount - 1) + PAGE_H - TOP_PAD,
});

/** So much of a text stays on the paper, in page units. */
const TEXT_LEFT = 60;

/** Pulls a picture or a text onto the paper; others stay as they are. */
export function keepOnPaper(object: BoardObject): void {
  if (object.type === "image") keepImageOnPaper(object);
  if (object.type !== "text") return;
  const { x, y, w, h } = paperRect();
  const rect = object.trot ? { x, y, w, h } : { x, y, w: w - TEXT_LEFT, h: h - TEXT_LEFT / 2 };
  Object.assign(object, clampToRect(rect, { x: object.x, y: object.y }));
  invalidateObjectCaches(object);
}

/** Pulls a picture onto the paper, scaled down when it is too large. */
export function keepImageOnPaper(picture: ImageObject): void {
  const paper = paperRect();
  let width = Math.abs(picture.x2 - picture.x1);
  let height = Math.abs(picture.y2 - picture.y1);
  if (width > paper.w) {
    height *= paper.w / width;
    width = paper.w;
  }
  height = Math.min(height, paper.h);
  const left = clamp(Math.min(picture.x1, picture.x2), 0, paper.w - width);
  const top = clamp(Math.min(picture.y1, picture.y2), paper.y, paper.y + paper.h - height);
  Object.assign(picture, { x1: left, y1: top, x2: left + width, y2: top + height });
  invalidateObjectCaches(picture);
}

/** The button under the last page, in display coordinates. */
export function getAddPageButtonRect(): ObjectBounds {
  const last = state.pageCount - 1;
  return { x: PAGE_W / 2 - 135, y: dispTop(last) + dispH(last) + 18, w: 270, h: 42 };
}
