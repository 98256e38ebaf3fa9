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

let drawFrame: (() => void) | undefined;
/** The frame that has been asked for; 0 when there is none. */
let pendingFrame = 0;

/** The renderer registers itself here; this file does not know it. */
export function setFrameRenderer(draw: () => void): void {
  drawFrame = draw;
}

function requestFrame(): void {
  if (pendingFrame || !drawFrame) return;
  pendingFrame = requestAnimationFrame(drawPendingFrame);
}

/** Draws the frame that has been asked for at once and not with the next display frame. */
export function drawPendingFrame(): void {
  if (!pendingFrame) return;
  cancelAnimationFrame(pendingFrame);
  pendingFrame = 0;
  drawFrame?.();
}

let looks = 0;

/**
 * Grows whenever the picture of the pages may have changed. While it stays the same, a
 * picture taken of them can be shown again.
 */
export const sceneVersion = (): number => looks;

/** After a change of the content: it will be saved, mirrored and drawn. */
export function requestRender(): void {
  looks++;
  contentChanged.send();
  requestFrame();
}

/** After a change of nothing but what is being dragged, which is drawn apart from the pages. */
export function requestDragRender(): void {
  contentChanged.send();
  requestFrame();
}

/** After a change of the view, or of anything else that is seen but not saved. */
export function requestViewRender(): void {
  looks++;
  viewChanged.send();
  requestFrame();
}

/** After a change of what is drawn over the pages only: the draft, a laser trail, a handle. */
export function requestOverlayRender(): void {
  viewChanged.send();
  requestFrame();
}
