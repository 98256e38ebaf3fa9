/**
 * The view's own controls: the wheel, the size of the drawing surface, the labels of
 * zoom and page, and the scroll thumb.
 */
import { onDrag } from "../../common/drags";
import { byId, findId } from "../../common/el";
import { clamp } from "../../common/number";
import { Signal } from "../../common/signal";
import type { Vec2 } from "../../common/vec2";
import { drawPendingFrame, requestViewRender } from "./changes";
import { getTrackHeight, getViewSize, invalidateLayoutMetrics, refreshLayoutMetrics } from "./layout-metrics";
import { canFlip, endSlide, goPage, stopSlide } from "./page-flip";
import { getTotalDocHeight } from "./pages";
import { PAGE_W } from "./paper/page-size";
import { state } from "./state";
import {
  clampScroll,
  getCurrentVisiblePageIndex,
  isHoriz,
  pageOverflows,
  resetZoom,
  screenToDisplay,
  scrollProgress,
  setZoomLevel,
  takeViewportDirty,
  zoomIn,
  zoomOut,
} from "./view";

/** The user moves the view by hand: whatever moves it by itself must stop. */
export const viewTaken = new Signal();
/** Another page is in view, or the notebook has more or fewer pages. */
export const visiblePageChanged = new Signal<[page: number]>();

/** An instrument under the pointer may take the wheel: it returns true and turns. */
type WheelTaker = (display: Vec2, event: WheelEvent) => boolean;
const wheelTakers: WheelTaker[] = [];
export const takeWheelFirst = (taker: WheelTaker): number => wheelTakers.push(taker);

/** After a page was flipped by the wheel, the rest of the same swipe is ignored. */
const FLIP_PAUSE_MS = 450;
const LINE_PX = 16;
/** What a notch of a mouse's wheel moves. */
const NOTCH_PX = 100;

/** Vertical wheel movement that the page's edge has swallowed. */
let stuck = 0;
let lastFlipAt = Number.NEGATIVE_INFINITY;
let wheelTimer: ReturnType<typeof setTimeout> | undefined;

const restingSinceFlip = (): boolean => performance.now() - lastFlipAt > FLIP_PAUSE_MS;

/** Deltas in pixels, whatever unit the browser gives. */
function wheelPixels(event: WheelEvent): { dx: number; dy: number } {
  const unit = [1, LINE_PX, getViewSize().h][event.deltaMode] ?? 1;
  return { dx: event.deltaX * unit, dy: event.deltaY * unit };
}

/** A notch is a step down, and so is what a touchpad moves as far in many events. */
export function wheelSteps({ deltaX, deltaY, deltaMode, shiftKey }: WheelEvent): number {
  // With Shift some browsers scroll sideways.
  const moved = deltaY || (shiftKey ? deltaX : 0);
  // Only notches are counted in lines.
  return clamp(deltaMode === 0 ? moved / NOTCH_PX : moved, -1, 1);
}

/**
 * How far the fingers on a touchpad have spread, as a factor; null when it is a wheel that turns. Browsers tell a pinch
 * as a wheel with Ctrl, and 100 px are a factor of e: no hand does half of that between two events.
 */
export function pinchFactor({ ctrlKey, deltaMode, deltaY }: WheelEvent): number | null {
  const isPinch = ctrlKey && deltaMode === 0 && Math.abs(deltaY) < NOTCH_PX / 2;
  return isPinch ? Math.exp(-deltaY / 100) : null;
}

function onCanvasWheel(event: WheelEvent): void {
  event.preventDefault();
  viewTaken.send();
  const display = screenToDisplay(event.clientX, event.clientY);
  if (wheelTakers.some((take) => take(display, event))) return;
  const { dx, dy } = wheelPixels(event);
  if (event.ctrlKey || event.metaKey) {
    const factor = pinchFactor(event) ?? Math.exp(-0.0018 * dy);
    setZoomLevel(state.zoom * factor, event.clientX, event.clientY);
    return;
  }
  if (!isHoriz()) {
    state.scrollY += dy / state.zoom;
    if (pageOverflows()) state.panXOffset -= dx;
    clampScroll();
  } else if (Math.abs(dx) > Math.abs(dy)) {
    swipeByWheel(dx);
  } else {
    scrollOrFlip(dy);
  }
  requestViewRender();
}

/** Page-flip mode: a sideways swipe drags the page along and turns it when it came far enough. */
function swipeByWheel(dx: number): void {
  if (!restingSinceFlip()) return;
  stopSlide();
  const target = state.slideX - dx;
  state.slideX -= canFlip(target) ? dx : 0.3 * dx;
  clearTimeout(wheelTimer);
  wheelTimer = setTimeout(snapSlide, 90);
  if (Math.abs(state.slideX) > 0.22 * PAGE_W * state.zoom) snapSlide();
}

