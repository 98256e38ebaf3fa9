/*
 * Runs full statements through generateFromProblem in 3d mode and inspects the points of the
 * compiled figure code. The first test asks only whether certain points were drawn; the others
 * compare two lengths by their ratio, which doesn't depend on the scale of the figure.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { generateFromProblem } from "../..";

/**
 * A refused statement gives an empty list, so an expectation that some point is drawn fails
 * plainly instead of throwing.
 */
const drawnPoints = (statement: string): string[] => {
  const result = generateFromProblem(statement, { mode: "3d" });
  return result.ok ? [...compileFigureCode(result.code).pts.keys()] : [];
};

function ratio(code: string, one: string, other: string): number {
  const { pts } = compileFigureCode(code);
  const lengthOf = ([from = "", to = ""]: string) =>
    Math.hypot(...pts.get(from)!.map((x, i) => x - pts.get(to)![i]!));
  return lengthOf(one) / lengthOf(other);
}

it("takes the figure of the word reader where that of the rules lacks a point", () => {
  const cone =
    "Cho tứ diện đều ABCD cạnh a. Hình nón (N) có đỉnh A và đáy là đường tròn ngoại tiếp tam giác BCD, tâm H.";
  expect(drawnPoints(`${cone} Gọi E là điểm đối xứng với B qua H.`)).toEqual(
    expect.arrayContaining(["H", "E"]),
  );
  const cylinder =
    "Cho hình nón đỉnh S có bán kính đáy OA = 6 cm, chiều cao SO = 12 cm. Hình trụ nội tiếp hình nón có một đáy nằm trên đáy hình nón, đáy kia là đường tròn tâm I đi qua điểm M của đường sinh SA.";
  expect(drawnPoints(`${cylinder} Biết SI = 4 cm.`)).toContain("M");
});

it("trusts the word reader where the checks of the rules misread a size", () => {
  const result = generateFromProblem(
    "Cho hình cầu tâm O bán kính R và một hình trụ nội tiếp hình cầu đó (hai đường tròn đáy nằm trên mặt cầu). Gọi I, J là tâm hai đáy của hình trụ, AB là một đường kính của đáy tâm I. Biết R = 5 cm, IJ = 6 cm.",
    { mode: "3d" },
  );
  expect(ratio(result.ok ? result.code : "", "OA", "IJ")).toBeCloseTo(5 / 6, 3);
});

it("shows no figure in which what is to be proved is false", () => {
  const result = generateFromProblem(
    "Cho hai hình vuông ABCD và ABEF cùng cạnh a, nằm trong hai mặt phẳng vuông góc với nhau. Trên các đường chéo AC và BF lần lượt lấy các điểm M, N sao cho AM = BN = a√2/3. Chứng minh MN vuông góc với AC và BF.",
    { mode: "3d" },
  );
  // AM = a√2/3 and AC = a√2, so M must lie a third of the way along AC. Drawing nothing is
  // accepted too: the fallback code puts A, M and C at 0, 1 and 3 on one line, which gives 1 / 3
  // as well. A figure with M at another distance fails.
  expect(ratio(result.ok ? result.code : "M = (1, 0)\nA = (0, 0)\nC = (3, 0)", "AM", "AC")).toBeCloseTo(
    1 / 3,
    3,
  );
});
