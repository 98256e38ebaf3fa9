/*
 * Polynomials are multiplied out from chosen whole roots, so the expected answers are known, and
 * the roots found are compared by position, which checks their order as well. Other cases give the
 * coefficients directly to reach near, tiny and complex roots. The quadratic cases check exact
 * fractions and two ways of getting no exact answer.
 */
import { describe, expect, it } from "vitest";
import { type Complex, cabs, csub } from "./number";
import { polyRoots, quadExact } from "./polynomial";

/** Coefficients of the polynomial with these whole roots: exact in doubles. */
const withRoots = (...roots: number[]): number[] =>
  roots.reduce((p, r) => p.concat(0).map((a, i) => a - r * (p[i - 1] ?? 0)), [1]);

describe("polyRoots", () => {
  // NaN makes a root with any imaginary part left fail the comparison instead of passing on its
  // real part.
  const values = (coefs: number[]) => polyRoots(coefs).map((z) => (z.im === 0 ? z.re : Number.NaN));

  it("keeps repeated roots real and equal", () => {
    for (let p = -9; p <= 9; p++) {
      for (let q = -9; q <= 9; q += 2) {
        const wanted = [p, p, q].sort((a, b) => a - b);
        values(withRoots(p, p, q)).forEach((x, i) => {
          expect(x, `${wanted}`).toBeCloseTo(wanted[i]!, 11);
        });
      }
    }
    expect(values(withRoots(1, 1, 1))).toEqual([1, 1, 1]);
    expect(values(withRoots(2, 2, -3, -3))).toEqual([-3, -3, 2, 2]);
    // Here two approximations meet on the way.
    expect(values(withRoots(5, 5, -2, -3).map((a) => 3 * a)).slice(2)).toEqual([5, 5]);
  });

  it("keeps near roots apart and small roots small", () => {
    // The roots 1 and 1.001 are near enough to be grouped; only the test that the polynomial
    // vanishes at their mean keeps them apart.
    expect(values([1, -2.001, 1.001])[1]).toBeCloseTo(1.001, 10);
    const [single, ...twice] = values(withRoots(5, 5, 4.999));
    expect(single).toBeCloseTo(4.999, 6);
    for (const x of twice) expect(x).toBeCloseTo(5, 10);
    expect(values([1, 0, 0, -1e-39])[0]).toBeCloseTo(1e-13, 25);
  });

  it("orders real roots before complex ones", () => {
    const near = (z: Complex, re: number, im: number) => cabs(csub(z, { re, im })) < 1e-12;
    const [a, b, c] = polyRoots([1, 0, 0, -1]);
    expect([near(a!, 1, 0), near(b!, -0.5, -Math.sqrt(0.75)), near(c!, -0.5, Math.sqrt(0.75))]).toEqual([
      true,
      true,
      true,
    ]);
    expect(polyRoots([2, -8, -8, -4]).map((z) => Math.sign(z.im))).toEqual([0, -1, 1]);
  });
});

it("solves quadratics exactly", () => {
  expect(quadExact(1, -2, -1)).toMatchObject({ p: { n: 1, d: 1 }, q: { n: 1, d: 1 }, m: 2, complex: false });
  expect(quadExact(1, 1, 1)).toMatchObject({ p: { n: -1, d: 2 }, q: { n: 1, d: 2 }, m: 3, complex: true });
  expect(quadExact(0.5, 1, 0.5)).toEqual({ roots: [{ kind: "r", p: { n: -1, d: 1 } }] });
  expect(quadExact(0.1234567, 1, 1)).toBeUndefined();
  // The discriminant, about 1e14, exceeds the radicand limit of 1e12.
  expect(quadExact(1, 1e7 + 1, 3)).toBeUndefined();
});
