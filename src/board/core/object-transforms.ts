/**
 * Moving objects and fitting them into a new box, in place. Positions that hang on
 * other geometry follow their anchors; only free ones are moved. Callers take the undo
 * snapshot before and request the render after.
 */
import { toRadians } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { invalidateObjectCaches } from "./changes";
import type {
  AnglePoint,
  BoardObject,
  Box,
  ObjectBounds,
  PlaneShapeObject,
  ShapeObject,
  SolidShapeObject,
} from "./model";
import { sshapePad } from "./object-geometry";
import { pageIdxAtY, rotOf } from "./pages";
import { resolveAnchor, syncLinkedGeometry } from "./shapes/anchors";
import {
  createDynamicShape,
  isRound,
  isSegment,
  rotatePointAround,
  type ShapeOptions,
} from "./shapes/catalogue";
import { get2DRawCenter, pivotOf } from "./shapes/projection";
import { isCurvedSolid } from "./shapes/solids";
import { ownPoints } from "./snapshot-copies";
import { state } from "./state";
import { moveUpright } from "./upright";

/** An anchor whose target is gone holds nothing. */
export const isHeld = (anchor: AnglePoint["anchor"]): boolean =>
  resolveAnchor(anchor, state.objects) !== null;

function shift(point: Vec2, dx: number, dy: number): void {
  point.x += dx;
  point.y += dy;
}

function shiftBox(box: Box, dx: number, dy: number): void {
  box.x1 += dx;
  box.x2 += dx;
  box.y1 += dy;
  box.y2 += dy;
}

/** Moves what is free of an object. */
function translate(object: BoardObject, dx: number, dy: number): void {
  switch (object.type) {
    case "stroke":
      for (const point of ownPoints(object)) shift(point, dx, dy);
      break;
    case "shape":
      if (object.cx !== undefined) object.cx += dx;
      if (object.cy !== undefined) object.cy += dy;
      if (object.category === "2d") for (const vertex of object.vertices) shift(vertex, dx, dy);
      break;
    case "dyn_segment":
      if (!isHeld(object.anchor1)) {
        object.x1 += dx;
        object.y1 += dy;
      }
      if (!isHeld(object.anchor2)) {
        object.x2 += dx;
        object.y2 += dy;
      }
      break;
    case "angle_mark":
      for (const point of [object.p1, object.v, object.p2]) if (!isHeld(point.anchor)) shift(point, dx, dy);
      break;
    case "point":
      if (!isHeld(object.anchor)) shift(object, dx, dy);
      break;
    case "text":
      shift(object, dx, dy);
      break;
    default:
      shiftBox(object, dx, dy);
  }
  invalidateObjectCaches(object);
}

/**
 * Moves objects that are picked up. What hangs on one of them follows it with its label; a
 * point that hangs on anything else stays, and its label is moved instead.
 */
export function moveObjects(objects: readonly BoardObject[], dx: number, dy: number): void {
  const ids = new Set(objects.map(({ id }) => id));
  for (const object of objects) {
    if (object.type !== "point" || !object.anchor) continue;
    if (ids.has(object.anchor.objId) || !isHeld(object.anchor)) continue;
    object.ldx = (object.ldx ?? 8) + dx;
    object.ldy = (object.ldy ?? -10) + dy;
  }
  moveUpright(objects, () => translateObjects(objects, dx, dy));
}

export const moveObjectBy = (object: BoardObject, dx: number, dy: number): void =>
  moveObjects([object], dx, dy);

/** Moves a page or a copy as a whole: labels stay with their points. */
export function translateObjects(objects: readonly BoardObject[], dx: number, dy: number): void {
  for (const object of objects) translate(object, dx, dy);
  syncLinkedGeometry(state.objects);
}

/** Turns a school shape about a place, its names with it. */
function turnShape(shape: ShapeObject, about: Vec2, angle: number): void {
  const center = pivotOf(shape);
  const { x, y } = rotatePointAround(center, about, angle);
  translate(shape, x - center.x, y - center.y);
  shape.rotation = angle;
  if (shape.category === "3d") return;
  for (const vertex of shape.vertices) {
    const offset = rotatePointAround({ x: vertex.ldx, y: vertex.ldy }, { x: 0, y: 0 }, angle);
    Object.assign(vertex, { ldx: offset.x, ldy: offset.y });
  }
}

/** A new school shape, dragged from one place to another. It is upright as its page is seen. */
export function newShape(id: string, subtype: string, from: Vec2, to: Vec2, look: ShapeOptions): ShapeObject {
  // Circles and segments look the same whichever way they are drawn.
  const angle = isRound(subtype) || isSegment(subtype) ? 0 : -toRadians(rotOf(pageIdxAtY(from.y)));
  const end = rotatePointAround(to, from, -angle);
  const shape = createDynamicShape(id, subtype, from.x, from.y, end.x, end.y, look);
  if (angle) turnShape(shape, from, angle);
  return shape;
}

