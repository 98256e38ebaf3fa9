/*
 * Feeds Vietnamese statements to the polygon rule and compares the joined steps with one expected
 * string, where an empty string means that the rule yields nothing.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { hexagon } from "./hexagon";

/**
 * Corner i stands at 90° − 60°·i on a circle of radius 5, so B is at 30°: 5·cos 30° = 4.33 and
 * 5·sin 30° = 2.5.
 */
const CORNERS = [
  "A free at=0,5; B free at=4.33,2.5; C free at=4.33,-2.5",
  "D free at=0,-5; E free at=-4.33,-2.5; F free at=-4.33,2.5",
].join("; ");
const O = "O circumcenter of=A,C,E";

// A centre that is already a corner adds no step.
it.each([
  ["Cho lục giác ABCDEF", `${CORNERS}; mark ABCDEF`],
  ["Cho lục giác đều ABCDEF có tâm O", `${CORNERS}; ${O}; mark ABCDEF`],
  ["Cho lục giác đều ABCDEF có tâm A", `${CORNERS}; mark ABCDEF`],
  [
    "Cho lục giác đều ABCDEF nội tiếp đường tròn (O; R)",
    `${CORNERS}; ${O}; circle O centerThrough center=O through=A; mark ABCDEF`,
  ],
  ["Cho lục giác ABCDEFG", ""],
  [
    "Cho ngũ giác đều MNPQR",
    "M free at=0,5; N free at=4.76,1.55; P free at=2.94,-4.05; Q free at=-2.94,-4.05; R free at=-4.76,1.55; mark MNPQR",
  ],
])("%s", (statement, steps) => {
  expect(stepsOf(hexagon, statement).join("; ")).toBe(steps);
});
