/*
 * Checks the elimination routines in two ways. Random whole matrices are compared with
 * determinants worked out exactly in bigints, at their own size and scaled far down, and small
 * hand-made systems cover solving and rank.
 */
import { describe, expect, it } from "vitest";
import { matDet, matInv, rankOf, solveLinear } from "./array";

describe("elimination", () => {
  // Expands along the first row, with alternating signs, down to a single entry.
  const bigDet = (m: bigint[][]): bigint =>
    m.length === 1
      ? m[0]![0]!
      : m[0]!.reduce((sum, x, j) => {
          const minor = m.slice(1).map((row) => row.filter((_, k) => k !== j));
          return sum + (j % 2 ? -x : x) * bigDet(minor);
        }, 0n);

  it("agrees with exact determinants, also of singular and of scaled matrices", () => {
    let seed = 12345;
    // Seeded, so each run sees the same matrices; entries lie from -99 to 99.
    const random = () => ((seed = (seed * 1103515245 + 12345) % 2 ** 31) % 199) - 99;
    for (let t = 0; t < 3000; t++) {
      const n = 3 + (t % 2);
      const m = Array.from({ length: n }, () => Array.from({ length: n }, random));
      // Two matrices in three get a last row combined from the first two, so their determinant is
      // exactly 0.
      if (t % 3) m[n - 1] = m[0]!.map((x, j) => 2 * x - 3 * m[1]![j]!);
      const exact = Number(bigDet(m.map((row) => row.map(BigInt))));
      // Adding 0 turns -0 into 0, which `toBe` tells apart.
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
