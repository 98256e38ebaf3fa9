/** How large things are drawn that have no end, and from where the figure is seen. */
import { add, cross, dot, length, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { getCameraBasis } from "../../../figure/view";
import { along, perpendicularBasis } from "../../space_model/geometry";
import { footOnPlane } from "./relations";
import type { Line, Plane } from "./things";

const CLOSE = 1e-4;

/** The points of a figure and how far they reach around their middle. */
export class Extent {
  readonly middle: Vec3;
  readonly size: number;

  constructor(readonly points: readonly Vec3[]) {
    this.middle = points.length > 0 ? scale(points.reduce(add), 1 / points.length) : vec3(0, 0, 0);
    this.size = Math.max(1.5, ...points.map((point) => length(sub(point, this.middle))));
  }

  /** The ends of a piece of the line around all points on it. */
  pieceOf({ at, along: way }: Line): readonly [Vec3, Vec3] {
    const on = this.points
      .filter((point) => length(cross(sub(point, at), way)) < CLOSE * this.size)
      .map((point) => dot(sub(point, at), way));
    const nearest = dot(sub(this.middle, at), way);
    const [low, high] = on.length > 0 ? [Math.min(...on), Math.max(...on)] : [nearest, nearest];
    const more = Math.max(0.25 * this.size, 0.6 * this.size - (high - low) / 2);
    return [along(at, way, low - more), along(at, way, high + more)];
  }

  /** The corners of a piece of the plane about all points in it. */
  patchOf(plane: Plane): readonly Vec3[] {
    const held = this.points.filter(
      (point) => Math.abs(dot(plane.normal, point) - plane.offset) < CLOSE * this.size,
    );
    const [u, v] = axesIn(plane);
    const places = held.length > 0 ? held : [footOnPlane(this.middle, plane)];
    const sides = [u, v].map((way) => {
      const on = places.map((point) => dot(point, way));
      const [low, high] = [Math.min(...on), Math.max(...on)];
      const more = Math.max(0.25 * this.size, 0.5 * this.size - (high - low) / 2);
      return [low - more, high + more] as const;
    });
    const [[left, right], [near, far]] = sides as [readonly [number, number], readonly [number, number]];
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

/** Points around a circle in space. */
export function rimOf(centre: Vec3, normal: Vec3, radius: number, count: number): Vec3[] {
  const { basis1, basis2 } = perpendicularBasis(normal);
  return Array.from({ length: count }, (_, i) => {
    const angle = (2 * Math.PI * i) / count;
    return along(along(centre, basis1, radius * Math.cos(angle)), basis2, radius * Math.sin(angle));
  });
}

// ---------------------------------------------------------------------------------------------------------------
// The view

export interface Sight {
  readonly points: readonly Vec3[];
  /** Of lines and of normals of planes, each of length 1. */
  readonly lines: readonly Vec3[];
  readonly normals: readonly Vec3[];
}

/** The x axis comes towards the viewer and to the left, y goes to the right. */
const USUAL = { th: -2, ph: 0.35 };
const YAWS = Array.from({ length: 13 }, (_, i) => -2.75 + 0.085 * i);
const PITCHES = [0.2, 0.28, 0.35, 0.42, 0.5];

/** Lines are seen from the side, planes not along themselves, and no point hides another. */
export function chooseView({ points, lines, normals }: Sight): { th: number; ph: number } {
  const { size } = new Extent(points);
  const scoreOf = (th: number, ph: number): number => {
    const { right, up, view } = getCameraBasis(th, ph);
    const [across, upward, towards] = [right, up, view].map(([x, y, z]) => vec3(x, y, z)) as [
      Vec3,
      Vec3,
      Vec3,
    ];
    const sides = lines.map((line) => Math.hypot(dot(line, across), dot(line, upward)));
    const open = normals.map((normal) => Math.abs(dot(normal, towards)));
    const gaps = points.flatMap((p, i) =>
      points.slice(i + 1).map((q) => {
        const way = sub(q, p);
        return length(way) < CLOSE * size ? 1 : Math.hypot(dot(way, across), dot(way, upward)) / size;
      }),
    );
    const least = (values: readonly number[], enough: number) => Math.min(enough, ...values) / enough;
    const change = Math.abs(th - USUAL.th) + Math.abs(ph - USUAL.ph);
    return 2 * least(sides, 0.5) + 1.5 * least(open, 0.35) + 1.5 * least(gaps, 0.25) - 0.4 * change;
  };
  let best = { ...USUAL, score: scoreOf(USUAL.th, USUAL.ph) };
  for (const th of YAWS)
    for (const ph of PITCHES) {
      const score = scoreOf(th, ph);
      if (score > best.score + 1e-9) best = { th, ph, score };
    }
  return { th: Math.round(best.th * 1000) / 1000, ph: best.ph };
}
