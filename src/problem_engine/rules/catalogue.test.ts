/*
 * Holds the table of plane rules against the rules that are written, then tries the rules one by
 * one. The example of a rule must pass its prefilter and come back from runRules2d under its own
 * id. The timing test calls the patterns and match directly, without the prefilter.
 */
import { describe, expect, it } from "vitest";
import { splitClauses2d } from "../front/plane-clauses";
import { PLANE_PRIORITIES, RULES_2D_BY_PRIORITY } from "./catalogue-plane";
import * as written from "./plane-rules";
import { containsAnyToken } from "./prefilter";
import { runRules2d } from "./run-plane";

/** Milliseconds, far above what a rule takes: a pattern that blows up takes minutes. */
const PATIENCE = 1000;

const contextOf = (problem: string) => ({
  problem,
  clauses: splitClauses2d(problem).map((clause) => ({ ...clause, hasGeometry: true })),
});

it("gives every written rule its place", () => {
  const ids = PLANE_PRIORITIES.map(([id]) => id);
  expect(new Set(ids).size).toBe(146);
  expect(Object.values(written).filter(({ id }) => !ids.includes(id))).toEqual([]);
  const order = RULES_2D_BY_PRIORITY.map(({ priority }) => priority);
  expect(order).toEqual([...order].sort((a, b) => b - a));
});

describe.each(RULES_2D_BY_PRIORITY.map((entry) => [entry.rule.id, entry] as const))("%s", (id, entry) => {
  const { rule, prefilter } = entry;

  it("reads its own example", () => {
    // Tokens are in small letters when ignoreCase is set, so the example must be too. A rule
    // without a prefilter passes.
    const text = prefilter?.ignoreCase ? rule.example.toLowerCase() : rule.example;
    expect(!prefilter || containsAnyToken(text, prefilter.tokens)).toBe(true);
    // Looks for the rule's own id, so a match by another rule does not count.
    expect(runRules2d(contextOf(rule.example)).some(({ ruleId }) => ruleId === id)).toBe(true);
  });

  it.each([
    ["vuông ", 2000],
    ["A, ", 2000],
    ["khi đó ", 2000],
    ["(", 2000],
    [" ", 5000],
    ["5", 5000],
    [`${rule.example}. `, 200],
  ])("stays quick on %j × %i", (piece, times) => {
    const context = contextOf(piece.repeat(times));
    const start = performance.now();
    for (const pattern of rule.patterns) pattern.test(context.problem);
    rule.match(context);
    expect(performance.now() - start).toBeLessThan(PATIENCE);
  });
});
