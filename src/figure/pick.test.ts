/*
 * Pointer work is checked from end to end: a short figure text is compiled, a world point is
 * projected to px, and the snap, pick, fill, erase or drag answer found there is compared. Going
 * through the projector lets most places be written in figure units. The helpers share one square
 * box and two views that differ only in `mode3`. Figures are compiled anew inside the tests, so no
 * case leans on another.
 */
import { expect, test } from "vitest";
import { compileFigureCode } from "./compile";
import { dragFreeVertexSmart, updateFreePointInSource } from "./drag";
import { findFillRegion, findVisualStudioSnap, hitTestDeletableLine, pickPointOnScreen } from "./pick";
import type { FigureViewState } from "./types";
import type { Point3 } from "./vector";
import { makeProjector } from "./view";

const BOX = { x: 0, y: 0, w: 800, h: 800 };
/** 100 px for each unit, the origin in the middle. */
const PLANE: FigureViewState = { mode3: false, center: [0, 0, 0], baseScale: 100 };
const SPACE: FigureViewState = { ...PLANE, mode3: true };

/** Where a world point is seen. */
const at = (view: FigureViewState, point: Point3) =>
  makeProjector(compileFigureCode(""), view, BOX).scr(point);
const snap = (code: string, point: Point3, view = PLANE) =>
  findVisualStudioSnap(compileFigureCode(code), view, BOX, ...at(view, point));

const SQUARE = "A = (-2, -2)\nB = (2, -2)\nC = (2, 2)\nD = (-2, 2)\ndagiac A B C D\ndoan A C\n";

test("the pointer snaps to points first, then to crossings, edges and circles", () => {
  // About 14 px from A, inside the reach of 16, so the point wins although the diagonal AC runs
  // right under the pointer.
  expect(snap(SQUARE, [-1.9, -1.9, 0])).toMatchObject({ kind: "existing_point", name: "A" });
  expect(snap(`${SQUARE}doan B D`, [0.05, 0, 0])).toMatchObject({
    kind: "intersection",
    seg1: ["A", "C"],
    seg2: ["B", "D"],
    badge: "✕ Giao điểm (AC ∩ BD)",
  });
  // The segments do not touch; their extensions meet at (1, 0), and that counts as a crossing too.
  const apart = "A = (-3, 0)\nB = (-1, 0)\nC = (1, 1)\nD = (1, 3)\ndoan A B\ndoan C D";
  expect(snap(apart, [1.02, 0, 0])).toMatchObject({ kind: "intersection", world: [1, 0, 0] });
  // The replacement lifts D to height 1. The lines now pass each other in space, so no crossing
  // may be offered.
  expect(snap(apart.replace("3)\ndoan", "3, 1)\ndoan"), [1.02, 0, 0])).toMatchObject({ kind: "free_space" });
  // 0.768 radians is about 44°, close enough to be taken for 45°.
  expect(snap("O = (0, 0)\ntron O 2", [2 * Math.cos(0.768), 2 * Math.sin(0.768), 0])).toMatchObject({
    kind: "circle_point",
    deg: 45,
    rp: null,
  });
  // The pointer is near 358°, which rounds to 360 and has to come out as 0.
  expect(snap("O = (0, 0)\ntron O 2", [2, -0.07, 0])).toMatchObject({ deg: 0 });
});

test.each([
  [0.42, "mid", 0.5],
  [0.3, "1/3", 1 / 3],
  [0.7, "2/3", 2 / 3],
  [0.26, "0.25", 0.25],
  [0.16, "0.15", 0.15],
])("edge place %f becomes %s", (ratio, ratioExpr, t) => {
  // 0.42 is within 0.09 of the middle. 0.26 is 0.073 away from a third, beyond the allowed 0.055,
  // so it falls to the nearest twentieth.
  const found = snap("A = (-3, 0)\nB = (3, 0)\ndoan A B", [-3 + 6 * ratio, 0.05, 0]);
  expect(found).toMatchObject({ kind: "edge_point", ratioExpr, t });
});

test("an empty place becomes a point on the quarter grid", () => {
  expect(snap("truc2d 5", [1.27, -0.49, 0])).toMatchObject({
    kind: "free_space",
    world: [1.25, -0.5, 0],
    badge: "＋ Điểm (5/4; -1/2)",
  });
  const figure = compileFigureCode(SQUARE);
  // CD is seen at y = 200. From y = 10 it is out of reach; from y = 180 it is 20 px away, inside
  // the 26 for perpendiculars.
  expect(findVisualStudioSnap(figure, PLANE, BOX, 400, 10, { edgeOnly: true })).toBeNull();
  expect(findVisualStudioSnap(figure, PLANE, BOX, 400, 180, { edgeOnly: true })).toMatchObject({
    a: "C",
    b: "D",
  });
});

test("only free points can be grabbed", () => {
  const figure = compileFigureCode(`${SQUARE}M = trungdiem(A, C)\nan B`);
  const pick = (point: Point3, onlyFree: boolean) =>
    pickPointOnScreen(figure, PLANE, BOX, ...at(PLANE, point), onlyFree);
  // M is computed from A and C, so it can be picked but not grabbed; B is hidden by `an`.
  expect([pick([0, 0, 0], true), pick([0, 0, 0], false), pick([2, -2, 0], false)]).toEqual([null, "M", null]);
});

