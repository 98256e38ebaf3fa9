/**
 * The apps show the board to a class on their own screen: in projector mode without its bars,
 * in a slide show one page at a time on the whole screen, with the laser in the hand.
 */

import { isComposing } from "../../common/keys";
import { giveRoom } from "../bars/board-room";
import { getViewSize } from "../core/layout-metrics";
import { goPage, setScrollDir } from "../core/page-flip";
import { dispH } from "../core/pages";
import { PAGE_W } from "../core/paper/page-size";
import { AUDIENCE, NATIVE } from "../core/setting";
import { state, viewChanged } from "../core/state";
import { showToast } from "../core/toast";
import { getCurrentVisiblePageIndex, setZoomLevel } from "../core/view";
import { setFocusMode } from "../input/modes";
import { hasOpenPopover, isAnyModalOrHomeOpen, isInsideCalc, isTypingElement } from "../input/popovers";
import { setActiveTool } from "../input/tools";
import { togglePagePanel } from "../pages/page-panel";
import { openText } from "../text/text-box";
import { toggleAudience } from "./audience";
import { fullscreenLeft, setFullscreen } from "./full-screen";
import { hideBar, showBar, startProjectorBar, wakeBar } from "./projector-bar";

const { classList } = document.body;

// Projector mode

export function setProjector(on: boolean): void {
  // A slide show has put the bars away already.
  if (show) return;
  setFocusMode(false);
  classList.toggle("projector-mode", on);
  if (on) showBar("proj", leaveScreen);
  else hideBar();
  giveRoom();
  if (on) showToast("Đã ẩn thanh công cụ. Bấm ✕ Thoát hoặc phím Esc để hiện lại");
}

// Slide show

/** What the board comes back to. */
interface Show {
  zoom: number;
  tool: string;
  pages: boolean;
}

let show: Show | null = null;

/** Of the page that the view was last fitted to. */
let fittedHeight = 0;

/** Around a page that fills the screen, in pixels. */
const ROOM = 30;

function fitZoom(): void {
  const { w, h } = getViewSize();
  fittedHeight = dispH(state.curPage);
  setZoomLevel(Math.min((h - ROOM) / fittedHeight, (w - ROOM) / PAGE_W));
  goPage(state.curPage);
}

/** Pages that lie on their side are lower than the others. */
function fitOtherShape(): void {
  if (classList.contains("presenting") && dispH(state.curPage) !== fittedHeight) fitZoom();
}

export async function startShow(): Promise<void> {
  if (show || isAnyModalOrHomeOpen()) return;
  setFocusMode(false);
  const page = getCurrentVisiblePageIndex();
  show = { zoom: state.zoom, tool: state.tool, pages: classList.contains("pages-open") };
  if (show.pages) togglePagePanel(false);
  await setFullscreen(true);
  // Left while the screen was changing.
  if (!show) return setFullscreen(false);
  classList.add("projector-mode", "presenting");
  showBar("show", leaveScreen);
  giveRoom();
  setScrollDir("horizontal");
  state.curPage = page;
  setActiveTool("laser");
  fitZoom();
  wakeBar();
}

async function stopShow(): Promise<void> {
  if (!show) return;
  const { zoom, tool, pages } = show;
  show = null;
  const page = getCurrentVisiblePageIndex();
  classList.remove("projector-mode", "presenting");
  hideBar();
  giveRoom();
  setScrollDir("vertical");
  setZoomLevel(zoom);
  setActiveTool(tool);
  goPage(page);
  await setFullscreen(false);
  if (pages) togglePagePanel(true);
}

/** Brings the bars back. */
export const leaveScreen = (): void => (show ? void stopShow() : setProjector(false));

/** By then the window has its new size. */
const RESIZE_MS = 80;

function watchShow(): void {
  for (const sign of ["pointermove", "pointerdown"] as const) {
    document.addEventListener(sign, () => show && wakeBar());
  }
  window.addEventListener("resize", () => {
    if (show) setTimeout(() => show && fitZoom(), RESIZE_MS);
  });
  viewChanged.connect(fitOtherShape);
  // The browser takes Escape for itself when it leaves the full screen.
  fullscreenLeft.connect(() => void stopShow());
}

// Keys

const hasOpenCalc = (): boolean => document.querySelector("#calcPanel.open, #basicCalc.open") !== null;

function onKeyDown(event: KeyboardEvent): void {
  const { activeElement } = document;
  if (isComposing(event) || isTypingElement(activeElement) || isInsideCalc(activeElement)) return;
  if (openText() || isAnyModalOrHomeOpen()) return;
  const { key, repeat } = event;
  if (key === "F5") {
    event.preventDefault();
    if (!repeat) toggleAudience();
  } else if (key === "Escape" && classList.contains("projector-mode")) {
    if (hasOpenCalc() || hasOpenPopover()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    leaveScreen();
  } else if (show && (key === " " || key === "Enter")) {
    event.preventDefault();
    // A space bar that stays down holds the hand.
    if (!repeat) goPage(state.curPage + 1);
  }
}

export function startSlideShow(): void {
  if (!NATIVE || AUDIENCE) return;
  window.TavShow = TavShow;
  startProjectorBar();
  watchShow();
  window.addEventListener("keydown", onKeyDown, { capture: true });
}

const TavShow = { start: startShow, stop: stopShow, projector: setProjector };

declare global {
  interface Window {
    TavShow?: typeof TavShow;
  }
}
