/**
 * Undo and redo. Every change takes one snapshot before it begins; a change that
 * turns out to be none takes its own snapshot back.
 */
import { Signal } from "../../common/signal";
import { requestRender } from "./changes";
import type { BoardObject } from "./model";
import { frozenCopy, liveCopy, sameData } from "./snapshot-copies";
import {
  type MultiSelection,
  pagesChanged,
  selectionChanged,
  settleText,
  state,
  type UndoSnapshot,
} from "./state";
import { showToast } from "./toast";

const MAX_SNAPSHOTS = 50;

/** Ends an open pointer gesture before the history moves under it. */
export const settleGesture = new Signal();
/** Sent with the new list in place, before it is drawn: linked geometry follows its anchors. */
export const objectsRestored = new Signal();

const takeSnap = (): UndoSnapshot => ({
  objects: state.objects.map(frozenCopy),
  pageCount: state.pageCount,
  bookmarks: [...state.bookmarks],
  pageRot: { ...state.pageRot },
});

/** Records the board before a change; the result can be handed to `dropSnapshot`. */
export function pushUndoSnapshot(): UndoSnapshot {
  const last = state.undoStack.at(-1);
  if (last) last.endedRedo = undefined;
  const snapshot = { ...takeSnap(), endedRedo: state.redoStack };
  state.undoStack.push(snapshot);
  if (state.undoStack.length > MAX_SNAPSHOTS) state.undoStack.shift();
  state.redoStack = [];
  return snapshot;
}

/** Takes a snapshot back whose change never came; one that others have built on stays. */
export function dropSnapshot(snapshot: UndoSnapshot | null | undefined): void {
  if (!snapshot || state.undoStack.at(-1) !== snapshot) return;
  state.undoStack.pop();
  state.redoStack = snapshot.endedRedo ?? state.redoStack;
}

/** A place in the history, to come back to. */
export interface HistoryMark {
  last: UndoSnapshot | undefined;
  redoStack: UndoSnapshot[];
  selectedId: string | null;
  multi: MultiSelection | null;
}

export const markHistory = (): HistoryMark => ({
  last: state.undoStack.at(-1),
  redoStack: state.redoStack,
  selectedId: state.selectedId,
  multi: state.multi,
});

/** How many undo steps were taken since. */
function stepsSince({ last }: HistoryMark): number {
  const at = last ? state.undoStack.lastIndexOf(last) : -1;
  return last && at < 0 ? 0 : state.undoStack.length - 1 - at;
}

const isSameBoard = (snapshot: UndoSnapshot): boolean =>
  snapshot.pageCount === state.pageCount &&
  snapshot.objects.length === state.objects.length &&
  state.objects.every((object, i) => frozenCopy(object) === snapshot.objects[i]);

/** Makes everything undone that came after the mark, together with its undo steps. */
export function revertTo(mark: HistoryMark): void {
  const [first] = state.undoStack.splice(state.undoStack.length - stepsSince(mark));
  if (first && !isSameBoard(first)) restore(first);
  state.redoStack = mark.redoStack;
  state.selectedId = mark.selectedId;
  state.multi = mark.multi;
  selectionChanged.send();
}

/** After a change that was broken off: its undo step goes when it changed nothing. */
export function dropIdleStep(mark: HistoryMark): void {
  const last = state.undoStack.at(-1);
  if (stepsSince(mark) > 0 && last && isSameBoard(last)) dropSnapshot(last);
}

/** Puts the pages back as the snapshot has them. */
function restoreSnapMeta(snapshot: UndoSnapshot): void {
  state.pageCount = snapshot.pageCount;
  state.bookmarks = [...snapshot.bookmarks];
  state.pageRot = { ...snapshot.pageRot };
  pagesChanged.send();
}

/** What came or went between two lists; null when the others lie in another order now. */
function exchanged(before: readonly BoardObject[], after: readonly BoardObject[]): BoardObject[] | null {
  const [old, now] = [new Set(before), new Set(after)];
  const staying = before.filter((object) => now.has(object));
  const stayed = after.filter((object) => old.has(object));
  if (staying.some((object, i) => object !== stayed[i])) return null;
  return [...before.filter((object) => !now.has(object)), ...after.filter((object) => !old.has(object))];
}

function restore(snapshot: UndoSnapshot): void {
  const { objects, pageCount, pageRot } = state;
  // What the step did not touch stays as it is, and so do its drawn paths.
  const untouched = new Map(objects.map((object) => [frozenCopy(object), object]));
  state.objects = snapshot.objects.map((copy) => untouched.get(copy) ?? liveCopy(copy));
  restoreSnapMeta(snapshot);
  objectsRestored.send();
  state.selectedId = null;
  state.multi = null;
  selectionChanged.send();
  const changed = exchanged(objects, state.objects);
  const arePagesSame = pageCount === state.pageCount && sameData(pageRot, state.pageRot);
  requestRender(changed && arePagesSame ? { exchanged: changed } : undefined);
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
