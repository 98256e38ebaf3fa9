/*
 * Checks the memory of the solid analysis and the helpers beside it with small inputs made by
 * hand, without running the strict analysis itself.
 */
import { expect, it, vi } from "vitest";
import { isGiveUpRefusal, withSolidAnalysisCache } from "./analysis-cache";
import {
  averageApexWeights,
  centerWeightsForBase,
  firstTwoLabels,
  spansByClauseFromRanges,
  stripFactLead,
} from "./analysis-parts";

const contextOf = (problem: string) => ({ problem, clauses: [{ id: 0, text: problem, hasGeometry: true }] });

it("analyses a statement once, until its memory is full", () => {
  const analyse = vi.fn(() => null);
  const ask = (problem: string) => withSolidAnalysisCache(contextOf(problem), analyse);
  ask("first");
  ask("first");
  expect(analyse).toHaveBeenCalledTimes(1);
  // "first" and problems 0 to 254 fill the 256 places; problem 255 empties the map before it is
  // stored. "first" is then computed again: 1 + 256 + 1 = 258 calls. The null result counts as
  // known, since only undefined is a miss.
  for (let i = 0; i < 256; i += 1) ask(`problem ${i}`);
  ask("first");
  expect(analyse).toHaveBeenCalledTimes(258);
});

it("knows the contradictions that no figure can show", () => {
  // Reasons match by their beginning, so "hai hình chiếu hộp" falls under "hai hình chiếu".
  expect(["hai hình chiếu hộp", "đáy đa giác", "đáy chưa hiểu"].map(isGiveUpRefusal)).toEqual([
    true,
    true,
    false,
  ]);
});

it("weighs the foot of an apex", () => {
  expect(centerWeightsForBase(["A", "B", "C", "D"], "rhombus")).toEqual({
    A: 0.25,
    B: 0.25,
    C: 0.25,
    D: 0.25,
  });
  expect(centerWeightsForBase(["A", "B", "C", "D"], "trapezoid")).toBe("unknown");
  expect(averageApexWeights({ A: 1 }, { B: 1 })).toEqual({ A: 0.5, B: 0.5 });
  expect(averageApexWeights({ A: 1 }, "unknown")).toBe("unknown");
});

it("cuts what was read out of its clause", () => {
  expect(firstTwoLabels("AB'")).toEqual(["A", "B'"]);
  // "Cóc" stays whole because the lead "Có" must be followed by a space.
  expect(["Biết rằng SA = a", "Cóc"].map(stripFactLead)).toEqual(["SA = a", "Cóc"]);
  // The same range given twice yields its words once.
  const ranges = new Map([[0, [[4, 21] as const, [4, 21] as const]]]);
  expect(spansByClauseFromRanges(contextOf("Cho hình chóp S.ABCD"), ranges)).toEqual({
    0: ["hình chóp S.ABCD"],
  });
});
