import { expect, it } from "vitest";
import { distance } from "../../common/vec2";
import type { BoardAttributes, BoardElement, SceneRenderContext } from "../plane_model/geometry-board";
import { SCENE_OBJECT_DEFAULTS, type SceneObject } from "../plane_model/scene";
import type { Attrs } from "../plane_model/scene-kind";
import { PLANE_KINDS } from "./kinds";
import { placeOf } from "./sketch";

/**
 * Keeps the arguments of create, so that a test can see what a drawing asked the board for.
 */
interface Drawn extends BoardElement {
  type: string;
  parents: readonly unknown[];
  attributes: BoardAttributes;
}
/**
 * Coordinates and radii may be numbers or functions; calling the function at each read makes moved
 * points count.
 */
const now = (value: unknown): number => (typeof value === "function" ? value() : (value as number));

/** Knows of places only what the drawings ask for. */
function create(type: string, parents: readonly unknown[], attributes: BoardAttributes): Drawn {
  // The cast holds only for types built on elements. Elsewhere a and b may be numbers, functions
  // or undefined, so the branches below look at the type before they use them.
  const [a, b] = parents as BoardElement[];
  const isPlace = ["number", "function"].includes(typeof parents[0]);
  const element: Drawn = { type, parents, attributes };
  // Writes into the very attributes object that create was given, so a later read of
  // element.attributes shows the change.
  element.setAttribute = (more) => Object.assign(element.attributes, more);
  if (isPlace) Object.assign(element, { X: () => now(parents[0]), Y: () => now(parents[1]) });
  if (type === "midpoint")
    Object.assign(element, {
      X: () => (placeOf(a).x + placeOf(b).x) / 2,
      Y: () => (placeOf(a).y + placeOf(b).y) / 2,
    });
  if (type === "line" || type === "segment") Object.assign(element, { point1: a, point2: b });
  if (type === "circle")
    Object.assign(element, {
      center: a,
      // A function is an object too, so the check for X is what tells a point on the circle from a
      // computed radius.
      Radius: () => (b instanceof Object && "X" in b ? distance(placeOf(a), placeOf(b)) : now(b)),
    });
  // The area is negative, as for corners that run clockwise, so the test of the label can see that
  // the sign is dropped. There is a single border, at index 0.
  if (type === "polygon") Object.assign(element, { Area: () => -6, borders: [create("segment", [], {})] });
  if (type === "bisectorlines")
    Object.assign(element, { line1: create("line", [], {}), line2: create("line", [], {}) });
  return element;
}

/**
 * The id doubles as the label unless more holds another one, because more is spread last.
 */
const object = (id: string, kind: string, attrs: Attrs, more: Partial<SceneObject> = {}): SceneObject => ({
  ...SCENE_OBJECT_DEFAULTS,
  id,
  kind,
  label: id,
  attrs,
  ...more,
});
const at = (id: string, x: number, y: number) => object(id, "point", { constraint: { kind: "free", x, y } });

/** A triangle with sides 3, 4 and 5, two circles, and two points on the first of them. */
const SCENE = [
  at("A", 0, 0),
  at("B", 4, 0),
  at("C", 0, 3),
  at("P", 10, 0),
  at("Q", 2, 0),
  at("R", 0, 2),
  object("AB", "segment", { p1: "A", p2: "B" }),
  object("AP", "line", { p1: "A", p2: "P" }),
  object("O", "circle", { center: "A", radius: 2 }),
  object("I", "circle", { center: "P", radius: 1 }),
];

function draw(drawn: SceneObject, more: Partial<SceneRenderContext> = {}) {
  // A new map for each call keeps a move in one test from reaching the next.
  const elements = new Map<string, BoardElement>();
  const context = { jxg: { create }, resolveRef: (id: string) => elements.get(id), ...more };
  const render = (it: SceneObject) => PLANE_KINDS.find(({ type }) => type === it.kind)!.render(it, context);
  // The order of the scene counts: A and B must be in the map before the segment AB looks them up.
  for (const known of SCENE) elements.set(known.id, render(known) as BoardElement);
  return {
    element: render(drawn) as Drawn,
    // Puts a new point under the id instead of changing the old one. A drawing follows only if it
    // resolves the id again when its place is read.
    move: (id: string, x: number, y: number) => {
      elements.set(id, create("point", [x, y], {}));
    },
  };
}

