/*
 * Marks circles on the diameters AB, AC and BC by one statement per row, and compares the names of
 * those that come back as halves.
 */
import { expect, it } from "vitest";
import { makeDrawCircleIntent } from "../plane_model/intents";
import { markHalfCircles } from "./half-circles";

/**
 * Names and ends are in alphabetical order, so the "CB" of the third row must still find "BC".
 */
const circles = ["AB", "AC", "BC"].map((ends) =>
  makeDrawCircleIntent(ends, "diameter", { endpoints: [ends.charAt(0), ends.charAt(1)] }),
);

it.each([
  ["Cho nửa đường tròn (O; R) đường kính AB", "AB"],
  ["Cho nửa đường tròn (O), AB là đường kính", "AB"],
  ["Vẽ các nửa đường tròn đường kính AB, AC và CB", "AB AC BC"],
  ["Cho nửa đường tròn đường kính AB và đường tròn đường kính AC", "AB"],
  ["Cho đường tròn đường kính AB", ""],
])("%s", (statement, halves) => {
  // Unmarked steps give an empty array, which flatMap drops, so only halves reach the joined
  // string.
  const marked = markHalfCircles(circles, statement).flatMap((step) =>
    step.op === "draw-circle" && step.isHalf ? step.name : [],
  );
  expect(marked.join(" ")).toBe(halves);
});
