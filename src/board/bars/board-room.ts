/**
 * The view changes its width: the window turns, a panel opens beside the board. A page that
 * was wholly in view stays so: it is shown smaller, and grows back as the room does, unless
 * the user has chosen another size.
 */
import { getCanvasRect, getViewSize } from "../core/layout-metrics";
import { PAGE_W } from "../core/paper/page-size";
import { state } from "../core/state";
import { setZoomLevel } from "../core/view";

/** Left and right of a page that is fitted into the view, together, in screen pixels. */
const SIDE_ROOM = 10;
/** The app starts with a page that is fitted when the view is narrower than this. */
const FIT_BELOW = 0.85 * PAGE_W;

/** The zoom of a page that was fitted, and the one that the user had chosen. At the start nobody has: 1 is the app's own. */
let fitted: { zoom: number; chosen: number } | null = { zoom: 1, chosen: 1 };
/** Of the view, when the page was fitted or found to be whole last. */
let knownWidth = 0;

const isWhole = (zoom: number): boolean => PAGE_W * zoom <= knownWidth;

/** Two panels beside the board would leave a strip of it. On a phone they lie above it and over it. */
export const hasRoomForOnePanel = (): boolean =>
  matchMedia("(min-width: 761px) and (max-width: 1199px)").matches;

/** Lays the board out anew: a panel beside it has come, gone or changed its width, or the window another layout. */
export const giveRoom = (): boolean => window.dispatchEvent(new Event("resize"));

function keepWhole(): void {
  const { w } = getViewSize();
  if (w === knownWidth) return;
  const chosen = fitted?.zoom === state.zoom ? fitted.chosen : null;
  const wasWhole = chosen !== null || isWhole(state.zoom);
  knownWidth = w;
  if (wasWhole) fitPage(chosen ?? state.zoom);
}

/** Shows the page in the chosen size, or as large as the view lets it be. */
function fitPage(chosen: number): void {
  const zoom = isWhole(chosen) ? chosen : (knownWidth - SIDE_ROOM) / PAGE_W;
  if (zoom !== state.zoom) {
    // What stands at the top of the view stays there.
    const { left, top, width } = getCanvasRect();
    setZoomLevel(zoom, left + width / 2, top);
  }
  fitted = zoom < chosen ? { zoom: state.zoom, chosen } : null;
}

/** To be called once the view has its size. */
export function startBoardRoom(): void {
  knownWidth = getViewSize().w;
  if (knownWidth < FIT_BELOW) fitPage(1);
  window.addEventListener("resize", keepWhole);
}