const ABC = { vertices: ["A", "B", "C"] };
// Some places by hand: the first pointAtDistance is 2 * 2 + 1 = 5 beyond B at 4, so 9, while
// origin "from" counts from the start, 4 - 1 = 3. The internal tangent of radii 2 and 1 at
// distance 10 has cosine 3 / 10, so it touches the first circle at x = 2 * 0.3 = 0.6. A third of
// the major arc of 270° from Q is 90° away from R's side, at (0, -2).
it.each<[string, Attrs, number, number]>([
  ["centroid", ABC, 4 / 3, 1],
  ["excenter", { ...ABC, opposite: "A" }, 6, 6],
  ["mixtilinearPoint", { ...ABC, which: "center" }, 2, 2],
  ["arcMidpoint", { circle: "O", a: "Q", b: "R", notContaining: "A" }, Math.SQRT2, Math.SQRT2],
  ["arcMidpoint", { circle: "O", a: "Q", b: "R", containing: "A" }, -Math.SQRT2, -Math.SQRT2],
  [
    "pointAtDistance",
    { from: "A", through: "B", distance: { kind: "circleRadius", circle: "O", scale: 2, offset: 1 } },
    9,
    0,
  ],
  [
    "pointAtDistance",
    { from: "B", through: "A", distance: { kind: "literal", value: 1 }, origin: "from" },
    3,
    0,
  ],
  ["commonTangentPoint", { circles: ["O", "I"], on: 0, variant: "internal", side: 0 }, 0.6, Math.sqrt(3.64)],
  ["affine", { points: ["A", "B"], weights: [0, 1], rot: [-1, 1], awayFrom: "C" }, 4, -4],
  ["secondIntersection", { line: "AP", circle: "I", other: "A" }, 9, 0],
  ["onAxis", { axis: "y", t: 2 }, 0, 2],
  ["onSegment", { segmentId: "AB", t: 0.25 }, 1, 0],
  ["onLine", { lineId: "AP", t: 0.9, outsideCircle: "I" }, 12.2, 0],
  ["onArc", { circle: "O", a: "R", b: "Q", mode: "minor", t: 0 }, 0, 2],
  ["onArc", { circle: "O", a: "Q", b: "R", mode: "major", t: 1 / 3 }, 0, -2],
  ["onPerpendicular", { through: "C", perpToA: "A", perpToB: "B", t: 2 }, 0, 5],
  ["onPerpBisector", { p1: "A", p2: "B", t: -1 }, 2, -1],
  ["onCircleAroundPoint", { center: "A", radiusPoint: "B", theta: Math.PI / 2 }, 0, 4],
])("places a point by %s %j", (kind, fields, x, y) => {
  const { element } = draw(object("X", "point", { constraint: { kind, ...fields } }));
  expect(placeOf(element)).toEqual({ x: expect.closeTo(x, 9), y: expect.closeTo(y, 9) });
});

it("hides the points that only define a line", () => {
  // The first three are hidden: one or two small letters, with a digit and a prime allowed, before
  // _p1 or _p2. Capitals, three letters or another ending keep the point visible.
  const labels = ["d_p1", "xy_p2", "a1'_p1", "AB_p1", "abc_p1", "d_p3"];
  const shown = labels.filter((label) => draw({ ...at("X", 1, 1), label }).element.attributes.visible);
  expect(shown).toEqual(["AB_p1", "abc_p1", "d_p3"]);
});

it("lets points follow what they are built on", () => {
  const { element, move } = draw(object("X", "point", { constraint: { kind: "centroid", ...ABC } }));
  // The move comes after the drawing. The centroid is then ((0 + 4 + 5) / 3, (0 + 0 + 6) / 3) =
  // (3, 2).
  move("C", 5, 6);
  expect(placeOf(element)).toEqual({ x: 3, y: 2 });
});

/**
 * An element without auxiliary parts counts as having none.
 */
const helpers = ({ auxiliary = [] }: BoardElement): string[] =>
  (auxiliary as Drawn[]).map(({ type }) => type);

