import { describe, expect, it } from "vitest";
import { matDet, matInv, rankOf, solveLinear } from "./array";
import { addReal, type Complex, cabs, csub } from "./number";
import { polyRoots, quadExact, solveNumeric } from "./numeric";

describe("solveNumeric", () => {
  const square = (x: number) => addReal(addReal(x * x, -2 * x), 1);
  it.each<[string, (x: number) => number, number, number]>([
    ["√2", (x) => x * x - 2, 1, Math.SQRT2],
    ["the leftmost root where the start is flat", (x) => x * x - 2, 0, -Math.SQRT2],
    ["a double root", square, 0, 1],
    ["a double root that is a fraction", (x) => addReal(9 * x * x - 6 * x, 1), 0, 1 / 3],
    ["a curve that touches", (x) => addReal(Math.sin(x), -1), 1, Math.PI / 2],
    ["a triple root", (x) => x ** 3, 1, 0],
    ["tiny coefficients", (x) => 1.6e-19 * x - 3.2e-19, 0, 2],
    ["a tiny root", (x) => 6.022e23 * x - 3, 0, 3 / 6.022e23],
    ["a savings plan", (x) => 3e8 * 1.05 ** x - 6e8, 0, Math.log(2) / Math.log(1.05)],
  ])("finds %s", (_, f, start, root) => {
    expect(Math.abs(solveNumeric(f, start) - root)).toBeLessThanOrEqual(1e-12 * Math.abs(root));
  });

  it.each<[string, (x: number) => number]>([
    ["X² = -1", (x) => x * x + 1],
    ["1÷X = 0", (x) => 1 / x],
    ["e^X = 0", Math.exp],
    ["an asymptote", (x) => addReal(2 ** -x + 1, -1)],
    ["a jump", (x) => Math.floor(x) - 0.5],
  ])("finds nothing for %s", (_, f) => {
    expect(() => solveNumeric(f, 1)).toThrow("Can't Solve");
  });
});

/** Coefficients of the polynomial with these whole roots: exact in doubles. */
const withRoots = (...roots: number[]): number[] =>
  roots.reduce((p, r) => p.concat(0).map((a, i) => a - r * (p[i - 1] ?? 0)), [1]);

describe("polyRoots", () => {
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
  expect(quadExact(1, 1e7 + 1, 3)).toBeUndefined();
});

describe("elimination", () => {
  const bigDet = (m: bigint[][]): bigint =>
    m.length === 1
      ? m[0]![0]!
      : m[0]!.reduce((sum, x, j) => {
          const minor = m.slice(1).map((row) => row.filter((_, k) => k !== j));
          return sum + (j % 2 ? -x : x) * bigDet(minor);
        }, 0n);

  it("agrees with exact determinants, also of singular and of scaled matrices", () => {
    let seed = 12345;
    const random = () => ((seed = (seed * 1103515245 + 12345) % 2 ** 31) % 199) - 99;
    for (let t = 0; t < 3000; t++) {
      const n = 3 + (t % 2);
      const m = Array.from({ length: n }, () => Array.from({ length: n }, random));
      if (t % 3) m[n - 1] = m[0]!.map((x, j) => 2 * x - 3 * m[1]![j]!);
      const exact = Number(bigDet(m.map((row) => row.map(BigInt))));
      expect(matDet(m) + 0, JSON.stringify(m)).toBe(exact);
      const small = m.map((row) => row.map((x) => x * 1.6e-19));
      expect(matDet(small) === 0, JSON.stringify(m)).toBe(exact === 0);
      if (exact === 0) expect(() => matInv(small)).toThrow("Math");
    }
  });

  it("tells systems with no solution from those with many", () => {
    expect(
      solveLinear(
        [
          [1, 1],
          [1, -1],
        ],
        [3, 1],
      ),
    ).toEqual({ x: [2, 1] });
    expect(
      solveLinear(
        [
          [0.1, 0.2],
          [0.2, 0.4],
        ],
        [0.3, 0.6],
      ),
    ).toMatchObject({ singular: true });
    expect(
      rankOf([
        [0.1, 0.2, 0.3],
        [0.2, 0.4, 0.6],
      ]),
    ).toBe(1);
    expect(
      rankOf([
        [1, 1, 1],
        [1, 1, 2],
      ]),
    ).toBe(2);
  });
});
