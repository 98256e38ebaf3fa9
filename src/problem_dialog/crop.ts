/** The overlay in which the user drags a rectangle around the part of the picture that holds the problem. */
import { onDrag } from "../common/drags";
import { clamp } from "../common/number";
import type { CropRectangle } from "../problem_engine";
import { isBusy, isOpen, state, ui } from "./view";

/**
 * A picture of 1360 × 840 is halved to fit; one of 400 × 300 keeps its size.
 */
const MOST = { w: 680, h: 420 };
/**
 * Wins over the proportions: 2000 × 100 scales to 680 × 34 and then becomes 680 × 80, so the two
 * directions can have different scales.
 */
const LEAST = { w: 120, h: 80 };
/**
 * Below this a click or a tiny drag leaves the picture unshaded. From here up to SMALLEST_READ the
 * frame is drawn, but can't be applied.
 */
const SMALLEST_DRAWN = 4;
const SMALLEST_READ = 12;

/** Sizes and places in pixels of the crop canvas. */
interface CropState {
  readonly picture: HTMLImageElement;
  readonly size: { readonly w: number; readonly h: number };
  /**
   * In canvas pixels, unlike the fractions of the same type that selectedPart returns.
   */
  selection?: CropRectangle;
  /**
   * Present only during a drag; without it moves are ignored.
   */
  dragFrom?: { readonly x: number; readonly y: number };
}

/**
 * Undefined while the overlay is closed. Each opening makes a new object, so no old selection
 * survives.
 */
let crop: CropState | undefined;

export async function openCropOverlay(): Promise<void> {
  const { imageDataUrl } = state;
  if (!imageDataUrl || isBusy()) return;
  const picture = new Image();
  picture.src = imageDataUrl;
  try {
    // The natural sizes below are known only after this. A picture that can't be decoded leaves
    // the overlay closed.
    await picture.decode();
  } catch {
    return;
  }
  // Meanwhile the dialog may have been closed, or have got another picture.
  if (!isOpen() || isBusy() || state.imageDataUrl !== imageDataUrl) return;
  const size = cropCanvasSize(picture.naturalWidth, picture.naturalHeight);
  crop = { picture, size };
  ui.cropCanvas.width = size.w;
  ui.cropCanvas.height = size.h;
  ui.cropApply.disabled = true;
  ui.cropOverlay.hidden = false;
  renderCropCanvas();
}

/** Fitted, never enlarged, but large enough to drag in. */
function cropCanvasSize(width: number, height: number): { w: number; h: number } {
  // The `|| 1` keeps a picture without a size of its own from dividing by zero; it then counts as
  // 300 × 200.
  const scale = Math.min(MOST.w / (width || 1), MOST.h / (height || 1), 1);
  return {
    w: Math.max(LEAST.w, Math.round((width || 300) * scale)),
    h: Math.max(LEAST.h, Math.round((height || 200) * scale)),
  };
}

export function closeCropOverlay(): void {
  crop = undefined;
  ui.cropOverlay.hidden = true;
  ui.cropApply.disabled = true;
}

/** The selection in fractions of the picture, when it is large enough to read. */
export function selectedPart(): CropRectangle | undefined {
  if (!crop?.selection || !isReadable(crop.selection)) return undefined;
  const { selection, size } = crop;
  // Fractions don't depend on the canvas scale: x = 170 on a canvas 680 wide gives 0.25.
  return {
    x: selection.x / size.w,
    y: selection.y / size.h,
    w: selection.w / size.w,
    h: selection.h / size.h,
  };
}

const isReadable = ({ w, h }: CropRectangle): boolean => w >= SMALLEST_READ && h >= SMALLEST_READ;

function renderCropCanvas(): void {
  const surface = ui.cropCanvas.getContext("2d");
  if (!crop || !surface) return;
  const { picture, size, selection } = crop;
  surface.clearRect(0, 0, size.w, size.h);
  surface.drawImage(picture, 0, 0, size.w, size.h);
  if (!selection || selection.w < SMALLEST_DRAWN || selection.h < SMALLEST_DRAWN) return;
  const { x, y, w, h } = selection;
  surface.fillStyle = "rgba(15, 23, 42, 0.45)";
  surface.fillRect(0, 0, size.w, size.h);
  const [across, down] = [picture.naturalWidth / size.w, picture.naturalHeight / size.h];
  // Draws the selected part again over the shade, so that it alone stays bright. The source
  // rectangle is in pixels of the picture, hence the factors.
  surface.drawImage(picture, x * across, y * down, w * across, h * down, x, y, w, h);
  surface.strokeStyle = "#34d399";
  surface.lineWidth = 2;
  surface.strokeRect(x + 1, y + 1, w - 2, h - 2);
}

export function bindCropCanvas(): void {
  const canvas = ui.cropCanvas;
  // The page may show the canvas at another size than its own: 100 pixels from the left of a box
  // 340 wide is 200 on a canvas of 680. Outside the canvas the place sticks to the edge.
  const placeOf = ({ clientX, clientY }: PointerEvent, { w, h }: CropState["size"]) => {
    const box = canvas.getBoundingClientRect();
    return {
      x: clamp(((clientX - box.left) * w) / Math.max(1, box.width), 0, w),
      y: clamp(((clientY - box.top) * h) / Math.max(1, box.height), 0, h),
    };
  };
  const select = (selection: CropRectangle): void => {
    if (!crop) return;
    crop.selection = selection;
    ui.cropApply.disabled = !isReadable(selection);
    renderCropCanvas();
  };
  onDrag(canvas, {
    press(event) {
      if (event.button !== 0 || !crop) return;
      crop.dragFrom = placeOf(event, crop.size);
      // A new press throws away the old selection and disables the apply button until the drag is
      // large enough.
      select({ ...crop.dragFrom, w: 0, h: 0 });
      // Keeps the moves coming when the pointer leaves the canvas.
      canvas.setPointerCapture(event.pointerId);
    },
    move(event) {
      if (!crop?.dragFrom) return;
      const from = crop.dragFrom;
      const to = placeOf(event, crop.size);
      // Works in every direction: from (300, 200) to (100, 50) gives x 100, y 50, w 200, h 150.
      select({
        x: Math.min(from.x, to.x),
        y: Math.min(from.y, to.y),
        w: Math.abs(to.x - from.x),
        h: Math.abs(to.y - from.y),
      });
    },
    release() {
      // Ends the drag but keeps the selection for selectedPart. The overlay may have been closed
      // in the middle of a drag.
      if (crop) crop.dragFrom = undefined;
    },
  });
}
