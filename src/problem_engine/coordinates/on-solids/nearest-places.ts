/**
 * "M thuộc BB' sao cho AM + MC' nhỏ nhất": on a line or plane such a point is where no small step makes the size any smaller. Sums of ways have
 * one such place.
 */
import { add, scale, type Vec3 } from "../../../common/vec3";
import { perpendicularBasis } from "../../space_model/geometry";
import type { Aim } from "../solving/groups";
import type { Story } from "../things/story";
import { isKind, isPoint, type Lookup, openParts, type Point, type Thing } from "../things/things";

const STEP = 1e-4;
/** A smaller size farther away tells that the place isn't the right one. */
const FARTHER = [-3, -1, -0.3, 0.3, 1, 3];

/** Both ways of a plane, the only one of a line */
function waysIn(holder: Thing<"line" | "plane">, at: Lookup): readonly Vec3[] {
  if (isKind(holder, "line")) return [at(holder).along];
  const { basis1, basis2 } = perpendicularBasis(at(holder as Thing<"plane">).normal);
  return [basis1, basis2];
}

/** Nothing more is told of it than the line or plane on which it lies. */
function holderOf({ conditions, shapes }: Story, point: Point): Thing<"line" | "plane"> | undefined {
  const [only, more] = conditions.filter(({ things }) => openParts(things).has(point));
  const isCorner = shapes.some(({ isSolid, corners }) => isSolid && corners.includes(point));
  return more || isCorner || !only?.things.includes(point) ? undefined : only.holder;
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
  if (!isLeast || moved.length === 0 || !things.every(isPoint) || points.some(follows)) return false;
  for (const { point, holder } of moved) {
    const sizeFrom = (at: Lookup, way: Vec3, step: number) => {
      const place = add(at(point), scale(way, step));
      return sizeOf(((one: Thing) => (one === point ? place : at(one))) as Lookup);
    };
    story.require({
      things: [...points, holder],
      dimension: 1,
      misses: (at) =>
        waysIn(holder, at).map((way) => (sizeFrom(at, way, STEP) - sizeFrom(at, way, -STEP)) / (2 * STEP)),
      holds: (at) =>
        waysIn(holder, at).every((way) =>
          FARTHER.every((step) => sizeFrom(at, way, step) > sizeFrom(at, way, 0)),
        ),
    });
  }
  return true;
}

/** Whether all that is to be least has its place. */
export const placeNearest = (story: Story): boolean => story.aims.every((aim) => settle(story, aim));
