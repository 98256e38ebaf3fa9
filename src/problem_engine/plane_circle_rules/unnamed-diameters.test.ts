/*
 * Checks that the three rules for circles known only by a diameter split the statements among
 * themselves: one circle with new ends, one with known ends, or several at once. Each case names
 * its rule and the steps expected of it.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { diameterCircleSecant, givenDiameterCircle, multiDiameterCircles } from "./unnamed-diameters";

const on = (ends: string) => `circle k${ends} diameter endpoints=${[...ends]}`;
const GIVEN = ["A free at=-3,0", "B free at=3,0", "segment A-B", on("AB")];

// An empty list shows a rule leaving a statement alone, as when the circle or its centre has a
// name.
it.each([
  [givenDiameterCircle, "Cho nửa đường tròn đường kính AB. Lấy C trên nửa đường tròn", GIVEN],
  [givenDiameterCircle, "Cho đường tròn (O) đường kính AB", []],
  [givenDiameterCircle, "Cho tam giác ABC. Vẽ đường tròn đường kính BC", []],
  [diameterCircleSecant, "Cho tam giác ABC. Vẽ đường tròn đường kính BC", [on("BC")]],
  [multiDiameterCircles, "Cho tam giác ABC. Vẽ hai đường tròn đường kính AB và AC", [on("AB"), on("AC")]],
  [multiDiameterCircles, "Cho tam giác ABC. Vẽ hai đường tròn đường kính AB, AC có tâm I, K", []],
])("$id: %s", (rule, statement, steps) => {
  expect(stepsOf(rule, statement)).toEqual(steps);
});
