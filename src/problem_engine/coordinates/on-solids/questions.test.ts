/*
 * Tests that size letters are taken out as their own examples say, that questions are told from
 * facts, and that answers to choose from add nothing to a story.
 */
import { expect, it } from "vitest";
import { exampleOf } from "../../text/repair";
import { isQuestion, SIZE_LETTERS } from "./questions";
import { readWhole } from "./whole-story";

it.each(SIZE_LETTERS.map((row) => ({ ...exampleOf(row), row })))("says $before", ({ before, after, row }) => {
  expect(row.apply(before)).toBe(after);
});

it.each([
  ["Suy ra góc giữa hai đường thẳng AB và CD", true],
  ["Góc giữa hai mặt phẳng (SBC) và (ABC) bằng", true],
  ["Mặt phẳng (OMN) song song với mặt phẳng nào dưới đây?", true],
  ["Tính SA biết góc giữa SB và đáy bằng 60°", false],
  ["Góc giữa SB và đáy bằng 60°", false],
])("knows whether this only asks: %s", (clause, asks) => {
  expect(isQuestion(clause)).toBe(asks);
});

it("takes new points out of questions, and nothing out of answers", () => {
  const whole = readWhole([
    "Cho tứ diện ABCD có AB = 3, AC = 4, AD = 5",
    "Tính khoảng cách từ trọng tâm G của tam giác BCD đến mặt phẳng (ABC)",
    "Độ dài AG bằng",
    "A",
    "AG = 2 B",
    "AG = 3",
  ]);
  expect(whole?.points.map(({ name }) => name)).toContain("G");
  // The three lengths from A are the conditions. The clauses from "A" on are answers, so neither
  // "AG = 2" nor "AG = 3" counts.
  expect(whole?.story.conditions).toHaveLength(3);
});
