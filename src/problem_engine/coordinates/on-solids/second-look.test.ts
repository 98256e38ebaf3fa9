/*
 * Builds one pyramid from its statement and puts single sentences to `judgeOnSolid`. True means
 * that the sentence holds, false that the figure contradicts it, undefined that nothing can be
 * decided.
 */
import { expect, it } from "vitest";
import { scaleOf } from "../../space_figure/audit";
import { buildScene3dFromProblem } from "../../space_figure/pipeline";
import { judgeOnSolid } from "./second-look";

const PYRAMID =
  "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh 4, SA vuông góc với đáy, SA = 6. Gọi M là trung điểm của SB.";

it("holds a solid against lengths, directions, areas and parts of sentences", () => {
  const built = buildScene3dFromProblem({ problem: PYRAMID });
  if (!built.ok) throw new Error(built.message);
  const scale = scaleOf(PYRAMID, built.state);
  // SAB has its right angle at A, so its area is 4 · 6 / 2 = 12. M lies at height 3: a distance of
  // 7 refutes the odd sentence, but 3 can't confirm the part that isn't understood.
  const cases: readonly (readonly [string, boolean | undefined])[] = [
    ["BC = 4", true],
    ["BC = 5", false],
    ["BC ⊥ (SAB)", true],
    ["AM ⊥ (SBC)", false],
    ["Biết SA = 6 và diện tích tam giác SAB bằng 12", true],
    ["Biết SA = 6 và diện tích tam giác SAB bằng 13", false],
    // No length tells how large the area is.
    ["Diện tích tam giác SAB bằng 13", undefined],
    ["Dựng một cây cột lạ, đỉnh M cách (ABCD) một khoảng 3", undefined],
    ["Dựng một cây cột lạ, đỉnh M cách (ABCD) một khoảng 7", false],
  ];
  for (const [sentence, holds] of cases)
    expect(judgeOnSolid([sentence], built.state, scale)[0], sentence).toBe(holds);
});
