/**
 * The handles of the one selected object: which it has, where they are and which of them
 * is under a point. Their sizes and distances are screen pixels, so they look and feel the
 * same at every zoom.
 */
import { distance, type Vec2 } from "../../common/vec2";
import type { CornerKey } from "./gesture";
import { isBoxed } from "./kinds";
import type { BoardObject, FigureObject, ObjectBounds, SolidShapeObject, TableObject } from "./model";
import { getObjectBounds, growBox } from "./object-geometry";
import { isSegment } from "./shapes/catalogue";
import { getProjectedVertices } from "./shapes/projection";
import { state } from "./state";
import { tableGeometry } from "./tables";
import { toUpright } from "./upright";

export interface CornerHandle extends Vec2 {
  key: CornerKey;
}

interface VertexHandle extends Vec2 {
  /** The vertex's place among the projected ones. */
  idx: number;
  key: string;
}

export interface SelectionHandles {
  /** Absent when nothing is selected. */
  box?: ObjectBounds;
  del?: Vec2;
  corners: CornerHandle[];
  rotate2D: Vec2 | null;
  orbit3D: Vec2 | null;
  vertices: VertexHandle[];
}

export type ControlHandleHit =
  | { kind: "delete" | "orbit_3d" | "rotate_2d" }
  | { kind: "drag_vertex"; idx: number; key: string }
  | { kind: "resize_corner"; corner: CornerKey }
  | { kind: "table_col" | "table_row"; idx: number };

/** Room between an object and its frame. */
const FRAME_GAP = 10;

export const cornersOf = ({ x, y, w, h }: ObjectBounds): CornerHandle[] => [
  { key: "nw", x, y },
  { key: "ne", x: x + w, y },
  { key: "se", x: x + w, y: y + h },
  { key: "sw", x, y: y + h },
];

/** A line is held by its two ends and has no frame. */
export const isHeldByEnds = (object: BoardObject): boolean =>
  object.type === "shape" && isSegment(object.subtype);

export const turnsInSpace = (object: BoardObject): object is SolidShapeObject | FigureObject =>
  (object.type === "shape" && object.category === "3d") ||
  (object.type === "figure" && object.mode3 !== false);

export function getControlHandlesForSelected(object: BoardObject | null | undefined): SelectionHandles {
  const bounds = getObjectBounds(object);
  if (!object || !bounds) return { corners: [], rotate2D: null, orbit3D: null, vertices: [] };
  const px = 1 / state.zoom;
  const box = growBox(bounds, FRAME_GAP * px);
  const right = box.x + box.w;
  const hasBox = isBoxed(object);
  const isTurned = object.type === "shape" && !isHeldByEnds(object);
  return {
    box,
    ...((hasBox || object.type === "text") && { del: { x: right + 20 * px, y: box.y - 20 * px } }),
    corners: isTurned || hasBox ? cornersOf(box) : [],
    rotate2D: isTurned ? { x: box.x + box.w / 2, y: box.y - 26 * px } : null,
    orbit3D: turnsInSpace(object) ? { x: right + 18 * px, y: box.y + 14 * px } : null,
    vertices: vertexHandles(object),
  };
}

function vertexHandles(object: BoardObject): VertexHandle[] {
  if (object.type !== "shape") return [];
  return getProjectedVertices(object).flatMap(({ x, y, key, isAux }, idx) =>
    isAux ? [] : [{ idx, key, x, y }],
  );
}

/** The reach of each handle is larger than its drawing, for fingers. The first match wins. */
export function hitTestSelectedControls(
  object: BoardObject | null | undefined,
  point: Vec2,
): ControlHandleHit | null {
  if (!object) return null;
  const { del, orbit3D, rotate2D, vertices, corners } = getControlHandlesForSelected(object);
  const near = (at: Vec2 | null | undefined, pixels: number): boolean =>
    at != null && distance(at, point) <= pixels / state.zoom;
  if (near(del, 15)) return { kind: "delete" };
  if (near(orbit3D, 22)) return { kind: "orbit_3d" };
  if (near(rotate2D, 13)) return { kind: "rotate_2d" };
  const vertex = vertices.find((at) => near(at, 10));
  if (vertex) return { kind: "drag_vertex", idx: vertex.idx, key: vertex.key };
  const corner = corners.find((at) => near(at, 9));
  if (corner) return { kind: "resize_corner", corner: corner.key };
  return object.type === "table" ? hitTableLine(object, point) : null;
}

/** The inner lines of a table; its outer edges move it as a whole. */
function hitTableLine(table: TableObject, point: Vec2): ControlHandleHit | null {
  const { x, y } = toUpright(table, point);
  const reach = 6 / state.zoom;
  const grid = tableGeometry(table);
  const inner = (lines: readonly number[], at: number): number =>
    lines.findIndex((line, i) => i > 0 && i < lines.length - 1 && Math.abs(line - at) <= reach);
  const within = (at: number, start: number, length: number): boolean =>
    at >= start - reach && at <= start + length + reach;
  const column = within(y, grid.y, grid.h) ? inner(grid.xs, x) : -1;
  if (column > 0) return { kind: "table_col", idx: column };
  const row = within(x, grid.x, grid.w) ? inner(grid.ys, y) : -1;
  return row > 0 ? { kind: "table_row", idx: row } : null;
}
