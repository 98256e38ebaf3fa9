/**
 * Pictures that come onto the page: from files, the clipboard, stickers, the science lab and
 * snips of documents. They are decoded first, so what follows happens a moment later, and only
 * if the same notebook still lies on the board.
 */

import { nextId } from "../core/changes";
import { newPlace, stackedPlace } from "../core/free-place";
import { getViewSize } from "../core/layout-metrics";
import type { Box, ImageObject } from "../core/model";
import { turnObjects } from "../core/object-transforms";
import { coverWithPages } from "../core/page-edits";
import { dispPageAt, dispTop, keepImageOnPaper, pageIdxAtY, pageScale, toDisplay } from "../core/pages";
import { PAGE_W } from "../core/paper/page-size";
import { decodePicture } from "../core/pictures";
import { boardReplaced, state } from "../core/state";
import { showToast } from "../core/toast";
import { boxOf, standUpright, storedBox, type Turned, uprightBox, uprightOn } from "../core/upright";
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

/**
 * As large as the picture, but neither wider than the lines nor higher than `most`. One that is small both ways grows
 * until it is easy to take hold of.
 */
export function sizeOnPage(
  { naturalWidth: w, naturalHeight: h }: Pick<HTMLImageElement, "naturalWidth" | "naturalHeight">,
  most = 480,
): Size {
  const size = { w: w || 320, h: h || 200 };
  const wanted = Math.max(1, Math.min(120 / size.w, 80 / size.h));
  const scale = Math.min(wanted, 760 / size.w, most / size.h);
  return { w: size.w * scale, h: size.h * scale };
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

/** The last snip's box, and when it was placed. */
let lastSnip: { box: Box; at: number } | null = null;

export function forgetLastSnip(): void {
  lastSnip = null;
}

/** How many boards were laid down so far. */
let boards = 0;

boardReplaced.connect(() => {
  boards++;
  forgetLastSnip();
});

/** How far down the notebook a box is seen to end. */
const shownEnd = ({ x1, y1, x2, y2 }: Box): number =>
  Math.max(toDisplay({ x: x1, y: y1 }).y, toDisplay({ x: x2, y: y2 }).y);

const viewHeight = (): number => getViewSize().h / state.zoom;

/** Below the last snip while its end is in view. */
function placeForSnip({ w, h }: Size): Turned {
  const last = lastSnip && performance.now() - lastSnip.at < STACK_MS ? shownEnd(lastSnip.box) : Number.NaN;
  const isStacking = last >= state.scrollY && last <= state.scrollY + viewHeight();
  const page = isStacking ? dispPageAt(last) : getCurrentVisiblePageIndex();
  const from = isStacking ? last + STACK_GAP : state.scrollY + 0.16 * viewHeight();
  return stackedPlace(w, h, page, (from - dispTop(page)) / pageScale(page));
}

/** Remembers the snip and scrolls down to its end, under which the next one will be placed. */
function followSnip(box: Box): void {
  lastSnip = { box, at: performance.now() };
  const page = pageIdxAtY(box.y1);
  state.curPage = page;
  const hidden = shownEnd(box) + 20 - state.scrollY - viewHeight();
  if (hidden > 0) state.scrollY = Math.max(state.scrollY + hidden, dispTop(page) - 20);
  clampScroll();
}

// Inserting

/** Puts a picture into its place and turns it against its page, so that it is seen upright. */
export function putInPlace(picture: ImageObject, { trot = 0, ...box }: Turned): void {
  Object.assign(picture, boxOf(uprightBox({ ...box, trot })));
  turnObjects([picture], trot);
  keepImageOnPaper(picture);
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
    const place = fromPdfSnip ? placeForSnip(size) : sticker ? standUpright(inView) : newPlace(inView);
    if (fromPdfSnip) coverWithPages(place.y2);
    const object: ImageObject = {
      id: nextId(),
      type: "image",
      src,
      ...inView,
      ...(sticker && { sticker }),
      ...(optics !== undefined && { optics }),
    };
    putInPlace(object, place);
    if (fromPdfSnip) {
      addSelected(object);
      followSnip(object);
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
    const trot = uprightOn(pageIdxAtY((object.y1 + object.y2) / 2));
    const box = { ...object, trot };
    const { x, y, w: width } = uprightBox(box);
    const w = width * scaleW;
    const place = storedBox(box, { x, y, w, h: heightFor(w, picture) });
    putInPlace(Object.assign(object, props, { src }), { ...place, trot });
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
