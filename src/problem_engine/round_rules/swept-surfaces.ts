/**
 * What a polygon sweeps as it turns. It stands upright with its axis on the z axis, and every side of it sweeps a surface of its own:
 * a cone where it meets the axis, a cylinder where it is parallel to it, a truncated cone otherwise.
 */

import { dot, sub, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConeIntent,
  makeCylinderIntent,
} from "../space_model/intents3d";
import type { Ring, Rings } from "./companions";
import type { Axis } from "./turned-axis";

/** How far the figure reaches along its axis or away from it. */
const REACH = 2.6;
export const EXACT = 2e-4;

/** A place by its distance from the axis, with a sign for the side, and its height. */
export type Profile = Ring;

/** Puts the axis upright in the middle, with the greater part of the figure to its right and its wider end below. */
export function profileOf(places: readonly Vec3[], { from, to }: Axis): (p: Vec3) => Profile {
  const up = unit(sub(to, from));
  const aside = vec3(up.y, -up.x, 0);
  const raw = (p: Vec3): Profile => ({ away: dot(sub(p, from), aside), z: dot(sub(p, from), up) });
  const corners = places.map(raw);
  const [low, high] = [Math.min(...corners.map(({ z }) => z)), Math.max(...corners.map(({ z }) => z))];
  const middle = (low + high) / 2;
  const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
  const side = sum(corners.map(({ away }) => away)) < -EXACT ? -1 : 1;
  const way = sum(corners.map(({ away, z }) => Math.abs(away) * (z - middle))) > EXACT ? -1 : 1;
  const scale = REACH / Math.max(high - low, ...corners.map(({ away }) => 1.4 * Math.abs(away)));
  const [settleAway, settleZ] = [settler(), settler()];
  return (p) => {
    const { away, z } = raw(p);
    return {
      away: side * Math.sign(away) * settleAway(scale * Math.abs(away)),
      z: settleZ(scale * way * (z - middle)),
    };
  };
}

/** Figure code rounds its numbers; only places that are quite the same make a cone meet the axis and a cylinder straight. */
function settler(): (value: number) => number {
  const known = [0];
  return (value) => {
    const near = known.find((other) => Math.abs(other - value) < ROUNDED);
    if (near === undefined) known.push(value);
    return near ?? value;
  };
}
const ROUNDED = 5e-4;

export type Surface = Rings;

/** What the sides sweep. A side that crosses the axis sweeps two cones; both halves of a symmetric figure sweep the same. */
export function sweep(corners: readonly Profile[]): Surface[] {
  const sides = corners.flatMap((one, i): Surface[] => {
    const next = corners[(i + 1) % corners.length]!;
    if (one.away * next.away >= -EXACT) return [[one, next]];
    const share = one.away / (one.away - next.away);
    const meeting = { away: 0, z: one.z + share * (next.z - one.z) };
    return [
      [one, meeting],
      [meeting, next],
    ];
  });
  const swept = new Map<string, Surface>();
  for (const side of sides) {
    const [low, high] = side
      .map(({ away, z }) => ({ away: Math.abs(away) < EXACT ? 0 : Math.abs(away), z }))
      .sort((a, b) => a.z - b.z);
    if (!low || !high || high.z - low.z < EXACT || low.away + high.away === 0) continue;
    swept.set([low.away, low.z, high.away, high.z].map((n) => n.toFixed(5)).join(), [low, high]);
  }
  return [...swept.values()];
}

export const drawSurface =
  (placed: readonly (Profile & { readonly name: string })[]) =>
  ([low, high]: Surface, i: number): Intent3d[] => {
    const centreOf = ({ z }: Profile, name: string): { name: string; steps: Intent3d[] } => {
      const known = placed.find((point) => Math.abs(point.away) < EXACT && Math.abs(point.z - z) < EXACT);
      if (known) return { name: known.name, steps: [] };
      return { name, steps: [makeAddPoint3dIntent(name, { kind: "free", x: 0, y: 0, z }, false)] };
    };
    const [base, top] = [centreOf(low, `auxLow${i}`), centreOf(high, `auxHigh${i}`)];
    const surface =
      high.away === 0
        ? makeConeIntent({ baseCenter: base.name, apex: top.name, radius: low.away })
        : low.away === 0
          ? makeConeIntent({ baseCenter: top.name, apex: base.name, radius: high.away })
          : makeCylinderIntent({
              baseCenter: base.name,
              topCenter: top.name,
              radius: low.away,
              ...(Math.abs(low.away - high.away) > EXACT && { topRadius: high.away }),
            });
    return [...base.steps, ...top.steps, surface];
  };
