/*
 * Pins down how scrolling, panning and zooming keep the view within its limits, and how client
 * pixels map to places in the notebook and back. The functions under test share one mutable state
 * object, so each test sets the fields it needs and reads the clamped result back from it. With a
 * zoom of 1, display units and pixels have the same size, which keeps the expected sums plain.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { setLayoutMetrics } from "./layout-metrics";
import { state } from "./state";
import {
  clampScroll,
  getCurrentVisiblePageIndex,
  getEffectivePan,
  screenToWorld,
  scrollToBox,
  setZoomLevel,
  worldToScreen,
} from "./view";

function view(w: number, h: number): void {
  setLayoutMetrics({ w, h, canvasLeft: 60, canvasTop: 48, canvasWidth: w, canvasHeight: h, trackH: h });
}

beforeEach(() => {
  Object.assign(state, { zoom: 1, scrollY: 0, panXOffset: 0, pageCount: 3, pageRot: {} });
  view(1000, 900);
});

test("a page that fits is centred; a wide one can be pulled a little past the edge", () => {
  state.panXOffset = 80;
  expect(getEffectivePan().panX).toBe(50);
  expect(state.panXOffset).toBe(0);
  // The page is now 1350 pixels wide in a view of 800: the limit is the smaller of 275 + 32 and
  // 0.8 * 574, so 400 is cut to 307.
  view(800, 900);
  Object.assign(state, { zoom: 1.5, panXOffset: 400 });
  getEffectivePan();
  expect(state.panXOffset).toBe(307);
});

test("the end of the notebook rises to 85 % of the view", () => {
  state.scrollY = 1e6;
  clampScroll();
  expect(state.scrollY).toBe(24 + 3 * 1260 + 2 * 26 + 90 - 765);
  expect(getCurrentVisiblePageIndex()).toBe(2);
});

test("a box is scrolled to no further than to its end, and of a high one to its top", () => {
  const scrollTo = (from: number, y1: number, y2: number): number => {
    state.scrollY = from;
    scrollToBox({ x1: 100, y1, x2: 500, y2 });
    return state.scrollY;
  };
  expect(scrollTo(300, 400, 700)).toBe(300);
  expect(scrollTo(0, 1000, 1200)).toBe(1200 + 24 - 900);
  expect(scrollTo(1000, 400, 700)).toBe(400 - 24);
  // The box is higher than the view: its end asks for 324 and its top for 176, and the top wins
  // because the outer minimum is taken last.
  expect(scrollTo(0, 200, 1200)).toBe(200 - 24);
});

test("a box is seen above the bar that lies under it, and what is hidden covers nothing", () => {
  const bar = { top: 800, left: 400, right: 800, height: 98 };
  const hidden = { top: 0, left: 0, right: 0, height: 0 };
  const children = [bar, hidden].map((box) => ({ getBoundingClientRect: () => box }));
  vi.stubGlobal("document", { getElementById: () => ({ parentElement: { children } }) });
  const scrollTo = (x1: number, x2: number): number => {
    state.scrollY = 0;
    scrollToBox({ x1, y1: 900, x2, y2: 1000 });
    return state.scrollY;
  };
  // The view ends at 48 + 900 = 948, so a bar from 800 covers 148. The box spans 410 to 610 on the
  // screen, over the bar.
  expect(scrollTo(300, 500)).toBe(1000 + 24 + 148 - 900);
  // This one spans -90 to 310, left of the bar but across the hidden element's zero edges.
  expect(scrollTo(-200, 200)).toBe(1000 + 24 - 900);
  vi.unstubAllGlobals();
});

test("zooming keeps the place under the pointer", () => {
  state.scrollY = 1000;
  const place = screenToWorld(700, 500);
  setZoomLevel(2, 700, 500);
  expect(screenToWorld(700, 500).x).toBeCloseTo(place.x);
  expect(screenToWorld(700, 500).y).toBeCloseTo(place.y);
  setZoomLevel(5);
  expect(state.zoom).toBe(2.8);
  setZoomLevel(0.1);
  expect(state.zoom).toBe(0.3);
});

test("screen and world agree on turned pages", () => {
  Object.assign(state, { pageRot: { 0: 90, 1: 180 }, scrollY: 300, zoom: 0.8 });
  for (const [x, y] of [
    [100, 200],
    [850, 1500],
    [450, 3000],
  ] as const) {
    const shown = worldToScreen(x, y);
    expect(screenToWorld(shown.x, shown.y).x).toBeCloseTo(x);
    expect(screenToWorld(shown.x, shown.y).y).toBeCloseTo(y);
  }
});
