/*
 * Checks shapes from the drag that makes them through projection, bounds and snapping to the
 * following of anchors. Shapes come from `createDynamicShape`, and the results are compared with
 * page coordinates, edge names and hints. The solids share one drag and the id "s", which the
 * anchor in the last test names. A test that changes a solid makes a fresh one first, so the tests
 * do not depend on their order.
 */
import { expect, test } from "vitest";
import { add, cross, dot, scale, sub, vec3 } from "../../../common/vec3";
import type { BoardObject, DynSegmentObject, PointObject, SolidShapeObject } from "../model";
import { findMagneticSnap, getShapeBounds, syncLinkedGeometry } from "./anchors";
import { CATALOG, createDynamicShape } from "./catalogue";
import { getComputedEdges, getProjectedVertices } from "./projection";

const solid = (subtype: string): SolidShapeObject =>
  createDynamicShape("s", subtype, 100, 100, 300, 300) as SolidShapeObject;

/**
 * Names each dashed side in the direction in which a face first lists it, so a cube gives B'A' and
 * not A'B'. Inner lines are left out because they are dashed from any view.
 */
const hidden = (shape: SolidShapeObject): string =>
  getComputedEdges(shape)
    .filter((edge) => edge.dashed && !edge.isAux)
    .map((edge) => edge.k1 + edge.k2)
    .join(" ");

test("a drag makes shapes of a sensible size", () => {
  // A square dragged up and to the left keeps its corner, then grows to the least size.
  expect(createDynamicShape("s", "square", 100, 100, 90, 95)).toMatchObject({
    vertices: [{ x: 90 + 0.04 * 40, y: 90 + 0.06 * 40 }, {}, { x: 90 + 0.96 * 40 }, {}],
  });
  expect(createDynamicShape("s", "ellipse", 0, 0, 100, 60)).toMatchObject({ rx: 50, ry: 30 });
  // A circle takes the longer side of the drag, 100, as its diameter; the ellipse above keeps both
  // sides.
  expect(createDynamicShape("s", "circle", 0, 0, 100, 60)).toMatchObject({ rx: 50, ry: 50 });
  expect(createDynamicShape("s", "line", 5, 5, 6, 6)).toMatchObject({
    showLabels: false,
    vertices: [{ x: 5 }, { x: 6 }],
  });
  // Plain objects inherit a member of this name, so a bare lookup by key would find a function. It
  // must come out as a plane shape.
  expect(createDynamicShape("s", "constructor", 0, 0, 90, 90)).toMatchObject({
    category: "2d",
    subtype: "constructor",
    showLabels: true,
  });
});

test("the faces of every solid look outwards", () => {
  for (const [subtype, { category }] of Object.entries(CATALOG)) {
    if (category === "2d") continue;
    const { verts3D, faces } = solid(subtype);
    const corners = verts3D.filter((vertex) => !vertex.isAux);
    const middle = scale(corners.reduce(add, vec3(0, 0, 0)), 1 / corners.length);
    for (const face of faces) {
      const [a, b, c] = face.map((i) => verts3D[i]);
      if (!a || !b || !c) throw new Error(`${subtype}: a face without three vertices`);
      // The middle of a convex solid lies inside it, so `a - middle` points outwards, and a
      // positive product means that the normal given by the winding does too. Curved solids have
      // no faces and check nothing here.
      expect(dot(cross(sub(b, a), sub(c, a)), sub(a, middle)), `${subtype} ${face}`).toBeGreaterThan(0);
    }
  }
});

test.each([
  ["pyramid_tri", "CA"],
  ["pyramid_tri_sa", "CA"],
  ["pyramid_quad_reg", "SA AB DA"],
  ["pyramid_quad_sa", "SA AB DA"],
  ["box_3d", "A'D' B'A' A'A"],
  ["cube_3d", "A'D' B'A' A'A"],
  ["prism_tri", "A'C'"],
])("%s hides %s", (subtype, edges) => {
  // Sorting frees the order of the edges, but the two letters of each must stand as the faces name
  // them.
  expect(hidden(solid(subtype)).split(" ").sort()).toEqual(edges.split(" ").sort());
});

