/*
 * Checks the kinds in PLANE_KINDS against tables of rows, which a first test compares with the
 * registered kinds so that none is left out. For each row, a store is filled with free points and
 * one object of the row's kind. That object must name its dependencies in order, vanish when one
 * of them is deleted, be described in the given words and be drawn without an error. The bad
 * attributes at the end of a row must be refused with the exact message and leave the state
 * untouched. The tests of a row share its store, so each deletion is undone before the next.
 */
import { describe, expect, it } from "vitest";
import { createEmptyScene, SCENE_OBJECT_DEFAULTS, type SceneObject } from "../plane_model/scene";
import type { Attrs } from "../plane_model/scene-kind";
import { createSceneStore } from "../space_figure/store";
import { PLANE_KINDS } from "./kinds";
import { POINT_CONSTRAINT_KINDS_2D } from "./point-constraints";

/**
 * The label is the id in capitals unless told otherwise, which is why the words say "AB" for the
 * ids a and b. Words with small letters, as in "Tiếp tuyến tại a", come from kinds that write the
 * id itself. The defaults are spread first so that the given fields win.
 */
const object = (id: string, kind: string, attrs: Attrs, label = id.toUpperCase()): SceneObject => ({
  ...SCENE_OBJECT_DEFAULTS,
  id,
  kind,
  label,
  attrs,
});

/** Kind, attributes that hold, the ids that they need in order, the words, then what is refused and why. */
type Row = [string, Attrs, string, string, ...[Attrs, string][]];

const constrained = (constraint: Attrs): Attrs => ({ constraint });
/**
 * Builds a row for one constraint. The refused fields get the same `kind`, and the reason gets the
 * prefix `point.<kind>: `, so the tables hold only what differs.
 */
const point = (
  kind: string,
  fields: Attrs,
  needs: string,
  words: string,
  ...refused: [Attrs, string][]
): Row => [
  "point",
  constrained({ kind, ...fields }),
  needs,
  words,
  ...refused.map(([bad, why]): [Attrs, string] => [constrained({ kind, ...bad }), `point.${kind}: ${why}`]),
];
const ABC = { vertices: ["a", "b", "c"] };
/**
 * The centres of a triangle share their complaints. `{}` fails as a tuple of three; `["a", "",
 * "c"]` has the right length and so reaches the second test.
 */
const centre = (kind: string, title: string): Row =>
  point(
    kind,
    ABC,
    "a b c",
    `X = ${title} ΔABC`,
    [{}, "vertices phải là tuple 3 id"],
    [{ vertices: ["a", "", "c"] }, "3 vertex id phải non-empty"],
  );

/**
 * A constraint has several rows where its fields change the dependencies or the words.
 * pointAtDistance, for example, measures from B by default and from A with `origin: "from"`, and a
 * distance given as a segment's length adds c and d to what it needs. In the last row `ref1` is no
 * dependency and the words are the plain "Điểm X": a constraint without a way of its own is still
 * accepted, but a missing one is refused.
 */
