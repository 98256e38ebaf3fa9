/*
 * Checks the steps that onCirclePoint yields for short Vietnamese statements, as the text that
 * stepsOf gives. The first table looks at angles alone: points taken one after another, points
 * taken together, and the order along a half circle. The second compares whole steps, for
 * statements where an arc, a parallel or a circle through three points changes what is drawn.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { onCirclePoint } from "./taken-on-circle";

it.each([
  ["Cho đường tròn (O). Lấy điểm M trên (O). Lấy điểm N thuộc (O)", ["M theta=1.2", "N theta=2"]],
  ["Từ A nằm ngoài (O) kẻ hai tiếp tuyến AB, AC. Lấy điểm M trên (O)", ["M theta=2.35"]],
  ["Cho nửa đường tròn (O). Trên nửa đường tròn (O) lấy hai điểm C, D", ["C theta=0.7", "D theta=1.9"]],
  ["Trên đường tròn (O) lấy các điểm A, B, C", ["A theta=0.35", "B theta=1.75", "C theta=3.05"]],
  ["Trên nửa đường tròn (O) lấy các điểm A, B, C", ["A theta=0.45", "B theta=1.15", "C theta=1.95"]],
  // From the left end A of the diameter on
  [
    "Cho nửa đường tròn (O) đường kính AB. Trên nửa đường tròn lấy hai điểm C, D",
    ["D theta=0.7", "C theta=1.9"],
  ],
  ["Cho tam giác ABC nội tiếp (O). Điểm B di động trên (O)", []],
])("%s", (statement, places) => {
  // Cuts "M onCircle circle=O theta=1.2" down to "M theta=1.2"; a step of another kind keeps its
  // words and fails the comparison.
  const steps = stepsOf(onCirclePoint, statement).map((step) => step.replace(/onCircle circle=\S+ /, ""));
  expect(steps).toEqual(places);
});

const INSCRIBED = "Cho tam giác ABC nội tiếp (O).";

// The circle wABC must come before M, which refers to it. A tangency point, as in the last case,
// yields nothing here.
it.each([
  [
    `${INSCRIBED} M thuộc cung BC không chứa A, MB < MC`,
    ["M onArc circle=O a=B b=C mode=notContaining ref=A"],
  ],
  [
    `${INSCRIBED} Lấy điểm M trên (O) sao cho AM // BC`,
    [
      "line parA_BC parallelThrough through=A to=BC visible=false",
      "M secondIntersection line=parA_BC circle=O other=A",
      "segment A-M",
    ],
  ],
  [
    `${INSCRIBED} Lấy điểm M trên cung nhỏ BC sao cho MB = MC`,
    ["M arcMidpoint circle=O a=B b=C notContaining=O"],
  ],
  [
    "Cho đường tròn (O) đường kính AB. Lấy điểm C trên đường tròn sao cho AC = R√3",
    ["C onCircle circle=O_c theta=1.2"],
  ],
  [
    "Cho tam giác ABC. Điểm M di động trên (ABC)",
    ["circle wABC through3 points=A,B,C", "M onCircle circle=wABC theta=1.2"],
  ],
  ["Cho (O). Kẻ tiếp tuyến MA với (O), A thuộc (O)", []],
])("%s", (statement, steps) => {
  expect(stepsOf(onCirclePoint, statement)).toEqual(steps);
});
