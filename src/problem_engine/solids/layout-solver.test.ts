/*
 * Runs whole problem statements through header reading and layout refinement, then measures the
 * solid that comes out. The drawing has a size of its own, so lengths are compared as ratios,
 * beside angles in degrees and positions along edges.
 */
import { expect, it } from "vitest";
import { distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { labelledSolid } from "./header";
import { refineSolidLayout } from "./refine";

/**
 * Without solved coordinates `places` is empty, and `ratio` and `angle` cannot be used.
 */
function solve(problem: string) {
  const hints = refineSolidLayout(problem, labelledSolid(problem)!);
  const places = new Map(Object.entries(hints.solvedCoords ?? {}));
  const at = (label: string): Vec3 => places.get(label)!;
  const ratio = ([a, b]: string, [c, d]: string) => distance(at(a!), at(b!)) / distance(at(c!), at(d!));
  const angle = ([a, v, b]: string) => {
    const [p, q] = [sub(at(a!), at(v!)), sub(at(b!), at(v!))];
    return (Math.acos(dot(p, q) / length(p) / length(q)) * 180) / Math.PI;
  };
  return { places, ratio, angle, edgeParams: hints.solvedEdgeParams };
}

it("gives a pyramid the lengths and angles of its statement", () => {
  const { ratio, angle } = solve(
    "Cho hình chóp S.ABCD có đáy là hình chữ nhật, AB = 2a, BC = a, SA ⊥ (ABCD), góc giữa SC và đáy bằng 60°",
  );
  expect(ratio("AB", "BC")).toBeCloseTo(2, 4);
  expect(angle("SAB")).toBeCloseTo(90, 2);
  expect(angle("SCA")).toBeCloseTo(60, 2);
});

it("solves prisms that lean, dihedral angles and areas", () => {
  const prism = solve(
    "Cho lăng trụ đứng ABC.DEF có đáy là tam giác vuông cân tại A, AB = a, (DBC) tạo với (ABC) góc 60°",
  );
  // With AB = 1 the distance from A to BC is 1/√2, so AD = tan 60°/√2 = √1.5.
  expect(prism.ratio("AD", "AB")).toBeCloseTo(Math.sqrt(1.5), 4);
  const pyramid = solve(
    "Cho hình chóp S.ABC có đáy là tam giác đều cạnh a, SC ⊥ (ABC), diện tích tam giác SAB bằng a²",
  );
  // With AB = 1, area 1 puts S at distance 2 from AB; C is √3/2 from it, so SC² = 4 − 3/4 = 13/4.
  expect(pyramid.ratio("SC", "AB")).toBeCloseTo(Math.sqrt(13) / 2, 4);
});

it("finds the place of a point on an edge", () => {
  const { edgeParams } = solve(
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = AB = a, đáy là tam giác vuông tại B. Trên cạnh SB lấy điểm H sao cho AH ⊥ SB",
  );
  // SA = AB makes H the middle of SB.
  expect(edgeParams).toEqual({ H: expect.closeTo(0.5, 4) });
});

it("gives up where no such solid exists", () => {
  const { places } = solve(
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = 3a, SB = 2a, AB = a, BC = a, CA = 5a, góc SBC = 20°",
  );
  // SB is shorter than the leg SA, and CA exceeds AB + BC.
  expect(places.size).toBe(0);
});
