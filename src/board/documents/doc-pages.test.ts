/*
 * Checks where a document's picture lands on a page and which page an import starts on. The
 * placing cases use page index 1, whose top is at 24 + 1286 = 1310, and collect into their own
 * list, so the shared state holds no objects when the last test begins.
 */
import { expect, test } from "vitest";
import type { BoardObject } from "../core/model";
import { state } from "../core/state";
import { computeDocRect, firstFreePageIndex, placeDocPage } from "./doc-pages";

/** An A4 page and a slide, in pixels. */
const A4 = [1500, 2122] as const;
const SLIDE = [1600, 900] as const;

// Shares are clamped, so 0.99 becomes 0.72 and gives round(864 * 0.72) = 622; NaN falls back to
// 0.48.
test.each([
  ["full", A4, undefined, [4.7, 1310, 890.7, 1260]],
  ["full", SLIDE, undefined, [0, 1686.9, 900, 506.3]],
  ["margin_right", A4, 0.55, [18, 1330, 475, 672]],
  ["margin_right", A4, 0.99, [18, 1330, 622, 879.9]],
  ["margin_bottom", A4, Number.NaN, [242.9, 1330, 414.2, 586]],
  ["margin_bottom", SLIDE, 0.48, [20, 1330, 860, 483.8]],
] as const)("%s: %j with a share of %s", (layout, [width, height], ratio, [x, y, w, h]) => {
  const box = computeDocRect(width, height, 1, { layout, ratio });
  const list: BoardObject[] = [];
  placeDocPage("", width, height, 1, list, { layout, ratio });
  expect(list).toMatchObject([box]);
  const { x1, y1, x2, y2 } = box;
  const round = (length: number): number => Math.round(10 * length) / 10;
  expect([x1, y1, x2 - x1, y2 - y1].map(round)).toEqual([x, y, w, h]);
});

test("a document begins behind the last page that was written on", () => {
  state.pageCount = 5;
  expect(firstFreePageIndex()).toBe(0);
  for (const [y, page] of [
    [100, 1],
    [24 + 3 * 1286 + 500, 4],
    [9000, 5],
  ] as const) {
    state.objects.push({ id: String(y), type: "point", x: 5, y, color: "#111" });
    expect(firstFreePageIndex()).toBe(page);
  }
});
