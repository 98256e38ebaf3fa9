/*
 * Checks the extra pens by drawing strokes on a recording surface. The helper turns one stroke
 * into a text log, compared between redraws, and a count of marks, which tells whether anything
 * became visible. Colour reading is tested directly.
 */
import { expect, test } from "vitest";
import { recorder } from "../../../common/testing";
import type { StrokePoint } from "../model";
import { hexRgb } from "./effect-nibs";
import { TavExtraPenList } from "./pens";
import { renderStrokeObject } from "./stroke-draw";

/** What a pen does to the surface, as text; `marks` counts what it leaves there. */
function draw(nib: string, points: StrokePoint[]): { log: string; marks: number } {
  const { surface, calls, strokes } = recorder();
  renderStrokeObject(surface, { id: "s", type: "stroke", nib, color: "#1d4ed8", lineWidth: 3, points });
  let [marks, inPath] = [0, 0];
  for (const call of calls) {
    if (call === "beginPath") inPath = 0;
    if (/^(lineTo|arc) /.test(call)) inPath++;
    // A fill or stroke counts only if a line or arc was added since beginPath; fillRect needs no
    // path.
    if (call.startsWith("fillRect") || (/^(fill|stroke)\b/.test(call) && inPath)) marks++;
  }
  return { log: JSON.stringify([calls, strokes]), marks };
}

const WAVE = Array.from({ length: 30 }, (_, i) => ({ x: 6 * i, y: 20 * Math.sin(i / 3), p: 0.5 }));

test("every extra pen draws, and the same at every redraw", () => {
  expect(TavExtraPenList).toHaveLength(15);
  for (const [nib] of TavExtraPenList) {
    const once = draw(nib, WAVE);
    expect(once.marks, nib).toBeGreaterThan(0);
    // JSON writes a NaN or infinite number as null.
    expect(once.log).not.toContain("null");
    expect(draw(nib, WAVE).log).toBe(once.log);
  }
});

test("a touch leaves a dot, but for the pens that need a way", () => {
  const silent = TavExtraPenList.map(([nib]) => nib).filter(
    (nib) => !draw(nib, [{ x: 5, y: 5, p: 0.5 }]).marks,
  );
  expect(silent.sort()).toEqual([
    "pen_double",
    "pen_flat",
    "pen_gradient",
    "pen_ink",
    "pen_oil",
    "pen_rainbow",
  ]);
});

test("dots keep their distance however slowly they are written", () => {
  const slow = Array.from({ length: 91 }, (_, x) => ({ x, y: 0, p: 0.5 }));
  // Dots stand 2.8 line widths apart, 8.4 here, so those at 0, 8.4 and on to 84 make 11 along 90
  // units.
  expect(draw("pen_dots", slow).marks).toBe(11);
});

// Hex digits may lack the # and have spaces around them, alpha is dropped, and an unreadable
// colour gives 17, 24, 39.
test.each([
  [" 1D4ED8 ", [29, 78, 216]],
  ["rgba(1, 2, 3, 0.5)", [1, 2, 3]],
  ["#123", [17, 24, 39]],
  ["url(1 2 3)", [17, 24, 39]],
])("the colour %s is read as %j", (color, expected) => {
  expect(hexRgb(color)).toEqual(expected);
});
