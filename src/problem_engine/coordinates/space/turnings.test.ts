import { expect, it } from "vitest";
import { distance } from "../../../common/vec3";
import { drawFromNothing } from "../on-solids/from-nothing";

/** What comes out, with its radii as a share of AB. */
function sweep(...clauses: string[]): string[] {
  const drawn = drawFromNothing(clauses);
  const [a, b] = ["A", "B"].map((name) => drawn?.places.get(name));
  const share = (radius = 0) => (a && b ? (radius / distance(a, b)).toFixed(2) : "");
  return (drawn?.steps ?? []).flatMap((step) => {
    if (step.op === "cone") return [`cone ${share(step.radius)}`];
    if (step.op !== "cylinder") return [];
    return [`cylinder ${share(step.radius)}${step.topRadius ? ` to ${share(step.topRadius)}` : ""}`];
  });
}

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

it("turns half a circle into a sphere", () => {
  const drawn = drawFromNothing([
    "Cho nửa đường tròn (O) đường kính AB, C thuộc (O), góc CAB = 30°",
    "Quay nửa đường tròn quanh AB",
  ]);
  expect(drawn?.steps.some((step) => step.op === "sphere")).toBe(true);
});
