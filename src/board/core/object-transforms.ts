/**
 * Moving objects, turning them and fitting them into a new box, in place. Positions that hang on
 * other geometry follow their anchors; only free ones are moved. Callers take the undo
 * snapshot before and request the render after.
 */
import { toRadians } from "../../common/number";
import { type Vec2, vec2 } from "../../common/vec2";
import { invalidateObjectCaches } from "./changes";
import { type BoxedObject, isBoxed } from "./kinds";
import type {
  AnglePoint,
  BoardObject,
  Box,
  ObjectBounds,
  PlaneShapeObject,
  ShapeObject,
  SolidShapeObject,
} from "./model";
import { boxCenter, growBox, sshapePad, unionBounds } from "./object-geometry";
import { pageIdxAtY, rotOf } from "./pages";
import { rotateImageSrc } from "./pictures";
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
import { normalBox } from "./simple-shapes";
import { ownPoints } from "./snapshot-copies";
import { state } from "./state";

/** An anchor whose target is gone holds nothing. */
const isHeld = (anchor: AnglePoint["anchor"]): boolean => resolveAnchor(anchor, state.objects) !== null;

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

/** Changes the free points of an object that is made of points. */
export function changePoints(object: BoardObject, change: (point: Vec2) => void): void {
  switch (object.type) {
    case "stroke":
      ownPoints(object).forEach(change);
      break;
    case "text":
      change(object);
      break;
    case "point":
      if (!isHeld(object.anchor)) change(object);
      break;
    case "angle_mark":
      for (const point of [object.p1, object.v, object.p2]) if (!isHeld(point.anchor)) change(point);
      break;
    case "dyn_segment": {
      const [start, end] = [vec2(object.x1, object.y1), vec2(object.x2, object.y2)];
      if (!isHeld(object.anchor1)) change(start);
      if (!isHeld(object.anchor2)) change(end);
      Object.assign(object, { x1: start.x, y1: start.y, x2: end.x, y2: end.y });
      break;
    }
    default:
      object satisfies BoxedObject | ShapeObject;
  }
}

/** Moves what is free of an object. */
function translate(object: BoardObject, dx: number, dy: number): void {
  if (isBoxed(object)) {
    shiftBox(object, dx, dy);
  } else if (object.type === "shape") {
    if (object.cx !== undefined) object.cx += dx;
    if (object.cy !== undefined) object.cy += dy;
    if (object.category === "2d") for (const vertex of object.vertices) shift(vertex, dx, dy);
  } else {
    changePoints(object, (point) => shift(point, dx, dy));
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
  translateObjects(objects, dx, dy);
}

/** One object alone, for scripts and tests. */
export const moveObjectBy = (object: BoardObject, dx: number, dy: number): void =>
  moveObjects([object], dx, dy);

/** Moves objects whose middle lies at `from`. On a page that is turned otherwise they are seen as before. */
export function carryObjects(objects: readonly BoardObject[], from: Vec2, { x, y }: Vec2): void {
  moveObjects(objects, x, y);
  turnObjects(objects, rotOf(pageIdxAtY(from.y)) - rotOf(pageIdxAtY(from.y + y)));
}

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
  shape.rotation = (shape.rotation ?? 0) + angle;
  if (shape.category === "2d") for (const vertex of shape.vertices) turnLabel(vertex, angle);
}

function turnLabel(point: { ldx?: number; ldy?: number }, angle: number): void {
  const { x, y } = rotatePointAround({ x: point.ldx ?? 8, y: point.ldy ?? -10 }, { x: 0, y: 0 }, angle);
  Object.assign(point, { ldx: x, ldy: y });
}

/** Turns objects as a whole about their middle, by quarters of a turn, in degrees. */
export function turnObjects(objects: readonly BoardObject[], degrees: number): void {
  const box = degrees % 360 === 0 ? null : unionBounds(objects);
  if (!box) return;
  for (const object of objects) turnObject(object, boxCenter(box), degrees);
  syncLinkedGeometry(state.objects);
}

function turnObject(object: BoardObject, about: Vec2, degrees: number): void {
  const angle = toRadians(degrees);
  if (isBoxed(object)) {
    turnBox(object, about, degrees);
  } else if (object.type === "shape") {
    turnShape(object, about, angle);
  } else {
    changePoints(object, (point) => Object.assign(point, rotatePointAround(point, about, angle)));
    if (object.type === "point") turnLabel(object, angle);
    if (object.type === "text" || object.type === "stroke") object.trot = turnedBy(object.trot, degrees);
  }
  invalidateObjectCaches(object);
}

const turnedBy = (trot = 0, degrees: number): number | undefined =>
  (((trot + degrees) % 360) + 360) % 360 || undefined;

/**
 * A picture is drawn anew: whoever else reads a notebook, such as a host page, shows it in its box
 * as it is. The others are told how they lie.
 */
function turnBox(object: BoxedObject, about: Vec2, degrees: number): void {
  const { x, y, w, h } = normalBox(object);
  const middle = rotatePointAround({ x: x + w / 2, y: y + h / 2 }, about, toRadians(degrees));
  let isOnSide = degrees % 180 !== 0;
  if (object.type === "image") {
    const src = rotateImageSrc(object.src, degrees);
    isOnSide &&= src !== object.src;
    object.src = src;
  } else {
    object.trot = turnedBy(object.trot, degrees);
  }
  const [width, height] = isOnSide ? [h, w] : [w, h];
  setBox(object, { x: middle.x - width / 2, y: middle.y - height / 2, w: width, h: height });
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
  if (isBoxed(object)) {
    setBox(object, object.type === "sshape" ? growBox(to, -sshapePad(object)) : to);
  } else if (object.type === "shape") {
    if (object.category === "3d") fitSolid(object, carry(from, to));
    else if (isRound(object.subtype)) fitRound(object, from, to);
    else fitPolygon(object, carry(from, to));
    syncLinkedGeometry(state.objects);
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
