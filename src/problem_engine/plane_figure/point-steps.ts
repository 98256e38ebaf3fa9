/** How each kind of constraint becomes a point of the construction, with the helpers it needs. */
import { add, distance, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import {
  type EntityOf,
  isCircle,
  isLineLike,
  type PointEntity,
  type ShapeEntity,
} from "../plane_model/entities";
import { midpoint, quarterTurn, unit } from "../plane_model/geometry";
import type { AddPointIntent, ConstraintOf, PointConstraint } from "../plane_model/intents";
import { resolveFreeOrMidpoint } from "../plane_model/resolver";
import { degToRad } from "../text/lengths";
import { IntentBuilderError, type SpecBuilder, splitLineName } from "./spec-builder";

/**
 * Adds at most one point. The helpers that the point rests on (segments, bisectors, hidden
 * circles) are put into the builder while pointOf runs, so they stand there before the point that
 * names them.
 */
export function applyAddPoint(builder: SpecBuilder, intent: AddPointIntent): void {
  const { name, constraint } = intent;
  // "Điểm M nằm trong tam giác" says nothing more of a point that stands.
  if (constraint.kind === "affine" && constraint.isLoose && builder.hasPoint(name)) return;
  const point = pointOf(builder, intent, constraint);
  // A null adds no point and raises no error: the constraint had nothing usable to build on, such
  // as a circle that is not drawn yet.
  if (point) builder.addPoint(point);
}

/** The entity without the optional fields that have no value. */
const compact = <T extends object>(entity: T): T =>
  Object.fromEntries(Object.entries(entity).filter(([, value]) => value !== undefined)) as T;

function pointOf(builder: SpecBuilder, intent: AddPointIntent, c: PointConstraint): PointEntity | null {
  const { name } = intent;
  const line = (ref: string): string => builder.resolveLineToSegment(ref);
  // For constraints that need the two end points themselves and not just a line to refer to. A
  // name that cannot be split stops the step with an error that carries the intent.
  const ends = (field: string, ref: string, problem = "không parse"): readonly [string, string] => {
    const split = splitLineName(ref);
    if (!split) throw new IntentBuilderError(`${c.kind}.${field} ${problem}: ${ref}`, intent);
    return split;
  };

  switch (c.kind) {
    case "midpoint": {
      const [p1, p2] = ends("of", c.of, "không parse được");
      builder.ensureSegment(p1, p2);
      return { name, kind: c.kind, p1, p2 };
    }
    case "onPerpBisector":
    case "circleIntersection":
    case "circleSecondIntersection":
    case "reflectPoint":
      // The spread brings the kind along, so for these four the constraint must keep the same
      // field names as the entity.
      return { name, ...c };
    case "perpFoot":
      return { name, kind: c.kind, from: c.from, onLine: line(c.onLine) };
    case "centroid":
    case "circumcenter":
    case "incenter":
    case "orthocenter":
      return { name, kind: c.kind, vertices: [...c.of] };
    case "excenter":
      return { name, kind: c.kind, vertices: [...c.of], opposite: c.opposite };
    case "intersection":
      // Without a chosen branch the key is left out altogether instead of being kept as undefined.
      return compact({ name, kind: c.kind, ref1: line(c.of[0]), ref2: line(c.of[1]), branch: c.branch });
    case "secondIntersection":
      return { name, kind: c.kind, line: line(c.line), circle: c.circle, other: c.other };
    case "tangencyPoint":
      return { name, kind: c.kind, circle: c.circle, onLine: line(c.onLine) };
    case "tangentPoint":
      return { name, kind: "tangentPointExt", from: c.from, circle: c.circle, which: c.which };
    case "onSegment":
      return pointOnSegmentOrLine(builder, name, c);
    case "free": {
      const [x, y] = c.at ?? builder.nextFreePointPosition();
      return { name, kind: c.kind, x, y };
    }
    case "angleBisectorFoot":
    case "externalAngleBisectorFoot":
      return angleBisectorFoot(builder, name, c, ends("onLine", c.onLine));
    case "rightAngleViewing":
      return rightAngleViewingPoint(builder, name, c);
    case "arcMidpoint": {
      const { circle, a, b, containing, notContaining } = c;
      // Only one side condition reaches the entity: containing wins if both are given, and if
      // neither is, compact drops the undefined notContaining.
      const side = containing === undefined ? { notContaining } : { containing };
      return compact({ name, kind: c.kind, circle, a, b, ...side });
    }
    case "onArc": {
      const { circle, a, b, mode, t = 0.35, ref } = c;
      return compact({ name, kind: c.kind, circle, a, b, mode, t, ref });
    }
    case "reflectLine":
      return { name, kind: c.kind, of: c.of, through: line(c.through) };
    case "pointAtDistance": {
      const { from, through, distance, origin } = c;
      builder.ensureSegment(from, through);
      return compact({ name, kind: c.kind, from, through, distance, origin });
    }
    case "commonTangentPoint": {
      // Both the existence and the kind are checked, so the circles must be drawn by earlier
      // steps; otherwise this point is skipped.
      const drawn = c.circles.every((circle) => isDrawnCircle(builder.shape(circle)));
      if (!drawn) return null;
      return { name, kind: c.kind, circles: [...c.circles], on: c.on, variant: c.variant, side: c.side };
    }
    case "externalToCircle": {
      const place = outsideOf(builder, c);
      // The result is a free point at fixed coordinates. It keeps no reference to the circle it
      // was placed around.
      return place && { name, kind: "free", ...place };
    }
    case "onCircle":
      return compact({ name, kind: c.kind, circleId: c.circle, theta: c.theta ?? 0, from: c.from });
    case "mixtilinearPoint":
      return compact({ name, kind: c.kind, vertices: [...c.of], which: c.which, center: c.center });
    case "affine":
      return affinePoint(name, c);
    default:
      return null;
  }
}

const isDrawnCircle = (shape: ShapeEntity | undefined): boolean => shape !== undefined && isCircle(shape);

// d, xy, d1, d', Ax: lines that a later step may draw
const LINE_NAME = /^(?:[a-z]{1,2}\d?'?|[A-Z][a-z])$/;

function pointOnSegmentOrLine(
  builder: SpecBuilder,
  name: string,
  { of, t, outsideCircle }: ConstraintOf<"onSegment">,
): PointEntity {
  const ref = builder.resolveLineToSegment(of);
  const shape = builder.shape(ref);
  // A shape already drawn is judged by its kind, and a segment does not count as a line here. A
  // name with no shape yet is judged by its spelling: "d1" or "Ax" is taken for a line, "AB" for a
  // segment.
  const isLine = shape ? isLineLike(shape) && shape.kind !== "segment" : LINE_NAME.test(ref);
  // Only the line form carries outsideCircle. In both forms a given t is kept, even 0, and the
  // builder is asked for a parameter only when there is none.
  if (isLine)
    return compact({ name, kind: "onLine", lineId: ref, t: t ?? builder.nextLineParam(ref), outsideCircle });
  return { name, kind: "onSegment", segmentId: ref, t: t ?? builder.nextSegmentParam(ref) };
}

/** The external bisector is the perpendicular to the internal one at the vertex. */
function angleBisectorFoot(
  builder: SpecBuilder,
  name: string,
  { kind, from, onLine }: ConstraintOf<"angleBisectorFoot"> | ConstraintOf<"externalAngleBisectorFoot">,
  [p1, p2]: readonly [string, string],
): PointEntity {
  // With from "A" and onLine "BC", the name asked for is "ab_ABC", and "abx_ABC" for the external
  // line. The internal bisector is added in both cases, because the external one is defined as
  // perpendicular to it.
  const bisector = builder.uniqueShapeName(`ab_${from}${onLine}`);
  builder.addShape({ name: bisector, kind: "angleBisector", p1, vertex: from, p2 });
  let cut = bisector;
  if (kind === "externalAngleBisectorFoot") {
    cut = builder.uniqueShapeName(`abx_${from}${onLine}`);
    builder.addShape({ name: cut, kind: "perpendicular", throughPoint: from, toLine: bisector });
  }
  builder.ensureSegment(p1, p2);
  return { name, kind: "intersection", ref1: cut, ref2: builder.resolveLineToSegment(onLine) };
}

/** ab is seen at a right angle from every point of the circle on it as diameter. */
function rightAngleViewingPoint(
  builder: SpecBuilder,
  name: string,
  { a, b, onLine, which = 0 }: ConstraintOf<"rightAngleViewing">,
): PointEntity {
  // The hidden midpoint comes first because the circle names it as its centre. With a on the rim,
  // ab is a diameter, and the point is where onLine cuts that circle; which picks the crossing, 0
  // by default.
  const center = builder.uniquePointName(`mid_${a}${b}`);
  builder.addPoint({ name: center, kind: "midpoint", p1: a, p2: b, visible: false });
  const circle = builder.uniqueShapeName(`dia_${a}${b}`);
  builder.addShape({ name: circle, kind: "circleCP", center, surfacePoint: a, visible: false });
  return {
    name,
    kind: "intersection",
    ref1: builder.resolveLineToSegment(onLine),
    ref2: circle,
    branch: which,
  };
}

/** In radii. From twice as far away the tangents would make an equilateral triangle. */
const FAR = 2.15;

/** Where tangents to the circle can be told apart. */
function outsideOf(
  builder: SpecBuilder,
  { circle: circleName }: ConstraintOf<"externalToCircle">,
): Vec2 | null {
  // A position is needed here and now, as numbers. Where none can be worked out, null passes
  // through and no point is placed.
  const at = (point: string): Vec2 | null => resolveFreeOrMidpoint(builder.points, point);
  const turn = countOutside(builder, circleName);
  const goOut = (center: Vec2 | null, radius: number, factor = FAR, way = vec2(1, 0)): Vec2 | null => {
    // The distance is measured from the centre, and small circles get a gap of at least 2 units.
    // Radius 1 gives max(2.15, 3) = 3; radius 4 gives max(8.6, 6) = 8.6.
    const far = Math.max(radius * factor, radius + 2);
    return center && radius > 0 ? add(center, scale(turnedBy(turn, way), far)) : null;
  };

  const circle = builder.shape(circleName);
  if (circle?.kind === "circleCR") return goOut(at(circle.center), circle.radius);
  if (circle?.kind === "circleCP") {
    const [center, rim] = [at(circle.center), at(circle.surfacePoint)];
    return center && rim && goOut(center, distance(center, rim));
  }
  if (circle?.kind !== "circleDiameter") return null;
  const [a, b] = [at(circle.p1), at(circle.p2)];
  if (!a || !b) return null;
  const along = unit(sub(b, a));
  // Naming the ends of a slanted or level diameter in the other order reverses along, and this
  // flip undoes it, so the point stays on the same side.
  const up = along.x < 0 ? scale(quarterTurn(along), -1) : quarterTurn(along);
  // The direction leans from the perpendicular towards b by about 14 degrees (a quarter along for
  // one across). For a diameter of 8 the radius is 4 and the distance max(6.6, 6) = 6.6.
  return goOut(midpoint(a, b), distance(a, b) / 2, 1.65, unit(add(up, scale(along, 0.25))));
}

/** Degrees, for one outside point after another: the line of the first two still cuts the circle. */
const OUTSIDE_TURNS = [0, 150, 75, 225];
/**
 * Turns way about the origin and keeps its length. The turns 0 to 3 use the listed angles in
 * order, and turn 4 starts again at 0 degrees. Two points 150 degrees apart at 2.15 radii have a
 * line that passes about 0.56 radii from the centre.
 */
function turnedBy(turn: number, way: Vec2): Vec2 {
  const angle = degToRad(OUTSIDE_TURNS[turn % OUTSIDE_TURNS.length] ?? 0);
  return add(scale(way, Math.cos(angle)), scale(quarterTurn(way), Math.sin(angle)));
}

/** Points that were placed outside the same circle before. */
const countOutside = (builder: SpecBuilder, circle: string): number =>
  builder.intents.filter(
    (intent) =>
      intent.op === "add-point" &&
      intent.constraint.kind === "externalToCircle" &&
      intent.constraint.circle === circle &&
      builder.hasPoint(intent.name),
  ).length;

/**
 * The tolerance absorbs rounding: ten weights of 0.1 add up to 0.9999999999999999. An empty list
 * sums to 0.
 */
const sumsTo = (total: number, weights: readonly number[]): boolean =>
  Math.abs(weights.reduce((sum, weight) => sum + weight, 0) - total) <= 1e-9;

/** Only a sum that moves with its points is a point: weights of 1 together, turns of 0. */
function affinePoint(name: string, c: ConstraintOf<"affine">): EntityOf<"affine"> | null {
  const { points, weights, rot, awayFrom } = c;
  // The midpoint has weights 0.5 and 0.5, the fourth corner of a parallelogram 1, -1 and 1. If all
  // points shift by v, the sum then shifts by exactly v.
  const isSum = points.length === weights.length && sumsTo(1, weights);
  // The turned part is optional. When present it needs one weight per point, and a total of 0, as
  // with 1 and -1, makes a shift cancel out.
  const isTurn = !rot || (rot.length === points.length && sumsTo(0, rot));
  // A point must not be defined by itself, neither as a term of the sum nor as awayFrom.
  if (!isSum || !isTurn || points.includes(name) || awayFrom === name) return null;
  // The lists are copied, so the entity does not share its arrays with the intent.
  return compact({
    name,
    kind: c.kind,
    points: [...points],
    weights: [...weights],
    rot: rot && [...rot],
    awayFrom,
  });
}
