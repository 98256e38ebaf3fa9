/** How a circuit holds together: symbols settle on wires, wires meet, and dots mark where they branch. */
import { distance, distanceToSegment, lerp, sub } from "../../common/vec2";
import { type Surface, spot } from "../canvas";
import { atAngle, direction, segHit, turnBetween } from "../geometry";
import { type Component, elementsOf, type Point, type Scene, type Wire } from "../model";
import { nearestSeg, slope } from "../surfaces";
import { terminals } from "./symbols";

/** How near a symbol comes to a wire, and the end of a wire to an end or to the middle of another. */
const SYMBOL_REACH = 22;
const END_REACH = 14;
const WIRE_REACH = 10;
/** Wires closer than this to upright or level, as a slope, become so: about 15 degrees. */
const STRAIGHT = 0.27;

const HALF_CELL = 10;
const toGrid = (value: number): number => Math.round(value / HALF_CELL) * HALF_CELL;

/** On the nearest wire and along it, or just there. */
export function snapComp(component: Pick<Component, "p" | "ang" | "onWire">, at: Point, scene: Scene): void {
  const found = nearestSeg(at, elementsOf(scene, "wire"), SYMBOL_REACH);
  component.p = found?.p ?? at;
  component.onWire = found !== null;
  if (found) component.ang = slope(found.line);
}

/** Where wires can end: ends of others, points, terminals. */
const wirePoints = (scene: Scene, moved: Wire | undefined, end: "a" | "b"): Point[] =>
  scene.flatMap((element) => {
    if (element.type === "wire")
      return element === moved ? [end === "a" ? element.b : element.a] : [element.a, element.b];
    if (element.type === "dot") return [element.p];
    return element.type === "comp" ? terminals(element) : [];
  });

/** Level or upright, when the way there from `start` nearly is. */
function straighten(at: Point, start: Point): Point {
  const { x, y } = at;
  const [dx, dy] = [Math.abs(x - start.x), Math.abs(y - start.y)];
  if (dy < STRAIGHT * dx) return { x, y: start.y };
  return dx < STRAIGHT * dy ? { x: start.x, y } : at;
}

/**
 * Where the end of a wire goes when the pointer is at some place: to a joint, onto another wire,
 * or to the grid. `start` is the wire's other end.
 */
export function snapWireEnd(at: Point, scene: Scene, moved?: Wire, end: "a" | "b" = "b"): Point {
  const joint = wirePoints(scene, moved, end).find((point) => distance(point, at) < END_REACH);
  if (joint) return joint;
  const start = moved && (end === "a" ? moved.b : moved.a);
  const others = elementsOf(scene, "wire").filter((wire) => wire !== moved);
  const landed = nearestSeg(at, others, WIRE_REACH);
  const free = landed?.p ?? { x: toGrid(at.x), y: toGrid(at.y) };
  if (!start) return free;
  const straight = straighten(free, start);
  if (!landed || straight === free) return straight;
  // It comes straight to the wire that it has reached, but not off it.
  const { a, b } = landed.line;
  const met = segHit(start, sub(straight, start), a, b);
  const meeting = met && lerp(a, b, met.u);
  return meeting && distance(meeting, at) < END_REACH ? meeting : free;
}

/** How near points are that count as one. */
const SAME = 2;
const near = (p: Point, q: Point): boolean => distance(p, q) <= SAME;

/** The places where at least three wires meet, or one ends on another, and nobody has put a point. */
export function junctions(scene: Scene): Point[] {
  const wires = elementsOf(scene, "wire");
  const points = elementsOf(scene, "dot");
  const found: Point[] = [];
  for (const p of wires.flatMap(({ a, b }) => [a, b])) {
    if (found.some((other) => near(p, other)) || points.some((point) => distance(point.p, p) <= 3)) continue;
    const branches = wires.map(({ a, b }) => {
      if (near(a, p) || near(b, p)) return 1;
      return distanceToSegment(p, a, b) < 1.5 ? 2 : 0;
    });
    if (branches.reduce<number>((sum, count) => sum + count, 0) >= 3) found.push(p);
  }
  return found;
}

export function autoJunctions(surface: Surface, scene: Scene): void {
  for (const p of junctions(scene)) spot(surface, p, 4);
}

/** From a point to where the fewest wires are in the way, rather up and to the right. */
export function freeSide(p: Point, scene: Scene): Point {
  const ways = elementsOf(scene, "wire").flatMap(({ a, b }) =>
    distanceToSegment(p, a, b) < SAME
      ? [a, b].filter((end) => !near(end, p)).map((end) => direction(p, end))
      : [],
  );
  const room = (side: number): number =>
    Math.min(Math.PI / 2, ...ways.map((way) => Math.abs(turnBetween(side, way))));
  const sides = [-1, -3, 1, 3, -2, 4, 0, 2].map((eighth) => (eighth * Math.PI) / 4);
  const best = sides.reduce((found, side) => (room(side) > room(found) + 0.01 ? side : found));
  return atAngle({ x: 0, y: 0 }, best, 1);
}
