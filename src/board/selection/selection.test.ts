/*
 * Runs selecting, moving, scaling, arranging and pasting against the one shared board state,
 * without a page to draw on. The bare import of the select tool is there for its effect: it
 * registers the tool that `drag` then looks up by `state.tool`. `drag` sends a press, moves and a
 * finish through the same gesture code as real input, and the tests read the result from `state`.
 * Since that state outlives a test, the setup before each one puts back the fields that they
 * change.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { undo } from "../core/history";
import { setLayoutMetrics } from "../core/layout-metrics";
import type {
  BoardObject,
  PointObject,
  ShapeObject,
  SolidShapeObject,
  StrokeObject,
  TableObject,
  TextObject,
} from "../core/model";
import { dispTop, getPageTopY, toDisplay } from "../core/pages";
import { PAGE_H } from "../core/paper/page-size";
import { createDynamicShape } from "../core/shapes/catalogue";
import { getProjectedVertices } from "../core/shapes/projection";
import { boardReplaced, session, state } from "../core/state";
import { viewYToWorld } from "../core/view";
import { finishPointerInteraction, moveGesture, toolRow } from "../input/interaction";
import { lassoed, rectIntersectsObject } from "./area";
import { alignMultiSelection, reorder, resetSelectedShapePose } from "./arrange";
import { multiHandles } from "./lasso";
import { copySelectedObjects, objectClipboard, pasteInternalObjects } from "./object-clipboard";
import { getSelectedIds } from "./selected";
import { cloneObjectsWithRemap, nudgeSelection, setSelectionIds } from "./selection";
import "./select-tool";

/**
 * Strokes are 2 wide, a number that the scaling test counts on.
 */
const line = (id: string, ...points: [number, number][]): StrokeObject => ({
  id,
  type: "stroke",
  color: "#111827",
  lineWidth: 2,
  points: points.map(([x, y]) => ({ x, y, p: 0.5 })),
});
/**
 * Edits write into objects in place, so tests put a spread copy on the board and not this
 * constant.
 */
const text: TextObject = { id: "text", type: "text", x: 150, y: 110, text: "a", fontSize: 20, color: "" };

/** A triangle with the point M on its vertex A. */
function figure(): [ShapeObject, PointObject] {
  const triangle = createDynamicShape("t", "triangle", 200, 200, 400, 400);
  // M starts exactly where the first vertex is seen, so that following the anchor doesn't move it
  // at the outset.
  const { x = 0, y = 0 } = getProjectedVertices(triangle)[0] ?? {};
  const anchor = { kind: "shape_vertex", objId: "t", key: "A" } as const;
  return [triangle, { id: "m", type: "point", x, y, label: "M", color: "", ldx: 10, ldy: -11, anchor }];
}

/**
 * Rounded to whole units, so that the small errors of turning don't count in a comparison.
 */
const vertices = (shape: BoardObject | undefined) =>
  shape?.type === "shape"
    ? getProjectedVertices(shape).map(({ x, y }) => [Math.round(x), Math.round(y)])
    : [];

/**
 * Holds only what a test names. A key that isn't named reads as undefined and so counts as not
 * pressed.
 */
const event = (fields: Partial<PointerEvent> = {}) => ({ pointerId: 1, ...fields }) as PointerEvent;

/** Drags with the current tool from one world point over others. */
function drag([from, ...way]: [number, number][], fields?: Partial<PointerEvent>): void {
  // The first point is the press and the others are moves, so a path of one point is a click.
  const [x, y] = from ?? [0, 0];
  const row = toolRow(state.tool);
  // Besides stopping a wrong test, this narrows the type to tools whose `press` takes such an
  // argument.
  if (row?.onPaper !== false) throw new Error("not a tool for anywhere");
  row.press({ event: event(fields), world: { x, y }, display: { x, y } });
  for (const [toX, toY] of way) moveGesture(event(fields), { x: toX, y: toY });
  finishPointerInteraction();
}

