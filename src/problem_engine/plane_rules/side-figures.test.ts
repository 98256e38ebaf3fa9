/*
 * Checks which corners, weights and quarter turns come out for squares and right isosceles
 * triangles on the sides of ABC.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { figuresOnSides } from "./side-figures";

/**
 * The side phrase must stay: without one `buildFiguresOnSides` returns nothing. Figures are read
 * only behind the polygon's name.
 */
const outward = (figures: string) => `Cho tam giác ABC. Vẽ ra phía ngoài tam giác ${figures}`;

// ACN with its apex at C swaps the ends to C,A and flips the turn to 1,-1, so weights 1,0 still
// start from the apex.
it.each([
  [
    outward("các hình vuông ABDE và ACFG"),
    [
      "D affine points=A,B weights=0,1 rot=-1,1 awayFrom=C",
      "E affine points=A,B weights=1,0 rot=-1,1 awayFrom=C",
      "mark ABDE",
      "F affine points=A,C weights=0,1 rot=-1,1 awayFrom=B",
      "G affine points=A,C weights=1,0 rot=-1,1 awayFrom=B",
      "mark ACFG",
    ],
  ],
  [
    outward("các tam giác ABM, ACN vuông cân lần lượt tại A, C"),
    [
      "M affine points=A,B weights=1,0 rot=-1,1 awayFrom=C",
      "mark ABM",
      "N affine points=C,A weights=1,0 rot=1,-1 awayFrom=B",
      "mark ACN",
    ],
  ],
  [
    outward("các tam giác vuông cân tại A là ABM và ACN"),
    [
      "M affine points=A,B weights=1,0 rot=-1,1 awayFrom=C",
      "mark ABM",
      "N affine points=A,C weights=1,0 rot=-1,1 awayFrom=B",
      "mark ACN",
    ],
  ],
  [
    outward("tam giác ABM vuông cân tại M"),
    ["M affine points=A,B weights=0.5,0.5 rot=-0.5,0.5 awayFrom=C", "mark ABM"],
  ],
])("%s", (statement, steps) => {
  expect(stepsOf(figuresOnSides, statement)).toEqual(steps);
});
