import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { altitudesOfNamedTriangles, trapezoidAltitudes } from "./named-altitudes";

it.each([
  [
    altitudesOfNamedTriangles,
    "Gọi DE, DF lần lượt là các đường cao vẽ từ đỉnh D của tam giác ABD, đỉnh D của tam giác ACD",
    "E perpFoot from=D onLine=AB; segment D-E; F perpFoot from=D onLine=AC; segment D-F",
  ],
  [altitudesOfNamedTriangles, "Gọi DE, DF là các đường cao vẽ từ đỉnh D của tam giác ABD", ""],
  [
    trapezoidAltitudes,
    "Cho hình thang ABCD (AB // CD). Vẽ các đường cao AH, BK",
    "H perpFoot from=A onLine=CD; segment A-H; K perpFoot from=B onLine=CD; segment B-K",
  ],
  [
    trapezoidAltitudes,
    "Cho hình thang ABCD có BC // AD, đường cao BH",
    "H perpFoot from=B onLine=DA; segment B-H",
  ],
  [trapezoidAltitudes, "Cho hình thang ABCD và tam giác ABE có đường cao AH", ""],
])("$id: %s", (rule, statement, steps) => {
  expect(stepsOf(rule, statement).join("; ")).toBe(steps);
});
