/** Moves points as little as possible until the figure is as told, within what its construction leaves open. */

import { minimizeSquares } from "../../../calc/least-squares";
import type { ConstructionSpec, PointEntity } from "../../plane_model/entities";
import type { Fact, Relation } from "../../plane_model/relax";
import { Resolver2d } from "../../plane_model/resolver";
import { Budget } from "../../text/budget";

const STEPS = 40;
const HOLDS = 1e-6;
const PULL = 1e-4;
/** In points and relations that were measured: more than any statement has taken that could be drawn. */
const budget = new Budget(250_000);

/** A point of a segment or an arc swings about its middle, so it never gets nearer to the ends than a tenth. */
const SWING = 0.4;
/** Sizes that are told may put it nearer. */
const WIDE_SWING = 0.47;
const toSwing = (t: number, swing: number): number[] =>
  Math.abs(t - 0.5) < swing ? [Math.asin((t - 0.5) / swing)] : [];
const fromSwing = (angle: number, swing: number): number => 0.5 + swing * Math.sin(angle);

/** The numbers that place a point where its construction lets it choose. */
function openPlaces(point: PointEntity, swing: number): number[] {
  switch (point.kind) {
    case "free":
      return [point.x, point.y];
    case "onSegment":
    case "onArc":
      return toSwing(point.t, swing);
    case "onLine":
      return [point.t];
    case "onCircle":
      return [point.theta];
    case "affine":
      // Squares stay positive, and the point between the others, or on its side of them.
      return point.rot ? [1] : point.weights.map(Math.sqrt);
    default:
      return [];
  }
}

function moveTo(point: PointEntity, places: readonly number[], swing: number): PointEntity {
  const [first, second] = places;
  if (first === undefined) return point;
  switch (point.kind) {
    case "free":
      return { ...point, x: first, y: second ?? point.y };
    case "onSegment":
    case "onArc":
      return { ...point, t: fromSwing(first, swing) };
    case "onLine":
      return { ...point, t: first };
    case "onCircle":
      return { ...point, theta: first };
    case "affine": {
      if (point.rot) return { ...point, rot: point.rot.map((part) => part * first ** 2) };
      const sum = Math.hypot(...places) ** 2;
      return { ...point, weights: places.map((place) => place ** 2 / sum) };
    }
    default:
      return point;
  }
}

/**
 * Nothing when the relations contradict each other, or the search finds no way to them. It never crosses `bounds`: a foot can't slip
 * past the end of its side. `mayResize`: circles whose radius is a mere number may take another.
 */
export const fitPlaces = (
  spec: ConstructionSpec,
  relations: readonly Relation[],
  placed: ReadonlySet<string>,
  bounds: readonly Fact[],
  mayResize: boolean,
): ConstructionSpec | undefined =>
  fitWithin(SWING, spec, relations, placed, bounds, mayResize) ??
  (spec.points.some(({ kind, name }) => /^on(?:Segment|Arc)$/.test(kind) && !placed.has(name))
    ? fitWithin(WIDE_SWING, spec, relations, placed, bounds, mayResize)
    : undefined);

function fitWithin(
  swing: number,
  spec: ConstructionSpec,
  relations: readonly Relation[],
  placed: ReadonlySet<string>,
  bounds: readonly Fact[],
  mayResize: boolean,
): ConstructionSpec | undefined {
  const open = spec.points.map((point) => (placed.has(point.name) ? [] : openPlaces(point, swing)));
  const radii = spec.shapes.map((shape) => (mayResize && shape.kind === "circleCR" ? [shape.radius] : []));
  const build = (places: readonly number[]): ConstructionSpec => {
    let done = 0;
    const points = spec.points.map((point, i) => {
      const from = done;
      done += open[i]!.length;
      return moveTo(point, places.slice(from, done), swing);
    });
    const shapes = spec.shapes.map((shape, i) => {
      const [radius] = radii[i]!.length > 0 ? places.slice(done, ++done) : [];
      return radius !== undefined && shape.kind === "circleCR" ? { ...shape, radius } : shape;
    });
    return { ...spec, points, shapes };
  };
  const work = relations.length + bounds.length + spec.points.length;
  const isBroken = ({ off, tolerance }: Fact, at: Parameters<Relation>[0]) => Math.abs(off(at)) > tolerance;
  // A bound that the start lies beyond is looked for like a relation.
  const { coord: atStart } = new Resolver2d(spec);
  const crossed = bounds.filter((bound) => isBroken(bound, atStart));
  const kept = bounds.filter((bound) => !crossed.includes(bound));
  const wanted = [...relations, ...crossed.map(({ off }) => off)];
  const errorsAt = (places: readonly number[]): number[] => {
    // Without a value the search comes to its end.
    if (!budget.has(work)) return [Number.NaN];
    budget.spend(work);
    const { coord } = new Resolver2d(build(places));
    return kept.some((bound) => isBroken(bound, coord)) ? [Number.NaN] : wanted.map((off) => off(coord));
  };
  // First near to what holds, without leaving the start far behind; then all the way.
  const near = minimizeSquares(errorsAt, [...open, ...radii].flat(), { steps: STEPS, pull: PULL });
  const places = minimizeSquares(errorsAt, near, { steps: STEPS });
  return errorsAt(places).every((error) => Math.abs(error) <= HOLDS) ? build(places) : undefined;
}