const POINTS: Row[] = [
  point("free", { x: 1, y: 2 }, "", "Điểm X"),
  point("onAxis", { axis: "y", t: 2 }, "", "X trên trục y"),
  point("midpoint", { p1: "a", p2: "b" }, "a b", "X = trung điểm AB"),
  point("perpFoot", { from: "a", onLine: "d" }, "a d", "X = chân ⟂ từ A xuống D", [
    { from: "a" },
    "from và onLine bắt buộc",
  ]),
  centre("circumcenter", "tâm ngoại tiếp"),
  centre("incenter", "tâm nội tiếp"),
  centre("centroid", "trọng tâm"),
  centre("orthocenter", "trực tâm"),
  point("onLine", { lineId: "d", t: 1, outsideCircle: "o" }, "d o", "X trên đường D"),
  point("onSegment", { segmentId: "s", t: 0.5 }, "s", "X trên đoạn S"),
  point("onCircle", { circleId: "o", theta: 0 }, "o", "X trên đường tròn O"),
  point("onPolygon", { polygonId: "p", u: 0, v: 0 }, "p", "X trên đa giác P"),
  point(
    "arcMidpoint",
    { circle: "o", a: "a", b: "b", containing: "c" },
    "o a b c",
    "X = trung điểm cung AB (chứa C)",
    [{ circle: "o", a: "a" }, "circle, a, b bắt buộc"],
    [
      { circle: "o", a: "a", b: "b", containing: "c", notContaining: "d" },
      "không thể vừa notContaining vừa containing",
    ],
  ),
  point("onArc", { circle: "o", a: "a", b: "b", mode: "minor", t: 0.5 }, "o a b", "X thuộc cung nhỏ AB"),
  point(
    "onArc",
    { circle: "o", a: "a", b: "b", mode: "notContaining", ref: "c", t: 0.5 },
    "o a b c",
    "X thuộc cung AB không chứa C",
    [{ a: "a", b: "b" }, "circle, a, b bắt buộc"],
    [{ circle: "o", a: "a", b: "b", mode: "containing" }, "mode chứa/không chứa cần ref"],
  ),
  point(
    "excenter",
    { ...ABC, opposite: "b" },
    "a b c",
    "X = tâm bàng tiếp ΔABC đối diện B",
    [{ vertices: ["a", "b"] }, "vertices phải là tuple 3 id"],
    [ABC, "opposite bắt buộc"],
    [{ vertices: ["a", "", "c"], opposite: "a" }, "3 vertex id phải non-empty"],
    [{ ...ABC, opposite: "d" }, "opposite phải là một trong vertices"],
  ),
  point(
    "mixtilinearPoint",
    { ...ABC, which: "touch", center: "o" },
    "a b c o",
    "X = tiếp điểm mixtilinear ΔABC với (O)",
    [{ vertices: ["a", "", "c"], which: "touch" }, "vertices phải là tuple 3 id non-empty"],
    [{ ...ABC, which: "centre" }, "which phải 'center' | 'touch'"],
  ),
  point(
    "pointAtDistance",
    { from: "a", through: "b", distance: { kind: "literal", value: 3 } },
    "a b",
    "X = trên tia AB kéo dài, cách B khoảng 3",
  ),
  point(
    "pointAtDistance",
    { from: "a", through: "b", distance: { kind: "segmentLength", p1: "c", p2: "d" }, origin: "from" },
    "a b c d",
    "X = trên tia AB, cách A khoảng CD",
  ),
  point(
    "commonTangentPoint",
    { circles: ["o", "i"], on: 1, variant: "internal", side: 0 },
    "o i",
    "X = tiếp điểm tiếp tuyến chung trong O,I (trên I)",
  ),
  point(
    "affine",
    { points: ["a", "b"], weights: [1 / 3, 0.5], rot: [1, -1], awayFrom: "c" },
    "a b c",
    "X = 0.3333·A + 0.5·B + J(1·A + -1·B)",
  ),
  point("circleIntersection", { c1: "o", c2: "i", which: 0 }, "o i", "Điểm X"),
  point("circleSecondIntersection", { c1: "o", c2: "i", exclude: "a" }, "o i a", "Điểm X"),
  point("secondIntersection", { line: "d", circle: "o", other: "a" }, "d o a", "Điểm X"),
  point("tangencyPoint", { circle: "o", onLine: "d" }, "o d", "Điểm X"),
  point(
    "transformed",
    { source: "a", transform: { kind: "rotate", center: "o", angleRad: Math.PI / 2 } },
    "a o",
    "X = ảnh của A (quay 90° quanh O)",
  ),
  point(
    "transformed",
    { source: "a", transform: { kind: "reflectLine", line: "d" } },
    "a d",
    "X = ảnh của A (đối xứng qua D)",
  ),
  point("onPerpendicular", { through: "a", perpToA: "b", perpToB: "c", t: 1 }, "a b c", "Điểm X"),
  point("onPerpBisector", { p1: "a", p2: "b", t: 1 }, "a b", "Điểm X"),
  point("onCircleAroundPoint", { center: "a", radiusPoint: "b", theta: 1 }, "a b", "Điểm X"),
  point(
    "tangentPointExt",
    { from: "a", circle: "o", which: 0 },
    "a o",
    "X = tiếp điểm của (O) với tiếp tuyến từ A",
  ),
  [
    "point",
    constrained({ kind: "intersection", ref1: "d" }),
    "",
    "Điểm X",
    [{}, "point: constraint required"],
  ],
];

