/**
 * What a drag changes is lifted off the pages while it lasts: the pages are drawn once
 * without it, and each move costs what is dragged and not the whole page.
 */
import type { Vec2 } from "../../common/vec2";
import { requestDragRender, requestRender, sceneVersion } from "./changes";
import type { PointerInteraction } from "./gesture";
import { isOpaque } from "./kinds";
import type { BoardObject, ObjectBounds } from "./model";
import { boxAround, boxAroundAll, getObjectBounds, growBox } from "./object-geometry";
import { anchorsOf } from "./shapes/anchors";
import { boardReplaced, session, state } from "./state";
import { lineWidthOf } from "./style";

const NOTHING: ReadonlySet<BoardObject> = new Set();

let lifted = NOTHING;
/** Nothing among them has a place that is told by anything else. */
let isWhole = false;
/** The gesture or the arrow keys that lifted them; with their end they lie on the pages again. */
let holder: PointerInteraction | KeyMoves | null = null;

/** Arrow keys that move the selection, while the pages are not drawn anew for another reason. */
interface KeyMoves {
  /** How far the objects have gone since they were lifted. */
  by: Vec2;
  version: number;
}

let keyMoves: KeyMoves | null = null;

boardReplaced.connect(() => {
  lifted = NOTHING;
  holder = null;
});

/** The objects with all that hangs on them, directly or through another. */
export function withFollowers(objects: readonly BoardObject[]): ReadonlySet<BoardObject> {
  const found = new Set(objects);
  const ids = new Set(objects.map(({ id }) => id));
  const attached = state.objects.filter((object) => anchorsOf(object).length > 0);
  for (let before = -1; before !== found.size; ) {
    before = found.size;
    for (const object of attached) {
      if (found.has(object) || !anchorsOf(object).some(({ objId }) => ids.has(objId))) continue;
      found.add(object);
      ids.add(object.id);
    }
  }
  return found;
}

/** How far all of them have been moved as they are; null when something else happens to them. */
let shift: Vec2 | null = null;

/** What hangs on something hangs on one of these, and so keeps its place among them. */
function isRigid(objects: ReadonlySet<BoardObject>): boolean {
  const ids = new Set([...objects].map(({ id }) => id));
  return [...objects].every((object) => anchorsOf(object).every(({ objId }) => ids.has(objId)));
}

function lift(objects: readonly BoardObject[], by: typeof holder): void {
  holder = by;
  lifted = withFollowers(objects);
  isWhole = lifted.size === objects.length && isRigid(lifted);
}

/** After a move of a drag that changed these objects, or moved them by `by` since it began. */
export function renderDragged(objects: readonly BoardObject[], by: Vec2 | null = null): void {
  if (holder !== session.interaction) lift(objects, session.interaction);
  shift = isWhole ? by : null;
  requestDragRender();
}

const areHeldByKeys = (): boolean =>
  keyMoves !== null && holder === keyMoves && keyMoves.version === sceneVersion();

/**
 * After an arrow key moved these objects, all of them by `by` unless that is null. The second
 * key lifts them, as many are pressed only once. They stay lifted until something else happens
 * and so must look as they will in their own place.
 */
export function renderNudged(objects: readonly BoardObject[], by: Vec2 | null): void {
  const isNext = keyMoves?.version === sceneVersion() && !session.interaction;
  if (isNext && holder !== keyMoves && lookOnTop(state.objects, withFollowers(objects)) === "same")
    lift(objects, keyMoves);
  if (keyMoves && by && areHeldByKeys()) {
    keyMoves.by = { x: keyMoves.by.x + by.x, y: keyMoves.by.y + by.y };
    shift = isWhole ? keyMoves.by : null;
    requestDragRender();
  } else {
    requestRender();
    keyMoves = { by: { x: 0, y: 0 }, version: sceneVersion() };
  }
}

export const carriedBy = (): Vec2 | null => (liftedObjects().size ? shift : null);

export const liftedObjects = (): ReadonlySet<BoardObject> =>
  (holder !== null && holder === session.interaction) || areHeldByKeys() ? lifted : NOTHING;

/** Names and degrees reach this far out of an object's bounds, in page units. */
const LABEL_ROOM = 60;
/** And the glow of ink, in widths of its line. */
const GLOW_ROOM = 6;

/** The part of the pages on which an object is drawn, with all that is written beside it. */
export function drawnBox(object: BoardObject): ObjectBounds {
  if (object.type === "angle_mark") return growBox(boxAround([object.v]), 2 * LABEL_ROOM);
  const bounds = getObjectBounds(object) ?? { x: 0, y: 0, w: 0, h: 0 };
  if (object.type === "stroke") return growBox(bounds, GLOW_ROOM * lineWidthOf(object));
  if (object.type !== "point") return growBox(bounds, LABEL_ROOM);
  const label = { x: object.x + (object.ldx ?? 0), y: object.y + (object.ldy ?? 0) };
  return growBox(boxAroundAll([bounds, boxAround([label])]), LABEL_ROOM);
}

/** Where the dragged objects were drawn before the drag; null when all of them are new. */
export function placeBeforeDrag(): ObjectBounds | null {
  if (keyMoves && holder === keyMoves) {
    const { by } = keyMoves;
    const now = boxAroundAll([...lifted].map(drawnBox));
    return boxAroundAll([now, { ...now, x: now.x - by.x, y: now.y - by.y }]);
  }
  const ids = new Set([...lifted].map(({ id }) => id));
  const before = session.interaction?.undoStep?.objects.filter(({ id }) => ids.has(id)) ?? [];
  return before.length ? boxAroundAll(before.map(drawnBox)) : null;
}

/** Whether objects that lie under it can't be seen. */
const hidesOthers = (object: BoardObject): boolean =>
  isOpaque(object) || (object.type === "sshape" && object.fill === true);

/**
 * How the dragged objects look when they are drawn over all others while they move: the
 * same as in their own place, nearly so, or not at all, because they would hide something.
 */
export function lookOnTop(
  objects: readonly BoardObject[],
  dragged: ReadonlySet<BoardObject>,
): "same" | "similar" | "wrong" {
  const first = objects.findIndex((object) => dragged.has(object));
  if (objects.slice(first).every((object) => dragged.has(object))) return "same";
  return [...dragged].some(hidesOthers) ? "wrong" : "similar";
}

/** The notebook's objects as three layers from the bottom up; the middle one moves. */
interface Layers {
  below: readonly BoardObject[];
  moving: readonly BoardObject[];
  above: readonly BoardObject[];
}

/** Objects that lie between the dragged ones are drawn with them, unless they are too many. */
const MAX_BETWEEN = 300;

export function splitLayers(objects: readonly BoardObject[], dragged: ReadonlySet<BoardObject>): Layers {
  const first = objects.findIndex((object) => dragged.has(object));
  if (first < 0) return { below: objects, moving: [], above: [] };
  const end = objects.findLastIndex((object) => dragged.has(object)) + 1;
  const above = objects.slice(end);
  if (end - first - dragged.size <= MAX_BETWEEN)
    return { below: objects.slice(0, first), moving: objects.slice(first, end), above };
  // Rather over everything than hidden by something.
  const under = objects.slice(0, end);
  return {
    below: under.filter((object) => !dragged.has(object)),
    moving: under.filter((object) => dragged.has(object)),
    above,
  };
}
