/*
 * Checks how solids are drawn, from the spec to rounded coordinates. Two small factories give a
 * complete spec that a case changes only where it matters, and `buildSolidCoords` turns it into
 * places, vertex order and faces. The tables then go through the default places, the hints in
 * `refine`, and the cases where a hint cannot be followed and the default returns. The later
 * tables call `layoutBaseShape` and `evalPointExpr3D` directly, where null is the answer to a
 * shape or point that cannot be had. Results are rounded to three decimals before they are
 * compared, so the expected numbers can be worked out by hand.
 */
import { expect, it } from "vitest";
import type { Vec2 } from "../../common/vec2";
import type {
  BaseShape,
  PointExpr,
  SolidGeometry,
  SolidLayoutHints,
  SolidSpec,
} from "../space_model/solid-types";
import { layoutBaseShape, renameLabels } from "./base-shape";
import { buildSolidCoords } from "./coords";
import { evalPointExpr3D } from "./residuals";

const ABC = ["A", "B", "C"];
const ABCD = ["A", "B", "C", "D"];
/**
 * Four labels and no shape give a square with A(-1, -1), B(1, -1), C(1, 1), D(-1, 1); many
 * expected numbers below rest on it. `more` is spread last, so it wins over the defaults.
 */
const pyramid = (more: Partial<SolidSpec> = {}): SolidSpec => ({
  flavor: "pyramid",
  baseLabels: ABCD,
  apex: "S",
  ...more,
});
/**
 * Three labels give the fixed triangle of `usualBase`, with A at (-1.3, -0.9) and B at (1.4,
 * -0.9). Without `topLabels` the top is named A1, B1, C1.
 */
const prism = (more: Partial<SolidSpec> = {}): SolidSpec => ({
  flavor: "prism",
  baseLabels: ABC,
  ...more,
});

/**
 * Adding 0 turns -0 into 0: -0.0001 rounds to -0, which `toEqual` tells apart from 0.
 */
const short = (x: number): number => Math.round(x * 1000) / 1000 + 0;
const at = ({ coords }: SolidGeometry, label: string): number[] | undefined => {
  const place = coords.get(label);
  return place && [place.x, place.y, place.z].map(short);
};

it("lists vertices and faces from the base up", () => {
  const square = buildSolidCoords(pyramid());
  expect(square.vertexOrder).toEqual(["A", "B", "C", "D", "S"]);
  // Faces hold indices into `vertexOrder`. The apex comes after the four corners, so it is 4, and
  // the last side wraps from corner 3 back to 0.
  expect(square.faces).toEqual([
    [0, 1, 2, 3],
    [0, 1, 4],
    [1, 2, 4],
    [2, 3, 4],
    [3, 0, 4],
  ]);
  const triangular = buildSolidCoords(prism());
  expect(triangular.vertexOrder).toEqual(["A", "B", "C", "A1", "B1", "C1"]);
  // Each side runs along the base edge and back along the top edge, so its outline does not cross
  // itself: for edge 2 → 0 the top corners are 3 + 0 and then 3 + 2.
  expect(triangular.faces).toEqual([
    [0, 1, 2],
    [3, 4, 5],
    [0, 1, 4, 3],
    [1, 2, 5, 4],
    [2, 0, 3, 5],
  ]);
});

it.each<[string, SolidSpec, string, number[]]>([
  ["over the middle", pyramid(), "S", [0, 0, 2.4]],
  ["over a vertex", pyramid({ refine: { apexFoot: "A" } }), "S", [-1, -1, 2.4]],
  ["over a side", pyramid({ refine: { apexFoot: { mid: ["A", "B"] } } }), "S", [0, -1, 2.4]],
  ["over no known side", pyramid({ refine: { apexFoot: { mid: ["M", "N"] } } }), "S", [0, 0, 2.4]],
  ["a hexagon", pyramid({ baseLabels: [..."ABCDEF"] }), "A", [0, 1.4, 0]],
  ["a parallelogram", prism({ flavor: "box", baseLabels: ABCD }), "A", [-1.4, -1, 0]],
  [
    "the long side BC",
    pyramid({ refine: { baseShape: { kind: "trap", long: ["C", "B"] } } }),
    "B",
    [-1.6, -1, 0],
  ],
  ["a frustum", prism({ baseLabels: ABCD, frustumRatio: 0.56 }), "A1", [-0.56, -0.56, 2.4]],
  ["a slanted prism", prism({ slantOffset: [0.5, 0.18] }), "A1", [-0.8, -0.72, 2.4]],
])("places %s", (_, spec, label, place) => {
  expect(at(buildSolidCoords(spec), label)).toEqual(place);
});

