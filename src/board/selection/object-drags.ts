/**
 * Dragging one object or one of its handles: move, resize, turn on the page, turn in
 * space, reshape, and shift the lines of a table. Each drag is one undo step, taken at the
 * press.
 */
import { clamp } from "../../common/number";
import { distance, type Vec2 } from "../../common/vec2";
import { invalidateObjectCaches } from "../core/changes";
import type { CornerKey, GestureOf } from "../core/gesture";
import { type ControlHandleHit, turnsInSpace } from "../core/handles";
import { dropSnapshot, pushUndoSnapshot } from "../core/history";
import { renderDragged } from "../core/lifted";
import type {
  BoardObject,
  FigureObject,
  ObjectBounds,
  PlaneShapeObject,
  ShapeObject,
  SolidShapeObject,
} from "../core/model";
import { getObjectBounds } from "../core/object-geometry";
import { fitObject } from "../core/object-transforms";
import { keepLinesOnPaper } from "../core/page-edits";
import { anyRot, clampToRect, keepOnPaper, paperRect } from "../core/pages";
import { syncLinkedGeometry } from "../core/shapes/anchors";
import { isRound, rotatePointAround } from "../core/shapes/catalogue";
import { get2DRawCenter, getProjectedVertices, pivotOf } from "../core/shapes/projection";
import { state } from "../core/state";
import { tableGeometry } from "../core/tables";
import { toUpright } from "../core/upright";
import { defineGesture, openGesture, type Press } from "../input/interaction";
import { carry, isCarried, putDown, startCarry } from "./carry";
import { cloneObjectsWithRemap, selectObjects } from "./selection";

/** After an object changed in place: what hangs on it follows. */
function afterChange(object: BoardObject): void {
  invalidateObjectCaches(object);
  syncLinkedGeometry(state.objects);
  renderDragged([object]);
}

/** Starts the drag that belongs to a handle of the object. */
export function startHandleDrag(press: Press, obj: BoardObject, handle: ControlHandleHit): void {
  const { event, world } = press;
  if (handle.kind === "orbit_3d" && turnsInSpace(obj)) {
    startOrbit(press, obj);
  } else if (handle.kind === "rotate_2d" && obj.type === "shape") {
    startTurn(press, obj);
  } else if (handle.kind === "drag_vertex" && obj.type === "shape") {
    const { idx, key } = handle;
    openGesture(event, {
      mode: "drag-vertex",
      obj,
      idx,
      key,
      lastWorld: world,
      undoStep: pushUndoSnapshot(),
    });
  } else if (handle.kind === "resize_corner") {
    const { corner } = handle;
    const origBounds = getObjectBounds(obj);
    if (!origBounds) return;
    openGesture(event, { mode: "resize-corner", obj, corner, origBounds, undoStep: pushUndoSnapshot() });
  } else if ((handle.kind === "table_col" || handle.kind === "table_row") && obj.type === "table") {
    const { kind, idx } = handle;
    openGesture(event, { mode: "table-line", obj, kind, idx, undoStep: pushUndoSnapshot() });
  }
}

// Moving the whole object

export const startMove = (press: Press, obj: BoardObject): void =>
  openGesture(press.event, { mode: "move-obj", obj, ...startCarry(press, [obj]) });

/** With Alt a copy goes along with the pointer, and the object stays. */
function dragCopy(gesture: GestureOf<"move-obj">): void {
  const [copy] = cloneObjectsWithRemap([gesture.obj]);
  if (!copy) return;
  state.objects.push(copy);
  selectObjects([copy.id]);
  gesture.obj = copy;
  gesture.altClone = false;
}

