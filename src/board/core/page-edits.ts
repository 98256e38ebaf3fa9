/**
 * What inserting, copying and deleting pages is made of. Pages hold no objects: an object
 * belongs to the page whose slot holds the middle of its height, so a page is inserted by
 * moving everything below it down, and what is known of the later pages gets new numbers.
 */
import { clamp } from "../../common/number";
import { invalidateObjectCaches, requestRender, requestViewRender } from "./changes";
import { pushUndoSnapshot } from "./history";
import type { BoardObject, PageRotations, TextObject } from "./model";
import { getObjectBounds, growBox, TEXT_RIM } from "./object-geometry";
import { translateObjects } from "./object-transforms";
import { getPageTopY, MAX_PAGES, PAGE_STEP, pageIdxAtY, rotOf } from "./pages";
import { PAGE_H, PAGE_W } from "./paper/page-size";
import { cloneData } from "./snapshot-copies";
import { pagesChanged, settleText, state } from "./state";
import { showToast } from "./toast";
import { clampScroll } from "./view";

/** The object's page, which may lie beyond the last one; -1 for an object without bounds. */
export function pageOfObj(object: BoardObject): number {
  const bounds = getObjectBounds(object);
  return bounds ? pageIdxAtY(bounds.y + bounds.h / 2) : -1;
}

export const objectsOnPage = (page: number): BoardObject[] =>
  state.objects.filter((object) => pageOfObj(object) === page);

/** Where the lowest object ends; 0 on an empty board. */
export const contentBottom = (): number =>
  state.objects.reduce((lowest, object) => Math.max(lowest, bottomOf(object)), 0);

function bottomOf(object: BoardObject): number {
  try {
    const { y, h } = getObjectBounds(object) ?? { y: 0, h: 0 };
    return Number.isFinite(y + h) ? y + h : 0;
  } catch {
    // A broken object of a stored notebook, which isn't drawn either.
    return 0;
  }
}

/** From the top of a page down to where what is placed there may reach. */
const PAPER_REACH = 1240;

/** Adds pages until this world height lies on paper. */
export function coverWithPages(bottom: number): void {
  const before = state.pageCount;
  while (bottom > getPageTopY(state.pageCount - 1) + PAPER_REACH && state.pageCount < MAX_PAGES) {
    state.pageCount++;
  }
  if (state.pageCount === before) return;
  clampScroll();
  pagesChanged.send();
  // The picture of the pages lacks the new ones, also when only a dragged object is laid into it.
  requestViewRender();
}

/** The lines of upright texts go on on the next page: there must be one. */
export function coverLines(objects: readonly BoardObject[]): void {
  for (const object of objects) if (object.type === "text" && !object.trot) coverWithPages(bottomOf(object));
}

/**
 * Beside the paper letters are seen nowhere. To be called when a text grew or was put down
 * elsewhere by itself; among others it keeps its place, as a letter at a drawn corner must.
 */
export function keepLinesOnPaper(object: BoardObject): void {
  if (object.type === "text") holdOnPage(object);
  coverLines([object]);
}

/** Down the page only a turned text is held, as its lines can't go on. */
function holdOnPage(text: TextObject): void {
  const { x, y, w, h } = growBox(getObjectBounds(text) ?? { x: 0, y: 0, w: 0, h: 0 }, -TEXT_RIM);
  const top = getPageTopY(clamp(pageIdxAtY(text.y), 0, state.pageCount - 1));
  text.x += clamp(x, 0, Math.max(0, PAGE_W - w)) - x;
  if (text.trot) text.y += clamp(y, top, Math.max(top, top + PAGE_H - h)) - y;
  invalidateObjectCaches(text);
}

/** Whether the notebook can take one more page; the user is told when it can't. */
export function hasRoomForPage(): boolean {
  const hasRoom = state.pageCount < MAX_PAGES;
  if (!hasRoom) showToast(`Mỗi vở có nhiều nhất ${MAX_PAGES} trang`);
  return hasRoom;
}

/** Moves all objects of a page and of those below it by whole pages. */
export function shiftObjectsFrom(page: number, delta: number): void {
  // Chosen before any of them moves: what hangs on a moved object moves too.
  const objects = state.objects.filter((object) => getObjectBounds(object) && pageOfObj(object) >= page);
  translateObjects(objects, 0, delta * PAGE_STEP);
}

/** Renumbers the turned pages after one was inserted after `page` (1), or `page` was deleted (-1). */
export function shiftPageRot(page: number, delta: 1 | -1): void {
  const moved: PageRotations = {};
  for (const [key, rotation] of Object.entries(state.pageRot)) {
    const from = Number(key);
    if (delta < 0 && from === page) continue;
    moved[from > page ? from + delta : from] = rotation;
  }
  state.pageRot = moved;
}

export interface PageClip {
  items: BoardObject[];
  /** Where the page's top was. */
  top: number;
  rot: number;
}

/** The copied page of this window; it outlives a change of the notebook. */
export const pageClip = { held: null as PageClip | null };

export const clipOfPage = (page: number): PageClip => ({
  items: objectsOnPage(page).map(cloneData),
  top: getPageTopY(page),
  rot: rotOf(page),
});

export function copyPage(page: number): void {
  settleText.send();
  pageClip.held = clipOfPage(page);
  showToast(`Đã sao chép trang ${page + 1}. Bấm ⌄ ở trang khác → Dán trang`);
}

/**
 * Adds the page to the favourites or takes it off. It is an undo step: the steps before it
 * would bring the old favourites back with the old pages.
 */
export function toggleBookmark(page: number): void {
  pushUndoSnapshot();
  const others = state.bookmarks.filter((marked) => marked !== page);
  const marked = others.length < state.bookmarks.length ? others : [...others, page];
  state.bookmarks = marked.sort((a, b) => a - b);
  requestRender();
  pagesChanged.send();
}
