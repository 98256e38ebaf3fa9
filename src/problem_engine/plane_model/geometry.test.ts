/*
 * Checks the plane geometry on figures small enough to work out by hand, mostly circles about the
 * origin and a 3-4-5 triangle. Where no coordinates are at hand, as for common tangents and the
 * circle at a vertex, the tests check the property that defines the result instead.
 */
import { describe, expect, it } from "vitest";
import { distance, type Vec2, vec2 } from "../../common/vec2";
import * as g from "./geometry";

/**
 * A null point gives undefined coordinates, which are close to nothing, so a missing result fails.
 */
const near = (p: Vec2 | null | undefined, x: number, y: number) => {
  expect(p?.x).toBeCloseTo(x, 6);
  expect(p?.y).toBeCloseTo(y, 6);
};
const O = vec2(0, 0);

describe("lines and circles", () => {
  it("orders meeting points along the line, and left of the centres first", () => {
    // The line runs from x = 5 towards x = 0, so it meets 4 before -4.
    const [first, second] = g.lineCircleIntersections(vec2(5, 3), vec2(0, 3), O, 5) ?? [];
    near(first, 4, 3);
    near(second, -4, 3);
    const [left, right] = g.circleCircleIntersections(O, 5, vec2(6, 0), 5) ?? [];
    near(left, 3, 4);
    near(right, 3, -4);
    expect(g.circleCircleIntersections(O, 1, vec2(3, 0), 1)).toBeNull();
    expect(g.lineCircleIntersections(vec2(0, 6), vec2(1, 6), O, 5)).toBeNull();
  });

  it("draws tangents from outside, snaps on the circle and refuses inside", () => {
    for (const which of [0, 1]) {
      const touch = g.tangentPointFromExternal2D(vec2(5, 0), O, 3, which);
      // The cosine of the opening is 3/5, which puts the touch points at 3 · (3/5, ±4/5).
      near(touch, 9 / 5, which === 0 ? 12 / 5 : -12 / 5);
    }
    // The tolerance is 1e-5: a point 1e-6 inside still snaps to the circle, one 1e-4 inside gives
    // null.
    near(g.tangentPointFromExternal2D(vec2(3 - 1e-6, 0), O, 3, 0), 3, 0);
    expect(g.tangentPointFromExternal2D(vec2(3 - 1e-4, 0), O, 3, 0)).toBeNull();
  });

  it("puts common tangents perpendicular to both radii", () => {
    const c2 = vec2(10, 2);
    for (const variant of ["external", "internal"] as const)
      for (const side of [0, 1] as const) {
        const p = g.commonTangentPoint2d(O, 3, c2, 2, { on: 0, variant, side });
        const q = g.commonTangentPoint2d(O, 3, c2, 2, { on: 1, variant, side });
        // A centre projects onto the touch point only when the radius there is perpendicular to
        // the tangent. NaN makes a missing point fail.
        near(p && q && g.projectPointOnLine2D(O, p, q), p?.x ?? Number.NaN, p?.y ?? Number.NaN);
        near(p && q && g.projectPointOnLine2D(c2, p, q), q?.x ?? Number.NaN, q?.y ?? Number.NaN);
      }
  });

  it("hits the circle ahead of the ray first", () => {
    near(g.rayCircleHit(O, 1, vec2(-3, 0), vec2(5, 0)), -1, 0);
    // From the centre the roots are -0.2 and 0.2, and the negative one lies behind the ray.
    near(g.rayCircleHit(O, 1, vec2(0, 0), vec2(5, 0)), 1, 0);
    expect(g.rayCircleHit(O, 1, vec2(-3, 2), vec2(5, 2))).toBeNull();
  });
});

describe("triangle centres", () => {
  const [a, b, c] = [vec2(0, 0), vec2(4, 0), vec2(0, 3)];
  it("finds the centres of the 3-4-5 triangle", () => {
    near(g.circumcenterPoint2d(a, b, c), 2, 1.5);
    near(g.incenterPoint2d(a, b, c), 1, 1);
    // The weights -5, 3 and 4 add up to 2, so x = 3 · 4 / 2 and y = 4 · 3 / 2.
    near(g.excenterOf([a, b, c], 0), 6, 6);
    expect(g.circumcenterPoint2d(a, b, vec2(8, 0))).toBeNull();
    expect(g.isCollinear2d(a, a, c)).toBe(true);
  });

  it("fits the circle at a vertex into the circumcircle", () => {
    const center = g.mixtilinearPoint2d(a, b, c, "center");
    // AB and AC lie on the axes, so the centre's height is the radius.
    const radius = center.y;
    expect(center.x).toBeCloseTo(radius);
    // Circles that touch from inside have their centres as far apart as their radii differ.
    expect(distance(center, vec2(2, 1.5))).toBeCloseTo(2.5 - radius);
    const touch = g.mixtilinearPoint2d(a, b, c, "touch");
    expect(distance(touch, center)).toBeCloseTo(radius);
    // The same circle when its centre is named.
    near(g.mixtilinearPoint2d(a, b, c, "center", vec2(2, 1.5)), center.x, center.y);
  });
});

describe("arcs", () => {
  const [a, b] = [vec2(1, 0), vec2(0, 1)];
  it("takes the arc that the mode names", () => {
    near(g.arcMidpointPoint(O, 1, a, b, vec2(-1, 0)), Math.SQRT1_2, Math.SQRT1_2);
    near(g.arcMidpointPoint(O, 1, a, b, vec2(-1, 0), true), -Math.SQRT1_2, -Math.SQRT1_2);
    near(g.arcMidpointPoint(O, 1, a, b), Math.SQRT1_2, Math.SQRT1_2);
    expect(g.orderArcEnds(O, a, b, "minor")).toEqual([a, b]);
    expect(g.orderArcEnds(O, a, b, "major")).toEqual([b, a]);
    // Counter-clockwise from a to b is only a quarter turn and misses (-1, 0), so the arc that
    // holds it starts at b.
    expect(g.orderArcEnds(O, a, b, "containing", vec2(-1, 0))).toEqual([b, a]);
    expect(g.orderArcEnds(O, a, b, "notContaining", vec2(-1, 0))).toEqual([a, b]);
    // From b to a is 270°, and a third of it leads from 90° to 180°.
    near(g.pointOnArc(O, 1, b, a, 1 / 3), -1, 0);
  });
});
