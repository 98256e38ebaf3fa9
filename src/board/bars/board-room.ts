/**
 * The board gives room to panels beside it. A page that was wholly in view stays so: it is
 * shown smaller, and grows back as the room does, unless the user has chosen another size.
 */
import { getCanvasRect, getViewSize } from "../core/layout-metrics";
import { PAGE_W } from "../core/paper/page-size";
import { state } from "../core/state";
import { setZoomLevel } from "../core/view";

/** Beside a page that is fitted into the view, in screen pixels. */
const SIDE_ROOM = 12;

/** The zoom of a page that was fitted, and the one that the user had chosen. */
let fitted: { zoom: number; chosen: number } | null = null;

const isWhole = (zoom: number): boolean => PAGE_W * zoom <= getViewSize().w;

/** Lays the board out anew after a panel beside it has come, gone or changed its width. */
export function giveRoom(): void {
  const chosen = fitted?.zoom === state.zoom ? fitted.chosen : null;
  const wasWhole = chosen !== null || isWhole(state.zoom);
  window.dispatchEvent(new Event("resize"));
  if (wasWhole) fitPage(chosen ?? state.zoom);
}

/** Shows the page in the chosen size, or as large as the view lets it be. */
function fitPage(chosen: number): void {
  const zoom = isWhole(chosen) ? chosen : (getViewSize().w - 2 * SIDE_ROOM) / PAGE_W;
  if (zoom !== state.zoom) {
    // What stands at the top of the view stays there.
    const { left, top, width } = getCanvasRect();
    setZoomLevel(zoom, left + width / 2, top);
  }
  fitted = zoom < chosen ? { zoom: state.zoom, chosen } : null;
}
