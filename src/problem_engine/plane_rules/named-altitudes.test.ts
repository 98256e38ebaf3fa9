/*
 * Feeds Vietnamese statements about trapezoids to the altitude rule and joins the steps it gives
 * into one string, so their order counts as much as their content.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { trapezoidAltitudes } from "./named-altitudes";

it.each([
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
