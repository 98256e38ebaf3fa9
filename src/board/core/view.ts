/**
 * The window onto the notebook: how display coordinates become places on the screen,
 * and how far one can scroll, pan and zoom. Three units meet here: client pixels (the
 * window), display units (the notebook as it is shown) and world units (as it is stored).
 */
import { clamp } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { requestViewRender } from "./changes";
import { coveredBelow, getCanvasRect, getViewSize } from "./layout-metrics";
import type { Box } from "./model";
import {
  anyRot,
  dispH,
  dispPageAt,
  dispTop,
  fromDisplay,
  getTotalDocHeight,
  PAGE_STEP,
  pageIdxAtY,
  toDisplay,
} from "./pages";
import { PAGE_W, TOP_PAD } from "./paper/page-size";
import { NATIVE } from "./setting";
import { pagesChanged, state } from "./state";

const MIN_ZOOM = 0.3;
const MAX_ZOOM = 2.8;
/** A page this much narrower than the view still counts as too wide to fit. */
const SIDE_MARGIN = 24;
/** The end of the notebook rises to this part of the view and no further. */
const LAST_VIEW = 0.85;
/** Room above and below the page in page-flip mode, in screen pixels. */
export const FLIP_MARGIN = 18;

/** Labels and the scroll thumb no longer show where the view is. */
let domDirty = true;

function markViewportDomDirty(): void {
  domDirty = true;
}

/** Whether the labels must be written; asking clears the mark. */
export function takeViewportDirty(): boolean {
  const dirty = domDirty;
  domDirty = false;
  return dirty;
}

/** Page-flip mode, which only the apps have: one page at a time. */
export const isHoriz = (): boolean => NATIVE && state.scrollDir === "horizontal";

/** The page is wider than the view, so it can be shifted sideways. */
export const pageOverflows = (zoom = state.zoom): boolean => PAGE_W * zoom > getViewSize().w - SIDE_MARGIN;

/** How far a page `pageWidth` pixels wide may be shifted from the centre of the view. */
export function getMaxPanXShift(pageWidth: number, viewWidth: number): number {
  const excess = pageWidth - (viewWidth - SIDE_MARGIN);
  if (excess <= 0) return 0;
  return Math.min((pageWidth - viewWidth) / 2 + 32, Math.max(0, 0.8 * excess));
}

/** Brings the sideways shift into its limits. */
function clampPan(): void {
  const { w } = getViewSize();
  const shift = getMaxPanXShift(PAGE_W * state.zoom, w);
  state.panXOffset = shift ? clamp(state.panXOffset, -shift, shift) : 0;
}

/** Where display x = 0 and y = 0 lie in the view. */
export function getEffectivePan(): { panX: number; panY: number } {
  clampPan();
  const slide = isHoriz() ? state.slideX : 0;
  return {
    panX: (getViewSize().w - PAGE_W * state.zoom) / 2 + state.panXOffset + slide,
    panY: -state.scrollY * state.zoom,
  };
}

export function clampScroll(): void {
  const visible = getViewSize().h / state.zoom;
  if (isHoriz()) {
    state.curPage = clamp(state.curPage, 0, state.pageCount - 1);
    const top = dispTop(state.curPage);
    const height = dispH(state.curPage);
    const margin = FLIP_MARGIN / state.zoom;
    const first = top - margin;
    const last = top + height + margin - visible;
    state.scrollY = last < first ? (first + last) / 2 : clamp(state.scrollY, first, last);
  } else {
    state.scrollY = clamp(state.scrollY, 0, Math.max(0, getTotalDocHeight() - LAST_VIEW * visible));
  }
  markViewportDomDirty();
}

pagesChanged.connect(clampScroll);

/** How far the view has come, from 0 at the top of the notebook to 1 at its end. */
export function scrollProgress(): number {
  const visible = getViewSize().h / state.zoom;
  return clamp(state.scrollY / Math.max(1, getTotalDocHeight() - LAST_VIEW * visible), 0, 1);
}

