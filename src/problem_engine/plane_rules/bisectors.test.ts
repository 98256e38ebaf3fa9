/*
 * Checks how nameBisectors rewrites a clause against PROBLEM. Each row gives the clause, the text
 * with its line names put in, and the names under which the lines are drawn.
 */
import { expect, it } from "vitest";
import { nameBisectors } from "../plane_phrases/described-bisectors";

/**
 * A lone corner needs this triangle: "góc A" becomes BAC, hence bisBAC.
 */
const PROBLEM = "Cho tam giác ABC";

it.each([
  ["Tia phân giác của góc A cắt BC tại D", "bisBAC cắt BC tại D", ["bisBAC"]],
  ["Phân giác góc CAx cắt BC tại D", "bisCAx cắt BC tại D", ["bisCAx"]],
  ["phân giác của góc ngoài tại đỉnh A cắt BC tại D", "exBAC cắt BC tại D", ["exBAC"]],
  [
    "Phân giác trong và ngoài của góc A cắt BC tại D, E",
    "bisBAC và exBAC cắt BC tại D, E",
    ["bisBAC", "exBAC"],
  ],
  ["Trung trực của AB cắt AC tại D", "pb_AB cắt AC tại D", ["pb_AB"]],
  ["Phân giác của góc A và góc B cắt nhau tại I", "bisBAC và bisABC cắt nhau tại I", ["bisBAC", "bisABC"]],
])("%s", (clause, text, lines) => {
  const named = nameBisectors(clause, PROBLEM);
  // Spreading the keys into an array makes their order count too.
  expect([named.text, [...named.drawn.keys()]]).toEqual([text, lines]);
});
