/*
 * Plays whole pointer gestures with made-up events and checks what they leave on the board. A
 * press goes through the tool's row, moves go through `moveGesture`, and a gesture ends by a
 * release, an undo or by being abandoned. The two tool files are imported only for their side
 * effect: they enter their tools and modes in the tables of the interaction module. All tests
 * share the one `state` and `session`, so these are reset before each test.
 */
import { beforeEach, expect, test } from "vitest";
import { redo, undo } from "../core/history";
import { setLayoutMetrics } from "../core/layout-metrics";
import { pageRectAt } from "../core/pages";
import { session, state } from "../core/state";
import { abandonInteraction, finishPointerInteraction, moveGesture, toolRow } from "./interaction";
import "../tools/laser-tool";
import "../tools/pen-tool";

/**
 * The time stamp is the x position, so a move from 100 to 200 also takes 100 ms.
 */
const pointer = (pointerId: number, clientX: number, fields: Partial<PointerEvent> = {}) =>
  ({ pointerId, pointerType: "mouse", clientX, clientY: 300, timeStamp: clientX, ...fields }) as PointerEvent;

/** Presses the current tool at a world point; at zoom 1 world and window are the same here. */
function press(x: number, y = 300): void {
  const at = { x, y };
  const page = pageRectAt(at);
  const row = toolRow(state.tool);
  // A press that hits no page or no known tool fails loudly; otherwise a test that expects an
  // empty board could pass without having pressed anything.
  if (!page || !row) throw new Error("nothing to press");
  row.press({ event: pointer(1, x), world: at, display: at, page });
}

const moveTo = (x: number, fields?: Partial<PointerEvent>) =>
  moveGesture(pointer(1, x, fields), { x, y: 300 });

// Only the fields named here are reset. The page count is not among them, so the test that counts
// pages sets it itself.
beforeEach(() => {
  setLayoutMetrics({ w: 900, h: 900, canvasLeft: 0, canvasTop: 0, canvasWidth: 900, canvasHeight: 900 });
  Object.assign(state, {
    objects: [],
    undoStack: [],
    redoStack: [],
    tool: "pen_smooth",
    scrollY: 0,
    zoom: 1,
    pageRot: {},
  });
  Object.assign(session, { interaction: null, draft: null });
});

test("only the pointer that began a stroke can end it", () => {
  press(100);
  moveTo(200);
  // Pointer 2 doesn't own the gesture, so this call returns before the release and the stroke
  // stays open.
  finishPointerInteraction(pointer(2, 0));
  expect(session.interaction?.mode).toBe("draw-pen");
  finishPointerInteraction(pointer(1, 200));
  expect(session.interaction).toBeNull();
  expect(state.objects).toMatchObject([{ points: [{ x: 100 }, { x: 200 }] }]);
  expect(state.undoStack).toHaveLength(1);
});

test("undo during a stroke finishes it and takes it back, and nothing else", () => {
  press(100);
  finishPointerInteraction();
  press(300);
  // The second stroke is still open here. It is committed as a step of its own before the undo
  // takes that step back, which is why the redo finds two strokes.
  undo();
  expect(state.objects).toMatchObject([{ points: [{ x: 100 }] }]);
  redo();
  expect(state.objects).toHaveLength(2);
});

test("an abandoned gesture leaves nothing behind", () => {
  press(100);
  abandonInteraction();
  expect([state.objects, state.undoStack, session.draft]).toEqual([[], [], null]);
  state.tool = "laser";
  press(100);
  abandonInteraction();
  // A laser trail is kept in `state` and not as the draft, so clearing the draft doesn't reach it.
  // The trail must still be there, but no longer count as being drawn.
  expect(state.laserTrails.at(-1)?.drawing).toBe(false);
});

// With Shift, 40 / 15 is about 2.67, which rounds to 3 steps, or 45 degrees. Without it, only an
// angle close to a round one is pulled: 44 is, 40 is not.
test.each([
  ["40 degrees stay", 40, false, 40],
  ["44 degrees become 45", 44, false, 45],
  ["Shift rounds to 15 degrees", 40, true, 45],
])("lines find round angles: %s", (_, drawn, shiftKey, expected) => {
  state.tool = "line_tool";
  press(200);
  const angle = (drawn * Math.PI) / 180;
  moveGesture(pointer(1, 0, { shiftKey }), {
    x: 200 + 100 * Math.cos(angle),
    y: 300 + 100 * Math.sin(angle),
  });
  const [from, to] = session.draft?.type === "stroke" ? session.draft.points : [];
  if (!from || !to) throw new Error("no line");
  expect((Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI).toBeCloseTo(expected);
});

test("a pen that slips off a turned page stays at the edge that it left", () => {
  state.pageRot = { 0: 90 };
  // The lower edge on the screen is the stored right one.
  press(880);
  // The pointer ends beyond the stored right edge, x = 900. The stroke must stop on that edge, at
  // a y within 0.5 of 329, and not follow the pointer.
  moveTo(682, { clientY: 720 });
  finishPointerInteraction();
  expect(state.objects).toMatchObject([{ points: [{ x: 880 }, { x: 900, y: expect.closeTo(329, 0) }] }]);
});

test("writing at the foot of the last page, as it is seen, adds a page", () => {
  Object.assign(state, { pageCount: 1, pageRot: { 0: 90 } });
  // The left edge on the screen is the stored lower one.
  press(450, 1270);
  finishPointerInteraction();
  expect(state.pageCount).toBe(1);
  // Near the stored right edge, which a turn of 90 degrees shows at the bottom. This press adds
  // the page; the one at the stored foot did not.
  press(880);
  finishPointerInteraction();
  expect(state.pageCount).toBe(2);
});

test("a line of 2 units was not meant", () => {
  state.tool = "line_tool";
  press(200);
  moveTo(202);
  finishPointerInteraction();
  // The undo stack is checked too: a dropped line must not leave a step that undoes nothing.
  expect([state.objects, state.undoStack]).toEqual([[], []]);
});
