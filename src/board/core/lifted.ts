/**
 * What a drag changes is lifted off the pages while it lasts: the pages are drawn once
 * without it, and each move costs what is dragged and not the whole page.
 */
import { requestDragRender } from "./changes";
import type { PointerInteraction } from "./gesture";
import type { BoardObject } from "./model";
import { anchorsOf } from "./shapes/anchors";
import { session, state } from "./state";

const NOTHING: ReadonlySet<BoardObject> = new Set();

let lifted = NOTHING;
/** The gesture that lifted them; with its end they lie on the pages again. */
let holder: PointerInteraction | null = null;

/** The objects with all that hangs on them, directly or through another. */
function withFollowers(objects: readonly BoardObject[]): ReadonlySet<BoardObject> {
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

/** After a move of a drag that changed these objects. */
export function renderDragged(objects: readonly BoardObject[]): void {
  if (holder !== session.interaction) {
    holder = session.interaction;
    lifted = withFollowers(objects);
  }
  requestDragRender();
}

export const liftedObjects = (): ReadonlySet<BoardObject> =>
  holder !== null && holder === session.interaction ? lifted : NOTHING;

/** The notebook's objects as three layers from the bottom up; the middle one moves. */
export interface Layers {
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
