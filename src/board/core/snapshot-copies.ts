/**
 * Copies of board objects that never change: for the undo history, for saving, for the
 * audience. An object that did not change since its last copy shares that copy, so whether
 * two states of the board differ is told by `===`, and a state costs what changed and not
 * what the notebook holds. Texts such as pictures are shared always, and so are the points
 * of ink: whoever changes them in place takes them by `ownPoints`.
 */
import type { BoardObject, StrokeObject, StrokePoint } from "./model";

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

function sameFields(a: JsonObject, b: JsonObject): boolean {
  let fields = 0;
  for (const key in a) {
    if (a[key] === undefined) continue;
    fields++;
    if (!same(a[key], b[key])) return false;
  }
  for (const key in b) if (b[key] !== undefined) fields--;
  return fields === 0;
}

/** The last copy made of a live object. */
const lastCopies = new WeakMap<BoardObject, BoardObject>();

/** Lists of points that no copy shares. */
const ownLists = new WeakSet<readonly StrokePoint[]>();

/** The points of a live stroke, for a change in place. */
export function ownPoints(stroke: StrokeObject): StrokePoint[] {
  if (!ownLists.has(stroke.points)) {
    stroke.points = stroke.points.map((point) => ({ ...point }));
    ownLists.add(stroke.points);
  }
  return stroke.points;
}

function copyOf(object: BoardObject): BoardObject {
  if (object.type !== "stroke") return cloneData(object);
  ownLists.delete(object.points);
  return { ...object };
}

/** A copy of the object that nobody may change. */
export function frozenCopy(object: BoardObject): BoardObject {
  const last = lastCopies.get(object);
  if (last && sameData(object, last)) return last;
  const copy = copyOf(object);
  lastCopies.set(object, copy);
  return copy;
}

/** A live object made from a copy of the history, which stays as it is. */
export function liveCopy(copy: BoardObject): BoardObject {
  const object = copyOf(copy);
  lastCopies.set(object, copy);
  return object;
}
