/**
 * How well a place in free space shows what is told and nothing else: a point that is only named lies on no line, and two lines
 * that miss each other do not look as if they met.
 */
import { distanceToSegment, type Vec2 } from "../../../common/vec2";
import { distance, sub, type Vec3 } from "../../../common/vec3";
import { along, unit } from "../../space_model/geometry";
import { usualSight } from "../../space_model/view";
import {
  areParallel,
  arePerpendicular,
  bySize,
  CLEAR,
  CLOSE,
  footOn,
  gapBetween,
  gapBetweenLines,
  gapFromLine,
  HALF,
  meetingsOf,
  type Place,
  type Placed,
} from "./places";
import { type FreeSpace, thingsOf } from "./state";
import { isRay, isSame, isSegment, type Relation, type RelationKind } from "./things";

/** Lines that have nothing to do with each other keep away. */
const APART = 0.6;
/** Farther from its middle nothing should happen in a plane. */
const DRAWN = 1.9;
/** Farther points are not put in it. */
const INSIDE = 1.6;

/** What only looks wrong counts for less than what is. */
const POOR = 0.25;

/** As it is seen on the board: both ends of a line, or a point. */
const sightOf = ({ thing, place: { at, axis } }: Placed): Vec2[] =>
  (thing.kind === "line" ? [isRay(thing) ? 0 : -HALF, HALF] : [0]).map((way) =>
    usualSight(along(at, axis, way)),
  );

/** Whether an end of one is seen almost on the other. */
function seemsToTouch(one: Placed, other: Placed): boolean {
  const [p, q] = [sightOf(one), sightOf(other)];
  const least = p.length + q.length === 2 ? APART : 3 * CLEAR;
  const areApart = (ends: readonly Vec2[], [a, b = a]: readonly Vec2[]) =>
    !a || !b || ends.every((end) => distanceToSegment(end, a, b) > least);
  return !areApart(p, q) || (q.length === 2 && !areApart(q, p));
}

/** How much seems to hold that is not told, or can't be seen well. */
export function faultsOf(space: FreeSpace, candidate: Placed, told: readonly Relation[]): number {
  const between = space.placed.map((other) => {
    const kinds = told
      .filter((relation) => thingsOf(relation).some((thing) => isSame(thing, other.thing)))
      .map(({ kind }) => kind);
    const pair = [candidate, other].toSorted((a, b) => bySize(a.thing, b.thing)) as [Placed, Placed];
    return faultsBetween(space, pair, (...any) => any.some((kind) => kinds.includes(kind)));
  });
  const inRow = candidate.thing.kind === "point" && isInRow(space, candidate);
  return between.reduce((sum, faults) => sum + faults, Number(inRow));
}

function faultsBetween(
  space: FreeSpace,
  [small, large]: readonly [Placed, Placed],
  isTold: (...kinds: RelationKind[]) => boolean,
): number {
  const isHeld = isTold("on", "origin", "axis");
  const isFar = (at: Vec3) => distance(at, large.place.at) > DRAWN;
  const areSeen = large.thing.kind === "point" || large.thing.kind === "line";
  const isOver = large.thing.kind === "point" && haveOneFoot(space, small, large);
  const looksClose = areSeen && !isHeld && !isTold("meeting", "concurrent") && seemsToTouch(small, large);
  const isClose = !isHeld && gapBetween(small, large) < 2 * CLEAR;
  if (small.thing.kind === "point") {
    // The edge of two planes lies far from their middles.
    const room = space.holdersOf(small.thing).length > 1 ? DRAWN : INSIDE;
    const isOutside =
      isHeld && large.thing.kind === "plane" && distance(small.place.at, large.place.at) > room;
    return Number(isClose || isOutside) + POOR * Number(looksClose || isOver);
  }
  if (large.thing.kind === "circle") return Number(isClose);
  const isParallel = !isHeld && !isTold("parallel") && areParallel(small, large);
  if (large.thing.kind === "line") {
    const areNear =
      !isTold("meeting", "skew", "parallel", "perpendicular", "concurrent", "scattered") &&
      gapBetweenLines(small.place, large.place) < APART;
    return Number(isParallel || areNear) + POOR * Number(looksClose);
  }
  const isUpright = !isTold("perpendicular") && arePerpendicular(small, large);
  const hits = small.thing.kind === "line" ? meetingsOf(small.place, large) : [];
  return [isClose, isParallel, isUpright, hits.some(isFar)].filter(Boolean).length;
}

/** Whether two points stand over the same point of a line or plane, where their perpendiculars would fall together. */
function haveOneFoot(space: FreeSpace, { place: { at: p } }: Placed, { place: { at: q } }: Placed): boolean {
  return space.placed.some((ground) => {
    if (ground.thing.kind !== "plane" && ground.thing.kind !== "line") return false;
    const [a, b] = [footOn(ground, p), footOn(ground, q)];
    return distance(a, b) < 2 * CLEAR && distance(a, p) > CLEAR && distance(b, q) > CLEAR;
  });
}

/** Whether a point lies on the way between two others, and on no line with them. */
function isInRow(space: FreeSpace, { thing, place }: Placed): boolean {
  const points = space.of("point");
  const lines = [...space.of("line"), ...space.holdersOf(thing).filter((holder) => isSegment(holder.thing))];
  return points.some(({ place: { at } }, i) =>
    points.slice(i + 1).some((other) => {
      const row: Place = { at, axis: unit(sub(other.place.at, at)) };
      const isOnLine = lines.some(
        (line) => gapFromLine(line.place, at) < CLOSE && gapFromLine(line.place, place.at) < CLOSE,
      );
      return !isOnLine && thing !== other.thing && gapFromLine(row, place.at) < CLEAR;
    }),
  );
}
