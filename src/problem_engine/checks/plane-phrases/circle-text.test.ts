/*
 * Feeds short Vietnamese statements to the circle readers and pins what each returns, including
 * the empty or undefined result when nothing fits.
 */
import { expect, it } from "vitest";
import { tangentCircleName } from "./circle-names";
import { pointsKnownOnCircleBefore } from "./circle-points";
import { isCircleGivenByDiameter } from "./diameter-circles";
import { findInnerCircle } from "./inner-circle";

it("tells how a circle is given", () => {
  expect(isCircleGivenByDiameter("Cho đường tròn (O; R) có đường kính AB", "O")).toBe(true);
});

it("knows triangles in the circle", () => {
  const problem = "Cho tam giác ABC nội tiếp (O). Lấy D";
  // D is named too, but nothing puts it on the circle, so it must stay out.
  expect([...pointsKnownOnCircleBefore(problem, problem.length, "O_c")]).toEqual(["A", "B", "C"]);
  expect([...pointsKnownOnCircleBefore(problem, problem.length, "I")]).toEqual([]);
});

it("names the circle that tangents are drawn to", () => {
  expect(tangentCircleName("Cho đường tròn (O) đường kính AB")).toBe("O_c");
  expect(tangentCircleName("Cho đường tròn (O; R)")).toBe("O");
  expect(tangentCircleName("Cho tam giác ABC")).toBeUndefined();
});

it("tells the smaller of two circles about one centre from the other", () => {
  const statement = "Hai đường tròn (O; 3cm) và (O; 5cm). Lấy A trên (O; 3cm) và B trên (O; 5cm)";
  // The first differing pair about O is 3cm and 5cm; 3 < 5, so each "(O" before "; 3cm" becomes
  // "(O0".
  expect(findInnerCircle(statement)?.rename(statement)).toBe(
    "Hai đường tròn (O0; 3cm) và (O; 5cm). Lấy A trên (O0; 3cm) và B trên (O; 5cm)",
  );
  // The centres differ, so there is no inner circle although r and R do.
  expect(findInnerCircle("Cho hai đường tròn (O; R) và (I; r)")).toBeUndefined();
});
