import { expect, it } from "vitest";
import { compileFigureCode } from "../figure/compile";
import { distance, mean, midpoint, type Point3 } from "../figure/vector";
import type { GenerationResult } from "../problem_engine";
import { tryObliquePrism } from "./oblique-prism";

/**
 * Two right angles on purpose: the one at A' must vanish when the prism leans, the one within the
 * base must stay.
 */
const upright = (points: string, names: string): GenerationResult => ({
  ok: true,
  mode: "3d",
  code: `${points}\nkhoi ${names}\nvuong A' A B\nvuong B A C`,
  mode3: true,
  th: -0.45,
  ph: 0.32,
  provider: "engine",
});
/**
 * `_p1` lies above the centroid of the base at half the height, so it has to move by half the
 * shift of the top.
 */
const TRIANGULAR = upright(
  "A = (0, 0, 0)\nB = (3, 0, 0)\nC = (0, 3, 0)\nA' = (0, 0, 2)\nB' = (3, 0, 2)\nC' = (0, 3, 2)\n_p1 = (1, 1, 1)",
  "A B C A' B' C'",
);
const SQUARE = upright(
  "A = (0, 0, 0)\nB = (2, 0, 0)\nC = (2, 2, 0)\nD = (0, 2, 0)\nA' = (0, 0, 2)\nB' = (2, 0, 2)\nC' = (2, 2, 2)\nD' = (0, 2, 2)",
  "A B C D A' B' C' D'",
);

/**
 * A missing point becomes NaN, which fails the distance checks without throwing. An undefined
 * result must compile without errors too, as the last test relies on it.
 */
function run(problem: string, answer: GenerationResult) {
  const asked: string[] = [];
  const generateFromProblem = (text: unknown) => {
    asked.push(String(text));
    return answer;
  };
  const result = tryObliquePrism({ generateFromProblem }, problem);
  const { pts, errs } = compileFigureCode(result?.code);
  expect(errs).toEqual([]);
  const at = (name: string): Point3 => pts.get(name) ?? [Number.NaN, Number.NaN, Number.NaN];
  return { asked, result, at };
}

it("moves the top above the foot, and what lies between by its share", () => {
  const problem =
    "Cho lăng trụ ABC.A'B'C' có đáy là tam giác đều cạnh a, hình chiếu vuông góc của A' lên mặt phẳng (ABC) là trung điểm H của BC.";
  const { asked, result, at } = run(problem, TRIANGULAR);
  // The clause about the height is cut out and "đứng" put in before the engine is asked.
  expect(asked).toEqual(["Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác đều cạnh a."]);
  const corners = ["A", "B", "C"].map(at);
  const tops = ["A'", "B'", "C'"].map(at);
  expect(distance(at("H"), midpoint(at("B"), at("C")))).toBeLessThan(1e-3);
  // No angle is told, so the height of 2 stays.
  expect(at("A'")).toEqual([at("H")[0], at("H")[1], 2]);
  expect(distance(at("_p1"), mean([...corners, ...tops]))).toBeLessThan(1e-3);
  // The last line, from A to H, is there because the foot is told as a midpoint.
  expect(result?.code.split("\n").slice(-3)).toEqual(["doan A' H xanh", "vuong A' H B", "doan A H"]);
  expect(result?.code).not.toContain("vuong A' A B");
  expect(result?.code).toContain("vuong B A C");
});

// G is (1, 1, 0), so A' moves by √2. At 60° the height is √2 · tan 60° ≈ 2.4495. 88° lies beyond
// the limit of 85° and leaves 2. 80° would give about 8.02, but the factor stops at 3, hence 6.
it.each([
  ["AA' hợp với đáy một góc 60°", 2.4495],
  ["hợp với đáy một góc 60°", 2.4495],
  ["AA' hợp với đáy một góc 88°", 2],
  ["AA' hợp với đáy một góc 80°", 6],
])("raises the top when a lateral edge %s", (angle, height) => {
  const problem = `Cho lăng trụ ABC.A'B'C'. Hình chiếu của A' lên (ABC) là trọng tâm G của tam giác ABC. Cạnh bên ${angle}.`;
  expect(run(problem, TRIANGULAR).at("A'")[2]).toBeCloseTo(height, 3);
});

it("says which points of the statement are missing", () => {
  const problem =
    "Cho lăng trụ ABC.A'B'C'. Hình chiếu của A' lên (ABC) là trung điểm H của BC. Gọi M là điểm tuỳ ý.";
  expect(run(problem, TRIANGULAR).result?.partial?.message).toMatch(/^• M/m);
});

// The foot is the centre about which the figure turns, so here its coordinates can be compared
// directly.
it("draws the diagonals that meet in the centre", () => {
  const { at, result } = run(
    "Cho lăng trụ ABCD.A'B'C'D' có đáy là hình vuông, O là tâm của đáy, A'O vuông góc với đáy.",
    SQUARE,
  );
  expect(at("O")).toEqual([1, 1, 0]);
  expect(result?.code).toContain("doan A C\ndoan B D");
});

// Refused before the engine is asked, as the empty `asked` shows: a capital in "Lăng", a foot that
// is itself a corner of the base, and no clause about the height.
it.each([
  "Cho Lăng trụ ABC.A'B'C', hình chiếu của A' lên (ABC) là trung điểm H của BC.",
  "Cho lăng trụ ABC.A'B'C', hình chiếu của A' lên (ABC) là điểm B.",
  "Cho lăng trụ đứng ABC.A'B'C'.",
])("has nothing to do with %s", (problem) => {
  expect(run(problem, TRIANGULAR)).toMatchObject({ asked: [], result: undefined });
});