// Covers both sides of the rule: showLabel decides for names like a point's, primes and digits
// included, and has no say for helpers or for names such as (C).
it.each<[string, boolean | undefined, boolean]>([
  ["O", undefined, false],
  ["O′12", true, true],
  ["BC_t", true, false],
  ["wABCD", undefined, false],
  ["kAB", undefined, false],
  ["(C)", false, true],
])("labels the circle %s when showLabel is %s: %s", (label, showLabel, isShown) => {
  const { element } = draw(object("c", "circle", { center: "A", radius: 1, showLabel }, { label }));
  expect(element.attributes.withLabel).toBe(isShown);
});

it("puts the name of a circle around a triangle at its centre", () => {
  const construction = { kind: "circumscribed", p1: "A", p2: "B", p3: "C" };
  const { element } = draw(object("T", "circle", { construction }));
  expect(element.attributes.withLabel).toBe(false);
  // The board here gives a centre only to the type "circle", so the circumcircle has none until
  // the drawing sets the labelled point.
  expect(element.center).toMatchObject({ type: "circumcenter", attributes: { name: "T", withLabel: true } });
});

const ANGLE = { p1: "B", vertex: "A", p2: "C" };
// The angle at A is right and gets a square unless autoRightAngle is false. The element itself is
// the first arc, so a markCount of 3 leaves 2 helpers.
it.each<[Attrs, string, number]>([
  [ANGLE, "square", 0],
  [{ ...ANGLE, autoRightAngle: false, markCount: 3 }, "sector", 2],
  [{ p1: "C", vertex: "B", p2: "A", markCount: 2 }, "sector", 1],
])("marks the angle %j", (attrs, type, moreArcs) => {
  const { element } = draw(object("g", "angle", attrs));
  expect(element.attributes.type).toBe(type);
  expect(helpers(element)).toHaveLength(moreArcs);
});

it("runs the mark of an angle counter-clockwise whichever arm is named first", () => {
  const arms = (attrs: Attrs) =>
    draw(object("g", "angle", attrs)).element.parents.map((p) => placeOf(p as BoardElement));
  // B lies at 0° and C at 90° as seen from A, so the arms must come out as B, A, C order would
  // from ANGLE even when C is named first.
  expect(arms({ p1: "C", vertex: "A", p2: "B" })).toEqual(arms(ANGLE));
});

// Counts are rounded and stop at 3: 0.4 gives none, 2.6 gives three, and so does 7. The ticks lie
// around the middle of AB, at x = 2.
it.each([
  [0.4, []],
  [2.6, [1.84, 2, 2.16]],
  [7, [1.84, 2, 2.16]],
])("marks a segment with %d ticks", (tickCount, middles) => {
  const { element } = draw(object("s", "segment", { p1: "A", p2: "B", tickCount }));
  const ticks = ((element.auxiliary ?? []) as Drawn[]).filter(({ type }) => type === "segment");
  const found = ticks.map(({ point1, point2 }) => (placeOf(point1).x + placeOf(point2).x) / 2);
  expect(found).toEqual(middles.map((x) => expect.closeTo(x, 9)));
});

// The fourth corner of the parallelogram is B + C - A = (4, 3). That of the trapezoid is C
// mirrored in x = 5, the perpendicular bisector of AP, so (10, 3).
it.each<[string, Attrs, number, number]>([
  ["parallelogram", { p1: "B", p2: "A", p3: "C" }, 4, 3],
  ["isoTrapezoid", { p1: "A", p2: "P", p3: "C" }, 10, 3],
])("completes a %s", (kind, corners, x, y) => {
  const { element } = draw(object("p", "polygon", { construction: { kind, ...corners } }));
  expect(placeOf(element.parents[3] as BoardElement)).toEqual({ x, y });
});

it("writes the area of a polygon, and draws single sides in their own way", () => {
  // No side has the index 9, so its style must be passed over without an error.
  const edgeStyles = { 0: { dash: 2 }, 9: { dash: 1 } };
  const { element } = draw(object("T", "polygon", { ...ABC, showValue: true, edgeStyles }));
  // The name is a function, so the area is read when the label is written.
  expect((element.attributes.name as () => string)()).toBe("T: S = 6.00");
  expect(element.borders).toMatchObject([{ attributes: { dash: 2 } }]);
});

