/*
 * Checks lines that are fixed only by a point they pass through and the sides they cut. The first
 * cut is placed freely on its line; the other cuts then follow from the through point and that
 * first cut.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { lineThroughCutsTwoLines } from "./lines-cutting-sides";

// With G given and M put on AB, N has to be where GM meets AC. Nothing is drawn when the through
// point is unnamed, or when a direction or second point already fixes the line.
it.each([
  [
    "Một đường thẳng đi qua G cắt các cạnh AB, AC lần lượt tại M và N",
    ["M onSegment of=AB", "N intersection of=GM,AC", "segment M-N"],
  ],
  [
    "Vẽ các tia Ax, By. Một đường thẳng qua C cắt Ax tại M và cắt By tại N",
    ["M onSegment of=Ax", "N intersection of=CM,By", "segment M-N"],
  ],
  [
    "Một đường thẳng qua M cắt tia đối của tia BA tại D và cắt cạnh AC tại E",
    [
      "D pointAtDistance from=A through=B distance={kind=literal value=2}",
      "E intersection of=MD,AC",
      "segment D-E",
    ],
  ],
  [
    "Qua D vẽ đường thẳng bất kì cắt AB, AC và BC lần lượt tại E, F và G",
    ["E onSegment of=AB", "F intersection of=DE,AC", "G intersection of=DE,BC", "segment E-F", "segment F-G"],
  ],
  [
    "Qua trung điểm M của BC vẽ đường thẳng cắt AB, AC lần lượt tại D, E",
    ["D onSegment of=AB", "E intersection of=MD,AC", "segment D-E"],
  ],
  ["Một đường thẳng qua A cắt cạnh BC tại D", ["D onSegment of=BC", "segment A-D"]],
  ["Một đường thẳng cắt cạnh BC tại D", []],
  ["Qua giao điểm hai đường cao vẽ đường thẳng cắt AB, AC lần lượt tại D, E", []],
  ["Đường thẳng qua M song song với BC cắt AB, AC lần lượt tại D, E", []],
  ["Đường thẳng qua M và trung điểm N của BC cắt AB, AC lần lượt tại D, E", []],
  ["Đường thẳng DM cắt AB, AC lần lượt tại P, Q", []],
])("%s", (statement, steps) => {
  // The triangle is prefixed here so that the test titles show just the sentence that varies.
  expect(stepsOf(lineThroughCutsTwoLines, `Cho tam giác ABC. ${statement}`)).toEqual(steps);
});
