/*
 * Checks the table of space rules, the reckoning of explained clauses, and then the rules one by
 * one. The per-rule tests run over RULES_3D_BY_PRIORITY, so a written rule that the table lacks
 * would get none; the first test catches that gap. Rules are called directly with a context of
 * their own, so none sees what another has found.
 */
import { describe, expect, it } from "vitest";
import { splitClauses3d } from "../front/space-clauses";
import { normalizeProblemText3d } from "../front/space-normalize";
import { oxyzToFigureCode } from "../space_scene/oxyz-writer";
import { collectCoveredClauseIds, RULES_3D_BY_PRIORITY, SPACE_PRIORITIES } from "./catalogue-space";
import * as written from "./space-rules";

/** Milliseconds, far above what a rule takes: a pattern that blows up takes minutes. */
const PATIENCE = 1000;

/**
 * Marks all clauses as geometry, whatever the splitter said, and starts with empty sets, as if no
 * rule had run before.
 */
const contextOf = (problem: string) => ({
  problem,
  clauses: splitClauses3d(problem).map((clause) => ({ ...clause, hasGeometry: true })),
  solidPref: "refine" as const,
  priorRoundOps: new Set<string>(),
  emittedPoints: new Set<string>(),
});

it("gives every written rule its place", () => {
  const ids = SPACE_PRIORITIES.map(([id]) => id);
  // A doubled id would shrink the set, and a new row needs this count raised.
  expect(new Set(ids).size).toBe(33);
  expect(Object.values(written).filter(({ id }) => !ids.includes(id))).toEqual([]);
  const priorities = new Map(SPACE_PRIORITIES);
  const order = RULES_3D_BY_PRIORITY.map(({ id }) => priorities.get(id) ?? 0);
  // Compares priorities, not ids, so ties may stand in any order. The copy is needed because sort
  // works in place.
  expect(order).toEqual([...order].sort((a, b) => b - a));
});

it("takes a clause for explained when the words read by all rules leave no geometry in it", () => {
  const clauses = [
    { id: 0, text: "Cho hình chóp S.ABCD", hasGeometry: true },
    { id: 2, text: "M là trung điểm của SC, G là trọng tâm tam giác ABC", hasGeometry: true },
    { id: 3, text: "N là trung điểm của SD", hasGeometry: true },
  ];
  const reads = (span: string) => ({ clauseIds: [], intents: [], spansByClause: { 2: [span] } });
  const solid = { clauseIds: [0], intents: [] };
  const [midpoint, centroid] = [reads("M là trung điểm của SC"), reads("G là trọng tâm tam giác ABC")];
  // Clause 0 is claimed outright, clause 2 counts only through both spans together, and clause 3,
  // which has no span, stays out.
  expect(collectCoveredClauseIds(clauses, [solid, midpoint, centroid])).toEqual([0, 2]);
  expect(collectCoveredClauseIds(clauses, [solid, midpoint])).toEqual([0]);
});

const HOSTILE: readonly (readonly [piece: string, times: number])[] = [
  ["vuông ", 2000],
  ["A, ", 2000],
  ["khi đó ", 2000],
  ["(", 2000],
  [" ", 5000],
  ["5", 5000],
];

describe.each(RULES_3D_BY_PRIORITY.map((rule) => [rule.id, rule] as const))("%s", (_, rule) => {
  it("reads its own example", () => {
    const context = contextOf(normalizeProblemText3d(rule.example));
    expect(rule.patterns.some((pattern) => pattern.test(context.problem))).toBe(true);
    expect(rule.match(context)).not.toEqual([]);
  });

  it.each([...HOSTILE, [`${rule.example}. `, 200] as const])("stays quick on %j × %i", (piece, times) => {
    const context = contextOf(piece.repeat(times));
    const start = performance.now();
    // The clock starts after the clauses are split, so only the patterns and match are timed.
    for (const pattern of rule.patterns) pattern.test(context.problem);
    rule.match(context);
    expect(performance.now() - start).toBeLessThan(PATIENCE);
  });
});

it.each([...HOSTILE, ["x = 1 + t; ", 1000], ["2x + ", 2000], ["(x-1)^2 + ", 1000]] as const)(
  "reads coordinates quickly in %j × %i",
  (piece, times) => {
    const start = performance.now();
    oxyzToFigureCode(piece.repeat(times));
    expect(performance.now() - start).toBeLessThan(PATIENCE);
  },
);
