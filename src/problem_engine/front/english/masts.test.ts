/*
 * Tells sayMasts short stories about towers, poles and a balloon and compares what comes back with
 * the wording of a pyramid. The stories differ in how the ground is given: a field, compass
 * directions or points on the ground. A last story has to come back unchanged.
 */
import { expect, it } from "vitest";
import { sayMasts } from "./masts";

// The second and third stories differ in where B is: due east of F puts the right angle at F, due
// east of A puts it at A.
it.each([
  [
    "A vertical flagpole TF of height 12 m stands at the corner F of a horizontal rectangular courtyard FGHK with FG = 30 m. Find the angle of elevation of T from H.",
    "T.FGHK is a pyramid whose base FGHK is a rectangle. TF is perpendicular to the base. TF = 12 m. the rectangle FGHK with FG = 30 m. Find angle THF.",
  ],
  [
    "A vertical tower TF stands at F on level ground. From A, due south of F, the angle of elevation of T is 45°. From B, due east of F, the angle of elevation of T is 30°.",
    "T.FAB is a pyramid. TF is perpendicular to the base. angle AFB = 90°. angle TAF is 45°. angle TBF is 30°.",
  ],
  [
    "A vertical tower TF stands at F. From A, due south of F, the angle of elevation of T is 45°. From B, 50 m due east of A, the angle of elevation of T is 30°.",
    "T.FAB is a pyramid. TF is perpendicular to the base. AB = 50 m. angle FAB = 90°. angle TAF is 45°. angle TBF is 30°.",
  ],
  [
    "WXYZ is a horizontal rectangular playing field. A vertical mast TY stands at the corner Y. The angles of elevation of T from X and Z are 18° and 25°.",
    "T.WXYZ is a pyramid whose base WXYZ is a rectangle. TY is perpendicular to the base. the rectangle WXYZ. . angle TXY is 18° and angle TZY is 25°.",
  ],
  [
    "From a point A due south of a vertical tower TF, the angle of elevation of the top T is 45°. B is due east of the tower. F is the foot of the tower.",
    "T.FAB is a pyramid. TF is perpendicular to the base. angle AFB = 90°. angle TAF is 45°. . .",
  ],
  [
    "A hot air balloon H is 500 m vertically above a point G on level ground. P is a point on the ground with GP = 300 m. Q is a point on the ground with angle of elevation HQG = 35°.",
    "H.GPQ is a pyramid. HG is perpendicular to the base. HG = 500 m. GP = 300 m. angle HQG = 35°.",
  ],
])("tells %j as a pyramid", (story, told) => {
  // Removing phrases leaves uneven gaps, so runs of white space count as one blank. Stray full
  // stops do count and stand in the expected text.
  expect(sayMasts(story).replace(/\s+/g, " ")).toBe(told);
});

it("leaves masts that are seen from one side in the plane", () => {
  const story =
    "A vertical tower TF stands at F. A and B are points in a straight line with F on level ground. The angle of elevation of T from A is 30°.";
  // "In a straight line" means one vertical plane, where a pyramid would be wrong.
  expect(sayMasts(story)).toBe(story);
});
