/**
 * Pictures that come onto the page: from files, the clipboard, stickers, the science lab and
 * snips of documents. They are decoded first, so what follows happens a moment later, and only
 * if the same notebook still lies on the board.
 */

import { clamp } from "../../common/number";
import { nextId } from "../core/changes";
import { freeBox } from "../core/free-place";
import { getViewSize } from "../core/layout-metrics";
import type { Box, ImageObject } from "../core/model";
import {
  dispTop,
  getPageTopY,
  keepImageOnPaper,
  pageIdxAtY,
  pageLimit,
  rotOf,
  toDisplay,
} from "../core/pages";
import { PAGE_H, PAGE_W } from "../core/paper/page-size";
import { decodePicture, rotateImageSrc } from "../core/pictures";
import { boardReplaced, pagesChanged, state } from "../core/state";
import { showToast } from "../core/toast";
import { clampScroll, getCurrentVisiblePageIndex, viewYToWorld } from "../core/view";
import { editBoard } from "../input/edit";
import { setActiveTool } from "../input/tools";
import { addSelected, insertSelected } from "../selection/insert";
import { selectObjects } from "../selection/selection";

interface InsertImageOptions {
  /** Wanted width in page units. */
  width?: number;
  /** Cut out of a document in the split pane: snips are stacked. */
  fromPdfSnip?: boolean;
  sticker?: boolean;
  /** The science lab's scene that the picture shows. */
  optics?: unknown;
}

interface Size {
  w: number;
  h: number;
}

/** Left edge of what is placed by itself. */
const LEFT = 105;

/** As large as the picture, but neither wider than the lines nor higher than `most`. */
export function sizeOnPage({ naturalWidth, naturalHeight }: HTMLImageElement, most = 480): Size {
  const scale = Math.min(1, 760 / (naturalWidth || 1), most / (naturalHeight || 1));
  return {
    w: Math.max(120, (naturalWidth || 320) * scale),
    h: Math.max(80, (naturalHeight || 200) * scale),
  };
}

const heightFor = (width: number, { naturalWidth, naturalHeight }: HTMLImageElement): number =>
  (width * (naturalHeight || 1)) / (naturalWidth || 1);

const boxAt = (x: number, y: number, { w, h }: Size): Box => ({ x1: x, y1: y, x2: x + w, y2: y + h });

/** A little above the middle of the view. Stickers don't land on one another. */
function boxInView(size: Size, isSized: boolean): Box {
  const x = isSized ? PAGE_W / 2 - size.w / 2 + (Math.random() - 0.5) * 120 : LEFT;
  return boxAt(x, viewYToWorld(0.35) - size.h / 2, size);
}

// Snips

const STACK_MS = 300_000;
const STACK_GAP = 24;
const SNIP_LEFT = 40;
/** From the top of a page down to its first snip. */
const SNIP_TOP = 28;
const EDGE = 16;

/** Where the last snip ended, and when it was placed. */
let lastSnipPlacement: { y2: number; at: number } | null = null;

export function forgetLastSnip(): void {
  lastSnipPlacement = null;
}

/** How many boards were laid down so far. */
let boards = 0;

boardReplaced.connect(() => {
  boards++;
  forgetLastSnip();
});

const shownAt = (y: number): number => toDisplay({ x: PAGE_W / 2, y }).y;
const endOfView = (): number => state.scrollY + getViewSize().h / state.zoom;

function isStacking({ y2, at }: { y2: number; at: number }): boolean {
  const end = shownAt(y2);
  return performance.now() - at < STACK_MS && end >= state.scrollY && end <= endOfView();
}

/** Below the last snip while that is in view; on the next page when this one is full. */
function boxForSnip(size: Size): Box {
  const x = Math.max(EDGE, Math.min(PAGE_W - size.w - EDGE, SNIP_LEFT));
  const y =
    lastSnipPlacement && isStacking(lastSnipPlacement)
      ? lastSnipPlacement.y2 + STACK_GAP
      : Math.max(getPageTopY(getCurrentVisiblePageIndex()) + SNIP_TOP, viewYToWorld(0.16));
  const page = Math.max(0, pageIdxAtY(y));
  const isFull = y + size.h > getPageTopY(page) + PAGE_H - EDGE && size.h <= PAGE_H - 44;
  return boxAt(x, isFull ? getPageTopY(page + 1) + SNIP_TOP : y, size);
}

/** Remembers the snip and scrolls down to its end, under which the next one will be placed. */
function followSnip({ y1, y2 }: Box): void {
  lastSnipPlacement = { y2, at: performance.now() };
  const hidden = shownAt(y2) + 20 - endOfView();
  if (hidden > 0) state.scrollY = Math.max(state.scrollY + hidden, dispTop(pageIdxAtY(y1)) - 20);
  clampScroll();
}