/**
 * Without fields this gives a construction that names only its kind, which is how the rows provoke
 * complaints about missing ids.
 */
const by = (kind: string, fields: Attrs = {}): Attrs => ({ construction: { kind, ...fields } });
const P12 = { p1: "a", p2: "b" };
const P123 = { ...P12, p3: "c" };
/**
 * The quadrilaterals given by three points refuse a missing `p3` in the same words, apart from the
 * kind in brackets.
 */
const needsThree = (kind: string): [Attrs, string] => [
  by(kind, P12),
  `polygon (${kind}): p1, p2, p3 bắt buộc`,
];

/**
 * The needed ids follow the order of the way's fields, not that of the attributes: angleBisector
 * gets `vertex` last here but tells "a o b". A side such as "p:border:2" counts as a dependency on
 * the polygon p, while the words keep the whole reference. Branches are stored from 0 and told
 * from 1, so branch 1 reads "(2)".
 */
const LINES: Row[] = [
  ["segment", P12, "a b", "Đoạn thẳng AB", [{ p1: "a", p2: "" }, "segment: p1 và p2 bắt buộc"]],
  ["line", P12, "a b", "Đường thẳng AB", [{ p1: "a" }, "line: p1 và p2 bắt buộc (hoặc construction)"]],
  ["line", by("perpendicular", { throughPoint: "a", toLine: "p:border:2" }), "a p", "X ⟂ p:border:2 qua A"],
  ["line", by("parallel", { throughPoint: "a", toLine: "d" }), "a d", "X ∥ D qua A"],
  ["line", by("perpBisector", P12), "a b", "X: trung trực AB"],
  ["line", by("angleBisector", { ...P12, vertex: "o" }), "a o b", "X: phân giác góc AOB"],
  [
    "line",
    by("angleBisectorLines", { line1: "d", line2: "q:border:0", branch: 1 }),
    "d q",
    "X: phân giác D & q:border:0 (2)",
  ],
  ["line", by("lineThrough", { points: ["a", "b", "c"] }), "a b c", "X: đường qua ABC"],
  ["line", by("radicalAxis", { circle1: "o", circle2: "i" }), "o i", "X: trục đẳng phương O & I"],
  ["line", by("tangent", { throughPoint: "a", toCircle: "o" }), "a o", "X: tiếp tuyến O qua A"],
  [
    "ray",
    { origin: "a", through: "b" },
    "a b",
    "Tia AB",
    [{ origin: "a" }, "ray: origin và through bắt buộc"],
  ],
  ["vector", { from: "a", to: "b" }, "a b", "Vector AB", [{ to: "b" }, "vector: from và to bắt buộc"]],
];

/**
 * A circle can be given by a point on it, by a radius or by a construction, and the complaint
 * depends on which form is recognised. The text "2" is not taken for a radius, so the message asks
 * for `surfacePoint`; the number 0 is, so with a centre it is refused for its size. The incircle
 * holds its `kind` among the attributes themselves, without a construction. `opposite` repeats one
 * of the three points and is not told as a dependency again.
 */
