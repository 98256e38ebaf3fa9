/*
 * Feeds statements to the cevian rule and compares the full list of steps in order. An accepted
 * cevian gives two steps, the foot and then the segment from its corner. An empty list means that
 * the phrase is refused.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { cevian } from "./cevians";

/**
 * The side is the one opposite the apex: for A in ABC it is BC.
 */
const ALTITUDE = ["H perpFoot from=A onLine=BC", "segment A-H"];
const BISECTOR = ["D angleBisectorFoot from=A onLine=BC", "segment A-D"];

// Altitude AH and bisector BH place H differently, so the whole clause is dropped. With "góc HAC"
// the named angle replaces the nearest triangle, so D lies on HC.
it.each([
  ["Cho tam giác ABC. Kẻ đường cao AH", ALTITUDE],
  ["Cho tam giác ABC, đường cao AH, AB = 3, AD là phân giác", [...ALTITUDE, ...BISECTOR]],
  ["Cho tam giác ABC có AH là đường cao", ALTITUDE],
  ["Cho góc AOB = 120°. Vẽ tia OC là tia phân giác của góc AOB", []],
  [
    "Cho tam giác ABC. Các đường cao AD, BE và CF1 cắt nhau",
    [
      "D perpFoot from=A onLine=BC",
      "segment A-D",
      "E perpFoot from=B onLine=AC",
      "segment B-E",
      "F1 perpFoot from=C onLine=AB",
      "segment C-F1",
    ],
  ],
  ["Cho tam giác ABC. Kẻ đường cao AH, phân giác BH", []],
  [
    "Cho tam giác MNP và tam giác ABC, AM' là trung tuyến của tam giác ABC",
    ["M' midpoint of=BC", "segment A-M'"],
  ],
  [
    "Cho tam giác ABC, đường cao AH. Vẽ AD là tia phân giác của góc HAC",
    [...ALTITUDE, "D angleBisectorFoot from=A onLine=HC", "segment A-D"],
  ],
  ["Cho tam giác ABC, phân giác ngoài AD", ["D externalAngleBisectorFoot from=A onLine=BC", "segment A-D"]],
  ["Cho tam giác ABC và hình thang BCDE. Kẻ đường cao BH của hình thang BCDE", []],
  ["Cho triangle ABC with the external angle bisector AD and the perpendicular bisector AK", []],
])("%s", (statement, steps) => {
  expect(stepsOf(cevian, statement)).toEqual(steps);
});

// One kind serves all the names, while several kinds must match them in number and pair by
// position: AH altitude, AM median. In the last row D is the foot of both an altitude and a
// median, which also discards BE and CF.
it.each([
  [
    "Cho tam giác ABC. Gọi AD, BE, CF lần lượt là các đường phân giác",
    [
      "D angleBisectorFoot from=A onLine=BC",
      "segment A-D",
      "E angleBisectorFoot from=B onLine=AC",
      "segment B-E",
      "F angleBisectorFoot from=C onLine=AB",
      "segment C-F",
    ],
  ],
  [
    "Cho tam giác ABC. Gọi AH, AM lần lượt là đường cao và đường trung tuyến",
    [...ALTITUDE, "M midpoint of=BC", "segment A-M"],
  ],
  ["Cho tam giác ABC có AD, BE là các đường cao. Vẽ AD, CF là các trung tuyến", []],
])("%s", (statement, steps) => {
  expect(stepsOf(cevian, statement)).toEqual(steps);
});
