/**
 * What can be done with whole pages. Each command is one undo step that changes the objects,
 * the number of pages and what is known of each page together; then the board shows the page.
 */

import { askConfirm, showUndoToast } from "../bars/dialogs";
import type { BoardObject } from "../core/model";
import {
  clipOfPage,
  hasRoomForPage,
  objectsOnPage,
  type PageClip,
  pageClip,
  shiftObjectsFrom,
  shiftPageRot,
} from "../core/page-edits";
import { goPage } from "../core/page-flip";
import { dispTop, getPageTopY, rotOf } from "../core/pages";
import { mayEdit, pagesChanged, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { getCurrentVisiblePageIndex } from "../core/view";
import { forgetLastSnip } from "../documents/picture-insertion";
import { addNewPageBelow } from "../input/add-page";
import { editBoard } from "../input/edit";
import { offerCommands } from "../input/upper-commands";
import { cloneObjectsWithRemap, removeObjects, selectObjects } from "../selection/selection";
import { wireCommand } from "../selection/selection-buttons";

/** Whether the change was made. */
const editPages = (change: () => void): boolean =>
  editBoard(() => {
    change();
    pagesChanged.send();
  });

/** Stores a page's turn; an upright page has none. */
function setPageRot(page: number, degrees: number): void {
  const turn = ((degrees % 360) + 360) % 360;
  delete state.pageRot[page];
  if (turn === 90 || turn === 180 || turn === 270) state.pageRot[page] = turn;
}

// Adding

/** Puts a page behind another one, with what the clip holds. */
function insertPage(after: number, read?: () => PageClip): boolean {
  if (!hasRoomForPage()) return false;
  return editPages(() => {
    // Only now: a text that was being typed has joined its page.
    const clip = read?.();
    const page = after + 1;
    shiftObjectsFrom(page, 1);
    state.pageCount++;
    state.bookmarks = state.bookmarks.map((marked) => (marked > after ? marked + 1 : marked));
    shiftPageRot(after, 1);
    if (clip) {
      state.objects.push(...copiesFor(page, clip));
      setPageRot(page, clip.rot);
    }
    goPage(page);
  });
}

/** Unlike copies of single objects, those of a page stay locked: its background must not slip. */
function copiesFor(page: number, { items, top }: PageClip): BoardObject[] {
  const copies = cloneObjectsWithRemap(items, 0, getPageTopY(page) - top);
  copies.forEach((copy, i) => {
    if (items[i]?.locked) copy.locked = true;
  });
  return copies;
}

export function insertPageAfter(page: number): void {
  if (insertPage(page)) showToast(`Đã chèn trang trống ${page + 2}`);
}

function addBlankPageAfterCurrent(): void {
  const page = getCurrentVisiblePageIndex();
  if (page === state.pageCount - 1) addNewPageBelow();
  else insertPageAfter(page);
}

export function duplicatePage(page: number): void {
  if (insertPage(page, () => clipOfPage(page))) showToast(`Đã nhân đôi trang ${page + 1}`);
}

export function pastePage(after: number): void {
  const { held } = pageClip;
  if (held && insertPage(after, () => held)) showToast(`Đã dán thành trang ${after + 2}`);
}

// Removing

export async function clearPage(page: number): Promise<void> {
  settleText.send();
  const objects = objectsOnPage(page);
  if (!objects.length) {
    showToast("Trang này đang trống");
    return;
  }
  const title = `Xoá hết chữ, nét vẽ, ảnh trên trang ${page + 1}?`;
  const text = "Trang vẫn giữ lại. Xoá nhầm thì bấm Hoàn tác.";
  if (await askConfirm(title, text, "Xoá nội dung")) doClearPage(page, objects);
}

function doClearPage(page: number, objects: readonly BoardObject[]): void {
  removeObjects(objects);
  pagesChanged.send();
  showUndoToast(`Đã xoá nội dung trang ${page + 1}`);
}

export async function deletePage(page: number): Promise<void> {
  const text = "Trang và mọi nội dung trên trang sẽ bị xoá. Xoá nhầm thì bấm Hoàn tác.";
  if (await askConfirm(`Xoá trang ${page + 1}?`, text, "Xoá trang")) doDeletePage(page);
}

/** The only page of a notebook stays and is emptied. */
function doDeletePage(page: number): void {
  const isDeleted = editPages(() => {
    const gone = new Set(objectsOnPage(page));
    state.objects = state.objects.filter((object) => !gone.has(object));
    if (state.pageCount > 1) {
      shiftObjectsFrom(page + 1, -1);
      state.pageCount--;
    }
    state.bookmarks = state.bookmarks
      .filter((marked) => marked !== page)
      .map((marked) => (marked > page ? marked - 1 : marked));
    shiftPageRot(page, -1);
    selectObjects([]);
    goPage(Math.min(page, state.pageCount - 1));
  });
  if (isDeleted) showUndoToast(`Đã xoá trang ${page + 1}`);
}

/** Empties the whole notebook; its pages stay. */
function clearAllContent(): void {
  if (!mayEdit()) return;
  settleText.send();
  const question = "Làm sạch toàn bộ nội dung trên quyển vở? (Vẫn có thể bấm Ctrl+Z để hoàn tác)";
  if (!state.objects.length || !window.confirm(question)) return;
  removeObjects(state.objects);
  forgetLastSnip();
}

// Turning

/** Turns the page clockwise; the page in view stays where it is. */
export function rotatePage(page: number, degrees: number): void {
  const isTurned = editPages(() => {
    const seen = getCurrentVisiblePageIndex();
    const top = dispTop(seen);
    setPageRot(page, rotOf(page) + degrees);
    state.scrollY += dispTop(seen) - top;
    selectObjects([]);
  });
  if (isTurned) showUndoToast(`Đã xoay trang ${page + 1}`);
}

export function startPageOps(): void {
  offerCommands({ insertPageAfter });
  wireCommand("btnAddPage", addBlankPageAfterCurrent);
  wireCommand("btnClearAll", clearAllContent);
}