const CIRCLES: Row[] = [
  [
    "circle",
    { center: "o", surfacePoint: "a" },
    "o a",
    "Đường tròn tâm O bán kính OA",
    [{ center: "o" }, "circle: center và surfacePoint bắt buộc (hoặc construction / radius)"],
    [{ center: "o", radius: "2" }, "circle: center và surfacePoint bắt buộc (hoặc construction / radius)"],
  ],
  [
    "circle",
    { center: "o", radius: 2.5 },
    "o",
    "Đường tròn tâm O bán kính 2.5",
    [{ radius: 0 }, "circle: center bắt buộc khi dùng radius"],
    [{ center: "o", radius: 0 }, "circle: radius phải > 0"],
  ],
  ["circle", { kind: "incircle", ...ABC }, "a b c", "Đường tròn nội tiếp ΔABC"],
  ["circle", by("circumscribed", P123), "a b c", "Đường tròn đi qua ABC"],
  ["circle", by("excircle", { ...P123, opposite: "a" }), "a b c", "Đường tròn bàng tiếp ΔABC đối diện A"],
  ["circle", by("diameter", P12), "a b", "Đường tròn đường kính AB"],
  [
    "arc",
    by("semicircle", P12),
    "a b",
    "Nửa đường tròn đường kính AB",
    [{}, "arc: construction bắt buộc"],
    [by("semicircle"), "arc.semicircle: p1, p2 bắt buộc"],
  ],
  [
    "arc",
    by("byCenter", { center: "o", ...P12 }),
    "o a b",
    "Cung tròn tâm O từ A đến B",
    [by("byCenter", P12), "arc.byCenter: center, p1, p2 bắt buộc"],
  ],
  [
    "arc",
    by("by3Points", P123),
    "a b c",
    "Cung tròn qua ABC",
    [by("by3Points", P12), "arc.by3Points: p1, p2, p3 bắt buộc"],
  ],
  [
    "sector",
    by("byCenter", { center: "o", ...P12 }),
    "o a b",
    "Hình quạt tâm O từ A đến B",
    [{}, "sector: construction bắt buộc"],
    [by("byCenter", P12), "sector.byCenter: center, p1, p2 bắt buộc"],
  ],
];

/**
 * The name of a regular polygon continues the alphabet from its first two labels: A, B with n = 5
 * gives ABCDE. It ends in "…" where that fails, because the letters run out after X, Y or because
 * A, C are not neighbours. Eight sides have no word of their own here and give "8-giác". The
 * isosceles triangle needs its base first but is told from the apex. The kite is no known
 * construction: it has no dependencies and is described by the polygon's own fields, here the
 * vertex d.
 */
const POLYGONS: Row[] = [
  ["polygon", ABC, "a b c", "Đa giác ABC", [{ vertices: ["a", "b"] }, "polygon: cần ít nhất 3 đỉnh"]],
  [
    "polygon",
    by("regular", { ...P12, n: 5 }),
    "a b",
    "Ngũ giác đều ABCDE",
    [by("regular", { p1: "a", n: 2 }), "polygon (regular): p1 và p2 bắt buộc"],
    [by("regular", { ...P12, n: 2 }), "polygon (regular): n ≥ 3"],
  ],
  ["polygon", by("regular", { p1: "x", p2: "y", n: 5 }), "x y", "Ngũ giác đều XY…"],
  ["polygon", by("regular", { p1: "a", p2: "c", n: 8 }), "a c", "8-giác đều AC…"],
  [
    "polygon",
    by("square", P12),
    "a b",
    "Hình vuông AB",
    [by("square"), "polygon (square): p1 và p2 bắt buộc"],
  ],
  ["polygon", by("rectangle", P123), "a b c", "Hình chữ nhật ABC", needsThree("rectangle")],
  ["polygon", by("rhombus", P123), "a b c", "Hình thoi ABC", needsThree("rhombus")],
  ["polygon", by("parallelogram", P123), "a b c", "Hình bình hành ABC", needsThree("parallelogram")],
  ["polygon", by("isoTrapezoid", P123), "a b c", "Hình thang cân ABC", needsThree("isoTrapezoid")],
  [
    "polygon",
    by("isoTriangle", { base1: "b", base2: "c", apex: "a" }),
    "b c a",
    "Tam giác cân ABC",
    [by("isoTriangle"), "polygon (isoTriangle): base1, base2, apex bắt buộc"],
  ],
  [
    "polygon",
    by("rightTriangle", { rightAngle: "a", leg1End: "b", leg2End: "c" }),
    "a b c",
    "Tam giác vuông ABC",
    [by("rightTriangle"), "polygon (rightTriangle): rightAngle, leg1End, leg2End bắt buộc"],
  ],
  ["polygon", { ...by("kite", P123), vertices: ["d"] }, "", "Đa giác D"],
];

