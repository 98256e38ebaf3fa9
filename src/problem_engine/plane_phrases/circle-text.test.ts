/*
 * Runs the circle, arc and touch-point readers on short Vietnamese statements, each passed in as a
 * plain string, so no case depends on another.
 */
import { expect, it } from "vitest";
import { readArcChoice } from "./arcs";
import { onCircleNameFor } from "./circle-names";
import { pointsKnownOnCircleBefore } from "./circle-points";
import { isTangencyPointName } from "./circle-text";
import { isCircleGivenByDiameter } from "./diameter-circles";

it("tells how a circle is given", () => {
  expect(isCircleGivenByDiameter("Cho đường tròn (O; R) có đường kính AB", "O")).toBe(true);
});

// A circle without a name is expected as "k" plus the ends of its diameter, "kAB"; a statement
// without a circle gives undefined, not "".
it.each([
  ["Cho đường tròn (O; R) có đường kính AB", "O_c"],
  ["Kẻ đường kính AB của (O)", "O"],
  ["Cho nửa đường tròn đường kính AB. Lấy điểm C trên nửa đường tròn", "kAB"],
  ["đường tròn ngoại tiếp tam giác ABC", "O"],
  ["Cho tam giác ABC", undefined],
])("finds the circle of %s", (problem, name) => {
  expect(onCircleNameFor(problem)).toBe(name);
});

// A bare "cung AB" counts as minor, but once triangle ABC is inscribed, "cung BC" is the arc
// without the third corner A.
it.each([
  ["M thuộc cung BC không chứa A", "M", { a: "B", b: "C", mode: "notContaining", ref: "A" }],
  ["M thuộc cung BC không chứa A", "A", undefined],
  ["M thuộc cung BC chứa B", "M", undefined],
  ["M thuộc cung nhỏ BC", "M", { a: "B", b: "C", mode: "minor" }],
  ["M thuộc cung BC lớn", "M", { a: "B", b: "C", mode: "major" }],
  ["M thuộc cung AB", "M", { a: "A", b: "B", mode: "minor" }],
  [
    "Cho tam giác ABC nội tiếp (O). M thuộc cung BC",
    "M",
    { a: "B", b: "C", mode: "notContaining", ref: "A" },
  ],
])("reads the arc of %s for %s", (text, point, arc) => {
  expect(readArcChoice(text, point, text)).toEqual(arc);
});

it("knows touch points and triangles in the circle", () => {
  expect(isTangencyPointName("Cho M ngoài (O). Từ M kẻ tiếp tuyến MA với (O)", "A")).toBe(true);
  // A is named before the tangent and M is not, so neither test for a new touch point holds.
  expect(isTangencyPointName("Cho A thuộc (O). Kẻ tiếp tuyến MA với (O)", "A")).toBe(false);
  const problem = "Cho tam giác ABC nội tiếp (O). Lấy D";
  // D is named but not put on the circle, so it stays out.
  expect([...pointsKnownOnCircleBefore(problem, problem.length, "O_c")]).toEqual(["A", "B", "C"]);
  expect([...pointsKnownOnCircleBefore(problem, problem.length, "I")]).toEqual([]);
});
