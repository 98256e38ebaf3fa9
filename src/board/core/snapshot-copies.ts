/**
 * Copies of board objects for the undo history. An object that did not change since
 * its last copy shares that copy, and texts such as pictures are shared always, so a
 * snapshot costs what changed and not what the notebook holds.
 */
import type { Vec2 } from "../../common/vec2";
import { objectCache } from "./changes";
import type { BoardObject } from "./model";

type Json = string | number | boolean | null | undefined | Json[] | { [key: string]: Json };

/** A copy of JSON data that shares nothing that could change. */
export function cloneData<T>(value: T): T {
  if (Array.isArray(value)) return value.map(cloneData) as T;
  if (value === null || typeof value !== "object") return value;
  const copy: Record<string, unknown> = {};
  for (const [key, field] of Object.entries(value)) if (field !== undefined) copy[key] = cloneData(field);
  return copy as T;
}

/** Whether two JSON values are the same; a field that is undefined counts as missing. */
export function sameData(a: unknown, b: unknown): boolean {
  return same(a as Json, b as Json);
}

function same(a: Json, b: Json): boolean {
  if (a === b) return true;
  if (typeof a !== "object" || typeof b !== "object" || !a || !b) return Number.isNaN(a) && Number.isNaN(b);
  if (Array.isArray(a) || Array.isArray(b)) {
    if (!Array.isArray(a) || !Array.isArray(b) || a.length !== b.length) return false;
    for (let i = 0; i < a.length; i++) if (!same(a[i], b[i])) return false;
    return true;
  }
  return sameFields(a, b);
}

type JsonObject = { [key: string]: Json };

function sameFields(a: JsonObject, b: JsonObject, except?: string): boolean {
  let fields = 0;
  for (const key in a) {
    if (a[key] === undefined || key === except) continue;
    fields++;
    if (!same(a[key], b[key])) return false;
  }
  for (const key in b) if (b[key] !== undefined && key !== except) fields--;
  return fields === 0;
}

/** The last copy made of a live object. */
const lastCopies = new WeakMap<BoardObject, BoardObject>();

/**
 * The copy that a stroke was found to match point by point. The strokes hold most of a
 * notebook, and each new one takes a snapshot: like the drawn paths, this is dropped by
 * `invalidateObjectCaches`, and until then a few points speak for all.
 */
const matched = objectCache<BoardObject>();

function isUnchanged(object: BoardObject, last: BoardObject): boolean {
  if (object.type !== "stroke" || last.type !== "stroke" || matched.get(object) !== last)
    return sameData(object, last);
  const [a, b] = [object.points, last.points];
  return (
    a.length === b.length &&
    samePlace(a[0], b[0]) &&
    samePlace(a[a.length >> 1], b[a.length >> 1]) &&
    samePlace(a[a.length - 1], b[a.length - 1]) &&
    sameFields(object as unknown as JsonObject, last as unknown as JsonObject, "points")
  );
}

const samePlace = (a?: Vec2, b?: Vec2): boolean => a?.x === b?.x && a?.y === b?.y;

/** A copy of the object that nobody may change. */
export function frozenCopy(object: BoardObject): BoardObject {
  const last = lastCopies.get(object);
  if (last && isUnchanged(object, last)) {
    matched.set(object, last);
    return last;
  }
  const copy = cloneData(object);
  lastCopies.set(object, copy);
  matched.set(object, copy);
  return copy;
}

/** A live object made from a copy of the history, which stays as it is. */
export function liveCopy(copy: BoardObject): BoardObject {
  const object = cloneData(copy);
  lastCopies.set(object, copy);
  return object;
}
