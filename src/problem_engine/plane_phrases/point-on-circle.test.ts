/*
 * Checks how circles get their names from a statement's wording, and when a point goes on an arc
 * rather than at a plain angle.
 */
import { expect, it } from "vitest";
import { shortStep } from "../catalogue/short-steps";
import { tangentCircleName } from "./circle-names";
import { diameterCircleName, onArcOrCirclePoint } from "./point-on-circle";

// A circle already told on that diameter wins over a new "k" name, and its ends match in either
// order: BA serves for AB.
it.each([
  ["Lấy M thuộc đường tròn đường kính AB", "", "kAB"],
  ["Lấy M thuộc nửa đường tròn đường kính AB", "Cho đường tròn (O) đường kính BA", "O_c"],
  ["Lấy M thuộc đường tròn (O)", "", undefined],
])("names the circle of %s", (clause, earlier, name) => {
  expect(diameterCircleName(clause, `${earlier}. ${clause}`)).toBe(name);
});

it("names the circle that tangents are drawn to", () => {
  expect(tangentCircleName("Cho đường tròn (O) đường kính AB")).toBe("O_c");
  expect(tangentCircleName("Cho đường tròn (O; R)")).toBe("O");
  expect(tangentCircleName("Cho tam giác ABC")).toBeUndefined();
});

it.each([
  ["Lấy M thuộc cung nhỏ AB sao cho MA < MB", "M onArc circle=O a=A b=B mode=minor"],
  ["Lấy M trên cung BC không chứa A", "M onArc circle=O a=B b=C mode=notContaining ref=A"],
  ["Lấy M thuộc cung nhỏ PQ", "M onCircle circle=O theta=0.7"],
])("%s", (clause, step) => {
  // The triangle names A, B and C outside arcs; P and Q stand only in "cung nhỏ PQ", so that row
  // falls back to theta 0.7.
  const problem = `Cho tam giác ABC nội tiếp (O). ${clause}`;
  expect(shortStep(onArcOrCirclePoint("M", "O", clause, 0.7, problem))).toBe(step);
});
