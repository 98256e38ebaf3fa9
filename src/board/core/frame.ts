/**
 * What the screen shows. The pages with everything on them are drawn into a picture of
 * their own, once for each change; a frame copies that picture and draws over it what
 * moves: the object being made, selection, lasers. So a frame while one writes costs
 * the new stroke and not the page.
 *
 * What happened                      | Asked for with         | Drawn anew
 * -----------------------------------|------------------------|---------------------------------
 * selection, cursor, laser, draft    | `requestOverlayRender` | nothing: the picture is copied
 * the view moved                     | `requestViewRender`    | the picture
 * the content changed                | `requestRender`        | the picture; a `SmallChange` only in its place
 * a drag began                       | `renderDragged`        | the place that is left free
 * a drag goes on                     | `renderDragged`        | what is dragged (`carried.ts`: its picture is moved)
 * a drag ended                       | `requestRender`        | what was dragged, into the picture
 * arrow keys                         | `renderNudged`         | as in a drag, which ends when the selection changes
 */
import type { Vec2 } from "../../common/vec2";
import { renderAngleSteps } from "./angle-steps";
import { type Carried, drawCarried } from "./carried";
import {
  requestOverlayRender,
  requestViewRender,
  type SmallChange,
  sceneVersion,
  setRenderer,
} from "./changes";
import { renderLaserTrails } from "./laser";
import { getViewSize } from "./layout-metrics";
import {
  carriedBy,
  drawnBox,
  liftedObjects,
  lookOnTop,
  placeBeforeDrag,
  splitLayers,
  withFollowers,
} from "./lifted";
import type { BoardObject, ObjectBounds, StrokeObject } from "./model";
import { boxAroundAll, boxesMeet } from "./object-geometry";
import { canFlip, FLIP_GAP } from "./page-flip";
import { anyRot, dispTop, getAddPageButtonRect } from "./pages";
import { PAGE_W } from "./paper/page-size";
import { drawAddPageButton, type SceneSwitches, type SceneView } from "./paper/paper-sheets";
import { paperTheme } from "./paper/papers";
import { inWorld, renderDraft, renderObjectsOnTop, renderScene, visibleBand } from "./scene";
import { AUDIENCE } from "./setting";
import { anchorsOf } from "./shapes/anchors";
import { selectionChanged, session, state } from "./state";
import { lineWidthOf, resolveInkColor } from "./style";
import { drawLayer, surfaceFor } from "./surfaces";
import { getEffectivePan, isHoriz } from "./view";
import { syncViewportDom } from "./view-ui";

type Surface = CanvasRenderingContext2D;

/** What the interface draws over the pages, from the bottom up. */
const OVERLAYS = [
  "angle-steps",
  "selection",
  "locks",
  "snap",
  "lasso",
  "crop",
  "laser",
  "instruments",
] as const;
type OverlayName = (typeof OVERLAYS)[number];
type OverlayPainter = (ctx: Surface) => void;

const painters = new Map<OverlayName, OverlayPainter>([
  ["angle-steps", renderAngleSteps],
  ["laser", renderLaserTrails],
]);

/** Each overlay is painted in display coordinates by the part that owns it. */
export function setOverlayPainter(name: OverlayName, paint: OverlayPainter): void {
  painters.set(name, paint);
}

let screen: Surface | null = null;

interface FrameView extends SceneView {
  dpr: number;
}

interface ScenePicture extends FrameView {
  ctx: Surface;
  page: number | null;
  version: number;
  /** What is being dragged and therefore missing here. */
  lifted: ReadonlySet<BoardObject>;
  /** The objects to be drawn at every frame of a drag. */
  moving: readonly BoardObject[];
  /** Those above them, on a clear ground; null when there are none. */
  above: Surface | null;
  /** Many of them, as they were drawn last. */
  carried: Carried | null;
  /** The moving ones are drawn over some that lie above them, until they are let go. */
  raised: boolean;
}

/** The pages as they were drawn last, without overlays and draft. */
let picture: ScenePicture | null = null;

function currentView(): FrameView {
  const { w, h } = getViewSize();
  return { width: w, height: h, ...getEffectivePan(), zoom: state.zoom, dpr: window.devicePixelRatio || 1 };
}

const shownPage = (): number | null => (isHoriz() ? state.curPage : null);

const VIEW_FIELDS = ["width", "height", "panX", "panY", "zoom", "dpr"] as const;

/** The picture was taken of this view. */
const showsView = (view: FrameView): boolean =>
  picture !== null &&
  picture.page === shownPage() &&
  VIEW_FIELDS.every((field) => picture?.[field] === view[field]);

