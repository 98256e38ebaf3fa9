/**
 * "Tính bán kính mặt cầu ngoại tiếp tứ diện ABCD", "Chứng minh S, A, B, C, D cùng thuộc một mặt cầu": a question tells the story nothing, and
 * yet the ball or the cone that it describes is wanted.
 */
import { all, named } from "../../text/phrase";
import { say, words } from "../../text/say";
import { isQuestion, ON_ONE_BALL } from "./questions";

const ENDS = words(
  "(?=,? (?:theo|biết|bằng|(?<!đáy )là|khi|nếu|thì|gấp|có (?:bán kính|thể tích|diện tích))(?!\\p{L})|[;?]|\\.(?![A-Z])|$)",
);
const TOLD = "(?:[^.;?]|\\.(?=[A-Z])){3,120}?";
const DESCRIBED = [
  say`${named("solid", `(?:mặt|khối|hình) cầu (?:tâm [A-Z]['\\d]? )?(?:ngoại tiếp|nội tiếp|(?:đi )?qua|tiếp xúc|đường kính)(?!\\p{L})${TOLD}`)}${ENDS}`,
  say`${named("solid", `(?:(?:một|hai) )?(?:hình|khối) (?:nón|trụ)(?: cụt)?(?: tròn xoay)? (?:(?:có|với) )?(?:đỉnh|(?:hai )?đáy|chung|ngoại tiếp|nội tiếp)(?!\\p{L})${TOLD}`)}${ENDS}`,
];

/** As sentences that tell of them */
export const solidsAsked = (clauses: readonly string[]): readonly string[] =>
  clauses
    .filter(isQuestion)
    .flatMap((clause) => [
      ...DESCRIBED.flatMap((form) => all(form, clause).map(({ solid }) => `Cho ${solid}`)),
      ...all(ON_ONE_BALL, clause).map(({ points }) => `${points} cùng thuộc một mặt cầu`),
    ]);
