/*
 * Draws one wave at a time through `drawScene` on a recording surface, then checks the points or
 * letters it has kept.
 */
import { expect, test } from "vitest";
import { recorder } from "../../common/testing";
import type { LabElement } from "../model";
import { drawScene } from "../scene";

const ends = { a: { x: 0, y: 0 }, b: { x: 480, y: 0 } };

test("a wave has its crests a quarter of a wavelength after its zeros", () => {
  const { surface, calls } = recorder();
  drawScene(surface, [{ id: "w", type: "wave", ...ends, amp: 50, lambda: 160 }]);
  // The curve has a point every 2 units, so these places are hit exactly. Crests have negative y,
  // and 200 is one wavelength after 40.
  expect(calls).toEqual(
    expect.arrayContaining(["lineTo 40 -50", "lineTo 80 0", "lineTo 120 50", "lineTo 200 -50"]),
  );
});

// The last row goes past the limit: 100 loops are drawn as 12.
test.each([
  [3, 4, 3],
  [1, 2, 1],
  [100, 13, 12],
])("a string that swings in %i loops shows %i nodes and %i antinodes", (loops, nodes, antinodes) => {
  const { surface, texts } = recorder();
  const wave: LabElement = { id: "w", type: "stwave", ...ends, loops };
  drawScene(surface, [wave]);
  const count = (letter: string): number => texts.filter(({ text }) => text === letter).length;
  expect([count("N"), count("B")]).toEqual([nodes, antinodes]);
});