const steps = (): number => state.undoStack.length;

// At zoom 1 a world unit is a screen pixel, so limits such as the 4 pixels of the marquee can be
// read straight from the coordinates.
beforeEach(() => {
  setLayoutMetrics({ w: 900, h: 900, canvasLeft: 0, canvasTop: 0, canvasWidth: 900, canvasHeight: 900 });
  Object.assign(state, { objects: [], undoStack: [], redoStack: [], tool: "select", zoom: 1, multi: null });
  Object.assign(state, { selectedId: null, lassoMode: "rect", pageCount: 3, pageRot: {}, scrollY: 0 });
  Object.assign(session, { interaction: null, draft: null });
  objectClipboard.held = null;
});

test("a lasso takes a stroke that lies in it for the most part, and a thing by its centre", () => {
  // Ten points, at x = 0, 10 and so on up to 90.
  const stroke = line("s", ...Array.from({ length: 10 }, (_, i): [number, number] => [10 * i, 0]));
  // The order of y swaps between the two sides, so the corners run round a rectangle and the
  // outline doesn't cross itself.
  const upTo = (x: number) =>
    [-5, x].flatMap((at) => [
      { x: at, y: at < 0 ? -5 : 5 },
      { x: at, y: at < 0 ? 5 : -5 },
    ]);
  // Up to 51 the outline holds six of the ten points, up to 49 only five: half is not enough.
  expect([51, 49].map((x) => lassoed(upTo(x), [stroke]))).toEqual([[stroke], []]);
  // Its centre is at x = 50, which lies between the two outlines.
  const picture: BoardObject = { id: "i", type: "image", src: "", x1: 0, y1: -50, x2: 100, y2: 50 };
  expect([51, 49].map((x) => lassoed(upTo(x), [picture]))).toEqual([[picture], []]);
  // Drawn on the picture, it takes what is written there.
  const within = [1, 99].flatMap((x) => [-5, 5].map((y) => ({ x, y: x > 50 ? -y : y })));
  // This outline holds the picture's centre too, yet the picture is taken only when no stroke is
  // there to take.
  expect([[picture, stroke], [picture]].map((objects) => lassoed(within, objects))).toEqual([
    [stroke],
    [picture],
  ]);
});

test("a marquee takes strokes that it touches, not those it only stands beside", () => {
  const corner = line("s", [0, 0], [100, 0], [100, 100]);
  const frame = (x: number, y: number) => ({ x, y, w: 20, h: 20 });
  // The frame spans x from 90 to 110 and crosses the side at x = 100 between two points, so
  // testing the points alone would miss it.
  expect(rectIntersectsObject(frame(90, 40), corner)).toBe(true);
  // This one lies within the stroke's bounding box but touches neither of its sides.
  expect(rectIntersectsObject(frame(20, 40), corner)).toBe(false);
});

test("M follows its triangle and keeps its letter beside it, however both are moved", () => {
  const [triangle, m] = figure();
  const home = { x: m.x, y: m.y };
  state.objects = [triangle, m];
  const expectM = (at: BoardObject | undefined, dx: number, dy: number) =>
    expect(at).toMatchObject({ x: home.x + dx, y: home.y + dy, ldx: 10, ldy: -11 });

  state.tool = "lasso";
  drag([
    [150, 150],
    [450, 450],
  ]);
  expect(getSelectedIds()).toEqual(["t", "m"]);
  // Triangle and M are both selected, and M also hangs on the triangle. It must go 300 to the
  // right, not 600, over two moves.
  drag([
    [300, 300],
    [400, 300],
    [600, 300],
  ]);
  expectM(m, 300, 0);
  nudgeSelection(0, 5);
  expectM(m, 300, 5);

  // The copy starts from the moved place: 300 + 10 and 5 + 10.
  const [copy, copiedM] = cloneObjectsWithRemap([triangle, m], 10, 10);
  expectM(copiedM, 310, 15);
  expect(copiedM).toMatchObject({ anchor: { objId: copy?.id } });
  // Copied without its triangle, M loses the anchor but still gets the shift.
  const [alone] = cloneObjectsWithRemap([m], 10, 10);
  expectM(alone, 310, 15);
  expect(alone).toMatchObject({ anchor: null });

  copySelectedObjects();
  // Renamed after copying, to show that the clipboard holds the state at the time of the copy.
  m.label = "N";
  pasteInternalObjects();
  pasteInternalObjects();
  // Each paste lands 24 further, so the second is at 300 + 48 and 5 + 48.
  expectM(state.objects.at(-1), 348, 53);
  expect(state.objects.at(-1)).toMatchObject({ label: "M" });
  // Two originals and two pastes of two; the clones made above were never put on the board.
  expect(state.objects).toHaveLength(6);
});

