/**
 * "Tính bán kính mặt cầu ngoại tiếp tứ diện ABCD", "Chứng minh S, A, B, C, D cùng thuộc một mặt cầu": a question tells the story nothing, and
 * yet the ball or the cone that it describes is wanted.
 */

import { uncapitalized } from "../../text/first-letter";
import { all, named } from "../../text/phrase";
import { say, words } from "../../text/say";
import { isQuestion, ON_ONE_BALL } from "./questions";

const ENDS = words(
  "(?=,? (?:theo|biết|bằng|(?<!đáy )là|khi|nếu|thì|gấp|có (?:bán kính|thể tích|diện tích)|(?:và|rồi) (?:tính|tìm|xác định|so sánh|suy ra))(?!\\p{L})|[;?]|\\.(?![A-Z])|$)",
);
const TOLD = "(?:[^.;?]|\\.(?=[A-Z])){0,120}?";
const DESCRIBED = [
  say`${named("solid", `(?:[Mm]ặt|[Kk]hối|[Hh]ình) cầu (?:tâm [A-Z]['\\d]? )?(?:ngoại tiếp|nội tiếp|(?:đi )?qua|tiếp xúc|đường kính|(?:có )?bán kính(?= (?:bằng )?[\\da-zR√]+[√²³\\d]*(?!\\p{L})))(?!\\p{L})${TOLD}`)}${ENDS}`,
  say`${named("solid", `(?:(?:[Mm]ột|[Hh]ai) )?(?:[Hh]ình|[Kk]hối) (?:nón|trụ)(?: cụt)?(?: tròn xoay)? (?:(?:có|với) )?(?:đỉnh|(?:hai )?đáy|chung|ngoại tiếp|nội tiếp)(?!\\p{L})${TOLD}`)}${ENDS}`,
];

/** As sentences that tell of them */
export const solidsAsked = (clauses: readonly string[]): readonly string[] =>
  clauses
    .filter(isQuestion)
    .flatMap((clause) => [
      ...DESCRIBED.flatMap((form) => all(form, clause).map(({ solid }) => `Cho ${uncapitalized(solid)}`)),
      ...all(ON_ONE_BALL, clause).map(({ points }) => `${points} cùng thuộc một mặt cầu`),
    ]);