it("draws a line through the two of its points that lie farthest apart", () => {
  const { element } = draw(
    object("d", "line", { construction: { kind: "lineThrough", points: ["B", "A", "P", "Q"] } }),
  );
  // B and A come first in the list, but A at 0 and P at 10 are the farthest pair.
  expect(element.parents.map((end) => placeOf(end as BoardElement).x)).toEqual([0, 10]);
});

it("draws the bisector that is asked for and keeps the other one with it", () => {
  const construction = { kind: "angleBisectorLines", line1: "AB", line2: "AP", branch: 1 };
  // The board makes both bisectors as one element with line1 and line2. The chosen one becomes the
  // result and takes the name; the other must stay reachable as its helper.
  const { element } = draw(object("d", "line", { construction }));
  expect(element.attributes.name).toBe("d");
  expect(helpers(element)).toEqual(["line"]);
});

/**
 * With a = 1 the stored f is x^2 - 1, which the searches for roots and extrema look up by its id.
 */
const context = {
  defaults: { view: { xMin: -2, xMax: 2 }, _functionExpr: new Map([["f", "a*x^2 - 1"]]) },
  paramMap: new Map([["a", 1]]),
};

it("draws the graph of a function over the view, with its side shaded", () => {
  const graph = { expression: "a*x", color: "#123", visible: true, inequality: "<" };
  const { element } = draw(object("f", "function2d", graph), context);
  const [f, from, to] = element.parents;
  expect([(f as (x: number) => number)(3), from, to]).toEqual([3, -2, 2]);
  expect(element.auxiliary).toMatchObject([{ type: "inequality", attributes: { inverse: true } }]);
  // A hidden graph gives null instead of an invisible element.
  expect(draw(object("f", "function2d", { ...graph, visible: false }), context).element).toBeNull();
});

// The roots of x^2 - 1 are -1 and 1, and its minimum is (0, -1). The value 3 at both ends of the
// interval does not count as a maximum, so that list is empty.
it.each<[string, Attrs, number[][]]>([
  [
    "root2d",
    {},
    [
      [-1, 0],
      [1, 0],
    ],
  ],
  ["extremum2d", { mode: "min" }, [[0, -1]]],
  ["extremum2d", { mode: "max" }, []],
])("marks each %s %j", (kind, more, places) => {
  const search = { functionId: "f", interval: { min: -2, max: 2 } };
  const { element } = draw(object("x", kind, { ...search, ...more }), context);
  const found = (element as unknown as Drawn[]).map(({ parents }) => parents);
  expect(found).toEqual(places.map((place) => place.map((value) => expect.closeTo(value, 6))));
  // Without the context there is no expression for f, and the result is null, unlike the empty
  // list for a search that finds nothing.
  expect(draw(object("x", kind, { ...search, ...more })).element).toBeNull();
});

it("moves a free point and recolours an intersection in place, and refuses what needs a new element", () => {
  const kindOf = (name: string) => PLANE_KINDS.find(({ type }) => type === name)!;
  const board = { jxg: { create }, resolveRef: () => undefined };
  const [before, after] = [at("A", 1, 2), at("A", 3, 4)];
  const places: unknown[] = [];
  // The spread copies the reference to the attributes, so what setAttribute writes is also seen
  // through this copy.
  const element = {
    ...create("point", [1, 2], {}),
    setPositionDirectly: (...to: unknown[]) => places.push(to),
  };
  kindOf("point").update?.(after, before, board, element);
  expect(places).toEqual([[1, [3, 4]]]);
  const glider = object("A", "point", { constraint: { kind: "onAxis", axis: "x", t: 1 } });
  // Going from a free point to one on an axis changes the kind of constraint, which update refuses
  // by throwing instead of moving the point.
  expect(() => kindOf("point").update?.(glider, before, board, element)).toThrow("recreate");

  const meeting = object("M", "intersection", { kind: "lineLine", ref1: "d", ref2: "e" });
  const red = { ...meeting, attrs: { ...meeting.attrs, color: "red" } };
  const moved = { ...meeting, attrs: { ...meeting.attrs, ref2: "f" } };
  kindOf("intersection").update?.(red, meeting, board, element);
  expect(element.attributes.strokeColor).toBe("red");
  // A new colour is set in place, but another ref2 changes what the intersection is built on, so
  // it throws.
  expect(() => kindOf("intersection").update?.(moved, meeting, board, element)).toThrow("recreate");
});