test("scaled down and up again in one drag, a group is as it was", () => {
  const shape: BoardObject = {
    ...{ id: "r", type: "sshape", kind: "rect", color: "", lineWidth: 2 },
    ...{ x1: 100, y1: 140, x2: 120, y2: 160 },
  };
  const thin: BoardObject = { id: "i", type: "image", src: "", x1: 180, y1: 150, x2: 190, y2: 160 };
  state.objects = [line("s", [100, 100], [200, 200]), { ...text }, shape, thin];
  // A deep copy, because scaling writes into the objects themselves.
  const before = structuredClone(state.objects);
  setSelectionIds(["s", "text", "r", "i"]);
  const grip = multiHandles()?.corners[2];
  if (!grip) throw new Error("no handles");
  // The point where the grip has to be for a scale of k, on the line from the fixed corner through
  // the grip.
  const at = (k: number): [number, number] => [
    grip.ax + k * (grip.x - grip.ax),
    grip.ay + k * (grip.y - grip.ay),
  ];
  // At 0.05 the text would be 1 high and is held at 8, and the stroke would be about 0.45 wide and
  // is held at 0.5. Scaling on from those held values would not lead back, so the drag has to
  // reckon from its start.
  drag([at(1), at(0.6), at(0.2), at(0.05), at(1)]);
  expect(steps()).toBe(1);
  state.objects.forEach((object, i) => {
    // Rounds to six decimals, as scaling leaves tiny differences.
    const number = (_key: string, value: unknown) =>
      typeof value === "number" ? Math.round(value * 1e6) : value;
    expect(JSON.stringify(object, number)).toBe(JSON.stringify(before[i], number));
  });
  drag([at(1), at(0.5)]);
  // Width goes with the square root of the scale, font size with the scale itself: 20 becomes 10.
  expect(state.objects[0]).toMatchObject({ lineWidth: 2 * Math.SQRT1_2 });
  expect(state.objects[1]).toMatchObject({ fontSize: 10 });
});

test("a click selects without an undo step, a drag moves, and one with Alt moves a copy", () => {
  state.objects = [line("a", [100, 100], [200, 100]), line("b", [100, 300], [200, 300])];
  drag([[150, 100]]);
  expect([state.selectedId, steps()]).toEqual(["a", 0]);
  drag(
    [
      [150, 100],
      [151, 101],
      [150, 150],
    ],
    { altKey: true },
  );
  // The originals stay at 100 and 300; the copy is last in the list and 50 lower.
  expect(state.objects.map((object) => object.type === "stroke" && object.points[0]?.y)).toEqual([
    100, 300, 150,
  ]);
  expect([state.selectedId, steps()]).toEqual([state.objects[2]?.id, 1]);
  undo();
  expect(state.objects).toHaveLength(2);

  // Starts on empty paper, so this is a marquee and not a move.
  drag([
    [50, 50],
    [400, 400],
  ]);
  expect(getSelectedIds()).toEqual(["a", "b"]);
  drag([[150, 100]], { shiftKey: true });
  expect(getSelectedIds()).toEqual(["b"]);
  // A frame of 2 by 2 is below the limit and counts as a click. With Shift it keeps the selection,
  // without Shift the next one clears it.
  drag(
    [
      [500, 500],
      [502, 502],
    ],
    { shiftKey: true },
  );
  expect(getSelectedIds()).toEqual(["b"]);
  drag([
    [500, 500],
    [502, 502],
  ]);
  expect(getSelectedIds()).toEqual([]);
});

