/**
 * Where the board's elements lie in the window, in CSS pixels. Measuring forces the
 * browser to lay the page out, and pointer handlers ask many times per event, so the
 * figures are taken once and kept until something says that they are stale.
 */
import { findId } from "../../common/el";

interface LayoutMetrics {
  /** The view: the inside of the board container. */
  w: number;
  h: number;
  /** The drawing surface in the window. */
  canvasLeft: number;
  canvasTop: number;
  canvasWidth: number;
  canvasHeight: number;
  /** Height of the scroll track. */
  trackH: number;
}

const TOP_BAR = 48;
const layout: LayoutMetrics = {
  w: 0,
  h: 0,
  canvasLeft: 0,
  canvasTop: 0,
  canvasWidth: 0,
  canvasHeight: 0,
  trackH: 0,
};
let valid = false;

/** Measures anew; returns whether the view has another size. */
export function refreshLayoutMetrics(): boolean {
  const { w, h } = layout;
  const container = findId("canvasContainer");
  layout.w = container?.clientWidth || window.innerWidth;
  layout.h = container?.clientHeight || window.innerHeight - TOP_BAR;
  const surface = findId("boardCanvas")?.getBoundingClientRect();
  layout.canvasLeft = surface?.left ?? 0;
  layout.canvasTop = surface?.top ?? 0;
  layout.canvasWidth = surface?.width || layout.w;
  layout.canvasHeight = surface?.height || layout.h;
  layout.trackH = findId("vScrollTrack")?.clientHeight || layout.h - 20;
  valid = true;
  return layout.w !== w || layout.h !== h;
}

function metrics(): LayoutMetrics {
  if (!valid) refreshLayoutMetrics();
  return layout;
}

export function invalidateLayoutMetrics(): void {
  valid = false;
}

/** Lays the view out without a page, for the tests. */
export function setLayoutMetrics(size: Partial<LayoutMetrics>): void {
  Object.assign(layout, size);
  valid = true;
}

export const getViewSize = (): { w: number; h: number } => ({ w: metrics().w, h: metrics().h });

export const getCanvasRect = (): { left: number; top: number; width: number; height: number } => {
  const { canvasLeft, canvasTop, canvasWidth, canvasHeight } = metrics();
  return { left: canvasLeft, top: canvasTop, width: canvasWidth, height: canvasHeight };
};

/**
 * How far the bars at the lower edge reach up into the view, between two places of the window. They change with
 * what is selected, so this is measured each time.
 */
export function coveredBelow(left: number, right: number): number {
  const { top, height } = getCanvasRect();
  const covered = Array.from(findId("bottomBar")?.parentElement?.children ?? [], (bar) => {
    const box = bar.getBoundingClientRect();
    // A hidden bar has no place, but a box in the upper left corner.
    return box.height && box.left < right && left < box.right ? top + height - box.top : 0;
  });
  return Math.max(0, ...covered);
}

export const getTrackHeight = (): number => metrics().trackH;
