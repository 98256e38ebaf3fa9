/**
 * Commands on whatever is selected: its place in the drawing order, locking, aligning,
 * duplicating, deleting, and the first pose of a shape. Each is one undo step; with nothing
 * to act on they do nothing.
 */
import type { Vec2 } from "../../common/vec2";
import { invalidateObjectCaches } from "../core/changes";
import type { BoardObject, ObjectBounds, ShapeObject } from "../core/model";
import { getObjectBounds, unionBounds } from "../core/object-geometry";
import { newShape, translateObjects } from "../core/object-transforms";
import { keepOnPaper, pageIdxAtY, rotOf } from "../core/pages";
import { syncLinkedGeometry } from "../core/shapes/anchors";
import { isSegment } from "../core/shapes/catalogue";
import { state } from "../core/state";
import { showToast } from "../core/toast";
import { editBoard } from "../input/edit";
import { setActiveTool } from "../input/tools";
import { wayOn } from "./area";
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

const RIGHT = { x: 1, y: 0 };
const DOWN = { x: 0, y: 1 };

/** The line along which objects go to meet, and where on it: at its start, in the middle or at its end. */
const ALIGN: Record<AlignKind, readonly [along: Vec2, to: -1 | 0 | 1]> = {
  left: [RIGHT, -1],
  centerH: [RIGHT, 0],
  right: [RIGHT, 1],
  top: [DOWN, -1],
  centerV: [DOWN, 0],
  bottom: [DOWN, 1],
};

export function alignMultiSelection(kind: AlignKind): void {
  const members = multiObjects();
  const box = unionBounds(members);
  if (members.length < 2 || !box) return;
  const [seen, to] = ALIGN[kind];
  const along = wayOn(box, seen);
  /** How far along the line the wanted edge or middle of a box is. */
  const placeOf = ({ x, y, w, h }: ObjectBounds): number =>
    along.x * (x + w / 2) +
    along.y * (y + h / 2) +
    (to * (Math.abs(along.x) * w + Math.abs(along.y) * h)) / 2;
  editBoard(() => {
    for (const member of members) {
      const way = placeOf(box) - placeOf(getObjectBounds(member) ?? box);
      if (!way) continue;
      translateObjects([member], way * along.x, way * along.y);
      keepOnPaper(member);
    }
    syncLinkedGeometry(state.objects);
    refreshMulti();
  });
}

// Pose of a shape

/** The two corners from which the shape would be drawn anew in its present place and size. */
function drawnFrom(shape: ShapeObject): [from: Vec2, to: Vec2] {
  const around = (x: number, y: number, w: number, h: number): [Vec2, Vec2] => [
    { x: x - w / 2, y: y - h / 2 },
    { x: x + w / 2, y: y + h / 2 },
  ];
  if (shape.category === "3d") {
    // A solid is drawn a little smaller than the box it is dragged over.
    const [w, h] = [shape.scaleX / 0.48, shape.scaleY / 0.46];
    const isOnSide = rotOf(pageIdxAtY(shape.cy)) % 180 !== 0;
    return around(shape.cx, shape.cy, ...(isOnSide ? ([h, w] as const) : ([w, h] as const)));
  }
  const [start, end] = shape.vertices;
  if (isSegment(shape.subtype) && start && end) return [start, end];
  const { cx = 0, cy = 0, rx, ry } = shape;
  if (shape.subtype === "ellipse" && rx && ry) return around(cx, cy, 2 * rx, 2 * ry);
  const { x, y, w, h } = getObjectBounds(shape) ?? { x: 0, y: 0, w: 40, h: 40 };
  return around(x + w / 2, y + h / 2, w, h);
}

/** Gives a shape back the angles and corners that it had when it was drawn. */
export function resetSelectedShapePose(): void {
  const shape = freeObject();
  if (shape?.type !== "shape") return;
  editBoard(() => {
    Object.assign(shape, newShape(shape.id, shape.subtype, ...drawnFrom(shape), shape));
    invalidateObjectCaches(shape);
    syncLinkedGeometry(state.objects);
  });
}
