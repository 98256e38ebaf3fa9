/*
 * Feeds Vietnamese problem statements to three space rules and compares the textual steps that
 * `spaceStepsOf` gives back, so both the wording of a step and its position count. Where a
 * statement belongs to the rays or the two-polygon rule, the tests also require `solid` to give no
 * steps, which keeps one figure from being drawn twice.
 */
import { describe, expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { solid } from "./solid";
import { orthogonalRays3d } from "./trihedral-rays";
import { compoundPolygons } from "./two-polygons";

// Whole lists are compared, in order. A fifth point that shares no plane takes the first fixed
// free place, hence the numbers for E. With T.ABCE the bases differ, so only the first pyramid is
// expected.
it.each<[string, string[]]>([
  ["Cho năm điểm A, B, C, D, E không đồng phẳng", ["tetrahedron D.ABC", "E free x=1.9 y=1.35 z=1.45"]],
  [
    "Cho hình vuông ABCD. Trên đường thẳng qua A và vuông góc với mặt phẳng (ABCD) lấy điểm S",
    ["pyramid S.ABCD refine={baseShape={kind=square} apexFoot=A}"],
  ],
  ["Cho ba điểm A, B, C không thẳng hàng và điểm D không thuộc mặt phẳng đó", ["tetrahedron D.ABC"]],
  [
    "Cho hai hình chóp S.ABCD và T.ABCD có chung đáy",
    [
      "pyramid S.ABCD",
      "auxBic_S centroid vertices=A,B,C,D hidden",
      "T translated base=auxBic_S dirA=S dirB=auxBic_S scale=1",
      "hull vertices=S,A,B,C,D,T",
    ],
  ],
  ["Cho hai hình chóp S.ABCD và T.ABCE", ["pyramid S.ABCD"]],
  ["Cho hình chóp S.ABCD có đáy là hình thoi tâm O", ["pyramid S.ABCD refine={baseShape={kind=rhombus}}"]],
])("knows the solid of: %s", (statement, steps) => {
  expect(spaceStepsOf(solid, statement)).toEqual(steps);
});

describe("polyhedra", () => {
  it.each([
    ["Cho khối đa diện đều loại {3;5}", 12, 30],
    ["Cho khối mười hai mặt đều", 20, 30],
    ["Cho hình đa diện đều có 20 mặt", 12, 30],
    ["Cho hình bát diện đều", 6, 12],
  ])("counts the corners and edges of: %s", (statement, corners, edges) => {
    const steps = spaceStepsOf(solid, statement);
    // Each corner is a free point, so the filter counts corners. For {3;5}, 20 triangles have 60
    // sides: shared by two faces that makes 30 edges, and with five at a corner 12 corners.
    expect(steps.filter((step) => step.includes(" free "))).toHaveLength(corners);
    expect(steps.filter((step) => step.startsWith("segment"))).toHaveLength(edges);
  });

  it.each([
    ["Cho một hình hộp. Gọi T là tứ diện có sáu cạnh là sáu đường chéo của sáu mặt bên của hình hộp", 6],
    ["Cho bát diện đều có các đỉnh là tâm các mặt của một hình lập phương", 12],
  ])("draws the box around: %s", (statement, edges) => {
    // The box must be the first step; the segments after it are the edges of the inner solid, 6
    // for a tetrahedron and 12 for an octahedron.
    const [box, ...inside] = spaceStepsOf(solid, statement);
    expect(box).toMatch(/^box ABCD/);
    expect(inside.filter((step) => step.startsWith("segment"))).toHaveLength(edges);
  });

  it("names the corners of an octahedron as they are told", () => {
    const told = "Cho hình bát diện đều có ABCD là hình vuông, E và F là hai đỉnh còn lại";
    expect(spaceStepsOf(solid, told)).toContain("hull vertices=A,B,C,D,E,F");
  });

  const CUBE = "Cho hình lập phương ABCD.A'B'C'D'. ";
  it.each([["Cắt bỏ tứ diện A.BDA'", ["segment B-D", "segment B-A'", "segment D-A'"]]])(
    "adds to a cube: %s",
    (statement, steps) => {
      // The first step is the cube itself, so only what the cut adds is compared.
      expect(spaceStepsOf(solid, CUBE + statement).slice(1)).toEqual(steps);
    },
  );

  it("joins the centres of neighbouring faces", () => {
    const told = "Tâm các mặt của hình lập phương là các đỉnh của một hình bát diện đều";
    const steps = spaceStepsOf(solid, CUBE + told);
    // Six faces make 15 pairs; without the 3 opposite pairs, 12 neighbouring ones remain.
    expect(steps.filter((step) => step.startsWith("segment auxOct"))).toHaveLength(12);
  });
});

it("draws three rays from one point with a tetrahedron on them", () => {
  const told =
    "Cho ba tia Ox, Oy, Oz đôi một vuông góc. Trên Ox, Oy, Oz lần lượt lấy các điểm A, B, C sao cho OA = OB = OC";
  expect(spaceStepsOf(solid, told)).toEqual([]);
  const [tetrahedron, ...rays] = spaceStepsOf(orthogonalRays3d, told);
  expect(tetrahedron).toMatch(/^tetrahedron C\.OAB/);
  // The hidden end point comes before its ray because the ray refers to it. At scale 1.45 it lies
  // beyond A, so the ray goes on past the tetrahedron.
  expect(rays.slice(0, 2)).toEqual([
    "auxRay_Ox translated base=O dirA=O dirB=A scale=1.45 hidden",
    "line name=Ox kind=ray refs={p1=O p2=auxRay_Ox}",
  ]);
});

// Seven steps are the tetrahedron plus an end point and a line for each of three rays; A' and B'
// add one step each, making nine.
it.each([
  ["Cho góc tam diện Sxyz", 0],
  ["Cho hình chóp S.ABC có ba đường thẳng SA, SB, SC đôi một vuông góc", 0],
  ["Cho ba tia Ox, Oy, Oz không đồng phẳng", 7],
  ["Cho ba tia Ox, Oy, Oz không đồng phẳng. Trên Ox lấy A, A'; trên Oy lấy B, B' sao cho OA' = 3OA", 9],
])("finds the rays of «%s»: %i steps", (statement, count) => {
  expect(spaceStepsOf(orthogonalRays3d, statement)).toHaveLength(count);
});

it.each([
  "Cho hai hình vuông ABCD và ABEF nằm trong hai mặt phẳng vuông góc",
  "Trong mặt phẳng (P) cho hình vuông ABCD. Trong mặt phẳng (Q) vuông góc với (P) vẽ hình vuông ABEF",
])("draws two polygons with a common side in their planes: %s", (told) => {
  expect(spaceStepsOf(solid, told)).toEqual([]);
  const steps = spaceStepsOf(compoundPolygons, told);
  // The side is 2.4, so C lies at y = -1 + 2.4 = 1.4. At 90° E rises by 2.4 above B, and the
  // pattern for its y leaves room for the rounding of the cosine, which isn't exactly zero.
  expect(steps.slice(0, 5)).toEqual([
    "A free x=-1.2 y=-1 z=0",
    "B free x=1.2 y=-1 z=0",
    "C free x=1.2 y=1.4 z=0",
    "D free x=-1.2 y=1.4 z=0",
    expect.stringMatching(/^E free x=1.2 y=-1\S* z=2.4$/),
  ]);
  // Two squares have eight sides, and the common one is drawn once.
  expect(steps.filter((step) => step.startsWith("segment"))).toHaveLength(7);
  // These squares share only corner A, not a side, so the rule gives nothing.
  expect(spaceStepsOf(compoundPolygons, "Cho hai hình vuông ABCD và AEFG không đồng phẳng")).toEqual([]);
});
