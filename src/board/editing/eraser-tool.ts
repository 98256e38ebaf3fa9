/** Rubbing out, with the eraser tool or with the stylus' own button or tip. */
import { distance, lerp, type Vec2 } from "../../common/vec2";
import { eraseAtPoint } from "../core/eraser";
import type { GestureOf } from "../core/gesture";
import { state } from "../core/state";
import { defineGesture, defineTool, openGesture } from "./interaction";
import { coalesced, timeOf, worldOf } from "./samples";
import { toggleStylusEraser } from "./tools";

type EraseGesture = GestureOf<"erase">;

/** A barrel press this short that goes nowhere is a click: it switches the tool. */
const CLICK_MS = 220;
const CLICK_PX = 6;

defineTool("eraser", ({ event, world }) => {
  openGesture(event, { mode: "erase", erasedAny: false, last: world });
  eraseAtPoint(world);
});

/** The stylus erases whatever the tool is. */
export function startStylusErase(event: PointerEvent, world: Vec2, isBarrelClick: boolean): void {
  openGesture(event, {
    mode: "erase",
    erasedAny: false,
    last: world,
    barrelErase: true,
    isBarrelClick,
    startClientX: event.clientX,
    startClientY: event.clientY,
    startT: timeOf(event),
    moved: false,
  });
  eraseAtPoint(world);
}

/** Erases along the way from the last point, in steps of half the eraser. */
function eraseTo(gesture: EraseGesture, to: Vec2): void {
  const radius = state.eraserSize / state.zoom;
  const steps = Math.max(1, Math.ceil(distance(gesture.last, to) / (0.5 * radius)));
  for (let k = 1; k <= steps; k++) eraseAtPoint(lerp(gesture.last, to, k / steps));
  gesture.last = to;
}

function wasBarrelClick(gesture: EraseGesture): boolean {
  const { isBarrelClick, erasedAny, moved, startT = 0 } = gesture;
  return isBarrelClick === true && !erasedAny && !moved && performance.now() - startT < CLICK_MS;
}

defineGesture("erase", {
  move(gesture, event) {
    const { barrelErase, startClientX = 0, startClientY = 0 } = gesture;
    const way = Math.hypot(event.clientX - startClientX, event.clientY - startClientY);
    if (barrelErase && way > CLICK_PX) gesture.moved = true;
    for (const sample of coalesced(event)) eraseTo(gesture, worldOf(sample));
  },
  release(gesture) {
    // The tool changes after the gesture has ended.
    if (wasBarrelClick(gesture)) queueMicrotask(toggleStylusEraser);
    return gesture.erasedAny;
  },
});
