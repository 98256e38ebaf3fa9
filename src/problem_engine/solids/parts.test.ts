/** Where some words of a statement are strange, the rest of its solid is drawn as a part that names them. */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";
import { generateFromProblem } from "../generate";

it.each([
  [
    "khoi A B C D S; AB/BC = 1",
    "đáy ABCD trội",
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA vuông góc với đáy. Mặt đáy ABCD trội.",
  ],
  [
    "khoi A B C S; AB/BC = 1",
    "SA = SB = SC loe ra góc 60° với đáy",
    "Cho hình chóp S.ABC, đáy là tam giác đều cạnh 3, SA = SB = SC loe ra góc 60° với đáy.",
  ],
  [
    "khoi A B C A' B' C'; AB/BC = 1",
    "ngả về phía B",
    "Cho hình lăng trụ ABC.A'B'C' đáy là tam giác đều cạnh 2, cạnh bên AA' = 3 ngả về phía B.",
  ],
  // Nobody has told whose angle that is, or of three sides one
  [
    "khoi A B C D S; AB/BC = 1",
    "tan α = 2",
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với đáy, tan α = 2.",
  ],
  [
    "khoi A B C S",
    "lần lượt bằng 3, 4",
    "Cho hình chóp S.ABC có SA vuông góc với đáy, AB, BC, CA lần lượt bằng 3, 4.",
  ],
  // Only the solid is known
  [
    "khoi A B C D S",
    "cân đối",
    "Cho hình chóp S.ABCD cân đối có đáy là hình vuông cạnh 4, chiều cao SO = 3.",
  ],
])("draws %s without «%s»", (figure, missing, statement) => {
  const drawn = generateFromProblem(statement);
  expect(drawn.ok && drawn.partial?.message).toContain(missing);
  expect(figureAs(figure, statement)).toBe(figure);
});