/**
 * The refused rows follow the order of the complaints: a missing `kind` comes before missing
 * references, and a `branch` is asked for only where a line meets a circle.
 */
const MARKS: Row[] = [
  [
    "intersection",
    { kind: "lineLine", ref1: "d", ref2: "e" },
    "d e",
    "X = giao d ∩ e",
    [{ ref1: "d", ref2: "e" }, "intersection: kind bắt buộc"],
    [{ kind: "lineLine", ref1: "d" }, "intersection: ref1 và ref2 bắt buộc"],
    [{ kind: "lineCircle", ref1: "d", ref2: "o" }, "intersection.lineCircle: branch phải là 0 hoặc 1"],
    [{ kind: "rayRay", ref1: "d", ref2: "e" }, 'intersection: kind không hợp lệ "rayRay"'],
  ],
  ["angle", { ...P12, vertex: "o" }, "a o b", "Góc AOB", [P12, "angle: p1, vertex, p2 bắt buộc"]],
  ["distance", P12, "a b", "Khoảng cách AB", [{ p1: "a" }, "distance: p1 và p2 bắt buộc"]],
];

/**
 * Attributes that hold, for the rows below; a refused row usually spoils one field of them, so
 * that its message can have only one cause.
 */
const F = { expression: "a*x^2", color: "#123", visible: true };
const T = { value: 1, min: 0, max: 4, step: 1 };
const IN = { functionId: "f", interval: { min: 0, max: 1.5 } };
/**
 * `undefined!` gets past the type checker to stand for an object without attributes; `{}` would
 * not do, since it counts as given. The expression "2x" is refused because a product needs its
 * `*`. The accepted domain has only a lower bound, which shows that one bound is enough.
 */
const GRAPHS: Row[] = [
  [
    "function2d",
    { ...F, domain: { min: 0 } },
    "",
    "X(x) = a*x^2",
    [undefined!, "function2d: attrs bắt buộc"],
    [{ ...F, expression: "   " }, "function2d: expression rỗng"],
    [{ ...F, expression: "2x" }, "function2d: expression invalid — Token thừa không hợp lệ: 'x'"],
    [{ ...F, color: 1 }, "function2d: color bắt buộc"],
    [{ ...F, visible: undefined }, "function2d: visible bắt buộc"],
    [{ ...F, domain: { min: 3, max: 3 } }, "function2d: domain min phải < max"],
  ],
  [
    "parameter",
    T,
    "",
    "X = 1",
    [{ ...T, max: "4" }, "parameter: value/min/max phải là number"],
    [{ ...T, max: 0 }, "parameter: min phải < max"],
    [{ ...T, value: 5 }, "parameter: value ngoài [min, max]"],
    [{ ...T, step: 0 }, "parameter: step phải > 0"],
  ],
  [
    "pointOnCurve",
    { functionId: "f", x: 2 },
    "f",
    "X trên f tại x=2.000",
    [{ x: 2 }, "pointOnCurve: functionId bắt buộc"],
    [{ functionId: "f", x: Number.NaN }, "pointOnCurve: x phải là finite number"],
  ],
  ["tangent2d", { pointId: "a" }, "a", "Tiếp tuyến tại a", [{}, "tangent2d: pointId bắt buộc"]],
  [
    "extremum2d",
    { ...IN, mode: "max" },
    "f",
    "Cực đại của f trong [0, 1.5]",
    [{ functionId: "f", mode: "max" }, "extremum2d: interval min phải < max"],
    [{ ...IN, mode: "maximum" }, 'extremum2d: mode phải là "max" hoặc "min"'],
  ],
  [
    "root2d",
    IN,
    "f",
    "Nghiệm của f trong [0, 1.5]",
    [{ ...IN, functionId: 1 }, "root2d: functionId bắt buộc"],
  ],
  ["slope2d", { pointId: "a" }, "a", "Slope tại a", [{ pointId: "" }, "slope2d: pointId bắt buộc"]],
];

