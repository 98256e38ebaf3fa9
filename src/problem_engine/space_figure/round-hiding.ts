/**
 * What cones, cylinders and spheres hide of the lines in a figure, for the view that the figure opens with. Polyhedra hide
 * their edges themselves, whichever way the figure is turned.
 */

import { clamp } from "../../common/number";
import { cross, distance, dot, length, lerp, sub, type Vec3, vec3 } from "../../common/vec3";
import {
  type DrawCircle,
  type DrawingModel,
  type Drawn,
  type DrawPlane,
  type DrawPolyhedron,
  shown,
} from "../space_model/drawing-model";
import { along, normalOf } from "../space_model/geometry";
import { towardsViewer, type View3d } from "../space_model/view";

/** Whether a point lies so deep within a solid; a depth below 0 counts what is on it, too. */
type Within = (p: Vec3, depth: number) => boolean;

/** Nearer to a surface than this part of the figure is on it. */
const ON_SURFACE = 0.001;
/** A line on the side of a cone that runs so near to its outline, in parts of the figure, is taken for the outline. */
const AT_OUTLINE = 0.015;
const STEPS = 160;
const NEAR_END = 0.13;

function turned(base: Vec3, top: Vec3, radius: number, topRadius: number): Within {
  const axis = sub(top, base);
  const height = length(axis);
  return (p, depth) => {
    const ray = sub(p, base);
    const t = dot(ray, axis) / height ** 2;
    const end = depth / height;
    return (
      t > end && t < 1 - end && length(cross(ray, axis)) / height < radius + (topRadius - radius) * t - depth
    );
  };
}

const faceted =
  ({ faces }: DrawPolyhedron): Within =>
  (p, depth) =>
    faces.every(({ center, normal }) => dot(sub(p, center), normal) < -depth);

/** A run of a line or circle between two parts of the way along it, 0 to 1. */
interface Run {
  readonly from: number;
  readonly to: number;
  readonly isHidden: boolean;
}

/** Whether a plane stands between a point and the viewer. */
const screen =
  ({ corners: [a, b, , d], normal }: Pick<DrawPlane, "corners" | "normal">, toViewer: Vec3, margin: number) =>
  (p: Vec3): boolean => {
    const slope = dot(toViewer, normal);
    if (!a || !b || !d || Math.abs(slope) < 1e-6) return false;
    const way = dot(sub(a, p), normal) / slope;
    const ray = sub(along(p, toViewer, way), a);
    const isInside = (side: Vec3) => dot(ray, side) > 0 && dot(ray, side) < dot(side, side);
    return way > margin && isInside(sub(b, a)) && isInside(sub(d, a));
  };

export class RoundHiding {
  private readonly solids: readonly Within[];
  private readonly polyhedra: readonly Within[];
  private readonly screens: readonly ((p: Vec3) => boolean)[];
  private readonly toViewer: Vec3;
  private readonly size: number;
  private readonly margin: number;

  constructor(model: DrawingModel, view: View3d) {
    // Planes and lines with a single point have no extent.
    this.size = Math.max(1, distance(model.boundsMin, model.boundsMax));
    this.margin = ON_SURFACE * this.size;
    this.toViewer = towardsViewer(view);
    // A sphere around another solid is looked through.
    const others = [...model.polyhedra, ...model.cones, ...model.cylinders];
    const spheres = shown(model.spheres).filter(({ half }) => half || shown<Drawn>(others).length === 0);
    // Among the faces of a polyhedron planes are looked through.
    const planes = model.polyhedra.length === 0 ? shown(model.planes) : [];
    // What lies under a ramp is hidden by it.
    const sheets = planes.length === 1 ? shown(model.polygons) : [];
    const ramps = sheets.flatMap(({ points }) =>
      points.length === 4 ? { corners: points, normal: normalOf(points[0]!, points[1]!, points[2]!) } : [],
    );
    this.screens = [...planes, ...ramps].map((plane) => screen(plane, this.toViewer, this.margin));
    this.polyhedra = shown(model.polyhedra).map(faceted);
    this.solids = [
      ...shown(model.cones).map((cone) => turned(cone.baseCenter, cone.apex, cone.radius, 0)),
      ...shown(model.cylinders).map((cylinder) =>
        turned(cylinder.baseCenter, cylinder.topCenter, cylinder.radius, cylinder.topRadius),
      ),
      ...spheres.map(
        ({ center, radius, half }): Within =>
          (p, depth) =>
            distance(p, center) < radius - depth &&
            !(half === "upper" && p.z < center.z + depth) &&
            !(half === "lower" && p.z > center.z - depth),
      ),
    ];
  }

  private hides(p: Vec3, solids: readonly Within[], depth: number): boolean {
    if (this.screens.some((isBefore) => isBefore(p))) return true;
    if (solids.length === 0) return false;
    for (let i = 1; i <= STEPS; i += 1) {
      // Close to a surface the solid may be thin.
      const before = along(p, this.toViewer, this.size * (i / STEPS) ** 2);
      if (solids.some((isWithin) => isWithin(before, depth))) return true;
    }
    return false;
  }

  /** Where a line is hidden and where not. Its very ends go with what is next to them, and a chord is hidden as a whole or not at all. */
  alongLine(a: Vec3, b: Vec3): readonly Run[] {
    const placeAt = (share: number) => lerp(a, b, clamp(share, NEAR_END, 1 - NEAR_END));
    const holder = [...this.solids, ...this.polyhedra].find((isWithin) =>
      [a, b].every((end) => isWithin(end, -this.margin)),
    );
    const isLevel = Math.abs(a.z - b.z) < this.margin;
    const isOnSide = !isLevel && this.solids.includes(holder!) && !holder!(lerp(a, b, 0.5), this.margin);
    const runs = this.runsOf(40, placeAt, this.solids, isOnSide ? AT_OUTLINE * this.size : this.margin);
    if (!holder) return runs;
    const hidden = runs.reduce((sum, { from, to, isHidden }) => sum + (isHidden ? to - from : 0), 0);
    return [{ from: 0, to: 1, isHidden: hidden > 0.5 }];
  }

  /** The same for a level circle, from its point in the direction of x on. */
  aroundCircle({ center, radius }: Pick<DrawCircle, "center" | "radius">): readonly Run[] {
    const solids = [...this.solids, ...this.polyhedra];
    return this.runsOf(72, (share) => pointOnCircle(center, radius, share), solids, this.margin);
  }

  private runsOf(
    pieces: number,
    placeAt: (share: number) => Vec3,
    solids: readonly Within[],
    depth: number,
  ): readonly Run[] {
    if (solids.length + this.screens.length === 0) return [{ from: 0, to: 1, isHidden: false }];
    const runs: Run[] = [];
    for (let i = 0; i < pieces; i += 1) {
      const isHidden = this.hides(placeAt((i + 0.5) / pieces), solids, depth);
      const [last, to] = [runs.at(-1), (i + 1) / pieces];
      if (last?.isHidden === isHidden) runs[runs.length - 1] = { ...last, to };
      else runs.push({ from: i / pieces, to, isHidden });
    }
    return runs;
  }
}

export const pointOnCircle = (center: Vec3, radius: number, share: number): Vec3 => {
  const angle = 2 * Math.PI * share;
  return vec3(center.x + radius * Math.cos(angle), center.y + radius * Math.sin(angle), center.z);
};
