/*
 * Checks which clauses after a pyramid header two rules claim whole, and which spans they read
 * from clauses they leave open.
 */
import { expect, it } from "vitest";
import { matchSpaceRule } from "../catalogue/short-space-steps";
import { duKienSoDo } from "./data-clauses";
import { solidFacts3d } from "./solid-facts";

const PYRAMID = "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a. ";

// M is no corner of S.ABCD, so "SM = 2a" fails the check that a clause's points are known.
it.each([
  ["Khoảng cách từ A đến (SBC) bằng bao nhiêu?", true],
  ["Gọi V là thể tích khối chóp S.ABCD", true],
  ["Biết SA = 2a và góc giữa SC và đáy bằng 60°", true],
  ["Biết SM = 2a", false],
  ["Gọi M là trung điểm của SC", false],
  ["Tính diện tích thiết diện", false],
])("vouches for «%s»: %s", (clause, isExplained) => {
  const [match] = matchSpaceRule(duKienSoDo, PYRAMID + clause);
  expect(match?.clauseIds.includes(1) ?? false).toBe(isExplained);
});

it("reads data in a clause that draws something too", () => {
  const [match] = matchSpaceRule(duKienSoDo, `${PYRAMID}Gọi M là trung điểm của SC, SA = 2a`);
  // The midpoint needs drawing, so only the span is claimed and the clause stays open for another
  // rule.
  expect(match).toMatchObject({ clauseIds: [], spansByClause: { 1: ["SA = 2a"] } });
});

it.each([
  ["SA = a√2 và SA vuông góc với đáy", true],
  ["Biết rằng cạnh bên SA = a√2", true],
  ["SA = a√2 và M là trung điểm của SB", false],
])("lets the solid explain «%s»: %s", (clause, isExplained) => {
  const [match] = matchSpaceRule(solidFacts3d, PYRAMID + clause);
  expect(match?.clauseIds.includes(1) ?? false).toBe(isExplained);
  // Even the row that expects false must yield a span.
  expect(match?.spansByClause?.[1]?.length).toBeGreaterThan(0);
});
