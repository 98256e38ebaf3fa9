/** Rubbing out, with the eraser tool or with the stylus' own button or tip. */
import { distance, lerp, type Vec2 } from "../../common/vec2";
import { eraseAtPoint } from "../core/eraser";
import type { GestureOf } from "../core/gesture";
import { fromDisplay } from "../core/pages";
import { state } from "../core/state";
import { defineGesture, defineTool, openGesture, type Press } from "./interaction";
import { coalesced, displayOf, timeOf } from "./samples";
import { toggleStylusEraser } from "./tools";

type EraseGesture = GestureOf<"erase">;

/** A barrel press this short that goes nowhere is a click: it switches the tool. */
const CLICK_MS = 220;
const CLICK_PX = 6;

defineTool("eraser", ({ event, world, display }) => {
  openGesture(event, { mode: "erase", erasedAny: false, last: display });
  eraseAtPoint(world);
});

/** The stylus erases whatever the tool is. */
export function startStylusErase({ event, world, display }: Press, isBarrelClick: boolean): void {
  openGesture(event, {
    mode: "erase",
    erasedAny: false,
    last: display,
    barrelErase: true,
    isBarrelClick,
    startClientX: event.clientX,
    startClientY: event.clientY,
    startT: timeOf(event),
    moved: false,
  });
  eraseAtPoint(world);
}

/** Erases in steps of half the eraser along the way that is seen: across turned pages the stored one differs. */
function eraseTo(gesture: EraseGesture, to: Vec2): void {
  const radius = state.eraserSize / state.zoom;
  const steps = Math.max(1, Math.ceil(distance(gesture.last, to) / (0.5 * radius)));
  for (let k = 1; k <= steps; k++) eraseAtPoint(fromDisplay(lerp(gesture.last, to, k / steps)));
  gesture.last = to;
}

function wasBarrelClick(gesture: EraseGesture, event: PointerEvent): boolean {
  const { isBarrelClick, erasedAny, moved, startT = 0 } = gesture;
  return isBarrelClick === true && !erasedAny && !moved && timeOf(event) - startT < CLICK_MS;
}

defineGesture("erase", {
  move(gesture, event) {
    const { barrelErase, startClientX = 0, startClientY = 0 } = gesture;
    const way = Math.hypot(event.clientX - startClientX, event.clientY - startClientY);
    if (barrelErase && way > CLICK_PX) gesture.moved = true;
    for (const sample of coalesced(event)) eraseTo(gesture, displayOf(sample));
  },
  release(gesture, event) {
    // The tool changes after the gesture has ended.
    if (event && wasBarrelClick(gesture, event)) queueMicrotask(toggleStylusEraser);
    return gesture.erasedAny;
  },
});
