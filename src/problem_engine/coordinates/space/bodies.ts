/** Cones, cylinders and frusta: one or two circles about an axis, and what it means that one lies in another. */
import { add, cross, distance, dot, length, scale, sub } from "../../../common/vec3";
import { perpendicularBasis } from "../../space_model/geometry";
import type { Point } from "./figure-names";
import { centreOf } from "./formulas";
import { type Condition, nearestOf, on, parts, placeOf, same } from "./relations";
import type { Story } from "./story";
import { isKind, type Lookup, Thing } from "./things";

export type Circle = Thing<"circle">;

export interface Body {
  readonly kind: "cone" | "cylinder" | "frustum";
  /** That of the base first; a cone has but one. */
  readonly circles: readonly Circle[];
  /** Of a cone the apex, of others the centre of the second circle. */
  readonly top: Point;
  /** Swept by a plane figure, which draws it. */
  readonly isSwept?: boolean;
}

/** "Quay tam giác ABC quanh AB" */
export interface Turning {
  /** Of what turns, in their order around it; two of a segment. */
  readonly corners: readonly Point[];
  readonly axis: Thing<"line">;
}

const isBody = (one: Body | Thing<"sphere">): one is Body => "circles" in one;

/** Both stand on one plane, about one axis. Without `own`, it is the circle that is told to be the same, or else the nearer one. */
export function sharesAxis(one: Body, host: Body, own?: Circle): Condition {
  const base = host.circles[0]!;
  return {
    things: [base, ...one.circles, one.top, host.top],
    misses(at) {
      const to = at(base);
      const gapTo = (circle: Circle) => distance(at(circle).centre, to.centre);
      const nearest = () => one.circles.toSorted((first, second) => gapTo(first) - gapTo(second))[0]!;
      const from = at(own ?? one.circles.find((circle) => areOne(circle, base)) ?? nearest());
      return [...parts(sub(from.centre, to.centre)), ...parts(cross(from.normal, to.normal))];
    },
  };
}

/** One circle is that of both, the nearest pair. */
export function sharesBase(one: Body, host: Body): Condition {
  const pairs = one.circles.flatMap((own) => host.circles.map((other) => [same(own, other)]));
  return { things: [...one.circles, ...host.circles], misses: nearestOf(pairs) };
}

/** Null for pairs of which nobody speaks. */
export function inscribed(inner: Body | Thing<"sphere">, outer: Body | Thing<"sphere">): Condition | null {
  if (!isBody(outer)) {
    if (!isBody(inner)) return null;
    const rims = inner.circles.map((circle) => on(circle, outer)!);
    const apex = inner.kind === "cone" ? [on(inner.top, outer)!] : [];
    const all = [...rims, ...apex];
    return {
      things: [outer, ...inner.circles, inner.top],
      misses: (at) => all.flatMap((one) => [...one.misses(at)]),
    };
  }
  const [base, lid] = outer.circles as [Circle, Circle?];
  const things = [...outer.circles, outer.top];
  const shapeAt = (at: Lookup) => {
    const { centre, radius } = at(base);
    const axis = sub(at(outer.top), centre);
    return { centre, radius, axis, height: length(axis), slope: radius - (lid ? at(lid).radius : 0) };
  };
  if (!isBody(inner))
    return {
      things: [...things, inner],
      misses(at) {
        const { centre, radius, axis, height, slope } = shapeAt(at);
        const ball = at(inner);
        const up = ball.radius / height;
        // As far from the side as from the base
        const gap = ((radius - slope * up) * height) / Math.hypot(height, slope);
        return [
          ...parts(sub(ball.centre, add(centre, scale(axis, up)))),
          gap - ball.radius,
          ...(lid ? [height - 2 * ball.radius] : []),
        ];
      },
    };
  if (inner.kind === "cone" && !lid) return turnedOver(inner, outer);
  const shared = sharesAxis(inner, outer);
  /** Of its farther end: either may be told as its base. */
  const heightAt = (at: Lookup) => {
    const { centre, axis, height } = shapeAt(at);
    const ends = [inner.top, inner.circles[0]!].map(
      (end) => dot(sub(placeOf(end, at), centre), axis) / height,
    );
    return ends.reduce((one, other) => (Math.abs(other) > Math.abs(one) ? other : one));
  };
  return {
    things: [...things, ...shared.things],
    // Or else it would hang below.
    holds: (at) => heightAt(at) > 0,
    misses(at) {
      const { radius, height, slope } = shapeAt(at);
      const own = heightAt(at);
      const rim = at(inner.circles[0]!).radius;
      const fit =
        inner.kind === "cone" ? [own - height, rim - radius] : [rim - (radius - (slope * own) / height)];
      return [...shared.misses(at), ...fit];
    },
  };
}

