/**
 * The frame of every command that changes the board: what is open settles first, one undo
 * step, one render. A board that may only be read refuses.
 */
import { requestRender } from "../core/changes";
import { pushUndoSnapshot, settleGesture } from "../core/history";
import type { BoardObject } from "../core/model";
import { mayEdit, settleText, state } from "../core/state";
import { showToast } from "../core/toast";

/** What a gesture has drawn joins the others, as one undo step. */
export function putOnPage(object: BoardObject): void {
  pushUndoSnapshot();
  state.objects.push(object);
}

/** Whether the change was made. */
export function editBoard(change: () => void): boolean {
  if (!mayEdit()) {
    // A calculator or a document beside the board can still be used, and its user waits for the result.
    if (state.readingMode) showToast("📖 Chế độ Chỉ đọc");
    return false;
  }
  settleGesture.send();
  settleText.send();
  pushUndoSnapshot();
  change();
  requestRender();
  return true;
}
