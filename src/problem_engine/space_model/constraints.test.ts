/*
 * Checks where constraints put points, lines and planes, using one small scene whose coordinates
 * can be worked out by hand. The scene is built once through the store's ADD action, and the tests
 * question it directly or extend it with further objects. Ordinary places come first, together
 * with degenerate cases that have a fallback; then come the references that must be refused. The
 * last test makes a point and a plane refer to each other and checks that the failure leaves
 * nothing behind for the next question.
 */
import { describe, expect, it } from "vitest";
import { vec3 } from "../../common/vec3";
import { createEmptyScene, type SceneState } from "../plane_model/scene";
import { constraintToWorld, lineConstructionWorld, planeConstructionWorld } from "./constraints";
import type { PointConstraint3d } from "./intents3d";
import "../space_figure/kinds";
import { applySceneAction } from "../space_figure/store";

/** A unit cube on the ground with corners A to D below and E to H above, and some objects on them. */
const CORNERS = {
  A: [0, 0, 0],
  B: [1, 0, 0],
  C: [1, 1, 0],
  D: [0, 1, 0],
  E: [0, 0, 1],
  F: [1, 0, 1],
  G: [1, 1, 1],
  H: [0, 1, 1],
};

function addTo(scene: SceneState, id: string, kind: string, attrs: Record<string, unknown>): SceneState {
  const obj = { id, kind, label: id, visible: true, locked: false, layer: "default", attrs } as const;
  return applySceneAction(scene, { type: "ADD", payload: { obj: { ...obj, schemaVersion: 1 } } });
}

/**
 * Objects stand after those that they refer to: corners first, then what is built on them. The
 * planes "base", "side" and "top" are z = 0, y = 0 and z = 1.
 */
const scene = [
  ...Object.entries(CORNERS).map(([id, [x, y, z]]) => {
    return [id, "point3d", { constraint: { kind: "free", x, y, z } }] as const;
  }),
  ["AC", "segment3d", { p1: "A", p2: "C" }] as const,
  ["base", "plane3d", { p1: "A", p2: "B", p3: "C" }] as const,
  ["side", "plane3d", { p1: "A", p2: "B", p3: "F" }] as const,
  [
    "top",
    "plane3d",
    { construction: { kind: "planeParallelThrough", point: "E", refPlane: "base" } },
  ] as const,
  ["d", "line3d", { construction: { kind: "linePerpToPlane", point: "A", plane: "base" } }] as const,
  ["ball", "sphere3d", { center: "A", surfacePoint: "B" }] as const,
].reduce((built, [id, kind, attrs]) => addTo(built, id, kind, attrs), createEmptyScene("3d") as SceneState);

// Some rows hold fallbacks. AB and DH miss each other, with nearest points A and D, so their
// "intersection" is halfway at (0, 0.5, 0), while the foot of the common perpendicular stays on AB
// at A. EF runs parallel to the base and therefore yields its first point E.
it.each<[PointConstraint3d, [number, number, number]]>([
  [{ kind: "onGround", x: 3, y: 4 }, [3, 4, 0]],
  [{ kind: "onAxis", axis: "z", t: 2 }, [0, 0, 2]],
  [{ kind: "onPlane", planeId: "base", u: 1, v: 1 }, [1, 1, 0]],
  [{ kind: "onLine", lineId: "AC", t: 0.25 }, [0.25, 0.25, 0]],
  [{ kind: "onSphere", sphereId: "ball", theta: 0, phi: Math.PI / 2 }, [1, 0, 0]],
  [{ kind: "midpoint", p1: "A", p2: "G" }, [0.5, 0.5, 0.5]],
  [{ kind: "centroid", vertices: [] }, [0, 0, 0]],
  [{ kind: "circumsphereCenter", vertices: [..."ABCDEFGH"] }, [0.5, 0.5, 0.5]],
  [{ kind: "circumsphereCenter", vertices: [..."ABCD"] }, [0.5, 0.5, 0]],
  [{ kind: "faceCircumcenter", vertices: [..."ABC"] }, [0.5, 0.5, 0]],
  [{ kind: "pointAboveFace", base: "C", apex: "E", vertices: [..."ABC"] }, [1, 1, 1]],
  [{ kind: "intersectionLines", a1: "A", b1: "C", a2: "B", b2: "D" }, [0.5, 0.5, 0]],
  [{ kind: "intersectionLines", a1: "A", b1: "B", a2: "D", b2: "H" }, [0, 0.5, 0]],
  [{ kind: "commonPerpFoot", a1: "A", b1: "B", a2: "D", b2: "H" }, [0, 0, 0]],
  [{ kind: "intersectionLinePlane", a: "D", b: "F", plane: "top" }, [1, 0, 1]],
  [{ kind: "intersectionLinePlane", a: "E", b: "F", plane: "base" }, [0, 0, 1]],
  [{ kind: "perpFootLine", from: "B", a: "A", b: "C" }, [0.5, 0.5, 0]],
  [{ kind: "perpFootPlane", from: "G", plane: "side" }, [1, 0, 1]],
])("places %j", (constraint, [x, y, z]) => {
  const place = constraintToWorld(constraint, scene);
  // Rounding to 9 digits hides floating-point noise. Adding 0 turns -0 into 0, which `toEqual`
  // would otherwise tell apart.
  expect([place.x, place.y, place.z].map((value) => Number(value.toFixed(9)) + 0)).toEqual([x, y, z]);
});

