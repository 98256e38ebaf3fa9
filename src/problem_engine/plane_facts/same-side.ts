/**
 * Points that a statement puts on the same side of a line, or on different ones: "C và D nằm khác phía đối với AB".
 */
import { add, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import type { ConstructionSpec, PointEntity } from "../plane_model/entities";
import { midpoint, projectPointOnLine2D, quarterTurn } from "../plane_model/geometry";
import type { Coord } from "../plane_model/intents";
import type { Fact, Relation } from "../plane_model/relax";
import { Resolver2d } from "../plane_model/resolver";
import { endsOf } from "../plane_model/spots";
import type { Sides } from "../plane_phrases/half-planes";

/** How far to the left of the border a place lies, in lengths of the border. */
const heightOver =
  (border: string, point: string): Relation =>
  (at) => {
    const [[x, y], [endX, endY], [px, py]] = [...endsOf(border), point].map(at) as [Coord, Coord, Coord];
    return ((endX - x) * (py - y) - (endY - y) * (px - x)) / ((endX - x) ** 2 + (endY - y) ** 2);
  };

/** Nearer to the border a point seems to lie on it; one that is brought over goes on to where its side is clear. */
const CLEAR = 0.01;
const BESIDE = 0.15;

export const standsBeside = ({ one, other, border, isApart }: Sides): Fact => {
  const [first, second] = [heightOver(border, one), heightOver(border, other)];
  const off: Relation = (at) => {
    const [left, right] = [first(at), isApart ? -second(at) : second(at)];
    return Math.max(0, BESIDE - Math.max(Math.min(left, right), -Math.max(left, right)));
  };
  return { text: `${one}, ${other} / ${border}`, off, tolerance: BESIDE - CLEAR };
};

/** New points beside the middle of their borders: from there they find the lengths and angles that are told of them. */
export function placeBeside(built: ConstructionSpec, told: readonly Sides[]): ConstructionSpec {
  const resolver = new Resolver2d(built);
  const points = built.points.map((point) => {
    const sides = told.find(({ one, isNew }) => isNew && one === point.name);
    const [a, b] = sides ? endsOf(sides.border).map((end) => resolver.point(end)) : [];
    if (point.kind !== "free" || !sides || !a || !b) return point;
    const isLeft = heightOver(sides.border, sides.other)(resolver.coord) > 0 !== sides.isApart;
    return { ...point, ...add(midpoint(a, b), scale(quarterTurn(sub(b, a)), isLeft ? 0.5 : -0.5)) };
  });
  return { ...built, points };
}

/** A figure that stands on two points, on either side of them: as it is, then leaning the other way, then taller. */
const STANDS = [1, 1.6].flatMap((tall) =>
  [false, true].flatMap((isMirrored) => [tall, -tall].map((up) => ({ up, isMirrored }))),
);

/** Other places for the points that may have to be brought over: free ones, and figures that stand on the border. */
export function listAcross(
  spec: ConstructionSpec,
  told: readonly Sides[],
): ((point: PointEntity) => PointEntity)[] {
  const { coord } = new Resolver2d(spec);
  return told.flatMap(({ one, other, border }) =>
    spec.points.flatMap((moved) => {
      if (moved.name !== one && moved.name !== other) return [];
      const [a, b] = endsOf(border).map((end) => vec2(...coord(end))) as [Vec2, Vec2];
      const foot = moved.kind === "free" && projectPointOnLine2D(moved, a, b);
      if (foot)
        return (point) => (point.name === moved.name ? { ...moved, ...sub(scale(foot, 2), moved) } : point);
      if (moved.kind !== "affine" || !moved.rot) return [];
      const base = moved.points.join();
      return STANDS.map(({ up, isMirrored }) => (point: PointEntity): PointEntity => {
        if (point.kind !== "affine" || !point.rot || point.points.join() !== base) return point;
        const { awayFrom: _, ...turned } = point;
        const weights = isMirrored ? point.weights.toReversed() : point.weights;
        return { ...turned, weights, rot: point.rot.map((part) => up * part) };
      });
    }),
  );
}
