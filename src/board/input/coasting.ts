/** A page that a finger pushed goes on for a moment and slows down. */
import { requestViewRender } from "../core/changes";
import { boardReplaced, state } from "../core/state";
import { clampScroll, isHoriz, pageOverflows } from "../core/view";
import { viewTaken } from "../core/view-ui";
import { panReleased } from "./pan";

/** Speeds are screen pixels per millisecond. */
const MIN_PUSH = 0.25;
const MIN_SPEED = 0.08;
const MAX_MS = 420;
const FRAME_MS = 16;
const SLOWDOWN = 0.92;
/** A finger that rested before it was lifted did not push. */
const REST_MS = 80;

let frame = 0;

export function stopTouchInertia(): void {
  cancelAnimationFrame(frame);
}

function startTouchInertia(vx: number, vy: number): void {
  stopTouchInertia();
  const start = performance.now();
  let speed = { x: vx, y: vy };
  const step = () => {
    const isSlow = Math.abs(speed.x) < MIN_SPEED && Math.abs(speed.y) < MIN_SPEED;
    if (performance.now() - start > MAX_MS || isSlow || isHoriz()) return;
    state.scrollY -= (speed.y * FRAME_MS) / state.zoom;
    if (pageOverflows()) state.panXOffset += speed.x * FRAME_MS;
    clampScroll();
    requestViewRender();
    speed = { x: speed.x * SLOWDOWN, y: speed.y * SLOWDOWN };
    frame = requestAnimationFrame(step);
  };
  frame = requestAnimationFrame(step);
}

panReleased.connect(({ vx, vy, lastMoveT }) => {
  const pushed = Math.abs(vx) > MIN_PUSH || Math.abs(vy) > MIN_PUSH;
  if (pushed && performance.now() - lastMoveT < REST_MS) startTouchInertia(vx, vy);
});
for (const signal of [viewTaken, boardReplaced]) signal.connect(stopTouchInertia);