test("a group keeps its shape beyond the edge, and its lines find a page at the end", () => {
  state.objects = [line("s", [100, 100], [200, 200]), { ...text }];
  setSelectionIds(["s", "text"]);
  // Ten units above the lower end of the third page.
  const end = getPageTopY(2) + PAGE_H - 10;
  drag([
    [150, 150],
    [900, end + 40],
  ]);
  // The drag shifts by 750 and end - 110, which takes the text from (150, 110) to (900, end). It
  // isn't pushed back from the edge, as that would spoil the group's shape.
  expect(state.objects[1]).toMatchObject({ x: 900, y: end });
  // The stroke now reaches down to end + 90, below the third page, so a fourth is added.
  expect(state.pageCount).toBe(4);
  copySelectedObjects();
  Object.assign(state, { pageCount: 3, scrollY: end - 500 });
  pasteInternalObjects({ x: 500, y: end });
  expect(state.pageCount).toBe(4);
});

test("a group dropped over the border to a turned page lies whole on its own, and is shared by upright ones", () => {
  const [second, third] = [getPageTopY(1), getPageTopY(2)];
  const dropped = (pageRot: typeof state.pageRot, by: number) => {
    state.pageRot = pageRot;
    state.objects = [line("s", [100, third - 300], [200, third - 200]), { ...text, y: third - 300 }];
    setSelectionIds(["s", "text"]);
    drag([
      [150, third - 250],
      [150, third - 250 + by],
    ]);
    return (state.objects[0] as StrokeObject).points[1]?.y;
  };
  // Only the first page is turned, and the group doesn't touch it. The stroke's lower point stays
  // where it was dropped, at third - 200 + 200.
  expect(dropped({ 0: 90 }, 200)).toBe(third);
  // With the third page turned, the same drop is drawn back until it lies on the second.
  expect(dropped({ 2: 90 }, 200)).toBeLessThan(second + PAGE_H);
});

test("a stylus that shakes on an object leaves it in its place, and no undo step", () => {
  state.objects = [line("s", [100, 100], [200, 100])];
  // The pointer wanders by one unit and returns, which must count as a click.
  drag([
    [150, 100],
    [151, 101],
    [150, 100],
  ]);
  expect([getSelectedIds(), steps()]).toEqual([["s"], 0]);
  expect(state.objects).toEqual([line("s", [100, 100], [200, 100])]);
});

test("a paste lands beside its source while that is seen, else in view, also below turned pages", () => {
  Object.assign(state, { pageCount: 9, pageRot: { 0: 90, 1: 90, 2: 90 } });
  // Turned pages come before this one, so its stored top and its shown top, `dispTop(4)`, are
  // different numbers.
  const y = getPageTopY(4) + 100;
  state.objects = [line("s", [100, y], [200, y])];
  setSelectionIds(["s"]);
  copySelectedObjects();
  const pastedAt = (scrollY: number) => {
    state.scrollY = scrollY;
    pasteInternalObjects();
    return (state.objects.at(-1) as StrokeObject).points[0]?.y;
  };
  expect([pastedAt(dispTop(4)), pastedAt(dispTop(4))]).toEqual([y + 24, y + 48]);
  // Here the stored height is used as the scroll position, which leaves the source out of view, so
  // the paste goes by the view instead.
  expect(pastedAt(y - 100)).toBeCloseTo(viewYToWorld(0.42));
});