/** A cone in a cone stands on its tip, and its rim lies on the side of the other. */
function turnedOver({ circles: [rim], top }: Body, { circles: [base], top: apex }: Body): Condition {
  return {
    things: [rim!, top, base!, apex],
    misses(at) {
      const [own, { centre, radius, normal }] = [at(rim!), at(base!)];
      const axis = sub(at(apex), centre);
      const arm = sub(own.centre, centre);
      const share = dot(arm, axis) / dot(axis, axis);
      return [
        ...parts(sub(at(top), centre)),
        ...parts(sub(arm, scale(axis, share))),
        ...parts(cross(own.normal, normal)),
        own.radius - radius * (1 - share),
      ];
    },
  };
}

/** A ball on the axis that touches the side all around, but not the base. */
export function touchesSide(ball: Thing<"sphere">, { circles, top }: Body): Condition {
  const [base, lid] = circles as [Circle, Circle?];
  return {
    things: [ball, ...circles, top],
    misses(at) {
      const { centre, radius } = at(base);
      const axis = sub(at(top), centre);
      const height = length(axis);
      const slope = radius - (lid ? at(lid).radius : 0);
      const arm = sub(at(ball).centre, centre);
      const up = dot(arm, axis) / height;
      const gap = (radius * height - slope * up) / Math.hypot(height, slope);
      return [...parts(scale(cross(arm, axis), 1 / height)), gap - at(ball).radius];
    },
  };
}

/** Where the sides of a frustum meet. */
export const tipOf = ({ circles: [base, lid] }: Body): Point =>
  Thing.from("point", [base!, lid!], (at) => {
    const [from, to] = [at(base!), at(lid!)];
    return add(from.centre, scale(sub(to.centre, from.centre), from.radius / (from.radius - to.radius)));
  });

/** Four points of it, whose middle is the centre. */
export const rimOf = (circle: Circle): Point[] =>
  [0, 1, 2, 3].map((quarter) =>
    Thing.from("point", [circle], (at) => {
      const { centre, radius, normal } = at(circle);
      const { basis1, basis2 } = perpendicularBasis(normal);
      const way = quarter % 2 === 0 ? basis1 : basis2;
      return add(centre, scale(way, quarter < 2 ? radius : -radius));
    }),
  );

/** What other things have been found to be the same. */
function rootOf(thing: Thing): Thing {
  return thing.formula?.how === "same" ? rootOf(thing.formula.parts[0]!) : thing;
}
/** Two points or circles by different names. */
export function areOne(one: Thing, other: Thing): boolean {
  const [p, q] = [rootOf(one), rootOf(other)];
  if (p === q) return true;
  const isMiddle = p.formula?.how === "middle" && q.formula?.how === "middle";
  return isMiddle && areOne(p.formula!.parts[0]!, q.formula!.parts[0]!);
}

/** The same by their names, or by a condition. */
export const areToldOne = (one: Thing, other: Thing, { conditions }: Story): boolean =>
  areOne(one, other) ||
  conditions.some(
    ({ things: [first, second], isSame }) =>
      isSame &&
      first &&
      second &&
      areOne(first, one) !== areOne(second, one) &&
      (areOne(first, other) || areOne(second, other)),
  );

/** "Trên trục OO' lấy điểm I": a cone on that tip stands within. */
export const isToldBetween = (tip: Point, { circles }: Body, { conditions }: Story): boolean => {
  const centres = circles.map(centreOf);
  const isAxis = ({ formula }: Thing) =>
    formula?.parts.length === 2 &&
    formula.parts.every((part) => centres.some((centre) => areOne(part, centre)));
  return conditions.some(
    ({ things }) =>
      things.some((thing) => areOne(thing, tip)) &&
      things.some((thing) => isKind(thing, "line") && isAxis(thing)),
  );
};

/** "đường tròn (O)": of a cone or cylinder the circle about O, or else the first of a cylinder whose centre has no name. */
export function rimNamed(name: string, { bodies, things }: Story): Circle | undefined {
  const points = things.filter((thing): thing is Point => isKind(thing, "point") && thing.name !== "");
  const rims = bodies.flatMap(({ circles }) => circles);
  const nameOf = (circle: Circle) => points.find((point) => areOne(point, centreOf(circle)))?.name;
  const own = rims.find((circle) => nameOf(circle) === name);
  if (own || points.some((point) => point.name === name && !point.isOpen)) return own;
  const free = bodies.filter(({ kind }) => kind === "cylinder").flatMap(({ circles }) => circles);
  return free.find((circle) => nameOf(circle) === undefined);
}

/** A prism in a cylinder, a pyramid in a cone: its corners lie on their circles. Nothing where they don't fit. */
export function cornersOn(corners: readonly Point[], { kind, circles, top }: Body): Condition[] {
  const [base, lid] = circles as [Circle, Circle?];
  if (kind === "cone")
    return [same(corners[0]!, top), ...corners.slice(1).map((corner) => on(corner, base)!)];
  const half = corners.length / 2;
  return lid && half >= 3 && Number.isInteger(half)
    ? corners.map((corner, i) => on(corner, i < half ? base : lid)!)
    : [];
}
