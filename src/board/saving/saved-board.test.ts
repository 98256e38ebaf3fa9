/*
 * Gives applySavedBoard boards with missing, odd and damaged fields and looks at what reaches the
 * shared state, then checks that the text of serializeBoard brings back what was on the board. A
 * board that holds objects takes no other, so each test starts from an empty one.
 */
import { beforeEach, expect, test } from "vitest";
import { parseRecord } from "../../common/json";
import { setLayoutMetrics } from "../core/layout-metrics";
import type { StrokeObject } from "../core/model";
import { moveObjectBy } from "../core/object-transforms";
import { getPageTopY } from "../core/pages";
import { state } from "../core/state";
import { serializeBoard } from "./board-content";
import { applySavedBoard, emptyBoard } from "./saved-board";

/**
 * One drawable object is enough for a board to be accepted. It lies on the first page, so it
 * doesn't raise a page count by itself.
 */
const dot = { id: "a", type: "point", x: 10, y: 40, color: "#111827" };

beforeEach(() => {
  setLayoutMetrics({ w: 900, h: 700 });
  emptyBoard("blank");
});

// Zero and text without a leading number fall back to 3, while -2 is a number and is only raised
// to 1.
test.each([
  [0, 3],
  [undefined, 3],
  ["nhiều", 3],
  [900, 500],
  [-2, 1],
  [4.7, 4],
  ["12 trang", 12],
])("a page count of %s is read as %i", (pageCount, pages) => {
  expect(applySavedBoard({ pageCount, objects: [dot] })).toBe(true);
  expect(state.pageCount).toBe(pages);
});

// Content outweighs the count: 560 is first cut to 500, then page index 559 raises it to 560
// again. Index 1e9 lies beyond FAR_PAGE and counts as the first page, so 3 stays.
test.each([
  [1, 5, 6],
  [560, 559, 560],
  [3, 1e9, 3],
])("a count of %i pages with a point on page index %i is read as %i", (pageCount, page, pages) => {
  applySavedBoard({ pageCount, objects: [{ ...dot, y: getPageTopY(page) + 40 }] });
  expect(state.pageCount).toBe(pages);
});

test("fields from outside are taken only when they make sense", () => {
  // The stroke with a null coordinate and the solid with a null vertex are dropped. The second dot
  // repeats the id "a" and gets a new one, as does the stroke without an id. The unknown kind
  // "hologram" stays.
  applySavedBoard({
    paperTemplate: "constructor",
    pageCount: 3,
    bookmarks: [2, 5, 1.5, 0, "1"],
    pageRot: { 0: 90, 1: 45, 2: "90", x: 180 },
    objects: [
      null,
      dot,
      7,
      { type: "stroke", id: "s", points: [{ x: 1, y: null }] },
      { type: "stroke", points: [{ x: 1, y: 2, p: 1 }], color: "#111" },
      { ...dot },
      { type: "shape", category: "3d", cx: 1, cy: 1, scaleX: 9, scaleY: 9, verts3D: [null], faces: [] },
      { type: "hologram", id: "h" },
    ],
  });
  expect(state).toMatchObject({ paperTemplate: "blank", bookmarks: [0, 2], pageRot: { 0: 90 } });
  // toMatchObject would let further turns pass; this shows that only page 0 kept one.
  expect(state.pageRot).toEqual({ 0: 90 });
  expect(state.objects.map(({ type }) => type)).toEqual(["point", "stroke", "point", "hologram"]);
  expect(state.objects.map(({ id }) => id)).toEqual([
    "a",
    expect.stringMatching(/^obj_/),
    expect.stringMatching(/^obj_/),
    "h",
  ]);
});

test("a board without objects is refused, and so is one that comes after the first stroke", () => {
  expect(applySavedBoard({ pageCount: 9, objects: [] })).toBe(false);
  expect(applySavedBoard(null)).toBe(false);
  expect(applySavedBoard({ objects: [dot] })).toBe(true);
  expect(applySavedBoard({ objects: [dot, { ...dot, id: "b" }] })).toBe(false);
  expect(state.objects).toHaveLength(1);
});

test("what is written is read back as the same text", () => {
  applySavedBoard({
    paperTemplate: "oxy",
    pageCount: 4,
    bookmarks: [1],
    pageRot: { 3: 270 },
    objects: [dot],
  });
  const text = serializeBoard();
  // Without this the second applySavedBoard would be refused, and the texts would be equal for no
  // reason.
  emptyBoard("blank");
  applySavedBoard(parseRecord(text));
  expect(serializeBoard()).toBe(text);
  expect(state.pageRot).toEqual({ 3: 270 });
});

test.each(["data:image/png;base64,AA+/=", 'data:image/svg+xml,<a b="c"/>', "a\\b", "a\nb"])(
  "the picture %j is saved as it is",
  (src) => {
    state.objects = [{ id: "i", type: "image", src, x1: 0, y1: 0, x2: 1, y2: 1 }];
    expect(parseRecord(serializeBoard())?.objects).toEqual(state.objects);
  },
);

// The edits change the same stroke object in place, so a text remembered for that object from an
// earlier save would be out of date.
test("a stroke that was saved before is saved as it is now", () => {
  const points = [0, 1, 2, 3, 4].map((x) => ({ x, y: 40, p: 0.5 }));
  const stroke: StrokeObject = { id: "s", type: "stroke", points, color: "#111827" };
  state.objects = [stroke];
  const edits = [() => {}, () => moveObjectBy(stroke, 5, 0), () => Object.assign(stroke, { locked: true })];
  for (const edit of edits) {
    edit();
    expect(parseRecord(serializeBoard())?.objects).toEqual([stroke]);
  }
});
