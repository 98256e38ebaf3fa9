/** What a host page does with the board: it lays notebooks down, adds pictures, and looks for objects. */
import { isRecord, type JsonRecord, parseRecord } from "../../common/json";
import { clamp } from "../../common/number";
import { invalidateObjectCaches, nextId, requestViewRender } from "../core/changes";
import { getViewSize } from "../core/layout-metrics";
import type { BoardObject, ImageObject } from "../core/model";
import { getObjectBounds, unionBounds } from "../core/object-geometry";
import { getPageTopY, keepImageOnPaper, pageIdxAtY, pageLimit, toDisplay } from "../core/pages";
import { PAGE_H, PAGE_W } from "../core/paper/page-size";
import { decodePictures, isPictureSource } from "../core/pictures";
import { pagesChanged, session, state } from "../core/state";
import { showToast } from "../core/toast";
import { clampScroll, viewYToWorld } from "../core/view";
import { resizeCanvas } from "../core/view-ui";
import { firstFreePageIndex, placeDocPage } from "../documents/doc-pages";
import { editBoard } from "../input/edit";
import { abandonInteraction } from "../input/interaction";
import { setActiveTool } from "../input/tools";
import { applySavedBoard, choosePaper, emptyBoard, showNewBoard } from "../saving/saved-board";
import { drawOnBitmap } from "../selection/copy-png";
import { cancelFloatingTextIfOpen } from "../text/text-editor";
import { repeatContentState } from "./content-state";
import { noteLoaded } from "./host-saving";

// Loading

/** Lays a notebook down in place of what is there: a saved board, its text, or null for an empty one. */
export function embedLoad(given: unknown, readOnly: unknown): void {
  abandonInteraction();
  cancelFloatingTextIfOpen();
  session.embedReadOnly = Boolean(readOnly);
  document.documentElement.classList.toggle("bv-readonly", session.embedReadOnly);
  const board = typeof given === "string" ? parseRecord(given) : isRecord(given) ? given : null;
  emptyBoard(state.paperTemplate);
  choosePaper(board?.paperTemplate);
  if (!applySavedBoard(board)) showNewBoard();
  if (session.embedReadOnly) setActiveTool("pan");
  // The bars have come or gone.
  resizeCanvas();
  noteLoaded();
  repeatContentState();
  if (board || !given || (typeof given === "string" && !given.trim())) return;
  const fault = "Không đọc được nội dung vở này";
  showToast(fault);
  throw new Error(fault);
}

// Pictures

interface HostPicture {
  src: string;
  width: number;
  height: number;
}

function readPicture(value: unknown): HostPicture[] {
  if (!isRecord(value) || !isPictureSource(value.src)) return [];
  const [width, height] = [Number(value.width), Number(value.height)];
  const hasSize = width > 0 && height > 0 && Number.isFinite(width * height);
  return hasSize ? [{ src: value.src, width, height }] : [];
}

/** Puts pictures into the view, or each on a page of its own. Answers with the ids of the new objects. */
export function embedInsertImages(images: unknown, asPages: unknown): string[] {
  const pictures = Array.isArray(images) ? images.flatMap(readPicture) : [];
  const added: BoardObject[] = [];
  if (pictures.length) {
    editBoard(() => {
      if (asPages) layOnPages(pictures, added);
      else layInView(pictures, added);
      state.objects.push(...added);
      pagesChanged.send();
      if (added[0]) embedScrollTo(added[0].id);
    });
  }
  return added.map(({ id }) => id);
}

/** As many as the notebook takes. */
function layOnPages(pictures: readonly HostPicture[], list: BoardObject[]): void {
  const first = firstFreePageIndex();
  pictures.slice(0, pageLimit() - first).forEach(({ src, width, height }, i) => {
    placeDocPage(src, width, height, first + i, list, {});
    // A blank page may have been turned before.
    delete state.pageRot[first + i];
  });
}

const MAX_WIDTH = 860;
const MAX_HEIGHT = 0.85 * PAGE_H;
const GAP = 16;

/** One below the other, the first in the middle of the view. */
function layInView(pictures: readonly HostPicture[], list: BoardObject[]): void {
  const widest = Math.min(MAX_WIDTH, (0.6 * getViewSize().w) / state.zoom);
  let end: number | null = null;
  for (const { src, width, height } of pictures) {
    const h = Math.min(MAX_HEIGHT, (widest * height) / width);
    const w = (h * width) / height;
    const x1 = (PAGE_W - w) / 2;
    const y1 = end === null ? viewYToWorld(0.5) - h / 2 : placeBelow(end + GAP, h);
    const object: ImageObject = { id: nextId(), type: "image", src, x1, y1, x2: x1 + w, y2: y1 + h };
    keepImageOnPaper(object);
    list.push(object);
    end = object.y2;
  }
}

/** A picture that would reach over the end of its page goes to the next one, which may be new. */
function placeBelow(y: number, height: number): number {
  const page = pageIdxAtY(y);
  if (y + height <= getPageTopY(page) + PAGE_H) return y;
  state.pageCount = clamp(page + 2, state.pageCount, pageLimit());
  return getPageTopY(page + 1) + GAP;
}

// Objects

/** Above an object that is higher than the view. */
const ROOM = 24;

/** Whether there is such an object. */
export function embedScrollTo(id: unknown): boolean {
  const bounds = getObjectBounds(state.objects.find((object) => object.id === id));
  if (!bounds) return false;
  const { x, y, w, h } = bounds;
  const ends = [toDisplay({ x, y }).y, toDisplay({ x: x + w, y: y + h }).y];
  const top = Math.min(...ends);
  const height = Math.max(...ends) - top;
  const view = getViewSize().h / state.zoom;
  state.scrollY = height < view ? top - (view - height) / 2 : top - ROOM;
  clampScroll();
  requestViewRender();
  return true;
}

const finite = (value: unknown): number | undefined =>
  typeof value === "number" && Number.isFinite(value) ? value : undefined;

/** Everything on the board as one picture; null when there is nothing. */
export async function embedExportPng(options: JsonRecord): Promise<string | null> {
  const { objects } = state;
  const box = unionBounds(objects.filter(hasArea));
  if (!box) return null;
  await decodePictures(objects);
  const look = {
    margin: finite(options.padding),
    scale: Math.max(0.25, finite(options.scale) ?? 2),
    background: typeof options.background === "string" ? options.background : undefined,
  };
  let picture = drawOnBitmap(objects, box, look);
  // The drawing asks for the fonts that it misses.
  if (document.fonts.status === "loading") {
    await document.fonts.ready;
    objects.forEach(invalidateObjectCaches);
    picture = drawOnBitmap(objects, box, look);
  }
  const url = picture.toDataURL("image/png");
  if (!isPictureSource(url)) throw new Error("không đủ bộ nhớ");
  return url;
}

function hasArea(object: BoardObject): boolean {
  const bounds = getObjectBounds(object);
  return bounds !== null && bounds.w > 0 && bounds.h > 0;
}
