/*
 * Checks how stored quick pens are read back and how the pen in use is matched to a slot. The
 * expected values lean on the built-in defaults, which quickPresets returns while nothing is
 * stored.
 */
import { expect, test } from "vitest";
import { state } from "../core/state";
import { activeQuickPresetIndex, quickPresets, readQuickPresets } from "./quick-pens";

test("stored slots are taken field by field, and what makes no pen is the default", () => {
  const slots = readQuickPresets([
    { name: "Nét to", tool: "pen_brush", color: "#123456", width: 40 },
    { name: "", tool: "eraser", color: "", width: 0 },
    null,
    { width: "dày" },
  ]);
  const defaults = quickPresets();
  expect(slots[0]).toEqual({ name: "Nét to", tool: "pen_brush", color: "#123456", width: 14 });
  // A width of 0 is a finite number, so it is raised to 1 and not replaced by the default.
  expect(slots[1]).toEqual({ ...defaults[1], width: 1 });
  expect(slots.slice(2)).toEqual(defaults.slice(2));
});

test("the slot of the pen in the hand is found", () => {
  const pen = { tool: "pen_fountain", color: "#1D4ED8" };
  // The second slot is 2.5 wide: 2.7 is 0.2 away and matches, 2.8 is 0.3 away and doesn't.
  for (const [change, index] of [
    [{ lineWidth: 2.7 }, 1],
    [{ lineWidth: 2.8 }, -1],
    [{ lineWidth: 2.5, tool: "eraser" }, -1],
  ] as const) {
    Object.assign(state, pen, change);
    expect(activeQuickPresetIndex()).toBe(index);
  }
});