test("a click fills the smallest region around it", () => {
  const fill = (code: string, point: Point3) =>
    findFillRegion(compileFigureCode(code), PLANE, BOX, ...at(PLANE, point));
  expect(fill(SQUARE, [-1, 1, 0])).toMatchObject({ names: ["A", "D", "C"] });
  expect(fill(`${SQUARE}O = (-1, 1)\ntron O 0.5`, [-1, 1.2, 0])).toMatchObject({ circle: "O" });
  expect(fill(SQUARE, [3, 0, 0])).toBeNull();

  const names = Array.from({ length: 60 }, (_, i) => `P${i}`);
  const points = names.map((name, i) => `${name} = (${Math.cos(i)}, ${Math.sin(i)})`);
  const net = names.flatMap((a, i) => names.slice(i + 1).map((b) => `doan ${a} ${b}`));
  // 60 points joined pairwise give 1770 segments, far more cycles than the step limit allows. An
  // answer must still come from those found in time.
  expect(fill([...points, ...net].join("\n"), [0, 0, 0])).not.toBeNull();
});

test("the erase tool finds the line that drew what is hit", () => {
  const code = `${SQUARE}vuong A B C\ntia A B\nto A C D\nkhoi A B C D\ncung A B C\nparabol C 1`;
  const hit = (point: Point3) =>
    hitTestDeletableLine(compileFigureCode(code), PLANE, BOX, ...at(PLANE, point));
  // B carries both a point and a right angle mark; the mark is found first.
  expect(hit([2, -2, 0])).toEqual({ line: 6 });
  expect(hit([-2, -2, 0])).toEqual({ line: 0, pointName: "A" });
  expect(hit([0, 2, 0])).toEqual({ line: 4 });
  expect(hit([0.5, 0.5, 0])).toEqual({ line: 5 });
  expect(hit([3, -2, 0])).toEqual({ line: 7 });
  expect(hit([-1, 1, 0])).toEqual({ line: 8 });
  expect(hit([3, 3, 0])).toEqual({ line: 11 });
  expect(hit([1, -1, 0])).toBeNull();
  const solid = "A=(0,0)\nB=(2,0)\nC=(0,2)\nS=(0,0,2)\nkhoi A B C S";
  expect(hitTestDeletableLine(compileFigureCode(solid), PLANE, BOX, ...at(PLANE, [1, 0, 0]))).toBeNull();
});

const drag = (code: string, name: string, point: Point3, view = PLANE, shift = false) =>
  dragFreeVertexSmart(compileFigureCode(code), view, BOX, name, ...at(view, point), shift);

test("a dragged point lines up with others, but not with those that follow it", () => {
  const code = "A = (0, 0)\nB = (1.1, 3)\nC = (-3, 2.1)\nM = trungdiem(A, B)";
  expect(drag(code, "A", [1.15, 2.05, 0])).toEqual({ coord: [1.1, 2.1, 0], guides: ["B", "C"] });
  // M is at x = 0.55, just 1 px from the pointer, yet it moves along with A and may not guide it.
  expect(drag(code, "A", [0.56, 1.27, 0])).toEqual({ coord: [0.5, 1.25, 0], guides: [] });
});

test("in space a base point slides on the ground and an apex stands over a base point", () => {
  const code = "A = (0, 0)\nB = (2, 0)\nC = (0, 2)\nS = (0.5, 0.5, 2)";
  expect(drag(code, "A", [-1, -1.02, 0], SPACE)?.coord).toEqual([-1, -1, 0]);
  expect(drag(code, "A", [-1, -1.02, 0], SPACE, true)?.coord[2]).not.toBe(0);
  expect(drag(code, "S", [2, 0, 2.3], SPACE)).toEqual({ coord: [2, 0, 2.25], guides: ["B"] });
});

test("what stands over another point goes up and down", () => {
  const code = "A = (1, 0)\nB = (2, 0)\nC = (0, 2)\nS = A + (0, 0, 2)\nkhoi A B C S";
  const figure = compileFigureCode(code);
  expect(pickPointOnScreen(figure, SPACE, BOX, ...at(SPACE, [1, 0, 2]), true)).toBe("S");
  const moved = drag(code, "S", [1, 0, 3.3], SPACE);
  expect(moved?.coord).toEqual([1, 0, 3.25]);
  expect(updateFreePointInSource(code, figure, "S", moved!.coord)).toContain("\nS = A + (0, 0, 3.25)\n");
  // A height of 0.05 is nearest to the quarter 0, which would put S onto A; the drag is refused.
  expect(drag(code, "S", [1, 0, 0.05], SPACE)).toBeNull();
});

test("dragging rewrites one line", () => {
  const code = "A = (0, 0) # gốc\nB = (1, 0, 1)\nM = trungdiem(A, B)";
  const figure = compileFigureCode(code);
  const moved = (name: string, point: Point3) =>
    updateFreePointInSource(code, figure, name, point).split("\n");
  // The tiny negative x is written as 0, not -0, and a zero height is left out where the line had
  // none.
  expect(moved("A", [-0.001, 1.256, 0])[0]).toBe("A = (0, 1.26)");
  expect(moved("A", [1, 1, 0.5])[0]).toBe("A = (1, 1, 0.5)");
  expect(moved("B", [1.5, -0.25, 0])[1]).toBe("B = (1.5, -0.25, 0)");
  expect(moved("M", [9, 9, 9]).join("\n")).toBe(code);
});
