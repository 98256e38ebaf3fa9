/**
 * What an area drawn over the page catches. A marquee takes everything that it touches;
 * a lasso takes what lies inside it for the most part. World coordinates.
 */
import { cross, sub, type Vec2 } from "../../common/vec2";
import type { BoardObject, ObjectBounds, StrokeObject } from "../core/model";
import { boxAround, boxCenter, boxesMeet, boxHolds, getObjectBounds } from "../core/object-geometry";
import { pageIdxAtY, storedWay } from "../core/pages";

/** A way as it is seen, for objects that lie on a page: it may be turned. */
export const wayOn = (box: ObjectBounds | null, way: Vec2): Vec2 =>
  box ? storedWay(pageIdxAtY(boxCenter(box).y), way) : way;

const crosses = (a: Vec2, b: Vec2, c: Vec2, d: Vec2): boolean => {
  const side = (from: Vec2, to: Vec2, point: Vec2) => cross(sub(to, from), sub(point, from));
  return side(a, b, c) * side(a, b, d) < 0 && side(c, d, a) * side(c, d, b) < 0;
};

function segIntersectsRect(a: Vec2, b: Vec2, rect: ObjectBounds): boolean {
  if (!boxesMeet(boxAround([a, b]), rect)) return false;
  if (boxHolds(rect, a) || boxHolds(rect, b)) return true;
  const { x, y, w, h } = rect;
  const corners = [
    { x, y },
    { x: x + w, y },
    { x: x + w, y: y + h },
    { x, y: y + h },
  ];
  return corners.some((corner, i) => crosses(a, b, corner, corners[(i + 1) % 4] as Vec2));
}

function rectTouchesStroke(rect: ObjectBounds, { points }: StrokeObject): boolean {
  const [first] = points;
  if (!first) return false;
  if (points.length === 1) return boxHolds(rect, first);
  return points.some((point, i) => i > 0 && segIntersectsRect(points[i - 1] ?? first, point, rect));
}

/** Whether a marquee takes the object. */
export function rectIntersectsObject(rect: ObjectBounds, object: BoardObject): boolean {
  const bounds = getObjectBounds(object);
  if (!bounds || !boxesMeet(bounds, rect)) return false;
  if (object.type === "stroke") return rectTouchesStroke(rect, object);
  if (object.type !== "dyn_segment") return true;
  const { x1, y1, x2, y2 } = object;
  return segIntersectsRect({ x: x1, y: y1 }, { x: x2, y: y2 }, rect);
}

/** Even-odd rule. */
function pointInPoly({ x, y }: Vec2, polygon: readonly Vec2[]): boolean {
  let inside = false;
  let from = polygon.at(-1);
  for (const to of polygon) {
    if (from && from.y > y !== to.y > y && x < ((from.x - to.x) * (y - to.y)) / (from.y - to.y) + to.x)
      inside = !inside;
    from = to;
  }
  return inside;
}

/** So much of a stroke must lie inside the lasso. */
const LASSO_SHARE = 0.6;
/** Long strokes are judged by some of their points. */
const LASSO_SAMPLES = 40;

/** Whether a lasso lies around the object: around most of a stroke, or the centre of anything else. */
function lassoCatches(polygon: readonly Vec2[], object: BoardObject): boolean {
  if (object.type !== "stroke") {
    const bounds = getObjectBounds(object);
    return bounds !== null && pointInPoly(boxCenter(bounds), polygon);
  }
  const step = Math.max(1, Math.floor(object.points.length / LASSO_SAMPLES));
  const tested = object.points.filter((_, i) => i % step === 0);
  const inside = tested.filter((point) => pointInPoly(point, polygon)).length;
  return tested.length > 0 && inside / tested.length >= LASSO_SHARE;
}

/** What a lasso takes. A picture or table on which all of it was drawn stays, unless there is nothing else. */
export function lassoed(polygon: readonly Vec2[], objects: readonly BoardObject[]): BoardObject[] {
  const caught = objects.filter((object) => !object.locked && lassoCatches(polygon, object));
  const meant = caught.filter((object) => {
    const bounds = getObjectBounds(object);
    return object.type === "stroke" || !bounds || !polygon.every((point) => boxHolds(bounds, point));
  });
  return meant.length ? meant : caught;
}
