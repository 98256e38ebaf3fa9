/**
 * Cropping a picture on the page: a frame over it says what stays. While `state.crop` is set,
 * every press belongs to the frame. Nothing changes before the cut, which is one undo step.
 */
import { el } from "../../common/el";
import { invalidateObjectCaches, requestOverlayRender } from "../core/changes";
import { setOverlayPainter } from "../core/frame";
import type { CropHandle } from "../core/gesture";
import { deviceScale } from "../core/marks";
import type { BoardObject, ImageObject, ObjectBounds } from "../core/model";
import { getPicture, redrawPicture } from "../core/pictures";
import { onPageOf } from "../core/scene";
import { normalBox } from "../core/simple-shapes";
import { boardReplaced, state } from "../core/state";
import { showToast } from "../core/toast";
import { defineHoverCursor } from "../input/cursor";
import { editBoard } from "../input/edit";
import { defineGesture, openGesture } from "../input/interaction";
import { setPressTaker } from "../input/pointer";
import { toolChosen } from "../input/tools";
import { cropHit, dragFrame, holdInside } from "./crop-frame";
import { wireSelected } from "./selection-buttons";
import "./crop.css";

/**
 * Worked out afresh by `currentCrop` for each use. Only the id and the frame live in `state.crop`,
 * so a changed or removed picture is noticed at the next call.
 */
interface Crop {
  picture: ImageObject;
  /** Its whole place on the page. */
  whole: ObjectBounds;
  /** What will be kept, also after the picture was moved by a key. */
  kept: ObjectBounds;
}

const isPicture = (object: BoardObject): object is ImageObject => object.type === "image";

/** What is being cropped; null outside the mode and when the picture is gone. */
function currentCrop(): Crop | null {
  const { crop } = state;
  const picture = crop && state.objects.find(({ id }) => id === crop.id);
  if (!picture || !isPicture(picture)) return null;
  const whole = normalBox(picture);
  // The stored frame may lie where the picture was before. With a picture 300 wide moved from x
  // 100 to x 200, a frame at x 120 is pushed to x 200 here, while `state.crop.r` keeps its old
  // value until the next `setFrame`.
  return { picture, whole, kept: holdInside(crop.r, whole) };
}

function setFrame(r: ObjectBounds): void {
  if (state.crop) state.crop.r = r;
  requestOverlayRender();
}

// The mode

let bar: HTMLElement | undefined;

function buildBar(): HTMLElement {
  const button = (label: string, onclick: () => void, className = "btn"): HTMLElement =>
    el("button", { class: className, onclick }, label);
  return el(
    "div",
    { id: "cropBar", attrs: { role: "toolbar", "aria-label": "Cắt xén hình ảnh" } },
    el("span", { class: "crop-hint" }, "Kéo các góc / cạnh khung để chọn phần giữ lại"),
    button("Đặt lại", () => {
      // Looked up at the click, not when the bar is built: the one bar serves all later pictures
      // too.
      const crop = currentCrop();
      if (crop) setFrame(crop.whole);
    }),
    button("Huỷ", endCrop),
    button("✓ Cắt ảnh", applyCrop, "btn btn-primary crop-ok"),
  );
}

function startCrop(picture: ImageObject): void {
  // The frame starts as the whole picture, so it can only be narrowed from there.
  state.crop = { id: picture.id, r: normalBox(picture) };
  bar ??= document.body.appendChild(buildBar());
  bar.classList.add("show");
  requestOverlayRender();
}

/**
 * Also runs when no crop is open, at any change of tool or notebook; the bar may not have been
 * built by then.
 */
export function endCrop(): void {
  state.crop = null;
  bar?.classList.remove("show");
  requestOverlayRender();
}

/** Another tool and another notebook end the mode by themselves. */
for (const signal of [toolChosen, boardReplaced]) signal.connect(endCrop);

export function applyCrop(): void {
  // Must be read before `endCrop`, which clears the state it comes from. The mode ends even when
  // nothing can be cut.
  const crop = currentCrop();
  endCrop();
  const source = crop && getPicture(crop.picture.src);
  if (!source) return;
  const { picture, whole, kept } = crop;
  // Picture pixels per world unit, for each axis since the picture may be stretched. A source 1200
  // pixels wide shown 300 wide gives 4: a frame 100 wide that starts 50 from the left takes 400
  // pixels from pixel 200 on.
  const sx = source.naturalWidth / whole.w;
  const sy = source.naturalHeight / whole.h;
  // A very thin frame may round to 0 pixels, and a canvas without a side holds no picture.
  const width = Math.max(1, Math.round(kept.w * sx));
  const height = Math.max(1, Math.round(kept.h * sy));
  // PNG can keep transparent pixels; for other pictures the choice is left to `redrawPicture`.
  const type = picture.sticker ? "image/png" : undefined;
  const src = redrawPicture(picture.src, { width, height, quality: 0.9, type }, (ctx) => {
    ctx.drawImage(
      source,
      (kept.x - whole.x) * sx,
      (kept.y - whole.y) * sy,
      width,
      height,
      0,
      0,
      width,
      height,
    );
  });
  // With no new picture the box must stay too, or the whole old picture would be squeezed into the
  // frame.
  if (src === picture.src) return;
  const isCut = editBoard(() => {
    const { x, y, w, h } = kept;
    // Source and corners change together in one edit: the new picture holds only the kept part, so
    // it has to fill just the kept box to stay at the same place and size on the page.
    Object.assign(picture, { src, x1: x, y1: y, x2: x + w, y2: y + h });
    invalidateObjectCaches(picture);
  });
  if (isCut) showToast("Đã cắt ảnh! Bấm Hoàn tác nếu muốn lấy lại ảnh cũ");
}

