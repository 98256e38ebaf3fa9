/**
 * Commands on whatever is selected: its place in the drawing order, locking, aligning,
 * duplicating, deleting, and the first pose of a shape. Each is one undo step; with nothing
 * to act on they do nothing.
 */
import { invalidateObjectCaches } from "../core/changes";
import type { BoardObject, ObjectBounds, ShapeObject } from "../core/model";
import { getObjectBounds } from "../core/object-geometry";
import { translateObjects } from "../core/object-transforms";
import { keepImageOnPaper } from "../core/pages";
import { syncLinkedGeometry } from "../core/shapes/anchors";
import { createDynamicShape, isSegment } from "../core/shapes/catalogue";
import { state } from "../core/state";
import { showToast } from "../core/toast";
import { editBoard } from "../input/edit";
import { setActiveTool } from "../input/tools";
import { unionBounds } from "./area";
import { getSelectedObjects, multiObjects, selectedObject } from "./selected";
import {
  addCopies,
  cloneObjectsWithRemap,
  deleteMulti,
  duplicateMulti,
  refreshMulti,
  removeObjects,
  selectObjects,
} from "./selection";

/** The selected object when it can be changed. */
const freeObject = (): BoardObject | null => {
  const object = selectedObject();
  return object?.locked ? null : object;
};

export function duplicateSelectedObject(): void {
  const object = freeObject();
  if (state.multi) duplicateMulti();
  else if (object) editBoard(() => addCopies(cloneObjectsWithRemap([object], 26, 26)));
}

export function deleteSelectedObject(): void {
  const object = freeObject();
  if (state.multi) deleteMulti();
  else if (object) removeObjects([object]);
}

// Drawing order

type OrderStep = "front" | "forward" | "backward" | "back";

const ORDER_TOASTS: Record<OrderStep, string> = {
  front: "Đã đưa lên trên cùng",
  forward: "Đã đưa lên một lớp",
  backward: "Đã đưa xuống một lớp",
  back: "Đã đưa xuống dưới cùng",
};

/** The list with the chosen items moved; later items are drawn on top. */
export function reorder<T>(list: readonly T[], chosen: ReadonlySet<T>, step: OrderStep): T[] {
  const others = list.filter((item) => !chosen.has(item));
  const moved = list.filter((item) => chosen.has(item));
  if (step === "front") return [...others, ...moved];
  if (step === "back") return [...moved, ...others];
  // A run of chosen neighbours passes one other item as a block.
  const up = step === "forward";
  const items = up ? list.toReversed() : [...list];
  for (let i = 1; i < items.length; i++) {
    const [before, here] = [items[i - 1] as T, items[i] as T];
    if (chosen.has(here) && !chosen.has(before)) [items[i - 1], items[i]] = [here, before];
  }
  return up ? items.reverse() : items;
}

export function reorderSelection(step: OrderStep): void {
  const objects = getSelectedObjects();
  if (!objects.length) return;
  editBoard(() => {
    state.objects = reorder(state.objects, new Set(objects), step);
  });
  showToast(ORDER_TOASTS[step]);
}

// Locking

/** Unlocks a locked object; otherwise locks the object or, without one, the selection. */
export function toggleLockSelection(target?: BoardObject | null): void {
  if (target?.locked) {
    unlock(target);
    return;
  }
  const objects = target ? [target] : getSelectedObjects();
  if (!objects.length) return;
  editBoard(() => {
    for (const object of objects) object.locked = true;
    selectObjects([]);
  });
  showToast("Đã khoá vị trí (bấm ổ khoá hoặc chuột phải để mở khoá)");
}

function unlock(object: BoardObject): void {
  editBoard(() => {
    delete object.locked;
    if (state.tool !== "select") setActiveTool("select");
    selectObjects([object.id]);
  });
  showToast("Đã mở khoá đối tượng");
}

export function unlockAllObjects(): void {
  const objects = state.objects.filter(({ locked }) => locked);
  if (!objects.length) return;
  editBoard(() => {
    for (const object of objects) delete object.locked;
  });
  showToast(`Đã mở khoá ${objects.length} đối tượng`);
}

// Aligning

export type AlignKind = "left" | "centerH" | "right" | "top" | "centerV" | "bottom";

/** How far an object goes right or down to meet its group's edge or middle. */
const ALIGN: Record<AlignKind, (box: ObjectBounds, own: ObjectBounds) => { dx?: number; dy?: number }> = {
  left: (box, own) => ({ dx: box.x - own.x }),
  centerH: (box, own) => ({ dx: box.x + box.w / 2 - own.x - own.w / 2 }),
  right: (box, own) => ({ dx: box.x + box.w - own.x - own.w }),
  top: (box, own) => ({ dy: box.y - own.y }),
  centerV: (box, own) => ({ dy: box.y + box.h / 2 - own.y - own.h / 2 }),
  bottom: (box, own) => ({ dy: box.y + box.h - own.y - own.h }),
};

export function alignMultiSelection(kind: AlignKind): void {
  const members = multiObjects();
  const box = unionBounds(members);
  if (members.length < 2 || !box) return;
  editBoard(() => {
    for (const member of members) {
      const own = getObjectBounds(member);
      const { dx = 0, dy = 0 } = own ? ALIGN[kind](box, own) : {};
      if (!dx && !dy) continue;
      translateObjects([member], dx, dy);
      keepImageOnPaper(member);
    }
    syncLinkedGeometry(state.objects);
    refreshMulti();
  });
}

// Pose of a shape

/** The two corners from which the shape would be drawn anew in its present place and size. */
function drawnFrom(shape: ShapeObject): [number, number, number, number] {
  const around = (cx: number, cy: number, w: number, h: number): [number, number, number, number] => [
    cx - w / 2,
    cy - h / 2,
    cx + w / 2,
    cy + h / 2,
  ];
  // A solid is drawn a little smaller than the box it is dragged over.
  if (shape.category === "3d") return around(shape.cx, shape.cy, shape.scaleX / 0.48, shape.scaleY / 0.46);
  const [start, end] = shape.vertices;
  if (isSegment(shape.subtype) && start && end) return [start.x, start.y, end.x, end.y];
  const { cx = 0, cy = 0, rx, ry } = shape;
  if (shape.subtype === "ellipse" && rx && ry) return around(cx, cy, 2 * rx, 2 * ry);
  const { x, y, w, h } = getObjectBounds(shape) ?? { x: 0, y: 0, w: 40, h: 40 };
  return [x, y, x + w, y + h];
}

/** Gives a shape back the angles and corners that it had when it was drawn. */
export function resetSelectedShapePose(): void {
  const shape = freeObject();
  if (shape?.type !== "shape") return;
  editBoard(() => {
    Object.assign(shape, createDynamicShape(shape.id, shape.subtype, ...drawnFrom(shape), shape));
    invalidateObjectCaches(shape);
    syncLinkedGeometry(state.objects);
  });
}
