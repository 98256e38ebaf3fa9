/**
 * The ruler and the protractor in the hand: with any tool they are dragged, turned by
 * their knobs or the wheel, and strokes run along the ruler's edges. They are no part of
 * the notebook, so nothing here is undone or saved.
 */
import { byId } from "../../common/el";
import { toRadians } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { requestOverlayRender } from "../core/changes";
import {
  detectRulerEdgeSnap,
  hitTestProtractor,
  hitTestRuler,
  nextQuickAngle,
  projectPointAlongRuler,
  rayAngleTo,
  snapAngleRad,
} from "../core/instruments";
import { state } from "../core/state";
import { screenToDisplay } from "../core/view";
import { takeWheelFirst, wheelSteps } from "../core/view-ui";
import { defineHoverCursor } from "../input/cursor";
import { defineGesture, openGesture, type Press } from "../input/interaction";
import { setPressTaker } from "../input/pointer";
import { setStrokeGuide } from "./pen-tool";

/** Where an instrument lies: its centre and its turn. */
interface Placed extends Vec2 {
  /**
   * In radians.
   */
  angle: number;
}

/**
 * The direction in radians between -π and π. As y grows downwards, a growing angle turns clockwise
 * on the screen.
 */
const directionFrom = (center: Vec2, point: Vec2): number =>
  Math.atan2(point.y - center.y, point.x - center.x);

/**
 * The instruments lie in display coordinates, so their gestures read the place from the event and
 * leave the world point unused.
 */
const displayOf = ({ clientX, clientY }: MouseEvent): Vec2 => screenToDisplay(clientX, clientY);

/**
 * Remembers where the instrument was gripped relative to its centre, so that it does not jump
 * under the pointer.
 */
function startMove({ event, display }: Press, mode: "ruler-move" | "prot-move", at: Placed): void {
  openGesture(event, { mode, offsetX: display.x - at.x, offsetY: display.y - at.y });
}

/**
 * Keeps the pointer's direction and the instrument's angle at the press; the moves work out the
 * turn from these two.
 */
function startTurn({ event, display }: Press, mode: "ruler-rotate" | "prot-rotate", at: Placed): void {
  openGesture(event, { mode, startMouseAngle: directionFrom(at, display), origAngle: at.angle });
}

function pressProtractor(press: Press): boolean {
  const { protractor } = state;
  const part = hitTestProtractor(protractor, press.display);
  if (part === "body") startMove(press, "prot-move", protractor);
  else if (part === "rotate") startTurn(press, "prot-rotate", protractor);
  else if (part === "measure-ray") openGesture(press.event, { mode: "prot-ray" });
  // True for a hit on any part tells the caller that the press is taken.
  return part !== null;
}

function pressRuler(press: Press): boolean {
  const { ruler } = state;
  const part = hitTestRuler(ruler, press.display);
  if (part === "body") {
    startMove(press, "ruler-move", ruler);
  } else if (part === "center-badge") {
    // The badge acts at once and opens no gesture, so dragging on from it moves nothing.
    ruler.angle = nextQuickAngle(ruler.angle);
    requestOverlayRender();
  } else if (part) {
    startTurn(press, "ruler-rotate", ruler);
  }
  return part !== null;
}

// The protractor is asked first: where both lie on top of each other, it gets the press and the
// ruler is not tested.
setPressTaker("instruments", (press) => pressProtractor(press) || pressRuler(press));

for (const [mode, name] of [
  ["ruler-move", "ruler"],
  ["prot-move", "protractor"],
] as const) {
  defineGesture(mode, {
    move({ offsetX, offsetY }, event) {
      const { x, y } = displayOf(event);
      // Changed in place, so everything that holds the instrument from the state sees the new
      // position.
      Object.assign(state[name], { x: x - offsetX, y: y - offsetY });
      requestOverlayRender();
    },
  });
}

for (const [mode, name] of [
  ["ruler-rotate", "ruler"],
  ["prot-rotate", "protractor"],
] as const) {
  defineGesture(mode, {
    move({ startMouseAngle, origAngle }, event) {
      const instrument = state[name];
      // Counted from the press and not from the last move, so rounding to snapped angles cannot
      // pile up. Gripped at 0.2 with the pointer now at 0.5, an instrument that stood at 1.0 comes
      // to 1.3 before snapping.
      const turned = directionFrom(instrument, displayOf(event)) - startMouseAngle;
      instrument.angle = snapAngleRad(origAngle + turned, event.altKey);
      requestOverlayRender();
    },
  });
}

defineGesture("prot-ray", {
  move(_gesture, event) {
    state.protractor.measureRayAngle = rayAngleTo(state.protractor, displayOf(event));
    requestOverlayRender();
  },
});

// Null when neither instrument is under the pointer, so this rule then names no cursor.
defineHoverCursor((display) =>
  hitTestProtractor(state.protractor, display) || hitTestRuler(state.ruler, display) ? "move" : null,
);

/** A step of the wheel turns the instrument under it by a degree, with Shift by five. */
takeWheelFirst((display, event) => {
  const { protractor, ruler } = state;
  const under = hitTestRuler(ruler, display) ? ruler : hitTestProtractor(protractor, display) && protractor;
  if (!under) return false;
  // Three steps with Shift add 15 degrees. The result is not snapped, so the wheel reaches angles
  // between the round ones.
  under.angle += toRadians(wheelSteps(event) * (event.shiftKey ? 5 : 1));
  requestOverlayRender();
  return true;
});

// The pen tool asks for a grip at the press, for points along that edge during the stroke, and
// lets go at its end, which clears the measure shown on the ruler.
setStrokeGuide({
  grip: (point, radius) => detectRulerEdgeSnap(state.ruler, point, radius),
  along: (edge, point) => projectPointAlongRuler(state.ruler, edge, point),
  release: () => {
    state.ruler.activeSnapMeasure = null;
  },
});

// Comes last, when the gestures and handlers that the buttons rely on are registered.
for (const id of ["btnToggleRuler", "btnToggleProtractor"]) byId(id).hidden = false;
