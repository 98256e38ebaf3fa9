/**
 * Pages of documents on the notebook's pages. Each is a picture that lies under everything
 * else and leaves room for the writing as its layout says.
 */
import { clamp } from "../../common/number";
import { showUndoToast } from "../bars/dialogs";
import { invalidateObjectCaches, nextId } from "../core/changes";
import type { BoardObject, Box, DocLayout } from "../core/model";
import { contentBottom, pageOfObj } from "../core/page-edits";
import { getPageTopY, PAGE_STEP } from "../core/pages";
import { PAGE_H, PAGE_W, TOP_PAD } from "../core/paper/page-size";
import { getPicture } from "../core/pictures";
import { pagesChanged, selectionChanged, state } from "../core/state";
import { editBoard } from "../input/edit";

interface DocPageOptions {
  layout?: DocLayout;
  /** The document's share of the page's width or height, for the layouts with a margin. */
  ratio?: number;
  /** Keeps the page from being moved while one writes on it. */
  lockDoc?: boolean;
}

/** The first page after everything that was written; it may not exist yet. */
export const firstFreePageIndex = (): number =>
  clamp(Math.floor((contentBottom() - 1 - TOP_PAD) / PAGE_STEP) + 1, 0, state.pageCount);

/** The part of a page that a document gets; its picture is centred where no edge is given. */
function roomFor({ layout, ratio }: DocPageOptions): { w: number; h: number; left?: number; top?: number } {
  if (layout === "margin_right")
    return { left: 18, top: 20, w: Math.round(864 * clamp(ratio || 0.55, 0.4, 0.72)), h: 1220 };
  if (layout === "margin_bottom")
    return { top: 20, w: 860, h: Math.round(1220 * clamp(ratio || 0.48, 0.34, 0.65)) };
  return { w: PAGE_W, h: PAGE_H };
}

/** Where a picture of a document lies on a page, as large as its layout lets it be. */
export function computeDocRect(width: number, height: number, page: number, options: DocPageOptions): Box {
  const room = roomFor(options);
  const scale = Math.min(room.w / width, room.h / height);
  const [w, h] = [width * scale, height * scale];
  const x1 = room.left ?? (PAGE_W - w) / 2;
  const y1 = getPageTopY(page) + (room.top ?? (PAGE_H - h) / 2);
  return { x1, y1, x2: x1 + w, y2: y1 + h };
}

/** Adds a picture of a document to the list, for a page that is there afterwards. */
export function placeDocPage(
  src: string,
  width: number,
  height: number,
  page: number,
  list: BoardObject[],
  { layout = "full", ratio, lockDoc }: DocPageOptions,
): void {
  state.pageCount = Math.max(state.pageCount, page + 1);
  const box = computeDocRect(width, height, page, { layout, ratio });
  list.push({
    id: nextId(),
    type: "image",
    doc: true,
    docLayout: layout,
    src,
    ...box,
    ...(lockDoc && { locked: true }),
  });
}

const DONE: Record<DocLayout, string> = {
  margin_right: "Đã thu gọn PDF sang trái để chừa lề phải viết bài",
  margin_bottom: "Đã thu gọn PDF lên trên để chừa nửa dưới viết bài",
  full: "Đã phóng PDF kín trang",
};

/** Gives pages of documents another layout. */
export function reflowDocObjects(objects: readonly BoardObject[], layout: DocLayout, ratio?: number): void {
  const pictures = objects.filter((object) => object.type === "image");
  if (!pictures.length) return;
  const isDone = editBoard(() => {
    for (const picture of pictures) {
      const { src, x1, y1, x2, y2 } = picture;
      const decoded = getPicture(src);
      const width = decoded?.naturalWidth || Math.max(1, Math.abs(x2 - x1));
      const height = decoded?.naturalHeight || Math.max(1, Math.abs(y2 - y1));
      const page = clamp(pageOfObj(picture), 0, state.pageCount - 1);
      Object.assign(picture, computeDocRect(width, height, page, { layout, ratio }), { docLayout: layout });
      invalidateObjectCaches(picture);
    }
    selectionChanged.send();
    pagesChanged.send();
  });
  if (isDone) showUndoToast(DONE[layout]);
}
