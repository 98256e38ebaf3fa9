/*
 * Checks which names get an index when drawn, by reading the written pieces back from the recorded
 * fillText calls and joining them with spaces.
 */
import { expect, test } from "vitest";
import { recorder } from "../common/testing";
import { drawName } from "./lettering";

test.each([
  ["Fms", "F ms"],
  ["F12", "F 12"],
  ["vx", "v x"],
  ["q₁", "q 1"],
  // Products, words and chemical elements have no index.
  ["mg", "mg"],
  ["kx", "kx"],
  ["xe", "xe"],
  ["Fe", "Fe"],
])("%s is written as %s", (name, pieces) => {
  const { surface, calls } = recorder();
  drawName(surface, name, { x: 0, y: 0 });
  expect(calls.flatMap((call) => /^fillText (\S+)/.exec(call)?.[1] ?? []).join(" ")).toBe(pieces);
});
