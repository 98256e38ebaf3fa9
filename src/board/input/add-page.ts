/** A new page at the end of the notebook. */
import { requestRender } from "../core/changes";
import { pushUndoSnapshot } from "../core/history";
import { hasRoomForPage } from "../core/page-edits";
import { goPage } from "../core/page-flip";
import { dispTop } from "../core/pages";
import { mayEdit, pagesChanged, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { clampScroll, isHoriz } from "../core/view";

export function addNewPageBelow(): void {
  // Both checks come before any step, so a refused call leaves the open text, the undo history and
  // the page count as they were.
  if (!mayEdit() || !hasRoomForPage()) return;
  settleText.send();
  // Taken after open text has settled and before the count goes up, so the snapshot holds the
  // board without the new page.
  pushUndoSnapshot();
  state.pageCount++;
  // Indexes start at 0: going from 3 pages to 4, `last` is 3 while the toast says 4.
  const last = state.pageCount - 1;
  if (isHoriz()) {
    goPage(last);
    showToast(`Đã thêm Trang ${state.pageCount}!`);
  } else {
    state.scrollY = dispTop(last) - 16;
    clampScroll();
    showToast(`Đã thêm Trang ${state.pageCount} bên dưới!`);
  }
  requestRender();
  pagesChanged.send();
}
