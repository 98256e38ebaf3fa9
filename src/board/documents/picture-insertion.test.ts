/*
 * Runs natural sizes through the scaling and compares the rounded results.
 */
import { expect, test } from "vitest";
import { sizeOnPage } from "./picture-insertion";

test("a picture keeps its proportions, and is neither too large for the page nor hard to take hold of", () => {
  // 16 × 16 grows by the smaller of 120 / 16 = 7.5 and 80 / 16 = 5, hence 80 × 80.
  for (const [naturalWidth, naturalHeight, w, h] of [
    [600, 300, 600, 300],
    [1520, 800, 760, 400],
    [300, 960, 150, 480],
    [16, 16, 80, 80],
    // A line that was cut out of a text.
    [670, 46, 670, 46],
    [0, 0, 320, 200],
  ] as const) {
    const size = sizeOnPage({ naturalWidth, naturalHeight });
    expect([Math.round(size.w), Math.round(size.h)]).toEqual([w, h]);
  }
});
