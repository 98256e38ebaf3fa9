/**
 * The lasso, and the handles of a group: whichever tool selected it, a group is moved,
 * scaled, copied and removed by them. Positions are world points, reaches screen pixels.
 */
import { clamp } from "../../common/number";
import { distance, sub, type Vec2 } from "../../common/vec2";
import { requestOverlayRender } from "../core/changes";
import { setOverlayPainter } from "../core/frame";
import type { GestureOf } from "../core/gesture";
import { type CornerHandle, cornersOf } from "../core/handles";
import { dropSnapshot, pushUndoSnapshot } from "../core/history";
import { renderDragged } from "../core/lifted";
import {
  drawDeleteButton,
  drawDisc,
  drawDuplicateButton,
  inPixelsAt,
  lineBlue,
  MARK_BLUE,
} from "../core/marks";
import type { BoardObject, ObjectBounds } from "../core/model";
import { boxAround, boxHolds, growBox } from "../core/object-geometry";
import { coverLines } from "../core/page-edits";
import { onPageOf } from "../core/scene";
import { syncLinkedGeometry } from "../core/shapes/anchors";
import { cloneData, ownPoints } from "../core/snapshot-copies";
import { session, state } from "../core/state";
import { showToast, toastShown } from "../core/toast";
import { worldToScreen } from "../core/view";
import { defineGesture, defineTool, openGesture, type Press } from "../input/interaction";
import { lassoed } from "./area";
import { carry, isCarried, putDown, startCarry } from "./carry";
import { multiObjects } from "./selected";
import {
  clearMulti,
  cloneObjectsWithRemap,
  deleteMulti,
  duplicateMulti,
  refreshMulti,
  scaleObjectAbout,
  selectGroup,
  selectObjects,
} from "./selection";

type Surface = CanvasRenderingContext2D;

interface GroupCorner extends CornerHandle {
  /** The opposite corner, which stays when this one is dragged. */
  ax: number;
  ay: number;
}

/**
 * In world units, with `del` and `dup` as the middles of the buttons. Drawing and hit testing both
 * take them from `multiHandles`, so what is seen is also what is grabbed.
 */
interface MultiHandles {
  box: ObjectBounds;
  corners: GroupCorner[];
  del: Vec2;
  dup: Vec2;
}

/**
 * Null without a group's box. Margins are screen pixels turned into world units: at zoom 2 the box
 * grows by 4 units on each side, and the buttons stand 10 units to its right.
 */
export function multiHandles(): MultiHandles | null {
  if (!state.multi?.box) return null;
  const px = 1 / state.zoom;
  const box = growBox(state.multi.box, 8 * px);
  const corners = cornersOf(box);
  const right = box.x + box.w + 20 * px;
  return {
    box,
    corners: corners.map((corner, i) => {
      // Two steps on in the list is the opposite corner, which needs `cornersOf` to go around the
      // box in order: 0 pairs with 2, and 3 with 1. The anchor lies on the grown box, a little
      // outside the objects.
      const { x: ax, y: ay } = corners[(i + 2) % 4] ?? corner;
      return { ...corner, ax, ay };
    }),
    del: { x: right, y: box.y - 20 * px },
    dup: { x: right, y: box.y + 12 * px },
  };
}

export type MultiHit = "delete" | "duplicate" | "move" | GroupCorner;

/** What of a group's handles is under the point. */
export function hitMultiHandles(point: Vec2): MultiHit | null {
  const handles = multiHandles();
  if (!handles) return null;
  const near = (at: Vec2, pixels: number): boolean => distance(at, point) <= pixels / state.zoom;
  // The order settles overlaps. The duplicate button is 20 across and 12 down from the upper right
  // corner, about 23 pixels, less than the two reaches of 14 and 11 together; between them the
  // button wins. The inside comes last, as it would hide the corners' inner halves.
  if (near(handles.del, 14)) return "delete";
  if (near(handles.dup, 14)) return "duplicate";
  const corner = handles.corners.find((at) => near(at, 11));
  return corner ?? (boxHolds(handles.box, point) ? "move" : null);
}

/**
 * Gives a press to the group's handles; false when it lies outside them. `clickTarget` is
 * what a mere click selects.
 */
export function pressMultiHandles(press: Press, clickTarget?: () => BoardObject | null): boolean {
  const { event, world } = press;
  const hit = hitMultiHandles(world);
  if (!hit) return false;
  // Both buttons act at the press and open no gesture.
  if (hit === "delete") deleteMulti();
  else if (hit === "duplicate") duplicateMulti();
  else if (hit === "move")
    openGesture(event, {
      mode: "lasso-move",
      clickTarget: clickTarget?.(),
      ...startCarry(press, multiObjects()),
    });
  else startGroupScale(event, world, hit);
  return true;
}

