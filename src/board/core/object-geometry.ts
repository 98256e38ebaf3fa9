/**
 * Where objects lie. Every kind has a rectangle in the world; culling, selection and
 * page membership go by it. Rectangles that cost something to find are kept until what
 * they came from changes.
 */
import { objectCache } from "./changes";
import type { BoardObject, Box, ObjectBounds, StrokeObject } from "./model";
import { session } from "./state";
import { type StrokeFingerprint, strokeFingerprint, strokeGeomMatch } from "./stroke-paths";

interface StrokeBounds extends StrokeFingerprint {
  lw: number;
  bounds: ObjectBounds;
}

const strokeBoundsCache: WeakMap<object, StrokeBounds> = objectCache();

export const normalBox = ({ x1, y1, x2, y2 }: Box): ObjectBounds => ({
  x: Math.min(x1, x2),
  y: Math.min(y1, y2),
  w: Math.abs(x2 - x1),
  h: Math.abs(y2 - y1),
});

const grow = ({ x, y, w, h }: ObjectBounds, by: number): ObjectBounds => ({
  x: x - by,
  y: y - by,
  w: w + 2 * by,
  h: h + 2 * by,
});

function pointsBox(points: readonly { x: number; y: number }[]): ObjectBounds {
  let x1 = Number.POSITIVE_INFINITY;
  let y1 = Number.POSITIVE_INFINITY;
  let x2 = Number.NEGATIVE_INFINITY;
  let y2 = Number.NEGATIVE_INFINITY;
  for (const { x, y } of points) {
    if (x < x1) x1 = x;
    if (x > x2) x2 = x;
    if (y < y1) y1 = y;
    if (y > y2) y2 = y;
  }
  return { x: x1, y: y1, w: x2 - x1, h: y2 - y1 };
}

function strokeBounds(stroke: StrokeObject): ObjectBounds {
  const points = stroke.points ?? [];
  if (points.length === 0) return { x: 0, y: 0, w: 0, h: 0 };
  const lw = stroke.lineWidth || 2.5;
  const entry = strokeBoundsCache.get(stroke);
  if (entry && entry.lw === lw && strokeGeomMatch(entry, points)) return entry.bounds;
  const bounds = grow(pointsBox(points), lw + 4);
  if (stroke !== session.draft) {
    strokeBoundsCache.set(stroke, { ...strokeFingerprint(points), lw, bounds });
  }
  return bounds;
}

export function getObjectBounds(object: BoardObject | null | undefined): ObjectBounds | null {
  switch (object?.type) {
    case "stroke":
      return strokeBounds(object);
    default:
      return null;
  }
}