it("finds the sphere inside a pyramid", () => {
  // The apex stands 1 above the middle of the unit square, so by symmetry the centre lies over
  // (0.5, 0.5), at a height of about 0.309.
  const apex = addTo(scene, "S", "point3d", { constraint: { kind: "free", x: 0.5, y: 0.5, z: 1 } });
  const center = constraintToWorld({ kind: "pyramidInsphereCenter", apex: "S", vertices: [..."ABCD"] }, apex);
  expect(center.x).toBeCloseTo(0.5, 9);
  // The side faces rise 1 over 0.5, so the radius r has 1 - r = r √5.
  expect(center.z).toBeCloseTo(1 / (1 + Math.sqrt(5)), 9);
});

describe("planes and lines", () => {
  it("meet, or have a substitute where they don't", () => {
    const meeting = { kind: "planePlaneIntersection", plane1: "base", plane2: "side" } as const;
    const { a, b } = lineConstructionWorld(meeting, scene);
    // The planes z = 0 and y = 0 share the x axis, so y and z must vanish at both points; where
    // along the axis they lie is left open.
    expect([a.y, a.z, b.y, b.z].every((value) => Math.abs(value) < 1e-12)).toBe(true);
    // Parallel planes have no common line. The substitute starts at the origin of the first plane,
    // A, and goes along the normal of the second.
    const parallel = lineConstructionWorld({ ...meeting, plane2: "top" }, scene);
    expect(parallel).toEqual({ a: vec3(0, 0, 0), b: vec3(0, 0, 1) });
    // "A" is a point and no polygon, so the horizontal plane through the origin takes its place.
    const flat = planeConstructionWorld({ kind: "planeFromPolygon", polygonId: "A" }, scene);
    expect(flat.p2).toEqual(vec3(1, 0, 0));
  });

  // Line "d" exists but is given by a construction, so it has no two endpoints to measure `t`
  // between; "e" and "Z" do not exist, and "AC" is a segment where a plane is needed.
  it.each<[PointConstraint3d, string]>([
    [{ kind: "onLine", lineId: "d", t: 1 }, "onLine: kind line3d không phải đường"],
    [{ kind: "onLine", lineId: "e", t: 1 }, "onLine: đường e không tồn tại"],
    [{ kind: "perpFootPlane", from: "A", plane: "AC" }, "perpFootPlane: mặt phẳng thiếu"],
    [{ kind: "midpoint", p1: "A", p2: "Z" }, "constraintMath: point Z not found"],
  ])("refuse %j", (constraint, message) => {
    expect(() => constraintToWorld(constraint, scene)).toThrow(message);
  });

  it("end a circle of references, and answer the next question all the same", () => {
    // X lies on the plane "loop", which in turn has X as its first point, so neither can be
    // placed.
    const onItself = { constraint: { kind: "onPlane", planeId: "loop", u: 1, v: 0 } };
    const looped = addTo(addTo(scene, "X", "point3d", onItself), "loop", "plane3d", {
      p1: "X",
      p2: "B",
      p3: "C",
    });
    expect(() => constraintToWorld({ kind: "midpoint", p1: "X", p2: "A" }, looped)).toThrow("đệ quy quá sâu");
    // This holds only if the depth counter went back to 0 after the error above; otherwise this
    // question would be refused, too.
    expect(constraintToWorld({ kind: "midpoint", p1: "A", p2: "B" }, looped)).toEqual(vec3(0.5, 0, 0));
  });
});
