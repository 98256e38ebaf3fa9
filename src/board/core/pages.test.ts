/*
 * Checks the way between stored and shown coordinates and what counts as paper. Each test starts
 * with three upright pages and turns some of them through the shared state, from which the layout
 * is worked out again when the turns change.
 */
import { beforeEach, expect, test } from "vitest";
import type { ImageObject } from "./model";
import {
  dispTop,
  fromDisplay,
  getTotalDocHeight,
  keepImageOnPaper,
  pageIdxAtY,
  pageRectAt,
  toDisplay,
} from "./pages";
import { state } from "./state";

beforeEach(() => {
  state.pageCount = 3;
  state.pageRot = {};
});

test("upright pages: slots split the gap, paper does not", () => {
  expect(getTotalDocHeight()).toBe(24 + 3 * 1260 + 2 * 26 + 90);
  // The slots meet at 1297, the middle of the gap. A point at 1290 therefore belongs to the slot
  // of page 0 but not to its paper, which ends at 1284, edge included.
  expect([pageIdxAtY(1296), pageIdxAtY(1298)]).toEqual([0, 1]);
  expect(pageRectAt({ x: 450, y: 1290 })).toBeNull();
  expect(pageRectAt({ x: -1, y: 100 })).toBeNull();
  expect(pageRectAt({ x: 900, y: 1284 })?.i).toBe(0);
});

test("a page on its side is shorter and the pages below move up", () => {
  state.pageRot = { 0: 90 };
  // A page on its side is scaled by 900 / 1260, so its height becomes 900 * 900 / 1260, or 4500 /
  // 7.
  expect(dispTop(1)).toBeCloseTo(24 + 4500 / 7 + 26);
  // The stored top left corner is shown at the top right.
  expect(toDisplay({ x: 0, y: 24 })).toEqual({ x: expect.closeTo(900), y: expect.closeTo(24) });
  state.pageRot = { 0: 180 };
  expect(dispTop(1)).toBe(24 + 1260 + 26);
});

test("display and back gives the same point on every page, pressure included", () => {
  state.pageRot = { 0: 90, 1: 180, 2: 270 };
  for (const y of [100, 1500, 3000]) {
    const point = { x: 130, y, p: 0.4 };
    const back = fromDisplay(toDisplay(point));
    expect(back).toEqual({ x: expect.closeTo(130), y: expect.closeTo(y), p: 0.4 });
  }
});

test("the desk beside a turned page is no paper of its neighbours", () => {
  state.pageRot = { 1: 90 };
  // Turned back, these places would fall 140 units past the ends of page 1, onto the paper of
  // pages 0 and 2. fromDisplay stops them in the gap.
  for (const x of [-100, 1000]) expect(pageRectAt(fromDisplay({ x, y: dispTop(1) + 300 }))).toBeNull();
});

test("a picture larger than the paper is scaled and pulled onto it", () => {
  // The corners are given right to left. The width of 1800 is halved to 900, the height follows
  // from 600 to 300, and the corners come out in order.
  const image: ImageObject = { id: "i", type: "image", src: "", x1: 1900, y1: 100, x2: 100, y2: 700 };
  keepImageOnPaper(image);
  expect(image).toMatchObject({ x1: 0, y1: 100, x2: 900, y2: 400 });
});
