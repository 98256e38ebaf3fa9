/**
 * Undo and redo. Every change takes one snapshot before it begins; a change that
 * turns out to be none takes its own snapshot back.
 */

import { Signal } from "../../common/signal";
import { requestRender } from "./changes";
import { frozenCopy, liveCopy } from "./snapshot-copies";
import { pagesChanged, selectionChanged, settleText, state, type UndoSnapshot } from "./state";
import { showToast } from "./toast";

const MAX_SNAPSHOTS = 50;

/** Ends an open pointer gesture before the history moves under it. */
export const settleGesture = new Signal();
/** Sent with the new list in place, before it is drawn: linked geometry follows its anchors. */
export const objectsRestored = new Signal();

export const takeSnap = (): UndoSnapshot => ({
  objects: state.objects.map(frozenCopy),
  pageCount: state.pageCount,
  bookmarks: [...state.bookmarks],
  pageRot: { ...state.pageRot },
});

/** Records the board before a change; the result can be handed to `dropSnapshot`. */
export function pushUndoSnapshot(): UndoSnapshot {
  const snapshot = takeSnap();
  state.undoStack.push(snapshot);
  if (state.undoStack.length > MAX_SNAPSHOTS) state.undoStack.shift();
  state.redoStack = [];
  return snapshot;
}

/** Takes a snapshot back whose change never came; one that others have built on stays. */
export function dropSnapshot(snapshot: UndoSnapshot | null | undefined): void {
  if (snapshot && state.undoStack.at(-1) === snapshot) state.undoStack.pop();
}

/** Puts the pages back as the snapshot has them. */
export function restoreSnapMeta(snapshot: UndoSnapshot): void {
  state.pageCount = snapshot.pageCount;
  state.bookmarks = [...snapshot.bookmarks];
  state.pageRot = { ...snapshot.pageRot };
  pagesChanged.send();
}

function restore(snapshot: UndoSnapshot): void {
  state.objects = snapshot.objects.map(liveCopy);
  restoreSnapMeta(snapshot);
  objectsRestored.send();
  state.selectedId = null;
  state.multi = null;
  selectionChanged.send();
  requestRender();
}

export function undo(): void {
  settleGesture.send();
  settleText.send();
  const snapshot = state.undoStack.pop();
  if (!snapshot) {
    showToast("Không còn bước hoàn tác");
    return;
  }
  state.redoStack.push(takeSnap());
  restore(snapshot);
}

export function redo(): void {
  settleGesture.send();
  settleText.send();
  const snapshot = state.redoStack.pop();
  if (!snapshot) return;
  state.undoStack.push(takeSnap());
  restore(snapshot);
}
