/*
 * Checks where objects lie, what a pointer hits, and how moving and fitting change them. Small
 * builders make the objects, the functions under test change them in place, and the expected
 * numbers follow from line widths, margins and tolerances. Hit order, lock badges and anchors are
 * looked up in the shared state, so it is reset before each test and filled by the tests that need
 * it.
 */
import { beforeEach, expect, test } from "vitest";
import type {
  BoardObject,
  ImageObject,
  PointObject,
  SimpleShapeObject,
  StrokeObject,
  TextObject,
} from "./model";
import { findTopObjectAt, getObjectBounds, hitTestLockBadge, hitTestObject } from "./object-geometry";
import { fitObject, moveObjects, scaleShapeToBox } from "./object-transforms";
import { createDynamicShape } from "./shapes/catalogue";
import { state } from "./state";

const stroke = (...points: [number, number][]): StrokeObject => ({
  id: "s",
  type: "stroke",
  color: "#111827",
  lineWidth: 2,
  points: points.map(([x, y]) => ({ x, y, p: 0.5 })),
});
/**
 * The corners are given in reverse, so these tests also cover boxes whose second corner is the
 * upper left one.
 */
const box = (kind: string, fill = false): SimpleShapeObject => ({
  id: "b",
  type: "sshape",
  kind,
  fill,
  color: "",
  lineWidth: 2,
  x1: 100,
  y1: 100,
  x2: 0,
  y2: 0,
});
const image: ImageObject = { id: "i", type: "image", src: "", x1: 0, y1: 0, x2: 100, y2: 100 };
const point: PointObject = { id: "p", type: "point", x: 50, y: 50, color: "" };

// Zoom 1 makes page units and screen pixels the same, and a pen as the tool keeps lock badges out
// of reach until a test selects "select".
beforeEach(() => {
  Object.assign(state, { objects: [], zoom: 1, tool: "pen_smooth" });
});

test("bounds follow a stroke that is moved in place", () => {
  const line = stroke([0, 0], [10, 0], [20, 30]);
  // The margin is the line width plus 4, here 6 on each side: 20 by 30 becomes 32 by 42.
  expect(getObjectBounds(line)).toEqual({ x: -6, y: -6, w: 32, h: 42 });
  moveObjects([line], 5, 5);
  // The first call has stored the bounds, so this fails if a move in place doesn't make the stored
  // ones invalid.
  expect(getObjectBounds(line)).toEqual({ x: -1, y: -1, w: 32, h: 42 });
  expect(getObjectBounds(stroke())).toEqual({ x: 0, y: 0, w: 0, h: 0 });
});

test("a turned text reaches down and to the left", () => {
  const text: TextObject = { id: "t", type: "text", x: 100, y: 100, text: "", color: "" };
  // The width is at least 40 and the rim adds 4 on each side, which gives 48. The height is one
  // line at the default size of 20, plus the rim.
  expect(getObjectBounds(text)).toEqual({ x: 96, y: 96, w: 48, h: 20 * 1.42 + 8 });
  const turned = getObjectBounds({ ...text, trot: 90 });
  expect(turned?.w).toBeCloseTo(36.4);
  expect(turned?.h).toBeCloseTo(48);
  // The turn about (100, 100) carries the upper edge at y = 96 to x = 104, which becomes the right
  // edge.
  expect((turned?.x ?? 0) + (turned?.w ?? 0)).toBeCloseTo(104);
});

// The tolerance is 5. A stroke of width 2 is hit up to 6 from its middle, so 5 hits and 7 misses;
// a dot is hit up to 5 + 3, with 8 included. A segment goes by distance: (80, 20) is about 42 from
// the diagonal and the limit is 9. The dynamic triangle goes by its box, so a corner outside its
// outline still hits, unlike the filled simple triangle.
test.each<[string, BoardObject, [number, number], boolean]>([
  ["a line beside its middle", stroke([0, 0], [100, 0]), [50, 5], true],
  ["a line out of reach", stroke([0, 0], [100, 0]), [50, 7], false],
  ["a dot", stroke([0, 0]), [8, 0], true],
  ["the middle of a hollow rectangle", box("rect"), [50, 50], false],
  ["the edge of a hollow rectangle", box("rect"), [50, 5], true],
  ["the middle of a filled rectangle", box("rect", true), [50, 50], true],
  ["the corner beside a filled ellipse", box("ellipse", true), [5, 5], false],
  ["the corner cut off a filled triangle", box("triangle", true), [15, 15], false],
  ["the notch of a filled star", box("star", true), [50, 98], false],
  ["a rounded corner", box("rrect"), [5, 5], true],
  ["beside a segment, in its box", createDynamicShape("l", "line", 0, 0, 100, 100), [80, 20], false],
  ["inside a triangle's box", createDynamicShape("l", "triangle", 0, 0, 100, 100), [10, 10], true],
])("hits: %s", (_, object, [x, y], hit) => {
  expect(hitTestObject(object, { x, y }, 5)).toBe(hit);
});

