/**
 * Where objects lie and what a pointer hits. Every kind has a rectangle in the world;
 * culling, selection and page membership go by it. Rectangles that cost something to
 * find are kept until what they came from changes. Tolerances are page units: callers
 * that mean screen pixels divide by the zoom.
 */
import { toRadians } from "../../common/number";
import { distanceToSegment, type Vec2 } from "../../common/vec2";
import { objectCache } from "./changes";
import { TEXT_LINE_HEIGHT } from "./fonts";
import { type StrokeFingerprint, strokeFingerprint, strokeGeomMatch } from "./ink/stroke-paths";
import { isMark } from "./kinds";
import type {
  AngleMarkObject,
  AnglePoint,
  BoardObject,
  ObjectBounds,
  ShapeObject,
  StrokeObject,
  TextObject,
} from "./model";
import { getShapeBounds, resolveAnchor } from "./shapes/anchors";
import { isSegment, rotatePointAround } from "./shapes/catalogue";
import { getProjectedVertices } from "./shapes/projection";
import { hitTestSShape, normalBox } from "./simple-shapes";
import { session, state } from "./state";
import { lineWidthOf } from "./style";
import { layoutText, textSize } from "./text-layout";
import { asUpright, toUpright } from "./upright";

export const growBox = ({ x, y, w, h }: ObjectBounds, by: number): ObjectBounds => ({
  x: x - by,
  y: y - by,
  w: w + 2 * by,
  h: h + 2 * by,
});

/** Whether a box, grown by a margin, holds the point. */
export const boxHolds = ({ x, y, w, h }: ObjectBounds, point: Vec2, by = 0): boolean =>
  point.x >= x - by && point.x <= x + w + by && point.y >= y - by && point.y <= y + h + by;

/** The smallest box around some points, of which there must be one. */
export function boxAround(points: readonly Vec2[]): ObjectBounds {
  let left = Number.POSITIVE_INFINITY;
  let top = Number.POSITIVE_INFINITY;
  let right = Number.NEGATIVE_INFINITY;
  let bottom = Number.NEGATIVE_INFINITY;
  for (const { x, y } of points) {
    if (x < left) left = x;
    if (x > right) right = x;
    if (y < top) top = y;
    if (y > bottom) bottom = y;
  }
  return { x: left, y: top, w: right - left, h: bottom - top };
}

/** The smallest box around some boxes, of which there must be one. */
export const boxAroundAll = (boxes: readonly ObjectBounds[]): ObjectBounds =>
  boxAround(
    boxes.flatMap(({ x, y, w, h }) => [
      { x, y },
      { x: x + w, y: y + h },
    ]),
  );

export const boxesMeet = (a: ObjectBounds, b: ObjectBounds): boolean =>
  a.x <= b.x + b.w && b.x <= a.x + a.w && a.y <= b.y + b.h && b.y <= a.y + a.h;

export const boxCenter = ({ x, y, w, h }: ObjectBounds): Vec2 => ({ x: x + w / 2, y: y + h / 2 });

/** The smallest box around the objects; null when none of them has bounds. */
export function unionBounds(objects: readonly BoardObject[]): ObjectBounds | null {
  const boxes = objects.map(getObjectBounds).filter((bounds) => bounds !== null);
  return boxes.length ? boxAroundAll(boxes) : null;
}

/** Null for what is no object of the board. */
export function getObjectBounds(object: BoardObject | null | undefined): ObjectBounds | null {
  switch (object?.type) {
    case "stroke":
      return strokeBounds(object);
    case "shape":
      return getShapeBounds(object);
    case "dyn_segment":
      return growBox(normalBox(object), 4);
    case "angle_mark": {
      const { V } = resolveAngleMarkPoints(object);
      return { x: V.x - 24, y: V.y - 24, w: 48, h: 48 };
    }
    case "sshape":
      return growBox(normalBox(object), sshapePad(object));
    case "graph":
    case "image":
    case "figure":
    case "table":
      return normalBox(object);
    case "point":
      return { x: object.x - 10, y: object.y - 22, w: 34, h: 32 };
    case "text":
      return textBounds(object);
    default:
      object satisfies null | undefined;
      return null;
  }
}

/** Room for the line of a simple shape around the box it is drawn in. */
export const sshapePad = (shape: { lineWidth?: number }): number => lineWidthOf(shape) / 2 + 2;

interface StrokeBounds extends StrokeFingerprint {
  lw: number;
  bounds: ObjectBounds;
}

const strokeBoundsCache: WeakMap<object, StrokeBounds> = objectCache();

function strokeBounds(stroke: StrokeObject): ObjectBounds {
  const points = stroke.points ?? [];
  if (points.length === 0) return { x: 0, y: 0, w: 0, h: 0 };
  const lw = lineWidthOf(stroke);
  const kept = strokeBoundsCache.get(stroke);
  if (kept && kept.lw === lw && strokeGeomMatch(kept, points)) return kept.bounds;
  const bounds = growBox(boxAround(points), lw + 4);
  if (stroke !== session.draft) {
    strokeBoundsCache.set(stroke, { ...strokeFingerprint(points), lw, bounds });
  }
  return bounds;
}