const ROWS = [...POINTS, ...LINES, ...CIRCLES, ...POLYGONS, ...MARKS, ...GRAPHS];

it("walks every kind of object and of constraint", () => {
  // Several rows may share a kind, hence the Set, and the tables have an order of their own, hence
  // the sorting. Equality works both ways: a kind without a row fails, and so does a row whose
  // kind is not registered.
  expect([...new Set(ROWS.map(([kind]) => kind))].sort()).toEqual(PLANE_KINDS.map(({ type }) => type).sort());
  const constraints = POINTS.map(([, { constraint }]) => (constraint as Attrs).kind);
  // Only containment is asked for here, since constraints recur and the last row of POINTS may use
  // one outside the table.
  expect(constraints).toEqual(expect.arrayContaining(Object.keys(POINT_CONSTRAINT_KINDS_2D)));
});

describe.each(ROWS)("%s %j", (kind, attrs, needs, words, ...refused) => {
  // Splitting "" gives one empty string, which the filter drops, so rows without dependencies
  // expect an empty list.
  const needed = needs.split(" ").filter(Boolean);
  // Made while the tests are being collected, once for each row, and then used by all tests of
  // that row.
  const store = createSceneStore(createEmptyScene("2d"));
  // The needed ids are joined with a fixed stock of letters; the Set keeps an id such as "a" from
  // being added twice. The extra objects give labels to ids that are mentioned but not needed, and
  // show that deleting a stranger leaves the new object alone. All are free points, even where the
  // row speaks of a line or circle, because only ids and labels matter here.
  for (const id of new Set([...needed, ..."abcdeosi"]))
    store.dispatch({ type: "ADD", payload: { obj: object(id, "point", constrained({ kind: "free" })) } });
  store.dispatch({ type: "ADD", payload: { obj: object("new", kind, attrs, "X") } });

  it("goes with each object that it needs, and with no other", () => {
    const record = PLANE_KINDS.find(({ type }) => type === kind)!;
    expect(record.dependsOn(attrs)).toEqual(needed);
    // Tries the deletion of each object in turn, the new one included, and keeps the ids whose
    // loss takes the new object along.
    const lost = store.getState().order.filter((id) => {
      store.dispatch({ type: "DELETE", payload: { id } });
      const isGone = !store.getState().objects.has("new");
      // Without this the next deletion would start from a scene that already lacks objects, and
      // later ids would seem to matter when they do not.
      store.undo();
      return isGone;
    });
    // The new object is lost by its own deletion too, so it belongs to the expected list. Sorting
    // is harmless here, as the order of the dependencies was checked above.
    expect(lost.sort()).toEqual([...needed, "new"].sort());
    // Also relies on the undo steps: after the last one the object must be back in the scene.
    const made = store.getState().objects.get("new")!;
    expect(record.describe(made, store.getState())).toBe(words);
    // Elements without places give a drawing without places, never an error.
    const board = { jxg: { create: () => ({}) }, resolveRef: () => ({}) };
    // Created elements have no coordinates and no parts, so drawing code must check for these
    // before using them, as drawTicks and angleBisectorLines do.
    expect(() => record.render(made, board)).not.toThrow();
  });

  it.each(refused)("refuses %j", (bad, message) => {
    const before = store.getState();
    // An Error is expected instead of a string because a string would also match a part of the
    // message.
    expect(() => store.dispatch({ type: "ADD", payload: { obj: object("bad", kind, bad) } })).toThrow(
      new Error(message),
    );
    // Compared by identity: a refused object must not even lead to an equal copy of the state.
    expect(store.getState()).toBe(before);
  });
});
