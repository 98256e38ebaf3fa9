/**
 * Objects on their way over the pages, one or a group. They lie on the page that is seen under
 * their middle: the pointer may hold them by an edge.
 */
import { add, sub, type Vec2 } from "../../common/vec2";
import type { CarryGesture } from "../core/gesture";
import { pushUndoSnapshot } from "../core/history";
import type { BoardObject } from "../core/model";
import { boxCenter, unionBounds } from "../core/object-geometry";
import { carryObjects } from "../core/object-transforms";
import { anyRot, fromDisplay, toDisplay } from "../core/pages";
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