defineGesture("move-obj", {
  move(gesture, _event, world) {
    if (!isCarried(gesture, world)) return;
    if (gesture.altClone) dragCopy(gesture);
    carry(gesture, [gesture.obj], world);
    // The edge of a turned page may lie on the way to the next one.
    if (!anyRot()) keepOnPaper(gesture.obj);
    renderDragged([gesture.obj]);
  },
  release({ obj, moved, undoStep }) {
    if (moved) {
      putDown([obj]);
      keepOnPaper(obj);
      keepLinesOnPaper(obj);
    } else dropSnapshot(undoStep);
    return moved;
  },
});

// Corners

/** An object can't be dragged smaller than this, in page units. */
const MIN_SIDE = 30;

/** The box with one corner at the pointer and the opposite one in its place. */
function dragCorner({ x, y, w, h }: ObjectBounds, corner: CornerKey, to: Vec2): ObjectBounds {
  const left = corner.endsWith("w") ? Math.min(to.x, x + w - MIN_SIDE) : x;
  const right = corner.endsWith("e") ? Math.max(to.x, x + MIN_SIDE) : x + w;
  const top = corner.startsWith("n") ? Math.min(to.y, y + h - MIN_SIDE) : y;
  const bottom = corner.startsWith("s") ? Math.max(to.y, y + MIN_SIDE) : y + h;
  return { x: left, y: top, w: right - left, h: bottom - top };
}

/** A circle's box is square, and the corner across from the dragged one stays. */
function squared({ x, y, w, h }: ObjectBounds, corner: CornerKey): ObjectBounds {
  const side = Math.max(w, h);
  return {
    x: corner.endsWith("w") ? x + w - side : x,
    y: corner.startsWith("n") ? y + h - side : y,
    w: side,
    h: side,
  };
}

defineGesture("resize-corner", {
  move(gesture, _event, world) {
    const { obj, corner, origBounds } = gesture;
    // A picture ends at the edge of the paper: pushed back at each move it would grow and grow.
    const to = obj.type === "image" ? clampToRect(paperRect(), world) : world;
    const box = dragCorner(origBounds, corner, to);
    const isCircle = obj.type === "shape" && obj.subtype === "circle";
    fitObject(obj, origBounds, isCircle ? squared(box, corner) : box);
    keepOnPaper(obj);
    gesture.origBounds = getObjectBounds(obj) ?? origBounds;
    renderDragged([obj]);
  },
  release: () => true,
});

// Turning on the page

const angleFrom = (center: Vec2, to: Vec2): number => Math.atan2(to.y - center.y, to.x - center.x);

function startTurn({ event, world }: Press, obj: ShapeObject): void {
  const center = pivotOf(obj);
  openGesture(event, {
    mode: "rotate-2d",
    obj,
    center,
    startAngle: angleFrom(center, world),
    origRotation: obj.rotation ?? 0,
    undoStep: pushUndoSnapshot(),
  });
}

const TURN_STEP = Math.PI / 12;

defineGesture("rotate-2d", {
  move({ obj, center, startAngle, origRotation }, event, world) {
    const rotation = origRotation + angleFrom(center, world) - startAngle;
    obj.rotation = event.shiftKey ? Math.round(rotation / TURN_STEP) * TURN_STEP : rotation;
    afterChange(obj);
  },
  release: () => true,
});

// Turning in space

export function startOrbit({ event }: Press, obj: SolidShapeObject | FigureObject): void {
  const figure = obj.type === "figure";
  openGesture(event, {
    mode: "orbit-3d",
    obj,
    startClientX: event.clientX,
    startClientY: event.clientY,
    origYaw: figure ? (obj.th ?? -0.45) : (obj.yaw ?? 0),
    origPitch: figure ? (obj.ph ?? 0.32) : (obj.pitch ?? 0),
    undoStep: pushUndoSnapshot(),
  });
}

