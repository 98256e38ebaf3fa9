/**
 * What holds points, segment ends and angle marks to the geometry under them: an anchor
 * names its target by id, and every edit lets the attached positions follow.
 */
import { distance, lerp, type Vec2 } from "../../../common/vec2";
import type { BoardObject, MagneticSnap, ObjectBounds, ShapeAnchor, ShapeObject } from "../model";
import { isRound } from "./catalogue";
import { getComputedEdges, getProjectedVertices, type ShapeEdge } from "./projection";
import { isCurvedSolid } from "./solids";

export function getShapeBounds(shape: ShapeObject): ObjectBounds {
  if (shape.category === "3d" && isCurvedSolid(shape.subtype)) {
    const { cx, cy, scaleX, scaleY } = shape;
    return { x: cx - scaleX, y: cy - scaleY, w: 2 * scaleX, h: 2 * scaleY };
  }
  const vertices = getProjectedVertices(shape);
  const [first, second] = vertices;
  if (!first) return { x: 0, y: 0, w: 40, h: 40 };
  if (shape.category === "2d" && isRound(shape.subtype) && second) {
    // Square, so that the outline stays inside at any turn.
    const reach =
      shape.subtype === "circle" ? distance(first, second) : Math.max(shape.rx ?? 50, shape.ry ?? 35);
    return { x: first.x - reach, y: first.y - reach, w: 2 * reach, h: 2 * reach };
  }
  const xs = vertices.map((vertex) => vertex.x);
  const ys = vertices.map((vertex) => vertex.y);
  const x = Math.min(...xs);
  const y = Math.min(...ys);
  return { x, y, w: Math.max(16, Math.max(...xs) - x), h: Math.max(16, Math.max(...ys) - y) };
}

/** Finds the objects that anchors name. */
type Find = (id: string) => BoardObject | undefined;

function anchorPosition(anchor: ShapeAnchor | null | undefined, find: Find): Vec2 | null {
  const target = anchor ? find(anchor.objId) : undefined;
  if (!anchor || !target) return null;
  if (anchor.kind === "point_obj") return target.type === "point" ? { x: target.x, y: target.y } : null;
  if (target.type !== "shape") return null;
  const vertices = getProjectedVertices(target);
  const vertex = (key: string): Vec2 | undefined => vertices.find((candidate) => candidate.key === key);
  if (anchor.kind === "shape_vertex") {
    const at = vertex(anchor.key);
    return at ? { x: at.x, y: at.y } : null;
  }
  const from = vertex(anchor.k1);
  const to = vertex(anchor.k2);
  return from && to ? lerp(from, to, anchor.t ?? 0.5) : null;
}

/** Where an anchor is now; null when what it names is gone. */
export const resolveAnchor = (
  anchor: ShapeAnchor | null | undefined,
  objects: readonly BoardObject[],
): Vec2 | null => anchorPosition(anchor, (id) => objects.find((object) => object.id === id));

/** The anchors that an object has, set ones only. */
export function anchorsOf(object: BoardObject): ShapeAnchor[] {
  const held =
    object.type === "point"
      ? [object.anchor]
      : object.type === "dyn_segment"
        ? [object.anchor1, object.anchor2]
        : object.type === "angle_mark"
          ? [object.p1.anchor, object.v.anchor, object.p2.anchor]
          : [];
  return held.filter((anchor) => anchor != null);
}

