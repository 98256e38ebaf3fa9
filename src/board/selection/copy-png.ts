/** Objects as a picture: into the system's clipboard, or as a file where that takes none. */
import { downloadFile } from "../../common/download";
import { el } from "../../common/el";
import type { BoardObject, ObjectBounds } from "../core/model";
import { renderSingleObject } from "../core/object-draw";
import { unionBounds } from "../core/object-geometry";
import { paperTheme } from "../core/paper/papers";
import { decodePictures } from "../core/pictures";
import { state } from "../core/state";
import { showToast } from "../core/toast";
import { getCurrentVisiblePageIndex } from "../core/view";
import { getSelectedObjects } from "./selected";
import { objectsReachingPage } from "./selection";

const MARGIN = 16;
const MAX_SCALE = 2;
const MAX_SIDE = 4096;

interface BitmapLook {
  /** Around the box, in page units. */
  margin?: number;
  /** Pixels for each page unit, as long as the picture does not get too large. */
  scale?: number;
  /** Instead of the paper's colour. */
  background?: string;
}

/** The objects on their paper, within the box and a margin around it. */
export function drawOnBitmap(
  objects: readonly BoardObject[],
  box: ObjectBounds,
  { margin = MARGIN, scale: wanted = MAX_SCALE, background = "" }: BitmapLook = {},
): HTMLCanvasElement {
  const [w, h] = [box.w, box.h].map((side) => Math.max(1, side + 2 * margin)) as [number, number];
  const scale = Math.min(wanted, MAX_SIDE / w, MAX_SIDE / h);
  const canvas = el("canvas", {
    width: Math.max(1, Math.round(w * scale)),
    height: Math.max(1, Math.round(h * scale)),
  });
  const ctx = canvas.getContext("2d");
  if (!ctx) throw new Error("no 2D drawing surface");
  ctx.fillStyle = paperTheme(state.paperTemplate).paper;
  // What is no colour changes nothing.
  ctx.fillStyle = background;
  ctx.fillRect(0, 0, canvas.width, canvas.height);
  ctx.scale(scale, scale);
  ctx.translate(margin - box.x, margin - box.y);
  for (const object of objects) renderSingleObject(ctx, object);
  return canvas;
}

async function toClipboard(picture: Blob): Promise<boolean> {
  try {
    await navigator.clipboard.write([new ClipboardItem({ [picture.type]: picture })]);
    return true;
  } catch {
    return false;
  }
}

/** Null when the browser refuses, for a picture that it may not read back. */
const encode = (canvas: HTMLCanvasElement): Promise<Blob | null> =>
  new Promise<Blob | null>((done) => canvas.toBlob(done, "image/png")).catch(() => null);

/** Copies the given objects, else the selected ones, else those of the page in view. */
export async function copySelectionAsPng(given?: readonly BoardObject[]): Promise<void> {
  const selected = given ?? getSelectedObjects();
  const objects = selected.length ? selected : objectsReachingPage(getCurrentVisiblePageIndex());
  if (!objects.length) {
    showToast("Chưa có nội dung để sao chép PNG");
    return;
  }
  const box = unionBounds(objects);
  if (!box || box.w <= 0 || box.h <= 0) return;
  await decodePictures(objects);
  const picture = await encode(drawOnBitmap(objects, box));
  if (!picture) return;
  if (await toClipboard(picture)) {
    showToast("Đã sao chép ảnh PNG vào bộ nhớ tạm!");
  } else {
    downloadFile(picture, "kelvo-selection.png");
    showToast("Đã tải ảnh PNG xuống máy!");
  }
}