function startGroupScale(event: PointerEvent, world: Vec2, { ax, ay }: GroupCorner): void {
  const undoStep = pushUndoSnapshot();
  const group = new Set(multiObjects());
  // Pairs each member with its copy in the snapshot by index. This works only while both lists
  // have the same order, so it is done right after the snapshot, before anything is added or moved
  // in the list.
  const members = state.objects.flatMap((object, i) => {
    const before = undoStep.objects[i];
    return before && group.has(object) ? [{ object, before }] : [];
  });
  openGesture(event, {
    mode: "lasso-scale",
    ax,
    ay,
    d0: distance(world, { x: ax, y: ay }),
    moved: false,
    members,
    undoStep,
  });
}

defineGesture("lasso-move", {
  move(gesture, _event, world) {
    if (!isCarried(gesture, world)) return;
    // Copies are made only once the drag counts as one, not at a mere click with Alt. They become
    // the selected group, so the calls below move them and the originals stay; clearing the flag
    // keeps the next move from copying again.
    if (gesture.altClone) {
      const copies = cloneObjectsWithRemap(multiObjects());
      state.objects.push(...copies);
      selectGroup(copies);
      gesture.altClone = false;
    }
    carry(gesture, multiObjects(), world);
    refreshMulti();
    renderDragged(multiObjects(), sub(world, gesture.start));
  },
  release({ moved, undoStep, clickTarget }) {
    if (moved) {
      putDown(multiObjects());
      coverLines(multiObjects());
      refreshMulti();
      return true;
    }
    // A mere click changed nothing, so its undo step goes. With the select tool it then picks the
    // object under the pointer, or clears the selection when there is none; with other tools the
    // group stays.
    dropSnapshot(undoStep);
    if (state.tool === "select") selectObjects(clickTarget ? [clickTarget.id] : []);
    return false;
  },
});

/**
 * Limits for one drag, measured from the size at the press and not from the original size of an
 * object.
 */
const [MIN_SCALE, MAX_SCALE] = [0.15, 8];

/** Puts an object back as it was, in place. */
function restoreObject(object: BoardObject, before: BoardObject): void {
  if (object.type === "stroke" && before.type === "stroke") {
    // Strokes can have many points, so only the width and the coordinates are written back instead
    // of cloning the whole object at every move.
    object.lineWidth = before.lineWidth;
    const points = ownPoints(object);
    before.points.forEach(({ x, y }, i) => {
      Object.assign(points[i] ?? {}, { x, y });
    });
  } else {
    // Cloned so that scaling the object afterwards can't change `before`, from which the next move
    // starts again.
    Object.assign(object, cloneData(before));
  }
}

defineGesture("lasso-scale", {
  move(gesture, _event, world) {
    const { ax, ay, d0, members } = gesture;
    // The pointer's distance from the anchor against that at the press: 200 units then and 300 now
    // give 1.5, while 10 now would give 0.05 and is held at 0.15. The lower bound of 1 prevents a
    // division by zero when the press was on the anchor.
    const k = clamp(distance(world, { x: ax, y: ay }) / Math.max(1, d0), MIN_SCALE, MAX_SCALE);
    // Limits of size and width would add up if each step went on from the last one.
    for (const { object, before } of members) {
      restoreObject(object, before);
      scaleObjectAbout(object, ax, ay, k);
    }
    // Once, after all members have their new size, so that linked objects aren't fitted to a
    // half-scaled group.
    syncLinkedGeometry(state.objects);
    gesture.moved = true;
    refreshMulti();
    renderDragged(multiObjects());
  },
  release({ moved, undoStep }) {
    if (moved) coverLines(multiObjects());
    else dropSnapshot(undoStep);
    return moved;
  },
});

defineTool("lasso", (press) => {
  // An existing group gets the press first; only a press outside its handles drops it and starts a
  // new loop.
  if (pressMultiHandles(press)) return;
  clearMulti();
  openGesture(press.event, { mode: "lasso-draw", pts: [press.world], start: press.world });
});

/** A loop or frame no larger than this was not meant, in page units. */
const MIN_LASSO = 6;

