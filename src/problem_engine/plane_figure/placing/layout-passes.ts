/**
 * Moves free points once a construction is complete, so that circles that must
 * meet do, no tangent point hides another point, and parts that have nothing in
 * common stand side by side.
 */
import { add, distance, scale, sub, type Vec2, vec2 } from "../../../common/vec2";
import {
  collectEntityRefs,
  type EntityOf,
  type PointEntity,
  type ShapeEntity,
  type SpecEntity,
} from "../../plane_model/entities";
import { tangentPointFromExternal2D, unit } from "../../plane_model/geometry";
import { Resolver2d, resolveFreeOrMidpoint } from "../../plane_model/resolver";

export function arrangeFreePoints(points: PointEntity[], shapes: ShapeEntity[]): void {
  separateIntersectingCircles(points, shapes);
  flipCrowdedTangentBranch(points, shapes);
  layoutDisconnectedParts(points, shapes);
}

/** Two circles of given radii whose common point is wanted come to a good distance. */
function separateIntersectingCircles(points: PointEntity[], shapes: ShapeEntity[]): void {
  const circleNamed = (name: string): EntityOf<"circleCR"> | undefined =>
    shapes.flatMap((shape) => (shape.kind === "circleCR" && shape.name === name ? shape : []))[0];

  for (const meet of points) {
    if (meet.kind !== "circleIntersection") continue;
    const [first, second] = [circleNamed(meet.c1), circleNamed(meet.c2)];
    if (first && second) bringToMeet(points, first, second);
  }
}

function bringToMeet(points: PointEntity[], first: EntityOf<"circleCR">, second: EntityOf<"circleCR">): void {
  const [c1, c2] = [
    resolveFreeOrMidpoint(points, first.center),
    resolveFreeOrMidpoint(points, second.center),
  ];
  if (!c1 || !c2) return;
  const [inside, outside] = [Math.abs(first.radius - second.radius), first.radius + second.radius];
  const apart = distance(c1, c2);
  if (apart > 1.05 * inside + 1e-6 && apart < 0.95 * outside) return;

  const freeNamed = (name: string) => points.find((point) => point.name === name && point.kind === "free");
  const mover = freeNamed(second.center) ?? freeNamed(first.center);
  if (mover?.kind !== "free") return;
  const [anchor, place] = mover.name === second.center ? [c1, c2] : [c2, c1];
  const way = apart < 1e-9 ? vec2(1, 0) : unit(sub(place, anchor));
  Object.assign(mover, add(anchor, scale(way, (inside + outside) / 2)));
}

const CROWDED = 0.01;

/** A tangent point that would fall on another point takes the other tangent. */
function flipCrowdedTangentBranch(points: PointEntity[], shapes: ShapeEntity[]): void {
  for (const touch of points) {
    if (touch.kind !== "tangentPointExt") continue;
    const resolver = new Resolver2d({ points, shapes });
    const from = resolver.point(touch.from);
    const circle = resolver.circle(touch.circle);
    if (!from || !circle) continue;
    const others = points
      .filter((other) => other !== touch && !dependsOnPoint(other, touch.name))
      .flatMap((other) => resolver.point(other.name) ?? []);
    const isOpen = (which: 0 | 1): boolean | null => {
      const place = tangentPointFromExternal2D(from, circle.center, circle.radius, which);
      return place && others.every((other) => distance(other, place) >= CROWDED);
    };
    const otherBranch = touch.which === 0 ? 1 : 0;
    if (isOpen(touch.which) === false && isOpen(otherBranch)) touch.which = otherBranch;
  }
}

/** The fields by which a point hangs directly on another one and follows it. */
const FOLLOWED_FIELDS: { [K in PointEntity["kind"]]?: readonly string[] } = {
  midpoint: ["p1", "p2"],
  onPerpBisector: ["p1", "p2"],
  perpFoot: ["from"],
  tangentPointExt: ["from"],
  reflectPoint: ["of", "through"],
  reflectLine: ["of"],
  pointAtDistance: ["from", "through"],
  secondIntersection: ["other"],
  affine: ["points", "awayFrom"],
};

const dependsOnPoint = (entity: PointEntity, name: string): boolean =>
  Object.entries(entity).some(
    ([field, value]) => FOLLOWED_FIELDS[entity.kind]?.includes(field) && [value].flat().includes(name),
  );

/** The space between the boxes of neighbouring parts. */
const PART_GAP = 2;

export function layoutDisconnectedParts(
  points: readonly PointEntity[],
  shapes: readonly ShapeEntity[],
): void {
  const placed = connectedParts([...points, ...shapes]).filter((part) =>
    part.some(({ kind }) => kind === "free"),
  );
  // Lines never end: side by side, parallel ones would only be told apart by their points.
  const isEndless = (part: readonly SpecEntity[]): boolean => part.some(({ kind }) => kind === "lineThrough");
  const lines = placed.filter(isEndless).flat();
  const parts = [...(lines.length > 0 ? [lines] : []), ...placed.filter((part) => !isEndless(part))];
  let edge: number | null = null;
  for (const part of parts) {
    const [left, right] = extentOf(part);
    const shift: number = edge === null ? 0 : edge + PART_GAP - left;
    for (const entity of part) if (entity.kind === "free") entity.x += shift;
    edge = right + shift;
  }
}

/** Entities that refer to one another or to one name, in the order of their first free points. */
function connectedParts(entities: readonly SpecEntity[]): SpecEntity[][] {
  const leaders = new Map<string, string>();
  const leaderOf = (name: string): string => {
    const leader = leaders.get(name) ?? name;
    return leader === name ? name : leaderOf(leader);
  };
  for (const entity of entities)
    for (const ref of collectEntityRefs(entity)) leaders.set(leaderOf(ref), leaderOf(entity.name));

  const inOrder = [
    ...entities.filter(({ kind }) => kind === "free"),
    ...entities.filter(({ kind }) => kind !== "free"),
  ];
  const parts = new Map<string, SpecEntity[]>();
  for (const entity of inOrder) {
    const leader = leaderOf(entity.name);
    parts.set(leader, [...(parts.get(leader) ?? []), entity]);
  }
  return [...parts.values()];
}

/** From left to right over the free points, and over the circles whose size they or a number give. */
function extentOf(part: readonly SpecEntity[]): [number, number] {
  const free = new Map<string, Vec2>(
    part.flatMap((entity) => (entity.kind === "free" ? [[entity.name, entity]] : [])),
  );
  const spans = [...free.values()].map(({ x }) => [x, x]);
  for (const entity of part) {
    if (entity.kind !== "circleCR" && entity.kind !== "circleCP") continue;
    const center = free.get(entity.center);
    const rim = entity.kind === "circleCP" ? free.get(entity.surfacePoint) : undefined;
    const radius =
      entity.kind === "circleCR" ? entity.radius : center && rim ? distance(center, rim) : undefined;
    if (center && radius !== undefined) spans.push([center.x - radius, center.x + radius]);
  }
  return [Math.min(...spans.flat()), Math.max(...spans.flat())];
}
