/**
 * What the pointer does on the canvas. Each press begins a gesture, which gets every move until
 * the release; a second finger turns it into a pinch.
 */
import { pinchFactor } from "../../board/core/view-ui";
import { onDrag } from "../../common/drags";
import { clamp } from "../../common/number";
import { distance, lerp, sub } from "../../common/vec2";
import { atAngle } from "../geometry";
import type { LabHandle } from "../kind";
import { CM, type LabElement, type Point } from "../model";
import { handles, hitEl, mover } from "../registry";
import { fromTheBack } from "../scene";
import { type LabSession, MAX_ZOOM, MIN_ZOOM } from "./session";
import type { Stage } from "./stage";

interface Gesture {
  move(event: PointerEvent): void;
  end?(): void;
}

/** Pixels within which a press takes a handle. Fingers are less exact. */
const REACH = 10;
const FINGER_REACH = 20;
/** A press trembles so many pixels before it counts as a drag. */
const SLACK = 3;
/** What is drawn shorter than this was only a click. */
const MIN_LENGTH = 8;

const HALF = CM / 2;
const toHalfCell = ({ x, y }: Point): Point => ({
  x: Math.round(x / HALF) * HALF,
  y: Math.round(y / HALF) * HALF,
});
/** The Alt key leaves the grid. */
const snapped = (at: Point, { altKey }: MouseEvent): Point => (altKey ? at : toHalfCell(at));

const screenPoint = ({ clientX: x, clientY: y }: MouseEvent): Point => ({ x, y });

export function bindPointer(session: LabSession, { canvas, toWorld }: Stage): void {
  let gesture: Gesture | null = null;
  const fingers = new Map<number, PointerEvent>();

  onDrag(canvas, {
    press(event) {
      if (event.button !== 0) return;
      canvas.setPointerCapture(event.pointerId);
      fingers.set(event.pointerId, event);
      gesture?.end?.();
      gesture = fingers.size > 1 ? pinch(session, fingers, toWorld) : afterSlack(event, begin(event));
    },
    move(event) {
      if (!fingers.has(event.pointerId)) return;
      fingers.set(event.pointerId, event);
      gesture?.move(event);
      if (gesture) session.changed.send();
    },
    release({ pointerId }) {
      if (!fingers.delete(pointerId)) return;
      gesture?.end?.();
      gesture = null;
    },
  });

  canvas.addEventListener(
    "wheel",
    (event) => {
      event.preventDefault();
      const factor = pinchFactor(event) ?? Math.exp(-event.deltaY * 0.0015);
      session.view.k = clamp(session.view.k * factor, MIN_ZOOM, MAX_ZOOM);
      session.changed.send();
    },
    { passive: false },
  );

  function begin(event: PointerEvent): Gesture {
    const at = toWorld(event);
    if (session.wireMode) return draw(session, at, toWorld);
    const isFinger = event.pointerType === "touch";
    const grabbed = findHandle(session, at, (isFinger ? FINGER_REACH : REACH) / session.view.k);
    const element = grabbed?.element ?? pick(session, at) ?? (isFinger ? pickAround(session, at) : null);
    if (element) session.snap();
    session.select(element);
    if (grabbed) return pull(grabbed.handle, toWorld);
    return element ? carry(session, element, at, toWorld) : pan(session, event);
  }
}

/** The element that one sees there. */
export const pick = ({ scene }: LabSession, at: Point): LabElement | null =>
  fromTheBack(scene).findLast((element) => hitEl(element, at, scene)) ?? null;

/** What a finger meant that came down beside it. */
function pickAround(session: LabSession, at: Point): LabElement | null {
  const reach = FINGER_REACH / 2 / session.view.k;
  for (let i = 0; i < 8; i++) {
    const element = pick(session, atAngle(at, (i * Math.PI) / 4, reach));
    if (element) return element;
  }
  return null;
}

/** Those of the selected element come first; the others can be taken without being seen. */
function findHandle(
  session: LabSession,
  at: Point,
  reach: number,
): { element: LabElement; handle: LabHandle } | null {
  const { scene, selected } = session;
  for (const element of selected ? [selected, ...scene] : scene) {
    const handle = handles(element, scene).find(({ get }) => distance(get(), at) < reach);
    if (handle) return { element, handle };
  }
  return null;
}

function afterSlack(down: PointerEvent, gesture: Gesture): Gesture {
  let isDrag = false;
  return {
    move(event) {
      isDrag ||= distance(screenPoint(down), screenPoint(event)) > SLACK;
      if (isDrag) gesture.move(event);
    },
    end: gesture.end,
  };
}

const pull = (handle: LabHandle, toWorld: Stage["toWorld"]): Gesture => ({
  move(event) {
    const exact = toWorld(event);
    handle.set(snapped(exact, event), exact);
  },
});

/** In steps of the grid, so that what lies beside it stays beside it. */
function carry(session: LabSession, element: LabElement, from: Point, toWorld: Stage["toWorld"]): Gesture {
  const moveBy = mover(element, session.scene);
  let done = { x: 0, y: 0 };
  return {
    move(event) {
      const wanted = snapped(sub(toWorld(event), from), event);
      moveBy(sub(wanted, done));
      done = wanted;
    },
  };
}

function pan(session: LabSession, down: PointerEvent): Gesture {
  const { x, y, k } = session.view;
  return {
    move({ clientX, clientY }) {
      session.view.x = x - (clientX - down.clientX) / k;
      session.view.y = y - (clientY - down.clientY) / k;
    },
  };
}

function draw(session: LabSession, at: Point, toWorld: Stage["toWorld"]): Gesture {
  const element = session.begin(at);
  const end = element && handles(element, session.scene).at(-1);
  if (!element || !end) return { move() {} };
  const start = end.get();
  return {
    ...pull(end, toWorld),
    end() {
      if (distance(start, end.get()) < MIN_LENGTH) session.discard(element);
    },
  };
}

/** What is between the fingers stays there. */
function pinch(session: LabSession, fingers: Map<number, PointerEvent>, toWorld: Stage["toWorld"]): Gesture {
  const pair = (): { middle: Point; apart: number } => {
    const [a, b] = Array.from(fingers.values(), screenPoint) as [Point, Point];
    return { middle: lerp(a, b, 0.5), apart: distance(a, b) || 1 };
  };
  const place = ({ x, y }: Point): Point => toWorld({ clientX: x, clientY: y });
  const { view } = session;
  const [start, k] = [pair(), view.k];
  const held = place(start.middle);
  return {
    move() {
      const { middle, apart } = pair();
      view.k = clamp((k * apart) / start.apart, MIN_ZOOM, MAX_ZOOM);
      const shifted = sub(held, place(middle));
      view.x += shifted.x;
      view.y += shifted.y;
    },
  };
}
