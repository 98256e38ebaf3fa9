/*
 * Checks that a square with two corners on one side of triangle ABC is built from hidden helper
 * lines, and that other squares yield no steps.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { inscribedSquare } from "./inscribed-square";

/**
 * The point half way between A and a far corner of the square on BC; it gives the same line of
 * sight from A.
 */
const across = (end: string, weights: string) =>
  `${end}_sq affine points=B,C,A rot=-0.5,0.5,0 awayFrom=A weights=${weights}`;
/**
 * The line from A fixes the lower corner on BC, and the perpendicular there fixes the upper one,
 * so the order matters.
 */
const column = (below: string, corner: string, end: string, side: string) => [
  `line A_${below} lineThrough points=A,${end}_sq visible=false`,
  `${below} intersection of=A_${below},BC`,
  `line up_${below} perpThrough through=${below} to=BC visible=false`,
  `${corner} intersection of=up_${below},${side}`,
];
const MNPQ = [
  across("B", "0.5,0,0.5"),
  across("C", "0,0.5,0.5"),
  ...column("Q", "M", "B", "AB"),
  ...column("P", "N", "C", "AC"),
  "mark MNPQ",
];

it.each([
  ["Hình vuông MNPQ có M thuộc AB, N thuộc AC, P và Q thuộc BC", MNPQ],
  ["Hình vuông MNPQ có cạnh PQ nằm trên BC, M thuộc AB, N thuộc AC", MNPQ],
  ["Hình vuông MNPQ có M thuộc AB, N thuộc BC, P thuộc CD, Q thuộc DA", []],
  ["Vẽ hình vuông ABDE", []],
])("%s", (statement, steps) => {
  expect(stepsOf(inscribedSquare, `Cho tam giác ABC vuông tại A. ${statement}`)).toEqual(steps);
});
