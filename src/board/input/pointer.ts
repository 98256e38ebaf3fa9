/**
 * The road of every press, move and release on the board. It decides who gets a press:
 * the button that adds a page, the stylus' eraser, the hand, whatever lies over the
 * pages, and last the current tool.
 */
import { onDrag } from "../../common/drags";
import { byId } from "../../common/el";
import { Signal } from "../../common/signal";
import type { Vec2 } from "../../common/vec2";
import { boxHolds } from "../core/object-geometry";
import { finishSlide } from "../core/page-flip";
import { getAddPageButtonRect, pageRectAt } from "../core/pages";
import { mayEdit, session, settleText, state } from "../core/state";
import { isHoriz } from "../core/view";
import { addNewPageBelow } from "./add-page";
import { defineHoverCursor, showHoverCursor } from "./cursor";
import { startStylusErase } from "./eraser-tool";
import {
  abandonInteraction,
  finishPointerInteraction,
  moveGesture,
  ownsGesture,
  type Press,
  toolRow,
} from "./interaction";
import { startPan } from "./pan";
import { closeAllPopovers, hasOpenPopover } from "./popovers";
import { displayOf, isStylus, timeOf, worldOf } from "./samples";
import { endsTap, onDoubleClick } from "./taps";

/** Buttons and their bits in the mask of pressed buttons. */
const BARREL = { button: 2, bit: 2 };
const ERASER_TIP = { button: 5, bit: 32 };

/** When the stylus' barrel button was pressed last; a context menu right after it is not meant. */
export const barrel = { pressedAt: Number.NEGATIVE_INFINITY };

/** Every move over the board, with or without an open gesture. */
export const pointerMoved = new Signal<[event: PointerEvent, world: Vec2]>();

/** What lies over the pages may take a press before the tool does: it returns true. */
type PressTaker = (press: Press) => boolean;
const pressTakers = new Map<"instruments" | "crop", PressTaker>();
const PRESS_ORDER = ["instruments", "crop"] as const;

export function setPressTaker(name: (typeof PRESS_ORDER)[number], take: PressTaker): void {
  pressTakers.set(name, take);
}

/** Tools with which a finger scrolls while only the stylus writes. */
const WRITES = /^(pen_|(line_tool|eraser|laser|shape|sshape)$)/;

const onAddPageButton = (display: Vec2): boolean => !isHoriz() && boxHolds(getAddPageButtonRect(), display);

defineHoverCursor((display) => {
  if (onAddPageButton(display)) return "pointer";
  return session.isSpaceDown || state.tool === "pan" ? "grab" : null;
});

function isStylusEraserPress(event: PointerEvent): boolean {
  if (!isStylus(event) || !state.stylusBarrelEraser) return false;
  const { button, buttons } = event;
  const pressed = button === ERASER_TIP.button || button === BARREL.button;
  return pressed || (buttons & (ERASER_TIP.bit | BARREL.bit)) !== 0;
}

function isBarrelPress({ button, buttons }: PointerEvent): boolean {
  if (button === BARREL.button) return true;
  return (buttons & BARREL.bit) !== 0 && !(buttons & ERASER_TIP.bit) && button !== ERASER_TIP.button;
}

function pans({ button, pointerType }: PointerEvent): boolean {
  if (button === 1 || session.isSpaceDown || state.tool === "pan" || state.readingMode) return true;
  return state.penOnly && pointerType === "touch" && WRITES.test(state.tool);
}

function capture(event: PointerEvent): void {
  try {
    byId("boardCanvas").setPointerCapture(event.pointerId);
  } catch {
    // Made-up events have no pointer to capture.
  }
}

/** The open press has closed a menu. */
let closesMenu = false;

function onCanvasPointerDown(event: PointerEvent): void {
  const stylusErases = isStylusEraserPress(event);
  if (event.button !== 0 && event.button !== 1 && !stylusErases) return;
  // What another pointer has begun is not for this one to finish.
  abandonInteraction();
  closeAllPopovers();
  settleText.send();
  // What one draws lies where one sees it: the page must not go on sliding under it.
  finishSlide();
  capture(event);
  const press: Press = { event, world: worldOf(event), display: displayOf(event) };
  if (onAddPageButton(press.display)) {
    addNewPageBelow();
  } else if (stylusErases && mayEdit()) {
    const isBarrel = isBarrelPress(event);
    if (isBarrel) barrel.pressedAt = timeOf(event);
    startStylusErase(press, isBarrel);
  } else if (pans(event)) {
    startPan(event);
  } else if (!PRESS_ORDER.some((name) => pressTakers.get(name)?.(press))) {
    pressTool(press);
  }
}

function pressTool(press: Press): void {
  const row = toolRow(state.tool);
  if (!row) return;
  if (!row.onPaper) {
    row.press(press);
    return;
  }
  const page = pageRectAt(press.world);
  if (page) row.press({ ...press, page });
}

function onCanvasPointerMove(event: PointerEvent): void {
  // The button was released outside the window.
  if (event.pointerType === "mouse" && event.buttons === 0 && ownsGesture(event)) {
    finishPointerInteraction(event);
    return;
  }
  const world = worldOf(event);
  pointerMoved.send(event, world);
  if (!session.interaction) showHoverCursor(displayOf(event), world);
  else if (ownsGesture(event)) moveGesture(event, world);
}

function onCanvasPointerUp(event: PointerEvent): void {
  const isWriting = ownsGesture(event) && session.interaction?.mode === "draw-pen";
  // A tap that closed a menu was meant for that, and leaves no dot.
  if (closesMenu && isWriting && endsTap(event)) abandonInteraction();
  finishPointerInteraction(event);
}

/** Wires the board's surface. Filters of touches listen in the capture phase and come first. */
export function startPointer(): void {
  const canvas = byId("boardCanvas");
  // Before any menu closes itself.
  window.addEventListener("pointerdown", () => (closesMenu = hasOpenPopover()), { capture: true });
  onDrag(canvas, {
    press: onCanvasPointerDown,
    move: onCanvasPointerMove,
    release: onCanvasPointerUp,
  });
  canvas.addEventListener("dblclick", onDoubleClick);
  // The middle button would start the browser's own scrolling.
  canvas.addEventListener("mousedown", (event) => {
    if (event.button === 1) event.preventDefault();
  });
}
