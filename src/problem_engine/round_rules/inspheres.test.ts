/*
 * Runs the insphere rule on whole Vietnamese statements and compares the drawing steps it yields,
 * written as short strings, in exact order.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../catalogue/short-space-steps";
import { insphereOfPyramid } from "./inspheres";

const sphere = "sphere center=I surfacePoint=auxInTouch";
const inPyramid = [
  "I pyramidInsphereCenter apex=S vertices=A,B,C,D",
  "plane name=mp_inBase spec={kind=threePoints p1=A p2=B p3=C} visible=false",
  "auxInTouch perpFootPlane from=I plane=mp_inBase hidden",
  sphere,
];
/**
 * Here the touch point precedes the centre, which is halfway between the incentres of the two
 * bases.
 */
const inPrism = [
  "auxInTouch incenter vertices=A,B,C hidden",
  "auxTopIc incenter vertices=A',B',C' hidden",
  "I midpoint p1=auxInTouch p2=auxTopIc",
  sphere,
];

// An empty list means nothing is drawn: a sphere around the pyramid matches no form, and a cube is
// turned away before its clauses are read.
it.each<[string, string[]]>([
  ["Cho hình chóp tứ giác đều S.ABCD. Gọi I là tâm mặt cầu nội tiếp hình chóp S.ABCD", inPyramid],
  ["Cho hình chóp tứ giác đều S.ABCD. Mặt cầu tâm I tiếp xúc với tất cả các mặt của hình chóp", inPyramid],
  ["Cho lăng trụ đứng ABC.A'B'C' ngoại tiếp mặt cầu tâm I", inPrism],
  ["Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác đều và ngoại tiếp mặt cầu tâm I", inPrism],
  [
    "Cho hình bát diện đều SABCDS'. Gọi I là tâm mặt cầu nội tiếp hình bát diện",
    ["I midpoint p1=S p2=S'", "auxInTouch centroid vertices=S,A,B hidden", sphere],
  ],
  ["Cho hình chóp S.ABCD. Gọi I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD", []],
  ["Cho hình lập phương ABCD.A'B'C'D'. Gọi I là tâm mặt cầu nội tiếp hình lập phương", []],
])("draws the sphere inside: %s", (statement, steps) => {
  expect(spaceStepsOf(insphereOfPyramid, statement)).toEqual(steps);
});
