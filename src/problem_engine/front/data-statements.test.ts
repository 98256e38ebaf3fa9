/*
 * Checks two things about the patterns that getPolyhedronDataPatterns returns: each one for a
 * regular pyramid matches its own example, and none for a plain square accepts a fact about edges,
 * heights, midpoints or angles.
 */
import { expect, it } from "vitest";
import { getPolyhedronDataPatterns } from "./polyhedron-data";

const REGULAR = getPolyhedronDataPatterns("hình chóp tứ giác đều");
const PLAIN = getPolyhedronDataPatterns("Hình vuông ABCD");

it.each([...REGULAR].map((form) => [form.example, form] as const))("%s", (example, form) => {
  expect(form.test(example)).toBe(true);
});

it.each([
  [PLAIN, "tất cả các cạnh bằng a", false],
  [PLAIN, "SA ⊥ (ABC)", false],
  [PLAIN, "góc giữa SC và đáy bằng 60", false],
  [PLAIN, "M là trung điểm của SA", false],
  [PLAIN, "SA vuông góc với đáy", false],
] as const)("%# %s", (forms, fact, isData) => {
  expect(forms.some((form) => form.test(fact))).toBe(isData);
});