// For 30° a height of 2.4 would need a shift of about 4.16, which is capped at 2.8; the height
// then drops to 2.8 · tan 30° ≈ 1.617 to keep the angle, and A1 lands at -1.3 + 2.8 = 1.5. A top
// foot shifts the whole top by B - A, so A' stands over B. Solved places count only if every
// vertex has one, so an empty record leaves the default drawing.
it.each<[string, SolidSpec, SolidLayoutHints, string, number[]]>([
  ["the slant angle", prism(), { slantAngleDeg: 30 }, "A1", [1.5, -0.9, 1.617]],
  ["the apex foot", pyramid(), { apexFoot: { mid: ["A", "B"] } }, "S", [0, -1, 2.4]],
  ["a cube", prism({ baseLabels: ABCD }), { height: "cube" }, "A1", [-1, -1, 2]],
  [
    "a top foot",
    prism({ topLabels: ["A'", "B'", "C'"] }),
    { topFoot: { vertex: "A'", foot: "B" } },
    "A'",
    [1.4, -0.9, 2.4],
  ],
  [
    "solved places",
    pyramid({ baseLabels: ABC }),
    {
      solvedCoords: Object.fromEntries(["A", "B", "C", "S"].map((label, i) => [label, { x: i, y: 0, z: 1 }])),
    },
    "S",
    [3, 0, 1],
  ],
  ["no solved places where one is missing", pyramid(), { solvedCoords: {} }, "S", [0, 0, 2.4]],
  [
    "a default where the top foot is unknown",
    prism(),
    { topFoot: { vertex: "X", foot: "B" } },
    "A1",
    [-1.3, -0.9, 2.4],
  ],
])("follows %s", (_, spec, refine, label, place) => {
  expect(at(buildSolidCoords({ ...spec, refine }), label)).toEqual(place);
});

it("makes a regular tetrahedron regular", () => {
  const hints: SolidLayoutHints = {
    baseShape: { kind: "equi-tri" },
    apexFoot: { cen: ABC },
    height: "reg-tetra",
  };
  const solid = buildSolidCoords(pyramid({ baseLabels: ABC, refine: hints }));
  const [a, b, s] = ["A", "B", "S"].map((label) => solid.coords.get(label)!);
  // The foot is the centroid, at side/√3 from A, and the height is side · √(2/3); the squares add
  // up to 1/3 + 2/3 of side², so the slanted edge equals the base edge. The base has z = 0, hence
  // `s.z` alone is the rise.
  expect(Math.hypot(s!.x - a!.x, s!.y - a!.y, s!.z)).toBeCloseTo(Math.hypot(b!.x - a!.x, b!.y - a!.y), 9);
});

/**
 * A refused layout and a label without a place both come out as null.
 */
const pair = (point: Vec2 | null | undefined): number[] | null =>
  point ? [short(point.x), short(point.y)] : null;

// Null means the shape does not fit the labels or its numbers are refused, as for a square on
// three labels or a rhombus angle of 10°. `buildSolidCoords` answers such a null with its usual
// base.
it.each<[BaseShape, string[], string, number[] | null]>([
  [{ kind: "right-tri", at: "B" }, ABC, "A", [-0.9, 1.333]],
  [{ kind: "right-trap", at: ["A", "B"] }, ABCD, "D", [-1.2, 1.75]],
  [{ kind: "right-trap", at: ["B", "A"] }, ABCD, "D", null],
  [{ kind: "trap", long: ["C", "B"] }, ABCD, "B", [-1.6, -1]],
  [{ kind: "rhombus", angleAt0: 60 }, ABCD, "A", [0, -1.732]],
  [{ kind: "rhombus", angleAt0: 10 }, ABCD, "A", null],
  [{ kind: "square" }, ABC, "A", null],
])("lays out %j on %j", (shape, labels, label, place) => {
  expect(pair(layoutBaseShape(shape, labels)?.get(label))).toEqual(place);
});

// On the square above, `at` goes a quarter of the way from A to B: -1 + 0.25 · 2 = -0.5. `sym`
// mirrors A through B: 2 · 1 + 1 = 3. The angle at B is right, so the orthocentre of ABC is B
// itself. Parallel lines do not meet, and one unknown label deep inside an expression makes the
// whole of it null.
it.each<[PointExpr, number[] | null]>([
  [{ mid: ["A", "C"] }, [0, 0]],
  [{ at: ["A", "B", 0.25] }, [-0.5, -1]],
  [{ meet: ["A", "C", "B", "D"] }, [0, 0]],
  [{ meet: ["A", "B", "C", "D"] }, null],
  [{ circ: ["A", "B", "C"] }, [0, 0]],
  [{ proj: ["C", "A", "B"] }, [1, -1]],
  [{ ortho: ["A", "B", "C"] }, [1, -1]],
  [{ sym: ["A", "B"] }, [3, -1]],
  [{ incenter: ["A", "B", "C", "D"] }, [0, 0]],
  [{ incenter: ["A", "B"] }, null],
  [{ cen: ["A", { mid: ["B", "X"] }] }, null],
])("finds %j in a square", (expr, place) => {
  const { coords: places } = buildSolidCoords(pyramid());
  expect(pair(evalPointExpr3D(expr, { places, edgeParams: new Map() }))).toEqual(place);
});

it("renames the labels of an expression", () => {
  const renames = new Map([
    ["A1", "A"],
    ["B1", "B"],
  ]);
  // Renaming reaches nested expressions; C has no entry and stays, and the number 0.5 passes
  // through untouched.
  expect(renameLabels({ at: ["A1", { mid: ["B1", "C"] }, 0.5] }, renames)).toEqual({
    at: ["A", { mid: ["B", "C"] }, 0.5],
  });
});