defineGesture("orbit-3d", {
  move({ obj, startClientX, startClientY, origYaw, origPitch }, event) {
    const dx = event.clientX - startClientX;
    const pitch = origPitch + 0.01 * (event.clientY - startClientY);
    if (obj.type === "figure") {
      obj.th = origYaw + 0.011 * dx;
      obj.ph = clamp(pitch, -1.5, 1.56);
    } else {
      obj.yaw = origYaw + 0.012 * dx;
      obj.pitch = clamp(pitch, -1.25, 1.25);
    }
    afterChange(obj);
  },
  release: () => true,
});

// Vertices

/** Smallest radius of a circle, in page units. */
const MIN_RADIUS = 8;

function dragRoundHandle(shape: PlaneShapeObject, idx: number, to: Vec2): void {
  const [center, rim] = shape.vertices;
  if (!center || !rim) return;
  if (idx === 0) {
    Object.assign(rim, { x: rim.x + to.x - center.x, y: rim.y + to.y - center.y });
    Object.assign(center, { x: to.x, y: to.y });
    Object.assign(shape, { cx: to.x, cy: to.y });
    return;
  }
  Object.assign(rim, rotatePointAround(to, get2DRawCenter(shape), -(shape.rotation ?? 0)));
  shape.rx = Math.max(MIN_RADIUS, distance(get2DRawCenter(shape), rim));
  if (shape.subtype === "circle") shape.ry = shape.rx;
}

/**
 * A polygon turns about the middle of its corners, which moves with the dragged one. So
 * that the others stay where they are seen, all are turned back about the new middle.
 */
function dragPolygonCorner(shape: PlaneShapeObject, idx: number, to: Vec2): void {
  const seen = getProjectedVertices(shape).map(({ x, y }, i) =>
    i === idx ? { x: to.x, y: to.y } : { x, y },
  );
  const middle = get2DRawCenter({ ...shape, vertices: shape.vertices.map((v, i) => ({ ...v, ...seen[i] })) });
  shape.vertices.forEach((vertex, i) => {
    Object.assign(vertex, rotatePointAround(seen[i] ?? vertex, middle, -(shape.rotation ?? 0)));
  });
}

function dragSolidVertex(shape: SolidShapeObject, key: string, from: Vec2, to: Vec2): void {
  const back = (point: Vec2) =>
    rotatePointAround(point, { x: shape.cx, y: shape.cy }, -(shape.rotation ?? 0));
  const [start, end] = [back(from), back(to)];
  const { dx, dy } = shape.vertexOffsets2D[key] ?? { dx: 0, dy: 0 };
  shape.vertexOffsets2D[key] = { dx: dx + end.x - start.x, dy: dy + end.y - start.y };
}

defineGesture("drag-vertex", {
  move(gesture, _event, world) {
    const { obj, idx, key, lastWorld } = gesture;
    if (obj.category === "3d") dragSolidVertex(obj, key, lastWorld, world);
    else if (isRound(obj.subtype)) dragRoundHandle(obj, idx, world);
    else dragPolygonCorner(obj, idx, world);
    gesture.lastWorld = world;
    afterChange(obj);
  },
  release: () => true,
});

// Lines of a table

/** Room that two neighbouring lines keep: page units, or a part of the table when that is more. */
const MIN_CELL = 14;
const MIN_CELL_PART = 0.04;

defineGesture("table-line", {
  move({ obj, kind, idx }, _event, world) {
    const { xs, ys, w, h } = tableGeometry(obj);
    const to = toUpright(obj, world);
    const [lines, fractions, total, at] =
      kind === "table_col" ? ([xs, obj.colF, w, to.x] as const) : ([ys, obj.rowF, h, to.y] as const);
    const low = lines[idx - 1];
    const high = lines[idx + 1];
    if (low === undefined || high === undefined || total <= 0) return;
    const room = Math.min(Math.max(MIN_CELL, MIN_CELL_PART * total), (high - low) / 2);
    const line = clamp(at, low + room, high - room);
    fractions[idx - 1] = (line - low) / total;
    fractions[idx] = (high - line) / total;
    afterChange(obj);
  },
  release: () => true,
});
