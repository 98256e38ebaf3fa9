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
  shown,
} from "../space_model/drawing-model";
import { along } from "../space_model/geometry";
import type { View3d } from "../space_model/view";

/** Whether a point lies within a solid, and not merely on it. */
type Within = (p: Vec3) => boolean;

/** Nearer to a surface than this part of the figure is on it. */
const ON_SURFACE = 0.004;
const STEPS = 80;
const NEAR_END = 0.13;

function turned(base: Vec3, top: Vec3, radius: number, topRadius: number, margin: number): Within {
  const axis = sub(top, base);
  const height = length(axis);
  return (p) => {
    const ray = sub(p, base);
    const t = dot(ray, axis) / height ** 2;
    const end = margin / height;
    return (
      t > end && t < 1 - end && length(cross(ray, axis)) / height < radius + (topRadius - radius) * t - margin
    );
  };
}

/** A run of a line or circle between two parts of the way along it, 0 to 1. */
interface Run {
  readonly from: number;
  readonly to: number;
  readonly isHidden: boolean;
}

/** Whether a plane stands between a point and the viewer. */
const screen =
  ({ corners: [a, b, , d], normal }: DrawPlane, toViewer: Vec3, margin: number): Within =>
  (p) => {
    const slope = dot(toViewer, normal);
    if (!a || !b || !d || Math.abs(slope) < 1e-6) return false;
    const way = dot(sub(a, p), normal) / slope;
    const ray = sub(along(p, toViewer, way), a);
    const isInside = (side: Vec3) => dot(ray, side) > 0 && dot(ray, side) < dot(side, side);
    return way > margin && isInside(sub(b, a)) && isInside(sub(d, a));
  };

export class RoundHiding {
  private readonly solids: readonly Within[];
  private readonly screens: readonly Within[];
  private readonly toViewer: Vec3;
  private readonly size: number;

  constructor(model: DrawingModel, { azimuth, elevation }: View3d) {
    // Planes and lines with a single point have no extent.
    this.size = Math.max(1, distance(model.boundsMin, model.boundsMax));
    const margin = ON_SURFACE * this.size;
    const level = Math.cos(elevation);
    this.toViewer = vec3(level * Math.cos(azimuth), level * Math.sin(azimuth), Math.sin(elevation));
    // A sphere around another solid is looked through.
    const others = [...model.polyhedra, ...model.cones, ...model.cylinders];
    const spheres = shown(model.spheres).filter(({ half }) => half || shown<Drawn>(others).length === 0);
    // Among the faces of a polyhedron planes are looked through.
    const planes = model.polyhedra.length === 0 ? shown(model.planes) : [];
    this.screens = planes.map((plane) => screen(plane, this.toViewer, margin));
    this.solids = [
      ...shown(model.cones).map((cone) => turned(cone.baseCenter, cone.apex, cone.radius, 0, margin)),
      ...shown(model.cylinders).map((cylinder) =>
        turned(cylinder.baseCenter, cylinder.topCenter, cylinder.radius, cylinder.topRadius, margin),
      ),
      ...spheres.map(
        ({ center, radius, half }): Within =>
          (p) =>
            distance(p, center) < radius - margin &&
            !(half === "upper" && p.z < center.z + margin) &&
            !(half === "lower" && p.z > center.z - margin),
      ),
    ];
  }

  private hides(p: Vec3): boolean {
    if (this.screens.some((isBefore) => isBefore(p))) return true;
    if (this.solids.length === 0) return false;
    for (let i = 1; i <= STEPS; i += 1) {
      const before = along(p, this.toViewer, (i * this.size) / STEPS);
      if (this.solids.some((isWithin) => isWithin(before))) return true;
    }
    return false;
  }

  /** Where a line is hidden and where not. Its very ends go with what is next to them. */
  alongLine(a: Vec3, b: Vec3): readonly Run[] {
    return this.runsOf(40, (share) => lerp(a, b, clamp(share, NEAR_END, 1 - NEAR_END)));
  }

  /** The same for a level circle, from its point in the direction of x on. */
  aroundCircle({ center, radius }: Pick<DrawCircle, "center" | "radius">): readonly Run[] {
    return this.runsOf(72, (share) => pointOnCircle(center, radius, share));
  }

  private runsOf(pieces: number, placeAt: (share: number) => Vec3): readonly Run[] {
    if (this.solids.length + this.screens.length === 0) return [{ from: 0, to: 1, isHidden: false }];
    const runs: Run[] = [];
    for (let i = 0; i < pieces; i += 1) {
      const isHidden = this.hides(placeAt((i + 0.5) / pieces));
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
