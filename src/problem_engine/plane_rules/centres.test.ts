/*
 * Runs the two centre rules over whole statements and compares their steps, joined by "; ", with
 * one string. An empty string means that the rule must yield nothing. The first table covers
 * centres of one triangle or the nearest one, the second covers lists that give each point a
 * triangle of its own.
 */
import { describe, expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { centers, centersDistrib } from "./centres";

const ABC = "Cho tam giác ABC.";

describe("centers", () => {
  // A centre needs four distinct labels, so A as orthocenter of ABC yields nothing. In "A, H là
  // trực tâm" one centre word keeps only the last name, H.
  it.each([
    ["Gọi G là trọng tâm tam giác ABC", "G centroid of=A,B,C"],
    [`${ABC} Gọi H, G lần lượt là trực tâm và trọng tâm`, "H orthocenter of=A,B,C; G centroid of=A,B,C"],
    [
      "Gọi H là trực tâm tam giác ABC, K là trực tâm tam giác ABD",
      "H orthocenter of=A,B,C; K orthocenter of=A,B,D",
    ],
    ["Cho tam giác ABC và tam giác MNP có trực tâm H", "H orthocenter of=M,N,P"],
    ["Gọi O là tâm đường tròn ngoại tiếp tam giác ABC", "O circumcenter of=A,B,C"],
    ["Gọi tâm I của đường tròn nội tiếp tam giác ABC", "I incenter of=A,B,C"],
    ["Cho tam giác ABC nội tiếp đường tròn (O)", ""],
    ["Gọi O là tâm đường tròn ngoại tiếp tứ giác ABCD", "O circumcenter of=A,B,C"],
    ["Gọi A là trực tâm tam giác ABC", ""],
    [`${ABC} Đường thẳng d đi qua A, H là trực tâm`, "H orthocenter of=A,B,C"],
  ])("%s", (statement, steps) => {
    expect(stepsOf(centers, statement).join("; ")).toBe(steps);
  });
});

/**
 * Two names need two triangles: with ABC, ABD the single kind serves both points, while ABC alone
 * gives one triangle for two names and no steps.
 */
const INCENTRES = "Gọi I và J lần lượt là tâm đường tròn nội tiếp";
it.each([
  ["Gọi G, H là trọng tâm, trực tâm của tam giác ABC, ABD", "G centroid of=A,B,C; H orthocenter of=A,B,D"],
  [`${INCENTRES} các tam giác ABC, ABD`, "I incenter of=A,B,C; J incenter of=A,B,D"],
  [`${INCENTRES} tam giác ABC và tam giác ABD`, "I incenter of=A,B,C; J incenter of=A,B,D"],
  [`${INCENTRES} tam giác ABC`, ""],
])("centersDistrib: %s", (statement, steps) => {
  expect(stepsOf(centersDistrib, statement).join("; ")).toBe(steps);
});
