/**
 * Which right angles of a figure in space get a mark: at most three, those that say most about the figure first.
 * A foot of a perpendicular says more than a vertical edge, and that more than a corner of the base.
 */
import { cross, dot, length, normalize3D, sub, type Vec3 } from "../../common/vec3";
import type { SceneState } from "../plane_model/scene";
import {
  type DrawCone,
  type DrawCylinder,
  type DrawingModel,
  type DrawPolyhedron,
  type RightAngleMark,
  shown,
} from "./drawing-model";
import { HULL_FLAVOR, spaceObjectsOf } from "./objects";

const MAX_MARKS = 3;
const PRIORITY = {
  footOnLine: 100,
  footOnPlane: 95,
  verticalEdge: 85,
  coneAxis: 80,
  cylinderAxis: 78,
  triangleBase: 72,
  quadrilateralBase: 65,
  /** A second one at a corner: "SA ⊥ (ABC)" is told by one, where "vuông tại B" has no other. */
  again: 60,
};

type Arms = readonly [Vec3, Vec3];
type Model = Pick<DrawingModel, "pointById" | "lines" | "planes" | "polyhedra" | "cones" | "cylinders">;

const isRight = (u: Vec3, v: Vec3, tolerance = 0.02): boolean => Math.abs(dot(u, v)) < tolerance;
const direction = (from: Vec3, to: Vec3): Vec3 | null => normalize3D(sub(to, from));

/** The right angles between lines from `vertex` to its neighbours, each direction counted once. */
function perpendicularPairsAt(vertex: Vec3, neighbours: readonly Vec3[]): Arms[] {
  const directions: Vec3[] = [];
  for (const neighbour of neighbours) {
    const ray = direction(vertex, neighbour);
    if (ray && !directions.some((known) => Math.abs(dot(known, ray)) > 0.999)) directions.push(ray);
  }
  return directions.flatMap((u, i) =>
    directions
      .slice(i + 1)
      // Places have four digits, and 89.5° in a figure that is free is no right angle.
      .filter((v) => isRight(u, v, 0.002))
      .map((v): Arms => [u, v]),
  );
}

class Marks {
  readonly list: RightAngleMark[] = [];
  private readonly marked = new Set<string>();

  add(id: string, vertex: Vec3, [dirA, dirB]: Arms, priority: number, isBare = false): void {
    const along = (u: Vec3, v: Vec3) => Math.abs(dot(u, v)) > 0.98;
    const isSame = (mark: RightAngleMark) =>
      length(sub(mark.vertex, vertex)) <= 0.001 &&
      ((along(dirA, mark.dirA) && along(dirB, mark.dirB)) ||
        (along(dirA, mark.dirB) && along(dirB, mark.dirA)));
    if (this.list.some(isSame)) return;
    this.list.push({ vertex, dirA, dirB, priority, ...(isBare ? { isBare } : {}) });
    this.marked.add(id);
  }

  has = (id: string): boolean => this.marked.has(id);
  isRepeated = (mark: RightAngleMark): boolean =>
    this.list.find((other) => length(sub(mark.vertex, other.vertex)) <= 0.001) !== mark;
}

/** The points that a point is joined to. */
type Neighbours = (id: string) => readonly Vec3[];

/** Less of a mark than this is a sliver on the screen. */
const LEAST_SEEN = 0.35;

/** Which of several marks can be read from where the viewer stands: the first that is no sliver, else the widest. */
class Sight {
  constructor(private readonly toViewer: Vec3) {}

  private widthOf = ([u, v]: Arms): number => Math.abs(dot(cross(u, v), this.toViewer));

  clearest(pairs: readonly Arms[]): Arms | undefined {
    return (
      pairs.find((arms) => this.widthOf(arms) > LEAST_SEEN) ??
      pairs.toSorted((one, other) => this.widthOf(other) - this.widthOf(one))[0]
    );
  }

  /** The way to a neighbour that is square to an axis. */
  wayAcross(axis: Vec3, from: Vec3, neighbours: readonly Vec3[]): Vec3 | undefined {
    const ways = neighbours.flatMap((neighbour) => direction(from, neighbour) ?? []);
    return this.clearest(ways.filter((way) => isRight(axis, way)).map((way): Arms => [axis, way]))?.[1];
  }
}