wireSelected("btnCropImg", isPicture, startCrop);

// The frame

/** How near to an edge it is grabbed, in screen pixels. */
const REACH = 12;

setPressTaker("crop", ({ event, world }) => {
  if (!state.crop) return false;
  const crop = currentCrop();
  // The reach is divided by the zoom to stay constant on the screen: at zoom 2, 12 pixels are 6
  // world units.
  const part = crop && cropHit(crop.kept, world, REACH / state.zoom);
  if (part) openGesture(event, { mode: "crop-drag", h: part, last: world });
  // A press that misses the frame is taken as well, so that no tool acts on it during the crop.
  return true;
});

defineGesture("crop-drag", {
  move(gesture, _event, world) {
    const crop = currentCrop();
    if (crop) setFrame(dragFrame(crop.kept, crop.whole, gesture.h, gesture.last, world));
    // Moving the whole frame adds the pointer's movement since `last`, so this has to advance at
    // each step. A frame stopped at the picture's edge therefore leaves it as soon as the pointer
    // turns back.
    gesture.last = world;
  },
});

const CURSORS: Record<CropHandle, string> = {
  move: "move",
  n: "ns-resize",
  s: "ns-resize",
  w: "ew-resize",
  e: "ew-resize",
  nw: "nwse-resize",
  se: "nwse-resize",
  ne: "nesw-resize",
  sw: "nesw-resize",
};

defineHoverCursor((_display, world) => {
  const crop = currentCrop();
  const part = crop && cropHit(crop.kept, world, REACH / state.zoom);
  // Away from the frame the cursor is the plain one during a crop, and null outside the mode.
  return part ? CURSORS[part] : crop && "default";
});

type Surface = CanvasRenderingContext2D;

function drawCropOverlay(ctx: Surface, { whole, kept }: Crop): void {
  const px = 1 / state.zoom;
  const { x, y, w, h } = kept;
  ctx.beginPath();
  ctx.rect(whole.x, whole.y, whole.w, whole.h);
  ctx.rect(x, y, w, h);
  ctx.fillStyle = "rgba(15, 23, 42, 0.55)";
  // Both rectangles are in one path. Points in the frame lie in two of them and stay clear under
  // the even-odd rule, so only the part to be cut away is darkened.
  ctx.fill("evenodd");
  ctx.strokeStyle = "rgba(255, 255, 255, 0.5)";
  ctx.lineWidth = px;
  ctx.beginPath();
  for (const third of [1 / 3, 2 / 3]) {
    ctx.moveTo(x + w * third, y);
    ctx.lineTo(x + w * third, y + h);
    ctx.moveTo(x, y + h * third);
    ctx.lineTo(x + w, y + h * third);
  }
  ctx.stroke();
  // Sets the white lines off from white paper.
  ctx.shadowColor = "rgba(15, 23, 42, 0.6)";
  // Canvas shadows ignore the current transform, so the blur is scaled by hand, unlike the line
  // widths.
  ctx.shadowBlur = 4 * px * deviceScale(ctx);
  ctx.strokeStyle = "#ffffff";
  ctx.lineWidth = 2 * px;
  ctx.strokeRect(x, y, w, h);
  // Comes last because the brackets use the white stroke and the shadow set above.
  drawBrackets(ctx, kept);
}

/** Along both edges of each corner. */
function drawBrackets(ctx: Surface, { x, y, w, h }: ObjectBounds): void {
  // At most a third of a side, so that brackets on a small frame don't meet: a frame 30 wide at
  // zoom 1 gets 10, not 22.
  const length = Math.min(22 / state.zoom, w / 3, h / 3);
  ctx.lineWidth = 5 / state.zoom;
  ctx.lineCap = "round";
  ctx.lineJoin = "round";
  ctx.beginPath();
  // The second number points into the frame, hence negative at the right and at the bottom.
  for (const [cornerX, inX] of [
    [x, length],
    [x + w, -length],
  ] as const) {
    for (const [cornerY, inY] of [
      [y, length],
      [y + h, -length],
    ] as const) {
      ctx.moveTo(cornerX + inX, cornerY);
      ctx.lineTo(cornerX, cornerY);
      ctx.lineTo(cornerX, cornerY + inY);
    }
  }
  ctx.stroke();
}

setOverlayPainter("crop", (ctx) => {
  const crop = currentCrop();
  if (crop) onPageOf(ctx, crop.whole.y, () => drawCropOverlay(ctx, crop));
});
