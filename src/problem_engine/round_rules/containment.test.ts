/*
 * Checks how Vietnamese phrases are read for which solid lies inside the other. Each row gives a
 * text and two pieces of pattern, and the answer names the first solid as A and the second as B,
 * or is null.
 */
import { expect, it } from "vitest";
import { type Containment, containmentRelation, sameKindContainment } from "./containment";

const SPHERE = "(?:mặt|khối|hình)~cầu";
const CONE = "(?:hình|khối)~nón(?:~\\([A-Z]\\d?\\))?";
const CYLINDER = "(?:hình|khối)~trụ";

it.each<[string, string, string, Containment | null]>([
  ["Mặt cầu nội tiếp hình nón có tâm I", SPHERE, CONE, "A_IN_B"],
  ["Hình nón ngoại tiếp mặt cầu tâm I", SPHERE, CONE, "A_IN_B"],
  ["Hình nón có đỉnh và đường tròn đáy nằm trên mặt cầu", SPHERE, CONE, "B_IN_A"],
  ["Trong mặt cầu tâm I nội tiếp một hình nón đỉnh S", SPHERE, CONE, "B_IN_A"],
  ["Trong hình nón đỉnh S nội tiếp một mặt cầu", SPHERE, CONE, "A_IN_B"],
  [
    "Cho hình trụ có đáy nằm trên đáy của hình nón, đáy còn lại nằm trên mặt xung quanh",
    CYLINDER,
    CONE,
    "A_IN_B",
  ],
  ["Cho mặt cầu. Cho hình nón nội tiếp tam giác", SPHERE, CONE, null],
  ["Cho lăng trụ ABC.DEF. Mặt đáy nội tiếp đáy của một hình trụ", CYLINDER, "lăng~trụ", "B_IN_A"],
])("%s", (text, one, other, relation) => {
  expect(containmentRelation(text, one, other)).toBe(relation);
});

it("tells two solids of one kind", () => {
  // Two solids of one kind need the words of containment to link them.
  expect(sameKindContainment("Khối nón (N1) nội tiếp khối nón (N2)", CONE)).toBe(true);
  expect(sameKindContainment("Mặt cầu nội tiếp khối nón. Tính thể tích khối nón", CONE)).toBe(false);
  // The square is inscribed in the base, and that phrase is dropped before the solids are
  // compared.
  expect(sameKindContainment("Hình nón đỉnh S, hình vuông ABCD nội tiếp đáy của hình nón", CONE)).toBe(false);
});