/** How one box is carried onto another. */
interface Carry {
  sx: number;
  sy: number;
  map(point: Vec2): Vec2;
}

const carry = (from: ObjectBounds, to: ObjectBounds): Carry => {
  const sx = to.w / from.w;
  const sy = to.h / from.h;
  return { sx, sy, map: ({ x, y }) => ({ x: to.x + (x - from.x) * sx, y: to.y + (y - from.y) * sy }) };
};

/** How much a turned shape grows along its own two axes when the page's axes grow by sx and sy. */
function ownScales({ sx, sy }: Carry, rotation = 0): { kx: number; ky: number } {
  const cos = Math.cos(rotation);
  const sin = Math.sin(rotation);
  return { kx: Math.hypot(sx * cos, sy * sin), ky: Math.hypot(sx * sin, sy * cos) };
}

const MIN_FIT = 4;

/**
 * Fits an object whose box is `from` into the box `to`. Strokes, texts, points, segments
 * and angle marks have no box of their own to be fitted. An ellipse is handed the box of
 * its radii: see `fitObject`.
 */
export function scaleShapeToBox(object: BoardObject, from: ObjectBounds, to: ObjectBounds): void {
  if (from.w < MIN_FIT || from.h < MIN_FIT) return;
  switch (object.type) {
    case "sshape": {
      const pad = sshapePad(object);
      setBox(object, { x: to.x + pad, y: to.y + pad, w: to.w - 2 * pad, h: to.h - 2 * pad });
      break;
    }
    case "graph":
    case "image":
    case "figure":
    case "table":
      setBox(object, to);
      break;
    case "shape":
      if (object.category === "3d") fitSolid(object, carry(from, to));
      else if (isRound(object.subtype)) fitRound(object, from, to);
      else fitPolygon(object, carry(from, to));
      syncLinkedGeometry(state.objects);
      break;
  }
  invalidateObjectCaches(object);
}

function setBox(box: Box, { x, y, w, h }: ObjectBounds): void {
  Object.assign(box, { x1: x, y1: y, x2: x + w, y2: y + h });
}

function fitRound(shape: PlaneShapeObject, from: ObjectBounds, to: ObjectBounds): void {
  const { kx, ky } = ownScales(carry(from, to), shape.rotation);
  const circle = shape.subtype === "circle";
  const cx = to.x + to.w / 2;
  const cy = to.y + to.h / 2;
  const rx = circle ? to.w / 2 : (from.w / 2) * kx;
  const ry = circle ? to.w / 2 : (from.h / 2) * ky;
  Object.assign(shape, { cx, cy, rx, ry });
  const [center, rim] = shape.vertices;
  if (!center || !rim) return;
  Object.assign(center, { x: cx, y: cy });
  Object.assign(rim, { x: cx + rx, y: cy });
}

function fitPolygon(shape: PlaneShapeObject, how: Carry): void {
  const { kx, ky } = ownScales(how, shape.rotation);
  const pivot = get2DRawCenter(shape);
  const mapped = how.map(pivot);
  for (const vertex of shape.vertices) {
    vertex.x = mapped.x + (vertex.x - pivot.x) * kx;
    vertex.y = mapped.y + (vertex.y - pivot.y) * ky;
  }
}

function fitSolid(shape: SolidShapeObject, how: Carry): void {
  // The box of a cone, a cylinder or a sphere does not turn with it.
  const { kx, ky } = ownScales(how, isCurvedSolid(shape.subtype) ? 0 : shape.rotation);
  const { x, y } = how.map({ x: shape.cx, y: shape.cy });
  shape.cx = x;
  shape.cy = y;
  shape.scaleX *= kx;
  shape.scaleY *= ky;
  for (const offset of Object.values(shape.vertexOffsets2D)) {
    offset.dx *= kx;
    offset.dy *= ky;
  }
}

/**
 * Carries an object along when its bounds go from one box to another. The bounds of an
 * ellipse are a square that holds it at any turn, so its own box is carried instead.
 */
export function fitObject(object: BoardObject, from: ObjectBounds, to: ObjectBounds): void {
  if (object.type !== "shape" || object.category !== "2d" || object.subtype !== "ellipse") {
    scaleShapeToBox(object, from, to);
    return;
  }
  if (from.w < MIN_FIT || from.h < MIN_FIT) return;
  const { cx = 0, cy = 0, rx = 50, ry = 35 } = object;
  const how = carry(from, to);
  const corner = how.map({ x: cx - rx, y: cy - ry });
  const own = { x: cx - rx, y: cy - ry, w: 2 * rx, h: 2 * ry };
  scaleShapeToBox(object, own, { ...corner, w: own.w * how.sx, h: own.h * how.sy });
}
