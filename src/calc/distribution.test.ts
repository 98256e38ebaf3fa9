/*
 * Calls the distributions of DISTS by name with plain numbers, checking their values against known
 * results and their refusal of inputs outside the domain or over the size limits.
 */
import { expect, it } from "vitest";
import { DISTS } from "./distribution";

const run = (name: string, ...inputs: number[]) => DISTS.find((d) => d.name === name)!.value(...inputs);

// Published tables, and sums of exact binomial fractions.
it.each<[string, number[], number]>([
  ["Normal PD", [0, 1, 0], 0.3989422804014327],
  ["Normal CD", [-1, 1, 1, 0], 0.6826894921370859],
  ["Normal CD", [-1.96, 1.96, 1, 0], 0.9500042097035593],
  ["Normal CD", [6, 100, 1, 0], 9.86587645037698e-10],
  ["Normal CD", [9, 100, 1, 0], 1.1285884059538405e-19],
  ["Inverse Normal", [0.5, 1, 0], 0],
  ["Inverse Normal", [0.975, 1, 0], 1.959963984540054],
  ["Inverse Normal", [0.001, 2, 10], 10 - 2 * 3.090232306167813],
  ["Inverse Normal", [1 - 2 ** -40, 1, 0], 7.047700256664409],
  ["Binomial PD", [0, 10, 0.5], 1 / 1024],
  ["Binomial PD", [11, 10, 0.5], 0],
  ["Binomial PD", [10, 10, 1], 1],
  ["Binomial CD", [3, 10, 0.5], 176 / 1024],
  ["Binomial CD", [1e12, 10, 0.5], 1],
  ["Poisson PD", [0, 1], Math.exp(-1)],
  ["Poisson CD", [2, 3], 8.5 * Math.exp(-3)],
  ["Poisson CD", [-1, 1], 0],
])("%s of %j", (name, inputs, wanted) => {
  const got = run(name, ...inputs);
  // The tolerance is relative, so the tail of about 1.1e-19 beyond 9 must keep its digits, where
  // an absolute one would accept 0. A wanted 0 must be met exactly.
  expect(Math.abs(got - wanted)).toBeLessThanOrEqual(1e-11 * Math.abs(wanted));
});

// The rows with 2e6 and 100001 are well-formed questions, refused only for the number of terms
// they would sum.
it.each<[string, number[]]>([
  ["Normal PD", [0, 0, 0]],
  ["Inverse Normal", [1, 1, 0]],
  ["Binomial PD", [1.5, 10, 0.5]],
  ["Binomial CD", [10, 10, 1.5]],
  ["Binomial CD", [2e6, 1e9, 0.5]],
  ["Poisson PD", [1, 0]],
  ["Poisson CD", [100001, 1]],
])("%s refuses %j", (name, inputs) => {
  expect(() => run(name, ...inputs)).toThrow("Math");
});
