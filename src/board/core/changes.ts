/**
 * What follows a change: caches of the changed objects are dropped, the listeners
 * hear of it, and at most one frame is drawn however many changes come before it.
 */
import type { BoardObject } from "./model";
import { contentChanged, viewChanged } from "./state";

let counter = 0;

/** A new object id: the time in base 36 and a running number. */
export const nextId = (): string => `obj_${Date.now().toString(36)}_${++counter}`;

/**
 * Maps from an object to something derived from it. They join here, so that one
 * call drops everything that an edit in place has made stale.
 */
const objectCaches: WeakMap<BoardObject, unknown>[] = [];

export function objectCache<T>(): WeakMap<BoardObject, T> {
  const cache = new WeakMap<BoardObject, T>();
  objectCaches.push(cache as WeakMap<BoardObject, unknown>);
  return cache;
}

export function invalidateObjectCaches(object: BoardObject | null | undefined): void {
  if (object) for (const cache of objectCaches) cache.delete(object);
}

/** All that a change has done to the pages, when that is little: then only this is drawn anew. */
export type SmallChange =
  /** This object was put on top of the others. */
  | { onTop: BoardObject }
  /** These came or went, and nothing else has changed. */
  | { exchanged: readonly BoardObject[] }
  /** What was dragged lies where it is now. When nothing was, all may have changed. */
  | "dropped";

interface Renderer {
  drawFrame(): void;
  /** Brings the picture of the pages up to date, if it was so before the change. */
  mendPicture(change: SmallChange): void;
}

let renderer: Renderer | undefined;
/** The frame that has been asked for; 0 when there is none. */
let pendingFrame = 0;

/** The renderer registers itself here; this file does not know it. */
export function setRenderer(own: Renderer): void {
  renderer = own;
}

function requestFrame(): void {
  if (pendingFrame || !renderer) return;
  pendingFrame = requestAnimationFrame(drawPendingFrame);
}

/** Draws the frame that has been asked for at once and not with the next display frame. */
export function drawPendingFrame(): void {
  if (!pendingFrame) return;
  cancelAnimationFrame(pendingFrame);
  pendingFrame = 0;
  renderer?.drawFrame();
}

let looks = 0;

/**
 * Grows whenever the picture of the pages may have changed. While it stays the same, a
 * picture taken of them can be shown again.
 */
export const sceneVersion = (): number => looks;

function changeLook(change?: SmallChange): void {
  looks++;
  if (change) renderer?.mendPicture(change);
}

/** After a change of the content: it will be saved, mirrored and drawn. */
export function requestRender(change?: SmallChange): void {
  changeLook(change);
  contentChanged.send();
  requestFrame();
}

/** After a change of nothing but what is being dragged, which is drawn apart from the pages. */
export function requestDragRender(): void {
  contentChanged.send();
  requestFrame();
}

/** After a change of the view, or of anything else that is seen but not saved. */
export function requestViewRender(change?: SmallChange): void {
  changeLook(change);
  viewChanged.send();
  requestFrame();
}

/** After a change of what is drawn over the pages only: the draft, a laser trail, a handle. */
export function requestOverlayRender(): void {
  viewChanged.send();
  requestFrame();
}