function extendLasso(gesture: GestureOf<"lasso-draw">, world: Vec2): void {
  const { start, pts } = gesture;
  if (state.lassoMode === "rect") {
    // The rectangle is rebuilt from its two opposite corners at each move, so the list always has
    // four points here. The free loop below grows instead, skipping steps of up to 3 screen pixels
    // to keep the list short.
    gesture.pts = [start, { x: world.x, y: start.y }, world, { x: start.x, y: world.y }];
  } else if (distance(pts.at(-1) ?? start, world) > 3 / state.zoom) {
    pts.push(world);
  }
}

defineGesture("lasso-draw", {
  move(gesture, _event, world) {
    extendLasso(gesture, world);
    requestOverlayRender();
  },
  release({ pts }) {
    const { w, h } = boxAround(pts);
    // Both sides must exceed the limit, so a long but flat stroke of the lasso catches nothing
    // either. The old group was already cleared at the press.
    if (pts.length < 3 || w <= MIN_LASSO || h <= MIN_LASSO) return false;
    const caught = lassoed(pts, state.objects);
    if (!caught.length) return false;
    selectGroup(caught);
    showToast(
      `Đã chọn ${caught.length} mục: kéo để di chuyển, kéo góc để phóng to / thu nhỏ, bấm màu / nét để đổi kiểu`,
    );
    return false;
  },
});

/** Fills and outlines an area with dashes of constant size on the screen. */
function drawArea(ctx: Surface, points: readonly Vec2[], rgb: string, alpha: number, dash: number[]): void {
  const px = 1 / state.zoom;
  ctx.beginPath();
  // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is needed.
  for (const { x, y } of points) ctx.lineTo(x, y);
  ctx.closePath();
  ctx.fillStyle = `rgba(${rgb}, ${alpha})`;
  ctx.fill();
  ctx.strokeStyle = `rgb(${rgb})`;
  ctx.lineWidth = 1.5 * px;
  ctx.setLineDash(dash.map((part) => part * px));
  ctx.stroke();
  // The dash pattern would otherwise carry over to the handles drawn next.
  ctx.setLineDash([]);
}

/**
 * Bare channels, since `drawArea` puts them into both an opaque and a translucent colour.
 */
const GREEN = "22, 163, 74";

function drawHandles(ctx: Surface, { box, corners, del, dup }: MultiHandles): void {
  drawArea(ctx, cornersOf(box), lineBlue(), 0.05, [6, 4]);
  for (const corner of corners) {
    // The disc has a radius of 6 pixels but is grabbed within 11, which makes it easier to hit.
    inPixelsAt(ctx, corner, () => drawDisc(ctx, 0, 0, 6, { fill: "#ffffff", stroke: MARK_BLUE }));
  }
  drawDeleteButton(ctx, del);
  drawDuplicateButton(ctx, dup);
}

function drawLassoOverlay(ctx: Surface): void {
  const gesture = session.interaction;
  if (gesture?.mode === "select-marquee") {
    const frame = boxAround([gesture.start, gesture.cur]);
    // One side over a unit is enough, so a thin frame shows while a still pointer draws none.
    if (frame.w > 1 || frame.h > 1) drawArea(ctx, cornersOf(frame), GREEN, 0.08, [5, 4]);
  } else if (gesture?.mode === "lasso-draw" && gesture.pts.length > 1) {
    drawArea(ctx, gesture.pts, lineBlue(), 0.08, [6, 5]);
  }
  const handles = multiHandles();
  if (handles) drawHandles(ctx, handles);
}

/** The height at which the overlay lies: its page may be turned. */
function overlayY(): number {
  const gesture = session.interaction;
  // The group's middle goes before a running gesture, whose start is used otherwise; 0 stands for
  // nothing to draw.
  if (state.multi?.box) return state.multi.box.y + state.multi.box.h / 2;
  return gesture?.mode === "select-marquee" || gesture?.mode === "lasso-draw" ? gesture.start.y : 0;
}

setOverlayPainter("lasso", (ctx) => onPageOf(ctx, overlayY(), () => drawLassoOverlay(ctx)));

/** Around a selected group, for its buttons, in screen pixels. */
const GROUP_ROOM = 40;

toastShown.connect((toast) => {
  const box = state.multi?.box;
  if (!box) return;
  const { offsetTop, offsetHeight, classList } = toast;
  const top = worldToScreen(box.x, box.y).y - GROUP_ROOM;
  const bottom = worldToScreen(box.x, box.y + box.h).y + GROUP_ROOM;
  // Two spans overlap when each starts before the other ends. A toast from 20 to 60 and a group
  // from 80 to 200, widened to 40 to 240, do, so the toast gets the class. Only heights are
  // compared.
  classList.toggle("low", top < offsetTop + offsetHeight && bottom > offsetTop);
});