test("a copied picture is at hand in the next notebook, whose page may be turned", () => {
  const loaded: string[] = [];
  // Stands in for the browser's image and only notes which sources are asked for.
  const Picture = class {
    set src(src: string) {
      loaded.push(src);
    }
  };
  vi.stubGlobal("Image", Picture);
  const src = "data:image/png;base64,AA";
  state.objects = [{ id: "i", type: "image", src, x1: 0, y1: 50, x2: 100, y2: 100 }];
  setSelectionIds(["i"]);
  copySelectedObjects();
  state.objects = [];
  boardReplaced.send();
  // Copying and changing the board together load the picture once.
  expect(loaded).toEqual([src]);
  vi.unstubAllGlobals();
});

test("dragging a corner of a turned triangle leaves the other two where they are", () => {
  const [triangle] = figure();
  triangle.rotation = 1;
  state.objects = [triangle];
  setSelectionIds(["t"]);
  const [a = [0, 0], b, c] = vertices(triangle);
  // The press is at the rounded vertex, less than a unit from the true one, which is near enough
  // to hit its handle.
  drag([a as [number, number], [500, 120], [520, 100]]);
  expect(vertices(triangle)).toEqual([[520, 100], b, c]);
});

test("resetting a turned solid keeps its place and size, however often", () => {
  const solid = createDynamicShape("p", "pyramid_quad_sa", 100, 100, 300, 300);
  const fresh = structuredClone(solid);
  Object.assign(solid, { yaw: 2, rotation: 1 });
  state.objects = [solid];
  setSelectionIds(["p"]);
  resetSelectedShapePose();
  // The second reset must change nothing, or place and size would creep with repeated presses.
  resetSelectedShapePose();
  expect(solid).toEqual(fresh);
  state.pageRot = { 0: 90 };
  resetSelectedShapePose();
  resetSelectedShapePose();
  const { cx, cy, scaleX, scaleY } = fresh as SolidShapeObject;
  // The solid's own quarter turn cancels that of the page, so it is seen upright.
  expect(solid).toMatchObject({
    ...{ cx: expect.closeTo(cx), cy: expect.closeTo(cy), rotation: -Math.PI / 2 },
    ...{ scaleX: expect.closeTo(scaleX), scaleY: expect.closeTo(scaleY) },
  });
});

test("layers and edges", () => {
  const chosen = new Set(["b", "c"]);
  const order = (step: Parameters<typeof reorder>[2]) => reorder([..."abcde"], chosen, step).join("");
  // Later letters are drawn on top. Forward takes b and c together past d alone; backward and back
  // agree because only a lies beneath them.
  expect((["front", "forward", "backward", "back"] as const).map(order)).toEqual([
    "adebc",
    "adbce",
    "bcade",
    "bcade",
  ]);
  state.objects = [line("a", [100, 100], [200, 100]), line("b", [150, 300], [180, 300])];
  setSelectionIds(["a", "b"]);
  alignMultiSelection("left");
  // The left edge of b goes from 150 to 100, and its other end moves by the same 50, from 180 to
  // 130.
  expect(state.objects[1]).toMatchObject({ points: [{ x: 100 }, { x: 130 }] });
});

test("on a turned page directions are those that are seen", () => {
  // What is seen as right is stored as up.
  state.pageRot = { 0: 90 };
  const [a, b] = [line("a", [100, 100], [200, 100]), line("b", [150, 300], [180, 310])];
  state.objects = [a, b];
  setSelectionIds(["a", "b"]);
  alignMultiSelection("right");
  // Seen from the right, the edge is the smallest stored y, so b goes from 300 to 100 while x
  // stays.
  expect([a, b]).toMatchObject([{ points: [{ x: 100, y: 100 }, {}] }, { points: [{ x: 150, y: 100 }, {}] }]);
  nudgeSelection(0, 5);
  // Down as it is seen is a growing x as it is stored.
  expect(a).toMatchObject({ points: [{ x: 105, y: 100 }, {}] });
});

