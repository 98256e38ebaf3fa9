/*
 * Checks `eraseAtPoint` on the shared state, without a canvas: a test fills `state.objects`,
 * erases at a world point and reads back the objects, the undo steps or the selection. The state
 * is reset before each test to zoom 1 and eraser size 10, which makes a radius of 10 world units.
 * A new erase gesture is set up as well, so all erasing within one test belongs to a single sweep.
 */
import { beforeEach, expect, test } from "vitest";
import { eraseAtPoint } from "./eraser";
import { undo } from "./history";
import type { BoardObject, PointObject, StrokeObject } from "./model";
import { session, state } from "./state";

const line = (id: string, nib = "pen_smooth"): StrokeObject => ({
  id,
  type: "stroke",
  nib,
  color: "#111827",
  lineWidth: 4,
  arrow: "end",
  points: [
    { x: 0, y: 0, p: 0.6 },
    { x: 100, y: 0, p: 0.6 },
  ],
});
const point = (id: string, x: number): PointObject => ({ id, type: "point", x, y: 0, color: "" });
/**
 * The x of the first and the last point; empty for anything but a stroke, so that a comparison
 * fails.
 */
const ends = (object?: BoardObject): number[] =>
  object?.type === "stroke" ? [object.points[0]?.x ?? NaN, object.points.at(-1)?.x ?? NaN] : [];

beforeEach(() => {
  Object.assign(state, {
    objects: [],
    undoStack: [],
    zoom: 1,
    eraserSize: 10,
    eraserWhole: false,
    multi: null,
  });
  // Without a new gesture, `erasedAny` would stay true from an earlier test and no snapshot would
  // be taken.
  session.interaction = { mode: "erase", erasedAny: false, last: { x: 0, y: 0 } };
});

test("rubbing through a line leaves two pieces, and the sweep is one undo step", () => {
  state.objects = [line("a")];
  state.selectedId = "a";
  eraseAtPoint({ x: 50, y: 0 });
  const [left, right] = state.objects;
  expect(left).toMatchObject({ id: "a", arrow: "end" });
  expect(right?.id).not.toBe("a");
  expect(ends(left)[0]).toBe(0);
  // The reach is 10 plus half the line width, 12 in all. The stroke is divided into 29 steps of
  // about 3.45, so the last point kept here lies near 37.9 and the first on the right near 62.1.
  expect(ends(left)[1]).toBeLessThan(38);
  expect(ends(right)[0]).toBeGreaterThan(62);
  expect(ends(right)[1]).toBe(100);
  expect(state.selectedId).toBeNull();
  // Cuts the left piece again in the same gesture, which must not add a second undo step.
  eraseAtPoint({ x: 5, y: 0 });
  expect(state.undoStack).toHaveLength(1);
  undo();
  expect(state.objects).toEqual([line("a")]);
});

test("wide highlighter ink is erased where it shows", () => {
  state.objects = [line("a"), line("h", "pen_highlighter")];
  // At a distance of 19 the pen's reach of 12 misses, while the highlighter's, 10 + 4 × 2.5 = 20,
  // hits and splits it: one line and two pieces.
  eraseAtPoint({ x: 50, y: 19 });
  expect(state.objects).toHaveLength(3);
  expect(state.objects[0]).toEqual(line("a"));
});

test("other objects go one at a time from the top; pictures and locked ones stay", () => {
  const image: BoardObject = { id: "i", type: "image", src: "", x1: 0, y1: -9, x2: 9, y2: 9 };
  const locked = { ...line("l"), locked: true };
  state.objects = [point("p1", 0), point("p2", 0), image, locked];
  state.multi = { ids: ["p1", "p2"], box: { x: 0, y: 0, w: 1, h: 1 } };
  eraseAtPoint({ x: 0, y: 0 });
  // Both points lie under the eraser, but only the upper one, `p2`, goes.
  expect(state.objects.map(({ id }) => id)).toEqual(["p1", "i", "l"]);
  expect(state.objects[2]).toBe(locked);
  expect(state.multi).toEqual({ ids: ["p1"], box: null });
});

test("whole strokes go when touched; a miss leaves no trace", () => {
  state.eraserWhole = true;
  state.objects = [line("a")];
  // Just past the radius plus half the line width, 12; the step ends before a snapshot is taken.
  eraseAtPoint({ x: 50, y: 13 });
  expect(state.undoStack).toHaveLength(0);
  eraseAtPoint({ x: 100, y: 11 });
  expect(state.objects).toEqual([]);
});
