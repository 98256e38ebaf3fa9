/**
 * Points that a statement puts on the same side of a line, or on different ones: "C và D nằm khác phía đối với AB". A point that
 * its construction lets choose is brought over.
 */
import { add, cross, distance, scale, sub, type Vec2 } from "../../common/vec2";
import type { ConstructionSpec, PointEntity } from "../plane_model/entities";
import { midpoint, type Pair, polarAngle, projectPointOnLine2D, quarterTurn } from "../plane_model/geometry";
import { Resolver2d } from "../plane_model/resolver";
import type { Sides } from "../plane_phrases/half-planes";

function borderOf({ border }: Sides, resolver: Resolver2d): Pair | null {
  if (!/^[A-Z]{2}$/.test(border)) return resolver.line(border);
  const [a, b] = [...border].map((name) => resolver.point(name));
  return a && b ? [a, b] : null;
}

/** How far to the left of the border a place lies, in lengths of the border. */
const heightOver = ([a, b]: Pair, place: Vec2): number =>
  cross(sub(b, a), sub(place, a)) / distance(a, b) ** 2;

const CLEAR = 0.01;

/** Facts about a point that has no place yet are no faults. */
export function findMisplaced(told: readonly Sides[], spec: ConstructionSpec): Sides[] {
  const resolver = new Resolver2d(spec);
  return told.filter((sides) => {
    const border = borderOf(sides, resolver);
    const [one, other] = [sides.one, sides.other].map((name) => resolver.point(name));
    if (!border || !one || !other) return false;
    const [left, right] = [heightOver(border, one), heightOver(border, other)];
    return Math.min(Math.abs(left), Math.abs(right)) < CLEAR || left * right > 0 === sides.isApart;
  });
}

/** Along a line, in parts of the way between the points that it is drawn through. */
const ALONG_LINE = [0.2, 0.8, -0.1, 1.1];
/** Parts of the half circle on a side, its middle first. */
const ALONG_ARC = [0.42, 0.66, 0.25, 0.8, 0.12];

function listPlacesAcross(point: PointEntity, border: Pair, resolver: Resolver2d): PointEntity[] {
  const place = resolver.point(point.name);
  const foot = place && projectPointOnLine2D(place, ...border);
  if (point.kind === "free" && place && foot) return [{ ...point, ...sub(scale(foot, 2), place) }];
  if (point.kind === "onLine") return ALONG_LINE.map((t) => ({ ...point, t }));
  if (point.kind !== "onCircle" || point.from) return [];
  const along = polarAngle(sub(border[1], border[0]));
  return [0, Math.PI].flatMap((turn) =>
    ALONG_ARC.map((share) => ({ ...point, theta: along + turn + share * Math.PI })),
  );
}

/** New points beside the middle of their borders: from there they find the lengths and angles that are told of them. */
function placeNew(built: ConstructionSpec, told: readonly Sides[]): ConstructionSpec {
  const resolver = new Resolver2d(built);
  const points = built.points.map((point) => {
    const sides = told.find(({ one, isNew }) => isNew && one === point.name);
    const border = sides && borderOf(sides, resolver);
    const other = sides && resolver.point(sides.other);
    if (point.kind !== "free" || !border || !other) return point;
    const isLeft = heightOver(border, other) > 0 !== sides.isApart;
    const up = scale(quarterTurn(sub(border[1], border[0])), isLeft ? 0.5 : -0.5);
    return { ...point, ...add(midpoint(...border), up) };
  });
  return { ...built, points };
}

/** The construction with each such point on its side, as far as that can be done. */
export function bringOver(built: ConstructionSpec, told: readonly Sides[]): ConstructionSpec {
  let spec = placeNew(built, told);
  for (const sides of findMisplaced(told, spec)) spec = findWithSides(spec, sides, told) ?? spec;
  return spec;
}

/** A figure that stands on two points, on either side of them: as it is, then leaning the other way, then taller. */
const STANDS = [1, 1.6].flatMap((tall) =>
  [false, true].flatMap((isMirrored) => [tall, -tall].map((up) => ({ up, isMirrored }))),
);

function turnFigure(spec: ConstructionSpec, corner: PointEntity): ConstructionSpec[] {
  if (corner.kind !== "affine" || !corner.rot) return [];
  const base = corner.points.join();
  return STANDS.map(({ up, isMirrored }) => {
    const turn = (point: PointEntity): PointEntity => {
      if (point.kind !== "affine" || !point.rot || point.points.join() !== base) return point;
      const { awayFrom: _, ...turned } = point;
      const weights = isMirrored ? point.weights.toReversed() : point.weights;
      return { ...turned, weights, rot: point.rot.map((part) => up * part) };
    };
    return { ...spec, points: spec.points.map(turn) };
  });
}

function findWithSides(
  spec: ConstructionSpec,
  sides: Sides,
  told: readonly Sides[],
): ConstructionSpec | undefined {
  const resolver = new Resolver2d(spec);
  const border = borderOf(sides, resolver);
  const misplaced = findMisplaced(told, spec).length;
  const points = [sides.other, sides.one].flatMap(
    (name) => spec.points.find((point) => point.name === name) ?? [],
  );
  return points
    .flatMap((point) => (border ? listPlacesAcross(point, border, resolver) : []))
    .map((moved) => ({
      name: moved.name,
      next: { ...spec, points: spec.points.map((point) => (point.name === moved.name ? moved : point)) },
    }))
    .concat(points.flatMap((point) => turnFigure(spec, point).map((next) => ({ name: point.name, next }))))
    .find(({ name, next }) => findMisplaced(told, next).length < misplaced && !isCrowded(name, next))?.next;
}

const APART = 0.3;

function isCrowded(name: string, spec: ConstructionSpec): boolean {
  const resolver = new Resolver2d(spec);
  const place = resolver.point(name);
  return spec.points.some((other) => {
    const spot = other.name === name ? null : resolver.point(other.name);
    return !!spot && !!place && distance(spot, place) < APART;
  });
}