test("what is dragged or pasted to a page of another turn is seen as it was, all of it together", () => {
  state.pageRot = { 0: 90 };
  const table: TableObject = {
    ...{ id: "t", type: "table", style: "grid", rows: 1, cols: 1, colF: [1], rowF: [1], cells: [["a"]] },
    ...{ color: "", x1: 100, y1: 1500, x2: 300, y2: 1540 },
  };
  const triangle = createDynamicShape("s", "triangle", 350, 1500, 450, 1600);
  const group = [line("l", [100, 1400], [300, 1450]), { ...text, y: 1460 }, table, triangle];
  /** Where everything is seen, from the first point of the stroke, on a page as large as the paper. */
  const seen = ([ink, note, grid, shape]: BoardObject[], scale: number) => {
    const { x1, y1, x2, y2 } = grid as TableObject;
    const middle = { x: (x1 + x2) / 2, y: (y1 + y2) / 2 };
    // The table is compared by its middle only; its turn is checked apart, through `trot`.
    const points = [...(ink as StrokeObject).points, note as TextObject, middle];
    const places = [...points, ...getProjectedVertices(shape as ShapeObject)].map((point) =>
      toDisplay(point),
    );
    return places.map(({ x, y }) => [x - places[0]!.x, y - places[0]!.y].map((way) => way / scale));
  };
  // Taken before the drags, which change these same objects in place.
  const before = seen(group, 1).map((place) => place.map((way) => expect.closeTo(way)));
  const turns = ([, note, grid]: BoardObject[]) => [note, grid].map((object) => (object as TableObject).trot);

  // A list of its own, so that pasted copies don't end up in `group`.
  state.objects = [...group];
  setSelectionIds(group.map(({ id }) => id));
  copySelectedObjects();
  pasteInternalObjects({ x: 400, y: 600 });
  const copies = state.objects.slice(4);
  // A turned page is shown at 5/7 of the size, so distances are divided by that before they are
  // compared.
  expect(seen(copies, 5 / 7)).toEqual(before);
  // 270 and the page's 90 make a full turn, so text and table are still read upright.
  expect(turns(copies)).toEqual([270, 270]);

  // The paste has selected the copies, and the drag is meant for the originals.
  setSelectionIds(group.map(({ id }) => id));
  drag([
    [200, 1500],
    [400, 600],
  ]);
  expect(seen(group, 5 / 7)).toEqual(before);
  drag([
    [400, 600],
    [200, 1500],
  ]);
  expect(seen(group, 1)).toEqual(before);
  // Back on an upright page the field is undefined again, not 0.
  expect(turns(group)).toEqual([undefined, undefined]);
});

test("arrow keys that follow each other fast are one undo step", () => {
  state.objects = [line("a", [100, 100], [200, 100])];
  setSelectionIds(["a"]);
  const clock = vi.spyOn(performance, "now");
  // The pauses are 300, 300 and 600 ms. Only the last exceeds the 500 allowed, so the first three
  // presses share a step.
  for (const now of [10_000, 10_300, 10_600, 11_200]) {
    clock.mockReturnValue(now);
    nudgeSelection(1, 0);
  }
  expect(steps()).toBe(2);
  undo();
  setSelectionIds(["a"]);
  // The clock hasn't moved on, but the undo took away the step that this press would have joined,
  // so it makes a new one.
  nudgeSelection(1, 0);
  clock.mockRestore();
  expect(steps()).toBe(2);
});

test("a picture pulled over the edge of the paper ends there, and its other corner stays", () => {
  state.objects = [{ id: "i", type: "image", src: "", x1: 700, y1: 100, x2: 800, y2: 200 }];
  setSelectionIds(["i"]);
  // The moves go on beyond the edge, so a push back that also shifted the opposite corner would
  // show in `x1`. The square ends at 200 by 200, with its right side on the paper's edge at 900.
  drag([
    [810, 210],
    [950, 300],
    [951, 300],
    [950, 300],
  ]);
  expect(state.objects[0]).toMatchObject({ x1: 700, y1: 100, x2: 900, y2: 300 });
});
