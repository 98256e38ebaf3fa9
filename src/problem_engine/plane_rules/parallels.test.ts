/*
 * Checks how told directions become lines, points and segments. Statements go through one rule at
 * a time, and its steps are compared as an ordered list: a line has to come before the points cut
 * on it, and a segment after the end that it needs. The first two tables cover lines through given
 * points, alone and meeting one another; the last covers segments and lines whose direction fixes
 * a new point. An empty list marks a statement that the rule has to pass over.
 */
import { describe, expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { parallelsThroughCut } from "./parallel-segments";
import { parallelPerp, twoThroughLinesMeet } from "./parallels";

/**
 * Put before each statement, so A, B and C count as named earlier. "Vẽ AD // BC" depends on that:
 * it is drawn only when A, B and C are known and D is new.
 */
const ABC = "Cho tam giác ABC.";

describe("parallelPerp", () => {
  // Two lines through A with the same direction share this name, while one parallel to DE is told
  // apart as parA_DE.
  const PAR_A = "line parA parallelThrough through=A to=BC";
  // A parallel to AB through A would be AB itself and gives nothing, but a perpendicular there is
  // a real line. The last case is empty because its line meets only a circle, in two points, which
  // the rules for circles draw.
  it.each([
    ["Qua A kẻ đường thẳng song song với BC. Vẽ đường thẳng qua A song song với BC", [PAR_A, PAR_A]],
    [
      "Qua A kẻ đường thẳng song song với BC. Qua A kẻ đường thẳng song song với DE, vuông góc với BD",
      [PAR_A, "line parA_DE parallelThrough through=A to=DE"],
    ],
    ["Qua A kẻ đường thẳng song song với AB", []],
    ["Qua A kẻ đường thẳng vuông góc với AB", ["line prpA perpThrough through=A to=AB"]],
    [
      "Đường thẳng qua M song song với BC cắt AB, AC lần lượt tại D và E",
      ["line parM parallelThrough through=M to=BC", "D intersection of=parM,AB", "E intersection of=parM,AC"],
    ],
    [
      "Đường thẳng song song với BC và đi qua trọng tâm G (G nằm trong tam giác) cắt AB tại D",
      ["line parG parallelThrough through=G to=BC", "D intersection of=parG,AB"],
    ],
    [
      "Qua K kẻ đường thẳng song song với AB cắt AC tại P và đường thẳng song song với AC cắt AB tại Q",
      [
        "line parK parallelThrough through=K to=AB",
        "P intersection of=parK,AC",
        "line parK_AC parallelThrough through=K to=AC",
        "Q intersection of=parK_AC,AB",
      ],
    ],
    [
      "Qua M, N kẻ các đường thẳng song song với BC, chúng lần lượt cắt AC tại P và Q",
      [
        "line parM parallelThrough through=M to=BC",
        "line parN parallelThrough through=N to=BC",
        "P intersection of=parM,AC",
        "Q intersection of=parN,AC",
      ],
    ],
    [
      "Qua M kẻ các đường thẳng lần lượt song song với AB, AC, cắt AC, AB tại D, E",
      [
        "line parM parallelThrough through=M to=AB",
        "line parM_AC parallelThrough through=M to=AC",
        "D intersection of=parM,AC",
        "E intersection of=parM_AC,AB",
      ],
    ],
    [
      "Qua B kẻ đường thẳng song song với AC, đường thẳng này cắt AM tại D",
      ["line parB parallelThrough through=B to=AC", "D intersection of=parB,AM"],
    ],
    ["Từ A kẻ AH vuông góc với BC", []],
    ["Vẽ đường thẳng d qua A song song với BC", []],
    ["Qua A kẻ đường thẳng song song với BC cắt đường tròn (O) tại hai điểm D, E", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(parallelPerp, `${ABC} ${statement}`)).toEqual(steps);
  });
});

// When a clause has fewer than two through lines of its own, "hai đường thẳng này" takes the last
// two told before it. The last case is empty since BC and CB are one direction, and two parallels
// to it have no single meeting point; a parallel and a perpendicular to the same AC do meet.
it.each([
  [
    "Qua B kẻ đường thẳng song song với AC, qua C kẻ đường thẳng vuông góc với AC, hai đường thẳng này cắt nhau tại D",
    [
      "line parB parallelThrough through=B to=AC",
      "line prpC perpThrough through=C to=AC",
      "D intersection of=parB,prpC",
    ],
  ],
  [
    "Qua A kẻ đường thẳng song song với BC. Qua B kẻ đường thẳng song song với AC. Hai đường thẳng này cắt nhau tại D",
    [
      "line parA parallelThrough through=A to=BC",
      "line parB parallelThrough through=B to=AC",
      "D intersection of=parA,parB",
    ],
  ],
  ["Đường thẳng qua M song song với BC và đường thẳng qua N song song với CB cắt nhau tại D", []],
])("twoThroughLinesMeet: %s", (statement, steps) => {
  expect(stepsOf(twoThroughLinesMeet, `${ABC} ${statement}`)).toEqual(steps);
});

describe("segments in a direction", () => {
  // The carrying line is only a help for placing the end, so it is expected invisible, and the
  // segment is what shows.
  const hidden = (line: string, through: string, to: string) =>
    `line ${line} parallelThrough through=${through} to=${to} visible=false`;
  // A line through no told point needs a start: M is put at 0.38 of AB, and the parallel through
  // it then fixes N on AC. For "Vẽ AD // BC" the weights give D = A + 0.7(C − B), a free length;
  // adding "AD = BC" sets a condition on D, so nothing is drawn.
  it.each([
    [
      "Kẻ ME // AC, MF // AB (E thuộc AB, F thuộc AC)",
      parallelsThroughCut,
      [
        hidden("parME", "M", "AC"),
        "E intersection of=parME,AB",
        "segment M-E",
        hidden("parMF", "M", "AB"),
        "F intersection of=parMF,AC",
        "segment M-F",
      ],
    ],
    [
      "Kẻ MD // NE // BC (D ∈ AC, E ∈ AB)",
      parallelsThroughCut,
      [
        hidden("parMD", "M", "BC"),
        "D intersection of=parMD,AC",
        "segment M-D",
        hidden("parNE", "N", "BC"),
        "E intersection of=parNE,AB",
        "segment N-E",
      ],
    ],
    [
      "Một đường thẳng song song với BC cắt AB, AC lần lượt tại M, N",
      parallelsThroughCut,
      [
        "M onSegment of=AB t=0.38",
        "line parMBC parallelThrough through=M to=BC",
        "N intersection of=parMBC,AC",
      ],
    ],
    // H is the foot, and C stands anywhere.
    ["Trên AB lấy điểm M và kẻ MH vuông góc với AC tại H", parallelsThroughCut, []],
    ["Vẽ AD // BC", parallelsThroughCut, ["D affine points=A,C,B weights=1,0.7,-0.7", "segment A-D"]],
    [
      "Kẻ ME // AC E AB",
      parallelsThroughCut,
      [hidden("parME", "M", "AC"), "E intersection of=parME,AB", "segment M-E"],
    ],
    ["Vẽ AD // BC sao cho AD = BC", parallelsThroughCut, []],
    [
      "M, N lần lượt thuộc AB và AC sao cho GM // AC, GN // AB",
      parallelsThroughCut,
      [
        hidden("parGM", "G", "AC"),
        "M intersection of=parGM,AB",
        "segment G-M",
        hidden("parGN", "G", "AB"),
        "N intersection of=parGN,AC",
        "segment G-N",
      ],
    ],
  ])("%s", (statement, rule, steps) => {
    // The rule makes three searches over a clause, so a point placed by two of them would show up
    // here as extra steps.
    expect(stepsOf(rule, `${ABC} ${statement}`)).toEqual(steps);
  });
});
