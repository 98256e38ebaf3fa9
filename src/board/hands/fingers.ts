/**
 * Fingers on the board. One finger is a pointer like any other. A second one ends what the
 * first began, and from then on they move and zoom the view; a short tap of two undoes, one
 * of three redoes. What a press has already done to the page is taken back, for nobody meant
 * to write with the first of two fingers.
 *
 * Times are those of the events: a busy page hears late of a tap that was short.
 */
import { byId } from "../../common/el";
import { distance, type Vec2 } from "../../common/vec2";
import { syncPointChipSelection } from "../bars/tool-popovers";
import { requestViewRender } from "../core/changes";
import { dropIdleStep, type HistoryMark, markHistory, redo, revertTo, undo } from "../core/history";
import { getCanvasRect, getViewSize } from "../core/layout-metrics";
import type { AnglePoint } from "../core/model";
import { mayEdit, settleText, state } from "../core/state";
import { showToast } from "../core/toast";
import { clampScroll, getEffectivePan, isHoriz } from "../core/view";
import { stopTouchInertia } from "../input/coasting";
import { abandonInteraction } from "../input/interaction";
import {
  type FingerPair,
  fingerPair,
  leavesDeadZone,
  type Pinch,
  pinchedView,
  startPinch,
} from "../input/pinch";
import { forgetTap } from "../input/pointer";
import { timeOf } from "../input/samples";
import { cancelFloatingTextIfOpen } from "../text/text-editor";

const TAP_MS = 360;
const TAP_PX = 18;

/** Every finger that is down, in the order in which they landed. */
export const fingers = new Map<number, Vec2>();
/** Fingers that belong to a gesture of several; no tool sees them until they lift. */
const gestureIds = new Set<number>();
let pinch: Pinch | null = null;

interface MultiTap {
  startT: number;
  maxFingers: number;
  starts: Map<number, Vec2>;
  cancelled: boolean;
}
let multiTap: MultiTap | null = null;

/** The board as it was when the first finger landed. */
interface Checkpoint {
  time: number;
  history: HistoryMark;
  currentPointName: string;
  angleBuildSteps: AnglePoint[];
}
let checkpoint: Checkpoint | null = null;

function rememberBoard(time: number): void {
  // The press itself settles the text too, but after this.
  settleText.send();
  const { currentPointName, angleBuildSteps } = state;
  const history = markHistory();
  checkpoint = { time, history, currentPointName, angleBuildSteps: [...angleBuildSteps] };
}

/**
 * Drops what the finger's press has begun. When it came at `since` or later, its changes of
 * the page go too; those of an earlier one stay, with their undo step.
 */
export function takeBackPress(since: number): void {
  if (!checkpoint) return;
  const { time, history, currentPointName, angleBuildSteps } = checkpoint;
  checkpoint = null;
  abandonInteraction();
  if (time < since) {
    dropIdleStep(history);
    return;
  }
  cancelFloatingTextIfOpen();
  revertTo(history);
  Object.assign(state, { currentPointName, angleBuildSteps });
  syncPointChipSelection();
}

export function forgetFingers(): void {
  fingers.clear();
  gestureIds.clear();
  pinch = null;
  multiTap = null;
  checkpoint = null;
}

/** A finger lifted; whether it belonged to a gesture. */
export function forgetFinger(id: number): boolean {
  fingers.delete(id);
  if (fingers.size < 2) pinch = null;
  if (fingers.size === 0) {
    multiTap = null;
    checkpoint = null;
  }
  return gestureIds.delete(id);
}

const placeOf = ({ clientX, clientY }: PointerEvent): Vec2 => ({ x: clientX, y: clientY });

/** The first two fingers, from the corner of the board's surface. */
function gestureMid(): FingerPair {
  const { left, top } = getCanvasRect();
  const [a, b] = [...fingers.values()].map(({ x, y }) => ({ x: x - left, y: y - top }));
  const origin = { x: 0, y: 0 };
  return fingerPair(a ?? origin, b ?? a ?? origin);
}

function onTouchPointerDown(event: PointerEvent): void {
  if (event.pointerType !== "touch") return;
  stopTouchInertia();
  const id = event.pointerId;
  const now = timeOf(event);
  fingers.set(id, placeOf(event));
  if (fingers.size === 1) {
    multiTap = { startT: now, maxFingers: 1, starts: new Map(fingers), cancelled: false };
    rememberBoard(now);
    return;
  }
  multiTap ??= { startT: now, maxFingers: 0, starts: new Map(), cancelled: false };
  multiTap.starts.set(id, placeOf(event));
  multiTap.maxFingers = Math.max(multiTap.maxFingers, fingers.size);
  if (fingers.size === 2) {
    takeBackPress(now - TAP_MS);
    pinch = startPinch(gestureMid(), state.zoom, getEffectivePan());
    for (const finger of fingers.keys()) gestureIds.add(finger);
    requestViewRender();
  } else {
    pinch = null;
    gestureIds.add(id);
  }
  event.stopImmediatePropagation();
}

function onTouchPointerMove(event: PointerEvent): void {
  const id = event.pointerId;
  if (!fingers.has(id)) return;
  const place = placeOf(event);
  fingers.set(id, place);
  const start = multiTap?.starts.get(id);
  if (multiTap && start && distance(place, start) > TAP_PX) multiTap.cancelled = true;
  if (!gestureIds.has(id)) return;
  event.stopImmediatePropagation();
  if (pinch && fingers.size === 2) movePinch(pinch);
}

function movePinch(open: Pinch): void {
  const now = gestureMid();
  if (!open.moved && !leavesDeadZone(open, now)) return;
  open.moved = true;
  if (multiTap) multiTap.cancelled = true;
  Object.assign(state, pinchedView(open, now, getViewSize().w, isHoriz() ? state.slideX : 0));
  clampScroll();
  requestViewRender();
}

function endTouch(event: PointerEvent): void {
  const id = event.pointerId;
  if (!fingers.has(id)) return;
  const tap = multiTap;
  if (tap && event.type === "pointercancel") tap.cancelled = true;
  if (forgetFinger(id)) event.stopImmediatePropagation();
  if (!tap || tap.maxFingers < 2) return;
  forgetTap();
  if (fingers.size === 0 && timeOf(event) - tap.startT <= TAP_MS) judgeTap(tap);
}

function judgeTap({ maxFingers, cancelled }: MultiTap): void {
  const counts = state.touchGestures && mayEdit();
  if (!counts || cancelled) return;
  if (maxFingers === 2) {
    const isEmpty = state.undoStack.length === 0;
    undo();
    if (!isEmpty) showToast("↶ Hoàn tác (chạm 2 ngón)");
  } else if (maxFingers === 3) {
    const isEmpty = state.redoStack.length === 0;
    redo();
    showToast(isEmpty ? "Không còn bước làm lại" : "↷ Làm lại (chạm 3 ngón)");
  }
}

/** Wires the fingers to the board's surface, after the palm guard and before the tools. */
export function startFingers(): void {
  const canvas = byId("boardCanvas");
  canvas.addEventListener("pointerdown", onTouchPointerDown, true);
  canvas.addEventListener("pointermove", onTouchPointerMove, true);
  canvas.addEventListener("pointerup", endTouch, true);
  canvas.addEventListener("pointercancel", endTouch, true);
}
