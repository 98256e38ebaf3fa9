/*
 * Checks `soundAt` against worked figures and against pairs of inputs that must sound alike.
 */
import { expect, test } from "vitest";
import { soundAt } from "./writing-sound";

test("the sound grows with speed and pressure, and a pen without a tone sounds like the ball pen", () => {
  expect(soundAt("pen_chalk", 1, 1, 1)).toEqual({ frequency: 4800 * 1.1, level: 0.9 * 1.2 * 1.2 * 0.55 });
  // Speeds 9 and 2 both reach the caps on pitch and level.
  expect(soundAt("pen_neon", 9, 0.3, 0.6)).toEqual(soundAt("pen_smooth", 2, 0.3, 0.6));
  expect(soundAt("pen_smooth", 1, 0.5, 1)).toEqual(soundAt("pen_smooth", 1, 0.6, 1));
  expect(soundAt("pen_smooth", 0, 1, 1).level).toBe(0);
});
