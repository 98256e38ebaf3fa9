/*
 * Checks how objects, page turns and texts behave when pages are inserted or deleted or a text
 * nears the edge of its page. The functions under test read and change the shared board state, so
 * it is filled anew before each test and the results are read back from it or from the objects
 * themselves. Heights are worked out from a page of 900 by 1260 that starts at 24, with a gap of
 * 26 below it.
 */
import { beforeEach, expect, test } from "vitest";
import { setLayoutMetrics } from "./layout-metrics";
import type { BoardObject, PointObject, TextObject } from "./model";
import { getObjectBounds, TEXT_RIM } from "./object-geometry";
import { keepLinesOnPaper, pageOfObj, shiftObjectsFrom, shiftPageRot } from "./page-edits";
import { PAGE_STEP } from "./pages";
import { createDynamicShape } from "./shapes/catalogue";
import { state } from "./state";

/** A picture whose middle lies at this height. */
const at = (y: number): BoardObject => ({
  id: `${y}`,
  type: "image",
  src: "",
  x1: 0,
  x2: 9,
  y1: y - 5,
  y2: y + 5,
});

const END_OF_FIRST = 24 + 1260;

beforeEach(() => {
  setLayoutMetrics({ w: 1000, h: 800 });
  Object.assign(state, { objects: [], pageCount: 3, pageRot: {} });
});

test("the gap between two pages is split in its middle, also when pages move", () => {
  expect([-20, 10, 14].map((y) => pageOfObj(at(END_OF_FIRST + y)))).toEqual([0, 0, 1]);
  // The gap runs from 1284 to 1310 and is split at 1297. The picture at 1294 counts as page 0 and
  // stays; those at 1298 and 2000 move down by one step of 1286 and land on page 2.
  state.objects = [at(END_OF_FIRST + 10), at(END_OF_FIRST + 14), at(2000)];
  shiftObjectsFrom(1, 1);
  expect(state.objects.map(pageOfObj)).toEqual([0, 2, 2]);
});

test("what hangs on a moved shape moves once, and its letter stays beside it", () => {
  const triangle = createDynamicShape("t", "triangle", 100, 1400, 300, 1600);
  const held: PointObject = {
    ...{ id: "m", type: "point", x: 0, y: 0, label: "M", color: "", ldx: 10, ldy: -11 },
    anchor: { kind: "shape_vertex", objId: "t", key: "A" },
  };
  state.objects = [held, triangle];
  // A shift by no pages only puts the point onto its corner, from where the real move is measured.
  // After that the point lies on the moved page itself and is picked along with the triangle, so
  // it would move twice if held points weren't skipped.
  shiftObjectsFrom(1, 0);
  const { x, y } = held;
  shiftObjectsFrom(1, 1);
  expect(held).toMatchObject({ x, y: y + PAGE_STEP, ldx: 10, ldy: -11 });
});

test("turned pages keep their turn when a page before them comes or goes", () => {
  state.pageRot = { 0: 90, 2: 180 };
  shiftPageRot(1, 1);
  expect(state.pageRot).toEqual({ 0: 90, 3: 180 });
  state.pageRot = { 1: 90, 2: 180 };
  shiftPageRot(1, -1);
  expect(state.pageRot).toEqual({ 1: 180 });
});

test("no letter of a text is lost at an edge of its page", () => {
  const text = (place: Pick<TextObject, "x" | "y" | "trot">): TextObject => ({
    ...{ id: "t", type: "text", text: "a\nb\nc\nd", color: "", fontSize: 20 },
    ...place,
  });
  // The text starts 38 above the limit of the third page, 3836, so its four lines run past it and
  // a fourth page is added.
  keepLinesOnPaper(text({ x: 100, y: 3 * PAGE_STEP - 60 }));
  expect(state.pageCount).toBe(4);
  // On turned pages the lines go to the right, up and to the left.
  for (const place of [
    { x: 890, y: 700 },
    { x: 880, y: 700, trot: 270 },
    { x: 500, y: 40, trot: 180 },
    { x: 20, y: 700, trot: 90 },
  ]) {
    const turned = text(place);
    keepLinesOnPaper(turned);
    const { x, y, w, h } = getObjectBounds(turned) ?? { x: -1, y: -1, w: 0, h: 0 };
    // The smallest distance to the four edges of the first page decides. The bounds may stick out
    // by the rim, which holdOnPage takes off before it clamps.
    expect(Math.min(x, 900 - x - w, y - 24, END_OF_FIRST - y - h)).toBeGreaterThanOrEqual(-TEXT_RIM - 1e-6);
  }
});