test("a solid is seen from its yaw and pitch, and turns with its hand-moved vertices", () => {
  const cube = solid("cube_3d");
  const [a] = getProjectedVertices(cube);
  // A turns to x3d = -0.287; times the scale 0.48 * 200 = 96 that is 27.55 left of the centre at
  // 200.
  expect(a?.x).toBeCloseTo(172.45, 1);
  expect(a?.y).toBeCloseTo(109.19, 1);
  expect(a?.ldx).toBeCloseTo(-4.64, 1);
  cube.vertexOffsets2D.A = { dx: 10, dy: 0 };
  cube.rotation = Math.PI / 2;
  // The offset is added before the turn: a quarter turn carries the 17.55 left of the centre to
  // 17.55 above it.
  expect(getProjectedVertices(cube)[0]?.y).toBeCloseTo(200 + (172.45 + 10 - 200), 1);
  // A negative pitch shows the solid from below, so the bottom face looks at the viewer and its
  // side A'D' becomes solid.
  cube.pitch = -0.4;
  expect(hidden(cube)).not.toContain("A'D'");
});

test("round shapes keep their bounds at any turn; flat ones are never too thin to grab", () => {
  const ellipse = createDynamicShape("e", "ellipse", 0, 0, 200, 100);
  // The longer radius, 100, is taken both ways from the centre (100, 50), which holds the ellipse
  // at any angle.
  const bounds = { x: 0, y: -50, w: 200, h: 200 };
  expect(getShapeBounds(ellipse)).toEqual(bounds);
  expect(getShapeBounds({ ...ellipse, rotation: 1 })).toEqual(bounds);
  expect(getShapeBounds(createDynamicShape("l", "line", 0, 10, 90, 10))).toEqual({
    x: 0,
    y: 10,
    w: 90,
    h: 16,
  });
});

const segment = createDynamicShape("ab", "line", 0, 0, 100, 0);

// The middle attracts from farther than the thirds: 43 is 7 away from it and snaps, while 40 is
// 6.67 from a third and stays free at 0.4.
test.each([
  [43, "Trung điểm AB", 0.5],
  [38, "1/3 AB", 1 / 3],
  [40, "Thuộc AB", 0.4],
  [64, "2/3 AB", 2 / 3],
])("at %i of 100 an edge offers %s", (x, hint, t) => {
  expect(findMagneticSnap([segment], { x, y: 5 })).toMatchObject({
    hint,
    y: 0,
    anchor: { kind: "shape_edge", objId: "ab", k1: "A", k2: "B", t: expect.closeTo(t, 9) },
  });
});

test("points win over vertices, vertices over edges", () => {
  const point: PointObject = { id: "p", type: "point", x: 110, y: 0, label: "M", color: "" };
  expect(findMagneticSnap([point, segment], { x: 101, y: 0 })?.hint).toBe("Điểm M");
  expect(findMagneticSnap([segment], { x: 90, y: 0 })?.hint).toBe("Đỉnh B");
  // B is 4 away and out of the smaller reach; the answer is null although the place lies on the
  // segment itself.
  expect(findMagneticSnap([segment], { x: 96, y: 0 }, 2)).toBeNull();
});

test("what is attached follows through a chain, in any order of the list", () => {
  const cube = solid("cube_3d");
  const point: PointObject = {
    id: "p",
    type: "point",
    x: 0,
    y: 0,
    color: "",
    anchor: { kind: "shape_vertex", objId: "s", key: "C" },
  };
  const end: DynSegmentObject = {
    id: "d",
    type: "dyn_segment",
    x1: 0,
    y1: 0,
    x2: 7,
    y2: 7,
    color: "",
    anchor1: { kind: "point_obj", objId: "p" },
    anchor2: { kind: "shape_vertex", objId: "gone", key: "A" },
  };
  // The list runs against the dependencies: the segment needs the point, which needs the cube. One
  // plain pass would copy the point's old place. The end whose target is gone keeps its 7, 7.
  const objects: BoardObject[] = [end, point, cube];
  syncLinkedGeometry(objects);
  const c = getProjectedVertices(cube)[2];
  expect(end).toMatchObject({ x1: c?.x, y1: c?.y, x2: 7, y2: 7 });
});
