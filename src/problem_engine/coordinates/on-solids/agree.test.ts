/*
 * Checks which sentences of a statement, read word by word, are broken by one fixed figure that
 * the rules have built.
 */
import { expect, it } from "vitest";
import { buildScene3dFromProblem } from "../../space_figure/pipeline";
import { findBroken } from "./agree";
import { readAlone } from "./draw-alone";

/**
 * SA is twice AB here, so AB = 3 with SA = 6 fits at another scale, while 3 and 3 fits at none.
 */
const SQUARE = "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA vuông góc với đáy, SA = 2a";
const SCENE = buildScene3dFromProblem({ problem: `${SQUARE}. Gọi M là trung điểm của SC.` });

it.each<[string, readonly string[] | null]>([
  [`${SQUARE}. Gọi M là trung điểm của SC.`, []],
  // Any scale does, and planes and lines are found.
  ["Cho hình chóp S.ABCD có AB = 3, SA = 6. Mặt phẳng (P) qua M và song song với đáy.", []],
  ["Cho hình chóp S.ABCD có AB = 3, SA = 3.", ["Cho hình chóp S.ABCD có AB = 3, SA = 3"]],
  [`${SQUARE}. Gọi M là trung điểm của SB.`, ["Gọi M là trung điểm của SB"]],
  [`${SQUARE}. Điểm M thuộc đoạn SD.`, ["Điểm M thuộc đoạn SD"]],
  // Not all of it is understood.
  [`${SQUARE}. Gọi M là điểm trội nhất của SB.`, null],
])("finds the sentences that a figure breaks: %s", (statement, broken) => {
  const { whole } = readAlone(statement);
  // Where not all is understood, whole is null and passes through as the result.
  expect(SCENE.ok && whole && findBroken(whole, SCENE.state)).toEqual(broken);
});