/** The most telling first. */
export function findRightAngles3d(scene: SceneState<"3d">, model: Model, toViewer: Vec3): RightAngleMark[] {
  const sight = new Sight(toViewer);
  const neighbours = neighboursIn(model);
  const marks = new Marks();
  markFeet(scene, model, neighbours, sight, marks);
  // Things without names, as a stack of bricks, are seen to be square.
  const isNamed = ({ vertexIds }: DrawPolyhedron) => vertexIds.some((id) => model.pointById.get(id)?.visible);
  const solids = shown(model.polyhedra).filter(isNamed);
  for (const solid of solids) markSquareCorner(solid, marks);
  for (const solid of solids) markVerticalEdges(solid, neighbours, model.lines, sight, marks);
  for (const cone of model.cones) markAxis(cone, cone.apex, PRIORITY.coneAxis, neighbours, sight, marks);
  for (const cylinder of model.cylinders)
    markAxis(cylinder, cylinder.topCenter, PRIORITY.cylinderAxis, neighbours, sight, marks);
  for (const solid of solids) if (solid.flavor !== HULL_FLAVOR) markBase(solid, neighbours, marks);
  const rankOf = (mark: RightAngleMark): number => (marks.isRepeated(mark) ? PRIORITY.again : mark.priority);
  return marks.list.toSorted((a, b) => rankOf(b) - rankOf(a)).slice(0, MAX_MARKS);
}

function neighboursIn({ lines, polyhedra, pointById }: Model): Neighbours {
  const edges = [...shown(lines), ...shown(polyhedra).flatMap((solid) => solid.edges)];
  return (id) => {
    const at = pointById.get(id)?.world;
    const isWithin = (a: Vec3, b: Vec3) =>
      at !== undefined && length(sub(at, a)) + length(sub(b, at)) < length(sub(b, a)) + 1e-6;
    const ends = edges.flatMap(({ p1Id, p2Id, a, b }) => [
      ...(p1Id === id ? [b] : []),
      ...(p2Id === id ? [a] : []),
    ]);
    // A diagonal runs through the middle of a base.
    const passing = edges.flatMap(({ p1Id, p2Id, a, b }) =>
      p1Id !== id && p2Id !== id && isWithin(a, b) ? [a, b] : [],
    );
    return [...ends, ...passing];
  };
}

function markFeet(
  scene: SceneState<"3d">,
  { pointById, planes }: Model,
  neighbours: Neighbours,
  sight: Sight,
  marks: Marks,
): void {
  const at = (id: string) => pointById.get(id)?.world;
  /** Along the line through two points. */
  const along = (foot: Vec3, a: Vec3 | undefined, b: Vec3 | undefined) =>
    a && b && (direction(foot, b) ?? direction(foot, a));
  for (const { id, visible, attrs } of spaceObjectsOf(scene, "point3d")) {
    const { constraint } = attrs;
    if (!visible && !/^(?:commonPerpFoot|perpFootLine)$/.test(constraint.kind)) continue;
    const foot = at(id);
    if (!foot) continue;
    if (constraint.kind === "commonPerpFoot") {
      const side = along(foot, at(constraint.a1), at(constraint.b1));
      const across = side && sight.wayAcross(side, foot, neighbours(id));
      if (across) marks.add(id, foot, [side, across], PRIORITY.footOnLine);
    } else if (constraint.kind === "perpFootLine" || constraint.kind === "perpFootPlane") {
      const from = at(constraint.from);
      const up = from && direction(foot, from);
      if (!up) continue;
      if (constraint.kind === "perpFootLine") {
        const aside = along(foot, at(constraint.a), at(constraint.b));
        const isBare = [constraint.a, constraint.b].every((end) => pointById.get(end)?.visible === false);
        if (aside && isRight(up, aside)) marks.add(id, foot, [up, aside], PRIORITY.footOnLine, isBare);
        continue;
      }
      const aside = sight.wayAcross(up, foot, neighbours(id));
      const [corner, next] = shown(planes).find((plane) => plane.id === constraint.plane)?.corners ?? [];
      const side = aside ?? (corner && next && direction(corner, next));
      if (side) marks.add(id, foot, [up, side], PRIORITY.footOnPlane, !aside);
    }
  }
}

