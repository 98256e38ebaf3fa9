/** Dragging the view with the hand tool, the middle button, held Space or a finger. */
import { Signal } from "../../common/signal";
import { requestViewRender } from "../core/changes";
import type { GestureOf } from "../core/gesture";
import { canFlip, endSlide } from "../core/page-flip";
import { state } from "../core/state";
import { clampScroll, isHoriz } from "../core/view";
import { setCanvasCursor, updateCanvasCursor } from "./cursor";
import { defineGesture, openGesture } from "./interaction";
import { timeOf } from "./samples";

type PanGesture = GestureOf<"pan-scroll">;

/** How far a page is dragged before the next one comes, in screen pixels. */
const FLIP_REACH = 90;

/** A finger let the page go; it may go on by itself. Not sent in page-flip mode. */
export const panReleased = new Signal<[gesture: PanGesture]>();

export function startPan(event: PointerEvent): void {
  const { clientX, clientY, pointerType } = event;
  const now = performance.now();
  openGesture(event, {
    mode: "pan-scroll",
    pointerType,
    startedAt: timeOf(event),
    startClientX: clientX,
    startClientY: clientY,
    lastClientX: clientX,
    lastClientY: clientY,
    lastMoveT: now,
    vx: 0,
    vy: 0,
    origScrollY: state.scrollY,
    origPanXOffset: state.panXOffset,
  });
  setCanvasCursor("grabbing");
}

function movePan(pan: PanGesture, { clientX, clientY }: PointerEvent): void {
  const dx = clientX - pan.startClientX;
  state.scrollY = pan.origScrollY - (clientY - pan.startClientY) / state.zoom;
  if (isHoriz()) {
    state.slideX = canFlip(dx) ? dx : 0.25 * dx;
  } else {
    state.panXOffset = pan.origPanXOffset + dx;
    trackSpeed(pan, clientX, clientY);
  }
  clampScroll();
  requestViewRender();
}

/** Keeps a smoothed speed, so that one late event doesn't decide how the page coasts. */
function trackSpeed(pan: PanGesture, clientX: number, clientY: number): void {
  const now = performance.now();
  const elapsed = Math.max(4, now - pan.lastMoveT);
  pan.vx = 0.45 * pan.vx + (0.55 * (clientX - pan.lastClientX)) / elapsed;
  pan.vy = 0.45 * pan.vy + (0.55 * (clientY - pan.lastClientY)) / elapsed;
  pan.lastClientX = clientX;
  pan.lastClientY = clientY;
  pan.lastMoveT = now;
}

defineGesture("pan-scroll", {
  move: movePan,
  release(pan) {
    if (isHoriz()) endSlide(FLIP_REACH);
    else if (pan.pointerType === "touch") panReleased.send(pan);
    updateCanvasCursor();
    return false;
  },
  abandon(pan) {
    state.scrollY = pan.origScrollY;
    state.panXOffset = pan.origPanXOffset;
    if (isHoriz()) state.slideX = 0;
    clampScroll();
  },
});
