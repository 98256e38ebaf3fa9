import { expect, it } from "vitest";
import { makeSolidIntent } from "../space_model/intents3d";
import type { PointExpr } from "../space_model/solid-types";
import { evalPointExpr2D } from "./base-shape";
import { buildSolidCoords } from "./coords";
import { applySolidRefine, refineSolidLayout } from "./refine";
import { solidNamedIn } from "./testing";

const ABCD = { flavor: "pyramid", base: ["A", "B", "C", "D"], apex: "S" } as const;

it("keeps results by problem and solid", () => {
  const problem = "Cho hình chóp S.ABCD";
  const known = refineSolidLayout(problem, ABCD);
  expect(refineSolidLayout(problem, { ...ABCD })).toBe(known);
  expect(refineSolidLayout(problem, { ...ABCD, apex: "S'" })).not.toBe(known);
  for (let i = 0; i < 32; i += 1) refineSolidLayout(`${problem} ${i}`, ABCD);
  expect(refineSolidLayout(problem, ABCD)).not.toBe(known);
});

it("leaves a solid alone of which nothing more is said", () => {
  const solid = makeSolidIntent({
    flavor: "pyramid",
    baseLabels: ["A", "B", "C", "D"],
    baseVariant: "square",
    apex: "S",
    apexVariant: "regular",
  });
  expect(applySolidRefine("Cho hình chóp S.ABCD", solid)).toBe(solid);
});

it.each<[problem: string, corner: string, foot: PointExpr]>([
  ["Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA = a√2 và vuông góc với mặt phẳng đáy", "S", "A"],
  [
    "Cho hình chóp S.ABCD có đáy là hình thoi, góc BAD = 60°. Gọi O là giao điểm của AC và BD. Biết SO ⊥ (ABCD)",
    "S",
    { meet: ["A", "C", "B", "D"] },
  ],
  ["Cho hình chóp S.ABC có SA ⊥ AB, SA ⊥ AC", "S", "A"],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Hình chiếu của S lên đáy là trung điểm H của AD",
    "S",
    { mid: ["A", "D"] },
  ],
  ["Cho hình chóp S.ABC. (SAB) và (SAC) cùng vuông góc với đáy", "S", "A"],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông. Tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy",
    "S",
    { mid: ["A", "B"] },
  ],
  [
    "Cho hình chóp S.ABC có SA = SB = SC, góc ASB = 60°, góc BSC = 90°, góc CSA = 60°",
    "S",
    { circ: ["A", "B", "C"] },
  ],
  [
    "Cho hình chóp S.ABC có đáy là tam giác vuông tại A, các mặt bên cùng tạo với đáy một góc 60°",
    "S",
    { incenter: ["A", "B", "C"] },
  ],
  ["Cho hình chóp S.ABC có SA, SB, SC đôi một vuông góc", "S", { ortho: ["A", "B", "C"] }],
  ["Cho hình chóp S.ABC có tất cả các cạnh bằng a", "S", { cen: ["A", "B", "C"] }],
  // The tetrahedron stands on another face
  ["Cho tứ diện ABCD có AD ⊥ (BCD)", "A", "D"],
  ["Cho lăng trụ ABC.A'B'C'. Hình chiếu của A' lên (ABC) là trung điểm của BC", "A'", { mid: ["B", "C"] }],
  ["Cho lăng trụ ABC.A'B'C' có A'A = A'B = A'C", "A'", { circ: ["A", "B", "C"] }],
  [
    "Cho lăng trụ ABC.A'B'C'. Mặt bên ABB'A' là hình thoi có góc A'AB = 60° và (ABB'A') ⊥ (ABC)",
    "A'",
    { mid: ["A", "B"] },
  ],
  [
    "Cho lăng trụ ABC.A'B'C'. Hình chiếu của A lên (A'B'C') là trung điểm của B'C'",
    "A",
    { mid: ["B'", "C'"] },
  ],
])("knows what stands over what: %s", (problem, corner, foot) => {
  const { base, top, ...more } = solidNamedIn(problem);
  const solid = makeSolidIntent({
    ...more,
    baseLabels: base,
    ...(top ? { topLabels: top } : {}),
    baseVariant: base.length === 3 ? "triangle" : "square",
    apexVariant: top ? "free" : "regular",
  });
  const { coords } = buildSolidCoords(applySolidRefine(problem, solid));
  const [place, below] = [coords.get(corner)!, evalPointExpr2D(foot, coords)!];
  expect([place.x, place.y]).toEqual([expect.closeTo(below.x, 3), expect.closeTo(below.y, 3)]);
});