test("small marks win over pictures, locked objects are passed over", () => {
  // The end of the list is on top. The point lies under the picture and still wins, because marks
  // are searched first.
  state.objects = [point, image];
  expect(findTopObjectAt({ x: 50, y: 50 })).toBe(point);
  const locked = { ...image, locked: true };
  state.objects = [image, locked];
  expect(findTopObjectAt({ x: 10, y: 10 })).toBe(image);
  expect(findTopObjectAt({ x: 10, y: 10 }, true)).toBe(locked);
  // For a box 100 wide at zoom 1 the badge's centre is 6 inside the corner, at (94, 6).
  expect(hitTestLockBadge({ x: 94, y: 6 })).toBeNull();
  state.tool = "select";
  expect(hitTestLockBadge({ x: 94, y: 6 })).toBe(locked);
});

test("a point that is dragged without what it hangs on moves its label; with it, neither", () => {
  const shape = createDynamicShape("l", "line", 0, 0, 100, 0);
  const held: PointObject = { ...point, anchor: { kind: "shape_vertex", objId: "l", key: "B" } };
  const mark: BoardObject = {
    id: "a",
    type: "angle_mark",
    color: "",
    p1: { x: 0, y: 0, anchor: { kind: "shape_vertex", objId: "l", key: "A" } },
    v: { x: 5, y: 5 },
    p2: { x: 9, y: 9 },
  };
  state.objects = [held, mark, shape];
  moveObjects([held], 3, 4);
  // The point is placed on vertex B at (100, 0), whatever its own stored position was, and the
  // drag of (3, 4) goes into the label's offset, from (8, -10) to (11, -6).
  expect(held).toMatchObject({ x: 100, y: 0, ldx: 11, ldy: -6 });
  const second: PointObject = { ...held, id: "q", anchor: { kind: "point_obj", objId: "p" } };
  moveObjects([held, second], 1, 1);
  // The first point's anchor stays behind, so its label moves on to 12. The second hangs on the
  // first, which moves along, and keeps its 11.
  expect([held.ldx, second.ldx]).toEqual([12, 11]);
  moveObjects([mark, shape, held], 10, 20);
  expect(held).toMatchObject({ x: 110, y: 20, ldx: 12, ldy: -5 });
  // The anchored p1 is moved once, together with its shape, though the mark comes before the shape
  // in the list; the free points are shifted by the same amount.
  expect(mark).toMatchObject({ p1: { x: 10, y: 20 }, v: { x: 15, y: 25 }, p2: { x: 19, y: 29 } });
});

test("fitted objects fill their new box", () => {
  const rect = box("rect");
  const to = { x: 10, y: 20, w: 200, h: 100 };
  // The old box is the rectangle's bounds: 100 by 100 with a margin of 3, half the line width plus
  // 2.
  scaleShapeToBox(rect, { x: -3, y: -3, w: 106, h: 106 }, to);
  expect(getObjectBounds(rect)).toEqual(to);
  for (const [subtype, ry] of [
    ["circle", 100],
    ["ellipse", 50],
  ] as const) {
    // The width doubles and the height stays. The ellipse takes both, while the circle must stay
    // round and gets radius 100 from the width.
    const round = createDynamicShape("r", subtype, 0, 0, 100, 100);
    scaleShapeToBox(round, { x: 0, y: 0, w: 100, h: 100 }, to);
    expect(round).toMatchObject({ cx: 110, cy: 70, rx: 100, ry });
  }
});

test("dragging a corner step by step comes to the same as in one go", () => {
  for (const subtype of ["pyramid_tri", "triangle", "ellipse"]) {
    const shape = createDynamicShape("s", subtype, 100, 100, 300, 220);
    const start = getObjectBounds(shape);
    if (!start) throw new Error("no bounds");
    for (let step = 1; step <= 60; step++) {
      // Each step starts from the bounds the last one left, so small errors would add up over the
      // 60 steps.
      const from = getObjectBounds(shape);
      if (from) fitObject(shape, from, { ...start, w: start.w + step, h: start.h + step });
    }
    const end = getObjectBounds(shape);
    expect(end?.w, subtype).toBeCloseTo(start.w + 60, 3);
    expect(end?.x, subtype).toBeCloseTo(start.x, 3);
    if (subtype === "ellipse") expect(shape).not.toMatchObject({ rx: end?.w, ry: end?.w });
  }
});

test("a turned sphere is pulled no further than the pointer", () => {
  const shape = createDynamicShape("s", "sphere", 0, 0, 100, 100);
  shape.rotation = 1.2;
  const from = getObjectBounds(shape);
  if (!from) throw new Error("no bounds");
  const to = { ...from, w: 2 * from.w };
  fitObject(shape, from, to);
  // Only the width was pulled, so the height and the upper left corner must stay exactly as they
  // were.
  expect(getObjectBounds(shape)).toEqual(to);
});

test("a shape turned by a right angle grows in the direction that is pulled", () => {
  const shape = createDynamicShape("s", "rect", 0, 0, 100, 100);
  // The shape's own horizontal axis now runs down the page, so a pull to the right has to stretch
  // its other side.
  shape.rotation = Math.PI / 2;
  const from = getObjectBounds(shape);
  if (!from) throw new Error("no bounds");
  fitObject(shape, from, { ...from, w: 2 * from.w });
  const bounds = getObjectBounds(shape);
  expect(bounds?.w).toBeCloseTo(2 * from.w);
  expect(bounds?.h).toBeCloseTo(from.h);
});
