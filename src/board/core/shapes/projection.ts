/**
 * From a shape's record to the page: where its vertices are drawn and which edges join
 * them. Solids are seen without perspective; an edge all of whose faces look away from
 * the viewer is hidden and dashed.
 */
import type { Vec2 } from "../../../common/vec2";
import type { PlaneShapeObject, ShapeObject, SolidShapeObject, SolidVertex } from "../model";
import { isRound, isSegment, rotatePointAround } from "./catalogue";

export interface ProjectedVertex extends Vec2 {
  key: string;
  label: string;
  /** Offset of the label. */
  ldx: number;
  ldy: number;
  isAux?: boolean;
}

/** Also carries its place in the turned model: y up, z towards the viewer. */
interface ProjectedSolidVertex extends ProjectedVertex {
  x3d: number;
  y3d: number;
  z3d: number;
}

export interface ShapeEdge {
  p1: ProjectedVertex;
  p2: ProjectedVertex;
  k1: string;
  k2: string;
  dashed: boolean;
  isAux?: boolean;
}

/** The point about which a plane shape turns. */
export function get2DRawCenter(shape: PlaneShapeObject): Vec2 {
  if (isRound(shape.subtype)) return { x: shape.cx ?? 0, y: shape.cy ?? 0 };
  const count = shape.vertices.length || 1;
  let x = 0;
  let y = 0;
  for (const vertex of shape.vertices) {
    x += vertex.x;
    y += vertex.y;
  }
  return { x: x / count, y: y / count };
}

/** The point about which any shape turns. */
export const pivotOf = (shape: ShapeObject): Vec2 =>
  shape.category === "3d" ? { x: shape.cx, y: shape.cy } : get2DRawCenter(shape);

export const getProjectedVertices = (shape: ShapeObject): ProjectedVertex[] =>
  shape.category === "3d" ? projectSolid(shape) : projectPlane(shape);

function projectPlane(shape: PlaneShapeObject): ProjectedVertex[] {
  const center = get2DRawCenter(shape);
  return shape.vertices.map((vertex) => ({
    key: vertex.key,
    label: vertex.label,
    ...rotatePointAround(vertex, center, shape.rotation),
    ldx: vertex.ldx ?? 0,
    ldy: vertex.ldy ?? -14,
  }));
}

/** The solid's own vertex displacement, made by hand on the page. */
export function vertexOffset(shape: SolidShapeObject, key: string): { dx: number; dy: number } {
  const offsets = shape.vertexOffsets2D;
  return (offsets && Object.hasOwn(offsets, key) && offsets[key]) || { dx: 0, dy: 0 };
}

const LABEL_DISTANCE = 16;

function projectSolid(shape: SolidShapeObject): ProjectedSolidVertex[] {
  const center = { x: shape.cx, y: shape.cy };
  const cosYaw = Math.cos(shape.yaw || 0);
  const sinYaw = Math.sin(shape.yaw || 0);
  const cosPitch = Math.cos(shape.pitch || 0);
  const sinPitch = Math.sin(shape.pitch || 0);
  return shape.verts3D.map((vertex: SolidVertex) => {
    const x3d = vertex.x * cosYaw + vertex.z * sinYaw;
    const depth = vertex.z * cosYaw - vertex.x * sinYaw;
    const y3d = vertex.y * cosPitch - depth * sinPitch;
    const z3d = vertex.y * sinPitch + depth * cosPitch;
    const { dx, dy } = vertexOffset(shape, vertex.key);
    const raw = { x: shape.cx + x3d * shape.scaleX + dx, y: shape.cy - y3d * shape.scaleY + dy };
    const place = rotatePointAround(raw, center, shape.rotation);
    const outX = place.x - shape.cx;
    const outY = place.y - shape.cy;
    const reach = LABEL_DISTANCE / (Math.hypot(outX, outY) || 1);
    return {
      key: vertex.key,
      label: vertex.label,
      ...place,
      ldx: vertex.isAux ? 12 : outX * reach,
      ldy: vertex.isAux ? 13 : outY * reach,
      x3d,
      y3d,
      z3d,
      isAux: vertex.isAux === true,
    };
  });
}

const edge = (p1: ProjectedVertex, p2: ProjectedVertex, dashed: boolean): ShapeEdge => ({
  p1,
  p2,
  k1: p1.key,
  k2: p2.key,
  dashed,
});

export function getComputedEdges(shape: ShapeObject): ShapeEdge[] {
  if (shape.category === "3d") return solidEdges(shape);
  if (isRound(shape.subtype)) return [];
  const vertices = projectPlane(shape);
  const dashed = shape.dashStyle === "dashed";
  const [first, second] = vertices;
  if (isSegment(shape.subtype)) return first && second ? [edge(first, second, dashed)] : [];
  return vertices.map((vertex, i) => edge(vertex, vertices[(i + 1) % vertices.length] ?? vertex, dashed));
}

/** Inner lines of the solids without faces, by the order of their vertices. */
const AXES: ReadonlyMap<string, readonly (readonly [number, number])[]> = new Map([
  [
    "cone",
    [
      [0, 1],
      [1, 2],
    ],
  ],
  [
    "cylinder",
    [
      [0, 1],
      [1, 2],
    ],
  ],
  ["sphere", [[0, 1]]],
]);

function solidEdges(shape: SolidShapeObject): ShapeEdge[] {
  const vertices = projectSolid(shape);
  const edges = faceEdges(shape.faces, vertices);
  const inner = shape.faces.length > 0 ? shape.auxDashed : (AXES.get(shape.subtype) ?? []);
  for (const [i, j] of inner) {
    const a = vertices[i];
    const b = vertices[j];
    if (a && b) edges.push({ ...edge(a, b, true), isAux: true });
  }
  return edges;
}

/** Each side of a face once, in the order and direction in which the faces name them. */
function faceEdges(faces: readonly number[][], vertices: readonly ProjectedSolidVertex[]): ShapeEdge[] {
  const edges = new Map<string, ShapeEdge>();
  for (const face of faces) {
    const front = looksAtViewer(face, vertices);
    face.forEach((i, side) => {
      const j = face[(side + 1) % face.length] ?? i;
      const p1 = vertices[i];
      const p2 = vertices[j];
      if (!p1 || !p2) return;
      const key = i < j ? `${i}-${j}` : `${j}-${i}`;
      const known = edges.get(key);
      if (!known) edges.set(key, edge(p1, p2, !front));
      else if (front) known.dashed = false;
    });
  }
  return [...edges.values()];
}

function looksAtViewer(face: readonly number[], vertices: readonly ProjectedSolidVertex[]): boolean {
  const [a, b, c] = face.slice(0, 3).map((i) => vertices[i]);
  if (!a || !b || !c) return false;
  const normalZ = (b.x3d - a.x3d) * (c.y3d - a.y3d) - (b.y3d - a.y3d) * (c.x3d - a.x3d);
  return normalZ > 0.00001;
}