let aboveSurface: Surface | null = null;

/** What lies over the dragged objects stays over them. */
function drawAbove(view: FrameView, objects: readonly BoardObject[]): Surface | null {
  if (!objects.length) return null;
  aboveSurface = surfaceFor(view, aboveSurface, true);
  aboveSurface.clearRect(0, 0, view.width, view.height);
  renderObjectsOnTop(aboveSurface, view, { onlyPage: shownPage() }, objects);
  return aboveSurface;
}

function takePicture(view: FrameView): ScenePicture {
  const ctx = surfaceFor(view, picture?.ctx, false);
  const page = shownPage();
  const lifted = liftedObjects();
  const { below, moving, above } = splitLayers(state.objects, lifted);
  renderScene(ctx, view, { onlyPage: page, sheetDpr: view.dpr }, below);
  const version = sceneVersion();
  const carried = lifted.size && picture ? picture.carried : null;
  const drag = { lifted, moving, carried, above: drawAbove(view, above), raised: false };
  picture = { ...view, ctx, page, version, ...drag };
  return picture;
}

/** Draws one part of the pages anew, given in world coordinates. No page may be turned. */
function redrawPart(
  { ctx, page, dpr, ...view }: ScenePicture,
  part: ObjectBounds,
  objects: readonly BoardObject[],
): void {
  // A clip between two pixels would leave a seam.
  const pixel = (at: number, pan: number): number => Math.round((pan + at * view.zoom) * dpr) / dpr;
  const [left, top] = [pixel(part.x, view.panX), pixel(part.y, view.panY)];
  const [right, bottom] = [pixel(part.x + part.w, view.panX), pixel(part.y + part.h, view.panY)];
  ctx.save();
  ctx.beginPath();
  ctx.rect(left, top, right - left, bottom - top);
  ctx.clip();
  const there = objects.filter((object) => boxesMeet(drawnBox(object), part));
  renderScene(ctx, view, { onlyPage: page, sheetDpr: dpr }, there);
  ctx.restore();
}

/** Takes what is dragged off the picture by drawing only its place anew; false when that won't do. */
function liftOff(whole: ScenePicture, lifted: ReadonlySet<BoardObject>): boolean {
  if (whole.lifted.size || anyRot()) return false;
  const look = lookOnTop(state.objects, lifted);
  if (look === "wrong") return false;
  const resting = state.objects.filter((object) => !lifted.has(object));
  const moving = state.objects.filter((object) => lifted.has(object));
  const place = placeBeforeDrag();
  if (place) redrawPart(whole, place, resting);
  Object.assign(whole, { lifted, moving, raised: look === "similar" });
  return true;
}

/** The pages as they are now, drawn anew only when something changed. */
function freshPicture(view: FrameView): ScenePicture {
  const lifted = liftedObjects();
  const same = picture?.version === sceneVersion() && showsView(view);
  return picture && same && (picture.lifted === lifted || liftOff(picture, lifted))
    ? picture
    : takePicture(view);
}

/** Lays what is dragged, and what lies over it, on the pages. */
function drawMoving(ctx: Surface, whole: ScenePicture, shift?: Vec2 | null): void {
  const { moving, above, page, dpr } = whole;
  whole.carried = shift ? drawCarried(ctx, whole, page, moving, shift, whole.carried) : null;
  if (moving.length && !whole.carried) renderObjectsOnTop(ctx, whole, { onlyPage: page }, moving);
  if (above) drawLayer(ctx, above, dpr);
}

/** Puts what was dragged back into the picture, where it lies now. */
function layDownDragged(whole: ScenePicture): boolean {
  if (!whole.moving.length) return false;
  if (whole.raised) redrawPart(whole, boxAroundAll(whole.moving.map(drawnBox)), state.objects);
  else drawMoving(whole.ctx, whole);
  Object.assign(whole, { lifted: liftedObjects(), moving: [], carried: null, above: null, raised: false });
  return true;
}

/** Draws only the places of what came or went; false when something else hangs on it. */
function redrawExchanged(whole: ScenePicture, objects: readonly BoardObject[]): boolean {
  if (whole.lifted.size || anyRot() || objects.some((object) => anchorsOf(object).length)) return false;
  if (withFollowers(objects).size > objects.length) return false;
  if (objects.length) redrawPart(whole, boxAroundAll(objects.map(drawnBox)), state.objects);
  return true;
}