// Inserting

/** Turns the picture against its page, so that it is seen upright. */
function standUpright(object: ImageObject): void {
  const { src, x1, y1, x2, y2 } = object;
  const turn = rotOf(pageIdxAtY((y1 + y2) / 2));
  if (!turn) return;
  object.src = rotateImageSrc(src, 360 - turn);
  if (turn === 180 || object.src === src) return;
  const [cx, cy] = [(x1 + x2) / 2, (y1 + y2) / 2];
  const [w, h] = [y2 - y1, x2 - x1];
  Object.assign(object, boxAt(cx - w / 2, cy - h / 2, { w, h }));
}

function toastFor({ fromPdfSnip, sticker, optics }: InsertImageOptions): string {
  if (fromPdfSnip) return "Đã cắt vùng đề vào vở! Kéo để đặt chỗ hoặc chọn bút để giải.";
  if (sticker) return "Đã dán sticker! Kéo để đặt chỗ, kéo góc để đổi cỡ";
  if (optics) return "Đã đưa hình quang học vào vở! Nhấp đúp vào hình để sửa tiếp";
  return "Đã chèn ảnh tài liệu vào trang vở!";
}

/** Puts a picture onto the page in view and selects it. False for what can't be read as one. */
export async function insertImageDataUrl(
  dataUrl: string | Promise<string>,
  options: InsertImageOptions = {},
): Promise<boolean> {
  const board = boards;
  const src = await dataUrl;
  const picture = await decodePicture(src);
  if (!picture || boards !== board) return picture !== null;
  const { width, fromPdfSnip, sticker, optics } = options;
  const size = width ? { w: width, h: heightFor(width, picture) } : sizeOnPage(picture);
  const isInserted = editBoard(() => {
    const inView = boxInView(size, Boolean(width));
    const box = fromPdfSnip ? boxForSnip(size) : sticker ? inView : freeBox(inView);
    if (fromPdfSnip) state.pageCount = clamp(pageIdxAtY(box.y1) + 1, state.pageCount, pageLimit());
    const object: ImageObject = {
      id: nextId(),
      type: "image",
      src,
      ...box,
      ...(sticker && { sticker }),
      ...(optics !== undefined && { optics }),
    };
    keepImageOnPaper(object);
    standUpright(object);
    if (fromPdfSnip) {
      addSelected(object);
      followSnip(object);
      pagesChanged.send();
    } else insertSelected(object);
  });
  if (isInserted) showToast(toastFor(options));
  return true;
}

// Replacing

interface ReplaceImageExtra {
  /** Factor on the present width. */
  scaleW?: number;
  /** Fields that the picture gets along. */
  props?: Partial<ImageObject>;
}

const findPicture = (id: string): ImageObject | undefined =>
  state.objects.find((object): object is ImageObject => object.id === id && object.type === "image");

/** Gives a picture on the board another content. True when it is there; the change follows. */
export function replaceImage(id: string, dataUrl: string, extra: ReplaceImageExtra = {}): boolean {
  if (!findPicture(id)) return false;
  void changePicture(id, dataUrl, extra);
  return true;
}

async function changePicture(
  id: string,
  src: string,
  { scaleW = 1, props }: ReplaceImageExtra,
): Promise<void> {
  const picture = await decodePicture(src);
  // It may have gone meanwhile, or an undo has put another record in its place.
  if (!picture || !findPicture(id)) return;
  const isChanged = editBoard(() => {
    const object = findPicture(id);
    if (!object) return;
    const [x, y] = [Math.min(object.x1, object.x2), Math.min(object.y1, object.y2)];
    const [across, down] = [Math.abs(object.x2 - object.x1), Math.abs(object.y2 - object.y1)];
    // On a page that is turned by a quarter the box lies on its side.
    const isTurned = rotOf(pageIdxAtY(y + down / 2)) % 180 !== 0;
    const w = (isTurned ? down : across) * scaleW;
    const size = { w, h: heightFor(w, picture) };
    const shift = isTurned ? { x: (across - size.w) / 2, y: (down - size.h) / 2 } : { x: 0, y: 0 };
    Object.assign(object, props, { src }, boxAt(x + shift.x, y + shift.y, size));
    keepImageOnPaper(object);
    standUpright(object);
    setActiveTool("select");
    selectObjects([id]);
  });
  if (isChanged) showToast("Đã cập nhật hình quang học trong vở");
}

declare global {
  interface Window {
    TavInsertImage?: typeof insertImageDataUrl;
    TavReplaceImage?: typeof replaceImage;
  }
}
