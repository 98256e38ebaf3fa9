/*
 * Checks that plane figures told to turn come out as the right solids, from Vietnamese clauses to
 * drawing steps. Each story goes through `drawFromNothing`; the first table compares cones and
 * cylinders by radius, the second counts spheres. Radii are divided by AB, so the size at which a
 * figure is drawn doesn't matter.
 */
import { expect, it } from "vitest";
import { distance } from "../../../common/vec3";
import { drawFromNothing } from "../on-solids/from-nothing";

/** What comes out, with its radii as a share of AB. */
function sweep(...clauses: string[]): string[] {
  const drawn = drawFromNothing(clauses);
  const [a, b] = ["A", "B"].map((name) => drawn?.places.get(name));
  // Without A or B the share is empty, so a failed drawing can't match an expected radius.
  const share = (radius = 0) => (a && b ? (radius / distance(a, b)).toFixed(2) : "");
  return (drawn?.steps ?? []).flatMap((step) => {
    if (step.op === "cone") return [`cone ${share(step.radius)}`];
    if (step.op !== "cylinder") return [];
    return [`cylinder ${share(step.radius)}${step.topRadius ? ` to ${share(step.topRadius)}` : ""}`];
  });
}

// Turned about BC = 5, the 3-4-5 triangle has radius 3 · 4 / 5 = 2.4, and 2.4 / 3 = 0.80 for both
// cones. The trapezoid's wider end comes first: 6 / 3, then 3 / 3. In the last case CD = 8 is a
// diameter, so 4 / 3 = 1.33.
it.each([
  [
    [
      "Cho tam giác ABC vuông tại A, AB = 3, AC = 6",
      "Quay tam giác ABC một vòng quanh cạnh AB cố định ta được một hình nón",
    ],
    ["cone 2.00"],
  ],
  [
    [
      "Cho tam giác ABC vuông tại A, AB = 3, AC = 4",
      "Quay tam giác một vòng quanh cạnh huyền BC, ta được hai hình nón chung đáy tâm H",
    ],
    ["cone 0.80", "cone 0.80"],
  ],
  [
    ["Cho hình thang ABCD vuông tại A và D có AB = 3, AD = 4, CD = 6", "Cho hình thang quay quanh AD"],
    ["cylinder 2.00 to 1.00"],
  ],
  [
    [
      "Cho hình chữ nhật ABCD có AB = 4, BC = 3",
      "Gọi M, N là trung điểm của AB, CD",
      "Quay hình chữ nhật đó quanh MN được hình trụ",
    ],
    ["cylinder 0.50"],
  ],
  [
    [
      "Cho tam giác ABC vuông tại A, AB = 3, AC = 4",
      "Quay tam giác ABC quanh AB ta được một hình nón có đường kính đáy CD",
      "CD = 8",
    ],
    ["cone 1.33"],
  ],
])("turns %j", (clauses, swept) => {
  expect(sweep(...clauses)).toEqual(swept);
});

// A circle may be turned with the whole figure and again by "tạo thành mặt cầu", so exactly one
// sphere is expected. Cones and cylinders beside it are not checked here.
it.each([
  [
    "half a circle",
    "Cho nửa đường tròn (O) đường kính AB, C thuộc (O), góc CAB = 30°. Quay nửa đường tròn quanh AB",
  ],
  [
    "a circle named before its triangle",
    "Cho nửa đường tròn (O) đường kính AB, C thuộc (O), góc CAB = 30°. Khi quay hình vẽ quanh AB, nửa đường tròn tạo thành mặt cầu, tam giác ABC tạo thành hai hình nón úp vào nhau",
  ],
  [
    "a circle with its square",
    "Cho hình vuông ABCD cạnh 4 cm nội tiếp đường tròn (O). Gọi M, N lần lượt là trung điểm của AB, CD. Khi quay hình vuông cùng đường tròn quanh MN thì hình vuông tạo thành hình trụ, đường tròn tạo thành hình cầu",
  ],
  [
    "a circle in a triangle that has turned",
    "Cho tam giác đều ABC cạnh 4 cm, đường cao AH. Quay tam giác ABC quanh AH ta được một hình nón. Gọi O là tâm đường tròn nội tiếp tam giác ABC. Khi quay, đường tròn này tạo thành một mặt cầu nằm trong hình nón",
  ],
])("turns %s into a sphere", (_, told) => {
  const drawn = drawFromNothing(told.split(". "));
  expect(drawn?.steps.filter((step) => step.op === "sphere")).toHaveLength(1);
});
