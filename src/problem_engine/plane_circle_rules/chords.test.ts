/*
 * Feeds one Vietnamese statement at a time to the chord rule and compares the steps it gives,
 * written as short strings, with the expected list. Order and number count, so an extra step fails
 * a row just as a missing one does. A point that is already known on the circle gets no step, and
 * rows with an empty list are statements that this rule must leave alone.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { chord } from "./chords";

/**
 * Angles are radians, written here to two decimals. The circle is O unless a row gives another, as
 * the row with a diameter does with O_c.
 */
const at = (point: string, theta: number, circle = "O") =>
  `${point} onCircle circle=${circle} theta=${theta}`;
/**
 * The first chord stands at the usual angles: π − 0.7 ≈ 2.44 and 0.7.
 */
const AB = [at("A", 2.44), at("B", 0.7), "segment A-B"];
/**
 * A second chord is turned on by 0.9, so 2.44 becomes 3.34 and 0.7 becomes 1.6.
 */
const CD = [at("C", 3.34), at("D", 1.6), "segment C-D"];

// With "cung lớn BC" the usual angles change sign, to -2.44 and -0.7. For AB and AC, C is told
// from A: 2.44 − 0.7 = 1.74.
it.each([
  ["Cho đường tròn (O) và dây AB", [...AB]],
  ["Cho đường tròn (O). Dây AB và dây CD", [...AB, ...CD]],
  ["Cho (O), hai dây AB và CD cắt nhau tại I", [...AB, ...CD, "I intersection of=AB,CD"]],
  [
    "Cho (O), hai dây AB, CD vuông góc với nhau tại I",
    [
      at("A", 2.55),
      at("B", 0.59),
      "segment A-B",
      at("C", 0.98),
      at("D", -0.98),
      "segment C-D",
      "I intersection of=AB,CD",
    ],
  ],
  [
    "Cho (O), hai dây AB, CD song song với nhau",
    [at("A", 2.58), at("B", 0.56), "segment A-B", at("C", -2.21), at("D", -0.93), "segment C-D"],
  ],
  [
    "Cho tam giác ABC nội tiếp (O). Hai dây AM và AN cắt BC tại E, F",
    [
      "M onArc circle=O a=B b=C mode=notContaining ref=A t=0.35",
      "segment A-M",
      "N onArc circle=O a=B b=C mode=notContaining ref=A t=0.7",
      "segment A-N",
    ],
  ],
  ["Cho (O) và dây BC. Lấy A trên cung lớn BC", [at("B", -2.44), at("C", -0.7), "segment B-C"]],
  ["Cho (O; R). Vẽ dây AB = R√2", [...AB]],
  ["Cho (O; R) có đường kính AB. Dây AC = R", [at("C", 1.1, "O_c"), "segment A-C"]],
  ["Cho AB và AC là hai dây của đường tròn (O)", [...AB, `${at("C", 1.74)} from=A`, "segment A-C"]],
  ["Cho tam giác ABC nội tiếp (O). Vẽ dây BD", [at("D", 3.7), "segment B-D"]],
  ["Cho (O). Vẽ đường kính AB và dây AC", [at("C", 1.1), "segment A-C"]],
  [
    "Cho (O). Dây AB luôn đi qua điểm M",
    [at("A", 1.15), "B secondIntersection line=AM circle=O other=A", "segment A-B"],
  ],
  [
    "Cho (O) và điểm M nằm trong (O). Hai dây AB, CD thay đổi vuông góc với nhau tại M",
    [
      at("A", 1.15),
      "B secondIntersection line=AM circle=O other=A",
      "segment A-B",
      "line prpM_AB perpThrough through=M to=AB visible=false",
      "C intersection of=prpM_AB,O branch=0",
      "D intersection of=prpM_AB,O branch=1",
      "segment C-D",
    ],
  ],
  [
    "Cho (O) và điểm M nằm trong (O). Qua M vẽ dây AB vuông góc với OM và dây CD",
    [at("C", 1.15), "D secondIntersection line=CM circle=O other=C", "segment C-D"],
  ],
  [
    "Cho tam giác ABC nội tiếp (O). Vẽ dây AD cắt BC tại I",
    ["D onArc circle=O a=B b=C mode=notContaining ref=A t=0.35", "segment A-D"],
  ],
  ["Cho (O) và trung điểm M của dây AB", [...AB]],
  // Others draw these.
  ["Cho (O). Dây AB song song với CD", []],
  ["Cho tam giác ABC nội tiếp (O). Vẽ đường thẳng vuông góc với dây AB", []],
  ["Cho tam giác ABC. Vẽ dây AB", []],
])("%s", (statement, steps) => {
  expect(stepsOf(chord, statement)).toEqual(steps);
});
