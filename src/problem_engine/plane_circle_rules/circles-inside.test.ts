/*
 * Checks that a tangent told only by its direction is built from the touch point on BC, reflected
 * through the centre, before the line, its cuts and the segment between them.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { curvilinearCircle } from "./circles-inside";

it.each([
  [
    "Cho tam giác ABC ngoại tiếp (I). Tiếp tuyến của (I) song song với BC cắt AB, AC lần lượt tại M, N",
    [
      "tpBC tangencyPoint circle=I onLine=BC",
      "qtBC reflectPoint of=tpBC through=I",
      "line tan_BC parallelThrough through=qtBC to=BC",
      "M intersection of=tan_BC,AB",
      "N intersection of=tan_BC,AC",
      "segment M-N",
    ],
  ],
])("%s", (statement, steps) => {
  expect(stepsOf(curvilinearCircle, statement)).toEqual(steps);
});
