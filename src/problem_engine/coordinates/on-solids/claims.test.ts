import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { generateFromProblem } from "../..";

const drawnPoints = (statement: string): string[] => {
  const result = generateFromProblem(statement, { mode: "3d" });
  return result.ok ? [...compileFigureCode(result.code).pts.keys()] : [];
};

it("takes the figure of the word reader where that of the rules lacks a point", () => {
  const cone =
    "Cho tứ diện đều ABCD cạnh a. Hình nón (N) có đỉnh A và đáy là đường tròn ngoại tiếp tam giác BCD, tâm H.";
  expect(drawnPoints(`${cone} Gọi E là điểm đối xứng với B qua H.`)).toEqual(
    expect.arrayContaining(["H", "E"]),
  );
});