/** Between the letters of a text and its bounds. */
export const TEXT_RIM = 4;

function textBounds(text: TextObject): ObjectBounds {
  const lines = layoutText(text);
  const width = lines.reduce((widest, line) => Math.max(widest, line.width), 40);
  const height = (lines.at(-1)?.top ?? 0) + textSize(text) * TEXT_LINE_HEIGHT;
  const { x, y, trot } = text;
  const flat = growBox({ x, y, w: width, h: height }, TEXT_RIM);
  if (!trot) return flat;
  const [right, bottom] = [flat.x + flat.w, flat.y + flat.h];
  const corners = [flat, { x: right, y: flat.y }, { x: right, y: bottom }, { x: flat.x, y: bottom }];
  return boxAround(corners.map((corner) => rotatePointAround(corner, text, toRadians(trot))));
}

/** Whether something is written there: beside a short line of a paragraph there is nothing. */
export function hitsWriting(text: TextObject, point: Vec2, tolerance: number): boolean {
  const { x, y, trot } = text;
  const at = trot ? rotatePointAround(point, text, -toRadians(trot)) : point;
  const h = textSize(text) * TEXT_LINE_HEIGHT;
  return layoutText(text).some(({ top, width }) => boxHolds({ x, y: y + top, w: width, h }, at, tolerance));
}

/** The points of an angle mark where they are now, following what they are attached to. */
export function resolveAngleMarkPoints({ p1, v, p2 }: AngleMarkObject): { P1: Vec2; V: Vec2; P2: Vec2 } {
  const place = (point: AnglePoint): Vec2 => resolveAnchor(point.anchor, state.objects) ?? point;
  return { P1: place(p1), V: place(v), P2: place(p2) };
}

export { distanceToSegment as distToSegment };

function hitsStroke(stroke: StrokeObject, point: Vec2, tolerance: number): boolean {
  if (!boxHolds(strokeBounds(stroke), point, tolerance)) return false;
  const { points } = stroke;
  const [first] = points;
  if (!first) return false;
  if (points.length === 1) return Math.hypot(first.x - point.x, first.y - point.y) <= tolerance + 3;
  const reach = tolerance + lineWidthOf(stroke) / 2;
  let from = first;
  for (const to of points) {
    if (distanceToSegment(point, from, to) <= reach) return true;
    from = to;
  }
  return false;
}

function hitsShape(shape: ShapeObject, point: Vec2, tolerance: number): boolean {
  if (!isSegment(shape.subtype)) return boxHolds(getShapeBounds(shape), point, tolerance);
  const [a, b] = getProjectedVertices(shape);
  return a !== undefined && b !== undefined && distanceToSegment(point, a, b) <= tolerance + 4;
}

export function hitTestObject(object: BoardObject, point: Vec2, tolerance?: number): boolean {
  const reach = tolerance || 10;
  switch (object.type) {
    case "stroke":
      return hitsStroke(object, point, reach);
    case "dyn_segment": {
      const { x1, y1, x2, y2 } = object;
      return distanceToSegment(point, { x: x1, y: y1 }, { x: x2, y: y2 }) <= reach + 3;
    }
    case "shape":
      return hitsShape(object, point, reach);
    case "sshape":
      return hitTestSShape(asUpright(object), toUpright(object, point), reach);
    default: {
      const bounds = getObjectBounds(object);
      return bounds !== null && boxHolds(bounds, point, reach);
    }
  }
}

/** The object that a click selects. */
export function findTopObjectAt(point: Vec2, includeLocked = false): BoardObject | null {
  const { objects, zoom } = state;
  const free = (object: BoardObject): boolean => includeLocked || !object.locked;
  return (
    objects.findLast((object) => free(object) && isMark(object) && hitTestObject(object, point, 10 / zoom)) ??
    objects.findLast((object) => free(object) && hitTestObject(object, point, 9 / zoom)) ??
    null
  );
}

/** Centre of the lock badge: inside the top right corner, or on it when the object is small. */
export function getLockBadgePos(object: BoardObject): Vec2 | null {
  const bounds = getObjectBounds(object);
  if (!bounds) return null;
  const { x, y, w, h } = bounds;
  const pixel = 1 / state.zoom;
  return {
    x: w >= 26 * pixel ? x + w - 6 * pixel : x + w,
    y: h >= 26 * pixel ? y + 6 * pixel : y,
  };
}

/** The locked object whose badge is under the point; badges show with the select tool only. */
export function hitTestLockBadge(point: Vec2): BoardObject | null {
  if (state.tool !== "select") return null;
  const hit = state.objects.findLast((object) => {
    const badge = object.locked ? getLockBadgePos(object) : null;
    return badge !== null && Math.hypot(badge.x - point.x, badge.y - point.y) <= 13 / state.zoom;
  });
  return hit ?? null;
}
