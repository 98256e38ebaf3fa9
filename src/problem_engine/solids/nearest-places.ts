/**
 * "M thuộc BB' sao cho AM + MC' nhỏ nhất": on a line or plane such a point is where no small step makes the size any smaller. Sums of ways have
 * one such place. A ball or a circle has a nearest point and a farthest one.
 */
import { add, cross, scale, sub, type Vec3 } from "../../common/vec3";
import { along, perpendicularBasis, unit } from "../space_model/geometry";
import type { Story } from "../story/story";
import type { Aim } from "../story/telling";
import { isKind, isPoint, isRound, type Lookup, openParts, type Point, type Thing } from "../story/things";

const STEP = 1e-4;
/** A smaller size farther away tells that the place isn't the right one. */
const FARTHER = [-3, -1, -0.3, 0.3, 1, 3];

type Holder = Thing<"line" | "plane" | "sphere" | "circle">;

/** Both ways of a plane or a ball, the only one of a line or a circle */
function waysIn(holder: Holder, from: Vec3, at: Lookup): readonly Vec3[] {
  if (isKind(holder, "line")) return [at(holder).along];
  if (isRound(holder)) {
    const out = unit(sub(from, at(holder).centre));
    const { basis1, basis2 } = perpendicularBasis(out);
    return isKind(holder, "circle") ? [unit(cross(at(holder).normal, out))] : [basis1, basis2];
  }
  const { basis1, basis2 } = perpendicularBasis(at(holder as Thing<"plane">).normal);
  return [basis1, basis2];
}

/** A step from there, back on what is round */
function stepOn(holder: Holder, from: Vec3, step: Vec3, at: Lookup): Vec3 {
  if (!isRound(holder)) return add(from, step);
  const { centre, radius } = at(holder);
  return along(centre, unit(sub(add(from, step), centre)), radius);
}

/** Nothing more is told of it than on what it lies. */
function holderOf({ conditions, shapes }: Story, point: Point): Holder | undefined {
  const [only, more] = conditions.filter(({ things }) => openParts(things).has(point));
  const isCorner = shapes.some(({ isSolid, corners }) => isSolid && corners.includes(point));
  if (more || isCorner || !only?.things.includes(point)) return undefined;
  const round = only.things.find(isRound);
  return only.holder ?? (only.things.length === 2 ? round : undefined);
}

function settle(story: Story, { things, isLeast, sizeOf }: Aim): boolean {
  const points = [...new Set(things)].filter(isPoint);
  const moved = points.flatMap((point) => {
    const holder = point.isOpen ? holderOf(story, point) : undefined;
    return holder ? [{ point, holder }] : [];
  });
  const follows = (one: Thing) =>
    moved.some(
      ({ point, holder }) => one !== point && [one, holder].some((each) => openParts([each]).has(point)),
    );
  const canBeMost = moved.every(({ holder }) => isRound(holder));
  if (!(isLeast || canBeMost) || moved.length === 0 || !things.every(isPoint) || points.some(follows))
    return false;
  for (const { point, holder } of moved) {
    // Round things are measured by their radii.
    const unitIn = (at: Lookup) => (isRound(holder) ? at(holder).radius : 1);
    const sizeFrom = (at: Lookup, way: Vec3, steps: number) => {
      const step = steps * unitIn(at);
      const place = stepOn(holder, at(point), scale(way, step), at);
      return sizeOf(((one: Thing) => (one === point ? place : at(one))) as Lookup);
    };
    story.require({
      things: [...points, holder],
      dimension: 1,
      misses: (at) =>
        waysIn(holder, at(point), at).map(
          (way) => (sizeFrom(at, way, STEP) - sizeFrom(at, way, -STEP)) / (2 * STEP * unitIn(at)),
        ),
      holds: (at) =>
        waysIn(holder, at(point), at).every((way) =>
          FARTHER.every((step) => sizeFrom(at, way, step) > sizeFrom(at, way, 0) === isLeast),
        ),
    });
  }
  return true;
}

/** Whether all that is to be least has its place. */
export const placeNearest = (story: Story): boolean => story.aims.every((aim) => settle(story, aim));
