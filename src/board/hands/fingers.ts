/**
 * Fingers on the board. One finger is a pointer like any other. A second one ends what the
 * first began, and from then on they move and zoom the view; a short tap of two undoes, one
 * of three redoes. What a press has already done to the page is taken back, for nobody meant
 * to write with the first of two fingers.
 *
 * Times are those of the events: a busy page hears late of a tap that was short.
 */
import { byId } from "../../common/el";
import { syncPointChipSelection } from "../bars/tool-popovers";
import { requestViewRender } from "../core/changes";
import { dropIdleStep, redo, revertTo, undo } from "../core/history";
import { getCanvasRect, getViewSize } from "../core/layout-metrics";
import { mayEdit, state } from "../core/state";
import { showToast } from "../core/toast";
import { clampScroll, getEffectivePan, isHoriz } from "../core/view";
import { stopTouchInertia } from "../input/coasting";
import { type Contact, contacts, fingers, lifted } from "../input/contacts";
import { abandonInteraction } from "../input/interaction";
import {
  type FingerPair,
  fingerPair,
  leavesDeadZone,
  type Pinch,
  pinchedView,
  startPinch,
} from "../input/pinch";
import { timeOf } from "../input/samples";
import { cancelFloatingTextIfOpen } from "../text/text-editor";

/** A tap of several fingers; they land and lift one after the other, and shift a little. */
const TAP_MS = 360;
const TAP_PX = 18;

let pinch: Pinch | null = null;

/** From the first finger that lands to the last one that lifts. */
interface Touch {
  first: Contact;
  /** How many were down at once. */
  most: number;
  /** One of them has strayed, or moved the view. */
  isMove: boolean;
  /** As they were before the first one landed; null once its press was taken back. */
  settings: Pick<typeof state, "currentPointName" | "angleBuildSteps"> | null;
}
let touch: Touch | null = null;

function beginTouch(first: Contact): void {
  const { currentPointName, angleBuildSteps } = state;
  const settings = { currentPointName, angleBuildSteps: [...angleBuildSteps] };
  touch = { first, most: 1, isMove: false, settings };
}

/**
 * Drops what the finger's press has begun. When it came at `since` or later, its changes of
 * the page go too; those of an earlier one stay, with their undo step.
 */
export function takeBackPress(since: number): void {
  if (!touch?.settings) return;
  const { first, settings } = touch;
  touch.settings = null;
  abandonInteraction();
  if (first.startT < since) {
    dropIdleStep(first.before);
    return;
  }
  cancelFloatingTextIfOpen();
  revertTo(first.before);
  Object.assign(state, settings);
  syncPointChipSelection();
}

/** What is down means nothing any more: it was the hand with the stylus, or lifts where nobody hears it. */
export function forgetContacts(): void {
  contacts.clear();
  pinch = null;
  touch = null;
}

/** The first two fingers, from the corner of the board's surface. */
function gestureMid(): FingerPair {
  const { left, top } = getCanvasRect();
  const [a, b] = fingers().map(({ at }) => ({ x: at.x - left, y: at.y - top }));
  const origin = { x: 0, y: 0 };
  return fingerPair(a ?? origin, b ?? a ?? origin);
}

function onTouchPointerDown(event: PointerEvent): void {
  if (event.pointerType !== "touch") return;
  stopTouchInertia();
  const down = fingers();
  const [first] = down;
  if (down.length === 1 && first) beginTouch(first);
  if (!touch || down.length < 2) return;
  touch.most = Math.max(touch.most, down.length);
  if (down.length === 2) {
    takeBackPress(timeOf(event) - TAP_MS);
    pinch = startPinch(gestureMid(), state.zoom, getEffectivePan());
    requestViewRender();
  } else {
    pinch = null;
  }
  for (const finger of down) finger.isShared = true;
  event.stopImmediatePropagation();
}

function onTouchPointerMove(event: PointerEvent): void {
  if (!contacts.get(event.pointerId)?.isShared) return;
  event.stopImmediatePropagation();
  if (pinch && fingers().length === 2) movePinch(pinch);
}

function movePinch(open: Pinch): void {
  const now = gestureMid();
  if (!open.moved && !leavesDeadZone(open, now)) return;
  open.moved = true;
  if (touch) touch.isMove = true;
  Object.assign(state, pinchedView(open, now, getViewSize().w, isHoriz() ? state.slideX : 0));
  clampScroll();
  requestViewRender();
}

lifted.connect((event, finger) => {
  if (finger?.pointerType !== "touch") return;
  const left = fingers().length;
  if (left < 2) pinch = null;
  if (!touch) return;
  if (event.type === "pointercancel" || finger.reach > TAP_PX) touch.isMove = true;
  if (left > 0) return;
  const { first, most, isMove } = touch;
  touch = null;
  if (!isMove && timeOf(event) - first.startT <= TAP_MS) answerTap(most);
});

function answerTap(count: number): void {
  if (!state.touchGestures || !mayEdit()) return;
  if (count === 2) {
    const isEmpty = state.undoStack.length === 0;
    undo();
    if (!isEmpty) showToast("↶ Hoàn tác (chạm 2 ngón)");
  } else if (count === 3) {
    const isEmpty = state.redoStack.length === 0;
    redo();
    showToast(isEmpty ? "Không còn bước làm lại" : "↷ Làm lại (chạm 3 ngón)");
  }
}

/** Wires the fingers to the board's surface, after the contacts and before the tools. */
export function startFingers(): void {
  const canvas = byId("boardCanvas");
  canvas.addEventListener("pointerdown", onTouchPointerDown, true);
  canvas.addEventListener("pointermove", onTouchPointerMove, true);
}
