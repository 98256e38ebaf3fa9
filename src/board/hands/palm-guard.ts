/**
 * A stylus, fingers and the side of a hand touch the same glass. This guard sees every
 * event of the board first and lets through only what was meant: while the stylus writes,
 * and shortly before and after, touches are the hand that holds it.
 */
import { byId } from "../../common/el";
import { readText } from "../../common/storage";
import { session, state } from "../core/state";
import { stopTouchInertia } from "../input/coasting";
import { contacts, fingers, lifted } from "../input/contacts";
import { barrel } from "../input/pointer";
import { setSwitch } from "../input/preferences";
import { isStylus, timeOf } from "../input/samples";
import { toggleStylusEraser } from "../input/tools";
import { forgetContacts, takeBackPress } from "./fingers";

const CONTACT = 1;
const BARREL = 2;
const ERASER_TIP = 32;

/** With pen-only mode on, touches don't count for this long after the stylus lifted or hovered. */
const AFTER_LIFT_MS = 380;
const AFTER_HOVER_MS = 180;
/** A finger that landed so shortly before the stylus was the hand coming down. */
const BEFORE_PEN_MS = 220;

const PALM_SIDE = 48;
const PALM_AREA = 2400;

const pen = {
  upAt: Number.NEGATIVE_INFINITY,
  hoverAt: Number.NEGATIVE_INFINITY,
  barrelPressed: false,
};

/** Contact sizes are screen pixels; a device that reports none knows no palms. */
function isPalmTouch({ width = 0, height = 0 }: { width?: number; height?: number }): boolean {
  return (width >= PALM_SIDE && height >= PALM_SIDE) || width * height >= PALM_AREA;
}

export function palmGuard(event: PointerEvent): void {
  if (isStylus(event)) {
    noteStylus(event);
  } else if (event.pointerType === "touch" && isBlocked(event)) {
    // A finger that has grown into a palm taps no more.
    const finger = contacts.get(event.pointerId);
    if (finger) finger.reach = Number.POSITIVE_INFINITY;
    event.stopImmediatePropagation();
  }
}

function isBlocked(event: PointerEvent): boolean {
  if ([...contacts.values()].some(({ pointerType }) => pointerType === "pen")) return true;
  const now = timeOf(event);
  const isHand =
    now - pen.upAt <= AFTER_LIFT_MS || (fingers().length === 0 && now - pen.hoverAt <= AFTER_HOVER_MS);
  return (state.penOnly && isHand) || isPalmTouch(event);
}

function noteStylus(event: PointerEvent): void {
  const { type, buttons } = event;
  const barrelPressed = (buttons & BARREL) !== 0;
  if (type === "pointerdown") {
    notePen();
    stopTouchInertia();
    dropTouches(timeOf(event) - BEFORE_PEN_MS);
  } else if (!(buttons & (CONTACT | ERASER_TIP))) {
    pen.hoverAt = timeOf(event);
    if (state.stylusBarrelEraser && barrelPressed && !pen.barrelPressed) {
      barrel.pressedAt = pen.hoverAt;
      toggleStylusEraser();
    }
  }
  pen.barrelPressed = barrelPressed;
}

lifted.connect((event, contact) => {
  if (contact?.pointerType === "pen") pen.upAt = timeOf(event);
});

/** The page stays where a longer drag has brought it. */
function dropTouches(since: number): void {
  const drag = session.interaction?.mode === "pan-scroll" ? session.interaction : null;
  if (drag && drag.startedAt <= since) session.interaction = null;
  else takeBackPress(since);
  forgetContacts();
}

/** The first stylus on this device: from now on it writes, and fingers move the page. */
function notePen(): void {
  if (document.body.classList.contains("pen-seen")) return;
  document.body.classList.add("pen-seen");
  if (readText("zvPenOnly") === null) setSwitch("penOnly", true);
}

/** Wires the guard to the board's surface, before its tools. */
export function startPalmGuard(): void {
  const canvas = byId("boardCanvas");
  for (const type of ["pointerenter", "pointerdown", "pointermove"] as const)
    canvas.addEventListener(type, palmGuard, true);
}