/** Moves every attached point, segment end and point of an angle mark onto its anchor. */
export function syncLinkedGeometry(objects: readonly BoardObject[]): void {
  const attached = objects.filter(
    (object) =>
      (object.type === "point" && object.anchor) ||
      (object.type === "dyn_segment" && (object.anchor1 || object.anchor2)) ||
      object.type === "angle_mark",
  );
  if (attached.length === 0) return;
  const byId = new Map<string, BoardObject>();
  for (const object of objects) if (!byId.has(object.id)) byId.set(object.id, object);
  const find: Find = (id) => byId.get(id);
  // A segment may hang on a point that hangs on a shape further down the list.
  for (let pass = 0; pass < 2; pass++) {
    for (const object of attached) {
      if (object.type === "point") {
        Object.assign(object, anchorPosition(object.anchor, find));
      } else if (object.type === "dyn_segment") {
        const start = anchorPosition(object.anchor1, find);
        const end = anchorPosition(object.anchor2, find);
        if (start) Object.assign(object, { x1: start.x, y1: start.y });
        if (end) Object.assign(object, { x2: end.x, y2: end.y });
      } else if (object.type === "angle_mark") {
        for (const point of [object.p1, object.v, object.p2]) {
          Object.assign(point, anchorPosition(point.anchor, find));
        }
      }
    }
  }
}

/** What a position near the pointer sticks to: a point, else a vertex, else an edge. */
export function findMagneticSnap(
  objects: readonly BoardObject[],
  pointer: Vec2,
  radius = 16,
): MagneticSnap | null {
  const fromTop = [...objects].reverse();
  const shapes = fromTop.filter((object): object is ShapeObject => object.type === "shape");
  return (
    snapToPoint(fromTop, pointer, radius) ??
    snapToVertex(shapes, pointer, radius) ??
    snapToEdge(shapes, pointer, radius)
  );
}

function snapToPoint(objects: readonly BoardObject[], pointer: Vec2, radius: number): MagneticSnap | null {
  for (const object of objects) {
    if (object.type !== "point" || distance(object, pointer) > radius) continue;
    const anchor = { kind: "point_obj", objId: object.id } as const;
    return { x: object.x, y: object.y, hint: `Điểm ${object.label ?? ""}`, anchor };
  }
  return null;
}

function snapToVertex(shapes: readonly ShapeObject[], pointer: Vec2, radius: number): MagneticSnap | null {
  for (const shape of shapes) {
    const vertex = getProjectedVertices(shape).find((at) => distance(at, pointer) <= radius);
    if (!vertex) continue;
    const { x, y, key, label } = vertex;
    const anchor = { kind: "shape_vertex", objId: shape.id, key } as const;
    return { x, y, hint: label ? `Đỉnh ${label}` : "Đỉnh", anchor };
  }
  return null;
}

/** Fractions of an edge that attract, in the order in which they are tried. */
const FRACTIONS = [
  { at: 1 / 2, within: 0.075, name: "Trung điểm" },
  { at: 1 / 3, within: 0.05, name: "1/3" },
  { at: 2 / 3, within: 0.05, name: "2/3" },
];
const MIN_EDGE = 10;
/** The ends of an edge belong to its vertices. */
const EDGE_END = 0.06;

function snapToEdge(shapes: readonly ShapeObject[], pointer: Vec2, radius: number): MagneticSnap | null {
  let best: MagneticSnap | null = null;
  let nearest = radius;
  for (const shape of shapes) {
    for (const edge of getComputedEdges(shape)) {
      const foot = footOnEdge(edge, pointer);
      if (!foot || foot.distance > nearest) continue;
      nearest = foot.distance;
      const { k1, k2 } = edge;
      const fraction = FRACTIONS.find(({ at, within }) => Math.abs(foot.t - at) <= within);
      const t = fraction?.at ?? foot.t;
      best = {
        ...lerp(edge.p1, edge.p2, t),
        hint: `${fraction?.name ?? "Thuộc"} ${k1}${k2}`,
        anchor: { kind: "shape_edge", objId: shape.id, k1, k2, t },
      };
    }
  }
  return best;
}

function footOnEdge({ p1, p2 }: ShapeEdge, pointer: Vec2): { t: number; distance: number } | null {
  const dx = p2.x - p1.x;
  const dy = p2.y - p1.y;
  const square = dx * dx + dy * dy;
  if (square < MIN_EDGE * MIN_EDGE) return null;
  const t = ((pointer.x - p1.x) * dx + (pointer.y - p1.y) * dy) / square;
  if (t < EDGE_END || t > 1 - EDGE_END) return null;
  return { t, distance: distance(pointer, lerp(p1, p2, t)) };
}
