/**
 * Default places can contradict a statement that they know nothing of: lines that must meet are parallel by chance, or
 * "D on the side BC, BD = BA" falls beyond C. Then the points whose place nothing states move, until the figure is as told.
 */
import { dot, sub } from "../../common/vec2";
import type { Between } from "../plane_rules/side-order";
import type { ConstructionSpec, PointEntity } from "./entities";
import { unresolvedVisiblePoints } from "./figure-checks";
import { findMisshapen } from "./figure-forms";
import type { Intent2d } from "./intents";
import { Resolver2d } from "./resolver";
import { knownVariant } from "./templates";

/** At least this part of the way from either end: nearer, the two names would lie on each other. */
const CLEAR = 0.02;

/** The points that don't stand between their ends; a point that has no place yet is no fault of this kind. */
export function findOutside(facts: readonly Between[], spec: ConstructionSpec): string[] {
  const resolver = new Resolver2d(spec);
  return facts.flatMap(({ name, ends }) => {
    const [point, a, b] = [name, ...ends].map((label) => resolver.point(label));
    if (!point || !a || !b) return [];
    const way = sub(b, a);
    const share = dot(sub(point, a), way) / dot(way, way);
    return share > CLEAR && share < 1 - CLEAR ? [] : name;
  });
}

/** The construction in an arrangement that is as told, if there is one; `read` are the steps with all forms of shapes. */
export function settle(
  intents: readonly Intent2d[],
  spec: ConstructionSpec,
  { read, facts }: { read: readonly Intent2d[]; facts: readonly Between[] },
): ConstructionSpec {
  const isAsTold = (moved: ConstructionSpec): boolean =>
    unresolvedVisiblePoints(moved).length === 0 && findOutside(facts, moved).length === 0;
  if (isAsTold(spec)) return spec;
  return (
    rearrange(intents, spec, (moved) => isAsTold(moved) && findMisshapen(read, moved).length === 0) ?? spec
  );
}

/** The first arrangement that passes, or null. */
export function rearrange(
  intents: readonly Intent2d[],
  spec: ConstructionSpec,
  passes: (moved: ConstructionSpec) => boolean,
): ConstructionSpec | null {
  for (const move of arrangements(intents)) {
    const moved = { ...spec, points: spec.points.map(move) };
    if (passes(moved)) return moved;
  }
  return null;
}

type Move = (point: PointEntity, i: number) => PointEntity;

/** Factors for x and y. Forms with a level side survive them, unless they need equal sides. */
const STRETCHES = [
  [1, 1.7],
  [1.7, 1],
  [1, 0.6],
  [1, 2.6],
  [2.6, 1],
] as const;

function* arrangements(intents: readonly Intent2d[]): Generator<Move> {
  const { placed, formed, onSide } = readHolds(intents);
  const isOpen = (point: PointEntity) => point.kind === "free" && !placed.has(point.name);
  const scatter: Move = (point, i) =>
    point.kind === "free" && isOpen(point) && !formed.has(point.name)
      ? { ...point, x: point.x + ((7 * i + 3) % 11) * 0.2, y: point.y + ((5 * i + 2) % 13) * 0.15 }
      : point;
  const towards =
    (end: 0 | 1): Move =>
    (point) =>
      point.kind === "onSegment" && onSide.has(point.name) ? { ...point, t: (point.t + end) / 2 } : point;
  const ends = [towards(0), towards(1)];
  const stretches = STRETCHES.map(
    ([x, y]): Move =>
      (point) =>
        point.kind === "free" && isOpen(point) ? { ...point, x: point.x * x, y: point.y * y } : point,
  );

  yield scatter;
  yield* ends;
  yield* stretches;
  yield* stretches.flatMap((stretch) =>
    ends.map(
      (slide): Move =>
        (point, i) =>
          slide(stretch(point, i), i),
    ),
  );
}

/** What the steps say of points: a place, a form that they belong to, or only a side that they lie on. */
function readHolds(intents: readonly Intent2d[]) {
  const holds = { placed: new Set<string>(), formed: new Set<string>(), onSide: new Set<string>() };
  for (const intent of intents) {
    if (intent.op === "draw-shape") {
      const { labels, shape, variant, explicitCoords } = intent;
      const hold = explicitCoords ? holds.placed : knownVariant(shape, variant) !== "any" && holds.formed;
      if (hold) for (const label of labels) hold.add(label);
    } else if (intent.op === "add-point") {
      const { name, constraint } = intent;
      if (constraint.kind === "free" && constraint.at) holds.placed.add(name);
      if (constraint.kind === "onSegment" && constraint.t === undefined) holds.onSide.add(name);
    }
  }
  return holds;
}