export function screenToDisplay(clientX: number, clientY: number): Vec2 {
  const { left, top } = getCanvasRect();
  const { panX, panY } = getEffectivePan();
  return { x: (clientX - left - panX) / state.zoom, y: (clientY - top - panY) / state.zoom };
}

export const screenToWorld = (clientX: number, clientY: number): Vec2 =>
  fromDisplay(screenToDisplay(clientX, clientY));

export function worldToScreen(x: number, y: number): Vec2 {
  const shown = toDisplay({ x, y });
  const { left, top } = getCanvasRect();
  const { panX, panY } = getEffectivePan();
  return { x: left + shown.x * state.zoom + panX, y: top + shown.y * state.zoom + panY };
}

/** The stored point at a height of the view (0 top, 1 bottom) and so far from the left edge of the page, as it is seen. */
export const viewToWorld = (x: number, fraction: number): Vec2 =>
  fromDisplay({ x, y: state.scrollY + (fraction * getViewSize().h) / state.zoom });

/** World y at a height of the view, in the middle of the page. */
export const viewYToWorld = (fraction: number): number => viewToWorld(PAGE_W / 2, fraction).y;

/** The page that the user is looking at: the one a little above the middle of the view. */
export function getCurrentVisiblePageIndex(): number {
  const last = state.pageCount - 1;
  if (isHoriz()) return clamp(state.curPage, 0, last);
  const y = state.scrollY + (0.38 * getViewSize().h) / state.zoom;
  return anyRot() ? dispPageAt(y) : clamp(Math.floor((y - TOP_PAD) / PAGE_STEP), 0, last);
}

/** Between a box that is scrolled to and the upper edge of the view or the bars below, in screen pixels. */
const BOX_ROOM = 24;

/** Scrolls as far as it takes to see a box of the page; of a high one its upper end. */
export function scrollToBox({ x1, y1, x2, y2 }: Box): void {
  const ends = [toDisplay({ x: x1, y: y1 }).y, toDisplay({ x: x2, y: y2 }).y];
  const sides = [worldToScreen(x1, y1).x, worldToScreen(x2, y2).x];
  const covered = coveredBelow(Math.min(...sides), Math.max(...sides));
  const highest = Math.min(...ends) - BOX_ROOM / state.zoom;
  const lowest = Math.max(...ends) + (covered + BOX_ROOM - getViewSize().h) / state.zoom;
  state.curPage = pageIdxAtY((y1 + y2) / 2);
  state.scrollY = Math.min(highest, Math.max(state.scrollY, lowest));
  clampScroll();
  requestViewRender();
}

const ZOOM_STEP = 1.15;

export const zoomIn = (): void => setZoomLevel(state.zoom * ZOOM_STEP);
export const zoomOut = (): void => setZoomLevel(state.zoom / ZOOM_STEP);

/** Life-sized, with the page in the middle. */
export function resetZoom(): void {
  state.panXOffset = 0;
  setZoomLevel(1);
  requestViewRender();
}

/** Zooms about a place in the window, which stays where it is; about the middle of the view without one. */
export function setZoomLevel(level: number, clientX = Number.NaN, clientY = Number.NaN): void {
  const zoom = clamp(level, MIN_ZOOM, MAX_ZOOM);
  if (Math.abs(zoom - state.zoom) < 1e-6) {
    markViewportDomDirty();
    return;
  }
  const { w, h } = getViewSize();
  const { left, top } = getCanvasRect();
  const given = Number.isFinite(clientX) && Number.isFinite(clientY);
  const x = given ? clientX - left : w / 2;
  const y = given ? clientY - top : h / 2;
  const { panX, panY } = getEffectivePan();
  const shownX = (x - panX) / state.zoom;
  const shownY = (y - panY) / state.zoom;
  state.zoom = zoom;
  state.scrollY = shownY - y / zoom;
  const slide = isHoriz() ? state.slideX : 0;
  state.panXOffset = x - shownX * zoom - slide - (w - PAGE_W * zoom) / 2;
  clampPan();
  clampScroll();
  requestViewRender();
}
