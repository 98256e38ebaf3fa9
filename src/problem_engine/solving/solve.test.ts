/*
 * Runs the solver on small systems in x and y whose answers can be worked out by hand. Residuals
 * go in, the search scatters its starts, and the tests look at the values it yields, at the
 * indices left undetermined, or at its ending without a solution.
 */
import { expect, it } from "vitest";
import { findSolutions, type OpenProblem } from "./solve";

/**
 * Adding 0 turns -0 into 0, which `toEqual` tells apart.
 */
const near = (values: readonly number[] = []) => values.map((value) => Math.round(1000 * value) / 1000 + 0);
const solve = (problem: OpenProblem) => findSolutions(problem).next().value ?? undefined;
const startAt: OpenProblem["startAt"] = (_, random) => [5 * random(), 5 * random()];

it("finds each solution once, and the one that is meant", () => {
  // A circle and a line
  const residualsAt = ([x = 0, y = 0]: readonly number[]) => [x * x + y * y - 25, y - x - 1];
  const found = [...findSolutions({ residualsAt, startAt })].map(({ values }) => near(values));
  expect(found.sort()).toEqual([
    [-4, -3],
    [3, 4],
  ]);
  // Turns down (3, 4), so the search must go on to (-4, -3) whichever it meets first.
  const isMeant = ([x = 0]: readonly number[]) => x < 0;
  expect(near(solve({ residualsAt, startAt, isMeant })?.values)).toEqual([-4, -3]);
});

it.each<[string, OpenProblem["residualsAt"], number[]]>([
  ["x is fixed, y is open", ([x = 0]) => [x - 2], [1]],
  ["both hang on each other", ([x = 0, y = 0]) => [x + y - 2, 2 * x + 2 * y - 4], [0, 1]],
  ["nothing is open", ([x = 0, y = 0]) => [x + y - 2, x - y, x * y - 1], []],
])("tells what the conditions leave open: %s", (_, residualsAt, undetermined) => {
  expect([...(solve({ residualsAt, startAt })?.undetermined ?? [])]).toEqual(undetermined);
});

it("gives nothing for conditions that contradict each other", () => {
  // Least squares settles at x = 0 with misses -1 and 1, so no attempt counts as solved.
  expect(solve({ residualsAt: ([x = 0]) => [x - 1, x + 1], startAt })).toBeUndefined();
});
