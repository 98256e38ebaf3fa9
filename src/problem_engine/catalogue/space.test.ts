/*
 * Holds each space rule to its own example, which its patterns must accept and its match must turn
 * into something. The same rules, and then the reader of coordinates, are run on long nonsense;
 * those tests assert nothing and pass once the calls return.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../testing/nonsense";
import { oxyzToFigureCode } from "../coordinates/generate";
import { splitClauses3d } from "../front/clauses/space";
import { normalizeProblemText3d } from "../front/space";
import { drawPlane } from "../generators";
import { RULES_3D_BY_PRIORITY } from "./space";

/**
 * Each rule starts with nothing found before it, and every clause counts as geometry, so an
 * example must suffice by itself.
 */
const contextOf = (problem: string) => ({
  problem,
  clauses: splitClauses3d(problem).map((clause) => ({ ...clause, hasGeometry: true })),
  priorRoundOps: new Set<string>(),
  emittedPoints: new Set<string>(),
  drawPlane,
});

const RULES = RULES_3D_BY_PRIORITY.map((rule) => [rule.id, rule] as const);

it.each(RULES)("%s reads its own example", (_, rule) => {
  const context = contextOf(normalizeProblemText3d(rule.example));
  expect(rule.patterns.some((pattern) => pattern.test(context.problem))).toBe(true);
  expect(rule.match(context)).not.toEqual([]);
});

/** One text for all rules, and no other between them: what they read of it in common is read once. */
const NONSENSE = contextOf(behindNonsense(RULES.map(([, { example }]) => example).join(". ")));

it.each(RULES)("%s comes to an end on long nonsense", (_, rule) => {
  // Match is called below whatever the patterns say, so its own searches are tried as well.
  for (const pattern of rule.patterns) pattern.test(NONSENSE.problem);
  rule.match(NONSENSE);
});

it("comes to an end on long nonsense among coordinates", () => {
  const statement = "Trong không gian Oxyz, cho d: x = 1 + t; y = 2t; z = 3 và (S): (x-1)^2 + y^2 + z^2 = 4.";
  oxyzToFigureCode(behindNonsense(statement, "x = 1 + t; ", "2x + ", "(x-1)^2 + "));
});
