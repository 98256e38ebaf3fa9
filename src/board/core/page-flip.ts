/**
 * Going to a page. In vertical scrolling the view jumps there; in page-flip mode the
 * page slides in from the side: `state.slideX` is its distance from its place, in
 * screen pixels, and always ends at 0.
 */
import { clamp } from "../../common/number";
import { writeText } from "../../common/storage";
import { requestViewRender } from "./changes";
import { dispTop } from "./pages";
import { PAGE_W } from "./paper/page-size";
import { state } from "./state";
import { clampScroll, FLIP_MARGIN, getCurrentVisiblePageIndex, isHoriz } from "./view";

/** Between two pages that pass by, in screen pixels. */
export const FLIP_GAP = 48;

let slideFrame = 0;

export function stopSlide(): void {
  cancelAnimationFrame(slideFrame);
}

/** Puts the page in its place at once. */
export function finishSlide(): void {
  stopSlide();
  if (!state.slideX) return;
  state.slideX = 0;
  requestViewRender();
}

function animateSlide(from: number, to: number, ms = 220): void {
  stopSlide();
  const start = performance.now();
  const step = (now: number) => {
    const k = clamp((now - start) / ms, 0, 1);
    state.slideX = k === 1 ? to : from + (to - from) * (1 - (1 - k) ** 3);
    requestViewRender();
    if (k < 1) slideFrame = requestAnimationFrame(step);
  };
  slideFrame = requestAnimationFrame(step);
}

const topWithMargin = (page: number): number => dispTop(page) - FLIP_MARGIN / state.zoom;

export function goPage(index: number, fromSwipe = false): void {
  const page = clamp(index, 0, state.pageCount - 1);
  if (!isHoriz()) {
    state.scrollY = dispTop(page) - 20;
    clampScroll();
    requestViewRender();
    return;
  }
  const direction = Math.sign(page - state.curPage);
  const from = (fromSwipe ? state.slideX : 0) + direction * (PAGE_W * state.zoom + FLIP_GAP);
  state.curPage = page;
  state.scrollY = topWithMargin(page);
  clampScroll();
  if (direction) {
    state.slideX = from;
    animateSlide(from, 0, fromSwipe ? 200 : 260);
  } else {
    state.slideX = 0;
  }
  requestViewRender();
}

export function setScrollDir(direction: string): void {
  const page = getCurrentVisiblePageIndex();
  state.scrollDir = direction === "horizontal" ? "horizontal" : "vertical";
  writeText("zvScrollDir", state.scrollDir);
  document.body.classList.toggle("scroll-horiz", isHoriz());
  finishSlide();
  state.curPage = page;
  state.scrollY = topWithMargin(page);
  clampScroll();
  requestViewRender();
}

/** The page a slide of this direction leads to exists. */
export const canFlip = (dx: number): boolean =>
  dx > 0 ? state.curPage > 0 : state.curPage < state.pageCount - 1;

/** Ends a swipe that came `reach` pixels far or springs back. True when a page was turned. */
export function endSlide(reach: number, springMs?: number): boolean {
  const { slideX } = state;
  if (Math.abs(slideX) > reach && canFlip(slideX)) {
    goPage(state.curPage - Math.sign(slideX), true);
    return true;
  }
  if (slideX) animateSlide(slideX, 0, springMs);
  return false;
}
