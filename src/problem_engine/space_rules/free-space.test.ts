/*
 * Tests that statements about planes and lines without a solid get places that show the told
 * angles, and that statements which contradict themselves or name a solid get none. Angles are
 * measured from the placed points, so a case does not depend on where the search puts things. One
 * case moves a point to see that `agreesWith` notices.
 */
import { expect, it } from "vitest";
import { cross, dot, length, sub, type Vec3 } from "../../common/vec3";
import { normalOf, unit } from "../space_scene/geometry";
import { type FreeObjects, freeObjects } from "./free-space";

/** Directions of lines, normals of planes. */
function axisOf(name: string, { lines, planes, places }: FreeObjects): Vec3 {
  // A line is held by two labels and a plane by three, so a missing `c` tells them apart.
  const [a, b, c] = (lines.get(name) ?? planes.get(name)?.points ?? []).map((label) => places.get(label)!);
  return unit(c ? normalOf(a!, b!, c) : sub(b!, a!));
}

const degreesBetween = (one: string, other: string, found: FreeObjects): number => {
  const [u, v] = [axisOf(one, found), axisOf(other, found)];
  // The absolute value folds angles into 0 to 90, so the sign of an axis does not matter and a
  // dihedral angle of 120° reads as 60.
  return Math.round((Math.atan2(length(cross(u, v)), Math.abs(dot(u, v))) * 180) / Math.PI);
};

it.each<[string, string, string, number]>([
  ["Cho hai mặt phẳng (P) và (Q) cắt nhau theo giao tuyến c và tạo với nhau một góc 45°.", "P", "Q", 45],
  ["Cho góc nhị diện [P, d, Q] bằng 120°.", "P", "Q", 60],
  ["Cho hai mặt phẳng (P) và (Q) vuông góc với nhau theo giao tuyến d.", "P", "Q", 90],
  ["Cho hai đường thẳng a, b cùng vuông góc với mặt phẳng (P) lần lượt tại A và B.", "a", "b", 0],
  ["Cho hai mặt phẳng song song (P) và (Q). Mặt phẳng (R) cắt (P), (Q) theo giao tuyến a, b.", "a", "b", 0],
  ["Cho đường thẳng d cắt mặt phẳng (P) tại A và tạo với (P) góc 60°.", "d", "P", 30],
])("places: %s", (statement, one, other, degrees) => {
  expect(degreesBetween(one, other, freeObjects(statement)!)).toBe(degrees);
});

it("tells when a figure no longer agrees with the statement", () => {
  const found = freeObjects("Cho mặt phẳng (P) và đường thẳng d cắt (P) tại O. Lấy A thuộc d.")!;
  const at = (label: string) => found.places.get(label);
  expect(found.agreesWith(at)).toBe(true);
  // At the place of A the point O is still on d, but no longer in (P).
  expect(found.agreesWith((label) => (label === "O" ? at("A") : at(label)))).toBe(false);
});

it.each([
  "Cho hai đường thẳng a, b song song và chéo nhau.",
  "Cho mặt phẳng (P) và điểm A thuộc (P). Điểm A không thuộc (P).",
  // Solids have their own readers
  "Cho hình chóp S.ABCD. Gọi (P) là mặt phẳng qua A và song song với BC.",
])("leaves: %s", (statement) => {
  expect(freeObjects(statement)).toBeNull();
});