/** Page-flip mode: scrolls within the page, and on to the next one when the edge holds against a push. */
function scrollOrFlip(dy: number): void {
  const before = state.scrollY;
  state.scrollY += dy / state.zoom;
  clampScroll();
  if (dy === 0 || Math.abs(state.scrollY - before) >= 0.5) return;
  stuck += dy;
  clearTimeout(wheelTimer);
  wheelTimer = setTimeout(() => {
    stuck = 0;
  }, 200);
  if (!restingSinceFlip() || Math.abs(stuck) <= 60) return;
  const page = state.curPage + Math.sign(stuck);
  stuck = 0;
  lastFlipAt = performance.now();
  if (page >= 0 && page < state.pageCount) goPage(page);
}

/** Ends a sideways swipe of the wheel: turns the page or springs back. */
function snapSlide(): void {
  clearTimeout(wheelTimer);
  if (endSlide(Math.min(140, 0.18 * PAGE_W * state.zoom), 180)) lastFlipAt = performance.now();
}

const pixelRatio = (): number => window.devicePixelRatio || 1;

/** Device pixels of the drawing surface to one of the view. */
let ratio = 0;

/** Gives the drawing surface the size of the view, in device pixels. */
export function resizeCanvas(): void {
  refreshLayoutMetrics();
  const canvas = byId<HTMLCanvasElement>("boardCanvas");
  const { w, h } = getViewSize();
  ratio = pixelRatio();
  canvas.width = Math.round(w * ratio);
  canvas.height = Math.round(h * ratio);
  canvas.style.width = `${w}px`;
  canvas.style.height = `${h}px`;
  refreshLayoutMetrics();
  clampScroll();
  requestViewRender();
}

function setText(id: string, text: string): void {
  const element = findId(id);
  if (element && element.textContent !== text) element.textContent = text;
}

let shownPage = -1;
let shownCount = -1;

/** Before a frame: writes the labels and places the thumb, when the view has moved since the last one. */
export function syncViewportDom(): void {
  // A window that was dragged to another screen may have kept its size.
  if (ratio !== pixelRatio()) resizeCanvas();
  if (!takeViewportDirty()) return;
  setText("btnZoomReset", `${Math.round(state.zoom * 100)}%`);
  const page = getCurrentVisiblePageIndex();
  if (page !== shownPage || state.pageCount !== shownCount) {
    shownPage = page;
    shownCount = state.pageCount;
    visiblePageChanged.send(page);
  }
  setText("pageIndicator", `Trang ${page + 1} / ${state.pageCount}`);
  placeThumb();
}

function placeThumb(): void {
  const thumb = findId("vScrollThumb");
  if (!thumb) return;
  const track = getTrackHeight();
  const shown = getViewSize().h / state.zoom / getTotalDocHeight();
  const height = Math.max(36, Math.round(track * Math.min(1, shown)));
  const top = Math.round((track - height) * scrollProgress());
  const place = { height: `${height}px`, top: `${top}px` };
  if (thumb.style.height !== place.height) thumb.style.height = place.height;
  if (thumb.style.top !== place.top) thumb.style.top = place.top;
}

/** A press on the track jumps there; the thumb can be dragged. */
function wireScrollBar(): void {
  const track = byId("vScrollTrack");
  const thumb = byId("vScrollThumb");
  let grab: { startY: number; origScrollY: number } | null = null;
  const scrollTo = (y: number) => {
    viewTaken.send();
    state.scrollY = y;
    clampScroll();
    requestViewRender();
  };
  const release = () => {
    grab = null;
  };
  onDrag(thumb, {
    press(event) {
      event.stopPropagation();
      event.preventDefault();
      thumb.setPointerCapture(event.pointerId);
      grab = { startY: event.clientY, origScrollY: state.scrollY };
    },
    move({ clientY }) {
      if (!grab) return;
      const way = (clientY - grab.startY) / getTrackHeight();
      scrollTo(grab.origScrollY + way * getTotalDocHeight());
    },
    release,
  });
  // The release goes elsewhere.
  window.addEventListener("blur", release);
  track.addEventListener("pointerdown", (event) => {
    const { top, height } = track.getBoundingClientRect();
    const ratio = clamp((event.clientY - top) / height, 0, 1);
    scrollTo(ratio * getTotalDocHeight() - (0.4 * getViewSize().h) / state.zoom);
  });
}

function wireZoomButtons(): void {
  byId("btnZoomIn").addEventListener("click", zoomIn);
  byId("btnZoomOut").addEventListener("click", zoomOut);
  byId("btnZoomReset").addEventListener("click", resetZoom);
}

/** Follows every change of the window's and the container's size. */
function watchLayout(): void {
  window.addEventListener("resize", () => {
    invalidateLayoutMetrics();
    resizeCanvas();
  });
  for (const event of ["scroll", "fullscreenchange"] as const) {
    document.addEventListener(event, invalidateLayoutMetrics, true);
  }
  const observer = new ResizeObserver(() => {
    if (!refreshLayoutMetrics()) return;
    resizeCanvas();
    // A surface that was given a new size is blank, and it is about to be shown.
    drawPendingFrame();
  });
  observer.observe(byId("canvasContainer"));
  observer.observe(byId("vScrollTrack"));
}

export function startViewControls(): void {
  byId("boardCanvas").addEventListener("wheel", onCanvasWheel, { passive: false });
  wireScrollBar();
  wireZoomButtons();
  watchLayout();
}