/** "SA, SB, SC đôi một vuông góc" */
function markSquareCorner({ vertices, vertexIds }: DrawPolyhedron, marks: Marks): void {
  if (vertices.length !== 4) return;
  for (const [i, vertex] of vertices.entries()) {
    const pairs = perpendicularPairsAt(vertex, vertices.toSpliced(i, 1));
    if (pairs.length === 3)
      for (const arms of pairs) marks.add(vertexIds[i]!, vertex, arms, PRIORITY.verticalEdge);
  }
}

/** Where an upright edge stands on the base: once for a prism, whose edges are all alike. */
function markVerticalEdges(
  solid: DrawPolyhedron,
  neighbours: Neighbours,
  lines: Model["lines"],
  sight: Sight,
  marks: Marks,
): void {
  const limit = solid.flavor === "prism" ? 1 : 2;
  const rise = ([u, v]: Arms) => Math.max(u.z, v.z);
  const isPrism = solid.flavor === "prism" || solid.flavor === "box";
  for (const [i, id] of solid.vertexIds.entries()) {
    const vertex = solid.vertices[i];
    if (!vertex) continue;
    // In a leaning prism "A'H vuông góc với (ABC)" stands in H, on a line through it. An apex above the middle is only usual.
    const below = isPrism ? neighbours(id) : [];
    const foot = below.find((end) => (direction(vertex, end)?.z ?? 0) < -0.985);
    const up = foot && !solid.vertices.includes(foot) && direction(foot, vertex);
    const through = [...shown(lines), ...solid.edges].filter(
      ({ a, b }) => up && length(sub(a, foot)) + length(sub(foot, b)) < length(sub(a, b)) + 1e-6,
    );
    const aside =
      up &&
      sight.wayAcross(
        up,
        foot,
        through.flatMap(({ a, b }) => [a, b]),
      );
    if (up && aside) marks.add(id, foot, [up, aside], PRIORITY.verticalEdge);
    const pairs = perpendicularPairsAt(vertex, neighbours(id))
      .filter((arms) => rise(arms) > 0.985)
      .sort((a, b) => rise(b) - rise(a));
    const clearest = sight.clearest(pairs);
    // At one corner the first mark counts.
    const upright = clearest ? [clearest, ...pairs.filter((arms) => arms !== clearest)].slice(0, limit) : [];
    for (const arms of upright) marks.add(id, vertex, arms, PRIORITY.verticalEdge);
    if (upright.length === limit) return;
  }
}

function markAxis(
  { baseCenter, baseCenterId, visible }: DrawCone | DrawCylinder,
  end: Vec3,
  priority: number,
  neighbours: Neighbours,
  sight: Sight,
  marks: Marks,
): void {
  const axis = visible && direction(baseCenter, end);
  if (!axis) return;
  const radius = sight.wayAcross(axis, baseCenter, neighbours(baseCenterId));
  if (radius) marks.add(baseCenterId, baseCenter, [axis, radius], priority);
}

/** The right angle of a triangle, the two of a right trapezoid. A rectangle is seen to be one without marks. */
function markBase(solid: DrawPolyhedron, neighbours: Neighbours, marks: Marks): void {
  const [base] = solid.faces;
  // A tent lies on one of its walls: its first face is upright.
  if (!base || (solid.vertices.length > 4 && Math.abs(base.normal.z) < 0.5)) return;
  const corners = base.vertexIndices.flatMap((v) => {
    const [id, vertex] = [solid.vertexIds[v], solid.vertices[v]];
    if (!id || !vertex) return [];
    const isLevel = (arm: Vec3) => Math.abs(arm.z) < 0.2;
    const arms = perpendicularPairsAt(vertex, neighbours(id)).find((pair) => pair.every(isLevel));
    return [{ id, vertex, arms }];
  });
  const right = corners.flatMap(({ id, vertex, arms }) => (arms ? [{ id, vertex, arms }] : []));
  if (corners.length === 3) {
    const corner = right.find(({ id }) => !marks.has(id));
    if (corner) marks.add(corner.id, corner.vertex, corner.arms, PRIORITY.triangleBase);
  }
  if (corners.length === 4 && right.length === 2) {
    for (const { id, vertex, arms } of right) {
      if (!marks.has(id)) marks.add(id, vertex, arms, PRIORITY.quadrilateralBase);
    }
  }
}
