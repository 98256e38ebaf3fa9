/*
 * Checks undo and redo by changing the shared board state and reading the board and its stacks
 * back. The tests push a snapshot before a change, because it records the board as it stands at
 * that moment.
 */
import { beforeEach, expect, test } from "vitest";
import { dropSnapshot, pushUndoSnapshot, redo, undo } from "./history";
import type { ImageObject, PointObject } from "./model";
import { state } from "./state";

const point = (id: string): PointObject => ({ id, type: "point", x: 0, y: 0, color: "#111827" });

beforeEach(() => {
  Object.assign(state, {
    objects: [],
    undoStack: [],
    redoStack: [],
    pageCount: 3,
    bookmarks: [],
    pageRot: {},
  });
});

test("undo and redo walk through changes in place and pages", () => {
  state.objects.push(point("a"));
  pushUndoSnapshot();
  (state.objects[0] as PointObject).x = 50;
  state.pageCount = 4;
  undo();
  expect(state.objects).toEqual([point("a")]);
  expect(state.pageCount).toBe(3);
  // What undo made live can change without touching the history.
  (state.objects[0] as PointObject).x = 7;
  redo();
  expect(state.objects[0]).toMatchObject({ x: 50 });
  // The redo recorded the live board before it restored, so this undo returns to x 7 and not to 0.
  undo();
  expect(state.objects[0]).toMatchObject({ x: 7 });
});

test("the history keeps 50 steps", () => {
  for (let i = 0; i < 51; i++) {
    pushUndoSnapshot();
    state.objects.push(point(`${i}`));
  }
  expect(state.undoStack).toHaveLength(50);
  // Snapshot i holds i objects. The 51st push shifts out the one of the empty board, so the oldest
  // left holds one object, and the last undo finds an empty stack.
  for (let i = 0; i < 51; i++) undo();
  expect(state.objects).toHaveLength(1);
});

test("a snapshot is taken back only by its owner", () => {
  const mine = pushUndoSnapshot();
  const other = pushUndoSnapshot();
  dropSnapshot(mine);
  expect(state.undoStack).toEqual([mine, other]);
  dropSnapshot(other);
  expect(state.undoStack).toEqual([mine]);
});

test("a press that changes nothing leaves what can be redone", () => {
  pushUndoSnapshot();
  state.objects.push(point("a"));
  undo();
  // The push empties the redo stack but keeps the old one in the snapshot, and the drop puts it
  // back.
  dropSnapshot(pushUndoSnapshot());
  redo();
  expect(state.objects).toEqual([point("a")]);
});

test("a snapshot shares what did not change, and undo leaves it alone", () => {
  const image: ImageObject = { id: "i", type: "image", src: "data:image/png;x", x1: 0, y1: 0, x2: 1, y2: 1 };
  state.objects.push(image, point("a"));
  const first = pushUndoSnapshot();
  image.x2 = 9;
  const second = pushUndoSnapshot();
  expect(second.objects[1]).toBe(first.objects[1]);
  expect(first.objects[0]).toMatchObject({ x2: 1 });
  expect(second.objects[0]).toMatchObject({ x2: 9 });
  const untouched = state.objects[1];
  // The board still equals the second snapshot, so this undo changes no data; the next one brings
  // x2 back to 1.
  undo();
  undo();
  expect(state.objects[0]).toMatchObject({ x2: 1 });
  expect(state.objects[1]).toBe(untouched);
});
