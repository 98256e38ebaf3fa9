/*
 * Runs the arc midpoint rule on whole Vietnamese statements and compares its steps with the
 * expected ones. The rows vary how the side of the arc is told and which circle is meant. Some
 * expect a circle or the ends of the arc to be drawn first, others no step at all.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { arcMidpoint } from "./arc-midpoints";

const INSCRIBED = "Cho tam giác ABC nội tiếp (O).";

it.each([
  [`${INSCRIBED} Gọi M là điểm chính giữa cung BC không chứa A`, ["M O BC notContaining=A"]],
  [`${INSCRIBED} Gọi M là điểm chính giữa cung BC`, ["M O BC notContaining=A"]],
  [`${INSCRIBED} Gọi M là điểm chính giữa của cung nhỏ BC`, ["M O BC notContaining=O"]],
  [`${INSCRIBED} Gọi điểm chính giữa của cung lớn BC là M`, ["M O BC containing=A"]],
  [`${INSCRIBED} Gọi M là điểm chính giữa cung BAC`, ["M O BC containing=A"]],
  [`${INSCRIBED} M là điểm chính giữa cung BC chứa B`, []],
  [
    `${INSCRIBED} Gọi M, N lần lượt là điểm chính giữa cung BC chứa A và không chứa A`,
    ["M O BC containing=A", "N O BC notContaining=A"],
  ],
  [
    `${INSCRIBED} Gọi M, N lần lượt là điểm chính giữa cung nhỏ AB và cung nhỏ AC, AM cắt BC tại D`,
    ["M O AB notContaining=O", "N O AC notContaining=O"],
  ],
  [
    "Cho đường tròn (O), M là điểm chính giữa cung lớn AB",
    ["A onCircle circle=O theta=2.6", "B onCircle circle=O theta=0.5", "M O AB containing=O"],
  ],
  ["Cho đường tròn (O) đường kính AB, M là điểm chính giữa cung AB", ["M O_c AB"]],
  [
    "Cho tam giác ABC. Gọi M, N là điểm chính giữa các cung BC, CA",
    ["circle O", "M O BC notContaining=A", "circle O", "N O CA notContaining=B"],
  ],
  ["Cho tam giác ABC. Gọi M là điểm chính giữa cung DE", []],
])("%s", (statement, steps) => {
  // Shortens each step for the table: "arcMidpoint circle=O a=B b=C" becomes "O BC", and what
  // follows "through3" is cut. `a` is matched as one character, so a row with a longer name there
  // would stay unshortened.
  const short = stepsOf(arcMidpoint, statement).map((step) =>
    step.replace(/ through3.*/, "").replace(/arcMidpoint circle=(\S+) a=(\S) b=/, "$1 $2"),
  );
  expect(short).toEqual(steps);
});
