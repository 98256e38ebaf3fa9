/** How large things are drawn that have no end, and from where the figure is seen. */
import { distanceToSegment, vec2 } from "../../../common/vec2";
import { add, cross, dot, length, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { getCameraBasis } from "../../../figure/view";
import { along, unit } from "../../space_model/geometry";
import { footOnPlane } from "../../story/relations";
import type { Line, Plane } from "../../story/things";

const CLOSE = 1e-4;

/** The points of a figure and how far they reach. */
export class Extent {
  readonly middle: Vec3;
  readonly size: number;

  constructor(readonly points: readonly Vec3[]) {
    this.middle = points.length > 0 ? scale(points.reduce(add), 1 / points.length) : vec3(0, 0, 0);
    // The axes are always there, so that a figure of one point is no speck beside them.
    const origin = length(this.middle) / 2;
    this.size = Math.max(1.5, origin, ...points.map((point) => length(sub(point, this.middle))));
  }

  /** The ends of a piece of the line around all points on it. */
  pieceOf({ at, along: way }: Line): readonly [Vec3, Vec3] {
    const on = this.points.filter((point) => length(cross(sub(point, at), way)) < CLOSE * this.size);
    const shares = (on.length > 0 ? on : [this.middle]).map((point) => dot(sub(point, at), way));
    const [from, to] = this.stretch(shares, 0.3, 0.8);
    return [along(at, way, from), along(at, way, to)];
  }

  /** From the lowest to the highest, and `beyond` on both sides or up to `half`, which are sizes of the figure. */
  private stretch(on: readonly number[], beyond: number, half: number): readonly [number, number] {
    const [low, high] = [Math.min(...on), Math.max(...on)];
    const more = Math.max(beyond * this.size, half * this.size - (high - low) / 2);
    return [low - more, high + more];
  }

  /** The corners of a piece of the plane about all points in it, the origin among them. */
  patchOf(plane: Plane): readonly Vec3[] {
    const held = [...this.points, vec3(0, 0, 0)].filter(
      (point) => Math.abs(dot(plane.normal, point) - plane.offset) < CLOSE * this.size,
    );
    const [u, v] = axesIn(plane);
    const places = held.length > 0 ? held : [footOnPlane(this.middle, plane)];
    const reachAlong = (way: Vec3) => places.map((point) => dot(point, way));
    const [left, right] = this.stretch(reachAlong(u), 0.2, 0.6);
    const [near, far] = this.stretch(reachAlong(v), 0.2, 0.6);
    const at = (x: number, y: number) =>
      add(scale(plane.normal, plane.offset), add(scale(u, x), scale(v, y)));
    return [at(left, near), at(right, near), at(right, far), at(left, far)];
  }
}

/** One level, the other rising, as one draws a plane by hand. */
function axesIn({ normal }: Plane): readonly [Vec3, Vec3] {
  const level = cross(vec3(0, 0, 1), normal);
  if (length(level) < 1e-3) return [vec3(1, 0, 0), vec3(0, 1, 0)];
  const u = scale(level, 1 / length(level));
  return [u, cross(normal, u)];
}

// ---------------------------------------------------------------------------------------------------------------
// The view

interface Sight {
  readonly points: readonly Vec3[];
  /** Of lines and of normals of planes, each of length 1. */
  readonly lines: readonly Vec3[];
  readonly normals: readonly Vec3[];
  /** From where to where lines are drawn, the axes last */
  readonly sides: readonly (readonly [Vec3, Vec3])[];
}

/** The x axis comes towards the viewer and to the left, y goes to the right. */
const USUAL = { th: -2, ph: 0.35 };
const YAWS = Array.from({ length: 13 }, (_, i) => Math.round(-2750 + 85 * i) / 1000);
const PITCHES = [0.2, 0.28, 0.35, 0.42, 0.5];

export interface View {
  readonly th: number;
  readonly ph: number;
}

/** Lines are seen from the side, planes not along themselves, and no point hides another or seems to lie on a line. */
export function chooseView({ points, lines, normals, sides: drawn }: Sight): View {
  const { size } = new Extent(points);
  const beside = drawn.map((ends) => {
    const way = unit(sub(ends[1], ends[0]));
    return { ends, off: points.filter((point) => length(cross(way, sub(point, ends[0]))) > CLOSE * size) };
  });
  const scoreOf = (view: View): number => {
    const { across, upward, towards } = cameraOf(view);
    const spread = (way: Vec3) => Math.hypot(dot(way, across), dot(way, upward));
    const sides = lines.map(spread);
    const open = normals.map((normal) => Math.abs(dot(normal, towards)));
    const gaps = points.flatMap((p, i) =>
      points.slice(i + 1).map((q) => (length(sub(q, p)) < CLOSE * size ? 1 : spread(sub(q, p)) / size)),
    );
    const flat = (place: Vec3) => vec2(dot(place, across), dot(place, upward));
    const seen = new Map(points.map((point) => [point, flat(point)]));
    const misses = beside.flatMap(({ ends, off }) => {
      const [from, to] = ends.map(flat);
      return off.map((point) => distanceToSegment(seen.get(point)!, from!, to!) / size);
    });
    const least = (values: readonly number[], enough: number) => Math.min(enough, ...values) / enough;
    const change = Math.abs(view.th - USUAL.th) + Math.abs(view.ph - USUAL.ph);
    return (
      2 * least(sides, 0.5) +
      1.5 * least(open, 0.35) +
      1.5 * least(gaps, 0.25) +
      least(misses, 0.12) -
      0.4 * change
    );
  };
  let best = { view: USUAL, score: scoreOf(USUAL) };
  for (const th of YAWS)
    for (const ph of PITCHES) {
      const score = scoreOf({ th, ph });
      if (score > best.score + 1e-9) best = { view: { th, ph }, score };
    }
  return best.view;
}

/** Of length 1 each: to the right and up on the screen, and out of it. */
export function cameraOf({ th, ph }: View): Record<"across" | "upward" | "towards", Vec3> {
  const { right, up, view } = getCameraBasis(th, ph);
  const [across, upward, towards] = [right, up, view].map(([x, y, z]) => vec3(x, y, z)) as [Vec3, Vec3, Vec3];
  return { across, upward, towards };
}

export interface Label {
  readonly text: string;
  /** Where it may stand, the best place first. */
  readonly places: readonly Vec3[];
}

/** Each label where it keeps clear of the points and of the labels before it. */
export function placeLabels(labels: readonly Label[], points: readonly Vec3[], view: View): Vec3[] {
  const { across, upward } = cameraOf(view);
  const taken = [...points];
  const gap = (p: Vec3, q: Vec3) => Math.hypot(dot(sub(p, q), across), dot(sub(p, q), upward));
  const { size } = new Extent(points);
  return labels.map(({ places }) => {
    const roomAt = (place: Vec3) => Math.min(0.45 * size, ...taken.map((other) => gap(place, other)));
    const best = places.reduce((one, other) => (roomAt(other) > roomAt(one) + 0.02 * size ? other : one));
    taken.push(best);
    return best;
  });
}
