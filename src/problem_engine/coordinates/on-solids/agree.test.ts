import { expect, it } from "vitest";
import { buildScene3dFromProblem } from "../../space_figure/pipeline";
import { findBroken } from "./agree";

const SQUARE = "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA vuông góc với đáy, SA = 2a";
const SCENE = buildScene3dFromProblem({ problem: `${SQUARE}. Gọi M là trung điểm của SC.` });

it.each<[string, readonly string[] | undefined]>([
  [`${SQUARE}. Gọi M là trung điểm của SC.`, []],
  // Any scale does, and planes and lines are found.
  ["Cho hình chóp S.ABCD có AB = 3, SA = 6. Mặt phẳng (P) qua M và song song với đáy.", []],
  ["Cho hình chóp S.ABCD có AB = 3, SA = 3.", ["Cho hình chóp S.ABCD có AB = 3, SA = 3"]],
  [`${SQUARE}. Gọi M là trung điểm của SB.`, ["Gọi M là trung điểm của SB"]],
  [`${SQUARE}. Điểm M thuộc đoạn SD.`, ["Điểm M thuộc đoạn SD"]],
  // Not all of it is understood.
  [`${SQUARE}. Gọi M là điểm trội nhất của SB.`, undefined],
  ["Cho hình chóp trội S.ABCD có AB = 3, SA = 6.", undefined],
])("finds the sentences that a figure breaks: %s", (statement, broken) => {
  expect(SCENE.ok && findBroken(statement, SCENE.state)).toEqual(broken);
});