/** Draws a small change into the picture, so that the pages need not be drawn again. */
function mendPicture(change: SmallChange): void {
  if (picture?.version !== sceneVersion() - 1) return;
  if (change === "dropped") {
    if (!layDownDragged(picture)) return;
  } else if ("exchanged" in change) {
    if (!redrawExchanged(picture, change.exchanged)) return;
  } else {
    renderObjectsOnTop(picture.ctx, picture, { onlyPage: picture.page }, [change.onTop]);
  }
  picture.version = sceneVersion();
}

/** What arrow keys moved is laid down when something else is selected. Deleted or undone, it is not drawn once more. */
selectionChanged.connect(() => {
  const [first] = liftedObjects();
  if (first && !session.interaction) requestViewRender(state.objects.includes(first) ? "dropped" : undefined);
});

/** Draws one frame; `requestRender` and its kin ask for it. */
function drawFrame(): void {
  if (!screen) return;
  syncViewportDom();
  const view = currentView();
  screen.save();
  try {
    if (isHoriz() && state.slideX) {
      screen.setTransform(view.dpr, 0, 0, view.dpr, 0, 0);
      drawSlide(screen, view);
    } else {
      const writing = isWriting() && showsView(view);
      const pages = freshPicture(view);
      drawLayer(screen, pages.ctx, view.dpr);
      drawMoving(screen, pages, pages.moving.length === pages.lifted.size && !anyRot() ? carriedBy() : null);
      renderDraft(screen, view, { onlyPage: shownPage() });
      if (writing) inWorld(screen, view, drawPredicted);
      else drawOverlays(screen, view);
    }
  } finally {
    screen.restore();
  }
}

/** While a stroke or line is being drawn nothing else is on the screen than the pages and it. */
function isWriting(): boolean {
  const mode = session.interaction?.mode;
  const drawing = session.draft !== null && (mode === "draw-pen" || mode === "draw-line");
  return drawing && !anyRot() && !state.ruler.visible && !state.protractor.visible;
}

function drawOverlays(ctx: Surface, view: SceneView): void {
  inWorld(ctx, view, () => {
    if (!isHoriz() && !AUDIENCE && getAddPageButtonRect().y < visibleBand(view).bottom)
      drawAddPageButton(ctx, paperTheme(state.paperTemplate));
    for (const name of OVERLAYS) {
      ctx.save();
      painters.get(name)?.(ctx);
      ctx.restore();
    }
  });
}

/** The ink that the pen is about to lay: shown ahead of the stroke, never kept. */
function drawPredicted(): void {
  const { draft, predicted } = session;
  if (!screen || !predicted.length || draft?.type !== "stroke" || !hasPlainTail(draft)) return;
  const last = draft.points.at(-1);
  if (!last) return;
  screen.beginPath();
  screen.moveTo(last.x, last.y);
  for (const { x, y } of predicted) screen.lineTo(x, y);
  screen.globalAlpha = 0.65;
  screen.strokeStyle = resolveInkColor(draft.color);
  screen.lineWidth = Math.max(0.8, 0.9 * lineWidthOf(draft));
  screen.lineCap = "round";
  screen.lineJoin = "round";
  screen.stroke();
}

const hasPlainTail = ({ nib, dashStyle = "solid" }: StrokeObject): boolean =>
  nib !== "pen_highlighter" && dashStyle === "solid";

/** Page-flip mode: the page on its way and the one that comes in beside it. */
function drawSlide(ctx: Surface, view: FrameView): void {
  const { curPage, slideX } = state;
  const here: SceneSwitches = { onlyPage: curPage, sheetDpr: view.dpr };
  renderScene(ctx, view, here);
  renderDraft(ctx, view, here);
  drawOverlays(ctx, view);
  if (!canFlip(slideX)) return;
  const side = -Math.sign(slideX);
  const neighbour = curPage + side;
  const beside: SceneView = {
    ...view,
    panX: view.panX + side * (PAGE_W * view.zoom + FLIP_GAP),
    panY: view.panY - (dispTop(neighbour) - dispTop(curPage)) * view.zoom,
  };
  renderScene(ctx, beside, { onlyPage: neighbour, noDesk: true, sheetDpr: view.dpr });
}

/** Ink reaches the screen sooner on a surface with low latency, where there is one. */
export function startFrames(canvas: HTMLCanvasElement): void {
  screen = canvas.getContext("2d", { desynchronized: true }) ?? canvas.getContext("2d");
  setRenderer({ drawFrame, mendPicture });
  // A font is fetched when a text first needs it, so that text is drawn before the font is there.
  document.fonts.addEventListener("loadingdone", () => requestViewRender());
  requestOverlayRender();
}
