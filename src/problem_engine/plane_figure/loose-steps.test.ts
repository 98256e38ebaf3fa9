/*
 * Reads a triangle and one more clause per row, and holds two results together: the clause counts
 * as understood exactly when M is placed.
 */
import { expect, it } from "vitest";
import { recognizeProblemText2d } from "./recognise";

it.each([
  ["Lấy điểm M trên cạnh AB", true],
  ["Lấy điểm M trên cạnh AB sao cho M khác A", true],
  ["Lấy điểm M trên cạnh AB sao cho AM < MB", true],
  ["Lấy điểm M trên cạnh AB sao cho diện tích tam giác ACM bằng 5", false],
  ["Lấy điểm M trên cạnh AB sao cho CM = 2AM", true],
])("counts %j as understood: %s", (clause, isUnderstood) => {
  const { intents, coverage } = recognizeProblemText2d(`Cho tam giác ABC. ${clause}`);
  expect(coverage.complete).toBe(isUnderstood);
  // An area fixes no step for M, so that row must lose the point as well as its coverage.
  expect(intents.some((intent) => intent.op === "add-point" && intent.name === "M")).toBe(isUnderstood);
});
