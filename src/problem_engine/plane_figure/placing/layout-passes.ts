/** Parts of a construction that have nothing in common stand side by side. */
import { distance, type Vec2 } from "../../../common/vec2";
import {
  collectEntityRefs,
  type PointEntity,
  type ShapeEntity,
  type SpecEntity,
} from "../../plane_model/entities";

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
