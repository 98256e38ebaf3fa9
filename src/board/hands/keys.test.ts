/*
 * Holds the shortcut table to three promises: keys are recognised on different layouts, sizes step
 * within their limits, and button titles name their keys. The last check reads the real
 * `index.html` from the working directory, so the tests must be started in the folder that
 * contains it.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { steppedSize } from "../bars/text-style";
import { nextEraserSize, nextLaserSize, nextWidth } from "../bars/tool-size";
import { keyNames, SHORTCUTS, shownKey } from "./shortcuts";

test("a key is found by what it writes, then by where it lies", () => {
  expect(keyNames({ key: "B", code: "KeyB" })).toContain("b");
  // `toEqual` also fixes the order: the written character precedes the one of the key's place.
  expect(keyNames({ key: "и", code: "KeyB" })).toEqual(["и", "b"]);
  expect(keyNames({ key: "@", code: "Digit2" })).toContain("2");
  expect(keyNames({ key: "}", code: "BracketRight" })).toContain("]");
  expect(keyNames({ key: "7", code: "Numpad7" })).toContain("7");
  // With the number lock off it is no digit.
  expect(keyNames({ key: "Home", code: "Numpad7" })).toEqual(["home"]);
});

test("sizes go step by step and stop at their ends", () => {
  const up = 1;
  const down = -1;
  expect([nextEraserSize(14, up), nextEraserSize(50, up), nextEraserSize(6, down)]).toEqual([28, 50, 6]);
  // 80 isn't one of the steps. It doesn't go to the nearest end, 50: up gives 28, just as from 14.
  expect([nextEraserSize(80, down), nextEraserSize(80, up)]).toEqual([6, 28]);
  expect([nextLaserSize(1.2, up), nextLaserSize(0.7, down)]).toEqual([1.5, 0.7]);
  expect([nextWidth(5.5, up), nextWidth(6, up)]).toEqual([6, 7]);
  // Steps are whole down to 5 and halves below it, so 6 goes to 5 and not to 5.5.
  expect([nextWidth(7, down), nextWidth(6, down), nextWidth(5, down)]).toEqual([6, 5, 4.5]);
  expect([nextWidth(14, up), nextWidth(1, down)]).toEqual([14, 1]);
  expect([steppedSize(64, 2), steppedSize(12, -2), steppedSize(20, 2)]).toEqual([64, 12, 22]);
});

test("a size that scaling took out of the usual range doesn't jump back into it", () => {
  expect([steppedSize(100, 2), steppedSize(100, -2)]).toEqual([100, 98]);
  expect([nextWidth(30, 1), nextWidth(30, -1)]).toEqual([30, 29]);
});

test("the titles of the controls name the keys that press them", () => {
  const controls = readFileSync("index.html", "utf8").match(/<button[^>]*title="[^>]*>/g) ?? [];
  // Collects pairs of control and key, so a failure shows which title lacks what. Shortcuts
  // without a control, or whose control no titled button mentions, are passed over.
  const untold = SHORTCUTS.flatMap(({ keys, control }) => {
    const [key = ""] = keys.split(" ");
    const found = control && controls.find((tag) => tag.includes(`"${control}"`));
    // Only the first of the alternative keys is required, set off by spaces or parentheses.
    // Brackets and plus signs are escaped, as they have a meaning in the pattern.
    return found && !new RegExp(`[( ]${key.replace(/[[\]+]/g, "\\$&")}[) ]`, "i").test(found)
      ? [[control, shownKey(key)]]
      : [];
  });
  expect(untold).toEqual([]);
});
