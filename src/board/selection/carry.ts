/**
 * Objects on their way over the pages, one or a group. They lie on the page that is seen under
 * their middle: the pointer may hold them by an edge.
 */
import { clamp } from "../../common/number";
import { add, sub, type Vec2 } from "../../common/vec2";
import type { CarryGesture } from "../core/gesture";
import { pushUndoSnapshot } from "../core/history";
import type { BoardObject } from "../core/model";
import { boxCenter, unionBounds } from "../core/object-geometry";
import { carryObjects, moveObjects } from "../core/object-transforms";
import { anyRot, fromDisplay, getPageTopY, pageIdxAtY, rotOf, toDisplay } from "../core/pages";
import { PAGE_H, PAGE_W } from "../core/paper/page-size";
import { state } from "../core/state";
import type { Press } from "../input/interaction";

/** What a drag of these objects begins with. It is one undo step. */
export function startCarry({ event, world }: Press, objects: readonly BoardObject[]): CarryGesture {
  const box = anyRot() ? unionBounds(objects) : null;
  const middle = box ? boxCenter(box) : world;
  return {
    start: world,
    at: middle,
    grip: sub(toDisplay(middle), toDisplay(world)),
    moved: false,
    altClone: event.altKey,
    undoStep: pushUndoSnapshot(),
  };
}

/** A drag begins when the pointer has left this circle, in screen pixels. */
const DRAG_START = 2;

/** Whether the objects are on their way: no hand is quite still, and a tap moves nothing. */
export const isCarried = ({ moved, start }: CarryGesture, { x, y }: Vec2): boolean =>
  moved || Math.hypot(x - start.x, y - start.y) > DRAG_START / state.zoom;

/** Takes the objects along to where the pointer is now. */
export function carry(gesture: CarryGesture, objects: readonly BoardObject[], pointer: Vec2): void {
  const to = anyRot() ? fromDisplay(add(toDisplay(pointer), gesture.grip)) : pointer;
  carryObjects(objects, gesture.at, sub(to, gesture.at));
  Object.assign(gesture, { at: to, moved: true });
}

/** How far a length must go to lie within a room, if it fits. */
const wayInto = (from: number, length: number, start: number, room: number): number =>
  length > room ? 0 : clamp(from, start, start + room - length) - from;

/**
 * The objects were let go. What hangs over the border of two upright pages is seen on both of them; where one is turned
 * it would be cut off there, so the objects go whole onto the page under their middle.
 */
export function putDown(objects: readonly BoardObject[]): void {
  const box = anyRot() ? unionBounds(objects) : null;
  if (!box) return;
  const page = clamp(pageIdxAtY(boxCenter(box).y), 0, state.pageCount - 1);
  const across = rotOf(page) ? wayInto(box.x, box.w, 0, PAGE_W) : 0;
  const down = wayInto(box.y, box.h, getPageTopY(page), PAGE_H);
  const isCut = rotOf(page) || rotOf(page - Math.sign(down));
  if (across || (down && isCut)) moveObjects(objects, across, isCut ? down : 0);
}
