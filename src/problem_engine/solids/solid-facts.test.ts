/*
 * Checks which metric conditions are read from the words of a problem, and which points on edges
 * are left for a solver to place. A problem becomes a LayoutWork, the two base readers run on it,
 * and extractSolidFacts turns it into constraints. Most checks compare these as short strings, so
 * a row shows a phrase beside the conditions it must give.
 */
import { expect, it } from "vitest";
import { readBaseShape, readRegularSolid } from "./base-hints";
import { labelledSolid } from "./header";
import { LayoutWork } from "./layout-work";
import { extractSolidFacts } from "./solid-facts";

const factsOf = (problem: string) => {
  // The problem has to name a labelled solid, or the assertion hides a missing one. The two
  // readers below are called for what they leave in this work, so they come before the extraction.
  const work = new LayoutWork(problem, labelledSolid(problem)!);
  readBaseShape(work);
  readRegularSolid(work);
  return extractSolidFacts(work);
};

/** "length SA 1.414", "perpLines SA BC": short enough for a table. */
function conditionsOf(problem: string): string[] {
  // Numbers are rounded to three decimals and lose their trailing zeros, so √3 reads 1.732 and 2
  // stays 2. Arrays are tested before objects, since typeof calls both "object"; they are joined
  // without a gap, while a midpoint object becomes {mid:B,C}.
  const short = (value: unknown): string => {
    if (typeof value === "number") return String(Number(value.toFixed(3)));
    if (Array.isArray(value)) return value.map(short).join("");
    return typeof value === "object" ? JSON.stringify(value).replace(/["[\]]/g, "") : String(value);
  };
  return factsOf(problem).constraints.map(({ span: _, kind, ...fields }) =>
    [kind, ...Object.values(fields).map(short)].join(" "),
  );
}

const pyramid = (words: string) => `Cho hình chóp S.ABCD. ${words}`;

// Angles stand as a sine or cosine: a line at 60° to the base gives sin 60° = 0.866, two planes at
// 60° give cos 60° = 0.5, and a tangent of √2 gives a sine of √2/√3 = 0.816. An empty list means
// that the words must yield no condition.
it.each<[string, string[]]>([
  // Lengths
  ["SA = a√3", ["length SA 1.732"]],
  ["AD = 2AB = 2a", ["length AD 2", "length AB 1"]],
  ["AB = 2CD", ["lengthEq AB CD 2"]],
  ["SA = b, AB = 2b", ["length SA 1", "length AB 2"]],
  ["SK = a", []],
  ["SA/SB = SC/SD", ["ratioEq SASBSCSD"]],
  ["SA song song với đường thẳng BC", ["parallelLines SA BC"]],
  ["Gọi M là trung điểm của BC. SM = 2a", ["length S{mid:B,C} 2"]],
  ["Đáy là hình vuông cạnh 2a", ["length AB 2"]],
  ["Chiều cao bằng 2a", ["prismHeight 2"]],
  ["d(S, (ABCD)) = a", ["distance S ABC 1"]],
  ["Khoảng cách giữa SA và BC bằng 2a", ["distance SA BC 2"]],
  ["Thể tích khối chóp S.ABCD bằng 4a³/3", ["volume 1.333"]],
  ["Tam giác ABC có đường cao bằng 3", []],
  ["Diện tích tam giác SAB bằng a²√3/4", ["faceArea SAB 0.433"]],
  // Perpendiculars and triangles
  ["SA ⊥ BC", ["perpLines SA BC"]],
  ["SB = SC, SA ⊥ BC", ["lengthEq SB SC 1", "perpLines SA BC"]],
  ["(P) song song với SA và BC cắt hình chóp theo thiết diện là hình vuông", ["perpLines SA BC"]],
  ["SA = a và vuông góc với đáy", ["length SA 1", "linePerpPlane SA ABC"]],
  ["SA vuông góc với đáy. Gọi G là trọng tâm tam giác SBC", ["linePerpPlane SA ABC"]],
  ["Tam giác SAB vuông cân tại S", ["perpLines SA SB", "lengthEq SB SA 1"]],
  ["SA, SB, SC đôi một vuông góc", ["perpLines SA SB", "perpLines SA SC", "perpLines SB SC"]],
  ["Mặt phẳng qua AB vuông góc với (SCD)", []],
  ["(SAB) ⊥ (ABCD)", ["planePerpPlane SAB ABC"]],
  ["Hình chiếu của S lên đáy là trung điểm H của AB", ["projFoot S {mid:A,B} ABC"]],
  // Angles
  ["Góc BAD = 120°", ["vertexAngle BAD -0.5"]],
  ["Góc SAB = góc SAD = 90°", ["perpLines AS AB", "perpLines AS AD"]],
  ["SC tạo với đáy một góc 60°", ["linePlaneAngle SC ABC 0.866"]],
  [
    "Góc giữa mỗi cạnh bên và đáy đều bằng 60°",
    ["linePlaneAngle SA ABC 0.866", "lengthEq SB SA 1", "lengthEq SC SA 1", "lengthEq SD SA 1"],
  ],
  ["Góc giữa SC và (ABCD) có tan bằng √2", ["linePlaneAngle SC ABC 0.816"]],
  ["Cosin của góc giữa SA và BC bằng 1/3", ["lineLineAngle SA BC 0.333"]],
  ["Góc giữa SA và BC bằng 60°", ["lineLineAngle SA BC 0.5"]],
  ["Góc giữa SA và BC bằng 120°", []],
  ["(SBC), (SCD) cùng tạo với đáy góc 60°", ["planePlaneAngle SBC ABC 0.5", "planePlaneAngle SCD ABC 0.5"]],
  [
    "(SBC), (SCD) lần lượt tạo với đáy các góc 45° và 60°",
    ["planePlaneAngle SBC ABC 0.707", "planePlaneAngle SCD ABC 0.5"],
  ],
  [
    "SB, SC lần lượt hợp với đáy góc 45°, 60°",
    ["linePlaneAngle SB ABC 0.707", "linePlaneAngle SC ABC 0.866"],
  ],
  ["Góc nhị diện [S, BC, A] bằng 120°", ["dihedral BC SA -0.5"]],
  ["Cos của góc nhị diện [S, BC, A] bằng -1/3", ["dihedral BC SA -0.333"]],
  ["Các mặt bên cùng tạo với đáy góc 60°", ["planePlaneAngle SAB ABC 0.5", "equalBaseDihedrals S ABCD"]],
])("reads: %s", (words, conditions) => {
  // Conditions on the foot of S may come along with others, so they are left out of the exact
  // comparison on both sides.
  const found = conditionsOf(pyramid(words)).filter((condition) => !/projFoot S [A-D{]/.test(condition));
  const wanted = conditions.filter((condition) => !/projFoot S [A-D{]/.test(condition));
  expect(found).toEqual(wanted);
  // Here the feet that a row does name are looked for in the unfiltered list, which the comparison
  // above cannot do.
  for (const condition of conditions) expect(conditionsOf(pyramid(words))).toContain(condition);
});

it("knows what a solid's name says of its edges", () => {
  expect(conditionsOf("Cho hình lập phương ABCD.A'B'C'D' có cạnh bằng a")).toEqual([
    "linePerpPlane AA' ABC",
    "lengthEq AA' AB 1",
    "length AB 1",
  ]);
  // The first condition is dropped, so that just the three lengths are compared.
  expect(conditionsOf("Cho hình hộp chữ nhật ABCD.A'B'C'D' có ba kích thước là a, 2a, 3a").slice(1)).toEqual([
    "length AB 1",
    "length AD 2",
    "length AA' 3",
  ]);
  expect(factsOf("Cho hình lăng trụ tứ giác đều ABCD.A'B'C'D'").baseModel).toMatchObject({ kind: "square" });
});

it("leaves the place of a point open that a condition fixes", () => {
  const problem = pyramid(
    "Trên cạnh SC lấy điểm M sao cho AM ⊥ SB. Trên đường thẳng SA lấy N sao cho BN ⊥ SA",
  );
  // "Cạnh" keeps M between S and C, while "đường thẳng" lets N lie beyond the ends of SA.
  expect(factsOf(problem).freeEdges).toMatchObject([
    { name: "M", a: "S", b: "C", allowOutside: false },
    { name: "N", a: "S", b: "A", allowOutside: true },
  ]);
  expect(conditionsOf(problem)).toContain("perpLines A{freeEdge:M,S,C} SB");
  // SM = 2MA settles where M lies, so nothing is left open.
  expect(factsOf(pyramid("Trên cạnh SA lấy điểm M sao cho SM = 2MA")).freeEdges).toEqual([]);
});
