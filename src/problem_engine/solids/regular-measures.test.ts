/*
 * Places regular prisms, pyramids and frustums from their statements and compares one edge with
 * the first side of the base. Only this ratio is checked, since the layout is resized to fit. Rows
 * with an undefined ratio expect no places.
 */
import { expect, it } from "vitest";
import { distance } from "../../common/vec3";
import { splitPointLabels } from "../text/labels";
import { placeRegularSolid } from "./regular-measures";

const FRUSTUM = "Cho hình chóp cụt tam giác đều ABC.A'B'C' có";

// In the fifth row the radii are 8/√3 ≈ 4.62 and 2/√3 ≈ 1.15, so a side edge of 1 can't span their
// difference of 3.46.
it.each([
  // The statement, base, apex or top, and the ratio of two edges
  ["Cho hình lăng trụ lục giác đều, cạnh đáy a, chiều cao 2a.", "ABCDEF", "MNPQRS", "MA", 2],
  ["Cho hình chóp lục giác đều có cạnh đáy bằng a, cạnh bên bằng 2a.", "ABCDEF", "S", "SA", 2],
  [`${FRUSTUM} AB = 4cm, A'B' = 2cm, AA' = 3cm.`, "ABC", "A'B'C'", "AA'", 0.75],
  [`${FRUSTUM} các cạnh đáy bằng a và 2a, chiều cao 3a.`, "ABC", "A'B'C'", "A'B'", 0.5],
  [
    `${FRUSTUM} cạnh đáy lớn bằng 8cm, cạnh đáy nhỏ bằng 2cm, cạnh bên bằng 1cm.`,
    "ABC",
    "A'B'C'",
    "AA'",
    undefined,
  ],
  ["Cho hình chóp lục giác đều có cạnh đáy bằng a.", "ABCDEF", "S", "SA", undefined],
])("%s", (text, corners, above, edge, ratio) => {
  const [base, top] = [corners, above].map(splitPointLabels);
  const places = placeRegularSolid(text, { base: base!, ...(above === "S" ? { apex: "S" } : { top: top! }) });
  const side = ([p = "", q = ""]: readonly string[]) => distance(places![p]!, places![q]!);
  expect(places && side(splitPointLabels(edge)) / side(base!)).toEqual(ratio && expect.closeTo(ratio, 5));
});
