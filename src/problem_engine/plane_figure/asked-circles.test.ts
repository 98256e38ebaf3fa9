/*
 * Checks that a circle first met in the goal of a proof yields no draw-circle step, while one
 * given before the proof does.
 */
import { expect, it } from "vitest";
import { recognizeProblemText2d } from "./recognise";

const TRIANGLE = "Cho tam giác ABC, các đường cao AD, BE, CF";

it.each([
  [`${TRIANGLE}. Chứng minh D, E, F và trung điểm của BC thuộc một đường tròn (K). (K) cắt AB tại N`, false],
  [`${TRIANGLE}. Cho đường tròn (K). Chứng minh D thuộc (K). (K) cắt AB tại N`, true],
])("%s", (statement, isDrawn) => {
  const { intents } = recognizeProblemText2d(statement);
  expect(intents.some((intent) => intent.op === "draw-circle")).toBe(isDrawn);
});
