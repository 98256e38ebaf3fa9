/**
 * The select tool: a press picks what is under it, its handles first, and a drag over
 * empty paper draws a frame around what to select. What the handles do to an object is in
 * `object-drags.ts`.
 */
import type { Vec2 } from "../../common/vec2";
import { requestOverlayRender } from "../core/changes";
import { type ControlHandleHit, hitTestSelectedControls, turnsInSpace } from "../core/handles";
import type { BoardObject } from "../core/model";
import { boxAround, findTopObjectAt, hitTestLockBadge } from "../core/object-geometry";
import { state } from "../core/state";
import { defineHoverCursor } from "../input/cursor";
import { defineGesture, defineTool, openGesture, type Press } from "../input/interaction";
import { rectIntersectsObject } from "./area";
import { deleteSelectedObject, toggleLockSelection } from "./arrange";
import { hitMultiHandles, type MultiHit, pressMultiHandles } from "./lasso";
import { startHandleDrag, startMove, startOrbit } from "./object-drags";
import { getSelectedIds, selectedObject } from "./selected";
import { selectObjects } from "./selection";

// Turns a press, a drag and a hover of the select tool into selecting or into work on handles. A
// press goes to the first taker: lock badge, group handles, handles of the single object, object
// under the pointer, empty paper. Shift passes over both sorts of handles, so that it can add or
// drop what lies beneath them. Only empty paper opens the marquee gesture, whose record carries
// the frame and the earlier selection to its release. The hover cursor asks in the same order, so
// a change to one order belongs in the other.
defineTool("select", (press) => {
  const { event, world } = press;
  const locked = hitTestLockBadge(world);
  if (locked) toggleLockSelection(locked);
  else if (event.shiftKey || !pressHandles(press)) pressPage(press);
});

/**
 * True means that the press is used up, and `pressPage` must not run then.
 */
function pressHandles(press: Press): boolean {
  if (pressMultiHandles(press, () => findTopObjectAt(press.world))) return true;
  const object = selectedObject();
  const handle = hitTestSelectedControls(object, press.world);
  if (!object || !handle) return false;
  if (handle.kind === "delete") deleteSelectedObject();
  else startHandleDrag(press, object, handle);
  return true;
}

function pressPage(press: Press): void {
  const { event, world } = press;
  const object = findTopObjectAt(world);
  if (object && event.shiftKey) {
    toggleSelected(object);
  } else if (object) {
    selectObjects([object.id]);
    // Alt turns only what can turn in space; with other objects it goes on to `startMove`, which
    // gets the whole press.
    if (event.altKey && turnsInSpace(object)) startOrbit(press, object);
    else startMove(press, object);
  } else {
    // Without Shift the old selection goes at the press already, so a mere click on empty paper
    // deselects.
    const baseIds = event.shiftKey ? getSelectedIds() : [];
    if (!event.shiftKey) selectObjects([]);
    openGesture(event, {
      mode: "select-marquee",
      start: world,
      cur: world,
      additive: event.shiftKey,
      baseIds,
    });
  }
}

function toggleSelected({ id }: BoardObject): void {
  const ids = getSelectedIds();
  // A newly added id goes last: a with b selected gives b, a.
  selectObjects(ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]);
}

/** A smaller frame was a click, in screen pixels. */
const MIN_MARQUEE = 4;

defineGesture("select-marquee", {
  move(gesture, _event, world) {
    gesture.cur = world;
    requestOverlayRender();
  },
  release({ start, cur, additive, baseIds }) {
    const frame = boxAround([start, cur]);
    // The longer side decides, so a flat frame of 100 by 0 still selects. At zoom 2 the limit is 2
    // world units.
    if (Math.max(frame.w, frame.h) > MIN_MARQUEE / state.zoom) {
      const hits = state.objects.filter((object) => !object.locked && rectIntersectsObject(frame, object));
      // An object in both lists is no trouble, as `setSelectionIds` drops duplicates.
      selectObjects([...baseIds, ...hits.map(({ id }) => id)]);
    } else if (additive) {
      selectObjects(baseIds);
    }
    return false;
  },
});

/**
 * A new kind of handle doesn't compile until it has a cursor here. Corners are left out because
 * theirs depends on which corner it is.
 */
const HANDLE_CURSORS: Record<Exclude<ControlHandleHit["kind"], "resize_corner">, string> = {
  delete: "pointer",
  orbit_3d: "grab",
  rotate_2d: "grab",
  drag_vertex: "pointer",
  table_col: "col-resize",
  table_row: "row-resize",
};

const diagonal = (key: string): string => (key === "nw" || key === "se" ? "nwse-resize" : "nesw-resize");

function groupCursor(hit: MultiHit): string {
  if (typeof hit === "object") return diagonal(hit.key);
  return hit === "move" ? "move" : "pointer";
}

function handleCursor(world: Vec2): string | null {
  const handle = hitTestSelectedControls(selectedObject(), world);
  if (!handle) return null;
  return handle.kind === "resize_corner" ? diagonal(handle.corner) : HANDLE_CURSORS[handle.kind];
}

defineHoverCursor((_display, world) => {
  if (state.tool === "lasso") {
    const hit = hitMultiHandles(world);
    return hit && groupCursor(hit);
  }
  if (state.tool !== "select") return null;
  if (hitTestLockBadge(world)) return "pointer";
  const hit = hitMultiHandles(world);
  if (hit) return groupCursor(hit);
  return handleCursor(world) ?? (findTopObjectAt(world) ? "move" : "default");
});
