/** Moves points as little as possible until the figure is as told, within what its construction leaves open. */
import type { Relation } from "../plane_rules/relax";
import { minimizeSquares } from "../solids/least-squares";
import type { ConstructionSpec, PointEntity } from "./entities";
import { Resolver2d } from "./resolver";

const STEPS = 60;
const HOLDS = 1e-5;
/** A point of a segment stays at least this part of it away from the ends. */
const MARGIN = 0.1;

const overMargin = (point: PointEntity): number =>
  point.kind === "onSegment" ? Math.max(MARGIN - point.t, 0) + Math.max(point.t - 1 + MARGIN, 0) : 0;

/** The numbers that place a point where its construction lets it choose. */
const openPlaces = (point: PointEntity): number[] => {
  switch (point.kind) {
    case "free":
      return [point.x, point.y];
    case "onSegment":
    case "onLine":
    case "onArc":
      return [point.t];
    case "onCircle":
      return [point.theta];
    default:
      return [];
  }
};

function movedTo(point: PointEntity, [first, second]: readonly number[]): PointEntity {
  if (first === undefined) return point;
  if (point.kind === "free") return { ...point, x: first, y: second ?? point.y };
  return point.kind === "onCircle" ? { ...point, theta: first } : ({ ...point, t: first } as PointEntity);
}

/** Nothing when the relations contradict each other, or the search finds no way to them. */
export function fitPlaces(
  spec: ConstructionSpec,
  relations: readonly Relation[],
  placed: ReadonlySet<string>,
): ConstructionSpec | undefined {
  const open = spec.points.map((point) => (placed.has(point.name) ? [] : openPlaces(point)));
  const build = (places: readonly number[]): ConstructionSpec => {
    let done = 0;
    const points = spec.points.map((point, i) => {
      const from = done;
      done += open[i]!.length;
      return movedTo(point, places.slice(from, done));
    });
    return { ...spec, points };
  };
  const errorsAt = (places: readonly number[]): number[] => {
    const moved = build(places);
    const { coord } = new Resolver2d(moved);
    return [...relations.map((off) => off(coord)), ...moved.points.map(overMargin)];
  };
  const places = minimizeSquares(errorsAt, open.flat(), { steps: STEPS });
  return errorsAt(places).every((error) => Math.abs(error) <= HOLDS) ? build(places) : undefined;
}
