/*
 * Runs one plane rule at a time over a Vietnamese problem statement and compares the drawing steps
 * it yields. `table` turns a rule into the body of an `it.each`, so a row is a statement and its
 * expected steps joined by "; ". Their order counts, as later steps build on points and lines that
 * earlier ones place. An empty string stands for a rule that draws nothing.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import type { PlaneRule } from "../rules/rule";
import { circleThroughTwoCutsSides, describedCircles } from "./circles-by-points";
import { directedChords } from "./directed-chords";
import { diameterEndpoint } from "./drawn-diameters";

const table =
  (rule: PlaneRule) =>
  (statement: string, steps: string): void =>
    expect(stepsOf(rule, statement).join("; ")).toBe(steps);

/**
 * The centre is fixed to O, so a diameter of another circle, such as AD of (I), has its step
 * written out in the row.
 */
const opposite = (X: string, of: string) => `${X} reflectPoint of=${of} through=O`;

// With no circle named after "AC, AD", the circles through A are taken in turn: C is mirrored in
// O, D in I. "A thuộc cung lớn CD" makes B the end beyond the chord, so B is placed first and A is
// its image.
it.each([
  [
    "Cho tam giác ABC nội tiếp (O). Vẽ các đường kính AD, BE",
    `${opposite("D", "A")}; segment A-D; ${opposite("E", "B")}; segment B-E`,
  ],
  [
    "Cho (O) và (I) cắt nhau tại A và B. Vẽ các đường kính AC, AD của hai đường tròn",
    `${opposite("C", "A")}; segment A-C; D reflectPoint of=A through=I; segment A-D`,
  ],
  [
    "Cho (O) và dây CD. Đường kính AB vuông góc với dây CD tại H",
    `A arcMidpoint circle=O a=C b=D notContaining=O; ${opposite("B", "A")}; segment A-B; H perpFoot from=O onLine=CD`,
  ],
  [
    "Cho (O) và dây CD. Đường kính AB vuông góc với dây CD, A thuộc cung lớn CD",
    `B arcMidpoint circle=O a=C b=D notContaining=O; ${opposite("A", "B")}; segment A-B`,
  ],
  [
    "Cho (O), M là trung điểm của dây CD. Qua M vẽ đường kính PQ",
    `P secondIntersection line=OM circle=O other=O; ${opposite("Q", "P")}; segment P-Q`,
  ],
  // The circle comes with this diameter.
  ["Cho đường tròn (O) đường kính AB", ""],
])("diameterEndpoint: %s", table(diameterEndpoint));

const across = (X: string, to: string) => `line prp${X} perpThrough through=${X} to=${to} visible=false`;
/**
 * The circle is `O_c` here because these statements give it by its diameter AB; branches 0 and 1
 * yield the two ends.
 */
const chordAt = (X: string) =>
  `C intersection of=prp${X},O_c branch=0; D intersection of=prp${X},O_c branch=1; segment C-D`;

// H gets a step of its own only in the first row, where nothing else places it. When the chord
// starts at A, already on the circle, the perpendicular runs through A and H comes last, as its
// crossing with BC.
it.each([
  [
    "Cho (O) đường kính AB. Vẽ dây CD vuông góc với AB tại H",
    `H onSegment of=AB t=0.28; ${across("H", "AB")}; ${chordAt("H")}`,
  ],
  [
    "Cho (O) đường kính AB, H nằm giữa O và B. Vẽ dây CD vuông góc với AB tại H",
    `${across("H", "AB")}; ${chordAt("H")}`,
  ],
  [
    "Cho (O) đường kính AB. Qua trung điểm I của OA vẽ dây CD vuông góc với OA",
    `${across("I", "OA")}; ${chordAt("I")}`,
  ],
  [
    "Cho tam giác ABC nội tiếp (O). Vẽ dây AD vuông góc với BC tại H",
    `${across("A", "BC")}; D secondIntersection line=prpA circle=O other=A; segment A-D; H intersection of=prpA,BC`,
  ],
])("directedChords: %s", table(directedChords));

it("draws a parallel chord from the end that is on the circle", () => {
  expect(stepsOf(directedChords, "Cho tam giác ABC nội tiếp (O). Vẽ dây DA // BC")).toEqual([
    "line parA parallelThrough through=A to=BC visible=false",
    "D secondIntersection line=parA circle=O other=A",
    "segment D-A",
  ]);
});

it.each([
  [
    "Cho tam giác ABC. Gọi (O1), (O2) lần lượt là đường tròn ngoại tiếp các tam giác ABD và ACD",
    "circle O1 through3 points=A,B,D; circle O2 through3 points=A,C,D",
  ],
])("describedCircles: %s", table(describedCircles));

// O on the perpendicular bisector of BC is equally far from both, so a circle drawn through B
// passes C too. Three points leave this rule nothing to draw.
it.each([
  [
    "Cho tam giác ABC. Đường tròn (O) đi qua B và C cắt AB, AC lần lượt tại E, F",
    "O affine points=B,C weights=0.5,0.5 rot=-0.08,0.08 awayFrom=A; circle O centerThrough center=O through=B",
  ],
  [
    "Cho hai điểm B, C. Vẽ đường tròn (O) qua B và C",
    "O onPerpBisector p1=B p2=C; circle O centerThrough center=O through=B",
  ],
  ["Cho tam giác ABC. Vẽ đường tròn (O) qua A, B, C", ""],
])("circleThroughTwoCutsSides: %s", table(circleThroughTwoCutsSides));
