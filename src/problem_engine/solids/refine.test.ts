import { expect, it } from "vitest";
import { makeSolidIntent } from "../space_scene/intents3d";
import { applySolidRefine, refineSolidLayout } from "./refine";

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
