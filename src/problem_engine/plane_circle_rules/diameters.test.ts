/*
 * Covers the two rules that draw circles on diameters, one for circles whose centre has a name and
 * one for those without. Each table gives a statement with the exact steps expected from one rule,
 * so an empty list shows where that rule must leave the statement alone.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { circleDiameter, unnamedCirclesOnDiameters } from "./diameters";

/**
 * The steps for a circle that its diameter defines: the centre comes out as the midpoint, not as a
 * given point.
 */
const circleOn = (O: string, ends: string) => [
  `${O} midpoint of=${ends}`,
  `segment ${[...ends].join("-")}`,
  `circle ${O}_c diameter endpoints=${[...ends]}`,
];
const LEVEL = ["A free at=-3,0", "B free at=3,0"];

// Ends are placed only if nothing earlier names them, so BC of a triangle gets no LEVEL steps. In
// the case of inner touching, C lies at 0.35 * -3 + 0.65 * 3 = 0.9, which keeps the second circle
// between A and B.
it.each([
  ["Cho đường tròn (O; R) có đường kính AB", [...LEVEL, ...circleOn("O", "AB")]],
  ["Cho nửa đường tròn tâm O đường kính AB = 2R", [...LEVEL, ...circleOn("O", "AB")]],
  ["Cho nửa đường tròn đường kính AOB = 2R", [...LEVEL, ...circleOn("O", "AB")]],
  ["Cho (O), bán kính OC vuông góc với đường kính AB", [...LEVEL, ...circleOn("O", "AB")]],
  ["Cho AB là đường kính của (O)", [...LEVEL, ...circleOn("O", "AB")]],
  ["Cho tam giác ABC. Vẽ đường tròn (I) đường kính BC", circleOn("I", "BC")],
  // The circle is there already.
  ["Cho tam giác ABC nội tiếp (O; R), đường kính AD", ["D reflectPoint of=A through=O", "segment A-D"]],
  ["Cho (O). Vẽ dây AC. Kẻ đường kính AB của (O)", []],
  ["Vẽ đường kính AC của đường tròn (O) và đường kính AD của đường tròn (I)", []],
  [
    "Cho (O; R) có hai đường kính AB và CD",
    [
      "A onCircle circle=O theta=3.14",
      "B reflectPoint of=A through=O",
      "segment A-B",
      "C onCircle circle=O theta=1.15",
      "D reflectPoint of=C through=O",
      "segment C-D",
    ],
  ],
  ["Cho (O; R) có hai đường kính AB và CD vuông góc với nhau", []],
  [
    "Cho hai đường tròn (O; R) đường kính AB và (I; r) đường kính AC tiếp xúc trong tại A",
    [...LEVEL, ...circleOn("O", "AB"), "C affine points=A,B weights=0.35,0.65", ...circleOn("I", "AC")],
  ],
  // The centre is named as a point, or in a list of its own.
  ["Cho nửa đường tròn đường kính AB. Gọi O là trung điểm của AB", [...LEVEL, ...circleOn("O", "AB")]],
  [
    "Cho tam giác ABC. Vẽ các đường tròn đường kính AB, AC có tâm lần lượt là I, K",
    [...circleOn("I", "AB"), ...circleOn("K", "AC")],
  ],
  [
    "Cho tam giác ABC. Vẽ các đường tròn (I), (K) có đường kính lần lượt là AB, AC",
    [...circleOn("I", "AB"), ...circleOn("K", "AC")],
  ],
])("%s", (statement, steps) => {
  expect(stepsOf(circleDiameter, statement)).toEqual(steps);
});

/**
 * Without a centre to name it, the circle is called k and its two ends, and no midpoint is added.
 */
const on = (ends: string) => `circle k${ends} diameter endpoints=${[...ends]}`;
const GIVEN = ["A free at=-3,0", "B free at=3,0", "segment A-B", on("AB")];

// Only a diameter with both ends new gets the level placement and its segment; ends known from a
// triangle leave just the circles. Where centres are named, even in a list after the diameters,
// this rule yields nothing.
it.each([
  ["Cho nửa đường tròn đường kính AB. Lấy C trên nửa đường tròn", GIVEN],
  ["Cho đường tròn (O) đường kính AB", []],
  ["Cho tam giác ABC. Vẽ đường tròn đường kính BC", [on("BC")]],
  ["Cho tam giác ABC. Vẽ hai đường tròn đường kính AB và AC", [on("AB"), on("AC")]],
  ["Cho tam giác ABC. Vẽ hai đường tròn đường kính AB, AC có tâm I, K", []],
])("circles without a name: %s", (statement, steps) => {
  expect(stepsOf(unnamedCirclesOnDiameters, statement)).toEqual(steps);
});
